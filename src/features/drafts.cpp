/*
 * Answers what hosts ask of a draft: its type, pull direction, fixed objects, and the sets of
 * faces or edges with their angles. The class of the stored parameters decides the type, and the
 * type with the taper option decides which other questions apply. In a draft of edges, each edge
 * is made once with its variable angles, and the sets share these objects and find them by
 * reference number; otherwise a set makes its own entries from faces. Sets, edges and fixed
 * objects are built at the first request and kept. link() tells expressions their roles, and
 * make_parameters() flattens the result into one record.
 */
#include <kelmug/geometry.h>

#include <algorithm>
#include <unordered_set>

#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "geometry/face.h"

namespace kelmug {
namespace {

class ug_feat_draft_variable_angle_data final : public UG_FEATURE_DRAFT_VARIABLE_ANGLE_DATA {
 public:
  // The value is the stored number and isn't read from the expression, so it is there even when
  // the expression is null.
  ug_feat_draft_variable_angle_data(ug_expression* angle, double value) : angle_(angle), value_(value) {}

  KELMUG_ERROR GetExpression(UG_PART_EXPRESSION*& angle) override { return hand_out(angle_, angle); }
  KELMUG_ERROR GetValue(double& value) override { return hand_out(value_, value); }

  UG_DRAFT_ANGLE_ITEM item() const { return {angle_ ? angle_->get_name() : nullptr, value_}; }

 private:
  ug_expression* angle_;
  double value_;
};

/// An edge or face, and the angles that an edge has at points along it.
class ug_feat_draft_ref_entity final : public UG_FEATURE_DRAFT_REF_ENTITY {
 public:
  // Used for faces, which keep the defaults: no snapshot, a reference of -1 and no angles.
  explicit ug_feat_draft_ref_entity(UG_ENTITY* entity) : entity_(entity) {}
  /// An edge that is gone keeps its reference.
  ug_feat_draft_ref_entity(ug_om_segment& features, const stored_fields& stored)
      : entity_(topology_at(features, stored.link("edge"))),
        snapshot_(snapshot_of_edge(features, stored.link("edge"))),
        reference_(stored.link("edge")) {
    // The stored order of the points becomes the index that GetVariableAngle() takes.
    for (const stored_fields& point : stored.objects("points")) {
      angles_.push_back(std::make_shared<ug_feat_draft_variable_angle_data>(
          expression_at(features, point.link("angle")), point.number("value")));
    }
  }

  KELMUG_ERROR GetEntity(UG_ENTITY*& entity) override { return hand_out_known(entity_, entity); }
  KELMUG_ERROR GetVariableAngleCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(angles_.size()), count);
  }
  KELMUG_ERROR GetVariableAngle(std::int32_t index, UG_FEATURE_DRAFT_VARIABLE_ANGLE_DATA*& angle) override {
    return hand_out_item(angles_, index, angle);
  }

  // The stored link itself. entities_of() compares it with the links of a collector, which also
  // works for an edge whose entity can no longer be found.
  std::int32_t reference() const { return reference_; }
  UG_DRAFT_EDGE_ENTRY entry(ug_om_segment& features) const {
    std::vector<UG_DRAFT_ANGLE_ITEM> items;
    for (const auto& angle : angles_) items.push_back(angle->item());
    UG_DRAFT_EDGE_ENTRY to = {};
    to.edge = entity_;
    to.edge_target = snapshot_;
    to.has_variable_angles = !items.empty();
    // The items are local to this call, so the entry has to point at what the segment keeps. The
    // same call fills in the count.
    to.variable_angles = features.keep(items, to.variable_angle_count);
    return to;
  }

 private:
  UG_ENTITY* entity_;
  UG_ENTITY* snapshot_ = nullptr;
  std::int32_t reference_ = -1;
  std::vector<std::shared_ptr<ug_feat_draft_variable_angle_data>> angles_;
};

using entity_list = std::vector<std::shared_ptr<ug_feat_draft_ref_entity>>;

class ug_feat_draft_entity_set final : public UG_FEATURE_DRAFT_ENTITY_SET {
 public:
  ug_feat_draft_entity_set(entity_list entities, ug_expression* angle, ug_expression* second_angle, bool has_second)
      : entities_(std::move(entities)), angle_(angle), second_angle_(second_angle), has_second_(has_second) {}

  KELMUG_ERROR GetRefEntityCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(entities_.size()), count);
  }
  KELMUG_ERROR GetRefEntity(std::int32_t index, UG_FEATURE_DRAFT_REF_ENTITY*& entity) override {
    return hand_out_item(entities_, index, entity);
  }
  KELMUG_ERROR GetAngleExpression(UG_PART_EXPRESSION*& angle) override { return hand_out(angle_, angle); }
  KELMUG_ERROR GetSecondAngleExpression(UG_PART_EXPRESSION*& angle) override {
    // Whether there is a second angle is decided by the feature in add_set(), not by the pointer:
    // an angle that applies can still be null.
    return hand_out(second_angle_, angle, has_second_);
  }

  const entity_list& entities() const { return entities_; }
  ug_expression* angle() const { return angle_; }

 private:
  // Shared with the feature's own list of edges, so an edge handed out through a set is the same
  // object as in that list.
  entity_list entities_;
  ug_expression* angle_;
  ug_expression* second_angle_;
  bool has_second_;
};

}  // namespace

class ug_feat_taper final : public typed_feature<UG_INTERFACE_FEATURE_DRAFT, UG_FEATURE_DRAFT, UG_DRAFT_PARAMETERS> {
 public:
  KELMUG_ERROR GetDraftType(std::int32_t& type) override { return hand_out(get_type(), type); }
  KELMUG_ERROR GetDirection(double* direction, double* point) override {
    return answer([&] {
      // Zeros remain where the axis can't be read. The first row is the direction and the second
      // the point.
      double found[2][3] = {};
      read_axis(segment(), fields().link("pull_direction"), found[0], found[1]);
      // Each of the two pointers can be null when the caller wants only the other.
      if (direction) std::ranges::copy(found[0], direction);
      if (point) std::ranges::copy(found[1], point);
      return KELMUG_OK;
    });
  }
  KELMUG_ERROR GetTaperOption(std::int32_t& option) override { return hand_out(get_option(), option, is_taper()); }
  KELMUG_ERROR GetReferenceObjects(UG_ITERATOR*& objects) override {
    // Together with the second list this makes up three cases of a taper: option 0 has only the
    // first list, 1 only the second, and 2 has both. Of the other types, only a draft from
    // something fixed has the first list.
    const bool applies = is_taper() ? get_option() != 1 : get_type() == UG_DRAFT_FROM_FIXED;
    return give_list({"fixed_point", "fixed_face"}, fixed_, objects, applies);
  }
  KELMUG_ERROR GetSecondReferenceObjects(UG_ITERATOR*& objects) override {
    const bool applies = is_taper() && get_option() != 0;
    // Without a link the answer is null, not an empty list.
    if (fields().link("second_fixed_face") < 0) return hand_out(nullptr, objects, applies);
    return give_list({"second_fixed_face"}, second_fixed_, objects, applies);
  }
  KELMUG_ERROR GetFirstOptionFlag(std::uint8_t& flag) override {
    return hand_out(has_flag("first_flag"), flag, is_taper() && get_option() == 1);
  }
  KELMUG_ERROR GetSecondOptionFlag(std::uint8_t& flag) override {
    return hand_out(has_flag("second_flag"), flag, is_taper() && get_option() == 1);
  }
  KELMUG_ERROR GetThirdOptionFlag(std::uint8_t& flag) override { return hand_out(has_flag("third_flag"), flag); }
  KELMUG_ERROR GetEntitySetCount(std::uint32_t& count) override { return give_count(&ug_feat_taper::get_sets, count); }
  KELMUG_ERROR GetEntitySet(std::int32_t index, UG_FEATURE_DRAFT_ENTITY_SET*& set) override {
    return give_item(&ug_feat_taper::get_sets, index, set);
  }
  KELMUG_ERROR GetModeFlag(std::uint32_t& flag) override { return hand_out(has_flag("draft_mode"), flag); }

  void link() override {
    constexpr expression_role variable_angle[] = {{"angle", 55}};
    // All angles that hold for a whole set get the same role, wherever they are stored. Those at
    // points along an edge get their own role below.
    for (const field_name field : {field_name("angles"), field_name("second_angles"), field_name("single_angle")}) {
      for (const std::int32_t angle : fields().links(field)) {
        if (ug_expression* used = expression_at(segment(), angle)) used->set_feature(54, this);
      }
    }
    for (const stored_fields& edge : fields().objects("edges")) {
      // These are the same nested points from which get_edges() makes its variable angles.
      for (const stored_fields& point : edge.object("definition").objects("points")) tell_roles(point, variable_angle);
    }
  }

 private:
  using set_list = std::vector<std::unique_ptr<ug_feat_draft_entity_set>>;

  bool is_taper() const { return get_type() == UG_DRAFT_TAPER; }
  bool is_of_edges() const { return fields().is("DD_taper_edges_body_parms"); }
  UG_DRAFT_TYPE get_type() const {
    if (fields().is("DD_taper_faces_body_parms")) return UG_DRAFT_OF_FACES;
    // Everything that is neither of faces nor of edges counts as a taper.
    if (!is_of_edges()) return UG_DRAFT_TAPER;
    // One of the two links is enough, and 0 counts as no link: a point of -1 and a face of 12 make
    // a draft from something fixed.
    const bool is_fixed = fields().link("fixed_point") > 0 || fields().link("fixed_face") > 0;
    return is_fixed ? UG_DRAFT_FROM_FIXED : UG_DRAFT_FROM_EDGES;
  }
  std::int32_t get_option() const {
    const std::int32_t option = fields().integer("taper_option");
    // All other values are folded into 0, so callers have only three options to tell apart.
    return option == 1 || option == 2 ? option : 0;
  }
  // Only 1 counts as set; 2 is as good as 0 here.
  bool has_flag(field_name field) const { return fields().integer(field) == 1; }

  /// A link to the point, face, datum plane or collector that stays in its place.
  void add_fixed(std::int32_t link, object_list& found) const {
    const auto add = [&](UG_ENTITY* object) {
      // The lookups below can give null, which gets a type of -1 and is dropped like any object of
      // an unwanted type.
      const std::int32_t type = object ? object->GetType() : -1;
      if (type == UG_TYPE_FACE || type == UG_TYPE_POINT || type == UG_TYPE_DATUM_PLANE) found.add(object);
    };
    // The link alone doesn't tell what it leads to, so it is tried as a collector, then as
    // topology, then as an object of the model.
    std::ranges::for_each(all_collected(segment(), link), add);
    add(topology_at(segment(), link));
    add(model_object_at(segment(), link));
  }
  KELMUG_ERROR give_list(std::initializer_list<field_name> from, lazy<ug_iterator>& kept, UG_ITERATOR*& out,
                         bool applies) {
    // Runs only if the list applies. Each question passes its own place to keep the result, so the
    // two lists don't get mixed up.
    const auto make = [&] {
      object_list found;
      for (const field_name field : from) add_fixed(fields().link(field), found);
      return ug_iterator(std::move(found));
    };
    return applies ? give_read(out, [&] { return &keep_made(kept, make); }) : hand_out(nullptr, out, false);
  }

  entity_list make_entities(const std::vector<UG_ENTITY*>& faces) const {
    entity_list entities;
    for (UG_ENTITY* face : faces) {
      // Whatever isn't a face is left out, so a set can have fewer entries than its collector has
      // members.
      if (UG_FACE::cast(face)) entities.push_back(std::make_shared<ug_feat_draft_ref_entity>(face));
    }
    return entities;
  }
  /// Edges have been made already, with their angles.
  entity_list entities_of(std::int32_t collector) const {
    if (!is_of_edges()) return make_entities(collected_topology(segment(), collector));
    const std::vector<std::int32_t> references = collected_references(segment(), collector);
    // The result follows the order of the feature's edges, not that of the collector: with edges
    // 7, 9 and 12, a collector of 12 and 7 gives 7 and 12.
    const std::unordered_set<std::int32_t> wanted(references.begin(), references.end());
    // Counted before the copy is made, with the most that it can take: all references and all
    // edges.
    segment().count_copy((references.size() + get_edges().size()) * sizeof(entity_list::value_type));
    entity_list entities;
    for (const auto& edge : get_edges()) {
      if (wanted.contains(edge->reference())) entities.push_back(edge);
    }
    return entities;
  }

  const entity_list& get_edges() const {
    return keep_made(edges_, [&] {
      entity_list edges;
      for (const stored_fields& edge : fields().objects("edges")) {
        edges.push_back(std::make_shared<ug_feat_draft_ref_entity>(segment(), edge.object("definition")));
      }
      return edges;
    });
  }

  const set_list& get_sets() const {
    return keep_made(sets_, [&] {
      set_list sets;
      is_of_edges() ? add_sets_of_edges(sets) : add_sets_of_faces(sets);
      return sets;
    });
  }
  /// Each angle has a collector of edges. Without these a single one holds for all edges.
  void add_sets_of_edges(set_list& to) const {
    const std::vector<std::int32_t> angles = fields().links("angles");
    // Only an equal number of both lets each angle be paired with its collector by place.
    // Otherwise the collectors are ignored and the single angle is tried.
    if (!angles.empty() && angles.size() == fields().links("collectors").size()) return add_collected_sets(to, angles);
    // A copy, because the next line removes entries, and the kept list must still have them for
    // make_parameters().
    entity_list edges = get_edges();
    std::erase_if(edges, [](const auto& edge) { return edge->reference() < 0; });
    const std::int32_t angle = fields().link("single_angle");
    // Without an expression for the angle no set is made, and the draft then has none.
    if (expression_at(segment(), angle)) add_set(to, std::move(edges), angle);
  }
  /// Several angles have a collector of faces each. One alone holds for all faces, and can stand in either place.
  void add_sets_of_faces(set_list& to) const {
    const std::vector<std::int32_t> angles = fields().links("angles");
    if (angles.size() > 1) return add_collected_sets(to, angles);
    std::int32_t angle = fields().link("single_angle");
    // A single angle wins only in a taper. With 40 in the list and 41 as the single one, a taper
    // takes 41 and a draft of faces takes 40. If the list is empty, the single one is taken for
    // both.
    if (!angles.empty() && (angle <= 0 || !is_taper())) angle = angles[0];
    const std::vector<std::int32_t> second_angles = fields().links("second_angles");
    const std::int32_t second_angle = second_angles.empty() ? -1 : second_angles[0];
    if (angle > 0) add_set(to, make_entities(topology_at(segment(), fields().links("faces"))), angle, second_angle);
  }
  void add_collected_sets(set_list& to, const std::vector<std::int32_t>& angles) const {
    const std::vector<std::int32_t> collectors = fields().links("collectors");
    // The loop reads both lists at the same place, so lists of different length give no sets at
    // all.
    if (angles.size() != collectors.size()) return;
    const std::vector<std::int32_t> second_angles = fields().links("second_angles");
    for (std::size_t i = 0; i < angles.size(); ++i) {
      // The list of second angles can be shorter; the sets beyond its end get -1 for none.
      add_set(to, entities_of(collectors[i]), angles[i], i < second_angles.size() ? second_angles[i] : -1);
    }
  }
  void add_set(set_list& to, entity_list entities, std::int32_t angle, std::int32_t second_angle = -1) const {
    // A second angle applies only to a taper with option 1, and there only while the second flag
    // isn't set.
    const bool has_second = is_taper() && get_option() == 1 && !has_flag("second_flag");
    to.push_back(std::make_unique<ug_feat_draft_entity_set>(std::move(entities), expression_at(segment(), angle),
                                                            expression_at(segment(), second_angle), has_second));
  }

  UG_DRAFT_PARAMETERS make_parameters() const override {
    // The type is the index, so the order of this table has to follow the values of UG_DRAFT_TYPE,
    // and a new type needs a place in it.
    constexpr std::int32_t kinds[] = {1, 0, 2, 3};  // by type
    UG_DRAFT_PARAMETERS to = {};
    to.draft_kind = kinds[get_type()];
    const set_list& sets = get_sets();
    // The record has room for one angle, that of the first set. Without a set or an expression,
    // the name stays null and the value 0.
    if (const ug_expression* angle = sets.empty() ? nullptr : sets.front()->angle()) {
      to.angle_name = angle->get_name();
      to.angle_value = angle->get_number();
    }
    read_axis(segment(), fields().link("pull_direction"), to.direction, to.direction_point);
    // Only a taper gives coordinates. They stay zero if the link leads to anything but a point.
    ug_entity* point = is_taper() ? model_object_at(segment(), fields().link("fixed_point")) : nullptr;
    if (UG_POINT* fixed = point ? UG_POINT::cast(point) : nullptr) fixed->GetCoordinates(to.point_coordinates);
    to.third_option_flag = has_flag("third_flag");
    std::vector<UG_DRAFT_EDGE_ENTRY> entries;
    for (const auto& edge : get_edges()) entries.push_back(edge->entry(segment()));
    // Without stored edges, the entries are the faces of the first set only: with sets of three
    // and four faces the record gets three.
    if (entries.empty() && !sets.empty()) {
      for (const auto& entity : sets.front()->entities()) entries.push_back(entity->entry(segment()));
    }
    to.edge_entries = segment().keep(entries, to.edge_entry_count);
    // Writes only as many numbers as are stored; the rest keep the zeros from above.
    get_numbers("leading_values", to.leading_values);
    // The reverse of what GetModeFlag() hands out.
    to.mode_clear = !has_flag("draft_mode");
    return to;
  }

  mutable lazy<set_list> sets_;
  mutable lazy<entity_list> edges_;
  lazy<ug_iterator> fixed_, second_fixed_;
};

std::unique_ptr<ug_feat_base> make_draft(const stored_fields&) { return std::make_unique<ug_feat_taper>(); }

}  // namespace kelmug
