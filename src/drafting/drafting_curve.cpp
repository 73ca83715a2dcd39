// How the pieces of a curve are drawn in the view for which it was made.
#include <algorithm>
#include <mutex>

#include "annotations/drafted.h"
#include "drafting/drafting_body.h"
#include "drafting/view.h"
#include "objects/guard.h"
#include "objects/host_memory.h"
#include "objects/layers.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// What `UG_VIEW_EDIT::kind` tells of a colour: from which setting it comes.
enum color_kind : std::uint32_t {
  of_visible_curves,
  of_hidden_curves,
  of_sections,
  of_hidden_sections,
  of_threads,
  of_model
};

// In a look or an edit this number stands for "whatever the curve itself has". set_look replaces
// it with the font or width of the model object, while edit_of_user leaves it in the edit, so a
// host can meet it there.
constexpr std::int32_t as_the_curve = 100;

bool is_one_of(std::int32_t code, std::initializer_list<std::int32_t> codes) {
  return std::ranges::find(codes, code) != codes.end();
}

/// A curve as its view draws it.
class curve_painter {
 public:
  curve_painter(const ug_drafting_viewstyle& style, std::uint32_t kind, std::int32_t thread_code, ug_entity& model,
                ug_entity& body)
      : style_(style), kind_(kind), thread_code_(thread_code), model_(model), body_(body) {}

  // Each branch picks a color and may set kind, font and width. A code in neither list keeps the
  // color of visible curves, and its font, width and kind stay as the edit came in.
  void paint(std::int32_t code, UG_VIEW_EDIT& edit) const {
    std::int32_t color = style_.visible.color;
    if (is_one_of(code, {0, 16, 32})) {
      color = paint_visible(edit);
    } else if (is_one_of(code, {1, 2, 3, 17, 19, 33, 34, 35, 38, 49, 50})) {
      color = paint_hidden(code, edit);
    }
    // Zero means that no setting gave a color. This test must follow both branches, as it replaces
    // the kind that they chose.
    if (color == 0) {
      edit.kind = of_model;
      color = model_.GetColorIndex();
    }
    edit.color = model_.part().find_color(static_cast<std::int16_t>(color));
  }

 private:
  bool is_thread() const { return kind_ == UG_DRAFTING_THREAD_SILHOUETTE; }
  bool has_section_color() const { return !style_.draws_lines_only() && style_.section_color != 0; }

  void set_look(const curve_look& look, UG_VIEW_EDIT& edit) const {
    edit.font = look.font == as_the_curve ? static_cast<std::int32_t>(model_.GetLineFont()) : look.font;
    edit.width = look.width == as_the_curve ? drawn_width(model_.GetLineWidth()) : look.width;
  }

  // Later choices beat earlier ones: the color of visible curves or else of the body, then that of
  // sections, then that of threads. With a body color of 5, a section color of 7 and no thread
  // color the result is 7. A thread silhouette skips set_look and so keeps the font and width that
  // the edit came with.
  std::int32_t paint_visible(UG_VIEW_EDIT& edit) const {
    std::int32_t color = style_.visible.color != 0 ? style_.visible.color : body_.GetColorIndex();
    if (has_section_color()) {
      edit.kind = of_sections;
      color = style_.section_color;
    }
    if (!is_thread()) {
      set_look(style_.visible, edit);
    } else if (style_.thread_color != 0 && thread_code_ == 1) {
      edit.kind = of_threads;
      color = style_.thread_color;
    }
    return color;
  }

  // Starts with the hidden color, lets the color of hidden sections replace it, and for some codes
  // of thread silhouettes lets the color of visible sections replace both. Code 35 does so
  // whenever there is such a color, code 34 only while flag_a is off.
  std::int32_t paint_hidden(std::int32_t code, UG_VIEW_EDIT& edit) const {
    edit.kind = of_hidden_curves;
    std::int32_t color = style_.hidden.color;
    if (!style_.draws_lines_only() && style_.hidden_section_color != 0) {
      edit.kind = of_hidden_sections;
      color = style_.hidden_section_color;
    }
    if (is_thread() && has_section_color() && (code == 35 || (code == 34 && !style_.flag_a))) {
      edit.kind = of_sections;
      color = style_.section_color;
    }
    set_look(style_.hidden, edit);
    const bool isnt_drawn = code == 2 || code == 38 || (code == 34 && style_.flag_c) ||
                            (code == 1 && kind_ == UG_DRAFTING_INTERFERENCE && style_.flag_b);
    // Has to come after set_look, which would overwrite the -1 that marks a piece as not drawn.
    // The width stays as it was set.
    if (isnt_drawn) edit.font = -1;
    return color;
  }

  const ug_drafting_viewstyle& style_;
  const std::uint32_t kind_;
  const std::int32_t thread_code_;
  ug_entity& model_;
  ug_entity& body_;
};

/// Places on a curve: 0 to 32000 for its second half. Codes of the first half count down from that of its beginning.
double place_of(std::int32_t code, std::int16_t beginning = -768) {
  // Only the low 16 bits count; the upper half of a piece is its paint code. A place of 16000
  // gives 0.5 + 0.25 = 0.75. With the beginning at -768, -768 gives 0, -16768 gives 16000 / 64000
  // = 0.25 and -32768 gives 0.5, where the second half takes over.
  const auto place = static_cast<std::int16_t>(code);
  return place >= 0 ? 0.5 + place / 64000.0 : static_cast<std::int16_t>(beginning - place) / 64000.0;
}

/// A piece that a user changed.
UG_VIEW_EDIT edit_of_user(ug_part& part, std::uint32_t code) {
  // From the top down, the code holds eight bits of color, four of font, four of width and sixteen
  // of place. 0x05260000 is color 5, font 2 and width 6, which become the color that part finds
  // for 5, font 1 and width 1.
  const auto font = static_cast<std::int32_t>(code >> 20 & 15), width = static_cast<std::int32_t>(code >> 16 & 15);
  const auto color = static_cast<std::int32_t>(code >> 24);
  UG_VIEW_EDIT edit = {};
  edit.source = 1;
  // Fonts 0 to 7 become -1 to 6, and 11 to 14 become 7 to 10, so a stored 0 gives the same -1 as a
  // hidden piece that is not drawn. The rest fall back to the curve.
  edit.font = font <= 7 ? font - 1 : font >= 11 && font <= 14 ? font - 4 : as_the_curve;
  edit.width = width >= 5 && width <= 14 ? width - 5 : as_the_curve;
  if (color != 0) edit.color = part.find_color(color);
  return edit;
}

class curve_reader final : public record_reader {
 public:
  explicit curve_reader(const ug_entity& curve) { read(curve.segment(), curve.get_object_index()); }
  using record_reader::fields;

  void take_member(record_cursor&, const member_value& value) override {
    if (value.member.name != "m_userEdits") return;
    changes.assign(value.fields.integers.begin(), value.fields.integers.end());
  }

  std::vector<std::int32_t> changes;  // by users
};

}  // namespace

/// The last edit of a user only tells where the one before it ends.
KELMUG_ERROR ug_drafting_vd_curve::GetEdits(std::uint32_t& count, UG_VIEW_EDIT*& edits) {
  count = 0;
  edits = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    // read_view, which is called further down, counts on this lock being held.
    const std::lock_guard lock(file().loading_lock());
    const curve_reader record(*this);
    const stored_fields stored = record.fields();
    const std::vector<std::int32_t> pieces = stored.integers("segments");
    constexpr std::size_t most = 100'000;  // real curves have a handful; in a file a piece can take a single byte
    if (pieces.size() > most || record.changes.size() > most) return KELMUG_READ_FAILED;
    std::vector<UG_VIEW_EDIT> found;

    auto* model = static_cast<ug_entity*>(GetModelObject());
    auto* body = as<ug_drafting_body>(segment().object_at(stored.link("drafting_body")));
    auto* view = body ? as<ug_view_base>(segment().object_at(body->read_view())) : nullptr;
    const ug_drafting_viewstyle* style = view ? view->get_view_style() : nullptr;
    for (const std::int32_t piece : pieces) {
      UG_VIEW_EDIT& edit = found.emplace_back();
      // The first piece starts at 0 whatever it says; its low half serves as the beginning from
      // which the others count. After a first piece at -1000, one at -17000 starts at 16000 /
      // 64000 = 0.25.
      edit.start = found.size() == 1 ? 0 : place_of(piece, static_cast<std::int16_t>(pieces.front()));
      // Without a style or a model object the piece keeps its place but gets no look. A style can
      // only come from a view found through the body, so body is not null below.
      if (!style || !model) continue;
      curve_painter(*style, kind_, stored.integer("thread_code"), *model, *body).paint(piece >> 16, edit);
    }
    for (const std::int32_t change : record.changes) {
      found.push_back(edit_of_user(part(), static_cast<std::uint32_t>(change)));
      found.back().start = place_of(change);
    }
    // Pieces and changes stand in one list here, so the last piece first gets the start of the
    // first change as its end. The next lines put that right.
    for (std::size_t i = 0; i + 1 < found.size(); ++i) found[i].end = found[i + 1].start;
    const bool ends_at_edit = record.changes.size() == 1;  // it tells nothing but an end
    // The pieces cover the curve up to 1 even where changes follow them. With a single change at
    // 0.75 the last piece keeps 0.75 as its end, and the change itself is dropped below.
    if (!pieces.empty() && !ends_at_edit) found[pieces.size() - 1].end = 1;
    // The last change has served as an end and is not an edit of its own: three changes give two
    // edits. This must come after the loop that reads its start.
    if (!record.changes.empty()) found.pop_back();
    edits = host_records(found, count);
    return KELMUG_OK;
  });
}

}  // namespace kelmug
