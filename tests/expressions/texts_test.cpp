// Texts with places that show something of the model.
#include <gtest/gtest.h>

#include <mutex>
#include <string>
#include <vector>

#include "expressions/pmtext.h"
#include "part/part.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

// Writes a text with six places, the two scalars that places link to and an integer expression,
// then checks what is told of each place. The path goes from a place to a scalar, from there to
// the expression numbered 501 in the other segment, and back as its name and value. describe turns
// a reference into one line, its kind first, so that the whole list can be compared at once. Links
// are plain object numbers, so the text has to be added before the scalars.
std::string describe(const UG_TEXT_REFERENCE& reference) {
  std::string text = std::to_string(reference.kind);
  if (reference.text) text += std::string(" ") + reference.text;
  if (const UG_EXPRESSION_INFO* shown = reference.expression) {
    text += std::string(" ") + shown->name + " " + std::to_string(shown->value.integer);
    // The formula is stored with the expression, but a reference has to leave it out.
    EXPECT_EQ(shown->formula, nullptr);
  }
  return text;
}

TEST(parametric_texts, show_attributes_and_expressions) {
  for (const int layout : {1, 2}) {  // of the places
    for (const bool packed : {false, true}) {
      part_builder made({.version = 40, .format = {.packed = packed}});
      segment_builder& main = made.main();
      const std::string places = "UGS::Annot::ParametricText::";
      main.set_class("UGS::PMTEXT_reference", "UGS::OM::SubObject", 7);
      main.set_class("UGS::PMTEXT_tag_ref", "UGS::PMTEXT_reference", 7);
      main.set_class(places + "AttributeRef", "UGS::PMTEXT_reference", layout);
      // This class gets no layout here; the optional values that layout 2 adds are those of its
      // parent.
      main.set_class(places + "ObjectAttributeRef", places + "AttributeRef");
      for (const char* name : {"ExpressionRef", "SheetName", "ImageRef"}) {
        main.set_class(places + name, "UGS::PMTEXT_reference", layout);
      }
      main.set_class("UGS::Annot::VersionedObject", "UGS::RM_displayable_entity", 1);
      main.set_class("UGS::PMTEXT", "UGS::Annot::VersionedObject", 6);
      main.set_class("UGS::SCALAR_exp_parms", "UGS::OM::SubObject", 29);
      main.set_class("UGS::SCALAR_generic", "UGS::RM_displayable_entity", 33);
      main.set_class("UGS::SCALAR", "UGS::SCALAR_generic", 33);
      made.expressions().set_class("UGS::EXP_generic", "UGS::OM::VersionedObject", 19);
      made.expressions().set_class("UGS::ExpKf::ExpInteger", "UGS::EXP_generic", 19);
      made.expressions().add(
          "UGS::ExpKf::ExpInteger",
          [](record_builder& out) {
            out.u16(5, 6);
            out.text("holes");
            out.text("4*2");
            out.no_list();
            out.i32(55555);
            out.u8(1, 2);
            // Differs on purpose from both the formula, which would give 8, and the 8 stored in
            // the scalar, so 77777 in the result can come only from here.
            out.i32(77777);
          },
          501);

      const int text = main.add("UGS::PMTEXT", [&](record_builder& out) {
        // The text is object 1, and the loop behind it adds the scalars as 2 and 3.
        const int scalar = 2;  // and behind it one that no expression drives
        const record waits = [&](record_builder& value) { value.class_index(places + "DelayUpdateContext"); };
        out.common_header({.values = {{"UGS::OM::OptPointerValue", "UGS::PMTEXT", "m_delayUpdateContext", waits}}});
        out.object_header(218);
        out.display_block();
        out.u16(5);
        out.text("<W!holes>");
        out.u8(1);
        // The number of places that follow: one attribute, two expressions, a sheet, an image and
        // a tag.
        out.i32(6);
        out.class_index(places + "ObjectAttributeRef");
        out.text("MATERIAL");
        if (layout >= 2) out.optional_values();
        out.link(3);
        for (const int link : {scalar, scalar + 1}) {
          out.class_index(places + "ExpressionRef");
          if (layout >= 2) out.optional_values();
          out.link(link);
          if (layout >= 2) out.u8(7);
        }
        out.class_index(places + "SheetName");
        out.text("SHEET");
        out.link(3);
        out.class_index(places + "ImageRef");
        out.link(3);
        out.class_index("UGS::PMTEXT_tag_ref");
        out.link(3);
      });
      for (const bool has_expression : {true, false}) {
        main.add("UGS::SCALAR", [&](record_builder& out) {
          out.common_header();
          out.object_header(215);
          out.display_block();
          has_expression ? out.class_index("UGS::SCALAR_exp_parms") : out.no_class();
          if (has_expression) out.link(main.refer_to(501));
          out.no_text();
          out.f64(8);
        });
      }

      const opened_part opened(made.build());
      ASSERT_TRUE(opened);
      auto* part = static_cast<ug_part*>(opened.operator->());
      ASSERT_EQ(part->load(), KELMUG_OK);
      auto* found = as<ug_pmtext>(part->get_segment(main_store)->object_at(text));
      ASSERT_TRUE(found);
      EXPECT_STREQ(found->get_text(), "<W!holes>");
      EXPECT_EQ(found->get_tag_reference(), 3);
      // Held to the end of the block, so also while describe follows the pointers in the
      // references.
      const std::lock_guard lock(part->loading_lock());
      std::vector<std::string> references;
      for (const UG_TEXT_REFERENCE& reference : found->read_references()) references.push_back(describe(reference));
      // In the order of the places. The second ExpressionRef links to scalar 3, which has no
      // expression, and gives -1 like the image and the tag.
      EXPECT_EQ(references, (std::vector<std::string>{"0 MATERIAL", "1 holes 77777", "-1", "0 SHEET", "-1", "-1"}));
    }
  }
}

}  // namespace
}  // namespace kelmug::test
