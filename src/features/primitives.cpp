// Blocks, cylinders, spheres and cones.
#include "features/feature.h"
#include "features/feature_kinds.h"

namespace kelmug {

class ug_feat_block final : public ug_feat_base, public gives<UG_BLOCK_PARAMETERS> {
  UG_BLOCK_PARAMETERS make_parameters() const override {
    UG_BLOCK_PARAMETERS to = {};
    // This assigns the whole axis, so it has to come before the two directions that are written
    // into it from x_axis and y_axis.
    to.axis = get_axis(UG_AXIS_OF_BLOCK);
    get_values("x_axis", to.axis.direction);
    get_values("y_axis", to.axis.second_direction);
    // The names start as null, so a length that get_names() doesn't fill in is handed out as null.
    const char* names[3] = {};
    get_names("lengths", names);
    to.first_name = names[0];
    to.second_name = names[1];
    to.third_name = names[2];
    to.boolean_code = get_operation();
    return to;
  }
};

class ug_feat_cylinder final : public ug_feat_base, public gives<UG_CYLINDER_PARAMETERS> {
  UG_CYLINDER_PARAMETERS make_parameters() const override {
    // The values are matched to the record by position, so their order must follow the order of
    // its members.
    return {get_axis(UG_AXIS_DIRECTION), name_of("diameter"), name_of("height"), get_operation()};
  }
};

class ug_feat_sphere final : public ug_feat_base, public gives<UG_SPHERE_PARAMETERS> {
  UG_SPHERE_PARAMETERS make_parameters() const override {
    return {get_axis(UG_AXIS_ORIGIN), name_of("diameter"), get_operation()};
  }
};

class ug_feat_cone final : public ug_feat_base, public gives<UG_CONE_PARAMETERS> {
  UG_CONE_PARAMETERS make_parameters() const override {
    UG_CONE_PARAMETERS to = {};
    to.axis = get_axis(UG_AXIS_DIRECTION);
    // The sizes that are known fill the name fields from the front without gaps. With
    // base_diameter, height and half_angle stored but no top_diameter, height moves up to
    // second_name, half_angle to third_name, and fourth_name stays null. So a position doesn't
    // tell which size it holds.
    const char** next[] = {&to.first_name, &to.second_name, &to.third_name, &to.fourth_name};
    int known = 0;
    for (const field_name size :
         {field_name("base_diameter"), field_name("top_diameter"), field_name("height"), field_name("half_angle")}) {
      // The counter moves on when a name was found. Four sizes and four fields keep the index at 3
      // or below.
      if (const char* name = name_of(size)) *next[known++] = name;
    }
    get_values("vector", to.cone_vector);
    to.boolean_code = get_operation();
    return to;
  }
};

// The stored fields aren't needed to choose a class here, as each of these functions makes one
// fixed kind.
std::unique_ptr<ug_feat_base> make_block(const stored_fields&) { return std::make_unique<ug_feat_block>(); }
std::unique_ptr<ug_feat_base> make_cylinder(const stored_fields&) { return std::make_unique<ug_feat_cylinder>(); }
std::unique_ptr<ug_feat_base> make_sphere(const stored_fields&) { return std::make_unique<ug_feat_sphere>(); }
std::unique_ptr<ug_feat_base> make_cone(const stored_fields&) { return std::make_unique<ug_feat_cone>(); }

}  // namespace kelmug
