#include "part/root_object.h"

#include <algorithm>
#include <span>
#include <string>
#include <vector>

#include "format/releases.h"
#include "objects/record_cursor.h"
#include "objects/segment.h"
#include "part/part.h"

namespace kelmug {
namespace {

std::string default_release_name(int version) {
  const known_release* const known = version <= nx12 ? find_release(version) : nullptr;
  return known ? std::string(known->name) : "V" + std::to_string(version) + ".0";
}

/// The release in a text such as "Part saved by NX 8.5.3.3". Whatever follows it belongs to it, odd as it may be.
std::string release_in(std::string_view text) {
  for (const known_release& release : known_releases()) {
    const std::size_t found = release.mark.empty() ? text.npos : text.find(release.mark);
    if (found != text.npos) return std::string(text.substr(found));
  }
  return {};
}

/// Some releases wrote a name that isn't their own.
std::string corrected_release_name(std::string name, int version) {
  const known_release* const written_by = version >= nx8 ? find_release(version) : nullptr;
  return written_by && name.find(written_by->mark) == name.npos ? std::string(written_by->name) : name;
}

/// The trail that the saves of a part leave: a block for each release that saved it.
struct save_trail {
  std::vector<const char*> releases;
  std::vector<save_entry> saves;
  std::uint16_t last_code = 0;

  /// Reads the saves of a block. Its texts run from the last save to the first; a missing one repeats the next.
  void read_block(record_cursor& in, std::size_t block, std::span<const char*> texts) {
    std::ranges::reverse(texts);
    const char* const release = in.segment().shared_text(releases[releases.size() - 1 - block]);
    const char* known = nullptr;
    for (const char* text : texts) {
      known = text ? text : in.segment().shared_text(known);
      save_entry save = {};
      save.time = in.i32();
      in.skip_i32s(2);
      save.code = in.u16();
      save.machine_code = in.u16();
      save.entry_text = known;
      save.release_text = release;
      saves.push_back(save);
    }
  }
};

constexpr std::uint16_t end_of_list = 0xFFFF;

/// Before NX 12.
void read_old_saves(record_cursor& in, save_trail& trail) {
  if (trail.releases.empty()) return;  // nothing that follows would be of use
  std::vector<const char*> texts;
  for (std::size_t block = 0; block < trail.releases.size(); ++block) {
    if (in.u16() == end_of_list) return;
    texts.clear();
    do {
      const std::int32_t length = in.boolean() ? in.i32() : 0;
      if (length < 0) return;
      texts.push_back(length > 0 ? in.segment().keep_text(in.text(length)) : nullptr);
    } while (in.u16() != end_of_list);
    trail.read_block(in, block, texts);
  }
  in.i32();
  trail.last_code = in.u16();
}

void read_old_root(ug_om_segment& segment, const ug_class_descriptor& root) {
  record_cursor in(root);
  for (std::int32_t i = 0; i < root.instance_count(); ++i) {
    in.open(*root.instance(i));
    in.i32();
    in.u8();
    save_trail trail;
    std::string release;
    while (in.u16() != end_of_list) {
      if (!in.boolean()) continue;
      const std::int32_t length = in.i32();
      if (length < 0) return;  // damaged, but the objects can do without
      const char* text = segment.shared_text(segment.keep_text(in.text(length)));
      trail.releases.push_back(text);
      if (release.empty()) release = release_in(text);
    }
    if (release.empty()) release = default_release_name(in.version());
    if (in.version() == nx7 && release.find("NX 7.5") != release.npos) segment.file().set_version_code(nx75);
    segment.set_release_name(corrected_release_name(std::move(release), in.version()));
    if (segment.place().is_main_model()) {
      read_old_saves(in, trail);
      segment.part().settings().save_history.set_saves(std::move(trail.saves), trail.last_code);
    }
  }
}

/// Since NX 12. False for a trail of other classes than expected: nothing is taken from it.
bool read_new_saves(record_cursor& in, save_trail& trail) {
  const auto read_texts = [&](const class_name& expected, std::vector<const char*>& texts) {
    for (std::uint16_t index = in.u16(); index != end_of_list; index = in.u16()) {
      const ug_class_descriptor* found = in.segment().class_at(index);
      if (!found || !(found->name() == expected)) return false;
      texts.push_back(in.typed_text());
    }
    return true;
  };
  if (!read_texts("UGS::OM::SaveAuditTrail", trail.releases)) return false;
  std::vector<const char*> texts;
  for (std::size_t block = 0; block < trail.releases.size(); ++block) {
    texts.clear();
    if (!read_texts("UGS::OM::SaveAuditTrailEntry", texts)) return false;
    trail.read_block(in, block, texts);
  }
  if (!trail.saves.empty()) trail.last_code = trail.saves.back().code;
  return true;
}

std::string release_name_of_header(int version, const part_header& header) {
  if (const known_release* known = find_release(version)) return std::string(known->name);
  if (header.release_number == 0 || header.release_sub_number == 0) return {};
  return "NX " + std::to_string(header.release_number) + "." + std::to_string(header.release_sub_number);
}

bool read_new_root(ug_om_segment& segment, const ug_class_descriptor& root) {
  record_cursor in(root);
  in.open(*root.instance(0));
  in.i32();
  in.u8();
  save_trail trail;
  if (!read_new_saves(in, trail)) return false;
  ug_save_history& history = segment.part().settings().save_history;
  history.set_saves(std::move(trail.saves), trail.last_code);
  const save_entry* last = history.last_real_save();
  if (last && last->release_text) segment.set_release_name(last->release_text);
  if (segment.release_name().empty()) {
    segment.set_release_name(release_name_of_header(segment.file().get_version_code(), segment.file().header()));
  }
  return true;
}

}  // namespace

bool read_root_record(ug_om_segment& segment) {
  const int version = segment.file().get_version_code();
  const ug_class_descriptor* root =
      version < long_class_names ? segment.find_class("OM_root_object") : segment.find_class("UGS::OM::RootObject");
  if (!root || root->instance_count() == 0) return false;
  if (version < shared_schemas) {
    read_old_root(segment, *root);
    return true;
  }
  const area& place = segment.place();
  return (place.id == area::main_model || place.kind == area::main_model) && read_new_root(segment, *root);
}

void read_root(ug_om_segment& segment) {
  try {
    read_root_record(segment);
  } catch (const read_error&) {
    segment.file().note_failure();  // it costs the trail of saves: the objects can do without
  }
  if (segment.release_name().empty()) segment.set_release_name(default_release_name(segment.file().get_version_code()));
  // Those of the oldest expressions aren't read. The release, just found, tells which these are.
  const bool is_expressions = segment.place().kind == area::expressions;
  if (!is_expressions || segment.file().can_read_features()) segment.read_reference_entities();
}

}  // namespace kelmug
