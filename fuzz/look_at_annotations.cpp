// Asks annotations, dimensions, regions and product definitions for all that they tell, and reads every text and list.
#include "walk.h"

namespace kelmug::fuzz {
namespace {

/// Those that an annotation or a dimension is attached to.
void read_and_release(std::int64_t count, UG_ASSOCIATED_OBJECT* objects) {
  // The objects are read before the array that holds their pointers is released.
  for (std::int64_t i = 0; i < count; ++i) read(objects[i].object);
  release(count, objects);
}

void look_at(UG_ANNOTATION_CENTERLINE& centerline) {
  std::int32_t count = 0;
  UG_ASSOCIATED_OBJECT* objects = nullptr;
  centerline.GetAssociatedObjects(count, objects);
  read_and_release(count, objects);
  std::uint32_t lengths = 0;
  double* values = nullptr;
  centerline.GetValues(lengths, values);
  // Comparing each value makes the loop touch the whole array; lengths is the number of doubles in
  // it.
  for (std::uint32_t i = 0; i < lengths; ++i) seen = seen + (values[i] > 0);
  UG_ENTITY* curve = nullptr;
  centerline.GetCurve(curve);
  read(curve);
}

void look_at(UG_ANNOTATION_EDGE_CONDITION& condition) {
  // The getters share one signature, so a list of member pointers can drive them. The pointer
  // starts as null in each round, so no text of an earlier getter is read again.
  for (const auto get :
       {&UG_ANNOTATION_EDGE_CONDITION::GetText, &UG_ANNOTATION_EDGE_CONDITION::GetLastLine,
        &UG_ANNOTATION_EDGE_CONDITION::GetFirstLine, &UG_ANNOTATION_EDGE_CONDITION::GetSecondBlockLastLine}) {
    const char* text = nullptr;
    (condition.*get)(text);
    read(text);
  }
}

void look_at(UG_ANNOTATION_FCF_FRAME& frame) {
  UG_FCF_TOLERANCE* tolerance = nullptr;
  frame.GetTolerance(tolerance);
  for (const char* text : {tolerance->value, tolerance->value_2, tolerance->unit_length}) read(text);
  for (std::int32_t i = 0; i < tolerance->modifier_count; ++i) read(tolerance->modifiers[i].text);
  for (const auto get :
       {&UG_ANNOTATION_FCF_FRAME::GetPrimaryDatumReferences, &UG_ANNOTATION_FCF_FRAME::GetSecondaryDatumReferences,
        &UG_ANNOTATION_FCF_FRAME::GetTertiaryDatumReferences}) {
    // Starts at 0 for each of the three getters, so one that gives nothing leaves the loop below
    // without a round.
    std::uint32_t count = 0;
    UG_FCF_DATUM_REFERENCE* datums = nullptr;
    (frame.*get)(count, datums);
    for (std::uint32_t i = 0; i < count; ++i) read(datums[i].label);
  }
  std::uint32_t count = 0;
  UG_FCF_INDICATOR* indicators = nullptr;
  frame.GetIndicators(count, indicators);
  // An indicator can come without a datum; its label is then passed on as null instead of being
  // followed.
  for (std::uint32_t i = 0; i < count; ++i) read(indicators[i].datum ? indicators[i].datum->label : nullptr);
}

void look_at(UG_ANNOTATION_FCF& control_frame) {
  std::uint32_t frames = 0;
  control_frame.GetFrameCount(frames);
  // GetFrame takes a signed index while the count is unsigned, hence the cast. Each frame is
  // looked at alone before the strings of the whole control frame.
  for (std::int32_t i = 0; i < static_cast<std::int32_t>(frames); ++i) {
    UG_ANNOTATION_FCF_FRAME* frame = nullptr;
    control_frame.GetFrame(i, frame);
    look_at(*frame);
  }
  look_at_strings(control_frame);
}

void look_at(UG_ANNOTATION_SURFACE_FINISH& finish) {
  std::uint32_t place = 0;
  const char* text = nullptr;
  // No count is asked for: the index rises until the getter returns something other than
  // KELMUG_OK. The loop ends only because an index past the last one is refused.
  for (std::int32_t i = 0; finish.GetText(i, place, text) == KELMUG_OK; ++i) read(text);
  UG_ANNOTATION_SURFACE_FINISH_GEOMETRY* piece = nullptr;
  for (std::int32_t i = 0; finish.GetGeometry(i, piece) == KELMUG_OK; ++i) piece->GetKind(place);
}

// Asked of any annotation, whatever its kind, so that the getters also meet annotations that have
// no such symbol.
void look_at_symbols(UG_ANNOTATION& annotation) {
  UG_ID_SYMBOL_DATA id_symbol;
  UG_USER_SYMBOL_DATA user_symbol;
  annotation.GetIdSymbolData(id_symbol);
  annotation.GetUserSymbolData(user_symbol);
  read(user_symbol.members);
  read(user_symbol.texts);

  UG_WELD_DATA weld;
  // The record is read only after success, because the loop inside follows its count and its
  // array.
  if (annotation.GetWeldData(weld) == KELMUG_OK) {
    for (const char* text : {weld.top.size, weld.top.pitch, weld.bottom.angle, weld.standard}) read(text);
    for (std::int32_t i = 0; i < weld.reference_line_count; ++i) read(weld.reference_lines[i]);
  }
  UG_DATUM_TARGET_DATA target;
  annotation.GetDatumTargetData(target);
  release_inside(target);
}

void look_at(UG_ANNOTATION& annotation) {
  double point[3];
  annotation.GetModelOrigin(point);
  UG_TEXT_BLOCK* texts = nullptr;
  annotation.GetTextBlocks(texts);
  // The count is asked for only if there is an array. Otherwise it is 0, so that it never promises
  // blocks behind a null pointer.
  const std::int32_t text_count = texts ? annotation.GetTextBlockCount() : 0;
  read(texts, text_count);
  release(text_count, texts);

  std::int32_t count = 0;
  UG_LEADER_DATA* leaders = nullptr;
  annotation.GetLeaders(count, leaders);
  for (std::int32_t i = 0; i < count; ++i) {
    // Each leader has its own list of objects, reached through the array, so this has to come
    // before the array is freed.
    for (std::int32_t k = 0; k < leaders[i].object_count; ++k) read(leaders[i].objects[k].object);
  }
  KELMUG::DeleteMemory(leaders);
  // Record is deduced from the getter passed in, so one lambda serves three kinds of records. It
  // writes to the count declared above, which no longer tells the number of leaders afterwards.
  const auto ask = [&]<class Record>(KELMUG_ERROR (UG_ANNOTATION::*get)(std::int32_t&, Record*&)) {
    Record* records = nullptr;
    (annotation.*get)(count, records);
    for (std::int32_t i = 0; i < count; ++i) seen = seen + static_cast<std::size_t>(records[i].kind & 1);
    KELMUG::DeleteMemory(records);
  };
  ask(&UG_ANNOTATION::GetPolylines);
  ask(&UG_ANNOTATION::GetArcs);
  ask(&UG_ANNOTATION::GetSymbolPlacements);
  UG_TERMINATOR* terminators = nullptr;
  annotation.GetTerminators(terminators);
  KELMUG::DeleteMemory(terminators);
  if (UG_LINE_GEOMETRY* lines = annotation.GetLineGeometry()) {
    for (std::int32_t i = 0; i < lines->object_count; ++i) read(lines->objects[i].object);
  }
  UG_ASSOCIATED_OBJECT* objects = nullptr;
  // count is used once more and now belongs to the associated objects, which read_and_release
  // frees together with their array.
  annotation.GetAssociatedObjects(count, objects);
  read_and_release(count, objects);
  read(annotation.GetProductDefinitionName());
  look_at_symbols(annotation);

  // Part is deduced from the getter, and its type picks the overload of look_at. Those overloads
  // have to be declared above this function: they are in an unnamed namespace, where a later
  // lookup by argument type wouldn't find them.
  const auto look_at_part = [&]<class Part>(KELMUG_ERROR (UG_ANNOTATION::*get)(Part*&)) {
    Part* part = nullptr;
    if ((annotation.*get)(part) == KELMUG_OK && part) look_at(*part);
  };
  look_at_part(&UG_ANNOTATION::GetFcf);
  look_at_part(&UG_ANNOTATION::GetSurfaceFinish);
  look_at_part(&UG_ANNOTATION::GetEdgeCondition);
  look_at_part(&UG_ANNOTATION::GetCenterline);
}

void look_at(UG_DIMENSION& dimension) {
  std::uint32_t count = 0;
  // Both ways to the same kind of record are taken. Each round has its own record, and a failure
  // skips to the next getter without ending the function.
  for (const auto get : {&UG_DIMENSION::GetData, &UG_DIMENSION::GetDataCopy}) {
    UG_DIMENSION_DATA data;
    if ((dimension.*get)(count, data) != KELMUG_OK) continue;
    read(data.texts, data.text_count);
    // A dimension can have no line geometry, so the pointer is tested before the count behind it
    // is read.
    for (std::int32_t i = 0; data.lines && i < data.lines->object_count; ++i) read(data.lines->objects[i].object);
  }
  // From here count is the number of texts and no longer what the getters above wrote.
  dimension.GetTextCount(count);
  for (std::int32_t i = 0; i < static_cast<std::int32_t>(count); ++i) {
    UG_DIMENSION_TEXT* text = nullptr;
    dimension.GetText(i, text);
    read(text->blocks, text->block_count);
  }
  UG_ASSOCIATED_OBJECT* objects = nullptr;
  dimension.GetAssociatedObjects(count, objects);
  read_and_release(count, objects);
  UG_DIMENSION_PREFERENCES* preferences = nullptr;
  UG_DIMENSION_OPTIONAL_PREFERENCES* second_unit = nullptr;
  // The optional block is reached through the preferences, so both the result and the pointer are
  // tested first.
  if (dimension.GetPreferences(preferences) == KELMUG_OK && preferences) preferences->GetOptionalBlock(second_unit);
  double value = 0;
  dimension.GetValue(value);
}

void look_at(UG_ANNOTATION_REGION& region) {
  // Room for answers that aren't looked at again; later calls write over earlier ones.
  double number = 0, point[3];
  region.GetOrigin(point);
  region.GetRectangleSize1(number);
  region.GetCylinderPoint1(point);
  for (const auto get : {&UG_ANNOTATION_REGION::GetAreaObjects, &UG_ANNOTATION_REGION::GetBoundaryObjects,
                         &UG_ANNOTATION_REGION::GetAnnulusBoundaryObject, &UG_ANNOTATION_REGION::GetHatch}) {
    UG_ITERATOR* objects = nullptr;
    (region.*get)(objects);
    read(objects);
  }
  UG_ARBITRARY_REGION_AREA area;
  // Goes on until an index is refused, and reads the boundary of each area before the next one
  // replaces it.
  for (std::int32_t i = 0; region.GetArbitraryBoundary(i, area) == KELMUG_OK; ++i) read(area.boundary_objects);
}

void look_at(UG_PRODUCT_DEFINITION& definition) {
  std::int32_t count = 0;
  UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA* attributes = nullptr;
  definition.GetAttributes(count, attributes);
  for (std::int32_t i = 0; i < count; ++i) {
    // The nested lists are reached through the attributes: first the values of each one, then the
    // values of each of its fields. They all have to be read before the one DeleteMemory below.
    for (std::int32_t k = 0; k < attributes[i].value_count; ++k) read(attributes[i].values[k].text);
    for (std::int32_t k = 0; k < attributes[i].field_count; ++k) {
      const UG_PRODUCT_DEFINITION_FIELD& field = attributes[i].fields[k];
      for (std::int32_t n = 0; n < field.value_count; ++n) read(field.values[n]);
    }
  }
  KELMUG::DeleteMemory(attributes);
  read(definition.GetGeometry());
  read(definition.GetInstances());
}

void look_at(UG_PRODUCT_DEFINITION_INSTANCE& instance) {
  if (UG_ANNOTATION* annotation = instance.GetAnnotation()) seen = seen + (annotation->GetLeaderCount() > 0);
  if (UG_PRODUCT_DEFINITION_INSTANCE_DATA* data = instance.GetInstanceData()) seen = seen + (data->placement_count > 0);
  UG_TEXT_BLOCK* text = nullptr;
  instance.GetTextBlock(text);
  if (text) read(text, 1);
  // The single block is released as an array of one, or of none if no text came back.
  release(text ? 1 : 0, text);
}

}  // namespace

// The casts are independent tests and not a chain of else, so an entity that answers to more than
// one interface is looked at through each of them. A new kind needs its overload and a line here.
void look_at_annotation(UG_ENTITY& entity) {
  if (UG_ANNOTATION* annotation = UG_ANNOTATION::cast(&entity)) look_at(*annotation);
  if (UG_DIMENSION* dimension = UG_DIMENSION::cast(&entity)) look_at(*dimension);
  if (UG_DIMENSION_SET* set = UG_DIMENSION_SET::cast(&entity)) read(set->GetMembers());
  if (UG_ANNOTATION_REGION* region = UG_ANNOTATION_REGION::cast(&entity)) look_at(*region);
  if (UG_PRODUCT_DEFINITION* definition = UG_PRODUCT_DEFINITION::cast(&entity)) look_at(*definition);
  if (UG_PRODUCT_DEFINITION_INSTANCE* instance = UG_PRODUCT_DEFINITION_INSTANCE::cast(&entity)) look_at(*instance);
}

}  // namespace kelmug::fuzz
