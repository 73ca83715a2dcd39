// A part whose only mesh has facets, in the layout of any release.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <sstream>
#include <string>
#include <utility>
#include <vector>

#include "assembly/component_records.h"
#include "geometry/body_records.h"
#include "support/part_builder.h"

namespace kelmug::test {

// The defaults make a complete mesh, and a test names just the fields it changes. The layout has
// to fit the version and release, because nothing here derives one from the other.
struct mesh_values {
  int version = 21;
  std::string release = {};  // which saved the facets; empty: the usual one
  std::string layout = "3f64 link 3text colors ends 2link i32s u16 link 5i32 code 6i32 2u16 kind 6u8 corners";
  number_format format = {};
  bool is_short = true;  // indexes have 16 bits
  bool has_doubles = false;
  // The corner behind the last one of each facet, in ascending order. The last entry is also the
  // number of corners, so the list must not be empty. The repeated 6 makes a facet without
  // corners.
  std::vector<int> ends = {3, 6, 6, 10, 13, 16, 19, 22};
  int last_neighbour = 2;
  int coordinate_count = 100;
  std::vector<double> coordinates = {};  // in metres, in place of as many made ones
  std::vector<int> corners = {};         // the vertex at each, in place of made ones
  int kind_flag = 1;
  int mark_of_normals = 1;
  std::size_t size = 1 << 20;  // of the record, at most
  bool is_placed = false;      // the assembly has it for an object of a component
  bool is_damaged = false;     // the store of the facets
  bool has_body = false;       // that it shows
  bool inch = false;
};

constexpr int id_of_shown_object = 700;

/// An object that the assembly shows a quarter turn about Z away, and moved by 10, 20, 30.
inline void add_shown_object(part_builder& part) {
  // The mesh links to this object by id_of_shown_object and is placed by the component behind it.
  // The axes are rows: the first, 0, -1, 0, gives x = -y before 10 is added.
  segment_builder& assembly = part.assembly();
  add_component_class(assembly);
  assembly.class_named("UGS::OCC_entity_occurrence").parent = "UGS::RM_displayable_entity";
  const int component = assembly.add("UGS::OCC_part_occurrence",
                                     component_record({.axes = {0, -1, 0, 1, 0, 0, 0, 0, 1}, .at = {10, 20, 30}}));
  assembly.add(
      "UGS::OCC_entity_occurrence",
      [=](record_builder& out) {
        out.common_header();
        out.object_header(139);
        out.display_block();
        for (const int link : {component, -1, -1}) out.link(link);
      },
      id_of_shown_object);
}

/// Writes the list of a number for each corner. The first ones have marks that don't belong to the number.
inline void write_corners(record_builder& out, const mesh_values& mesh, int mark, std::vector<int> marked, int bound) {
  // Corner i gets its marked number if there is one and i modulo bound otherwise: with a bound of
  // 10, corner 21 gets 1. The bound must be above 0 to keep the remainder defined.
  out.u8(mark);
  out.i32(mesh.ends.back());
  for (int i = 0; i < mesh.ends.back(); ++i) {
    const int number = i < std::ssize(marked) ? marked[static_cast<std::size_t>(i)] : i % bound;
    mesh.is_short ? out.u16(number) : out.i32(number);
  }
}

inline void write_field(record_builder& out, const mesh_values& mesh, const std::string& field) {
  constexpr int top = -2147483647 - 1;
  const auto vertices = [&] {
    if (!mesh.corners.empty()) return write_corners(out, mesh, 1, mesh.corners, 1);
    // In 16 bits these are 0x4006 and 0xC005, so vertices 6 and 5 carry different upper bits. The
    // long form sets bit 16 in both.
    const std::vector<int> marked =
        mesh.is_short ? std::vector{16384 + 6, 5 - 16384} : std::vector{65536 + 6, 65536 + 5};
    // Vertices 6 and 5 exist only with a bound above 6, so smaller meshes get no marks. The bound
    // comes from coordinate_count even if coordinates are given, and needs a count of at least 3.
    const int bound = mesh.coordinate_count / 3;
    write_corners(out, mesh, 1, bound > 6 ? marked : std::vector<int>(), bound);
  };
  // The bound of 10 matches the 30 numbers that coordinates_record writes for the normals.
  const auto normals = [&] { write_corners(out, mesh, mesh.mark_of_normals, {}, 10); };
  const auto neighbours = [&] {
    const std::vector<int> marked =
        mesh.is_short ? std::vector{16384, 5 - 32768, mesh.last_neighbour} : std::vector{1 << 30, top + 5};
    write_corners(out, mesh, 1, marked, std::min(7, static_cast<int>(mesh.ends.size())));
  };
  // Fillers are 1 if the flag is 0 and 0 otherwise, so a reader that takes the wrong byte for the
  // flag is found out.
  if (field == "u8") return out.u8(mesh.kind_flag == 0);
  if (field == "u16") return out.u16(77);
  if (field == "i32") return out.i32(777);
  if (field == "f64") return out.f64(0.5);
  if (field == "link") return out.link(-1);
  if (field == "text") return out.text("text");
  if (field == "i32s") return out.list_i32({4, 5, 6});
  if (field == "links") return out.list_links({-1, -1});
  if (field == "pair") return out.u8(1), out.i32(5), out.u8(6);
  // Pairs of a first facet and a color in the upper 16 bits: color 7 from facet 2 on and color 9
  // from facet 5 on.
  if (field == "colors") return out.list_i32({2, 7 * 65536, 5, 9 * 65536});
  if (field == "code") return out.i32(1234);
  if (field == "none") return out.i32(-1);
  if (field == "kind") return out.u8(mesh.kind_flag);
  if (field == "vertices") return vertices();
  if (field == "normals") return normals();
  if (field == "neighbours") return neighbours();
  if (field == "corners") return vertices(), normals(), neighbours();
  // A word that isn't known ends up here and fails the test, so a typing error in a layout doesn't
  // pass as a missing field.
  ASSERT_EQ(field, "ends");
  out.u8(1);
  out.i32(mesh.ends.size());
  // An end of 22 is then stored as 0x05000016, and the reader has to drop the 5. The ends must
  // stay below 1 << 24 to keep clear of it.
  const int mark = out.version() >= 23 ? 5 << 24 : 0;  // newer releases have a flag in the topmost byte
  for (const int end : mesh.ends) out.i32(end + mark);
}

inline record facets_record(const mesh_values& mesh) {
  return [=](record_builder& out) {
    out.u16(1, 2);
    out.f64(0.5, 0.25, 1, 2, 3, 4, 0, 0, 0, 0);
    std::istringstream fields(mesh.layout);
    for (std::string field; fields >> field;) {
      // "3f64" writes the word f64 three times, while "f64" starts with a letter and is written
      // once. One digit is read, so a word repeats at most nine times.
      const bool repeats = field[0] >= '1' && field[0] <= '9';
      for (int i = repeats ? field[0] - '0' : 1; i > 0; --i) write_field(out, mesh, field.substr(repeats));
    }
  };
}

inline record coordinates_record(const mesh_values& mesh) {
  return [=](record_builder& out) {
    const int version = out.version();
    out.u16(1, 2);
    out.f64(1, 2, 3);
    for (const int link : {-1, -1}) out.link(link);
    if (version >= 20) {
      out.u8(1);
      out.link(-1);
      out.u16(3);
    }
    out.link(-1);
    // There are no tags before version 26, four in 26 and 27, and one from 28 on. The three
    // numbers below are missing in just those versions that have four.
    for (int tags = version < 26 ? 0 : version < 28 ? 4 : 1; tags > 0; --tags) out.tag(-1);
    if (version >= 33) out.u16(4);
    if (version < 26 || version >= 28) out.i32(5, 6, 7);
    if (version >= 25) out.tag(-1);
    // Multiples of 0.125 are exact in both 32 and 64 bits, so the tests can compare coordinates
    // without a tolerance.
    const auto made = [](int count) {
      std::vector<double> numbers;
      for (int i = 0; i < count; ++i) numbers.push_back(0.125 * i);
      return numbers;
    };
    // The vertices come first, then 30 numbers for ten normals.
    for (const auto& numbers : {mesh.coordinates.empty() ? made(mesh.coordinate_count) : mesh.coordinates, made(30)}) {
      out.u8(1);
      out.i32(numbers.size());
      for (const double number : numbers) mesh.has_doubles ? out.f64(number) : out.f32(number);
    }
  };
}

/// A part whose only mesh has its facets in a store of their own.
inline byte_vector part_with(const mesh_values& mesh) {
  constexpr int id_of_mesh = 500, id_of_facets = 600;
  part_values values = {.version = mesh.version, .format = mesh.format, .inch = mesh.inch};
  if (!mesh.release.empty()) values.history = {{mesh.release, {{1'000'000'000, "builder"}}}};
  part_builder part(values);
  object_head head;
  if (mesh.has_body) {
    constexpr int partition = 20;
    part.add_area(partition, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    head.areas = {one_link_area(7, part.main().add("UGS::Solid::Body", body_record({.partition = partition})))};
  }
  const int layout = mesh.version < 25 ? 21 : mesh.version < 28 ? 28 : mesh.version < 33 ? 36 : 41;
  const std::string base = mesh.version < 25 ? "UGS::RM_displayable_entity" : "UGS::FACET_body";
  if (mesh.version >= 25) part.main().set_class("UGS::FACET_body", "UGS::RM_displayable_entity", layout);
  part.main().set_class("UGS::FACET_topology", base, layout);
  // The facets are added further down in another segment, so the link is made by their id before
  // they exist.
  const object_link facets = part.main().refer_to(id_of_facets);
  if (mesh.is_placed) {
    add_shown_object(part);
    // This replaces a link to a body: if both are asked for, the mesh belongs to the shown object.
    // The record below copies the head, which has to be complete by then.
    head.areas = {one_link_area(7, part.main().refer_to(id_of_shown_object))};
  }
  part.main().add(
      "UGS::FACET_topology",
      [=](record_builder& out) {
        out.common_header(head);
        out.object_header(139, head);
        out.display_block(head);
        if (layout < 25) {
          out.u8(1);
          out.i32(2);
          out.link(facets);
          return out.u8(0, 0, 0, 0, 0);
        }
        out.i32(2);
        if (layout >= 36) out.u16(1, 1);
        out.u8(1, 1, 1);
        if (layout >= 38) out.f64(1);
        out.u8(1);
        out.link(facets);
        out.i32(0);
      },
      id_of_mesh);

  segment_builder& store = part.add_segment(30, 9);
  store.refer_to(id_of_mesh);
  // The class tells the reader how wide the numbers are, so it has to follow the same switch as
  // coordinates_record. The facets below do likewise with is_short.
  store.add(mesh.has_doubles ? "UGS::FACET_double_model_data" : "UGS::FACET_float_model_data",
            coordinates_record(mesh));
  if (mesh.version >= 33) store.class_named("UGS::FACET_topology_data").version = 41;
  store.add(mesh.is_short ? "UGS::FACET_short_topology_data" : "UGS::FACET_int_topology_data",
            cut_short(facets_record(mesh), mesh.size), id_of_facets);
  // The finished bytes are changed, at the header of the store alone, so the mesh object in the
  // main segment stays whole.
  return part.build([&](byte_vector& data) {
    if (mesh.is_damaged) data[store.places().header] = 'X';
  });
}

}  // namespace kelmug::test
