// What views of the model tell of themselves, and which objects they have.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "annotations/annotation_records.h"
#include "drafting/view_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// Builds small parts in memory, record by record, opens them and checks what their views answer. A
// test adds records to a part_builder, which gives back their numbers for use as links, then opens
// the built bytes and finds the views again by type. Records with wrong, deleted or repeated links
// are put in on purpose, to see what is left out. The order in which records are added matters: it
// fixes object numbers, and results are matched to the test's tables by position. Several tests
// compare lists as short texts of persistent ids.
std::vector<UG_MODELING_VIEW*> views_of(const opened_part& part) {
  std::vector<UG_MODELING_VIEW*> views;
  for (UG_ENTITY* view : *part.entities(UG_TYPE_MODELING_VIEW)) views.push_back(UG_MODELING_VIEW::cast(view));
  return views;
}

/// Persistent ids of the objects in a list; "none" without one.
std::string ids_of(UG_ITERATOR* objects) {
  // An empty list gives an empty text, which keeps it apart from a missing one.
  if (!objects) return "none";
  std::string text;
  for (UG_ENTITY* object : *objects) text += (text.empty() ? "" : " ") + std::to_string(object->GetPersistentId());
  return text;
}

// A filter that matches nothing still has to succeed, so the status is checked before the text is
// compared.
std::string entities_of(UG_MODELING_VIEW& view, std::uint32_t filter) {
  UG_ITERATOR* objects = nullptr;
  EXPECT_EQ(view.GetEntities(filter, objects), KELMUG_OK);
  return ids_of(objects);
}

TEST(views, tell_the_same_in_every_release) {
  for (const int version : {13, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 28, 29, 30, 31, 32, 33, 34, 36, 40, 44, 48}) {
    SCOPED_TRACE(version);
    part_builder made({.version = version});
    // The record names two directions; the third follows as their cross product, here (1, 0, 0),
    // as the axes below show.
    const int matrix = made.main().add("UGS::MATRIX", matrix_record({0, 1, 0}, {0, 0, 1}));
    add_view_classes(made);
    model_view view = {.name = "Top", .matrix = matrix, .style = 1, .hidden = 3, .edges = {1, 5, 2}};
    const int top = made.main().add("UGS::VIEW_base", view_record(view));
    // The second view differs from the first in its name, in made_as and in having no matrix. The
    // checks below expect it to count as a view of the user with axes along those of the model.
    view.name = "mine";
    view.made_as = "UGS::VIEW_modeling";
    view.matrix = -1;
    made.main().add("UGS::VIEW_base", view_record(view));
    add_shown_layout(made, "L1", {}, top, {{top}});

    const opened_part part(made.build());
    ASSERT_TRUE(part);
    const std::vector<UG_MODELING_VIEW*> views = views_of(part);
    ASSERT_EQ(views.size(), 2u);
    EXPECT_STREQ(views[0]->GetName(), "Top");
    EXPECT_STREQ(views[1]->GetName(), "mine");
    std::uint32_t value = 7;
    EXPECT_EQ(views[0]->GetViewType(value), KELMUG_OK);
    EXPECT_EQ(value, UG_MODELING_VIEW_STANDARD);
    EXPECT_EQ(views[1]->GetViewType(value), KELMUG_OK);
    EXPECT_EQ(value, UG_MODELING_VIEW_OF_USER);

    double point[3], back = 0, front = 0;
    EXPECT_EQ(views[0]->GetCenter(point), KELMUG_OK);
    EXPECT_EQ(std::vector(point, point + 3), (std::vector<double>{-3, -1, -2}));
    EXPECT_EQ(views[0]->GetDistance1(back), KELMUG_OK);
    EXPECT_EQ(views[0]->GetDistance2(front), KELMUG_OK);
    EXPECT_EQ(back, -500);
    EXPECT_EQ(front, 600);
    EXPECT_EQ(views[0]->GetEyePoint(point), KELMUG_OK);
    // The eye lies along the third axis, which is the model's x here. Before release 22 it is 600
    // from the centre, the same as the front distance, and from 22 on 700, along with perspective:
    // -3 + 600 = 597, or 697.
    EXPECT_EQ(point[0], -3 + (version < 22 ? 600 : 700));
    EXPECT_EQ(views[0]->IsPerspective(value), KELMUG_OK);
    EXPECT_EQ(value, version < 22 ? 0 : 1);
    EXPECT_EQ(views[1]->GetCenter(point), KELMUG_OK);
    EXPECT_EQ(point[0], 0) << "without axes";

    double axes[9];
    EXPECT_EQ(views[0]->GetAxes(axes), KELMUG_OK);
    EXPECT_EQ(std::vector(axes, axes + 9), (std::vector<double>{0, 1, 0, 0, 0, 1, 1, 0, 0}));
    EXPECT_EQ(views[0]->GetReversedAxes(axes), KELMUG_OK);
    // The first and third axes are turned round and the second is kept, so the three still form a
    // right-handed system.
    EXPECT_EQ(std::vector(axes, axes + 9), (std::vector<double>{0, -1, 0, 0, 0, 1, -1, 0, 0}));
    // Without a matrix nothing is turned: the reversed axes are the plain ones too.
    EXPECT_EQ(views[1]->GetReversedAxes(axes), KELMUG_OK);
    EXPECT_EQ(std::vector(axes, axes + 9), (std::vector<double>{1, 0, 0, 0, 1, 0, 0, 0, 1})) << "without axes";

    UG_VIEW_LIGHTING lighting;
    views[0]->GetLights(lighting);
    EXPECT_EQ(lighting.value, 0.25);
    EXPECT_EQ(lighting.is_lit, version < 18 ? 0 : 1);
    // The part has no light records; the two values above come from the view itself.
    EXPECT_EQ(lighting.count, 0u);

    EXPECT_EQ(part->GetDisplayProperties()->GetWorkViewCode(), 1u);
    UG_MODELING_VIEW_DISPLAY_SETTINGS* settings = nullptr;
    ASSERT_EQ(views[0]->GetDisplaySettings(settings), KELMUG_OK);
    // Before release 21 the display settings exist but do not know these modes, so the calls fail
    // and the value has to be 0.
    EXPECT_EQ(settings->GetRenderingMode(value), version < 21 ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
    EXPECT_EQ(value, version < 21 ? 0 : 1);
    EXPECT_EQ(settings->GetLineMode(value), version < 21 ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
    // From 21 to 23 the call succeeds with 0. The value held 1 from the check before, so this also
    // shows that it is written.
    EXPECT_EQ(value, version < 24 ? 0 : 2);
  }
}

/// Codes of failures are negative.
int answer(KELMUG_ERROR error, std::uint32_t value) {
  // Puts status and value into one number, so that a row of the table can hold either. Success is
  // 0 and leaves the value as it is.
  return error ? -static_cast<int>(error) : static_cast<int>(value);
}

TEST(views, tell_how_they_are_drawn) {
  constexpr int no = -KELMUG_TYPE_NOT_APPLICABLE;
  // Each row gives the numbers in the record and the seven answers. The style decides which
  // answers apply: shading mode, for one, belongs to style 0 alone. With hidden 3, the hidden
  // edges follow the third edge number; with hidden 4 they follow the shading, where 1, 2, 3, 4, 5
  // give 1, 0, 2, 3, 0. Thus the row {4, 1, 4, {1, 2, 3}} ends up with 3 from its shading of 4.
  const struct {
    int shading, style, hidden;
    int edges[3];
    std::vector<int> expected;  // style, mode, shading, colours, lines, hidden edges, the rest
  } cases[] = {
      {1, 0, 4, {0, 2, 1}, {1, no, 1, no, no, 1, no}}, {2, 0, 4, {0, 2, 1}, {1, no, 1, no, no, 0, no}},
      {3, 0, 4, {0, 2, 1}, {1, no, 1, no, no, 2, no}}, {4, 0, 4, {0, 2, 1}, {1, no, 1, no, no, 3, no}},
      {5, 0, 4, {0, 2, 1}, {1, no, 1, no, no, 0, no}}, {1, 0, 3, {0, 2, 2}, {1, no, 0, no, no, 2, 0}},
      {1, 1, 3, {0, 2, 1}, {0, 1, no, 0, 1, 1, no}},   {4, 1, 4, {1, 2, 3}, {0, 1, no, 1, 0, 3, no}},
      {1, 2, 4, {2, 2, 2}, {0, 0, no, 2, 2, no, no}},  {1, 3, 3, {-1, 2, 0}, {0, 2, no, 2, 0, 0, no}},
      {1, 4, 4, {1, 2, 1}, {2, no, no, 1, 1, no, no}}, {1, 5, 4, {1, 2, 1}, {0, 0, no, 1, 1, no, no}},
  };
  part_builder made({.version = 48});
  // Three colours are needed because the edges below name the one with index 2.
  made.main().add("UGS::COLOR_table", color_table_record({{"0", {}}, {"1", {}}, {"2", {}}}));
  add_view_classes(made);
  for (const auto& row : cases) {
    model_view view = {.shading = row.shading, .style = row.style, .hidden = row.hidden};
    std::copy(row.edges, row.edges + 3, view.edges);
    made.main().add("UGS::VIEW_base", view_record(view));
  }
  const opened_part part(made.build());
  const std::vector<UG_MODELING_VIEW*> views = views_of(part);
  // The answers are matched with the table by position, so a view too few or too many would shift
  // the rows.
  ASSERT_EQ(views.size(), std::size(cases));
  for (std::size_t i = 0; i < views.size(); ++i) {
    UG_MODELING_VIEW_DISPLAY_SETTINGS* settings = nullptr;
    ASSERT_EQ(views[i]->GetDisplaySettings(settings), KELMUG_OK);
    std::uint32_t values[7] = {};
    UG_COLOR* color = nullptr;
    const KELMUG_ERROR errors[] = {settings->GetRenderingStyle(values[0]), settings->GetRenderingMode(values[1]),
                                   settings->GetShadingMode(values[2]),    settings->GetColorMode(values[3], color),
                                   settings->GetLineMode(values[4]),       settings->GetCombinedMode(values[5]),
                                   settings->GetExtraMode(values[6])};
    std::vector<int> answers;
    for (std::size_t k = 0; k < 7; ++k) answers.push_back(answer(errors[k], values[k]));
    EXPECT_EQ(answers, cases[i].expected) << i;
    // A colour comes with mode 0 alone. Where the mode does not apply, the expected number is
    // negative and there must be no colour either.
    EXPECT_EQ(color != nullptr, cases[i].expected[3] == 0) << i;
    if (color) EXPECT_EQ(color->GetIndex(), 2u);
  }
}

TEST(views, have_lights) {
  part_builder made({.version = 48});
  add_view_classes(made);
  std::vector<object_link> views;
  for (int i = 0; i < 3; ++i) views.emplace_back(made.main().add("UGS::VIEW_base", view_record({})));
  const int point = made.main().add("UGS::POINT", point_record({}));
  // The fourteen numbers run from 0.5 to 13.5 and the six codes from 21 to 26, all different, so
  // that a field read from the wrong place shows up. The directions, for example, have to start at
  // the fifth number, 4.5.
  const auto add_light = [&](const char* class_name, const char* name, const record_area& shines_in) {
    const auto light = [](record_builder& out) {
      for (int i = 0; i < 14; ++i) out.f64(i + 0.5);
      out.i32(21, 22, 23, 24, 25, 26);
    };
    const object_head head = {.areas = {name_area(name), nested_area(1, "UGS::LIGHT", light), shines_in}};
    made.main().add(class_name, [=](record_builder& out) { out.common_header(head), out.object_header(182, head); });
  };
  // The point between the two views is no view and must be passed over without losing the view
  // after it.
  add_light("UGS::LIGHT_source", "sun", link_area(1, {views[0], point, views[1]}));
  add_light("UGS::LIGHT_source", "lamp", one_link_area(1, views[1]));
  const opened_part part(made.build());
  std::string names;
  for (UG_MODELING_VIEW* view : views_of(part)) {
    UG_VIEW_LIGHTING lighting;
    view->GetLights(lighting);
    names += std::to_string(lighting.count);
    // A view without lights has no array at all.
    EXPECT_EQ(lighting.lights == nullptr, lighting.count == 0);
    for (std::uint32_t i = 0; i < lighting.count; ++i) {
      const UG_LIGHT_DATA& light = lighting.lights[i];
      names += std::string(" ") + light.name + ",";
      EXPECT_EQ(light.code1, 21);
      EXPECT_EQ(light.code2, 22);
      EXPECT_EQ(light.value, 0.5);
      EXPECT_EQ(light.directions[0], 4.5);
      EXPECT_EQ(light.directions[5], 9.5);
    }
  }
  // The first view has the sun, the second both lights in the order of their records, the third
  // none and so just its count of 0.
  EXPECT_EQ(names, "1 sun,2 sun, lamp,0");
}

/// A damaged light can name one view again and again, and each time the view would have a copy of it.
TEST(views, have_no_lights_when_there_are_more_than_anybody_can_want) {
  part_builder made({.version = 48, .format = {.packed = true}});
  add_view_classes(made);
  const int view = made.main().add("UGS::VIEW_base", view_record({}));
  const auto light = [](record_builder& out) {
    for (int i = 0; i < 14; ++i) out.f64(0.5);
    out.i32(1, 2, 3, 4, 5, 6);
  };
  // One view is named 200,000 times by a single light.
  const std::vector<object_link> views(200'000, view);
  const object_head head = {.areas = {nested_area(1, "UGS::LIGHT", light), link_area(1, views)}};
  made.main().add("UGS::LIGHT_source",
                  [=](record_builder& out) { out.common_header(head), out.object_header(182, head); });
  const opened_part part(made.build());
  UG_VIEW_LIGHTING lighting;
  views_of(part).at(0)->GetLights(lighting);
  // The answer is no lights at all, not a list cut off at some length.
  EXPECT_EQ(lighting.count, 0u);
}

TEST(view_sets, know_the_view_that_shares_its_axes) {
  part_builder made({.version = 48});
  segment_builder& main = made.main();
  // Two matrices with equal numbers but separate records: views share axes when they name the same
  // record, not when the numbers agree.
  const int first = main.add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
  const int second = main.add("UGS::MATRIX", matrix_record({1, 0, 0}, {0, 1, 0}));
  add_view_classes(made);
  std::vector<int> views;
  // The first, second and fourth view share a matrix, the third has the equal one, and the last
  // two have none.
  for (const int matrix : {first, first, second, first, -1, -1}) {
    views.push_back(main.add("UGS::VIEW_base", view_record({.matrix = matrix})));
  }
  // In the first set three views share a matrix, and the last of them, at position 2, is the
  // answer. Equal numbers in two matrices do not count, and neither do two views without a matrix.
  // A set with a single view gives that view.
  const struct {
    std::vector<object_link> views;
    int shared;  // position in the list; -1 for none
  } cases[] = {{{views[0], views[1], views[3], views[2]}, 2},
               {{views[3], views[1]}, 1},
               {{views[0], views[2]}, -1},
               {{views[4], views[5]}, -1},
               {{first, views[1]}, 0},
               {{}, -1}};
  for (const auto& set : cases) {
    const object_head head = {.areas = {name_area("set")}};
    main.add("UGS::VIEW_set", [=](record_builder& out) {
      out.common_header(head);
      out.object_header(40, head);
      // The empty case writes no list instead of a list of length 0. GetViews still has to give
      // something that can be counted, as the end of this test relies on it.
      set.views.empty() ? out.no_list() : out.list_links(set.views);
    });
  }
  const opened_part part(made.build());
  UG_ITERATOR* sets = part.entities(UG_TYPE_VIEW_SET);
  ASSERT_EQ(sets->GetCount(), static_cast<int>(std::size(cases)));
  for (std::int32_t i = 0; i < sets->GetCount(); ++i) {
    UG_VIEW_SET* set = UG_VIEW_SET::cast(sets->GetItem(i));
    ASSERT_TRUE(set) << i;
    EXPECT_STREQ(sets->GetItem(i)->GetName(), "set");
    const int shared = cases[i].shared;
    // Positions refer to the list that GetViews returns, from which links to other things are
    // already gone. That is why the set {first, views[1]} has its view at 0.
    UG_MODELING_VIEW* expected = shared < 0 ? nullptr : UG_MODELING_VIEW::cast(set->GetViews()->GetItem(shared));
    EXPECT_EQ(set->GetView(), expected) << i;
    // The fifth set names a matrix and a view, and just the view is left.
    EXPECT_EQ(set->GetViews()->GetCount(), i == 4 ? 1 : static_cast<int>(cases[i].views.size())) << i;
  }
}

// Codes under which records keep their lists of links; the tests below hand them to link_area. A
// note also uses fixed_members, there to name its view.
constexpr int members = 0x28016381, fixed_members = 0x08010181, components = 0x280167C1, other_objects = 0x280131E1;

TEST(views, name_components_and_their_objects) {
  part_builder made({.version = 48});
  const auto head_only = [](record_builder& out) { out.common_header(), out.object_header(1); };
  // Components live in the assembly segment, so views of the main segment cannot link to them by
  // number and refer to their persistent ids.
  made.assembly().add("UGS::OCC_part_occurrence", head_only, 501);
  made.assembly().add("UGS::OCC_entity_occurrence", head_only, 502);
  segment_builder& main = made.main();
  const int point = main.add("UGS::POINT", point_record({}), 503);
  add_view_classes(made);
  // Nothing in the part has the id 599, so this reference leads nowhere and must be left out of
  // both answers.
  const object_link component = main.refer_to(501), object = main.refer_to(502), lost = main.refer_to(599);
  const std::vector<object_link> all = {component, point, object, lost, component};
  // Both lists get the same five links, which shows how they are sorted out: the component goes to
  // the first answer, once although it is named twice, and the point and the object in the
  // component to the second.
  main.add("UGS::VIEW_base", view_record({.areas = {link_area(components, all), link_area(other_objects, all)}}));
  main.add("UGS::VIEW_base", view_record({}));
  const opened_part part(made.build());
  const std::vector<UG_MODELING_VIEW*> views = views_of(part);
  ASSERT_EQ(views.size(), 2u);
  // A view without such lists gives no list, which is different from an empty one.
  const char* const expected[][2] = {{"501", "503 502"}, {"none", "none"}};
  for (std::size_t i = 0; i < 2; ++i) {
    UG_ITERATOR* found = nullptr;
    EXPECT_EQ(views[i]->GetReferencedComponents(found), KELMUG_OK);
    EXPECT_EQ(ids_of(found), expected[i][0]);
    EXPECT_EQ(views[i]->GetReferencedObjects(found), KELMUG_OK);
    EXPECT_EQ(ids_of(found), expected[i][1]);
  }
}

/// Notes of the model; those with a view name it themselves.
void add_notes(part_builder& made, int count, object_link view = {}, int persistent_id = 0) {
  add_annotation_classes(made);
  made.main().set_class("UGS::PMI::Note", "UGS::Annot::AnnotationObject");
  annotation_values values;
  // A link with a negative number stands for no view; such notes belong to every view.
  if (view.number >= 0) values.head.areas = {one_link_area(fixed_members, view)};
  const record note = annotation_record(values);
  for (int i = 0; i < count; ++i) made.main().add("UGS::PMI::Note", note, persistent_id);
}

TEST(views, list_what_they_name_and_what_is_in_every_view) {
  part_builder made({.version = 48});
  segment_builder& main = made.main();
  const int point = main.add("UGS::POINT", point_record({}), 11);
  const int line = main.add("UGS::WireFrame::Line", line_record({}, {1, 0, 0}), 12);
  const int other = main.add("UGS::WireFrame::Line", line_record({}, {1, 0, 0}), 13);
  add_view_classes(made);
  // Two notes name no view. The first view names the second one besides.
  const int first_note = other + 4;
  main.add("UGS::VIEW_base", view_record({.areas = {link_area(members, {point, line, point}),
                                                    link_area(fixed_members, {first_note + 1, line, other})}}));
  // The record names the fourth note before the third. The answer below still has 3 before 4.
  const int second =
      main.add("UGS::VIEW_base", view_record({.areas = {link_area(1, {first_note + 3, first_note + 2})}}));
  // A view of this kind is not among the modeling views, so two are expected below. It still takes
  // up a number.
  main.add("UGS::VIEW_base", view_record({.kind = 2}));
  add_notes(made, 2);
  add_notes(made, 2, second);
  const opened_part part(made.build());
  const std::vector<UG_MODELING_VIEW*> views = views_of(part);
  ASSERT_EQ(views.size(), 2u);
  // A record added without a persistent id has its number plus one, so these are the first and
  // second note, the ones without a view.
  const std::string notes = std::to_string(first_note + 1) + " " + std::to_string(first_note + 2);
  EXPECT_EQ(entities_of(*views[0], UG_VIEW_GEOMETRY), "11 12 13");
  // The first list comes first, then the notes of no view, then what the second list adds. The
  // point, the line and the second note are named twice but appear once.
  EXPECT_EQ(entities_of(*views[0], UG_VIEW_ALL), "11 12 " + notes + " 13");
  // The notes that name this view are missing here; they show up in the list of PMI objects below.
  EXPECT_EQ(entities_of(*views[1], UG_VIEW_ALL), notes);
  EXPECT_EQ(entities_of(*views[1], UG_VIEW_GDT), "");
  // An unknown filter succeeds with an empty list. A missing list would read "none".
  EXPECT_EQ(entities_of(*views[1], 5), "");
  const std::vector<std::vector<int>> pmi = {{1, 2}, {3, 4, 1, 2}};  // numbers of notes; own ones come first
  for (std::size_t i = 0; i < 2; ++i) {
    std::uint32_t count = 0;
    EXPECT_EQ(views[i]->GetNumPmiObjects(count), KELMUG_OK);
    std::vector<int> found;
    // The end of the list is told by a null pointer, and a negative index gives the same.
    for (std::int32_t k = 0; UG_ENTITY* note = views[i]->GetPmiObject(k); ++k) {
      found.push_back(static_cast<int>(note->GetPersistentId()) - first_note);
    }
    EXPECT_EQ(found, pmi[i]);
    EXPECT_EQ(count, found.size());
    EXPECT_EQ(views[i]->GetPmiObject(-1), nullptr);
  }
}

/// On a sheet too, but some objects count only if they are permanent, and some not at all.
TEST(views, on_sheets_have_members) {
  // The second list stands alone when both flags are set, and keeps its own order: "13 11". With
  // one of them missing, both lists are joined and the point, already there from the first, is not
  // repeated.
  const struct {
    bool first_flag;  // it has the second list alone
    bool is_exact;
    const char* expected;
  } cases[] = {{false, true, "11 502 14 13"}, {true, true, "13 11"}, {true, false, "11 502 14 13"}};
  for (const auto& row : cases) {
    part_builder made({.version = 48});
    const auto head_only = [](record_builder& out) { out.common_header(), out.object_header(1); };
    made.assembly().add("UGS::OCC_part_occurrence", head_only, 501);
    made.assembly().add("UGS::OCC_entity_occurrence", head_only, 502);
    segment_builder& main = made.main();
    const int point = main.add("UGS::POINT", point_record({}), 11);
    // Both lists name this deleted point, and it must appear in neither result.
    const int deleted = main.add("UGS::POINT", point_record({}, {.status = 2}), 12);
    const int line = main.add("UGS::WireFrame::Line", line_record({}, {1, 0, 0}), 13);
    add_view_classes(made);
    // The two views take the numbers after the line, so the note is the third record after it.
    const int note = line + 3;
    // Of these five, the deleted point and the component 501 are left out, while the object 502 in
    // the component stays.
    const std::vector<object_link> named = {point, deleted, main.refer_to(502), main.refer_to(501), note};
    main.add("UGS::VIEW_base",
             sheet_view_record({.areas = {link_area(members, named), link_area(fixed_members, {line, deleted, point})},
                                .is_exact = row.is_exact,
                                .first_flag = row.first_flag}));
    const int other = main.add("UGS::VIEW_base", sheet_view_record({}));
    add_notes(made, 1, other, 14);
    const opened_part part(made.build());
    UG_ITERATOR* views = part.entities(UG_TYPE_DRAFTING_VIEW);
    ASSERT_EQ(views->GetCount(), 2);
    UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(views->GetItem(0));
    std::string ids;
    UG_ENTITY* member = nullptr;
    std::int32_t index = 0;
    for (; view->GetMember(index, member) == KELMUG_OK; ++index) {
      ids += (ids.empty() ? "" : " ") + std::to_string(member->GetPersistentId());
    }
    EXPECT_EQ(ids, row.expected) << row.first_flag << row.is_exact;
    EXPECT_EQ(view->GetNumMembers(), static_cast<std::uint32_t>(index));
    EXPECT_EQ(view->GetMember(-1, member), KELMUG_INVALID_PARAMETER);
    // The note names this view, but that alone does not make it a member: the view's own lists
    // decide, and they are empty.
    EXPECT_EQ(UG_DRAFTING_VIEW::cast(views->GetItem(1))->GetNumMembers(), 0u);
  }
}

TEST(views, have_cameras) {
  const struct {
    int version;
    bool has_lens, has_focus;
  } cases[] = {{25, true, true}, {34, false, true}, {48, true, false}, {48, false, false}};
  for (const auto& row : cases) {
    part_builder made({.version = row.version});
    segment_builder& main = made.main();
    const int position = main.add("UGS::POINT", point_record({1, 2, 3}));
    // Layout 5 has two more numbers after the first six and one more integer before the flags.
    // Both are written below under the same condition.
    const int layout = row.version < 40 ? 4 : 5;
    made.main().set_class("UGS::Display::Camera", "UGS::RM_entity", layout);
    const auto matrix = [](record_builder& out) { out.list_f64({1, 2, 3, 4, 5, 6, 7, 8, 9}); };
    const object_head head = {
        .areas = {name_area("eye")},
        .values = {{"UGS::OM::OptDoubleValues", "UGS::Display::Camera", "m_optTargetMatrix", matrix}}};
    const int camera = main.add("UGS::Display::Camera", [&](record_builder& out) {
      out.common_header(head);
      out.object_header(59, head);
      // The numbers differ from each other so that the checks below can tell which field was read:
      // 52 to 54 are the values, 55 belongs to the focus, and 51, 56 and 57 to the lens.
      out.f64(51, 52, 53, 54, 55, 56);
      if (layout >= 5) out.f64(0.1, 0.1);
      out.class_index("UGS::VIEW_perspective_relative");
      out.f64(57);
      out.u8(row.has_lens);
      out.f64(0.1, 0.1);
      out.link(position);
      // There is no target here, and the target below is expected to be zero.
      out.link(-1);
      out.i32(1, 62, 63, 64);
      out.link(-1);
      if (layout >= 5) out.i32(77777);
      // The sevens fill places that no check below looks at.
      out.u8(7, 7, row.has_focus, 1, 1, 7, 7, 7);
    });
    add_view_classes(made);
    main.add("UGS::VIEW_base", view_record({.camera = camera}));
    // This link leads to a point and not to a camera, so the view has to answer that it has none.
    main.add("UGS::VIEW_base", view_record({.camera = position}));
    main.add("UGS::VIEW_base", view_record({.camera = camera}));
    const opened_part part(made.build());
    const std::vector<UG_MODELING_VIEW*> views = views_of(part);
    ASSERT_EQ(views.size(), 3u) << row.version;
    EXPECT_EQ(views[1]->GetCameraData(), nullptr);
    const UG_CAMERA_DATA* found = views[0]->GetCameraData();
    ASSERT_TRUE(found) << row.version;
    EXPECT_EQ(views[2]->GetCameraData(), found) << "read once for all views";
    EXPECT_STREQ(found->name, "eye");
    EXPECT_EQ(std::vector(found->values, found->values + 3), (std::vector<double>{52, 53, 54}));
    EXPECT_EQ(std::vector(found->position, found->position + 3), (std::vector<double>{1, 2, 3}));
    EXPECT_EQ(std::vector(found->target, found->target + 3), (std::vector<double>{0, 0, 0}));
    EXPECT_EQ(std::vector(found->matrix, found->matrix + 9), (std::vector<double>{1, 2, 3, 4, 5, 6, 7, 8, 9}));
    // As with the axes of a view, the first and third rows change sign and the second does not.
    EXPECT_EQ(std::vector(found->reversed_matrix, found->reversed_matrix + 9),
              (std::vector<double>{-1, -2, -3, 4, 5, 6, -7, -8, -9}));
    EXPECT_EQ(found->has_lens, row.has_lens);
    EXPECT_EQ(found->has_focus, row.has_focus);
    // Lens and focus are present exactly when their flags are set, so the pointers have to agree
    // with the flags before they are followed.
    ASSERT_EQ(found->lens != nullptr, row.has_lens);
    ASSERT_EQ(found->focus != nullptr, row.has_focus);
    if (const UG_CAMERA_LENS* lens = found->lens) {
      EXPECT_EQ(std::vector({lens->value1, lens->value2, lens->value3}), (std::vector<double>{57, 51, 56}));
      EXPECT_EQ(std::vector({lens->code1, lens->code2}), (std::vector<std::int32_t>{62, 64}));
      // Both flags have to be 1.
      EXPECT_EQ(lens->is_on + lens->flag, 2u);
    }
    if (const UG_CAMERA_FOCUS* focus = found->focus) {
      EXPECT_EQ(focus->value, 55);
      EXPECT_EQ(focus->code, 63);
      EXPECT_EQ(focus->flag, 1);
    }
  }
}

/// Pairs of what is cut and what is shown in its place. Both lists must have the same length.
TEST(views, show_cut_bodies_in_place_of_others) {
  for (const int version : {25, 27, 28, 48}) {
    SCOPED_TRACE(version);
    part_builder made({.version = version});
    segment_builder& main = made.main();
    std::vector<object_link> bodies;
    // The last body has the status of a deleted one. Each body needs a partition of its own with
    // kernel data, numbered from 20.
    for (const int status : {3, 3, 3, 2}) {
      const int partition = 20 + static_cast<int>(bodies.size());
      made.add_area(partition, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
      bodies.emplace_back(
          main.add("UGS::Solid::Body", body_record({.partition = partition, .head = {.status = status}})));
    }
    add_view_classes(made);
    const object_link first = bodies[0], second = bodies[1], cut = bodies[2], deleted = bodies[3];
    // In the first view just the first pair is whole: the second has a deleted body and the third
    // nothing to replace. The second view has one object for two bodies, so its lists are dropped
    // altogether and it stays a standard view. The last one checks that pairs keep the order of
    // the record.
    const struct {
      std::vector<object_link> objects, cuts;
      std::uint32_t kind;
    } cases[] = {{{first, second, -1}, {cut, deleted, cut}, UG_MODELING_VIEW_SECTION},
                 {{first}, {cut, cut}, UG_MODELING_VIEW_STANDARD},
                 {{}, {}, UG_MODELING_VIEW_STANDARD},
                 {{second, first}, {cut, cut}, UG_MODELING_VIEW_SECTION}};
    for (const auto& row : cases) {
      main.add("UGS::VIEW_base", view_record({.section_objects = row.objects, .section_bodies = row.cuts}));
    }
    const opened_part part(made.build());
    const std::vector<UG_MODELING_VIEW*> views = views_of(part);
    ASSERT_EQ(views.size(), std::size(cases));
    for (std::size_t i = 0; i < views.size(); ++i) {
      std::uint32_t kind = 7;
      EXPECT_EQ(views[i]->GetViewType(kind), KELMUG_OK);
      EXPECT_EQ(kind, cases[i].kind) << i;
    }
    std::uint32_t count = 0;
    UG_VIEW_BODY_LIST* lists = nullptr;
    ASSERT_EQ(part->GetViewBodyLists(count, lists), KELMUG_OK);
    std::string text;
    for (std::uint32_t i = 0; i < count; ++i) {
      for (std::uint32_t k = 0; k < lists[i].count; ++k) {
        const UG_VIEW_BODY_ENTRY& entry = lists[i].entries[k];
        text += std::to_string(entry.target->GetPersistentId()) + " by " +
                std::to_string(entry.section_body->GetPersistentId()) + ", ";
        EXPECT_EQ(entry.path, nullptr);
      }
      text += "; ";
      // The entries are freed first, because the pointers to them are in the array freed after the
      // loop.
      KELMUG::DeleteMemory(lists[i].entries);
    }
    KELMUG::DeleteMemory(lists);
    // Views without a whole pair have no list, so there are two lists for four views. The ids 2, 3
    // and 4 are the first, second and cut body.
    EXPECT_EQ(text, "2 by 4, ; 3 by 4, 2 by 4, ; ");
    EXPECT_EQ(ids_of(part.entities(UG_TYPE_BODY)), "2 3") << "the others are no part of the model";
  }
}

}  // namespace
}  // namespace kelmug::test
