// Features of real parts.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <map>
#include <numeric>
#include <set>
#include <sstream>
#include <string>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

/// What hosts get of a feature, by the keys that facts have behind its id. Several lines of a key stand in one text.
using answers = std::map<std::string, std::string>;

// A null object becomes "-", so a missing body, target or datum can be compared as text like an
// id.
std::string id_of(UG_ENTITY* object) { return object ? std::to_string(object->GetPersistentId()) : "-"; }

/// An expression as facts tell it, by the name that a record has.
std::string value_of(UG_FEATURES& features, const char* name) {
  // Walks the whole list of expressions until one has the given name, and gives a text such as
  // "p25 = -1". The two ways to find nothing stay apart: a null name means that the record has no
  // such expression and gives "", while a name that the list lacks gives "not in the list".
  UG_FEAT_PARM_ITERATOR* values = features.GetParameterIterator();
  // The test of the name belongs to the loop condition, so a null name never gets to the
  // comparison below, where a string_view of it would be undefined.
  for (std::int32_t i = 0; name && i < values->GetCount(); ++i) {
    const char *known = nullptr, *formula = nullptr;
    double value = 0;
    values->GetItem(known, formula, value, i);
    if (known && std::string_view(known) == name) return std::string(name) + " = " + fact_text(value);
  }
  return name ? "not in the list" : "";
}

// Gives null both for a null expression and for one that sets no name. EXPECT_STREQ takes two
// nulls as equal, so a record without a name agrees with an interface without an expression.
const char* name_of(UG_PART_EXPRESSION* expression) {
  const char* name = nullptr;
  if (expression) expression->GetName(name);
  return name;
}

// The interface of a kind has the same expressions as its record.

void tell_hole(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  // Like the other tell functions this one returns void, since a failed ASSERT returns from the
  // function it stands in and compiles only there. describe then goes on with the next function,
  // and the keys written so far stay.
  UG_HOLE_PARAMETERS hole;
  // describe asks every tell function about every feature. Any result but 1 means that the feature
  // is of another kind, which is no failure: no key is written.
  if (features.GetHoleParameters(id, hole) != 1) return;
  to["hole.diameter"] = value_of(features, hole.diameter_name);
  to["hole.depth"] = value_of(features, hole.depth_name);
  to["hole.head_diameter"] = value_of(features, hole.head_diameter_name);
  UG_FEATURE_HOLE* same = UG_FEATURE_HOLE::cast(feature);
  ASSERT_TRUE(same);
  UG_PART_EXPRESSION* expression = nullptr;
  EXPECT_EQ(same->GetDiameter(expression), KELMUG_OK);
  EXPECT_STREQ(name_of(expression), hole.diameter_name);
  EXPECT_EQ(same->GetDepth(expression), KELMUG_OK);
  EXPECT_STREQ(name_of(expression), hole.depth_name);
}

void tell_hole_package(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  UG_HOLE_PACKAGE_PARAMETERS package;
  if (features.GetHolePackageParameters(id, package) != 1) return;
  // The lookup makes the key at once, so a package without members answers with an empty text
  // instead of having no answer.
  std::string& members = to["hole_package.members"];
  for (std::int32_t i = 0; i < package.member_count; ++i) {
    members += (i > 0 ? " " : "") + std::to_string(package.members[i]);
    UG_HOLE_PARAMETERS hole;
    // Each member id has to answer as a hole in its own right, and the place that the package
    // holds for it has to be that of the hole: the direction to the last bit, the point within
    // 1e-6.
    ASSERT_EQ(features.GetHoleParameters(package.members[i], hole), 1);
    EXPECT_TRUE(std::ranges::equal(package.locations[i].direction, hole.axis.direction));
    for (int k = 0; k < 3; ++k) EXPECT_NEAR(package.locations[i].point[k], hole.axis.origin[k], 1e-6);
  }
  UG_FEATURE_HOLE_PACKAGE* same = UG_FEATURE_HOLE_PACKAGE::cast(feature);
  ASSERT_TRUE(same);
  std::uint32_t type = 0;
  EXPECT_EQ(same->GetHoleType(type), KELMUG_OK);
  // The type starts at 0 and is read through the interface only, so this compares it with the
  // record's own number.
  EXPECT_EQ(type, package.hole_type);
}

void tell_chamfer(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  UG_CHAMFER_PARAMETERS chamfer;
  if (features.GetChamferParameters(id, chamfer) != 1) return;
  to["chamfer.first"] = value_of(features, chamfer.first_offset);
  UG_FEATURE_CHAMFER* same = UG_FEATURE_CHAMFER::cast(feature);
  ASSERT_TRUE(same);
  UG_FEATURE_CHAMFER_SET* set = nullptr;
  // Only set 0 is compared, as the record names one first offset.
  ASSERT_EQ(same->GetChamferSet(0, set), KELMUG_OK);
  UG_PART_EXPRESSION* expression = nullptr;
  EXPECT_EQ(set->GetFirstExpression(expression), KELMUG_OK);
  EXPECT_STREQ(name_of(expression), chamfer.first_offset);
}

void tell_blend(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  UG_EDGE_BLEND_PARAMETERS blend;
  if (features.GetEdgeBlendParameters(id, blend) != 1) return;
  UG_FEATURE_EDGE_BLEND* same = UG_FEATURE_EDGE_BLEND::cast(feature);
  ASSERT_TRUE(same);
  // Edges are counted per set by the interface but as one total by the record, so they are summed
  // up over the loop and compared after it.
  std::uint32_t count = 0, edges = 0;
  EXPECT_EQ(same->GetNumBlendSets(count), KELMUG_OK);
  to["blend.sets"] = std::to_string(count);
  // Radii of several sets go into this one text with a line break between them, which lines_of
  // takes apart again before the comparison. Two sets give "p1 = 2\np2 = 3", for example.
  std::string& radii = to["blend.radius"];
  for (std::uint32_t i = 0; i < count; ++i) {
    UG_FEATURE_EDGE_BLEND_SET* set = nullptr;
    // A set that can't be had ends the function here, before its null pointer would be used below.
    ASSERT_EQ(same->GetBlendSet(static_cast<std::int32_t>(i), set), KELMUG_OK);
    UG_PART_EXPRESSION* radius = nullptr;
    EXPECT_EQ(set->GetFirstExpression(radius), KELMUG_OK);
    radii += (i > 0 ? "\n" : "") + value_of(features, name_of(radius));
    std::uint32_t more = 0;
    EXPECT_EQ(set->GetNumEdgeDefs(more), KELMUG_OK);
    edges += more;
  }
  EXPECT_EQ(edges, static_cast<std::uint32_t>(blend.edge_count));
}

void tell_boolean(UG_FEATURES& features, std::uint32_t id, UG_FEATURE*, answers& to) {
  UG_BOOLEAN_PARAMETERS boolean;
  if (features.GetBooleanParameters(id, boolean) != 1) return;
  // The line has the kind, the target and the tool, with " | " between them. A missing target or
  // tool shows as "-" and doesn't shift the other parts.
  to["boolean"] = fact_line(std::to_string(boolean.kind), id_of(boolean.target), id_of(boolean.tool));
  if (!boolean.tool) return;
  // The tool is no more, but its shape is.
  std::int32_t size = 0;
  std::uint8_t* data = nullptr;
  std::uint32_t kind = 0;
  // The size has to be more than a token one, which tells a real shape from an empty or cut off
  // buffer. The buffer belongs to the caller and has to be given back with DeleteMemory.
  EXPECT_EQ(UG_BODY::cast(boolean.tool)->GetParasolidBufferDefault(size, data, kind), KELMUG_OK);
  EXPECT_GT(size, 1000);
  KELMUG::DeleteMemory(data);
}

/// No facts are known of these: both sides have to agree.
void tell_pocket_and_slot(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers&) {
  // Both blocks below use these two. The answers have no name in the parameter list because
  // nothing is written to them: the record and the interface are compared with each other only.
  UG_PART_EXPRESSION* depth = nullptr;
  UG_ENTITY* face = nullptr;
  UG_POCKET_PARAMETERS pocket;
  if (features.GetPocketParameters(id, pocket) == 1) {
    UG_FEATURE_POCKET* same = UG_FEATURE_POCKET::cast(feature);
    ASSERT_TRUE(same);
    // The interface counts parameters from 1 and the record's names from 0, so parameter 3 goes
    // with names[2], and parameter 2 of a slot with names[1].
    EXPECT_EQ(same->GetParameter3(depth), KELMUG_OK);
    EXPECT_EQ(same->GetClosingTopology(face), KELMUG_OK);
    // Without this a depth and a face that are null on both sides would pass the two comparisons
    // below.
    EXPECT_TRUE(depth && face);
    EXPECT_STREQ(name_of(depth), pocket.names[2]);
    EXPECT_EQ(face, pocket.placement.closing_topology);
  }
  UG_SLOT_PARAMETERS slot;
  if (features.GetSlotParameters(id, slot) == 1) {
    UG_FEATURE_SLOT* same = UG_FEATURE_SLOT::cast(feature);
    ASSERT_TRUE(same);
    EXPECT_EQ(same->GetParameter2(depth), KELMUG_OK);
    EXPECT_EQ(same->GetClosingTopology(face), KELMUG_OK);
    // Needed for the same reason as with pockets: two nulls would count as agreement.
    EXPECT_TRUE(depth && face);
    EXPECT_STREQ(name_of(depth), slot.names[1]);
    EXPECT_EQ(face, slot.placement.closing_topology);
  }
}

void tell_thread(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  UG_THREAD_PARAMETERS thread;
  if (features.GetThreadParameters(id, thread) != 1) return;
  // Making a std::string from a null pointer is undefined, so a text that the record doesn't have
  // becomes an empty one. It keeps its place in the line.
  const auto text = [](const char* known) { return std::string(known ? known : ""); };
  to["thread.pitch"] = value_of(features, thread.pitch_name);
  to["thread.angle"] = value_of(features, thread.angle_name);
  to["thread.major"] = value_of(features, thread.major_diameter_name);
  to["thread.minor"] = value_of(features, thread.minor_diameter_name);
  to["thread.shaft"] = value_of(features, thread.shaft_diameter_name);
  to["thread.texts"] = fact_line(text(thread.standard), text(thread.callout), text(thread.method));
  UG_FEATURE_THREAD* same = UG_FEATURE_THREAD::cast(feature);
  ASSERT_TRUE(same);
  UG_PART_EXPRESSION* expression = nullptr;
  // Role 43 has to lead to the expression that the record names as pitch, and role 39 to the one
  // of the major diameter.
  EXPECT_EQ(same->GetRole43Expression(expression), KELMUG_OK);
  EXPECT_STREQ(name_of(expression), thread.pitch_name);
  EXPECT_EQ(same->GetRole39Expression(expression), KELMUG_OK);
  EXPECT_STREQ(name_of(expression), thread.major_diameter_name);
}

void tell_offset(UG_FEATURES& features, std::uint32_t id, UG_FEATURE*, answers& to) {
  UG_OFFSET_PARAMETERS offset;
  // The two questions are independent of each other, so this one has no early return: a thickened
  // sheet answers only the second.
  if (features.GetOffsetParameters(id, offset) == 1) {
    to["offset.distance"] = value_of(features, offset.distance_name);
    EXPECT_GT(offset.faces->GetCount(), 0);
  }
  UG_THICKEN_SHEET_PARAMETERS thicken;
  if (features.GetThickenSheetParameters(id, thicken) == 1) {
    to["thicken.first"] = value_of(features, thicken.first_thickness_name);
    to["thicken.second"] = value_of(features, thicken.second_thickness_name);
  }
}

void tell_boss(UG_FEATURES& features, std::uint32_t id, UG_FEATURE*, answers& to) {
  UG_BOSS_PARAMETERS boss;
  if (features.GetBossParameters(id, boss) != 1) return;
  // The keys count from 1, the names in the record from 0.
  to["boss.value1"] = value_of(features, boss.names[0]);
  to["boss.value2"] = value_of(features, boss.names[1]);
  to["boss.value3"] = value_of(features, boss.names[2]);
}

void tell_sweep(UG_FEATURES& features, std::uint32_t id, UG_FEATURE*, answers& to) {
  UG_EXTRUDED_PARAMETERS extrude;
  // These are the limits of the sweep. The offsets of an extrusion are other expressions, which
  // tell_extrude reads.
  if (features.GetExtrudedParameters(id, extrude) == 1) {
    to["extrude.start"] = value_of(features, extrude.start_limit_name);
    to["extrude.end"] = value_of(features, extrude.end_limit_name);
  }
  UG_REVOLVED_PARAMETERS revolve;
  if (features.GetRevolvedParameters(id, revolve) == 1) {
    to["revolve.start"] = value_of(features, revolve.value_names[0]);
    to["revolve.end"] = value_of(features, revolve.value_names[1]);
  }
}

void tell_primitive(UG_FEATURES& features, std::uint32_t id, UG_FEATURE*, answers& to) {
  UG_BLOCK_PARAMETERS block;
  // Blocks, cylinders and spheres share the keys and differ in how many they fill: three, two and
  // one. If the facts have a value3 for a cylinder, it finds no answer and is compared with
  // "none".
  if (features.GetBlockParameters(id, block) == 1) {
    to["primitive.value1"] = value_of(features, block.first_name);
    to["primitive.value2"] = value_of(features, block.second_name);
    to["primitive.value3"] = value_of(features, block.third_name);
  }
  UG_CYLINDER_PARAMETERS cylinder;
  if (features.GetCylinderParameters(id, cylinder) == 1) {
    to["primitive.value1"] = value_of(features, cylinder.first_name);
    to["primitive.value2"] = value_of(features, cylinder.second_name);
  }
  UG_SPHERE_PARAMETERS sphere;
  if (features.GetSphereParameters(id, sphere) == 1) to["primitive.value1"] = value_of(features, sphere.first_name);
}

void tell_datum(UG_FEATURES& features, std::uint32_t id, UG_FEATURE*, answers& to) {
  // The getters have one signature, so a list of member pointers can hold them all. Those that
  // don't give 1 leave the key alone.
  for (const auto get : {&UG_FEATURES::GetDatumPlane, &UG_FEATURES::GetDatumAxis, &UG_FEATURES::GetDatumCsys,
                         &UG_FEATURES::GetDatumPoint}) {
    UG_ENTITY* datum = nullptr;
    if ((features.*get)(id, datum) == 1) to["datum"] = id_of(datum);
  }
}

/// The values of some counts end in 4.999999999999999.
int count_of(UG_FEATURES& features, const char* name) {
  // Rounds because a plain cast would cut 4.999999999999999 down to 4, and the loops over the
  // instances would then miss the last one. lround gives 5.
  return static_cast<int>(std::lround(features.GetParameterIterator()->GetValue(name)));
}

void tell_array(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  UG_RECTANGULAR_ARRAY_PARAMETERS rows;
  if (features.GetRectangularArrayParameters(id, rows) == 1) {
    to["array.count1"] = value_of(features, rows.first_count_name);
    to["array.pitch1"] = value_of(features, rows.first_pitch_name);
    to["array.count2"] = value_of(features, rows.second_count_name);
    to["array.pitch2"] = value_of(features, rows.second_pitch_name);
    UG_FEATURE_RECTANGULAR_ARRAY* same = UG_FEATURE_RECTANGULAR_ARRAY::cast(feature);
    ASSERT_TRUE(same);
    // Every place but the first one has an instance of its own, and they all know where they are.
    const int first = count_of(features, rows.first_count_name);
    const int second = count_of(features, rows.second_count_name);
    // One loop goes through the grid row by row. With 3 by 2 places, i = 4 is at 4 % 3 = 1 in the
    // first direction and 4 / 3 = 1 in the second. A count of 0 in either direction means no pass
    // at all, so there is no division by 0.
    for (int i = 0; i < first * second; ++i) {
      UG_FEATURE* found = nullptr;
      ASSERT_EQ(same->GetInstance(i % first, i / first, found), KELMUG_OK) << i;
      UG_FEATURE_INSTANCE* instance = UG_FEATURE_INSTANCE::cast(found);
      ASSERT_TRUE(instance);
      // Starts at 99 and not at 0, so that a call that leaves it untouched can't pass for the
      // first place.
      std::uint32_t number = 99;
      EXPECT_EQ(instance->GetFirstNumber(number), KELMUG_OK);
      EXPECT_EQ(static_cast<int>(number), i % first);
      UG_FEATURE* set = nullptr;
      EXPECT_EQ(instance->GetSetFeature(set), KELMUG_OK);
      UG_ENTITY* record = nullptr;
      ASSERT_TRUE(set);
      set->GetFeatureRecord(record);
      // Place 0 is the master itself and leads back to the record of the master. All the others
      // lead to the record of the array, whose id is being described.
      EXPECT_EQ(record, features.GetFeatureRecord(i == 0 ? rows.master : id));
    }
  }
  UG_CIRCULAR_ARRAY_PARAMETERS circle;
  if (features.GetCircularArrayParameters(id, circle) == 1) {
    to["array.count"] = value_of(features, circle.count_name);
    to["array.angle"] = value_of(features, circle.angle_name);
    to["array.radius"] = value_of(features, circle.radius_name);
    UG_FEATURE_CIRCULAR_ARRAY* same = UG_FEATURE_CIRCULAR_ARRAY::cast(feature);
    ASSERT_TRUE(same);
    UG_PART_EXPRESSION* expression = nullptr;
    EXPECT_EQ(same->GetFirstExpression(expression), KELMUG_OK);
    EXPECT_STREQ(name_of(expression), circle.count_name);
    UG_FEATURE* instance = nullptr;
    const int count = count_of(features, circle.count_name);
    // Places run from 0 to count - 1. The last one has to be there, and the one after it has to be
    // refused as an invalid parameter, which also shows that the interface has the same count as
    // the expression.
    EXPECT_EQ(same->GetInstance(count - 1, instance), KELMUG_OK);
    EXPECT_EQ(same->GetInstance(count, instance), KELMUG_INVALID_PARAMETER);
    double direction[3] = {}, point[3] = {};
    EXPECT_EQ(same->GetAxis(direction, point), KELMUG_OK);
    // The axis has to have unit length, which the absolute tolerance of the checks below relies
    // on.
    EXPECT_NEAR(std::hypot(direction[0], direction[1], direction[2]), 1, 1e-9);
    for (int i = 0; i < count; ++i) {  // each instance turns about it
      ASSERT_EQ(same->GetInstance(i, instance), KELMUG_OK) << i;
      UG_MATRIX4X4* transform = nullptr;
      ASSERT_EQ(UG_FEATURE_INSTANCE::cast(instance)->GetTransform(transform), KELMUG_OK);
      // A turn about an axis leaves the axis where it is, which is checked row by row. Values are
      // stored by rows of four, so row k starts at 4 * k and has its shift in row[3]. The
      // direction is multiplied without the shift, the point with it. For a quarter turn about z
      // through (1, 0, 0) the second row is 1, 0, 0, -1, and the y of the point stays 1 - 1 = 0.
      for (int k = 0; k < 3; ++k) {
        const double* row = transform->GetValues() + 4 * k;
        // The start value has to be a double: with a plain 0 the sum would be kept in an int and
        // lose its fractions.
        EXPECT_NEAR(std::inner_product(row, row + 3, direction, 0.), direction[k], 1e-9);
        EXPECT_NEAR(std::inner_product(row, row + 3, point, row[3]), point[k], 1e-9);
      }
    }
  }
  UG_FEATURE_INSTANCE_PARAMETERS instance;
  // An instance answers with its two numbers in the array, such as "2 0".
  if (features.GetInstanceParameters(id, instance) == 1) {
    to["instance"] = std::to_string(instance.first) + " " + std::to_string(instance.second);
  }
}

void tell_spacing(UG_FEATURES& features, const std::string& direction, UG_FEATURE_DISTANCE_PATTERN_SPACING* spacing,
                  answers& to) {
  // The direction is only the end of the keys, "1" or "2". An expression that stays null passes
  // through name_of and value_of and ends up as an empty text.
  UG_PART_EXPRESSION *count = nullptr, *pitch = nullptr, *span = nullptr;
  EXPECT_EQ(spacing->GetPrimaryExpression(count), KELMUG_OK);
  EXPECT_EQ(spacing->GetFirstDistance(pitch), KELMUG_OK);
  EXPECT_EQ(spacing->GetSecondDistance(span), KELMUG_OK);
  to["pattern.count" + direction] = value_of(features, name_of(count));
  to["pattern.pitch" + direction] = value_of(features, name_of(pitch));
  to["pattern.span" + direction] = value_of(features, name_of(span));
}

void tell_pattern(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  UG_PATTERN_FEATURE_PARAMETERS pattern;
  if (features.GetPatternFeatureParameters(id, pattern) != 1) return;
  // Ids stand in the order of the record with single spaces between them, so the comparison
  // depends on that order too.
  std::string ids;
  for (std::uint32_t i = 0; i < pattern.feature_count; ++i) {
    ids += (i > 0 ? " " : "") + std::to_string(pattern.features[i]);
  }
  to["pattern"] = fact_line(std::to_string(pattern.pattern_kind), ids, std::to_string(pattern.instance_count));

  UG_FEATURE_PATTERN* same = UG_FEATURE_PATTERN::cast(feature);
  ASSERT_TRUE(same);
  UG_FEATURE_LINEAR_PATTERN* linear = nullptr;
  // The result picks the kind of pattern, so anything but KELMUG_OK is an ordinary answer here and
  // isn't expected away. The same goes for the circular kind below.
  if (same->GetLinearPattern(linear) == KELMUG_OK) {
    UG_FEATURE_DISTANCE_PATTERN_SPACING* spacing = nullptr;
    ASSERT_EQ(linear->GetFirstSpacing(spacing), KELMUG_OK);
    tell_spacing(features, "1", spacing, to);
    // A linear pattern may have one direction only. Then the keys that end in 2 aren't written.
    if (linear->GetSecondSpacing(spacing) == KELMUG_OK) tell_spacing(features, "2", spacing, to);
  }
  UG_FEATURE_CIRCULAR_PATTERN* circular = nullptr;
  if (same->GetCircularPattern(circular) == KELMUG_OK) {
    UG_FEATURE_ANGULAR_PATTERN_SPACING* spacing = nullptr;
    ASSERT_EQ(circular->GetAngularSpacing(spacing), KELMUG_OK);
    UG_PART_EXPRESSION *count = nullptr, *pitch = nullptr, *span = nullptr;
    EXPECT_EQ(spacing->GetPrimaryExpression(count), KELMUG_OK);
    EXPECT_EQ(spacing->GetFirstExpression(pitch), KELMUG_OK);
    EXPECT_EQ(spacing->GetThirdExpression(span), KELMUG_OK);
    // Angles go under the keys of the first linear direction, so the facts need no keys of their
    // own for circular patterns. The span comes from the third expression here, not from a second
    // distance.
    to["pattern.count1"] = value_of(features, name_of(count));
    to["pattern.pitch1"] = value_of(features, name_of(pitch));
    to["pattern.span1"] = value_of(features, name_of(span));
  }
  // Each instance knows its pattern, and stands in it where it says.
  for (std::uint32_t i = 0; i < pattern.instance_count; ++i) {
    UG_PATTERN_INSTANCE_PARAMETERS instance;
    ASSERT_EQ(features.GetPatternInstanceParameters(pattern.instances[i], instance), 1) << i;
    // The record of an instance holds the id of its pattern as a signed number, hence the cast.
    EXPECT_EQ(instance.pattern, static_cast<std::int32_t>(id));
    UG_FEATURE_PATTERN_INSTANCE_DATA* place = nullptr;
    const auto first = static_cast<std::int32_t>(instance.first_index);
    const auto second = static_cast<std::int32_t>(instance.second_index);
    ASSERT_EQ(same->GetInstanceData(first, second, place), KELMUG_OK) << first << " " << second;
    UG_MATRIX4X4* transform = nullptr;
    EXPECT_EQ(place->GetTransform(transform), KELMUG_OK);
    // This compares pointers and not values: the place found by the two indices and the record of
    // the instance have to hand out the very same matrix.
    EXPECT_EQ(transform, instance.transform);
  }
}

// Gathers all answers of one feature. The general ones are there for each feature, the others
// depend on which tell functions recognize the id.
answers describe(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature) {
  answers to;
  char* name = nullptr;
  std::uint32_t type = 0, timestamp = 0, status = 0;
  EXPECT_EQ(features.GetName(id, name), 1);
  EXPECT_EQ(features.GetType(id, type), 1);
  EXPECT_EQ(features.GetTimestamp(id, timestamp), 1);
  EXPECT_EQ(features.GetStatusFlag(id, status), 1);
  to["name"] = name ? name : "";
  // Type and timestamp are written as signed numbers, so one with all bits set reads "-1" and not
  // "4294967295". The status stays unsigned.
  to["type"] = std::to_string(static_cast<std::int32_t>(type));
  to["timestamp"] = std::to_string(static_cast<std::int32_t>(timestamp));
  to["status"] = std::to_string(status);
  // The caller has to release the name, and only after the copy above was made of it.
  KELMUG::DeleteMemory(name);
  to["body"] = id_of(features.GetBody(id));
  // The list needs one signature for all of them, which is why some take a feature that they have
  // no use for.
  for (const auto tell :
       {&tell_hole, &tell_hole_package, &tell_chamfer, &tell_blend, &tell_boolean, &tell_offset, &tell_boss,
        &tell_sweep, &tell_primitive, &tell_datum, &tell_thread, &tell_pocket_and_slot, &tell_array, &tell_pattern})
    tell(features, id, feature, to);
  return to;
}

/// The id in a key such as "feature.12.name", and what follows it. 0 for other facts.
std::pair<std::uint32_t, std::string> split_key(const std::string& key) {
  // With "feature.12.name" the number is read from behind the 8 characters of the start and ends
  // at the dot, which gives 12 and "name". "feature.count" has no digits there and gives 0, so
  // callers can drop it by its id.
  constexpr std::string_view start = "feature.";
  if (!key.starts_with(start)) return {};
  char* end = nullptr;
  const unsigned long id = std::strtoul(key.c_str() + start.size(), &end, 10);
  return {static_cast<std::uint32_t>(id), id > 0 && *end == '.' ? end + 1 : ""};
}

std::vector<std::string> lines_of(const std::string& text) {
  std::vector<std::string> lines;
  std::istringstream rest(text);
  for (std::string line; std::getline(rest, line);) lines.push_back(line);
  // A text without lines still counts as one empty line, so an empty answer is compared with an
  // empty fact and not with nothing.
  if (lines.empty()) lines.emplace_back();
  return lines;
}

/// The holes of hole packages aren't in the list of a part.
void add_by_record(UG_FEATURE_ITERATOR* list, std::map<UG_ENTITY*, UG_FEATURE*>& features) {
  // The record is the key because ids of facts lead to records, not to interfaces. It also makes a
  // feature that is met twice count once. The holes of a package go through the same function, so
  // they land in the same map.
  for (UG_FEATURE* feature : *list) {
    UG_ENTITY* record = nullptr;
    feature->GetFeatureRecord(record);
    features[record] = feature;
    UG_FEATURE_ITERATOR* holes = nullptr;
    if (auto* package = UG_FEATURE_HOLE_PACKAGE::cast(feature)) package->GetMemberHoles(holes);
    if (holes) add_by_record(holes, features);
  }
}

TEST(features, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(part->GetFeatures(features), KELMUG_OK) << part.file();
    UG_FEATURE_ITERATOR* list = nullptr;
    ASSERT_EQ(part->GetFeatureIterator(list), KELMUG_OK);
    // The interface and the records have to list equally many features before anything is compared
    // in detail. If not, the lambda ends for this part.
    ASSERT_EQ(list->GetCount(), features->GetIterator()->GetCount());

    std::map<std::uint32_t, answers> known;
    for (const auto& [key, values] : corpus::get().facts(part.file())) {
      const auto [id, rest] = split_key(key);
      // Facts are grouped by id, so each feature is described once however many facts it has. The
      // full key is kept because the report needs it.
      if (id != 0) known[id][rest] = key;
    }
    std::map<UG_ENTITY*, UG_FEATURE*> by_record;
    add_by_record(list, by_record);
    // The count includes the holes of packages. It has to be taken before the loop below, where a
    // lookup by [] adds an entry for each record that isn't in the map yet.
    part.expect("feature.count", std::to_string(by_record.size()));
    for (const auto& [id, keys] : known) {
      UG_FEATURE* feature = by_record[features->GetFeatureRecord(id)];
      const answers answered = describe(*features, id, feature);
      for (const auto& [rest, key] : keys) {
        // The facts lead the comparison: an answer without a fact is passed over, while a fact
        // without an answer is compared with "none".
        const auto answer = answered.find(rest);
        part.expect_all(key, lines_of(answer != answered.end() ? answer->second : "none"));
      }
    }
  });
}

// Returns a signed number, so callers can tell the timestamps below 0 apart. It uses EXPECT
// because ASSERT can't be used in a function that returns a value.
std::int32_t timestamp_of(UG_FEATURES& features, std::uint32_t id) {
  std::uint32_t timestamp = 0;
  EXPECT_EQ(features.GetTimestamp(id, timestamp), 1) << id;
  return static_cast<std::int32_t>(timestamp);
}

/// Of features with one timestamp the walk meets the last.
TEST(features, are_met_by_a_walk_through_the_history) {
  // A next id of this value ends the walk.
  constexpr std::uint32_t none = 0xFFFFFFFF;
  const corpus& real = corpus::get();
  if (real.files().empty()) GTEST_SKIP() << no_real_parts;
  std::size_t longest = 0;
  for (const std::string& file : real.files()) {
    const opened_part part(real.path_of(file));
    UG_FEATURES* features = nullptr;
    if (!part || part->GetFeatures(features) != KELMUG_OK) continue;
    // Sorted by timestamp, with the later id replacing an earlier one. If ids 10 and 12 have
    // timestamp 5 and id 13 has 7, the map holds 12 and 13, and the walk is expected to meet 5 and
    // 7.
    std::map<std::int32_t, std::uint32_t> listed;
    for (std::int32_t i = 0; i < features->GetIterator()->GetCount(); ++i) {
      const std::uint32_t id = features->GetIterator()->GetItem(i);
      std::uint32_t type = 0;
      features->GetType(id, type);
      const std::int32_t timestamp = timestamp_of(*features, id);
      // Features with a negative timestamp and instances are left out, as the walk isn't expected
      // to meet them.
      if (timestamp >= 0 && type != UG_FEATURE_CODE_INSTANCE) listed[timestamp] = id;
    }
    std::vector<std::int32_t> met;
    // Starts at the lowest timestamp. With nothing listed it starts at the end value, makes no
    // pass, and the two empty lists agree.
    for (std::uint32_t id = listed.empty() ? none : listed.begin()->second, next = none; id != none; id = next) {
      met.push_back(timestamp_of(*features, id));
      ASSERT_EQ(features->GetNextFeature(id, next), 1) << file;
      std::uint32_t back = none;
      // The last feature has no next one from which a step back could be checked.
      if (next == none) break;
      EXPECT_EQ(features->GetPreviousFeature(next, back), 1) << file;
      // Timestamps are compared and not ids, since features may share a timestamp.
      EXPECT_EQ(timestamp_of(*features, back), met.back()) << file;
    }
    std::vector<std::int32_t> expected;
    for (const auto& [timestamp, id] : listed) expected.push_back(timestamp);
    EXPECT_EQ(met, expected) << file;
    longest = std::max(longest, met.size());
  }
  // Keeps the test from passing on short histories alone. With only some of the files at hand that
  // can't be asked for.
  if (real.is_complete()) EXPECT_GT(longest, 30u);
}

/// Ids of the features of a part that made curves which are in use.
std::set<std::uint32_t> makers_of_curves(const std::string& file) {
  constexpr int codes[] = {UG_FEATURE_CODE_LINE,
                           UG_FEATURE_CODE_ARC,
                           UG_FEATURE_CODE_SPLINE,
                           UG_FEATURE_CODE_HELIX,
                           UG_FEATURE_CODE_PROJECTED_CURVE,
                           UG_FEATURE_CODE_INTERSECTION_CURVE};
  std::set<std::uint32_t> makers;
  for (const auto& [key, values] : corpus::get().facts(file)) {
    const auto [id, rest] = split_key(key);
    // The order of the conditions matters: only the facts of a type are sure to be read as a
    // number, and std::stoi throws on a text that isn't one.
    if (rest == "type" && std::ranges::find(codes, std::stoi(values[0])) != std::end(codes)) makers.insert(id);
  }
  return makers;
}

TEST(features, are_known_to_the_curves_that_they_made) {
  const corpus& real = corpus::get();
  if (real.known_files().empty()) GTEST_SKIP() << no_real_parts;
  // Counts the makers that were compared, so that the test fails if no file had any.
  std::size_t compared = 0;
  for (const std::string& file : real.known_files()) {
    const std::set<std::uint32_t> makers = makers_of_curves(file);
    if (makers.empty()) continue;
    const opened_part part(real.path_of(file));
    std::set<std::uint32_t> known;
    for (const std::int32_t type : {UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_BCURVE}) {
      UG_ITERATOR* curves = nullptr;
      part->GetEntities(type, curves, 1);
      for (std::int32_t i = 0; curves && i < curves->GetCount(); ++i) {
        UG_FEATURES* features = nullptr;
        curves->GetItem(i)->GetFeatures(features);
        // Takes the first feature of each curve. Several curves of one feature give one entry in
        // the set.
        if (features) known.insert(features->GetIterator()->GetItem(0));
      }
    }
    // Equal sets work both ways: a curve that names a wrong maker fails, and so does a maker that
    // no curve names.
    EXPECT_EQ(known, makers) << file;
    compared += makers.size();
  }
  EXPECT_GT(compared, 0u);
}

std::string ids_of(UG_ITERATOR* objects) {
  std::string ids;
  // Each id has its space in front, so the result can follow a word directly, as in "section 17046
  // 17053". A null list gives an empty text.
  for (std::int32_t i = 0; objects && i < objects->GetCount(); ++i) ids += " " + id_of(objects->GetItem(i));
  return ids;
}

std::string tell_sew(UG_FEATURES& features, std::uint32_t id) {
  UG_SEW_PARAMETERS sew;
  // The functions from here on return their text, so a failure is only noted and the text is still
  // compared with the expected one.
  EXPECT_EQ(features.GetSewParameters(id, sew), 1);
  return id_of(sew.target) + " with" + ids_of(sew.tools);
}

std::string tell_extrude(UG_FEATURES& features, std::uint32_t id) {
  UG_EXTRUDED_PARAMETERS extrude;
  EXPECT_EQ(features.GetExtrudedParameters(id, extrude), 1);
  // Reads the offsets, not the limits. A missing start offset leaves its part empty but keeps both
  // separators, as in "section 17046 |  | p25 = -1".
  return fact_line("section" + ids_of(extrude.sections), value_of(features, extrude.start_offset_name),
                   value_of(features, extrude.end_offset_name));
}

std::string tell_revolve(UG_FEATURES& features, std::uint32_t id) {
  UG_REVOLVED_PARAMETERS revolve;
  EXPECT_EQ(features.GetRevolvedParameters(id, revolve), 1);
  return fact_line(fact_text(revolve.axis_direction, 3), fact_text(revolve.axis_point, 3));
}

std::string tell_groove(UG_FEATURES& features, std::uint32_t id) {
  UG_GROOVE_PARAMETERS groove;
  EXPECT_EQ(features.GetGrooveParameters(id, groove), 1);
  return fact_line(value_of(features, groove.names[0]), value_of(features, groove.names[1]));
}

/// Its holes aren't in the list of features, too.
std::string tell_package(UG_FEATURES& features, std::uint32_t id) {
  UG_HOLE_PACKAGE_PARAMETERS package;
  EXPECT_EQ(features.GetHolePackageParameters(id, package), 1);
  std::string members;
  for (std::int32_t i = 0; i < package.member_count; ++i) {
    const std::uint32_t member = package.members[i];
    members += " " + std::to_string(member);
    // Checks each member against the whole list, as the facts of the part count on these holes
    // being absent from it.
    for (const std::uint32_t listed : *features.GetIterator()) EXPECT_NE(listed, member);
  }
  // The size may be null and is then left out. Quotes in the result, as in "M3 x 0.5", belong to
  // the size itself. The std::string is needed because two plain character pointers can't be
  // added.
  return "holes" + members + (package.size ? std::string(" for ") + package.size : "");
}

std::string tell_mirror(UG_FEATURES& features, std::uint32_t id) {
  UG_MIRROR_SET_PARAMETERS mirror;
  EXPECT_EQ(features.GetMirrorSetParameters(id, mirror), 1);
  return "at " + id_of(mirror.face);
}

/// Each of these files has something in another place than most.
TEST(features, know_what_they_were_made_of) {
  const corpus& real = corpus::get();
  // Each row pairs a feature with the function that tells the part of it in question, so a new
  // case needs only a row if one of the functions fits.
  const struct {
    const char* file;
    std::uint32_t id;
    std::string (*tell)(UG_FEATURES& features, std::uint32_t id);
    const char* expected;
  } cases[] = {
      {"geometry-and-features/sews-of-nx2412.prt", 500, &tell_sew, "4730 with 14108 14110 18357 22903 22905"},
      {"geometry-and-features/extrude-with-a-single-offset.prt", 226, &tell_extrude,
       "section 17046 17053 17052 17051 17050 17049 17048 17047 |  | p25 = -1"},
      {"geometry-and-features/revolve-about-a-direction.prt", 671, &tell_revolve, "1, 0, 0 | 0, 0, 0"},
      {"records/rectangular-grooves.prt", 245, &tell_groove, "p300 = 45 | p301 = 6"},
      {"records/nx11-ball-end-groove.prt", 113, &tell_groove, "p10 = 7 | p11 = 2"},
      {"records/nx8-hole-packages-and-curves.prt", 287, &tell_package, "holes 289 290 298 296"},
      {"records/nx8-threaded-hole-packages.prt", 1964, &tell_package, "holes 1974 for \"M3 x 0.5\""},
      {"records/nx85-mirrored-features.prt", 771, &tell_mirror, "at 853"},
      {"records/extrude-with-mirrored-feature.prt", 1289, &tell_extrude,
       "section 137323 137322 137321 137320 140288 | p228 = 0 | p229 = -6"},
  };
  for (const auto& known : cases) {
    // The first file that is missing ends the whole test as skipped, so the rows after it aren't
    // looked at either.
    if (!real.has(known.file)) GTEST_SKIP() << no_real_parts;
    const opened_part part(real.path_of(known.file));
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(part->GetFeatures(features), KELMUG_OK) << known.file;
    EXPECT_EQ(known.tell(*features, known.id), known.expected) << known.file;
  }
}

TEST(features, are_known_to_the_composite_curves_of_nx_9) {
  const corpus& real = corpus::get();
  const std::string file = "records/nx9-composite-curves.prt";
  if (!real.has(file)) GTEST_SKIP() << no_real_parts;
  const opened_part part(real.path_of(file));
  std::map<std::uint32_t, std::string> made;
  for (UG_ENTITY* arc : *part.entities(UG_TYPE_ARC)) {
    UG_FEATURES* makers = nullptr;
    arc->GetFeatures(makers);
    // Ids are joined in the order in which the part gives its arcs, each with a space after it,
    // hence the space at the end of the expected text.
    if (makers) made[makers->GetIterator()->GetItem(0)] += id_of(arc) + " ";
  }
  // If feature 79 made no arc, the lookup gives an empty text and the comparison fails with both
  // texts shown.
  EXPECT_EQ(made[79], "31500 31501 ");
}

TEST(features, know_the_density_of_bodies) {
  const corpus& real = corpus::get();
  // The densities are in kg/m^3. 4.43e-06 kg/mm^3 times 1e9 is 4430, and 0.0975 lbm/in^3 times
  // 27679.9047 is about 2698.79.
  const struct {
    const char* file;
    double density;                                                        // of the materials that these parts name
  } cases[] = {{"nx12-countersunk-hole-thread-material/block.prt", 4430},  // 4.43e-06 kg/mm^3
               {"nx85-pmi-drawing-material/827-9999-904.prt", 0.0975 * 27679.9047}};  // lbm/in^3
  for (const auto& known : cases) {
    if (!real.has(known.file)) GTEST_SKIP() << no_real_parts;
    const opened_part part(real.path_of(known.file));
    for (UG_ENTITY* body : *part.entities(UG_TYPE_BODY)) {
      // GetBrefValue is what gives the density of a body. Every body of the part has to have the
      // density of the one material, within 0.01.
      EXPECT_NEAR(UG_BODY::cast(body)->GetBrefValue(), known.density, 0.01) << known.file;
    }
  }
}

}  // namespace
}  // namespace kelmug::test
