/*
 * Reads a record that stands inside another and gives its fields to the owner of the outer one.
 * `nested_record` looks for the first table entry whose text occurs in the class name, and
 * remembers it in the class. The entry either lists field letters, which are read here, or names a
 * function that reads the record and hands it over itself. Either way the stream has to end up
 * exactly behind the record, as the outer one goes on there. A read error is told to the owner and
 * then passed on.
 */
#include "objects/nested_records.h"

#include "objects/attributes.h"
#include "objects/entity.h"

namespace kelmug {

// How one kind of nested record is read. With `read` set, `fields` isn't looked at.
struct nested_layout {
  class_name part_of_name;
  const char* fields;  // given to the owner of the record
  void (*read)(record_cursor& in, const ug_class_descriptor& record_class) = nullptr;  // or read in a way of its own
};

namespace {

/// Their names can have marks that other texts don't have.
void read_font(record_cursor& in, const ug_class_descriptor& record_class) {
  const std::uint8_t mark = in.u8();
  const bool is_plain = mark == 1 || mark == 2;
  // Marks 1 and 2 are followed by an integer and the text that it measures. Any other mark goes
  // along to `typed_text`, since it has been taken from the stream already.
  const char* name = is_plain ? in.segment().keep_text(in.text(in.i32())) : in.typed_text(mark);
  // A statement of its own, so that it is surely read after the name, as the file has it.
  const std::int32_t kind = in.i32();
  // Both table entries that lead here give the name "FTE", so the owner has one name to compare.
  // The fields point to local variables and hold only during the call.
  in.owner().take_nested(in, {"FTE", record_class, {{}, {&kind, 1}, {}, {&name, 1}}});
}

/// A part has some 230 of them: read without field letters.
void read_color(record_cursor& in, const ug_class_descriptor& record_class) {
  double parts[3];
  in.point(parts);
  const char* name = in.typed_text();
  const std::int32_t last = in.i32();
  // Fields are grouped by type here, not in file order: the integer is passed before the text,
  // though it was read after it.
  in.owner().take_nested(in, {"CLRDEF", record_class, {parts, {&last, 1}, {}, {&name, 1}}});
}

// At version 1 the record is a double and an integer; from version 2 on, `UGS::BCSAPR` has
// optional values between the two.
void read_end_point_display(record_cursor& in, const ug_class_descriptor& record_class) {
  // Nobody gets this number, but it must be read to reach what follows.
  in.f64();
  // The table finds "BCSAPR" anywhere in a name, so other classes can come here too. Only this
  // very class has the values.
  if (record_class.name() == "UGS::BCSAPR" && record_class.schema_name() == "UGS::BCSAPR" &&
      record_class.version() >= 2) {
    // The owner can get members from here through `take_member`, before it gets the record itself.
    in.optional_values();
  }
  // The value tells whether the ends are marked at all.
  in.fields("i", [&](const record_fields& fields) { in.owner().take_nested(in, {"BCSAPR", record_class, fields}); });
}

/// The first entry whose text occurs in a class name holds for it, so the order matters.
constexpr nested_layout records[] = {
    {"NAMREC", "", &read_name},
    {"ATTDIS", "", &read_name_position},
    {"WString", "", &read_attribute},
    {"ATTRBT", "", &read_attribute},
    {"WDate", "", &read_attribute},
    {"ATTRBD", "", &read_attribute},
    {"WDouble", "", &read_attribute},
    {"ATTRBF", "", &read_attribute},
    {"WInt", "", &read_attribute},
    {"ATTRBI", "", &read_attribute},
    {"WNull", "", &read_attribute},
    {"ATTRBN", "", &read_attribute},
    {"WBool", "", &read_attribute},
    {"BoolTAttribute", "", &read_attribute},
    {"MASSPR", "", &read_mass_properties},
    {"ATTRR", "", &read_attribute},
    {"RSINST", "l t s"},
    {"RSINSM", "l t"},
    {"VMODSG", "l 4i"},
    {"VMODNW", "l 4i"},
    {"BCSLOP", "3d 2i"},
    {"BCSAPR", "", &read_end_point_display},
    {"BBOXVL", "16d"},
    {"CSMEM", "l i"},
    {"FTE", "", &read_font},
    {"UGS::UGFONT_entry", "", &read_font},
    {"CLRDEF", "", &read_color},
    {"CAATTR", "6d 3i"},
    {"LIGHT", "14d 6i"},
    {"HTCHNG", "4d i"},
    {"FACSRF", "d i"},
    {"EDTEXT", "t i"},
    {"TXTBL", "10d l 5i"},
    {"ARWBLK", "6d 3i"},
    {"ANASOC", "l 4i"},
    {"PBNOT3", "4d 6i"},
    {"PBFMDP", "2d 3i"},
    {"PBLBL", "6d 23i"},
    {"PBIDS", "5d 23i"},
    {"PBFPS", "6d 23i"},
    {"PBDIMR", "14d 34i"},
    {"LINEBK", "l 2i"},
    {"ARCBK", "3d l 2i"},
    {"PBXHA6", "13d s 9i"},
    {"XHLDEF", "22i"},
    {"GBND", "7d i"},
    {"MBND", "15d l i"},
    {"GENDAT", "7d i"},
    {"DRAWNG", "2d l"},
    {"DIMFUN", "s i"},
    {"DORTHO", "9d i"},
    {"RPMODS", "d s 6i"},
    {"RPXTRA", "s 7i"},
    {"ATTRI", "l 2g"},
    {"RPMEMB", "d s l 2i"},
    {"REFLCT", "4d i"},
    {"BDLREC", "5d s i"},
    {"BSSAPR", "i"},
    {"SYMBK", "2d 4i"},
    {"SYMDT1", "3d l 4i"},
    {"PBSXL3", "35d 7i"},
    {"FAENT", "l 2i"},
    {"ORDORG", "3l"},
    {"PBORD1", "2d i"},
    {"PBFRDM", "3d"},
    {"RPFLDS", "4s 3i"},
    {"RPCSIZ", "2d 2i"},
    {"BASSHD", "9d 3i"},
    {"OPTSHD", "29d 2i"},
    {"TRNSHD", "10d t"},
    {"DSPSHD", "9d 2i"},
    {"PATSHD", "12d t i"},
    {"ATTRS", "l s i"},
    {"ATTRL", "d l i"},
    {"RMTSTX", "2d b l 2i"},
    {"RMTSTY", "2d b l 2i"},
    {"BCCVTR", "3d 2i"},
    {"DRPLOT", "6d s 19i"},
    {"TXTBOX", "g"},
    {"PBCLN4", "9d 6i"},
    {"LDBCHR", "s 2i"},
    {"OCC_component_count", "i"},
    {"OCC_as_required_quantity", "b"},
};

const nested_layout* find_nested_layout(std::string_view name) {
  for (const nested_layout& known : records) {
    // Part of the name is enough, in the same case: "UGS::BCSAPR" is found by "BCSAPR". An empty
    // text in the table would match every class.
    if (name.find(known.part_of_name.text) != name.npos) return &known;
  }
  return nullptr;
}

}  // namespace

void record_cursor::nested_record(const ug_class_descriptor* record_class) try {
  const nesting level(*this);
  if (!record_class) fail(KELMUG_UNKNOWN_OBJECT, "nested record of no class");
  // A reference into the class, so that the result of the search below is kept there for the next
  // record of this class. A search without result leaves null and is repeated.
  const nested_layout*& layout = record_class->roles.nested;
  if (!layout) layout = find_nested_layout(record_class->name().text);
  // Without a layout the length of the record is unknown, so it can't be passed over.
  if (!layout) fail(KELMUG_UNKNOWN_ATTRIBUTE, "nested record of unknown " + std::string(record_class->name().text));
  if (layout->read) return layout->read(*this, *record_class);
  fields(layout->fields, [&](const record_fields& values) {
    // The owner sees the text of the table, not the full class name. For "CAATTR" it gets six
    // doubles and three integers.
    owner_->take_nested(*this, {layout->part_of_name, *record_class, values});
  });
} catch (const read_error&) {
  // Only read errors are reported to the owner; other exceptions, such as those for lack of
  // memory, pass by. `level` is already gone here.
  owner_->nested_record_failed();
  throw;
}

}  // namespace kelmug
