/*
 * Answers questions about a thread feature from its stored fields, either one value at a time or
 * as one parameter record. Faces and direction are taken from that record, while the other getters
 * read the fields directly. Many getters pair a value with a condition, so the returned code
 * matters as much as the value. Symbolic and detailed threads store sizes, codes and faces
 * differently, and the private helpers hide this from the getters. Linking tells the expressions
 * which role they play for the feature.
 */
#include <algorithm>
#include <string_view>

#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "geometry/face.h"

namespace kelmug {
namespace {

/// A face that was replaced names the one from which it came; a damaged file can have circles of them.
ug_entity* find_live_face(ug_entity* first) {
  // Limits the walk to 100 steps, so a circle ends. If no live face turns up, the face given at
  // first is returned, not the last one visited.
  int left = 100;
  for (auto* face = as<ug_face>(first); face && left > 0; --left) {
    if (is_live(face)) return face;
    face = as<ug_face>(face->segment().object_at(face->get_attribute_source()));
  }
  return first;
}

}  // namespace

/// A thread of a standard has texts: its name there, and how it is made.
class ug_feat_thread final
    : public typed_feature<UG_INTERFACE_FEATURE_THREAD, UG_FEATURE_THREAD, UG_THREAD_PARAMETERS> {
 public:
  KELMUG_ERROR IsDetailed(std::uint32_t& flag) override { return hand_out(is_detailed(), flag); }
  KELMUG_ERROR GetFirstFace(UG_ENTITY*& cylinder) override { return give_face(&record::cylinder, cylinder); }
  KELMUG_ERROR GetSecondFace(UG_ENTITY*& start) override { return give_face(&record::start, start); }
  KELMUG_ERROR GetVector(double* direction) override {
    UG_THREAD_PARAMETERS known;
    const KELMUG_ERROR error = give_read(known, [&] { return parameters(); });
    // A null pointer is allowed and still gets the error code; otherwise there must be room for
    // three numbers.
    if (direction) std::ranges::copy(known.direction, direction);
    return error;
  }
  KELMUG_ERROR GetShortTextFlag(std::uint32_t& flag) override { return hand_out(!has_standard(), flag); }
  KELMUG_ERROR GetFirstText(const char*& standard) override {
    return hand_out(text("standard"), standard, has_standard());
  }
  KELMUG_ERROR GetSecondText(const char*& callout) override {
    // The thread's own callout wins if it is there. Whether the answer applies still depends on
    // the field "callout", which has_standard looks at.
    const char* own = text("own_callout");
    return hand_out(own ? own : text("callout"), callout, has_standard());
  }
  KELMUG_ERROR GetFlag1(std::uint8_t& flag) override { return hand_out(is_internal(), flag); }
  KELMUG_ERROR GetInverseFlag2(std::uint32_t& flag) override { return hand_out(!is_right_handed(), flag); }
  // This getter and the next one give the same shaft expression under opposite conditions, so at
  // most one of them applies to a thread.
  KELMUG_ERROR GetExpressionWhenFlag1Clear(UG_PART_EXPRESSION*& diameter) override {
    return give_diameter(diameter, !is_internal());
  }
  KELMUG_ERROR GetExpressionWhenFlag1Set(UG_PART_EXPRESSION*& diameter) override {
    return give_diameter(diameter, is_internal());
  }
  KELMUG_ERROR GetRole39Expression(UG_PART_EXPRESSION*& major) override { return give_size(major_diameter, major); }
  KELMUG_ERROR GetRole40Expression(UG_PART_EXPRESSION*& minor) override { return give_size(minor_diameter, minor); }
  KELMUG_ERROR GetRole43Expression(UG_PART_EXPRESSION*& pitch) override { return give("pitch", pitch); }
  KELMUG_ERROR GetRole44Expression(UG_PART_EXPRESSION*& angle) override { return give_size(flank_angle, angle); }
  KELMUG_ERROR GetFourthText(const char*& out) override {
    const char* stored = text("fourth_text");
    // A text of fewer than two characters counts as none. Null is tested first because a
    // string_view can't be made from it.
    return hand_out_known(stored && std::string_view(stored).size() >= 2 ? stored : nullptr, out);
  }
  KELMUG_ERROR GetIntegerValue(std::uint32_t& starts) override { return hand_out(get_starts(), starts); }
  KELMUG_ERROR GetMethod(std::uint32_t& method) override {
    // The place in this list is the number handed out, so "Ground" gives 2 and the order must not
    // change. A missing or unknown method counts as cut.
    constexpr std::string_view methods[] = {"Cut", "Rolled", "Ground", "Milled"};
    const char* stored = text("method");
    const auto* const known = std::ranges::find(methods, std::string_view(stored ? stored : ""));
    return hand_out(known != std::end(methods) ? static_cast<std::uint32_t>(known - methods) : UG_THREAD_CUT, method);
  }
  KELMUG_ERROR GetFlag3(std::uint8_t& flag) override { return hand_out(has_third_flag(), flag); }
  KELMUG_ERROR GetMode(std::uint32_t& mode) override { return hand_out(get_mode(), mode); }
  KELMUG_ERROR GetValueExpression(UG_PART_EXPRESSION*& length) override { return give("length", length); }
  KELMUG_ERROR GetRole46Expression(UG_PART_EXPRESSION*& distance) override {
    return give("end_distance", distance, get_mode() == UG_THREAD_SHORT_OF_FULL);
  }
  KELMUG_ERROR GetSwitch1(std::uint32_t& value) override { return give_switch("first_switch", value); }
  KELMUG_ERROR GetSwitch2(std::uint32_t& value) override { return give_switch("second_switch", value); }
  KELMUG_ERROR GetFlag4(std::uint8_t& flag) override {
    // The flag is written even where the call doesn't apply, and is then 0. For detailed threads a
    // code of 127 sets it, while 128 or a missing code doesn't.
    flag = is_detailed() && fields().has("fourth_code") && fields().integer("fourth_code") < 128;
    return is_detailed() ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  }

  void link() override {
    constexpr expression_role roles[] = {{"pitch", 43}, {"shaft", 41}, {"end_distance", 46}};
    tell_roles(fields(), roles);
    // Only symbolic threads give their length a role.
    if (ug_expression* length = is_detailed() ? nullptr : expression("length")) length->set_feature(45, this);
    // These go through find because their expressions can stand in a list, which the fixed table
    // of fields above can't express.
    for (const size& known : {flank_angle, major_diameter, minor_diameter}) {
      if (ug_expression* used = find(known)) used->set_feature(known.role, this);
    }
  }

 private:
  using record = UG_THREAD_PARAMETERS;

  /// Detailed threads keep some of their sizes in lists.
  struct size {
    // One entry describes both ways of storing a size: `field` is tried first, then the item at
    // `place`, counted from zero, in `list`.
    std::uint32_t role;
    field_name field, list;
    std::size_t place;
  };
  static constexpr size flank_angle = {44, "angle", "angles", 0};
  static constexpr size major_diameter = {39, "major", "diameters", 0};
  // Shares its list with the major diameter, which stands before it.
  static constexpr size minor_diameter = {40, "minor", "diameters", 1};

  // Every code but the symbolic one counts as detailed.
  bool is_detailed() const { return kind().code != UG_FEATURE_CODE_SYMBOLIC_THREAD; }
  const char* text(field_name field) const { return fields().text(field); }
  /// Those of no standard have no callout worth the name.
  bool has_standard() const { return text("callout") && std::string_view(text("callout")).size() >= 3; }

  /// Detailed threads kept these codes in a list before NX 8.5.
  std::int32_t code(field_name field, std::size_t place) const {
    // The list wins wherever it is long enough. With two codes in it, place 0 is read from the
    // list, but place 2 from the field.
    return place < fields().count("codes") ? fields().integer_at("codes", place) : fields().integer(field);
  }
  bool has_codes() const { return fields().has("side_code") || fields().count("codes") > 0; }
  // A thread without any codes counts as external; with codes, only a side code of 5 does.
  bool is_internal() const { return has_codes() && code("side_code", 0) != 5; }
  bool is_right_handed() const { return code("hand", 2) == 1; }
  bool has_third_flag() const { return fields().integer("third_flag") == 1; }
  std::uint32_t get_starts() const {
    return fields().has("starts") ? static_cast<std::uint32_t>(fields().integer("starts")) : 1;
  }
  std::uint32_t get_mode() const {
    const std::int32_t mode = fields().integer("mode");
    // Any other stored number becomes UG_THREAD_LENGTH, so callers meet no unknown modes.
    return mode == UG_THREAD_FULL || mode == UG_THREAD_SHORT_OF_FULL ? static_cast<std::uint32_t>(mode)
                                                                     : UG_THREAD_LENGTH;
  }

  ug_expression* find(const size& wanted) const {
    // A field that is present decides alone, even if its expression can't be found. A list that is
    // too short gives null, so callers have to test the result.
    if (fields().has(wanted.field)) return expression(wanted.field);
    const std::vector<std::int32_t> links = fields().links(wanted.list);
    return wanted.place < links.size() ? expression_at(segment(), links[wanted.place]) : nullptr;
  }
  const char* name_of_size(const size& wanted) const {
    const ug_expression* found = find(wanted);
    return found ? found->get_name() : nullptr;
  }
  KELMUG_ERROR give_size(const size& wanted, UG_PART_EXPRESSION*& out) const {
    return give_read(out, [&] { return find(wanted); });
  }
  KELMUG_ERROR give_diameter(UG_PART_EXPRESSION*& diameter, bool applies) const {
    const KELMUG_ERROR error = give("shaft", diameter, applies);
    // A missing shaft expression is reported as not applicable, even on the side that was asked
    // for rightly. Missing faces are reported as data not available instead.
    return error == KELMUG_OK && !diameter ? KELMUG_TYPE_NOT_APPLICABLE : error;
  }
  KELMUG_ERROR give_face(UG_ENTITY* record::*member, UG_ENTITY*& face) {
    const KELMUG_ERROR error = give_member(member, face);
    return error == KELMUG_OK && !face ? KELMUG_DATA_NOT_AVAILABLE : error;
  }
  KELMUG_ERROR give_switch(field_name field, std::uint32_t& value) const {
    // Written before the check, so the value is set even when the returned code says that it
    // doesn't apply.
    value = fields().integer(field) != 0;
    return fields().integer("has_switches") == 1 && has_standard() ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  }

  UG_THREAD_PARAMETERS make_parameters() const override {
    UG_THREAD_PARAMETERS to = {};
    const std::vector<std::int32_t> faces = fields().links("faces");
    // The list of faces goes before the single field, which is read only if the list is empty.
    to.cylinder = as<ug_face>(topology_at(segment(), faces.empty() ? fields().link("cylinder") : faces[0]));
    // Detailed threads take the second face of the list, with -1 for none. Symbolic ones have
    // fields of their own for it.
    to.start = is_detailed() ? topology_at(segment(), faces.size() > 1 ? faces[1] : -1) : find_start();
    set_direction(to.direction);
    to.pitch_name = name_of("pitch");
    to.angle_name = name_of_size(flank_angle);
    to.major_diameter_name = name_of_size(major_diameter);
    to.minor_diameter_name = name_of_size(minor_diameter);
    const bool is_full_length = get_mode() == UG_THREAD_FULL;
    // A symbolic thread of full length keeps a length of zero, and is_full_length tells why.
    if (is_detailed() || !is_full_length) to.length = value_of("length");
    to.is_right_handed = is_right_handed();
    to.is_external = !is_internal();
    to.flag3 = has_third_flag();
    to.is_full_length = is_full_length;
    to.starts = get_starts();
    to.standard = text("standard");
    to.method = text("method");
    to.callout = text("callout");
    to.shaft_diameter_name = name_of("shaft");
    return to;
  }

  ug_entity* find_start() const {
    ug_entity* start = topology_at(segment(), fields().link("start_face"));
    // The stored face may have been replaced, so its sources are followed to a live one. The plane
    // is tried only when there is no start face at all.
    if (start) return find_live_face(start);
    ug_entity* plane = model_object_at(segment(), fields().link("m_plane"));
    return plane && plane->GetType() == UG_TYPE_PLANE ? plane : nullptr;
  }

  void set_direction(double (&direction)[3]) const {
    get_numbers("direction", direction);
    const std::vector<std::int32_t> numbers = fields().links("numbers");
    // Entries 3 to 5 replace the stored direction one by one. With five entries only the first two
    // components can change, and an expression that isn't found leaves its component alone.
    for (std::size_t i = 0; i < 3 && i + 3 < numbers.size(); ++i) {
      const ug_expression* value = expression_at(segment(), numbers[i + 3]);
      if (value) direction[i] = value->get_number();
    }
  }
};

// The record isn't needed to choose: one class serves both sorts of thread and tells them apart
// later by its kind.
std::unique_ptr<ug_feat_base> make_thread(const stored_fields&) { return std::make_unique<ug_feat_thread>(); }

}  // namespace kelmug
