/*
 * Answers questions about pocket features, both cylindrical and rectangular ones, from their
 * stored fields. The feature code alone decides the shape, and the getters for one shape pass that
 * as a condition when they ask for an expression. Points and directions are read by field name,
 * while the closing face comes out of the parameter record, which also takes in the placement
 * built from the feature's transforms.
 */
#include <algorithm>

#include "features/feature.h"
#include "features/feature_kinds.h"

namespace kelmug {

class ug_feat_pocket final
    : public typed_feature<UG_INTERFACE_FEATURE_POCKET, UG_FEATURE_POCKET, UG_POCKET_PARAMETERS> {
 public:
  KELMUG_ERROR IsCylindrical(std::uint32_t& flag) override { return hand_out(is_cylindrical(), flag); }
  KELMUG_ERROR GetLocation(double* point) override { return give_point("origin", point); }
  KELMUG_ERROR GetFirstDirection(double* direction) override { return give_direction("direction", direction); }
  KELMUG_ERROR GetSecondDirection(double* direction) override { return give_direction("second_direction", direction); }
  KELMUG_ERROR GetClosingTopology(UG_ENTITY*& face) override {
    UG_FEATURE_PLACEMENT placement;
    const KELMUG_ERROR error = give_member(&UG_POCKET_PARAMETERS::placement, placement);
    face = placement.closing_topology;
    return error;
  }
  // Length, width and corner radius are tied to the rectangular shape and the diameter to the
  // cylindrical one. Depth, floor radius and taper angle are given without a condition.
  KELMUG_ERROR GetRectParameter1(UG_PART_EXPRESSION*& length) override {
    return give("length", length, !is_cylindrical());
  }
  KELMUG_ERROR GetRectParameter2(UG_PART_EXPRESSION*& width) override {
    return give("width", width, !is_cylindrical());
  }
  KELMUG_ERROR GetParameter3(UG_PART_EXPRESSION*& depth) override { return give("depth", depth); }
  KELMUG_ERROR GetCylParameter1(UG_PART_EXPRESSION*& diameter) override {
    return give("diameter", diameter, is_cylindrical());
  }
  KELMUG_ERROR GetRectParameter4(UG_PART_EXPRESSION*& corner_radius) override {
    return give("corner_radius", corner_radius, !is_cylindrical());
  }
  KELMUG_ERROR GetParameter5(UG_PART_EXPRESSION*& floor_radius) override { return give("floor_radius", floor_radius); }
  KELMUG_ERROR GetParameter6(UG_PART_EXPRESSION*& taper_angle) override { return give("taper_angle", taper_angle); }

 private:
  // Any code other than the cylindrical one counts as rectangular, so a new pocket code would get
  // the rectangular getters without further changes.
  bool is_cylindrical() const { return kind().code == UG_FEATURE_CODE_CYLINDRICAL_POCKET; }

  // One table serves both shapes, so it lists diameter beside length and width. It is static
  // because the returned span points into it and must outlive the call.
  std::span<const expression_role> get_roles() const override {
    static constexpr expression_role roles[] = {{"length", 22},        {"width", 23},        {"depth", 24},
                                                {"corner_radius", 26}, {"floor_radius", 27}, {"taper_angle", 25},
                                                {"diameter", 28}};
    return roles;
  }

  UG_POCKET_PARAMETERS make_parameters() const override {
    // Starts from zeros, so fields that aren't set below have a defined value.
    UG_POCKET_PARAMETERS to = {};
    to.axis = get_axis(UG_AXIS_DIRECTION);
    to.type = static_cast<std::uint32_t>(kind().code);
    // The first name has two meanings: the diameter of a cylindrical pocket, or the length of a
    // rectangular one. The others keep their positions for both shapes, so depth is at index 2
    // either way. A reader has to look at the type before it uses the first name.
    const char* const names[] = {name_of(is_cylindrical() ? field_name("diameter") : field_name("length")),
                                 name_of("width"),
                                 name_of("depth"),
                                 name_of("corner_radius"),
                                 name_of("floor_radius"),
                                 name_of("taper_angle")};
    std::ranges::copy(names, to.names);
    get_values("second_direction", to.second_direction);
    to.placement = make_placement();
    return to;
  }
};

std::unique_ptr<ug_feat_base> make_pocket(const stored_fields&) { return std::make_unique<ug_feat_pocket>(); }

}  // namespace kelmug
