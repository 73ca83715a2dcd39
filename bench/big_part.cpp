/*
 * Builds a made-up part of simple records, with blocks of one repeated byte as filler, and writes
 * it out in a single step at the end.
 */
#include "big_part.h"

#include "support/part_builder.h"
#include "support/records.h"
#include "support/temp_folder.h"

namespace kelmug::bench {

void write_big_part(const std::filesystem::path& path, int objects, std::size_t kernel_data_size) {
  using namespace kelmug::test;
  part_builder part({.version = 47, .format = {.packed = true}});
  // Coordinates with many digits, as real ones have.
  const auto place = [](int i, double step) { return triple{i * 0.1234567 * step, i / 7.0 + step, 1000.0 / (i + 1)}; };
  // Whole-number division; the points below take what is left, so the counts add up to `objects`:
  // 1,500,000 gives 100,000 matrices, 500,000 lines and 900,000 points.
  const int matrices = objects / 15;
  const int lines = objects / 3;
  for (int i = 0; i < matrices; ++i) part.main().add("UGS::MATRIX", matrix_record({0.8, 0.6, 0}, {-0.6, 0.8, 0}));
  for (int i = 0; i < lines; ++i) part.main().add("UGS::WireFrame::Line", line_record(place(i, 1), place(i, 2)));
  for (int i = matrices + lines; i < objects; ++i) part.main().add("UGS::POINT", point_record(place(i, 3)));
  part.add_area(20, 20, byte_vector(kernel_data_size, 0x5A));
  part.add_stream("images/preview", byte_vector(20'000, 0x5A));
  write_file(path, part.build());
}

}  // namespace kelmug::bench
