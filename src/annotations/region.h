// Zones of a part for which something holds, as the area of a datum target.
#pragma once

#include <kelmug/annotations.h>

#include <memory>

#include "annotations/drafted.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

struct region_area;
// An incomplete type is enough for the shared_ptr in content_, so those who include this header do
// not depend on how the content is laid out.
struct region_content;

// Reading the record takes no more than its head. The shape is kept apart in content_, and the
// answers about sizes and cylinder ends are one-line calls of the private helpers.
class ug_pmi_region final
    : public host_object<UG_TYPE_ANNOTATION_REGION, UG_ANNOTATION_REGION, UG_INTERFACE_ANNOTATION_REGION, ug_drafted> {
 public:
  void read_record(record_cursor& in) override { read_head(in); }

  KELMUG_ERROR GetBoundaryType(std::uint32_t& kind) override;
  KELMUG_ERROR GetOrigin(double* point) override;
  KELMUG_ERROR GetOriginAnchor(std::uint32_t& anchor) override;
  KELMUG_ERROR GetMatrix(UG_MATRIX*& matrix) override;
  KELMUG_ERROR GetAreaObjects(UG_ITERATOR*& objects) override;
  KELMUG_ERROR GetAreaFlag(std::uint8_t& mark) override;
  // Rectangle, circle and annulus share one helper, which takes the kind of region that the
  // question is meant for and the position of the size, counted from 0. Rectangle size 1 is at
  // position 0 and size 2 at position 1.
  KELMUG_ERROR GetRectangleSize1(double& size) override { return give_size(UG_REGION_RECTANGLE, 0, size); }
  KELMUG_ERROR GetRectangleSize2(double& size) override { return give_size(UG_REGION_RECTANGLE, 1, size); }
  KELMUG_ERROR GetCircleSize(double& size) override { return give_size(UG_REGION_CIRCLE, 0, size); }
  // The annulus counts the other way round than the rectangle: size 1 comes from position 1 and
  // size 2 from position 0. Making the two alike would exchange the sizes that hosts get.
  KELMUG_ERROR GetAnnulusSize1(double& size) override { return give_size(UG_REGION_ANNULUS, 1, size); }
  KELMUG_ERROR GetAnnulusSize2(double& size) override { return give_size(UG_REGION_ANNULUS, 0, size); }
  // Hosts count the ends from 1 and the helper from 0, so point 1 is end 0.
  KELMUG_ERROR GetCylinderPoint1(double* point) override { return give_end(0, point); }
  KELMUG_ERROR GetCylinderPoint2(double* point) override { return give_end(1, point); }
  KELMUG_ERROR GetBoundaryObjects(UG_ITERATOR*& objects) override;
  KELMUG_ERROR GetAnnulusBoundaryObject(UG_ITERATOR*& objects) override;
  KELMUG_ERROR GetCylinderBoundaryObject(UG_ITERATOR*& objects) override;
  KELMUG_ERROR GetArbitraryBoundaryCount(std::uint32_t& count) override;
  KELMUG_ERROR GetArbitraryBoundary(std::int32_t index, UG_ARBITRARY_REGION_AREA& area) override;
  KELMUG_ERROR GetRegionFlag(std::uint8_t& mark) override;
  KELMUG_ERROR GetHatch(UG_ITERATOR*& objects) override;
  KELMUG_ERROR GetProductDefinitionName(const char*& name) override;
  KELMUG_ERROR GetProductDefinitionNumber(std::uint32_t& number) override;
  KELMUG_ERROR IsSuppressed(std::uint8_t& is_suppressed) override;

 private:
  template <class Operation>
  KELMUG_ERROR answer(Operation operation);
  KELMUG_ERROR give_size(UG_REGION_KIND kind, std::size_t which, double& size);
  KELMUG_ERROR give_end(std::size_t which, double* point);
  KELMUG_ERROR give_second_boundary(UG_REGION_KIND kind, UG_ITERATOR*& objects);

  lazy<std::shared_ptr<region_content>> content_;
};

}  // namespace kelmug
