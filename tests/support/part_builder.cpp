#include "support/part_builder.h"

#define XXH_INLINE_ALL
#include <xxhash.h>

#include <algorithm>
#include <map>

#include "support/compound_file_builder.h"

namespace kelmug::test {
namespace {

constexpr std::size_t header_size = 540;
constexpr int nx75 = 28;
constexpr int nx12 = 34;
constexpr int nx1872 = 36;
constexpr std::string_view part_data = "UG_PART/UG_PART";
constexpr std::string_view external_files = "UG_PART/ExternalReferences";

part_values completed(part_values values) {
  if (values.kind == container::by_version) {
    values.kind = values.version >= nx12 ? container::named_streams : container::plain;
  }
  if (values.directory_form == 0) values.directory_form = values.version >= nx1872 ? 2 : 1;
  if (values.history.empty()) values.history = {{std::string(release_text(values.version)), {{1'000'000'000, "builder"}}}};
  return values;
}

std::uint32_t hash(std::span<const std::uint8_t> bytes) { return XXH32(bytes.data(), bytes.size(), 0); }

}  // namespace

part_builder::part_builder(part_values values) : values_(std::make_unique<part_values>(completed(std::move(values)))) {
  for (const int kind : {1, 3, 4, 6}) add_segment(kind, kind);
}

segment_builder& part_builder::add_segment(int id, int kind) { return add_segment(id, kind, values_->format.packed); }

segment_builder& part_builder::add_segment(int id, int kind, bool is_packed) {
  const number_format format = {values_->format.big_endian, is_packed};
  segments_.push_back(std::make_unique<segment_builder>(*values_, id, kind, format));
  areas_.push_back({id, kind, segments_.back().get(), {}});
  return *segments_.back();
}

void part_builder::add_area(int id, int kind, byte_vector bytes) {
  areas_.push_back({id, kind, nullptr, std::move(bytes)});
}

void part_builder::add_stream(std::string path, byte_vector bytes) {
  streams_.push_back({std::move(path), std::move(bytes), false});
}

void part_builder::add_late_stream(std::string path, byte_vector bytes) {
  streams_.push_back({std::move(path), std::move(bytes), true});
}

byte_vector part_builder::build() {
  byte_builder out(values_->format);
  std::size_t size = 1 << 16;
  for (const auto& segment : segments_) size += segment->records_.size() + 8 * segment->record_begins_.size();
  out.reserve(size);
  if (values_->kind == container::named_streams) {
    write_named_streams(out);
    return out.take();
  }
  out.raw(header());
  write_areas(out, 0);
  if (values_->kind == container::plain) return out.take();

  const byte_vector references = external_references();
  std::vector<compound_stream> streams = {{std::string(part_data), out.bytes()}};
  if (values_->version >= nx75) streams.push_back({std::string(external_files), references});
  for (const extra_stream& stream : streams_) streams.push_back({stream.path, stream.bytes});
  return build_compound_file(streams);
}

byte_vector part_builder::header() const {
  const part_values& part = *values_;
  byte_vector bytes(header_size);
  const auto put_text = [&](std::size_t offset, std::string_view text) {
    std::copy_n(text.begin(), std::min(text.size(), header_size - offset), bytes.begin() + static_cast<std::ptrdiff_t>(offset));
  };
  put_text(2, "UGII  ");
  put_text(34, part.text_a);
  put_text(168, part.text_b);
  put_text(304, part.stored_name);

  std::map<int, int> words = part.header_words;
  words.merge(std::map<int, int>{{0, 0x010D},
                                 {8, part.version + (part.version >= 15 ? 20 : 19)},
                                 {32, static_cast<int>(part.text_a.size())},
                                 {166, static_cast<int>(part.text_b.size())},
                                 {408, part.inch ? 2 : 1}});
  if (const int number = release_number(part.version); number != 0) words.merge(std::map<int, int>{{452, 4 * 1700}, {454, 2 * number}});
  for (const auto& [offset, value] : words) put_u16(bytes, static_cast<std::size_t>(offset), value, part.format.big_endian);
  return bytes;
}

/// Writes the area directory and all areas. Offsets in the directory count from `begin`.
void part_builder::write_areas(byte_builder& out, std::size_t begin) {
  const bool has_long_offsets = values_->directory_form >= 2;
  int last_id = 0;
  for (const part_area& area : areas_) last_id = std::max(last_id, area.id);
  out.raw_i32(values_->directory_form, areas_.size(), std::max(last_id + 1, static_cast<int>(areas_.size())));
  std::vector<std::size_t> offsets;
  for (const part_area& area : areas_) {
    out.raw_i32(area.id, area.kind);
    offsets.push_back(out.size());
    has_long_offsets ? out.raw_i64(0) : out.raw_i32(0);
    out.raw_i32(0);
  }
  out.raw(end_mark);
  for (std::size_t i = 0; i < areas_.size(); ++i) {
    const bool is_second_half = has_long_offsets && values_->format.big_endian;  // of the offset
    out.set_i32(offsets[i] + (is_second_half ? 4 : 0), static_cast<std::int64_t>(out.size() - begin));
    areas_[i].segment ? areas_[i].segment->write(out) : out.raw(areas_[i].bytes);
  }
}

/// The numbers of this container have the least significant byte first, whatever the part's order is.
void part_builder::write_named_streams(byte_builder& out) {
  struct entry {
    std::string name;
    std::size_t offset;
    std::size_t size;
  };
  const auto size_of = [](const std::vector<entry>& entries) {
    std::size_t size = 4;
    for (const entry& entry : entries) size += 4 + entry.name.size() + 16;
    return size;
  };
  const auto write_directory = [](byte_builder& to, const std::vector<entry>& entries) {
    to.raw_i32(entries.size());
    for (const entry& entry : entries) {
      to.raw_i32(entry.name.size());
      to.characters(entry.name);
      to.raw_i64(entry.offset, entry.size);
    }
  };
  const std::string folder = "/Root/";
  std::vector<entry> early = {{folder + std::string(part_data), 0, 0}, {folder + std::string(external_files), 0, 0}};
  std::vector<entry> late;
  for (const extra_stream& stream : streams_) (stream.is_late ? late : early).push_back({folder + stream.path, 0, 0});

  constexpr std::size_t fixed_part = 31;
  out.resize(fixed_part + size_of(early) + 2 + header_size + 4);
  std::size_t next_early = 0, next_late = 0;
  const auto add = [&](bool is_late, const auto& write) {
    entry& entry = is_late ? late[next_late++] : early[next_early++];
    entry.offset = out.size();
    write();
    entry.size = out.size() - entry.offset;
  };
  add(false, [&] { write_areas(out, out.size()); });
  add(false, [&] { out.raw(external_references()); });
  for (const extra_stream& stream : streams_) add(stream.is_late, [&] { out.raw(stream.bytes); });

  byte_builder footer;
  if (!late.empty()) {
    footer.characters("FOOTER");
    write_directory(footer, late);
    footer.raw_i32(hash(footer.bytes()));
  }
  byte_builder head;
  head.characters("SPLMSSTR");
  head.u8(0, 0, 0, 0, 0, 0, 0, 0, 0);
  head.raw_i64(late.empty() ? ~std::uint64_t{0} : out.size());
  const std::size_t hashed = head.size();
  head.characters("HEADER");
  write_directory(head, early);
  head.raw_u16(header_size / 2);
  head.raw(header());
  head.raw_i32(hash(std::span(head.bytes()).subspan(hashed)));
  out.overwrite(0, head.bytes());
  out.raw(footer.bytes());
}

/// The names of other part files, and which segment refers to which. Its numbers too have one order in every part.
byte_vector part_builder::external_references() const {
  const bool is_packed = values_->format.packed;
  byte_builder out({.packed = is_packed});
  std::vector<std::string> names;
  const auto name_index = [&](const std::string& name) {
    const auto known = std::find(names.begin(), names.end(), name);
    if (known != names.end()) return known - names.begin();
    names.push_back(name);
    return static_cast<std::ptrdiff_t>(names.size()) - 1;
  };
  out.characters("EXTREFSTREAM");
  out.raw_i32(is_packed ? 3 : 1, 0);
  out.u8(1);
  out.raw_i32(segments_.size());
  const std::size_t blocks = out.size();
  for (const auto& segment : segments_) out.raw_i32(segment->id(), 0);
  for (std::size_t i = 0; i < segments_.size(); ++i) {
    out.set_i32(blocks + 8 * i + 4, static_cast<int>(out.size()));
    out.raw_i32(1);
    out.u8(0);
    out.i32(segments_[i]->externals_.size());
    for (const segment_builder::external_entry& entry : segments_[i]->externals_) {
      out.u8(1);
      for (const std::string& name : {entry.file_name, std::string(1, entry.kind), entry.folder, entry.kind_of_file()}) {
        out.raw_i32(name_index(name));
      }
      out.u16(0);
      out.i32(1, 0, 1, 0);  // when the file was saved: two lists of one number
    }
  }
  out.set_i32(16, static_cast<int>(out.size()));
  out.raw_i32(names.size());
  for (const std::string& name : names) {
    out.raw_u16(name.size());
    out.characters(name);
  }
  return out.take();
}

}  // namespace kelmug::test
