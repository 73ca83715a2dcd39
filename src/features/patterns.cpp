// Features that are repeated in a pattern or mirrored, since NX 7.5. A pattern knows the features that it repeats and has a
// feature for each instance, which knows what was made there.
#include <algorithm>
#include <array>
#include <map>

#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/feature_list.h"
#include "features/links.h"
#include "features/pattern_definition.h"
#include "geometry/matrix4x4.h"
#include "geometry/solid.h"

namespace kelmug {
namespace {

/// What a feature keeps as its own: the instances of a pattern, and what was made in an instance.
feature_list members_of(const ug_feat_base& feature) {
  // Serves patterns, pattern instances and pattern geometry alike, as each of them stores its own
  // features under the same field.
  std::vector<std::int32_t> links;
  for (const stored_fields& member : feature.record().fields().objects("members")) {
    links.push_back(member.link("feature"));
  }
  return features_at(feature.record().segment(), links);
}

/// Zeros for a feature without a definition.
void copy_definition_values(const stored_fields& definition, double* to) {
  // Writes three doubles, so the target must have room for that many.
  for (std::size_t i = 0; i < 3; ++i) to[i] = definition.number_at("values", i);
}

// How one instance is turned in its place. The kind decides which getters apply: the first two
// expressions go with kind 0, the last two with kind 1 and the transform with kind 2.
class ug_feat_pattern_clocking final : public UG_FEATURE_PATTERN_CLOCKING {
 public:
  // Stored kinds 0 and 2 are kept and any other value becomes 1, so a stored 5 reads as 1 and
  // hosts see no kind beyond these three.
  ug_feat_pattern_clocking(ug_om_segment& features, const stored_fields& stored)
      : kind_(stored.integer("kind") == 2   ? by_transform
              : stored.integer("kind") == 0 ? 0
                                            : 1) {
    // Expressions are placed by their position in the list, whatever the kind. A list of two fills
    // the first two slots and leaves the others null; links after the fourth are ignored.
    const std::vector<std::int32_t> links = stored.links("sizes");
    for (std::size_t i = 0; i < std::min(links.size(), sizes_.size()); ++i)
      sizes_[i] = expression_at(features, links[i]);
    // The transform is read from the segment of the object that was found, by its index there, as
    // that need not be the segment of the feature. Without such an object transform_ stays null.
    const ug_entity* moved = model_object_at(features, stored.link("transform"));
    if (moved) transform_ = transform_at(moved->segment(), moved->get_object_index());
  }

  KELMUG_ERROR GetClockingKind(std::uint32_t& kind) override { return hand_out(kind_, kind); }
  KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& value) override {
    return hand_out(sizes_[0], value, kind_ == 0);
  }
  KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& value) override {
    return hand_out(sizes_[1], value, kind_ == 0);
  }
  KELMUG_ERROR GetThirdExpression(UG_PART_EXPRESSION*& value) override {
    return hand_out(sizes_[2], value, kind_ == 1);
  }
  KELMUG_ERROR GetFourthExpression(UG_PART_EXPRESSION*& value) override {
    return hand_out(sizes_[3], value, kind_ == 1);
  }
  KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) override {
    // A clocking of kind 2 whose transform wasn't found takes the first branch with null, while
    // the other kinds are answered as not having one at all.
    return kind_ == by_transform ? hand_out_known(transform_.get(), transform) : hand_out(nullptr, transform, false);
  }

 private:
  static constexpr std::uint32_t by_transform = 2;

  const std::uint32_t kind_;
  // Borrowed, unlike the transform below. Null where no link was stored for the slot.
  std::array<ug_expression*, 4> sizes_ = {};
  std::unique_ptr<ug_matrix4X4> transform_;
};

// What a pattern stores for one of its places, whether or not a feature was made there. The
// constructor reads it all, so the getters only hand out what is kept here. The pattern's content
// owns these objects.
class ug_feat_pattern_instance_data final : public UG_FEATURE_PATTERN_INSTANCE_DATA {
 public:
  ug_feat_pattern_instance_data(ug_om_segment& features, const stored_fields& stored, ug_feat_base* instance)
      : instance_(instance),
        flag_(stored.integer("flag") != 0),
        is_empty_(stored.integer("is_empty") != 0),
        transform_(matrix_of(stored.numbers("transform"))) {
    // Numbers that aren't stored keep the -1 of the member's initializer, so a stored list of just
    // 3 gives {3, -1}. Numbers after the second are ignored.
    const std::vector<std::int32_t> numbers = stored.integers("numbers");
    for (std::size_t i = 0; i < std::min(numbers.size(), numbers_.size()); ++i) numbers_[i] = numbers[i];
    if (const stored_fields clocking = stored.object("clocking")) {
      clocking_ = std::make_unique<ug_feat_pattern_clocking>(features, clocking);
    }
    // The expression pairs are in an object of their own that the place links to, not among the
    // fields of the place.
    const stored_object map(features, stored.link("pairs"));
    const std::vector<stored_fields> pairs = map.objects("pairs");
    // Counted before the loop and for all stored pairs, including those that are dropped below.
    // With 8-byte pointers, 100 pairs count as 1600 bytes.
    features.count_copy(pairs.size() * sizeof(pairs_[0]));
    for (const stored_fields& pair : pairs) {
      ug_expression* master = expression_at(features, pair.link("master"));
      ug_expression* own = expression_at(features, pair.link("instance"));
      // A pair needs both of its expressions. Indexes in GetExpressionPair therefore count the
      // pairs that were kept: if the second of three is dropped, index 1 gives the third.
      if (master && own) pairs_.emplace_back(master, own);
    }
  }

  KELMUG_ERROR GetInstanceFeature(UG_FEATURE*& instance) override { return hand_out_known(instance_, instance); }
  KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) override { return hand_out(&transform_, transform); }
  KELMUG_ERROR GetFlag(std::uint8_t& flag) override { return hand_out(flag_, flag); }
  KELMUG_ERROR HasNoInstanceFeature(std::uint8_t& flag) override { return hand_out(is_empty_, flag); }
  KELMUG_ERROR GetClocking(UG_FEATURE_PATTERN_CLOCKING*& clocking) override {
    return hand_out_known(clocking_.get(), clocking);
  }
  KELMUG_ERROR GetExpressionPairCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(pairs_.size()), count);
  }
  KELMUG_ERROR GetExpressionPair(std::int32_t index, UG_PART_EXPRESSION*& master,
                                 UG_PART_EXPRESSION*& instance) override {
    // An index without a pair sets both outputs to null, so callers aren't left with old pointers
    // next to the error.
    const auto* const pair = item_at(pairs_, index);
    master = pair ? pair->first : nullptr;
    instance = pair ? pair->second : nullptr;
    return pair ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  }

  /// Along both directions; -1 for one that isn't stored.
  const std::array<std::int32_t, 2>& numbers() const { return numbers_; }
  // Points into this object and is valid as long as the pattern keeps its content. Not const, as
  // the parameters of an instance hand it to hosts.
  UG_MATRIX4X4* transform() { return &transform_; }

 private:
  // Null for a place without an instance feature, which can be because it is empty, its feature is
  // gone or the pattern makes none.
  ug_feat_base* const instance_;
  const std::uint8_t flag_, is_empty_;
  std::array<std::int32_t, 2> numbers_ = {-1, -1};
  ug_matrix4X4 transform_;
  std::unique_ptr<ug_feat_pattern_clocking> clocking_;
  std::vector<std::pair<ug_expression*, ug_expression*>> pairs_;
};

}  // namespace

// The two classes need each other: a pattern tells its instances their places, and an instance
// asks its pattern for data. Instance methods that need the whole pattern class are defined after
// it.
class ug_feat_pattern_feature;

// One instance of a pattern. It stores its member features but takes its indexes and transform
// from the pattern, so until link() of the pattern has called set_place, its getters here give
// KELMUG_READ_FAILED.
class ug_feat_pattern_instance final
    : public typed_feature<UG_INTERFACE_FEATURE_PATTERN_INSTANCE, UG_FEATURE_PATTERN_INSTANCE,
                           UG_PATTERN_INSTANCE_PARAMETERS> {
 public:
  KELMUG_ERROR GetPatternFeature(UG_FEATURE*& pattern) override;
  KELMUG_ERROR GetFirstIndex(std::uint32_t& index) override { return give_index(&record::first_index, index); }
  KELMUG_ERROR GetSecondIndex(std::uint32_t& index) override { return give_index(&record::second_index, index); }
  KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) override {
    transform = nullptr;
    return pattern_ ? give_member(&record::transform, transform) : KELMUG_READ_FAILED;
  }
  KELMUG_ERROR GetMemberFeatures(UG_FEATURE_ITERATOR*& features) override {
    features = nullptr;
    if (!pattern_) return KELMUG_READ_FAILED;
    // The iterator is kept in members_, so the pointer that hosts get stays valid after this call.
    return give_read(features,
                     [&] { return &keep_made(members_, [&] { return ug_feature_iterator(members_of(*this)); }); });
  }

  /// Told by the pattern that has it.
  void set_place(ug_feat_pattern_feature& pattern, std::size_t place) {
    // The pattern isn't owned. The place counts empty places too, as it is an index into the
    // instances of the pattern's definition and not into its list of features.
    pattern_ = &pattern;
    place_ = place;
  }
  // make_parameters follows pattern_ without a check and so relies on this being true.
  bool has_parameters() const override { return pattern_ != nullptr; }

 private:
  using record = UG_PATTERN_INSTANCE_PARAMETERS;

  KELMUG_ERROR give_index(std::uint32_t record::*member, std::uint32_t& index) {
    // The same value that a direction without a stored number gets, since -1 becomes 0xFFFFFFFF as
    // an unsigned number. The returned code tells the two apart.
    index = 0xFFFFFFFF;
    return pattern_ ? give_member(member, index) : KELMUG_READ_FAILED;
  }
  record make_parameters() const override;

  ug_feat_pattern_feature* pattern_ = nullptr;
  std::size_t place_ = 0;
  lazy<ug_feature_iterator> members_;
};

// The pattern itself. Kind, definition values and output mode are read from the stored fields on
// each call. The layouts, iterators and instance data come from one content object, which is built
// when first needed and then kept, so pointers into it stay valid between calls.
class ug_feat_pattern_feature final
    : public typed_feature<UG_INTERFACE_FEATURE_PATTERN, UG_FEATURE_PATTERN, UG_PATTERN_FEATURE_PARAMETERS> {
 public:
  KELMUG_ERROR GetPatternedFeatures(UG_FEATURE_ITERATOR*& features) override {
    return ask(features, [](content& known) { return &known.patterned; });
  }
  KELMUG_ERROR GetDefinitionValues(double* values) override {
    // A null array is accepted and still gives KELMUG_OK.
    if (values) copy_definition_values(definition(), values);
    return KELMUG_OK;
  }
  KELMUG_ERROR GetPatternKind(std::uint32_t& kind) override {
    return hand_out(static_cast<std::uint32_t>(kind_of_pattern(definition())), kind);
  }
  KELMUG_ERROR GetLinearPattern(UG_FEATURE_LINEAR_PATTERN*& pattern) override {
    // The kind and the member must belong together: give_layout compares the first with the stored
    // kind and only then looks at the second.
    return give_layout(UG_PATTERN_LINEAR, &pattern_definition::linear, pattern);
  }
  KELMUG_ERROR GetCircularPattern(UG_FEATURE_CIRCULAR_PATTERN*& pattern) override {
    return give_layout(UG_PATTERN_CIRCULAR, &pattern_definition::circular, pattern);
  }
  KELMUG_ERROR GetPolygonPattern(UG_FEATURE_POLYGON_PATTERN*& pattern) override {
    return give_layout(UG_PATTERN_POLYGON, &pattern_definition::polygon, pattern);
  }
  KELMUG_ERROR GetBoundary(UG_FEATURE_PATTERN_BOUNDARY*& boundary) override {
    // Unlike the layouts, this doesn't depend on the pattern's kind. A pattern without a boundary
    // gives KELMUG_DATA_NOT_AVAILABLE.
    return ask(boundary, [](content& known) { return known.definition.boundary.get(); });
  }
  KELMUG_ERROR GetIncrements(UG_FEATURE_PATTERN_INCREMENT*& increments) override {
    return ask(increments, [](content& known) { return known.definition.increments.get(); });
  }
  KELMUG_ERROR GetOrientation(UG_FEATURE_PATTERN_ORIENTATION*& orientation) override {
    return ask(orientation, [](content& known) { return known.definition.orientation.get(); });
  }
  KELMUG_ERROR GetOutputMode(std::uint32_t& mode) override { return hand_out(get_output_mode(), mode); }
  KELMUG_ERROR GetInstanceData(std::int32_t first, std::int32_t second,
                               UG_FEATURE_PATTERN_INSTANCE_DATA*& data) override {
    return ask(data, [&](content& known) -> UG_FEATURE_PATTERN_INSTANCE_DATA* {
      // Numbers must match as stored, including -1 for a direction without one. A place with the
      // numbers {3, -1} is found by (3, -1) but not by (3, 0).
      const auto found = known.by_numbers.find({first, second});
      const bool is_master = first == 0 && second == 0;
      // The place at (0, 0) is the original, so it counts as having no instance data even if the
      // map has an entry for it.
      return !is_master && found != known.by_numbers.end() ? found->second : nullptr;
    });
  }
  KELMUG_ERROR GetInstanceFeatures(UG_FEATURE_ITERATOR*& instances) override {
    return ask(instances, [](content& known) { return &known.instances; });
  }

  void link() override {
    // The code that this returns isn't used, so an error in telling the roles doesn't keep the
    // instances from getting their places below.
    answer([&] {
      const ug_om_segment::copying counted(segment());
      tell_roles_of_pattern(segment(), definition(), *this);
      return KELMUG_OK;
    });
    const std::vector<ug_feat_pattern_instance*> instances = get_instances_by_place();
    for (std::size_t place = 0; place < instances.size(); ++place) {
      // Passes the index among all places. With an empty place in the middle of three, the last
      // instance gets 2, although it is only the second feature.
      if (instances[place]) instances[place]->set_place(*this, place);
    }
  }

  /// Used under the loading lock.
  ug_feat_pattern_instance_data& place_at(std::size_t place) { return *get_content().places.at(place); }

 private:
  /// What hosts can ask for, made at once.
  struct content {
    // make_content fills the first four members in this order, so moving one means changing the
    // braces there as well.
    pattern_definition definition;
    ug_feature_iterator patterned, instances;
    // Held by pointer so that the addresses in by_numbers, and those given to hosts, stay the same
    // when the vector or the content is moved.
    std::vector<std::unique_ptr<ug_feat_pattern_instance_data>> places;
    std::map<std::array<std::int32_t, 2>, ug_feat_pattern_instance_data*> by_numbers = {};
  };

  stored_fields definition() const { return fields().object("definition"); }
  feature_list get_patterned() const { return features_at(segment(), fields().links("patterned")); }

  std::uint32_t get_output_mode() const {
    // Stored values differ from those that hosts see: 2 becomes 1, 4 becomes 2 and anything else
    // 0.
    switch (fields().integer("output_mode")) {
      case 2: return 1;
      case 4: return without_features;
      default: return 0;
    }
  }

  /// Null for places without an instance.
  std::vector<ug_feat_pattern_instance*> get_instances_by_place() const {
    // Matches two lists of different length: the definition has an entry for each place, the
    // members only for places that aren't empty. Places {used, empty, used} with members {A, B}
    // give {A, null, B}.
    const std::vector<stored_fields> places = definition().objects("instances");
    std::vector<ug_feat_pattern_instance*> found(places.size());
    // Still one null per place, because callers index the result by place.
    if (get_output_mode() == without_features) return found;
    const std::vector<stored_fields> instances = header().objects("members");
    std::size_t next = 0;
    for (std::size_t i = 0; i < places.size() && next < instances.size(); ++i) {
      // Skipped without advancing next, since an empty place has no entry among the members.
      if (places[i].integer("is_empty") != 0) continue;
      // A deleted one keeps its place.
      ug_feat_base* instance = feature_at(segment(), instances[next++].link("feature"));
      // Null for a feature that is missing or of another class. Its member entry is used up either
      // way, so the instances after it aren't shifted.
      found[i] = dynamic_cast<ug_feat_pattern_instance*>(instance);
    }
    return found;
  }

  content& get_content() {
    return keep_made(content_, [&] { return make_content(); });
  }
  content make_content() const {
    std::vector<std::unique_ptr<ug_feat_pattern_instance_data>> places;
    const std::vector<ug_feat_pattern_instance*> instances = get_instances_by_place();
    for (const stored_fields& place : definition().objects("instances")) {
      // Before the push, the size of places is the index of the current one. It is in range
      // because both lists come from the same stored instances.
      ug_feat_base* instance = instances[places.size()];
      places.push_back(std::make_unique<ug_feat_pattern_instance_data>(segment(), place, instance));
    }
    content made = {read_pattern(segment(), definition()), ug_feature_iterator(get_patterned()),
                    ug_feature_iterator(members_of(*this)), std::move(places)};
    // Done after the places were moved in, which is fine as the objects themselves stay put. If
    // two places have the same numbers, emplace keeps the first.
    for (const auto& place : made.places) made.by_numbers.emplace(place->numbers(), place.get());
    return made;
  }

  template <class Interface, class Get>
  KELMUG_ERROR ask(Interface*& out, Get get) {
    // Cleared first, so that out is null if building the content fails. A getter that finds
    // nothing returns null, which becomes KELMUG_DATA_NOT_AVAILABLE.
    out = nullptr;
    return answer([&] {
      out = get(get_content());
      return out ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
    });
  }
  template <class Layout>
  KELMUG_ERROR give_layout(std::int32_t kind, std::shared_ptr<Layout> pattern_definition::*layout, Layout*& out) {
    out = nullptr;
    // Checked before any content is built. Asking a circular pattern for its linear layout gives
    // this code, while a linear pattern whose layout couldn't be read gives
    // KELMUG_DATA_NOT_AVAILABLE.
    if (kind_of_pattern(definition()) != kind) return KELMUG_TYPE_NOT_APPLICABLE;
    return ask(out, [&](content& known) { return (known.definition.*layout).get(); });
  }

  UG_PATTERN_FEATURE_PARAMETERS make_parameters() const override {
    UG_PATTERN_FEATURE_PARAMETERS to = {};
    // Ids are read straight from the stored fields, without building the content. The segment
    // keeps the array that the record points to, and the call also sets the count.
    to.features = segment().keep(ids_of(get_patterned()), to.feature_count);
    copy_definition_values(definition(), to.definition_values);
    to.pattern_kind = kind_of_pattern(definition());
    to.instances = segment().keep(ids_of(members_of(*this)), to.instance_count);
    return to;
  }

  // A value of get_output_mode, not the stored 4 that it is made from.
  static constexpr std::uint32_t without_features = 2;

  lazy<content> content_;
};

KELMUG_ERROR ug_feat_pattern_instance::GetPatternFeature(UG_FEATURE*& pattern) {
  // Turning the pointer into a UG_FEATURE needs the complete pattern class, hence the definition
  // down here.
  pattern = pattern_;
  return pattern ? KELMUG_OK : KELMUG_READ_FAILED;
}

UG_PATTERN_INSTANCE_PARAMETERS ug_feat_pattern_instance::make_parameters() const {
  // Builds the pattern's content if it isn't there yet. place_ fits because link() and the content
  // go through the same list of places.
  ug_feat_pattern_instance_data& place = pattern_->place_at(place_);
  UG_PATTERN_INSTANCE_PARAMETERS to = {};
  to.pattern = pattern_->get_id();
  to.members = segment().keep(ids_of(members_of(*this)), to.member_count);
  to.first_index = static_cast<std::uint32_t>(place.numbers()[0]);
  to.second_index = static_cast<std::uint32_t>(place.numbers()[1]);
  // Not a copy: this points into the pattern's content, so the record relies on that being kept.
  to.transform = place.transform();
  return to;
}

// --- What instances made, where that isn't a feature like the one that is repeated ---

class ug_feat_identical_instance_output final : public ug_feat_base, public UG_FEATURE_IDENTICAL_INSTANCE_OUTPUT {
 public:
  void* as_interface(UG_INTERFACE wanted) override {
    const bool is_it = wanted == UG_INTERFACE_FEATURE_IDENTICAL_INSTANCE_OUTPUT;
    // The cast matters. With two base classes the interface has its own address within the object,
    // and through void* the caller can't correct a wrong one.
    return is_it ? static_cast<UG_FEATURE_IDENTICAL_INSTANCE_OUTPUT*>(this) : nullptr;
  }
  KELMUG_ERROR GetSourceFeature(UG_FEATURE*& source) override {
    return hand_out_known(feature_at(segment(), fields().link("source")), source);
  }
};

// Maps topology of the source feature to what the instances made of it. There are two maps of the
// same form, read separately when first asked for. The field name and the member that keeps its
// map must be passed as a matching pair.
class ug_feat_multi_instance_output final : public ug_feat_base, public UG_FEATURE_MULTI_INSTANCE_OUTPUT {
 public:
  void* as_interface(UG_INTERFACE wanted) override {
    const bool is_it = wanted == UG_INTERFACE_FEATURE_MULTI_INSTANCE_OUTPUT;
    return is_it ? static_cast<UG_FEATURE_MULTI_INSTANCE_OUTPUT*>(this) : nullptr;
  }
  KELMUG_ERROR GetSourceFeature(UG_FEATURE*& source) override {
    return hand_out_known(feature_at(segment(), fields().link("source")), source);
  }
  KELMUG_ERROR GetFirstMapCount(std::uint32_t& count) override { return give_count("first_map", first_, count); }
  KELMUG_ERROR GetFirstMapItem(std::int32_t index, UG_ENTITY*& master, UG_ITERATOR*& instances) override {
    return give_item("first_map", first_, index, master, instances);
  }
  KELMUG_ERROR GetSecondMapCount(std::uint32_t& count) override { return give_count("second_map", second_, count); }
  KELMUG_ERROR GetSecondMapItem(std::int32_t index, UG_ENTITY*& master, UG_ITERATOR*& instances) override {
    return give_item("second_map", second_, index, master, instances);
  }

 private:
  using topology_map = std::vector<std::pair<ug_entity*, UG_ITERATOR*>>;

  topology_map read(field_name field) const {
    topology_map map;
    const stored_object stored(segment(), fields().object("maps").link(field));
    const std::vector<stored_fields> entries = stored.objects("entries");
    segment().count_copy(entries.size() * sizeof(entries[0]));
    for (const stored_fields& entry : entries) {
      ug_entity* master = topology_at(segment(), entry.link("master"));
      // Entries whose master isn't found are left out, so counts and indexes refer to the
      // remaining ones. An entry without instances still gets a list.
      if (master) map.emplace_back(master, keep_list(topology_at(segment(), entry.links("instances"))));
    }
    return map;
  }
  KELMUG_ERROR give_count(field_name field, lazy<topology_map>& map, std::uint32_t& count) const {
    // Count and item both go through keep_made on the same member, so either can be asked first
    // and they agree on the indexes.
    return give_read(count,
                     [&] { return static_cast<std::uint32_t>(keep_made(map, [&] { return read(field); }).size()); });
  }
  KELMUG_ERROR give_item(field_name field, lazy<topology_map>& map, std::int32_t index, UG_ENTITY*& master,
                         UG_ITERATOR*& instances) const {
    // Both outputs stay null if the map can't be read or has no entry at this index.
    master = nullptr;
    instances = nullptr;
    return answer([&] {
      const auto* const entry = item_at(keep_made(map, [&] { return read(field); }), index);
      if (!entry) return KELMUG_INVALID_PARAMETER;
      master = entry->first;
      instances = entry->second;
      return KELMUG_OK;
    });
  }

  // Filled from const methods, which works because the getters pass them on as references that
  // aren't const.
  lazy<topology_map> first_, second_;
};

// --- Bodies and the like that are repeated without their features ---

class ug_feat_pattern_geometry final : public ug_feat_base, public gives<UG_PATTERN_GEOMETRY_PARAMETERS> {
 private:
  /// Links lead to bodies, to collectors of several objects, or to an object.
  std::vector<UG_ENTITY*> get_geometry() const {
    object_list found;
    for (const std::int32_t link : fields().object("geometry").links("objects")) {
      const stored_object reference(segment(), link);
      // The kind of link is settled in this order. A reference whose target isn't a solid adds
      // nothing and isn't tried as a collector or an object.
      if (reference.is("BREF")) {
        if (auto* body = as<ug_solid>(model_object_at(segment(), reference.link("target")))) found.add(body);
      } else if (is_collector(segment(), link)) {
        for (UG_ENTITY* object : collected_objects(segment(), link)) found.add(object);
      } else if (ug_entity* object = model_object_at(segment(), link); object && object->GetType() != -1) {
        found.add(object);
      }
    }
    return found.take();
  }

  UG_PATTERN_GEOMETRY_PARAMETERS make_parameters() const override {
    const stored_fields definition = fields().object("definition");
    std::vector<UG_ENTITY*> geometry = get_geometry();
    std::vector<std::int32_t> made;
    for (const ug_feat_base* feature : members_of(*this)) made.push_back(feature->get_id());

    UG_PATTERN_GEOMETRY_PARAMETERS to = {};
    // Without any geometry the pointer stays null instead of leading to an empty list. keep_list
    // takes over the vector, so it can't be used after this.
    if (!geometry.empty()) to.geometry = keep_list(std::move(geometry));
    copy_definition_values(definition, to.definition_values);
    to.pattern_kind = kind_of_pattern(definition);
    to.features = segment().keep(made, to.feature_count);
    return to;
  }
};

// The makers here share one signature and ignore the fields they are given. A new feature is
// empty, and its class reads what it needs later.
std::unique_ptr<ug_feat_base> make_pattern(const stored_fields&) { return std::make_unique<ug_feat_pattern_feature>(); }
std::unique_ptr<ug_feat_base> make_pattern_instance(const stored_fields&) {
  return std::make_unique<ug_feat_pattern_instance>();
}
std::unique_ptr<ug_feat_base> make_identical_instance_output(const stored_fields&) {
  return std::make_unique<ug_feat_identical_instance_output>();
}
std::unique_ptr<ug_feat_base> make_multi_instance_output(const stored_fields&) {
  return std::make_unique<ug_feat_multi_instance_output>();
}
std::unique_ptr<ug_feat_base> make_pattern_geometry(const stored_fields&) {
  return std::make_unique<ug_feat_pattern_geometry>();
}

}  // namespace kelmug
