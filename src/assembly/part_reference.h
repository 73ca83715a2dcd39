// What an assembly keeps of the part files that it places, besides their names. Few hosts ask for it, so it is read where
// it stands.
#pragma once

#include <kelmug/body.h>

#include <cstdint>

namespace kelmug {

class ug_om_segment;
class ug_reference_entity;

/// What leads to the part file that a link means; or null.
const ug_reference_entity* find_part_file(ug_om_segment& store, std::int32_t link);

}  // namespace kelmug
