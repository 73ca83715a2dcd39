// What a part knows of its file: header texts, release, and every save.
#pragma once

#include <kelmug/part.h>

#include <cstdint>
#include <string>
#include <vector>

#include "platform/wide_text.h"

namespace kelmug {

struct part_header;

/// One entry of the save audit trail. Texts live as long as the part.
struct save_entry {
  std::int32_t time;            // seconds since 1970; 0 when the save before has the same
  std::int32_t known_time = 0;  // the same, or that of the save before
  std::uint16_t code;
  std::uint16_t machine_code;
  const char* entry_text = nullptr;    // who or what saved
  const char* release_text = nullptr;  // with which release
};

class ug_save_history final : public UG_SAVE_HISTORY {
 public:
  void set_saves(std::vector<save_entry> saves, std::uint16_t last_code);
  const std::vector<save_entry>& saves() const { return saves_; }
  /// The last entry that stands for a save of its own, or null.
  const save_entry* last_real_save() const;
  /// Time of the last save that tells one, or 0.
  std::int32_t last_save_time() const { return saves_.empty() ? 0 : saves_.back().known_time; }

  std::uint32_t GetLastCode() override { return last_code_; }
  void GetSaveTexts(char**& texts, std::int32_t& count) override;
  bool IsSavedAfter(const UG_DATE* date) override;
  bool IsSavedAfterDate(std::uint32_t yyyymmdd) override;
  std::int32_t GetNumRecords() override { return static_cast<std::int32_t>(saves_.size()); }
  void GetRecord(std::int32_t index, UG_SAVE_RECORD& record) override;

 private:
  std::vector<save_entry> saves_;
  std::uint16_t last_code_ = 0;
};

class ug_file_properties final : public UG_FILE_PROPERTIES {
 public:
  void set_header(const part_header& header);
  void set_segment_text(std::string_view text);
  void set_release_name(std::string_view name);
  void set_packed_format() { packed_format_ = true; }
  /// Takes creation and modification times and the last save from the history.
  void set_saves(const ug_save_history& history);

  std::uint32_t GetHeaderValue() override { return header_value_; }
  const ug_wchar* GetHeaderTextA() override { return header_text_a_.get(); }
  const ug_wchar* GetSegmentText() override { return segment_text_.get(); }
  const ug_wchar* GetReleaseName() override { return release_name_.get(); }
  const ug_wchar* GetLastSaveText() override { return last_save_text_.get(); }
  const ug_wchar* GetMachineName() override;
  std::uint8_t IsPackedFormat() override { return packed_format_; }
  const ug_wchar* GetCreationDate() override { return creation_date_.get(); }
  const ug_wchar* GetCreationTime() override { return creation_time_.get(); }
  void GetCreationDateTime(UG_DATE& date) override;
  void GetHeaderDate(UG_DATE& date) override { date = header_date_; }
  const ug_wchar* GetModificationDate() override { return modification_date_.text.c_str(); }
  const ug_wchar* GetModificationTime() override { return modification_time_.text.c_str(); }
  void GetLastSaveDateTime(UG_DATE& date) override;
  const ug_wchar* GetStoredName() override { return stored_name_.get(); }
  const ug_wchar* GetHeaderTextB() override { return header_text_b_.get(); }

 private:
  struct optional_text {
    wide_string text;
    bool present = false;

    void set(std::string_view stored);
    const ug_wchar* get() const { return present ? text.c_str() : nullptr; }
  };

  std::uint32_t header_value_ = 0;
  optional_text header_text_a_, header_text_b_, segment_text_, release_name_, last_save_text_, stored_name_;
  optional_text creation_date_, creation_time_, modification_date_, modification_time_;
  UG_DATE header_date_ = {};
  std::int32_t creation_seconds_ = 0;
  std::int32_t last_save_seconds_ = 0;
  bool packed_format_ = false;
};

}  // namespace kelmug
