// Colours, layers, fonts and property objects of a part.
#include <algorithm>

#include "model/guard.h"
#include "model/host_memory.h"
#include "model/part.h"
#include "reader/release.h"

namespace kelmug {

// Answers a host's questions about a part: its layers, colours, fonts, default settings, solid
// parameters and header codes. Getters that depend on the part's contents call ensure_loaded()
// first, and where they check its result, a failure becomes a null pointer, a zero, a fixed value
// or the error itself. add_color and add_font fill the tables behind those getters and do nothing
// once loaded_ is set. find_color and find_default_settings look things up without loading, so
// their caller has to see to that. The getters for header fields and the acom flag start no
// loading either, and the last group gives fixed answers.
bool ug_part::IsLayerVisible(std::uint32_t layer) { return ensure_loaded() == KELMUG_OK && layers_.visible.has(layer); }

// A part that fails to load answers 4 for whatever layer is asked, without looking at the number.
std::uint32_t ug_part::GetLayerStatus(std::uint32_t layer) {
  constexpr std::uint32_t no_layer = 4;
  return ensure_loaded() == KELMUG_OK ? layers_.status(layer) : no_layer;
}

std::int32_t ug_part::GetNumLayerCategories() {
  return ensure_loaded() == KELMUG_OK ? static_cast<std::int32_t>(layers_.categories.size()) : 0;
}

UG_LAYER_CATEGORY* ug_part::GetLayerCategory(std::int32_t index) {
  // The count is 0 when loading fails, so this one test covers a bad index and an unreadable part.
  // A negative index is refused before any loading starts.
  const bool exists = index >= 0 && index < GetNumLayerCategories();
  // The host gets the address of the part's own entry, so categories mustn't grow or shrink while
  // such a pointer is in use.
  return exists ? &layers_.categories[static_cast<std::size_t>(index)] : nullptr;
}

// This getter and the next two hand out addresses of members, which stay the part's property and
// last no longer than the part does.
UG_PART_DISPLAYPROPERTIES* ug_part::GetDisplayProperties() {
  return ensure_loaded() == KELMUG_OK ? &display_properties_ : nullptr;
}

UG_FILE_PROPERTIES* ug_part::GetFileProperties() { return ensure_loaded() == KELMUG_OK ? &file_properties_ : nullptr; }
UG_SAVE_HISTORY* ug_part::GetSaveHistory() { return ensure_loaded() == KELMUG_OK ? &save_history_ : nullptr; }

// color_table_ keeps pointers to the elements of colors_, so colors_ has to leave its elements in
// place while it grows.
void ug_part::add_color(double red, double green, double blue, const char* name) {
  if (loaded_) return;  // hosts may have the table by now
  // Taken before the insertion, so the first colour gets 0 and the number always equals the
  // position that find_color looks up.
  const auto index = static_cast<std::uint32_t>(colors_.size());
  color_table_.push_back(&colors_.emplace_back(red, green, blue, name, index));
}

// Gives null for a negative index or one past the end. The sign is tested first, because the cast
// to size_t would turn a negative number into a huge one.
ug_color* ug_part::find_color(std::int32_t index) {
  return index >= 0 && static_cast<std::size_t>(index) < colors_.size() ? &colors_[static_cast<std::size_t>(index)]
                                                                        : nullptr;
}

void ug_part::add_font(const font& entry) {
  if (!loaded_) fonts_.push_back(entry);
}

UG_COLOR* ug_part::GetColor(std::uint32_t index) {
  // An unsigned index beyond the signed range turns negative here and is refused by find_color:
  // 0xFFFFFFFF arrives as -1 and yields null.
  return ensure_loaded() == KELMUG_OK ? find_color(static_cast<std::int32_t>(index)) : nullptr;
}

UG_COLOR* const* ug_part::GetColors(std::uint32_t& count) {
  // On this path count keeps whatever the caller had in it, so only a non-null result vouches for
  // it after a failed load.
  if (ensure_loaded() != KELMUG_OK) return nullptr;
  count = static_cast<std::uint32_t>(color_table_.size());
  // An empty table sets count to 0 and answers null explicitly, since data() of an empty container
  // needn't be null.
  return color_table_.empty() ? nullptr : color_table_.data();
}

// Looks for settings of the type itself, then for those under defaults_of_all, and gives null when
// neither is there. Types for which the part's record has no usable entry therefore share the
// general settings.
ug_default_settings* ug_part::find_default_settings(std::int32_t type) {
  auto found = display_defaults_.find(type);
  if (found == display_defaults_.end()) found = display_defaults_.find(defaults_of_all);
  return found == display_defaults_.end() ? nullptr : &found->second;
}

UG_DEFAULT_SETTINGS* ug_part::GetDefaultSettings(std::int32_t type) {
  return ensure_loaded() == KELMUG_OK ? find_default_settings(type) : nullptr;
}

std::uint64_t ug_part::GetNumFonts() {
  if (ensure_loaded() != KELMUG_OK) return 0;
  constexpr std::size_t most_in_old_files = 300;
  // For versions before nx75 at most 300 fonts are counted: a table of 412 gives 300 there and 412
  // in later versions. GetFont takes its upper limit from here, so the fonts beyond the cap can't
  // be fetched either.
  return header_.version < nx75 ? std::min(fonts_.size(), most_in_old_files) : fonts_.size();
}

// Fonts are numbered from 1 for the host, unlike colours and layer categories, which start at 0.
// When loading or the index check fails, name and kind are left as they were.
KELMUG_ERROR ug_part::GetFont(std::int32_t index, char*& name, std::uint32_t& kind) {
  if (const KELMUG_ERROR error = ensure_loaded()) return error;
  // The first test has to catch 0, which would pass the second one and then become position -1 in
  // fonts_.
  if (index < 1 || static_cast<std::uint64_t>(index) > GetNumFonts()) return KELMUG_INVALID_PARAMETER;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    const font& found = fonts_[static_cast<std::size_t>(index) - 1];
    name = host_text(found.name);
    // Versions before nx75 report kind 0 whatever is stored. Later ones pass 0 and 1 through and
    // fold the rest into 2, so a stored 7 comes out as 2.
    kind = header_.version < nx75 ? 0 : found.kind == 0 || found.kind == 1 ? static_cast<std::uint32_t>(found.kind) : 2;
    return KELMUG_OK;
  });
}

double ug_part::GetSolidParameterB() {
  // The result isn't looked at: after a failed load the answer is what modeling_ holds at that
  // moment. GetSolidParameterA differs by putting fixed values in its place.
  ensure_loaded();
  return modeling_.distance_tolerance;
}

double ug_part::GetSolidParameterC() {
  ensure_loaded();
  return modeling_.angle_tolerance;
}

void ug_part::GetSolidParameterA(double& value, std::uint32_t& kind) {
  const bool loaded = ensure_loaded() == KELMUG_OK;
  // After a failed load the host gets 0 with kind 1, so both outputs are set on either path.
  value = loaded ? modeling_.density : 0;
  kind = loaded ? modeling_.density_unit : 1;
}

KELMUG_ERROR ug_part::GetAcomFlag(std::uint8_t& flag) {
  // Doesn't start loading: the flag reads 0 until the part has been loaded by some other call, and
  // the same question can get another answer afterwards.
  flag = loaded_ && acom_flag_;
  return KELMUG_OK;
}

KELMUG_ERROR ug_part::GetHeaderFlag(std::uint8_t& flag) {
  // Comes straight from header_, so it needs no loading and can't fail.
  flag = header_.flag;
  return KELMUG_OK;
}

namespace {

/// Hosts know the codes up to 27, but for three that mean nothing.
std::uint32_t known_code(std::uint32_t code) {
  // Codes 8, 10, 11 and those above 27 all become 0xFFFFFFFF, so a caller has one value to test
  // for an unknown code.
  const bool known = code <= 27 && code != 8 && code != 10 && code != 11;
  return known ? code : ~std::uint32_t{0};
}

}  // namespace

KELMUG_ERROR ug_part::GetHeaderCodeB(std::uint32_t& code) {
  // This code is stored one higher than it is reported: 28 gives 27, and 9 gives 8, which counts
  // as unknown. A stored 0 wraps round to 0xFFFFFFFF, lies above 27 and so ends as unknown too.
  code = known_code(std::uint32_t{header_.code_b} - 1);
  return KELMUG_OK;
}

KELMUG_ERROR ug_part::GetHeaderCodeA(std::uint32_t& code) {
  code = known_code(header_.code_a);
  return KELMUG_OK;
}

// What the records that aren't read yet would tell: each answer is that of a part without them.

KELMUG_ERROR ug_part::GetPartPreferences(UG_PART_PREFERENCES*& preferences) {
  // Cleared along with the error, so that a host which looks only at the pointer finds null.
  preferences = nullptr;
  return KELMUG_DATA_NOT_AVAILABLE;
}

UG_PART_ATTRIBUTES* const* ug_part::GetPartAttributes(std::uint32_t& count) {
  count = 0;
  return nullptr;
}
std::int64_t ug_part::GetNumAttributes() { return 0; }
// Fits GetNumAttributes, which answers 0: with no attributes there is no valid index. The caller's
// structure isn't touched.
KELMUG_ERROR ug_part::GetAttribute(std::int32_t, UG_OBJECT_ATTRIBUTE&) { return KELMUG_INVALID_PARAMETER; }
KELMUG_ERROR ug_part::GetEsPartAttribute(UG_ES_PART_ATTRIBUTE&) { return KELMUG_DATA_NOT_AVAILABLE; }

// The cleared present tells the host that the 0 in value isn't a measured result.
void ug_part::GetMassPropertyValue(double& value, std::uint8_t& present) {
  value = 0;
  present = 0;
}
KELMUG_ERROR ug_part::GetBoundingBox(UG_MATRIX4X4*& box) {
  box = nullptr;
  return KELMUG_DATA_NOT_AVAILABLE;
}
UG_MATRIX4X4* ug_part::GetBoundingBoxData() { return nullptr; }

UG_EXPRESSIONS* ug_part::GetExpressions() { return nullptr; }
KELMUG_ERROR ug_part::GetSketchColorA(UG_COLOR*& color) {
  color = nullptr;
  return KELMUG_DATA_NOT_AVAILABLE;
}
KELMUG_ERROR ug_part::GetSketchColorB(UG_COLOR*& color) { return GetSketchColorA(color); }

}  // namespace kelmug
