// Planes, coordinate systems, datum axes and datum planes.
#include <gtest/gtest.h>

#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

/// What a getter leaves in a host's vector, in which it finds 7, 7, 7.
template <class Interface>
triple vector_of(Interface* object, void (Interface::*get)(double*)) {
  // No expected vector is 7, 7, 7 unless the getter should have written nothing, so the result
  // tells a vector left alone from one set to zeros.
  triple vector = {7, 7, 7};
  (object->*get)(vector.data());
  return vector;
}

// Nothing follows the head: all that datums and planes tell here comes from their areas.
record datum_record(int type, std::vector<record_area> areas) {
  return [=](record_builder& out) { geometry_head(out, type, {.areas = areas}); };
}

// Origin, X and Y follow each other as nine numbers. The origin is given so that a test can see it
// isn't taken for that of a coordinate system.
record transform_record(triple origin, triple x, triple y) {
  return [=](record_builder& out) {
    geometry_head(out, -1, {});
    for (const triple& vector : {origin, x, y}) out.f64(vector[0], vector[1], vector[2]);
    out.f64(1);
    out.no_class();
  };
}

/// A coordinate system, whose axes can come from a transform.
record csys_record(std::vector<record_area> areas, object_link before_transform, object_link transform) {
  // Three things depend on the release: the number behind the head from 23 on, and the width and
  // order of the small fields, which changed with 27. Both links must be found in spite of this,
  // the one to the transform being the last field.
  return [=](record_builder& out) {
    geometry_head(out, 45, {.areas = areas});
    if (out.version() > 22) out.f64(0.5);
    out.class_index("UGS::CSYSTEM_xform_parms");
    out.no_list();
    out.link(before_transform);
    out.i32(3);
    if (out.version() < 27) {
      out.u16(4, 5);
      out.u8(1);
    } else {
      out.i32(4);
      out.u16(5, 6);
    }
    out.link(transform);
  };
}

TEST(coordinate_systems, take_their_axes_from_a_matrix_or_a_transform) {
  constexpr triple untouched = {7, 7, 7};
  // Chosen around the changes in the record: 18 is without the leading number, 26 has it with the
  // old small fields, and 27 has the new ones.
  for (const int version : {13, 18, 26, 27, 28}) {
    for (const bool packed : {false, true}) {
      SCOPED_TRACE(version);
      part_builder part({.version = version, .format = {.packed = packed}});
      segment_builder& main = part.main();
      const int matrix = main.add("UGS::MATRIX", matrix_record({0, 0, 1}, {1, 0, 0}));
      const int second = main.add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
      const int transform = main.add("UGS::XFORM", transform_record({10, 20, 30}, {0, 1, 0}, {0, 0, 1}));
      main.class_named("UGS::CSYSTEM").version = version > 22 ? 8 : 4;
      // The origin comes from the area with three numbers, and the axes from the transform. The
      // transform's own origin, 10, 20, 30, must not show up.
      main.add("UGS::CSYSTEM", csys_record({double_area(1, {1, 2, 3})}, -1, transform));
      // Four numbers are no origin, so zeros are expected for it. With no matrix and no transform,
      // the axes stay as the host had them.
      main.add("UGS::CSYSTEM", csys_record({double_area(1, {1, 2, 3, 4})}, -1, -1));
      // Has two matrices and a transform, each with a different X direction. The first matrix is
      // expected to win: X is (0, 0, 1), not (1, 0, 0) or (0, 1, 0).
      main.add("UGS::CSYSTEM", csys_record({one_link_area(1, matrix), one_link_area(2, second)}, -1, transform));
      // A link before the transform keeps this one out of the list. In V13 that link isn't read,
      // so the system is listed there and the count is 4.
      main.add("UGS::CSYSTEM", csys_record({double_area(1, {4, 5, 6})}, matrix, transform));
      const opened_part opened(part.build());
      UG_ITERATOR* all = opened.entities(UG_TYPE_CSYS);
      ASSERT_EQ(all->GetCount(), version == 13 ? 4 : 3);  // V13 ends behind the areas
      UG_CSYS* of_transform = UG_CSYS::cast(all->GetItem(0));
      EXPECT_EQ(vector_of(of_transform, &UG_CSYS::GetOrigin), (triple{1, 2, 3}));
      EXPECT_EQ(vector_of(of_transform, &UG_CSYS::GetXDirection), version == 13 ? untouched : triple({0, 1, 0}));
      EXPECT_EQ(vector_of(of_transform, &UG_CSYS::GetYDirection), version == 13 ? untouched : triple({0, 0, 1}));
      UG_CSYS* without_axes = UG_CSYS::cast(all->GetItem(1));
      EXPECT_EQ(vector_of(without_axes, &UG_CSYS::GetOrigin), (triple{0, 0, 0}));
      EXPECT_EQ(vector_of(without_axes, &UG_CSYS::GetXDirection), untouched);
      EXPECT_EQ(without_axes->GetFeatureId(), -1);
      UG_CSYS* of_matrix = UG_CSYS::cast(all->GetItem(2));
      EXPECT_EQ(vector_of(of_matrix, &UG_CSYS::GetXDirection), (triple{0, 0, 1}));
      EXPECT_EQ(vector_of(of_matrix, &UG_CSYS::GetYDirection), (triple{1, 0, 0}));
    }
  }
}

TEST(datum_axes, without_a_length_are_not_listed) {
  // The numbers are a start and an end point, and the direction is their difference, made one
  // long. From 1, 2, 3 to 50, 2, 3 it is (49, 0, 0) / 49 = (1, 0, 0), and the seventh number is
  // left unused. Equal points give no direction, and three numbers give no end.
  const struct {
    std::vector<double> numbers;
    bool is_listed;
    triple direction;
  } cases[] = {{{0, 0, 0, 0, 0, 10}, true, {0, 0, 1}},
               {{1, 2, 3, 1, 2, 3}, false, {}},
               {{1, 2, 3}, false, {}},
               {{1, 2, 3, 50, 2, 3, 8}, true, {1, 0, 0}}};  // exactly: 49 times its inverse isn't 1
  for (const auto& row : cases) {
    part_builder part;
    part.main().add("UGS::DAXIS", datum_record(196, {double_area(1, row.numbers)}));
    const opened_part opened(part.build());
    // The flag is compared as a number: one axis if it is listed, else none.
    ASSERT_EQ(opened.count(UG_TYPE_DATUM_AXIS), row.is_listed);
    if (!row.is_listed) continue;
    UG_DATUM_AXIS* axis = UG_DATUM_AXIS::cast(opened.entities(UG_TYPE_DATUM_AXIS)->GetItem(0));
    EXPECT_EQ(vector_of(axis, &UG_DATUM_AXIS::GetDirection), row.direction);
  }
}

TEST(datums, of_a_part_without_readable_features_have_no_maker) {
  // An axis has no maker in either case, but the identifiers differ: -1 if the features could be
  // read and none made it, 0 if they couldn't be read.
  for (const bool is_damaged : {false, true}) {
    part_builder part;
    // Has no areas at all and is listed nevertheless, unlike an axis whose numbers give no length.
    part.main().add("UGS::DAXIS", datum_record(196, {}));
    const opened_part opened(part.build([&](byte_vector& bytes) {
      // Overwrites a field of the feature segment in the finished bytes. The place is asked for in
      // this callback because it depends on the part being built.
      if (is_damaged) put_i32(bytes, part.features().places().words, -1);
    }));
    ASSERT_EQ(opened.count(UG_TYPE_DATUM_AXIS), 1);
    UG_DATUM_AXIS* axis = UG_DATUM_AXIS::cast(opened.entities(UG_TYPE_DATUM_AXIS)->GetItem(0));
    EXPECT_EQ(axis->GetFeatureId(), is_damaged ? 0 : -1);
    EXPECT_FALSE(axis->GetFeatureName());
    EXPECT_FALSE(axis->IsDatumCsysMember());
  }
}

TEST(planes, have_their_numbers_and_matrix_in_areas) {
  part_builder part;
  segment_builder& main = part.main();
  const int first = main.add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
  const int second = main.add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
  // Two matrices in a row, of which the first must be taken. They differ in X, (1, 0, 0) against
  // (0, 1, 0), so the checks below can tell.
  const std::vector<record_area> matrices = {one_link_area(1, first), one_link_area(2, second)};
  std::vector<record_area> areas = matrices;
  // The numbers count up from 1, so each value is its place plus one. Origin and normal are the
  // first six, and the corners follow in another order than the getter has them: its first corner
  // is the last triple, 16 to 18.
  areas.push_back(double_area(3, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18}));
  main.add("UGS::DPLANE", datum_record(197, areas));
  main.add("UGS::DPLANE", datum_record(197, {}));
  main.add("UGS::PLANE", datum_record(46, areas));
  main.add("UGS::PLANE", datum_record(46, {}));
  const opened_part opened(part.build());
  ASSERT_EQ(opened.count(UG_TYPE_DATUM_PLANE), 2);
  ASSERT_EQ(opened.count(UG_TYPE_PLANE), 2);

  UG_MATRIX* matrix = nullptr;
  UG_DATUM_PLANE* datum = UG_DATUM_PLANE::cast(opened.entities(UG_TYPE_DATUM_PLANE)->GetItem(0));
  EXPECT_EQ(vector_of(datum, &UG_DATUM_PLANE::GetOrigin), (triple{1, 2, 3}));
  EXPECT_EQ(vector_of(datum, &UG_DATUM_PLANE::GetNormal), (triple{4, 5, 6}));
  triple corners[3];
  // A host may pass null for a corner that it doesn't want, and the others are still filled.
  datum->GetCornerPoints(corners[0].data(), nullptr, corners[1].data(), corners[2].data());
  EXPECT_EQ(corners[0], (triple{16, 17, 18}));
  EXPECT_EQ(corners[1], (triple{7, 8, 9}));
  EXPECT_EQ(corners[2], (triple{10, 11, 12}));
  ASSERT_EQ(datum->GetMatrix(matrix), KELMUG_OK);
  EXPECT_EQ(vector_of(matrix, &UG_MATRIX::GetXDirection), (triple{1, 0, 0}));
  datum = UG_DATUM_PLANE::cast(opened.entities(UG_TYPE_DATUM_PLANE)->GetItem(1));
  EXPECT_EQ(datum->GetMatrix(matrix), KELMUG_DATA_NOT_AVAILABLE);
  // The pointer still held the matrix of the first datum, so null here means that the getter
  // cleared it.
  EXPECT_FALSE(matrix);

  UG_PLANE* plane = UG_PLANE::cast(opened.entities(UG_TYPE_PLANE)->GetItem(0));
  EXPECT_EQ(vector_of(plane, &UG_PLANE::GetNormal), (triple{4, 5, 6}));
  ASSERT_EQ(plane->GetMatrix(matrix), KELMUG_OK);
  EXPECT_EQ(vector_of(matrix, &UG_MATRIX::GetXDirection), (triple{1, 0, 0}));
  plane = UG_PLANE::cast(opened.entities(UG_TYPE_PLANE)->GetItem(1));
  // A plane without areas is listed, too, and its origin is set to zeros instead of being left at
  // 7, 7, 7.
  EXPECT_EQ(vector_of(plane, &UG_PLANE::GetOrigin), (triple{0, 0, 0}));
}

}  // namespace
}  // namespace kelmug::test
