// Tells what a part file is without loading it: browsers, converters and PDM systems ask that of thousands of files. Only
// what a question needs is read, so most answers take as long for a large file as for a small one.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "format/container.h"
#include "platform/wide_text.h"

namespace kelmug {

/// An inspector serves one file and one thread. Questions that the file can't answer throw why.
class ug_part_file_inspector {
 public:
  ug_part_file_inspector();
  ~ug_part_file_inspector();

  /// Opens the file and checks what holds it together: its directories and the tables of its object stores. Gives 0, or
  /// why it can't be loaded.
  KELMUG_ERROR open(wide_view path);

  /// The release as hosts know it: the version code and 20. Also known of a file that is too old or too new to be opened.
  int get_file_version() const;
  bool is_assembly() const;
  // These texts live as long as the inspector.
  /// Path of each part file that the assembly places, once, as it was when the assembly was saved.
  std::vector<const char*> get_child_part_names();
  std::vector<const char*> get_reference_set_names();
  /// Seconds since 1970; 0 when the file records no time.
  std::int32_t get_last_save_time();
  /// The preview image as stored; 16 when the file has none.
  file_bytes get_preview() const;

 private:
  struct lone_part;
  std::unique_ptr<lone_part> file_;
};

}  // namespace kelmug
