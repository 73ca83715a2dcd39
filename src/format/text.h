// From texts of 8 bits, as files store them, to UTF-16, as hosts get them.
#pragma once

#include <string>
#include <string_view>

#include "platform/wide_text.h"

namespace kelmug {

/// UTF-8 to UTF-16. Texts of old files can be in their writer's code page: what is no UTF-8 is read as Latin 1.
wide_string to_wide(std::string_view text);
/// UTF-16 to UTF-8. Half a surrogate pair, which no text can have, becomes a question mark.
std::string to_utf8(wide_view text);
/// Whether two names differ in nothing but the case of their letters.
bool same_name(std::string_view a, std::string_view b);

}  // namespace kelmug
