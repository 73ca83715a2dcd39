// Points that were made on curves and faces at once.
#include <algorithm>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"

namespace kelmug {
namespace {

/// Points of a set that a user hid or removed have further states.
bool is_live_point(ug_entity* object) {
  // A point whose status equals one of these four values is left out. The whole value is compared,
  // not single bits, so another status that shares bits with them still passes.
  constexpr std::uint16_t unused[] = {66, 262, 16386, 16390};
  // The order matters: type and details are read after is_live() has accepted the object.
  return is_live(object) && object->GetType() == UG_TYPE_POINT &&
         std::ranges::find(unused, object->details()->get_status()) == std::end(unused);
}

}  // namespace

class ug_feat_pointset final : public ug_feat_base, public gives<UG_POINT_SET_PARAMETERS> {
 public:
  // The base class reports its makers first. Then this feature is added as a maker of the live
  // points, the same ones that make_parameters() lists.
  void tell_makers(maker_list& makers) override {
    ug_feat_base::tell_makers(makers);
    for (const ug_entity* point : get_points()) makers.add(point, *this);
  }

 private:
  // Collects points output by output in stored order. It is read afresh on each call, so a point
  // whose status changes can drop out of a later result.
  std::vector<ug_entity*> get_points() const {
    std::vector<ug_entity*> found;
    for (const stored_fields& output : fields().objects("outputs")) {
      for (const std::int32_t link : output.links("points")) {
        ug_entity* point = model_object_at(segment(), link);
        if (is_live_point(point)) found.push_back(point);
      }
    }
    return found;
  }

  // The kind of object behind the link isn't known beforehand, so it is tried as topology, as a
  // model object and as a section. The tries don't exclude each other. Of topology only faces are
  // taken, so an edge found in the first try is dropped there.
  void add_input(std::int32_t link, object_list& found) const {
    constexpr std::int32_t curves[] = {UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE};
    ug_entity* topology = topology_at(segment(), link);
    if (topology && topology->GetType() == UG_TYPE_FACE) found.add(topology);
    ug_entity* object = model_object_at(segment(), link);
    if (object && std::ranges::find(curves, object->GetType()) != std::end(curves)) found.add(object);
    for (UG_ENTITY* member : section_members(segment(), link)) found.add(member);
  }

  UG_POINT_SET_PARAMETERS make_parameters() const override {
    object_list points, inputs;
    for (ug_entity* point : get_points()) points.add(point);
    // Inputs of the outputs come before the input of the feature itself, which fixes their order
    // in the list.
    for (const stored_fields& output : fields().objects("outputs")) add_input(output.link("input"), inputs);
    add_input(fields().link("input"), inputs);
    return {keep_list(points.take()), keep_list(inputs.take())};
  }
};

std::unique_ptr<ug_feat_base> make_point_set(const stored_fields&) { return std::make_unique<ug_feat_pointset>(); }

}  // namespace kelmug
