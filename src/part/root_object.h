// The root object of a segment: the release that wrote it and, in the main segment, every save of the part.
#pragma once

namespace kelmug {

class ug_om_segment;

/// Reads the root object alone. False when there is none, or one that isn't understood.
bool read_root_record(ug_om_segment& segment);

/// Names the segment's release and reads what else must be known before its objects: its references to others.
void read_root(ug_om_segment& segment);

}  // namespace kelmug
