// Makes part files of any release for tests: `part_builder part({.version = 24}); part.main().add(...); part.build()`.
// A part without anything added is the smallest one that loads.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "support/byte_builder.h"
#include "support/part_values.h"
#include "support/segment_builder.h"

namespace kelmug::test {

class part_builder {
 public:
  explicit part_builder(part_values values = {});

  const part_values& values() const { return *values_; }

  segment_builder& main() { return *segments_[0]; }
  segment_builder& features() { return *segments_[1]; }
  segment_builder& expressions() { return *segments_[2]; }
  segment_builder& assembly() { return *segments_[3]; }

  /// Adds an area behind those: one with objects, as kind 9 (facets) and 15, or one of bytes, as the kernel's data.
  segment_builder& add_segment(int id, int kind);
  segment_builder& add_segment(int id, int kind, bool is_packed);
  void add_area(int id, int kind, byte_vector bytes);
  /// Adds a stream beside the part data, as "images/preview". Plain files have none. A late one is listed in the
  /// second directory of a file of named streams.
  void add_stream(std::string path, byte_vector bytes, bool is_late = false);

  /// Makes the file. `damage` can change the part data before it goes into its container.
  byte_vector build(const std::function<void(byte_vector&)>& damage = {});

 private:
  struct part_area {
    int id;
    int kind;
    segment_builder* segment;
    byte_vector bytes;
  };
  struct extra_stream {
    std::string path;
    byte_vector bytes;
    bool is_late;
  };

  byte_vector header() const;
  byte_vector part_data();
  byte_vector external_references() const;

  std::unique_ptr<const part_values> values_;
  std::vector<std::unique_ptr<segment_builder>> segments_;
  std::vector<part_area> areas_;
  std::vector<extra_stream> streams_;
};

}  // namespace kelmug::test
