// A part with tolerances of all kinds, and the pieces that it is made of.
#pragma once

#include <string>

#include "gdt/tolerance_records.h"
#include "geometry/body_records.h"

namespace kelmug::test {

/// Four faces, the symbols and the numbers that tests use.
inline tolerance_part small_part(const part_values& values) {
  tolerance_part part(values);
  part.builder().add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  for (int i = 1; i <= 4; ++i) part.add("UGS::Solid::Face", "face " + std::to_string(i), face_record({.id = i}));
  // 99.5 isn't among them, because the constructor has added it and a second one would make
  // build() throw.
  for (const char* digits : {"0.05", "-0.05", "0.01", "0.1", "0.25", "0.03", "0.5", "2", "10", "12.5", "30"}) {
    part.add_number(digits);
  }
  for (const char* name : {"Diametral", "Spherical Diameter", "MMC", "LMC", "RFS", "Tangential", "Free State",
                           "Statistical", "MMC Free State"}) {
    part.add_symbol(name);
  }
  // The part may still move here, as the numbers and symbols above capture only their own strings.
  // The records of add_face_set(), add_frame() and others capture the part itself, so add them
  // only once it has its final place.
  return part;
}

/// The body goes into the table of classes before the objects that tests add.
inline void add_body(tolerance_part& part) {
  part.add("UGS::Solid::Body", "body", [&](record_builder& out) {
    body_record(
        {.members = {part.number("face 1"), part.number("face 2"), part.number("face 3"), part.number("face 4")}})(out);
  });
}

/// Datums A, B and C, each named by a feature on a face of its own, and what frames refer to.
inline void add_datums(tolerance_part& part, const names& others_of_a = {}) {
  for (const char* label : {"A", "B", "C"}) part.add_label(label);
  for (const std::string label : {"A", "B", "C"}) {
    // The label is captured as a copy, since the loop variable ends with each pass. The part is a
    // reference and must live until build().
    part.add_datum(label, "UGS::TOL_FEAT_datum_ident_parms", [&part, label, others_of_a](record_builder& out) {
      names features = {"feature " + label};
      if (label == "A") features.insert(features.end(), others_of_a.begin(), others_of_a.end());
      part.links(out, features);
      out.class_index("UGS::ANNOT_label_user");
      part.link(out, "label " + label);
    });
  }
  part.add_reference_frame("ABC", {{.datum = "A"}, {.datum = "B"}, {.datum = "C"}});
  part.add_reference_frame("only A", {{.datum = "A"}});
  // This place has members instead of a datum of its own: its link to a datum is -1.
  part.add_reference_frame("both", {{.conditions = names{"MMC"}, .members = names{"A", "B"}}});
  // The empty name among the conditions of C becomes a link of -1, and its empty list of members
  // is stored with a count of zero, unlike the absent one of A.
  part.add_reference_frame("modified", {{.datum = "A", .conditions = names{"LMC", "RFS", "Tangential"}},
                                        {.datum = "C", .conditions = names{"", "MMC Free State"}, .members = names{}}});
  int face = 0;
  for (const std::string label : {"A", "B", "C"}) {
    // A gets face 1, B face 2 and C face 3, which leaves face 4 for the holes of the plate.
    part.add_face_set("face of " + label, {"face " + std::to_string(++face)});
    part.add_feature("feature " + label, {.faces = "face of " + label, .datums = names{label}});
  }
}

/// What stands behind the values of some kinds of tolerances.
inline record more_of(const tolerance_part& part, const std::string& kind) {
  if (kind == "UGS::TOL_FEAT_opposed_line") {
    return [&part](record_builder& out) {
      out.u16(555);
      out.u8(7, 1);
      out.i32(2);
      // The caller has to add an object named "edge", or link() throws during build().
      part.link(out, "edge");
      part.other_list(out);  // only behind an edge
      part.link(out, "face 1");
    };
  }
  if (kind == "UGS::TOL_FEAT_opposed_point") {
    return [&part](record_builder& out) {
      out.class_index("UGS::TOL_FEAT_point");
      part.other_links(out, 1);
      out.u8(7);
    };
  }
  if (kind == "UGS::TOL_FEAT_linear_dir_dim" || kind == "UGS::TOL_FEAT_angular_dir_dim") {
    return [&part](record_builder& out) {
      out.u16(555);
      part.other_links(out, 1);
      out.u16(666);
    };
  }
  if (kind == "UGS::TOL_FEAT_limits_and_fits") {
    return [](record_builder& out) {
      out.text("H7");
      out.text("g6");
      out.u16(41, 42, 43);
    };
  }
  if (kind == "UGS::TOL_FEAT_thread_tol") {
    return [](record_builder& out) {
      out.text("6g");
      out.text("M8");
      out.u8(51, 52, 53);
    };
  }
  return {};
}

/// A plane, a place in it, and two leaders: what shows a tolerance has all that.
inline annotation_links add_place(tolerance_part& made, int version) {
  made.add("UGS::MATRIX", "plane", matrix_record({0, 1, 0}, {0, 0, 1}));
  made.add_point("anchor");
  made.add_text_data("text");
  made.add_leader("placed", "plane");
  made.add_leader("loose", "");
  // Older releases get none of these objects, so the association returned below has to be an empty
  // name for them: number() would throw for "ends".
  if (version >= 28) {
    for (const std::string name : {"placed", "loose"}) {
      made.add("UGS::Annot::LeaderAssociativity", "end of " + name, [&made, name](record_builder& out) {
        out.no_class();
        if (out.version() >= 29) out.u8(7);
        made.link(out, "reference to " + name);
      });
    }
    made.add("UGS::Annot::Association", "ends", [&made](record_builder& out) {
      // The plane stands right behind the end of "placed", the leader that was made in it. "loose"
      // has no plane, so nothing follows its end.
      made.links(out, names{"end of placed", "plane", "end of loose"});
    });
  }
  return {.point = "anchor",
          .text = "text",
          .association = version >= 28 ? "ends" : "",
          .leaders = names{"reference to placed", "reference to loose"}};
}
/// How releases 26 and 27 store leaders isn't known.
inline bool has_leaders(int version) { return version < 26 || version > 27; }

/// A plate with datums A to C, targets on A, and a pattern of threaded holes.
inline void add_plate(tolerance_part& made, int version) {
  const annotation_links to = add_place(made, version);
  made.add("UGS::POINT", "target place", point_record({4, 5, 6}));
  add_body(made);
  made.add("UGS::ANN_TEXT_dim_or_main_text", "diameter", text_of_dimension("12.5\x03"));
  made.add("UGS::ANN_TEXT_dim_or_main_text", "letter", text_of_dimension("B\x03"));
  made.add_dimension("diameter of holes", "diam", 12.5, "diameter");
  made.add_dimension("radius", "rad", 6.25);
  // Added directly, because add_dimension() would put UGS::TOL_FEAT_DIM_ in front of the class.
  made.add("UGS::DIM_HORIZ", "depth of holes",
           [&made](record_builder& out) { made.dimension(out, {.subtype = 1}, 30); });
  made.add_datum_symbol("symbol of B", "letter", "plane");
  made.add("UGS::TOL_FEAT_feature_keywords", "words", [](record_builder& out) {
    out.u16(5, 6);
    out.list_u16({7, 15});  // 7X, THRU HOLE
  });
  // The loop below makes the two targets as features. Their names must match these, or the links
  // of datum A can't be resolved.
  add_datums(made, {"first target", "second target"});
  for (const std::string which : {"first", "second"}) {
    made.add_datum("datum of " + which, "UGS::TOL_FEAT_target_point", [&made, which](record_builder& out) {
      out.i32(which == "first" ? 1 : 2);
      made.other_links(out, 2);
      made.link(out, "target place");
    });
    // Both targets use the face set of A, but each names a datum of its own, which holds its
    // number, 1 or 2, and the common place.
    made.add_feature(which + " target", {.faces = "face of A", .datums = names{"datum of " + which}});
  }

  const names diametral = {"Diametral", "MMC", "", "", ""};
  made.add_frame("position", 9,
                 {{.value = {"0.05"}, .symbols = diametral, .datums = "ABC"},
                  {.value = {"0.01"}, .symbols = diametral, .datums = "only A"}});
  made.add_tolerance("thread", {.kind = "UGS::TOL_FEAT_thread_tol", .more = more_of(made, "UGS::TOL_FEAT_thread_tol")});
  // 0.1 with one decimal place. There is no second number, so its block is written as absent.
  made.add_tolerance("depth", {.kind = "UGS::TOL_FEAT_depth_tol", .first = {"0.1", 1}, .second_code = 2});
  made.add_face_set("face of holes", {"face 4"});
  // Has no faces of its own, only the two entries that add nothing.
  made.add_face_set("same", {});
  made.add_feature("holes",
                   {.faces = "face of holes",
                    .text = "pattern",
                    .frames = names{"position"},
                    .tolerance = {.kind = "UGS::TOL_FEAT_tol_of_size", .first = {"0.05"}, .second = {"-0.05"}},
                    .tolerances = names{"thread", "depth"},
                    .instances = names{"sizes of holes"},
                    .keywords = "words"},
                   "UGS::TOL_FEAT_complex_feature");
  made.add_feature("one hole", {.faces = "same", .parent = "holes"}, "UGS::TOL_FEAT_complex_subfeature");
  made.add_feature("shown datum", {.faces = "face of B", .instances = names{"letter of B"}, .datums = names{"B"}});

  annotation_links of_holes = to;
  of_holes.owner = "holes";
  made.add_instance("sizes of holes", {"diameter of holes", "depth of holes", "position"}, of_holes,
                    {.layer = 7, .areas = made.in_plane("plane")});
  for (const std::string letter : {"B", "C"}) {
    made.add("UGS::TOL_FEAT_ident_instance", "letter of " + letter, [&made, to, letter](record_builder& out) {
      object_head head = {.layer = 8, .areas = made.in_plane("plane")};
      // The letter of C names its view itself, while "front" lists only the sizes of the holes, so
      // a reader has to follow such links from both sides. The view is added later, but has its
      // number by the time this runs.
      if (letter == "C") head.areas.push_back(link_area(1, {made.number("front")}));
      annotation_links place = to;
      place.owner = "feature " + letter;
      made.annotation_head(out, 248, head, place);
      out.u16(555, 666);
      if (out.version() >= 33) out.f64(1.25);
      // Both letters share one symbol; the link behind it tells which datum is meant.
      made.link(out, "symbol of B");
      made.link(out, letter);
      out.i32(77777);
    });
  }
  made.add_view("front", {"sizes of holes"});
  made.add_view("top", {});
}

}  // namespace kelmug::test
