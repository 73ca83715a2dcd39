// What all features have in common, as each release wrote it.
#include <gtest/gtest.h>

#include <ctime>
#include <string>
#include <vector>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// The number of the file and the name of the release that wrote it needn't agree, as with 17 and
// V16.0.3.3. A name is put into the part's history; without one the history is left as it is by
// default.
struct release_of_part {
  int version;
  std::string name = {};

  part_values values() const {
    part_values part = {.version = version};
    if (!name.empty()) part.history = {{name, {{1'000'000'000, "builder"}}}};
    return part;
  }
};

std::vector<release_of_part> all_releases() {
  // Three releases with a name, then 15 to 29 without one, 18 in all. Version 17 comes three
  // times, as its number alone doesn't settle how features are written.
  std::vector<release_of_part> releases = {
      {15, "Unigraphics V16.0.3.3"}, {17, "Unigraphics V17.0.0.6"}, {17, "Unigraphics V16.0.3.3"}};
  for (int version = 15; version <= 29; ++version) releases.push_back({version});
  return releases;
}

record links(int count) {
  return [=](record_builder& out) { out.no_links(count); };
}

TEST(features, of_all_releases_tell_their_place_in_the_history_and_their_body) {
  for (const release_of_part& release : all_releases()) {
    SCOPED_TRACE(std::to_string(release.version) + " " + release.name);
    part_builder part(release.values());
    part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    part.main().add("UGS::Solid::Body", body_record({.partition = 20}));
    add_feature_classes(part, {"UGS::BLOCK_PARMS", "UGS::STRANGE_parms"});
    // Set for the block alone; the class of the strange feature keeps the number it got when it
    // was added.
    part.features().class_named("UGS::BLOCK_PARMS").version = 1;
    feature_values block = {.type = "BLOCK", .parameters = "UGS::BLOCK_PARMS", .fields = links(18)};
    block.timestamp = 77777;
    // This is the partition of the body above, so that GetBody can be compared with the one body
    // of the part.
    block.body = 20;
    block.role = 1;
    block.status = 5;
    block.body_value = 66666;
    block.release = release.name;
    part.features().add("UGS::FEATURE_RECORD", feature_record(block));
    // Nobody knows the parameters of this one.
    feature_values strange = block;
    // A copy of the block, so body, role, status and release stay the same and just what is set
    // here differs. What features have in common must be read for both, although the fields of
    // this one can't be understood.
    strange.type = "STRANGE THING";
    strange.parameters = "UGS::STRANGE_parms";
    strange.fields = [](record_builder& out) {
      out.f64(0.1, 0.2, 0.3);
      out.u8(9, 8, 7);
      out.text("strange");
    };
    strange.timestamp = 88888;
    part.features().add("UGS::FEATURE_RECORD", feature_record(strange));

    const opened_part opened(part.build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    ASSERT_EQ(features->GetIterator()->GetCount(), 2);
    UG_ENTITY* body = opened.entities(UG_TYPE_BODY)->GetItem(0);
    for (const feature_values& written : {block, strange}) {
      SCOPED_TRACE(written.type);
      // The iterator has the features in the order they were added.
      const std::uint32_t id = features->GetIterator()->GetItem(written.type == "BLOCK" ? 0 : 1);
      char* name = nullptr;
      std::uint32_t timestamp = 0, status = 0;
      EXPECT_EQ(features->GetName(id, name), 1);
      // The type is a std::string, so this compares the characters and not the pointers.
      EXPECT_EQ(name, written.type);
      // The name is handed over to the caller, who frees it through the library.
      KELMUG::DeleteMemory(name);
      EXPECT_EQ(features->GetTimestamp(id, timestamp), 1);
      EXPECT_EQ(static_cast<int>(timestamp), written.timestamp);
      EXPECT_EQ(features->GetStatusFlag(id, status), 1);
      // Both features were written with status 5, which has to come out as 1 since version 23 and
      // as 0 before.
      EXPECT_EQ(status, release.version >= 23);  // before, features with a body only tell of status 1
      EXPECT_EQ(features->GetBody(id), body);
      EXPECT_EQ(features->GetBodyEntryValue(id), 66666);
      EXPECT_EQ(features->GetFeatureBodies(id)->GetCount(), 1);
    }
    UG_BLOCK_PARAMETERS parameters;
    ASSERT_EQ(features->GetBlockParameters(features->GetIterator()->GetItem(0), parameters), 1);
    EXPECT_EQ(parameters.boolean_code, UG_BODY_OPERATION_UNITE);
  }
}

/// Of two with one timestamp the last is met. Sketches are no features for hosts, and instances stand outside.
TEST(features, follow_each_other_through_the_history) {
  // Marks for the table: none becomes the id 0xFFFFFFFF and outside the id 0, and other numbers
  // are places in the iterator.
  constexpr int none = -1, outside = -2;
  // Without the three sketches five places remain: 30, 10, 15, 30 and 40. From 10 at place 1 the
  // next is place 3, the later one with 30, past the instance with 15. Both with 30 have 1 before
  // them and 4 behind them, and 40 has 3 before it.
  const struct {
    const char* type;
    int timestamp;
    int next = none, previous = none;  // places in the list of hosts
  } cases[] = {{"SKETCH", 0},      {"BREP", 30, 4, 1},   {"BREP", 10, 3},
               {"SKETCH", 20},     {"SKETCH", 50},       {"INSTANCE", 15, outside, outside},
               {"BREP", 30, 4, 1}, {"BREP", 40, none, 3}};
  part_builder part({.version = 28});
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  for (const auto& each : cases) {
    part.features().add("UGS::FEATURE_RECORD",
                        feature_record({each.type, "UGS::BREP_PARMS", [](record_builder&) {}, each.timestamp}));
  }
  const opened_part opened(part.build());
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
  UG_FEAT_ITERATOR* ids = features->GetIterator();
  ASSERT_EQ(ids->GetCount(), 5);
  const auto id_at = [&](int place) { return place == none ? 0xFFFFFFFF : place == outside ? 0 : ids->GetItem(place); };
  // Counts the places of hosts, not the rows of the table, so a sketch is skipped without
  // counting.
  int place = 0;
  for (const auto& each : cases) {
    if (each.type == std::string("SKETCH")) continue;
    // 99 is no expected answer here, so a value left untouched shows up.
    std::uint32_t next = 99, previous = 99;
    EXPECT_EQ(features->GetNextFeature(ids->GetItem(place), next), 1);
    EXPECT_EQ(next, id_at(each.next)) << place;
    EXPECT_EQ(features->GetPreviousFeature(ids->GetItem(place), previous), 1);
    EXPECT_EQ(previous, id_at(each.previous)) << place;
    ++place;
  }
  std::uint32_t next = 99;
  // An unknown id gives -1, where a known feature without a successor gives 1.
  EXPECT_EQ(features->GetNextFeature(77777, next), -1);
}

// The matrix is 16 doubles that count up from place. With 100 the first is 100 and the twelfth
// 111, which the hole has to show as first_axis[0] and origin[2]; with 500 they would be 500 and
// 511.
record transform_record(double place) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.link(-1);
    out.link(-1);
    out.no_class();
    out.class_index("UGS::LINK_FACE_PARMS");
    out.f64(0.1, 0.2, 0.3);
    out.no_links(3);
    out.class_index("UGS::CM_matrix");
    for (int i = 0; i < 16; ++i) out.f64(place + i);
    out.no_class();
    out.link(-1);
    out.u8(0, 0, 0);
    out.i32(0);
  };
}

TEST(features, of_old_releases_have_their_place) {
  const release_of_part releases[] = {{15}, {16}, {17}, {17, "Unigraphics V16.0.3.3"}, {18}, {20}, {22}, {24}};
  for (const release_of_part& release : releases) {
    SCOPED_TRACE(std::to_string(release.version) + " " + release.name);
    part_builder part(release.values());
    set_class(part, "UGS::TRANSFORM", "UGS::CM_object");
    set_class(part, "UGS::CM_LIST", "UGS::OM::TaggedObject");
    set_class(part, "UGS::CM_NODE", "UGS::OM::TaggedObject");
    add_feature_classes(part, {"UGS::SIMPLE_HOLE_PARMS"});
    segment_builder& store = part.features();
    feature_values hole = {.type = "SIMPLE HOLE", .parameters = "UGS::SIMPLE_HOLE_PARMS", .fields = links(9)};
    hole.release = release.name;
    const int transform = store.add("UGS::TRANSFORM", transform_record(100));
    hole.transforms = transform;
    // True for 15, for 16 and for the 17 that bears a name of V16. In the others the feature links
    // the transform directly.
    const bool has_lists = release.version < 17 || !release.name.empty();
    if (has_lists) {
      // Of two placements the last one counts.
      const int other = store.add("UGS::TRANSFORM", transform_record(500));
      // The list stands right behind other, so its nodes get the places other + 2 and other + 3.
      // The links are worked out from that, and the order of these adds has to stay.
      hole.transforms = store.add("UGS::CM_LIST", [=](record_builder& out) {
        out.link(other + 2);
        out.link(-1);
        out.i32(2);
      });
      const auto add_node = [&](int next, int object) {
        store.add("UGS::CM_NODE", [=](record_builder& out) {
          out.link(next);
          out.link(-1);
          out.link(object);
        });
      };
      // The first node leads to the placement with 500 and on to the second, which ends the chain
      // with -1 and holds the one with 100. Reading just the first node would give 500.
      add_node(other + 3, other);
      add_node(-1, transform);
    }
    store.add("UGS::FEATURE_RECORD", feature_record(hole));

    const opened_part opened(part.build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    UG_HOLE_PARAMETERS parameters;
    ASSERT_EQ(features->GetHoleParameters(features->GetIterator()->GetItem(0), parameters), 1);
    EXPECT_EQ(parameters.placement.first_axis[0], 100);
    EXPECT_EQ(parameters.placement.origin[2], 111);
  }
}

// Their parameters seem to end everywhere.
TEST(features, that_nobody_knows_take_no_time) {
  part_builder part({.version = 47, .format = {.packed = true}});
  // 1000 features with 10000 bytes each make ten million bytes in which the end of a record has to
  // be found. A search that starts over at each byte would go past the limit below.
  const record strange = [](record_builder& out) {
    for (int i = 0; i < 10000; ++i) out.u8(1);
  };
  for (int i = 0; i < 1000; ++i) {
    part.features().add("UGS::FEATURE_RECORD",
                        feature_record({.type = "STRANGE", .parameters = "UGS::STRANGE_PARMS", .fields = strange}));
  }
  // Building the part falls within the measured time, too.
  const std::clock_t start = std::clock();  // of the processor, so that a busy machine doesn't count
  const opened_part opened(part.build());
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
  EXPECT_LT(std::clock() - start, 15 * CLOCKS_PER_SEC);  // sanitizers take ten times as long
}

}  // namespace
}  // namespace kelmug::test
