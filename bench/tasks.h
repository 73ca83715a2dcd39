// What a host does with part files.
#pragma once

#include <kelmug/kelmug.h>

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <vector>

namespace kelmug::bench {

using files = std::vector<std::filesystem::path>;

struct task {
  const char* name;
  /// Gives how much it found. Parts that it opens stay open.
  std::function<std::size_t(const files&)> run;
  bool is_transmission = false;  // of Parasolid data, which takes zlib's time, not that of reading files
};
const std::vector<task>& all_tasks();

/// Opens and loads the files, and gives all bodies in them.
std::vector<UG_BODY*> open_bodies(const files& paths);

struct parasolid_data {
  std::unique_ptr<std::uint8_t, void (*)(void*)> bytes;
  std::size_t size;
};
parasolid_data get_parasolid_data(UG_BODY* body);

}  // namespace kelmug::bench
