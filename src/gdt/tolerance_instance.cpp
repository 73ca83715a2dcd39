/*
 * Reads the annotations that show a tolerance feature in the model and draws them as structures
 * for hosts. An instance shows either a datum, a target or a tolerance, and its type decides how
 * the rest of its record is read and which members are filled. Reading keeps links and the values
 * of dimensions; leaders, texts and symbols are drawn later, when the feature asks through the
 * read methods. Arrays that the results point to are kept in the segment. Colours and fonts of a
 * datum symbol come from a second pass over its annotation.
 */
#include "gdt/tolerance_instance.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <unordered_map>

#include "annotations/annotation.h"
#include "annotations/drawn_annotation.h"
#include "annotations/leader.h"
#include "annotations/primitives.h"
#include "annotations/shown_definitions.h"
#include "format/release.h"
#include "gdt/datum.h"
#include "gdt/drawn_dimension.h"
#include "gdt/tolerance_dimension.h"
#include "gdt/tolerance_record.h"
#include "geometry/matrix.h"
#include "objects/each_object.h"
#include "objects/find_or_make.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Colour, font and width of the extension lines, leaders and arrowheads of an annotation.
class style_reader final : public record_reader {
 public:
  // Reads at once, so codes are ready after construction. They are zeroed before this body runs,
  // and stay zero when no area matches.
  explicit style_reader(const ug_annotation& annotation) { read(annotation.segment(), annotation.get_object_index()); }
  void take_area(record_cursor&, const record_area& area) override {
    // Other lists of integers can occur in the record; the one wanted is known by its length of
    // nine.
    if (area.kind == record_area::integers && area.fields.integers.size() == std::size(codes)) {
      std::ranges::copy(area.fields.integers, codes);
    }
  }
  // Three groups of three, each with colour, font and width in this order.
  std::int32_t codes[9] = {};
};

/// Kinds of views as stored. Many instances lie in the same view, whose record can be long.
class view_kinds final : public part_data {
 public:
  explicit view_kinds(ug_part&) {}
  std::int32_t find(ug_om_segment& segment, std::int32_t view) {
    // The subtype is in the head, so the rest of the view's record isn't needed.
    return find_or_make(kinds_, view, [&] { return head_reader(segment, view).head().object.subtype; });
  }

 private:
  std::unordered_map<std::int32_t, std::int32_t> kinds_;
};

/// Of any dimension: a feature can be shown by those of the drawing too.
double value_of(ug_drafted& dimension) {
  // A tolerance dimension has its value stored; one of the drawing is asked through its interface.
  // An object of neither class gives 0.
  if (const auto* own = as<ug_tolerance_dimension>(&dimension)) return own->get_value();
  double value = 0;
  if (auto* other = as<ug_annot_dimension>(&dimension)) other->GetValue(value);
  return value;
}

}  // namespace

void ug_tolerance_instance::take_area(record_cursor& in, const record_area& area) {
  ug_drafted::take_area(in, area);
  // A negative result means that this area has no matrix, and must not replace one found before.
  if (const std::int32_t matrix = find_matrix(in, area); matrix >= 0) matrix_ = matrix;
  if (area.kind != record_area::one_link) return;
  const std::int32_t link = area.fields.links[0];
  ug_entity* linked = in.segment().object_at(link);
  // An instance in such a view is unlisted, and the feature then leaves it out of what it draws.
  constexpr std::int32_t of_view_dependent_objects = 10;
  if (linked && linked->GetType() == UG_TYPE_VIEW &&
      in.part().data<view_kinds>().find(in.segment(), link) == of_view_dependent_objects) {
    set(listed, false);
  }
}

void ug_tolerance_instance::read_record(record_cursor& in) {
  read_head(in);
  const drawn_head head = read_drawn_head(in);
  shown_object_ = head.owner;
  point_ = head.fields().link("point");
  text_data_ = head.fields().link("text_data");
  {
    const ug_om_segment::copying counted(segment());
    leaders_ = leaders_of(segment(), head.fields());
  }
  // The rest of the record differs by type; a target has nothing more to keep.
  if (type_ == of_target) return in.skip_fields("2h l 2d 2l 2h");
  if (type_ == of_datum) {
    in.skip_fields(in.version() >= nx11 ? "2h d" : "2h");
    annotation_ = in.link();
    auto* datum = as<ug_tol_datum>(in.linked_object());
    // Read even when the link leads to no datum, so that the cursor moves on in either case.
    const std::int32_t value = in.i32();
    if (datum) datum->set_shown_value(static_cast<std::uint32_t>(value));
    return;
  }
  in.u16();
  for (const std::int32_t link : read_links(in)) {
    auto* shown = as<ug_drafted>(segment().object_at(link));
    const std::int32_t type = shown ? shown->GetType() : 0;
    // The control frame is kept as a link and read when the feature is drawn. Dimensions are
    // needed now, for their values.
    if (type == UG_TYPE_GDT_FCF) control_frame_ = link;
    if (type != UG_TYPE_DIMENSION) continue;
    // The value comes from the dimension's record, so that has to be read before value_of.
    segment().read_on_demand(*shown);
    dimensions_.push_back(shown);
    // Runs parallel to dimensions_. The feature takes the first value as the nominal size and the
    // second as the depth.
    dimension_values_.push_back(value_of(*shown));
  }
}

UG_MATRIX* ug_tolerance_instance::get_matrix() const { return matrix_ >= 0 ? &matrix_at(segment(), matrix_) : nullptr; }

std::vector<const char*> ug_tolerance_instance::read_dimension_texts() {
  std::vector<const char*> texts;
  for (ug_drafted* dimension : dimensions_) {
    drawn_dimension drawn;
    draw_dimension(*dimension, drawn);
    std::string all;
    for (std::int32_t i = 0; i < drawn.stored.text_count; ++i) {
      const UG_TEXT_BLOCK& text = drawn.stored.texts[i];
      // A block without lines adds nothing, not even the spaces.
      if (text.line_count == 0) continue;
      // The last character marks the end of the line.
      const std::string_view line = text.lines[0].text ? text.lines[0].text : "";
      // Taking the larger of size and 1 keeps an empty line from wrapping below zero: sizes 0 and
      // 1 both give no characters, size 4 gives 3. Just the first line of each block is used.
      all += line.substr(0, std::max<std::size_t>(line.size(), 1) - 1);
      all += "  ";
    }
    texts.push_back(segment().keep_text(all));
  }
  return texts;
}

std::vector<UG_SYMBOL_PLACEMENT> ug_tolerance_instance::read_placements() {
  std::vector<UG_SYMBOL_PLACEMENT> placements;
  // Without a point the anchor is the origin.
  const point3 anchor = position_of(segment(), point_).value_or(point3{});
  for (const std::int32_t link : leaders_) {
    const std::optional<leader> found = read_leader(segment(), link);
    if (!found) continue;
    placements.push_back(found->placement);
    // The anchor is given in the plane of the leader, so it needs the leader's matrix; without one
    // the leader keeps the anchor it was read with.
    if (found->placement.matrix)
      give_vector(view_plane(found->placement.matrix).from_part(anchor), placements.back().anchor);
  }
  return placements;
}

std::vector<UG_DIMENSION_DATA> ug_tolerance_instance::read_dimensions() {
  std::vector<UG_DIMENSION_DATA> all;
  for (ug_drafted* dimension : dimensions_) {
    drawn_dimension drawn;
    draw_dimension(*dimension, drawn);
    all.push_back(drawn.placed);
    // Plane, layer and status are those of the instance, which replace whatever the drawn
    // dimension brought along.
    all.back().matrix = get_matrix();
    all.back().layer = GetLayer();
    all.back().display_status = GetDisplayStatus();
  }
  return all;
}

UG_DIMENSION_DATA ug_tolerance_instance::read_symbol() {
  UG_DIMENSION_DATA data = {};
  data.matrix = get_matrix();
  data.layer = GetLayer();
  data.display_status = GetDisplayStatus();
  // Whatever isn't a target is drawn as a datum, so instances of a tolerance have to go through
  // read_dimensions instead.
  type_ == of_target ? draw_target(data) : draw_datum(data);
  return data;
}

void ug_tolerance_instance::draw_datum(UG_DIMENSION_DATA& data) {
  auto* annotation = read_as<ug_annotation>(segment(), annotation_);
  // Returning early leaves the counts at 0, by which the feature knows that there is no symbol to
  // show.
  if (!annotation) return;
  const drawn_annotation* drawn = annotation->content();
  if (!drawn) return;
  annotation->GetOrigin(data.point);
  data.terminators = segment().keep(drawn->terminators, data.terminator_count);
  data.texts = segment().keep(drawn->texts, data.text_count);
  // Here the lines are a list, with the same ones for each leader.
  const std::vector<UG_LINE_GEOMETRY> lines(static_cast<std::size_t>(std::max(drawn->leader_count, 0)),
                                            drawn->has_line_geometry ? drawn->line_geometry : UG_LINE_GEOMETRY{});
  segment().count_copy(lines.size() * static_cast<std::size_t>(drawn->line_geometry.line_count) * sizeof(UG_POLYLINE));
  // The number of lines goes into has_lines.
  data.lines = segment().keep(lines, data.has_lines);
  const style_reader style(*annotation);
  // Even places take the stored style and odd ones fixed codes. Place 4 starts at 3 * (4 / 2) = 6
  // and uses codes 6 to 8; places 1, 3 and 5 get 2, 1 and 2. A stored width is lowered by one, so
  // 3 becomes 2.
  for (std::size_t i = 0; i < 6; ++i) {
    const auto code = [&](std::size_t k) { return static_cast<std::uint32_t>(style.codes[3 * (i / 2) + k]); };
    const bool is_stored = i % 2 == 0;
    data.color_indexes[i] = is_stored ? code(0) : 2;
    data.font_codes[i] = is_stored ? code(1) : 1;
    data.width_codes[i] = is_stored ? code(2) - 1 : 2;
  }
}

void ug_tolerance_instance::draw_target(UG_DIMENSION_DATA& data) {
  std::optional<UG_TEXT_BLOCK> text = read_text_style(segment(), text_data_);
  // Without a style the text count stays 0, and the feature drops the symbol.
  if (!text) return;
  text->kind = text->anchor = 1;
  text->font = -1;
  text->line_width = GetLineStyle() - 3;
  // One stored size serves for both directions.
  text->width = text->height = text->size;
  give_vector(position_of(segment(), point_).value_or(point3{}), text->origin);
  // The block is local, so it is kept in the segment before data points to it.
  data.texts = segment().keep_one(*text);
  data.text_count = 1;
}

// Gives links to annotations, not to the instances: those of the first class, then those of the
// second. An annotation shared by two instances is listed twice.
std::vector<std::int32_t> find_datum_symbols(ug_om_segment& segment) {
  std::vector<std::int32_t> symbols;
  for (const char* class_name : {"TOL_FEAT_ident_instance", "TOL_FEAT_dir_ident_instance"}) {
    each_object(segment, class_name, [&](std::int32_t link) {
      const auto* instance = read_as<ug_tolerance_instance>(segment, link);
      // Instances that aren't of a datum have no annotation link and are passed over.
      if (instance && instance->get_annotation() >= 0) symbols.push_back(instance->get_annotation());
    });
  }
  return symbols;
}

}  // namespace kelmug
