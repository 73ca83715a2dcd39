/*
 * Gives hosts one level of detail of a faceted model through the UG_FACETED_MODEL_LOD interface.
 * The calls named First answer for single faces and those named Second for groups of faces, each
 * from a color_list of its own. Both lists go through the same two helpers, give() and
 * give_translucency(), so a change to how an index is treated there reaches both.
 */
#pragma once

#include <kelmug/facets.h>

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

#include "objects/iterator.h"
#include "objects/layers.h"

namespace kelmug {

class ug_faceted_model;

class ug_jt_body_lod final : public UG_FACETED_MODEL_LOD {
 public:
  ug_jt_body_lod(ug_faceted_model& model, const stored_fields& stored);

  std::int32_t GetListKind() override;
  std::int32_t GetSecondCount() override { return group_colors_.count(); }
  KELMUG_ERROR GetSecondObject(std::int32_t index, UG_COLOR*& color) override {
    return give(group_colors_, index, color);
  }
  KELMUG_ERROR GetSecondValue(std::int32_t index, std::uint32_t& translucency) override {
    return group_colors_.give_translucency(index, translucency);
  }
  KELMUG_ERROR GetGroupFaces(std::int32_t group, UG_ITERATOR*& faces) override;
  std::int32_t GetFirstCount() override { return face_colors_.count(); }
  KELMUG_ERROR GetFirstObject(std::int32_t index, UG_COLOR*& color) override {
    return give(face_colors_, index, color);
  }
  KELMUG_ERROR GetFirstValue(std::int32_t index, std::uint32_t& translucency) override {
    return face_colors_.give_translucency(index, translucency);
  }
  UG_ENTITY* GetFace(std::int32_t index) override;
  double GetValue1() override { return tolerances_[0]; }
  double GetValue2() override { return tolerances_[1]; }
  double GetValue3() override { return tolerances_[2]; }
  double GetValue4() override { return tolerances_[3]; }
  double GetValue5() override { return tolerances_[4]; }

 private:
  // Two arrays under one index. The count that hosts get goes by the colors alone.
  struct color_list {
    std::vector<std::int32_t> colors;  // in the part's table
    std::vector<std::int32_t> translucencies;

    std::int32_t count() const { return static_cast<std::int32_t>(colors.size()); }
    KELMUG_ERROR give_translucency(std::int32_t index, std::uint32_t& translucency) const;
  };
  KELMUG_ERROR give(const color_list& list, std::int32_t index, UG_COLOR*& color) const;
  ug_iterator faces_of(std::size_t begin, std::size_t end) const;

  // Held by reference, so the model has to outlive this object.
  ug_faceted_model& model_;
  std::vector<std::int32_t> faces_;  // persistent ids
  std::vector<std::int32_t> group_starts_;
  // The array doesn't know its own length, so a group number must be checked against something
  // else before it is used here.
  std::unique_ptr<lazy<ug_iterator>[]> groups_;
  color_list group_colors_;
  color_list face_colors_;
  std::array<double, 5> tolerances_ = {};
};

}  // namespace kelmug
