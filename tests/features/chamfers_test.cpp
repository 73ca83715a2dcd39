// Chamfers in all their layouts, and where they end.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "features/feature_records.h"
#include "features/topology_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// One record of the old kind, whose layout decides which fields are written around these. The
// sizes stand for the first offset, the second offset and the angle, with -1 for one that is not
// there.
struct old_chamfer {
  int layout;
  std::vector<object_link> sizes;  // three
  std::vector<object_link> edges;
  int is_flipped = 0;
};

// How many doubles, integers and bytes the options hold in one layout of their class. From row to
// row below the counts never shrink, and each row adds to at least one of them.
struct manager_options {
  int layout, doubles, integers, bytes;
};
constexpr manager_options all_manager_options[] = {{1, 2, 7, 2},  {2, 2, 8, 2},   {3, 2, 8, 3},   {4, 3, 8, 3},
                                                   {5, 3, 9, 4},  {6, 3, 10, 4},  {7, 3, 11, 4},  {8, 3, 12, 4},
                                                   {9, 3, 12, 5}, {10, 3, 12, 6}, {11, 3, 12, 7}, {12, 4, 12, 7}};

// Writes the fields by thresholds: 9 and 24 add an integer each, 13 a double, 19 fifteen doubles
// and a byte, and 25 the options. Layout 12 thus has neither the 0.75 nor the options, but two
// integers after the edges, the second of which came with 9.
record chamfer_fields(const old_chamfer& chamfer, const manager_options& options = all_manager_options[0]) {
  // The lambda copies what it uses, references included, so the record can be run after the
  // temporary chamfer of the call is gone.
  return [=](record_builder& out) {
    const int layout = chamfer.layout;
    if (layout >= 13) out.f64(0.75);
    for (int i = 0; i < 15 && layout >= 19; ++i) out.f64(0.5);
    for (const object_link& size : chamfer.sizes) out.link(size);
    out.tag(-1);
    // No edges are written as no list, not as an empty one, and the test without edges expects a
    // null list for it.
    chamfer.edges.empty() ? out.no_list() : out.list_links(chamfer.edges);
    if (layout >= 25) {
      out.class_index("UGS::ModlDirect::Constrain::ManagerOptions");
      for (int i = 0; i < options.doubles; ++i) out.f64(0.5);
      for (int i = 0; i < options.integers; ++i) out.i32(55555);
      for (int i = 0; i < options.bytes; ++i) out.u8(7);
    }
    out.i32(55555);
    if (layout >= 9) out.i32(55555);
    out.tag(-1);
    if (layout >= 24) out.i32(55555);
    // Layouts 9 to 11 keep the flip in the third byte and the others in the second. With
    // is_flipped 1, layout 10 writes 7, 7, 1 and layout 12 writes 7, 1, 7.
    const bool is_last = layout >= 9 && layout <= 11;
    out.u8(7, is_last ? 7 : chamfer.is_flipped, is_last ? chamfer.is_flipped : 7);
    if (layout >= 19) out.u8(7);
  };
}

/// Adds edges, and gives them as features know them.
std::vector<object_link> add_edges(part_builder& part, int count) {
  // The edges go to the main segment and the references to the features. References come back in
  // the order of the edges, so callers can name an edge by its index.
  std::vector<int> edges;
  for (int id = 1; id <= count; ++id) edges.push_back(part.main().add("UGS::Solid::Edge", edge_record(20, id)));
  std::vector<object_link> references;
  for (const int edge : edges) {
    references.push_back(
        part.features().add("UGS::EDGE_REFERENCE", edge_reference(part.features().refer_to(edge + 1))));
  }
  return references;
}

std::string size_name(UG_PART_EXPRESSION* expression) {
  const char* name = nullptr;
  if (expression) expression->GetName(name);
  return name ? name : "";
}

UG_FEATURE_CHAMFER* chamfer_at(const opened_part& part, std::int32_t index) {
  UG_FEATURE_ITERATOR* list = nullptr;
  return part->GetFeatureIterator(list) == KELMUG_OK ? UG_FEATURE_CHAMFER::cast(list->GetItem(index)) : nullptr;
}

UG_CHAMFER_PARAMETERS parameters_at(const opened_part& part, std::int32_t index) {
  UG_FEATURES* features = nullptr;
  UG_CHAMFER_PARAMETERS chamfer = {};
  if (part->GetFeatures(features) == KELMUG_OK) {
    features->GetChamferParameters(features->GetIterator()->GetItem(index), chamfer);
  }
  return chamfer;
}

TEST(chamfers, of_old_files_tell_their_kind_by_the_names_of_their_sizes) {
  const struct {
    int version, layout;
  } layouts[] = {{20, 6},  {21, 8},  {24, 9},  {24, 10}, {24, 11}, {28, 12},
                 {28, 13}, {28, 18}, {28, 19}, {28, 24}, {28, 25}};
  for (const auto& [version, layout] : layouts) {
    SCOPED_TRACE(layout);
    part_builder part({.version = version});
    add_feature_classes(part, {});
    // Old files count the changes of all features together.
    set_class(part, "UGS::CHAMFER_PARMS", "UGS::FEATURE_PARMS", version < 21 ? 78 : layout);
    if (version < 21) part.features().class_named("UGS::CHAMFER_PARMS").schema = "FEATURES";
    const std::vector<object_link> edges = add_edges(part, 2);
    expression_names named(part);
    const object_link a = named("a"), b = named("b"), c = named("c"), none = -1;
    // The kind follows from which sizes are there. A second offset gives 1, an angle without it
    // gives 2, and a first offset alone gives 0. The sizes the kind uses come back by name and the
    // rest as numbers: 0.000000 for none, and 12.500000 for c, which is stored but not used next
    // to both offsets.
    const struct {
      std::vector<object_link> sizes;
      // The flip swaps the two offsets of kind 1, so a and b come back as b and a. It changes
      // nothing in kind 0, nor in kind 2, where a and c stay where they are.
      int is_flipped;
      std::uint32_t kind;
      const char* texts[3];
    } cases[] = {{{a, none, none}, 1, 0, {"a", "0.000000", "0.000000"}},
                 {{a, b, none}, 0, 1, {"a", "b", "0.000000"}},
                 {{a, b, none}, 1, 1, {"b", "a", "0.000000"}},
                 {{a, none, c}, 1, 2, {"a", "0.000000", "c"}},
                 {{a, b, c}, 0, 1, {"a", "b", "12.500000"}}};
    for (const auto& tested : cases) {
      const record fields = chamfer_fields({layout, tested.sizes, edges, tested.is_flipped});
      part.features().add("UGS::FEATURE_RECORD", feature_record({"CHAMFER", "UGS::CHAMFER_PARMS", fields}));
    }
    const opened_part opened(part.build());
    for (int i = 0; i < 5; ++i) {
      SCOPED_TRACE(i);
      const UG_CHAMFER_PARAMETERS chamfer = parameters_at(opened, i);
      EXPECT_EQ(chamfer.kind, cases[i].kind);
      EXPECT_STREQ(chamfer.first_offset, cases[i].texts[0]);
      EXPECT_STREQ(chamfer.second_offset, cases[i].texts[1]);
      EXPECT_STREQ(chamfer.angle, cases[i].texts[2]);
      ASSERT_TRUE(chamfer.edges);
      EXPECT_EQ(chamfer.edges->GetCount(), 2);

      UG_FEATURE_CHAMFER* feature = chamfer_at(opened, i);
      ASSERT_TRUE(feature);
      // The start values here and below differ from the expected results, so a call that writes
      // nothing is noticed. Layouts before 13 store no such value and must give 0, not an error.
      double value = -1;
      EXPECT_EQ(feature->GetParmsValue(value), KELMUG_OK);
      EXPECT_EQ(value, layout >= 13 ? 0.75 : 0);
      std::uint32_t count = 0, option = 7;
      EXPECT_EQ(feature->GetNumChamferSets(count), KELMUG_OK);
      ASSERT_EQ(count, 1);
      EXPECT_EQ(feature->GetOptionFlag(option), cases[i].kind == 2 ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
      EXPECT_EQ(option, 0);
      UG_FEATURE_CHAMFER_SET* set = nullptr;
      ASSERT_EQ(feature->GetChamferSet(0, set), KELMUG_OK);
      std::uint8_t flag = 7;
      EXPECT_EQ(set->GetFlipFlag(flag), cases[i].kind == 0 ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
      // Just the swapped pair has the flag set. Case 3 also stores a flip of 1, but with kind 2
      // the call succeeds and gives 0.
      EXPECT_EQ(flag, i == 2);
    }
  }
}

TEST(chamfers, without_edges_have_no_list_whatever_options_they_store) {
  for (const manager_options& options : all_manager_options) {
    SCOPED_TRACE(options.layout);
    part_builder part({.version = 28});
    add_feature_classes(part, {});
    set_class(part, "UGS::CHAMFER_PARMS", "UGS::FEATURE_PARMS", 25);
    set_class(part, "UGS::ModlDirect::Constrain::ManagerOptions", "UGS::OM::SubObject", options.layout);
    expression_names named(part);
    const record fields = chamfer_fields({25, {named("a"), named("b"), -1}, {}, 1}, options);
    part.features().add("UGS::FEATURE_RECORD", feature_record({"CHAMFER", "UGS::CHAMFER_PARMS", fields}));
    const opened_part opened(part.build());
    const UG_CHAMFER_PARAMETERS chamfer = parameters_at(opened, 0);
    // The flip byte lies behind the options, so the swapped b shows that they were read at the
    // right length. Too few or too many bytes taken there would make some other byte the flip.
    EXPECT_STREQ(chamfer.first_offset, "b");
    EXPECT_FALSE(chamfer.edges);
  }
}

// --- Since NX 1946 ---

struct chamfer_set {
  object_link sizes[3];
  std::vector<object_link> edges;
  int is_flipped = 0;
};

// A limit as the record stores it, where -1 leaves a part out. new_chamfer_fields looks at edge
// alone for the point and at plane alone for the plane, so a position without an edge is not
// written. Faces and edges are links to collectors and may both be set.
struct length_limit {
  object_link edge = -1, position = -1;  // of a point, if there is one
  object_link plane = -1, point = -1;    // of a plane, if there is one
  object_link faces = -1, edges = -1;
};

// A byte 1 and a count precede the sets, the chain of each set and the limits, and each element
// starts with the index of its class. add_new_classes sets the classes named here, so the two must
// change together.
record new_chamfer_fields(const std::vector<chamfer_set>& sets, const std::vector<length_limit>& limits = {}) {
  return [=](record_builder& out) {
    out.f64(0.75);
    out.no_list();
    out.u8(1);
    out.i32(sets.size());
    for (const chamfer_set& set : sets) {
      out.class_index("UGS::ModlFeature::ChamferChainSetData");
      for (const object_link& size : set.sizes) out.link(size);
      out.u8(1);
      out.i32(1);
      out.class_index("UGS::ModlFeature::ChamferEdgeChainData");
      out.list_links(set.edges);
      out.list_u8({1, 2, 3});
      out.u8(7, 7);
      out.class_index("UGS::ModlFeature::ChamferChainSetShowDimensionHelper");
      for (int i = 0; i < 15; ++i) out.f64(0.5);
      out.u8(7);
      out.i32(55555);
      out.u8(set.is_flipped);
    }
    out.u8(1);
    out.i32(limits.size());
    for (const length_limit& limit : limits) {
      out.class_index("UGS::ModlFeature::ChamferLengthLimitData");
      if (limit.edge.number == -1) {
        out.no_class();
      } else {
        out.class_index("UGS::ModlFeature::ChamferLengthLimitPointData");
        out.link(limit.edge);
        out.link(limit.position);
        out.tag(-1);
        out.u8(1);
      }
      out.link(limit.faces);
      if (limit.plane.number == -1) {
        out.no_class();
      } else {
        out.class_index("UGS::ModlFeature::ChamferTrimPlaneData");
        out.i32(2);
        out.link(limit.plane);
        out.link(limit.point);
      }
      out.link(limit.edges);
      out.u8(0, 1, 1);
    }
    out.no_class();
    out.no_class();
    out.i32(55555, 55555, 1);
  };
}

void add_new_classes(part_builder& part) {
  add_feature_classes(part, {"UGS::ModlFeature::ChamferParms"});
  for (const char* name : {"ChainSetData", "EdgeChainData", "ChainSetShowDimensionHelper", "LengthLimitData",
                           "LengthLimitPointData", "TrimPlaneData"}) {
    set_class(part, std::string("UGS::ModlFeature::Chamfer") + name, "UGS::OM::SubObject", 1);
  }
}

TEST(chamfers, can_have_several_sets_of_edges) {
  part_builder part({.version = 28});
  add_new_classes(part);
  const std::vector<object_link> edges = add_edges(part, 3);
  expression_names named(part);
  const object_link a = named("a"), b = named("b"), c = named("c"), d = named("d"), none = -1;
  // The second row shares edges[1] between its sets, and the chamfer is expected to list it once:
  // 2 + 2 edges give 3. In the third row the texts are those of the first set, a and b, while the
  // kind 0 belongs to the last, which has c alone.
  const std::vector<chamfer_set> chamfers[] = {
      {{{a, none, none}, {edges[0]}, 1}},
      {{{a, b, none}, {edges[0], edges[1]}, 1}, {{c, d, none}, {edges[1], edges[2]}}},
      {{{a, b, none}, {edges[0]}}, {{c, none, none}, {edges[1]}}},
      {{{a, none, d}, {edges[0]}, 1}},
      {{{none, b, none}, {edges[0]}, 1}}};
  for (const auto& sets : chamfers) {
    part.features().add("UGS::FEATURE_RECORD",
                        feature_record({"CHAMFER", "UGS::ModlFeature::ChamferParms", new_chamfer_fields(sets)}));
  }
  const opened_part opened(part.build());
  const struct {
    std::uint32_t kind;
    const char* texts[3];
    int edges;
  } expected[] = {{0, {"a", nullptr, nullptr}, 1},
                  {1, {"a", "b", nullptr}, 3},
                  {0, {"a", "b", nullptr}, 2},  // the kind of the last set
                  {2, {"a", nullptr, "d"}, 1},
                  {1, {nullptr, "b", nullptr}, 1}};
  for (int i = 0; i < 5; ++i) {
    SCOPED_TRACE(i);
    const UG_CHAMFER_PARAMETERS chamfer = parameters_at(opened, i);
    EXPECT_EQ(chamfer.kind, expected[i].kind);
    // A missing size is a null text here, not the 0.000000 of the old records. A flip swaps
    // nothing either: the second row is flipped and still gives a before b.
    EXPECT_STREQ(chamfer.first_offset, expected[i].texts[0]);
    EXPECT_STREQ(chamfer.second_offset, expected[i].texts[1]);
    EXPECT_STREQ(chamfer.angle, expected[i].texts[2]);
    ASSERT_TRUE(chamfer.edges);
    EXPECT_EQ(chamfer.edges->GetCount(), expected[i].edges);

    UG_FEATURE_CHAMFER* feature = chamfer_at(opened, i);
    ASSERT_TRUE(feature);
    std::uint32_t option = 7, count = 0;
    EXPECT_EQ(feature->GetOptionFlag(option), i == 3 ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
    EXPECT_EQ(option, i != 3);
    EXPECT_EQ(feature->GetNumChamferSets(count), KELMUG_OK);
    EXPECT_EQ(count, chamfers[i].size());
    UG_FEATURE_CHAMFER_SET* set = nullptr;
    EXPECT_EQ(feature->GetChamferSet(static_cast<std::int32_t>(count), set), KELMUG_INVALID_PARAMETER);
    ASSERT_EQ(feature->GetChamferSet(0, set), KELMUG_OK);
    std::uint32_t kind = 7;
    std::uint8_t flag = 7;
    UG_PART_EXPRESSION* size = nullptr;
    EXPECT_EQ(set->GetKind(kind), KELMUG_OK);
    EXPECT_EQ(set->GetSecondExpression(size), kind == 1 ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
    EXPECT_EQ(size_name(size), kind == 1 ? "b" : "");
    EXPECT_EQ(set->GetThirdExpression(size), kind == 2 ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
    // With kind 1 size still holds b from the call before, so the empty name shows that a call
    // that does not apply clears its result.
    EXPECT_EQ(size_name(size), kind == 2 ? "d" : "");
    EXPECT_EQ(set->GetFlipFlag(flag), kind == 0 ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
    EXPECT_EQ(flag, kind != 0 && i != 2);
  }
}

/// Expressions differ in what stands last in their records.
record expression_record(const std::string& name, const record& value) {
  return [=](record_builder& out) {
    // length_record has to end in its value, a double. Taking those bytes off leaves the common
    // front of the record, to which a value of another type is added.
    length_record(name, 0)(out);
    out.resize(out.size() - sizeof(double));
    value(out);
  };
}

TEST(chamfers, can_have_sizes_of_any_kind) {
  // The order is that of the kinds the library numbers, since the test compares the index in this
  // list with the answer of GetKind. The answers array below follows the same order.
  const struct {
    const char* class_name;
    record value;
  } kinds[] = {{"UGS::EXP_expression", [](record_builder& out) { out.f64(12.75); }},
               {"UGS::EXP_string", [](record_builder& out) { out.text("steel"); }},
               {"UGS::ExpKf::ExpInteger", [](record_builder& out) { out.i32(77777); }},
               {"UGS::ExpKf::ExpVector", [](record_builder& out) { out.f64(1, 2, 3); }},
               {"UGS::ExpKf::ExpPoint", [](record_builder& out) { out.f64(4, 5, 6); }},
               {"UGS::ExpKf::ExpBoolean", [](record_builder& out) { out.u8(1); }}};
  part_builder part({.version = 28});
  add_new_classes(part);
  const std::vector<object_link> edges = add_edges(part, 1);
  // Nothing is asked of this object; it is built for what that adds to the part. The loop below
  // reads the version of EXP_generic, which has to be there by then.
  const expression_names classes(part);
  segment_builder &expressions = part.expressions(), &store = part.features();
  // The expressions lie in a segment of their own, so the features link them through this external
  // file rather than by place alone.
  const int file = store.external_file(part.values().file_name, "", 'E');
  std::vector<chamfer_set> sets;
  for (const auto& [class_name, value] : kinds) {
    expressions.set_class(class_name, "UGS::EXP_generic", expressions.class_named("UGS::EXP_generic").version);
    const int size = expressions.add(class_name, expression_record("size", value));
    sets.push_back({{store.refer_to(size + 1, file), -1, -1}, edges});
  }
  store.add("UGS::FEATURE_RECORD",
            feature_record({"CHAMFER", "UGS::ModlFeature::ChamferParms", new_chamfer_fields(sets)}));

  const opened_part opened(part.build());
  for (std::uint32_t kind = 0; kind < std::size(kinds); ++kind) {
    SCOPED_TRACE(kind);
    UG_FEATURE_CHAMFER_SET* set = nullptr;
    UG_PART_EXPRESSION* size = nullptr;
    ASSERT_EQ(chamfer_at(opened, 0)->GetChamferSet(static_cast<std::int32_t>(kind), set), KELMUG_OK);
    ASSERT_EQ(set->GetFirstExpression(size), KELMUG_OK);
    ASSERT_TRUE(size);
    std::uint32_t found = 99;
    EXPECT_EQ(size->GetKind(found), KELMUG_OK);
    EXPECT_EQ(found, kind);
    // The start values show whether a call that does not apply clears its result: the integer, the
    // boolean and the last components must become 0 and the text null.
    double number = 9, vector[3] = {9, 9, 9}, point[3] = {9, 9, 9};
    const char* text = "none";
    std::int32_t integer = 9;
    std::uint8_t boolean = 9;
    const KELMUG_ERROR answers[] = {size->GetNumber(number), size->GetString(text), size->GetInteger(integer),
                                    size->GetVector(vector), size->GetPoint(point), size->GetBoolean(boolean)};
    for (std::uint32_t asked = 0; asked < std::size(answers); ++asked) {
      EXPECT_EQ(answers[asked], asked == kind ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE) << asked;
    }
    if (kind == UG_EXPRESSION_NUMBER) EXPECT_EQ(number, 12.75);
    EXPECT_STREQ(text, kind == UG_EXPRESSION_STRING ? "steel" : nullptr);
    EXPECT_EQ(integer, kind == UG_EXPRESSION_INTEGER ? 77777 : 0);
    EXPECT_EQ(vector[2], kind == UG_EXPRESSION_VECTOR ? 3 : 0);
    EXPECT_EQ(point[2], kind == UG_EXPRESSION_POINT ? 6 : 0);
    EXPECT_EQ(boolean, kind == UG_EXPRESSION_BOOLEAN);
  }
}

TEST(chamfers, know_the_faces_beside_their_edges) {
  part_builder part({.version = 28});
  add_new_classes(part);
  segment_builder &main = part.main(), &store = part.features();
  const int face = main.add("UGS::Solid::Face", face_record({.id = 7}));
  const int gone = main.add("UGS::Solid::Face", face_record({.id = 0}));
  const int seam = main.add("UGS::Solid::Edge", edge_record(20, 8));
  const int edge = main.add("UGS::Solid::Edge", edge_record(20, 9));
  // This is the place the chamfer will have in the store. The face and edge references name it
  // before it is added, so the number is fixed first and checked when the chamfer goes in. A
  // record more or less ahead of it moves the place.
  const int maker = 5;
  store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(face + 1), maker, 30));
  store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(gone + 1), maker, 31));
  std::vector<object_link> edges;
  // An edge names its two faces by maker and key. The seam has key 30 twice and so gives the same
  // face twice. The other has 30 and 31, where 31 leads to the face with id 0, which is not found,
  // so second is null although the call succeeds.
  for (const auto& [place, key] : {std::pair(seam, 30), std::pair(edge, 31)}) {
    edges.push_back(
        store.add("UGS::EDGE_REFERENCE", edge_reference({store.refer_to(place + 1), {maker, maker}, {30, key}})));
  }
  expression_names named(part);
  const record fields = new_chamfer_fields({{{named("size"), -1, -1}, edges}});
  ASSERT_EQ(store.add("UGS::FEATURE_RECORD", feature_record({"CHAMFER", "UGS::ModlFeature::ChamferParms", fields})),
            maker);

  const opened_part opened(part.build());
  UG_FEATURE_CHAMFER_SET* set = nullptr;
  ASSERT_EQ(chamfer_at(opened, 0)->GetChamferSet(0, set), KELMUG_OK);
  UG_ENTITY *first = nullptr, *second = nullptr;
  EXPECT_EQ(set->GetEdgeFaces(0, first, second), KELMUG_OK);
  ASSERT_TRUE(first);
  EXPECT_EQ(static_cast<int>(first->GetPersistentId()), face + 1);
  EXPECT_EQ(second, first);
  EXPECT_EQ(set->GetEdgeFaces(1, first, second), KELMUG_OK);
  EXPECT_TRUE(first);
  EXPECT_EQ(second, nullptr);
  // An index out of range clears first as well, which still held a face from the call before.
  EXPECT_EQ(set->GetEdgeFaces(2, first, second), KELMUG_INVALID_PARAMETER);
  EXPECT_EQ(first, nullptr);
}

TEST(chamfers, can_end_before_their_edges_do) {
  part_builder part({.version = 28});
  add_new_classes(part);
  segment_builder &main = part.main(), &store = part.features();
  const int face = main.add("UGS::Solid::Face", face_record({}));
  const int edge = main.add("UGS::Solid::Edge", edge_record(20, 1));
  const int point = main.add("UGS::POINT", point_record({1, 2, 3}));
  const int plane = main.add("UGS::PLANE", [](record_builder& out) {
    geometry_head(out, 46, {});
    out.no_class();
  });
  const int face_place = store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(face + 1)));
  const int edge_place = store.add("UGS::EDGE_REFERENCE", edge_reference(store.refer_to(edge + 1)));
  add_collector_classes(part);
  // The collectors lie in the main segment and refer to references in the features, while the
  // chamfer refers to the collectors. Each step needs the place of the one before, so the order is
  // references, collectors, chamfer.
  const int faces = main.add("UGS::SC_collector", collector_record({main.refer_to(face_place + 1)}));
  const int edges = main.add("UGS::SC_collector", collector_record({main.refer_to(edge_place + 1)}));
  expression_names named(part);
  // A link within the features segment is the bare place, as for the edge; one to the main segment
  // goes through refer_to with the place plus one. The third limit holds faces and edges and comes
  // back as two, so the count is 1 + 1 + 2 + 0 = 4.
  const std::vector<length_limit> limits = {{.edge = edge_place, .position = named("where")},
                                            {.plane = store.refer_to(plane + 1), .point = store.refer_to(point + 1)},
                                            {.faces = store.refer_to(faces + 1), .edges = store.refer_to(edges + 1)},
                                            {.faces = store.refer_to(point + 1)}};  // no collector, so it is no limit
  const record fields = new_chamfer_fields({{{named("size"), -1, -1}, {edge_place}}}, limits);
  store.add("UGS::FEATURE_RECORD", feature_record({"CHAMFER", "UGS::ModlFeature::ChamferParms", fields}));

  const opened_part opened(part.build());
  UG_FEATURE_CHAMFER* chamfer = chamfer_at(opened, 0);
  ASSERT_TRUE(chamfer);
  std::uint32_t count = 0;
  ASSERT_EQ(chamfer->GetNumLengthLimits(count), KELMUG_OK);
  ASSERT_EQ(count, 4);
  UG_FEATURE_LENGTH_LIMIT* known[4] = {};
  for (std::uint32_t i = 0; i < 4; ++i) {
    std::uint32_t kind = 7;
    ASSERT_EQ(chamfer->GetLengthLimit(static_cast<std::int32_t>(i), known[i]), KELMUG_OK);
    EXPECT_EQ(known[i]->GetKind(kind), KELMUG_OK);
    // The limits come in the order point, plane, faces, edges, with kinds 0 to 3. The static casts
    // below rest on this, as they check nothing themselves.
    EXPECT_EQ(kind, i);
  }
  // Turns an entity back into the place add returned, which is its persistent id less one, and
  // gives -1 for null.
  const auto id = [](UG_ENTITY* entity) { return entity ? static_cast<int>(entity->GetPersistentId()) - 1 : -1; };
  UG_ENTITY* found = nullptr;
  UG_ITERATOR* list = nullptr;
  UG_PART_EXPRESSION* position = nullptr;
  std::uint8_t flag = 7;
  auto* at_point = static_cast<UG_FEATURE_LENGTH_LIMIT_POINT*>(known[0]);
  EXPECT_EQ(at_point->GetEdge(found), KELMUG_OK);
  EXPECT_EQ(id(found), edge);
  EXPECT_EQ(at_point->GetExpression(position), KELMUG_OK);
  EXPECT_EQ(size_name(position), "where");
  EXPECT_EQ(at_point->GetFlag(flag), KELMUG_OK);
  EXPECT_EQ(flag, 1);
  auto* at_plane = static_cast<UG_FEATURE_LENGTH_LIMIT_PLANE*>(known[1]);
  EXPECT_EQ(at_plane->GetPlane(found), KELMUG_OK);
  EXPECT_EQ(id(found), plane);
  EXPECT_EQ(at_plane->GetPoint(found), KELMUG_OK);
  EXPECT_EQ(id(found), point);
  EXPECT_EQ(at_plane->GetFlag(flag), KELMUG_OK);
  EXPECT_EQ(flag, 1);
  auto* at_face = static_cast<UG_FEATURE_LENGTH_LIMIT_FACE*>(known[2]);
  EXPECT_EQ(at_face->GetFaces(list), KELMUG_OK);
  ASSERT_EQ(list->GetCount(), 1);
  EXPECT_EQ(id(list->GetItem(0)), face);
  EXPECT_EQ(at_face->GetFirstFlag(flag), KELMUG_OK);
  EXPECT_EQ(flag, 0);
  EXPECT_EQ(at_face->GetSecondFlag(flag), KELMUG_OK);
  EXPECT_EQ(flag, 1);
  auto* at_edge = static_cast<UG_FEATURE_LENGTH_LIMIT_EDGE*>(known[3]);
  EXPECT_EQ(at_edge->GetEdges(list), KELMUG_OK);
  ASSERT_EQ(list->GetCount(), 1);
  EXPECT_EQ(id(list->GetItem(0)), edge);
  EXPECT_EQ(at_edge->GetFlag(flag), KELMUG_OK);
  EXPECT_EQ(flag, 1);
}

}  // namespace
}  // namespace kelmug::test
