// Values that are made when somebody first asks for their key.
#pragma once

#include <utility>

namespace kelmug {

/// The value of a key in a map, by `make()` when it has none yet. A failure leaves nothing behind: the next one who asks
/// tries again.
template <class Map, class Make>
typename Map::mapped_type& find_or_make(Map& values, const typename Map::key_type& key, Make make) {
  const auto known = values.find(key);
  return known != values.end() ? known->second : values.emplace(key, make()).first->second;
}

}  // namespace kelmug
