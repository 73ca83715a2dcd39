// A part as a host has it: opened through the public interface, terminated at the end of the test.
#pragma once

#include <kelmug/kelmug.h>

#include <filesystem>

#include "look_at_part.h"
#include "support/component_tree.h"
#include "support/scarce_memory.h"
#include "support/temp_folder.h"

namespace kelmug::test {

class opened_part {
 public:
  explicit opened_part(const std::filesystem::path& path) { open(path); }
  explicit opened_part(const byte_vector& bytes) { open(folder_.write("part.prt", bytes)); }
  opened_part(const opened_part&) = delete;
  opened_part& operator=(const opened_part&) = delete;
  /// Every part that a test opens must also stand a walk through all that it holds, and a small one stands it even when
  /// memory runs out: no exception leaves the library, and what a host is to release is whole.
  ~opened_part() {
    const bool is_open = part_ && opened_since_ == terminations_;
    if (is_open) {
      expect_one_truth_about_components();
      fuzz::look_at_everything(*part_);
    }
    KELMUG::Terminate();
    ++terminations_;
    if (!is_open || std::filesystem::file_size(path_) > 100'000) return;
    for (const std::size_t period : {1, 4}) {
      open(path_);
      if (const scarce_memory all_used(period); part_) fuzz::look_at_everything(*part_);
      KELMUG::Terminate();
    }
  }

  explicit operator bool() const { return part_ != nullptr; }
  UG_PART* operator->() const { return part_; }

  /// Objects of a type; null when the request failed.
  UG_ITERATOR* entities(std::int32_t type) const {
    UG_ITERATOR* found = nullptr;
    return part_->GetEntities(type, found) == KELMUG_OK ? found : nullptr;
  }
  int count(std::int32_t type) const {
    UG_ITERATOR* found = entities(type);
    return found ? found->GetCount() : -1;
  }

 private:
  void open(const std::filesystem::path& path) {
    path_ = path;
    KELMUG::OpenFile(path.string<ug_wchar>().c_str());
    part_ = KELMUG::GetRootPart();
  }

  inline static int terminations_ = 0;  // each ends all parts
  const int opened_since_ = terminations_;
  temp_folder folder_;
  std::filesystem::path path_;
  UG_PART* part_ = nullptr;
};

}  // namespace kelmug::test
