// Feature records and what they refer to.
#include "objects/stored_classes.h"
#include "features/feature_record.h"
#include "objects/typed_object.h"

namespace kelmug {

constexpr stored_class feature_rows[] = {
    {"UGS::FEATURE_RECORD", "FEATURE_RECORD", &make<ug_feature_record>},
};

constexpr stored_class listed_vector_rows[] = {
    {"UGS::AXIS", "AXIS", &make<ug_typed_object<241>>},
    {"UGS::DIRR", "DIRR", &make<ug_typed_object<217>>, v16},
};

constexpr class_table features_tables[] = {
    {object_category::features, features, feature_rows, unlisted},  // hosts reach them by their features
    {object_category::only_listed, main_model, listed_vector_rows},
};
const std::span<const class_table> features_classes = features_tables;

}  // namespace kelmug
