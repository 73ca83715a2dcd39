/*
 * Turns the stored definition of a pattern into the objects that its interfaces hand out, and
 * tells expressions what the pattern uses them for. read_pattern builds the layouts, the boundary,
 * the orientation and the increments, and each layout holds its spacings. The constructors do the
 * reading, so the getters only look at members and refuse what does not fit the stored kind.
 * tell_roles_of_pattern goes through the same records separately, with spacing_type_of in common;
 * there the spacings must come before the copies, which take over the roles of their originals.
 */
#include "features/pattern_definition.h"

#include <algorithm>
#include <array>
#include <type_traits>

#include "expressions/expression.h"
#include "features/feature.h"
#include "features/links.h"

namespace kelmug {
namespace {

// Only a stored 1 sets the flag; 2 or -1 gives 0.
std::uint8_t flag_of(const stored_fields& fields, field_name name) { return fields.integer(name) == 1; }

// --- Spacings ---

constexpr std::uint32_t unknown_spacing = 0xFFFFFFFF;

std::uint32_t spacing_type_of(const stored_fields& spacing) {
  constexpr std::uint32_t types[] = {UG_SPACING_COUNT_AND_PITCH,
                                     UG_SPACING_COUNT_AND_SPAN,
                                     UG_SPACING_PITCH_AND_SPAN,
                                     unknown_spacing,
                                     UG_SPACING_LIST,
                                     UG_SPACING_PER_SIDE,
                                     UG_SPACING_PITCH_ON_SIDES,
                                     UG_SPACING_POINTS};
  // The cast makes a negative number huge, so that one comparison covers both ends: -1 becomes
  // 4294967295 and is unknown, as 8 is. Kind 4 gives UG_SPACING_LIST, while kind 3 has a place in
  // the table but no type.
  const auto kind = static_cast<std::uint32_t>(spacing.integer("kind"));
  return spacing.has("kind") && kind < std::size(types) ? types[kind] : unknown_spacing;
}

// What the three sorts of spacing share. The linked expressions are looked up at once, whether or
// not the type uses them, and the getters decide by type_ which of them to give out. Conditions
// with <= rely on the numeric order of the spacing constants; unknown_spacing, the largest number,
// fails them.
template <class Interface>
class ug_feat_pattern_spacing : public Interface {
 public:
  ug_feat_pattern_spacing(ug_om_segment& features, const stored_fields& stored)
      : type_(spacing_type_of(stored)),
        count_(expression_at(features, stored.link("count"))),
        pitch_(expression_at(features, stored.link("pitch"))),
        span_(expression_at(features, stored.link("span"))) {
    // Links without an expression are left out, so an index counts those that were found: with the
    // second of three missing, index 1 gives the third.
    for (const std::int32_t link : stored.links("sizes")) {
      if (ug_expression* size = expression_at(features, link)) sizes_.push_back(size);
    }
  }

  KELMUG_ERROR GetSpacingType(std::uint32_t& type) override { return hand_out(type_, type); }
  KELMUG_ERROR GetPrimaryExpression(UG_PART_EXPRESSION*& count) override {
    // In a polygon only the type per side has a count; elsewhere each type up to the list has one.
    return hand_out(count_, count, is_of_polygon ? type_ == UG_SPACING_PER_SIDE : type_ <= UG_SPACING_LIST);
  }
  KELMUG_ERROR GetListCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(sizes_.size()), count, has_list());
  }
  KELMUG_ERROR GetListItem(std::int32_t index, UG_PART_EXPRESSION*& value) override {
    // Two failures are kept apart: a spacing that has no list, and an index that is not in the
    // list.
    if (!has_list()) return hand_out(nullptr, value, false);
    value = value_at(sizes_, index);  // none of them is null
    return value ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  }
  KELMUG_ERROR GetPoints(UG_ITERATOR*& points) override { return hand_out(nullptr, points, false); }

 protected:
  static constexpr bool is_of_polygon = std::is_same_v<Interface, UG_FEATURE_POLYGON_PATTERN_SPACING>;

  bool has_list() const { return !is_of_polygon && type_ == UG_SPACING_LIST; }
  bool has_sizes() const { return type_ <= UG_SPACING_PITCH_AND_SPAN; }

  const std::uint32_t type_;
  ug_expression* const count_;
  ug_expression* const pitch_;
  ug_expression* const span_;

 private:
  std::vector<ug_expression*> sizes_;
};

class ug_feat_distance_pattern_spacing final : public ug_feat_pattern_spacing<UG_FEATURE_DISTANCE_PATTERN_SPACING> {
 public:
  ug_feat_distance_pattern_spacing(ug_om_segment& features, const stored_fields& stored)
      : ug_feat_pattern_spacing(features, stored) {
    // The base class has already set type_ here. Other types leave points_ empty and do not read
    // the section.
    if (type_ != UG_SPACING_POINTS) return;
    std::vector<UG_ENTITY*> points = section_members(features, stored.link("section"));
    // A section can also hold curves and edges, which must not appear among the points.
    std::erase_if(points, [](UG_ENTITY* member) { return member->GetType() != UG_TYPE_POINT; });
    points_ = ug_iterator(std::move(points));
  }

  KELMUG_ERROR GetPoints(UG_ITERATOR*& points) override {
    return hand_out(&points_, points, type_ == UG_SPACING_POINTS);
  }
  KELMUG_ERROR GetFirstDistance(UG_PART_EXPRESSION*& pitch) override { return hand_out(pitch_, pitch, has_sizes()); }
  KELMUG_ERROR GetSecondDistance(UG_PART_EXPRESSION*& span) override { return hand_out(span_, span, has_sizes()); }

 private:
  ug_iterator points_;
};

class ug_feat_angular_pattern_spacing final : public ug_feat_pattern_spacing<UG_FEATURE_ANGULAR_PATTERN_SPACING> {
 public:
  // has_sizes can be called among the initializers because the base class, which holds type_, is
  // complete by then.
  ug_feat_angular_pattern_spacing(ug_om_segment& features, const stored_fields& stored)
      : ug_feat_pattern_spacing(features, stored),
        distance_(expression_at(features, stored.link("distance"))),
        is_by_distance_(has_sizes() && stored.integer("is_by_distance") != 0) {}

  KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& pitch) override {
    // For pitch and span the stored option decides which expression answers: with 0 it is this
    // one, otherwise GetSecondExpression gives distance_. For the other two types with sizes the
    // option is ignored and this one answers.
    return hand_out(pitch_, pitch, has_sizes() && !(may_be_by_distance() && is_by_distance_));
  }
  KELMUG_ERROR GetOption(std::uint32_t& option) override {
    // Written before the type is judged, so the caller gets a value even with
    // KELMUG_TYPE_NOT_APPLICABLE.
    option = is_by_distance_;
    return may_be_by_distance() ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  }
  KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& pitch) override {
    return hand_out(distance_, pitch, may_be_by_distance() && is_by_distance_);
  }
  KELMUG_ERROR GetThirdExpression(UG_PART_EXPRESSION*& span) override { return hand_out(span_, span, has_sizes()); }

 private:
  bool may_be_by_distance() const { return type_ == UG_SPACING_PITCH_AND_SPAN; }

  ug_expression* const distance_;
  const bool is_by_distance_;
};

// The type per side has a count and a span, the one with the pitch on sides a pitch and a span.
// Other types give out no expression.
class ug_feat_polygon_pattern_spacing final : public ug_feat_pattern_spacing<UG_FEATURE_POLYGON_PATTERN_SPACING> {
 public:
  using ug_feat_pattern_spacing::ug_feat_pattern_spacing;

  KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& pitch) override {
    return hand_out(pitch_, pitch, type_ == UG_SPACING_PITCH_ON_SIDES);
  }
  KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& span) override {
    return hand_out(span_, span, type_ == UG_SPACING_PER_SIDE || type_ == UG_SPACING_PITCH_ON_SIDES);
  }
};

/// A spacing of the second direction, which not every pattern has.
class second_spacing {
 public:
  // The flag and the record are read apart. A record without the flag is read but not given out;
  // with the flag and no record, spacing_ is null and give leaves the answer to hand_out_known.
  second_spacing(ug_om_segment& features, const stored_fields& layout) : applies_(flag_of(layout, "has_second")) {
    if (const stored_fields stored = layout.object("second")) {
      spacing_ = std::make_unique<ug_feat_distance_pattern_spacing>(features, stored);
    }
  }

  bool applies() const { return applies_; }
  KELMUG_ERROR give(UG_FEATURE_DISTANCE_PATTERN_SPACING*& out) const {
    return applies_ ? hand_out_known(spacing_.get(), out) : hand_out(nullptr, out, false);
  }

 private:
  const bool applies_;
  std::unique_ptr<ug_feat_distance_pattern_spacing> spacing_;
};

// --- Layouts ---

/// A direction or an axis, which are objects of the main model.
class known_axis {
 public:
  known_axis(const ug_om_segment& features, std::int32_t link)
      : is_known_(read_axis(features, link, direction_, point_)) {}

  // An axis that was not found gives zeros together with KELMUG_DATA_NOT_AVAILABLE. Either pointer
  // may be null when the caller does not want that half.
  KELMUG_ERROR give(double* direction, double* point = nullptr) const {
    if (direction) std::ranges::copy(direction_, direction);
    if (point) std::ranges::copy(point_, point);
    return is_known_ ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
  }

 private:
  // These must be declared before is_known_. Members are initialized in the order of declaration,
  // and read_axis fills the arrays while is_known_ is being set; the other way round the zeros
  // would wipe out what it read.
  double direction_[3] = {}, point_[3] = {};
  const bool is_known_;
};

// second_spacing takes the whole record of the layout, since its flag stands beside the stored
// spacing and not in it. The getters for the second direction refuse when that flag is not set,
// even if a direction or spacing was stored.
class ug_feat_linear_pattern final : public UG_FEATURE_LINEAR_PATTERN {
 public:
  ug_feat_linear_pattern(ug_om_segment& features, const stored_fields& stored, std::uint8_t definition_flag)
      : first_direction_(features, stored.link("first_direction")),
        second_direction_(features, stored.link("second_direction")),
        first_spacing_(features, stored.object("first")),
        second_spacing_(features, stored),
        first_flag_(flag_of(stored, "first_flag")),
        second_flag_(flag_of(stored, "second_flag")),
        definition_flag_(definition_flag),
        layout_flag_(flag_of(stored, "layout_flag")) {
    const std::int32_t mode = stored.integer("layout_mode");
    // Modes other than 1 and 2, such as 3 or -1, stay 0, for which GetLayoutFlag does not apply.
    if (mode == 1 || mode == 2) layout_mode_ = static_cast<std::uint32_t>(mode);
  }

  KELMUG_ERROR GetFirstDirection(double* direction) override { return first_direction_.give(direction); }
  KELMUG_ERROR GetFirstSpacing(UG_FEATURE_DISTANCE_PATTERN_SPACING*& spacing) override {
    return hand_out(&first_spacing_, spacing);
  }
  KELMUG_ERROR GetFirstDirectionFlag(std::uint8_t& flag) override { return hand_out(first_flag_, flag); }
  KELMUG_ERROR HasSecondDirection(std::uint8_t& flag) override { return hand_out(second_spacing_.applies(), flag); }
  KELMUG_ERROR GetSecondDirection(double* direction) override {
    if (second_spacing_.applies()) return second_direction_.give(direction);
    // Zeros are written along with the refusal, so the caller's array does not keep old numbers.
    if (direction) std::fill_n(direction, 3, 0.0);
    return KELMUG_TYPE_NOT_APPLICABLE;
  }
  KELMUG_ERROR GetSecondSpacing(UG_FEATURE_DISTANCE_PATTERN_SPACING*& spacing) override {
    return second_spacing_.give(spacing);
  }
  KELMUG_ERROR GetSecondDirectionFlag(std::uint8_t& flag) override {
    return hand_out(second_flag_, flag, second_spacing_.applies());
  }
  KELMUG_ERROR GetDefinitionFlag(std::uint8_t& flag) override { return hand_out(definition_flag_, flag); }
  KELMUG_ERROR GetLayoutMode(std::uint32_t& mode) override { return hand_out(layout_mode_, mode); }
  KELMUG_ERROR GetLayoutFlag(std::uint8_t& flag) override { return hand_out(layout_flag_, flag, layout_mode_ != 0); }

 private:
  known_axis first_direction_, second_direction_;
  ug_feat_distance_pattern_spacing first_spacing_;
  second_spacing second_spacing_;
  std::uint8_t first_flag_, second_flag_, definition_flag_, layout_flag_;
  std::uint32_t layout_mode_ = 0;
};

// Built like the linear layout, with angles in the first place and distances in the second. The
// stored names are shared with it, so here second_flag is the radial flag.
class ug_feat_circular_pattern final : public UG_FEATURE_CIRCULAR_PATTERN {
 public:
  ug_feat_circular_pattern(ug_om_segment& features, const stored_fields& stored)
      : axis_(features, stored.link("axis")),
        angular_spacing_(features, stored.object("first")),
        radial_spacing_(features, stored),
        radial_flag_(flag_of(stored, "second_flag")),
        mode_flag_(flag_of(stored, "mode_flag")),
        mode_(stored.integer("mode") == 1) {}

  // The interface names the origin first, give the direction first, so the arguments change
  // places.
  KELMUG_ERROR GetAxis(double* origin, double* direction) override { return axis_.give(direction, origin); }
  KELMUG_ERROR GetAngularSpacing(UG_FEATURE_ANGULAR_PATTERN_SPACING*& spacing) override {
    return hand_out(&angular_spacing_, spacing);
  }
  KELMUG_ERROR HasRadialSpacing(std::uint8_t& flag) override { return hand_out(radial_spacing_.applies(), flag); }
  KELMUG_ERROR GetRadialSpacing(UG_FEATURE_DISTANCE_PATTERN_SPACING*& spacing) override {
    return radial_spacing_.give(spacing);
  }
  KELMUG_ERROR GetRadialFlag(std::uint8_t& flag) override {
    // Without a radial spacing the flag is 1, whatever was stored, and the answer says that it
    // does not apply.
    flag = radial_spacing_.applies() ? radial_flag_ : 1;
    return radial_spacing_.applies() ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  }
  KELMUG_ERROR GetMode(std::uint32_t& mode) override { return hand_out(mode_, mode); }
  // mode_ is 1 for a stored 1 and 0 for any other number, and the flag belongs to mode 1 only.
  KELMUG_ERROR GetModeFlag(std::uint8_t& flag) override { return hand_out(mode_flag_, flag, mode_ != 0); }

 private:
  known_axis axis_;
  ug_feat_angular_pattern_spacing angular_spacing_;
  second_spacing radial_spacing_;
  std::uint8_t radial_flag_, mode_flag_;
  std::uint32_t mode_;
};

// The number of sides is an expression of the layout itself, apart from the count in its first
// spacing. Without a radial spacing the radial mode does not apply either.
class ug_feat_polygon_pattern final : public UG_FEATURE_POLYGON_PATTERN {
 public:
  ug_feat_polygon_pattern(ug_om_segment& features, const stored_fields& stored)
      : axis_(features, stored.link("axis")),
        sides_(expression_at(features, stored.link("sides"))),
        polygon_spacing_(features, stored.object("first")),
        radial_spacing_(features, stored),
        radial_mode_(stored.integer("radial_mode") != 0) {}

  KELMUG_ERROR GetAxis(double* origin, double* direction) override { return axis_.give(direction, origin); }
  KELMUG_ERROR GetPolygonExpression(UG_PART_EXPRESSION*& sides) override { return hand_out(sides_, sides); }
  KELMUG_ERROR GetPolygonSpacing(UG_FEATURE_POLYGON_PATTERN_SPACING*& spacing) override {
    return hand_out(&polygon_spacing_, spacing);
  }
  KELMUG_ERROR HasRadialSpacing(std::uint8_t& flag) override { return hand_out(radial_spacing_.applies(), flag); }
  KELMUG_ERROR GetRadialSpacing(UG_FEATURE_DISTANCE_PATTERN_SPACING*& spacing) override {
    return radial_spacing_.give(spacing);
  }
  KELMUG_ERROR GetRadialMode(std::uint32_t& mode) override {
    return hand_out(radial_mode_, mode, radial_spacing_.applies());
  }

 private:
  known_axis axis_;
  ug_expression* sides_;
  ug_feat_polygon_pattern_spacing polygon_spacing_;
  second_spacing radial_spacing_;
  std::uint32_t radial_mode_;
};

// --- What all layouts can have ---

class ug_feat_pattern_boundary final : public UG_FEATURE_PATTERN_BOUNDARY {
 public:
  // The section is looked up by itself besides its members, so that a section without members can
  // be told from a missing one.
  ug_feat_pattern_boundary(ug_om_segment& features, const stored_fields& stored)
      : has_section_(model_object_at(features, stored.link("section")) != nullptr),
        members_(section_members(features, stored.link("section"))),
        distance_(expression_at(features, stored.link("distance"))),
        flag_(flag_of(stored, "flag")) {
    const std::int32_t kind = stored.integer("kind");
    // Kinds outside 0 to 3 stay 0: with -1 or 4 the members, the distance and the flag do not
    // apply.
    if (kind >= 0 && kind <= last_kind) kind_ = static_cast<std::uint32_t>(kind);
  }

  KELMUG_ERROR GetFillKind(std::uint32_t& kind) override { return hand_out(kind_, kind); }
  KELMUG_ERROR GetBoundaryMembers(UG_ITERATOR*& curves) override {
    if (kind_ == 0) return hand_out(nullptr, curves, false);
    return hand_out_known(has_section_ ? &members_ : nullptr, curves);
  }
  KELMUG_ERROR GetExpression(UG_PART_EXPRESSION*& distance) override {
    return kind_ == 0 ? hand_out(nullptr, distance, false) : hand_out_known(distance_, distance);
  }
  // Holds for kinds 1 and 2 only.
  KELMUG_ERROR GetFlag(std::uint8_t& flag) override { return hand_out(flag_, flag, kind_ != 0 && kind_ != last_kind); }

 private:
  static constexpr int last_kind = 3;

  const bool has_section_;
  ug_iterator members_;
  ug_expression* distance_;
  std::uint8_t flag_;
  std::uint32_t kind_ = 0;
};

class ug_feat_pattern_orientation final : public UG_FEATURE_PATTERN_ORIENTATION {
 public:
  // The stored kinds are mapped to three: 7 becomes 2, 5 becomes 1, and any other becomes 0. Kind
  // 2 answers with from_ and to_, while 0 and 1 can have faces if follows_face_ is set. The links
  // are looked up whatever the kind.
  ug_feat_pattern_orientation(ug_om_segment& features, const stored_fields& stored)
      : kind_(stored.integer("kind") == 7   ? between_objects
              : stored.integer("kind") == 5 ? 1
                                            : 0),
        follows_face_(flag_of(stored, "flag")),
        from_(model_object_at(features, stored.link("from"))),
        to_(model_object_at(features, stored.link("to"))),
        has_faces_(is_collector(features, stored.link("faces"))),
        faces_(find_faces(features, stored.link("faces"))),
        direction_(features, stored.link("direction")) {
    const std::int32_t projection = stored.integer("projection");
    // A projection outside 0 to 3 stays 0, and only 3 makes the direction count.
    if (projection >= 0 && projection <= along_direction) projection_ = static_cast<std::uint32_t>(projection);
  }

  KELMUG_ERROR GetOrientationKind(std::uint32_t& kind) override { return hand_out(kind_, kind); }
  KELMUG_ERROR GetFlag(std::uint8_t& flag) override { return hand_out(follows_face_, flag, kind_ != between_objects); }
  KELMUG_ERROR GetReferences(UG_ITERATOR*& faces) override {
    if (!may_have_faces()) return hand_out(nullptr, faces, false);
    // A collector that chose nothing gives an empty iterator; null is passed on only when there is
    // no collector.
    return hand_out_known(has_faces_ ? &faces_ : nullptr, faces);
  }
  KELMUG_ERROR GetReferenceKind(std::uint32_t& kind) override { return hand_out(projection_, kind, may_have_faces()); }
  KELMUG_ERROR GetDirection(double* direction) override {
    // Needs a kind that can have faces, the flag, and projection 3. If one of them is missing,
    // zeros are written.
    const bool applies = may_have_faces() && projection_ == along_direction;
    if (applies) direction_.give(direction);
    if (!applies && direction) std::fill_n(direction, 3, 0.0);
    return applies ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  }
  KELMUG_ERROR GetFirstObject(UG_ENTITY*& from) override { return hand_out(from_, from, kind_ == between_objects); }
  KELMUG_ERROR GetSecondObject(UG_ENTITY*& to) override { return hand_out(to_, to, kind_ == between_objects); }

 private:
  static constexpr std::uint32_t between_objects = 2;
  static constexpr int along_direction = 3;

  /// Faces, and datum planes in their place.
  static std::vector<UG_ENTITY*> find_faces(ug_om_segment& features, std::int32_t link) {
    // all_collected keeps faces and datum planes in the order in which they were chosen, which two
    // separate lists would lose, and erase_if does not change that order.
    std::vector<UG_ENTITY*> found = all_collected(features, link);
    std::erase_if(found, [](UG_ENTITY* object) {
      return object->GetType() != UG_TYPE_FACE && object->GetType() != UG_TYPE_DATUM_PLANE;
    });
    return found;
  }
  bool may_have_faces() const { return kind_ != between_objects && follows_face_; }

  const std::uint32_t kind_;
  const std::uint8_t follows_face_;
  ug_entity* const from_;
  ug_entity* const to_;
  const bool has_faces_;
  ug_iterator faces_;
  known_axis direction_;
  std::uint32_t projection_ = 0;
};

class ug_feat_pattern_increment_item final : public UG_FEATURE_PATTERN_INCREMENT_ITEM {
 public:
  // The two flags are read differently: a stored 2 sets first_flag_ but not second_flag_. The text
  // is kept as a pointer, so the item must not outlive what it points to.
  ug_feat_pattern_increment_item(ug_om_segment& features, const stored_fields& stored)
      : text_(stored.text("text")),
        size_(expression_at(features, stored.link("size"))),
        step_(expression_at(features, stored.link("step"))),
        first_flag_(stored.integer("first_flag") != 0),
        second_flag_(flag_of(stored, "second_flag")) {}

  KELMUG_ERROR GetValueText(const char*& text) override { return hand_out(text_, text); }
  KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& size) override { return hand_out(size_, size); }
  KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& step) override { return hand_out(step_, step); }
  KELMUG_ERROR GetIntegerFlag(std::uint32_t& flag) override { return hand_out(first_flag_, flag); }
  KELMUG_ERROR GetFlag(std::uint8_t& flag) override { return hand_out(second_flag_, flag); }

 private:
  const char* text_;
  ug_expression* size_;
  ug_expression* step_;
  std::uint32_t first_flag_;
  std::uint8_t second_flag_;
};

class ug_feat_pattern_increment final : public UG_FEATURE_PATTERN_INCREMENT {
 public:
  // The two lists are independent: they can differ in length, and an index counts only within its
  // own list.
  ug_feat_pattern_increment(ug_om_segment& features, const stored_fields& stored) {
    for (const stored_fields& item : stored.objects("first")) first_.push_back(make(features, item));
    for (const stored_fields& item : stored.objects("second")) second_.push_back(make(features, item));
  }

  KELMUG_ERROR GetFirstCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(first_.size()), count);
  }
  KELMUG_ERROR GetFirstItem(std::int32_t index, UG_FEATURE_PATTERN_INCREMENT_ITEM*& item) override {
    return hand_out_item(first_, index, item);
  }
  KELMUG_ERROR GetSecondCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(second_.size()), count);
  }
  KELMUG_ERROR GetSecondItem(std::int32_t index, UG_FEATURE_PATTERN_INCREMENT_ITEM*& item) override {
    return hand_out_item(second_, index, item);
  }

 private:
  using item_list = std::vector<std::unique_ptr<ug_feat_pattern_increment_item>>;

  static item_list::value_type make(ug_om_segment& features, const stored_fields& item) {
    return std::make_unique<ug_feat_pattern_increment_item>(features, item);
  }

  item_list first_, second_;
};

// --- The use of expressions ---

class role_teller {
 public:
  role_teller(ug_om_segment& features, UG_FEATURE& pattern) : features_(features), pattern_(pattern) {}

  void tell(std::int32_t link, std::uint32_t role) {
    if (ug_expression* used = expression_at(features_, link)) used->set_feature(role, &pattern_);
  }

  struct spacing_roles {
    // The numbers in the braces below stand in this order: {60, 62, 64, 66} gives the pitch 60,
    // the span 62, the count 64 and each listed size 66.
    std::uint32_t pitch, span, count, size;
  };
  void tell_spacing(const stored_fields& spacing, const spacing_roles& roles) {
    const std::uint32_t type = spacing_type_of(spacing);
    const bool is_on_sides = type == UG_SPACING_PER_SIDE || type == UG_SPACING_PITCH_ON_SIDES;
    // Has to come before the count is told, since that step asks for no type and would also run
    // for these two.
    if (type == unknown_spacing || type == UG_SPACING_POINTS) return;
    if (type <= UG_SPACING_PITCH_AND_SPAN || type == UG_SPACING_PITCH_ON_SIDES)
      tell(spacing.link("pitch"), roles.pitch);
    // For the three types with sizes, pitch and span are both told, whichever of them the type
    // needs. Per side only the span is told, and for a list neither.
    if (type <= UG_SPACING_PITCH_AND_SPAN || is_on_sides) tell(spacing.link("span"), roles.span);
    tell(spacing.link("count"), roles.count);
    if (type != UG_SPACING_LIST) return;
    for (const std::int32_t size : spacing.links("sizes")) tell(size, roles.size);
  }

  /// What stands for another expression is used like that one.
  void tell_alike(std::int32_t original, std::int32_t copy) {
    // Takes the role that the original has at this moment, so the original must have been told
    // before.
    if (const ug_expression* known = expression_at(features_, original)) tell(copy, known->get_role());
  }

 private:
  ug_om_segment& features_;
  UG_FEATURE& pattern_;
};

}  // namespace

// The order of the tests is part of the result: a definition with both circular and polygon counts
// as a polygon, though read_pattern makes an object for each. UG_PATTERN_UNKNOWN is left when none
// of these layouts is there.
std::int32_t kind_of_pattern(const stored_fields& definition) {
  // Should there be several, the last one counts.
  if (definition.object("helix")) return UG_PATTERN_HELIX;
  if (definition.object("polygon")) return UG_PATTERN_POLYGON;
  if (definition.object("spiral")) return UG_PATTERN_SPIRAL;
  if (definition.object("general")) return UG_PATTERN_GENERAL;
  if (definition.object("mirror")) return UG_PATTERN_MIRROR;
  if (definition.object("reference")) return UG_PATTERN_REFERENCE;
  if (definition.object("along_path")) return UG_PATTERN_ALONG_PATH;
  if (definition.object("circular")) return UG_PATTERN_CIRCULAR;
  if (definition.object("rectangular")) return UG_PATTERN_LINEAR;
  return UG_PATTERN_UNKNOWN;
}

// The tests do not exclude each other, so one definition can fill several members. Those it has no
// record for stay as a new pattern_definition has them.
pattern_definition read_pattern(ug_om_segment& features, const stored_fields& definition) {
  pattern_definition pattern;
  if (const stored_fields linear = definition.object("rectangular")) {
    const std::uint8_t flag = flag_of(definition, "definition_flag");
    pattern.linear = std::make_shared<ug_feat_linear_pattern>(features, linear, flag);
  }
  if (const stored_fields circular = definition.object("circular")) {
    pattern.circular = std::make_shared<ug_feat_circular_pattern>(features, circular);
  }
  if (const stored_fields polygon = definition.object("polygon")) {
    pattern.polygon = std::make_shared<ug_feat_polygon_pattern>(features, polygon);
  }
  if (const stored_fields fill = definition.object("fill")) {
    pattern.boundary = std::make_shared<ug_feat_pattern_boundary>(features, fill);
  }
  if (const stored_fields orientation = definition.object("orientation")) {
    pattern.orientation = std::make_shared<ug_feat_pattern_orientation>(features, orientation);
  }
  // Made without a test, unlike the others, so this object is there for each pattern that was
  // read.
  pattern.increments = std::make_shared<ug_feat_pattern_increment>(features, definition.object("increments"));
  return pattern;
}

// Spacings, sides and fill get their roles first; then instances and increments pass them on to
// copies. Layouts that the definition lacks need no test, because a spacing without a kind is
// unknown and tell_spacing returns at once.
void tell_roles_of_pattern(ug_om_segment& features, const stored_fields& definition, UG_FEATURE& pattern) {
  role_teller roles(features, pattern);
  const stored_fields linear = definition.object("rectangular"), circular = definition.object("circular"),
                      polygon = definition.object("polygon");
  roles.tell_spacing(linear.object("first"), {60, 62, 64, 66});
  roles.tell_spacing(linear.object("second"), {61, 63, 65, 67});
  roles.tell_spacing(circular.object("first"), {68, 69, 70, 71});
  roles.tell_spacing(circular.object("second"), {72, 73, 74, 75});
  // Here the count has the lower number than the span: the pitch gets 80, the count 81 and the
  // span 82.
  roles.tell_spacing(polygon.object("second"), {80, 82, 81, 83});
  roles.tell(polygon.link("sides"), 76);
  roles.tell_spacing(polygon.object("first"), {78, 79, 77, 0});
  roles.tell(definition.object("fill").link("distance"), 84);
  for (const stored_fields& instance : definition.objects("instances")) {
    const stored_object map(features, instance.link("pairs"));
    const std::vector<stored_fields> pairs = map.objects("pairs");
    features.count_copy(pairs.size() * sizeof(pairs[0]));
    // If the master has role 60 from a spacing above, its copy in the instance gets 60 too.
    for (const stored_fields& pair : pairs) roles.tell_alike(pair.link("master"), pair.link("instance"));
    const stored_fields clocking = instance.object("clocking");
    if (!clocking || clocking.integer("kind") == 2) continue;
    const std::vector<std::int32_t> sizes = clocking.links("sizes");
    // Kind 0 uses sizes 0 and 1, the others that get here use sizes 2 and 3. With kind 1 and three
    // sizes, 3 is less than 4 and the instance is skipped, so no index goes past the end.
    const std::size_t first = clocking.integer("kind") == 0 ? 0 : 2;
    if (sizes.size() < first + 2) continue;
    roles.tell(sizes[first], 85);
    roles.tell(sizes[first + 1], 86);
  }
  const stored_fields increments = definition.object("increments");
  // The size is the original and the step takes its role. This comes last because the size may
  // have got that role from a spacing or an instance above.
  for (const stored_fields& item : increments.objects("first")) roles.tell_alike(item.link("size"), item.link("step"));
  for (const stored_fields& item : increments.objects("second")) roles.tell_alike(item.link("size"), item.link("step"));
}

}  // namespace kelmug
