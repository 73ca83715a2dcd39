/*
 * Finds what drawn bodies and curves stem from, and which curves belong to a body. Stored links
 * run from the curve to its body and from the body to its view, so objects_by_link reads them all
 * once and turns them round for questions asked from the other end. Getters such as GetModelBody()
 * instead follow one link of their own record, under the loading lock, and first refuse bodies of
 * the wrong kind.
 */
#include "drafting/drafting_body.h"

#include <algorithm>
#include <mutex>

#include "assembly/component.h"
#include "assembly/placement.h"
#include "assembly/referenced_object.h"
#include "objects/hand_out.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// An object of a type to which a field of the record leads; null for others.
UG_ENTITY* linked_object(const ug_entity& owner, field_name field, std::initializer_list<std::int32_t> types) {
  return guarded(static_cast<UG_ENTITY*>(nullptr), [&]() -> UG_ENTITY* {
    const std::lock_guard lock(owner.file().loading_lock());
    ug_entity* found = owner.segment().object_at(stored_object(owner.segment(), owner.get_object_index()).link(field));
    // A link can lead to nothing or to an object of another type. Both give null, so a host never
    // gets a type that the caller didn't list.
    const bool fits = found && std::ranges::find(types, found->GetType()) != types.end();
    return fits ? for_host(found) : nullptr;
  });
}

}  // namespace

objects_by_link::objects_by_link(ug_part& part, std::initializer_list<class_name> classes, field_name link) {
  ug_om_segment* segment = part.get_segment(main_store);
  if (!segment) return;
  for (const class_name& name : classes) {
    const ug_class_descriptor* stored = segment->find_class(name);
    // A class that the part doesn't have gives null here, and its loop ends before it starts.
    for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
      const std::int32_t object = stored->first_index() + i;
      // Objects with the same target share a list: if 12 and 15 both link to 7, by_target_[7]
      // becomes {12, 15}, in the order of the classes and then of their instances.
      by_target_[stored_object(*segment, object).link(link)].push_back(object);
    }
  }
}

// The span looks into the stored list, so it mustn't outlive this object. A target that nothing
// links to gives an empty span.
std::span<const std::int32_t> objects_by_link::at(const ug_entity& target) const {
  const auto found = by_target_.find(target.get_object_index());
  return found == by_target_.end() ? std::span<const std::int32_t>() : found->second;
}

// These classes share the field that names the view, so one pass can gather bodies of each kind.
bodies_of_views::bodies_of_views(ug_part& part)
    : shown_in(part, {"UGS::Drawing::ModelBody", "UGS::Drawing::WireframeBody", "UGS::Drawing::InterferenceCurveBody"},
               "shown_in") {}

curves_of_bodies::curves_of_bodies(ug_part& part)
    : drawn_for(part,
                {"UGS::Drawing::DraftingVDPoint", "UGS::Drawing::DraftingEdgeVDCurve",
                 "UGS::Drawing::DraftingWireframeVDCurve", "UGS::Drawing::DraftingSilhouetteVDCurve",
                 "UGS::Drawing::DraftingThreadSilhouetteVDCurve", "UGS::Drawing::DraftingSectionEdgeVDCurve",
                 "UGS::Drawing::DraftingThreadSectionEdgeVDCurve", "UGS::Drawing::DraftingVIVDCurve",
                 "UGS::Drawing::DraftingUVHatchVDCurve", "UGS::Drawing::DraftingTLineVDCurve",
                 "UGS::Drawing::DraftingInterferenceVDCurve"},
                "drafting_body") {}

// Gives the bare link without fetching the view, and takes no lock of its own.
std::int32_t ug_drafting_body::read_view() const {
  return stored_object(segment(), get_object_index()).link("shown_in");
}

UG_ITERATOR* ug_drafting_body::GetCurves() {
  return list_for_host(file().loading_lock(), curves_, [&] {
    object_list curves;
    // The map gives indices only; the curves themselves are read here, one by one.
    for (const std::int32_t link : part().data<curves_of_bodies>().drawn_for.at(*this)) {
      auto* curve = read_as<ug_drafting_vd_curve>(segment(), link);
      // Objects that can't be read as curves are left out, and so are curves that are only for
      // others.
      if (curve && !curve->is_only_for_others()) curves.add(curve);
    }
    return ug_iterator(std::move(curves));
  });
}

KELMUG_ERROR ug_drafting_body::GetModelBody(UG_ENTITY*& body) {
  body = nullptr;
  // The check comes after the reset, so a body of the wrong kind leaves null beside the error.
  if (kind_ != UG_DRAFTING_BODY_OF_MODEL) return KELMUG_TYPE_NOT_APPLICABLE;
  return hand_out_read(body, [&] { return linked_object(*this, "model_body", {UG_TYPE_BODY}); });
}

KELMUG_ERROR ug_drafting_body::GetFacetedModel(UG_ENTITY*& model) {
  model = nullptr;
  if (kind_ != UG_DRAFTING_BODY_OF_MODEL) return KELMUG_TYPE_NOT_APPLICABLE;
  return hand_out_read(model, [&] { return linked_object(*this, "faceted_model", {UG_TYPE_FACETED_MODEL}); });
}

KELMUG_ERROR ug_drafting_body::GetTransform(UG_MATRIX4X4*& transform) {
  return hand_out_read(transform, [&] {
    return transform_.get(file().loading_lock(), [&] {
      const stored_object stored(segment(), get_object_index());
      ug_matrix4X4 own = matrix_of(stored.numbers("body_transform"));
      const auto unfolding = transform_at(segment(), stored.link("unfolded_by"));
      // Without an unfolding, the stored transform is the whole answer. With one, the body's own
      // matrix is placed by that of the unfolding; the order of the two arguments matters, as
      // matrix products don't commute.
      if (!unfolding) return own;
      return ug_matrix4X4(placed(values_of(*unfolding), values_of(own), 1));
    });
  });
}

KELMUG_ERROR ug_drafting_body::GetComponent(UG_ENTITY*& component) {
  component = nullptr;
  // The reverse of GetModelBody(): only bodies of curves get past this.
  if (kind_ != UG_DRAFTING_BODY_OF_CURVES) return KELMUG_TYPE_NOT_APPLICABLE;
  return hand_out_read(component, [&] {
    // Locked by hand, because this lookup goes through the assembly and not through
    // linked_object().
    const std::lock_guard lock(file().loading_lock());
    const std::int32_t link = stored_object(segment(), get_object_index()).link("component");
    // If what the assembly finds isn't a component, the cast makes it null.
    return as<ug_component>(find_in_assembly(part(), segment().object_at(link)));
  });
}

// Only points and the four curve types listed are handed out. There is no error code, so null
// stands for a missing link, another type and a failed reading alike.
UG_ENTITY* ug_drafting_vd_curve::GetModelObject() {
  return linked_object(*this, "model_object",
                       {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE});
}

}  // namespace kelmug
