// Extruded, revolved and swept bodies.
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"

namespace kelmug {
namespace {

/// What the objects behind a section's labels are.
UG_SECTION_TYPE section_type_of(const ug_om_segment& features, std::int32_t link) {
  // The order of the tests matters: a link that reference_at resolves counts as curves whatever
  // its class, and the class name is looked at only for the others.
  if (features.reference_at(link)) return UG_SECTION_OF_CURVES;
  return features.is(link, "FACE_REFERENCE") ? UG_SECTION_OF_FACES : UG_SECTION_OF_OTHERS;
}

/// A curve, an edge, or the curve that keeps its shape.
ug_entity* section_object_at(ug_om_segment& features, std::int32_t link) {
  // Makes the same first test as section_type_of, so the type and the objects of a section agree.
  // Without a reference, topology comes next, and the snapshot stands in only where no topology is
  // found at all. Topology of another type, such as a face, gives null and no snapshot.
  if (features.reference_at(link)) return model_object_at(features, link);
  ug_entity* topology = topology_at(features, link);
  if (!topology) return snapshot_of_edge(features, link);
  return topology->GetType() == UG_TYPE_EDGE ? topology : nullptr;
}

// Goes by the stored class. The answer both keeps directions out of sections and tells a revolved
// body that its axis has no place of its own.
bool is_direction(const ug_entity& object) { return object.stored_class().is("DIRR"); }

/// The curves and edges of a profile. Directions stand among them, which aren't meant.
std::vector<UG_ENTITY*> objects_of(ug_om_segment& features, const stored_fields& profile) {
  object_list found;
  for (const std::int32_t link : profile.links("objects")) {
    ug_entity* object = section_object_at(features, link);
    // Links that lead to nothing are dropped, so the result can be shorter than the stored list.
    // The null test has to stand first because is_direction takes a reference.
    if (object && !is_direction(*object)) found.add(object);
  }
  return found.take();
}

}  // namespace

/// What the older sweeps have in common: one or two profiles, and faces at which they end.
class ug_feat_sweep : public ug_feat_base {
 protected:
  // Either part can be empty, and both are where the record has no profile.
  struct profile_pair {
    stored_fields first, second;
  };
  /// A single one is the first, wherever it stands.
  profile_pair get_profiles() const {
    const stored_fields first = fields().object("first_profile"), second = fields().object("second_profile");
    // With only one profile stored, `second` is always the empty one, so callers can test that
    // alone to learn whether there are two.
    return first ? profile_pair{first, second} : profile_pair{second, {}};
  }

  /// The last label of a profile tells.
  UG_SECTION_TYPE section_type_by_labels(const std::vector<std::int32_t>& labels) const {
    return labels.empty() ? UG_SECTION_OF_OTHERS : section_type_of(segment(), labels.back());
  }
  /// The same, unless the second byte of its options does.
  UG_SECTION_TYPE section_type_by_options(const stored_fields& profile, field_name labels) const {
    // The shift comes before the mask: an option of 0x1500 gives 0x15, which is 21, and so
    // UG_SECTION_BY_OPTION whatever the labels say.
    const int kind = profile.integer("option") >> 8 & 0xFF;
    if (kind == 4 || kind == 5 || kind == 21) return UG_SECTION_BY_OPTION;
    return section_type_by_labels(profile.links(labels));
  }

  /// For extruded and revolved bodies, whose last profile is the one that counts: gives that.
  template <class Record>
  stored_fields fill_sections(Record& to) const {
    auto [other, last] = get_profiles();
    // A single profile arrives in `other`. The swap makes it the last one, so it lands in
    // `sections` and `second_sections` stays empty. With two profiles the second goes to
    // `sections` and the first to `second_sections`, the reverse of what ug_feat_swept does.
    if (!last) std::swap(other, last);
    to.sections = keep_list(objects_of(segment(), last));
    to.second_sections = keep_list(objects_of(segment(), other));
    return last;
  }

  /// A sweep between two limits that aren't faces gives `without_faces`.
  template <class Record>
  void fill_limits(Record& to, std::int32_t without_faces) const {
    const std::vector<std::int32_t> links = fields().links("limit_faces");
    std::vector<UG_ENTITY*> faces;
    if (links.size() == 2) {
      // A negative link means that this side has no face. The others are counted before they are
      // looked up, so that faces which can't be found are noticed below.
      const auto present = std::ranges::count_if(links, [](std::int32_t link) { return link >= 0; });
      for (const std::int32_t link : links) {
        ug_entity* face = topology_at(segment(), link);
        if (face && face->GetType() == UG_TYPE_FACE) faces.push_back(face);
      }
      if (present == 0) to.limit_kind = without_faces;
      // The kind is the number of faces, but only if each link that is present led to one. Links
      // {12, -1} with a face at 12 give 1. If just one of {12, 15} is found, the kind stays as it
      // was, though the list still holds that face.
      if (present > 0 && std::cmp_equal(present, faces.size())) to.limit_kind = static_cast<std::int32_t>(present);
    }
    to.limit_faces = keep_list(std::move(faces));
  }
  // Bytes count from the lowest: for an option of 0x800000, option(2) is 0x80 and option(0) is 0.
  int option(int byte) const { return fields().integer("option") >> (8 * byte) & 0xFF; }
};

/// An extrude since NX 3.
class ug_feat_extrude final : public ug_feat_base, public gives<UG_EXTRUDED_PARAMETERS> {
  /// Where both sides are equal, one distance holds for both. A single offset is that of the end.
  void fill_distances(const stored_fields& sides, const char*& start, const char*& end) const {
    start = name_at(sides.object("start").link("distance"));
    // `start` has to be set first, since without a stored end it is handed on as the end too.
    end = sides.has("end") ? name_at(sides.object("end").link("distance")) : start;
  }

  UG_EXTRUDED_PARAMETERS make_parameters() const override {
    UG_EXTRUDED_PARAMETERS to = {};
    const stored_fields extrude = fields().object("extrude");
    // Stays if no label names an object. Otherwise the first one that does decides, whereas the
    // older sweeps go by their last label.
    to.section_type = UG_SECTION_OF_OTHERS;
    for (const stored_fields& label : extrude.objects("labels")) {
      if (label.link("object") < 0) continue;
      to.section_type = section_type_of(segment(), label.link("object"));
      break;
    }
    to.sections = keep_list(section_members(segment(), fields().link("section")));
    to.second_sections = keep_list({});
    // No real file has a single limit, so nobody knows from where it would count.
    const stored_fields limits = fields().object("limits");
    // With a single limit both names stay null from the initialisation above.
    if (!limits.is("LIMITS_SINGLE")) fill_distances(limits, to.start_limit_name, to.end_limit_name);
    fill_distances(fields().object("offsets"), to.start_offset_name, to.end_offset_name);
    if (extrude.object("taper")) to.taper_angle_name = name_at(extrude.link("taper_angle"));
    to.taper_from_edge = extrude.object("taper").is("TAPER_SIMPLE_FROM_EDGE");
    read_axis(segment(), fields().link("direction"), to.direction, to.direction_point);
    // Compares the whole option, where the older sweeps look at its lowest byte alone.
    to.option_low_zero = fields().integer("option") == 0;
    to.limit_faces = keep_list({});
    to.boolean_code = get_operation();
    return to;
  }
};

/// An extrude of an older file.
class ug_feat_old_extrude final : public ug_feat_sweep, public gives<UG_EXTRUDED_PARAMETERS> {
  UG_EXTRUDED_PARAMETERS make_parameters() const override {
    UG_EXTRUDED_PARAMETERS to = {};
    // fill_sections runs first and gives back the profile that counts, whose option and labels
    // then decide the type.
    to.section_type = section_type_by_options(fill_sections(to), "labels");
    fill_limits(to, 4);
    // Must follow fill_limits, because it branches on the limit_kind set there and can replace it.
    decode_limits(to);
    to.start_limit_name = name_of("start");
    to.end_limit_name = name_of("end");
    to.start_offset_name = name_of("first_offset");
    to.end_offset_name = name_of("second_offset");
    to.taper_angle_name = name_of("taper_angle");
    to.taper_from_edge = value_of("taper_angle") > 0 && option(2) == 0x80;
    get_numbers("axis_direction", to.direction);
    get_numbers("axis_point", to.direction_point);
    // Comes after the stored numbers, so whatever read_axis writes takes precedence over them.
    read_axis(segment(), fields().link("direction"), to.direction, to.direction_point);
    to.option_low_zero = option(0) == 0;
    to.boolean_code = get_operation();
    return to;
  }

  /// Two bytes tell in which way the limits were chosen.
  void decode_limits(UG_EXTRUDED_PARAMETERS& to) const {
    const int low = fields().integer("limit") & 0xFF, high = fields().integer("limit") >> 8 & 0xFF;
    // True as soon as links are stored, even if all of them are negative.
    const bool has_list = !fields().links("limit_faces").empty();
    if (low == 0 && high == 0) return;
    // These two cases come before those for one or two faces and override a kind that was counted
    // from faces.
    if (low == 0x80 && high == 0 && has_list) {
      to.limit_kind = 4;
    } else if ((low == 0x20 || low == 0x30) && high == 0 && !has_list) {
      to.limit_kind = 3;
    } else if (to.limit_kind == 1) {
      // Low and high byte are matched together: a limit of 0x4200 gives 2, 0x2180 gives 7, and any
      // other value that gets here gives 1.
      to.limit_detail = low == 0 && high == 0x42 ? 2 : low == 0x80 && high == 0x21 ? 7 : 1;
    } else if (to.limit_kind == 2 && low == 0 && has_list) {
      constexpr struct {
        int high, detail;
      } details[] = {{0x31, 7}, {0x51, 3}, {0x52, 3}, {0x91, 4}, {0x92, 4},
                     {0xD1, 5}, {0xD2, 5}, {0x01, 6}, {0x11, 6}, {0x12, 6}};
      // No high byte stands in the table twice, so at most one row applies: a limit of 0x5100
      // gives 3. A byte that isn't listed leaves limit_detail at zero.
      for (const auto& known : details) {
        if (known.high == high) to.limit_detail = known.detail;
      }
    }
  }
};

class ug_feat_revolve final : public ug_feat_sweep, public gives<UG_REVOLVED_PARAMETERS> {
  UG_REVOLVED_PARAMETERS make_parameters() const override {
    UG_REVOLVED_PARAMETERS to = {};
    const stored_fields profile = fill_sections(to);
    const bool has_own_labels = profile.has("revolved_labels");  // since NX 7.5
    to.section_type = section_type_by_options(profile, has_own_labels ? field_name("revolved_labels") : "labels");
    // Zero is also the initial value, so a revolved body without limit faces has no limit kind.
    fill_limits(to, 0);
    to.value_names[0] = name_of("start");
    to.value_names[1] = name_of("end");
    to.value_names[2] = name_of("first_offset");
    to.value_names[3] = name_of("second_offset");
    get_numbers("axis_direction", to.axis_direction);
    get_numbers("axis_point", to.axis_point);
    get_numbers("extra_values", to.extra_values);
    const std::int32_t direction = fields().link("direction");
    // A negative link means none; the axis is used only where no direction is stored.
    const std::int32_t axis = direction >= 0 ? direction : fields().link("axis");
    read_axis(segment(), axis, to.axis_direction, to.axis_point);
    // A mere direction has no place: its point is where NX draws it.
    const ug_entity* chosen = model_object_at(segment(), axis);
    // Has to come after read_axis, so that the stored point replaces the one it may have written.
    if (chosen && is_direction(*chosen)) get_numbers("axis_point", to.axis_point);
    to.option_low_zero = option(0) == 0;
    to.boolean_code = get_operation();
    return to;
  }
};

class ug_feat_cable final : public ug_feat_sweep, public gives<UG_CABLE_PARAMETERS> {
  UG_CABLE_PARAMETERS make_parameters() const override {
    UG_CABLE_PARAMETERS to = {};
    // Only this profile is read; a second one would be left out of the record.
    const stored_fields profile = get_profiles().first;
    to.section_type = section_type_by_labels(profile.links("labels"));
    to.sections = keep_list(objects_of(segment(), profile));
    to.boolean_code = get_operation();
    to.value_names[0] = name_of("outer_diameter");
    to.value_names[1] = name_of("inner_diameter");
    // Bytes 0 and 2 must both match, and the byte between them is ignored: 0x0D000A and 0x0D010A
    // both set the flag.
    to.option_flag = option(0) == 10 && option(2) == 13;
    return to;
  }
};

class ug_feat_swept final : public ug_feat_sweep, public gives<UG_SWEPT_PARAMETERS> {
  UG_SWEPT_PARAMETERS make_parameters() const override {
    UG_SWEPT_PARAMETERS to = {};
    auto [first, second] = get_profiles();
    to.section_type = section_type_by_labels(second.links("labels"));
    // A single profile ends up in `second_sections` here, with `sections` empty. The type is taken
    // before the swap, thus from the second profile as it was stored.
    if (!second) std::swap(first, second);
    to.sections = keep_list(objects_of(segment(), first));
    to.second_sections = keep_list(objects_of(segment(), second));
    to.value_names[0] = name_of("first_offset");
    to.value_names[1] = name_of("second_offset");
    get_numbers("vector", to.vector);
    // The mask leaves out bit 3, so a lowest byte of 0 or 8 sets the flag.
    to.option_flag = (option(0) & 0xF7) == 0;
    to.boolean_code = get_operation();
    return to;
  }
};

// The class name of the stored parameters chooses the type. A name that isn't known gives a plain
// ug_feat_base, so the result is never null.
std::unique_ptr<ug_feat_base> make_sweep(const stored_fields& record) {
  const stored_fields parameters = record.object("parameters");
  if (parameters.is("SWEEP_extruded_parms")) return std::make_unique<ug_feat_old_extrude>();
  if (parameters.is("SWEEP_revolved_parms")) return std::make_unique<ug_feat_revolve>();
  if (parameters.is("SWEEP_cable_parms")) return std::make_unique<ug_feat_cable>();
  if (parameters.is("SWEEP_swept_parms")) return std::make_unique<ug_feat_swept>();
  if (parameters.is("MSWP_extrude_parms")) return std::make_unique<ug_feat_extrude>();
  return std::make_unique<ug_feat_base>();
}

}  // namespace kelmug
