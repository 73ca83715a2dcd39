// Components of made assemblies: layouts and cases that few real files have.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <string>
#include <utility>
#include <vector>

#include "assembly/component_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

using wide_path = std::basic_string<ug_wchar>;

// A null parent gives null, so calls can be nested, as in child(child(open("top.prt"), 0), 0):
// when the file can't be opened, the null is handed through to the end, where one assertion
// catches it. The index is passed on as it is, without a look at the count.
UG_COMPONENT* child(UG_COMPONENT* above, int index) {
  return above ? UG_COMPONENT::cast(above->GetChildren()->GetItem(index)) : nullptr;
}

// Writes the same small assembly in each layout, a top with two components, and expects the same
// answers from the reader. Each of the 24 rows runs packed and unpacked, which makes 48
// assemblies.
TEST(component_records, are_read_in_every_layout) {
  const struct {
    // Version and layout choose the form of the records. Seven rows share version 25 with layout
    // 73 and differ in nothing but the release, so there the release text has to decide. The other
    // rows leave it at its default.
    int version;
    int layout = 1;
    const char* release = "";
  } rows[] = {{14},
              {15},
              {16},
              {17},
              {19},
              {20},
              {24},
              {25, 73, "NX 5.0.0.6"},
              {25, 73, "NX 5.0.0.10"},
              {25, 73, "NX 5.0.0.22"},
              {25, 73, "NX 5.0.0.23"},
              {25, 73, "NX 5.0.0.24"},
              {25, 73, "NX 5.0.0.25"},
              {25, 73, "NX 5.0.1"},
              {25, 74},
              {25, 75},
              {25, 78},
              {25, 79},
              {25, 80},
              {25, 81},
              {33, 108},
              {34, 109},
              {36, 113},
              {40, 114}};
  for (const auto& row : rows) {
    for (const bool packed : {false, true}) {
      SCOPED_TRACE(testing::Message() << row.version << " " << row.layout << " " << row.release << " " << packed);
      // The release goes into the history of the part here and into component_record below. Both
      // must name the same one, or the records would be written for another release than the part
      // claims.
      part_builder part({.version = row.version, .format = {.packed = packed}, .history = {{row.release, {{1}}}}});
      segment_builder& assembly = part.assembly();
      // From version 29 on the instances are written as a derived class, so its parent is set as
      // well. This shows that the reader finds instances through the parent class, too, and not
      // just by one name.
      const char* instances = row.version < 29 ? "UGS::OCC_instance" : "UGS::OCC::BasicInstance";
      if (row.version >= 29) assembly.class_named(instances).parent = "UGS::OCC_instance";
      const int first_file = assembly.external_file("first.prt"), second_file = assembly.external_file("second.prt");
      const int first = assembly.add(instances, instance_record(assembly.refer_to(1, first_file)), 77);
      const int second = assembly.add(instances, instance_record(assembly.refer_to(1, second_file)), 78);
      assembly.set_class("UGS::OCC_part_occurrence", "UGS::RM_displayable_entity", row.layout);
      // Index that the next added object will get. The three components must therefore be added
      // directly after this, in this order: top, then top + 1 for second.prt, then top + 2 for
      // first.prt. Any object added in between would make the links below point to the wrong
      // records.
      const int top = second + 1;
      const auto add = [&](const component_values& values) {
        assembly.add("UGS::OCC_part_occurrence", component_record(values, row.release));
      };
      // The children are stored in reverse: the top leads to top + 2, whose next is top + 1. A
      // reader that went by storage order instead of the links would give second.prt as child 0,
      // and the checks below would fail.
      add({.first_child = top + 2});
      add({.parent = top, .instance = second, .part_file = assembly.refer_to(1, second_file)});
      add({.next = top + 1,
           .parent = top,
           .instance = first,
           .part_file = assembly.refer_to(1, first_file),
           .reference_set = "SIMPLE",
           .flags = 256 + 11,
           .mark = 1,
           .scale = 2,
           .at = {5, 10, 15},
           .head = {.display = 0, .areas = {one_int_area(1, 16384 + 50)}}});
      // GetRootComponent takes no part as an argument but answers for the one that is open, so
      // this object has to live until the last check of the pass.
      const opened_part opened(part.build());
      ASSERT_TRUE(opened);
      UG_COMPONENT* root = KELMUG::GetRootComponent();
      ASSERT_TRUE(root);
      ASSERT_EQ(root->GetChildren()->GetCount(), 2);
      UG_COMPONENT* component = child(root, 0);
      ASSERT_TRUE(component->GetPartFilePath());
      EXPECT_EQ(std::filesystem::path(component->GetPartFilePath()).filename(), "first.prt");
      // Neither first.prt nor second.prt is ever written. The path and the other values checked
      // here therefore come from the records of the assembly alone.
      EXPECT_EQ(component->GetLoadStatus(), KELMUG_PART_FILE_NOT_FOUND);
      EXPECT_STREQ(component->GetReferenceSetName(), "SIMPLE");
      ASSERT_TRUE(component->GetInstance());
      // 77 was given to the instance and not to the component, so this follows the link from the
      // component to its instance. The instance of second.prt would answer 78.
      EXPECT_EQ(component->GetInstance()->AsEntity()->GetPersistentId(), 77u);
      // Version 14 is the one row that is expected to give no flag, although component_record gets
      // the same values for it as for the others.
      EXPECT_EQ(component->GetRecordFlag(), row.version >= 15);
      UG_COMPONENT_OVERRIDE_DATA own;
      component->GetOverrideData(own);
      EXPECT_EQ(std::vector<int>({own.has_color, own.has_layer, own.has_translucency}), std::vector<int>({1, 1, 1}));
      // Comes from the area written as 16384 + 50, of which 50 is expected here.
      EXPECT_EQ(component->AsEntity()->GetTranslucency(), 50);
      // The matrix is stored row by row, so the last value of each row, at 3, 7 and 11, is the
      // shift. The scale of 2 in the record must change neither the shift nor the 1 at 15.
      const double* place = component->GetTransform()->GetValues();
      EXPECT_EQ(std::vector<double>({place[3], place[7], place[11], place[15]}), std::vector<double>({5, 10, 15, 1}));
    }
  }
}

// Zeroes all options before it sets the one that makes the library look for components in the
// folder of the assembly. Tests that need more, such as a filter or reference sets, add it to the
// returned copy.
UG_LOAD_OPTIONS from_folder() {
  UG_LOAD_OPTIONS options = {};
  options.load_option = UG_LOAD_FROM_FOLDER;
  return options;
}

// Gives each test an empty folder of its own and ends the library after it. The body of the
// destructor runs before the members are destroyed, so the parts are closed while their folder
// still exists. The common check of the components needs them open and thus stands before
// Terminate. It also runs after a failed ASSERT, since that merely returns from the test.
struct made_assemblies : testing::Test {
  ~made_assemblies() override {
    expect_one_truth_about_components();
    KELMUG::Terminate();
  }

  // Builds the path without a look at the disk, so it serves for files that are meant to be
  // missing as well.
  wide_path path_of(const char* name) const { return (folder.path() / name).string<ug_wchar>(); }
  void add(const char* name, part_builder part = part_builder()) { folder.write(name, part.build()); }
  // Opens a file of the folder and returns its root component. The result of OpenFile is dropped:
  // a failure shows as a null root, even when another assembly was open before. With
  // is_substituted set, a null pointer is passed instead of the options, and the argument has no
  // effect.
  UG_COMPONENT* open(const char* name, const UG_LOAD_OPTIONS& options = from_folder()) {
    KELMUG_INPUT_OPTIONS input = {};
    input.uses_load_options = 1;
    input.load_options = options;
    KELMUG::OpenFile(path_of(name).c_str(), KELMUG_LOAD_COMPONENTS, is_substituted ? nullptr : &input);
    return KELMUG::GetRootComponent();
  }
  temp_folder folder;
  bool is_substituted = false;  // then the options are those of the library
};

// Three components fail for three reasons: no file, a file that can't be read, and a file that
// holds another part than the one that was placed. The last one is made by a stored name that
// differs from what the assembly expects.
TEST_F(made_assemblies, tell_why_a_component_shows_nothing) {
  add("top.prt", made_assembly({{"missing.prt"}, {"damaged.prt"}, {"other.prt"}}));
  add("other.prt", part_builder({.stored_name = "another part"}));
  part_builder damaged;
  folder.write("damaged.prt", damaged.build([&](byte_vector& data) {
    // The place of the class table is asked for inside the callback, while build is running, and
    // not before it. The builder must outlive the call, since the callback refers to it.
    put_u16(data, damaged.main().places().classes, 500);  // a parent class that isn't there
  }));
  UG_COMPONENT* top = open("top.prt");
  ASSERT_TRUE(top);
  constexpr struct {
    // What GetLoadStatus gives, and what a request for bodies gives. A missing and a damaged file
    // differ in the first but not in the second, while a wrong version is told by both.
    KELMUG_ERROR status, of_objects;
  } expected[] = {{KELMUG_PART_FILE_NOT_FOUND, KELMUG_PART_NOT_LOADED},
                  {KELMUG_FILE_CORRUPTED, KELMUG_PART_NOT_LOADED},
                  {KELMUG_INVALID_COMPONENT_VERSION, KELMUG_INVALID_COMPONENT_VERSION}};
  for (int i = 0; i < 3; ++i) {
    SCOPED_TRACE(i);
    UG_COMPONENT* component = child(top, i);
    EXPECT_EQ(component->GetPart(), nullptr);
    EXPECT_EQ(component->GetLoadStatus(), expected[i].status);
    // Starts as null and is used after a call that reports an error: GetEntities has to hand out
    // an empty iterator even then, or the next line would crash. Product definitions can be asked
    // for without a part and give no error.
    UG_ITERATOR* objects = nullptr;
    EXPECT_EQ(component->GetEntities(UG_TYPE_BODY, objects), expected[i].of_objects);
    EXPECT_EQ(objects->GetCount(), 0);
    EXPECT_EQ(component->GetEntities(UG_TYPE_PRODUCT_DEFINITION, objects), KELMUG_OK);
    EXPECT_EQ(component->FindOccurrence(nullptr), component);
  }
  UG_ITERATOR* none = nullptr;
  // Instances are no type that a component can be asked for. That is an error of the caller and
  // has nothing to do with loading.
  EXPECT_EQ(top->GetEntities(UG_TYPE_INSTANCE, none), KELMUG_INVALID_PARAMETER);

  // Their parts are listed, too: whatever stood in an output, nothing of it is left.
  for (int i = 0; i < 2; ++i) {
    // Parts are listed by file name, so 0 and 1 are damaged.prt and missing.prt, ahead of
    // other.prt and top.prt.
    UG_PART* const part = KELMUG::GetPartByIndex(i);
    ASSERT_FALSE(part->IsLoaded());
    std::uint32_t count = 1;
    EXPECT_EQ(part->GetColors(count), nullptr);
    EXPECT_EQ(count, 0u);
    count = 1;
    EXPECT_EQ(part->GetPartAttributes(count), nullptr);
    EXPECT_EQ(count, 0u);
    for (const auto get : {&UG_PART::GetSketchColorA, &UG_PART::GetSketchColorB}) {
      // Just some pointer that isn't null. It is never followed and shows that a getter that fails
      // sets its output to null instead of leaving it alone.
      auto* color = reinterpret_cast<UG_COLOR*>(part);
      EXPECT_NE((part->*get)(color), KELMUG_OK);
      EXPECT_EQ(color, nullptr);
    }
    UG_ES_PART_ATTRIBUTE properties = {};
    properties.mass = 1;
    EXPECT_NE(part->GetEsPartAttribute(properties), KELMUG_OK);
    EXPECT_EQ(properties.mass, 0);
  }
}

// Both nut.prt and screw.prt hold another part than the assembly expects. The named substitute is
// accepted all the same, while the nut, for which nothing was named, is still refused. The
// substitution has to be told before the assembly is opened.
TEST_F(made_assemblies, take_any_part_as_a_substitute) {
  add("top.prt", made_assembly({{"bolt.prt"}, {"nut.prt"}}));
  add("bolt.prt");
  for (const char* other : {"nut.prt", "screw.prt"}) add(other, part_builder({.stored_name = "another part"}));
  // Must be set before open, which then passes no options of its own.
  is_substituted = true;
  // A substitute that doesn't exist is refused at once, before any assembly is open, and doesn't
  // stand in the way of the next call for the same part.
  EXPECT_EQ(KELMUG::AssemSubstituteComponent(path_of("bolt.prt").c_str(), path_of("none.prt").c_str()),
            KELMUG_FILE_NOT_FOUND);
  EXPECT_EQ(KELMUG::AssemSubstituteComponent(path_of("bolt.prt").c_str(), path_of("screw.prt").c_str()), KELMUG_OK);
  UG_COMPONENT* top = open("top.prt");
  UG_COMPONENT* bolt = child(top, 0);
  ASSERT_TRUE(bolt);
  EXPECT_EQ(bolt->GetLoadStatus(), KELMUG_OK);
  EXPECT_EQ(child(top, 1)->GetLoadStatus(), KELMUG_INVALID_COMPONENT_VERSION);  // nobody has replaced that one
  ASSERT_TRUE(bolt->GetPart());
  EXPECT_EQ(wide_path(bolt->GetPart()->GetFilePath()), path_of("screw.prt"));
}

// Checks two lists: that of the parts, which has each file once and includes the opened one, and
// the bill of materials, which leaves out the opened one and counts over all levels.
TEST_F(made_assemblies, list_their_parts_by_file_name) {
  add("mid.prt", made_assembly({{"nut.prt"}, {"Sub.prt"}, {"bolt.prt"}, {"Sub.prt"}}));
  add("Sub.prt", made_assembly({{"bolt.prt"}, {"bolt.prt"}}));
  add("bolt.prt");
  ASSERT_TRUE(open("mid.prt"));
  const char* names[] = {"Sub.prt", "bolt.prt", "mid.prt", "nut.prt"};  // capitals first
  ASSERT_EQ(KELMUG::GetNumOfAllParts(), 4);
  for (int i = 0; i < 4; ++i) EXPECT_EQ(wide_path(KELMUG::GetPartByIndex(i)->GetFilePath()), path_of(names[i]));

  std::vector<std::string> lines;
  for (UG_BOM_Item* item = KELMUG::GetBom()->GetFirstItem(); item; item = item->GetNext()) {
    const UG_BOM_ITEM_DATA& line = *item->GetData();
    EXPECT_EQ(line.folder, folder.path().string());
    lines.push_back(std::string(line.file_name) + " " + std::to_string(line.quantity) + " " +
                    std::to_string(line.is_sub_assembly));
  }
  // The 5 bolts are one directly in mid.prt and two in each of the two Sub.prt: 1 + 2 * 2. The
  // last number of a line is 1 for a sub-assembly.
  EXPECT_EQ(lines, (std::vector<std::string>{"Sub.prt 2 1", "bolt.prt 5 0", "nut.prt 1 0"}));
}

// Stores the quantity of a component in the forms that files have for it and expects the same
// kinds back. Version 28 has it as a named optional value, version 24 as an area.
TEST_F(made_assemblies, tell_how_much_of_a_part_they_need) {
  const auto member = [](const char* value_class, const char* name, const record& value) {
    return optional_value{value_class, "UGS::OCC_part_occurrence", name, value};
  };
  // Wraps a quantity as a pointer value: the index of its class comes first, then its own fields.
  // The writer runs after this function has returned, so it holds copies. Of class_name it copies
  // just the pointer, which is enough for literals.
  const auto quantity = [&](const char* class_name, const record& value) {
    return member("UGS::OM::OptPointerValue", "m_quantity", [=](record_builder& out) {
      out.class_index(class_name);
      value(out);
    });
  };
  const record nothing = [](record_builder&) {};
  const object_head plain = {};
  const object_head optional = {
      .values = {member("UGS::OM::OptIntValue", "m_optionalComponentFlags", [](record_builder& out) { out.i32(2); })}};
  // 77777 doesn't fit into 16 bits. A reader that took only the lower half would give 77777 -
  // 65536 = 12241 and fail.
  const object_head count = {
      .values = {quantity("UGS::OCC_component_count", [](record_builder& out) { out.i32(77777); })}};
  const object_head measure = {.values = {quantity("UGS::OCC_component_measure", [](record_builder& out) {
                                 out.f64(2.5);
                                 out.text("length");
                               })}};
  const object_head required = {
      .values = {quantity("UGS::OCC_as_required_quantity", [](record_builder& out) { out.u8(1); })}};
  // Older files have areas without a key: the number in its place is the value.
  const object_head older_count = {.areas = {{"UGS::OCC_component_count", 77777, nothing}}};
  const object_head older_required = {.areas = {{"UGS::OCC_as_required_quantity", 1, nothing}}};
  const struct {
    int version;
    // A reference to one of the heads above, which therefore have to be declared before the rows
    // and live as long as they do.
    const object_head& head;
    std::uint32_t kind;
    int is_optional = 0;
  } rows[] = {{28, plain, UG_QUANTITY_NONE},
              {28, optional, UG_QUANTITY_NONE, 1},
              {28, count, UG_QUANTITY_COUNT},
              {28, measure, UG_QUANTITY_MEASURE},
              {28, required, UG_QUANTITY_AS_REQUIRED},
              {24, older_count, UG_QUANTITY_COUNT},
              {24, older_required, UG_QUANTITY_AS_REQUIRED}};
  for (const auto& row : rows) {
    SCOPED_TRACE(&row - rows);
    add("top.prt",
        made_assembly({{"bolt.prt", {.head = row.head}}}, {.version = row.version, .format = {.packed = true}}));
    UG_COMPONENT* bolt = child(open("top.prt"), 0);
    ASSERT_TRUE(bolt);
    UG_COMPONENT_OVERRIDE_DATA found;
    bolt->GetOverrideData(found);
    EXPECT_EQ(found.quantity_kind, row.kind);
    EXPECT_EQ(found.is_optional, row.is_optional);
    // The kind tells which member of quantity holds the value, so each is read for its own kind
    // only. A quantity as required has the text A/R in place of a number.
    if (row.kind == UG_QUANTITY_COUNT) EXPECT_EQ(found.quantity.count, 77777u);
    if (row.kind == UG_QUANTITY_AS_REQUIRED) EXPECT_STREQ(found.quantity.text, "A/R");
  }
}

/// The names of their files, without endings.
std::string names_of(UG_ITERATOR* components) {
  // Nothing separates the names. With files of one letter, as in the tests below, the result reads
  // as the order itself: c.prt, a.prt, b.prt give "cab".
  std::string names;
  for (UG_ENTITY* item : *components) {
    names += std::filesystem::path(UG_COMPONENT::cast(item)->GetPartFilePath()).stem().string();
  }
  return names;
}

// The order names c and a but not b. Among the children the named ones come first and b follows,
// while the list of the part begins with b. Both passes expect the same, so the given order also
// holds when the order of the part is to be followed but doesn't exist.
TEST_F(made_assemblies, have_the_order_that_a_user_gave_them) {
  for (const bool follows_part : {false, true}) {  // which has no order here
    part_builder top = made_assembly({{"a.prt"}, {"b.prt"}, {"c.prt"}});
    // Counted from 0: the root object is 0, the instances are 1 to 3, the top is 4 and its
    // components a, b and c are 5 to 7. Another component in the list would shift these numbers.
    constexpr int above = 4, a = 5, c = 7;  // behind the root object and the instances
    add_order_of_user(top.assembly(), above, {c, a}, follows_part);
    add("top.prt", std::move(top));
    UG_COMPONENT* all = open("top.prt");
    ASSERT_TRUE(all);
    EXPECT_EQ(names_of(all->GetChildren()), "cab");
    EXPECT_EQ(names_of(all->GetOrderedChildren()), "cab");
    EXPECT_EQ(names_of(KELMUG::GetRootPart()->GetComponents()), "bca");  // here those without a place come first
    // Ends the library before the next pass writes and opens top.prt again.
    KELMUG::Terminate();
  }
}

// Here no list gives the order but a text at the part reference of the top component, whose last
// pieces are ids of instances. The parts are put together by hand because the top has to link to
// that reference.
TEST_F(made_assemblies, have_the_order_that_the_text_of_a_reference_tells) {
  part_builder made({.version = 40});
  segment_builder& assembly = made.assembly();
  std::vector<object_link> files;
  for (const char* file : {"a.prt", "b.prt", "c.prt"}) {
    files.push_back(assembly.refer_to(1, assembly.external_file(file)));
    // The size is taken after push_back, so a, b and c get the ids 101, 102 and 103, which the
    // text below uses.
    assembly.add("UGS::OCC::BasicInstance", instance_record(files.back()), 100 + static_cast<int>(files.size()));
  }
  add_component_class(assembly);
  // The top links to the reference before that is added, so its index is fixed here: 0 is the root
  // object, 1 to 3 are instances, 4 is the top, 5 to 7 its components and 8 the reference. The
  // objects must be added in just this order.
  constexpr int first_instance = 1, top = 4, reference = 8;  // behind the root object
  assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = top + 1, .part_file = reference}));
  for (int i = 0; i < 3; ++i) {
    // The component for i is stored at top + 1 + i, so its next is top + 2 + i: 5 leads to 6 and 6
    // to 7. The last one ends the chain with -1.
    assembly.add("UGS::OCC_part_occurrence", component_record({.next = i < 2 ? top + 2 + i : -1,
                                                               .parent = top,
                                                               .instance = first_instance + i,
                                                               .part_file = files[static_cast<std::size_t>(i)]}));
  }
  // 103 is c and 101 is a. The second 101 must not show a twice, and b, whose 102 isn't named,
  // comes last: "cab".
  const record text = [](record_builder& out) { out.text("folder/file/103/101/101"); };
  assembly.add("UGS::OCC_part_reference", [=](record_builder& out) {
    out.common_header({.values = {{"UGS::OM::OptUtf8StringValue", "UGS::RM_entity", "m_text", text}}});
    out.object_header(1);
  });
  // The empty list gives no order by hand and the last argument says to follow the part, so the
  // text is what remains.
  add_order_of_user(assembly, top, {}, true);
  add("top.prt", std::move(made));
  UG_COMPONENT* all = open("top.prt");
  ASSERT_TRUE(all);
  EXPECT_EQ(names_of(all->GetChildren()), "cab");
}

// The set SIMPLE of sub.prt names the bolt with its set INNER and the nut with its set OTHER, and
// leaves out the gear. The test opens an assembly that places sub.prt with different sets and
// looks at what each component below it shows.
TEST_F(made_assemblies, show_what_a_reference_set_has_of_a_sub_assembly) {
  part_builder sub = made_assembly({{"bolt.prt"}, {"nut.prt"}, {"gear.prt"}});
  const auto member = [&](int instance, const char* set) {
    // The link is made at once and copied into the writer, because sub is moved away before
    // anything is written.
    const object_link link = sub.main().refer_to(instance);
    return nested_fields{"UGS::RSINST", [=](record_builder& out) {
                           out.link(link);
                           out.text(set);
                           out.no_text();
                         }};
  };
  const object_head head = {
      .areas = {nested_list_area(1, {member(101, "INNER"), member(102, "OTHER")}), name_area("SIMPLE")}};
  sub.main().class_named("UGS::ES_base_reference_set").parent = "UGS::RM_displayable_entity";
  sub.main().add("UGS::ES_base_reference_set", [=](record_builder& out) {
    out.common_header(head);
    out.object_header(64, head);
    out.display_block(head);
    out.no_class();
    out.u8(0);
    out.no_links(3);
  });
  add("sub.prt", std::move(sub));
  part_builder nut;
  nut.main().add("UGS::ES_base_reference_set", reference_set_record("OTHER"));
  add("nut.prt", std::move(nut));
  for (const char* part : {"bolt.prt", "gear.prt"}) add(part);

  const struct {
    const char* set;
    std::vector<std::string> shown;
  } rows[] = {{"SIMPLE", {"nut OTHER 0", "bolt Entire Part 0", "gear Entire Part 18"}},
              {"None", {"nut Entire Part 0", "bolt Entire Part 0", "gear Entire Part 0"}},
              {"Empty", {"nut Empty 0"}}};
  for (const auto& row : rows) {
    // One of the stored parts isn't in the sub-assembly any more.
    add("top.prt",
        made_assembly({{"sub.prt", {.reference_set = row.set}}, {"nut.prt", {}, 0, 102}, {"bolt.prt", {}, 0, 999}}));
    std::vector<std::string> shown;
    // The nut comes first although the sub-assembly has the bolt first: components that top.prt
    // stores precede those taken from sub.prt. The bolt stored with id 999 matches no instance of
    // sub.prt, whose ids start at 101, and isn't shown.
    for (UG_ENTITY* item : *child(open("top.prt"), 0)->GetChildren()) {
      UG_COMPONENT* component = UG_COMPONENT::cast(item);
      shown.push_back(std::filesystem::path(component->GetPartFilePath()).stem().string() + " " +
                      component->GetReferenceSetName() + " " + std::to_string(component->GetLoadStatus()));
    }
    EXPECT_EQ(shown, row.shown) << row.set;
  }
}

// Tells which of several files is taken, and which path is named when there is none. The order of
// the directories counts, not the depth: y/inner comes before z since y was listed first. Without
// a file, the path is in the last directory searched, as z/bolt.prt for x and z, or beside the
// assembly if that directory has dots.
TEST_F(made_assemblies, find_parts_in_the_first_folder_that_has_them) {
  const struct {
    std::vector<std::string> directories;  // those with dots are searched with all folders below
    std::vector<std::string> files;
    const char* found;
  } rows[] = {{{"x", "y...", "z"}, {"y/inner", "z"}, "y/inner/bolt.prt"},
              {{"x", "y...", "z"}, {"x", "y/inner"}, "x/bolt.prt"},
              {{"x", "y...", "z"}, {"z"}, "z/bolt.prt"},
              {{"y..."}, {"y", "y/inner"}, "y/bolt.prt"},
              {{"y...."}, {"y/a", "y/b"}, "y/b/bolt.prt"},
              {{"y"}, {"y/inner"}, "y/bolt.prt"},
              {{"x", "z"}, {}, "z/bolt.prt"},
              {{"y..."}, {}, "bolt.prt"},  // beside the assembly
              {{}, {"x"}, "bolt.prt"}};
  for (const auto& row : rows) {
    // Each row has a folder of its own, so that no row finds the files of another.
    const std::filesystem::path place = folder.path() / std::to_string(&row - rows);
    for (const char* name : {"x", "y", "z"}) std::filesystem::create_directories(place / name);
    // The files are written to the common folder and then moved to their places. No bolt.prt stays
    // behind there.
    const std::filesystem::path assembly = folder.write("top.prt", made_assembly({{"bolt.prt"}}).build());
    std::filesystem::rename(assembly, place / "top.prt");
    for (const std::string& name : row.files) {
      std::filesystem::create_directories(place / name);
      std::filesystem::rename(folder.write("bolt.prt", part_builder().build()), place / name / "bolt.prt");
    }
    std::vector<wide_path> directories;
    std::vector<const ug_wchar*> texts;
    for (const std::string& name : row.directories) directories.push_back((place / name).string<ug_wchar>());
    // A loop of its own, after all paths are in place: while directories still grows, its strings
    // may move, and pointers taken earlier would no longer be valid. Both vectors must live until
    // open has returned, because the options just point to them.
    for (const wide_path& directory : directories) texts.push_back(directory.c_str());
    UG_LOAD_OPTIONS options = {};
    options.load_option = UG_LOAD_FROM_SEARCH_DIRECTORIES;
    options.search_directory_count = static_cast<std::int32_t>(texts.size());
    options.search_directories = texts.data();
    UG_COMPONENT* bolt = child(open((std::to_string(&row - rows) + "/top.prt").c_str(), options), 0);
    ASSERT_TRUE(bolt);
    const std::filesystem::path found = bolt->GetPartFilePath();
    // Compares the paths as text, without the disk, since some of the expected files don't exist.
    // generic_string gives forward slashes on each platform.
    EXPECT_EQ(found.lexically_relative(place).generic_string(), row.found) << &row - rows;
  }
}

// The assembly asks for Bolt.prt, but the file is called bolt.prt. Where the file system tells
// capitals apart, the path must have the spelling on disk, or a host couldn't open what it is
// given.
TEST_F(made_assemblies, name_the_file_that_was_found) {
  add("top.prt", made_assembly({{"Bolt.prt"}}));
  add("bolt.prt");
  UG_COMPONENT* bolt = child(open("top.prt"), 0);
  ASSERT_TRUE(bolt && bolt->GetPart());
  EXPECT_TRUE(std::filesystem::exists(bolt->GetPartFilePath()));
}

// Files whose class names don't fit their version still have to open. Their components aren't
// expected to be read.
TEST_F(made_assemblies, survive_classes_that_their_release_does_not_have) {
  for (const char* name : {"UGS::OCC_part_occurrence", "UGS::OCC_entity_occurrence"}) {
    part_builder top = made_assembly({{"bolt.prt"}}, {.version = 24});
    top.assembly().class_named(name).name = name;  // as from NX 5 on
    const opened_part part(top.build());
    ASSERT_TRUE(part);
    EXPECT_EQ(part->GetNumOccurrenceOverrides(), 0);
    // The result isn't looked at: the call just has to return.
    KELMUG::GetRootComponent();
  }
  part_builder top = made_assembly({{"bolt.prt"}}, {.version = 24});
  top.main().add("UGS::CSET", [](record_builder&) {});
  top.main().class_named("UGS::CSET").name = "UGS::CSET";
  const opened_part part(top.build());
  ASSERT_TRUE(part);
}

// Two components name each other as parent and as first child, and the top has no children. From
// the top neither is reached, and whoever followed first_child from one of them would go round
// forever. They are still listed by the part, but without children.
TEST_F(made_assemblies, survive_components_that_nothing_leads_to) {
  part_builder top;
  segment_builder& assembly = top.assembly();
  const int file = assembly.external_file("bolt.prt");
  const object_link part_file = assembly.refer_to(1, file);
  const int first = assembly.add("UGS::OCC_instance", instance_record(part_file));
  const int second = assembly.add("UGS::OCC_instance", instance_record(part_file));
  add_component_class(assembly);
  // The top is stored first, then the two of the loop, so these indexes follow directly behind the
  // second instance.
  const int above = second + 1, one = above + 1, other = one + 1;
  for (const component_values& values :
       {component_values{},
        {.first_child = other, .parent = other, .instance = first, .part_file = part_file},
        {.first_child = one, .parent = one, .instance = second, .part_file = part_file}}) {
    assembly.add("UGS::OCC_part_occurrence", component_record(values));
  }
  add("top.prt", std::move(top));
  ASSERT_TRUE(open("top.prt"));
  UG_ITERATOR* lost = KELMUG::GetRootPart()->GetComponents();
  ASSERT_EQ(lost->GetCount(), 2);
  for (UG_ENTITY* item : *lost) {
    UG_COMPONENT* component = UG_COMPONENT::cast(item);
    EXPECT_EQ(component->GetChildren()->GetCount(), 0);
    EXPECT_EQ(component->GetLoadStatus(), KELMUG_PART_FILE_NOT_FOUND);
  }
}

// The file of the bolt is missing, so its mass can only come from the assembly, where it may stand
// with the component or with its part reference. If it stands in neither place, the call still
// succeeds and gives 0.
TEST_F(made_assemblies, weigh_parts_as_they_were_when_placed) {
  const object_head heavy = {.areas = {nested_area(1, "UGS::MASSPR", [](record_builder& out) {
                               // The values count up from 100, so each tells its own position: the
                               // expected mass of 106 is the seventh.
                               for (int i = 0; i < 21; ++i) out.f64(100 + i);
                               out.no_text();
                               out.no_text();
                               out.i32(1, 2, 3, 4, 5, 6, 7);
                             })}};
  enum { nowhere, with_component, with_reference };
  for (const int place : {nowhere, with_component, with_reference}) {
    part_builder top;
    segment_builder& assembly = top.assembly();
    const object_link file = assembly.refer_to(1, assembly.external_file("bolt.prt"));
    const int instance = assembly.add("UGS::OCC_instance", instance_record(file));
    // This writer refers to place, heavy and file instead of copying them, so the part has to be
    // built within the same pass.
    const int reference = assembly.add("UGS::OCC_part_reference", [&](record_builder& out) {
      const object_head head = place == with_reference ? heavy : object_head();
      out.common_header(head);
      out.object_header(11, head);
      out.link(file);
    });
    add_component_class(assembly);
    const int above = reference + 1;
    assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = above + 1}));
    assembly.add("UGS::OCC_part_occurrence",
                 component_record({.parent = above,
                                   .instance = instance,
                                   .part_file = reference,
                                   .head = place == with_component ? heavy : object_head()}));
    add("top.prt", std::move(top));
    UG_COMPONENT* bolt = child(open("top.prt"), 0);
    ASSERT_TRUE(bolt);
    UG_MASS_PROPERTIES found;
    EXPECT_EQ(bolt->GetMassProperties(found), KELMUG_OK);
    EXPECT_EQ(found.mass, place == nowhere ? 0 : 106) << place;
  }
}

// Registered components are listed with their parts, but nothing is loaded until the host asks for
// it. The component that the host already holds then has to show the loaded part, without opening
// the assembly again.
TEST_F(made_assemblies, wait_until_the_host_loads_a_part) {
  add("top.prt", made_assembly({{"bolt.prt"}}));
  add("bolt.prt");
  // Calls the library directly, because open always loads the components.
  KELMUG::OpenFile(path_of("top.prt").c_str(), KELMUG_REGISTER_COMPONENTS);
  UG_COMPONENT* bolt = child(KELMUG::GetRootComponent(), 0);
  ASSERT_TRUE(bolt);
  EXPECT_EQ(bolt->GetLoadStatus(), KELMUG_PART_NOT_LOADED);
  EXPECT_EQ(bolt->GetPart(), nullptr);
  ASSERT_EQ(KELMUG::GetNumOfAllParts(), 2);
  // bolt.prt comes before top.prt by name.
  UG_PART* part = KELMUG::GetPartByIndex(0);
  EXPECT_FALSE(part->IsLoaded());
  part->Load(KELMUG_LOAD_COMPONENTS);
  EXPECT_EQ(bolt->GetLoadStatus(), KELMUG_OK);
  EXPECT_EQ(bolt->GetPart(), part);
}

// A sub-assembly whose part is loaded later gets its components then. In the first pass it was
// merely registered, in the second its file was missing at first, which must not be remembered as
// a final failure.
TEST_F(made_assemblies, grow_when_a_host_loads_a_sub_assembly) {
  add("top.prt", made_assembly({{"sub.prt"}}));
  add("sub.prt", made_assembly({{"bolt.prt"}, {"nut.prt"}}));
  for (const bool is_missing : {false, true}) {
    if (is_missing) std::filesystem::rename(folder.path() / "sub.prt", folder.path() / "elsewhere.prt");
    KELMUG::Terminate();
    KELMUG::OpenFile(path_of("top.prt").c_str(), is_missing ? KELMUG_LOAD_COMPONENTS : KELMUG_REGISTER_COMPONENTS);
    UG_COMPONENT* sub = child(KELMUG::GetRootComponent(), 0);
    ASSERT_TRUE(sub);
    UG_ITERATOR* const before = sub->GetChildren();
    EXPECT_EQ(before->GetCount(), 0);
    ASSERT_EQ(KELMUG::GetNumOfAllParts(), 2);
    // The file has to be back before Load looks for it.
    if (is_missing) std::filesystem::rename(folder.path() / "elsewhere.prt", folder.path() / "sub.prt");
    KELMUG::GetPartByIndex(0)->Load(KELMUG_LOAD_COMPONENTS);
    EXPECT_EQ(before->GetCount(), 0);  // what a host has never changes
    EXPECT_EQ(sub->GetChildren()->GetCount(), 2);
    EXPECT_EQ(sub->GetOrderedChildren()->GetCount(), 2);
    // sub.prt brings bolt.prt and nut.prt along, so 2 parts become 4.
    EXPECT_EQ(KELMUG::GetNumOfAllParts(), 4);
  }
}

// The same bolt is reached one, two and three levels deep. Its name, subtype and attributes are
// stored in sub.prt alone, so in the larger trees they have to be found through the part that
// placed it.
TEST_F(made_assemblies, tell_the_same_of_a_component_in_every_tree) {
  part_builder sub;
  segment_builder& assembly = sub.assembly();
  const object_link file = assembly.refer_to(1, assembly.external_file("bolt.prt"));
  const int instance = assembly.add("UGS::OCC_instance", instance_record(file));
  const int reference = assembly.add("UGS::OCC_part_reference", [&](record_builder& out) {
    const object_head head = {.areas = {nested_area(1, "UGS::ATTRBT", [](record_builder& text) {
                                text.text("MATERIAL");
                                text.text("steel");
                                text.i32(0);
                              })}};
    out.common_header(head);
    out.object_header(11, head);
    out.link(file);
  });
  add_component_class(assembly);
  const int top = reference + 1;
  const record_area place_of_name = nested_area(1, "UGS::ATTDIS", [](record_builder& out) {
    out.f64(1, 2, 3);
    out.tag(1);
    out.tag(2);
  });
  assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = top + 1}));
  assembly.add("UGS::OCC_part_occurrence",
               component_record({.parent = top,
                                 .instance = instance,
                                 .part_file = reference,
                                 .head = {.subtype = 1, .areas = {name_area("left"), place_of_name}}}));
  add("sub.prt", std::move(sub));
  add("mid.prt", made_assembly({{"sub.prt"}}));
  add("top.prt", made_assembly({{"mid.prt"}}));
  for (const char* opened : {"sub.prt", "mid.prt", "top.prt"}) {
    // The bolt is found by going down the first child until there is none. Its file is missing, so
    // nothing can hang below it.
    UG_COMPONENT* bolt = open(opened);
    while (bolt && bolt->GetChildren()->GetCount() > 0) bolt = child(bolt, 0);
    ASSERT_TRUE(bolt) << opened;
    UG_ENTITY& told = *bolt->AsEntity();
    EXPECT_EQ(told.GetSubType(), 1) << opened;
    EXPECT_STREQ(told.GetName(), "left") << opened;
    double place[3] = {};
    told.GetNamePosition(place);
    EXPECT_EQ(place[2], 3) << opened;
    std::int32_t count = 0;
    UG_OBJECT_ATTRIBUTE* attributes = nullptr;  // of the part, whose file is missing
    EXPECT_EQ(told.GetAttributesOfLevel(UG_LEVEL_PART, count, attributes), KELMUG_OK);
    ASSERT_EQ(count, 1) << opened;
    // The caller owns what GetAttributesOfLevel hands out. The texts are reached through the
    // array, so they are released before it.
    KELMUG::DeleteMemory(attributes->title);
    KELMUG::DeleteMemory(attributes->value.text);
    KELMUG::DeleteMemory(attributes);
  }
}

// Damages the list of external files in two ways. A wrong place of one name costs only the
// component that uses it, while a wrong count makes the whole file unreadable, both when opened
// itself and as a component.
TEST_F(made_assemblies, lose_only_components_whose_file_names_are_damaged) {
  add("bolt.prt");
  const byte_vector sound = made_assembly({{"bolt.prt"}, {"bolt.prt"}}, {.kind = container::compound}).build();
  constexpr std::string_view mark = "EXTREFSTREAM";
  const auto stream =
      static_cast<std::size_t>(std::search(sound.begin(), sound.end(), mark.begin(), mark.end()) - sound.begin());
  // Without a match, search returns the end and stream equals the size. The reads below would then
  // be outside of the data.
  ASSERT_LT(stream, sound.size());
  constexpr std::size_t place_of_list = 25 + 3 * 8 + 4;  // of the assembly store, the last of four
  // The place is stored with its low byte first, thus the factor 256 for the second byte. It is
  // counted from the mark, like place_of_list.
  const std::size_t list = stream + sound[stream + place_of_list] + 256u * sound[stream + place_of_list + 1] + 5;
  const std::size_t name_of_first = list + 4 + 1;

  byte_vector damaged = sound;
  put_u16(damaged, name_of_first, 999);
  folder.write("top.prt", damaged);
  UG_COMPONENT* top = open("top.prt");
  ASSERT_TRUE(top);
  ASSERT_EQ(top->GetChildren()->GetCount(), 2);
  EXPECT_EQ(child(top, 0)->GetLoadStatus(), KELMUG_PART_FILE_NOT_FOUND);
  EXPECT_EQ(child(top, 1)->GetLoadStatus(), KELMUG_OK);

  // Adds to the first damage, which is still in the data.
  put_u16(damaged, list + 2, 999);  // more than there is
  folder.write("other.prt", damaged);
  EXPECT_FALSE(open("other.prt"));
  add("above.prt", made_assembly({{"other.prt"}}));
  EXPECT_EQ(child(open("above.prt"), 0)->GetLoadStatus(), KELMUG_READ_FAILED);
  EXPECT_FALSE(child(KELMUG::GetRootComponent(), 0)->GetPart());
}

// The stored set has two lists: one of components that were loaded alone and one of those loaded
// with all below them. The bolt is in the first, Sub.prt in the second, and the nut in neither, so
// it stays unloaded. The bolt inside Sub.prt is in no list but is loaded with its parent.
TEST_F(made_assemblies, load_what_was_loaded_last) {
  part_builder top = made_assembly({{"nut.prt"}, {"bolt.prt"}, {"Sub.prt"}, {"bolt.prt", {}, 2, 101}});
  // Ids count from 1 here: the root object is 1, the instances are 2 to 4, the top is 5 and the
  // nut 6. The bolt within Sub.prt adds no instance to top.prt.
  constexpr int id_of_bolt = 7, id_of_sub = 8;  // behind the root object, three instances, the top and the nut
  const auto list = [](std::vector<object_link> links) { return [=](record_builder& out) { out.list_links(links); }; };
  const record alone = list({top.main().refer_to(id_of_bolt)}), with_parts = list({top.main().refer_to(id_of_sub)});
  top.main().add("UGS::CSET", [=](record_builder& out) {
    const object_head head = {.areas = {name_area("CurrentComponents")}};
    out.common_header(head);
    out.object_header(204, head);
    alone(out);
    with_parts(out);
    out.no_class();
  });
  add("top.prt", std::move(top));
  add("Sub.prt", made_assembly({{"bolt.prt"}}));
  for (const char* part : {"bolt.prt", "nut.prt"}) add(part);
  UG_LOAD_OPTIONS options = from_folder();
  options.load_filter = UG_LOAD_LAST_COMPONENT_SET;
  UG_COMPONENT* all = open("top.prt", options);
  ASSERT_TRUE(all);
  ASSERT_EQ(all->GetChildren()->GetCount(), 3);
  EXPECT_EQ(child(all, 0)->GetLoadStatus(), KELMUG_PART_NOT_LOADED);
  EXPECT_EQ(child(all, 1)->GetLoadStatus(), KELMUG_OK);
  EXPECT_EQ(child(all, 2)->GetLoadStatus(), KELMUG_OK);
  ASSERT_EQ(child(all, 2)->GetChildren()->GetCount(), 1);
  EXPECT_EQ(child(child(all, 2), 0)->GetLoadStatus(), KELMUG_OK);
}

// top.prt is metric and sub.prt in inches, and top.prt moves one of the two bolts of sub.prt. The
// test follows both bolts with the sub-assembly present, with it missing, and from an outer
// assembly in inches.
TEST_F(made_assemblies, move_parts_of_their_sub_assemblies) {
  const auto place_of = [](UG_COMPONENT* component) {
    const double* values = component->GetTransform()->GetValues();
    return std::vector<double>{values[3], values[7], values[11]};
  };
  const auto in_inches = [](std::vector<double> place) {
    for (double& value : place) value *= 0.0393700787401575;
    return place;
  };
  // The record of the moved one links to its place, which is stored behind all components.
  constexpr int changed_place = 6;
  part_builder top = made_assembly({{"sub.prt", {.at = {100, 0, 0}}},
                                    {"bolt.prt", {.changed_place = changed_place}, 0, 101},
                                    {"bolt.prt", {.at = {107, 8, 9}}, 0, 102}});
  top.assembly().add("UGS::OCC_instance_override", [](record_builder& out) {
    out.u16(1, 1);
    write_placement(out, {10, 20, 30});
    write_placement(out, {});
    out.no_list();
  });
  add("top.prt", std::move(top));
  add("sub.prt", made_assembly({{"bolt.prt", {.at = {1, 2, 3}}}, {"bolt.prt", {.at = {1, 2, 3}}}}, {.inch = true}));
  add("bolt.prt");
  add("outer.prt", made_assembly({{"top.prt"}}, {.inch = true}));
  UG_COMPONENT* sub = child(open("top.prt"), 0);
  ASSERT_EQ(sub->GetChildren()->GetCount(), 2);
  // The moved bolt: 100 of the sub-assembly plus the new 10, 20, 30. These are in the unit of
  // top.prt, which stores them, and aren't converted.
  EXPECT_EQ(place_of(child(sub, 0)), (std::vector<double>{110, 20, 30}));
  // The other bolt keeps its place of 1, 2, 3 inches: 100 + 25.4, 50.8 and 76.2 mm. The 107, 8, 9
  // stored for it in top.prt don't count while sub.prt can be read. The last value is written as a
  // product because the comparison is exact and 76.2 may differ in the last bit.
  EXPECT_EQ(place_of(child(sub, 1)), (std::vector<double>{125.4, 50.8, 3 * 25.4}));
  UG_COMPONENT* inner = child(child(open("outer.prt"), 0), 0);
  ASSERT_TRUE(inner);
  ASSERT_EQ(inner->GetChildren()->GetCount(), 2);
  EXPECT_NEAR(place_of(child(inner, 0))[0], in_inches({110, 20, 30})[0], 1e-9);
  EXPECT_NEAR(place_of(child(inner, 1))[0], 100 / 25.4 + 1, 1e-9);
  // Without the sub-assembly, the place in the whole assembly is known that stores it.
  std::filesystem::remove(folder.path() / "sub.prt");
  EXPECT_EQ(place_of(child(child(open("top.prt"), 0), 1)), (std::vector<double>{107, 8, 9}));
  EXPECT_NEAR(place_of(child(child(child(open("outer.prt"), 0), 0), 1))[0], 107 / 25.4, 1e-9);
}

// Of two coordinate systems that differ just in their subtype, the component shows the one with 0
// and leaves out the one with 1.
TEST_F(made_assemblies, show_no_coordinate_systems_of_features) {
  part_builder bolt;
  for (const int subtype : {0, 1}) {
    bolt.main().add("UGS::CSYSTEM", [=](record_builder& out) {
      geometry_head(out, 45, {.subtype = subtype});
      out.no_class();
    });
  }
  add("bolt.prt", std::move(bolt));
  add("top.prt", made_assembly({{"bolt.prt"}}));
  UG_ITERATOR* shown = nullptr;
  EXPECT_EQ(child(open("top.prt"), 0)->GetEntities(UG_TYPE_CSYS, shown), KELMUG_OK);
  ASSERT_EQ(shown->GetCount(), 1);
  EXPECT_EQ(shown->GetItem(0)->GetSubType(), 0);
}

TEST_F(made_assemblies, keep_the_name_of_all_that_a_part_has) {
  add("top.prt", made_assembly({{"bolt.prt", {.reference_set = ""}}}));
  add("bolt.prt");
  const char* wanted[] = {"SIMPLE"};
  UG_LOAD_OPTIONS options = from_folder();
  // The first pass passes the array with a count of 0, so it must be ignored. In the second,
  // SIMPLE is wanted, which bolt.prt doesn't have, and the name stays the same.
  for (const int count : {0, 1}) {
    options.reference_set_count = count;
    options.reference_sets = wanted;
    EXPECT_STREQ(child(open("top.prt", options), 0)->GetReferenceSetName(), "None");
  }
}

// bolt.prt has two sets with the same name, FACET, of different classes. Without a wish in the
// options the light one is shown. As soon as they name FACET or As Saved, the one of the user is.
// The points lie at the same place, so only their ids tell them apart.
TEST_F(made_assemblies, show_the_set_of_a_user_when_load_options_name_it) {
  constexpr int id_in_light_set = 11, id_in_set_of_user = 12;
  part_builder bolt;
  const object_link light = bolt.main().add("UGS::POINT", point_record({1, 2, 3}), id_in_light_set);
  const object_link of_user = bolt.main().add("UGS::POINT", point_record({1, 2, 3}), id_in_set_of_user);
  bolt.main().add("UGS::ASSY_reference_design", reference_set_record("FACET", 0, link_area(1, {of_user})));
  bolt.main().add("UGS::ASSY_reference_design_lw", reference_set_record("FACET", 0, link_area(1, {light})));
  add("bolt.prt", std::move(bolt));
  add("top.prt", made_assembly({{"bolt.prt", {.reference_set = "FACET"}}}));
  const struct {
    const char* wanted;
    int shown;
  } rows[] = {{nullptr, id_in_light_set}, {"FACET", id_in_set_of_user}, {"As Saved", id_in_set_of_user}};
  for (const auto& [wanted, id] : rows) {
    const char* sets[] = {wanted};
    UG_LOAD_OPTIONS options = from_folder();
    // Without a wish the array holds a null pointer, and the count of 0 keeps the library from
    // reading it.
    options.reference_set_count = wanted ? 1 : 0;
    options.reference_sets = sets;
    UG_ITERATOR* points = nullptr;
    EXPECT_EQ(child(open("top.prt", options), 0)->GetEntities(UG_TYPE_POINT, points), KELMUG_OK);
    ASSERT_EQ(points->GetCount(), 1);
    EXPECT_EQ(points->GetItem(0)->GetPersistentId(), static_cast<std::uint32_t>(id));
  }
}

// A host may save a part between opening the assembly and asking for the model. The path is known
// without reading the model, which GetPart does, so the file that is there at that time counts: 3
// points, not 1. GetPart must not be called before the file is replaced.
TEST_F(made_assemblies, take_a_part_that_is_saved_before_its_model_is_read) {
  const auto add_bolt = [&](int points) {
    part_builder bolt;
    for (int i = 0; i < points; ++i) bolt.main().add("UGS::POINT", point_record({1, 2, 3}));
    add("bolt.prt", std::move(bolt));
  };
  add("top.prt", made_assembly({{"bolt.prt"}}));
  add_bolt(1);
  UG_COMPONENT* bolt = child(open("top.prt"), 0);
  ASSERT_TRUE(bolt);
  EXPECT_EQ(wide_path(bolt->GetPartFilePath()), path_of("bolt.prt"));
  std::filesystem::remove(folder.path() / "bolt.prt");
  add_bolt(3);
  ASSERT_TRUE(bolt->GetPart());
  UG_ITERATOR* points = nullptr;
  EXPECT_EQ(bolt->GetPart()->GetEntities(UG_TYPE_POINT, points), KELMUG_OK);
  EXPECT_EQ(points->GetCount(), 3);
}

// Both names end with a backslash, so nothing is left as a file name. The two components share one
// listed part, which makes 2 together with top.prt, and each part still has to have a path.
TEST_F(made_assemblies, list_a_part_without_a_name) {
  add("top.prt", made_assembly({{"\\"}, {"wheel\\"}}));
  // The current folder belongs to the whole process and would affect later tests, so it is
  // restored at the end. The checks in between are EXPECT and not ASSERT, which would return
  // before that.
  const std::filesystem::path before = std::filesystem::current_path();
  std::filesystem::current_path(folder.path());  // so that no folder stands in front of the names
  KELMUG::OpenFile(std::filesystem::path("top.prt").string<ug_wchar>().c_str());
  EXPECT_EQ(KELMUG::GetNumOfAllParts(), 2);
  EXPECT_TRUE(KELMUG::GetBom());
  for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) EXPECT_TRUE(KELMUG::GetPartByIndex(i)->GetFilePath());
  std::filesystem::current_path(before);
}

}  // namespace
}  // namespace kelmug::test
