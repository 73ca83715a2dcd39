#include "expressions/scalar.h"

#include "expressions/expression.h"
#include "objects/layers.h"
#include "objects/part_file.h"

namespace kelmug {

void ug_scalar::read_record(record_cursor& in) { in.head(*this); }

/// A record that can't be read to its end has what came before.
ug_scalar::content ug_scalar::stored() const {
  const content* known = content_.try_get(file().loading_lock(), [&] {
    const stored_object fields(segment(), get_object_index());
    return content{fields.number("value"), fields.object("parameters").link("expression")};
  });
  return known ? *known : content();
}

ug_expression* ug_scalar::get_expression() const { return find_expression(segment(), stored().expression); }

}  // namespace kelmug
