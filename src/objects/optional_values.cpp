// Named members: values that a record carries besides its fixed fields, since NX 3. Each is stored as one of some twenty
// value classes. All must be known, or the rest of the record can't be found; most are of interest to nobody.
#include <algorithm>
#include <cstdint>

#include "format/release.h"
#include "objects/entity.h"
#include "objects/record_cursor.h"

namespace kelmug {

struct value_layout {
  class_name long_name;
  class_name short_name;
  void (*read)(record_cursor& in, member_name& member);
};

struct member_layout {
  class_name owner;  // empty: any class
  class_name name;
  /// An embedded object stands here if its class is one of these; these are its fields then.
  class_name embedded;
  const char* fields;
  /// Or it takes more than a list of fields.
  void (*read)(record_cursor& in, member_name& member) = nullptr;
};

namespace {

void hand_over(record_cursor& in, member_name& member, const char* fields) {
  in.fields(fields, [&](const record_fields& values) { in.owner().take_member(in, {member, values}); });
}

template <class Read>
void read_embedded_list(record_cursor& in, Read read) {
  in.each_class_of_list([&](const ug_class_descriptor* found) {
    if (!found || !read(found->name())) in.fail(KELMUG_UNKNOWN_OBJECT, "embedded object of an unknown class");
  });
}

void read_quantity(record_cursor& in, member_name& member) {
  const ug_class_descriptor* found = in.class_reference();
  if (!found) return;
  if (found->name() == "UGS::OCC_component_count") return hand_over(in, member, "i");
  if (found->name() == "UGS::OCC_component_measure") return hand_over(in, member, "d s");
  if (found->name() == "UGS::OCC_as_required_quantity") return hand_over(in, member, "b");
  in.fail(KELMUG_UNKNOWN_OBJECT, "quantity of an unknown class");
}

void read_edge_snapshots(record_cursor& in, member_name& member) {
  read_embedded_list(in, [&](const class_name& name) {
    const char* fields = name == "UGS::EREF_curve_snapshot" || name == "EREF_curve_snapshot"           ? "g b l b"
                         : name == "UGS::EREF_axis_snapshot" || name == "EREF_axis_snapshot"           ? "g b 6d"
                         : name == "UGS::EREF_direction_snapshot" || name == "EREF_direction_snapshot" ? "g b 3d"
                         : name == "UGS::EREF_vertices_snapshot" || name == "EREF_vertices_snapshot"   ? "g b 6d i"
                                                                                                       : nullptr;
    if (fields) hand_over(in, member, fields);
    return fields != nullptr;
  });
}

void read_face_snapshots(record_cursor& in, member_name& member) {
  read_embedded_list(in, [&](const class_name& name) {
    const char* fields = name == "UGS::FREF_edges_snapshot"          ? "g b G"
                         : name == "UGS::FREF_ps_face_snapshot"      ? "g b k"
                         : name == "UGS::FREF_surface_data_snapshot" ? "g b 8d i b"
                         : name == "UGS::CM::FrefFaceSnapshot"       ? "g G b g k 2i"
                                                                     : nullptr;
    if (fields) hand_over(in, member, fields);
    return fields != nullptr;
  });
}

void read_body_snapshots(record_cursor& in, member_name&) {
  read_embedded_list(in, [&](const class_name& name) {
    const bool known = name == "UGS::CM::BrefSnapshot";
    if (known) in.skip_fields("g G b 2i h i");
    return known;
  });
}

void read_facet_tolerances(record_cursor& in, member_name&) {
  const ug_class_descriptor* found = in.class_reference();
  if (!found || (!(found->name() == "UGS::Display::FacetingTolerancesAdvVisViews") &&
                 !(found->name() == "UGS::Display::FacetingTolerancesShadedViews"))) {
    return;
  }
  in.skip_fields(found->version() < 2 ? "30d b" : found->version() == 2 ? "28d o" : "o");
}

void read_section_data(record_cursor& in, member_name&) {
  const ug_class_descriptor* found = in.class_reference();
  if (!found || !(found->name() == "UGS::Drawing::SectionData")) return;
  const ug_class_descriptor* break_data = in.class_reference();
  if (break_data && break_data->name() == "UGS::SXE_break_data") in.skip_fields("4G");
  const std::int32_t version = found->version();
  in.skip_fields(version < 1 ? "2G 3g" : version == 1 ? "2G g i g g" : version == 2 ? "2G o 4g" : "2G o 4g b");
}

constexpr member_layout members[] = {
    {{}, "first_record_area", {}, "", [](record_cursor& in, member_name&) { in.record_areas(); }},
    {{}, "m_userAttributeList", {}, "", [](record_cursor& in, member_name&) { in.user_attributes(); }},
    {"UGS::OCC_part_occurrence", "m_quantity", {}, "", &read_quantity},
    {"UGS::OCC_instance", "m_quantity", {}, "", &read_quantity},
    {"UGS::Annot::ObjectAssociativity", "m_strategy", {}, "g"},
    {"UGS::BREF", "m_snapshot", {}, "", &read_body_snapshots},
    {"UGS::Annot::BaseUserSymbol", "m_externalFileReferenceHandle", "UGS::OM::ExternalFileReferenceHandle", "i"},
    {"UGS::EDGE_REFERENCE", "snapshot", {}, "", &read_edge_snapshots},
    {"UGS::FACE_REFERENCE", "snapshot", {}, "", &read_face_snapshots},
    {"UGS::FEATURE_CURVE_PARMS", "optimizationData", "UGS::ModlUtils::OptimizationData", "2d"},
    {"UGS::Display::FacetingOptions", "m_nextInstance", "UGS::Display::FacetingOptionsAdvVisViews", "d o i b"},
    {"UGS::Display::FacetingOptions", "m_facetTolerances", {}, "", &read_facet_tolerances},
    {"UGS::ANNOT_annotation", "m_backgroundFillData", "UGS::Annot::BackgroundFillData", "i b"},
    {"UGS::FEATURE_PARMS", "m_mirroredFeatureHelpData", "UGS::ModlFeature::MirroredFeatureHelpData", "I B 3D g 16d"},
    {"UGS::Drawing::ModelBody", "m_sectionData", {}, "", &read_section_data},
    {"UGS::Drawing::ViewMember", "m_secondaryComponentsSettings", "UGS::Drawing::SecondaryComponentsSettings",
     "18i 5b"},
    {"UGS::PMTEXT", "m_delayUpdateContext", {}, "h"},
    {"UGS::ModlFeature::IdenticalInstanceOutputParms", "m_threadedHoleData", "UGS::ModlFeature::IIOThreadedHoleData",
     "6d"},
    {"UGS::BCSAPR", "m_endPointDisplayData", "UGS::ModlCurve::EndPointDisplayData", "h b b"},
    {"UGS::MASSPR", "m_budgetMassProperties", {}, "h"},
    {"UGS::MATTEX_material", "svmaterial", {}, "h"},
    {{}, "m_shipInfoData", "UGS::Drawing::ShipInfoData", "i"},
};
constexpr member_layout linked_object = {{}, {}, {}, "l"};

const member_layout& layout_of(const member_name& member) {
  for (const member_layout& known : members) {
    if (known.name == member.name && (known.owner.empty() || known.owner == member.owner)) return known;
  }
  return linked_object;
}

void read_pointer(record_cursor& in, member_name& member) {
  if (!member.layout) member.layout = &layout_of(member);
  const member_layout& layout = *member.layout;
  if (layout.read) return layout.read(in, member);
  if (!layout.embedded.empty()) {
    const ug_class_descriptor* found = in.class_reference();
    if (!found || !(found->name() == layout.embedded)) return;
  }
  hand_over(in, member, layout.fields);
}

void read_tags(record_cursor& in, member_name&) { in.skip_tags(in.value_count(4)); }

struct attribute_layout {
  class_name name;
  const char* fields;
  const char* fields_since_2 = "";
};

constexpr attribute_layout attributes[] = {
    {"UGS::ModlFeature::CustomAttributeTagValue", "2g"},
    {"UGS::ModlFeature::CustomAttributeBoolValue", "b"},
    {"UGS::ModlFeature::CustomAttributeBoolValueVla", "B"},
    {"UGS::ModlFeature::CustomAttributeDoubleValue", "d", "g"},
    {"UGS::ModlFeature::CustomAttributeDoubleValueVla", "D", "g"},
    {"UGS::ModlFeature::CustomAttributeIntValue", "i"},
    {"UGS::ModlFeature::CustomAttributeIntValueVla", "I"},
    {"UGS::ModlFeature::CustomAttributeExpressionValue", "g"},
    {"UGS::ModlFeature::CustomAttributeExpressionValueVla", "G"},
    {"UGS::ModlFeature::CustomAttributeStringValue", "s"},
    {"UGS::ModlFeature::CustomAttributeStringValueVla", "s"},
};

void skip_attribute(record_cursor& in, const ug_class_descriptor& found, int depth = 0) {
  constexpr int deepest = 64;
  if (depth > deepest) in.fail(KELMUG_READ_FAILED, "attributes nested too deep");
  in.skip_fields("s i");
  if (found.name() == "UGS::ModlFeature::CustomAttributeTagValueVla") {
    for (std::int32_t count = in.list_count(2); count > 0; --count) {
      if (const ug_class_descriptor* element = in.class_reference()) skip_attribute(in, *element, depth + 1);
    }
  }
  for (const attribute_layout& known : attributes) {
    if (!(known.name == found.name())) continue;
    in.skip_fields(known.fields);
    if (found.version() >= 2) in.skip_fields(known.fields_since_2);
  }
}

/// Members whose lists hold embedded objects. All others hold tags.
constexpr struct {
  std::string_view part_of_owner;
  class_name name;
} lists_of_objects[] = {
    {"UGS::VIEW_parametric", "pmi_filter"},
    {"BLEND_feature_parms", "m_showDimensionData"},
    {"UGS::CM_reference", "m_splitTrackingData"},
    {"UGS::ModlCurve::TrimCurveParms", "m_provisionalAttribute"},
};

void read_pointers(record_cursor& in, member_name& member) {
  const bool has_classes = std::ranges::any_of(lists_of_objects, [&](const auto& list) {
    return list.name == member.name && member.owner.text.find(list.part_of_owner) != std::string_view::npos;
  });
  if (!has_classes) return read_tags(in, member);
  for (std::int32_t count = in.value_count(2); count > 0; --count) {
    const ug_class_descriptor* found = in.class_reference();
    if (!found) continue;
    if (found->name() == "UGS::VIEW_pmi_filter") {
      in.skip_fields("g b");
    } else if (found->name().text.find("BlendShowDimensionData") != std::string_view::npos) {
      in.skip_fields(found->version() >= 32 ? "9d g g b" : "9d g");
    } else if (found->name() == "UGS::CM::SplitTrackingData" ||
               found->name() == "UGS::ModlUtils::CopyBodySplitTrackingData") {
      in.skip_fields("3d G g o");
    } else if (member.name == "m_provisionalAttribute") {
      skip_attribute(in, *found);
    }
  }
}

template <char Letter>
void read_list(record_cursor& in, member_name& member) {
  const std::int32_t count = in.value_count(Letter == 'd' ? 8 : 4);
  const char layout[] = {Letter, '\0'};
  // The list is collected as it stands; only its letter repeats.
  in.repeated_fields(layout, count, [&](const record_fields& values) { in.owner().take_member(in, {member, values}); });
}

template <char... Letters>
void read_value(record_cursor& in, member_name& member) {
  constexpr char layout[] = {Letters..., '\0'};
  hand_over(in, member, layout);
}

constexpr value_layout values[] = {
    {"UGS::OM::OptPointerValue", "OM_opt_pointer_value", &read_pointer},
    {"UGS::OM::OptStringValue", "OM_opt_string_value", &read_value<'s'>},
    {"UGS::OM::OptUtf8StringValue", {}, &read_value<'t'>},
    {"UGS::OM::OptDoubleValue", {}, &read_value<'d'>},
    {"UGS::OM::OptDoubleValues", "OM_opt_double_values", &read_list<'d'>},
    {"UGS::OM::OptIntValue", "OM_opt_int_value", &read_value<'i'>},
    {"UGS::OM::OptIntValues", {}, &read_list<'i'>},
    {"UGS::OM::OptTagValue", "OM_opt_tag_value", &read_value<'l'>},
    {"UGS::OM::OptTagValues", {}, &read_tags},
    {"UGS::OM::OptPointerValues", {}, &read_pointers},
    {"UGS::OM::OptBoolValue", "OM_opt_bool_value", &read_value<'b'>},
    {"UGS::OM::OptByteValue", "OM_opt_byte_value", &read_value<'b'>},
    {"UGS::OM::OptShortValue", "OM_opt_short_value", &read_value<'h'>},
    {{}, "OM_opt_link_set_values", &read_value<'b'>},
    {"UGS::OM::OptByteValues", {}, &read_value<'B'>},
};

const value_layout* find_value_layout(const class_name& name) {
  for (const value_layout& known : values) {
    if (known.long_name == name || (!known.short_name.empty() && known.short_name == name)) return &known;
  }
  return nullptr;
}

}  // namespace

void record_cursor::optional_values(bool strict) {
  if (version_ < nx3) return record_areas();
  const nesting level(*this);
  bool is_first = true;
  each_class_of_list([&](const ug_class_descriptor* value_class) {
    const KELMUG_ERROR missing = strict ? KELMUG_FILE_CORRUPTED : KELMUG_UNKNOWN_OBJECT;
    if (!value_class) fail(missing, "value of no class");
    member_name* member = segment_.member_at(tag().value);
    if (!member) fail(is_first ? missing : KELMUG_UNKNOWN_OBJECT, "value of no member");
    is_first = false;
    const value_layout*& layout = value_class->roles.value;
    if (!layout) layout = find_value_layout(value_class->name());
    if (!layout) fail(KELMUG_UNKNOWN_OBJECT, "value of unknown " + std::string(value_class->name().text));
    layout->read(*this, *member);
  });
}

}  // namespace kelmug
