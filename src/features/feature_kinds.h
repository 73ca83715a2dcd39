// The kinds of features, by what their records say.
#pragma once

#include <kelmug/features/feature.h>

#include <memory>
#include <string_view>

#include "format/class_name.h"

namespace kelmug {

class stored_fields;
class ug_feat_base;

/// Makes a feature of a kind; few kinds look at its record.
using feature_maker = std::unique_ptr<ug_feat_base>(const stored_fields& record);

struct feature_kind {
  std::string_view stored_name;  // of its type; or a part of the name of its parameters' class
  UG_FEATURE_CODE code;
  UG_FEATURE_TYPE type = UG_FEATURE_TYPE_NONE;
  feature_maker* make = nullptr;     // none yet: the feature has what all features have
  const char* shown_name = nullptr;  // where it isn't the stored one
  bool is_listed = true;
};

/// An array of an old file whose instances stand between it and the feature that it repeats. Hosts never see one.
inline constexpr auto feature_code_transform_set = static_cast<UG_FEATURE_CODE>(1079);

/// How the parameters of a type are stored whose class has a name that nobody knows: like those of the class that this
/// gives. Null for other types.
const class_name* find_parameters_of(std::string_view type, std::string_view class_name_of_parameters);

/// The kind of a stored feature. Null for one that was deleted.
const feature_kind* find_feature_kind(const stored_fields& record);

}  // namespace kelmug
