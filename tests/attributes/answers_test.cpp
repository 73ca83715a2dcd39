// What hosts get where there is nothing, or nothing to ask for.
#include <gtest/gtest.h>

#include <algorithm>
#include <iterator>
#include <string>

#include "api/assembly_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Makes small parts in memory and asks them for things that are missing, untitled or out of range.
// Variables are filled with odd values such as 9 or 77777 first, so a check can tell whether a
// call has set them or left them alone. The later tests ask points, reference sets and instances
// for attributes by level, where "nothing there" and "doesn't apply" are different answers. Text
// that comes with an attribute is the caller's and goes back through DeleteMemory.
TEST(attributes, of_a_part_that_stores_none) {
  const opened_part part(part_builder({.version = 47}).build());
  ASSERT_TRUE(part);
  EXPECT_EQ(part->GetNumAttributes(), 0);
  UG_OBJECT_ATTRIBUTE attribute = {};
  attribute.unit_code = 77777;
  // With no attributes even 0 is out of range, and a refused index leaves the caller's struct
  // untouched.
  for (const int index : {-1, 0}) EXPECT_EQ(part->GetAttribute(index, attribute), KELMUG_INVALID_PARAMETER);
  EXPECT_EQ(attribute.unit_code, 77777);
  std::uint32_t count = 9;
  // There is no status here: null and a count of 0 say that there is nothing.
  EXPECT_EQ(part->GetPartAttributes(count), nullptr);
  EXPECT_EQ(count, 0u);

  UG_ES_PART_ATTRIBUTE properties;
  properties.mass = 9;
  // Unlike a refused index, a part without properties is no error: the call succeeds and puts 0
  // over the 9.
  EXPECT_EQ(part->GetEsPartAttribute(properties), KELMUG_OK);
  EXPECT_EQ(properties.mass, 0);
  double mass = 9;
  std::uint8_t present = 9;
  part->GetMassPropertyValue(mass, present);
  EXPECT_EQ(mass, 0);
  EXPECT_EQ(present, 0);

  UG_MATRIX4X4* box = nullptr;
  // Two ways to ask, two answers: this one refuses and leaves null, while GetBoundingBoxData gives
  // a matrix all the same.
  EXPECT_EQ(part->GetBoundingBox(box), KELMUG_DATA_NOT_AVAILABLE);
  EXPECT_EQ(box, nullptr);
  box = part->GetBoundingBoxData();
  ASSERT_TRUE(box);
  // Not an identity matrix: the ones stand at indices 6, 10 and 14, and the rest is 0.
  const double expected[16] = {0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0};
  EXPECT_TRUE(std::equal(std::begin(expected), std::end(expected), box->GetValues()));
}

TEST(attributes, of_a_part_are_those_with_a_title) {
  const auto text = [](const char* title, const char* value) {
    return nested_area(1, "UGS::ATTRBT", [=](record_builder& out) {
      // A null title is written as a missing text, not as an empty one.
      title ? out.text(title) : out.no_text();
      out.text(value);
      out.i32(0);
    });
  };
  const record_area reference = nested_area(1, "UGS::ATTRR", [](record_builder& out) {
    out.link(-1);
    out.i32(0);
  });
  const record_area number = nested_area(1, "UGS::ATTRBI", [](record_builder& out) {
    out.text("COUNT");
    out.i32(77777, 0);
  });
  part_builder made({.version = 47});
  made.main().add("UGS::ES_part_attribute", [=](record_builder& out) {
    const object_head head = {
        .areas = {text("COLOR", "red"), reference, text(nullptr, "untitled"), name_area("NAME"), number}};
    out.common_header(head);
    out.object_header(11, head);
  });
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  // Five are stored and two are left: "COLOR" and "COUNT". The reference and the untitled text
  // have no title, and the name doesn't count.
  ASSERT_EQ(part->GetNumAttributes(), 2);
  UG_OBJECT_ATTRIBUTE attribute;
  ASSERT_EQ(part->GetAttribute(0, attribute), KELMUG_OK);
  // The last one stored comes first, so index 0 is "COUNT" and not "COLOR".
  EXPECT_STREQ(attribute.title, "COUNT");
  EXPECT_EQ(attribute.value.integer, 77777);
  KELMUG::DeleteMemory(attribute.title);
  std::uint32_t count = 9;
  UG_PART_ATTRIBUTES* const* texts = part->GetPartAttributes(count);
  // Only texts with a title are in this list, so the number that GetAttribute gave is missing
  // here.
  ASSERT_EQ(count, 1u);
  EXPECT_STREQ(texts[0]->GetTitle(), "COLOR");
  EXPECT_STREQ(texts[0]->GetValue(), "red");
}

TEST(attributes, of_an_object_by_level) {
  part_builder made({.version = 47});
  made.main().add("UGS::POINT", point_record({1, 2, 3}, {.areas = {name_area("A")}}));
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  UG_ITERATOR* points = part.entities(UG_TYPE_POINT);
  ASSERT_EQ(points->GetCount(), 1);
  UG_ENTITY* point = points->GetItem(0);
  // A point has no instance or reference set to ask, so these levels are refused; the others apply
  // but are empty.
  const struct {
    std::int32_t level;
    KELMUG_ERROR status;
  } levels[] = {{UG_LEVEL_PART, KELMUG_OK},
                {UG_LEVEL_INSTANCE, KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE},
                {UG_LEVEL_REFERENCE_SET, KELMUG_ATTRIBUTE_LEVEL_NOT_APPLICABLE},
                {UG_LEVEL_OBJECT, KELMUG_OK},
                {UG_LEVEL_ALL, KELMUG_OK}};
  for (const auto& [level, status] : levels) {
    std::int32_t count = 9;
    // Points at something on purpose: only a call that sets the pointer itself can make it null,
    // and it must do so even when it refuses the level.
    UG_OBJECT_ATTRIBUTE* attributes = reinterpret_cast<UG_OBJECT_ATTRIBUTE*>(&count);
    EXPECT_EQ(point->GetAttributesOfLevel(level, count, attributes), status) << level;
    EXPECT_EQ(count, 0) << level;
    EXPECT_EQ(attributes, nullptr) << level;
  }
  // Its name is stored among the attributes, but is none.
  std::int32_t count = 9;
  UG_OBJECT_ATTRIBUTE* attributes = nullptr;
  // The result is 1 though there is nothing, so callers have to go by the count.
  EXPECT_EQ(point->GetAttributes(count, attributes), 1);
  EXPECT_EQ(count, 0);
}

// Both points store the same place, but only the first has a name. Without one the place doesn't
// count, and the zeros must replace the 9s.
TEST(names, have_a_place_where_they_are_shown) {
  const record_area place = nested_area(1, "UGS::ATTDIS", [](record_builder& out) {
    out.f64(1.5, -2, 77777);
    out.tag(1);
    out.tag(2);
  });
  part_builder made({.version = 47});
  made.main().add("UGS::POINT", point_record({}, {.areas = {name_area("A"), place}}));
  made.main().add("UGS::POINT", point_record({}, {.areas = {place}}));
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  const double expected[][3] = {{1.5, -2, 77777}, {0, 0, 0}};
  for (std::int32_t i = 0; i < 2; ++i) {
    double found[3] = {9, 9, 9};
    part.entities(UG_TYPE_POINT)->GetItem(i)->GetNamePosition(found);
    EXPECT_TRUE(std::equal(found, found + 3, expected[i])) << i;
  }
}

/// The titles on a level of an object, each behind a blank.
std::string titles_of(UG_ENTITY& object, std::int32_t level) {
  std::int32_t count = 9;
  UG_OBJECT_ATTRIBUTE* attributes = nullptr;
  EXPECT_EQ(object.GetAttributesOfLevel(level, count, attributes), KELMUG_OK);
  std::string titles;
  for (std::int32_t i = 0; i < count; ++i) {
    titles += std::string(" ") + attributes[i].title;
    // Each title is freed before the array, as it can be reached only through it.
    KELMUG::DeleteMemory(attributes[i].title);
  }
  KELMUG::DeleteMemory(attributes);
  return titles;
}

// The part stores A, D, B, each reference set C and the instance E. The level of the part gives
// them as read, " B D A", while all levels together come sorted by title, " A B C D".
TEST(attributes, of_reference_sets_and_instances_by_level) {
  const auto mark = [](const char* title) {
    return nested_area(1, "UGS::ATTRBN", [=](record_builder& out) {
      out.text(title);
      out.i32(0);
    });
  };
  part_builder made({.version = 47});
  made.main().add("UGS::ES_part_attribute", [=](record_builder& out) {
    const object_head head = {.areas = {mark("A"), mark("D"), mark("B")}};  // read from the last one on
    out.common_header(head);
    out.object_header(11, head);
  });
  // The two sets differ only in their names, so the different answers below come from the name
  // "Empty" alone.
  for (const char* name : {"MODEL", "Empty"}) {
    made.main().add("UGS::ES_base_reference_set", reference_set_record(name, 0, mark("C")));
  }
  // An instance that refers to no part still answers for itself.
  made.assembly().add("UGS::OCC::BasicInstance", instance_record(-1, {.areas = {mark("E")}}));
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  UG_ITERATOR* sets = part.entities(UG_TYPE_REFERENCE_SET);
  ASSERT_EQ(sets->GetCount(), 2);
  EXPECT_EQ(titles_of(*sets->GetItem(0), UG_LEVEL_PART), " B D A");
  EXPECT_EQ(titles_of(*sets->GetItem(0), UG_LEVEL_OBJECT), " C");
  EXPECT_EQ(titles_of(*sets->GetItem(0), UG_LEVEL_ALL), " A B C D");
  EXPECT_EQ(titles_of(*sets->GetItem(1), UG_LEVEL_PART), "");
  EXPECT_EQ(titles_of(*sets->GetItem(1), UG_LEVEL_OBJECT), " C");
  // "Empty" has C on its own level, yet neither the part's attributes nor its own appear when all
  // levels are asked for.
  EXPECT_EQ(titles_of(*sets->GetItem(1), UG_LEVEL_ALL), "");
  EXPECT_EQ(titles_of(*part.entities(UG_TYPE_INSTANCE)->GetItem(0), UG_LEVEL_OBJECT), " E");
}

}  // namespace
}  // namespace kelmug::test
