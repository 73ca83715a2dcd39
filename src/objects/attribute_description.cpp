#include "objects/attribute_description.h"

#include "format/release.h"
#include "objects/part_file.h"
#include "objects/reference_entity.h"

namespace kelmug {

void ug_attr_stringDescription::read_record(record_cursor& in) {
  in.tag();
  description_ = in.typed_text();
  if (in.version() >= nx11) in.skip_fields("2s");
  title_ = in.typed_text();
}

void ug_ref_definition::read_record(record_cursor& in) try {
  ug_entity_details head;
  in.head(head);
  in.u8();
  title_ = in.segment().keep_text(in.text(in.i32()));
} catch (const read_error&) {
  // An attribute without a title is no reason to drop the objects that have it.
}

const ug_attr_stringDescription* find_attribute_description(record_cursor& in) {
  auto* description = as<ug_attr_stringDescription>(find_target(in.segment(), in.link()));
  if (description) description->segment().read_on_demand(*description);
  return description;
}

}  // namespace kelmug
