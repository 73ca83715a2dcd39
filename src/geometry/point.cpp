#include "geometry/point.h"

#include "geometry/vectors.h"
#include "objects/layers.h"

namespace kelmug {
namespace {

/// Of a point on an annotation or extracted from another one, if its parameters are of none of these classes.
ug_point::on_object::kind_of_place kind_of(const stored_fields& parameters) {
  return parameters.is("POINT_on_curve_parms")          ? ug_point::on_object::curve
         : parameters.is("POINT_on_surface_parms")      ? ug_point::on_object::surface
         : parameters.is("POINT_center_of_conic_parms") ? ug_point::on_object::centre_of_conic
                                                        : ug_point::on_object::annotation_or_extracted;
}

}  // namespace

// Plain code, as there are many of them. layouts/geometry.cpp tells the same fields to those who need others.
void ug_point::read_record(record_cursor& in) {
  constexpr std::uint16_t untargeted[] = {0, 2, 6, 66, 130, 258, 262, 16386, 16390};
  read_prologue(in, untargeted);
  in.point(coordinates_);
}

std::optional<ug_point::on_object> ug_point::get_on_object_parms() const {
  const stored_object record(segment(), get_object_index());
  const stored_fields parameters = record.object("parameters");
  // Of points that touch a curve, only those of annotations lie on it.
  if (parameters.is("PointTangentToCurveParms") && !parameters.is("Annot::PointTangentToObjectParms")) return {};
  constexpr std::int32_t scalar = 215;  // names a value, not a place
  const std::int32_t link = parameters.link("object");
  ug_entity* object = segment().object_at(link);
  const bool is_leader = segment().is(link, "LEADER");  // these are read in place
  if (!is_leader && (!object || object->GetType() == scalar)) return {};
  return on_object{kind_of(parameters), link, parameters.link("second_object"), parameters.link("third_object")};
}

ug_entity* ug_point::get_associated_object() const {
  const std::optional<on_object> place = get_on_object_parms();
  return place ? segment().object_at(place->object) : nullptr;
}

void ug_point::GetCoordinates(double* coordinates) { give_vector(coordinates_, coordinates); }

}  // namespace kelmug
