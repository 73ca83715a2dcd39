// Questions about parts, assemblies and what every object tells.
#include "support/ask.h"

namespace kelmug::test {

void tell_about(answer_text& to, UG_DEFAULT_SETTINGS& it) {
  using type = UG_DEFAULT_SETTINGS;
  tell_answers<&type::GetColor, &type::GetLineFont, &type::GetLineWidth>(to, it);
}
void tell_about(answer_text& to, UG_PART_DISPLAYPROPERTIES& it) {
  using type = UG_PART_DISPLAYPROPERTIES;
  tell_answers<&type::GetUnits, &type::GetWorkViewMode, &type::GetViewDependentViewName, &type::GetCurrentLayoutName,
               &type::GetWorkView, &type::GetWorkViewName, &type::GetWorkLayer, &type::GetScale, &type::GetGridMode,
               &type::IsGridFlagA, &type::IsGridFlagB, &type::GetWorkViewCode, &type::GetBackground>(to, it);
}
void tell_about(answer_text& to, UG_PART_PREFERENCES& it) {
  using type = UG_PART_PREFERENCES;
  tell_answers<&type::HasColorPair, &type::GetPairColorA, &type::GetPairColorB, &type::GetLineWidths, &type::GetColor>(
      to, it);
}
void tell_about(answer_text& to, UG_FILE_PROPERTIES& it) {
  using type = UG_FILE_PROPERTIES;
  tell_answers<&type::GetHeaderValue, &type::GetHeaderTextA, &type::GetSegmentText, &type::GetReleaseName,
               &type::GetLastSaveText, &type::GetMachineName, &type::IsPackedFormat, &type::GetCreationDate,
               &type::GetCreationTime, &type::GetCreationDateTime, &type::GetHeaderDate, &type::GetModificationDate,
               &type::GetModificationTime, &type::GetLastSaveDateTime, &type::GetStoredName, &type::GetHeaderTextB>(to,
                                                                                                                    it);
}
void tell_about(answer_text& to, UG_SAVE_HISTORY& it) {
  using type = UG_SAVE_HISTORY;
  tell_answers<&type::GetLastCode, &type::GetNumRecords>(to, it);
  tell_released_answers<&type::GetSaveTexts, &type::GetRecord>(to, it);
}
void tell_about(answer_text& to, UG_PART_ATTRIBUTES& it) {
  using type = UG_PART_ATTRIBUTES;
  tell_answers<&type::GetTitle, &type::GetValue>(to, it);
}
void tell_about(answer_text& to, UG_MOD_INFO& it) {
  using type = UG_MOD_INFO;
  tell_answers<&type::GetModificationCode>(to, it);
}
void tell_about(answer_text& to, UG_CONSTRAINT_REFERENCE& it) {
  using type = UG_CONSTRAINT_REFERENCE;
  tell_answers<&type::GetGeometry, &type::GetComponent, &type::GetMovableComponent, &type::GetPoint, &type::GetKind>(
      to, it);
}

void add_questions_about_parts(std::vector<question>& to) {
  {
    using type = UG_ENTITY;
    add_questions<&type::GetType, &type::GetSubType, &type::IsViewDependent, &type::GetColorIndex, &type::GetLayer,
                  &type::GetDisplayStatus, &type::GetLineStyle, &type::GetLineFont, &type::GetLineWidth,
                  &type::GetTranslucency, &type::GetColor, &type::HasOwnColor, &type::IsSketchMember,
                  &type::GetPersistentId, &type::GetName, &type::GetNamePosition, &type::GetAnnotations,
                  &type::GetGroups, &type::GetViews, &type::GetSketchInfo, &type::GetSketchCurveFlag,
                  &type::GetSketchState, &type::GetDisplayFlag, &type::GetFeatures, &type::GetFeatureIterator>(to);
    add_released_questions<&type::GetHandle, &type::GetAttributesOfLevel, &type::GetAttributes>(to);
  }
  {
    using type = UG_GROUP;
    add_questions<&type::GetName, &type::GetMembers, &type::GetSubGroups, &type::GetFlag, &type::IsTopLevel>(to);
  }
  {
    using type = UG_PART;
    // Not `IsDocumentActive` and `GetLoadStatus`, which tell what happened since the file was opened.
    add_questions<
        &type::IsAssembly, &type::IsRootPart, &type::IsLoaded, &type::GetFilePath, &type::IsLayerVisible,
        &type::GetLayerStatus, &type::GetCurrentLayout, &type::GetNumLayerCategories, &type::GetLayerCategory,
        &type::GetDisplayProperties, &type::GetFileProperties, &type::GetSaveHistory, &type::GetPartAttributes,
        &type::GetMassPropertyValue, &type::GetBoundingBox, &type::GetBoundingBoxData, &type::GetSolidParameterB,
        &type::GetSolidParameterC, &type::GetSolidParameterA, &type::GetColor, &type::GetColors,
        &type::GetFamilyTemplatePath, &type::IsFamilyTemplate, &type::IsFamilyInstance, &type::GetGdtViewObject,
        &type::GetExpressions, &type::GetAnnotations, &type::GetFeatures, &type::GetFeatureIterator,
        &type::GetNumAttributes, &type::GetNumPointSets, &type::GetPointSet, &type::GetNumOccurrenceOverrides,
        &type::GetNumAssemblyOverrides, &type::GetAssemblyOverride, &type::HasSbsmObjects, &type::GetNavigatorOrder,
        &type::GetInstances, &type::GetComponents, &type::GetEsPartAttribute, &type::GetNumFonts,
        &type::GetSketchColorA, &type::GetSketchColorB, &type::GetDefaultRefSetAndComponentSet, &type::GetAcomFlag,
        &type::GetHeaderFlag, &type::GetHeaderCodeB, &type::GetHeaderCodeA, &type::GetPartPreferences>(to);
    add_released_questions<&type::GetAttribute, &type::GetOccurrenceOverride, &type::GetFont, &type::GetViewBodyLists>(
        to);
  }
  {
    using type = UG_COMPONENT;
    add_questions<&type::GetTransform, &type::GetChildren, &type::GetOrderedChildren, &type::GetPartFilePath,
                  &type::GetPart, &type::GetParent, &type::GetReferenceSetName, &type::GetModInfo, &type::GetLoadStatus,
                  &type::GetRecordFlag, &type::GetOverrideData, &type::GetInstance, &type::AsEntity,
                  &type::GetMassProperties>(to);
    add_released_questions<&type::GetOccurrencePath>(to);
  }
  {
    using type = UG_INSTANCE;
    add_questions<&type::GetPartFileName, &type::GetPart, &type::GetParentPart, &type::GetTransform,
                  &type::GetReferenceSet, &type::GetComponent, &type::GetLoadStatus, &type::GetRecordFlag,
                  &type::AsEntity>(to);
    add_released_questions<&type::GetFamilyInstanceData>(to);
  }
  {
    using type = UG_REFERENCE_SET;
    add_questions<&type::GetName, &type::GetInstances, &type::GetComponents>(to);
  }
  {
    using type = UG_ENTITY_OCCURRENCE;
    add_questions<&type::GetEntityType, &type::GetPrototypeHandle, &type::GetComponent>(to);
  }
  {
    using type = UG_COMPONENT_GROUP;
    add_questions<&type::GetName, &type::GetNumComponents, &type::GetComponent>(to);
  }
  {
    using type = UG_CONSTRAINT;
    add_questions<&type::GetType, &type::GetCode1, &type::GetCode2, &type::GetNumReferences, &type::GetReference,
                  &type::GetExpression, &type::GetDisplayedFlag, &type::IsInherited, &type::GetSourceConstraint,
                  &type::GetComponent>(to);
  }
  {
    using type = UG_PROMOTION;
    add_questions<&type::GetSourceBodyTag, &type::GetBody, &type::GetComponent>(to);
  }
  {
    using type = UG_PART_FAMILY;
    add_questions<&type::GetNumRows, &type::GetNumColumns, &type::GetRecordText>(to);
    add_released_questions<&type::GetFamilyAttribute, &type::GetColumn, &type::GetRow>(to);
  }
  for (const std::int32_t type : listed_types()) {
    to.push_back(question_of<&UG_PART::GetEntities>(type));
    to.push_back(question_of<&UG_PART::GetDefaultSettings>(type));
    to.push_back(question_of<&UG_COMPONENT::GetEntities>(type));
    to.push_back(question_of<&UG_REFERENCE_SET::GetEntities>(type));
  }
  to.push_back(question_with<UG_PART>("UG_PART::GetVisibleLayersInView", [](answer_text& told, UG_PART& part) {
    UG_VISIBLE_LAYERS_IN_VIEW* const layers = part.GetVisibleLayersInView("Top");
    tell(told, layers ? layers->GetNumLayers() : -1);
  }));
  to.push_back(
      question_with<UG_COMPONENT>("UG_COMPONENT::FindOccurrence", [](answer_text& told, UG_COMPONENT& component) {
        tell(told, component.FindOccurrence(KELMUG::GetRootComponent()));
      }));
}

}  // namespace kelmug::test
