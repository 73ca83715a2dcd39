/*
 * Implements the less frequent steps of the bounded reader: fetching, texts, counts, skipping and
 * errors. The inline `take()` comes here only when it wants bytes beyond `ready_`, and `fetch()`
 * then either gets them from the source or fails. Counts are compared with the bytes left before
 * callers act on them, and failures are thrown as `read_error` with the position.
 */
#include "format/record_stream.h"

#include "format/area_bytes.h"

namespace kelmug {

// `begin` may not lie past the end of the source, as `subspan()` requires.
ug_record_stream::ug_record_stream(area_bytes& source, std::size_t begin, number_form form, std::string_view subject)
    : ug_record_stream(source.span().subspan(begin), form, subject) {
  // The other constructor takes all bytes as present; moving `ready_` back makes the first read
  // fetch.
  source_ = &source;
  ready_ = begin_;
}

void ug_record_stream::fetch(std::size_t count) {
  // Without a source `ready_` equals `end_`, so a request that gets here always fails on this line
  // and the null `source_` isn't used.
  if (count > left()) fail_short(count);
  ready_ = source_->fetch({next_, count});
}

std::string_view ug_record_stream::text(std::int32_t length) {
  if (length < 0) fail(KELMUG_READ_FAILED, "negative text length");
  const std::span<const std::uint8_t> stored = bytes(static_cast<std::size_t>(length));
  const std::string_view text(reinterpret_cast<const char*>(stored.data()), stored.size());
  // The view points into the stream's bytes. The position has moved by the full length, even if a
  // NUL ends the text earlier.
  return text.substr(0, text.find('\0'));
}

std::int32_t ug_record_stream::count(std::size_t element_size) {
  const std::int32_t count = i32();
  if (count < 0) fail(KELMUG_READ_FAILED, "negative count");
  return check_count(count, element_size);
}

std::int32_t ug_record_stream::check_count(std::int32_t count, std::size_t element_size) const {
  // Dividing what is left can't overflow as a product could: with 10 bytes left and elements of 4,
  // a count of 3 fails.
  const std::size_t smallest = form_.packed ? 1 : element_size;
  if (static_cast<std::size_t>(count) > left() / smallest) fail_short(static_cast<std::size_t>(count) * smallest);
  return count;
}

std::int32_t ug_record_stream::list_count(std::size_t element_size) {
  const std::uint8_t present = u8();
  if (present == 0) return 0;
  if (present != 1) fail(KELMUG_READ_FAILED, "list neither present nor absent");
  const std::int32_t stored = i32();
  return stored < 0 ? 0 : check_count(stored, element_size);
}

// Plain numbers are stepped over at once, stopping at the end without an error. Packed ones vary
// in length, so each must be decoded, and running out of data throws. The next three methods work
// alike.
void ug_record_stream::skip_f64s(std::int32_t count) {
  if (!form_.packed) return count > 0 ? skip(static_cast<std::size_t>(count) * 8) : void();
  for (; count > 0; --count) packed_f64();
}

void ug_record_stream::skip_i32s(std::int32_t count) {
  if (!form_.packed) return count > 0 ? skip(static_cast<std::size_t>(count) * 4) : void();
  for (; count > 0; --count) packed_i32();
}

void ug_record_stream::skip_u16s(std::int32_t count) {
  if (!form_.packed) return count > 0 ? skip(static_cast<std::size_t>(count) * 2) : void();
  for (; count > 0; --count) packed_u16();
}

void ug_record_stream::skip_tags(std::int32_t count) {
  if (!form_.packed) return count > 0 ? skip(static_cast<std::size_t>(count) * 4) : void();
  for (; count > 0; --count) packed_tag();
}

void ug_record_stream::skip_id_triple() {
  skip_i32s(2);
  skip_u16s(1);
}

std::int64_t ug_record_stream::packed_i64() {
  const std::uint8_t lead = u8();
  // One byte holds -1 to 126, stored plus one.
  if (lead < 0x80) return std::int64_t{lead} - 1;
  // Groups of seven bits, most significant first; the first one is signed and the last has its top bit clear.
  std::uint64_t value = lead & 0x40 ? ~std::uint64_t{0x3F} | (lead & 0x3F) : lead & 0x3F;
  // The starting value makes sure that one group is read. Bytes 81 02 give 1, then 1 << 7 | 2 =
  // 130.
  for (std::uint8_t group = 0x80; group & 0x80;) {
    group = u8();
    value = value << 7 | (group & 0x7F);
  }
  return static_cast<std::int64_t>(value);
}

void ug_record_stream::fail(KELMUG_ERROR code, std::string_view why) const {
  throw read_error(code, std::string(subject_) + " at byte " + std::to_string(position()) + ": " + std::string(why));
}

void ug_record_stream::fail_short(std::size_t wanted) const {
  fail(KELMUG_READ_FAILED, std::to_string(wanted) + " bytes wanted, " + std::to_string(left()) + " left");
}

}  // namespace kelmug
