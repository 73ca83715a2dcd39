#include "support/segment_builder.h"

#include <algorithm>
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

segment_builder::segment_builder(const part_values& part, int id, int kind, number_format format)
    : part_(part), id_(id), kind_(kind), records_(*this, part.version, format) {
  index_of(root_class, "");
  index_of(saves_class, "");
  index_of(save_class, "");
  if (kind == 1) index_of("UGS::DISPLAY_root", "");  // by its layout readers know the release of files before NX 12
  add(root_class, part.root_record ? part.root_record : [this](record_builder& out) { write_root_record(out); });
}

int segment_builder::index_of(std::string_view name, std::string_view default_parent) {
  if (const auto known = class_indexes_.find(name); known != class_indexes_.end()) return known->second;
  stored_class made = known_class(name, part_.version, default_parent);
  // One class can be asked for by its long and by its stored name.
  const auto [entry, is_new] = class_indexes_.try_emplace(made.name, static_cast<int>(classes_.size()));
  if (is_new) classes_.push_back({.stored = std::move(made)});
  return class_indexes_[std::string(name)] = entry->second;
}

stored_class& segment_builder::class_named(std::string_view name) {
  return classes_[static_cast<std::size_t>(index_of(name, "UGS::RM_entity"))].stored;
}

int segment_builder::add(std::string_view class_name, const record& fields, int persistent_id) {
  const int class_index = index_of(class_name, "UGS::RM_entity");
  if (class_index < current_class_) {
    throw std::logic_error("objects of " + std::string(class_name) + " must precede those of " +
                           classes_[static_cast<std::size_t>(current_class_)].stored.name);
  }
  class_entry& entry = classes_[static_cast<std::size_t>(class_index)];
  current_class_ = class_index;
  if (entry.object_count++ == 0) entry.records_begin = records_.size();

  const int index = static_cast<int>(record_begins_.size());
  record_begins_.push_back(records_.size());
  persistent_ids_.push_back(persistent_id != 0 ? persistent_id : index + 1);
  records_.begin(index);
  fields(records_);
  return index;
}

int segment_builder::class_text(std::string_view class_name, int list, std::string_view text) {
  std::vector<std::string>& texts =
      classes_[static_cast<std::size_t>(index_of(class_name, "UGS::RM_entity"))].texts[list == 5 ? 0 : 1];
  const auto known = std::find(texts.begin(), texts.end(), text);
  if (known == texts.end()) return texts.emplace_back(text), static_cast<int>(texts.size()) - 1;
  return static_cast<int>(known - texts.begin());
}

int segment_builder::member_index(std::string_view owner, std::string_view name) {
  const int owner_index = index_of(owner, "UGS::RM_entity");
  const auto known = std::find_if(members_.begin(), members_.end(),
                                  [&](const member_entry& m) { return m.owner == owner_index && m.name == name; });
  if (known == members_.end()) return members_.push_back({owner_index, std::string(name)}), static_cast<int>(members_.size()) - 1;
  return static_cast<int>(known - members_.begin());
}

int segment_builder::external_file(std::string_view file_name, std::string_view folder, char kind) {
  externals_.push_back({std::string(file_name), std::string(folder), kind});
  return static_cast<int>(externals_.size()) - 1;
}

object_link segment_builder::refer_to(int persistent_id, int external) {
  if (external < 0) {
    const auto own = std::find_if(externals_.begin(), externals_.end(),
                                  [&](const external_entry& entry) { return entry.file_name == part_.file_name; });
    external = own != externals_.end() ? static_cast<int>(own - externals_.begin()) : external_file(part_.file_name);
  }
  references_.push_back({external, persistent_id});
  return object_link::reference(static_cast<int>(references_.size()) - 1);
}

/// Adds the classes that others derive from, and finds out what derives from the two that matter.
void segment_builder::complete_classes() {
  const int tagged = index_of("UGS::OM::TaggedObject", "");
  const int sub_object = index_of("UGS::OM::SubObject", "");
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    const std::string parent = classes_[i].stored.parent;
    classes_[i].parent = parent.empty() ? -1 : index_of(parent, "UGS::RM_entity");
  }
  for (class_entry& entry : classes_) {
    entry.is_tagged = entry.is_sub_object = false;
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
  complete_classes();
  const bool is_packed = records_.format().packed;
  const int object_count = static_cast<int>(record_begins_.size());
  out.set_packed(is_packed);
  for (const link_to_reference& link : links_to_references_) records_.set_i32(link.position, object_count + link.number);

  places_.length = out.size();
  if (part_.directory_form >= 2) out.big_endian(0xFFFFFFFF00000000, 8);
  out.big_endian(0, 4);
  const std::size_t begin = places_.header = out.size();
  out.characters("OM");
  out.u8(1, 1, 0, 0, 0);
  out.raw_i32(part_.version >= nx12 ? 10 : part_.version >= nx11 ? 9 : part_.version >= nx8 ? 8 : 7);
  const int code = (members_.empty() ? 0 : 1) | (part_.version >= nx11 ? 0x12 : part_.version >= nx75 ? 2 : 0);
  out.raw_i32((is_packed ? '%' : '!') | code << 8);
  out.raw_i32(0);
  write_counted(out, "x64/Windows NT");
  write_counted(out, part_.file_name);

  places_.words = out.size();
  out.raw_i32(object_count, 1, 0, classes_.size(), references_.size(), 0, 0, 0);
  const bool has_shared_schemas = part_.version >= nx12;
  out.set_i32(places_.words + (has_shared_schemas ? 24 : 20), static_cast<int>(externals_.size()));
  if (has_shared_schemas) out.raw_i32(0);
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
  write_references(out);

  places_.end = out.size();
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
  std::vector<std::size_t> schema_of_class;
  for (const class_entry& entry : classes_) {
    const std::pair schema(entry.stored.schema, entry.stored.version);
    const auto known = std::find(schemas.begin(), schemas.end(), schema);
    schema_of_class.push_back(static_cast<std::size_t>(known - schemas.begin()));
    if (known == schemas.end()) schemas.push_back(schema);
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
  return entry.is_sub_object && part_.version >= nx10 ? entry.embedded_count : entry.object_count;
}

byte_vector segment_builder::texts_of(const class_entry& entry) const {
  byte_builder out(records_.format());
  if (entry.texts[0].empty() && entry.texts[1].empty()) return {};
  out.i32(entry.texts[0].size(), entry.texts[1].size());
  for (const std::vector<std::string>& list : entry.texts) {
    for (const std::string& text : list) {
      out.i32(text.size() + 1);
      out.characters(text);
      out.u8(0);
    }
  }
  return out.take();
}

/// The offsets of all records, the persistent ids, then the records; the texts of a class precede its first object.
void segment_builder::write_records(byte_builder& out) {
  const bool has_class_records = part_.version >= nx12;
  std::vector<byte_vector> texts(classes_.size());
  std::size_t tagged_count = 0;
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    if (has_class_records && classes_[i].object_count > 0) texts[i] = texts_of(classes_[i]);
    if (classes_[i].is_tagged) tagged_count += static_cast<std::size_t>(classes_[i].object_count);
  }
  const std::size_t tables = (has_class_records ? 4 * classes_.size() : 0) + 4 * record_begins_.size() + 4 + 4 * tagged_count;
  places_.records = out.size() + tables;
  const std::size_t first_record = places_.records - places_.header;

  if (has_class_records) {
    std::size_t before = 0;  // texts of the classes so far
    for (std::size_t i = 0; i < classes_.size(); ++i) {
      out.raw_i32(texts[i].empty() ? 0 : first_record + before + classes_[i].records_begin);
      before += texts[i].size();
    }
  }
  places_.record_offsets = out.size();
  std::size_t before = first_record;
  std::size_t object = 0;
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    before += texts[i].size();
    for (int k = 0; k < classes_[i].object_count; ++k) out.raw_i32(before + record_begins_[object++]);
  }
  out.raw_i32(tagged_count);
  places_.persistent_ids = out.size();
  object = 0;
  for (const class_entry& entry : classes_) {
    for (int k = 0; k < entry.object_count; ++k, ++object) {
      if (entry.is_tagged) out.raw_i32(persistent_ids_[object]);
    }
  }
  std::span<const std::uint8_t> records = records_.bytes();
  std::size_t written = 0;
  for (std::size_t i = 0; i < classes_.size(); ++i) {
    if (texts[i].empty()) continue;
    out.raw(records.subspan(written, classes_[i].records_begin - written));
    out.raw(texts[i]);
    written = classes_[i].records_begin;
  }
  out.raw(records.subspan(written));
}

/// Before NX 7.5, and in files without further streams, a segment names the other part files itself.
bool segment_builder::has_component_names() const {
  return part_.version < nx75 || (part_.version < nx12 && part_.kind == container::plain);
}

void segment_builder::write_component_names(byte_builder& out) const {
  for (const external_entry& entry : externals_) {
    write_counted(out, "2" + entry.kind_of_file() + entry.file_name + " " + entry.kind);
    write_counted(out, entry.folder);
    out.raw_i32(1, 0, 0);  // the times at which the file was saved
  }
}

void segment_builder::write_references(byte_builder& out) const {
  for (const reference_entry& reference : references_) {
    out.u8(5);
    out.i32(reference.external, reference.persistent_id, 0);
    if (part_.version >= nx8) out.i32(0);
    if (!has_component_names()) out.u8('N');
  }
}

std::string segment_builder::external_entry::kind_of_file() const {
  return kind == 'C' ? "CM" : kind == 'E' ? "ES" : "RM";
}

}  // namespace kelmug::test
