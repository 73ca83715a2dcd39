#include "geometry/point.h"

#include "geometry/vectors.h"
#include "objects/embedded_objects.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// What the parameters of all points begin with. False in a file that doesn't know their classes.
bool skip_common_parameters(record_cursor& in) {
  const ug_class_descriptor* point = in.segment().find_class_by_names("UGS::POINT_parms", "POINT_parms");
  const ug_class_descriptor* object = in.segment().find_class_by_names("UGS::SO_parms", "SO_parms");
  if (!point || !object) return false;
  const std::int32_t version = object->version();
  in.skip_list_of_tags();
  if (version < 11) {
    if (version >= 7) in.tag();
    if (version >= 2) in.i32();
    in.skip_u16s(2);
    if (version >= 5) in.u8();
  } else {
    in.tag();
    if (version >= 18) skip_versioning_service(in);
    if (version >= 15) in.optional_values();
    in.skip_fields("2i 2h");
  }
  if (point->version() >= 31) in.i32();
  return true;
}

void read_place(record_cursor& in, const ug_class_descriptor& parameters, ug_point::on_object& place) {
  const class_name& name = parameters.name();
  const std::int32_t layout = parameters.version();
  if (name == "UGS::POINT_on_surface_parms") {
    place.kind = ug_point::on_object::surface;
    in.skip_f64s(6);
    if (layout < 44) place.third_object = in.link();
    if (layout >= 60) in.skip_typed_value();
    place.object = in.link();
    place.second_object = in.link();
    if (layout >= 44) place.third_object = in.link();
  } else if (name == "UGS::POINT_on_curve_parms") {
    place.kind = ug_point::on_object::curve;
    in.skip_f64s(layout >= 62 ? 5 : 4);
    if (layout >= 49 && layout <= 58) in.optional_values();
    place.object = in.link();
    place.second_object = in.link();
  } else if (name == "UGS::POINT_center_of_conic_parms") {
    place.kind = ug_point::on_object::centre_of_conic;
    place.object = in.link();
  } else if (name == "UGS::Annot::PointTangentToObjectParms") {
    in.f64();
    place.object = in.link();
  } else if (name == "UGS::POINT_on_annotation_parms" || name == "UGS::POINT_extract_parms" ||
             name == "UGS::POINT_on_leader_parms" || name == "UGS::Annot::PointOnObject") {
    place.object = in.link();
  }
}

}  // namespace

void ug_point::read_record(record_cursor& in) {
  constexpr std::uint16_t untargeted[] = {0, 2, 6, 66, 130, 258, 262, 16386, 16390};
  read_prologue(in, untargeted);
  skip_geometry_cache(in, in.stored_class().find_ancestor("UGS::SO"));
  in.point(coordinates_);

  const ug_class_descriptor* parameters = in.class_reference();
  if (!parameters) return;
  on_object place = {};
  try {
    if (skip_common_parameters(in)) read_place(in, *parameters, place);
  } catch (const read_error&) {
    // The point is complete without it, and the links read so far hold.
  }
  constexpr std::int32_t scalar = 215;  // names a value, not a place
  ug_entity* object = in.segment().object_at(place.object);
  if (object && object->GetType() != scalar) on_object_ = std::make_unique<on_object>(place);
}

void ug_point::GetCoordinates(double* coordinates) { give_vector(coordinates_, coordinates); }

}  // namespace kelmug
