// What bodies look like that an assembly made its own.
#include <gtest/gtest.h>

#include <atomic>
#include <iterator>
#include <string>
#include <thread>

#include "assembly/component_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// Builds small parts and assemblies as records, writes them to a temporary folder and opens them
// through the public interface to see how a body looks that an assembly took over from a
// component. The builder here gives a part a kernel data area; callers then add bodies, components
// and a promotion that ties the assembly's body to a component and to the source body. The
// possible origins of a look have different colours, so a wrong origin shows in the number. Later
// tests load the component only after opening, once while another thread keeps asking for the
// colour.
part_builder part_with_body_data(int version, const std::string& file_name) {
  part_builder part({.version = version, .file_name = file_name});
  part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  return part;
}

// Colour 30 comes from the source part, 40 from the component, 50 from the body as the assembly
// stored it, 60 and 61 from changes in the assembly. Layers go the same way with 7, 9 and 5. By
// the rows, a change wins over the component's colour, and that wins over the source's. Keep these
// numbers distinct, or a look from the wrong place goes unnoticed.
TEST(promoted_bodies, look_as_in_the_component_that_they_come_from) {
  // The flags are bits and add up: the row with all of them has 0x103.
  enum { colored = 1, layered = 2, translucent = 0x100 };
  const struct {
    const char* what;
    bool is_direct;  // the component whose part has the body is also the one whose looks count
    int flags;
    // Decides whether child.prt is written at all.
    bool has_part;
    // What the body, its face and its edge must show, except that a changed face has its own
    // colour.
    int color, layer, translucency;
    int changed_color = 0;          // what the assembly has changed of the body
    int changed_color_of_face = 0;  // and of its face
  } cases[] = {
      {"as in its own part", true, 0, true, 30, 7, 0},
      {"in the component's colour", true, colored, true, 40, 7, 0},
      {"on the component's layer", true, layered, true, 30, 9, 0},
      {"translucent", true, translucent, true, 30, 7, 60},
      {"as stored", false, 0, true, 50, 5, 0},
      {"with all that the other component has", false, colored + layered + translucent, true, 40, 9, 60},
      {"without its part", true, colored + layered, false, 40, 9, 0},
      {"changed in the assembly", true, layered, true, 60, 9, 0, 60},
      {"changed, without its part", true, 0, false, 60, 5, 0, 60},
      {"with a changed face", true, 0, true, 30, 7, 0, 0, 61},
      {"with all of that", true, colored + layered, true, 60, 9, 0, 60, 61},
  };
  // Two rounds for each row, the even one with version 24 and the odd one with 28: i = 5 is row 2,
  // "on the component's layer", in version 28.
  for (std::size_t i = 0; i < 2 * std::size(cases); ++i) {
    const auto& row = cases[i / 2];
    const int version = i % 2 == 0 ? 24 : 28;
    SCOPED_TRACE(row.what + std::string(", version ") + std::to_string(version));
    part_builder made = part_with_body_data(version, "child.prt");
    // The index that add gives is one below the id that references use, hence the + 1 wherever
    // this body is referred to.
    const int source = made.main().add("UGS::Solid::Body", body_record({.head = {.color = 30, .layer = 7}}));

    part_builder part = part_with_body_data(version, "part.prt");
    part.main().add("UGS::RM_part", rm_part_record({}, {{30, 1, 1, 70, 0, 1}}));
    // Face and edge store 51 and 52, which no row expects: they have to follow the looks of their
    // body, even in the row "as stored", where they show 50.
    const int face = part.main().add("UGS::Solid::Face", face_record({.translucency = 0xFF, .head = {.color = 51}}));
    const int edge = part.main().add("UGS::Solid::Edge", edge_record(20, 1, {.color = 52}));
    const int body =
        part.main().add("UGS::Solid::Body", body_record({.members = {face, edge}, .head = {.color = 50, .layer = 5}}));

    segment_builder& assembly = part.assembly();
    const int file = assembly.external_file("child.prt");
    const object_link child_file = assembly.refer_to(1, file);
    const int first_instance = assembly.add("UGS::OCC_instance", instance_record(child_file));
    const int second_instance = assembly.add("UGS::OCC_instance", instance_record(child_file));
    add_component_class(assembly);
    // The top component names its first child, and the first names its sibling, before those
    // records are added. So the indices are worked out ahead, and the three components must be
    // added in just this order with nothing between them.
    const int top = second_instance + 1, first = top + 1, second = first + 1;
    // Stored in the first component whatever the row says; the flags decide what of it counts.
    // With flags 0 the body keeps colour 30 and layer 7, and the 60 in the area comes out as
    // translucency only with 0x100.
    const object_head look = {.color = 40, .layer = 9, .areas = {one_int_area(1, 60)}};
    assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = first}));
    assembly.add("UGS::OCC_part_occurrence", component_record({.next = second,
                                                               .parent = top,
                                                               .instance = first_instance,
                                                               .part_file = child_file,
                                                               .flags = row.flags,
                                                               .head = look}));
    assembly.add("UGS::OCC_part_occurrence",
                 component_record({.parent = top, .instance = second_instance, .part_file = child_file}));
    // The second argument is the component that the promotion belongs to, the third the one whose
    // looks count. They differ in the rows that aren't direct: there the second component has the
    // body and the first gives the looks.
    assembly.add("UGS::OCC_promotion", promotion_record(assembly.refer_to(body + 1), row.is_direct ? first : second,
                                                        first, assembly.refer_to(source + 1, file)));
    assembly.class_named("UGS::OCC_entity_occurrence").parent = "UGS::RM_displayable_entity";
    const auto change = [&](int id, int color) {
      // Rows leave the colour at 0 where the assembly changes nothing, and then no record is
      // written.
      if (color == 0) return;
      // Stands for a layer that the change leaves alone: "changed in the assembly" expects colour
      // 60, but still layer 9 from the component.
      constexpr int unchanged = 0xFFFF;
      const object_head changed = {.color = color, .layer = unchanged};
      // Copies what it writes and makes the link at once, so the writer needs nothing of this call
      // when it runs.
      assembly.add("UGS::OCC_entity_occurrence", [=, link = assembly.refer_to(id)](record_builder& out) {
        out.common_header(changed);
        out.object_header(UG_TYPE_BODY, changed);
        out.display_block(changed);
        out.link(first);
        out.link(-1);
        out.link(link);
      });
    };
    change(body + 1, row.changed_color);
    change(face + 1, row.changed_color_of_face);

    // A new folder for each round, so that a row without its part can't find the child.prt of an
    // earlier round.
    const temp_folder folder;
    if (row.has_part) folder.write("child.prt", made.build());
    const opened_part opened(folder.write("part.prt", part.build()));
    UG_ITERATOR* promotions = opened.entities(UG_TYPE_PROMOTION);
    ASSERT_TRUE(promotions && promotions->GetCount() == 1);
    UG_PROMOTION* promotion = UG_PROMOTION::cast(promotions->GetItem(0));
    EXPECT_EQ(promotion->GetSourceBodyTag(), static_cast<std::uint32_t>(source) + 1);
    EXPECT_TRUE(UG_COMPONENT::cast(promotion->GetComponent()));
    UG_ENTITY* promoted = promotion->GetBody();
    ASSERT_TRUE(UG_BODY::cast(promoted));
    EXPECT_TRUE(UG_BODY::cast(promoted)->HasPromotionFlag());
    // Without the component's part the body isn't listed, though the promotion has just given it.
    EXPECT_EQ(opened.count(UG_TYPE_BODY), row.has_part);
    // A colour counts as the body's own unless it is the 30 of the source part.
    EXPECT_EQ(promoted->HasOwnColor(), row.color != 30);
    UG_ENTITY* const shown_face = UG_BODY::cast(promoted)->GetFaces()->GetItem(0);
    for (UG_ENTITY* shown : {promoted, shown_face, UG_BODY::cast(promoted)->GetEdges()->GetItem(0)}) {
      ASSERT_TRUE(shown);
      const bool is_changed_face = shown == shown_face && row.changed_color_of_face != 0;
      EXPECT_EQ(shown->GetColorIndex(), is_changed_face ? row.changed_color_of_face : row.color) << shown->GetType();
      EXPECT_EQ(shown->GetLayer(), row.layer) << shown->GetType();
      if (shown->GetType() != UG_TYPE_EDGE) EXPECT_EQ(shown->GetTranslucency(), row.translucency) << shown->GetType();
    }
    // A change of the body alone colours the face, but doesn't count as the face's own: in
    // "changed in the assembly" the face shows 60 and has no own colour.
    EXPECT_EQ(shown_face->HasOwnColor(), (row.flags & colored) != 0 || row.changed_color_of_face != 0);
    if (!row.has_part) continue;

    // In an assembly that places this one twice, each place has a promotion of its own.
    folder.write("top.prt", made_assembly({{"part.prt"}, {"part.prt"}}).build());
    const opened_part above(folder.path() / "top.prt");
    ASSERT_TRUE(above);
    for (UG_ENTITY* item : *KELMUG::GetRootComponent()->GetChildren()) {
      UG_COMPONENT* const place = UG_COMPONENT::cast(item);
      UG_ITERATOR* shown = nullptr;
      EXPECT_EQ(place->GetEntities(UG_TYPE_PROMOTION, shown), KELMUG_OK);
      ASSERT_EQ(shown->GetCount(), 1);
      UG_PROMOTION* const in_place = UG_PROMOTION::cast(shown->GetItem(0));
      ASSERT_TRUE(in_place);
      EXPECT_EQ(in_place->GetSourceBodyTag(), static_cast<std::uint32_t>(source) + 1);
      EXPECT_TRUE(UG_BODY::cast(in_place->GetBody()));
      // The promotion must name the component below this place, not the one that part.prt has when
      // it is opened alone. The first component is child 0, the second child 1.
      EXPECT_EQ(in_place->GetComponent(), place->GetChildren()->GetItem(row.is_direct ? 0 : 1));
    }
  }
}

/// An assembly that places one part and has made a body of it its own. All bodies have the same id.
part_builder assembly_with_promoted_body(const std::string& name, const std::string& placed, component_values component,
                                         object_head stored) {
  // The promotion names the placed component by the index 3 that it has in an assembly made with
  // one part. More placed parts or another layout would need another number.
  constexpr int version = 28, id_of_body = 500, component_below_top = 3;
  part_builder made = made_assembly({{placed, std::move(component)}}, {.version = version, .file_name = name});
  made.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  made.main().add("UGS::Solid::Body", body_record({.head = std::move(stored)}), id_of_body);
  segment_builder& assembly = made.assembly();
  // The same component has the body and gives the looks. Both references use id 500, once in this
  // part and once in the first external file, so the promoted body of one assembly can be the
  // source for the next one above.
  assembly.add("UGS::OCC_promotion", promotion_record(assembly.refer_to(id_of_body), component_below_top,
                                                      component_below_top, assembly.refer_to(id_of_body, 0)));
  return made;
}

// The bolt has colour 30, the middle assembly's component colours it 40, and the bodies stored in
// middle and top have 50 and 60. Top adds no looks of its own, so its body must take 40 and layer
// 9 from the middle's promoted body, neither going down to the bolt nor stopping at the stored 60.
TEST(promoted_bodies, look_as_where_they_were_promoted_before) {
  const temp_folder folder;
  part_builder bolt = part_with_body_data(28, "bolt.prt");
  bolt.main().add("UGS::Solid::Body", body_record({.head = {.color = 30, .layer = 7}}), 500);
  folder.write("bolt.prt", bolt.build());
  const component_values colored_and_layered = {.flags = 3, .head = {.color = 40, .layer = 9}};
  folder.write("middle.prt",
               assembly_with_promoted_body("middle.prt", "bolt.prt", colored_and_layered, {.color = 50}).build());
  part_builder made = assembly_with_promoted_body("top.prt", "middle.prt", {}, {.color = 60});
  // Adds a change that says nothing of colour or layer. It gives the last lines of this test an
  // override whose object is the promoted body.
  change_translucency(made, 3, 1, 500, 50);
  const auto top = folder.write("top.prt", made.build());
  // Whoever is asked first must not alter the answer. The part is opened anew for each order, so
  // nothing worked out in the first round helps the second.
  for (const bool asks_top_first : {true, false}) {
    const opened_part opened(top);
    ASSERT_TRUE(opened);
    UG_PART* middle = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0))->GetPart();
    for (const bool is_top : {asks_top_first, !asks_top_first}) {
      const UG_ENTITY_HANDLE handle = {500, 0};
      UG_ENTITY* body = nullptr;
      ASSERT_EQ((is_top ? opened.operator->() : middle)->GetEntityByHandle(&handle, body), KELMUG_OK);
      EXPECT_EQ(body->GetColorIndex(), 40) << is_top << asks_top_first;
      EXPECT_EQ(body->GetLayer(), 9) << is_top << asks_top_first;
    }
  }
  // A third opening, so that the override is the first to need the body's looks.
  const opened_part opened(top);
  UG_OCCURRENCE_OVERRIDE changed = {};  // nobody has asked for bodies yet
  opened->GetOccurrenceOverride(opened->GetNumOccurrenceOverrides() - 1, changed);
  ASSERT_TRUE(changed.object);
  EXPECT_EQ(changed.object->GetColorIndex(), 40);
}

/// An assembly whose promoted body has another colour once its component is loaded.
UG_PART* open_with_waiting_component(const temp_folder& folder) {
  // The folder must outlive the opened part, since bolt.prt is read from it only when a test loads
  // the component.
  part_builder bolt = part_with_body_data(28, "bolt.prt");
  bolt.main().add("UGS::Solid::Body", body_record({.head = {.color = 30, .layer = 7}}), 500);
  folder.write("bolt.prt", bolt.build());
  const auto top =
      folder.write("top.prt", assembly_with_promoted_body("top.prt", "bolt.prt", {}, {.color = 60}).build());
  // Registers the bolt without loading it, so the body has its stored colour 60 for now. This
  // opens through the interface itself, so each test that calls it ends with Terminate.
  KELMUG::OpenFile(top.string<ug_wchar>().c_str(), KELMUG_REGISTER_COMPONENTS);
  return KELMUG::GetRootPart();
}

// Before loading, the body can be found by its handle but isn't in the list of bodies; afterwards
// it is in both, with the bolt's colour 30 in place of 60.
TEST(promoted_bodies, appear_once_their_component_is_loaded) {
  const temp_folder folder;
  UG_PART* const part = open_with_waiting_component(folder);
  ASSERT_TRUE(part);
  UG_ITERATOR *before = nullptr, *after = nullptr;
  EXPECT_EQ(part->GetEntities(UG_TYPE_BODY, before), KELMUG_OK);
  EXPECT_EQ(before->GetCount(), 0);
  const UG_ENTITY_HANDLE handle = {500, UG_HANDLE_OF_MODEL};
  UG_ENTITY* body = nullptr;
  ASSERT_EQ(part->GetEntityByHandle(&handle, body), KELMUG_OK);
  EXPECT_EQ(body->GetColorIndex(), 60);
  // Index 0 is the bolt, not the assembly that was opened.
  KELMUG::GetPartByIndex(0)->Load(KELMUG_LOAD_COMPONENTS);
  ASSERT_EQ(part->GetEntityByHandle(&handle, body), KELMUG_OK);
  EXPECT_EQ(body->GetColorIndex(), 30);
  EXPECT_EQ(part->GetEntities(UG_TYPE_BODY, after), KELMUG_OK);
  ASSERT_EQ(after->GetCount(), 1);
  EXPECT_EQ(after->GetItem(0)->GetColorIndex(), 30);
  // A list that was handed out earlier doesn't grow; the body is only in the one asked for after
  // loading.
  EXPECT_EQ(before->GetCount(), 0);
  KELMUG::Terminate();
}

// The viewer keeps one pointer to the body from before loading. That pointer must stay usable
// throughout and tell the new colour in the end.
TEST(promoted_bodies, tell_threads_their_colour_while_their_component_is_loaded) {
  const temp_folder folder;
  UG_PART* const part = open_with_waiting_component(folder);
  ASSERT_TRUE(part);
  const UG_ENTITY_HANDLE handle = {500, UG_HANDLE_OF_MODEL};
  UG_ENTITY* body = nullptr;
  ASSERT_EQ(part->GetEntityByHandle(&handle, body), KELMUG_OK);
  std::atomic<bool> is_asked = false, is_loaded = false;
  std::thread viewer([&] {
    // Asks at least once before it looks at the flag, and the main thread waits for that, so
    // loading overlaps with the questions.
    do {
      body->GetColor();
      body->HasOwnColor();
      is_asked = true;
    } while (!is_loaded);
  });
  while (!is_asked) std::this_thread::yield();
  KELMUG::GetPartByIndex(0)->Load(KELMUG_LOAD_COMPONENTS);
  UG_ITERATOR* bodies = nullptr;
  // Asked while the viewer still runs, so that making the list overlaps too. It has to be EXPECT:
  // an ASSERT would return before join, and destroying a thread that can still be joined ends the
  // program.
  EXPECT_EQ(part->GetEntities(UG_TYPE_BODY, bodies), KELMUG_OK);
  is_loaded = true;
  viewer.join();
  EXPECT_EQ(body->GetColorIndex(), 30);
  KELMUG::Terminate();
}

}  // namespace
}  // namespace kelmug::test
