// What a part answers about its layers, colours, fonts, defaults and file.
#include <algorithm>

#include "format/release.h"
#include "objects/guard.h"
#include "objects/host_memory.h"
#include "part/part.h"

namespace kelmug {

bool ug_part::IsLayerVisible(std::uint32_t layer) {
  return ensure_loaded() == KELMUG_OK && settings_.layers.visible.has(layer);
}

std::uint32_t ug_part::GetLayerStatus(std::uint32_t layer) {
  constexpr std::uint32_t no_layer = 4;
  return ensure_loaded() == KELMUG_OK ? settings_.layers.status(layer) : no_layer;
}

std::int32_t ug_part::GetNumLayerCategories() {
  return ensure_loaded() == KELMUG_OK ? static_cast<std::int32_t>(settings_.layers.categories.size()) : 0;
}

UG_LAYER_CATEGORY* ug_part::GetLayerCategory(std::int32_t index) {
  const bool exists = index >= 0 && index < GetNumLayerCategories();
  return exists ? &settings_.layers.categories[static_cast<std::size_t>(index)] : nullptr;
}

UG_PART_DISPLAYPROPERTIES* ug_part::GetDisplayProperties() {
  return ensure_loaded() == KELMUG_OK ? &settings_.display_properties : nullptr;
}

UG_FILE_PROPERTIES* ug_part::GetFileProperties() {
  return ensure_loaded() == KELMUG_OK ? &settings_.file_properties : nullptr;
}
UG_SAVE_HISTORY* ug_part::GetSaveHistory() { return ensure_loaded() == KELMUG_OK ? &settings_.save_history : nullptr; }

UG_COLOR* ug_part::GetColor(std::uint32_t index) {
  return ensure_loaded() == KELMUG_OK ? find_color(static_cast<std::int32_t>(index)) : nullptr;
}

UG_COLOR* const* ug_part::GetColors(std::uint32_t& count) {
  count = 0;
  if (ensure_loaded() != KELMUG_OK) return nullptr;
  const std::vector<UG_COLOR*>& colors = settings_.colors.all();
  count = static_cast<std::uint32_t>(colors.size());
  return colors.empty() ? nullptr : colors.data();
}

UG_DEFAULT_SETTINGS* ug_part::GetDefaultSettings(std::int32_t type) {
  return ensure_loaded() == KELMUG_OK ? settings_.find_default_settings(type) : nullptr;
}

std::uint64_t ug_part::GetNumFonts() {
  if (ensure_loaded() != KELMUG_OK) return 0;
  constexpr std::size_t most_in_old_files = 300;
  return header_.version < nx75 ? std::min(settings_.fonts.size(), most_in_old_files) : settings_.fonts.size();
}

KELMUG_ERROR ug_part::GetFont(std::int32_t index, char*& name, std::uint32_t& kind) {
  if (const KELMUG_ERROR error = ensure_loaded()) return error;
  if (index < 1 || static_cast<std::uint64_t>(index) > GetNumFonts()) return KELMUG_INVALID_PARAMETER;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const line_font& found = settings_.fonts[static_cast<std::size_t>(index) - 1];
    name = host_text(found.name);
    kind = header_.version < nx75 ? 0 : found.kind == 0 || found.kind == 1 ? static_cast<std::uint32_t>(found.kind) : 2;
    return KELMUG_OK;
  });
}

double ug_part::GetSolidParameterB() {
  ensure_loaded();
  return settings_.modeling.distance_tolerance;
}

double ug_part::GetSolidParameterC() {
  ensure_loaded();
  return settings_.modeling.angle_tolerance;
}

void ug_part::GetSolidParameterA(double& value, std::uint32_t& kind) {
  const bool loaded = ensure_loaded() == KELMUG_OK;
  value = loaded ? settings_.modeling.density : 0;
  kind = loaded ? settings_.modeling.density_unit : 1;
}

KELMUG_ERROR ug_part::GetAcomFlag(std::uint8_t& flag) {
  flag = loaded_ && settings_.acom_flag;
  return KELMUG_OK;
}

KELMUG_ERROR ug_part::GetHeaderFlag(std::uint8_t& flag) {
  flag = header_.flag;
  return KELMUG_OK;
}

namespace {

/// Hosts know the codes up to 27, but for three that mean nothing.
std::uint32_t known_code(std::uint32_t code) {
  const bool known = code <= 27 && code != 8 && code != 10 && code != 11;
  return known ? code : ~std::uint32_t{0};
}

}  // namespace

KELMUG_ERROR ug_part::GetHeaderCodeB(std::uint32_t& code) {
  code = known_code(std::uint32_t{header_.code_b} - 1);
  return KELMUG_OK;
}

KELMUG_ERROR ug_part::GetHeaderCodeA(std::uint32_t& code) {
  code = known_code(header_.code_a);
  return KELMUG_OK;
}

// What the records that aren't read yet would tell: each answer is that of a part without them.

KELMUG_ERROR ug_part::GetPartPreferences(UG_PART_PREFERENCES*& preferences) {
  preferences = nullptr;
  return KELMUG_DATA_NOT_AVAILABLE;
}

KELMUG_ERROR ug_part::GetSketchColorA(UG_COLOR*& color) {
  color = nullptr;
  return KELMUG_DATA_NOT_AVAILABLE;
}
KELMUG_ERROR ug_part::GetSketchColorB(UG_COLOR*& color) { return GetSketchColorA(color); }

}  // namespace kelmug
