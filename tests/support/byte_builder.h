// Writes numbers and texts as part files store them, so that tests can make their own files. Nothing here shares code
// with the library's readers: a layout that both got wrong would pass.
#pragma once

#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <span>
#include <string_view>
#include <utility>
#include <vector>

namespace kelmug::test {

using byte_vector = std::vector<std::uint8_t>;

/// How a run of data stores its numbers.
struct number_format {
  bool big_endian = false;  // the fixed widths have the most significant byte first
  bool packed = false;      // small numbers take fewer bytes
};

/// For tests that read the same thing in every format.
constexpr number_format every_format[] = {{false, false}, {false, true}, {true, false}, {true, true}};

/// Ends the area directory and most areas.
constexpr std::uint8_t end_mark[] = {0xC0, 0xD1, 0xF1, 0xED};

/// Overwrites bytes of a finished file, to damage it.
void put_u16(byte_vector& bytes, std::size_t position, int value, bool big_endian = false);
void put_i32(byte_vector& bytes, std::size_t position, std::int64_t value, bool big_endian = false);

/// Each operation takes one value or several: `out.f64(1, 0, 0)`.
class byte_builder {
 public:
  explicit byte_builder(number_format format = {}) : format_(format) {}

  const number_format& format() const { return format_; }
  void set_packed(bool packed) { format_.packed = packed; }
  const byte_vector& bytes() const { return bytes_; }
  std::size_t size() const { return bytes_.size(); }
  void reserve(std::size_t size) { bytes_.reserve(size); }
  void resize(std::size_t size) { bytes_.resize(size); }
  byte_vector take() { return std::move(bytes_); }

  // Numbers in the format of the data.
  void u8(auto... values) { (put(static_cast<std::uint64_t>(values), 1, false), ...); }
  void u16(auto... values) { (put_u16(static_cast<std::uint16_t>(values)), ...); }
  void i32(auto... values) { (put_i32(static_cast<std::int32_t>(values)), ...); }
  void i64(auto... values) { (put_i64(static_cast<std::int64_t>(values)), ...); }
  void f32(auto... values) { (put_f32(static_cast<float>(values)), ...); }
  void f64(auto... values) { (put_f64(static_cast<double>(values)), ...); }

  // Numbers that have their full width in packed data too.
  void raw_u16(auto... values) { (put(static_cast<std::uint64_t>(values), 2, format_.big_endian), ...); }
  void raw_i32(auto... values) { (put(static_cast<std::uint64_t>(values), 4, format_.big_endian), ...); }
  void raw_i64(auto... values) { (put(static_cast<std::uint64_t>(values), 8, format_.big_endian), ...); }
  /// Most significant byte first in every file, as the lengths in front of object stores.
  void big_endian(std::uint64_t value, std::size_t width) { put(value, width, true); }

  /// A number that names an object. Packed data has three countings for them; -1 and -2 exist in the absolute one only.
  void tag(std::int32_t value);
  void relative_tag(int value);  // -1 to 126, one byte
  void reference_tag(std::uint32_t value);

  // Typed values. The length of a text counts its terminator, as in files.
  void text(std::string_view value);
  void no_text() { u8(0); }
  void shared_text(int list, int index);  // one that the object's class keeps, in list 5 or 6
  void text_array(std::initializer_list<std::string_view> values);

  // Lists that may be absent.
  void no_list() { u8(0); }
  void list_u8(std::initializer_list<int> values) {
    list(values, [this](int value) { u8(value); });
  }
  void list_u16(std::initializer_list<int> values) {
    list(values, [this](int value) { u16(value); });
  }
  void list_i32(std::initializer_list<std::int32_t> values) {
    list(values, [this](int value) { i32(value); });
  }
  void list_f64(std::initializer_list<double> values) {
    list(values, [this](double value) { f64(value); });
  }

  void raw(std::span<const std::uint8_t> bytes);
  void characters(std::string_view text);

  /// Changes a number that was written in its full width.
  void set_i32(std::size_t position, std::int64_t value) { set_i32(position, value, format_.big_endian); }
  void set_i32(std::size_t position, std::int64_t value, bool big_endian);
  void overwrite(std::size_t position, std::span<const std::uint8_t> bytes);

 private:
  void put(std::uint64_t value, std::size_t width, bool big_endian);
  void put_u16(std::uint16_t value);
  void put_i32(std::int32_t value);
  void put_i64(std::int64_t value);
  void put_f32(float value);
  void put_f64(double value);
  void list(const auto& values, const auto& write) {
    u8(1);
    i32(values.size());
    for (const auto value : values) write(value);
  }

  number_format format_;
  byte_vector bytes_;
};

}  // namespace kelmug::test
