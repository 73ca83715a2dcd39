/*
 * Declares the display material that hosts ask for shading, colours and images. The reading
 * methods fill the arrays, the kind and the model, and the answers are worked out from these on
 * request.
 */
#pragma once

#include <kelmug/appearance.h>

#include <cstdint>
#include <memory>

#include "materials/shader_model.h"
#include "materials/shown_on.h"
#include "objects/entity.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_disp_material final
    : public host_object<UG_TYPE_DISPLAY_MATERIAL, UG_DISP_MATERIAL, UG_INTERFACE_DISP_MATERIAL> {
 public:
  const char* GetName() override { return ug_entity_details::GetName(); }
  void GetProperties(UG_DISP_MATERIAL_PROPERTIES& properties) override;
  UG_ITERATOR* GetLinkedObjects() override { return shown_on_.for_host(*this); }
  KELMUG_ERROR GetMaterialKind(std::uint32_t& kind) override;
  KELMUG_ERROR GetSvmFlag1(std::uint8_t& value) override { return give_flag(0, value); }
  KELMUG_ERROR GetSvmFlag2(std::uint8_t& value) override { return give_flag(1, value); }
  KELMUG_ERROR GetSvm(UG_DISP_MATERIAL_SVM*& model) override;
  KELMUG_ERROR SaveTextureImage(const ug_wchar* path) override;
  KELMUG_ERROR GetTextureImage(std::uint32_t& size, std::uint8_t*& bytes) override;

  void read_record(record_cursor& in) override;
  void take_area(record_cursor&, const record_area& area) override { shown_on_.take_area(area); }
  void take_member(record_cursor& in, const member_value& value) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

 private:
  struct rgb {
    double parts[3];
  };

  // The index is a place in flags_, 0 or 1.
  KELMUG_ERROR give_flag(int which, std::uint8_t& value) const;
  const double* base_color();

  // What the values mean depends on the shading, see `GetProperties`.
  static constexpr int shading = 7, base_color_place = 3;
  // GetProperties uses places up to 37, but the record has all 42, and they must be read for the
  // cursor to reach what follows.
  double values_[42] = {};
  std::int32_t codes_[9] = {};
  // Comes from codes_[0] or from a shader model read as a member.
  std::uint32_t kind_ = UG_DISP_MATERIAL_PLAIN;
  bool flags_[2] = {};
  // Stays null without such a member, even if codes_[0] alone made the kind a shader model.
  std::unique_ptr<shader_model> model_;
  // Filled by base_color, for the colour file kind only.
  lazy<rgb> color_of_file_;
  shown_on shown_on_;
};

}  // namespace kelmug
