/*
 * Holds what features of all kinds share: the tie to a stored record, the answers to common
 * questions, the lists of bodies, faces and edges, and the helpers that read parameters for the
 * individual kinds. attach() has to come first, because the other methods work with the record and
 * the kind that it sets. Lists are made at the first request with the loading lock of the file and
 * then kept. Parameters are stored as links, which the helpers turn into expressions, their names
 * or their numbers, and a link that leads nowhere becomes null or 0 instead of an error.
 */
#include "features/feature.h"

#include <algorithm>
#include <set>

#include "expressions/expression.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"
#include "geometry/face.h"
#include "geometry/part_bodies.h"
#include "geometry/solid.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// A list of features without a public type isn't given by their own interface.
KELMUG_ERROR give_list(const feature_kind& kind, UG_ITERATOR* list, UG_ITERATOR*& out) {
  // The caller has already made the list at this point; for a kind without a public type it is
  // held back and null goes out with the error.
  const bool is_public = kind.type != UG_FEATURE_TYPE_NONE;
  out = is_public ? list : nullptr;
  return is_public ? KELMUG_OK : KELMUG_NO_PUBLIC_TYPE;
}

}  // namespace

// Keeps the addresses of both arguments, so the record and the kind have to outlive the feature.
void ug_feat_base::attach(ug_feature_record& record, const feature_kind& kind) {
  record_ = &record;
  kind_ = &kind;
  // Without a stored timestamp the member keeps the value it had.
  if (header().has("timestamp")) timestamp_ = header().integer("timestamp");
  const std::vector<stored_fields> bodies = header().objects("bodies");
  // The last body in the list is the one that counts: of 5 and 8, body_ becomes 8. Without a list
  // the header has the only one.
  const stored_fields last = bodies.empty() ? header() : bodies.back();
  body_ = last.integer("body");
  body_value_ = last.integer("body_value");
}

// --- What hosts ask of a feature ---

KELMUG_ERROR ug_feat_base::GetType(std::int32_t& type) { return hand_out(kind_->type, type); }

KELMUG_ERROR ug_feat_base::GetTimestamp(std::uint32_t& timestamp) {
  const bool is_public = kind_->type != UG_FEATURE_TYPE_NONE;
  // The error comes with a number of all ones, so that no real-looking timestamp is left behind.
  timestamp = is_public ? static_cast<std::uint32_t>(timestamp_) : 0xFFFFFFFF;
  return is_public ? KELMUG_OK : KELMUG_NO_PUBLIC_TYPE;
}

KELMUG_ERROR ug_feat_base::GetFeatureRecord(UG_ENTITY*& record) { return hand_out(record_, record); }

KELMUG_ERROR ug_feat_base::GetStatusFlag(std::uint8_t& flag) {
  const bool is_public = kind_->type != UG_FEATURE_TYPE_NONE;
  flag = is_public && has_unusual_status();
  return is_public ? KELMUG_OK : KELMUG_NO_PUBLIC_TYPE;
}

KELMUG_ERROR ug_feat_base::GetBodies(UG_ITERATOR*& bodies) {
  return answer([&] { return give_list(*kind_, list_bodies(), bodies); });
}
KELMUG_ERROR ug_feat_base::GetFaces(UG_ITERATOR*& faces) {
  return answer([&] { return give_list(*kind_, list_faces(), faces); });
}
KELMUG_ERROR ug_feat_base::GetEdges(UG_ITERATOR*& edges) {
  return answer([&] { return give_list(*kind_, list_edges(), edges); });
}

const char* ug_feat_base::get_name() {
  // Only the last fallback below fills this, so the name of the class is given to the segment once
  // and later calls end here.
  if (given_name_) return given_name_;
  if (kind_->shown_name) return kind_->shown_name;
  const char* type = header().text("type_name");
  if (type && *type) return type;
  return given_name_ = segment().keep_text(fields().class_name());
}

bool ug_feat_base::has_unusual_status() const {
  constexpr int early_nx4 = 23;
  const std::int32_t status = header().integer("status");
  // In older files only one status of a feature with a body counts as unusual.
  const bool is_old = record_->part().get_version_code() < early_nx4 && header().integer("body") != 0;
  // A status of 2 is therefore unusual in a newer file, but not for a feature with a body in an
  // older one.
  return is_old ? status == 1 : status != 0;
}

// --- Bodies, faces and edges ---

UG_BODY_OPERATION ug_feat_base::get_operation() const {
  constexpr std::int32_t last_role = UG_BODY_OPERATION_INTERSECT;
  const std::int32_t role = header().integer("role");
  // The range has to be checked before the cast below, which would turn any number into an
  // operation.
  if (role < 1 || role > last_role) return UG_BODY_OPERATION_NONE;
  // The first feature of a body unites it with nothing.
  const bool is_first = role == 1 && header().has("is_tool") && header().integer("is_tool") == 0;
  // A boolean keeps its role even when it looks like a first feature. A header without the tool
  // field isn't taken for a first feature either.
  return is_first && kind_->code != UG_FEATURE_CODE_BOOLEAN ? UG_BODY_OPERATION_NONE
                                                            : static_cast<UG_BODY_OPERATION>(role);
}

/// What an array makes of these stands with its first instance.
bool ug_feat_base::takes_body_of_instance() const {
  constexpr UG_FEATURE_CODE codes[] = {UG_FEATURE_CODE_RECTANGULAR_POCKET, UG_FEATURE_CODE_CYLINDRICAL_POCKET,
                                       UG_FEATURE_CODE_SIMPLE_HOLE, UG_FEATURE_CODE_COUNTERBORE_HOLE,
                                       UG_FEATURE_CODE_COUNTERSINK_HOLE};
  // Tests the instance first, so callers can use it without a test of their own once this is true.
  return instance_ && std::ranges::find(codes, kind_->code) != std::end(codes);
}

std::vector<ug_solid*> ug_feat_base::get_own_bodies() const {
  std::vector<ug_solid*> found;
  // Only for finding repeats; the vector beside it keeps the order in which the bodies were
  // stored.
  std::set<const ug_solid*> known;
  const auto add = [&](std::int32_t tag) {
    ug_solid* body = find_body(tag);
    if (body && known.insert(body).second) found.push_back(body);
  };
  for (const stored_fields& body : header().objects("bodies")) add(body.integer("body"));
  // The header often repeats a body of the list: 5 and 8 in the list and 8 here give just 5 and 8.
  add(header().integer("body"));
  return found;
}

std::vector<ug_solid*> ug_feat_base::get_bodies() const {
  std::vector<ug_solid*> found = get_own_bodies();
  // The instance is asked only if the feature has no body of its own. get_body() goes the other
  // way and prefers the instance.
  ug_solid* body = found.empty() && takes_body_of_instance() ? instance_->get_body() : nullptr;
  if (body) found.push_back(body);
  return found;
}

ug_solid* ug_feat_base::get_body() const { return takes_body_of_instance() ? instance_->get_body() : find_body(body_); }

ug_solid* ug_feat_base::find_body(std::int32_t number) const {
  return for_host(record_->part().data<part_features>().find_body(number));
}

std::int32_t ug_feat_base::get_body_value() const {
  return takes_body_of_instance() ? instance_->get_body_value() : body_value_;
}

void ug_feat_base::tell_makers(maker_list& makers) {
  // Uses only the feature's own bodies, so one that comes from an instance isn't told here as made
  // by this feature. Kinds that override this method call it before they add their own objects.
  for (const ug_solid* body : get_own_bodies()) makers.add(body, *this);
  // Of the features that arrays repeat, bodies know pockets besides their instances.
  if (instance_ && kind_->type == UG_FEATURE_TYPE_POCKET) makers.add_behind(get_body(), *this);
  makers.add(get_datum(), *this);
}

template <class Build>
UG_ITERATOR* ug_feat_base::list(lazy<ug_iterator>& kept, Build build) const {
  ug_iterator* const made = kept.try_get(record_->file().loading_lock(), [&] { return ug_iterator(build()); });
  // Never null, so callers such as list_bodies() can use the list without a test.
  return made ? made : empty_list();
}

UG_ITERATOR* ug_feat_base::list_bodies() {
  return list(bodies_, [&] {
    const std::vector<ug_solid*> bodies = get_bodies();
    std::vector<UG_ENTITY*> found(bodies.begin(), bodies.end());
    // A hole without a body takes that of its first face. list_faces() must therefore never ask
    // for the bodies, or the two would call each other without end.
    if (found.empty() && kind_->type == UG_FEATURE_TYPE_HOLE) {
      UG_FACE* face = UG_FACE::cast(list_faces()->GetItem(0));
      if (face && face->GetBody()) found.push_back(face->GetBody());
    }
    return found;
  });
}

UG_ITERATOR* ug_feat_base::list_faces() {
  return list(faces_, [&] { return record_->part().data<part_features>().history().faces_of(*this); });
}

UG_ITERATOR* ug_feat_base::list_edges() {
  return list(edges_, [&] { return record_->part().data<part_features>().history().edges_of(*this); });
}

// --- Parameters ---

void ug_feat_base::link() { tell_roles(fields(), get_roles()); }

void ug_feat_base::tell_roles(const stored_fields& fields, std::span<const expression_role> roles) {
  for (const expression_role& known : roles) {
    // Fields that lead to no expression are passed over, so a table of roles can name more fields
    // than a record has.
    if (ug_expression* used = expression_at(segment(), fields.link(known.field))) used->set_feature(known.role, this);
  }
}

const std::vector<ug_expression*>& ug_feat_base::get_expressions() {
  return keep_made(expressions_, [&] { return find_expressions(); });
}

std::vector<ug_expression*> ug_feat_base::find_expressions() const {
  std::vector<ug_expression*> found;
  const auto add = [&](std::int32_t link) {
    if (ug_expression* used = expression_at(segment(), link)) found.push_back(used);
  };
  // Goes through all values instead of known fields, which also works for kinds whose parameters
  // have no table of roles. An expression that is linked twice is listed twice.
  for (const field_value& value : record_->values()) {
    if (value.kind != field_value::link) continue;
    add(value.whole);
    constrained_value constraint;
    // A link can also lead to a constraint, whose own values are then tried as expressions.
    if (!read_constraint(segment(), value.whole, constraint)) continue;
    std::ranges::for_each(constraint.values, add);
  }
  for (const std::int32_t link : get_transforms()) {
    const stored_object transform(segment(), link);
    add(transform.object("parameters").link("expression"));
  }
  return found;
}

ug_expression* ug_feat_base::expression(field_name field) const {
  return expression_at(segment(), fields().link(field));
}

const char* ug_feat_base::name_at(std::int32_t link) const {
  const ug_expression* found = expression_at(segment(), link);
  return found ? found->get_name() : nullptr;
}

const char* ug_feat_base::name_of(field_name field) const { return name_at(fields().link(field)); }

double ug_feat_base::value_of(field_name field) const {
  const ug_expression* found = expression(field);
  // A missing expression gives 0 and can't be told from one whose number is 0.
  return found ? found->get_number() : 0;
}

KELMUG_ERROR ug_feat_base::give_at(std::int32_t link, UG_PART_EXPRESSION*& out, bool applies) const {
  // If the value doesn't apply, the link isn't even looked up.
  return applies ? give_read(out, [&] { return expression_at(segment(), link); }) : hand_out(nullptr, out, false);
}

void ug_feat_base::get_values(field_name field, std::span<double> values) const {
  // Cleared first, since links without an expression are skipped below and there can be fewer
  // links than places.
  std::ranges::fill(values, 0.0);
  const std::vector<std::int32_t> links = fields().links(field);
  for (std::size_t i = 0; i < std::min(links.size(), values.size()); ++i) {
    constrained_value constraint;
    // A plain link is treated as a constraint with itself as the only value, so that one loop
    // serves both.
    if (!read_constraint(segment(), links[i], constraint)) constraint.values = {links[i]};
    // Those of a point stand for this number and the next two, whose own links say nothing.
    const std::size_t count = constraint.values.size() > 1 ? 3 : 1;
    // Three limits hold here: the numbers of a point, the values there are, and the room that is
    // left. A point at place 4 of 6 writes only two numbers.
    for (std::size_t k = 0; k < std::min({count, constraint.values.size(), values.size() - i}); ++k) {
      const ug_expression* found = expression_at(segment(), constraint.values[k]);
      if (found) values[i + k] = found->get_number();
    }
    // Together with the step of the loop this passes over the whole point: one at place 0 is
    // followed by place 3.
    i += count - 1;
  }
}

void ug_feat_base::get_numbers(field_name field, std::span<double> values) const {
  const std::vector<double> stored = fields().numbers(field);
  // Unlike get_values() this leaves the places beyond the stored numbers as they are, so the
  // caller has to set them beforehand.
  std::copy_n(stored.begin(), std::min(stored.size(), values.size()), values.begin());
}

UG_ITERATOR* ug_feat_base::keep_list(std::vector<UG_ENTITY*> objects) const {
  segment().count_copy(objects.size() * sizeof(UG_ENTITY*));
  // Each call adds another list, kept until the feature goes. The vector holds pointers to the
  // lists, so those handed out earlier stay valid when it grows.
  return lists_.emplace_back(std::make_unique<ug_iterator>(std::move(objects))).get();
}

UG_FEATURE_PLACEMENT_AXIS ug_feat_base::get_axis(std::uint32_t kind) const {
  UG_FEATURE_PLACEMENT_AXIS axis = {};
  get_values("origin", axis.origin);
  get_values("direction", axis.direction);
  // Parameters that can't be read tell nothing.
  axis.kind = fields().has("origin") ? kind : UG_AXIS_ORIGIN;
  return axis;
}

KELMUG_ERROR ug_feat_base::give_moved(field_name field, double* out, bool is_point) const {
  double moved[3] = {};
  const KELMUG_ERROR error = answer([&] {
    double value[3];
    get_values(field, value);
    const std::vector<double> m = read_matrix(segment(), header().link("transform"));
    for (std::size_t i = 0; i < 3; ++i) {
      moved[i] = value[i];
      // Without a full matrix of 16 numbers, or without the field, the value goes out unmoved.
      if (m.size() != 16 || !fields().has(field)) continue;
      const double* row = &m[4 * i];
      // The shift can stand in the fourth column or in the fourth row, and adding both finds
      // either as long as the other is zero. With no rotation and a shift of 5 along x, a point at
      // 2 moves to 7, while a direction keeps its 2.
      moved[i] = row[0] * value[0] + row[1] * value[1] + row[2] * value[2] + (is_point ? row[3] + m[12 + i] : 0);
    }
    return KELMUG_OK;
  });
  // The caller's numbers are written only here, and as zeros after an error, so they never hold a
  // half-finished result. A null pointer is allowed.
  for (std::size_t i = 0; out && i < 3; ++i) out[i] = error == KELMUG_OK ? moved[i] : 0;
  return error;
}

KELMUG_ERROR ug_feat_base::give_point(field_name field, double* out) const { return give_moved(field, out, true); }
KELMUG_ERROR ug_feat_base::give_direction(field_name field, double* out) const { return give_moved(field, out, false); }

}  // namespace kelmug
