/*
 * Answers questions about slot features of five kinds, told apart by the feature code. Expressions
 * are looked up by field name, and getters that belong to one kind pass a check of that kind as a
 * condition. Where a slot begins and ends is worked out once, in the parameter record, from
 * constraints stored in place of plain values. The getters for location, constraint face and
 * length all depend on the flag found there, so they must agree with how the record is made.
 */
#include <algorithm>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"

namespace kelmug {

class ug_feat_slot final : public typed_feature<UG_INTERFACE_FEATURE_SLOT, UG_FEATURE_SLOT, UG_SLOT_PARAMETERS> {
 public:
  KELMUG_ERROR GetSlotKind(std::uint32_t& slot_kind) override { return hand_out(get_slot_kind(), slot_kind); }
  KELMUG_ERROR GetLocation(double* point) override { return give_point("origin", point); }
  KELMUG_ERROR GetFirstDirection(double* direction) override { return give_direction("direction", direction); }
  KELMUG_ERROR GetSecondDirection(double* direction) override { return give_direction("second_direction", direction); }
  KELMUG_ERROR GetClosingTopology(UG_ENTITY*& face) override {
    UG_FEATURE_PLACEMENT place;
    const KELMUG_ERROR error = give_member(&record::placement, place);
    face = place.closing_topology;
    return error;
  }
  // The flag itself is given for both kinds of slot, so a caller can ask this first to learn
  // whether the faces or the length apply.
  KELMUG_ERROR IsLocationConstrained(std::uint8_t& flag) override {
    return give_member(&record::is_location_constrained, flag);
  }
  KELMUG_ERROR GetLocationTopology(UG_ENTITY*& face) override {
    // The output is cleared before the lambda runs, because is_constrained() needs the parameters
    // first and the member is written after that.
    face = nullptr;
    return answer([&] { return give_member(&record::location_face, face, is_constrained()); });
  }
  KELMUG_ERROR GetConstraintTopology(UG_ENTITY*& face) override {
    face = nullptr;
    return answer([&] { return give_member(&record::constraint_face, face, is_constrained()); });
  }
  KELMUG_ERROR GetParameter6(UG_PART_EXPRESSION*& length) override {
    length = nullptr;
    // The reverse of the two getters above: a length applies when the slot isn't constrained. The
    // test is inside the lambda because it goes through the parameters too.
    return answer([&] { return give("length", length, !is_constrained()); });
  }
  KELMUG_ERROR GetParameter1(UG_PART_EXPRESSION*& width) override { return give("width", width); }
  KELMUG_ERROR GetParameter2(UG_PART_EXPRESSION*& depth) override { return give("depth", depth); }
  KELMUG_ERROR GetTSlotParameter3(UG_PART_EXPRESSION*& bottom_width) override {
    // The kind comes from the feature code, so this test doesn't need the parameters and no lambda
    // is used.
    return give("bottom_width", bottom_width, get_slot_kind() == UG_SLOT_T);
  }
  KELMUG_ERROR GetTSlotParameter4(UG_PART_EXPRESSION*& bottom_depth) override {
    return give("bottom_depth", bottom_depth, get_slot_kind() == UG_SLOT_T);
  }
  KELMUG_ERROR GetUSlotParameter5(UG_PART_EXPRESSION*& corner_radius) override {
    return give("corner_radius", corner_radius, get_slot_kind() == UG_SLOT_U);
  }
  KELMUG_ERROR GetDoveTailParameter5(UG_PART_EXPRESSION*& angle) override {
    return give("angle", angle, get_slot_kind() == UG_SLOT_DOVE_TAIL);
  }

 private:
  using record = UG_SLOT_PARAMETERS;

  // Codes that aren't listed count as rectangular, and get_roles() has the same fallback.
  UG_SLOT_KIND get_slot_kind() const {
    switch (kind().code) {
      case UG_FEATURE_CODE_U_SLOT: return UG_SLOT_U;
      case UG_FEATURE_CODE_T_SLOT: return UG_SLOT_T;
      case UG_FEATURE_CODE_BALL_END_SLOT: return UG_SLOT_BALL_END;
      case UG_FEATURE_CODE_DOVE_TAIL_SLOT: return UG_SLOT_DOVE_TAIL;
      default: return UG_SLOT_RECTANGULAR;
    }
  }

  /// Whether the slot begins where a face or edge is, in place of a point of its own.
  bool is_constrained() { return parameters().is_location_constrained != 0; }

  // The same field can have a different number in another kind: width is 30 for most kinds, but 38
  // for a ball end slot and 34 for a T slot, whose depth is 35 instead of 31. So one shared table
  // wouldn't do. The tables are static because the span points into them.
  std::span<const expression_role> get_roles() const override {
    static constexpr expression_role rectangular[] = {{"width", 30}, {"depth", 31}, {"length", 29}};
    static constexpr expression_role ball_end[] = {{"width", 38}, {"depth", 31}, {"length", 29}};
    static constexpr expression_role u[] = {{"width", 30}, {"depth", 31}, {"corner_radius", 37}, {"length", 29}};
    static constexpr expression_role t[] = {
        {"width", 34}, {"depth", 35}, {"bottom_width", 32}, {"bottom_depth", 33}, {"length", 29}};
    static constexpr expression_role dove_tail[] = {{"width", 30}, {"depth", 31}, {"angle", 36}, {"length", 29}};
    switch (get_slot_kind()) {
      case UG_SLOT_BALL_END: return ball_end;
      case UG_SLOT_U: return u;
      case UG_SLOT_T: return t;
      case UG_SLOT_DOVE_TAIL: return dove_tail;
      default: return rectangular;
    }
  }

  UG_SLOT_PARAMETERS make_parameters() const override {
    UG_SLOT_PARAMETERS to = {};
    // The axis is assigned as a whole, so the second direction has to be written after it.
    to.axis = get_axis(UG_AXIS_TWO_DIRECTIONS);
    get_values("second_direction", to.axis.second_direction);
    to.type = static_cast<std::uint32_t>(kind().code);
    const bool is_dove_tail = get_slot_kind() == UG_SLOT_DOVE_TAIL;
    // The fifth name is shared: the angle of a dovetail slot, or the corner radius for other
    // kinds. The order is that of the record, with length last at index 5.
    const char* const names[] = {name_of("width"),
                                 name_of("depth"),
                                 name_of("bottom_width"),
                                 name_of("bottom_depth"),
                                 name_of(is_dove_tail ? field_name("angle") : field_name("corner_radius")),
                                 name_of("length")};
    std::ranges::copy(names, to.names);
    // A slot can go from face to face instead of having a length.
    constrained_value begin, end;
    const std::vector<std::int32_t> origin = fields().links("origin");
    // A constraint with more than one value means that the slot begins at a face or edge. With one
    // value or none the flag stays 0 and location_face stays null. The list is tested first
    // because front() needs an element.
    if (!origin.empty() && read_constraint(segment(), origin.front(), begin) && begin.values.size() > 1) {
      to.is_location_constrained = 1;
      to.location_face = topology_at(segment(), begin.face);
    }
    // The test is the other way round here: the length names an end face when its constraint has
    // at most one value. This is independent of the beginning, so the record can hold a
    // constraint_face while is_location_constrained is 0. GetConstraintTopology() therefore adds
    // its own condition.
    if (read_constraint(segment(), fields().link("length"), end) && end.values.size() <= 1) {
      to.constraint_face = topology_at(segment(), end.face);
    }
    to.placement = make_placement();
    return to;
  }
};

std::unique_ptr<ug_feat_base> make_slot(const stored_fields&) { return std::make_unique<ug_feat_slot>(); }

}  // namespace kelmug
