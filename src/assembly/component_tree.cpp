// How a component finds its place: the part that it shows, what stands below it, and where.
#include <algorithm>
#include <string_view>
#include <unordered_map>

#include "assembly/component.h"
#include "assembly/component_order.h"
#include "assembly/cset.h"
#include "assembly/instance.h"
#include "assembly/part_components.h"
#include "assembly/part_reference.h"
#include "assembly/part_reference_sets.h"
#include "format/text.h"
#include "objects/guard.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "part/load_options.h"
#include "part/part.h"

namespace kelmug {

ug_component::ug_component(ug_component& prototype, ug_component& parent)
    : parent_(&parent), prototype_(&prototype), is_copy_(true) {
  attach(prototype.stored_class(), prototype.get_object_index(), prototype.GetPersistentId());
  display_like(prototype);
}

ug_component& ug_component::top() {
  ug_component* above = this;
  while (above->parent_) above = above->parent_;
  return *above;
}

bool ug_component::is_top() { return part().data<part_components>().top() == this; }

bool ug_component::is_placed_here() const { return as<ug_instance>(segment().object_at(links_.instance)) != nullptr; }

/// A stored component has its place once the children of the one above it are known.
void ug_component::find_place() {
  if (place_ != unknown) return;
  const std::lock_guard lock(part().loading_lock());
  const bool is_top_of_part = is_top();  // asking also tells each component which one stands above it
  if (parent_) parent_->children();
  if (place_ == unknown) place_ = is_top_of_part ? shown : outdated;
}

const std::vector<UG_ENTITY*>& ug_component::children() {
  return list_for_host(part().loading_lock(), children_, [&] { return make_children(); })->objects();
}

ug_iterator ug_component::make_children() {
  find_place();
  ug_part& top_part = top().part();
  auto& tree = top_part.data<part_components>();
  const std::vector<UG_ENTITY*>* prototypes = find_prototypes();
  surroundings around = {top_part};
  if (prototypes && !prototypes->empty() && !shows_nothing() && can_read_part()) {
    around.selection = part_reference_sets::selection_of(*find_part(), reference_set_);
  }

  std::unordered_map<std::uint32_t, ug_component*> left;  // prototypes that no stored component stands for
  std::vector<UG_ENTITY*> children;
  for (ug_component* child : is_copy_ ? std::span<ug_component* const>() : tree.stored_below(*this)) {
    if (child->parent_ != this) continue;  // no way leads to it from the top
    ug_component* prototype = nullptr;
    if (prototypes && !child->is_placed_here()) {
      if (left.empty()) {
        for (UG_ENTITY* item : *prototypes) left.emplace(component_in(item).get_instance_id(), &component_in(item));
      }
      const auto found = left.find(child->get_instance_id());
      const bool is_there =
          found != left.end() && found->second && same_name(child->find_file_name(), found->second->find_file_name());
      if (!is_there) {
        child->place_ = outdated;
        continue;
      }
      prototype = std::exchange(found->second, nullptr);
    }
    child->take_place(prototype, around);
    children.push_back(child);
  }

  // One that shows nothing has only what the assembly stores for it.
  const bool has_copies = !shows_nothing() || (prototype_ && prototype_->shows_nothing());
  if (!prototypes || !has_copies) return part_component_order::arrange(*this, std::move(children));
  std::vector<UG_ENTITY*> to_copy = *prototypes;
  // A sub-assembly can list its parts in another order than it stores their instances.
  const auto stored_place = [](UG_ENTITY* item) {
    const ug_instance* const instance = component_in(item).find_instance();
    return instance ? instance->get_object_index() : -1;
  };
  if (!is_copy_) std::ranges::stable_sort(to_copy, {}, stored_place);
  for (UG_ENTITY* item : to_copy) {
    ug_component& prototype = component_in(item);
    const auto found = left.find(prototype.get_instance_id());
    if (found != left.end() && found->second != &prototype) continue;
    ug_component& child = tree.copy(prototype, *this);
    child.take_place(&prototype, around);
    children.push_back(&child);
  }
  return part_component_order::arrange(*this, std::move(children));
}

const std::vector<UG_ENTITY*>* ug_component::find_prototypes() {
  static const std::vector<UG_ENTITY*> none;
  if (place_ == unwanted || is_top()) return nullptr;
  ug_part* const part_shown = find_part();
  if (part_shown && part_shown->IsAssembly() && stands_below(*part_shown)) return &none;
  if (prototype_) return &prototype_->children();  // when the part is missing, what its assembly stores of it
  if (!can_read_part()) return nullptr;
  if (!part_shown->IsAssembly()) return &none;  // no need to load it for that
  auto* const placed = part_shown->find_data<part_components>();
  if (!placed) return nullptr;
  return placed->top() ? &placed->top()->children() : &none;
}

bool ug_component::can_read_part() {
  const KELMUG_ERROR error = status();
  return error == KELMUG_OK || (error == KELMUG_PART_NOT_LOADED && !find_part()->is_waiting());
}

/// Files can place themselves or each other. Such a circle ends where a part would stand below itself.
bool ug_component::stands_below(const ug_part& wanted) {
  int level = 0;
  for (ug_component* above = parent_; above; above = above->parent_) {
    if (above->find_part() == &wanted || ++level >= deepest_level) return true;
  }
  return false;
}

void ug_component::take_place(ug_component* prototype, const surroundings& around) {
  place_in_tree place = is_wanted(*this) ? shown : unwanted;
  if (prototype) {
    prototype_ = prototype;
    const ug_part* unit_of = nullptr;
    const placement local = place_in_parent(unit_of);
    const double scale = unit_scale(around.top, *unit_of);
    transform_ = ug_matrix4X4(placed(values_of(parent_->transform_), local, scale));
    reference_set_ = origin().reference_set_;
    if (around.selection) {
      const ug_reference_set::placed_instance* selected = around.selection->find_instance(get_instance_id());
      if (!selected) place = left_out;
      if (selected && selected->reference_set) reference_set_ = selected->reference_set;
    }
  }
  if (parent_->shows_nothing()) reference_set_ = "Empty";
  if (parent_->place_ == left_out) place = left_out;
  place_ = place;
}

/// The place within the component above: as an assembly further up has changed it, or as the part that places it says.
placement ug_component::place_in_parent(const ug_part*& unit_of) {
  unit_of = &part();
  if (!is_copy_ && prototype_ && links_.instance_override >= 0) {
    const stored_object changed(segment(), links_.instance_override);
    const std::vector<double> values = changed.numbers("transform");
    if (placement own; values.size() == own.size()) {
      std::ranges::copy(values, own.begin());
      return own;
    }
  }
  if (prototype_) return prototype_->place_in_parent(unit_of);
  // Where the part above couldn't be read, the record tells the place in the whole assembly.
  const placement stored = values_of(transform_);
  return parent_->parent_ ? seen_from(values_of(parent_->transform_), stored) : stored;
}

bool ug_component::shows_nothing() const { return std::string_view(reference_set_) == "Empty"; }

const ug_reference_entity* ug_component::find_file() {
  ug_instance* const instance = as<ug_instance>(segment().object_at(links_.instance));
  return instance ? instance->find_file() : find_part_file(segment(), links_.part_reference);
}

std::string_view ug_component::find_file_name() {
  ug_component& stored = origin();
  const ug_reference_entity* file = stored.find_file();
  return file ? stored.part().data<part_components>().file_name_at(file->get_location()) : std::string_view();
}

ug_part* ug_component::find_part() {
  ug_component& stored = origin();
  if (stored.is_top()) return &stored.part();
  const ug_reference_entity* file = stored.find_file();
  return file ? stored.part().data<part_components>().part_at(file->get_location()) : nullptr;
}

std::uint32_t ug_component::get_instance_id() {
  ug_component& stored = record();
  ug_entity* const instance = stored.segment().object_at(stored.links_.instance);
  if (const auto* elsewhere = as<ug_reference_entity>(instance)) return elsewhere->get_target_id();
  return instance ? instance->GetPersistentId() : 0;
}

KELMUG_ERROR ug_component::status() {
  find_place();
  ug_part* const part_shown = find_part();
  if (!part_shown || place_ == outdated) return KELMUG_PART_FILE_NOT_FOUND;
  if (!part_shown->is_open()) {
    const KELMUG_ERROR error = part_shown->load();
    return error == KELMUG_FILE_NOT_FOUND ? KELMUG_PART_FILE_NOT_FOUND : error;
  }
  ug_instance* const instance = find_instance();
  if (instance && !instance->fits(*part_shown)) return KELMUG_INVALID_COMPONENT_VERSION;
  return place_ == shown && !part_shown->is_waiting() ? KELMUG_OK : KELMUG_PART_NOT_LOADED;
}

// What hosts ask.

KELMUG_ERROR ug_component::GetLoadStatus() {
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(part().loading_lock());
    return status();
  });
}

UG_MATRIX4X4* ug_component::GetTransform() {
  return guarded(&transform_, [&] { return find_place(), &transform_; });
}

const char* ug_component::GetReferenceSetName() {
  return guarded(reference_set_, [&] {
    find_place();
    if (part().owner().options().reference_sets.empty() || is_top()) return reference_set_;
    const std::lock_guard lock(part().loading_lock());
    if (!can_read_part()) return reference_set_;
    ug_reference_set& set = find_part()->data<part_reference_sets>().find(reference_set_);
    const bool has_two_names = set.is_entire_part() && std::string_view(reference_set_) == "None";
    return has_two_names ? reference_set_ : set.GetName();
  });
}

UG_COMPONENT* ug_component::GetParent() {
  return guarded(static_cast<UG_COMPONENT*>(nullptr), [&]() -> UG_COMPONENT* { return find_place(), parent_; });
}

const ug_wchar* ug_component::GetPartFilePath() {
  return guarded(static_cast<const ug_wchar*>(nullptr), [&] {
    find_place();
    const std::lock_guard lock(part().loading_lock());
    ug_part* const part_shown = find_part();
    return part_shown ? part_shown->GetFilePath() : nullptr;
  });
}

UG_PART* ug_component::GetPart() {
  return guarded(static_cast<UG_PART*>(nullptr), [&]() -> UG_PART* {
    const std::lock_guard lock(part().loading_lock());
    return can_read_part() && find_part()->IsLoaded() ? find_part() : nullptr;
  });
}

UG_ITERATOR* ug_component::GetChildren() {
  return guarded(empty_list(), [&] {
    find_place();
    return list_for_host(part().loading_lock(), children_, [&] { return make_children(); });
  });
}

UG_ITERATOR* ug_component::GetOrderedChildren() {
  return guarded(empty_list(), [&] {
    const std::lock_guard lock(part().loading_lock());
    auto& lists = top().part().data<part_components>().ordered_lists();
    const auto [list, is_new] = lists.try_emplace(this);
    if (is_new) {
      std::vector<UG_ENTITY*> ordered = children();
      if (!part_component_order::has_ordered(*this)) {
        std::ranges::stable_sort(ordered, {}, [](UG_ENTITY* item) { return component_in(item).get_instance_id(); });
      }
      list->second = ug_iterator(std::move(ordered));
    }
    return &list->second;
  });
}

UG_COMPONENT* ug_component::FindOccurrence(UG_COMPONENT* context) {
  return guarded(static_cast<UG_COMPONENT*>(nullptr), [&]() -> UG_COMPONENT* {
    if (!is_copy_ && part().IsRootPart()) return this;
    if (!context) return nullptr;
    const std::lock_guard lock(part().loading_lock());
    find_place();
    auto* found = static_cast<ug_component*>(context);
    found->find_place();
    if (&found->top() == &top()) return this;
    if (found->find_part() != &top().part()) return nullptr;
    std::vector<std::uint32_t> path;
    for (ug_component* at = this; at->parent_; at = at->parent_) path.push_back(at->get_instance_id());
    for (; !path.empty(); path.pop_back()) {
      const std::vector<UG_ENTITY*>& below = found->children();
      const auto next =
          std::ranges::find(below, path.back(), [](UG_ENTITY* item) { return component_in(item).get_instance_id(); });
      if (next == below.end()) return nullptr;
      found = &component_in(*next);
    }
    return found;
  });
}

}  // namespace kelmug
