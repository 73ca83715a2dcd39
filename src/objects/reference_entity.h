// A reference to an object of another segment or of another part.
#pragma once

#include <cstdint>

#include "objects/entity.h"

namespace kelmug {

class ug_reference_entity final : public ug_entity {
 public:
  std::int32_t GetType() override { return UG_TYPE_REFERENCE_ENTITY; }

  /// Which external reference leads to the target; who follows the reference knows whether it needs it.
  std::uint32_t get_location() const { return location_; }
  std::uint32_t get_target_id() const { return target_id_; }  // persistent id

  /// References stand one after the other in the store, without a table of their offsets.
  void read_reference_record(ug_record_stream& in, const part_file& file, bool trailing_byte);

 private:
  std::uint32_t location_ = 0;
  std::uint32_t target_id_ = 0;
};

/// The object to which a link of the segment leads, also through a reference to the main model; or null.
ug_entity* find_target(const ug_om_segment& segment, std::int32_t link);

}  // namespace kelmug
