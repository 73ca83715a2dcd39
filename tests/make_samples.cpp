// Writes the part files that the tree holds: the samples of the example programs and the seeds of the fuzz target that
// loads parts. Run `make-samples` after a change here, and commit what it wrote.
#include <kelmug/dimensions.h>

#include <array>
#include <cstdio>
#include <fstream>
#include <string>

#include "assembly/component_records.h"
#include "drafting/sheet_records.h"
#include "drafting/view_records.h"
#include "features/feature_records.h"
#include "gdt/toleranced_plate.h"
#include "geometry/facet_records.h"
#include "materials/display_material_records.h"
#include "materials/material_records.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// The version goes both into the part and into the plate, since the records written by add_plate
// depend on it and have to match the file around them.
byte_vector toleranced_plate(const part_values& values) {
  tolerance_part part = small_part(values);
  add_plate(part, values.version);
  return part.build();
}

/// Two faces, 120 mm apart within 0.2 mm.
byte_vector measured_plate() {
  tolerance_part part({.version = 26});
  const names faces = {"left", "right"};
  // The names serve as keys: the dimension below finds the faces by them, so the faces are added
  // first. Their ids count from 1.
  for (int i = 0; i < 2; ++i) part.add("UGS::Solid::Face", faces[i], face_record({.id = i + 1}));
  part.add("UGS::DIM_HORIZ", "width", [&](record_builder& out) {
    object_head head = {.subtype = UG_DIMENSION_HORIZONTAL};
    // One area for each face, with the link to the face at its start.
    for (const std::string& face : faces) {
      head.areas.push_back(nested_area(1, "UGS::ANASOC", [&](record_builder& block) {
        part.link(block, face);
        block.i32(0, 0, 0, 0);
      }));
    }
    head.areas.push_back(nested_area(1, "UGS::PBDIMR", [](record_builder& block) {
      // Entries that aren't listed are zero, but all 14 sizes and 34 codes are written, because
      // the block has a fixed length. The 0.2 comes back to a host as the upper tolerance.
      constexpr std::array<double, 14> sizes = {0, 0.2, -0.1};
      constexpr std::array<int, 34> codes = {0, UG_TOLERANCE_PLUS_MINUS};
      for (const double size : sizes) block.f64(size);
      for (const int code : codes) block.i32(code);
    }));
    part.dimension(out, head, 120);
  });
  return part.build();
}

/// A small house of lines, in millimetres, with two trees in its garden.
byte_vector house(part_values values) {
  part_builder part(std::move(values));
  segment_builder& main = part.main();
  // Takes the head by value and moves it on, as each line gets a head of its own.
  const auto line = [&main](triple start, triple end, object_head head) {
    main.add("UGS::WireFrame::Line", line_record(start, end, std::move(head)));
  };
  const auto point = [&main](triple at, object_head head) {
    main.add("UGS::POINT", point_record(at, std::move(head)));
  };
  const auto category = [&main](const std::string& name, const std::vector<int>& layers, const std::string& text = "") {
    main.add("UGS::LAYER_category", layer_category_record(name, layers, text));
  };

  // These are indices into the colour table below, so both must keep the same order. Brick is 1
  // and picks the second row.
  enum { white, brick, slate, leaf };
  main.add("UGS::COLOR_table", color_table_record({{"White", {1, 1, 1}},
                                                   {"Brick", {0.70, 0.28, 0.20}},
                                                   {"Slate", {0.30, 0.34, 0.40}},
                                                   {"Leaf", {0.25, 0.60, 0.30}}}));
  // The layers match those given to the objects below: walls on 1 and 2, the roof on 10, the trees
  // on 20.
  category("WALLS", {1, 2}, "everything below the roof");
  category("ROOF", {10});
  category("GARDEN", {20, 21, 22, 23, 30});
  main.add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));

  constexpr double width = 8000, depth = 6000, eaves = 3000, ridge = 5500;
  // The corners go round the floor, so that neighbours in the array share an edge.
  const triple corners[] = {{0, 0, 0}, {width, 0, 0}, {width, depth, 0}, {0, depth, 0}};
  const auto above = [](const triple& corner) { return triple{corner[0], corner[1], eaves}; };
  // Each turn draws a floor edge, an upright and an edge at the eaves, 12 lines in all. The very
  // first line is the one whose end and colour the hosts ask for, so it has to stay first.
  for (int i = 0; i < 4; ++i) {
    const triple& corner = corners[i];
    // The remainder closes the ring: after corner 3 comes corner 0.
    const triple& next = corners[(i + 1) % 4];
    line(corner, next, {.color = brick, .layer = 1});
    line(corner, above(corner), {.color = brick, .layer = 2});
    line(above(corner), above(next), {.color = brick, .layer = 2});
  }
  line({0, depth / 2, ridge}, {width, depth / 2, ridge}, {.color = slate, .layer = 10, .areas = {name_area("RIDGE")}});
  // The rafters go from the top of a wall to the ridge at the same x. Corner (8000, 6000) gives a
  // line from (8000, 6000, 3000) to (8000, 3000, 5500).
  for (const triple& corner : corners) {
    line(above(corner), {corner[0], depth / 2, ridge}, {.color = slate, .layer = 10});
  }
  point({-3000, 2000, 0}, {.color = leaf, .layer = 20, .areas = {name_area("APPLE_TREE")}});
  point({-3500, 5000, 0}, {.color = leaf, .layer = 20, .areas = {name_area("PEAR_TREE")}});
  return part.build();
}

/// Something of each subject that the other samples lack.
byte_vector subjects() {
  material_part made(31);
  part_builder& part = made.builder();
  // The property comes first, because the table refers to it by the number returned here, and the
  // material in turn to the table.
  const int density = made.add_property("MassDensity", number_in_table(7850));
  made.add_material(UG_MATERIAL_ISOTROPIC, made.add_table({density}));
  add_display_material(part, {.name = "Chrome"});
  add_view_classes(part);
  part.main().add("UGS::VIEW_base", view_record({.name = "Top"}));
  constexpr int sizes = 0xC0800C0;
  // The sheet size that a host asks for as the second is the third of these numbers, 297.
  add_sheet(part, {.areas = {double_area(sizes, {210, 0, 297})}});
  part.main().add("UGS::ES_part_attribute", [](record_builder& out) {
    const object_head head = {.areas = {nested_area(1, "UGS::ATTRBI", [](record_builder& attribute) {
                                attribute.text("COUNT");
                                attribute.i32(12, 0);
                              })}};
    out.common_header(head);
    out.object_header(11, head);
  });
  expression_names{part}("width", 12.5);
  add_feature_classes(part, {"UGS::BLOCK_PARMS"});
  part.features().class_named("UGS::BLOCK_PARMS").version = 1;
  const record no_links = [](record_builder& out) { out.no_links(18); };
  feature_values block = {.type = "BLOCK", .parameters = "UGS::BLOCK_PARMS", .fields = no_links, .timestamp = 3};
  block.role = 2;
  part.features().add("UGS::FEATURE_RECORD", feature_record(block));
  return part.build();
}

/// A block with a corner at the origin. Sizes are in metres.
byte_vector block(double width, double depth, double height, bool inch) {
  // The ends close the faces in the list of corners: the first face has corners 0 to 3 of that
  // list, the second 4 to 7, and so on to 24. The block in inches gets no body and is a mere
  // figure.
  mesh_values mesh = {.has_doubles = true, .ends = {4, 8, 12, 16, 20, 24}, .has_body = !inch, .inch = inch};
  // The bits of the index choose the place: bit 0 for x, bit 1 for y, bit 2 for z. Vertex 5 is
  // binary 101 and lies at (width, 0, height).
  for (int i = 0; i < 8; ++i) {
    for (const double place : {i & 1 ? width : 0, i & 2 ? depth : 0, i & 4 ? height : 0}) {
      mesh.coordinates.push_back(place);
    }
  }
  // Four vertex indices for each face, counterclockwise when seen from outside, so that the
  // normals point outwards. The first face, 0 2 3 1, is the bottom.
  mesh.corners = {0, 2, 3, 1, 4, 5, 7, 6, 0, 1, 5, 4, 2, 6, 7, 3, 0, 4, 6, 2, 1, 3, 7, 5};
  return part_with(mesh);
}

/// A body with a box, but without a mesh that a host could read, as in newer files.
byte_vector cushion() {
  part_builder part({.version = 47});
  // The area number 20 is what the body below names as its partition, so the two must agree.
  part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  // The box is stored as a flag, the count 6 and then that many numbers, in metres.
  const optional_value box = {"UGS::OM::OptDoubleValues", "UGS::Solid::Body", "m_cachedBodyBox",
                              [](record_builder& out) {
                                out.u8(1);
                                out.i32(6);
                                out.f64(-0.2, 0, 0, 0.2, 0.3, 0.08);
                              }};
  part.main().add("UGS::Solid::Body", body_record({.partition = 20, .head = {.values = {box}}}));
  return part.build();
}

/// An assembly in millimetres: a seat of 48 by 12 inches on two legs, which were turned to stand under its ends. The seat
/// is an imported figure. A third leg is suppressed.
byte_vector bench() {
  constexpr std::array<double, 9> quarter_turn = {0, -1, 0, 1, 0, 0, 0, 0, 1};
  // The order decides the child index, and a host looks for the leg at 1120 as child 1. The
  // heights fit together: a leg is 400 high, the seat lies at 400 and is 38.1 thick, so the
  // cushion lies at 438.1.
  part_builder part = made_assembly({{"leg.prt", {.axes = quarter_turn, .at = {150, 0, 0}}},
                                     {"leg.prt", {.axes = quarter_turn, .at = {1120, 0, 0}}},
                                     {"seat.prt", {.at = {0, 0, 400}}},
                                     {"cushion.prt", {.at = {600, 0, 438.1}}},
                                     {"leg.prt", {.mark = 1, .at = {635, 0, 0}}}});
  const object_head all_layers = {.subtype = 22, .areas = {int_area(1, std::vector<int>(51, -1))}};
  part.main().add("UGS::LAYER_parameter", [&](record_builder& out) {
    out.common_header(all_layers);
    out.object_header(53, all_layers);
  });
  return part.build();
}

// The name is relative to the source tree, so the working directory doesn't matter. The folder
// must exist, since a file stream doesn't create it.
bool save(const std::string& name, const byte_vector& bytes) {
  std::ofstream file(KELMUG_SOURCE_DIR "/" + name, std::ios::binary);
  file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
  // Closed before the check, since bytes still in the buffer may fail to reach the disk only now.
  // A file that couldn't be opened shows up in the same check.
  file.close();
  std::printf("%s: %s\n", name.c_str(), file ? "written" : "can't be written");
  return !file.fail();
}

bool save_all() {
  // Times are in seconds since 1970. The first one falls in June 2024 and the last in December
  // 2024, which is what a host checks.
  const std::vector<release_saves> history = {{"NX 2406.1700", {{1718000000, "ann"}, {1718090000, "ben"}}},
                                              {"NX 2412.3001", {{1735000000, "ann"}}}};
  const part_values sample = {.version = 47,
                              .format = {.packed = true},
                              .file_name = "sample.prt",
                              .stored_name = "sample",
                              .history = history};
  // The same house in several versions, containers and byte orders, so that the seeds lead a
  // loader down different paths with equal content.
  const std::pair<const char*, part_values> files[] = {
      {"examples/sample.prt", sample},
      {"fuzz/seeds/load/named-streams.prt", {.version = 47, .format = {.packed = true}}},
      {"fuzz/seeds/load/plain-v13.prt", {.version = 13, .kind = container::plain}},
      {"fuzz/seeds/load/plain-big-endian.prt",
       {.version = 24, .kind = container::plain, .format = {.big_endian = true}}},
      {"fuzz/seeds/load/compound.prt", {.version = 30, .kind = container::compound, .format = {.packed = true}}},
  };
  bool is_saved = true;
  // The operator &= doesn't stop early, so one file that can't be written doesn't keep the others
  // from being tried.
  for (const auto& [name, values] : files) is_saved &= save(name, house(values));
  is_saved &= save("examples/bench/bench.prt", bench());
  is_saved &= save("examples/bench/cushion.prt", cushion());
  is_saved &= save("examples/bench/leg.prt", block(0.3, 0.05, 0.4, false));
  // The sizes are given in metres for the inch part too: 48 inches are 1.2192, 12 are 0.3048 and
  // 1.5 are 0.0381.
  is_saved &= save("examples/bench/seat.prt", block(1.2192, 0.3048, 0.0381, true));
  is_saved &= save("examples/plate.prt", measured_plate());
  is_saved &= save("tests/install/subjects.prt", subjects());
  // The same plate twice, as a plain file of version 24 and as a packed one of version 34. A host
  // opens the second to read the label of its datum.
  is_saved &= save("fuzz/seeds/load/tolerances-nx4.prt", toleranced_plate({.version = 24, .kind = container::plain}));
  is_saved &=
      save("fuzz/seeds/load/tolerances-nx12.prt", toleranced_plate({.version = 34, .format = {.packed = true}}));
  return is_saved;
}

}  // namespace
}  // namespace kelmug::test

int main() { return kelmug::test::save_all() ? 0 : 1; }
