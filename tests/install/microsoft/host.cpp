// A host as Microsoft's compilers build it, which lay out classes and pass arguments in their own way. For each public
// header it asks something, and reads a record, whose value tells that both sides mean the same. To add a line, name a
// sample that has the object, and what the library answers elsewhere.
#include <kelmug/kelmug.h>

extern "C" {
int _fltused = 0;  // their compilers ask for it where there are floating-point numbers
// These functions are declared by hand, as no header of the C runtime is included.
int printf(const char* format, ...);
int strcmp(const char* a, const char* b);
void exit(int code);
bool is_root_part_of_c_host(const ug_wchar* path);
}

namespace {

// Becomes the exit code of the program, so 0 means that all held.
int failures = 0;

// Reports a false condition and goes on, so that one run lists the others too.
void expect(bool holds, const char* what) {
  if (holds) return;
  printf("not true: %s\n", what);
  ++failures;
}
// Passes the text of the condition along with its value. The macro takes one argument, so a comma
// in a condition has to stand inside parentheses.
#define EXPECT(condition) expect(condition, #condition)

// A null first text counts as different and never reaches strcmp.
bool same(const char* a, const char* b) { return a && strcmp(a, b) == 0; }

// The result of OpenFile isn't looked at, since a missing root part tells of a failure. The
// program then ends at once, because the callers use the part without a check.
UG_PART* open(const ug_wchar* path) {
  KELMUG::OpenFile(path);
  UG_PART* part = KELMUG::GetRootPart();
  if (!part) printf("can't open %ls\n", path), exit(1);
  return part;
}

// Ends the program when there is no such object, so callers can cast and use the result directly.
UG_ENTITY* first(UG_PART* part, std::int32_t type) {
  UG_ITERATOR* objects = nullptr;
  part->GetEntities(type, objects);
  if (objects->GetCount() == 0) printf("no object of type %d\n", type), exit(1);
  return objects->GetItem(0);
}

// The expected values come from house() and its sample values in make_samples.cpp. Change them
// there and here together.
void ask_about_a_house() {
  UG_PART* part = open(L"examples/sample.prt");
  // types.h, kelmug.h
  UG_DATE date = {};
  EXPECT(KELMUG::GetLastModifiedTime(L"examples/sample.prt", date) == KELMUG_OK && date.year == 2024);
  EXPECT(KELMUG::GetKELMUGVersion() > 29);
  // entity.h, part.h
  UG_ENTITY* object = first(part, UG_TYPE_LINE);
  UG_ENTITY_HANDLE* handle = nullptr;
  UG_ENTITY* found = nullptr;
  // The object is turned into a handle and found again by it. The handle belongs to the host,
  // which releases it below.
  EXPECT(object->GetHandle(handle) == KELMUG_OK && handle->persistent_id == object->GetPersistentId());
  EXPECT(part->GetEntityByHandle(handle, found) == KELMUG_OK && found == object);
  KELMUG::DeleteMemory(handle);
  // geometry.h
  double end[3];
  UG_LINE::cast(object)->GetEndPoint(end);
  // The first line of the house runs along the front of the floor, from the origin to its width of
  // 8000.
  EXPECT(end[0] == 8000 && end[1] == 0 && end[2] == 0);
  // settings.h
  UG_BACKGROUND background;
  part->GetDisplayProperties()->GetBackground(background);
  EXPECT(background.kind2 == UG_BACKGROUND_NONE);
  // This line is brick, whose green share is 0.28: 0.28 * 255 = 71.4, which gives 71.
  EXPECT(object->GetColor()->GetGreen() == 71);
  // file_properties.h
  UG_SAVE_RECORD save;
  part->GetSaveHistory()->GetRecord(0, save);
  EXPECT(same(save.user, "ann") && save.date.month == 6);
}

void ask_about_a_bench() {
  UG_PART* part = open(L"examples/bench/bench.prt");
  // assembly.h
  UG_COMPONENT* leg = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(1));
  // Child 1 is the second leg that bench() places. Its offset in x, 1120, is the fourth of the
  // values, at the end of the first row.
  EXPECT(leg->GetTransform()->GetValues()[3] == 1120);
  // A quantity of 3 can only mean the legs, as the other parts occur once. The suppressed leg is
  // counted with them.
  EXPECT(KELMUG::GetBom()->GetFirstItem()->GetNext()->GetData()->quantity == 3);
  // All fields start at 1, so that a 0 afterwards must have been written by the call. The same
  // holds for moments_code below.
  UG_COMPONENT_OVERRIDE_DATA own = {1, 1, 1, 1, 1, {1}};
  leg->GetOverrideData(own);
  EXPECT(own.has_color == 0 && own.quantity_kind == UG_QUANTITY_NONE);
  // body.h
  UG_ITERATOR* bodies = nullptr;
  EXPECT(leg->GetEntities(UG_TYPE_BODY, bodies) == KELMUG_OK && bodies->GetCount() == 1);
  UG_BODY* body = UG_BODY::cast(bodies->GetItem(0));
  UG_MASS_PROPERTIES mass;
  mass.moments_code = 1;
  EXPECT(body->GetMassProperties(mass) == KELMUG_OK && mass.moments_code == 0);
  // facets.h
  UG_FACETED_MODEL* mesh = UG_FACETED_MODEL::cast(body->GetFacetedModel());
  // The leg is a block with six faces of four corners, and each of them counts as one facet.
  EXPECT(mesh->GetFacetCount() == 6 && mesh->GetHeaderInfo()->distances[0] == 500);
  EXPECT(part->IsAssembly());
}

void ask_about_tolerances() {
  // dimensions.h, annotations.h
  UG_DIMENSION* dimension = UG_DIMENSION::cast(first(open(L"examples/plate.prt"), UG_TYPE_DIMENSION));
  std::uint32_t kind = 0;
  UG_DIMENSION_DATA data;
  EXPECT(dimension->GetData(kind, data) == KELMUG_OK && data.lines->object_count == 2);
  UG_DIMENSION_PREFERENCES* preferences = nullptr;
  UG_TOLERANCE_VALUE* tolerance = nullptr;
  EXPECT(dimension->GetPreferences(preferences) == KELMUG_OK);
  // The upper tolerance is the second of the sizes that measured_plate() writes.
  EXPECT(preferences->GetPrimaryBlock(tolerance) == KELMUG_OK && tolerance->upper == 0.2);
  // gdt.h
  UG_GDT_DATUM_INFO datum;
  UG_PART* part = open(L"fuzz/seeds/load/tolerances-nx12.prt");
  EXPECT(UG_GDT_DATUM::cast(first(part, UG_TYPE_GDT_DATUM))->GetInfo(datum) == KELMUG_OK && same(datum.label, "A"));
}

// The numbers asked for here are those that subjects() in make_samples.cpp writes, such as the
// sheet size 297, the density 7850 and the attribute value 12.
void ask_about_other_subjects() {
  UG_PART* part = open(L"tests/install/subjects.prt");
  // views.h
  UG_VIEW_LIGHTING lighting;
  UG_MODELING_VIEW::cast(first(part, UG_TYPE_MODELING_VIEW))->GetLights(lighting);
  EXPECT(lighting.is_lit == 1 && lighting.value == 0.25 && !lighting.lights);
  // drawings.h
  EXPECT(UG_DRAWING::cast(first(part, UG_TYPE_DRAWING))->GetSheetSize2() == 297);
  // materials.h
  std::uint32_t type = 9;
  UG_MATERIAL_PROPERTIES properties;
  UG_MATERIAL::cast(first(part, UG_TYPE_MATERIAL))->GetProperties(type, properties);
  EXPECT(type == UG_MATERIAL_ISOTROPIC && properties.isotropic.density.value.number == 7850);
  // appearance.h
  UG_DISP_MATERIAL_PROPERTIES look;
  UG_DISP_MATERIAL::cast(first(part, UG_TYPE_DISPLAY_MATERIAL))->GetProperties(look);
  EXPECT(look.shading == 14 && look.first_code_14 == 55);
  // attributes.h
  UG_OBJECT_ATTRIBUTE attribute;
  EXPECT(part->GetAttribute(0, attribute) == KELMUG_OK && attribute.value.integer == 12);
  // expressions.h
  EXPECT(part->GetExpressions()->GetItem(0)->value.number == 12.5);
  // features.h
  UG_FEATURES* features = nullptr;
  UG_BLOCK_PARAMETERS block;
  EXPECT(part->GetFeatures(features) == KELMUG_OK);
  EXPECT(features->GetBlockParameters(features->GetIterator()->GetItem(0), block) == 1 && block.boolean_code == 2);
}

}  // namespace

int main() {
  EXPECT(is_root_part_of_c_host(L"examples/sample.prt"));  // exports.h
  ask_about_a_house();
  ask_about_a_bench();
  ask_about_tolerances();
  ask_about_other_subjects();
  // Comes after all questions, as they use objects that the library holds.
  KELMUG::Terminate();
  if (failures == 0) printf("all is true\n");
  exit(failures);  // writes what was printed
}
