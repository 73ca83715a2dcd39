// Where the links lead that stand in records of the features' store. What is only looked through on the way (references to
// faces and edges, constraints) is read in place: there can be hundreds of thousands, and none becomes an object.
#pragma once

#include <kelmug/entity.h>

#include <cstdint>
#include <utility>
#include <vector>

#include "format/external_references.h"
#include "objects/segment.h"

namespace kelmug {

class ug_entity;
class ug_expression;

/// The files, and the stores in them, to which references of the features lead: by their locations. Empty when they are
/// damaged.
const std::vector<external_file>& referenced_files(const ug_om_segment& features);

// Each gives null for a link that leads to none. Used under the loading lock.

ug_expression* expression_at(const ug_om_segment& features, std::int32_t link);
/// An object of the main model.
ug_entity* model_object_at(const ug_om_segment& features, std::int32_t link);
/// Whether an object is one that a user sees. Those that were deleted or are internal stay in the part.
bool is_live(ug_entity* object);
/// The face, edge or datum plane behind a reference that features share.
ug_entity* topology_at(ug_om_segment& features, std::int32_t link);
/// The same for each link that leads to one, without repetitions.
std::vector<UG_ENTITY*> topology_at(ug_om_segment& features, const std::vector<std::int32_t>& links);
/// A curve that has the shape of an edge, which the body may no longer have. Only references before NX 8 keep one.
ug_entity* snapshot_of_edge(ug_om_segment& features, std::int32_t link);

/// The curves and edges of a section, which is an object of the main model.
std::vector<UG_ENTITY*> section_members(ug_om_segment& features, std::int32_t link);
/// Direction and point of an axis, which is an object of the main model. False, and nothing is set, for none.
bool read_axis(const ug_om_segment& features, std::int32_t link, double (&direction)[3], double (&point)[3]);

// Collectors are objects of the main model that choose faces, edges and points by rules.
bool is_collector(const ug_om_segment& features, std::int32_t link);
std::vector<UG_ENTITY*> collected_topology(ug_om_segment& features, std::int32_t link);
/// The references behind which faces and edges stand, and which outlive them.
std::vector<std::int32_t> collected_references(ug_om_segment& features, std::int32_t link);

/// The sixteen numbers of a stored transform; none for a link that leads to none.
std::vector<double> read_matrix(ug_om_segment& features, std::int32_t link);

/// What a list of the oldest releases holds, which has an object for each of its places.
std::vector<std::int32_t> list_members(ug_om_segment& features, std::int32_t link);

/// Pairs of objects, by their indexes, of which one stands for the other. Empty for a link that leads to none.
std::vector<std::pair<std::int32_t, std::int32_t>> read_object_map(ug_om_segment& features, std::int32_t link);

/// Values that a constraint gives in place of an expression.
struct constrained_value {
  std::vector<std::int32_t> values;  // links to expressions: none, one, or those of a point
  std::int32_t face = -1;            // link to a reference: where the constraint gets them from
};
/// False for a link that leads to no constraint.
bool read_constraint(ug_om_segment& features, std::int32_t link, constrained_value& constraint);

/// What a collector chooses besides faces and edges: bodies, datum planes, points.
std::vector<UG_ENTITY*> collected_objects(ug_om_segment& features, std::int32_t link);
/// Both, in the order in which they were chosen.
std::vector<UG_ENTITY*> all_collected(ug_om_segment& features, std::int32_t link);

}  // namespace kelmug
