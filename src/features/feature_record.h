#pragma once

#include <memory>
#include <span>
#include <vector>

#include "objects/entity.h"
#include "objects/layers.h"

namespace kelmug {

class ug_feat_base;

/// A stored feature. The record has three parts: a head, the parameters of the feature's kind, and what all kinds share.
/// It keeps the fields of all three that have names.
class ug_feature_record final : public ug_entity_details {
 public:
  ug_feature_record();
  ~ug_feature_record() override;

  std::int32_t GetType() override { return UG_TYPE_FEATURE_RECORD; }
  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

  stored_fields fields() const { return stored_fields(fields_); }
  std::span<const field_value> values() const { return fields_; }
  /// Null for a feature that was deleted.
  ug_feat_base* feature() const { return feature_.get(); }

 private:
  std::span<const field_value> fields_;  // kept by the segment
  std::unique_ptr<ug_feat_base> feature_;
};

/// The feature with that id, which is the object index of its record; or null.
ug_feat_base* feature_at(const ug_om_segment& features, std::int32_t id);

}  // namespace kelmug
