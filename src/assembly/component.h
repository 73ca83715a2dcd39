#pragma once

#include <kelmug/assembly.h>

#include <atomic>
#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

#include "assembly/placement.h"
#include "objects/entity.h"
#include "objects/iterator.h"

namespace kelmug {

class ug_instance;
class ug_reference_entity;
class ug_reference_set;

/// A part at its place in an assembly.
///
/// What stands below a component follows from what its part places now: each child has a prototype, the component of the
/// sub-assembly that it stands for. An assembly also stores what stood below its sub-assemblies when it was saved, with
/// what it changed there. These records stand for the prototypes that they fit; for all others a copy is made when
/// somebody asks. So 41 small files with 2^40 components cost nothing until a host walks through them.
///
/// A host can load a sub-assembly late. Then a component below it can have another place, and others can stand there: it
/// gets a new place and a new list, and what hosts have of the old ones stays as it was.
class ug_component final : public host_object<UG_TYPE_COMPONENT, UG_COMPONENT, UG_INTERFACE_COMPONENT>,
                           public UG_MOD_INFO {
 public:
  ug_component() = default;
  ug_component(ug_component& stored, ug_component& parent);  // a copy

  // --- for hosts, in the order of the interface ---
  KELMUG_ERROR GetEntities(std::uint32_t type, UG_ITERATOR*& entities, std::uint32_t order) override;
  UG_MATRIX4X4* GetTransform() override;
  UG_ITERATOR* GetChildren() override;
  UG_ITERATOR* GetOrderedChildren() override;
  const ug_wchar* GetPartFilePath() override;
  UG_PART* GetPart() override;
  UG_COMPONENT* GetParent() override;
  const char* GetReferenceSetName() override;
  UG_MOD_INFO* GetModInfo() override { return this; }
  KELMUG_ERROR GetLoadStatus() override;
  bool GetRecordFlag() override { return has_flag(marked); }
  void GetOverrideData(UG_COMPONENT_OVERRIDE_DATA& data) override;
  UG_INSTANCE* GetInstance() override;
  UG_COMPONENT* FindOccurrence(UG_COMPONENT* context) override;
  UG_ENTITY* AsEntity() override { return this; }
  KELMUG_ERROR GetMassProperties(UG_MASS_PROPERTIES& properties) override;
  KELMUG_ERROR GetOccurrencePath(UG_OCCURRENCE_PATH& path) override;

  std::uint32_t GetModificationCode() override { return record().modification_code_; }
  std::int32_t GetSubType() override { return record().ug_entity_details::GetSubType(); }
  std::int32_t GetTranslucency() override { return record().translucency_; }
  const char* GetName() override;
  void GetNamePosition(double* position) override { record().ug_entity_details::GetNamePosition(position); }
  KELMUG_ERROR GetAttributesOfLevel(std::int32_t level, std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;
  std::int64_t GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) override;

  // --- for readers ---
  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void take_member(record_cursor& in, const member_value& value) override;
  void take_nested(record_cursor& in, const nested_record& record) override;

  struct stored_links {  // object indexes
    std::int32_t parent = -1;
    std::int32_t first_child = -1;
    std::int32_t next_sibling = -1;
    std::int32_t instance = -1;  // or a reference to that of a sub-assembly
    std::int32_t part_reference = -1;
    std::int32_t instance_override = -1;
  };
  const stored_links& links() const { return links_; }
  enum stored_flag : std::uint8_t {
    colored = 1,  // all that it shows has the component's colour, layer or translucency
    layered = 2,
    translucent = 4,
    marked = 8,
    optional = 16,
  };
  bool has_flag(stored_flag wanted) { return record().flags_ & wanted; }

  // --- the tree: called under the loading lock ---
  enum place_in_tree : std::uint8_t {
    shown,
    unwanted,  // by load options
    left_out,  // by the reference set of one above
    outdated   // the part above doesn't place it any more
  };
  /// Never changes once it is known.
  struct place {
    ug_matrix4X4 transform;
    ug_component* prototype = nullptr;
    const char* reference_set = "None";
    place_in_tree status = shown;
  };
  void set_stored_parent(ug_component* parent) { parent_ = parent; }
  ug_component* parent() const { return parent_; }
  /// The same component in the tree of the sub-assembly that it belongs to; null for one that is placed here.
  ug_component* prototype() const {
    const place* const known = place_.load(std::memory_order_acquire);
    return known ? known->prototype : first_place_.prototype;
  }
  /// Whether the assembly stores nothing of it, but only what it stands for.
  bool is_copy() const { return is_copy_; }
  /// Whether its own part places it, and no sub-assembly.
  bool is_placed_here() const;
  ug_component& top();
  bool is_top();
  const std::vector<UG_ENTITY*>& children() { return find_children().objects(); }
  /// The component that decides on what stands below this one, at all levels: together with the name of the reference set,
  /// and unless files place each other. Null when nothing stands there.
  ug_component* pattern();
  /// Whether nothing stands below it because its part already stands above.
  bool closes_circle();
  /// As stored: its part needn't have a set of that name.
  const char* reference_set() { return find_place().reference_set; }
  /// The part that it shows, opened when first asked for; null when the file doesn't name it.
  ug_part* find_part();
  /// Whether its part tells what it places. Load options can forbid that.
  bool can_read_part();
  /// Why nothing can be shown of it, or 0. Reads no more of its part than the head of the file.
  KELMUG_ERROR status();
  /// The component whose record tells its colour, name and the like: itself unless it is a copy.
  ug_component& record() { return is_copy_ ? first_place_.prototype->record() : *this; }
  /// The component that it is in the part that places it.
  ug_component& origin() { return prototype() ? prototype()->origin() : *this; }
  ug_instance* find_instance();
  /// The persistent id of that instance, by which parts of different ages know the component.
  std::uint32_t get_instance_id();

 private:
  /// What decides on the components below one.
  struct surroundings {
    const ug_part& top;                           // in whose unit they are placed
    const ug_reference_set* selection = nullptr;  // of those that the part above places; null for all
  };

  /// One that is to stand below a component. The stored one stands for the other, of which a copy is made when none does.
  struct planned_child {
    ug_component* stored;
    ug_component* prototype;
  };

  void take_flags(std::int32_t stored);
  place& find_place();
  ug_iterator& find_children();
  void check_children(const document_lock::making& making);
  bool can_change();
  ug_iterator make_children(std::optional<ug_component*> source);
  std::vector<planned_child> plan_children(std::optional<ug_component*> source);
  bool has_stored_children();
  std::vector<ug_component*> stored_children();
  /// The component for whose children its own stand. Null when its part places nothing, and nothing at all when nobody can
  /// tell: then what is stored below it counts.
  std::optional<ug_component*> find_source();
  void take_place(ug_component* prototype, const surroundings& around);
  void set_place(place found);
  placement place_in_parent(ug_component* prototype, const ug_part*& unit_of);
  bool shows_nothing();
  const ug_reference_entity* find_file();
  std::string_view find_file_name();

  place first_place_;  // with the transform as stored, until the component has its place
  std::atomic<place*> place_ = nullptr;
  const char* stored_reference_set_ = "None";
  ug_component* parent_ = nullptr;
  stored_links links_;

  ug_iterator* children_ = nullptr;
  // From what the list was made.
  const place* children_of_ = nullptr;
  const ug_iterator* children_like_ = nullptr;
  bool could_change_ = false;
  // What no load can change any more is found without a lock. All else is looked up again after each.
  enum settled : std::uint8_t { nothing, place_alone, children_too };
  std::atomic<settled> settled_ = nothing;
  unsigned place_checked_ = 0, children_checked_ = 0;  // how many parts hosts had loaded then, and 1

  std::int32_t count_ = 0;
  std::uint16_t modification_code_ = 0;
  std::uint8_t translucency_ = 0;
  std::uint8_t quantity_kind_ = UG_QUANTITY_NONE;
  std::uint8_t flags_ = 0;
  bool is_copy_ = false;
};

/// Of what lists for hosts hold.
inline ug_component& component_in(UG_ENTITY* item) { return *static_cast<ug_component*>(item); }

}  // namespace kelmug
