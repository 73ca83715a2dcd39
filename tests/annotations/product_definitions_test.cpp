// What product definitions say, of all kinds and in layouts that few files have.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "annotations/annotation_records.h"
#include "features/feature_records.h"
#include "geometry/body_records.h"

namespace kelmug::test {
namespace {

/// A value that attributes link to: of a list, with a text, or another one.
int add_named_value(part_builder& part, const std::string& name, const std::string& text, bool is_of_list) {
  // The parent class is registered before the value that derives from it. A test may call this
  // several times on one part, so the same registration is repeated.
  part.main().set_class("UGS::SMSP_VAL", "UGS::RM_entity");
  return add_object(part, is_of_list ? "UGS::SMSP_VAL_list" : "UGS::SMSP_VAL_string", "UGS::SMSP_VAL",
                    [=](record_builder& out) {
                      const object_head head = {.areas = {name_area(name)}};
                      out.common_header(head);
                      out.object_header(1555, head);
                      out.u8(7);
                      out.text(text);
                      // Only a value of a list ends with this extra number. Both kinds share the
                      // fields before it.
                      if (is_of_list) out.i32(77777);
                    });
}

// A text list is a byte, the number of texts and then the texts themselves, so two texts give 1,
// 2, "one", "two".
void write_texts(record_builder& out, const std::vector<std::string>& texts) {
  out.u8(1);
  out.i32(texts.size());
  for (const std::string& text : texts) out.text(text);
}

/// The classes above attributes. Those of notes have fields of their own.
void add_attribute_classes(part_builder& part) {
  // Registered from the base down, so each parent is known before a class names it. Kinds that
  // derive straight from UGS::SMSP_ATT, such as "enterprise", use only the first line.
  part.main().set_class("UGS::SMSP_ATT", "UGS::RM_entity");
  part.main().set_class("UGS::SMSP_ATT_note_base", "UGS::SMSP_ATT");
  part.main().set_class("UGS::SMSP_ATT_note", "UGS::SMSP_ATT_note_base");
  part.main().set_class("UGS::SMSP_ATT_emarking", "UGS::SMSP_ATT_note_base");
}

// Writes the fields that attributes of every kind share and then lets `own` append those of the
// kind, so `own` must write nothing but the tail. An empty `own` leaves the record at the shared
// fields. The name goes into an area of the head, not among the texts, and `values` are links to
// objects that must have been added before.
int add_attribute(part_builder& part, const std::string& kind, std::string_view parent, const std::string& name,
                  const record& own, const std::vector<object_link>& values = {}) {
  return add_object(part, "UGS::SMSP_ATT_" + kind, parent, [=](record_builder& out) {
    const object_head head = {.areas = {name_area(name)}};
    out.common_header(head);
    out.object_header(1554, head);
    out.no_list();
    out.text("first");
    out.text("second");
    out.list_links(values);
    out.u8(7);
    out.text("third");
    out.i32(77777);
    if (own) own(out);
  });
}

// Ties attributes to the objects that show them: `attributes` and `shown_by` are two separate link
// lists, and the optional geometry set is a single link between or before them. The linked objects
// must be added first, because their numbers are needed here.
int add_definition(part_builder& part, const std::vector<object_link>& attributes,
                   const std::vector<object_link>& shown_by, object_link geometry_set = {}) {
  return add_object(part, "UGS::SMSP_PD", "UGS::RM_entity", [=](record_builder& out) {
    // Kept as one step because these two fields move together between layouts.
    const auto geometry = [&] {
      out.no_class();
      out.link(geometry_set);
    };
    out.common_header();
    out.object_header(155);
    // Exactly one of the two calls runs. Version 20 has geometry, attributes, shown_by; version 21
    // and later have attributes, geometry, shown_by.
    if (out.version() < 21) geometry();
    out.list_links(attributes);
    if (out.version() >= 21) geometry();
    out.list_links(shown_by);
    out.no_list();
    out.i32(1);
  });
}

/// The place of a symbol that shows an attribute.
int add_place_of_symbol(part_builder& part, object_link attribute, object_link symbol, object_link point = {}) {
  // The two base classes are registered from the top down, since the class of the object itself
  // names the second one as its parent.
  part.main().set_class("UGS::SMSP_INST", "UGS::ANNOT_annotation");
  part.main().set_class("UGS::SMSP_INST_instanced_attr", "UGS::SMSP_INST");
  return add_object(part, "UGS::SMSP_INST_generic_note_sym", "UGS::SMSP_INST_instanced_attr", [=](record_builder& out) {
    write_annotation(out, 158, {.head = {.subtype = 1}, .point = point});
    // The attribute is the third of three links; the first two stay at their default.
    for (const object_link& link : {object_link(), object_link(), attribute}) out.link(link);
    // From version 33 on a number stands between the attribute and the symbol. Leaving it out
    // there would shift the link to the symbol.
    if (out.version() >= 33) out.f64(0.5);
    out.link(symbol);
  });
}

/// Titles with their texts, as "Text: a|b".
std::string fields_of(const UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA& attribute) {
  // Flattens the fields so that a test can compare order, titles and values in one string. A field
  // without values gives its title alone, and a missing title or value gives "-". Three fields may
  // thus read "Category: Cat, Identifier, -", where the last has neither title nor value.
  std::string all;
  for (std::int32_t i = 0; i < attribute.field_count; ++i) {
    const UG_PRODUCT_DEFINITION_FIELD& field = attribute.fields[i];
    all += (i == 0 ? "" : ", ") + std::string(field.title ? field.title : "-");
    for (std::int32_t k = 0; k < field.value_count; ++k) {
      all += (k == 0 ? ": " : "|") + std::string(field.values[k] ? field.values[k] : "-");
    }
  }
  return all;
}

// Each row writes one attribute of a kind in one version, reads it back through the definition and
// compares the code of the kind and the flattened fields. Rows for the same kind lie on both sides
// of a change of layout where there is one, so a field read at the wrong place shows up as a wrong
// string.
TEST(product_definitions, have_the_fields_of_their_kind) {
  struct links {
    int category, identifier;  // a value of a list, and one of another kind
  };
  // Makes the writer for the fields that notes share; `more` appends those of a particular note.
  // The inner function captures by copy, because the arguments are references to temporaries that
  // are gone when the table of cases is used.
  const auto note = [](const std::string& revision, const record& more = {}) {
    return [=](record_builder& out, const links& to) {
      out.link(to.category);
      // Up to version 20 the identifier comes before the texts, from 21 on after them. The
      // expected strings follow that order: "Identifier, Text: one|two" for 20, but "Text:
      // one|two, Identifier" for 21.
      if (out.version() < 21) out.link(to.identifier);
      write_texts(out, {"one", "two"});
      if (out.version() >= 21) out.link(to.identifier);
      // An empty revision stands for a missing text, which reads back as a field without title and
      // value, shown as "-".
      revision.empty() ? out.no_text() : out.text(revision);
      if (more) more(out);
    };
  };
  // The two numbers exist from version 26 on and are no fields of the result: the rows for 20 and
  // 30 both expect just "Balloon Text: 7" from here.
  const auto balloon = [](record_builder& out) {
    if (out.version() >= 26) out.f64(0.5, 1.5);
    out.text("7");
  };
  // Eight prefixes, then eight suffixes, then eight flags, each group written as a whole, whereas
  // the result is expected to interleave them by axis. The flags alternate, 0 for even and 1 for
  // odd positions, so a shift by one is noticed. The last number is there from version 26 on.
  const auto coordinates = [](record_builder& out) {
    for (int i = 0; i < 8; ++i) out.text("p" + std::to_string(i));
    for (int i = 0; i < 8; ++i) out.text("s" + std::to_string(i));
    out.link(-1);
    for (int i = 0; i < 8; ++i) out.i32(i % 2);
    out.link(-1);
    if (out.version() >= 26) out.i32(5);
  };
  const auto company = [](record_builder& out, const links&) {
    out.text("Company");
    out.u8(7);
    out.text("Site");
    write_texts(out, {"Street", "Town"});
    // The missing text is part of the layout from version 26 on. It gives no field, so 25 and 26
    // share one expected string.
    if (out.version() >= 26) out.no_text();
    out.i32(4711);
  };
  // The first three numbers are the punch direction (1,0,0.5); the loop adds 0 to 5, which become
  // the pin direction (0,1,2) and the normal direction (3,4,5).
  const auto designator = [](record_builder& out, const links& to) {
    out.f64(1, 0, 0.5);
    for (int i = 0; i < 6; ++i) out.f64(i);
    // The links to values come before the texts from version 28 on and after them in older ones.
    // The result has them last in both cases, so 27 and 28 share one expected string. The link -1
    // leads to no value and ends that string as "-".
    const auto values = [&] {
      for (const int link : {to.category, to.identifier, -1}) out.link(link);
    };
    if (out.version() >= 28) values();
    // The missing text still makes a field here: "Subscript" is expected with its title and no
    // value.
    out.no_text();
    for (const char* text : {"number", "note", "spot", "level"}) out.text(text);
    if (out.version() < 28) values();
  };
  const std::string site = "Company_Name: Company, Division_Site: Site, Company_Address: Street|Town, CAGE_code: 4711";
  const std::string place =
      "Punch Direction Vector: (1,0,0.5), Pin Direction Vector: (0,1,2), Normal Direction Vector: (3,4,5), Subscript, "
      "Part Number: number, Note Text: note, Hot Spot: spot, Locator Change Level: level, Category: Cat, Identifier, -";
  // The note's texts "one" and "two" are written for this kind too, but are not expected among its
  // fields.
  std::string places = "Category: Cat, Identifier, Revision: A";
  const char* axes[] = {"x", "y", "z", "i", "j", "k", "label", "level"};
  for (int i = 0; i < 8; ++i) {
    const std::string axis = axes[i], number = std::to_string(i);
    // For i = 0 this adds "prefix_x: p0, suffix_x: s0, include_x: not included", for i = 1 the
    // same for y with "included".
    places += ", prefix_" + axis + ": p" + number + ", suffix_" + axis + ": s" + number + ", include_" + axis + ": " +
              (i % 2 == 0 ? "not included" : "included");
  }
  const struct {
    int version;
    const char* kind;
    std::string_view parent;
    std::function<void(record_builder&, const links&)> own;
    int code;
    std::string fields;
  } cases[] = {
      {20, "generic_note", "UGS::SMSP_ATT_note", note("A"), 10,
       "Category: Cat, Identifier, Text: one|two, Revision: A"},
      {21, "specific_note", "UGS::SMSP_ATT_note", note("A"), 11,
       "Category: Cat, Text: one|two, Identifier, Revision: A"},
      {20, "balloon_note", "UGS::SMSP_ATT_note", note("A", balloon), 12,
       "Category: Cat, Identifier, Text: one|two, Revision: A, Balloon Text: 7"},
      {30, "balloon_note", "UGS::SMSP_ATT_note", note("", balloon), 12,
       "Category: Cat, Text: one|two, Identifier, -, Balloon Text: 7"},
      {25, "coord_note", "UGS::SMSP_ATT_note", note("A", coordinates), 23, places},
      {34, "coord_note", "UGS::SMSP_ATT_note", note("A", coordinates), 23, places},
      {25, "enterprise", "UGS::SMSP_ATT", company, 5, site},
      {26, "enterprise", "UGS::SMSP_ATT", company, 5, site},
      {27, "loc_designator", "UGS::SMSP_ATT", designator, 13, place},
      {28, "loc_designator", "UGS::SMSP_ATT", designator, 13, place},
      {34, "user_defined", "UGS::SMSP_ATT", {}, 1, ""},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(std::string(each.kind) + " " + std::to_string(each.version));
    part_builder made({.version = each.version});
    // The values must be in the part before the attribute that links to them. "Category" is of a
    // list and shows its text "Cat"; "Identifier" is of the other kind and shows only its title,
    // so "Other" appears in no expected string.
    const links to = {add_named_value(made, "Category", "Cat", true),
                      add_named_value(made, "Identifier", "Other", false)};
    add_attribute_classes(made);
    const int attribute = add_attribute(made, each.kind, each.parent, "Named", [&](record_builder& out) {
      // The row of "user_defined" has no writer, and calling an empty std::function throws. The
      // check in add_attribute doesn't help, as it sees this wrapper, which is never empty.
      if (each.own) each.own(out, to);
    });
    add_definition(made, {attribute}, {});

    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_ITERATOR* definitions = part.entities(UG_TYPE_PRODUCT_DEFINITION);
    ASSERT_TRUE(definitions && definitions->GetCount() == 1);
    UG_PRODUCT_DEFINITION* definition = UG_PRODUCT_DEFINITION::cast(definitions->GetItem(0));
    EXPECT_EQ(definition->IsLoaded(), 1);
    std::int32_t count = 0;
    UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA* attributes = nullptr;
    EXPECT_EQ(definition->GetAttributes(count, attributes), KELMUG_OK);
    // This has to stop the test, since the lines below read the first element.
    ASSERT_EQ(count, 1);
    EXPECT_EQ(attributes[0].kind, each.code);
    EXPECT_STREQ(attributes[0].name, "Named");
    EXPECT_STREQ(attributes[0].first_text, "first");
    EXPECT_STREQ(attributes[0].third_text, "third");
    EXPECT_EQ(fields_of(attributes[0]), each.fields);
    // The array belongs to the caller, and the texts were read from it above, so it is released
    // last.
    KELMUG::DeleteMemory(attributes);
  }
}

// There is no definition in this part: the attribute itself links to the note, as its own field.
// The annotation must still find the name "Finish" that way.
TEST(product_definitions, can_be_what_an_old_annotation_says) {
  part_builder made({.version = 24});
  add_annotation_classes(made);
  const int note = add_object(made, "UGS::PMILW_NOTE", "UGS::Annot::AnnotationObject", annotation_record({}));
  add_attribute_classes(made);
  add_attribute(made, "lw", "UGS::SMSP_ATT", "Finish", [=](record_builder& out) { out.link(note); });
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  UG_ANNOTATION* annotation = annotations_of(part).at(0);
  EXPECT_STREQ(annotation->GetProductDefinitionName(), "Finish");
  // Starts at 7 so that a call that leaves the count alone is noticed. No associated objects is a
  // success with 0, not an error.
  std::int32_t count = 7;
  UG_ASSOCIATED_OBJECT* objects = nullptr;
  EXPECT_EQ(annotation->GetAssociatedObjects(count, objects), KELMUG_OK);
  EXPECT_EQ(count, 0);
}

// Asks the last of 50,000 notes, each standing on the one before, for its objects. The call must
// succeed with none; a walk that recursed down such a chain could exhaust the stack.
TEST(product_definitions, of_annotations_that_stand_on_each_other_are_followed_a_short_way) {
  part_builder made({.version = 24});
  add_annotation_classes(made);
  std::vector<object_link> row;
  for (int i = 0; i < 50'000; ++i) {
    // The first note stands on nothing, every later one on the note added just before it.
    const object_link below = row.empty() ? object_link(-1) : row.back();
    row.push_back(
        add_object(made, "UGS::PMILW_NOTE", "UGS::Annot::AnnotationObject", annotation_record({.stands_on = below})));
  }
  add_definition(made, {}, row);
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  std::int32_t count = 7;
  UG_ASSOCIATED_OBJECT* objects = nullptr;
  EXPECT_EQ(annotations_of(part).back()->GetAssociatedObjects(count, objects), KELMUG_OK);
  EXPECT_EQ(count, 0);
}

// Follows one value from attribute to displayed text: the definition links to the attribute and to
// a place, and the place links to the same attribute, a symbol and a point. In version 25 the line
// is labelled by the kind of value ("Integer: 12"), from 26 on by its name ("Size: 12").
TEST(product_definitions, are_shown_with_a_text) {
  // The order matters: the enumerators index `kinds` below, and `>= text` selects both text and
  // list when the value is written.
  enum value_kind { integer, number, text, list };
  const struct {
    int version;
    value_kind kind;
    std::string shown;
  } cases[] = {
      {25, integer, "Integer: 12"}, {25, text, "String: abc"}, {26, integer, "Size: 12"},
      {34, text, "Size: abc"},      {34, number, ""},          {34, list, ""},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.version);
    part_builder made({.version = each.version});
    constexpr const char* kinds[] = {"integer", "number", "string", "list"};
    made.main().set_class("UGS::SMSP_VAL", "UGS::RM_entity");
    const int value =
        add_object(made, std::string("UGS::SMSP_VAL_") + kinds[each.kind], "UGS::SMSP_VAL", [&](record_builder& out) {
          const object_head head = {.areas = {name_area("Size")}};
          out.common_header(head);
          out.object_header(1555, head);
          out.u8(7);
          if (each.kind == integer) out.i32(12);
          // Written out in full, this number has 281 digits, which is more than the 259 characters
          // expected of the longest text.
          if (each.kind == number) out.f64(1e280);
          if (each.kind >= text) out.text("abc");
          if (each.kind == list) out.i32(77777);
        });
    add_attribute_classes(made);
    const int attribute = add_attribute(made, "user_defined", "UGS::SMSP_ATT", "Named", {}, {value});
    const int point = add_annotation_point(made, {1, 2, 3});
    add_annotation_classes(made);
    const int symbol = add_object(made, "UGS::ANN_USRSYM", "UGS::Annot::AnnotationObject", annotation_record({}));
    // The place is added while the arguments are built, so it exists before the definition that
    // lists it.
    add_definition(made, {attribute}, {add_place_of_symbol(made, attribute, symbol, point)});

    const opened_part part(made.build());
    UG_ITERATOR* definitions = part.entities(UG_TYPE_PRODUCT_DEFINITION);
    ASSERT_TRUE(definitions && definitions->GetCount() == 1);
    UG_ITERATOR* instances = UG_PRODUCT_DEFINITION::cast(definitions->GetItem(0))->GetInstances();
    ASSERT_EQ(instances->GetCount(), 1);
    UG_PRODUCT_DEFINITION_INSTANCE* shown = UG_PRODUCT_DEFINITION_INSTANCE::cast(instances->GetItem(0));
    UG_PRODUCT_DEFINITION_INSTANCE_DATA* data = shown->GetInstanceData();
    ASSERT_TRUE(data);
    EXPECT_EQ(data->kind, -1);
    // The origin is that of the point the place links to.
    EXPECT_EQ((triple{data->origin[0], data->origin[1], data->origin[2]}), (triple{1, 2, 3}));
    UG_ANNOTATION* annotation = shown->GetAnnotation();
    ASSERT_TRUE(annotation);
    EXPECT_STREQ(annotation->GetProductDefinitionName(), "Named");
    UG_TEXT_BLOCK* block = nullptr;
    shown->GetTextBlock(block);
    // The first line is the name of the attribute, the second its value. The count is checked with
    // an assertion because both lines are read next.
    ASSERT_EQ(block->line_count, 2);
    EXPECT_STREQ(block->lines[0].text, "Named");
    // A value of a list gives no text to show; a null pointer must not reach std::string, so it
    // becomes the empty string that the row expects.
    const std::string last = block->lines[1].text ? block->lines[1].text : "";
    // Only the number is checked by its length; for other kinds this compares 0 with 0, and the
    // next line compares the text itself.
    EXPECT_EQ(each.kind == number ? last.size() : 0, each.kind == number ? 259 : 0);  // no text is longer
    if (each.kind != number) EXPECT_EQ(last, each.shown);
    // The texts, the array of lines and the block are released one by one, from the inside out,
    // because each pointer is read from the block that is released after it.
    for (int i = 0; i < 2; ++i) KELMUG::DeleteMemory(block->lines[i].text);
    KELMUG::DeleteMemory(block->lines);
    KELMUG::DeleteMemory(block);
  }
}

// A combined instance lists the place of a symbol, and the part must then have one annotation, not
// three. Layer and display status come from the combined instance: layer 7 rather than the
// symbol's 5, and 3 rather than its status 2.
TEST(product_definitions, place_the_symbols_that_show_them) {
  part_builder made({.version = 34});
  const int suppression =
      add_object(made, "UGS::Annot::SuppressionStatus", "UGS::OM::VersionedObject", [](record_builder& out) {
        out.u16(1, 1);
        out.link(-1);
        out.u8(1);
      });
  add_annotation_classes(made);
  made.main().set_class("UGS::Annot::BaseUserSymbol", "UGS::Annot::AnnotationObject");
  const int symbol = add_object(made, "UGS::Annot::UserSymbol", "UGS::Annot::BaseUserSymbol",
                                annotation_record({.head = {.status = 2, .layer = 5}}));
  const int instance = add_place_of_symbol(made, -1, symbol);
  made.main().set_class("UGS::SMSP_INST_instance_attr_set", "UGS::SMSP_INST");
  made.main().set_class("UGS::SMSP_INST_combined_base", "UGS::SMSP_INST_instance_attr_set");
  add_object(made, "UGS::SMSP_INST_combined", "UGS::SMSP_INST_combined_base", [=](record_builder& out) {
    // Suppression is linked only from the combined instance; the symbol and its place have none of
    // it.
    write_annotation(out, 158, {.head = {.layer = 7, .display = 0x400403}, .suppression = suppression});
    out.link(-1);
    out.link(-1);
    out.no_list();
    out.list_links({instance});
  });
  const opened_part part(made.build());
  UG_ITERATOR* annotations = part.entities(UG_TYPE_ANNOTATION);
  ASSERT_TRUE(annotations && annotations->GetCount() == 1);
  EXPECT_EQ(annotations->GetItem(0)->GetLayer(), 7);
  EXPECT_EQ(annotations->GetItem(0)->GetDisplayStatus(), 3);
  UG_ANNOTATION* annotation = UG_ANNOTATION::cast(annotations->GetItem(0));
  // A value that is neither 0 nor 1, so the answer 1 below can only have been set by the call.
  std::uint8_t is_suppressed = 77;
  EXPECT_EQ(annotation->IsSuppressed(is_suppressed), KELMUG_OK);
  EXPECT_EQ(is_suppressed, 1);
  UG_USER_SYMBOL_DATA drawn = {};
  EXPECT_EQ(annotation->GetUserSymbolData(drawn), KELMUG_OK);
  // The call succeeds for this annotation although it has nothing to draw.
  EXPECT_FALSE(drawn.members || drawn.texts || drawn.anchor);
}

/// The view names the place of a balloon and the symbol that is drawn there, and that in two of its lists.
TEST(product_definitions, shown_as_symbols_are_in_a_view_once) {
  constexpr int members = 0x28016381, fixed_members = 0x08010181;
  for (const bool is_balloon : {true, false}) {
    SCOPED_TRACE(is_balloon);
    part_builder made({.version = 34});
    add_attribute_classes(made);
    // The fields of a note and a balloon in the order of version 34: category, texts, identifier,
    // revision, two numbers, balloon text. All but the numbers and the last text are left out.
    const record balloon = [](record_builder& out) {
      out.link(-1);
      out.no_list();
      out.link(-1);
      out.no_text();
      out.f64(0.5, 1.5);
      out.text("7");
    };
    const int attribute = is_balloon ? add_attribute(made, "balloon_note", "UGS::SMSP_ATT_note", "Named", balloon)
                                     : add_attribute(made, "user_defined", "UGS::SMSP_ATT", "Named", {});
    add_annotation_classes(made);
    const int symbol = add_object(made, "UGS::ANN_USRSYM", "UGS::Annot::AnnotationObject", annotation_record({}));
    const int place = add_place_of_symbol(made, attribute, symbol);
    const int definition = add_definition(made, {attribute}, {place});
    add_object(made, "UGS::VIEW_base", "UGS::RM_entity", [=](record_builder& out) {
      const object_head head = {.subtype = 7,
                                .areas = {link_area(members, {place, symbol}), link_area(fixed_members, {symbol})}};
      out.common_header(head);
      out.object_header(60, head);
    });
    const opened_part part(made.build());
    UG_ITERATOR *views = part.entities(UG_TYPE_MODELING_VIEW), *shown = nullptr;
    ASSERT_TRUE(views && views->GetCount() == 1);
    ASSERT_EQ(UG_MODELING_VIEW::cast(views->GetItem(0))->GetEntities(UG_VIEW_ALL, shown), KELMUG_OK);
    std::vector<int> found;
    // A persistent id is one more than the number the builder gave the object, so subtracting 1
    // makes the two comparable.
    for (UG_ENTITY* object : *shown) found.push_back(static_cast<int>(object->GetPersistentId()) - 1);
    // For a balloon the view holds the symbol, for another attribute the definition. Comparing
    // whole vectors also fails when an entity appears twice.
    EXPECT_EQ(found, std::vector{is_balloon ? symbol : definition});
  }
}

/// With nothing but what dimensions begin with.
int add_dimension(part_builder& part, const object_head& head) {
  return add_object(part, "UGS::PMI::RadiusDimension", "UGS::RM_displayable_entity", [=](record_builder& out) {
    out.common_header(head);
    out.object_header(26, head);
    out.display_block(head);
  });
}

// Measures the points 2, 0 and 2. The associated objects are expected as points 0 and 2, without
// the repetition and not in the order measured, while the dimension's own data keeps all three.
// Without a definition the same dimension has no associated objects.
TEST(product_definitions, tell_what_their_dimensions_measure) {
  for (const bool is_defined : {true, false}) {
    part_builder made({.version = 34});
    std::vector<int> points;
    for (int i = 0; i < 3; ++i) points.push_back(made.main().add("UGS::POINT", point_record({1, 2, 3})));
    std::vector<nested_fields> measured;
    for (const std::size_t i : {2, 0, 2}) {
      // Copies the number of the point into the writer, so that it depends neither on the loop nor
      // on the vector.
      measured.push_back({"UGS::ANASOC", [to = points[i]](record_builder& out) {
                            out.link(to);
                            out.i32(11, 12, 13, 14);
                          }});
    }
    const object_head head = {.areas = {nested_list_area(1, measured)}};
    const int dimension = add_dimension(made, head);
    add_attribute_classes(made);
    const int attribute = add_attribute(made, "user_defined", "UGS::SMSP_ATT", "Named", {});
    if (is_defined) add_definition(made, {attribute}, {dimension});

    const opened_part part(made.build());
    UG_DIMENSION* found = UG_DIMENSION::cast(part.entities(UG_TYPE_DIMENSION)->GetItem(0));
    ASSERT_TRUE(found);
    std::uint32_t count = 77;
    UG_ASSOCIATED_OBJECT* objects = nullptr;
    EXPECT_EQ(found->GetProductDefinitionNumber(), 0xFFFFFFFF);
    // Without a definition the call is refused, and the count must still be set from 77 to 0.
    EXPECT_EQ(found->GetAssociatedObjects(count, objects), is_defined ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE);
    ASSERT_EQ(count, is_defined ? 2 : 0);
    if (!is_defined) continue;
    EXPECT_STREQ(found->GetProductDefinitionName(), "Named");
    for (std::size_t i = 0; i < 2; ++i) {
      // Maps 0 to points[0] and 1 to points[2]; the 1 is the offset between a builder's number and
      // a persistent id.
      EXPECT_EQ(objects[i].persistent_id, static_cast<std::uint32_t>(points[2 * i]) + 1);
      EXPECT_EQ(objects[i].values[0], -1);
      EXPECT_TRUE(UG_POINT::cast(objects[i].object));
    }
    KELMUG::DeleteMemory(objects);
    std::uint32_t kind = 0;
    UG_DIMENSION_DATA data = {};
    EXPECT_EQ(found->GetData(kind, data), KELMUG_OK);
    ASSERT_TRUE(data.lines && data.lines->object_count == 3);
    const UG_ASSOCIATED_OBJECT& first = data.lines->objects[0];
    // The fourth number written comes first when read: 11, 12, 13, 14 starts as 14, 11, 12.
    EXPECT_EQ((std::vector<int>(first.values, first.values + 3)), (std::vector<int>{14, 11, 12}));
  }
}

// Both conditions are needed, version 36 and a definition that lists the dimension. The fill is
// written in every row, so the refusals don't come from missing data, and each has its own error.
TEST(product_definitions, tell_whether_their_dimensions_cover_what_is_behind_them) {
  const struct {
    int version;
    bool is_defined;
    KELMUG_ERROR answer;
  } cases[] = {
      {35, true, KELMUG_VERSION_NOT_APPLICABLE}, {36, true, KELMUG_OK}, {36, false, KELMUG_ENTITY_NOT_APPLICABLE}};
  for (const auto& row : cases) {
    part_builder made({.version = row.version});
    made.main().add("UGS::COLOR_table", color_table_record({{"White", {1, 1, 1}}, {"Red", {1, 0, 0}}}));
    // An optional value hangs on the head by class and member name, unlike the measured objects of
    // other tests, which are in an area.
    const optional_value fill = {"UGS::OM::OptPointerValue", "UGS::ANNOT_annotation", "m_backgroundFillData",
                                 [](record_builder& out) {
                                   out.class_index("UGS::Annot::BackgroundFillData");
                                   out.i32(1);
                                   out.u8(1);
                                 }};
    const object_head head = {.values = {fill}};
    const int dimension = add_dimension(made, head);
    add_attribute_classes(made);
    const int attribute = add_attribute(made, "user_defined", "UGS::SMSP_ATT", "Named", {});
    if (row.is_defined) add_definition(made, {attribute}, {dimension});
    const opened_part part(made.build());
    UG_DIMENSION* found = UG_DIMENSION::cast(part.entities(UG_TYPE_DIMENSION)->GetItem(0));
    ASSERT_TRUE(found);
    std::uint8_t is_filled = 7;
    UG_COLOR* color = nullptr;
    EXPECT_EQ(found->GetBackgroundFill(is_filled, color), row.answer);
    // On a refusal the flag must be cleared from 7 to 0, not left as it was.
    EXPECT_EQ(is_filled, row.answer == KELMUG_OK);
    ASSERT_EQ(color != nullptr, row.answer == KELMUG_OK);
    // Green tells the two colours of the table apart: it is 0 in "Red" and 1 in "White".
    if (color) EXPECT_EQ(color->GetGreen(), 0);
  }
}

// The dimension measures point 0, but its definition links to a geometry set, and that set decides
// the answer. Point 0 is therefore not expected at all.
TEST(product_definitions, tell_for_which_geometry_their_dimensions_hold) {
  part_builder made({.version = 34});
  std::vector<object_link> points;
  for (int i = 0; i < 3; ++i) points.push_back(made.main().add("UGS::POINT", point_record({1, 2, 3})));
  const nested_fields measured = {"UGS::ANASOC", [=](record_builder& out) {
                                    out.link(points[0]);
                                    out.i32(11, 12, 13, 14);
                                  }};
  const object_head head = {.areas = {nested_list_area(1, {measured})}};
  const int dimension = add_dimension(made, head);
  add_attribute_classes(made);
  const int attribute = add_attribute(made, "user_defined", "UGS::SMSP_ATT", "Named", {});
  const int geometry = add_object(made, "UGS::SMSP_GEOM", "UGS::RM_entity", [=](record_builder& out) {
    out.common_header();
    out.object_header(1551);
    out.list_links({points[2], attribute, points[1], points[2]});  // what is no geometry doesn't count
    out.u16(7);
  });
  add_definition(made, {attribute}, {dimension}, geometry);

  const opened_part part(made.build());
  UG_DIMENSION* found = UG_DIMENSION::cast(part.entities(UG_TYPE_DIMENSION)->GetItem(0));
  ASSERT_TRUE(found);
  std::uint32_t count = 77;
  UG_ASSOCIATED_OBJECT* objects = nullptr;
  EXPECT_EQ(found->GetAssociatedObjects(count, objects), KELMUG_OK);
  // Of the four links the attribute is dropped, which leaves points 2, 1, 2. Unlike measured
  // objects, those of a set keep their order and repetitions.
  ASSERT_EQ(count, 3);
  for (std::size_t i = 0; i < 3; ++i) {
    EXPECT_EQ(objects[i].persistent_id, static_cast<std::uint32_t>(points[i == 1 ? 1 : 2].number) + 1);
    EXPECT_EQ(objects[i].values[0], -1);
  }
  KELMUG::DeleteMemory(objects);
}

// Two points of the dimension lie on the same feature, which has two faces. Naming the faces for
// each point would give four objects; two are expected.
TEST(dimensions_of_features, name_each_face_once) {
  part_builder made({.version = 34});
  std::vector<int> faces;
  for (const int id : {1, 2}) faces.push_back(made.main().add("UGS::Solid::Face", face_record({.id = id})));
  add_feature_classes(made, {"UGS::BREP_PARMS"});
  // The face references must name the feature before it is added, so its number is fixed in
  // advance. Another record added to the features ahead of it would shift that number, which the
  // assertion below catches.
  const int feature = 3;
  for (const int face : faces) {
    made.features().add("UGS::FACE_REFERENCE", face_reference(made.features().refer_to(face + 1), feature, face));
  }
  ASSERT_EQ(
      made.features().add("UGS::FEATURE_RECORD", feature_record({"BREP", "UGS::BREP_PARMS", [](record_builder&) {}})),
      feature);

  // The main section reaches the feature through an external file that carries the part's own
  // name, and by persistent id, hence feature + 1.
  const int features = made.main().external_file(made.values().file_name, "", 'C');
  const object_link reference = made.main().refer_to(feature + 1, features);
  const int points[] = {add_point_on(made, reference), add_point_on(made, reference)};
  made.main().set_class("UGS::Annot::BaseAssociativity", "UGS::OM::TaggedObject");
  std::vector<object_link> ways;
  for (const int point : points) {
    // Each way links to one point, and the association gathers the ways. This is the path from the
    // dimension to the faces.
    ways.push_back(add_object(made, "UGS::Annot::DraftPointAssociativity", "UGS::Annot::BaseAssociativity",
                              [=](record_builder& out) {
                                out.optional_values();
                                out.link(point);
                              }));
  }
  const int association = add_object(made, "UGS::Annot::Association", "UGS::OM::TaggedObject",
                                     [=](record_builder& out) { out.list_links(ways); });
  // The line itself links to no object, so whatever the data names must come through the
  // association.
  const nested_fields line = {"UGS::LINEBK", [](record_builder& out) {
                                out.link(-1);
                                out.i32(0, 0);
                              }};
  const object_head head = {.areas = {nested_list_area(1, {line})}};
  add_object(made, "UGS::PMI::RadiusDimension", "UGS::ANNOT_annotation",
             [=](record_builder& out) { write_annotation(out, 26, {.head = head, .association = association}); });

  const opened_part part(made.build());
  UG_DIMENSION* dimension = UG_DIMENSION::cast(part.entities(UG_TYPE_DIMENSION)->GetItem(0));
  ASSERT_TRUE(dimension);
  std::uint32_t kind = 0;
  UG_DIMENSION_DATA data = {};
  EXPECT_EQ(dimension->GetData(kind, data), KELMUG_OK);
  ASSERT_TRUE(data.lines);
  ASSERT_EQ(data.lines->object_count, 2);
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(UG_FACE::cast(data.lines->objects[i].object));
}

}  // namespace
}  // namespace kelmug::test
