// Features that are repeated in rows or around an axis, as NX made them before NX 8.
//
// An array knows its first instance and every other instance knows the array. The first one knows what is repeated, mostly
// through a transform set, which no host sees. What is repeated has no place and no body of its own then: it takes those
// of the first instance.
#include <algorithm>
#include <array>
#include <map>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/part_features.h"
#include "geometry/matrix4x4.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Follows the "first" link inside the feature's own segment. It serves arrays and transform sets
// alike, so it makes no check of the kind of feature given. Callers have to be ready for null.
ug_feat_base* first_feature_of(const ug_feat_base& feature) {
  return feature_at(feature.record().segment(), feature.record().fields().link("first"));
}

bool is_array(const ug_feat_base& feature) {
  return feature.kind().code == UG_FEATURE_CODE_RECTANGULAR_ARRAY ||
         feature.kind().code == UG_FEATURE_CODE_CIRCULAR_ARRAY;
}

// A null feature becomes -1, which the cast turns into 0xFFFFFFFF, the same mark that get_numbers
// uses for missing numbers.
std::uint32_t id_of(const ug_feat_base* feature) {
  return static_cast<std::uint32_t>(feature ? feature->get_id() : -1);
}

/// What arrays and instances have in common.
template <UG_INTERFACE Code, class Interface, class Record>
class repeated_feature : public typed_feature<Code, Interface, Record> {
 public:
  // The pointer comes out of the parameters, where make_parameters has put what read_transform
  // returned.
  KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) override {
    return this->give_member(&Record::transform, transform);
  }

 protected:
  // The result points into this object, so it lives no longer than the feature, and another call
  // overwrites the matrix behind pointers that were given before.
  ug_matrix4X4* read_transform() const {
    transform_ = matrix_of(this->fields().object("transform").numbers("values"));
    return &transform_;
  }

 private:
  mutable ug_matrix4X4 transform_;  // read with the record, under the loading lock
};

}  // namespace

// One repetition in an array. Its "set" link leads to the array, or to a transform set whose own
// "first" link leads to what is repeated. get_set hides that step, and callers that must tell the
// two cases apart ask has_transform_set.
class ug_feat_instance final
    : public repeated_feature<UG_INTERFACE_FEATURE_INSTANCE, UG_FEATURE_INSTANCE, UG_FEATURE_INSTANCE_PARAMETERS> {
 public:
  KELMUG_ERROR GetSetFeature(UG_FEATURE*& array) override { return hand_out(get_set(), array); }
  KELMUG_ERROR GetFirstNumber(std::uint32_t& number) override { return hand_out(get_numbers()[0], number); }
  KELMUG_ERROR GetSecondNumber(std::uint32_t& number) override { return hand_out(get_numbers()[1], number); }

  std::array<std::uint32_t, 2> get_numbers() const {
    const auto number = [this](std::size_t i) { return static_cast<std::uint32_t>(fields().integer_at("numbers", i)); };
    // The numbers count only as a pair. With one or three of them stored, both come back as
    // 0xFFFFFFFF instead of a partly valid position.
    if (fields().count("numbers") != 2) return {0xFFFFFFFF, 0xFFFFFFFF};
    return {number(0), number(1)};
  }
  /// The array, or what the first instance repeats.
  ug_feat_base* get_set() const {
    // The dereference below needs no check of its own, because has_transform_set is true only if
    // the same stored set was found and is not null.
    ug_feat_base* set = get_stored_set();
    return has_transform_set() ? first_feature_of(*set) : set;
  }
  bool has_transform_set() const {
    const ug_feat_base* set = get_stored_set();
    return set && set->kind().code == feature_code_transform_set;
  }

 private:
  ug_feat_base* get_stored_set() const { return feature_at(segment(), fields().link("set")); }

  UG_FEATURE_INSTANCE_PARAMETERS make_parameters() const override {
    const auto [first, second] = get_numbers();
    return {id_of(get_set()), first, second, read_transform()};
  }
};

namespace {

/// Found when a host first asks an array.
class instances_of_arrays final : public part_data {
 public:
  using numbers = std::array<std::uint32_t, 2>;

  // Goes once through all features of the part and files each instance under its array and its
  // numbers, so that find needs no further search through the features.
  explicit instances_of_arrays(ug_part& part) {
    for (ug_feat_base* feature : part.data<part_features>().all().features()) {
      auto* instance = dynamic_cast<ug_feat_instance*>(feature);
      if (!instance) continue;
      numbers own = instance->get_numbers();
      // For an instance with a transform set this is the repeated feature and not the array, so
      // such an instance is filed under that feature and a search by array misses it. That is why
      // give_instance answers for the first instance before it comes here.
      const ug_feat_base* array = instance->get_set();
      // GetInstance of a circular array searches with zero as the second number, so the key has to
      // have zero there too. An instance stored as 3, 7 is filed as 3, 0 and found by
      // GetInstance(3).
      if (array && array->kind().code == UG_FEATURE_CODE_CIRCULAR_ARRAY) own[1] = 0;  // the second one says nothing
      // If two instances have the same array and numbers, emplace keeps the one that comes first
      // among the features.
      instances_.emplace(std::pair(array, own), instance);
    }
  }
  /// Null for none.
  ug_feat_instance* find(const ug_feat_base& array, const numbers& wanted) const {
    // Arrays are compared by address, so the array has to be the very object that get_set gave
    // when the map was filled.
    const auto found = instances_.find({&array, wanted});
    return found != instances_.end() ? found->second : nullptr;
  }

 private:
  std::map<std::pair<const ug_feat_base*, numbers>, ug_feat_instance*> instances_;
};

// What both kinds of array share: finding the first instance, the feature it repeats and the other
// instances. The derived classes add their directions or axis and turn a host's arguments into a
// pair of numbers.
template <UG_INTERFACE Code, class Interface, class Record>
class ug_feat_array : public repeated_feature<Code, Interface, Record> {
 public:
  KELMUG_ERROR GetMasterInstance(UG_FEATURE*& instance) override { return hand_out(first_feature_of(*this), instance); }
  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return hand_out(get_kind(), kind); }

  // Tells the repeated feature which instance stands for it, so that it can take its place and
  // body from there. This happens only through a transform set: without one, get_set can lead back
  // to an array, which must not get an instance.
  void link() override {
    ug_feat_base::link();
    const ug_feat_instance* first = get_first_instance();
    if (!first || !first->has_transform_set()) return;
    if (ug_feat_base* repeated = first->get_set()) repeated->set_instance(*first);
  }

 protected:
  std::uint32_t get_kind() const {
    const std::int32_t kind = this->fields().integer("kind");
    // Any stored value but the two named kinds is given as general.
    return kind == UG_ARRAY_SIMPLE || kind == UG_ARRAY_IDENTICAL ? static_cast<std::uint32_t>(kind) : UG_ARRAY_GENERAL;
  }

  // The master is the feature behind the transform set, or a set that is directly the repeated
  // feature. If the first instance only points to an array, or the first feature is no instance at
  // all, the first feature itself is the master.
  ug_feat_base* get_master() const {
    const ug_feat_instance* first = get_first_instance();
    ug_feat_base* set = first ? first->get_set() : nullptr;
    // A set that isn't null implies that first isn't null, so the order of these tests protects
    // the call on first.
    return set && (first->has_transform_set() || !is_array(*set)) ? set : first_feature_of(*this);
  }

  /// The first instance has no number that counts: it is asked for by zeros.
  KELMUG_ERROR give_instance(bool is_first, std::array<std::uint32_t, 2> numbers, UG_FEATURE*& instance) {
    // Cleared before anything else, so a host gets null along with either error code.
    instance = nullptr;
    if (is_first) {
      instance = first_feature_of(*this);
      return instance ? KELMUG_OK : KELMUG_DATA_NOT_AVAILABLE;
    }
    return this->answer([&] {
      // The map is kept with the part and shared by all its arrays, so this array is part of the
      // key.
      instance = this->record().part().template data<instances_of_arrays>().find(*this, numbers);
      return instance ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
    });
  }

 private:
  // Null also when the array starts with a feature that is no instance.
  ug_feat_instance* get_first_instance() const { return dynamic_cast<ug_feat_instance*>(first_feature_of(*this)); }
};

}  // namespace

class ug_feat_rectangular_array final
    : public ug_feat_array<UG_INTERFACE_FEATURE_RECTANGULAR_ARRAY, UG_FEATURE_RECTANGULAR_ARRAY,
                           UG_RECTANGULAR_ARRAY_PARAMETERS> {
 public:
  KELMUG_ERROR GetFirstDirection(double* direction) override { return copy(&record::first_direction, direction); }
  KELMUG_ERROR GetFirstDirectionExpressionA(UG_PART_EXPRESSION*& count) override { return give("first_count", count); }
  KELMUG_ERROR GetFirstDirectionExpressionB(UG_PART_EXPRESSION*& pitch) override { return give("first_pitch", pitch); }
  KELMUG_ERROR GetSecondDirection(double* direction) override { return copy(&record::second_direction, direction); }
  KELMUG_ERROR GetSecondDirectionExpressionA(UG_PART_EXPRESSION*& count) override {
    return give("second_count", count);
  }
  KELMUG_ERROR GetSecondDirectionExpressionB(UG_PART_EXPRESSION*& pitch) override {
    return give("second_pitch", pitch);
  }
  // Zeros in both places mean the first instance. GetInstance(2, 0) searches for the pair 2, 0,
  // since only one of its numbers is zero.
  KELMUG_ERROR GetInstance(std::int32_t first, std::int32_t second, UG_FEATURE*& instance) override {
    return give_instance(first == 0 && second == 0,
                         {static_cast<std::uint32_t>(first), static_cast<std::uint32_t>(second)}, instance);
  }

 private:
  using record = UG_RECTANGULAR_ARRAY_PARAMETERS;

  std::span<const expression_role> get_roles() const override {
    // The table is static because the span that is returned only points to it.
    static constexpr expression_role roles[] = {
        {"first_count", 87}, {"second_count", 88}, {"first_pitch", 89}, {"second_pitch", 90}};
    return roles;
  }

  // The member pointer chooses which of the two directions is copied. A null target is accepted:
  // nothing is written and the answer is still KELMUG_OK.
  KELMUG_ERROR copy(double (record::*direction)[3], double* to) {
    return answer([&] {
      if (to) std::ranges::copy(parameters().*direction, to);
      return KELMUG_OK;
    });
  }

  record make_parameters() const override {
    // Starts from zeros, so a field that nothing below fills has a defined value.
    record to = {};
    to.master = id_of(get_master());
    to.kind = get_kind();
    to.first_count_name = name_of("first_count");
    to.first_pitch_name = name_of("first_pitch");
    to.second_count_name = name_of("second_count");
    to.second_pitch_name = name_of("second_pitch");
    get_values("x_axis", to.first_direction);
    get_values("y_axis", to.second_direction);
    to.transform = read_transform();
    return to;
  }
};

class ug_feat_circular_array final : public ug_feat_array<UG_INTERFACE_FEATURE_CIRCULAR_ARRAY,
                                                          UG_FEATURE_CIRCULAR_ARRAY, UG_CIRCULAR_ARRAY_PARAMETERS> {
 public:
  KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& count) override { return give("count", count); }
  KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& angle) override { return give("angle", angle); }
  KELMUG_ERROR GetAxis(double* direction, double* point) override {
    // Either target can be null by itself, so a host can ask for the direction or the point alone.
    return answer([&] {
      if (direction) std::ranges::copy(parameters().axis_direction, direction);
      if (point) std::ranges::copy(parameters().axis_point, point);
      return KELMUG_OK;
    });
  }
  KELMUG_ERROR GetInstance(std::int32_t number, UG_FEATURE*& instance) override {
    // The zero in second place matches the one that instances_of_arrays writes into the keys of
    // circular arrays.
    return give_instance(number == 0, {static_cast<std::uint32_t>(number), 0}, instance);
  }

 private:
  std::span<const expression_role> get_roles() const override {
    // The radius has a role and a name in the parameters, but the methods here give out only the
    // count and the angle as expressions.
    static constexpr expression_role roles[] = {{"radius", 91}, {"angle", 92}, {"count", 93}};
    return roles;
  }

  UG_CIRCULAR_ARRAY_PARAMETERS make_parameters() const override {
    UG_CIRCULAR_ARRAY_PARAMETERS to = {};
    to.master = id_of(get_master());
    to.kind = get_kind();
    to.radius_name = name_of("radius");
    to.count_name = name_of("count");
    to.angle_name = name_of("angle");
    get_values("direction", to.axis_direction);
    get_values("origin", to.axis_point);
    get_values("values", to.values);
    to.transform = read_transform();
    return to;
  }
};

// None of these three makers looks at the stored fields, as each makes one fixed class.
std::unique_ptr<ug_feat_base> make_instance(const stored_fields&) { return std::make_unique<ug_feat_instance>(); }
std::unique_ptr<ug_feat_base> make_rectangular_array(const stored_fields&) {
  return std::make_unique<ug_feat_rectangular_array>();
}
std::unique_ptr<ug_feat_base> make_circular_array(const stored_fields&) {
  return std::make_unique<ug_feat_circular_array>();
}

}  // namespace kelmug
