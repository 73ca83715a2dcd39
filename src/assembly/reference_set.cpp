/*
 * Gathers what a stored set names while its record is read, and answers later which objects,
 * instances and components of the part belong to it. Reading only collects links and a map of
 * instances by persistent id; members() joins the links into one sorted list when it is first
 * needed, and names() and select() search that. Instances are looked up in tables that all sets of
 * a part share, then put back into an order by their places. The Get methods take the loading lock
 * of the part before they use these lists, and give their results out through handed_out_.
 */
#include "assembly/reference_set.h"

#include <kelmug/body.h>
#include <kelmug/facets.h>

#include <algorithm>
#include <unordered_map>
#include <utility>
#include <vector>

#include "assembly/component_order.h"
#include "assembly/instance.h"
#include "objects/find_or_make.h"
#include "objects/guard.h"
#include "objects/layers.h"
#include "objects/nested_records.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Whether an object of a type can be seen, and so be shown by a reference set. Hosts ask a set and a component for the
/// same types as a part: `UG_TYPE_ANY_CURVE` is no type of an object, but gives all curves here too.
bool is_visible(std::int32_t type) {
  constexpr std::int32_t visible[] = {UG_TYPE_POINT,
                                      UG_TYPE_LINE,
                                      UG_TYPE_ARC,
                                      UG_TYPE_CONIC,
                                      UG_TYPE_BCURVE,
                                      UG_TYPE_ANY_CURVE,
                                      UG_TYPE_ANNOTATION,
                                      UG_TYPE_DIMENSION,
                                      UG_TYPE_CSYS,
                                      UG_TYPE_PLANE,
                                      UG_TYPE_BODY,
                                      UG_BODY_SOLID,
                                      UG_BODY_SHEET,
                                      UG_BODY_SOLID_WITH_MESH,
                                      UG_BODY_SHEET_WITH_MESH,
                                      UG_TYPE_FACETED_MODEL,
                                      UG_TYPE_DATUM_AXIS,
                                      UG_TYPE_DATUM_PLANE};
  // A type missing from this table isn't an error: GetEntities answers KELMUG_OK with an empty
  // list for it.
  return std::ranges::find(visible, type) != std::end(visible);
}

/// Whether a whole part shows an object. Annotations belong to views, and some coordinate systems only to features.
bool is_in_entire_part(ug_entity& object) {
  const std::int32_t type = object.GetType();
  if (type == UG_TYPE_ANNOTATION || type == UG_TYPE_DIMENSION) return false;
  // Only subtype 1 of the coordinate systems is left out; objects of other types pass whatever
  // their subtype is.
  return type != UG_TYPE_CSYS || object.GetSubType() != 1;
}

/// The mesh of a body comes with that, since a release.
bool is_shown_with_body(ug_entity& object) {
  // An object without the interface of a faceted model leaves the type at 0, so the test at the
  // end fails and the object is listed as usual.
  UG_ENTITY* owner = nullptr;
  std::uint32_t type = 0;
  auto* const model = static_cast<UG_FACETED_MODEL*>(object.as_interface(UG_INTERFACE_FACETED_MODEL));
  if (model) model->GetOwner(owner, type);
  // select() drops such a mesh, so that it isn't listed beside the body that brings it. In parts
  // older than nx75 the mesh stays in the list.
  return type == UG_TYPE_BODY && object.part().get_version_code() >= nx75;
}

// Keeps the order of the instances. The result can be shorter than the input, as an instance
// without a component is left out. The items must be instances, since the cast doesn't check them.
std::vector<UG_ENTITY*> components_of(const std::vector<UG_ENTITY*>& instances) {
  std::vector<UG_ENTITY*> components;
  for (UG_ENTITY* item : instances) {
    UG_COMPONENT* const component = static_cast<ug_instance*>(item)->GetComponent();
    if (component) components.push_back(component->AsEntity());
  }
  return components;
}

/// Where objects stand in lists of their part: thousands of sets can name a few of them each.
class places_in_lists final : public part_data {
 public:
  explicit places_in_lists(ug_part&) {}

  /// Those of the objects with these indexes, which are sorted; in the order of the list.
  std::vector<std::size_t> find(const ug_iterator& list, const std::vector<std::int32_t>& objects) {
    // The table is built once for each list and kept under the address of the list, so further
    // sets of the part only pay for their searches.
    const auto& places = find_or_make(by_list_, &list, [&] {
      std::vector<std::pair<std::int32_t, std::size_t>> all;
      for (UG_ENTITY* item : list.objects()) {
        // The size is taken before the pair is added, so it is the place of this very item,
        // counted from 0.
        all.emplace_back(static_cast<ug_entity*>(item)->get_object_index(), all.size());
      }
      std::ranges::sort(all);
      return all;
    });
    std::vector<std::size_t> found;
    for (std::size_t i = 0; i < objects.size(); ++i) {
      // Equal indexes are neighbours in the sorted input, so an object named twice is found once.
      // With objects {4, 4, 9} and a list of the indexes 9, 4, 7, the table is (4,1), (7,2),
      // (9,0); the places found are 1 and 0, and sorted 0 and 1.
      if (i > 0 && objects[i] == objects[i - 1]) continue;
      auto same = std::ranges::lower_bound(places, objects[i], {}, &std::pair<std::int32_t, std::size_t>::first);
      for (; same != places.end() && same->first == objects[i]; ++same) found.push_back(same->second);
    }
    // The search ran by object index; sorting the places brings back the order of the list.
    std::ranges::sort(found);
    return found;
  }

 private:
  std::unordered_map<const ug_iterator*, std::vector<std::pair<std::int32_t, std::size_t>>> by_list_;
};

// Marks the lists of GetInstances and GetComponents in handed_out_, where those of GetEntities
// carry the order that the host asked for.
constexpr std::uint32_t by_id = 2;  // an order besides those of `UG_BODY_ORDER`

}  // namespace

/// A list of the part's instances, sorted by their persistent ids: thousands of sets can name a few of them each.
class ug_reference_set::instances_by_id {
 public:
  struct entry {
    std::uint32_t id;
    std::size_t place;  // in the list
    UG_ENTITY* instance;
  };

  explicit instances_by_id(UG_ITERATOR& list) {
    for (UG_ENTITY* instance : list) all_.push_back({instance->GetPersistentId(), all_.size(), instance});
    // The place of each entry was noted before this sort, so that select_instances() can restore
    // the order of the list. Being stable, the sort leaves instances with the same id in that
    // order too.
    std::ranges::stable_sort(all_, {}, &entry::id);
  }
  const std::vector<entry>& all() const { return all_; }
  // Appends every instance with the id. One that the part doesn't list adds nothing, so a set may
  // name instances that are gone.
  void add_to(std::vector<entry>& found, std::uint32_t id) const {
    auto same = std::ranges::lower_bound(all_, id, {}, &entry::id);
    for (; same != all_.end() && same->id == id; ++same) found.push_back(*same);
  }

 private:
  std::vector<entry> all_;
};

// Two tables of the same instances, which differ in their places only: as_stored follows the order
// in the file, in_order that of GetInstances() of the part. They are kept as data of the part, so
// the sorting isn't repeated for each set.
struct ug_reference_set::instances_of_part final : part_data {
  explicit instances_of_part(ug_part& part) : as_stored(stored_in(part)), in_order(*part.GetInstances()) {}
  static UG_ITERATOR& stored_in(ug_part& part) {
    UG_ITERATOR* stored = nullptr;
    part.GetEntities(UG_TYPE_INSTANCE, stored, UG_BODIES_AS_STORED);
    return *stored;
  }
  const instances_by_id as_stored, in_order;
};

void ug_reference_set::read_record(record_cursor& in) {
  const std::int32_t kind = in.head(*this).object.subtype;
  if (kind >= 1 && kind <= 4) set(listed, false);  // made by the system for its own use
  std::vector<field_value> values;
  read_own_layers(in, values);
  // Only the links to the lists are kept here; members() reads the lists themselves when someone
  // asks for them.
  contents_ = stored_fields(values, &in.stored_class()).links("contents");
}

void ug_reference_set::take_area(record_cursor&, const record_area& area) {
  // Appends rather than assigns, so the links of several areas add up. Areas of other kinds are
  // ignored.
  if (area.kind == record_area::links || area.kind == record_area::one_link) {
    links_.insert(links_.end(), area.fields.links.begin(), area.fields.links.end());
  }
}

void ug_reference_set::take_nested(record_cursor& in, const nested_record& record) {
  if (!record.is("RSINST") && !record.is("RSINSM")) return;
  const auto* instance = as<ug_reference_entity>(in.segment().object_at(record.fields.links[0]));
  if (!instance) return;
  // The size before the insertion becomes the place, so instances are numbered 0, 1, 2 as they
  // first appear. An id that is already known keeps its place, and only its reference set is
  // replaced below: records for the ids 7, 5, 7 give 7 the place 0 and the set of the third
  // record, and 5 the place 1.
  const auto [known, is_new] =
      instances_.try_emplace(instance->get_target_id(), placed_instance{nullptr, instances_.size()});
  known->second.reference_set = in.segment().shared_text(record.fields.texts[0]);
}

// Null tells that the set doesn't name the instance, which differs from an entry whose
// reference_set is null.
const ug_reference_set::placed_instance* ug_reference_set::find_instance(std::uint32_t id) const {
  const auto found = instances_.find(id);
  return found == instances_.end() ? nullptr : &found->second;
}

const std::vector<std::int32_t>& ug_reference_set::members() {
  const auto* found = members_.get(part().loading_lock(), [&] {
    const ug_om_segment::copying counted(segment());  // sets can share their lists
    std::vector<std::int32_t> all = links_;
    for (const std::int32_t list : contents_) {
      const std::vector<std::int32_t> more = stored_object(segment(), list).links("members");
      // Counted in bytes for each set that copies the list: ten members add 40, even if another
      // set has already read the same list.
      segment().count_copy(more.size() * sizeof(std::int32_t));
      all.insert(all.end(), more.begin(), more.end());
    }
    // The binary searches in names() and places_in_lists::find() rely on this order. Duplicates
    // can stay, as both cope with them.
    std::ranges::sort(all);
    return all;
  });
  // Throwing keeps a list that can't be read apart from one that is empty; names() and select()
  // let the exception through.
  if (!found) throw read_error(KELMUG_READ_FAILED, "a reference set whose members can't be read");
  return *found;
}

bool ug_reference_set::names(ug_entity& object) {
  // The set of the entire part is judged by the type of the object alone and never reads a member
  // list.
  return is_entire_part_ ? is_in_entire_part(object) : std::ranges::binary_search(members(), object.get_object_index());
}

/// Sets also name objects that are long gone: only what the part itself lists is a member.
std::vector<UG_ENTITY*> ug_reference_set::select(const UG_ITERATOR& listed_by_part) {
  const auto& list = static_cast<const ug_iterator&>(listed_by_part);
  std::vector<UG_ENTITY*> selected;
  const auto add = [&](UG_ENTITY* item) {
    if (!is_shown_with_body(*static_cast<ug_entity*>(item))) selected.push_back(item);
  };
  // A set with few names looks up each of them instead of testing the whole list. For a list of
  // 1000 objects that holds up to 249 members; from 250 on the list is walked. Below four objects
  // the quarter is 0, so the list is walked as well. Both ways give the objects in the order of
  // the list.
  const bool names_few = !is_entire_part_ && members().size() < list.objects().size() / 4;
  if (names_few) {
    for (const std::size_t place : part().data<places_in_lists>().find(list, members())) add(list.objects()[place]);
  } else {
    for (UG_ENTITY* item : list.objects()) {
      if (names(*static_cast<ug_entity*>(item))) add(item);
    }
  }
  return selected;
}

KELMUG_ERROR ug_reference_set::GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t order) {
  // Set before anything can fail or return early, so the host gets a list in those cases too.
  entities = empty_list();
  const auto wanted = static_cast<std::int32_t>(type);
  const bool is_placed = wanted == UG_TYPE_INSTANCE || wanted == UG_TYPE_COMPONENT;
  if (!is_placed && !is_visible(wanted)) return KELMUG_OK;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(part().loading_lock());
    if (is_placed) {
      std::vector<UG_ENTITY*> instances = list_instances();
      // Converted only after list_instances() has sorted, as the order depends on the ids of the
      // instances.
      if (wanted == UG_TYPE_COMPONENT) instances = components_of(instances);
      entities = handed_out_.hand_out(wanted, order, std::move(instances));
      return KELMUG_OK;
    }
    UG_ITERATOR* all = nullptr;
    const KELMUG_ERROR error = part().GetEntities(wanted, all, order);
    entities = handed_out_.hand_out(wanted, order, select(*all));
    // An error of the part is passed on together with what was selected from its list.
    return error;
  });
}

std::vector<UG_ENTITY*> ug_reference_set::select_instances(const instances_by_id& of_part) const {
  std::vector<instances_by_id::entry> found;
  if (is_entire_part_) found = of_part.all();
  for (const auto& known : instances_) of_part.add_to(found, known.first);
  // The map yields its ids in no particular order, so the places decide. This also means that the
  // caller picks the order by the table it passes.
  std::ranges::sort(found, {}, &instances_by_id::entry::place);
  std::vector<UG_ENTITY*> selected;
  for (const instances_by_id::entry& each : found) selected.push_back(each.instance);
  return selected;
}

/// In the order of the set, unless a user has put the components of the part into one.
std::vector<UG_ENTITY*> ug_reference_set::list_instances() {
  std::vector<UG_ENTITY*> found = select_instances(part().data<instances_of_part>().as_stored);
  // The entire part has no order of its own, and an order made by a user goes before that of the
  // set; in both cases the order as stored is left alone.
  if (is_entire_part_ || part().data<part_component_order>().kind() == UG_ORDER_OF_USER) return found;
  // find_instance() can't give null here, because the items were selected by the ids in
  // instances_. The entire part, for which that wouldn't hold, has returned above.
  std::ranges::sort(found, {}, [&](UG_ENTITY* item) { return find_instance(item->GetPersistentId())->place; });
  return found;
}

UG_ITERATOR* ug_reference_set::GetInstances() {
  return guarded(empty_list(), [&] {
    const std::lock_guard lock(part().loading_lock());
    // Takes the order of GetInstances() of the part, whereas GetEntities() for instances starts
    // from the stored order and can apply that of the set.
    return handed_out_.hand_out(UG_TYPE_INSTANCE, by_id, select_instances(part().data<instances_of_part>().in_order));
  });
}

UG_ITERATOR* ug_reference_set::GetComponents() {
  return guarded(empty_list(), [&] {
    const std::lock_guard lock(part().loading_lock());
    const std::vector<UG_ENTITY*> instances = select_instances(part().data<instances_of_part>().in_order);
    return handed_out_.hand_out(UG_TYPE_COMPONENT, by_id, components_of(instances));
  });
}

}  // namespace kelmug
