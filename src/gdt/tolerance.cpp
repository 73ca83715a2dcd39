/*
 * Reads a tolerance from a record: its class, its added texts, and then either the data of a
 * thread or one or two limits with a text made from them. A table gives the item for a class name
 * and, for some, a reader for the fields that follow the limits. A class that isn't in the table
 * is no failure: its limits are read all the same, and the item stays as it was.
 */
#include "gdt/tolerance.h"

#include <string>

#include "format/release.h"
#include "gdt/tolerance_record.h"
#include "gdt/tolerance_text.h"

namespace kelmug {
namespace {

struct tolerance_class {
  std::string_view name;
  UG_GDT_ITEM item;
  void (*read_own_fields)(record_cursor&, tolerance&) = nullptr;
};

void read_opposed_line(record_cursor& in, tolerance&) {
  in.skip_fields("h b");
  for (std::int32_t left = in.list_count(4); left > 0; --left) {
    ug_entity* object = in.linked_object();
    // Only an edge is followed by a list of tags, so the type of the linked object decides how far
    // the cursor moves.
    if (object && object->GetType() == UG_TYPE_EDGE) in.skip_list_of_tags();
  }
}

void read_opposed_point(record_cursor& in, tolerance&) {
  if (is_named(in.class_reference(), "TOL_FEAT_point")) in.skip_fields("l b");
}

// Discards the code that read_limits has just stored, which works only because a class's own
// reader runs after it.
void read_direction(record_cursor& in, tolerance& read) {
  in.skip_fields("h l h");
  read.value.code = 0;
}

void read_angular_direction(record_cursor& in, tolerance& read) {
  read_direction(in, read);
  read.is_angular = true;
}

void read_fit(record_cursor& in, tolerance& read) {
  read.fit.first_text = in.typed_text();
  read.fit.second_text = in.typed_text();
  for (std::uint32_t& code : read.fit.codes) code = static_cast<std::uint32_t>(in.i16());
  read.fit.third_code = static_cast<std::uint32_t>(in.i16());
}

/// The first one whose name occurs in that of a class holds for it.
constexpr tolerance_class classes[] = {
    {"TOL_FEAT_depth_tol", UG_GDT_ITEM_DEPTH},
    {"TOL_FEAT_tol_of_size", UG_GDT_ITEM_SIZE},
    {"TOL_FEAT_opposed_point", UG_GDT_ITEM_SIZE, &read_opposed_point},
    {"TOL_FEAT_opposed_line", UG_GDT_ITEM_SIZE, &read_opposed_line},
    {"TOL_FEAT_linear_dir_dim", UG_GDT_ITEM_DIRECTED_DIMENSION, &read_direction},
    {"TOL_FEAT_angular_dir_dim", UG_GDT_ITEM_DIRECTED_DIMENSION, &read_angular_direction},
    {"TOL_FEAT_wall_thickness", UG_GDT_ITEM_WALL_THICKNESS},
    {"TOL_FEAT_limits_and_fits", UG_GDT_ITEM_LIMITS_AND_FITS, &read_fit},
    {"TOL_FEAT_thread_tol", UG_GDT_ITEM_THREAD},
};

void read_thread(record_cursor& in, UG_GDT_THREAD_DATA& thread) {
  in.u16();
  thread.first_text = in.typed_text();
  thread.second_text = in.typed_text();
  thread.first_flag = in.u8();
  thread.second_flag = in.u8();
  thread.third_flag = in.u8();
}

/// One value, or two: then a class announces the second one.
void read_limits(record_cursor& in, tolerance& read) {
  read.value.code = in.i16();
  in.skip_fields("2h");
  stored_value last = read_value(in);
  read.value.first = read.value.second = last.get(in.segment());
  const std::string first = text_of_value(read.value.first.value);
  in.link();

  const std::int16_t second = in.i16();
  constexpr std::int16_t no_class = -1;
  // With a second value or no class at all, the code is a field of its own. Otherwise the number
  // just read is the code: a 7 that isn't the index of TOL_cache gives code 7, and nothing more is
  // read for it.
  const bool has_second = is_named(in.segment().class_at(second), "TOL_cache");
  if (has_second) {
    last = read_value(in);
    read.value.second = last.get(in.segment());
  }
  // Without a second value, its place can also hold the code itself.
  read.value.second_code = has_second || second == no_class ? in.i16() : second;
  in.link();
  // Braces guarantee that the two fields are read from left to right. The last value read, which
  // is the second one if there are two, decides which mode holds.
  const std::uint16_t modes[] = {in.u16(), in.u16()};
  read.value.mode = modes[last.is_second ? 0 : 1];
  read.text = in.segment().keep_text(has_second ? first + "  " + text_of_value(read.value.second.value)
                                                : text_of_limits(first, read.value.second_code));
}

}  // namespace

bool read_tolerance(record_cursor& in, tolerance& read) {
  const ug_class_descriptor* stored = in.class_reference();
  // The only failure. Just the class reference has been consumed, and is_complete isn't set.
  if (!stored) return false;
  const tolerance_class* known = find_row(classes, stored);
  if (known) read.item = known->item;
  in.link();
  for (std::vector<const char*>& texts : read.added_texts) texts = read_added_texts(in);
  // Thread data takes the place of the limits, so a thread has neither values nor a text from
  // them.
  if (read.item == UG_GDT_ITEM_THREAD) {
    read_thread(in, read.thread);
  } else {
    read_limits(in, read);
    if (known && known->read_own_fields) known->read_own_fields(in, read);
  }
  read.is_complete = true;
  return true;
}

void ug_tol_feat_tolerance::read_record(record_cursor& in) {
  in.head(*this);
  // Files from nx2 on have three more bytes before the tolerance; for older ones, skipping them
  // would put the class reference out of step.
  if (in.version() >= nx2) in.bytes(3);
  read_tolerance(in, tolerance_);
  // Hosts get the first text and code of a fit only where it stands in the feature's own record.
  tolerance_.fit.first_text = nullptr;
  tolerance_.fit.codes[0] = 0;
}

}  // namespace kelmug
