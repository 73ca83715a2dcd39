// Texts that users put together from texts and further dimensions.
#include <algorithm>
#include <cstring>
#include <span>

#include "annotations/primitives.h"
#include "annotations/view_plane.h"
#include "gdt/dimension.h"
#include "gdt/drawn_dimension.h"
#include "objects/each_object.h"
#include "objects/hand_out.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// What a user wrote beside a dimension. It looks like the dimension's own text.
UG_TEXT_BLOCK make_block(ug_om_segment& segment, std::int32_t element, const drawn_dimension& drawn,
                         const view_plane& plane) {
  UG_TEXT_BLOCK block = unknown_text();
  // Without a text of the dimension's own to copy from, the looks stay as unknown_text() made
  // them.
  if (drawn.stored.text_count > 0) {
    const UG_TEXT_BLOCK& own = drawn.stored.texts[0];
    block.anchor = own.anchor;
    block.alignment = own.alignment;
    block.color_index = own.color_index;
    block.font = own.font;
    block.line_width = own.line_width;
    block.size = own.size;
    // Index 0 is left out because it comes from this text's own sizes below.
    std::copy_n(&own.parameters[1], 3, &block.parameters[1]);
    block.line_space = own.line_space;
  }
  const stored_object stored(segment, element);
  const std::vector<double> sizes = stored.numbers("sizes");
  // The fixed indexes below hold only for a list of exactly 20. Otherwise the block goes back with
  // its looks, but without place and lines from the record.
  if (sizes.size() != 20) return block;

  std::copy_n(&sizes[14], 3, block.origin);
  give_vector(plane.to_part(point_at(block.origin)), block.model_origin);
  block.angle = sizes[4];
  block.width = 0;
  block.height = sizes[18];
  block.parameters[0] = sizes[19];
  std::vector<UG_TEXT_LINE> lines;
  for (const char* text : stored.object("content").texts("strings")) {
    if (!text) continue;
    const std::size_t length = std::strlen(text);
    segment.count_copy(length);  // a damaged file can repeat a long one
    lines.push_back({static_cast<std::int32_t>(length), const_cast<char*>(text), 0, nullptr});
  }
  // The local vector ends with this call, so the block has to point at the kept lines. The same
  // call fills in line_count.
  block.lines = segment.keep(lines, block.line_count);
  return block;
}

/// An element has up to three parts: texts, and dimensions with all texts that they have.
UG_DIMENSION_TEXT make_text(ug_om_segment& segment, std::int32_t link, const drawn_dimension& drawn) {
  const stored_object element(segment, link);
  std::vector<UG_TEXT_BLOCK> blocks;
  // A block's kind depends on its distance from the end, which is known only after the loop, so
  // the indexes are noted here.
  std::vector<std::size_t> written;  // by the user
  view_plane plane;
  for (const std::int32_t part : stored_object(segment, element.link("object_text")).links("parts")) {
    // content() is null for a dimension that can't be read or is just being read. Such a part is
    // left out, and the other parts still make up the text.
    if (auto* dimension = as<ug_annot_dimension>(segment.object_at(part))) {
      const drawn_dimension* other = dimension->content();
      if (!other) continue;
      // User texts that follow are placed in this plane, so the order of the parts matters. A
      // dimension without a matrix leaves the earlier plane in force.
      if (other->plane.matrix()) plane = other->plane;
      blocks.insert(blocks.end(), other->placed.texts, other->placed.texts + other->placed.text_count);
    } else if (const stored_object simple(segment, part); simple.is("Annot::SimpleText")) {
      written.push_back(blocks.size());
      blocks.push_back(make_block(segment, simple.link("element"), drawn, plane));
    }
  }
  // The last two places have a meaning.
  for (const std::size_t i : written) {
    // Of four blocks with user texts at 0 and 3, the one at 3 gets 101 and the one at 0 keeps its
    // kind. A user text at 2 would get 100.
    if (blocks.size() - i <= 2) blocks[i].kind = blocks.size() - i == 2 ? 100 : 101;
  }
  return {21, static_cast<std::int32_t>(blocks.size()), segment.keep(blocks), element.integer("is_flagged") == 1};
}

std::vector<UG_DIMENSION_TEXT> make_texts(ug_annot_dimension& dimension, const drawn_dimension& drawn) {
  ug_om_segment& segment = dimension.segment();
  const ug_om_segment::copying counted(segment);
  std::vector<UG_DIMENSION_TEXT> texts;
  const stored_object record(segment, dimension.get_object_index());
  const stored_object callout(segment, record.link("callout"));
  for (const std::int32_t line : stored_object(segment, callout.link("paragraph")).links("text_lines")) {
    for (const std::int32_t element : stored_object(segment, line).links("elements")) {
      // Counted ahead of the type check, so elements that are then passed over count as well.
      segment.count_copy(sizeof(UG_DIMENSION_TEXT));
      if (!segment.is(element, "Annot::CalloutDimObjElementText")) continue;
      texts.push_back(make_text(segment, element, drawn));
    }
  }
  return texts;
}

}  // namespace

// The texts are held by the drawn dimension, so they are made from the same data that they copy
// their looks from. need_content() can throw, which both callers turn into an error code.
std::span<UG_DIMENSION_TEXT> ug_annot_dimension::composed_texts() {
  const drawn_dimension& drawn = need_content();
  return drawn.composed_texts.need(file().loading_lock(), [&] { return make_texts(*this, drawn); });
}

KELMUG_ERROR ug_annot_dimension::GetTextCount(std::uint32_t& count) {
  return hand_out_read(count, [&] { return static_cast<std::uint32_t>(composed_texts().size()); });
}

KELMUG_ERROR ug_annot_dimension::GetText(std::int32_t index, UG_DIMENSION_TEXT*& text) {
  text = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::span<UG_DIMENSION_TEXT> texts = composed_texts();
    return hand_out_item(texts, index, text);
  });
}

std::unordered_set<const ug_entity*> find_dimensions_in_texts(ug_part& part) {
  std::unordered_set<const ug_entity*> found;
  ug_om_segment* segment = part.get_segment(main_store);
  if (!segment) return found;
  each_object(*segment, "Annot::DimensionObjectText", [&](std::int32_t link) {
    const std::vector<std::int32_t> parts = stored_object(*segment, link).links("parts");
    // Only the first part of each text is taken; dimensions in later places don't get into the
    // set. A text without parts adds nothing.
    if (!parts.empty()) found.insert(segment->object_at(parts[0]));
  });
  return found;
}

}  // namespace kelmug
