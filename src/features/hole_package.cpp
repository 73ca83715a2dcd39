// Holes that were made together. A package knows where they are and by which standard they were made; each of them is a
// feature of its own that has the sizes.
#include <kelmug/geometry.h>

#include <algorithm>

#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/feature_list.h"
#include "features/links.h"
#include "features/part_features.h"
#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {

// The stored "holes" give points and feature ids, "form" gives the common shape, and "thread" and
// "standard" decide the type of the package. link() has to run before tell_makers(), since it
// fills own_holes_. The class is also its own form and dimension interface, which is why
// GetFormAndDimension() hands out this.
class ug_feat_holePackage final
    : public typed_feature<UG_INTERFACE_FEATURE_HOLE_PACKAGE, UG_FEATURE_HOLE_PACKAGE, UG_HOLE_PACKAGE_PARAMETERS>,
      public UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION {
 public:
  KELMUG_ERROR GetHoleType(std::uint32_t& type) override { return hand_out(get_hole_type(), type); }
  // The iterator runs over get_features() and not over own_holes_, so it also has holes that
  // another package claimed first, and features of the package that aren't holes.
  KELMUG_ERROR GetMemberHoles(UG_FEATURE_ITERATOR*& holes) override {
    return give_read(holes, [&] { return &keep_made(holes_, [&] { return ug_feature_iterator(get_features()); }); });
  }
  KELMUG_ERROR GetFormAndDimension(UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION*& form) override {
    // General packages answer from version nx1926 on; the other types do so in parts of any
    // version.
    const bool is_told = get_hole_type() != UG_HOLE_PACKAGE_GENERAL || record().part().get_version_code() >= nx1926;
    return hand_out(this, form, is_told);
  }
  KELMUG_ERROR GetPackageFlag(std::uint8_t& flag) override {
    return hand_out(form().integer("package_flag") == 1, flag);
  }
  KELMUG_ERROR GetType1StandardExpression(UG_PART_EXPRESSION*& standard) override {
    // The three standard getters read the same link and differ in the type they ask for. They
    // compare it exactly, so a general package gets no answer from any of them, unlike with the
    // items below.
    return give_standard("standard", standard, get_hole_type() == UG_HOLE_PACKAGE_DRILL_SIZE);
  }
  KELMUG_ERROR GetType2StandardExpression(UG_PART_EXPRESSION*& standard) override {
    return give_standard("standard", standard, get_hole_type() == UG_HOLE_PACKAGE_SCREW_CLEARANCE);
  }
  KELMUG_ERROR GetType3StandardExpression(UG_PART_EXPRESSION*& standard) override {
    return give_standard("standard", standard, get_hole_type() == UG_HOLE_PACKAGE_THREADED);
  }

  KELMUG_ERROR GetStandardItem1A(UG_PART_EXPRESSION*& size) override {
    // may_be() also lets general packages through. For those, the three size getters apply
    // together and read the same "size" link.
    return give_standard("size", size, may_be(UG_HOLE_PACKAGE_DRILL_SIZE));
  }
  KELMUG_ERROR GetStandardItem4A(UG_PART_EXPRESSION*& fit) override {
    return give_standard("fit", fit, may_be(UG_HOLE_PACKAGE_DRILL_SIZE));
  }
  KELMUG_ERROR GetStandardItem3B(UG_PART_EXPRESSION*& type) override {
    return give_standard("screw_type", type, may_be(UG_HOLE_PACKAGE_SCREW_CLEARANCE));
  }
  KELMUG_ERROR GetStandardItem1B(UG_PART_EXPRESSION*& size) override {
    return give_standard("size", size, may_be(UG_HOLE_PACKAGE_SCREW_CLEARANCE));
  }
  KELMUG_ERROR GetStandardItem4B(UG_PART_EXPRESSION*& fit) override {
    return give_standard("fit", fit, may_be(UG_HOLE_PACKAGE_SCREW_CLEARANCE));
  }
  KELMUG_ERROR GetStandardItem1C(UG_PART_EXPRESSION*& size) override {
    return give_standard("size", size, may_be(UG_HOLE_PACKAGE_THREADED));
  }
  KELMUG_ERROR GetThreadItem4C(UG_PART_EXPRESSION*& radial_engagement) override {
    // Threaded holes keep their radial engagement under the name "fit", which is a fit for the
    // other types.
    return give_standard("fit", radial_engagement, may_be(UG_HOLE_PACKAGE_THREADED));
  }
  KELMUG_ERROR GetLengthOption(std::uint32_t& option) override {
    return hand_out(get_length_option(), option, may_be(UG_HOLE_PACKAGE_THREADED));
  }
  KELMUG_ERROR GetThreadFlag(std::uint32_t& flag) override {
    return hand_out(is_left_handed(), flag, may_be(UG_HOLE_PACKAGE_THREADED));
  }
  KELMUG_ERROR GetThreadExpression(UG_PART_EXPRESSION*& length) override {
    return give_at(thread().link("length"), length, may_be(UG_HOLE_PACKAGE_THREADED));
  }

  KELMUG_ERROR GetReliefFlag(std::uint8_t& flag) override { return hand_out(has_relief(), flag, may_have_relief()); }
  KELMUG_ERROR GetReliefExpression1(UG_PART_EXPRESSION*& value) override {
    return give_at(get_relief().link("first_size"), value, may_have_relief());
  }
  KELMUG_ERROR GetReliefExpression2(UG_PART_EXPRESSION*& value) override {
    return give_at(get_relief().link("second_size"), value, may_have_relief());
  }
  KELMUG_ERROR GetReliefExpression3(UG_PART_EXPRESSION*& value) override {
    return give_at(get_relief().link("third_size"), value, may_have_relief());
  }
  KELMUG_ERROR GetChamfer1(std::uint8_t& is_present, UG_PART_EXPRESSION*& offset, UG_PART_EXPRESSION*& angle) override {
    // With a thread and a relief, the stored start chamfer belongs to GetThreadChamfer(), which
    // has the opposite condition. So at most one of the two getters applies to a package.
    const bool applies = !is_tapered() && !(is_threaded() && has_relief());
    return give_chamfer("start_chamfer", applies, is_present, offset, angle);
  }
  KELMUG_ERROR GetChamfer2(std::uint8_t& is_present, UG_PART_EXPRESSION*& offset, UG_PART_EXPRESSION*& angle) override {
    return give_chamfer("end_chamfer", !is_tapered(), is_present, offset, angle);
  }
  KELMUG_ERROR GetChamfer3(std::uint8_t& is_present, UG_PART_EXPRESSION*& offset, UG_PART_EXPRESSION*& angle) override {
    // The neck is where the counterbore meets the hole, so other forms have no such chamfer.
    return give_chamfer("neck_chamfer", is_counterbored(), is_present, offset, angle);
  }
  KELMUG_ERROR GetThreadChamfer(std::uint8_t& is_present, UG_PART_EXPRESSION*& offset,
                                UG_PART_EXPRESSION*& angle) override {
    return give_chamfer("start_chamfer", is_threaded() && has_relief(), is_present, offset, angle);
  }

  void tell_makers(maker_list& makers) override {
    ug_feat_base::tell_makers(makers);
    // Holes go through few bodies. A damaged record can have thousands of both.
    constexpr std::size_t most_bodies = 100;
    // The list is cut before the nested loop, which bounds the work to 100 calls for a hole. Three
    // bodies and five own holes make 15 calls.
    std::vector<ug_solid*> bodies = get_bodies();
    bodies.resize(std::min(bodies.size(), most_bodies));
    // Takes own_holes_ and not get_features(), so a hole that stands in two packages is told by
    // the one that claimed it.
    for (ug_feat_base* hole : own_holes_) {
      for (const ug_solid* body : bodies) makers.add_behind(body, *hole);
    }
  }

  // Claims the holes, then tells which expression plays which role, then passes the timestamp on.
  // The role numbers depend on the type of the package, on its relief and on its thread.
  void link() override {
    for (ug_feat_base* feature : get_features()) {
      // The package that is linked first keeps a hole; later ones pass over it. Features that
      // aren't holes are never claimed.
      if (feature->kind().type != UG_FEATURE_TYPE_HOLE || feature->get_package()) continue;
      feature->set_package(*this);
      own_holes_.push_back(feature);
    }
    // The same stored chamfer plays other roles when it belongs to a thread with a relief: 15 and
    // 16 in place of 1 and 2.
    const bool has_thread_chamfer = is_threaded() && has_relief();
    tell_chamfer_roles(get_detail("start_chamfer"), has_thread_chamfer ? 15 : 1, has_thread_chamfer ? 16 : 2);
    tell_chamfer_roles(get_detail("end_chamfer"), is_threaded() ? 5 : 3, 4);
    tell_chamfer_roles(get_detail("neck_chamfer"), 12, 20);
    constexpr expression_role relief[] = {{"first_size", 14}, {"third_size", 17}, {"second_size", 19}};
    // A negative link means that there is no third size. Then only the first entry of the table is
    // told, so "first_size" has to stay at its front.
    const bool has_one_size = get_relief().link("third_size") < 0;
    tell_roles(get_relief(), std::span(relief).first(has_one_size ? 1 : 3));
    constexpr expression_role length[] = {{"length", 21}};
    tell_roles(thread(), length);
    constexpr expression_role standard[] = {{"standard", 47}, {"size", 48}, {"fit", 49}};
    // "fit" gets a role for threaded packages alone. It has to stay last in the table, because
    // first(2) cuts it off for the others.
    tell_roles(fields().object("standard"), std::span(standard).first(is_threaded() ? 3 : 2));
    // The link may lead to no feature, and then there is nothing to pass on.
    ug_feat_base* linked = feature_at(segment(), fields().link("linked_feature"));
    if (linked) linked->inherit_timestamp(get_timestamp());
  }

 private:
  /// A hole that has the shape of all of them.
  stored_fields form() const { return fields().object("form"); }
  // That this object exists is what makes a package threaded, see get_hole_type().
  stored_fields thread() const { return fields().object("thread"); }

  // The order of the tests matters: a thread decides before the standard is looked at. A screw
  // type that leads to a reference means screw clearance, and a standard with a negative screw
  // type link means drill size. What is left is general: no standard at all, or a link such as 12
  // that has no reference behind it.
  UG_HOLE_PACKAGE_TYPE get_hole_type() const {
    if (thread()) return UG_HOLE_PACKAGE_THREADED;
    const stored_fields standard = fields().object("standard");
    if (segment().reference_at(standard.link("screw_type"))) return UG_HOLE_PACKAGE_SCREW_CLEARANCE;
    return standard && standard.link("screw_type") < 0 ? UG_HOLE_PACKAGE_DRILL_SIZE : UG_HOLE_PACKAGE_GENERAL;
  }
  /// Nothing is known of general holes.
  bool may_be(UG_HOLE_PACKAGE_TYPE type) const {
    return get_hole_type() == type || get_hole_type() == UG_HOLE_PACKAGE_GENERAL;
  }
  bool is_threaded() const { return get_hole_type() == UG_HOLE_PACKAGE_THREADED; }
  // The form can have this class in a threaded package too, and there the thread counts. So a
  // threaded package is neither tapered nor counterbored here.
  bool is_tapered() const { return form().is("ModlFeature::TaperHoleParms") && !is_threaded(); }
  bool is_counterbored() const { return form().is("CBORE_HOLE_PARMS") && !is_threaded(); }
  // A threaded package may have a relief whatever the class of its form is.
  bool may_have_relief() const { return form().is("CSUNK_HOLE_PARMS") || is_threaded(); }

  /// A relief or chamfer, without fields when the holes have none.
  stored_fields get_detail(field_name field) const {
    // A detail can be stored and still be marked as absent. It is then replaced by empty fields,
    // which convert to false; has_relief() and the flags of the chamfers rely on that.
    const stored_fields detail = form().object(field);
    return detail.integer("is_absent") == 0 ? detail : stored_fields();
  }
  stored_fields get_relief() const { return get_detail("relief"); }
  bool has_relief() const { return static_cast<bool>(get_relief()); }

  KELMUG_ERROR give_standard(field_name field, UG_PART_EXPRESSION*& out, bool applies) const {
    return give_at(fields().object("standard").link(field), out, applies);
  }
  // The outputs are cleared first, so they hold nothing old when the chamfer doesn't apply. A
  // chamfer that could be there but isn't is no error: the flag stays 0 and the lambda returns
  // KELMUG_OK.
  KELMUG_ERROR give_chamfer(field_name field, bool applies, std::uint8_t& is_present, UG_PART_EXPRESSION*& offset,
                            UG_PART_EXPRESSION*& angle) const {
    is_present = 0;
    offset = angle = nullptr;
    if (!applies) return KELMUG_TYPE_NOT_APPLICABLE;
    return answer([&] {
      const stored_fields chamfer = get_detail(field);
      offset = expression_at(segment(), chamfer.link("offset"));
      angle = expression_at(segment(), chamfer.link("angle"));
      // Set last, so the flag is still 0 if reading one of the expressions throws.
      is_present = static_cast<bool>(chamfer);
      return KELMUG_OK;
    });
  }
  void tell_chamfer_roles(const stored_fields& chamfer, std::uint32_t offset, std::uint32_t angle) {
    const expression_role roles[] = {{"offset", offset}, {"angle", angle}};
    tell_roles(chamfer, roles);
  }

  /// A feature that it made, and where.
  struct member {
    // The id is looked up in the segment of this feature, and there may be nothing behind it.
    std::int32_t id;
    std::int32_t point;  // link
  };
  // One stored hole can have several features at the same point. A hole at point 7 with the
  // features 20 and 21 becomes {20, 7} and {21, 7}. Ids that lead to no feature are kept here.
  std::vector<member> get_members() const {
    std::vector<member> members;
    for (const stored_fields& hole : fields().objects("holes")) {
      for (const std::int32_t id : hole.links("features")) members.push_back({id, hole.link("point")});
    }
    return members;
  }

  // Leaves out ids without a feature, so its places don't match those of get_members() once one is
  // missing.
  std::vector<ug_feat_base*> get_features() const {
    std::vector<ug_feat_base*> features;
    for (const member& hole : get_members()) {
      if (ug_feat_base* feature = feature_at(segment(), hole.id)) features.push_back(feature);
    }
    return features;
  }

  // What can't be found stays zero. The direction comes from the parameters of the hole itself,
  // the point from the link of the package, so one can be there without the other.
  UG_HOLE_LOCATION locate(const member& hole) const {
    UG_HOLE_LOCATION location = {};
    // The cast of a null feature is null again, so a missing feature needs no test of its own.
    if (auto* feature = dynamic_cast<gives<UG_HOLE_PARAMETERS>*>(feature_at(segment(), hole.id))) {
      std::ranges::copy(feature->parameters().axis.direction, location.direction);
    }
    if (UG_POINT* point = UG_POINT::cast(model_object_at(segment(), hole.point))) point->GetCoordinates(location.point);
    return location;
  }

  // Gives the text of the formula, where name_chamfer() gives names. It is null when there is no
  // expression behind the link.
  const char* formula_of(field_name field) const {
    const ug_expression* found = expression_at(segment(), fields().object("standard").link(field));
    return found ? found->get_stored_formula() : nullptr;
  }
  UG_HOLE_CHAMFER name_chamfer(field_name field) const {
    const stored_fields chamfer = get_detail(field);
    return {static_cast<bool>(chamfer), name_at(chamfer.link("offset")), name_at(chamfer.link("angle"))};
  }

  UG_HOLE_PACKAGE_PARAMETERS make_parameters() const override {
    UG_HOLE_PACKAGE_PARAMETERS to = {};
    std::vector<std::uint32_t> ids;
    std::vector<UG_HOLE_LOCATION> locations;
    for (const member& hole : get_members()) {
      // A missing feature leaves a 0 and isn't dropped, so that entry i of both lists stays the
      // same hole. If the second of three is missing, the ids are like 20, 0, 22, and the second
      // location still has its point if that can be read.
      ids.push_back(feature_at(segment(), hole.id) ? static_cast<std::uint32_t>(hole.id) : 0);
      locations.push_back(locate(hole));
    }
    // The vectors end with this call, so the record can't point into them and takes arrays from
    // the segment. Both lists have the same length, so one count serves for both.
    to.members = segment().keep(ids, to.member_count);
    to.locations = segment().keep(locations);

    to.hole_type = get_hole_type();
    to.standard = formula_of("standard");
    // The record leaves the size out for general packages, though the getters for the size do
    // apply to them.
    if (to.hole_type != UG_HOLE_PACKAGE_GENERAL) to.size = formula_of("size");
    if (to.hole_type == UG_HOLE_PACKAGE_SCREW_CLEARANCE) to.screw_type = formula_of("screw_type");
    if (is_threaded()) {
      // The same "fit" formula goes to radial_engagement here and to fit in the other branch.
      to.radial_engagement = formula_of("fit");
      to.length_option = get_length_option();
      to.thread_length_name = name_at(thread().link("length"));
      to.is_left_handed = is_left_handed();
    } else if (to.hole_type != UG_HOLE_PACKAGE_GENERAL) {
      to.fit = formula_of("fit");
    }

    // Both tests are needed: has_relief() looks at what is stored and doesn't ask whether this
    // form can have a relief.
    if (may_have_relief() && has_relief()) {
      to.has_relief = 1;
      to.relief_names[0] = name_at(get_relief().link("first_size"));
      to.relief_names[1] = name_at(get_relief().link("second_size"));
      to.relief_names[2] = name_at(get_relief().link("third_size"));
    }
    if (!is_tapered()) {
      // Filled for threads with a relief as well. The record has one place for this chamfer, where
      // the getters split it into two.
      to.start_chamfer = name_chamfer("start_chamfer");
      to.end_chamfer = name_chamfer("end_chamfer");
    }
    if (is_counterbored()) to.neck_chamfer = name_chamfer("neck_chamfer");
    to.package_flag = form().integer("package_flag") == 1;
    return to;
  }

  std::uint32_t get_length_option() const { return static_cast<std::uint32_t>(thread().integer("m_lengthOption")); }
  // Any value other than 2 counts as not left-handed.
  bool is_left_handed() const { return thread().integer("hand") == 2; }

  std::vector<ug_feat_base*> own_holes_;  // each once, and none that an earlier package has
  lazy<ug_feature_iterator> holes_;
};

std::unique_ptr<ug_feat_base> make_hole_package(const stored_fields&) {
  return std::make_unique<ug_feat_holePackage>();
}

}  // namespace kelmug
