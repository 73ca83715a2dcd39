/*
 * `open` loads the whole stream and its table of names; lists of files are read later, for one
 * area at a time. An area's id leads to the position of a list, and that position to the files, so
 * `read_files_of` has to come before `files_of`.
 */
#include "format/external_references.h"

#include <algorithm>

namespace kelmug {
namespace {

// Places in the stream.
constexpr std::size_t number_form_at = 12;
// At this place stands the position of the names, whereas the table of stores itself begins at the
// next.
constexpr std::size_t names_at = 16;
constexpr std::size_t stores_at = 20;

}  // namespace

// Each call gives a reader of its own, so looking something up elsewhere doesn't move one that is
// in use.
ug_record_stream external_references::stream_at(std::size_t position) const {
  ug_record_stream in(bytes_.span(), {}, "external references");
  in.seek(position);
  return in;
}

// False means only that the part has no such stream; a damaged one throws.
bool external_references::open(const part_container& container) {
  stored_stream stream;
  if (!container.find_stream("UG_PART/ExternalReferences", stream)) return false;
  bytes_ = container.read(stream, 0, stream.size);
  ug_record_stream in = stream_at(0);
  if (in.text(12) != "EXTREFSTREAM") in.fail(KELMUG_FILE_CORRUPTED, "no external references here");
  in = stream_at(static_cast<std::uint32_t>(stream_at(names_at).raw_i32()));
  names_.clear();
  lists_.clear();
  files_.clear();
  for (std::int32_t count = in.raw_i32(); count > 0; --count) {
    const std::int16_t length = in.raw_i16();
    if (length < 0) in.fail(KELMUG_FILE_CORRUPTED, "negative length of a name");
    names_.push_back(path_in(in.text(length)));
  }
  return true;
}

std::size_t external_references::find_list(std::int32_t area_id) const {
  ug_record_stream stores = stream_at(stores_at);
  for (std::int32_t left = stores.boolean() ? stores.count(8) : 0; left > 0; --left) {
    const std::int32_t id = stores.raw_i32();
    const auto at = static_cast<std::uint32_t>(stores.raw_i32());
    // Position 0 stands for no list, here and in the result.
    if (id == area_id && at != 0) return at;
  }
  return 0;
}

void external_references::read_files_of(std::int32_t area_id) {
  const std::size_t list_at = bytes_.size == 0 ? 0 : find_list(area_id);
  lists_[area_id] = list_at;
  // Areas can share a list, which is then read once.
  if (list_at == 0 || files_.contains(list_at)) return;
  ug_record_stream in = stream_at(list_at + 5);
  constexpr std::int32_t full_widths = 1;
  in.set_packed(stream_at(number_form_at).raw_i32() != full_widths);
  // An index outside the table, negative ones included, gives an empty name.
  const auto name = [&] {
    const auto index = static_cast<std::uint32_t>(in.raw_i32());
    return index < names_.size() ? names_[index] : std::string_view();
  };
  std::vector<external_file>& files = files_[list_at];
  std::int32_t unused = 0;
  for (std::int32_t count = in.count(1); count > 0; --count) {
    // Added before the entry is known to be used, so that positions match those in the file.
    external_file& file = files.emplace_back();
    if (in.u8() != 1) {
      constexpr std::int32_t most_unused = 100'000;  // one takes a byte there, and forty here
      if (++unused > most_unused) in.fail(KELMUG_READ_FAILED, "more files that aren't used than ever were");
      continue;
    }
    file.name = name();
    const std::string_view store = name();
    if (!store.empty()) file.store = store[0];
    file.folder = name();
    // What follows isn't kept, but has to be read to reach the next entry.
    in.raw_i32();
    in.u16();
    in.skip_i32s(in.i32());  // when the file was saved
    in.skip_i32s(in.i32());
  }
}

// Reads nothing: an area that wasn't read before, or has no list, gets the shared empty one.
const std::vector<external_file>& external_references::files_of(std::int32_t area_id) const {
  static const std::vector<external_file> none;
  const auto list = lists_.find(area_id);
  const auto known = list == lists_.end() ? files_.end() : files_.find(list->second);
  return known == files_.end() ? none : known->second;
}

}  // namespace kelmug
