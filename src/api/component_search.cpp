/*
 * Works out the path from which to load a part that another part refers to. find goes through the
 * places that the request or the load options name, lets candidate build a path for each, and
 * takes the first that the disk has. If there is none, it still gives a path to report or try.
 * Saved folders of parents and listings of folder trees are kept between calls, as both are costly
 * to gather again.
 */
#include "api/component_search.h"

#include <algorithm>
#include <vector>

#include "api/document.h"
#include "format/text.h"
#include "objects/find_or_make.h"
#include "objects/guard.h"
#include "objects/segment.h"
#include "part/load_options.h"
#include "part/part.h"
#include "platform/file.h"

namespace kelmug {
namespace {

// Empty names are dropped, so /a//b/ gives a and b. A leading separator is lost with them, which
// is why as_far_from_parent looks for it in the whole paths.
std::vector<wide_string> split(wide_view path) {
  std::vector<wide_string> names;
  for (std::size_t at = path.find_first_not_of(separators); at != path.npos;) {
    const std::size_t end = std::min(path.find_first_of(separators, at), path.size());
    names.emplace_back(path.substr(at, end - at));
    at = path.find_first_not_of(separators, end);
  }
  return names;
}

bool same_wide_name(const wide_string& a, const wide_string& b) {
  return std::ranges::equal(a, b, {}, small_letter, small_letter);
}

/// Where a part was when it was saved: its references name it among the others.
wide_string saved_folder(ug_part& part) try {
  // The first store that lists the part under its own name, with a folder, decides.
  for (const store_place place : {assembly_store, main_store, feature_store, expression_store}) {
    ug_om_segment* const store = part.get_segment(place);
    if (!store) continue;
    store->read_classes();
    const wide_string saved_path = to_wide(store->saved_name());
    const wide_string own_name(file_name(saved_path));
    for (const external_file& file : store->read_external_files()) {
      if (!file.folder.empty() && same_wide_name(to_wide(file.name), own_name)) return to_wide(file.folder);
    }
  }
  return {};
} catch (const read_error&) {
  // An empty folder makes as_far_from_parent give no candidate, so a damaged parent doesn't stop
  // the search.
  return {};
}

void list_parts_below(const wide_string& folder, paths_by_name& found) {
  // The folder must end in a separator: names are put right behind it, and its last character
  // closes the folders below. Of two parts with the same name, the one listed later stays.
  for (const folder_entry& entry : list_folder(folder)) {
    wide_string path = folder + entry.name;
    if (entry.is_folder) {
      list_parts_below(path + folder.back(), found);
    } else if (is_part_name(entry.name)) {
      found[entry.name] = std::move(path);
    }
  }
}

}  // namespace

std::vector<KELMUG_COMPONENT_SEARCH_PRIORITY> component_search::places(const load_request& request) const {
  if (!request.search_priorities.empty()) return request.search_priorities;
  if (options_.look_in == UG_LOAD_AS_SAVED) return {KELMUG_SEARCH_SAVED_FOLDER};
  if (options_.look_in == UG_LOAD_FROM_SEARCH_DIRECTORIES) return {KELMUG_SEARCH_DIRECTORIES};
  return {KELMUG_SEARCH_OPENED_FOLDER};
}

bool component_search::depends_on_parent(const load_request& request) const {
  // The other places use just the name of the file, so their answer holds for every parent.
  return std::ranges::any_of(places(request), [](auto place) {
    return place == KELMUG_SEARCH_SAVED_FOLDER || place == KELMUG_SEARCH_RELATIVE_TO_PARENT;
  });
}

wide_string component_search::find(const load_request& request, ug_part& parent, const external_file& file) {
  wide_string path;
  for (const auto place : places(request)) {
    path = candidate(place, parent, file);
    if (wide_string found = disk_.find(path); !found.empty()) return found;
  }
  // The path is now the last candidate, even if an earlier one wasn't empty. An empty one gives
  // way to the folder of the opened file.
  if (path.empty()) path = candidate(KELMUG_SEARCH_OPENED_FOLDER, parent, file);
  constexpr ug_wchar this_folder[] = {'.', 0};  // what a file without a name is, beside one that was opened by its name
  return path.empty() ? this_folder : path;
}

wide_string component_search::candidate(KELMUG_COMPONENT_SEARCH_PRIORITY place, ug_part& parent,
                                        const external_file& file) {
  const wide_string name(file_name(to_wide(file.name)));  // whatever folders stand in a name don't count
  switch (place) {
    case KELMUG_SEARCH_OPENED_FOLDER: return folder_ + name;
    case KELMUG_SEARCH_SAVED_FOLDER:
      return file.folder.empty() ? folder_ + name : in_folder(to_wide(file.folder), name);
    case KELMUG_SEARCH_RELATIVE_TO_PARENT: return as_far_from_parent(parent, to_wide(file.folder), name);
    case KELMUG_SEARCH_DIRECTORIES: return in_search_directories(name);
  }
  return {};
}

wide_string component_search::in_folder(wide_string folder, const wide_string& name) const {
  // An empty folder counts as closed, so no separator turns it into the root. With an empty name
  // the function just closes a folder.
  const bool is_open = !folder.empty() && folder.find_last_of(separators) != folder.size() - 1;
  // Hosts get these paths: they are written like that of the opened file.
  if (is_open) folder += folder_.find('/') == folder_.npos && !folder_.empty() ? '\\' : '/';
  return folder + name;
}

/// An assembly that was moved with its parts finds them where they stood, seen from its own folder.
wide_string component_search::as_far_from_parent(ug_part& parent, const wide_string& saved, const wide_string& name) {
  const wide_string& parent_saved = find_or_make(saved_folders_, &parent, [&] { return saved_folder(parent); });
  const std::vector<wide_string> from = split(parent_saved);
  const std::vector<wide_string> to = split(saved);
  // Up from the parent to where the paths part, then down the branch. Saved in /w/asm and /w/lib,
  // they part after w; if the parent is now in /home/asm/, one step up and lib give /home/lib/.
  const auto [parting, branch] = std::ranges::mismatch(from, to, same_wide_name);
  const bool share_a_root = parent_saved.starts_with('/') && saved.starts_with('/');
  if (from.empty() || to.empty() || (parting == from.begin() && !share_a_root)) return {};
  wide_view folder = folder_of(parent.GetFilePath());
  for (auto up = from.end() - parting; up > 0; --up) {
    // Gives up rather than climb out of a folder of a single name, which can be a drive. It also
    // keeps the folder from being empty in the next line.
    if (split(folder).size() < 2) return {};
    folder = folder_of(folder.substr(0, folder.size() - 1));
  }
  wide_string path(folder);
  for (auto down = branch; down != to.end(); ++down) path = in_folder(path + *down, {});
  return path + name;
}

wide_string component_search::in_search_directories(const wide_string& name) {
  wide_string last;
  for (const wide_string& directory : options_.directories) {
    constexpr ug_wchar dot = '.';
    // Three or more dots at the end ask for the whole tree: /lib/... searches /lib/ and all below
    // it. At most four dots are cut off.
    const std::size_t dots = directory.size() - (directory.find_last_not_of(dot) + 1);
    if (dots < 3) {
      last = in_folder(directory, name);
      if (exists(last)) return last;
      continue;
    }
    const wide_string base = in_folder(directory.substr(0, directory.size() - std::min<std::size_t>(dots, 4)), {});
    // A file right in the folder wins over those below, and saves listing the tree.
    if (exists(base + name)) return base + name;
    const paths_by_name& files = files_below(base);
    if (const auto found = files.find(name); found != files.end()) return found->second;
  }
  // The last plain directory tried, or empty if there were just trees.
  return last;
}

const paths_by_name& component_search::files_below(const wide_string& folder) {
  // A tree is listed once, so files added later aren't noticed by this object.
  return find_or_make(trees_, folder, [&] {
    paths_by_name found;
    list_parts_below(folder, found);
    return found;
  });
}

}  // namespace kelmug
