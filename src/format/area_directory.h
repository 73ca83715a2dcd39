// Where the pieces of a part lie in its data: object stores, and the kernel data of bodies.
#pragma once

#include <cstdint>
#include <vector>

#include "format/container.h"

namespace kelmug {

/// A place in the part data.
struct area {
  std::int32_t id;
  std::int32_t kind;
  std::uint64_t offset;
  std::uint64_t size;

  // Kinds of object stores, and two kinds without data. Everything else from 10 on is kernel data.
  enum : std::int32_t {
    main_model = 1,
    features = 3,
    expressions = 4,
    assembly = 6,
    unused = 7,
    facets = 9,
    also_unused = 11,
    extra_store = 15
  };
  bool is_main_model() const { return id == main_model && kind == main_model; }
};

struct area_directory {
  std::int32_t form = 1;  // from 2 on offsets have 64 bits
  bool is_sound = false;  // it doesn't contradict itself; a load does without
  std::vector<area> areas;

  bool has_long_offsets() const { return form >= 2; }
};

/// Throws 5 for a file without part data, 6 for a directory that these can't have.
area_directory read_area_directory(const part_container& container, bool swapped);

}  // namespace kelmug
