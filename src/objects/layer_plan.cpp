/*
 * Builds the list of layers that the records of a class consist of in one file, and keeps it. A
 * plan starts as a copy of the parent's, unless the row of the class is whole, so layers run from
 * the root class down. The table's row is then read with the versions of file, schema and parent
 * deciding its conditions. A class without a row is marked as unknown, and take_layout_of can
 * later give it the row of another class.
 */
#include "objects/layer_plan.h"

#include <algorithm>
#include <charconv>
#include <limits>
#include <memory>
#include <string>
#include <utility>

#include "format/release.h"
#include "layouts/table.h"
#include "objects/part_file.h"
#include "objects/segment.h"

namespace kelmug {
namespace {

/// Before NX 6 a part can name another release than its header.
std::int32_t named_release(const part_file& file) {
  constexpr struct {
    std::string_view name;
    bool begins;
    int release;
  } known[] = {{"Unigraphics V15", true, v15}, {"Unigraphics V16", true, v16}, {"Unigraphics V17", true, v17},
               {"Unigraphics V18", true, v18}, {"Unigraphics V19", true, nx1}, {"Unigraphics NX 1.0", true, nx1},
               {"NX V1.0", false, nx1},        {"V2.0", false, nx2},           {"Unigraphics NX 2.0", true, nx2},
               {"NX 3.0", true, nx3},          {"NX V3.0", false, nx3},        {"NX 5.0", true, nx5}};
  if (file.get_version_code() >= nx6) return file.get_version_code();
  const std::string& name = file.get_segment(main_store)->release_name();
  for (const auto& release : known) {
    const std::size_t place = name.find(release.name);
    // At the very start any entry counts, further in only one whose begins is false. "Unigraphics
    // NX V3.0" has "NX V3.0" at place 12 and gives nx3.
    if (place == 0 || (place != name.npos && !release.begins)) return release.release;
  }
  return file.get_version_code();
}

/// 1207 of "Unigraphics V17.0.12.7".
std::int32_t build_of(std::string_view release) {
  std::int32_t build = 0;
  // The last part counts once and the one before it a hundred times: 7 + 100 * 12. With fewer than
  // two points the result is 0, even if one part was read.
  for (const std::int32_t factor : {1, 100}) {
    const std::size_t point = release.rfind('.');
    if (point == release.npos) return 0;
    std::int32_t number = 0;
    std::from_chars(release.data() + point + 1, release.data() + release.size(), number);
    build += factor * (number % 100);
    release = release.substr(0, point);
  }
  return build;
}

/// Stands for all versions of a schema that the table doesn't know.
constexpr std::int32_t newest_version = std::numeric_limits<std::int32_t>::max();

/// What stands at the head of most objects, so that plain readers needn't know it: see `read_own_layers`.
constexpr class_name common_layers[] = {"UGS::OM::VersionedObject",   "UGS::RM_entity",
                                        "UGS::RM_displayable_entity", "UGS::SO",
                                        "UGS::WireFrame::Curve",      "UGS::Solid::SubBody"};

void add_layer(layer_plan& plan, const ug_class_descriptor& stored, const found_layout& layout) {
  const ug_class_descriptor* parent = stored.parent();
  const part_file& file = stored.segment().file();
  plan.own = layout_parser(layout.row->fields).parse([&](char subject) -> std::int32_t {
    switch (subject) {
      case 'P': return parent ? parent->version() : 0;
      case 'V': return file.get_version_code();
      case 'R': return named_release(file);
      case 'N': return build_of(stored.segment().release_name());
      default: return layout.has_schema ? stored.version() : newest_version;
    }
  });
  // The span points into the buffer of own, which stays where it is when the plan is moved. A
  // copied plan still points into the plan it was copied from, so that one must stay alive.
  if (!plan.own.empty()) plan.layers.push_back(plan.own);
  plan.has_schema = layout.has_schema;
}

layer_plan make_plan(const ug_class_descriptor& stored) {
  const ug_class_descriptor* parent = stored.parent();
  const found_layout layout = find_layout(stored.name(), stored.schema_name());
  layer_plan plan;
  if (parent && !(layout.row && layout.row->is_whole)) plan = plan_of(*parent);
  plan.own.clear();
  plan.has_schema = true;
  if (layout.row) {
    add_layer(plan, stored, layout);
    const bool is_common = std::ranges::find(common_layers, layout.row->name) != std::end(common_layers);
    if (is_common) plan.common = plan.layers.size();
  } else if (plan.unknown.empty()) {
    // Plans of classes below copy this mark and don't replace it, so it names the uppermost class
    // without a row.
    plan.unknown = stored.name().text.empty() ? "a class without a name" : stored.name().text;
    plan.known = plan.layers.size();
  }
  return plan;
}

}  // namespace

const layer_plan& plan_of(const ug_class_descriptor& stored) {
  const layer_plan*& known = stored.roles.layers;
  if (!known) known = &stored.segment().keep_plan(std::make_shared<const layer_plan>(make_plan(stored)));
  return *known;
}

bool take_layout_of(const ug_class_descriptor& stored, const class_name& other) {
  // The other class gives only the row. Its conditions are still decided by the schema version and
  // the parent of the stored class.
  const found_layout layout = find_layout(other, stored.schema_name());
  if (!layout.row || plan_of(stored).unknown.empty()) return false;
  const ug_class_descriptor* above = stored.parent();
  while (above && !plan_of(*above).unknown.empty()) above = above->parent();
  layer_plan plan = above ? plan_of(*above) : layer_plan();
  add_layer(plan, stored, layout);
  stored.roles.layers = &stored.segment().keep_plan(std::make_shared<const layer_plan>(std::move(plan)));
  return true;
}

}  // namespace kelmug
