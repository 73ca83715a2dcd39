/*
 * Reads the order that a part stores for its components and sorts lists by it. The constructor
 * finds the stored order and, when a user made it, fills one map from object index to place: from
 * the lists of the holders and, if the order follows the parts, from the ids in the texts of part
 * references. Sorting then goes through `place_of`, which asks the map of the top part or goes on
 * to the component's origin. All of it relies on places starting at 1, so that 0 can mean none.
 */
#include "assembly/component_order.h"

#include <algorithm>
#include <cstdlib>
#include <string>
#include <string_view>
#include <unordered_set>
#include <utility>

#include "assembly/component.h"
#include "assembly/instance.h"
#include "assembly/part_components.h"
#include "objects/record_reader.h"
#include "part/part.h"

namespace kelmug {
namespace {

UG_NAVIGATOR_ORDER kind_of_order(const stored_fields& order) {
  if (order.is("Assy::Core::AlphanumericComponentOrder")) return UG_ORDER_ALPHANUMERIC;
  if (order.is("Assy::Core::AlphabeticComponentOrder")) return UG_ORDER_ALPHABETIC;
  return order.is("Assy::Core::UserDefinedComponentOrder") ? UG_ORDER_OF_USER : UG_ORDER_CHRONOLOGICAL;
}

/// A reference to a part file can carry a text: "folder/file/12/7/30" lists the instances below it by their ids.
class reference_text final : public record_reader {
 public:
  reference_text(const ug_om_segment& store, std::int32_t link) { read_head(store, link); }
  void take_member(record_cursor&, const member_value& value) override {
    if (!value.fields.texts.empty() && value.fields.texts[0]) text_ = value.fields.texts[0];
  }

  std::vector<std::uint32_t> ids() const {
    // In a byte-swapped file a backslash is part of a name and separates nothing.
    const std::string_view separators = file().is_byte_swapped() ? "/" : "\\/";
    std::vector<std::uint32_t> found;
    int names = 2;
    for (std::size_t begin = text_.find_first_not_of(separators); begin != text_.npos;) {
      const std::size_t end = std::min(text_.find_first_of(separators, begin), text_.size());
      const std::string token(text_.substr(begin, end - begin));
      // The first two names are skipped by counting 2 and 1 down; from 0 on each token is an id.
      // "folder/file/12/7/30" gives {12, 7, 30}. Repeated separators count as one, and a token
      // that isn't a number gives 0.
      if (names-- <= 0) found.push_back(static_cast<std::uint32_t>(std::strtol(token.c_str(), nullptr, 10)));
      begin = text_.find_first_not_of(separators, end);
    }
    return found;
  }

 private:
  std::string_view text_;
};

}  // namespace

part_component_order::part_component_order(ug_part& part) {
  ug_om_segment& store = *part.get_segment(assembly_store);
  const ug_class_descriptor* managers = store.find_class("UGS::Assy::Core::OrderManager");
  // Without a manager the defaults stay: chronological, with no places.
  if (!managers || managers->instance_count() == 0) return;
  const stored_object manager(store, managers->first_index());
  const stored_object order(store, manager.link("order"));
  if (!order.is("Assy::Core::Order")) return;
  kind_ = kind_of_order(order);
  flag_ = order.integer("flag") != 0;
  follows_parts_ = order.integer("follows_parts") == 1;
  if (kind_ == UG_ORDER_OF_USER) take_user_order(part, order.link("map"));
}

void part_component_order::take_user_order(ug_part& part, std::int32_t map) {
  ug_om_segment& store = *part.get_segment(assembly_store);
  const stored_object lists(store, map);
  if (!lists.is("Assy::Core::OrderObjectMap")) return;
  const std::vector<std::int32_t> above = lists.links("keys");
  const std::vector<std::int32_t> holders = lists.links("values");
  std::unordered_set<std::int32_t> known;  // a damaged map can name the same objects a million times
  std::unordered_map<std::int32_t, std::vector<std::uint32_t>> ids_of_references;
  for (std::size_t i = 0; i < above.size(); ++i) {
    const auto* component = as<ug_component>(store.object_at(above[i]));
    const stored_object holder(store, i < holders.size() ? holders[i] : -1);
    if (holder.is("Assy::Core::OrderHolder")) {
      // The 0 only marks that an order exists below this component. try_emplace keeps a place that
      // it already has among its own siblings.
      if (component) places_.try_emplace(above[i], 0);
      std::int32_t place = 0;
      if (known.insert(holders[i]).second) {
        // Items {40, 12, 33} get the places 1, 2 and 3; an earlier mark of 0 is replaced.
        for (const std::int32_t item : holder.links("items")) places_[item] = ++place;
      }
    }
    if (!component || !follows_parts_ || !known.insert(above[i]).second) continue;
    guarded(0, [&] {
      const std::int32_t reference = component->links().part_reference;
      // Components that share a part reference share its ids, so the text is split once.
      const auto [ids, is_new] = ids_of_references.try_emplace(reference);
      if (is_new) ids->second = reference_text(store, reference).ids();
      take_ids(ids->second, part.data<part_components>().stored_below(*component));
      return 0;
    });
  }
}

void part_component_order::take_ids(const std::vector<std::uint32_t>& ids, std::span<ug_component* const> children) {
  if (ids.size() != children.size()) return;  // the text is older than the assembly
  std::unordered_map<std::uint32_t, std::int32_t> places_by_id;
  std::int32_t place = 0;
  // The first of equal ids counts, but each uses up a place: {12, 7, 12} gives 12 the place 1 and
  // 7 the place 2.
  for (const std::uint32_t id : ids) places_by_id.try_emplace(id, ++place);
  for (ug_component* child : children) {
    const auto found = places_by_id.find(child->get_instance_id());
    if (found != places_by_id.end()) places_[child->get_object_index()] = found->second;
  }
}

bool part_component_order::has_ordered(ug_component& above) {
  // A copy has the object index of its prototype, so only a stored component may be looked up by
  // it.
  const bool is_stored = &above.record() == &above;
  return is_stored && above.part().data<part_component_order>().places_.contains(above.get_object_index());
}

std::int32_t part_component_order::place_of(ug_component& component) {
  const auto& order = component.top().part().data<part_component_order>();
  ug_component& origin = component.origin();
  // The top part decides whether to follow the parts. The origin has no prototype, so this goes
  // one step at most and then reads the map of the origin's own part.
  if (&origin != &component && order.follows_parts_) return place_of(origin);
  if (&component.record() != &component) return 0;
  const auto found = order.places_.find(component.get_object_index());
  return found == order.places_.end() ? 0 : found->second;
}

ug_iterator part_component_order::arrange(ug_component& above, std::vector<UG_ENTITY*> children) {
  if (has_ordered(above)) {
    std::ranges::stable_sort(children, {}, [](UG_ENTITY* item) {
      const std::int32_t place = place_of(component_in(item));
      // False sorts before true, so places 0, 2, 1 become 1, 2, 0, and those without a place keep
      // their order.
      return std::pair(place == 0, place);
    });
  }
  return ug_iterator(std::move(children));
}

void arrange_components(std::vector<UG_ENTITY*>& objects, std::uint32_t) {
  std::erase_if(objects, [](UG_ENTITY* item) {
    return item->GetType() == UG_TYPE_COMPONENT && !component_in(item).is_placed_here();
  });
  if (objects.empty()) return;
  auto& part = static_cast<ug_entity*>(objects.front())->part();
  if (part.data<part_component_order>().kind() != UG_ORDER_OF_USER) return;
  std::ranges::stable_sort(objects, {}, [](UG_ENTITY* item) {
    auto* const instance = as<ug_instance>(static_cast<ug_entity*>(item));
    auto* const component = instance ? static_cast<ug_component*>(instance->GetComponent()) : &component_in(item);
    // Unlike in `arrange`, those without a place come first here, and instances without a
    // component even before them.
    return component ? part_component_order::place_of(*component) : -1;
  });
}

KELMUG_ERROR ug_part::GetNavigatorOrder(std::uint32_t& kind, std::uint8_t& flag) {
  // Set before anything can fail, so a host finds these values after an error too.
  kind = UG_ORDER_CHRONOLOGICAL;
  flag = 0;
  if (const KELMUG_ERROR error = load()) return error;
  if (get_version_code() < nx9) return KELMUG_VERSION_NOT_APPLICABLE;
  return guarded(KELMUG_READ_FAILED, [&] {
    const auto& order = data<part_component_order>();
    kind = order.kind();
    flag = order.flag();
    return KELMUG_OK;
  });
}

}  // namespace kelmug
