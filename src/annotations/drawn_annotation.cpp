/*
 * Puts together what an annotation draws: texts, arrowheads, arcs, lines, leaders and the objects
 * it refers to. Reading the record fills `result_` and `parts_` piece by piece, in the order in
 * which the pieces are stored. `take()` then does what needs all of them, such as placing the
 * texts and drawing the lines, and moves the result out, so it can run only once for each reader.
 * Texts can come from other annotations, whose content is asked for with a higher `row`, and that
 * ends long chains. Hosts get copies of the text blocks.
 */
#include "annotations/drawn_annotation.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "annotations/associations.h"
#include "annotations/line_geometry.h"
#include "annotations/primitives.h"
#include "annotations/shown_definitions.h"
#include "annotations/surface_finish.h"
#include "annotations/user_symbol.h"
#include "expressions/pmtext.h"
#include "format/release.h"
#include "geometry/matrix.h"
#include "geometry/point.h"
#include "objects/host_memory.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {
namespace {

class annotation_reader final : public record_reader {
 public:
  // `row` tells how many annotations in a chain have asked for this one. The defaults have to be
  // set before `read()`, whose callbacks replace them: -1 stays where no record tells a value, and
  // the shape may still become a divided circle.
  annotation_reader(ug_annotation& annotation, int row) : annotation_(annotation), kind_(annotation.kind()), row_(row) {
    result_.id_symbol_shape = kind_.id_symbol;
    result_.line_geometry.stub_side = result_.line_geometry.font = result_.line_geometry.attachment = -1;
    read(annotation.segment(), annotation.get_object_index());
  }

  drawn_annotation take() {
    const stored_fields own = fields();
    // A stored point with three coordinates replaces the origin that GENDAT gave. It is converted
    // with the plane, which is known only after the whole record has been read.
    if (const std::vector<double> place = stored_object(segment(), own.link("point")).numbers("position");
        place.size() == 3) {
      result_.origin = result_.plane.from_part(point_at(place.data()));
    }
    result_.association = own.link("association");
    result_.stands_on = own.object("parameters").link("stub");
    result_.refers_by_leaders = own.integer("record_flag") == 1;
    if (const std::int32_t position = own.integer("label_position"); position >= 1 && position <= 8) {
      // Gives 3 to 10, which keeps these positions apart from the 0 to 2 that `take_parameters`
      // sets for PBLBL.
      result_.label_position = static_cast<std::uint32_t>(position) + 2;
    }
    const user_symbol& symbol = find_user_symbol(segment(), own.link("symbol"));
    take_symbol(symbol);
    // Uses the height of the origin, so it has to follow the lines that set that.
    style_terminators();
    for (UG_TEXT_BLOCK& text : result_.texts) {
      // Set here and not in `add_text`, as the record with the line space can come after the
      // texts.
      text.line_space = line_space_;
      result_.place(text);
    }
    set_sheet_of_texts();
    add_leaders(own);
    const shown_definitions::definition& shown = definition_of(annotation_);
    // A user symbol without leaders of its own shows those of its instance. This has to be settled
    // before `draw_lines`, which gets them in `parts_`.
    if (kind_.is_user_symbol() && parts_.leaders.empty()) add_leaders(stored_object(segment(), shown.instance));
    draw_lines(annotation_, parts_, result_);
    // Has to follow `draw_lines`, because nothing before that puts leaders into `result_`, and
    // this one goes through them.
    point_at_annotation_below();
    const std::vector<double> center = own.numbers("center");  // that all arcs of a bolt circle share
    for (UG_ANNOTATION_ARC& arc : result_.arcs) {
      const bool is_shared = center.size() == 3;
      // Up to here a center is two coordinates in the plane of the annotation, as `set_arcs`
      // stored it. It gets the height and becomes a point of the part only now, after the lines
      // are drawn. A shared center is used as stored, without conversion.
      give_vector(is_shared ? point_at(center.data()) : result_.plane.to_part(result_.at_height(arc.center)),
                  arc.center);
    }
    if (kind_.code == UG_SURFACE_FINISH || kind_.code == UG_PMI_SURFACE_FINISH) {
      result_.surface_finish = read_surface_finish(annotation_, own, result_);
    }
    if (kind_.code == UG_USER_SYMBOL && shown.is_surface_finish) {
      result_.surface_finish = read_surface_finish(annotation_, shown, symbol, own.number("size2"));
      // These texts come after the loop above, so `add_texts` places them itself and they keep the
      // line space of their notes.
      add_texts(symbol);
    }
    // A member isn't moved on return by itself; without `std::move` everything would be copied.
    return std::move(result_);
  }

  void take_area(record_cursor& in, const record_area& area) override {
    const std::int32_t matrix = find_matrix(in, area);
    if (matrix >= 0) result_.plane = view_plane(&matrix_at(in.segment(), matrix));
    // The style codes are recognized only by their number. If several areas of integers have it,
    // the last one counts.
    if (area.kind == record_area::integers && area.fields.integers.size() == std::size(parts_.style_codes)) {
      std::ranges::copy(area.fields.integers, parts_.style_codes);
    }
    if (area.kind == record_area::numbers) take_id_symbol_size(area.fields.numbers);
  }

  void take_nested(record_cursor& in, const nested_record& record) override {
    const std::span<const double> numbers = record.fields.numbers;
    const std::span<const std::int32_t> integers = record.fields.integers;
    if (record.is("TXTBL")) {
      add_text(in, record);
    } else if (record.is("ARWBLK")) {
      add_terminator(in, record);
    } else if (record.is("LINEBK")) {
      const drafted_primitive line(in.segment(), record.fields.links[0]);
      // Only lines are kept; a link to another primitive adds nothing.
      if (line.is_line()) parts_.lines.push_back(line.make_polyline());
    } else if (record.is("ARCBK")) {
      set_arcs(drafted_primitive(in.segment(), record.fields.links[0]), numbers);
    } else if (record.is("ANASOC")) {
      if (const auto found = find_annotated(in.segment(), record.fields.links[0], integers)) {
        // Asked before the object is added, so that only the first one can be the end. If that
        // isn't a point, `end` is null.
        if (result_.associated.empty()) parts_.end = as<ug_point>(in.segment().object_at(record.fields.links[0]));
        result_.associated.push_back(*found);
      }
    } else if (record.is("GENDAT")) {
      result_.origin = point_at(&numbers[4]);
    } else if (record.is("PBNOT3")) {
      set_anchors(integers[0]);
    } else if (record.is("PBFMDP")) {
      // The first value other than 0 stays, unless a PBFPS record replaces it.
      if (parts_.attachment == 0) parts_.attachment = integers[1];
      line_space_ = numbers[0];
    } else if (record.is("PBLBL") || record.is("PBIDS") || record.is("PBFPS")) {
      take_parameters(record);
    }
  }

 private:
  bool is_symbol_or_target() const { return kind_.is_id_symbol() || kind_.is_datum_target(); }

  /// Only the first such area tells it; others mean something else.
  void take_id_symbol_size(std::span<const double> numbers) {
    const bool is_gdt = kind_.code == UG_GDT_SYMBOL || kind_.code == UG_PMI_DATUM_TARGET;
    if (has_id_symbol_size_ || !(is_gdt || kind_.is_id_symbol())) return;
    // Set even if the area is empty. The size is 0 then, and later areas don't change it.
    has_id_symbol_size_ = true;
    result_.id_symbol_size = numbers.empty() ? 0 : numbers.back();
    if (is_gdt) result_.id_symbol_shape = UG_ID_SYMBOL_DIVIDED_CIRCLE;
  }

  // Reaches only texts that have been read so far. One that comes later starts with the 5 of
  // `add_text`.
  void set_anchors(std::int32_t anchor) {
    for (UG_TEXT_BLOCK& text : result_.texts) text.anchor = anchor;
  }

  void add_text(record_cursor& in, const nested_record& record) {
    const drafted_primitive text(in.segment(), record.fields.links[0]);
    if (!text.is_text()) return;
    UG_TEXT_BLOCK block = read_text_place(in, record);
    const std::int32_t kind = read_text_kind(in, record);
    // Kinds beyond 7 aren't passed on: they become 1 for annotations with a main text and 7 for
    // others.
    block.kind = kind <= 7 ? kind : kind_.is(with_main_text) ? 1 : 7;
    block.anchor = 5;
    block.kind_name = text.get_kind_name();
    std::vector<UG_TEXT_LINE> lines;
    for (const drafted_primitive::text_line& line : text.get_lines()) {
      // Each line is decided on its own: if nothing can be repeated, it is made from what is
      // stored here.
      lines.push_back(repeated_line(text, line).value_or(make_text_line(in, line, true)));
    }
    block.lines = in.segment().keep(lines, block.line_count);
    result_.texts.push_back(block);
  }

  /// A line can repeat what another annotation says. That is so when all lines of the text do.
  std::optional<UG_TEXT_LINE> repeated_line(const drafted_primitive& text, const drafted_primitive::text_line& line) {
    const auto repeats = [](const drafted_primitive::text_line& each) { return each.parametric != nullptr; };
    // One line that doesn't refer to another annotation is enough for the whole text to be taken
    // as stored.
    if (!std::ranges::all_of(text.get_lines(), repeats)) return std::nullopt;
    // Annotations can repeat each other in a row without end.
    constexpr int longest_row = 20;
    // The annotation at row 20 asks no further and uses its own stored text, which then goes back
    // through the row to the first one.
    if (row_ >= longest_row) return std::nullopt;
    auto* source = as<ug_annotation>(segment().object_at(line.parametric->get_tag_reference()));
    // An annotation that refers to itself is left out, since its content is just being made.
    const drawn_annotation* drawn = source && source != &annotation_ ? source->content(row_ + 1) : nullptr;
    if (!drawn || drawn->texts.empty() || drawn->texts[0].line_count == 0) return std::nullopt;
    // Only the first line of the source's first text is repeated, whatever line asks for it. The
    // result shares its pointers with the source, so nobody may write through them.
    const UG_TEXT_LINE& repeated = drawn->texts[0].lines[0];
    segment().count_copy(static_cast<std::size_t>(repeated.length));  // hosts get one for each line
    return repeated;
  }

  void add_terminator(const record_cursor& in, const nested_record& record) {
    UG_TERMINATOR terminator = read_terminator(in, record);
    // The sizes can stand before or after the arrowheads. If they came first, `take_parameters`
    // has kept them in `sizes_`; otherwise it sets them itself on those already read.
    if (has_sizes_) set_size(terminator, sizes_);
    result_.terminators.push_back(terminator);
  }

  void set_size(UG_TERMINATOR& terminator, const double (&sizes)[6]) const {
    // Symbols and datum targets store the angle and the size one place earlier than other
    // annotations.
    const double size = sizes[is_symbol_or_target() ? 4 : 5];
    const double angle = sizes[is_symbol_or_target() ? 3 : 4];
    terminator.length = sizes[0];
    switch (terminator.kind) {
      case UG_TERMINATOR_DOT:
      case UG_TERMINATOR_FILLED_DOT: terminator.size = terminator.width = size; break;
      case UG_TERMINATOR_BOX:
      case UG_TERMINATOR_FILLED_BOX: terminator.size = size; break;
      // The angle is the full one at the tip, so half of it gives half of the width: a length of 3
      // and an angle of 60 degrees give 2 * 3 * tan(30°), about 3.46.
      default: terminator.width = 2 * sizes[0] * std::tan(angle / 2);
    }
  }

  void take_parameters(const nested_record& record) {
    const std::span<const std::int32_t> codes = record.fields.integers;
    // Starts with zeros, so sizes that a shorter record lacks are 0.
    double sizes[6] = {};
    std::ranges::copy(record.fields.numbers, sizes);
    for (UG_TERMINATOR& terminator : result_.terminators) set_size(terminator, sizes);
    if (result_.terminators.empty()) {
      std::ranges::copy(sizes, sizes_);
      has_sizes_ = true;
    }
    parts_.stub_side_of_symbols = codes[3];
    result_.line_geometry.stub_side = codes[4];
    result_.line_geometry.stub_length = sizes[1];
    result_.line_geometry.gap = sizes[is_symbol_or_target() ? 5 : 2];
    set_anchors(codes[0]);
    // The codes 5 to 7 give 0, 9 to 11 give 1 and 13 to 15 give 2. The multiples of 4 between
    // them, and all codes outside, leave the position alone.
    if (record.is("PBLBL") && codes[1] >= 5 && codes[1] <= 15 && codes[1] % 4 != 0) {
      result_.label_position = static_cast<std::uint32_t>(codes[1]) / 4 - 1;
    }
    if (record.is("PBIDS")) {
      result_.id_symbol_color = codes[21];
      result_.id_symbol_font = codes[22];
      result_.id_symbol_width = codes[1];
    }
    // Unlike PBFMDP, this replaces an attachment that is already known, but only with codes from 3
    // on.
    if (record.is("PBFPS") && codes[4] >= 3) parts_.attachment = codes[4];
  }

  void set_arcs(const drafted_primitive& arcs, std::span<const double> numbers) {
    // Set even if the link doesn't lead to arcs.
    parts_.arc_diameter = 2 * numbers[2];
    if (!arcs.is_arc()) return;
    // Arcs of an earlier record are dropped, so only the last ones remain.
    result_.arcs.clear();
    const std::vector<double>& angles = arcs.get_numbers();
    // Angles come in pairs of start and end: four of them make two arcs with the same center and
    // radius. An odd one at the end is ignored.
    for (std::size_t i = 0; i + 1 < angles.size(); i += 2) {
      UG_ANNOTATION_ARC arc = {};
      arc.style = arcs.get_style();
      arc.kind = arcs.get_kind();
      std::ranges::copy(numbers.first(2), arc.center);
      arc.start_angle = angles[i];
      arc.end_angle = angles[i + 1];
      arc.radius = numbers[2];
      result_.arcs.push_back(arc);
    }
  }

  void style_terminators() {
    // From the seventh on, the style codes are those of arrowheads: color, font and width. Unknown
    // codes for font and width leave what `read_terminator` set.
    const std::int32_t* codes = parts_.style_codes + 6;
    for (UG_TERMINATOR& terminator : result_.terminators) {
      terminator.color_index = static_cast<std::uint16_t>(codes[0]);
      set_drawn_font(codes[1], terminator.font);
      set_drawn_width(codes[2], terminator.line_width);
      terminator.position[2] = result_.origin[2];
    }
  }

  /// The texts of a user symbol are notes of their own. These can repeat what yet another symbol says.
  const drawn_annotation* draw_note(UG_ENTITY* note) const {
    // Going on with the row makes notes count toward the limit in `repeated_line`.
    return static_cast<ug_annotation*>(note)->content(row_ + 1);
  }

  void take_symbol(const user_symbol& symbol) {
    if (symbol.anchor) parts_.anchor = symbol.anchor;
    // Only user symbols take the angle, and only from the first text of their first note.
    if (kind_.code != UG_USER_SYMBOL || symbol.notes.objects().empty()) return;
    const drawn_annotation* note = draw_note(symbol.notes.objects()[0]);
    if (note && !note->texts.empty()) result_.symbol_text_angle = note->texts[0].angle;
  }

  void add_texts(const user_symbol& symbol) {
    segment().count_copy(symbol.notes.objects().size() * sizeof(UG_TEXT_BLOCK));
    for (UG_ENTITY* note : symbol.notes.objects()) {
      // Notes that are hidden add no texts.
      const drawn_annotation* drawn = note->GetDisplayStatus() == UG_SHOWN ? draw_note(note) : nullptr;
      if (!drawn) continue;
      segment().count_copy(drawn->texts.size() * sizeof(UG_TEXT_BLOCK));
      for (const UG_TEXT_BLOCK& text : drawn->texts) result_.place(result_.texts.emplace_back(text));
    }
  }

  /// Places in a text can show something about the sheet on which the annotation stands.
  void set_sheet_of_texts() {
    const auto shows_sheet = [](const UG_TEXT_REFERENCE& place) { return place.kind == UG_TEXT_REFERENCE_DRAWING; };
    // Empty until the first place needs the sheet, so the search happens once at most. A null
    // inside means that it was done and found none.
    std::optional<ug_entity*> sheet;
    for (const UG_TEXT_BLOCK& text : result_.texts) {
      for (UG_TEXT_LINE& line : std::span(text.lines, static_cast<std::size_t>(text.line_count))) {
        std::vector<UG_TEXT_REFERENCE> places(line.references, line.references + line.reference_count);
        if (std::ranges::none_of(places, shows_sheet)) continue;
        if (!sheet) sheet = find_own_sheet();
        if (!*sheet) return;
        for (UG_TEXT_REFERENCE& place : places) {
          if (shows_sheet(place)) place.object = *sheet;
        }
        // A repeated line has the same pointer as its source, which can stand on another sheet. So
        // the changed places go into a new array, and the source keeps its own.
        line.references = segment().keep(places);  // another one can share the old
      }
    }
  }

  ug_entity* find_own_sheet() {
    UG_ITERATOR* views = nullptr;
    if (annotation_.GetViews(views) != KELMUG_OK) return nullptr;
    // `find_sheet` recognizes the sheet by the type of the linked object, so the drawings are
    // loaded before it looks.
    annotation_.part().load_category(object_category::drawings);
    // The first view decides, even if there are several.
    return find_sheet(*static_cast<ug_entity*>(views->GetItem(0)));
  }

  /// Old datums that stand on another annotation point at that one.
  void point_at_annotation_below() {
    auto* below = as<ug_annotation>(segment().object_at(result_.stands_on));
    // Files from nx8 on are left as they are.
    if (!below || file().get_version_code() >= nx8) return;
    const UG_ASSOCIATED_OBJECT object = {below->GetPersistentId(), {}, below, nullptr};
    UG_ASSOCIATED_OBJECT* const kept = segment().keep_one(object);
    result_.line_geometry.objects = kept;
    result_.line_geometry.object_count = 1;
    for (UG_LEADER_DATA& leader : result_.leaders) {
      // Leaders that already have objects keep them. The others share the one kept object with the
      // line geometry.
      if (leader.object_count == 0) leader.objects = kept, leader.object_count = 1;
    }
  }

  void add_leaders(const stored_fields& record) {
    for (const std::int32_t link : leaders_of(segment(), record)) {
      // Links that `read_leader` can't turn into a leader are skipped.
      if (const std::optional<leader> found = read_leader(segment(), link)) parts_.leaders.push_back(*found);
    }
  }

  ug_annotation& annotation_;
  const annotation_kind& kind_;
  const int row_;
  drawn_annotation result_;
  drawn_parts parts_;
  double sizes_[6] = {};  // of arrowheads
  bool has_sizes_ = false;
  bool has_id_symbol_size_ = false;
  double line_space_ = 2;
};

}  // namespace

// Copying the blocks alone would leave the lines and their texts shared with the annotation, so
// those are copied one level after another. The blocks belong to `copies` until `release()` hands
// them to the caller.
UG_TEXT_BLOCK* host_text_blocks(std::span<const UG_TEXT_BLOCK> texts) {
  host_owned<UG_TEXT_BLOCK> copies(host_records(texts));
  for (std::size_t i = 0; i < texts.size(); ++i) {
    copies[i].lines = host_records(std::span(texts[i].lines, static_cast<std::size_t>(texts[i].line_count)));
    for (std::int32_t k = 0; k < texts[i].line_count; ++k) copies[i].lines[k].text = host_text(texts[i].lines[k].text);
  }
  return copies.release();
}

drawn_annotation draw_annotation(ug_annotation& annotation, int row) {
  return annotation_reader(annotation, row).take();
}

}  // namespace kelmug
