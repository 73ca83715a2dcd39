// What the components of real assemblies show of their parts.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

#include "release_inside.h"
#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

/// Members of a reference set, as its part knows them.
int members_of(UG_PART& part, const std::string& set_name, std::uint32_t type) {
  UG_ITERATOR *sets = nullptr, *members = nullptr;
  part.GetEntities(UG_TYPE_REFERENCE_SET, sets);
  for (UG_ENTITY* set : *sets) {
    // The first set of this name decides, and the others aren't looked at.
    if (set->GetName() != set_name) continue;
    UG_REFERENCE_SET::cast(set)->GetEntities(type, members);
    return members->GetCount();
  }
  // Reached where no set has the name: the component then shows the whole part, so all its objects
  // of the type count.
  part.GetEntities(static_cast<std::int32_t>(type), members);
  return members->GetCount();
}

/// Bodies that the assembly took over from a component, which doesn't show them any more.
int promoted_from(const opened_part& assembly, UG_ENTITY* component) {
  int count = 0;
  for (UG_ENTITY* promotion : *assembly.entities(UG_TYPE_PROMOTION)) {
    count += UG_PROMOTION::cast(promotion)->GetComponent() == component;
  }
  return count;
}

/// What a shown object is in its own part.
UG_ENTITY* find_in(UG_PART& part, UG_ENTITY& shown) {
  // GetHandle allocates the handle, so it is given back once the lookup is done. The result stays
  // null where the part finds nothing.
  UG_ENTITY_HANDLE* handle = nullptr;
  UG_ENTITY* same = nullptr;
  shown.GetHandle(handle);
  part.GetEntityByHandle(handle, same);
  KELMUG::DeleteMemory(handle);
  return same;
}

/// Edges know the features that made them, here as in their own part. Gives how many do.
int expect_features_of_edges(UG_PART& part, UG_ITERATOR& edges) {
  std::vector<std::pair<std::uint32_t, std::uint32_t>> shown, own;
  for (UG_ENTITY* edge : edges) {
    UG_ENTITY* same = find_in(part, *edge);
    // Runs twice for an edge, with the shown one and with its counterpart. The ties hold
    // references, so the pairs go into the vectors outside.
    for (auto& [object, features] : {std::tie(edge, shown), std::tie(same, own)}) {
      // Starts as 0, 0 and stays so where the object isn't an edge. Both lists thus keep the same
      // length, and equal positions mean the same edge.
      auto& [first, second] = features.emplace_back();
      if (UG_EDGE* known = UG_EDGE::cast(object)) known->GetFeatureIds(first, second);
    }
  }
  EXPECT_EQ(shown, own);
  // Counts only edges with a first feature, so the caller can tell that the comparison wasn't just
  // zeros against zeros.
  return static_cast<int>(std::ranges::count_if(own, [](const auto& features) { return features.first != 0; }));
}

/// Objects of components to which the assembly gives a colour or a layer of their own, each behind its component.
std::set<std::pair<UG_ENTITY*, UG_ENTITY*>> changed_alone(const opened_part& assembly) {
  std::set<std::pair<UG_ENTITY*, UG_ENTITY*>> found;
  for (std::int32_t i = 0; i < assembly->GetNumOccurrenceOverrides(); ++i) {
    UG_OCCURRENCE_OVERRIDE change;
    assembly->GetOccurrenceOverride(i, change);
    // 65535 means that the override leaves the value alone. One with colour 65535 and layer 9 is
    // taken, one that has 65535 for both is not, whatever else it changes.
    if (change.color != 65535 || change.layer != 65535) found.insert({change.component, change.object});
    // Frees what the override holds after its two pointers were copied; the set uses them only as
    // keys to compare.
    release_inside(change);
  }
  return found;
}

// For each component directly below the top, compares what it shows with what its part says, then
// checks looks, meshes, faces and edges of the bodies. What is seen is counted by type, because
// checks inside loops pass silently when there is nothing to loop over.
TEST(shown_objects, are_those_of_the_reference_set) {
  std::map<std::uint32_t, int> seen;
  if (corpus::get().files().empty()) GTEST_SKIP() << no_real_parts;
  for (const std::string& file : corpus::get().files()) {
    const opened_part part(corpus::get().path_of(file));
    UG_COMPONENT* top = KELMUG::GetRootComponent();
    if (!top) continue;
    const auto changed = changed_alone(part);
    for (UG_ENTITY* item : *top->GetChildren()) {
      UG_COMPONENT& component = *UG_COMPONENT::cast(item);
      UG_COMPONENT_OVERRIDE_DATA own;
      component.GetOverrideData(own);
      // Overrides name the object in its own part, so a shown object is led back there by its
      // handle before it is looked up. Those changed alone needn't have the component's looks.
      const auto looks_as_all = [&](UG_ENTITY* object) {
        return !changed.contains({item, find_in(*component.GetPart(), *object)});
      };
      for (const UG_TYPE type : {UG_TYPE_BODY, UG_TYPE_LINE, UG_TYPE_POINT}) {
        UG_ITERATOR *shown = nullptr, *again = nullptr;
        const KELMUG_ERROR status = component.GetEntities(type, shown);
        // Objects can be had exactly when the part of the component is loaded; otherwise there is
        // nothing to compare.
        EXPECT_EQ(status == KELMUG_OK, component.GetLoadStatus() == KELMUG_OK);
        if (status != KELMUG_OK) continue;
        // A promoted body has left the component but is still in the reference set: with 3 bodies
        // in the set and 1 promoted, 2 are shown, and 2 + 1 gives 3 again.
        const int promoted = type == UG_TYPE_BODY ? promoted_from(part, item) : 0;
        EXPECT_EQ(shown->GetCount() + promoted,
                  members_of(*component.GetPart(), component.GetReferenceSetName(), type));
        // The option must change neither the number of objects nor, for bodies, which ones they
        // are.
        component.GetEntities(type, again, UG_BODIES_AS_CHAINED);
        std::set<UG_ENTITY*> others;
        for (UG_ENTITY* object : *again) others.insert(object);
        ASSERT_EQ(again->GetCount(), shown->GetCount());
        seen[type] += shown->GetCount();
        for (UG_ENTITY* object : *shown) {
          if (own.has_color && looks_as_all(object)) EXPECT_EQ(object->GetColorIndex(), item->GetColorIndex());
          if (own.has_layer && looks_as_all(object)) EXPECT_EQ(object->GetLayer(), item->GetLayer());
          UG_BODY* body = UG_BODY::cast(object);
          if (!body) continue;
          EXPECT_TRUE(others.contains(object));
          UG_ENTITY* mesh = body->GetFacetedModel();
          // Asking twice must give the same object, not a new mesh each time. The edges below are
          // held to the same.
          EXPECT_EQ(mesh, body->GetFacetedModel());
          if (own.has_color && mesh && looks_as_all(mesh)) EXPECT_EQ(mesh->GetColorIndex(), item->GetColorIndex());
          // Only meshes of components with a colour of their own count here, since only they say
          // something about the colour.
          seen[UG_TYPE_FACETED_MODEL] += own.has_color && mesh;
          for (UG_ENTITY* face : *body->GetFaces()) {
            // A face that is shown in a component names no body.
            EXPECT_EQ(UG_FACE::cast(face)->GetBody(), nullptr);
            seen[UG_TYPE_FACE] += 1;
          }
          EXPECT_EQ(body->GetEdges(), body->GetEdges());
          seen[UG_TYPE_EDGE] += expect_features_of_edges(*component.GetPart(), *body->GetEdges());
        }
      }
    }
  }
  // The lower bounds make sure that the loops had something to check, which only the complete
  // collection promises.
  if (!corpus::get().is_complete()) return;
  EXPECT_GT(seen[UG_TYPE_BODY], 30);
  EXPECT_GT(seen[UG_TYPE_FACETED_MODEL], 3);
  EXPECT_GT(seen[UG_TYPE_FACE], 1000);
  EXPECT_GT(seen[UG_TYPE_EDGE], 1000);
}

}  // namespace
}  // namespace kelmug::test
