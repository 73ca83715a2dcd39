// Where the files of component parts are looked for. Nothing is opened here: names from files and options only lead to
// paths, and to listings of the folders that a host named.
#pragma once

#include <kelmug/types.h>

#include <map>
#include <vector>

#include "platform/file.h"
#include "platform/wide_text.h"

namespace kelmug {

class ug_part;
struct external_file;
struct load_options;
struct load_request;

class component_search {
 public:
  component_search(const load_options& options, wide_view folder) : options_(options), folder_(folder) {}

  /// The path for a file that `parent` names. The load that needs it knows the places in the host's order; without any
  /// the options tell the place. There may be no such file.
  wide_string find(const load_request& request, ug_part& parent, const external_file& file);
  bool exists(wide_view path) { return !disk_.find(path).empty(); }
  /// Whether two assemblies can mean different files by one name.
  bool depends_on_parent(const load_request& request) const;
  path_finder& disk() { return disk_; }

 private:
  std::vector<KELMUG_COMPONENT_SEARCH_PRIORITY> places(const load_request& request) const;
  wide_string candidate(KELMUG_COMPONENT_SEARCH_PRIORITY place, ug_part& parent, const external_file& file);
  wide_string as_far_from_parent(ug_part& parent, const wide_string& saved, const wide_string& name);
  wide_string in_search_directories(const wide_string& name);
  wide_string in_folder(wide_string folder, const wide_string& name) const;
  const paths_by_name& files_below(const wide_string& folder);

  const load_options& options_;
  const wide_string folder_;  // of the opened file, with a separator at its end
  // Found once: a product has thousands of parts.
  std::map<wide_string, paths_by_name> trees_;
  std::map<ug_part*, wide_string> saved_folders_;
  path_finder disk_;
};

}  // namespace kelmug
