// Mass properties of parts in every layout of their record.
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <string>
#include <vector>

#include "api/assembly_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

using numbers = std::vector<double>;
using codes = std::vector<std::int32_t>;

// The filler lies far from the values that are expected, so reading one field too early or too
// late shows in the comparison. A count of 0 writes nothing, which the callers rely on.
void skipped_numbers(record_builder& out, int count) {
  for (; count > 0; --count) out.f64(77777);
}
void skipped_integers(record_builder& out, int count) {
  for (; count > 0; --count) out.i32(77777);
}
void skipped_bytes(record_builder& out, int count) {
  for (; count > 0; --count) out.u8(77);
}

/// Values 100 to 120; codes 9 to 3 in the order in which they are stored.
void write_older_record(record_builder& out, int layout) {
  for (int i = 0; i < 21; ++i) out.f64(100 + i);
  // From layout 3 on, more numbers lie between the values and the texts, and more integers behind
  // the codes. Both have to be passed over to reach what follows.
  if (layout >= 3) skipped_numbers(out, 132);
  out.text("MODEL");
  out.text("AllComponents");
  out.i32(9, 8, 7, 6, 5, 4, 3);
  if (layout >= 3) skipped_integers(out, 55);
  // The tail grows with the layout: nothing for 1 and 2, then 6, 13 and 26 bytes for 3, 4 and 5.
  skipped_bytes(out, layout < 3 ? 0 : layout == 3 ? 6 : layout == 4 ? 13 : 26);
}

/// Values 100 to 120 as computed; those set by hand are 100 more. `by_hand` tells for each quantity whether it was.
void write_newer_record(record_builder& out, int layout, const std::array<bool, 7>& by_hand) {
  for (int i = 0; i < 21; ++i) out.f64(100 + i);
  // Room for each quantity is kept once per case, and layout 9 has one case more.
  const int cases = layout < 9 ? 6 : 7;
  // Each group is one quantity from density to moments: the first value set by hand, how many of
  // them are used, and how many are stored. For the area in layout 8 that is 202 and 203 followed
  // by 10 fillers, in layout 9 by 12. Accuracy has no group, so it can't be overruled.
  const struct {
    int first, used, stored;
  } groups[] = {{201, 1, cases},     {202, 2, 2 * cases}, {204, 2, 2 * cases},
                {206, 2, 2 * cases}, {208, 4, 4 * cases}, {212, 7, 7 * cases}};
  for (const auto& [first, used, stored] : groups) {
    for (int i = 0; i < used; ++i) out.f64(first + i);
    skipped_numbers(out, stored - used);
  }
  skipped_numbers(out, 24);
  out.text("MODEL");
  out.text("AllComponents");
  if (layout >= 14) {
    // An optional value that has to be read over to find the codes behind it.
    out.optional_values({{"UGS::OM::OptIntValue", "UGS::MASSPR", "m_other", [](record_builder& to) { to.i32(5); }}});
  }
  // Before layout 8, 0 stands for what was set by hand.
  for (const bool hand : by_hand) out.i32(layout < 8 && hand ? 0 : 2);
  skipped_integers(out, 13);
  // From layout 8 on the codes above are 2 in either case, and only the 4 here tells that a
  // quantity was set by hand. It stands in the first case of each quantity; the others are filler.
  for (const bool hand : by_hand) {
    out.i32(layout >= 8 && hand ? 4 : 0);
    skipped_integers(out, cases - 1);
  }
  // The lengths of both tails change at different layouts: the integers at 7 and 12, the bytes at
  // 8 and 10.
  skipped_integers(out, layout < 7 ? 1 : layout < 12 ? 2 : 4);
  skipped_bytes(out, layout < 8 ? 26 : layout < 10 ? 27 : 28);
}

// Holds 19 values but 7 states: an error shares the state of its quantity, and so do the
// coordinates of the centre and the moments.
struct mass_properties {
  numbers values;
  codes states;
};

/// In the order of the record.
mass_properties ask(UG_PART& part) {
  UG_ES_PART_ATTRIBUTE p;
  EXPECT_EQ(part.GetEsPartAttribute(p), KELMUG_OK);
  numbers values = {p.accuracy, p.density, p.area, p.area_error, p.volume, p.volume_error, p.mass, p.mass_error};
  values.insert(values.end(), {p.centre[0], p.centre[1], p.centre[2], p.centre_error});
  values.insert(values.end(), std::begin(p.moments), std::end(p.moments));
  values.push_back(p.moments_error);
  return {values,
          {p.accuracy_code, p.density_code, p.area_code, p.volume_code, p.mass_code, p.centre_code, p.moments_code}};
}

/// A part with the record, and with an attribute that is read behind it.
byte_vector part_with(int layout, bool packed, const record& fields) {
  part_builder made({.version = 40, .format = {.packed = packed}});
  made.main().class_named("UGS::MASSPR").version = layout;
  const record_area last = nested_area(1, "UGS::ATTRBI", [](record_builder& out) {
    out.text("last");
    out.i32(77777, 0);
  });
  made.main().add("UGS::ES_part_attribute", [=](record_builder& out) {
    // Areas are read from the back, so the attribute comes after the mass properties although it
    // stands first. It is found intact only if their record was read to its exact end.
    const object_head head = {.areas = {last, nested_area(2, "UGS::MASSPR", fields)}};
    out.common_header(head);
    out.object_header(11, head);
  });
  return made.build();
}

void expect_last_attribute(UG_PART& part, int layout) {
  // Cleared, so that a failed call shows as a wrong value and not as whatever was in memory.
  UG_OBJECT_ATTRIBUTE last = {};
  EXPECT_EQ(part.GetAttribute(0, last), KELMUG_OK) << layout;
  EXPECT_EQ(last.value.integer, 77777) << layout;
  KELMUG::DeleteMemory(last.title);
}

TEST(mass_properties, of_older_layouts) {
  numbers values;
  // The record has 21 numbers, but the last two, 119 and 120, have no counterpart in what ask
  // returns.
  for (int i = 0; i < 19; ++i) values.push_back(100 + i);
  for (const int layout : {1, 2, 3, 4, 5}) {
    for (const bool packed : {false, true}) {
      const opened_part part(part_with(layout, packed, [=](record_builder& out) { write_older_record(out, layout); }));
      ASSERT_TRUE(part);
      // The states show the order of the codes, stored as 9 to 3. In the first layout the mass
      // takes the first code, 9, and the accuracy the last, 3; later the accuracy takes the first
      // and the moments the last.
      const mass_properties found = ask(*part.operator->());
      EXPECT_EQ(found.values, values) << layout;
      // 5 and 6 have become 1 and 5 since, and the first layout had an order of its own.
      EXPECT_EQ(found.states, layout < 2 ? (codes{3, 5, 8, 4, 9, 7, 1}) : (codes{9, 8, 7, 5, 1, 4, 3})) << layout;
      expect_last_attribute(*part.operator->(), layout);
      double mass = 0;
      std::uint8_t present = 0;
      // Must agree with the seventh value of the record, 106.
      part->GetMassPropertyValue(mass, present);
      EXPECT_EQ(mass, 106) << layout;
      EXPECT_EQ(present, 1) << layout;
    }
  }
}

TEST(mass_properties, set_by_hand_overrule_computed_ones) {
  constexpr bool all[7] = {true, true, true, true, true, true, true};
  // Nothing by hand, everything, and the mass alone. The last shows that one quantity can be
  // overruled while its neighbours stay as computed.
  const std::array<bool, 7> choices[] = {{}, std::to_array(all), {false, false, false, false, true, false, false}};
  for (const int layout : {6, 7, 8, 9, 10, 11, 12, 13, 14}) {
    for (const std::array<bool, 7>& by_hand : choices) {
      // Even layouts are packed and odd ones aren't, so each layout is read in one form only.
      const opened_part part(
          part_with(layout, layout % 2 == 0, [=](record_builder& out) { write_newer_record(out, layout, by_hand); }));
      ASSERT_TRUE(part);
      // Leads from a value to its quantity, which indexes by_hand: values 6 and 7, the mass and
      // its error, both lead to 4.
      constexpr int quantity_of[19] = {0, 1, 2, 2, 3, 3, 4, 4, 5, 5, 5, 5, 6, 6, 6, 6, 6, 6, 6};
      numbers values;
      for (int i = 0; i < 19; ++i) {
        // Value 0, the accuracy, stays as computed even when marked, though its state changes.
        // With the mass alone by hand, value 6 is 206 and value 5 stays 105.
        const bool hand = i > 0 && by_hand[static_cast<std::size_t>(quantity_of[i])];
        values.push_back(i + (hand ? 200 : 100));
      }
      codes states;  // 6, of those set by hand, is 5 outside
      for (const bool hand : by_hand) states.push_back(!hand ? 2 : layout < 8 ? 0 : 5);
      const mass_properties found = ask(*part.operator->());
      EXPECT_EQ(found.values, values) << layout;
      EXPECT_EQ(found.states, states) << layout;
      expect_last_attribute(*part.operator->(), layout);
    }
  }
}

/// Their texts are the names of the sets with which the part opens.
TEST(default_sets, are_named_beside_the_mass_properties) {
  // "none" stands for a null pointer. The second and third rows differ only in being an assembly,
  // and that decides between an error and a default component set.
  const struct {
    bool has_object, has_names, is_assembly;
    KELMUG_ERROR status;
    const char *reference_set, *component_set;
  } cases[] = {{true, true, false, KELMUG_OK, "MODEL", "AllComponents"},
               {true, false, false, KELMUG_NO_WEIGHT_PROPERTIES, "none", "none"},
               {true, false, true, KELMUG_OK, "none", "AllComponents"},
               {false, false, true, KELMUG_OK, "none", "none"}};
  for (const auto& row : cases) {
    part_builder made({.version = 40});
    segment_builder& main = made.main();
    main.class_named("UGS::MASSPR").version = 2;
    object_head head;
    if (row.has_names) {
      head.areas = {nested_area(2, "UGS::MASSPR", [](record_builder& out) { write_older_record(out, 2); })};
    }
    if (row.has_object) {
      main.add("UGS::ES_part_attribute", [=](record_builder& out) {
        out.common_header(head);
        out.object_header(11, head);
      });
    }
    // The wanted name comes second in both kinds of sets, so taking the first one found would
    // fail.
    for (const char* name : {"ENTIRE", "MODEL"}) main.add("UGS::ES_base_reference_set", reference_set_record(name));
    for (const char* name : {"Some", "AllComponents"}) {
      main.add("UGS::CSET", [=](record_builder& out) {
        const object_head named = {.areas = {name_area(name)}};
        out.common_header(named);
        out.object_header(204, named);
        out.no_list();
        out.no_list();
        out.no_class();
      });
    }
    // No instance is added: the class in the assembly segment is all that sets these rows apart.
    if (row.is_assembly) made.assembly().class_named("UGS::OCC::BasicInstance");
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_DEFAULT_REF_SET sets;
    for (std::size_t period = 12; period > 0; --period) {
      KELMUG_ERROR status;
      {
        // Lives for the one call only, so that the expectations behind it run without it.
        const scarce_memory all_used(period);
        status = part->GetDefaultRefSetAndComponentSet(sets);
      }
      // A lack of memory may make the call fail, but it must not report success and leave out a
      // component set that the row expects.
      const bool is_whole = (sets.component_set != nullptr) == (row.component_set != std::string("none"));
      EXPECT_TRUE(status != KELMUG_OK || is_whole) << period;
    }
    // Asked once more without scarce memory, where the status has to be exactly the one of the
    // row.
    EXPECT_EQ(part->GetDefaultRefSetAndComponentSet(sets), row.status);
    EXPECT_STREQ(sets.reference_set ? sets.reference_set->GetName() : "none", row.reference_set);
    EXPECT_STREQ(sets.component_set ? sets.component_set->GetName() : "none", row.component_set);
  }
}

}  // namespace
}  // namespace kelmug::test
