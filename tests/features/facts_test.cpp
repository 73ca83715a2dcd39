// Features of real parts.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <map>
#include <string>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

/// What hosts get of a feature, by the keys that facts have behind its id.
using answers = std::map<std::string, std::string>;

/// What isn't read yet.
constexpr std::string_view unread[] = {"array",        "blend",    "boss",   "datum",   "extrude",
                                       "hole_package", "instance", "offset", "pattern", "primitive",
                                       "revolve",      "thicken",  "thread"};

std::string id_of(UG_ENTITY* object) { return object ? std::to_string(object->GetPersistentId()) : "-"; }

/// An expression as facts tell it, by the name that a record has.
std::string value_of(UG_FEATURES& features, const char* name) {
  return name ? std::string(name) + " = " + fact_text(features.GetParameterIterator()->GetValue(name)) : "";
}

const char* name_of(UG_PART_EXPRESSION* expression) {
  const char* name = nullptr;
  if (expression) expression->GetName(name);
  return name;
}

// The interface of a kind has the same expressions as its record.

void tell_hole(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  UG_HOLE_PARAMETERS hole;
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

void tell_chamfer(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature, answers& to) {
  UG_CHAMFER_PARAMETERS chamfer;
  if (features.GetChamferParameters(id, chamfer) != 1) return;
  to["chamfer.first"] = value_of(features, chamfer.first_offset);
  UG_FEATURE_CHAMFER* same = UG_FEATURE_CHAMFER::cast(feature);
  ASSERT_TRUE(same);
  UG_FEATURE_CHAMFER_SET* set = nullptr;
  ASSERT_EQ(same->GetChamferSet(0, set), KELMUG_OK);
  UG_PART_EXPRESSION* expression = nullptr;
  EXPECT_EQ(set->GetFirstExpression(expression), KELMUG_OK);
  EXPECT_STREQ(name_of(expression), chamfer.first_offset);
}

void tell_boolean(UG_FEATURES& features, std::uint32_t id, UG_FEATURE*, answers& to) {
  UG_BOOLEAN_PARAMETERS boolean;
  if (features.GetBooleanParameters(id, boolean) != 1) return;
  to["boolean"] = fact_line(std::to_string(boolean.kind), id_of(boolean.target), id_of(boolean.tool));
}

answers describe(UG_FEATURES& features, std::uint32_t id, UG_FEATURE* feature) {
  answers to;
  char* name = nullptr;
  std::uint32_t type = 0, timestamp = 0, status = 0;
  EXPECT_EQ(features.GetName(id, name), 1);
  EXPECT_EQ(features.GetType(id, type), 1);
  EXPECT_EQ(features.GetTimestamp(id, timestamp), 1);
  EXPECT_EQ(features.GetStatusFlag(id, status), 1);
  to["name"] = name ? name : "";
  to["type"] = std::to_string(static_cast<std::int32_t>(type));
  to["timestamp"] = std::to_string(static_cast<std::int32_t>(timestamp));
  to["status"] = std::to_string(status);
  KELMUG::DeleteMemory(name);
  to["body"] = id_of(features.GetBody(id));
  for (const auto tell : {&tell_hole, &tell_chamfer, &tell_boolean}) tell(features, id, feature, to);
  return to;
}

/// The id in a key such as "feature.12.name", and what follows it. 0 for other facts.
std::pair<std::uint32_t, std::string> split_key(const std::string& key) {
  constexpr std::string_view start = "feature.";
  if (!key.starts_with(start)) return {};
  char* end = nullptr;
  const unsigned long id = std::strtoul(key.c_str() + start.size(), &end, 10);
  return {static_cast<std::uint32_t>(id), id > 0 && *end == '.' ? end + 1 : ""};
}

bool is_unread(std::string_view key) {
  return std::ranges::any_of(unread, [&](std::string_view part) { return key.starts_with(part); });
}

TEST(features, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(part->GetFeatures(features), KELMUG_OK) << part.file();
    UG_FEATURE_ITERATOR* list = nullptr;
    ASSERT_EQ(part->GetFeatureIterator(list), KELMUG_OK);
    ASSERT_EQ(list->GetCount(), features->GetIterator()->GetCount());

    std::map<std::uint32_t, answers> known;
    for (const auto& [key, values] : corpus::get().facts(part.file())) {
      const auto [id, rest] = split_key(key);
      if (id != 0 && !is_unread(rest)) known[id][rest] = key;
    }
    for (const auto& [id, keys] : known) {
      UG_FEATURE* feature = nullptr;
      for (UG_FEATURE* one : *list) {
        UG_ENTITY* record = nullptr;
        one->GetFeatureRecord(record);
        if (record == features->GetFeatureRecord(id)) feature = one;
      }
      const answers answered = describe(*features, id, feature);
      for (const auto& [rest, key] : keys) {
        const auto answer = answered.find(rest);
        part.expect(key, answer != answered.end() ? answer->second : "none");
      }
    }
  });
}

}  // namespace
}  // namespace kelmug::test
