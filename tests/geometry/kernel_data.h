// Writes the kernel data of bodies as part files store them.
#pragma once

#include <zlib.h>

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "support/byte_builder.h"

namespace kelmug::test {

/// Transmit data with the words that real ones begin with, and bytes behind them that don't repeat soon.
inline byte_vector transmit_data(std::string_view words, std::size_t size) {
  byte_builder out;
  out.characters("PS");
  out.big_endian(words.size(), 4);
  out.characters(words);
  byte_vector bytes = out.take();
  for (std::uint32_t value = 1; bytes.size() < size; value = value * 1664525 + 1013904223) {
    bytes.push_back(static_cast<std::uint8_t>(value >> 24));
  }
  return bytes;
}
constexpr std::string_view words_of_parts = ": TRANSMIT FILE created by modeller version 3000198";
constexpr std::string_view words_of_partition = ": TRANSMIT FILE (partition) created by modeller version 3000198";

inline byte_vector deflated(const byte_vector& plain) {
  uLongf size = compressBound(static_cast<uLong>(plain.size()));
  byte_vector bytes(size);
  compress2(bytes.data(), &size, plain.data(), static_cast<uLong>(plain.size()), 1);
  bytes.resize(size);
  return bytes;
}

/// An area of kernel data.
struct kernel_area {
  byte_vector main;
  byte_vector second = {};
  bool is_deflated = false;
  int format = 0;                // from NX 8 on there can be more in front of the data: formats 1 to 5
  std::string header_text = {};  // of transmit files
  int data_partition = 0;        // the data are there
  std::vector<int> sub_partitions = {};
  std::vector<std::pair<int, int>> bodies = {};  // that share the data: partition and the kernel's number

  byte_vector bytes(bool big_endian = false) const {
    byte_builder out({.big_endian = big_endian});
    const byte_vector stored = is_deflated && !main.empty() ? deflated(main) : main;
    const byte_vector stored_second = is_deflated && !second.empty() ? deflated(second) : second;
    out.raw_i32((is_deflated ? 1u << 31 : 0) | (format > 0 ? 1u << 30 : 0) | header_text.size(), stored.size());
    if (format > 0) {
      out.raw_i32(0);
      out.raw_u16(format);
      if (format >= 5) out.raw_i32(stored.size(), 0);
      if (format >= 4) out.raw_i32(stored_second.size());
      if (format >= 5) out.raw_i32(0);
      out.u8(0, 1);
      out.raw_i32(12);
      if (format >= 2) out.u8(data_partition ? 1 : 0);
      if (format >= 3) {
        out.raw_i32(sub_partitions.size());
        for (const int id : sub_partitions) out.raw_i32(id);
      }
      if (data_partition) {
        out.raw_i32(data_partition);
      } else if (format >= 2) {
        out.raw_i32(bodies.size());
        for (const auto& body : bodies) out.raw_i32(body.first);
        for (const auto& body : bodies) out.raw_i32(body.second);
      }
    }
    out.characters(header_text);
    out.raw(stored);
    const byte_vector between(12, 0xAA);
    out.raw(between);
    if (!second.empty()) {
      out.raw(stored_second);
      out.raw(between);
    }
    out.raw(end_mark);
    return out.take();
  }
};

}  // namespace kelmug::test
