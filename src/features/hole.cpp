/*
 * Answers questions about a single hole, which is simple, counterbored, countersunk or tapered.
 * The shape comes from the kind code of the feature, and it decides which getters apply, which
 * expression roles are told and which parts of the parameter record are filled. Getters either
 * look an expression up by its name or read a member of the record that make_parameters() builds.
 * The same names stand in the getters, in the role tables and in make_parameters(), so a change to
 * one has to be made in all three.
 */
#include <algorithm>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"

namespace kelmug {

class ug_feat_hole final : public typed_feature<UG_INTERFACE_FEATURE_HOLE, UG_FEATURE_HOLE, UG_HOLE_PARAMETERS> {
 public:
  KELMUG_ERROR GetHoleType(std::uint32_t& type) override { return hand_out(get_hole_type(), type); }
  KELMUG_ERROR GetOrigin(double* point) override { return give_point("origin", point); }
  KELMUG_ERROR GetDirection(double* direction) override { return give_direction("direction", direction); }
  KELMUG_ERROR GetDiameter(UG_PART_EXPRESSION*& diameter) override { return give("diameter", diameter); }
  KELMUG_ERROR GetDepth(UG_PART_EXPRESSION*& depth) override { return give("depth", depth); }
  KELMUG_ERROR GetCounterboreDiameter(UG_PART_EXPRESSION*& diameter) override {
    // Counterbores and countersinks share the name "head_diameter", so the test of the shape is
    // what keeps one from answering for the other.
    return give("head_diameter", diameter, is_counterbore());
  }
  KELMUG_ERROR GetCounterboreDepth(UG_PART_EXPRESSION*& depth) override {
    // "head_value" is a depth here and an angle in GetCountersinkAngle().
    return give("head_value", depth, is_counterbore());
  }
  KELMUG_ERROR GetCountersinkDiameter(UG_PART_EXPRESSION*& diameter) override {
    return give("head_diameter", diameter, is_countersink());
  }
  KELMUG_ERROR GetCountersinkAngle(UG_PART_EXPRESSION*& angle) override {
    return give("head_value", angle, is_countersink());
  }
  // Goes through get_tip_angle() and not through the name, because that turns the link of a
  // tapered hole into -1.
  KELMUG_ERROR GetTipAngle(UG_PART_EXPRESSION*& angle) override { return give_at(get_tip_angle(), angle); }
  KELMUG_ERROR GetTaperAngle(UG_PART_EXPRESSION*& angle) override { return give("taper_angle", angle, is_tapered()); }
  KELMUG_ERROR GetDepthFace(UG_ENTITY*& face) override { return give_member(&record::depth_face, face); }
  KELMUG_ERROR GetSettingCode(std::uint32_t& code) override { return give_member(&record::setting_code, code); }
  KELMUG_ERROR GetSubSettingCode(std::uint32_t& code) override { return give_member(&record::sub_setting_code, code); }
  KELMUG_ERROR GetCounterboreSettingCode(std::uint32_t& code) override {
    return give_member(&record::counterbore_setting_code, code, is_counterbore());
  }
  KELMUG_ERROR GetCounterboreFace(UG_ENTITY*& face) override {
    return give_member(&record::counterbore_face, face, is_counterbore());
  }
  KELMUG_ERROR GetCounterboreExpression(UG_PART_EXPRESSION*& offset) override {
    return give("counterbore_offset", offset, is_counterbore());
  }

 private:
  using record = UG_HOLE_PARAMETERS;

  // A kind code without a case of its own counts as a simple hole, so a new shape needs a case
  // here before the tests below can see it.
  std::uint32_t get_hole_type() const {
    switch (kind().code) {
      case UG_FEATURE_CODE_COUNTERBORE_HOLE: return UG_HOLE_COUNTERBORE;
      case UG_FEATURE_CODE_COUNTERSINK_HOLE: return UG_HOLE_COUNTERSINK;
      case UG_FEATURE_CODE_TAPERED_HOLE: return UG_HOLE_TAPERED;
      default: return UG_HOLE_SIMPLE;
    }
  }
  bool is_counterbore() const { return get_hole_type() == UG_HOLE_COUNTERBORE; }
  bool is_countersink() const { return get_hole_type() == UG_HOLE_COUNTERSINK; }
  bool is_tapered() const { return get_hole_type() == UG_HOLE_TAPERED; }
  /// Tapered holes store one too, which means nothing.
  std::int32_t get_tip_angle() const { return is_tapered() ? -1 : fields().link("tip_angle"); }

  // The tables are static because the returned span points into them; a plain local array would be
  // gone when the caller reads it. The head has the same two names in both shapes but other role
  // numbers: 10 and 11 for a counterbore, 8 and 9 for a countersink.
  std::span<const expression_role> get_roles() const override {
    static constexpr expression_role simple[] = {{"diameter", 0}, {"depth", 6}, {"tip_angle", 7}};
    static constexpr expression_role tapered[] = {{"diameter", 0}, {"depth", 6}, {"taper_angle", 13}};
    static constexpr expression_role counterbore[] = {
        {"diameter", 0}, {"depth", 6}, {"tip_angle", 7}, {"head_diameter", 10}, {"head_value", 11}};
    static constexpr expression_role countersink[] = {
        {"diameter", 0}, {"depth", 6}, {"tip_angle", 7}, {"head_diameter", 8}, {"head_value", 9}};
    if (is_counterbore()) return counterbore;
    if (is_countersink()) return countersink;
    return is_tapered() ? tapered : simple;
  }

  UG_HOLE_PARAMETERS make_parameters() const override {
    UG_HOLE_PARAMETERS to = {};
    to.axis = get_axis(UG_AXIS_DIRECTION);
    // This is the kind code itself, not the UG_HOLE_ value that GetHoleType() gives.
    to.type = static_cast<std::uint32_t>(kind().code);
    to.diameter_name = name_of("diameter");
    to.head_diameter_name = name_of("head_diameter");
    to.depth_name = name_of("depth");
    // Whether this is a depth or an angle depends on the shape, so it has to be read together with
    // the type.
    to.head_value = value_of("head_value");
    // For tapered holes the angle stays at the zero it got above.
    if (!is_tapered()) to.tip_angle = value_of("tip_angle");
    to.taper_angle = value_of("taper_angle");
    // A hole can end at a face instead of a depth.
    constrained_value limit;
    // The "depth" link can lead to a constraint. If it doesn't, read_constraint() returns false
    // and the three members about the face stay empty.
    if (read_constraint(segment(), fields().link("depth"), limit)) {
      to.depth_face = topology_at(segment(), limit.face);
      // This asks for the class of the reference, not whether the face was found. With a face
      // reference whose target can't be resolved, depth_face is null and is_depth_by_face is still
      // set.
      to.is_depth_by_face = stored_object(segment(), limit.face).is("FACE_REFERENCE");
      to.is_face_missing = !to.is_depth_by_face;
    }
    to.placement = make_placement();
    to.setting_code = static_cast<std::uint32_t>(fields().integer("setting_code"));
    // The sub code is read when the main code is 0. With a main code of 3, for example, it stays 0
    // whatever is stored.
    if (to.setting_code == 0) to.sub_setting_code = static_cast<std::uint32_t>(fields().integer("sub_setting_code"));
    to.counterbore_setting_code = static_cast<std::uint32_t>(fields().integer("counterbore_setting_code"));
    // Both links are tried in this order and the later one wins if both lead to something. One
    // that leads to nothing doesn't clear what the other found.
    for (const std::int32_t link : {fields().link("counterbore_face"), fields().link("other_counterbore_face")}) {
      if (ug_entity* face = topology_at(segment(), link)) to.counterbore_face = face;
    }
    to.counterbore_value = value_of("counterbore_offset");
    return to;
  }
};

std::unique_ptr<ug_feat_base> make_hole(const stored_fields&) { return std::make_unique<ug_feat_hole>(); }

}  // namespace kelmug
