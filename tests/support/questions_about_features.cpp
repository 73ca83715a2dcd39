// Questions about features.
#include "support/ask.h"

namespace kelmug::test {

void tell_about(answer_text& to, UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION& it) {
  using type = UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION;
  tell_answers<&type::GetStandardItem1A, &type::GetStandardItem4A, &type::GetStandardItem3B, &type::GetStandardItem1B,
               &type::GetStandardItem4B, &type::GetStandardItem1C, &type::GetThreadItem4C, &type::GetLengthOption,
               &type::GetThreadFlag, &type::GetThreadExpression, &type::GetReliefFlag, &type::GetReliefExpression1,
               &type::GetReliefExpression2, &type::GetReliefExpression3, &type::GetChamfer1, &type::GetChamfer2,
               &type::GetChamfer3, &type::GetThreadChamfer>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_CHAMFER_SET& it) {
  using type = UG_FEATURE_CHAMFER_SET;
  tell_answers<&type::GetKind, &type::GetFirstExpression, &type::GetSecondExpression, &type::GetThirdExpression,
               &type::GetFlipFlag, &type::GetNumEdges, &type::GetEdge, &type::GetEdgeFaces>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_LENGTH_LIMIT& it) {
  using type = UG_FEATURE_LENGTH_LIMIT;
  tell_answers<&type::GetKind>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_EDGE_BLEND_EDGE_DEF& it) {
  using type = UG_FEATURE_EDGE_BLEND_EDGE_DEF;
  tell_answers<&type::GetEdge>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_EDGE_BLEND_SET& it) {
  using type = UG_FEATURE_EDGE_BLEND_SET;
  tell_answers<&type::GetNumEdgeDefs, &type::GetEdgeDef, &type::GetKind, &type::GetMethod, &type::GetFirstExpression,
               &type::GetSecondExpression, &type::GetThirdExpression>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_DRAFT_VARIABLE_ANGLE_DATA& it) {
  using type = UG_FEATURE_DRAFT_VARIABLE_ANGLE_DATA;
  tell_answers<&type::GetExpression, &type::GetValue>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_DRAFT_REF_ENTITY& it) {
  using type = UG_FEATURE_DRAFT_REF_ENTITY;
  tell_answers<&type::GetEntity, &type::GetVariableAngleCount, &type::GetVariableAngle>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_DRAFT_ENTITY_SET& it) {
  using type = UG_FEATURE_DRAFT_ENTITY_SET;
  tell_answers<&type::GetRefEntityCount, &type::GetRefEntity, &type::GetAngleExpression,
               &type::GetSecondAngleExpression>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_PATTERN_SPACING& it) {
  using type = UG_FEATURE_PATTERN_SPACING;
  tell_answers<&type::GetSpacingType, &type::GetPrimaryExpression, &type::GetListCount, &type::GetListItem,
               &type::GetPoints>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_DISTANCE_PATTERN_SPACING& it) {
  using type = UG_FEATURE_DISTANCE_PATTERN_SPACING;
  tell_answers<&type::GetFirstDistance, &type::GetSecondDistance>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_ANGULAR_PATTERN_SPACING& it) {
  using type = UG_FEATURE_ANGULAR_PATTERN_SPACING;
  tell_answers<&type::GetFirstExpression, &type::GetOption, &type::GetSecondExpression, &type::GetThirdExpression>(to,
                                                                                                                   it);
}
void tell_about(answer_text& to, UG_FEATURE_POLYGON_PATTERN_SPACING& it) {
  using type = UG_FEATURE_POLYGON_PATTERN_SPACING;
  tell_answers<&type::GetFirstExpression, &type::GetSecondExpression>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_LINEAR_PATTERN& it) {
  using type = UG_FEATURE_LINEAR_PATTERN;
  tell_answers<&type::GetFirstDirection, &type::GetFirstSpacing, &type::GetFirstDirectionFlag,
               &type::HasSecondDirection, &type::GetSecondDirection, &type::GetSecondSpacing,
               &type::GetSecondDirectionFlag, &type::GetDefinitionFlag, &type::GetLayoutMode, &type::GetLayoutFlag>(to,
                                                                                                                    it);
}
void tell_about(answer_text& to, UG_FEATURE_CIRCULAR_PATTERN& it) {
  using type = UG_FEATURE_CIRCULAR_PATTERN;
  tell_answers<&type::GetAxis, &type::GetAngularSpacing, &type::HasRadialSpacing, &type::GetRadialSpacing,
               &type::GetRadialFlag, &type::GetMode, &type::GetModeFlag>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_POLYGON_PATTERN& it) {
  using type = UG_FEATURE_POLYGON_PATTERN;
  tell_answers<&type::GetAxis, &type::GetPolygonExpression, &type::GetPolygonSpacing, &type::HasRadialSpacing,
               &type::GetRadialSpacing, &type::GetRadialMode>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_PATTERN_BOUNDARY& it) {
  using type = UG_FEATURE_PATTERN_BOUNDARY;
  tell_answers<&type::GetFillKind, &type::GetBoundaryMembers, &type::GetExpression, &type::GetFlag>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_PATTERN_ORIENTATION& it) {
  using type = UG_FEATURE_PATTERN_ORIENTATION;
  tell_answers<&type::GetOrientationKind, &type::GetFlag, &type::GetReferences, &type::GetReferenceKind,
               &type::GetDirection, &type::GetFirstObject, &type::GetSecondObject>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_PATTERN_INCREMENT_ITEM& it) {
  using type = UG_FEATURE_PATTERN_INCREMENT_ITEM;
  tell_answers<&type::GetValueText, &type::GetFirstExpression, &type::GetSecondExpression, &type::GetIntegerFlag,
               &type::GetFlag>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_PATTERN_INCREMENT& it) {
  using type = UG_FEATURE_PATTERN_INCREMENT;
  tell_answers<&type::GetFirstCount, &type::GetFirstItem, &type::GetSecondCount, &type::GetSecondItem>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_PATTERN_CLOCKING& it) {
  using type = UG_FEATURE_PATTERN_CLOCKING;
  tell_answers<&type::GetClockingKind, &type::GetFirstExpression, &type::GetSecondExpression, &type::GetThirdExpression,
               &type::GetFourthExpression, &type::GetTransform>(to, it);
}
void tell_about(answer_text& to, UG_FEATURE_PATTERN_INSTANCE_DATA& it) {
  using type = UG_FEATURE_PATTERN_INSTANCE_DATA;
  tell_answers<&type::GetInstanceFeature, &type::GetTransform, &type::GetFlag, &type::HasNoInstanceFeature,
               &type::GetClocking, &type::GetExpressionPairCount, &type::GetExpressionPair>(to, it);
}

void add_questions_about_features(std::vector<question>& to) {
  {
    using type = UG_FEATURE;
    add_questions<&type::GetType, &type::GetTimestamp, &type::GetFeatureRecord, &type::GetStatusFlag, &type::GetBodies,
                  &type::GetFaces, &type::GetEdges>(to);
  }
  {
    using type = UG_FEATURES;
    add_questions<
        &type::GetIterator, &type::GetParameterIterator, &type::GetBodyEntryValue, &type::GetFeatureRecord,
        &type::GetBody, &type::GetEdges, &type::GetFaces, &type::GetTransform, &type::GetTimestamp,
        &type::GetStatusFlag, &type::GetType, &type::GetNextFeature, &type::GetPreviousFeature,
        &type::GetBlockParameters, &type::GetCylinderParameters, &type::GetSphereParameters, &type::GetConeParameters,
        &type::GetHoleParameters, &type::GetHolePackageParameters, &type::GetSlotParameters,
        &type::GetRectangularPadParameters, &type::GetGeneralPadParameters, &type::GetPocketParameters,
        &type::GetGeneralPocketParameters, &type::GetGrooveParameters, &type::GetBossParameters, &type::GetSweepType,
        &type::GetExtrudedParameters, &type::GetRevolvedParameters, &type::GetCableParameters,
        &type::GetSweptParameters, &type::GetThickenSheetParameters, &type::GetUdfParameters, &type::GetDraftParameters,
        &type::GetChamferParameters, &type::GetEdgeBlendParameters, &type::GetFaceBlendParameters,
        &type::GetHollowParameters, &type::GetThreadParameters, &type::GetBooleanParameters, &type::GetDatumPlane,
        &type::GetOffsetParameters, &type::GetScaleParameters, &type::GetRectangularArrayParameters,
        &type::GetCircularArrayParameters, &type::GetInstanceParameters, &type::GetMirrorSetParameters,
        &type::GetMirrorParameters, &type::GetBrepBody, &type::GetSewParameters, &type::GetTrimSheetParameters,
        &type::GetPromotionParameters, &type::GetLinkedBodyParameters, &type::GetPointSetParameters,
        &type::GetFeatureGroupParameters, &type::GetDatumCsys, &type::GetDatumAxis, &type::GetDatumPoint,
        &type::GetFeatureBodies, &type::GetPatternFeatureParameters, &type::GetPatternInstanceParameters,
        &type::GetPatternGeometryParameters>(to);
    add_released_questions<&type::GetName>(to);
  }
  {
    using type = UG_FEATURE_HOLE;
    add_questions<&type::GetHoleType, &type::GetOrigin, &type::GetDirection, &type::GetDiameter, &type::GetDepth,
                  &type::GetCounterboreDiameter, &type::GetCounterboreDepth, &type::GetCountersinkDiameter,
                  &type::GetCountersinkAngle, &type::GetTipAngle, &type::GetTaperAngle, &type::GetDepthFace,
                  &type::GetSettingCode, &type::GetSubSettingCode, &type::GetCounterboreSettingCode,
                  &type::GetCounterboreFace, &type::GetCounterboreExpression>(to);
  }
  {
    using type = UG_FEATURE_HOLE_PACKAGE;
    add_questions<&type::GetHoleType, &type::GetMemberHoles, &type::GetFormAndDimension, &type::GetPackageFlag,
                  &type::GetType1StandardExpression, &type::GetType2StandardExpression,
                  &type::GetType3StandardExpression>(to);
  }
  {
    using type = UG_FEATURE_THREAD;
    add_questions<&type::IsDetailed, &type::GetFirstFace, &type::GetSecondFace, &type::GetVector,
                  &type::GetShortTextFlag, &type::GetFirstText, &type::GetSecondText, &type::GetFlag1,
                  &type::GetInverseFlag2, &type::GetExpressionWhenFlag1Clear, &type::GetExpressionWhenFlag1Set,
                  &type::GetRole39Expression, &type::GetRole40Expression, &type::GetRole43Expression,
                  &type::GetRole44Expression, &type::GetFourthText, &type::GetIntegerValue, &type::GetMethod,
                  &type::GetFlag3, &type::GetMode, &type::GetValueExpression, &type::GetRole46Expression,
                  &type::GetSwitch1, &type::GetSwitch2, &type::GetFlag4>(to);
  }
  {
    using type = UG_FEATURE_POCKET;
    add_questions<&type::IsCylindrical, &type::GetLocation, &type::GetFirstDirection, &type::GetSecondDirection,
                  &type::GetClosingTopology, &type::GetRectParameter1, &type::GetRectParameter2, &type::GetParameter3,
                  &type::GetCylParameter1, &type::GetRectParameter4, &type::GetParameter5, &type::GetParameter6>(to);
  }
  {
    using type = UG_FEATURE_SLOT;
    add_questions<&type::GetSlotKind, &type::GetLocation, &type::GetFirstDirection, &type::GetSecondDirection,
                  &type::GetClosingTopology, &type::IsLocationConstrained, &type::GetLocationTopology,
                  &type::GetConstraintTopology, &type::GetParameter6, &type::GetParameter1, &type::GetParameter2,
                  &type::GetTSlotParameter3, &type::GetTSlotParameter4, &type::GetUSlotParameter5,
                  &type::GetDoveTailParameter5>(to);
  }
  {
    using type = UG_FEATURE_CHAMFER;
    add_questions<&type::GetNumChamferSets, &type::GetChamferSet, &type::GetNumLengthLimits, &type::GetLengthLimit,
                  &type::GetOptionFlag, &type::GetParmsValue>(to);
  }
  {
    using type = UG_FEATURE_EDGE_BLEND;
    add_questions<&type::GetNumBlendSets, &type::GetBlendSet, &type::GetMode>(to);
  }
  {
    using type = UG_FEATURE_DRAFT;
    add_questions<&type::GetDraftType, &type::GetDirection, &type::GetTaperOption, &type::GetReferenceObjects,
                  &type::GetSecondReferenceObjects, &type::GetFirstOptionFlag, &type::GetSecondOptionFlag,
                  &type::GetThirdOptionFlag, &type::GetEntitySetCount, &type::GetEntitySet, &type::GetModeFlag>(to);
  }
  {
    using type = UG_FEATURE_GROUP;
    add_questions<&type::GetFlag, &type::GetMembers>(to);
  }
  {
    using type = UG_FEATURE_RECTANGULAR_ARRAY;
    add_questions<&type::GetMasterInstance, &type::GetKind, &type::GetFirstDirection,
                  &type::GetFirstDirectionExpressionA, &type::GetFirstDirectionExpressionB, &type::GetSecondDirection,
                  &type::GetSecondDirectionExpressionA, &type::GetSecondDirectionExpressionB, &type::GetTransform,
                  &type::GetInstance>(to);
  }
  {
    using type = UG_FEATURE_CIRCULAR_ARRAY;
    add_questions<&type::GetMasterInstance, &type::GetKind, &type::GetFirstExpression, &type::GetSecondExpression,
                  &type::GetAxis, &type::GetTransform, &type::GetInstance>(to);
  }
  {
    using type = UG_FEATURE_INSTANCE;
    add_questions<&type::GetSetFeature, &type::GetFirstNumber, &type::GetSecondNumber, &type::GetTransform>(to);
  }
  {
    using type = UG_FEATURE_MIRROR;
    add_questions<&type::GetKeyFeatures, &type::GetFace, &type::GetTransform, &type::GetValueFeatures>(to);
  }
  {
    using type = UG_FEATURE_PATTERN;
    add_questions<&type::GetPatternedFeatures, &type::GetDefinitionValues, &type::GetPatternKind,
                  &type::GetLinearPattern, &type::GetCircularPattern, &type::GetPolygonPattern, &type::GetBoundary,
                  &type::GetIncrements, &type::GetOrientation, &type::GetOutputMode, &type::GetInstanceData,
                  &type::GetInstanceFeatures>(to);
  }
  {
    using type = UG_FEATURE_PATTERN_INSTANCE;
    add_questions<&type::GetPatternFeature, &type::GetFirstIndex, &type::GetSecondIndex, &type::GetTransform,
                  &type::GetMemberFeatures>(to);
  }
  {
    using type = UG_FEATURE_IDENTICAL_INSTANCE_OUTPUT;
    add_questions<&type::GetSourceFeature>(to);
  }
  {
    using type = UG_FEATURE_MULTI_INSTANCE_OUTPUT;
    add_questions<&type::GetSourceFeature, &type::GetFirstMapCount, &type::GetFirstMapItem, &type::GetSecondMapCount,
                  &type::GetSecondMapItem>(to);
  }
}

}  // namespace kelmug::test
