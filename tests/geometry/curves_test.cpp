// Curves: what their records tell, and which of them belong to the model.
#include "geometry/curve.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>
#include <mutex>
#include <vector>

#include "geometry/body_records.h"
#include "geometry/point.h"
#include "objects/part_file.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Fed in where a record has a number that can't be used. As it equals nothing, not even itself, a
// test can't find it with EXPECT_EQ and looks at error codes or fallback values instead.
constexpr double not_a_number = std::numeric_limits<double>::quiet_NaN();
// Conics share one object type, 6, and differ by the subtype in their object head, for which these
// values stand.
constexpr int ellipse = 2, parabola = 3, hyperbola = 4;

/// A curve whose geometry stands in its record areas.
record bare_curve_record(int type, const object_head& head) {
  // The record is a function that runs when the builder writes it, so the head is captured by
  // value. Callers pass temporaries, which are gone by then.
  return [=](record_builder& out) {
    curve_head(out, type, head);
    out.no_class();  // lies on nothing
  };
}

// Unlike a line or a conic, an arc has its numbers and its matrix in fields behind the head. Links
// in the areas of the head are something apart from this matrix, and a test below sets the two
// against each other.
record arc_record(object_link matrix, const object_head& head = {}) {
  return [=](record_builder& out) {
    curve_head(out, 5, head);
    out.f64(1, 2, 3, 4, 5, 6);
    out.link(matrix);
    out.no_class();
  };
}

// Gives each link an area of its own, all under the key 7 and in the order of the list. Order
// matters to the callers: with conics the place of a link decides what it means.
object_head with_links(const std::vector<int>& links) {
  object_head head;
  for (const int link : links) head.areas.push_back(one_link_area(7, link));
  return head;
}

object_head with_areas(std::vector<record_area> areas) { return {.areas = std::move(areas)}; }

// Allows the few units in the last place that EXPECT_DOUBLE_EQ allows. The pointer has to lead to
// at least three numbers, and a failure prints the index of the one that differs.
void expect_vector(const double* found, const triple& expected) {
  for (std::size_t i = 0; i < 3; ++i) EXPECT_DOUBLE_EQ(found[i], expected[i]) << i;
}

TEST(curves, conics_share_a_layout_in_which_each_has_its_own_meanings) {
  for (const number_format format : every_format) {
    part_builder part({.version = 28, .format = format});
    // The numbers are chosen so that a getter reading a wrong place is noticed. Places 9 and 10
    // hold 8 and 11, which are the radii of the ellipse but the start and end parameters of the
    // hyperbola. Places 0 and 1 hold 1 and 2: angles for the ellipse, parameters for the parabola,
    // semi-axes for the hyperbola.
    const record_area numbers = double_area(1, {1, 2, 3, 4, 5, 6, 7, 9, 10, 8, 11, 0.5, -0.866});
    // Only X and Y are given. Z is their cross product: (0, 1, 0) × (0, 0, 1) = (1, 0, 0), which
    // the ellipse is asked for below.
    const int matrix = part.main().add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
    const auto conic = [&](int subtype) {
      return bare_curve_record(6, {.subtype = subtype, .areas = {numbers, one_link_area(7, matrix)}});
    };
    part.main().add("UGS::ELLIPSE", conic(ellipse));
    part.main().add("UGS::PARABOLA", conic(parabola));
    part.main().add("UGS::HYPERBOLA", conic(hyperbola));
    const opened_part opened(part.build());
    // The three are listed under one type, in the order in which they were added. The fixed
    // indexes below rely on both.
    ASSERT_EQ(opened.count(UG_TYPE_CONIC), 3);
    UG_ITERATOR* conics = opened.entities(UG_TYPE_CONIC);

    UG_ELLIPSE* first = UG_ELLIPSE::cast(conics->GetItem(0));
    ASSERT_TRUE(first);
    // The object type alone doesn't decide a cast, since all three are of UG_TYPE_CONIC. The
    // subtype must fit as well, or the cast gives null.
    EXPECT_FALSE(UG_HYPERBOLA::cast(conics->GetItem(0)));
    EXPECT_EQ(first->GetStartAngle(), 1);
    EXPECT_EQ(first->GetEndAngle(), 2);
    EXPECT_EQ(first->GetMajorRadius(), 8);
    EXPECT_EQ(first->GetMinorRadius(), 11);
    double vector[3];
    first->GetMatrix()->GetZDirection(vector);
    expect_vector(vector, {1, 0, 0});

    UG_PARABOLA* second = UG_PARABOLA::cast(conics->GetItem(1));
    ASSERT_TRUE(second);
    EXPECT_EQ(second->GetStartParameter(), 1);
    EXPECT_EQ(second->GetEndParameter(), 2);
    EXPECT_EQ(second->GetFocalLength(), 2);

    UG_HYPERBOLA* third = UG_HYPERBOLA::cast(conics->GetItem(2));
    ASSERT_TRUE(third);
    EXPECT_EQ(third->GetSemiAxisA(), 1);
    EXPECT_EQ(third->GetSemiAxisB(), 2);
    EXPECT_EQ(third->GetStartParameter(), 8);
    EXPECT_EQ(third->GetEndParameter(), 11);
    third->GetStartPoint(vector);
    // Points are stored flat: X and Y come from places 3 and 4, while Z is the 3 at place 2, which
    // the end point and the center share.
    expect_vector(vector, {4, 5, 3});
    third->GetEndPoint(vector);
    expect_vector(vector, {6, 7, 3});
    third->GetCenter(vector);
    expect_vector(vector, {9, 10, 3});
  }
}

TEST(curves, rotation_angles_have_the_digits_that_hosts_know) {
  // The expected angle is the arcsine of the sine, moved to its quadrant by the sign of the
  // cosine. For 0.5 and 0.866 it is the arcsine of 0.5 to the last digit; atan2 would give about
  // 0.52361, as these two are rounded. With -0.866 it is 3.1415926535 less that arcsine, and a
  // negative sine beside a positive cosine counts back from 6.283185307. The shortened pi is on
  // purpose: the full one differs by about 9e-11, far more than the comparison allows. Without a
  // usable sine or cosine the angle is 0.
  constexpr struct {
    double sine, cosine, angle;
  } cases[] = {{0, 1, 0},
               {0.5, 0.866, 0.52359877559829887},
               {0.5, -0.866, 3.1415926535 - 0.52359877559829887},
               {0, -1, 3.1415926535},
               {-1, 0, 3.1415926535 + 1.5707963267948966},
               {-0.5, 0.866, 6.283185307 - 0.52359877559829887},
               {not_a_number, 1, 0},
               {1, not_a_number, 0}};
  part_builder part;
  for (const auto& row : cases) {
    // Sine and cosine are the last two of the thirteen numbers, at places 11 and 12. The others
    // have no part in the angle.
    const record_area numbers = double_area(1, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, row.sine, row.cosine});
    part.main().add("UGS::PARABOLA", bare_curve_record(6, {.subtype = parabola, .areas = {numbers}}));
  }
  const opened_part opened(part.build());
  // Each row gave one curve, so the count must match before rows and curves can be paired by
  // index. A curve with a sine or cosine that is no number is listed like the rest.
  ASSERT_EQ(opened.count(UG_TYPE_CONIC), std::ssize(cases));
  for (int i = 0; i < std::ssize(cases); ++i) {
    UG_PARABOLA* curve = UG_PARABOLA::cast(opened.entities(UG_TYPE_CONIC)->GetItem(i));
    EXPECT_DOUBLE_EQ(curve->GetRotationAngle(), cases[i].angle) << i;
  }
}

TEST(curves, of_a_sheet_are_no_part_of_the_model) {
  for (const int version : {24, 28}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    segment_builder& main = part.main();
    const int of_sheet = main.add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
    const int other = main.add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
    // A drawing's link is what turns a matrix into that of a sheet. The drawing with -1 names
    // none, and it must not draw in the curves that name no matrix either, such as the third line
    // below.
    for (const int matrix : {-1, of_sheet}) {
      main.add("UGS::DWG", [=](record_builder& out) {
        const object_head head = with_links({matrix});
        out.common_header(head);
        out.object_header(62, head);
        out.display_block(head);
      });
    }
    // Of the three lines the first goes, as its matrix is the sheet's. The line with another
    // matrix and the one without links stay, so item 0 is the line that starts at (3, 0, 0).
    main.add("UGS::WireFrame::Line", line_record({1, 0, 0}, {2, 0, 0}, with_links({of_sheet})));
    main.add("UGS::WireFrame::Line", line_record({3, 0, 0}, {4, 0, 0}, with_links({other})));
    main.add("UGS::WireFrame::Line", line_record({5, 0, 0}, {6, 0, 0}));
    // Both arcs name both matrices, with the places swapped. Just one of them may remain: if
    // either place were enough to tie an arc to the sheet, both would be gone, and if neither
    // counted, both would stay.
    main.add("UGS::ARC", arc_record(other, with_links({of_sheet})));
    main.add("UGS::ARC", arc_record(of_sheet, with_links({other})));
    // A conic names its own matrix first, and that of a sheet only behind it.
    for (const std::vector<int>& links :
         {std::vector{of_sheet}, {other, of_sheet}, {of_sheet, other}, {of_sheet, of_sheet, -1}}) {
      object_head head = with_links(links);
      head.subtype = ellipse;
      // Of these four, {other, of_sheet} is the one left out. A lone of_sheet is the conic's own
      // matrix and says nothing of a sheet. In the last list of_sheet stands second as well, but
      // -1 follows it and the conic stays.
      main.add("UGS::ELLIPSE", bare_curve_record(6, head));
    }
    const opened_part opened(part.build());
    EXPECT_EQ(opened.count(UG_TYPE_LINE), 2);
    double vector[3] = {};
    UG_LINE::cast(opened.entities(UG_TYPE_LINE)->GetItem(0))->GetStartPoint(vector);
    expect_vector(vector, {3, 0, 0});
    EXPECT_EQ(opened.count(UG_TYPE_ARC), 1);
    ASSERT_EQ(opened.count(UG_TYPE_CONIC), 3);
    // The count alone wouldn't tell which conic is missing. The three that stay have of_sheet as
    // their own matrix, with X = (1, 0, 0), whereas the one left out would show (0, 1, 0) here.
    for (UG_ENTITY* conic : *opened.entities(UG_TYPE_CONIC)) {
      UG_ELLIPSE::cast(conic)->GetMatrix()->GetXDirection(vector);
      expect_vector(vector, {1, 0, 0});
    }
  }
}

/// An area that says how many numbers it has, and has others.
record_area miscounted_area(int key, int count) {
  // Writes the given count but always two numbers, so a reader that trusts the count leaves the
  // area. A count of 1 << 28 asks for 2^28 × 8 = 2^31 bytes, one more than a signed 32-bit size
  // can hold.
  return {"UGS::RM_double_record_area", key, [=](record_builder& out) {
            out.u8(1);
            out.i32(count);
            out.f64(1, 2);
          }};
}

TEST(bcurves, have_the_numbers_of_their_areas) {
  // Keys by which the areas of a curve are told apart. The areas for knots and poles hold doubles,
  // those for the form hold ints.
  constexpr int knots = 0xC043580, poles = 0xC1035C0, form = 210272;
  constexpr double n = not_a_number;
  // Eighteen numbers are four poles of X, Y, Z and weight, and a rest of two: 18 / 4 = 4,
  // remainder 2. The weights are at places 3, 7, 11 and 15, and all of them are 1, so this curve
  // isn't rational.
  const std::vector<double> four_poles = {1, 2, 3, 1, 4, 5, 6, 1, 7, 8, 9, 1, 10, 11, 12, 1, 13, 14};
  std::vector<double> one_weight = four_poles, odd_rest = four_poles, bad_pole = four_poles;
  // One weight that differs from 1, however little, makes the curve rational.
  one_weight[7] = 0.999;
  odd_rest[17] = n;  // behind the last pole
  // Place 11 is the weight of the third pole. It isn't equal to 1, so this curve counts as
  // rational although its poles are refused.
  bad_pole[11] = n;
  const struct {
    const char* what;
    std::vector<record_area> areas;  // the last one is read first
    // The second int of the form area: {3, 4, 7} gives 4 and {3, 5} gives 5. Without such an area
    // it is 0.
    std::uint32_t order;
    // Set if the form area has a third int other than 0. In {3, 5} the third is missing, which
    // reads as false.
    bool form_flag;
    std::uint32_t pole_count;
    // What GetPoles returns. No poles at all is still KELMUG_OK with a count of 0. A value that is
    // no number within the poles gives KELMUG_NOTHING_TO_WRITE, yet the pointer and the count are
    // set all the same.
    KELMUG_ERROR poles;
    bool is_rational;
    // Knots must stay readable beside poles with a false count. The rows with miscounted areas put
    // the knots last, hence they are read before the false count is met.
    std::uint32_t knot_count;
    KELMUG_ERROR knots;
  } cases[] = {
      {"nothing", {}, 0, false, 0, KELMUG_OK, false, 0, KELMUG_OK},
      {"a rest behind the poles",
       {int_area(form, {3, 4, 7}), double_area(poles, four_poles), double_area(knots, {0, 1, 2})},
       4,
       true,
       4,
       KELMUG_OK,
       false,
       3,
       KELMUG_OK},
      {"a weight",
       {int_area(form, {3, 4, 0}), double_area(poles, one_weight)},
       4,
       false,
       4,
       KELMUG_OK,
       true,
       0,
       KELMUG_OK},
      {"no number in the rest",
       {int_area(form, {3, 5}), double_area(poles, odd_rest)},
       5,
       false,
       4,
       KELMUG_OK,
       false,
       0,
       KELMUG_OK},
      {"no number",
       {double_area(poles, bad_pole), double_area(knots, {0, n, 1})},
       0,
       false,
       4,
       KELMUG_NOTHING_TO_WRITE,
       true,
       3,
       KELMUG_NOTHING_TO_WRITE},
      {"a negative count",
       {miscounted_area(poles, -2), double_area(knots, {0, 1, 2})},
       0,
       false,
       0,
       KELMUG_OK,
       false,
       3,
       KELMUG_OK},
      {"a count beyond the record",
       {miscounted_area(poles, 1 << 28), double_area(knots, {0, 1, 2})},
       0,
       false,
       0,
       KELMUG_OK,
       false,
       3,
       KELMUG_OK},
  };
  for (const number_format format : {number_format{}, number_format{.packed = true}}) {
    part_builder part({.format = format});
    part.main().class_named("UGS::BCURVE").version = 16;
    for (const auto& row : cases) {
      // The areas are copied into the function, which then writes them as part of the head. The
      // int and the byte behind the common part belong to the B-curve record itself.
      part.main().add("UGS::BCURVE", [head = with_areas(row.areas)](record_builder& out) {
        bare_curve_record(9, head)(out);
        out.i32(0);
        out.u8(0);
      });
    }
    const opened_part opened(part.build());
    ASSERT_EQ(opened.count(UG_TYPE_BCURVE), std::ssize(cases));
    for (int i = 0; i < std::ssize(cases); ++i) {
      const auto& expected = cases[i];
      SCOPED_TRACE(expected.what);
      UG_BCURVE* curve = UG_BCURVE::cast(opened.entities(UG_TYPE_BCURVE)->GetItem(i));
      const double* numbers = nullptr;
      // No row expects 99, so a getter that leaves the count alone is caught, also where the
      // expected count is 0.
      std::uint32_t count = 99;
      EXPECT_EQ(curve->GetOrder(), expected.order);
      EXPECT_EQ(curve->GetFormFlag(), expected.form_flag);
      EXPECT_EQ(curve->GetPoles(numbers, count), expected.poles);
      EXPECT_EQ(count, expected.pole_count);
      // The pointer is null exactly when there is nothing to point to, and that holds for refused
      // poles, too.
      EXPECT_EQ(numbers != nullptr, count > 0);
      // Four poles take places 0 to 15, so place 16 is the first number of the rest. The host gets
      // the whole area, though the count covers full poles only.
      if (count > 0) EXPECT_EQ(numbers[16], 13);  // the rest is there, too
      EXPECT_EQ(curve->IsRational(), expected.is_rational);
      EXPECT_EQ(curve->GetKnots(numbers, count), expected.knots);
      EXPECT_EQ(count, expected.knot_count);
      if (count > 0) EXPECT_EQ(numbers[0], 0);
    }
  }
}

TEST(curves, tell_how_their_ends_are_marked) {
  // The last int of the record decides whether the ends are marked: 32 and 33 do it, 31 doesn't.
  // The kind is passed on, except that 11 is shown as 1. Color 99 has no entry in the table of
  // three, and the mark is then shown without a color.
  constexpr struct {
    int color, kind, use, shown;  // -1: not marked
  } cases[] = {{2, 10, 32, 10}, {2, 11, 32, 1}, {2, 3, 31, -1}, {99, 0, 33, 0}};
  part_builder part;
  segment_builder& main = part.main();
  // The class of the nested area is described in full before a record uses it, including its
  // version and its base class.
  main.class_named("UGS::BCSAPR") = {"UGS::BCSAPR", "UGS::BCSAPR", 2, "UGS::OM::SubObject", 1};
  main.add("UGS::COLOR_table", color_table_record({{"red", {1, 0, 0}}, {"green", {0, 1, 0}}, {"blue", {0, 0, 1}}}));
  for (const auto& row : cases) {
    const record_area marks = nested_area(5, "UGS::BCSAPR", [=](record_builder& out) {
      out.f64(0.5);
      out.optional_values(
          {{"UGS::OM::OptPointerValue", "UGS::BCSAPR", "m_endPointDisplayData", [=](record_builder& data) {
              data.class_index("UGS::ModlCurve::EndPointDisplayData");
              data.u16(row.color);
              data.u8(row.kind, 0);
            }}});
      // Stands behind the optional values. Written before them, it would shift everything that
      // follows in the area.
      out.i32(row.use);
    });
    main.add("UGS::WireFrame::Line", line_record({1, 2, 3}, {4, 5, 6}, with_areas({marks})));
  }
  const opened_part opened(part.build());
  ASSERT_EQ(opened.count(UG_TYPE_LINE), std::ssize(cases));
  for (int i = 0; i < std::ssize(cases); ++i) {
    UG_LINE* line = UG_LINE::cast(opened.entities(UG_TYPE_LINE)->GetItem(i));
    UG_END_POINT_DISPLAY* display = nullptr;
    const bool is_marked = cases[i].shown >= 0;
    EXPECT_EQ(line->GetEndPointDisplay(display), is_marked ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE) << i;
    // Beside the error code, the pointer must tell the same: null for a line without marks. The
    // check also guards the reads below.
    ASSERT_EQ(display != nullptr, is_marked) << i;
    if (!display) continue;
    EXPECT_EQ(display->kind, cases[i].shown);
    EXPECT_EQ(display->color != nullptr, cases[i].color == 2) << i;
  }
}

/// What a point or a curve was made from begins like this since NX 7.
void parameters_head(record_builder& out, const std::string& class_name) {
  out.class_index(class_name);
  out.no_list();
  out.link(-1);
  // Two different switches: this field depends on the layout of a class, the next on the release
  // of the part. Both must be written in place, since nothing in the record names its fields.
  if (out.layout("UGS::SO") >= 18) out.no_class();
  if (out.version() >= 33) out.optional_values();
  out.i32(0, 0);
  out.u16(0, 0);
  out.i32(0);
}

// Both kinds have the object as their first link and -1 as the second. Extracted curves also have
// a number before the links and a byte behind them.
record parameters_record(std::string class_name, int object) {
  return [=](record_builder& out) {
    parameters_head(out, class_name);
    out.i32(0);
    const bool is_extracted = class_name == "UGS::WireFrame::CurveExtractParms";
    if (is_extracted) out.f64(0.5);
    out.link(object);
    out.link(-1);
    if (is_extracted) out.u8(0);
  };
}

TEST(curves, lie_on_other_objects_since_the_release_that_tells_it) {
  const std::string extracted = "UGS::WireFrame::CurveExtractParms", on_object = "UGS::Annot::CurveOnObject";
  const struct {
    const char* curve;
    int type;
    std::string parameters;
    // First release in which the link is reported. The record has it in each of the releases
    // tested, so what changes is the answer and not the data. In 28, for example, an extracted arc
    // has its object but an arc on an object has none until 29.
    int since;  // 0: never
  } cases[] = {{"UGS::ARC", 5, extracted, 28},    {"UGS::ARC", 5, on_object, 29},    {"UGS::ELLIPSE", 6, extracted, 29},
               {"UGS::ELLIPSE", 6, on_object, 0}, {"UGS::BCURVE", 9, extracted, 28}, {"UGS::BCURVE", 9, on_object, 28}};
  for (const int version : {27, 28, 29}) {
    part_builder part({.version = version});
    const int point = part.main().add("UGS::POINT", point_record({1, 2, 3}));
    for (const auto& row : cases) {
      // The version fits the int and the byte that end the B-curve record below.
      if (row.type == 9) part.main().class_named(row.curve).version = 16;
      part.main().add(row.curve, [=](record_builder& out) {
        curve_head(out, row.type, {.subtype = ellipse});
        // An arc has its own numbers and its matrix, here none, before the parameters. These take
        // the place where arc_record says that there is no class.
        if (row.type == 5) {
          out.f64(1, 2, 3, 4, 5, 6);
          out.link(-1);
        }
        parameters_record(row.parameters, point)(out);
        if (row.type == 9) {
          out.i32(0);
          out.u8(0);
        }
      });
    }
    const opened_part opened(part.build());
    // Counts how many curves of a type were taken, indexed by the type itself, the highest of
    // which is 9. Rows of the same type are thus matched with the curves in the order of adding.
    int place[10] = {};
    for (const auto& row : cases) {
      auto* curve = as<ug_curve>(static_cast<ug_entity*>(opened.entities(row.type)->GetItem(place[row.type]++)));
      ASSERT_TRUE(curve);
      // Held while the object is asked for, and released at the end of each round.
      const std::lock_guard lock(curve->file().loading_lock());
      EXPECT_EQ(curve->get_associated_object() != nullptr, row.since > 0 && version >= row.since)
          << row.curve << " " << row.parameters << " " << version;
    }
  }
}

TEST(curves, are_shown_and_listed_as_their_records_say) {
  // Layers 1 to 256 are listed, as the rows with 256, 257 and 0 show at both ends. The last row
  // has a good layer but another status and other flags, and isn't listed. Of the uses, 6 and 7
  // mean a sketch, while 8 and -2 don't. For rows that aren't listed, the columns behind is_listed
  // are not checked.
  constexpr struct {
    int layer, flags, status, use;
    bool is_listed;
    int shown;
    bool is_used_in_sketch;
  } cases[] = {{256, 3, 3, 6, true, 3, true},     {257, 3, 3, 6, false, 3, true},     {0, 3, 3, 6, false, 3, true},
               {1, 0x11, 3, 7, true, 0, true},    {1, 0x12, 3, 8, true, 0x12, false}, {1, 0x81, 3, -2, true, 0, false},
               {1, 0x40, 130, 5, false, 0, false}};
  part_builder part({.version = 29});  // older ones don't tell the display flag
  for (const auto& row : cases) {
    part.main().add(
        "UGS::WireFrame::Line",
        line_record(
            {1, 2, 3}, {4, 5, 6},
            {.status = row.status, .layer = row.layer, .display = row.flags, .areas = {one_int_area(96704, row.use)}}));
  }
  const opened_part opened(part.build());
  int place = 0;
  for (const auto& row : cases) {
    // Must come before place moves on: a row without a line has no item, and counting it would
    // pair the later rows with wrong lines.
    if (!row.is_listed) continue;
    UG_ENTITY* line = opened.entities(UG_TYPE_LINE)->GetItem(place++);
    ASSERT_TRUE(line);
    EXPECT_EQ(line->GetLayer(), row.layer);
    EXPECT_EQ(line->GetDisplayStatus(), row.shown) << row.flags;
    // The lowest bit of the flags, whatever the display status says: 0x81 has the flag set though
    // its status is 0.
    EXPECT_EQ(line->GetDisplayFlag(), row.flags % 2 == 1) << row.flags;
    EXPECT_EQ(line->GetSketchCurveFlag(), row.is_used_in_sketch) << row.use;
  }
  // By now place is the number of listed rows, so a line that should have been left out is found
  // here.
  EXPECT_EQ(opened.count(UG_TYPE_LINE), place);
}

TEST(curves, have_the_font_and_width_of_their_line) {
  // In layout 34 one byte tells both. Its two lowest bits choose the width and the bits above them
  // the font, less one: 29 = 7 × 4 + 1 gives font 6 and width 10, and 30 gives the same font with
  // width 11. In layout 35 the width follows the other byte, and the same font bits can mean
  // another font: 44 gives 10 in layout 34 but 7 in 35. The top bit of the line byte changes the
  // width in both.
  constexpr struct {
    int entity_layout, line_byte, width_byte;
    std::uint32_t font, width;
  } cases[] = {{34, 0, 0, 0, 9},      {34, 4, 0, 0, 9},          {34, 29, 0, 6, 10},        {34, 30, 0, 6, 11},
               {34, 31, 0, 6, 0},     {34, 44, 0, 10, 9},        {34, 0x82, 0, 0, 0},       {35, 0, 64, 0, 9},
               {35, 4, 64, 0, 9},     {35, 40, 65, 9, 11},       {35, 44, 66, 7, 3},        {35, 48, 67, 8, 1},
               {35, 0x84, 64, 0, 10}, {35, 0x80 + 40, 65, 9, 3}, {35, 0x80 + 44, 66, 7, 0}, {35, 4, 1, 0, 3}};
  for (const auto& row : cases) {
    // The layout holds for a class in the whole part, so each row needs a part of its own.
    part_builder part({.version = 29});
    for (const char* name : {"UGS::RM_entity", "UGS::RM_displayable_entity"}) {
      part.main().class_named(name).version = row.entity_layout;
    }
    // Packs both bytes into the display value, above a lowest byte of 0: 64 and 4 give 0x400000 |
    // 0x400 = 0x400400.
    part.main().add("UGS::WireFrame::Line",
                    line_record({1, 2, 3}, {4, 5, 6}, {.display = row.width_byte << 16 | row.line_byte << 8}));
    const opened_part opened(part.build());
    ASSERT_EQ(opened.count(UG_TYPE_LINE), 1);
    UG_ENTITY* line = opened.entities(UG_TYPE_LINE)->GetItem(0);
    EXPECT_EQ(line->GetLineFont(), row.font) << row.entity_layout << " " << row.line_byte;
    EXPECT_EQ(line->GetLineWidth(), row.width) << row.entity_layout << " " << row.line_byte;
  }
}

TEST(datums, have_own_colors_beside_that_of_datum_planes) {
  part_builder part;
  // Each entry begins with a color and has an object type in fourth place: 12 goes with type 196,
  // the axes, and 13 with 197, the planes.
  part.main().add("UGS::RM_part",
                  rm_part_record({}, {{11, 1, 1, 3, 0, 0}, {12, 1, 1, 196, 0, 0}, {13, 1, 1, 197, 0, 0}}));
  const auto datum = [](int type, int color) {
    return [=](record_builder& out) { geometry_head(out, type, {.color = color}); };
  };
  for (const int color : {12, 13}) part.main().add("UGS::DAXIS", datum(196, color));
  for (const int color : {12, 13}) part.main().add("UGS::DPLANE", datum(197, color));
  for (const int color : {11, 13}) part.main().add("UGS::WireFrame::Line", line_record({}, {}, {.color = color}));
  const opened_part opened(part.build());
  for (const int type : {UG_TYPE_DATUM_AXIS, UG_TYPE_DATUM_PLANE, UG_TYPE_LINE}) {
    ASSERT_EQ(opened.count(type), 2) << type;
    const bool is_line = type == UG_TYPE_LINE;
    EXPECT_EQ(opened.entities(type)->GetItem(0)->HasOwnColor(), !is_line) << type;
    EXPECT_EQ(opened.entities(type)->GetItem(1)->HasOwnColor(), is_line) << type;
  }
}

TEST(points, lie_on_surfaces_curves_and_tangents) {
  for (const int version : {27, 28, 30, 33, 43}) {  // with the layouts 42, 45, 51, 60 and 64
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    std::vector<int> points;
    // These plain points are items 0 to 2 and serve as targets of the links. Three different ones
    // show which link ends up in which field. The points added below are items 3 to 7.
    for (int i = 0; i < 3; ++i) points.push_back(part.main().add("UGS::POINT", point_record({1, 2, 3})));
    const auto add = [&](const std::string& parameters, const record& fields) {
      part.main().add("UGS::POINT", [=](record_builder& out) {
        geometry_head(out, 2, {});
        out.f64(1, 2, 3);
        parameters_head(out, parameters);
        fields(out);
      });
    };
    add("UGS::POINT_on_surface_parms", [=](record_builder& out) {
      const int layout = out.layout("UGS::POINT_on_surface_parms");
      out.f64(1, 2, 3, 4, 5, 6);
      // The third object stands before the other two in old layouts and behind them from 44 on. Of
      // the layouts tested, 42 alone has the old order. The result must be the same in both.
      if (layout < 44) out.link(points[2]);
      if (layout >= 60) out.text("text");
      out.link(points[0]);
      out.link(points[1]);
      if (layout >= 44) out.link(points[2]);
      out.u8(0, 0, 0);
    });
    // The object is the first link, followed by three empty ones and, from layout 55 on, a fourth.
    // It is used under two class names, and the name alone decides whether the point is given a
    // place.
    const record tangent = [=](record_builder& out) {
      out.f64(0.5);
      for (const int link : {points[1], -1, -1, -1}) out.link(link);
      if (out.layout("UGS::POINT") >= 55) out.link(-1);
    };
    add("UGS::Annot::PointTangentToObjectParms", tangent);
    add("UGS::PointTangentToCurveParms", tangent);
    add("UGS::Annot::PointTangentToObjectParms", [=](record_builder& out) {
      out.f64(0.5);
      out.link(points[2]);  // the record ends here
    });

    add("UGS::POINT_on_curve_parms", [=](record_builder& out) {
      const int layout = out.layout("UGS::POINT_on_curve_parms");
      out.f64(1, 2, 3, 4);
      if (layout >= 62) out.f64(5);
      // The optional values exist in a middle range of layouts, so a newer layout doesn't simply
      // add fields. Of those tested, 51 has them and 45 and 60 don't.
      if (layout >= 49 && layout <= 58) out.optional_values();
      out.link(points[1]);
      out.link(points[0]);
    });

    const opened_part opened(part.build());
    ASSERT_EQ(opened.count(UG_TYPE_POINT), 8);
    // Takes the lock anew for each call, as the place is read with the loading lock held.
    const auto place_of = [&](int i) {
      auto* point = as<ug_point>(static_cast<ug_entity*>(opened.entities(UG_TYPE_POINT)->GetItem(i)));
      const std::lock_guard lock(point->file().loading_lock());
      return point->get_on_object_parms();
    };
    EXPECT_FALSE(place_of(0));
    ASSERT_TRUE(place_of(3));
    EXPECT_EQ(place_of(3)->kind, ug_point::on_object::surface);
    EXPECT_EQ(place_of(3)->object, points[0]);
    EXPECT_EQ(place_of(3)->second_object, points[1]);
    EXPECT_EQ(place_of(3)->third_object, points[2]);
    ASSERT_TRUE(place_of(4));
    EXPECT_EQ(place_of(4)->kind, ug_point::on_object::annotation_or_extracted);
    EXPECT_EQ(place_of(4)->object, points[1]);
    EXPECT_FALSE(place_of(5));  // it belongs to the model, not to an annotation
    // This record ends right behind its first link, and that link is enough.
    ASSERT_TRUE(place_of(6));
    EXPECT_EQ(place_of(6)->object, points[2]);
    ASSERT_TRUE(place_of(7));
    EXPECT_EQ(place_of(7)->kind, ug_point::on_object::curve);
    EXPECT_EQ(place_of(7)->object, points[1]);
    EXPECT_EQ(place_of(7)->second_object, points[0]);
  }
}

}  // namespace
}  // namespace kelmug::test
