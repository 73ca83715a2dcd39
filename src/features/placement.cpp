// Where simple shapes sit on their bodies: on which faces, and by which dimensions.
#include "expressions/expression.h"
#include "features/feature.h"
#include "features/links.h"

namespace kelmug {
namespace {

// The values are copied when the matrix has exactly 16 numbers. With another size the target keeps
// what it held, which is zeros on the first frame, because make_placement() starts from an empty
// record. The highest start used here is 9, so the last index read is 11.
void copy(const std::vector<double>& matrix, std::size_t from, double (&to)[3]) {
  if (matrix.size() == 16) std::copy_n(matrix.begin() + static_cast<std::ptrdiff_t>(from), 3, to);
}

// When several transforms carry a frame, the last one read sets the three topologies. The axes and
// the origin of an earlier frame stay if the later one doesn't have 16 values.
void read_frame(ug_om_segment& features, const stored_fields& stored, UG_FEATURE_PLACEMENT& placement) {
  placement.closing_topology = topology_at(features, stored.link("closing_topology"));
  placement.second_topology = topology_at(features, stored.link("second_topology"));
  placement.third_topology = topology_at(features, stored.link("third_topology"));
  // This is no transform: it holds the three axes one after the other, then the origin.
  const std::vector<double> frame = stored.object("frame").numbers("values");
  copy(frame, 0, placement.first_axis);
  copy(frame, 3, placement.second_axis);
  copy(frame, 6, placement.third_axis);
  copy(frame, 9, placement.origin);
}

// The kind is the position of the stored class in the table below: PERP_DIST_PARMS gives 2 and
// ANGL_EDGE_PARMS gives 5. A class that isn't in the table gives 6, so the order of the table is
// part of the result.
UG_POSITIONING_DIMENSION read_dimension(ug_om_segment& features, const stored_fields& stored) {
  constexpr std::string_view kinds[] = {"HORZ_DIST_PARMS", "VERT_DIST_PARMS", "PERP_DIST_PARMS",
                                        "PARA_DIST_PARMS", "PARA_EDGE_PARMS", "ANGL_EDGE_PARMS"};
  // The search counts up from the zero set here.
  UG_POSITIONING_DIMENSION dimension = {};
  while (dimension.kind < std::size(kinds) && !stored.is(kinds[dimension.kind])) ++dimension.kind;
  // Without an expression the name stays null, but the dimension is still returned with its kind
  // and links.
  if (const ug_expression* value = expression_at(features, stored.link("expression"))) {
    dimension.name = value->get_name();
  }
  const std::vector<std::int32_t> topologies = stored.links("topologies");
  const std::vector<std::int32_t> targets = stored.links("targets");
  // Both lists are reported as copied bytes: two topologies and two targets make 4 * 4 = 16.
  features.count_copy((topologies.size() + targets.size()) * sizeof(std::int32_t));
  // The sizes are checked one by one, since a dimension may have fewer than two of either. Missing
  // ones stay null and a third or later link is ignored.
  if (!topologies.empty()) dimension.first_topology = topology_at(features, topologies[0]);
  if (topologies.size() > 1) dimension.second_topology = topology_at(features, topologies[1]);
  if (!targets.empty()) dimension.first_target = model_object_at(features, targets[0]);
  if (targets.size() > 1) dimension.second_target = model_object_at(features, targets[1]);
  return dimension;
}

// Joins three sources in a fixed order: the direct links, then the members of transform_list, then
// those of more_transforms. Duplicates are kept.
std::vector<std::int32_t> transforms_of(ug_om_segment& features, const stored_fields& header) {
  std::vector<std::int32_t> transforms = header.links("transforms");
  for (const field_name list : {field_name("transform_list"), field_name("more_transforms")}) {
    const std::vector<std::int32_t> more = list_members(features, header.link(list));
    transforms.insert(transforms.end(), more.begin(), more.end());
  }
  return transforms;
}

}  // namespace

std::vector<std::int32_t> ug_feat_base::get_transforms() const {
  std::vector<std::int32_t> transforms = transforms_of(segment(), header());
  // The transforms of the instance come after the feature's own, so in make_placement() a frame
  // from the instance overrides one from the feature.
  if (instance_) {
    const std::vector<std::int32_t> more = transforms_of(segment(), instance_->header());
    transforms.insert(transforms.end(), more.begin(), more.end());
  }
  return transforms;
}

UG_FEATURE_PLACEMENT ug_feat_base::make_placement() const {
  UG_FEATURE_PLACEMENT placement = {};
  std::vector<UG_POSITIONING_DIMENSION> dimensions;
  for (const std::int32_t link : get_transforms()) {
    const stored_object transform(segment(), link);
    const stored_fields parameters = transform.object("parameters");
    // Parameters of other classes are passed over, so a feature without these two kinds of
    // transform gets an empty placement.
    if (parameters.is("LINK_FACE_PARMS")) read_frame(segment(), parameters, placement);
    if (parameters.is("DIM_CONSTRAINT_PARMS")) dimensions.push_back(read_dimension(segment(), parameters));
  }
  // The vector ends with this call, so the record must point to what the segment keeps and not to
  // the vector's own storage.
  placement.dimensions = segment().keep(dimensions, placement.dimension_count);
  return placement;
}

}  // namespace kelmug
