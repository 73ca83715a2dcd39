/*
 * Moves a record cursor past objects that are embedded in other records, so that the fields behind
 * them are read from the right place. Each such object starts with a class reference, and the
 * class found there decides by name whether a body follows and by version how long it is. The
 * helpers nest: a versioning service holds renew records, and these hold native versions. Nothing
 * is kept of what is read; the position of the cursor is the only result.
 */
#include "objects/embedded_objects.h"

#include "objects/record_cursor.h"

namespace kelmug {
namespace {

// A class without a parent counts as version 0 and so takes the branch for the oldest layout.
std::int32_t parent_version(const ug_class_descriptor& stored) {
  return stored.parent() ? stored.parent()->version() : 0;
}

void skip_list_of_i64s(record_cursor& in) {
  for (std::int32_t count = in.list_count(8); count > 0; --count) in.i64();
}

// When the reference is null or names another class, only the reference itself has been consumed
// and the cursor stays right behind it.
void skip_native_version(record_cursor& in) {
  const ug_class_descriptor* found = in.class_reference();
  if (!found || !(found->name() == "UGS::System::NativeVersion")) return;
  skip_list_of_i64s(in);
  // The class's own version decides here, while a renew record goes by the version of its parent
  // class.
  in.skip_u16s(found->version() >= 3 ? 3 : 2);
}

void skip_list_of_native_versions(record_cursor& in) {
  for (std::int32_t count = in.list_count(2); count > 0; --count) skip_native_version(in);
}

void skip_renew_record(record_cursor& in) {
  const ug_class_descriptor* found = in.class_reference();
  if (!found || !(found->name() == "UGS::System::RenewRecord")) return;
  skip_list_of_i64s(in);
  // The length depends on the parent's version: three values from 3 on, else two. The native
  // versions that follow are found only if this count is right.
  in.skip_u16s(parent_version(*found) >= 3 ? 3 : 2);
  skip_native_version(in);
  skip_list_of_native_versions(in);
}

}  // namespace

// Two versions work together: that of the parent class selects the middle part, that of the class
// itself the tail. With both at 3 the cursor passes the 64-bit list, the native versions, the
// renew records, the optional values, four 16-bit values and then "I 2i".
void skip_versioning_service(record_cursor& in) {
  const ug_class_descriptor* found = in.class_reference();
  if (!found || !(found->name() == "UGS::Modl::NXParasolidVersioningService")) return;
  const std::int32_t base = parent_version(*found);
  skip_list_of_i64s(in);
  if (base < 2) {
    skip_list_of_i64s(in);
    in.skip_u16s(4);
  } else {
    skip_list_of_native_versions(in);
    for (std::int32_t count = in.list_count(2); count > 0; --count) skip_renew_record(in);
    in.optional_values();
    in.skip_u16s(base >= 3 ? 4 : 3);
  }
  // Version 1 has the shortest tail of plain integers, "4i"; the other versions below 3 take "6i".
  in.skip_fields(found->version() >= 3 ? "I 2i" : found->version() == 1 ? "4i" : "6i");
}

// Reads nothing for a null class or a version below 14. Versions 14 to 16 have just the integer;
// from 17 on a class reference precedes it.
void skip_geometry_cache(record_cursor& in, const ug_class_descriptor* layer_class) {
  if (!layer_class || layer_class->version() < 14) return;
  if (layer_class->version() >= 17) {
    const ug_class_descriptor* found = in.class_reference();
    if (found && found->name() == "UGS::Drafting::GeometryCacheContext") in.skip_fields("s 4b");
  }
  // This integer follows whether or not a context was found before it, so it must stay outside the
  // branch.
  in.i32();
}

}  // namespace kelmug
