#pragma once

#include <cstdint>
#include <vector>

#include "objects/entity.h"

namespace kelmug {

/// What the part's own record tells: default display settings, and where the chains begin in which it lists its objects.
class ug_rm_part final : public ug_entity {
 public:
  void read_record(record_cursor& in) override;

  /// Object indexes of the first in each chain. Of old releases only that of bodies, faces and edges is kept.
  const std::vector<std::int32_t>& get_chains() const { return chains_; }

 private:
  void read_default_settings(record_cursor& in);

  std::vector<std::int32_t> chains_;
};

}  // namespace kelmug
