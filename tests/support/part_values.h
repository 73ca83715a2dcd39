// What a test says about a part as a whole. Everything left out is as the part's release writes it.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "support/byte_builder.h"
#include "support/record_builder.h"

namespace kelmug::test {

struct part_save {
  std::int32_t time = 0;  // seconds since 1970, UTC
  std::string user = {};  // empty: the same as before
  int machine = 18;       // x64 with Windows
};

/// The saves by one release of the system.
struct release_saves {
  std::string release;
  std::vector<part_save> saves;
};

enum class container { by_version, plain, compound, named_streams };

struct part_values {
  int version = 28;                        // version code, 13 to 49
  container kind = container::by_version;  // named streams from NX 12 on, before it the simplest one
  number_format format = {};
  int directory_form = 0;  // 1: offsets of 32 bits; 2: of 64 bits
  std::string file_name = "part.prt";
  std::string stored_name = "part name";
  bool inch = false;
  std::string text_a = {};
  std::string text_b = {};
  std::map<int, int> header_words = {};     // written last over the part header, by offset
  std::vector<release_saves> history = {};  // oldest first
  record root_record = {};                  // in place of the one that holds the history
};

}  // namespace kelmug::test
