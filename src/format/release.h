// Version codes: which release wrote a part file. Record layouts are chosen by them.
#pragma once

namespace kelmug {

// clang-format off
enum release : int {
  v13 = 13, v14, v15, v16, v17, v18,
  nx1 = 19, nx2, nx3,
  nx4 = 24, nx5, nx6, nx7, nx75, nx8, nx85, nx9, nx10, nx11, nx12,
  nx1847 = 35, nx1872, nx1899, nx1926, nx1953, nx1980, nx2007, nx2206, nx2212, nx2306, nx2312, nx2406, nx2412, nx2506,
  nx2512 = 49,
  oldest_release = v13,
  newest_release = nx2512,
  long_class_names = nx5,    // class names begin with "UGS::"
  shared_schemas = nx12,     // "SPLMSSTR" container; classes share schema names and have texts of their own
};
// clang-format on

}  // namespace kelmug
