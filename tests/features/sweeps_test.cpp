// Sweeps of old files, with limits and options that no real file at hand has.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

/// An extrude as files before NX 3 had it, and later ones that were made from them.
struct old_extrude {
  int limit = 0, option = 0;
  std::vector<int> limit_faces = {};
  std::vector<object_link> values = {};  // start, end, offsets, taper angle
  int profile_option = 0;
};

record fields_of(const old_extrude& extrude) {
  return [=](record_builder& out) {
    const bool is_nx4 = out.version() == 24;
    out.f64(0.1, 0.2, 0.3, 0.4);
    out.no_class();
    out.class_index("UGS::CM_profile");
    out.u8(0, 0, 0, 0, 0, 0);
    out.link(-1);
    out.u8(0, 0);
    out.i32(extrude.profile_option);

    out.u8(!extrude.limit_faces.empty());
    if (!extrude.limit_faces.empty()) out.i32(static_cast<int>(extrude.limit_faces.size()));
    for (const int face : extrude.limit_faces) out.link(face);
    out.u8(0, 0, 0, 0, 0);
    if (is_nx4) {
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
    out.f64(1, 2, 3, 0, 0.6, 0.8, 7, 8, 9);
    for (const object_link& value : extrude.values) out.link(value);
    for (std::size_t i = extrude.values.size(); i < 6; ++i) out.link(-1);
  };
}

void add(part_builder& part, const old_extrude& extrude) {
  part.features().add("UGS::FEATURE_RECORD",
                      feature_record({"SWP104", "UGS::SWEEP_extruded_parms", fields_of(extrude)}));
}

class opened_extrudes : opened_part {
 public:
  explicit opened_extrudes(part_builder& part) : opened_part(part.build()) { (*this)->GetFeatures(features_); }
  std::int32_t count() const { return features_->GetIterator()->GetCount(); }
  UG_EXTRUDED_PARAMETERS operator[](std::int32_t index) const {
    UG_EXTRUDED_PARAMETERS extrude;
    EXPECT_EQ(features_->GetExtrudedParameters(features_->GetIterator()->GetItem(index), extrude), 1) << index;
    return extrude;
  }

 private:
  UG_FEATURES* features_ = nullptr;
};

TEST(sweeps, of_old_files_tell_where_they_end) {
  for (const int version : {24, 28}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    const int face = part.main().add("UGS::Solid::Face", face_record({.id = 1}));
    add_feature_classes(part, {"UGS::SWEEP_based_parms"});
    set_class(part, "UGS::SWEEP_extruded_parms", "UGS::SWEEP_based_parms");
    set_class(part, "UGS::CM_profile", "UGS::OM::SubObject");
    const int reference =
        part.features().add("UGS::FACE_REFERENCE", face_reference(part.features().refer_to(face + 1)));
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
    ASSERT_EQ(opened.count(), std::ssize(cases));
    for (std::int32_t i = 0; i < std::ssize(cases); ++i) {
      const UG_EXTRUDED_PARAMETERS extrude = opened[i];
      EXPECT_EQ(extrude.limit_kind, cases[i].kind) << i;
      EXPECT_EQ(extrude.limit_detail, cases[i].detail) << i;
    }
  }
}

TEST(sweeps, of_old_files_have_their_options_and_sizes) {
  for (const int version : {24, 28}) {
    SCOPED_TRACE(version);
    part_builder part({.version = version});
    add_feature_classes(part, {"UGS::SWEEP_based_parms"});
    set_class(part, "UGS::SWEEP_extruded_parms", "UGS::SWEEP_based_parms");
    set_class(part, "UGS::CM_profile", "UGS::OM::SubObject");
    expression_names expressions(part);
    const object_link start = expressions("start"), end = expressions("end"), taper = expressions("taper");
    const object_link none = {-1};
    const struct {
      old_extrude extrude;
      std::int32_t is_low_zero, is_from_edge, section;
    } cases[] = {{{.option = 0x800100, .values = {start, end, none, none, taper}}, 1, 1, UG_SECTION_OF_OTHERS},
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
      EXPECT_EQ(extrude.start_offset_name, nullptr);
      EXPECT_EQ(extrude.direction_point[2], 3);
      EXPECT_EQ(extrude.direction[1], 0.6);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
