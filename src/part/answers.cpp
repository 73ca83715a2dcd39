// What a part answers about its layers, colours, fonts, defaults and file.
#include <algorithm>

#include "format/release.h"
#include "objects/hand_out.h"
#include "objects/host_memory.h"
#include "part/application_settings.h"
#include "part/part.h"
#include "part/tables.h"

namespace kelmug {
namespace {

/// Hosts get nothing of a part that can't be loaded, not even what could be read without.
template <class Data>
Data* data_of_loaded(ug_part& part) {
  // The load comes first, and its failure looks the same to callers as data that is absent: both
  // give null, which they turn into a neutral answer.
  return part.load() == KELMUG_OK ? part.find_data<Data>() : nullptr;
}

/// Tolerances count even when the rest of the part turns out to be damaged.
const application_settings* settings_whatever_loads(ug_part& part) {
  // Only KELMUG_PART_NOT_LOADED ends this early. With another error the settings are still looked
  // for, unlike in data_of_loaded().
  return part.load() == KELMUG_PART_NOT_LOADED ? nullptr : part.find_data<application_settings>();
}

}  // namespace

// Without settings no layer counts as visible, while GetLayerStatus() answers UG_LAYER_UNKNOWN in
// that case.
bool ug_part::IsLayerVisible(std::uint32_t layer) {
  const auto* settings = data_of_loaded<application_settings>(*this);
  return settings && settings->layers.visible.has(layer);
}

std::uint32_t ug_part::GetLayerStatus(std::uint32_t layer) {
  const auto* settings = data_of_loaded<application_settings>(*this);
  return settings ? settings->layers.status(layer) : UG_LAYER_UNKNOWN;
}

// Makes no load() call of its own. A missing table and an empty one both count as 0.
std::int32_t ug_part::GetNumLayerCategories() {
  const auto* table = find_data<layer_categories>();
  return table ? static_cast<std::int32_t>(table->categories.size()) : 0;
}

UG_LAYER_CATEGORY* ug_part::GetLayerCategory(std::int32_t index) {
  auto* table = find_data<layer_categories>();
  return table ? item_at(table->categories, index) : nullptr;
}

// The pointer is to a member of the part, so it is good for as long as the part is. The same holds
// for the file properties and the save history.
UG_PART_DISPLAYPROPERTIES* ug_part::GetDisplayProperties() {
  return load() == KELMUG_OK ? &settings_.display_properties : nullptr;
}

UG_FILE_PROPERTIES* ug_part::GetFileProperties() { return load() == KELMUG_OK ? &settings_.file_properties : nullptr; }
UG_SAVE_HISTORY* ug_part::GetSaveHistory() { return load() == KELMUG_OK ? &settings_.save_history : nullptr; }

// The lookup without a load(), which display_settings uses while it is being built. GetColor() is
// the same with the load in front.
UG_COLOR* ug_part::find_color(std::int32_t index) {
  auto* table = find_data<color_table>();
  return table ? table->find(index) : nullptr;
}

UG_COLOR* ug_part::GetColor(std::uint32_t index) {
  return load() == KELMUG_OK ? find_color(static_cast<std::int32_t>(index)) : nullptr;
}

UG_COLOR* const* ug_part::GetColors(std::uint32_t& count) {
  const auto* table = data_of_loaded<color_table>(*this);
  count = table ? static_cast<std::uint32_t>(table->all().size()) : 0;
  // The array belongs to the table and isn't copied. An empty table gives null, so a count of 0
  // and a null pointer go together.
  return count > 0 ? table->all().data() : nullptr;
}

UG_DEFAULT_SETTINGS* ug_part::GetDefaultSettings(std::int32_t type) {
  return load() == KELMUG_OK ? settings_.find_default_settings(type) : nullptr;
}

std::uint64_t ug_part::GetNumFonts() {
  const auto* table = find_data<font_table>();
  if (!table) return 0;
  constexpr std::size_t most_in_old_files = 300;
  // A file older than nx75 with 320 fonts reports 300; from nx75 on it reports all 320. GetFont()
  // takes its upper limit from here, so the two agree.
  return header_.version < nx75 ? std::min(table->fonts.size(), most_in_old_files) : table->fonts.size();
}

KELMUG_ERROR ug_part::GetFont(std::int32_t index, char*& name, std::uint32_t& kind) {
  if (const KELMUG_ERROR error = load()) return error;
  // Hosts count from 1: with 5 fonts, 1 to 5 are valid, and 0 and 6 are refused. The test for less
  // than 1 matters because 1 is subtracted for the vector index below.
  if (index < 1 || static_cast<std::uint64_t>(index) > GetNumFonts()) return KELMUG_INVALID_PARAMETER;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const line_font& found = data<font_table>().fonts[static_cast<std::size_t>(index) - 1];
    name = host_text(found.name);
    // Files older than nx75 report 0 whatever is stored. Later ones pass 0 and 1 on and fold the
    // rest into 2, so a stored 4 or -1 becomes 2.
    kind = header_.version < nx75 ? 0 : found.kind == 0 || found.kind == 1 ? static_cast<std::uint32_t>(found.kind) : 2;
    return KELMUG_OK;
  });
}

// A result of 0 can mean that there are no settings or that none was stored; hosts can't tell
// these apart. GetSolidParameterC() does likewise.
double ug_part::GetSolidParameterB() {
  const auto* settings = settings_whatever_loads(*this);
  return settings ? settings->modeling.distance_tolerance : 0;
}

double ug_part::GetSolidParameterC() {
  const auto* settings = settings_whatever_loads(*this);
  return settings ? settings->modeling.angle_tolerance : 0;
}

void ug_part::GetSolidParameterA(double& value, std::uint32_t& kind) {
  const auto* settings = data_of_loaded<application_settings>(*this);
  value = settings ? settings->modeling.density : 0;
  // Unit 1 stands in only when there are no settings at all. Settings that were read without
  // finding a unit keep their own default of 4.
  kind = settings ? settings->modeling.density_unit : 1;
}

KELMUG_ERROR ug_part::GetAcomFlag(std::uint8_t& flag) {
  return hand_out_read(flag, [&] {
    const auto* settings = data_of_loaded<application_settings>(*this);
    // Missing settings read as a flag that isn't set, not as an error.
    return settings && settings->acom_flag;
  });
}

// A file that was missing can be opened by another thread meanwhile. These tell its header whether or not it is loaded.

KELMUG_ERROR ug_part::GetHeaderFlag(std::uint8_t& flag) {
  const std::lock_guard lock(loading_lock());
  flag = header_.flag;
  return KELMUG_OK;
}

namespace {

/// Hosts know the codes up to 27, but for three that mean nothing.
std::uint32_t known_code(std::uint32_t code) {
  // For instance, 27 and 9 pass, while 8 and 28 give the value with all bits set.
  const bool known = code <= 27 && code != 8 && code != 10 && code != 11;
  return known ? code : ~std::uint32_t{0};
}

}  // namespace

KELMUG_ERROR ug_part::GetHeaderCodeB(std::uint32_t& code) {
  const std::lock_guard lock(loading_lock());
  // The header keeps this code one higher. A stored 5 becomes 4; a stored 0 wraps round to the
  // largest value, which known_code() treats as unknown. Widening before the subtraction keeps the
  // arithmetic unsigned.
  code = known_code(std::uint32_t{header_.code_b} - 1);
  return KELMUG_OK;
}

KELMUG_ERROR ug_part::GetHeaderCodeA(std::uint32_t& code) {
  const std::lock_guard lock(loading_lock());
  code = known_code(header_.code_a);
  return KELMUG_OK;
}

KELMUG_ERROR ug_part::GetPartPreferences(UG_PART_PREFERENCES*& preferences) {
  // No load is asked for here. Until there is something to tell, the preferences answer from the
  // defaults of display_settings.
  return hand_out(&settings_.preferences, preferences);
}

KELMUG_ERROR ug_part::GetSketchColorA(UG_COLOR*& color) {
  return give_sketch_color(&display_settings::sketch_color_a, color);
}
KELMUG_ERROR ug_part::GetSketchColorB(UG_COLOR*& color) {
  return give_sketch_color(&display_settings::sketch_color_b, color);
}

// Serves both sketch colours; the member pointer says which index to look up. The colour is
// cleared first, so it is null after a failed load and for parts older than nx1.
KELMUG_ERROR ug_part::give_sketch_color(std::int32_t display_settings::*which, UG_COLOR*& color) {
  color = nullptr;
  if (const KELMUG_ERROR error = load()) return error;
  if (header_.version < nx1) return KELMUG_VERSION_NOT_APPLICABLE;
  return hand_out_read(color, [&] { return find_color(display_settings::of(*this).*which); });
}

}  // namespace kelmug
