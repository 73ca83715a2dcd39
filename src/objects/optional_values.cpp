// Named members: values that a record carries besides its fixed fields, since NX 3. Each is stored as one of some twenty
// value classes. All must be known, or the rest of the record can't be found; most are of interest to nobody.
#include <cstdint>
#include <string>
#include <vector>

#include "format/release.h"
#include "objects/entity.h"
#include "objects/layers.h"
#include "objects/part_file.h"
#include "objects/record_cursor.h"

namespace kelmug {

// How the values of one class are read. Classes go by a long name, a short one or both, and an
// empty name means that there is none. `read` starts behind the tag of the member and has to take
// the whole value from the stream, whether or not the owner gets it.
struct value_layout {
  class_name long_name;
  class_name short_name;
  void (*read)(record_cursor& in, member_name& member);
};

// How a pointer value is read for a member of this name, when it isn't a link.
struct member_layout {
  class_name owner;  // empty: any class
  class_name name;
  void (*read)(record_cursor& in, member_name& member);
};

namespace {

// Reads one value by its field letters and gives it to the owner, together with the member it
// belongs to.
void hand_over(record_cursor& in, member_name& member, const char* fields) {
  in.fields(fields, [&](const record_fields& values) { in.owner().take_member(in, {member, values}); });
}

void read_link(record_cursor& in, member_name& member) { hand_over(in, member, "l"); }

void read_object_value(record_cursor& in, member_name& member) {
  // Holds the fields that `object` only views, so the owner must take what it needs before this
  // function returns.
  std::vector<field_value> values;
  const stored_fields object = read_inner_object(in, values);
  // The stream has moved on in either case, but the owner hears nothing of an absent object.
  if (object) in.owner().take_member(in, {member, {}, object});
}

/// Members whose values stand in the record. A pointer doesn't tell: all others are links.
constexpr member_layout members[] = {
    {{}, "first_record_area", [](record_cursor& in, member_name&) { in.record_areas(); }},
    {{}, "m_userAttributeList", [](record_cursor& in, member_name&) { in.user_attributes(); }},
    {"UGS::BREF", "m_snapshot", [](record_cursor& in, member_name&) { in.skip_listed_objects(); }},
    {"UGS::EDGE_REFERENCE", "snapshot", [](record_cursor& in, member_name&) { in.skip_listed_objects(); }},
    {"UGS::FACE_REFERENCE", "snapshot", [](record_cursor& in, member_name&) { in.skip_listed_objects(); }},
    {"UGS::ANNOT_annotation", "m_backgroundFillData", &read_object_value},
    {"UGS::Annot::BaseUserSymbol", "m_externalFileReferenceHandle", &read_object_value},
    {"UGS::BCSAPR", "m_endPointDisplayData", &read_object_value},
    {"UGS::CM_reference", "m_splitTrackingData", &read_object_value},
    {"UGS::Display::FacetingOptions", "m_facetTolerances", &read_object_value},
    {"UGS::Display::FacetingOptions", "m_nextInstance", &read_object_value},
    {"UGS::Drawing::ModelBody", "m_sectionData", &read_object_value},
    {"UGS::Drawing::ViewMember", "m_secondaryComponentsSettings", &read_object_value},
    {"UGS::FEATURE_CURVE_PARMS", "optimizationData", &read_object_value},
    {"UGS::FEATURE_PARMS", "m_mirroredFeatureHelpData", &read_object_value},
    {"UGS::MASSPR", "m_budgetMassProperties", &read_object_value},
    {"UGS::MATTEX_material", "svmaterial", &read_object_value},
    {"UGS::ModlCurve::TrimCurveParms", "m_provisionalAttribute", &read_object_value},
    {"UGS::ModlFeature::IdenticalInstanceOutputParms", "m_threadedHoleData", &read_object_value},
    {"UGS::OCC_instance", "m_quantity", &read_object_value},
    {"UGS::OCC_part_occurrence", "m_quantity", &read_object_value},
    {"UGS::PMTEXT", "m_delayUpdateContext", &read_object_value},
    {"UGS::VIEW_modeling", "m_staticIrayPlusToneMappingData", &read_object_value},
    {"UGS::VIEW_parametric", "pmi_filter", &read_object_value},
    {{}, "m_linkedGeomMap", &read_object_value},
    {{}, "m_shipInfoData", &read_object_value},
    {{}, "m_showDimensionData", &read_object_value},
};
// Stands for every member that isn't in the table. `read_pointers` recognises it by its address,
// so there must be just this one.
constexpr member_layout linked_object = {{}, {}, &read_link};

// Finds how the pointers of a member are stored and remembers it in the member, so the table is
// searched once for each.
const member_layout& layout_of(member_name& member) {
  if (member.layout) return *member.layout;
  // Holds unless an entry below replaces it.
  member.layout = &linked_object;
  for (const member_layout& known : members) {
    // Both names must match in full, unless the entry is for any owner. So "snapshot" is a list of
    // objects in `UGS::EDGE_REFERENCE`, but a link in a class that the table doesn't name.
    if (!(known.name == member.name) || !(known.owner.empty() || known.owner == member.owner)) continue;
    member.layout = &known;
    break;
  }
  return *member.layout;
}

void read_pointer(record_cursor& in, member_name& member) { layout_of(member).read(in, member); }

// Lists of links are passed over; the owner gets none of them.
void read_tags(record_cursor& in, member_name&) { in.skip_tags(in.value_count(4)); }

// Links in a list are skipped together, though a single one is handed over by `read_link`. Members
// from the table are read one after the other, so the owner can get the same member several times.
void read_pointers(record_cursor& in, member_name& member) {
  const member_layout& layout = layout_of(member);
  if (&layout == &linked_object) return read_tags(in, member);
  // A count of 0 reads nothing.
  for (std::int32_t count = in.value_count(2); count > 0; --count) layout.read(in, member);
}

template <char Letter>
void read_list(record_cursor& in, member_name& member) {
  // The argument is the size of one value in bytes: 8 for a double, 4 for an integer.
  const std::int32_t count = in.value_count(Letter == 'd' ? 8 : 4);
  // The letter needs a closing zero to serve as a layout text.
  const char layout[] = {Letter, '\0'};
  // The list is collected as it stands; only its letter repeats.
  in.repeated_fields(layout, count, [&](const record_fields& values) { in.owner().take_member(in, {member, values}); });
}

template <char... Letters>
void read_value(record_cursor& in, member_name& member) {
  // Put together when compiling: `read_value<'s'>` has the layout "s".
  constexpr char layout[] = {Letters..., '\0'};
  hand_over(in, member, layout);
}

// Each function must fit the stored form exactly, or the next value is looked for in the wrong
// place. Lists of bytes go through `read_value`, as the one letter 'B' covers the whole list.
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
    // Unlike nested records, values are found by their full name only. An empty short name is not
    // compared.
    if (known.long_name == name || (!known.short_name.empty() && known.short_name == name)) return &known;
  }
  return nullptr;
}

}  // namespace

// Reads each value in the order class, tag of the member, value. The class tells how the value is
// stored, and the member tells the owner what it is; for pointers the member also decides how to
// read it. `strict` changes only which error is thrown when a class, or the member of the first
// value, is missing.
void record_cursor::optional_values(bool strict) {
  // Records of older releases have record areas in this place.
  if (version_ < nx3) return record_areas();
  // Counts in addition to the level of `nested_record`, which can lead here for `UGS::BCSAPR`.
  const nesting level(*this);
  bool is_first = true;
  each_class_of_list([&](const ug_class_descriptor* value_class) {
    const KELMUG_ERROR missing = strict ? KELMUG_FILE_CORRUPTED : KELMUG_UNKNOWN_OBJECT;
    if (!value_class) fail(missing, "value of no class");
    // The tag is read before the layout is looked up, as it stands in front of the value.
    member_name* member = segment_.member_at(tag().value);
    // Once a first value has found its member, a later one without a member is an unknown object
    // even when `strict` is set.
    if (!member) fail(is_first ? missing : KELMUG_UNKNOWN_OBJECT, "value of no member");
    is_first = false;
    // Kept in the class, so later values of this class need no search.
    const value_layout*& layout = value_class->roles.value;
    if (!layout) layout = find_value_layout(value_class->name());
    // An unknown value can't be skipped, since nothing here gives its length.
    if (!layout) fail(KELMUG_UNKNOWN_OBJECT, "value of unknown " + std::string(value_class->name().text));
    layout->read(*this, *member);
  });
}

}  // namespace kelmug
