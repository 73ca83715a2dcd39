// One object store of a part: its class table, its objects with their records, and the look-ups between them.
#pragma once

#include <kelmug/types.h>

#include <cstdint>
#include <cstring>
#include <memory>
#include <memory_resource>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_set>
#include <utility>
#include <vector>

#include "format/area_bytes.h"
#include "format/area_directory.h"
#include "format/class_name.h"
#include "format/record_stream.h"
#include "objects/class_descriptor.h"
#include "objects/lazy.h"
#include "objects/stored_class.h"

namespace kelmug {

class part_file;
class ug_part;
class ug_reference_entity;
struct reference_target;
struct external_file;
struct layer_plan;
struct long_records;
struct member_layout;

/// A member that records may carry besides their fixed fields: the class that declares it, and its name.
struct member_name {
  class_name owner;
  class_name name;
  const member_layout* layout = nullptr;  // of a value that is an object itself; looked up with the first one
};

class ug_om_segment {
 public:
  ug_om_segment(part_file& file, const area& place);
  ug_om_segment(const ug_om_segment&) = delete;
  ug_om_segment& operator=(const ug_om_segment&) = delete;
  ~ug_om_segment();

  part_file& file() const { return file_; }
  ug_part& part() const;  // the same, for who knows it: see part/part.h
  const area& place() const { return place_; }
  segment_role role() const;  // no role at all for a store that the model doesn't use
  /// Layout version of the class that every displayed object derives from; it decides how display data are stored.
  std::int32_t entity_version() const { return entity_version_; }
  const number_form& form() const { return form_; }

  /// Reads the header and the names of the classes. Throws what is wrong with them.
  void read_classes();
  /// Throws what is wrong with the tables in front of the records. Reads little, however many objects there are.
  void check_tables();
  /// Reads everything that leads to the objects and their records, once.
  void read_objects();
  bool has_objects() const { return has_objects_; }

  std::string_view header_text() const { return header_text_; }
  std::string_view saved_name() const { return saved_name_; }  // of the part file, when it was saved
  const std::string& release_name() const { return release_name_; }
  void set_release_name(std::string_view name) { release_name_ = name; }

  std::int32_t class_count() const { return static_cast<std::int32_t>(classes_.size()); }
  const ug_class_descriptor* class_at(std::int32_t index) const;  // null for an index that names no class
  const ug_class_descriptor* find_class(const class_name& name) const;
  const ug_class_descriptor* find_class_by_names(const class_name& long_name, const class_name& short_name) const;
  std::int32_t class_version(const class_name& name) const;  // -1 without such a class

  /// Objects of classes come first, then the references to objects elsewhere.
  std::int32_t object_count() const { return class_object_count_ + reference_count_; }
  std::int32_t class_object_count() const { return class_object_count_; }
  ug_entity* object_at(std::int32_t index) const;  // null for an index out of range
  /// The same for those who can't fail: null also when there is no memory for it. The part tells of that.
  ug_entity* try_object_at(std::int32_t index) const noexcept;
  ug_entity* object_by_id(std::uint32_t persistent_id);   // null for an unknown id
  std::int32_t index_by_id(std::uint32_t persistent_id);  // the same without making objects; -1 for an unknown id
  /// Where a reference leads; null when no reference has that index.
  const reference_target* reference_at(std::int32_t index) const;
  const ug_class_descriptor* class_of(std::int32_t object_index) const;
  /// Whether a link leads to an object of a class or of one below it. The name goes without "UGS::".
  bool is(std::int32_t link, std::string_view class_name) const {
    const ug_class_descriptor* const stored = class_of(link);
    return stored && stored->is(class_name);
  }

  std::span<const std::uint8_t> record_of(const ug_class_descriptor& stored, std::int32_t object_index);
  std::uint32_t stored_persistent_id(std::uint32_t position) const;
  member_name* member_at(std::int32_t index);
  /// A text that a class keeps for all its objects; there are two lists of them, 5 and 6.
  const char* class_text(const ug_class_descriptor& stored, int list, std::int32_t index);
  /// Makes a stored text a C text that lives as long as the segment. Most are one already, where they stand.
  const char* keep_text(std::string_view text);
  /// The text of an object that any other can name; null for none. In a damaged file it can be as long as the file, and
  /// a million objects can have it: then only its beginning is kept, and the part tells that something is missing.
  const char* shared_text(const char* text) {
    const bool is_usual = !text || strnlen(text, longest_usual_text + 1) <= longest_usual_text;
    return is_usual ? text : shorten(text, static_cast<std::size_t>(place_.size));
  }
  /// Copies a list of plain records, to which public ones may point, into memory that lives as long as the segment.
  template <class List>
  auto* keep(const List& list) {
    const std::span records(list);
    using record = std::remove_cv_t<typename decltype(records)::element_type>;
    static_assert(std::is_trivially_copyable_v<record> && std::is_trivially_destructible_v<record>);
    if (records.empty()) return static_cast<record*>(nullptr);
    count_copy(records.size_bytes());
    void* memory = kept_.allocate(records.size_bytes(), alignof(record));
    return static_cast<record*>(std::memcpy(memory, records.data(), records.size_bytes()));
  }
  /// The same, and tells how many they are.
  template <class List, class Count>
  auto* keep(const List& list, Count& count) {
    auto* const kept = keep(list);
    count = static_cast<Count>(std::size(list));
    return kept;
  }
  /// The same for a single one.
  template <class Record>
  Record* keep_one(const Record& record) {
    return keep(std::span(&record, 1));
  }
  /// Stands around the making of what an object keeps of other records. Many objects can share those, and each has its own
  /// copy; a list can name one record a million times. Once all copies take more memory than any real part needs, making
  /// another one fails. Used under the loading lock.
  class copying {
   public:
    explicit copying(ug_om_segment& segment) : segment_(segment) {
      segment_.count_kept_copy(0);  // fails at once when there are too many
      ++segment_.copying_;
    }
    copying(const copying&) = delete;
    copying& operator=(const copying&) = delete;
    ~copying() { --segment_.copying_; }

   private:
    ug_om_segment& segment_;
  };
  /// For copies that `keep` doesn't make. Counts nothing where nobody keeps them.
  void count_copy(std::size_t bytes) {
    if (copying_ > 0) count_kept_copy(bytes);
  }
  /// The long ones, for layers.cpp.
  std::shared_ptr<long_records>& records_read_in_place() { return long_records_; }
  const layer_plan& keep_plan(std::shared_ptr<const layer_plan> plan) { return *plans_.emplace_back(std::move(plan)); }

  /// Gets the whole segment into memory, in one piece.
  void fetch() { bytes_.fetch_all(); }
  /// Reads the objects of a category.
  void load(object_category category);
  /// Reads all objects of a class that it hasn't read yet. Those of a listed one are found by their type from then on.
  void load_class_objects(const ug_class_descriptor& stored, listing lists);
  /// Adds the categories of all objects that are listed under a type.
  void find_categories(std::int32_t type, std::set<object_category>& found) const;
  /// Reads an object that another one needs, unless it has been read already.
  void read_on_demand(ug_entity& object);
  void read_reference_entities();
  /// The part files to which these lead, by their locations.
  std::vector<external_file> read_external_files();

 private:
  // class_table.cpp
  void read_header(ug_record_stream& in);
  void read_class_entries(ug_record_stream& in);
  void read_class_entries_of_shared_schemas(ug_record_stream& in);
  void check_parents() const;
  void index_classes();
  std::vector<std::uint8_t> classes_below(const ug_class_descriptor& ancestor) const;
  void mark_tagged_classes();
  ug_record_stream read_members();  // gives the place behind them
  void read_instance_counts(ug_record_stream& in);
  void check_number_of_ids(ug_record_stream& in) const;

  void count_kept_copy(std::size_t bytes);
  void open();
  void check_records() const;
  std::size_t end_of_last_record(const ug_class_descriptor& stored) const;
  std::span<const std::uint8_t> record_between(std::size_t begin, std::size_t end);
  std::int32_t record_offset(std::int32_t object_index) const { return table_value(record_table_, object_index); }
  std::int32_t table_value(std::size_t table, std::int32_t index) const;
  ug_record_stream stream_at(std::size_t offset, std::string_view subject);

  part_file& file_;
  area place_;
  std::int32_t entity_version_ = -1;
  number_form form_;
  std::uint8_t code_byte_ = 0;

  area_bytes bytes_;              // records and texts are views into it
  std::size_t header_start_ = 0;  // offsets stored in the segment count from here
  std::size_t next_ = 0;          // where the part of the tables begins that isn't read yet
  std::string_view header_text_;
  std::string_view saved_name_;
  // What the header tells of the rest, as stored. Places count from `header_start_`.
  struct {
    std::int32_t objects, classes, references, files;
    std::int32_t files_at;  // the names of part files to which references lead; 0 when another stream has them
    std::int32_t references_at;
  } head_ = {};
  std::string release_name_;

  std::vector<ug_class_descriptor> classes_;
  std::vector<std::uint32_t> class_index_;  // hash table of positions in the class table, plus one
  std::vector<std::int32_t> filled_ends_;   // end indexes of the classes that have objects
  std::vector<std::uint32_t> filled_classes_;
  std::vector<member_name> members_;
  std::size_t record_table_ = 0;
  std::size_t id_table_ = 0;
  std::int32_t class_object_count_ = 0;
  std::int32_t reference_count_ = 0;
  std::vector<reference_target> references_;
  mutable lazy<std::vector<ug_reference_entity>> reference_objects_;
  std::vector<ug_reference_entity>* make_reference_objects() const;
  std::vector<std::pair<std::uint32_t, std::int32_t>> ids_;  // persistent id and object index, sorted
  bool ids_ready_ = false;
  bool has_objects_ = false;
  static constexpr std::size_t longest_usual_text = 512;  // real ones that are shared have up to 335 characters
  const char* shorten(const char* text, std::size_t size_of_records);  // that can name it
  struct class_texts;
  std::unique_ptr<class_texts> read_class_texts(const ug_class_descriptor& stored);
  std::vector<std::unique_ptr<class_texts>> texts_;  // by class index
  std::pmr::monotonic_buffer_resource kept_;
  std::unordered_set<std::string_view> copied_texts_;  // each once, however often its record is read
  int copying_ = 0;                                    // how many `copying` there are
  std::size_t copied_ = 0;                             // bytes
  unsigned shortages_ = memory_shortages;              // of memory, until then
  std::shared_ptr<long_records> long_records_;
  std::vector<std::shared_ptr<const layer_plan>> plans_;  // of classes whose objects were read by the table of layers
};

}  // namespace kelmug
