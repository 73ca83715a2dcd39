/*
 * Answers host questions about a tolerance feature from what reading its record left in the
 * members. link_tolerances runs once the features are read: it joins each feature to its parent
 * and lets datums name targets, and the face lists, child lists and target texts rely on that.
 * Small structures are copied straight out through give and give_target. The definition, the texts
 * and the object lists are instead put together on request and held in lazy members, under the
 * loading lock of the file. Arrays built here for those results are kept in the segment, so that
 * they outlive the call.
 */
#include "gdt/tolerance_feature.h"

#include <algorithm>

#include "gdt/datum.h"
#include "gdt/feature_control_frame.h"
#include "gdt/tolerance_instance.h"
#include "gdt/tolerance_record.h"
#include "gdt/tolerance_text.h"
#include "gdt/toleranced_faces.h"
#include "objects/host_memory.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// A copy of a record that a feature may not have.
template <class Record>
KELMUG_ERROR give(const Record* record, Record& to) {
  // The target is overwritten in both cases, so a missing record leaves default values beside the
  // error and nothing of what the caller had there.
  to = record ? *record : Record{};
  return record ? KELMUG_OK : KELMUG_INVALID_ANNOTATION;
}
template <class Record>
KELMUG_ERROR give(const std::optional<Record>& record, Record& to) {
  // The optional is dereferenced only when it holds a value; the pointer overload above does the
  // rest.
  return give(record ? &*record : nullptr, to);
}

/// Null for an empty list.
template <class Object>
UG_ITERATOR* list_of(document_lock& lock, lazy<ug_iterator>& list, const std::vector<Object*>& objects) {
  // Hosts get null rather than an iterator without elements, and no list is made for it.
  if (objects.empty()) return nullptr;
  return list_for_host(lock, list, [&] {
    object_list all;
    for (Object* object : objects) all.add(object);
    return ug_iterator(std::move(all));
  });
}

}  // namespace

// Links both ways: this feature learns its parent and is appended to the parent's children. It
// must run once for each feature, since a second run would append it again. A feature without a
// face set stays unjoined, even if its record names a parent.
void ug_tol_feature::join_parent() {
  if (!face_set_) return;
  parent_ = as<ug_tol_feature>(segment().object_at(parent_link_));
  if (parent_) parent_->children_.push_back(this);
  if (!directed_) return;
  // The id list holds the feature's own faces first, then those on the other side. With 5 ids and
  // an own count of 3, the last 2 are the other side.
  const std::span<const std::uint32_t> others = face_set_->get_ids().subspan(face_set_->own_count());
  if (!others.empty()) {
    *directed_->faces = {static_cast<std::int32_t>(others.size()), const_cast<std::uint32_t*>(others.data())};
  } else if (!all_faces().empty()) {
    // Without another side there is nothing to measure.
    UG_GDT_TOLERANCE& value = *directed_->tolerance;
    // Keeps the two codes and clears the rest, including a nominal value that a dimension had set.
    // The write goes through the pointer, so value_ shows the change too when it shares this
    // tolerance.
    value = {value.code, 0, {}, {}, value.second_code, 0, 0};
    directed_->faces = nullptr;
  }
}

// Keeps the pointer and not the characters, so the label has to live as long as the feature.
// Several datums may name the same target; each adds an entry, and each entry later gives a text
// of its own.
void ug_tol_feature::name_target(const char* label) {
  if (!first_target_) return;
  first_target_->set_label(label);
  target_names_.push_back({first_target_, label});
}

// Depends on parent_, so it is false for each feature until join_parent has run.
bool ug_tol_feature::has_faces_of_parent() const {
  return face_set_ && face_set_->own_count() == 0 && parent_ && parent_->face_set_;
}

/// Persistent ids: those of a parent for a feature without faces of its own, then those on the other side.
std::span<const std::uint32_t> ug_tol_feature::all_faces() const {
  if (!face_set_) return {};
  if (!has_faces_of_parent()) return face_set_->get_ids();
  // Just the parent's own faces are borrowed, not its other side. A parent with 3 own and 2 other
  // faces and a child with 1 other face give 4 ids: the parent's 3, then the child's 1.
  const std::span<const std::uint32_t> of_parent = parent_->face_set_->get_ids().first(parent_->face_set_->own_count());
  const std::span<const std::uint32_t> others = face_set_->get_ids();
  if (others.empty()) return of_parent;
  std::vector<std::uint32_t> all(of_parent.begin(), of_parent.end());
  all.insert(all.end(), others.begin(), others.end());
  // The joined list is local, so it is copied into the segment before a span of it is returned.
  // The earlier returns need no copy, as they point into a face set.
  return {segment().keep(all), all.size()};
}

UG_GDT_DEFINITION ug_tol_feature::whole_definition() {
  const ug_om_segment::copying counted(segment());
  UG_GDT_DEFINITION all = definition_;
  const std::span<const std::uint32_t> faces = all_faces();
  if (faces.empty()) return all;
  // Counting back from the end also fits borrowed faces: 4 ids with 1 on the other side leave 3 as
  // own, though the face set itself has no own ones. The face set can't be null here, because the
  // list would then be empty.
  const std::size_t others = face_set_->get_other_faces().size(), own = faces.size() - others;
  auto* const ids = const_cast<std::uint32_t*>(faces.data());
  // Both groups point into the one id array, the second starting where the first ends. An empty
  // first group gets a null pointer.
  const UG_GDT_FACES groups[] = {{static_cast<std::int32_t>(own), own > 0 ? ids : nullptr},
                                 {static_cast<std::int32_t>(others), ids + own}};
  all.face_count = static_cast<std::int32_t>(faces.size());
  all.face_ids = ids;
  // Without another side a single group covers the whole array.
  all.group_count = others > 0 ? 2 : 1;
  all.groups = segment().keep(std::span(groups).first(others > 0 ? 2 : 1));
  return all;
}

KELMUG_ERROR ug_tol_feature::GetDefinition(UG_GDT_DEFINITION& definition) {
  definition = {};
  return guarded(KELMUG_READ_FAILED, [&] {
    // A null result means that the definition could not be put together; the host then keeps the
    // cleared one and gets an error.
    const UG_GDT_DEFINITION* whole = whole_definition_.get(file().loading_lock(), [&] { return whole_definition(); });
    if (whole) definition = *whole;
    return whole ? KELMUG_OK : KELMUG_READ_FAILED;
  });
}

KELMUG_ERROR ug_tol_feature::GetToleranceKinds(std::int32_t& count, std::uint32_t*& items) {
  return hand_out_copies(count, items, [&] { return std::span(items_); });
}

// The texts keep the order of the frames, and empty ones are dropped. The display passes the same
// list to each frame that it draws.
std::vector<const char*> ug_tol_feature::frame_texts() const {
  std::vector<const char*> texts;
  for (const ug_tol_fcf* frame : frames_) {
    std::ranges::copy_if(frame->get_texts(), std::back_inserter(texts), [](const char* text) { return *text != 0; });
  }
  return texts;
}

std::vector<UG_GDT_TEXT> ug_tol_feature::all_texts() {
  const ug_om_segment::copying counted(segment());
  std::vector<UG_GDT_TEXT> all;
  for (const char* text : frame_texts()) all.push_back({UG_GDT_ITEM_CONTROL_FRAMES, text});
  const auto add = [&](const tolerance& read) {
    // A thread gets its texts from the dimensions of its instances, further down, so its own text
    // is left out here.
    if (read.item != UG_GDT_ITEM_THREAD) all.push_back({read.item, read.text});
  };
  if (own_tolerance_) add(*own_tolerance_);
  for (const ug_tol_feat_tolerance* linked : tolerances_) add(linked->get());
  for (ug_tolerance_instance* instance : instances_) {
    // The condition is the same for each instance: without a thread no dimension has to be drawn
    // for its text.
    if (!thread_) break;
    for (const char* text : instance->read_dimension_texts()) all.push_back({UG_GDT_ITEM_THREAD, text});
  }
  for (ug_tol_datum* datum : datums_) {
    if (datum->is_target()) continue;  // its name has a number, and follows
    if (const char* label = datum->get_label(); *label) all.push_back({datum->get_item(), label});
  }
  for (const auto& [target, label] : target_names_) {
    std::string name;
    append_label(name, "", label);
    // The number follows the label. A target with number 2 that two datums name gives two texts,
    // both ending in 2.
    name += std::to_string(target->get_number());
    all.push_back({target->get_item(), segment().keep_text(name)});
  }
  return all;
}

KELMUG_ERROR ug_tol_feature::GetToleranceTexts(std::int32_t& count, UG_GDT_TEXT*& texts) {
  return hand_out_copies(count, texts,
                         [&] { return std::span(texts_.need(file().loading_lock(), [&] { return all_texts(); })); });
}

KELMUG_ERROR ug_tol_feature::GetStrings(std::uint32_t which, std::int32_t& count, char**& texts) {
  count = 0;
  texts = nullptr;
  // There are four sides, 0 to 3. A higher number is no error: the host gets an empty list and
  // success.
  if (which >= 4) return KELMUG_OK;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    std::vector<const char*> all;
    if (own_tolerance_) all = own_tolerance_->added_texts[which];
    for (const ug_tol_feat_tolerance* linked : tolerances_) {
      const std::vector<const char*>& more = linked->get().added_texts[which];
      all.insert(all.end(), more.begin(), more.end());
    }
    texts = host_texts(all);
    // Set after the texts are made, so that a failure in between leaves a count of 0 and a null
    // list.
    count = static_cast<std::int32_t>(all.size());
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_tol_feature::GetToleranceValue(UG_GDT_TOLERANCE& tolerance) { return give(value_, tolerance); }
KELMUG_ERROR ug_tol_feature::GetDirectedDimension(UG_GDT_DIRECTED_TOLERANCE& tolerance) {
  return give(directed_, tolerance);
}
KELMUG_ERROR ug_tol_feature::GetLimitsAndFits(UG_GDT_FIT& fit) { return give(fit_, fit); }
KELMUG_ERROR ug_tol_feature::GetToleranceBlock(UG_GDT_DEPTH_TOLERANCE& tolerance) { return give(depth_, tolerance); }
KELMUG_ERROR ug_tol_feature::GetThreadTolerance(UG_GDT_THREAD_TOLERANCE& tolerance) { return give(thread_, tolerance); }

template <class Target>
KELMUG_ERROR ug_tol_feature::give_target(std::uint32_t item, Target& target) const {
  target = {};
  // The first datum of this kind answers, in the order of the record; later ones of the same kind
  // are reached through GetDatums.
  const auto found = std::ranges::find(datums_, item, &ug_tol_datum::get_item);
  if (found == datums_.end()) return KELMUG_INVALID_ANNOTATION;
  const ug_tol_datum::place& place = (*found)->get_place();
  target.datum = *found;
  target.number = (*found)->get_number();
  std::ranges::copy(place.points[0], target.point);
  // The target structures differ in their fields. Each test is made at compile time, so one body
  // fills whichever fields the structure has.
  if constexpr (requires { target.second_point; }) std::ranges::copy(place.points[1], target.second_point);
  if constexpr (requires { target.flag; }) target.flag = place.flag;
  if constexpr (requires { target.orientation; }) target.orientation = place.orientation.get();
  if constexpr (requires { target.sizes; }) std::ranges::copy(place.sizes, target.sizes);
  if constexpr (requires { target.boundary; }) target.boundary = place.boundary.get();
  return KELMUG_OK;
}

KELMUG_ERROR ug_tol_feature::GetPointTarget(UG_GDT_TARGET& target) {
  return give_target(UG_GDT_ITEM_POINT_TARGET, target);
}
KELMUG_ERROR ug_tol_feature::GetLineTarget(UG_GDT_TARGET_LINE& target) {
  return give_target(UG_GDT_ITEM_LINE_TARGET, target);
}
KELMUG_ERROR ug_tol_feature::GetRectangularAreaTarget(UG_GDT_TARGET_AREA& target) {
  return give_target(UG_GDT_ITEM_RECTANGULAR_TARGET, target);
}
KELMUG_ERROR ug_tol_feature::GetCircularAreaTarget(UG_GDT_TARGET_AREA& target) {
  return give_target(UG_GDT_ITEM_CIRCULAR_TARGET, target);
}
KELMUG_ERROR ug_tol_feature::GetCylindricalAreaTarget(UG_GDT_TARGET_LINE& target) {
  return give_target(UG_GDT_ITEM_CYLINDRICAL_TARGET, target);
}
KELMUG_ERROR ug_tol_feature::GetUserDefinedAreaTarget(UG_GDT_TARGET_SHAPE& target) {
  return give_target(UG_GDT_ITEM_USER_DEFINED_TARGET, target);
}

UG_ITERATOR* ug_tol_feature::GetLinkedObjects() { return list_of(file().loading_lock(), frame_list_, frames_); }
UG_ITERATOR* ug_tol_feature::GetDatums() { return list_of(file().loading_lock(), datum_list_, datums_); }
// Children arrive while features are joined, so the list is complete only after link_tolerances.
UG_ITERATOR* ug_tol_feature::GetFeatureList() { return list_of(file().loading_lock(), child_list_, children_); }

UG_ITERATOR* ug_tol_feature::GetMasterModelFeatures() {
  if (!is_from_master_model_) return nullptr;
  ug_iterator* related = list_for_host(file().loading_lock(), related_list_, [&] {
    const std::vector<ug_tol_feature*> found = part().data<toleranced_faces>().find_related(*this);
    return ug_iterator({found.begin(), found.end()});
  });
  // An empty search result is turned into null here, as list_of does for the other lists.
  return related->GetCount() > 0 ? related : nullptr;
}

// Kinds are noted even for tolerances that could not be read to their end, so this can be true
// while the matching getter returns an error.
bool ug_tol_feature::has(std::uint32_t item) const { return std::ranges::find(items_, item) != items_.end(); }

bool ug_tol_feature::HasDatumReference() { return !datums_.empty(); }

/// Features find what they belong to, and datums name their targets.
void link_tolerances(ug_om_segment& main) {
  const auto each = [&](std::int32_t type, auto use) {
    listed_objects::type_list objects = main.file().objects().of_type(type);
    // Sorting by object index fixes the order in which children and target names are appended,
    // whatever order the objects are listed in.
    std::ranges::sort(objects, {}, &ug_entity::get_object_index);
    std::ranges::for_each(objects, use);
  };
  each(UG_TYPE_GDT_FEATURE, [](ug_entity* object) {
    if (auto* feature = as<ug_tol_feature>(object)) feature->join_parent();
  });
  each(UG_TYPE_GDT_DATUM, [&](ug_entity* object) {
    auto* datum = as<ug_tol_datum>(object);
    if (!datum) return;
    // One datum may belong to several features; it names the first target in each of them.
    for (const std::int32_t link : datum->get_feature_links()) {
      if (auto* feature = as<ug_tol_feature>(main.object_at(link))) feature->name_target(datum->get_label());
    }
  });
}

}  // namespace kelmug
