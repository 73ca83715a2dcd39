// What the bodies of real parts are made of.
#include <gtest/gtest.h>

#include <cstring>
#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

std::string take(char* text) {
  std::string copy = text ? text : "";
  KELMUG::DeleteMemory(text);
  copy.erase(copy.find_last_not_of(' ') + 1);
  return copy;
}

/// The fact that a property states; empty for kinds without facts.
std::string fact_of(UG_PROPERTY_TABLE& table, const std::string& material, const std::string& name) {
  std::uint32_t kind = 99;
  EXPECT_EQ(table.GetPropertyType(name.c_str(), kind), KELMUG_OK);
  const std::string begin = fact_line(material, name, std::to_string(kind));
  if (kind == UG_PROPERTY_TEXT) {
    char* text = nullptr;
    EXPECT_EQ(table.GetTextValue(name.c_str(), text), KELMUG_OK);
    return fact_line(begin, take(text), std::string());
  }
  UG_MATERIAL_FIELD field;
  if (kind != UG_PROPERTY_FIELD || table.GetFieldValue(name.c_str(), field) != KELMUG_OK) return {};
  if (field.form != UG_MATERIAL_FIELD_NUMBER) return {};
  const char* unit = field.number.unit_name;
  return fact_line(begin, fact_text(field.number.value), std::string(unit ? unit : ""));
}

TEST(materials, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    part.expect("count.136", std::to_string(part.count(UG_TYPE_MATERIAL)));
    std::vector<std::string> names, properties;
    for (UG_ENTITY* object : *part.entities(UG_TYPE_MATERIAL)) {
      UG_MATERIAL* material = UG_MATERIAL::cast(object);
      const std::string name = material->GetName();
      names.push_back(fact_line(name, std::string(material->GetCategory())));
      UG_PROPERTY_TABLE* table = nullptr;
      ASSERT_EQ(material->GetPropertyTable(table), KELMUG_OK);
      ASSERT_TRUE(table);
      for (std::uint32_t i = 0; i < table->GetPropertyCount(); ++i) {
        char* property = nullptr;
        ASSERT_EQ(table->GetPropertyName(static_cast<std::int32_t>(i), property), KELMUG_OK);
        properties.push_back(fact_of(*table, name, take(property)));
      }
    }
    part.expect_all("material.physical", names);
    part.expect_among("material.property", properties);
  });
}

}  // namespace
}  // namespace kelmug::test
