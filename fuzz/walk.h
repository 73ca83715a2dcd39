// What the files of the walk share. Each of them looks at one subject.
#pragma once

#include <kelmug/kelmug.h>

#include <cstdint>
#include <cstring>

#include "release_inside.h"

namespace kelmug::fuzz {

/// Objects of other subjects are passed over.
void look_at_annotation(UG_ENTITY& entity);
void look_at_appearance(UG_ENTITY& entity);
void look_at_drawing(UG_ENTITY& entity);
void look_at_gdt(UG_ENTITY& entity);
void look_at_material(UG_ENTITY& entity);
void look_at_view(UG_ENTITY& entity);

void look_at_features(UG_PART& part);
void look_at_views_of(UG_PART& part);

/// What was seen, so that every text and list is really read.
inline volatile std::size_t seen = 0;

inline void read(const char* text) {
  if (text) seen = seen + std::strlen(text);
}
inline void read(UG_ITERATOR* objects) {
  if (!objects) return;
  for (UG_ENTITY* object : *objects) read(object->GetName());
}
inline void read(UG_ENTITY* object) {
  if (object) read(object->GetName());
}
inline void read(const UG_TEXT_BLOCK* blocks, std::int32_t count) {
  for (std::int32_t i = 0; i < count; ++i) {
    for (std::int32_t k = 0; k < blocks[i].line_count; ++k) read(blocks[i].lines[k].text);
  }
}

/// Releases an array with all that its records hold.
template <class Value>
void release(std::int64_t count, Value* values) {
  for (std::int64_t i = 0; i < count; ++i) release_inside(values[i]);
  KELMUG::DeleteMemory(values);
}

/// The texts of a control frame or of a tolerance feature.
template <class Object>
void look_at_strings(Object& object) {
  for (std::uint32_t which = 0; which < 5; ++which) {
    std::int32_t count = 0;
    char** texts = nullptr;
    object.GetStrings(which, count, texts);
    for (std::int32_t i = 0; i < count; ++i) read(texts[i]);
    release(count, texts);
  }
}

}  // namespace kelmug::fuzz
