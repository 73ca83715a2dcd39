/*
 * Turns the saves and header values of a part into the texts and dates that hosts ask for. The
 * history has to get its entries through set_saves first, which works out known_time; comparisons,
 * records and last_save_time rest on that. The file properties then take what they need from the
 * history by value, so a later change of the history doesn't reach them. Creation and save times
 * are told in local time, the header date in UTC.
 */
#include "part/file_properties.h"

#include <array>
#include <cstdio>
#include <tuple>
#include <utility>

#include "format/part_header.h"
#include "format/text.h"
#include "objects/hand_out.h"
#include "objects/host_memory.h"
#include "platform/local_time.h"

namespace kelmug {
namespace {

constexpr const char* same_as_previous = "<Same as prevoius>";  // hosts compare with it as it is

const char* machine_name(std::uint16_t code) {
  constexpr std::pair<std::uint16_t, const char*> machines[] = {
      {4, "HP Risc"},   {6, "Sun Sparc"}, {8, "SGI Irix"},    {11, "IBM AIX"},    {12, "OSF Alpha"},
      {14, "NT Alpha"}, {15, "NT Intel"}, {16, "NT Itanium"}, {17, "HP Itanium"}, {18, "NT x64"}};
  for (const auto& [known, name] : machines) {
    if (known == code) return name;
  }
  return "Unknown";
}

struct date_texts {
  std::array<char, 12> date;  // MM/DD/YY
  std::array<char, 12> time;  // HH:MM:SS
};

// The remainders keep each number to two digits, so every text has eight characters and fits with
// its terminator. The year 2024 gives 24.
date_texts format(std::int32_t seconds) {
  UG_DATE local = {};
  local_date(seconds, local);
  date_texts texts;
  std::snprintf(texts.date.data(), texts.date.size(), "%02u/%02u/%02u", local.month % 100u, local.day % 100u,
                local.year % 100u);
  std::snprintf(texts.time.data(), texts.time.size(), "%02u:%02u:%02u", local.hour % 100u, local.minute % 100u,
                local.second % 100u);
  return texts;
}

// A stored 0 gives the marker instead of a time. Any other entry reads like "14:05:09 - 03/07/24".
std::string save_text(const save_entry& save) {
  if (save.time == 0) return same_as_previous;
  const date_texts texts = format(save.time);
  return std::string(texts.time.data()) + " - " + texts.date.data();
}

// Tuples compare from left to right, so the fields have to stand from the largest unit to the
// smallest.
auto in_order(const UG_DATE& date) {
  return std::tuple(date.year, date.month, date.day, date.hour, date.minute, date.second);
}

}  // namespace

void ug_save_history::set_saves(std::vector<save_entry> saves, std::uint16_t last_code) {
  saves_ = std::move(saves);
  last_code_ = last_code;
  std::int32_t known = 0;
  // Carries the last stored time forward: 100, 0, 0, 250 become 100, 100, 100, 250. Zeros at the
  // very start stay 0, as there is no save before them.
  for (save_entry& save : saves_) save.known_time = known = save.time != 0 ? save.time : known;
}

const save_entry* ug_save_history::last_real_save() const {
  // Of the times 100, 0 the first entry is given. A lone entry with time 0 gives null.
  const std::size_t repeated = !saves_.empty() && saves_.back().time == 0 ? 1 : 0;
  return saves_.size() > repeated ? &saves_[saves_.size() - 1 - repeated] : nullptr;
}

void ug_save_history::GetSaveTexts(char**& texts, std::int32_t& count) {
  count = 0;
  texts = nullptr;
  guarded(0, [&] {
    texts = host_array<char*>(saves_.size());
    // The right side is evaluated first, so count grows after a text exists. If a copy throws,
    // count covers just the entries that are filled.
    for (const save_entry& save : saves_) texts[count++] = host_text(save_text(save));
    return 0;
  });
}

bool ug_save_history::IsSavedAfter(const UG_DATE* date) {
  UG_DATE saved = {};
  // The comparison is strict: a save in the same second isn't after the date. A null date, an
  // empty history or a time that can't be converted gives false.
  return date && !saves_.empty() && local_date(last_save_time(), saved) && in_order(saved) > in_order(*date);
}

bool ug_save_history::IsSavedAfterDate(std::uint32_t yyyymmdd) {
  UG_DATE saved = {};
  if (saves_.empty() || !local_date(last_save_time(), saved)) return false;
  // 7 March 2024 becomes 20240307, so numbers compare as days do. A save on the given day itself
  // doesn't count as after it.
  return saved.year * 10000u + saved.month * 100u + saved.day > yyyymmdd;
}

void ug_save_history::GetRecord(std::int32_t index, UG_SAVE_RECORD& record) {
  record = {};
  const save_entry* const save = item_at(saves_, index);
  if (!save) return;
  record.number = save->code;
  // Uses known_time, so a repeated save still has a date here although its text is the marker.
  // Number and date are set before the texts are copied and stay when a copy fails.
  local_date(save->known_time, record.date);
  guarded(0, [&] {
    record.save_text = host_text(save_text(*save));
    record.machine_name = host_text(machine_name(save->machine_code));
    record.user = host_text(save->entry_text);
    record.release = host_text(save->release_text);
    return 0;
  });
}

// The flag tells an empty text from one that was never set: get gives null until this has run.
void ug_file_properties::optional_text::set(std::string_view stored) {
  text = to_wide(stored);
  present = true;
}

void ug_file_properties::set_header(const part_header& header) {
  header_value_ = static_cast<std::uint32_t>(header.value);
  header_text_a_.set(header.text_a);
  // An empty second text stays unset, so hosts get null for it, while the first is set even when
  // it is empty.
  if (!header.text_b.empty()) header_text_b_.set(header.text_b);
  stored_name_.set(header.stored_name);
  utc_date(seconds_of_day_number(static_cast<std::int16_t>(header.day_number), header.day_ticks), header_date_);
}

void ug_file_properties::set_segment_text(std::string_view text) { segment_text_.set(text); }
void ug_file_properties::set_release_name(std::string_view name) { release_name_.set(name); }

void ug_file_properties::set_saves(const ug_save_history& history) {
  const std::vector<save_entry>& saves = history.saves();
  last_save_seconds_ = history.last_save_time();
  // The null check has to come before set, which takes a string_view, and that can't be made from
  // a null pointer.
  if (const save_entry* last = history.last_real_save(); last && last->entry_text)
    last_save_text_.set(last->entry_text);
  if (saves.empty()) return;
  creation_seconds_ = saves.front().time;
  const date_texts created = format(creation_seconds_);
  creation_date_.set(created.date.data());
  creation_time_.set(created.time.data());
  // With a single save there is no modification. Its getters then give empty texts, not null, as
  // they skip the presence flag.
  if (saves.size() == 1) return;
  const date_texts modified = format(last_save_seconds_);
  modification_date_.set(modified.date.data());
  modification_time_.set(modified.time.data());
}

const ug_wchar* ug_file_properties::GetMachineName() {
  static constexpr ug_wchar unknown[] = {'U', 'n', 'k', 'n', 'o', 'w', 'n', 0};
  return unknown;
}

void ug_file_properties::GetCreationDateTime(UG_DATE& date) { local_date(creation_seconds_, date); }
void ug_file_properties::GetLastSaveDateTime(UG_DATE& date) { local_date(last_save_seconds_, date); }

}  // namespace kelmug
