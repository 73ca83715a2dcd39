/*
 * Finds the views and the sheet to which annotations and dimensions belong, answers hosts whether
 * one is suppressed or filled, and translates codes of line widths and fonts. Views are collected
 * by `take_area` while a record is read. The two small readers do all their reading in their
 * constructors and leave the result in public fields. The answers for hosts reset their results
 * first, then check the release, and hold the loading lock of the file while they read.
 */
#include "annotations/drafted.h"

#include "format/release.h"
#include "geometry/drawable.h"
#include "geometry/matrix.h"
#include "objects/hand_out.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

class sheet_finder final : public record_reader {
 public:
  explicit sheet_finder(const ug_entity& view) { read(view.segment(), view.get_object_index()); }

  void take_area(record_cursor& in, const record_area& area) override {
    if (area.kind != record_area::one_link && area.kind != record_area::links) return;
    for (const std::int32_t link : area.fields.links) {
      ug_entity* linked = in.segment().object_at(link);
      // If several links lead to drawings, the last one counts. With none, `sheet` stays null.
      if (linked && linked->GetType() == UG_TYPE_DRAWING) sheet = linked;
    }
  }

  ug_entity* sheet = nullptr;
};

class fill_reader final : public record_reader {
 public:
  explicit fill_reader(const ug_drafted& object) { read(object.segment(), object.get_object_index()); }

  void take_member(record_cursor& in, const member_value& value) override {
    if (value.member.name != "m_backgroundFillData") return;
    is_filled = value.object.integer("is_filled") != 0;
    color = in.file().find_color(value.object.integer("fill_color"));
  }

  bool is_filled = false;
  UG_COLOR* color = nullptr;
};

}  // namespace

ug_entity* find_sheet(const ug_entity& view) { return sheet_finder(view).sheet; }

void ug_drafted::take_area(record_cursor& in, const record_area& area) {
  constexpr std::int32_t views_that_dont_count = 0x80131E1;
  if (area.key == views_that_dont_count) return;
  if (area.kind != record_area::links && area.kind != record_area::one_link) return;
  for (const std::int32_t link : area.fields.links) {
    ug_entity* linked = in.segment().object_at(link);
    if (linked && linked->GetType() == UG_TYPE_VIEW) in.views().push_back(linked);
  }
}

// Only whether `GetViews` fails matters here, not what it returns. An object that isn't listed, as
// after a nested record failed, is in no view at all rather than in every one.
bool ug_drafted::is_in_every_view() {
  UG_ITERATOR* views = nullptr;
  return is_listed() && !has(view_dependent) && GetViews(views) != KELMUG_OK;
}

record_head ug_drafted::read_head(record_cursor& in) {
  const record_head head = in.head(*this);
  set_geometry_display(in, head.display, *this);
  return head;
}

KELMUG_ERROR ug_drafted::give_suppression(std::int32_t object, std::uint8_t& is_suppressed) const {
  is_suppressed = 0;
  if (file().get_version_code() < nx12) return KELMUG_VERSION_NOT_APPLICABLE;
  return hand_out_read(is_suppressed, [&] {
    const std::lock_guard lock(file().loading_lock());
    const std::int32_t status = stored_object(segment(), object).link("suppression");
    // Only a stored 1 means suppressed; other numbers count as shown.
    return stored_object(segment(), status).integer("is_suppressed") == 1;
  });
}

KELMUG_ERROR ug_drafted::give_background_fill(bool shows_definition, std::uint8_t& is_filled, UG_COLOR*& color) const {
  is_filled = 0;
  color = nullptr;
  if (!shows_definition) return KELMUG_ENTITY_NOT_APPLICABLE;
  if (file().get_version_code() < nx1872) return KELMUG_VERSION_NOT_APPLICABLE;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(file().loading_lock());
    // Reads the record right here, under the lock. The results are set only after that has
    // succeeded.
    const fill_reader fill(*this);
    is_filled = fill.is_filled;
    color = fill.color;
    return KELMUG_OK;
  });
}

std::int32_t drawn_width(std::uint32_t line_width) {
  switch (line_width) {
    case UG_LINE_NORMAL: return 1;
    case UG_LINE_THICK: return 2;
    case UG_LINE_THIN: return 0;
    // Other widths are the same in both numberings and pass through.
    default: return static_cast<std::int32_t>(line_width);
  }
}

void set_drawn_width(std::int32_t code, std::int32_t& width) {
  switch (code) {
    case 1:
    case 7: width = 1; break;
    case 2:
    case 8: width = 2; break;
    case 3:
    case 6: width = 0; break;
    default:
      // The codes 9 to 14 give the widths 3 to 8, which the cases above leave out.
      if (code >= 9 && code <= 14) width = code - 6;
  }
}

void set_drawn_font(std::int32_t code, std::int32_t& font) {
  // Code 1 gives font 0 and code 7 gives font 6; any other code leaves the font as it is.
  if (code >= 1 && code <= 7) font = code - 1;
}

}  // namespace kelmug
