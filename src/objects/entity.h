// The two bases of every model object: `ug_entity`, and `ug_entity_details` with display data, name and lists.
//
// A part can have millions of objects. What nearly all need stands in them, some 50 bytes; what few have (names,
// attributes, lists) stands outside, and what can be told from the class is asked there.
#pragma once

#include <kelmug/entity.h>

#include <cstdint>
#include <memory>
#include <span>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "objects/class_descriptor.h"
#include "objects/record_cursor.h"
#include "objects/relaxed.h"

namespace kelmug {

class ug_iterator;
class part_file;
class ug_part;
struct nested_record;
struct ug_attr;
struct entity_extras;

/// Whatever hosts hold as an entity. Objects that stand for others derive from this, without the fields of stored ones.
class ug_object : public UG_ENTITY {
 public:
  virtual ~ug_object() = default;
  /// The object as the given interface, or null when it doesn't have it.
  virtual void* as_interface(UG_INTERFACE) { return nullptr; }
  /// Reads whatever the object has to tell.
  virtual void complete() {}
};

/// Every object goes to a host through this, alone or in a list. So no answer has to remember what to read before.
template <class Object>
Object* for_host(Object* object) {
  if (object) static_cast<ug_object*>(object)->complete();
  return object;
}

class ug_entity : public ug_object {
 public:
  ug_entity() = default;
  ug_entity(const ug_entity&) = delete;
  ug_entity& operator=(const ug_entity&) = delete;

  std::int32_t GetType() override { return -1; }
  std::int32_t GetSubType() override { return 0; }
  std::uint16_t IsViewDependent() override { return 0; }
  std::uint16_t GetColorIndex() override { return 0; }
  std::uint16_t GetLayer() override { return 0; }
  std::uint8_t GetDisplayStatus() override { return 0; }
  std::uint8_t GetLineStyle() override { return 0; }
  std::uint32_t GetLineFont() override { return 0; }
  std::uint32_t GetLineWidth() override { return 0; }
  std::int32_t GetTranslucency() override { return 0; }
  UG_COLOR* GetColor() override { return nullptr; }
  bool HasOwnColor() override { return false; }
  bool IsSketchMember() override { return false; }
  KELMUG_ERROR GetHandle(UG_ENTITY_HANDLE*& handle) override;
  std::uint32_t GetPersistentId() override { return persistent_id_; }
  const char* GetName() override { return nullptr; }
  void GetNamePosition(double*) override {}
  KELMUG_ERROR GetAttributesOfLevel(std::int32_t level, std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;
  std::int64_t GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;
  KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) override;
  UG_ITERATOR* GetGroups() override { return nullptr; }
  KELMUG_ERROR GetViews(UG_ITERATOR*& views) override;
  KELMUG_ERROR GetSketchInfo(std::uint8_t& curve_flag, std::uint8_t& second_flag) override;
  bool GetSketchCurveFlag() override { return false; }
  bool GetSketchState() override { return true; }
  bool GetDisplayFlag() override { return false; }
  KELMUG_ERROR GetFeatures(UG_FEATURES*& features) override;
  KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) override;

  void attach(const ug_class_descriptor& stored, std::int32_t index, std::uint32_t persistent_id) {
    class_ = &stored;
    object_index_ = index;
    persistent_id_ = persistent_id;
  }
  const ug_class_descriptor& stored_class() const { return *class_; }
  ug_om_segment& segment() const { return class_->segment(); }
  part_file& file() const { return segment().file(); }
  ug_part& part() const { return segment().part(); }
  std::int32_t get_object_index() const { return object_index_; }

  void complete() final {
    if (class_) class_->complete();
  }
  /// Reads the object's own record. Failures are thrown; what was read before stays.
  virtual void read_record(record_cursor&) {}
  // What stands in the common header of a record reaches its owner through these. They ignore what they don't know.
  virtual void take_member(record_cursor&, const member_value&) {}
  virtual void take_area(record_cursor&, const record_area&) {}
  virtual void take_nested(record_cursor&, const nested_record&) {}
  virtual void nested_record_failed() {}

  virtual bool is_listed() const { return false; }
  /// Whether a list of this type shows the object. A type can stand for a kind of its objects alone.
  virtual bool is_in_list_of(std::int32_t) const { return is_listed(); }
  virtual bool is_valid_target() const { return false; }  // annotations may refer to it
  virtual ug_entity_details* details() { return nullptr; }

  /// Whether the part's lists by type have the object once it is read.
  virtual bool wants_type_index() const { return true; }
  // Each object is read once, and one that is being read isn't read again inside that.
  enum class reading : std::uint8_t { unread, underway, read, read_and_filed, not_understood };
  reading state() const { return state_; }
  void set_state(reading state) { state_ = state; }

 private:
  const ug_class_descriptor* class_ = nullptr;
  std::int32_t object_index_ = 0;
  std::uint32_t persistent_id_ = 0;
  reading state_ = reading::unread;
};

class ug_entity_details : public ug_entity {
 public:
  ug_entity_details();
  ~ug_entity_details() override;

  std::int32_t GetSubType() override { return subtype_; }
  std::uint16_t IsViewDependent() override { return has(view_dependent); }
  std::uint16_t GetColorIndex() override { return read_relaxed(color_index_); }
  std::uint16_t GetLayer() override { return read_relaxed(layer_); }
  std::uint8_t GetDisplayStatus() override { return read_relaxed(display_status_); }
  std::uint8_t GetLineStyle() override { return line_byte_; }
  std::uint32_t GetLineFont() override;
  std::uint32_t GetLineWidth() override;
  UG_COLOR* GetColor() override;
  bool HasOwnColor() override { return has(own_color); }
  bool IsSketchMember() override;
  const char* GetName() override;
  void GetNamePosition(double* position) override;
  KELMUG_ERROR GetAttributesOfLevel(std::int32_t level, std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;
  std::int64_t GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;
  KELMUG_ERROR GetAnnotations(UG_ITERATOR*& annotations) override;
  UG_ITERATOR* GetGroups() override;
  KELMUG_ERROR GetViews(UG_ITERATOR*& views) override;
  KELMUG_ERROR GetSketchInfo(std::uint8_t& curve_flag, std::uint8_t& second_flag) override;
  bool GetSketchCurveFlag() override { return has(sketch_curve); }
  bool GetSketchState() override;
  bool GetDisplayFlag() override;
  KELMUG_ERROR GetFeatures(UG_FEATURES*& features) override;
  KELMUG_ERROR GetFeatureIterator(UG_FEATURE_ITERATOR*& features) override;

  bool is_listed() const override { return has(listed); }
  bool is_valid_target() const override { return has(valid_target); }
  ug_entity_details* details() override { return this; }

  void set_header(std::int32_t subtype, std::uint16_t status) {
    subtype_ = subtype;
    status_ = status;
  }
  std::uint16_t get_status() const { return status_; }  // of the object manager
  /// It was deleted, replaced or never meant for users, but other objects need it.
  bool is_only_for_others() const { return (status_ & 3) == 2; }
  void set_display(const display_data& stored);
  /// Takes over how another object is displayed.
  void display_like(const ug_entity_details& other);
  // The look of a promoted body can change when its component is loaded late.
  void set_color_index(std::uint16_t index) { write_relaxed(color_index_, index); }
  void set_layer(std::uint16_t layer) { write_relaxed(layer_, layer); }
  /// For kinds of objects in which other flags tell whether one is shown: 0.
  void set_display_status(std::uint8_t status) { write_relaxed(display_status_, status); }
  /// Takes objects off the lists that the object manager marks as deleted or internal.
  void update_listed_from_status();

  enum flag : std::uint16_t {
    listed = 1,
    valid_target = 2,
    own_color = 4,
    sketch_curve = 16,
    display_flag = 128,
    view_dependent = 256,
    displayed = 512,       // it has display data
    listed_by_body = 1024  // of faces and edges
  };
  bool has(flag wanted) const { return (read_relaxed(flags_) & wanted) != 0; }
  void set(flag wanted, bool value = true) {
    flags_ = static_cast<std::uint16_t>(value ? flags_ | wanted : flags_ & ~wanted);
  }
  void set_own_color(bool value) {
    write_relaxed(flags_, static_cast<std::uint16_t>(value ? flags_ | own_color : flags_ & ~own_color));
  }

  void set_name(const char* name);
  ug_attr& append_attribute(const ug_attr& attribute);
  /// Forgets what a record adds to the object, so that it can be read once more.
  void begin_again();
  std::span<ug_attr> get_attributes() const;
  void add_annotation(UG_ENTITY* annotation);
  void add_group(UG_ENTITY* group);
  /// The views that show the object; with `marks_dependent` one that is no modeling view makes it view dependent.
  void set_views(const std::vector<ug_entity*>& views, bool marks_dependent);

 private:
  entity_extras& extras();

  std::uint8_t display_status_ = 0;
  std::uint8_t line_byte_ = 0;  // line font, and the width of old releases
  std::uint8_t width_byte_ = 0;
  std::uint16_t color_index_ = 0;
  std::uint16_t layer_ = 0;
  std::uint16_t status_ = 0;  // of the object manager
  std::uint16_t flags_ = listed | valid_target;
  std::int32_t subtype_ = -1;
  std::unique_ptr<entity_extras> extras_;
};

/// An object of a stored class that nothing here reads. It keeps its number, so that links to others stay right.
class ug_placeholder final : public ug_entity_details {};

/// Base of a model class with a type code and a public interface.
template <std::int32_t Type, class Interface, UG_INTERFACE Code, class Base = ug_entity_details>
class host_object : public Base, public Interface {
 public:
  std::int32_t GetType() override { return Type; }
  void* as_interface(UG_INTERFACE wanted) override {
    return wanted == Code ? static_cast<Interface*>(this) : Base::as_interface(wanted);
  }
};

/// The object as a model class, or null when it is another one. Type codes are shared by classes, so never cast on them.
template <class Object>
Object* as(ug_entity* entity) {
  if constexpr (std::is_final_v<Object>) {
    return entity && typeid(*entity) == typeid(Object) ? static_cast<Object*>(entity) : nullptr;
  } else {
    return dynamic_cast<Object*>(entity);
  }
}

/// The same for the object of a link, once its record is read.
template <class Object>
Object* read_as(ug_om_segment& segment, std::int32_t link) {
  Object* const object = as<Object>(segment.object_at(link));
  if (object) segment.read_on_demand(*object);
  return object;
}

}  // namespace kelmug
