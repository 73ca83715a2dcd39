// A walk through all that a part holds, as by a host that shows everything. Whatever the file holds, nothing may crash,
// hang or leak on the way.
#include "look_at_part.h"

#include "walk.h"

namespace kelmug::fuzz {
namespace {

// Walks through a part by calling the getters of what it holds. look_at_everything is the way in
// and runs three walks: the part with its settings and entities, then the assembly, then the
// features. Each entity goes through look_at(UG_ENTITY&), which asks what suits any entity and
// then tries casts to reach the getters of its own kind. Memory that a getter hands over is given
// back soon after use, through KELMUG::DeleteMemory, release or release_inside. The walk through
// components is bounded by a counter that the whole recursion shares.
void release_chunks(std::int32_t count, std::int32_t* sizes, std::uint8_t** chunks) {
  for (std::int32_t i = 0; i < count; ++i) KELMUG::DeleteMemory(chunks[i]);
  KELMUG::DeleteMemory(sizes);
  KELMUG::DeleteMemory(chunks);
}

void look_at(UG_BODY& body) {
  std::uint32_t kind = 0;
  std::int32_t counts[2] = {}, *sizes[2] = {};
  std::uint8_t** chunks[2] = {};
  // One call fills two sets of chunks, each with its own count, sizes and pointers, hence the
  // arrays of two. They start out as zero and null, so if the call leaves them alone,
  // release_chunks finds no chunk to go through.
  body.GetParasolidDataEx(0, counts[0], sizes[0], chunks[0], counts[1], sizes[1], chunks[1], kind);
  for (const int i : {0, 1}) release_chunks(counts[i], sizes[i], chunks[i]);
  for (std::int32_t i = 0; i < body.GetPartitionEntryCount(); ++i) body.GetPartitionBody(i);
  UG_MASS_PROPERTIES properties;
  double box[6];
  UG_ENTITY* promotion = nullptr;
  body.GetPromotion(promotion);
  body.GetMassProperties(properties);
  body.GetBodyBox(box);
  body.GetKernelBodyId();
  body.GetPartitionKind(kind);
  UG_FEATURES* features = nullptr;
  if (body.GetFeatures(features) == KELMUG_OK) features->GetIterator();
  body.IsLinkedBody();
  body.GetBrefValue();
  // Faces and edges share this loop: each item is tried as both, and the cast that does not fit
  // gives null. Either list may be null, which the inner condition catches.
  for (UG_ITERATOR* parts : {body.GetFaces(), body.GetEdges()}) {
    for (std::int32_t i = 0; parts && i < parts->GetCount(); ++i) {
      UG_ENTITY *first = nullptr, *second = nullptr;
      UG_ITERATOR* tolerances = nullptr;
      // The commas make one statement of the five calls, so that all of them stay under the if.
      if (UG_FACE* face = UG_FACE::cast(parts->GetItem(i)))
        face->GetEdges(), face->GetBody(), face->GetId(0), face->GetSourceId(kind),
            face->GetToleranceFeatures(tolerances);
      if (UG_EDGE* edge = UG_EDGE::cast(parts->GetItem(i)))
        edge->GetFaces(first, second), edge->GetBody(), edge->GetSourceId(kind);
    }
  }
}

void look_at(UG_PART_FAMILY& family) {
  std::uint32_t rows = 0, columns = 0;
  family.GetNumRows(rows);
  family.GetNumColumns(columns);
  std::int32_t count = 0;
  char** cells = nullptr;
  family.GetRow(0, count, cells);
  // The row has to be released before GetColumn writes to cells, or the only pointer to it would
  // be lost.
  release(count, cells);
  family.GetColumn(0, count, cells);
  release(count, cells);
  UG_FAMILY_ATTRIBUTE attribute;
  // No count is asked for: the loop ends at the first index that the getter refuses. The struct is
  // used again for each index, so its contents are released before the next call.
  for (std::int32_t i = 0; family.GetFamilyAttribute(i, attribute) == KELMUG_OK; ++i) release_inside(attribute);
  family.GetRecordText();
}

// Accepts null, so that callers can pass the result of a cast straight in.
template <class Curve>
void look_at_curve(Curve* curve) {
  if (!curve) return;
  UG_END_POINT_DISPLAY* display = nullptr;
  if (curve->GetEndPointDisplay(display) == KELMUG_OK && display->color) display->color->GetName();
}

// Does the same for curves that have a center and a matrix. It ends with look_at_curve, so callers
// need not call that as well.
template <class Curve>
void look_at_plane_curve(Curve* curve) {
  if (!curve) return;
  double vector[3];
  curve->GetCenter(vector);
  curve->GetMatrix()->GetZDirection(vector);
  look_at_curve(curve);
}

void look_at(UG_BCURVE& curve) {
  const double* numbers = nullptr;
  std::uint32_t count = 0;
  // Poles and knots come as pointers to const and are not freed here, unlike the vertices in
  // look_at_facets.
  curve.GetPoles(numbers, count);
  curve.GetKnots(numbers, count);
  curve.IsRational();
  look_at_curve(&curve);
}

void look_at_datum(UG_ENTITY& entity) {
  double vector[3], corners[4][3];
  UG_MATRIX* matrix = nullptr;
  if (UG_PLANE* plane = UG_PLANE::cast(&entity)) plane->GetMatrix(matrix), plane->GetNormal(vector);
  if (UG_CSYS* csys = UG_CSYS::cast(&entity)) csys->GetXDirection(vector), csys->GetFeatureName();
  if (UG_DATUM_AXIS* axis = UG_DATUM_AXIS::cast(&entity)) axis->GetDirection(vector), axis->GetFeatureName();
  if (UG_DATUM_PLANE* plane = UG_DATUM_PLANE::cast(&entity)) {
    plane->GetCornerPoints(corners[0], corners[1], corners[2], corners[3]);
    plane->GetMatrix(matrix);
    plane->GetFeatureName();
  }
  // Only the branches for planes and datum planes set matrix. For other entities it is still null.
  if (matrix) matrix->GetZDirection(vector);
}

/// Every number of a facet must lead to something.
void look_at_facets(UG_FACETED_MODEL& model) {
  std::int32_t count = 0;
  double *vertices = nullptr, *normals = nullptr;
  model.GetVertices(count, vertices);
  model.GetNormals(count, normals);
  // Hides the seen that the other walks add to. A write to a volatile must be carried out, so the
  // compiler cannot drop the array reads that supply the values.
  [[maybe_unused]] volatile double seen = 0;
  for (std::int32_t i = 0; i < model.GetFacetCount(); ++i) {
    UG_FACET* facet = model.GetFacet(i);
    if (!facet) return;
    const std::uint32_t *at = nullptr, *normal_at = nullptr, *beyond = nullptr;
    facet->GetVertexIndices(at);
    facet->GetSecondIndices(normal_at);
    facet->GetThirdIndices(beyond);
    facet->GetColor();
    for (std::uint32_t corner = 0; corner < facet->GetVertexCount(); ++corner) {
      // The array is flat, with three numbers for each vertex. Index 4 reads vertices[14], the
      // last number of its vertex, so the whole triple has to lie within the array.
      if (vertices) seen = vertices[3 * at[corner] + 2];
      if (normals && normal_at) seen = normals[3 * normal_at[corner] + 2];
      // A corner without a neighbor holds UG_FACET_INDEX_NONE, which is no facet number and must
      // be skipped before the lookup below.
      if (!beyond || beyond[corner] == UG_FACET_INDEX_NONE) continue;
      seen = model.GetFacet(static_cast<std::int32_t>(beyond[corner]))->GetVertexCount();
    }
  }
  KELMUG::DeleteMemory(vertices);
  KELMUG::DeleteMemory(normals);

  std::uint32_t** rows = nullptr;
  std::int32_t* colors = nullptr;
  // The facet pointers from the loop above are not used after this call, and code added below
  // should not use them either. The two getters that follow are asked once the facet data has been
  // let go.
  model.FreeFacetData();
  model.GetFacetVertexIndices(count, rows);
  // Each row is a block of its own, so the rows go before the array that holds their addresses.
  for (std::int32_t i = 0; i < count; ++i) KELMUG::DeleteMemory(rows[i]);
  KELMUG::DeleteMemory(rows);
  model.GetFacetColors(count, colors);
  KELMUG::DeleteMemory(colors);
}

void look_at(UG_FACETED_MODEL& model) {
  UG_ENTITY* owner = nullptr;
  std::uint32_t value = 0;
  std::uint8_t* jt_data = nullptr;
  // This ends up calling FreeFacetData, so the questions below are put to a model in that state.
  look_at_facets(model);
  model.GetOwner(owner, value);
  model.GetJtData(value, jt_data);
  KELMUG::DeleteMemory(jt_data);
  model.GetUnitFactor();
  for (std::int32_t i = 0; i < model.GetChildModelCount(); ++i) model.GetChildModel(i)->GetPersistentId();
  for (std::int32_t i = 0; i < model.GetLodCount(); ++i) {
    UG_FACETED_MODEL_LOD* level = nullptr;
    UG_ITERATOR* faces = nullptr;
    UG_COLOR* color = nullptr;
    model.GetLod(i, level);
    // The bound is inclusive, so the last pass asks for the index that equals the count. A count
    // of 2 gives 0, 1 and 2, and a count of 0 still gives one pass.
    for (std::int32_t k = 0; k <= level->GetSecondCount(); ++k) {
      level->GetSecondObject(k, color);
      level->GetSecondValue(k, value);
      level->GetGroupFaces(k, faces);
    }
    for (std::int32_t k = 0; k <= level->GetFirstCount(); ++k) {
      level->GetFirstObject(k, color);
      level->GetFirstValue(k, value);
      level->GetFace(k);
    }
  }
}

void look_at(UG_CONSTRAINT& constraint) {
  UG_ENTITY* linked = nullptr;
  const UG_EXPRESSION_INFO* expression = nullptr;
  constraint.GetSourceConstraint(linked);
  constraint.GetComponent(linked);
  constraint.GetDisplayedFlag();
  if (constraint.GetExpression(expression) == KELMUG_OK && expression) read(expression->formula);
  UG_CONSTRAINT_REFERENCE* reference = nullptr;
  // As with the family attributes, the first index that fails ends the loop.
  for (std::int32_t i = 0; constraint.GetReference(i, reference) == KELMUG_OK; ++i) {
    double point[3];
    reference->GetPoint(point);
    for (UG_ENTITY* tied : {reference->GetGeometry(), reference->GetComponent(), reference->GetMovableComponent()}) {
      read(tied);
    }
  }
}

// Begins with what can be asked of any entity, then tries the casts without else, so an entity
// that fits several types gets the questions for each. Entities come here from the lists of the
// part and from components.
void look_at(UG_ENTITY& entity) {
  double vector[3];
  std::uint8_t flag1, flag2;
  UG_ITERATOR* list = nullptr;
  std::int32_t count = 0;
  UG_OBJECT_ATTRIBUTE* attributes = nullptr;
  UG_ENTITY_HANDLE* handle = nullptr;
  entity.GetLineFont();
  entity.GetLineWidth();
  entity.GetNamePosition(vector);
  entity.GetAnnotations(list);
  entity.GetGroups();
  entity.GetViews(list);
  entity.GetSketchInfo(flag1, flag2);
  entity.GetDisplayFlag();
  if (UG_COLOR* color = entity.GetColor()) color->GetName();
  entity.GetAttributes(count, attributes);
  release(count, attributes);
  entity.GetHandle(handle);
  KELMUG::DeleteMemory(handle);
  if (UG_POINT* point = UG_POINT::cast(&entity)) point->GetCoordinates(vector), point->GetFeatureName();
  // These calls rely on the null test at the top of look_at_curve and look_at_plane_curve, since
  // at least some of the casts give null.
  look_at_curve(UG_LINE::cast(&entity));
  look_at_plane_curve(UG_ARC::cast(&entity));
  look_at_plane_curve(UG_ELLIPSE::cast(&entity));
  look_at_plane_curve(UG_PARABOLA::cast(&entity));
  look_at_plane_curve(UG_HYPERBOLA::cast(&entity));
  if (UG_BCURVE* curve = UG_BCURVE::cast(&entity)) look_at(*curve);
  look_at_datum(entity);
  if (UG_BODY* body = UG_BODY::cast(&entity)) look_at(*body);
  if (UG_GROUP* group = UG_GROUP::cast(&entity)) group->GetMembers(), group->GetSubGroups(), group->IsTopLevel();
  if (UG_FACETED_MODEL* model = UG_FACETED_MODEL::cast(&entity)) look_at(*model);
  if (UG_MATRIX* matrix = UG_MATRIX::cast(&entity)) matrix->GetZDirection(vector);
  if (UG_REFERENCE_SET* set = UG_REFERENCE_SET::cast(&entity)) {
    set->GetEntities(UG_TYPE_BODY, list);
    set->GetInstances();
    set->GetComponents();
  }
  if (UG_COMPONENT_GROUP* group = UG_COMPONENT_GROUP::cast(&entity)) {
    UG_ENTITY* component = nullptr;
    for (std::int32_t i = 0; i < group->GetNumComponents(); ++i) group->GetComponent(i, component);
  }
  if (UG_PART_FAMILY* family = UG_PART_FAMILY::cast(&entity)) look_at(*family);
  if (UG_CONSTRAINT* constraint = UG_CONSTRAINT::cast(&entity)) look_at(*constraint);
  if (UG_PROMOTION* promotion = UG_PROMOTION::cast(&entity)) promotion->GetBody(), promotion->GetComponent();
  // From here on the entity is passed on without a cast. look_at_material and look_at_gdt do their
  // own casting and leave entities of other kinds alone.
  look_at_appearance(entity);
  look_at_material(entity);
  look_at_annotation(entity);
  look_at_drawing(entity);
  look_at_gdt(entity);
  look_at_view(entity);
}

void look_at_settings(UG_PART& part) {
  UG_COLOR* color = nullptr;
  UG_BACKGROUND background;
  std::uint32_t widths[3], density_unit;
  double density;
  part.GetLayerStatus(1);
  part.GetSolidParameterA(density, density_unit);
  part.GetSketchColorA(color);
  if (UG_PART_DISPLAYPROPERTIES* display = part.GetDisplayProperties()) display->GetBackground(background);
  UG_PART_PREFERENCES* preferences = nullptr;
  // The return skips the rest of the function, so a setting that does not need the preferences
  // belongs above this line.
  if (part.GetPartPreferences(preferences) != KELMUG_OK) return;
  preferences->GetPairColorA(color);
  preferences->GetColor(color);
  preferences->GetLineWidths(widths);
}

/// Files can have more components than anybody could walk through.
void look_at(UG_COMPONENT& component, int& left) {
  // left is passed by reference, so it bounds the components visited in the whole tree and not the
  // depth. Starting from 1000, the 1000th call brings it to 0 and still runs; the next one brings
  // it to -1 and returns at once, as do those after it.
  if (--left < 0) return;
  UG_OCCURRENCE_PATH path;
  UG_COMPONENT_OVERRIDE_DATA data;
  UG_MASS_PROPERTIES properties;
  component.GetTransform()->GetValues();
  component.GetPartFilePath();
  component.GetPart();
  component.GetParent();
  component.GetReferenceSetName();
  component.GetModInfo()->GetModificationCode();
  component.GetLoadStatus();
  component.GetOverrideData(data);
  component.GetMassProperties(properties);
  component.GetOccurrencePath(path);
  release_inside(path);
  component.FindOccurrence(component.GetParent());
  component.GetOrderedChildren();
  for (const UG_TYPE type : {UG_TYPE_BODY, UG_TYPE_POINT, UG_TYPE_CSYS}) {
    UG_ITERATOR* shown = nullptr;
    component.GetEntities(type, shown);
    for (UG_ENTITY* object : *shown) look_at(*object);
  }
  // Goes depth first, and the children draw on the same counter. This also ends the walk if
  // components should lead back to one another.
  for (UG_ENTITY* child : *component.GetChildren()) look_at(*UG_COMPONENT::cast(child), left);
}

void look_at_assembly(UG_PART& part) {
  // One allowance covers both the tree under the root component and the component list of the
  // part. A component met on both ways counts twice, and a large tree can leave nothing for the
  // list.
  int left = 1000;
  if (UG_COMPONENT* top = KELMUG::GetRootComponent()) look_at(*top, left);
  for (UG_ENTITY* item : *part.GetComponents()) look_at(*UG_COMPONENT::cast(item), left);
  for (UG_ENTITY* item : *part.GetInstances()) {
    UG_INSTANCE* instance = UG_INSTANCE::cast(item);
    instance->GetPartFileName();
    instance->GetPart();
    instance->GetReferenceSet();
    instance->GetLoadStatus();
  }
  for (std::int32_t i = 0; i < part.GetNumOccurrenceOverrides(); ++i) {
    UG_OCCURRENCE_OVERRIDE changed;
    part.GetOccurrenceOverride(i, changed);
    release_inside(changed);
  }
  for (std::int32_t i = 0; i < part.GetNumAssemblyOverrides(); ++i) {
    UG_ASSEMBLY_OVERRIDE changed;
    part.GetAssemblyOverride(i, changed);
  }
  UG_BOM* bom = KELMUG::GetBom();
  // Without a bill of materials the loop starts from null and does not run. Otherwise it follows
  // the chain of items until GetNext gives null.
  for (UG_BOM_Item* item = bom ? bom->GetFirstItem() : nullptr; item; item = item->GetNext()) item->GetData();
  KELMUG::GetNumOfAllParts();
}

void look_at(UG_PART& part) {
  look_at_settings(part);
  look_at_views_of(part);
  // Tries the type numbers from 0 to 704 one by one instead of naming types. Parts lists and
  // datums are asked for by their own constants below.
  for (std::int32_t type = 0; type <= 704; ++type) {
    UG_ITERATOR* entities = nullptr;
    part.GetEntities(type, entities);
    for (std::int32_t i = 0; i < entities->GetCount(); ++i) look_at(*entities->GetItem(i));
  }
  UG_ITERATOR* lists = nullptr;
  part.GetEntities(UG_TYPE_PARTS_LIST, lists);
  for (UG_ENTITY* list : *lists) look_at(*list);
  UG_ITERATOR* datums = nullptr;
  part.GetEntities(UG_TYPE_GDT_DATUM, datums);
  for (UG_ENTITY* datum : *datums) look_at(*datum);
  if (UG_ENTITY* view = part.GetGdtViewObject()) view->GetName();
  for (std::int32_t i = 0; i < part.GetNumAttributes(); ++i) {
    UG_OBJECT_ATTRIBUTE attribute;
    // The attribute is released only after success, when the getter has filled it.
    if (part.GetAttribute(i, attribute) == KELMUG_OK) release_inside(attribute);
  }
  std::uint32_t texts = 0;
  // Goes straight to the last entry, where a count that is too large shows. With 3 attributes that
  // is first[2].
  if (UG_PART_ATTRIBUTES* const* first = part.GetPartAttributes(texts)) first[texts - 1]->GetValue();
  if (UG_MATRIX4X4* box = part.GetBoundingBoxData()) box->GetValues();
  UG_ES_PART_ATTRIBUTE properties;
  part.GetEsPartAttribute(properties);
  for (std::int32_t i = 0; i < part.GetNumLayerCategories(); ++i) {
    UG_LAYER_CATEGORY* category = part.GetLayerCategory(i);
    category->GetName();
    category->GetLayers();
  }
  // Fonts are numbered from 1, so the last number is the count itself. The counter has 64 bits
  // because a 32-bit one, compared by <= with the largest 32-bit count, would wrap to 0 and never
  // end.
  for (std::uint64_t i = 1; i <= part.GetNumFonts(); ++i) {
    char* name = nullptr;
    std::uint32_t kind = 0;
    part.GetFont(static_cast<std::int32_t>(i), name, kind);
    KELMUG::DeleteMemory(name);
  }
  if (UG_EXPRESSIONS* expressions = part.GetExpressions()) {
    for (const UG_EXPRESSION_INFO* expression : *expressions) read(expression->formula);
  }
  part.GetFamilyTemplatePath();
  std::uint8_t flag = 0;
  part.GetNavigatorOrder(texts, flag);
  UG_SAVE_HISTORY* history = part.GetSaveHistory();
  // The history may be null, which the condition tests on each pass before asking for the number
  // of records.
  for (std::int32_t i = 0; history && i < history->GetNumRecords(); ++i) {
    UG_SAVE_RECORD record;
    history->GetRecord(i, record);
    release_inside(record);
  }
}

}  // namespace

// The walks share no results: each gets only the part and fetches what it needs.
void look_at_everything(UG_PART& part) {
  look_at(part);
  look_at_assembly(part);
  look_at_features(part);
}

}  // namespace kelmug::fuzz
