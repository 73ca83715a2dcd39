// The table of layers. Those with named fields stand in a header for each subject, all others in other_layers.cpp.
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <span>

#include "objects/annotation_layers.h"
#include "objects/appearance_layers.h"
#include "objects/assembly_layers.h"
#include "objects/drawing_layers.h"
#include "objects/expression_layers.h"
#include "objects/facet_layers.h"
#include "objects/feature_layers.h"
#include "objects/gdt_layers.h"
#include "objects/geometry_layers.h"
#include "objects/material_layers.h"
#include "objects/settings_layers.h"
#include "objects/sketch_layers.h"
#include "objects/stored_layer.h"
#include "objects/table_layers.h"
#include "objects/view_layers.h"

namespace kelmug {

inline constexpr std::span<const stored_layer> named_layers[] = {
    annotation_layers, appearance_layers, assembly_layers, drawing_layers,  expression_layers,
    facet_layers,      feature_layers,    gdt_layers,      geometry_layers, material_layers,
    settings_layers,   sketch_layers,     table_layers,    view_layers,
};
extern const std::span<const stored_layer> other_layers;

/// Names of fields, by their hashes.
struct field_names {
  std::uint32_t hashes[2500] = {};
  std::size_t count = 0;

  constexpr field_names() {
    for (const std::span<const stored_layer> layers : named_layers) {
      for (const stored_layer& layer : layers) add(layer.fields);
    }
  }
  constexpr void add(const char* text) {
    for (; *text != '\0'; ++text) {
      const std::string_view name = field_name_at(text);
      if (name.empty()) continue;
      hashes[count++] = hash_text(name);
      text += name.size() - 1;
    }
  }
};
inline constexpr field_names known_fields;

/// The name of a field, as it stands in the table. One that isn't there doesn't compile.
struct field_name {
  std::uint32_t hash;

  template <std::size_t Size>
  consteval field_name(const char (&text)[Size]) : hash(hash_text({text, Size - 1})) {
    const auto* end = known_fields.hashes + known_fields.count;
    if (std::find(known_fields.hashes, end, hash) == end) throw "no layer has a field of that name";
  }
};

}  // namespace kelmug
