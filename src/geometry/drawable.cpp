/*
 * Reads the common start of geometry records and turns status, layer and display data into flags
 * of the object. read_prologue runs both steps for drawables, while datums and faces call the free
 * functions themselves. Views that take_area adds to in.views() have to be there before
 * set_geometry_display passes that list to the object.
 */
#include "geometry/drawable.h"

#include <algorithm>

#include "format/release.h"
#include "part/part.h"

namespace kelmug {

record_head read_geometry_head(record_cursor& in, ug_entity_details& object,
                               std::span<const std::uint16_t> untargeted_statuses) {
  using enum ug_entity_details::flag;
  const record_head head = in.head(object);
  // Has to come before the layer test, which only ever clears the flag and must have the last
  // word.
  object.update_listed_from_status();
  if (std::ranges::find(untargeted_statuses, head.object.status) != untargeted_statuses.end()) {
    object.set(valid_target, false);
  }
  if (head.display.layer < 1 || head.display.layer > 256) object.set(listed, false);
  return head;
}

void set_geometry_display(record_cursor& in, const display_data& data, ug_entity_details& object,
                          std::int32_t defaults_of) {
  const auto low = static_cast<std::uint8_t>(data.flags);
  // The values 1, 2 and 16 count as no status. Any other but 0 is reported to set_views, yet
  // becomes the display status only below 128 and with 2 or more in its low four bits: 18 stays
  // 18, while 17 and 130 give 0.
  const std::uint8_t status = low == 1 || low == 2 || low == 16 ? 0 : low;
  object.set_views(in.views(), status != 0);
  object.set_display_status(low >= 128 || (low & 15) < 2 ? 0 : status);
  ug_default_settings* defaults =
      in.part().settings().find_default_settings(defaults_of < 0 ? object.GetType() : defaults_of);
  // Without default settings there is nothing to compare with, and the colour doesn't count as its
  // own.
  object.set(ug_entity_details::own_color, defaults && defaults->GetColor() != data.color_index);
}

void ug_drawable::take_area(record_cursor& in, const record_area& area) {
  constexpr std::int32_t views_that_dont_count = 0x80131E1;
  constexpr std::int32_t sketch_use = 96704;
  if (area.kind == record_area::links || area.kind == record_area::one_link) {
    for (const std::int32_t link : area.fields.links) {
      ug_entity* linked = in.segment().object_at(link);
      if (!linked) continue;
      const std::int32_t type = linked->GetType();
      if (type == UG_TYPE_VIEW && area.key != views_that_dont_count) in.views().push_back(linked);
      if (type == UG_TYPE_ANNOTATION) add_annotation(linked);
      // A matrix within a list of links is passed over; only an area with a single link can name
      // one.
      if (type == UG_TYPE_MATRIX && area.kind == record_area::one_link) take_matrix(link);
    }
  } else if (area.kind == record_area::one_integer && area.key == sketch_use) {
    set(sketch_curve, area.fields.integers[0] % 4 >= 2);
  }
}

void ug_drawable::read_prologue(record_cursor& in, std::span<const std::uint16_t> untargeted_statuses) {
  set_geometry_display(in, read_geometry_head(in, *this, untargeted_statuses).display, *this);
}

}  // namespace kelmug
