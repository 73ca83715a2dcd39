/*
 * Answers for an edge of a body. The class adds no fields to ug_topology, so whatever it tells
 * comes from that base or is looked up, and a new field here would count against the size limit
 * below.
 */
#pragma once

#include <kelmug/body.h>

#include <cstdint>

#include "geometry/topology.h"

namespace kelmug {

class ug_edge final : public host_object<UG_TYPE_EDGE, UG_EDGE, UG_INTERFACE_EDGE, ug_topology> {
 public:
  std::int32_t GetId() override { return get_identifier(); }
  std::int32_t HasId() override { return has_identifier(); }
  void GetFeatureIds(std::uint32_t& first, std::uint32_t& second) override;
  void GetFaces(UG_ENTITY*& first, UG_ENTITY*& second) override;
  UG_ENTITY* GetBody() override;
  KELMUG_ERROR GetSourceId(std::uint32_t& id) override;
  KELMUG_ERROR IsMarked(std::uint8_t& marked) override;

  void read_record(record_cursor& in) override;
  // Takes nothing but annotations, from lists of links and single links alike.
  void take_area(record_cursor& in, const record_area& area) override;
};

// Each byte here costs a large part half a megabyte.
static_assert(sizeof(ug_edge) <= 72);

}  // namespace kelmug
