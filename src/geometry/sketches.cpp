#include "geometry/sketches.h"

#include <map>
#include <unordered_map>
#include <utility>
#include <vector>

#include "objects/record_reader.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Tells what belongs to a sketch. It is an object of its own, which names the sketch and its members.
class constraint_system final : public record_reader {
 public:
  constraint_system(const ug_om_segment& segment, std::int32_t link) {
    bool is_whole = false;
    read_head(segment, link, [&](record_cursor&) { is_whole = true; });
    if (!is_whole) sketch = nullptr;  // what was read before are members all the same
  }
  void take_area(record_cursor& in, const record_area& area) override {
    if (area.kind != record_area::links && area.kind != record_area::one_link) return;
    for (const std::int32_t link : area.fields.links) {
      ug_entity* object = in.segment().object_at(link);
      if (area.kind == record_area::one_link && object && object->GetType() == UG_TYPE_SKETCH) {
        sketch = object;
      } else if (object && object->details()) {
        members.push_back(object);
      }
    }
  }

  ug_entity* sketch = nullptr;
  std::vector<ug_entity*> members;
};

part_sketches::marks marks_of(ug_entity& sketch) {
  ug_om_segment& main = sketch.segment();
  main.read_on_demand(sketch);  // for its subtype
  const stored_object stored(main, sketch.get_object_index());
  constexpr std::int32_t always_marked = 2;
  part_sketches::marks marks;
  if (stored.has("state")) marks.state = stored.integer("state") != 0 || sketch.GetSubType() == always_marked;
  if (stored.has("second_flag")) marks.second_flag = stored.integer("second_flag") != 0;
  return marks;
}

/// What the areas of an object's record name, with the keys of the areas.
class objects_in_areas final : public record_reader {
 public:
  explicit objects_in_areas(const ug_entity& object) {
    read_head(object.segment(), object.get_object_index());
    object.segment().count_copy(found.size() * sizeof(found[0]));  // a million symbols can draw the same sketch
  }
  void take_area(record_cursor& in, const record_area& area) override {
    for (const std::int32_t link : area.fields.links) {
      if (ug_entity* object = in.segment().object_at(link)) found.emplace_back(area.key, object);
    }
  }
  std::vector<std::pair<std::int32_t, ug_entity*>> found;
};

bool is_drawn(std::int32_t type) {
  return type == UG_TYPE_POINT || type == UG_TYPE_LINE || type == UG_TYPE_ARC || type == UG_TYPE_CONIC ||
         type == UG_TYPE_BCURVE;
}

}  // namespace

/// A sketch names its constraints, and these name its curves and points. One that they name twice isn't drawn.
std::vector<ug_entity*> curves_of_sketch(const ug_entity& sketch) {
  constexpr std::int32_t type_of_constraints = 244, drawn = 0x1C0116A1;
  std::map<std::uint32_t, std::pair<std::int32_t, ug_entity*>> members;  // by persistent id
  std::unordered_map<const ug_entity*, int> times_named;  // from the third on, constraints tell nothing new
  for (const auto& [unused, constraints] : objects_in_areas(sketch).found) {
    if (constraints->GetType() != type_of_constraints || ++times_named[constraints] > 2) continue;
    for (const auto& [key, object] : objects_in_areas(*constraints).found) {
      if (!is_drawn(object->GetType())) continue;
      const auto [known, is_new] = members.try_emplace(object->GetPersistentId(), key, object);
      if (!is_new) known->second.first = 0;
    }
  }
  std::vector<ug_entity*> curves;
  for (const auto& [id, member] : members) {
    if (member.first == drawn) curves.push_back(member.second);
  }
  return curves;
}

part_sketches::part_sketches(ug_part& part) {
  ug_om_segment* main = part.get_segment(main_store);
  const ug_class_descriptor* stored =
      main ? main->find_class_by_names("UGS::CS2_permanent_cs", "CS2_permanent_cs") : nullptr;
  if (!stored) return;
  for (std::int32_t link = stored->first_index(); link < stored->end_index(); ++link) {
    const constraint_system system(*main, link);
    const marks given = system.sketch ? marks_of(*system.sketch) : marks();
    for (ug_entity* member : system.members) {
      marks& known = members_[member];
      if (system.sketch && is_drawn(member->GetType())) known = given;
    }
  }
}

const part_sketches::marks* part_sketches::find(const ug_entity& object) const {
  const auto found = members_.find(&object);
  return found == members_.end() ? nullptr : &found->second;
}

}  // namespace kelmug
