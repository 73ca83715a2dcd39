// Expressions of every kind and layout.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

// Writes expressions of six kinds in many record layouts and checks that they are read back alike.
// The kind is the index into this list of classes, so its order has to follow the values of the
// kinds. expression_record writes the fields of a layout and leaves the last part to write_value,
// and expect_value holds the matching results. Further tests cover records without a name, a long
// formula shared by many objects, and records that end early.
constexpr const char* classes[] = {"UGS::EXP_expression",   "UGS::EXP_string",      "UGS::ExpKf::ExpInteger",
                                   "UGS::ExpKf::ExpVector", "UGS::ExpKf::ExpPoint", "UGS::ExpKf::ExpBoolean"};

// The values must agree with those in expect_value. Only numbers depend on the layout: a tag
// follows up to 24, nothing from 25 to 40, and two more numbers from 41 on.
void write_value(record_builder& out, int kind, int layout) {
  switch (kind) {
    case UG_EXPRESSION_NUMBER:
      out.f64(12.75);
      if (layout <= 24) out.tag(3);
      if (layout >= 41) out.f64(55555, 66666);
      break;
    case UG_EXPRESSION_STRING: out.text("steel"); break;
    case UG_EXPRESSION_INTEGER: out.i32(-77777); break;
    case UG_EXPRESSION_VECTOR: out.f64(0.5, -2, 77777); break;
    case UG_EXPRESSION_POINT: out.f64(1.5, 44444, -3); break;
    // A 4 instead of a 1, to show that the reader makes 1 of another value that isn't zero.
    case UG_EXPRESSION_BOOLEAN: out.u8(4); break;
  }
}

// Gives back a function that keeps its own copies of the texts, so it can run after the arguments
// are gone.
record expression_record(int kind, int layout, std::string name, std::string formula) {
  return [=](record_builder& out) {
    out.u16(5, 6);
    if (layout < 7) return;
    // Before layout 19 the number stands in front of the name and there is no separate value, so
    // the record ends here.
    if (layout < 19) {
      out.f64(12.75);
      if (layout <= 8) out.u8(7);
      out.text(name);
      out.text(formula);
      if (layout >= 17) out.tag(3);
      return;
    }
    out.text(name);
    out.text(formula);
    if (layout >= 25) out.tag(3);
    out.u8(1);
    out.i32(2);
    out.tag(3);
    out.tag(4);
    if (layout >= 21) out.no_class();
    out.i32(55555);
    if (layout < 35) {
      if (layout >= 29) out.i32(55555);
      out.u8(1, 2);
    } else {
      out.i32(55555, 55555, 55555);
      if (layout >= 37) out.i32(55555);
      if (layout >= 38) out.i32(55555);
      if (layout >= 41) out.i32(55555);
    }
    // This byte exists from layout 30 to 37 only, on both sides of the change at 35, so it can't
    // be part of either branch above.
    if (layout >= 30 && layout <= 37) out.u8(9);
    write_value(out, kind, layout);
  };
}

// The version of the part stays at 28. The layout is the version of the classes, and the base
// class gets the same one as those derived from it.
part_builder part_with_layout(int layout, bool packed) {
  part_builder made({.version = 28, .format = {.packed = packed}});
  segment_builder& store = made.expressions();
  store.set_class("UGS::EXP_generic", "UGS::OM::VersionedObject", layout);
  for (const char* name : classes) {
    store.set_class(name, "UGS::EXP_generic", layout);
  }
  return made;
}

void expect_value(const UG_EXPRESSION_INFO& found, int kind) {
  const auto& value = found.value;
  switch (kind) {
    case UG_EXPRESSION_NUMBER: EXPECT_EQ(value.number, 12.75); break;
    case UG_EXPRESSION_STRING: EXPECT_STREQ(value.string, "steel"); break;
    case UG_EXPRESSION_INTEGER: EXPECT_EQ(value.integer, -77777); break;
    case UG_EXPRESSION_VECTOR:
      EXPECT_EQ(std::vector(value.vector, value.vector + 3), (std::vector<double>{0.5, -2, 77777}));
      break;
    case UG_EXPRESSION_POINT:
      EXPECT_EQ(std::vector(value.vector, value.vector + 3), (std::vector<double>{1.5, 44444, -3}));
      break;
    case UG_EXPRESSION_BOOLEAN: EXPECT_EQ(value.boolean, 1); break;
  }
}

TEST(expressions, of_every_kind_and_layout) {
  // Takes the layouts on both sides of each change in expression_record and write_value, such as
  // 18 and 19 or 40 and 41. A new condition there needs its two neighbours here.
  for (const int layout : {7, 8, 9, 16, 17, 18, 19, 20, 21, 24, 25, 28, 29, 30, 34, 35, 36, 37, 38, 40, 41}) {
    for (const bool packed : {false, true}) {
      SCOPED_TRACE("layout " + std::to_string(layout) + (packed ? ", packed" : ""));
      part_builder made = part_with_layout(layout, packed);
      const int kinds = layout < 19 ? 1 : 6;  // numbers were the only kind
      for (int kind = 0; kind < kinds; ++kind) {
        made.expressions().add(classes[kind], expression_record(kind, layout, "p" + std::to_string(kind),
                                                                "a+b // of " + std::to_string(kind)));
      }
      const opened_part part(made.build());
      ASSERT_TRUE(part);
      UG_EXPRESSIONS* found = part->GetExpressions();
      ASSERT_TRUE(found);
      ASSERT_EQ(found->GetCount(), kinds);
      EXPECT_EQ(found->GetItem(-1), nullptr);
      EXPECT_EQ(found->GetItem(kinds), nullptr);
      bool seen[6] = {};
      for (const UG_EXPRESSION_INFO* expression : *found) {
        const std::uint32_t kind = expression->kind;
        // Must be fatal, since the kind is the index into seen.
        ASSERT_LT(kind, 6u);
        seen[kind] = true;
        EXPECT_EQ(expression->name, "p" + std::to_string(kind));
        // The text is split at the slashes: "a+b // of 0" gives the formula "a+b", without the
        // space behind it, and the comment " of 0", which keeps its space.
        EXPECT_STREQ(expression->formula, "a+b");
        EXPECT_EQ(expression->comment, " of " + std::to_string(kind));
        expect_value(*expression, static_cast<int>(kind));
      }
      // With the count checked above, this shows that each kind was found once, in whatever order.
      EXPECT_EQ(std::count(seen, seen + 6, true), kinds);
    }
  }
}

/// What an object has before its record tells something, and after a record that ends too early.
TEST(expressions, without_name_or_formula_are_in_no_list) {
  // Layout 6 ends behind the first two numbers, so neither name nor formula is ever read.
  part_builder made = part_with_layout(6, false);
  made.expressions().add(classes[0], expression_record(0, 6, "", ""));
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  EXPECT_EQ(part->GetExpressions()->GetCount(), 0);
  UG_ITERATOR* objects = part.entities(UG_TYPE_EXPRESSION);
  ASSERT_EQ(objects->GetCount(), 1);
  // The kind is known without the rest of the record, and the object can still be found by its
  // handle.
  EXPECT_EQ(objects->GetItem(0)->GetSubType(), UG_EXPRESSION_NUMBER);
  UG_ENTITY_HANDLE* handle = nullptr;
  ASSERT_EQ(objects->GetItem(0)->GetHandle(handle), KELMUG_OK);
  UG_ENTITY* found = nullptr;
  EXPECT_EQ(part->GetEntityByHandle(handle, found), KELMUG_OK);
  EXPECT_EQ(found, objects->GetItem(0));
  KELMUG::DeleteMemory(handle);
}

/// A class can keep a text for all its objects, and a million of them could name one as long as the file.
TEST(expressions, share_a_long_formula_only_so_often) {
  part_builder made({.version = 40});
  segment_builder& store = made.expressions();
  store.set_class("UGS::EXP_generic", "UGS::OM::VersionedObject", 18);
  store.set_class(classes[0], "UGS::EXP_generic", 18);
  // The text is stored once with the class, and the 40 objects just name it. Copied for each of
  // them it would take about 12 million characters.
  const int formula = store.class_text(classes[0], 5, std::string(300000, '1') + " // long");
  constexpr int count = 40;
  for (int i = 0; i < count; ++i) {
    store.add(classes[0], [=](record_builder& out) {
      out.u16(5, 6);
      out.f64(12.75);
      out.text("p");
      out.shared_text(5, formula);
    });
  }
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  UG_EXPRESSIONS* found = part->GetExpressions();
  ASSERT_TRUE(found);
  EXPECT_GT(found->GetCount(), 5);
  // The reader has to give up before the last object, but not before it has listed a few.
  EXPECT_LT(found->GetCount(), count);
  EXPECT_STREQ(found->GetItem(0)->comment, " long");
}

TEST(expressions, cut_short_keep_what_was_read) {
  part_builder made = part_with_layout(41, false);
  const record whole = expression_record(UG_EXPRESSION_NUMBER, 41, "p1", "2");
  // That is 19 bytes: 4 for the two numbers, then 5 in front of each text, 3 for "p1" and 2 for
  // "2", both with their terminator.
  const std::size_t behind_formula = 4 + 5 + 3 + 5 + 2;  // two numbers, and two texts with their terminators
  made.expressions().add(classes[0], cut_short(whole, behind_formula));
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  // The shortage lasts only for this statement. The list is empty meanwhile, and the call below
  // must build it anew instead of keeping the failed result.
  if (const scarce_memory all_used(1); scarce_memory::is_possible) EXPECT_EQ(part->GetExpressions()->GetCount(), 0);
  UG_EXPRESSIONS* found = part->GetExpressions();
  ASSERT_TRUE(found);
  ASSERT_EQ(found->GetCount(), 1);
  EXPECT_STREQ(found->GetItem(0)->name, "p1");
  EXPECT_STREQ(found->GetItem(0)->formula, "2");
  // The value lies behind the cut, so it keeps the -1 of a number that was not read.
  EXPECT_EQ(found->GetItem(0)->value.number, -1);
}

}  // namespace
}  // namespace kelmug::test
