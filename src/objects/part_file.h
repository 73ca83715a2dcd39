// A part as its objects know it: the file, the release that wrote it, and its object stores.
#pragma once

#include <kelmug/part.h>

#include <cstdint>
#include <memory>
#include <vector>

#include "format/area_directory.h"
#include "format/container.h"
#include "format/external_references.h"
#include "format/part_header.h"
#include "objects/document_lock.h"
#include "objects/listed_objects.h"

namespace kelmug {

class ug_class_descriptor;
class ug_om_segment;

/// The object stores that nearly all parts have, in the order of the area directory.
enum store_place : std::int32_t { main_store, feature_store, expression_store, assembly_store };

/// Always the base of a `ug_part`, which knows the subjects too.
class part_file {
 public:
  /// The lock guards every load and every value that is built when first asked for.
  explicit part_file(document_lock& loading_lock);
  part_file(const part_file&) = delete;
  part_file& operator=(const part_file&) = delete;

  document_lock& loading_lock() const { return loading_lock_; }
  const part_container& container() const { return container_; }
  file_bytes read_area(const area& place) const;
  const area_directory& directory() const { return directory_; }
  const external_references& references() const { return references_; }
  void read_referenced_part_names();

  const part_header& header() const { return header_; }
  bool is_byte_swapped() const { return header_.swapped; }
  int get_version_code() const { return header_.version; }  // release that wrote the file, see release.h
  void set_version_code(int version) { header_.version = version; }
  bool can_read_features() const;

  /// The segment of a `store_place`; null when there is none.
  ug_om_segment* get_segment(std::int32_t place) const;
  /// Stores of meshes. A load doesn't read them.
  const std::vector<std::unique_ptr<ug_om_segment>>& facet_segments() const { return facet_segments_; }
  /// Layout version of displayed objects in the main model.
  std::int32_t entity_version() const;

  listed_objects& objects() { return objects_; }

  virtual UG_COLOR* find_color(std::int32_t index) = 0;  // null outside the table
  virtual bool is_being_loaded() const = 0;
  /// Whether the load is over, with any result.
  virtual bool is_loaded() const = 0;
  /// A host will miss something that can't be read or made. The rest can be used: only `GetLoadStatus` tells of it.
  virtual void note_failure() = 0;
  /// The same for a record that is read in place. One that just ends early, or holds what nobody knows, doesn't count:
  /// sound files have such.
  void note_damage(const read_error& error) {
    if (error.code() == KELMUG_FILE_CORRUPTED) note_failure();
  }
  /// Reads the objects of a class with all that they need. A failure marks the part. False when it has to be tried again.
  virtual bool read_for_host(const ug_class_descriptor& stored) noexcept = 0;

 protected:
  ~part_file();

  /// Reads what leads to the object stores. Throws why that can't be done.
  void open_file(wide_view path, path_finder& disk, part_container::end_of_file end = part_container::needed);
  bool hold_file() { return container_.hold(); }
  void release_file() { container_.release(); }
  /// The header of older files can name a neighbour of the release that wrote them; their display settings know better.
  void fix_up_version();

  wide_string path_;
  part_header header_;
  std::vector<std::unique_ptr<ug_om_segment>> segments_;
  std::vector<std::unique_ptr<ug_om_segment>> facet_segments_;

 private:
  document_lock& loading_lock_;
  part_container container_;
  area_directory directory_;
  external_references references_;
  listed_objects objects_;
};

}  // namespace kelmug
