// Asks features of the kinds below for all that they tell.
#pragma once

#include <kelmug/kelmug.h>

#include <cstdint>
#include <initializer_list>

namespace kelmug::fuzz {

// Walks the features of a part and calls their getters, without keeping the answers.
// look_at_features is the way in and goes round twice: first by feature id, where
// look_at_parameters asks for one kind of parameter record after another, then by feature object,
// where a cast picks the look_at that fits. Getters that take the same argument are called in a
// loop over member pointers. The out variables are used again from call to call, so what is left
// in one of them has no meaning later.
inline void look_at(UG_FEATURE_POCKET& pocket) {
  std::uint32_t flag = 0;
  double vector[3];
  UG_ENTITY* face = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  pocket.IsCylindrical(flag);
  pocket.GetLocation(vector);
  pocket.GetFirstDirection(vector);
  pocket.GetSecondDirection(vector);
  pocket.GetClosingTopology(face);
  // The type of a braced list in a range-for is deduced from its elements, so the getters in it
  // must share one signature. A getter with another signature would not compile here and needs a
  // call of its own. Both the Rect and the Cyl getters run, whatever IsCylindrical has put into
  // flag.
  for (const auto get :
       {&UG_FEATURE_POCKET::GetRectParameter1, &UG_FEATURE_POCKET::GetRectParameter2, &UG_FEATURE_POCKET::GetParameter3,
        &UG_FEATURE_POCKET::GetCylParameter1, &UG_FEATURE_POCKET::GetRectParameter4, &UG_FEATURE_POCKET::GetParameter5,
        &UG_FEATURE_POCKET::GetParameter6}) {
    (pocket.*get)(size);
  }
}

// The kind that is read first chooses nothing: the getters for T-slots, U-slots and dovetails are
// called for each slot alike.
inline void look_at(UG_FEATURE_SLOT& slot) {
  std::uint32_t kind = 0;
  std::uint8_t flag = 0;
  double vector[3];
  UG_ENTITY* face = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  slot.GetSlotKind(kind);
  slot.GetLocation(vector);
  slot.GetFirstDirection(vector);
  slot.GetSecondDirection(vector);
  slot.IsLocationConstrained(flag);
  // The three answers land in the same pointer, one over the other. It is never followed, so it
  // needs no null test.
  for (const auto get : {&UG_FEATURE_SLOT::GetClosingTopology, &UG_FEATURE_SLOT::GetLocationTopology,
                         &UG_FEATURE_SLOT::GetConstraintTopology}) {
    (slot.*get)(face);
  }
  for (const auto get :
       {&UG_FEATURE_SLOT::GetParameter6, &UG_FEATURE_SLOT::GetParameter1, &UG_FEATURE_SLOT::GetParameter2,
        &UG_FEATURE_SLOT::GetTSlotParameter3, &UG_FEATURE_SLOT::GetTSlotParameter4,
        &UG_FEATURE_SLOT::GetUSlotParameter5, &UG_FEATURE_SLOT::GetDoveTailParameter5}) {
    (slot.*get)(size);
  }
}

// Has one loop for each type of out variable: a 32-bit number, a byte, a text and an expression. A
// new getter belongs in the loop whose variable fits its parameter.
inline void look_at(UG_FEATURE_THREAD& thread) {
  std::uint32_t value = 0;
  std::uint8_t flag = 0;
  double vector[3];
  UG_ENTITY* face = nullptr;
  const char* text = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  thread.GetFirstFace(face);
  thread.GetSecondFace(face);
  thread.GetVector(vector);
  for (const auto get :
       {&UG_FEATURE_THREAD::IsDetailed, &UG_FEATURE_THREAD::GetShortTextFlag, &UG_FEATURE_THREAD::GetInverseFlag2,
        &UG_FEATURE_THREAD::GetIntegerValue, &UG_FEATURE_THREAD::GetMethod, &UG_FEATURE_THREAD::GetMode,
        &UG_FEATURE_THREAD::GetSwitch1, &UG_FEATURE_THREAD::GetSwitch2}) {
    (thread.*get)(value);
  }
  for (const auto get : {&UG_FEATURE_THREAD::GetFlag1, &UG_FEATURE_THREAD::GetFlag3, &UG_FEATURE_THREAD::GetFlag4}) {
    (thread.*get)(flag);
  }
  for (const auto get :
       {&UG_FEATURE_THREAD::GetFirstText, &UG_FEATURE_THREAD::GetSecondText, &UG_FEATURE_THREAD::GetFourthText}) {
    (thread.*get)(text);
  }
  // The getters for a clear and for a set flag 1 are both called, without a look at what GetFlag1
  // returned.
  for (const auto get : {&UG_FEATURE_THREAD::GetExpressionWhenFlag1Clear, &UG_FEATURE_THREAD::GetExpressionWhenFlag1Set,
                         &UG_FEATURE_THREAD::GetRole39Expression, &UG_FEATURE_THREAD::GetRole40Expression,
                         &UG_FEATURE_THREAD::GetRole43Expression, &UG_FEATURE_THREAD::GetRole44Expression,
                         &UG_FEATURE_THREAD::GetValueExpression, &UG_FEATURE_THREAD::GetRole46Expression}) {
    (thread.*get)(size);
  }
}

// Works in two stages: the getters of the package itself, then those of its form and dimension
// object, which can be asked only once that object is there.
inline void look_at(UG_FEATURE_HOLE_PACKAGE& package) {
  using form_and_dimension = UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION;
  std::uint32_t value = 0;
  std::uint8_t flag = 0;
  UG_PART_EXPRESSION *size = nullptr, *angle = nullptr;
  form_and_dimension* form = nullptr;
  package.GetHoleType(value);
  package.GetPackageFlag(flag);
  for (const auto get :
       {&UG_FEATURE_HOLE_PACKAGE::GetType1StandardExpression, &UG_FEATURE_HOLE_PACKAGE::GetType2StandardExpression,
        &UG_FEATURE_HOLE_PACKAGE::GetType3StandardExpression}) {
    (package.*get)(size);
  }
  // form is followed from here on, so a failed call has to end the function. Getters that need
  // only the package belong above this line.
  if (package.GetFormAndDimension(form) != KELMUG_OK) return;
  form->GetLengthOption(value);
  form->GetThreadFlag(value);
  form->GetReliefFlag(flag);
  for (const auto get : {&form_and_dimension::GetStandardItem1A, &form_and_dimension::GetStandardItem4A,
                         &form_and_dimension::GetStandardItem3B, &form_and_dimension::GetStandardItem1B,
                         &form_and_dimension::GetStandardItem4B, &form_and_dimension::GetStandardItem1C,
                         &form_and_dimension::GetThreadItem4C, &form_and_dimension::GetThreadExpression,
                         &form_and_dimension::GetReliefExpression1, &form_and_dimension::GetReliefExpression2,
                         &form_and_dimension::GetReliefExpression3}) {
    (form->*get)(size);
  }
  // These fill three variables in one call, so they cannot join the list above, whose getters take
  // only one.
  for (const auto get : {&form_and_dimension::GetChamfer1, &form_and_dimension::GetChamfer2,
                         &form_and_dimension::GetChamfer3, &form_and_dimension::GetThreadChamfer}) {
    (form->*get)(flag, size, angle);
  }
}

// Goes down level by level: the draft, its entity sets, the reference entities of each set, and
// the variable angle of an entity.
inline void look_at(UG_FEATURE_DRAFT& draft) {
  std::int32_t type = 0;
  std::uint32_t count = 0;
  double direction[3], point[3];
  UG_ITERATOR* objects = nullptr;
  draft.GetDraftType(type);
  draft.GetDirection(direction, point);
  draft.GetReferenceObjects(objects);
  draft.GetSecondReferenceObjects(objects);
  draft.GetEntitySetCount(count);
  // The count arrives unsigned while the index is signed, hence the cast. A count above 2147483647
  // becomes negative, and the loop then does not run at all.
  for (std::int32_t i = 0; i < static_cast<std::int32_t>(count); ++i) {
    UG_FEATURE_DRAFT_ENTITY_SET* set = nullptr;
    draft.GetEntitySet(i, set);
    std::uint32_t entities = 0;
    UG_PART_EXPRESSION* angle = nullptr;
    set->GetAngleExpression(angle);
    set->GetSecondAngleExpression(angle);
    set->GetRefEntityCount(entities);
    for (std::int32_t k = 0; k < static_cast<std::int32_t>(entities); ++k) {
      UG_FEATURE_DRAFT_REF_ENTITY* entity = nullptr;
      UG_FEATURE_DRAFT_VARIABLE_ANGLE_DATA* variable = nullptr;
      UG_ENTITY* edge = nullptr;
      set->GetRefEntity(k, entity);
      entity->GetEntity(edge);
      // An entity may have no variable angle, so the result is tested before variable is followed.
      // Only index 0 is asked for.
      if (entity->GetVariableAngle(0, variable) == KELMUG_OK) variable->GetExpression(angle);
    }
  }
}

// Calls the getters below with the same id, whatever kind of feature it names, so they also meet
// ids of features that they are not meant for.
inline void look_at_parameters(UG_FEATURES& features, std::uint32_t id) {
  // Record is deduced from the second parameter of the getter, so one lambda serves getters that
  // fill different structs. A getter fits if it takes the id and a reference to its record and
  // returns std::int32_t.
  const auto ask = [&]<class Record>(std::int32_t (UG_FEATURES::*get)(std::uint32_t, Record&)) {
    // Each call gets a record of its own, so nothing carries over from one getter to the next. The
    // record type must have a default constructor.
    Record record;
    (features.*get)(id, record);
  };
  ask(&UG_FEATURES::GetPocketParameters);
  ask(&UG_FEATURES::GetSlotParameters);
  ask(&UG_FEATURES::GetGrooveParameters);
  ask(&UG_FEATURES::GetRectangularPadParameters);
  ask(&UG_FEATURES::GetGeneralPadParameters);
  ask(&UG_FEATURES::GetGeneralPocketParameters);
  ask(&UG_FEATURES::GetThreadParameters);
  ask(&UG_FEATURES::GetDraftParameters);
  ask(&UG_FEATURES::GetScaleParameters);
  ask(&UG_FEATURES::GetMirrorSetParameters);
  ask(&UG_FEATURES::GetMirrorParameters);
  ask(&UG_FEATURES::GetFeatureGroupParameters);
  ask(&UG_FEATURES::GetLinkedBodyParameters);
  ask(&UG_FEATURES::GetPointSetParameters);
  ask(&UG_FEATURES::GetPromotionParameters);
  ask(&UG_FEATURES::GetUdfParameters);
  ask(&UG_FEATURES::GetHolePackageParameters);
  ask(&UG_FEATURES::GetBossParameters);
  ask(&UG_FEATURES::GetSewParameters);
  ask(&UG_FEATURES::GetTrimSheetParameters);
  ask(&UG_FEATURES::GetThickenSheetParameters);
  ask(&UG_FEATURES::GetOffsetParameters);
  ask(&UG_FEATURES::GetHollowParameters);
}

inline void look_at_features(UG_PART& part) {
  UG_FEATURES* features = nullptr;
  UG_FEATURE_ITERATOR* list = nullptr;
  // Both pointers are followed below, so the function gives up on the whole part if either call
  // fails.
  if (part.GetFeatures(features) != KELMUG_OK || part.GetFeatureIterator(list) != KELMUG_OK) return;
  UG_FEAT_ITERATOR* ids = features->GetIterator();
  for (std::int32_t i = 0; i < ids->GetCount(); ++i) look_at_parameters(*features, ids->GetItem(i));
  for (UG_FEATURE* feature : *list) {
    // The casts stand side by side instead of in an else chain, so each is tried for each feature.
    // A cast that does not fit gives null, which skips its branch.
    if (UG_FEATURE_POCKET* pocket = UG_FEATURE_POCKET::cast(feature)) look_at(*pocket);
    if (UG_FEATURE_SLOT* slot = UG_FEATURE_SLOT::cast(feature)) look_at(*slot);
    if (UG_FEATURE_THREAD* thread = UG_FEATURE_THREAD::cast(feature)) look_at(*thread);
    if (UG_FEATURE_DRAFT* draft = UG_FEATURE_DRAFT::cast(feature)) look_at(*draft);
    // Holds the answer for the three kinds that can list other features. Those lists are asked for
    // but not walked.
    UG_FEATURE_ITERATOR* members = nullptr;
    if (UG_FEATURE_HOLE_PACKAGE* package = UG_FEATURE_HOLE_PACKAGE::cast(feature)) {
      look_at(*package);
      package->GetMemberHoles(members);
    }
    if (UG_FEATURE_GROUP* group = UG_FEATURE_GROUP::cast(feature)) group->GetMembers(members);
    if (UG_FEATURE_MIRROR* mirror = UG_FEATURE_MIRROR::cast(feature)) mirror->GetKeyFeatures(members);
  }
}

}  // namespace kelmug::fuzz
