// Attributes of real parts and of their objects.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

// Turns the attributes that the library returns for real parts into one-line facts and compares
// them with the facts known for each file. An attribute goes through fact_of, which copies title,
// kind, value and unit into a line and then releases the attribute's texts, so whatever else is
// needed from it has to be read before. The arrays with the attributes of objects and components
// are freed by the loops that asked for them, after their last element. The numbers of a part are
// also checked against each other: mass must equal density times volume.
std::string fact_text(const char* stored) {
  std::string text = stored ? stored : "";
  std::erase_if(text, [](char c) { return static_cast<unsigned char>(c) < 0x20; });
  return text;
}

// A kind without a case here, such as a date or a reference, gives an empty text: its fact keeps a
// value field but tells nothing of the value.
std::string value_text(const UG_OBJECT_ATTRIBUTE& attribute) {
  switch (attribute.kind) {
    case UG_ATTRIBUTE_INTEGER: return std::to_string(attribute.value.integer);
    // The qualifier is needed: the fact_text in this unnamed namespace hides the one for numbers
    // from an unqualified call.
    case UG_ATTRIBUTE_REAL: return test::fact_text(attribute.value.real);
    case UG_ATTRIBUTE_STRING: return fact_text(attribute.value.text);
    case UG_ATTRIBUTE_BOOLEAN: return std::to_string(attribute.value.boolean);
    default: return {};
  }
}

void release(const UG_OBJECT_ATTRIBUTE& attribute) {
  // For the other kinds value holds no text, so its text member must not go to DeleteMemory.
  const bool is_text = attribute.kind == UG_ATTRIBUTE_STRING || attribute.kind == UG_ATTRIBUTE_REFERENCE;
  if (is_text) KELMUG::DeleteMemory(attribute.value.text);
  for (char* text : {attribute.title, attribute.description, attribute.unit_name, attribute.unit_display_name,
                     attribute.unit_description}) {
    KELMUG::DeleteMemory(text);
  }
}

/// The fact that an attribute states. Releases its texts.
std::string fact_of(const UG_OBJECT_ATTRIBUTE& attribute) {
  std::string fact = fact_line(fact_text(attribute.title), std::to_string(attribute.kind));
  if (attribute.kind != UG_ATTRIBUTE_NULL) fact = fact_line(fact, value_text(attribute));
  if (attribute.kind == UG_ATTRIBUTE_REAL) {
    fact = fact_line(fact, std::to_string(attribute.unit_code) + " " + std::to_string(attribute.unit_index));
  }
  release(attribute);
  return fact;
}

void add_facts(UG_ITERATOR* objects, std::vector<std::string>& facts) {
  for (UG_ENTITY* object : *objects) {
    std::int32_t count = 0;
    UG_OBJECT_ATTRIBUTE* attributes = nullptr;
    // The comparison takes count by reference and so sees it as the call has filled it.
    EXPECT_GE(object->GetAttributes(count, attributes), count);
    for (std::int32_t i = 0; i < count; ++i) {
      facts.push_back(fact_line(std::to_string(object->GetType()), fact_of(attributes[i])));
    }
    KELMUG::DeleteMemory(attributes);
  }
}

/// What was computed with a unit of its own must fit together: every number came in the unit that was chosen for it.
void check_weights(std::map<std::string, double>& numbers, const std::string& file) {
  for (const std::string prefix : {"NX_", "MassProp"}) {
    // Reading with [] adds a missing number as 0. A file without these attributes compares 0 with
    // 0 and passes, while a mass without a density fails. The tolerance is relative: a mass of 2.5
    // may be off by 2.5e-9.
    const double mass = numbers[prefix + "Mass"];
    EXPECT_NEAR(mass, numbers[prefix + "Density"] * numbers[prefix + "Volume"], 1e-9 * mass) << file;
  }
  // One is in lbm, the other in lbf.
  if (numbers.contains("MassPropWeight")) EXPECT_DOUBLE_EQ(numbers["MassPropMass"], numbers["MassPropWeight"]) << file;
}

TEST(attributes, agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    std::vector<std::string> of_part;
    std::map<std::string, double> numbers;
    for (std::int32_t i = 0; i < part->GetNumAttributes(); ++i) {
      UG_OBJECT_ATTRIBUTE attribute;
      ASSERT_EQ(part->GetAttribute(i, attribute), KELMUG_OK);
      // Has to come before fact_of, which frees the title. Where a title occurs twice, the later
      // number stays.
      if (attribute.kind == UG_ATTRIBUTE_REAL) numbers[attribute.title] = attribute.value.real;
      of_part.push_back(fact_of(attribute));
    }
    part.expect_all("attribute.part", of_part);
    check_weights(numbers, part.file());

    UG_ES_PART_ATTRIBUTE stored;
    ASSERT_EQ(part->GetEsPartAttribute(stored), KELMUG_OK);
    EXPECT_NEAR(stored.mass, stored.density * stored.volume, 1e-9 * stored.mass) << part.file();

    // Objects whose kind isn't read yet can't be compared: their facts stand for them.
    std::vector<std::string> of_objects;
    std::map<std::int32_t, bool> types;
    for (const std::string& fact : corpus::get().facts(part.file(), "attribute.object")) {
      const std::int32_t type = std::stoi(fact);
      // emplace keeps the first answer for a type, and is_new is true once per type. With facts of
      // types 2, 2 and 205, of which only 2 can be read, the first 2 adds the facts of all objects
      // of that type, the second adds nothing, and 205 is copied.
      const auto [known, is_new] = types.emplace(type, part.count(type) > 0);
      if (!known->second) of_objects.push_back(fact);
      if (known->second && is_new) add_facts(part.entities(type), of_objects);
    }
    part.expect_all("attribute.object", of_objects);
  });
}

TEST(attributes, of_components_agree_with_what_is_known_of_real_files) {
  compare_real_parts([](real_part& part) {
    const std::vector<std::string>& known = corpus::get().facts(part.file(), "component.attribute");
    UG_COMPONENT* top = KELMUG::GetRootComponent();
    if (!top || known.empty()) return;
    std::vector<std::string> facts;
    for (UG_ENTITY* component : *top->GetChildren()) {
      for (const std::int32_t level : {UG_LEVEL_PART, UG_LEVEL_OBJECT}) {
        std::int32_t count = 0;
        UG_OBJECT_ATTRIBUTE* attributes = nullptr;
        EXPECT_EQ(component->GetAttributesOfLevel(level, count, attributes), KELMUG_OK);
        // The empty third field leaves head ready to have the text of fact_of appended, and to be
        // searched for as a prefix.
        const std::string head =
            fact_line(std::to_string(component->GetPersistentId()), std::to_string(level), std::string());
        // Where a part is used several times, its attributes are known once.
        const bool is_known =
            std::ranges::any_of(known, [&](const std::string& fact) { return fact.starts_with(head); });
        for (std::int32_t i = 0; i < count; ++i) {
          // Runs even where the fact isn't kept, because fact_of also releases the texts.
          const std::string fact = head + fact_of(attributes[i]);
          if (is_known) facts.push_back(fact);
        }
        KELMUG::DeleteMemory(attributes);
      }
    }
    part.expect_all("component.attribute", facts);
  });
}

}  // namespace
}  // namespace kelmug::test
