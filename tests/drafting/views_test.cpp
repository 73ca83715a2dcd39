// Views of real parts, and the layouts that show them.
#include <gtest/gtest.h>
#include <kelmug/drawings.h>

#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

// Checks what the library reads from real part files against facts recorded for them. The first
// test has compare_real_parts hand each part to a lambda, which turns counts, view names, styles
// and layouts into lines of text and passes them to the part under a key such as "view.modeling".
// The second counts product definitions among the PMI objects of one named file. An object without
// a name counts as an empty text.
std::string name_of(const char* name) { return name ? name : ""; }

UG_ITERATOR& objects_of(real_part& part, std::int32_t type) {
  UG_ITERATOR* objects = nullptr;
  EXPECT_EQ(part->GetEntities(type, objects), KELMUG_OK) << part.file() << " type " << type;
  return *objects;
}

TEST(views, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    // The unary plus makes plain integers of the constants, so that the braced list has one
    // element type.
    for (const std::int32_t type :
         {+UG_TYPE_BODY, +UG_TYPE_LAYOUT, +UG_TYPE_MODELING_VIEW, +UG_TYPE_DRAFTING_VIEW, +UG_TYPE_VIEW}) {
      part.expect("count." + std::to_string(type), std::to_string(objects_of(part, type).GetCount()));
    }

    std::vector<std::string> names;
    for (UG_ENTITY* view : objects_of(part, UG_TYPE_MODELING_VIEW)) {
      names.push_back(name_of(UG_MODELING_VIEW::cast(view)->GetName()));
    }
    part.expect_all("view.modeling", names);

    // Without this, the names of the modeling views would be listed among the drafting views too.
    names.clear();
    std::vector<std::string> styles;
    for (UG_ENTITY* object : objects_of(part, UG_TYPE_DRAFTING_VIEW)) {
      UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(object);
      names.push_back(name_of(view->GetName()));
      UG_DRAFTING_VIEW_STYLE* style = nullptr;
      view->GetViewStyle(style);
      UG_VIEW_STYLE_BLOCK* block = nullptr;
      // The name is already in the list here, so a view without a style still counts in
      // "view.drafting" and is missing just from "view.style".
      if (!style || style->GetStyleBlock(block) != KELMUG_OK) continue;
      std::uint32_t kind = 0;
      view->GetViewType(kind);
      styles.push_back(fact_line(names.back(), std::to_string(kind), fact_text(block->scale), fact_text(block->angle)));
    }
    part.expect_all("view.drafting", names);
    part.expect_all("view.style", styles);

    std::vector<std::string> layouts, shown;
    for (UG_ENTITY* object : objects_of(part, UG_TYPE_LAYOUT)) {
      UG_LAYOUT* layout = UG_LAYOUT::cast(object);
      const std::string name = name_of(layout->GetName());
      std::vector<std::string> views;
      for (std::int32_t i = 0; i < static_cast<std::int32_t>(layout->GetNumViews()); ++i) {
        views.push_back(name_of(layout->GetViewName(i)));
      }
      // That of drawings lists no view of the model: it can show a sheet.
      const char* sheet = name == "!DRAWING" && views.empty() ? layout->GetWorkViewName() : nullptr;
      // A sheet counts like a view: a "!DRAWING" layout with no views and a work view gets the
      // count 1 and one line in "view.layout_view".
      if (sheet) views.push_back(sheet);
      layouts.push_back(fact_line(name, std::to_string(views.size())));
      // A layout without a name has its count recorded above, but its views could not be told
      // apart by layout, so they are left out.
      if (name.empty()) continue;
      for (const std::string& view : views) shown.push_back(fact_line(name, view));
    }
    part.expect_all("view.layout", layouts);
    part.expect_all("view.layout_view", shown);
  });
}

/// Its views name seven definitions, and seven symbols that show a single attribute each: those are annotations.
TEST(views, have_product_definitions_as_pmi) {
  const corpus& real = corpus::get();
  const std::string file = "nx85-pmi-drawing-material/827-9999-904.prt";
  // The skip returns from the test, so the part is opened only where the corpus has it.
  if (!real.has(file)) GTEST_SKIP() << no_real_parts;
  real_part part(file);
  int definitions = 0;
  for (UG_ENTITY* object : objects_of(part, UG_TYPE_MODELING_VIEW)) {
    UG_MODELING_VIEW* view = UG_MODELING_VIEW::cast(object);
    std::uint32_t count = 0;
    EXPECT_EQ(view->GetNumPmiObjects(count), KELMUG_OK);
    for (std::uint32_t i = 0; i < count; ++i) {
      definitions += view->GetPmiObject(static_cast<std::int32_t>(i))->GetType() == UG_TYPE_PRODUCT_DEFINITION;
    }
  }
  EXPECT_EQ(definitions, 7);
}

}  // namespace
}  // namespace kelmug::test
