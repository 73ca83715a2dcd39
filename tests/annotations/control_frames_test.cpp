// Feature control frames in all their layouts.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "annotations/annotation_records.h"

namespace kelmug::test {
namespace {

/// The next object of the class begins with the releases that wrote it, as most small ones do.
int add_small_object(part_builder& part, const std::string& name, const record& fields, int layout = 1) {
  return add_object(
      part, "UGS::Annot::" + name, "UGS::OM::VersionedObject",
      [&](record_builder& out) {
        // Written here once, so the callers' records start with the field behind these two
        // numbers.
        out.u16(1, 1);
        fields(out);
      },
      layout);
}

int add_written_value(part_builder& part, const std::string& text) {
  return add_small_object(part, "Value", [=](record_builder& out) {
    out.link(-1);
    out.class_index("UGS::Annot::String");
    out.text(text);
  });
}

int add_parametric_text(part_builder& part, const std::string& text) {
  return part.main().add("UGS::PMTEXT", [=](record_builder& out) {
    out.common_header();
    out.object_header(218);
    out.display_block();
    out.text(text);
    out.no_list();
    // The layout that the builder has for this class decides, not the caller, so one function
    // serves all releases of the table below.
    if (out.layout("UGS::PMTEXT") >= 7) out.no_text();
    out.i32(5, 6);
  });
}

struct datum_values {
  std::string label;
  // The second flag is only written from version 32 on; in older parts it has to come back as 0.
  int modifier = 0, first_flag = 0, second_flag = 0;
};

// Puts label, modifier and both flags together without gaps: label A with modifier 2 and both
// flags set is "A211". A missing label shows as a dash, which keeps it apart from an empty one.
std::string describe(const UG_FCF_DATUM_REFERENCE& datum) {
  return std::string(datum.label ? datum.label : "-") + std::to_string(datum.modifier) +
         std::to_string(datum.first_flag) + std::to_string(datum.second_flag);
}

using get_datums = KELMUG_ERROR (UG_ANNOTATION_FCF_FRAME::*)(std::uint32_t&, UG_FCF_DATUM_REFERENCE*&);

std::string datums_of(UG_ANNOTATION_FCF_FRAME& frame, get_datums get) {
  std::uint32_t count = 77;
  UG_FCF_DATUM_REFERENCE* datums = nullptr;
  EXPECT_EQ((frame.*get)(count, datums), KELMUG_OK);
  std::string all;
  for (std::uint32_t i = 0; i < count; ++i) all += (i == 0 ? "" : " ") + describe(datums[i]);
  return all;
}

std::string text_or_dash(const char* text) { return text ? text : "-"; }

// Writes the same control frame as six releases stored it and expects the same answers, apart from
// what a release could not store. Modifiers are listed as code:text. The code of "three" changes
// from 2 to 3 with frame layout 3, and later layouts only append codes.
TEST(control_frames, are_read_in_every_layout) {
  const struct {
    // Two classes change independently: the first number is the layout of FcfFrame, the second
    // that of BaseFcf. Version 34 has 5 and 6.
    int version, frame_layout, list_layout;
    std::string modifiers;
  } cases[] = {
      {26, 1, 1, "0:two 1:four 4 5 6 7 2:three"},
      {30, 2, 2, "0:two 1:four 4 5 6 7 2:three"},
      {31, 3, 3, "0:two 1:four 4 5 6 7 3:three"},
      {32, 4, 4, "0:two 1:four 4 5 6 7 3:three 8 9 10 11 12 13"},
      {34, 5, 6, "0:two 1:four 4 5 6 7 3:three 8 9 10 11 12 13"},
      {48, 6, 6, "0:two 1:four 4 5 6 7 3:three 8 9 10 11 12 13 14 15 16 17 18 19 20 21 22 23 24 25 26 27 28 29"},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.version);
    // From here on a datum links to its label as a text object instead of holding the string, has
    // a second flag, and its place in the frame carries a label of its own.
    const bool is_newer = each.version >= 32;
    part_builder made({.version = each.version});
    std::vector<int> texts, values;
    // The positions matter: 0 to 2 are labels of datums, and 3 to 6 are the strings of the four
    // lists. Of the values below, the first four go to the frame and the last two to the unit
    // basis.
    for (const char* text : {"A", "B", "", "0", "1", "2", "3"}) texts.push_back(add_parametric_text(made, text));
    for (const char* text : {"0.1", "two", "three", "four", "5", "6"}) values.push_back(add_written_value(made, text));
    const int basis = add_small_object(made, "UnitBasis", [&](record_builder& out) {
      out.link(-1);
      out.link(values[4]);
      out.link(values[5]);
      if (out.version() >= 28) out.u8(7, 3);
    });
    const auto add_datum = [&](const datum_values& datum, int text) {
      return add_small_object(made, "SingleDatumReference", [&](record_builder& out) {
        if (is_newer) out.link(text), out.u16(7);
        if (!is_newer) out.text(datum.label);
        out.link(-1);
        out.u8(datum.modifier, datum.first_flag);
        if (is_newer) out.u8(datum.second_flag);
      });
    };
    const int a = add_datum({"A", 2, 1, 1}, texts[0]), b = add_datum({"B"}, texts[1]), none = add_datum({""}, texts[2]);
    std::vector<int> places;
    // Primary, secondary and tertiary place. The last holds only a datum with an empty label,
    // which must not be told, so that row is expected to be empty.
    for (const std::vector<object_link>& members : {std::vector<object_link>{a, b}, {b}, {none}}) {
      places.push_back(add_small_object(
          made, "DatumReference",
          [&](record_builder& out) {
            out.list_links(members);
            // The same label for all three places, and the reason why the tertiary label is "A" in
            // newer parts although the row has no datums.
            if (is_newer) out.link(texts[0]);
          },
          is_newer ? 2 : 1));
    }
    const int datum_frame = add_small_object(made, "DatumRefFrame", [&](record_builder& out) {
      for (const int place : places) out.link(place);
    });
    const int indicator = add_small_object(made, "CollectionPlaneIndicator", [&](record_builder& out) {
      out.link(b);
      out.u8(4, 7);
    });
    const int frame = add_small_object(
        made, "FcfFrame",
        [&](record_builder& out) {
          for (int i = 0; i < 4; ++i) out.link(values[static_cast<std::size_t>(i)]);
          out.link(basis);
          out.link(datum_frame);
          const int layout = each.frame_layout;
          if (layout >= 2) {
            out.list_links({indicator});
            // A plain datum among the indicators. It still counts as an entry, which makes three
            // with the two links to the indicator, but it has no datum to show.
            out.list_links({a, indicator});
          }
          out.u8(1, 2);
          // Each mark is one byte. The first four give the codes 4 to 7, the one of layout 3
          // belongs to the changed code of "three", the six of layout 4 give 8 to 13, the one of
          // layout 5 is the flag of the tolerance, and the sixteen of layout 6 give 14 to 29.
          // Layout 6 thus has 28 marks.
          int marks = 4;
          if (layout >= 3) marks += 1;
          if (layout >= 4) marks += 6;
          if (layout >= 5) marks += 1;
          if (layout >= 6) marks += 16;
          for (; marks > 0; --marks) out.u8(1);
        },
        each.frame_layout);

    add_annotation_classes(made);
    made.main().set_class("UGS::Annot::AnnotationObjectWithText", "UGS::Annot::AnnotationObject",
                          each.version >= 33   ? 13
                          : each.version >= 30 ? 10
                                               : 1);
    made.main().set_class("UGS::Annot::BaseFcf", "UGS::Annot::AnnotationObjectWithText", each.list_layout);
    const auto add_control_frame = [&](const std::vector<object_link>& frames, int code) {
      add_object(made, "UGS::PMI::FCF", "UGS::Annot::BaseFcf", annotation_record({}, [&](record_builder& out) {
                   if (each.version >= 30) out.f64(0.5);
                   if (each.version >= 33) out.f64(0.5);
                   if (each.version >= 30) out.u8(7);
                   out.no_class();
                   out.list_links(frames);
                   // Four lists with one string each, "0" to "3". Layout 1 holds the string itself
                   // behind a mark and a count; later ones link to the text with the same content.
                   for (std::size_t i = 3; i < 7; ++i) {
                     if (each.list_layout > 1) {
                       out.list_links({texts[i]});
                     } else {
                       out.u8(1);
                       out.i32(1);
                       out.text(std::to_string(i - 3));
                     }
                   }
                   if (each.list_layout >= 4) out.no_list();
                   if (each.list_layout >= 6) out.no_class();
                   // These conditions follow the order of the fields in the record and not that of
                   // the layouts, so they cannot be sorted.
                   if (each.list_layout >= 3) out.i32(77777);
                   if (code >= 0) out.u8(code);  // or else the record is cut
                 }));
    };
    // The order gives the positions used below: a single frame, a composite of two with a code
    // that is not known, one without frames, and one whose record ends before the code.
    add_control_frame({frame}, 9);
    add_control_frame({frame, frame}, 15);
    add_control_frame({}, 9);
    add_control_frame({frame}, -1);

    const opened_part part(made.build());
    const std::vector<UG_ANNOTATION*> annotations = annotations_of(part);
    ASSERT_EQ(annotations.size(), 4);
    UG_ANNOTATION_FCF* fcf = nullptr;
    ASSERT_EQ(annotations[3]->GetFcf(fcf), KELMUG_OK);
    ASSERT_TRUE(fcf);
    EXPECT_EQ(fcf->GetCode(), UG_FCF_UNKNOWN);
    // The pointer still holds the frame of the cut record, so finding null afterwards proves that
    // the call cleared it. Having no frames is no error.
    EXPECT_EQ(annotations[2]->GetFcf(fcf), KELMUG_OK);
    EXPECT_EQ(fcf, nullptr);
    ASSERT_EQ(annotations[1]->GetFcf(fcf), KELMUG_OK);
    ASSERT_TRUE(fcf);
    EXPECT_EQ(fcf->GetCode(), UG_FCF_UNKNOWN);
    EXPECT_EQ(fcf->IsComposite(), 1);
    ASSERT_EQ(annotations[0]->GetFcf(fcf), KELMUG_OK);
    ASSERT_TRUE(fcf);
    EXPECT_EQ(fcf->GetCode(), UG_FCF_POSITION);
    EXPECT_EQ(fcf->IsComposite(), 0);
    // What each number asks for: the list stored last is the second one here. Number 4 is beyond
    // them and succeeds with an empty answer.
    const char* lists[] = {"0", "3", "1", "2"};
    for (std::uint32_t which = 0; which <= 4; ++which) {
      std::int32_t count = 77;
      char** strings = nullptr;
      EXPECT_EQ(fcf->GetStrings(which, count, strings), KELMUG_OK);
      ASSERT_EQ(count, which < 4 ? 1 : 0) << which;
      if (count == 0) continue;
      EXPECT_STREQ(strings[0], lists[which]);
      // The strings and the array that holds them are separate allocations, so the strings have to
      // be freed first.
      KELMUG::DeleteMemory(strings[0]);
      KELMUG::DeleteMemory(strings);
    }

    UG_ANNOTATION_FCF_FRAME* shown = nullptr;
    EXPECT_EQ(fcf->GetFrame(1, shown), KELMUG_INVALID_PARAMETER);
    ASSERT_EQ(fcf->GetFrame(0, shown), KELMUG_OK);
    UG_FCF_TOLERANCE* tolerance = nullptr;
    ASSERT_EQ(shown->GetTolerance(tolerance), KELMUG_OK);
    EXPECT_STREQ(tolerance->value, "0.1");
    EXPECT_EQ(tolerance->zone, 1);
    EXPECT_EQ(tolerance->condition, 2);
    EXPECT_EQ(tolerance->flag, each.frame_layout >= 5);
    EXPECT_EQ(tolerance->unit_basis_code, each.version >= 28 ? 3 : 0);
    EXPECT_STREQ(tolerance->unit_length, "5");
    EXPECT_STREQ(tolerance->unit_width, "6");
    std::string modifiers;
    for (std::int32_t i = 0; i < tolerance->modifier_count; ++i) {
      const UG_FCF_MODIFIER& modifier = tolerance->modifiers[i];
      modifiers += (i == 0 ? "" : " ") + std::to_string(modifier.code);
      if (modifier.text) modifiers += ":" + std::string(modifier.text);
    }
    EXPECT_EQ(modifiers, each.modifiers);

    using is = UG_ANNOTATION_FCF_FRAME;
    EXPECT_EQ(datums_of(*shown, &is::GetPrimaryDatumReferences), is_newer ? "A211 B000" : "A210 B000");
    EXPECT_EQ(datums_of(*shown, &is::GetSecondaryDatumReferences), "B000");
    EXPECT_EQ(datums_of(*shown, &is::GetTertiaryDatumReferences), "");
    const char* label = nullptr;
    EXPECT_EQ(shown->GetTertiaryDatumLabel(label), KELMUG_OK);
    EXPECT_EQ(text_or_dash(label), is_newer ? "A" : "-");

    std::uint32_t count = 77;
    UG_FCF_INDICATOR* indicators = nullptr;
    EXPECT_EQ(shown->GetIndicators(count, indicators), KELMUG_OK);
    ASSERT_EQ(count, each.frame_layout >= 2 ? 3 : 0);
    // Layout 1 has no indicators. This skips the rest of the pass, so checks meant for all
    // releases have to stand above.
    if (count == 0) continue;
    EXPECT_EQ(indicators[0].kind, 2);
    EXPECT_EQ(indicators[0].code, 4);
    EXPECT_EQ(indicators[0].is_in_first_list, 1);
    ASSERT_TRUE(indicators[0].datum);
    EXPECT_EQ(describe(*indicators[0].datum), "B000");
    EXPECT_EQ(indicators[1].datum, nullptr);  // it is none
    EXPECT_EQ(indicators[2].kind, 2);
    EXPECT_EQ(indicators[2].is_in_first_list, 0);
  }
}

/// Each place of each row would have its own copy of all datums.
TEST(control_frames, that_repeat_a_long_row_have_none) {
  // A small file that would grow large when read: 500 links to one frame, each with three links to
  // one place, which has 500 links to one datum. Copied out, that would be 750,000 datums.
  constexpr int many = 500;
  part_builder made({.version = 34});
  const int datum = add_small_object(made, "SingleDatumReference", [](record_builder& out) {
    out.link(-1);
    out.u16(7);
    out.link(-1);
    out.u8(1, 1, 1);
  });
  const auto add_place = [&](record_builder& out) {
    out.list_links(std::vector<object_link>(many, datum));
    out.link(-1);
  };
  const int place = add_small_object(made, "DatumReference", add_place, 2);
  const int datum_frame = add_small_object(made, "DatumRefFrame", [&](record_builder& out) {
    for (int i = 0; i < 3; ++i) out.link(place);
  });
  const auto add_frame = [&](record_builder& out) {
    out.no_links(5);
    out.link(datum_frame);
    // Layout 5 has two lists, two bytes for zone and condition, and 4 + 1 + 6 + 1 marks, which
    // makes 16 zero bytes. Another layout would need another number.
    for (int i = 0; i < 16; ++i) out.u8(0);  // no indicators and no modifiers
  };
  const int frame = add_small_object(made, "FcfFrame", add_frame, 5);
  add_annotation_classes(made);
  made.main().set_class("UGS::Annot::AnnotationObjectWithText", "UGS::Annot::AnnotationObject", 13);
  made.main().set_class("UGS::Annot::BaseFcf", "UGS::Annot::AnnotationObjectWithText", 6);
  add_object(made, "UGS::PMI::FCF", "UGS::Annot::BaseFcf", annotation_record({}, [&](record_builder& out) {
               out.f64(0.5, 0.5);
               out.u8(7);
               out.no_class();
               out.list_links(std::vector<object_link>(many, frame));
               // The four lists of strings and the one that came with layout 4.
               for (int i = 0; i < 5; ++i) out.no_list();
               out.no_class();
               out.i32(77777);
               out.u8(9);
             }));
  const opened_part part(made.build());
  UG_ANNOTATION_FCF* fcf = nullptr;
  EXPECT_EQ(annotations_of(part).at(0)->GetFcf(fcf), KELMUG_OK);
  // The call itself succeeds; only the control frame is missing.
  EXPECT_EQ(fcf, nullptr);
}

}  // namespace
}  // namespace kelmug::test
