// Edge blends and face blends.
#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"

namespace kelmug {
namespace {

// Wraps one edge for a host. It only points to the edge, while the blend set owns this object.
class ug_feat_edge_blend_edge_def final : public UG_FEATURE_EDGE_BLEND_EDGE_DEF {
 public:
  explicit ug_feat_edge_blend_edge_def(UG_ENTITY* edge) : edge_(edge) {}
  KELMUG_ERROR GetEdge(UG_ENTITY*& edge) override { return hand_out(edge_, edge); }

 private:
  UG_ENTITY* edge_;
};

/// The shape of a blend's section.
struct blend_section {
  // Without a shape both numbers stay -1. Otherwise any stored kind but zero becomes 1, and only
  // then is the method read: a stored kind 3 with method 2 gives 1 and 2, while kind 0 gives 0 and
  // leaves the method at -1.
  blend_section(const stored_fields& stored, bool has_shape) {
    if (!has_shape) return;
    kind = stored.integer("kind") != 0;
    if (kind == 1) method = stored.integer("method");
  }

  static constexpr std::int32_t without_radius = 2;  // what stands as radius is the second size

  std::int32_t kind = -1, method = -1;  // -1 for none; only conic sections have a method
};

// Edges that share one radius and section. It owns its edge definitions but only points to the
// expressions. Which expressions apply follows from the method: 0 has the first and second, 1 the
// first and third, 2 the second and third. A uniform blend has the first and third, and other
// blends without a method have only the first.
class ug_feat_edgeblend_set final : public UG_FEATURE_EDGE_BLEND_SET {
 public:
  ug_feat_edgeblend_set(const ug_om_segment& features, std::int32_t radius, const stored_fields& stored,
                        blend_section section, bool is_uniform)
      : is_uniform_(is_uniform),
        section_(section),
        first_(expression_at(features, radius)),
        second_(expression_at(features, stored.link("second_value"))),
        third_(expression_at(features, stored.link("third_value"))) {
    // For this method the link among the radii leads to the second size. It replaces what was read
    // from "second_value", and the first is left null, which agrees with the condition in
    // GetFirstExpression.
    if (section_.method == blend_section::without_radius) second_ = std::exchange(first_, nullptr);
  }

  KELMUG_ERROR GetNumEdgeDefs(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(edges_.size()), count);
  }
  // The definition that is given out belongs to this set, so it lives no longer than the set.
  KELMUG_ERROR GetEdgeDef(std::int32_t index, UG_FEATURE_EDGE_BLEND_EDGE_DEF*& edge) override {
    return hand_out_item(edges_, index, edge);
  }
  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return give_number(section_.kind, kind); }
  KELMUG_ERROR GetMethod(std::uint32_t& method) override { return give_number(section_.method, method); }
  KELMUG_ERROR GetFirstExpression(UG_PART_EXPRESSION*& radius) override {
    return hand_out(first_, radius, section_.method != blend_section::without_radius);
  }
  KELMUG_ERROR GetSecondExpression(UG_PART_EXPRESSION*& value) override {
    // Method -1 means that there is no conic section, so it is excluded along with method 1.
    return hand_out(second_, value, section_.method != -1 && section_.method != 1);
  }
  KELMUG_ERROR GetThirdExpression(UG_PART_EXPRESSION*& value) override {
    // is_uniform_ is tested by itself because a uniform blend has no section shape, and its method
    // is therefore -1.
    return hand_out(third_, value, is_uniform_ || section_.method == 1 || section_.method == 2);
  }

  void add_edge(UG_ENTITY* edge) { edges_.push_back(std::make_unique<ug_feat_edge_blend_edge_def>(edge)); }

 private:
  static KELMUG_ERROR give_number(std::int32_t stored, std::uint32_t& out) {
    // The number is written even when it doesn't apply: a host then gets 0xFFFFFFFF together with
    // the error.
    out = static_cast<std::uint32_t>(stored);
    return stored != -1 ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  }

  bool is_uniform_;
  blend_section section_;
  ug_expression* first_;
  ug_expression* second_;
  ug_expression* third_;
  std::vector<std::unique_ptr<ug_feat_edge_blend_edge_def>> edges_;
};

}  // namespace

// An edge blend, seen in two ways. Hosts walk through its sets, which are made when first needed,
// while the parameters list the edges directly, without regard to sets.
class ug_feat_edgeblend final
    : public typed_feature<UG_INTERFACE_FEATURE_EDGE_BLEND, UG_FEATURE_EDGE_BLEND, UG_EDGE_BLEND_PARAMETERS> {
 public:
  KELMUG_ERROR GetNumBlendSets(std::uint32_t& count) override {
    return give_count(&ug_feat_edgeblend::get_sets, count);
  }
  KELMUG_ERROR GetBlendSet(std::int32_t index, UG_FEATURE_EDGE_BLEND_SET*& set) override {
    return give_item(&ug_feat_edgeblend::get_sets, index, set);
  }
  // The mode is 1 for a uniform blend and 0 for others.
  KELMUG_ERROR GetMode(std::uint32_t& mode) override { return hand_out(is_uniform(), mode); }

  // Tells the expressions which size of this blend they drive. The second and third sizes have
  // fixed roles, but the role of a radius depends on the section of its set, so the radii are
  // handled in a loop of their own.
  void link() override {
    constexpr expression_role sizes[] = {{"second_value", 58}, {"third_value", 59}};
    for (const stored_fields& set : fields().objects("sets")) tell_roles(set, sizes);
    for (const auto& [radius, set] : get_stored_sets()) {
      const blend_section section = get_section(set);
      // Method 2 is tested first because it also has kind 1. Its radius link is the second size
      // and gets 58, like "second_value" above. Other conic sections give 57, and everything else
      // gives 56.
      const std::uint32_t role = section.method == blend_section::without_radius ? 58 : section.kind == 1 ? 57 : 56;
      if (ug_expression* used = expression_at(segment(), radius)) used->set_feature(role, this);
    }
  }

 private:
  using set_list = std::vector<std::unique_ptr<ug_feat_edgeblend_set>>;

  bool is_uniform() const { return fields().integer("is_uniform") != 0; }
  /// Up to NX 3 sets have nothing but a radius.
  bool is_old() const { return fields().has("radius") && !fields().has("sets"); }
  /// In old and in uniform blends the shape says nothing.
  blend_section get_section(const stored_fields& set) const { return {set, !is_old() && !is_uniform()}; }

  /// Links to the radii, and what else is stored of their sets. The oldest releases have one set, with the only radius.
  std::vector<std::pair<std::int32_t, stored_fields>> get_stored_sets() const {
    std::vector<std::int32_t> radii = fields().links(fields().has("radii") ? field_name("radii") : "radius");
    std::vector<stored_fields> stored = fields().objects("sets");
    // Brings both lists to one length, so that the loop below can index them together. With stored
    // sets, surplus radii are dropped: three radii and two sets give two pairs. Without them, each
    // radius gets an empty set of fields.
    fields().has("sets") ? radii.resize(std::min(radii.size(), stored.size())) : stored.resize(radii.size());
    std::vector<std::pair<std::int32_t, stored_fields>> sets;
    for (std::size_t i = 0; i < radii.size(); ++i) sets.emplace_back(radii[i], stored[i]);
    return sets;
  }

  const set_list& get_sets() const {
    // Both methods that give out sets come through here, so the count and the items belong to the
    // same list.
    return keep_made(sets_, [&] { return make_sets(); });
  }
  set_list make_sets() const {
    set_list sets;
    for (const auto& [radius, set] : get_stored_sets()) {
      sets.push_back(std::make_unique<ug_feat_edgeblend_set>(segment(), radius, set, get_section(set), is_uniform()));
    }
    for (const stored_fields& edge : fields().objects("edges")) {
      // Edges name their set by its position, so the sets must stay in stored order. An edge whose
      // number fits no set is left out.
      auto* const set = item_at(sets, edge.integer("set"));
      if (set) (*set)->add_edge(topology_at(segment(), edge.link("edge")));
    }
    return sets;
  }

  UG_EDGE_BLEND_EDGE_DATA make_edge(const stored_fields& stored) const {
    UG_EDGE_BLEND_EDGE_DATA to = {};
    const std::int32_t edge = stored.link("edge"), cliff_edge = stored.link("cliff_edge");
    // The kind is 1 if a cliff edge is stored and 0 if not. It says nothing about whether that
    // link leads to an edge.
    to.kind = stored.has("cliff_edge");
    to.edge = topology_at(segment(), edge);
    to.edge_snapshot = snapshot_of_edge(segment(), edge);
    to.cliff_edge = topology_at(segment(), cliff_edge);
    to.cliff_edge_snapshot = snapshot_of_edge(segment(), cliff_edge);
    to.first_name = name_at(stored.link("first_value"));
    to.second_name = name_at(stored.link("second_value"));
    std::vector<UG_EDGE_BLEND_POINT_DATA> points;
    for (const stored_fields& point : stored.objects("points")) {
      points.push_back({name_at(point.link("radius")), point.number("position")});
    }
    to.has_points = !points.empty();
    // The vector ends with this method, so the parameters have to point to what the segment keeps.
    // The call also fills point_count.
    to.points = segment().keep(points, to.point_count);
    return to;
  }

  UG_EDGE_BLEND_PARAMETERS make_parameters() const override {
    std::vector<UG_EDGE_BLEND_EDGE_DATA> edges;
    for (const stored_fields& edge : fields().objects("edges")) edges.push_back(make_edge(edge));
    UG_EDGE_BLEND_PARAMETERS to = {};
    to.edges = segment().keep(edges, to.edge_count);
    to.radius_name = get_radius_name();
    to.option1 = fields().integer("option1") != 0;
    to.option2 = fields().integer("option2") != 0;
    // Options 3 to 5 are given inverted: a stored 0 becomes 1 and any other value becomes 0. The
    // remaining options keep their sense.
    to.option3 = fields().integer("option3") == 0;
    to.option4 = fields().integer("option4") == 0;
    to.option5 = fields().integer("option5") == 0;
    to.option6 = fields().integer("option6") != 0;
    return to;
  }

  /// NX 3 stores none beside those of the sets, and means the first.
  const char* get_radius_name() const {
    const std::vector<std::int32_t> radii = fields().links("radii");
    return is_old() && !radii.empty() ? name_at(radii.front()) : name_of("radius");
  }

  mutable lazy<set_list> sets_;
};

// A blend between two walls of faces. It has nothing but parameters to give: the walls, the edges
// and curves that take part, and two codes worked out from several stored fields.
class ug_feat_faceblend final : public ug_feat_base, public gives<UG_FACE_BLEND_PARAMETERS> {
  UG_FACE_BLEND_PARAMETERS make_parameters() const override {
    UG_FACE_BLEND_PARAMETERS to = {};
    const stored_fields first = fields().object("first_wall"), second = fields().object("second_wall");
    to.first_faces = keep_list(topology_at(segment(), first.links("faces")));
    to.second_faces = keep_list(topology_at(segment(), second.links("faces")));
    // Only a stored 1 counts as set here and in the flags below, unlike the options of edge
    // blends, where any value but zero does.
    to.is_first_flipped = first.integer("is_flipped") == 1;
    to.is_second_flipped = second.integer("is_flipped") == 1;
    to.edges = keep_list(topology_at(segment(), fields().links("edges")));
    to.curves = keep_list(get_curves());
    to.flag_a = fields().integer("flag_a") == 1;
    to.flag_b = fields().integer("flag_b") == 1;
    to.first_name = name_of("tolerance");
    to.second_name = name_of("radius");
    to.law_code = get_law_code();
    // The position in the table is the stored number and the entry is what hosts get: a stored 4
    // gives 7, a stored 6 gives 5 and a stored 10 gives 2.
    constexpr std::uint32_t codes[] = {0, 0, 3, 4, 7, 6, 5, 0, 1, 0, 2};  // by the stored method
    to.method_code = value_at(codes, fields().integer("method"));
    return to;
  }

  std::vector<UG_ENTITY*> get_curves() const {
    object_list curves;
    for (const std::int32_t link : fields().links("curves")) {
      ug_entity* object = model_object_at(segment(), link);
      // A link that leads to no object gets type -1. Only types from UG_TYPE_LINE to
      // UG_TYPE_BCURVE, both included, are passed on, so other linked objects are left out without
      // an error.
      const std::int32_t type = object ? object->GetType() : -1;
      if (type >= UG_TYPE_LINE && type <= UG_TYPE_BCURVE) curves.add(object);
    }
    return curves.take();
  }

  /// What rules its sizes: laws or a curve that it touches.
  std::uint32_t get_law_code() const {
    const bool has_law = bool(fields().object("law"));
    const bool has_second = bool(fields().object("second_law")), has_third = bool(fields().object("third_law"));
    const std::int32_t kind = fields().integer("law_kind"), option = fields().integer("law_option");
    // The number of laws decides first. With both further laws the kind must be 3 or 4 and is the
    // code itself, and with just one of them the code is 0.
    if (has_second && has_third) return kind == 3 ? 3 : kind == 4 ? 4 : 0;
    if (has_second || has_third) return 0;
    // Without any law, kind 1 gives 2 if curves are linked. The links themselves are tested, so a
    // link that get_curves leaves out counts as well.
    if (!has_law) return kind == 1 && !fields().links("curves").empty() ? 2 : 0;
    // With only the main law the kind must be 2, and the option then chooses: 1 gives 5, 0 gives 1
    // and others give 0.
    return kind != 2 ? 0 : option == 1 ? 5 : option == 0 ? 1 : 0;
  }
};

std::unique_ptr<ug_feat_base> make_edge_blend(const stored_fields&) { return std::make_unique<ug_feat_edgeblend>(); }
std::unique_ptr<ug_feat_base> make_face_blend(const stored_fields&) { return std::make_unique<ug_feat_faceblend>(); }

}  // namespace kelmug
