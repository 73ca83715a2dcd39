// Texts that many objects share: in a forged file they are long, and a host would get each of them again and again.
#include <gtest/gtest.h>

#include <cstddef>
#include <string>
#include <string_view>

#include "assembly/component_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Builds parts in which objects refer to long texts that are stored once or a few times, opens
// them, and checks how much of the text comes back. long_text makes the texts from one "x" and
// then characters of two bytes, so characters end at odd sizes only and an even cut would split
// one; 100,000 characters give 200,001 bytes. A part goes from part_builder through build() to
// opened_part. The load status is the last thing asked, after the texts, because it has to tell of
// the cut as well.
std::string long_text(std::size_t characters) {
  std::string text = "x";
  while (characters-- > 0) text += "\xC3\xA9";
  return text;
}

TEST(shared_texts, are_cut_where_thousands_of_objects_can_have_them) {
  // 200,000 characters of two bytes and the "x" are 400,001 bytes. Twenty sets with such a name
  // come to 8 MB and keep it whole, while 30,000 would come to 12 GB. The 511 bytes that are left
  // then are the "x" and 255 characters.
  constexpr std::size_t whole = 400'001;
  const struct {
    int count;
    std::size_t length;
    KELMUG_ERROR status;
  } rows[] = {{20, whole, KELMUG_OK}, {30'000, 511, KELMUG_READ_FAILED}};  // between two characters
  for (const auto& row : rows) {
    part_builder made({.version = 47, .format = {.packed = true}});
    // The class holds the text once. The records below write only the number that comes back here,
    // so the file stays small however many sets there are.
    const int text = made.main().class_text("UGS::ES_base_reference_set", 5, long_text(whole / 2));
    const record_area name = nested_area(1, "UGS::NAMREC", [=](record_builder& out) {
      out.shared_text(5, text);
      out.i32(1);
    });
    const record set = reference_set_record("", 0, name);
    for (int i = 0; i < row.count; ++i) made.main().add("UGS::ES_base_reference_set", set);
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    UG_ITERATOR* sets = part.entities(UG_TYPE_REFERENCE_SET);
    ASSERT_EQ(sets->GetCount(), row.count);
    // The last set is the one to look at, since the sets before it have already had their share.
    EXPECT_EQ(std::string_view(sets->GetItem(row.count - 1)->GetName()).size(), row.length);
    EXPECT_EQ(part->GetLoadStatus(), row.status);
  }
}

/// Takes the attributes of an object, and gives how long their texts are together.
std::size_t take_texts(UG_ENTITY& object, std::int32_t& count) {
  // The texts and the array belong to the caller. The texts go first, because the array holds the
  // only pointers to them.
  UG_OBJECT_ATTRIBUTE* attributes = nullptr;
  object.GetAttributes(count, attributes);
  std::size_t size = 0;
  for (std::int32_t i = 0; i < count; ++i) {
    const UG_OBJECT_ATTRIBUTE& from = attributes[i];
    for (char* text : {from.title, from.description, from.unit_name, from.unit_display_name, from.unit_description}) {
      if (text) size += std::string_view(text).size();
      KELMUG::DeleteMemory(text);
    }
  }
  KELMUG::DeleteMemory(attributes);
  return size;
}

TEST(shared_texts, of_titles_and_units_dont_fill_the_memory) {
  constexpr std::size_t megabyte = 1 << 20;
  // Even one text of 200,001 bytes for each of 1000 attributes would be 200 MB, far above the 65
  // MB allowed below, so both rows must be cut.
  for (const int count : {1000, 50'000}) {
    part_builder made({.version = 47, .format = {.packed = true}});
    segment_builder& main = made.main();
    main.set_class("UGS::UNIT_type", "UGS::OM::TaggedObject", 8);
    main.set_class("UGS::Attr::StringDescription", "UGS::OM::TaggedObject");
    const std::string text = long_text(100'000);
    const int unit = main.add("UGS::UNIT_type", [=](record_builder& out) {
      const record value = [=](record_builder& to) { to.text(text); };
      out.optional_values({{"UGS::OM::OptUtf8StringValue", "UGS::UNIT_type", "text_description", value}});
      out.i32(0);
      out.u16(UG_UNIT_OF_USER);
    });
    const int title = main.add("UGS::Attr::StringDescription", [=](record_builder& out) {
      out.tag(1);
      out.text(text);
      out.no_text();
      out.no_text();
      out.text(text);
    });
    // The classes of the values come first, closed by no_class, and then the values in the same
    // order. They all link to the one title and the one unit.
    const record attributes = [=](record_builder& out) {
      for (int i = 0; i < count; ++i) out.class_index("UGS::Attr::HWDoubleDAttribute");
      out.no_class();
      for (int i = 0; i < count; ++i) {
        out.i32(0);
        out.link(title);
        out.f64(1);
        out.link(unit);
        out.tag(3);
        out.tag(4);
      }
    };
    const optional_value list = {"UGS::OM::OptPointerValue", "UGS::RM_entity", "m_userAttributeList", attributes};
    main.add("UGS::POINT", point_record({1, 2, 3}, {.values = {list}}));
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    std::int32_t found = 0;
    const std::size_t size = take_texts(*part.entities(UG_TYPE_POINT)->GetItem(0), found);
    // With 1000 attributes only their texts are cut. With 50,000 the list itself must come back
    // with another count.
    EXPECT_EQ(found == count, count == 1000) << found;
    // The lower bound makes sure that texts are shortened and not simply left out.
    EXPECT_GT(size, megabyte);
    EXPECT_LT(size, 65 * megabyte);
    EXPECT_EQ(part->GetLoadStatus(), KELMUG_READ_FAILED);
  }
}

/// An assembly can place a sub-assembly thousands of times, and each time asks which sets its components show.
TEST(shared_texts, of_sets_that_components_show_are_cut) {
  const std::string text = long_text(100'000);
  // The long text is either the name that the component has itself or the one that the set gives
  // for its instance. The other place says "Entire Part".
  for (const bool names_own : {true, false}) {
    part_builder made = made_assembly({{"missing.prt", {.reference_set = names_own ? text : "Entire Part"}}});
    const object_link instance = made.main().refer_to(101);
    made.main().add("UGS::ES_base_reference_set",
                    reference_set_record("SET", 0, nested_area(1, "UGS::RSINSM", [&](record_builder& out) {
                                           out.link(instance);
                                           out.text(names_own ? "Entire Part" : text);
                                         })));
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    ASSERT_EQ(part.count(UG_TYPE_REFERENCE_SET), 1);
    UG_ITERATOR* components = KELMUG::GetRootComponent()->GetChildren();
    ASSERT_EQ(components->GetCount(), 1);
    const std::string_view shown = UG_COMPONENT::cast(components->GetItem(0))->GetReferenceSetName();
    // The component's own name wins in both rows, so the long text of the set doesn't show, but
    // the status still tells that it was cut.
    EXPECT_EQ(shown == "Entire Part", !names_own);
    EXPECT_LT(shown.size(), 5000u);
    EXPECT_EQ(part->GetLoadStatus(), KELMUG_READ_FAILED);
  }
}

TEST(shared_texts, of_expressions_are_cut_in_names_only) {
  part_builder made({.version = 40});
  segment_builder& store = made.expressions();
  store.set_class("UGS::EXP_generic", "UGS::OM::VersionedObject", 18);
  store.set_class("UGS::EXP_expression", "UGS::EXP_generic", 18);
  // A shortened formula would be another number, so this one must come back with its 2000 digits,
  // while the name may lose its end.
  const std::string formula(2000, '1');
  const int texts[] = {store.class_text("UGS::EXP_expression", 5, long_text(100'000)),
                       store.class_text("UGS::EXP_expression", 5, formula)};
  for (int i = 0; i < 10'000; ++i) {
    store.add("UGS::EXP_expression", [=](record_builder& out) {
      out.u16(5, 6);
      out.f64(12.75);
      // The name comes before the formula in the record, as in the array.
      for (const int text : texts) out.shared_text(5, text);
    });
  }
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  ASSERT_GT(part->GetExpressions()->GetCount(), 0);
  const UG_EXPRESSION_INFO* first = part->GetExpressions()->GetItem(0);
  EXPECT_LT(std::string_view(first->name).size(), 1000u);
  EXPECT_EQ(first->formula, formula);
  EXPECT_EQ(part->GetLoadStatus(), KELMUG_READ_FAILED);
}

}  // namespace
}  // namespace kelmug::test
