// Geometric tolerances on their way from the file to a host.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <sstream>

#include "gdt/toleranced_plate.h"
#include "support/opened_part.h"

namespace kelmug::test {
namespace {

// Builds parts record by record, opens them, and compares what the host's interfaces answer with
// short expected texts. A test fills a tolerance_part, hands build() to an opened_part, and finds
// its objects again by the persistent ids that the builder knows by name. Helpers such as
// describe, values_of, targets_of and shown_by turn the answers into one string, check result
// codes on the way and release the arrays they were given. Whatever a part needs must be added
// before build(). Where a test walks every_layout(), its expected text holds for all versions
// unless the test itself branches on the version.
constexpr std::uint32_t nothing = 0xFFFFFFFF;

/// Releases whose records differ. Packed data came with version 31, but tell the order of fields in all.
std::vector<part_values> every_layout() {
  // Seventeen versions give 33 layouts: each one unpacked, and each but 19 packed as well. Nine
  // tests walk this list and build and open a part per entry, so a version added here costs up to
  // two more parts in every one of them.
  std::vector<part_values> all;
  for (const int version : {19, 20, 21, 22, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 36, 48}) {
    all.push_back({.version = version});
    if (version > 19) all.push_back({.version = version, .format = {.packed = true}});
  }
  return all;
}

// Meant for SCOPED_TRACE, so that a failure inside a loop over layouts tells which layout it
// belongs to, such as "version 31, packed".
std::string name_of(const part_values& values) {
  return "version " + std::to_string(values.version) + (values.format.packed ? ", packed" : "");
}

/// The object that the test's part calls so.
template <class Interface>
Interface* find(const opened_part& opened, const tolerance_part& made, std::int32_t type, const std::string& name) {
  // Matches by persistent id, as the builder knows the id that belongs to a name. A null list, an
  // id that isn't in the list and an object that cast() refuses all end in a null pointer, so the
  // result doesn't tell which of them happened.
  UG_ITERATOR* objects = opened.entities(type);
  for (std::int32_t i = 0; objects && i < objects->GetCount(); ++i) {
    if (objects->GetItem(i)->GetPersistentId() == made.id(name)) return Interface::cast(objects->GetItem(i));
  }
  return nullptr;
}

std::string number(double value) {
  char text[32];
  // Twelve significant digits hide the last bits of a double and drop trailing zeros: 0.05 gives
  // "0.05" and 30.0 gives "30". Sign, digits, point and exponent together stay well below 32
  // characters.
  std::snprintf(text, sizeof(text), "%.12g", value);
  return text;
}

std::string join(const names& parts, const char* between = " ") {
  std::string all;
  // The separator is left out only while nothing has been written, so empty parts at the front
  // vanish but later ones leave a doubled separator: {"", "a"} gives "a", {"a", "", "b"} gives "a
  // b". Several expected texts rely on these double spaces.
  for (const std::string& part : parts) all += (all.empty() ? "" : between) + part;
  return all;
}

// Keeps a null pointer apart from an empty text: null reads "-", an empty text reads as nothing.
std::string text_of(const char* text) { return text ? text : "-"; }

// Value and number of decimals, as in "0.05/2". The decimals are compared too, since 0.05 with 2
// and with 3 decimals would otherwise look the same.
std::string text_of(const UG_GDT_VALUE& value) { return number(value.value) + "/" + std::to_string(value.decimals); }

std::string text_of(const UG_GDT_TOLERANCE& from) {
  EXPECT_EQ(from.reserved, 0u);
  // Gives code, nominal value, both limits, the code of the second limit and the mode: "21: 0
  // 0.05/2 -0.05/2 5 24" has code 21, nominal 0, limits of 0.05 and -0.05 with two decimals each,
  // second code 5 and mode 24.
  return join({std::to_string(from.code) + ":", number(from.nominal), text_of(from.first), text_of(from.second),
               std::to_string(from.second_code), std::to_string(from.mode)});
}

std::string ids_of(std::int32_t count, const std::uint32_t* ids, std::uint32_t first = 0) {
  names all;
  // The mark for no number is tested before first is taken off, otherwise it would turn into a
  // large ordinary number. With first set to the id of "face 1" less one, that face reads as 1
  // whatever its real id is. A count of zero or below gives an empty text.
  for (std::int32_t i = 0; i < count; ++i) all.push_back(ids[i] == nothing ? "none" : std::to_string(ids[i] - first));
  return join(all);
}

/// Persistent ids of the objects in a list, "-" for no list.
std::string ids_of(UG_ITERATOR* objects) {
  // A missing list and an empty one are different answers here: null gives "-", an empty list
  // gives "". The datum "of others" further down depends on this difference.
  if (!objects) return "-";
  std::vector<std::uint32_t> ids;
  for (UG_ENTITY* object : *objects) ids.push_back(object->GetPersistentId());
  return ids_of(objects->GetCount(), ids.data());
}
// The expected side of the comparison: it writes ids in the same form and order as the function
// above, so a list in another order doesn't match.
std::string ids_of(const tolerance_part& made, const names& objects) {
  names all;
  for (const std::string& name : objects) all.push_back(std::to_string(made.id(name)));
  return join(all);
}

std::string kinds_of(UG_GDT_FEATURE& feature) {
  // Starting at -1 shows whether the call sets the count at all. If it stayed -1 beside a null
  // array, the check below would compare true with false and fail.
  std::int32_t count = -1;
  std::uint32_t* items = nullptr;
  EXPECT_EQ(feature.GetToleranceKinds(count, items), KELMUG_OK);
  const std::string text = ids_of(count, items);
  // No array may come back for an empty answer, and an array must come back for any other.
  EXPECT_EQ(items == nullptr, count == 0);
  // The array is the caller's to release, once its numbers have been copied into the text.
  KELMUG::DeleteMemory(items);
  return text;
}

std::string texts_of(UG_GDT_FEATURE& feature) {
  std::int32_t count = -1;
  UG_GDT_TEXT* texts = nullptr;
  EXPECT_EQ(feature.GetToleranceTexts(count, texts), KELMUG_OK);
  names all;
  // One entry is the item's kind followed by its text, so "5 FLT|0.1|B|" is a text of kind 5. A
  // kind can occur in several entries, unlike the list that kinds_of reads in these tests.
  for (std::int32_t i = 0; i < count; ++i) all.push_back(std::to_string(texts[i].item) + " " + text_of(texts[i].text));
  EXPECT_EQ(texts == nullptr, count == 0);
  // Releasing the array is all that is done here; the texts in it are not released one by one, in
  // contrast to strings_of.
  KELMUG::DeleteMemory(texts);
  return join(all, "; ");
}

template <class Interface>
std::string strings_of(Interface& object, std::uint32_t which) {
  // Reads the texts that a user put at one place of a feature or a control frame. The tests ask
  // for places 0 to 3, which can be filled, and for 4, which has to answer with success and no
  // texts.
  std::int32_t count = -1;
  char** texts = nullptr;
  EXPECT_EQ(object.GetStrings(which, count, texts), KELMUG_OK);
  names all;
  for (std::int32_t i = 0; i < count; ++i) {
    all.push_back(text_of(texts[i]));
    // Each text is released by itself, and the array that holds the pointers after them; the other
    // way round the pointers would be gone.
    KELMUG::DeleteMemory(texts[i]);
  }
  KELMUG::DeleteMemory(texts);
  return join(all, ", ");
}

/// What a control frame tells of each row.
std::string describe(UG_GDT_FCF& frame) {
  std::ostringstream text;
  // The frame is asked in two ways, by GetInfo and by GetFrameZones, and the two answers must
  // agree on the number of rows, on each zone's value and on the number of modifiers. A frame is
  // composite exactly when it has two rows.
  UG_GDT_FCF_INFO info = {};
  EXPECT_EQ(frame.GetInfo(info), KELMUG_OK);
  EXPECT_EQ(frame.IsComposite(), info.frame_count == 2);
  std::int32_t count = 0;
  UG_GDT_ZONE* zones = nullptr;
  UG_GDT_ZONE_MODIFIERS* modifiers = nullptr;
  EXPECT_EQ(frame.GetFrameZones(count, zones, modifiers), KELMUG_OK);
  EXPECT_EQ(count, info.frame_count);
  // Reads as characteristic, then per row the zone's kind, value/decimals, condition and
  // modifiers. "1 | 0 0.1/3 4, " is characteristic 1 with a zone of kind 0, the value 0.1 with
  // three decimals, condition 4 and no modifiers, which leaves the space at the end.
  text << info.characteristic;
  for (std::int32_t i = 0; i < count; ++i) {
    text << " | " << zones[i].kind << " " << number(zones[i].value) << "/" << zones[i].decimals << " "
         << zones[i].condition << ", " << ids_of(modifiers[i].count, modifiers[i].kinds);
    if (const auto* projected = modifiers[i].projected) {
      // Only the third component of the direction is written; the test's axis points along 0 0 -1,
      // which gives "along -1".
      text << " to " << text_of(projected->length) << " along " << number(projected->direction[2]);
    }
    // Each of the two pointers can be null. The text doesn't say which one was set, but the number
    // of values and decimals behind "on" shows what was read.
    for (const auto* basis : {modifiers[i].unit_length, modifiers[i].unit_area}) {
      if (!basis) continue;
      text << " on";
      for (const double value : basis->values) text << " " << number(value);
      text << " /" << basis->first_decimals << " " << basis->other_decimals;
    }
    if (modifiers[i].maximum) text << " up to " << text_of(*modifiers[i].maximum);
    // A frame can come without this array, as the one that is shown by symbols does later on. The
    // zones have been described by then, so just the comparison of both answers is skipped.
    if (!info.frames) continue;
    EXPECT_EQ(info.frames[i].zone->value, zones[i].value);
    EXPECT_EQ(info.frames[i].modifiers->count, modifiers[i].count);
  }
  // Zones and modifiers are two arrays and are released separately. What the modifiers point to,
  // such as projected or maximum, is not released by itself and must be read before this.
  KELMUG::DeleteMemory(zones);
  KELMUG::DeleteMemory(modifiers);
  return text.str();
}

std::string describe(const tolerance_part& made, const UG_GDT_DATUM_REFERENCE* reference) {
  // Three outcomes are told apart: "-" for no reference at all, "none(...)" for a reference whose
  // datum is null or is neither A, B nor C, and the label otherwise. "A(1 2 3)" is datum A with
  // three modifiers.
  if (!reference) return "-";
  std::string text = "none";
  for (const char* label : {"A", "B", "C"}) {
    if (reference->datum && reference->datum->GetPersistentId() == made.id(label)) text = label;
  }
  return text + "(" + ids_of(reference->modifier_count, reference->modifiers) + ")";
}

/// The datums of each row that has any.
std::string datums_of(const tolerance_part& made, UG_GDT_FCF& frame) {
  std::int32_t count = -1;
  UG_GDT_DATUM_FRAME* frames = nullptr;
  EXPECT_EQ(frame.GetDatumReferences(count, frames), KELMUG_OK);
  names all;
  for (std::int32_t i = 0; i < count; ++i) {
    // The name of the datum frame comes first and the three places keep their order, so a missing
    // primary datum shows as "-" in front instead of moving the second one up.
    all.push_back(join({text_of(frames[i].name) + ":", describe(made, frames[i].primary),
                        describe(made, frames[i].secondary), describe(made, frames[i].tertiary)}));
  }
  KELMUG::DeleteMemory(frames);
  return join(all, "; ");
}

// Six control frames hang on one feature and cover the kinds of zones, symbols and datum
// references between them. The feature's texts are compared first, then each frame by itself
// through describe, datums_of and GetZoneData.
TEST(tolerances, of_control_frames_have_texts_zones_and_datums) {
  for (const part_values& values : every_layout()) {
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    // Makes the writer of a sub-record: class, some other links, the numbers and perhaps the axis.
    // The returned function takes its values as copies because it outlives this call's parameters;
    // only the part is held by reference.
    const auto value_of = [&](const char* class_name, std::vector<rounded_value> numbers, int links, bool has_axis) {
      return [&made, class_name, numbers, links, has_axis](record_builder& out) {
        out.class_index(class_name);
        made.other_links(out, links);
        for (const rounded_value& each : numbers) made.optional_value(out, each);
        if (has_axis) made.link(out, "axis");
      };
    };
    add_body(made);
    made.add("UGS::AXIS", "axis", [](record_builder& out) {
      geometry_head(out, 241, {});
      out.f64(1, 2, 3, 0, 0, -1);
      out.no_class();
    });
    made.add_point("anchor");
    add_datums(made);
    // The first reference doesn't exist and the second is B. The expected "no first: - B() -"
    // proves that B stays secondary, while the written text simply shows "|B|".
    made.add_reference_frame("no first", {{.exists = false}, {.datum = "B"}});
    // The five places hold, in this order, the shape of the zone, the material condition, and the
    // statistical, free state and tangential marks; the frame "everything" fills them all.
    const names diametral = {"Diametral", "MMC", "", "", ""};
    // Two rows make the frame composite. Its text then starts with a C before POS, and the second
    // row gets four spaces where the first has its characteristic.
    made.add_frame("position", 9,
                   {{.value = {"0.05"}, .symbols = diametral, .datums = "ABC"},
                    {.value = {"0.01", 3, true}, .symbols = diametral, .datums = "only A"}},
                   {.point = "anchor", .owner = "feature A", .leaders = names{}});
    made.add_frame("flatness", 1,
                   {{.zone = "UGS::TOL_implied_planar_zone", .value = {"0.1", 3}, .datums = "no first"}});
    made.add_frame(
        "profile", 5,
        {{.zone = "UGS::TOL_general_offset_zone",
          .value = {"0.25"},
          .symbols = {"", "", "", "Free State", ""},
          .datums = "modified"},
         {.zone = "UGS::TOL_implied_planar_zone", .value = {"0.1", 1}, .symbols = {"", "", "Statistical", "", ""}}});
    made.add_frame("everything", 7,
                   {{.zone = "UGS::TOL_spherical_zone",
                     .value = {"0.03"},
                     .symbols = {"Spherical Diameter", "LMC", "Statistical", "Free State", "Tangential"},
                     .basis = value_of("UGS::TOL_unit_basis_area", {{"12.5", 1}, {"10", 0}, {"2", 3}}, 0, false),
                     .maximum = value_of("UGS::TOL_maximum", {{"0.5", 1}}, 1, false),
                     .offset = value_of("UGS::TOL_projected_zone", {{"30", 4}}, 1, true),
                     .datums = "both"}});
    // "MMC Free State" in the place of the material condition is not taken for MMC: the condition
    // becomes -1 and the written text has no symbol, "STR|0.01". The basis has two numbers, so the
    // third value reads 0: "on 10 2 0".
    made.add_frame("on a length", 0,
                   {{.zone = "UGS::TOL_implied_planar_zone",
                     .value = {"0.01"},
                     .symbols = {"", "MMC Free State", "", "", ""},
                     .basis = value_of("UGS::TOL_unit_basis_length", {{"10", 1}, {"2", 2}}, 0, false)}});
    // Characteristic 14 has no short name in the written text, which is just "2.0(T)". The zone
    // and its value are still delivered.
    made.add_frame("unknown", 14, {{.value = {"2", 0}, .symbols = {"", "", "", "", "Tangential"}}});
    const names frames = {"position", "flatness", "profile", "everything", "on a length", "unknown"};
    made.add_feature("frames", {.faces = "face of A", .frames = frames, .datums = names{"C"}});
    // An empty list of frames is not the same as no list: the feature still reports kind 5, but
    // has no texts and a null list of linked objects.
    made.add_feature("no frames", {.frames = names{}});
    const opened_part part(made.build());
    ASSERT_TRUE(part);

    auto* feature = find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, "frames");
    ASSERT_TRUE(feature);
    EXPECT_EQ(texts_of(*feature),
              "5 CPOS|DIA0.05(M)|A|B|C|; 5     DIA0.01(M)|A|; 5 FLT|0.1|B|; 5 CSPF|0.25(F)|A(T)|C|; 5     0.1<ST>; "
              "5 PER|SDIA0.03(L)(F)<ST>(T)<P>30.0A-B(M)|; 5 STR|0.01; 5 2.0(T); 3 C");
    // Six frames yield eight texts, as two of them have two rows, yet kind 5 is listed once.
    EXPECT_EQ(kinds_of(*feature), "5 3");
    EXPECT_EQ(ids_of(feature->GetLinkedObjects()), ids_of(made, frames));
    auto* without = find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, "no frames");
    ASSERT_TRUE(without);
    EXPECT_EQ(kinds_of(*without) + "|" + texts_of(*without), "5|");
    EXPECT_EQ(without->GetLinkedObjects(), nullptr);

    // In the descriptions the condition is 0 for MMC, 1 for LMC and 4 for none. "Tangential"
    // becomes condition 3 when no material condition is given, as in "unknown"; in "everything",
    // where LMC holds that place, the 3 stands among the modifiers instead. The second row of
    // "profile" has no datums, so its datum text has one entry for two rows.
    const struct {
      const char* name;
      const char* description;
      const char* datums;
    } expected[] = {
        {"position", "9 | 1 0.05/2 0,  | 1 0.01/3 0, ", "ABC: A() B() C(); only A: A() - -"},
        {"flatness", "1 | 0 0.1/3 4, ", "no first: - B() -"},
        {"profile", "5 | 0 0.25/2 4, 0 | 0 0.1/1 4, 0 4", "modified: A(1 2 3) C(4 4) -"},
        {"everything", "7 | 2 0.03/2 1, 4 0 2 6 3 to 30/4 along -1 on 12.5 10 2 /1 3 up to 0.5/1", "both: none(0) - -"},
        {"on a length", "0 | 0 0.01/2 -1, 1 on 10 2 0 /1 2", ""},
        {"unknown", "14 | 1 2/0 3, ", ""},
    };
    for (const auto& row : expected) {
      auto* frame = find<UG_GDT_FCF>(part, made, UG_TYPE_GDT_FCF, row.name);
      ASSERT_TRUE(frame) << row.name;
      EXPECT_EQ(describe(*frame), row.description) << row.name;
      EXPECT_EQ(datums_of(made, *frame), row.datums) << row.name;
      // 77 is a value that none of the answers has, so a mode that was left untouched is noticed.
      std::uint32_t mode = 77;
      UG_GDT_VALUE outside = {};
      const bool is_profile = std::string(row.name) == "profile";
      EXPECT_EQ(frame->GetZoneData(mode, outside), is_profile ? KELMUG_OK : KELMUG_INVALID_ANNOTATION) << row.name;
      // Without a stored amount half of the zone lies outside: 0.25 with two decimals becomes
      // 0.125, which needs a third decimal to be told exactly.
      if (is_profile) EXPECT_EQ(std::to_string(mode) + " " + text_of(outside), "0 0.125/3");
    }
  }
}

TEST(tolerances, of_profiles_tell_how_far_they_lie_outside) {
  const struct {
    // For a zone of 0.25 with nothing stored, mode 0 gives half of it (0.125/3), mode 1 all of it
    // (0.25/2), and modes 2 and 3 give 0, with 0 and 2 decimals. The last row stores 0.1 and shows
    // that a stored amount replaces the half.
    int mode;
    std::string stored, expected;
  } cases[] = {{0, "", "0.125/3"}, {1, "", "0.25/2"}, {2, "", "0/0"}, {3, "", "0/2"}, {0, "0.1", "0.1/1"}};
  tolerance_part made = small_part({.version = 34, .format = {.packed = true}});
  for (const auto& row : cases) {
    const record offset = [&](record_builder& out) { made.optional_value(out, {row.stored, 1}); };
    // Mode and stored number are both part of the name, since mode 0 occurs twice: "profile 0" and
    // "profile 00.1" stay different.
    made.add_frame("profile " + std::to_string(row.mode) + row.stored, 5,
                   {{.value = {"0.25"}, .offset = offset, .outside = row.mode}});
  }
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  for (const auto& row : cases) {
    auto* frame = find<UG_GDT_FCF>(part, made, UG_TYPE_GDT_FCF, "profile " + std::to_string(row.mode) + row.stored);
    ASSERT_TRUE(frame);
    std::uint32_t mode = 77;
    UG_GDT_VALUE outside = {};
    EXPECT_EQ(frame->GetZoneData(mode, outside), KELMUG_OK);
    EXPECT_EQ(mode, static_cast<std::uint32_t>(row.mode));
    EXPECT_EQ(text_of(outside), row.expected);
  }
}

/// All that a feature tells of its tolerance.
std::string values_of(UG_GDT_FEATURE& feature, const tolerance_part& made) {
  // Entries follow in a fixed order: the plain value, the directed dimension, the fit, the depth
  // and the thread, each one only when the feature has it. An empty result thus means that the
  // feature has none of the five.
  names all;
  UG_GDT_TOLERANCE value = {}, same = {};
  const KELMUG_ERROR has_value = feature.GetToleranceValue(value);
  // GetValueBlock is a second way to the same value and must agree with the first in both result
  // and content, also when there is nothing to give.
  EXPECT_EQ(feature.GetValueBlock(same), has_value);
  if (has_value == KELMUG_OK) {
    all.push_back(text_of(value));
    EXPECT_EQ(text_of(same), text_of(value));
  } else {
    EXPECT_EQ(has_value, KELMUG_INVALID_ANNOTATION);
  }
  UG_GDT_DIRECTED_TOLERANCE directed = {};
  // The question whether there is a dimension and the attempt to get it must have the same
  // outcome. The same holds for fits and depths below.
  EXPECT_EQ(feature.GetDirectedDimension(directed) == KELMUG_OK, feature.HasDirectedDimension());
  if (feature.HasDirectedDimension()) {
    all.push_back((directed.is_angular ? "angle " : "length ") + text_of(*directed.tolerance));
    if (directed.faces)
      all.push_back("to " + ids_of(directed.faces->count, directed.faces->ids, made.id("face 1") - 1));
    EXPECT_EQ(directed.reserved[0] + directed.reserved[1], 0u);
  }
  UG_GDT_FIT fit = {};
  EXPECT_EQ(feature.GetLimitsAndFits(fit) == KELMUG_OK, feature.HasLimitsAndFits());
  if (feature.HasLimitsAndFits()) {
    all.push_back(join({"fit", text_of(fit.first_text), text_of(fit.second_text), std::to_string(fit.codes[0]),
                        std::to_string(fit.codes[1]), std::to_string(fit.third_code), text_of(*fit.tolerance)}));
  }
  UG_GDT_DEPTH_TOLERANCE depth = {};
  EXPECT_EQ(feature.GetToleranceBlock(depth) == KELMUG_OK, feature.HasDepthTolerance());
  if (feature.HasDepthTolerance()) {
    // Has the parts of an ordinary tolerance but the leading code, hence "depth 0 0.05/2 -0.05/2 5
    // 24" beside "21: 0 0.05/2 -0.05/2 5 24".
    all.push_back(join({"depth", number(depth.nominal), text_of(depth.first), text_of(depth.second),
                        std::to_string(depth.second_code), std::to_string(depth.mode)}));
  }
  UG_GDT_THREAD_TOLERANCE thread = {};
  // A thread is recognised by the result of the call alone; a failure of any kind just leaves the
  // entry out.
  if (feature.GetThreadTolerance(thread) == KELMUG_OK) {
    const UG_GDT_THREAD_DATA& data = *thread.thread;
    all.push_back(join({"thread", text_of(data.first_text), text_of(data.second_text), std::to_string(data.first_flag),
                        std::to_string(data.second_flag), std::to_string(data.third_flag)}));
  }
  return join(all, ", ");
}

// Each case is stored twice, inside the feature's own record and as an object that the feature
// links to. Most answers are the same for both, and the table has two columns for those that
// aren't.
TEST(tolerances, of_every_kind_stand_in_features_and_beside_them) {
  // The third field of by_second changes the expected mode from 24 to 23; value and decimals are
  // delivered as given.
  const rounded_value plus = {"0.05"}, minus = {"-0.05"}, large = {"12.5", 1}, by_second = {"-0.05", 3, true};
  const struct {
    std::string kind;
    rounded_value first, second;
    int code;
    // In a feature, and as an object of its own: kinds, texts, values.
    const char* inside[3];
    const char* beside[3];
  } cases[] = {
      {"tol_of_size",
       plus,
       minus,
       5,
       {"6", "6 0.05  -0.05; ", "21: 0 0.05/2 -0.05/2 5 24"},
       {"6", "6 0.05  -0.05; ", "21: 0 0.05/2 -0.05/2 5 24"}},
      {"tol_of_size",
       plus,
       by_second,
       5,
       {"6", "6 0.05  -0.05; ", "21: 0 0.05/2 -0.05/3 5 23"},
       {"6", "6 0.05  -0.05; ", "21: 0 0.05/2 -0.05/3 5 23"}},
      {"tol_of_size",
       plus,
       {},
       2,
       {"6", "6 0.05  0.00; ", "21: 0 0.05/2 0.05/2 2 24"},
       {"6", "6 0.05  0.00; ", "21: 0 0.05/2 0.05/2 2 24"}},
      {"opposed_point",
       plus,
       {},
       7,
       {"6", "6 0.00  -0.05; ", "21: 0 0.05/2 0.05/2 7 24"},
       {"6", "6 0.00  -0.05; ", "21: 0 0.05/2 0.05/2 7 24"}},
      {"opposed_line",
       plus,
       {},
       3,
       {"6", "6 0.05  -0.05; ", "21: 0 0.05/2 0.05/2 3 24"},
       {"6", "6 0.05  -0.05; ", "21: 0 0.05/2 0.05/2 3 24"}},
      {"wall_thickness",
       large,
       {},
       2,
       {"12", "12 12.5  0.00; ", "21: 0 12.5/1 12.5/1 2 24"},
       {"12", "12 12.5  0.00; ", "21: 0 12.5/1 12.5/1 2 24"}},
      {"linear_dir_dim",
       plus,
       minus,
       5,
       {"9", "9 0.05  -0.05; ", "0: 0 0.05/2 -0.05/2 5 24, length 0: 0 0.05/2 -0.05/2 5 24, to 2 3"},
       {"9", "9 0.05  -0.05; ", "length 0: 0 0.05/2 -0.05/2 5 24, to 2 3"}},
      {"angular_dir_dim",
       plus,
       minus,
       5,
       {"9", "9 0.05  -0.05; ", "0: 0 0.05/2 -0.05/2 5 24, angle 0: 0 0.05/2 -0.05/2 5 24, to 2 3"},
       {"9", "9 0.05  -0.05; ", "angle 0: 0 0.05/2 -0.05/2 5 24, to 2 3"}},
      {"limits_and_fits",
       plus,
       minus,
       5,
       {"14", "14 0.05  -0.05; ", "21: 0 0.05/2 -0.05/2 5 24, fit H7 g6 41 42 43 21: 0 0.05/2 -0.05/2 5 24"},
       {"14", "14 0.05  -0.05; ", "fit - g6 0 42 43 21: 0 0.05/2 -0.05/2 5 24"}},
      {"depth_tol", plus, minus, 5, {"", "", ""}, {"13", "13 0.05  -0.05; ", "depth 0 0.05/2 -0.05/2 5 24"}},
      {"unknown", plus, minus, 5, {"", "", ""}, {"0", "0 0.05  -0.05; ", ""}},
      {"thread_tol", {}, {}, 0, {"15", "", "thread 6g M8 51 52 53"}, {"15", "", "thread 6g M8 51 52 53"}},
  };
  for (const part_values& values : every_layout()) {
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    made.add("UGS::Solid::Edge", "edge", edge_record(20, 9));
    add_body(made);
    made.add_text("before");
    made.add_text("2X");
    made.add_text("behind");
    add_datums(made);
    // The first side is "face 1" and the second is faces 2 and 3. A directed dimension tells the
    // faces it runs to, so "to 2 3" is the second side.
    made.add_face_set("two sides", {"face 1"}, {"face 2", "face 3"});
    int count = 0;
    for (const auto& row : cases) {
      // Kinds occur more than once, so names carry the position in the table. The loop after
      // opening must count in the same way to find each object again.
      const std::string name = std::to_string(++count), kind = "UGS::TOL_FEAT_" + row.kind;
      // The four lists of texts are the four places before and behind the value that strings_of
      // asks for. The second is empty on purpose, and the third has two texts whose order is
      // checked.
      const tolerance_values tolerance = {.kind = kind,
                                          .first = row.first,
                                          .second = row.second,
                                          .second_code = row.code,
                                          .texts = {{"before"}, {}, {"2X", "before"}, {"behind"}},
                                          .more = more_of(made, kind)};
      made.add_tolerance("tolerance " + name, tolerance);
      made.add_feature("inside " + name, {.faces = "two sides", .tolerance = tolerance, .datums = names{"C"}});
      made.add_feature("beside " + name,
                       {.faces = "two sides", .tolerances = names{"tolerance " + name}, .datums = names{"C"}});
    }
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    count = 0;
    for (const auto& row : cases) {
      ++count;
      for (const bool is_inside : {true, false}) {
        const std::string name = (is_inside ? "inside " : "beside ") + std::to_string(count);
        SCOPED_TRACE(name + " " + row.kind);
        auto* feature = find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, name);
        ASSERT_TRUE(feature);
        const char* const* expected = is_inside ? row.inside : row.beside;
        // The datum stands behind all tolerances in the record.
        EXPECT_EQ(kinds_of(*feature), expected[0] + std::string(*expected[0] ? " 3" : "3"));
        EXPECT_EQ(texts_of(*feature), expected[1] + std::string("3 C"));
        EXPECT_EQ(values_of(*feature, made), expected[2]);
        // Size tolerances are those of kind 6 and the fits of kind 14, which carry a size as well.
        EXPECT_EQ(feature->HasSizeTolerance(),
                  row.kind != "depth_tol" && (std::string(expected[0]) == "6" || std::string(expected[0]) == "14"));
        EXPECT_EQ(feature->HasWallThickness(), row.kind == "wall_thickness");
        EXPECT_TRUE(feature->HasDatumReference());
        // Depth and unknown kinds inside a feature aren't delivered at all, so there are no user's
        // texts to compare.
        if (!*expected[0]) continue;
        EXPECT_EQ(strings_of(*feature, 0), "before");
        EXPECT_EQ(strings_of(*feature, 1), "");
        EXPECT_EQ(strings_of(*feature, 2), "2X, before");
        EXPECT_EQ(strings_of(*feature, 3), "behind");
        EXPECT_EQ(strings_of(*feature, 4), "");
      }
    }
  }
}

TEST(tolerances, are_shown_with_texts_of_users) {
  for (const part_values& values : every_layout()) {
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    made.add_text("2X");
    made.add_text("all round");
    // An appended text is a list of texts. Each becomes one string at its place, in the order
    // given here.
    made.add_appended_text("above", {"2X", "all round"});
    made.add_appended_text("below", {"all round"});
    // The last list names one object per place. The second place is empty, and the third names a
    // plain text where an appended text belongs, so neither delivers a string.
    made.add_frame("flatness", 1, {{.value = {"0.1"}}}, {}, {"above", "", "2X", "below"});
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    auto* frame = find<UG_GDT_FCF>(part, made, UG_TYPE_GDT_FCF, "flatness");
    ASSERT_TRUE(frame);
    EXPECT_EQ(strings_of(*frame, 0), "2X, all round");
    EXPECT_EQ(strings_of(*frame, 1), "");
    EXPECT_EQ(strings_of(*frame, 2), "");  // an object of another kind
    EXPECT_EQ(strings_of(*frame, 3), "all round");
    EXPECT_EQ(strings_of(*frame, 4), "");
  }
}

// Takes the array by reference to keep its length of three in the type; a shorter array or a bare
// pointer doesn't compile.
std::string point_of(const double (&point)[3]) {
  return number(point[0]) + " " + number(point[1]) + " " + number(point[2]);
}

/// Every kind of target that a feature has, as it names them.
std::string targets_of(UG_GDT_FEATURE& feature, const tolerance_part& made, const std::string& datum) {
  names all;
  // Works for every structure of targets, as they share the fields datum, number and point. A
  // refusal must have one particular error and leave the structure cleared.
  const auto add = [&](const char* kind, KELMUG_ERROR error, const auto& target, const std::string& more) {
    if (error == KELMUG_OK) {
      EXPECT_EQ(target.datum->GetPersistentId(), made.id(datum));
      all.push_back(join({kind, std::to_string(target.number) + ":", point_of(target.point) + more}));
    } else {
      EXPECT_EQ(error, KELMUG_INVALID_ANNOTATION);
      EXPECT_EQ(target.datum, nullptr);
      EXPECT_EQ(target.point[0], 0);
    }
  };
  const double other[3] = {7, 7, 7};
  // The point is set to 7 7 7 before each call, so that the check for 0 after a refusal shows that
  // the call itself cleared it.
  const auto fill = [&](auto& target) { std::copy(other, other + 3, target.point); };
  UG_GDT_TARGET point = {};
  fill(point);
  add("point", feature.GetPointTarget(point), point, "");
  for (const bool is_line : {true, false}) {
    UG_GDT_TARGET_LINE line = {};
    fill(line);
    // The call must be finished before add() is written out: the text of the second point is an
    // argument too, and C++ doesn't fix the order in which arguments are evaluated.
    const KELMUG_ERROR error = is_line ? feature.GetLineTarget(line) : feature.GetCylindricalAreaTarget(line);
    add(is_line ? "line" : "cylinder", error, line, " to " + point_of(line.second_point));
  }
  for (const bool is_circle : {true, false}) {
    UG_GDT_TARGET_AREA area = {};
    fill(area);
    const KELMUG_ERROR error = is_circle ? feature.GetCircularAreaTarget(area) : feature.GetRectangularAreaTarget(area);
    // An area can come without an orientation. The matrix keeps the x of its origin at index 3, so
    // the transform placed at 10 20 30 reads "at 10".
    const std::string place = area.orientation ? " at " + number(area.orientation->GetValues()[3]) : "";
    add(is_circle ? "circle" : "rectangle", error, area,
        place + " " + std::to_string(area.flag) + " " + number(area.sizes[0]) + " " + number(area.sizes[1]));
  }
  UG_GDT_TARGET_SHAPE shape = {};
  fill(shape);
  const KELMUG_ERROR error = feature.GetUserDefinedAreaTarget(shape);
  add("shape", error, shape, " " + std::to_string(shape.flag) + " " + ids_of(shape.boundary));
  return join(all, ", ");
}

TEST(tolerances, refer_to_datums_and_their_targets) {
  for (const part_values& values : every_layout()) {
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    made.add("UGS::POINT", "first point", point_record({1, 2, 3}));
    made.add("UGS::POINT", "second point", point_record({4, 5, 6}));
    made.add("UGS::WireFrame::Line", "line", line_record({0, 0, 0}, {1, 0, 0}));
    made.add("UGS::XFORM", "place", [](record_builder& out) {
      geometry_head(out, 57, {});
      out.f64(10, 20, 30, 1, 0, 0, 0, 1, 0, 1);
      out.no_class();
    });
    add_body(made);

    // Lines and cylinders have the same record, a number and two points; only the class tells them
    // apart. The number is captured as a copy because the writer outlives this call.
    const auto two_points = [&](int target) {
      return [&made, target](record_builder& out) {
        out.i32(target);
        made.link(out, "first point");
        made.link(out, "second point");
      };
    };
    // The record shared by rectangles, circles and rings. It takes the second point as its place,
    // hence "4 5 6" in all three, and an empty name stands for no orientation. A circle gives no
    // second size, which then reads 0.
    const auto area = [&](int target, const std::string& place, rounded_value first, rounded_value second) {
      return [&made, target, place, first, second](record_builder& out) {
        out.i32(target);
        made.other_links(out, 2);
        made.link(out, "second point");
        made.link(out, place);
        made.other_links(out, 2);
        out.u8(1);
        made.optional_value(out, first);
        made.optional_value(out, second);
      };
    };
    // Written texts are made of the label of the datum that names the feature and the target's own
    // number, such as "A1". The ring has number 66666, which doesn't fit into 16 bits, and is
    // answered as a circular area with a second size of 30.
    const struct {
      std::string name, kind;
      record fields;
      std::string texts, targets;
    } targets[] = {
        {"on a point", "target_point",
         [&](record_builder& out) {
           out.i32(1);
           made.other_links(out, 2);
           made.link(out, "first point");
         },
         "0 A1", "point 1: 1 2 3"},
        {"on a line", "target_line", two_points(2), "1 A2", "line 2: 1 2 3 to 4 5 6"},
        {"on a cylinder", "cylindrical_area", two_points(3), "10 A3", "cylinder 3: 1 2 3 to 4 5 6"},
        {"on a rectangle", "rectangular_area", area(4, "place", {"12.5", 1}, {"2", 0}), "8 A4",
         "rectangle 4: 4 5 6 at 10 1 12.5 2"},
        {"on a circle", "circular_area", area(5, "", {"12.5", 1}, {}), "7 A5", "circle 5: 4 5 6 1 12.5 0"},
        {"on a ring", "annular_area", area(66666, "", {"12.5", 1}, {"30", 0}), "7 A66666",
         "circle 66666: 4 5 6 1 12.5 30"},
        {"on a shape", "user_defined_area",
         [&](record_builder& out) {
           out.i32(7);
           made.other_links(out, 2);
           made.link(out, "first point");
           made.other_links(out, 3);
           out.u8(1);
           made.links(out, names{"line"});
         },
         "11 A7", "shape 7: 1 2 3 1 "},
    };
    // A names its targets through this list. The face in it must be dropped, so the expected
    // features of A are "feature A" and the targets alone.
    names named_by_a = {"face 1"};  // no feature
    for (const auto& target : targets) named_by_a.push_back(target.name);
    add_datums(made, named_by_a);
    for (const auto& target : targets) {
      made.add_datum("datum " + target.name, "UGS::TOL_FEAT_" + target.kind, target.fields);
      made.add_feature(target.name, {.faces = "face of A", .datums = names{"datum " + target.name}});
    }
    made.add_datum("without kind", "", {});
    // Names just a face, so its list of features exists but is empty, while datums of other
    // classes, such as "free line", have no list at all.
    made.add_datum("of others", "UGS::TOL_FEAT_datum_ident_parms", [&](record_builder& out) {
      made.links(out, names{"face 1"});
      out.no_class();
    });
    // No datum names a feature with this target, so it has no label. The feature "two datums"
    // therefore reports kind 1 for it, but no text.
    made.add_datum("free line", "UGS::TOL_FEAT_target_line", two_points(8));
    made.add_feature("two datums", {.faces = "face of B", .datums = names{"B", "free line"}});
    // A-B is one datum made of two members, each of which refers to a datum through an object of
    // its own. Its label is put together from theirs, and its text has kind 4 instead of 3.
    for (const std::string label : {"A", "B"}) {
      made.add("UGS::TOL_FEAT_multiple_reference", "member " + label, [&made, label](record_builder& out) {
        made.link(out, label);
        made.other_links(out, 1);
      });
    }
    made.add_datum("A-B", "UGS::TOL_FEAT_co_datum", [&](record_builder& out) {
      made.links(out, names{"member A", "member B"});
    });
    made.add_feature("common", {.faces = "face of B", .datums = names{"A-B"}});
    const opened_part part(made.build());
    ASSERT_TRUE(part);

    const auto feature_called = [&](const std::string& name) {
      return find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, name);
    };
    for (const auto& target : targets) {
      SCOPED_TRACE(target.name);
      auto* feature = feature_called(target.name);
      ASSERT_TRUE(feature);
      EXPECT_EQ(texts_of(*feature), target.texts);
      // The outline of the shape is told by persistent id. That id comes from the builder, so the
      // table's text stops right before it.
      const std::string boundary = target.kind == "user_defined_area" ? std::to_string(made.id("line")) : "";
      EXPECT_EQ(targets_of(*feature, made, "datum " + target.name), target.targets + boundary);
      EXPECT_TRUE(feature->HasDatumReference());
    }
    auto* two = feature_called("two datums");
    ASSERT_TRUE(two);
    EXPECT_EQ(kinds_of(*two) + "|" + texts_of(*two), "3 1|3 B");
    EXPECT_EQ(targets_of(*two, made, "free line"), "line 8: 1 2 3 to 4 5 6");
    EXPECT_EQ(ids_of(two->GetDatums()), ids_of(made, {"B", "free line"}));
    auto* common = feature_called("common");
    ASSERT_TRUE(common);
    EXPECT_EQ(texts_of(*common), "4 A-B");
    EXPECT_EQ(targets_of(*common, made, ""), "");

    names features = {"feature A"};
    for (const auto& target : targets) features.push_back(target.name);
    // "-" is no list and "" an empty one. "datum on a line" takes its label A from the datum that
    // names its feature but has no features itself, and A-B is the one row with members.
    const struct {
      const char* name;
      const char* label;
      std::string features, members;
    } datums[] = {{"A", "A", ids_of(made, features), "-"},
                  {"C", "C", ids_of(made, {"feature C"}), "-"},
                  {"datum on a line", "A", "-", "-"},
                  {"free line", "", "-", "-"},
                  {"without kind", "", "-", "-"},
                  {"of others", "", "", "-"},
                  {"A-B", "A-B", "-", ids_of(made, {"A", "B"})}};
    for (const auto& row : datums) {
      auto* datum = find<UG_GDT_DATUM>(part, made, UG_TYPE_GDT_DATUM, row.name);
      ASSERT_TRUE(datum) << row.name;
      UG_GDT_DATUM_INFO info = {};
      EXPECT_EQ(datum->GetInfo(info), KELMUG_OK);
      // Where there is no label, the text must be empty and not a null pointer.
      EXPECT_STREQ(info.label, row.label) << row.name;
      EXPECT_EQ(info.flag, 0) << row.name;
      // Holds for datums that no symbol shows. The test with leaders stores 77777 in a symbol of B
      // and gets that number here instead.
      EXPECT_EQ(info.value, 4u) << row.name;
      EXPECT_EQ(ids_of(datum->GetFeatures()), row.features) << row.name;
      EXPECT_EQ(ids_of(datum->GetMemberDatums()), row.members) << row.name;
    }
  }
}

std::string definition_of(UG_GDT_FEATURE& feature, const tolerance_part& made) {
  UG_GDT_DEFINITION definition = {};
  EXPECT_EQ(feature.GetDefinition(definition), KELMUG_OK);
  // Makes face numbers independent of the ids in a layout: "face 1" reads 1. This needs faces
  // whose ids follow one another.
  const std::uint32_t before = made.id("face 1") - 1;
  names groups;
  // Groups are the sides of a face set, so "1 2 3 (1 | 2 3)" is face 1 opposite to faces 2 and 3.
  for (std::int32_t i = 0; i < definition.group_count; ++i) {
    groups.push_back(ids_of(definition.groups[i].count, definition.groups[i].ids, before));
  }
  EXPECT_EQ(definition.values[0], 32);
  EXPECT_EQ(definition.values[1], 31);
  return join({text_of(definition.name), text_of(definition.text), "on",
               ids_of(definition.face_count, definition.face_ids, before), "(" + join(groups, " | ") + ")",
               "kind " + std::to_string(definition.kind), std::to_string(definition.object_id),
               "keywords " + ids_of(definition.keyword_count, definition.keywords)});
}

template <class Interface>
std::string id_of(Interface* feature) {
  // Interfaces of features have no way back to the object; its name is known.
  UG_GDT_DEFINITION definition = {};
  // Gives "-" for null as well as for a definition that can't be read, so it can be called on the
  // result of GetParentFeature without a check.
  return feature && feature->GetDefinition(definition) == KELMUG_OK ? text_of(definition.name) : "-";
}

// Covers how features relate: to faces, to the feature that holds them, to the parts of a complex
// feature and to others from the master model. Relations are checked from the feature's side, and
// at the end from each face of the body.
TEST(tolerances, belong_to_features_of_faces) {
  for (const part_values& values : every_layout()) {
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    made.add("UGS::POINT", "point", point_record({1, 2, 3}));
    add_body(made);
    made.add("UGS::TOL_FEAT_feature_keywords", "words", [](record_builder& out) {
      out.u16(5, 6);
      out.list_u16({14, 555});
    });
    // The view's record links to a mere point, which is enough to see that GetGdtViewObject
    // returns the linked object.
    made.add("UGS::TOL_FEAT_gdt_view", "shown in", [&](record_builder& out) {
      out.u16(5, 6);
      made.other_links(out, 1);
      made.link(out, "point");
    });
    made.add_face_set("two sides", {"face 1"}, {"face 2", "face 3"});
    made.add_face_set("first", {"face 1"});
    made.add_face_set("both", {"face 1", "face 4"});
    made.add_face_set("empty", {});
    const auto on = [](const char* faces, const char* parent) {
      return tolerance_feature_values{.faces = faces, .parent = parent};
    };
    made.add_feature("hole", {.faces = "two sides",
                              .text = "through",
                              .keywords = "words",
                              .definition = "UGS::TOL_FEAT_region_def",
                              .defined_on = "point"});
    made.add_feature("child", on("first", "hole"));
    // Names "hole" as its parent but has no faces. It is expected neither to refer to the hole nor
    // to be among its children, unlike "child".
    made.add_feature("without faces", on("", "hole"));
    made.add_feature("pattern", on("both", ""), "UGS::TOL_FEAT_complex_feature");
    made.add_feature("own faces", on("first", "pattern"), "UGS::TOL_FEAT_complex_subfeature");
    // Its set of faces is empty, so it takes the faces of the pattern it belongs to: "1 4".
    made.add_feature("faces of all", on("empty", "pattern"), "UGS::TOL_FEAT_complex_subfeature");
    // All four features carry 64 in the third flag, which makes them refer to the master model,
    // but an id above 0 adds a link and with it a number. "master 1" must list "master 3" and
    // "master 4", which have no number but share its face 1; "master 2" has no faces and so lists
    // none.
    const auto from_master = [&](const char* faces, int id) {
      tolerance_feature_values of_master = {.base = {.flags = {0, 0, 64}}, .faces = faces};
      if (id > 0) of_master.base.master = made.builder().main().refer_to(id);
      return of_master;
    };
    made.add_feature("master 1", from_master("first", 77777));
    made.add_feature("master 2", from_master("", 88888));
    made.add_feature("master 3", from_master("two sides", 0));
    made.add_feature("master 4", from_master("both", 0));
    const std::string length = "UGS::TOL_FEAT_linear_dir_dim";
    for (const auto& [name, on_which] :
         {std::pair("distance", "two sides"), std::pair("nothing to measure", "first")}) {
      // A length needs two sides. On "first" there is one, so the stored 0.05 isn't delivered and
      // all values read 0, as the last check of this test states.
      made.add_feature(
          name, {.faces = on_which, .tolerance = {.kind = length, .first = {"0.05"}, .more = more_of(made, length)}});
    }
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    const auto feature_called = [&](const std::string& name) {
      return find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, name);
    };

    const std::string point = std::to_string(made.id("point"));
    const struct {
      std::string name, definition;
      const char *owner, *parent;
      std::string children, parts, same_master;
    } expected[] = {
        {"hole", "hole through on 1 2 3 (1 | 2 3) kind 3 " + point + " keywords 14 555", "-", "-",
         ids_of(made, {"child"}), "-", "-"},
        {"child", "child - on 1 (1) kind 0 0 keywords ", "hole", "-", "-", "-", "-"},
        {"without faces", "without faces - on  () kind 0 0 keywords ", "-", "-", "-", "-", "-"},
        {"pattern", "pattern - on 1 4 (1 4) kind 0 0 keywords ", "-", "-", ids_of(made, {"own faces", "faces of all"}),
         ids_of(made, {"own faces", "faces of all"}), "-"},
        {"own faces", "own faces - on 1 (1) kind 0 0 keywords ", "pattern", "pattern", "-", "-", "-"},
        {"faces of all", "faces of all - on 1 4 (1 4) kind 0 0 keywords ", "pattern", "pattern", "-", "-", "-"},
        {"master 1", "master 1 - on 1 (1) kind 0 0 keywords ", "-", "-", "-", "-",
         ids_of(made, {"master 3", "master 4"})},
        {"master 2", "master 2 - on  () kind 0 0 keywords ", "-", "-", "-", "-", "-"},
    };
    for (const auto& row : expected) {
      SCOPED_TRACE(row.name);
      auto* feature = feature_called(row.name);
      ASSERT_TRUE(feature);
      EXPECT_EQ(definition_of(*feature, made), row.definition);
      EXPECT_EQ(id_of(feature->GetReferencedObject()), row.owner);
      EXPECT_EQ(id_of(feature->GetParentFeature()), row.parent);
      EXPECT_EQ(ids_of(feature->GetFeatureList()), row.children);
      EXPECT_EQ(ids_of(feature->GetSubfeatures()), row.parts);
      EXPECT_EQ(ids_of(feature->GetMasterModelFeatures()), row.same_master);
      EXPECT_EQ(feature->IsComplexFeature(), row.name == "pattern");
      EXPECT_EQ(feature->IsComplexSubfeature(), row.parent != std::string("-"));
      EXPECT_EQ(feature->HasMasterModelReference(), row.name.starts_with("master"));
      // A feature without a number answers with the mark for nothing, and HasNumber must then be
      // false.
      EXPECT_EQ(feature->GetNumber(), row.name == "master 1" ? 77777 : row.name == "master 2" ? 88888 : nothing);
      EXPECT_EQ(feature->HasNumber(), row.name.starts_with("master"));
      EXPECT_EQ(feature->GetReserved(), 0u);
      // None of these features has tolerances or datums, so all three texts have to be empty;
      // joined, one comparison covers them.
      EXPECT_EQ(kinds_of(*feature) + texts_of(*feature) + values_of(*feature, made), "");
      EXPECT_EQ(feature->GetDatums(), nullptr);
      EXPECT_FALSE(feature->HasDatumReference());
      std::uint32_t code = 0;
      EXPECT_EQ(feature->GetTypeCode(code), KELMUG_OK);
      EXPECT_EQ(code, 5u);
      std::int32_t count = -1;
      UG_DIMENSION_DATA* data = nullptr;
      UG_SYMBOL_PLACEMENT* placements = nullptr;
      EXPECT_EQ(feature->GetDimensionData(count, data), KELMUG_OK);
      EXPECT_EQ(count, 0);
      EXPECT_EQ(feature->GetSymbolPlacements(count, placements), KELMUG_OK);
      EXPECT_EQ(count, 0);
    }
    EXPECT_FALSE(feature_called("master 3")->HasNumber());
    ASSERT_TRUE(part->GetGdtViewObject());
    EXPECT_EQ(part->GetGdtViewObject()->GetPersistentId(), made.id("point"));

    UG_ITERATOR* bodies = part.entities(UG_TYPE_BODY);
    ASSERT_TRUE(bodies && bodies->GetCount() == 1);
    UG_ITERATOR* faces = UG_BODY::cast(bodies->GetItem(0))->GetFaces();
    ASSERT_EQ(faces->GetCount(), 4);
    const names on_second = {"hole", "master 3"};
    // Complex features and their parts stand behind the plain ones, though the pattern was added
    // before the master features. "distance" is listed at face 1 but not at faces 2 and 3: it
    // belongs to its first side and merely measures to the second.
    const names on_faces[] = {{"hole", "child", "master 1", "master 3", "master 4", "distance", "nothing to measure",
                               "pattern", "own faces", "faces of all"},
                              on_second,
                              on_second,
                              {"master 4", "pattern", "faces of all"}};
    for (std::int32_t i = 0; i < 4; ++i) {
      UG_ITERATOR* of_face = nullptr;
      EXPECT_EQ(UG_FACE::cast(faces->GetItem(i))->GetToleranceFeatures(of_face), KELMUG_OK);
      EXPECT_EQ(ids_of(of_face), ids_of(made, on_faces[i])) << i;
    }
    EXPECT_EQ(values_of(*feature_called("nothing to measure"), made), "0: 0 0/0 0/0 22 0, length 0: 0 0/0 0/0 22 0");
  }
}

TEST(tolerances, know_whether_their_feature_has_changed) {
  // 0x100 alone gives 0, and any one of the second flag, the third flag or an object that shows
  // the feature turns it to 1. 0x202 and 0x10022 give 1 without help, also with 0x1000000 added.
  // The last row would be 1 by its flags, but a link to the master model makes it 0.
  const struct {
    int flags[3];
    bool is_shown, is_from_master;
    int state;
  } cases[] = {
      {{0x100, 0, 0}, false, false, 0},     {{0x100, 1, 0}, false, false, 1},     {{0x100, 0, 1}, false, false, 1},
      {{0x100, 0, 0}, true, false, 1},      {{0x202, 0, 0}, false, false, 1},     {{0x10022, 0, 0}, false, false, 1},
      {{0x1010022, 0, 0}, false, false, 1}, {{0x1000202, 0, 0}, false, false, 1}, {{0x20, 1, 0}, false, false, 0},
      {{0x1000000, 0, 1}, true, false, 0},  {{0, 1, 1}, true, false, 0},          {{0x202, 1, 1}, true, true, 0},
  };
  tolerance_part made = small_part({.version = 34, .format = {.packed = true}});
  int count = 0;
  for (const auto& row : cases) {
    toleranced_head base = {.shown = row.is_shown ? "face 1" : "", .flags = {row.flags[0], row.flags[1], row.flags[2]}};
    // A default link is enough, as what counts is that the link is there, not what it refers to.
    if (row.is_from_master) base.master = object_link();
    made.add_feature(std::to_string(++count) + ".", {.base = base});
  }
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  count = 0;
  for (const auto& row : cases) {
    const std::string name = std::to_string(++count) + ".";
    auto* feature = find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, name);
    ASSERT_TRUE(feature) << name;
    EXPECT_EQ(feature->GetStateFlag(), row.state) << name;
  }
}

/// What a feature shows, block by block: plane, layer, texts.
std::string shown_by(UG_GDT_FEATURE& feature) {
  std::int32_t count = -1;
  UG_DIMENSION_DATA* data = nullptr;
  EXPECT_EQ(feature.GetDimensionData(count, data), KELMUG_OK);
  names all;
  for (std::int32_t i = 0; i < count; ++i) {
    // Stays 0 0 0 if the block has no matrix, so "plane 0 0 0" in an expected text means that no
    // plane was given.
    double x[3] = {};
    if (data[i].matrix) data[i].matrix->GetXDirection(x);
    std::string text = "plane " + point_of(x) + " layer " + std::to_string(data[i].layer);
    for (std::int32_t t = 0; t < data[i].text_count; ++t) {
      const UG_TEXT_BLOCK& block = data[i].texts[t];
      text += " text";
      for (std::int32_t line = 0; line < block.line_count; ++line) text += " '" + text_of(block.lines[line].text) + "'";
    }
    for (std::int32_t k = 0; k < data[i].terminator_count; ++k)
      text += " end " + point_of(data[i].terminators[k].position);
    if (data[i].terminator_count > 0) {
      text += " drawn in";
      // There are two sets of colour, font and width, written one after the other. ids_of with a
      // count of 1 prints a single number, and "none" where it isn't set.
      for (int k : {0, 1})
        text += " " + ids_of(1, data[i].color_indexes + k) + " " + ids_of(1, data[i].font_codes + k) + " " +
                ids_of(1, data[i].width_codes + k);
    }
    all.push_back(text);
  }
  // One release covers the whole answer, texts and terminators included, so everything must be
  // copied into the strings before.
  KELMUG::DeleteMemory(data);
  return join(all, ", ");
}

TEST(tolerances, have_the_values_of_dimensions_that_show_them) {
  for (const part_values& values : every_layout()) {
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    made.add("UGS::MATRIX", "plane", matrix_record({0, 1, 0}, {0, 0, 1}));
    made.add("UGS::ANN_TEXT_dim_or_main_text", "text", text_of_dimension("12.5\x03"));
    made.add_dimension("first", "horiz", 4.5, "text");
    made.add_dimension("second", "vert", 6.5);
    made.add_dimension("radius", "rad", 4.5);
    made.add_dimension("major", "ang_major", 270);
    made.add_dimension("minor", "ang_minor", 270);
    add_datums(made);
    const auto add = [&](const std::string& name, const std::string& kind, const names& dimensions,
                         const std::optional<names>& others = {}) {
      made.add("UGS::TOL_FEAT_tolerance_instance", "instance of " + name,
               [&made, name, dimensions](record_builder& out) {
                 object_head head = {.layer = 7, .areas = made.in_plane("plane")};
                 // Ties the instance of "hidden" to the view "sheet" as well. The feature then
                 // shows nothing, but its values must still be read from the dimensions.
                 if (name == "hidden") head.areas.push_back(one_link_area(2, made.number("sheet")));
                 made.annotation_head(out, 248, head, {});
                 out.u16(555);
                 made.links(out, dimensions);
               });
      const std::string class_name = "UGS::TOL_FEAT_" + kind;
      made.add_feature(name, {.tolerance = {.kind = class_name, .first = {"0.05"}, .more = more_of(made, class_name)},
                              .tolerances = others,
                              .instances = names{"instance of " + name},
                              .datums = names{"C"}});
    };
    made.add_tolerance("depth", {.kind = "UGS::TOL_FEAT_depth_tol", .first = {"0.1", 1}});
    made.add_view("sheet", {}, 10);
    add("two", "tol_of_size", {"first", "second"});
    add("hidden", "tol_of_size", {"first", "second"});
    add("deep", "tol_of_size", {"first", "second"}, names{"depth"});
    add("fit", "limits_and_fits", {"second"});
    add("thread", "thread_tol", {"first", "second"});
    for (const char* name : {"radius", "major", "minor"}) add("with " + std::string(name), "tol_of_size", {name});
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    const auto feature_called = [&](const std::string& name) {
      return find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, name);
    };
    // Before version 25 the radius 4.5 is told as the diameter 9. An angle of 270 degrees becomes
    // radians: the major one gives 360 - 270 = 90 degrees, or 1.570796, and the minor one 270 -
    // 360 = -90, or -1.570796, both rounded to six decimals. From version 25 on the stored numbers
    // are passed on as they are.
    const bool is_old = values.version < 25;  // angles in degrees, radii
    const std::string plain = " 0.05/2 0.05/2 22 24";
    const std::pair<const char*, std::string> expected[] = {
        {"two", "21: 4.5" + plain},
        {"hidden", "21: 4.5" + plain},
        {"deep", "21: 4.5" + plain + ", depth 6.5 0.1/1 0.1/1 22 24"},
        {"fit", "21: 6.5" + plain + ", fit H7 g6 41 42 43 21: 6.5" + plain},
        {"thread", "thread 6g M8 51 52 53"},
        {"with radius", (is_old ? "21: 9" : "21: 4.5") + plain},
        {"with major", (is_old ? "21: 1.570796" : "21: 270") + plain},
        {"with minor", (is_old ? "21: -1.570796" : "21: 270") + plain},
    };
    for (const auto& [name, value] : expected) {
      auto* feature = feature_called(name);
      ASSERT_TRUE(feature) << name;
      EXPECT_EQ(values_of(*feature, made), value) << name;
    }
    // A thread has one text per dimension; the second dimension has no text of its own, which
    // leaves "15 " with nothing behind it.
    EXPECT_EQ(texts_of(*feature_called("thread")), "15 12.5  ; 15 ; 3 C");
    EXPECT_EQ(shown_by(*feature_called("hidden")), "");
    // Each dimension makes a block. The byte 3 at the end of the stored text is passed on
    // unchanged.
    EXPECT_EQ(shown_by(*feature_called("two")), "plane 0 1 0 layer 7 text '12.5\x03', plane 0 1 0 layer 7");
  }
}

// The anchors of the symbols in order. The count starts at -1, so a call that leaves it alone
// gives an empty text, which differs from the expected one where there are leaders.
std::string leaders_of(UG_GDT_FEATURE& feature) {
  std::int32_t count = -1;
  UG_SYMBOL_PLACEMENT* placements = nullptr;
  EXPECT_EQ(feature.GetSymbolPlacements(count, placements), KELMUG_OK);
  names all;
  for (std::int32_t i = 0; i < count; ++i) all.push_back(point_of(placements[i].anchor));
  KELMUG::DeleteMemory(placements);
  return join(all, ", ");
}

TEST(tolerances, are_shown_by_symbols_with_leaders) {
  for (const part_values& values : every_layout()) {
    if (!has_leaders(values.version)) continue;
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    const annotation_links to = add_place(made, values.version);
    add_datums(made);
    // The three kinds of symbol share the head, with plane, layer and leaders, and differ in what
    // follows. The record keeps copies of the links and of the writer, as both belong to the
    // caller.
    const auto add = [&](const std::string& name, const std::string& kind, const record& more) {
      made.add("UGS::TOL_FEAT_" + kind, name, [&made, to, more](record_builder& out) {
        made.annotation_head(out, 248, {.layer = 7, .areas = made.in_plane("plane")}, to);
        more(out);
      });
    };
    add("target", "point_instance", [&](record_builder& out) {
      out.u16(555, 666);
      made.other_links(out, 1);
      out.f64(1.25, 2.25);
      made.other_links(out, 2);
      out.u16(555, 666);
    });
    add("label", "ident_instance", [&](record_builder& out) {
      out.u16(555, 666);
      // The field exists from version 33 on. Written for an older version, or left out of a newer
      // one, it would shift all that follows, such as the link to B.
      if (out.version() >= 33) out.f64(1.25);
      out.link(-1);
      made.link(out, "B");
      out.i32(77777);
    });
    add("tolerance", "tolerance_instance", [&](record_builder& out) {
      out.u16(555);
      made.links(out, names{"row"});
    });
    made.add_shown_frame("row", 9, {{.value = {"0.05"}, .symbols = {"Diametral", "MMC", "", "", ""}, .datums = "ABC"}},
                         {.point = "anchor", .owner = "tolerance", .text = "text"});
    // The three features differ only in their instance, so leaders and written texts must be the
    // same for all, and just the blocks they show differ: a text without lines, nothing, or the
    // frame's row.
    for (const std::string name : {"target", "label", "tolerance"}) {
      made.add_feature("with " + name, {.frames = names{"row"}, .instances = names{name}, .datums = names{"C"}});
    }
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    const std::pair<const char*, const char*> expected[] = {{"with target", "plane 0 1 0 layer 7 text"},
                                                            {"with label", ""},
                                                            {"with tolerance", "plane 0 0 0 layer 1 text 'POS|'"}};
    for (const auto& [name, shown] : expected) {
      auto* feature = find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, name);
      ASSERT_TRUE(feature) << name;
      EXPECT_EQ(leaders_of(*feature), "2 3 1, 0 0 0") << name;
      EXPECT_EQ(shown_by(*feature), shown) << name;
      EXPECT_EQ(texts_of(*feature), "5 POS|; 3 C") << name;
    }
    std::int32_t count = 0;
    UG_DIMENSION_DATA* data = nullptr;
    auto* with_target = find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, "with target");
    EXPECT_EQ(with_target->GetDimensionData(count, data), KELMUG_OK);
    ASSERT_EQ(count, 1);
    // Refers into the array that is released below, so all comparisons of the text have to come
    // before that.
    const UG_TEXT_BLOCK& text = *data->texts;
    EXPECT_EQ((triple{text.size, text.width, text.height}), (triple{3.5, 3.5, 3.5}));
    EXPECT_EQ(point_of(text.origin), "1 2 3");
    EXPECT_EQ(text.line_width, 1);  // by the style of the lines, which is 4
    KELMUG::DeleteMemory(data);
    auto* frame = find<UG_GDT_FCF>(part, made, UG_TYPE_GDT_FCF, "row");
    ASSERT_TRUE(frame);
    UG_GDT_FCF_INFO info = {};
    EXPECT_EQ(frame->GetInfo(info), KELMUG_OK);
    EXPECT_EQ(info.frames, nullptr);
    EXPECT_EQ(frame->IsComposite(), 0);
    UG_GDT_DATUM_INFO label = {};
    EXPECT_EQ(find<UG_GDT_DATUM>(part, made, UG_TYPE_GDT_DATUM, "B")->GetInfo(label), KELMUG_OK);
    EXPECT_EQ(label.value, 77777u);
  }
}

/// What a view shows: features by their names, all else by its type.
std::string shown_in(UG_MODELING_VIEW* view, std::uint32_t filter) {
  UG_ITERATOR* objects = nullptr;
  // The null test comes first and saves the call. A missing view and a failing one both give "no
  // view", which can't be mistaken for an empty view.
  if (!view || view->GetEntities(filter, objects) != KELMUG_OK) return "no view";
  names all;
  for (UG_ENTITY* object : *objects) {
    UG_GDT_FEATURE* feature = UG_GDT_FEATURE::cast(object);
    all.push_back(feature ? id_of(feature) : "type " + std::to_string(object->GetType()));
  }
  return join(all, ", ");
}

/// The answers of all operations that others don't repeat.
std::string all_of(UG_GDT_FEATURE& feature, const tolerance_part& made) {
  std::uint32_t code = 0;
  EXPECT_EQ(feature.GetTypeCode(code), KELMUG_OK);
  names marks = {"code " + std::to_string(code)};
  // Together with the code these are yes-or-no answers, and only those that are set go into the
  // text. A mark that appears by mistake therefore breaks the comparison just as a missing one
  // does.
  const std::pair<const char*, bool> flags[] = {{"complex", feature.IsComplexFeature()},
                                                {"part of complex", feature.IsComplexSubfeature()},
                                                {"of master model", feature.HasMasterModelReference()},
                                                {"numbered", feature.HasNumber()},
                                                {"changed", feature.GetStateFlag()},
                                                {"datum", feature.HasDatumReference()},
                                                {"size", feature.HasSizeTolerance()},
                                                {"dimension", feature.HasDirectedDimension()},
                                                {"wall", feature.HasWallThickness()},
                                                {"fit", feature.HasLimitsAndFits()},
                                                {"depth", feature.HasDepthTolerance()}};
  for (const auto& [name, is_set] : flags) {
    if (is_set) marks.push_back(name);
  }
  // Each answer starts on a line of its own with a label, so when two texts differ, GoogleTest's
  // comparison by lines points to the answer that is wrong.
  return "\nitems " + kinds_of(feature) + "\ntexts " + texts_of(feature) + "\nvalues " + values_of(feature, made) +
         "\ndefinition " + definition_of(feature, made) + "\nmarks " + join(marks, ", ") + "\nframes " +
         ids_of(feature.GetLinkedObjects()) + " datums " + ids_of(feature.GetDatums()) + " parts " +
         ids_of(feature.GetSubfeatures()) + " of " + id_of(feature.GetParentFeature()) + "\nshows " +
         shown_by(feature) + "\nleaders " + leaders_of(feature);
}

// Uses one plate in which the pieces tested singly above are combined, and compares every answer
// of four features in a single text. This shows effects between them, such as a hole that belongs
// to a pattern or targets that must not appear at the face.
TEST(tolerances, of_a_whole_part_belong_together) {
  for (const part_values& values : every_layout()) {
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    add_plate(made, values.version);
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    const auto feature_called = [&](const std::string& name) {
      return find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, name);
    };

    const std::string leaders = has_leaders(values.version) ? "2 3 1, 0 0 0" : "";
    // The order of kinds and the order of texts are separate facts: for "holes" the kinds are 5 6
    // 15 13, while the texts of 13 come before those of 15. Leaders are expected just in versions
    // that have them.
    const std::pair<const char*, std::string> expected[] = {
        {"holes",
         "\nitems 5 6 15 13"
         "\ntexts 5 CPOS|DIA0.05(M)|A|B|C|; 5     DIA0.01(M)|A|; 6 0.05  -0.05; 13 0.1  0.0; 15 12.5  ; 15 "
         "\nvalues 21: 12.5 0.05/2 -0.05/2 22 24, depth 30 0.1/1 0.1/1 2 24, thread 6g M8 51 52 53"
         "\ndefinition holes pattern on 4 (4) kind 0 0 keywords 7 15"
         "\nmarks code 5, complex, size, depth"
         "\nframes " +
             ids_of(made, {"position"}) + " datums - parts " + ids_of(made, {"one hole"}) +
             " of -"
             "\nshows plane 0 1 0 layer 7 text '12.5\x03', plane 0 1 0 layer 7, plane 0 0 0 layer 1"
             "\nleaders " +
             leaders},
        {"one hole",
         "\nitems \ntexts \nvalues "
         "\ndefinition one hole - on 4 (4) kind 0 0 keywords "
         "\nmarks code 5, part of complex"
         "\nframes - datums - parts - of holes\nshows \nleaders "},
        {"second target",
         "\nitems 0\ntexts 0 A2\nvalues "
         "\ndefinition second target - on 1 (1) kind 0 0 keywords "
         "\nmarks code 5, datum"
         "\nframes - datums " +
             ids_of(made, {"datum of second"}) + " parts - of -\nshows \nleaders "},
        {"shown datum",
         "\nitems 3\ntexts 3 B\nvalues "
         "\ndefinition shown datum - on 2 (2) kind 0 0 keywords "
         "\nmarks code 5, datum"
         "\nframes - datums " +
             ids_of(made, {"B"}) +
             " parts - of -"
             "\nshows plane 0 1 0 layer 8 text 'B' end 1 2 0 drawn in 41 42 42 2 1 2"
             "\nleaders " +
             leaders},
    };
    for (const auto& [name, answers] : expected) {
      auto* feature = feature_called(name);
      ASSERT_TRUE(feature) << name;
      EXPECT_EQ(all_of(*feature, made), answers) << name;
    }
    EXPECT_EQ(targets_of(*feature_called("second target"), made, "datum of second"), "point 2: 4 5 6");
    // A datum is no feature, so the cast must refuse it instead of returning a pointer to
    // something else.
    for (UG_ENTITY* datum : *part.entities(UG_TYPE_GDT_DATUM)) EXPECT_EQ(UG_GDT_FEATURE::cast(datum), nullptr);
    UG_ITERATOR* of_face = nullptr;
    EXPECT_EQ(UG_FACE::cast(UG_BODY::cast(part.entities(UG_TYPE_BODY)->GetItem(0))->GetFaces()->GetItem(0))
                  ->GetToleranceFeatures(of_face),
              KELMUG_OK);
    EXPECT_EQ(ids_of(of_face), ids_of(made, {"feature A"}));  // not its targets

    // The symbol of a datum names no view, and is in all; so are dimensions, but those of radii.
    auto* front = find<UG_MODELING_VIEW>(part, made, UG_TYPE_MODELING_VIEW, "front");
    auto* top = find<UG_MODELING_VIEW>(part, made, UG_TYPE_MODELING_VIEW, "top");
    EXPECT_EQ(shown_in(front, UG_VIEW_GDT), "holes, feature B");
    EXPECT_EQ(shown_in(top, UG_VIEW_GDT), "feature B");
    EXPECT_EQ(shown_in(top, UG_VIEW_PMI), "type 25");
    // The filter for all also returns two objects of type 26, which neither of the other two
    // filters delivers for this view.
    EXPECT_EQ(shown_in(top, UG_VIEW_ALL), "type 26, type 26, type 25, feature B");
    std::uint32_t count = 0;
    EXPECT_EQ(front->GetNumPmiObjects(count), KELMUG_OK);
    EXPECT_EQ(count, 5u);
    // The numbered access counts features among its objects, and "holes" comes first.
    EXPECT_EQ(id_of(UG_GDT_FEATURE::cast(front->GetPmiObject(0))), "holes");
  }
}

TEST(tolerances, are_rounded_and_written_with_few_digits) {
  // The value is rounded to the given decimals: 0.026 with 2 becomes 0.03, and 1.06 with 1 becomes
  // 1.1. The written text has fewer digits but at least one behind the point, so 1.0000004 with 7
  // decimals keeps its value and is written "1.0", and 2 is written "2.0".
  const struct {
    const char* number;
    int decimals;
    const char *value, *text;
  } cases[] = {{"0.05", 2, "0.05", "0.05"},          {"2", 0, "2", "2.0"},
               {"-0.5", 1, "-0.5", "-0.5"},          {"0", 0, "0", "0.0"},
               {"100.125", 3, "100.125", "100.125"}, {"1.0000004", 7, "1.0000004", "1.0"},
               {"0.0125", 2, "0.01", "0.01"},        {"0.026", 2, "0.03", "0.03"},
               {"-0.026", 2, "-0.03", "-0.03"},      {"1.06", 1, "1.1", "1.1"}};
  tolerance_part made({.version = 34, .format = {.packed = true}});
  for (const auto& row : cases) made.add_number(row.number);
  for (const auto& row : cases) {
    const rounded_value both = {row.number, row.decimals};
    made.add_feature(std::string("of ") + row.number,
                     {.tolerance = {.kind = "UGS::TOL_FEAT_tol_of_size", .first = both, .second = both}});
  }
  const opened_part part(made.build());
  ASSERT_TRUE(part);
  for (UG_ENTITY* object : *part.entities(UG_TYPE_GDT_FEATURE)) {
    UG_GDT_FEATURE* feature = UG_GDT_FEATURE::cast(object);
    // Features are matched to rows by name and not by position, so the test doesn't depend on the
    // order of the list.
    const auto* row = std::find_if(std::begin(cases), std::end(cases), [&](const auto& each) {
      return id_of(feature) == std::string("of ") + each.number;
    });
    ASSERT_NE(row, std::end(cases));
    UG_GDT_TOLERANCE tolerance = {};
    EXPECT_EQ(feature->GetToleranceValue(tolerance), KELMUG_OK);
    EXPECT_EQ(number(tolerance.first.value), row->value);
    // Both limits are the same number, so it is written twice. The empty part between them makes
    // the two spaces that separate limits.
    EXPECT_EQ(texts_of(*feature), join({"6", row->text, "", row->text}));
  }
}

/// The rows of a frame are drawn as one text; those that a user added have a place of their own.
TEST(tolerances, are_drawn_in_rows) {
  for (const part_values& values : every_layout()) {
    SCOPED_TRACE(name_of(values));
    tolerance_part made = small_part(values);
    const annotation_links to = add_place(made, values.version);
    made.add_text("2X");
    made.add_text("all round");
    made.add_appended_text("above", {"2X", "all round"}, {.point = "anchor", .text = "text"});
    made.add_appended_text("below", {"2X"});
    // The frame and the instance name each other: the instance lists "rows", and the links of the
    // frame have the instance as their owner.
    made.add_instance("shows rows", {"rows"});
    annotation_links of_rows = to;
    of_rows.owner = "shows rows";
    const object_head on_left = {.display = 0x400100, .areas = made.in_plane("plane")};
    // "above" has a place and a style of its own, "below" has neither. The result is three texts
    // in the order above, rows, below, and the last has no position, size or kind.
    made.add_shown_frame("rows", 9, {{.value = {"0.05"}}, {.value = {"0.01"}}}, of_rows, {"above", "", "", "below"},
                         on_left);
    made.add_feature("feature", {.frames = names{"rows"}, .instances = names{"shows rows"}});
    const opened_part part(made.build());
    ASSERT_TRUE(part);
    std::int32_t count = 0;
    UG_DIMENSION_DATA* data = nullptr;
    auto* feature = find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, "feature");
    ASSERT_TRUE(feature);
    EXPECT_EQ(feature->GetDimensionData(count, data), KELMUG_OK);
    ASSERT_EQ(count, 1);
    // Place, letters, width, height, first parameter, lines. The point 1 2 3 is at 2 3 1 in the plane.
    const std::string side = values.version < 30 ? "2" : "1";
    const std::string width = values.version == 19 || values.version == 25 ? "1.25" : "0.25";
    // The plane's x runs along the model's y and its y along the model's z, so 1 2 -2.25 in the
    // model is 2 -2.25 1 in the plane. The y is that of the point less the first parameter: 3 -
    // 5.25 = -2.25 for the text above and 3 - 3.5 = -0.5 for the rows. Both rows form one text of
    // two lines.
    const std::string expected[] = {"1 1 " + side + " at 2 -2.25 1 from 1 2 -2.25: 3.5 " + width + " 14 5.25 1",
                                    "7 1 " + side + " at 2 -0.5 1 from 1 2 -0.5: 3.5 0 16 3.5 2",
                                    "-1 -1 -1 at 0 0 1 from 1 0 0: 0 0 0 0 1"};
    ASSERT_EQ(data[0].text_count, 3);
    EXPECT_EQ(point_of(data[0].point), "2 3 1");
    for (int i = 0; i < 3; ++i) {
      const UG_TEXT_BLOCK& text = data[0].texts[i];
      EXPECT_EQ(
          join({std::to_string(text.kind), std::to_string(text.anchor), std::to_string(text.line_width), "at",
                point_of(text.origin), "from", point_of(text.model_origin) + ":", number(text.size), number(text.width),
                number(text.height), number(text.parameters[0]), std::to_string(text.line_count)}),
          expected[i]);
    }
    KELMUG::DeleteMemory(data);
  }
}

TEST(tolerances, have_dimensions_that_are_no_dimensions_of_drawings) {
  // The two numbers are how many dimensions the part lists for "cyl" and for "rad" with the same
  // status. 0x2002 hides both, while 0x2003, which differs in the lowest bit, hides the cylinder's
  // and keeps the radius.
  const struct {
    int status;
    std::uint32_t values[2];
  } cases[] = {{3, {1, 1}}, {0x2002, {0, 0}}, {0x2082, {0, 0}}, {0x2003, {0, 1}}, {0x0082, {0, 1}}};
  for (const auto& row : cases) {
    int kind = 0;
    for (const char* name : {"cyl", "rad"}) {
      tolerance_part made({.version = 34, .format = {.packed = true}});
      made.add_dimension("dimension", name, 4.5, "", {.status = row.status});
      const opened_part part(made.build());
      ASSERT_TRUE(part);
      UG_ITERATOR* dimensions = part.entities(UG_TYPE_DIMENSION);
      EXPECT_EQ(dimensions->GetCount(), row.values[kind++]) << name << " " << row.status;
      // Even a dimension that is listed can't be cast to UG_DIMENSION, so a host finds it among
      // the entities but gets no drawing dimension from it.
      for (UG_ENTITY* dimension : *dimensions) EXPECT_EQ(UG_DIMENSION::cast(dimension), nullptr);
    }
  }
}

/// A damaged object may tell less, but takes nothing from others.
TEST(tolerances, that_are_damaged_cost_themselves_only) {
  for (const part_values& values :
       {part_values{.version = 24}, part_values{.version = 34, .format = {.packed = true}}}) {
    SCOPED_TRACE(name_of(values));
    // "whole" uses the datum C through its frame and none of the five others, so they must not
    // change its text at all.
    for (const char* const damaged : {"C", "only A", "flatness", "tolerance", "hole", "two sides"}) {
      // Cuts at every size up to 60, where a record's head lies, and then at every seventh below
      // 400. That makes 109 sizes for each of six objects in two layouts, 1308 parts in all; a
      // finer step would cost time accordingly.
      for (std::size_t size = 0; size < 400; size += size < 60 ? 1 : 7) {
        tolerance_part made = small_part(values);
        add_body(made);
        add_datums(made);
        made.add_face_set("two sides", {"face 1"}, {"face 2"});
        made.add_frame("position", 9, {{.value = {"0.05"}, .datums = "ABC"}});
        made.add_frame("flatness", 1, {{.value = {"0.1"}, .datums = "only A"}});
        made.add_tolerance("tolerance", {.kind = "UGS::TOL_FEAT_tol_of_size", .first = {"0.05"}, .second = {"-0.05"}});
        made.add_feature("hole", {.faces = "two sides", .frames = names{"flatness"}, .tolerances = names{"tolerance"}});
        made.add_feature("whole", {.faces = "face of B", .frames = names{"position"}, .datums = names{"B"}});
        made.cut_short(damaged, size);
        const opened_part part(made.build());
        ASSERT_TRUE(part);
        auto* feature = find<UG_GDT_FEATURE>(part, made, UG_TYPE_GDT_FEATURE, "whole");
        ASSERT_TRUE(feature) << damaged << " " << size;
        const std::string texts = texts_of(*feature);
        // Compares characters: with two plain pointers == would compare addresses. A damaged C may
        // drop out of the text with what follows it, but the value and the datums before it must
        // remain.
        if (damaged == std::string_view("C")) {
          EXPECT_TRUE(texts.starts_with("5 POS|0.05|A|B|")) << size << texts;
        } else {
          EXPECT_EQ(texts, "5 POS|0.05|A|B|C|; 3 B") << damaged << " " << size;
        }
        // The damaged features are asked too. Their texts are free to differ, but the call must
        // succeed, and its count must fit the array, as texts_of checks.
        for (UG_ENTITY* object : *part.entities(UG_TYPE_GDT_FEATURE)) texts_of(*UG_GDT_FEATURE::cast(object));
      }
    }
  }
}

}  // namespace
}  // namespace kelmug::test
