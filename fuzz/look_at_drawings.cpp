// Asks sheets, tables, pictures and what views show of bodies for all that they tell.
#include "walk.h"

namespace kelmug::fuzz {
namespace {

// Takes over the cell: it is freed at the end, after its texts, images and merged cells are read.
// Callers mustn't use the pointer afterwards.
void look_at(UG_TABNOT_CELL_DATA* cell) {
  if (!cell) return;
  for (const char* text : {cell->text, cell->text1, cell->text2, cell->text3, cell->text4, cell->text5}) read(text);
  for (std::int32_t i = 0; i < cell->image_count; ++i) read(cell->images[i]);
  for (std::int32_t i = 0; i < cell->merged_count; ++i) seen = seen + cell->merged[i].row;
  KELMUG::DeleteMemory(cell);
}

void look_at(UG_TABNOT& table) {
  constexpr std::int32_t most = 20;  // of rows, columns and sections: damaged tables can have any number
  UG_TABNOT_CELL_DATA* cell = nullptr;
  // Each position is tried as a normal, a header and a section cell, so the limit of 20 means at
  // most 1200 cells for a table. An absent cell is skipped and doesn't end the row, and look_at
  // frees each cell before the next call reuses the pointer.
  for (std::int32_t row = 0; row < most; ++row) {
    double height = 0;
    table.GetRowHeight(row, 0);
    table.GetHeaderRowHeight(row, height);
    for (std::int32_t column = 0; column < most; ++column) {
      if (table.GetCell(row, column, 0, cell) == KELMUG_OK) look_at(cell);
      if (table.GetHeaderCell(row, column, cell) == KELMUG_OK) look_at(cell);
      if (table.GetSectionCell(1, row, column, cell) == KELMUG_OK) look_at(cell);
    }
  }
  for (std::int32_t section = 0; section < most; ++section) {
    std::uint32_t rows = 0;
    std::int32_t count = 0;
    UG_TABNOT_SECTION_DATA* data = nullptr;
    UG_SYMBOL_PLACEMENT* leaders = nullptr;
    table.GetNumSectionRows(section, rows);
    table.GetSectionData(section, data);
    // Freed unread: asking is enough to have the record built. The same goes for the leaders
    // below.
    KELMUG::DeleteMemory(data);
    table.GetSectionLeaders(section, count, leaders);
    KELMUG::DeleteMemory(leaders);
  }
  std::uint8_t is_suppressed = 0;
  table.GetSuppressionStatus(is_suppressed);
  table.GetMatrix();
  read(table.GetProductDefinitionName());
}

void look_at(UG_PLIST& list) {
  UG_PLIST_SETTINGS* settings = nullptr;
  UG_PLIST_OPTIONS* options = nullptr;
  list.GetSettings(settings);
  if (settings) {
    // The texts are reached through the settings, so they are read before the settings are freed.
    for (const char* text : {settings->text1, settings->text2, settings->text3, settings->text4}) read(text);
  }
  KELMUG::DeleteMemory(settings);
  list.GetOptionFlags(options);
  KELMUG::DeleteMemory(options);
  // The cells of a parts list are in its table, so the overload for tables does the rest, with the
  // same limits.
  look_at(*list.GetTable());
}

void look_at(UG_RASTER_IMAGE& image) {
  // Shared by the points and the colours, three numbers each; every call writes over the last one.
  double numbers[3];
  std::uint32_t size = 0;
  char* bytes = nullptr;
  image.GetImageBytes(size, bytes);
  KELMUG::DeleteMemory(bytes);
  image.GetOrigin(numbers);
  image.GetPositionPoint(numbers);
  image.GetColorA(numbers);
  image.GetModeColor(numbers);
}

void look_at(UG_DRAFTING_BODY& body) {
  // Receives the body, the faceted model and the component in turn. None of them is followed here;
  // the curves below are what is walked.
  UG_ENTITY* shown = nullptr;
  UG_MATRIX4X4* transform = nullptr;
  body.GetModelBody(shown);
  body.GetFacetedModel(shown);
  body.GetComponent(shown);
  body.GetTransform(transform);
  for (UG_ENTITY* object : *body.GetCurves()) {
    UG_DRAFTING_CURVE* curve = UG_DRAFTING_CURVE::cast(object);
    std::uint32_t count = 0;
    UG_VIEW_EDIT* edits = nullptr;
    curve->GetEdits(count, edits);
    // An edit doesn't have to set a colour; without one it adds 0.
    for (std::uint32_t i = 0; i < count; ++i) seen = seen + (edits[i].color ? edits[i].color->GetIndex() : 0);
    KELMUG::DeleteMemory(edits);
    read(curve->GetModelObject());
  }
}

void look_at(UG_DRAFTING_VIEW_BREAK& piece) {
  // Takes the type of the break and then its orientation; neither is kept.
  std::uint32_t code = 0;
  UG_ITERATOR *lines = nullptr, *curves = nullptr;
  UG_ENTITY* object = nullptr;
  piece.GetBreakType(code);
  piece.GetBreakLineOrientation(code);
  piece.GetBreakLines(lines);
  // A break without lines has nothing more to ask, and the loop below can't run over null.
  if (!lines) return;
  for (UG_ENTITY* line : *lines) {
    UG_DRAFTING_VIEW_BREAK_LINE::cast(line)->GetCurve(object);
    UG_DRAFTING_VIEW_BREAK_LINE::cast(line)->GetCurves(curves);
    UG_DRAFTING_VIEW_BREAK_LINE::cast(line)->GetAnnotation(object);
  }
}

void look_at(UG_DRAFTING_FACETED_REP& shown) {
  std::uint32_t count = 0;
  UG_FACETED_REP_POLYLINE* lines = nullptr;
  UG_ENTITY* object = nullptr;
  shown.GetPolylines(count, lines);
  for (std::uint32_t i = 0; i < count; ++i) {
    // Each segment has six numbers, so a polyline with 2 segments is read from points[0] to
    // points[11].
    for (std::int32_t k = 0; k < 6 * lines[i].segment_count; ++k) seen = seen + (lines[i].points[k] > 0);
  }
  shown.GetBody(object);
  shown.GetFacetedModel(object);
}

/// What can stand on a sheet.
void look_at_drawn(UG_ENTITY* object) {
  // Used both for an entity by itself and for the members of a view. The casts are separate tests,
  // so an object is asked through each interface that it has.
  if (UG_TABNOT* table = UG_TABNOT::cast(object)) look_at(*table);
  if (UG_PLIST* list = UG_PLIST::cast(object)) look_at(*list);
  if (UG_DRAFTING_BODY* body = UG_DRAFTING_BODY::cast(object)) look_at(*body);
  if (UG_DRAFTING_FACETED_REP* shown = UG_DRAFTING_FACETED_REP::cast(object)) look_at(*shown);
  if (UG_DRAFTING_TITLE_BLOCK* block = UG_DRAFTING_TITLE_BLOCK::cast(object)) {
    UG_ITERATOR* tables = nullptr;
    block->GetTables(tables);
    read(tables);
  }
  if (UG_DRAFTING_IMAGE* placed = UG_DRAFTING_IMAGE::cast(object)) {
    UG_ENTITY* image = nullptr;
    // The image is cast and read only if the call succeeded, as the pointer is still null before
    // it.
    if (placed->GetImage(image) == KELMUG_OK) look_at(*UG_RASTER_IMAGE::cast(image));
  }
}

}  // namespace

void look_at_drawing(UG_ENTITY& entity) {
  // Comes before the test for a sheet, so that tables, lists and bodies are looked at even when
  // they are passed in alone.
  look_at_drawn(&entity);
  UG_DRAWING* sheet = UG_DRAWING::cast(&entity);
  if (!sheet) return;
  std::uint32_t size = 0;
  char* bytes = nullptr;
  sheet->GetPreviewImage(size, bytes);
  // Freed before GetQafData writes another buffer to the same pointer.
  KELMUG::DeleteMemory(bytes);
  sheet->GetQafData(size, bytes);
  KELMUG::DeleteMemory(bytes);
  sheet->IsCurrent();
  read(sheet->GetSheetView());
  for (std::int32_t i = 0; i < sheet->GetNumViews(); ++i) {
    UG_DRAFTING_VIEW* view = sheet->GetView(i);
    // A view can be missing at an index below the count; the loop skips it and goes on.
    if (!view) continue;
    for (std::uint32_t k = 0; k < view->GetNumMembers(); ++k) {
      // Null again for each member, so that one that isn't delivered doesn't repeat the one
      // before.
      UG_ENTITY* member = nullptr;
      view->GetMember(static_cast<std::int32_t>(k), member);
      look_at_drawn(member);
    }
    if (UG_ITERATOR* breaks = view->GetViewBreaks()) {
      for (UG_ENTITY* piece : *breaks) look_at(*UG_DRAFTING_VIEW_BREAK::cast(piece));
    }
  }
}

}  // namespace kelmug::fuzz
