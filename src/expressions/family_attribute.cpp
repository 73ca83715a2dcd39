/*
 * Turns a column of a part family into what a host sees: its name, its kind, the object that it
 * sets and the value that the object has now, as text. Reading the record keeps little more than a
 * link. Only when a host asks is the link resolved, in a way that depends on the subtype, and the
 * object found is then given to the formatter that suits it. Titles of string attributes are
 * looked up in a map kept with the part, so that many columns don't each walk the same attributes.
 * A missing value is passed on as null and isn't an error.
 */
#include "expressions/family_attribute.h"

#include <kelmug/assembly.h>
#include <kelmug/body.h>
#include <kelmug/materials.h>

#include <charconv>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>

#include "expressions/expression.h"
#include "format/release.h"
#include "format/text.h"
#include "objects/attributes.h"
#include "objects/find_or_make.h"
#include "objects/host_memory.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

std::string number_text(double value, std::chars_format form, int digits) {
  char text[400];  // the greatest number has 309 digits
  // to_chars writes no terminator, so its end pointer closes the text. The longest result in fixed
  // form with 6 decimals is a sign, 309 digits, a point and the decimals, 317 characters.
  return {text, std::to_chars(text, std::end(text), value, form, digits).ptr};
}

std::optional<std::string> value_of(const ug_expression& expression) {
  const UG_EXPRESSION_INFO stored = expression.describe_value();
  // One digit more than a double needs to be read back unchanged: 0.1 becomes
  // 0.100000000000000006, while 0.5 stays 0.5 because the general form drops trailing zeros.
  if (stored.kind == UG_EXPRESSION_NUMBER) return number_text(stored.value.number, std::chars_format::general, 18);
  if (stored.kind == UG_EXPRESSION_INTEGER) return std::to_string(stored.value.integer);
  const std::string_view formula = expression.get_formula();
  // Null data means no formula at all; an empty formula that has data still counts as a value.
  return formula.data() ? std::optional<std::string>(formula) : std::nullopt;
}

/// The texts of objects by their titles. A family can have as many columns as the part has attributes.
class attribute_texts final : public part_data {
 public:
  explicit attribute_texts(ug_part&) {}

  const char* find(const ug_entity_details& object, std::string_view title) {
    const texts_by_title& texts = find_or_make(texts_, &object, [&] { return texts_of(object); });
    const auto found = texts.find(title);
    return found == texts.end() ? nullptr : found->second;
  }

 private:
  using texts_by_title = std::unordered_map<std::string_view, const char*>;
  // Keys and values point into the attributes, which must outlive the map. Of two string
  // attributes with the same title the first stays, since emplace doesn't replace.
  static texts_by_title texts_of(const ug_entity_details& object) {
    texts_by_title texts;
    for (const ug_attr& attribute : object.get_attributes()) {
      if (attribute.kind == ug_attr::string && attribute.title) texts.emplace(attribute.title, attribute.text);
    }
    return texts;
  }

  std::unordered_map<const ug_entity_details*, texts_by_title> texts_;
};

std::optional<std::string> string_attribute(ug_entity& object, const char* title) {
  const ug_entity_details* details = object.details();
  const char* text = details && title ? object.part().data<attribute_texts>().find(*details, title) : nullptr;
  return text ? std::optional<std::string>(text) : std::nullopt;
}

/// Without the ".prt" at its end.
std::optional<std::string> part_name_of(UG_INSTANCE* instance) {
  constexpr std::size_t extension = 4;
  const ug_wchar* file = instance ? instance->GetPartFileName() : nullptr;
  const std::string name = file ? to_utf8(file) : "";
  // The extension is cut by length: "bolt.prt" gives "bolt", and a name of four characters or
  // fewer gives no value.
  return name.size() > extension ? std::optional(name.substr(0, name.size() - extension)) : std::nullopt;
}

/// Null for a material of a type that has no density.
const UG_MATERIAL_VALUE* find_density(UG_MATERIAL& material, UG_MATERIAL_PROPERTIES& properties) {
  // The result points into `properties`, so the caller has to keep that as long as it uses the
  // density.
  std::uint32_t type = 0;
  material.GetProperties(type, properties);
  switch (type) {
    case UG_MATERIAL_ISOTROPIC: return &properties.isotropic.density;
    case UG_MATERIAL_ORTHOTROPIC: return &properties.orthotropic.density;
    case UG_MATERIAL_ANISOTROPIC: return &properties.anisotropic.density;
    case UG_MATERIAL_FLUID: return &properties.fluid.density;
    default: return nullptr;
  }
}

/// Of the material; for a body without one, what the part says of all.
std::string density_of(UG_BODY& body, ug_part& part) {
  double density = 0;
  std::uint32_t unit = 0;
  part.GetSolidParameterA(density, unit);
  UG_MATERIAL_PROPERTIES properties = {};
  UG_MATERIAL* material = UG_MATERIAL::cast(body.GetMaterial());
  const UG_MATERIAL_VALUE* known = material ? find_density(*material, properties) : nullptr;
  // A density in another form than a plain number, or below 0, leaves that of the part in place; 0
  // is accepted.
  if (known && known->form == UG_MATERIAL_NUMBER && known->value.number >= 0) density = known->value.number;
  return number_text(density, std::chars_format::fixed, 6);
}

}  // namespace

void ug_family_attribute::read_record(record_cursor& in) {
  in.head(*this);
  in.u8();
  // These fields aren't kept but must be passed over exactly, or the link would be read from the
  // wrong place. From nx10 on there is one integer more.
  in.skip_i32s(in.version() >= nx10 ? 3 : 2);
  link_ = in.link();
}

ug_entity* ug_family_attribute::find_object() {
  switch (GetSubType()) {
    case UG_FAMILY_PART_ATTRIBUTE:
    case UG_FAMILY_DENSITY: return segment().object_at(link_);
    case UG_FAMILY_COMPONENT: return follow_reference(segment(), link_, assembly_store);
    case UG_FAMILY_EXPRESSION: return follow_reference(segment(), link_, expression_store);
    case UG_FAMILY_FEATURE_OFF:
    case UG_FAMILY_FEATURE_ON: {
      UG_FEATURES* features = nullptr;  // they tell it when they are read
      // Called for its effect on `feature_`; the list itself isn't used.
      part().GetFeatures(features);
      return feature_;
    }
    default: return nullptr;
  }
}

std::optional<std::string> ug_family_attribute::find_value(ug_entity* object, ug_part& part) {
  const std::int32_t kind = GetSubType();
  if (kind == UG_FAMILY_FEATURE_OFF) return "NO";
  if (kind == UG_FAMILY_FEATURE_ON) return "YES";
  constexpr std::int32_t attributes_of_part = 0;
  // No object gets -1, which matches neither of the types compared below.
  const std::int32_t type = object ? object->GetType() : -1;
  if (kind == UG_FAMILY_PART_ATTRIBUTE && type == attributes_of_part) return string_attribute(*object, GetName());
  if (kind == UG_FAMILY_COMPONENT) return part_name_of(UG_INSTANCE::cast(object));
  if (kind == UG_FAMILY_DENSITY && type == UG_TYPE_BODY) return density_of(*UG_BODY::cast(object), part);
  // Reached by whatever the kinds above didn't settle, so a column of an attribute whose link
  // leads to an expression shows the value of that expression.
  const auto* expression = as<ug_expression>(object);
  return expression ? value_of(*expression) : std::nullopt;
}

UG_FAMILY_ATTRIBUTE ug_family_attribute::describe(ug_part& part) {
  ug_entity* object = for_host(find_object());
  const std::optional<std::string> value = find_value(object, part);
  return {host_text(GetName()), static_cast<UG_FAMILY_ATTRIBUTE_KIND>(GetSubType()), object,
          host_text(value ? value->c_str() : nullptr)};
}

}  // namespace kelmug
