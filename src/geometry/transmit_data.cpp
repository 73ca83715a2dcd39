#include "geometry/transmit_data.h"

#include <zlib.h>

#include <algorithm>
#include <limits>

#include "format/text.h"
#include "part/part.h"

namespace kelmug {
namespace {

constexpr std::uint64_t piece_size = 1 << 20;

[[noreturn]] void fail(const char* why) { throw read_error(KELMUG_PARASOLID_FAILED, why); }

/// The first words of the data tell what they are. In front of them stand the byte order of the data and their length.
std::uint32_t kind_of(std::span<const std::uint8_t> data) {
  if (data.size() <= 7 || (data[0] != 'P' && data[0] != 'B')) return 0;
  const bool swapped = data[0] == 'P';
  ug_record_stream in(data, {swapped, false}, "transmit data");
  in.seek(swapped ? 2 : 1);
  const std::size_t length = static_cast<std::uint32_t>(in.raw_i32());
  constexpr std::size_t longest = 99;
  const std::span<const std::uint8_t> stored = in.bytes(std::min({length, longest, in.left()}));
  const std::string_view words(reinterpret_cast<const char*>(stored.data()), stored.size());
  return words.find("partition") != words.npos ? 1 : 0;
}

file_bytes read_piece(const ug_part& part, area& left) {
  area piece = left;
  piece.size = std::min(left.size, piece_size);
  left.offset += piece.size;
  left.size -= piece.size;
  return read_kernel_data(part, piece);
}

void copy_inflated(const ug_part& part, area stored, inflated_size& known, transmit_output& to) {
  constexpr std::uint64_t damaged = ~std::uint64_t{0};
  const auto give_up = [&](const char* why) {
    known = damaged;
    fail(why);
  };
  if (known == damaged) fail("damaged transmit data");
  // At the end, too, there has to be room for a whole piece.
  to.expect(known > 0 ? known + std::min(stored.size, piece_size) : 3 * stored.size);
  // Real data grow less than sixfold.
  const std::uint64_t allowed = std::max<std::uint64_t>(10 * stored.size, 1 << 16);
  std::uint64_t total = 0;
  z_stream zlib = {};
  if (inflateInit(&zlib) != Z_OK) fail("no memory to inflate transmit data");
  const std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&zlib, &inflateEnd);
  file_bytes piece;
  for (int result = Z_OK; result != Z_STREAM_END;) {
    if (zlib.avail_in == 0 && stored.size > 0) {
      piece = read_piece(part, stored);
      zlib.next_in = piece.data.get();
      zlib.avail_in = static_cast<uInt>(piece.size);
    }
    std::uint8_t* room = to.room(piece.size);
    zlib.next_out = room;
    zlib.avail_out = static_cast<uInt>(piece.size);
    result = inflate(&zlib, Z_SYNC_FLUSH);
    if (result == Z_MEM_ERROR) fail("no memory to inflate transmit data");
    if (result != Z_OK && result != Z_STREAM_END) give_up("damaged transmit data");
    const std::size_t size = piece.size - zlib.avail_out;
    total += size;
    if (total > allowed) give_up("transmit data that grow beyond measure");
    if (size > 0) to.take({room, size});
  }
  if (total == 0) give_up("no transmit data");
  known = total;
}

}  // namespace

void transmit_output::take(std::span<const std::uint8_t> piece) {
  if (!kind_) kind_ = kind_of(piece);
  keep(piece.size());
}

void transmit_output::add(std::span<const std::uint8_t> piece) {
  std::uint8_t* copy = room(piece.size());
  std::ranges::copy(piece, copy);
  take({copy, piece.size()});
}

file_bytes read_kernel_data(const ug_part& part, const area& piece) {
  try {
    return part.read_area(piece);
  } catch (const file_unavailable&) {
    throw file_unavailable(KELMUG_PARASOLID_FAILED);
  } catch (const read_error& error) {
    fail(error.what());
  }
}

void copy_transmit_data(const ug_part& part, const area& stored, bool deflated, inflated_size& known,
                        transmit_output& to) {
  if (stored.size == 0) fail("no transmit data");
  if (deflated) return copy_inflated(part, stored, known, to);
  to.expect(stored.size);
  for (area left = stored; left.size > 0;) to.add(read_piece(part, left).span());
}

std::uint8_t* transmit_chunks::room(std::size_t size) {
  next_.reset(host_array<std::uint8_t>(size));
  return next_.get();
}

void transmit_chunks::keep(std::size_t size) { chunks_.push_back({std::move(next_), size}); }

void transmit_chunks::give(std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks) {
  if (chunks_.empty()) return;
  host_block all_sizes(reinterpret_cast<std::uint8_t*>(host_array<std::int32_t>(chunks_.size())));
  chunks = host_array<std::uint8_t*>(chunks_.size());
  sizes = reinterpret_cast<std::int32_t*>(all_sizes.release());
  count = static_cast<std::int32_t>(chunks_.size());
  for (std::size_t i = 0; i < chunks_.size(); ++i) {
    sizes[i] = static_cast<std::int32_t>(chunks_[i].size);
    chunks[i] = chunks_[i].bytes.release();
  }
}

std::uint8_t* transmit_block::room(std::size_t size) {
  constexpr std::size_t largest = std::numeric_limits<std::int32_t>::max();
  const std::size_t wanted = size_ + size;
  if (wanted > largest) fail("more transmit data than one block can have");
  if (wanted > capacity_) {
    const std::uint64_t roomy = std::max<std::uint64_t>(expected_, 2 * capacity_);
    const std::size_t capacity = std::clamp<std::uint64_t>(roomy, wanted, largest);
    host_block larger(host_array<std::uint8_t>(capacity));
    std::copy_n(block_.get(), size_, larger.get());
    block_ = std::move(larger);
    capacity_ = capacity;
  }
  return block_.get() + size_;
}

void transmit_block::give(std::int32_t& size, std::uint8_t*& buffer) {
  size = static_cast<std::int32_t>(size_);
  buffer = block_.release();
}

std::uint8_t* transmit_file::room(std::size_t size) {
  piece_.resize(size);
  return piece_.data();
}

void transmit_file::keep(std::size_t size) {
  const auto check = [](bool written) {
    if (!written) throw read_error(KELMUG_INVALID_OUTPUT_PATH, "the file can't be written");
  };
  if (!is_created_) {
    const std::string_view extension = !extension_.empty() ? extension_ : kind() == 1 ? ".p_b" : ".x_b";
    check(file_.create(path_ + to_wide(extension)) == KELMUG_OK);
    is_created_ = true;
    check(file_.write(header_.data(), header_.size()));
  }
  check(file_.write(piece_.data(), size));
}

void transmit_file::commit() {
  if (!file_.commit()) throw read_error(KELMUG_INVALID_OUTPUT_PATH, "the file can't be written");
}

}  // namespace kelmug
