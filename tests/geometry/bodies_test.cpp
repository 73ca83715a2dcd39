// Bodies with their faces and edges.
#include <gtest/gtest.h>

#include <cstdlib>
#include <string>
#include <vector>

#include "geometry/body_records.h"
#include "support/corpus.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

/// A part whose bodies can have the kernel data 20 to 22.
part_builder part_for_bodies(part_values values = {.version = 47}) {
  part_builder part(values);
  // The ids are the partitions that body records name. A record whose partition has no such data
  // isn't listed as a body, so a test that adds partition 20, 21 or 22 needs this data in the part
  // first.
  for (int id = 20; id <= 22; ++id) {
    part.add_area(id, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  }
  return part;
}

// These three helpers use what the list and the cast return without a check. The index has to be
// in range and the entity has to be a body, so assert the count first where it is in doubt.
UG_ENTITY* body_at(const opened_part& part, int index) { return part.entities(UG_TYPE_BODY)->GetItem(index); }
UG_ENTITY* face_at(UG_ENTITY* body, int index) { return UG_BODY::cast(body)->GetFaces()->GetItem(index); }
UG_ENTITY* edge_at(UG_ENTITY* body, int index) { return UG_BODY::cast(body)->GetEdges()->GetItem(index); }

// A fact that the corpus doesn't have comes back as an empty string and is passed over, except for
// the box, where its absence is itself the expected result.
TEST(bodies, agree_with_what_is_known_of_real_files) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  int compared = 0;
  for (const std::string& file : real.known_files()) {
    const opened_part part(real.path_of(file));
    UG_ITERATOR* bodies = part ? part.entities(UG_TYPE_BODY) : nullptr;
    ASSERT_TRUE(bodies) << file;
    const std::string& count = real.fact(file, "count.70");
    if (!count.empty()) EXPECT_EQ(std::to_string(bodies->GetCount()), count) << file;
    for (std::int32_t i = 0; i < bodies->GetCount(); ++i) {
      UG_ENTITY* entity = bodies->GetItem(i);
      UG_BODY* body = UG_BODY::cast(entity);
      const std::string key = "body." + std::to_string(i) + ".";
      // Compares one number if it is known. The bool added to the counter is 1 for a known fact
      // and 0 otherwise, so the counter tells at the end how many comparisons took place.
      const auto check = [&](const char* name, std::int32_t value) {
        const std::string& known = real.fact(file, key + name);
        if (!known.empty()) EXPECT_EQ(std::to_string(value), known) << file << " " << key << name;
        compared += !known.empty();
      };
      check("subtype", entity->GetSubType());
      check("layer", entity->GetLayer());
      check("faces", body->GetFaces()->GetCount());
      check("edges", body->GetEdges()->GetCount());
      double box[6];
      const std::string& known_box = real.fact(file, key + "box_m");
      // The call has to succeed exactly when the corpus has a box for this body. A body without a
      // known box must therefore report an error.
      EXPECT_EQ(body->GetBodyBox(box) == KELMUG_OK, !known_box.empty()) << file << " " << key;
      // strtod wants a non-const end pointer, hence the cast; the text itself isn't written to.
      // Each call starts where the last one stopped: for "0.1 0.2" the first returns 0.1 and the
      // second skips the space and returns 0.2. With an empty string strtod returns 0 without
      // moving, so after a failed call all six numbers of the box must be 0.
      char* next = const_cast<char*>(known_box.c_str());
      for (const double value : box) EXPECT_NEAR(value, std::strtod(next, &next), 1e-6) << file << " " << key;
      UG_MASS_PROPERTIES properties;
      body->GetMassProperties(properties);
      // A body with no mass is left out, as its ratio says nothing and could be 0 divided by 0.
      // Comparing the ratio with 1 makes the tolerance relative, one part in a thousand, for small
      // and large bodies alike.
      if (properties.mass != 0)
        EXPECT_NEAR(properties.mass / (properties.volume * properties.density), 1, 1e-3) << file;
    }
  }
  // Without this the test would pass if the names of the facts no longer matched and nothing was
  // compared.
  EXPECT_GT(compared, 0);
}

/// A body with a face and an edge, and one more of each that it doesn't have.
part_builder small_part(const part_values& values, int layout) {
  part_builder part = part_for_bodies(values);
  // The records ask for the layout of their classes while they write, so it has to be set by then.
  set_solid_layout(part, layout);
  const int first = part.main().add("UGS::Solid::Face", face_record({.id = 7, .translucency = 30}));
  part.main().add("UGS::Solid::Face", face_record({.id = 8}));
  const int edge = part.main().add("UGS::Solid::Edge", edge_record(20, 9));
  part.main().add("UGS::Solid::Edge", edge_record(20, 10));
  // The links -1 and -2 lead to no record and must be skipped, and the face that stands here twice
  // must be counted once. That leaves one face and one edge, told apart by their class and not by
  // their place in the list.
  part.main().add("UGS::Solid::Body", body_record({.code = 2, .members = {-1, edge, -2, first, first}}));
  return part;
}

TEST(bodies, are_read_in_every_layout) {
  // Pairs of a release and the layout of its solid classes. They lie on both sides of the steps in
  // the record functions: faces get a tag from 15 on (14 and 15), bodies a last byte from 21 on
  // (15 and 25), and all three a further number from 26 on (25 and 26).
  constexpr struct {
    int version, solid;
  } layouts[] = {{15, 3},  {18, 3},  {24, 4},  {25, 6},  {28, 8}, {29, 10},
                 {30, 13}, {32, 14}, {33, 15}, {47, 25}, {49, 26}};
  for (const auto& layout : layouts) {
    for (const bool packed : {false, true}) {
      const std::string which = "version " + std::to_string(layout.version) + (packed ? " packed" : "");
      const part_values values = {.version = layout.version, .format = {.packed = packed}};
      const opened_part part(small_part(values, layout.solid).build());
      ASSERT_TRUE(part) << which;
      ASSERT_EQ(part.count(UG_TYPE_BODY), 1) << which;
      UG_ENTITY* body = body_at(part, 0);
      EXPECT_EQ(body->GetSubType(), UG_BODY_SHEET) << which;
      ASSERT_EQ(UG_BODY::cast(body)->GetFaces()->GetCount(), 1) << which;
      ASSERT_EQ(UG_BODY::cast(body)->GetEdges()->GetCount(), 1) << which;
      UG_ENTITY* face = face_at(body, 0);
      EXPECT_EQ(UG_FACE::cast(face)->GetId(0), 7) << which;
      // The face record leaves its link to a body at the default, so the owner found here comes
      // from the member list of the body.
      EXPECT_EQ(UG_FACE::cast(face)->GetBody(), body) << which;
      EXPECT_EQ(face->GetTranslucency(), 30) << which;
      EXPECT_EQ(UG_EDGE::cast(edge_at(body, 0))->GetId(), 9) << which;
      // A cast to the wrong class gives null, which is what lets callers use it as a test of type.
      EXPECT_EQ(UG_EDGE::cast(face), nullptr) << which;
    }
  }
}

// All three records are cut to the same size, from nothing at all up to 59 bytes. A short record
// must neither keep the part from opening nor spoil its load status.
TEST(bodies, keep_what_stands_in_a_record_that_ends_too_early) {
  for (std::size_t size = 0; size < 60; ++size) {
    part_builder part = part_for_bodies({.version = 30});
    set_solid_layout(part, 13);
    const int face = part.main().add("UGS::Solid::Face", cut_short(face_record({}), size));
    const int edge = part.main().add("UGS::Solid::Edge", cut_short(edge_record(20, 1), size));
    part.main().add("UGS::Solid::Body", cut_short(body_record({.members = {face, edge}}), size));
    const opened_part opened(part.build());
    ASSERT_TRUE(opened) << size;
    ASSERT_EQ(opened->GetLoadStatus(), KELMUG_OK) << size;
    // How many bodies survive depends on the size, so the test goes through those there are and
    // claims no number. The body names one face, so more than one would be made up from missing
    // bytes.
    for (int i = 0; i < opened.count(UG_TYPE_BODY); ++i) {
      EXPECT_LE(UG_BODY::cast(body_at(opened, i))->GetFaces()->GetCount(), 1) << size;
    }
  }
}

// Color, translucency and layer of a face or edge can come from its body, which has color 5, layer
// 42 and, through its area, translucency 60.
TEST(bodies, lend_their_looks_to_their_faces_and_edges) {
  part_builder part = part_for_bodies();
  const auto add_face = [&](int color, int translucency) {
    return object_link(part.main().add(
        "UGS::Solid::Face", face_record({.translucency = translucency, .head = {.color = color, .layer = 3}})));
  };
  // A braced list is evaluated from left to right, so the faces are added, and later found, in the
  // order of the expected values below.
  const std::vector<object_link> members = {add_face(216, 0), add_face(217, 0xFF), add_face(230, 0xFE),
                                            part.main().add("UGS::Solid::Edge", edge_record(20, 1, {.color = 217}))};
  part.main().add("UGS::Solid::Body",
                  body_record({.members = members, .head = {.color = 5, .layer = 42, .areas = {one_int_area(1, 60)}}}));
  const opened_part opened(part.build());
  UG_ENTITY* body = body_at(opened, 0);
  constexpr struct {
    int color, translucency;
    bool own_color;
  } expected[] = {{216, 0, true}, {5, 60, true}, {5, 60, false}};
  // The first face keeps color 216 and translucency 0. The second has color 217, which shows as
  // the 5 of the body but still counts as its own. The third takes both values from the body and
  // has no color of its own. The layer 3 in the face records never shows: all of them report 42.
  for (int i = 0; i < 3; ++i) {
    UG_ENTITY* face = face_at(body, i);
    EXPECT_EQ(face->GetColorIndex(), expected[i].color) << i;
    EXPECT_EQ(face->GetTranslucency(), expected[i].translucency) << i;
    EXPECT_EQ(face->HasOwnColor(), expected[i].own_color) << i;
    EXPECT_EQ(face->GetLayer(), 42) << i;
  }
  EXPECT_EQ(edge_at(body, 0)->GetColorIndex(), 5);
  EXPECT_EQ(edge_at(body, 0)->GetLayer(), 42);
}

// Several body records can name one partition, and several lists one face. One body is listed for
// a partition that has data, and a face appears once in it.
TEST(bodies, are_listed_once_by_partition) {
  part_builder part = part_for_bodies();
  const int without_id = part.main().add("UGS::Solid::Face", face_record({.id = 0}));
  const int face = part.main().add("UGS::Solid::Face", face_record({}));
  const int lent = part.main().add("UGS::Solid::Face", face_record({}));
  // Records are numbered in the order they are added. This face gets lent + 1, so the body added
  // next gets lent + 2 and can be linked to before it exists.
  const int behind = part.main().add("UGS::Solid::Face", face_record({.body = lent + 2}));  // the first body
  const auto add = [&](const body_values& body) { return part.main().add("UGS::Solid::Body", body_record(body)); };
  // Of these links the face with identifier 0 is dropped and the repeated ones are merged, which
  // leaves face, lent and behind: three faces.
  add({.partition = 20, .members = {without_id, face}, .others = {lent, face, lent, behind}});
  // This record names partition 20 again and so isn't listed, but it still exists as the owner of
  // the face lent.
  const int second = add({.partition = 20, .members = {lent}});
  add({.partition = 99, .members = {face}});  // no such data
  // There is no area 0 either, so this one isn't listed. The next one is, although its code 5 is
  // no standard type.
  add({.partition = 0});
  add({.partition = 21, .code = 5});
  const opened_part opened(part.build());
  ASSERT_EQ(opened.count(UG_TYPE_BODY), 2);
  UG_ENTITY* body = body_at(opened, 0);
  ASSERT_EQ(UG_BODY::cast(body)->GetFaces()->GetCount(), 3);
  EXPECT_EQ(UG_FACE::cast(face_at(body, 0))->GetBody(), body);
  // The owner is the second record and not the body whose list the face was found in. The
  // persistent identifier is the number of the record plus one.
  EXPECT_EQ(UG_FACE::cast(face_at(body, 1))->GetBody()->GetPersistentId(), static_cast<std::uint32_t>(second) + 1);
  EXPECT_EQ(UG_BODY::cast(body)->GetBodyId(), 20);
  EXPECT_TRUE(UG_BODY::cast(body)->HasStandardType());
  EXPECT_EQ(body_at(opened, 1)->GetSubType(), 5);
  EXPECT_FALSE(UG_BODY::cast(body_at(opened, 1))->HasStandardType());
  // The subtypes of bodies can be asked for like types. Of the two listed bodies one has code 1,
  // the other code 5, so there is one solid and no sheet.
  EXPECT_EQ(opened.count(UG_BODY_SOLID), 1);
  EXPECT_EQ(opened.count(UG_BODY_SHEET), 0);
}

TEST(bodies, add_to_identifiers_what_sharing_their_data_takes) {
  part_builder part({.version = 47});
  const byte_vector data = transmit_data(words_of_parts, 100);
  // Partition 21 has no data of its own and points to that of 20, whose area lists a number for
  // both partitions.
  part.add_area(20, 10, kernel_area{.main = data, .format = 3, .bodies = {{20, 1000}, {21, 2000}}}.bytes());
  part.add_area(21, 10, kernel_area{.main = {}, .format = 3, .data_partition = 20}.bytes());
  const int face = part.main().add("UGS::Solid::Face", face_record({.partition = 21, .id = 7}));
  part.main().add("UGS::Solid::Body", body_record({.partition = 20}));
  part.main().add("UGS::Solid::Body", body_record({.partition = 21, .members = {face}}));
  const opened_part opened(part.build());
  ASSERT_EQ(opened.count(UG_TYPE_BODY), 2);
  UG_BODY* body = UG_BODY::cast(body_at(opened, 1));
  UG_FACE* shared = UG_FACE::cast(body->GetFaces()->GetItem(0));
  // In the shared data the 7 of the face is moved up by the 1000 listed for partition 20, which
  // gives 1007; index 1 gives the number as it stands in the record. The kernel identifier of the
  // body is the 2000 listed for its own partition, and its body identifier names partition 20,
  // where the data lies.
  EXPECT_EQ(shared->GetId(0), 1007);
  EXPECT_EQ(shared->GetId(1), 7);
  EXPECT_EQ(body->GetKernelBodyId(), 2000u);
  EXPECT_EQ(body->GetBodyId(), 20);
  EXPECT_EQ(body->GetPartitionEntryCount(), 2);
  EXPECT_EQ(body->GetPartitionBody(1), body_at(opened, 1));
  // Indexes past the two entries, or below zero, give null.
  EXPECT_EQ(body->GetPartitionBody(2), nullptr);
  EXPECT_EQ(body->GetPartitionBody(-1), nullptr);
  std::uint32_t kind = 0;
  EXPECT_EQ(body->GetPartitionKind(kind), 1);
  EXPECT_EQ(kind, 2u);
}

TEST(bodies, have_the_materials_and_textures_that_their_areas_name) {
  part_builder part = part_for_bodies();
  std::vector<object_link> links;
  for (const char* name : {"UGS::PHYS_material", "UGS::ES_material_type", "UGS::ES_texture_type"}) {
    // Headers are all that these records have. Their class is what decides which getter returns
    // them.
    links.push_back(part.main().add(name, [](record_builder& out) { out.common_header(), out.object_header(1); }));
  }
  // One area links to all three, so each getter has to pick the link whose class fits. The second
  // body has a link to the texture alone, and the other two getters must return null for it.
  part.main().add("UGS::Solid::Body", body_record({.head = {.areas = {link_area(1, links)}}}));
  part.main().add("UGS::Solid::Body", body_record({.partition = 21, .head = {.areas = {one_link_area(1, links[2])}}}));
  const opened_part opened(part.build());
  ASSERT_EQ(opened.count(UG_TYPE_BODY), 2);
  UG_BODY* body = UG_BODY::cast(body_at(opened, 0));
  EXPECT_TRUE(UG_MATERIAL::cast(body->GetMaterial()));
  EXPECT_TRUE(UG_DISP_MATERIAL::cast(body->GetDisplayMaterial()));
  EXPECT_TRUE(UG_DISP_TEXTURE::cast(body->GetTexture()));
  body = UG_BODY::cast(body_at(opened, 1));
  EXPECT_FALSE(body->GetMaterial());
  EXPECT_FALSE(body->GetDisplayMaterial());
  EXPECT_TRUE(UG_DISP_TEXTURE::cast(body->GetTexture()));
}

TEST(bodies, tell_how_their_partition_stands_to_others) {
  part_builder part({.version = 47});
  const byte_vector data = transmit_data(words_of_parts, 100);
  // All three partitions have their own data. 20 names 21 as a partition under it, while 22 is
  // named by none and names none.
  part.add_area(20, 10, kernel_area{.main = data, .format = 3, .sub_partitions = {21}}.bytes());
  for (const int id : {21, 22}) part.add_area(id, 10, kernel_area{.main = data, .format = 3}.bytes());
  for (const int id : {20, 21, 22}) part.main().add("UGS::Solid::Body", body_record({.partition = id}));
  const opened_part opened(part.build());
  ASSERT_EQ(opened.count(UG_TYPE_BODY), 3);
  constexpr UG_PARTITION_KIND expected[] = {UG_PARTITION_WITH_DEPENDENTS, UG_PARTITION_DEPENDENT, UG_PARTITION_ALONE};
  for (int i = 0; i < 3; ++i) {
    std::uint32_t kind = 99;
    // The result is 1 for the two that are related and 0 for the one that stands alone. The kind
    // starts at 99 to show that it is set in both cases.
    EXPECT_EQ(UG_BODY::cast(body_at(opened, i))->GetPartitionKind(kind), i < 2) << i;
    EXPECT_EQ(kind, expected[i]) << i;
  }
}

TEST(bodies, have_a_box_of_six_numbers_or_none) {
  for (const int numbers : {5, 6}) {
    part_builder part = part_for_bodies();
    // The value is a byte, a count and that many doubles: 0.5, 1.5 and so on. The function refers
    // to the loop variable, so the part has to be built within the same pass.
    const optional_value value = {"UGS::OM::OptDoubleValues", "UGS::Solid::Body", "m_cachedBodyBox",
                                  [&](record_builder& out) {
                                    out.u8(1);
                                    out.i32(numbers);
                                    for (int i = 0; i < numbers; ++i) out.f64(0.5 + i);
                                  }};
    part.main().add("UGS::Solid::Body", body_record({.head = {.values = {value}}}));
    const opened_part opened(part.build());
    double box[6];
    EXPECT_EQ(UG_BODY::cast(body_at(opened, 0))->GetBodyBox(box), numbers == 6 ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE);
    // The array isn't initialized here, so the 0 after a failure must have been written by the
    // call. With six numbers the last is 0.5 + 5.
    EXPECT_EQ(box[5], numbers == 6 ? 5.5 : 0);
  }
}

// The part's own record.

TEST(default_settings, fall_back_on_those_of_all_types) {
  // Color, font, width, type, subtype and flag. Type 0 holds the general settings. Types 6 and 300
  // have entries too, yet get the general ones. For type 3 the entry with subtype 1 wins over the
  // one with 2, and the two entries for type 70 differ in their flag.
  const std::vector<default_entry> defaults = {{7, 1, 2, 0, 0, 0},   {0, 8, 5, 6, 0, 0},    {90, 2, 1, 3, 2, 0},
                                               {91, 2, 1, 3, 1, 0},  {129, 3, 0, 70, 0, 1}, {171, 3, 0, 70, 0, 0},
                                               {50, 1, 1, 300, 0, 0}};
  constexpr struct {
    std::int32_t type;
    // Fonts come out as four times the stored number: 1 gives 4, 2 gives 8 and 3 gives 12.
    std::uint32_t color, font, width;
  } expected[] = {{-1, 7, 4, 2}, {6, 7, 4, 2}, {3, 91, 8, 1}, {70, 129, 12, 0}, {1002, 171, 12, 0}, {300, 7, 4, 2}};
  // The releases cover the differences in the record of the part: 27 has two more links than 28,
  // and the order of type and subtype depends on the layout.
  for (const int version : {18, 27, 28, 47}) {
    part_builder part = part_for_bodies({.version = version});
    part.main().add("UGS::RM_part", rm_part_record({}, defaults));
    part.main().add("UGS::POINT", point_record({1, 2, 3}, {.color = 7}));
    part.main().add("UGS::POINT", point_record({1, 2, 3}, {.color = 8}));
    part.main().add("UGS::Solid::Body", body_record({.head = {.color = 129}}));
    part.main().add("UGS::Solid::Body", body_record({.partition = 21, .code = 2, .head = {.color = 129}}));
    part.main().add("UGS::Solid::Body", body_record({.partition = 22, .code = 17, .head = {.color = 129}}));
    const opened_part opened(part.build());
    for (const auto& settings : expected) {
      UG_DEFAULT_SETTINGS* found = opened->GetDefaultSettings(settings.type);
      ASSERT_TRUE(found) << version;
      EXPECT_EQ(found->GetColor(), settings.color) << version << " " << settings.type;
      EXPECT_EQ(found->GetLineFont(), settings.font) << version << " " << settings.type;
      EXPECT_EQ(found->GetLineWidth(), settings.width) << version << " " << settings.type;
    }
    // A color counts as an object's own if it differs from the default for its kind. All three
    // bodies have 129, the default for the first and the third, but sheets have 171. Points have
    // no entry and are measured against the general color 7.
    EXPECT_FALSE(body_at(opened, 0)->HasOwnColor()) << version;
    EXPECT_TRUE(body_at(opened, 1)->HasOwnColor()) << version;
    EXPECT_FALSE(body_at(opened, 2)->HasOwnColor()) << version;
    ASSERT_EQ(opened.count(UG_TYPE_POINT), 2) << version;
    for (const int i : {0, 1}) EXPECT_EQ(opened.entities(UG_TYPE_POINT)->GetItem(i)->HasOwnColor(), i == 1) << version;
  }
}

TEST(bodies, come_in_the_order_of_their_chain_when_asked) {
  // What follows the last body: the beginning, nothing, or an earlier one, so that the chain never comes back.
  for (const int last_link : {4, -1, 3}) {
    part_builder part = part_for_bodies();
    // The chain starts at record 4, the second body, goes on to the face 2 and ends at the first
    // body, 3. The face is followed but not listed, so the bodies come in the reverse of their
    // record order.
    part.main().add("UGS::RM_part", rm_part_record(4, {}));
    part.main().add("UGS::Solid::Face", face_record({.head = {.next = 3}}));          // 2
    part.main().add("UGS::Solid::Body", body_record({.head = {.next = last_link}}));  // 3
    part.main().add("UGS::Solid::Body", body_record({.partition = 21, .head = {.next = 2}}));
    const opened_part opened(part.build());
    UG_ITERATOR* chained = nullptr;
    ASSERT_EQ(opened->GetEntities(UG_TYPE_BODY, chained, 0), KELMUG_OK);
    // A walk that waited to come back to record 4 would never end when 3 links to itself. Two
    // bodies and no more show that it stops at a record it has already seen.
    ASSERT_EQ(chained->GetCount(), 2) << last_link;
    EXPECT_EQ(chained->GetItem(0), body_at(opened, 1)) << last_link;
    EXPECT_EQ(chained->GetItem(1), body_at(opened, 0)) << last_link;
  }
}

}  // namespace
}  // namespace kelmug::test
