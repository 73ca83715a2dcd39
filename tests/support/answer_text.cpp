/*
 * Appends values, records and objects of the library to one growing text, so that two answers can
 * be compared as strings. The `tell` overloads write values; the header's template for pointers
 * sends objects to `tell_about`, which calls getters and hands their results back to `tell`.
 * Objects of a part write just a few identifying answers, which keeps this recursion from
 * wandering through the whole part, while collections go through their items. The text follows the
 * order of the calls, so changing that order changes each text it concerns.
 */
#include "support/answer_text.h"

#include <filesystem>

#include "support/ask.h"

namespace kelmug::test {

// The quotes keep an empty text, written as "", apart from a null pointer, written as none.
void tell(answer_text& to, const char* const& text) { to.text += text ? '"' + std::string(text) + "\" " : "none "; }
// Without this overload the template for pointers would fit `char*` better and write just the
// first character, as a number.
void tell(answer_text& to, char* const& text) { tell(to, static_cast<const char*>(text)); }
void tell(answer_text& to, const ug_wchar* const& text) {
  if (!text) return tell(to, static_cast<const char*>(nullptr));
  // The path class does the conversion to UTF-8. Its result consists of char8_t, hence the copy
  // into an ordinary string.
  const std::u8string narrow = std::filesystem::path(text).u8string();
  tell(to, std::string(narrow.begin(), narrow.end()).c_str());
}

// `kind` decides which member of `value` is read, as the others don't hold then. Title and value
// come first, then the kind itself, the unit numbers and the texts.
void tell(answer_text& to, const UG_OBJECT_ATTRIBUTE& attribute) {
  tell(to, attribute.title);
  if (attribute.kind == UG_ATTRIBUTE_STRING || attribute.kind == UG_ATTRIBUTE_REFERENCE) {
    tell(to, attribute.value.text);
  } else if (attribute.kind == UG_ATTRIBUTE_REAL) {
    tell(to, attribute.value.real);
  } else {
    tell(to, attribute.value.bytes);
  }
  tell(to, attribute.kind);
  tell(to, attribute.unit_code);
  tell(to, attribute.unit_index);
  for (const char* text :
       {attribute.description, attribute.unit_name, attribute.unit_display_name, attribute.unit_description}) {
    tell(to, text);
  }
}

// An expression of another kind than these three writes no value, just its texts.
void tell(answer_text& to, const UG_EXPRESSION_INFO& expression) {
  for (const char* text : {expression.name, expression.formula, expression.comment}) tell(to, text);
  if (expression.kind == UG_EXPRESSION_NUMBER) tell(to, expression.value.number);
  if (expression.kind == UG_EXPRESSION_STRING) tell(to, expression.value.string);
  if (expression.kind == UG_EXPRESSION_INTEGER) tell(to, expression.value.integer);
}

void tell(answer_text& to, const UG_TABNOT_CELL_DATA& cell) {
  tell(to, cell.text);
  tell(to, cell.content_kind);
  // The images are reached through the count alone, so with a count of 0 the pointer isn't
  // followed.
  tell_list(to, cell.image_count, [&](std::int32_t i) { return cell.images[i]; });
}

// The words in between mark which getter an answer came from, so a difference between two long
// texts can be placed.
void tell_about(answer_text& to, UG_ENTITY& object) {
  // What a host sees of an object that wasn't read comes first: the other questions could read it.
  to.text += "<colour ";
  tell(to, object.GetColorIndex());
  tell(to, object.GetColor());
  tell(to, object.GetLineFont());
  to.text += "layer ";
  tell(to, object.GetLayer());
  to.text += "type ";
  tell(to, object.GetType());
  tell(to, object.GetSubType());
  to.text += "id ";
  tell(to, object.GetPersistentId());
  to.text += "> ";
}
void tell_about(answer_text& to, UG_ANNOTATION& annotation) { tell_answers<&UG_ANNOTATION::GetOrigin>(to, annotation); }
void tell_about(answer_text& to, UG_COMPONENT& component) { tell(to, component.AsEntity()); }
void tell_about(answer_text& to, UG_DRAFTING_VIEW& view) { tell(to, view.GetName()); }
void tell_about(answer_text& to, UG_FEATURE& feature) { tell_answers<&UG_FEATURE::GetFeatureRecord>(to, feature); }
void tell_about(answer_text& to, UG_GDT_FEATURE& feature) { tell_answers<&UG_GDT_FEATURE::GetDefinition>(to, feature); }
void tell_about(answer_text& to, UG_INSTANCE& instance) { tell(to, instance.AsEntity()); }
void tell_about(answer_text& to, UG_LAYOUT& layout) { tell(to, layout.GetName()); }
void tell_about(answer_text& to, UG_MATRIX& matrix) {
  tell_answers<&UG_MATRIX::GetXDirection, &UG_MATRIX::GetYDirection>(to, matrix);
}
void tell_about(answer_text& to, UG_MODELING_VIEW& view) { tell(to, view.GetName()); }
void tell_about(answer_text& to, UG_PART& part) { tell(to, part.GetFilePath()); }
void tell_about(answer_text& to, UG_PART_FAMILY& family) { tell_answers<&UG_PART_FAMILY::GetNumRows>(to, family); }
void tell_about(answer_text& to, UG_POINT& point) { tell_answers<&UG_POINT::GetCoordinates>(to, point); }
void tell_about(answer_text& to, UG_REFERENCE_SET& set) { tell(to, set.GetName()); }
void tell_about(answer_text& to, UG_TABNOT& table) { tell_answers<&UG_TABNOT::GetNumRows>(to, table); }

// Follows the chain until there is no next item. Unlike tell_list it writes no count and has no
// limit of twelve.
void tell_about(answer_text& to, UG_BOM& bom) {
  for (UG_BOM_Item* item = bom.GetFirstItem(); item; item = item->GetNext()) tell(to, item->GetData());
}
void tell_about(answer_text& to, UG_COLOR& color) {
  tell_answers<&UG_COLOR::GetName, &UG_COLOR::GetIndex, &UG_COLOR::GetRed, &UG_COLOR::GetGreen, &UG_COLOR::GetBlue>(
      to, color);
}
void tell_about(answer_text& to, UG_EXPRESSIONS& expressions) {
  tell_list(to, expressions.GetCount(), [&](std::int32_t i) { return expressions.GetItem(i); });
}
// Goes on to the overload for the iterator, which writes the count and the first features.
void tell_about(answer_text& to, UG_FEATURES& features) { tell(to, features.GetIterator()); }
void tell_about(answer_text& to, UG_FEATURE_ITERATOR& features) {
  tell_list(to, features.GetCount(), [&](std::int32_t i) { return features.GetItem(i); });
}
void tell_about(answer_text& to, UG_FEAT_ITERATOR& ids) {
  tell_list(to, ids.GetCount(), [&](std::int32_t i) { return ids.GetItem(i); });
}
// GetItem answers through its parameters. The name is written inside the function for the item and
// the value is returned for tell_list to write, so each entry reads as name, then number. The
// variables start as null and 0, so what GetItem leaves alone is told as none or 0.
void tell_about(answer_text& to, UG_FEAT_PARM_ITERATOR& values) {
  tell_list(to, values.GetCount(), [&](std::int32_t i) {
    const char *name = nullptr, *formula = nullptr;
    double value = 0;
    values.GetItem(name, formula, value, i);
    tell(to, name);
    return value;
  });
}
void tell_about(answer_text& to, UG_ITERATOR& objects) {
  tell_list(to, objects.GetCount(), [&](std::int32_t i) { return objects.GetItem(i); });
}
void tell_about(answer_text& to, UG_LAYER_CATEGORY& category) {
  tell(to, category.GetName());
  // GetLayers is asked anew for each place, and not at all if the category has no layers.
  tell_list(to, category.GetNumLayers(), [&](std::int32_t i) { return category.GetLayers()[i]; });
}
void tell_about(answer_text& to, UG_MATRIX4X4& matrix) {
  // Twelve is also the most that tell_list writes, so none of these values is cut off.
  tell_list(to, 12, [&](std::int32_t i) { return matrix.GetValues()[i]; });
}
void tell_about(answer_text& to, UG_PART_EXPRESSION& expression) {
  tell_answers<&UG_PART_EXPRESSION::GetName, &UG_PART_EXPRESSION::GetNumber, &UG_PART_EXPRESSION::GetString,
               &UG_PART_EXPRESSION::GetFeature>(to, expression);
  // The formula is memory that the host has to release, unlike the answers above, so it is asked
  // for separately.
  tell_released_answers<&UG_PART_EXPRESSION::GetFormula>(to, expression);
}
void tell_about(answer_text& to, UG_PROPERTY_TABLE& properties) {
  tell_released_answers<&UG_PROPERTY_TABLE::GetPropertyName>(to, properties);
}

}  // namespace kelmug::test
