// Damaged files end in a status or in fewer objects.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <random>
#include <string>
#include <string_view>

#include "annotations/annotation_records.h"
#include "api/assembly_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Builds sound parts, damages them in one chosen way, and checks that opening and reading them
// ends in a refusal, a status or fewer objects. The damage is done in the records, in the bytes
// that build() hands to a function before they go into their container, or by cutting the finished
// file. part_with_objects gives the small part to cut, and walk reads from whatever could be
// opened. Later tests damage one place each and check what must survive beside it, or compare a
// count that is still accepted with one that is too large.
byte_vector part_with_objects(const part_values& values) {
  part_builder part(values);
  part.main().add("UGS::POINT", point_record({1, 2, 3}, {.areas = {name_area("ORIGIN")}}));
  part.main().add("UGS::WireFrame::Line", line_record({1, 2, 3}, {4, 5, 6}));
  part.main().add("UGS::LAYER_category", layer_category_record("SKETCHES", {21, 22, 23}));
  return part.build();
}

/// Looks at all that such a part has. What it finds doesn't matter here.
void walk(const opened_part& part) {
  // A part that didn't open is a good end here. For one that did, names and colours are asked for
  // because records may be read only at the first request.
  if (!part) return;
  for (const std::int32_t type : {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_SETTINGS_RECORD, UG_TYPE_VIEW, UG_TYPE_BODY}) {
    UG_ITERATOR* found = nullptr;
    part->GetEntities(type, found);
    for (std::int32_t i = 0; i < found->GetCount(); ++i) {
      found->GetItem(i)->GetName();
      found->GetItem(i)->GetColor();
    }
  }
}

// A plain part, one in a compound container and a packed one, so that the same damage meets
// different ways of reading.
const part_values damaged_parts[] = {
    {.version = 30}, {.version = 32, .kind = container::compound}, {.version = 47, .format = {.packed = true}}};

TEST(damage, a_file_cut_at_any_length_ends_in_a_status) {
  for (const part_values& values : damaged_parts) {
    const byte_vector whole = part_with_objects(values);
    // Tries each length up to 64 and then goes on in growing steps, for example by 101 bytes at
    // 6400. This keeps the number of parts small while the start of the file is covered closely.
    for (std::size_t size = 0; size < whole.size(); size += 1 + size / 64) {
      walk(opened_part(byte_vector(whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(size))));
    }
  }
}

TEST(damage, changed_bytes_end_in_a_status) {
  // The fixed seed gives the same bytes in each run, so a failure can be repeated. Another order
  // or number of calls changes the rounds that follow.
  std::mt19937 random(1);
  for (const part_values& values : damaged_parts) {
    for (int round = 0; round < 150; ++round) {
      part_builder part(values);
      part.main().add("UGS::POINT", point_record({1, 2, 3}, {.areas = {name_area("ORIGIN")}}));
      part.main().add("UGS::WireFrame::Line", line_record({1, 2, 3}, {4, 5, 6}));
      // Before the data go into their container, so that its hash fits them.
      walk(opened_part(part.build([&](byte_vector& data) {
        for (int change = 0; change < 3; ++change) data[random() % data.size()] = static_cast<std::uint8_t>(random());
      })));
    }
  }
}

TEST(damage, classes_below_too_many_others_are_refused) {
  part_builder deep({.version = 30});
  // C0 is below C1, that below C2, and so on up to C60, a chain of 60 steps. The whole part is
  // refused, not just its deepest classes.
  for (int i = 0; i < 60; ++i) deep.main().class_named("C" + std::to_string(i)).parent = "C" + std::to_string(i + 1);
  EXPECT_FALSE(opened_part(deep.build()));
}

TEST(damage, one_record_that_ends_too_early_keeps_the_others) {
  part_builder part({.version = 40});
  part.main().add("UGS::POINT", point_record({1, 2, 3}));
  part.main().add("UGS::POINT", cut_short(point_record({4, 5, 6}), 20));
  part.main().add("UGS::POINT", point_record({7, 8, 9}));
  const opened_part opened(part.build());
  ASSERT_TRUE(opened);
  // The short record still counts as a point. The third one is read correctly because a record is
  // found by its own offset and not by the end of the one before.
  ASSERT_EQ(opened.count(UG_TYPE_POINT), 3);
  double place[3];
  UG_POINT::cast(opened.entities(UG_TYPE_POINT)->GetItem(2))->GetCoordinates(place);
  EXPECT_EQ(place[2], 9);
}

TEST(damage, an_object_that_nobody_understands_is_in_no_list_whoever_asked_before) {
  part_builder part({.version = 40});
  const record unknown = [](record_builder& out) { out.i32(1); };
  const int note = part.main().add("UGS::Annot::BasicNote", [=](record_builder& out) {
    // The area has a class that no reader knows, so the note can't be understood beyond this
    // point.
    out.common_header({.areas = {{"UGS::RM_newest_record_area", 1, unknown}}});
  });
  part.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {1, 0, 0}, {.areas = {link_area(1, {note})}}));
  const opened_part opened(part.build());
  ASSERT_TRUE(opened);
  UG_ITERATOR* shown = nullptr;
  // The line has to be asked first. It still gives the note, and the list of annotations made
  // afterwards must leave it out all the same.
  opened.entities(UG_TYPE_LINE)->GetItem(0)->GetAnnotations(shown);
  ASSERT_EQ(shown->GetCount(), 1);
  EXPECT_EQ(opened.count(UG_TYPE_ANNOTATION), 0);
}

TEST(damage, texts_of_a_class_end_with_its_own_record) {
  part_builder part({.version = 40});
  const int text = part.main().class_text("UGS::WireFrame::Line", 5, "AXIS");
  const record name = [=](record_builder& out) {
    out.shared_text(5, text);
    out.i32(1);
  };
  part.main().add("UGS::WireFrame::Line",
                  line_record({0, 0, 0}, {1, 0, 0}, {.areas = {nested_area(1, "UGS::NAMREC", name)}}));
  for (const int length : {5, 6}) {  // a longer one would go on with the bytes of the line
    // The low byte of the length lies four bytes before the text. With 5 the text takes in the
    // byte behind it, which is set to "S" and gives "AXISS"; with 6 it would leave the record, and
    // there is no name at all.
    const opened_part opened(part.build([&](byte_vector& data) {
      const std::string_view stored = "AXIS";
      const auto found = std::search(data.begin(), data.end(), stored.begin(), stored.end());
      // ASSERT_NE returns from the function it is in, so this one must return nothing. On a
      // failure only the change of the bytes is left out.
      ASSERT_NE(found, data.end());
      *(found - 4) = static_cast<std::uint8_t>(length);
      *(found + 4) = 'S';
    }));
    ASSERT_TRUE(opened);
    EXPECT_STREQ(opened.entities(UG_TYPE_LINE)->GetItem(0)->GetName(), length == 5 ? "AXISS" : nullptr);
  }
}

TEST(damage, names_of_part_files_in_front_of_a_damaged_one_are_kept) {
  part_builder part({.version = 30});
  segment_builder& assembly = part.assembly();
  assembly.class_named("UGS::OCC_part_occurrence");
  for (const char* name : {"wheel.prt", "axle.prt"}) {
    assembly.add("UGS::OCC_instance", instance_record(assembly.refer_to(1, assembly.external_file(name))));
  }
  const opened_part opened(part.build([](byte_vector& data) {
    // The search text begins with the characters stored in front of the name, so that the byte
    // before the match is the length.
    const std::string_view second = "2RMaxle.prt";
    const auto found = std::search(data.begin(), data.end(), second.begin(), second.end());
    ASSERT_NE(found, data.end());
    *(found - 1) = 0x7F;  // of the name's length
  }));
  ASSERT_TRUE(opened);
  ASSERT_EQ(opened.count(UG_TYPE_INSTANCE), 2);
  const auto file_of = [&](std::int32_t i) {
    return UG_INSTANCE::cast(opened.entities(UG_TYPE_INSTANCE)->GetItem(i))->GetPartFileName();
  };
  // Has to be checked first, since a path can't be made from a null pointer.
  ASSERT_TRUE(file_of(0));
  EXPECT_EQ(std::filesystem::path(file_of(0)), "wheel.prt");
  // Both instances are still there; the second has only lost the name of its file.
  EXPECT_EQ(file_of(1), nullptr);
}

TEST(damage, names_of_part_files_longer_than_any_path_are_none) {
  for (const int version : {24, 47}) {  // in each store, and in one list for all
    // With ".prt" the names have 904 and 1104 characters. The instance is kept in both cases, and
    // only the longer name is gone.
    for (const std::size_t length : {900u, 1100u}) {
      part_builder part({.version = version});
      segment_builder& assembly = part.assembly();
      assembly.class_named("UGS::OCC_part_occurrence");
      const int file = assembly.external_file(std::string(length, 'x') + ".prt");
      assembly.add(version < 29 ? "UGS::OCC_instance" : "UGS::OCC::BasicInstance",
                   instance_record(assembly.refer_to(1, file)));
      const opened_part opened(part.build());
      ASSERT_TRUE(opened);
      ASSERT_EQ(opened.count(UG_TYPE_INSTANCE), 1);
      const auto* instance = UG_INSTANCE::cast(opened.entities(UG_TYPE_INSTANCE)->GetItem(0));
      EXPECT_EQ(const_cast<UG_INSTANCE*>(instance)->GetPartFileName() != nullptr, length < 1000) << length;
    }
  }
}

/// The stream beside the part data in which all stores share one list of part files.
byte_vector shared_files(int unused) {
  byte_builder out;
  out.characters("EXTREFSTREAM");
  out.raw_i32(3, 0);
  out.u8(1);
  out.raw_i32(4);
  // The bytes before the list are 12 characters, two numbers, one byte, the count of stores and
  // four pairs: 12 + 8 + 1 + 4 + 32 = 57. A change above has to change this number too.
  constexpr int begin_of_list = 57;
  for (const int store : {1, 3, 4, 6}) out.raw_i32(store, begin_of_list);
  out.raw_i32(1);
  out.u8(0);
  out.set_packed(true);
  // The count is followed by one zero byte for each unused file, so a million of them need only
  // about a megabyte.
  out.i32(unused);
  out.resize(out.size() + static_cast<std::size_t>(unused));
  // Fills in the second number after the characters, written as 0 above. It is the place of the
  // last number, so it must be set after the list and before that number.
  out.set_i32(16, static_cast<std::int64_t>(out.size()));
  out.raw_i32(0);
  return out.take();
}

TEST(damage, part_files_that_arent_used_dont_fill_the_memory) {
  for (const int unused : {50'000, 1'000'000}) {
    part_builder part({.version = 27, .kind = container::compound});
    part.add_stream("UG_PART/ExternalReferences", shared_files(unused));
    // The larger stream is refused together with its part, although no object names a file from
    // it.
    EXPECT_EQ(static_cast<bool>(opened_part(part.build())), unused == 50'000);
  }
}

TEST(damage, objects_without_records_dont_fill_the_memory) {
  for (const int count : {1000, 100'000}) {
    part_builder part({.version = 47});
    // Each body costs the file next to nothing, as its record is empty, but would still need an
    // object in memory. 1000 are accepted, 100,000 refuse the part.
    for (int i = 0; i < count; ++i) part.main().add("UGS::Solid::Body", [](record_builder&) {});
    EXPECT_EQ(static_cast<bool>(opened_part(part.build())), count == 1000);
  }
}

TEST(damage, a_record_beyond_its_store_is_dropped_and_the_one_before_is_kept) {
  for (const part_values& values : damaged_parts) {
    part_builder part(values);
    std::size_t last = 0;
    for (const double x : {1., 2., 3.}) {
      // After the loop this is the number of the third point, which is also its index among the
      // offsets.
      last = static_cast<std::size_t>(part.main().add("UGS::POINT", point_record({x, 0, 0})));
    }
    const byte_vector bytes = part.build([&](byte_vector& data) {
      const segment_places& places = part.main().places();
      // Offsets take four bytes each. From that of the last point on they become 0x7F7F7F7F, about
      // two billion and far beyond the data. The places are known only while the part is built, so
      // they are asked for in here.
      std::fill(data.begin() + static_cast<std::ptrdiff_t>(places.record_offsets + 4 * last),
                data.begin() + static_cast<std::ptrdiff_t>(places.persistent_ids - 4), std::uint8_t{0x7F});
    });
    const opened_part opened(bytes);
    ASSERT_TRUE(opened);
    ASSERT_EQ(opened.count(UG_TYPE_POINT), 2);
    double place[3];
    // The second point lies right before the damage and must keep its own coordinates.
    UG_POINT::cast(opened.entities(UG_TYPE_POINT)->GetItem(1))->GetCoordinates(place);
    EXPECT_EQ(place[0], 2);
  }
}

/// A value of a class that the file doesn't have, which no sound record can name.
void write_unknown_value(record_builder& out) {
  out.u16(1, 1);
  out.link(-1);
  out.u16(12345, 0xFFFF);
}

TEST(damage, a_setting_that_is_read_late_costs_only_itself_and_the_part_tells) {
  part_builder part({.version = 40});
  part.main().add("UGS::COLOR_table", write_unknown_value);
  part.main().add("UGS::LAYER_category", layer_category_record("SKETCHES", {21}));
  part.main().add("UGS::SKETCH_new_sketch", [](record_builder& out) { out.common_header(), out.object_header(134); });
  const opened_part opened(part.build());
  ASSERT_TRUE(opened);
  // Opening doesn't read the colours. The status must be asked before GetColor, which is what
  // meets the damaged table.
  EXPECT_EQ(opened->GetLoadStatus(), KELMUG_OK);
  EXPECT_EQ(opened->GetColor(0), nullptr);
  EXPECT_EQ(opened->GetLoadStatus(), KELMUG_READ_FAILED);
  // The late failure changes the status only: the part stays loaded, and the sketch and the layer
  // category can still be had.
  EXPECT_TRUE(opened->IsLoaded());
  EXPECT_EQ(opened.count(UG_TYPE_SKETCH), 1);
  ASSERT_EQ(opened->GetNumLayerCategories(), 1);
  EXPECT_STREQ(opened->GetLayerCategory(0)->GetName(), "SKETCHES");
}

TEST(damage, a_trail_of_saves_that_runs_off_its_data_is_empty_and_the_part_tells) {
  for (const int version : {28, 40}) {
    const opened_part opened(part_builder({.version = version,
                                           .root_record =
                                               [](record_builder& out) {
                                                 // The record stops after a link and one byte, so
                                                 // what should follow would lie outside it.
                                                 out.link(1);
                                                 out.u8(0);
                                               }})
                                 .build());
    ASSERT_TRUE(opened);
    // The history is there even so, but without records. It is asked for before the status, which
    // tells of the damage.
    EXPECT_EQ(opened->GetSaveHistory()->GetNumRecords(), 0);
    EXPECT_EQ(opened->GetLoadStatus(), KELMUG_READ_FAILED);
  }
}

TEST(damage, values_of_another_kind_than_their_members_are_passed_over) {
  // Makes a header in which the given member has a number as its value, although the class has
  // something else there.
  const auto with = [](std::string owner, std::string member) {
    const record number = [](record_builder& out) { out.f64(1); };
    return object_head{.values = {{"UGS::OM::OptDoubleValue", std::move(owner), std::move(member), number}}};
  };
  part_builder part({.version = 36});
  add_annotation_classes(part);
  const object_head fill = with("UGS::ANNOT_annotation", "m_backgroundFillData");
  add_object(part, "UGS::PMI::Note", "UGS::Annot::AnnotationObject", annotation_record({.head = fill}));
  add_object(part, "UGS::PMI::RadiusDimension", "UGS::RM_displayable_entity", [=](record_builder& out) {
    out.common_header(fill);
    out.object_header(26, fill);
    out.display_block(fill);
  });
  // Nothing asks for this face. It is here because the part must open with it and still list the
  // other two objects.
  part.main().add("UGS::Solid::Face", face_record({.head = with("UGS::Solid::Topol", "m_attributeSource")}));
  const opened_part opened(part.build());
  ASSERT_TRUE(opened);
  EXPECT_EQ(opened.count(UG_TYPE_ANNOTATION), 1);
  EXPECT_EQ(opened.count(UG_TYPE_DIMENSION), 1);
}

}  // namespace
}  // namespace kelmug::test
