// Settings of NX's applications that a part keeps: its layers, how bodies are modeled, and more. Read when a host first
// asks for one.
#pragma once

#include <cstdint>

#include "part/layer_settings.h"
#include "part/part_data.h"

namespace kelmug {

class ug_class_descriptor;
class ug_part;

/// What new bodies are made with.
struct modeling_settings {
  double density = 0;
  std::uint32_t density_unit = 4;
  double distance_tolerance = 0;
  double angle_tolerance = 0;
};

struct grid_settings {
  bool mode = true;
  bool flag_a = false;
  bool flag_b = false;
};

struct application_settings final : part_data {
  static constexpr bool needs_load = false;
  explicit application_settings(ug_part& part);

  layer_settings layers;
  modeling_settings modeling;
  bool acom_flag = false;
  grid_settings grid;               // since NX 1 the grid has a record of its own
  std::int32_t linked_layout = -1;  // object index in the main model

 private:
  void read_class(const ug_class_descriptor& stored);
};

}  // namespace kelmug
