// The XML in which some display materials keep their base colour.
#pragma once

#include <string>

namespace kelmug {

/// Sets red, green and blue, as far as the text has them. One that can't be read leaves them as they are.
void read_base_color(std::string xml, double* color);

}  // namespace kelmug
