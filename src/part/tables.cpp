/*
 * Builds the colour, font and layer-category tables of a part from objects stored in its main
 * segment. Each table's constructor gives read_tables the names of its class and a function;
 * read_tables makes a short-lived table_record for every object of that class and of RM_entity,
 * and the function copies what its table needs. Colours and fonts simply come out empty for a
 * record of another kind, while layer categories need a flag to tell.
 */
#include "part/tables.h"

#include "format/release.h"
#include "objects/entity.h"
#include "objects/hand_out.h"
#include "objects/nested_records.h"
#include "objects/record_reader.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// What a record tells of a table. The releases before NX 1 have one class for all of them.
class table_record final : public record_reader {
 public:
  // Reading happens in the constructor's body, when the members below have their defaults and
  // virtual calls already reach this class. The type word must decide the kind, since an RM_entity
  // can stand for any of the tables.
  table_record(const ug_om_segment& segment, std::int32_t link) {
    read_head(segment, link, [this](record_cursor& in) {
      enum : std::int16_t { layer_category = 12, font_table = 27 };
      const std::int16_t kind = head().object.type_word;
      is_layer_category = kind == layer_category;
      if (kind == font_table && in.version() >= nx75) read_fonts(in);
    });
  }

  void take_area(record_cursor&, const record_area& area) override {
    if (area.kind == record_area::integers) layers = layer_mask(area.fields.integers);
    if (area.kind == record_area::texts && !area.fields.texts.empty()) description = area.fields.texts[0];
  }
  void take_nested(record_cursor&, const nested_record& record) override {
    const record_fields& fields = record.fields;
    if (record.is("CLRDEF"))
      colors.push_back({fields.numbers[0], fields.numbers[1], fields.numbers[2], fields.texts[0]});
    if (record.is("FTE")) fonts.push_back({fields.texts[0], fields.integers[0]});
  }

  struct stored_color {
    double red, green, blue;
    const char* name;
  };
  std::vector<stored_color> colors;
  std::vector<line_font> fonts;
  bool is_layer_category = false;
  layer_mask layers;
  const char* description = nullptr;

 private:
  /// Older files keep the fonts as nested records.
  static void read_fonts(record_cursor& in) {
    // A reference that is null or of another class still uses up one of the count, but no nested
    // record is read for it.
    for (std::int32_t count = in.list_count(2); count > 0; --count) {
      const ug_class_descriptor* entry = in.class_reference();
      const bool is_font =
          entry && (entry->name().text.find("FTE") != std::string_view::npos || entry->name() == "UGS::UGFONT_entry");
      if (is_font) in.nested_record(entry);
    }
  }
};

template <class Take>
void read_tables(ug_part& part, const class_name& long_name, const class_name& short_name, Take take) {
  const ug_om_segment* main = part.get_segment(main_store);
  if (!main) return;
  // A part with both classes gives the entries of both, those of the table's own class first.
  for (const ug_class_descriptor* stored :
       {main->find_class_by_names(long_name, short_name), main->find_class("RM_entity")}) {
    if (!stored) continue;
    for (std::int32_t link = stored->first_index(); link < stored->end_index(); ++link) {
      table_record record(*main, link);
      take(record);
    }
  }
}

}  // namespace

color_table::color_table(ug_part& part) {
  read_tables(part, "UGS::COLOR_table", "COLOR_table", [&](const table_record& record) {
    for (const auto& [red, green, blue, name] : record.colors) {
      const auto index = static_cast<std::uint32_t>(colors_.size());
      // A deque leaves its elements in place when it grows at the end, so the pointers in all_
      // stay good; a vector would move them.
      all_.push_back(&colors_.emplace_back(red, green, blue, name, index));
    }
  });
}

ug_color* color_table::find(std::int32_t index) { return item_at(colors_, index); }

font_table::font_table(ug_part& part) {
  read_tables(part, "UGS::UGFONT_table", "UGFONT_table",
              [&](const table_record& record) { fonts.insert(fonts.end(), record.fonts.begin(), record.fonts.end()); });
}

layer_categories::layer_categories(ug_part& part) {
  read_tables(part, "UGS::LAYER_category", "LAYER_category", [&](table_record& record) {
    if (record.is_layer_category) categories.emplace_back(record.GetName(), record.description, record.layers);
  });
}

}  // namespace kelmug
