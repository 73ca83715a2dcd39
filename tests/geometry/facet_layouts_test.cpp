// Meshes as no known file has them: facets in the layouts of all releases, units, JT data of several models.
#include <gtest/gtest.h>

#include <string>
#include <utility>
#include <vector>

#include "geometry/facet_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// Gives null unless the part has exactly one mesh, so a lost or additional mesh is caught where a
// test asserts the result.
UG_FACETED_MODEL* mesh_of(const opened_part& part) {
  return part.count(UG_TYPE_FACETED_MODEL) == 1
             ? UG_FACETED_MODEL::cast(part.entities(UG_TYPE_FACETED_MODEL)->GetItem(0))
             : nullptr;
}

// Calls a getter by its member pointer, checks the status and copies the numbers, so the array is
// freed here and callers have nothing to release. An unexpected status is recorded but doesn't
// stop the copy.
template <class Value>
std::vector<Value> list_of(UG_FACETED_MODEL& mesh, KELMUG_ERROR (UG_FACETED_MODEL::*get)(std::int32_t&, Value*&),
                           KELMUG_ERROR expected = KELMUG_OK) {
  // The getter has to overwrite this number, also when it fails: with a null array the copy below
  // is valid only for a count of 0.
  std::int32_t count = 99;
  Value* values = nullptr;
  EXPECT_EQ((mesh.*get)(count, values), expected);
  const std::vector<Value> copy(values, values + count);
  KELMUG::DeleteMemory(values);
  return copy;
}

TEST(facets, in_a_damaged_store_are_told) {
  // The part must still open, because the damage is one byte in the header of the store. Asking
  // for the meshes then gives the error together with an empty iterator, not a null one.
  const opened_part part(part_with({.is_damaged = true}));
  ASSERT_TRUE(part);
  UG_ITERATOR* models = nullptr;
  EXPECT_EQ(part->GetEntities(UG_TYPE_FACETED_MODEL, models), KELMUG_FILE_CORRUPTED);
  EXPECT_EQ(models->GetCount(), 0);
}

TEST(facets, are_the_same_in_all_layouts) {
  // These are words for write_field in the order of writing, and a leading digit repeats a word:
  // 3text writes three texts. The closing space lets a row append its own words.
  const std::string nx1 = "f64 u8 u16 link 3text colors ends link code ";
  const std::string nx3 = "f64 u8 u16 link 3text colors ends 2link links ";
  const std::string since_nx6 = "3f64 link text ends link links u16 2text colors link i32s 3i32 code i32 link ";
  struct row {
    int version;
    std::string release, layout;
  };
  const row rows[] = {
      {15, "", "u8 i32s link pair ends vertices neighbours normals u8 link 2pair i32 link 3i32 code 2u8 kind"},
      {17, "", "f64 u8 link pair ends 2pair i32s link 2i32 code 3i32 link 3i32 2u16 3u8 kind 2u8 corners"},
      {18, "", "f64 u8 u16 link 3text colors ends link code 3i32 link 5i32 2u16 u8 kind 4u8 corners"},
      {21, "Unigraphics V18.0.4.1",
       "f64 u8 u16 link 3text colors ends link code 3i32 link 5i32 2u16 u8 kind 4u8 corners"},
      {24, "Unigraphics V18.0.4.1",
       "3f64 link 3text colors ends i32 link i32s u16 u8 i32s 4i32 code 6i32 link i32 2u16 4u8 kind 2u8 corners"},
      {19, "", nx1 + "3i32 link 5i32 2u16 3u8 kind 2u8 corners"},
      {19, "Unigraphics NX 1.0.0.9", nx1 + "3i32 link 5i32 2u16 u8 kind 4u8 corners"},
      {20, "", "f64 i32s u16 link 3text colors ends 2link 2i32 link 5i32 code i32 2u16 3u8 kind 2u8 corners"},
      {21, "NX 3.0.0.11", nx3 + "u16 link 5i32 code 6i32 2u16 kind 6u8 corners"},
      {21, "NX 3.0.0.13", nx3 + "u8 u16 i32 link 5i32 code 2i32 kind 5u8 corners"},
      {21, "NX 3.0.0.21", "3f64 link 3text colors ends 2link links u16 link 5i32 code 6i32 2u16 kind 6u8 corners"},
      {22, "", "3f64 link 3text colors ends i32 link i32s u16 link 5i32 code 6i32 2u16 4u8 kind 2u8 corners"},
      {24, "",
       "3f64 link 3text colors ends i32 link i32s u16 u8 i32s 4i32 code 6i32 link i32 2u16 4u8 kind 2u8 corners"},
      {25, "", "3f64 link 3text colors ends i32 link i32s u16 i32s 5i32 code 5i32 2link 2u16 4u8 kind 2u8 corners"},
      {26, "",
       "3f64 link text ends link i32s u16 2text colors link i32s 3i32 code i32 link 7i32 2u16 4u8 kind 2u8 corners"},
      {28, "", since_nx6 + "8i32 2u16 4u8 kind 2u8 corners"},
      {47, "", since_nx6 + "8i32 2u16 4u8 kind 3u8 corners"},
  };
  for (const row& layout : rows) {
    for (const number_format format : every_format) {
      // Kind 0 stands for 16-bit indexes and a stored flag of 0, kind 1 for 32-bit indexes and a
      // flag of 1. Filler bytes have the opposite value of the flag, so reading a byte beside it
      // gives the wrong result.
      for (const int kind : {0, 1}) {
        SCOPED_TRACE(std::to_string(layout.version) + " " + layout.release + " " + std::to_string(format.packed) +
                     std::to_string(kind));
        mesh_values values = {layout.version, layout.release, layout.layout, format};
        values.is_short = kind == 0;
        values.kind_flag = kind;
        const opened_part opened(part_with(values));
        UG_FACETED_MODEL* mesh = mesh_of(opened);
        ASSERT_TRUE(mesh);
        using list = std::vector<std::uint32_t>;
        // The stored ends are 3, 6, 6, 10, 13, 16, 19 and 22. The second 6 makes a facet without
        // corners, which is dropped, so eight ends give seven facets.
        EXPECT_EQ(list_of(*mesh, &UG_FACETED_MODEL::GetFacetVertexCounts), (list{3, 3, 4, 3, 3, 3, 3}));
        const list vertices = list_of(*mesh, &UG_FACETED_MODEL::GetVertexIndices);
        const list normals = list_of(*mesh, &UG_FACETED_MODEL::GetSecondIndices);
        const list neighbours = list_of(*mesh, &UG_FACETED_MODEL::GetThirdIndices);
        ASSERT_EQ(vertices.size(), 22);
        ASSERT_EQ(normals.size(), 22);
        ASSERT_EQ(neighbours.size(), 22);
        // The first two numbers are stored with extra bits, such as 16390 for 6 in the short form,
        // and must come out without them. The others are the corner modulo 33, the number of
        // vertices.
        EXPECT_EQ((list{vertices[0], vertices[1], vertices[2], vertices[21]}), (list{6, 5, 2, 21}));
        EXPECT_EQ((list{normals[0], normals[9], normals[21]}), (list{0, 9, 1}));
        // A stored 16384, or 1 << 30 in the long form, means that there is no neighbour. The
        // second number is 5 with the topmost bit set, which has to be removed.
        EXPECT_EQ((list{neighbours[0], neighbours[1], neighbours[2]}), (list{UG_FACET_INDEX_NONE, 5, 2}));
        // The stored list has pairs of a first facet and a color in the upper 16 bits: 2 with 7,
        // then 5 with 9. Facets 2 to 4 get 7 and later ones 9, counted without the dropped facet;
        // those before the first pair get -1.
        const std::vector<std::int32_t> colors = {-1, -1, 7, 7, 7, 9, 9};
        EXPECT_EQ(list_of(*mesh, &UG_FACETED_MODEL::GetFacetColors),
                  layout.version < 18 ? std::vector<std::int32_t>{} : colors);
        EXPECT_EQ(mesh->GetFacet(1)->GetColorIndex(), 65535);
        EXPECT_EQ(mesh->GetFacet(6)->GetColorIndex(), layout.version < 18 ? 65535 : 9);
        EXPECT_EQ(mesh->GetKindFlag(), kind);
        const UG_FACETING* faceting = mesh->GetHeaderInfo();
        ASSERT_TRUE(faceting);
        EXPECT_EQ(faceting->code, 1234);
        // Lengths are stored in metres and come out in millimetres, so 0.5 gives 500. The angle of
        // 0.25 stays as stored.
        EXPECT_EQ(faceting->distances[0], 500);
        EXPECT_EQ(faceting->distances[1], 1000);
        EXPECT_EQ(faceting->angles[0], 0.25);
        EXPECT_EQ(faceting->sizes[1], 4000);
        // The getter counts vertices, not coordinates: 100 numbers make 33 whole triples.
        EXPECT_EQ(list_of(*mesh, &UG_FACETED_MODEL::GetVertices).size(), 33);
      }
    }
  }
}

// Also checks how a stored flag of 2 is read: as set with versions 19 and 20, as not set with
// builds 17 and 18 of NX 3. Build 16 has no flag in its layout and must give 0.
TEST(facets, of_single_builds_have_layouts_of_their_own) {
  const std::string nx3 = " u16 link 3text colors ends 2link links i32 link 5i32 code ";
  // The first case shares version 19 and the empty release with a row of the test above, so the
  // data must tell them apart: here -1 stands where the other has its code, which comes later.
  const struct {
    int version;
    std::string release, layout;
    int stored_flag, flag;
  } cases[] = {
      {19, "", "f64 u8 u16 link 3text colors ends link none 2i32 link 5i32 code 2i32 2u8 kind 3u8 corners", 2, 1},
      {20, "", "f64 i32s u16 link 3text colors ends 2link 2i32 link 5i32 code i32 2u16 3u8 kind 2u8 corners", 2, 1},
      {21, "NX 3.0.0.16", "f64 u8" + nx3 + "6i32 u16 4u8 corners", 0, 0},  // its other bytes are 1
      {21, "NX 3.0.0.17", "f64 u8" + nx3 + "4i32 u16 2u8 kind 3u8 corners", 1, 1},
      {21, "NX 3.0.0.17", "f64 u8" + nx3 + "4i32 u16 2u8 kind 3u8 corners", 2, 0},
      {21, "NX 3.0.0.18", "2f64" + nx3 + "3i32 2u16 u8 kind 4u8 corners", 1, 1},
      {21, "NX 3.0.0.18", "2f64" + nx3 + "3i32 2u16 u8 kind 4u8 corners", 2, 0},
  };
  for (const auto& build : cases) {
    SCOPED_TRACE(build.release + " " + std::to_string(build.stored_flag));
    const opened_part opened(part_with(
        {.version = build.version, .release = build.release, .layout = build.layout, .kind_flag = build.stored_flag}));
    UG_FACETED_MODEL* mesh = mesh_of(opened);
    ASSERT_TRUE(mesh);
    EXPECT_EQ(mesh->GetFacetCount(), 7);
    EXPECT_EQ(mesh->GetKindFlag(), build.flag);
    ASSERT_TRUE(mesh->GetHeaderInfo());
    EXPECT_EQ(mesh->GetHeaderInfo()->code, 1234);
    EXPECT_EQ(list_of(*mesh, &UG_FACETED_MODEL::GetThirdIndices).size(), 22);
  }
}

TEST(facets, know_neighbours_with_numbers_that_look_marked) {
  // In short indexes 16384 alone means no neighbour, but 20'000 contains the same bit, as 16384 +
  // 3616. With this many facets it must be kept as a number.
  mesh_values mesh = {.ends = {}, .last_neighbour = 20'000};
  // Facet 20'000 exists only because there are 20'001 facets, counted from 0.
  for (int i = 1; i <= 20'001; ++i) mesh.ends.push_back(3 * i);
  const opened_part opened(part_with(mesh));
  const std::vector<std::uint32_t> neighbours = list_of(*mesh_of(opened), &UG_FACETED_MODEL::GetThirdIndices);
  ASSERT_EQ(neighbours.size(), 60'003);
  EXPECT_EQ(neighbours[0], UG_FACET_INDEX_NONE);
  EXPECT_EQ(neighbours[1], 5);
  EXPECT_EQ(neighbours[2], 20'000);
}

// Ten coordinates make three vertices, and the tenth number is left out. The seven facets remain,
// since write_field then lets the corners name just vertices 0 to 2.
TEST(facets, have_as_many_vertices_as_whole_triples) {
  for (const bool has_doubles : {false, true}) {
    const opened_part opened(part_with({.has_doubles = has_doubles, .coordinate_count = 10}));
    UG_FACETED_MODEL* mesh = mesh_of(opened);
    ASSERT_TRUE(mesh);
    std::int32_t count = 0;
    double* vertices = nullptr;
    EXPECT_EQ(mesh->GetVertices(count, vertices), KELMUG_OK);
    ASSERT_EQ(count, 3);
    EXPECT_EQ(vertices[8], 1000);  // the eighth part of a metre, eight times
    KELMUG::DeleteMemory(vertices);
    EXPECT_EQ(mesh->GetFacetCount(), 7);
  }
}

TEST(facets, of_an_assembly_stand_where_their_component_does) {
  const mesh_values plain = {.version = 28,
                             .layout =
                                 "3f64 link text ends link links u16 2text colors link i32s 3i32 code i32 link "
                                 "8i32 2u16 4u8 kind 2u8 corners"};
  mesh_values placed = plain;
  placed.is_placed = true;
  std::vector<double> vertices, normals;
  // The plain mesh has to come first, since it fills the vectors with which the placed one is
  // compared. In the other order the loops over them would check nothing.
  for (const mesh_values& values : {plain, placed}) {
    const opened_part opened(part_with(values));
    UG_FACETED_MODEL* mesh = mesh_of(opened);
    ASSERT_TRUE(mesh);
    UG_ENTITY* owner = nullptr;
    std::uint32_t type = 0;
    // Both getters count triples, so three times as many numbers are copied: 33 vertices give 99
    // and 10 normals give 30.
    const auto coordinates = [&](auto get) {
      std::int32_t count = 0;
      double* found = nullptr;
      EXPECT_EQ((mesh->*get)(count, found), KELMUG_OK);
      const std::vector<double> copy(found, found + 3 * count);
      KELMUG::DeleteMemory(found);
      return copy;
    };
    const std::vector<double> points = coordinates(&UG_FACETED_MODEL::GetVertices);
    const std::vector<double> directions = coordinates(&UG_FACETED_MODEL::GetNormals);
    ASSERT_EQ(points.size(), 99);
    ASSERT_EQ(directions.size(), 30);
    if (!values.is_placed) {
      EXPECT_EQ(mesh->GetOwner(owner, type), 0xFFFFFFFF);
      vertices = points;
      normals = directions;
      continue;
    }
    EXPECT_EQ(mesh->GetOwner(owner, type), std::uint32_t{UG_TYPE_ENTITY_OCCURRENCE});
    ASSERT_TRUE(UG_ENTITY_OCCURRENCE::cast(owner));
    EXPECT_TRUE(UG_COMPONENT::cast(UG_ENTITY_OCCURRENCE::cast(owner)->GetComponent()));
    // A point (x, y, z) goes to (10 - y, 20 + x, 30 + z) in millimetres. Vertex 1 is stored as
    // 0.375, 0.5, 0.625 metres and moves from (375, 500, 625) to (-490, 395, 655).
    for (std::size_t i = 0; i < vertices.size(); i += 3) {
      EXPECT_EQ(points[i], 10 - vertices[i + 1]);
      EXPECT_EQ(points[i + 1], 20 + vertices[i]);
      EXPECT_EQ(points[i + 2], 30 + vertices[i + 2]);
    }
    // Normals are directions: they turn with the component but don't move, so (x, y, z) becomes
    // (-y, x, z).
    for (std::size_t i = 0; i < normals.size(); i += 3) {
      EXPECT_EQ(directions[i], -normals[i + 1]);
      EXPECT_EQ(directions[i + 1], normals[i]);
      EXPECT_EQ(directions[i + 2], normals[i + 2]);
    }
  }
}

TEST(facets, of_damaged_records_are_missing) {
  for (const mesh_values& damaged :
       {mesh_values{.mark_of_normals = 2}, mesh_values{.size = 300}, mesh_values{.size = 90}}) {
    SCOPED_TRACE(damaged.size);
    const opened_part opened(part_with(damaged));
    UG_FACETED_MODEL* mesh = mesh_of(opened);
    // The mesh object is in another segment than its facets and is still found. The damage shows
    // in its getters: no facets, a null facet, and an error with a count of 0.
    ASSERT_TRUE(mesh);
    EXPECT_EQ(mesh->GetFacetCount(), 0);
    EXPECT_FALSE(mesh->GetFacet(0));
    EXPECT_TRUE(list_of(*mesh, &UG_FACETED_MODEL::GetVertexIndices, KELMUG_FILE_CORRUPTED).empty());
    EXPECT_TRUE(list_of(*mesh, &UG_FACETED_MODEL::GetFacetColors, KELMUG_FILE_CORRUPTED).empty());
  }
}

/// A mesh that has its data in the JT stream.
record jt_record(
    object_head head, record levels = [](record_builder& out) { out.no_list(); }) {
  return [=](record_builder& out) {
    out.common_header(head);
    out.object_header(139, head);
    out.display_block(head);
    out.i32(2);
    out.u16(1, 1);
    out.u8(1, 1, 1);
    // This callback has to write the whole list with its mark and count, or the fields behind it
    // are read from the wrong place.
    levels(out);
    out.no_text();
    out.link(-1);
    out.i32(0);
  };
}

// Enters the two classes that jt_record needs. The layout is given to the class of the mesh, where
// write_level looks it up to decide which lists to write.
part_builder part_for_jt(bool inch = false, int layout = 14) {
  part_builder part({.version = 47, .inch = inch});
  part.main().class_named("UGS::FACET_body") = {"UGS::FACET_body", "UGS::FACET", 41, "UGS::RM_displayable_entity",
                                                28000};
  part.main().class_named("UGS::Facet::JT::Body") = {"UGS::Facet::JT::Body", "UGS::Facet::JT::JT", layout,
                                                     "UGS::FACET_body", 1000};
  return part;
}

// One part gets a mesh for each row, and the meshes must come back in the order of adding, because
// one index serves both. The stored numbers 11 and 0 name no unit and get the 1000 millimetres of
// a metre.
TEST(meshes, know_the_unit_in_which_they_were_made) {
  constexpr struct {
    int stored;
    UG_FACET_UNIT code;
    double millimetres;
  } units[] = {
      {1, UG_FACET_UNIT_MICROMETRE, 0.001}, {2, UG_FACET_UNIT_MILLIMETRE, 1}, {3, UG_FACET_UNIT_CENTIMETRE, 10},
      {4, UG_FACET_UNIT_DECIMETRE, 100},    {5, UG_FACET_UNIT_METRE, 1000},   {6, UG_FACET_UNIT_KILOMETRE, 1e6},
      {7, UG_FACET_UNIT_INCH, 25.4},        {8, UG_FACET_UNIT_FOOT, 304.8},   {9, UG_FACET_UNIT_YARD, 914.4},
      {10, UG_FACET_UNIT_MIL, 0.0254},      {11, UG_FACET_UNIT_NONE, 1000},   {0, UG_FACET_UNIT_NONE, 1000}};
  for (const bool inch : {false, true}) {
    part_builder part = part_for_jt(inch);
    for (const auto& unit : units) {
      const optional_value stored = {"UGS::OM::OptIntValue", "UGS::Facet::JT::Body", "m_units",
                                     [=](record_builder& out) { out.i32(unit.stored); }};
      part.main().add("UGS::Facet::JT::Body", jt_record({.values = {stored}}));
    }
    const opened_part opened(part.build());
    ASSERT_EQ(opened.count(UG_TYPE_FACETED_MODEL), std::ssize(units));
    for (int i = 0; i < std::ssize(units); ++i) {
      UG_FACETED_MODEL* mesh = UG_FACETED_MODEL::cast(opened.entities(UG_TYPE_FACETED_MODEL)->GetItem(i));
      EXPECT_EQ(mesh->GetUnitCodeFor(), units[i].code) << i;
      // The factor leads to the unit of the part, so in a part in inches a foot gives 304.8 / 25.4
      // = 12. Such quotients are rounded, hence the comparison with a tolerance.
      EXPECT_DOUBLE_EQ(mesh->GetUnitFactor(), units[i].millimetres / (inch ? 25.4 : 1)) << i;
    }
  }
}

TEST(meshes, of_bodies_that_are_not_shown_are_missing_too) {
  part_builder part = part_for_jt();
  part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  // The root object has place 0 and the mesh place 1. The mesh links to the body by this number
  // before the body is added, so the order of the two calls matters.
  constexpr int body = 2;  // behind the mesh
  part.main().add("UGS::Facet::JT::Body", jt_record({.areas = {one_link_area(1, body)}}));
  part.main().add("UGS::Solid::Body", body_record({}));
  // It is promoted from a component that isn't there.
  part.assembly().add("UGS::OCC_promotion", promotion_record(part.assembly().refer_to(body + 1), -1, -1, -1));
  const opened_part opened(part.build());
  EXPECT_EQ(opened.count(UG_TYPE_FACETED_MODEL), 0);
  EXPECT_EQ(opened.count(UG_TYPE_BODY), 0);
}

TEST(meshes, find_their_jt_data_by_id) {
  for (const int version : {7, 8, 9}) {  // of the stream
    SCOPED_TRACE(version);
    // The stream starts with its version and the number of entries, followed by one more number
    // from version 8 on. The pairs of id and offset have 64-bit numbers from version 9 on.
    byte_builder stream;
    stream.raw_i32(version, 3);
    if (version >= 8) stream.raw_i32(0);
    for (const auto& [id, offset] : {std::pair(5, 100), {7, 250}, {9, 400}}) {
      version >= 9 ? stream.raw_i64(id, offset) : stream.raw_i32(id, offset);
    }
    // A block runs to the next offset, and the last one to the end of the stream: id 7 has 400 -
    // 250 = 150 bytes and id 9 has 410 - 400 = 10.
    stream.resize(410);
    stream.set_i32(250, 7);
    stream.set_i32(400, 9);
    part_builder part = part_for_jt();
    part.add_stream("FastLoad/JT", stream.take());
    // The order is that of the sizes below. Id 8 has no entry in the stream, and id 5 has one but
    // its mesh has subtype 1, so neither gets data.
    for (const int id : {7, 9, 8}) part.main().add("UGS::Facet::JT::Body", jt_record({.subtype = 2}), id);
    part.main().add("UGS::Facet::JT::Body", jt_record({.subtype = 1}), 5);
    const opened_part opened(part.build());
    constexpr std::uint32_t sizes[] = {150, 10, 0, 0};
    ASSERT_EQ(opened.count(UG_TYPE_FACETED_MODEL), std::ssize(sizes));
    for (int i = 0; i < std::ssize(sizes); ++i) {
      UG_ENTITY* mesh = opened.entities(UG_TYPE_FACETED_MODEL)->GetItem(i);
      std::uint32_t size = 99;
      std::uint8_t* bytes = nullptr;
      EXPECT_EQ(UG_FACETED_MODEL::cast(mesh)->GetJtData(size, bytes), sizes[i] > 0 ? KELMUG_OK : KELMUG_JT_FAILED) << i;
      ASSERT_EQ(size, sizes[i]) << i;
      ASSERT_EQ(bytes != nullptr, size > 0) << i;
      if (bytes) EXPECT_EQ(bytes[0], mesh->GetPersistentId());
      KELMUG::DeleteMemory(bytes);
    }
  }
}

struct level_values {
  std::vector<int> faces = {}, group_starts = {}, group_colors = {}, face_colors = {};
};

void write_level(record_builder& out, const level_values& level) {
  // The layout decides on the fields: optional values are written from 11 on, the two lists for
  // colors of faces from 12 on. The colors of groups are written twice in each layout.
  const int layout = out.layout("UGS::Facet::JT::Body");
  const auto list = [&](const std::vector<int>& numbers) {
    out.u8(1);
    out.i32(numbers.size());
    for (const int number : numbers) out.i32(number);
  };
  out.class_index("UGS::Facet::JT::BodyLOD");
  for (const auto& numbers : {level.faces, level.group_starts, level.group_colors, level.group_colors}) list(numbers);
  if (layout >= 12) list(level.face_colors);
  if (layout >= 12) list(level.face_colors);
  if (layout >= 11) out.optional_values();
  out.f32(1, 2, 3, 4, 5);
  out.u8(0, 0, 0, 0);
  out.i32(0);
  out.u8(0, 0);
}

TEST(meshes, have_levels_that_name_faces_and_colors) {
  for (const int layout : {10, 11, 12}) {
    SCOPED_TRACE(layout);
    part_builder part = part_for_jt(false, layout);
    segment_builder& main = part.main();
    main.class_named("UGS::Facet::JT::BodyLOD") = {"UGS::Facet::JT::BodyLOD", "UGS::Facet::JT::JT", layout,
                                                   "UGS::OM::SubObject", 900};
    const record levels = [](record_builder& out) {
      out.u8(1);
      out.i32(3);
      // A group runs from its start up to the next one. Group 0 has the ids 701 and 999, of which
      // only 701 is a face here, and group 1 has 702 and 703. Group 3 starts at 1, before the
      // start of group 2, and is refused.
      write_level(out, {.faces = {701, 999, 702, 703}, .group_starts = {0, 2, 4, 1}, .group_colors = {60, 70}});
      // The start of 3 lies behind the only face, so the group can't be read. The empty level
      // below gives another status, that of data that aren't available.
      write_level(out, {.faces = {701}, .group_starts = {3}, .face_colors = {50}});
      write_level(out, {.faces = {}, .group_starts = {0}, .group_colors = {60}, .face_colors = {50}});
    };
    constexpr int first_face = 3;  // behind the root object and both meshes
    main.add("UGS::Facet::JT::Body", jt_record({.areas = {one_link_area(1, first_face)}}, levels));
    main.add("UGS::Facet::JT::Body", jt_record({}, levels));
    for (const int id : {701, 702, 703}) main.add("UGS::Solid::Face", face_record({.id = id}), id);
    const opened_part opened(part.build());
    ASSERT_EQ(opened.count(UG_TYPE_FACETED_MODEL), 2);
    UG_FACETED_MODEL* mesh = UG_FACETED_MODEL::cast(opened.entities(UG_TYPE_FACETED_MODEL)->GetItem(0));
    UG_FACETED_MODEL* without_owner = UG_FACETED_MODEL::cast(opened.entities(UG_TYPE_FACETED_MODEL)->GetItem(1));
    ASSERT_EQ(mesh->GetLodCount(), 3);
    // Before layout 12 no colors of faces are written, so the second level has no colors and the
    // third has just those of its groups.
    const bool has_face_colors = layout >= 12;
    const int kinds[] = {UG_LOD_COLORS_OF_GROUPS, has_face_colors ? UG_LOD_COLORS_OF_FACES : UG_LOD_COLORS_NONE,
                         has_face_colors ? UG_LOD_COLORS_OF_BOTH : UG_LOD_COLORS_OF_GROUPS};
    constexpr struct {
      int level, group;
      KELMUG_ERROR status;
      int faces;
    } groups[] = {{0, 0, KELMUG_OK, 1},
                  {0, 1, KELMUG_OK, 2},
                  {0, 3, KELMUG_READ_FAILED, 0},  // it would have faces of others
                  {0, 4, KELMUG_INVALID_PARAMETER, 0},
                  {0, -1, KELMUG_INVALID_PARAMETER, 0},
                  {1, 0, KELMUG_READ_FAILED, 0},
                  {2, 0, KELMUG_DATA_NOT_AVAILABLE, 0}};
    UG_FACETED_MODEL_LOD* level = nullptr;
    for (int i = 0; i < 3; ++i) {
      ASSERT_EQ(mesh->GetLod(i, level), KELMUG_OK);
      EXPECT_EQ(level->GetListKind(), kinds[i]) << i;
      EXPECT_EQ(level->GetValue5(), 5) << i;
    }
    EXPECT_EQ(mesh->GetLod(3, level), KELMUG_INVALID_PARAMETER);
    UG_ITERATOR* faces = nullptr;
    for (const auto& group : groups) {
      ASSERT_EQ(mesh->GetLod(group.level, level), KELMUG_OK);
      EXPECT_EQ(level->GetGroupFaces(group.group, faces), group.status) << group.level << " " << group.group;
      EXPECT_EQ(faces->GetCount(), group.faces) << group.level << " " << group.group;
    }
    // This mesh has no link to a face, and without an owner its ids can't be turned into faces.
    ASSERT_EQ(without_owner->GetLod(0, level), KELMUG_OK);
    EXPECT_EQ(level->GetGroupFaces(0, faces), KELMUG_DATA_NOT_AVAILABLE);
  }
}

TEST(meshes, can_share_jt_data) {
  // The partition counts if its subtype fits the version: 77 does with 26 and 33 but not with 25,
  // and 1 does with 34 but not with 33.
  constexpr struct {
    int version, subtype, members;
  } cases[] = {{33, 77, 2}, {33, 1, 0}, {34, 1, 2}, {26, 77, 2}, {25, 77, 0}};
  for (const auto& row : cases) {
    SCOPED_TRACE(row.version);
    part_builder part({.version = row.version});
    part.main().class_named("UGS::FACET_body") = {"UGS::FACET_body", "UGS::FACET", 36, "UGS::RM_displayable_entity",
                                                  28000};
    part.main().class_named("UGS::Facet::JT::Body") = {"UGS::Facet::JT::Body", "UGS::Facet::JT::JT", 8,
                                                       "UGS::FACET_body", 1000};
    std::vector<object_link> members;
    for (int i = 0; i < 2; ++i) members.push_back(part.main().add("UGS::Facet::JT::Body", jt_record({.subtype = 2})));
    part.main().add("UGS::Facet::JT::BodyPartition", [=](record_builder& out) {
      out.common_header();
      out.object_header(1, {.subtype = row.subtype});
      out.list_links(members);
    });
    const opened_part opened(part.build());
    ASSERT_EQ(opened.count(UG_TYPE_FACETED_MODEL), 2);
    UG_ENTITY* entity = opened.entities(UG_TYPE_FACETED_MODEL)->GetItem(0);
    UG_FACETED_MODEL* mesh = UG_FACETED_MODEL::cast(entity);
    // As a member the mesh has subtype 3 in place of the stored 2 and is its own first child. An
    // index behind the members gives null.
    EXPECT_EQ(entity->GetSubType(), row.members > 0 ? 3 : 2);
    EXPECT_EQ(mesh->GetChildModelCount(), row.members);
    EXPECT_EQ(mesh->GetChildModel(0), row.members > 0 ? entity : nullptr);
    EXPECT_FALSE(mesh->GetChildModel(2));
  }
}

}  // namespace
}  // namespace kelmug::test
