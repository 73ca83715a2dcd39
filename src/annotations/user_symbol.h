#pragma once

#include <cstdint>

#include "objects/iterator.h"

namespace kelmug {

class ug_om_segment;
class ug_point;

/// A symbol that users drew. Annotations place it.
struct user_symbol {
  bool exists = false;
  ug_iterator members;
  ug_iterator notes;
  ug_point* anchor = nullptr;
};

/// Many annotations can place the same one, so each is read once. Used under the loading lock.
user_symbol& find_user_symbol(ug_om_segment& segment, std::int32_t link);

}  // namespace kelmug
