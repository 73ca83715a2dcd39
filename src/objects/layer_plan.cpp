#include "objects/layer_plan.h"

#include <algorithm>
#include <charconv>
#include <memory>
#include <string>
#include <utility>

#include "format/release.h"
#include "objects/layer_table.h"
#include "objects/part_file.h"
#include "objects/segment.h"

namespace kelmug {
namespace {

static_assert(std::ranges::all_of(named_layers, is_sound));

const stored_layer* find_layer(const class_name& name) {
  using entry = std::pair<std::uint32_t, const stored_layer*>;  // by hash of a name
  static const std::vector<entry> index = [] {
    std::vector<entry> entries;
    const auto add = [&](std::span<const stored_layer> layers) {
      for (const stored_layer& layer : layers) {
        entries.emplace_back(layer.name.hash, &layer);
        if (!layer.older_name.empty()) entries.emplace_back(layer.older_name.hash, &layer);
      }
    };
    std::ranges::for_each(named_layers, add);
    add(other_layers);
    std::ranges::sort(entries);
    return entries;
  }();
  auto known = std::ranges::lower_bound(index, name.hash, {}, &entry::first);
  for (; known != index.end() && known->first == name.hash; ++known) {
    if (known->second->name == name || known->second->older_name == name) return known->second;
  }
  if (name.text.starts_with("UGS::")) return nullptr;
  const std::string long_name = "UGS::" + std::string(name.text);
  return find_layer(class_name(long_name));
}

/// Many classes share the schema of their subject. Schemas aren't always written like their classes.
bool has_own_schema(const ug_class_descriptor& stored) {
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c; };
  return std::ranges::equal(stored.schema_name(), stored.name().text, {}, lower, lower);
}

/// Classes whose version doesn't tell their layout. Drafts kept theirs when they moved to new schemas, whose versions
/// begin at 1; and the schema that all features shared before NX 3 counted the changes of others.
constexpr struct {
  class_name name;
  std::string_view schema;
  std::int32_t layout;
} settled_layouts[] = {{"UGS::DD_taper_edges_body_parms", "UGS::DD_TAPER", 18},
                       {"UGS::DD_taper_faces_body_parms", "UGS::DD_TAPER", 18},
                       {"UGS::TAPER_edge_def", "UGS::DD_TAPER", 18},
                       {"UGS::TAPER_PARMS", "UGS::DESIGN_FEATURES", 28},
                       {"CHAMFER_PARMS", "FEATURES", 0},
                       {"COPY_BODY_feature_parms", "FEATURES", 0},
                       {"DD_scale_body_parms", "FEATURES", 0},
                       {"DD_taper_edges_body_parms", "FEATURES", 0},
                       {"DD_taper_faces_body_parms", "FEATURES", 0},
                       {"SYMB_THD_geom", "FEATURES", 0},
                       {"THD_PARMS", "FEATURES", 0}};

std::int32_t layout_of(const ug_class_descriptor& stored) {
  for (const auto& known : settled_layouts) {
    if (known.name == stored.name() && known.schema == stored.schema_name()) return known.layout;
  }
  return stored.version();
}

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
  const std::string& name = file.get_segment(0)->release_name();
  for (const auto& release : known) {
    const std::size_t place = name.find(release.name);
    if (place == 0 || (place != name.npos && !release.begins)) return release.release;
  }
  return file.get_version_code();
}

/// 1207 of "Unigraphics V17.0.12.7".
std::int32_t build_of(std::string_view release) {
  std::int32_t build = 0;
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

/// What stands at the head of most objects, so that plain readers needn't know it: see `read_own_layers`.
constexpr class_name common_layers[] = {"UGS::OM::VersionedObject",   "UGS::RM_entity",
                                        "UGS::RM_displayable_entity", "UGS::SO",
                                        "UGS::WireFrame::Curve",      "UGS::Solid::SubBody"};

void add_layer(layer_plan& plan, const ug_class_descriptor& stored, const stored_layer& layer) {
  const ug_class_descriptor* parent = stored.parent();
  const part_file& file = stored.segment().file();
  plan.own = layer_parser(layer.fields).parse([&](char subject) -> std::int32_t {
    switch (subject) {
      case 'L': return layout_of(stored);
      case 'P': return parent ? parent->version() : 0;
      case 'V': return file.get_version_code();
      case 'R': return named_release(file);
      case 'N': return build_of(stored.segment().release_name());
      default: return has_own_schema(stored);
    }
  });
  if (!plan.own.empty()) plan.layers.push_back(plan.own);
}

layer_plan make_plan(const ug_class_descriptor& stored) {
  const ug_class_descriptor* parent = stored.parent();
  const stored_layer* layer = find_layer(stored.name());
  const bool is_whole = layer && *layer->fields == '=';
  layer_plan plan;
  if (parent && !is_whole) plan = plan_of(*parent);
  if (!layer && plan.unknown.empty()) {
    plan.unknown = stored.name().text.empty() ? "a class without a name" : stored.name().text;
  }
  if (!plan.unknown.empty()) return plan;

  add_layer(plan, stored, *layer);
  if (std::ranges::find(common_layers, layer->name) != std::end(common_layers)) plan.common = plan.layers.size();
  return plan;
}

}  // namespace

const layer_plan& plan_of(const ug_class_descriptor& stored) {
  const layer_plan*& known = stored.roles.layers;
  if (!known) known = &stored.segment().keep_plan(std::make_shared<const layer_plan>(make_plan(stored)));
  return *known;
}

bool read_as(const ug_class_descriptor& stored, const class_name& other) {
  const stored_layer* layer = find_layer(other);
  if (!layer || plan_of(stored).unknown.empty()) return false;
  const ug_class_descriptor* above = stored.parent();
  while (above && !plan_of(*above).unknown.empty()) above = above->parent();
  layer_plan plan = above ? plan_of(*above) : layer_plan();
  add_layer(plan, stored, *layer);
  stored.roles.layers = &stored.segment().keep_plan(std::make_shared<const layer_plan>(std::move(plan)));
  return true;
}

}  // namespace kelmug
