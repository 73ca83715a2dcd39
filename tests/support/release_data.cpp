/*
 * Holds what differs between releases: their texts and numbers, the layout versions of schemas,
 * and the names under which classes are stored. Lookups start from a version code, which
 * `release_of` turns into a table row. `known_class` joins the tables: it finds the class by its
 * long or stored name, takes the layout from the release row, and converts the names last. The
 * tables use long names throughout, so lookups in them must come before that conversion. Nothing
 * here changes at run time.
 */
#include "support/release_data.h"

#include <algorithm>
#include <cctype>
#include <iterator>

namespace kelmug::test {
namespace {

// The schemas whose layouts changed. No file of version codes 19, 22, 23, 35 and 49 or below 18 is known: those have the
// layouts of the release before. Only the last one is known throughout, because readers tell old releases by it.
constexpr std::string_view schemas[] = {"UGS::RM",    "UGS::SO",       "UGS::WireFrame::Curve", "UGS::WireFrame::Line",
                                        "UGS::POINT", "UGS::LAYER",    "UGS::DISPLAY",          "UGS::DRAFT",
                                        "UGS::ANNOT", "UGS::ANN_BASE", "UGS::Annot::Dimension", "UGS::SCALAR",
                                        "UGS::PMTEXT"};

// One release. Its layouts are matched to `schemas` by position alone, so both must keep the same
// order.
struct release {
  int version;
  // 0 for releases that were not yet numbered this way, which are those before version 35.
  int number;
  // Does not identify a version code: 22 and 23 share the same text.
  std::string_view text;
  // The size follows `schemas`. After adding a schema, give every row a number for it, since a row
  // that is too short compiles and is filled up with 0.
  int layouts[std::size(schemas)];
};

// Rows must rise by version, because `release_of` takes the first one that is not older than the
// version asked for. New releases go at the end, where they also become the answer for versions
// beyond the table.
constexpr release releases[] = {
    {13, 0, "Unigraphics V13.0.3", {17, 7, 6, 4, 28, 1, 5, 1, 14, 3, 13, 10, 5}},
    {14, 0, "Unigraphics V14.0.3", {17, 7, 6, 4, 28, 1, 6, 1, 14, 3, 13, 10, 5}},
    {15, 0, "Unigraphics V15.0.3.2", {17, 7, 6, 4, 28, 1, 10, 1, 14, 3, 13, 10, 5}},
    {16, 0, "Unigraphics V16.0.3.3", {17, 7, 6, 4, 28, 1, 11, 1, 14, 3, 13, 10, 5}},
    {17, 0, "Unigraphics V17.0.1.1", {17, 7, 6, 4, 28, 1, 14, 1, 14, 3, 13, 10, 5}},
    {18, 0, "Unigraphics V18.0.4.1", {17, 7, 6, 4, 28, 1, 19, 1, 14, 3, 13, 10, 5}},
    {19, 0, "Unigraphics NX 1.0.3.2", {17, 7, 6, 4, 28, 1, 25, 1, 14, 3, 15, 10, 5}},
    {20, 0, "Unigraphics NX 2.0.3.1", {23, 7, 6, 5, 28, 1, 27, 1, 24, 3, 17, 10, 5}},
    {21, 0, "NX 3.0.4.2", {26, 8, 6, 5, 34, 1, 29, 3, 25, 3, 19, 19, 5}},
    {22, 0, "NX 4.0.0.25", {26, 8, 6, 5, 34, 1, 29, 3, 28, 4, 23, 19, 5}},
    {23, 0, "NX 4.0.0.25", {26, 8, 6, 5, 34, 1, 31, 3, 28, 4, 23, 19, 5}},
    {24, 0, "NX 4.0.2.2", {30, 8, 6, 7, 35, 1, 31, 3, 33, 4, 23, 20, 5}},
    {25, 0, "NX 5.0.4.1", {30, 9, 8, 8, 39, 1, 33, 3, 38, 4, 25, 23, 5}},
    {26, 0, "NX 6.0.1.5", {32, 10, 8, 8, 42, 1, 35, 3, 43, 4, 27, 24, 6}},
    {27, 0, "NX 7.0.0.10", {32, 11, 8, 8, 42, 1, 36, 3, 44, 4, 27, 24, 6}},
    {28, 0, "NX 7.5.0.32", {33, 12, 8, 9, 45, 1, 37, 3, 47, 5, 30, 26, 6}},
    {29, 0, "NX 8.0.0.25", {34, 12, 9, 9, 49, 1, 41, 3, 54, 5, 32, 28, 6}},
    {30, 0, "NX 8.5.0.23", {37, 13, 9, 11, 51, 1, 43, 3, 60, 5, 35, 33, 7}},
    {31, 0, "NX 9.0.0.19", {38, 14, 9, 13, 55, 1, 47, 3, 68, 5, 38, 34, 7}},
    {32, 0, "NX 10.0.0.24", {40, 14, 9, 13, 56, 1, 51, 3, 75, 5, 39, 35, 7}},
    {33, 0, "NX 11.0.0.33", {40, 16, 9, 13, 60, 1, 53, 3, 87, 5, 41, 35, 7}},
    {34, 0, "NX 12.0.0.27", {44, 16, 10, 14, 60, 1, 55, 3, 91, 5, 42, 40, 7}},
    {35, 1847, "NX 1847.1700", {44, 16, 10, 14, 60, 1, 55, 3, 91, 5, 42, 40, 7}},
    {36, 1872, "NX 1872.1700", {45, 18, 10, 14, 61, 1, 56, 3, 95, 6, 42, 41, 7}},
    {37, 1899, "NX 1899.1700", {46, 18, 10, 14, 61, 1, 57, 3, 95, 6, 42, 42, 7}},
    {38, 1926, "NX 1926.1700", {47, 18, 10, 14, 63, 1, 58, 3, 95, 6, 42, 42, 7}},
    {39, 1953, "NX 1953.1700", {47, 18, 10, 14, 63, 2, 61, 3, 95, 6, 42, 42, 7}},
    {40, 1980, "NX 1980.1700", {47, 18, 10, 14, 63, 2, 63, 3, 95, 6, 42, 42, 7}},
    {41, 2007, "NX 2007.1700", {47, 18, 10, 14, 63, 2, 64, 3, 95, 6, 43, 43, 7}},
    {42, 2206, "NX 2206.1700", {47, 18, 10, 14, 63, 2, 64, 3, 95, 6, 43, 43, 7}},
    {43, 2212, "NX 2212.1700", {47, 18, 10, 14, 64, 2, 64, 3, 95, 6, 43, 43, 7}},
    {44, 2306, "NX 2306.1700", {47, 18, 10, 14, 64, 2, 64, 3, 95, 6, 43, 43, 7}},
    {45, 2312, "NX 2312.1700", {47, 18, 10, 14, 64, 2, 67, 3, 95, 6, 43, 43, 7}},
    {46, 2406, "NX 2406.1700", {47, 18, 10, 14, 64, 2, 69, 3, 95, 6, 43, 43, 7}},
    {47, 2412, "NX 2412.1700", {47, 18, 10, 14, 64, 2, 69, 3, 95, 6, 43, 43, 7}},
    {48, 2506, "NX 2506.1700", {47, 18, 10, 14, 64, 2, 69, 3, 95, 6, 43, 43, 7}},
    {49, 2512, "NX 2512.1700", {47, 18, 10, 14, 64, 2, 69, 3, 95, 6, 43, 43, 7}},
};

const release& release_of(int version) {
  // The search stops before the last row, so that a failed search yields that row and not the end
  // of the array. Version 60 gets the row of 49, and version 5 gets the first one, 13. The result
  // is therefore always a valid reference.
  return *std::find_if(std::begin(releases), std::end(releases) - 1,
                       [&](const release& r) { return r.version >= version; });
}

// A class as the segment's class table describes it, in long names. Its layout version is not kept
// here, as it belongs to the schema and changes with the release.
struct class_row {
  std::string_view name;
  // Often shared: "UGS::POINT" and "UGS::POINT_parms" have one schema and so get the same layout
  // version in each release.
  std::string_view schema;
  // Not unique even within a schema: the solid classes all have 100. Look classes up by name.
  int code;
  // Empty for the class at the top. A parent need not have a row of its own: "UGS::OCC_instance"
  // has none, so `known_class` treats it as unlisted.
  std::string_view parent;
};

// The order of rows does not matter to the lookup as long as names differ, both in the long form
// and in the short one of old releases.
constexpr class_row classes[] = {
    {"UGS::OM::MethodicObject", "UGS::OM::Meta", 255, ""},
    {"UGS::OM::SubObject", "UGS::OM::Meta", 253, "UGS::OM::MethodicObject"},
    {"UGS::OM::StorableObject", "UGS::OM::Meta", 3, "UGS::OM::MethodicObject"},
    {"UGS::OM::TaggedObject", "UGS::OM::Meta", 5, "UGS::OM::StorableObject"},
    {"UGS::OM::VersionedObject", "UGS::OM::Meta", 196, "UGS::OM::TaggedObject"},
    {"UGS::OM::RootObject", "UGS::OM::Meta", 55, "UGS::OM::TaggedObject"},
    {"UGS::OM::SaveAuditTrail", "UGS::OM::Meta", 201, "UGS::OM::SubObject"},
    {"UGS::OM::SaveAuditTrailEntry", "UGS::OM::Meta", 200, "UGS::OM::SubObject"},
    {"UGS::RM_entity", "UGS::RM", 200, "UGS::OM::VersionedObject"},
    {"UGS::RM_displayable_entity", "UGS::RM", 300, "UGS::RM_entity"},
    {"UGS::RM_part", "UGS::RM", 100, "UGS::OM::VersionedObject"},
    {"UGS::RM_creation_display_data", "UGS::RM", 100, "UGS::OM::SubObject"},
    {"UGS::DISPLAY_root", "UGS::DISPLAY", 1000, "UGS::RM_entity"},
    {"UGS::OCC::BasicInstance", "UGS::OCC::BasicInstance", 100, "UGS::OCC_instance"},
    {"UGS::MATRIX", "UGS::MATRIX", 101, "UGS::RM_entity"},
    {"UGS::LAYER_category", "UGS::LAYER", 1000, "UGS::RM_entity"},
    {"UGS::COLOR_table", "UGS::COLOR", 1000, "UGS::RM_entity"},
    {"UGS::SO", "UGS::SO", 200, "UGS::RM_displayable_entity"},
    {"UGS::POINT", "UGS::POINT", 900, "UGS::SO"},
    {"UGS::Drawing::DraftingPoint", "UGS::Drawing::DraftingPoint", 100, "UGS::POINT"},
    {"UGS::WireFrame::Curve", "UGS::WireFrame::Curve", 300, "UGS::SO"},
    {"UGS::WireFrame::Line", "UGS::WireFrame::Line", 300, "UGS::WireFrame::Curve"},
    {"UGS::BCURVE", "UGS::BCURVE", 200, "UGS::WireFrame::Curve"},
    {"UGS::CONIC", "UGS::CONIC", 200, "UGS::WireFrame::Curve"},
    {"UGS::ARC", "UGS::ARC", 500, "UGS::CONIC"},
    {"UGS::ELLIPSE", "UGS::ELLIPSE", 100, "UGS::CONIC"},
    {"UGS::PARABOLA", "UGS::PARABOLA", 100, "UGS::CONIC"},
    {"UGS::HYPERBOLA", "UGS::HYPERBOLA", 100, "UGS::CONIC"},
    {"UGS::PLANE", "UGS::PLANE", 100, "UGS::SO"},
    {"UGS::DAXIS", "UGS::DAXIS", 200, "UGS::SO"},
    {"UGS::DPLANE", "UGS::DPLANE", 200, "UGS::SO"},
    {"UGS::CSYSTEM", "UGS::CSYSTEM", 100, "UGS::SO"},
    {"UGS::XFORM", "UGS::XFORM", 200, "UGS::SO"},
    {"UGS::SO_parms", "UGS::SO", 100, "UGS::OM::SubObject"},
    {"UGS::POINT_parms", "UGS::POINT", 100, "UGS::SO_parms"},
    {"UGS::POINT_on_curve_parms", "UGS::POINT", 150, "UGS::POINT_parms"},
    {"UGS::POINT_on_surface_parms", "UGS::POINT", 200, "UGS::POINT_parms"},
    {"UGS::PointTangentToCurveParms", "UGS::POINT", 300, "UGS::POINT_parms"},
    {"UGS::Annot::PointTangentToObjectParms", "UGS::POINT", 400, "UGS::PointTangentToCurveParms"},
    {"UGS::CSYSTEM_parms", "UGS::CSYSTEM", 200, "UGS::SO_parms"},
    {"UGS::CSYSTEM_xform_parms", "UGS::CSYSTEM", 300, "UGS::CSYSTEM_parms"},
    {"UGS::WireFrame::CurveParms", "UGS::WireFrame::Curve", 100, "UGS::SO_parms"},
    {"UGS::WireFrame::CurveExtractParms", "UGS::WireFrame::Curve", 200, "UGS::WireFrame::CurveParms"},
    {"UGS::Annot::CurveOnObject", "UGS::Annot::CurveOnObject", 1000, "UGS::WireFrame::CurveParms"},
    {"UGS::DWG", "UGS::DWG", 1000, "UGS::RM_displayable_entity"},
    {"UGS::AXIS", "UGS::AXIS", 100, "UGS::SO"},
    {"UGS::SCALAR_generic", "UGS::SCALAR", 100, "UGS::SO"},
    {"UGS::SCALAR", "UGS::SCALAR", 200, "UGS::SO"},  // below the generic one from version 30 on
    {"UGS::PMTEXT", "UGS::PMTEXT", 100, "UGS::RM_displayable_entity"},
    {"UGS::DRAFT_base", "UGS::DRAFT", 100, "UGS::RM_displayable_entity"},
    {"UGS::ANNOT_annotation", "UGS::ANNOT", 100, "UGS::DRAFT_base"},
    {"UGS::ANNOT_specification", "UGS::ANNOT", 200, "UGS::RM_entity"},
    {"UGS::ANNOT_label", "UGS::ANNOT", 300, "UGS::OM::TaggedObject"},
    {"UGS::ANNOT_leader_ref", "UGS::ANNOT", 400, "UGS::OM::TaggedObject"},
    {"UGS::ANNOT_text_data", "UGS::ANNOT", 500, "UGS::OM::TaggedObject"},
    {"UGS::ANNOT_text_data_reference", "UGS::ANNOT", 600, "UGS::OM::TaggedObject"},
    {"UGS::ANN_BASE", "UGS::ANN_BASE", 100, "UGS::ANNOT_annotation"},
    {"UGS::Annot::BaseDimension", "UGS::Annot::Dimension", 100, "UGS::ANN_BASE"},
    {"UGS::Annot::MeasurementDimension", "UGS::Annot::Dimension", 200, "UGS::Annot::BaseDimension"},
    {"UGS::ASSOC", "UGS::ASSOC", 100, "UGS::OM::VersionedObject"},
    {"UGS::ASSOC_annotation_point", "UGS::ASSOC", 200, "UGS::ASSOC"},
    {"UGS::SYMBOL_master", "UGS::SYMBOL", 100, "UGS::OM::VersionedObject"},
    {"UGS::Solid::Topol", "UGS::Solid::Topol", 100, "UGS::RM_displayable_entity"},
    {"UGS::Solid::SubBody", "UGS::Solid::Topol", 100, "UGS::Solid::Topol"},
    {"UGS::Solid::Face", "UGS::Solid::Topol", 100, "UGS::Solid::SubBody"},
    {"UGS::Solid::Edge", "UGS::Solid::Topol", 100, "UGS::Solid::SubBody"},
    {"UGS::Solid::Body", "UGS::Solid::Topol", 100, "UGS::Solid::Topol"},
};

int layout_of(std::string_view schema, int version) {
  // Expects the long name of a schema; a stored name such as "POINT" would not be found for old
  // releases and would give 1.
  const auto* known = std::find(std::begin(schemas), std::end(schemas), schema);
  // The place in `schemas` is the column in the release row. "UGS::POINT" is at 4, which holds 61
  // for version 36. Schemas without a column have layout 1 in every release.
  return known != std::end(schemas) ? release_of(version).layouts[known - schemas] : 1;
}

// A name whose short form does not follow from the rules in `stored_name`.
struct short_name {
  std::string_view name;
  std::string_view before_nx5;
};

// Serves classes and schemas alike, and "UGS::WireFrame::Curve" is both. By rule
// "UGS::OM::SubObject" would become "OM_sub_object", and "UGS::Solid::Body" would become
// "Solid::Body". A class that is renamed irregularly needs a row here, or old releases get the
// derived name.
constexpr short_name irregular_names[] = {
    {"UGS::OM::Meta", "OM"},
    {"UGS::OM::SubObject", "OM_subobject"},
    {"UGS::OM::OldHashSet", "OM_2hash_set"},
    {"UGS::WireFrame::Curve", "CURVE"},
    {"UGS::WireFrame::Line", "LINE"},
    {"UGS::Solid::Topol", "SOLID"},
    {"UGS::Solid::SubBody", "SOLID_subbody"},
    {"UGS::Solid::Body", "SOLID_body"},
    {"UGS::Solid::Face", "SOLID_face"},
    {"UGS::Solid::Edge", "SOLID_edge"},
    {"UGS::Annot::BaseDimension", "DIM_base"},
    {"UGS::Annot::MeasurementDimension", "DIM_MEASUR"},
    {"UGS::Annot::Dimension", "DIM"},
};

}  // namespace

// The view points to a string literal in the table, so it stays valid for the whole run.
std::string_view release_text(int version) { return release_of(version).text; }
int release_number(int version) { return release_of(version).number; }
// Matches the end of the release texts: version 35 has the number 1847 and the text "NX
// 1847.1700". Unnumbered releases have 0 for both.
int release_sub_number(int version) { return release_number(version) != 0 ? 1700 : 0; }

// Gives the name as files of this version spell it. Names without the prefix come back unchanged,
// so converting a short name again does no harm, and the empty parent of the topmost class stays
// empty.
std::string stored_name(std::string_view name, int version) {
  constexpr std::string_view prefix = "UGS::";
  constexpr std::string_view manager = "UGS::OM::";
  if (version >= 25 || !name.starts_with(prefix)) return std::string(name);
  // Must come before the general rules, which would also accept these names and spell them
  // differently.
  for (const short_name& row : irregular_names) {
    if (row.name == name) return std::string(row.before_nx5);
  }
  // Outside the object manager only the prefix goes: "UGS::RM_entity" becomes "RM_entity".
  if (!name.starts_with(manager)) return std::string(name.substr(prefix.size()));
  std::string words = "OM";  // "UGS::OM::RootObject" is "OM_root_object"
  for (const char letter : name.substr(manager.size())) {
    // Each capital starts a word, the first one too, which puts the underscore behind "OM".
    // "SaveAuditTrail" adds "_save_audit_trail".
    if (std::isupper(letter)) words += '_';
    words += static_cast<char>(std::tolower(letter));
  }
  return words;
}

// For "UGS::POINT" in version 20 this gives the name and schema "POINT", layout 28, parent "SO"
// and code 900. `default_parent` counts only for classes without a row.
stored_class known_class(std::string_view name, int version, std::string_view default_parent) {
  const auto* known = std::find_if(std::begin(classes), std::end(classes), [&](const class_row& row) {
    // Callers may pass either spelling. In version 20 "POINT" finds the row of "UGS::POINT", but
    // from 25 on both sides are long names and the short one is not found.
    return row.name == name || stored_name(row.name, version) == name;
  });
  if (known == std::end(classes)) {
    // An unlisted class still gets a usable entry: its schema is derived from its name, its layout
    // is 1 and its code 0.
    return {stored_name(name, version), stored_name(schema_of(name, version), version), 1,
            stored_name(default_parent, version), 0};
  }
  // `layout_of` gets the long schema name from the row, while the caller receives the stored one.
  return {stored_name(name, version), stored_name(known->schema, version), layout_of(known->schema, version),
          stored_name(known->parent, version), known->code};
}

}  // namespace kelmug::test
