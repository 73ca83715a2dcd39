#pragma once

struct UG_PART;

namespace kelmug::fuzz {

/// Asks the root part for all that it tells, and reads every text and list, as a host would that shows everything.
void look_at_everything(UG_PART& part);

}  // namespace kelmug::fuzz
