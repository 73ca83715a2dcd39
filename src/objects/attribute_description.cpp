/*
 * Reads the records that hold titles and descriptions apart from the attributes, and follows an
 * attribute's link to such a record, asking its segment to read it before it is used.
 */
#include "objects/attribute_description.h"

#include "format/release.h"
#include "objects/part_file.h"
#include "objects/reference_entity.h"

namespace kelmug {

void ug_attr_stringDescription::read_record(record_cursor& in) {
  in.tag();
  description_ = in.segment().shared_text(in.typed_text());
  // From nx11 on two more typed values stand between description and title; unless they are
  // consumed, the title would be taken from them.
  for (int unused = in.version() >= nx11 ? 2 : 0; unused > 0; --unused) in.skip_typed_value();
  title_ = in.segment().shared_text(in.typed_text());
}

void ug_ref_definition::read_record(record_cursor& in) try {
  ug_entity_details head;
  in.head(head);
  in.u8();
  title_ = in.segment().shared_text(in.segment().keep_text(in.text(in.i32())));
} catch (const read_error&) {
  // An attribute without a title is no reason to drop the objects that have it.
}

const ug_attr_stringDescription* find_attribute_description(record_cursor& in) {
  auto* description = as<ug_attr_stringDescription>(find_target(in.segment(), in.link()));
  if (description) description->segment().read_on_demand(*description);
  return description;
}

}  // namespace kelmug
