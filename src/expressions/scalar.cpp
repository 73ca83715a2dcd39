#include "expressions/scalar.h"

#include "expressions/expression.h"
#include "objects/guard.h"
#include "objects/layers.h"
#include "objects/part_file.h"

namespace kelmug {

void ug_scalar::read_record(record_cursor& in) { in.head(*this); }

/// A record that can't be read to its end has what came before.
ug_scalar::content ug_scalar::stored() const {
  const auto read = [&] {
    const stored_object fields(segment(), get_object_index());
    return content{fields.number("value"), fields.object("parameters").link("expression")};
  };
  const content* known = guarded<const content*>(nullptr, [&] { return content_.get(file().loading_lock(), read); });
  return known ? *known : content();
}

ug_expression* ug_scalar::get_expression() const { return find_expression(segment(), stored().expression); }

}  // namespace kelmug
