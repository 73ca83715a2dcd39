// Which tolerance features lie on which faces.
#pragma once

#include <compare>
#include <cstdint>
#include <map>
#include <span>
#include <vector>

#include "objects/entity.h"
#include "objects/iterator.h"
#include "part/part_data.h"

namespace kelmug {

class ug_tol_feature;

/// The faces of a feature: its own, and those on the other side of a dimension. Several features can share it.
class ug_face_set final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 184; }
  void read_record(record_cursor& in) override;

  std::span<const std::int32_t> get_faces() const { return std::span(faces_).first(own_count_); }
  std::span<const std::int32_t> get_other_faces() const { return std::span(faces_).subspan(own_count_); }
  /// Persistent ids of all, the own ones first. They live as long as the part.
  std::span<std::uint32_t> get_ids() const { return {ids_, faces_.size()}; }
  std::size_t own_count() const { return own_count_; }

  std::vector<ug_tol_feature*> features;  // that have it

 private:
  std::vector<std::int32_t> faces_;  // object indexes
  std::size_t own_count_ = 0;
  std::uint32_t* ids_ = nullptr;
};

/// Made when somebody first asks a face, or looks for features of a master model.
class toleranced_faces final : public part_data {
 public:
  explicit toleranced_faces(ug_part& part);

  /// Null for none.
  ug_iterator* find(const ug_entity& face);
  /// Other features of that class which come from a master model, and share a face with it.
  std::vector<ug_tol_feature*> find_related(const ug_tol_feature& feature) const;

 private:
  struct place {
    std::int32_t face;  // object index
    const ug_face_set* set;
    bool is_own;
    auto operator<=>(const place&) const = default;
  };
  std::span<const place> places_of(std::int32_t face) const;
  static ug_iterator list_features(const ug_entity& face, std::span<const place> places);

  std::vector<place> places_;  // by face
  std::map<std::int32_t, ug_iterator> lists_;
};

}  // namespace kelmug
