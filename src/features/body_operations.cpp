// Operations on whole bodies and sheets, and imported bodies.
#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"
#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {

/// Features name bodies by references.
class ug_feat_of_bodies : public ug_feat_base {
 protected:
  // Takes only links to a BREF object. The body's number is tried first, and the "target" link
  // serves if no body has that number. Null means that the link is of another type or that neither
  // way found a solid.
  ug_solid* body_at(std::int32_t link) const {
    const stored_object reference(segment(), link);
    if (!reference.is("BREF")) return nullptr;
    ug_solid* body = find_body(reference.integer("body"));
    return body ? body : as<ug_solid>(model_object_at(segment(), reference.link("target")));
  }
  ug_solid* body_at(const std::vector<std::int32_t>& links) const {
    // Of several links only the first is tried, even if it leads to no body.
    return links.empty() ? nullptr : body_at(links[0]);
  }
  UG_ITERATOR* keep_faces(field_name field) const { return keep_list(topology_at(segment(), fields().links(field))); }
};

// A boolean operation between a target and its tools. The parameters have room for one of each, so
// of several the last that can be found is given, while tell_makers marks the tools one by one.
class ug_feat_boolean final : public ug_feat_of_bodies, public gives<UG_BOOLEAN_PARAMETERS> {
 public:
  void tell_makers(maker_list& makers) override {
    // The marks for the tools are added to what every feature reports, so the inherited step must
    // stay.
    ug_feat_of_bodies::tell_makers(makers);
    for (const std::int32_t link : bodies().links("tools")) makers.add_mark(body_at(link), maker_list::boolean_tool);
  }

 private:
  /// Its parameters can have them in an object of their own.
  stored_fields bodies() const { return fields().has("boolean") ? fields().object("boolean") : fields(); }

  UG_BOOLEAN_PARAMETERS make_parameters() const override {
    UG_BOOLEAN_PARAMETERS to = {};
    to.kind = get_operation();
    // If no targets are stored, the feature's own body stands as the target. A list that is there
    // but leads to no body gives null instead.
    to.target = bodies().has("targets") ? find_last(bodies().links("targets"), false) : get_body();
    to.tool = find_last(bodies().links("tools"), true);
    to.first_flag = bodies().integer("first_flag") == 1;
    to.second_flag = bodies().integer("second_flag") == 1;
    return to;
  }

  /// Tools that have no number of their own aren't meant.
  ug_solid* find_last(const std::vector<std::int32_t>& references, bool needs_number) const {
    // A link that leads to no body doesn't replace one found before: if the first two of three
    // links give bodies, the second is the result.
    ug_solid* last = nullptr;
    for (const std::int32_t link : references) {
      // This comes before body_at because that could still find a body through the "target" link.
      // Only tools are held to it, so targets without a number are accepted.
      if (needs_number && stored_object(segment(), link).integer("body") == 0) continue;
      if (ug_solid* body = body_at(link)) last = body;
    }
    return last;
  }
};

// Sews sheets or glues bodies. One target is given but all tools, unlike a boolean, whose
// parameters name a single tool.
class ug_feat_sew final : public ug_feat_of_bodies, public gives<UG_SEW_PARAMETERS> {
  /// Since NX 2412 they stand where booleans have them, and the older lists are empty.
  std::vector<std::int32_t> get_bodies_of(field_name list) const {
    const std::vector<std::int32_t> links = fields().links(list);
    // Each list is looked up by itself, so targets can come from the older place and tools from
    // the newer one.
    return links.empty() ? fields().object("boolean").links(list) : links;
  }

  UG_SEW_PARAMETERS make_parameters() const override {
    object_list tools;
    for (const std::int32_t link : get_bodies_of("tools")) {
      if (ug_solid* body = body_at(link)) tools.add(body);
    }
    // The kind is 1 if the stored object is a GLUE_PARMS and 0 otherwise.
    return {.kind = fields().is("GLUE_PARMS"),
            .target = body_at(get_bodies_of("targets")),
            .tools = keep_list(tools.take()),
            .target_faces = keep_faces("target_faces"),
            .tool_faces = keep_faces("tool_faces"),
            .tolerance = fields().number("tolerance"),
            .flag = fields().integer("option") == 1};
  }
};

class ug_feat_trim final : public ug_feat_of_bodies, public gives<UG_TRIM_SHEET_PARAMETERS> {
  /// Sheets, faces and curves take part.
  ug_entity* find_object(std::int32_t link) const {
    // From the most specific to the most general: a face or edge first, then a body behind a
    // reference, then any model object. body_at refuses links that are no reference, which leaves
    // curves to the last step.
    if (ug_entity* topology = topology_at(segment(), link)) return topology;
    ug_entity* body = body_at(link);
    return body ? body : model_object_at(segment(), link);
  }

  UG_TRIM_SHEET_PARAMETERS make_parameters() const override {
    UG_TRIM_SHEET_PARAMETERS to = {};
    object_list targets;
    for (const std::int32_t link : fields().links("targets")) {
      if (ug_entity* target = find_object(link)) targets.add(target);
    }
    // Tells whether links are stored, not whether they lead anywhere. If none of the stored links
    // can be found, this is still 0 and the list is made from nothing.
    to.has_no_targets = fields().links("targets").empty();
    if (to.has_no_targets == 0) to.targets = keep_list(targets.take());
    get_numbers("values", to.values);
    to.tool = find_object(fields().link("tool"));
    to.flag = fields().integer("option") == 1;
    return to;
  }
};

class ug_feat_thicken_sheet final : public ug_feat_of_bodies, public gives<UG_THICKEN_SHEET_PARAMETERS> {
  UG_THICKEN_SHEET_PARAMETERS make_parameters() const override {
    // The values are given by position, so their order has to follow the members of
    // UG_THICKEN_SHEET_PARAMETERS.
    return {body_at(fields().link("sheet")), name_of("first"), name_of("second"), fields().number("thickness")};
  }
};

// Offsets faces by a distance. The parameters have room for one distance only, so an offset with
// groups gives that of the first group that has a name for it.
class ug_feat_offset final : public ug_feat_of_bodies, public gives<UG_OFFSET_PARAMETERS> {
  UG_OFFSET_PARAMETERS make_parameters() const override {
    if (!fields().has("groups")) return {name_of("distance"), keep_faces("faces")};
    // An offset of parts of a sheet has distances for groups of faces, and the faces in one list.
    const char* distance = nullptr;
    for (const stored_fields& group : fields().objects("groups")) {
      // Goes on past groups without a name until one is found, and ignores the distances of later
      // groups.
      if (!distance) distance = name_at(group.link("distance"));
    }
    std::vector<std::int32_t> faces;
    for (const stored_fields& label : fields().objects("labels")) faces.push_back(label.link("object"));
    return {distance, keep_list(topology_at(segment(), faces))};
  }
};

// Hollows a body, with one thickness for all walls and others for single faces.
class ug_feat_hollow final : public ug_feat_of_bodies, public gives<UG_HOLLOW_PARAMETERS> {
  /// Null for a list that isn't there.
  UG_ITERATOR* keep_some_faces(const std::vector<std::int32_t>& links) const {
    return links.empty() ? nullptr : keep_list(topology_at(segment(), links));
  }

  // The kind stays 0 if nothing below sets it. The tolerance is brought to the part's unit:
  // 0.0000254 metres become 0.0254 in a millimetre part and 0.001 in an inch part.
  UG_HOLLOW_PARAMETERS make_parameters() const override {
    UG_HOLLOW_PARAMETERS to = {};
    to.thickness_name = name_of("thickness");
    std::vector<std::int32_t> pierced = fields().links("pierced_faces");
    const std::vector<std::int32_t> more = fields().links("second_pierced_faces");
    // Hosts get both stored lists as one. The second one is still needed by itself below, where it
    // decides the kind.
    pierced.insert(pierced.end(), more.begin(), more.end());
    to.pierced_faces = keep_some_faces(pierced);
    to.other_faces = keep_some_faces(fields().links("other_faces"));
    if (!more.empty()) to.kind = 2;
    if (!to.pierced_faces && !to.other_faces) to.kind = 1;

    const std::vector<std::int32_t> links = fields().links("faces"), thicknesses = fields().links("thicknesses");
    std::vector<UG_HOLLOW_FACE> faces;
    for (std::size_t i = 0; i < links.size(); ++i) {
      // Faces and thicknesses belong together by position. If there are three faces and two
      // thicknesses, the third face gets null for its name.
      const char* thickness = i < thicknesses.size() ? name_at(thicknesses[i]) : nullptr;
      faces.push_back({thickness, topology_at(segment(), links[i])});
    }
    // The segment keeps the array because the vector ends with this method, while the names and
    // the count go with the parameters.
    to.faces = segment().keep(faces, to.face_count);
    // It is stored in metres.
    to.tolerance = fields().number("tolerance") * (record().part().header().inch ? 1000 / 25.4 : 1000);
    return to;
  }
};

std::unique_ptr<ug_feat_base> make_boolean(const stored_fields&) { return std::make_unique<ug_feat_boolean>(); }
// An imported body has no parameters of its own to give, so the base class is enough.
std::unique_ptr<ug_feat_base> make_brep(const stored_fields&) { return std::make_unique<ug_feat_base>(); }
std::unique_ptr<ug_feat_base> make_sew(const stored_fields&) { return std::make_unique<ug_feat_sew>(); }
std::unique_ptr<ug_feat_base> make_trim_sheet(const stored_fields&) { return std::make_unique<ug_feat_trim>(); }
std::unique_ptr<ug_feat_base> make_thicken_sheet(const stored_fields&) {
  return std::make_unique<ug_feat_thicken_sheet>();
}
std::unique_ptr<ug_feat_base> make_offset(const stored_fields&) { return std::make_unique<ug_feat_offset>(); }
std::unique_ptr<ug_feat_base> make_hollow(const stored_fields&) { return std::make_unique<ug_feat_hollow>(); }

}  // namespace kelmug
