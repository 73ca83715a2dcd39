// How objects look where an assembly shows them: as it says for them, as it says for their component, or as in their part.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "assembly/component_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Places one part in an assembly and compares how its objects look there with a table of cases.
// The values of this enum are the persistent ids of the objects, and their order matters: whatever
// is not above colored_face is a face. part_to_place writes the part once, assembly_with writes an
// assembly for the flags and changes of a case, and find_shown gets the object by way of the
// component. What it gives is then compared with the look that the case expects.
enum shown_object { plain_face = 101, colored_face, body, point };

/// What an assembly says of an object.
struct change {
  shown_object object;
  int color = 0xFF7F, layer = -1, status = 0x80, line = 0x80;  // as files have them for nothing
  // A negative value writes no area at all, which differs from an area that holds a value for
  // nothing.
  int translucency = -1;
};

struct look {
  int color;
  // Says whether the colour was given where the object is shown. The 30 that the point has in its
  // part counts as not its own, a 15 from the assembly does.
  bool has_own_color;
  int layer, status, line, translucency;
};

struct placed_case {
  int flags;  // of the component
  std::vector<change> changes;
  shown_object object;
  look expected;
};

// The status is in the low byte and the line style in the one above, so both must stay below 256.
// display_of(0, 12) gives 0x400C00.
int display_of(int status, int line) { return 0x400000 | line << 8 | status; }

byte_vector part_to_place() {
  part_builder made({.version = 37, .file_name = "child.prt"});
  made.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  segment_builder& main = made.main();
  // The order of the faces matters: the body lists them by number, and find_shown takes them by
  // their position in that list.
  const int first = main.add("UGS::Solid::Face", face_record({.id = 7, .head = {.color = 0}}), plain_face);
  main.add("UGS::Solid::Face", face_record({.id = 8, .head = {.color = 12}}), colored_face);
  const object_head of_body = {.color = 20, .layer = 3};
  main.add("UGS::Solid::Body", body_record({.members = {first, first + 1}, .head = of_body}), body);
  main.add("UGS::POINT", point_record({1, 2, 3}, {.color = 30, .layer = 5, .display = display_of(0, 12)}), point);
  return made.build();
}

byte_vector assembly_with(int flags, const std::vector<change>& changes) {
  // These values differ from those of the part and of the changes, so a result shows its source: a
  // colour of 50, a layer of 9 or a translucency of 60 can only be the component's.
  const object_head head = {.color = 50, .layer = 9, .display = display_of(4, 4), .areas = {one_int_area(1, 60)}};
  part_builder made = made_assembly({{"child.prt", {.flags = flags, .head = head}}}, {.version = 37});
  made.main().add("UGS::COLOR_table", color_table_record(std::vector<color>(60)));
  segment_builder& assembly = made.assembly();
  const int file = assembly.external_file("child.prt");
  // Has to be the number that made_assembly gives to its one component. With more objects in front
  // of it the changes would belong to something else.
  constexpr int component = 3;
  assembly.class_named("UGS::OCC_entity_occurrence").parent = "UGS::RM_displayable_entity";
  for (const change& one : changes) {
    const object_link object = assembly.refer_to(one.object, file);
    assembly.add("UGS::OCC_entity_occurrence", [=](record_builder& out) {
      // Faces and bodies share the type 70 below, so the subtype is what tells them apart.
      object_head changed = {.subtype = one.object <= colored_face ? 2 : 0,
                             .color = one.color,
                             .layer = one.layer,
                             .display = display_of(one.status, one.line)};
      if (one.translucency >= 0) changed.areas = {one_int_area(1, one.translucency)};
      out.common_header(changed);
      out.object_header(one.object == point ? 2 : 70, changed);
      out.display_block(changed);
      out.link(component);
      out.link(-1);
      out.link(object);
    });
  }
  return made.build();
}

UG_ENTITY* find_shown(shown_object wanted) {
  UG_COMPONENT* component = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0));
  UG_ITERATOR* shown = nullptr;
  EXPECT_EQ(component->GetEntities(wanted == point ? UG_TYPE_POINT : UG_TYPE_BODY, shown), KELMUG_OK);
  UG_ENTITY* found = shown->GetItem(0);
  // A face is reached through its body. Without a body the result stays null, and the caller stops
  // there.
  if (found && wanted <= colored_face) {
    found = UG_BODY::cast(found)->GetFaces()->GetItem(wanted == plain_face ? 0 : 1);
  }
  return found;
}

TEST(occurrences, look_as_their_assembly_says) {
  // These flags choose which values of the component count. The status isn't among them: the point
  // gets the component's 4 even with no flag set.
  enum { nothing = 0, colored = 1, layered = 2, translucent = 256 };
  constexpr int hidden = 4, none = 0;
  const temp_folder folder;
  folder.write("child.prt", part_to_place());
  // A colour of 15 for the point wins over the component's 50, but the component's translucency of
  // 60 wins over 40 for the body and 30 for the face. Colours 256 and 257, layer 0 and line style
  // 3 change nothing, while layer 256 and line style 4 count. Of 0x132 the low byte is 50; 0x1FE
  // leaves the face with the 40 of its body.
  for (const placed_case& known : std::vector<placed_case>{
           {nothing, {}, point, {30, false, 5, hidden, 12, none}},
           {colored | layered, {}, point, {50, true, 9, hidden, 12, none}},
           {colored | layered, {{point, 15, 7, 5, 8}}, point, {15, true, 7, 5, 8, none}},
           {nothing, {{point, 257, 0, 140, 3}}, point, {30, false, 5, hidden, 12, none}},
           {nothing, {{point, 256, 256, 132, 4}}, point, {30, false, 256, hidden, 4, none}},
           {nothing, {}, body, {20, false, 3, hidden, 4, none}},
           {colored | translucent, {{body, 257, -1, 0, 0, 40}}, body, {50, false, 3, 0, 4, 60}},
           {nothing, {{body, 25, -1, 0, 0, 40}}, body, {25, true, 3, 0, 4, 40}},
           {nothing, {{body, 25, -1, 0, 0, 0xFFFF}}, body, {25, true, 3, 0, 4, none}},
           // Faces have the colour of their body, unless they have one of their own.
           {nothing, {{body, 25}, {plain_face, 0}}, plain_face, {25, false, 0, 0, 0, none}},
           {nothing, {{body, 25}}, colored_face, {12, false, 0, 0, 0, none}},
           {nothing, {{body, 25}, {colored_face, 26}}, colored_face, {26, true, 0, 0, 0, none}},
           {colored, {{body, 25}}, colored_face, {50, false, 0, 0, 0, none}},
           // They store their translucency in the low byte.
           {nothing,
            {{body, 25, -1, 0, 0, 40}, {plain_face, 0, -1, 0, 0, 0x132}},
            plain_face,
            {25, false, 0, 0, 0, 50}},
           {nothing,
            {{body, 25, -1, 0, 0, 40}, {plain_face, 0, -1, 0, 0, 0x1FE}},
            plain_face,
            {25, false, 0, 0, 0, 40}},
           {translucent, {{plain_face, 0, -1, 0, 0, 30}}, plain_face, {0, false, 0, 0, 0, 60}},
       }) {
    SCOPED_TRACE("flags " + std::to_string(known.flags) + ", object " + std::to_string(known.object) + ", changes " +
                 std::to_string(known.changes.size()));
    // Each case writes part.prt anew beside the same child.prt. The part of the case before is
    // closed by then, as it lives inside the loop.
    const opened_part part(folder.write("part.prt", assembly_with(known.flags, known.changes)));
    ASSERT_TRUE(part);
    UG_ENTITY* shown = find_shown(known.object);
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->GetPersistentId(), static_cast<std::uint32_t>(known.object));
    EXPECT_EQ(shown->GetColorIndex(), known.expected.color);
    EXPECT_EQ(shown->HasOwnColor(), known.expected.has_own_color);
    EXPECT_EQ(shown->GetLayer(), known.expected.layer);
    EXPECT_EQ(shown->GetDisplayStatus(), known.expected.status);
    EXPECT_EQ(shown->GetLineStyle(), known.expected.line);
    EXPECT_EQ(shown->GetTranslucency(), known.expected.translucency);
  }
}

}  // namespace
}  // namespace kelmug::test
