// Record areas: blocks of links, numbers, texts or other records that are attached to an object under a key.
#include <string_view>

#include "format/release.h"
#include "objects/attributes.h"
#include "objects/entity.h"
#include "objects/record_cursor.h"

namespace kelmug {

// How the bytes of one kind of area are laid out, and what becomes of them. `kind` counts only for
// rows that are `taken`; the others leave it at its zero value.
struct area_layout {
  std::string_view part_of_name;
  record_area::kind_of_area kind;
  const char* fields;  // of each element
  bool is_list;
  // `taken` areas go to the owner, and `skipped` ones are read just to get past them. In `nested`
  // ones each element is a record behind its class index. `without_key` means that the area is a
  // plain record of its class, with neither key nor count in front.
  enum { taken, skipped, nested, without_key } use = taken;
};

namespace {

/// The first entry whose text occurs in a class name holds for it.
constexpr area_layout areas[] = {
    {"RM_link_record_area", record_area::links, "l", true},
    {"RM_one_link_record_area", record_area::one_link, "l", false},
    {"RM_one_complex_record_area", {}, "", false, area_layout::nested},
    {"RM_complex_record_area", {}, "", true, area_layout::nested},
    {"RM_double_record_area", record_area::numbers, "d", true},
    {"RM_one_int_record_area", record_area::one_integer, "i", false},
    {"RM_int_record_area", record_area::integers, "i", true},
    {"RM_one_short_record_area", {}, "h", false, area_layout::skipped},
    {"RM_short_record_area", {}, "h", true, area_layout::skipped},
    {"RM_string_record_area", record_area::texts, "t", true},
    {"RM_utf8_string_record_area", record_area::texts, "t", true},
    {"RM_one_one_way_flink_ra", {}, "g", false, area_layout::skipped},
    {"RM_one_for_link_record_area", {}, "g", false, area_layout::skipped},
    {"RM_one_two_way_flink_ra", {}, "g", false, area_layout::skipped},
    {"RM_one_way_flink_ra", {}, "g", true, area_layout::skipped},
    {"RM_two_way_flink_ra", {}, "g", true, area_layout::skipped},
    {"RM_forward_ref_record_area", {}, "g i", false, area_layout::skipped},
    {"RM_char_record_area", {}, "b", true, area_layout::skipped},
    {"OCC_component_count", {}, "", false, area_layout::without_key},
    {"OCC_as_required_quantity", {}, "", false, area_layout::without_key},
};

// A part of the name is enough, so a prefix or suffix around it doesn't matter. Null when no row
// fits.
const area_layout* find_area_layout(std::string_view name) {
  for (const area_layout& known : areas) {
    if (name.find(known.part_of_name) != name.npos) return &known;
  }
  return nullptr;
}

// The fewest bytes that an element can take, which `value_count` hands on with the count. A text
// can be as short as its mark byte, and a nested record has at least the two bytes of its class
// index.
std::size_t smallest_element(const area_layout& layout) {
  switch (layout.fields[0]) {
    case 'd': return 8;
    case 'b':
    case 't': return 1;
    case 'h': return 2;
    default: return layout.use == area_layout::nested ? 2 : 4;
  }
}

}  // namespace

void record_cursor::record_areas() {
  const nesting level(*this);
  each_class_of_list([&](const ug_class_descriptor* area_class) {
    if (!area_class) fail(KELMUG_UNKNOWN_OBJECT, "record area of no class");
    // A reference into the class itself: the search by name is done once, and later areas of the
    // class find the row here.
    const area_layout*& layout = area_class->roles.area;
    if (!layout) layout = find_area_layout(area_class->name().text);
    // Without a row nobody knows how long the area is, so what follows it couldn't be found
    // either.
    if (!layout) fail(KELMUG_UNKNOWN_OBJECT, "record area of unknown " + std::string(area_class->name().text));

    // Has to come before the key is read, since these areas have none.
    if (layout->use == area_layout::without_key) return nested_record(area_class);
    const std::int32_t key = i32();
    const std::int32_t count = layout->is_list ? value_count(smallest_element(*layout)) : 1;
    if (layout->use == area_layout::nested) {
      for (std::int32_t i = 0; i < count; ++i) nested_record(class_reference());
      return;
    }
    // The whole list arrives in one call: a count of 3 with "d" gives one area with three numbers.
    // A count of 0 still makes the call, with empty spans.
    repeated_fields(layout->fields, count, [&](const record_fields& values) {
      constexpr std::int32_t texts_of_references = 0x18016EE1;
      if (key == texts_of_references) {
        // Done before the owner gets the area, while the links are still on the cursor's stack.
        for (const std::int32_t link : values.links) add_reference_text(*this, link);
      }
      // Skipped areas have been read by now too, which leaves the cursor at the next area. The
      // spans in `values` end with this call, so an owner has to copy what it keeps.
      if (layout->use == area_layout::taken) owner_->take_area(*this, {layout->kind, key, values});
    });
  });
}

void record_cursor::user_attributes() {
  each_class_of_list([&](const ug_class_descriptor* attribute_class) {
    if (!attribute_class) fail(KELMUG_UNKNOWN_OBJECT, "attribute of no class");
    // Four bytes from nx10 on, two before; only the low 16 bits are kept. They are read for every
    // owner, though only instances use them, because the attribute's record stands behind them.
    const auto marks = static_cast<std::uint16_t>(version_ >= nx10 ? i32() : u16());
    attribute_marks_ = owner_->GetType() == UG_TYPE_INSTANCE ? marks : 0;
    nested_record(attribute_class);
    // Back to 0, so that nothing read later is taken for part of this attribute. When the record
    // throws, `open` clears the marks for the next object.
    attribute_marks_ = 0;
  });
}

}  // namespace kelmug
