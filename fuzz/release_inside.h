// What a host has to release inside the records that it gets, besides the memory in which they stand.
#pragma once

#include <kelmug/kelmug.h>

#include <initializer_list>

namespace kelmug {

// Takes every type that no overload below fits, and releases nothing. A record that owns memory
// needs its own overload, declared before `release` in walk.h, or its memory stays allocated
// without a compile error.
template <class Value>
void release_inside(const Value&) {}
inline void release_inside(char* const& text) { KELMUG::DeleteMemory(text); }
inline void release_inside(const UG_OBJECT_ATTRIBUTE& attribute) {
  // `value.text` is released for these two kinds alone; the five texts below go whatever the kind.
  if (attribute.kind == UG_ATTRIBUTE_STRING || attribute.kind == UG_ATTRIBUTE_REFERENCE) {
    KELMUG::DeleteMemory(attribute.value.text);
  }
  for (char* text : {attribute.title, attribute.description, attribute.unit_name, attribute.unit_display_name,
                     attribute.unit_description}) {
    KELMUG::DeleteMemory(text);
  }
}
inline void release_inside(const UG_TEXT_BLOCK& block) {
  // The texts go before the array that holds their pointers: 3 lines make 4 releases.
  for (std::int32_t i = 0; i < block.line_count; ++i) KELMUG::DeleteMemory(block.lines[i].text);
  KELMUG::DeleteMemory(block.lines);
}
inline void release_inside(const UG_ASSOCIATED_OBJECT& object) {
  // The path is null for an object of the part's own, so it is tested before `ids` is reached.
  // `ids` goes first, because its pointer stands in the path.
  if (object.path) KELMUG::DeleteMemory(object.path->ids);
  KELMUG::DeleteMemory(object.path);
}
inline void release_inside(const UG_SAVE_RECORD& record) {
  for (char* text : {record.save_text, record.machine_name, record.user, record.release}) KELMUG::DeleteMemory(text);
}
inline void release_inside(const UG_FAMILY_ATTRIBUTE& attribute) {
  KELMUG::DeleteMemory(attribute.name);
  KELMUG::DeleteMemory(attribute.value);
}
inline void release_inside(const UG_FAMILY_INSTANCE_DATA& data) { KELMUG::DeleteMemory(data.attributes); }
inline void release_inside(const UG_OCCURRENCE_PATH& path) { KELMUG::DeleteMemory(path.ids); }
inline void release_inside(const UG_OCCURRENCE_OVERRIDE& changed) {
  for (std::uint32_t i = 0; i < changed.attribute_count; ++i) release_inside(changed.attributes[i]);
  KELMUG::DeleteMemory(changed.attributes);
}
inline void release_inside(const UG_VIEW_BODY_LIST& list) {
  for (std::uint32_t i = 0; i < list.count; ++i) KELMUG::DeleteMemory(list.entries[i].path);
  KELMUG::DeleteMemory(list.entries);
}
inline void release_inside(const UG_DATUM_TARGET_DATA& target) {
  for (UG_EXPRESSION_INFO* size : {target.size1, target.size2, target.size3, target.size4}) {
    // Which sizes are set depends on the shape, so each can be null. The size itself is released
    // last, since the pointers to its texts stand in it.
    if (!size) continue;
    if (size->kind == UG_EXPRESSION_STRING) KELMUG::DeleteMemory(const_cast<char*>(size->value.string));
    for (const char* text : {size->name, size->formula, size->comment}) KELMUG::DeleteMemory(const_cast<char*>(text));
    KELMUG::DeleteMemory(size);
  }
  KELMUG::DeleteMemory(target.label);
  KELMUG::DeleteMemory(target.text);
}

}  // namespace kelmug
