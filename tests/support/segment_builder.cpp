/*
 * Gathers the objects of one store in memory and lays them out as bytes at the end. Each `add`
 * appends a record to one stream and notes where it begins under its class, while references to
 * objects elsewhere go to a second stream. `write` then completes the class table, resolves links
 * to references, and puts out the header, tables, records and references in turn, filling in
 * lengths and offsets once they are known. All of it rests on one order: class indexes, object
 * indexes and record positions rise together, which `add` enforces.
 */
#include "support/segment_builder.h"

#include <stdexcept>

namespace kelmug::test {
namespace {

constexpr int nx75 = 28;
constexpr int nx8 = 29;
constexpr int nx10 = 32;
constexpr int nx11 = 33;
constexpr int nx12 = 34;

constexpr std::string_view root_class = "UGS::OM::RootObject";
constexpr std::string_view saves_class = "UGS::OM::SaveAuditTrail";
constexpr std::string_view save_class = "UGS::OM::SaveAuditTrailEntry";

void write_counted(byte_builder& out, std::string_view text) {
  out.raw_i32(text.size());
  out.characters(text);
}

/// A name with a number behind it, as class tables hold them before NX 12.
void write_name(byte_builder& out, std::string_view name, int number) {
  out.raw_u16(name.size());
  out.characters(name);
  out.raw_i32(number);
}

void write_shared_name(byte_builder& out, std::string_view name, int number) {
  out.u16(name.size());
  out.characters(name);
  out.i32(number);
}

}  // namespace

// The first three classes get the indexes 0 to 2. The root object must come first, as object 0
// with persistent id 1, and its usual record names the other two, which have no objects of their
// own. `part` is kept by reference and must outlive the builder.
segment_builder::segment_builder(const part_values& part, int id, int kind, number_format format)
    : part_(part),
      id_(id),
      kind_(kind),
      records_(*this, part.version, format),
      references_(*this, part.version, format) {
  for (const std::string_view name : {root_class, saves_class, save_class}) index_of(name, "");
  if (kind == 1) index_of("UGS::DISPLAY_root", "");  // its layout tells the release of files before NX 12
  const record usual = [this](record_builder& out) { write_root_record(out); };
  add(root_class, part.root_record ? part.root_record : usual);
}

// The default parent counts only when the class is new; later calls with another one change
// nothing.
int segment_builder::index_of(std::string_view name, std::string_view default_parent) {
  if (const auto known = class_indexes_.find(name); known != class_indexes_.end()) return known->second;
  stored_class made = known_class(name, part_.version, default_parent);
  // One class can be asked for by its long and by its stored name.
  const auto [entry, is_new] = class_indexes_.try_emplace(made.name, static_cast<int>(classes_.size()));
  if (is_new) classes_.push_back({.stored = std::move(made)});
  // Remembers the name asked for as well. Before version code 25, "UGS::POINT" is stored as
  // "POINT", and both then lead to the same index.
  return class_indexes_[std::string(name)] = entry->second;
}

// The reference stays valid while further classes are made, because a deque doesn't move its
// elements when it grows at the end.
segment_builder::class_entry& segment_builder::entry_of(std::string_view class_name) {
  return classes_[static_cast<std::size_t>(index_of(class_name, "UGS::RM_entity"))];
}

stored_class& segment_builder::class_named(std::string_view name) { return entry_of(name).stored; }

// The parent is kept by name and needn't be in the table yet: `complete_classes` looks it up, or
// makes it, when the segment is written.
void segment_builder::set_class(std::string_view name, std::string_view parent, int version) {
  stored_class& stored = class_named(name);
  stored.parent = parent;
  stored.version = version;
}

// A class not seen before gets the highest index so far, so it can follow at any time. After an
// object of class 4, one of class 3 is refused: the offsets are written class by class, and the
// index returned here would no longer match its place among them.
int segment_builder::add(std::string_view class_name, const record& fields, int persistent_id) {
  const int class_index = index_of(class_name, "UGS::RM_entity");
  if (class_index < current_class_) {
    throw std::logic_error("objects are numbered class by class: add those of " + std::string(class_name) + " earlier");
  }
  current_class_ = class_index;
  const int index = object_count_++;
  // The position is taken before anything of the record is written, so it marks its beginning. An
  // id of 0 stands for the usual one, index + 1, and can't be given itself.
  classes_[static_cast<std::size_t>(class_index)].objects.push_back(
      {records_.size(), persistent_id != 0 ? persistent_id : index + 1});
  records_.begin(index);
  fields(records_);
  return index;
}

// Equal texts of a class share one index within a list. Indexes count from 0 in each list.
int segment_builder::class_text(std::string_view class_name, int list, std::string_view text) {
  return find_or_add(entry_of(class_name).texts[list == 5 ? 0 : 1], std::string(text));
}

// Members are told apart by owner and name together, so the same name in two classes makes two
// entries. The first member also changes the header and adds a table to the segment.
int segment_builder::member_index(std::string_view owner, std::string_view name) {
  return find_or_add(members_, {index_of(owner, "UGS::RM_entity"), std::string(name)});
}

int segment_builder::external_file(std::string_view file_name, std::string_view folder, char kind) {
  externals_.push_back({std::string(file_name), std::string(folder), kind});
  return static_cast<int>(externals_.size()) - 1;
}

object_link segment_builder::refer_to(int persistent_id, int external) {
  if (external < 0) {
    // Only an entry of kind 'R' will do: one for the same file under 'C' or 'E' is passed over,
    // and a new one is added.
    const auto own = std::find_if(externals_.begin(), externals_.end(), [&](const external_entry& entry) {
      return entry.file_name == part_.file_name && entry.kind == 'R';
    });
    external = own != externals_.end() ? static_cast<int>(own - externals_.begin()) : external_file(part_.file_name);
  }
  return refer_by([&](record_builder& out) {
    out.u8(5);
    out.i32(external, persistent_id, 0);
    if (part_.version >= nx8) out.i32(0);
    if (!has_component_names()) out.u8('N');
  });
}

// References are numbered from 0 on their own. In the file their numbers continue those of the
// objects, whose count isn't final yet, so `write` adds it later.
object_link segment_builder::refer_by(const record& fields) {
  fields(references_);
  return object_link::reference(reference_count_++);
}

/// Adds the classes that others derive from, and finds out what derives from the two that matter.
void segment_builder::complete_classes() {
  const int tagged = index_of("UGS::OM::TaggedObject", "");
  const int sub_object = index_of("UGS::OM::SubObject", "");
  // `index_of` may append a parent that is new, so the size is read anew on each turn and the
  // parents of parents are found too. What is appended has no objects, so no object index changes.
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    const std::string parent = classes_[i].stored.parent;
    classes_[i].parent = parent.empty() ? -1 : index_of(parent, "UGS::RM_entity");
  }
  for (class_entry& entry : classes_) {
    entry.is_tagged = entry.is_sub_object = false;
    // The climb starts above the class: `UGS::OM::TaggedObject` doesn't count as derived from
    // itself. More steps than there are classes can only repeat some.
    int above = entry.parent;
    for (std::size_t steps = 0; above >= 0 && steps < classes_.size(); ++steps) {  // a test may make a circle
      entry.is_tagged |= above == tagged;
      entry.is_sub_object |= above == sub_object;
      above = classes_[static_cast<std::size_t>(above)].parent;
    }
  }
}

void segment_builder::write_root_record(record_builder& out) {
  const auto text = [&](const std::string& value) {
    part_.version >= nx12 ? out.shared_text(5, class_text(root_class, 5, value)) : out.text(value);
  };
  out.link(1);
  out.u8(0);
  for (auto release = part_.history.rbegin(); release != part_.history.rend(); ++release) {
    out.class_index(saves_class);
    text(release->release);
  }
  out.no_class();

  // Saves are counted through all releases, oldest first, though the release names above come
  // newest first. With two saves in the first release and one in the second, the numbers are 1, 2,
  // 3, and the record ends with 4 and 3.
  int number = 0;
  for (const release_saves& release : part_.history) {
    // The users come newest first, the other values oldest first.
    for (auto save = release.saves.rbegin(); save != release.saves.rend(); ++save) {
      out.class_index(save_class);
      save->user.empty() ? out.no_text() : text(save->user);
    }
    out.no_class();
    for (const part_save& save : release.saves) {
      ++number;
      out.i32(save.time, 0, number);
      out.u16(number, save.machine);
    }
  }
  out.i32(number + 1);
  out.u16(number);
  out.u8(0, 0);
}

void segment_builder::write(byte_builder& out) {
  // Must come first: it can add classes, and the counts and tables below need the final list.
  complete_classes();
  const bool is_packed = records_.format().packed;
  out.set_packed(is_packed);
  // With 10 objects, reference 2 becomes number 12.
  for (const auto& [position, number] : links_to_references_) records_.set_i32(position, object_count_ + number);

  places_.length = out.size();
  // `places_.length` then points to these eight bytes, and the length proper follows them. It is 0
  // until the end of the segment is known.
  if (part_.directory_form >= 2) out.big_endian(0xFFFFFFFF00000000, 8);
  out.big_endian(0, 4);
  const std::size_t begin = places_.header = out.size();
  out.characters("OM");
  out.u8(1, 1, 0, 0, 0);
  out.raw_i32(7);
  const int code = part_.version >= nx11 ? 0x12 : part_.version >= nx75 ? 2 : 0;
  // The shift binds before the `|`, so the sign fills the low byte and the code the next one. A
  // packed NX 12 segment with members gives 0x1325, an unpacked NX 8 one without them 0x0221.
  out.raw_i32((is_packed ? '%' : '!') | (members_.empty() ? code : code | 1) << 8);
  out.raw_i32(0);
  write_counted(out, "x64/Windows NT");
  write_counted(out, part_.file_name);

  places_.words = out.size();
  out.raw_i32(object_count_, 1, 0, classes_.size(), reference_count_, 0, 0, 0);
  const bool has_shared_schemas = part_.version >= nx12;
  // The count of other files is word 5 before NX 12 and word 6 from then on. Before NX 12, word 6
  // is for the offset of the component names, which later releases don't have here, so the two
  // never meet.
  out.set_i32(places_.words + (has_shared_schemas ? 24 : 20), static_cast<int>(externals_.size()));
  if (has_shared_schemas) out.raw_i32(0);
  // The last word, whether there are eight or nine. It gets the offset of the references, behind
  // any component names.
  const std::size_t end_of_records = out.size() - 4;

  places_.classes = out.size();
  has_shared_schemas ? write_shared_class_table(out) : write_class_table(out);
  write_records(out);
  if (has_component_names()) {
    out.set_i32(places_.words + 24, static_cast<int>(out.size() - begin));
    write_component_names(out);
  }
  out.set_i32(end_of_records, static_cast<int>(out.size() - begin));
  places_.references = out.size();
  out.raw(references_.bytes());

  places_.end = out.size();
  // Counts from "OM" up to the end mark, which is left out.
  out.set_i32(begin - 4, static_cast<int>(out.size() - begin), true);
  kind_ == 15 ? out.u8(0xFF, 0xFF) : out.raw(end_mark);
}

void segment_builder::write_class_table(byte_builder& out) {
  for (const class_entry& entry : classes_) out.raw_u16(entry.parent);
  for (const class_entry& entry : classes_) {
    out.u8(6);
    write_name(out, entry.stored.schema, entry.stored.version);
    write_name(out, entry.stored.name, entry.stored.code);
  }
  places_.members = out.size();
  // Written only when there are members, in step with the lowest bit of the header's code.
  if (!members_.empty()) {
    out.characters("opt_att");
    out.raw_i32(members_.size());
  }
  for (const member_entry& member : members_) {
    const stored_class& owner = classes_[static_cast<std::size_t>(member.owner)].stored;
    out.u8(7);
    write_name(out, owner.schema, owner.version);
    out.raw_u16(owner.name.size());
    out.characters(owner.name);
    write_name(out, member.name, 0);
  }
  places_.object_counts = out.size();
  for (const class_entry& entry : classes_) out.raw_i32(stored_count(entry));
}

void segment_builder::write_shared_class_table(byte_builder& out) {
  std::vector<std::pair<std::string, int>> schemas;
  std::vector<int> schema_of_class;
  for (const class_entry& entry : classes_) {
    // A schema is listed once for each version in use: classes with S 1, S 2 and S 1 give two
    // entries and the places 0, 1, 0.
    schema_of_class.push_back(find_or_add(schemas, {entry.stored.schema, entry.stored.version}));
  }
  out.i32(schemas.size());
  for (const auto& [name, version] : schemas) write_shared_name(out, name, version);
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    out.u16(schema_of_class[i]);
    write_shared_name(out, classes_[i].stored.name, classes_[i].stored.code);
    out.u16(classes_[i].parent);
    out.raw_i64(0);
  }
  places_.members = out.size();
  if (!members_.empty()) out.i32(members_.size());
  for (const member_entry& member : members_) {
    out.u16(member.owner);
    write_shared_name(out, member.name, 0);
  }
  places_.object_counts = out.size();
  for (const class_entry& entry : classes_) out.i32(stored_count(entry));
}

/// From NX 10 on, tables also count the objects that are part of others' records.
int segment_builder::stored_count(const class_entry& entry) const {
  return entry.is_sub_object && part_.version >= nx10 ? entry.embedded_count : static_cast<int>(entry.objects.size());
}

byte_vector segment_builder::texts_of(const class_entry& entry) const {
  byte_builder out(records_.format());
  // An empty result tells `write_records` that the class has no block of texts, not even one with
  // two zero counts.
  if (entry.texts[0].empty() && entry.texts[1].empty()) return {};
  out.i32(entry.texts[0].size(), entry.texts[1].size());
  for (const std::vector<std::string>& list : entry.texts) {
    for (const std::string& text : list) {
      // The length includes the closing zero: 4 for "abc".
      out.i32(text.size() + 1);
      out.characters(text);
      out.u8(0);
    }
  }
  return out.take();
}

/// The offsets of all records, the persistent ids, then the records. The texts of a class precede its first object.
void segment_builder::write_records(byte_builder& out) {
  const bool has_class_texts = part_.version >= nx12;
  std::vector<byte_vector> texts(classes_.size());
  std::size_t tagged_count = 0;
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    // Texts go before the first object of their class, so a class without objects can't have its
    // texts written.
    if (has_class_texts && !classes_[i].objects.empty()) texts[i] = texts_of(classes_[i]);
    if (classes_[i].is_tagged) tagged_count += classes_[i].objects.size();
  }
  // All offsets depend on the size of the tables, so it is worked out before they are written. In
  // NX 12, 5 classes and 3 objects, 2 of them tagged, take 5 + 3 + 1 + 2 = 11 words, or 44 bytes.
  const std::size_t numbers =
      (has_class_texts ? classes_.size() : 0) + static_cast<std::size_t>(object_count_) + 1 + tagged_count;
  places_.records = out.size() + 4 * numbers;

  // How far the records of each class move: behind all tables, and behind the texts so far.
  std::vector<std::size_t> moved_by;
  std::size_t distance = places_.records - places_.header;
  // With tables ending at 100 and texts of 0, 20 and 0 bytes, the classes move by 100, 120 and
  // 120.
  for (const byte_vector& text : texts) moved_by.push_back(distance += text.size());

  for (std::size_t i = 0; has_class_texts && i < classes_.size(); ++i) {
    // Takes the class's own texts off again: if its first record was at 30 in that example, the
    // texts begin at 120 - 20 + 30 = 130 and the record at 150. 0 means no texts.
    out.raw_i32(texts[i].empty() ? 0 : moved_by[i] - texts[i].size() + classes_[i].objects[0].record);
  }
  places_.record_offsets = out.size();
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    for (const object_entry& object : classes_[i].objects) out.raw_i32(moved_by[i] + object.record);
  }
  out.raw_i32(tagged_count);
  places_.persistent_ids = out.size();
  for (const class_entry& entry : classes_) {
    if (!entry.is_tagged) continue;
    for (const object_entry& object : entry.objects) out.raw_i32(object.persistent_id);
  }
  const std::span<const std::uint8_t> records = records_.bytes();
  std::size_t written = 0;
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    if (texts[i].empty()) continue;
    const std::size_t next = classes_[i].objects[0].record;
    // Copies the records up to the class's first one, then its texts. This works because records
    // lie in the order of their classes, so `next` never falls behind `written`.
    out.raw(records.subspan(written, next - written));
    out.raw(texts[i]);
    written = next;
  }
  out.raw(records.subspan(written));
}

/// Before NX 7.5, and in files without further streams, a segment names the other part files itself.
bool segment_builder::has_component_names() const {
  return part_.version < nx75 || (part_.version < nx12 && part_.kind == container::plain);
}

void segment_builder::write_component_names(byte_builder& out) const {
  for (const external_entry& entry : externals_) {
    // "a.prt" of kind 'C' becomes "2CMa.prt C". Kinds 'R' and 'O' both give "RM", and only the
    // last letter tells them apart.
    write_counted(out, std::string("2").append(entry.kind_of_file()).append(entry.file_name) + ' ' + entry.kind);
    write_counted(out, entry.folder);
    out.raw_i32(1, 0, 0);  // the times at which the file was saved
  }
}

std::string segment_builder::external_entry::kind_of_file() const {
  return kind == 'C' ? "CM" : kind == 'E' ? "ES" : "RM";
}

}  // namespace kelmug::test
