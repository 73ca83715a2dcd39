/*
 * Turns object indexes, persistent ids and class names into descriptors, objects and record bytes,
 * mostly through tables that must have been filled before. Class objects and references share one
 * row of indexes, with the references last. `open` has to run before reads, since it sets the
 * bytes and the place from which stored offsets count. A class makes its instances late, as one
 * block under the part's loading lock, and `complete_now` has them read. Copies made under a
 * `copying` count against a limit.
 */
#include "objects/segment.h"

#include <algorithm>
#include <utility>

#include "format/release.h"
#include "objects/entity.h"
#include "objects/guard.h"
#include "objects/hand_out.h"
#include "objects/host_memory.h"
#include "objects/part_file.h"
#include "objects/record_cursor.h"
#include "objects/reference_entity.h"
#include "platform/large_pages.h"

namespace kelmug {

/// The texts that a class keeps for its objects, as they stand in the class's own record.
struct ug_om_segment::class_texts {
  std::vector<const char*> lists[2];
};

ug_om_segment::ug_om_segment(part_file& file, const area& place)
    : file_(file), place_(place), form_{file.is_byte_swapped(), false} {}

// Defined here, where `class_texts` and `reference_target` are complete types, as destroying the
// containers of them needs.
ug_om_segment::~ug_om_segment() = default;

segment_role ug_om_segment::role() const {
  switch (place_.kind) {
    case area::main_model: return main_model;
    case area::features: return features;
    case area::expressions: return expressions;
    case area::assembly: return assembly;
    case area::facets: return facets;
    default: return segment_role{};
  }
}

void ug_om_segment::open() {
  // A start of 0 means not opened yet: the length in front takes bytes of its own, so an opened
  // store starts further on. If the check of the length throws, the next call tries again.
  if (header_start_ != 0) return;
  bytes_ = area_bytes(file_.container(), place_.offset, place_.size);
  // The length in front of the store is always stored most significant byte first.
  ug_record_stream in(bytes_, 0, {true, false}, "object store");
  const bool long_offsets = file_.directory().has_long_offsets();
  if (long_offsets) in.skip(4);
  // Going through 32 unsigned bits keeps a length of 2 GiB or more from turning negative and being
  // widened to a huge one.
  const std::uint64_t length =
      long_offsets ? static_cast<std::uint64_t>(in.i64()) : static_cast<std::uint32_t>(in.i32());
  if (length > in.size()) in.fail(KELMUG_READ_FAILED, "store longer than its area");
  header_start_ = in.position();
}

ug_record_stream ug_om_segment::stream_at(std::size_t offset, std::string_view subject) {
  ug_record_stream in(bytes_, header_start_, {form_.swapped, false}, subject);
  in.seek(offset);
  return in;
}

std::int32_t ug_om_segment::table_value(std::size_t table, std::int32_t index) const {
  // `table` counts from the start of `bytes_`, unlike record offsets, which count from
  // `header_start_`. Nothing checks the index here, so callers keep it within the table. In
  // swapped form the bytes 0, 0, 1, 2 give 258.
  const std::uint8_t* at = bytes_.span().data() + table + 4 * static_cast<std::size_t>(index);
  if (form_.swapped) return at[0] << 24 | at[1] << 16 | at[2] << 8 | at[3];
  return at[3] << 24 | at[2] << 16 | at[1] << 8 | at[0];
}

/// The last record of a class ends where the next class begins: at its own record, if it has one, or at its first object.
std::size_t ug_om_segment::end_of_last_record(const ug_class_descriptor& stored) const {
  // `end_index` is the index of the next class's first object, so classes without objects are
  // passed over. After a class with objects 10 to 14, the class of object 15 is taken.
  if (const ug_class_descriptor* next = class_of(stored.end_index())) {
    return static_cast<std::size_t>(next->record_offset_ != 0 ? next->record_offset_
                                                              : record_offset(next->first_index_));
  }
  return static_cast<std::size_t>(head_.files_at != 0 && head_.files_at < head_.references_at ? head_.files_at
                                                                                              : head_.references_at);
}

/// Records must follow each other, so that every byte belongs to one object at most.
void ug_om_segment::check_records() const {
  const auto fail = [] { throw read_error(KELMUG_FILE_CORRUPTED, "object records that overlap"); };
  std::int32_t last = 0;
  for (const ug_class_descriptor& stored : classes_) {
    if (stored.instance_count_ > 0 && stored.record_offset_ != 0) {
      if (stored.record_offset_ < last) fail();
      last = stored.record_offset_;
    }
    for (std::int32_t i = stored.first_index(); i < stored.end_index(); ++i) {
      const std::int32_t offset = record_offset(i);
      // Equal offsets pass and mean an empty record: 100, 140, 140, 200 is accepted, 140 followed
      // by 120 is not.
      if (offset < last) fail();
      last = offset;
    }
    // This concerns classes without objects. `end_of_last_record` passes over them, so a class
    // record further on would lie within the last object record before it.
    if (stored.record_offset_ > last) fail();
  }
}

std::span<const std::uint8_t> ug_om_segment::record_of(const ug_class_descriptor& stored, std::int32_t object_index) {
  const auto begin = static_cast<std::size_t>(record_offset(object_index));
  const std::int32_t next = object_index + 1;
  const std::size_t end =
      next < stored.end_index() ? static_cast<std::size_t>(record_offset(next)) : end_of_last_record(stored);
  return begin == 0 ? std::span<const std::uint8_t>() : record_between(begin, end);
}

std::span<const std::uint8_t> ug_om_segment::record_between(std::size_t begin, std::size_t end) {
  const std::span<const std::uint8_t> store = bytes_.span().subspan(header_start_);
  if (begin >= store.size() || end < begin) throw read_error(KELMUG_UNKNOWN_OBJECT, "record beyond the object store");
  // An end beyond the store is cut off rather than refused: in a store of 1000 bytes, 980 to 1040
  // gives 20 bytes.
  const std::span<const std::uint8_t> record = store.subspan(begin, std::min(end, store.size()) - begin);
  bytes_.fetch(record);
  return record;
}

const ug_class_descriptor* ug_om_segment::class_at(std::int32_t index) const { return item_at(classes_, index); }

const ug_class_descriptor* ug_om_segment::find_class(const class_name& name) const {
  if (class_index_.empty()) return nullptr;
  const std::size_t mask = class_index_.size() - 1;
  // The table size must be a power of two for the mask, and one slot must stay 0, or a search for
  // an absent name would never end. With 16 slots, hash 47 starts at slot 15 and goes on at slot
  // 0.
  for (std::size_t slot = name.hash & mask; class_index_[slot]; slot = (slot + 1) & mask) {
    const ug_class_descriptor& stored = classes_[class_index_[slot] - 1];
    if (stored.name_ == name) return &stored;
  }
  return nullptr;
}

const ug_class_descriptor* ug_om_segment::find_class_by_names(const class_name& long_name,
                                                              const class_name& short_name) const {
  const ug_class_descriptor* found = find_class(long_name);
  return found ? found : find_class(short_name);
}

std::int32_t ug_om_segment::class_version(const class_name& name) const {
  const ug_class_descriptor* found = find_class(name);
  return found ? found->version() : -1;
}

const ug_class_descriptor* ug_om_segment::class_of(std::int32_t object_index) const {
  if (object_index < 0 || object_index >= class_object_count_) return nullptr;
  // Finds the first end above the index: with ends 3, 8 and 12, object 2 belongs to the first
  // filled class and object 3 to the second.
  const auto end = std::ranges::upper_bound(filled_ends_, object_index);
  return &classes_[filled_classes_[static_cast<std::size_t>(end - filled_ends_.begin())]];
}

ug_entity* ug_om_segment::object_at(std::int32_t index) const {
  if (const ug_class_descriptor* stored = class_of(index)) return stored->instance(index - stored->first_index());
  const reference_target* reference = reference_at(index);
  if (!reference) return nullptr;
  std::vector<ug_reference_entity>* objects = reference_objects_.known();
  if (!objects) [[unlikely]]
    objects = make_reference_objects();
  // Reference objects stand in the order of `references_`, so one position serves both. With 100
  // class objects, index 103 leads to position 3.
  return objects ? &(*objects)[static_cast<std::size_t>(reference - references_.data())] : nullptr;
}

std::vector<ug_reference_entity>* ug_om_segment::make_reference_objects() const {
  return reference_objects_.get(
      file_.loading_lock(), [&] { return std::vector<ug_reference_entity>(references_.begin(), references_.end()); });
}

ug_entity* ug_om_segment::try_object_at(std::int32_t index) const noexcept try {
  return object_at(index);
} catch (...) {
  if (!note_passing_failure()) file_.note_failure();
  return nullptr;
}

const reference_target* ug_om_segment::reference_at(std::int32_t index) const {
  // Widened first, since a strongly negative link minus the count would overflow 32 bits.
  return item_at(references_, std::int64_t{index} - class_object_count_);
}

std::uint32_t ug_om_segment::stored_persistent_id(std::uint32_t position) const {
  return static_cast<std::uint32_t>(table_value(id_table_, static_cast<std::int32_t>(position)));
}

ug_entity* ug_om_segment::object_by_id(std::uint32_t persistent_id) { return object_at(index_by_id(persistent_id)); }

std::int32_t ug_om_segment::index_by_id(std::uint32_t persistent_id) {
  // The list is made at the first question. Without filled classes it isn't marked ready, so a
  // question that comes too early doesn't leave an empty list for good.
  if (!ids_ready_ && !filled_classes_.empty()) {
    ids_.clear();
    for (const std::uint32_t index : filled_classes_) {
      const ug_class_descriptor& stored = classes_[index];
      if (!stored.is_tagged()) continue;
      for (std::int32_t i = 0; i < stored.instance_count(); ++i) {
        ids_.emplace_back(stored.persistent_id(i), stored.first_index() + i);
      }
    }
    std::ranges::sort(ids_);
    ids_ready_ = true;
  }
  // Of several objects with one id the last is meant.
  const auto after = std::ranges::upper_bound(ids_, persistent_id, {}, &std::pair<std::uint32_t, std::int32_t>::first);
  // Pairs are sorted by id and then by index. For (7, 2), (7, 9), (8, 1) and id 7, `after` is at
  // the 8, and the pair before it gives object 9.
  return after != ids_.begin() && std::prev(after)->first == persistent_id ? std::prev(after)->second : -1;
}

member_name* ug_om_segment::member_at(std::int32_t index) { return item_at(members_, index); }

const char* ug_om_segment::keep_text(std::string_view text) {
  const std::span<const std::uint8_t> all = bytes_.span();
  const auto* stored = reinterpret_cast<const std::uint8_t*>(text.data());
  const std::size_t end = static_cast<std::size_t>(stored - all.data()) + text.size();
  if (end < all.size()) bytes_.fetch(all.subspan(end, 1));
  const bool ends_in_place = end < all.size() && all[end] == 0;
  if (ends_in_place) return text.data();
  if (const auto known = copied_texts_.find(text); known != copied_texts_.end()) return known->data();
  count_copy(text.size() + 1);
  auto* copy = static_cast<char*>(kept_.allocate(text.size() + 1, 1));
  *std::ranges::copy(text, copy).out = '\0';
  copied_texts_.emplace(copy, text.size());
  return copy;
}

void ug_om_segment::count_kept_copy(std::size_t bytes) {
  constexpr std::size_t always_allowed = 4 << 20, allowed_per_byte = 8;  // real parts need two
  copied_ += bytes;
  // A store of 1 MiB may have 4 + 8 = 12 MiB of copies. `copied_` stays above the limit after the
  // throw, so later copies fail too, unless a shortage of memory has set the count back.
  if (copied_ > always_allowed + allowed_per_byte * static_cast<std::size_t>(place_.size)) {
    const unsigned now = memory_shortages;
    const bool lost_copies = std::exchange(shortages_, now) != now;
    if (lost_copies) return void(copied_ = bytes);  // they were made for nothing, and are made again
    file_.note_failure();
    throw read_error(KELMUG_READ_FAILED, "more copies of shared records than anybody can want");
  }
}

const char* ug_om_segment::shorten(const char* text, std::size_t size_of_records) {
  constexpr std::size_t smallest_link = 4;
  // Shares out `text_count::most` among all links that the records can hold: 4000 bytes have room
  // for 1000 links, so it is divided by 1001. Texts up to the usual length stay whole even when
  // that share is smaller.
  std::size_t longest = std::max(text_count::most / (size_of_records / smallest_link + 1), longest_usual_text);
  if (strnlen(text, longest + 1) <= longest) return text;
  while (longest > 0 && (text[longest] & 0xC0) == 0x80) --longest;  // not within a character
  file_.note_failure();
  return keep_text({text, longest});
}

auto ug_om_segment::read_class_texts(const ug_class_descriptor& stored) -> std::unique_ptr<class_texts> {
  auto texts = std::make_unique<class_texts>();
  // Empty lists rather than null, so `class_text` doesn't read the class again each time.
  if (stored.record_offset_ == 0) return texts;
  try {
    const auto first_object = static_cast<std::size_t>(record_offset(stored.first_index_));
    ug_record_stream in(record_between(static_cast<std::size_t>(stored.record_offset_), first_object), form_,
                        stored.name().text);
    const auto keep = [&](std::string_view text) {
      const char* kept = keep_text(text);
      // Formulas can have any length, and expressions count them.
      const bool is_whole = text.size() <= longest_usual_text || role() == expressions;
      return is_whole ? kept : shorten(kept, end_of_last_record(stored) - first_object);
    };
    const std::int32_t counts[] = {in.count(1), in.count(1)};
    for (int i = 0; i < 2; ++i) {
      for (std::int32_t k = 0; k < counts[i]; ++k) texts->lists[i].push_back(keep(in.text(in.i32())));
    }
  } catch (const read_error&) {
    *texts = {};  // a class whose texts can't be read has none
  }
  return texts;
}

const char* ug_om_segment::class_text(const ug_class_descriptor& stored, int list, std::int32_t index) {
  if (texts_.empty()) texts_.resize(classes_.size());
  std::unique_ptr<class_texts>& texts = texts_[static_cast<std::size_t>(stored.class_index())];
  if (!texts) texts = read_class_texts(stored);
  return value_at(texts->lists[list == 5 ? 0 : 1], index);
}

void ug_om_segment::read_reference_entities() {
  if (reference_count_ == 0 || !references_.empty()) return;
  ug_record_stream in = stream_at(static_cast<std::size_t>(head_.references_at), "reference record");
  in.set_packed(form_.packed);
  constexpr std::size_t smallest_reference = 2;  // real ones have 4 bytes and more
  // Checked before the vector is made, as a damaged count of a billion would ask for 8 GB. With
  // 100 bytes left, at most 50 references pass.
  if (static_cast<std::size_t>(reference_count_) > in.left() / smallest_reference) {
    in.fail(KELMUG_READ_FAILED, "more references than data");
  }
  std::vector<reference_target> references(static_cast<std::size_t>(reference_count_));
  const bool trailing_byte = head_.files_at == 0 || file_.get_version_code() >= shared_schemas;
  for (reference_target& reference : references) reference = read_reference(in, file_, trailing_byte);
  // Stored once all are read, so a throw leaves `references_` empty and a later call starts anew.
  references_ = std::move(references);
}

/// In older files, and in plain ones, the store names the files itself, in front of its references.
std::vector<external_file> ug_om_segment::read_external_files() {
  if (head_.files_at == 0) return file_.references().files_of(place_.id);
  std::vector<external_file> files;
  try {
    ug_record_stream in = stream_at(static_cast<std::size_t>(head_.files_at), "names of part files");
    // A missing one can have a negative length.
    const auto text = [&] { return path_in(in.text(std::max(in.raw_i32(), 0))); };
    for (std::int32_t i = 0; i < head_.files; ++i) {
      // A digit and two letters stand in front of the name, a blank and a letter behind it.
      const std::string_view name = text();
      const std::string_view folder = text();
      if (name.size() > 5) {
        // For "1ABwheel X" this gives "wheel" and the letter X: 10 characters less the 3 in front
        // and the 2 behind.
        files.push_back({name.substr(3, name.size() - 5), folder, name.back()});
      } else {
        files.push_back({{}, folder});
      }
      in.skip(8 * static_cast<std::size_t>(in.count(8)));  // when the file was saved
    }
  } catch (const read_error&) {
    // The files up to there are known.
  }
  return files;
}

ug_class_descriptor::~ug_class_descriptor() {
  std::byte* objects = objects_.load(std::memory_order_relaxed);
  if (!objects) return;
  for (std::int32_t i = 0; i < instance_count_; ++i) instance(i)->~ug_entity();
  ::operator delete(objects);
}

object_category ug_class_descriptor::category() const { return known_ ? known_->category : object_category::by_link; }

bool ug_class_descriptor::is(std::string_view class_name) const {
  // The class itself counts here, whereas `find_ancestor` begins with the parent. Both loops rely
  // on parents that form no circle.
  const ug_class_descriptor* above = this;
  while (above && without_prefix(above->name_.text) != class_name) above = above->parent_;
  return above != nullptr;
}

const ug_class_descriptor* ug_class_descriptor::find_ancestor(const class_name& name) const {
  const ug_class_descriptor* above = parent_;
  while (above && !(above->name_ == name)) above = above->parent_;
  return above;
}

std::uint32_t ug_class_descriptor::persistent_id(std::int32_t i) const {
  // What the class stores is a position in the id table and not an id: from position 40, object 3
  // has the id at 43.
  return is_tagged_ ? segment_->stored_persistent_id(first_persistent_id_ + static_cast<std::uint32_t>(i)) : 0;
}

std::byte* ug_class_descriptor::create_instances() const {
  const std::lock_guard lock(segment_->file().loading_lock());
  if (std::byte* made_meanwhile = objects_.load(std::memory_order_acquire)) return made_meanwhile;
  const object_kind& kind = known_ ? *known_->creates : make<ug_placeholder>;
  // Set before `objects_` is stored with release order, so a thread that gets the block by an
  // acquiring load also sees the size of its objects.
  object_size_ = static_cast<std::uint32_t>(kind.size);
  const std::size_t size = kind.size * static_cast<std::size_t>(instance_count_);
  const ug_om_segment::copying counted(*segment_);  // a damaged file can have millions without records
  segment_->count_copy(size);
  auto* objects = static_cast<std::byte*>(::operator new(size));
  prefer_large_pages(objects, size);
  kind.construct(*this, objects);
  objects_.store(objects, std::memory_order_release);
  return objects;
}

/// Reading the objects can lead to the lists in which they stand.
void ug_class_descriptor::complete_now() const {
  document_lock& lock = segment_->file().loading_lock();
  const std::lock_guard guard(lock);
  // When the reading leads back to this class, its state is underway and the call ends here
  // instead of reading without end.
  if (complete_ != not_begun || !segment_->file().is_loaded()) return;
  const unsigned now = lock.loads() + 1;
  // The objects have been read since the last load, but a part was lacking. With 3 loads `now` is
  // 4; another try is made after the next load, when it is 5.
  if (completed_at_ == now) return lock.note_missing_part();
  complete_ = underway;
  const document_lock::making making(lock);
  const bool is_done = !is_read() || instance_count_ == 0 || segment_->file().read_for_host(*this);
  // If the reading didn't finish, `completed_at_` stays as it was, and the next call tries again
  // without waiting for a load.
  if (is_done) completed_at_ = now;
  complete_ = is_done && !making.lacked_parts() ? done : not_begun;  // what lacks a part is looked up after each load
}

}  // namespace kelmug
