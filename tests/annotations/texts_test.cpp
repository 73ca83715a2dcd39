// Texts and ends of lines that old records place in an annotation.
#include <gtest/gtest.h>

#include "annotations/annotation_records.h"
#include "drafting/sheet_records.h"

namespace kelmug::test {
namespace {

// Large enough that a reader which followed the repeats by nested calls would have to go 20000
// calls deep.
constexpr int count = 20000;

/// First come the texts, then what places them, then the notes. Each text repeats one of the annotations from
/// `first_repeated` on: the one behind its own.
void add_repeating_notes(part_builder& made, int first_repeated) {
  made.main().set_class("UGS::PMTEXT_reference", "UGS::OM::SubObject");
  made.main().set_class("UGS::PMTEXT_tag_ref", "UGS::PMTEXT_reference");
  for (int i = 0; i < count; ++i) {
    // The remainder closes the ring: text 0 repeats annotation 1, and text 19999 repeats
    // annotation 0, so following the repeats comes to no end.
    const int repeated = first_repeated + (i + 1) % count;
    made.main().add("UGS::PMTEXT", [repeated](record_builder& out) {
      out.common_header();
      out.object_header(218);
      out.display_block();
      // The byte at the end is not part of what the reader tells: the expected line is just "own".
      out.text("own\x03");
      out.u8(1);
      out.i32(1);
      out.class_index("UGS::PMTEXT_tag_ref");
      // Links forward to an annotation that does not exist yet, so the number has to be worked out
      // from the order in which records are added.
      out.link(repeated);
      if (out.layout("UGS::PMTEXT") >= 7) out.no_text();
      out.i32(5, 6);
    });
  }
  for (int i = 0; i < count; ++i) {
    // Numbers start at 1 and the texts were added first, so text i has number 1 + i.
    const object_head head = {.subtype = 3, .areas = {link_area(1, {1 + i})}};
    add_object(made, "UGS::ANN_TEXT_dim_or_main_text", "UGS::RM_entity", [&](record_builder& out) {
      out.common_header(head);
      out.object_header(42, head);
    });
  }
  add_annotation_classes(made);
  for (int i = 0; i < count; ++i) {
    // The records that place the texts follow the texts, so they begin at 1 + count. Note i thus
    // reaches text i through record 20001 + i.
    const object_head head = {.areas = {nested_list_area(1, {text_block({.text = 1 + count + i})})}};
    const int note =
        add_object(made, "UGS::Annot::BasicNote", "UGS::Annot::AnnotationObject", annotation_record({.head = head}));
    // Guards the numbering that the links rely on: notes begin at 40001. In a helper this ends
    // just the helper, and the test itself goes on.
    ASSERT_EQ(note, 1 + 2 * count + i);
  }
}

TEST(annotations, can_repeat_each_other_without_end) {
  part_builder made({.version = 30});
  // The first repeated annotation is the first note, so the notes repeat each other directly.
  add_repeating_notes(made, 1 + 2 * count);
  const opened_part part(made.build());
  const std::vector<UG_ANNOTATION*> notes = annotations_of(part);
  ASSERT_EQ(notes.size(), count);
  ASSERT_EQ(notes[0]->GetTextBlockCount(), 1);
  UG_TEXT_BLOCK* blocks = nullptr;
  notes[0]->GetTextBlocks(blocks);
  ASSERT_EQ(blocks[0].line_count, 1);
  EXPECT_STREQ(blocks[0].lines[0].text, "own");
  // Released from the inside out, because the lines are reached through the blocks and the text
  // through its line.
  KELMUG::DeleteMemory(blocks[0].lines[0].text);
  KELMUG::DeleteMemory(blocks[0].lines);
  KELMUG::DeleteMemory(blocks);
}

TEST(annotations, can_repeat_symbols_whose_notes_repeat_others) {
  part_builder made({.version = 30});
  // Here the texts repeat user symbols, which begin at 100001 behind five groups of 20000 records.
  // The ring therefore runs from note to symbol, on to the symbol's text, and from there to the
  // next note.
  add_repeating_notes(made, 1 + 5 * count);
  made.main().set_class("UGS::ANN_SYMBOL_text", "UGS::OM::VersionedObject");
  for (int i = 0; i < count; ++i) {
    add_object(made, "UGS::ANN_SYMBOL_main_text", "UGS::ANN_SYMBOL_text", [=](record_builder& out) {
      out.u16(1, 1);
      out.text("text");
      // Note i, as the notes begin at 1 + 2 * count.
      out.link(1 + 2 * count + i);
    });
  }
  for (int i = 0; i < count; ++i) {
    add_object(made, "UGS::ANN_SYMBOL", "UGS::OM::VersionedObject", [=](record_builder& out) {
      out.u16(1, 1);
      out.text("text");
      out.no_list();
      out.no_list();
      // The text added just before, in the group that begins at 1 + 3 * count. The two lists in
      // front of it stay empty, so the symbol has nothing but this text.
      out.list_links({1 + 3 * count + i});
    });
  }
  made.main().set_class("UGS::Annot::BaseUserSymbol", "UGS::Annot::AnnotationObject");
  for (int i = 0; i < count; ++i) {
    const int symbol = add_object(made, "UGS::Annot::UserSymbol", "UGS::Annot::BaseUserSymbol",
                                  annotation_record({}, [=](record_builder& out) {
                                    for (int k = 0; k < 8; ++k) out.f64(0.5);
                                    out.link(1 + 4 * count + i);
                                    out.link(-1);
                                    out.u8(7);
                                  }));
    // The texts already link to these numbers, so a record added or left out further up has to
    // show here.
    ASSERT_EQ(symbol, 1 + 5 * count + i);
  }
  const opened_part part(made.build());
  // User symbols were added last, so the last annotation is one of them and not a note.
  UG_ANNOTATION* symbol = annotations_of(part).back();
  UG_USER_SYMBOL_DATA drawn = {};
  ASSERT_EQ(symbol->GetUserSymbolData(drawn), KELMUG_OK);
  ASSERT_TRUE(drawn.texts && drawn.texts->GetCount() == 1);
  EXPECT_EQ(UG_ANNOTATION::cast(drawn.texts->GetItem(0))->GetTextBlockCount(), 1);
  // The text belongs to the note that the symbol shows; the symbol itself has no text block.
  EXPECT_EQ(symbol->GetTextBlockCount(), 0);
}

/// The text names the root of all drawings, and so means the sheet on which it stands.
TEST(annotations, can_have_texts_that_show_something_of_their_sheet) {
  part_builder made({.version = 34});
  // The two views take numbers 1 and 2, so the sheets get 3 and 4. The views have to link to them
  // before they exist, and the check on the first sheet below proves the number right.
  const int first_sheet = 3;  // behind the views
  add_sheet_view(made, {.areas = {one_link_area(1, first_sheet)}});
  // Stands on the second sheet, so a reader that simply took the first one would find "other"
  // instead of "own".
  const int view = add_sheet_view(made, {.areas = {one_link_area(1, first_sheet + 1)}});
  ASSERT_EQ(add_sheet(made, {.name = "other"}), first_sheet);
  add_sheet(made, {.name = "own"});
  const int drawings = add_object(made, "UGS::DRAWINGS_root", "UGS::RM_entity", [](record_builder& out) {
    out.common_header();
    out.object_header(61);
  });
  made.main().set_class("UGS::PMTEXT_reference", "UGS::OM::SubObject");
  made.main().set_class("UGS::PMTEXT_tag_ref", "UGS::PMTEXT_reference");
  const int text = made.main().add("UGS::PMTEXT", [=](record_builder& out) {
    out.common_header();
    out.object_header(218);
    out.display_block();
    out.text("sheet 2 of 2\x03");
    out.u8(1);
    out.i32(1);
    out.class_index("UGS::PMTEXT_tag_ref");
    out.link(drawings);
  });
  const int placed = add_object(made, "UGS::ANN_TEXT_dim_or_main_text", "UGS::RM_entity", [=](record_builder& out) {
    const object_head head = {.subtype = 3, .areas = {link_area(1, {text})}};
    out.common_header(head);
    out.object_header(42, head);
  });
  add_annotation_classes(made);
  // The second area puts the note into the second view. From there the way leads to sheet 4, which
  // is what the link to the root of the drawings has to turn into.
  const object_head head = {.areas = {nested_list_area(1, {text_block({.text = placed})}), link_area(2, {view})}};
  add_object(made, "UGS::Annot::BasicNote", "UGS::Annot::AnnotationObject", annotation_record({.head = head}));

  const opened_part part(made.build());
  UG_ANNOTATION* note = annotations_of(part).at(0);
  ASSERT_EQ(note->GetTextBlockCount(), 1);
  UG_TEXT_BLOCK* blocks = nullptr;
  note->GetTextBlocks(blocks);
  ASSERT_EQ(blocks[0].line_count, 1);
  // Refers into the array of lines, so it may not be used once the lines are released.
  const UG_TEXT_LINE& line = blocks[0].lines[0];
  ASSERT_EQ(line.reference_count, 1);
  EXPECT_EQ(line.references[0].kind, UG_TEXT_REFERENCE_DRAWING);
  // The cast is made just for an object that is there; a null then fails the check below instead
  // of being used.
  UG_DRAWING* sheet = line.references[0].object ? UG_DRAWING::cast(line.references[0].object) : nullptr;
  ASSERT_TRUE(sheet);
  EXPECT_STREQ(sheet->GetName(), "own");
  KELMUG::DeleteMemory(line.text);
  KELMUG::DeleteMemory(blocks[0].lines);
  KELMUG::DeleteMemory(blocks);
}

/// An end of a line: an arrowhead has kind 1.
nested_fields end_block(int kind) {
  return {"UGS::ARWBLK", [=](record_builder& out) {
            // The first three numbers come back as the position and the direction. The nines must
            // not turn up in any result.
            out.f64(1.5, 2.5, 0.25, 9, 0.5, 9);
            out.i32(kind, 9, 1);
          }};
}

/// Sizes of the ends, and codes with a value at one place.
nested_fields parameters(const std::string& kind, std::size_t place = 22, int value = 0) {
  return {"UGS::" + kind, [=](record_builder& out) {
            out.f64(2, 0.75, 0.5, 1.5707963267948966, 0.25);
            // PBIDS has one number less, and its last two differ in use: the angle of the
            // arrowhead is its fourth number and the size of other ends its fifth. In the longer
            // form they are the fifth and the sixth.
            if (kind != "PBIDS") out.f64(0.125);
            for (std::size_t i = 0; i < 23; ++i) out.i32(i == place ? value : 0);
          }};
}

TEST(annotations, have_ends_as_large_as_their_parameters_say) {
  // The factor is the tangent of 0.125, half of the stored angle 0.25, which gives a width of
  // about 0.5027. For PBIDS the angle is a right one, whose half has the tangent 1, so the width
  // there is 4.
  constexpr double width = 2 * 2 * 0.12565513657513097;  // twice the length times the tangent of half the angle
  const struct {
    const char* class_name;
    const char* parameters;
    // Whether the sizes stand in front of the end in the list. The PBLBL cases run both ways with
    // equal results, because the order must not matter.
    bool is_read_first;
    int kind;
    double length, width, size;
  } cases[] = {
      {"UGS::ANN_LABEL", "PBLBL", true, 1, 2, width, 0},
      {"UGS::ANN_LABEL", "PBLBL", false, 1, 2, width, 0},
      {"UGS::ANN_LABEL", "PBFPS", true, 4, 2, 0.125, 0.125},
      {"UGS::ANN_LABEL", "PBFPS", false, 13, 2, 0, 0.125},
      {"UGS::ANN_IDSYM_circle", "PBIDS", true, 1, 2, 4, 0},
      {"UGS::ANN_IDSYM_circle", "PBIDS", false, 19, 2, 0.25, 0.25},
      {"UGS::ANN_LABEL", "PBFPS", true, 0x1FF, 2, width, 0},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.class_name + std::string(" ") + std::to_string(each.kind));
    part_builder made({.version = 30});
    add_annotation_classes(made);
    const nested_fields sizes = parameters(each.parameters), end = end_block(each.kind);
    const object_head head = {
        .areas = {nested_list_area(1, each.is_read_first ? std::vector<nested_fields>{sizes, end}
                                                         : std::vector<nested_fields>{end, sizes}),
                  int_area(2, {0, 0, 0, 0, 0, 0, 7, 3, 8})}};
    add_object(made, each.class_name, "UGS::Annot::AnnotationObject", annotation_record({.head = head}));
    const opened_part part(made.build());
    UG_ANNOTATION* annotation = annotations_of(part).at(0);
    ASSERT_EQ(annotation->GetTerminatorCount(), 1);
    UG_TERMINATOR* ends = nullptr;
    annotation->GetTerminators(ends);
    // Copied, so that the array can be released before the checks.
    const UG_TERMINATOR found = ends[0];
    KELMUG::DeleteMemory(ends);
    // The kind is told in eight bits: 0x1FF keeps its low byte 0xFF and becomes -1. It still gets
    // the width of an arrowhead and no size.
    EXPECT_EQ(found.kind, static_cast<std::int8_t>(each.kind));
    EXPECT_EQ(found.is_filled, 1);
    EXPECT_EQ((triple{found.position[0], found.position[1], found.direction}), (triple{1.5, 2.5, 0.25}));
    EXPECT_EQ(found.length, each.length);
    EXPECT_NEAR(found.width, each.width, 1e-12);
    EXPECT_EQ(found.size, each.size);
    // From the seventh to the ninth entry of the int area, 7, 3 and 8: the colour stays as it is,
    // while font and width are codes that both become 2.
    EXPECT_EQ((std::vector<int>{found.color_index, found.font, found.line_width}), (std::vector<int>{7, 2, 2}));
  }
}

}  // namespace
}  // namespace kelmug::test
