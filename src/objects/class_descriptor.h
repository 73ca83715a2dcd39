// One entry of a segment's class table, and the objects of that class.
#pragma once

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <string_view>

#include "format/class_name.h"

namespace kelmug {

enum class object_category : std::uint8_t;
class ug_entity;
class ug_om_segment;
struct area_layout;
struct known_class;
struct layer_plan;
struct nested_layout;
struct value_layout;

class ug_class_descriptor {
 public:
  ug_class_descriptor() = default;
  ug_class_descriptor(const ug_class_descriptor&) = delete;
  ug_class_descriptor& operator=(const ug_class_descriptor&) = delete;
  ~ug_class_descriptor();

  ug_om_segment& segment() const { return *segment_; }
  const class_name& name() const { return name_; }
  /// The record layout to which the version belongs; several classes can share one.
  std::string_view schema_name() const { return schema_name_; }
  std::int32_t version() const { return version_; }
  std::int32_t class_index() const { return class_index_; }
  const ug_class_descriptor* parent() const { return parent_; }
  /// Whether it is a class or one below it. The name goes without "UGS::".
  bool is(std::string_view class_name) const;
  /// The nearest class above this one with that name, or null.
  const ug_class_descriptor* find_ancestor(const class_name& name) const;

  std::int32_t instance_count() const { return instance_count_; }
  std::int32_t first_index() const { return first_index_; }
  std::int32_t end_index() const { return first_index_ + instance_count_; }
  bool is_tagged() const { return is_tagged_; }       // its objects have persistent ids
  std::uint32_t persistent_id(std::int32_t i) const;  // 0 for an untagged class

  /// Whether a model class reads the records; the other objects are placeholders.
  bool is_read() const { return known_ != nullptr; }
  /// With which others its objects are read.
  object_category category() const;
  /// Object `i` of the class. The objects are made when the first of them is asked for.
  ug_entity* instance(std::int32_t i) const {
    std::byte* objects = objects_.load(std::memory_order_acquire);
    if (!objects) [[unlikely]]
      objects = create_instances();
    return reinterpret_cast<ug_entity*>(objects + static_cast<std::size_t>(i) * object_size_);
  }

  /// Reads all objects of the class, and what they need besides, before one of them goes to a host.
  void complete() const {
    if (complete_.load(std::memory_order_acquire) != done) complete_now();
  }

  // What this class is where records embed it. Looked up once; used under the loading lock only.
  struct embedded_roles {
    const value_layout* value = nullptr;
    const area_layout* area = nullptr;
    const nested_layout* nested = nullptr;
    const layer_plan* layers = nullptr;
  };
  mutable embedded_roles roles;

 private:
  friend class ug_om_segment;

  std::byte* create_instances() const;
  void complete_now() const;

  ug_om_segment* segment_ = nullptr;
  class_name name_;
  std::string_view schema_name_;
  const ug_class_descriptor* parent_ = nullptr;
  const known_class* known_ = nullptr;
  std::int32_t version_ = 0;
  std::int32_t class_index_ = -1;
  std::int32_t instance_count_ = 0;
  std::int32_t first_index_ = 0;
  std::int32_t record_offset_ = 0;         // of the class's own record, which holds texts; 0 when there is none
  std::uint32_t first_persistent_id_ = 0;  // position in the segment's table of ids
  bool is_tagged_ = false;
  enum progress : std::uint8_t { not_begun, underway, done };
  mutable std::atomic<progress> complete_ = not_begun;
  mutable unsigned completed_at_ = 0;  // how many parts hosts had loaded then, and 1
  mutable std::uint32_t object_size_ = 0;
  mutable std::atomic<std::byte*> objects_ = nullptr;
};

}  // namespace kelmug
