// JT data of meshes, which stand in a stream of the part file. See `ug_part::data`.
#pragma once

#include <kelmug/types.h>

#include <cstdint>
#include <span>
#include <vector>

#include "part/part_data.h"
#include "platform/stored_stream.h"

namespace kelmug {

class ug_part;

class jt_data final : public part_data {
 public:
  /// Reads where the data of each mesh are. A part without them has none for any.
  explicit jt_data(ug_part& part);

  struct piece {
    std::uint32_t id;  // persistent one of the mesh, or of the object that lists several ones
    std::uint64_t offset;
    std::uint64_t size;
  };
  /// Throws 24 when there is none.
  const piece& find(std::uint32_t id) const;
  void read(std::uint64_t offset, std::span<std::uint8_t> to) const;

 private:
  void read_directory();

  ug_part& part_;
  stored_stream stream_;
  std::vector<piece> pieces_;  // by id; of several with the same the first counts
};

}  // namespace kelmug
