// The facets of meshes, which stand in object stores of their own.
#pragma once

#include <kelmug/facets.h>

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "objects/entity.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_facet_modeldata;

/// All facets of a mesh. What they have for each corner stands in lists, one facet after the other.
struct facet_lists {
  enum corner_list { vertices, normals, neighbours };
  explicit facet_lists(ug_part& of) : part(of) {}

  ug_part& part;
  std::vector<std::uint32_t> ends;  // where each facet ends in these lists
  std::array<std::vector<std::uint32_t>, 3> corners;
  std::vector<std::int32_t> colors;  // of the facets; -1 and behind the end for none

  std::uint32_t begin_of(std::size_t facet) const { return facet == 0 ? 0 : ends[facet - 1]; }
  std::uint32_t size_of(std::size_t facet) const { return ends[facet] - begin_of(facet); }
};

class ug_facet final : public UG_FACET {
 public:
  ug_facet(const facet_lists& lists, std::uint32_t number) : lists_(lists), number_(number) {}

  std::uint32_t GetVertexCount() override { return lists_.size_of(number_); }
  void GetThirdIndices(const std::uint32_t*& indices) override { indices = corners(facet_lists::neighbours); }
  void GetVertexIndices(const std::uint32_t*& indices) override { indices = corners(facet_lists::vertices); }
  void GetSecondIndices(const std::uint32_t*& indices) override { indices = corners(facet_lists::normals); }
  std::uint16_t GetColorIndex() override;
  UG_COLOR* GetColor() override;

 private:
  const std::uint32_t* corners(facet_lists::corner_list list) const;

  const facet_lists& lists_;
  std::uint32_t number_;
};

class ug_facet_topologydata final : public ug_entity {
 public:
  enum width { short_indexes, long_indexes };
  explicit ug_facet_topologydata(width stored) : width_(stored) {}

  void read_record(record_cursor& in) override;

  /// The lists are read when somebody asks for them. Throws why they can't be.
  std::shared_ptr<const facet_lists> lists();
  void forget_lists();
  ug_facet* facet_at(std::int32_t index);  // null out of range

  struct summary {
    UG_FACETING faceting = {};
    std::uint8_t kind_flag = 0;
    ug_facet_modeldata* coordinates = nullptr;
  };
  /// What was read with the lists, and stays without them. Throws why they can't be read.
  const summary& about();

 private:
  struct facet_objects {
    std::shared_ptr<const facet_lists> lists;
    std::vector<ug_facet> facets;
  };

  width width_;
  std::optional<summary> summary_;  // as it was first read: hosts may look at it
  std::shared_ptr<const facet_lists> lists_;
  lazy<facet_objects> facets_;
};

}  // namespace kelmug
