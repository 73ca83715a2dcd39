// What a tolerance feature draws in the model: its leaders, dimensions, frames and symbols.
#include <algorithm>
#include <span>
#include <vector>

#include "annotations/view_plane.h"
#include "gdt/feature_control_frame.h"
#include "gdt/tolerance_feature.h"
#include "gdt/tolerance_instance.h"
#include "objects/put_together.h"

namespace kelmug {

// One walk over the instances gives both lists, so a request for either makes both.
struct ug_tol_feature::display {
  std::vector<UG_SYMBOL_PLACEMENT> placements;
  std::vector<UG_DIMENSION_DATA> data;
};

namespace {

/// Texts know their place in the part too.
void place_texts(ug_om_segment& segment, UG_DIMENSION_DATA& data) {
  // Without a matrix there is no plane to convert from, so the texts keep the place that they
  // have.
  if (!data.matrix || data.text_count == 0) return;
  const view_plane plane(data.matrix);
  // A copy is changed and data is pointed at it; the blocks it pointed to before may be in use
  // elsewhere and stay untouched.
  std::vector<UG_TEXT_BLOCK> texts(data.texts, data.texts + data.text_count);
  for (UG_TEXT_BLOCK& text : texts) give_vector(plane.to_part(point_at(text.origin)), text.model_origin);
  data.texts = segment.keep(texts);
}

}  // namespace

const ug_tol_feature::display& ug_tol_feature::shown() {
  const display* const made = put_together(*this, display_, [&] {
    auto all = std::make_shared<display>();
    const std::vector<const char*> texts = frame_texts();
    for (ug_tolerance_instance* instance : instances_) {
      // Unlisted instances, such as those in a view of view-dependent objects, give neither
      // leaders nor dimensions.
      if (!instance->is_listed()) continue;
      const std::vector<UG_SYMBOL_PLACEMENT> leaders = instance->read_placements();
      segment().count_copy(leaders.size() * sizeof(UG_SYMBOL_PLACEMENT));
      all->placements.insert(all->placements.end(), leaders.begin(), leaders.end());
      if (!instance->is_of_tolerance()) {
        const UG_DIMENSION_DATA symbol = instance->read_symbol();
        const bool is_target = instance->GetType() == ug_tolerance_instance::of_target;
        // A target draws just a text and a datum symbol has terminators. A count of 0 means that
        // there was nothing to draw, so the entry is dropped.
        if ((is_target ? symbol.text_count : symbol.terminator_count) > 0) all->data.push_back(symbol);
        continue;
      }
      const std::vector<UG_DIMENSION_DATA> dimensions = instance->read_dimensions();
      segment().count_copy(dimensions.size() * sizeof(UG_DIMENSION_DATA));
      all->data.insert(all->data.end(), dimensions.begin(), dimensions.end());
      if (auto* frame = read_as<ug_tol_fcf>(segment(), instance->get_control_frame())) {
        // The frame follows the dimensions of its instance and gets the texts of all the feature's
        // frames.
        all->data.push_back(frame->draw(texts));
      }
    }
    // Done last, so that symbols, dimensions and frames are covered alike.
    for (UG_DIMENSION_DATA& data : all->data) place_texts(segment(), data);
    return all;
  });
  // Throwing here lets both getters use the result without a test.
  if (!made) throw read_error(KELMUG_READ_FAILED, "a feature that can't be drawn");
  return *made;
}

KELMUG_ERROR ug_tol_feature::GetDimensionData(std::int32_t& count, UG_DIMENSION_DATA*& data) {
  return hand_out_copies(count, data, [&] { return std::span(shown().data); });
}

KELMUG_ERROR ug_tol_feature::GetSymbolPlacements(std::int32_t& count, UG_SYMBOL_PLACEMENT*& placements) {
  return hand_out_copies(count, placements, [&] { return std::span(shown().placements); });
}

}  // namespace kelmug
