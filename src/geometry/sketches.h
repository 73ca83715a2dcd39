// Which objects belong to the part's sketches, and the marks that they have from there. Read when a host first asks.
#pragma once

#include <unordered_map>
#include <vector>

#include "part/part_data.h"

namespace kelmug {

class ug_entity;
class ug_part;

/// Curves and points that a sketch draws, in the order of their ids. They may not have been read yet.
std::vector<ug_entity*> curves_of_sketch(const ug_entity& sketch);

class part_sketches final : public part_data {
 public:
  /// See `UG_ENTITY::GetSketchState` and `UG_ENTITY::GetSketchInfo`.
  struct marks {
    bool state = true;
    bool second_flag = true;
  };

  explicit part_sketches(ug_part& part);
  const marks* find(const ug_entity& object) const;  // null for an object outside sketches

 private:
  std::unordered_map<const ug_entity*, marks> members_;
};

}  // namespace kelmug
