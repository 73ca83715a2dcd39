/*
 * Builds the table of layers that views show, keyed by view name. The constructor goes through the
 * stored view records of the main segment, turns each mask into layer numbers and falls back on
 * the visible layers of the part. Without that segment or class the table stays empty.
 */
#include "drafting/visible_layers.h"

#include <span>

#include "drafting/view.h"
#include "objects/layers.h"
#include "part/layer_settings.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Views can also name 0 and 257 to 263, which no part has as layers.
std::vector<std::uint32_t> layers_of_mask(std::span<const std::int32_t> mask) {
  constexpr std::uint32_t end = 264;
  std::vector<std::uint32_t> layers;
  for (std::uint32_t layer = 0; layer < end; ++layer) {
    if (names_layer(mask, layer)) layers.push_back(layer);
  }
  return layers;
}

std::vector<std::uint32_t> layers_of_part(ug_part& part) {
  constexpr std::uint32_t last = 256;
  std::vector<std::uint32_t> layers;
  for (std::uint32_t layer = 1; layer <= last; ++layer) {
    if (part.IsLayerVisible(layer)) layers.push_back(layer);
  }
  return layers;
}

}  // namespace

visible_layers::visible_layers(ug_part& part) {
  ug_om_segment* main = part.get_segment(main_store);
  const ug_class_descriptor* stored =
      main ? main->find_class_by_names("UGS::LAYOUT_view_cache", "LAYOUT_view_cache") : nullptr;
  for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
    const stored_object shown(*main, stored->first_index() + i);
    ug_view_base* view = as<ug_view_base>(main->object_at(shown.link("view")));
    // The name is the key, so a record without a named view can't be listed. The map holds only a
    // view of the text, which must outlive it.
    if (!view || !view->GetName()) continue;
    std::vector<std::uint32_t> layers = layers_of_mask(shown.integers("layers"));
    if (layers.empty()) layers = layers_of_part(part);
    // If two records lead to views of the same name, the later one replaces the earlier.
    by_view.insert_or_assign(view->GetName(), ug_visible_layers_in_view(std::move(layers)));
  }
}

}  // namespace kelmug
