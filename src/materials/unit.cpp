/*
 * Finds the unit behind a link and keeps what was read, one table for each part, by the address of
 * the stored object. `find_unit` takes the loading lock, resolves the link and asks the table,
 * which reads the object on the first request. The table has no lock of its own and relies on that
 * one.
 */
#include "materials/unit.h"

#include <mutex>
#include <string>
#include <unordered_map>
#include <vector>

#include "objects/find_or_make.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// The units that somebody asked for. A part stores hundreds, and uses few of them.
class part_units final : public part_data {
 public:
  explicit part_units(ug_part& part) : inch_(part.header().inch) {}

  /// Null for an object that is no unit.
  const ug_unit* find(const ug_entity& object) {
    // An unordered_map leaves its elements in place when it grows, so pointers given out earlier
    // stay valid.
    const ug_unit& unit = find_or_make(units_, &object, [&] { return read(object); });
    return unit.measure >= 0 ? &unit : nullptr;
  }

 private:
  ug_unit read(const ug_entity& object) const;

  const bool inch_;
  std::unordered_map<const ug_entity*, ug_unit> units_;
};

ug_unit part_units::read(const ug_entity& object) const {
  const stored_object stored(object.segment(), object.get_object_index());
  ug_unit unit;
  // The measure is still -1 here, which `find` turns into null.
  if (!stored.is("UNIT_type") && !stored.is("Part::Unit::Type")) return unit;
  if (stored.has("quantity")) {
    const stored_object measure(object.segment(), stored.link("quantity"));
    if (measure.has("measure")) unit.measure = measure.integer("measure");
  } else if (stored.has("measure")) {
    unit.measure = stored.integer("measure");
  }
  unit.code = static_cast<std::int16_t>(stored.integer("code"));
  unit.name = stored.text("text_name");
  const std::vector<std::int32_t> older_name = stored.integers("older_name");  // its characters
  // The string is a temporary, so the segment has to keep its characters before the pointer is
  // stored.
  if (!older_name.empty()) unit.name = object.segment().keep_text(std::string(older_name.begin(), older_name.end()));
  // Needs measure and code, so it comes after both, and only when neither stored form gave a name.
  if (!unit.name) unit.name = find_unit_name(unit.measure, unit.code);
  unit.display_name = stored.text("text_display_name");
  unit.description = stored.text("text_description");
  for (const char** text : {&unit.name, &unit.display_name, &unit.description}) {
    *text = object.segment().shared_text(*text);
  }
  // A size can be there for each system of units; one that stands alone holds for every part.
  const bool inch = stored.has("en_mult_conv_factor") && (inch_ || !stored.has("mt_mult_conv_factor"));
  // Offset and size must come from the same system. With both sizes stored, an inch part takes the
  // `en` pair and a metric one the `mt` pair; with `en` alone, both take `en`.
  unit.offset = inch ? stored.number("en_add_conv_factor") : stored.number("mt_add_conv_factor");
  unit.size = inch ? stored.number("en_mult_conv_factor") : stored.number("mt_mult_conv_factor");
  return unit;
}

}  // namespace

const ug_unit* find_unit(ug_om_segment& segment, std::int32_t link) {
  const std::lock_guard lock(segment.file().loading_lock());
  const ug_entity* unit = find_target(segment, link);
  return unit ? segment.part().data<part_units>().find(*unit) : nullptr;
}

}  // namespace kelmug
