// Feature records and what they refer to.
#include "objects/stored_classes.h"
#include "features/feature_record.h"

namespace kelmug {

constexpr stored_class feature_rows[] = {
    {"UGS::FEATURE_RECORD", "FEATURE_RECORD", &make<ug_feature_record>},
};

constexpr class_table features_tables[] = {
    {object_category::features, features, feature_rows},
};
const std::span<const class_table> features_classes = features_tables;

}  // namespace kelmug
