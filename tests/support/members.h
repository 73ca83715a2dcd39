// Visits the members of a plain record in their order, without knowing their names: so a record of the public headers can
// be written down without listing what it has.
#pragma once

#include <cstddef>
#include <type_traits>
#include <utility>

namespace kelmug::test {
namespace members {

/// Becomes a member of any type but an array: each of its elements takes a value of its own.
struct anything {
  template <class Member>
  operator Member() const;
};
template <std::size_t>
using value = anything;

template <class Record, std::size_t... Before, std::size_t... Inside, std::size_t... After>
constexpr bool takes(std::index_sequence<Before...>, std::index_sequence<Inside...>, std::index_sequence<After...>) {
  if constexpr (sizeof...(Inside) == 0) {
    return requires { Record{value<Before>{}...}; };
  } else {
    return requires { Record{value<Before>{}..., {value<Inside>{}...}, value<After>{}...}; };
  }
}
/// Whether a record can be made of so many values, some of them in braces of their own.
template <class Record, std::size_t Before, std::size_t Inside = 0, std::size_t After = 0>
constexpr bool takes() {
  return takes<Record>(std::make_index_sequence<Before>(), std::make_index_sequence<Inside>(),
                       std::make_index_sequence<After>());
}

/// How many values a record takes.
template <class Record, std::size_t Count = 1>
constexpr std::size_t values() {
  if constexpr (takes<Record, Count + 1>()) {
    return values<Record, Count + 1>();
  } else {
    return Count;
  }
}

/// How many of them the member takes that begins with one: an array has all of its values in the same braces.
template <class Record, std::size_t First, std::size_t Count = 1>
constexpr std::size_t values_of_member() {
  constexpr std::size_t left = values<Record>() - First;
  if constexpr (Count == left || takes<Record, First, Count, left - Count>()) {
    return Count;
  } else {
    return values_of_member<Record, First, Count + 1>();
  }
}

template <class Record, std::size_t First = 0>
constexpr std::size_t count() {
  if constexpr (First == values<Record>()) {
    return 0;
  } else {
    return 1 + count<Record, First + values_of_member<Record, First>()>();
  }
}

}  // namespace members

template <class Record, class Visit>
void for_each_member(const Record& record, const Visit& visit) {
  constexpr std::size_t count = members::count<Record>();
  const auto visit_all = [&](const auto&... each) { (visit(each), ...); };
// clang-format off
#define KELMUG_RECORD_OF(size, ...) \
  if constexpr (count == size) { const auto& [__VA_ARGS__] = record; visit_all(__VA_ARGS__); }
  KELMUG_RECORD_OF(1, a)
  KELMUG_RECORD_OF(2, a, b)
  KELMUG_RECORD_OF(3, a, b, c)
  KELMUG_RECORD_OF(4, a, b, c, d)
  KELMUG_RECORD_OF(5, a, b, c, d, e)
  KELMUG_RECORD_OF(6, a, b, c, d, e, f)
  KELMUG_RECORD_OF(7, a, b, c, d, e, f, g)
  KELMUG_RECORD_OF(8, a, b, c, d, e, f, g, h)
  KELMUG_RECORD_OF(9, a, b, c, d, e, f, g, h, i)
  KELMUG_RECORD_OF(10, a, b, c, d, e, f, g, h, i, j)
  KELMUG_RECORD_OF(11, a, b, c, d, e, f, g, h, i, j, k)
  KELMUG_RECORD_OF(12, a, b, c, d, e, f, g, h, i, j, k, l)
  KELMUG_RECORD_OF(13, a, b, c, d, e, f, g, h, i, j, k, l, m)
  KELMUG_RECORD_OF(14, a, b, c, d, e, f, g, h, i, j, k, l, m, n)
  KELMUG_RECORD_OF(15, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o)
  KELMUG_RECORD_OF(16, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p)
  KELMUG_RECORD_OF(17, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q)
  KELMUG_RECORD_OF(18, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r)
  KELMUG_RECORD_OF(19, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s)
  KELMUG_RECORD_OF(20, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t)
  KELMUG_RECORD_OF(21, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u)
  KELMUG_RECORD_OF(22, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v)
  KELMUG_RECORD_OF(23, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w)
  KELMUG_RECORD_OF(24, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x)
  KELMUG_RECORD_OF(25, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y)
  KELMUG_RECORD_OF(26, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z)
  KELMUG_RECORD_OF(27, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, A)
  KELMUG_RECORD_OF(28, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, A, B)
  KELMUG_RECORD_OF(29, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, A, B, C)
  KELMUG_RECORD_OF(30, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, A, B, C, D)
  KELMUG_RECORD_OF(31, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, A, B, C, D, E)
  KELMUG_RECORD_OF(32, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, A, B, C, D, E, F)
#undef KELMUG_RECORD_OF
  // clang-format on
  static_assert(count <= 32, "add a line for records with more members");
}

}  // namespace kelmug::test
