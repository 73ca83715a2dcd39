// The planes with which a view cuts the model.
#pragma once

#include <kelmug/views.h>

#include <cstdint>
#include <memory>
#include <vector>

#include "geometry/matrix4x4.h"

namespace kelmug {

class ug_om_segment;
class stored_fields;

class ug_section_plane final : public UG_SECTION_PLANE {
 public:
  struct clip_plane {
    UG_SECTION_PLANE_DATA data = {};
    double offset = 0;
  };

  const char* GetName() override { return name; }
  std::uint32_t GetSectionKind() override { return kind; }
  std::uint8_t HasColor() override { return has_color; }
  std::uint8_t HasGridLink() override { return has_grid; }
  UG_COLOR* GetColor() override { return color; }
  UG_MATRIX4X4* GetMatrix() override { return &matrix; }
  double GetDepth() override { return depth; }
  double GetWidth() override { return width; }
  double GetHeight() override { return height; }
  std::uint32_t GetNumPlanes() override { return static_cast<std::uint32_t>(planes.size()); }
  KELMUG_ERROR GetPlane(std::int32_t index, UG_SECTION_PLANE_DATA& plane) override;

  const char* name = nullptr;
  std::uint32_t kind = UG_SECTION_PLAIN;
  bool has_color = false;
  bool has_grid = false;
  UG_COLOR* color = nullptr;
  ug_matrix4X4 matrix;
  double depth = 0;
  double width = 0;
  double height = 0;
  std::vector<clip_plane> planes;
};

/// That of a view with the given fields; null for one that cuts nothing. Used under the loading lock.
std::unique_ptr<ug_section_plane> make_section_plane(ug_om_segment& segment, const stored_fields& view);

}  // namespace kelmug
