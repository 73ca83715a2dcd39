// Asks stored objects for their fields by name, in whatever release they were written. The table of layers has the names,
// see layouts/notation.h.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string_view>
#include <vector>

#include "layouts/field_names.h"

namespace kelmug {

class record_cursor;
class stored_object;
class ug_class_descriptor;
class ug_om_segment;

/// A field that has a name. What stands inside an object, a group or a list follows it.
struct field_value {
  enum value_kind { integer, link, number, text, object, list };

  field_value(std::uint32_t field, value_kind type, std::int32_t value) : name(field), kind(type), whole(value) {}
  field_value(std::uint32_t field, double value) : name(field), kind(number), real(value) {}
  field_value(std::uint32_t field, const char* value) : name(field), kind(text), characters(value) {}
  field_value(std::uint32_t field, value_kind type, const ug_class_descriptor* value)
      : name(field), kind(type), stored(value) {}

  std::uint32_t name;  // hash; 0 for what stands in a list
  value_kind kind : 4;
  std::uint32_t inside : 28 = 0;  // how many of the values behind it belong to this one
  union {
    std::int32_t whole;  // of integers and links
    double real;
    const char* characters;             // null when the file has none; lives as long as the part
    const ug_class_descriptor* stored;  // null for lists and groups of fields
  };
};
static_assert(sizeof(field_value) == 16);

/// The fields of an object. This is a view of values that somebody else keeps.
class stored_fields {
 public:
  stored_fields() = default;
  explicit stored_fields(std::span<const field_value> values, const ug_class_descriptor* stored = nullptr)
      : values_(values), class_(stored) {}
  // The values of a temporary object would be gone.
  stored_fields(const stored_object&&) = delete;
  stored_fields& operator=(const stored_object&&) = delete;

  /// Whether there is an object at all.
  explicit operator bool() const { return class_ || !values_.empty(); }
  /// Whether the object has the field: not every release does, and objects inside others can be absent.
  bool has(field_name name) const { return find(name) != nullptr; }
  /// Whether it belongs to a class or to one below it. The name goes without "UGS::".
  bool is(std::string_view class_name) const;
  /// As the file has it; empty for what is no object.
  std::string_view class_name() const;

  // 0, null, -1 or nothing for a field that the object doesn't have.
  std::int32_t integer(field_name name) const;
  double number(field_name name) const;
  const char* text(field_name name) const;
  std::int32_t link(field_name name) const;  // to an object of the same segment
  stored_fields object(field_name name) const;
  // Of lists, and of fields that repeat. The first three need no memory.
  std::size_t count(field_name name) const;
  std::int32_t integer_at(field_name name, std::size_t place) const;
  double number_at(field_name name, std::size_t place) const;
  std::vector<std::int32_t> integers(field_name name) const;
  std::vector<double> numbers(field_name name) const;
  std::vector<std::int32_t> links(field_name name) const;
  std::vector<const char*> texts(field_name name) const;  // null where the file has none
  std::vector<stored_fields> objects(field_name name) const;

 private:
  const field_value* find(field_name name) const;
  const field_value* find(field_name name, field_value::value_kind kind) const;
  template <class Use>
  void each(field_name name, Use use) const;
  template <class Get>
  auto all(field_name name, field_value::value_kind kind, Get get) const;

  std::span<const field_value> values_;
  const ug_class_descriptor* class_ = nullptr;
};

/// An object that is read where it stands, without one in memory. One that can't be read to its end has the fields up
/// to there, and a link that leads nowhere gives one without fields. Used under the loading lock.
class stored_object : public stored_fields {
 public:
  stored_object(ug_om_segment& segment, std::int32_t link);
  stored_object(const stored_object&) = delete;
  stored_object& operator=(const stored_object&) = delete;

  stored_fields object(field_name name) const& { return stored_fields::object(name); }
  std::vector<stored_fields> objects(field_name name) const& { return stored_fields::objects(name); }
  stored_fields object(field_name name) const&& = delete;
  std::vector<stored_fields> objects(field_name name) const&& = delete;

 private:
  std::vector<field_value> values_;
};

/// Where a reader wants a field. One that the release doesn't have, or has in another form, leaves it as it is.
struct wanted_field {
  wanted_field(field_name field, std::int32_t& to) : name(field.hash), whole(&to) {}  // of an integer or a link
  wanted_field(field_name field, const char*& to) : name(field.hash), text(&to) {}
  wanted_field(field_name field, std::span<double> to) : name(field.hash), numbers(to) {}

  std::uint32_t name;
  std::int32_t* whole = nullptr;
  const char** text = nullptr;
  std::span<double> numbers = {};
};

/// Adds the named fields of the record that `in` has opened. Throws what is wrong with it, and keeps the fields up to
/// there.
void read_layers(record_cursor& in, std::vector<field_value>& values);
/// Reads what stands between the layers that most objects share and a field, and stops in front of that.
void read_layers_before(record_cursor& in, field_name field, std::vector<field_value>& values);
/// Goes on behind a field of the record's own layers, wherever `in` stands.
void read_layers_behind(record_cursor& in, field_name field, std::vector<field_value>& values);
/// The same up to the end of the layer that has the field.
void read_rest_of_layer(record_cursor& in, field_name field, std::vector<field_value>& values);
/// Passes over the fields that an object inside a record has from a class and from those above it.
void skip_layers(record_cursor& in, const ug_class_descriptor& stored);
/// Reads an object inside a record, in the way of `record_cursor::skip_object`. No object has no fields.
stored_fields read_inner_object(record_cursor& in, std::vector<field_value>& values);
/// Reads what follows the layers that most objects share. False when the record can't be read to its end, of which so many
/// bytes may be unknown.
bool read_own_layers(record_cursor& in, std::vector<field_value>& values, std::size_t unknown = 0);
/// Reads just these fields there, and the objects in which they stand: for loads, which need little of most records.
void read_own_fields(record_cursor& in, std::initializer_list<field_name> wanted, std::vector<field_value>& values);
/// The same, where a load reads thousands of objects: each field goes straight to where it is wanted.
void read_own_fields(record_cursor& in, std::initializer_list<wanted_field> wanted);

}  // namespace kelmug
