// An assembly can have several arrangements, each with its own places for components.
#pragma once

namespace kelmug {

class ug_component;

/// Whether the active arrangement gives a component its place. Then that is no change of its own. Called under the
/// loading lock.
bool is_placed_by_arrangement(ug_component& component);

}  // namespace kelmug
