// The coordinates of meshes, which stand in object stores of their own.
#pragma once

#include <cstdint>
#include <vector>

#include "objects/entity.h"

namespace kelmug {

/// Lengths of meshes are stored in metres; this many units of the part make one.
double units_per_metre(const part_file& part);

/// They stay in the record until somebody asks for them.
class ug_facet_modeldata final : public ug_entity {
 public:
  enum width { floats, doubles };
  explicit ug_facet_modeldata(width stored) : width_(stored) {}

  void read_record(record_cursor& in) override;

  /// Vertices or normals: x, y and z of each.
  struct block {
    std::size_t position = 0;  // in the record
    std::int32_t value_count = 0;

    std::int32_t count() const { return value_count / 3; }
  };
  const block& vertices() const { return vertices_; }
  const block& normals() const { return normals_; }
  /// Copies a block to `to`, which has room for it, with each number multiplied by `scale`.
  void copy(const block& from, double scale, double* to);

 private:
  block read_block(record_cursor& in) const;
  template <class Take>
  void each_number(record_cursor& in, std::int32_t count, Take take_number) const;

  width width_;
  block vertices_;
  block normals_;
};

}  // namespace kelmug
