// Faces and edges of promoted bodies, and those that they stand for in the part of a component. The features that promote
// bodies tell it.
#include <cstdint>
#include <map>
#include <unordered_map>
#include <vector>

#include "assembly/component.h"
#include "assembly/promotion.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"
#include "geometry/edge.h"
#include "geometry/face.h"
#include "geometry/solid.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

// A table from faces and edges of promoted bodies to persistent ids in the component's part. It is
// filled once, in the constructor, and only looked up afterwards.
class promoted_topology final : public part_data {
 public:
  explicit promoted_topology(ug_part& part) {
    auto& features = part.data<part_features>();
    // If the features can't be used, the table stays empty and find_source() answers null for
    // everything.
    if (features.status() != KELMUG_OK) return;
    for (ug_feat_base* feature : features.all().features()) {
      if (feature->kind().code != UG_FEATURE_CODE_PROMOTION) continue;
      // add() returns nothing, so the comma gives the call a value of the same type as the 0
      // passed to guarded().
      guarded(0, [&] { return add(*feature), 0; });
    }
  }

  /// The persistent id of what a face or edge stands for, if that is known.
  const std::uint32_t* find_source(const ug_entity& object) const {
    // The pointer goes into the table itself, so it is valid as long as this object is.
    const auto found = sources_.find(&object);
    return found != sources_.end() ? &found->second : nullptr;
  }

 private:
  using pairs = std::map<std::uint32_t, ug_entity*>;  // by persistent ids of references in the part of the component

  void add(const ug_feat_base& feature) {
    ug_solid* const body = feature.get_body();
    ug_promotion* const promotion = body ? part_promotions::find(*body) : nullptr;
    ug_component* const component = promotion ? promotion->find_component() : nullptr;
    // The component has to be loaded before its part is dereferenced on the next line.
    if (!component || component->GetLoadStatus() != KELMUG_OK) return;
    ug_part& source = *component->find_part();
    if (source.load() != KELMUG_OK || source.data<part_features>().status() != KELMUG_OK) return;
    ug_om_segment& store = *source.get_segment(feature_store);
    // The ids belong to the feature store of the component's part, while the objects belong to the
    // assembly. So the id is looked up in the source's store, not in the one the pairs were read
    // from.
    for (const auto& [id, object] : read_pairs(feature.record())) {
      ug_entity* const original = topology_at(store, store.index_by_id(id));
      // A pair counts when both sides have the same type, such as face and face. If two features
      // name the same object, the later one wins.
      if (original && original->GetType() == object->GetType()) sources_[object] = original->GetPersistentId();
    }
  }

  /// Linked bodies have the same lists, with a pair for each face and edge. So these aren't kept with other fields.
  static pairs read_pairs(const ug_feature_record& record) {
    ug_entity_details nobody;
    nobody.attach(record.stored_class(), record.get_object_index(), 0);
    record_cursor in(record.stored_class());
    in.open(nobody);
    in.head(nobody);
    std::vector<field_value> ignored;
    // The stream has no random access here: the fields before the parameters are read just to move
    // the cursor past them.
    read_layers_before(in, "parameters", ignored);
    pairs found;
    // Climbs from the stored class to the ancestor that holds the lists, since a derived class may
    // be the one stored. Without that ancestor, or if it has no parent, the result is empty.
    const ug_class_descriptor* copy = in.class_reference();
    while (copy && !copy->name().text.ends_with("COPY_BODY_feature_parms")) copy = copy->parent();
    if (!copy || !copy->parent()) return found;
    // Skips what the parent classes stored, which leaves the cursor at the fields of the copy
    // class itself.
    skip_layers(in, *copy->parent());
    if (in.version() >= nx75) in.skip_f64s(10);
    add_list(in, found);
    // What lies between the two lists depends on the version: two tags in nx4, two tags and an
    // object in nx5, one tag and an object from nx6 until nx75, and nothing from nx75 on. A wrong
    // skip would misread the second list.
    if (in.version() >= nx4 && in.version() < nx75) {
      in.skip_tags(in.version() < nx6 ? 2 : 1);
      if (in.version() >= nx5) in.skip_object();
    }
    add_list(in, found);
    return found;
  }

  static void add_list(record_cursor& in, pairs& found) {
    for (std::int32_t left = in.list_count(3); left > 0; --left) {
      in.u16();
      // Both links are read before either is tested, so the cursor passes a complete entry even
      // when one side is missing.
      const reference_target* const original = in.segment().reference_at(in.link());
      ug_entity* const object = topology_at(in.segment(), in.link());
      // The first pair with an id is kept, and later ones with that id are ignored, also across
      // the two lists.
      if (original && object) found.try_emplace(original->id, object);
    }
  }

  std::unordered_map<const ug_entity*, std::uint32_t> sources_;
};

KELMUG_ERROR give_source_id(ug_topology& object, std::uint32_t& id) {
  // Set first, so every failure below leaves this value in the output.
  id = 0xFFFFFFFF;
  ug_solid* const body = object.get_last_body();
  if (!body || !body->HasPromotionFlag()) return KELMUG_ENTITY_NOT_APPLICABLE;
  const auto* known = object.part().find_data<promoted_topology>();
  const std::uint32_t* const source = known ? known->find_source(object) : nullptr;
  if (!source) return KELMUG_ENTITY_NOT_APPLICABLE;
  id = *source;
  return KELMUG_OK;
}

}  // namespace

KELMUG_ERROR ug_face::GetSourceId(std::uint32_t& id) { return give_source_id(*this, id); }
KELMUG_ERROR ug_edge::GetSourceId(std::uint32_t& id) { return give_source_id(*this, id); }

}  // namespace kelmug
