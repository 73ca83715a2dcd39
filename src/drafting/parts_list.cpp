// Settings of parts lists. These are rare and few ask for them, so they are read each time.
#include <algorithm>
#include <mutex>

#include "drafting/table.h"
#include "objects/guard.h"
#include "objects/host_memory.h"
#include "objects/layers.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

UG_PLIST_SETTINGS read_settings(const stored_fields& list, bool is_older) {
  // Tells a missing field from a stored 0: a missing one gives `unknown`. A stored one passes
  // through a signed byte, so 255 comes out as -1.
  const auto code = [&](field_name name, std::int32_t unknown) {
    return list.has(name) ? static_cast<std::int8_t>(list.integer(name)) : unknown;
  };
  const auto flag = [&](field_name name) { return static_cast<std::uint8_t>(list.integer(name) != 0); };
  UG_PLIST_SETTINGS settings = {};
  settings.integer1 = list.integer("list_integer1");
  // Taken as a group: with more or fewer than three numbers, none of them is used.
  if (const std::vector<double> numbers = list.numbers("list_numbers"); numbers.size() == 3) {
    settings.number1 = numbers[0];
    settings.number2 = numbers[1];
    settings.number3 = numbers[2];
  }
  // These stay when the list doesn't have exactly two bytes.
  settings.byte2 = settings.byte3 = 1;
  if (const std::vector<std::int32_t> bytes = list.integers("list_bytes"); bytes.size() == 2) {
    // Stored bytes 4 and 7 give byte2 = 4 and byte3 = 7, but in an older list byte2 = 7 and byte3
    // = 4.
    settings.byte2 = static_cast<std::int8_t>(bytes[is_older ? 1 : 0]);
    settings.byte3 = static_cast<std::int8_t>(bytes[is_older ? 0 : 1]);
  }
  settings.code = list.integer("list_mark") != 0 ? 3 : 2;
  settings.byte4 = code("list_byte4", 1);
  settings.byte5 = code("list_byte5", 1);
  settings.flag1 = flag("list_flag1");
  settings.text1 = list.text("list_text1");
  settings.integer6 = list.integer("list_integer6");
  settings.byte7 = code("list_byte7", -1);
  settings.text2 = list.text("list_text2");
  settings.text3 = list.text("list_text3");
  settings.text4 = list.text("list_text4");
  settings.flags[0] = flag("list_flag2");
  settings.flags[1] = flag("list_flag3");
  settings.flags[2] = flag("list_flag4");
  settings.flags[3] = flag("list_flag5");
  settings.flags[4] = flag("list_flag6");
  return settings;
}

/// Before that, two of the settings stand the other way round.
bool is_older_list(const ug_class_descriptor& stored) {
  const ug_class_descriptor* table = stored.parent();
  // A list is newer only if its own class is at 15 or more and the parent class at 10 or more. One
  // without a parent counts as older, and that test has to stay in front of table->version().
  return stored.version() < 15 || !table || table->version() < 10;
}

}  // namespace

void* ug_parts_list::as_interface(UG_INTERFACE wanted) {
  // The cast has to come before the pointer turns into void*: it leads to the UG_PLIST base, which
  // can lie at another address than the object itself.
  return wanted == UG_INTERFACE_PLIST ? static_cast<UG_PLIST*>(this) : nullptr;
}

void ug_parts_list::read_record(record_cursor& in) {
  ug_tabular_note::read_record(in);
  constexpr std::int32_t whole_list = 11;
  // Stands behind the reading of the base, so that nothing set there can overwrite it.
  if (GetSubType() != whole_list) set(listed, false);
}

// The caller gets null if the reading fails. The lock is held until the record for the host is
// made, as the stored fields are read while its argument is worked out.
void ug_parts_list::GetSettings(UG_PLIST_SETTINGS*& settings) {
  settings = guarded(static_cast<UG_PLIST_SETTINGS*>(nullptr), [&] {
    const std::lock_guard lock(file().loading_lock());
    const stored_object list(segment(), get_object_index());
    return host_record(read_settings(list, is_older_list(stored_class())));
  });
}

void ug_parts_list::GetOptionFlags(UG_PLIST_OPTIONS*& options) {
  options = guarded(static_cast<UG_PLIST_OPTIONS*>(nullptr), [&] {
    const std::lock_guard lock(file().loading_lock());
    const stored_object list(segment(), get_object_index());
    return host_record(
        UG_PLIST_OPTIONS{list.integer("option1") != 0, list.integer("option2") != 0, list.integer("option3") != 0});
  });
}

}  // namespace kelmug
