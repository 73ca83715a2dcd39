// Questions about curves, bodies, meshes and what these are made of.
#include "support/ask.h"

namespace kelmug::test {

void tell_about(answer_text& to, UG_POINT_SET& it) {
  using type = UG_POINT_SET;
  tell_answers<&type::GetPointCount, &type::GetPoint, &type::GetInputCount, &type::GetInput>(to, it);
}
void tell_about(answer_text& to, UG_FACET& it) {
  using type = UG_FACET;
  tell_answers<&type::GetVertexCount, &type::GetThirdIndices, &type::GetVertexIndices, &type::GetSecondIndices,
               &type::GetColorIndex, &type::GetColor>(to, it);
}
void tell_about(answer_text& to, UG_FACETED_MODEL_LOD& it) {
  using type = UG_FACETED_MODEL_LOD;
  tell_answers<&type::GetListKind, &type::GetSecondCount, &type::GetSecondObject, &type::GetSecondValue,
               &type::GetGroupFaces, &type::GetFirstCount, &type::GetFirstObject, &type::GetFirstValue, &type::GetFace,
               &type::GetValue1, &type::GetValue2, &type::GetValue3, &type::GetValue4, &type::GetValue5>(to, it);
}
void tell_about(answer_text& to, UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE& it) {
  using type = UG_DISP_MATERIAL_SVM_TEXTURE_COORDINATE_SPACE;
  tell_answers<&type::GetProjection, &type::GetProjectionMode, &type::GetOrigin, &type::GetScale, &type::GetFirstVector,
               &type::GetSecondVector>(to, it);
}
void tell_about(answer_text& to, UG_DISP_MATERIAL_SVM_TEXTURE_SPACE& it) {
  using type = UG_DISP_MATERIAL_SVM_TEXTURE_SPACE;
  tell_answers<&type::GetSecondTransformFlag, &type::GetTransformMode, &type::GetOffsetU, &type::GetOffsetV,
               &type::GetRotation, &type::GetFirstTextureFlag, &type::GetSecondTextureFlag,
               &type::GetFirstTransformFlag, &type::GetRepeatU, &type::GetRepeatV, &type::GetCoordinateSpace>(to, it);
}
void tell_about(answer_text& to, UG_DISP_MATERIAL_SVM_TEXTURE& it) {
  using type = UG_DISP_MATERIAL_SVM_TEXTURE;
  tell_answers<&type::GetText, &type::GetType, &type::GetTextureSpace, &type::GetFlagsCode, &type::GetGammaCode,
               &type::GetFirstValues, &type::GetSecondValues, &type::GetThirdValues, &type::GetAlbedoFlag,
               &type::GetNormalValue>(to, it);
}
void tell_about(answer_text& to, UG_DISP_MATERIAL_SVM_PARAMETER& it) {
  using type = UG_DISP_MATERIAL_SVM_PARAMETER;
  tell_answers<&type::GetId, &type::GetType, &type::GetScalarValue, &type::GetVectorValue, &type::GetFlagValue,
               &type::GetIntValue, &type::GetTexture>(to, it);
}
void tell_about(answer_text& to, UG_DISP_MATERIAL_SVM& it) {
  using type = UG_DISP_MATERIAL_SVM;
  tell_answers<&type::GetParameterCount, &type::GetParameter, &type::GetTextureSpace>(to, it);
}

void add_questions_about_geometry(std::vector<question>& to) {
  {
    using type = UG_MATRIX;
    add_questions<&type::GetXDirection, &type::GetYDirection, &type::GetZDirection>(to);
  }
  {
    using type = UG_POINT;
    add_questions<&type::GetCoordinates, &type::IsDatumCsysMember, &type::GetFeatureName, &type::GetFeatureId,
                  &type::IsWeldPoint>(to);
  }
  {
    using type = UG_LINE;
    add_questions<&type::GetStartPoint, &type::GetEndPoint, &type::GetEndPointDisplay>(to);
  }
  {
    using type = UG_ARC;
    add_questions<&type::GetCenter, &type::GetRadius, &type::GetStartAngle, &type::GetEndAngle, &type::GetMatrix,
                  &type::GetEndPointDisplay>(to);
  }
  {
    using type = UG_ELLIPSE;
    add_questions<&type::GetCenter, &type::GetStartPoint, &type::GetEndPoint, &type::GetStartAngle, &type::GetEndAngle,
                  &type::GetMajorRadius, &type::GetMinorRadius, &type::GetRotationAngle, &type::GetMatrix,
                  &type::GetEndPointDisplay>(to);
  }
  {
    using type = UG_HYPERBOLA;
    add_questions<&type::GetCenter, &type::GetStartPoint, &type::GetEndPoint, &type::GetStartParameter,
                  &type::GetEndParameter, &type::GetRotationAngle, &type::GetSemiAxisA, &type::GetSemiAxisB,
                  &type::GetMatrix, &type::GetEndPointDisplay>(to);
  }
  {
    using type = UG_PARABOLA;
    add_questions<&type::GetCenter, &type::GetStartPoint, &type::GetEndPoint, &type::GetStartParameter,
                  &type::GetEndParameter, &type::GetFocalLength, &type::GetRotationAngle, &type::GetMatrix,
                  &type::GetEndPointDisplay>(to);
  }
  {
    using type = UG_BCURVE;
    add_questions<&type::GetOrder, &type::GetPoles, &type::GetKnots, &type::GetFormFlag, &type::IsRational,
                  &type::GetEndPointDisplay>(to);
  }
  {
    using type = UG_PLANE;
    add_questions<&type::GetOrigin, &type::GetNormal, &type::GetMatrix>(to);
  }
  {
    using type = UG_CSYS;
    add_questions<&type::GetXDirection, &type::GetYDirection, &type::GetOrigin, &type::GetFeatureName,
                  &type::GetFeatureId>(to);
  }
  {
    using type = UG_DATUM_AXIS;
    add_questions<&type::GetStartPoint, &type::GetEndPoint, &type::GetDirection, &type::IsDatumCsysMember,
                  &type::GetFeatureName, &type::GetFeatureId>(to);
  }
  {
    using type = UG_DATUM_PLANE;
    add_questions<&type::GetOrigin, &type::GetNormal, &type::GetCornerPoints, &type::IsDatumCsysMember,
                  &type::GetFeatureName, &type::GetFeatureId, &type::GetMatrix>(to);
  }
  {
    using type = UG_BODY;
    add_questions<&type::GetFaces, &type::GetEdges, &type::GetFacetedModel, &type::GetMaterial,
                  &type::GetDisplayMaterial, &type::GetTexture, &type::IsPromotion, &type::IsLinkedBody,
                  &type::GetFeatures, &type::GetKernelBodyId, &type::GetPartitionEntryCount, &type::GetPartitionBody,
                  &type::GetBodyId, &type::GetMassProperties, &type::GetBrefValue, &type::HasPromotionFlag,
                  &type::GetPromotion, &type::IsAssemblyCutBody, &type::HasKernelBodyId, &type::GetPartitionKind,
                  &type::HasStandardType, &type::GetBodyBox>(to);
    add_released_questions<&type::GetParasolidBufferDefault>(to);
  }
  {
    using type = UG_FACE;
    add_questions<&type::GetId, &type::GetFacetedModel, &type::GetToleranceFeatures, &type::HasId, &type::GetFeatureId,
                  &type::GetBody, &type::GetEdges, &type::GetSourceId>(to);
  }
  {
    using type = UG_EDGE;
    add_questions<&type::GetId, &type::HasId, &type::GetFeatureIds, &type::GetFaces, &type::GetBody, &type::GetSourceId,
                  &type::IsMarked>(to);
  }
  {
    using type = UG_FACETED_MODEL;
    add_questions<&type::GetFacetCount, &type::GetFacet, &type::GetKindFlag, &type::GetHeaderInfo, &type::GetOwner,
                  &type::GetChildModelCount, &type::GetChildModel, &type::GetLodCount, &type::GetLod,
                  &type::GetLodItemCount, &type::GetLodItem, &type::GetUnitCodeFor, &type::GetUnitFactor>(to);
    add_released_questions<&type::GetVertices, &type::GetNormals, &type::GetJtData, &type::GetFacetVertexCounts,
                           &type::GetVertexIndices, &type::GetSecondIndices, &type::GetFacetColors,
                           &type::GetThirdIndices>(to);
  }
  {
    using type = UG_DISP_MATERIAL;
    add_questions<&type::GetName, &type::GetProperties, &type::GetLinkedObjects, &type::GetMaterialKind,
                  &type::GetSvmFlag1, &type::GetSvmFlag2, &type::GetSvm>(to);
    add_released_questions<&type::GetTextureImage>(to);
  }
  {
    using type = UG_DISP_TEXTURE;
    add_questions<&type::GetName, &type::GetProperties, &type::GetLinkedObjects>(to);
  }
  {
    using type = UG_MATERIAL;
    add_questions<&type::GetName, &type::GetCategory, &type::GetAdditionalText, &type::GetBodies,
                  &type::GetFatigueProperties, &type::GetFormingProperties, &type::GetStrengthProperties,
                  &type::GetMaterialType, &type::GetPropertyTable>(to);
  }
}

}  // namespace kelmug::test
