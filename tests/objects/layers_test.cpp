// Records, and objects inside them, as the table of layers reads them.
#include "objects/layers.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <mutex>
#include <random>
#include <set>
#include <string>
#include <type_traits>
#include <utility>

#include "layouts/table.h"
#include "objects/entity.h"
#include "objects/layer_plan.h"
#include "objects/record_cursor.h"
#include "part/part.h"
#include "support/corpus.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

// Nothing may look at the fields of an object that is gone.
template <class Object>
concept gives_views = requires(Object object) {
  // Forwarding keeps the value category: with Object as const stored_object& the call is tried on
  // an lvalue, with plain stored_object on a temporary. Without it both cases would test an
  // lvalue.
  std::forward<Object>(object).object("value");
};
// An object that has a name may be viewed; the next two assertions refuse the same for a
// temporary, both when a view is made and when an existing one is assigned. So tests below give a
// stored_object a name before they call object() on it.
static_assert(std::is_convertible_v<const stored_object&, stored_fields> && gives_views<const stored_object&>);
static_assert(!std::is_convertible_v<stored_object, stored_fields> && !gives_views<stored_object>);
static_assert(!std::is_assignable_v<stored_fields&, stored_object>);

constexpr std::string_view holder = "UGS::HOLDER";  // of a record that nobody reads

// The index has to name a segment that the part has: get_segment gives a pointer, and it is
// dereferenced without a check.
ug_om_segment& segment_of(const opened_part& part, int index = 0) {
  return *static_cast<ug_part*>(part.operator->())->get_segment(index);
}

/// Whoever reads records holds it.
std::unique_lock<document_lock> lock_of(const opened_part& part) {
  // The lock lasts as long as the returned value, so callers have to keep it in a variable until
  // they have done reading.
  return std::unique_lock(segment_of(part).file().loading_lock());
}

/// What follows an object that was passed over, or the code of the failure.
std::int32_t value_behind(part_builder& made, const record& object) {
  // The number stands directly behind the object, so it is read back correctly only if skip_object
  // stops exactly at the object's end. The record has no common header, therefore skipping can
  // begin right after open.
  made.main().add(holder, [&](record_builder& out) {
    object(out);
    out.i32(77777);
  });
  const opened_part part(made.build());
  record_cursor in(*segment_of(part).find_class("UGS::HOLDER"));
  try {
    in.open(*in.stored_class().instance(0));
    in.skip_object();
    // Reading the number belongs inside the try block: an object passed over too far may leave
    // fewer than four bytes, and that failure too comes back as a code.
    return in.i32();
  } catch (const read_error& error) {
    return error.code();
  }
}

TEST(layers, objects_inside_records_are_passed_over) {
  const record bounds = [](record_builder& out) {
    // The 2 written below is the number of segments that the loop then writes, each with a class
    // index of its own. The two have to be changed together.
    out.class_index("UGS::Drawing::ViewBoundary");
    out.f64(0.3);
    out.u8(1);
    out.i32(2);
    for (const int kind : {300, 301}) {
      out.class_index("UGS::Drawing::ViewBoundarySegment");
      out.tag(5000);
      out.tag(-1);
      out.tag(70000);
      out.u16(kind);
      out.u8(9);
    }
  };
  for (const number_format format : every_format) {
    part_builder part({.version = 47, .format = format});
    // Classes have to be set before value_behind is called, as it builds the part.
    part.main().set_class("UGS::Drawing::ViewBoundarySegment", "UGS::OM::SubObject", 2);
    EXPECT_EQ(value_behind(part, bounds), 77777);
    part_builder without({.version = 47, .format = format});
    // An absent object consists of its missing class index alone, so the number follows at once.
    EXPECT_EQ(value_behind(without, [](record_builder& out) { out.no_class(); }), 77777);
  }
}

TEST(layers, what_cannot_be_passed_over_is_told) {
  // Each case needs a builder of its own, because value_behind adds a record to the builder that
  // it gets and then builds it.
  part_builder unknown;
  EXPECT_EQ(value_behind(unknown, [](record_builder& out) { out.class_index("UGS::Unknown"); }), KELMUG_UNKNOWN_OBJECT);
  part_builder nameless;
  EXPECT_EQ(value_behind(nameless, [](record_builder& out) { out.class_index(""); }), KELMUG_UNKNOWN_OBJECT);
  part_builder none;
  // Here a bare number stands in place of a class index, and no class belongs to it.
  EXPECT_EQ(value_behind(none, [](record_builder& out) { out.u16(5000); }), KELMUG_UNKNOWN_OBJECT);
  part_builder endless;
  // Each class index opens a value whose content is again a value, so the nesting goes 100,000
  // deep. The reader has to give up with an error; recursion without a limit could use up the
  // stack.
  const record values_in_values = [](record_builder& out) {
    for (int i = 0; i < 100'000; ++i) out.class_index("UGS::Part::PropTable::Value");
  };
  EXPECT_EQ(value_behind(endless, values_in_values), KELMUG_READ_FAILED);
}

void write_doubles(record_builder& out, int count) {
  for (int i = 0; i < count; ++i) out.f64(0.3);
}

TEST(layers, objects_of_many_releases_end_where_the_next_field_begins) {
  // Each case names the release of the part, the class, the layout of that class, and the fields
  // as this layout stores them. Where a class stands here twice, the layouts differ in length, so
  // reading one by the rules of the other misses the number behind it.
  const struct {
    int version;
    const char* name;
    int layout;
    record fields;
  } cases[] = {
      {25, "UGS::SKETCH_new_sketch", 5,
       [](record_builder& out) {
         out.f64(0.3);
         out.no_class();
         out.i32(70001, 70002);
         out.u8(1);
       }},
      {25, "UGS::VIEW_lw_ibl_data", 78,
       [](record_builder& out) {
         write_doubles(out, 7);
         out.text("studio");
         out.i32(70001, 70002, 70003, 70004, 70005);
         out.u8(1);
       }},
      {29, "UGS::VIEW_lw_ibl_data", 88,
       [](record_builder& out) {
         // Against layout 78 above, layout 88 has three doubles, one integer and three bytes more.
         write_doubles(out, 10);
         out.text("studio");
         out.i32(70001, 70002, 70003, 70004, 70005, 70006);
         out.u8(1, 2, 3, 4);
       }},
      {25, "UGS::VIEW_environment_showroom", 78,
       [](record_builder& out) {
         write_doubles(out, 13);
         out.text("cube");
         out.no_list();
         out.i32(70001, 70002, 70003);
         out.u8(1);
       }},
      {27, "UGS::VIEW_environment_showroom", 84,
       [](record_builder& out) {
         write_doubles(out, 13);
         out.text("cube");
         out.no_list();
         out.i32(70001, 70002, 70003);
         // The second byte is all that sets layout 84 apart from layout 78. Taking one for the
         // other would shift the number behind by a single byte.
         out.u8(1, 2);
       }},
      {47, "UGS::Annot::ParametricText::DelayUpdateContext", 1, [](record_builder&) {}},
      {47, "UGS::ModlFeature::MirroredFeatureHelpData", 1, [](record_builder& out) { write_doubles(out, 16); }},
  };
  for (const auto& tested : cases) {
    for (const number_format format : every_format) {
      part_builder part({.version = tested.version, .format = format});
      part.main().set_class(tested.name, "UGS::OM::SubObject", tested.layout);
      const record object = [&](record_builder& out) {
        out.class_index(tested.name);
        tested.fields(out);
      };
      // The class name and layout in the message tell which row of the table failed, as all cases
      // share this line.
      EXPECT_EQ(value_behind(part, object), 77777) << tested.name << ' ' << tested.layout;
    }
  }
}

/// Counts the optional values that it gets.
class value_counter final : public ug_entity {
 public:
  // The value itself is ignored; the test below only needs to know how often one is handed over.
  void take_member(record_cursor&, const member_value&) override { ++count; }
  int count = 0;
};

TEST(layers, of_unknown_classes_are_taken_to_add_nothing_where_the_record_then_ends) {
  // With 0 bytes the guess that the unknown class adds nothing fits the record to its end. With 1
  // byte everything behind the object is shifted, the end no longer fits, and the guess has to be
  // dropped.
  for (const int unknown_bytes : {0, 1}) {
    part_builder made({.version = 47});
    const record number = [](record_builder& out) { out.i32(5); };
    made.main().add("UGS::Display::SVMTexture", [&](record_builder& out) {
      out.common_header({.values = {{"UGS::OM::OptIntValue", "UGS::RM_entity", "m_number", number}}});
      out.object_header(1);
      out.class_index("UGS::Display::LaterTextureSpace");
      for (int i = 0; i < unknown_bytes; ++i) out.u8(7);
      out.text("behind");
      out.u8(1, 2, 3, 4);
    });
    const opened_part part(made.build());
    record_cursor in(*segment_of(part).find_class("UGS::Display::SVMTexture"));
    value_counter owner;
    // The entity is tied to the first record of the class, so that open finds this record and
    // hands its optional values to this owner.
    owner.attach(in.stored_class(), in.stored_class().first_index(), 0);
    in.open(owner);
    // The values live outside the call, because the checks below look at what was read before the
    // exception.
    std::vector<field_value> values;
    if (unknown_bytes == 0) EXPECT_NO_THROW(read_layers(in, values));
    if (unknown_bytes > 0) EXPECT_THROW(read_layers(in, values), read_error);
    const stored_fields texture(values);
    // The object of the unknown class is kept in both cases, with its name. Only fields behind it
    // depend on the guess: "text" is there if the record ended as expected, and missing otherwise.
    EXPECT_EQ(texture.object("space").class_name(), "UGS::Display::LaterTextureSpace");
    EXPECT_EQ(texture.has("text"), unknown_bytes == 0);
    // The optional value of the common header reaches its owner once, even if reading fails later.
    EXPECT_EQ(owner.count, 1);
  }
}

TEST(layers, of_an_unknown_schema_are_read_as_the_newest_ones) {
  part_builder made({.version = 47});
  // Only the schema is replaced, by one that the table lacks. The record below has a list of links
  // in front, as the newest layout does.
  made.main().class_named("UGS::ModlFeature::EntityFeatureMap").schema = "UGS::ModlFeature::LaterMap";
  const int map = made.main().add("UGS::ModlFeature::EntityFeatureMap", [&](record_builder& out) {
    out.common_header();
    out.object_header(1);
    out.list_links({77777, 3});
    out.link(88888);
    out.i32(5, 6);
    out.u8(7);
  });
  const opened_part part(made.build());
  const auto lock = lock_of(part);
  // The extra parentheses keep the comma within the braces from splitting the arguments of the
  // macro.
  EXPECT_EQ(stored_object(segment_of(part), map).links("features"), (std::vector{77777, 3}));
  // The plan records that the schema was not found, so a reader can tell this fallback from a true
  // match.
  EXPECT_FALSE(plan_of(*segment_of(part).class_of(map)).has_schema);
}

TEST(layers, fields_are_found_by_name_in_every_version) {
  for (const int version : {10, 11}) {
    for (const number_format format : every_format) {
      part_builder made({.version = 47, .format = format});
      // The whole description of the class is replaced, its parent too. The parent is what lets
      // is("RM_entity") hold further down.
      made.main().class_named("UGS::ModlFeature::EntityFeatureMap") = {.name = "UGS::ModlFeature::EntityFeatureMap",
                                                                       .schema = "UGS::ModlFeature::HolePackage",
                                                                       .version = version,
                                                                       .parent = "UGS::RM_entity"};
      const int map = made.main().add("UGS::ModlFeature::EntityFeatureMap", [&](record_builder& out) {
        out.common_header();
        out.object_header(1);
        // Below version 11 the field is one link, from 11 on a list. Callers don't see the
        // difference: links("features") gives a vector of one element for version 10 and of two
        // for version 11.
        version < 11 ? out.link(77777) : out.list_links({77777, 3});
        out.link(88888);
        out.i32(5, 6);
        out.u8(7);
      });
      const opened_part part(made.build());
      const auto lock = lock_of(part);
      const stored_object found(segment_of(part), map);
      EXPECT_EQ(found.links("features"), version < 11 ? std::vector{77777} : (std::vector{77777, 3}));
      EXPECT_TRUE(found.has("features") && found.is("ModlFeature::EntityFeatureMap") && found.is("RM_entity"));
      // A name has to match a whole class name, without the leading "UGS::"; a part of it such as
      // "ModlFeature" is not enough.
      EXPECT_FALSE(found.has("diameter") || found.is("ModlFeature"));
      // Asking for a link that the class doesn't have is allowed and gives -1.
      EXPECT_EQ(found.link("diameter"), -1);
    }
  }
}

TEST(layers, long_records_say_the_same_however_often_they_are_read) {
  part_builder made({.version = 47});
  made.main().class_named("UGS::ModlFeature::EntityFeatureMap") = {.name = "UGS::ModlFeature::EntityFeatureMap",
                                                                   .schema = "UGS::ModlFeature::HolePackage",
                                                                   .version = 11,
                                                                   .parent = "UGS::RM_entity"};
  const int map = made.main().add("UGS::ModlFeature::EntityFeatureMap", [&](record_builder& out) {
    out.common_header();
    out.object_header(1);
    // Round brackets make 2000 links to the same object; braces would make a list of just two
    // links, 2000 and 77777.
    out.list_links(std::vector<object_link>(2000, 77777));
    out.link(88888);
    out.i32(5, 6);
    out.u8(7);
  });
  const opened_part part(made.build());
  const auto lock = lock_of(part);
  for (int times = 0; times < 15; ++times) {
    // A new object is made in each pass, so nothing is carried over in the object itself, and each
    // pass has to find all links again.
    const stored_object found(segment_of(part), map);
    EXPECT_EQ(found.links("features"), std::vector(2000, 77777)) << times;
    EXPECT_TRUE(found.is("RM_entity")) << times;
  }
}

/// A unit of measurement, as NX 7 stores it.
void unit_record(record_builder& out) {
  const auto text = [](record_builder& value) { value.text("Millimetre"); };
  const auto factor = [](record_builder& value) { value.f64(25.4); };
  out.common_header();
  out.object_header(1);
  // These values belong to the unit's own layer, not to the common header, and are written with
  // the class and the name of their member. That name is what the tests look them up by.
  out.optional_values({{"UGS::OM::OptUtf8StringValue", "UGS::UNIT_type", "text_name", text},
                       {"UGS::OM::OptDoubleValue", "UGS::UNIT_type", "mt_mult_conv_factor", factor}});
  out.i32(3);
  out.u16(77);
  out.u8(1);
}

/// Two units, the second one cut short within its code.
byte_vector part_with_units() {
  part_builder made({.version = 27});
  made.main().class_named("UGS::UNIT_type").version = 8;
  made.main().add("UGS::UNIT_type", &unit_record);
  // The length of 61 bytes has to end within the two bytes of the code, behind the measure.
  // Whoever changes unit_record has to adjust it, since the tests expect the measure of this unit
  // but not its code.
  made.main().add("UGS::UNIT_type", cut_short(&unit_record, 61));
  return made.build();
}

TEST(layers, optional_values_are_found_by_the_names_of_their_members) {
  const opened_part part(part_with_units());
  const auto lock = lock_of(part);
  const std::int32_t first = segment_of(part).find_class("UGS::UNIT_type")->first_index();
  for (const int i : {0, 1}) {
    const stored_object found(segment_of(part), first + i);
    EXPECT_STREQ(found.text("text_name"), "Millimetre");
    EXPECT_EQ(found.number("mt_mult_conv_factor"), 25.4);
    EXPECT_EQ(found.integer("measure"), 3);
    // The cut record keeps all fields in front of the cut, and a number that could not be read is
    // given as 0.
    EXPECT_EQ(found.integer("code"), i == 0 ? 77 : 0);
  }
  // An object that doesn't exist has no fields; asking it is no error.
  EXPECT_FALSE(stored_object(segment_of(part), 5000).has("measure"));
}

TEST(layers, go_on_where_another_reader_stopped) {
  const opened_part part(part_with_units());
  record_cursor in(*segment_of(part).find_class("UGS::UNIT_type"));
  ug_placeholder unit;
  for (const int i : {1, 0}) {  // the whole one last: it is read again
    std::vector<field_value> values;
    unit.attach(in.stored_class(), in.stored_class().first_index() + i, 0);
    in.open(unit);
    // The head has to be read first, as read_own_layers goes on from where the cursor stands.
    in.head(unit);
    // A record that ends too early gives false here instead of an exception, and the fields in
    // front of the cut stay in the values.
    EXPECT_EQ(read_own_layers(in, values), i == 0);
    EXPECT_EQ(stored_fields(values).integer("measure"), 3);
  }
  std::vector<field_value> values;
  // The unit is still attached to the whole record, the last one of the loop. Head, optional
  // values and measure are now read by hand, as a reader of this class might do it.
  in.open(unit);
  in.head(unit);
  in.optional_values();
  in.i32();
  // The name tells which field was read last. The table then supplies only what stands behind it,
  // the code and one byte, so the measure is missing from the values.
  read_layers_behind(in, "measure", values);
  EXPECT_EQ(in.left(), 0u);
  EXPECT_EQ(stored_fields(values).integer("code"), 77);
  EXPECT_FALSE(stored_fields(values).has("measure"));
}

/// Names on the top level of these layers; names of fields inside groups are looked for there alone.
void expect_different_names(std::span<const std::span<const layer_field>> layers, const std::string& where) {
  // One set serves all layers, so a name may not come back in a later layer either.
  std::set<std::uint32_t> names;
  for (const std::span<const layer_field> layer : layers) {
    // The step jumps over the fields inside a group: a group at 0 with 2 fields inside is followed
    // by index 3. Fields without a name have 0 and may occur often.
    for (std::size_t i = 0; i < layer.size(); i += std::size_t{1} + layer[i].inside) {
      EXPECT_TRUE(layer[i].name == 0 || names.insert(layer[i].name).second) << where << " has two fields of one name";
    }
  }
}

std::vector<layout_row> rows_of_all_classes() {
  std::vector<layout_row> rows;
  for (const auto* subject : all_layouts) rows.insert(rows.end(), subject->begin(), subject->end());
  return rows;
}

TEST(layers, names_tell_fields_apart) {
  std::map<std::uint32_t, std::string_view> unused;
  // Fields are known by the hash of their name alone, so two names with the same hash could not be
  // told apart. The map then keeps the names that no layout has used so far.
  for (const std::string_view name : field_names) EXPECT_TRUE(unused.emplace(hash_text(name), name).second) << name;
  for (const layout_row& row : rows_of_all_classes()) {
    for (int version = 0; version < 150; ++version) {
      for (const int release : {15, 16, 17, 18, 20, 21, 24, 25, 29, 30, 48}) {
        // The parser asks for the number behind each letter in a condition: V and R get the
        // release, all others the version of the class. Every combination of both loops is parsed,
        // so conditions that leave two fields of one name at once are found.
        const std::vector<layer_field> fields = layout_parser(row.fields).parse([&](char subject) {
          return subject == 'V' || subject == 'R' ? release : version;
        });
        const std::span<const layer_field> all[] = {fields};
        expect_different_names(all, std::string(row.name.text));
        for (const layer_field& field : fields) unused.erase(field.name);
      }
    }
  }
  // Members of optional values stand in rows, but the parser keeps the first name alone.
  for (const auto& name : unused) {
    const auto names_it = [&](const layout_row& row) { return row.fields.find(name.second) != row.fields.npos; };
    EXPECT_TRUE(std::ranges::any_of(rows_of_all_classes(), names_it)) << "no row has " << name.second;
  }
}

TEST(layers, of_a_class_stand_in_one_row_for_each_schema) {
  std::set<std::pair<std::string_view, std::string_view>> rows;
  std::set<std::string_view> in_all_schemas;
  for (const layout_row& row : rows_of_all_classes()) {
    EXPECT_TRUE(rows.emplace(row.name.text, row.schema).second) << row.name.text;
    // The check comes before the insertion, so a row without a schema may follow rows with one,
    // but nothing of the same class may follow it.
    EXPECT_FALSE(in_all_schemas.contains(row.name.text)) << row.name.text;
    if (row.schema.empty()) in_all_schemas.insert(row.name.text);
  }
}

/// What the table doesn't know of the records below: classes that it lacks, and features whose parameters it knows from
/// other releases only.
constexpr std::string_view missing_layers[] = {"EMBOSS_parms", "M0701C", "TREX_feature_parms"};
constexpr std::string_view odd_parameters[] = {"FF_SWEPT_PARMS", "ModlDirect::DeleteFaceParms", "OFFCRV_feature_parms",
                                               "TTG_feature_parms"};

/// Reads all records whose classes the table knows. Gives their number.
int expect_exact_ends(ug_om_segment& segment) {
  int records = 0;
  for (std::int32_t index = 0; index < segment.class_count(); ++index) {
    const ug_class_descriptor& stored = *segment.class_at(index);
    const layer_plan& plan = plan_of(stored);
    expect_different_names(plan.layers, std::string(stored.name().text));
    // Classes with layers that the table lacks are left out before their records are counted.
    if (!plan.unknown.empty()) continue;
    record_cursor in(stored);
    std::vector<field_value> values;
    for (std::int32_t i = 0; i < stored.instance_count(); ++i, ++records) {
      // A bare entity is enough to open a record, so classes can be checked here whatever reader
      // they have.
      ug_entity nobody;
      nobody.attach(stored, stored.first_index() + i, 0);
      in.open(nobody);
      values.clear();
      std::string fault;
      try {
        read_layers(in, values);
        // Stopping early is a fault as much as running past the end, which comes as an exception.
        if (in.left() > 0) fault = std::to_string(in.left()) + " bytes left over";
      } catch (const read_error& error) {
        fault = error.what();
      }
      // The values read before a fault are still there, so the class of the parameters can be
      // asked even if reading them failed.
      const stored_fields parameters = stored_fields(values).object("parameters");
      const bool is_known =
          std::ranges::any_of(missing_layers, [&](std::string_view name) { return fault.ends_with(name); }) ||
          std::ranges::any_of(odd_parameters, [&](std::string_view name) { return parameters.is(name); });
      if (!is_known) EXPECT_EQ(fault, "") << stored.name().text << " " << stored.version();
    }
  }
  return records;
}

TEST(layers, reach_the_end_of_every_record) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  int records = 0;
  for (const std::string& file : real.known_files()) {
    SCOPED_TRACE(file);
    const opened_part part(real.path_of(file));
    ASSERT_TRUE(part);
    for (int index = 0; index < 4; ++index) {
      ug_om_segment& segment = segment_of(part, index);
      // Segments that opening the part has already read are not read again.
      if (segment.object_count() == 0) segment.read_objects();
      records += expect_exact_ends(segment);
    }
  }
  if (real.is_complete()) EXPECT_GT(records, 100'000);
}

TEST(layers, survive_changed_bytes) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  // The fixed seed makes each run change the same bytes, so a failure can be repeated.
  std::mt19937 random(1);
  for (const std::string& file : real.known_files()) {
    const opened_part part(real.path_of(file));
    ASSERT_TRUE(part);
    const auto lock = lock_of(part);
    for (const int index : {0, 1}) {
      ug_om_segment& segment = segment_of(part, index);
      if (segment.object_count() == 0) segment.read_objects();
      for (int round = 0; round < 100; ++round) {
        const auto object = static_cast<std::int32_t>(random() % static_cast<unsigned>(segment.class_object_count()));
        const ug_class_descriptor& stored = *segment.class_of(object);
        const std::span<const std::uint8_t> record = segment.record_of(stored, object);
        // An empty record has no byte to change, and the remainder by its size below would divide
        // by zero.
        if (record.empty()) continue;
        // The bytes are changed where they lie in memory, and put back.
        auto& byte = const_cast<std::uint8_t&>(record[random() % record.size()]);
        const std::uint8_t before = std::exchange(byte, static_cast<std::uint8_t>(random()));
        const stored_object found(segment, object);
        // The results are of no interest: any byte may have changed. The test only asks that
        // reading neither crashes nor throws.
        found.object("parameters").links("origin");
        for (const stored_fields& body : found.objects("bodies")) body.integer("body");
        // Putting the byte back keeps each round to a single changed byte and leaves the part
        // intact for the next one.
        byte = before;
      }
    }
  }
}

/// The texts among the properties of physical materials, as facts list them: "Category | 1 | METAL".
std::set<std::string> texts_of_materials(ug_om_segment& segment) {
  std::set<std::string> texts;
  const ug_class_descriptor* stored = segment.find_class("UGS::PHYS_material");
  // A part without materials has no such class; the loop then doesn't start and the set stays
  // empty.
  for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
    const stored_object material(segment, stored->first_index() + i);
    // The way leads from the material by a link to its table, from there by links to the
    // properties, and in each of them to the value inside.
    const stored_object table(segment, material.link("properties"));
    for (const std::int32_t link : table.links("properties")) {
      const stored_object property(segment, link);
      // Properties whose value is no text give null here and are left out.
      const char* text = property.object("value").text("text");
      if (text) texts.insert(std::string(property.text("name")) + " | 1 | " + text);
    }
  }
  return texts;
}

/// Whether a view has the scale and the angle that end such a fact: "Top@2 | 0 | 0.1 | 45.0".
bool has_view(ug_om_segment& segment, const std::string& style) {
  // The search runs from the end. In the example the last separator is at 15; the next search
  // starts at 14, so as not to find it again, and gives 9. The scale is read from "0.1 | 45.0",
  // where stod stops behind 0.1.
  const std::size_t angle_at = style.rfind(" | "), scale_at = style.rfind(" | ", angle_at - 1);
  const double angle = std::stod(style.substr(angle_at + 3)), scale = std::stod(style.substr(scale_at + 3));
  const ug_class_descriptor* stored = segment.find_class_by_names("UGS::VIEW_base", "VIEW_base");
  for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
    const stored_object base(segment, stored->first_index() + i);
    const stored_fields view = base.object("view");
    const double own_scale = view.object("parameters").number("scale"), own_angle = view.number("angle");
    // The facts are decimal texts, so the numbers are compared with a tolerance. One view that
    // fits in both is enough.
    if (std::abs(own_scale - scale) < 1e-6 && std::abs(own_angle - angle) < 1e-6) return true;
  }
  return false;
}

TEST(layers, agree_with_what_is_known_of_real_files) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  int features = 0, unknown_features = 0, texts = 0;
  for (const std::string& file : real.known_files()) {
    SCOPED_TRACE(file);
    const opened_part part(real.path_of(file));
    ASSERT_TRUE(part);
    const auto lock = lock_of(part);
    ug_om_segment& records = segment_of(part, 1);
    records.read_objects();
    for (const auto& [key, values] : real.facts(file)) {
      if (!key.starts_with("feature.") || !key.ends_with(".timestamp")) continue;
      // The key holds the index of the object behind the 8 characters of "feature.": from
      // "feature.123.timestamp" stoi takes 123 and stops at the dot.
      const stored_object feature(records, std::stoi(key.substr(8)));
      // Behind parameters of a class that nobody knows nothing can be read.
      feature.has("timestamp") ? ++features : ++unknown_features;
      if (feature.has("timestamp")) EXPECT_EQ(std::to_string(feature.integer("timestamp")), values[0]) << key;
    }
    for (const std::string& style : real.facts(file, "view.style")) EXPECT_TRUE(has_view(segment_of(part), style));
    const std::set<std::string> found = texts_of_materials(segment_of(part));
    for (const std::string& property : real.facts(file, "material.property")) {
      // The first column is cut off, as the texts found don't have it. Values that are not marked
      // as text by a 1 are then skipped, because texts_of_materials collects only texts.
      const std::string value = property.substr(property.find(" | ") + 3);
      if (value.find(" | 1 | ") == std::string::npos) continue;
      const auto is_known = [&](const std::string& text) { return agrees(text + " |", value); };
      EXPECT_TRUE(std::ranges::any_of(found, is_known)) << property;
      ++texts;
    }
  }
  // For each feature that can't be read more than 100 have to be readable: 101 to 1 passes, 100 to
  // 1 doesn't. With no features at all it fails too, as 0 is not greater than 0.
  EXPECT_GT(features, 100 * unknown_features);
  // Without this the comparison of materials would pass even if no text had been compared.
  EXPECT_GT(texts, 0);
}

}  // namespace
}  // namespace kelmug::test
