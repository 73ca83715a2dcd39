// Answers of the library as texts, to compare those of two documents. Objects stand there with what finds them again and
// a little of what they tell: so one that the library forgot to read shows.
#pragma once

#include <kelmug/kelmug.h>

#include <charconv>
#include <cstdint>
#include <string>
#include <type_traits>

#include "support/members.h"

namespace kelmug::test {

struct answer_text {
  std::string text;
};

// `tell` writes any value. What an interface or a record is to tell in its own way has an overload.
template <class Value>
void tell(answer_text& to, const Value& value);
template <class Target>
void tell(answer_text& to, Target* const& target);

void tell(answer_text& to, const char* const& text);
void tell(answer_text& to, char* const& text);
void tell(answer_text& to, const ug_wchar* const& text);
void tell(answer_text& to, const UG_OBJECT_ATTRIBUTE& attribute);
void tell(answer_text& to, const UG_EXPRESSION_INFO& expression);
void tell(answer_text& to, const UG_TABNOT_CELL_DATA& cell);

// What is an object of a part tells only which one it is.
void tell_about(answer_text& to, UG_ENTITY& object);
void tell_about(answer_text& to, UG_ANNOTATION& annotation);
void tell_about(answer_text& to, UG_COMPONENT& component);
void tell_about(answer_text& to, UG_DRAFTING_VIEW& view);
void tell_about(answer_text& to, UG_FEATURE& feature);
void tell_about(answer_text& to, UG_GDT_FEATURE& feature);
void tell_about(answer_text& to, UG_INSTANCE& instance);
void tell_about(answer_text& to, UG_LAYOUT& layout);
void tell_about(answer_text& to, UG_MATRIX& matrix);
void tell_about(answer_text& to, UG_MODELING_VIEW& view);
void tell_about(answer_text& to, UG_PART& part);
void tell_about(answer_text& to, UG_PART_FAMILY& family);
void tell_about(answer_text& to, UG_POINT& point);
void tell_about(answer_text& to, UG_REFERENCE_SET& set);
void tell_about(answer_text& to, UG_TABNOT& table);

// All else tells all that it has.
void tell_about(answer_text& to, UG_BOM& bom);
void tell_about(answer_text& to, UG_COLOR& color);
void tell_about(answer_text& to, UG_EXPRESSIONS& expressions);
void tell_about(answer_text& to, UG_FEATURES& features);
void tell_about(answer_text& to, UG_FEATURE_ITERATOR& features);
void tell_about(answer_text& to, UG_FEAT_ITERATOR& ids);
void tell_about(answer_text& to, UG_FEAT_PARM_ITERATOR& values);
void tell_about(answer_text& to, UG_ITERATOR& objects);
void tell_about(answer_text& to, UG_LAYER_CATEGORY& category);
void tell_about(answer_text& to, UG_MATRIX4X4& matrix);
void tell_about(answer_text& to, UG_PART_EXPRESSION& expression);
void tell_about(answer_text& to, UG_POINT_SET& set);
void tell_about(answer_text& to, UG_PROPERTY_TABLE& properties);

/// The first objects of a list of any kind, and how many there are.
template <class List>
void tell_list(answer_text& to, std::int64_t count, const List& item) {
  constexpr std::int64_t most = 12;
  tell(to, count);
  to.text += ": ";
  for (std::int64_t i = 0; i < count && i < most; ++i) tell(to, item(static_cast<std::int32_t>(i)));
}

/// A record. What a pointer in it leads to can be an array, whose length stands before it: its first element is told.
template <class Record>
void tell_members(answer_text& to, const Record& record) {
  std::int64_t last_number = 1;
  to.text += "{ ";
  for_each_member(record, [&]<class Member>(const Member& member) {
    if constexpr (std::is_integral_v<Member>) last_number = static_cast<std::int64_t>(member);
    using target = std::remove_cv_t<std::remove_pointer_t<Member>>;
    constexpr bool can_be_array =
        std::is_pointer_v<Member> && !std::is_same_v<target, char> && !std::is_polymorphic_v<target>;
    if (!can_be_array || last_number != 0) tell(to, member);
  });
  to.text += "} ";
}

template <class Value>
void tell(answer_text& to, const Value& value) {
  if constexpr (std::is_enum_v<Value>) {
    tell(to, static_cast<std::int64_t>(value));
  } else if constexpr (std::is_arithmetic_v<Value>) {
    char digits[40];
    const auto end = [&] {
      if constexpr (std::is_floating_point_v<Value>)
        return std::to_chars(digits, std::end(digits), value, std::chars_format::general, 12).ptr;
      else
        return std::to_chars(digits, std::end(digits), static_cast<std::int64_t>(value)).ptr;
    }();
    to.text.append(digits, end) += ' ';
  } else if constexpr (std::is_array_v<Value>) {
    for (const auto& element : value) tell(to, element);
  } else if constexpr (!std::is_union_v<Value>) {  // which member of a union holds is told by its record
    tell_members(to, value);
  }
}

template <class Target>
void tell(answer_text& to, Target* const& target) {
  if (!target) {
    to.text += "none ";
  } else if constexpr (std::is_polymorphic_v<Target>) {
    tell_about(to, *target);
  } else if constexpr (!std::is_void_v<Target>) {
    tell(to, *target);
  }
}

}  // namespace kelmug::test
