// Writes an assembly as one mesh that any viewer opens, each body where it belongs: place ASSEMBLY.prt >assembly.obj
//
// A component shows bodies in the coordinates and the unit of their own part. `write_vertex` takes a point of them to its
// place in the assembly; all else here only finds the points.
#include <kelmug/kelmug.h>

#include <cstdio>
#include <filesystem>

namespace {

constexpr double metre = 1, millimetre = 0.001, inch = 0.0254;
double unit_of(UG_PART* part) { return part->GetDisplayProperties()->GetUnits() == UG_INCHES ? inch : millimetre; }

/// p' = R p + t. The transform of a component has R and t row by row, for points in the unit of the assembly.
void write_vertex(UG_COMPONENT* component, const double* point, double unit) {
  const double scale = unit / unit_of(KELMUG::GetRootPart());
  const double x = scale * point[0], y = scale * point[1], z = scale * point[2];
  const double* m = component->GetTransform()->GetValues();
  std::printf("v %.9g %.9g %.9g\n",                   //
              m[0] * x + m[1] * y + m[2] * z + m[3],  //
              m[4] * x + m[5] * y + m[6] * z + m[7],  //
              m[8] * x + m[9] * y + m[10] * z + m[11]);
}

/// The facets of a mesh are in the unit of its part.
void write_facets(UG_COMPONENT* component, UG_FACETED_MODEL* mesh) {
  std::int32_t count = 0;
  double* vertices = nullptr;
  mesh->GetVertices(count, vertices);
  for (std::int32_t i = 0; i < count; ++i) write_vertex(component, vertices + 3 * i, unit_of(component->GetPart()));
  KELMUG::DeleteMemory(vertices);

  for (std::int32_t i = 0; i < mesh->GetFacetCount(); ++i) {
    UG_FACET* facet = mesh->GetFacet(i);
    const std::uint32_t* corners = nullptr;
    facet->GetVertexIndices(corners);
    std::printf("f");
    for (std::uint32_t k = 0; k < facet->GetVertexCount(); ++k) {
      std::printf(" %d", static_cast<std::int32_t>(corners[k]) - count);  // -1 is the vertex that was written last
    }
    std::printf("\n");
  }
}

/// Since NX 5 meshes are JT data, which other libraries read. Here the box of the body stands for them. Like them, and
/// like exact geometry, it is in metres, whatever the unit of the part.
void write_box(UG_COMPONENT* component, UG_BODY* body) {
  double box[6];  // least x, y, z, then greatest
  if (body->GetBodyBox(box) != KELMUG_OK) return;
  for (int i = 0; i < 8; ++i) {
    const double corner[] = {box[i & 1 ? 3 : 0], box[i & 2 ? 4 : 1], box[i & 4 ? 5 : 2]};
    write_vertex(component, corner, metre);
  }
  std::printf("f -8 -6 -5 -7\nf -4 -3 -1 -2\nf -8 -7 -3 -4\nf -6 -2 -1 -5\nf -8 -4 -2 -6\nf -7 -5 -1 -3\n");
}

/// What an object has here counts, not what it has in its part, and so do the layers of the assembly.
bool is_shown(UG_ENTITY* object) {
  return object->GetDisplayStatus() == UG_SHOWN && KELMUG::GetRootPart()->IsLayerVisible(object->GetLayer());
}

void write(UG_COMPONENT* component) {
  if (component->GetRecordFlag()) return;  // suppressed, with all that stands below it
  UG_ITERATOR* bodies = nullptr;
  component->GetEntities(UG_TYPE_BODY, bodies);  // none when its file can't be found
  for (UG_ENTITY* object : *bodies) {
    if (!is_shown(object)) continue;
    UG_BODY* body = UG_BODY::cast(object);
    UG_FACETED_MODEL* mesh = UG_FACETED_MODEL::cast(body->GetFacetedModel());
    if (mesh && mesh->GetFacetCount() > 0) {
      write_facets(component, mesh);
    } else {
      write_box(component, body);
    }
  }
  // Imported figures are meshes without a body. One that is JT data leaves no box to show.
  UG_ITERATOR* meshes = nullptr;
  component->GetEntities(UG_TYPE_FACETED_MODEL, meshes);
  for (UG_ENTITY* object : *meshes) {
    UG_FACETED_MODEL* mesh = UG_FACETED_MODEL::cast(object);
    UG_ENTITY* owner = nullptr;
    std::uint32_t type = 0;
    mesh->GetOwner(owner, type);
    if (!owner && is_shown(object)) write_facets(component, mesh);
  }
  for (UG_ENTITY* child : *component->GetChildren()) write(UG_COMPONENT::cast(child));
}

}  // namespace

int main(int count, char** arguments) {
  if (count == 2) KELMUG::OpenFile(std::filesystem::path(arguments[1]).string<ug_wchar>().c_str());
  UG_COMPONENT* top = KELMUG::GetRootComponent();
  if (!top) {
    std::fprintf(stderr, "Name the part file of an assembly.\n");
    return 1;
  }
  write(top);
  KELMUG::Terminate();
}
