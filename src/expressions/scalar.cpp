#include "expressions/scalar.h"

#include <vector>

#include "expressions/expression.h"
#include "objects/layers.h"

namespace kelmug {

void ug_scalar::read_record(record_cursor& in) {
  in.head(*this);
  std::vector<field_value> values;
  read_own_layers(in, values);  // one that can't be read to its end keeps what came before
  const stored_fields fields(values);
  value_ = fields.number("value");
  expression_ = fields.object("parameters").link("expression");
}

ug_expression* ug_scalar::get_expression() const { return find_expression(segment(), expression_); }

}  // namespace kelmug
