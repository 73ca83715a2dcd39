// What assemblies have changed of the components in their sub-assemblies.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "assembly/component_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

using numbers = std::vector<std::uint32_t>;

// Writes part files with chosen changes into a temporary folder, opens the top assembly and checks
// which overrides it reports. The helpers make the stored values of a component, and each test
// gives the same bolt changes in a sub-assembly and in the assembly above, or changes the
// translucency of its body or face. Files below have to be written before the top is opened. What
// counts is the difference between the levels: a change made below is reported only as far as the
// top doesn't have it too.
record_area text_attribute(const char* title) {
  return nested_area(1, "UGS::ATTRBT", [=](record_builder& out) {
    out.text(title);
    out.text("value");
    out.i32(0);
  });
}

// Colour 7 and layer 9 are always stored, but flags decide which of them count as changed: 1 is
// the colour, 2 the layer and 3 both.
component_values changed(int flags, int mark = 0, std::vector<record_area> attributes = {}, int display = 0) {
  return {.flags = flags, .mark = mark, .head = {.color = 7, .layer = 9, .display = display, .areas = attributes}};
}

TEST(assembly_overrides, are_those_that_the_assembly_above_leaves) {
  constexpr int hidden = 4;
  const struct {
    const char* what;
    component_values inner;  // of the bolt in the sub-assembly
    component_values outer;  // of the same bolt in the assembly
    // Compared in order: the display status comes before the colour.
    numbers kinds;
    std::vector<std::string> attributes = {};
  } rows[] = {
      {"nothing", {}, {}, {}},
      {"colour", changed(1), {}, {UG_OVERRIDDEN_COLOR}},
      {"colour, in both", changed(1), changed(1), {}},
      {"colour, and the layer above", changed(3), changed(2), {UG_OVERRIDDEN_COLOR}},
      {"status", changed(0, 0, {}, hidden), {}, {UG_OVERRIDDEN_DISPLAY_STATUS}},
      {"status and colour", changed(1, 0, {}, hidden), {}, {UG_OVERRIDDEN_DISPLAY_STATUS, UG_OVERRIDDEN_COLOR}},
      {"status, in both", changed(1, 0, {}, hidden), changed(0, 0, {}, hidden), {UG_OVERRIDDEN_COLOR}},
      {"mark", changed(0, 1), {}, {UG_OVERRIDDEN_RECORD_FLAG}},
      {"mark, in both", changed(0, 1), changed(0, 1), {}},
      {"mark, and the status above", changed(0, 1), changed(0, 0, {}, hidden), {UG_OVERRIDDEN_RECORD_FLAG}},
      {"mark, and the colour above", changed(0, 1), changed(1), {}},
      {"attributes",
       changed(0, 0, {text_attribute("A"), text_attribute("B")}),
       changed(0, 0, {text_attribute("A")}),
       {UG_OVERRIDDEN_ATTRIBUTES},
       {"B"}},
  };
  for (const auto& row : rows) {
    SCOPED_TRACE(row.what);
    const temp_folder folder;
    folder.write("nut.prt", part_builder().build());
    folder.write("bolt.prt", part_builder().build());
    // The nut comes first so that the bolt is the second instance and gets the id 102.
    folder.write("sub.prt", made_assembly({{"nut.prt"}, {"bolt.prt", row.inner}}).build());
    // The bolt's last two values put it below entry 1, sub.prt, and name its instance there, 102.
    // The outer values thus apply to the same bolt as row.inner.
    const opened_part part(
        folder.write("top.prt", made_assembly({{"nut.prt"}, {"sub.prt"}, {"bolt.prt", row.outer, 1, 102}}).build()));
    ASSERT_TRUE(part);
    ASSERT_EQ(part->GetNumAssemblyOverrides(), row.kinds.empty() ? 0 : 1);
    if (row.kinds.empty()) continue;
    UG_ASSEMBLY_OVERRIDE found;
    // One past the end is refused, and object has to be null afterwards.
    EXPECT_EQ(part->GetAssemblyOverride(1, found), KELMUG_INVALID_PARAMETER);
    EXPECT_EQ(found.object, nullptr);
    ASSERT_EQ(part->GetAssemblyOverride(0, found), KELMUG_OK);
    EXPECT_EQ(numbers(found.kinds, found.kinds + found.kind_count), row.kinds);
    // Both ids are 102, as the sub-assembly is second in the top and the bolt second in the
    // sub-assembly.
    EXPECT_EQ(numbers(found.path, found.path + found.path_count), (numbers{102, 102}));
    UG_COMPONENT* sub = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(1));
    // Has to be the component from the tree itself. The root's child 1 is the sub-assembly, since
    // the bolt isn't placed by the top directly.
    EXPECT_EQ(found.object, sub->GetChildren()->GetItem(0));
    std::vector<std::string> attributes;
    for (std::uint32_t i = 0; i < found.attribute_count; ++i) {
      attributes.push_back(found.attributes[i].title);
      // Attribute A exists at both levels and is left out; B exists only below and counts as new.
      EXPECT_EQ(found.attributes[i].is_new, 1u);
    }
    EXPECT_EQ(attributes, row.attributes);
  }
}

TEST(occurrence_overrides, leave_out_what_stands_below_a_sub_assembly_that_is_gone) {
  constexpr int id_of_body = 502, of_body = 1, id_of_old = 101;
  // In sub.prt the instance of old.prt has the id 101. With 999 the top refers to one that no
  // longer exists, so the change to the bolt below it isn't counted.
  for (const int id_in_top : {id_of_old, 999}) {
    const temp_folder folder;
    part_builder bolt;
    bolt.main().add("UGS::Solid::Body", body_record({.partition = 0}), id_of_body);
    folder.write("bolt.prt", bolt.build());
    folder.write("old.prt", made_assembly({{"bolt.prt"}}).build());
    folder.write("sub.prt", made_assembly({{"old.prt"}}).build());
    part_builder top = made_assembly({{"sub.prt"}, {"old.prt", {}, 0, id_in_top}, {"bolt.prt", {}, 1, 101}});
    // Counted from 1: one instance, the top, sub.prt, old.prt and then the bolt.
    constexpr int bolt_in_top = 5;  // behind the instances, the component at the top and those above it
    change_translucency(top, bolt_in_top, of_body, id_of_body, 50);
    const opened_part part(folder.write("top.prt", top.build()));
    ASSERT_TRUE(part);
    EXPECT_EQ(part->GetNumOccurrenceOverrides(), id_in_top == id_of_old ? 1 : 0);
  }
}

// The sub-assembly gives the face a translucency of 50, and the top gives one to the whole body.
// With 50 on both sides the face looks as the top has it and nothing is reported; with 40 the two
// differ and one override is left.
TEST(assembly_overrides, dont_tell_of_faces_what_the_assembly_says_of_their_body) {
  constexpr int id_of_face = 501, id_of_body = 502, of_face = 2, of_body = 1;
  for (const int translucency_above : {50, 40}) {
    const temp_folder folder;
    part_builder bolt;
    // The face is added first because the body's record needs its number as a member. That
    // membership ties the change of the body to the face.
    const int face = bolt.main().add("UGS::Solid::Face", face_record({.id = 7}), id_of_face);
    bolt.main().add("UGS::Solid::Body", body_record({.partition = 0, .members = {face}}), id_of_body);
    folder.write("bolt.prt", bolt.build());
    part_builder sub = made_assembly({{"bolt.prt"}});
    constexpr int bolt_in_sub = 3, bolt_in_top = 4;  // behind the instances and the component at the top
    change_translucency(sub, bolt_in_sub, of_face, id_of_face, 50);
    folder.write("sub.prt", sub.build());
    part_builder top = made_assembly({{"sub.prt"}, {"bolt.prt", {}, 0, 101}});
    change_translucency(top, bolt_in_top, of_body, id_of_body, translucency_above);
    const opened_part part(folder.write("top.prt", top.build()));
    ASSERT_TRUE(part);
    // The top's own change of the body counts in both cases, whatever the sub-assembly says.
    EXPECT_EQ(part->GetNumOccurrenceOverrides(), 1);
    EXPECT_EQ(part->GetNumAssemblyOverrides(), translucency_above == 50 ? 0 : 1);
  }
}

}  // namespace
}  // namespace kelmug::test
