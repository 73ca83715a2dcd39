// What `KELMUG::OpenFile` opens: a part file with all parts that it leads to.
#pragma once

#include <kelmug/types.h>

#include <atomic>
#include <cstddef>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "api/component_search.h"
#include "assembly/bom.h"
#include "part/load_options.h"
#include "part/part_registry.h"
#include "platform/wide_text.h"

struct UG_COMPONENT;

namespace kelmug {

class ug_part;

/// Whether it ends in ".prt", in small or capital letters.
bool is_part_name(wide_view path);

class ug_document final : public part_registry {
 public:
  explicit ug_document(int id);
  ~ug_document();

  int get_id() const { return id_; }
  /// Checks the name and keeps it; reads nothing. 5 for a name that doesn't end in ".prt".
  KELMUG_ERROR prepare_open(wide_view path, KELMUG_OPTIONS option);
  /// Takes options that hold for this document alone. What is wrong in them is passed over.
  void apply_input_options(const KELMUG_INPUT_OPTIONS& input);
  void set_options(const load_options& options) { options_ = options; }

  // Each of these loads the document first, once. One that can't be loaded has no parts.
  ug_part* get_root_part();
  UG_COMPONENT* get_root_component();
  int get_num_parts();
  ug_part* get_part_by_index(int index);
  ug_bom* get_bom();

  bool is_active() const override { return was_activated_; }
  void set_active() { was_activated_ = true; }
  ug_part* find_part(const wide_string& name) override;
  ug_part& component_part(ug_part& parent, const external_file& file) override;
  const load_options& options() const override { return options_; }
  std::shared_ptr<const load_request> request_load(KELMUG_OPTIONS option) override;
  const PS_COMPONENT* kernel() const override;

 private:
  KELMUG_ERROR ensure_loaded();
  ug_part* find_open_part(const wide_string& name);
  ug_part& open_file(const wide_string& path);
  struct found_file {
    wide_string path;
    bool is_substitute;
  };
  found_file find_file(const load_request& request, ug_part& parent, const external_file& file);
  void find_mentions(const load_request& request);
  std::ptrdiff_t count_open_assemblies() const;
  const std::vector<used_part>& find_parts_in_structure();

  const int id_;
  wide_string path_;
  KELMUG_OPTIONS open_option_ = KELMUG_LOAD_COMPONENTS;  // for the opened file
  std::atomic<bool> was_activated_ = false;
  KELMUG_ERROR name_check_ = KELMUG_NOT_A_PART_FILE;
  load_options options_;
  std::unique_ptr<component_search> search_;
  std::unique_ptr<paths_by_name> substitutions_;  // by full path; without any, those of the library hold
  std::vector<std::unique_ptr<ug_part>> parts_;
  std::map<wide_string, ug_part*> parts_by_path_;
  std::map<wide_string, ug_part*, name_order> parts_by_name_;  // without folder: those that a load has placed
  /// Which assembly names a file first, and the folder that it recorded.
  struct mention {
    ug_part* parent;
    std::string_view folder;
  };
  const mention& mention_first(const wide_string& name, ug_part& parent, const external_file& file);
  std::map<wide_string, mention, name_order> mentions_;  // by file name, where that matters
  std::set<std::string> folders_;                        // of these: a million files can share one
  bool has_mentions_ = false;
  ug_part* root_part_ = nullptr;
  std::vector<used_part> parts_in_structure_;
  std::ptrdiff_t open_assemblies_ = 0;  // when these were found
  unsigned parts_checked_ = 0;          // how many parts hosts had loaded then, and 1
  std::unique_ptr<ug_bom> bom_;         // stays as it was when first asked for
};

}  // namespace kelmug
