// Layers of a part: which are shown, and the categories that name sets of them.
#pragma once

#include <kelmug/part.h>

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace kelmug {

/// Layer n is bit n mod 32 of word n / 32.
constexpr bool names_layer(std::span<const std::int32_t> mask, std::uint32_t layer) {
  return layer / 32 < mask.size() && (static_cast<std::uint32_t>(mask[layer / 32]) >> (layer % 32) & 1) != 0;
}

/// Some of the layers 1 to 256.
class layer_mask {
 public:
  layer_mask() = default;
  /// Takes the first nine words; a shorter list names no layer at all.
  explicit layer_mask(std::span<const std::int32_t> words);
  bool has(std::uint32_t layer) const { return layer >= 1 && layer <= 256 && names_layer(words_, layer); }

 private:
  std::array<std::int32_t, 9> words_ = {};
};

class ug_layer_category final : public UG_LAYER_CATEGORY {
 public:
  ug_layer_category(const char* name, const char* description, const layer_mask& layers);

  std::int32_t GetNumLayers() override { return static_cast<std::int32_t>(layers_.size()); }
  const std::uint32_t* GetLayers() override { return layers_.empty() ? nullptr : layers_.data(); }
  const char* GetName() override { return name_; }
  const char* GetDescription() override { return description_; }

 private:
  const char* name_;
  const char* description_;
  std::vector<std::uint32_t> layers_;
};

struct layer_settings {
  layer_mask selectable;
  layer_mask visible;
  std::int32_t work_layer = 0;
  bool has_work_layer = false;  // the first record that names one decides
  void set_masks(std::span<const std::int32_t> selectable_words, std::span<const std::int32_t> visible_words) {
    selectable = layer_mask(selectable_words);
    visible = layer_mask(visible_words);
  }
  void set_work_layer(std::int32_t layer);
  /// 0 the work layer, 1 selectable, 2 visible only, 3 hidden, 4 no layer.
  std::uint32_t status(std::uint32_t layer) const;
};

}  // namespace kelmug
