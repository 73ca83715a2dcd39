/*
 * Reads the pieces that tolerance records have in common: lists of links, texts, rounded values
 * and the two kinds of head. The cursor moves on with each field, so callers have to ask for the
 * pieces in the order in which the record stores them. Values keep object indexes and look up
 * their number when stored_value::get is called with the segment.
 */
#include "gdt/tolerance_record.h"

#include <cstring>
#include <unordered_set>

#include "expressions/pmtext.h"
#include "expressions/scalar.h"
#include "format/release.h"
#include "gdt/tolerance_text.h"
#include "objects/reference_entity.h"

namespace kelmug {

bool is_named(const ug_class_descriptor* stored, std::string_view name) {
  return stored && stored->name().text.find(name) != std::string_view::npos;
}

// A repeated link is read like the others, so the cursor ends behind the list, but is stored once:
// 5, 7, 5 gives 5, 7. A count of zero or less reads nothing.
std::vector<std::int32_t> read_links(record_cursor& in, std::int32_t count) {
  std::vector<std::int32_t> links;
  std::unordered_set<std::int32_t> known;
  for (; count > 0; --count) {
    const std::int32_t link = in.link();
    if (known.insert(link).second) links.push_back(link);
  }
  return links;
}

std::vector<std::int32_t> read_links(record_cursor& in) { return read_links(in, in.list_count(4)); }

std::vector<const char*> read_added_texts(record_cursor& in) {
  std::vector<const char*> texts;
  for (std::int32_t left = in.list_count(13); left > 0; --left) {
    in.skip_fields("h b i h");
    const auto* text = read_as<ug_pmtext>(in.segment(), in.link());
    // Entries whose link leads to no such text are left out, so there can be fewer texts than
    // entries.
    if (text) texts.push_back(in.segment().shared_text(text->get_text()));
  }
  return texts;
}

std::string_view read_symbol(record_cursor& in) {
  const char* name = stored_object(in.segment(), in.link()).text("symbol_name");
  // A string_view must not be made from a null pointer.
  return name ? name : "";
}

// Gives 0 when the link leads to no scalar.
double stored_value::number_at(ug_om_segment& segment, std::int32_t link) {
  auto* scalar = read_as<ug_scalar>(segment, link);
  return scalar ? scalar->get_value() : 0;
}

UG_GDT_VALUE stored_value::get(ug_om_segment& segment) const {
  return {round_to(number_at(segment, links[is_second]), decimals), decimals};
}

stored_value read_value(record_cursor& in) {
  stored_value value;
  in.fields("4l 4h b", [&](const record_fields& fields) {
    // The first two links are passed over. Integers 1, 3, 0, 2 choose the second link with 3
    // decimals; 0, 3, 0, 2 choose the first with 2.
    value.links[0] = fields.links[2];
    value.links[1] = fields.links[3];
    value.is_second = fields.integers[0] == 1;
    value.decimals = static_cast<std::uint16_t>(fields.integers[value.is_second ? 1 : 3]);
  });
  return value;
}

bool read_optional_value(record_cursor& in, stored_value& value) {
  // The class index is used up even when the answer is false; the value then stays as it was.
  if (!is_named(in.class_reference(), "TOL_cache")) return false;
  value = read_value(in);
  return true;
}

tolerance_head read_tolerance_head(record_cursor& in) {
  tolerance_head head;
  // Older records go straight on to the class index.
  if (in.version() >= nx3) in.skip_list_of_tags();
  const std::int16_t master = in.i16();
  head.is_from_master_model = master > 0;
  if (is_named(in.segment().class_at(master), "TOL_FEAT_master_model_ref")) {
    in.skip_fields("3G l");
    // The link is read whether or not it leads to a reference. Without one the id stays
    // 0xFFFFFFFF.
    if (const reference_target* target = in.segment().reference_at(in.link())) head.master_id = target->id;
  }
  head.owner = in.link();
  in.u8();
  for (std::int32_t& flags : head.flags) flags = in.i32();
  in.i32();
  head.code = in.i16();
  return head;
}

drawn_head read_drawn_head(record_cursor& in) {
  drawn_head head;
  read_layers_before(in, "owner", head.values);
  // Real annotations have no owner. The class of this one isn't known, only what it has.
  if (in.class_reference()) {
    // Four runs of bytes, each behind its own 16-bit length, have to be passed to reach the owner.
    for (int i = 0; i < 4; ++i) in.bytes(in.u16());
    head.owner = in.link();
  }
  read_rest_of_layer(in, "owner", head.values);
  return head;
}

}  // namespace kelmug
