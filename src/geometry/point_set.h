#pragma once

#include <kelmug/geometry.h>

#include <utility>
#include <vector>

#include "objects/iterator.h"

namespace kelmug {

/// The points that a feature made along curves or faces. Features hand it out, so it is no object of the part.
class ug_pointset final : public UG_POINT_SET {
 public:
  ug_pointset(std::vector<UG_ENTITY*> points, std::vector<UG_ENTITY*> inputs)
      : points_(std::move(points)), inputs_(std::move(inputs)) {}

  std::int32_t GetPointCount() override { return points_.GetCount(); }
  KELMUG_ERROR GetPoint(std::int32_t index, UG_ENTITY*& point) override { return give(points_, index, point); }
  std::int32_t GetInputCount() override { return inputs_.GetCount(); }
  KELMUG_ERROR GetInput(std::int32_t index, UG_ENTITY*& input) override { return give(inputs_, index, input); }

 private:
  static KELMUG_ERROR give(ug_iterator& list, std::int32_t index, UG_ENTITY*& item) {
    item = list.GetItem(index);
    return index < list.GetCount() ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  }

  ug_iterator points_;
  ug_iterator inputs_;
};

}  // namespace kelmug
