// A part as a host has it: opened through the public interface, terminated at the end of the test.
#pragma once

#include <kelmug/kelmug.h>

#include <filesystem>

#include "support/temp_folder.h"

namespace kelmug::test {

class opened_part {
 public:
  explicit opened_part(const std::filesystem::path& path) { open(path); }
  explicit opened_part(const byte_vector& bytes) { open(folder_.write("part.prt", bytes)); }
  opened_part(const opened_part&) = delete;
  opened_part& operator=(const opened_part&) = delete;
  ~opened_part() { KELMUG::Terminate(); }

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
    KELMUG::OpenFile(path.string<ug_wchar>().c_str());
    part_ = KELMUG::GetRootPart();
  }

  temp_folder folder_;
  UG_PART* part_ = nullptr;
};

}  // namespace kelmug::test
