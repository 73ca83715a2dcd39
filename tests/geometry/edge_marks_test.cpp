// Edges that only divide a face are told by the host's kernel. Only those are asked for to which features refer.
#include <gtest/gtest.h>

#include "geometry/body_records.h"
#include "geometry/edge.h"
#include "geometry/solid.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// A kernel that knows one edge, the identifier of which is 5. Both faces beside it have the same value.
int kernel_error = 0;
// Serves as the list of parts, edges and faces at once. As a part list just the first tag counts.
std::uint32_t kernel_tags[] = {1, 2};
int receive_parts(PS_TRANSMIT_DATA*, int, std::uint32_t* count, std::uint32_t** tags) {
  *count = 1;
  *tags = kernel_tags;
  // The one function here that can fail. Its error comes before any edge can be looked at.
  return kernel_error;
}
int list_two(std::uint32_t, std::uint32_t* count, std::uint32_t** tags) {
  *count = 2;
  *tags = kernel_tags;
  return 0;
}
// Tag 1 becomes 5, the identifier of the first edge below, and tag 2 becomes 6. No tag leads to
// 77, so the other edge is unknown to this kernel.
int identify(std::uint32_t tag, std::uint32_t* identifier) {
  *identifier = tag + 4;
  return 0;
}
// Equal values on both sides are what makes an edge a mere division of one face.
int value_of_face(std::uint32_t, std::uint32_t* value, std::uint8_t*) {
  *value = 3;
  return 0;
}
int ignore(void*) { return 0; }

TEST(edge_marks, are_told_by_the_kernel) {
  // The table has one function type for all entries, so each function is cast to it, whatever its
  // parameters are.
  const auto set = [](PS_COMPONENT& table, int place, auto* function) {
    table.entries[place] = reinterpret_cast<void (*)()>(function);
  };
  PS_COMPONENT for_bodies = {};
  for (const int unused :
       {PS_RELEASE_DATA, PS_RELEASE_ARRAY, PS_TRANSMIT_BODIES, PS_LIST_PARTS, PS_RECEIVE_PARTITION, PS_LIST_BODIES})
    set(for_bodies, unused, &ignore);
  set(for_bodies, PS_RECEIVE_PARTS, &receive_parts);
  set(for_bodies, PS_GET_IDENTIFIER, &identify);
  // A copy with three more entries. The smaller table lacks what edges need, and registering it
  // must still count as having no kernel.
  PS_COMPONENT for_edges = for_bodies;
  set(for_edges, PS_LIST_EDGES, &list_two);
  set(for_edges, PS_LIST_FACES_OF_EDGE, &list_two);
  set(for_edges, PS_GET_VALUE_OF_FACE, &value_of_face);
  for (const int error : {0, 1}) {
    kernel_error = error;
    part_builder part({.version = 47});
    part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    const int first = part.main().add("UGS::Solid::Edge", edge_record(20, 5));
    const int other = part.main().add("UGS::Solid::Edge", edge_record(20, 77));
    part.main().add("UGS::Solid::Body", body_record({.members = {first, other}}));
    const opened_part opened(part.build());
    auto* body = as<ug_solid>(static_cast<ug_entity*>(opened.entities(UG_TYPE_BODY)->GetItem(0)));
    auto* edge = as<ug_edge>(static_cast<ug_entity*>(body->GetEdges()->GetItem(0)));
    auto* unmarked = as<ug_edge>(static_cast<ug_entity*>(body->GetEdges()->GetItem(1)));
    // Both edges are referred to before they are asked about. Without this the kernel wouldn't be
    // asked for them, and the results below would say nothing about it.
    body->add_referenced_edge(*edge, false);
    body->add_referenced_edge(*unmarked, false);
    // Neither 0 nor 1, so that the first call is seen to write its answer even when it returns an
    // error.
    std::uint8_t marked = 9;
    EXPECT_EQ(edge->IsMarked(marked), KELMUG_NO_KERNEL);
    EXPECT_EQ(marked, 0);
    KELMUG::RegisterPSComponent(for_bodies);
    EXPECT_EQ(edge->IsMarked(marked), KELMUG_NO_KERNEL);
    KELMUG::RegisterPSComponent(for_edges);
    // With the full table the same edge gets a real answer. If the parts can't be received, the
    // error is reported and the mark is 0.
    EXPECT_EQ(edge->IsMarked(marked), error ? KELMUG_PARASOLID_FAILED : KELMUG_OK);
    EXPECT_EQ(marked, error ? 0 : 1);
    // An edge that the kernel doesn't know is no error: the call succeeds and the edge is
    // unmarked.
    EXPECT_EQ(unmarked->IsMarked(marked), error ? KELMUG_PARASOLID_FAILED : KELMUG_OK);
    EXPECT_EQ(marked, 0);
  }
}

}  // namespace
}  // namespace kelmug::test
