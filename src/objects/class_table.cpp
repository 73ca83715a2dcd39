// The tables at the head of a segment: classes, members, numbers of objects. There are two layouts; since NX 12 classes
// share a pool of schema names and most numbers are packed.
#include <algorithm>
#include <bit>

#include "format/release.h"
#include "objects/part_file.h"
#include "objects/segment.h"

namespace kelmug {
namespace {

constexpr std::uint8_t packed_mark = '%';

std::string_view raw_text(ug_record_stream& in) { return in.text(in.raw_i16()); }

/// A class name with a version behind it; the version belongs to schema names only.
std::string_view versioned_text(ug_record_stream& in, std::int32_t* version = nullptr) {
  const std::string_view text = raw_text(in);
  const std::int32_t value = in.raw_i32();
  if (version) *version = value;
  return text;
}

/// Readers look for parts of the names of classes, some for every object. No known name has more than 60 letters, so the
/// beginning of a longer one tells enough.
class_name name_of_class(std::string_view stored) { return class_name(stored.substr(0, 100)); }

}  // namespace

// Runs before packing is switched on, since the form is only learned here. The counts are taken as
// stored: read_classes tests the number of classes before it makes room for them, and the later
// tables are held against the number of objects.
void ug_om_segment::read_header(ug_record_stream& in) {
  if (in.text(2) != "OM") in.fail(KELMUG_FILE_CORRUPTED, "no object store here");
  in.skip(5 + 4);
  std::span<const std::uint8_t> code = in.bytes(4);
  // The four code bytes are fetched as bytes, so in a swapped file they lie in reverse: the first
  // is found at 3 and the second at 2.
  form_.packed = code[form_.swapped ? 3 : 0] == packed_mark;
  code_byte_ = code[form_.swapped ? 2 : 1];
  in.skip(4);
  header_text_ = in.text(in.raw_i32());
  saved_name_ = path_in(in.text(in.raw_i32()));
  head_.objects = in.raw_i32();
  in.skip(8);
  head_.classes = in.raw_i32();
  head_.references = in.raw_i32();
  if (file_.get_version_code() >= shared_schemas) in.skip(4);
  head_.files = in.raw_i32();
  head_.files_at = in.raw_i32();
  head_.references_at = in.raw_i32();
}

void ug_om_segment::read_classes() {
  // A filled table is the sign that the work is done. That is why a failure below empties it
  // again: a later call then starts anew instead of taking half a table for a whole one.
  if (!classes_.empty()) return;
  open();
  ug_record_stream in = stream_at(0, "object store");
  read_header(in);
  in.set_packed(form_.packed);
  const std::int32_t count = head_.classes;
  constexpr std::size_t smallest_entry = 12;
  constexpr std::int32_t most_classes = 1 << 15;  // records name them with 16 bits
  // The count is held against the bytes that are left before any memory is taken for it. At 12
  // bytes for the smallest entry, 1000 classes need at least 12000 bytes. The sign is tested
  // first, because the cast would make a negative count huge.
  if (count < 0 || count > most_classes || static_cast<std::size_t>(count) > in.left() / smallest_entry) {
    in.fail(KELMUG_READ_FAILED, "more classes than the data can hold");
  }
  // The table gets its full size at once and must keep it: parents are pointers to its elements,
  // and descriptors can't be copied.
  classes_ = std::vector<ug_class_descriptor>(static_cast<std::size_t>(count));
  try {
    if (file_.get_version_code() < shared_schemas) {
      read_class_entries(in);
    } else {
      read_class_entries_of_shared_schemas(in);
    }
    check_parents();
    index_classes();
  } catch (...) {
    classes_.clear();
    throw;
  }
  // The table of members begins here; read_members takes up the reading at this position.
  next_ = in.position();

  const ug_class_descriptor* entity = find_class("UGS::RM_entity");
  if (!entity && file_.get_version_code() < shared_schemas) entity = find_class("RM_entity");
  entity_version_ = entity ? entity->version() : -1;
}

void ug_om_segment::read_class_entries(ug_record_stream& in) {
  // The parents stand in a table of their own ahead of the entries, 2 bytes for each class. A copy
  // of the stream walks that table while `in` skips it and reads the entries, so both have to
  // advance by one class per turn. A parent may stand behind its child, as only its address is
  // taken here. -1 means none.
  auto next_parent = [&, parents = in]() mutable -> const ug_class_descriptor* {
    const std::int16_t parent = parents.raw_i16();
    if (parent < -1 || parent >= class_count()) parents.fail(KELMUG_FILE_CORRUPTED, "parent outside the class table");
    return parent < 0 ? nullptr : &classes_[static_cast<std::size_t>(parent)];
  };
  in.skip(2 * classes_.size());
  std::int32_t index = 0;
  for (ug_class_descriptor& stored : classes_) {
    constexpr std::uint8_t class_mark = 6;
    if (in.u8() != class_mark) in.fail(KELMUG_FILE_CORRUPTED, "no class entry");
    stored.segment_ = this;
    stored.class_index_ = index++;
    stored.schema_name_ = versioned_text(in, &stored.version_);
    stored.name_ = name_of_class(versioned_text(in));
    stored.parent_ = next_parent();
  }
}

void ug_om_segment::read_class_entries_of_shared_schemas(ug_record_stream& in) {
  struct schema {
    std::string_view name;
    std::int32_t version;
  };
  // The whole pool comes before the classes, which name their schema by its position in it.
  // Classes with the same index share name and version.
  std::vector<schema> schemas;
  for (std::int32_t count = in.count(6); count > 0; --count) {
    const std::string_view name = in.text(in.i16());
    schemas.push_back({name, in.i32()});
  }
  std::int32_t index = 0;
  for (ug_class_descriptor& stored : classes_) {
    const std::uint16_t schema_index = in.u16();
    if (schema_index >= schemas.size()) in.fail(KELMUG_FILE_CORRUPTED, "schema outside the pool");
    stored.segment_ = this;
    stored.class_index_ = index++;
    stored.schema_name_ = schemas[schema_index].name;
    stored.version_ = schemas[schema_index].version;
    stored.name_ = name_of_class(in.text(in.i16()));
    in.i32();
    const std::int16_t parent = in.i16();
    if (parent < -1 || parent >= class_count()) in.fail(KELMUG_FILE_CORRUPTED, "parent outside the class table");
    stored.parent_ = parent < 0 ? nullptr : &classes_[static_cast<std::size_t>(parent)];
    in.skip(8);
  }
}

/// Every chain of parents has to end soon: from now on they are followed without a thought.
void ug_om_segment::check_parents() const {
  constexpr int longest_chain = 50;  // real classes have up to 14 above them
  for (const ug_class_descriptor& stored : classes_) {
    int above = 0;
    for (const ug_class_descriptor* next = stored.parent_; next; next = next->parent_) {
      // Classes that derive in a circle never reach null, so counting is enough to find them: if 3
      // has the parent 5 and 5 the parent 3, the 51st step fails. A straight chain of more than 50
      // is refused as well.
      if (++above > longest_chain) throw read_error(KELMUG_FILE_CORRUPTED, "classes derive from each other");
    }
  }
}

void ug_om_segment::index_classes() {
  // More than twice as many slots as classes leave some empty, which ends each search: 100 classes
  // give 256 slots. A slot holds the class index plus 1, because 0 marks an empty one; class 0 is
  // stored as 1.
  class_index_.assign(std::bit_ceil(classes_.size() * 2 + 1), 0);
  const std::size_t mask = class_index_.size() - 1;
  for (const ug_class_descriptor& stored : classes_) {
    std::size_t slot = stored.name_.hash & mask;
    // The first of several classes with one name is the one that is found.
    while (class_index_[slot] && !(classes_[class_index_[slot] - 1].name_ == stored.name_)) slot = (slot + 1) & mask;
    if (!class_index_[slot]) class_index_[slot] = static_cast<std::uint32_t>(stored.class_index_) + 1;
  }
}

/// Which classes derive from another one, by class index; that one doesn't.
std::vector<std::uint8_t> ug_om_segment::classes_below(const ug_class_descriptor& ancestor) const {
  constexpr std::uint8_t unknown = 2;
  std::vector<std::uint8_t> below(classes_.size(), unknown);
  const auto derives = [&](const ug_class_descriptor* stored) -> std::uint8_t& {
    return below[static_cast<std::size_t>(stored->class_index_)];
  };
  // The ancestor counts as derived while the chains are walked, so that those which end at it get
  // the answer 1. It is set back before the return.
  derives(&ancestor) = true;
  for (const ug_class_descriptor& stored : classes_) {
    // Each chain of parents is walked only as far as it is unknown.
    const ug_class_descriptor* end = &stored;
    while (end && derives(end) == unknown) end = end->parent_;
    // A walk ends at a class whose answer is known or, past the topmost class, at null, which
    // means no. If C derives from B and B from the ancestor, the walk from C writes 1 to both, and
    // B's own turn ends at once.
    const std::uint8_t answer = end && derives(end);
    for (const ug_class_descriptor* walked = &stored; walked != end; walked = walked->parent_) derives(walked) = answer;
  }
  derives(&ancestor) = false;
  return below;
}

void ug_om_segment::mark_tagged_classes() {
  const ug_class_descriptor* tagged = find_class("UGS::OM::TaggedObject");
  if (!tagged && file_.get_version_code() < shared_schemas) tagged = find_class("OM_tagged_object");
  if (!tagged) throw read_error(KELMUG_READ_FAILED, "no class of tagged objects");
  const std::vector<std::uint8_t> below = classes_below(*tagged);
  for (ug_class_descriptor& stored : classes_) stored.is_tagged_ = below[static_cast<std::size_t>(stored.class_index_)];
}

// Returns the stream just behind the members, where the numbers of objects begin; check_tables and
// read_objects go on from there. The members are cleared first, so that calling it again doesn't
// double them.
ug_record_stream ug_om_segment::read_members() {
  read_classes();
  ug_record_stream in = stream_at(next_, "object store");
  in.set_packed(form_.packed);
  members_.clear();
  constexpr std::uint8_t codes_with_members[] = {1, 3, 9, 19};
  const bool has_members = std::ranges::find(codes_with_members, code_byte_) != std::end(codes_with_members);
  if (file_.get_version_code() >= shared_schemas) {
    if (!has_members && code_byte_ != 'S') return in;
    for (std::int32_t count = in.count(5); count > 0; --count) {
      const ug_class_descriptor* owner = class_at(in.i16());
      if (!owner) in.fail(KELMUG_FILE_CORRUPTED, "member of no class");
      member_name& member = members_.emplace_back();
      member.owner = owner->name();
      member.name = class_name(in.text(in.i16()));
      in.i32();
    }
  } else if (has_members && file_.get_version_code() >= nx2) {
    constexpr std::uint8_t member_mark = 7;
    if (in.text(7) != "opt_att") in.fail(KELMUG_FILE_CORRUPTED, "no table of members");
    const std::int32_t count = in.raw_i32();
    constexpr std::size_t smallest_entry = 15;
    // Only a positive count is tested, since a negative one would become huge in the cast; with 0
    // or less the loop below reads no member.
    if (count > 0 && static_cast<std::size_t>(count) > in.left() / smallest_entry) {
      in.fail(KELMUG_READ_FAILED, "more members than the data can hold");
    }
    for (std::int32_t i = 0; i < count; ++i) {
      if (in.u8() != member_mark) in.fail(KELMUG_FILE_CORRUPTED, "no member entry");
      versioned_text(in);
      member_name& member = members_.emplace_back();
      member.owner = class_name(raw_text(in));
      member.name = class_name(versioned_text(in));
    }
  }
  return in;
}

void ug_om_segment::check_tables() {
  ug_record_stream in = read_members();
  if (file_.get_version_code() >= shared_schemas) in.skip_i32s(class_count());
  // One skip serves both layouts. In older files the 4 bytes per class are the numbers of objects;
  // with shared schemas those have just been passed, and the 4 bytes are the offsets of the
  // classes' own records. The 4 bytes per object are the record offsets. 10 classes with 100
  // objects make 440 bytes.
  in.skip(4 * (classes_.size() + static_cast<std::size_t>(head_.objects)));
  check_number_of_ids(in);
}

void ug_om_segment::check_number_of_ids(ug_record_stream& in) const {
  if (in.raw_i32() > head_.objects) in.fail(KELMUG_FILE_CORRUPTED, "more ids than objects");
}

void ug_om_segment::read_instance_counts(ug_record_stream& in) {
  const bool shared = file_.get_version_code() >= shared_schemas;
  // Sub-objects stand inside the records of others; their class tells how many there are, but they are no objects.
  std::vector<std::uint8_t> sub_objects(classes_.size());
  if (shared || file_.get_version_code() >= nx10) {
    const ug_class_descriptor* sub_object = find_class("UGS::OM::SubObject");
    if (!sub_object) in.fail(KELMUG_READ_FAILED, "no class of sub-objects");
    sub_objects = classes_below(*sub_object);
  }
  std::int64_t total = 0;
  for (ug_class_descriptor& stored : classes_) {
    std::int32_t count = shared ? in.i32() : in.raw_i32();
    // Only untagged sub-objects are left out; tagged ones keep their number. So
    // mark_tagged_classes has to run before this. The stored number is read in either case to keep
    // the place.
    if (sub_objects[static_cast<std::size_t>(stored.class_index_)] && !stored.is_tagged_) count = 0;
    if (count < 0 || count > head_.objects) in.fail(KELMUG_FILE_CORRUPTED, "more objects in a class than in the store");
    // Objects are numbered through, class after class: counts of 3, 0 and 4 begin at 0, 3 and 3
    // and add up to 7, which must be the number in the head. Leaving the loop once the sum is too
    // large keeps it within 32 bits for this cast.
    stored.first_index_ = static_cast<std::int32_t>(total);
    stored.instance_count_ = count;
    total += count;
    if (total > head_.objects) break;
  }
  if (total != head_.objects) in.fail(KELMUG_FILE_CORRUPTED, "numbers of objects that don't add up");
}

void ug_om_segment::read_objects() {
  // The flag is set last, so a call that failed can be repeated; the lists of filled classes are
  // cleared below for the same reason.
  if (has_objects_) return;
  ug_record_stream in = read_members();
  mark_tagged_classes();
  read_instance_counts(in);
  if (file_.get_version_code() >= shared_schemas) {
    for (ug_class_descriptor& stored : classes_) stored.record_offset_ = in.raw_i32();
  }

  // The table of record offsets and that of ids stay where they are and are read there.
  const auto begins_here = [&] { return in.position() + header_start_; };
  record_table_ = begins_here();
  in.bytes(4 * static_cast<std::size_t>(head_.objects));
  check_number_of_ids(in);
  id_table_ = begins_here();
  const segment_role segment = role();
  std::uint32_t tagged_objects = 0;
  filled_ends_.clear();
  filled_classes_.clear();
  for (ug_class_descriptor& stored : classes_) {
    if (stored.instance_count_ == 0) continue;
    // Ends rise strictly because empty classes are left out, so the class of an object is the
    // first whose end lies above its index. Counts of 3, 0 and 4 give the ends 3 and 7 for classes
    // 0 and 2; object 5 belongs to class 2.
    filled_ends_.push_back(stored.end_index());
    filled_classes_.push_back(static_cast<std::uint32_t>(stored.class_index_));
    stored.known_ = find_known_class(stored.name_, segment, file_.get_version_code());
    // Only tagged objects have a place in the table of ids. With 3 tagged, 4 untagged and 2 tagged
    // objects the classes begin at 0, 3 and 3, and the table holds 5 ids.
    stored.first_persistent_id_ = tagged_objects;
    if (stored.is_tagged_) tagged_objects += static_cast<std::uint32_t>(stored.instance_count_);
  }
  in.bytes(4 * static_cast<std::size_t>(tagged_objects));
  check_records();
  // The references count only if their table lies behind that of the files. The difference is
  // taken in 64 bits, as two offsets from the file could overflow 32.
  reference_count_ =
      head_.references_at - std::int64_t{head_.files_at} >= 1 && head_.references >= 1 ? head_.references : 0;
  class_object_count_ = head_.objects;  // not before all tables are known to be sound
  has_objects_ = true;
}

}  // namespace kelmug
