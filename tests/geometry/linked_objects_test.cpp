// Record areas of geometry name the views that show it and the annotations that refer to it.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "drafting/view_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// A part with two views and a note, to which a test adds the object that refers to them. The
// numbers come from the order of adding, so they are the same in every linked_part.
struct linked_part {
  part_builder made{{.version = 28}};
  int in_model = 0, on_sheet = 0, note = 0;

  linked_part() {
    add_view_classes(made);
    made.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    segment_builder& main = made.main();
    in_model = main.add("UGS::VIEW_base", view_record({.kind = 7}));
    on_sheet = main.add("UGS::VIEW_base", view_record({.kind = 2}));
    note = main.add("UGS::ANN_NOTE", [](record_builder& out) { out.common_header(), out.object_header(25); });
  }
};

TEST(geometry, has_the_annotations_that_its_areas_name) {
  // The inner lambda copies head, because the record is written after datum has returned. The
  // outer one captures nothing, which lets it turn into the function pointer of the table.
  const auto datum = [](const object_head& head) -> record {
    return [=](record_builder& out) { geometry_head(out, 197, head); };
  };
  const struct {
    const char* class_name;
    record (*make)(const object_head&);
    // How many annotations are expected if the area holds a list, and if it holds a single link.
    int by_list, by_link;
  } kinds[] = {
      {"UGS::WireFrame::Line",
       [](const object_head& head) {
         return line_record({}, {1, 0, 0}, head);
       },
       1, 1},
      {"UGS::POINT", [](const object_head& head) { return point_record({}, head); }, 1, 1},
      {"UGS::Solid::Face", [](const object_head& head) { return face_record({.head = head}); }, 1, 0},
      {"UGS::Solid::Edge", [](const object_head& head) { return edge_record(20, 1, head); }, 1, 1},
      {"UGS::DPLANE", datum, 0, 0},
  };
  for (const auto& kind : kinds) {
    for (const bool is_list : {true, false}) {
      SCOPED_TRACE(std::string(kind.class_name) + (is_list ? " list" : " link"));
      linked_part part;
      // Both areas have the same key and name the same note, so only their form can make a
      // difference.
      const record_area area = is_list ? link_area(5, {part.note}) : one_link_area(5, part.note);
      const int object = part.made.main().add(kind.class_name, kind.make({.areas = {area}}));
      part.made.main().add("UGS::Solid::Body", body_record({.members = {object}}));
      const opened_part opened(part.made.build());
      // The handle is one higher than the number that add() returned.
      const UG_ENTITY_HANDLE handle = {static_cast<std::uint32_t>(object) + 1, UG_HANDLE_OF_MODEL};
      UG_ENTITY* found = nullptr;
      ASSERT_EQ(opened->GetEntityByHandle(&handle, found), KELMUG_OK);
      UG_ITERATOR* annotations = nullptr;
      ASSERT_EQ(found->GetAnnotations(annotations), KELMUG_OK);
      EXPECT_EQ(annotations->GetCount(), is_list ? kind.by_list : kind.by_link);
    }
  }
}

TEST(geometry, depends_on_a_view_that_is_not_one_of_the_model) {
  constexpr int counts = 5, does_not_count = 0x80131E1;
  // Only lends its view numbers to the table. Each case builds a part of its own, where the views
  // have the same numbers.
  const linked_part numbers;
  const struct {
    int view, key, display;
    bool has_view, is_dependent;
  } cases[] = {
      {numbers.in_model, counts, 3, true, false},          {numbers.on_sheet, counts, 3, true, true},
      {numbers.on_sheet, counts, 2, true, false},          {numbers.on_sheet, counts, 0x83, true, true},
      {numbers.on_sheet, does_not_count, 3, false, false},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(std::to_string(row.view) + " " + std::to_string(row.key) + " " + std::to_string(row.display));
    linked_part part;
    part.made.main().add(
        "UGS::WireFrame::Line",
        line_record({}, {1, 0, 0}, {.display = row.display, .areas = {link_area(row.key, {row.view})}}));
    const opened_part opened(part.made.build());
    ASSERT_EQ(opened.count(UG_TYPE_LINE), 1);
    UG_ENTITY* line = opened.entities(UG_TYPE_LINE)->GetItem(0);
    UG_ITERATOR* views = nullptr;
    EXPECT_EQ(line->GetViews(views), row.has_view ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE);
    EXPECT_EQ(line->IsViewDependent(), row.is_dependent);
  }
}

TEST(geometry, with_a_damaged_area_is_not_always_missing) {
  constexpr struct {
    const char* class_name;
    int type;
    // Whether the object is still there in spite of the damage. As a number this is also the
    // expected count, 1 or 0.
    bool is_listed;
  } cases[] = {{"UGS::WireFrame::Line", UG_TYPE_LINE, false}, {"UGS::ELLIPSE", UG_TYPE_CONIC, false},
               {"UGS::POINT", UG_TYPE_POINT, false},          {"UGS::DAXIS", UG_TYPE_DATUM_AXIS, false},
               {"UGS::DPLANE", UG_TYPE_DATUM_PLANE, false},   {"UGS::BCURVE", UG_TYPE_BCURVE, true},
               {"UGS::PLANE", UG_TYPE_PLANE, true},           {"UGS::CSYSTEM", UG_TYPE_CSYS, true}};
  for (const auto& row : cases) {
    part_builder part;
    part.main().add(row.class_name, [](record_builder& out) {
      // The three doubles are fewer than this area needs. Nothing follows the common header, so
      // the classes that stay listed do so without any fields of their own.
      const record_area too_short = nested_area(5, "UGS::BBOXVL", [](record_builder& area) { area.f64(1, 2, 3); });
      out.common_header({.areas = {too_short}});
    });
    const opened_part opened(part.build());
    EXPECT_EQ(opened.count(row.type), row.is_listed) << row.class_name;
  }
}

}  // namespace
}  // namespace kelmug::test
