// Features that were mirrored, as NX did it before NX 8.
#include <gtest/gtest.h>

#include <vector>

#include "features/feature_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// Builds a part with two offset features, their mirror images and the mirror set that joins them,
// then checks which image is paired with which feature and where both are said to lie. The set
// links to an object map with two parallel lists, images and origins, and the expected pairs
// follow that map. The numbers of records depend on the order in which they are added, so the
// features, the set and the map have to follow one another directly. write_offset supplies the
// same fields for the four offsets.
void write_offset(record_builder& out) {
  out.f64(0.5);
  out.link(-1);
  out.link(-1);
  out.u8(0);
  out.link(-1);
  out.u8(7, 7);
}

// Entry i of first belongs to entry i of second. Both lists are copied into the record, since the
// caller passes temporaries.
record object_map_record(const std::vector<object_link>& first, const std::vector<object_link>& second) {
  return [=](record_builder& out) {
    out.i32(2, 2, 2);
    out.list_links(first);
    out.list_links(second);
  };
}

// A shift along the first axis: distance is the fourth number, which the test reads back as
// GetValues()[3].
record transform_record(double distance) {
  return [=](record_builder& out) {
    out.u16(1, 1);
    out.link(-1);
    out.link(-1);
    out.class_index("UGS::CM_matrix");
    out.f64(1, 0, 0, distance, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0);
    out.no_class();
    out.i32(0);
  };
}

TEST(mirrors, pair_features_with_what_became_of_them) {
  part_builder part({.version = 28});
  set_class(part, "UGS::TRANSFORM", "UGS::CM_object");
  set_class(part, "UGS::CM_matrix", "UGS::OM::SubObject");
  add_feature_classes(part, {"UGS::OFFSET_PARMS"});
  segment_builder& store = part.features();
  const std::pair<const char*, const char*> chain[] = {{"UGS::PROM_method_parms", "UGS::FEATURE_PARMS"},
                                                       {"UGS::FSET_parms", "UGS::PROM_method_parms"},
                                                       {"UGS::DM_parms", "UGS::FSET_parms"},
                                                       {"UGS::DM_instance", "UGS::DM_parms"},
                                                       {"UGS::DM_mirror_pattern", "UGS::DM_instance"}};
  for (const auto& [name, parent] : chain) set_class(part, name, parent, 20);
  set_class(part, "UGS::DM_input_feature", "UGS::OM::SubObject", 20);
  set_class(part, "UGS::OM_index_for_map", "UGS::OM::TaggedObject", 1);
  set_class(part, "UGS::OM_index_for_object_map", "UGS::OM_index_for_map", 1);
  set_class(part, "UGS::OM_object_map", "UGS::OM_index_for_object_map", 1);

  // The place of an image is that of its origin, whatever its own record says.
  const auto move = [&](double distance) { return store.add("UGS::TRANSFORM", transform_record(distance)); };
  // The first feature is moved by 6 and its image by -6, the other two have no transform. If the
  // image answered from its own record, the last check would find -6 instead of 6.
  const int transforms[] = {move(6), -1, move(-6), -1};
  std::vector<int> features;  // two, and their mirror images
  for (int i = 0; i < 4; ++i) {
    feature_values feature = {"OFFSET", "UGS::OFFSET_PARMS", write_offset, 10 + i};
    feature.transform = transforms[i];
    features.push_back(store.add("UGS::FEATURE_RECORD", feature_record(feature)));
  }
  // The set links to the map before the map exists, so the number is worked out: after the last
  // feature come the set and then the map. The assertion where the map is added confirms it, and
  // map - 1 is the set.
  const int map = features.back() + 2;
  const record mirror = [&](record_builder& out) {
    for (int i = 0; i < 16; ++i) out.f64(i);
    out.list_links({features[2], features[3]});
    out.u8(0);
    out.i32(0);
    out.u8(0);
    out.u8(1);
    out.i32(2);
    // The origins stand in reverse to the images above. Pairing by place would join image 2 with
    // feature 1, while the map joins 2 with 0 and 3 with 1.
    for (const int feature : {features[1], features[0]}) {
      out.class_index("UGS::DM_input_feature");
      out.link(feature);
      out.u8(0);
      out.u16(0);
    }
    out.link(map);
    out.u8(0, 0);
    out.link(-1);
    out.tag(-1);
    out.tag(-1);
  };
  store.add("UGS::FEATURE_RECORD", feature_record({"MIRROR_SET", "UGS::DM_mirror_pattern", mirror, 20}));
  ASSERT_EQ(store.add("UGS::OM_object_map", object_map_record({features[3], features[2]}, {features[1], features[0]})),
            map);

  const opened_part opened(part.build());
  UG_FEATURES* known = nullptr;
  ASSERT_EQ(opened->GetFeatures(known), KELMUG_OK);
  UG_MIRROR_SET_PARAMETERS set;
  ASSERT_EQ(known->GetMirrorSetParameters(static_cast<std::uint32_t>(map - 1), set), 1);
  ASSERT_EQ(set.count, 2);
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(set.features[i], static_cast<std::uint32_t>(features[i]));
    EXPECT_EQ(set.mirrored[i], static_cast<std::uint32_t>(features[i + 2]));
  }
  // The matrix of the set holds the numbers 0 to 15 in order, so the value at 7 is 7.
  EXPECT_EQ(set.transform->GetValues()[7], 7);
  for (const int i : {0, 2}) {
    UG_MATRIX4X4* transform = known->GetTransform(static_cast<std::uint32_t>(features[i]));
    ASSERT_TRUE(transform) << i;
    EXPECT_EQ(transform->GetValues()[3], 6) << i;
  }
}

}  // namespace
}  // namespace kelmug::test
