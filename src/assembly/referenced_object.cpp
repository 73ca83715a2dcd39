/*
 * Resolves references that a part stores to the objects they mean. One way stays in the part and
 * looks in its assembly store; the other takes the file that the reference names by its position,
 * finds the part for it and searches the store that the letter of the file selects. If that ends
 * at an occurrence, it goes on to the component and to the object in the part of that component.
 */
#include "assembly/referenced_object.h"

#include <unordered_map>
#include <vector>

#include "assembly/component.h"
#include "assembly/entity_occurrence.h"
#include "format/external_references.h"
#include "format/text.h"
#include "objects/find_or_make.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// The part files to which the stores of a part refer: many references lead to them.
class known_files final : public part_data {
 public:
  explicit known_files(ug_part&) {}

  const std::vector<external_file>& of(ug_om_segment& store) {
    // Read once per store and then kept, so that following many references doesn't read the same
    // table again.
    return find_or_make(by_store_, &store, [&] { return store.read_external_files(); });
  }

 private:
  std::unordered_map<const ug_om_segment*, std::vector<external_file>> by_store_;
};

/// The part that a reference means: most lead to another store of their own part.
ug_part& find_target(ug_om_segment& store, const external_file& file) {
  // The saved name is cut down to its file name before the comparison, as it can hold a path.
  const wide_string own_name(file_name(to_wide(store.saved_name())));
  return same_name(file.name, to_utf8(own_name)) ? store.part()
                                                 : store.part().owner().component_part(store.part(), file);
}

ug_entity* find_object(ug_part& part, store_place store, std::uint32_t persistent_id) {
  // Null can mean three things: the part didn't load, it has no such store, or the store has no
  // object with this id.
  if (part.load() != KELMUG_OK) return nullptr;
  ug_om_segment* const found = part.get_segment(store);
  return found ? found->object_by_id(persistent_id) : nullptr;
}

}  // namespace

ug_entity* find_in_assembly(ug_part& part, ug_entity* linked) {
  const auto* reference = as<ug_reference_entity>(linked);
  ug_om_segment* const assembly = reference ? part.get_segment(assembly_store) : nullptr;
  ug_entity* const found = assembly ? assembly->object_by_id(reference->get_target_id()) : nullptr;
  // The object can be known by its id before its own data is read, so that is done before it is
  // handed out.
  if (found) assembly->read_on_demand(*found);
  return found;
}

referenced_object find_referenced_object(ug_om_segment& store, const ug_reference_entity& reference) {
  const std::vector<external_file>& files = store.part().data<known_files>().of(store);
  // The location is an index into the files: with three of them 0 to 2 are valid, and 3 or more
  // gives an empty result.
  if (reference.get_location() >= files.size()) return {};
  const external_file& file = files[reference.get_location()];
  ug_part& part = find_target(store, file);
  const std::uint32_t id = reference.get_target_id();
  switch (file.store) {
    case 'R': return {find_object(part, main_store, id)};
    // Features are loaded by category, so this has to come before the search in their store.
    case 'C': part.load_category(object_category::features); return {find_object(part, feature_store, id)};
    case 'E': return {find_object(part, expression_store, id)};
    // Goes on below the switch, since an object of an assembly can stand for one in another part.
    case 'O': break;
    default: return {};
  }
  ug_entity* const object = find_object(part, assembly_store, id);
  auto* const shown = as<ug_entity_occurrence>(object);
  // Anything but an occurrence is the answer itself. If it is a component, it fills both fields;
  // otherwise the second is null.
  if (!shown) return {object, as<ug_component>(object)};
  part.get_segment(assembly_store)->read_on_demand(*shown);
  ug_component* const component = shown->find_component();
  // Must come before find_part() is used below: a component that isn't loaded gives an empty
  // result, not the bare occurrence.
  if (!component || component->GetLoadStatus() != KELMUG_OK) return {};
  return {find_object(*component->find_part(), main_store, shown->GetPrototypeHandle()->persistent_id), component};
}

}  // namespace kelmug
