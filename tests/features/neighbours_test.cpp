// Faces and edges beside each other, as features remember them.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/corpus.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

/// They are in one body, which still has them, and name each other.
void expect_neighbours(UG_ENTITY* face, UG_ENTITY* edge) {
  // The expected 1 says that the body still has the object; removed ones are looked up apart from
  // this, through object_at.
  EXPECT_EQ(UG_FACE::cast(face)->HasId(), 1);
  EXPECT_EQ(UG_EDGE::cast(edge)->HasId(), 1);
  EXPECT_EQ(UG_FACE::cast(face)->GetBody(), UG_EDGE::cast(edge)->GetBody());
  UG_ENTITY *first = nullptr, *second = nullptr;
  UG_EDGE::cast(edge)->GetFaces(first, second);
  // Which side of an edge comes first is left open, so the face may be either of the two.
  EXPECT_TRUE(face == first || face == second);
  bool is_listed = false;
  for (UG_ENTITY* known : *UG_FACE::cast(face)->GetEdges()) is_listed = is_listed || known == edge;
  EXPECT_TRUE(is_listed);
}

/// Gives how many faces there are beside edges.
int expect_agreement(const opened_part& part) {
  // Pairs are checked from both sides but counted from the edges only, so none counts twice. An
  // edge between two faces adds 2 and one with a single face adds 1.
  int count = 0;
  for (UG_ENTITY* body : *part.entities(UG_TYPE_BODY)) {
    for (UG_ENTITY* face : *UG_BODY::cast(body)->GetFaces()) {
      // Walking from the faces and then from the edges finds links that only one side knows. A
      // face that lists an edge which doesn't name it fails here, the opposite case in the loop
      // below.
      for (UG_ENTITY* edge : *UG_FACE::cast(face)->GetEdges()) expect_neighbours(face, edge);
    }
    for (UG_ENTITY* edge : *UG_BODY::cast(body)->GetEdges()) {
      UG_ENTITY* faces[2] = {};
      UG_EDGE::cast(edge)->GetFaces(faces[0], faces[1]);
      for (UG_ENTITY* face : faces) {
        if (face) expect_neighbours(face, edge);
        count += face != nullptr;
      }
    }
  }
  return count;
}

TEST(neighbours, agree_in_all_real_files) {
  const corpus& real = corpus::get();
  if (real.files().empty()) GTEST_SKIP() << no_real_parts;
  int pairs = 0;
  for (const std::string& file : real.files()) {
    SCOPED_TRACE(file);
    const opened_part part(real.path_of(file));
    // A file that doesn't open, or loads with another status, is passed over without a failure.
    // The total at the end would show if too many were, but it is checked with a complete corpus
    // only.
    if (part && part->GetLoadStatus() == KELMUG_OK) pairs += expect_agreement(part);
  }
  if (real.is_complete()) EXPECT_GT(pairs, 1000);
}

/// A part with one feature, which remembers all faces and edges. Those that were removed have the identifier 0.
class remembering_part {
 public:
  /// So many objects stand before the first body, as references do before the feature.
  remembering_part(int version, int faces_and_edges) : part({.version = version}), body(1 + faces_and_edges) {
    add_feature_classes(part, {"UGS::BREP_PARMS"});
  }

  int add_face(const face_values& face, int key, int number = 0) {
    const int place = part.main().add("UGS::Solid::Face", face_record(face));
    // Links within a segment take the number that add returned, while refer_to takes one more, as
    // the persistent identifiers in object_at do.
    const object_link link = part.features().refer_to(place + 1);
    part.features().add("UGS::FACE_REFERENCE", face_reference(link, feature, key, face.id != 0, number));
    return place;
  }
  int add_edge(const face_values& edge, int first_key, int second_key, int number = 0) {
    const int place = part.main().add("UGS::Solid::Edge", edge_record(edge.partition, edge.id, edge.head, edge.body));
    const edge_reference_values values = {.edge = part.features().refer_to(place + 1),
                                          .features = {feature, feature},
                                          .keys = {first_key, second_key},
                                          .is_used = edge.id != 0,
                                          .number = number};
    part.features().add("UGS::EDGE_REFERENCE", edge_reference(values));
    return place;
  }
  byte_vector build() {
    const record nothing = [](record_builder&) {};
    // The references already hold the feature's number, so it has to be added after all of them,
    // and the count given to the constructor must equal the calls of add_face and add_edge. With
    // 31 of these, the feature gets number 32.
    EXPECT_EQ(part.features().add("UGS::FEATURE_RECORD", feature_record({"BLOCK", "UGS::BREP_PARMS", nothing})),
              feature);
    return part.build();
  }

  part_builder part;
  // Members are initialised in this order, so feature can copy body. The two are equal because
  // each object before the first body has one reference before the feature.
  const int body, feature = body;
};

/// Also one that its body no longer has.
UG_ENTITY* object_at(const opened_part& part, int place) {
  UG_ENTITY_HANDLE handle = {};
  handle.persistent_id = static_cast<std::uint32_t>(place + 1);
  UG_ENTITY* found = nullptr;
  part->GetEntityByHandle(&handle, found);
  return found;
}

/// The box shares its data with another body, so the identifiers that hosts get of it begin at 1000.
TEST(neighbours, of_a_box_are_those_that_it_still_has) {
  constexpr int faces = 6, edges = 12;
  // Six faces, a removed one, and 12 edges that each have a removed twin make 31.
  remembering_part box(47, faces + 1 + 2 * edges);
  const byte_vector data = transmit_data(words_of_parts, 100);
  box.part.add_area(20, 10, kernel_area{.main = data, .format = 3, .bodies = {{20, 1000}, {21, 2000}}}.bytes());
  box.part.add_area(21, 10, kernel_area{.main = {}, .format = 3, .data_partition = 20}.bytes());
  std::vector<object_link> members;
  // Its own colour and translucency differ from the look of the body, so the last checks can tell
  // whose values come back.
  const face_values removed = {.partition = 0, .id = 0, .translucency = 0xFF, .head = {.color = 217}, .body = box.body};
  for (int face = 0; face < faces; ++face) members.push_back(box.add_face({.partition = 21, .body = box.body}, face));
  const int removed_face = box.add_face(removed, faces);
  int removed_edge = -1;
  for (int first = 0; first < faces; ++first) {
    for (int second = first + 1; second < faces; ++second) {
      // Of the 15 pairs of six faces this drops 0 with 5, 1 with 4 and 2 with 3, which leaves 12
      // edges and four for each face.
      if (first + second == faces - 1) continue;  // they lie opposite each other
      members.push_back(box.add_edge({.partition = 21, .body = box.body}, first, second));
      // It has the keys of the edge before it but isn't a member of the body. Only the last place
      // is kept, that of the edge between faces 4 and 5.
      removed_edge = box.add_edge(removed, first, second);
    }
  }
  const object_head look = {.color = 5, .layer = 42, .areas = {one_int_area(1, 60)}};
  box.part.main().add("UGS::Solid::Body", body_record({.partition = 21, .members = members, .head = look}));
  box.part.main().add("UGS::Solid::Body", body_record({.partition = 20}));

  const opened_part part(box.build());
  EXPECT_EQ(expect_agreement(part), 2 * edges);
  UG_BODY* body = UG_BODY::cast(part.entities(UG_TYPE_BODY)->GetItem(0));
  ASSERT_EQ(body->GetFaces()->GetCount(), faces);
  for (UG_ENTITY* face : *body->GetFaces()) EXPECT_EQ(UG_FACE::cast(face)->GetEdges()->GetCount(), 4);
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(part->GetFeatures(features), KELMUG_OK);
  // Seven faces and 24 edges refer to the feature, but those with identifier 0 aren't given here.
  EXPECT_EQ(features->GetFaces(static_cast<std::uint32_t>(box.feature))->GetCount(), faces);
  EXPECT_EQ(features->GetEdges(static_cast<std::uint32_t>(box.feature))->GetCount(), edges);

  // Features and meshes still lead to what was removed.
  UG_ENTITY* const gone[] = {object_at(part, removed_face), object_at(part, removed_edge)};
  UG_FACE* face = UG_FACE::cast(gone[0]);
  UG_EDGE* edge = UG_EDGE::cast(gone[1]);
  ASSERT_TRUE(face && edge);
  EXPECT_EQ(face->GetBody(), nullptr);
  EXPECT_EQ(edge->GetBody(), nullptr);
  EXPECT_EQ(face->GetId(UG_FACE_ID_IN_DATA), 0);
  EXPECT_EQ(edge->GetId(), 0);
  UG_ENTITY *first = nullptr, *second = nullptr;
  edge->GetFaces(first, second);
  EXPECT_TRUE(first && second);  // between which it was
  for (UG_ENTITY* object : gone) {
    EXPECT_EQ(object->GetColorIndex(), look.color);
    EXPECT_EQ(object->GetLayer(), look.layer);
  }
  EXPECT_EQ(gone[0]->GetTranslucency(), 60);
}

/// Features know the pieces of a face by the same key, in whatever body they are after a split.
TEST(neighbours, are_the_right_pieces_of_cut_faces) {
  constexpr struct { int body, number; } pieces[] = {{0, 5}, {0, 3}, {0, 4}, {1, 3}};
  // An edge has a body, counted from the first, a number and an identifier; piece is the index of
  // the expected face, or -1 for none. For {0, 9, 1, 2} no piece of body 0 has number 9, so its
  // last one is taken, piece 2. For {2, 3, 0, 3} the body has no piece, but the edge was removed
  // and gets one from another body.
  constexpr struct {
    int body, number, id, piece;
  } cases[] = {{0, 5, 1, 0}, {0, 3, 1, 1},  {0, 4, 1, 2},   // the one with the edge's number
               {0, 9, 1, 2}, {0, 0, 1, 2},                  // or else the last
               {1, 5, 1, 3}, {2, 3, 1, -1},                 // never one of another body
               {0, 3, 0, 1}, {1, 5, 0, 3},  {2, 3, 0, 3}};  // unless the edge was removed
  remembering_part split(28, static_cast<int>(std::size(pieces) + std::size(cases)));
  std::vector<object_link> members[3];
  std::vector<int> faces, edges;
  for (const auto& [body, number] : pieces) {
    faces.push_back(split.add_face({.body = split.body + body}, 30, number));
    members[body].push_back(faces.back());
  }
  for (const auto& [body, number, id, piece] : cases) {
    // All pieces have key 30 and none has key 0, so the test looks at the first side only.
    edges.push_back(split.add_edge({.id = id, .body = split.body + body}, 30, 0, number));
    members[body].push_back(edges.back());
  }
  for (int body = 0; body < 3; ++body) {
    split.part.add_area(20 + body, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    split.part.main().add("UGS::Solid::Body", body_record({.partition = 20 + body, .members = members[body]}));
  }

  const opened_part part(split.build());
  expect_agreement(part);
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    UG_ENTITY *first = nullptr, *second = nullptr;
    UG_EDGE::cast(object_at(part, edges[i]))->GetFaces(first, second);
    const int piece = cases[i].piece;
    EXPECT_EQ(first, piece < 0 ? nullptr : object_at(part, faces[static_cast<std::size_t>(piece)])) << i;
  }
}

}  // namespace
}  // namespace kelmug::test
