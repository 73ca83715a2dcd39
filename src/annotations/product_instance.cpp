// Instances of product definitions.
#include <algorithm>
#include <cstdio>
#include <span>
#include <string>
#include <string_view>

#include "annotations/annotation.h"
#include "annotations/drawn_annotation.h"
#include "annotations/leader.h"
#include "annotations/primitives.h"
#include "annotations/product_attribute.h"
#include "annotations/product_definition.h"
#include "annotations/shown_definitions.h"
#include "format/release.h"
#include "geometry/matrix.h"
#include "objects/host_memory.h"
#include "objects/put_together.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// A value as text, as "Length: 12". Releases before NX 6 tell its kind in place of its name.
std::string text_of(const UG_PRODUCT_DEFINITION_VALUE& value, int version) {
  // The kind is used as an index without a test, so callers must let through only 0 to 4. Kind 3
  // has no name here, and add_lines leaves it out.
  constexpr const char* names_of_kinds[] = {"Integer", "Number", "String", "", "URL"};
  const std::string name = version < nx6 ? names_of_kinds[value.kind] : value.name ? value.name : "";
  // A minus sign and the closing null bring that to 318, which still fits.
  char number[320];  // the largest has 316 characters
  std::snprintf(number, sizeof(number), "%f", value.number);
  // A number 12.5 named "Length" gives "Length: 12.500000", or "Number: 12.500000" before NX 6. A
  // null text gives an empty string after the colon.
  const std::string shown = value.kind == 0   ? std::to_string(value.integer)
                            : value.kind == 1 ? number
                                              : std::string(value.text ? value.text : "");
  // The limit covers name, separator and value together, so a name of 257 characters leaves no
  // room for the value.
  constexpr std::size_t longest = 259;
  return (name + ": " + shown).substr(0, longest);
}

}  // namespace

// What a stored instance shows, read completely by the constructor. The order there matters:
// fields() and head() need read() first, and read_placements() needs the annotation.
struct shown_instance final : record_reader {
  explicit shown_instance(const ug_product_definition_instance& instance) {
    read(instance.segment(), instance.get_object_index());
    const std::string_view name = stored_class().name().text;
    // Looks for a part of the class name, so text before or after it doesn't matter. The combined
    // class is tested first, and any other class gives -1.
    data.kind = name.find("SMSP_INST_combined") != name.npos   ? 0
                : name.find("SMSP_INST_user_def") != name.npos ? 1
                                                               : -1;
    if (const auto place = position_of(segment(), fields().link("point"))) give_vector(*place, data.origin);
    annotation = shown_definitions::annotation_of(segment(), get_object_index());
    read_placements();
    read_text();
  }

  void take_area(record_cursor& in, const record_area& area) override {
    // An area without a matrix leaves the earlier one in place; if several have one, the last
    // counts.
    const std::int32_t found = find_matrix(in, area);
    if (found >= 0) matrix = &matrix_at(in.segment(), found);
  }

  UG_PRODUCT_DEFINITION_INSTANCE_DATA data = {};
  UG_TEXT_BLOCK text = {};
  UG_MATRIX* matrix = nullptr;
  std::int32_t annotation = -1;

 private:
  void read_placements() {
    std::vector<UG_SYMBOL_PLACEMENT> placements;
    auto* shown = as<ug_annotation>(segment().object_at(annotation));
    // Zeroed so that the anchor stays null when there is no annotation to ask. The placements then
    // keep the anchors that their leaders were read with.
    UG_USER_SYMBOL_DATA symbol = {};
    if (shown) shown->GetUserSymbolData(symbol);
    for (const std::int32_t link : leaders_of(segment(), fields())) {
      const std::optional<leader> found = read_leader(segment(), link);
      if (!found) continue;
      placements.push_back(found->placement);
      // Changes the copy in the list, so a stub overrides whatever kind the leader was read with.
      if (found->placement.has_stub) placements.back().kind = UG_LEADER_WITH_STUB;
      // The symbol has one anchor point, so all its leaders get the same coordinates.
      if (symbol.anchor) symbol.anchor->GetCoordinates(placements.back().anchor);
    }
    // The vector ends with this method while hosts get data.placements later, so the list must be
    // kept by the segment. Leaders that couldn't be read are not in the count.
    data.placements = segment().keep(placements, data.placement_count);
  }

  void read_text() {
    const std::optional<UG_TEXT_BLOCK> style = read_text_style(segment(), fields().link("text_data"));
    // Replaces the whole block, its lines included, so add_lines() has to come after it. Without a
    // stored style the lines are still added to the unknown text.
    text = style.value_or(unknown_text());
    if (style) {
      text.kind = 1;
      text.anchor = 5;
      text.font = -1;
      text.width = text.height = text.size;
      text.color_index = head().display.color_index;
      // Takes bits 16 to 23 of the flags and subtracts 3: flags of 0x00050000 give 5 - 3 = 2, and
      // a zero byte gives -3.
      text.line_width = static_cast<std::int32_t>(head().display.flags >> 16 & 0xFF) - 3;
    }
    add_lines();
  }

  /// What the attribute is called, and its last value.
  void add_lines() {
    constexpr std::int16_t combined_on_a_drawing = 2;
    if (head().object.subtype == combined_on_a_drawing) return;
    const std::vector<std::int32_t> attributes = fields().links("attributes");
    // The single link is used only when the list is empty; otherwise the last attribute of the
    // list is the one told.
    const std::int32_t link = attributes.empty() ? fields().link("attribute") : attributes.back();
    if (!is_product_attribute(segment(), link)) return;
    const UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA attribute = read_product_attribute(segment(), link).data;
    if (attribute.kind == UG_PRODUCT_COORDINATE_NOTE) return;
    // The name has the first place and the value the second. One that is missing stays zeroed, so
    // a value never moves up into the place of the name.
    UG_TEXT_LINE lines[2] = {};
    const auto set = [&](UG_TEXT_LINE& line, std::string_view shown) {
      segment().count_copy(shown.size());  // hosts get one from each instance
      line.length = static_cast<std::int32_t>(shown.size());
      line.text = const_cast<char*>(segment().keep_text(shown));
    };
    if (attribute.name) set(lines[0], attribute.name);
    constexpr std::int32_t from_a_list = 3;
    for (const UG_PRODUCT_DEFINITION_VALUE& value :
         std::span(attribute.values, static_cast<std::size_t>(attribute.value_count))) {
      const bool has_text = value.kind >= 0 && value.kind <= 4 && value.kind != from_a_list;
      // Each value with text replaces the one before: values 4 and "M6", both named "Size", leave
      // "Size: M6". The range test above also keeps the index in text_of within its table.
      if (has_text) set(lines[1], text_of(value, file().get_version_code()));
    }
    text.lines = segment().keep(lines, text.line_count);
  }
};

// Takes only the head of the record; the rest waits until content() is first called.
void ug_product_definition_instance::read_record(record_cursor& in) {
  constexpr std::uint16_t outdated = 0x2002;
  if (read_head(in).object.status == outdated) set(listed, false);
}

shown_instance* ug_product_definition_instance::content() {
  // One that isn't stored has the index of its annotation, whose record must not be read as an
  // instance. Callers therefore have to expect null.
  if (annotation_) return nullptr;
  return put_together(*this, content_, [&] { return std::make_shared<shown_instance>(*this); });
}

UG_PRODUCT_DEFINITION_INSTANCE_DATA* ug_product_definition_instance::GetInstanceData() {
  shown_instance* shown = content();
  return shown ? &shown->data : nullptr;
}

UG_ANNOTATION* ug_product_definition_instance::GetAnnotation() {
  const shown_instance* shown = content();
  // A stored instance looks its annotation up by index, where -1 stands for none. One that isn't
  // stored already has the object.
  ug_entity* annotation = shown ? segment().try_object_at(shown->annotation) : annotation_;
  return for_host(as<ug_annotation>(annotation));
}

void ug_product_definition_instance::GetTextBlock(UG_TEXT_BLOCK*& block) {
  block = guarded<UG_TEXT_BLOCK*>(nullptr, [&] {
    const shown_instance* shown = content();
    // Copied to a local block, from which the host's own block is made. One that isn't stored has
    // no text of its own and gives the unknown text.
    const UG_TEXT_BLOCK text = shown ? shown->text : unknown_text();
    return host_text_blocks(std::span(&text, 1));
  });
}

UG_MATRIX* ug_product_definition_instance::GetLinkedEntity() {
  const shown_instance* shown = content();
  return shown ? shown->matrix : nullptr;
}

KELMUG_ERROR ug_product_definition_instance::IsSuppressed(std::uint8_t& is_suppressed) {
  return give_suppression(get_object_index(), is_suppressed);
}

KELMUG_ERROR ug_product_definition_instance::GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) {
  return give_background_fill(true, is_filled, color);
}

bool ug_product_definition_instance::is_combined() const {
  return stored_class().name().text.find("SMSP_INST_combined") != std::string_view::npos;
}

}  // namespace kelmug
