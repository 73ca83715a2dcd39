// Features that make curves. No real file has most of these kinds.
#include <gtest/gtest.h>

#include <string>

#include "features/feature_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Builds small parts that hold features of curve kinds, opens them again and checks that two lines
// and the features that made them find each other. The write functions give the fields of a kind's
// own parameters, in the order and width that a version needs; a table in the test pairs them with
// their kind. The test puts the fields of the common base before them where the class has that
// base. Records have no field names, so one field too many or too few shifts all that follow.
// Numbers like 55555 and 7 fill places that the test doesn't compare.
void numbers(record_builder& out, int count) {
  for (int i = 0; i < count; ++i) out.f64(i + 0.5);
}
// A zero byte stands where a list with members would have a one and its count, so nothing more
// follows for that list.
void lists(record_builder& out, int count) {
  for (int i = 0; i < count; ++i) out.u8(0);
}
void no_profiles(record_builder& out, int count) {
  for (int i = 0; i < count; ++i) out.no_class();
}

/// The parameters of a kind, with the curves that it made.
using curve_fields = void (*)(record_builder& out, const std::vector<object_link>& made);

// Takes the first curve alone and so needs at least one; the test adds a feature of this kind for
// each curve. The last field grows from one byte to four at version 30, which is why 29 and 30 are
// both tried.
void write_joined(record_builder& out, const std::vector<object_link>& made) {
  numbers(out, 3);
  no_profiles(out, 1);
  out.i32(55555);
  out.link(made[0]);
  out.version() >= 30 ? out.i32(55555) : out.u8(7);
}

// From version 33 there are two numbers in front instead of one, and a link, a number and a byte
// more before the last byte. The list of curves stands between two empty lists in both forms.
void write_isocline(record_builder& out, const std::vector<object_link>& made) {
  numbers(out, out.version() >= 33 ? 2 : 1);
  out.no_links(3);
  lists(out, 1);
  out.list_links(made);
  lists(out, 1);
  out.link(-1);
  out.i32(55555, 55555);
  if (out.version() >= 33) {
    out.link(-1);
    out.i32(55555);
    out.u8(7);
  }
  out.u8(7);
}

void write_wrapped(record_builder& out, const std::vector<object_link>& made) {
  numbers(out, 2);
  lists(out, 1);
  out.link(-1);
  lists(out, 1);
  out.link(-1);
  out.list_links(made);
  lists(out, 2);
  out.no_links(3);
  out.u8(7);
}

// Like a joined curve this holds one curve. The last two fields are single bytes up to version 31
// and four bytes each at 33, so the end of the record moves by six bytes.
void write_blend(record_builder& out, const std::vector<object_link>& made) {
  numbers(out, 25);
  out.no_links(7);
  for (int i = 0; i < 2; ++i) {
    out.i32(55555);
    out.link(-1);
    out.i32(55555);
  }
  out.link(made[0]);
  out.i32(55555);
  out.version() < 33 ? out.u8(7, 7) : out.i32(55555, 55555);
}

/// Each curve stands beside the one from which it was made.
void write_mirrored(record_builder& out, const std::vector<object_link>& made) {
  out.class_index("UGS::CM_matrix");
  numbers(out, 16);
  out.u8(1);
  // The count has to match the entries that follow, since nothing else marks where they end.
  out.i32(made.size());
  for (const object_link& curve : made) {
    out.class_index("UGS::MIRROR_CRV_lookup_table");
    // The place of the source curve stays empty; the made curve comes second. Swapping the two
    // would leave the feature with no curve that it made.
    out.link(-1);
    out.link(curve);
  }
  out.no_links(3);
}

/// The curves stand in the tracks that lead to them.
void write_trimmed(record_builder& out, const std::vector<object_link>&) { numbers(out, 2); }

TEST(curve_features, are_known_to_their_curves) {
  constexpr struct {
    const char* type;
    curve_fields write;
    // Versions below this are skipped for the kind: an isocline starts at 30 and so runs at 30, 31
    // and 33.
    int first_version;
    // True gives each curve a feature of its own, false gives both curves to one feature.
    bool makes_one;
    bool has_tracks = false;
    const char* parameters = "UGS::Curve::StrangeParms";
  } kinds[] = {{"JOIN_CURVE", &write_joined, 24, true, false, "UGS::CRV_JOIN_feature_parms"},
               {"ISOCLINE_CURVE", &write_isocline, 30, false},
               {"WRAP", &write_wrapped, 31, false, false, "UGS::WRAP_UNWRAP_feature_parms"},
               {"UNWRAP", &write_wrapped, 31, false, false, "UGS::WRAP_UNWRAP_feature_parms"},
               {"CIRCULAR_BLEND_CURVE", &write_blend, 31, true},
               {"MIRROR_CURVE", &write_mirrored, 31, false, false, "UGS::MIRROR_CRV_feature_parms"},
               {"TRIM_CURVE", &write_trimmed, 31, false, true}};
  for (const auto& kind : kinds) {
    for (const int version : {24, 29, 30, 31, 33}) {
      if (version < kind.first_version) continue;
      SCOPED_TRACE(std::string(kind.type) + " " + std::to_string(version));
      part_builder part({.version = version});
      // The second one isn't for users any more: most features keep it all the same.
      std::vector<object_link> made;
      // The lines have to be the first records of the main segment. Their indices are then 1 and
      // 2, and their ids, one higher, are 2 and 3.
      const int first_line = 1;
      for (const int layer : {1, 0}) {
        const int line = part.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {9, 0, 0}, {.layer = layer}));
        made.push_back(part.features().refer_to(line + 1));
      }
      add_feature_classes(part, {});
      set_class(part, "UGS::FEATURE_CURVE_PARMS", "UGS::FEATURE_PARMS", 70);
      set_class(part, kind.parameters, "UGS::FEATURE_CURVE_PARMS");
      const bool is_mirrored = kind.write == &write_mirrored;
      // For mirrored curves this names the same class as the general call above, but with another
      // parent, so it has to come after it.
      set_class(part, "UGS::MIRROR_CRV_feature_parms", "UGS::FEATURE_PARMS", 2);
      set_class(part, "UGS::MIRROR_CRV_lookup_table", "UGS::OM::SubObject", 2);
      set_class(part, "UGS::CM_matrix", "UGS::OM::SubObject");
      set_class(part, "UGS::TRACK_label_table", "UGS::OM::SubObject");
      set_class(part, "UGS::TRACK_target_entity", "UGS::OM::SubObject", 2);
      set_class(part, "UGS::TRACK_curve_target_entity", "UGS::TRACK_target_entity", 2);
      const auto add = [&](const std::vector<object_link>& curves_of_feature) {
        feature_values feature = {.type = kind.type, .parameters = kind.parameters};
        feature.timestamp = 77777;
        // Captures by value, because the lists passed for single curves are temporaries that end
        // with the call.
        feature.fields = [=](record_builder& out) {
          // This class doesn't descend from the curve parameters, so the fields of that base must
          // not be written before its own.
          if (is_mirrored) return kind.write(out, curves_of_feature);
          out.no_class();
          if (kind.has_tracks) {
            out.class_index("UGS::TRACK_label_table");
            // Where a kind has tracks, the made curves are named here and its own fields hold just
            // numbers.
            out.u8(1);
            out.i32(curves_of_feature.size());
            for (const object_link& curve : curves_of_feature) {
              out.class_index("UGS::TRACK_curve_target_entity");
              out.no_class();
              out.link(curve);
              out.u8(7);
            }
          } else {
            out.no_class();
          }
          kind.write(out, curves_of_feature);
        };
        part.features().add("UGS::FEATURE_RECORD", feature_record(feature));
      };
      kind.makes_one ? (add({made[0]}), add({made[1]})) : add(made);

      const opened_part opened(part.build());
      UG_FEATURES* features = nullptr;
      ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
      std::uint32_t timestamp = 0;
      EXPECT_EQ(features->GetTimestamp(features->GetIterator()->GetItem(0), timestamp), 1);
      EXPECT_EQ(timestamp, 77777);
      for (int i = 0; i < 2; ++i) {
        const UG_ENTITY_HANDLE handle = {static_cast<std::uint32_t>(first_line + i + 1), UG_HANDLE_OF_MODEL};
        UG_ENTITY* line = nullptr;
        ASSERT_EQ(opened->GetEntityByHandle(&handle, line), KELMUG_OK);
        UG_FEATURES* makers = nullptr;
        EXPECT_EQ(line->GetFeatures(makers), KELMUG_OK);
        // The line on layer 0 gets lost for joined curves alone; the other kinds still lead from
        // it to their feature.
        const bool is_lost = i == 1 && kind.write == &write_joined;
        ASSERT_EQ(makers != nullptr, !is_lost) << i;
        if (makers)
          EXPECT_EQ(makers->GetIterator()->GetItem(0), features->GetIterator()->GetItem(kind.makes_one ? i : 0));
      }
    }
  }
}

}  // namespace
}  // namespace kelmug::test
