/*
 * Answers what hosts ask about the features of a part or of an object, by feature id. The
 * constructor filters its input once and builds two indexes from it, one sorted by id for lookups
 * and one keyed by timestamp for the history; neither changes afterwards. Parameter queries go
 * through give to answer, which finds the feature, holds the part's loading lock during the work
 * and turns the outcome into 1 or -1. Lists for hosts are made at the first request, under that
 * same lock, and kept in the object.
 */
#include "features/feature_list.h"

#include <algorithm>
#include <cstring>

#include "expressions/expression.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "features/part_features.h"
#include "geometry/solid.h"
#include "objects/host_memory.h"
#include "part/part.h"

namespace kelmug {

// A link that leads to no feature is skipped, so the result can be shorter than links and its
// positions needn't match theirs. Order and repeated links are kept.
feature_list features_at(const ug_om_segment& features, const std::vector<std::int32_t>& links) {
  feature_list found;
  for (const std::int32_t link : links) {
    if (ug_feat_base* feature = feature_at(features, link)) found.push_back(feature);
  }
  return found;
}

std::vector<std::uint32_t> ids_of(const feature_list& features) {
  std::vector<std::uint32_t> ids;
  for (const ug_feat_base* feature : features) ids.push_back(static_cast<std::uint32_t>(feature->get_id()));
  return ids;
}

// --- The values of expressions ---

namespace {

// Compares names as text; without the string_view two equal names at different addresses would
// differ. The constructor drops nameless expressions before it sorts by this.
std::string_view name_of(const ug_expression* expression) { return expression->get_name(); }

}  // namespace

// The steps build on each other. Given a=1, b=2, a=3 in this order, reversing gives a=3, b=2, a=1,
// the stable sort a=3, a=1, b=2, and unique keeps the first of each name: a=3, b=2.
ug_feat_parm_iterator::ug_feat_parm_iterator(std::vector<const ug_expression*> expressions)
    : values_(std::move(expressions)) {
  // Comes first, since the sort below reads the name of each expression that is left.
  std::erase_if(values_, [](const ug_expression* expression) {
    return expression->get_kind() != UG_EXPRESSION_NUMBER || !expression->has_name_and_formula();
  });
  std::ranges::reverse(values_);
  // Must be stable: a plain sort could put an earlier expression of the same name in front, and
  // unique would then keep the wrong one.
  std::ranges::stable_sort(values_, {}, name_of);
  const auto same_name = [](const ug_expression* a, const ug_expression* b) { return name_of(a) == name_of(b); };
  values_.erase(std::unique(values_.begin(), values_.end(), same_name), values_.end());
}

// A binary search, which relies on the order that the constructor made. The name must match
// exactly.
const ug_expression* ug_feat_parm_iterator::find(const char* name) const {
  if (!name) return nullptr;
  const auto found = std::ranges::lower_bound(values_, std::string_view(name), {}, name_of);
  // lower_bound gives the first name that isn't smaller, so with only "a" and "c" stored a search
  // for "b" stops at "c". The comparison turns that into null.
  return found != values_.end() && name_of(*found) == name ? *found : nullptr;
}

void ug_feat_parm_iterator::GetItem(const char*& name, const char*& formula, double& value, std::int32_t index) {
  const ug_expression* found = value_at(values_, index);
  name = found ? found->get_name() : nullptr;
  formula = found ? found->get_stored_formula() : nullptr;
  value = found ? found->get_number() : 0;
}

const char* ug_feat_parm_iterator::GetFormula(const char* name) {
  const ug_expression* found = find(name);
  return found ? found->get_stored_formula() : nullptr;
}

// A result of 0 can be a true value or an unknown name. GetFormula tells them apart, as it gives
// null for an unknown name.
double ug_feat_parm_iterator::GetValue(const char* name) {
  const ug_expression* found = find(name);
  return found ? found->get_number() : 0;
}

// --- Features ---

ug_features::ug_features(ug_part& part, const std::vector<ug_feat_base*>& features, bool is_of_part)
    : part_(part), is_of_part_(is_of_part) {
  for (ug_feat_base* feature : features) {
    // What is left out here gets into neither index, so a host that asks for its id is told that
    // there is no such feature.
    if (!feature->kind().is_listed) continue;
    features_.push_back(feature);
    // Plain assignment lets a later feature replace an earlier one with the same timestamp. The
    // earlier one can still be found by id.
    if (feature->kind().code != UG_FEATURE_CODE_INSTANCE) by_timestamp_[feature->get_timestamp()] = feature;
  }
  by_id_ = features_;
  std::ranges::sort(by_id_, {}, &ug_feat_base::get_id);
}

// Hosts have unsigned ids, but by_id_ is sorted by signed ones, so the search must use the signed
// value. 0xFFFFFFFF, which the history calls give at its ends, is sought as -1.
ug_feat_base* ug_features::find(std::uint32_t id) const {
  const auto wanted = static_cast<std::int32_t>(id);
  const auto found = std::ranges::lower_bound(by_id_, wanted, {}, &ug_feat_base::get_id);
  return found != by_id_.end() && (*found)->get_id() == wanted ? *found : nullptr;
}

std::vector<ug_feat_base*> ug_features::without_members_of_packages() const {
  std::vector<ug_feat_base*> left = features_;
  // A member goes only if its package is in this same list. In the list of an object the package
  // may be absent, and then the member stays, or else the host would see neither.
  std::erase_if(left, [this](const ug_feat_base* feature) {
    const ug_feat_base* package = feature->get_package();
    return package && find(static_cast<std::uint32_t>(package->get_id()));
  });
  return left;
}

UG_FEAT_ITERATOR* ug_features::GetIterator() {
  // One empty list shared by all ug_features, so that a host gets a list to ask for its count even
  // when try_get has none to give.
  static ug_feat_iterator none({});
  ug_feat_iterator* const list =
      ids_.try_get(part_.loading_lock(), [&] { return ug_feat_iterator(ids_of(without_members_of_packages())); });
  return list ? list : &none;
}

UG_FEATURE_ITERATOR* ug_features::for_host() {
  return for_host_.get(part_.loading_lock(), [&] { return ug_feature_iterator(without_members_of_packages()); });
}

UG_FEATURE_ITERATOR* ug_features::history_for_host() {
  return history_for_host_.get(part_.loading_lock(), [&] {
    std::vector<ug_feat_base*> features = without_members_of_packages();
    // A negative timestamp marks a feature that has no place in the history.
    std::erase_if(features, [](const ug_feat_base* feature) { return feature->get_timestamp() < 0; });
    return ug_feature_iterator(std::move(features));
  });
}

UG_FEAT_PARM_ITERATOR* ug_features::GetParameterIterator() {
  static ug_feat_parm_iterator none;
  ug_feat_parm_iterator* const values = values_.try_get(part_.loading_lock(), [&] {
    std::vector<const ug_expression*> found;
    // For a part all its expressions count, also those that no feature uses. For an object only
    // those count that its own features use.
    if (is_of_part_) {
      for (ug_entity* object : part_.objects().of_type(UG_TYPE_EXPRESSION)) {
        if (const auto* expression = as<ug_expression>(object)) found.push_back(expression);
      }
      return ug_feat_parm_iterator(std::move(found));
    }
    for (ug_feat_base* feature : features_) {
      ug_om_segment& store = feature->record().segment();
      const ug_om_segment::copying counted(store);  // each object that the feature made has a list of them
      const std::vector<ug_expression*>& used = feature->get_expressions();
      // Counts the pointers, not the expressions behind them: 10 of them are 80 bytes where a
      // pointer takes 8.
      store.count_copy(used.size() * sizeof(ug_expression*));
      // Features add theirs in file order, so where two use different expressions of one name,
      // that of the later feature holds.
      found.insert(found.end(), used.begin(), used.end());
    }
    return ug_feat_parm_iterator(std::move(found));
  });
  return values ? values : &none;
}

template <class Operation>
std::int32_t ug_features::answer(std::uint32_t id, Operation operation) const {
  return guarded(-1, [&] {
    // Needs no lock, as by_id_ is fixed once the constructor is done. Only the operation runs
    // under the lock.
    ug_feat_base* feature = find(id);
    if (!feature) return -1;
    const std::lock_guard lock(part_.loading_lock());
    return operation(*feature) ? 1 : -1;
  });
}

template <class Record>
std::int32_t ug_features::give(std::uint32_t id, Record& to, UG_FEATURE_CODE code) const {
  // Cleared before the lookup, so that a host never finds old values in the record after a -1.
  to = {};
  return answer(id, [&](ug_feat_base& feature) {
    // A cast sideways: gives<Record> isn't a base of ug_feat_base, but a second base of the
    // classes that can fill this record.
    auto* of_kind = dynamic_cast<gives<Record>*>(&feature);
    // UG_FEATURE_CODE_OTHER stands for any kind. When a host asks for a general pad by the id of a
    // general pocket, the cast succeeds, since both fill the same record, and only this test leads
    // to -1.
    const bool is_wanted = code == UG_FEATURE_CODE_OTHER || code == feature.kind().code;
    if (!of_kind || !is_wanted || !of_kind->has_parameters()) return false;
    to = of_kind->parameters();
    return true;
  });
}

// A return of 1 says that the kind matches; the datum comes as get_datum gives it.
std::int32_t ug_features::give_datum(std::uint32_t id, UG_ENTITY*& datum, UG_FEATURE_CODE code) const {
  datum = nullptr;
  return answer(id, [&](ug_feat_base& feature) {
    if (feature.kind().code != code) return false;
    datum = feature.get_datum();
    return true;
  });
}

std::int32_t ug_features::GetBrepBody(std::uint32_t id, UG_ENTITY*& body) {
  body = nullptr;
  return answer(id, [&](ug_feat_base& feature) {
    if (feature.kind().code != UG_FEATURE_CODE_BREP) return false;
    body = feature.get_body();
    return true;
  });
}

std::int32_t ug_features::GetSweepType(std::uint32_t id, std::int32_t& type) {
  type = 0;
  return answer(id, [&](ug_feat_base& feature) {
    // The argument only carries the type, as a lambda's template parameter can't be named easily
    // in a call. Its value isn't used.
    const auto gives_record = [&]<class Record>(Record) { return dynamic_cast<gives<Record>*>(&feature) != nullptr; };
    // The first match wins, so the order decides for a feature that could give more than one of
    // these records.
    type = gives_record(UG_EXTRUDED_PARAMETERS())   ? UG_SWEEP_EXTRUDED
           : gives_record(UG_REVOLVED_PARAMETERS()) ? UG_SWEEP_REVOLVED
           : gives_record(UG_CABLE_PARAMETERS())    ? UG_SWEEP_CABLE
           : gives_record(UG_SWEPT_PARAMETERS())    ? UG_SWEEP_SWEPT
                                                    : UG_SWEEP_UNKNOWN;
    return feature.kind().code == UG_FEATURE_CODE_SWEEP;
  });
}

std::uint32_t ug_features::GetBodyEntryValue(std::uint32_t id) {
  // Stays as it is when answer fails. Its return value can be dropped here, because this number
  // tells the host the same.
  std::uint32_t value = 0xFFFFFFFF;
  answer(id, [&](const ug_feat_base& feature) {
    value = static_cast<std::uint32_t>(feature.get_body_value());
    return true;
  });
  return value;
}

UG_ENTITY* ug_features::GetFeatureRecord(std::uint32_t id) {
  const ug_feat_base* feature = find(id);
  return feature ? &feature->record() : nullptr;
}

UG_ENTITY* ug_features::GetBody(std::uint32_t id) {
  UG_ENTITY* body = nullptr;
  answer(id, [&](const ug_feat_base& feature) {
    body = feature.get_body();
    return true;
  });
  return body;
}

UG_ITERATOR* ug_features::GetEdges(std::uint32_t id) {
  ug_feat_base* feature = find(id);
  return feature ? feature->list_edges() : nullptr;
}

UG_ITERATOR* ug_features::GetFaces(std::uint32_t id) {
  ug_feat_base* feature = find(id);
  return feature ? feature->list_faces() : nullptr;
}

UG_ITERATOR* ug_features::GetFeatureBodies(std::uint32_t id) {
  ug_feat_base* feature = find(id);
  return feature ? feature->list_bodies() : nullptr;
}

// The matrix comes from the data that the part keeps for its features, and not from the feature
// itself. Null for an unknown id.
UG_MATRIX4X4* ug_features::GetTransform(std::uint32_t id) {
  UG_MATRIX4X4* transform = nullptr;
  answer(id, [&](const ug_feat_base& feature) {
    transform = part_.data<part_features>().transform_of(feature);
    return true;
  });
  return transform;
}

std::int32_t ug_features::GetTimestamp(std::uint32_t id, std::uint32_t& timestamp) {
  const ug_feat_base* feature = find(id);
  timestamp = 0;
  if (!feature) return -1;
  // Only -1 means that the feature has no timestamp of its own. With an own one of 12 the host
  // gets 12; with -1 and an inherited 7 it gets 7.
  const bool has_own = feature->get_timestamp() != -1;
  timestamp = static_cast<std::uint32_t>(has_own ? feature->get_timestamp() : feature->get_inherited_timestamp());
  return 1;
}

std::int32_t ug_features::GetStatusFlag(std::uint32_t id, std::uint32_t& flag) {
  const ug_feat_base* feature = find(id);
  flag = feature && feature->has_unusual_status();
  return feature ? 1 : -1;
}

std::int32_t ug_features::GetName(std::uint32_t id, char*& name) {
  name = nullptr;
  return answer(id, [&](ug_feat_base& feature) {
    name = host_text(feature.get_name());
    return true;
  });
}

std::int32_t ug_features::GetType(std::uint32_t id, std::uint32_t& code) {
  const ug_feat_base* feature = find(id);
  // An unknown id gives code 0, but only the return value of -1 says so for certain.
  code = feature ? static_cast<std::uint32_t>(feature->kind().code) : 0;
  return feature ? 1 : -1;
}

// --- The history ---

std::int32_t ug_features::GetNextFeature(std::uint32_t id, std::uint32_t& next) {
  next = 0;
  const ug_feat_base* feature = find(id);
  if (!feature) return -1;
  if (feature->kind().code == UG_FEATURE_CODE_INSTANCE) return 1;
  // upper_bound skips all that share the timestamp. With features at 3, 5, 5 and 8, the one after
  // 3 is the last of the two at 5, and after either of those comes 8.
  const auto after = by_timestamp_.upper_bound(feature->get_timestamp());
  next = after != by_timestamp_.end() ? static_cast<std::uint32_t>(after->second->get_id()) : 0xFFFFFFFF;
  return 1;
}

std::int32_t ug_features::GetPreviousFeature(std::uint32_t id, std::uint32_t& previous) {
  previous = 0;
  const ug_feat_base* feature = find(id);
  if (!feature) return -1;
  if (feature->kind().code == UG_FEATURE_CODE_INSTANCE) return 1;
  // lower_bound stops at the own timestamp, so the entry before it is strictly earlier. With 3, 5,
  // 5 and 8, both features at 5 are preceded by 3, and nothing precedes 3.
  const auto own = by_timestamp_.lower_bound(feature->get_timestamp());
  previous = own != by_timestamp_.begin() ? static_cast<std::uint32_t>(std::prev(own)->second->get_id()) : 0xFFFFFFFF;
  return 1;
}

}  // namespace kelmug
