// The objects of a part by type, and the lists of them that hosts hold.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

#include "objects/iterator.h"

namespace kelmug {

class ug_entity;

class listed_objects {
 public:
  /// Objects of one type in the order they were read.
  using type_list = std::vector<ug_entity*>;

  const type_list& of_type(std::int32_t type) const;
  type_list& to_fill(std::int32_t type) { return lists_[type]; }

  /// Keeps a list for the host. A host may ask again and again, so a list equal to the last one is that one again.
  ug_iterator* hand_out(std::int32_t type, std::uint32_t flag, std::vector<UG_ENTITY*> objects);

 private:
  std::map<std::int32_t, type_list> lists_;
  std::map<std::pair<std::int32_t, std::uint32_t>, ug_iterator*> last_;
  std::vector<std::unique_ptr<ug_iterator>> handed_out_;
};

}  // namespace kelmug
