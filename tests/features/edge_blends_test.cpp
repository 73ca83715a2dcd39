// Edge blends in all their layouts.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "features/feature_records.h"
#include "features/topology_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// Writes edge blend records in layouts 7 to 37, stores them in a part, opens it and checks what
// two reading interfaces tell of them. A blend_values holds what a test cares about; write_blend
// or write_new_blend turns it into a record, with filler such as 7, 55555 and -1 around the known
// values. part_for_blends prepares classes and edges for one layout, and its add picks the writer.
// Blends have to be added before the part is built and are then found in the order of adding.
struct blend_edge {
  object_link edge;
  int set = 0;
  object_link cliff_edge = -1;
  object_link values[2] = {-1, -1};
  std::vector<object_link> radii_at_points = {};
};

struct blend_set {
  // The set's radius isn't here but in blend_values::radii, at the same place as the set, so a set
  // past the end of that list has none.
  object_link second = -1, third = -1;
  int kind = 0, method = 0;
};

struct blend_values {
  int layout;
  // Layouts 15 to 17 and those from 27 on store both this and the radii, 18 to 26 only the radii.
  object_link radius;
  std::vector<object_link> radii;
  std::vector<blend_set> sets;  // of newer layouts
  std::vector<blend_edge> edges;
  bool is_uniform = false;
  int options[7] = {};  // 1 to 6; all bytes beside them are 7
};

/// What follows the edges: T tag, G optional list of tags, I number, E end caps, R the blend's radius, S links to those of
/// the sets, x a byte and 1 to 6 that of an option.
struct blend_tail {
  int last_layout;
  const char* fields;
};
// Sorted by last_layout, as tail_of takes the first entry that reaches the layout. The entry for
// 99 serves layouts 27 and up. A digit missing from a string means that the layout doesn't store
// that option, and the first test takes its expectations from that.
constexpr blend_tail tails[] = {
    {8, "534x2"},
    {9, "534x2x"},
    {10, "R34x5x21"},
    {11, "RT4x5321x"},
    {12, "RT4x5361x2"},
    {13, "RGGT536x4x1x2"},
    {14, "RGGT534x2x"},
    {15, "RGGGST6x4x5321xx"},
    {16, "RGGGSTIx4x5361xx2"},
    {17, "RTIx536x4x21x"},
    {19, "TTIIII6x4x53xx21"},
    {20, "TGGIIITI4x536x21xx"},
    {21, "TGGTTITIII536x4xxx21"},
    {22, "TGGTTETIIII36x4x5x21x"},
    {26, "TGGTTEGIIIIT6x4x5321xx"},
    {99, "534x6x2x1x"},
};

// Layout 18 passes 17 and stops at 19; 23 stops at 26. The layout must not be above 99, as nothing
// else ends the search.
const char* tail_of(int layout) {
  const blend_tail* tail = tails;
  while (tail->last_layout < layout) ++tail;
  return tail->fields;
}

// Writes a list of one end cap, which gains a trim plane in layout 25 and a tag with two bytes in
// 27. Layouts 22 to 26 get here through E in their tails, newer ones straight from
// write_new_blend.
void write_end_caps(record_builder& out, int layout) {
  out.u8(1);
  out.i32(1);
  out.class_index("UGS::BLEND_EndCapData");
  out.tag(-1);
  if (layout >= 25) {
    out.class_index("UGS::BLEND_TrimPlaneData");
    out.i32(55555);
    out.tag(-1);
    out.tag(-1);
  }
  if (layout >= 27) {
    out.tag(-1);
    out.u8(7, 7);
  }
  out.u8(7);
}

void write_tail(record_builder& out, const blend_values& blend) {
  for (const char* field = tail_of(blend.layout); *field; ++field) {
    switch (*field) {
      case 'T': out.tag(-1); break;
      case 'G': out.no_list(); break;
      case 'I': out.i32(55555); break;
      case 'E': write_end_caps(out, blend.layout); break;
      case 'R': out.link(blend.radius); break;
      case 'S': out.list_links(blend.radii); break;
      case 'x': out.u8(7); break;
      // A digit is its own index: '5' writes options[5]. A new letter needs a case above, or it
      // would be taken for an index too.
      default: out.u8(blend.options[*field - '0']);
    }
  }
}

// From layout 27 on the edge's link comes before the points instead of after them, and the tags of
// a point follow its radius. In layout 19 a point has a tag, the radius, a tag and a byte; in 27
// it has the radius, four tags and a byte.
void write_edge(record_builder& out, int layout, const blend_edge& edge) {
  const auto tags = [&](int count) {
    for (int i = 0; i < count; ++i) out.tag(-1);
  };
  const bool is_cliff = edge.cliff_edge.number != -1, is_new = layout >= 27;
  out.class_index(is_cliff ? "UGS::BLEND_cliff_edge_def" : "UGS::BLEND_edge_def");
  tags(is_new ? 3 : 1);
  if (layout >= 15) out.i32(edge.set);
  if (is_new) out.i32(55555, 55555);
  out.u8(7);
  // A cliff edge ends here, without sizes or points, and the cliff's link goes before that of the
  // edge.
  if (is_cliff) {
    out.link(edge.cliff_edge);
    return out.link(edge.edge);
  }
  out.f64(0.5);
  if (is_new) out.link(edge.edge);
  out.u8(1);
  out.i32(edge.radii_at_points.size());
  for (const object_link& radius : edge.radii_at_points) {
    out.class_index("UGS::BLEND_point_def");
    out.f64(0.25);
    if (!is_new) tags(1);
    out.link(radius);
    if (is_new) tags(3);
    if (!is_new && layout >= 24) tags(1);
    if (layout >= 19) {
      tags(1);
      out.u8(7);
    }
  }
  if (!is_new) out.link(edge.edge);
  if (layout >= 8) {
    out.link(edge.values[0]);
    out.link(edge.values[1]);
  }
  if (layout >= 15) tags(2);
  if (layout >= 21) {
    out.u8(1);
    out.i32(1);
    out.class_index("UGS::BLEND_StopShortData");
    out.tag(-1);
    out.i32(55555);
    out.tag(-1);
    out.u8(7);
  }
  if (layout >= 7) out.u8(7);
}

void write_edges(record_builder& out, const blend_values& blend) {
  out.u8(1);
  out.i32(blend.edges.size());
  for (const blend_edge& edge : blend.edges) write_edge(out, blend.layout, edge);
}

// Writes layouts 7 to 26. Numbers and empty lists before the edges vary: layout 17 has three of
// each, 20 has four numbers and two lists, 23 five and one.
void write_blend(record_builder& out, const blend_values& blend) {
  const int layout = blend.layout;
  // Up to layout 9 the radius comes first. Layouts 10 to 17 have it in the tail, as R.
  if (layout < 10) out.link(blend.radius);
  if (layout >= 10) out.f64(0.5);
  if (layout >= 17) out.f64(0.5, 0.5);
  if (layout >= 20) out.f64(0.5);
  if (layout >= 17 && layout < 20) out.no_list();
  if (layout == 21 || layout == 22) out.no_list();
  if (layout >= 23) out.f64(0.5);
  if (layout >= 17 && layout <= 20) out.no_list();
  if (layout >= 17) {
    out.no_list();
    // Layouts 15 and 16 have these radii in the tail instead, as S.
    out.list_links(blend.radii);
  }
  write_edges(out, blend);
  write_tail(out, blend);
}

// Writes what the sets have beside their radii, in the same order as the radii, because the two
// are matched by place. From layout 35 on, a nested list of one chain with one point stands
// between a set's links and its kind.
void write_sets(record_builder& out, const blend_values& blend) {
  out.u8(1);
  out.i32(blend.sets.size());
  for (const blend_set& set : blend.sets) {
    out.class_index("UGS::BLEND_ChainSetData");
    out.link(set.second);
    out.link(set.third);
    if (blend.layout >= 35) {
      out.u8(1);
      out.i32(1);
      out.class_index("UGS::BLEND_VarEdgeChainData");
      out.u8(0, 0, 1);
      out.i32(1);
      out.class_index("UGS::BLEND_PointDefOnEdgeChain");
      out.f64(0.5);
      for (int i = 0; i < 5; ++i) out.tag(-1);
      out.u8(7);
      out.no_class();
      out.tag(-1);
      out.u8(7);
      if (blend.layout >= 37) out.u8(7);
    }
    out.i32(set.kind, set.method, 55555);
  }
}

/// Since NX 7: a set knows its radius by its place in a list beside it.
void write_new_blend(record_builder& out, const blend_values& blend) {
  const int layout = blend.layout;
  out.f64(0.5, 0.5, 0.5, 0.5, 0.5);
  out.link(blend.radius);
  write_edges(out, blend);
  out.u8(0, 0, 0);
  out.list_links(blend.radii);
  out.no_list();
  out.tag(-1);
  out.tag(-1);
  write_end_caps(out, layout);
  write_sets(out, blend);
  out.no_class();
  if (layout == 29) out.optional_values();
  if (layout >= 35) {
    out.u8(1);
    out.i32(1);
    out.class_index("UGS::BLEND_PSLimitTopolData");
    out.tag(-1);
    out.u8(7);
    layout >= 36 ? out.no_list() : out.tag(-1);
    out.u8(7);
  }
  out.tag(-1);
  out.i32(55555, 55555, 55555, 55555);
  if (layout >= 28) out.i32(55555);
  // Before layout 31 the record has no place for is_uniform, so setting it changes nothing there.
  if (layout >= 31) out.i32(blend.is_uniform ? 1 : 0);
  write_tail(out, blend);
  if (layout >= 30) out.u8(7, 7);
  if (layout >= 31) out.u8(7);
  if (layout >= 33) out.u8(7);
  out.no_class();
  out.no_class();
  out.i32(55555, 55555);
}

/// A part for blends of one layout, with edges and sizes for them.
struct part_for_blends {
  // Gives all the blend's own classes the same layout number, since the writers follow a single
  // one. Base classes are set before the classes derived from them.
  explicit part_for_blends(int layout) : part({.version = 28}), named(part) {
    add_feature_classes(part, {});
    set_class(part, "UGS::BLEND_feature_parms", "UGS::FEATURE_PARMS", layout);
    set_class(part, "UGS::ModlFeature::BlendFeatureParms", "UGS::BLEND_feature_parms", layout);
    for (const char* name : {"def", "point_def", "StopShortData", "EndCapData", "TrimPlaneData", "ChainSetData",
                             "VarEdgeChainData", "PointDefOnEdgeChain", "PSLimitData"}) {
      set_class(part, std::string("UGS::BLEND_") + name, "UGS::OM::SubObject", layout);
    }
    set_class(part, "UGS::BLEND_PSLimitTopolData", "UGS::BLEND_PSLimitData", layout);
    set_class(part, "UGS::BLEND_edge_def", "UGS::BLEND_def", layout);
    set_class(part, "UGS::BLEND_cliff_edge_def", "UGS::BLEND_def", layout);
    for (int id = 1; id <= 3; ++id) {
      const int edge = part.main().add("UGS::Solid::Edge", edge_record(20, id));
      // The id is one above what add returned. refer_to takes this id, and the tests compare it
      // with persistent ids.
      ids.push_back(static_cast<std::uint32_t>(edge + 1));
    }
    for (const std::uint32_t id : ids) {
      const object_link edge = part.features().refer_to(static_cast<int>(id));
      edges.push_back(part.features().add("UGS::EDGE_REFERENCE", edge_reference(edge)));
    }
  }
  void add(const blend_values& blend) {
    const bool is_new = blend.layout >= 27;
    // The lambda holds its own copy of the blend, so a test may change its blend_values after add
    // and add it again.
    const record fields = [=](record_builder& out) { is_new ? write_new_blend(out, blend) : write_blend(out, blend); };
    const char* stored = is_new ? "UGS::ModlFeature::BlendFeatureParms" : "UGS::BLEND_feature_parms";
    part.features().add("UGS::FEATURE_RECORD", feature_record({"BLEND", stored, fields}));
  }

  part_builder part;
  expression_names named;
  std::vector<std::uint32_t> ids;  // of the edges
  std::vector<object_link> edges;  // as features know them
};

std::uint32_t id_of(UG_ENTITY* entity) { return entity ? entity->GetPersistentId() : 0; }
std::string name_of_size(UG_PART_EXPRESSION* expression) {
  const char* name = nullptr;
  if (expression) expression->GetName(name);
  // A std::string can't be made from a null pointer, so a missing expression or name becomes an
  // empty string.
  return name ? name : "";
}

TEST(edge_blends, have_edges_radii_and_options_in_every_layout) {
  for (int layout = 7; layout <= 37; ++layout) {
    SCOPED_TRACE(layout);
    const bool has_sets = layout >= 15;
    part_for_blends made(layout);
    const object_link size = made.named("size"), point = made.named("point"), end = made.named("end"),
                      all = made.named("all"), first = made.named("first"), second = made.named("second");
    // An option is told from the others, and from the bytes beside them, by where it isn't 0 in three blends.
    for (const int bit : {1, 2, 4}) {
      blend_values blend = {layout, all, {first, second}, {{}, {}}, {}};
      // A plain edge with one point and a cliff edge, in different sets if the layout has sets and
      // otherwise both in set 0.
      blend.edges = {{made.edges[0], 0, -1, {size, end}, {point}}, {made.edges[1], has_sets ? 1 : 0, made.edges[2]}};
      // Option 5 is stored as 1, 0 and 4 in the three blends, option 6 as 0, 2 and 4. No option is
      // set in all three, while a byte of 7 is.
      for (int option = 1; option <= 6; ++option) blend.options[option] = option & bit;
      made.add(blend);
    }

    const opened_part opened(made.part.build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    const std::string stored = tail_of(layout);
    for (int i = 0; i < 3; ++i) {
      SCOPED_TRACE(i);
      UG_EDGE_BLEND_PARAMETERS blend;
      ASSERT_EQ(features->GetEdgeBlendParameters(features->GetIterator()->GetItem(i), blend), 1);
      // Options 3 to 5 read as the opposite of what is stored: 5 & 2 is 0, so option 5 reads as 1
      // in the second blend. An option that the layout doesn't store reads as 0, inverted or not.
      const auto option = [&](char number) {
        const bool is_set = (number - '0') & (1 << i), is_stored = stored.find(number) != stored.npos;
        const bool is_inverted = number >= '3' && number <= '5';
        return std::uint32_t{is_stored && is_set != is_inverted};
      };
      EXPECT_EQ(blend.option1, option('1'));
      EXPECT_EQ(blend.option2, option('2'));
      EXPECT_EQ(blend.option3, option('3'));
      EXPECT_EQ(blend.option4, option('4'));
      EXPECT_EQ(blend.option5, option('5'));
      EXPECT_EQ(blend.option6, option('6'));
      // Layouts 15 and 16 report the first set's radius although the blend's own is stored too; 17
      // to 26 report none.
      const char* radius = layout < 15 || layout >= 27 ? "all" : layout < 17 ? "first" : nullptr;
      EXPECT_STREQ(blend.radius_name, radius);

      ASSERT_EQ(blend.edge_count, 2);
      EXPECT_EQ(blend.edges[0].kind, 0);
      EXPECT_EQ(id_of(blend.edges[0].edge), made.ids[0]);
      EXPECT_STREQ(blend.edges[0].first_name, layout >= 8 ? "size" : nullptr);
      EXPECT_STREQ(blend.edges[0].second_name, layout >= 8 ? "end" : nullptr);
      ASSERT_EQ(blend.edges[0].point_count, 1);
      EXPECT_EQ(blend.edges[0].has_points, 1);
      EXPECT_STREQ(blend.edges[0].points[0].radius_name, "point");
      EXPECT_EQ(blend.edges[0].points[0].position, 0.25);
      EXPECT_EQ(blend.edges[1].kind, 1);
      EXPECT_EQ(id_of(blend.edges[1].edge), made.ids[1]);
      EXPECT_EQ(id_of(blend.edges[1].cliff_edge), made.ids[2]);
      EXPECT_EQ(blend.edges[1].point_count, 0);
    }

    UG_FEATURE_ITERATOR* list = nullptr;
    ASSERT_EQ(opened->GetFeatureIterator(list), KELMUG_OK);
    UG_FEATURE_EDGE_BLEND* blend = UG_FEATURE_EDGE_BLEND::cast(list->GetItem(0));
    ASSERT_TRUE(blend);
    std::uint32_t count = 0, mode = 7;
    EXPECT_EQ(blend->GetMode(mode), KELMUG_OK);
    EXPECT_EQ(mode, 0);
    ASSERT_EQ(blend->GetNumBlendSets(count), KELMUG_OK);
    // Before layout 15 one set has both edges and the blend's radius; from then on two sets have
    // one edge and one radius each.
    ASSERT_EQ(count, has_sets ? 2 : 1);
    for (std::uint32_t i = 0; i < count; ++i) {
      UG_FEATURE_EDGE_BLEND_SET* set = nullptr;
      UG_FEATURE_EDGE_BLEND_EDGE_DEF* edge = nullptr;
      UG_PART_EXPRESSION* radius = nullptr;
      UG_ENTITY* found = nullptr;
      std::uint32_t kind = 7, edge_count = 0;
      ASSERT_EQ(blend->GetBlendSet(static_cast<std::int32_t>(i), set), KELMUG_OK);
      const bool has_kind = layout >= 17;
      EXPECT_EQ(set->GetKind(kind), has_kind ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
      // Where the kind doesn't apply, the call still has to replace the 7 by all ones.
      EXPECT_EQ(kind, has_kind ? 0 : 0xFFFFFFFF);
      EXPECT_EQ(set->GetFirstExpression(radius), KELMUG_OK);
      EXPECT_EQ(name_of_size(radius), !has_sets ? "all" : i == 0 ? "first" : "second");
      ASSERT_EQ(set->GetNumEdgeDefs(edge_count), KELMUG_OK);
      ASSERT_EQ(edge_count, has_sets ? 1 : 2);
      ASSERT_EQ(set->GetEdgeDef(0, edge), KELMUG_OK);
      EXPECT_EQ(edge->GetEdge(found), KELMUG_OK);
      EXPECT_EQ(id_of(found), made.ids[i]);
      EXPECT_EQ(set->GetEdgeDef(2, edge), KELMUG_INVALID_PARAMETER);
    }
  }
}

struct set_answers {
  KELMUG_ERROR kind_status, method_status;
  std::uint32_t kind, method;
  KELMUG_ERROR size_status[3];
  std::string sizes[3];
  bool operator==(const set_answers&) const = default;
};

// Gathers a set's answers so that they can be compared in one step. Without a set the names stay
// empty, which matches no expected row, as each of those has at least one name.
set_answers ask(UG_FEATURE_EDGE_BLEND& blend, std::int32_t index) {
  UG_FEATURE_EDGE_BLEND_SET* set = nullptr;
  set_answers known = {};
  if (blend.GetBlendSet(index, set) != KELMUG_OK) return known;
  known.kind_status = set->GetKind(known.kind);
  known.method_status = set->GetMethod(known.method);
  // The pointer isn't reset between the calls, so an empty second name also shows that the failed
  // call cleared it; otherwise r1 would turn up twice.
  UG_PART_EXPRESSION* size = nullptr;
  known.size_status[0] = set->GetFirstExpression(size);
  known.sizes[0] = name_of_size(size);
  known.size_status[1] = set->GetSecondExpression(size);
  known.sizes[1] = name_of_size(size);
  known.size_status[2] = set->GetThirdExpression(size);
  known.sizes[2] = name_of_size(size);
  return known;
}

TEST(edge_blends, with_conic_sections_tell_which_sizes_they_have) {
  constexpr KELMUG_ERROR ok = KELMUG_OK, no = KELMUG_TYPE_NOT_APPLICABLE;
  constexpr std::uint32_t none = 0xFFFFFFFF;
  part_for_blends made(33);
  const object_link r1 = made.named("r1"), r2 = made.named("r2"), a = made.named("a"), b = made.named("b");
  // The blend has no radius of its own, just r1 and r2 for its sets. All the sets store both a and
  // b, so kind and method decide which of them can be seen.
  blend_values blend = {33, -1, {r1, r2}, {{a, b, 0, 1}, {a, b, 5, 1}, {a, b, 0, 0}}, {{made.edges[0], 2}}};
  made.add(blend);  // the third set has no radius, so it is none
  blend.is_uniform = true;
  made.add(blend);
  blend.is_uniform = false;
  blend.sets = {{a, b, 1, 2}, {a, b, 1, 0}};
  made.add(blend);
  const opened_part opened(made.part.build());
  UG_FEATURE_ITERATOR* list = nullptr;
  ASSERT_EQ(opened->GetFeatureIterator(list), KELMUG_OK);
  ASSERT_EQ(list->GetCount(), 3);
  // Stored kinds 0 and 5 read as 0 and 1. Kind 0 has the radius alone. With kind 1, method 0 has
  // the radius and a, method 1 the radius and b, and method 2 gives the radius as second size and
  // b as third. In a uniform blend neither kind nor method applies, and both sets have the radius
  // and b.
  const set_answers expected[3][2] = {
      {{ok, no, 0, none, {ok, no, no}, {"r1", "", ""}}, {ok, ok, 1, 1, {ok, no, ok}, {"r2", "", "b"}}},
      {{no, no, none, none, {ok, no, ok}, {"r1", "", "b"}}, {no, no, none, none, {ok, no, ok}, {"r2", "", "b"}}},
      {{ok, ok, 1, 2, {no, ok, ok}, {"", "r1", "b"}}, {ok, ok, 1, 0, {ok, ok, no}, {"r2", "a", ""}}}};
  for (int i = 0; i < 3; ++i) {
    SCOPED_TRACE(i);
    UG_FEATURE_EDGE_BLEND* known = UG_FEATURE_EDGE_BLEND::cast(list->GetItem(i));
    ASSERT_TRUE(known);
    std::uint32_t count = 0;
    EXPECT_EQ(known->GetNumBlendSets(count), KELMUG_OK);
    EXPECT_EQ(count, 2);
    for (int set = 0; set < 2; ++set) {
      EXPECT_TRUE(ask(*known, set) == expected[i][set]) << set;
      UG_FEATURE_EDGE_BLEND_SET* found = nullptr;
      ASSERT_EQ(known->GetBlendSet(set, found), KELMUG_OK);
      EXPECT_EQ(found->GetNumEdgeDefs(count), KELMUG_OK);
      EXPECT_EQ(count, 0);  // its edge is of a set that isn't there
    }
  }
  // The last blend tells how its sizes are used.
  UG_FEATURE_EDGE_BLEND_SET* set = nullptr;
  UG_FEATURE* user = nullptr;
  // Asks the set that was fetched last, as set is captured by reference. A missing size leaves the
  // role at 0, which is none of the expected ones.
  const auto role_of = [&](KELMUG_ERROR (UG_FEATURE_EDGE_BLEND_SET::*get)(UG_PART_EXPRESSION*&)) {
    UG_PART_EXPRESSION* size = nullptr;
    std::uint32_t role = 0;
    (set->*get)(size);
    if (size) size->GetFeature(role, user);
    return role;
  };
  UG_FEATURE_EDGE_BLEND* last = UG_FEATURE_EDGE_BLEND::cast(list->GetItem(2));
  ASSERT_EQ(last->GetBlendSet(0, set), KELMUG_OK);
  // The role goes with the place of a size: r1 is a radius but comes second here, so it has 58,
  // just as a does in the next set.
  EXPECT_EQ(role_of(&UG_FEATURE_EDGE_BLEND_SET::GetSecondExpression), 58);
  EXPECT_EQ(role_of(&UG_FEATURE_EDGE_BLEND_SET::GetThirdExpression), 59);
  ASSERT_EQ(last->GetBlendSet(1, set), KELMUG_OK);
  EXPECT_EQ(role_of(&UG_FEATURE_EDGE_BLEND_SET::GetFirstExpression), 57);
  EXPECT_EQ(role_of(&UG_FEATURE_EDGE_BLEND_SET::GetSecondExpression), 58);
  EXPECT_EQ(user, list->GetItem(2));
}

}  // namespace
}  // namespace kelmug::test
