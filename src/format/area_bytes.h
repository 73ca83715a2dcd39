// The bytes of an area, read from the file as they are needed. A load needs them all; to tell what a file is, the tables
// at the head of its stores will do, however large the file.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "format/container.h"

namespace kelmug {

class area_bytes {
 public:
  area_bytes() = default;
  /// Reads nothing yet. Throws 6 for an area that the file can't have. The container must outlive the object.
  area_bytes(const part_container& container, std::uint64_t offset, std::uint64_t size);

  /// Room for all bytes, which never moves. Only what was fetched stands in it.
  std::span<const std::uint8_t> span() const { return room_.span(); }

  /// Reads what is missing of some bytes, and gives the end of what is there from their first on. Several threads may
  /// call it once everything has been fetched.
  const std::uint8_t* fetch(std::span<const std::uint8_t> wanted) {
    return is_complete_ ? room_.data.get() + room_.size : fetch_missing(wanted);
  }
  void fetch_all();

 private:
  const std::uint8_t* fetch_missing(std::span<const std::uint8_t> wanted);

  const part_container* container_ = nullptr;
  std::uint64_t offset_ = 0;
  file_bytes room_;
  std::vector<bool> fetched_;  // by block
  bool is_complete_ = false;
};

}  // namespace kelmug
