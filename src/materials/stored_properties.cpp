// Reads the table of properties that a material links to. Everything is read where it stands: a part has hundreds of
// units, variables and bridges between them.
#include <algorithm>
#include <charconv>
#include <cstring>
#include <memory>
#include <string_view>
#include <unordered_map>

#include "expressions/expression.h"
#include "materials/property_table.h"
#include "materials/unit.h"
#include "objects/find_or_make.h"
#include "objects/layers.h"
#include "part/part.h"

namespace kelmug {

// Gives a number only if the whole formula is one. "2.5" gives 2.5, while "2.5*p1" stops at the
// asterisk and gives nothing, as does an empty formula.
std::optional<double> typed_number(const ug_expression& expression) {
  const std::string_view formula = expression.get_formula();
  constexpr std::size_t longest = 1000;  // a million properties could share a number with as many digits
  if (formula.size() > longest) return std::nullopt;
  const char* const end = formula.data() + formula.size();
  double number = 0;
  const auto [rest, error] = std::from_chars(formula.data(), end, number);
  // Both tests are needed: from_chars also succeeds when just the beginning of the text is a
  // number.
  return error == std::errc() && rest == end ? std::optional(number) : std::nullopt;
}

// Without a unit the measure is -1, the texts are null and the index is 0. The texts of a unit are
// passed on as pointers, so they must outlive the result.
UG_MATERIAL_SCALAR scalar_in(const ug_unit* unit, double number) {
  if (!unit) return {number, -1, nullptr, nullptr, nullptr, 0};
  // The code of a unit means something to hosts only with a known measure; otherwise they get 0.
  const std::int32_t index = is_known_measure(unit->measure) ? unit->code : 0;
  return {number, unit->measure, unit->name, unit->display_name, unit->description, static_cast<std::uint32_t>(index)};
}

// The span may lie over a local vector, as in read_columns, so the field refers to what keep
// returns and not to the span's own memory.
UG_MATERIAL_FIELD field_of(ug_om_segment& segment, std::span<const UG_MATERIAL_FIELD_ENTRY> columns) {
  UG_MATERIAL_FIELD field = {};
  field.form = UG_MATERIAL_FIELD_COLUMNS;
  field.columns = {static_cast<std::int32_t>(columns.size()), segment.keep(columns)};
  return field;
}

namespace {

// In a record -1 stands for no value, and then the unit is left out too. A scalar of
// UG_NO_MATERIAL_VALUE in millimeters becomes -1 with measure -1, while 7.5 keeps its measure and
// unit name.
UG_MATERIAL_VALUE in_record(const UG_MATERIAL_SCALAR& scalar) {
  const double number = scalar.value == UG_NO_MATERIAL_VALUE ? -1 : scalar.value;
  const bool has_unit = scalar.unit_name && number != -1;
  return has_unit ? number_value(number, scalar.measure, scalar.unit_name) : number_value(number, -1);
}

/// With what hosts get copies of.
std::size_t size_of(const material_property& property) {
  const auto length = [](const char* text) { return text ? std::strlen(text) : 0; };
  // Matrices, tables and fields count just with the size of the property itself; their numbers are
  // limited by numbers_left_ instead.
  std::size_t size = sizeof property + length(property.name);
  if (const auto* text = std::get_if<const char*>(&property.value)) size += length(*text);
  if (const auto* numbers = std::get_if<std::span<const double>>(&property.value)) size += numbers->size_bytes();
  return size;
}

/// The tables and properties that somebody asked for. Each is read once: in a damaged file, a million materials could
/// share a large one.
class part_properties final : public part_data {
 public:
  // Links of properties are object indexes of the main store, so everything here is looked up in
  // that one segment.
  explicit part_properties(ug_part& part) : segment_(*part.get_segment(main_store)) {}

  property_table* find_table(std::int32_t link);

 private:
  material_property read(std::int32_t link);
  const ug_unit* unit_of(const stored_fields& stored) const { return find_unit(segment_, stored.link("unit")); }
  double number_of(const ug_expression& expression, const ug_unit* unit, double stored) const;
  UG_MATERIAL_SCALAR read_scalar(const stored_fields& value) const;
  void read_field(std::int32_t bridge, material_property& property);
  bool read_columns(std::int32_t field, material_property& property, bool is_in_record);
  UG_MATERIAL_FIELD_ENTRY read_column(std::int32_t variable, std::span<const double> rows, std::size_t place,
                                      std::size_t columns);
  UG_MATERIAL_MATRIX read_matrix(const stored_fields& value);
  UG_MATERIAL_TABLE read_table(const stored_fields& value);
  UG_ENTITY* read_material(std::int32_t link);
  const double* const* split(std::vector<double> numbers, std::int32_t arrays, std::int32_t length);

  ug_om_segment& segment_;
  // 16777216 numbers for the whole part. Each read of a field, matrix or table lowers it and
  // nothing raises it again, so what is read first gets its numbers first.
  std::size_t numbers_left_ = std::size_t{1} << 24;  // properties could also share a large field
  // References to elements of an unordered_map survive later insertions, which lets find_table
  // work with a reference to a property.
  std::unordered_map<std::int32_t, material_property> properties_;
  std::unordered_map<std::int32_t, std::unique_ptr<property_table>> tables_;  // null for objects that are none
};

// A plain number typed as the formula wins over the stored one: with formula "5" and 5000 stored,
// the result is 5. With formula "p1*2" and 12 stored, it is 12. Only if nothing is stored, and the
// expression is of the number kind, does its computed value count, converted when there is a unit.
double part_properties::number_of(const ug_expression& expression, const ug_unit* unit, double stored) const {
  if (const std::optional<double> typed = typed_number(expression)) return *typed;
  // For an expression of another kind this can return UG_NO_MATERIAL_VALUE, which in_record later
  // turns into -1.
  if (stored != UG_NO_MATERIAL_VALUE || expression.get_kind() != UG_EXPRESSION_NUMBER) return stored;
  return unit ? value_in(*unit, expression.get_number(), segment_.file().header()) : expression.get_number();
}

UG_MATERIAL_SCALAR part_properties::read_scalar(const stored_fields& value) const {
  const ug_unit* unit = unit_of(value);
  const ug_expression* expression = find_expression(segment_, value.object("definition").link("expression"));
  const double stored = value.number("number");
  // Without an expression the stored number stands, even if it is UG_NO_MATERIAL_VALUE.
  return scalar_in(unit, expression ? number_of(*expression, unit, stored) : stored);
}

/// Bridges lead to what has the value. Of several the last one counts.
void part_properties::read_field(std::int32_t link, material_property& property) {
  const stored_object bridge(segment_, link);
  UG_MATERIAL_SCALAR scalar = {};
  // The test is for a number and not for the link, so a scalar link that leads to nothing useful
  // falls through to the expression.
  if (const stored_object number(segment_, bridge.link("scalar")); number.has("number")) {
    scalar = scalar_in(unit_of(number), number.number("number"));
  } else if (const ug_expression* expression = find_expression(segment_, bridge.link("expression"))) {
    // The expression may be in another segment than the bridge, and links are indexes within a
    // segment. Its unit must therefore be looked up in the expression's own segment.
    const stored_object stored(expression->segment(), expression->get_object_index());
    const ug_unit* unit = find_unit(expression->segment(), stored.link("unit"));
    // A bridge stores no number beside the expression, so number_of is told that there is none and
    // turns to the formula and the computed value.
    scalar = scalar_in(unit, number_of(*expression, unit, UG_NO_MATERIAL_VALUE));
  } else {
    // A bridge that has the scalar field, though it led to no number, also gets its columns as a
    // table in the record.
    const bool is_for_scalars = bridge.has("scalar");
    property.has_value = read_columns(bridge.link("target"), property, is_for_scalars);
    // Must leave here, as the lines below would replace the columns with the empty scalar.
    return;
  }
  property.value = field_of(scalar);
  property.in_record = in_record(scalar);
}

/// A field has rows of numbers, and a variable for each column.
bool part_properties::read_columns(std::int32_t field, material_property& property, bool is_in_record) {
  // Both early returns leave this placeholder, -1 without a unit, and has_value becomes false.
  property.value = field_of(scalar_in(nullptr, -1));
  if (numbers_left_ == 0) return false;
  const stored_object stored(segment_, field);
  if (!stored.has("rows")) return false;
  const std::vector<double> rows = stored.numbers("rows");
  std::vector<std::int32_t> variables = stored.links("independent");
  const std::vector<std::int32_t> dependent = stored.links("dependent");
  // Independent variables come first, as their columns do in the rows. A variable's position in
  // this list is its column.
  variables.insert(variables.end(), dependent.begin(), dependent.end());
  // The minimum keeps the unsigned count from wrapping: with 100 left and 250 needed it becomes 0.
  // This field is still read in full; the next one is refused.
  numbers_left_ -= std::min(numbers_left_, rows.size() + variables.size());
  std::vector<UG_MATERIAL_FIELD_ENTRY> columns;
  for (const std::int32_t variable : variables) {
    // The size before the push is the place of the column being read: 0 for the first, 1 for the
    // second.
    columns.push_back(read_column(variable, rows, columns.size(), variables.size()));
  }
  property.value = field_of(segment_, columns);
  if (!is_in_record) return true;

  std::vector<UG_MATERIAL_VALUE_PAIR> pairs;
  // Takes the numbers two by two: 1, 10, 2, 20 give the pairs (1, 10) and (2, 20). A last number
  // without a partner is dropped. Writing i + 1 < size avoids the wrap that size - 1 would have
  // with no rows.
  for (std::size_t i = 0; i + 1 < rows.size(); i += 2) pairs.push_back({rows[i], rows[i + 1]});
  const UG_MATERIAL_VALUE_TABLE table = {static_cast<std::int32_t>(pairs.size()), segment_.keep(pairs)};
  // A dependent variable guarantees at least one column, which back() needs, and the last column
  // is then a dependent one. Its unit becomes that of the whole table.
  const bool has_unit = !dependent.empty() && columns.back().unit_name;
  property.in_record = {UG_MATERIAL_VALUES, {}, -1, nullptr};
  property.in_record.value.table = segment_.keep_one(table);
  if (has_unit) property.in_record.measure = columns.back().measure;
  if (has_unit) property.in_record.unit_name = columns.back().unit_name;
  return true;
}

// The caller passes the number of variables as columns and calls this once for each, so the
// division never has a zero divisor.
UG_MATERIAL_FIELD_ENTRY part_properties::read_column(std::int32_t variable, std::span<const double> rows,
                                                     std::size_t place, std::size_t columns) {
  const stored_object stored(segment_, variable);
  const stored_object name(segment_, stored.link("name_variable"));
  std::vector<double> values;
  // Rows stand one after the other. With 7 numbers, 2 columns and place 1 there are 3 whole rows,
  // and the values are those at 1, 3 and 5; the seventh number is ignored.
  for (std::size_t row = 0; row < rows.size() / columns; ++row) values.push_back(rows[row * columns + place]);
  // The 0 is not used: scalar_in serves here only to get the unit's fields, with their defaults if
  // there is no unit.
  const UG_MATERIAL_SCALAR unit = scalar_in(unit_of(stored), 0);
  return {name.text("name"),     static_cast<std::int32_t>(values.size()),
          segment_.keep(values), unit.measure,
          unit.unit_name,        unit.unit_display_name,
          unit.unit_description, unit.unit_index};
}

/// Arrays of the same length, which stand one after the other. What the file lacks is 0.
const double* const* part_properties::split(std::vector<double> numbers, std::int32_t arrays, std::int32_t length) {
  // Negative counts from the file become 0, and the product is formed in size_t because it could
  // overflow 32 bits.
  const std::size_t all = std::size_t(std::max(arrays, 0)) * std::size_t(std::max(length, 0));
  constexpr std::size_t most_missing = 10000;
  // Three arrays of 4 with 10 numbers need 12 and get two zeros. But 20000 cells with 5 numbers
  // exceed 10005 and give null, so a few bytes in a file cannot demand a huge block.
  if (all == 0 || all > numbers.size() + most_missing || all > numbers_left_) return nullptr;
  // Cannot wrap, since the line above has turned away everything larger than what is left.
  numbers_left_ -= all;
  // Also cuts off numbers beyond the last array.
  numbers.resize(all);
  const double* const kept = segment_.keep(numbers);
  std::vector<const double*> places;
  // Three arrays of 4 begin at 0, 4 and 8.
  for (std::int32_t i = 0; i < arrays; ++i) places.push_back(kept + std::ptrdiff_t{i} * length);
  return segment_.keep(places);
}

UG_MATERIAL_MATRIX part_properties::read_matrix(const stored_fields& value) {
  const std::int32_t rows = value.integer("rows"), columns = value.integer("columns");
  // Here the arrays are rows, so hosts read cells[row][column]; in read_table they are columns.
  const double* const* cells = split(value.numbers("cells"), rows, columns);
  const UG_MATERIAL_SCALAR unit = scalar_in(unit_of(value), 0);
  // Without cells both counts are 0, so that a host's loops never touch the null pointer.
  return {cells ? rows : 0,       cells ? columns : 0,   cells,          unit.measure, unit.unit_name,
          unit.unit_display_name, unit.unit_description, unit.unit_index};
}

// Joins the numbers of all columns and lets split cut them again every "rows" places. Hosts read
// cells[column][row].
UG_MATERIAL_TABLE part_properties::read_table(const stored_fields& value) {
  std::vector<double> numbers;
  std::vector<std::int32_t> measures;
  std::vector<UG_MATERIAL_TABLE_UNIT> units;
  if (numbers_left_ == 0) return {};
  for (const std::int32_t link : value.links("columns")) {
    const stored_object column(segment_, link);
    const std::vector<double> more = column.numbers("numbers");
    // Numbers are charged here for reading them and again in split for keeping them.
    numbers_left_ -= std::min(numbers_left_, more.size());  // a list can name one column any number of times
    if (numbers_left_ == 0) return {};
    numbers.insert(numbers.end(), more.begin(), more.end());
    const UG_MATERIAL_SCALAR unit = scalar_in(unit_of(column), 0);
    measures.push_back(unit.measure);
    units.push_back({unit.unit_name, unit.unit_display_name, unit.unit_description, unit.unit_index});
  }
  // The count comes from the columns actually read, so measures, units and cells have the same
  // length.
  const auto columns = static_cast<std::int32_t>(units.size());
  const std::int32_t rows = value.integer("rows");
  const double* const* cells = split(std::move(numbers), columns, rows);
  if (!cells) return {};
  return {columns, rows, cells, segment_.keep(measures), segment_.keep(units)};
}

// Null if the link leads to nothing or to an object of another type.
UG_ENTITY* part_properties::read_material(std::int32_t link) {
  ug_entity* const material = segment_.object_at(link);
  return material && material->GetType() == UG_TYPE_MATERIAL ? for_host(material) : nullptr;
}

// The first field present decides the kind of value, so the order of the tests matters for a value
// that has several. With none of them the value keeps its default. Only numbers and fields also
// fill in_record.
material_property part_properties::read(std::int32_t link) {
  const stored_object stored(segment_, link);
  const stored_fields value = stored.object("value");
  material_property property;
  property.name = stored.text("name");
  if (value.has("text")) {
    property.value = value.text("text");
  } else if (value.has("flag")) {
    property.value = value.integer("flag") != 0;
  } else if (value.has("integer")) {
    property.value = value.integer("integer");
  } else if (value.has("number")) {
    const UG_MATERIAL_SCALAR scalar = read_scalar(value);
    property.value = scalar;
    property.in_record = in_record(scalar);
  } else if (value.has("numbers")) {
    const std::vector<double> numbers = value.numbers("numbers");
    // The vector ends with this block, so the span lies over the kept numbers.
    property.value = std::span<const double>(segment_.keep(numbers), numbers.size());
  } else if (value.has("field")) {
    read_field(value.link("field"), property);
  } else if (value.has("material")) {
    property.value = read_material(value.link("material"));
  } else if (value.has("cells")) {
    property.value = read_matrix(value);
  } else if (value.has("columns")) {
    property.value = read_table(value);
  }
  return property;
}

// Results are remembered by link, null ones too, so an object without properties is not examined
// again.
property_table* part_properties::find_table(std::int32_t link) {
  const auto read_table = [&]() -> std::unique_ptr<property_table> {
    const stored_object stored(segment_, link);
    if (!stored.has("properties")) return nullptr;
    // Lives until the lambda returns, and so covers all reads and copies of the loop.
    const ug_om_segment::copying counted(segment_);
    std::vector<material_property> properties;
    for (const std::int32_t each : stored.links("properties")) {
      // A property that several tables share is read once, but each table gets its own copy, and
      // each copy is counted.
      const material_property& property = find_or_make(properties_, each, [&] { return read(each); });
      segment_.count_copy(size_of(property));
      properties.push_back(property);
    }
    return std::make_unique<property_table>(std::move(properties));
  };
  // The map keeps the ownership; callers get a pointer that lasts as long as the part's data.
  return find_or_make(tables_, link, read_table).get();
}

}  // namespace

// Of the segment only its part matters: the link must be an object index of the main store. The
// first call for a part is also what sets up its part_properties.
property_table* find_property_table(ug_om_segment& segment, std::int32_t link) {
  return segment.part().data<part_properties>().find_table(link);
}

}  // namespace kelmug
