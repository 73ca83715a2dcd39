// All that a host can ask of a part and its objects, as a table. A new operation of the public headers joins it when it is
// named among those of its interface, in the questions_about_....cpp of its subject.
#pragma once

#include <kelmug/kelmug.h>

#include <cstddef>
#include <functional>
#include <string>
#include <vector>

#include "support/answer_text.h"

namespace kelmug::test {

/// What can be asked: the document, a part, an object, or a feature, which has two ways to what it tells.
struct subject {
  bool is_document = false;
  UG_PART* part = nullptr;
  UG_ENTITY* object = nullptr;
  UG_FEATURE* feature = nullptr;
  UG_FEATURES* features = nullptr;
  std::uint32_t feature_id = 0;

  explicit operator bool() const { return is_document || part || object || feature || features; }
};

struct question {
  std::string name;  // as "UG_BODY::GetFaces", or "UG_PART::GetEntities(70)"
  /// Whether the subject has the interface to which the question belongs.
  std::function<bool(const subject& asked)> fits;
  std::function<std::string(const subject& asked)> ask;
};

/// Memory that runs out within the operations that are asked.
struct shortage_in_operations {
  std::size_t allocation = 0;  // the one that fails; 0 for none
  bool happened = false;
  bool is_hidden = false;  // a status said that all is well
};
inline shortage_in_operations shortage;

/// Types of objects that `GetEntities` lists.
const std::vector<std::int32_t>& listed_types();

const std::vector<question>& all_questions();

}  // namespace kelmug::test
