// Which annotations, dimensions and tables show product definitions, and what these say of them.
#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "part/part_data.h"

namespace kelmug {

class ug_entity;
class ug_om_segment;
class ug_part;

/// Read when somebody first asks: few parts have product definitions.
class shown_definitions final : public part_data {
 public:
  struct definition {
    const char* name = nullptr;
    std::uint32_t number = 0xFFFFFFFF;
    bool is_owned = false;          // the object has no purpose of its own
    bool is_symbol = false;         // of an instance that shows one attribute
    bool is_part_of_other = false;  // it is drawn as a part of something else
    bool is_surface_finish = false;
    std::int32_t last_code = -1;  // of a surface finish
    std::int32_t geometry = -1;   // object indexes; -1 for none
    std::int32_t attribute = -1;  // that an annotation shows by itself
    std::int32_t instance = -1;   // that places it, and tells the next two
    std::uint16_t layer = 0;
    std::uint8_t display_status = 0;
  };

  explicit shown_definitions(ug_part& part);
  /// The annotation through which an instance shows its definition; -1 for none.
  static std::int32_t annotation_of(ug_om_segment& segment, std::int32_t instance);
  /// `UG_PRODUCT_DEFINITION_KIND` of an attribute. Used under the loading lock.
  std::int32_t kind_of_attribute(ug_om_segment& segment, std::int32_t attribute);

 private:
  friend const definition& definition_of(const ug_entity& object);
  /// Of old releases, whose attributes can be what an annotation or a dimension says.
  void read_shown_attribute(ug_om_segment& segment, std::int32_t attribute);
  void read_instance(ug_om_segment& segment, std::int32_t instance);
  void read_definition(ug_om_segment& segment, std::int32_t link);

  std::unordered_map<std::int32_t, definition> by_object_;   // by object index
  std::unordered_map<std::int32_t, std::uint32_t> numbers_;  // of attributes
  // Many objects can share an attribute or an instance, so each is read once.
  std::unordered_map<std::int32_t, std::int32_t> kinds_;        // of attributes
  std::unordered_map<std::int32_t, const char*> names_;         // of attributes
  std::unordered_map<std::int32_t, std::int32_t> annotations_;  // of instances
};

const shown_definitions::definition& definition_of(const ug_entity& object);

/// Annotations that are the symbols of datums, as object indexes. Defined with the tolerances, which name them.
std::vector<std::int32_t> find_datum_symbols(ug_om_segment& segment);

}  // namespace kelmug
