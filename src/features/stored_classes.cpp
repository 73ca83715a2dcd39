// Feature records and what they refer to.
#include "objects/stored_classes.h"
#include "features/feature_record.h"

namespace kelmug {

constexpr stored_class features_rows[] = {
    // ug_axis
    {"UGS::AXIS", "AXIS", main_model},
    // ug_bref
    {"UGS::BREF", "BREF", features},
    // ug_cm_list
    {"UGS::CM_LIST", "CM_LIST", features},
    // ug_cm_node
    {"UGS::CM_NODE", "CM_NODE", features},
    // ug_direction
    {"UGS::DIRR", "DIRR", main_model},
    // ug_edge_reference
    {"UGS::EDGE_REFERENCE", "EDGE_REFERENCE", features},
    // ug_face_reference
    {"UGS::FACE_REFERENCE", "FACE_REFERENCE", features},
    // ug_feature_record
    {"UGS::FEATURE_RECORD", "FEATURE_RECORD", features, &make<ug_feature_record>},
    // ug_object_map
    {"UGS::OM_object_map", "OM_object_map", features},
    // ug_object_to_indexed_object_map
    {"UGS::ModlUtils::ObjectToIndexedObjectsMap", {}, features},
    // ug_om_2hash_set
    {"UGS::OM::OldHashSet", "OM_2hash_set", main_model | features},
    // ug_om_hash_set
    {"UGS::OM::HashSet", "OM_hash_set", features},
    // ug_parm_constraint
    {"UGS::PARM_CONSTRAINT", "PARM_CONSTRAINT", features},
    // ug_transform
    {"UGS::TRANSFORM", "TRANSFORM", features},
};
const std::span<const stored_class> features_classes = features_rows;

}  // namespace kelmug
