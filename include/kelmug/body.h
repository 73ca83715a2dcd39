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

/// Mass properties as the part stores them, in metres and kilograms whatever its unit. The codes tell the state of what
/// stands in front of them.
struct UG_MASS_PROPERTIES {
  std::int32_t accuracy_code;  ///< the one that stands in front
  double accuracy;             ///< with which the values were computed, as 0.99
  double density;
  std::int32_t density_code;
  double area;
  double area_error;
  std::int32_t area_code;
  double volume;
  double volume_error;
  std::int32_t volume_code;
  double mass;
  double mass_error;
  std::int32_t mass_code;
  double centre[3];  ///< of mass
  double centre_error;
  std::int32_t centre_code;
  double moments[6];  ///< of inertia, then products of inertia
  double moments_error;
  std::int32_t moments_code;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_MASS_PROPERTIES) == 208, "layout shared with hosts");

/// A body. Its exact geometry is Parasolid data, which the first eight operations hand out: as files, as a list of
/// blocks, or as one block. Bodies can share their data; with `mode` 1 such a body comes alone, which takes a kernel (see
/// `KELMUG::RegisterPSComponent`), with 0 together with the others. `kind` becomes 1 for the data of a whole partition
/// and 0 for those of single parts. The host releases each block and each array with `KELMUG::DeleteMemory`.
struct UG_BODY {
  /// Writes a file `path` + ".x_b" or, for a whole partition, ".p_b".
  virtual KELMUG_ERROR ExportParasolid(const ug_wchar* path, std::uint32_t& kind) = 0;
  /// The same for all kinds of bodies. A second section goes into a second file, `path` + ".xmm_bin".
  virtual KELMUG_ERROR ExportBody(const ug_wchar* path, std::uint32_t mode, std::uint32_t& kind) = 0;
  virtual KELMUG_ERROR GetParasolidDataDefault(std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                               std::uint32_t& kind) = 0;  ///< with mode 0
  virtual KELMUG_ERROR GetParasolidBufferDefault(std::int32_t& size, std::uint8_t*& buffer, std::uint32_t& kind) = 0;
  /// Also hands out the second section, if the body has one.
  virtual KELMUG_ERROR GetParasolidDataEx(std::int32_t mode, std::int32_t& count, std::int32_t*& sizes,
                                          std::uint8_t**& chunks, std::int32_t& count2, std::int32_t*& sizes2,
                                          std::uint8_t**& chunks2, std::uint32_t& kind) = 0;
  virtual KELMUG_ERROR GetParasolidData(std::uint32_t mode, std::int32_t& count, std::int32_t*& sizes,
                                        std::uint8_t**& chunks, std::uint32_t& kind) = 0;
  virtual KELMUG_ERROR GetParasolidBufferEx(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer,
                                            std::int32_t& size2, std::uint8_t*& buffer2, std::uint32_t& kind) = 0;
  virtual KELMUG_ERROR GetParasolidBuffer(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer,
                                          std::uint32_t& kind) = 0;

  virtual UG_ITERATOR* GetFaces() = 0;
  virtual UG_ITERATOR* GetEdges() = 0;
  virtual UG_ENTITY* GetFacetedModel() = 0;     ///< null when it has none, like the next three
  virtual UG_ENTITY* GetMaterial() = 0;         ///< what it is made of
  virtual UG_ENTITY* GetDisplayMaterial() = 0;  ///< how it is rendered
  virtual UG_ENTITY* GetTexture() = 0;
  virtual std::int32_t IsPromotion() = 0;   ///< 1 for a body that an assembly promoted; -1 without readable features
  virtual std::int32_t IsLinkedBody() = 0;  ///< 1 for a copy linked to a body elsewhere; -1 without readable features
  virtual KELMUG_ERROR GetFeatures(UG_FEATURES*& features) = 0;
  virtual std::uint32_t GetKernelBodyId() = 0;  ///< its identifier among the bodies that share its data; 0 when none do
  // Bodies that share a partition.
  virtual std::int32_t GetPartitionEntryCount() = 0;
  virtual UG_ENTITY* GetPartitionBody(std::int32_t index) = 0;  ///< null for an index out of range
  virtual std::int32_t GetBodyId() = 0;                         ///< id of the partition that holds its data
  virtual KELMUG_ERROR GetMassProperties(UG_MASS_PROPERTIES& properties) = 0;  ///< zeros when none are stored
  virtual double GetBrefValue() = 0;
  virtual bool HasPromotionFlag() = 0;
  virtual KELMUG_ERROR GetPromotion(UG_ENTITY*& promotion) = 0;  ///< null when it has none
  virtual bool IsAssemblyCutBody() = 0;                          ///< cut in the context of an assembly
  virtual bool HasKernelBodyId() = 0;
  /// `kind` is 1 when other partitions depend on the body's, 2 when that one depends on another, else 0. Gives 0 for a
  /// partition that stands alone, and 1 otherwise.
  virtual std::int32_t GetPartitionKind(std::uint32_t& kind) = 0;
  virtual bool HasStandardType() = 0;  ///< its subtype is one of `UG_BODY_KIND`
  /// Least x, y, z and greatest x, y, z, in metres whatever the part's unit. 39 when no box is stored.
  virtual KELMUG_ERROR GetBodyBox(double* box) = 0;

  static UG_BODY* cast(UG_ENTITY* entity) { return static_cast<UG_BODY*>(kelmug_cast(entity, UG_INTERFACE_BODY)); }

 protected:
  ~UG_BODY() = default;
};

/// A face of a body.
struct UG_FACE {
  /// Its identifier in the Parasolid data of its body. With mode 1 as stored: that differs when bodies share their data.
  virtual std::int32_t GetId(std::int32_t mode) = 0;
  virtual UG_ENTITY* GetFacetedModel() = 0;  ///< null when it has none
  virtual KELMUG_ERROR GetToleranceFeatures(UG_ITERATOR*& features) = 0;
  virtual std::int32_t HasId() = 0;          ///< 1, 0, or -1 when it was never stored
  virtual std::uint32_t GetFeatureId() = 0;  ///< feature that made it; 0 for none
  virtual UG_ENTITY* GetBody() = 0;          ///< null for a face that no body lists
  virtual UG_ITERATOR* GetEdges() = 0;
  /// Persistent id of the face that a promoted one stands for; 28 when there is none.
  virtual KELMUG_ERROR GetSourceId(std::uint32_t& id) = 0;

  static UG_FACE* cast(UG_ENTITY* entity) { return static_cast<UG_FACE*>(kelmug_cast(entity, UG_INTERFACE_FACE)); }

 protected:
  ~UG_FACE() = default;
};

/// An edge of a body.
struct UG_EDGE {
  virtual std::int32_t GetId() = 0;  ///< its identifier in the Parasolid data of its body
  virtual std::int32_t HasId() = 0;  ///< 1, 0, or -1 when it was never stored
  virtual void GetFeatureIds(std::uint32_t& first, std::uint32_t& second) = 0;  ///< features that made it; 0 for none
  virtual void GetFaces(UG_ENTITY*& first, UG_ENTITY*& second) = 0;  ///< `second` is null when both are the same
  virtual UG_ENTITY* GetBody() = 0;                                  ///< null for an edge that no body lists
  /// Persistent id of the edge that a promoted one stands for; 28 when there is none.
  virtual KELMUG_ERROR GetSourceId(std::uint32_t& id) = 0;
  /// Whether it only divides a face. Takes a Parasolid kernel: 32 without one.
  virtual KELMUG_ERROR IsMarked(std::uint8_t& marked) = 0;

  static UG_EDGE* cast(UG_ENTITY* entity) { return static_cast<UG_EDGE*>(kelmug_cast(entity, UG_INTERFACE_EDGE)); }

 protected:
  ~UG_EDGE() = default;
};
