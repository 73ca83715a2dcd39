/*
 * Gathers what a symbol drawn by users consists of: its drawn objects, its notes and the point at
 * its anchor. find_user_symbol asks the data of the part, where user_symbols keeps symbols by
 * object index, and read_user_symbol runs when an index is first asked for. Callers get a
 * reference to the kept symbol, so its iterators are shared by the annotations that place it.
 */
#include "annotations/user_symbol.h"

#include <algorithm>
#include <iterator>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "annotations/annotation.h"
#include "geometry/point.h"
#include "geometry/sketches.h"
#include "objects/find_or_make.h"
#include "part/part.h"

namespace kelmug {
namespace {

bool is_drawn(ug_entity& object) {
  constexpr std::int32_t types[] = {UG_TYPE_POINT,  UG_TYPE_LINE,       UG_TYPE_ARC,      UG_TYPE_CONIC,
                                    UG_TYPE_BCURVE, UG_TYPE_ANNOTATION, UG_TYPE_DIMENSION};
  return std::ranges::find(types, object.GetType()) != std::end(types);
}

user_symbol read_user_symbol(ug_om_segment& segment, std::int32_t link) {
  const stored_object symbol(segment, link);
  user_symbol read;
  read.exists = symbol.is("ANN_SYMBOL");
  object_list members, notes;
  std::unordered_set<const ug_entity*> sketches;  // a damaged file can repeat one any number of times
  const std::vector<std::int32_t> drawn = symbol.links("members"), texts = symbol.links("texts");
  segment.count_copy((drawn.size() + texts.size()) * sizeof(UG_ENTITY*));
  for (const std::int32_t member : drawn) {
    ug_entity* object = segment.object_at(member);
    // A sketch is replaced by its curves, as is_drawn doesn't take the sketch itself. insert tells
    // whether it is new, so one listed twice adds its curves once.
    if (object && object->GetType() == UG_TYPE_SKETCH && sketches.insert(object).second) {
      for (ug_entity* curve : curves_of_sketch(*object)) members.add(curve);
    }
    if (object && is_drawn(*object)) members.add(object);
  }
  for (const std::int32_t text : texts) {
    auto* note = as<ug_annotation>(segment.object_at(stored_object(segment, text).link("note")));
    if (note && note->kind().code == UG_NOTE) notes.add(note);
  }
  for (const std::int32_t anchor : symbol.links("anchors")) {
    const stored_object connection(segment, anchor);
    auto* point = as<ug_point>(segment.object_at(connection.link("connected")));
    // The last fitting connection wins; without one the anchor stays null.
    if (point && connection.is("ANN_SYMBOL_anchor")) read.anchor = point;
  }
  read.members = ug_iterator(std::move(members));
  read.notes = ug_iterator(std::move(notes));
  return read;
}

class user_symbols final : public part_data {
 public:
  explicit user_symbols(ug_part&) {}
  user_symbol& find(ug_om_segment& segment, std::int32_t link) {
    return find_or_make(symbols_, link, [&] { return read_user_symbol(segment, link); });
  }

 private:
  // An unordered_map leaves its elements in place as it grows, which the references held by
  // placed_symbol need.
  std::unordered_map<std::int32_t, user_symbol> symbols_;  // by object index
};

}  // namespace

user_symbol& find_user_symbol(ug_om_segment& segment, std::int32_t link) {
  return segment.part().data<user_symbols>().find(segment, link);
}

}  // namespace kelmug
