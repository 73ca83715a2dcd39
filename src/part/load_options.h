// How the component parts of a document are found, and which of them are loaded.
#pragma once

#include <kelmug/types.h>

#include <string>
#include <vector>

#include "platform/wide_text.h"

namespace kelmug {

struct load_options {
  UG_LOAD_SOURCE look_in = UG_LOAD_FROM_FOLDER;
  UG_LOAD_FILTER components = UG_LOAD_ALL_COMPONENTS;
  bool allow_substitution = false;
  std::vector<wide_string> directories;
  std::vector<std::string> reference_sets;  // which of them components show; the first that a part has counts
};

/// What a host had set when it asked for the load of a part. The parts that it places take it over, and nothing that is
/// set later changes it.
struct load_request {
  KELMUG_OPTIONS option = KELMUG_LOAD_COMPONENTS;
  std::vector<KELMUG_COMPONENT_SEARCH_PRIORITY> search_priorities;
  paths_by_name substitutions;  // by the full path at which a part is found
};

}  // namespace kelmug
