// Layouts of views on the screen, and the layers that views show.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "drafting/sheet_records.h"
#include "drafting/view_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

constexpr int sheet = 10;  // the kind of a view on a sheet

/// Views "1", "2" and so on, in a part that gets its layouts next.
struct part_with_views {
  // Views go in ahead of the layouts, which link to them by number. Numbers follow the order of
  // `kinds`, so two parts made from the same version and list number their views alike, and the
  // tests link into one part with views taken from another.
  explicit part_with_views(int version, const std::vector<int>& kinds) : made({.version = version}) {
    add_view_classes(made);
    for (const int kind : kinds) {
      // The name comes from the count before the new view is stored, so `views[i]` is named i + 1:
      // `views[2]` is "3". Expected texts below use the names, while the cases use the indices.
      const std::string name = std::to_string(views.size() + 1);
      views.emplace_back(made.main().add("UGS::VIEW_base", view_record({.name = name, .kind = kind})));
    }
    add_layout_classes(made);
  }
  part_builder made;
  std::vector<object_link> views;
};

/// Arrangement, number of views, and the names of those that an index finds.
std::string text_of(UG_LAYOUT& layout) {
  // Two views side by side give "1 2: 1 2": arrangement 1, two views, then their names.
  std::string text =
      std::to_string(static_cast<int>(layout.GetArrangement())) + " " + std::to_string(layout.GetNumViews()) + ":";
  std::int32_t index = 0;
  UG_ENTITY* view = nullptr;
  // The loop ends at the first index that GetView refuses and not at GetNumViews, because the two
  // may differ: a "!DRAWING" layout counts 0 views and still gives view "1" at index 0.
  for (; layout.GetView(index, view) == KELMUG_OK; ++index) {
    EXPECT_STREQ(layout.GetViewName(index), UG_MODELING_VIEW::cast(view)->GetName());
    text += std::string(" ") + layout.GetViewName(index);
  }
  // The first bound starts as 7, a value that the check after the loop finds again only if the
  // refused calls wrote nothing there.
  double bounds[4] = {7};
  // After the loop `index` is the first one past the end, so both sides of the valid range are
  // tried. For an empty layout these are -1 and 0.
  for (const std::int32_t wrong : {-1, index}) {
    EXPECT_EQ(layout.GetViewName(wrong), nullptr);
    EXPECT_EQ(layout.GetViewBounds(wrong, bounds), KELMUG_INVALID_PARAMETER);
  }
  EXPECT_EQ(bounds[0], 7);
  return text;
}

TEST(layouts, are_known_by_their_number_of_views) {
  // This part is never built. It lends its links to the cases, and its eleven views are ten of
  // kind 7, "1" to "10", and the sheet "11".
  const part_with_views seven(48, {7, 7, 7, 7, 7, 7, 7, 7, 7, 7, sheet});
  // Gives the first `count` views the default place on the screen, for cases where the number
  // alone decides the arrangement.
  const auto some = [&](std::size_t count) {
    std::vector<view_on_screen> placed;
    for (std::size_t i = 0; i < count; ++i) placed.push_back({seven.views[i]});
    return placed;
  };
  // The callers fill in just the bounds. The views are set here, so view "1" is the first of the
  // pair in all of these cases.
  const auto two = [&](view_on_screen first, view_on_screen second) {
    first.view = seven.views[0], second.view = seven.views[1];
    return std::vector{first, second};
  };
  // One, four, six and nine views have the arrangements 0, 3, 4 and 5. Two views have 1 if they
  // stand side by side and 2 if one is above the other; the pair in "other" does neither and gets
  // -1, as do the remaining numbers. The bounds are left, right, bottom and top. Sheets and empty
  // links are dropped before counting, so three entries can leave "0 1: 3".
  const struct {
    const char* name;
    std::vector<view_on_screen> views;
    const char* expected;
  } cases[] = {
      {"!DRAWING", some(1), "-1 0: 1"},
      {"L1", some(1), "0 1: 1"},
      {"", some(1), "0 1: 1"},
      {"L2", two({{}, {-32000, 0, -32000, 32000}}, {{}, {0, 32000, -32000, 32000}}), "1 2: 1 2"},
      {"L3", two({{}, {-32000, 32000, 0, 32000}}, {{}, {-32000, 32000, -32000, 0}}), "2 2: 1 2"},
      {"other", two({{}, {-32000, 0, 0, 32000}}, {{}, {-32000, 1, -32000, 0}}), "-1 2: 1 2"},
      {"3", some(3), "-1 3: 1 2 3"},
      {"L4", some(4), "3 4: 1 2 3 4"},
      {"5", some(5), "-1 5: 1 2 3 4 5"},
      {"L6", some(6), "4 6: 1 2 3 4 5 6"},
      {"8", some(8), "-1 8: 1 2 3 4 5 6 7 8"},
      {"9", some(9), "5 9: 1 2 3 4 5 6 7 8 9"},
      {"10", some(10), "-1 10: 1 2 3 4 5 6 7 8 9 10"},
      {"without the sheet", {{seven.views[10]}, {seven.views[2]}, {}}, "0 1: 3"},
      {"empty", {}, "-1 0:"},
  };
  for (const auto& expected : cases) {
    part_with_views part(48, {7, 7, 7, 7, 7, 7, 7, 7, 7, 7, sheet});  // numbered as above
    // The links in `expected.views` were taken from `seven`, so they hold here only while both
    // lists of kinds are the same. A change to one has to be made to the other.
    part.made.main().add("UGS::LAYOUT_base", layout_record({expected.name, expected.views}));
    const opened_part opened(part.made.build());
    UG_LAYOUT* layout = UG_LAYOUT::cast(opened.entities(UG_TYPE_LAYOUT)->GetItem(0));
    ASSERT_TRUE(layout) << expected.name;
    EXPECT_EQ(text_of(*layout), expected.expected) << expected.name;
  }
}

/// The screen goes from 0 to 1. What was on it last replaces what the layout was made with.
TEST(layouts, show_what_was_on_the_screen) {
  // Bounds in the record run from -32000 to 32000. The middle, 0, becomes (0 + 32000) / 64000 =
  // 0.5 on the screen, which is where `left` ends and `right` begins.
  const view_on_screen left = {{}, {-32000, 0, -32000, 32000}}, right = {{}, {0, 32000, -32000, 32000}};
  // `at` is a copy, so `left` and `right` can be used again for other views.
  const auto place = [](view_on_screen at, object_link view) {
    at.view = view;
    return at;
  };
  for (const int version : {18, 21, 24, 28, 48}) {
    const part_with_views known(version, {7, 7, 7, sheet});
    const std::vector<object_link>& views = known.views;
    // In the first case the cached sheet is passed over and the next cached view, "3", takes the
    // single place. With two places a cached view replaces the one with the same bounds: "3" at
    // the right takes over from "2", but "3" with the default bounds matches neither and changes
    // nothing. Layouts named "!DRAWING" or "" keep their own views.
    const struct {
      const char* name;
      std::vector<view_on_screen> cached;
      std::vector<view_on_screen> views;
      const char* expected;
    } cases[] = {
        {"L1", {place(right, views[3]), place(right, views[2]), place(left, views[1])}, {{views[0]}}, "0 1: 3"},
        {"L2", {place(right, views[2])}, {place(left, views[0]), place(right, views[1])}, "1 2: 1 3"},
        {"L2", {{views[2]}}, {place(left, views[0]), place(right, views[1])}, "1 2: 1 2"},
        {"!DRAWING", {{views[2]}}, {{views[0]}}, "-1 0: 1"},
        {"", {{views[2]}}, {{views[0]}}, "0 1: 1"},
    };
    for (const auto& expected : cases) {
      part_with_views part(version, {7, 7, 7, sheet});
      add_shown_layout(part.made, expected.name, expected.cached, views[1], expected.views);
      const opened_part opened(part.made.build());
      ASSERT_TRUE(opened) << version;
      UG_LAYOUT* layout = opened->GetCurrentLayout();
      ASSERT_TRUE(layout) << version << " " << expected.name;
      EXPECT_EQ(text_of(*layout), expected.expected) << version << " " << expected.name;
      double bounds[4];
      ASSERT_EQ(layout->GetViewBounds(0, bounds), KELMUG_OK);
      EXPECT_EQ(bounds[0], 0);
      // A single view fills the screen from 0 to 1, even where the cached view that replaced it
      // stood at the right. The first of two ends in the middle.
      EXPECT_EQ(bounds[1], expected.views.size() == 1 ? 1 : 0.5);
      // The work view is told apart from the views on display: "2" is the answer in all cases,
      // also where the layout shows just "3" or "1".
      EXPECT_STREQ(layout->GetWorkViewName(), "2") << version;
      EXPECT_EQ(layout->IsCurrent(), 1);
    }
  }
}

/// Names of the views that count as worked in.
std::string work_views_of(const opened_part& part) {
  // Names are joined without a gap, so "23" means the views "2" and "3". This stays readable while
  // a part has fewer than ten views.
  std::string names;
  for (UG_ENTITY* view : *part.entities(UG_TYPE_MODELING_VIEW)) {
    if (UG_MODELING_VIEW::cast(view)->IsWorkView()) names += view->GetName();
  }
  return names;
}

TEST(layouts, tell_the_view_that_was_worked_in) {
  // The numbers are indices into `views`: 1 is view "2", 2 is view "3", 3 is the sheet "4" and -1
  // is no view. With a view of the model on the screen, the layout behind adds its own only if it
  // has the flag. With a sheet or nothing there, the layout behind supplies the answer.
  const struct {
    const char* name;
    int work_view;             // of the layout that was on the screen
    int work_view_behind;      // of one that was there before it
    bool shows_sheets_behind;  // which then counts anyway
    const char* expected;
    const char* mode;
    bool is_linked = false;  // the settings name the layout behind a sheet
  } cases[] = {
      {"view of the model", 1, 2, false, "2", "Model"},
      {"two of them", 1, 2, true, "23", "Model"},
      {"sheet", 3, 2, false, "3", "View Dependent"},
      {"sheet before a linked layout", 3, 2, false, "1", "View Dependent", true},
      {"none", -1, 2, false, "3", "Model"},
  };
  for (const auto& expected : cases) {
    part_with_views part(48, {7, 7, 7, sheet});
    segment_builder& main = part.made.main();
    // A negative index has to be caught before the cast, which would turn -1 into a huge position.
    const auto view_at = [&](int index) {
      return index < 0 ? object_link() : part.views[static_cast<std::size_t>(index)];
    };
    const int cache = main.add("UGS::LAYOUT_layout_cache", layout_cache_record({}, view_at(expected.work_view)));
    const int behind =
        main.add("UGS::LAYOUT_layout_cache", layout_cache_record({}, view_at(expected.work_view_behind)));
    // No other record in this test links to `views[0]`, so an answer of "1" shows that this layout
    // was followed.
    const int linked =
        main.add("UGS::LAYOUT_base", layout_record({"not shown", {{part.views[0]}}, {}, part.views[0], true}));
    main.add("UGS::LAYOUT_base", layout_record({"shown", {}, {cache}, {}, true}));
    const int other =
        main.add("UGS::LAYOUT_base", layout_record({"behind", {}, {behind}, {}, expected.shows_sheets_behind}));
    if (expected.is_linked) {
      constexpr int layouts = 0x40010581;
      // The middle area, with two links, is the one to be read. Its neighbours have the same code
      // and three links, and the outer ones another code. They all name `other`, whose view is
      // "3", so picking a wrong area would not give the expected "1".
      const std::vector<record_area> areas = {link_area(5, {other, other}), link_area(layouts, {other, other, other}),
                                              link_area(layouts, {other, linked}),
                                              link_area(layouts, {other, other, other}), link_area(5, {other, other})};
      // The lambda holds its own copy of the header, because `areas` ends with this block.
      main.add("UGS::ES_base_parameter", [head = object_head{.areas = areas}](record_builder& out) {
        out.common_header(head);
        out.object_header(53, head);
      });
    }
    const opened_part opened(part.made.build());
    // "shown" is neither the first layout nor the last in the part, so its position can't be what
    // makes it current.
    EXPECT_STREQ(opened->GetCurrentLayout()->GetName(), "shown") << expected.name;
    EXPECT_EQ(work_views_of(opened), expected.expected) << expected.name;
    UG_PART_DISPLAYPROPERTIES* properties = opened->GetDisplayProperties();
    EXPECT_STREQ(properties->GetCurrentLayoutName(), "shown");
    EXPECT_STREQ(properties->GetWorkViewMode(), expected.mode) << expected.name;
    const bool is_sheet = expected.work_view == 3;
    EXPECT_STREQ(properties->GetViewDependentViewName(), is_sheet ? "4" : "Not Available") << expected.name;
    UG_ENTITY* view = nullptr;
    // The out parameter starts as null and has to stay so when the call is refused, for a sheet as
    // well as for no view.
    const bool has_view = !is_sheet && expected.work_view >= 0;  // the sheet itself isn't there
    EXPECT_EQ(properties->GetWorkView(view), has_view ? KELMUG_OK : KELMUG_VERSION_NOT_SUPPORTED) << expected.name;
    EXPECT_EQ(view != nullptr, has_view) << expected.name;
  }
}

TEST(layouts, tell_of_a_work_view_where_it_lies_on_its_sheet) {
  constexpr int projected = 3;
  part_with_views part(48, {projected});
  add_shown_layout(part.made, "L1", {}, part.views[0], {{part.views[0]}});
  add_sheet(part.made, {.views = {part.views[0].number}});
  const opened_part opened(part.made.build());
  UG_ENTITY* view = nullptr;  // nobody has asked for the sheet yet
  ASSERT_EQ(opened->GetDisplayProperties()->GetWorkView(view), KELMUG_OK);
  double place[2];
  // The work view is a view on a sheet here, so it casts to a drafting view. Its position has to
  // be known although the test itself never touched the sheet.
  UG_DRAFTING_VIEW::cast(view)->GetDrawingPosition(place);
  EXPECT_EQ(place[0], 10);
  EXPECT_EQ(place[1], 5);
}

std::string layers_of(const opened_part& part, const char* view) {
  UG_VISIBLE_LAYERS_IN_VIEW* layers = part->GetVisibleLayersInView(view);
  if (!layers) return "none";
  std::string text = std::to_string(layers->GetNumLayers()) + ":";
  // Four layers are enough to recognise a mask. The number in front is the full one, as in "264: 0
  // 1 2 3".
  for (std::int32_t i = 0; i < layers->GetNumLayers() && i < 4; ++i)
    text += " " + std::to_string(layers->GetLayers()[i]);
  return text;
}

TEST(layouts, have_views_with_layers_of_their_own) {
  for (const int version : {18, 21, 24, 28, 45}) {
    part_with_views part(version, {7, 7, 7, 7, sheet, 7});
    segment_builder& main = part.made.main();
    // Bit b of word w is layer 32 * w + b. {0, 1, 2} has bit 0 of word 1 and bit 1 of word 2,
    // which gives 32 and 65. Ten full words are 320 bits, of which 264 count. The round brackets
    // matter: in braces 10 and -1 would be two words.
    const std::vector<int> masks[] = {{1}, {0, 1, 2}, std::vector<int>(10, -1), {}, {8}};
    // Five masks for six views leave "6" without a record, which reads as "none". View "4" does
    // have a record, but an empty one, and falls back on the layers of the part.
    for (std::size_t i = 0; i < std::size(masks); ++i) {
      main.add("UGS::LAYOUT_view_cache", view_cache_record({part.views[i]}, masks[i]));
    }
    main.add("UGS::LAYOUT_view_cache", view_cache_record({part.views[0]}, {6}));  // the last one holds
    // A record without a view must not answer for a null name.
    main.add("UGS::LAYOUT_view_cache", view_cache_record({}, {6}));
    std::vector<int> layers_of_part(51);
    // The mask of the part begins at word 17 of this area, so bits 6 and 7 there are layers 6 and
    // 7.
    layers_of_part[17] = 1 << 6 | 1 << 7;
    const object_head head = {.subtype = 22, .areas = {int_area(1, layers_of_part)}};
    main.add("UGS::ES_base_parameter",
             [=](record_builder& out) { out.common_header(head), out.object_header(53, head); });
    const opened_part opened(part.made.build());
    ASSERT_TRUE(opened) << version;
    EXPECT_EQ(layers_of(opened, "1"), "2: 1 2") << version;
    EXPECT_EQ(layers_of(opened, "2"), "2: 32 65") << version;
    EXPECT_EQ(layers_of(opened, "3"), "264: 0 1 2 3") << version;
    EXPECT_EQ(layers_of(opened, "5"), "1: 3") << version;
    EXPECT_EQ(layers_of(opened, "6"), "none") << version;
    EXPECT_EQ(layers_of(opened, nullptr), "none") << version;
    EXPECT_EQ(layers_of(opened, "4"), "2: 6 7") << version << ": those of the part";
  }
}

}  // namespace
}  // namespace kelmug::test
