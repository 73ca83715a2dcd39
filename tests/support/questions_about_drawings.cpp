// Questions about annotations, dimensions, tolerances, views and drawings.
#include "support/ask.h"

namespace kelmug::test {

// The `tell_about` overloads ask parts of an object that have no block of their own in
// `add_questions_about_drawings`. The overload is chosen by the type of `it`, so a further class
// of this sort needs its own overload.
void tell_about(answer_text& to, UG_ANNOTATION_CENTERLINE& it) {
  using type = UG_ANNOTATION_CENTERLINE;
  tell_answers<&type::GetColor, &type::GetLineWidth, &type::GetParameter2, &type::GetParameter3, &type::GetValues,
               &type::GetFlag, &type::IsFull, &type::GetCurve>(to, it);
  // Operations whose result the host has to release go through this second list. A new one has to
  // be put in the right list, or its memory is not handed back.
  tell_released_answers<&type::GetAssociatedObjects>(to, it);
}
void tell_about(answer_text& to, UG_ANNOTATION_EDGE_CONDITION& it) {
  using type = UG_ANNOTATION_EDGE_CONDITION;
  // Both text blocks are asked for their first and last lines whatever `GetKind` answers, so a
  // condition with fewer lines is asked about absent ones too.
  tell_answers<&type::GetKind, &type::GetCode, &type::GetSign, &type::GetText, &type::GetLastLine, &type::GetFirstLine,
               &type::GetFirstBlockLastLine, &type::GetFirstBlockFirstLine, &type::GetSecondBlockLastLine,
               &type::GetSecondBlockFirstLine, &type::GetColor, &type::GetLineWidth, &type::GetFlag>(to, it);
}
// Primary, secondary and tertiary datums are asked alike, also for a frame that has fewer of them.
void tell_about(answer_text& to, UG_ANNOTATION_FCF_FRAME& it) {
  using type = UG_ANNOTATION_FCF_FRAME;
  tell_answers<&type::GetTolerance, &type::GetPrimaryDatumReferences, &type::GetSecondaryDatumReferences,
               &type::GetTertiaryDatumReferences, &type::GetPrimaryDatumLabel, &type::GetSecondaryDatumLabel,
               &type::GetTertiaryDatumLabel, &type::GetIndicators>(to, it);
}
void tell_about(answer_text& to, UG_ANNOTATION_FCF& it) {
  using type = UG_ANNOTATION_FCF;
  // `GetFrame` is asked whether or not `IsComposite` says yes. The frames have their own overload
  // above.
  tell_answers<&type::GetCode, &type::IsComposite, &type::GetFrameCount, &type::GetFrame>(to, it);
  tell_released_answers<&type::GetStrings>(to, it);
}
void tell_about(answer_text& to, UG_ANNOTATION_SURFACE_FINISH_GEOMETRY& it) {
  using type = UG_ANNOTATION_SURFACE_FINISH_GEOMETRY;
  tell_answers<&type::GetKind>(to, it);
}
void tell_about(answer_text& to, UG_ANNOTATION_SURFACE_FINISH& it) {
  using type = UG_ANNOTATION_SURFACE_FINISH;
  // `GetText` and `GetGeometry` stand beside the operations that count their elements, so the
  // answers show both the number and the contents.
  tell_answers<&type::GetKind, &type::GetCode, &type::GetTextCount, &type::GetText, &type::GetTolerance,
               &type::GetToleranceFormat, &type::GetAngle, &type::GetLastCode, &type::GetColor, &type::GetLineFont,
               &type::GetLineWidth, &type::GetVariant, &type::GetGeometryCount, &type::GetGeometry>(to, it);
}
void tell_about(answer_text& to, UG_DIMENSION_PREFERENCES& it) {
  using type = UG_DIMENSION_PREFERENCES;
  tell_answers<&type::GetPrimaryBlock, &type::GetSecondaryBlock, &type::GetOptionalBlock, &type::GetKind18Flag>(to, it);
}
void tell_about(answer_text& to, UG_SECTION_PLANE& it) {
  using type = UG_SECTION_PLANE;
  // `GetColor` is asked whatever `HasColor` answers, which also covers a plane without a color.
  tell_answers<&type::GetName, &type::GetSectionKind, &type::HasColor, &type::HasGridLink, &type::GetColor,
               &type::GetMatrix, &type::GetDepth, &type::GetWidth, &type::GetHeight, &type::GetNumPlanes,
               &type::GetPlane>(to, it);
}
void tell_about(answer_text& to, UG_MODELING_VIEW_DISPLAY_SETTINGS& it) {
  using type = UG_MODELING_VIEW_DISPLAY_SETTINGS;
  tell_answers<&type::GetRenderingStyle, &type::GetRenderingMode, &type::GetShadingMode, &type::GetColorMode,
               &type::GetLineMode, &type::GetCombinedMode, &type::GetExtraMode>(to, it);
}
void tell_about(answer_text& to, UG_DRAFTING_VIEW_STYLE& it) {
  using type = UG_DRAFTING_VIEW_STYLE;
  tell_answers<&type::GetStyleBlock, &type::GetRenderingMode>(to, it);
}

// Appends to the table and leaves what is already in it. Operations that can be asked singly are
// given as template arguments, so renaming one in the public headers stops the build here. Those
// that need an argument from another call, or a release in several steps, follow as handwritten
// questions at the end.
void add_questions_about_drawings(std::vector<question>& to) {
  {
    using type = UG_ANNOTATION;
    // Each class has its own block because `type` names a different class in each, which one scope
    // would not allow. `GetTextBlocks` is missing from this list, since its blocks own memory of
    // their own; it has a handwritten question below.
    add_questions<&type::GetMatrix, &type::GetOrigin, &type::GetModelOrigin, &type::GetTextBlockCount,
                  &type::GetLeaderCount, &type::GetLineGeometry, &type::GetTerminatorCount, &type::GetIdSymbolShape,
                  &type::GetIdSymbolValue, &type::GetIdSymbolData, &type::GetWeldData, &type::GetUserSymbolData,
                  &type::GetProductDefinitionName, &type::GetProductDefinitionNumber, &type::GetGdtKind,
                  &type::IsSuppressed, &type::GetFcf, &type::GetSurfaceFinish, &type::GetEdgeCondition,
                  &type::GetCenterline, &type::GetBackgroundFill, &type::GetLabelPosition>(to);
    add_released_questions<&type::GetLeaders, &type::GetPolylines, &type::GetArcs, &type::GetTerminators,
                           &type::GetSymbolPlacements, &type::GetDatumTargetData, &type::GetAssociatedObjects>(to);
  }
  {
    using type = UG_ANNOTATION_REGION;
    // The sizes and points of the rectangle, circle, annulus and cylinder are asked of a region
    // whatever its boundary type. A region of one shape thus also has to answer for the others.
    add_questions<&type::GetBoundaryType, &type::GetOrigin, &type::GetOriginAnchor, &type::GetMatrix,
                  &type::GetAreaObjects, &type::GetAreaFlag, &type::GetRectangleSize1, &type::GetRectangleSize2,
                  &type::GetCircleSize, &type::GetAnnulusSize1, &type::GetAnnulusSize2, &type::GetCylinderPoint1,
                  &type::GetCylinderPoint2, &type::GetBoundaryObjects, &type::GetAnnulusBoundaryObject,
                  &type::GetCylinderBoundaryObject, &type::GetArbitraryBoundaryCount, &type::GetArbitraryBoundary,
                  &type::GetRegionFlag, &type::GetHatch, &type::GetProductDefinitionName,
                  &type::GetProductDefinitionNumber, &type::IsSuppressed>(to);
  }
  {
    using type = UG_PRODUCT_DEFINITION;
    add_questions<&type::GetName, &type::IsLoaded, &type::GetInstances, &type::GetGeometry>(to);
    add_released_questions<&type::GetAttributes>(to);
  }
  {
    using type = UG_PRODUCT_DEFINITION_INSTANCE;
    // `GetLinkedEntity` and `GetAnnotation` are asked even when `IsValid` or `IsLoaded` style
    // checks would say no, because the questions do not depend on each other.
    add_questions<&type::GetInstanceData, &type::GetAnnotation, &type::IsValid, &type::GetLinkedEntity,
                  &type::IsSuppressed, &type::GetBackgroundFill>(to);
    add_released_questions<&type::GetTextBlock>(to);
  }
  {
    using type = UG_DIMENSION;
    add_questions<&type::GetData, &type::GetProductDefinitionName, &type::GetProductDefinitionNumber,
                  &type::GetDataCopy, &type::GetTextCount, &type::GetText, &type::GetPreferences, &type::GetValue,
                  &type::IsSuppressed, &type::GetBackgroundFill>(to);
    add_released_questions<&type::GetAssociatedObjects>(to);
  }
  {
    using type = UG_DIMENSION_SET;
    add_questions<&type::GetKind, &type::GetMembers>(to);
  }
  {
    using type = UG_GDT_FEATURE;
    // The `Has...` operations do not guard the getters: `GetDirectedDimension`, for example, is
    // also asked when `HasDirectedDimension` answers no. The same goes for the targets, of which
    // each kind is asked of a feature.
    add_questions<&type::GetTypeCode, &type::GetDefinition, &type::GetToleranceValue, &type::GetDirectedDimension,
                  &type::GetValueBlock, &type::GetLimitsAndFits, &type::GetToleranceBlock, &type::GetThreadTolerance,
                  &type::GetPointTarget, &type::GetLineTarget, &type::GetRectangularAreaTarget,
                  &type::GetCircularAreaTarget, &type::GetCylindricalAreaTarget, &type::GetUserDefinedAreaTarget,
                  &type::GetLinkedObjects, &type::GetDatums, &type::GetReferencedObject, &type::GetFeatureList,
                  &type::GetParentFeature, &type::GetSubfeatures, &type::GetMasterModelFeatures, &type::GetReserved,
                  &type::GetNumber, &type::GetStateFlag, &type::HasMasterModelReference, &type::HasNumber,
                  &type::IsComplexFeature, &type::IsComplexSubfeature, &type::HasDatumReference,
                  &type::HasSizeTolerance, &type::HasDirectedDimension, &type::HasWallThickness,
                  &type::HasLimitsAndFits, &type::HasDepthTolerance>(to);
    add_released_questions<&type::GetToleranceKinds, &type::GetToleranceTexts, &type::GetStrings,
                           &type::GetDimensionData, &type::GetSymbolPlacements>(to);
  }
  {
    using type = UG_GDT_FCF;
    // `IsComposite` does not decide what else is asked, so the zones and datum references below
    // are requested from simple frames as well.
    add_questions<&type::GetInfo, &type::GetZoneData, &type::IsComposite>(to);
    add_released_questions<&type::GetFrameZones, &type::GetDatumReferences, &type::GetStrings>(to);
  }
  {
    using type = UG_GDT_DATUM;
    add_questions<&type::GetInfo, &type::GetFeatures, &type::GetMemberDatums>(to);
  }
  {
    using type = UG_MODELING_VIEW;
    // The section plane and the display settings are classes without a block here; their
    // operations are in the `tell_about` overloads above.
    add_questions<&type::GetName, &type::GetSectionPlane, &type::GetMatrix, &type::GetLights, &type::GetCameraData,
                  &type::GetNumPmiObjects, &type::GetPmiObject, &type::GetEntities, &type::IsWorkView,
                  &type::GetDistance2, &type::GetDistance1, &type::GetReversedAxes, &type::GetEyePoint, &type::GetAxes,
                  &type::GetCenter, &type::IsPerspective, &type::GetPerspectiveDistance, &type::GetBounds,
                  &type::GetViewType, &type::GetReferencedComponents, &type::GetReferencedObjects,
                  &type::GetDisplaySettings>(to);
    add_released_questions<&type::GetPreviewImage>(to);
  }
  {
    using type = UG_DRAFTING_VIEW;
    // `GetCurveKind` and `GetViewDependentEdits` are left out because they take a member of the
    // view as an argument. The handwritten question below gets the members first.
    add_questions<&type::GetName, &type::GetViewType, &type::GetDrawingPosition, &type::GetViewPoint, &type::GetAxes,
                  &type::GetScale, &type::GetCenter, &type::GetBounds, &type::GetNumMembers, &type::GetMember,
                  &type::GetViewStyle, &type::GetComponent, &type::GetPart, &type::GetViewBreaks,
                  &type::GetBoundaryType, &type::GetBoundarySegments>(to);
  }
  {
    using type = UG_VIEW_SET;
    add_questions<&type::GetView, &type::GetViews>(to);
  }
  {
    using type = UG_LAYOUT;
    add_questions<&type::GetName, &type::GetArrangement, &type::IsCurrent, &type::GetWorkViewFlag, &type::GetNumViews,
                  &type::GetViewName, &type::GetView, &type::GetViewBounds, &type::GetWorkView,
                  &type::GetWorkViewEntity, &type::GetWorkViewName, &type::GetName2>(to);
  }
  {
    using type = UG_DRAWING;
    // The members of the sheet view are not reached by these operations; a handwritten question
    // below walks through them.
    add_questions<&type::GetName, &type::GetNumViews, &type::GetView, &type::GetViewEntity, &type::GetSheetView,
                  &type::IsCurrent, &type::GetSheetFlag1, &type::GetSheetFlag2, &type::GetSheetSize2,
                  &type::GetSheetSize1>(to);
    add_released_questions<&type::GetPreviewImage, &type::GetQafData>(to);
  }
  {
    using type = UG_DRAFTING_VIEW_BREAK;
    add_questions<&type::GetBreakType, &type::GetBreakLineOrientation, &type::GetBreakLines, &type::GetFlag>(to);
  }
  {
    using type = UG_DRAFTING_VIEW_BREAK_LINE;
    add_questions<&type::GetCurve, &type::GetCurves, &type::GetAnnotation>(to);
  }
  {
    using type = UG_DRAFTING_BODY;
    // `GetCurves` is asked here of a body as an object. The bodies that are members of a view are
    // asked once more below, together with their curves.
    add_questions<&type::GetCurves, &type::GetBodyType, &type::GetModelBody, &type::GetFacetedModel,
                  &type::GetTransform, &type::GetComponent>(to);
  }
  {
    using type = UG_DRAFTING_CURVE;
    add_questions<&type::GetCurveKind, &type::GetModelObject>(to);
    add_released_questions<&type::GetEdits>(to);
  }
  {
    using type = UG_DRAFTING_FACETED_REP;
    add_questions<&type::GetPolylines, &type::GetBody, &type::GetFacetedModel>(to);
  }
  {
    using type = UG_DRAFTING_IMAGE;
    add_questions<&type::GetImage>(to);
  }
  {
    using type = UG_RASTER_IMAGE;
    add_questions<&type::GetImageFormat, &type::GetSize, &type::GetOrigin, &type::GetPositionCode,
                  &type::GetPositionPoint, &type::GetFlag, &type::GetValue, &type::GetColorSource, &type::GetColorB,
                  &type::GetColorA, &type::GetColorMode, &type::GetModeColor, &type::GetModeValue, &type::GetCode>(to);
    add_released_questions<&type::GetImageBytes>(to);
  }
  {
    using type = UG_DRAFTING_TITLE_BLOCK;
    add_questions<&type::GetTables>(to);
  }
  {
    using type = UG_TABNOT;
    // Cells can be addressed in the whole table, in a section or in the header, and each way has
    // its own operations for heights and contents. The cells themselves are in the list of
    // released answers.
    add_questions<&type::GetNumSections, &type::GetNumHeaderRows, &type::GetNumRows, &type::GetNumSectionRows,
                  &type::GetNumColumns, &type::GetRowHeight, &type::GetSectionRowHeight, &type::GetHeaderRowHeight,
                  &type::GetColumnWidth, &type::GetOrigin, &type::GetSectionOrigin, &type::GetMatrix,
                  &type::GetSuppressionStatus, &type::GetProductDefinitionName, &type::GetProductDefinitionValue>(to);
    add_released_questions<&type::GetSectionData, &type::GetCell, &type::GetSectionCell, &type::GetHeaderCell,
                           &type::GetSectionLeaders>(to);
  }
  {
    using type = UG_PLIST;
    add_questions<&type::GetTable>(to);
    add_released_questions<&type::GetSettings, &type::GetOptionFlags>(to);
  }
  // Handwritten because the release has two levels: first what is inside each block, then the
  // array that holds the blocks.
  to.push_back(question_with<UG_ANNOTATION>("UG_ANNOTATION::GetTextBlocks", [](answer_text& told, UG_ANNOTATION& it) {
    UG_TEXT_BLOCK* blocks = nullptr;
    it.GetTextBlocks(blocks);
    // The count is used only when there is an array. If the request fails and leaves the pointer
    // null, an empty list is told and no block is read.
    tell_list(told, blocks ? it.GetTextBlockCount() : 0, [&](std::int32_t i) { return blocks[i]; });
    for (std::int32_t i = 0; blocks && i < it.GetTextBlockCount(); ++i) release_inside(blocks[i]);
    // Has to come after the loop, which still reads the blocks from this array.
    KELMUG::DeleteMemory(blocks);
  }));
  to.push_back(question_with<UG_DRAFTING_VIEW>(
      "UG_DRAFTING_VIEW::GetCurveKind and GetViewDependentEdits", [](answer_text& told, UG_DRAFTING_VIEW& view) {
        UG_ENTITY* member = nullptr;
        // Asks at most the members 0 to 9, which bounds the work in a large view. A view with
        // three members ends the loop at index 3, when `GetMember` no longer returns `KELMUG_OK`.
        for (std::int32_t i = 0; i < 10 && view.GetMember(i, member) == KELMUG_OK; ++i) {
          // Declared within the loop so that a failed request tells 0 and an empty list, not what
          // the member before it left behind.
          std::uint32_t kind = 0, count = 0;
          UG_VIEW_EDIT* edits = nullptr;
          // The status and the value are told by separate statements, because `kind` is filled by
          // this call and must be read after it.
          tell(told, view.GetCurveKind(member, kind));
          tell(told, kind);
          tell(told, view.GetViewDependentEdits(member, count, edits));
          tell_list(told, count, [&](std::int32_t edit) { return edits[edit]; });
          // The edits are told before this line, as the list reads them from the array. Each pass
          // releases its own, since the next one starts with a new pointer.
          KELMUG::DeleteMemory(edits);
        }
      }));
  // Unlike the question above, this has no limit and goes on until `GetMember` returns something
  // other than `KELMUG_OK`. A null view has no members. `member` is reused, so `use` must not keep
  // a reference to it.
  const auto each_member = [](UG_DRAFTING_VIEW* view, const auto& use) {
    UG_ENTITY* member = nullptr;
    for (std::int32_t i = 0; view && view->GetMember(i, member) == KELMUG_OK; ++i) use(member);
  };
  // Captures by copy, because the question outlives this function and with it the local
  // `each_member`.
  to.push_back(question_with<UG_DRAWING>("Members of UG_DRAWING::GetSheetView", [=](answer_text& told, UG_DRAWING& it) {
    // A sheet view that does not cast to a drafting view gives null here, and `each_member` then
    // tells nothing.
    each_member(UG_DRAFTING_VIEW::cast(it.GetSheetView()), [&](UG_ENTITY* member) { tell(told, member); });
  }));
  to.push_back(question_with<UG_DRAFTING_VIEW>(
      "UG_DRAFTING_BODY and UG_DRAFTING_CURVE in views", [=](answer_text& told, UG_DRAFTING_VIEW& view) {
        each_member(&view, [&](UG_ENTITY* member) {
          UG_DRAFTING_BODY* body = UG_DRAFTING_BODY::cast(member);
          // Leaves only the lambda for this member; the walk goes on with the next one.
          if (!body) return;
          using type = UG_DRAFTING_BODY;
          // The operations of the block for bodies above without `GetCurves`, since the loop below
          // goes through the curves themselves.
          tell_answers<&type::GetBodyType, &type::GetModelBody, &type::GetFacetedModel, &type::GetTransform,
                       &type::GetComponent>(told, *body);
          for (UG_ENTITY* curve : *body->GetCurves()) {
            // The id comes before the answers of its curve, so that in the text they can be told
            // from those of its neighbors.
            tell(told, curve->GetPersistentId());
            tell_answers<&UG_DRAFTING_CURVE::GetCurveKind>(told, *UG_DRAFTING_CURVE::cast(curve));
            // Kept apart from the line above because the edits have to be released, while the kind
            // is a plain answer.
            tell_released_answers<&UG_DRAFTING_CURVE::GetEdits>(told, *UG_DRAFTING_CURVE::cast(curve));
          }
        });
      }));
}

}  // namespace kelmug::test
