// Sweeps of all releases, with limits and options that hardly any real file at hand has.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

/// An extrude as files before NX 3 had it, and later ones that were made from them.
struct old_extrude {
  // The limit is a set of bits that, together with the faces, tells how the sweep ends. Both
  // numbers are written at different places before and since version 25.
  int limit = 0, option = 0;
  // A face of -1 keeps its place in the list but leads nowhere; an empty list is written as a zero
  // byte without a count.
  std::vector<int> limit_faces = {};
  std::vector<object_link> values = {};  // start, end
  object_link taper = -1;
  int profile_option = 0;
};

// The empty class index stands ahead of the profile before version 28 and behind it since then.
// Two more bytes come with version 20, the release from which add_sweep_classes gives the class
// the number 8 instead of 6.
void write_profile(record_builder& out, int option) {
  const int version = out.version();
  if (version < 28) out.no_class();
  out.class_index("UGS::CM_profile");
  out.u8(0, 0, 0, 0, 0, 0);
  out.link(-1);
  if (version >= 20) out.u8(0, 0);
  out.i32(option);
  if (version >= 28) out.no_class();
}

// The numbers of the classes have to fit the fields that the records write. The parameters go from
// 9 to 15 at version 30, where the record of a revolve gets its extra doubles and its end.
void add_sweep_classes(part_builder& part, const char* parameters) {
  const int version = part.values().version;
  add_feature_classes(part, {"UGS::SWEEP_based_parms"});
  part.features().class_named("UGS::SWEEP_based_parms").version = version == 25 ? 9 : 20;
  set_class(part, parameters, "UGS::SWEEP_based_parms", version >= 30 ? 15 : 9);
  set_class(part, "UGS::CM_profile", "UGS::OM::SubObject", version >= 20 ? 8 : 6);
}

// The lambda copies the extrude, so the values of a table may go away before the record is
// written.
record fields_of(const old_extrude& extrude) {
  return [=](record_builder& out) {
    const bool is_older = out.version() < 25;
    out.f64(0.1, 0.2, 0.3, 0.4);
    write_profile(out, extrude.profile_option);

    out.u8(!extrude.limit_faces.empty());
    // The count is written just when the byte before it is 1.
    if (!extrude.limit_faces.empty()) out.i32(static_cast<int>(extrude.limit_faces.size()));
    for (const int face : extrude.limit_faces) out.link(face);
    out.u8(0, 0, 0, 0, 0);
    // Before version 25 the limit comes first and the option last. Since then the option comes
    // first and the limit is the second last number, ahead of 20.
    if (is_older) {
      out.i32(extrude.limit, 0, 0);
      out.u16(0);
      out.i32(extrude.option);
    } else {
      out.u8(0);
      out.i32(extrude.option, 0);
      out.u16(0);
      out.i32(0, extrude.limit, 20);
    }
    out.u16(201, 0);
    out.u8(7);
    // The point (1, 2, 3), the direction (0, 0.6, 0.8) and three more values. The checks look for
    // 3 in direction_point[2] and for 0.6 in direction[1].
    out.f64(1, 2, 3, 0, 0.6, 0.8, 7, 8, 9);
    // The taper moved from behind the four values to the front of them. Read in the wrong order,
    // the taper would turn up as the start.
    const bool begins_with_taper = out.version() >= 28;
    if (begins_with_taper) out.link(extrude.taper);
    for (const object_link& value : extrude.values) out.link(value);
    // Fills up to four links: with start and end given two empty ones follow, with no values four.
    for (std::size_t i = extrude.values.size(); i < 4; ++i) out.link(-1);  // the last two are offsets
    if (!begins_with_taper) out.link(extrude.taper);
    if (out.version() >= 18) out.link(-1);  // the direction
  };
}

void add(part_builder& part, const old_extrude& extrude) {
  part.features().add("UGS::FEATURE_RECORD",
                      feature_record({"SWP104", "UGS::SWEEP_extruded_parms", fields_of(extrude), 77}));
}

// Wraps the opened part so that a test reads an extrude by its place, as in opened[i]. The part
// stays open as long as this object lives, and the features with it.
class opened_extrudes : opened_part {
 public:
  explicit opened_extrudes(part_builder& part) : opened_part(part.build()) { (*this)->GetFeatures(features_); }
  std::int32_t count() const { return features_->GetIterator()->GetCount(); }
  UG_EXTRUDED_PARAMETERS operator[](std::int32_t index) const {
    UG_EXTRUDED_PARAMETERS extrude;
    const std::uint32_t id = features_->GetIterator()->GetItem(index);
    // A failed read is reported with its index, and the parameters are returned nevertheless, so
    // that the other cases still run.
    EXPECT_EQ(features_->GetExtrudedParameters(id, extrude), 1) << index;
    std::uint32_t timestamp = 0;
    EXPECT_EQ(features_->GetTimestamp(id, timestamp), 1);
    EXPECT_EQ(timestamp, 77u);
    return extrude;
  }

 private:
  UG_FEATURES* features_ = nullptr;
};

TEST(sweeps, of_old_files_tell_where_they_end) {
  // One release on each side of version 25, where limit and option change their places, with the
  // same answers expected of both.
  for (const int version : {24, 28}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    const int face = part.main().add("UGS::Solid::Face", face_record({.id = 1}));
    add_sweep_classes(part, "UGS::SWEEP_extruded_parms");
    // The face lies in the main segment, so the reference in the store of the features reaches it
    // through refer_to. The cases share this one reference.
    const int reference =
        part.features().add("UGS::FACE_REFERENCE", face_reference(part.features().refer_to(face + 1)));
    // Without a face, 0x20 and 0x30 both give kind 3, and 0x80 gives 4. One face makes it kind 1,
    // even with 0x80 set as in 0x2180, and two make it kind 2. With two faces the highest digit
    // decides the detail: 5 gives 3, 9 gives 4, D gives 5, 1 gives 6, 3 gives 7, and 7 gives 0.
    const struct {
      old_extrude extrude;
      int kind, detail;
    } cases[] = {
        {{.limit = 0}, 0, 0},
        {{.limit = 0x30}, 3, 0},
        {{.limit = 0x20}, 3, 0},
        {{.limit = 0x80, .limit_faces = {-1, -1}}, 4, 0},
        {{.limit = 0x4200, .limit_faces = {reference, -1}}, 1, 2},
        {{.limit = 0x2180, .limit_faces = {reference, -1}}, 1, 7},
        {{.limit = 0x0100, .limit_faces = {-1, reference}}, 1, 1},
        {{.limit = 0x3100, .limit_faces = {reference, reference}}, 2, 7},
        {{.limit = 0x5200, .limit_faces = {reference, reference}}, 2, 3},
        {{.limit = 0x9100, .limit_faces = {reference, reference}}, 2, 4},
        {{.limit = 0xD200, .limit_faces = {reference, reference}}, 2, 5},
        {{.limit = 0x1200, .limit_faces = {reference, reference}}, 2, 6},
        {{.limit = 0x7700, .limit_faces = {reference, reference}}, 2, 0},
    };
    for (const auto& tested : cases) add(part, tested.extrude);
    const opened_extrudes opened(part);
    // Fatal, since the loop below takes an extrude for each row.
    ASSERT_EQ(opened.count(), std::ssize(cases));
    for (std::int32_t i = 0; i < std::ssize(cases); ++i) {
      const UG_EXTRUDED_PARAMETERS extrude = opened[i];
      EXPECT_EQ(extrude.limit_kind, cases[i].kind) << i;
      EXPECT_EQ(extrude.limit_detail, cases[i].detail) << i;
    }
  }
}

TEST(sweeps, of_old_files_have_their_options_and_sizes) {
  // The releases stand around the changes in the record: 18 adds the link of the direction, 20 two
  // bytes of the profile, 25 moves the option, and 28 moves the taper.
  for (const int version : {15, 17, 18, 20, 24, 28}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    add_sweep_classes(part, "UGS::SWEEP_extruded_parms");
    expression_names expressions(part);
    const object_link start = expressions("start"), end = expressions("end"), taper = expressions("taper");
    // With 0x800100 and a taper both flags are 1; with 0x800102 and no taper both are 0. The
    // section depends on the option of the profile, where 0 and 0x1500 give different answers.
    const struct {
      old_extrude extrude;
      std::int32_t is_low_zero, is_from_edge, section;
    } cases[] = {{{.option = 0x800100, .values = {start, end}, .taper = taper}, 1, 1, UG_SECTION_OF_OTHERS},
                 {{.option = 0x800102, .values = {start, end}, .profile_option = 0x1500}, 0, 0, UG_SECTION_BY_OPTION}};
    for (const auto& tested : cases) add(part, tested.extrude);
    const opened_extrudes opened(part);
    for (std::int32_t i = 0; i < std::ssize(cases); ++i) {
      const UG_EXTRUDED_PARAMETERS extrude = opened[i];
      EXPECT_EQ(extrude.option_low_zero, cases[i].is_low_zero);
      EXPECT_EQ(extrude.taper_from_edge, cases[i].is_from_edge);
      EXPECT_EQ(extrude.section_type, cases[i].section);
      EXPECT_STREQ(extrude.start_limit_name, "start");
      EXPECT_STREQ(extrude.end_limit_name, "end");
      EXPECT_STREQ(extrude.taper_angle_name, i == 0 ? "taper" : nullptr);
      // The third link was filled up with -1, so the offset has no name.
      EXPECT_EQ(extrude.start_offset_name, nullptr);
      EXPECT_EQ(extrude.direction_point[2], 3);
      EXPECT_EQ(extrude.direction[1], 0.6);
    }
  }
}

/// An extrude since NX 3: its limits and its taper are objects of classes that tell their kinds. It has offsets like its
/// limits.
struct extrude {
  const char* limits;
  // As many as the class of the limits holds: two if they aren't symmetric, otherwise one.
  std::vector<object_link> distances;
  const char* taper = nullptr;
  object_link taper_angle = -1;
};

// Written for version 21 and for later ones, which have a few bytes, a number and some empty
// objects more. The number of fields has to fit the class numbers that the test sets, 4 for
// version 21 and 7 for 28.
record fields_of(const extrude& extrude) {
  return [=](record_builder& out) {
    const bool is_nx3 = out.version() == 21;
    const auto nothing = [&](int count) {
      for (; count > 0; --count) out.no_class();
    };
    out.f64(0.1, 0.2, 0.3, 0.4);
    nothing(1);
    // The first round writes the limits and the second the offsets, from the same data. That is
    // why the test expects the name of the start offset to equal that of the start limit in each
    // row.
    for (int i = 0; i < 2; ++i) {
      out.class_index(extrude.limits);
      // Each distance is an object of its own, with its class ahead and the link to the expression
      // at its end.
      for (const object_link& distance : extrude.distances) {
        out.class_index("UGS::SNAP_TO_distance");
        out.i32(0, 0);
        out.u8(0, 1);
        out.link(distance);
      }
    }
    nothing(1);
    // The same number stands before the link in later releases and behind it in version 21.
    if (!is_nx3) out.i32(1);
    out.link(-1);
    if (is_nx3) out.i32(1);
    out.i32(5);
    out.u8(0, 0);

    out.class_index("UGS::EXTRUDE");
    out.u8(0, 0, 0, 0);
    if (!is_nx3) out.u8(0);
    out.i32(100, 110);
    if (!is_nx3) out.u8(1);
    nothing(1);
    // Without a taper there is an empty class index, and the number behind it is left out, but the
    // link of the angle is written either way.
    extrude.taper ? out.class_index(extrude.taper) : out.no_class();
    if (extrude.taper) out.i32(0);
    out.link(extrude.taper_angle);

    for (int i = 0; i < 4; ++i) {
      nothing(1);
      out.link(-1);
    }
    if (!is_nx3) {
      out.u8(0);
      out.link(-1);
      nothing(1);
    }
    out.i32(55555);
    out.link(-1);
  };
}

TEST(sweeps, since_nx_3_have_their_limits_offsets_and_taper) {
  constexpr const char *from_edge = "UGS::TAPER_SIMPLE_FROM_EDGE", *from_profile = "UGS::TAPER_SIMPLE_FROM_PROFILE";
  for (const int version : {21, 28}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    add_feature_classes(part, {"UGS::MSWP_based_parms"});
    // Each class with its parent. The parent of the first has been added above, and the kinds of
    // limits and tapers come behind their bases.
    constexpr const char* classes[][2] = {{"UGS::MSWP_extrude_parms", "UGS::MSWP_based_parms"},
                                          {"UGS::EXTRUDE", "UGS::OM::SubObject"},
                                          {"UGS::LIMITS", "UGS::OM::SubObject"},
                                          {"UGS::SNAP_TO", "UGS::OM::SubObject"},
                                          {"UGS::TAPER", "UGS::OM::SubObject"},
                                          {"UGS::LIMITS_NON_SYMMETRIC", "UGS::LIMITS"},
                                          {"UGS::LIMITS_SYMMETRIC", "UGS::LIMITS"},
                                          {"UGS::LIMITS_SINGLE", "UGS::LIMITS"},
                                          {"UGS::SNAP_TO_distance", "UGS::SNAP_TO"},
                                          {from_edge, "UGS::TAPER"},
                                          {from_profile, "UGS::TAPER"}};
    for (const auto& [name, parent] : classes) set_class(part, name, parent, version == 21 ? 4 : 7);
    expression_names expressions(part);
    const object_link start = expressions("start"), end = expressions("end"), angle = expressions("angle");
    // A symmetric extrude has one distance, which is told as start and as end. A single limit
    // gives neither name, although its offset has an end. Just the taper from an edge sets the
    // flag; the one from the profile has an angle but leaves it 0.
    const struct {
      extrude made;
      UG_BODY_OPERATION operation;
      const char *start, *end, *angle;
      int is_from_edge;
    } cases[] = {
        {{"UGS::LIMITS_NON_SYMMETRIC", {start, end}}, UG_BODY_OPERATION_UNITE, "start", "end", nullptr, 0},
        {{"UGS::LIMITS_SYMMETRIC", {end}, from_edge, angle}, UG_BODY_OPERATION_SUBTRACT, "end", "end", "angle", 1},
        {{"UGS::LIMITS_SINGLE", {end}, from_profile, angle}, UG_BODY_OPERATION_INTERSECT, nullptr, nullptr, "angle", 0},
    };
    for (const auto& tested : cases) {
      feature_values feature = {"EXTRUDE", "UGS::MSWP_extrude_parms", fields_of(tested.made), 77};
      // The operation is kept in the feature's role and not in its parameters, and has to come
      // back as boolean_code.
      feature.role = tested.operation;
      part.features().add("UGS::FEATURE_RECORD", feature_record(feature));
    }
    const opened_extrudes opened(part);
    ASSERT_EQ(opened.count(), std::ssize(cases));
    for (std::int32_t i = 0; i < std::ssize(cases); ++i) {
      const UG_EXTRUDED_PARAMETERS extrude = opened[i];
      EXPECT_EQ(extrude.boolean_code, cases[i].operation) << i;
      EXPECT_STREQ(extrude.start_limit_name, cases[i].start) << i;
      EXPECT_STREQ(extrude.end_limit_name, cases[i].end) << i;
      EXPECT_STREQ(extrude.start_offset_name, cases[i].start) << i;
      EXPECT_STREQ(extrude.end_offset_name, "end") << i;
      EXPECT_STREQ(extrude.taper_angle_name, cases[i].angle) << i;
      EXPECT_EQ(extrude.taper_from_edge, cases[i].is_from_edge) << i;
    }
  }
}

/// Its axis is an object of its own since V18, and has a link of its own since NX 3.
record revolve(object_link start, object_link end, object_link axis) {
  // The captured links are copied, so a record can outlive the call that made it.
  return [=](record_builder& out) {
    const int version = out.version();
    out.f64(0.1, 0.2, 0.3, 0.4);
    write_profile(out, 0);
    out.u8(0, 0, 0, 0, 0, 0);
    if (version >= 25) out.u8(0);
    // The option 0x100 moves through the numbers: last of four before version 25, third of five up
    // to 27, and first of five, ahead of the short number, since 28. The fives around it would
    // show up as a wrong option if it were read from the wrong place.
    if (version >= 28) out.i32(0x100);
    out.u16(0);
    out.i32(5, 5);
    if (version < 28) out.i32(version < 25 ? 5 : 0x100);
    version < 25 ? out.i32(0x100) : out.i32(5, 5);
    out.u16(44, 44);
    out.u8(7);
    // The point (1, 2, 3) and the direction (0, 0, 1) are the record's own and differ from those
    // of the axis objects, so the checks can tell which of them was used. The 9 at the end is the
    // third of the extra values.
    out.f64(1, 2, 3, 0, 0, 1, 0.5, 0.5, 0.5, 7, 8, 9);
    if (version >= 30) out.f64(0.5, 0.5, 0.5);
    for (const object_link value : {start, end, object_link(), object_link()}) out.link(value);
    // Version 17 writes no link here. From 18 to 20 this link is the axis; since 21 it is empty
    // and the axis follows in a link of its own.
    if (version != 17) out.link(version < 21 ? axis : object_link());
    if (version >= 21) out.link(axis);
    if (version >= 30) out.i32(55555), out.u8(7);
  };
}

/// A mere direction has a point, too: where NX draws it.
TEST(sweeps, that_turn_have_an_axis_in_every_release) {
  for (const int version : {17, 18, 20, 21, 24, 25, 28, 30}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    std::vector<int> axes;
    // The axis is made first and the direction second, and the features follow in that order, so
    // index 0 turns around the axis and index 1 around the direction.
    for (const bool is_axis : {true, false}) {
      const std::string name = is_axis ? "UGS::AXIS" : "UGS::DIRR";
      part.main().class_named(name).parent = "UGS::SO";
      axes.push_back(part.main().add(name, [=](record_builder& out) {
        geometry_head(out, is_axis ? 241 : 217, {});
        // An axis has its point ahead of its direction, a mere direction has them the other way
        // round. Both hold the point (4, 5, 6) and the direction (0, 0.6, 0.8).
        is_axis ? out.f64(4, 5, 6, 0, 0.6, 0.8) : out.f64(0, 0.6, 0.8, 4, 5, 6);
        out.no_class();
      }));
    }
    add_sweep_classes(part, "UGS::SWEEP_revolved_parms");
    expression_names expressions(part);
    for (const int axis : axes) {
      const record fields = revolve(expressions("start"), expressions("end"), part.features().refer_to(axis + 1));
      part.features().add("UGS::FEATURE_RECORD", feature_record({"SWP104", "UGS::SWEEP_revolved_parms", fields, 77}));
    }

    const opened_part opened(part.build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    for (const int index : {0, 1}) {
      const std::uint32_t id = features->GetIterator()->GetItem(index);
      UG_REVOLVED_PARAMETERS turned;
      ASSERT_EQ(features->GetRevolvedParameters(id, turned), 1);
      EXPECT_STREQ(turned.value_names[0], "start");
      EXPECT_STREQ(turned.value_names[1], "end");
      EXPECT_EQ(turned.value_names[2], nullptr);
      // Version 17 has no link to an axis, so the record's own 1 counts. Later both objects give
      // 0.8.
      EXPECT_EQ(turned.axis_direction[2], version == 17 ? 1 : 0.8);
      // Just the axis gives its own 4. For the mere direction the point of the record counts, so 1
      // is expected, although the object holds a 4.
      EXPECT_EQ(turned.axis_point[0], version == 17 || index == 1 ? 1 : 4);
      EXPECT_EQ(turned.extra_values[2], 9);
      EXPECT_EQ(turned.option_low_zero, 1);
      std::uint32_t timestamp = 0;
      EXPECT_EQ(features->GetTimestamp(id, timestamp), 1);
      EXPECT_EQ(timestamp, 77u);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
