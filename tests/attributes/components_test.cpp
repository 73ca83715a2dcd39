// Attributes of components and instances: their own, and what the part that they place says.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "assembly/component_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

// Puts attributes with the same titles into a part, its reference set, an instance and a
// component, and asks on each level whose value comes out. Each value names the place where it was
// stored, so "C=set" tells at once who won. The attributes are written as optional members of the
// objects' heads, and the answers are joined into one string to compare with a table. The
// questions are put without the placed part's file, with it, and once more from an assembly above.
struct marked_text {
  const char* title;
  const char* value;
  int marks = 0;
};

/// The list in which an object has its attributes since NX 5. What stands last in it is read first.
optional_value attributes_member(const std::vector<marked_text>& attributes) {
  return {"UGS::OM::OptPointerValue", "UGS::RM_entity", "m_userAttributeList", [=](record_builder& out) {
            // The list comes in two passes: first a class for each attribute, closed by a missing
            // class, then the contents in the same order. Writing each class next to its contents
            // would break the layout.
            for (std::size_t i = 0; i < attributes.size(); ++i) out.class_index("UGS::Attr::LWStringTAttribute");
            out.no_class();
            for (const marked_text& attribute : attributes) {
              // The marks take 32 bits from version 32 on and 16 before. The parts here have
              // version 28, so marks such as 0x8100 must fit into 16 bits.
              out.version() >= 32 ? out.i32(attribute.marks) : out.u16(attribute.marks);
              out.text(attribute.title);
              out.text(attribute.value);
            }
          }};
}

/// What an object answers on a level, as "title=value title=value".
std::string answer_of(UG_ENTITY& object, std::int32_t level) {
  std::int32_t count = 0;
  UG_OBJECT_ATTRIBUTE* attributes = nullptr;
  // Any failure reads as "not applicable", which keeps it apart from a level that applies but is
  // empty and gives "".
  if (object.GetAttributesOfLevel(level, count, attributes) != KELMUG_OK) return "not applicable";
  std::string answer;
  for (std::int32_t i = 0; i < count; ++i) {
    // Reads the value as text, so this serves only objects whose attributes are all texts.
    answer += (i > 0 ? " " : "") + std::string(attributes[i].title) + "=" + attributes[i].value.text;
    KELMUG::DeleteMemory(attributes[i].title);
    KELMUG::DeleteMemory(attributes[i].value.text);
  }
  KELMUG::DeleteMemory(attributes);
  return answer;
}

TEST(attributes, of_components_and_instances_by_level) {
  // The marks are bits: 0x8100 is the copied mark 0x8000 together with 0x100. Marked as copied,
  // the instance's C and D are left out of its own level, and they come out on other levels only
  // when the file is missing.
  constexpr int replacing = 0x4000, copied = 0x8000, copied_with_more = 0x8100, about_use = 0x100;
  const temp_folder folder;
  part_builder child({.version = 28, .file_name = "child.prt"});
  child.main().add("UGS::ES_part_attribute", [](record_builder& out) {
    const object_head head = {.values = {attributes_member({{"C", "part"}, {"P", "part"}, {"E", "part"}})}};
    out.common_header(head);
    out.object_header(11, head);
  });
  child.main().add("UGS::ES_base_reference_set", [](record_builder& out) {
    const object_head head = {.areas = {name_area("MODEL")},
                              .values = {attributes_member({{"C", "set"}, {"S", "set"}})}};
    out.common_header(head);
    out.object_header(64, head);
  });

  part_builder made({.version = 28});
  segment_builder& assembly = made.assembly();
  const int file = assembly.external_file("child.prt");
  const object_head of_instance = {.values = {attributes_member({{"E", "instance"},
                                                                 {"R", "instance", replacing},
                                                                 {"U", "instance", about_use},
                                                                 {"C", "instance", copied},
                                                                 {"D", "instance", copied_with_more}})}};
  const int instance = assembly.add("UGS::OCC_instance", instance_record(assembly.refer_to(1, file), of_instance));
  add_component_class(assembly);
  // The top component names its child before that is added, so the indices are counted on from the
  // instance: the top must come next and the child right after it.
  const int top = instance + 1;
  assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = top + 1}));
  assembly.add(
      "UGS::OCC_part_occurrence",
      component_record(
          {.parent = top,
           .instance = instance,
           .part_file = assembly.refer_to(1, file),
           .reference_set = "MODEL",
           .head = {.values = {attributes_member({{"E", "first"}, {"E", "component"}, {"R", "component", copied}})}}}));
  const auto path = folder.write("part.prt", made.build());

  // With the file, C is in the part, the set and the instance, and the component takes "C=set"
  // while the instance keeps its own. Without the file, the copied C and D stand in: for the
  // component on the instance's level, for the instance on the reference set's. Of the component's
  // two E, all levels together keep the later one, "E=component".
  const struct {
    std::int32_t level;
    const char* of_component;
    const char* of_instance;
    const char* of_component_without_file;
    const char* of_instance_without_file;
  } levels[] = {
      {UG_LEVEL_PART, "C=part P=part E=part", "C=part P=part E=part", "", ""},
      {UG_LEVEL_INSTANCE, "E=instance R=instance U=instance", "not applicable",
       "E=instance R=instance U=instance C=instance D=instance", "not applicable"},
      {UG_LEVEL_REFERENCE_SET, "C=set S=set", "C=set S=set", "", "C=instance D=instance"},
      {UG_LEVEL_OBJECT, "E=first E=component R=component", "E=instance R=instance U=instance",
       "E=first E=component R=component", "E=instance R=instance U=instance"},
      {UG_LEVEL_ALL, "C=set E=component P=part R=component S=set",
       "C=instance D=instance E=instance P=part R=instance S=set U=instance",
       "C=instance D=instance E=component R=instance U=instance",
       "C=instance D=instance E=instance R=instance U=instance"},
  };
  // The missing file has to come first, because the folder is shared and child.prt stays there
  // once written.
  for (const bool has_file : {false, true}) {
    if (has_file) folder.write("child.prt", child.build());
    const opened_part part(path);
    ASSERT_TRUE(part);
    UG_ENTITY* component = KELMUG::GetRootComponent()->GetChildren()->GetItem(0);
    ASSERT_TRUE(component);
    EXPECT_EQ(UG_COMPONENT::cast(component)->GetLoadStatus(), has_file ? KELMUG_OK : KELMUG_PART_FILE_NOT_FOUND);
    // The instance that places the component is asked the same questions, but has no instance of
    // its own, hence "not applicable" there.
    UG_ENTITY* placing = UG_COMPONENT::cast(component)->GetInstance()->AsEntity();
    for (const auto& row : levels) {
      EXPECT_EQ(answer_of(*component, row.level), has_file ? row.of_component : row.of_component_without_file)
          << row.level << has_file;
      EXPECT_EQ(answer_of(*placing, row.level), has_file ? row.of_instance : row.of_instance_without_file)
          << row.level << has_file;
    }
  }
  // The assembly above sees the same component.
  const opened_part above(folder.write("top.prt", made_assembly({{"part.prt"}}).build()));
  ASSERT_TRUE(above);
  // The component is now one level deeper, below the one for part.prt. The last round has left
  // child.prt in the folder, so the answers with the file are expected.
  UG_COMPONENT* middle = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0));
  UG_ENTITY* component = middle->GetChildren()->GetItem(0);
  ASSERT_TRUE(component);
  for (const auto& row : levels) EXPECT_EQ(answer_of(*component, row.level), row.of_component) << row.level;
}

}  // namespace
}  // namespace kelmug::test
