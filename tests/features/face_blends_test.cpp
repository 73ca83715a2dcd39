// Face blends in all their layouts, and the laws that rule them.
#include <gtest/gtest.h>

#include <vector>

#include "features/feature_records.h"
#include "features/topology_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Writes face blend records for parts of versions 20 to 48 and checks the walls, edges, curves,
// sizes and codes read back. face_blend_fields turns a face_blend into a record and calls
// write_law for its three laws. part_for_face_blends offers a blend that already refers to the
// part's faces and edge; a test changes it, adds it as often as needed, builds the part and reads
// each blend by its place. The part's version steers the blend's fields, law_layout those of the
// laws.
struct face_blend {
  std::vector<object_link> walls[2], edges, curves;
  object_link tolerance = -1, radius = -1;
  bool laws[3] = {};
  int law_kind = 0, law_option = 7, method = 0;
  // Has to equal the number that the part registers for UGS::MODL_law, because write_law goes by
  // this one.
  int law_layout = 93;
};

// A law ends in plain numbers and tags up to layout 70 and in a list of one spine point from 71
// on. The layouts tested, 40, 48, 70, 71, 72 and 74, lie on both sides of the changes made here.
void write_law(record_builder& out, bool is_there, int layout) {
  if (!is_there) return out.no_class();
  const auto tags = [&](int count) {
    for (int i = 0; i < count; ++i) out.tag(-1);
  };
  out.class_index("UGS::MODL_law");
  for (int i = 0; i < 11; ++i) out.f64(0.5);
  out.no_class();
  // From layout 72 on this empty class stands before the four bytes; in older layouts it follows
  // the two tags.
  if (layout >= 72) out.no_class();
  out.u8(0, 0, 0, 0);
  tags(2);
  if (layout < 72) out.no_class();
  if (layout >= 48) out.list_i32({55555, 55555});
  if (layout < 71) {
    if (layout < 48) tags(1);
    out.i32(55555, 55555, 55555);
    if (layout >= 48) out.i32(55555), tags(1);
    return;
  }
  out.u8(1);
  out.i32(1);
  out.class_index("UGS::ModlUtils::SmartSpinePointData");
  tags(1);
  out.i32(55555);
  tags(2);
  // Layout 71 has three numbers, a tag and one number here. From 72 on the one number comes first
  // and the three follow the tag.
  if (layout == 71) {
    out.i32(55555, 55555, 55555);
    tags(1);
    return out.i32(55555);
  }
  out.i32(55555);
  tags(1);
  out.i32(55555, 55555, 55555);
  if (layout >= 74) out.u8(7);
}

record face_blend_fields(const face_blend& blend) {
  // Holds a copy of the blend, so a test may go on changing its own. The version is asked of the
  // builder when the record is written.
  return [=](record_builder& out) {
    const int version = out.version();
    const auto tags = [&](int count) {
      for (int i = 0; i < count; ++i) out.tag(-1);
    };
    const auto i32s = [&](int count) {
      for (int i = 0; i < count; ++i) out.i32(55555);
    };
    const auto bytes = [&](int count) {
      for (int i = 0; i < count; ++i) out.u8(7);
    };
    const auto wall = [&](int which) {
      out.class_index("UGS::BLEF_wall_data");
      out.list_links(blend.walls[which]);
      if (version >= 33) tags(1);
      if (version >= 20) tags(1);
      out.u8(which);
    };
    const auto law = [&](int which) { write_law(out, blend.laws[which], blend.law_layout); };

    // One number for each bound reached: none in version 24, one in 25, two in 30, three in 33.
    for (const int first : {25, 30, 33}) {
      if (version >= first) out.f64(0.5);
    }
    wall(0);
    // Versions 25 to 27 have the second wall much later, where the others have a number.
    if (version < 25 || version > 27) wall(1);
    out.link(blend.tolerance);
    out.list_links(blend.edges);
    law(0);
    out.link(blend.radius);
    out.u8(0, 0);
    law(1);
    law(2);
    blend.curves.empty() ? out.no_list() : out.list_links(blend.curves);
    bytes(3);
    out.u8(0, 0, 0);
    if (version >= 28) {
      out.no_class();
      out.no_class();
      tags(1);
    }
    if (version >= 29) bytes(1);
    if (version >= 30) bytes(2);
    if (version >= 32) {
      out.no_class();
      out.no_class();
      tags(2);
    }
    if (version >= 33) tags(1);
    version >= 25 && version <= 27 ? wall(1) : i32s(1);
    out.i32(blend.law_option);
    i32s(4);
    out.i32(blend.method, blend.law_kind);
    tags(2);
    if (version < 22) {
      out.u16(7);
      if (version == 21) i32s(1);
    } else {
      i32s(1);
      tags(4);
      if (version >= 24) i32s(2);
      if (version < 25) out.u16(7), bytes(1);
      if (version >= 25 && version < 28) i32s(1);
    }
    if (version >= 25) tags(4);
    if (version >= 25 && version < 28) out.u16(7), bytes(6);
    if (version >= 28) {
      i32s(1);
      tags(1);
      i32s(1);
      out.u16(7);
      if (version >= 29) i32s(version >= 32 ? 4 : 1);
      // Version 29 thus has one number and seven bytes here, 30 one and eight, 32 four and eight.
      bytes(version >= 30 ? 8 : 7);
    }
    // At version 21 the flag moves from the first byte of this pair to the second.
    version < 21 ? out.u8(1, 7) : out.u8(7, 1);  // the second flag
    out.u8(1, 7);                                // the first one
    if (version >= 29) bytes(1);
    if (version >= 32) bytes(1);
  };
}

struct part_for_face_blends {
  explicit part_for_face_blends(int version, int law_layout = 93) : part({.version = version}), named(part) {
    add_feature_classes(part, {"UGS::BLEF_attach_parms"});
    set_class(part, "UGS::BLEF_wall_data", "UGS::OM::SubObject");
    set_class(part, "UGS::MODL_law", "UGS::OM::SubObject", law_layout);
    part.features().class_named("UGS::MODL_law").schema = "UGS::CURVES";
    segment_builder &main = part.main(), &store = part.features();
    for (int id = 1; id <= 2; ++id) ids.push_back(main.add("UGS::Solid::Face", face_record({.id = id})));
    ids.push_back(main.add("UGS::Solid::Edge", edge_record(20, 3)));
    ids.push_back(main.add("UGS::WireFrame::Line", line_record({0, 0, 0}, {1, 0, 0})));
    for (int i = 0; i < 2; ++i) {
      // Each wall has one face. As in the edge and the curve below, the reference takes the id,
      // one above the value in ids.
      blend.walls[i] = {store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(ids[i] + 1)))};
    }
    blend.edges = {store.add("UGS::EDGE_REFERENCE", edge_reference(store.refer_to(ids[2] + 1)))};
    blend.tolerance = named("tolerance");
    blend.radius = named("radius");
  }
  void add(const face_blend& added) {
    part.features().add("UGS::FEATURE_RECORD",
                        feature_record({"FACE_BLEND", "UGS::BLEF_attach_parms", face_blend_fields(added)}));
  }
  object_link curve() { return part.features().refer_to(ids[3] + 1); }

  part_builder part;
  expression_names named;
  face_blend blend;
  std::vector<int> ids;  // of two faces, an edge and a line
};

// The struct starts zeroed, so if the features can't be had, its lists are null and its codes 0.
UG_FACE_BLEND_PARAMETERS face_blend_at(const opened_part& part, std::int32_t index) {
  UG_FEATURES* features = nullptr;
  UG_FACE_BLEND_PARAMETERS blend = {};
  if (part->GetFeatures(features) == KELMUG_OK) {
    features->GetFaceBlendParameters(features->GetIterator()->GetItem(index), blend);
  }
  return blend;
}

TEST(face_blends, have_walls_and_sizes_in_every_release) {
  for (const int version : {20, 21, 22, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 48}) {
    SCOPED_TRACE(version);
    part_for_face_blends made(version);
    made.blend.curves = {made.curve()};
    made.blend.method = 4;
    made.blend.law_kind = 1;
    made.add(made.blend);
    const opened_part opened(made.part.build());
    const UG_FACE_BLEND_PARAMETERS blend = face_blend_at(opened, 0);
    // In the order of made.ids, so that one loop can check all four.
    UG_ITERATOR* const lists[] = {blend.first_faces, blend.second_faces, blend.edges, blend.curves};
    for (std::size_t i = 0; i < 4; ++i) {
      ASSERT_TRUE(lists[i]);
      ASSERT_EQ(lists[i]->GetCount(), 1) << i;
      EXPECT_EQ(lists[i]->GetItem(0)->GetPersistentId(), static_cast<std::uint32_t>(made.ids[i] + 1));
    }
    EXPECT_EQ(blend.is_first_flipped, 0);
    EXPECT_EQ(blend.is_second_flipped, 1);
    EXPECT_EQ(blend.flag_a, 1);
    EXPECT_EQ(blend.flag_b, 1);
    EXPECT_STREQ(blend.first_name, "tolerance");
    EXPECT_STREQ(blend.second_name, "radius");
    // Kind 1 reads as 2 here, where the blend has a curve. The next test expects 0 for kind 1
    // without one.
    EXPECT_EQ(blend.law_code, 2);
    EXPECT_EQ(blend.method_code, 7);
  }
}

TEST(face_blends, tell_which_law_rules_them) {
  // With kind 2 and the first law alone, option 0 gives code 1, option 1 gives 5 and option 7
  // gives 0. A second law beside the first turns the 5 into 0.
  const struct {
    bool laws[3];
    int kind, option;
    std::uint32_t code;
  } cases[] = {{{false, true, true}, 3, 7, 3},   {{true, true, true}, 4, 7, 4},   {{false, true, true}, 2, 0, 0},
               {{false, false, false}, 1, 7, 0}, {{true, false, false}, 2, 1, 5}, {{true, false, false}, 2, 0, 1},
               {{true, false, false}, 2, 7, 0},  {{true, true, false}, 2, 1, 0}};
  // A stored 2 reads as 3 and an 8 as 1, while 0, 1, 7, 9 and 11 give 0.
  constexpr std::uint32_t methods[] = {0, 0, 3, 4, 7, 6, 5, 0, 1, 0, 2, 0};  // by the stored ones
  for (const int layout : {40, 48, 70, 71, 72, 74}) {
    SCOPED_TRACE(layout);
    part_for_face_blends made(28, layout);
    made.blend.law_layout = layout;
    for (const auto& tested : cases) {
      std::copy(std::begin(tested.laws), std::end(tested.laws), made.blend.laws);
      made.blend.law_kind = tested.kind;
      made.blend.law_option = tested.option;
      made.add(made.blend);
    }
    // These blends keep the laws, kind and option of the last case. They come after the eight
    // cases, so method 4 is found at place 12.
    for (std::size_t method = 0; method < std::size(methods); ++method) {
      made.blend.method = static_cast<int>(method);
      made.add(made.blend);
    }
    const opened_part opened(made.part.build());
    constexpr int count = std::size(cases);
    // Kind, option and method are written after the three laws, so the codes also depend on each
    // law being read to its right end.
    for (int i = 0; i < count; ++i) EXPECT_EQ(face_blend_at(opened, i).law_code, cases[i].code) << i;
    for (std::size_t i = 0; i < std::size(methods); ++i) {
      EXPECT_EQ(face_blend_at(opened, count + static_cast<int>(i)).method_code, methods[i]) << i;
    }
    const UG_FACE_BLEND_PARAMETERS blend = face_blend_at(opened, 0);
    EXPECT_STREQ(blend.second_name, "radius");
    ASSERT_TRUE(blend.curves);  // an empty list for none
    EXPECT_EQ(blend.curves->GetCount(), 0);
  }
}

}  // namespace
}  // namespace kelmug::test
