// The root object of a segment: the release that wrote it and, in the main segment, every save of the part.
#pragma once

namespace kelmug {

class ug_om_segment;

/// Names the segment's release and reads what else must be known before its objects: its references to others.
void read_root(ug_om_segment& segment);

}  // namespace kelmug
