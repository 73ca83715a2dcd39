/*
 * Declares the material that hosts ask for its type, properties, table and bodies. Reading stores
 * links and texts, and the table and the list of bodies are made from them on first request.
 */
#pragma once

#include <kelmug/materials.h>

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "materials/older_material.h"
#include "materials/property_table.h"
#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_material final : public host_object<UG_TYPE_MATERIAL, UG_MATERIAL, UG_INTERFACE_MATERIAL> {
 public:
  const char* GetName() override;
  const char* GetCategory() override;
  const char* GetAdditionalText() override { return library_; }
  UG_ITERATOR* GetBodies() override;
  void GetProperties(std::uint32_t& type, UG_MATERIAL_PROPERTIES& properties) override;
  void GetFatigueProperties(UG_FATIGUE_PROPERTIES& properties) override;
  void GetFormingProperties(UG_FORMING_PROPERTIES& properties) override;
  void GetStrengthProperties(UG_STRENGTH_PROPERTIES& properties) override;
  void GetMaterialType(std::uint32_t& type) override { type = type_; }
  KELMUG_ERROR GetPropertyTable(UG_PROPERTY_TABLE*& table) override;

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

 private:
  using values = std::vector<UG_MATERIAL_VALUE>;

  // Serves both the material's own record and the newer object that some older files link to.
  void read_table(const stored_fields& stored, std::int32_t type);
  // Can throw a read_error, so call it inside guarded or catch that.
  property_table* find_table();
  values find_values(const property_table& table) const;
  // The set must not be empty, as its last value may be replaced.
  values find_shared(older_properties::kind_of_set kind, std::span<const property_sets::known_property> set);
  const material_property* find_curve(const property_table& table) const;

  // Keeps this default when the record has no known type.
  std::uint32_t type_ = UG_MATERIAL_ISOTROPIC;
  // Not owned; the text of an older set goes before the one beside the table.
  const char* library_ = nullptr;
  // Empty until read_table runs, which is how find_table knows that it has to make a table from
  // older_.
  std::optional<std::int32_t> table_;  // object indexes
  std::vector<std::int32_t> bodies_;
  // Null for files from nx75 on.
  std::unique_ptr<older_material> older_;  // before NX 7.5
  lazy<property_table*> known_table_;
  lazy<ug_iterator> body_list_;
};

}  // namespace kelmug
