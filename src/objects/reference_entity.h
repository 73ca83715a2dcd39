// A reference to an object of another segment or of another part.
#pragma once

#include <cstdint>

#include "objects/entity.h"
#include "objects/part_file.h"

namespace kelmug {

/// Where a reference leads. Large parts have hundreds of thousands: `ug_om_segment::reference_at` gives them without
/// making objects.
struct reference_target {
  std::uint32_t location = 0;  // which external reference leads there; who follows it knows whether it needs that
  std::uint32_t id = 0;        // persistent id
};

/// References stand one after the other in the store, without a table of their offsets.
reference_target read_reference(ug_record_stream& in, const part_file& file, bool trailing_byte);

class ug_reference_entity final : public ug_entity {
 public:
  explicit ug_reference_entity(const reference_target& target) : target_(target) {}

  std::int32_t GetType() override { return UG_TYPE_REFERENCE_ENTITY; }

  std::uint32_t get_location() const { return target_.location; }
  std::uint32_t get_target_id() const { return target_.id; }

 private:
  const reference_target target_;
};

/// The object of another store of the part to which a link leads; null when it leads to none.
ug_entity* follow_reference(const ug_om_segment& segment, std::int32_t link, store_place store);
/// The same for links that can also lead to an object of their own store.
ug_entity* find_target(const ug_om_segment& segment, std::int32_t link, store_place store = main_store);

}  // namespace kelmug
