// What features tell of the points and datums that they made.
#pragma once

#include <cstdint>

namespace kelmug {

class ug_entity;

struct making_feature {
  const char* name = nullptr;  // that a user gave it
  std::int32_t id = -1;
  bool is_datum_csys = false;  // the object is a part of its coordinate system
  bool is_weld = false;
};

/// Reads the part's features if need be; the id is 0 when they are damaged. (features/answers.cpp)
making_feature find_making_feature(ug_entity& made);

}  // namespace kelmug
