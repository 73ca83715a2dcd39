// The vocabulary of stored classes: which model class each becomes, and when its objects are read. Every subject lists its
// own in tables.
#pragma once

#include <kelmug/entity.h>

#include <cstddef>
#include <cstdint>
#include <new>
#include <span>

#include "format/class_name.h"
#include "objects/class_descriptor.h"

namespace kelmug {

/// How the objects of a model class are made, all those of one stored class at once.
struct object_kind {
  std::size_t size;
  std::int32_t (*type)();  // what `GetType` tells of each
  void (*construct)(const ug_class_descriptor& stored, std::byte* memory);
};

template <class Object, auto... Variant>
std::int32_t type_of_objects() {
  Object one(Variant...);
  return static_cast<UG_ENTITY&>(one).GetType();
}

template <class Object, auto... Variant>
void construct_objects(const ug_class_descriptor& stored, std::byte* memory) {
  for (std::int32_t i = 0; i < stored.instance_count(); ++i, memory += sizeof(Object)) {
    (new (memory) Object(Variant...))->attach(stored, stored.first_index() + i, stored.persistent_id(i));
  }
}

/// A class of ours that serves several stored ones can be told which it reads: `make<ug_annotation, pmi_note>`.
template <class Object, auto... Variant>
constexpr object_kind make = {sizeof(Object), &type_of_objects<Object, Variant...>,
                              &construct_objects<Object, Variant...>};

/// Segments by what they hold.
enum segment_role : std::uint8_t { main_model = 1, features, expressions, assembly, facets };

/// Objects that are read together. `part/load_plan.cpp` tells what else has to come before and after them.
enum class object_category : std::uint8_t {
  by_link,  // no category: each is read when something leads to it

  // With the part:
  model_first,  // what the other objects of the model need to know when they are read
  model,
  expressions,
  components,

  // When one of them is first needed:
  annotations,
  annotation_pieces,  // lines, arcs and texts; what draws them reads them in place
  assembly_constraints,
  dimensions,
  display_materials,
  textures,
  drawings,
  facets,
  features,
  gdt,
  part_family,
  materials,
  business_objects,
  tables,
  promotions,
  only_listed,  // settings, sketches and others without an interface; what these tell is read in place
};

constexpr std::size_t category_count = static_cast<std::size_t>(object_category::only_listed) + 1;

constexpr bool is_read_when_needed(object_category category) { return category >= object_category::annotations; }

struct stored_class {
  class_name long_name;   // from NX 5 on; empty when there is none
  class_name short_name;  // before; a name that ends in '*' stands for all that begin so
  const object_kind* creates;
  int short_name_since = 0;  // release from which on the class is read
};

/// Whether hosts find the objects by their type.
enum listing : bool { unlisted, listed };

/// Classes whose objects are read in this order. A category can have tables in several subjects.
struct class_table {
  object_category category;
  segment_role segment;
  std::span<const stored_class> classes;
  listing lists = listed;
};

/// What becomes of a stored class. Those that are read first have the lower addresses.
struct known_class {
  const object_kind* creates;
  std::int32_t type;
  object_category category;
  listing lists;
};

/// Null for a class that no table lists: its objects are placeholders.
const known_class* find_known_class(const class_name& name, segment_role segment, int version);

}  // namespace kelmug
