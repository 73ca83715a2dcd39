/*
 * Turns the stored record of an assembly constraint into the answers that a host gets about it.
 * Reading goes one way: ug_compos_std_constraint collects the fields of its record,
 * constraint_data takes the codes, links and expression from them, and builds one reference object
 * per usable link. Only persistent ids are kept for geometry and for the source constraint, and
 * the getters look these up in the part that a component shows, at the time of the call. So the
 * fields have to be taken before a getter can tell anything.
 */
#include "assembly/constraint.h"

#include <algorithm>
#include <unordered_set>

#include "assembly/component.h"
#include "expressions/expression.h"
#include "objects/hand_out.h"
#include "objects/record_reader.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// The object of a part that has a persistent id, read with all that it needs; or null.
UG_ENTITY* find_by_id(UG_PART* part, std::uint32_t id, UG_HANDLE_KIND kind) {
  const UG_ENTITY_HANDLE handle = {id, kind};
  UG_ENTITY* found = nullptr;
  if (part) part->GetEntityByHandle(&handle, found);
  // An object whose type is -1 counts as not found, so callers need to test for null only.
  return found && found->GetType() != -1 ? found : nullptr;
}

/// The part that a component shows, unless it can't be shown.
ug_part* find_shown_part(ug_component& component) {
  // Held over both calls, so that the status and the part belong to the same state.
  const std::lock_guard lock(component.part().loading_lock());
  return component.GetLoadStatus() == KELMUG_OK ? component.find_part() : nullptr;
}

/// Which constraints of a part are drawn. Objects of its model tell that.
class displayed_constraints final : public part_data {
 public:
  explicit displayed_constraints(ug_part& part) {
    const ug_class_descriptor* stored = part.get_segment(main_store)->find_class("UGS::COMPOS_displayed_constraint");
    // The set then stays empty, and GetDisplayedFlag gives 0 for each constraint of the part.
    if (!stored || part.get_version_code() < nx6) return;
    for (std::int32_t link = stored->first_index(); link < stored->end_index(); ++link) {
      if (const reference_target* constraint = symbol(stored->segment(), link).constraint) ids_.insert(constraint->id);
    }
  }

  bool contains(std::uint32_t id) const { return ids_.contains(id); }

 private:
  struct symbol final : record_reader {
    symbol(const ug_om_segment& segment, std::int32_t link) {
      // The reads follow the order of the fields: the link to the constraint, a link that has to
      // be -1, then a byte that has to be 2. In any other case the pointer stays null and the
      // constructor above adds no id.
      read_head(segment, link, [this](record_cursor& in) {
        const reference_target* drawn_constraint = in.segment().reference_at(in.link());
        const bool is_whole = in.link() == -1;
        constexpr std::uint8_t drawn = 2;
        if (is_whole && in.u8() == drawn) constraint = drawn_constraint;
      });
    }
    const reference_target* constraint = nullptr;  // that is drawn
  };

  std::unordered_set<std::uint32_t> ids_;
};

}  // namespace

ug_compos_constraint_ref_data::ug_compos_constraint_ref_data(ug_om_segment& store, const stored_fields& stored,
                                                             bool ties_whole_components)
    : part_(store.part()), ties_whole_components_(ties_whole_components) {
  const stored_object movable(store, stored.link("movable"));
  // With an object of any other class, the movable component stays null.
  if (movable.is("COMPOS_movable_component") || movable.is("Assy::Compos::BasicMovableComponent")) {
    movable_component_ = store.object_at(movable.link("component"));
  }
  // The component comes from the path if there is one, and otherwise from the reference itself.
  const stored_object path(store, stored.link("path"));
  const std::int32_t component = path ? path.link("component") : stored.link("component");
  component_ = as<ug_component>(store.object_at(component));
  if (const reference_target* geometry = store.reference_at(stored.link("geometry"))) geometry_ = geometry->id;
  // A stored 0.0254 becomes 1 in a part in inches and 25.4 in any other.
  const double unit = part_.header().inch ? 39.37007874015748 : 1000;  // stored in metres
  const std::vector<double> point = stored.numbers("point");
  for (std::size_t i = 0; i < point.size(); ++i) point_[i] = point[i] * unit;
  const std::int32_t kind = stored.integer("kind");
  // Any other stored value is told as 0.
  if (kind == 1 || kind == 2) kind_ = static_cast<std::uint32_t>(kind);
}

// Tries the persistent id in the part that the component shows. If that finds nothing, a
// constraint between whole components gives its movable component instead, and any other gives
// null. A failure on the way gives null as well.
UG_ENTITY* ug_compos_constraint_ref_data::GetGeometry() {
  return guarded(static_cast<UG_ENTITY*>(nullptr), [&]() -> UG_ENTITY* {
    // Geometry of the assembly itself has the top as its component. Without one, the id is that of something else.
    UG_PART* const holder = component_ ? find_shown_part(*component_) : nullptr;
    if (UG_ENTITY* found = geometry_ ? find_by_id(holder, *geometry_, UG_HANDLE_OF_MODEL) : nullptr) return found;
    return ties_whole_components_ ? as<ug_component>(movable_component_) : nullptr;
  });
}

/// Without a component for geometry of no known kind.
UG_ENTITY* ug_compos_constraint_ref_data::GetComponent() {
  // The fallback is the component, not null, so a failed read doesn't hide it.
  return guarded(static_cast<UG_ENTITY*>(component_), [&]() -> UG_ENTITY* {
    ug_part* const holder = component_ && geometry_ ? find_shown_part(*component_) : nullptr;
    // The type of the geometry can be asked only in a loaded part. Until then the component is
    // given unchecked.
    if (!holder || holder->load() != KELMUG_OK) return component_;
    const std::lock_guard lock(part_.loading_lock());
    ug_entity* const geometry = holder->get_segment(main_store)->object_by_id(*geometry_);
    // Only an object that is found and has type -1 takes the component away. An id that finds
    // nothing keeps it.
    return geometry && geometry->GetType() == -1 ? nullptr : component_;
  });
}

KELMUG_ERROR ug_compos_constraint_ref_data::GetPoint(double* point) {
  // Writes three numbers, so the caller's array needs room for them. A null pointer is accepted
  // and gets nothing.
  if (point) std::ranges::copy(point_, point);
  return KELMUG_OK;
}

void ug_compos_std_constraint::read_record(record_cursor& in) {
  const std::uint16_t status = in.head(*this).object.status;
  update_listed_from_status();
  constexpr std::uint16_t untargeted[] = {0, 2, 6, 130, 258};
  set(valid_target, std::ranges::find(untargeted, status) == std::end(untargeted));
  // All layers are gathered before any field is used, because take_fields looks fields up by name
  // and not in the order of the record.
  std::vector<field_value> values;
  read_own_layers(in, values);
  data_.take_fields(*this, stored_fields(values, &in.stored_class()));
}

// Sets the back pointer first, as GetExpression and GetDisplayedFlag reach the part and its lock
// through it. Without data of the expected class, the codes stay 0 and there are neither
// references nor an expression.
void constraint_data::take_fields(ug_entity& constraint, const stored_fields& stored) {
  constraint_ = &constraint;
  ug_om_segment& store = constraint.segment();
  const stored_object data(store, stored.link("data"));
  if (data.is("GENPOS_constraint_data")) {
    codes_[0] = static_cast<std::uint32_t>(data.integer("type"));
    codes_[1] = static_cast<std::uint32_t>(data.integer("code1"));
    codes_[2] = static_cast<std::uint32_t>(data.integer("code2"));
    const ug_om_segment::copying counted(store);
    const std::vector<std::int32_t> links = data.links("references");
    // Counted for all links before the vector grows, including those that the loop below leaves
    // out.
    store.count_copy(links.size() * sizeof(ug_compos_constraint_ref_data));
    // With three links of which one leads to another class, this is 3 while references_ holds two.
    reference_count_ = static_cast<std::uint32_t>(links.size());
    constexpr std::uint32_t whole_components[] = {3, 11};
    // Types 3 and 11 let GetGeometry fall back to the movable component.
    const bool ties_whole_components = std::ranges::find(whole_components, codes_[0]) != std::end(whole_components);
    // Filled aside and moved in when complete, so an exception halfway leaves references_ as it
    // was.
    std::vector<ug_compos_constraint_ref_data> references;
    for (const std::int32_t link : links) {
      const stored_object reference(store, link);
      if (reference.is("GENPOS_constraint_ref_data")) references.emplace_back(store, reference, ties_whole_components);
    }
    references_ = std::move(references);
    expression_ = find_expression(store, data.link("expression"));
  }
  is_inherited_ = stored.is("COMPOS_inherited_constraint");
  // Only the first source counts. The component is read only along with a source, so without any
  // it stays null, and source_ stays 0, which GetSourceConstraint takes as none.
  if (const std::vector<std::int32_t> sources = stored.links("sources"); !sources.empty()) {
    if (const reference_target* source = store.reference_at(sources[0])) source_ = source->id;
    component_ = as<ug_component>(store.object_at(stored.link("component")));
  }
}

KELMUG_ERROR constraint_data::GetNumReferences(std::uint32_t& count) { return hand_out(reference_count_, count); }

KELMUG_ERROR constraint_data::GetReference(std::int32_t index, UG_CONSTRAINT_REFERENCE*& reference) {
  return hand_out_item(references_, index, reference);
}

// Null with KELMUG_OK means that there is no expression, or one without name or formula.
// KELMUG_READ_FAILED means that there is one but it couldn't be described.
KELMUG_ERROR constraint_data::GetExpression(const UG_EXPRESSION_INFO*& expression) {
  expression = nullptr;
  if (!expression_) return KELMUG_OK;
  return guarded(KELMUG_READ_FAILED, [&] {
    // Two levels of emptiness are kept apart here: a null pointer is a failed description, an
    // empty optional is an expression with nothing to tell.
    const auto* described = described_expression_.get(constraint_->file().loading_lock(), [&] {
      return expression_->has_name_and_formula() ? std::optional(expression_->describe()) : std::nullopt;
    });
    if (described && *described) expression = &**described;
    return described ? KELMUG_OK : KELMUG_READ_FAILED;
  });
}

std::uint8_t constraint_data::GetDisplayedFlag() {
  auto* displayed = constraint_ ? constraint_->part().find_data<displayed_constraints>() : nullptr;
  return displayed && displayed->contains(constraint_->GetPersistentId());
}

KELMUG_ERROR constraint_data::GetSourceConstraint(UG_ENTITY*& source) {
  return hand_out_read(source, [&] {
    UG_PART* const holder = component_ ? find_shown_part(*component_) : nullptr;
    UG_ENTITY* const found = source_ != 0 ? find_by_id(holder, source_, UG_HANDLE_OF_ASSEMBLY) : nullptr;
    // The id alone doesn't prove what it names, so an object of another type is given as null.
    return found && found->GetType() == UG_TYPE_CONSTRAINT ? found : nullptr;
  });
}

KELMUG_ERROR constraint_data::GetComponent(UG_ENTITY*& component) { return hand_out(component_, component); }

}  // namespace kelmug
