/*
 * Finds where the vertices and normals of a mesh stand in its record, and copies them out on
 * request. read_record notes only the position and count of each block. copy opens the record
 * again and jumps there, so the block it is given must come from an earlier reading.
 */
#include "geometry/facet_modeldata.h"

#include <mutex>

#include "format/release.h"
#include "objects/part_file.h"

namespace kelmug {

double units_per_metre(const part_file& part) { return part.header().inch ? 39.3701 : 1000; }

void ug_facet_modeldata::read_record(record_cursor& in) {
  constexpr struct {
    int since;
    const char* fields;
  } layouts[] = {{v13, "l 3i"},       {nx2, "b l h l 3i"},      {nx5, "b l h l 3i g"},
                 {nx6, "b l h l 5g"}, {nx75, "b l h l g 3i g"}, {nx11, "b l h l g h 3i g"}};
  const char* fields = "";
  for (const auto& layout : layouts) {
    // The rows rise by release, so the last one that fits holds. A new row has to keep that order.
    if (in.version() >= layout.since) fields = layout.fields;
  }
  in.skip_fields("2h 3d 2l");
  in.skip_fields(fields);
  vertices_ = read_block(in);
  normals_ = read_block(in);
}

template <class Take>
void ug_facet_modeldata::each_number(record_cursor& in, std::int32_t count, Take take_number) const {
  width_ == floats ? in.each<float>(count, take_number) : in.each<double>(count, take_number);
}

ug_facet_modeldata::block ug_facet_modeldata::read_block(record_cursor& in) const {
  block read;
  // A leading byte other than 1 means an empty block. The count is one of single numbers, not of
  // points.
  read.value_count = in.u8() == 1 ? in.count(width_ == floats ? 4 : 8) : 0;
  read.position = in.position();
  // Moves past the numbers, so that the next block is read from its own beginning.
  each_number(in, read.value_count, [](double) {});
  return read;
}

void ug_facet_modeldata::copy(const block& from, double scale, double* to) {
  record_cursor in(stored_class());
  {
    // Needed only to open the record; the numbers are then read through this call's own cursor.
    const std::lock_guard lock(file().loading_lock());
    in.open(*this);
  }
  in.seek(from.position);
  // An incomplete point at the end is left out: of 10 numbers, 9 are copied.
  each_number(in, 3 * from.count(), [&](double number) { *to++ = scale * number; });
}

}  // namespace kelmug
