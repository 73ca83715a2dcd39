// In which order hosts get the components that a set has.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "assembly/component_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

using numbers = std::vector<int>;

/// Persistent ids in an assembly of three parts.
enum { first_instance = 101, top = 5, first = 6, second = 7, third = 8 };

// Builds small assemblies of three parts in memory, adds sets to them, opens the result and
// compares persistent ids with the expected order. refer_to turns ids into the links that a set's
// record stores, and ids_of reads the ids back from what the library returns. Records have to be
// added before build is called. One test covers component sets, the other reference sets with and
// without an order given by the user.
part_builder three_parts() { return made_assembly({{"a.prt"}, {"b.prt"}, {"c.prt"}}, {.version = 40}); }

/// Links from the main model to what an assembly places.
std::vector<object_link> refer_to(part_builder& part, const numbers& ids) {
  std::vector<object_link> links;
  for (const int id : ids) links.push_back(part.main().refer_to(id));
  return links;
}

numbers ids_of(UG_ITERATOR* objects) {
  numbers ids;
  for (UG_ENTITY* object : *objects) ids.push_back(static_cast<int>(object->GetPersistentId()));
  return ids;
}

TEST(component_sets, keep_the_order_in_which_they_are_stored) {
  const struct {
    const char* name;
    // The record stores these as two lists, and the components of the first come out before those
    // of the second.
    numbers members, with_subtrees;
    // The first set drops 99, an id that no component has. The other two give just the top, even
    // where only a part below it is stored.
    numbers expected;
  } sets[] = {{"SOME", {third, 99, first}, {second}, {third, first, second}},
              {"allcomponents", {first}, {}, {top}},
              {"CurrentComponents", {second, top, first}, {}, {top}}};
  part_builder made = three_parts();
  made.main().class_named("UGS::CSET").parent = "UGS::RM_entity";
  for (const auto& set : sets) {
    const std::vector<object_link> lists[] = {refer_to(made, set.members), refer_to(made, set.with_subtrees)};
    made.main().add("UGS::CSET", [&](record_builder& out) {
      const object_head head = {.areas = {name_area(set.name)}};
      out.common_header(head);
      out.object_header(204, head);
      for (const std::vector<object_link>& list : lists) out.list_links(list);
      out.no_class();
    });
  }
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  UG_ITERATOR* found_sets = part.entities(UG_TYPE_COMPONENT_SET);
  ASSERT_EQ(found_sets->GetCount(), 3);
  // The sets themselves come in the order in which they were added, so i also finds the expected
  // row.
  for (std::int32_t i = 0; i < 3; ++i) {
    UG_COMPONENT_GROUP* set = UG_COMPONENT_GROUP::cast(found_sets->GetItem(i));
    SCOPED_TRACE(set->GetName());
    numbers found;
    UG_ENTITY* component = nullptr;
    // The loop ends at the first index that fails, and that call has to reset component to null,
    // which is checked below.
    for (std::int32_t k = 0; set->GetComponent(k, component) == KELMUG_OK; ++k) {
      found.push_back(static_cast<int>(component->GetPersistentId()));
    }
    EXPECT_EQ(found, sets[i].expected);
    EXPECT_FALSE(component);
    EXPECT_EQ(set->GetNumComponents(), static_cast<std::int64_t>(found.size()));
    EXPECT_EQ(set->GetComponent(-1, component), KELMUG_INVALID_PARAMETER);
  }
}

/// Lists of a type are as stored, and the others in the order in which parts were placed; unless a user has given one.
TEST(reference_sets, list_their_components_in_order) {
  for (const bool has_order : {false, true}) {
    SCOPED_TRACE(has_order);
    part_builder made = three_parts();
    // The numbers passed are one below the persistent ids: 7, 8, 6 is given as 6, 7, 5, under 4
    // for the top.
    if (has_order) add_order_of_user(made.assembly(), top - 1, {second - 1, third - 1, first - 1});
    std::vector<nested_fields> placed;
    // Stored as 103, 101, 102, which is neither the order of placing nor that of the user, so the
    // three can be told apart.
    for (const object_link& instance : refer_to(made, {first_instance + 2, first_instance, first_instance + 1})) {
      // Captures by value, because the links are gone after the loop while placed is still used.
      placed.push_back({"UGS::RSINST", [=](record_builder& out) {
                          out.link(instance);
                          out.text("MODEL");
                          out.text("55555");
                        }});
    }
    made.main().add("UGS::ES_base_reference_set", reference_set_record("SOME", 0, nested_list_area(1, placed)));
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    // Values that neither order has, so an output that isn't written shows up.
    std::uint32_t kind = 99;
    std::uint8_t flag = 99;
    EXPECT_EQ(part->GetNavigatorOrder(kind, flag), KELMUG_OK);
    EXPECT_EQ(kind, has_order ? UG_ORDER_OF_USER : UG_ORDER_CHRONOLOGICAL);
    EXPECT_EQ(flag, has_order);

    UG_REFERENCE_SET* set = UG_REFERENCE_SET::cast(part.entities(UG_TYPE_REFERENCE_SET)->GetItem(0));
    ASSERT_TRUE(set);
    UG_ITERATOR *instances = nullptr, *components = nullptr;
    EXPECT_EQ(set->GetEntities(UG_TYPE_INSTANCE, instances), KELMUG_OK);
    EXPECT_EQ(set->GetEntities(UG_TYPE_COMPONENT, components), KELMUG_OK);
    const numbers by_user = {second, third, first};
    // Without a user's order the stored 103, 101, 102 gives components 8, 6, 7 here, while
    // GetComponents gives 6, 7, 8. With one, both calls give 7, 8, 6. The parentheses keep the
    // macro from splitting the braces at their commas.
    EXPECT_EQ(ids_of(components), has_order ? by_user : (numbers{third, first, second}));
    EXPECT_EQ(ids_of(set->GetComponents()), has_order ? by_user : (numbers{first, second, third}));
    EXPECT_EQ(ids_of(instances), has_order ? (numbers{102, 103, 101}) : (numbers{103, 101, 102}));
    EXPECT_EQ(ids_of(set->GetInstances()), has_order ? (numbers{102, 103, 101}) : (numbers{101, 102, 103}));
  }
}

}  // namespace
}  // namespace kelmug::test
