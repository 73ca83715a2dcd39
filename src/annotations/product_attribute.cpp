// The attributes of product definitions. Each kind has texts of its own; hosts get them as fields with a title.
#include "annotations/product_attribute.h"

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "annotations/drafted.h"
#include "format/release.h"
#include "geometry/datums.h"
#include "geometry/point.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

// A row says where one field for hosts comes from: `stored` names what the record has, and `how`
// tells whether that is a text, several texts or a link to a value. `add_field` makes exactly one
// field of each row, so the order of rows is the order that hosts see.
struct field_source {
  enum how_it_is_stored : std::uint8_t { text, texts, value, value_with_text } how;
  field_name stored;
  const char* title = nullptr;       // values have one of their own
  field_name own_text = "revision";  // of a `value_with_text`
};
using enum field_source::how_it_is_stored;

// `read_fields` knows this table and `balloon` by their addresses and swaps their fields 1 and 2
// for old files, so the lines and the identifier must stay in these places.
constexpr field_source note[] = {
    {value, "category"}, {texts, "lines", "Text"}, {value, "identifier"}, {text, "revision", "Revision"}};
constexpr field_source balloon[] = {{value, "category"},
                                    {texts, "lines", "Text"},
                                    {value, "identifier"},
                                    {text, "revision", "Revision"},
                                    {text, "balloon_text", "Balloon Text"}};
constexpr field_source marking[] = {{value, "category"}, {texts, "lines", "Text"}};
// `cage_text` must stay last: `read_fields` writes the number into the last field when this text
// is missing.
constexpr field_source enterprise[] = {{text, "company", "Company_Name"},
                                       {text, "division", "Division_Site"},
                                       {texts, "address", "Company_Address"},
                                       {text, "cage_text", "CAGE_code"}};
constexpr field_source process[] = {{value, "category"},
                                    {text, "revision", "Revision"},
                                    {texts, "nomenclature", "Process_Nomenclature"},
                                    {texts, "open_field", "Open_Field"}};
// Titles reach hosts as they are spelled here, without the underscores that `process` has.
constexpr field_source material[] = {{value, "category"},
                                     {text, "revision", "Revision"},
                                     {texts, "nomenclature", "Nomenclature"},
                                     {texts, "open_field", "Open Field"}};
constexpr field_source part_identification[] = {{text, "part_identifier", "Part_Identifier"},
                                                {value_with_text, "value_1", nullptr, "text_1"},
                                                {value_with_text, "value_2", nullptr, "text_2"},
                                                {value_with_text, "value_3", nullptr, "text_3"},
                                                {text, "revision", "Revision"}};
// These five come after three directions and before the linked values, both of which `read_fields`
// adds.
constexpr field_source designator[] = {{text, "subscript", "Subscript"},
                                       {text, "part_number", "Part Number"},
                                       {text, "note_text", "Note Text"},
                                       {text, "hot_spot", "Hot Spot"},
                                       {text, "change_level", "Locator Change Level"}};

// Kinds without rows either have a function of their own, as surface finishes and coordinate notes
// do, or give only what all attributes share.
struct attribute_kind {
  std::string_view class_name;  // or one above it
  UG_PRODUCT_DEFINITION_KIND kind;
  std::span<const field_source> fields = {};
};

// The first match wins, and a class also matches by one above it, so a more special class must
// stand before a general one.
constexpr attribute_kind attribute_kinds[] = {
    {"SMSP_ATT_coord_note", UG_PRODUCT_COORDINATE_NOTE},
    {"SMSP_ATT_user_defined", UG_PRODUCT_USER_DEFINED},
    {"SMSP_ATT_generic_note", UG_PRODUCT_GENERIC_NOTE, note},
    {"SMSP_ATT_specific_note", UG_PRODUCT_SPECIFIC_NOTE, note},
    {"SMSP_ATT_enterprise", UG_PRODUCT_ENTERPRISE, enterprise},
    {"SMSP_ATT_process_spec", UG_PRODUCT_PROCESS_SPECIFICATION, process},
    {"SMSP_ATT_part_spec", UG_PRODUCT_PART_SPECIFICATION, part_identification},
    {"SMSP_ATT_surface_finish", UG_PRODUCT_SURFACE_FINISH},
    {"SMSP::DraftingSurfaceFinishAttribute", UG_PRODUCT_SURFACE_FINISH},
    {"SMSP_ATT_material_spec", UG_PRODUCT_MATERIAL_SPECIFICATION, material},
    {"SMSP_ATT_balloon_note", UG_PRODUCT_BALLOON_NOTE, balloon},
    {"SMSP_ATT_loc_designator", UG_PRODUCT_LOCATION_DESIGNATOR, designator},
    {"SMSP_ATT_export_control", UG_PRODUCT_EXPORT_CONTROL, marking},
    {"SMSP_ATT_proprietary_info", UG_PRODUCT_PROPRIETARY, marking},
    {"SMSP_ATT_gov_security_info", UG_PRODUCT_GOVERNMENT_SECURITY, marking},
    {"SMSP_ATT_involute_spline", UG_PRODUCT_INVOLUTE_SPLINE},
    {"SMSP_ATT_str_spline", UG_PRODUCT_STRAIGHT_SPLINE},
    {"SMSP_ATT_helical_gear", UG_PRODUCT_HELICAL_GEAR},
    {"SMSP_ATT_spur_gear", UG_PRODUCT_SPUR_GEAR},
    {"SMSP_ATT_lw", UG_PRODUCT_ANNOTATION},
};

// Reads the object that a link leads to. Callers ask `is_value` before `take`, since a link may
// lead to something else.
class value_reader final : public record_reader {
 public:
  value_reader(const ug_om_segment& segment, std::int32_t link) { read(segment, link); }

  bool is_value() const { return fields().is("SMSP_VAL"); }
  // The kind is the position in `names`, so their order is fixed: a list is 3, on which
  // `add_value` relies. A value of another class gets -1. Integer, number and text are filled in
  // for each kind.
  UG_PRODUCT_DEFINITION_VALUE take() {
    constexpr std::string_view names[] = {"SMSP_VAL_integer", "SMSP_VAL_number", "SMSP_VAL_string", "SMSP_VAL_list",
                                          "SMSP_VAL_url"};
    const auto known = std::ranges::find_if(names, [&](std::string_view name) { return fields().is(name); });
    const bool is_known = known != std::end(names);
    return {is_known ? static_cast<std::int32_t>(known - std::begin(names)) : -1, GetName(),
            fields().integer("integer"), fields().number("number"), fields().text("text")};
  }
};

class attribute_reader final : public record_reader {
 public:
  // These defaults stay in the result when the class isn't known or the record lacks the field.
  attribute_reader(const ug_om_segment& segment, std::int32_t link) {
    result_.data.kind = UG_PRODUCT_UNKNOWN;
    result_.data.surface_finish = -1;
    result_.data.coordinate_value = 3;
    read(segment, link);
  }

  product_attribute take() {
    UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA& data = result_.data;
    // Without fields the host gets just the defaults, with empty lists.
    if (!fields()) return result_;
    data.name = GetName();
    data.first_text = fields().text("first_text");
    data.second_text = fields().text("second_text");
    data.third_text = fields().text("third_text");
    read_modifiers();
    read_values();
    const auto kind =
        std::ranges::find_if(attribute_kinds, [&](const auto& each) { return fields().is(each.class_name); });
    // An attribute of an unlisted class keeps `UG_PRODUCT_UNKNOWN`, but still has its name, texts,
    // modifiers and values. The third text must be set by now, because `read_surface_finish` looks
    // at it.
    if (kind != std::end(attribute_kinds)) {
      data.kind = kind->kind;
      read_fields(*kind);
    }
    // Fields are copied to the segment only when all are there, since `fields_` may move as it
    // grows and goes away with the reader.
    data.fields = segment().keep(fields_, data.field_count);
    return result_;
  }

 private:
  // Gives one entry for each link, so positions match the record. Known classes count from 2: a
  // url is 2, a customer value 3 + 2 = 5. Other modifiers get 0, and a link to something else
  // keeps 0xFFFFFFFF.
  void read_modifiers() {
    constexpr std::string_view names[] = {"BUS_MODFR_url", "BUS_MODFR_revision", "BUS_MODFR_safety_class",
                                          "BUS_MODFR_customer_value"};
    std::vector<UG_PRODUCT_DEFINITION_MODIFIER> modifiers;
    for (const std::int32_t link : fields().links("modifiers")) {
      const stored_object stored(segment(), link);
      UG_PRODUCT_DEFINITION_MODIFIER modifier = {nullptr, nullptr, 0xFFFFFFFF};
      if (stored.is("BUS_MODFR")) {
        const auto known = std::ranges::find_if(names, [&](std::string_view name) { return stored.is(name); });
        const auto number = static_cast<std::uint32_t>(known - std::begin(names));
        modifier = {stored.text("second_text"), stored.text("first_text"), known == std::end(names) ? 0 : number + 2};
      }
      modifiers.push_back(modifier);
    }
    result_.data.modifiers = segment().keep(modifiers, result_.data.modifier_count);
  }

  void read_values() {
    std::vector<UG_PRODUCT_DEFINITION_VALUE> values;
    for (const std::int32_t link : fields().links("values")) {
      value_reader stored(segment(), link);
      // A link to something else leaves a zeroed entry, which keeps the later values in their
      // places.
      values.push_back(stored.is_value() ? stored.take() : UG_PRODUCT_DEFINITION_VALUE{});
    }
    result_.data.values = segment().keep(values, result_.data.value_count);
  }

  // Order matters here: directions come first, then the rows of the table, then linked values, and
  // the corrections by position need the fields already in place.
  void read_fields(const attribute_kind& kind) {
    const bool is_note = kind.fields.data() == note || kind.fields.data() == balloon;
    if (kind.kind == UG_PRODUCT_LOCATION_DESIGNATOR) add_directions();
    for (const field_source& source : kind.fields) add_field(source, is_note ? nullptr : source.title);
    // For files before nx3 hosts get category, identifier, text, revision instead of category,
    // text, identifier, revision. Both tables have at least four rows and each makes a field even
    // when empty, so the two positions exist.
    if (is_note && file().get_version_code() < nx3) std::swap(fields_[1], fields_[2]);
    if (kind.kind == UG_PRODUCT_LOCATION_DESIGNATOR) {
      for (const std::int32_t link : fields().links("links")) add_value(link);
    }
    // Without a text the code is stored as a number, which is written out in decimal into the last
    // field.
    if (kind.kind == UG_PRODUCT_ENTERPRISE && !fields().text("cage_text")) {
      set_text(fields_.back(), "CAGE_code", keep_number("%d", fields().integer("cage_number")));
    }
    if (kind.kind == UG_PRODUCT_SURFACE_FINISH) read_surface_finish();
    if (kind.kind == UG_PRODUCT_COORDINATE_NOTE) read_coordinate_note();
    if (kind.kind == UG_PRODUCT_ANNOTATION) result_.shown = fields().link("shown");
  }

  /// The title of an empty field is another one: notes have none.
  void add_field(const field_source& source, const char* title_of_empty) {
    if (source.how == value || source.how == value_with_text) {
      add_value(fields().link(source.stored));
      // A text of the attribute itself goes before the one chosen in the value, while the title
      // remains that of the value.
      if (source.how == value_with_text && fields().text(source.own_text)) {
        set_text(fields_.back(), fields_.back().title, fields().text(source.own_text));
      }
      return;
    }
    // The field is added before its content is known. When the text is null or the list empty, the
    // setters leave it alone, and it keeps the title for empty fields.
    fields_.push_back({title_of_empty, 0, nullptr});
    if (source.how == text) set_text(fields_.back(), source.title, fields().text(source.stored));
    if (source.how == texts) set_texts(fields_.back(), source.title, fields().texts(source.stored));
  }

  /// A value gives its name as title, and what was chosen from a list as text.
  void add_value(std::int32_t link) {
    // The position of `SMSP_VAL_list` in the names of `value_reader::take`.
    constexpr std::int32_t from_a_list = 3;
    // Added before the check, so a link that leads to no value still takes up a field, and callers
    // may use `fields_.back()` afterwards.
    fields_.push_back({});
    value_reader stored(segment(), link);
    if (!stored.is_value()) return;
    const UG_PRODUCT_DEFINITION_VALUE taken = stored.take();
    fields_.back().title = taken.name;
    // Values of other kinds leave a field with a title and no text.
    if (taken.kind == from_a_list && taken.text) set_text(fields_.back(), taken.name, taken.text);
  }

  // With null the field stays as it was, title included.
  void set_text(UG_PRODUCT_DEFINITION_FIELD& field, const char* title, const char* only_text) {
    if (only_text) set_texts(field, title, {only_text});
  }
  // Replaces the whole field unless the list is empty. Null entries within the list are kept and
  // counted. The segment keeps the array of pointers, as `all` is often a temporary.
  void set_texts(UG_PRODUCT_DEFINITION_FIELD& field, const char* title, const std::vector<const char*>& all) {
    if (all.empty()) return;
    field = {title, static_cast<std::int32_t>(all.size()), segment().keep(all)};
  }

  // The format must fit the types of the numbers. `snprintf` would cut after 99 characters; three
  // numbers in `%g` take at most 13 each, so a direction needs no more than 3 * 13 + 4 = 43.
  template <class... Numbers>
  const char* keep_number(const char* format, Numbers... numbers) {
    char number[100];
    std::snprintf(number, sizeof(number), format, numbers...);
    return segment().keep_text(number);
  }

  // Adds three fields in any case, so what follows starts at position 3. One without exactly three
  // components stays empty and untitled. A direction along z reads "(0,0,1)".
  void add_directions() {
    const auto add = [&](const char* title, const std::vector<double>& direction) {
      fields_.push_back({});
      if (direction.size() != 3) return;
      set_text(fields_.back(), title, keep_number("(%g,%g,%g)", direction[0], direction[1], direction[2]));
    };
    add("Punch Direction Vector", fields().numbers("punch_direction"));
    add("Pin Direction Vector", fields().numbers("pin_direction"));
    add("Normal Direction Vector", fields().numbers("normal_direction"));
  }

  /// The american standard has no second and no last text.
  void read_surface_finish() {
    const char* standard = result_.data.third_text;
    const bool is_american = standard && std::string_view(standard).find("smart_model:asme") != std::string_view::npos;
    const std::vector<std::int32_t> titles = fields().links("titles");
    const std::vector<const char*> all = fields().texts("texts");
    for (std::size_t i = 0; i < all.size(); ++i) {
      // Skipped texts leave no gap among the fields: text 2 becomes field 1, and text 8 becomes
      // field 6. `i` still counts the stored texts, so each keeps the title at its own position.
      if (is_american && (i == 1 || i == 7)) continue;
      add_value(i < titles.size() ? titles[i] : -1);
      // The stored text replaces one that the value brought along, under the title of the value.
      if (all[i]) set_text(fields_.back(), fields_.back().title, all[i]);
    }
    // `has` is asked first so that a missing field leaves the default of -1 rather than whatever
    // `integer` gives.
    if (fields().has("surface_finish")) result_.data.surface_finish = fields().integer("surface_finish");
    if (fields().has("finish_code")) result_.finish_code = finish_code_of(fields().integer("finish_code"));
    result_.tolerance = fields().link("tolerance");
  }

  // Makes a fixed row of 27 fields: category, identifier and revision, then prefix, suffix and
  // inclusion for each of eight parts. Part `i` starts at 3 + 3 * i, so the prefix of the label,
  // part 6, is field 21.
  void read_coordinate_note() {
    constexpr const char* titles[][3] = {{"prefix_x", "suffix_x", "include_x"},
                                         {"prefix_y", "suffix_y", "include_y"},
                                         {"prefix_z", "suffix_z", "include_z"},
                                         {"prefix_i", "suffix_i", "include_i"},
                                         {"prefix_j", "suffix_j", "include_j"},
                                         {"prefix_k", "suffix_k", "include_k"},
                                         {"prefix_label", "suffix_label", "include_label"},
                                         {"prefix_level", "suffix_level", "include_level"}};
    const std::vector<const char*> prefixes = fields().texts("prefixes"), suffixes = fields().texts("suffixes");
    const std::vector<std::int32_t> includes = fields().integers("includes");
    add_value(fields().link("category"));
    // This kind has no rows in the table, so the category just added is field 0. If it brought no
    // text, the lines of the note take its place under the same title.
    if (fields_[0].value_count == 0) set_texts(fields_[0], fields_[0].title, fields().texts("lines"));
    add_value(fields().link("identifier"));
    const auto add = [&](const char* title, const char* only_text) {
      fields_.push_back({});
      // Calls `set_texts` directly, so a null text still gives a titled field with one null entry.
      // `set_text` would leave it untitled and empty.
      set_texts(fields_.back(), title, {only_text});
    };
    add("Revision", fields().text("revision"));
    for (std::size_t i = 0; i < std::size(titles); ++i) {
      add(titles[i][0], i < prefixes.size() ? prefixes[i] : nullptr);
      add(titles[i][1], i < suffixes.size() ? suffixes[i] : nullptr);
      // The lists may be shorter than the titles. A missing flag counts as not included, a missing
      // prefix or suffix as null.
      add(titles[i][2], i < includes.size() && includes[i] != 0 ? "included" : "not included");
    }
    result_.data.csys = for_host(as<ug_csystem>(segment().object_at(fields().link("csys"))));
    result_.data.point = for_host(as<ug_point>(segment().object_at(fields().link("point"))));
    if (fields().has("coordinate_value")) result_.data.coordinate_value = fields().integer("coordinate_value");
  }

  // Filled step by step by the functions above and handed out by `take`.
  product_attribute result_ = {};
  std::vector<UG_PRODUCT_DEFINITION_FIELD> fields_;
};

}  // namespace

bool is_product_attribute(const ug_om_segment& segment, std::int32_t link) { return segment.is(link, "SMSP_ATT"); }

// The reader lives only for this call; the lists and formatted texts in the result are kept by the
// segment.
product_attribute read_product_attribute(ug_om_segment& segment, std::int32_t link) {
  return attribute_reader(segment, link).take();
}

// Translates by position: 1 becomes 6, 4 becomes 7. Each code from 0 to 8 occurs once, so no two
// stored numbers fall together. The range is checked before the table is used, and numbers outside
// it give -1.
std::int32_t finish_code_of(std::int32_t stored) {
  constexpr std::int32_t codes[] = {0, 6, 3, 1, 7, 4, 2, 8, 5};
  return stored >= 0 && stored < 9 ? codes[stored] : -1;
}

}  // namespace kelmug
