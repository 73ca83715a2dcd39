// Surface finishes. Some annotations have a record of their own for them, others are user symbols that show a product
// definition.
#include "annotations/surface_finish.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <initializer_list>
#include <numbers>
#include <span>
#include <vector>

#include "annotations/product_attribute.h"
#include "format/release.h"
#include "geometry/arc.h"
#include "geometry/line.h"

namespace kelmug {
namespace {

/// Which of the stored texts stands at which place around the symbol.
struct placed_text {
  // The number that GetText hands out with the text.
  std::uint32_t place;
  // Index into the ten texts that read_record lines up: 0 to 7 from the list, 8 for text_9 and 9
  // for text_10.
  std::size_t text;
};
// The order of the pairs is the order in which hosts get the texts. {7, 2} puts stored text 2 at
// place 7; text 1 is not used here.
constexpr placed_text american[] = {{0, 0}, {7, 2}, {6, 3}, {4, 4}, {5, 5}, {8, 6}};
constexpr placed_text international[] = {{1, 0}, {2, 1}, {7, 2}, {8, 7}, {4, 4}, {3, 3}, {5, 5}, {6, 6}};
constexpr placed_text kind_2[] = {{1, 0}, {2, 1}, {7, 2}, {8, 7}, {4, 4}, {6, 3}, {5, 5}, {3, 6}};
constexpr placed_text kinds_4_and_5[] = {{0, 0}, {8, 2}, {7, 3}, {4, 4}, {5, 5}};
constexpr placed_text kind_7[] = {{0, 0}, {8, 2}, {7, 3}, {4, 4}, {9, 6}};
constexpr placed_text kind_8[] = {{0, 0}, {8, 2}, {7, 3}, {4, 4}};
constexpr placed_text kind_8_variant_4[] = {{0, 0}, {8, 2}, {7, 3}, {4, 4}, {10, 8}};
constexpr placed_text kind_9[] = {{0, 0}, {8, 2}, {7, 4}, {4, 5}, {5, 9}};

// A kind without a table, such as -1 for unknown, gives an empty span and so no texts. The variant
// matters for kind 8 alone, and callers that know none get the usual table.
std::span<const placed_text> places_of(std::int32_t kind, std::int32_t variant = 0) {
  switch (kind) {
    case 0: return american;
    case 1:
    case 3:
    case 6: return international;
    case 2: return kind_2;
    case 4:
    case 5: return kinds_4_and_5;
    case 7: return kind_7;
    // The two arrays differ in length and so in type; naming the span on one side gives the choice
    // a common type.
    case 8: return variant == 4 ? std::span<const placed_text>(kind_8_variant_4) : kind_8;
    case 9: return kind_9;
    default: return {};
  }
}

struct finish_line final : UG_ANNOTATION_SURFACE_FINISH_LINE {
  finish_line(const point3& from, const point3& to) : start(from), end(to) {}
  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return hand_out(UG_SURFACE_FINISH_PIECE_LINE, kind); }
  KELMUG_ERROR GetStartPoint(double* point) override { return give_vector(start, point), KELMUG_OK; }
  KELMUG_ERROR GetEndPoint(double* point) override { return give_vector(end, point), KELMUG_OK; }
  point3 start, end;
};

struct finish_arc final : UG_ANNOTATION_SURFACE_FINISH_ARC {
  finish_arc(const point3& middle, double from, double to, double r)
      : center(middle), start_angle(from), end_angle(to), radius(r) {}
  KELMUG_ERROR GetKind(std::uint32_t& kind) override { return hand_out(UG_SURFACE_FINISH_PIECE_ARC, kind); }
  KELMUG_ERROR GetCenter(double* point) override { return give_vector(center, point), KELMUG_OK; }
  KELMUG_ERROR GetRadius(double& value) override { return hand_out(radius, value); }
  KELMUG_ERROR GetStartAngle(double& angle) override { return hand_out(start_angle, angle); }
  KELMUG_ERROR GetEndAngle(double& angle) override { return hand_out(end_angle, angle); }
  point3 center;
  double start_angle, end_angle, radius;
};

// Filled once, either by read_record or by take_definition and take_symbol, and then only asked.
// It must not be copied, since pieces_ would still point into the deques of the first object.
class surface_finish final : public UG_ANNOTATION_SURFACE_FINISH {
 public:
  explicit surface_finish(ug_annotation& annotation)
      : color_(annotation.GetColor()),
        font_(annotation.GetLineFont()),
        width_(static_cast<std::uint32_t>(drawn_width(annotation.GetLineWidth()))) {}

  void read_record(const stored_fields& record, const drawn_annotation& drawn) {
    // Fields that a record does not have become -1, so that a missing kind is not taken for kind
    // 0, the american one.
    kind_ = record.has("finish_kind") ? record.integer("finish_kind") : -1;
    code_ = record.has("finish_code") ? finish_code_of(record.integer("finish_code")) : -1;
    last_code_ = record.has("last_code") ? static_cast<std::int8_t>(record.integer("last_code")) : -1;
    variant_ = record.integer("variant");
    // Has to be set before read_pieces, which turns the symbol by it.
    angle_ = record.number("symbol_angle");
    read_pieces(record.object("symbol"), drawn);

    std::vector<const char*> texts = record.texts("texts");
    // Makes every index in the place tables valid and puts the next two texts at 8 and 9. A record
    // with three texts gets null at 3 to 7, which add_text turns into empty texts.
    texts.resize(8);
    texts.push_back(record.text("text_9"));
    texts.push_back(record.text("text_10"));
    for (const placed_text& each : places_of(kind_, variant_)) add_text(each.place, texts[each.text]);
  }

  void take_definition(ug_om_segment& segment, const product_attribute& attribute, int version) {
    kind_ = attribute.data.surface_finish;
    code_ = attribute.finish_code;
    const std::span fields(attribute.data.fields, static_cast<std::size_t>(attribute.data.field_count));
    // Kinds above 7 get no texts from a definition.
    for (const placed_text& each : kind_ <= 7 ? places_of(kind_) : std::span<const placed_text>()) {
      constexpr std::uint32_t only_later = 5;
      // For kind 2 the text at place 5 is left out in parts before nx75, so the count of texts is
      // one less there.
      if (kind_ == 2 && each.place == only_later && version < nx75) continue;
      // The american standard has no second text.
      const std::size_t field = kind_ == 0 && each.text > 1 ? each.text - 1 : each.text;
      // For kind 0 the pair {7, 2} reads field 1 and {6, 3} field 2, while {0, 0} still reads
      // field 0. A field that is absent or has no value gives an empty text and not a missing one,
      // so the count does not depend on what is filled in.
      const bool has_text = field < fields.size() && fields[field].value_count > 0;
      add_text(each.place, has_text ? fields[field].values[0] : nullptr);
    }
    // Only codes 3 to 5 can have a tolerance, never for kind 7 and not before nx75. Otherwise the
    // link is not followed.
    const bool has_tolerance = code_ >= 3 && code_ <= 5 && version >= nx75 && kind_ != 7;
    if (has_tolerance) read_tolerance(segment, attribute.tolerance);
  }

  void take_symbol(const user_symbol& symbol, double angle, std::int32_t last_code) {
    angle_ = angle;
    last_code_ = last_code;
    for (UG_ENTITY* member : symbol.members.objects()) {
      // Members with any display status but 0 are left out, and so are those that are neither
      // lines nor arcs.
      if (member->GetDisplayStatus() != 0) continue;
      if (auto* line = as<ug_line>(static_cast<ug_entity*>(member))) {
        point3 start, end;
        line->GetStartPoint(start.data());
        line->GetEndPoint(end.data());
        add(lines_, finish_line(start, end));
      } else if (auto* arc = as<ug_arc>(static_cast<ug_entity*>(member))) {
        point3 center;
        arc->GetCenter(center.data());
        // The center is given in the plane of the arc's own matrix, so it is moved to part
        // coordinates here; the line points above are used as they come.
        add(arcs_, finish_arc(view_plane(arc->GetMatrix()).to_part(center), arc->GetStartAngle(), arc->GetEndAngle(),
                              arc->GetRadius()));
      }
    }
  }

  std::int32_t GetKind() override { return kind_; }
  std::int32_t GetCode() override { return code_; }
  KELMUG_ERROR GetTextCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(texts_.size()), count);
  }
  // Both results are set for a bad index too: 0xFFFFFFFF and null.
  KELMUG_ERROR GetText(std::int32_t index, std::uint32_t& place, const char*& text) override {
    const text_at_place* const found = item_at(texts_, index);
    place = found ? found->place : 0xFFFFFFFF;
    text = found ? found->text : nullptr;
    return found ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  }
  KELMUG_ERROR GetTolerance(UG_TOLERANCE_VALUE*& tolerance) override {
    return hand_out(&tolerance_, tolerance, has_tolerance_);
  }
  KELMUG_ERROR GetToleranceFormat(UG_TOLERANCE_FORMAT*& format) override {
    return hand_out(&format_, format, has_tolerance_);
  }
  double GetAngle() override { return angle_; }
  std::int32_t GetLastCode() override { return last_code_; }
  KELMUG_ERROR GetColor(UG_COLOR*& color) override { return hand_out(color_, color); }
  KELMUG_ERROR GetLineFont(std::uint32_t& font) override { return hand_out(font_, font); }
  KELMUG_ERROR GetLineWidth(std::uint32_t& width) override { return hand_out(width_, width); }
  // The variant is offered for kind 8 only, the one kind whose places depend on it.
  KELMUG_ERROR GetVariant(std::uint32_t& variant) override {
    return hand_out(static_cast<std::uint32_t>(variant_), variant, kind_ == 8);
  }
  KELMUG_ERROR GetGeometryCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(pieces_.size()), count);
  }
  // Lines and arcs are counted together, in the order in which they were read.
  KELMUG_ERROR GetGeometry(std::int32_t index, UG_ANNOTATION_SURFACE_FINISH_GEOMETRY*& piece) override {
    piece = value_at(pieces_, index);
    return piece ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  }

 private:
  struct text_at_place {
    std::uint32_t place;
    const char* text;
  };

  // The pointer is kept and not the characters, so the texts must live as long as this object.
  // Null becomes an empty text.
  void add_text(std::uint32_t place, const char* text) { texts_.push_back({place, text ? text : ""}); }

  template <class Piece>
  void add(std::deque<Piece>& to, const Piece& piece) {
    // Adding to the end of a deque leaves the addresses of its elements valid, which pieces_
    // relies on. A vector could move them.
    to.push_back(piece);
    pieces_.push_back(&to.back());
  }

  void read_pieces(const stored_fields& symbol, const drawn_annotation& drawn) {
    const double angle = angle_ * std::numbers::pi / 180;
    // Turns a point about the origin of the symbol, shifts it to the annotation and takes it from
    // the drawing plane to the part. At 90 degrees (1, 0, 0) turns to (0, 1, 0) before the shift.
    // A point without exactly three numbers becomes the zero point and is not moved.
    const auto place = [&](const std::vector<double>& point) {
      if (point.size() != 3) return point3{};
      const point3 turned = {std::cos(angle) * point[0] - std::sin(angle) * point[1],
                             std::sin(angle) * point[0] + std::cos(angle) * point[1], point[2]};
      return drawn.plane.to_part(drawn.origin + turned);
    };
    for (const stored_fields& piece : symbol.objects("pieces")) {
      if (piece.is("Annot::SurfaceFinishLine")) {
        add(lines_, finish_line(place(piece.numbers("start")), place(piece.numbers("end"))));
      } else if (piece.is("Annot::SurfaceFinishArc")) {
        add(arcs_, finish_arc(place(piece.numbers("center")), piece.number("start_angle"), piece.number("end_angle"),
                              piece.number("radius")));
      }
    }
  }

  /// The second value tells how both are written.
  void read_tolerance(ug_om_segment& segment, std::int32_t link) {
    const stored_object stored(segment, link);
    if (!stored.is("Annot::ToleranceValue")) return;
    // Set only once the class is known, so a link to anything else leaves the finish without a
    // tolerance.
    has_tolerance_ = true;
    // One signed byte: a stored 255 is -1, which becomes 0xFFFFFFFF in the unsigned fields.
    const auto code = [&](field_name name) { return static_cast<std::int8_t>(stored.integer(name)); };
    tolerance_ = {};
    tolerance_.kind = static_cast<std::uint32_t>(code("first_code"));
    tolerance_.code = code("second_code");
    format_.values[2] = static_cast<std::uint32_t>(code("format"));
    format_.flags[0] = tolerance_.flag = stored.integer("first_flag") != 0;
    format_.flags[1] = stored.integer("second_flag") != 0;
    const auto read = [&](field_name name, double& number) {
      const stored_object value(segment, stored.link(name));
      // A value of another class leaves its number at 0 and the decimal places as they were.
      if (!value.is("Annot::Value")) return;
      number = value.object("content").number("number");
      tolerance_.decimal_places = static_cast<std::uint32_t>(value.object("content").integer("decimal_places"));
    };
    // The order counts, as both calls write decimal_places: with 2 places in the first value and 3
    // in the second, 3 stays. If there is no second value, 2 stays.
    read("first_value", tolerance_.upper);
    read("second_value", tolerance_.lower);
  }

  std::int32_t kind_ = -1, code_ = -1, last_code_ = -1, variant_ = 0;
  double angle_ = 0;
  UG_COLOR* color_;
  std::uint32_t font_, width_;
  bool has_tolerance_ = false;
  UG_TOLERANCE_VALUE tolerance_ = {};
  UG_TOLERANCE_FORMAT format_ = {};
  std::vector<text_at_place> texts_;
  std::deque<finish_line> lines_;
  std::deque<finish_arc> arcs_;
  std::vector<UG_ANNOTATION_SURFACE_FINISH_GEOMETRY*> pieces_;
};

}  // namespace

std::shared_ptr<UG_ANNOTATION_SURFACE_FINISH> read_surface_finish(ug_annotation& annotation,
                                                                  const stored_fields& record,
                                                                  const drawn_annotation& drawn) {
  auto finish = std::make_shared<surface_finish>(annotation);
  finish->read_record(record, drawn);
  return finish;
}

// The definition gives kind, code, texts and tolerance, and the drawn symbol gives the pieces. The
// angle and the last code come from the caller, as neither is in the attribute.
std::shared_ptr<UG_ANNOTATION_SURFACE_FINISH> read_surface_finish(ug_annotation& annotation,
                                                                  const shown_definitions::definition& shown,
                                                                  const user_symbol& symbol, double angle) {
  auto finish = std::make_shared<surface_finish>(annotation);
  annotation.segment().count_copy(symbol.members.objects().size() * sizeof(finish_arc));
  finish->take_definition(annotation.segment(), read_product_attribute(annotation.segment(), shown.attribute),
                          annotation.file().get_version_code());
  finish->take_symbol(symbol, angle, shown.last_code);
  return finish;
}

KELMUG_ERROR ug_annotation::GetSurfaceFinish(UG_ANNOTATION_SURFACE_FINISH*& finish) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const drawn_annotation* drawn = content();
    // The finish still belongs to the drawn content; hosts get a plain pointer. No content and no
    // finish give the same answer.
    finish = drawn ? drawn->surface_finish.get() : nullptr;
    return finish ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE;
  });
}

}  // namespace kelmug
