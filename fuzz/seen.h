// What was seen, so that every text and list is really read.
#pragma once

#include <kelmug/kelmug.h>

#include <cstring>

namespace kelmug::fuzz {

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

}  // namespace kelmug::fuzz
