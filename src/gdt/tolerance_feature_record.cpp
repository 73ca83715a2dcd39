// Reading tolerance features.
#include <algorithm>
#include <iterator>

#include "format/release.h"
#include "gdt/datum.h"
#include "gdt/feature_control_frame.h"
#include "gdt/tolerance_feature.h"
#include "gdt/tolerance_instance.h"
#include "gdt/tolerance_record.h"
#include "gdt/toleranced_faces.h"

namespace kelmug {
namespace {

// The first flag decides most. Zero, a value listed in never, or a master model gives false
// whatever else is set: 0x20 stays false even with an owner. Other values need a further flag or
// an owner, except those listed in always, so 0x202 is true by itself.
bool is_in_state(const tolerance_head& head) {
  const std::int32_t marks = head.flags[0];
  constexpr std::int32_t always[] = {0x10022, 0x1010022, 0x1000202, 0x202}, never[] = {0x20, 0x1000000};
  if (head.is_from_master_model || marks == 0 || std::ranges::find(never, marks) != std::end(never)) return false;
  return head.flags[1] != 0 || head.flags[2] != 0 || head.owner > 0 ||
         std::ranges::find(always, marks) != std::end(always);
}

/// Rules tell how the feature finds its faces.
void skip_rule(record_cursor& in) {
  const ug_class_descriptor* rule = in.class_reference();
  if (!rule) return;
  // Three kinds of rules carry their fields in place. For others there is a link from nx3 on, and
  // before that nothing to skip.
  if (is_named(rule, "TOL_FEAT_master_model_ref") || is_named(rule, "FEAT_feature_rule") ||
      is_named(rule, "FEAT_instance_rule")) {
    in.skip_fields(in.version() >= nx3 ? "I G l" : "H G l");
  } else if (in.version() >= nx3) {
    in.link();
  }
}

}  // namespace

// Each call on the cursor moves it, so values without a use are still read, in this order; leaving
// one out would shift everything after it.
void ug_tol_feature::read_record(record_cursor& in) {
  const ug_om_segment::copying counted(segment());
  in.head(*this);
  definition_.name = GetName();
  const tolerance_head head = read_tolerance_head(in);
  constexpr std::int32_t master_model = 64;
  state_flag_ = is_in_state(head);
  // Compared as a whole and not as a bit: 64 counts, 65 doesn't.
  is_from_master_model_ = head.flags[2] == master_model;
  number_ = head.master_id;
  type_code_ = static_cast<std::uint32_t>(head.code);
  in.u16();
  face_set_ = read_as<ug_face_set>(segment(), in.link());
  // The face set learns its features here, so that they can be found from the faces.
  if (face_set_) face_set_->features.push_back(this);
  for (std::int32_t left = in.list_count(2); left > 0; --left) skip_rule(in);
  // Two blocks, each preceded by its length in bytes.
  for (int i = 0; i < 2; ++i) in.bytes(in.u16());
  definition_.text = in.typed_text();
  in.skip_fields("G 2l b");

  if (in.boolean()) {
    for (const std::int32_t link : read_links(in, in.count(4))) {
      if (auto* frame = read_as<ug_tol_fcf>(segment(), link)) frames_.push_back(frame);
    }
    items_.push_back(UG_GDT_ITEM_CONTROL_FRAMES);  // even if the list is empty
  }
  auto own = std::make_unique<tolerance>();
  const bool has_own = read_tolerance(in, *own);
  // A tolerance that still has the initial kind, or one of a depth, is left out: it adds no kind
  // and no value. Depths are taken from linked tolerances.
  if (has_own && own->item != UG_GDT_ITEM_POINT_TARGET && own->item != UG_GDT_ITEM_DEPTH) {
    // Must come before the move, which leaves own empty.
    take(*own, true);
    own_tolerance_ = std::move(own);
  }
  for (const std::int32_t link : read_links(in)) {
    const auto* linked = read_as<ug_tol_feat_tolerance>(segment(), link);
    if (!linked) continue;
    // Linked tolerances follow the own one, so a linked size or wall thickness replaces the value
    // that the own one set.
    take(linked->get(), false);
    tolerances_.push_back(linked);
  }
  // Comes after the tolerances, because the nominal values are written into the structures that
  // take has made.
  read_instances(in);
  read_definition(in);
  parent_link_ = in.link();
  read_datums(in);
  in.link();
  // The record stores the second value before the first.
  definition_.values[1] = in.i16();
  definition_.values[0] = in.i16();
  in.u8();
}

void ug_tol_feature::take(const tolerance& read, bool is_own) {
  items_.push_back(read.item);
  // An incomplete tolerance counts as a kind, but its numbers are not handed out.
  if (!read.is_complete) return;
  if (read.item == UG_GDT_ITEM_THREAD) {
    thread_ = {segment().keep_one(read.thread), 0};
    return;
  }
  if (read.item == UG_GDT_ITEM_DEPTH) {
    depth_ = {0, read.value.first, read.value.second, read.value.second_code, read.value.mode};
    return;
  }
  // One value in the segment, shared by value_, fit_ and directed_ where they apply. It is a copy,
  // so changing it leaves a linked tolerance, which other features may use too, as it was.
  UG_GDT_TOLERANCE* const value = segment().keep_one(read.value);
  if (is_own || read.item == UG_GDT_ITEM_SIZE || read.item == UG_GDT_ITEM_WALL_THICKNESS) value_ = value;
  if (read.item == UG_GDT_ITEM_LIMITS_AND_FITS) {
    fit_ = read.fit;
    // The fit gets this feature's copy of the value, so that the nominal set later reaches it.
    fit_->tolerance = value;
  }
  if (read.item == UG_GDT_ITEM_DIRECTED_DIMENSION) {
    constexpr std::uint32_t zeros[2] = {};
    // The faces are empty for now; join_parent fills this structure in place.
    directed_ = {read.is_angular, value, segment().keep_one(UG_GDT_FACES{}), segment().keep(zeros)};
  }
}

/// The dimensions that show a tolerance tell its nominal value.
void ug_tol_feature::read_instances(record_cursor& in) {
  for (const std::int32_t link : read_links(in)) {
    auto* instance = read_as<ug_tolerance_instance>(segment(), link);
    if (!instance) continue;
    instances_.push_back(instance);
    const std::vector<double>& values = instance->get_dimension_values();
    if (values.empty()) continue;
    // Each instance with dimensions overwrites the nominal, so the last one decides.
    if (value_) value_->nominal = values[0];
    if (directed_) directed_->tolerance->nominal = values[0];
    if (fit_) fit_->tolerance->nominal = values[0];
    // With two dimensions the second is the depth. Values of 10 and 25 give a nominal size of 10
    // and a nominal depth of 25. A depth without a size or thread beside it gets nothing from
    // here.
    if (values.size() >= 2 && depth_ && (value_ || thread_)) depth_->nominal = values[1];
  }
}

void ug_tol_feature::read_definition(record_cursor& in) {
  in.u16();
  const std::vector<std::int32_t> keywords = stored_object(segment(), in.link()).integers("keywords");
  std::vector<std::uint32_t> codes;
  // Keeps the low 16 bits without a sign: -1 becomes 65535, not 0xFFFFFFFF.
  for (const std::int32_t keyword : keywords) codes.push_back(static_cast<std::uint16_t>(keyword));
  definition_.keywords = segment().keep(codes, definition_.keyword_count);

  // Classes missing here leave the kind as it was, though their object is still read below.
  constexpr struct {
    std::string_view name;
    UG_GDT_DEFINITION_KIND kind;
  } kinds[] = {
      {"TOL_FEAT_planar_orient", UG_GDT_ON_PLANE},
      {"TOL_FEAT_point", UG_GDT_ON_POINT},
      {"TOL_FEAT_planar_xsect", UG_GDT_ON_CROSS_SECTION},
      {"TOL_FEAT_region_def", UG_GDT_ON_REGION},
  };
  const ug_class_descriptor* stored = in.class_reference();
  if (!stored) return;
  if (const auto* known = find_row(kinds, stored)) definition_.kind = known->kind;
  if (ug_entity* object = in.linked_object()) definition_.object_id = object->GetPersistentId();
  // A region has two more fields. They have to be passed, as the parent link is read next.
  if (definition_.kind == UG_GDT_ON_REGION) in.skip_fields("2l");
}

void ug_tol_feature::read_datums(record_cursor& in) {
  for (const std::int32_t link : read_links(in)) {
    auto* datum = read_as<ug_tol_datum>(segment(), link);
    if (!datum) continue;
    // Datums and targets count as kinds too, beside the tolerances.
    items_.push_back(datum->get_item());
    // The first in the record wins; it is the one that datums will name.
    if (!first_target_ && datum->is_target()) first_target_ = datum;
    datums_.push_back(datum);
  }
}

}  // namespace kelmug
