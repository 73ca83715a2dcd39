/*
 * Keeps what a file stores about a texture in four blocks of one common shape, and gives it to
 * hosts as public properties. Because the blocks share a type, the overloads of `give` are told
 * apart by the structure they fill, not by the block they read.
 */
#pragma once

#include <kelmug/appearance.h>

#include <cstdint>

#include "materials/shown_on.h"
#include "objects/entity.h"
#include "objects/layers.h"

namespace kelmug {

class ug_disp_texture final : public host_object<UG_TYPE_TEXTURE, UG_DISP_TEXTURE, UG_INTERFACE_DISP_TEXTURE> {
 public:
  const char* GetName() override { return ug_entity_details::GetName(); }
  void GetProperties(UG_DISP_TEXTURE_PROPERTIES& properties) override;
  UG_ITERATOR* GetLinkedObjects() override { return shown_on_.for_host(*this); }

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

 private:
  /// One of the four groups of values.
  struct block {
    std::int32_t kind = 0;
    // Numbers start at zero and the text at null, so a block that nothing was taken into still has
    // defined values.
    double values[39] = {};
    std::int32_t codes[5] = {};
    const char* text = nullptr;

    void take(const stored_fields& stored);
  };

  void set_placement_kind(std::int32_t code);
  void give(UG_TEXTURE_TRANSPARENCY& to) const;
  void give(UG_TEXTURE_DISPLACEMENT& to) const;
  void give(UG_TEXTURE_PLACEMENT& to) const;
  void give(UG_TEXTURE_PATTERN& to) const;

  block transparency_, displacement_, placement_, pattern_;
  shown_on shown_on_;
};

}  // namespace kelmug
