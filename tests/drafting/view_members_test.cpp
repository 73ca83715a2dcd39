// What views of the model show of objects that name their views, and of those that name none; and what of the objects that
// a view on a sheet names.
#include <gtest/gtest.h>

#include <set>

#include "drafting/sheet_records.h"

namespace kelmug::test {
namespace {

using ids = std::set<std::uint32_t>;

// Collects persistent ids by index. As a set, the result doesn't depend on the order in which the
// view gives its objects.
ids pmi_of(UG_MODELING_VIEW& view) {
  ids found;
  std::uint32_t count = 0;
  EXPECT_EQ(view.GetNumPmiObjects(count), KELMUG_OK);
  for (std::uint32_t i = 0; i < count; ++i) {
    found.insert(view.GetPmiObject(static_cast<std::int32_t>(i))->GetPersistentId());
  }
  return found;
}

ids entities_of(UG_MODELING_VIEW& view) {
  ids found;
  UG_ITERATOR* entities = nullptr;
  EXPECT_EQ(view.GetEntities(UG_VIEW_ALL, entities), KELMUG_OK);
  for (UG_ENTITY* entity : *entities) found.insert(entity->GetPersistentId());
  return found;
}

// Puts the class under UGS::RM_entity, and the record has no display block after its headers,
// unlike those of the displayable objects below.
int add_view(part_builder& part) {
  return add_object(part, "UGS::VIEW_base", "UGS::RM_entity", [](record_builder& out) {
    const object_head of_model = {.subtype = 7};
    out.common_header(of_model);
    out.object_header(60, of_model);
  });
}

TEST(views, leave_out_the_texts_of_symbols) {
  part_builder made({.version = 34});
  add_view(made);
  add_annotation_classes(made);
  const auto add_note = [&] {
    return add_object(made, "UGS::Annot::BasicNote", "UGS::Annot::AnnotationObject", annotation_record({}));
  };
  // Both notes have the same record. Only the link from the text below sets in_symbol apart.
  const int alone = add_note(), in_symbol = add_note();
  made.main().set_class("UGS::ANN_SYMBOL_text", "UGS::OM::VersionedObject");
  const int text = add_object(made, "UGS::ANN_SYMBOL_main_text", "UGS::ANN_SYMBOL_text", [=](record_builder& out) {
    out.u16(1, 1);
    out.text("text");
    out.link(in_symbol);
  });
  // Closes the chain of symbol, text and note: the symbol lists the text, and the text links to
  // the note, which thus isn't shown by itself.
  add_object(made, "UGS::ANN_SYMBOL", "UGS::OM::VersionedObject", [=](record_builder& out) {
    out.u16(1, 1);
    out.text("text");
    out.no_list();
    out.no_list();
    out.list_links({text});
  });
  const opened_part part(made.build());
  UG_ITERATOR* views = part.entities(UG_TYPE_MODELING_VIEW);
  ASSERT_TRUE(views && views->GetCount() == 1);
  // The persistent id is one more than the index that add_object returns.
  EXPECT_EQ(entities_of(*UG_MODELING_VIEW::cast(views->GetItem(0))), (ids{static_cast<std::uint32_t>(alone) + 1}));
}

TEST(views, show_what_names_no_view) {
  // A link to a view from an area with this number doesn't tie the object to that view:
  // also_everywhere has one and is still expected in both views.
  constexpr int views_that_dont_count = 0x80131E1;
  part_builder made({.version = 34});
  const int front = add_view(made);
  add_view(made);
  const auto add = [&](std::string_view class_name, int type, const object_head& head = {}) {
    const int index = add_object(made, class_name, "UGS::RM_displayable_entity", [=](record_builder& out) {
      out.common_header(head);
      out.object_header(type, head);
      out.display_block(head);
    });
    return static_cast<std::uint32_t>(index) + 1;
  };
  const std::uint32_t everywhere = add("UGS::PMI::Note", 25);
  // Names a view, so it is expected in neither of the two sets, not even in that of front itself.
  const std::uint32_t in_front = add("UGS::PMI::Note", 25, {.areas = {link_area(1, {front})}});
  const std::uint32_t also_everywhere =
      add("UGS::PMI::Note", 25, {.areas = {link_area(views_that_dont_count, {front})}});
  // The layer 0 keeps this note out of the views, as the status 6 does with the last dimension
  // below. Their ids aren't kept, since no set expects them.
  add("UGS::PMI::Note", 25, {.layer = 0});
  const std::uint32_t region = add("UGS::PMI::Region", 151);
  const std::uint32_t dimension = add("UGS::PMI::RadiusDimension", 26);
  const std::uint32_t in_text = add("UGS::PMI::RadiusDimension", 26);
  add("UGS::PMI::RadiusDimension", 26, {.status = 6});
  made.main().set_class("UGS::Annot::Text", "UGS::OM::VersionedObject");
  add_object(made, "UGS::Annot::DimensionObjectText", "UGS::Annot::Text", [&](record_builder& out) {
    out.u16(1, 1);
    out.f64(1, 2, 3, 4, 5);
    // The lambda add returned ids, but links take indexes, hence the 1 taken off again.
    out.link(static_cast<int>(in_text) - 1);
    out.link(static_cast<int>(dimension) - 1);
    out.link(-1);
  });

  const opened_part part(made.build());
  ASSERT_TRUE(part);
  UG_ITERATOR* views = part.entities(UG_TYPE_MODELING_VIEW);
  ASSERT_TRUE(views && views->GetCount() == 2);
  const ids of_all = {everywhere, also_everywhere, region, dimension};
  for (int i = 0; i < 2; ++i) {
    UG_MODELING_VIEW* view = UG_MODELING_VIEW::cast(views->GetItem(i));
    ids shown = of_all;
    EXPECT_EQ(entities_of(*view), shown) << i;
    // GetEntities leaves out the dimension that a text holds, but it counts as a PMI object, so it
    // joins the set only for the second check.
    shown.insert(in_text);
    EXPECT_EQ(pmi_of(*view), shown) << i;
  }
  UG_ITERATOR* own = nullptr;
  for (UG_ENTITY* note : *part.entities(UG_TYPE_ANNOTATION)) {
    // GetViews succeeds just for the note whose link counts; it must not for also_everywhere,
    // although that one has a link to front.
    EXPECT_EQ(note->GetViews(own) == KELMUG_OK, note->GetPersistentId() == in_front);
  }
}

/// The record of a view on a sheet also names what was deleted or replaced.
TEST(views, on_sheets_show_what_is_still_drawn) {
  // Each row is one object that the view names, and is_shown says whether it must come back. What
  // a status leads to depends on the class: 130 hides a UGS::ANN_XHATCH but not a
  // UGS::Annot::RadiusDimension. The flag is_of_definition marks the symbol that an instance will
  // link to.
  constexpr struct {
    const char* class_name;
    int type, status;
    bool is_shown, is_of_definition = false;
  } objects[] = {
      {"UGS::WireFrame::Line", 3, 3, true},
      {"UGS::WireFrame::Line", 3, 6, false},
      {"UGS::POINT", 2, 3, true},
      {"UGS::POINT", 2, 258, false},
      {"UGS::Annot::BasicNote", 25, 3, true},
      {"UGS::Annot::BasicNote", 25, 2, false},
      {"UGS::Annot::CylinderCenterline", 25, 130, false},  // the part lists it
      {"UGS::Annot::UserSymbol", 25, 2, false},
      {"UGS::Annot::UserSymbol", 25, 2, true, true},
      {"UGS::ANN_XHATCH", 25, 131, true},
      {"UGS::ANN_XHATCH", 25, 130, false},
      {"UGS::ANN_LABEL_ON_PARENT", 25, 3, true},
      {"UGS::Annot::RadiusDimension", 26, 130, true},
      {"UGS::Annot::RadiusDimension", 26, 6, false},
  };
  part_builder made({.version = 34});
  std::vector<object_link> named;
  ids expected;
  int symbol = -1;
  for (const auto& row : objects) {
    const object_head head = {.status = row.status};
    const int object = add_object(made, row.class_name, "UGS::RM_displayable_entity", [&](record_builder& out) {
      // Points and lines have record writers of their own that take the head, so they return
      // before the general headers are written.
      if (row.type == 2) return point_record({}, head)(out);
      if (row.type == 3) return line_record({}, {1, 0, 0}, head)(out);
      out.common_header(head);
      out.object_header(row.type, head);
      out.display_block(head);
    });
    named.emplace_back(object);
    if (row.is_shown) expected.insert(static_cast<std::uint32_t>(object) + 1);
    if (row.is_of_definition) symbol = object;
  }
  made.main().set_class("UGS::SMSP_INST", "UGS::ANNOT_annotation");
  made.main().set_class("UGS::SMSP_INST_instanced_attr", "UGS::SMSP_INST");
  // This instance links to one of the two symbols with the status 2. The link is what keeps that
  // symbol in the view; the other has none and is left out.
  add_object(made, "UGS::SMSP_INST_generic_note_sym", "UGS::SMSP_INST_instanced_attr", [=](record_builder& out) {
    write_annotation(out, 158, {});
    out.no_links(3);
    out.f64(0.5);
    out.link(symbol);
  });
  add_sheet_view(made, {.areas = {link_area(0x28016381, named)}});

  // The builder keeps the sheet once it is added, so the case without a sheet has to be built
  // first.
  for (const bool has_sheet : {false, true}) {
    if (has_sheet) add_sheet(made, {});
    const opened_part part(made.build());
    UG_DRAFTING_VIEW* view = UG_DRAFTING_VIEW::cast(part.entities(UG_TYPE_DRAFTING_VIEW)->GetItem(0));
    ids found;
    UG_ENTITY* member = nullptr;
    // The number of members isn't asked for: the loop ends at the first index for which GetMember
    // doesn't return KELMUG_OK.
    for (std::int32_t i = 0; view->GetMember(i, member) == KELMUG_OK; ++i) found.insert(member->GetPersistentId());
    EXPECT_EQ(found, expected) << (has_sheet ? "on its sheet" : "left without its sheet");
  }
}

}  // namespace
}  // namespace kelmug::test
