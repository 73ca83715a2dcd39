#include "annotations/user_symbol.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <utility>
#include <vector>

#include "annotations/annotation.h"
#include "annotations/drafted.h"
#include "geometry/curve.h"
#include "geometry/point.h"

namespace kelmug {
namespace {

bool is_drawn(ug_entity& object) {
  constexpr std::int32_t types[] = {UG_TYPE_POINT,  UG_TYPE_LINE,       UG_TYPE_ARC,      UG_TYPE_CONIC,
                                    UG_TYPE_BCURVE, UG_TYPE_ANNOTATION, UG_TYPE_DIMENSION};
  return std::ranges::find(types, object.GetType()) != std::end(types);
}

/// What the areas of an object's record name, with the keys of the areas.
class named_objects final : public record_reader {
 public:
  explicit named_objects(const ug_entity& object) { read(object.segment(), object.get_object_index()); }
  void take_area(record_cursor& in, const record_area& area) override {
    for (const std::int32_t link : area.fields.links) {
      if (ug_entity* object = in.segment().object_at(link)) found.emplace_back(area.key, object);
    }
  }
  std::vector<std::pair<std::int32_t, ug_entity*>> found;
};

/// A sketch names its constraints, and these name its curves and points. One that they name twice isn't drawn.
void add_curves_of_sketch(const ug_entity& sketch, object_list& to) {
  constexpr std::int32_t type_of_constraints = 244, drawn = 0x1C0116A1;
  std::map<std::uint32_t, std::pair<std::int32_t, ug_entity*>> members;  // by persistent id
  for (const auto& [unused, constraints] : named_objects(sketch).found) {
    if (constraints->GetType() != type_of_constraints) continue;
    for (const auto& [key, object] : named_objects(*constraints).found) {
      if (!as<ug_point>(object) && !as<ug_curve>(object)) continue;
      const auto [known, is_new] = members.try_emplace(object->GetPersistentId(), key, object);
      if (!is_new) known->second.first = 0;
    }
  }
  for (const auto& [id, member] : members) {
    if (member.first != drawn) continue;
    member.second->segment().read_on_demand(*member.second);
    to.add(member.second);
  }
}

}  // namespace

user_symbol read_user_symbol(ug_om_segment& segment, std::int32_t link) {
  const stored_object symbol(segment, link);
  user_symbol read;
  read.exists = symbol.is("ANN_SYMBOL");
  object_list members, notes;
  const std::vector<std::int32_t> drawn = symbol.links("members"), texts = symbol.links("texts");
  segment.count_copy((drawn.size() + texts.size()) * sizeof(UG_ENTITY*));
  for (const std::int32_t member : drawn) {
    ug_entity* object = segment.object_at(member);
    if (object && object->GetType() == UG_TYPE_SKETCH) add_curves_of_sketch(*object, members);
    if (!object || !is_drawn(*object)) continue;
    segment.read_on_demand(*object);
    members.add(object);
  }
  for (const std::int32_t text : texts) {
    auto* note = as<ug_annotation>(segment.object_at(stored_object(segment, text).link("note")));
    if (!note || note->kind().code != UG_NOTE) continue;
    segment.read_on_demand(*note);
    notes.add(note);
  }
  for (const std::int32_t anchor : symbol.links("anchors")) {
    const stored_object connection(segment, anchor);
    auto* point = as<ug_point>(segment.object_at(connection.link("connected")));
    if (point && connection.is("ANN_SYMBOL_anchor")) read.anchor = point;
  }
  read.members = ug_iterator(std::move(members));
  read.notes = ug_iterator(std::move(notes));
  return read;
}

}  // namespace kelmug
