// Reading one object's record: the record stream, and everything that the bytes need to be understood.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "format/record_stream.h"
#include "objects/class_descriptor.h"
#include "objects/segment.h"

namespace kelmug {

class ug_entity;
class ug_entity_details;
class part_file;
class ug_part;
class stored_fields;

/// What the object manager keeps of every object.
struct object_header {
  std::int16_t type_word;  // kind of the object as stored; the same for all objects of a class
  std::int16_t subtype;
  std::uint16_t status;
  std::int16_t last;
};

/// How an object is displayed, as stored.
struct display_data {
  std::uint16_t color_index;
  std::uint16_t layer;
  std::uint32_t flags;
};

/// What an object has from the classes above its own.
struct record_head {
  std::uint16_t modification_code = 0;
  std::int32_t next = -1;  // of the chain in which the part lists its objects
  kelmug::object_header object = {};
  kelmug::display_data display = {};
  std::int32_t identifier = -1;  // of faces and edges, like the next one
  std::int32_t body = -1;
};

/// Fields read together by a list such as "3d t 2i", see `record_cursor::fields`. Valid during the call they are given to.
struct record_fields {
  std::span<const double> numbers;
  std::span<const std::int32_t> integers;
  std::span<const std::int32_t> links;  // object indexes in the record's segment; -1 and below for none
  std::span<const char* const> texts;   // the texts live as long as the part; null for a value without text
};

extern const stored_fields no_object;

/// A value that a record carries under a name, besides its fixed fields.
struct member_value {
  const member_name& member;
  record_fields fields;
  const stored_fields& object = no_object;  // where the value is an object itself, see objects/layers.h

  bool is(const class_name& owner, const class_name& name) const {
    return member.name == name && member.owner == owner;
  }
  // A damaged file can have a value of another kind than the member's.
  std::int32_t integer(std::int32_t otherwise = 0) const {
    return fields.integers.empty() ? otherwise : fields.integers[0];
  }
  std::int32_t link() const { return fields.links.empty() ? -1 : fields.links[0]; }
};

/// A block of links, numbers or texts that is attached to an object under a key.
struct record_area {
  enum kind_of_area { links, one_link, integers, one_integer, numbers, texts } kind;
  std::int32_t key;
  record_fields fields;
};

/// A stack whose room is used again: dropping what lies on it costs nothing.
template <class Value>
class reused_stack {
 public:
  std::size_t size() const { return size_; }
  void push(Value value) {
    if (size_ == room_.size()) room_.resize(2 * size_ + 8);
    room_[size_++] = value;
  }
  void drop_to(std::size_t size) { size_ = size; }
  std::span<const Value> from(std::size_t first) const { return {room_.data() + first, size_ - first}; }

 private:
  std::vector<Value> room_;
  std::size_t size_ = 0;
};

class record_cursor : public ug_record_stream {
 public:
  /// A cursor serves all objects of a class, one after the other.
  explicit record_cursor(const ug_class_descriptor& stored);

  /// Goes to the beginning of an object's record. The object gets what stands in it; that can also be another one which
  /// is attached to the same place.
  void open(ug_entity& object);

  ug_entity& owner() const { return *owner_; }
  const ug_class_descriptor& stored_class() const { return class_; }
  ug_om_segment& segment() const { return segment_; }
  part_file& file() const { return file_; }
  ug_part& part() const { return segment_.part(); }
  int version() const { return version_; }                  // release that wrote the file, see release.h
  std::int32_t layout() const { return class_.version(); }  // layout version of its class, not of those above it

  /// Reads the layers that nearly all objects share; the fields of the class itself come next. Keeps subtype, status and
  /// display data in the object.
  record_head head(ug_entity_details& object);

  /// The views that were found so far to show the object.
  std::vector<ug_entity*>& views() { return views_; }

  /// An object index; -1 or below for none. Links into another segment count by that one's objects.
  std::int32_t link() { return link_in(segment_); }
  std::int32_t link_in(const ug_om_segment& segment);
  ug_entity* linked_object() { return segment_.object_at(link()); }
  void point(double (&coordinates)[3]) {
    for (double& coordinate : coordinates) coordinate = f64();
  }

  /// The count of a list in a named member or a record area. Unlike others, these are absent for a negative first byte too.
  std::int32_t value_count(std::size_t element_size) {
    return static_cast<std::int8_t>(u8()) > 0 ? count(element_size) : 0;
  }

  /// The class whose index stands here; null for none.
  const ug_class_descriptor* class_reference() { return segment_.class_at(i16()); }

  /// A variant value: an inline text, a text that the class keeps, or an array of values.
  const char* typed_text() { return typed_text(u8()); }  // its first text, or null
  const char* typed_text(std::uint8_t mark);             // the same behind the mark that tells its kind
  void skip_typed_value();

  /// Reads a run of fields and gives them to `take(const record_fields&)`. A field is a letter, with a count in front of
  /// it where it repeats: b byte, h 16 bits, i 32 bits, d double, l link, t typed value with text; read and dropped are
  /// s typed value, g tag, k id triple, o optional values, and the optional lists B, H, I, D, G of the small letters.
  template <class Take>
  void fields(const char* layout, Take take) {
    repeated_fields(layout, 1, take);
  }
  template <class Take>
  void repeated_fields(const char* layout, std::int32_t times, Take take) {
    const field_marks marks = mark_fields();
    read_fields(layout, times);
    take(fields_since(marks));
    drop_fields(marks);
  }
  void skip_fields(const char* layout) {
    fields(layout, [](const record_fields&) {});
  }

  /// Reads the class indexes up to the end mark, then calls `read(const ug_class_descriptor*)` for what each of them
  /// announces: that follows in reverse order. Null for an index that names no class.
  template <class Read>
  void each_class_of_list(Read read) {
    const std::size_t known = class_indexes_.size();
    for (std::uint16_t index = u16(); index != 0xFFFF; index = u16()) class_indexes_.push_back(index);
    while (class_indexes_.size() > known) {
      const auto index = static_cast<std::int16_t>(class_indexes_.back());
      class_indexes_.pop_back();
      read(segment_.class_at(index));
    }
  }

  /// Named members. `strict` makes a malformed list a damaged file instead of an unknown object.
  void optional_values(bool strict = false);
  void record_areas();
  void user_attributes();
  std::uint16_t attribute_marks() const { return attribute_marks_; }   // of the attribute that is read now
  std::size_t& complete_attributes() { return complete_attributes_; }  // of the object: see `add_reference_text`
  /// A record of another class inside this one: a name, an attribute, a colour...
  void nested_record(const ug_class_descriptor* record_class);
  /// Passes over an object that stands here behind the index of its class, 0xFFFF for none. A class that the table of
  /// layers doesn't have is taken to add nothing when the record then ends exactly; else this fails.
  void skip_object();
  /// The same for objects behind a list of all their classes.
  void skip_listed_objects();

 private:
  friend class layer_reader;

  // A class above that of the record, of those that `head` reads.
  struct head_layer {
    enum kind_of_layer { versioned, entity, displayable, smart, curve, sub_body } kind;
    std::int32_t version;
  };
  void find_head_layers();
  kelmug::object_header object_header();
  bool ends_without_unknown_layers();

  struct field_marks {
    std::size_t numbers, integers, links, texts;
  };
  field_marks mark_fields() const { return {numbers_.size(), integers_.size(), links_.size(), texts_.size()}; }
  void read_fields(const char* layout, std::int32_t times);
  void read_field(char letter, std::int32_t times);
  record_fields fields_since(const field_marks& marks) const {
    return {numbers_.from(marks.numbers), integers_.from(marks.integers), links_.from(marks.links),
            texts_.from(marks.texts)};
  }
  void drop_fields(const field_marks& marks) {
    numbers_.drop_to(marks.numbers);
    integers_.drop_to(marks.integers);
    links_.drop_to(marks.links);
    texts_.drop_to(marks.texts);
  }

  /// Counts a level of values inside values. Damaged data could nest without end.
  struct nesting {
    explicit nesting(record_cursor& cursor) : in(cursor) {
      constexpr int deepest = 64;
      if (++in.depth_ > deepest) in.fail(KELMUG_READ_FAILED, "values nested too deep");
    }
    ~nesting() { --in.depth_; }
    record_cursor& in;
  };

  /// What classes that the table of layers doesn't have add to this record.
  enum class layers_without_row : std::uint8_t { untried, add_nothing, add_something };

  const ug_class_descriptor& class_;
  ug_om_segment& segment_;
  part_file& file_;
  ug_entity* owner_ = nullptr;
  int version_;
  int depth_ = 0;
  layers_without_row unknown_layers_ = {};
  std::uint16_t attribute_marks_ = 0;
  std::size_t complete_attributes_ = 0;
  std::vector<head_layer> head_layers_;  // from the topmost class down
  // Lists are collected here, so that reading a record allocates nothing.
  std::vector<std::uint16_t> class_indexes_;
  reused_stack<double> numbers_;
  reused_stack<std::int32_t> integers_;
  reused_stack<std::int32_t> links_;
  reused_stack<const char*> texts_;
  std::vector<ug_entity*> views_;
};

}  // namespace kelmug
