// The bounded reader through which every stored number and text is decoded.
#pragma once

#include <kelmug/types.h>

#include <bit>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <exception>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace kelmug {

class area_bytes;

/// A failure while reading stored data. The code says what a caller may do about it; the text is for people.
class read_error : public std::exception {
 public:
  explicit read_error(KELMUG_ERROR code, std::string text = {}) : code_(code), text_(std::move(text)) {
    if (listener) listener(*this);
  }
  KELMUG_ERROR code() const { return code_; }
  const char* what() const noexcept override { return text_.c_str(); }

  /// Hears of every failure. Hosts get a status at most, so tools set it to tell the reason; the library never does.
  inline static void (*listener)(const read_error&) = nullptr;

 private:
  KELMUG_ERROR code_;
  std::string text_;
};

/// The file can't be read at this moment: it was moved or replaced, the network is away, or too many files are open.
/// That says nothing of its data, so nobody may keep what follows from it. Who catches a `read_error` doesn't catch it.
class file_unavailable : public std::exception {
 public:
  explicit file_unavailable(KELMUG_ERROR code) : code_(code) {}
  KELMUG_ERROR code() const { return code_; }
  const char* what() const noexcept override { return "the file can't be read now"; }

 private:
  KELMUG_ERROR code_;
};

/// How a run of data stores its numbers: the byte order of the fixed widths, and whether short forms are used.
struct number_form {
  bool swapped = false;  // most significant byte first
  bool packed = false;
};

/// A reference to an object as stored: a number, and how it counts.
struct stored_tag {
  enum counting : std::uint8_t { absolute = 0, relative = 1, placeholder = 255 };
  std::int32_t value;
  counting kind;
};

class ug_record_stream {
 public:
  ug_record_stream() = default;
  /// `subject` names in error texts what is being read.
  ug_record_stream(std::span<const std::uint8_t> bytes, number_form form, std::string_view subject)
      : begin_(bytes.data()),
        next_(begin_),
        ready_(begin_ + bytes.size()),
        end_(ready_),
        form_(form),
        subject_(subject) {}
  /// Reads bytes that may still have to be fetched from the file.
  ug_record_stream(area_bytes& source, std::size_t begin, number_form form, std::string_view subject);

  std::size_t position() const { return static_cast<std::size_t>(next_ - begin_); }
  std::size_t size() const { return static_cast<std::size_t>(end_ - begin_); }
  std::size_t left() const { return static_cast<std::size_t>(end_ - next_); }
  /// Neither of these fails by itself: past the end there is just nothing left to read.
  void seek(std::size_t position) {
    next_ = begin_ + (position < size() ? position : size());
    if (source_) ready_ = next_;
  }
  void skip(std::size_t count) {
    next_ += count < left() ? count : left();
    if (ready_ < next_) ready_ = next_;
  }
  bool packed() const { return form_.packed; }
  bool swapped() const { return form_.swapped; }
  void set_packed(bool packed) { form_.packed = packed; }

  std::uint8_t u8() { return *take(1); }
  bool boolean() { return u8() != 0; }
  std::uint16_t u16() { return form_.packed ? packed_u16() : raw_u16(); }
  std::int16_t i16() { return static_cast<std::int16_t>(u16()); }
  std::int32_t i32() { return form_.packed ? packed_i32() : raw_i32(); }
  std::int64_t i64() { return form_.packed ? packed_i64() : fixed<std::int64_t>(); }
  double f64() { return form_.packed ? packed_f64() : fixed<double>(); }
  float f32() { return fixed<float>(); }
  stored_tag tag() { return form_.packed ? packed_tag() : stored_tag{raw_i32(), stored_tag::absolute}; }

  // Some fields keep their fixed width inside packed data.
  std::uint16_t raw_u16() { return fixed<std::uint16_t>(); }
  std::int16_t raw_i16() { return fixed<std::int16_t>(); }
  std::int32_t raw_i32() { return fixed<std::int32_t>(); }

  std::span<const std::uint8_t> bytes(std::size_t count) { return {take(count), count}; }
  /// Hands many numbers of a type to `take_value`: at the speed of memory, unless they are packed.
  template <class Value, class Take>
  void each(std::int32_t count, Take take_value);
  /// Bytes as a text, up to the first NUL: stored lengths often include one or more.
  std::string_view text(std::int32_t length);

  /// A count of elements that take at least `element_size` bytes each (one in packed data). Fails when that many can't
  /// follow, so nothing is ever allocated for a count that the data can't back.
  std::int32_t count(std::size_t element_size);
  /// The count of an optional list: a presence byte, then the count. 0 when the list is absent, or its count negative.
  std::int32_t list_count(std::size_t element_size);

  void skip_f64s(std::int32_t count);
  void skip_i32s(std::int32_t count);
  void skip_u16s(std::int32_t count);
  void skip_tags(std::int32_t count);
  void skip_list_of_bytes() { skip(static_cast<std::size_t>(list_count(1))); }
  void skip_list_of_f64s() { skip_f64s(list_count(8)); }
  void skip_list_of_i32s() { skip_i32s(list_count(4)); }
  void skip_list_of_u16s() { skip_u16s(list_count(2)); }
  void skip_list_of_tags() { skip_tags(list_count(4)); }
  void skip_id_triple();  // names a face or an edge of a kernel body

  [[noreturn]] void fail(KELMUG_ERROR code, std::string_view why) const;

 protected:
  /// The one bounds check.
  const std::uint8_t* take(std::size_t count) {
    if (count > static_cast<std::size_t>(ready_ - next_)) [[unlikely]]
      fetch(count);
    const std::uint8_t* taken = next_;
    next_ += count;
    return taken;
  }

 private:
  bool is_reversed() const { return form_.swapped != (std::endian::native == std::endian::big); }
  template <class Value, bool Reversed>
  static Value decode(const std::uint8_t* from) {
    std::uint8_t bytes[sizeof(Value)];
    std::memcpy(bytes, from, sizeof(Value));
    if constexpr (Reversed) {
      for (std::size_t i = 0; i < sizeof(Value) / 2; ++i) std::swap(bytes[i], bytes[sizeof(Value) - 1 - i]);
    }
    return std::bit_cast<Value>(bytes);
  }
  template <class Value>
  Value fixed() {
    const std::uint8_t* from = take(sizeof(Value));
    return is_reversed() ? decode<Value, true>(from) : decode<Value, false>(from);
  }
  /// `count` bytes as one number, most significant first.
  std::uint64_t big_endian(std::size_t count) {
    const std::uint8_t* bytes = take(count);
    std::uint64_t value = 0;
    for (std::size_t i = 0; i < count; ++i) value = value << 8 | bytes[i];
    return value;
  }

  std::uint16_t packed_u16();
  std::int32_t packed_i32();
  std::int64_t packed_i64();
  double packed_f64();
  stored_tag packed_tag();
  std::int32_t check_count(std::int32_t count, std::size_t element_size) const;
  void fetch(std::size_t count);
  [[noreturn]] void fail_short(std::size_t wanted) const;

  const std::uint8_t* begin_ = nullptr;
  const std::uint8_t* next_ = nullptr;
  const std::uint8_t* ready_ = nullptr;  // end of what has been fetched; nearly always that of the data
  const std::uint8_t* end_ = nullptr;
  area_bytes* source_ = nullptr;
  number_form form_;
  std::string_view subject_;
};

template <class Value, class Take>
void ug_record_stream::each(std::int32_t count, Take take_value) {
  if (form_.packed && !std::is_same_v<Value, float>) {
    for (; count > 0; --count) {
      if constexpr (std::is_same_v<Value, double>) take_value(packed_f64());
      if constexpr (std::is_same_v<Value, std::int32_t>) take_value(packed_i32());
      if constexpr (std::is_same_v<Value, std::int16_t>) take_value(static_cast<std::int16_t>(packed_u16()));
    }
    return;
  }
  const auto wanted = static_cast<std::size_t>(count);
  if (wanted > left() / sizeof(Value)) fail_short(wanted);
  const std::uint8_t* from = take(wanted * sizeof(Value));
  const std::uint8_t* const end = next_;
  if (is_reversed()) {
    for (; from != end; from += sizeof(Value)) take_value(decode<Value, true>(from));
  } else {
    for (; from != end; from += sizeof(Value)) take_value(decode<Value, false>(from));
  }
}

// The packed forms are defined here because most of a load is spent in them.

inline std::uint16_t ug_record_stream::packed_u16() {
  const unsigned lead = u8();
  if (lead < 0x80) return static_cast<std::uint16_t>(lead - 1);
  if (lead & 0x40) return static_cast<std::uint16_t>(big_endian(2));
  const unsigned value = (lead & 0x3F) << 8 | u8();  // 14 bits, signed
  return static_cast<std::uint16_t>(value & 0x2000 ? value | 0xC000 : value);
}

inline std::int32_t ug_record_stream::packed_i32() {
  const std::uint32_t lead = u8();
  if (lead < 0x80) return static_cast<std::int32_t>(lead) - 1;
  const std::size_t more = (lead >> 5 & 3) + 1;
  const auto rest = static_cast<std::uint32_t>(big_endian(more));
  if (more == 4) return static_cast<std::int32_t>(rest);
  // The low five bits of the lead go in front; the topmost of them is the sign.
  const unsigned unused = 27 - 8 * static_cast<unsigned>(more);
  const std::uint32_t value = (lead & 0x1F) << (8 * more) | rest;
  return static_cast<std::int32_t>(value << unused) >> unused;
}

inline stored_tag ug_record_stream::packed_tag() {
  const std::uint32_t lead = u8();
  if (lead < 0x80) return {static_cast<std::int32_t>(lead) - 1, stored_tag::relative};
  if (lead >= 0xFE) return {static_cast<std::int32_t>(lead) - 0x100, stored_tag::absolute};
  if (lead >= 0xF0) {
    const std::size_t more = lead < 0xF3 ? lead - 0xF0 + 1 : 4;
    return {static_cast<std::int32_t>(big_endian(more)), stored_tag::placeholder};
  }
  if (lead >= 0xD0) return {static_cast<std::int32_t>(big_endian(4)), stored_tag::absolute};
  const std::size_t more = lead < 0x90 ? 1 : lead < 0xA0 ? 2 : 3;
  const auto rest = static_cast<std::uint32_t>(big_endian(more));
  return {static_cast<std::int32_t>((lead & 0x0F) << (8 * more) | rest), stored_tag::absolute};
}

inline double ug_record_stream::packed_f64() {
  const std::uint64_t lead = u8();
  if ((lead & 0x60) == 0x60) return std::bit_cast<double>(big_endian(8));
  if ((lead & 0x60) == 0) {
    constexpr double short_values[] = {0.0, 1.0, 2.0, 0.5, 0.25};
    if ((lead & 0x7F) > 4) fail(KELMUG_READ_FAILED, "malformed number");
    return lead == 0x80 ? 0.0 : lead & 0x80 ? -short_values[lead & 0x7F] : short_values[lead];
  }
  // Exponents near 1.0 are common: the top 15 bits are stored less an offset.
  const std::uint64_t top = (lead & 0x80) << 8 | (0x2FE0 + ((lead & 0x1F) << 8 | u8()));
  if (lead & 0x20) return std::bit_cast<double>(top << 48 | big_endian(6));
  const std::uint64_t repeated = u8();
  const std::uint64_t last = u8();
  return std::bit_cast<double>(top << 48 | repeated * 0x0101010101'00u | last);
}

}  // namespace kelmug
