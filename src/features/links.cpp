/*
 * Turns the links in stored features into what they mean: expressions, model objects, faces,
 * edges, axes and lists of these. A link is an index in one segment, and what it leads to can be a
 * reference that names an object of another store by id. Faces and edges chosen by a collector
 * take the longest way: from the main model by id to a reference among the features, and from
 * there back to the main model. Links that lead nowhere end as null or false, or are left out of
 * lists, so callers have to expect less than was stored.
 */
#include "features/links.h"

#include <algorithm>
#include <unordered_set>

#include "expressions/expression.h"
#include "objects/guard.h"
#include "objects/iterator.h"
#include "objects/layers.h"
#include "objects/part_file.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Read once: a part can have thousands of links and of files.
struct files_of_links final : part_data {
  // The part must have a feature store, since it is used without a test. referenced_files() starts
  // from a segment of features, so there it exists.
  explicit files_of_links(ug_part& part) : files(part.get_segment(feature_store)->read_external_files()) {}
  const std::vector<external_file> files;
};

/// Objects of different stores can have the same id. Which store is meant isn't always known.
bool may_be_expression(const ug_om_segment& features, std::int32_t link) {
  // No reference means no expression, but an unknown store counts as a maybe. With three files, a
  // location of 5 gives '\0' and the answer is true.
  const reference_target* reference = features.reference_at(link);
  if (!reference) return false;
  const std::vector<external_file>& files = referenced_files(features);
  const char store = reference->location < files.size() ? files[reference->location].store : '\0';
  return store == 'E' || store == '\0';
}

/// Before NX 5 the face of a constraint stands in a list of its own, which has one node.
std::int32_t face_of_list(ug_om_segment& features, std::int32_t link) {
  const stored_object list(features, link);
  return stored_object(features, list.link("first_node")).link("object");
}

/// What a section or collector means by a link: faces and edges stand behind references that features share.
ug_entity* chosen_object_at(ug_om_segment& features, const ug_om_segment& main, std::int32_t link) {
  // A link of 40 can hold a reference with the id 900. That id is looked up among the features,
  // say at index 12, and topology_at() follows the reference there to the face or edge. Without a
  // reference, the link is the object itself.
  const reference_target* reference = main.reference_at(link);
  return reference ? topology_at(features, features.index_by_id(reference->id)) : main.object_at(link);
}

/// What a collector chooses, as links of the main model.
std::vector<std::int32_t> collected_members(ug_om_segment& features, std::int32_t link) {
  // This test also makes sure that the object used in the next statement isn't null.
  if (!is_collector(features, link)) return {};
  const stored_object collector(*features.file().get_segment(main_store),
                                model_object_at(features, link)->get_object_index());
  std::vector<std::int32_t> members;
  for (const stored_fields& rule : collector.objects("rules")) {
    const std::vector<std::int32_t> chosen = rule.links("members");
    features.count_copy(sizeof(rule) + chosen.size() * sizeof(UG_ENTITY*));
    members.insert(members.end(), chosen.begin(), chosen.end());
  }
  return members;
}

}  // namespace

const std::vector<external_file>& referenced_files(const ug_om_segment& features) {
  return features.part().data<files_of_links>().files;
}

ug_expression* expression_at(const ug_om_segment& features, std::int32_t link) {
  // Has to come before the reference is followed: an id meant for another store could also belong
  // to some expression, and the wrong one would be found.
  if (!may_be_expression(features, link)) return nullptr;
  return as<ug_expression>(follow_reference(features, link, expression_store));
}

ug_entity* model_object_at(const ug_om_segment& features, std::int32_t link) {
  return for_host(follow_reference(features, link, main_store));
}

// A null object, or one without details, isn't live. The layer has to be from 1 to 256, both
// included, and the status must not be in the list.
bool is_live(ug_entity* object) {
  constexpr std::uint16_t unused[] = {0, 2, 6, 130, 258};
  const ug_entity_details* details = object ? object->details() : nullptr;
  return details && object->GetLayer() >= 1 && object->GetLayer() <= 256 &&
         std::ranges::find(unused, details->get_status()) == std::end(unused);
}

// The class of the reference says what its target has to be. An edge reference must lead to an
// edge, a face reference to a face or a datum plane; anything else gives null, so a wrong link
// can't pass an object of another type on.
ug_entity* topology_at(ug_om_segment& features, std::int32_t link) {
  const stored_object reference(features, link);
  const bool is_of_edge = reference.is("EDGE_REFERENCE");
  if (!is_of_edge && !reference.is("FACE_REFERENCE")) return nullptr;
  ug_entity* object = model_object_at(features, reference.link("target"));
  const std::int32_t type = object ? object->GetType() : -1;
  const bool fits = is_of_edge ? type == UG_TYPE_EDGE : type == UG_TYPE_FACE || type == UG_TYPE_DATUM_PLANE;
  return fits ? object : nullptr;
}

// Links that don't resolve leave no gap, so places in the result can't be matched with places in
// the links.
std::vector<UG_ENTITY*> topology_at(ug_om_segment& features, const std::vector<std::int32_t>& links) {
  features.count_copy(links.size() * sizeof(UG_ENTITY*));
  object_list found;
  for (const std::int32_t link : links) {
    if (ug_entity* object = topology_at(features, link)) found.add(object);
  }
  return found.take();
}

ug_entity* snapshot_of_edge(ug_om_segment& features, std::int32_t link) {
  const stored_object reference(features, link);
  const std::vector<stored_fields> snapshots = reference.objects("snapshots");
  // The sizeof doesn't evaluate snapshots[0], so an empty list does no harm here.
  features.count_copy(snapshots.size() * sizeof(snapshots[0]));
  for (const stored_fields& snapshot : snapshots) {
    // The first snapshot with a curve decides, even if its link leads to nothing.
    if (snapshot.has("curve")) return model_object_at(features, snapshot.link("curve"));
  }
  return nullptr;
}

std::vector<UG_ENTITY*> section_members(ug_om_segment& features, std::int32_t link) {
  object_list found;
  const ug_entity* object = model_object_at(features, link);
  if (!object) return {};
  // The links inside a section are indexes of the segment that the section is in, not of the
  // features.
  ug_om_segment& main = object->segment();
  const stored_object section(main, object->get_object_index());
  for (const stored_fields& loop : section.objects("loops")) {
    const std::vector<stored_fields> members = loop.objects("members");
    features.count_copy(sizeof(loop) + members.size() * sizeof(loop));
    for (const stored_fields& member : members) {
      const std::int32_t place = member.link("object");
      // If the way through a reference finds no face or edge, the object at the link itself is
      // taken, if there is one.
      ug_entity* const chosen = chosen_object_at(features, main, place);
      if (ug_entity* known = chosen ? chosen : main.object_at(place)) found.add(known);
    }
  }
  return found.take();
}

// Both outputs are written after both lists are known to have three numbers. On false they still
// hold what the caller put there.
bool read_axis(const ug_om_segment& features, std::int32_t link, double (&direction)[3], double (&point)[3]) {
  const ug_entity* object = model_object_at(features, link);
  if (!object) return false;
  const stored_object axis(object->segment(), object->get_object_index());
  const std::vector<double> directions = axis.numbers("direction");
  // Objects of the class AXIS name their point "origin", the others "point".
  const std::vector<double> points = axis.numbers(axis.is("AXIS") ? field_name("origin") : field_name("point"));
  if (directions.size() != 3 || points.size() != 3) return false;
  std::ranges::copy(directions, direction);
  std::ranges::copy(points, point);
  return true;
}

bool is_collector(const ug_om_segment& features, std::int32_t link) {
  const ug_entity* object = model_object_at(features, link);
  return object && object->stored_class().name() == "UGS::SC_collector";
}

std::vector<UG_ENTITY*> collected_topology(ug_om_segment& features, std::int32_t link) {
  return topology_at(features, collected_references(features, link));
}

// The results are indexes of the feature segment, ready for topology_at(), while
// collected_members() gives links of the main model. Members that are no references, or whose id
// isn't among the features, are left out.
std::vector<std::int32_t> collected_references(ug_om_segment& features, std::int32_t link) {
  std::vector<std::int32_t> found;
  for (const std::int32_t member : collected_members(features, link)) {
    const reference_target* reference = features.file().get_segment(main_store)->reference_at(member);
    const std::int32_t target = reference ? features.index_by_id(reference->id) : -1;
    if (target >= 0) found.push_back(target);
  }
  return found;
}

// The count of numbers isn't checked here, so the caller has to do that before using them as a
// matrix.
std::vector<double> read_matrix(ug_om_segment& features, std::int32_t link) {
  const stored_object transform(features, link);
  return transform.object("matrix").numbers("values");
}

std::vector<std::int32_t> list_members(ug_om_segment& features, std::int32_t link) {
  std::vector<std::int32_t> members;
  const stored_object list(features, link);
  std::int32_t place = list.link("first_node");
  std::unordered_set<std::int32_t> known;  // a damaged list can run in circles
  // The walk ends at the stored count, at a node seen before or at one without an object. With a
  // count of 5 and nodes that run 3, 4, 3, it gives two members.
  for (std::int32_t left = list.integer("count"); left > 0 && known.insert(place).second; --left) {
    features.count_copy(sizeof(place));
    const stored_object node(features, place);
    if (!node.has("object")) break;
    members.push_back(node.link("object"));
    place = node.link("next_node");
  }
  return members;
}

std::vector<std::pair<std::int32_t, std::int32_t>> read_object_map(ug_om_segment& features, std::int32_t link) {
  const stored_object map(features, link);
  std::vector<std::int32_t> first = map.links("keys"), second = map.links("values");
  features.count_copy((first.size() + second.size()) * sizeof(std::pair<std::int32_t, std::int32_t>));
  // Negative indexes go from each list by itself, before the lengths are compared. Keys of 4, -1,
  // 6 and values of 9, 8 become the pairs {4, 9} and {6, 8}. If the lengths then differ, there are
  // no pairs.
  for (auto* indexes : {&first, &second}) std::erase_if(*indexes, [](std::int32_t index) { return index < 0; });
  std::vector<std::pair<std::int32_t, std::int32_t>> pairs;
  for (std::size_t i = 0; first.size() == second.size() && i < first.size(); ++i) {
    // An object that maps to itself tells nothing and is left out.
    if (first[i] != second[i]) pairs.emplace_back(first[i], second[i]);
  }
  return pairs;
}

// Returns false for anything but a constraint and leaves the output as it was.
bool read_constraint(ug_om_segment& features, std::int32_t link, constrained_value& constraint) {
  if (!features.is(link, "PARM_CONSTRAINT")) return false;
  const stored_object stored(features, link);
  const stored_fields parameters = stored.object("parameters");
  // A single value comes before a list. When neither branch applies, the values stay as the caller
  // passed them, so it should pass a fresh object.
  if (parameters.has("value")) {
    constraint.values = {parameters.link("value")};
  } else if (parameters.is("POINT_THRU_PARMS")) {  // in a damaged file others can have a million
    constraint.values = parameters.links("values");
  }
  // This is a link to a reference and not yet a face; callers resolve it with topology_at().
  constraint.face =
      stored.has("face_list") ? face_of_list(features, stored.link("face_list")) : parameters.link("face");
  return true;
}

std::vector<UG_ENTITY*> collected_objects(ug_om_segment& features, std::int32_t link) {
  object_list found;
  const ug_om_segment& main = *features.file().get_segment(main_store);
  for (const std::int32_t member : collected_members(features, link)) {
    // Takes the members that stand in the main model directly. Those behind references are faces
    // and edges, which collected_topology() gives.
    ug_entity* chosen = main.reference_at(member) ? nullptr : main.object_at(member);
    if (chosen && chosen->GetType() != -1) found.add(chosen);
  }
  return found.take();
}

std::vector<UG_ENTITY*> all_collected(ug_om_segment& features, std::int32_t link) {
  object_list found;
  for (const std::int32_t member : collected_members(features, link)) {
    // Takes both kinds, references and direct objects, in the order in which the collector has
    // them.
    ug_entity* chosen = chosen_object_at(features, *features.file().get_segment(main_store), member);
    if (chosen && chosen->GetType() != -1) found.add(chosen);
  }
  return found.take();
}

}  // namespace kelmug
