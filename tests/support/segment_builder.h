// Writes one object store of a part: its class table, its objects and their records.
#pragma once

#include <algorithm>
#include <cstdint>
#include <deque>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "support/part_values.h"
#include "support/record_builder.h"
#include "support/release_data.h"

namespace kelmug::test {

/// The place of a value in a list, to which it is added when it is new.
template <class Value>
int find_or_add(std::vector<Value>& list, const Value& value) {
  const auto known = std::find(list.begin(), list.end(), value);
  const auto index = static_cast<int>(known - list.begin());
  if (known == list.end()) list.push_back(value);
  return index;
}

/// Where the pieces of a segment lie in the part data, for tests that damage them (see `part_builder::build`).
struct segment_places {
  std::size_t length = 0;
  std::size_t header = 0;  // "OM"; offsets in the segment count from here
  std::size_t words = 0;
  std::size_t classes = 0;
  std::size_t members = 0;
  std::size_t object_counts = 0;
  std::size_t record_offsets = 0;
  std::size_t persistent_ids = 0;  // the word before repeats their number
  std::size_t records = 0;
  std::size_t references = 0;
  std::size_t end = 0;
};

class segment_builder {
 public:
  segment_builder(const part_values& part, int id, int kind, number_format format);
  segment_builder(const segment_builder&) = delete;
  segment_builder& operator=(const segment_builder&) = delete;

  /// Adds an object and gives its index. Objects are numbered class by class, so those of one class follow each other.
  /// An object's persistent id is its index + 1 unless another one is given.
  int add(std::string_view class_name, const record& fields, int persistent_id = 0);

  /// An entry of the class table, made when it is first asked for. Change it before records of the class are written.
  stored_class& class_named(std::string_view name);
  /// What stands above a class decides on the first fields of its records, its version on its own ones.
  void set_class(std::string_view name, std::string_view parent, int version = 1);
  /// A text that a class keeps for its objects, from NX 12 on. Gives its index in list 5 or 6.
  int class_text(std::string_view class_name, int list, std::string_view text);

  /// Names another part file and gives the number of the entry. The kind tells where in it the objects meant are:
  /// 'R' main model, 'C' features, 'E' expressions, 'O' assembly.
  int external_file(std::string_view file_name, std::string_view folder = "", char kind = 'R');
  /// Links to an object of another segment by its persistent id, or to one of another part file.
  object_link refer_to(int persistent_id, int external_file = -1);
  /// The same with a reference record of the test's own.
  object_link refer_by(const record& fields);

  int id() const { return id_; }
  int kind() const { return kind_; }
  /// Known once the part data is written.
  const segment_places& places() const { return places_; }

 private:
  friend class part_builder;
  friend class record_builder;

  struct object_entry {
    std::size_t record;  // where it begins
    int persistent_id;
  };
  struct class_entry {
    stored_class stored;
    int parent = -1;
    std::vector<object_entry> objects = {};
    int embedded_count = 0;  // how often records hold one
    std::vector<std::string> texts[2] = {};
    bool is_tagged = false;  // its objects have persistent ids
    bool is_sub_object = false;
  };
  struct member_entry {
    int owner;
    std::string name;
    bool operator==(const member_entry&) const = default;
  };
  struct external_entry {
    std::string file_name;
    std::string folder;
    char kind;
    std::string kind_of_file() const;
  };
  struct link_to_reference {
    std::size_t position;
    int number;
  };

  int index_of(std::string_view class_name, std::string_view default_parent);
  class_entry& entry_of(std::string_view class_name);
  int member_index(std::string_view owner, std::string_view name);
  void complete_classes();
  int stored_count(const class_entry& entry) const;
  byte_vector texts_of(const class_entry& entry) const;
  bool has_component_names() const;
  std::size_t expected_size() const { return records_.size() + 8 * static_cast<std::size_t>(object_count_); }

  void write(byte_builder& out);
  void write_root_record(record_builder& out);
  void write_class_table(byte_builder& out);
  void write_shared_class_table(byte_builder& out);
  void write_records(byte_builder& out);
  void write_component_names(byte_builder& out) const;

  const part_values& part_;
  int id_;
  int kind_;
  std::deque<class_entry> classes_;
  std::map<std::string, int, std::less<>> class_indexes_;
  int current_class_ = 0;  // the last one that got an object
  int object_count_ = 0;
  std::vector<member_entry> members_;
  std::vector<external_entry> externals_;
  std::vector<link_to_reference> links_to_references_;
  record_builder records_;
  record_builder references_;
  int reference_count_ = 0;
  segment_places places_;
};

}  // namespace kelmug::test
