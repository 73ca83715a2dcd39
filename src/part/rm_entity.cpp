/*
 * Moves settings that a part stores as objects into the settings shared by the whole part. What
 * the record areas hold is first kept in members by `take_area`; `read_record` then chooses by
 * kind, class name, layout or subtype whether those members or the fields that follow are used. So
 * the areas have to be taken by the time `head` returns.
 */
#include "part/rm_entity.h"

#include "format/release.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {

void ug_rm_entity::take_area(record_cursor&, const record_area& area) {
  if (area.kind == record_area::integers) layers_ = layer_mask(area.fields.integers);
  // Without a text the description stays null, and the layer category is stored that way.
  if (area.kind == record_area::texts && !area.fields.texts.empty()) description_ = area.fields.texts[0];
}

void ug_rm_entity::take_nested(record_cursor& in, const nested_record& record) {
  part_settings& settings = in.part().settings();
  // Fonts are appended, so reading the table again after completion would list them twice.
  if (settings.is_complete) return;
  const record_fields& fields = record.fields;
  if (record.is("CLRDEF"))
    settings.colors.add(fields.numbers[0], fields.numbers[1], fields.numbers[2], fields.texts[0]);
  if (record.is("FTE")) settings.fonts.push_back({fields.texts[0], fields.integers[0]});
}

void ug_rm_entity::read_record(record_cursor& in) {
  kind_ = in.head(*this).object.type_word;
  if (kind_ == layer_category) {
    in.part().settings().layers.categories.emplace_back(GetName(), description_, layers_);
  } else if (kind_ == font_table && in.version() >= nx75) {
    // Older files keep the fonts as nested records.
    for (std::int32_t count = in.list_count(2); count > 0; --count) {
      const ug_class_descriptor* entry = in.class_reference();
      // For a null reference or another class, just the reference is consumed and the loop goes
      // on.
      const bool is_font =
          entry && (entry->name().text.find("FTE") != std::string_view::npos || entry->name() == "UGS::UGFONT_entry");
      if (is_font) in.nested_record(entry);
    }
  }
}

void ug_es_base_parameter::take_area(record_cursor&, const record_area& area) {
  // A later area of the same kind replaces the earlier one, so the length tested afterwards is
  // that of the last.
  if (area.kind == record_area::integers) integers_.assign(area.fields.integers.begin(), area.fields.integers.end());
  if (area.kind == record_area::numbers) numbers_.assign(area.fields.numbers.begin(), area.fields.numbers.end());
}

// Older releases keep all settings in record areas, which are known by their lengths; newer ones as fields.

void ug_es_base_parameter::read_record(record_cursor& in) {
  in.head(*this);
  enum : std::int32_t { modeling = 13, display = 20, layers = 22 };
  const bool has_layer_fields = in.stored_class().name() == "UGS::LAYER_parameter" &&
                                in.stored_class().schema_name() == "UGS::LAYER" && in.layout() >= 2;
  // Layer fields win over the subtype, which alone leads to the record areas.
  if (has_layer_fields || GetSubType() == layers) {
    read_layers(in, has_layer_fields);
  } else if (in.stored_class().name() == "UGS::ACOM_parameter" && in.layout() >= 6) {
    // Layout 6 has nine more leading values than later ones; the flag follows directly after
    // either run.
    in.skip_fields(in.layout() == 6 ? "31d s 8i 5g 2i 17b" : "22d s 8i 5g 2i 17b");
    in.part().settings().acom_flag = in.u8() == 1;
  } else if (GetSubType() == display) {
    take_display_settings(in.part());
  } else if (GetSubType() == modeling) {
    read_modeling_settings(in);
  }
  integers_ = {};
  numbers_ = {};
}

void ug_es_base_parameter::read_layers(record_cursor& in, bool as_fields) {
  part_layers& layers = in.part().settings().layers;
  const auto take_masks = [&](std::span<const std::int32_t> masks) {
    constexpr std::size_t mask_size = 17;  // of which nine words are used
    // Selectable starts at word 0 and visible at word 17, so callers must pass more than 17 words:
    // here 34 or 51.
    layers.selectable = layer_mask(masks);
    layers.visible = layer_mask(masks.subspan(mask_size));
  };
  if (as_fields) {
    in.fields("34i", [&](const record_fields& masks) { take_masks(masks.integers); });
    in.skip_i32s(34);
    layers.set_work_layer(in.i32());
  } else if (integers_.size() == 51) {
    take_masks(integers_);
  }
}

void ug_es_base_parameter::take_display_settings(ug_part& part) const {
  // Index 50 exists in both lengths, but 90 to 92 need the longer one, hence the second test
  // before the grid is set.
  if (integers_.size() != 90 && integers_.size() != 93) return;
  part.settings().layers.set_work_layer(integers_[50]);
  part.settings().acom_flag = integers_[47] != 0;
  if (integers_.size() == 93 && part.get_version_code() < nx1) {
    part.settings().display_properties.set_grid(integers_[90] == 1, integers_[92] == 1, integers_[91] == 1);
  }
}

void ug_es_base_parameter::read_modeling_settings(record_cursor& in) {
  modeling_settings& settings = in.part().settings().modeling;
  if (in.stored_class().name() == "UGS::Solid::Parameter" && in.stored_class().schema_name() == "UGS::Solid::Topol" &&
      in.layout() >= 14) {
    in.skip_f64s(2);
    settings.distance_tolerance = in.f64();
    settings.angle_tolerance = in.f64();
    settings.density = in.f64();
    // Between density and its unit lie no values in layouts 14 to 17, three in 18, and four from
    // 19 on.
    in.skip_f64s(in.layout() >= 19 ? 4 : in.layout() == 18 ? 3 : 0);
    settings.density_unit = static_cast<std::uint32_t>(in.i32());
    // Leaves before the area values could replace those just read from fields.
    return;
  }
  if (integers_.size() == 2) settings.density_unit = static_cast<std::uint32_t>(integers_[1]);
  // Here density comes first, whereas the fields above have it after both tolerances.
  if (numbers_.size() == 3) {
    settings.density = numbers_[0];
    settings.distance_tolerance = numbers_[1];
    settings.angle_tolerance = numbers_[2];
  }
}

}  // namespace kelmug
