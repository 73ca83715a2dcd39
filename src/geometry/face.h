/*
 * Answers for a face of a body, partly from two fields of its own and otherwise through
 * ug_topology and lookups. The reading methods fill it in from the record, and set_translucency
 * can replace the translucency afterwards.
 */
#pragma once

#include <kelmug/body.h>

#include <cstdint>

#include "geometry/topology.h"

namespace kelmug {

class ug_face final : public host_object<UG_TYPE_FACE, UG_FACE, UG_INTERFACE_FACE, ug_topology> {
 public:
  std::int32_t GetTranslucency() override;

  // Only mode 1 gives the stored identifier; any other value gives the usual one.
  std::int32_t GetId(std::int32_t mode) override { return mode == 1 ? get_stored_identifier() : get_identifier(); }
  UG_ENTITY* GetFacetedModel() override;
  KELMUG_ERROR GetToleranceFeatures(UG_ITERATOR*& features) override;
  std::int32_t HasId() override { return has_identifier(); }
  std::uint32_t GetFeatureId() override;
  UG_ENTITY* GetBody() override;
  UG_ITERATOR* GetEdges() override;
  KELMUG_ERROR GetSourceId(std::uint32_t& id) override;

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void take_member(record_cursor& in, const member_value& value) override;

  // Pairs with the relaxed read in GetTranslucency. It orders no other memory, so it can't be used
  // to announce further changes.
  void set_translucency(std::int8_t translucency) { write_relaxed(translucency_, translucency); }
  /// Object index of the face whose attributes hold for this one, or -1.
  std::int32_t get_attribute_source() const { return attribute_source_; }

 private:
  std::int32_t attribute_source_ = -1;
  std::int8_t translucency_ = -2;  // below 0: that of the body
};

}  // namespace kelmug
