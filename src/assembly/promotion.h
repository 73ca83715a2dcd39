#pragma once

#include <kelmug/assembly.h>

#include <cstdint>
#include <unordered_map>
#include <utility>
#include <vector>

#include "objects/entity.h"
#include "objects/lazy.h"
#include "part/part_data.h"

namespace kelmug {

class ug_component;
class ug_solid;

/// A body of a component that an assembly made its own, to go on working with it there.
class ug_promotion final : public host_object<UG_TYPE_PROMOTION, UG_PROMOTION, UG_INTERFACE_PROMOTION> {
 public:
  std::uint32_t GetSourceBodyTag() override { return source_tag_; }
  UG_ENTITY* GetBody() override;
  UG_ENTITY* GetComponent() override;

  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;

  /// The body in the assembly; or null.
  ug_solid* find_body();
  ug_component* find_component() const;
  /// The body in the part of the component, which is loaded for it; or null.
  ug_solid* find_source();
  /// Whether it is to be shown: all parts from which it comes are there, and their reference sets have it.
  bool is_shown();
  /// Gives the body the colour, layer and the like that it has in the component.
  void dress(ug_solid& body);

 private:
  bool is_source_loaded();
  bool is_in_reference_set();
  ug_component* find_source_component() const;

  std::vector<std::uint32_t> linked_;  // persistent ids of which one is that of the body
  std::int32_t component_ = -1;        // object indexes
  std::int32_t source_component_ = -1;
  std::uint32_t source_tag_ = 0;  // persistent ids
  std::uint32_t source_body_ = 0;
};

/// All promotions of an assembly: see `ug_part::data`. Used under the loading lock, once the part is loaded.
class part_promotions final : public part_data {
 public:
  explicit part_promotions(ug_part& part);

  const std::vector<ug_promotion*>& all() const { return all_; }
  /// That of a body of any part; null for one that isn't promoted.
  static ug_promotion* find(ug_solid& body);
  /// Whether an assembly made a body of a component its own, so that the component itself doesn't show it any more.
  static bool replace(ug_component& component, std::uint32_t body);
  /// Gives a body in the part of a component the look that it has there, as it can be promoted itself.
  void complete_source(ug_solid& source);

 private:
  int level_ = 0;  // how many parts wait for the look of a body in this one
  std::vector<ug_promotion*> all_;
  lazy<std::unordered_map<const ug_solid*, ug_promotion*>> by_body_;  // of several, the last
  // Components, and bodies of their parts that they don't show any more; sorted.
  std::vector<std::pair<const ug_component*, std::uint32_t>> replaced_;
};

}  // namespace kelmug
