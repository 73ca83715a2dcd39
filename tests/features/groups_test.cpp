// Groups of features, and features that users define: groups with expressions and geometry to choose.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Builds small parts in memory, opens them and checks what the library tells about feature groups,
// both plain ones and those that users define. add_group_classes declares the classes, the tests
// add records to the features segment, and with_features builds and opens the result. The lambdas
// that write the fields ask the builder for its version, because the order and number of fields
// change at versions 28 and 29. Records that others link to are added first, since the links are
// made from the numbers that add returns. write_matrix gives the sixteen numbers that the fields
// of a group begin with.
void write_matrix(record_builder& out) {
  for (int i = 0; i < 16; ++i) out.f64(i + 0.5);
}

// Declares the parameters of an imported body and the chain of parents that leads from a group to
// the common parameters: UGS::FSET_parms, UGS::PROM_method_parms, UGS::FEATURE_PARMS. The test of
// user-defined groups hangs its own classes below UGS::FSET_parms, so it calls this first.
void add_group_classes(part_builder& part) {
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  set_class(part, "UGS::PROM_method_parms", "UGS::FEATURE_PARMS", 1);
  set_class(part, "UGS::FSET_parms", "UGS::PROM_method_parms", 20);
}

// Opens the part in the base class before asking it for its features. The null initializer of
// features runs between the two, so the pointer that GetFeatures stores is kept. id turns a place
// in the feature list into the number that the parameter getters take; the index has to be within
// that list.
struct with_features : opened_part {
  explicit with_features(part_builder& part) : opened_part(part.build()) { (*this)->GetFeatures(features); }
  std::uint32_t id(int index) const { return features->GetIterator()->GetItem(index); }
  UG_FEATURES* features = nullptr;
};

TEST(groups, have_members_and_are_known_to_their_bodies) {
  // stored is what the record holds, flag what the library should answer. In versions 27 and 28
  // the two agree for 0 and 1. In version 29 a stored 1 gives 0 as well, while 2 and 5 give 1.
  constexpr struct {
    int version;
    int stored;
    std::uint32_t flag;
  } cases[] = {{27, 0, 0}, {27, 1, 1}, {28, 0, 0}, {28, 1, 1}, {29, 0, 0}, {29, 1, 0}, {29, 2, 1}, {29, 5, 1}};
  for (const auto& tested : cases) {
    SCOPED_TRACE(std::to_string(tested.version) + " " + std::to_string(tested.stored));
    part_builder part({.version = tested.version});
    // The number 20 ties the area, the body, the body reference and the imported feature together.
    // The last checks, that the body knows its features, rest on it.
    part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    part.main().add("UGS::Solid::Body", body_record({.partition = 20}));
    add_group_classes(part);
    // A member of the group that is no feature. The two ways of listing members differ over it, as
    // the checks below show.
    const int other = part.features().add("UGS::BREF", body_reference(20));
    feature_values imported = {.type = "BREP", .parameters = "UGS::BREP_PARMS"};
    imported.fields = [](record_builder&) {};
    imported.body = 20;
    const int member = part.features().add("UGS::FEATURE_RECORD", feature_record(imported));
    // The group with two members is added first and the empty one second, so they become features
    // 1 and 2 after the imported feature 0.
    for (const bool has_members : {true, false}) {
      const record fields = [=](record_builder& out) {
        write_matrix(out);
        if (out.version() < 28) out.u8(0);
        has_members ? out.list_links({member, other}) : out.u8(0);
        // Version 27 ends with the flag, straight after the members.
        if (out.version() < 28) return out.u8(tested.stored);
        out.u8(0);
        // Version 28 has the flag in the byte, version 29 in the integer. The other field gets
        // 55555 or 7, so that taking the wrong one shows when 0 is stored.
        out.version() == 28 ? out.i32(55555) : out.i32(tested.stored);
        out.u8(out.version() == 28 ? tested.stored : 7);
      };
      part.features().add("UGS::FEATURE_RECORD", feature_record({"FSET", "UGS::FSET_parms", fields}));
    }

    const with_features opened(part);
    UG_FEATURE_GROUP_PARAMETERS group;
    ASSERT_EQ(opened.features->GetFeatureGroupParameters(opened.id(1), group), 1);
    EXPECT_EQ(group.flag, tested.flag);
    // The parameters list both links in the order of the record, whether or not they lead to
    // features. The count is asserted because the next lines index the array.
    ASSERT_EQ(group.member_count, 2);
    EXPECT_EQ(static_cast<int>(group.members[0]), member);
    EXPECT_EQ(static_cast<int>(group.members[1]), other);
    UG_FEATURE_ITERATOR *all = nullptr, *members = nullptr;
    ASSERT_EQ(opened->GetFeatureIterator(all), KELMUG_OK);
    EXPECT_EQ(UG_FEATURE_GROUP::cast(all->GetItem(1))->GetMembers(members), KELMUG_OK);
    ASSERT_TRUE(members);
    // The iterator holds features only: the body reference drops out, which leaves one of the two
    // members, and it is the same object as in the list of the part.
    ASSERT_EQ(members->GetCount(), 1);
    EXPECT_EQ(members->GetItem(0), all->GetItem(0));

    // group and members still hold the results for the first group, so these checks also show that
    // an empty group clears both. Having no members is no error: the status stays KELMUG_OK and
    // the iterator is null.
    ASSERT_EQ(opened.features->GetFeatureGroupParameters(opened.id(2), group), 1);
    EXPECT_EQ(group.member_count, 0);
    EXPECT_EQ(group.members, nullptr);
    EXPECT_EQ(UG_FEATURE_GROUP::cast(all->GetItem(2))->GetMembers(members), KELMUG_OK);
    EXPECT_EQ(members, nullptr);

    UG_FEATURES* makers = nullptr;
    ASSERT_EQ(UG_BODY::cast(opened.entities(UG_TYPE_BODY)->GetItem(0))->GetFeatures(makers), KELMUG_OK);
    // The body counts the feature that made it and the group that holds this feature. The empty
    // group is left out, so two of the three features remain.
    ASSERT_EQ(makers->GetIterator()->GetCount(), 2);
    EXPECT_EQ(makers->GetIterator()->GetItem(0), opened.id(0));
    EXPECT_EQ(makers->GetIterator()->GetItem(1), opened.id(1));
  }
}

TEST(groups, that_users_define_have_expressions_and_geometry) {
  for (const int version : {27, 28, 29}) {
    for (const bool is_instance : {false, true}) {
      SCOPED_TRACE(std::to_string(version) + (is_instance ? " instance" : " definition"));
      part_builder part({.version = version});
      const int face = part.main().add("UGS::Solid::Face", face_record({.id = 7}));
      const int point = part.main().add("UGS::POINT", point_record({1, 2, 3}));
      add_group_classes(part);
      set_class(part, "UGS::UDFS_parms", "UGS::FSET_parms");
      set_class(part, "UGS::UDFS_ins_parms", "UGS::UDFS_parms");
      set_class(part, "UGS::FSET_exp", "UGS::OM::SubObject");
      set_class(part, "UGS::FSET_exp_option", "UGS::FSET_exp");
      set_class(part, "UGS::FSET_exp_range", "UGS::FSET_exp");
      set_class(part, "UGS::VISED_cgm_object", "UGS::OM::SubObject");
      set_class(part, "UGS::VISED_cgm_line", "UGS::OM::SubObject");
      expression_names expressions(part);
      const object_link width = expressions("width", 4), size = expressions("size", 5), angle = expressions("angle", 6);
      segment_builder& store = part.features();
      // refer_to takes a number one higher than the one add returned in the main segment. The face
      // is reached through a reference record, the point by the link itself, and both should come
      // out as the real objects.
      const int known_face = store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(face + 1)));
      const object_link known_point = store.refer_to(point + 1);
      feature_values imported = {.type = "BREP", .parameters = "UGS::BREP_PARMS"};
      imported.fields = [](record_builder&) {};
      const int member = store.add("UGS::FEATURE_RECORD", feature_record(imported));

      const record fields = [=](record_builder& out) {
        const bool is_new = out.version() >= 28;
        write_matrix(out);
        // The members stand here from version 28 on. In version 27 they come after the
        // expressions, where later versions have an integer.
        if (is_new) out.list_links({member});
        // A list is a byte 1, the count and then the entries, so the 3 has to match what follows.
        // The class before an entry decides its fields: a link and a question, then for some also
        // a list of choices, or two limits and a number.
        out.u8(1);
        out.i32(3);
        out.class_index("UGS::FSET_exp");
        out.link(width);
        out.text("How wide?");
        out.class_index("UGS::FSET_exp_option");
        out.link(size);
        out.text("Which size?");
        out.u8(1);
        out.i32(3);
        out.text("S");
        // A choice without text keeps its place, so the result is S, null, L.
        out.no_text();
        out.text("L");
        out.class_index("UGS::FSET_exp_range");
        out.link(angle);
        out.text("How steep?");
        out.text("10");
        out.text("80");
        out.i32(77777);
        is_new ? out.i32(55555) : out.list_links({member});
        out.u8(7);
        // A link of -1 leads to nothing, but it still takes a place: the second of the four
        // references comes out as null.
        out.list_links({known_face, -1, known_point, member});
        out.u8(1);
        // Two texts for four references, and the second is missing. The result still has a place
        // for the others, filled with null, so reference_texts[3] can be read.
        out.i32(2);
        out.text("Where?");
        out.no_text();
        out.u8(7);
        out.u8(1);
        out.i32(2);
        out.u8(7, 7);
        // Version 29 has one more list here; without it the fields behind would be read from the
        // wrong place.
        if (out.version() >= 29) {
          out.u8(1);
          out.i32(3);
          out.u8(7, 7, 7);
        }
        out.i32(is_instance ? 12 : -1);
        if (is_instance) {
          out.class_index("UGS::VISED_cgm_object");
          out.f64(0.1, 0.2, 0.3, 0.4);
          out.u8(7);
          out.u8(1);
          out.i32(1);
          out.class_index("UGS::VISED_cgm_line");
          out.u8(0, 0);
          out.i32(55555);
          out.u8(0);
          if (out.version() >= 29) {
            out.i32(55555, 55555, 55555, 55555, 55555);
          } else {
            out.link(-1);
            out.i32(55555, 55555);
            out.link(-1);
            out.u8(0);
            out.link(-1);
          }
        } else {
          // A definition has no such object, but the field is there all the same and needs its
          // mark.
          out.no_class();
        }
        if (!is_instance || out.version() < 29) return;
        out.list_links({member});
        out.link(-1);
        out.u8(7);
      };
      feature_values defined = {.type = is_instance ? "UDF_INS" : "UDF_DEF"};
      defined.parameters = is_instance ? "UGS::UDFS_ins_parms" : "UGS::UDFS_parms";
      defined.fields = fields;
      defined.timestamp = 88888;
      defined.name = "Clip";
      store.add("UGS::FEATURE_RECORD", feature_record(defined));

      const with_features opened(part);
      for (const int i : {0, 1}) {
        // GetName hands over memory that the caller has to free with KELMUG::DeleteMemory.
        char* name = nullptr;
        EXPECT_EQ(opened.features->GetName(opened.id(i), name), 1);
        EXPECT_STREQ(name, "Clip");  // members are called like the whole
        KELMUG::DeleteMemory(name);
      }
      std::uint32_t timestamp = 0;
      EXPECT_EQ(opened.features->GetTimestamp(opened.id(1), timestamp), 1);
      EXPECT_EQ(timestamp, 88888);
      UG_UDF_PARAMETERS udf;
      // An ordinary feature gives -1 and a user-defined one 1. Callers have to compare with 1,
      // since -1 counts as true too.
      EXPECT_EQ(opened.features->GetUdfParameters(opened.id(0), udf), -1);
      ASSERT_EQ(opened.features->GetUdfParameters(opened.id(1), udf), 1);
      EXPECT_STREQ(udf.name, "Clip");
      EXPECT_EQ(udf.flag, is_instance);
      ASSERT_EQ(udf.member_count, 1);
      EXPECT_EQ(static_cast<int>(udf.members[0]), member);

      ASSERT_EQ(udf.expression_count, 3);
      const UG_UDF_EXPRESSION* asked = udf.expressions;
      // The kind follows from the class index written before the entry. The name and the value
      // come from the linked expression, the prompt from the entry itself.
      EXPECT_EQ(asked[0].kind, UG_UDF_EXPRESSION_ANY);
      EXPECT_STREQ(asked[0].prompt, "How wide?");
      EXPECT_STREQ(asked[0].name, "width");
      EXPECT_EQ(asked[0].value, 4);
      EXPECT_EQ(asked[1].kind, UG_UDF_EXPRESSION_OPTIONS);
      ASSERT_EQ(asked[1].option_count, 3);
      EXPECT_STREQ(asked[1].options[0], "S");
      EXPECT_EQ(asked[1].options[1], nullptr);
      EXPECT_STREQ(asked[1].options[2], "L");
      EXPECT_EQ(asked[2].kind, UG_UDF_EXPRESSION_RANGE);
      EXPECT_STREQ(asked[2].lowest, "10");
      EXPECT_STREQ(asked[2].highest, "80");
      EXPECT_EQ(asked[2].range_value, 77777);

      ASSERT_EQ(udf.reference_count, 4);
      EXPECT_TRUE(UG_FACE::cast(udf.references[0]));
      EXPECT_EQ(udf.references[1], nullptr);
      EXPECT_TRUE(UG_POINT::cast(udf.references[2]));
      EXPECT_EQ(udf.references[3], opened.features->GetFeatureRecord(opened.id(0)));
      EXPECT_STREQ(udf.reference_texts[0], "Where?");
      EXPECT_EQ(udf.reference_texts[1], nullptr);
      EXPECT_EQ(udf.reference_texts[3], nullptr);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
