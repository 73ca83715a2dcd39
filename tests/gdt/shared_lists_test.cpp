// Lists that many tolerance features share in a damaged file: together, their copies mustn't outgrow the file.
#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <string_view>

#include "gdt/toleranced_plate.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

constexpr std::size_t most_copies = 32;  // of the file's size; without a limit they are a hundred and more

TEST(shared_lists, of_faces_are_copied_for_few_features) {
  tolerance_part made = small_part({.version = 34});
  // The long list belongs to the owner alone, and the children reach it through their parent. A
  // full copy for each of the 1000 children would come to 20 million ids.
  made.add_face_set("long", names(20'000, "face 1"));
  made.add_face_set("other side", {}, {"face 2"});
  made.add_feature("owner", {.faces = "long"});
  for (int i = 0; i < 1000; ++i) {
    made.add_feature("child " + std::to_string(i), {.faces = "other side", .parent = "owner"});
  }
  const byte_vector bytes = made.build();
  const opened_part part(bytes);
  ASSERT_EQ(part.count(UG_TYPE_GDT_FEATURE), 1001);
  std::size_t copied = 0;
  int whole = 0;
  for (UG_ENTITY* object : *part.entities(UG_TYPE_GDT_FEATURE)) {
    UG_GDT_DEFINITION definition;
    // A refused definition is no failure here; it just adds nothing to the sum.
    if (UG_GDT_FEATURE::cast(object)->GetDefinition(definition) != KELMUG_OK) continue;
    copied += sizeof(*definition.face_ids) * static_cast<std::size_t>(definition.face_count);
    ++whole;
  }
  // Without this lower bound the test would also pass if every definition were refused and nothing
  // copied.
  EXPECT_GT(whole, 100);
  EXPECT_LT(copied, most_copies * bytes.size());
}

TEST(shared_lists, of_features_on_one_face_are_copied_for_few_of_them) {
  tolerance_part made = small_part({.version = 34});
  made.add_face_set("first", {"face 1"});
  for (int i = 0; i < 5000; ++i) {
    // All 5000 features name the same face, so a full list of the others for each would hold about
    // 25 million pointers.
    made.add_feature("master " + std::to_string(i), {.base = {.flags = {0, 0, 64}}, .faces = "first"});
  }
  const byte_vector bytes = made.build();
  const opened_part part(bytes);
  ASSERT_EQ(part.count(UG_TYPE_GDT_FEATURE), 5000);
  std::size_t copied = 0;
  for (UG_ENTITY* object : *part.entities(UG_TYPE_GDT_FEATURE)) {
    UG_ITERATOR* others = UG_GDT_FEATURE::cast(object)->GetMasterModelFeatures();
    // A null iterator counts as no copy, and the check for more than zero below makes sure that
    // some lists do arrive.
    if (others) copied += sizeof(UG_ENTITY*) * static_cast<std::size_t>(others->GetCount());
  }
  EXPECT_GT(copied, 0u);
  EXPECT_LT(copied, most_copies * bytes.size());
}

TEST(shared_lists, of_a_feature_have_each_object_once) {
  tolerance_part made = small_part({.version = 34});
  made.add_tolerance("limits", {.kind = "UGS::TOL_FEAT_tol_of_size", .first = {"0.05"}});
  made.add_dimension("diameter", "diam", 12.5);
  made.add_instance("shown", names(100, "diameter"), {.owner = "feature"});
  // The feature names "shown" 100 times and that names "diameter" 100 times, so 10,000 paths lead
  // to one dimension, yet the count must be 1.
  made.add_feature("feature", {.tolerances = names(100, "limits"), .instances = names(100, "shown")});
  const opened_part part(made.build());
  UG_GDT_FEATURE* feature = UG_GDT_FEATURE::cast(part.entities(UG_TYPE_GDT_FEATURE)->GetItem(0));
  ASSERT_TRUE(feature);
  std::int32_t count = 0;
  UG_DIMENSION_DATA* dimensions = nullptr;
  EXPECT_EQ(feature->GetDimensionData(count, dimensions), KELMUG_OK);
  EXPECT_EQ(count, 1);
  // The caller owns the returned array and frees it before count is used again for the kinds.
  KELMUG::DeleteMemory(dimensions);
  std::uint32_t* kinds = nullptr;
  EXPECT_EQ(feature->GetToleranceKinds(count, kinds), KELMUG_OK);
  EXPECT_EQ(count, 1);
  KELMUG::DeleteMemory(kinds);
}

TEST(shared_texts, of_tolerances_are_copied_in_part) {
  constexpr std::size_t longest = 300'000;
  tolerance_part made = small_part({.version = 34});
  made.add("UGS::PMTEXT", "long", [](record_builder& out) {
    out.common_header();
    out.object_header(218);
    out.display_block();
    if (out.layout("UGS::PMTEXT") >= 6) out.u16(5);
    out.text(std::string(longest, 'x'));
    out.no_list();
  });
  // One stored text of 300,000 characters is named 1000 times, which would make 300 million
  // characters if each were copied whole.
  made.add_tolerance("size", {.kind = "UGS::TOL_FEAT_tol_of_size", .first = {"0.05"}, .texts = {names(1000, "long")}});
  made.add_feature("feature", {.tolerances = names{"size"}});
  const opened_part part(made.build());
  std::int32_t count = 0;
  char** texts = nullptr;
  EXPECT_EQ(UG_GDT_FEATURE::cast(part.entities(UG_TYPE_GDT_FEATURE)->GetItem(0))->GetStrings(0, count, texts),
            KELMUG_OK);
  ASSERT_EQ(count, 1000);
  // All 1000 entries are still returned, but the last must be shorter than 3000 characters.
  EXPECT_LT(std::string_view(texts[999]).size(), longest / 100);
  // Each string is its own allocation, so the strings go first and the array that holds their
  // pointers after them.
  std::for_each(texts, texts + count, &KELMUG::DeleteMemory);
  KELMUG::DeleteMemory(texts);
  // GetStrings itself returns KELMUG_OK; the part's load status is what tells that something was
  // left out.
  EXPECT_EQ(part->GetLoadStatus(), KELMUG_READ_FAILED);
}

}  // namespace
}  // namespace kelmug::test
