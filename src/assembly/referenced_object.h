// Objects elsewhere: annotations and features of an assembly refer to what its components show.
#pragma once

namespace kelmug {

class ug_component;
class ug_entity;
class ug_om_segment;
class ug_part;
class ug_reference_entity;

struct referenced_object {
  ug_entity* object = nullptr;        // in its own part; null when that can't be loaded
  ug_component* component = nullptr;  // that shows it in the assembly; null for an object of a part as such
};

/// What a reference of the main model means in the assembly store of its part: a component, or what a component shows of
/// another part. Null for a link that is no such reference.
ug_entity* find_in_assembly(ug_part& part, ug_entity* linked);

/// Follows a reference of an object store. Loads the part to which it leads. Called under the loading lock.
referenced_object find_referenced_object(ug_om_segment& store, const ug_reference_entity& reference);

}  // namespace kelmug
