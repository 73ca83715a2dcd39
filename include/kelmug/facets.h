// Meshes: how bodies and faces are displayed, as facets, as levels of detail, and as JT data. Imported figures are meshes
// without a body: only `GetEntities` with `UG_TYPE_FACETED_MODEL` gives those.
//
// Since NX 5 nearly all have levels of detail with JT data, and no facets of their own. Such a model has no vertices and
// normals, and answers `KELMUG_FILE_CORRUPTED` to those who ask for lists of its facets.
//
// Vertices are in the part's unit, JT data in metres. Both are in the part's coordinates, see assembly.h.
#pragma once

#include <kelmug/entity.h>

/// Numbers of vertices, normals and facets count from 0 and lie inside their lists. Only a neighbour can be missing.
enum UG_FACET_INDEX : std::uint32_t { UG_FACET_INDEX_NONE = 0xFFFFFFFF };

/// The unit in which a mesh was made: `UG_FACETED_MODEL::GetUnitCodeFor`. Vertices are in the part's unit all the same.
enum UG_FACET_UNIT : std::int32_t {
  UG_FACET_UNIT_NONE = -1,  ///< it isn't stored
  UG_FACET_UNIT_METRE = 1,
  UG_FACET_UNIT_MILLIMETRE = 2,
  UG_FACET_UNIT_INCH = 3,
  UG_FACET_UNIT_FOOT = 4,
  UG_FACET_UNIT_CENTIMETRE = 5,
  UG_FACET_UNIT_KILOMETRE = 6,
  UG_FACET_UNIT_MICROMETRE = 8,
  UG_FACET_UNIT_DECIMETRE = 101,
  UG_FACET_UNIT_MIL = 102,  ///< a thousandth of an inch
  UG_FACET_UNIT_YARD = 103
};

/// How closely facets follow the exact geometry.
struct UG_FACETING {
  std::uint32_t code;   ///< as stored
  double distances[2];  ///< two tolerances, in the part's unit; 0 for none
  double angles[2];     ///< two tolerances, in radians; 0 for none
  double sizes[2];      ///< two limits of the size of a facet, in the part's unit; 1000 m and 0 for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FACETING) == 56, "layout shared with hosts");

/// A facet: a polygon, most often a triangle. The arrays have a number for each corner and belong to the facet; they are
/// null when the model has no such numbers.
struct UG_FACET {
  virtual std::uint32_t GetVertexCount() = 0;
  /// The facet beyond the edge that leads from the corner to the next one; `UG_FACET_INDEX_NONE` for none.
  virtual void GetThirdIndices(const std::uint32_t*& indices) = 0;
  virtual void GetVertexIndices(const std::uint32_t*& indices) = 0;  ///< in `UG_FACETED_MODEL::GetVertices`
  virtual void GetSecondIndices(const std::uint32_t*& indices) = 0;  ///< in `UG_FACETED_MODEL::GetNormals`
  virtual std::uint16_t GetColorIndex() = 0;                         ///< 65535 for the colour of the model
  virtual UG_COLOR* GetColor() = 0;                                  ///< null for the colour of the model

 protected:
  ~UG_FACET() = default;
};

/// Which colours a level of detail has: `UG_FACETED_MODEL_LOD::GetListKind`.
enum UG_LOD_COLORS : std::int32_t {
  UG_LOD_COLORS_NONE = -1,  ///< it has that of the model
  UG_LOD_COLORS_OF_GROUPS = 0,
  UG_LOD_COLORS_OF_FACES = 1,
  UG_LOD_COLORS_OF_BOTH = 2
};

/// A level of detail: which faces it shows, and how. Its facets stand in the JT data of the model, face by face in the
/// same order. Older files have a shape there and a colour for each group of faces, newer ones a colour for each face.
/// In a component these are the part's colours all the same. Translucencies go from 0 to 100.
struct UG_FACETED_MODEL_LOD {
  virtual std::int32_t GetListKind() = 0;     ///< `UG_LOD_COLORS`
  virtual std::int32_t GetSecondCount() = 0;  ///< groups that have a colour
  virtual KELMUG_ERROR GetSecondObject(std::int32_t group, UG_COLOR*& color) = 0;
  virtual KELMUG_ERROR GetSecondValue(std::int32_t group, std::uint32_t& translucency) = 0;
  /// Cast to `UG_FACE`. `KELMUG_DATA_NOT_AVAILABLE` when the level names no faces.
  virtual KELMUG_ERROR GetGroupFaces(std::int32_t group, UG_ITERATOR*& faces) = 0;
  virtual std::int32_t GetFirstCount() = 0;  ///< faces that have a colour
  virtual KELMUG_ERROR GetFirstObject(std::int32_t face, UG_COLOR*& color) = 0;
  virtual KELMUG_ERROR GetFirstValue(std::int32_t face, std::uint32_t& translucency) = 0;
  virtual UG_ENTITY* GetFace(std::int32_t face) = 0;  ///< cast to `UG_FACE`; null out of range
  // How closely the level follows the exact geometry. All are 0 for one that was made without these.
  virtual double GetValue1() = 0;  ///< distance tolerance, in metres whatever the part's unit
  virtual double GetValue2() = 0;  ///< angular tolerance, in radians; 0 for none
  virtual double GetValue3() = 0;  ///< greatest size of a facet, in metres; 1000 for none
  virtual double GetValue4() = 0;  ///< second distance tolerance, in metres
  virtual double GetValue5() = 0;  ///< second angular tolerance, in radians; 0 for none

 protected:
  ~UG_FACETED_MODEL_LOD() = default;
};

/// The mesh of a body, a face or neither. Release each array that it hands out; of arrays of arrays, also those inside.
struct UG_FACETED_MODEL {
  virtual std::int32_t GetFacetCount() = 0;
  virtual UG_FACET* GetFacet(std::int32_t index) = 0;  ///< null out of range
  virtual std::uint8_t GetKindFlag() = 0;              ///< a flag of the facets, as stored
  virtual const UG_FACETING* GetHeaderInfo() = 0;      ///< null for a model without facets
  /// What the mesh shows in its part: cast to `UG_BODY`, `UG_FACE` or `UG_ENTITY_OCCURRENCE`. `type` is its `UG_TYPE`,
  /// which is given too; 0xFFFFFFFF and null for none. The vertices of an occurrence's mesh are in place already.
  virtual std::uint32_t GetOwner(UG_ENTITY*& owner, std::uint32_t& type) = 0;
  virtual KELMUG_ERROR GetVertices(std::int32_t& count, double*& coordinates) = 0;    ///< x, y, z of each in one array
  virtual KELMUG_ERROR GetVertexPoints(std::int32_t& count, double**& points) = 0;    ///< an array of x, y, z for each
  virtual KELMUG_ERROR GetNormals(std::int32_t& count, double*& coordinates) = 0;     ///< x, y, z of each in one array
  virtual KELMUG_ERROR GetNormalVectors(std::int32_t& count, double**& vectors) = 0;  ///< an array of x, y, z for each
  /// Writes the JT data to a file of that name. `KELMUG_JT_FAILED`, and no file, when the part has none for the model.
  virtual KELMUG_ERROR WriteJtFile(const ug_wchar* path) = 0;
  virtual KELMUG_ERROR GetJtData(std::uint32_t& size, std::uint8_t*& bytes) = 0;  ///< `KELMUG_JT_FAILED` for none
  virtual std::int32_t GetChildModelCount() = 0;             ///< models that share the JT data of this one; 0 for none
  virtual UG_ENTITY* GetChildModel(std::int32_t index) = 0;  ///< cast to `UG_FACETED_MODEL`; null out of range
  virtual std::int32_t GetLodCount() = 0;                    ///< levels of detail, the finest first
  virtual KELMUG_ERROR GetLod(std::int32_t index, UG_FACETED_MODEL_LOD*& level) = 0;
  /// `UG_FACETED_MODEL_LOD::GetSecondCount` of a level.
  virtual KELMUG_ERROR GetLodItemCount(std::int32_t level, std::uint32_t& count) = 0;
  /// `UG_FACETED_MODEL_LOD::GetSecondObject` of a level, or the colour that an assembly gives the mesh.
  virtual KELMUG_ERROR GetLodItem(std::int32_t level, std::uint32_t group, UG_COLOR*& color) = 0;

  // The facets, all at once: lists with an entry for each corner of each facet, one facet after the other, or an array for
  // each facet. A list that the model doesn't have is empty.
  virtual KELMUG_ERROR GetFacetVertexCounts(std::int32_t& count, std::uint32_t*& corners) = 0;  ///< of each facet
  virtual KELMUG_ERROR GetFacetVertexIndices(std::int32_t& count, std::uint32_t**& indices) = 0;
  virtual KELMUG_ERROR GetVertexIndices(std::int32_t& count, std::uint32_t*& indices) = 0;
  virtual KELMUG_ERROR GetFacetSecondIndices(std::int32_t& count, std::uint32_t**& indices) = 0;  ///< of normals
  virtual KELMUG_ERROR GetSecondIndices(std::int32_t& count, std::uint32_t*& indices) = 0;        ///< of normals
  /// Colour of each facet, -1 for that of the model. Facets behind the end of the list have that of the model too.
  virtual KELMUG_ERROR GetFacetColors(std::int32_t& count, std::int32_t*& colors) = 0;
  virtual KELMUG_ERROR GetFacetThirdIndices(std::int32_t& count, std::uint32_t**& indices) = 0;  ///< of neighbours
  virtual KELMUG_ERROR GetThirdIndices(std::int32_t& count, std::uint32_t*& indices) = 0;        ///< of neighbours
  /// Frees what the library keeps of the lists. Facets stay, and whoever asks for a list again gets it.
  virtual void FreeFacetData() = 0;
  virtual std::int32_t GetUnitCodeFor() = 0;  ///< `UG_FACET_UNIT`
  virtual double GetUnitFactor() = 0;         ///< that unit in the part's unit; a metre when it isn't stored

  static UG_FACETED_MODEL* cast(UG_ENTITY* entity) {
    return static_cast<UG_FACETED_MODEL*>(kelmug_cast(entity, UG_INTERFACE_FACETED_MODEL));
  }

 protected:
  ~UG_FACETED_MODEL() = default;
};
