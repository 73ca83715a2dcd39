/*
 * Puts a table together from its stored parts: read_table starts a table_reader, which follows the
 * links of the table object to sections, columns, rows and cells. Sections, rows and cells are
 * kept in maps by object index, and the lists point into those maps. Reading a row also notes the
 * place of its cells, so merged cells get their positions only after both row lists are through.
 * The rows in front of each section are summed last, since header rows have to be known by then.
 */
#include "drafting/table_content.h"

#include <algorithm>
#include <span>

#include "annotations/leader.h"
#include "drafting/table.h"
#include "format/release.h"
#include "geometry/matrix.h"
#include "objects/find_or_make.h"
#include "objects/iterator.h"
#include "objects/layers.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

/// Any object that a table consists of. The kinds are told apart by subtype: each has one in tables and one in parts lists.
class part_reader final : public record_reader {
 public:
  part_reader(ug_om_segment& segment, std::int32_t link) : object_(segment.object_at(link)) {
    // Tables of a damaged file can share their parts, and each reads and keeps them.
    const ug_class_descriptor* stored = segment.class_of(link);
    if (stored) segment.count_copy(segment.record_of(*stored, link).size());
    // The size of a cell is counted for sections, rows and columns as well.
    segment.count_copy(sizeof(table_cell));
    read(segment, link);
  }
  using record_reader::fields;

  // Subtype 0 stands for a section in tables and in parts lists, so both arguments are the same.
  bool is_section() const { return is_part(0, 0); }
  bool is_row() const { return is_part(2, 12); }
  bool is_column() const { return is_part(3, 13); }
  // Subtypes 2 and 12 also belong to rows, so the class has to tell cells from rows before the
  // subtype tells plain cells from list cells.
  bool is_plain_cell() const { return as<ug_table_cell>(object_) && head().object.subtype == 2; }
  bool is_list_cell() const { return as<ug_table_cell>(object_) && head().object.subtype == 12; }

  void take_area(record_cursor& in, const record_area& area) override {
    const std::int32_t index = find_matrix(in, area);
    // An area without a matrix leaves the one found before; a later find replaces it.
    if (index >= 0) matrix = &matrix_at(in.segment(), index);
  }

  UG_MATRIX* matrix = nullptr;

 private:
  bool is_part(std::int16_t of_table, std::int16_t of_list) const {
    const std::int16_t subtype = head().object.subtype;
    return object_ && object_->GetType() == UG_TYPE_TABLE && (subtype == of_table || subtype == of_list);
  }

  ug_entity* object_;
};

// An object of another kind gives a section with defaults and is_known false, which row_count_of
// takes as no rows. Rows are only counted here, by their links.
table_section read_section(ug_om_segment& segment, std::int32_t link) {
  const part_reader part(segment, link);
  table_section section;
  section.is_known = part.is_section();
  if (!section.is_known) return section;
  const stored_fields own = part.fields();
  section.row_count = static_cast<std::int32_t>(own.links("section_rows").size());
  section.matrix = part.matrix;
  section.origin = position_of(segment, own.link("point")).value_or(point3{});
  // A line that can't be read as a leader is left out, so there can be fewer placements than
  // lines.
  for (const std::int32_t line : leaders_of(segment, own)) {
    if (const std::optional<leader> found = read_leader(segment, line)) section.leaders.push_back(found->placement);
  }
  // Without this field the defaults of table_section stay, among them code 2. With it all seven
  // values are replaced.
  if (!own.has("section_value")) return section;
  section.data = {.value = own.integer("section_value"),
                  .number1 = own.number("section_number1"),
                  .byte1 = static_cast<std::uint32_t>(own.integer("section_byte1")),
                  .number2 = own.number("section_number2"),
                  .byte2 = static_cast<std::uint32_t>(own.integer("section_byte2")),
                  .code = own.integer("section_mark") != 0 ? 3U : 2U,
                  .number3 = own.number("section_number3")};
  return section;
}

/// What a cell shows, and for some codes which kind of that: other releases have other codes.
void set_content_kind(int release, UG_TABNOT_CELL_DATA& cell) {
  struct row {
    std::int32_t code, kind;
    // A row holds from since up to, but not including, before. A sub code of -1 leaves the one in
    // the cell alone.
    int since = oldest_release, before = newest_release + 1;
    std::int32_t sub_code1 = -1, sub_code2 = -1;
  };
  // Before nx10 code 16 gives kind 17 and sets sub_code1 to 2. From nx10 on code 26 gives kind 17
  // too, but the sub codes read from the record stay.
  constexpr row others[] = {
      {12, 13},
      {13, 14},
      {23, 15},
      {24, 16},
      {14, 17, oldest_release, nx10, 0},
      {15, 17, oldest_release, nx10, 1},
      {16, 17, oldest_release, nx10, 2},
      {17, 17, oldest_release, nx10, 3},
      {18, 17, oldest_release, nx10, 4},
      {19, 17, oldest_release, nx10, 5},
      {20, 17, oldest_release, nx10, 6},
      {21, 18, oldest_release, nx10, -1, 0},
      {22, 18, oldest_release, nx10, -1, 2},
      {25, 12, nx10},
      {26, 17, nx10},
      {27, 18, nx10},
      {28, 19, nx10},
  };
  // Codes 1 to 11 are their own kind in each release. A code that matches neither this nor a row,
  // such as 25 before nx10, keeps the kind that the cell had, 1 from default_cell.
  if (cell.content_code >= 1 && cell.content_code <= 11) cell.content_kind = cell.content_code;
  for (const row& known : others) {
    if (known.code != cell.content_code || release < known.since || release >= known.before) continue;
    cell.content_kind = known.kind;
    if (known.sub_code1 >= 0) cell.sub_code1 = known.sub_code1;
    if (known.sub_code2 >= 0) cell.sub_code2 = known.sub_code2;
  }
}

/// Some codes are stored one too low, with 3 for the first.
std::int32_t mapped(std::int32_t stored) { return stored < 3 ? stored + 1 : stored == 3 ? 0 : stored; }

UG_TABNOT_CELL_DATA default_cell() {
  UG_TABNOT_CELL_DATA cell = {};
  // These ones remain where the record lacks the fields that set_numbers and set_codes look for.
  cell.content_code = cell.content_kind = cell.sub_code1 = cell.sub_code2 = cell.byte1 = cell.byte2 = 1;
  cell.number2 = 1;
  return cell;
}

void set_numbers(const stored_fields& own, UG_TABNOT_CELL_DATA& cell) {
  std::vector<double> numbers = own.numbers("cell_numbers");
  // The last number can stand in a field of its own: five in the list and this one make the six
  // needed. With any other count number1 to number6 keep their defaults.
  if (own.has("last_cell_number")) numbers.push_back(own.number("last_cell_number"));
  if (numbers.size() == 6) {
    cell.number1 = numbers[0];
    cell.number2 = numbers[1];
    cell.number3 = numbers[2];
    cell.number4 = numbers[3];
    cell.number5 = numbers[4];
    cell.number6 = numbers[5];
  }
  const std::vector<double> others = own.numbers("more_numbers");
  if (others.size() == std::size(cell.numbers)) std::ranges::copy(others, cell.numbers);

  const std::vector<std::int32_t> integers = own.integers("cell_integers");
  if (integers.size() != 9) return;
  cell.integer1 = integers[0];
  cell.integer2 = integers[1];
  cell.integer3 = integers[2];
  cell.integer4 = integers[3];
  cell.integer5 = integers[4];
  // Stored 0, 1 and 2 become 1, 2 and 3, a stored 3 becomes 0, and 4 stays 4.
  cell.mapped1 = mapped(integers[5]);
  cell.integer6 = integers[6];
  cell.integer7 = integers[7];
  cell.mapped2 = mapped(integers[8]);
}

void set_codes(const stored_fields& own, int release, UG_TABNOT_CELL_DATA& cell) {
  if (!own.has("content_code")) return;
  // Records without last_cell_number hold signed bytes: 255 is read as -1 there, which mapped
  // turns into 0. In the others 255 stays 255.
  const bool has_signs = !own.has("last_cell_number");
  const auto code = [&](std::int32_t byte) { return has_signs ? static_cast<std::int8_t>(byte) : byte; };
  cell.byte1 = code(own.integer("cell_byte1"));
  cell.byte2 = code(own.integer("cell_byte2"));
  cell.mapped0 = mapped(code(own.integer("mapped_byte")));
  cell.byte_d = code(own.integer("cell_byte_d"));
  cell.flag1 = own.integer("cell_flag1") != 0;
  cell.flag2 = own.integer("cell_flag2") != 0;
  cell.flag3 = own.integer("cell_flag3") != 0;
  cell.flag4 = own.integer("cell_flag4") != 0;
  cell.flag5 = own.integer("cell_flag5") != 0;
  if (const std::vector<std::int32_t> codes = own.integers("sub_codes"); codes.size() == 2) {
    cell.sub_code1 = codes[0];
    cell.sub_code2 = codes[1];
  }
  cell.content_code = own.integer("content_code");
  // Has to follow the sub codes, because the row found for the content code can replace them.
  set_content_kind(release, cell);
}

/// Pictures in the text of a cell.
void set_images(ug_om_segment& segment, const stored_fields& own, UG_TABNOT_CELL_DATA& cell) {
  std::vector<UG_ENTITY*> images;
  for (const stored_fields& reference : own.objects("references")) {
    ug_entity* image = segment.object_at(reference.link("image"));
    if (image && image->GetType() == UG_TYPE_DRAFTING_IMAGE) images.push_back(for_host(image));
  }
  cell.images = segment.keep(images, cell.image_count);
}

table_cell read_cell(ug_om_segment& segment, std::int32_t link) {
  const part_reader part(segment, link);
  table_cell cell;
  cell.data = default_cell();
  cell.is_known = part.is_plain_cell() || part.is_list_cell();
  if (!cell.is_known) return cell;
  const stored_fields own = part.fields();
  cell.data.text = part.is_list_cell() ? own.text("list_cell_text") : own.text("text");
  cell.data.text1 = own.text("cell_text1");
  cell.data.text2 = own.text("cell_text2");
  cell.data.text3 = own.text("cell_text3");
  cell.data.text4 = own.text("cell_text4");
  cell.data.text5 = own.text("cell_text5");
  const std::vector<std::int32_t> bytes = own.integers("cell_bytes");
  // A list longer than the array is cut to fit; behind a shorter one the zeros of default_cell
  // remain.
  cell.data.byte_count = static_cast<std::int32_t>(std::min(bytes.size(), std::size(cell.data.bytes)));
  std::copy_n(bytes.begin(), cell.data.byte_count, cell.data.bytes);
  set_numbers(own, cell.data);
  set_codes(own, segment.file().get_version_code(), cell.data);
  set_images(segment, own, cell.data);
  // Only the covered cells are collected here. Their positions wait for place_merged_cells, as
  // their rows may not be read yet.
  object_list merged;
  for (const std::int32_t other : own.links("merged_cells")) {
    if (auto* object = as<ug_table_cell>(segment.object_at(other))) merged.add(object);
  }
  cell.merged = merged.take();
  return cell;
}

class table_reader {
 public:
  table_reader(ug_om_segment& segment, table_content& content) : segment_(segment), content_(content) {}

  void read(std::int32_t table) {
    const part_reader part(segment_, table);
    const stored_fields own = part.fields();
    for (const std::int32_t link : own.links("sections")) {
      content_.sections.push_back(
          &find_or_make(content_.known_sections, link, [&] { return read_section(segment_, link); }));
    }
    for (const std::int32_t link : own.links("columns")) {
      const part_reader column(segment_, link);
      // An object that is no column gets width 0 instead of being skipped, so that the widths
      // behind it keep their column numbers.
      content_.column_widths.push_back(column.is_column() ? column.fields().number("extent") : 0);
    }
    content_.rows = read_rows(own.links("rows"));
    // Read after the body rows: a row that stands in both lists keeps its number among the header
    // rows.
    content_.header_rows = read_rows(own.links("header_rows"));
    for (auto& [link, cell] : content_.known_cells) place_merged_cells(cell);
    std::int64_t before = 0;
    for (const table_section* section : content_.sections) {
      // With one header row and sections of 5 and 4 stored rows, the counts are 4 and 3, and
      // rows_before becomes 0 and 4.
      content_.rows_before.push_back(before);
      before += row_count_of(content_, *section);
    }
  }

 private:
  std::vector<const table_row*> read_rows(const std::vector<std::int32_t>& links) {
    std::vector<const table_row*> rows;
    for (const std::int32_t link : links) {
      // Set for each mention, also when the row is already known: for links 7, 9, 7 row 7 ends up
      // with number 2.
      row_numbers_[link] = static_cast<std::uint32_t>(rows.size());
      rows.push_back(&find_or_make(content_.known_rows, link, [&] { return read_row(link); }));
    }
    return rows;
  }

  table_row read_row(std::int32_t link) {
    const part_reader part(segment_, link);
    table_row row;
    row.is_known = part.is_row();
    if (!row.is_known) return row;
    row.height = part.fields().number("extent");
    for (const std::int32_t cell : part.fields().links("cells")) {
      // Names the row by object index, as its number can still change when another mention of it
      // follows.
      places_[cell] = {link, static_cast<std::uint32_t>(row.cells.size())};
      row.cells.push_back(&find_or_make(content_.known_cells, cell, [&] { return read_cell(segment_, cell); }));
    }
    return row;
  }

  void place_merged_cells(table_cell& cell) {
    std::vector<UG_CELL_POSITION> positions;
    for (UG_ENTITY* merged : cell.merged) {
      const auto place = places_.find(static_cast<ug_entity*>(merged)->get_object_index());
      const bool is_here = place != places_.end();  // and not in another table
      // A cell in column 2 of row number 4 gives {4, 2}. One without a place here gives an empty
      // position, so positions and merged cells still match one to one.
      positions.push_back(is_here ? UG_CELL_POSITION{row_numbers_[place->second.row], place->second.column}
                                  : UG_CELL_POSITION{});
    }
    cell.data.merged = segment_.keep(positions, cell.data.merged_count);
  }

  ug_om_segment& segment_;
  table_content& content_;
  struct cell_place {
    std::int32_t row;  // object index
    std::uint32_t column;
  };
  std::map<std::int32_t, cell_place> places_;          // of cells
  std::map<std::int32_t, std::uint32_t> row_numbers_;  // in the list that has them last
};

}  // namespace

// Needs the header rows to be read already. With 2 of them, a section of 5 stored rows has 3, and
// one of none has 0 instead of -2.
std::int64_t row_count_of(const table_content& table, const table_section& section) {
  if (!section.is_known) return 0;
  // An empty parts list has header rows that its section doesn't count.
  return std::max<std::int64_t>(section.row_count - static_cast<std::int64_t>(table.header_rows.size()), 0);
}

// The lists of sections, widths and sums are appended to, so the content has to come in empty.
void read_table(ug_om_segment& segment, std::int32_t table, table_content& content) {
  table_reader(segment, content).read(table);
}

}  // namespace kelmug
