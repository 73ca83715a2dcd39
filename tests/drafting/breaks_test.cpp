// Sheets, and views on them from which pieces are left out.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "drafting/sheet_records.h"

namespace kelmug::test {
namespace {

// Keys of the areas from which the sheets below take their two flags and their sizes.
constexpr int first_flag = 0x15740, second_flag = 0x100E0, sizes = 0xC0800C0;

UG_DRAWING* sheet_at(const opened_part& part, std::int32_t index) {
  return UG_DRAWING::cast(part.entities(UG_TYPE_DRAWING)->GetItem(index));
}

TEST(made_sheets, tell_their_sizes_and_flags) {
  part_builder made({.version = 34});
  made.main().class_named("UGS::Drawing::DrawingBoundary").parent = "UGS::OM::VersionedObject";
  const int boundary =
      add_object(made, "UGS::Drawing::ManualDrawingBoundary", "UGS::Drawing::DrawingBoundary", [](record_builder& out) {
        out.u16(1, 1);
        out.f64(210, 297);
      });
  const std::vector<record_area> areas = {one_int_area(first_flag, 1), one_int_area(second_flag, 1),
                                          double_area(sizes, {1, 2, 3})};
  made.main().class_named("UGS::DWG").version = 10;
  add_sheet(made, {.name = "without anything"});
  add_sheet(made, {.name = "with areas", .areas = areas});
  add_sheet(made, {.areas = {one_int_area(first_flag, 2), one_int_area(second_flag, 2), double_area(sizes, {4})}});
  // The sizes stand where the class above has them.
  made.main().class_named("UGS::Drawing::DraftingDrawingSheet").parent = "UGS::DWG";
  // This sheet has the same size area as the second one and a boundary as well. The expected 210
  // and 297 are those of the boundary, so it goes before the area.
  add_sheet(made, {.areas = areas, .boundary = boundary, .class_name = "UGS::Drawing::DraftingDrawingSheet"});

  const opened_part part(made.build());
  ASSERT_EQ(part.count(UG_TYPE_DRAWING), 4);
  // In the order in which the sheets were added. A stored 1 gives 0 for the first flag and 1 for
  // the second; a stored 2 gives 1 and 0, and so does a missing area. The sizes are the first and
  // third number of their area: {1, 2, 3} gives 1 and 3, {4} gives 4 and 0.
  constexpr struct {
    std::uint32_t flag1, flag2;
    double size1, size2;
  } expected[] = {{1, 0, 0, 0}, {0, 1, 1, 3}, {1, 0, 4, 0}, {0, 1, 210, 297}};
  for (int i = 0; i < 4; ++i) {
    UG_DRAWING* sheet = sheet_at(part, i);
    EXPECT_EQ(sheet->GetSheetFlag1(), expected[i].flag1) << i;
    EXPECT_EQ(sheet->GetSheetFlag2(), expected[i].flag2) << i;
    EXPECT_EQ(sheet->GetSheetSize1(), expected[i].size1) << i;
    EXPECT_EQ(sheet->GetSheetSize2(), expected[i].size2) << i;
    EXPECT_EQ(sheet->GetNumViews(), 0) << i;
    EXPECT_FALSE(sheet->GetView(0)) << i;
  }
  EXPECT_STREQ(sheet_at(part, 1)->GetName(), "with areas");
}

/// Sides of the last one tell where a break lies.
struct break_line {
  int slice;
  int first_side = 1, second_side = 1;
};

// Values such as 0.1, 7 and 77777 fill places that the tests do not ask for. They must be there so
// that the fields behind them are read from the right place.
int add_break_line(part_builder& part, const break_line& line) {
  return add_object(part, "UGS::Drawing::BreakLine", "UGS::OM::VersionedObject", [&](record_builder& out) {
    out.u16(1, 1);
    for (int i = 0; i < 17; ++i) out.f64(0.1);
    out.list_links({line.slice});
    out.link(-1);
    out.i32(line.first_side, line.second_side, 77777);
    out.u16(7);
  });
}

// The link to the view goes into an area of the head, not among the fields written below. Layout 1
// has a leading double and two shorts behind the type that layout 2 lacks, and layout 2 has a link
// in front of the type.
int add_break(part_builder& part, int layout, int type, int code, const std::vector<object_link>& lines, int view) {
  const object_head head = {.areas = {one_link_area(1, view)}};
  return add_object(
      part, "UGS::Drawing::ViewBreak", "UGS::RM_displayable_entity",
      [&](record_builder& out) {
        out.common_header(head);
        out.object_header(6205, head);
        out.display_block(head);
        if (layout == 1) out.f64(0.1);
        out.f64(0.1, 0.1, 0.1, 0.1);
        out.no_text();
        lines.empty() ? out.no_list() : out.list_links(lines);
        out.no_text();
        out.no_text();
        out.i32(77777, 77777, 77777);
        if (layout >= 2) out.link(-1);
        out.u16(type);
        if (layout < 2) out.u16(7, 7);
        out.u16(7, code);
      },
      layout);
}

TEST(made_sheets, have_views_with_breaks) {
  for (const int layout : {1, 2}) {
    SCOPED_TRACE(layout);
    part_builder made({.version = 31});
    std::vector<object_link> curves;
    for (int i = 0; i < 3; ++i) {
      curves.push_back(made.main().add("UGS::BCURVE", [](record_builder& out) {
        curve_head(out, 9, {});
        out.no_class();
        out.i32(0);
        out.u8(0);
      }));
    }
    const int hatch = add_object(made, "UGS::ANN_XHATCH", "UGS::ANN_BASE", annotation_record({}));
    // Takes the list of curves, then the single curve, then the annotation, and writes them as
    // plain links whatever kind of object they lead to.
    const auto add_slice = [&](const std::vector<object_link>& all, object_link curve, object_link annotation) {
      return add_object(made, "UGS::Drawing::BreakLineSlice", "UGS::OM::VersionedObject", [&](record_builder& out) {
        out.u16(1, 1);
        all.empty() ? out.no_list() : out.list_links(all);
        out.link(-1);
        out.link(curve);
        out.link(annotation);
      });
    };
    // The hatch in the list is not a curve, so only two of the three links count below.
    const int whole = add_slice({curves[0], hatch, curves[1]}, curves[2], hatch);
    const int empty = add_slice({}, hatch, curves[0]);  // each leads to a wrong kind of object

    std::vector<object_link> lines;
    // The sides that give orientations 0, 1, 2, 3 and, for two equal sides, 0 again.
    for (const auto& [first, second] : {std::pair(3, 1), {1, 3}, {2, 0}, {0, 2}, {1, 1}}) {
      // Only the first line gets the slice whose links lead to the right kinds of object.
      lines.push_back(add_break_line(made, {lines.empty() ? whole : empty, first, second}));
    }
    // The breaks need the number of a view that is made after them. With the last line at n, the
    // six breaks take n + 1 to n + 6 and the list of them n + 7, which leaves n + 8. The assertion
    // on add_sheet_view stops the test if an object is added in between.
    const int broken_view = lines.back().number + 8;  // behind the breaks and the list of them
    std::vector<object_link> breaks;
    for (const object_link line : lines) {
      // lines[4] stands first and the line under test last, as the last one decides the
      // orientation. The fifth break therefore holds the same line twice.
      breaks.push_back(add_break(made, layout, 1, 4, {lines[4], line}, broken_view));
    }
    breaks.push_back(add_break(made, layout, 2, 3, {}, broken_view));
    const int break_data = add_object(
        made, "UGS::Drawing::BreakData", "UGS::OM::VersionedObject",
        [&](record_builder& out) {
          out.u16(1, 1);
          if (layout >= 2) out.f64(0.1, 0.1);
          // The hatch is no break and has to be passed over: seven links give six breaks.
          out.list_links({breaks[0], breaks[1], breaks[2], hatch, breaks[3], breaks[4], breaks[5]});
        },
        layout);
    ASSERT_EQ(add_sheet_view(made, {}), broken_view);
    const int whole_view = add_sheet_view(made, {.break_data = break_data});
    const int placeless_view = add_sheet_view(made, {.kind = 15});
    const int view_of_model = add_sheet_view(made, {.kind = 7});
    add_sheet(made, {.views = {whole_view, placeless_view, whole_view, view_of_model, broken_view}});

    const opened_part part(made.build());
    UG_DRAWING* sheet = sheet_at(part, 0);
    ASSERT_EQ(sheet->GetNumViews(), 2) << "each once, without pieces of views and those without a place";
    for (const std::int32_t i : {0, 1}) {
      double place[2];
      ASSERT_TRUE(sheet->GetView(i)) << i;
      sheet->GetView(i)->GetDrawingPosition(place);
      EXPECT_EQ(place[0], 10 + 30 * i);
    }
    UG_DRAFTING_VIEW* view = sheet->GetView(0);
    UG_ENTITY* none = nullptr;
    // The indexes right below and right above those of the two views.
    for (const std::int32_t index : {-1, 2}) EXPECT_EQ(sheet->GetViewEntity(index, none), KELMUG_INVALID_PARAMETER);

    UG_ITERATOR* found = view->GetViewBreaks();
    ASSERT_TRUE(found);
    ASSERT_EQ(found->GetCount(), 6);
    constexpr std::uint32_t orientations[] = {0, 1, 2, 3, 0, 0};
    for (std::int32_t i = 0; i < 6; ++i) {
      SCOPED_TRACE(i);
      const bool has_lines = i < 5;
      UG_DRAFTING_VIEW_BREAK* piece = UG_DRAFTING_VIEW_BREAK::cast(found->GetItem(i));
      // 77 is no expected answer, so it shows a method that leaves its result unset. For the sixth
      // break the orientation has to become 0 although the status says that it does not apply.
      std::uint32_t type = 77, orientation = 77;
      EXPECT_EQ(piece->GetBreakType(type), KELMUG_OK);
      EXPECT_EQ(type, has_lines ? 1U : 2U);
      EXPECT_EQ(piece->GetBreakLineOrientation(orientation), has_lines ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
      EXPECT_EQ(orientation, orientations[i]);
      EXPECT_EQ(piece->GetFlag(), has_lines);
      UG_ITERATOR* its_lines = nullptr;
      EXPECT_EQ(piece->GetBreakLines(its_lines), KELMUG_OK);
      EXPECT_EQ(its_lines ? its_lines->GetCount() : 0, i == 4 ? 1 : has_lines ? 2 : 0) << "each stands there once";
    }

    UG_ITERATOR* its_lines = nullptr;
    // The first break has lines[4], made with the empty slice, and then lines[0], made with the
    // whole one. So i == 1 is the line with results, while i == 0 must give null for links to the
    // wrong kind of object and still answer KELMUG_OK.
    UG_DRAFTING_VIEW_BREAK::cast(found->GetItem(0))->GetBreakLines(its_lines);
    for (const std::int32_t i : {0, 1}) {
      UG_DRAFTING_VIEW_BREAK_LINE* line = UG_DRAFTING_VIEW_BREAK_LINE::cast(its_lines->GetItem(i));
      // The persistent id is one more than the number that the builder gave, so this leads back to
      // builder numbers, with -1 for no object.
      const auto id_of = [](UG_ENTITY* object) {
        return object ? static_cast<int>(object->GetPersistentId()) - 1 : -1;
      };
      UG_ENTITY *curve = nullptr, *annotation = nullptr;
      UG_ITERATOR* all = nullptr;
      EXPECT_EQ(line->GetCurve(curve), KELMUG_OK);
      EXPECT_EQ(line->GetCurves(all), KELMUG_OK);
      EXPECT_EQ(line->GetAnnotation(annotation), KELMUG_OK);
      EXPECT_EQ(id_of(curve), i == 1 ? curves[2].number : -1);
      EXPECT_EQ(id_of(annotation), i == 1 ? hatch : -1);
      EXPECT_EQ(all ? all->GetCount() : 0, i == 1 ? 2 : 0);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
