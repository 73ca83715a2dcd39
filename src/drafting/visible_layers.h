// Layers that views show in place of the part's own.
#pragma once

#include <kelmug/settings.h>

#include <cstdint>
#include <map>
#include <string_view>
#include <vector>

#include "part/part_data.h"

namespace kelmug {

class ug_part;

class ug_visible_layers_in_view final : public UG_VISIBLE_LAYERS_IN_VIEW {
 public:
  explicit ug_visible_layers_in_view(std::vector<std::uint32_t> layers) : layers_(std::move(layers)) {}

  std::int32_t GetNumLayers() override { return static_cast<std::int32_t>(layers_.size()); }
  const std::uint32_t* GetLayers() override { return layers_.empty() ? nullptr : layers_.data(); }

 private:
  std::vector<std::uint32_t> layers_;
};

/// By the names of the views. Read when a host first asks.
struct visible_layers final : part_data {
  explicit visible_layers(ug_part& part);

  std::map<std::string_view, ug_visible_layers_in_view> by_view;
};

}  // namespace kelmug
