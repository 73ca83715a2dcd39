/*
 * Turns what a test says about a part into the bytes of a part file. The constructor first fills
 * in what the values leave open, because the segments and the later choice of container read them.
 * Segments, areas and streams are then only collected, and `build` writes them: `part_data` lays
 * out the area directory and the areas, `external_references` lists the referenced files, and the
 * result goes into its container. Offsets that are not yet known get a placeholder, which is
 * overwritten once the target has been reached.
 */
#include "support/part_builder.h"

#define XXH_INLINE_ALL
#include <xxhash.h>

#include <algorithm>
#include <map>

#include "support/compound_file_builder.h"

namespace kelmug::test {
namespace {

// The container of named streams stores this size halved, as 270, so it has to stay even.
constexpr std::size_t header_size = 540;
constexpr int nx75 = 28;
constexpr int nx12 = 34;
constexpr int nx1872 = 36;

// Fills only what was left open, so a test can still combine a release with a container or
// directory form of another. Version 28 becomes a plain file with form 1, version 34 named streams
// with form 1, and version 36 named streams with form 2.
part_values completed(part_values values) {
  if (values.kind == container::by_version) {
    values.kind = values.version >= nx12 ? container::named_streams : container::plain;
  }
  if (values.directory_form == 0) values.directory_form = values.version >= nx1872 ? 2 : 1;
  // The default save has a fixed time, so the history does not depend on when the test runs.
  if (values.history.empty()) {
    values.history = {{std::string(release_text(values.version)), {{1'000'000'000, "builder"}}}};
  }
  return values;
}

std::uint32_t hash(std::span<const std::uint8_t> bytes) { return XXH32(bytes.data(), bytes.size(), 0); }

/// Lists streams that lie one behind the other from `offset` on, which moves behind the last one.
void write_directory(byte_builder& out, const std::vector<file_stream>& streams, std::size_t& offset) {
  out.raw_i32(streams.size());
  for (const file_stream& stream : streams) {
    const std::string path = "/Root/" + stream.path;
    // The length includes the prefix: "UG_PART/UG_PART" has 15 characters and is stored with 21.
    out.raw_i32(path.size());
    out.characters(path);
    out.raw_i64(offset, stream.bytes.size());
    offset += stream.bytes.size();
  }
}

/// The container of newer releases. Late streams are listed at its end.
byte_vector build_named_streams(const byte_vector& part_header, const std::vector<file_stream>& streams,
                                const std::vector<file_stream>& late_streams) {
  // 8 characters, 9 zero bytes and the 8 bytes of the -1 come before it. The offset of the second
  // directory at 17 to 24 is therefore outside the hash and can be changed afterwards.
  constexpr std::size_t hashed = 25;  // from here on up to the hash
  const auto write_head = [&](std::size_t first_stream) {
    byte_builder head;
    head.characters("SPLMSSTR");
    head.u8(0, 0, 0, 0, 0, 0, 0, 0, 0);
    head.raw_i64(-1);  // no second directory
    head.characters("HEADER");
    write_directory(head, streams, first_stream);
    head.raw_u16(part_header.size() / 2);
    head.raw(part_header);
    head.raw_i32(hash(std::span(head.bytes()).subspan(hashed)));
    return head;
  };
  // The directory in the head needs offsets that depend on the size of the head. The inner call
  // writes it with offsets from 0 just to measure it, which works because offsets have a fixed
  // width.
  byte_builder out = write_head(write_head(0).size());
  for (const file_stream& stream : streams) out.raw(stream.bytes);
  if (late_streams.empty()) return out.take();

  // Taken before the late streams are appended, so it is where the first of them begins.
  std::size_t offset = out.size();
  for (const file_stream& stream : late_streams) out.raw(stream.bytes);
  const std::size_t footer = out.size();
  out.characters("FOOTER");
  write_directory(out, late_streams, offset);
  out.raw_i32(hash(std::span(out.bytes()).subspan(footer)));
  // Replaces the -1 in two halves: the lower one gets the position of the footer, and the upper
  // one must be cleared of its ones.
  out.set_i32(17, static_cast<std::int64_t>(footer));
  out.set_i32(21, 0);
  return out.take();
}

}  // namespace

// The order matters: `main`, `features`, `expressions` and `assembly` find their segments by the
// indexes 0 to 3.
part_builder::part_builder(part_values values) : values_(std::make_unique<part_values>(completed(std::move(values)))) {
  for (const int kind : {1, 3, 4, 6}) add_segment(kind, kind);
}

segment_builder& part_builder::add_segment(int id, int kind) { return add_segment(id, kind, values_->format.packed); }

segment_builder& part_builder::add_segment(int id, int kind, bool is_packed) {
  const number_format format = {values_->format.big_endian, is_packed};
  // Each segment is allocated on its own, so the returned reference and the pointer in `areas_`
  // stay valid when `segments_` grows.
  segments_.push_back(std::make_unique<segment_builder>(*values_, id, kind, format));
  areas_.push_back({id, kind, segments_.back().get(), {}});
  return *segments_.back();
}

void part_builder::add_area(int id, int kind, byte_vector bytes) {
  areas_.push_back({id, kind, nullptr, std::move(bytes)});
}

void part_builder::add_stream(std::string path, byte_vector bytes, bool is_late) {
  streams_.push_back({std::move(path), std::move(bytes), is_late});
}

byte_vector part_builder::build(const std::function<void(byte_vector&)>& damage) {
  byte_vector data = part_data();
  if (damage) damage(data);
  // A plain file ends here, without added streams or external references.
  if (values_->kind == container::plain) return data;

  const byte_vector references = external_references();
  std::vector<file_stream> streams = {{"UG_PART/UG_PART", data}};
  std::vector<file_stream> late_streams;
  if (values_->version >= nx75) streams.push_back({"UG_PART/ExternalReferences", references});
  for (const extra_stream& stream : streams_) {
    (stream.is_late ? late_streams : streams).push_back({stream.path, stream.bytes});
  }
  if (values_->kind == container::named_streams) return build_named_streams(header(), streams, late_streams);
  streams.insert(streams.end(), late_streams.begin(), late_streams.end());
  return build_compound_file(streams);
}

byte_vector part_builder::header() const {
  const part_values& part = *values_;
  byte_vector bytes(header_size);
  const auto put_text = [&](std::size_t offset, std::string_view text) {
    // Cuts a text at the end of the header: one at 304 has room for 236 bytes. The words are
    // written later and win where a text runs into them.
    std::copy_n(text.begin(), std::min(text.size(), header_size - offset), bytes.data() + offset);
  };
  put_text(2, "UGII  ");
  put_text(34, part.text_a);
  put_text(168, part.text_b);
  put_text(304, part.stored_name);

  std::map<int, int> words = {
      {0, 0x010D},  // tells the byte order
      {8, part.version + (part.version >= 15 ? 20 : 19)},
      {32, static_cast<int>(part.text_a.size())},
      {166, static_cast<int>(part.text_b.size())},
      {408, part.inch ? 2 : 1},
      {452, 4 * release_sub_number(part.version)},
      {454, 2 * release_number(part.version)},
  };
  for (const auto& [offset, value] : part.header_words) words[offset] = value;
  for (const auto& [offset, value] : words) {
    put_u16(bytes, static_cast<std::size_t>(offset), value, part.format.big_endian);
  }
  return bytes;
}

/// The area directory and the areas. Files of named streams keep the part header elsewhere.
byte_vector part_builder::part_data() {
  const bool has_long_offsets = values_->directory_form >= 2;
  byte_builder out(values_->format);
  std::size_t size = 1 << 16;
  for (const part_area& area : areas_) size += area.segment ? area.segment->expected_size() : area.bytes.size();
  out.reserve(size);

  if (values_->kind != container::named_streams) out.raw(header());
  int last_id = 0;
  for (const part_area& area : areas_) last_id = std::max(last_id, area.id);
  // The last number is above the highest id and not below the number of areas: ids 1, 3, 4 and 6
  // give 7.
  out.raw_i32(values_->directory_form, areas_.size(), std::max(last_id + 1, static_cast<int>(areas_.size())));
  const std::size_t directory = out.size();
  const std::size_t entry_size = has_long_offsets ? 20 : 16;
  out.resize(directory + areas_.size() * entry_size);
  out.raw(end_mark);

  // An area's offset is the size of the output just before the area is written, so its entry is
  // filled in first. An entry takes 12 bytes of 16, or 16 of 20 with long offsets, and the rest
  // stays as `resize` left it.
  for (std::size_t i = 0; i < areas_.size(); ++i) {
    byte_builder entry(values_->format);
    entry.raw_i32(areas_[i].id, areas_[i].kind);
    has_long_offsets ? entry.raw_i64(out.size()) : entry.raw_i32(out.size());
    out.overwrite(directory + i * entry_size, entry.bytes());
    areas_[i].segment ? areas_[i].segment->write(out) : out.raw(areas_[i].bytes);
  }
  return out.take();
}

/// Which segment refers to which other part files. The numbers of this stream have the same order in every part.
byte_vector part_builder::external_references() const {
  const bool is_packed = values_->format.packed;
  byte_builder out({.packed = is_packed});
  std::vector<std::string> names;
  const auto write_name = [&](const std::string& name) { out.raw_i32(find_or_add(names, name)); };
  out.characters("EXTREFSTREAM");
  out.raw_i32(is_packed ? 3 : 1);
  const std::size_t position_of_names = out.size();
  out.raw_i32(0);
  out.u8(1);
  out.raw_i32(segments_.size());
  const std::size_t blocks = out.size();
  for (const auto& segment : segments_) out.raw_i32(segment->id(), 0);
  for (std::size_t i = 0; i < segments_.size(); ++i) {
    // Each segment has 8 bytes in the list, its id and then this offset, so the one at index 2 is
    // patched at `blocks + 20`.
    out.set_i32(blocks + 8 * i + 4, static_cast<std::int64_t>(out.size()));
    out.raw_i32(1);
    out.u8(0);
    out.i32(segments_[i]->externals_.size());
    for (const segment_builder::external_entry& entry : segments_[i]->externals_) {
      out.u8(1);
      write_name(entry.file_name);
      write_name(std::string(1, entry.kind));
      write_name(entry.folder);
      write_name(entry.kind_of_file());
      out.u16(0);
      out.i32(1, 0, 1, 0);  // when the file was saved: two lists of one number
    }
  }
  // The names come last because the entries above collect them while they are written.
  out.set_i32(position_of_names, static_cast<std::int64_t>(out.size()));
  out.raw_i32(names.size());
  for (const std::string& name : names) {
    out.raw_u16(name.size());
    out.characters(name);
  }
  return out.take();
}

}  // namespace kelmug::test
