/*
 * Decodes datums, datum targets, co-datums and the references of a tolerance to them. Reading a
 * datum keeps its features and members as links, which become objects only when a getter asks,
 * whereas the geometry of a target is resolved at once. A reference frame builds its text while it
 * is read, by asking the datums it names for their labels.
 */
#include "gdt/datum.h"

#include <span>

#include "gdt/tolerance_record.h"
#include "gdt/tolerance_text.h"
#include "geometry/point.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

struct datum_class {
  std::string_view name;
  UG_GDT_ITEM item;
};

// The class decides the item, and the item decides which fields follow. Annular and circular areas
// share one item, so they are read alike.
constexpr datum_class datum_classes[] = {
    {"TOL_FEAT_datum_ident_parms", UG_GDT_ITEM_DATUM_FEATURE},
    {"TOL_FEAT_target_point", UG_GDT_ITEM_POINT_TARGET},
    {"TOL_FEAT_target_line", UG_GDT_ITEM_LINE_TARGET},
    {"TOL_FEAT_rectangular_area", UG_GDT_ITEM_RECTANGULAR_TARGET},
    {"TOL_FEAT_annular_area", UG_GDT_ITEM_CIRCULAR_TARGET},
    {"TOL_FEAT_circular_area", UG_GDT_ITEM_CIRCULAR_TARGET},
    {"TOL_FEAT_cylindrical_area", UG_GDT_ITEM_CYLINDRICAL_TARGET},
    {"TOL_FEAT_user_defined_area", UG_GDT_ITEM_USER_DEFINED_TARGET},
    {"TOL_FEAT_co_datum", UG_GDT_ITEM_CO_DATUM},
};

}  // namespace

void ug_tol_datum::read_record(record_cursor& in) {
  in.head(*this);
  read_tolerance_head(in);
  const datum_class* known = find_row(datum_classes, in.class_reference());
  // The fields of an unknown class can't be told apart, so only its head is read.
  if (!known) return;
  item_ = known->item;
  if (item_ == UG_GDT_ITEM_CO_DATUM) {
    members_ = read_links(in);
  } else if (item_ == UG_GDT_ITEM_DATUM_FEATURE) {
    features_ = read_links(in);
    // Only the first link of this list is followed; with an empty list `label_` stays as it was.
    if (in.i16() <= 0) return;
    const char* label = stored_object(segment(), in.link()).text("label");
    if (label) label_ = label;
  } else {
    read_target(in);
  }
}

// Fields must be taken in stored order. After the number, lines and cylinders have two points; the
// other targets have one, where a point target ends. A user-defined one goes on with its boundary,
// and the rest with an orientation, a flag and sizes.
void ug_tol_datum::read_target(record_cursor& in) {
  number_ = in.i32();
  if (item_ == UG_GDT_ITEM_LINE_TARGET || item_ == UG_GDT_ITEM_CYLINDRICAL_TARGET) {
    read_point(in, place_.points[0]);
    read_point(in, place_.points[1]);
    return;
  }
  in.skip_fields("2l");
  read_point(in, place_.points[0]);
  if (item_ == UG_GDT_ITEM_POINT_TARGET) return;
  if (item_ == UG_GDT_ITEM_USER_DEFINED_TARGET) {
    in.skip_fields("3l");
    place_.flag = in.boolean();
    object_list boundary;
    for (const std::int32_t link : read_links(in)) {
      // Links that lead to no object are dropped; if none is left, `place_.boundary` isn't set.
      if (ug_entity* object = segment().object_at(link)) boundary.add(object);
    }
    auto list = std::make_unique<ug_iterator>(std::move(boundary));
    if (list->GetCount() > 0) place_.boundary = std::move(list);
    return;
  }
  place_.orientation = transform_at(segment(), in.link());
  in.skip_fields("2l");
  place_.flag = in.boolean();
  // An absent size leaves its place unchanged, and the loop goes on to the next, so sizes keep
  // their positions.
  for (double& size : place_.sizes) {
    stored_value value;
    if (read_optional_value(in, value)) size = stored_value::number_at(segment(), value.links[0]);
  }
}

// The coordinates stay as they were if the link doesn't give a point.
void ug_tol_datum::read_point(record_cursor& in, double (&coordinates)[3]) {
  if (auto* point = read_as<ug_point>(segment(), in.link())) point->GetCoordinates(coordinates);
}

// Takes two steps: a member link leads to an object whose "datum" link leads to the datum. Members
// that can't be read are left out.
std::vector<ug_tol_datum*> ug_tol_datum::members() {
  std::vector<ug_tol_datum*> found;
  for (const std::int32_t link : members_) {
    if (ug_tol_datum* datum = read_as<ug_tol_datum>(segment(), stored_object(segment(), link).link("datum")))
      found.push_back(datum);
  }
  return found;
}

// A plain datum or target returns its stored label. That of a co-datum is joined from its members
// under the loading lock, and the text is kept by the segment because callers get a bare pointer.
const char* ug_tol_datum::get_label() {
  if (item_ != UG_GDT_ITEM_CO_DATUM) return label_;
  const char* const* label = label_of_members_.get(file().loading_lock(), [&] {
    std::string all;
    for (ug_tol_datum* member : members()) {
      // The separator depends on the text so far, not on the index, so there is no dash before the
      // first label.
      append_label(all, all.empty() ? "" : "-", member->label_);  // its own: members have no members
    }
    return segment().keep_text(all);
  });
  return label ? *label : "";
}

KELMUG_ERROR ug_tol_datum::GetInfo(UG_GDT_DATUM_INFO& info) {
  // Filled before anything can fail, so the caller's struct is defined in any case.
  info = {"", 0, shown_value_};
  return guarded(KELMUG_READ_FAILED, [&] {
    info.label = get_label();
    return KELMUG_OK;
  });
}

UG_ITERATOR* ug_tol_datum::GetFeatures() {
  // Only records read as datum features have these links, so targets and co-datums get null at
  // once.
  if (features_.empty()) return nullptr;
  return list_for_host(file().loading_lock(), feature_list_, [&] {
    object_list features;
    for (const std::int32_t link : features_) {
      ug_entity* feature = segment().object_at(link);
      // The links may lead to objects of other types, which don't belong in this list.
      if (feature && feature->GetType() == UG_TYPE_GDT_FEATURE) features.add(feature);
    }
    return ug_iterator(std::move(features));
  });
}

UG_ITERATOR* ug_tol_datum::GetMemberDatums() {
  // Only a co-datum has member links.
  if (members_.empty()) return nullptr;
  return list_for_host(file().loading_lock(), member_list_, [&] {
    object_list datums;
    for (ug_tol_datum* member : members()) datums.add(member);
    return ug_iterator(std::move(datums));
  });
}

void ug_tol_feat_drf_single::read_record(record_cursor& in) {
  in.head(*this);
  read_tolerance_head(in);
  in.skip_typed_value();
  for (UG_GDT_DATUM_REFERENCE*& place : references_) {
    // Each place has its own class reference. One that names another class leaves its place unset
    // without moving the later references forward.
    if (!is_named(in.class_reference(), "TOL_FEAT_datum_ref")) continue;
    place = segment().keep_one(read_reference(in));
  }
}

// Reads one reference and adds to `text_`, which runs on over all references of the frame: "|"
// goes in as the separator before each main datum.
UG_GDT_DATUM_REFERENCE ug_tol_feat_drf_single::read_reference(record_cursor& in) {
  UG_GDT_DATUM_REFERENCE reference = {};
  if (ug_tol_datum* datum = read_as<ug_tol_datum>(segment(), in.link())) {
    reference.datum = datum;
    append_label(text_, "|", datum->get_label());
  }
  std::vector<std::uint32_t> modifiers(static_cast<std::size_t>(in.list_count(4)));
  std::string_view text;
  for (std::uint32_t& modifier : modifiers) {
    const material_condition* condition = find_condition(read_symbol(in));
    // A symbol that isn't known still takes a place in the list, as UG_GDT_NO_CONDITION, so the
    // count matches the stored one.
    modifier = condition ? condition->code : UG_GDT_NO_CONDITION;
    text = condition ? condition->text : std::string_view();
  }
  // The vector ends with this call, so the reference has to point to what the segment keeps.
  reference.modifiers = segment().keep(modifiers, reference.modifier_count);

  bool is_first = true;
  for (const std::int32_t link : read_links(in)) {
    if (ug_tol_datum* member = read_as<ug_tol_datum>(segment(), link)) {
      append_label(text_, is_first ? "" : "-", member->get_label());
    }
    is_first = false;
  }
  // Not used, but it must be read: the class reference of the next place comes after it.
  in.link();
  text_ += text;
  return reference;
}

}  // namespace kelmug
