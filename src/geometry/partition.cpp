/*
 * Reads the header of a piece of kernel data, and learns from it where the sections lie and which
 * bodies share them. header() parses it on first use, and the other methods start from what it
 * keeps. read_body_map() follows the partitions that send on to each other and has each link()
 * itself, which also writes offsets and ids into the partitions of other bodies. So identifier
 * offsets and kernel body ids can be relied on only after linking, while the copying methods need
 * just the header.
 */
#include "geometry/partition.h"

#include <algorithm>
#include <map>
#include <set>
#include <string_view>

#include "format/release.h"
#include "geometry/part_bodies.h"
#include "part/part.h"

namespace kelmug {
namespace {

constexpr int longest_chain = 8;  // of partitions that send on to each other; real files have one step

}  // namespace

const ug_ps_partition::stored_header& ug_ps_partition::header() {
  const stored_header* const known = header_.get(part_.loading_lock(), [this] {
    try {
      stored_header stored = read_header();
      // A header whose sections would reach past the area is given up for a default one, like one
      // that can't be parsed.
      if (stored.main_end() + stored.second_size <= place_.size) return stored;
    } catch (const std::exception&) {
      if (note_passing_failure()) throw;
    }
    return stored_header();
  });
  if (!known) throw read_error(KELMUG_PARASOLID_FAILED, "no memory for the header");
  return *known;
}

ug_ps_partition::stored_header ug_ps_partition::read_header() const {
  // Nearly all are short. Only the lists of bodies can be long.
  constexpr std::uint64_t usual_size = 4096, largest_size = 16 << 20;
  // Tries 4 KB, 256 KB and 16 MB, as a short read may merely have cut a list off. An area of
  // 100,000 bytes is read whole the second time, and a failure then is final.
  for (std::uint64_t size = usual_size;; size *= 64) {
    const file_bytes bytes = read_kernel_data(part_, piece(0, std::min(size, place_.size)));
    ug_record_stream in(bytes.span(), {part_.is_byte_swapped(), false}, "partition");
    try {
      return parse_header(in, part_.get_version_code());
    } catch (const read_error&) {
      if (size >= std::min(place_.size, largest_size)) throw;
    }
  }
}

ug_ps_partition::stored_header ug_ps_partition::parse_header(ug_record_stream& in, int version) {
  constexpr std::uint32_t deflated = 1u << 31, extended = 1u << 30, text_size = 0xFFFF;
  stored_header header;
  // The low 16 bits are the length of the text and the top two are flags: 0x80000050 means
  // deflated data and 80 bytes of text, with no extended fields.
  const auto word = static_cast<std::uint32_t>(in.i32());
  header.deflated = word & deflated;
  header.text_size = word & text_size;
  header.main_size = static_cast<std::uint32_t>(in.i32());
  // Each format adds fields between the others, so the order of these reads matters. Format 3, for
  // instance, has sub-partitions but no second size.
  if (version >= nx8 && word & extended) {
    in.i32();
    const int format = in.u16();
    if (format >= 5) in.bytes(8);
    if (format >= 4) header.second_size = static_cast<std::uint32_t>(in.i32());
    if (format >= 5) in.i32();
    in.bytes(6);
    const bool is_elsewhere = format >= 2 && in.boolean();
    if (format >= 3) {
      header.sub_partitions.resize(static_cast<std::size_t>(in.count(4)));
      for (std::int32_t& id : header.sub_partitions) id = in.i32();
    }
    // A partition either names another one that has the data or lists its bodies, never both.
    if (is_elsewhere) {
      header.data_partition = in.i32();
    } else if (format >= 2) {
      header.bodies.resize(static_cast<std::size_t>(in.count(8)));
      // All partition ids come first, then all kernel ids: bodies 5 and 6 with ids 120 and 300 are
      // stored as 5, 6, 120, 300.
      for (shared_body& body : header.bodies) body.partition = in.i32();
      for (shared_body& body : header.bodies) body.kernel_id = static_cast<std::uint32_t>(in.i32());
    }
  }
  // The text follows directly, so fields that aren't kept must still be read past.
  header.text_at = in.position();
  return header;
}

void ug_ps_partition::read_body_map() {
  ug_ps_partition* next = this;
  // The limit also ends a chain that runs in circles.
  for (int step = 0; next && step < longest_chain; ++step) {
    next->link();
    next = bodies_.find_partition(next->header().data_partition);
  }
}

void ug_ps_partition::link() {
  if (linked_) return;
  const stored_header& stored = header();
  // The kernel numbers all these bodies in one sequence: the identifiers of each go on where those of the last one ended.
  std::map<std::uint32_t, std::int32_t> in_order;
  for (const shared_body& body : stored.bodies) in_order.emplace(body.kernel_id, body.partition);
  // All that can fail comes first, so that a load can be tried again.
  std::set<const ug_ps_partition*> counted;
  // An upper limit for entries_: this partition, its sub-partitions, and each body with its own.
  // With that much reserved, the additions below need no memory and can't fail halfway.
  std::size_t most_entries = stored.sub_partitions.size() + 1;
  for (const shared_body& body : stored.bodies) {
    ug_ps_partition* own = bodies_.find_partition(body.partition);
    const bool is_here = own && !own->shares_data_ && counted.insert(own).second;  // a body is in one place
    if (is_here) most_entries += 1 + own->header().sub_partitions.size();
  }
  std::vector<std::int32_t> subordinate;
  subordinate.reserve(most_entries);
  entries_.reserve(most_entries);
  linked_ = true;

  if (stored.data_partition != 0) data_partition_id_ = stored.data_partition;
  for (const std::int32_t id : stored.sub_partitions) {
    if (ug_ps_partition* sub = bodies_.find_partition(id)) sub->data_partition_id_ = get_id();
  }
  // Without bodies the partition stands for itself: id 3 with sub-partitions 7 and 8 gives 3, 7,
  // 8.
  if (stored.bodies.empty() && !stored.sub_partitions.empty()) {
    entries_ = stored.sub_partitions;
    entries_.insert(entries_.begin(), get_id());
  }

  std::uint32_t last_id = 0;
  for (const auto& [kernel_id, partition] : in_order) {
    ug_ps_partition* own = bodies_.find_partition(partition);
    // A kernel id is the last identifier of its body. With 120 for partition 5 and 300 for
    // partition 6, the offsets are 0 and 120.
    if (own) own->identifier_offset_ = static_cast<std::int32_t>(last_id);
    last_id = kernel_id;
  }

  for (const shared_body& body : stored.bodies) {
    ug_ps_partition* own = bodies_.find_partition(body.partition);
    // Marks the partition and skips it if it was marked before, so the first list that names a
    // body keeps it.
    if (!own || std::exchange(own->shares_data_, true)) continue;
    own->kernel_body_id_ = body.kernel_id;
    // A partition without a registered body keeps its kernel id but gets no entry.
    if (!bodies_.find_solid(body.partition)) continue;
    entries_.push_back(body.partition);
    for (const std::int32_t id : own->header().sub_partitions) {
      ug_ps_partition* sub = bodies_.find_partition(id);
      if (!sub) continue;
      sub->identifier_offset_ = own->identifier_offset_;
      subordinate.push_back(id);
    }
  }
  // Sub-partitions come after all bodies: 5 and 6, where 5 has sub-partition 51, give 5, 6, 51.
  entries_.insert(entries_.end(), subordinate.begin(), subordinate.end());
}

std::uint32_t ug_ps_partition::get_kernel_body_id() const {
  if (kernel_body_id_ != 0) return kernel_body_id_;
  // A sub-partition has no kernel id of its own and takes that of the partition that lists it.
  const ug_ps_partition* holder = bodies_.find_partition(data_partition_id_);
  return holder ? holder->kernel_body_id_ : 0;
}

ug_ps_partition* ug_ps_partition::find_data_partition() {
  ug_ps_partition* holder = this;
  for (int step = 0; holder && step < longest_chain; ++step) {
    const std::int32_t next = holder->header().data_partition;
    if (next == 0) return holder;
    holder = bodies_.find_partition(next);
  }
  // Null when the chain leads to an unknown partition or is still going on after the last step
  // allowed.
  return nullptr;
}

area ug_ps_partition::piece(std::uint64_t offset, std::uint64_t size) const {
  // Offsets count from the start of the area, and become those that the area itself uses.
  return {place_.id, place_.kind, place_.offset + offset, size};
}

void ug_ps_partition::copy_main_data(transmit_output& to) {
  const stored_header& stored = header();
  copy_transmit_data(part_, piece(stored.main_at(), stored.main_size), stored.deflated, main_inflated_, to);
}

void ug_ps_partition::copy_second_section(transmit_output& to) {
  const stored_header& stored = header();
  if (stored.second_size == 0) return;
  // Something like a checksum stands in between; how long it is isn't stored.
  const file_bytes between =
      read_kernel_data(part_, piece(stored.main_end(), std::min<std::uint64_t>(stored.second_size, 4096)));
  const std::string_view bytes(reinterpret_cast<const char*>(between.data.get()), between.size);
  // Deflated data begin with the two bytes of a zlib header, others with PS or SP, whichever comes
  // first. As npos is the largest number, the smaller position is right even when only one is
  // found.
  const std::size_t start = stored.deflated ? bytes.find("\x78\x01") : std::min(bytes.find("PS"), bytes.find("SP"));
  if (start == bytes.npos || stored.main_end() + start + stored.second_size > place_.size) {
    throw read_error(KELMUG_PARASOLID_FAILED, "no second section");
  }
  copy_transmit_data(part_, piece(stored.main_end() + start, stored.second_size), stored.deflated, second_inflated_,
                     to);
}

std::string ug_ps_partition::read_header_text() {
  const stored_header& stored = header();
  if (stored.text_size == 0) return {};
  const file_bytes bytes = read_kernel_data(part_, piece(stored.text_at, stored.text_size));
  return std::string(reinterpret_cast<const char*>(bytes.data.get()), bytes.size);
}

}  // namespace kelmug
