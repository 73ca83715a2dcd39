/*
 * Reads what an expression's record tells and hands it out to hosts. Name, formula, comment and
 * value come through stored(), which gets them by read_content() or falls back on defaults. The
 * kind is fixed at construction and decides which member of the union in content holds the value,
 * so reading, describing and the typed getters all go by it. The feature comes another way:
 * features report themselves to the expression when the part reads them.
 */
#include "expressions/expression.h"

#include <algorithm>
#include <vector>

#include "objects/hand_out.h"
#include "objects/host_memory.h"
#include "objects/layers.h"
#include "objects/part_file.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Where the comment of a formula begins, or npos. A web address in a text isn't one.
std::size_t find_comment(std::string_view formula) {
  bool is_quoted = false;
  for (std::size_t i = 0; i < formula.size(); ++i) {
    // Each quotation mark switches the state, so slashes count only outside quoted text. After an
    // unclosed quotation mark no comment is found.
    if (formula[i] == '"') is_quoted = !is_quoted;
    if (!is_quoted && formula.substr(i).starts_with("//")) return i;
  }
  return formula.npos;
}

}  // namespace

// The vector is set first, which serves vectors and points. For the other kinds the switch then
// makes their own member the active one, with -1, null or false for a value that isn't known.
ug_expression::content::content(UG_EXPRESSION_KIND kind) : vector{-1, -1, -1} {
  switch (kind) {
    case UG_EXPRESSION_NUMBER: number = -1; break;
    case UG_EXPRESSION_STRING: string = nullptr; break;
    case UG_EXPRESSION_INTEGER: integer = -1; break;
    case UG_EXPRESSION_BOOLEAN: boolean = false; break;
    default: break;
  }
}

void ug_expression::read_record(record_cursor& in) { in.head(*this); }

ug_expression::content ug_expression::stored() const {
  const content* known = content_.try_get(file().loading_lock(), [&] { return read_content(); });
  return known ? *known : content(kind_);
}

/// A record that can't be read to its end has what came before.
ug_expression::content ug_expression::read_content() const {
  content found(kind_);
  if (state() == reading::unread) return found;  // in releases whose features can't be read either
  const stored_object fields(segment(), get_object_index());
  found.name = segment().shared_text(fields.text("name"));  // unlike formulas, names are compared with each other
  if (const char* formula = fields.text("formula")) take_formula(formula, found);
  switch (kind_) {
    case UG_EXPRESSION_NUMBER:
      // A missing field must not be read as 0, so the -1 from the constructor stays.
      if (fields.has("number")) found.number = fields.number("number");
      break;
    case UG_EXPRESSION_STRING: found.string = fields.text("string"); break;
    case UG_EXPRESSION_INTEGER:
      if (fields.has("integer")) found.integer = fields.integer("integer");
      break;
    case UG_EXPRESSION_VECTOR:
    case UG_EXPRESSION_POINT:
      // Anything but exactly three numbers leaves the vector at -1, -1, -1, as the target has room
      // for three.
      if (const std::vector<double> vector = fields.numbers("vector"); vector.size() == 3) {
        std::ranges::copy(vector, found.vector);
      }
      break;
    case UG_EXPRESSION_BOOLEAN: found.boolean = fields.integer("boolean") != 0; break;
  }
  return found;
}

void ug_expression::take_formula(const char* text, content& to) const {
  const ug_om_segment::copying counted(segment());  // a million expressions can share a long text of their class
  to.whole_formula = text;
  to.formula = text;
  segment().count_copy(to.formula.size());
  const std::size_t mark = find_comment(to.formula);
  // The uncut formula still points to the whole text and ends where that ends, so it needs no
  // copy.
  if (mark == to.formula.npos) return;
  // In "p1*2 // wall" the mark is at 5, so the comment starts at 7 and keeps its leading space.
  // The formula is first cut to "p1*2 " and then loses one space.
  to.comment = text + mark + 2;
  to.formula = to.formula.substr(0, mark);
  if (to.formula.ends_with(' ')) to.formula.remove_suffix(1);  // it belongs to the mark
  // The cut piece has no terminating null of its own, but describe() passes its data on as a C
  // text, so a kept copy takes its place.
  to.formula = {segment().keep_text(to.formula), to.formula.size()};
}

UG_EXPRESSION_INFO ug_expression::describe_value() const {
  const content record = stored();
  UG_EXPRESSION_INFO info = {};
  info.name = record.name;
  info.kind = kind_;
  // Only the member that belongs to the kind may be read from the union, so a new kind needs a
  // case here, in read_content() and in the constructor of content.
  switch (kind_) {
    case UG_EXPRESSION_NUMBER: info.value.number = record.number; break;
    case UG_EXPRESSION_STRING: info.value.string = record.string; break;
    case UG_EXPRESSION_INTEGER: info.value.integer = record.integer; break;
    case UG_EXPRESSION_VECTOR:
    case UG_EXPRESSION_POINT: std::ranges::copy(record.vector, info.value.vector); break;
    case UG_EXPRESSION_BOOLEAN: info.value.boolean = record.boolean; break;
  }
  return info;
}

UG_EXPRESSION_INFO ug_expression::describe() const {
  UG_EXPRESSION_INFO info = describe_value();
  const content record = stored();
  info.formula = record.formula.data();
  info.comment = record.comment;
  return info;
}

KELMUG_ERROR ug_expression::GetName(const char*& name) {
  return hand_out_read(name, [&] { return get_name(); });
}

KELMUG_ERROR ug_expression::GetFormula(char*& formula) {
  formula = nullptr;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    // An expression without a formula gives null and still KELMUG_OK, while an empty formula gives
    // a text.
    if (const std::string_view text = get_formula(); text.data()) formula = host_text(text);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_expression::GetComment(char*& comment) {
  comment = nullptr;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    comment = host_text(stored().comment);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_expression::GetKind(std::uint32_t& kind) { return hand_out(kind_, kind); }

KELMUG_ERROR ug_expression::GetNumber(double& value) {
  // The kind is passed as a condition because the union holds a number only for this kind. The
  // getters below do the same for theirs.
  return hand_out_read(value, kind_ == UG_EXPRESSION_NUMBER, [&] { return stored().number; });
}

KELMUG_ERROR ug_expression::GetString(const char*& value) {
  return hand_out_read(value, kind_ == UG_EXPRESSION_STRING, [&] { return stored().string; });
}

KELMUG_ERROR ug_expression::GetInteger(std::int32_t& value) {
  return hand_out_read(value, kind_ == UG_EXPRESSION_INTEGER, [&] { return stored().integer; });
}

KELMUG_ERROR ug_expression::GetBoolean(std::uint8_t& value) {
  return hand_out_read(value, kind_ == UG_EXPRESSION_BOOLEAN, [&] { return stored().boolean; });
}

KELMUG_ERROR ug_expression::GetVector(double* value) { return give_vector_of(UG_EXPRESSION_VECTOR, value); }
KELMUG_ERROR ug_expression::GetPoint(double* value) { return give_vector_of(UG_EXPRESSION_POINT, value); }

KELMUG_ERROR ug_expression::give_vector_of(UG_EXPRESSION_KIND kind, double* value) const {
  // Cleared before the kind is checked, so a caller who asks for the wrong kind gets zeros with
  // the error. A null target is tolerated throughout.
  if (value) std::fill_n(value, 3, 0.0);
  if (kind_ != kind) return KELMUG_TYPE_NOT_APPLICABLE;
  return guarded(KELMUG_READ_FAILED, [&] {
    if (value) std::ranges::copy(stored().vector, value);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_expression::GetFeature(std::uint32_t& role, UG_FEATURE*& feature) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(file().loading_lock());
    UG_FEATURES* features = nullptr;  // they tell it when they are read
    // The list itself isn't used. Reading the features makes them call set_feature(), so role_ and
    // feature_ may be looked at only afterwards, still under the lock.
    part().GetFeatures(features);
    role = role_;
    feature = feature_;
    // If no feature has reported itself, the role handed out is 0xFFFFFFFF and the feature null.
    return feature ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
  });
}

ug_expression* find_expression(const ug_om_segment& segment, std::int32_t link) {
  return as<ug_expression>(find_target(segment, link, expression_store));
}

}  // namespace kelmug
