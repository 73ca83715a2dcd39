/*
 * Answers the host's questions about one dimension: its data in two forms, its preferences, its
 * value and whether it is suppressed. Reading the record settles only the colour flag and whether
 * the dimension is listed. What it draws is put together on demand by content() and held in
 * drawn_, and the getters that need it go through need_content() inside hand_out_read.
 */
#include "gdt/dimension.h"

#include "format/release.h"
#include "gdt/drawn_dimension.h"
#include "objects/hand_out.h"
#include "objects/put_together.h"

namespace kelmug {

void ug_annot_dimension::read_record(record_cursor& in) {
  const record_head head = read_head(in);
  set(own_color, false);
  // Most are those of sketches, which nobody sees.
  constexpr std::uint16_t deleted = 2, of_a_sketch = 6;
  if (head.object.status == deleted || head.object.status == of_a_sketch) set(listed, false);
}

const drawn_dimension* ug_annot_dimension::content() {
  return put_together(*this, drawn_, [&] {
    auto made = std::make_shared<drawn_dimension>();
    draw_dimension(*this, *made);
    return made;
  });
}

// Throws where content() gives null, so call it only where the exception is turned into an error
// code, as hand_out_read and guarded do.
const drawn_dimension& ug_annot_dimension::need_content() {
  if (const drawn_dimension* drawn = content()) return *drawn;
  throw read_error(KELMUG_READ_FAILED, "a dimension that can't be put together");
}

KELMUG_ERROR ug_annot_dimension::GetData(std::uint32_t& kind, UG_DIMENSION_DATA& data) {
  // Set ahead of the reading, so the host learns the kind even if the data can't be had.
  kind = static_cast<std::uint32_t>(GetSubType());
  return hand_out_read(data, [&] { return need_content().stored; });
}

KELMUG_ERROR ug_annot_dimension::GetDataCopy(std::uint32_t& kind, UG_DIMENSION_DATA& data) {
  kind = static_cast<std::uint32_t>(GetSubType());
  return hand_out_read(data, [&] { return need_content().placed; });
}

KELMUG_ERROR ug_annot_dimension::GetPreferences(UG_DIMENSION_PREFERENCES*& preferences) {
  // Cleared first, so that the early return for old files leaves null behind.
  preferences = nullptr;
  if (file().get_version_code() < nx1) return KELMUG_VERSION_NOT_SUPPORTED;
  return hand_out_read(preferences, [&] { return need_content().preferences.get(); });
}

KELMUG_ERROR ug_annot_dimension::GetValue(double& value) {
  value = 0;
  if (file().get_version_code() < nx1) return KELMUG_VERSION_NOT_SUPPORTED;
  return hand_out_read(value, [&] { return need_content().value; });
}

KELMUG_ERROR ug_annot_dimension::IsSuppressed(std::uint8_t& is_suppressed) {
  return give_suppression(get_object_index(), is_suppressed);
}

}  // namespace kelmug
