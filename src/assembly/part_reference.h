// What an assembly keeps of the part files that it places, besides their names. Few hosts ask for it, so it is read where
// it stands.
#pragma once

#include <kelmug/body.h>

#include <cstdint>
#include <memory>
#include <unordered_map>

#include "objects/record_reader.h"
#include "part/part_data.h"

namespace kelmug {

class ug_reference_entity;

/// What leads to the part file that a link means; or null.
const ug_reference_entity* find_part_file(ug_om_segment& store, std::int32_t link);

/// Attributes and mass properties that stand at the head of an object's record. A link that leads nowhere gives none.
class stored_head final : public record_reader {
 public:
  stored_head(const ug_om_segment& store, std::int32_t link) { read_head(store, link); }

  std::unique_ptr<UG_MASS_PROPERTIES> mass_properties;  // null when there are none
  // Those of a part also name the sets with which it opens.
  const char* reference_set = nullptr;
  const char* component_set = nullptr;

 private:
  void take_nested(record_cursor& in, const nested_record& record) override;
};

/// Those of an assembly's references to parts: see `ug_part::data`. Used under the loading lock. Many components can share
/// one, so each is read once.
class part_reference_heads final : public part_data {
 public:
  explicit part_reference_heads(ug_part& part);

  const stored_head& at(std::int32_t link) { return heads_.try_emplace(link, store_, link).first->second; }

 private:
  ug_om_segment& store_;
  std::unordered_map<std::int32_t, stored_head> heads_;
};

}  // namespace kelmug
