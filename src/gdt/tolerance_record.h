// Pieces that the records of tolerances share.
//
// No known file has tolerance features, so these readers can't be checked with real ones. They hold to what the records of
// other classes show: what stands above a class is read by its ancestors, and a class index announces an object.
#pragma once

#include <kelmug/gdt.h>

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <span>
#include <string_view>
#include <vector>

#include "objects/layers.h"
#include "objects/record_cursor.h"

namespace kelmug {

/// Whether a class has the name, with whatever stands around it.
bool is_named(const ug_class_descriptor* stored, std::string_view name);
/// The first row of a table whose `name` a class has; null for none.
template <class Row, std::size_t Count>
const Row* find_row(const Row (&rows)[Count], const ug_class_descriptor* stored) {
  const Row* const found = std::ranges::find_if(rows, [&](const Row& row) { return is_named(stored, row.name); });
  return found != std::end(rows) ? found : nullptr;
}

/// So many links, as object indexes. A damaged file can repeat one any number of times: each comes once.
std::vector<std::int32_t> read_links(record_cursor& in, std::int32_t count);
/// An optional list of them.
std::vector<std::int32_t> read_links(record_cursor& in);
/// Texts that a user added on one side; null for one without text.
std::vector<const char*> read_added_texts(record_cursor& in);
/// The name of the symbol to which the next link leads; empty for none.
std::string_view read_symbol(record_cursor& in);

/// A number of a tolerance, which an expression can drive.
struct stored_value {
  std::int32_t links[2] = {-1, -1};
  bool is_second = false;  // which of the two holds
  std::uint16_t decimals = 0;

  /// The number itself, rounded as its user wants it.
  UG_GDT_VALUE get(ug_om_segment& segment) const;
  /// As stored.
  static double number_at(ug_om_segment& segment, std::int32_t link);
};
/// The fields of a value, without the index of its class.
stored_value read_value(record_cursor& in);
/// The same behind the index of its class, which can announce none.
bool read_optional_value(record_cursor& in, stored_value& value);

/// What features, datums and their frames begin with.
struct tolerance_head {
  bool is_from_master_model = false;
  std::uint32_t master_id = 0xFFFFFFFF;  // persistent id of what it refers to in the master model
  std::int32_t owner = -1;
  std::int32_t flags[3] = {};
  std::int16_t code = 0;
};
tolerance_head read_tolerance_head(record_cursor& in);

/// What those that are drawn have from the classes above them: the same as annotations.
struct drawn_head {
  std::vector<field_value> values;
  std::int32_t owner = -1;  // object index of what it belongs to

  stored_fields fields() const { return stored_fields(values); }
};
drawn_head read_drawn_head(record_cursor& in);

}  // namespace kelmug
