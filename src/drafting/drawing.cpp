/*
 * Fills a sheet from its record and answers a host from what was kept. The record's own layers
 * give the size, while areas and nested records add the flags, the view of the sheet itself and
 * the views placed on it. Previews are looked up by the name of the sheet and its data through the
 * sheet, anew at each call, so none of those bytes stay with the object.
 */
#include "drafting/drawing.h"

#include "drafting/sheet_streams.h"
#include "drafting/view.h"
#include "objects/hand_out.h"
#include "objects/layers.h"
#include "objects/nested_records.h"
#include "objects/part_file.h"
#include "part/images.h"
#include "platform/written_file.h"

namespace kelmug {

void ug_drawing::read_record(record_cursor& in) {
  in.head(*this);
  std::vector<field_value> values;
  read_own_layers(in, values);
  const stored_object boundary(segment(), stored_fields(values).link("manual_boundary"));
  // Anything but exactly two numbers leaves the sizes as they were.
  if (const std::vector<double> size = boundary.numbers("sheet_size"); size.size() == 2) {
    size1_ = size[0];
    size2_ = size[1];
  }
}

void ug_drawing::take_area(record_cursor& in, const record_area& area) {
  constexpr std::int32_t first_flag = 0x15740, second_flag = 0x100E0, sizes = 0xC0800C0;
  if (area.kind == record_area::one_link) {
    // A link that leads to no view does not clear one found earlier; of several views the last
    // stays.
    if (auto* view = as<ug_view_base>(in.segment().object_at(area.fields.links[0]))) sheet_view_ = view;
  } else if (area.kind == record_area::one_integer) {
    // The two flags run in opposite senses: a 1 clears flag1_, which starts as 1, but sets flag2_,
    // which starts as 0. Integers other than 1 count as not set.
    const bool is_set = area.fields.integers[0] == 1;
    if (area.key == first_flag) flag1_ = !is_set;
    if (area.key == second_flag) flag2_ = is_set;
  } else if (area.kind == record_area::numbers && area.key == sizes && !area.fields.numbers.empty()) {
    // The first number and the last are taken, so with three the middle one is ignored. A single
    // number leaves size2_ alone.
    size1_ = area.fields.numbers.front();
    if (area.fields.numbers.size() > 1) size2_ = area.fields.numbers.back();
  }
}

/// A view on the sheet, and where it lies.
void ug_drawing::take_nested(record_cursor& in, const nested_record& record) {
  if (!record.is("DRAWNG")) return;
  auto* view = as<ug_view_base>(in.segment().object_at(record.fields.links[0]));
  constexpr std::int32_t without_place = 15;  // a kind of views
  if (!view || view->get_view_kind() == without_place || view->is_break_view()) return;
  // The view decides whether it accepts the place, and only then is it listed. The order of these
  // records is therefore the order of the indexes that hosts use.
  if (view->set_drawing_position(record.fields.numbers[0], record.fields.numbers[1])) views_.push_back(view);
}

UG_DRAFTING_VIEW* ug_drawing::GetView(std::int32_t index) { return for_host(value_at(views_, index)); }

KELMUG_ERROR ug_drawing::GetViewEntity(std::int32_t index, UG_ENTITY*& view) {
  view = static_cast<ug_view_base*>(GetView(index));
  return view ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

UG_ENTITY* ug_drawing::GetSheetView() { return for_host(sheet_view_); }

std::uint8_t ug_drawing::IsCurrent() {
  return sheet_view_ && sheet_view_->GetSubType() == UG_TYPE_DRAFTING_VIEW && sheet_view_->IsWorkView();
}

KELMUG_ERROR ug_drawing::GetPreviewImage(std::uint32_t& size, char*& bytes) {
  return give_image(part(), previews_of_sheets, GetName(), size, bytes);
}

KELMUG_ERROR ug_drawing::SavePreviewImage(const ug_wchar* path) {
  return save_image(part(), previews_of_sheets, GetName(), path);
}

KELMUG_ERROR ug_drawing::GetQafData(std::uint32_t& size, char*& bytes) {
  size = 0;
  bytes = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    sheet_data data;
    if (const KELMUG_ERROR error = read_sheet_data(*this, data)) return error;
    size = static_cast<std::uint32_t>(data.size);
    // release passes the buffer on, so that it is not freed together with data when the lambda
    // ends.
    bytes = reinterpret_cast<char*>(data.bytes.release());
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_drawing::SaveQafData(const ug_wchar* path) {
  return guarded(KELMUG_INVALID_OUTPUT_PATH, [&] {
    // Tested before the sheet data is read, so a path that is refused costs no reading. A failed
    // read returns its own error, and nothing is written.
    if (!is_in_folder(path)) return KELMUG_INVALID_OUTPUT_PATH;
    sheet_data data;
    const KELMUG_ERROR error = read_sheet_data(*this, data);
    return error ? error : write_file(path, {data.bytes.get(), data.size});
  });
}

}  // namespace kelmug
