/*
 * Builds the lines, leaders and terminators of an annotation and writes them into its drawn
 * content. One of three ways is taken: symbols with arrowheads are drawn leader by leader,
 * annotations tied to an association get stubs and lines from their leaders, and the others use
 * the lines of the record, from which leaders may then be made. Coordinates of the line geometry
 * are in the plane, those of leaders in the part. Lines are gathered first and then kept in the
 * segment, so whatever belongs to the geometry has to be added before that.
 */
#include "annotations/line_geometry.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <span>

#include "annotations/associations.h"
#include "annotations/primitives.h"
#include "geometry/point.h"

namespace kelmug {
namespace {

bool is_one_of(std::int32_t code, std::initializer_list<std::int32_t> codes) {
  return std::ranges::find(codes, code) != codes.end();
}

/// A terminator as leaders name it, with codes of their own for filled ones; and the way back.
constexpr struct {
  std::int32_t plain, filled;
} filled_terminators[] = {{4, 19}, {13, 18}, {14, 16}, {15, 17}, {7, 22}, {1, 20}, {9, 21}};

// Only a mark of exactly 1 counts as filled. A filled 14 becomes 16, an open 14 stays 14, and so
// does a filled kind that the table lacks, such as 8.
std::int32_t name_for_leader(const UG_TERMINATOR& terminator) {
  for (const auto& each : filled_terminators) {
    if (terminator.is_filled == 1 && each.plain == terminator.kind) return each.filled;
  }
  return terminator.kind;
}

// Meant for one call of `draw`, since the lines gathered here are not cleared. It holds
// references, so the annotation, its parts and the drawn content have to outlive it.
class line_drawer {
 public:
  line_drawer(drawn_annotation& drawn, const drawn_parts& parts, ug_annotation& annotation)
      : drawn_(drawn), parts_(parts), annotation_(annotation), kind_(annotation.kind()) {}

  void draw() {
    // Sets the color, font, width and objects that the ways below may replace.
    start();
    // A note of the model can have leaders, too, but shows no lines.
    const bool uses_association = kind_.is(with_leaders) || kind_.code == UG_PMI_NOTE;
    if (kind_.is_user_symbol() || kind_.code == UG_GDT_SYMBOL) {
      for (const leader& each : parts_.leaders) {
        // The anchor goes into the copy just added, not into the leader that the parts hold.
        drawn_.placements.push_back(each.placement);
        if (parts_.anchor) parts_.anchor->GetCoordinates(drawn_.placements.back().anchor);
      }
    }
    const bool brings_arrowheads = !parts_.leaders.empty() && kind_.is(with_arrowheads);
    // Lines or terminators that the record brings go before those made from leaders. If either is
    // there, a symbol with arrowheads takes the last branch, even if it has an association.
    if (brings_arrowheads && parts_.lines.empty() && drawn_.terminators.empty()) {
      draw_with_terminators();
    } else if (drawn_.association >= 0 && uses_association && !brings_arrowheads) {
      draw_leaders();
    } else {
      draw_stored_lines();
    }
    // Whichever way was taken, stored lines also go out in the coordinates of the part. Each
    // `line` is a copy, so the points in `parts_` stay as they are.
    for (UG_POLYLINE line : parts_.lines) {
      line.points = keep_in(line, [&](const double* point) { return drawn_.plane.to_part(drawn_.at_height(point)); });
      drawn_.lines.push_back(line);
    }
  }

 private:
  UG_LINE_GEOMETRY& geometry() const { return drawn_.line_geometry; }
  ug_om_segment& segment() const { return annotation_.segment(); }

  void start() {
    // The codes come in threes of color, font and width: from 0 for extension lines, from 3 for
    // lines, from 6 for terminators.
    const std::int32_t* codes = parts_.style_codes + 3;
    geometry().color_index = static_cast<std::uint32_t>(codes[0]);
    set_drawn_font(codes[1], geometry().font);
    set_drawn_width(codes[2], geometry().line_width);
    geometry().objects = segment().keep(drawn_.associated, geometry().object_count);
  }

  template <class Map>
  double* keep_in(const UG_POLYLINE& line, Map map) {
    std::vector<double> points;
    // Each segment has both of its ends, so two segments take four points, or twelve numbers.
    for (std::int32_t i = 0; i < 2 * line.segment_count; ++i) {
      const point3 mapped = map(line.points + 3 * i);
      points.insert(points.end(), mapped.begin(), mapped.end());
    }
    return segment().keep(points);
  }

  void add_line(std::uint8_t style, std::int32_t kind, std::initializer_list<point3> ends) {
    add_line(style, kind, std::vector<point3>(ends));
  }
  void add_line(std::uint8_t style, std::int32_t kind, const std::vector<point3>& ends) {
    std::vector<double> points;
    for (const point3& end : ends) points.insert(points.end(), end.begin(), end.end());
    // Ends come in pairs: four of them make two segments.
    lines_.push_back({style, kind, static_cast<std::int32_t>(ends.size() / 2), segment().keep(points)});
  }

  // Lines added after this call would not reach the geometry.
  void keep_lines() { geometry().lines = segment().keep(lines_, geometry().line_count); }

  /// Lines without an end count as one leader.
  void count_leaders_by_ends() {
    const std::size_t ends = drawn_.terminators.size();
    // Two terminators count as two leaders. Without any, three lines count as one leader and no
    // lines as none.
    drawn_.leader_count = static_cast<std::int32_t>(ends > 0 ? ends : !lines_.empty());
  }

  void keep_objects_of_leaders() {
    std::vector<UG_ASSOCIATED_OBJECT> objects;
    for (const leader& each : parts_.leaders) {
      objects.insert(objects.end(), each.data.objects, each.data.objects + each.data.object_count);
    }
    // Replaces the objects that `start` took from the record. One that two leaders share is listed
    // twice.
    geometry().objects = segment().keep(objects, geometry().object_count);
  }

  // --- Leaders ---

  /// The piece of a leader beside the text, in the plane of the leader. It keeps a gap to the text, and follows its line.
  struct stub {
    point3 begin, end;
  };
  stub stub_of(const view_plane& plane, const point3& origin, std::int32_t side, double length) {
    // The gap turns with the text. The origin is first moved up to the text along X of the plane,
    // then back along the angle. For side 1, a gap of 2, a stub of 5 and an origin at (98, 0), an
    // angle of 0 gives a stub from (98, 0) to (93, 0), while 90 degrees gives one from (100, -2)
    // to (100, -7).
    const double to_text = way_to_text(side), angle = text_angle(), gap = geometry().gap;
    const point3 line = {to_text * std::cos(angle), to_text * std::sin(angle), 0};
    const point3 begin = plane.from_part(origin + to_text * gap * plane.x()) - gap * line;
    return {begin, begin - length * line};
  }
  stub stub_of(const UG_SYMBOL_PLACEMENT& placement) {
    return stub_of(view_plane(placement.matrix), point_at(placement.origin), placement.stub_side,
                   placement.stub_length);
  }

  // An extension ignores the angle of its text. Otherwise the angle of a user symbol goes before
  // that of the first text, and without either it is 0. The attachment has to be set before this
  // is asked.
  double text_angle() const {
    if (geometry().attachment == UG_LEADER_EXTENSION) return 0;
    return drawn_.symbol_text_angle.value_or(drawn_.texts.empty() ? 0 : drawn_.texts[0].angle);
  }

  /// From the stub through all points to the end. Inner points end one piece and begin the next.
  static std::vector<point3> way_of(const view_plane& plane, const point3& begin, const double* points,
                                    std::int32_t count, const point3& end) {
    std::vector<point3> way = {begin};
    // Two inner points a and b give begin, a, a, b, b, end: three pieces, and an even number of
    // points, as `add_line` expects.
    for (std::int32_t i = 0; i < count; ++i) way.insert(way.end(), 2, plane.from_part(point_at(points + 3 * i)));
    way.push_back(end);
    return way;
  }

  void draw_leaders() {
    drawn_.leader_count = static_cast<std::int32_t>(parts_.leaders.size());
    // False for a note of the model without `with_leaders`: it gets leaders and terminators, but
    // no line geometry.
    drawn_.has_line_geometry = !parts_.leaders.empty() && kind_.is(with_leaders);
    // Runs before the attachment is taken from the leaders, so the angle of the text counts here
    // even for an extension.
    for (const leader& each : parts_.leaders) drawn_.leaders.push_back(place_in_part(each.data));
    if (drawn_.has_line_geometry) draw_lines_of_leaders();
    // Has to follow the lines, which record where their last pieces begin.
    add_terminators_of_leaders();
  }

  void draw_lines_of_leaders() {
    const leader& first = parts_.leaders.front();
    // A single leader that only extends geometry is one line from its origin to its attach point,
    // without a stub.
    if (parts_.leaders.size() == 1 && first.layout == UG_LEADER_EXTENSION) {
      const view_plane plane(first.placement.matrix);
      before_ends_ = {plane.from_part(point_at(first.placement.origin))};
      add_line(first.style, UG_POLYLINE_EXTENSION,
               {before_ends_[0], plane.from_part(point_at(first.placement.attach_point))});
      geometry().attachment = kind_.is_id_symbol() && first.placement.kind == UG_LEADER_EXTENSION
                                  ? UG_LEADER_ID_SYMBOL_ON_EXTENSION
                                  : first.placement.kind;
    } else {
      draw_leaders_with_stubs();
    }
    keep_lines();
    keep_objects_of_leaders();
  }

  /// Leaders that begin at the same point share one stub. Stubs come first.
  void draw_leaders_with_stubs() {
    const std::vector<leader>& leaders = parts_.leaders;
    // The origins of the first two leaders decide for the whole set.
    const bool share_stub =
        leaders.size() > 1 && std::ranges::equal(leaders[0].placement.origin, leaders[1].placement.origin);
    std::vector<stub> stubs;
    for (const leader& each : leaders) {
      const UG_SYMBOL_PLACEMENT& placement = each.placement;
      // The geometry has room for one stub only, so the values of the last leader remain. They are
      // set before the `continue`, so leaders without a stub of their own count, too.
      geometry().stub_length = placement.stub_length;
      geometry().stub_side = placement.stub_side;
      // Kinds 0 and 1 are decided anew by whether there is a stub; higher ones stay.
      geometry().attachment = placement.kind >= 2 ? placement.kind : placement.has_stub;
      if (share_stub && !stubs.empty()) continue;
      stubs.push_back(stub_of(placement));
      add_line(each.style, UG_POLYLINE_STUB, {stubs.back().begin, stubs.back().end});
    }
    // A second pass, so that no line comes before a stub.
    for (std::size_t i = 0; i < leaders.size(); ++i) {
      const UG_SYMBOL_PLACEMENT& placement = leaders[i].placement;
      const view_plane plane(placement.matrix);
      const std::vector<point3> way = way_of(plane, stubs[share_stub ? 0 : i].end, placement.points,
                                             placement.point_count, plane.from_part(point_at(placement.attach_point)));
      add_line(leaders[i].style, UG_POLYLINE_LEADER, way);
      // The last but one point begins the last piece. Without inner points that is the end of the
      // stub.
      before_ends_.push_back(way[way.size() - 2]);
    }
  }

  void add_terminators_of_leaders() {
    // Terminators that are already there go before those of the leaders.
    if (!drawn_.terminators.empty()) return;
    for (std::size_t i = 0; i < parts_.leaders.size(); ++i) {
      if (!parts_.leaders[i].terminator) continue;
      UG_TERMINATOR terminator = *parts_.leaders[i].terminator;
      const point3 end = drawn_.plane.from_part(point_at(terminator.position));
      // Without drawn lines there is no such entry, and the terminator keeps the direction it was
      // stored with.
      if (i < before_ends_.size()) terminator.direction = angle_of(before_ends_[i] - end);
      give_vector(end, terminator.position);
      drawn_.terminators.push_back(terminator);
    }
  }

  /// A leader as stored begins at the text itself.
  UG_LEADER_DATA place_in_part(UG_LEADER_DATA data) {
    if (data.kind == UG_LEADER_DATUM_ON_PLAIN) {
      // Later datums take the origin of the first one, which has its final place by then. The
      // first itself keeps its own.
      if (!drawn_.leaders.empty()) std::ranges::copy(drawn_.leaders.front().origin, data.origin);
    } else if (is_one_of(data.kind, {UG_LEADER_PLAIN, UG_LEADER_WITH_STUB, UG_LEADER_WITH_MARKED_STUB})) {
      const view_plane plane(data.matrix);
      // A length of 0 will do, as only the beginning of the stub is wanted.
      give_vector(plane.to_part(stub_of(plane, point_at(data.origin), data.stub_side, 0).begin), data.origin);
    }
    return data;
  }

  /// Symbols, and the datums and control frames of the model, get lines and arrowheads leader by leader.
  void draw_with_terminators() {
    // The first leader decides these values for the whole symbol. They are set before the loop
    // because the stubs depend on the attachment and the gap.
    const UG_LEADER_DATA& first = parts_.leaders.front().data;
    geometry().stub_side = first.stub_side;
    geometry().attachment = first.kind;
    geometry().font = first.line_style.font;
    geometry().line_width = first.line_style.line_width;
    geometry().stub_length = first.stub_length;
    if (kind_.is_user_symbol()) geometry().gap = parts_.leaders.front().gap;
    for (const leader& each : parts_.leaders) draw_with_terminator(each);
    keep_lines();
    count_leaders_by_ends();
    keep_objects_of_leaders();
  }

  void draw_with_terminator(const leader& each) {
    constexpr std::uint8_t solid = 4;
    UG_LEADER_DATA data = each.data;
    const view_plane plane(data.matrix);
    const auto in_plane = [&](const double* point) { return plane.from_part(point_at(point)); };
    // The end where the line is drawn; `data.end` may be a place on the model instead.
    const point3 end = plane.from_part(each.end);
    if (const UG_EXTENSION_LINE* line = data.extension_line) {
      add_line(solid, UG_POLYLINE_EXTENSION, {in_plane(line->start), in_plane(line->end)});
    }
    // Read before this leader is added, so the first one still starts from its own origin.
    const bool shares_origin = geometry().attachment == UG_LEADER_DATUM_ON_PLAIN && !drawn_.leaders.empty();
    const double* origin = shares_origin ? drawn_.leaders.front().origin : data.origin;
    const stub beside_text = stub_of(plane, point_at(origin), data.stub_side, data.stub_length);
    give_vector(plane.to_part(beside_text.begin), data.origin);
    // Written anew for each leader, so the color of the last one remains.
    geometry().color_index = static_cast<std::uint32_t>(each.placement.color_index);
    drawn_.leaders.push_back(data);
    if (geometry().attachment == UG_LEADER_EXTENSION) {
      // An extension ends here, with neither stub nor terminator.
      return add_line(solid, UG_POLYLINE_EXTENSION, {end, beside_text.begin});
    }
    add_line(solid, UG_POLYLINE_STUB, {beside_text.begin, beside_text.end});
    add_line(solid, UG_POLYLINE_LEADER, way_of(plane, beside_text.end, data.points, data.point_count, end));

    UG_TERMINATOR terminator = each.terminator.value_or(unknown_terminator());
    give_vector(end, terminator.position);
    if (data.point_count == 0) terminator.direction = angle_of(beside_text.end - end);  // the stub follows the text
    // Without a size, the width follows from length and angle, which is in radians here: a length
    // of 3 and 60 degrees give about 3.46.
    if (terminator.size == 0) terminator.width = 2 * data.arrow_length * std::tan(data.arrow_angle / 2);
    drawn_.terminators.push_back(terminator);
    if (const UG_DATUM_ANCHOR* datum = data.datum_anchor) {
      const point3 anchor = in_plane(datum->anchor);
      point3 attached = in_plane(datum->attach_point);
      // Goes on with the copy used above, so color, font and size are those of the leader's own
      // terminator.
      terminator.kind = UG_TERMINATOR_DATUM;
      terminator.direction = angle_of(anchor - attached);
      terminator.angle = 1.0471975511966;  // 60 degrees
      give_vector(attached, terminator.position);
      drawn_.terminators.push_back(terminator);
      // Only now, after position and direction are taken: the line stops short of the symbol's
      // point, higher along Y by the length of the arrow.
      attached[1] += data.arrow_length;
      add_line(solid, UG_POLYLINE_LEADER, {anchor, attached});
    }
  }

  // --- Lines that the record names ---

  void draw_stored_lines() {
    const std::int32_t attachment = parts_.attachment;
    // Other codes count as 0 here, whereas `make_leaders` looks at the code as stored.
    geometry().attachment = is_one_of(attachment, {1, 3, 4, 5}) ? attachment : 0;
    // A lone line has no stub, unless it is an extension.
    if (parts_.lines.size() == 1 && geometry().attachment != UG_LEADER_EXTENSION) {
      geometry().attachment = UG_LEADER_WITHOUT_STUB;
    }
    for (UG_POLYLINE line : parts_.lines) {
      // Only X and Y of the stored points are used; the height is that of the annotation.
      line.points = keep_in(line, [&](const double* point) { return drawn_.at_height(point); });
      lines_.push_back(line);
    }
    keep_lines();
    count_leaders_by_ends();
    if (kind_.is(with_stored_leaders)) make_leaders();
  }

  const UG_POLYLINE* find_line(std::int32_t kind) const {
    // Looks at the first line of the kind only: if that one is empty, the answer is null. The
    // pointer leads into `lines_` and would not survive a line added later.
    const auto found = std::ranges::find(lines_, kind, &UG_POLYLINE::kind);
    return found == lines_.end() || found->segment_count == 0 ? nullptr : &*found;
  }
  point3 in_part(const double* point) const { return drawn_.plane.to_part(point_at(point)); }

  void make_leaders() {
    std::vector<UG_POLYLINE> leader_lines;
    for (const UG_POLYLINE& line : lines_) {
      if (line.kind == UG_POLYLINE_LEADER && line.segment_count > 0) leader_lines.push_back(line);
    }
    // A lone line has no stub to share, so it goes a way of its own.
    if (lines_.size() == 1 && lines_[0].segment_count > 0 &&
        is_one_of(lines_[0].kind, {UG_POLYLINE_LEADER, UG_POLYLINE_EXTENSION})) {
      return make_single_leader(lines_[0]);
    }
    // One line of a datum is no leader. Where it comes first, it leads to the symbol.
    const bool has_datum = parts_.attachment == UG_LEADER_DATUM_ON_PLAIN;
    // The mark counts as a number here: a datum needs at least two lines, others at least one. The
    // front taken below therefore exists.
    if (leader_lines.size() <= has_datum) return;
    const bool leads_to_symbol = has_datum && lines_[0].kind == UG_POLYLINE_LEADER;
    const std::size_t count = leader_lines.size() - has_datum;
    const UG_LEADER_DATA common = data_beside_stub();
    // Of three lines with a datum, the last two become leaders if the datum's line comes first.
    // Otherwise the first two do, and the last is left out.
    for (const UG_POLYLINE& line : std::span(leader_lines).subspan(leads_to_symbol, count)) {
      drawn_.leaders.push_back(make_leader(common, line));
    }
    UG_LEADER_DATA& first = drawn_.leaders.front();
    if (leads_to_symbol) first.datum_anchor = make_datum(leader_lines[0], first);
    // An extension line belongs to the annotation as a whole, but is handed out with the first
    // leader.
    if (const UG_POLYLINE* line = find_line(UG_POLYLINE_EXTENSION)) {
      UG_EXTENSION_LINE extension;
      give_vector(in_part(line->points), extension.start);
      give_vector(in_part(line->points + 3), extension.end);
      first.extension_line = segment().keep_one(extension);
    }
  }

  /// What all leaders of an annotation have in common.
  UG_LEADER_DATA common_data() {
    const auto style = [&](const std::int32_t* codes) {
      // Font and width are given as 0 because the two calls below translate them from their codes.
      UG_DRAWN_STYLE drawn = drawn_style(annotation_.file(), codes[0], 0, 0);
      set_drawn_font(codes[1], drawn.font);
      set_drawn_width(codes[2], drawn.line_width);
      return drawn;
    };
    UG_LEADER_DATA data = {};
    data.matrix = drawn_.plane.matrix();
    data.stub_side = kind_.is(with_own_side) ? parts_.stub_side_of_symbols : geometry().stub_side;
    data.extension_style = style(parts_.style_codes);
    data.line_style = style(parts_.style_codes + 3);
    data.terminator_style = style(parts_.style_codes + 6);
    data.stub_value = parts_.arc_diameter;
    data.terminator = UG_TERMINATOR_ARROW;
    if (!drawn_.terminators.empty()) {
      const bool has_datum = parts_.attachment == UG_LEADER_DATUM_ON_PLAIN;  // whose symbol has the first one
      const UG_TERMINATOR& terminator = has_datum ? drawn_.terminators.back() : drawn_.terminators.front();
      // Dots and boxes are measured by size, other terminators by length; the other of the two
      // fields stays 0.
      const bool has_size = is_one_of(terminator.kind, {UG_TERMINATOR_DOT, UG_TERMINATOR_BOX});
      data.terminator = name_for_leader(terminator);
      data.arrow_angle = terminator.angle;
      (has_size ? data.terminator_size : data.arrow_length) = has_size ? terminator.size : terminator.length;
    }
    data.objects = geometry().objects;
    data.object_count = geometry().object_count;
    return data;
  }

  /// The same, with what they point at and the stub that they share.
  UG_LEADER_DATA data_beside_stub() {
    UG_LEADER_DATA data = common_data();
    data.kind = is_one_of(parts_.attachment, {1, 3, 4, 5}) ? parts_.attachment : UG_LEADER_PLAIN;
    place_leader(parts_.end, data);
    if (const UG_POLYLINE* line_of_stub = find_line(UG_POLYLINE_STUB)) {
      // The first segment of the stub begins where it ends. Its length then counts as 0, but only
      // for a datum on an extension.
      const bool is_empty = std::equal(line_of_stub->points, line_of_stub->points + 3, line_of_stub->points + 3);
      give_vector(in_part(line_of_stub->points), data.origin);
      data.stub_length = parts_.attachment == UG_LEADER_DATUM_ON_EXTENSION && is_empty ? 0 : geometry().stub_length;
    }
    return data;
  }

  UG_LEADER_DATA make_leader(UG_LEADER_DATA data, const UG_POLYLINE& line) {
    // Each one tells all objects again.
    segment().count_copy(static_cast<std::size_t>(data.object_count) * sizeof(UG_ASSOCIATED_OBJECT));
    const bool ends_at_terminator = data.kind == UG_LEADER_DATUM_ON_EXTENSION && !drawn_.terminators.empty();
    // Stored lines run from what they point at towards the text, so their first point is the end
    // of the leader.
    give_vector(in_part(ends_at_terminator ? drawn_.terminators.front().position : line.points), data.end);
    // Each piece begins where the one before ended.
    std::vector<double> points;
    // A segment takes six numbers. Of three segments, the second and third begin at 6 and 12,
    // which gives two inner points.
    for (std::int32_t i = 1; i < line.segment_count; ++i) {
      const point3 point = in_part(line.points + 6 * i);
      points.insert(points.end(), point.begin(), point.end());
    }
    data.points = segment().keep(points);
    data.point_count = line.segment_count - 1;
    return data;
  }

  void make_single_leader(const UG_POLYLINE& line) {
    UG_LEADER_DATA data = common_data();
    const bool is_extension = line.kind == UG_POLYLINE_EXTENSION;
    data.kind = is_extension ? UG_LEADER_EXTENSION : UG_LEADER_WITHOUT_STUB;
    // The end of the last segment: with two of them, numbers 9 to 11 of the twelve.
    give_vector(in_part(line.points + 6 * line.segment_count - 3), data.origin);
    data = make_leader(data, line);
    // An extension is told the other way round, from the geometry's far end as origin. This has to
    // follow `make_leader`, which sets the end.
    if (is_extension) std::ranges::swap_ranges(data.origin, data.end);
    drawn_.leaders.push_back(data);
  }

  UG_DATUM_ANCHOR* make_datum(const UG_POLYLINE& line, const UG_LEADER_DATA& first) {
    // From the origin to the middle of the stub, away from the text: side 1 and a length of 10
    // give -5 along X.
    const double half = -way_to_text(first.stub_side) * first.stub_length / 2;
    UG_DATUM_ANCHOR datum = {};
    give_vector(in_part(line.points), datum.anchor);
    give_vector(point_at(first.origin) + half * drawn_.plane.x(), datum.attach_point);
    const auto symbol = std::ranges::find(drawn_.terminators, UG_TERMINATOR_DATUM, &UG_TERMINATOR::kind);
    // Without a datum symbol among the terminators, the filled one is reported.
    const bool is_open = symbol != drawn_.terminators.end() && symbol->is_filled != 1;
    datum.terminator = is_open ? UG_TERMINATOR_DATUM : UG_TERMINATOR_FILLED_DATUM;
    return segment().keep_one(datum);
  }

  drawn_annotation& drawn_;
  const drawn_parts& parts_;
  ug_annotation& annotation_;
  const annotation_kind& kind_;
  std::vector<UG_POLYLINE> lines_;   // in the plane, at the height of the annotation
  std::vector<point3> before_ends_;  // of the lines of leaders: where their last pieces begin
};

}  // namespace

// Appends to `drawn`, whose plane, origin, texts, terminators and association have to be set
// before, since the choice and place of the lines depend on them.
void draw_lines(ug_annotation& annotation, const drawn_parts& parts, drawn_annotation& drawn) {
  line_drawer(drawn, parts, annotation).draw();
}

}  // namespace kelmug
