/*
 * Composes whole records from the pieces of `record_builder`. Each function returns a closure that
 * holds its data and asks the builder for class layouts as it writes, so the same record suits
 * every release. Heads come first, then the object's own fields.
 */
#include "support/records.h"

namespace kelmug::test {
namespace {

void triples(record_builder& out, const triple& values) { out.f64(values[0], values[1], values[2]); }

}  // namespace

void geometry_head(record_builder& out, int type, const object_head& head) {
  out.common_header(head);
  out.object_header(type, head);
  out.display_block(head);
  const int layout = out.layout("UGS::SO");
  // These two grow apart by release: versions 31 to 35 have only the number, and from 36 on the
  // class mark stands before it.
  if (layout >= 17) out.no_class();
  if (layout >= 14) out.i32(0);
}

void curve_head(record_builder& out, int type, const object_head& head) {
  geometry_head(out, type, head);
  if (out.layout("UGS::WireFrame::Curve") >= 8) out.i32(-1);
}

record matrix_record(triple x, triple y, object_head head) {
  return [=](record_builder& out) {
    out.common_header(head);
    out.object_header(55, head);
    triples(out, x);
    triples(out, y);
  };
}

record point_record(triple at, object_head head) {
  return [=](record_builder& out) {
    geometry_head(out, 2, head);
    triples(out, at);
    out.no_class();  // lies on nothing
    // Layout 61 starts with version 36.
    if (out.layout("UGS::POINT") >= 61) out.i32(0), out.u8(0);
  };
}

record line_record(triple start, triple end, object_head head) {
  return [=](record_builder& out) {
    curve_head(out, 3, head);
    triples(out, start);
    triples(out, end);
    out.no_class();  // lies on nothing
  };
}

record layer_category_record(std::string name, const std::vector<int>& layers, std::string description) {
  std::vector<int> mask(17);  // layer n is bit n of the first nine words
  for (const int layer : layers) {
    // Layer 40 is bit 8 of word 1, which is 256. Layers must not be negative, and `at` throws from
    // 544 on.
    int& word = mask.at(static_cast<std::size_t>(layer / 32));
    word = static_cast<int>(static_cast<unsigned>(word) | 1u << layer % 32);
  }
  object_head head = {.areas = {int_area(0x110620, mask), name_area(name)}};
  // Standing first in the list, the description has its data written last. An empty one leaves no
  // area at all.
  if (!description.empty()) head.areas.insert(head.areas.begin(), text_area(0x605A4, description));
  return [=](record_builder& out) {
    out.common_header(head);
    out.object_header(12, head);
  };
}

record color_table_record(std::vector<color> colors) {
  std::vector<nested_fields> entries;
  for (const color& color : colors) {
    // Copies the color, because the loop variable is gone when the table is written.
    entries.push_back({"UGS::CLRDEF", [=](record_builder& out) {
                         triples(out, color.red_green_blue);
                         out.text(color.name);
                         out.i32(0);
                       }});
  }
  const record_area table = nested_list_area(0x130AC6, entries);
  return [head = object_head{.areas = {table}}](record_builder& out) {
    out.common_header(head);
    out.object_header(28, head);
  };
}

}  // namespace kelmug::test
