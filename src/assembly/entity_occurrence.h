#pragma once

#include <kelmug/assembly.h>

#include <cstdint>
#include <vector>

#include "objects/entity.h"
#include "part/part_data.h"

namespace kelmug {

class ug_component;

/// What an assembly has changed of an object that a component shows: its colour, layer, name and the like.
class ug_entity_occurrence final
    : public host_object<UG_TYPE_ENTITY_OCCURRENCE, UG_ENTITY_OCCURRENCE, UG_INTERFACE_ENTITY_OCCURRENCE> {
 public:
  std::int32_t GetEntityType() override;
  const UG_ENTITY_HANDLE* GetPrototypeHandle() override { return &prototype_; }
  UG_ENTITY* GetComponent() override;

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

  // What isn't changed is below 0.
  std::int32_t color() { return GetColorIndex() <= 256 ? GetColorIndex() : -1; }
  std::int32_t layer() { return static_cast<std::int16_t>(GetLayer()) > 0 ? GetLayer() : -1; }
  std::int32_t display_status();
  std::int32_t line_style() { return GetLineStyle() >= 4 && GetLineStyle() < 128 ? GetLineStyle() : -1; }
  std::int32_t translucency() const { return translucency_ == unchanged ? -1 : translucency_; }
  /// A display material or texture of the assembly; or null.
  ug_entity* find_appearance(std::int32_t type);

  std::int32_t component_link() const { return component_; }
  ug_component* find_component() const;
  /// Whether it is one of the changes that hosts can list.
  bool is_told_to_hosts();

 private:
  UG_ENTITY_HANDLE prototype_ = {~0u, UG_HANDLE_OF_MODEL};
  std::int32_t component_ = -1;        // object indexes
  std::int32_t inner_component_ = -1;  // that the object is in, when it isn't the same
  static constexpr std::uint16_t unchanged = 0xFFFF;
  std::uint16_t translucency_ = unchanged;
  std::int16_t type_ = -1;                 // of the object
  std::vector<std::uint32_t> appearance_;  // persistent ids in the model of the assembly
};

/// All that an assembly has changed, read when somebody first asks for the colour of an object in it.
class part_overrides final : public part_data {
 public:
  explicit part_overrides(ug_part& part);

  /// By the persistent id that an object has in its own part; null when it shows there as it is.
  static ug_entity_occurrence* find(ug_component& component, std::uint32_t object);
  /// In the order in which they are stored.
  std::vector<ug_entity_occurrence*> all() const;

 private:
  struct entry {
    std::int32_t component;  // object index
    std::uint32_t object;
    ug_entity_occurrence* changed;
  };
  std::vector<entry> entries_;
};

}  // namespace kelmug
