// The vocabulary of stored classes: which model class each becomes. Every subsystem lists its own in a table.
#pragma once

#include <cstddef>
#include <cstdint>
#include <new>

#include "format/class_name.h"
#include "objects/class_descriptor.h"

namespace kelmug {

/// How the objects of a model class are made, all those of one stored class at once.
struct object_kind {
  std::size_t size;
  void (*construct)(const ug_class_descriptor& stored, std::byte* memory);
};

template <class Object, auto... Variant>
void construct_objects(const ug_class_descriptor& stored, std::byte* memory) {
  for (std::int32_t i = 0; i < stored.instance_count(); ++i, memory += sizeof(Object)) {
    (new (memory) Object(Variant...))->attach(stored, stored.first_index() + i, stored.persistent_id(i));
  }
}

/// A class of ours that serves several stored ones can be told which it reads: `make<ug_annotation, pmi_note>`.
template <class Object, auto... Variant>
constexpr object_kind make = {sizeof(Object), &construct_objects<Object, Variant...>};

/// Segments by what they hold; a class can be stored in several.
enum segment_role : std::uint8_t {
  main_model = 1,
  features = 2,
  expressions = 4,
  assembly = 8,
  facets = 16,
  every_segment = 31
};

constexpr segment_role operator|(segment_role a, segment_role b) {
  return static_cast<segment_role>(static_cast<int>(a) | static_cast<int>(b));
}

struct stored_class {
  class_name long_name;   // from NX 5 on; empty when there is none
  class_name short_name;  // before; a name that ends in '*' stands for all that begin so
  segment_role segments;
  const object_kind* creates = nullptr;  // none yet: its objects are placeholders that no list shows
  int short_name_since = 0;
};

/// Finds what becomes of a class; null for one that no table lists.
const stored_class* find_stored_class(const class_name& name, segment_role segment, int version);

}  // namespace kelmug
