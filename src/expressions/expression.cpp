#include "expressions/expression.h"

#include <algorithm>
#include <vector>

#include "objects/guard.h"
#include "objects/host_memory.h"
#include "objects/layers.h"
#include "objects/part_file.h"
#include "objects/reference_entity.h"

namespace kelmug {
namespace {

constexpr double unknown_vector[] = {-1, -1, -1};

/// Where the comment of a formula begins, or npos. A web address in a text isn't one.
std::size_t find_comment(std::string_view formula) {
  bool is_quoted = false;
  for (std::size_t i = 0; i < formula.size(); ++i) {
    if (formula[i] == '"') is_quoted = !is_quoted;
    if (!is_quoted && formula.substr(i).starts_with("//")) return i;
  }
  return formula.npos;
}

}  // namespace

ug_expression::ug_expression(UG_EXPRESSION_KIND kind) : kind_(kind) {
  set_header(static_cast<std::int32_t>(kind), 0);
  switch (kind) {
    case UG_EXPRESSION_NUMBER: number_ = -1; break;
    case UG_EXPRESSION_STRING: string_ = nullptr; break;
    case UG_EXPRESSION_INTEGER: integer_ = -1; break;
    case UG_EXPRESSION_VECTOR:
    case UG_EXPRESSION_POINT: vector_ = unknown_vector; break;
    case UG_EXPRESSION_BOOLEAN: boolean_ = false; break;
  }
}

void ug_expression::read_record(record_cursor& in) {
  in.head(*this);
  std::vector<field_value> values;
  read_own_layers(in, values);  // one that can't be read to its end keeps what came before
  const stored_fields fields(values);
  name_ = fields.text("name");
  formula_ = fields.text("formula");
  switch (kind_) {
    case UG_EXPRESSION_NUMBER:
      if (fields.has("number")) number_ = fields.number("number");
      break;
    case UG_EXPRESSION_STRING: string_ = fields.text("string"); break;
    case UG_EXPRESSION_INTEGER:
      if (fields.has("integer")) integer_ = fields.integer("integer");
      break;
    case UG_EXPRESSION_VECTOR:
    case UG_EXPRESSION_POINT:
      if (const std::vector<double> vector = fields.numbers("vector"); vector.size() == 3) {
        vector_ = segment().keep(std::span(vector));
      }
      break;
    case UG_EXPRESSION_BOOLEAN: boolean_ = fields.integer("boolean") != 0; break;
  }
}

ug_expression::formula_parts ug_expression::split_formula() const {
  if (!formula_) return {};
  const std::string_view all = formula_;
  const std::size_t mark = find_comment(all);
  if (mark == all.npos) return {all};
  std::string_view formula = all.substr(0, mark);
  if (formula.ends_with(' ')) formula.remove_suffix(1);  // it belongs to the mark
  return {formula, formula_ + mark + 2};
}

UG_EXPRESSION_INFO ug_expression::describe_value() const {
  UG_EXPRESSION_INFO info = {};
  info.name = name_;
  info.kind = kind_;
  switch (kind_) {
    case UG_EXPRESSION_NUMBER: info.value.number = number_; break;
    case UG_EXPRESSION_STRING: info.value.string = string_; break;
    case UG_EXPRESSION_INTEGER: info.value.integer = integer_; break;
    case UG_EXPRESSION_VECTOR:
    case UG_EXPRESSION_POINT: std::copy_n(vector_, 3, info.value.vector); break;
    case UG_EXPRESSION_BOOLEAN: info.value.boolean = boolean_; break;
  }
  return info;
}

UG_EXPRESSION_INFO ug_expression::describe() const {
  UG_EXPRESSION_INFO info = describe_value();
  const auto [formula, comment] = split_formula();
  info.formula = comment ? segment().keep_text(formula) : formula_;
  info.comment = comment;
  return info;
}

KELMUG_ERROR ug_expression::GetName(const char*& name) {
  name = name_;
  return KELMUG_OK;
}

KELMUG_ERROR ug_expression::GetFormula(char*& formula) {
  formula = nullptr;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    if (formula_) formula = host_text(split_formula().formula);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_expression::GetComment(char*& comment) {
  comment = nullptr;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    comment = host_text(split_formula().comment);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_expression::GetKind(std::uint32_t& kind) {
  kind = kind_;
  return KELMUG_OK;
}

KELMUG_ERROR ug_expression::GetNumber(double& value) {
  value = get_number();
  return kind_ == UG_EXPRESSION_NUMBER ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_expression::GetString(const char*& value) {
  value = get_string();
  return kind_ == UG_EXPRESSION_STRING ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_expression::GetInteger(std::int32_t& value) {
  value = kind_ == UG_EXPRESSION_INTEGER ? integer_ : 0;
  return kind_ == UG_EXPRESSION_INTEGER ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_expression::GetBoolean(std::uint8_t& value) {
  value = kind_ == UG_EXPRESSION_BOOLEAN && boolean_;
  return kind_ == UG_EXPRESSION_BOOLEAN ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_expression::GetVector(double* value) { return give_vector_of(UG_EXPRESSION_VECTOR, value); }
KELMUG_ERROR ug_expression::GetPoint(double* value) { return give_vector_of(UG_EXPRESSION_POINT, value); }

KELMUG_ERROR ug_expression::give_vector_of(UG_EXPRESSION_KIND kind, double* value) const {
  constexpr double none[3] = {};
  if (value) std::copy_n(kind_ == kind ? vector_ : none, 3, value);
  return kind_ == kind ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_expression::GetFeature(std::uint32_t& role, UG_FEATURE*& feature) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(file().loading_lock());  // features say it while they are read
    role = role_;
    feature = feature_;
    return feature ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
  });
}

ug_expression* find_expression(const ug_om_segment& segment, std::int32_t link) {
  ug_entity* found = segment.object_at(link);
  if (const auto* reference = as<ug_reference_entity>(found); reference && reference->get_target_id() != 0) {
    ug_om_segment* expressions = segment.file().get_segment(2);
    found = expressions ? expressions->object_by_id(reference->get_target_id()) : nullptr;
  }
  return as<ug_expression>(found);
}

}  // namespace kelmug
