/*
 * Reads which tables a title block holds, marks them and keeps them as a list.
 */
#include "drafting/title_block.h"

#include <vector>

#include "drafting/table.h"
#include "objects/layers.h"

namespace kelmug {

void ug_annot_title_block::read_record(record_cursor& in) {
  read_head(in);
  std::vector<field_value> values;
  read_own_layers(in, values);
  object_list tables;
  for (const std::int32_t link : stored_fields(values).links("tables")) {
    auto* table = as<ug_tabular_note>(segment().object_at(link));
    // A parts list is a ug_tabular_note too, but its own type keeps it out.
    if (!table || table->GetType() != UG_TYPE_TABLE) continue;
    table->set_in_title_block();
    tables.add(table);
  }
  tables_ = ug_iterator(std::move(tables));
}

}  // namespace kelmug
