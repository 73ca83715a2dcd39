#include "api/document.h"

#include <algorithm>

#include "api/host_load_options.h"
#include "api/library_context.h"
#include "assembly/part_components.h"
#include "format/text.h"
#include "objects/hand_out.h"
#include "part/part.h"
#include "platform/file.h"

namespace kelmug {

bool is_part_name(wide_view path) {
  constexpr char16_t extension[] = {'.', 'p', 'r', 't'};
  const wide_view end = path.substr(path.size() - std::min(path.size(), std::size(extension)));
  return std::ranges::equal(end, extension, {}, small_letter);
}

ug_document::ug_document(int id) : id_(id) {}
ug_document::~ug_document() { loading_lock().release_kept(); }

KELMUG_ERROR ug_document::prepare_open(wide_view path, KELMUG_OPTIONS option) {
  if (!is_part_name(path)) return KELMUG_NOT_A_PART_FILE;
  open_option_ = option;
  path_ = path;
  search_ = std::make_unique<component_search>(options_, folder_of(path));
  return name_check_ = KELMUG_OK;
}

void ug_document::apply_input_options(const KELMUG_INPUT_OPTIONS& input) {
  if (input.uses_load_options) {
    apply_load_options(input.load_options, options_);
  } else if (input.options_file) {
    read_load_options_file(input.options_file, options_);
  }
  substitutions_ = std::make_unique<paths_by_name>();
  for (std::int32_t i = 0; i < input.substitution_count; ++i) {
    if (path_exists(input.replacement_files[i])) {
      (*substitutions_)[input.substituted_components[i]] = input.replacement_files[i];
    }
  }
}

std::shared_ptr<const load_request> ug_document::request_load(KELMUG_OPTIONS option) {
  if (root_part_) find_parts_in_structure();  // what earlier loads place takes over their requests
  ug_library_context& library = ug_library_context::instance();
  return std::make_shared<load_request>(
      load_request{option, library.search_priorities(), substitutions_ ? *substitutions_ : library.substitutions()});
}

/// The part of a file, opened once. What holds for its load is up to whoever places it.
ug_part& ug_document::open_file(const wide_string& path) {
  ug_part*& known = parts_by_path_[path];
  if (known) return *known;
  const bool is_root = parts_.empty();
  auto part = std::make_unique<ug_part>(*this, is_root);
  part->open(path, search_->disk());
  if (!is_root) part->release_file();  // thousands of parts would need as many open files
  known = parts_.emplace_back(std::move(part)).get();
  return *known;
}

KELMUG_ERROR ug_document::ensure_loaded() {
  const std::lock_guard lock(loading_lock());
  if (name_check_ != KELMUG_OK) return name_check_;
  if (!root_part_) {
    ug_part& part = open_file(path_);
    part.set_request(request_load(open_option_));
    parts_by_name_[wide_string(file_name(path_))] = &part;
    root_part_ = &part;
  }
  return root_part_->load();
}

/// The files of an assembly, in the order in which it lists them. It needn't be loaded for that.
static std::vector<external_file> listed_files(ug_part& assembly) {
  ug_om_segment* const store = assembly.get_segment(assembly_store);
  if (!store) return {};
  try {
    if (!assembly.is_loaded()) assembly.read_referenced_part_names();
    return store->read_external_files();
  } catch (const read_error&) {
    return {};
  }
}

/// A document knows a part by its file name, though assemblies can have recorded it in several folders. The first of them
/// decides, whatever a host asks first: each lists its files, and those of a sub-assembly come before the next. Parts that
/// are opened here for their lists wait until a load places them.
void ug_document::find_mentions(const load_request& request) try {
  struct level {
    ug_part* assembly;
    std::vector<external_file> files;
    std::size_t next = 0;
  };
  const document_lock::making making(loading_lock());
  mentions_.clear();
  has_mentions_ = true;
  std::vector<level> levels;
  levels.push_back({root_part_, listed_files(*root_part_)});
  while (!levels.empty()) {
    level& at = levels.back();
    if (at.next == at.files.size()) {
      levels.pop_back();
      continue;
    }
    const external_file file = at.files[at.next++];
    const wide_string name(file_name(to_wide(file.name)));
    if (name.empty() || mentions_.contains(name)) continue;
    mention_first(name, *at.assembly, file);
    ug_part* part = find_open_part(name);
    if (!part) {
      const wide_string path = find_file(request, *at.assembly, file).path;
      if (!search_->exists(path)) continue;
      part = &open_file(path);
      part->wait_for_host(true);
    }
    if (!part->is_open()) part->load();  // memory may have run out when it was opened
    if (part != root_part_ && part->IsAssembly()) levels.push_back({part, listed_files(*part)});
  }
  making.expect_memory();
} catch (...) {
  has_mentions_ = false;  // the next one who asks tries again
  throw;
}

const ug_document::mention& ug_document::mention_first(const wide_string& name, ug_part& parent,
                                                       const external_file& file) {
  const std::string& folder = *folders_.emplace(file.folder).first;
  return mentions_.try_emplace(name, mention{&parent, folder}).first->second;
}

/// Where the file of a component is, or the one that a host wants in its place.
ug_document::found_file ug_document::find_file(const load_request& request, ug_part& parent,
                                               const external_file& file) {
  wide_string path = search_->find(request, parent, file);
  const auto substitute = request.substitutions.find(path);
  if (substitute == request.substitutions.end()) return {std::move(path), false};
  return {substitute->second, true};
}

/// The load of the first assembly that places a part decides how it is found, and whether it waits for its own.
ug_part& ug_document::component_part(ug_part& parent, const external_file& file) {
  const wide_string name(file_name(to_wide(file.name)));
  if (ug_part* known = find_open_part(name)) return *known;
  const load_request& request = *parent.request();
  mention first = {&parent, file.folder};
  if (search_->depends_on_parent(request)) {
    if (!has_mentions_) find_mentions(request);
    first = mention_first(name, parent, file);
  }
  const auto [path, is_substitute] = find_file(request, *first.parent, {file.name, first.folder});
  const wide_string found_name(file_name(path));
  ug_part* part = find_open_part(found_name);
  if (!part) {
    // Nothing counts any more that the replaced part says of others.
    if (is_substitute && !parts_by_path_.contains(path)) has_mentions_ = false;
    part = &open_file(path);
    part->set_request(parent.request());
    part->wait_for_host(request.option != KELMUG_LOAD_COMPONENTS || options_.components == UG_LOAD_NO_COMPONENTS);
    parts_by_name_[found_name] = part;
  }
  if (is_substitute) part->set_substitute();
  return *(parts_by_name_[name] = part);
}

ug_part* ug_document::get_root_part() { return ensure_loaded() == KELMUG_OK ? root_part_ : nullptr; }

UG_COMPONENT* ug_document::get_root_component() {
  if (ensure_loaded() != KELMUG_OK) return nullptr;
  const std::lock_guard lock(loading_lock());
  return root_part_->data<part_components>().top();
}

/// The parts that lead to others, or did when the assembly above was saved. A host can load more of them.
std::ptrdiff_t ug_document::count_open_assemblies() const {
  return std::ranges::count_if(parts_in_structure_, [](const used_part& used) {
    return (used.is_sub_assembly || used.part->IsAssembly()) && used.part->is_open() && !used.part->is_waiting();
  });
}

/// In the order of their file names, capitals before small letters.
const std::vector<used_part>& ug_document::find_parts_in_structure() {
  const unsigned now = loading_lock().loads() + 1;
  if (ensure_loaded() != KELMUG_OK || parts_checked_ == now) return parts_in_structure_;
  if (parts_in_structure_.empty() || open_assemblies_ != count_open_assemblies()) {
    const document_lock::making making(loading_lock());
    std::vector<std::pair<wide_view, used_part>> found;
    for (const used_part& used : find_used_parts(*root_part_)) {
      found.emplace_back(file_name(used.part->GetFilePath()), used);
    }
    making.expect_memory();
    std::ranges::sort(found, {}, &std::pair<wide_view, used_part>::first);
    parts_in_structure_.resize(found.size());
    std::ranges::transform(found, parts_in_structure_.begin(), [](const auto& each) { return each.second; });
    open_assemblies_ = count_open_assemblies();
  }
  parts_checked_ = now;
  return parts_in_structure_;
}

int ug_document::get_num_parts() {
  const std::lock_guard lock(loading_lock());
  return static_cast<int>(find_parts_in_structure().size());
}

ug_part* ug_document::get_part_by_index(int index) {
  const std::lock_guard lock(loading_lock());
  const used_part* const found = item_at(find_parts_in_structure(), index);
  return found ? found->part : nullptr;
}

ug_bom* ug_document::get_bom() {
  if (ensure_loaded() != KELMUG_OK) return nullptr;
  const std::lock_guard lock(loading_lock());
  if (!bom_) {
    const document_lock::making making(loading_lock());
    auto made = std::make_unique<ug_bom>(*root_part_);
    making.expect_memory();
    bom_ = std::move(made);
  }
  return bom_->GetFirstItem() ? bom_.get() : nullptr;
}

const PS_COMPONENT* ug_document::kernel() const { return ug_library_context::instance().get_ps_component(); }

ug_part* ug_document::find_part(const wide_string& name) {
  find_parts_in_structure();  // opens all of them
  ug_part* const found = find_open_part(name);
  if (!found) loading_lock().note_missing_part();  // one that is loaded later can lead to it
  return found;
}

ug_part* ug_document::find_open_part(const wide_string& name) {
  const auto found = parts_by_name_.find(name);
  return found == parts_by_name_.end() ? nullptr : found->second;
}

}  // namespace kelmug
