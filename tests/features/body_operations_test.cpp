// Operations on bodies, as files have them of which no real one is at hand.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

/// Two bodies, of the partitions 20 and 21.
void add_bodies(part_builder& part) {
  // The area and the body record get the same partition number, which ties a body to its shape.
  // The order counts too: the tests expect the body of 20 as item 0 of the body list and that of
  // 21 as item 1.
  for (const int partition : {20, 21}) {
    part.add_area(partition, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    part.main().add("UGS::Solid::Body", body_record({.partition = partition}));
  }
}

// The base opens the part first, so the constructor body can already ask it for features and
// bodies. Both pointers come from that part and are not released here.
struct opened_features : opened_part {
  explicit opened_features(part_builder& part) : opened_part(part.build()) {
    (*this)->GetFeatures(features);
    bodies = entities(UG_TYPE_BODY);
  }
  std::uint32_t id(int index) const { return features->GetIterator()->GetItem(index); }

  UG_FEATURES* features = nullptr;
  UG_ITERATOR* bodies = nullptr;
};

/// The object in which later booleans and sews have their bodies.
void add_component_classes(part_builder& part) {
  set_class(part, "UGS::ModlUtils::FeatureComponent", "UGS::OM::SubObject", 1);
  set_class(part, "UGS::ModlUtils::BooleanComponent", "UGS::ModlUtils::FeatureComponent", 1);
}

// Writes the target and the tool as lists of one link each, target first. The record begins with
// the index of its class, so a part that stores it needs add_component_classes beforehand, as both
// tests that call this do.
void write_component(record_builder& out, int target, int tool) {
  out.class_index("UGS::ModlUtils::BooleanComponent");
  out.f64(0.5, 0.5);
  out.no_class();
  out.no_class();
  out.i32(55555);
  out.list_links({target});
  out.u8(0);
  out.list_links({tool});
  out.u8(0);
  out.i32(55555);
  out.u8(1, 0, 7);
}

TEST(body_operations, of_old_booleans_have_their_bodies) {
  part_builder part({.version = 24});
  add_bodies(part);
  add_feature_classes(part, {"UGS::META_PARMS"});
  const int tool = part.features().add("UGS::BREF", body_reference(21));
  // The two features differ in nothing but the role given to feature_record. Role 2 comes back as
  // a subtraction, while 4 comes back as no operation, and the call still answers 1.
  for (const int role : {2, 4}) {
    const record fields = [=](record_builder& out) {
      out.f64(0.5);
      out.link(-1);
      // Just the tool is linked in the fields. The target is found through the 20 handed to
      // feature_record below, which is the partition of the first body.
      out.link(tool);
      out.u8(7, 7, 7, 7, 7);
    };
    part.features().add("UGS::FEATURE_RECORD", feature_record({"META", "UGS::META_PARMS", fields, 1, 20, role}));
  }
  const opened_features opened(part);
  ASSERT_EQ(opened.features->GetIterator()->GetCount(), 2);
  UG_BOOLEAN_PARAMETERS boolean;
  ASSERT_EQ(opened.features->GetBooleanParameters(opened.id(0), boolean), 1);
  EXPECT_EQ(boolean.kind, UG_BODY_OPERATION_SUBTRACT);
  EXPECT_EQ(boolean.target, opened.bodies->GetItem(0));
  EXPECT_EQ(boolean.tool, opened.bodies->GetItem(1));
  ASSERT_EQ(opened.features->GetBooleanParameters(opened.id(1), boolean), 1);
  EXPECT_EQ(boolean.kind, UG_BODY_OPERATION_NONE);
}

TEST(body_operations, of_copied_bodies_have_two_flags) {
  // The versions stand on both sides of two changes of layout. Version 24 stores one link to the
  // tool, 25 and 29 store a list, two bytes and a 16-bit number, and 30 drops that number.
  for (const int version : {24, 25, 29, 30}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    add_bodies(part);
    add_feature_classes(part, {"UGS::BOOLEAN_COPY_BODIES_parms"});
    const int target = part.features().add("UGS::BREF", body_reference(20));
    const int tool = part.features().add("UGS::BREF", body_reference(21));
    for (const bool is_first : {true, false}) {
      const record fields = [=](record_builder& out) {
        out.link(target);
        if (version < 25) {
          out.link(tool);
        } else {
          out.list_links({tool});
          out.u8(7, 0);
          if (version < 30) out.u16(44);
        }
        out.tag(-1);
        out.u16(44);
        // The two flags lie in reverse order. The first feature writes 0, 1, 7 and is expected to
        // have first_flag set and second_flag clear; the second writes 1, 0, 7 and gets the
        // opposite.
        out.u8(!is_first, is_first, 7);
      };
      part.features().add("UGS::FEATURE_RECORD", feature_record({"", "UGS::BOOLEAN_COPY_BODIES_parms", fields}));
    }
    const opened_features opened(part);
    for (const int index : {0, 1}) {
      UG_BOOLEAN_PARAMETERS boolean;
      ASSERT_EQ(opened.features->GetBooleanParameters(opened.id(index), boolean), 1);
      EXPECT_EQ(boolean.target, opened.bodies->GetItem(0));
      EXPECT_EQ(boolean.tool, opened.bodies->GetItem(1));
      EXPECT_EQ(boolean.first_flag, index == 0);
      EXPECT_EQ(boolean.second_flag, index == 1);
    }
  }
}

/// Other features use bodies up without a trace.
TEST(body_operations, of_booleans_leave_their_tools_a_shape) {
  part_builder part({.version = 28});
  for (const int partition : {20, 21, 22}) {
    part.add_area(partition, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  }
  part.main().add("UGS::Solid::Body", body_record({.partition = 20}));
  std::vector<int> gone;
  // Partition 0 has no area here, so these two bodies carry no shape of their own. What they get
  // must come through a reference to them.
  for (int i = 0; i < 2; ++i) gone.push_back(part.main().add("UGS::Solid::Body", body_record({.partition = 0})));
  add_feature_classes(part, {"UGS::ModlFeature::BooleanParameters"});
  add_component_classes(part);
  segment_builder& store = part.features();
  const int target = store.add("UGS::BREF", body_reference(20));
  // This joins partition 21 to the first of the shapeless bodies. add returns a place and refer_to
  // takes that place plus one, as does the persistent id further down.
  const int tool = store.add("UGS::BREF", body_reference(21, store.refer_to(gone[0] + 1)));
  // No feature links this reference. Area 22 is there and reachable through it, yet the second
  // body is expected to stay without a shape.
  store.add("UGS::BREF", body_reference(22, store.refer_to(gone[1] + 1)));
  const record fields = [=](record_builder& out) {
    write_component(out, target, tool);
    out.u8(0, 0);
  };
  store.add("UGS::FEATURE_RECORD",
            feature_record({"UNITE", "UGS::ModlFeature::BooleanParameters", fields, 1, 20, UG_BODY_OPERATION_UNITE}));

  const opened_features opened(part);
  UG_BOOLEAN_PARAMETERS boolean;
  ASSERT_EQ(opened.features->GetBooleanParameters(opened.id(0), boolean), 1);
  EXPECT_EQ(boolean.target, opened.bodies->GetItem(0));
  for (const int place : gone) {
    UG_ENTITY_HANDLE handle = {};
    handle.persistent_id = static_cast<std::uint32_t>(place + 1);
    UG_ENTITY* body = nullptr;
    ASSERT_EQ(opened->GetEntityByHandle(&handle, body), KELMUG_OK);
    // The first body is the tool of the boolean, so it yields Parasolid data. The other one is
    // found by its handle just as well, but answers with KELMUG_PARASOLID_FAILED and no size.
    const bool is_tool = place == gone[0];
    EXPECT_EQ(body == boolean.tool, is_tool);
    std::int32_t size = 0;
    std::uint8_t* data = nullptr;
    std::uint32_t kind = 0;
    EXPECT_EQ(UG_BODY::cast(body)->GetParasolidBufferDefault(size, data, kind),
              is_tool ? KELMUG_OK : KELMUG_PARASOLID_FAILED);
    EXPECT_EQ(size > 0, is_tool);
    KELMUG::DeleteMemory(data);
  }
}

TEST(body_operations, of_hollows_tell_which_faces_are_open) {
  for (const bool inch : {false, true}) {
    part_builder part({.version = 28, .inch = inch});
    std::vector<int> faces;
    for (int id = 1; id <= 3; ++id) faces.push_back(part.main().add("UGS::Solid::Face", face_record({.id = id})));
    add_feature_classes(part, {"UGS::HOLLOW_PARMS"});
    expression_names expressions(part);
    std::vector<int> references;
    for (const int face : faces) {
      references.push_back(
          part.features().add("UGS::FACE_REFERENCE", face_reference(part.features().refer_to(face + 1))));
    }
    const object_link thickness = expressions("wall", 2), other = expressions("floor", 5);
    // Which of the three lists are there, and what that means.
    const struct {
      // A second list makes the kind 2, with or without the first; no list at all makes it 1; the
      // first or the third alone leaves it 0.
      bool has_list[3];
      std::uint32_t kind;
    } cases[] = {{{true, false, false}, 0},
                 {{false, true, false}, 2},
                 {{true, true, false}, 2},
                 {{false, false, true}, 0},
                 {{false, false, false}, 1}};
    for (const auto& tested : cases) {
      const record fields = [=](record_builder& out) {
        out.f64(0.0001);
        out.link(-1);
        out.link(-1);
        out.link(thickness);
        // List i holds just the reference to face i, and a missing list is a single zero byte. The
        // first two lists come back joined as pierced_faces, so {true, true, false} gives 2 faces,
        // and the third comes back as other_faces.
        for (int i = 0; i < 3; ++i) tested.has_list[i] ? out.list_links({references[i]}) : out.u8(0);
        // There are two faces here but one expression for them in the next list. The first face
        // gets floor and the second has no name. The second entry is references[2], so it stands
        // for the third face of the part.
        out.list_links({references[0], references[2]});
        out.list_links({other});
        out.u8(0, 0);
        out.tag(-1);
        out.u8(0);
        out.i32(55555);
        out.u8(7, 7, 7, 7);
      };
      part.features().add("UGS::FEATURE_RECORD", feature_record({"HOLLOW", "UGS::HOLLOW_PARMS", fields}));
    }
    const opened_features opened(part);
    for (int i = 0; i < 5; ++i) {
      SCOPED_TRACE(i);
      UG_HOLLOW_PARAMETERS hollow;
      ASSERT_EQ(opened.features->GetHollowParameters(opened.id(i), hollow), 1);
      EXPECT_EQ(hollow.kind, cases[i].kind);
      // The 0.0001 is stored in metres and comes back in the units of the part: 0.1 mm, or 0.1 /
      // 25.4 = 0.003937 in an inch part.
      EXPECT_DOUBLE_EQ(hollow.tolerance, inch ? 0.003937007874015748 : 0.1);
      EXPECT_STREQ(hollow.thickness_name, "wall");
      const int pierced = cases[i].has_list[0] + cases[i].has_list[1];
      EXPECT_EQ(hollow.pierced_faces ? hollow.pierced_faces->GetCount() : 0, pierced);
      EXPECT_EQ(hollow.other_faces != nullptr, cases[i].has_list[2]);
      ASSERT_EQ(hollow.face_count, 2);
      EXPECT_STREQ(hollow.faces[0].thickness_name, "floor");
      EXPECT_EQ(hollow.faces[1].thickness_name, nullptr);
      ASSERT_TRUE(hollow.faces[1].face);
      EXPECT_EQ(hollow.faces[1].face->GetPersistentId(), static_cast<std::uint32_t>(faces[2] + 1));
    }
  }
}

TEST(body_operations, of_sheets_tell_what_takes_part) {
  part_builder part({.version = 28});
  add_bodies(part);
  const int known_face = part.main().add("UGS::Solid::Face", face_record({.id = 7}));
  add_feature_classes(part, {"UGS::TRIM_SHT_PARMS"});
  set_class(part, "UGS::JBT_PARMS", "UGS::FEATURE_PARMS", 84);
  for (const char* name : {"UGS::SEW_PARMS", "UGS::GLUE_PARMS"}) set_class(part, name, "UGS::JBT_PARMS", 84);
  const int target = part.features().add("UGS::BREF", body_reference(20));
  const int tool = part.features().add("UGS::BREF", body_reference(21));
  const int face = part.features().add("UGS::FACE_REFERENCE", face_reference(part.features().refer_to(known_face + 1)));

  for (const bool has_targets : {true, false}) {
    const record trim = [=](record_builder& out) {
      out.f64(1.5, 2.5, 3.5);
      // Targets left out come back as a null list with has_no_targets set, unlike the face lists
      // of a sew, which are there with a count of 0.
      has_targets ? out.list_links({face}) : out.u8(0);
      out.u8(0);
      out.link(tool);
      out.i32(1);
      out.tag(-1);
      out.u8(7);
    };
    part.features().add("UGS::FEATURE_RECORD", feature_record({"TRIM_SHT", "UGS::TRIM_SHT_PARMS", trim}));
  }
  for (const bool has_faces : {true, false}) {
    const record sew = [=](record_builder& out) {
      out.f64(0.25);
      out.list_links({target});
      out.list_links({tool});
      out.u8(0, 0);
      out.i32(1, 55555);
      out.u8(7);
      // A sew ends here, and a glue goes on with two face lists. Both features are called SEW, so
      // that name cannot tell them apart. The kind is 1 for the record with GLUE_PARMS and 0 for
      // the one with SEW_PARMS.
      if (!has_faces) return;
      out.list_links({face});
      out.list_links({face});
      out.u8(0, 0);
    };
    const char* parameters = has_faces ? "UGS::GLUE_PARMS" : "UGS::SEW_PARMS";
    part.features().add("UGS::FEATURE_RECORD", feature_record({"SEW", parameters, sew}));
  }

  const opened_features opened(part);
  for (int i = 0; i < 2; ++i) {
    UG_TRIM_SHEET_PARAMETERS trim;
    ASSERT_EQ(opened.features->GetTrimSheetParameters(opened.id(i), trim), 1);
    EXPECT_EQ(trim.has_no_targets, i);
    ASSERT_EQ(trim.targets == nullptr, i == 1);
    if (i == 0) EXPECT_TRUE(UG_FACE::cast(trim.targets->GetItem(0)));
    EXPECT_EQ(trim.tool, opened.bodies->GetItem(1));
    EXPECT_EQ(trim.values[2], 3.5);
    EXPECT_EQ(trim.flag, 1);

    UG_SEW_PARAMETERS sew;
    ASSERT_EQ(opened.features->GetSewParameters(opened.id(2 + i), sew), 1);
    EXPECT_EQ(sew.kind, 1 - i);
    EXPECT_EQ(sew.target, opened.bodies->GetItem(0));
    ASSERT_EQ(sew.tools->GetCount(), 1);
    EXPECT_EQ(sew.tools->GetItem(0), opened.bodies->GetItem(1));
    EXPECT_EQ(sew.target_faces->GetCount(), 1 - i);
    EXPECT_EQ(sew.tool_faces->GetCount(), 1 - i);
    EXPECT_EQ(sew.tolerance, 0.25);
    EXPECT_EQ(sew.flag, 1);
  }
}

TEST(body_operations, of_new_sews_have_their_bodies) {
  part_builder part({.version = 30});
  add_bodies(part);
  add_feature_classes(part, {});
  set_class(part, "UGS::JBT_PARMS", "UGS::FEATURE_PARMS", 6);
  set_class(part, "UGS::SEW_PARMS", "UGS::JBT_PARMS", 6);
  for (const char* name : {"UGS::JBT_PARMS", "UGS::SEW_PARMS"}) {
    // The 6 set above counts changes under this schema, unlike the 84 that the sheets test gives
    // the same classes, so the schema is set for the base and the derived class alike.
    part.features().class_named(name).schema = "UGS::COMBINEBODIES";
  }
  add_component_classes(part);
  const int target = part.features().add("UGS::BREF", body_reference(20));
  const int tool = part.features().add("UGS::BREF", body_reference(21));
  const record fields = [=](record_builder& out) {
    out.f64(0.25);
    out.u8(0, 0, 0, 0);
    // The bodies lie in the component here, not in lists of the record itself as in the sews of
    // version 28 above.
    write_component(out, target, tool);
    out.i32(1, 55555, 55555, 55555, 55555);
    out.u8(7, 7, 7, 7, 7);
  };
  part.features().add("UGS::FEATURE_RECORD", feature_record({"SEW", "UGS::SEW_PARMS", fields}));

  const opened_features opened(part);
  UG_SEW_PARAMETERS sew;
  ASSERT_EQ(opened.features->GetSewParameters(opened.id(0), sew), 1);
  EXPECT_EQ(sew.target, opened.bodies->GetItem(0));
  ASSERT_EQ(sew.tools->GetCount(), 1);
  EXPECT_EQ(sew.tools->GetItem(0), opened.bodies->GetItem(1));
  EXPECT_EQ(sew.flag, 1);
}

}  // namespace
}  // namespace kelmug::test
