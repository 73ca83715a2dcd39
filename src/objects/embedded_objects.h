// Objects that stand inside the records of others, behind the index of their class. Most are only passed over.
#pragma once

namespace kelmug {

class record_cursor;
class ug_class_descriptor;

/// Which version of the kernel made the geometry.
void skip_versioning_service(record_cursor& in);

/// The layer that `layer_class`, an ancestor of the record's class or null, adds for drafting.
void skip_geometry_cache(record_cursor& in, const ug_class_descriptor* layer_class);

}  // namespace kelmug
