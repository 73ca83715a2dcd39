/*
 * Answers what hosts ask about a model object, on two levels. `ug_entity` gives the empty answers
 * of an object without details, and `ug_entity_details` decodes packed display bytes and looks up
 * names, attributes and lists in `entity_extras`. Setters fill an object first, and only they
 * allocate the extras; the getters test for them and answer emptily without. Annotations and
 * groups are gathered as plain pointers and become a list when a host asks, whereas views become
 * one at once.
 */
#include "objects/entity.h"

#include <algorithm>
#include <utility>

#include "format/release.h"
#include "objects/attributes.h"
#include "objects/hand_out.h"
#include "objects/host_memory.h"
#include "objects/iterator.h"
#include "objects/lazy.h"
#include "objects/part_file.h"

namespace kelmug {

/// What few objects have.
struct entity_extras {
  // Not owned: the text has to outlive the object, since only the pointer is kept.
  const char* name = nullptr;
  // Growth can move the elements, so references from `append_attribute` and spans from
  // `get_attributes` hold only until the next one is appended.
  std::vector<ug_attr> attributes;
  std::unique_ptr<ug_iterator> views;

  struct related_objects {
    std::vector<UG_ENTITY*> objects;  // some more than once
    lazy<ug_iterator> list;           // built from them when a host asks for it
  };
  std::unique_ptr<related_objects> annotations;
  std::unique_ptr<related_objects> groups;
};

namespace {

// Compares with the last entry alone, which keeps adding cheap. Adding A, A, B, A stores A, B, A;
// the remaining repeats are left to `list_of`.
void add_related(std::unique_ptr<entity_extras::related_objects>& related, UG_ENTITY* object) {
  if (!related) related = std::make_unique<entity_extras::related_objects>();
  std::vector<UG_ENTITY*>& objects = related->objects;
  if (objects.empty() || objects.back() != object) objects.push_back(object);
}

// Uses up its argument: the vector is empty afterwards, so its entries must not be needed once the
// list is made.
ug_iterator list_of(std::vector<UG_ENTITY*>& objects) {
  object_list distinct;
  for (UG_ENTITY* object : objects) distinct.add(object);
  ug_iterator list(std::move(distinct));
  objects = {};
  return list;
}

}  // namespace

// The handle pairs the persistent id with a code for the store: 1 for the assembly, 2 for
// expressions, 0 for others. An object that was never attached to a class counts as one of the
// main model and gets 0.
KELMUG_ERROR ug_entity::GetHandle(UG_ENTITY_HANDLE*& handle) {
  handle = nullptr;
  // `GetEntityByHandle` looks there, so the store decides and not the type: constraints stand in that of the assembly.
  const segment_role store = class_ ? segment().role() : main_model;
  return guarded(KELMUG_OUT_OF_MEMORY, [&] {
    handle = host_record(UG_ENTITY_HANDLE{persistent_id_, store == assembly ? 1u : store == expressions ? 2u : 0u});
    return KELMUG_OK;
  });
}

// Objects without display data and attributes have nothing to tell.

KELMUG_ERROR ug_entity::GetAttributesOfLevel(std::int32_t, std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  return KELMUG_OK;
}

std::int64_t ug_entity::GetAttributes(std::int32_t& count, UG_OBJECT_ATTRIBUTE*& attributes) {
  count = 0;
  attributes = nullptr;
  return 0;
}

// Having no annotations is a success with an empty list, so a caller can iterate without testing
// for null.
KELMUG_ERROR ug_entity::GetAnnotations(UG_ITERATOR*& annotations) {
  annotations = empty_list();
  return KELMUG_OK;
}

KELMUG_ERROR ug_entity::GetViews(UG_ITERATOR*& views) {
  views = empty_list();
  return KELMUG_OK;
}

KELMUG_ERROR ug_entity::GetSketchInfo(std::uint8_t& curve_flag, std::uint8_t& second_flag) {
  curve_flag = second_flag = 0;
  return KELMUG_OK;
}

// Succeeds with a null pointer, unlike the lists above, so a caller has to test the pointer and
// not just the result.
KELMUG_ERROR ug_entity::GetFeatures(UG_FEATURES*& features) {
  features = nullptr;
  return KELMUG_OK;
}

KELMUG_ERROR ug_entity::GetFeatureIterator(UG_FEATURE_ITERATOR*& features) {
  features = nullptr;
  return KELMUG_OK;
}

// Both are defined here because the header only declares `entity_extras`, and a `unique_ptr` needs
// the complete type to destroy it.
ug_entity_details::ug_entity_details() = default;
ug_entity_details::~ug_entity_details() = default;

// Allocates on first use, so only setters should call it. Getters test `extras_` directly, which
// keeps objects without name, attributes or lists small.
entity_extras& ug_entity_details::extras() {
  if (!extras_) extras_ = std::make_unique<entity_extras>();
  return *extras_;
}

// Since NX 8.5 line font and width have a byte each, and the topmost bit of the first belongs to the width.

std::uint32_t ug_entity_details::GetLineFont() {
  // The byte is taken as signed, and negative values end at 0. A byte of 13 gives 13 / 4 - 1 = 2.
  if (file().entity_version() < 35)
    return static_cast<std::uint32_t>(std::max(static_cast<std::int8_t>(line_byte_) / 4 - 1, 0));
  // The mask removes the bit that belongs to the width. A byte of 0xAC leaves 44, thus font 11,
  // which maps to 11 - 4 = 7; a font of 10 still maps to 9.
  const int font = (line_byte_ & 0x7F) / 4;
  return static_cast<std::uint32_t>(std::max(font < 11 ? font - 1 : font - 4, 0));
}

std::uint32_t ug_entity_details::GetLineWidth() {
  if (file().entity_version() < 35) {
    // The remainder has the sign of the byte, hence the test for negative ones. A byte of 6 leaves
    // 2 and gives 11; a remainder of 3 or below zero gives 0.
    const int width = static_cast<std::int8_t>(line_byte_) % 4;
    return width >= 0 && width < 3 ? static_cast<std::uint32_t>(width) + 9 : 0;
  }
  // The row comes from the width byte, counted from 64, and the column from the topmost bit of the
  // line byte. A width byte of 65 gives 11 with the bit clear and 3 with it set; outside 64 to 70
  // the answer is 3.
  constexpr std::uint8_t widths[][2] = {{9, 10}, {11, 3}, {3, 0}, {1, 2}, {3, 4}, {5, 6}, {7, 8}};
  const int stored = width_byte_ - 64;
  return stored >= 0 && stored < 7 ? widths[stored][line_byte_ >> 7] : 3;
}

// Null means that no display data was set. An index outside 1 to 229, such as 0 or 230, is
// replaced by the default before the lookup.
UG_COLOR* ug_entity_details::GetColor() {
  if (!has(displayed)) return nullptr;
  constexpr std::int32_t default_color = 2;
  // Read once into a local, so that the range check and the lookup see the same value even if
  // `set_color_index` changes it meanwhile.
  const std::int32_t index = read_relaxed(color_index_);
  return file().find_color(index >= 1 && index <= 229 ? index : default_color);
}

const char* ug_entity_details::GetName() { return extras_ ? extras_->name : nullptr; }

// The position is zeroed first, so an object without a name or without a stored position yields
// the origin. The first attribute of the right kind wins, and a null argument is ignored.
void ug_entity_details::GetNamePosition(double* position) {
  if (!position) return;
  std::fill_n(position, 3, 0.0);
  if (!extras_ || !GetName()) return;
  for (const ug_attr& attribute : extras_->attributes) {
    if (attribute.kind == ug_attr::name_position) return void(std::copy_n(attribute.position, 3, position));
  }
}

KELMUG_ERROR ug_entity_details::GetAnnotations(UG_ITERATOR*& annotations) {
  entity_extras::related_objects* const related = extras_ ? extras_->annotations.get() : nullptr;
  // Dereferences `related` without a test, which holds because it is only passed on below when
  // `related` isn't null.
  const auto build = [&] { return list_of(related->objects); };
  return hand_out_read(annotations, [&]() -> UG_ITERATOR* {
    return related ? list_for_host(file().loading_lock(), related->list, build) : empty_list();
  });
}

// Gives an empty list where nothing was added, while the base class answers null.
UG_ITERATOR* ug_entity_details::GetGroups() {
  entity_extras::related_objects* const related = extras_ ? extras_->groups.get() : nullptr;
  const auto build = [&] { return list_of(related->objects); };
  return related ? list_for_host(file().loading_lock(), related->list, build) : empty_list();
}

// An empty list counts as not applicable, although `views` then still points to it. That happens
// when `set_views` got only views of other kinds.
KELMUG_ERROR ug_entity_details::GetViews(UG_ITERATOR*& views) {
  views = extras_ ? extras_->views.get() : nullptr;
  return views && views->GetCount() > 0 ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE;
}

bool ug_entity_details::GetDisplayFlag() { return has(display_flag) && file().get_version_code() >= nx8; }

// The flags are packed: status in the lowest byte, line byte above it, width byte above that. For
// 0x410D01 the status byte is 1, which counts as shown and is stored as 0; the line byte becomes
// 0x0D, the width byte 0x41, and the lowest bit sets `display_flag`.
void ug_entity_details::set_display(const display_data& stored) {
  const auto low = static_cast<std::uint8_t>(stored.flags);
  // Shown are exactly 2, a low half of 0, and a low half of 1 below 128. So 0x31 becomes status 0,
  // while 0x91 and 0x12 are kept as they are.
  const bool is_shown = low == 2 || (low & 15) == 0 || ((low & 15) == 1 && low < 128);
  color_index_ = stored.color_index;
  layer_ = stored.layer;
  display_status_ = is_shown ? 0 : low;
  line_byte_ = static_cast<std::uint8_t>(stored.flags >> 8);
  width_byte_ = static_cast<std::uint8_t>(stored.flags >> 16);
  set(display_flag, stored.flags & 1);
  set(displayed);
}

// Copies the whole flag word, thus also `listed`, `valid_target` and `own_color`. Flags that shall
// differ from the other object have to be set after this call. Name, lists, subtype and object
// manager status stay untouched.
void ug_entity_details::display_like(const ug_entity_details& other) {
  display_status_ = other.display_status_;
  line_byte_ = other.line_byte_;
  width_byte_ = other.width_byte_;
  color_index_ = other.color_index_;
  layer_ = other.layer_;
  flags_ = other.flags_;
}

// Looks at the low byte only, so 0x0106 counts as 6. The values are 2 with or without the bits 4
// and 128; 66 counts for points alone. It only ever clears `listed`, and it needs the status from
// `set_header` first.
void ug_entity_details::update_listed_from_status() {
  const int status = status_ & 0xFF;
  const bool is_deleted_point = status == 66 && GetType() == UG_TYPE_POINT;
  if (status == 2 || status == 6 || status == 130 || status == 134 || is_deleted_point) set(listed, false);
}

void ug_entity_details::set_name(const char* name) { extras().name = name; }
ug_attr& ug_entity_details::append_attribute(const ug_attr& attribute) {
  return extras().attributes.emplace_back(attribute);
}

// Clears the attributes because `append_attribute` would add them a second time. The name needs no
// reset, as setting it replaces it; views, annotations and groups stay.
void ug_entity_details::begin_again() {
  if (extras_) extras_->attributes.clear();
}

std::span<ug_attr> ug_entity_details::get_attributes() const {
  return extras_ ? std::span(extras_->attributes) : std::span<ug_attr>();
}

void ug_entity_details::add_annotation(UG_ENTITY* annotation) { add_related(extras().annotations, annotation); }
void ug_entity_details::add_group(UG_ENTITY* group) { add_related(extras().groups, group); }

// An empty vector changes nothing, so views set earlier remain. Otherwise the new list replaces
// the old one and destroys it, even when none of the views is of a kind that is listed.
void ug_entity_details::set_views(const std::vector<ug_entity*>& views, bool marks_dependent) {
  if (views.empty()) return;
  object_list shown;
  for (ug_entity* view : views) {
    const std::int32_t kind = view->GetSubType();
    if (kind == UG_TYPE_MODELING_VIEW || kind == UG_TYPE_DRAFTING_VIEW) shown.add(view);
    // Tests every view and not just the listed ones: a view of a third kind isn't added to the
    // list, yet makes the object view dependent.
    if (marks_dependent && kind != UG_TYPE_MODELING_VIEW) set(view_dependent);
  }
  extras().views = std::make_unique<ug_iterator>(std::move(shown));
}

}  // namespace kelmug
