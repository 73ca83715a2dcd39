// What all kinds of features share, and what their classes are built of.
//
// A kind has no reader: `ug_feature_record` reads the fields of all of them by the table of layers, and the kind asks for
// its own by name when a host asks (hole.cpp is a short example). To add a kind:
// - Name the fields of its parameters in the table of layers.
// - Write its class here, and name the function that makes it in feature_kinds.cpp: once declared, once in a row.
// - An interface that is new to hosts stands in `kelmug/features/` and has a code in `UG_INTERFACE`; a new record has an
//   operation in `UG_FEATURES`. tests/support/questions_about_features.cpp asks for both.
#pragma once

#include <kelmug/expressions.h>
#include <kelmug/features.h>

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <type_traits>
#include <utility>
#include <vector>

#include "features/feature_record.h"
#include "objects/guard.h"
#include "objects/hand_out.h"
#include "objects/iterator.h"
#include "objects/layers.h"
#include "objects/lazy.h"
#include "objects/part_file.h"

namespace kelmug {

class maker_list;
class ug_expression;
class ug_solid;
struct feature_kind;

/// A parameter that is an expression, and the code by which `UG_PART_EXPRESSION::GetFeature` tells its use.
struct expression_role {
  field_name field;
  std::uint32_t role;
};

class ug_feat_base : public UG_FEATURE {
 public:
  ug_feat_base() = default;
  ug_feat_base(const ug_feat_base&) = delete;
  ug_feat_base& operator=(const ug_feat_base&) = delete;
  virtual ~ug_feat_base() = default;

  void attach(ug_feature_record& record, const feature_kind& kind);

  // --- for hosts ---
  KELMUG_ERROR GetType(std::int32_t& type) override;
  KELMUG_ERROR GetTimestamp(std::uint32_t& timestamp) override;
  KELMUG_ERROR GetFeatureRecord(UG_ENTITY*& record) override;
  KELMUG_ERROR GetStatusFlag(std::uint8_t& flag) override;
  KELMUG_ERROR GetBodies(UG_ITERATOR*& bodies) override;
  KELMUG_ERROR GetFaces(UG_ITERATOR*& faces) override;
  KELMUG_ERROR GetEdges(UG_ITERATOR*& edges) override;
  /// The feature as the given interface, or null when its kind has another one.
  virtual void* as_interface(UG_INTERFACE) { return nullptr; }

  // --- for the lists of features, and for other features ---
  const feature_kind& kind() const { return *kind_; }
  ug_feature_record& record() const { return *record_; }
  std::int32_t get_id() const { return record_->get_object_index(); }
  /// What hosts see as its name: mostly that of its kind.
  virtual const char* get_name();
  /// For members of a user-defined feature, which are named like it.
  void set_name(const char* name) { given_name_ = name; }
  std::int32_t get_timestamp() const { return timestamp_; }
  /// That of a linked hole package, for a feature that has none of its own.
  std::int32_t get_inherited_timestamp() const { return inherited_timestamp_; }
  void inherit_timestamp(std::int32_t timestamp) {
    if (inherited_timestamp_ == -1) inherited_timestamp_ = timestamp;
  }
  bool has_unusual_status() const;
  UG_BODY_OPERATION get_operation() const;
  /// The body that it made or changed last, or null; and all of them.
  ug_solid* get_body() const;
  std::vector<ug_solid*> get_bodies() const;
  std::int32_t get_body_value() const;
  /// The datum, point, coordinate system or single curve that a feature of such a kind made; or null.
  virtual ug_entity* get_datum() const { return nullptr; }
  /// Names the objects that it made or changed: its bodies and its datum.
  virtual void tell_makers(maker_list& makers);
  /// The hole package that made it; null for most.
  const ug_feat_base* get_package() const { return package_; }
  void set_package(const ug_feat_base& package) { package_ = &package; }
  /// All expressions that it uses: its sizes, and what holds it in its place.
  const std::vector<ug_expression*>& get_expressions();
  UG_ITERATOR* list_bodies();
  UG_ITERATOR* list_faces();
  UG_ITERATOR* list_edges();

  /// Called once for each feature, in file order, when all of them are read: tells expressions how they are used. Kinds
  /// that change others do it here.
  virtual void link();
  /// Takes place and body from an instance: an array keeps them there for the feature that it repeats.
  void set_instance(const ug_feat_base& instance) { instance_ = &instance; }

  /// What a kind keeps beside its record, by `make()` when first asked for. Throws why it can't be made.
  template <class Value, class Make>
  Value& keep_made(lazy<Value>& kept, Make make) const {
    return kept.need(record_->file().loading_lock(), [&] {
      const ug_om_segment::copying counted(segment());
      return make();
    });
  }

 protected:
  stored_fields header() const { return record_->fields(); }
  /// The parameters of its kind.
  stored_fields fields() const { return header().object("parameters"); }
  ug_om_segment& segment() const { return record_->segment(); }

  /// The body with that number; or null.
  ug_solid* find_body(std::int32_t number) const;

  // Each expression can be missing: then these are null, 0, or nothing.
  ug_expression* expression(field_name field) const;
  const char* name_at(std::int32_t link) const;
  const char* name_of(field_name field) const;
  /// Of fields that repeat. Those that aren't there are null.
  template <std::size_t Count>
  void get_names(field_name field, const char* (&names)[Count]) const;
  double value_of(field_name field) const;
  /// Numbers given by that many links. One that leads to a constraint can give several of them.
  void get_values(field_name field, std::span<double> values) const;
  /// Numbers that stand in the record itself.
  void get_numbers(field_name field, std::span<double> values) const;
  virtual std::span<const expression_role> get_roles() const { return {}; }
  void tell_roles(const stored_fields& fields, std::span<const expression_role> roles);

  /// Origin and direction, in fields of these names.
  UG_FEATURE_PLACEMENT_AXIS get_axis(std::uint32_t kind) const;
  /// Where it sits on its body. What this points to is kept as long as the part: ask once.
  UG_FEATURE_PLACEMENT make_placement() const;

  /// A list for the host, kept as long as the feature.
  UG_ITERATOR* keep_list(std::vector<UG_ENTITY*> objects) const;

  /// Runs an operation of an interface. Records are read under the loading lock.
  template <class Operation>
  KELMUG_ERROR answer(Operation operation) const {
    return guarded(KELMUG_READ_FAILED, [&]() -> KELMUG_ERROR {
      const std::lock_guard lock(record_->file().loading_lock());
      return operation();
    });
  }
  /// Gives what `read()` tells of the records, and nothing when that fails.
  template <class Value, class Read>
  KELMUG_ERROR give_read(Value& out, Read read) const {
    return hand_out_read(out, [&] {
      const std::lock_guard lock(record_->file().loading_lock());
      return read();
    });
  }
  /// How many objects a list of the kind has, and one of them.
  template <class Kind, class List>
  KELMUG_ERROR give_count(const List& (Kind::*get)() const, std::uint32_t& count) const {
    return give_read(count,
                     [&] { return static_cast<std::uint32_t>((static_cast<const Kind*>(this)->*get)().size()); });
  }
  template <class Kind, class List, class Interface>
  KELMUG_ERROR give_item(const List& (Kind::*get)() const, std::int32_t index, Interface*& out) const {
    out = nullptr;
    return answer([&] { return hand_out_item((static_cast<const Kind*>(this)->*get)(), index, out); });
  }
  KELMUG_ERROR give(field_name field, UG_PART_EXPRESSION*& out, bool applies = true) const {
    return give_at(fields().link(field), out, applies);
  }
  KELMUG_ERROR give_at(std::int32_t link, UG_PART_EXPRESSION*& out, bool applies = true) const;
  /// A point or direction, moved as an instance of the feature was.
  KELMUG_ERROR give_point(field_name field, double* out) const;
  KELMUG_ERROR give_direction(field_name field, double* out) const;

  const char* given_name_ = nullptr;  // in the place of its own

 private:
  /// Links to what places it on its body: also that of an instance whose place it takes.
  std::vector<std::int32_t> get_transforms() const;
  template <class Build>
  UG_ITERATOR* list(lazy<ug_iterator>& kept, Build build) const;
  bool takes_body_of_instance() const;
  std::vector<ug_solid*> get_own_bodies() const;
  std::vector<ug_expression*> find_expressions() const;
  KELMUG_ERROR give_moved(field_name field, double* out, bool is_point) const;

  const feature_kind* kind_ = nullptr;
  ug_feature_record* record_ = nullptr;
  const ug_feat_base* instance_ = nullptr;
  const ug_feat_base* package_ = nullptr;
  std::int32_t timestamp_ = -1, inherited_timestamp_ = -1;
  std::int32_t body_ = 0, body_value_ = 0;  // of the last body
  lazy<ug_iterator> bodies_, faces_, edges_;
  lazy<std::vector<ug_expression*>> expressions_;
  mutable std::vector<std::unique_ptr<ug_iterator>> lists_;
};

template <std::size_t Count>
void ug_feat_base::get_names(field_name field, const char* (&names)[Count]) const {
  const std::vector<std::int32_t> links = fields().links(field);
  for (std::size_t i = 0; i < std::min(Count, links.size()); ++i) names[i] = name_at(links[i]);
}

/// A kind whose parameters `UG_FEATURES` gives in a record.
template <class Record>
class gives {
 public:
  virtual bool has_parameters() const { return true; }
  /// Made when first asked for: what the record points to is kept as long as the part. Used under the loading lock.
  const Record& parameters() {
    if (const Record* const made = parameters_.known()) return *made;
    return dynamic_cast<ug_feat_base&>(*this).keep_made(parameters_, [&] { return make_parameters(); });
  }

 protected:
  ~gives() = default;
  virtual Record make_parameters() const = 0;

 private:
  lazy<Record> parameters_;
};

/// A kind with an interface of its own and a record.
template <UG_INTERFACE Code, class Interface, class Record>
class typed_feature : public ug_feat_base, public Interface, public gives<Record> {
 public:
  void* as_interface(UG_INTERFACE wanted) override { return wanted == Code ? static_cast<Interface*>(this) : nullptr; }

 protected:
  /// Gives the host a member of the record, which has faces and the like already.
  template <class Value>
  KELMUG_ERROR give_member(Value Record::*member, Value& out, bool applies = true) {
    return applies ? give_read(out, [&] { return this->parameters().*member; }) : hand_out(Value(), out, false);
  }
};

}  // namespace kelmug
