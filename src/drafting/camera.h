// Where a view is seen from, and what lights it.
#pragma once

#include <kelmug/views.h>

#include <cstdint>
#include <memory>

namespace kelmug {

class ug_om_segment;

/// Points to what stands in itself, so it must stay where it is.
struct camera {
  camera() = default;
  camera(const camera&) = delete;
  camera& operator=(const camera&) = delete;

  UG_CAMERA_DATA data = {};
  UG_CAMERA_FOCUS focus = {};
  UG_CAMERA_LENS lens = {};
};

/// Null when the link leads to none. Used under the loading lock.
std::unique_ptr<camera> read_camera(ug_om_segment& segment, std::int32_t link);

}  // namespace kelmug
