// Features that were repeated in rows or around an axis, as NX did it before NX 8.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "geometry/kernel_data.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

/// A transform whose translation is x, 0, 0.
void write_transform(record_builder& out, double x) {
  // Sixteen numbers row by row, which puts x at index 3, where the test looks for it in GetValues.
  out.class_index("UGS::CM_matrix");
  for (const double value : {1.0, 0.0, 0.0, x, 0.0, 1.0, 0.0, 0.0, 0.0, 0.0, 1.0, 0.0, 0.0, 0.0, 0.0, 1.0})
    out.f64(value);
}

// The lambda copies its arguments, because the record is written after this function has returned.
record instance_fields(object_link set, int first, int second) {
  return [=](record_builder& out) {
    for (int i = 0; i < 6; ++i) out.tag(-1);
    // A different translation for each pair of numbers: instance 1, 0 is moved by 10 and instance
    // 2, 0 by 20.
    write_transform(out, 10 * first + second);
    out.link(set);
    out.tag(-1);
    out.tag(-1);
    out.i32(first, second);
  };
}

// The order of the ten links decides their meaning: two counts, three numbers of the first
// direction, three of the second, then the two pitches.
record rectangular_fields(const std::vector<object_link>& ten_values, int kind) {
  return [=](record_builder& out) {
    for (const object_link& value : ten_values) out.link(value);
    out.tag(-1);
    out.tag(-1);
    write_transform(out, 5);
    out.i32(55555, 55555);
    out.u8(kind);
  };
}

// Of the fifteen links the test checks these: 0 to 2 are the point on the axis, 3 to 5 plain
// values, 6 the radius, 7 the count, 11 to 13 the direction of the axis and 14 the angle.
record circular_fields(const std::vector<object_link>& fifteen_values, int kind) {
  return [=](record_builder& out) {
    for (const object_link& value : fifteen_values) out.link(value);
    out.link(-1);
    write_transform(out, 5);
    out.i32(55555);
    out.tag(-1);
    out.u8(kind);
  };
}

/// Where a feature sits: on a face, with this origin.
record face_link_record(double origin) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.tag(-1);
    out.tag(-1);
    out.no_class();
    out.class_index("UGS::LINK_FACE_PARMS");
    out.f64(0.5, 0.5, 0.5);
    out.no_links(3);
    out.class_index("UGS::CM_matrix");
    for (int i = 0; i < 9; ++i) out.f64(0);
    // The first of these seven numbers is read back as the first coordinate of the placement.
    out.f64(origin, 0, 0, 0, 0, 0, 0);
    out.no_class();
    out.link(-1);
    out.u8(7, 7, 7);
    out.i32(55555);
  };
}

// What the test needs before it adds features: the classes, two bodies, fifteen expressions and a
// transform that places the first instance.
struct part_for_arrays {
  explicit part_for_arrays(int version) : part({.version = version}), named(part) {
    set_class(part, "UGS::TRANSFORM", "UGS::CM_object");
    add_feature_classes(part, {"UGS::INSTANCE_PARMS", "UGS::LINEAR_ISET_PARMS", "UGS::CIRCULAR_ISET_PARMS",
                               "UGS::TRANSFORM_ISET_PARMS", "UGS::CYL_POCKET_PARMS"});
    set_class(part, "UGS::CM_matrix", "UGS::OM::SubObject");
    set_class(part, "UGS::LINK_FACE_PARMS", "UGS::OM::SubObject");
    // Body 20 comes first and 21 second, so an instance that names 21 has to lead to item 1 of the
    // list of bodies.
    for (const int partition : {20, 21}) {
      part.add_area(partition, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
      part.main().add("UGS::Solid::Body", body_record({.partition = partition}));
    }
    // Expression v0 has the value 1 and v14 the value 15, so a number in the results tells which
    // link it came from.
    for (int i = 0; i < 15; ++i) values.push_back(named("v" + std::to_string(i), i + 1));
    place = part.features().add("UGS::TRANSFORM", face_link_record(42));
  }
  // Gives the place of the new feature. The test adds its features through here, one behind the
  // other, and later relies on that.
  int add(const feature_values& feature) { return part.features().add("UGS::FEATURE_RECORD", feature_record(feature)); }
  /// The feature that will have this place among those that are added.
  int later(int count) const { return place + 1 + count; }

  // Has to be declared before named, which is constructed from it, as members are initialized in
  // this order.
  part_builder part;
  expression_names named;
  std::vector<object_link> values;
  int place;
};

// Turns a feature back into the place that add returned. Persistent ids are one higher than
// places, so object 5 has the id 6. A missing feature or record gives 0.
std::uint32_t id_of_feature(UG_FEATURE* feature) {
  UG_ENTITY* record = nullptr;
  if (feature) feature->GetFeatureRecord(record);
  return record ? record->GetPersistentId() - 1 : 0;
}

TEST(arrays, of_pockets_know_their_instances) {
  for (const int version : {20, 21, 24, 28}) {
    SCOPED_TRACE(version);
    part_for_arrays made(version);
    const record pocket = [](record_builder& out) { out.no_links(10); };
    const record nothing = [](record_builder&) {};
    const int repeated = made.add({.type = "CYL_POCKET", .parameters = "UGS::CYL_POCKET_PARMS", .fields = pocket});
    // Stands between the pocket and its first instance. It is left out of the list of features,
    // and the arrays have to look through it to find the pocket.
    const int set = made.add(
        {.type = "TRANSFORM_ISET", .parameters = "UGS::TRANSFORM_ISET_PARMS", .fields = nothing, .first = repeated});
    // Instances link to arrays that are added after them, so the places are worked out ahead: the
    // pocket is later(0), the set later(1), the three instances 2 to 4, then the rows at 5 and the
    // circle at 6. Another feature in between would shift both.
    const int rows = made.later(5), circle = made.later(6);
    // Instance 0, 0 of both arrays below, though its own link goes to the set.
    const int first = made.add({.type = "INSTANCE",
                                .parameters = "UGS::INSTANCE_PARMS",
                                .fields = instance_fields(set, 0, 0),
                                .body = 21,
                                .role = 2,
                                .transforms = made.place});
    const int second =
        made.add({.type = "INSTANCE", .parameters = "UGS::INSTANCE_PARMS", .fields = instance_fields(rows, 1, 0)});
    const int third =
        made.add({.type = "INSTANCE", .parameters = "UGS::INSTANCE_PARMS", .fields = instance_fields(circle, 2, 0)});
    made.add({.type = "LINEAR_ISET",
              .parameters = "UGS::LINEAR_ISET_PARMS",
              .fields = rectangular_fields({made.values.begin(), made.values.begin() + 10}, 2),
              .first = first});
    made.add({.type = "CIRCULAR_ISET",
              .parameters = "UGS::CIRCULAR_ISET_PARMS",
              .fields = circular_fields(made.values, 1),
              .first = first});
    // Has neither a first instance nor a single expression, and a kind of 7 that must not come
    // back.
    const int empty = made.add({.type = "LINEAR_ISET",
                                .parameters = "UGS::LINEAR_ISET_PARMS",
                                .fields = rectangular_fields(std::vector<object_link>(10), 7)});

    const opened_part opened(made.part.build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    UG_FEATURE_ITERATOR* list = nullptr;
    ASSERT_EQ(opened->GetFeatureIterator(list), KELMUG_OK);
    ASSERT_EQ(list->GetCount(), 7);  // without the set between the first instance and what it repeats
    // Looks features up by place, since the set that is left out shifts their positions in the
    // list. The cast at the end gives both returns the same type, which the lambda needs to deduce
    // its own.
    const auto at = [&](int id) {
      for (int i = 0; i < list->GetCount(); ++i) {
        if (id_of_feature(list->GetItem(i)) == static_cast<std::uint32_t>(id)) return list->GetItem(i);
      }
      return static_cast<UG_FEATURE*>(nullptr);
    };

    UG_FEATURE_RECTANGULAR_ARRAY* array = UG_FEATURE_RECTANGULAR_ARRAY::cast(at(rows));
    ASSERT_TRUE(array);
    UG_FEATURE* found = nullptr;
    EXPECT_EQ(array->GetMasterInstance(found), KELMUG_OK);
    EXPECT_EQ(found, at(first));
    EXPECT_EQ(array->GetInstance(0, 0, found), KELMUG_OK);
    EXPECT_EQ(found, at(first));
    EXPECT_EQ(array->GetInstance(1, 0, found), KELMUG_OK);
    EXPECT_EQ(found, at(second));
    // An instance numbered 2, 0 exists, but it links to the circle. The pointer has to be cleared
    // too, as it still holds the second instance.
    EXPECT_EQ(array->GetInstance(2, 0, found), KELMUG_INVALID_PARAMETER);
    EXPECT_FALSE(found);
    UG_RECTANGULAR_ARRAY_PARAMETERS rectangular;
    ASSERT_EQ(features->GetRectangularArrayParameters(static_cast<std::uint32_t>(rows), rectangular), 1);
    // The master here is the pocket itself, while GetMasterInstance gives its first instance.
    EXPECT_EQ(rectangular.master, static_cast<std::uint32_t>(repeated));
    EXPECT_EQ(rectangular.kind, 2);
    EXPECT_STREQ(rectangular.first_count_name, "v0");
    EXPECT_STREQ(rectangular.second_count_name, "v1");
    EXPECT_STREQ(rectangular.first_pitch_name, "v8");
    EXPECT_STREQ(rectangular.second_pitch_name, "v9");
    for (int i = 0; i < 3; ++i) {
      // Links 2 to 4 hold 3, 4 and 5, and links 5 to 7 hold 6, 7 and 8.
      EXPECT_EQ(rectangular.first_direction[i], 3 + i);
      EXPECT_EQ(rectangular.second_direction[i], 6 + i);
    }
    EXPECT_EQ(rectangular.transform->GetValues()[3], 5);

    UG_FEATURE_CIRCULAR_ARRAY* around = UG_FEATURE_CIRCULAR_ARRAY::cast(at(circle));
    ASSERT_TRUE(around);
    EXPECT_EQ(around->GetInstance(0, found), KELMUG_OK);
    EXPECT_EQ(found, at(first));
    EXPECT_EQ(around->GetInstance(2, found), KELMUG_OK);
    EXPECT_EQ(found, at(third));
    // Number 1 belongs to the rows, so the circle has a gap between 0 and 2.
    EXPECT_EQ(around->GetInstance(1, found), KELMUG_INVALID_PARAMETER);
    UG_CIRCULAR_ARRAY_PARAMETERS circular;
    ASSERT_EQ(features->GetCircularArrayParameters(static_cast<std::uint32_t>(circle), circular), 1);
    EXPECT_EQ(circular.master, static_cast<std::uint32_t>(repeated));
    EXPECT_EQ(circular.kind, 1);
    EXPECT_STREQ(circular.radius_name, "v6");
    EXPECT_STREQ(circular.count_name, "v7");
    EXPECT_STREQ(circular.angle_name, "v14");
    for (int i = 0; i < 3; ++i) {
      EXPECT_EQ(circular.axis_point[i], 1 + i);
      EXPECT_EQ(circular.values[i], 4 + i);
      EXPECT_EQ(circular.axis_direction[i], 12 + i);
    }

    std::uint32_t role = 0;
    UG_PART_EXPRESSION* size = nullptr;
    EXPECT_EQ(around->GetFirstExpression(size), KELMUG_OK);
    EXPECT_EQ(size->GetFeature(role, found), KELMUG_OK);
    EXPECT_EQ(role, 93);
    EXPECT_EQ(around->GetSecondExpression(size), KELMUG_OK);
    EXPECT_EQ(size->GetFeature(role, found), KELMUG_OK);
    EXPECT_EQ(role, 92);
    using rectangular_array = UG_FEATURE_RECTANGULAR_ARRAY;
    // Pairs of a getter and the role that the expression it returns must report for itself, so the
    // way from array to expression is checked in both directions.
    const std::pair<KELMUG_ERROR (rectangular_array::*)(UG_PART_EXPRESSION*&), std::uint32_t> roles[] = {
        {&rectangular_array::GetFirstDirectionExpressionA, 87},
        {&rectangular_array::GetSecondDirectionExpressionA, 88},
        {&rectangular_array::GetFirstDirectionExpressionB, 89},
        {&rectangular_array::GetSecondDirectionExpressionB, 90}};
    for (const auto& [get, expected] : roles) {
      EXPECT_EQ((array->*get)(size), KELMUG_OK);
      EXPECT_EQ(size->GetFeature(role, found), KELMUG_OK);
      EXPECT_EQ(role, expected);
      EXPECT_EQ(found, at(rows));
    }

    array = UG_FEATURE_RECTANGULAR_ARRAY::cast(at(empty));
    ASSERT_TRUE(array);
    // Place 0, 0 is valid but has nothing to show, whereas 1, 0 does not exist at all; the two
    // errors differ.
    EXPECT_EQ(array->GetInstance(0, 0, found), KELMUG_DATA_NOT_AVAILABLE);
    EXPECT_EQ(array->GetInstance(1, 0, found), KELMUG_INVALID_PARAMETER);
    std::uint32_t kind = 7;
    EXPECT_EQ(array->GetKind(kind), KELMUG_OK);
    EXPECT_EQ(kind, 0);

    UG_FEATURE_INSTANCE* instance = UG_FEATURE_INSTANCE::cast(at(first));
    ASSERT_TRUE(instance);
    EXPECT_EQ(instance->GetSetFeature(found), KELMUG_OK);
    // The first instance links to the set, yet the pocket is the answer.
    EXPECT_EQ(found, at(repeated));
    UG_FEATURE_INSTANCE_PARAMETERS numbers;
    ASSERT_EQ(features->GetInstanceParameters(static_cast<std::uint32_t>(second), numbers), 1);
    EXPECT_EQ(numbers.set, static_cast<std::uint32_t>(rows));
    EXPECT_EQ(numbers.first, 1);
    EXPECT_EQ(numbers.second, 0);
    // From 10 * 1 + 0 in instance_fields.
    EXPECT_EQ(numbers.transform->GetValues()[3], 10);

    // What is repeated sits where its first instance does, and changed the same body.
    UG_POCKET_PARAMETERS placed;
    ASSERT_EQ(features->GetPocketParameters(static_cast<std::uint32_t>(repeated), placed), 1);
    EXPECT_EQ(placed.placement.origin[0], 42);
    UG_ITERATOR* bodies = nullptr;
    ASSERT_EQ(at(repeated)->GetBodies(bodies), KELMUG_OK);
    ASSERT_EQ(bodies->GetCount(), 1);
    EXPECT_EQ(bodies->GetItem(0), opened.entities(UG_TYPE_BODY)->GetItem(1));
  }
}

}  // namespace
}  // namespace kelmug::test
