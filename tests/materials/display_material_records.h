// Display materials as the table of their values has them.
#pragma once

#include <string>
#include <vector>

#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {

constexpr int plain = 4, of_color_file = 6, of_shader_model = 7;

struct display_material {
  int layout = 9;
  int kind = plain;
  int shading = 14;
  std::string name = "Chrome";
  std::vector<optional_value> values = {};  // among them the shader model
};

/// Values 100 to 141. Codes 11 to 88 and a flag, which stand where their number says.
inline record display_material_record(const display_material& material) {
  const object_head head = {.areas = {name_area(material.name)}};
  return [=](record_builder& out) {
    out.common_header(head);
    out.object_header(180, head);
    out.class_index("UGS::MATTEX_material");
    for (int i = 0; i < 42; ++i) out.f64(100 + i);
    out.text("55555");
    if (material.layout >= 7) out.optional_values(material.values);
    if (material.layout < 3) {
      out.i32(material.kind, 11, 22, 5, 44, 55, 66, material.shading, 88);
    } else {
      out.i32(material.kind, 44, material.shading, 55, 66, 11, 22, 5, 88);
    }
    if (material.layout >= 8) out.u8(9, 1, 0, 9, 9, 9);
  };
}

/// Adds one to a part without others.
inline void add_display_material(part_builder& part, const display_material& material) {
  part.main().set_class("UGS::MATTEX_material", "UGS::OM::SubObject", material.layout);
  part.main().add("UGS::ES_material_type", display_material_record(material));
}

}  // namespace kelmug::test
