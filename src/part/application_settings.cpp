/*
 * Gathers settings of layers, modeling, grid and more from five classes of a part's main model.
 * The constructor looks up each class and read_class() goes through its objects, each of which is
 * read once and then offered to take_lists() and take_fields(). Those two write only what they
 * recognise by subtype, list length or field name. Whatever isn't found keeps its default, and a
 * later object overwrites an earlier one.
 */
#include "part/application_settings.h"

#include <optional>
#include <span>
#include <vector>

#include "format/release.h"
#include "objects/record_reader.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// What record areas hold of a settings object. Older releases keep everything there, as lists of certain lengths.
class settings_reader final : public record_reader {
 public:
  // Reading starts in the constructor body, when the members below exist already, so take_area()
  // can fill them.
  settings_reader(const ug_om_segment& segment, std::int32_t link) { read(segment, link); }
  using record_reader::fields;

  void take_area(record_cursor&, const record_area& area) override {
    const record_fields& fields = area.fields;
    constexpr std::int32_t layouts = 0x40010581;
    // Assigning replaces the list, so of several areas of one kind the last one counts.
    if (area.kind == record_area::integers) integers.assign(fields.integers.begin(), fields.integers.end());
    if (area.kind == record_area::numbers) numbers.assign(fields.numbers.begin(), fields.numbers.end());
    // Only the second of exactly two links is taken, and only under this key; otherwise layout
    // stays empty and the settings keep theirs.
    if (area.kind == record_area::links && area.key == layouts && fields.links.size() == 2) layout = fields.links[1];
  }

  std::vector<std::int32_t> integers;
  std::vector<double> numbers;
  std::optional<std::int32_t> layout;
};

enum subtype : std::int32_t { modeling_parameters = 13, display_parameters = 20, layer_parameters = 22 };

// Positions in these lists have a meaning only for a given subtype and length. The checks on size
// also keep the fixed indices below within range, so a new length needs a branch of its own.
void take_lists(settings_reader& lists, int version, application_settings& settings) {
  const std::span<const std::int32_t> integers = lists.integers;
  if (lists.layout) settings.linked_layout = *lists.layout;
  if (lists.GetSubType() == layer_parameters && integers.size() == 51) {
    // The second mask starts at integer 17: set_masks() gets the whole list for the first and the
    // remaining 34 of the 51 for the second.
    settings.layers.set_masks(integers, integers.subspan(17));
  } else if (lists.GetSubType() == display_parameters && (integers.size() == 90 || integers.size() == 93)) {
    settings.layers.set_work_layer(integers[50]);
    settings.acom_flag = integers[47] != 0;
    // The longer list only appends three integers at 90 to 92, so positions 47 and 50 mean the
    // same in both. The flags are stored in reverse: 92 goes to flag_a and 91 to flag_b.
    if (integers.size() == 93 && version < nx1) {
      settings.grid = {integers[90] == 1, integers[92] == 1, integers[91] == 1};
    }
  } else if (lists.GetSubType() == modeling_parameters) {
    // The two lists are judged apart, so a unit can be taken though the numbers have another
    // length, and the other way round.
    if (integers.size() == 2) settings.modeling.density_unit = static_cast<std::uint32_t>(integers[1]);
    if (lists.numbers.size() == 3) {
      settings.modeling.density = lists.numbers[0];
      settings.modeling.distance_tolerance = lists.numbers[1];
      settings.modeling.angle_tolerance = lists.numbers[2];
    }
  }
}

void take_fields(const stored_fields& fields, application_settings& settings) {
  // One field speaks for its group: if work_layer is there, the masks are read with it.
  if (fields.has("work_layer")) {
    settings.layers.set_masks(fields.integers("selectable"), fields.integers("visible"));
    settings.layers.set_work_layer(fields.integer("work_layer"));
  }
  // Only 1 sets the flag here, whereas in the lists anything but 0 does.
  if (fields.has("acom_flag")) settings.acom_flag = fields.integer("acom_flag") == 1;
  if (fields.has("density_unit")) {
    // Replaces the four values together, so nothing from an earlier object is left among them.
    settings.modeling = {.density = fields.number("density"),
                         .density_unit = static_cast<std::uint32_t>(fields.integer("density_unit")),
                         .distance_tolerance = fields.number("distance_tolerance"),
                         .angle_tolerance = fields.number("angle_tolerance")};
  }
}

}  // namespace

application_settings::application_settings(ug_part& part) {
  ug_om_segment* main = part.get_segment(main_store);
  constexpr struct {
    class_name name, short_name;
  } classes[] = {{"UGS::LAYER_parameter", "LAYER_parameter"},
                 {"UGS::ES_base_parameter", "ES_base_parameter"},
                 {"UGS::ACOM_parameter", "ACOM_parameter"},
                 {"UGS::DWG_control_parameter", "DWG_control_parameter"},
                 {"UGS::Solid::Parameter", "SOLID_parameter"}};
  // Without a main model no class is found, and the settings stay at their defaults.
  for (const auto& known : classes) {
    const ug_class_descriptor* stored = main ? main->find_class_by_names(known.name, known.short_name) : nullptr;
    if (stored) read_class(*stored);
  }
}

void application_settings::read_class(const ug_class_descriptor& stored) {
  // The end is exclusive: from 40 to 43, objects 40, 41 and 42 are read in this order.
  for (std::int32_t link = stored.first_index(); link < stored.end_index(); ++link) {
    settings_reader found(stored.segment(), link);
    take_lists(found, stored.segment().file().get_version_code(), *this);
    // Comes after the lists, so named fields win where an object has both.
    take_fields(found.fields(), *this);
  }
}

}  // namespace kelmug
