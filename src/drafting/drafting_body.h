// What views on sheets show of bodies. A large drawing has tens of thousands of such curves, so all of it is read in place
// when a host asks.
#pragma once

#include <kelmug/drawings.h>

#include <cstdint>
#include <initializer_list>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

#include "geometry/matrix4x4.h"
#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/layers.h"
#include "objects/lazy.h"
#include "part/part_data.h"

namespace kelmug {

class ug_drafting_body final : public host_object<UG_TYPE_DRAFTING_BODY, UG_DRAFTING_BODY, UG_INTERFACE_DRAFTING_BODY> {
 public:
  explicit ug_drafting_body(UG_DRAFTING_BODY_KIND kind) : kind_(kind) {}
  void read_record(record_cursor& in) override { in.head(*this); }

  UG_ITERATOR* GetCurves() override;
  std::uint32_t GetBodyType() override { return kind_; }
  KELMUG_ERROR GetModelBody(UG_ENTITY*& body) override;
  KELMUG_ERROR GetFacetedModel(UG_ENTITY*& model) override;
  KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) override;
  KELMUG_ERROR GetComponent(UG_ENTITY*& component) override;

  /// Object index of the view that shows it. Used under the loading lock.
  std::int32_t read_view() const;

 private:
  const UG_DRAFTING_BODY_KIND kind_;
  lazy<ug_iterator> curves_;
  lazy<ug_matrix4X4> transform_;
};

class ug_drafting_vd_curve final
    : public host_object<UG_TYPE_DRAFTING_CURVE, UG_DRAFTING_CURVE, UG_INTERFACE_DRAFTING_CURVE> {
 public:
  explicit ug_drafting_vd_curve(UG_DRAFTING_CURVE_KIND kind) : kind_(kind) {}
  void read_record(record_cursor& in) override { in.head(*this); }

  std::uint32_t GetCurveKind() override { return kind_; }
  KELMUG_ERROR GetEdits(std::uint32_t& count, UG_VIEW_EDIT*& edits) override;
  UG_ENTITY* GetModelObject() override;

 private:
  const UG_DRAFTING_CURVE_KIND kind_;
};

/// Objects of some classes by what a link of theirs leads to. The file names the body of each curve and the view of each
/// body; hosts ask the other way round, and get them in the order of these classes: that of the file's classes varies.
class objects_by_link {
 public:
  objects_by_link(ug_part& part, std::initializer_list<class_name> classes, field_name link);
  /// Object indexes.
  std::span<const std::int32_t> at(const ug_entity& target) const;

 private:
  std::unordered_map<std::int32_t, std::vector<std::int32_t>> by_target_;
};

struct bodies_of_views final : part_data {
  explicit bodies_of_views(ug_part& part);
  objects_by_link shown_in;
};

struct curves_of_bodies final : part_data {
  explicit curves_of_bodies(ug_part& part);
  objects_by_link drawn_for;
};

}  // namespace kelmug
