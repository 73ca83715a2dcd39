// What ties components together.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "assembly/component_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/real_parts.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Checks what constraints report, first against facts about real files and then on assemblies
// written record by record. tied_component declares the classes for one file version, and its add_
// methods append records, most of which are linked by the next. Records are thus added from the
// inside out: movable objects and paths, then references, the data that lists them, and last the
// constraints with their symbols. The version given to the constructor picks both the class
// layouts and the fields, so the two have to change together.
TEST(constraints, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    std::vector<std::string> items;
    UG_ITERATOR* constraints = nullptr;
    part->GetEntities(UG_TYPE_CONSTRAINT, constraints);  // old parts have none, and say so
    for (UG_ENTITY* item : *constraints) {
      UG_CONSTRAINT& constraint = *UG_CONSTRAINT::cast(item);
      std::uint32_t count = 0;
      constraint.GetNumReferences(count);
      const UG_EXPRESSION_INFO* expression = nullptr;
      constraint.GetExpression(expression);
      const std::string value =
          expression ? " " + std::string(expression->name) + " = " + fact_text(expression->value.number) : "";
      items.push_back(std::to_string(constraint.GetType()) + " " + std::to_string(constraint.GetCode1()) + " " +
                      std::to_string(constraint.GetCode2()) + " | " + std::to_string(count) + " |" + value);
      // Each of them is found, and ties something.
      for (std::uint32_t i = 0; i < count; ++i) {
        UG_CONSTRAINT_REFERENCE* reference = nullptr;
        // A failed call ends the lambda here, before the next line would use a reference that was
        // not found. The facts of this part are then not compared.
        ASSERT_EQ(constraint.GetReference(static_cast<std::int32_t>(i), reference), KELMUG_OK);
        EXPECT_TRUE(reference->GetMovableComponent() || reference->GetComponent() || reference->GetGeometry());
      }
    }
    part.expect_all("constraint.item", items);
  });
}

/// An assembly with one component, and the records of its constraints.
class tied_component {
  // Links are written as plain numbers, so this and top_index have to match the places that
  // made_assembly gives the component and the top. They are not the persistent identifiers, which
  // the test below expects to be 4 and 3 for the same two objects.
  static constexpr int component_index = 3;

 public:
  static constexpr int top_index = 2;

  explicit tied_component(int version)
      : version_(version), made_(made_assembly({{"child.prt"}}, {.version = version, .inch = true})) {
    // The layouts change at version 32. With 28, a COMPOS class has layout 24 on top of an NXPOS
    // one with 9 and a GENPOS one with 10; with 48 the three are 32, 15 and 19.
    const int compos = version < 32 ? 24 : 32, nxpos = version < 32 ? 9 : 15, genpos = version < 32 ? 10 : 19;
    const struct {
      std::string name, parent;
      int layout;
    } classes[] = {
        {"GENPOS_movable_object", "OM::VersionedObject", genpos},
        {"NXPOS_movable_object", "GENPOS_movable_object", nxpos},
        {"COMPOS_movable_object", "NXPOS_movable_object", compos},
        {"COMPOS_movable_component", "COMPOS_movable_object", compos},
        {"Assy::Compos::RefDataPath", "OM::VersionedObject", 1},
        {"Assy::Compos::BasicRefDataPath", "Assy::Compos::RefDataPath", 1},
        {"GENPOS_constraint_ref_data", "OM::VersionedObject", genpos},
        {"NXPOS_constraint_ref_data", "GENPOS_constraint_ref_data", nxpos},
        {"COMPOS_constraint_ref_data", "NXPOS_constraint_ref_data", compos},
        {"GENPOS_constraint_data", "OM::VersionedObject", genpos},
        {"NXPOS_constraint_data", "GENPOS_constraint_data", nxpos},
        {"COMPOS_constraint_data", "NXPOS_constraint_data", compos},
        {"COMPOS_standard_constraint_data", "COMPOS_constraint_data", compos},
        {"NXPOS_constraint", "RM_entity", nxpos},
        {"COMPOS_constraint", "NXPOS_constraint", compos},
        {"COMPOS_standard_constraint", "COMPOS_constraint", compos},
        {"COMPOS_inherited_constraint", "COMPOS_constraint", compos},
        {"NXPOS_displayed_constraint", "RM_displayable_entity", nxpos},
        {"COMPOS_displayed_constraint", "NXPOS_displayed_constraint", compos},
    };
    made_.main().class_named("UGS::POINT");
    for (const auto& [name, parent, layout] : classes) {
      // A class goes to the segment whose records use it. The symbols are added to the main
      // segment and the other records of this table to the assembly segment, so the word in the
      // class name decides.
      segment_builder& segment = name.find("displayed") == name.npos ? made_.assembly() : made_.main();
      segment.set_class("UGS::" + name, "UGS::" + parent, layout);
    }
  }

  part_builder& builder() { return made_; }
  object_link in_component(int id) {
    return made_.assembly().refer_to(id, made_.assembly().external_file("child.prt"));
  }

  // A record is a bare sequence of fields, so their order and width have to fit the layout. Values
  // such as 55555 fill what the tests don't ask about, and a link of -1 leads nowhere.
  // GetMovableComponent depends on the link to the component.
  object_link add_movable() {
    return made_.assembly().add("UGS::COMPOS_movable_component", [=, this](record_builder& out) {
      out.u16(5, 6);
      for (int i = 0; i < 16; ++i) out.f64(i);
      out.i32(55555, 55555, 55555);
      out.u16(5, 6);
      out.i32(55555, 55555);
      if (version_ >= 35) out.optional_values();
      out.link(component_index);
      out.i32(55555);
      out.link(-1);
      out.i32(55555);
      out.link(-1);
    });
  }
  object_link add_path(int component = component_index) {
    return made_.assembly().add("UGS::Assy::Compos::BasicRefDataPath", [=](record_builder& out) {
      out.u16(5, 6);
      out.link(-1);
      out.i32(55555);
      out.no_list();
      out.link(-1);
      out.link(component);
    });
  }
  /// From NX 10 on, a path leads to the component.
  object_link add_reference(object_link movable, object_link path, object_link geometry, int kind,
                            int component = component_index) {
    return made_.assembly().add("UGS::COMPOS_constraint_ref_data", [=, this](record_builder& out) {
      out.u16(5, 6);
      for (int i = 0; i < 9; ++i) out.f64(i);
      out.link(-1);
      out.link(movable);
      if (version_ >= 31) out.optional_values();
      out.i32(55555);
      out.u16(kind);
      if (version_ >= 29) out.u8(1);
      out.link(-1);
      out.i32(55555);
      out.link(-1);
      out.u8(1);
      // In metres. The part is in inches, so the test gets 0.0254 back as 1 and 0.0508 as 2.
      out.f64(0.0254, 0.0508, 0);
      out.text("55555");
      if (version_ < 32) out.no_list();
      if (version_ >= 32) out.link(path);
      out.no_links(version_ < 32 ? 3 : 2);
      out.link(geometry);
      // Older records link the component itself, and the path only tells whether there is one:
      // with path -1 this writes -1, else the given component. Newer ones carry the path instead
      // and ignore the argument, so a caller has to give the same index here and to add_path.
      if (version_ < 32) out.link(path.number >= 0 ? component : -1);
      out.i32(55555);
      out.link(-1);
    });
  }
  object_link add_data(int type, const std::vector<object_link>& references) {
    return made_.assembly().add("UGS::COMPOS_standard_constraint_data", [=, this](record_builder& out) {
      out.u16(5, 6);
      out.f64(5, 6);
      out.list_links(references);
      if (version_ >= 29) out.optional_values();
      out.i32(type, 77777, 88888);
      out.i32(55555, 55555, 55555);
      if (version_ >= 29) out.u8(1);
      out.link(-1);
      out.link(-1);
      out.i32(55555);
      out.link(-1);
      out.i32(55555, 55555);
    });
  }
  // The sources decide the class: with none the record is a standard constraint, with some an
  // inherited one that has more fields at its end. The caller gives the identifier because symbols
  // and constraints in other files refer to it.
  void add_constraint(int id, object_link data, const std::vector<object_link>& sources = {}) {
    const std::string name = sources.empty() ? "standard" : "inherited";
    made_.assembly().add(
        "UGS::COMPOS_" + name + "_constraint",
        [=, this](record_builder& out) {
          out.common_header();
          out.object_header(160);
          out.f64(5, 6);
          out.link(data);
          out.no_list();
          out.i32(55555);
          // From version 29 on there are 14 bytes here, before that none. A wrong number of them
          // would shift each field behind.
          for (int i = version_ < 29 ? 0 : 14; i > 0; --i) out.u8(i);
          out.text("55555");
          out.u8(1);
          out.link(-1);
          out.i32(55555);
          out.u8(1, 2, 3);
          if (sources.empty()) return;
          out.link(-1);
          out.list_links(sources);
          out.link(component_index);
          out.i32(55555);
        },
        id);
  }
  /// In the model.
  void add_symbol(int id, int state) {
    const object_link constraint = made_.main().refer_to(id);
    made_.main().add("UGS::COMPOS_displayed_constraint", [=](record_builder& out) {
      out.common_header();
      out.object_header(160);
      out.display_block();
      out.link(constraint);
      out.link(-1);
      // The first byte is the one the test varies: 2 makes GetDisplayedFlag return 1, and 0 makes
      // it return 0.
      out.u8(state, 8, 0, 0);
      out.i32(0);
    });
  }

 private:
  const int version_;
  part_builder made_;
};

int id_of(UG_ENTITY* object) { return object ? static_cast<int>(object->GetPersistentId()) : 0; }

// The versions stand on both sides of each branch in tied_component: 28 is below 29, 31, 32 and
// 35, and 48 is above them all. So both ways to link a component have to give the same answers.
TEST(constraints, tell_what_they_tie) {
  constexpr int point = 104, own_point = 105, source = 300, drawn = 301, whole = 302, inherited = 303;
  constexpr int top = 3, component = 4;
  for (const int version : {28, 48}) {
    SCOPED_TRACE(version);
    tied_component child(version);
    child.builder().main().add("UGS::POINT", point_record({1, 2, 3}), point);
    child.add_constraint(source, child.add_data(1, {}));

    tied_component made(version);
    made.builder().main().add("UGS::POINT", point_record({1, 2, 3}), own_point);
    const object_link movable = made.add_movable(), path = made.add_path(), path_to_top = made.add_path(made.top_index);
    const object_link own = made.builder().assembly().refer_to(own_point);
    const object_link references[] = {made.add_reference(movable, path, made.in_component(point), 1),
                                      made.add_reference(-1, path_to_top, own, 2, made.top_index),
                                      made.add_reference(movable, -1, -1, 3),
                                      made.add_reference(-1, -1, own, 2)};  // the component is gone
    // The movable object stands among the references without being one. It is passed over, so
    // references[1] is found at index 1 and not at 2.
    const object_link data = made.add_data(7, {references[0], movable, references[1], references[2], references[3]});
    const object_link data_of_whole = made.add_data(3, {references[2]});
    made.add_constraint(drawn, data);
    made.add_constraint(whole, data_of_whole);
    made.add_constraint(inherited, data, {made.in_component(source)});
    made.add_symbol(drawn, 2);
    made.add_symbol(whole, 0);
    const temp_folder folder;
    folder.write("child.prt", child.builder().build());
    const opened_part part(folder.write("part.prt", made.builder().build()));
    ASSERT_TRUE(part);
    UG_ITERATOR* constraints = part.entities(UG_TYPE_CONSTRAINT);
    ASSERT_TRUE(constraints);
    ASSERT_EQ(constraints->GetCount(), 3);

    UG_CONSTRAINT* first = UG_CONSTRAINT::cast(constraints->GetItem(0));
    EXPECT_EQ(first->GetType(), 7u);
    EXPECT_EQ(first->GetCode1(), 77777u);
    EXPECT_EQ(first->GetCode2(), 88888u);
    EXPECT_EQ(first->GetDisplayedFlag(), 1);
    EXPECT_EQ(first->IsInherited(), 0);
    std::uint32_t count = 0;
    EXPECT_EQ(first->GetNumReferences(count), KELMUG_OK);
    EXPECT_EQ(count, 5u);
    UG_CONSTRAINT_REFERENCE* reference = nullptr;
    EXPECT_EQ(first->GetReference(4, reference), KELMUG_INVALID_PARAMETER);
    // In the order of the references above. Two answers differ from what was written: the third
    // has kind 3 in the file and 0 here, and the fourth has a point in the file but gives no
    // geometry, since no component leads to it.
    const struct {
      int geometry, component, movable;
      std::uint32_t kind;
    } expected[] = {{point, component, component, 1}, {own_point, top, 0, 2}, {0, 0, component, 0}, {0, 0, 0, 2}};
    for (int i = 0; i < 4; ++i) {
      SCOPED_TRACE(i);
      ASSERT_EQ(first->GetReference(i, reference), KELMUG_OK);
      EXPECT_EQ(id_of(reference->GetGeometry()), expected[i].geometry);
      EXPECT_EQ(id_of(reference->GetComponent()), expected[i].component);
      EXPECT_EQ(id_of(reference->GetMovableComponent()), expected[i].movable);
      EXPECT_EQ(reference->GetKind(), expected[i].kind);
      double place[3];
      EXPECT_EQ(reference->GetPoint(place), KELMUG_OK);
      EXPECT_NEAR(place[0], 1, 1e-12);  // the file has metres
      EXPECT_NEAR(place[1], 2, 1e-12);
    }

    UG_CONSTRAINT* second = UG_CONSTRAINT::cast(constraints->GetItem(1));
    EXPECT_EQ(second->GetDisplayedFlag(), 0);
    ASSERT_EQ(second->GetReference(0, reference), KELMUG_OK);
    // This is the reference that gave no geometry in the first constraint. In this one, of type 3,
    // its geometry is the movable component itself.
    EXPECT_EQ(id_of(reference->GetGeometry()), component);
    // Starts as another constraint, so the check for null proves that the call clears it when
    // there is no source.
    UG_ENTITY* found = constraints->GetItem(0);
    EXPECT_EQ(second->GetSourceConstraint(found), KELMUG_OK);
    EXPECT_FALSE(found);

    UG_CONSTRAINT* third = UG_CONSTRAINT::cast(constraints->GetItem(2));
    EXPECT_EQ(third->IsInherited(), 1);
    EXPECT_EQ(third->GetComponent(found), KELMUG_OK);
    EXPECT_EQ(id_of(found), component);
    EXPECT_EQ(third->GetSourceConstraint(found), KELMUG_OK);
    EXPECT_EQ(id_of(found), source);
  }
}

// The file stays small, since 600 constraints link one data record with 600 links to one
// reference. Expanded for each constraint they would become 600 * 600 = 360000 references. The
// test wants fewer than half of that, 180000, yet at least 600, so many may be left out but not
// all.
TEST(constraints, dont_fill_the_memory_when_they_share_a_long_list) {
  constexpr int count = 600;
  tied_component made(28);
  const object_link reference = made.add_reference(-1, -1, -1, 1);
  const object_link data = made.add_data(7, std::vector<object_link>(count, reference));
  for (int i = 0; i < count; ++i) made.add_constraint(1000 + i, data);
  const temp_folder folder;
  const opened_part part(folder.write("part.prt", made.builder().build()));
  ASSERT_TRUE(part);
  std::uint32_t all = 0;
  for (UG_ENTITY* item : *part.entities(UG_TYPE_CONSTRAINT)) {
    std::uint32_t references = 0;
    UG_CONSTRAINT::cast(item)->GetNumReferences(references);
    all += references;
  }
  EXPECT_GE(all, count);
  EXPECT_LT(all, count * count / 2);
}

}  // namespace
}  // namespace kelmug::test
