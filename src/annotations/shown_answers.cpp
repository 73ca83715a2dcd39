// What product definitions say of the annotations that show them, and the geometry for which that holds.
#include <kelmug/dimensions.h>

#include <algorithm>
#include <initializer_list>
#include <map>
#include <unordered_set>
#include <vector>

#include "annotations/annotation.h"
#include "annotations/associations.h"
#include "annotations/drawn_annotation.h"
#include "annotations/product_definition.h"
#include "annotations/shown_definitions.h"
#include "objects/host_memory.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Several places can tell what an annotation refers to. The first that tells anything holds.
class geometry_finder {
 public:
  // The order is the geometry of the definition, the leaders, the annotation this one stands on,
  // and last its own association. The search calls itself for other annotations, so one finder has
  // to serve a whole question: asked_ must carry over into those calls.
  std::vector<UG_ASSOCIATED_OBJECT> find(ug_annotation& annotation) {
    const shown_definitions::definition& definition = definition_of(annotation);
    const drawn_annotation* drawn = annotation.content();
    // Annotations can refer to each other in a circle, or in a row without end.
    constexpr std::size_t most = 100;
    // The insert stands last, so only annotations that pass the other checks count towards the
    // limit. Say A and B point at each other by leaders: asking A asks B, B asks A again and gets
    // nothing, and B goes on to its other sources.
    if (!definition.is_owned || !drawn || asked_.size() >= most || !asked_.insert(&annotation).second) return {};

    const bool can_choose = is_one_that_chooses(annotation.kind().code);
    std::vector<UG_ASSOCIATED_OBJECT> found;
    bool has_set = false;
    // An annotation that can choose takes either the members or the leaders, as refers_by_leaders
    // says. The others try the members first and the leaders if these gave nothing.
    if (!can_choose || !drawn->refers_by_leaders) {
      for (ug_entity* member : members_of_geometry(annotation.segment(), definition.geometry)) {
        // Set as soon as there is a member, even if no geometry turns up behind it. For one that
        // chooses, this keeps the annotation below from being asked; its own association is still
        // tried.
        has_set = can_choose;
        add(found, geometry_behind(annotation.segment(), member));
      }
    }
    if (found.empty() && (!can_choose || drawn->refers_by_leaders)) {
      found = find_at_leaders(annotation.segment(), *drawn);
    }
    auto* below = as<ug_annotation>(annotation.segment().object_at(drawn->stands_on));
    if (found.empty() && below && !has_set) found = find(*below);
    if (found.empty()) {
      std::map<std::int32_t, UG_ASSOCIATED_OBJECT> by_id;
      const annotated_geometry own = find_geometry(annotation.segment(), drawn->association);
      // The map sorts by persistent id and drops repeats; of two objects with the same id the
      // later one stays. Ids 7, 3, 7 come out as 3, 7.
      for (const UG_ASSOCIATED_OBJECT& object : own.all)
        by_id[static_cast<std::int32_t>(object.persistent_id)] = object;
      for (const auto& [id, object] : by_id) found.push_back(object);
    }
    return found;
  }

 private:
  static bool is_one_that_chooses(std::int32_t code) {
    const std::initializer_list<std::int32_t> codes = {UG_PMI_LABEL, UG_PMI_DATUM, UG_PMI_DATUM_TARGET,
                                                       UG_PMI_CONTROL_FRAME, UG_PMI_USER_SYMBOL};
    return std::ranges::find(codes, code) != codes.end();
  }

  static void add(std::vector<UG_ASSOCIATED_OBJECT>& to, const std::vector<UG_ASSOCIATED_OBJECT>& objects) {
    to.insert(to.end(), objects.begin(), objects.end());
  }

  std::vector<UG_ASSOCIATED_OBJECT> find_at_leaders(ug_om_segment& segment, const drawn_annotation& drawn) {
    std::vector<UG_ASSOCIATED_OBJECT> named;
    // Objects named by the leaders and by the line geometry go into one list first, so that the
    // same rules hold for both below.
    for (const UG_LEADER_DATA& leader : drawn.leaders) {
      segment.count_copy(static_cast<std::size_t>(leader.object_count) * sizeof(UG_ASSOCIATED_OBJECT));
      named.insert(named.end(), leader.objects, leader.objects + leader.object_count);
    }
    const UG_LINE_GEOMETRY& lines = drawn.line_geometry;
    named.insert(named.end(), lines.objects, lines.objects + lines.object_count);

    std::map<std::int32_t, UG_ASSOCIATED_OBJECT> by_id;
    // The object is taken by value, so that filling its values with -1 leaves the drawn content as
    // it was. Unlike the map in find, emplace keeps the first object with an id.
    const auto keep = [&](UG_ASSOCIATED_OBJECT object) {
      std::ranges::fill(object.values, -1);
      by_id.emplace(static_cast<std::int32_t>(object.persistent_id), object);
    };
    for (const UG_ASSOCIATED_OBJECT& object : named) {
      auto* entity = static_cast<ug_entity*>(object.object);
      if (!entity) continue;
      // An annotation or a dimension is replaced by the geometry it leads to, and drops out if it
      // leads to none. Anything else is kept as it is.
      if (auto* annotation = as<ug_annotation>(entity)) {
        std::ranges::for_each(find(*annotation), keep);
      } else if (entity->GetType() == UG_TYPE_DIMENSION) {
        std::ranges::for_each(find_measured_by(*entity), keep);
      } else {
        keep(object);
      }
    }
    std::vector<UG_ASSOCIATED_OBJECT> found;
    for (const auto& [id, object] : by_id) found.push_back(object);
    return found;
  }

  static std::vector<UG_ASSOCIATED_OBJECT> find_measured_by(ug_entity& dimension) {
    auto* interface = static_cast<UG_DIMENSION*>(dimension.as_interface(UG_INTERFACE_DIMENSION));
    std::uint32_t count = 0;
    UG_ASSOCIATED_OBJECT* objects = nullptr;
    if (!interface || interface->GetAssociatedObjects(count, objects) != KELMUG_OK) return {};
    // The array stays with host_owned and is not returned; the caller gets the copies in the
    // vector.
    const host_owned<UG_ASSOCIATED_OBJECT> owned(objects);
    dimension.segment().count_copy(count * sizeof(UG_ASSOCIATED_OBJECT));
    std::vector<UG_ASSOCIATED_OBJECT> measured(objects, objects + count);
    // The copied entries still hold the path pointers of the array. They are exchanged for those
    // of keep_path because the result goes into geometry_ and outlives this call.
    for (UG_ASSOCIATED_OBJECT& object : measured) object.path = keep_path(dimension.segment(), object.path);
    return measured;
  }

  // Holds for one question, as GetAssociatedObjects makes a new finder for its search.
  std::unordered_set<const ug_annotation*> asked_;
};

}  // namespace

// Null if no definition gives a name, as the number below is then 0xFFFFFFFF.
const char* ug_annotation::GetProductDefinitionName() { return definition_of(*this).name; }
std::uint32_t ug_annotation::GetProductDefinitionNumber() { return definition_of(*this).number; }

/// One that an instance places is left out with it.
KELMUG_ERROR ug_annotation::IsSuppressed(std::uint8_t& is_suppressed) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::int32_t instance = definition_of(*this).instance;
    return give_suppression(instance < 0 ? get_object_index() : instance, is_suppressed);
  });
}

KELMUG_ERROR ug_annotation::GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) {
  return guarded(KELMUG_READ_FAILED,
                 [&] { return give_background_fill(definition_of(*this).is_owned, is_filled, color); });
}

KELMUG_ERROR ug_annotation::GetAssociatedObjects(std::int32_t& count, UG_ASSOCIATED_OBJECT*& objects) {
  // Cleared before anything can fail, so that a host that overlooks the error finds no objects.
  count = 0;
  objects = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    if (!definition_of(*this).is_owned) return KELMUG_ENTITY_NOT_APPLICABLE;
    // The search runs under the loading lock. A null pointer is a failed read, while an empty list
    // is a good answer with a count of 0.
    const std::vector<UG_ASSOCIATED_OBJECT>* found = geometry_.get(file().loading_lock(), [&] {
      const ug_om_segment::copying counted(segment());
      return geometry_finder().find(*this);
    });
    if (!found) return KELMUG_READ_FAILED;
    objects = give_objects(*found);
    count = static_cast<std::int32_t>(found->size());
    return KELMUG_OK;
  });
}

}  // namespace kelmug
