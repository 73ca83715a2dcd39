// Solid and sheet bodies with their faces and edges.
#pragma once

#include <kelmug/entity.h>

/// Kinds of bodies: what `UG_ENTITY::GetSubType` gives for them. `UG_PART::GetEntities` takes them like types.
enum UG_BODY_KIND : std::int32_t {
  UG_BODY_SOLID = 701,
  UG_BODY_SHEET = 702,
  UG_BODY_SOLID_WITH_MESH = 703,  ///< these two have a second section of Parasolid data
  UG_BODY_SHEET_WITH_MESH = 704
};

/// What the Parasolid data of a body hold when other bodies share them: `mode` of the operations that hand them out.
enum UG_TRANSMIT_MODE : std::uint32_t {
  UG_TRANSMIT_ALL = 0,   ///< all of these bodies, as stored
  UG_TRANSMIT_ALONE = 1  ///< the body alone; takes a kernel, see `KELMUG::RegisterPSComponent`
};

/// What a program that reads Parasolid data has to receive them as: `kind` of these operations. A partition takes a kernel.
enum UG_TRANSMIT_KIND : std::uint32_t { UG_TRANSMITTED_PARTS = 0, UG_TRANSMITTED_PARTITION = 1 };

/// How the partition with a body's data stands to others: see `UG_BODY::GetPartitionKind`.
enum UG_PARTITION_KIND : std::uint32_t {
  UG_PARTITION_ALONE = 0,
  UG_PARTITION_WITH_DEPENDENTS = 1,  ///< other partitions depend on it
  UG_PARTITION_DEPENDENT = 2         ///< it depends on another, which has the data
};

/// Mass properties as the part stores them, in metres and kilograms whatever its unit. Most files have none: a mass of 0
/// was never computed. Codes are as stored.
struct UG_MASS_PROPERTIES {
  std::int32_t accuracy_code;  ///< state of the accuracy
  double accuracy;             ///< with which the values were computed, as 0.99
  double density;              ///< kg/m3
  std::int32_t density_code;   ///< state of the density
  double area;                 ///< m2
  double area_error;           ///< m2
  std::int32_t area_code;      ///< state of the area
  double volume;               ///< m3
  double volume_error;         ///< m3
  std::int32_t volume_code;    ///< state of the volume
  double mass;                 ///< kg
  double mass_error;           ///< kg
  std::int32_t mass_code;      ///< state of the mass
  double centre[3];            ///< of mass: x, y, z in m
  double centre_error;         ///< m
  std::int32_t centre_code;    ///< state of the centre
  double moments[6];           ///< of inertia, then products of inertia, in kg m2
  double moments_error;        ///< kg m2
  std::int32_t moments_code;   ///< state of the moments
};
static_assert(sizeof(void*) != 8 || sizeof(UG_MASS_PROPERTIES) == 208, "layout shared with hosts");

/// A body. The first eight operations hand out its exact geometry as Parasolid data, which stay in the part file until
/// then. `mode` is a `UG_TRANSMIT_MODE`, and `kind` becomes a `UG_TRANSMIT_KIND`. Release each block, buffer and array.
struct UG_BODY {
  /// Writes a file: `path` + ".x_b", or ".p_b" for a partition. `KELMUG_INVALID_BODY_TYPE` for a body with a mesh.
  virtual KELMUG_ERROR ExportParasolid(const ug_wchar* path, std::uint32_t& kind) = 0;
  /// The same for all kinds of bodies. The second section of a mesh goes into a second file, `path` + ".xmm_bin".
  virtual KELMUG_ERROR ExportBody(const ug_wchar* path, std::uint32_t mode, std::uint32_t& kind) = 0;
  /// `GetParasolidData` with `UG_TRANSMIT_ALL`.
  virtual KELMUG_ERROR GetParasolidDataDefault(std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                               std::uint32_t& kind) = 0;
  /// `GetParasolidBuffer` with `UG_TRANSMIT_ALL`.
  virtual KELMUG_ERROR GetParasolidBufferDefault(std::int32_t& size, std::uint8_t*& buffer, std::uint32_t& kind) = 0;
  /// Blocks for all kinds of bodies: those of a second section come apart.
  virtual KELMUG_ERROR GetParasolidDataEx(std::int32_t mode, std::int32_t& count, std::int32_t*& sizes,
                                          std::uint8_t**& chunks, std::int32_t& count2, std::int32_t*& sizes2,
                                          std::uint8_t**& chunks2, std::uint32_t& kind) = 0;
  /// Blocks with their sizes in bytes. `KELMUG_INVALID_BODY_TYPE` for a body with a mesh.
  virtual KELMUG_ERROR GetParasolidData(std::uint32_t mode, std::int32_t& count, std::int32_t*& sizes,
                                        std::uint8_t**& chunks, std::uint32_t& kind) = 0;
  /// A buffer for all kinds of bodies: a second section comes in a second one.
  virtual KELMUG_ERROR GetParasolidBufferEx(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer,
                                            std::int32_t& size2, std::uint8_t*& buffer2, std::uint32_t& kind) = 0;
  /// One buffer. `KELMUG_INVALID_BODY_TYPE` for a body with a mesh.
  virtual KELMUG_ERROR GetParasolidBuffer(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer,
                                          std::uint32_t& kind) = 0;

  virtual UG_ITERATOR* GetFaces() = 0;          ///< cast to `UG_FACE`
  virtual UG_ITERATOR* GetEdges() = 0;          ///< cast to `UG_EDGE`
  virtual UG_ENTITY* GetFacetedModel() = 0;     ///< its mesh for display; cast to `UG_FACETED_MODEL`; null for none
  virtual UG_ENTITY* GetMaterial() = 0;         ///< what it is made of; cast to `UG_MATERIAL`; null for none
  virtual UG_ENTITY* GetDisplayMaterial() = 0;  ///< how it is rendered; cast to `UG_DISP_MATERIAL`; null for none
  virtual UG_ENTITY* GetTexture() = 0;          ///< cast to `UG_DISP_TEXTURE`; null for none
  virtual std::int32_t IsPromotion() = 0;   ///< 1 for a body that an assembly promoted; -1 without readable features
  virtual std::int32_t IsLinkedBody() = 0;  ///< 1 for a linked copy of another body; -1 without readable features
  virtual KELMUG_ERROR GetFeatures(UG_FEATURES*& features) = 0;  ///< those that made it
  virtual std::uint32_t GetKernelBodyId() = 0;        ///< its id among bodies that share its data; 0 for none
  virtual std::int32_t GetPartitionEntryCount() = 0;  ///< for `GetPartitionBody`
  /// One that shares its data; cast it to `UG_BODY`. Can be null within that number, too.
  virtual UG_ENTITY* GetPartitionBody(std::int32_t index) = 0;
  virtual std::int32_t GetBodyId() = 0;  ///< id of the partition with its data; 0 for none
  virtual KELMUG_ERROR GetMassProperties(UG_MASS_PROPERTIES& properties) = 0;  ///< zeros when none are stored
  virtual double GetBrefValue() = 0;    ///< the density that its features know, in kg/m^3; or 0
  virtual bool HasPromotionFlag() = 0;  ///< like `IsPromotion`, but reads no features for it
  virtual KELMUG_ERROR GetPromotion(UG_ENTITY*& promotion) = 0;  ///< cast to `UG_PROMOTION`; null for none
  virtual bool IsAssemblyCutBody() = 0;                          ///< cut in the context of an assembly
  virtual bool HasKernelBodyId() = 0;                            ///< other bodies share its data
  /// `UG_PARTITION_KIND` of its partition. Gives 0 for one that stands alone, else 1.
  virtual std::int32_t GetPartitionKind(std::uint32_t& kind) = 0;
  /// Its subtype is a `UG_BODY_KIND`. False for a body that was deleted: it has no faces, and NX shows nothing of it.
  virtual bool HasStandardType() = 0;
  /// Least x, y, z, then greatest x, y, z, in metres whatever the part's unit. `KELMUG_DATA_NOT_AVAILABLE` for none. NX
  /// keeps it beside the body: one in fifty is more than a tenth too large, and a few by far.
  virtual KELMUG_ERROR GetBodyBox(double* box) = 0;

  static UG_BODY* cast(UG_ENTITY* entity) { return static_cast<UG_BODY*>(kelmug_cast(entity, UG_INTERFACE_BODY)); }

 protected:
  ~UG_BODY() = default;
};

/// Which identifier `UG_FACE::GetId` gives.
enum UG_FACE_ID_MODE : std::int32_t {
  UG_FACE_ID_IN_DATA = 0,  ///< the one in the Parasolid data of its body
  UG_FACE_ID_STORED = 1    ///< the one in the part, which differs when bodies share their data
};

/// A face of a body. Features and meshes also know some that were removed from it.
struct UG_FACE {
  virtual std::int32_t GetId(std::int32_t mode) = 0;                      ///< `UG_FACE_ID_MODE`
  virtual UG_ENTITY* GetFacetedModel() = 0;                               ///< cast to `UG_FACETED_MODEL`; null for none
  virtual KELMUG_ERROR GetToleranceFeatures(UG_ITERATOR*& features) = 0;  ///< cast to `UG_GDT_FEATURE`
  virtual std::int32_t HasId() = 0;  ///< 1, 0 when it was removed, or -1 when it was never stored
  /// Feature that made it; 0 for none, and 0xFFFFFFFF where a component shows it.
  virtual std::uint32_t GetFeatureId() = 0;
  virtual UG_ENTITY* GetBody() = 0;  ///< cast to `UG_BODY`; null where a component shows it, or when it was removed
  /// Beside it; cast to `UG_EDGE`. As they are in its part, also where a component shows it. Pieces of a cut face can't
  /// always be told apart, so one can have edges of another: only the Parasolid data tell for certain.
  virtual UG_ITERATOR* GetEdges() = 0;
  /// Persistent id of the face that a promoted one stands for; `KELMUG_ENTITY_NOT_APPLICABLE` and 0xFFFFFFFF for none.
  virtual KELMUG_ERROR GetSourceId(std::uint32_t& id) = 0;

  static UG_FACE* cast(UG_ENTITY* entity) { return static_cast<UG_FACE*>(kelmug_cast(entity, UG_INTERFACE_FACE)); }

 protected:
  ~UG_FACE() = default;
};

/// An edge of a body, or one that was removed from it.
struct UG_EDGE {
  virtual std::int32_t GetId() = 0;  ///< its identifier in the Parasolid data of its body
  virtual std::int32_t HasId() = 0;  ///< 1, 0 when it was removed, or -1 when it was never stored
  virtual void GetFeatureIds(std::uint32_t& first, std::uint32_t& second) = 0;  ///< features that made it; 0 for none
  /// Beside it; cast to `UG_FACE`; null for none. As they are in its part, also where a component shows it. Of a face
  /// that was cut it can be another piece: see `UG_FACE::GetEdges`.
  virtual void GetFaces(UG_ENTITY*& first, UG_ENTITY*& second) = 0;
  virtual UG_ENTITY* GetBody() = 0;  ///< cast to `UG_BODY`; null where a component shows it, or when it was removed
  /// Persistent id of the edge that a promoted one stands for; `KELMUG_ENTITY_NOT_APPLICABLE` and 0xFFFFFFFF for none.
  virtual KELMUG_ERROR GetSourceId(std::uint32_t& id) = 0;
  /// 1 when it only divides a face. Takes a Parasolid kernel: `KELMUG_NO_KERNEL` without one.
  virtual KELMUG_ERROR IsMarked(std::uint8_t& marked) = 0;

  static UG_EDGE* cast(UG_ENTITY* entity) { return static_cast<UG_EDGE*>(kelmug_cast(entity, UG_INTERFACE_EDGE)); }

 protected:
  ~UG_EDGE() = default;
};
