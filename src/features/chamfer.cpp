/*
 * Turns the stored fields of a chamfer into the objects and the flat parameter record that hosts
 * ask for. Sets and length limits are built from the fields at the first request, kept by the
 * feature and handed out by index, so their order is the stored one. Each set decides its own kind
 * from the sizes that were given, and its getters use that kind to tell which sizes apply. Apart
 * from this, link() tells expressions which role they have in the feature, and make_parameters()
 * flattens the sets into one record, by different rules for records with a list of sets and for
 * those whose own fields are the only set.
 */
#include <array>
#include <cstdio>

#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"
#include "geometry/edge.h"
#include "geometry/face.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Takes null as well, so the result of a lookup can be passed without a test.
bool is_named(const ug_expression* expression) { return expression && expression->has_name_and_formula(); }

class ug_feat_chamfer_set final : public UG_FEATURE_CHAMFER_SET {
 public:
  // The edges come apart from the other fields because their place differs: a set from a list
  // collects them from several chains, while a chamfer without such a list has them among its own
  // fields.
  ug_feat_chamfer_set(ug_om_segment& features, const stored_fields& stored, const std::vector<std::int32_t>& edges)
      : first_offset_(expression_at(features, stored.link("first_offset"))),
        second_offset_(expression_at(features, stored.link("second_offset"))),
        angle_(expression_at(features, stored.link("angle"))),
        edges_(topology_at(features, edges)) {
    // Older files store all three sizes, but only those that were given have a name.
    const bool is_old = stored.has("edges");
    // The second offset is tested first and wins over the angle. An old chamfer that stores all
    // three sizes, with names for the first two, becomes one with two offsets; with names for the
    // first and the angle, it becomes offset and angle. If neither test holds, the kind stays
    // symmetric.
    if (is_old ? is_named(second_offset_) : stored.link("second_offset") != -1) {
      kind_ = UG_CHAMFER_TWO_OFFSETS;
    } else if (is_old ? is_named(angle_) : stored.link("angle") != -1) {
      kind_ = UG_CHAMFER_OFFSET_ANGLE;
    }
    // Has to follow the choice of the kind. In an old record the flag counts only with two
    // offsets: stored as 1 beside a named angle, it is still read as false.
    is_flipped_ = stored.integer("is_flipped") == 1 && (kind_ == UG_CHAMFER_TWO_OFFSETS || !is_old);
  }

  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return hand_out(kind_, kind); }
  KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& offset) override { return hand_out(first_offset_, offset); }
  KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& offset) override {
    // The last argument tells whether the value applies to this kind of chamfer. The next two
    // getters do the same with their own conditions.
    return hand_out(second_offset_, offset, kind_ == UG_CHAMFER_TWO_OFFSETS);
  }
  KELMUG_ERROR GetThirdExpression(UG_PART_EXPRESSION*& angle) override {
    return hand_out(angle_, angle, kind_ == UG_CHAMFER_OFFSET_ANGLE);
  }
  KELMUG_ERROR GetFlipFlag(std::uint8_t& flag) override {
    return hand_out(is_flipped_, flag, kind_ != UG_CHAMFER_SYMMETRIC);
  }
  KELMUG_ERROR GetNumEdges(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(edges_.GetCount()), count);
  }
  KELMUG_ERROR GetEdge(std::int32_t index, UG_ENTITY*& edge) override {
    // Written before the test, so a caller whose index finds nothing is left with null and not
    // with an earlier edge.
    edge = edges_.GetItem(index);
    return edge ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  }
  KELMUG_ERROR GetEdgeFaces(std::int32_t index, UG_ENTITY*& first, UG_ENTITY*& second) override {
    // Cleared first, so that each early or failing return leaves null in both.
    first = second = nullptr;
    const auto* edge = as<ug_edge>(static_cast<ug_entity*>(edges_.GetItem(index)));
    if (!edge) return KELMUG_INVALID_PARAMETER;
    return guarded(KELMUG_READ_FAILED, [&] {
      ug_entity* faces[2] = {};  // the same one twice for the seam of a round face
      // The faces are looked up in the history of the part that the edge belongs to, not in the
      // feature.
      edge->part().data<part_features>().history().get_faces_beside(*edge, faces);
      // Each face is judged alone. One without an id stays null while the call still succeeds, so
      // the second can be set when the first isn't.
      const auto has_id = [](ug_entity* face) { return face && UG_FACE::cast(face)->HasId() == 1; };
      if (has_id(faces[0])) first = faces[0];
      if (has_id(faces[1])) second = faces[1];
      return KELMUG_OK;
    });
  }

  UG_CHAMFER_KIND kind() const { return kind_; }
  bool is_flipped() const { return is_flipped_; }
  ug_iterator& edges() { return edges_; }
  // Callers unpack this by position, so the order of first offset, second offset and angle must
  // stay.
  std::array<ug_expression*, 3> sizes() const { return {first_offset_, second_offset_, angle_}; }

 private:
  // The set only points at these expressions and never deletes them. A pointer is null where the
  // link led to no expression.
  ug_expression* first_offset_;
  ug_expression* second_offset_;
  ug_expression* angle_;
  ug_iterator edges_;
  UG_CHAMFER_KIND kind_ = UG_CHAMFER_SYMMETRIC;
  bool is_flipped_ = false;
};

// Where a chamfer ends before its edge does.

class ug_feat_length_limit_point final : public UG_FEATURE_LENGTH_LIMIT_POINT {
 public:
  ug_feat_length_limit_point(ug_om_segment& features, const stored_fields& stored)
      : edge_(topology_at(features, stored.link("edge"))),
        position_(expression_at(features, stored.link("position"))),
        flag_(stored.integer("flag") != 0) {}

  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return hand_out(UG_LENGTH_LIMIT_AT_POINT, kind); }
  KELMUG_ERROR GetEdge(UG_ENTITY*& edge) override { return hand_out(edge_, edge); }
  KELMUG_ERROR GetExpression(UG_PART_EXPRESSION*& position) override { return hand_out(position_, position); }
  KELMUG_ERROR GetFlag(std::uint8_t& flag) override { return hand_out(flag_, flag); }

 private:
  UG_ENTITY* edge_;
  ug_expression* position_;
  bool flag_;
};

class ug_feat_length_limit_plane final : public UG_FEATURE_LENGTH_LIMIT_PLANE {
 public:
  // The flag is the reverse of a test for 1: a side of 1 gives false, while 0 or 2 gives true.
  ug_feat_length_limit_plane(ug_om_segment& features, const stored_fields& stored)
      : plane_(find(features, stored.link("plane"), UG_TYPE_PLANE)),
        point_(find(features, stored.link("point"), UG_TYPE_POINT)),
        flag_(stored.integer("side") != 1) {}

  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return hand_out(UG_LENGTH_LIMIT_AT_PLANE, kind); }
  KELMUG_ERROR GetPlane(UG_ENTITY*& plane) override { return hand_out(plane_, plane); }
  KELMUG_ERROR GetPoint(UG_ENTITY*& point) override { return hand_out(point_, point); }
  KELMUG_ERROR GetFlag(std::uint8_t& flag) override { return hand_out(flag_, flag); }

 private:
  // A link can lead to an object of another type. That counts as nothing found, so that GetPlane
  // and GetPoint never hand out the wrong sort of object.
  static UG_ENTITY* find(const ug_om_segment& features, std::int32_t link, std::int32_t type) {
    ug_entity* object = model_object_at(features, link);
    return object && object->GetType() == type ? object : nullptr;
  }

  UG_ENTITY* plane_;
  UG_ENTITY* point_;
  bool flag_;
};

class ug_feat_length_limit_face final : public UG_FEATURE_LENGTH_LIMIT_FACE {
 public:
  // The faces are moved in, already read from their collector. The flags come from the limit
  // itself, not from an object inside it as with points and planes.
  ug_feat_length_limit_face(std::vector<UG_ENTITY*> faces, const stored_fields& stored)
      : faces_(std::move(faces)),
        first_flag_(stored.integer("first_flag") != 0),
        second_flag_(stored.integer("second_flag") != 0) {}

  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return hand_out(UG_LENGTH_LIMIT_AT_FACE, kind); }
  // This points into the limit, so it holds only as long as the limit does.
  KELMUG_ERROR GetFaces(UG_ITERATOR*& faces) override { return hand_out(&faces_, faces); }
  KELMUG_ERROR GetFirstFlag(std::uint8_t& flag) override { return hand_out(first_flag_, flag); }
  KELMUG_ERROR GetSecondFlag(std::uint8_t& flag) override { return hand_out(second_flag_, flag); }

 private:
  ug_iterator faces_;
  bool first_flag_, second_flag_;
};

class ug_feat_length_limit_edge final : public UG_FEATURE_LENGTH_LIMIT_EDGE {
 public:
  ug_feat_length_limit_edge(std::vector<UG_ENTITY*> edges, const stored_fields& stored)
      : edges_(std::move(edges)), flag_(stored.integer("edge_flag") != 0) {}

  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return hand_out(UG_LENGTH_LIMIT_AT_EDGE, kind); }
  KELMUG_ERROR GetEdges(UG_ITERATOR*& edges) override { return hand_out(&edges_, edges); }
  KELMUG_ERROR GetFlag(std::uint8_t& flag) override { return hand_out(flag_, flag); }

 private:
  ug_iterator edges_;
  bool flag_;
};

}  // namespace

class ug_feat_chamfer final
    : public typed_feature<UG_INTERFACE_FEATURE_CHAMFER, UG_FEATURE_CHAMFER, UG_CHAMFER_PARAMETERS> {
 public:
  // The count and the items go through the same getter, so an index below the count always refers
  // to the same kept list.
  KELMUG_ERROR GetNumChamferSets(std::uint32_t& count) override {
    return give_count(&ug_feat_chamfer::get_sets, count);
  }
  KELMUG_ERROR GetChamferSet(std::int32_t index, UG_FEATURE_CHAMFER_SET*& set) override {
    return give_item(&ug_feat_chamfer::get_sets, index, set);
  }
  KELMUG_ERROR GetNumLengthLimits(std::uint32_t& count) override {
    return give_count(&ug_feat_chamfer::get_limits, count);
  }
  KELMUG_ERROR GetLengthLimit(std::int32_t index, UG_FEATURE_LENGTH_LIMIT*& limit) override {
    return give_item(&ug_feat_chamfer::get_limits, index, limit);
  }
  KELMUG_ERROR GetOptionFlag(std::uint32_t& flag) override {
    flag = 0;
    return answer([&] {
      // One set with an angle is enough to make the flag not applicable for the whole chamfer. The
      // flag has been set to 0 by then.
      for (const auto& set : get_sets()) {
        if (set->kind() == UG_CHAMFER_OFFSET_ANGLE) return KELMUG_TYPE_NOT_APPLICABLE;
      }
      const std::int32_t option = header().integer("option");
      // With a list of sets, every option but 0 sets the flag. Otherwise the option of the header
      // counts, and only 4 and 5 set it: 4 gives 1, 3 gives 0.
      flag = has_sets() ? fields().integer("option") != 0 : option == 4 || option == 5;
      return KELMUG_OK;
    });
  }
  KELMUG_ERROR GetParmsValue(double& value) override { return hand_out(fields().number("parms_value"), value); }

  void link() override {
    constexpr expression_role two_offsets[] = {{"first_offset", 50}, {"second_offset", 51}};
    constexpr expression_role offset_and_angle[] = {{"first_offset", 50}, {"angle", 52}};
    constexpr expression_role positions[] = {{"position", 53}};
    for (const stored_fields& set : fields().objects("sets")) {
      // The second table serves symmetric sets too, since tell_roles() passes over a field that
      // leads to no expression.
      set.link("second_offset") != -1 ? tell_roles(set, two_offsets) : tell_roles(set, offset_and_angle);
    }
    // Of the limits only those at a point hold an expression; planes, faces and edges have no role
    // to tell.
    for (const stored_fields& limit : fields().objects("limits")) tell_roles(limit.object("point"), positions);
  }

 private:
  using set_list = std::vector<std::unique_ptr<ug_feat_chamfer_set>>;
  using limit_list = std::vector<std::shared_ptr<UG_FEATURE_LENGTH_LIMIT>>;

  /// Since NX 1946 a chamfer can have several; before, its own fields are those of the only one.
  bool has_sets() const { return fields().is("ModlFeature::ChamferParms"); }

  // Hosts get plain pointers to the sets in this list, so it has to stay as it was first made for
  // as long as the feature lives.
  const set_list& get_sets() const {
    return keep_made(sets_, [&] { return make_sets(); });
  }
  set_list make_sets() const {
    set_list made;
    // This way the list always has exactly one set, even without edges. make_parameters() relies
    // on that when it takes the front one.
    if (!has_sets()) {
      made.push_back(std::make_unique<ug_feat_chamfer_set>(segment(), fields(), fields().links("edges")));
      return made;
    }
    for (const stored_fields& set : fields().objects("sets")) {
      std::vector<std::int32_t> edges;
      // The chains of a set are joined in their order: one of two edges and one of three give a
      // single list of five links.
      for (const stored_fields& chain : set.objects("chains")) {
        const std::vector<std::int32_t> more = chain.links("edges");
        edges.insert(edges.end(), more.begin(), more.end());
      }
      made.push_back(std::make_unique<ug_feat_chamfer_set>(segment(), set, edges));
    }
    return made;
  }

  const limit_list& get_limits() const {
    return keep_made(limits_, [&] { return make_limits(); });
  }
  limit_list make_limits() const {
    limit_list made;
    for (const stored_fields& limit : fields().objects("limits")) {
      const stored_fields point = limit.object("point"), plane = limit.object("plane");
      // The four tests don't exclude each other. A stored limit that has both a point and a plane
      // gives two entries, in this order, so the count that hosts see can be higher than the
      // number of stored limits.
      if (point) made.push_back(std::make_shared<ug_feat_length_limit_point>(segment(), point));
      if (plane) made.push_back(std::make_shared<ug_feat_length_limit_plane>(segment(), plane));
      // A link that isn't a collector adds no entry at all, rather than a limit with an empty
      // list.
      if (const std::int32_t faces = limit.link("faces"); is_collector(segment(), faces)) {
        made.push_back(std::make_shared<ug_feat_length_limit_face>(collected_topology(segment(), faces), limit));
      }
      if (const std::int32_t edges = limit.link("edges"); is_collector(segment(), edges)) {
        made.push_back(std::make_shared<ug_feat_length_limit_edge>(collected_topology(segment(), edges), limit));
      }
    }
    return made;
  }

  /// A size that stands as a number where others have the name of an expression.
  const char* number_text(const ug_expression* size) const {
    char text[400];  // a double can have 309 digits in front of the point
    // The longest result has a sign, 309 digits, the point and six decimals, 317 characters in
    // all, so the text is never cut and the length can be trusted below. Null is written as
    // 0.000000.
    const int length = std::snprintf(text, sizeof text, "%f", size ? size->get_number() : 0.0);
    // The text lives on the stack, so the segment keeps a copy. One more character takes the
    // closing zero along: 2.5 gives 2.500000, which is 8 characters, and 9 are kept.
    return segment().keep(std::string_view(text, static_cast<std::size_t>(length) + 1));
  }

  void write_sizes(const ug_feat_chamfer_set& only, UG_CHAMFER_PARAMETERS& to) const {
    const auto [first, second, angle] = only.sizes();
    to.kind = only.kind();
    to.first_offset = is_named(first) ? first->get_name() : nullptr;
    // The second offset and the angle get a number as text when they have no name, even if the
    // kind doesn't use them. The first offset gets null instead.
    to.second_offset = is_named(second) ? second->get_name() : number_text(second);
    to.angle = to.kind == UG_CHAMFER_OFFSET_ANGLE ? angle->get_name() : number_text(angle);
    // Has to come last, when both texts are in place: p5 and p6 then leave as p6 and p5.
    if (only.is_flipped()) std::swap(to.first_offset, to.second_offset);
  }

  /// The record has room for one set. Of several, it has the kind of the last one and the names that stand first.
  void write_sizes_of_sets(UG_CHAMFER_PARAMETERS& to) const {
    // The names pile up over all sets and aren't cleared between them. Take a first set with
    // offsets p1 and p2 and a second with offset p3 and angle p4. After the first, the offsets are
    // p1 and p2. After the second, the list is p1, p2, p3, p4, the kind is offset and angle, and
    // the angle gets p2, the name at place 1. The second offset keeps p2 from the round before.
    std::vector<const char*> names;
    for (const auto& set : get_sets()) {
      const auto [first, second, angle] = set->sizes();
      to.kind = set->kind();
      for (const ug_expression* size : {first, to.kind == UG_CHAMFER_TWO_OFFSETS ? second : angle}) {
        if (is_named(size)) names.push_back(size->get_name());
      }
      const auto name_at = [&](std::size_t place) { return place < names.size() ? names[place] : nullptr; };
      // Without a first offset the other size is the one that stands at place 0.
      const char* other = name_at(first ? 1 : 0);
      if (first) to.first_offset = name_at(0);
      if (to.kind == UG_CHAMFER_TWO_OFFSETS) to.second_offset = other;
      if (to.kind == UG_CHAMFER_OFFSET_ANGLE) to.angle = other;
    }
  }

  UG_CHAMFER_PARAMETERS make_parameters() const override {
    UG_CHAMFER_PARAMETERS to = {};
    has_sets() ? write_sizes_of_sets(to) : write_sizes(*get_sets().front(), to);
    object_list edges;
    for (const auto& set : get_sets()) {
      for (UG_ENTITY* edge : set->edges()) edges.add(edge);
    }
    // Without a list of sets, a chamfer that stores no edge links gives null. With one, hosts get
    // a list even if it is empty.
    to.edges = has_sets() || !fields().links("edges").empty() ? keep_list(edges.take()) : nullptr;
    return to;
  }

  // Mutable because the const getters fill them at the first request.
  mutable lazy<set_list> sets_;
  mutable lazy<limit_list> limits_;
};

std::unique_ptr<ug_feat_base> make_chamfer(const stored_fields&) { return std::make_unique<ug_feat_chamfer>(); }

}  // namespace kelmug
