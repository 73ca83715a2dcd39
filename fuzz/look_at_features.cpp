// Asks features of the kinds below for all that they tell.
#include "walk.h"

namespace kelmug::fuzz {
namespace {

// The variables only give the getters a place to write to: vector and size are overwritten by call
// after call and nothing is read back. What counts is that each getter runs on the stored data.
void look_at(UG_FEATURE_POCKET& pocket) {
  std::uint32_t flag = 0;
  double vector[3];
  UG_ENTITY* face = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  pocket.IsCylindrical(flag);
  pocket.GetLocation(vector);
  pocket.GetFirstDirection(vector);
  pocket.GetSecondDirection(vector);
  pocket.GetClosingTopology(face);
  // The getters for rectangular and for cylindrical pockets are all asked, whatever IsCylindrical
  // said, so each also meets pockets of the other form.
  for (const auto get :
       {&UG_FEATURE_POCKET::GetRectParameter1, &UG_FEATURE_POCKET::GetRectParameter2, &UG_FEATURE_POCKET::GetParameter3,
        &UG_FEATURE_POCKET::GetCylParameter1, &UG_FEATURE_POCKET::GetRectParameter4, &UG_FEATURE_POCKET::GetParameter5,
        &UG_FEATURE_POCKET::GetParameter6}) {
    (pocket.*get)(size);
  }
}

void look_at(UG_FEATURE_SLOT& slot) {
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
  // One face is enough for all three, since no answer is used after the call.
  for (const auto get : {&UG_FEATURE_SLOT::GetClosingTopology, &UG_FEATURE_SLOT::GetLocationTopology,
                         &UG_FEATURE_SLOT::GetConstraintTopology}) {
    (slot.*get)(face);
  }
  // Here too the getters for T, U and dovetail slots run on any slot; the kind asked for above
  // isn't used to choose among them.
  for (const auto get :
       {&UG_FEATURE_SLOT::GetParameter6, &UG_FEATURE_SLOT::GetParameter1, &UG_FEATURE_SLOT::GetParameter2,
        &UG_FEATURE_SLOT::GetTSlotParameter3, &UG_FEATURE_SLOT::GetTSlotParameter4,
        &UG_FEATURE_SLOT::GetUSlotParameter5, &UG_FEATURE_SLOT::GetDoveTailParameter5}) {
    (slot.*get)(size);
  }
}

void look_at(UG_FEATURE_THREAD& thread) {
  std::uint32_t value = 0;
  std::uint8_t flag = 0;
  double vector[3];
  UG_ENTITY* face = nullptr;
  const char* text = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  thread.GetFirstFace(face);
  thread.GetSecondFace(face);
  thread.GetVector(vector);
  // The getters are sorted into lists by the type that they write, since a braced list in a for
  // loop has to hold pointers of one type. A new getter belongs in the list with its signature:
  // numbers here, then flags, texts and expressions.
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
  // The expressions for a clear and for a set flag are both asked for without looking at the flag,
  // so one of the two is always asked against the state of the thread.
  for (const auto get : {&UG_FEATURE_THREAD::GetExpressionWhenFlag1Clear, &UG_FEATURE_THREAD::GetExpressionWhenFlag1Set,
                         &UG_FEATURE_THREAD::GetRole39Expression, &UG_FEATURE_THREAD::GetRole40Expression,
                         &UG_FEATURE_THREAD::GetRole43Expression, &UG_FEATURE_THREAD::GetRole44Expression,
                         &UG_FEATURE_THREAD::GetValueExpression, &UG_FEATURE_THREAD::GetRole46Expression}) {
    (thread.*get)(size);
  }
}

void look_at(UG_FEATURE_HOLE_PACKAGE& package) {
  using form_and_dimension = UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION;
  std::uint32_t value = 0;
  std::uint8_t flag = 0;
  UG_PART_EXPRESSION *size = nullptr, *angle = nullptr;
  form_and_dimension* form = nullptr;
  package.GetHoleType(value);
  package.GetPackageFlag(flag);
  // All three types are asked for, independent of the hole type read above.
  for (const auto get :
       {&UG_FEATURE_HOLE_PACKAGE::GetType1StandardExpression, &UG_FEATURE_HOLE_PACKAGE::GetType2StandardExpression,
        &UG_FEATURE_HOLE_PACKAGE::GetType3StandardExpression}) {
    (package.*get)(size);
  }
  // Everything below goes through the form, so a package that can't give one ends here. Questions
  // to the package itself have to stay above this line.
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
  // Chamfers answer with a flag, a size and an angle at once, so they need a list of their own.
  for (const auto get : {&form_and_dimension::GetChamfer1, &form_and_dimension::GetChamfer2,
                         &form_and_dimension::GetChamfer3, &form_and_dimension::GetThreadChamfer}) {
    (form->*get)(flag, size, angle);
  }
}

// Goes down three levels: the entity sets of the draft, the reference entities of each set, and
// the variable angle of each entity. The counts are unsigned but the getters take signed indices,
// hence the casts in both loops.
void look_at(UG_FEATURE_DRAFT& draft) {
  std::int32_t type = 0;
  std::uint32_t count = 0;
  double direction[3], point[3];
  UG_ITERATOR* objects = nullptr;
  draft.GetDraftType(type);
  draft.GetDirection(direction, point);
  draft.GetReferenceObjects(objects);
  draft.GetSecondReferenceObjects(objects);
  draft.GetEntitySetCount(count);
  for (std::int32_t i = 0; i < static_cast<std::int32_t>(count); ++i) {
    UG_FEATURE_DRAFT_ENTITY_SET* set = nullptr;
    draft.GetEntitySet(i, set);
    // Declared inside the loop, so each set starts with a count of 0 and doesn't take over that of
    // the set before.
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
      // Only the first variable angle is asked for. Its data can be followed only after success;
      // an entity without one is passed over.
      if (entity->GetVariableAngle(0, variable) == KELMUG_OK) variable->GetExpression(angle);
    }
  }
}

void look_at(UG_FEATURE_RECTANGULAR_ARRAY& array) {
  std::uint32_t kind = 0;
  double direction[3];
  UG_FEATURE* feature = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  UG_MATRIX4X4* transform = nullptr;
  array.GetMasterInstance(feature);
  array.GetKind(kind);
  array.GetFirstDirection(direction);
  array.GetSecondDirection(direction);
  array.GetFirstDirectionExpressionA(size);
  array.GetSecondDirectionExpressionB(size);
  array.GetTransform(transform);
  // An instance is found by two indices here. Asking for (0, 0) and (1, 0) tries the start of the
  // grid and its neighbour, without needing to know how large the array is.
  array.GetInstance(0, 0, feature);
  array.GetInstance(1, 0, feature);
}

void look_at(UG_FEATURE_CIRCULAR_ARRAY& array) {
  std::uint32_t kind = 0;
  double direction[3], point[3];
  UG_FEATURE* feature = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  UG_MATRIX4X4* transform = nullptr;
  array.GetMasterInstance(feature);
  array.GetKind(kind);
  // The direction is passed before the point; the patterns further down pass the origin first.
  // Both are plain arrays of doubles, so the compiler wouldn't notice a swap.
  array.GetAxis(direction, point);
  array.GetFirstExpression(size);
  array.GetSecondExpression(size);
  array.GetTransform(transform);
  // Unlike the rectangular array, this one takes a single index.
  array.GetInstance(1, feature);
}

void look_at(UG_FEATURE_INSTANCE& instance) {
  std::uint32_t number = 0;
  UG_FEATURE* set = nullptr;
  UG_MATRIX4X4* transform = nullptr;
  // Leads from the instance back to its set, the opposite way to GetInstance of the arrays above.
  instance.GetSetFeature(set);
  instance.GetFirstNumber(number);
  instance.GetSecondNumber(number);
  instance.GetTransform(transform);
}

// Takes the common base of the spacings, so that the linear, circular and polygon patterns can
// share it. They ask for what is special to their own type after this call.
void look_at(UG_FEATURE_PATTERN_SPACING& spacing) {
  std::uint32_t value = 0;
  UG_PART_EXPRESSION* size = nullptr;
  UG_ITERATOR* points = nullptr;
  spacing.GetSpacingType(value);
  spacing.GetPrimaryExpression(size);
  // value now holds the length of the list, so the last item is asked for: index 2 of 3. For an
  // empty list the index is -1, which GetListItem has to refuse.
  if (spacing.GetListCount(value) == KELMUG_OK) spacing.GetListItem(static_cast<std::int32_t>(value) - 1, size);
  spacing.GetPoints(points);
}

void look_at(UG_FEATURE_LINEAR_PATTERN& pattern) {
  std::uint32_t mode = 0;
  std::uint8_t flag = 0;
  double direction[3];
  UG_FEATURE_DISTANCE_PATTERN_SPACING* spacing = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  pattern.GetFirstDirection(direction);
  pattern.GetSecondDirection(direction);
  for (const auto get : {&UG_FEATURE_LINEAR_PATTERN::GetFirstSpacing, &UG_FEATURE_LINEAR_PATTERN::GetSecondSpacing}) {
    // A pattern can lack the spacing of one direction; the other one is still tried.
    if ((pattern.*get)(spacing) != KELMUG_OK) continue;
    // First what any spacing has, through the base, then the two distances that belong to this
    // type.
    look_at(*spacing);
    spacing->GetFirstDistance(size);
    spacing->GetSecondDistance(size);
  }
  // These flags are asked for after the directions and spacings, so HasSecondDirection has no say
  // in whether the second ones are tried.
  for (const auto get :
       {&UG_FEATURE_LINEAR_PATTERN::GetFirstDirectionFlag, &UG_FEATURE_LINEAR_PATTERN::HasSecondDirection,
        &UG_FEATURE_LINEAR_PATTERN::GetSecondDirectionFlag, &UG_FEATURE_LINEAR_PATTERN::GetDefinitionFlag,
        &UG_FEATURE_LINEAR_PATTERN::GetLayoutFlag}) {
    (pattern.*get)(flag);
  }
  pattern.GetLayoutMode(mode);
}

void look_at(UG_FEATURE_CIRCULAR_PATTERN& pattern) {
  std::uint32_t mode = 0;
  std::uint8_t flag = 0;
  double origin[3], direction[3];
  UG_PART_EXPRESSION* size = nullptr;
  UG_FEATURE_ANGULAR_PATTERN_SPACING* angles = nullptr;
  UG_FEATURE_DISTANCE_PATTERN_SPACING* circles = nullptr;
  pattern.GetAxis(origin, direction);
  // The result decides whether the pointer may be followed. The angular spacing gets the shared
  // questions and then its own option and three expressions.
  if (pattern.GetAngularSpacing(angles) == KELMUG_OK) {
    look_at(*angles);
    angles->GetOption(mode);
    angles->GetFirstExpression(size);
    angles->GetSecondExpression(size);
    angles->GetThirdExpression(size);
  }
  // Depends on the result of this call and not on HasRadialSpacing, which is asked only afterwards
  // and whose answer isn't used.
  if (pattern.GetRadialSpacing(circles) == KELMUG_OK) look_at(*circles);
  pattern.HasRadialSpacing(flag);
  pattern.GetRadialFlag(flag);
  pattern.GetMode(mode);
  pattern.GetModeFlag(flag);
}

void look_at(UG_FEATURE_POLYGON_PATTERN& pattern) {
  std::uint32_t mode = 0;
  std::uint8_t flag = 0;
  double origin[3], direction[3];
  UG_PART_EXPRESSION* size = nullptr;
  UG_FEATURE_POLYGON_PATTERN_SPACING* sides = nullptr;
  UG_FEATURE_DISTANCE_PATTERN_SPACING* polygons = nullptr;
  pattern.GetAxis(origin, direction);
  pattern.GetPolygonExpression(size);
  // Built like the circular pattern: a spacing along the sides with expressions of its own, then a
  // radial one that needs just the shared questions.
  if (pattern.GetPolygonSpacing(sides) == KELMUG_OK) {
    look_at(*sides);
    sides->GetFirstExpression(size);
    sides->GetSecondExpression(size);
  }
  if (pattern.GetRadialSpacing(polygons) == KELMUG_OK) look_at(*polygons);
  pattern.HasRadialSpacing(flag);
  pattern.GetRadialMode(mode);
}

void look_at(UG_FEATURE_PATTERN_BOUNDARY& boundary) {
  std::uint32_t kind = 0;
  std::uint8_t flag = 0;
  UG_ITERATOR* curves = nullptr;
  UG_PART_EXPRESSION* distance = nullptr;
  boundary.GetFillKind(kind);
  // Delivers a list that isn't walked here; the call alone makes the library put it together.
  boundary.GetBoundaryMembers(curves);
  boundary.GetExpression(distance);
  boundary.GetFlag(flag);
}

void look_at(UG_FEATURE_PATTERN_ORIENTATION& orientation) {
  std::uint32_t kind = 0;
  std::uint8_t flag = 0;
  double direction[3];
  UG_ITERATOR* faces = nullptr;
  UG_ENTITY* object = nullptr;
  orientation.GetOrientationKind(kind);
  orientation.GetFlag(flag);
  orientation.GetReferences(faces);
  // Writes over the orientation kind read above, which is no longer needed.
  orientation.GetReferenceKind(kind);
  orientation.GetDirection(direction);
  orientation.GetFirstObject(object);
  orientation.GetSecondObject(object);
}

void look_at(UG_FEATURE_PATTERN_INCREMENT& increments) {
  std::uint32_t count = 0;
  std::uint8_t flag = 0;
  const char* text = nullptr;
  UG_PART_EXPRESSION* size = nullptr;
  UG_FEATURE_PATTERN_INCREMENT_ITEM* item = nullptr;
  // The two counts are asked for but don't limit the loops below. That is why count can be reused
  // for the integer flag of each item.
  increments.GetFirstCount(count);
  increments.GetSecondCount(count);
  for (const auto get : {&UG_FEATURE_PATTERN_INCREMENT::GetFirstItem, &UG_FEATURE_PATTERN_INCREMENT::GetSecondItem}) {
    // Starts again at 0 for each of the two lists and stops at the first index that is refused.
    // item is set by the call in the condition, so it is valid in the body.
    for (std::int32_t i = 0; (increments.*get)(i, item) == KELMUG_OK; ++i) {
      item->GetValueText(text);
      item->GetFirstExpression(size);
      item->GetSecondExpression(size);
      item->GetIntegerFlag(count);
      item->GetFlag(flag);
    }
  }
}

void look_at(UG_FEATURE_PATTERN_INSTANCE_DATA& place) {
  std::uint32_t count = 0;
  std::uint8_t flag = 0;
  UG_FEATURE* instance = nullptr;
  UG_MATRIX4X4* transform = nullptr;
  UG_FEATURE_PATTERN_CLOCKING* clocking = nullptr;
  UG_PART_EXPRESSION *master = nullptr, *own = nullptr;
  place.GetInstanceFeature(instance);
  place.GetTransform(transform);
  place.GetFlag(flag);
  place.HasNoInstanceFeature(flag);
  place.GetExpressionPairCount(count);
  // The body is empty on purpose: the call in the condition does the work, and the loop ends when
  // a pair is refused. The count asked for above isn't used as its limit.
  for (std::int32_t i = 0; place.GetExpressionPair(i, master, own) == KELMUG_OK; ++i) {
  }
  // A place without clocking is done here, so questions that concern every place have to come
  // before this line.
  if (place.GetClocking(clocking) != KELMUG_OK) return;
  clocking->GetClockingKind(count);
  clocking->GetTransform(transform);
  // own is used again as a place for the answers; the expression pairs are finished by now.
  for (const auto get :
       {&UG_FEATURE_PATTERN_CLOCKING::GetFirstExpression, &UG_FEATURE_PATTERN_CLOCKING::GetSecondExpression,
        &UG_FEATURE_PATTERN_CLOCKING::GetThirdExpression, &UG_FEATURE_PATTERN_CLOCKING::GetFourthExpression}) {
    (clocking->*get)(own);
  }
}

void look_at(UG_FEATURE_PATTERN& pattern) {
  std::uint32_t value = 0;
  double values[3];
  UG_FEATURE_ITERATOR* features = nullptr;
  UG_FEATURE_LINEAR_PATTERN* linear = nullptr;
  UG_FEATURE_CIRCULAR_PATTERN* circular = nullptr;
  UG_FEATURE_POLYGON_PATTERN* polygon = nullptr;
  UG_FEATURE_PATTERN_BOUNDARY* boundary = nullptr;
  UG_FEATURE_PATTERN_INCREMENT* increments = nullptr;
  UG_FEATURE_PATTERN_ORIENTATION* orientation = nullptr;
  pattern.GetPatternedFeatures(features);
  pattern.GetInstanceFeatures(features);
  pattern.GetDefinitionValues(values);
  pattern.GetPatternKind(value);
  pattern.GetOutputMode(value);
  // Each layout is asked for whatever kind GetPatternKind reported, and only those that the
  // pattern hands out are followed. Boundary, increments and orientation are treated in the same
  // way, as a pattern can have them next to its layout.
  if (pattern.GetLinearPattern(linear) == KELMUG_OK) look_at(*linear);
  if (pattern.GetCircularPattern(circular) == KELMUG_OK) look_at(*circular);
  if (pattern.GetPolygonPattern(polygon) == KELMUG_OK) look_at(*polygon);
  if (pattern.GetBoundary(boundary) == KELMUG_OK) look_at(*boundary);
  if (pattern.GetIncrements(increments) == KELMUG_OK) look_at(*increments);
  if (pattern.GetOrientation(orientation) == KELMUG_OK) look_at(*orientation);
  // Walks a grid of 5 by 2 places with one counter: i % 5 is the first index and i / 5 the second,
  // so 7 asks for (2, 1). A place that isn't there is skipped and doesn't end the loop, since
  // later ones may exist.
  for (std::int32_t i = 0; i < 10; ++i) {
    UG_FEATURE_PATTERN_INSTANCE_DATA* place = nullptr;
    if (pattern.GetInstanceData(i % 5, i / 5, place) == KELMUG_OK) look_at(*place);
  }
}

void look_at(UG_FEATURE_PATTERN_INSTANCE& instance) {
  std::uint32_t index = 0;
  UG_FEATURE* pattern = nullptr;
  UG_MATRIX4X4* transform = nullptr;
  UG_FEATURE_ITERATOR* members = nullptr;
  // Goes from the instance back to its pattern; the two indices tell its place there, as the pair
  // passed to GetInstanceData does.
  instance.GetPatternFeature(pattern);
  instance.GetFirstIndex(index);
  instance.GetSecondIndex(index);
  instance.GetTransform(transform);
  instance.GetMemberFeatures(members);
}

void look_at(UG_FEATURE_MULTI_INSTANCE_OUTPUT& output) {
  std::uint32_t count = 0;
  UG_FEATURE* source = nullptr;
  UG_ENTITY* master = nullptr;
  UG_ITERATOR* instances = nullptr;
  output.GetSourceFeature(source);
  output.GetFirstMapCount(count);
  // Tries the first item of each map without looking at the count, so the getter is also asked
  // when the map is empty. master and instances are reused for the second map.
  output.GetFirstMapItem(0, master, instances);
  output.GetSecondMapCount(count);
  output.GetSecondMapItem(0, master, instances);
}

/// Asks a feature through the interface of arrays and patterns that it has, if any.
void look_at_repeated(UG_FEATURE* feature) {
  // Takes the result of a cast, null included, so each line below can pass it on untested. The
  // type of the pointer picks the overload of look_at, which has to be declared above this
  // function to be found.
  const auto look = [](auto* known) {
    if (known) look_at(*known);
  };
  look(UG_FEATURE_RECTANGULAR_ARRAY::cast(feature));
  look(UG_FEATURE_CIRCULAR_ARRAY::cast(feature));
  look(UG_FEATURE_INSTANCE::cast(feature));
  look(UG_FEATURE_PATTERN::cast(feature));
  look(UG_FEATURE_PATTERN_INSTANCE::cast(feature));
  look(UG_FEATURE_MULTI_INSTANCE_OUTPUT::cast(feature));
  UG_FEATURE* source = nullptr;
  // Has nothing but its source to tell, so the question is put here instead of in an overload of
  // its own.
  if (auto* output = UG_FEATURE_IDENTICAL_INSTANCE_OUTPUT::cast(feature)) output->GetSourceFeature(source);
}

void look_at(UG_FEATURE_CHAMFER& chamfer) {
  std::uint32_t sets = 0, limits = 0, value = 0;
  std::uint8_t flag = 0;
  // Both counts are kept in variables of their own because the two loops below need them; value
  // and flag are just room for answers.
  chamfer.GetNumChamferSets(sets);
  chamfer.GetNumLengthLimits(limits);
  chamfer.GetOptionFlag(value);
  for (std::int32_t i = 0; i < static_cast<std::int32_t>(sets); ++i) {
    UG_FEATURE_CHAMFER_SET* set = nullptr;
    UG_PART_EXPRESSION* size = nullptr;
    UG_ENTITY *edge = nullptr, *first = nullptr, *second = nullptr;
    chamfer.GetChamferSet(i, set);
    set->GetFirstExpression(size);
    set->GetSecondExpression(size);
    set->GetThirdExpression(size);
    set->GetFlipFlag(flag);
    // Asks for the first edge of the set and for the two faces beside it; further edges aren't
    // visited.
    set->GetEdge(0, edge);
    set->GetEdgeFaces(0, first, second);
  }
  for (std::int32_t i = 0; i < static_cast<std::int32_t>(limits); ++i) {
    UG_FEATURE_LENGTH_LIMIT* limit = nullptr;
    chamfer.GetLengthLimit(i, limit);
    limit->GetKind(value);
  }
}

void look_at(UG_FEATURE_EDGE_BLEND& blend) {
  std::uint32_t count = 0, value = 0;
  blend.GetNumBlendSets(count);
  blend.GetMode(value);
  // The mode was read into value, not count, so the number of sets is still intact here.
  for (std::int32_t i = 0; i < static_cast<std::int32_t>(count); ++i) {
    UG_FEATURE_EDGE_BLEND_SET* set = nullptr;
    UG_PART_EXPRESSION* size = nullptr;
    blend.GetBlendSet(i, set);
    set->GetKind(value);
    set->GetMethod(value);
    set->GetFirstExpression(size);
    set->GetSecondExpression(size);
    set->GetThirdExpression(size);
    UG_FEATURE_EDGE_BLEND_EDGE_DEF* definition = nullptr;
    UG_ENTITY* edge = nullptr;
    // The first edge definition stands for the whole set. It is followed only after success, since
    // a set may have none.
    if (set->GetEdgeDef(0, definition) == KELMUG_OK) definition->GetEdge(edge);
  }
}

// Puts one feature id to the whole list of parameter getters, whatever kind of feature it belongs
// to. Most of them therefore meet a feature that isn't theirs and have to cope with it.
void look_at_parameters(UG_FEATURES& features, std::uint32_t id) {
  // Record is deduced from the getter, so each call gets a new record of the right type, which
  // goes away when the lambda returns. The result is ignored. A getter fits in the list below if
  // it takes an id and a reference to its record.
  const auto ask = [&]<class Record>(std::int32_t (UG_FEATURES::*get)(std::uint32_t, Record&)) {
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
  ask(&UG_FEATURES::GetChamferParameters);
  ask(&UG_FEATURES::GetEdgeBlendParameters);
  ask(&UG_FEATURES::GetFaceBlendParameters);
  ask(&UG_FEATURES::GetExtrudedParameters);
  ask(&UG_FEATURES::GetRevolvedParameters);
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
  ask(&UG_FEATURES::GetRectangularArrayParameters);
  ask(&UG_FEATURES::GetCircularArrayParameters);
  ask(&UG_FEATURES::GetInstanceParameters);
  ask(&UG_FEATURES::GetPatternFeatureParameters);
  ask(&UG_FEATURES::GetPatternInstanceParameters);
  ask(&UG_FEATURES::GetPatternGeometryParameters);
  ask(&UG_FEATURES::GetBlockParameters);
  ask(&UG_FEATURES::GetCylinderParameters);
  ask(&UG_FEATURES::GetSphereParameters);
  ask(&UG_FEATURES::GetConeParameters);
  ask(&UG_FEATURES::GetHoleParameters);
  ask(&UG_FEATURES::GetCableParameters);
  ask(&UG_FEATURES::GetSweptParameters);

  // Asked for outside the lambda because its tool is still needed afterwards.
  UG_BOOLEAN_PARAMETERS boolean;
  features.GetBooleanParameters(id, boolean);
  // If the tool is a body, its Parasolid data is fetched into a buffer that has to be freed here;
  // the content isn't read.
  if (UG_BODY* tool = UG_BODY::cast(boolean.tool)) {
    std::int32_t size = 0;
    std::uint8_t* data = nullptr;
    std::uint32_t kind = 0;
    tool->GetParasolidBufferDefault(size, data, kind);
    KELMUG::DeleteMemory(data);
  }
  char* name = nullptr;
  features.GetName(id, name);
  // The name comes back through a pointer that the caller has to free.
  KELMUG::DeleteMemory(name);
  features.GetTransform(id);
  // The three lists are fetched before the loop starts, and each is asked for its first item
  // without a look at its length, so empty ones are asked as well.
  for (UG_ITERATOR* made : {features.GetFaces(id), features.GetEdges(id), features.GetFeatureBodies(id)}) {
    made->GetItem(0);
  }
}

}  // namespace

// Goes through the features twice: first by id through UG_FEATURES, which asks for the parameter
// records, and then as objects, through the interface that each one has. Unless both the table and
// the list can be had, neither pass is made.
void look_at_features(UG_PART& part) {
  UG_FEATURES* features = nullptr;
  UG_FEATURE_ITERATOR* list = nullptr;
  if (part.GetFeatures(features) != KELMUG_OK || part.GetFeatureIterator(list) != KELMUG_OK) return;
  UG_POINT_SET* points = nullptr;
  // Asks for the last point set: index 3 of 4. Without any the index is -1, so GetPointSet has to
  // refuse a negative one.
  part.GetPointSet(static_cast<std::int32_t>(part.GetNumPointSets()) - 1, points);
  UG_FEAT_ITERATOR* ids = features->GetIterator();
  for (std::int32_t i = 0; i < ids->GetCount(); ++i) look_at_parameters(*features, ids->GetItem(i));
  // The tests are separate, so a feature is asked through every interface below that its casts
  // yield.
  for (UG_FEATURE* feature : *list) {
    if (UG_FEATURE_POCKET* pocket = UG_FEATURE_POCKET::cast(feature)) look_at(*pocket);
    if (UG_FEATURE_SLOT* slot = UG_FEATURE_SLOT::cast(feature)) look_at(*slot);
    if (UG_FEATURE_THREAD* thread = UG_FEATURE_THREAD::cast(feature)) look_at(*thread);
    if (UG_FEATURE_DRAFT* draft = UG_FEATURE_DRAFT::cast(feature)) look_at(*draft);
    if (UG_FEATURE_CHAMFER* chamfer = UG_FEATURE_CHAMFER::cast(feature)) look_at(*chamfer);
    if (UG_FEATURE_EDGE_BLEND* blend = UG_FEATURE_EDGE_BLEND::cast(feature)) look_at(*blend);
    look_at_repeated(feature);
    // Takes the member holes, the members of a group or the key features of a mirror. These lists
    // are only asked for and not walked.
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
