// How a component finds its place: the part that it shows, what stands below it, and where.
#include <algorithm>
#include <span>
#include <string_view>
#include <unordered_map>
#include <unordered_set>

#include "assembly/component.h"
#include "assembly/component_order.h"
#include "assembly/cset.h"
#include "assembly/instance.h"
#include "assembly/part_components.h"
#include "assembly/part_reference.h"
#include "assembly/part_reference_sets.h"
#include "format/text.h"
#include "objects/find_or_make.h"
#include "objects/guard.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "part/load_options.h"
#include "part/part.h"
#include "platform/lock_check.h"

namespace kelmug {

ug_component::ug_component(ug_component& stored, ug_component& parent) : parent_(&parent), is_copy_(true) {
  // Needed from the start, as record() of a copy goes through this prototype.
  first_place_.prototype = &stored;
  attach(stored.stored_class(), stored.get_object_index(), stored.GetPersistentId());
  display_like(stored);
}

ug_component& ug_component::top() {
  ug_component* above = this;
  while (above->parent_) above = above->parent_;
  return *above;
}

bool ug_component::is_top() { return part().data<part_components>().top() == this; }

bool ug_component::is_placed_here() const { return as<ug_instance>(segment().object_at(links_.instance)) != nullptr; }

/// A component has its place once the children of the one above it are known.
ug_component::place& ug_component::find_place() {
  // settled_ is stored after the place, so the acquire makes the place visible and a relaxed load
  // is enough.
  if (settled_.load(std::memory_order_acquire) != nothing) return *place_.load(std::memory_order_relaxed);
  document_lock& lock = part().loading_lock();
  const std::lock_guard guard(lock);
  // One is added so that 0 can mean never checked, even before the first load.
  const unsigned now = lock.loads() + 1;
  if (place_checked_ != now) {
    const bool is_top_of_part = is_top();  // asking also tells each component which one stands above it
    // The list of the parent gives its children their places through take_place, and making it
    // asks for the parent's own place first. So places are found from the top down.
    if (parent_) parent_->find_children();
    // Reached by the top, which has no parent to place it, and by one that no list took in: that
    // one counts as outdated.
    if (!place_) set_place({first_place_.transform, nullptr, stored_reference_set_, is_top_of_part ? shown : outdated});
    if (settled_ == nothing && (!parent_ || parent_->settled_ == children_too)) settled_ = place_alone;
    place_checked_ = now;
  }
  if (settled_ == nothing) lock.note_missing_part();
  return *place_;
}

/// Whether a host can still load the part, so that other components stand below this one then.
bool ug_component::can_change() {
  // The top and a component unwanted by load options count as settled in this respect, as does one
  // whose part has no file.
  ug_part* const part_shown = is_top() || find_place().status == unwanted ? nullptr : find_part();
  if (!part_shown) return false;
  return !part_shown->is_open() || part_shown->is_waiting() || (part_shown->IsAssembly() && !part_shown->IsLoaded());
}

ug_iterator& ug_component::find_children() {
  if (settled_.load(std::memory_order_acquire) == children_too) return *children_;
  document_lock& lock = part().loading_lock();
  const std::lock_guard guard(lock);
  const unsigned now = lock.loads() + 1;
  if (children_checked_ != now) {
    children_checked_ = now;  // one that stands below itself has those that are known so far
    const document_lock::making making(lock);
    try {
      check_children(making);
    } catch (...) {
      // A lasting failure keeps children_checked_ as it is, so the list isn't tried again before
      // the next load. After a passing one, the 0 makes the next call try again.
      if (!making.failed_in_passing()) return *empty_list();
      children_checked_ = 0;
      throw;
    }
  }
  if (settled_ != children_too) lock.note_missing_part();
  return children_ ? *children_ : *empty_list();
}

/// Makes the list, unless it is known and no load has changed what it follows from.
void ug_component::check_children(const document_lock::making& making) {
  const place& here = find_place();
  const bool can_change = this->can_change();
  const std::optional<ug_component*> source = find_source();
  // The list of the source comes first, as this one is made from it; its address also tells later
  // whether it has changed.
  const ug_iterator* const like = source && *source ? &(*source)->find_children() : nullptr;
  making.expect_memory();  // a part that couldn't be loaded now tells nothing of what stands here
  // Comparing addresses is enough: a changed place or list is kept as a new object, while an
  // unchanged one stays where it is.
  const bool is_known = children_ && children_of_ == &here && children_like_ == like && could_change_ == can_change;
  if (!is_known) {
    ug_iterator made = make_children(source);
    making.expect_memory();
    // The former list isn't overwritten, as a host can still be walking through it.
    children_ = &top().part().data<part_components>().keep(std::move(made));
    children_of_ = &here;
    children_like_ = like;
    could_change_ = can_change;
  }
  if (can_change || settled_ == nothing) return;
  // The children have their places by now. None can be settled further than this, since a child
  // settles only after the list above it has.
  for (UG_ENTITY* child : children_->objects()) component_in(child).settled_ = place_alone;
  settled_ = children_too;
}

ug_iterator ug_component::make_children(std::optional<ug_component*> source) {
  ug_part& top_part = top().part();
  const std::vector<planned_child> planned = plan_children(source);
  surroundings around = {top_part};
  // Where one of these fails, the selection stays null and take_place leaves nothing out on its
  // account.
  if (source && *source && !planned.empty() && !shows_nothing() && can_read_part()) {
    around.selection = part_reference_sets::selection_of(*find_part(), reference_set());
  }
  std::unordered_map<const ug_component*, ug_component*> copies;  // those that hosts may have, by prototype
  if (children_) {
    for (UG_ENTITY* item : children_->objects()) {
      if (ug_component& child = component_in(item); child.is_copy_) copies.emplace(&child.record(), &child);
    }
  }
  std::vector<UG_ENTITY*> children;
  for (const auto& [stored, prototype] : planned) {
    ug_component* child = stored;
    // A stored child goes first, then a copy from the former list, then a new copy. Using the old
    // copy again keeps the pointers that hosts have and the list below it.
    if (const auto known = copies.find(prototype); !child && known != copies.end()) child = known->second;
    if (!child) child = &top_part.data<part_components>().copy(*prototype, *this);
    // A copy must get its place before anybody asks for it: find_place would otherwise give it one
    // without a prototype, and record() couldn't work any more.
    child->take_place(prototype, around);
    children.push_back(child);
  }
  return part_component_order::arrange(*this, std::move(children));
}

/// Stored children come first, each for the component that it stands for. Those that the part doesn't place any more are
/// left out, and all else that it places follows.
std::vector<ug_component::planned_child> ug_component::plan_children(std::optional<ug_component*> source) {
  std::vector<ug_component*> prototypes;
  if (source && *source) {
    // record() leads to the stored component, so a copy stands for a stored one however many
    // levels of sub-assemblies lie between, and never for another copy.
    for (UG_ENTITY* item : (*source)->children()) prototypes.push_back(&component_in(item).record());
  }
  std::unordered_map<std::uint32_t, ug_component*> by_instance;
  std::unordered_set<const ug_component*> stored_here;
  std::vector<planned_child> planned;
  for (ug_component* child : stored_children()) {
    // Without a source nobody can tell what is still placed, so all stored children stay. One with
    // its own instance in this part needs no prototype in any case.
    if (!source || child->is_placed_here()) {
      planned.push_back({child, nullptr});
      continue;
    }
    if (by_instance.empty()) {
      for (ug_component* prototype : prototypes) by_instance.emplace(prototype->get_instance_id(), prototype);
    }
    const auto found = by_instance.find(child->get_instance_id());
    // The record must have the id of a prototype and the same file name, and no earlier record may
    // stand for that prototype. The insertion comes last, so that a record with another file name
    // doesn't take the prototype from one that fits.
    const bool is_there = found != by_instance.end() &&
                          same_name(child->find_file_name(), found->second->origin().find_file_name()) &&
                          stored_here.insert(found->second).second;
    if (is_there) {
      planned.push_back({child, found->second});
    } else {
      // It won't be in the list, so take_place never reaches it; its place is set here instead.
      child->set_place({child->first_place_.transform, nullptr, child->stored_reference_set_, outdated});
    }
  }

  // One that shows nothing has only what the assembly stores for it.
  ug_component* const own_prototype = prototype();
  // If the prototype shows nothing either, its list has already been cut down to what is stored
  // there, and all of that is taken over.
  if (shows_nothing() && !(own_prototype && own_prototype->shows_nothing())) return planned;
  const std::size_t stored_count = planned.size();
  for (ug_component* prototype : prototypes) {
    if (!stored_here.contains(prototype)) planned.push_back({nullptr, prototype});
  }
  // A sub-assembly can list its parts in another order than it stores their instances.
  const auto stored_place = [](const planned_child& child) {
    const ug_instance* const instance = child.prototype->find_instance();
    return instance ? instance->get_object_index() : -1;
  };
  // Only those added from prototypes are sorted, by the object index of their instance: 90, 40, 70
  // becomes 40, 70, 90. The stored ones before them can have a null prototype, which stored_place
  // couldn't take. A copy keeps the order of its source.
  if (!is_copy_) std::ranges::stable_sort(std::span(planned).subspan(stored_count), {}, stored_place);
  return planned;
}

bool ug_component::has_stored_children() {
  // A copy shares the object index of its prototype, so what is stored below that one mustn't be
  // taken for its own.
  return !is_copy_ && !part().data<part_components>().stored_below(*this).empty();
}

std::vector<ug_component*> ug_component::stored_children() {
  if (!has_stored_children()) return {};
  const std::span<ug_component* const> stored = part().data<part_components>().stored_below(*this);
  std::vector<ug_component*> found(stored.begin(), stored.end());
  std::erase_if(found, [&](ug_component* child) { return child->parent_ != this; });  // no way leads to it from the top
  return found;
}

std::optional<ug_component*> ug_component::find_source() {
  const place& here = find_place();
  if (here.status == unwanted || is_top()) return std::nullopt;
  // Asked before the prototype, because a component that closes a circle can have one too, and its
  // children would go round again.
  if (closes_circle()) return nullptr;
  if (here.prototype) return here.prototype;  // when the part is missing, what its assembly stores of it
  if (!can_read_part()) return std::nullopt;
  if (!find_part()->IsAssembly()) return nullptr;  // no need to load it for that
  auto* const placed = find_part()->find_data<part_components>();
  if (!placed) return std::nullopt;
  return placed->top();
}

ug_component* ug_component::pattern() {
  // A component with neither stored children nor an empty reference set has just what its source
  // has, so the walk goes on to that. It ends with null both when nothing is placed and when
  // nobody can tell.
  ug_component* at = this;
  while (at && !at->shows_nothing() && !at->has_stored_children()) at = at->find_source().value_or(nullptr);
  return at;
}

bool ug_component::can_read_part() {
  const KELMUG_ERROR error = status();
  // Unwanted and left out components report this error as well, though their part may be readable.
  // Without a part the status is another error, so find_part() isn't null here, nor for a caller
  // that got true.
  return error == KELMUG_OK || (error == KELMUG_PART_NOT_LOADED && !find_part()->is_waiting());
}

/// Files can place themselves or each other.
bool ug_component::closes_circle() {
  ug_part* const part_shown = find_part();
  if (!part_shown || !part_shown->IsAssembly()) return false;
  int level = 0;
  for (ug_component* above = parent_; above; above = above->parent_) {
    // If A places B and B places A, the inner A meets its own part two levels up and gets no
    // children. The limit on levels also ends chains that are merely too deep.
    if (above->find_part() == part_shown || ++level >= deepest_level) return true;
  }
  return false;
}

void ug_component::take_place(ug_component* prototype, const surroundings& around) {
  place& above = parent_->find_place();
  // A component without a prototype keeps the stored transform, which already tells its place in
  // the whole assembly.
  place found = {first_place_.transform, prototype, stored_reference_set_, is_wanted(*this) ? shown : unwanted};
  if (prototype) {
    const ug_part* unit_of = nullptr;
    const placement local = place_in_parent(prototype, unit_of);
    // The local placement is in the unit of the part that it came from, while the transform above
    // is in that of the top part.
    const double scale = unit_scale(around.top, *unit_of);
    found.transform = ug_matrix4X4(placed(values_of(above.transform), local, scale));
    found.reference_set = prototype->origin().stored_reference_set_;
    if (around.selection) {
      const ug_reference_set::placed_instance* selected = around.selection->find_instance(get_instance_id());
      if (!selected && found.status == shown) found.status = left_out;
      // The part above can choose a reference set for each instance, and that goes before the one
      // stored with the component.
      if (selected && selected->reference_set) found.reference_set = selected->reference_set;
    }
  }
  if (parent_->shows_nothing()) found.reference_set = "Empty";
  // Outdated outweighs unwanted, and that outweighs left out. So one that is unwanted below a left
  // out component stays unwanted, but below an outdated one it becomes outdated.
  if (above.status == left_out && found.status == shown) found.status = left_out;
  if (above.status == outdated) found.status = outdated;
  set_place(found);
}

/// One that is as before stays, as what stands below follows from it.
void ug_component::set_place(place found) {
  place* const known = place_;
  if (!known) {
    first_place_ = found;
    place_ = &first_place_;
    return;
  }
  // The names are compared as texts, since equal ones can lie at different addresses.
  const bool is_same = known->prototype == found.prototype && known->status == found.status &&
                       std::string_view(known->reference_set) == found.reference_set &&
                       values_of(known->transform) == values_of(found.transform);
  // Hosts can hold the address of the former transform, so the new place goes into an object of
  // its own.
  if (!is_same) place_ = &top().part().data<part_components>().keep(found);
}

/// The place within the component above: as an assembly further up has changed it, or as the part that places it says.
placement ug_component::place_in_parent(ug_component* prototype, const ug_part*& unit_of) {
  // Set anew at each step through the prototypes, so in the end it names the part whose numbers
  // are returned.
  unit_of = &part();
  if (!is_copy_ && prototype && links_.instance_override >= 0) {
    const stored_object changed(segment(), links_.instance_override);
    const std::vector<double> values = changed.numbers("transform");
    // Numbers of another count aren't a placement; then the prototype is asked as if nothing had
    // been changed.
    if (placement own; values.size() == own.size()) {
      std::ranges::copy(values, own.begin());
      return own;
    }
  }
  if (prototype) return prototype->place_in_parent(prototype->prototype(), unit_of);
  // Where the part above couldn't be read, the record tells the place in the whole assembly.
  const placement stored = values_of(first_place_.transform);
  // Directly below the top, the place in the assembly and the one in the parent are the same.
  // Further down, the parent's transform has to be taken out.
  return parent_->parent_ ? seen_from(values_of(parent_->find_place().transform), stored) : stored;
}

bool ug_component::shows_nothing() { return std::string_view(reference_set()) == "Empty"; }

const ug_reference_entity* ug_component::find_file() {
  ug_instance* const instance = as<ug_instance>(segment().object_at(links_.instance));
  return instance ? instance->find_file() : find_part_file(segment(), links_.part_reference);
}

std::string_view ug_component::find_file_name() {
  const ug_reference_entity* file = find_file();
  return file ? part().data<part_components>().file_name_at(file->get_location()) : std::string_view();
}

ug_part* ug_component::find_part() {
  expect_held(part().loading_lock());
  // The location of a file holds only in the part that names it, so the search starts from the
  // component as that part stores it.
  ug_component& stored = origin();
  if (stored.is_top()) return &stored.part();
  const ug_reference_entity* file = stored.find_file();
  return file ? stored.part().data<part_components>().part_at(file->get_location()) : nullptr;
}

std::uint32_t ug_component::get_instance_id() {
  ug_component& stored = record();
  ug_entity* const instance = stored.segment().object_at(stored.links_.instance);
  // A record for a component of a sub-assembly holds a reference, whose target id is the
  // persistent id of the instance there. So it gets the same number as its prototype, by which
  // plan_children brings the two together. Without an instance the id is 0.
  if (const auto* elsewhere = as<ug_reference_entity>(instance)) return elsewhere->get_target_id();
  return instance ? instance->GetPersistentId() : 0;
}

KELMUG_ERROR ug_component::status() {
  const place& here = find_place();
  ug_part* const part_shown = find_part();
  if (!part_shown || here.status == outdated) return KELMUG_PART_FILE_NOT_FOUND;
  if (!part_shown->is_open()) {
    const KELMUG_ERROR error = part_shown->load();  // opens it when memory had run out
    // The load can report an error though the part is open now, so only a part that is still
    // closed ends here.
    if (!part_shown->is_open()) return error == KELMUG_FILE_NOT_FOUND ? KELMUG_PART_FILE_NOT_FOUND : error;
  }
  ug_instance* const instance = find_instance();
  if (instance && !instance->fits(*part_shown)) return KELMUG_INVALID_COMPONENT_VERSION;
  // Unwanted and left out components end as not loaded, even if their part is open for another
  // reason.
  return here.status == shown && !part_shown->is_waiting() ? KELMUG_OK : KELMUG_PART_NOT_LOADED;
}

// What hosts ask.

KELMUG_ERROR ug_component::GetLoadStatus() {
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(part().loading_lock());
    const KELMUG_ERROR found = status();
    // status() is content with the head of the file; only a component that can be shown has its
    // part loaded in full.
    return found == KELMUG_OK ? find_part()->load() : found;
  });
}

UG_MATRIX4X4* ug_component::GetTransform() {
  return guarded(static_cast<UG_MATRIX4X4*>(&first_place_.transform),
                 [&]() -> UG_MATRIX4X4* { return &find_place().transform; });
}

const char* ug_component::GetReferenceSetName() {
  return guarded(stored_reference_set_, [&] {
    const std::lock_guard lock(part().loading_lock());
    const char* const stored = reference_set();
    if (is_top() || !can_read_part()) return stored;
    return part_reference_sets::name_of_shown(*find_part(), stored);
  });
}

UG_COMPONENT* ug_component::GetParent() {
  // Finding the place comes first, as that also tells the component which one stands above it.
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
    // The first test also rules out a null part. One that can be read but isn't loaded yet gives
    // null.
    return can_read_part() && find_part()->IsLoaded() ? find_part() : nullptr;
  });
}

UG_ITERATOR* ug_component::GetChildren() {
  return guarded(empty_list(), [&] { return &find_children(); });
}

UG_ITERATOR* ug_component::GetOrderedChildren() {
  return guarded(empty_list(), [&] {
    const std::lock_guard lock(part().loading_lock());
    auto& lists = top().part().data<part_components>().ordered_lists();
    const ug_iterator& as_stored = find_children();
    // The address of the list is the key. A changed list has a new address, so it gets a new
    // ordered one, and the old one stays for hosts that use it.
    return &find_or_make(lists, &as_stored, [&] {
      std::vector<UG_ENTITY*> ordered = as_stored.objects();
      // An order of the user is already in the list from make_children; sorting by instance id
      // would destroy it.
      if (!part_component_order::has_ordered(*this)) {
        std::ranges::stable_sort(ordered, {}, [](UG_ENTITY* item) { return component_in(item).get_instance_id(); });
      }
      return ug_iterator(std::move(ordered));
    });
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
    // The ids below count from the top of this tree, so they lead somewhere only if the context
    // shows that same part.
    if (found->find_part() != &top().part()) return nullptr;
    std::vector<std::uint32_t> path;
    for (ug_component* at = this; at->parent_; at = at->parent_) path.push_back(at->get_instance_id());
    auto& components = found->top().part().data<part_components>();
    // The path was gathered upwards, so it is used from the back: {7, 3} looks for 3 below the
    // context and then for 7 below that. A step that finds nothing ends the walk with null, and an
    // empty path gives the context itself.
    for (; found && !path.empty(); path.pop_back()) {
      found = components.find_by_instance(found->find_children(), path.back());
    }
    return found;
  });
}

}  // namespace kelmug
