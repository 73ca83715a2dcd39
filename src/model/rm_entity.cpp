/*
 * Reads records of the part's layers, fonts and parameters and passes the layer facts on to the
 * part's shared part_layers. In both classes take_area keeps what a record area holds, and
 * read_record uses it after object_header has been given the object, so the headers must be read
 * before anything is decided. Which facts a record supplies is then chosen by its type word, or by
 * its class name, subtype and number of integers. Records that match no case change nothing in the
 * layers.
 */
#include "model/rm_entity.h"

#include "model/part.h"
#include "reader/release.h"

namespace kelmug {

// Keeps the areas without asking what the record is, because kind_ is set only when object_header
// returns. Of the texts just the first counts, and an empty list leaves description_ as it was.
void ug_rm_entity::take_area(record_cursor&, const record_area& area) {
  if (area.kind == record_area::integers) layers_ = layer_mask(area.fields.integers);
  if (area.kind == record_area::texts && !area.fields.texts.empty()) description_ = area.fields.texts[0];
}

void ug_rm_entity::read_record(record_cursor& in) {
  in.common_header();
  kind_ = in.object_header(*this).type_word;
  if (kind_ == layer_category) {
    // Name, description and mask have all been gathered by now; the category is added at the end,
    // so the host's index follows the order of reading.
    in.part().layers().categories.emplace_back(GetName(), description_, layers_);
  } else if (kind_ == font_table && in.version() >= nx75) {
    // Older files keep the fonts as nested records.
    for (std::int32_t count = in.list_count(2); count > 0; --count) {
      // The reference can be null. Such an entry, like one of a class that isn't a font, is passed
      // over without reading a nested record, and the loop goes on to the next reference.
      const ug_class_descriptor* entry = in.class_reference();
      const bool is_font = entry && (entry->name().text.find("FTE") != std::string_view::npos ||
                                     entry->name() == "UGS::UGFONT_entry");
      if (is_font) in.nested_record(entry);
    }
  }
}

void ug_es_base_parameter::take_area(record_cursor&, const record_area& area) {
  // Copied into the object's own storage, because read_record looks at the integers only after the
  // headers are done.
  if (area.kind == record_area::integers) integers_.assign(area.fields.integers.begin(), area.fields.integers.end());
}

void ug_es_base_parameter::read_record(record_cursor& in) {
  in.common_header();
  in.object_header(*this);
  part_layers& layers = in.part().layers();
  enum : std::int32_t { display_settings = 20, layer_settings = 22 };
  constexpr std::size_t mask_size = 17;  // of which nine words are used
  // A view of integers_, not a copy, so it mustn't be used after integers_ is emptied at the end.
  const std::span<const std::int32_t> stored = integers_;
  // Here the layers come from the record's own fields, so the kept integers aren't consulted. All
  // three conditions must hold; otherwise the subtype decides.
  if (in.stored_class().name() == "UGS::LAYER_parameter" && in.stored_class().schema_name() == "UGS::LAYER" &&
      in.layout() >= 2) {
    in.fields("34i", [&](const record_fields& masks) {
      layers.selectable = layer_mask(masks.integers);
      // The 34 words are two masks of 17: words 0 to 16 tell what is selectable, words 17 to 33
      // what is visible.
      layers.visible = layer_mask(masks.integers.subspan(mask_size));
    });
    in.skip_i32s(34);
    layers.set_work_layer(in.i32());
  } else if (GetSubType() == layer_settings && stored.size() == 51) {
    // 51 integers make three groups of 17. The first two are taken as masks in the same order as
    // above, and the third is left alone.
    layers.selectable = layer_mask(stored);
    layers.visible = layer_mask(stored.subspan(mask_size));
  } else if (GetSubType() == display_settings && (stored.size() == 90 || stored.size() == 93)) {
    // The accepted sizes, 90 and 93, also guarantee that position 50 exists. Other sizes leave the
    // work layer unchanged.
    layers.set_work_layer(stored[50]);
  }
  integers_ = {};
}

}  // namespace kelmug
