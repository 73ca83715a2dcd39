#pragma once

#include <vector>

#include "model/entity.h"
#include "model/lazy.h"

namespace kelmug {

/// What the part's own record tells: default display settings, and where the chain of bodies, faces and edges begins.
class ug_rm_part final : public ug_entity {
 public:
  void read_record(record_cursor& in) override;

  /// The bodies in the order of that chain; null when it can't be read.
  const std::vector<ug_entity*>* get_bodies();

 private:
  void read_default_settings(record_cursor& in);
  std::vector<ug_entity*> follow_chain() const;

  std::int32_t topology_ = -1;  // object index of the first in the chain
  lazy<std::vector<ug_entity*>> bodies_;
};

}  // namespace kelmug
