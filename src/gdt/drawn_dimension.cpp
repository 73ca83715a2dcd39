/*
 * Turns the record of a dimension into a drawn_dimension with two sets of data: `stored`, with
 * coordinates as the file has them, and `placed`, moved to the height of the dimension's plane.
 * The constructor reads the record, and the take_ methods gather texts, terminators, arcs and
 * lines in vectors on the way. finish() then adds what linked objects hold and copies the vectors
 * into the segment, first for `stored`, then, altered, for `placed`. Some nested records rely on
 * what earlier ones have left, so their order counts.
 */
#include "gdt/drawn_dimension.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>
#include <span>

#include "annotations/associations.h"
#include "annotations/primitives.h"
#include "format/release.h"
#include "gdt/tolerance_dimension.h"
#include "geometry/matrix.h"
#include "objects/nested_records.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

// Serves for one dimension and one finish(). Its vectors end with it, so whatever the result
// points to has to go through the segment's keep functions first.
class dimension_reader final : public record_reader {
 public:
  dimension_reader(ug_drafted& dimension, drawn_dimension& drawn)
      : kind_(static_cast<std::uint32_t>(dimension.GetSubType())),
        sizes_feature_(as<ug_tolerance_dimension>(&dimension) != nullptr),
        result_(drawn) {
    // Has to exist before read(), since take_parameters() fills it in the course of the reading.
    result_.preferences = std::make_unique<dimension_preferences>(kind_, dimension.file().get_version_code());
    // -1 stands for "not told". Of these four, only stub_side can get a value later.
    lines_.stub_side = lines_.font = lines_.line_width = lines_.attachment = -1;
    data().arrow_placement = -1;
    read(dimension.segment(), dimension.get_object_index());
    data().layer = dimension.GetLayer();
    data().display_status = dimension.GetDisplayStatus();
  }

  void finish() {
    const stored_fields own = fields();
    std::vector<double> place = stored_object(segment(), own.link("point")).numbers("position");
    // The linked point comes first and the record's own base point is the substitute. If neither
    // has three coordinates, the point stays as it was.
    if (place.size() != 3) place = own.numbers("base_point");
    if (place.size() == 3) std::ranges::copy(place, data().point);
    if (const std::vector<std::int32_t> marks = own.integers("marks"); marks.size() == 3) {
      result_.preferences->set_marks(static_cast<std::int8_t>(marks[0]), marks[1] == 1, marks[2] == 1);
    }
    // These two kinds leave result_.value untouched.
    if (kind_ != UG_DIMENSION_ORDINATE_ORIGIN && kind_ != UG_DIMENSION_ORDINATE) result_.value = own.number("value");
    if (kind_ == UG_DIMENSION_ORDINATE) {
      result_.preferences->set_kind18_flag(stored_object(segment(), own.link("text_of_zero")).integer("is_shown") != 0);
    }
    if (sizes_feature_) {
      // Here the measured objects hang on the first arc. This has to happen before keep() copies
      // the arcs, and both sets of data then share the one list.
      if (!arcs_.empty()) arcs_[0].objects = segment().keep(objects_, arcs_[0].object_count);
    } else {
      add_geometry(own.link("association"));
    }
    // Done at the end because the record with the line space can come after the texts.
    for (UG_TEXT_BLOCK& text : texts_) text.line_space = line_space_;
    keep();
  }

  void take_area(record_cursor& in, const record_area& area) override {
    const std::int32_t matrix = find_matrix(in, area);
    if (matrix >= 0) result_.plane = view_plane(&matrix_at(in.segment(), matrix));
    // 18 integers are six triples of colour, font and width. The triple for i = 2 sits at 6, 7 and
    // 8, and a stored width of 3 is handed out as 2.
    if (area.kind != record_area::integers || area.fields.integers.size() != 18) return;
    for (std::size_t i = 0; i < 6; ++i) {
      const auto code = [&](std::size_t k) { return static_cast<std::uint32_t>(area.fields.integers[3 * i + k]); };
      data().color_indexes[i] = code(0);
      data().font_codes[i] = code(1);
      data().width_codes[i] = code(2) - 1;
    }
  }

  void take_member(record_cursor&, const member_value& value) override {
    const auto take_points = [&](std::vector<double>& to) {
      to.assign(value.fields.numbers.begin(), value.fields.numbers.end());
    };
    if (value.member.name == "secondary_extline1") take_points(extensions_[0]);
    if (value.member.name == "secondary_extline2") take_points(extensions_[1]);
  }

  void take_nested(record_cursor& in, const nested_record& record) override {
    if (record.is("TXTBL")) {
      add_text(in, record);
    } else if (record.is("ARWBLK")) {
      add_terminator(in, record);
    } else if (record.is("LINEBK")) {
      const drafted_primitive line(in.segment(), record.fields.links[0]);
      if (line.is_line()) polylines_.push_back(line.make_polyline());
      // Set even if the primitive is no line, because keep_all() writes the line geometry by this
      // mark and not by the number of polylines.
      data().has_lines = 1;
    } else if (record.is("ARCBK")) {
      add_arc(drafted_primitive(in.segment(), record.fields.links[0]), record.fields.numbers);
    } else if (record.is("ANASOC")) {
      objects_.push_back(find_measured(in.segment(), record.fields.links[0], record.fields.integers));
      data().has_lines = 1;
    } else if (record.is("PBFMDP")) {
      line_space_ = record.fields.numbers[0];
    } else if (record.is("PBDIMR")) {
      take_parameters(record.fields.integers, record.fields.numbers);
    }
  }

 private:
  UG_DIMENSION_DATA& data() { return result_.stored; }

  /// Lines end in a control character, which stays.
  void add_text(record_cursor& in, const nested_record& record) {
    const drafted_primitive text(in.segment(), record.fields.links[0]);
    if (!text.is_text()) return;
    const std::int32_t kind = read_text_kind(in, record);
    UG_TEXT_BLOCK block = read_text_place(in, record);
    // Kinds below 8 stay, 62 becomes 6 and the rest, such as 8 or 40, become 7.
    block.kind = kind < 8 ? kind : kind == 62 ? 6 : 7;
    block.anchor = 7;
    block.kind_name = text.get_kind_name();
    if (block.kind_name && std::string_view(block.kind_name).ends_with("ANN_TEXT_dim_dual_text")) {
      // take_parameters() passes this on to fill(), so it counts only if the text comes before the
      // parameters.
      has_second_unit_ = true;
    }
    std::vector<UG_TEXT_LINE> lines;
    for (const drafted_primitive::text_line& line : text.get_lines()) lines.push_back(make_text_line(in, line));
    block.lines = in.segment().keep(lines, block.line_count);
    texts_.push_back(block);
  }

  void add_terminator(record_cursor& in, const nested_record& record) {
    UG_TERMINATOR terminator = read_terminator(in, record);
    // Runs parallel to terminators_, and set_size() pairs the two by index.
    size_of_dots_.push_back(record.fields.numbers[5]);
    terminators_.push_back(terminator);
    // The arrow length may still be 0 here. take_parameters() sizes all terminators again once it
    // knows the length.
    set_size(terminators_.size() - 1);
  }

  void set_size(std::size_t i) {
    UG_TERMINATOR& terminator = terminators_[i];
    if (terminator.kind == UG_TERMINATOR_DOT || terminator.kind == UG_TERMINATOR_BOX) {
      terminator.length = terminator.width = terminator.size = size_of_dots_[i];
    } else {
      terminator.length = arrow_length_;
      // The width is that of an arrow head opening at `angle` radians: length 3 and an angle of 60
      // degrees give 2 * 3 * tan(30°), about 3.46.
      terminator.width = 2 * arrow_length_ * std::tan(terminator.angle / 2);
    }
  }

  void add_arc(const drafted_primitive& stored, std::span<const double> numbers) {
    UG_ANNOTATION_ARC arc = {};
    // These two values remain if the primitive is no arc. Centre and radius come from the nested
    // record itself and are there either way.
    arc.style = 255;
    arc.kind = -1;
    std::ranges::copy(numbers.first(2), arc.center);
    arc.radius = numbers[2];
    if (stored.is_arc()) {
      arc.style = stored.get_style();
      arc.kind = stored.get_kind();
      set_angles(stored.get_numbers(), arc);
    }
    arcs_.push_back(arc);
  }

  /// An arc with a gap for the text has four angles. It can begin at either side of the gap.
  static void set_angles(const std::vector<double>& angles, UG_ANNOTATION_ARC& arc) {
    if (angles.empty()) return;
    // {0, 1, 2, 0} closes on itself, so the arc runs from 2 round to 1. {0, 1, 2, 3} runs from 0
    // to 3, across the gap.
    const bool begins_behind_gap = angles.size() == 4 && angles[0] == angles[3];
    arc.start_angle = begins_behind_gap ? angles[2] : angles[0];
    arc.end_angle = begins_behind_gap ? angles[1] : angles.back();
    // An end at 0 means a full turn, so that the end doesn't lie before the start.
    if (arc.end_angle == 0) arc.end_angle = 2 * std::numbers::pi;
  }

  /// Further ones, for a dimension that draws lines at all.
  void add_extensions() {
    if (polylines_.empty()) return;
    for (const std::vector<double>& points : extensions_) {
      // A segment takes six numbers, two points of three. Of 14 numbers, 12 make two segments and
      // the rest is dropped.
      const std::size_t count = points.size() / 6;
      if (count == 0) continue;
      polylines_.push_back({0, UG_POLYLINE_SECOND_EXTENSION, static_cast<std::int32_t>(count),
                            segment().keep(std::span(points).first(6 * count))});
    }
  }

  void take_parameters(std::span<const std::int32_t> codes, std::span<const double> sizes) {
    arrow_length_ = sizes[0];
    // has_lines is set by nested records read earlier; without it the side stays -1.
    if (data().has_lines) lines_.stub_side = codes[23];
    // 258 counts as 2. 256 itself is not reduced and, like 4 or 260, ends as 0.
    const std::int32_t placement = codes[22] > 256 ? codes[22] - 256 : codes[22];
    data().arrow_placement = placement >= 1 && placement <= 3 ? placement : 0;
    // Has to come before the removals below, which shorten terminators_ but not size_of_dots_, so
    // that the indexes may no longer match.
    for (std::size_t i = 0; i < terminators_.size(); ++i) set_size(i);
    // Code 2 drops the last of the pair, 3 the first and 4 both. A single terminator is kept
    // whatever the code says.
    if (terminators_.size() == 2) {
      if (codes[26] == 2) terminators_.pop_back();
      if (codes[26] == 3) terminators_.erase(terminators_.begin());
      if (codes[26] == 4) terminators_.clear();
    }
    result_.preferences->fill(codes, sizes, has_second_unit_);
  }

  /// What a dimension measures. Its record can name that itself, or an object that does.
  void add_geometry(std::int32_t association) {
    annotated_geometry found = find_geometry(segment(), association);
    result_.geometry = std::move(found.all);
    // Lines without measured objects of their own borrow those that the association names
    // directly, with their values zeroed.
    if (data().has_lines && objects_.empty()) {
      objects_ = std::move(found.direct);
      for (UG_ASSOCIATED_OBJECT& object : objects_) std::ranges::fill(object.values, 0);
    } else if (!data().has_lines && !arcs_.empty() && !result_.geometry.empty()) {
      // The map leaves one object for each id, in rising order, and the last of equal ids wins: 7,
      // 3, 7 gives 3 and then the second 7.
      std::map<std::uint32_t, UG_ASSOCIATED_OBJECT> by_id;
      for (const UG_ASSOCIATED_OBJECT& object : result_.geometry) by_id[object.persistent_id] = object;
      for (const auto& [id, object] : by_id) objects_.push_back(object);
      // Without this, keep_all() would return before it writes the objects just gathered.
      data().has_lines = 1;
    }
    // If the association yields nothing, the geometry falls back on the measured objects, leaving
    // out entries whose object is null.
    if (!result_.geometry.empty()) return;
    std::ranges::copy_if(objects_, std::back_inserter(result_.geometry), &UG_ASSOCIATED_OBJECT::object);
  }

  void keep_all(UG_DIMENSION_DATA& data, const std::vector<UG_POLYLINE>& lines) {
    data.texts = segment().keep(texts_, data.text_count);
    data.terminators = segment().keep(terminators_, data.terminator_count);
    data.arcs = segment().keep(arcs_, data.arc_count);
    if (!data.has_lines) return;
    // A copy, so that lines_ keeps its common fields and each set of data gets its own lines and
    // counts.
    UG_LINE_GEOMETRY geometry = lines_;
    geometry.lines = segment().keep(lines, geometry.line_count);
    geometry.objects = segment().keep(objects_, geometry.object_count);
    data.lines = segment().keep_one(geometry);
  }

  void keep() {
    const view_plane& plane = result_.plane;
    UG_DIMENSION_DATA& placed = result_.placed;
    data().matrix = plane.matrix();
    // Copied before keep_all() gives `stored` its arrays. `placed` gets its own further down.
    placed = data();
    const point3 in_plane = plane.from_part(point_at(data().point));
    if (plane.matrix()) give_vector(in_plane, placed.point);
    // The distance of the dimension's point from its plane, which every coordinate in `placed`
    // takes over as its third if there is a matrix.
    const double height = in_plane[2];
    for (UG_TEXT_BLOCK& text : texts_) {
      if (plane.matrix()) give_vector(plane.to_part({text.origin[0], text.origin[1], height}), text.model_origin);
    }
    // `stored` is finished here. Changes to the vectors from now on show up only in `placed`.
    keep_all(data(), polylines_);
    if (plane.matrix()) {
      for (UG_TEXT_BLOCK& text : texts_) text.origin[2] = height;
      for (UG_TERMINATOR& terminator : terminators_) terminator.position[2] = height;
      for (UG_ANNOTATION_ARC& arc : arcs_) arc.center[2] = height;
      // Polylines hold pointers, so changing their points in place would alter `stored` too;
      // at_height() makes new ones.
      for (UG_POLYLINE& line : polylines_) line.points = at_height(line, height);
    }
    for (UG_TEXT_BLOCK& text : texts_) text.lines = without_references(text);
    // Comes after both the first keep_all() and the shift in height, so only `placed` has these
    // lines, and with their own heights.
    add_extensions();
    keep_all(placed, polylines_);
  }

  UG_TEXT_LINE* without_references(const UG_TEXT_BLOCK& text) {
    std::vector<UG_TEXT_LINE> lines(text.lines, text.lines + text.line_count);
    // Length and text stay, while the last two fields are emptied. The lines go into a new array
    // because `stored` still points at the old one.
    for (UG_TEXT_LINE& line : lines) line = {line.length, line.text, 0, nullptr};
    return segment().keep(lines);
  }

  double* at_height(const UG_POLYLINE& line, double height) {
    std::vector<double> points(line.points, line.points + 6 * line.segment_count);
    // Each third number from index 2 on is a height; the other two of each point stay.
    for (std::size_t i = 2; i < points.size(); i += 3) points[i] = height;
    return segment().keep(points);
  }

  const std::uint32_t kind_;
  const bool sizes_feature_;  // such a dimension tells only what its record names
  drawn_dimension& result_;
  UG_LINE_GEOMETRY lines_ = {};
  std::vector<UG_TEXT_BLOCK> texts_;
  std::vector<UG_TERMINATOR> terminators_;
  std::vector<double> size_of_dots_;
  std::vector<UG_ANNOTATION_ARC> arcs_;
  std::vector<UG_POLYLINE> polylines_;
  std::vector<double> extensions_[2];  // points
  std::vector<UG_ASSOCIATED_OBJECT> objects_;
  double arrow_length_ = 0;
  double line_space_ = 2;
  bool has_second_unit_ = false;
};

}  // namespace

// The whole reading takes place in the constructor, so finish() finds everything gathered.
void draw_dimension(ug_drafted& dimension, drawn_dimension& drawn) { dimension_reader(dimension, drawn).finish(); }

}  // namespace kelmug
