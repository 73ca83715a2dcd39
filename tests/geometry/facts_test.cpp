// Points, curves, planes and datums of real parts.
#include <gtest/gtest.h>

#include <string>
#include <utility>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

/// What a getter writes, as it stands in a fact.
template <class Interface>
std::string vector_of(Interface* object, void (Interface::*get)(double*)) {
  // The zeros give the text defined numbers even if a getter writes nothing.
  double vector[3] = {};
  (object->*get)(vector);
  return fact_text(vector, 3);
}

std::string axes_of(UG_MATRIX* matrix) {
  // Only the X and Y directions go into the fact. A wrong Z direction wouldn't show here.
  return vector_of(matrix, &UG_MATRIX::GetXDirection) + ", " + vector_of(matrix, &UG_MATRIX::GetYDirection);
}

std::string about(UG_POINT* point) { return vector_of(point, &UG_POINT::GetCoordinates); }

std::string about(UG_LINE* line) {
  return fact_line(vector_of(line, &UG_LINE::GetStartPoint), vector_of(line, &UG_LINE::GetEndPoint));
}

std::string about(UG_ARC* arc) {
  const double angles[] = {arc->GetStartAngle(), arc->GetEndAngle()};
  // The order of these pieces is part of the text that is compared, so it has to match the order
  // in the stored facts.
  return fact_line(vector_of(arc, &UG_ARC::GetCenter), fact_text(arc->GetRadius()), fact_text(angles, 2),
                   axes_of(arc->GetMatrix()));
}

std::string about(UG_ELLIPSE* ellipse) {
  const double radii[] = {ellipse->GetMajorRadius(), ellipse->GetMinorRadius()};
  const double angles[] = {ellipse->GetStartAngle(), ellipse->GetEndAngle()};
  return fact_line(vector_of(ellipse, &UG_ELLIPSE::GetCenter), fact_text(radii, 2), fact_text(angles, 2),
                   vector_of(ellipse, &UG_ELLIPSE::GetStartPoint));
}

std::string about(UG_BCURVE* curve) {
  const double *poles = nullptr, *knots = nullptr;
  std::uint32_t pole_count = 0, knot_count = 0;
  // These are expectations and not assertions, because a fatal gtest assertion may only stand in a
  // function that returns void.
  EXPECT_EQ(curve->GetPoles(poles, pole_count), KELMUG_OK);
  EXPECT_EQ(curve->GetKnots(knots, knot_count), KELMUG_OK);
  // A B-spline has as many knots as poles and order together: 6 poles of order 4 need 10 knots.
  EXPECT_EQ(knot_count, pole_count + curve->GetOrder());
  // A pole takes four doubles, so the last of 6 poles begins at index 4 * 5 = 20. The text holds
  // just the first and the last pole, and the curve must have at least one.
  return fact_line(std::to_string(curve->GetOrder()), std::to_string(pole_count), std::to_string(knot_count),
                   fact_text(poles, 4), fact_text(poles + 4 * (pole_count - 1), 4));
}

std::string about(UG_PLANE* plane) {
  return fact_line(vector_of(plane, &UG_PLANE::GetOrigin), vector_of(plane, &UG_PLANE::GetNormal));
}

std::string about(UG_CSYS* csys) {
  return fact_line(vector_of(csys, &UG_CSYS::GetOrigin),
                   vector_of(csys, &UG_CSYS::GetXDirection) + ", " + vector_of(csys, &UG_CSYS::GetYDirection));
}

std::string about(UG_DATUM_AXIS* axis) {
  return fact_line(vector_of(axis, &UG_DATUM_AXIS::GetStartPoint), vector_of(axis, &UG_DATUM_AXIS::GetEndPoint),
                   vector_of(axis, &UG_DATUM_AXIS::GetDirection));
}

std::string about(UG_DATUM_PLANE* plane) {
  // The four rows lie one behind the other, so the twelve numbers can be printed in one go from
  // the first corner on.
  double corners[4][3] = {};
  plane->GetCornerPoints(corners[0], corners[1], corners[2], corners[3]);
  return fact_line(vector_of(plane, &UG_DATUM_PLANE::GetOrigin), vector_of(plane, &UG_DATUM_PLANE::GetNormal),
                   fact_text(corners[0], 12));
}

// Interface selects the overload of about(). The overloads have to stand above this template,
// because lookup by argument searches the namespace of the interface and not this one.
template <class Interface>
void expect_items(real_part& part, std::int32_t type, std::string_view key) {
  std::vector<std::string> answers;
  for (UG_ENTITY* object : *part.entities(type)) {
    // Objects that the cast refuses are left out, so a conic counts here only if it is a
    // UG_ELLIPSE.
    if (Interface* item = Interface::cast(object)) answers.push_back(about(item));
  }
  part.expect_all(key, answers);
}

TEST(geometry, agrees_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    // The counts include objects that the casts below drop. UG_TYPE_ANY_CURVE and UG_TYPE_MATRIX
    // are compared by their number alone.
    for (const std::int32_t type :
         {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE, UG_TYPE_ANY_CURVE, UG_TYPE_CSYS,
          UG_TYPE_PLANE, UG_TYPE_MATRIX, UG_TYPE_DATUM_AXIS, UG_TYPE_DATUM_PLANE}) {
      part.expect("count." + std::to_string(type), std::to_string(part.count(type)));
    }
    expect_items<UG_POINT>(part, UG_TYPE_POINT, "point.item");
    expect_items<UG_LINE>(part, UG_TYPE_LINE, "curve.line");
    expect_items<UG_ARC>(part, UG_TYPE_ARC, "curve.arc");
    expect_items<UG_ELLIPSE>(part, UG_TYPE_CONIC, "curve.ellipse");
    expect_items<UG_BCURVE>(part, UG_TYPE_BCURVE, "curve.bcurve");
    expect_items<UG_PLANE>(part, UG_TYPE_PLANE, "plane.item");
    expect_items<UG_CSYS>(part, UG_TYPE_CSYS, "csys.item");
    expect_items<UG_DATUM_AXIS>(part, UG_TYPE_DATUM_AXIS, "datum.axis");
    expect_items<UG_DATUM_PLANE>(part, UG_TYPE_DATUM_PLANE, "datum.plane");
  });
}

}  // namespace
}  // namespace kelmug::test
