#include "model/rm_part.h"

#include <algorithm>
#include <array>
#include <utility>

#include "model/part.h"
#include "reader/release.h"

namespace kelmug {
namespace {

bool is_in_chain(ug_entity* object) {
  const std::int32_t type = object ? object->GetType() : -1;
  return type == UG_TYPE_FACE || type == UG_TYPE_EDGE || type == UG_TYPE_BODY;
}

/// The links of the chain are read once more, because few hosts ask for its order and it has very many members.
std::int32_t next_in_chain(const ug_entity& object) try {
  const ug_class_descriptor& stored = object.stored_class();
  record_cursor in(stored);
  in.open(object.get_object_index() - stored.first_index());
  in.skip_u16s(2);
  return in.link();
} catch (const read_error&) {
  return -1;
}

/// The type for which an entry of the record holds, or 0.
std::int32_t type_of_settings(int type, int subtype, bool flag) {
  constexpr int others[] = {UG_TYPE_POINT, UG_TYPE_ARC,   UG_TYPE_CONIC,      UG_TYPE_BCURVE,
                            UG_TYPE_CSYS,  UG_TYPE_PLANE, UG_TYPE_DATUM_AXIS, UG_TYPE_DATUM_PLANE};
  if (type == UG_TYPE_LINE) return subtype == 2 ? 0 : UG_TYPE_LINE;
  if (type == UG_TYPE_BODY) return flag ? type : defaults_of_sheets;
  return std::ranges::find(others, type) != std::end(others) ? type : 0;
}

}  // namespace

void ug_rm_part::read_record(record_cursor& in) {
  const auto read_links = [&](std::int32_t count, auto is_wanted) {
    for (std::int32_t i = 0; i < count; ++i) {
      const std::int32_t link = in.link();
      if (is_wanted(i) && is_in_chain(in.segment().object_at(link))) topology_ = link;
    }
  };
  in.skip_u16s(2);
  // Older releases keep a chain for each type, by its number.
  if (in.layout() < 38) read_links(256, [](std::int32_t i) { return i == UG_TYPE_BODY; });
  if (in.version() == nx6 || in.version() == nx7) in.skip_tags(2);
  if (in.layout() >= 38) read_links(in.list_count(4), [](std::int32_t) { return true; });
  in.u8();
  read_default_settings(in);
  if (in.layout() < 39) return;
  in.skip_fields("3g I");
  if (in.layout() >= 44) in.skip_typed_value();
  in.skip_fields("o h 3b 3b");  // the last three: widths of lines among the display preferences
}

void ug_rm_part::read_default_settings(record_cursor& in) {
  default_settings& settings = in.part().display_defaults();
  std::array<std::uint32_t, 3> general = {};
  for (std::int32_t count = in.count(19); count > 0; --count) {
    in.u16();
    const auto color = static_cast<std::uint32_t>(in.i32());
    const std::uint32_t font_code = 4 * static_cast<std::uint32_t>(in.i32());
    const auto width = static_cast<std::uint32_t>(in.i32());
    int type = in.i16(), subtype = in.i16();
    if (in.layout() < 33) std::swap(type, subtype);
    const bool flag = in.u8() == 1;
    if (type == 0) {
      general = {color, font_code, width};
      settings[defaults_of_all] = {color, font_code, width};
    } else if (const std::int32_t set_type = type_of_settings(type, subtype, flag)) {
      settings[set_type] = {color >= 1 && color <= 216 ? color : general[0],
                            font_code >= 4 && font_code <= 28 ? font_code : general[1],
                            width <= 2 ? width : general[2]};
    }
  }
}

const std::vector<ug_entity*>* ug_rm_part::get_bodies() {
  return bodies_.get(part().loading_lock(), [&] { return follow_chain(); });
}

std::vector<ug_entity*> ug_rm_part::follow_chain() const {
  std::vector<ug_entity*> bodies;
  ug_entity* const first = segment().object_at(topology_);
  ug_entity* object = first;
  // A damaged chain can run in circles that don't lead back to its beginning.
  for (std::int32_t most = segment().object_count(); most > 0 && is_in_chain(object); --most) {
    if (object->GetType() == UG_TYPE_BODY) bodies.push_back(object);
    object = segment().object_at(next_in_chain(*object));
    if (object == first) break;
  }
  return bodies;
}

}  // namespace kelmug
