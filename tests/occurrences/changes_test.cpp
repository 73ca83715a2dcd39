// What an assembly has changed of its components, and of the objects in them.
#include <gtest/gtest.h>

#include <string>

#include "assembly/component_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

// Writes parts and assemblies that change their components and the objects in them, then compares
// what the interface tells of these changes. A changed_object says which object is meant, by its
// type and its id in its own part, and how it looks now; entity_occurrence_record turns it into
// the record that an assembly stores. The fixture puts child.prt and part.prt into one folder, and
// its tests open part.prt or an assembly above it. The last test builds three levels of its own.
// Results are mostly gathered in one string, so that a missing, additional or misplaced change
// shows in a single comparison.
struct changed_object {
  int type;
  int id;  // in the part that has it
  object_head head = {};
};

// Writes the headers with the type of the changed object, not one of the occurrence's own, and
// then links to the component that shows it and to the object in its part. The id isn't written:
// the caller has made it a link already. The record holds copies, so the arguments may go before
// it is used.
record entity_occurrence_record(changed_object object, object_link component, object_link prototype) {
  return [=](record_builder& out) {
    out.common_header(object.head);
    out.object_header(object.type, object.head);
    out.display_block(object.head);
    out.link(component);
    out.link(-1);
    out.link(prototype);
  };
}

// The title is the value too. Only the pointer is kept in the record, so it has to outlive the
// part_builder; string literals do.
record_area attribute_area(const char* title) {
  return nested_area(1, "UGS::ATTRBT", [=](record_builder& out) {
    out.text(title);
    out.text(title);
    out.i32(0);
  });
}

/// A display material or a texture of which nothing is known.
record appearance_record(int type) {
  return [=](record_builder& out) {
    out.common_header();
    out.object_header(type);
    out.no_class();
  };
}

/// An assembly of one component, "child.prt", of which it has changed the colour and three objects. The record of another
/// change is damaged.
struct changed_assembly : testing::Test {
  // The line in child.prt has the id 12 as well. Ids count within one part only, so a link to the
  // line must name the file, or it would mean this component.
  static constexpr int id_of_component = 12, id_of_material = 701;

  changed_assembly() {
    part_builder child({.version = 28, .file_name = "child.prt"});
    segment_builder& main = child.main();
    // The point has the titles B and C in its own part. The assembly gives it A and C below, so
    // one title is in both.
    main.add("UGS::POINT", point_record({1, 2, 3}, {.areas = {attribute_area("B"), attribute_area("C")}}), 11);
    main.add("UGS::WireFrame::Line", line_record({}, {1, 0, 0}), 12);
    main.class_named("UGS::SKETCH_new_sketch").version = 9;
    main.add(
        "UGS::SKETCH_new_sketch", [](record_builder& out) { out.common_header(), out.object_header(134); }, 13);
    folder.write("child.prt", child.build());

    part_builder made({.version = 28});
    segment_builder& assembly = made.assembly();
    const int file = assembly.external_file("child.prt");
    const object_link part_file = assembly.refer_to(1, file);
    const int instance = assembly.add("UGS::OCC_instance", instance_record(part_file), 501);
    add_component_class(assembly);
    // The root component has to name its child before that is stored. The numbers follow from the
    // order of the add calls: an object put between the instance and the component would make
    // these links wrong.
    const int top = instance + 1, component = top + 1;
    assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = component}), 502);
    // The flags let the component's colour count but not its layer, which is why the changes tell
    // 65535 as its layer.
    assembly.add(
        "UGS::OCC_part_occurrence",
        component_record({.parent = top, .instance = instance, .part_file = part_file, .flags = 1, .head = {}}),
        id_of_component);
    assembly.class_named("UGS::OCC_entity_occurrence").parent = "UGS::RM_displayable_entity";
    made.main().add("UGS::ES_material_type", appearance_record(180), id_of_material);
    made.main().add("UGS::ES_texture_type", appearance_record(181), id_of_material + 1);
    // One area links to the display material and the texture together, 701 and 702, and the change
    // of the line takes both.
    const record_area look = link_area(2, {assembly.refer_to(id_of_material), assembly.refer_to(id_of_material + 1)});
    // They are stored as sketch, line and point, which isn't the order in which they are told.
    const changed_object changed[] = {{134, 13},
                                      {3, 12, {.color = 7, .areas = {look}}},
                                      {2, 11, {.layer = 5, .areas = {attribute_area("A"), attribute_area("C")}}}};
    for (const changed_object& object : changed) {
      assembly.add("UGS::OCC_entity_occurrence",
                   entity_occurrence_record(object, component, assembly.refer_to(object.id, file)));
    }
    // The record ends before it names a component or an object, so nothing can tell what it was to
    // change. The three changes before it must still count.
    assembly.add("UGS::OCC_entity_occurrence", [](record_builder& out) {
      out.u16(1, 1);
      out.link(-1);
      out.u16(12345, 0xFFFF);  // a value of a class that the file doesn't have
    });
    path = folder.write("part.prt", made.build());
  }

  // The assembly names its part as "child.prt" without a folder, so both files have to lie
  // together for as long as a part is open.
  temp_folder folder;
  std::filesystem::path path;
};

/// Nobody needs to go through the assembly before. A sketch isn't shown by components, so its change says nothing.
TEST_F(changed_assembly, tells_its_changes_at_the_first_request) {
  const opened_part part(path);
  ASSERT_TRUE(part);
  std::string changes;
  // This call alone has to find the changes; no component has been asked for before it.
  const std::int32_t count = part->GetNumOccurrenceOverrides();
  for (std::int32_t i = 0; i < count; ++i) {
    UG_OCCURRENCE_OVERRIDE change;
    part->GetOccurrenceOverride(i, change);
    // The change of a component itself, type 63, comes without a component. Changes of objects
    // name the one that shows them.
    changes += std::to_string(change.object->GetType()) + (change.component ? " in component, " : ", ");
    changes += std::to_string(change.color) + " " + std::to_string(change.layer);
    for (UG_ENTITY* look : {change.display_material, change.texture}) {
      if (look) changes += " " + std::to_string(look->GetType()) + " " + std::to_string(look->GetPersistentId());
    }
    changes += "; ";
    // The texts of the attributes belong to the caller, and so does the array, which goes last
    // because it holds the pointers.
    for (std::uint32_t k = 0; k < change.attribute_count; ++k) {
      KELMUG::DeleteMemory(change.attributes[k].title);
      KELMUG::DeleteMemory(change.attributes[k].value.text);
    }
    KELMUG::DeleteMemory(change.attributes);
  }
  // The point has the layer 5 and the line the colour 7 with its material and texture; the other
  // 1s are values that the records leave as they are. Neither the sketch, type 134, nor the
  // damaged record is in the list.
  EXPECT_EQ(changes, "2 in component, 1 5; 63, 1 65535; 3 in component, 7 1 180 701 181 702; ");
}

TEST_F(changed_assembly, tells_of_a_damaged_change_only_by_its_status) {
  const opened_part part(path);
  ASSERT_TRUE(part);
  // Opening doesn't read the changes yet, so this has to be asked before the components are gone
  // through.
  EXPECT_EQ(part->GetLoadStatus(), KELMUG_OK);
  UG_ITERATOR* points = nullptr;
  UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0))->GetEntities(UG_TYPE_POINT, points);
  ASSERT_EQ(points->GetCount(), 1);
  // The 5 comes from the assembly's change, which is read although another one is damaged. Only
  // after that does the status tell of the damage.
  EXPECT_EQ(points->GetItem(0)->GetLayer(), 5);
  EXPECT_EQ(part->GetLoadStatus(), KELMUG_READ_FAILED);
}

/// Those that the assembly gives come first. They take the place of the part's own with the same title.
TEST_F(changed_assembly, gives_attributes_to_objects) {
  const opened_part part(path);
  ASSERT_TRUE(part);
  UG_COMPONENT* component = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0));
  UG_ITERATOR* points = nullptr;
  ASSERT_EQ(component->GetEntities(UG_TYPE_POINT, points), KELMUG_OK);
  ASSERT_EQ(points->GetCount(), 1);
  // Areas come back in reverse order: B and C of the part as "CB", A and C of the assembly as
  // "CA". Together they are "CAB", the assembly's two and then B, since the part's C has given way
  // to the assembly's.
  const struct {
    std::int32_t level;
    const char* titles;
  } levels[] = {{UG_LEVEL_PART, "CB"}, {UG_LEVEL_OBJECT, "CA"}, {UG_LEVEL_ALL, "CAB"}};
  for (const auto& [level, expected] : levels) {
    std::int32_t count = 0;
    UG_OBJECT_ATTRIBUTE* attributes = nullptr;
    EXPECT_EQ(points->GetItem(0)->GetAttributesOfLevel(level, count, attributes), KELMUG_OK);
    std::string titles;
    for (std::int32_t i = 0; i < count; ++i) {
      titles += attributes[i].title;
      KELMUG::DeleteMemory(attributes[i].title);
      KELMUG::DeleteMemory(attributes[i].value.text);
    }
    KELMUG::DeleteMemory(attributes);
    EXPECT_EQ(titles, expected) << level;
  }
}

/// What nobody has changed again further up counts there too.
TEST_F(changed_assembly, is_heard_by_the_assembly_above) {
  // top.prt only places part.prt and changes nothing itself. It is written into the folder of the
  // fixture, where the two parts below it can be found.
  part_builder made({.version = 28});
  segment_builder& assembly = made.assembly();
  const object_link part_file = assembly.refer_to(1, assembly.external_file("part.prt"));
  const int instance = assembly.add("UGS::OCC_instance", instance_record(part_file), 601);
  add_component_class(assembly);
  // As in the fixture, the root and its child follow the instance directly, so their numbers are
  // known in advance.
  const int top = instance + 1;
  assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = top + 1}));
  assembly.add("UGS::OCC_part_occurrence",
               component_record({.parent = top, .instance = instance, .part_file = part_file}));
  const opened_part part(folder.write("top.prt", made.build()));
  ASSERT_TRUE(part);
  std::string changes;
  const std::int32_t count = part->GetNumAssemblyOverrides();
  for (std::int32_t i = 0; i < count; ++i) {
    UG_ASSEMBLY_OVERRIDE change;
    ASSERT_EQ(part->GetAssemblyOverride(i, change), KELMUG_OK);
    changes += std::to_string(change.object->GetType()) + " at";
    for (std::uint32_t k = 0; k < change.path_count; ++k) changes += " " + std::to_string(change.path[k]);
    changes += ":";
    for (std::uint32_t k = 0; k < change.kind_count; ++k) changes += " " + std::to_string(change.kinds[k]);
    for (std::uint32_t k = 0; k < change.attribute_count; ++k) {
      changes += std::string(" ") + change.attributes[k].title + (change.attributes[k].is_new ? " is new" : "");
    }
    changes += "; ";
  }
  // The path goes from the inside out: 501 is the instance in part.prt and 601 the one in top.prt.
  // The point has a C in its own part already, so only A is new.
  EXPECT_EQ(changes, "2 at 501 601: 0 2 3 8 C A is new; 63 at 501 601: 0 3; 3 at 501 601: 0 2 3 6 7; ");
  UG_ASSEMBLY_OVERRIDE none;
  // The count is the first index past the end. It gives an error, and the object stays null.
  EXPECT_EQ(part->GetAssemblyOverride(count, none), KELMUG_INVALID_PARAMETER);
  EXPECT_EQ(none.object, nullptr);
}

/// A sub-assembly has changed a face, and the one above it the body of that face.
TEST(changed_faces, are_told_when_they_differ_from_their_body) {
  constexpr int id_of_body = 21, id_of_face = 22, id_of_instance = 23;
  // Both have type 70, and the subtype tells a face, 2, from a body, 0. Colour and layer are the
  // same in all the records, so that only the translucency can differ.
  const auto changed = [](int subtype, int translucency, object_link component, object_link prototype) {
    return entity_occurrence_record(
        {70, 0, {.subtype = subtype, .color = 300, .layer = 0, .areas = {one_int_area(1, translucency)}}}, component,
        prototype);
  };
  // The face has 50 from the middle assembly. A body with 50 leaves no difference to tell, a body
  // with 51 leaves one.
  for (const int translucency : {50, 51}) {
    const temp_folder folder;
    part_builder child({.version = 28, .file_name = "child.prt"});
    child.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    // The face is stored first, because the body needs its number for its list of members.
    const int face = child.main().add("UGS::Solid::Face", face_record({}), id_of_face);
    child.main().add("UGS::Solid::Body", body_record({.members = {face}}), id_of_body);
    folder.write("child.prt", child.build());

    part_builder middle({.version = 28, .file_name = "middle.prt"});
    segment_builder& inner = middle.assembly();
    const int inner_file = inner.external_file("child.prt");
    // The instance gets an id so that the top assembly can name it from outside.
    const int instance = inner.add("UGS::OCC_instance", instance_record(inner.refer_to(1, inner_file)), id_of_instance);
    add_component_class(inner);
    inner.add("UGS::OCC_part_occurrence", component_record({.first_child = instance + 2}));
    inner.add(
        "UGS::OCC_part_occurrence",
        component_record({.parent = instance + 1, .instance = instance, .part_file = inner.refer_to(1, inner_file)}));
    inner.class_named("UGS::OCC_entity_occurrence").parent = "UGS::RM_displayable_entity";
    inner.add("UGS::OCC_entity_occurrence", changed(2, 50, instance + 2, inner.refer_to(id_of_face, inner_file)));
    folder.write("middle.prt", middle.build());

    part_builder top({.version = 28});
    segment_builder& outer = top.assembly();
    const int middle_file = outer.external_file("middle.prt"), child_file = outer.external_file("child.prt");
    // The root follows as placing + 1, the component of middle.prt as placing + 2, and that of
    // child.prt below it as placing + 3. The changes further down link to the last of these.
    const int placing = outer.add("UGS::OCC_instance", instance_record(outer.refer_to(1, middle_file)));
    add_component_class(outer);
    outer.add("UGS::OCC_part_occurrence", component_record({.first_child = placing + 2}));
    outer.add("UGS::OCC_part_occurrence", component_record({.first_child = placing + 3,
                                                            .parent = placing + 1,
                                                            .instance = placing,
                                                            .part_file = outer.refer_to(1, middle_file)}));
    // This component lies inside the middle assembly, so its instance is the one stored in
    // middle.prt and not one of this file.
    outer.add("UGS::OCC_part_occurrence", component_record({.parent = placing + 2,
                                                            .instance = outer.refer_to(id_of_instance, middle_file),
                                                            .part_file = outer.refer_to(1, child_file)}));
    outer.class_named("UGS::OCC_entity_occurrence").parent = "UGS::RM_displayable_entity";
    outer.add("UGS::OCC_entity_occurrence",
              changed(0, translucency, placing + 3, outer.refer_to(id_of_body, child_file)));
    // The face has a record here too, but with -1 for its translucency, so the 50 of the middle
    // assembly stays. It doesn't count as a change of this assembly.
    outer.add("UGS::OCC_entity_occurrence", changed(2, -1, placing + 3, outer.refer_to(id_of_face, child_file)));
    const opened_part part(folder.write("top.prt", top.build()));
    ASSERT_TRUE(part);
    EXPECT_EQ(part->GetNumOccurrenceOverrides(), 1);  // of the body alone
    ASSERT_EQ(part->GetNumAssemblyOverrides(), translucency == 50 ? 0 : 1);
    if (translucency == 50) continue;
    UG_ASSEMBLY_OVERRIDE change;
    ASSERT_EQ(part->GetAssemblyOverride(0, change), KELMUG_OK);
    EXPECT_EQ(change.object->GetPersistentId(), static_cast<std::uint32_t>(id_of_face));
    ASSERT_EQ(change.kind_count, 1u);
    EXPECT_EQ(change.kinds[0], UG_OVERRIDDEN_TRANSLUCENCY);
  }
}

}  // namespace
}  // namespace kelmug::test
