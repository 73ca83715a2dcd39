// Records of common objects, written as the part's release lays them out.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "support/record_builder.h"

namespace kelmug::test {

using triple = std::array<double, 3>;

/// What stands in front of the own fields of points and datums, and of curves.
void geometry_head(record_builder& out, int type, const object_head& head);
void curve_head(record_builder& out, int type, const object_head& head);

record matrix_record(triple x, triple y, object_head head = {});                // "UGS::MATRIX"
record point_record(triple at, object_head head = {});                          // "UGS::POINT"
record line_record(triple start, triple end, object_head head = {});            // "UGS::WireFrame::Line"
record layer_category_record(std::string name, const std::vector<int>& layers,  // "UGS::LAYER_category"
                             std::string description = "");

struct color {
  std::string name;
  triple red_green_blue;  // 0 to 1
};
record color_table_record(std::vector<color> colors);  // "UGS::COLOR_table"

}  // namespace kelmug::test
