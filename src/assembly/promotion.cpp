/*
 * Ties the bodies that an assembly promoted from its components to their sources and gives them
 * their looks. read_record keeps only links and ids; bodies, components and sources are looked up
 * when needed, and looking for a source can load the model of another part. link_promotions makes
 * the pass over an assembly: it marks each promoted body, marks it as superseded if it isn't to be
 * shown, and dresses it. part_promotions holds the tables of one assembly, by which a body finds
 * its promotion and replace learns whether a component's body was promoted.
 */
#include "assembly/promotion.h"

#include <algorithm>

#include "assembly/component.h"
#include "assembly/entity_occurrence.h"
#include "assembly/part_components.h"
#include "assembly/part_reference_sets.h"
#include "geometry/edge.h"
#include "geometry/face.h"
#include "geometry/solid.h"
#include "objects/hand_out.h"
#include "objects/iterator.h"
#include "objects/layers.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

std::uint32_t id_behind(const ug_om_segment& store, std::int32_t link) {
  const reference_target* reference = store.reference_at(link);
  return reference ? reference->id : 0;
}

// What a component gives an object that an assembly may have changed in it; below 0 for nothing.

std::int32_t color_of(ug_component& component, ug_entity_occurrence* change) {
  if (change && change->color() >= 0) return change->color();
  return component.has_flag(ug_component::colored) ? component.GetColorIndex() : -1;
}

std::int8_t translucency_of(ug_component& component, const ug_entity_occurrence* change) {
  // The other way round than in color_of: here the component's own value goes before the change.
  if (component.has_flag(ug_component::translucent)) return static_cast<std::int8_t>(component.GetTranslucency());
  return change ? static_cast<std::int8_t>(change->translucency()) : std::int8_t{-1};
}

}  // namespace

void ug_promotion::take_area(record_cursor& in, const record_area& area) {
  for (const std::int32_t link : area.fields.links) {
    if (const std::uint32_t id = id_behind(in.segment(), link); id != 0) linked_.push_back(id);
  }
}

void ug_promotion::read_record(record_cursor& in) {
  // take_area appends to this list, so a second reading would double the ids if they stayed.
  linked_.clear();
  in.head(*this);
  std::vector<field_value> values;
  read_own_layers(in, values);
  const stored_fields stored(values);
  component_ = stored.link("component");
  source_component_ = stored.link("source_component");
  source_tag_ = id_behind(in.segment(), stored.link("source_tag"));
  const std::int32_t body = in.version() >= nx5 ? stored.link("source_body") : stored.link("older_source_body");
  source_body_ = id_behind(in.segment(), body);
}

UG_ENTITY* ug_promotion::GetBody() {
  return guarded(static_cast<UG_ENTITY*>(nullptr), [&]() -> UG_ENTITY* {
    const std::lock_guard lock(part().loading_lock());
    return for_host(find_body());
  });
}

UG_ENTITY* ug_promotion::GetComponent() { return find_component(); }

ug_solid* ug_promotion::find_body() {
  ug_solid* body = nullptr;
  // There is no early end: of several linked ids that lead to a solid, the last one counts.
  for (const std::uint32_t id : linked_) {
    if (auto* found = as<ug_solid>(part().get_segment(main_store)->object_by_id(id))) body = found;
  }
  return body;
}

ug_component* ug_promotion::find_component() const { return as<ug_component>(segment().try_object_at(component_)); }

ug_component* ug_promotion::find_source_component() const {
  return as<ug_component>(segment().try_object_at(source_component_));
}

ug_solid* ug_promotion::find_source() {
  ug_component* const component = find_component();
  // The status must be OK before find_part is dereferenced, and the model must load before its
  // main store is searched.
  if (!component || component->GetLoadStatus() != KELMUG_OK) return nullptr;
  ug_part& source = *component->find_part();
  if (source.load() != KELMUG_OK) return nullptr;
  return as<ug_solid>(source.get_segment(main_store)->object_by_id(source_tag_));
}

/// A promoted body can come from one that was promoted itself.
bool ug_promotion::is_source_loaded() {
  ug_promotion* from = this;
  // Each round steps from a promotion to the one that made its source. If A takes a body from B,
  // which took it from C, the second round finds a source without a promotion, so `from` becomes
  // null and the answer is true. A component that isn't loaded or has its record flag set ends the
  // walk with false, and so does a chain longer than deepest_level, such as a circle.
  for (int level = 0; from && level < deepest_level; ++level) {
    ug_solid* const source = from->find_source();
    ug_component* const component = from->find_component();
    const bool is_loaded = component && component->GetLoadStatus() == KELMUG_OK && !component->GetRecordFlag() &&
                           component->find_part()->load() == KELMUG_OK;
    if (!is_loaded) return false;
    from = source ? part_promotions::find(*source) : nullptr;
  }
  return !from;
}

bool ug_promotion::is_in_reference_set() {
  // The source component decides by its reference set; the other one is asked only when that link
  // finds nothing.
  ug_component* component = find_source_component();
  if (!component) component = find_component();
  if (!component || component->GetLoadStatus() != KELMUG_OK) return false;
  ug_part& source = *component->find_part();
  if (source.load() != KELMUG_OK) return false;
  ug_entity* const body = source.get_segment(main_store)->object_by_id(source_body_);
  return body && source.data<part_reference_sets>().find(component->GetReferenceSetName()).names(*body);
}

bool ug_promotion::is_shown() {
  constexpr std::uint16_t promoted_further = 66;
  ug_solid* const body = find_body();
  // A body that was promoted further is left out as long as its chain of sources isn't loaded.
  // Apart from that, the reference set matters only in the root part.
  if (body && body->get_status() == promoted_further && !is_source_loaded()) return false;
  return !part().IsRootPart() || is_in_reference_set();
}

/// What the assembly changed of the body or of a face counts first, then what the component has for all of its objects.
/// Without either, the body looks as in its own part.
void ug_promotion::dress(ug_solid& body) {
  ug_component* const from = find_source_component();
  if (!from) return;
  ug_solid* const source = find_source();
  // This comes before the colour and layer of the source are read, since they can be copied from
  // it below.
  if (source) part().data<part_promotions>().complete_source(*source);
  const bool looks_like_source = source && from == find_component();
  ug_entity_occurrence* const change = part_overrides::find(*from, body.GetPersistentId());

  const std::int32_t color = color_of(*from, change);
  // Without a colour of its own the body gets in here only if looks_like_source holds, which
  // implies a source to take the colour from.
  if (color >= 0 || looks_like_source) {
    body.set_color_index(color >= 0 ? static_cast<std::uint16_t>(color) : source->GetColorIndex());
  }
  source ? body.compare_color() : body.set_own_color(color >= 0);
  if (change && change->layer() >= 0) {
    body.set_layer(static_cast<std::uint16_t>(change->layer()));
  } else if (from->has_flag(ug_component::layered)) {
    body.set_layer(from->GetLayer());
  } else if (looks_like_source) {
    body.set_layer(source->GetLayer());
  }
  if (change && change->display_status() >= 0) {
    body.set_display_status(static_cast<std::uint8_t>(change->display_status()));
  } else if (from->GetDisplayStatus() != UG_SHOWN) {
    body.set_display_status(from->GetDisplayStatus());
  }
  if (const std::int8_t own = translucency_of(*from, change); own >= 0) body.set_translucency(own);

  const bool shows_colors = source || color >= 0;  // otherwise nobody knows better ones than those stored
  // As they are: they would count as complete, for all threads, before every body is dressed.
  const auto objects_of = [](UG_ITERATOR* list) -> const std::vector<UG_ENTITY*>& {
    return static_cast<ug_iterator*>(list)->objects();
  };
  for (UG_ENTITY* item : objects_of(body.GetFaces())) {
    auto& face = *static_cast<ug_face*>(item);
    ug_entity_occurrence* const change_of_face = part_overrides::find(*from, face.GetPersistentId());
    const std::int32_t own = color_of(*from, change_of_face);
    // The body's colour goes first and an own one over it: with 5 on the body and 12 in the change
    // of a face, the face ends with 12 and is marked as having its own colour. So the body needs
    // its final colour before this loop.
    if (shows_colors) face.take_color_of_body();
    if (own >= 0) face.set_color_index(static_cast<std::uint16_t>(own));
    face.set_own_color(own >= 0);
    const std::int8_t translucency = translucency_of(*from, change_of_face);
    if (translucency >= 0) face.set_translucency(translucency);
  }
  if (!shows_colors) return;
  for (UG_ENTITY* edge : objects_of(body.GetEdges())) static_cast<ug_edge*>(edge)->take_color_of_body();
}

part_promotions::part_promotions(ug_part& part) {
  part.get_segment(assembly_store)->load(object_category::promotions);
  for (ug_entity* object : part.objects().of_type(UG_TYPE_PROMOTION)) all_.push_back(as<ug_promotion>(object));
  for (ug_promotion* one : all_) replaced_.emplace_back(one->find_component(), one->GetSourceBodyTag());
  // The binary search in replace needs this order.
  std::ranges::sort(replaced_);
}

ug_promotion* part_promotions::find(ug_solid& body) {
  auto& promotions = body.part().data<part_promotions>();
  const auto* by_body = promotions.by_body_.get(body.part().loading_lock(), [&] {
    std::unordered_map<const ug_solid*, ug_promotion*> known;
    // If two promotions lead to one body, the later one in all_ wins. link_promotions compares
    // with this result, so only that one dresses the body.
    for (ug_promotion* one : promotions.all_) known[one->find_body()] = one;
    return known;
  });
  if (!by_body) return nullptr;
  const auto found = by_body->find(&body);
  return found == by_body->end() ? nullptr : found->second;
}

bool part_promotions::replace(ug_component& component, std::uint32_t body) {
  // The body can have been promoted at the level of the component or of a prototype, so each is
  // looked up in the table of its own part.
  for (ug_component* at = &component; at; at = at->prototype()) {
    if (at->is_copy()) continue;  // no promotion can name it
    const std::pair<const ug_component*, std::uint32_t> meant(at, body);
    if (std::ranges::binary_search(at->part().data<part_promotions>().replaced_, meant)) return true;
  }
  return false;
}

void part_promotions::complete_source(ug_solid& source) {
  auto* const there = source.part().find_data<part_promotions>();
  if (!there || level_ >= deepest_level) return;  // files can name each other without end
  // Set before for_host, which can lead back here for the source's part. If this assembly is at
  // level 4, that part gets 5 and the parts behind it 6, until deepest_level ends the descent.
  there->level_ = level_ + 1;
  for_host(&source);
}

void link_promotions(ug_om_segment& assembly) {
  for (ug_promotion* promotion : assembly.part().data<part_promotions>().all()) {
    // Guarded one by one, so that a failure in one promotion leaves the rest to be handled.
    guarded(0, [&] {
      ug_solid* const body = promotion->find_body();
      if (!body) return 0;
      body->set_role(ug_solid::promoted);
      body->set_role(ug_solid::superseded, !promotion->is_shown());
      if (part_promotions::find(*body) == promotion) promotion->dress(*body);
      return 0;
    });
  }
}

// What a body tells of its promotion.

bool ug_solid::HasPromotionFlag() { return has_role(promoted); }

KELMUG_ERROR ug_solid::GetPromotion(UG_ENTITY*& promotion) {
  return hand_out_read(promotion, [&]() -> UG_ENTITY* {
    // A body that isn't marked is answered before the lock is taken and the tables are made.
    if (!HasPromotionFlag()) return nullptr;
    const std::lock_guard lock(part().loading_lock());
    return for_host(part_promotions::find(*this));
  });
}

}  // namespace kelmug
