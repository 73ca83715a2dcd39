// What faces and edges have in common.
#pragma once

#include <cstdint>

#include "objects/entity.h"

namespace kelmug {

class ug_solid;

/// A face or an edge. These are by far the most numerous objects, half a million in a large part: so they keep numbers,
/// and what a body gives to all of its own stays with the body.
class ug_topology : public ug_entity_details {
 public:
  std::int32_t GetSubType() override { return -1; }
  std::uint16_t GetColorIndex() override;
  std::uint16_t GetLayer() override;
  UG_COLOR* GetColor() override;

  /// Features and meshes still name those that were removed from their body.
  bool is_removed() const { return identifier_ == 0; }
  /// The body that it belongs to, or null.
  ug_solid* get_body() const { return is_removed() ? nullptr : get_last_body(); }
  /// The same, or the body from which it was removed: it still looks like that one.
  ug_solid* get_last_body() const;
  std::int32_t get_last_body_index() const { return body_; }
  bool is_listed_by(std::int32_t body) const { return has(listed_by_body) && body_ == body; }
  /// Makes it a member of a body that lists it. False when it is one already, or names another body itself.
  bool join(std::int32_t body);
  /// The kernel's identifier less what bodies that share their data have to add.
  std::int32_t get_stored_identifier() const { return identifier_; }
  std::int32_t get_identifier() const;
  /// Gives up a colour of its own.
  void take_color_of_body() { set_color_index(color_of_body); }

 protected:
  static constexpr std::uint16_t color_of_body = 217;  // and all greater ones

  void set_place(const record_head& head) {
    identifier_ = head.identifier;
    body_ = head.body;
  }
  void add_annotations(record_cursor& in, const record_area& area);
  std::int32_t has_identifier() const { return identifier_ == -1 ? -1 : !is_removed(); }

 private:
  /// The body whose colour it shows, or null for a colour of its own.
  ug_solid* body_of_color();

  std::int32_t identifier_ = -1;
  std::int32_t body_ = -1;  // object index
};

}  // namespace kelmug
