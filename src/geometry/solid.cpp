/*
 * Reads the record of a body and answers what hosts ask about it: faces, edges, materials, box,
 * mass properties and the partition with its kernel data. `read_record` ties the body to its
 * partition and fills the two member lists, while the `take_` methods pick up what areas, members
 * and nested records hold. Links are kept as object indexes and looked up in the body's segment
 * when a host asks. `partition_` stays null for a body that could not be registered, so whatever
 * rests on it needs a fallback. Marks of edges that need the kernel wait for `find_mark`.
 */
#include "geometry/solid.h"

#include <algorithm>
#include <unordered_set>

#include "geometry/edge.h"
#include "geometry/face.h"
#include "geometry/kernel_extraction.h"
#include "geometry/part_bodies.h"
#include "geometry/part_facets.h"
#include "objects/attributes.h"
#include "objects/hand_out.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Codes outside the four known ones pass through unchanged, so `HasStandardType` can still tell
// them apart by range.
std::int32_t kind_of_body(std::int16_t code) {
  switch (code) {
    case 1: return UG_BODY_SOLID;
    case 2: return UG_BODY_SHEET;
    case 17: return UG_BODY_SOLID_WITH_MESH;
    case 18: return UG_BODY_SHEET_WITH_MESH;
    default: return code;
  }
}

}  // namespace

void ug_solid::take_area(record_cursor& in, const record_area& area) {
  // The cast keeps the low byte with its sign: 200 is held as -56.
  if (area.kind == record_area::one_integer) translucency_ = static_cast<std::int8_t>(area.fields.integers[0]);
  // If several links lead to objects of one type, the last one wins. A link without an object
  // counts as type 0 and is passed over.
  for (const std::int32_t link : area.fields.links) {
    ug_entity* object = in.segment().object_at(link);
    switch (object ? object->GetType() : 0) {
      case UG_TYPE_MATERIAL: material_ = link; break;
      case UG_TYPE_DISPLAY_MATERIAL: display_material_ = link; break;
      case UG_TYPE_TEXTURE: texture_ = link; break;
    }
  }
}

void ug_solid::take_member(record_cursor&, const member_value& value) {
  // The array has room for exactly six numbers and the copy checks no bounds, so a list of another
  // length must be turned away here.
  if (value.member.name == "m_cachedBodyBox" && value.fields.numbers.size() == 6) {
    box_ = std::make_unique<std::array<double, 6>>();
    std::ranges::copy(value.fields.numbers, box_->begin());
  }
}

void ug_solid::take_nested(record_cursor&, const nested_record& record) {
  // The first such record wins; later ones are ignored.
  if (!record.is("MASSPR") || mass_properties_) return;
  mass_properties_ = std::make_unique<UG_MASS_PROPERTIES>(mass_properties_of(record.fields));
}

void ug_solid::read_record(record_cursor& in) {
  kind_ = in.head(*this).object.subtype;
  const std::int32_t partition_id = in.i32();
  auto& bodies = in.part().data<part_bodies>();
  ug_ps_partition* partition = bodies.find_partition(partition_id);
  // An id that no partition answers to ends the reading here: the body keeps the subtype from its
  // head as its kind and has no faces or edges. Id 0 reads on without a partition.
  if (partition_id != 0 && !partition) return;
  if (partition && bodies.register_solid(partition_id, *this)) partition_ = partition;
  in.i32();
  in.u16();
  kind_ = kind_of_body(in.i16());
  const ug_class_descriptor* topology = in.stored_class().find_ancestor("UGS::Solid::Topol");
  // The extra word exists from version 26 on. Reading it for older classes would shift everything
  // that follows.
  if (topology && topology->version() >= 26) in.u16();
  // Has to follow the assignment of `kind_`, which selects the defaults to compare with.
  compare_color();
  // The owned list comes first, since the second one drops members that already list this body.
  read_members(in, true);
  read_members(in, false);
  in.skip_object();
  in.i32();
  if (in.layout() >= 21) in.u8();
}

void ug_solid::compare_color() {
  const bool is_solid = kind_ == UG_BODY_SOLID || kind_ == UG_BODY_SOLID_WITH_MESH;
  ug_default_settings* defaults =
      part().settings().find_default_settings(is_solid ? std::int32_t{UG_TYPE_BODY} : defaults_of_sheets);
  set_own_color(defaults && defaults->GetColor() != GetColorIndex());
}

/// Reads a list of faces and edges. It is a hash table as it stood in memory: about half of its places are free.
void ug_solid::read_members(record_cursor& in, bool owns_them) {
  std::unordered_set<const ug_topology*> others;
  const auto take = [&](ug_topology& member, members& list) {
    const std::int32_t body = get_object_index();
    // An owned member is new if it could join the body. Others are new if they don't list the body
    // and haven't come up before in this list. Joining happens even for removed members, which are
    // then left out of the list.
    const bool is_new = owns_them ? member.join(body) : !member.is_listed_by(body) && others.insert(&member).second;
    if (is_new && !member.is_removed()) list.add(member.get_object_index());
  };
  // This value stands for a list that is absent altogether: neither a count nor the two closing
  // integers follow.
  if (in.u16() == 0xFFFF) return;
  for (std::int32_t count = in.list_count(4); count > 0; --count) {
    ug_entity* const member = in.linked_object();
    if (ug_edge* edge = as<ug_edge>(member)) take(*edge, edges_);
    if (ug_face* face = as<ug_face>(member)) take(*face, faces_);
  }
  in.skip_i32s(2);
}

// A sheet body, for example, is found under `UG_TYPE_BODY` and under `UG_BODY_SHEET`, but under
// neither once it is a section or superseded.
bool ug_solid::is_in_list_of(std::int32_t type) const {
  if (has_role(section) || has_role(superseded)) return false;
  return type == UG_TYPE_BODY || type == kind_;
}

UG_ITERATOR* ug_solid::members::for_host(const ug_solid& body) {
  return list_for_host(body.part().loading_lock(), objects_, [&] {
    std::vector<UG_ENTITY*> objects;
    objects.reserve(numbers_.size());
    for (const std::int32_t number : numbers_) objects.push_back(body.segment().object_at(number));
    return ug_iterator(std::move(objects));
  });
}

UG_ENTITY* ug_solid::GetMaterial() { return for_host(segment().try_object_at(material_)); }
UG_ENTITY* ug_solid::GetDisplayMaterial() { return for_host(segment().try_object_at(display_material_)); }
UG_ENTITY* ug_solid::GetTexture() { return for_host(segment().try_object_at(texture_)); }
UG_ENTITY* ug_solid::GetFacetedModel() {
  auto* facets = part().find_data<part_facets>();
  return facets ? for_host(facets->find_model(*this)) : nullptr;
}

std::uint32_t ug_solid::GetKernelBodyId() { return partition_ ? partition_->get_kernel_body_id() : 0; }

// Bodies that share data all get the id of the partition that holds it. If that one can't be
// found, the body's own id serves.
std::int32_t ug_solid::GetBodyId() {
  if (!partition_) return 0;
  return guarded(partition_->get_id(), [&] {
    const ug_ps_partition* holder = partition_->find_data_partition();
    return holder ? holder->get_id() : partition_->get_id();
  });
}

const ug_ps_partition* ug_solid::shared_partition() {
  const auto* bodies = part().find_data<part_bodies>();
  return bodies ? bodies->find_partition(GetBodyId()) : nullptr;
}

std::int32_t ug_solid::GetPartitionEntryCount() {
  const ug_ps_partition* shared = shared_partition();
  return shared ? static_cast<std::int32_t>(shared->get_entries().size()) : 0;
}

UG_ENTITY* ug_solid::GetPartitionBody(std::int32_t index) {
  const ug_ps_partition* shared = shared_partition();
  const std::int32_t* id = shared ? item_at(shared->get_entries(), index) : nullptr;
  // A non-null `id` implies that `shared_partition` found the `part_bodies`, so the pointer needs
  // no check of its own.
  return id ? for_host(part().find_data<part_bodies>()->find_solid(*id)) : nullptr;
}

// Sub-partitions take precedence over dependence on another partition: with both, `kind` is 1, not
// 2. The result is 0 only for a body whose partition has neither; without a partition it is 1
// while `kind` stays 0.
std::int32_t ug_solid::GetPartitionKind(std::uint32_t& kind) {
  kind = 0;
  if (!partition_) return 1;
  if (partition_->get_data_partition_id() != 0) kind = 2;
  if (guarded(false, [&] { return partition_->has_sub_partitions(); })) kind = 1;
  return kind == 0 ? 0 : 1;
}

std::int32_t ug_solid::get_identifier_offset() const { return partition_ ? partition_->get_identifier_offset() : 0; }

KELMUG_ERROR ug_solid::GetMassProperties(UG_MASS_PROPERTIES& properties) {
  return hand_out(mass_properties_ ? *mass_properties_ : UG_MASS_PROPERTIES{}, properties);
}

bool ug_solid::HasStandardType() { return kind_ >= UG_BODY_SOLID && kind_ <= UG_BODY_SHEET_WITH_MESH; }

// `box` may be null to ask only whether there is a box; otherwise it needs room for six numbers,
// which are zeros if there is none.
KELMUG_ERROR ug_solid::GetBodyBox(double* box) {
  if (box) std::ranges::copy(box_ ? *box_ : std::array<double, 6>{}, box);
  return box_ ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
}

KELMUG_ERROR ug_solid::find_mark(const ug_edge& edge, std::uint8_t& marked) {
  return guarded(KELMUG_PARASOLID_FAILED, [&] {
    const auto mark_all = [&] { return mark_edges_with_kernel(); };
    // Must precede the lookup below, because it is what completes the marks in
    // `referenced_edges_`.
    const KELMUG_ERROR* status = kernel_status_.try_get(part().loading_lock(), mark_all);
    if (!status || *status != KELMUG_OK) return KELMUG_PARASOLID_FAILED;
    const auto found = referenced_edges_.find(&edge);
    // An edge that was never added counts as unmarked, and that is a success. On failure `marked`
    // is left as it was.
    marked = found != referenced_edges_.end() && found->second;
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_solid::mark_edges_with_kernel() {
  const bool is_plain = kind_ == UG_BODY_SOLID || kind_ == UG_BODY_SHEET;
  if (referenced_edges_.empty() || !partition_ || !is_plain) return KELMUG_OK;
  ug_ps_partition* stored = partition_->find_data_partition();
  if (!stored) return KELMUG_PARASOLID_FAILED;
  std::vector<std::int32_t> identifiers;
  // The answers come back by position, so both loops must walk the map in the same order; nothing
  // may be added to it in between.
  for (const auto& [edge, marked] : referenced_edges_) identifiers.push_back(edge->get_identifier());
  const std::vector<bool> within_faces = find_edges_within_faces(*stored, identifiers);
  auto is_within_face = within_faces.begin();
  // The kernel can only add marks: known marks {true, false} with answers {false, true} end as
  // {true, true}.
  for (auto& [edge, marked] : referenced_edges_) marked |= *is_within_face++;
  return KELMUG_OK;
}

}  // namespace kelmug
