// ID symbols, datum targets, and symbols that users draw themselves.
#include <cmath>
#include <cstring>

#include "annotations/annotation.h"
#include "annotations/drawn_annotation.h"
#include "annotations/user_symbol.h"
#include "expressions/expression.h"
#include "geometry/point.h"
#include "objects/host_memory.h"

namespace kelmug {
namespace {

/// The middle of a text, in its plane. Its origin is one of nine points of the block.
point3 middle_of(const UG_TEXT_BLOCK& text, const point3& origin) {
  // Anchors run in rows of three: the column is (anchor - 1) % 3, the row (anchor - 1) / 3. Anchor
  // 3 of a block 10 wide and 4 high is in column 2, row 0, so right = -5 and down = 2, and without
  // a turn the middle lies at (-5, -2) from the origin. Other anchors than 1 to 9 give the origin
  // itself.
  if (text.anchor < 1 || text.anchor > 9) return origin;
  const double right = 0.5 * (1 - (text.anchor - 1) % 3) * text.width;
  const double down = 0.5 * (1 - (text.anchor - 1) / 3) * text.height;
  const double cosine = std::cos(text.angle), sine = std::sin(text.angle);
  return origin + point3{right * cosine + down * sine, right * sine - down * cosine, 0};
}

struct placed_symbol {
  explicit placed_symbol(ug_annotation& annotation)
      : placed_symbol(annotation.segment(), stored_object(annotation.segment(), annotation.get_object_index())) {}
  placed_symbol(ug_om_segment& segment, const stored_object& record)
      : size1(record.number("size1")),
        size2(record.number("size2")),
        symbol(find_user_symbol(segment, record.link("symbol"))) {}
  const double size1, size2;
  // Refers to the symbol that the part keeps, so annotations that place the same one share its
  // lists, while the sizes are their own.
  user_symbol& symbol;
};

/// A copy for the host. In a damaged file a million targets can share a text without end, which then is none.
char* give_text(const char* text) {
  // A text of 100,000 characters or more becomes null. strnlen stops there, so the check is
  // bounded too.
  constexpr std::size_t longest = 100'000;
  return text && strnlen(text, longest) < longest ? host_text(text) : nullptr;
}

/// A copy for the host, who releases it and its texts.
UG_EXPRESSION_INFO* give_expression(ug_om_segment& segment, std::int32_t value) {
  // The value is an object that links to the expression. The size stays null without an expression
  // that has both name and formula.
  const ug_expression* expression = find_expression(segment, stored_object(segment, value).link("expression"));
  if (!expression || !expression->has_name_and_formula()) return nullptr;
  UG_EXPRESSION_INFO* const info = host_record(expression->describe());
  // Up to here the copied record still points to the texts of the expression. Each pointer is
  // replaced by a copy, or the host would release texts that aren't its own.
  for (const char** text : {&info->name, &info->formula, &info->comment}) *text = give_text(*text);
  if (info->kind == UG_EXPRESSION_STRING) info->value.string = give_text(info->value.string);
  return info;
}

/// The sizes of the zone stand in an object of a class for each shape.
void read_zone(ug_om_segment& segment, std::int32_t link, UG_DATUM_TARGET_DATA& target) {
  // Counts on from rectangle: circle is 3, ring 4, sphere 5, cylinder 6, arbitrary 7. A zone of
  // another class leaves the shape as it was.
  enum : std::uint32_t { rectangle = 2, circle, ring, sphere, cylinder, arbitrary };
  const stored_object zone(segment, link);
  // Lambdas, because each call can make a record that the host must release: a shape calls just
  // those it stores.
  const auto first = [&] { return give_expression(segment, zone.link("first_value")); };
  const auto second = [&] { return give_expression(segment, zone.link("second_value")); };
  if (zone.is("Annot::RectangularShape")) {
    target.shape = rectangle;
    target.size2 = first();
    target.size1 = second();
  } else if (zone.is("Annot::AnnularShape")) {
    target.shape = ring;
    target.size4 = first();
    target.size3 = second();
  } else if (zone.is("Annot::CircularShape") || zone.is("Annot::SphericalShape")) {
    target.shape = zone.is("Annot::CircularShape") ? circle : sphere;
    target.size3 = first();
  } else if (zone.is("Annot::CylindricalShape")) {
    target.shape = cylinder;
  } else if (zone.is("Annot::ArbitraryShape")) {
    target.shape = arbitrary;
    target.text = give_text(zone.text("shape_text"));
  }
}

}  // namespace

KELMUG_ERROR ug_annotation::GetIdSymbolData(UG_ID_SYMBOL_DATA& symbol) {
  symbol = {};
  if (!kind_.is_id_symbol() && !kind_.is_datum_target()) return KELMUG_ENTITY_NOT_APPLICABLE;
  return guarded(KELMUG_READ_FAILED, [&] {
    const drawn_annotation* drawn = content();
    if (!drawn) return KELMUG_READ_FAILED;
    symbol.shape = drawn->id_symbol_shape;
    symbol.size = drawn->id_symbol_size;
    symbol.style = drawn_style(file(), drawn->id_symbol_color, 0, 0);
    // Font and width come after drawn_style, whose result replaces the whole style.
    set_drawn_font(drawn->id_symbol_font, symbol.style.font);
    set_drawn_width(drawn->id_symbol_width, symbol.style.line_width);
    // The center is derived from the first text. Without a text or a matrix it stays zero, though
    // the call succeeds.
    if (!drawn->texts.empty() && drawn->plane.matrix()) {
      give_vector(drawn->plane.to_part(middle_of(drawn->texts.front(), drawn->origin)), symbol.center);
    }
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_annotation::GetUserSymbolData(UG_USER_SYMBOL_DATA& symbol) {
  symbol = {};
  if (!kind_.is_user_symbol()) return KELMUG_INVALID_ANNOTATION;
  return hand_out_read(symbol, [&] {
    const auto* placed = detail<placed_symbol>();
    if (!placed) return UG_USER_SYMBOL_DATA{};
    // The host gets pointers to the iterators of the shared symbol, not copies. They are null
    // where the link led to no ANN_SYMBOL.
    user_symbol& drawn = placed->symbol;
    return UG_USER_SYMBOL_DATA{drawn.exists ? &drawn.members : nullptr, drawn.exists ? &drawn.notes : nullptr,
                               drawn.anchor, placed->size2, placed->size1};
  });
}

KELMUG_ERROR ug_annotation::GetDatumTargetData(UG_DATUM_TARGET_DATA& target) {
  target = {};
  if (!kind_.is_datum_target()) return KELMUG_ENTITY_NOT_APPLICABLE;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(file().loading_lock());
    const stored_object record(segment(), get_object_index());
    target.value = static_cast<std::uint32_t>(record.integer("target_value"));
    target.label = give_text(record.text("target_label"));
    target.text = give_text(record.text("target_text"));
    if (const std::int32_t area = record.integer("area_kind"); area <= 2) {
      target.area_kind = static_cast<std::uint32_t>(area);
    }
    const std::int32_t code = record.integer("target_code");
    // Codes 1 to 4 and 6 are passed on; 5 and the rest leave 0.
    if ((code >= 1 && code <= 4) || code == 6) target.code = static_cast<std::uint32_t>(code);
    target.has_angle = record.integer("has_angle") == 1;
    // Stored in degrees, given in radians: 90 becomes about 1.5708.
    if (target.has_angle) target.angle = record.number("target_angle") * 3.141592653589793 / 180;
    read_zone(segment(), record.link("target_zone"), target);
    // Older codes of the shape hold over that of the zone.
    enum : std::int32_t { as_point = 1, as_line = 2 };
    // Must follow read_zone to replace its shape; the sizes read there remain. The later test
    // wins: target_form 2 with older_form 0 gives first 1, then 3.
    if (record.integer("target_form") == as_line) target.shape = 1;
    if (record.integer("target_form") == as_point && kind_.code == UG_PMI_DATUM_TARGET) target.shape = 0;
    // The field must be there, because 0 is a code with a meaning of its own.
    if (record.has("older_form") && record.integer("older_form") == 0) target.shape = 3;
    if (record.has("older_form") && record.integer("older_form") == 2) target.shape = 2;
    ug_entity* region = segment().object_at(record.link("target_region"));
    if (region && region->GetType() == UG_TYPE_ANNOTATION_REGION) target.region = for_host(region);
    return KELMUG_OK;
  });
}

}  // namespace kelmug
