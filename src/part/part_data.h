// What a subject keeps of a part as a whole: a class of its own, made when it is first asked for. `ug_part::data` finds it.
#pragma once

#include <atomic>
#include <cstddef>
#include <stdexcept>

namespace kelmug {

class part_data {
 public:
  part_data() = default;
  part_data(const part_data&) = delete;
  part_data& operator=(const part_data&) = delete;
  virtual ~part_data() = default;

  /// Whether it takes a loaded part. A class that a load itself asks for, or that needs only the tables of the main model,
  /// has its own `needs_load = false`. To forget that costs time, never a right answer.
  static constexpr bool needs_load = true;

  static constexpr std::size_t most_classes = 64;
  /// Where every part keeps its object of that class.
  template <class Data>
  static std::size_t place_of() {
    static const std::size_t place = next_place();
    return place;
  }

 private:
  static std::size_t next_place() {
    static std::atomic<std::size_t> next = 0;
    const std::size_t place = next++;
    if (place >= most_classes) throw std::length_error("too many classes of part data");
    return place;
  }
};

}  // namespace kelmug
