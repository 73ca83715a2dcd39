#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace kelmug {

struct new_stream {
  std::u16string name;  // up to 31 characters of ASCII
  std::vector<std::uint8_t> bytes;
};

/// The bytes of a compound file with these streams, all at its root.
std::vector<std::uint8_t> make_compound_file(std::vector<new_stream> streams);

}  // namespace kelmug
