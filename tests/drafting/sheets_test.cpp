// Drawing sheets of real parts, and what the files keep beside them.
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "support/real_parts.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

// Checks drawing sheets, with their views, leaders, dimensions, pictures and metafiles, against
// real part files. The first test turns sheets and views into lines of text and compares them with
// known facts; the later ones work out positions with small geometric helpers or pin the values of
// single files. Several go through the sheet's own view, whose members are what is drawn on the
// sheet itself. Leaders, terminators and byte buffers from the library are freed here, after the
// last read of what points into them. Tests that name a file skip when it is absent.
std::string pair_of(double a, double b) { return fact_text(a) + " " + fact_text(b); }

TEST(sheets, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    part.expect("count.62", std::to_string(part.count(UG_TYPE_DRAWING)));
    std::vector<std::string> sheets, views;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_DRAWING)) {
      UG_DRAWING* sheet = UG_DRAWING::cast(object);
      const std::string name = sheet->GetName();
      sheets.push_back(fact_line(name, pair_of(sheet->GetSheetSize1(), sheet->GetSheetSize2()),
                                 std::to_string(sheet->GetNumViews())));
      for (std::int32_t i = 0; i < sheet->GetNumViews(); ++i) {
        double place[2];
        sheet->GetView(i)->GetDrawingPosition(place);
        views.push_back(fact_line(name, std::string(sheet->GetView(i)->GetName()), pair_of(place[0], place[1])));
      }
      UG_DRAFTING_VIEW* own = UG_DRAFTING_VIEW::cast(sheet->GetSheetView());
      // ASSERT returns from this lambda alone, so a sheet without a view of its own ends the
      // checks of this part before its facts are compared.
      ASSERT_TRUE(own) << part.file();
      // A sheet named A has a view of its own named A@0.
      EXPECT_EQ(own->GetName(), name + "@0") << part.file();
    }
    part.expect_all("drawing.sheet", sheets);
    part.expect_all("drawing.view", views);
  });
}

/// Whether a point of the sheet lies in what a view shows.
bool shows(UG_DRAFTING_VIEW& view, const double* point) {
  // The test is done in model units along the view's axes, measured from its centre. The drawing
  // position is where the view point lands on the sheet, so the point is first taken relative to
  // that and then moved from the view point to the centre.
  double place[2], at_place[3], center[3], axes[9], bounds[4];
  view.GetDrawingPosition(place);
  view.GetViewPoint(at_place);
  view.GetCenter(center);
  view.GetAxes(axes);
  view.GetBounds(bounds);
  UG_DRAFTING_VIEW_STYLE* style = nullptr;
  UG_VIEW_STYLE_BLOCK* block = nullptr;
  view.GetViewStyle(style);
  style->GetStyleBlock(block);
  for (int i = 0; i < 2; ++i) {
    // Dividing by the scale turns sheet lengths into model lengths: with a scale of 0.5, a point
    // at 110 and a view placed at 100 are 20 apart in the model.
    double way = (point[i] - place[i]) / block->scale;
    // Row i of the axes is the direction i of the view. If the centre lies 5 further along it than
    // the view point, the 20 from above becomes 15.
    for (int k = 0; k < 3; ++k) way -= axes[3 * i + k] * (center[k] - at_place[k]);
    // The bounds are stored as low and high for the first direction, then low and high for the
    // second. A point exactly on an edge counts as shown.
    if (way < bounds[2 * i] || way > bounds[2 * i + 1]) return false;
  }
  return true;
}

/// Where the leaders of an annotation end that point at geometry. Others can end anywhere.
std::vector<std::array<double, 2>> ends_at_geometry(UG_ANNOTATION& annotation) {
  std::int32_t count = 0;
  UG_LEADER_DATA* leaders = nullptr;
  annotation.GetLeaders(count, leaders);
  // The first object of the first leader decides for the whole annotation. If it is itself an
  // annotation, the leader points at a note or the like and not at geometry. This has to be read
  // before the array is freed.
  const bool is_at_geometry =
      count > 0 && leaders[0].object_count > 0 && !UG_ANNOTATION::cast(leaders[0].objects->object);
  KELMUG::DeleteMemory(leaders);
  std::vector<std::array<double, 2>> found;
  UG_TERMINATOR* ends = nullptr;
  annotation.GetTerminators(ends);
  // Without geometry the loop does not start, and the result is empty.
  for (std::int32_t i = 0; is_at_geometry && i < annotation.GetTerminatorCount(); ++i) {
    found.push_back({ends[i].position[0], ends[i].position[1]});
  }
  KELMUG::DeleteMemory(ends);
  return found;
}

// One view is enough; a sheet without views shows nothing.
bool has_view_that_shows(UG_DRAWING& sheet, const double* point) {
  for (std::int32_t i = 0; i < sheet.GetNumViews(); ++i) {
    if (shows(*sheet.GetView(i), point)) return true;
  }
  return false;
}

TEST(sheets, have_views_in_which_the_leaders_on_them_end) {
  const corpus& real = corpus::get();
  if (real.files().empty()) GTEST_SKIP() << no_real_parts;
  int ends = 0;
  for (const std::string& file : real.files()) {
    const opened_part part(real.path_of(file));
    // A part that cannot be opened is passed over here, since this test is about leaders and not
    // about opening files.
    if (!part) continue;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_DRAWING)) {
      UG_DRAWING* sheet = UG_DRAWING::cast(object);
      UG_DRAFTING_VIEW* own = UG_DRAFTING_VIEW::cast(sheet->GetSheetView());
      for (std::uint32_t i = 0; own && i < own->GetNumMembers(); ++i) {
        UG_ENTITY* member = nullptr;
        own->GetMember(static_cast<std::int32_t>(i), member);
        UG_ANNOTATION* annotation = UG_ANNOTATION::cast(member);
        if (!annotation) continue;
        for (const std::array<double, 2>& end : ends_at_geometry(*annotation)) {
          ++ends;
          EXPECT_TRUE(has_view_that_shows(*sheet, end.data())) << file << ": " << end[0] << ", " << end[1];
        }
      }
    }
  }
  // Without a lower limit the test would also pass if no leader were found. An incomplete set of
  // files may well have fewer than ten ends, so the limit holds for the complete one alone.
  if (real.is_complete()) EXPECT_GE(ends, 10);
}

/// As on the drawing that NX made of it: its record names three more.
TEST(sheets, have_no_dimensions_that_were_deleted) {
  const std::string file = "sheets/deleted-dimensions.prt";
  if (!corpus::get().has(file)) GTEST_SKIP() << no_real_parts;
  const opened_part part(corpus::get().path_of(file));
  UG_DRAFTING_VIEW* own =
      UG_DRAFTING_VIEW::cast(UG_DRAWING::cast(part.entities(UG_TYPE_DRAWING)->GetItem(0))->GetSheetView());
  std::multiset<double> values;
  UG_ENTITY* member = nullptr;
  // There is no count to ask for first: the loop ends at the first index for which GetMember
  // fails.
  for (std::int32_t i = 0; own->GetMember(i, member) == KELMUG_OK; ++i) {
    UG_DIMENSION* dimension = UG_DIMENSION::cast(member);
    double value = 0;
    // Rounding to one decimal lets the values be compared exactly with the literals below: 3.46
    // becomes 34.6, then 35, then 3.5. The set keeps duplicates because 3.5 is expected twice.
    if (dimension && dimension->GetValue(value) == KELMUG_OK) values.insert(std::round(10 * value) / 10);
  }
  EXPECT_EQ(values, (std::multiset<double>{0.4, 0.5, 1, 2, 3.5, 3.5, 6, 10, 10.1, 14, 15, 17, 24, 35}));
}

/// The lowest and the highest place in a view of the lines of a body.
std::pair<double, double> height_of(UG_DRAFTING_BODY& body, UG_DRAFTING_VIEW& view) {
  // The second row of the axes is the upward direction of the view, so the height of a point is
  // its product with that row after the transform of the body.
  double axes[9];
  view.GetAxes(axes);
  UG_MATRIX4X4* transform = nullptr;
  body.GetTransform(transform);
  const double* m = transform->GetValues();
  // The limits start the wrong way round so that the first point replaces both. A body without
  // lines keeps them, with low above high.
  std::pair<double, double> height = {1e9, -1e9};
  for (UG_ENTITY* curve : *body.GetCurves()) {
    // Curves that are not lines in the model do not count towards the height.
    UG_LINE* line = UG_LINE::cast(UG_DRAFTING_CURVE::cast(curve)->GetModelObject());
    if (!line) continue;
    double ends[2][3];
    line->GetStartPoint(ends[0]);
    line->GetEndPoint(ends[1]);
    for (const auto& p : ends) {
      double y = 0;
      for (int i = 0; i < 3; ++i) {
        // The matrix is stored by rows with the shift in the fourth column, so m[3], m[7] and
        // m[11] move the point.
        y += axes[3 + i] * (m[4 * i] * p[0] + m[4 * i + 1] * p[1] + m[4 * i + 2] * p[2] + m[4 * i + 3]);
      }
      height = {std::min(height.first, y), std::max(height.second, y)};
    }
  }
  return height;
}

// A section along several planes is unfolded into pieces that lie one below the other. The order
// of the members matters, as each piece is compared with the one before it.
TEST(sheets, show_sections_along_several_planes_as_one) {
  const std::string file = "sheets/section-unfolded.prt";
  if (!corpus::get().has(file)) GTEST_SKIP() << no_real_parts;
  const opened_part part(corpus::get().path_of(file));
  UG_DRAFTING_VIEW* view = UG_DRAWING::cast(part.entities(UG_TYPE_DRAWING)->GetItem(0))->GetView(2);
  ASSERT_STREQ(view->GetName(), "SX@3");
  // The first piece has to begin at height 0; from there the pieces go down to -81 without a gap.
  double end = 0;
  UG_ENTITY* member = nullptr;
  for (std::int32_t i = 0; view->GetMember(i, member) == KELMUG_OK; ++i) {
    UG_DRAFTING_BODY* piece = UG_DRAFTING_BODY::cast(member);
    if (!piece) continue;
    const auto [low, high] = height_of(*piece, *view);
    EXPECT_NEAR(high, end, 1e-9) << "each piece begins where the last one ends";
    end = low;
  }
  EXPECT_NEAR(end, -81, 1e-9);
}

// The result only looks into the buffer, which stays the caller's to free, and must not be used
// after that.
std::string_view give(KELMUG_ERROR status, std::uint32_t size, const char* bytes) {
  EXPECT_EQ(status, KELMUG_OK);
  return {bytes, size};
}

/// All pictures here are JPEG images: their first and last bytes tell whether they are whole.
void expect_whole_picture(std::string_view image) {
  // These are the JPEG markers for the start and the end of an image. A picture cut short would
  // lack the second one.
  EXPECT_TRUE(image.starts_with("\xFF\xD8")) << image.size();
  EXPECT_TRUE(image.ends_with("\xFF\xD9")) << image.size();
}

TEST(sheets, have_pictures_and_data_beside_the_part) {
  const corpus& real = corpus::get();
  constexpr struct {
    const char* file;
    std::size_t data_size;
  } cases[] = {
      {"nx9-drawing/grip guards.prt", 152630},            // a compound file
      {"nx12-drawing-hole-packages/model3.prt", 135194},  // named streams
  };
  for (const auto& expected : cases) {
    // A skip leaves the whole test, so the second file is not tried when the first is missing.
    if (!real.has(expected.file)) GTEST_SKIP() << no_real_parts;
    real_part part(expected.file);
    UG_DRAWING* sheet = UG_DRAWING::cast(part.entities(UG_TYPE_DRAWING)->GetItem(0));
    ASSERT_TRUE(sheet) << expected.file;
    std::uint32_t size = 0;
    char* bytes = nullptr;
    KELMUG_ERROR status = sheet->GetPreviewImage(size, bytes);
    const std::string_view preview = give(status, size, bytes);
    expect_whole_picture(preview);
    KELMUG::DeleteMemory(bytes);

    status = sheet->GetQafData(size, bytes);
    const std::string_view data = give(status, size, bytes);
    EXPECT_EQ(data.size(), expected.data_size);
    // A binary CGM file has its kind in a text near the start; the search is limited to 40 bytes
    // so that a later match does not count.
    EXPECT_NE(data.substr(0, 40).find("Metafile"), data.npos);
    const temp_folder folder;
    const std::filesystem::path path = folder.path() / "sheet.cgm";
    EXPECT_EQ(sheet->SaveQafData(path.string<ug_wchar>().c_str()), KELMUG_OK);
    const byte_vector saved = read_file(path);
    // The projection makes the chars unsigned. Where char is signed, a byte 0xFF would otherwise
    // be -1 and differ from the 255 read from the file.
    EXPECT_TRUE(std::ranges::equal(saved, data, {}, {}, [](char c) { return static_cast<std::uint8_t>(c); }));
    // The view named data points into this buffer, so it can be freed only after the comparison.
    KELMUG::DeleteMemory(bytes);
    // The folder "missing" is not created, so saving must fail with an error of its own kind.
    const std::filesystem::path missing = folder.path() / "missing" / "sheet.cgm";
    EXPECT_EQ(sheet->SaveQafData(missing.string<ug_wchar>().c_str()), KELMUG_INVALID_OUTPUT_PATH);
  }
}

/// Notes, tables and the like that belong to no other view.
TEST(sheets, have_a_view_of_their_own_with_what_is_drawn_on_them) {
  const corpus& real = corpus::get();
  const std::string file = "nx12-drawing-hole-packages/model3.prt";
  if (!real.has(file)) GTEST_SKIP() << no_real_parts;
  real_part part(file);
  UG_DRAFTING_VIEW* own =
      UG_DRAFTING_VIEW::cast(UG_DRAWING::cast(part.entities(UG_TYPE_DRAWING)->GetItem(0))->GetSheetView());
  int notes = 0, blocks = 0;
  for (std::uint32_t i = 0; i < own->GetNumMembers(); ++i) {
    UG_ENTITY* member = nullptr;
    // ASSERT and not EXPECT, because the member is used right below.
    ASSERT_EQ(own->GetMember(static_cast<std::int32_t>(i), member), KELMUG_OK);
    if (member->GetType() == UG_TYPE_ANNOTATION) ++notes;
    EXPECT_NE(member->GetType(), UG_TYPE_TABLE) << "the title block has them all";
    UG_DRAFTING_TITLE_BLOCK* block = UG_DRAFTING_TITLE_BLOCK::cast(member);
    if (!block) continue;
    ++blocks;
    UG_ITERATOR* tables = nullptr;
    EXPECT_EQ(block->GetTables(tables), KELMUG_OK);
    EXPECT_EQ(tables->GetCount(), 3);
  }
  EXPECT_GT(notes, 0);
  EXPECT_EQ(blocks, 1);
}

}  // namespace
}  // namespace kelmug::test
