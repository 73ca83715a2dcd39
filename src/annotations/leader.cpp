/*
 * Turns the stored record of a leader into the two forms that hosts get, a symbol placement and
 * leader data. The reader fills both in steps that build on each other: kind and style first, then
 * the geometry it extends, the line with its stub and terminator, and at last what depends on all
 * of these. The line may stand in the record or in a component, and is read the same way from
 * both. Places are resolved through links, and those on the model are carried over to the sheet
 * where a view shows them.
 */
#include "annotations/leader.h"

#include <kelmug/views.h>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numbers>
#include <string_view>
#include <utility>

#include "annotations/associations.h"
#include "annotations/drafted.h"
#include "annotations/primitives.h"
#include "format/release.h"
#include "geometry/line.h"
#include "geometry/matrix.h"
#include "geometry/point.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

constexpr double radians(double degrees) { return degrees * std::numbers::pi / 180; }

/// What a leader's last piece ends in. Its class tells.
struct terminator_class {
  // Looked for anywhere in the class name; the first entry that matches wins.
  std::string_view part_of_name;
  std::int32_t number;  // `UG_SYMBOL_PLACEMENT::terminator_class`
  std::int32_t kind;    // `UG_TERMINATOR_KIND`
};

// The arrowhead has to stay first, as `read_terminator` knows it by its place in the table.
constexpr terminator_class terminators[] = {
    {"LEADER_arrowhead", 2, UG_TERMINATOR_ARROW},   {"LEADER_non_terminated", 0, UG_TERMINATOR_NONE},
    {"LEADER_dot", 3, UG_TERMINATOR_DOT},           {"LEADER_origin", 4, UG_TERMINATOR_ORIGIN},
    {"LEADER_cross", 5, UG_TERMINATOR_CROSS},       {"Leader::IntegralArrowhead", 6, UG_TERMINATOR_INTEGRAL},
    {"Leader::BoxArrowhead", 7, UG_TERMINATOR_BOX}, {"Leader::DatumArrow", 1, UG_TERMINATOR_DATUM},
};

/// The forms of an arrowhead stand in three marks of its record. Two later ones have a value beside the leader's fields.
std::int32_t arrowhead_kind(const stored_fields& last, std::int32_t later_form) {
  // A later form overrides the three marks: 1 gives 14 and 2 gives 15.
  if (later_form == 1 || later_form == 2) return 13 + later_form;
  const bool first = last.integer("first_style"), second = last.integer("second_style");
  // The first mark goes before the second. With the third set, first and second give 11, the
  // second alone 10, and neither 9.
  if (last.integer("third_style")) return first ? 11 : second ? 10 : 9;
  return first ? 2 : second ? 8 : UG_TERMINATOR_ARROW;
}

// Kinds without a case of their own, such as 8 or 10, become the filled arrow.
std::int32_t filled_kind(std::int32_t kind) {
  switch (kind) {
    case UG_TERMINATOR_BOX: return UG_TERMINATOR_FILLED_BOX;
    case 14: return 16;
    case 15: return 17;
    case UG_TERMINATOR_DOT: return UG_TERMINATOR_FILLED_DOT;
    case 9: return 21;
    case UG_TERMINATOR_DATUM: return UG_TERMINATOR_FILLED_DATUM;
    default: return UG_TERMINATOR_FILLED_ARROW;
  }
}

/// The line of a leader, from its stub to its end. It stands in the leader, and since NX 10 in an object of its own.
struct leader_line {
  // Three coordinates for each inner point; the end itself is not among them.
  std::vector<double> points;
  UG_TERMINATOR end = unknown_terminator();
  std::int32_t terminator_class = -1;
  std::int32_t public_kind = 0;  // of the terminator, with codes for filled ones
  double angle = 0;              // of the arrowhead, in degrees
  double length = 0;             // of the arrowhead
  double size = 0;
  stored_fields stub;
  ug_point* attached_to = nullptr;
};

// Works from defaults to stored values, so that a field of the record wins wherever it is present.
// A class that the table lacks leaves the terminator unknown.
void read_terminator(const stored_fields& last, std::int32_t later_form, leader_line& line) {
  const std::string_view name = last.class_name();
  const auto known =
      std::ranges::find_if(terminators, [&](const auto& each) { return name.find(each.part_of_name) != name.npos; });
  const bool is_arrowhead = known == std::begin(terminators);
  // Set before the return below, so classes that the table lacks get these values, too. An
  // arrowhead starts from 0 and relies on its record.
  if (!is_arrowhead) line.length = 3.175, line.angle = 30;
  if (known == std::end(terminators)) return;

  line.terminator_class = known->number;
  line.public_kind = line.end.kind = is_arrowhead ? arrowhead_kind(last, later_form) : known->kind;
  if (known->number == 0 || is_arrowhead) line.size = 1.016;
  if (last.has("length")) line.length = last.number("length");
  if (last.has("angle")) line.angle = last.number("angle");
  if (last.has("size")) line.size = last.number("size");
  line.end.is_filled = last.integer("is_filled") != 0;
  // `end.kind` keeps the plain kind beside its own mark for filling, while `public_kind` merges
  // the two. A filled dot is thus a dot in the one and a filled dot in the other.
  if (line.end.is_filled) line.public_kind = filled_kind(line.public_kind);

  line.end.angle = radians(line.angle);
  line.end.length = line.end.width = line.length;
  // The base of a triangle whose height is the length: 3 long with an angle of 60 degrees gives 2
  // * 3 * tan(30°), about 3.46.
  if (is_arrowhead) line.end.width = 2 * line.length * std::tan(line.end.angle / 2);
  // Dots and boxes are measured by their size, which replaces the length and width set above.
  if (line.end.kind == UG_TERMINATOR_DOT || line.end.kind == UG_TERMINATOR_BOX) {
    line.end.length = line.end.width = line.end.size = line.size;
  }
}

/// Leaders of a sheet lead to places on the model, and name the view in which these are seen.
point3 place_in_view(ug_om_segment& segment, const stored_fields& place, const point3& on_model) {
  // Without a view, or without its style and scale, the place on the model is returned unchanged.
  ug_entity* entity = for_host(segment.object_at(place.link("shown_in")));
  auto* view = entity ? static_cast<UG_DRAFTING_VIEW*>(entity->as_interface(UG_INTERFACE_DRAFTING_VIEW)) : nullptr;
  UG_DRAFTING_VIEW_STYLE* style = nullptr;
  UG_VIEW_STYLE_BLOCK* block = nullptr;
  if (!view || view->GetViewStyle(style) != KELMUG_OK || !style || style->GetStyleBlock(block) != KELMUG_OK) {
    return on_model;
  }
  point3 on_sheet = {}, center;
  double axes[9];
  view->GetDrawingPosition(on_sheet.data());
  view->GetViewPoint(center.data());
  view->GetAxes(axes);
  // The way from the center of the view is scaled, then measured along its two axes. At scale 2
  // and with axes of length 1, a point 3 along the first axis lands 6 along X from the drawing
  // position. Depth is dropped.
  const point3 way = block->scale * (on_model - center);
  return on_sheet + point3{dot(way, point_at(axes)), dot(way, point_at(axes + 3)), 0};
}

leader_line read_line(ug_om_segment& segment, const stored_fields& record, std::int32_t later_form = 0) {
  leader_line line;
  const std::vector<stored_fields> pieces = record.objects("segments");
  for (const stored_fields& piece : pieces) {
    const std::optional<point3> vertex = position_of(segment, piece.link("vertex"));
    // A line of n pieces has n - 1 inner points, so three pieces give at most two. Vertices
    // without a position are passed over.
    if (vertex && line.points.size() < 3 * (pieces.size() - 1)) {
      line.points.insert(line.points.end(), vertex->begin(), vertex->end());
    }
  }
  // The last piece alone tells what the leader is attached to and which terminator it has.
  if (!pieces.empty()) {
    const std::int32_t attached_to = pieces.back().link("attached_to");
    if (const std::optional<point3> place = position_of(segment, attached_to)) give_vector(*place, line.end.position);
    line.attached_to = as<ug_point>(target_of(segment, attached_to));
    read_terminator(pieces.back(), later_form, line);
  }
  line.stub = record.object("stub");
  return line;
}

class leader_reader final : public record_reader {
 public:
  leader_reader(ug_om_segment& segment, std::int32_t link) { read(segment, link); }

  // The order matters: `start` sets the kind and line style that `read_extended` uses, and
  // `finish` needs what `add` has stored. A record that is no leader gives none.
  std::optional<leader> take() {
    if (!fields().is("LEADER")) return std::nullopt;
    start();
    const bool only_extends = head().object.subtype == 3;
    // Layout 3 extends geometry in each version, layout 5 only from NX 9 on.
    const bool extends = only_extends || (head().object.subtype == 5 && version() >= nx9);
    if (extends && version() >= nx75) read_extended();
    const stored_object component(segment(), fields().link("component"));
    // Pieces in the record itself go before those of a component, whose line is read without the
    // later arrowhead form.
    if (fields().has("segments")) {
      add(read_line(segment(), fields(), later_form_));
      if (placement().has_stub && placement().kind == UG_LEADER_PLAIN) placement().kind = UG_LEADER_WITH_STUB;
      // Comes last, so that a mark on the record overrides the kinds found before.
      if (fields().integer("is_marked") != 0) placement().kind = UG_LEADER_WITH_MARKED_STUB;
    } else if (component) {
      add(read_line(segment(), component));
    }
    finish();
    return result_;
  }

  void take_area(record_cursor& in, const record_area& area) override {
    // `start` hands this matrix to both forms, so it has to be known before `take` runs. Without
    // one, `place_origin` does nothing.
    const std::int32_t matrix = find_matrix(in, area);
    if (matrix >= 0) plane_ = view_plane(&matrix_at(in.segment(), matrix));
  }
  void take_member(record_cursor&, const member_value& value) override {
    // Only a member with exactly one integer counts; if there are several, the last one stays.
    if (value.fields.integers.size() == 1) later_form_ = value.fields.integers[0];
  }

 private:
  int version() const { return file().get_version_code(); }
  UG_SYMBOL_PLACEMENT& placement() { return result_.placement; }
  UG_LEADER_DATA& data() { return result_.data; }

  void start() {
    const std::string_view name = stored_class().name().text;
    // Names are compared whole. What is not listed counts as plain, which later steps may still
    // change to a kind with or without a stub.
    placement().kind = name == "UGS::Leader::DatumOnPlain"       ? UG_LEADER_DATUM_ON_PLAIN
                       : name == "UGS::Leader::DatumOnExtension" ? UG_LEADER_DATUM_ON_EXTENSION
                       : name == "UGS::Leader::Extension"        ? UG_LEADER_EXTENSION
                                                                 : UG_LEADER_PLAIN;
    placement().matrix = data().matrix = plane_.matrix();
    // -1 means that no line has been added. `finish` then leaves side 1 in the leader data.
    placement().terminator_class = placement().stub_side = -1;
    data().stub_side = 1;
    data().terminator = UG_TERMINATOR_ARROW;

    placement().color_index = static_cast<std::int16_t>(head().display.color_index);
    placement().font = static_cast<std::int32_t>(GetLineFont());
    placement().line_width = drawn_width(GetLineWidth());
    placement().font_code = placement().font + 1;
    // Before NX 8.5 the code is the remainder of the style by 4: a style of 7 gives 3.
    placement().width_code = version() >= nx85 ? placement().line_width : GetLineStyle() % 4;
    placement().terminator_color_index = fields().integer("terminator_color");
    placement().terminator_font_code = fields().integer("terminator_font");
    placement().terminator_width_code = fields().integer("terminator_width");
    data().line_style = drawn_style(file(), placement().color_index, placement().font, placement().line_width);
    result_.layout = head().object.subtype;
    result_.style = GetLineStyle();
  }

  /// Of a leader that goes on from the end of a line, or from a point.
  void read_extended() {
    // An extension swaps the roles of its ends: the anchor is its origin and the extended geometry
    // its end. For the other kinds it is the reverse.
    const bool is_extension = placement().kind == UG_LEADER_EXTENSION;
    data().extension_style = data().line_style;
    if (const std::optional<point3> anchor = position_of(segment(), fields().link("anchor"))) {
      give_vector(*anchor, placement().attach_point);
      result_.end = *anchor;
      give_vector(*anchor, is_extension ? data().origin : data().end);
    }
    ug_entity* extended = target_of(segment(), fields().link("extended"));
    point3 place;
    if (auto* point = as<ug_point>(extended)) {
      point->GetCoordinates(place.data());
      // Whoever brings objects first keeps them; `add` and `add_datum` make the same test before
      // they attach anything.
      if (!data().objects) attach_leader(*point, false, data());
    } else if (auto* line = as<ug_line>(extended)) {
      line->GetStartPoint(place.data());
    } else {
      return;
    }
    const point3 on_sheet = place_in_view(segment(), stored_object(segment(), fields().link("extended")), place);
    give_vector(on_sheet, placement().origin);
    // The data of an extension gets the place on the model, whereas `result_.end` gets the one on
    // the sheet, where lines are drawn.
    give_vector(is_extension ? place : on_sheet, is_extension ? data().end : data().origin);
    if (is_extension) result_.end = on_sheet;
  }

  void add(const leader_line& line) {
    if (line.attached_to && !data().objects) attach_leader(*line.attached_to, !fields().has("segments"), data());
    placement().point_count = data().point_count = static_cast<std::int32_t>(line.points.size() / 3);
    // Both forms share one kept array.
    placement().points = data().points = segment().keep(line.points);
    result_.end = point_at(line.end.position);
    give_vector(result_.end, placement().attach_point);
    give_vector(result_.end, data().end);
    // Overwrites the place on the sheet with that of the point on the model. `result_.end` and the
    // placement keep the former.
    if (line.attached_to) line.attached_to->GetCoordinates(data().end);
    placement().terminator_class = line.terminator_class;
    placement().is_filled = line.end.is_filled != 0;
    placement().terminator_size = line.size;
    placement().arrow_length = line.length;
    placement().arrow_angle = line.angle;
    // Before NX 5 a plain arrow goes out as 2 in the leader data, while the terminator keeps its
    // own kind.
    const bool is_older_arrow = version() < nx5 && line.public_kind == UG_TERMINATOR_ARROW;
    data().terminator = is_older_arrow ? 2 : line.public_kind;
    // The stub goes first, as `place_origin` needs its side, gap and length. The direction of the
    // terminator comes after both, since it may start from the end of the stub.
    add_stub(line.stub);
    place_origin();

    UG_TERMINATOR end = line.end;
    end.direction = direction_of_end();
    end.color_index = static_cast<std::uint16_t>(placement().terminator_color_index);
    set_drawn_font(placement().terminator_font_code, end.font);
    set_drawn_width(placement().terminator_width_code + 1, end.line_width);
    result_.terminator = end;
    // `result_` has its copy already, so only the kept terminator of the placement has length and
    // width exchanged.
    std::swap(end.length, end.width);  // as hosts know them of placements
    placement().terminator = segment().keep_one(end);
    placement().terminator_count = 1;
    data().terminator_style = drawn_style(file(), end.color_index, end.font, end.line_width);
  }

  void add_stub(const stored_fields& stub) {
    placement().stub_side = 2;
    // Without a stub the side stays 2, which `way_to_text` takes as -1, and the length stays as it
    // was.
    if (!stub) {
      placement().kind = UG_LEADER_WITHOUT_STUB;
      return;
    }
    placement().stub_length = data().stub_length = stub.number("stub_length");
    placement().stub_value = stub.number("stub_value");
    placement().stub_side = stub.integer("stub_side");
    placement().has_stub = stub.integer("has_stub") != 0;
    result_.gap = stub.number("gap");
    if (stub.integer("is_marked") == 1) placement().kind = UG_LEADER_WITH_MARKED_STUB;
  }

  // Steps back from the text by the gap and then by the stub. For side 1, an anchor at 100 along
  // X, a gap of 2 and a stub of 5, the origin is at 98 and the stub ends at 93. Sides 3 and 4
  // leave both at the anchor.
  void place_origin() {
    const std::optional<point3> anchor = position_of(segment(), fields().link("anchor"));
    if (!anchor || !plane_.matrix()) return;
    const point3 to_text = way_to_text(placement().stub_side) * plane_.x();
    const point3 origin = *anchor - result_.gap * to_text;
    give_vector(origin, placement().origin);
    give_vector(origin - placement().stub_length * to_text, placement().stub_end);
    // `add_datum` gives this kind its origin.
    if (placement().kind != UG_LEADER_DATUM_ON_PLAIN) give_vector(origin, data().origin);
  }

  double direction_of_end() {
    // The last inner point, or the end of the stub if there is none. The direction leads from the
    // terminator back to it.
    const double* before =
        placement().point_count > 0 ? placement().points + 3 * (placement().point_count - 1) : placement().stub_end;
    return angle_of(plane_.from_part(point_at(before) - point_at(placement().attach_point)));
  }

  void finish() {
    // A plain leader with a stub, as one from a component can be, is renamed in the data only.
    data().kind = placement().kind == UG_LEADER_PLAIN && placement().has_stub ? UG_LEADER_WITH_STUB : placement().kind;
    data().stub_value = placement().stub_value;
    data().arrow_length = placement().arrow_length;
    data().terminator_size = placement().terminator_size;
    // Placements have degrees, leader data radians.
    data().arrow_angle = radians(placement().arrow_angle);
    if (placement().stub_side != -1) data().stub_side = placement().stub_side;
    // Follows the side of the stub, from which the origin of a datum is worked out.
    if (data().kind == UG_LEADER_DATUM_ON_PLAIN) add_datum();
    add_extension_line();
  }

  /// The symbol of the datum hangs on a line of its own.
  void add_datum() {
    const stored_object component(segment(), fields().link("datum_component"));
    if (!component) return;
    const leader_line line = read_line(segment(), component);
    if (line.attached_to && !data().objects) attach_leader(*line.attached_to, true, data());
    UG_DATUM_ANCHOR datum = {};
    if (const std::optional<point3> anchor = position_of(segment(), fields().link("anchor"))) {
      give_vector(*anchor, datum.anchor);
    }
    std::ranges::copy(line.end.position, datum.attach_point);
    datum.terminator = line.public_kind;
    data().datum_anchor = segment().keep_one(datum);
    if (data().terminator == UG_TERMINATOR_DOT || data().terminator == UG_TERMINATOR_FILLED_DOT) {
      data().arrow_length = line.length;
    }
    if (!plane_.matrix()) return;
    // The origin lies half a stub from the attach point: with side 1 and a length of 10, it is 5
    // further along X.
    const double half = way_to_text(data().stub_side) * data().stub_length / 2;
    give_vector(point_at(datum.attach_point) + half * plane_.x(), data().origin);
  }

  /// Where the end lies beyond the line that it belongs to, one more line leads there.
  void add_extension_line() {
    // Null where the leader extends a point or nothing; no line is added then.
    auto* line = as<ug_line>(target_of(segment(), fields().link("extended")));
    if (!line) return;
    point3 start, end;
    line->GetStartPoint(start.data());
    line->GetEndPoint(end.data());
    const stored_object extended(segment(), fields().link("extended"));
    start = place_in_view(segment(), extended, start);
    end = place_in_view(segment(), extended, end);
    // This has to be final by now, which is why `finish` calls this method last.
    const point3 place = result_.end;
    const auto distance = [](const point3& a, const point3& b) { return std::sqrt(dot(a - b, a - b)); };
    const double from_start = distance(place, start), from_end = distance(place, end);
    // On a line from 0 to 10, an end at 4 is at most 6 away from either end, so nothing is added.
    // An end at 13 is 13 away from the start, so a line leads from 10 to 13 and on by the
    // overshoot.
    if (std::max(from_start, from_end) <= distance(start, end)) return;
    const point3 nearer = from_end > from_start ? start : end;
    const double length = std::min(from_start, from_end);
    // Keeps the division below from one by zero.
    if (length == 0) return;
    const point3 direction = 1 / length * (place - nearer);
    const stored_object sizes(segment(), fields().link("extension_data"));
    UG_EXTENSION_LINE extension = {};
    give_vector(nearer, extension.start);
    give_vector(place + sizes.number("overshoot") * direction, extension.end);
    data().extension_line = segment().keep_one(extension);
  }

  view_plane plane_;
  std::int32_t later_form_ = 0;  // of an arrowhead
  leader result_ = {};
};

}  // namespace

std::optional<leader> read_leader(ug_om_segment& segment, std::int32_t link) {
  segment.count_copy(sizeof(leader));
  return leader_reader(segment, link).take();
}

// Collects references from the record first and then from the members of its association, in that
// order. A leader named twice is listed twice, and references without a leader are dropped.
std::vector<std::int32_t> leaders_of(ug_om_segment& segment, const stored_fields& record) {
  std::vector<std::int32_t> references = record.links("leader_references"), leaders;
  for (const std::int32_t member : stored_object(segment, record.link("association")).links("members")) {
    references.push_back(stored_object(segment, member).link("leader_reference"));
  }
  segment.count_copy(references.size() * sizeof(UG_LEADER_DATA));
  for (const std::int32_t reference : references) {
    const std::int32_t leader = stored_object(segment, reference).link("leader");
    if (leader >= 0) leaders.push_back(leader);
  }
  return leaders;
}

// Tries the position of the place itself, then that of its annotation point, then the point it
// targets. Only the last is carried over to the sheet; the other two are returned as stored.
std::optional<point3> position_of(ug_om_segment& segment, std::int32_t link) {
  const stored_object place(segment, link);
  std::vector<double> position = place.numbers("position");
  if (position.size() != 3) position = stored_object(segment, place.link("annotation_point")).numbers("position");
  if (position.size() == 3) return point_at(position.data());
  auto* point = as<ug_point>(segment.object_at(place.link("target")));
  if (!point) return std::nullopt;
  point3 coordinates;
  point->GetCoordinates(coordinates.data());
  return place_in_view(segment, place, coordinates);
}

UG_DRAWN_STYLE drawn_style(part_file& file, std::int32_t color_index, std::int32_t font, std::int32_t line_width) {
  UG_DRAWN_STYLE style = {{}, font, line_width};
  // An index without a color leaves the three parts at 0.
  if (UG_COLOR* color = file.find_color(color_index))
    give_vector(point3{color->GetRed(), color->GetGreen(), color->GetBlue()}, style.color);
  return style;
}

}  // namespace kelmug
