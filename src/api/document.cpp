#include "api/document.h"

#include <algorithm>

#include "api/library_context.h"
#include "part/part.h"

namespace kelmug {
namespace {

constexpr ug_wchar separators[] = {'\\', '/', 0};

}  // namespace

bool is_part_name(wide_view path) {
  constexpr char16_t extension[] = {'.', 'p', 'r', 't'};
  const wide_view end = path.substr(path.size() - std::min(path.size(), std::size(extension)));
  return std::ranges::equal(end, extension, {}, small_letter);
}

ug_document::ug_document(int id) : id_(id) {}
ug_document::~ug_document() = default;

KELMUG_ERROR ug_document::prepare_open(wide_view path, KELMUG_OPTIONS option) {
  if (!is_part_name(path)) return KELMUG_NOT_A_PART_FILE;
  open_option_ = option;
  path_ = path;
  const std::size_t separator = path.find_last_of(separators);
  folder_ = separator == path.npos ? wide_string() : wide_string(path.substr(0, separator + 1));
  return name_check_ = KELMUG_OK;
}

KELMUG_ERROR ug_document::ensure_loaded() {
  const std::lock_guard lock(loading_lock());
  if (name_check_ != KELMUG_OK) return name_check_;
  if (!root_part_) {
    auto part = std::make_unique<ug_part>(*this, true);
    root_part_ = part.get();
    parts_[path_.substr(folder_.size())] = std::move(part);
    root_part_->open(path_);
  }
  return root_part_->load();
}

ug_part* ug_document::get_root_part() { return ensure_loaded() == KELMUG_OK ? root_part_ : nullptr; }

// The component tree isn't built yet: an assembly answers like a single part.
UG_COMPONENT* ug_document::get_root_component() {
  ensure_loaded();
  return nullptr;
}

std::vector<ug_part*> ug_document::parts_in_structure() {
  std::vector<ug_part*> parts;
  if (ensure_loaded() == KELMUG_OK) parts.push_back(root_part_);
  return parts;
}

int ug_document::get_num_parts() { return static_cast<int>(parts_in_structure().size()); }

ug_part* ug_document::get_part_by_index(int index) {
  const std::vector<ug_part*> parts = parts_in_structure();
  return index >= 0 && static_cast<std::size_t>(index) < parts.size() ? parts[static_cast<std::size_t>(index)]
                                                                      : nullptr;
}

const PS_COMPONENT* ug_document::kernel() const { return ug_library_context::instance().get_ps_component(); }

ug_part* ug_document::find_part(const wide_string& file_name) {
  const auto found = parts_.find(file_name);
  return found == parts_.end() ? nullptr : found->second.get();
}

}  // namespace kelmug
