// What bodies, faces and edges tell of features.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

#include "assembly/component_records.h"
#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

// Checks both ways between geometry and features: which features a body has, which feature a face
// or edge came from, which edges divide a face, and where a linked body was copied from. Each test
// writes bodies, faces and edges into the main segment and references and feature records into
// another, opens the result and asks. References name their feature by its number before it is
// written, so objects have to be added in exactly the order that those numbers assume. Some tests
// change the finished bytes, and one registers a small kernel made of plain functions.
std::vector<std::uint32_t> ids_of(UG_FEATURES* features) {
  std::vector<std::uint32_t> ids;
  if (features) {
    for (const std::uint32_t id : *features->GetIterator()) ids.push_back(id);
  }
  return ids;
}

// The partition number is what joins the kernel data and the body, so both get the same one.
void add_body(part_builder& part, int partition) {
  part.add_area(partition, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  part.main().add("UGS::Solid::Body", body_record({.partition = partition}));
}

// The tests pass 0 for a feature that names neither of the bodies 20 and 21.
feature_values imported_body(int partition) {
  feature_values feature = {.type = "BREP", .parameters = "UGS::BREP_PARMS", .fields = [](record_builder&) {}};
  feature.body = partition;
  return feature;
}

// Body 20 becomes item 0 and body 21 item 1 in the lists that the tests ask for.
part_builder part_with_two_bodies() {
  part_builder part({.version = 28});
  add_body(part, 20);
  add_body(part, 21);
  set_class(part, "UGS::OM::HashSet", "UGS::OM::TaggedObject");
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  return part;
}

TEST(features_of_bodies, include_suppressed_ones_only_for_the_object) {
  part_builder part = part_with_two_bodies();
  segment_builder& store = part.features();
  // Known ahead because the set is the first object of the segment; the assertion on add holds it
  // to that.
  const int set = 1;
  ASSERT_EQ(store.add("UGS::OM::HashSet",
                      [=](record_builder& out) {
                        out.i32(55555);
                        // The set is 1 and the reference of the body 2, so these are the features
                        // 4, none, 3, 5 and 6. The results come in the order 3, 4, 5, which shows
                        // that the order in the set does not count.
                        out.list_links({set + 3, -1, set + 2, set + 4, set + 5});
                        out.i32(55555, 55555);
                      }),
            set);
  store.add("UGS::BREF", body_reference(20, {}, set));
  const int made = store.add("UGS::FEATURE_RECORD", feature_record(imported_body(20)));
  const int suppressed = store.add("UGS::FEATURE_RECORD", feature_record(imported_body(0)));
  feature_values without_place = imported_body(0);
  // Takes the feature out of the history, and so out of the iterator, but not out of the list by
  // ids.
  without_place.timestamp = -1;
  const int timeless = store.add("UGS::FEATURE_RECORD", feature_record(without_place));
  feature_values never_made = imported_body(20);
  // Names body 20 and is in the set, but without a type it must not turn up in any of the lists.
  never_made.lacks_type = true;
  store.add("UGS::FEATURE_RECORD", feature_record(never_made));

  const opened_part opened(part.build());
  UG_ITERATOR* bodies = opened.entities(UG_TYPE_BODY);
  UG_FEATURES* features = nullptr;
  UG_FEATURE_ITERATOR* list = nullptr;
  // Asked as a UG_BODY, it tells just the feature that made it. The same call through the plain
  // object, below, adds the suppressed and the timeless one.
  ASSERT_EQ(UG_BODY::cast(bodies->GetItem(0))->GetFeatures(features), KELMUG_OK);
  EXPECT_EQ(ids_of(features), std::vector<std::uint32_t>({static_cast<std::uint32_t>(made)}));
  EXPECT_EQ(bodies->GetItem(0)->GetFeatures(features), KELMUG_OK);
  const std::vector<int> named = {made, suppressed, timeless};
  EXPECT_EQ(ids_of(features), std::vector<std::uint32_t>(named.begin(), named.end()));
  EXPECT_EQ(bodies->GetItem(0)->GetFeatureIterator(list), KELMUG_OK);
  EXPECT_EQ(list->GetCount(), 2);  // without the one that has no place in the history
  EXPECT_EQ(UG_BODY::cast(bodies->GetItem(0))->GetBrefValue(), 0.5);

  // No feature knows the other one.
  ASSERT_EQ(UG_BODY::cast(bodies->GetItem(1))->GetFeatures(features), KELMUG_OK);
  ASSERT_TRUE(features);
  EXPECT_EQ(features->GetIterator()->GetCount(), 0);
  EXPECT_EQ(bodies->GetItem(1)->GetFeatureIterator(list), KELMUG_OK);
  // With nothing to list, GetFeatureIterator succeeds and gives null, while GetFeatures gives an
  // object with an empty list.
  EXPECT_EQ(list, nullptr);
  EXPECT_EQ(UG_BODY::cast(bodies->GetItem(1))->GetBrefValue(), 0);
}

/// A damaged file can make thousands of bodies name thousands of features.
TEST(features_of_bodies, are_listed_once_for_bodies_that_share_them) {
  part_builder part = part_with_two_bodies();
  segment_builder& store = part.features();
  const int set = store.add("UGS::OM::HashSet", [](record_builder& out) {
    out.i32(55555);
    // The set is object 1 and the two body references are 2 and 3, so the feature will be 4.
    out.list_links({4});
    out.i32(55555, 55555);
  });
  for (const int partition : {20, 21}) store.add("UGS::BREF", body_reference(partition, {}, set));
  ASSERT_EQ(store.add("UGS::FEATURE_RECORD", feature_record(imported_body(0))), 4);

  const opened_part opened(part.build());
  UG_ITERATOR* bodies = opened.entities(UG_TYPE_BODY);
  UG_FEATURES *first = nullptr, *second = nullptr;
  EXPECT_EQ(bodies->GetItem(0)->GetFeatures(first), KELMUG_OK);
  EXPECT_EQ(bodies->GetItem(1)->GetFeatures(second), KELMUG_OK);
  EXPECT_EQ(ids_of(first), std::vector<std::uint32_t>({4}));
  // The same object, not just equal contents: bodies with the same set share one list.
  EXPECT_EQ(first, second);
}

TEST(features_of_bodies, are_known_to_faces_and_edges_even_when_they_were_deleted) {
  part_builder part({.version = 28});
  part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  const int face = part.main().add("UGS::Solid::Face", face_record({.id = 7}));
  const int edge = part.main().add("UGS::Solid::Edge", edge_record(20, 8));
  part.main().add("UGS::Solid::Body", body_record({.members = {face, edge}}));
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  segment_builder& store = part.features();
  // The two references take the places 1 and 2.
  const int feature = 3;
  // refer_to takes the persistent id, which is one higher than the place of the object in its
  // segment.
  store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(face + 1), feature, 30));
  store.add("UGS::EDGE_REFERENCE", edge_reference({store.refer_to(edge + 1), {feature, feature}, {30, 31}}));
  const record nothing = [](record_builder&) {};
  ASSERT_EQ(store.add("UGS::FEATURE_RECORD", feature_record({"DELETE", "UGS::BREP_PARMS", nothing})), feature);

  const opened_part opened(part.build());
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
  // A deleted feature is not listed, though the face below still tells its number.
  EXPECT_EQ(features->GetIterator()->GetCount(), 0);
  UG_BODY* body = UG_BODY::cast(opened.entities(UG_TYPE_BODY)->GetItem(0));
  EXPECT_EQ(UG_FACE::cast(body->GetFaces()->GetItem(0))->GetFeatureId(), static_cast<std::uint32_t>(feature));
  UG_ENTITY *first = nullptr, *second = nullptr;
  UG_EDGE::cast(body->GetEdges()->GetItem(0))->GetFaces(first, second);
  EXPECT_EQ(first, body->GetFaces()->GetItem(0));
  // The edge has the keys 30 and 31 for its two sides. A face reference exists for 30 only, so the
  // second side stays empty.
  EXPECT_EQ(second, nullptr);
}

/// That of the references: faces and edges are stored in another one.
TEST(features_of_bodies, list_faces_and_edges_in_the_order_of_the_file) {
  part_builder part({.version = 28});
  part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  std::vector<object_link> members;
  for (int id = 1; id <= 3; ++id) members.push_back(part.main().add("UGS::Solid::Face", face_record({.id = id})));
  for (int id = 4; id <= 6; ++id) members.push_back(part.main().add("UGS::Solid::Edge", edge_record(20, id)));
  part.main().add("UGS::Solid::Body", body_record({.members = members}));
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  segment_builder& store = part.features();
  const auto refer_to = [&](int place) { return store.refer_to(members[place].number + 1); };
  // Three face references, one edge reference without features and three with them take the places
  // 1 to 7.
  const int maker = 8;
  // Members 2, 0 and 1 are the faces with the identifiers 3, 1 and 2, and each gets its index as
  // its key.
  for (const int face : {2, 0, 1}) store.add("UGS::FACE_REFERENCE", face_reference(refer_to(face), maker, face));
  // Names edge 5 before the others do. If it counted, that edge would lead the list instead of
  // ending it.
  store.add("UGS::EDGE_REFERENCE", edge_reference({refer_to(4), {}, {0, 1}}));  // no feature knows it by this one
  // These are the edges 6, 4 and 5. Edge 4 has key 0 on both sides, the others have 0 and 1.
  for (const int edge : {5, 3, 4}) {
    store.add("UGS::EDGE_REFERENCE", edge_reference({refer_to(edge), {maker, maker}, {0, edge == 3 ? 0 : 1}}));
  }
  ASSERT_EQ(store.add("UGS::FEATURE_RECORD", feature_record(imported_body(20))), maker);

  const opened_part opened(part.build());
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
  const auto identifiers = [](UG_ITERATOR* list) {
    std::vector<std::int32_t> ids;
    for (UG_ENTITY* object : *list) {
      // The two kinds have different ways to ask for an identifier, so the object is cast to find
      // out which it is.
      ids.push_back(UG_FACE::cast(object) ? UG_FACE::cast(object)->GetId(1) : UG_EDGE::cast(object)->GetId());
    }
    return ids;
  };
  EXPECT_EQ(identifiers(features->GetFaces(maker)), std::vector<std::int32_t>({3, 1, 2}));
  EXPECT_EQ(identifiers(features->GetEdges(maker)), std::vector<std::int32_t>({6, 4, 5}));
  // Item 1 is the face with identifier 1, whose key is 0. Every edge here has that key on some
  // side, and edge 4, which has it twice, must still be listed once.
  UG_FACE* first_face = UG_FACE::cast(features->GetFaces(maker)->GetItem(1));
  EXPECT_EQ(identifiers(first_face->GetEdges()), std::vector<std::int32_t>({6, 4, 5}));
}

TEST(features_of_bodies, are_unknown_to_faces_of_a_second_class_with_the_same_name) {
  part_builder part({.version = 28});
  part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  // Two classes cannot share a name while the part is built, so the copy gets one of the same
  // length, and its last letter is changed in the finished bytes.
  part.main().class_named("UGS::Solid::Fac2") = part.main().class_named("UGS::Solid::Face");
  part.main().class_named("UGS::Solid::Fac2").name = "UGS::Solid::Fac2";
  const int face = part.main().add("UGS::Solid::Face", face_record({.id = 1}));
  const int other = part.main().add("UGS::Solid::Fac2", face_record({.id = 2}));
  part.main().add("UGS::Solid::Body", body_record({.members = {face, other}}));
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  segment_builder& store = part.features();
  const int maker = 3;
  for (const int made : {face, other}) {
    store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(made + 1), maker));
  }
  ASSERT_EQ(store.add("UGS::FEATURE_RECORD", feature_record(imported_body(20))), maker);

  const opened_part opened(part.build([](byte_vector& data) {
    const std::string_view name = "UGS::Solid::Fac2";
    const auto found = std::search(data.begin(), data.end(), name.begin(), name.end());
    ASSERT_NE(found, data.end());
    // Index 15 is the 2 at the end of the name. Since the length stays the same, nothing behind it
    // moves.
    found[15] = 'e';
  }));
  UG_ITERATOR* faces = UG_BODY::cast(opened.entities(UG_TYPE_BODY)->GetItem(0))->GetFaces();
  ASSERT_EQ(faces->GetCount(), 2);
  EXPECT_EQ(UG_FACE::cast(faces->GetItem(0))->GetFeatureId(), static_cast<std::uint32_t>(maker));
  // The reference to this face is as complete as that of the first one, so its class alone makes
  // the difference.
  EXPECT_EQ(UG_FACE::cast(faces->GetItem(1))->GetFeatureId(), 0u);
}

TEST(features_of_bodies, are_told_to_several_threads_at_once) {
  constexpr int count = 500;
  part_builder part({.version = 28});
  std::vector<int> faces;
  for (int id = 1; id <= count; ++id) faces.push_back(part.main().add("UGS::Solid::Face", face_record({.id = id})));
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  segment_builder& store = part.features();
  for (const int face : faces) {
    // The references fill the places 1 to 500, so the feature they name is 501.
    store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(face + 1), count + 1));
  }
  ASSERT_EQ(store.add("UGS::FEATURE_RECORD", feature_record(imported_body(0))), count + 1);
  const opened_part opened(part.build());
  // Goes by handle to the face and from there to its feature; 0 means that the face was not found.
  const auto ask = [&](int face) {
    UG_ENTITY_HANDLE handle = {};
    handle.persistent_id = static_cast<std::uint32_t>(face + 1);
    UG_ENTITY* found = nullptr;
    opened->GetEntityByHandle(&handle, found);
    return found ? UG_FACE::cast(found)->GetFeatureId() : 0;
  };
  std::vector<std::uint32_t> told(8);
  std::vector<std::thread> threads;
  // Nothing has asked for features yet, so the threads meet at the first use. Each writes to its
  // own element, and the vector does not grow while they run, so the references stay valid.
  for (std::uint32_t& id : told) threads.emplace_back([&] { id = ask(faces.back()); });
  // The results may be read only after every thread has ended.
  for (std::thread& thread : threads) thread.join();
  EXPECT_EQ(told, std::vector<std::uint32_t>(8, count + 1));
}

TEST(features_of_bodies, are_not_needed_to_load_a_part) {
  part_builder part({.version = 28});
  add_body(part, 20);
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  part.features().add("UGS::FEATURE_RECORD", feature_record(imported_body(20)));
  // A reference, as the positions are read inside the callback while the part is being built.
  const segment_places& places = part.features().places();
  const opened_part opened(part.build([&](byte_vector& data) {
    // Overwrites the contents of the feature segment from its words to its end.
    for (std::size_t i = places.words; i < places.end; ++i) data[i] = 0xEE;
  }));
  ASSERT_TRUE(opened);
  EXPECT_EQ(opened.count(UG_TYPE_BODY), 1);
  UG_BODY* body = UG_BODY::cast(opened.entities(UG_TYPE_BODY)->GetItem(0));
  EXPECT_FALSE(body->HasPromotionFlag());
  EXPECT_EQ(opened->GetLoadStatus(), KELMUG_OK);
  UG_FEATURES* features = nullptr;
  // The damage shows at the first request for features, not in the load status above.
  EXPECT_EQ(opened->GetFeatures(features), KELMUG_READ_FAILED);
  // -1 stands for unknown, as opposed to the 0 and 1 that parts with readable features give.
  EXPECT_EQ(body->IsPromotion(), -1);
  EXPECT_EQ(body->IsLinkedBody(), -1);
}

// A kernel that knows the edges by identifiers from 1 on, and no difference between faces.
std::uint32_t known_tags[] = {1, 2, 3, 4, 5, 6};
// Gives out a pointer to the static array, which therefore must not be freed; the test registers
// functions that do nothing for the release entries.
int receive(PS_TRANSMIT_DATA*, int, std::uint32_t* count, std::uint32_t** tags) {
  *count = 1;
  *tags = known_tags;
  return 0;
}
// Serves both for the edges of a body and for the faces of an edge. It lists six tags, enough for
// the five edges that the test writes.
int list_all(std::uint32_t, std::uint32_t* count, std::uint32_t** tags) {
  *count = 6;
  *tags = known_tags;
  return 0;
}
// Tag and identifier are the same, which ties tags 1 to 5 to the edges written as i + 1.
int tell_tag(std::uint32_t tag, std::uint32_t* identifier) {
  *identifier = tag;
  return 0;
}
// No two faces differ in this value, so it cannot be what keeps an edge from being marked.
int give_same_value(std::uint32_t, std::uint32_t* value, std::uint8_t*) {
  *value = 3;
  return 0;
}
int ignore_all(void*) { return 0; }

TEST(features_of_bodies, tell_which_edges_may_divide_a_face) {
  for (const int version : {24, 25, 47}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    // In use between known faces; no longer in use; beside a face with another key; beside one that is gone; beside one
    // of another feature.
    constexpr int count = 5;
    std::vector<object_link> edges;
    for (int i = 0; i < count; ++i) edges.push_back(part.main().add("UGS::Solid::Edge", edge_record(20, i + 1)));
    part.main().add("UGS::Solid::Body", body_record({.members = edges}));
    add_feature_classes(part, {"UGS::DIVIDEFACE_PARMS", "UGS::BREP_PARMS"});
    segment_builder& store = part.features();
    // With five edges this is 9: three face references, five edge references, then the feature.
    // The other feature follows as 10.
    const int divide = 1 + 3 + count, other = divide + 1;  // behind the references
    store.add("UGS::FACE_REFERENCE", face_reference({}, divide, 30));
    store.add("UGS::FACE_REFERENCE", face_reference({}, divide, 31));
    // The face with key 32 is the one that is gone, by the 0 at the end.
    store.add("UGS::FACE_REFERENCE", face_reference({}, divide, 32, 0));
    // Both sides get a feature and a key; the first feature is always the divide. The list of keys
    // needs two elements, as both are read without a look at its size.
    const auto add = [&](int edge, std::initializer_list<int> keys, int second_feature, int is_used) {
      const edge_reference_values values = {.edge = store.refer_to(edges[edge].number + 1),
                                            .features = {divide, second_feature},
                                            .keys = {keys.begin()[0], keys.begin()[1]},
                                            .is_used = is_used};
      store.add("UGS::EDGE_REFERENCE", edge_reference(values));
    };
    // The one edge that meets every condition. Each call below breaks a single one of them: use, a
    // known key, a face that still exists, the same feature on both sides.
    add(0, {30, 31}, divide, 1);
    add(1, {30, 31}, divide, 0);
    add(2, {30, 77}, divide, 1);
    add(3, {30, 32}, divide, 1);
    add(4, {30, 31}, other, 1);
    const record nothing = [](record_builder&) {};
    ASSERT_EQ(store.add("UGS::FEATURE_RECORD", feature_record({"DIVIDE_FACE", "UGS::DIVIDEFACE_PARMS", nothing})),
              divide);
    store.add("UGS::FEATURE_RECORD", feature_record({"BREP", "UGS::BREP_PARMS", nothing}));

    const opened_part opened(part.build());
    PS_COMPONENT kernel = {};
    // Entries have one common function type, so each function is cast to it on the way in; entries
    // that are not set here stay null.
    const auto set = [&](int place, auto* function) { kernel.entries[place] = reinterpret_cast<void (*)()>(function); };
    for (const int unused :
         {PS_RELEASE_DATA, PS_RELEASE_ARRAY, PS_TRANSMIT_BODIES, PS_LIST_PARTS, PS_RECEIVE_PARTITION, PS_LIST_BODIES})
      set(unused, &ignore_all);
    set(PS_RECEIVE_PARTS, &receive);
    set(PS_GET_IDENTIFIER, &tell_tag);
    set(PS_LIST_EDGES, &list_all);
    set(PS_LIST_FACES_OF_EDGE, &list_all);
    set(PS_GET_VALUE_OF_FACE, &give_same_value);
    KELMUG::RegisterPSComponent(kernel);
    UG_ITERATOR* found = UG_BODY::cast(opened.entities(UG_TYPE_BODY)->GetItem(0))->GetEdges();
    ASSERT_EQ(found->GetCount(), count);
    for (int i = 0; i < count; ++i) {
      // A value that is neither 0 nor 1, so that a call which leaves it alone fails the test.
      std::uint8_t marked = 9;
      EXPECT_EQ(UG_EDGE::cast(found->GetItem(i))->IsMarked(marked), KELMUG_OK);
      // At version 24 not even the first edge is marked; from 25 on it is the only one.
      EXPECT_EQ(marked, i == 0 && version >= 25) << i;
    }
  }
}

/// A part whose first body was copied from its second one: named by their part alone, or by the path of "part.prt".
part_builder part_with_linked_copy(int version, bool is_by_path) {
  part_builder part({.version = version});
  add_body(part, 20);
  add_body(part, 21);
  // Its place in the main segment: body 20 is object 1 and body 21 object 2.
  const int source = 2;  // a body of the same part
  add_feature_classes(part, {"UGS::BREP_PARMS"});
  set_class(part, "UGS::PROM_method_parms", "UGS::FEATURE_PARMS", 1);
  // From version 22 on there is a class in between, whose sixteen numbers are written first below.
  // The layout follows the highest limit that is reached: 23 gives 12, 27 gives 13, 33 gives 22,
  // and 20 falls through to 78.
  set_class(part, "UGS::COPY_BODY_feature_parms", version >= 22 ? "UGS::PROM_method_parms" : "UGS::FEATURE_PARMS",
            version >= 33   ? 22
            : version >= 28 ? 14
            : version >= 26 ? 13
            : version >= 21 ? 12
                            : 78);
  if (version == 20) part.features().class_named("UGS::COPY_BODY_feature_parms").schema = "FEATURES";
  set_class(part, "UGS::EXTRBDY_feature_parms", "UGS::COPY_BODY_feature_parms", 1);
  set_class(part, "UGS::ModlUtils::CachedWaveLinkData", "UGS::OM::SubObject", version >= 33 ? 6 : 3);
  segment_builder& store = part.features();
  // By path, the link points to a file that is not there, so the source can be found only through
  // the names in the link data.
  const int other_file = is_by_path ? store.external_file("gone.prt") : -1;
  const object_link link = store.refer_to(source + 1, other_file);
  const record fields = [=](record_builder& out) {
    const auto write_link_data = [&] {
      if (!is_by_path) return out.no_class();
      out.class_index("UGS::ModlUtils::CachedWaveLinkData");
      out.u8(0);
      out.u8(1);
      out.i32(2);
      out.text("part.prt");  // no path
      // Mixes both separators in one path, of which just the last part names a file that the tests
      // really have.
      out.text("D:\\some/where\\part.prt");
      out.u8(0, 0, 0, 0, 0);
      out.no_class();
      if (version >= 33) out.u8(0, 7);
    };
    for (int i = 0; version >= 22 && i < 16; ++i) out.f64(i);
    for (int i = 0; version >= 28 && i < 10; ++i) out.f64(i);
    out.u8(0);
    // Versions from 28 on are written completely in this block and leave at its end; what follows
    // it is for older ones.
    if (version >= 28) {
      out.u8(0);
      out.link(-1);
      write_link_data();
      // The source is second, behind an empty link that has to be passed over.
      out.list_links({-1, link});
      out.u8(0, 0, 0);
      if (version < 33) {
        out.optional_values();
        out.i32(55555);
        out.link(-1);
        out.u8(7, 7, 7, 7, 7, 7, 7);
      } else {
        out.u8(0);
        out.link(-1);
        out.no_class();
        out.i32(55555);
        out.no_links(2);
        out.i32(55555);
        out.u8(7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7);
      }
      return out.link(-1);
    }
    // Here 26 and 27 are left of the newer versions, and they write one link where 22 to 25 write
    // two.
    if (version >= 22) out.no_links(version >= 26 ? 1 : 2);
    // The link data starts with 25, which is why the test skips older versions when it goes by
    // path.
    if (version >= 25) write_link_data();
    out.u8(0);
    if (version >= 26) {
      // Versions 26 and 27 keep the source in a list, the older ones below as a single link.
      out.list_links({link});
      out.u8(0, 0, 0);
      out.u16(0xFFFF);
      out.link(-1);
      out.i32(55555);
      out.u8(7, 7, 7, 7, 7, 7);
      return out.link(-1);
    }
    // Versions 20 and 21 have these two links behind the byte instead of before it.
    if (version < 22) out.no_links(2);
    if (version < 25) out.i32(55555);
    out.link(-1);
    out.link(link);
    if (version == 25) out.i32(55555);
    out.u8(7, 7, 7);
    if (version >= 22) out.u8(7);
    out.link(-1);
  };
  feature_values linked = {.type = "LINKED_BODY", .parameters = "UGS::EXTRBDY_feature_parms", .fields = fields};
  // An easily recognized number, which the test asks for again.
  linked.timestamp = 77777;
  linked.body = 20;
  store.add("UGS::FEATURE_RECORD", feature_record(linked));
  // The source itself is imported, so the part has one linked body and one that is not.
  store.add("UGS::FEATURE_RECORD", feature_record(imported_body(21)));

  return part;
}

TEST(features_of_bodies, tell_linked_copies_from_others) {
  for (const int version : {20, 21, 23, 24, 25, 27, 28, 33}) {
    for (const bool is_by_path : {false, true}) {
      if (is_by_path && version < 25) continue;  // those keep no paths
      SCOPED_TRACE(std::to_string(version) + (is_by_path ? " by path" : ""));
      part_builder part = part_with_linked_copy(version, is_by_path);
      const opened_part opened(part.build());
      UG_ITERATOR* bodies = opened.entities(UG_TYPE_BODY);
      EXPECT_EQ(UG_BODY::cast(bodies->GetItem(0))->IsLinkedBody(), 1);
      EXPECT_EQ(UG_BODY::cast(bodies->GetItem(1))->IsLinkedBody(), 0);
      UG_FEATURES* features = nullptr;
      ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
      // The linked feature is added first, so it is the first in the list.
      const std::uint32_t id = features->GetIterator()->GetItem(0);
      std::uint32_t timestamp = 0;
      EXPECT_EQ(features->GetTimestamp(id, timestamp), 1);
      EXPECT_EQ(timestamp, 77777);
      UG_LINKED_BODY_PARAMETERS parameters;
      ASSERT_EQ(features->GetLinkedBodyParameters(id, parameters), 1);
      // Whether the link names no file or a path that ends in part.prt, the source is the opened
      // part itself.
      EXPECT_EQ(parameters.source_part, opened.operator->());
      EXPECT_EQ(parameters.source_body, bodies->GetItem(1));
    }
  }
}

/// Whoever asks first doesn't have to open the others before.
TEST(features_of_bodies, find_their_source_in_another_component) {
  const temp_folder folder;
  // Both files have the same contents, so only their names tell the copy from its source.
  for (const char* name : {"copy.prt", "part.prt"}) folder.write(name, part_with_linked_copy(33, true).build());
  const byte_vector top = made_assembly({{"copy.prt"}, {"part.prt"}}, {.version = 33}).build();
  KELMUG::OpenFile(folder.write("top.prt", top).string<ug_wchar>().c_str());
  // The first child is copy.prt. The test does not ask the second one for its part before it asks
  // for the source.
  UG_COMPONENT* component = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0));
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(component->GetPart()->GetFeatures(features), KELMUG_OK);
  UG_LINKED_BODY_PARAMETERS linked = {};
  EXPECT_EQ(features->GetLinkedBodyParameters(features->GetIterator()->GetItem(0), linked), 1);
  ASSERT_TRUE(linked.source_part);
  // The name from the link data wins over gone.prt, which the link itself points to.
  EXPECT_EQ(std::filesystem::path(linked.source_part->GetFilePath()).filename(), "part.prt");
  // Ends the library's use of the files while the folder still exists; the folder goes when the
  // test returns.
  KELMUG::Terminate();
}

}  // namespace
}  // namespace kelmug::test
