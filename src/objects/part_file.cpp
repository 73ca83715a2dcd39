/*
 * Opens a part from the outside in: the container, its header, the area directory, and then one
 * segment object for each listed store. Everything else here rests on what `open_file` fills, so
 * that has to run first. `fix_up_version` may then replace the header's release, and a
 * `record_cursor` copies that number when it is constructed, so the correction has to come before
 * the first cursor.
 */
#include "objects/part_file.h"

#include "format/releases.h"
#include "objects/hand_out.h"
#include "objects/segment.h"

namespace kelmug {

part_file::part_file(document_lock& loading_lock) : loading_lock_(loading_lock) {}
part_file::~part_file() = default;

void part_file::open_file(wide_view path, path_finder& disk, part_container::end_of_file end) {
  // The first path stays: a later call opens that one again, whatever path it is given.
  if (path_.empty()) path_ = path;
  if (const KELMUG_ERROR error = container_.open(path_, disk, end)) throw read_error(error);
  const bool named_streams = container_.container_kind() == part_container::named_streams;
  header_ = {};
  if (const KELMUG_ERROR error = parse_part_header(container_.part_header(), named_streams, header_)) {
    throw read_error(error, "no sound part header");
  }
  directory_ = read_area_directory(container_, header_.swapped);
  segments_.clear();
  facet_segments_.clear();
  for (const area& place : directory_.areas) {
    // Positions in `segments_` are what `store_place` counts by, so facet areas go into a list of
    // their own and the directory's order is kept.
    const bool is_segment = (place.id == place.kind && place.kind < area::facets) || place.kind == area::extra_store;
    if (is_segment) segments_.push_back(std::make_unique<ug_om_segment>(*this, place));
    if (place.kind == area::facets) facet_segments_.push_back(std::make_unique<ug_om_segment>(*this, place));
  }
}

file_bytes part_file::read_area(const area& place) const {
  return container_.read(container_.part_data(), place.offset, place.size);
}

void part_file::fix_up_version() {
  if (header_.version >= shared_schemas || segments_.empty()) return;
  ug_om_segment& main = *segments_[main_store];
  main.read_classes();
  const ug_class_descriptor* display = main.find_class_by_names("UGS::DISPLAY_root", "DISPLAY_root");
  if (!display) return;
  int version = release_by_layout(display->version());
  // A layout that gives no release (0) leaves the header's number as it was.
  if (version == 0) version = header_.version;
  // The layout alone gives nx4 here; the name with the `UGS::` prefix tells that it is nx5.
  if (version == nx4 && display->name() == "UGS::DISPLAY_root") version = nx5;
  // For these two pairs the header's number stays: 23 isn't lowered or raised to nx4, nor 22 to
  // nx3.
  const bool between_releases = (header_.version == 23 && version == nx4) || (header_.version == 22 && version == nx3);
  if (between_releases) return;
  header_.version = version;
}

void part_file::read_referenced_part_names() {
  const bool found = references_.open(container_);
  // Older parts may lack the references; for them the loop below still runs.
  if (!found && header_.version >= shared_schemas) throw read_error(KELMUG_NOT_A_PART_FILE, "no external references");
  constexpr std::int32_t store_count = 4;
  for (std::int32_t i = 0; i < store_count; ++i) {
    if (const ug_om_segment* store = get_segment(i)) references_.read_files_of(store->place().id);
  }
}

ug_om_segment* part_file::get_segment(std::int32_t place) const {
  const auto* const found = item_at(segments_, place);
  return found ? found->get() : nullptr;
}

std::int32_t part_file::entity_version() const {
  return segments_.empty() ? -1 : segments_[main_store]->entity_version();
}

bool part_file::can_read_features() const {
  if (header_.version >= v16) return true;
  // Some files of these releases say V15 in their header.
  const ug_om_segment* expressions = get_segment(expression_store);
  // Without an expression store the text is empty and matches neither release, so the answer is
  // no.
  const std::string release = expressions ? expressions->release_name() : std::string();
  return release.starts_with("Unigraphics V15") || release.starts_with("Unigraphics V16");
}

}  // namespace kelmug
