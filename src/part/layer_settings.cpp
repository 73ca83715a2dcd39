#include "part/layer_settings.h"

#include <algorithm>

namespace kelmug {

layer_mask::layer_mask(std::span<const std::int32_t> words) {
  if (words.size() >= words_.size()) std::ranges::copy(words.first(words_.size()), words_.begin());
}

ug_layer_category::ug_layer_category(const char* name, const char* description, const layer_mask& layers)
    : name_(name), description_(description) {
  // Hosts know them in this order: eight at a time, each eight from its highest number down.
  for (std::uint32_t group = 0; group <= 256; group += 8) {
    for (std::uint32_t i = 8; i-- > 0;) {
      if (layers.has(group + i)) layers_.push_back(group + i);
    }
  }
}

void layer_settings::set_work_layer(std::int32_t layer) {
  if (!has_work_layer) work_layer = layer;
  has_work_layer = true;
}

std::uint32_t layer_settings::status(std::uint32_t layer) const {
  if (layer < 1 || layer > 256) return 4;
  if (static_cast<std::int64_t>(layer) == work_layer) return 0;
  return !visible.has(layer) ? 3 : selectable.has(layer) ? 1 : 2;
}

}  // namespace kelmug
