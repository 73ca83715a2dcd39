// Geometric dimensions and tolerances (GD&T) of the model: what is toleranced, how, and against which datums.
//
//   std::int32_t count = 0;
//   UG_GDT_TEXT* texts = nullptr;
//   if (UG_GDT_FEATURE* feature = UG_GDT_FEATURE::cast(object)) {
//     feature->GetToleranceTexts(count, texts);  // "POS|DIA0.05(M)|A|B|C|"; then release the array
//   }
//
// Hardly any file has them: the control frames that NX users draw are annotations, see `UG_ANNOTATION::GetFcf`.
//
// A tolerance feature is a face, or several, with all that is toleranced on it. `UG_PART::GetEntities` lists the
// features, control frames and datums of a part; `UG_FACE::GetToleranceFeatures` those of a face. Records that are
// copied for the host point to what belongs to the library.
#pragma once

#include <kelmug/dimensions.h>

struct UG_MATRIX4X4;  // geometry.h

/// What a feature can carry, and what each datum is.
enum UG_GDT_ITEM : std::uint32_t {
  UG_GDT_ITEM_POINT_TARGET = 0,  ///< also a datum or a tolerance of a kind that isn't known
  UG_GDT_ITEM_LINE_TARGET = 1,
  UG_GDT_ITEM_DATUM_FEATURE = 3,  ///< the feature is a datum, as A
  UG_GDT_ITEM_CO_DATUM = 4,       ///< several datums as one, as A-B
  UG_GDT_ITEM_CONTROL_FRAMES = 5,
  UG_GDT_ITEM_SIZE = 6,
  UG_GDT_ITEM_CIRCULAR_TARGET = 7,  ///< or an annular one
  UG_GDT_ITEM_RECTANGULAR_TARGET = 8,
  UG_GDT_ITEM_DIRECTED_DIMENSION = 9,
  UG_GDT_ITEM_CYLINDRICAL_TARGET = 10,
  UG_GDT_ITEM_USER_DEFINED_TARGET = 11,
  UG_GDT_ITEM_WALL_THICKNESS = 12,
  UG_GDT_ITEM_DEPTH = 13,
  UG_GDT_ITEM_LIMITS_AND_FITS = 14,
  UG_GDT_ITEM_THREAD = 15
};

/// What a control frame controls. Its text begins with the letters behind each.
enum UG_GDT_CHARACTERISTIC : std::int32_t {
  UG_GDT_STRAIGHTNESS = 0,      ///< STR
  UG_GDT_FLATNESS = 1,          ///< FLT
  UG_GDT_CIRCULARITY = 2,       ///< CIR
  UG_GDT_CYLINDRICITY = 3,      ///< CYL
  UG_GDT_LINE_PROFILE = 4,      ///< LPF
  UG_GDT_SURFACE_PROFILE = 5,   ///< SPF
  UG_GDT_ANGULARITY = 6,        ///< ANG
  UG_GDT_PERPENDICULARITY = 7,  ///< PER
  UG_GDT_PARALLELISM = 8,       ///< PRL
  UG_GDT_POSITION = 9,          ///< POS
  UG_GDT_CONCENTRICITY = 10,    ///< CON
  UG_GDT_SYMMETRY = 11,         ///< SYM
  UG_GDT_CIRCULAR_RUNOUT = 12,  ///< CRO
  UG_GDT_TOTAL_RUNOUT = 13      ///< TRO
};

/// Material condition of a tolerance or a datum.
enum UG_GDT_CONDITION : std::uint32_t {
  UG_GDT_MMC = 0,         ///< maximum material: "(M)"
  UG_GDT_LMC = 1,         ///< least material: "(L)"
  UG_GDT_RFS = 2,         ///< regardless of feature size
  UG_GDT_TANGENTIAL = 3,  ///< "(T)"
  UG_GDT_NO_CONDITION = 4
};

/// What further limits a tolerance zone: `UG_GDT_ZONE_MODIFIERS::kinds`.
enum UG_GDT_ZONE_MODIFIER : std::uint32_t {
  UG_GDT_FREE_STATE = 0,
  UG_GDT_UNIT_LENGTH = 1,  ///< the tolerance holds on each piece of a length
  UG_GDT_UNIT_AREA = 2,    ///< the tolerance holds on each piece of an area
  UG_GDT_PROJECTED = 3,
  UG_GDT_STATISTICAL = 4,
  UG_GDT_MAXIMUM = 6
};

/// Shape of a tolerance zone.
enum UG_GDT_ZONE_KIND : std::int32_t {
  UG_GDT_ZONE_UNKNOWN = -1,
  UG_GDT_ZONE_PLANAR = 0,
  UG_GDT_ZONE_CYLINDRICAL = 1,
  UG_GDT_ZONE_OTHER = 2
};

/// What a feature is defined on, besides faces: `UG_GDT_DEFINITION::kind`.
enum UG_GDT_DEFINITION_KIND : std::uint32_t {
  UG_GDT_ON_FACES = 0,
  UG_GDT_ON_PLANE = 1,
  UG_GDT_ON_CROSS_SECTION = 2,
  UG_GDT_ON_REGION = 3,
  UG_GDT_ON_POINT = 4
};

/// Texts that stand beside a feature, with a number in place of the star: `UG_GDT_DEFINITION::keywords`.
enum UG_GDT_KEYWORD : std::uint32_t {
  UG_GDT_ALL_OVER = 0,              ///< "ALL OVER"
  UG_GDT_AVERAGE_DIAMETER = 1,      ///< "AVG"
  UG_GDT_BOUNDARY = 2,              ///< "BOUNDARY"
  UG_GDT_COAXIAL_HOLES = 3,         ///< "<*> COAXIAL HOLES"
  UG_GDT_INDIVIDUALLY = 4,          ///< "<*>X INDIVIDUALLY"
  UG_GDT_FORM_NOT_REQUIRED = 5,     ///< "PERFECT FORM AT MMC NOT REQUIRED"
  UG_GDT_NON_MANDATORY = 6,         ///< "NON-MANDATORY (MFG DATA)"
  UG_GDT_PATTERN = 7,               ///< "<*>X"
  UG_GDT_COAXIALITY_REQUIRED = 8,   ///< "PERFECT COAXIALITY AT MMC REQUIRED"
  UG_GDT_ORIENTATION_REQUIRED = 9,  ///< "PERFECT ORIENTATION AT MMC REQUIRED"
  UG_GDT_LOCATION_REQUIRED = 10,    ///< "PERFECT LOCATION OF SYMMETRICAL FEATURES AT MMC REQUIRED"
  UG_GDT_SEPARATE = 11,             ///< "SEP REQT"
  UG_GDT_SIMULTANEOUS = 12,         ///< "SIM REQT"
  UG_GDT_SURFACES = 13,             ///< "<*> SURFACES"
  UG_GDT_THRU = 14,                 ///< "THRU"
  UG_GDT_THRU_HOLE = 15,            ///< "THRU HOLE"
  UG_GDT_SIMULTANEOUS_GROUP = 16,   ///< "SIM REQT <*>"
  UG_GDT_MAJOR_DIAMETER = 17,       ///< "MAJOR DIA"
  UG_GDT_MINOR_DIAMETER = 18,       ///< "MINOR DIA"
  UG_GDT_PITCH_DIAMETER = 19,       ///< of a thread; no text
  UG_GDT_INTERRUPTED = 20           ///< "INTERRUPTED"
};

// --- Records of features ---

/// A number with the decimal places to which it is rounded.
struct UG_GDT_VALUE {
  double value;
  std::uint16_t decimals;
};
static_assert(sizeof(UG_GDT_VALUE) == 16, "layout shared with hosts");

/// Faces, by `UG_ENTITY::GetPersistentId`.
struct UG_GDT_FACES {
  std::int32_t count;  ///< of the next member
  std::uint32_t* ids;  ///< 0xFFFFFFFF for one that can't be found; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_FACES) == 16, "layout shared with hosts");

/// What a feature is defined on.
struct UG_GDT_DEFINITION {
  std::int32_t face_count;     ///< of the next member
  std::uint32_t* face_ids;     ///< persistent ids of all its faces; 0xFFFFFFFF for one that can't be found
  const char* name;            ///< of the feature; null for none
  const char* text;            ///< that describes it; null for none
  std::int32_t values[2];      ///< as stored
  std::uint8_t reserved[56];   ///< 0
  std::int32_t keyword_count;  ///< of the next member
  std::uint32_t* keywords;     ///< `UG_GDT_KEYWORD` of each; null for none
  std::int32_t group_count;    ///< of the next member
  UG_GDT_FACES* groups;        ///< the same faces: its own; then, of a dimension, those on the other side
  std::uint32_t kind;          ///< `UG_GDT_DEFINITION_KIND`
  std::uint32_t object_id;     ///< persistent id of the plane, region or point
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_DEFINITION) == 136, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_GDT_DEFINITION, keyword_count) == 96, "layout shared with hosts");

/// A text of a tolerance, a frame or a datum.
struct UG_GDT_TEXT {
  std::uint32_t item;  ///< `UG_GDT_ITEM` to which it belongs
  const char* text;    ///< such as "POS|DIA0.05(M)|A|", "0.05  -0.05", "A"
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_TEXT) == 16, "layout shared with hosts");

/// A nominal value with its two limits. `UG_GDT_FEATURE::GetToleranceTexts` has them as a text.
struct UG_GDT_TOLERANCE {
  std::int32_t code;         ///< as stored
  double nominal;            ///< of the dimension that shows it; 0 without one
  UG_GDT_VALUE first;        ///< one limit
  UG_GDT_VALUE second;       ///< the other one; the same as the first when only one is stored
  std::int32_t second_code;  ///< as stored
  std::uint64_t reserved;    ///< 0
  std::uint16_t mode;        ///< as stored
};
static_assert(sizeof(UG_GDT_TOLERANCE) == 72, "layout shared with hosts");

/// A dimension from one face of the feature to another.
struct UG_GDT_DIRECTED_TOLERANCE {
  std::uint32_t is_angular;     ///< 1 for an angle, 0 for a length
  UG_GDT_TOLERANCE* tolerance;  ///< its value
  UG_GDT_FACES* faces;          ///< on the other side; null for none
  std::uint32_t* reserved;      ///< two numbers, 0
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_DIRECTED_TOLERANCE) == 32, "layout shared with hosts");

/// Limits and fits, as H7.
struct UG_GDT_FIT {
  const char* second_text;      ///< as stored; null for none
  const char* first_text;       ///< as stored; null for none
  std::uint32_t codes[2];       ///< as stored
  std::uint32_t reserved;       ///< 0
  std::uint32_t third_code;     ///< as stored
  UG_GDT_TOLERANCE* tolerance;  ///< its value
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_FIT) == 40, "layout shared with hosts");

/// What a tolerance tells of a thread, as stored.
struct UG_GDT_THREAD_DATA {
  std::uint32_t second_flag;
  const char* first_text;  ///< null for none
  std::uint32_t first_flag;
  const char* second_text;  ///< null for none
  std::uint32_t third_flag;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_THREAD_DATA) == 40, "layout shared with hosts");

/// The tolerance of a thread.
struct UG_GDT_THREAD_TOLERANCE {
  UG_GDT_THREAD_DATA* thread;
  std::uint64_t reserved;  ///< 0
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_THREAD_TOLERANCE) == 16, "layout shared with hosts");

/// The tolerance of a depth; members as those of `UG_GDT_TOLERANCE`.
struct UG_GDT_DEPTH_TOLERANCE {
  double nominal;
  UG_GDT_VALUE first;
  UG_GDT_VALUE second;
  std::int32_t second_code;
  std::uint16_t mode;
};
static_assert(sizeof(UG_GDT_DEPTH_TOLERANCE) == 48, "layout shared with hosts");

/// A datum target at a point.
struct UG_GDT_TARGET {
  UG_ENTITY* datum;     ///< cast to `UG_GDT_DATUM`
  std::int32_t number;  ///< as 1 in A1; -1 for none
  double point[3];
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_TARGET) == 40, "layout shared with hosts");

/// A datum target on a line, or on a cylinder around it.
struct UG_GDT_TARGET_LINE {
  UG_ENTITY* datum;     ///< cast to `UG_GDT_DATUM`
  std::int32_t number;  ///< as 1 in A1; -1 for none
  double point[3];
  double second_point[3];
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_TARGET_LINE) == 64, "layout shared with hosts");

/// A datum target on a rectangle, a circle or a ring.
struct UG_GDT_TARGET_AREA {
  UG_ENTITY* datum;     ///< cast to `UG_GDT_DATUM`
  std::int32_t number;  ///< as 1 in A1; -1 for none
  double point[3];
  std::uint8_t flag;          ///< as stored
  UG_MATRIX4X4* orientation;  ///< null for none
  double sizes[2];            ///< width and height, or diameters; 0 for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_TARGET_AREA) == 72, "layout shared with hosts");

/// A datum target on an area of any shape.
struct UG_GDT_TARGET_SHAPE {
  UG_ENTITY* datum;     ///< cast to `UG_GDT_DATUM`
  std::int32_t number;  ///< as 1 in A1; -1 for none
  double point[3];
  std::uint8_t flag;      ///< as stored
  UG_ITERATOR* boundary;  ///< curves around it; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_TARGET_SHAPE) == 56, "layout shared with hosts");

// --- Records of control frames and datums ---

/// A datum in a control frame.
struct UG_GDT_DATUM_REFERENCE {
  UG_ENTITY* datum;             ///< cast to `UG_GDT_DATUM`; null for none
  std::int32_t modifier_count;  ///< of the next member
  std::uint32_t* modifiers;     ///< `UG_GDT_CONDITION` of each; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_DATUM_REFERENCE) == 24, "layout shared with hosts");

/// The datums of one frame. Null where it has none.
struct UG_GDT_DATUM_FRAME {
  const char* name;  ///< null for none
  void* reserved;    ///< null
  UG_GDT_DATUM_REFERENCE* primary;
  UG_GDT_DATUM_REFERENCE* secondary;
  UG_GDT_DATUM_REFERENCE* tertiary;
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_DATUM_FRAME) == 40, "layout shared with hosts");

/// The tolerance zone of one frame.
struct UG_GDT_ZONE {
  std::int32_t kind;       ///< `UG_GDT_ZONE_KIND`
  std::uint32_t reserved;  ///< 0
  double value;            ///< width or diameter of the zone
  std::int32_t decimals;   ///< to which the value is rounded
  std::int32_t condition;  ///< `UG_GDT_CONDITION`; -1 when it isn't known
};
static_assert(sizeof(UG_GDT_ZONE) == 24, "layout shared with hosts");

/// How far a zone reaches out of the part.
struct UG_GDT_PROJECTED_ZONE {
  UG_GDT_VALUE length;
  double direction[3];  ///< zeros for none
};
static_assert(sizeof(UG_GDT_PROJECTED_ZONE) == 40, "layout shared with hosts");

/// The length or area on which a tolerance holds.
struct UG_GDT_UNIT_BASIS {
  double values[3];              ///< as stored; a length has two
  std::uint32_t other_decimals;  ///< of all values but the first
  std::uint32_t first_decimals;  ///< of the first
};
static_assert(sizeof(UG_GDT_UNIT_BASIS) == 32, "layout shared with hosts");

/// What further limits the tolerance zone of one frame. Null where it has none.
struct UG_GDT_ZONE_MODIFIERS {
  std::int32_t count;    ///< of the next member
  std::uint32_t* kinds;  ///< `UG_GDT_ZONE_MODIFIER`; those of a second frame follow those of the first
  UG_GDT_PROJECTED_ZONE* projected;
  UG_GDT_UNIT_BASIS* unit_length;
  UG_GDT_UNIT_BASIS* unit_area;
  void* reserved_1;       ///< null
  UG_GDT_VALUE* maximum;  ///< the greatest tolerance
  void* reserved_2[2];    ///< null
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_ZONE_MODIFIERS) == 72, "layout shared with hosts");

/// One row of a control frame.
struct UG_GDT_FRAME {
  UG_GDT_ZONE* zone;                  ///< null for none
  UG_GDT_DATUM_REFERENCE* primary;    ///< null for none
  UG_GDT_DATUM_REFERENCE* secondary;  ///< null for none
  UG_GDT_DATUM_REFERENCE* tertiary;   ///< null for none
  UG_GDT_ZONE_MODIFIERS* modifiers;   ///< null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_FRAME) == 40, "layout shared with hosts");

/// A control frame.
struct UG_GDT_FCF_INFO {
  std::int32_t characteristic;  ///< `UG_GDT_CHARACTERISTIC`
  std::int32_t frame_count;     ///< of the next member: 2 when it is composite, else 1
  UG_GDT_FRAME* frames;         ///< null when only its texts are stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_FCF_INFO) == 16, "layout shared with hosts");

/// A datum.
struct UG_GDT_DATUM_INFO {
  const char* label;    ///< as "A", or "A-B" of a co-datum; empty for none
  std::uint8_t flag;    ///< 0
  std::uint32_t value;  ///< of the symbol that shows it, as stored; 4 without one
};
static_assert(sizeof(void*) != 8 || sizeof(UG_GDT_DATUM_INFO) == 16, "layout shared with hosts");

// --- Interfaces ---

/// Faces with their tolerances. What a feature doesn't have gives `KELMUG_INVALID_ANNOTATION`, or null.
struct UG_GDT_FEATURE {
  virtual KELMUG_ERROR GetTypeCode(std::uint32_t& code) = 0;  ///< kind of geometry, as stored
  virtual KELMUG_ERROR GetDefinition(UG_GDT_DEFINITION& definition) = 0;
  /// `UG_GDT_ITEM` of all that it carries, in file order; release the array.
  virtual KELMUG_ERROR GetToleranceKinds(std::int32_t& count, std::uint32_t*& items) = 0;
  /// Texts of its frames, tolerances and datums; release the array, not the texts.
  virtual KELMUG_ERROR GetToleranceTexts(std::int32_t& count, UG_GDT_TEXT*& texts) = 0;
  /// Texts that a user added on one of four sides (0 to 3); release each, then the array.
  virtual KELMUG_ERROR GetStrings(std::uint32_t which, std::int32_t& count, char**& texts) = 0;
  /// Of a size or a wall. Features can also have that of their dimension or fit here, but not always.
  virtual KELMUG_ERROR GetToleranceValue(UG_GDT_TOLERANCE& tolerance) = 0;
  virtual KELMUG_ERROR GetDirectedDimension(UG_GDT_DIRECTED_TOLERANCE& tolerance) = 0;
  virtual KELMUG_ERROR GetValueBlock(UG_GDT_TOLERANCE& tolerance) = 0;  ///< the same as `GetToleranceValue`
  virtual KELMUG_ERROR GetLimitsAndFits(UG_GDT_FIT& fit) = 0;
  virtual KELMUG_ERROR GetToleranceBlock(UG_GDT_DEPTH_TOLERANCE& tolerance) = 0;  ///< of a depth
  virtual KELMUG_ERROR GetThreadTolerance(UG_GDT_THREAD_TOLERANCE& tolerance) = 0;
  // Datum targets: the first of each kind.
  virtual KELMUG_ERROR GetPointTarget(UG_GDT_TARGET& target) = 0;
  virtual KELMUG_ERROR GetLineTarget(UG_GDT_TARGET_LINE& target) = 0;
  virtual KELMUG_ERROR GetRectangularAreaTarget(UG_GDT_TARGET_AREA& target) = 0;
  virtual KELMUG_ERROR GetCircularAreaTarget(UG_GDT_TARGET_AREA& target) = 0;
  virtual KELMUG_ERROR GetCylindricalAreaTarget(UG_GDT_TARGET_LINE& target) = 0;
  virtual KELMUG_ERROR GetUserDefinedAreaTarget(UG_GDT_TARGET_SHAPE& target) = 0;
  // Lists: null when empty.
  virtual UG_ITERATOR* GetLinkedObjects() = 0;        ///< its control frames; cast to `UG_GDT_FCF`
  virtual UG_ITERATOR* GetDatums() = 0;               ///< cast to `UG_GDT_DATUM`
  virtual UG_GDT_FEATURE* GetReferencedObject() = 0;  ///< the feature that it belongs to; null for none
  virtual UG_ITERATOR* GetFeatureList() = 0;          ///< features that belong to it; cast to `UG_GDT_FEATURE`
  virtual UG_GDT_FEATURE* GetParentFeature() = 0;     ///< of a subfeature: the complex feature; else null
  virtual UG_ITERATOR* GetSubfeatures() = 0;          ///< of a complex feature; cast to `UG_GDT_FEATURE`
  virtual UG_ITERATOR* GetMasterModelFeatures() = 0;  ///< on the same faces of a master model
  virtual std::uint32_t GetReserved() = 0;            ///< 0
  virtual std::uint32_t GetNumber() = 0;              ///< persistent id in the master model; 0xFFFFFFFF for none
  /// What it draws in the model, in the planes of its matrices; release the array. Of datum symbols, `has_lines` counts
  /// the records in `lines`.
  virtual KELMUG_ERROR GetDimensionData(std::int32_t& count, UG_DIMENSION_DATA*& data) = 0;
  virtual KELMUG_ERROR GetSymbolPlacements(std::int32_t& count, UG_SYMBOL_PLACEMENT*& placements) = 0;  ///< its leaders
  virtual std::uint8_t GetStateFlag() = 0;                                                              ///< as stored
  virtual std::uint8_t HasMasterModelReference() = 0;  ///< 1 when it came from a master model
  virtual bool HasNumber() = 0;                        ///< `GetNumber` gives one
  virtual std::uint8_t IsComplexFeature() = 0;         ///< 1 for several features as one, as a pattern of holes
  virtual std::uint8_t IsComplexSubfeature() = 0;      ///< 1 for a part of a complex feature
  virtual bool HasDatumReference() = 0;                ///< it is a datum, or has targets
  virtual bool HasSizeTolerance() = 0;                 ///< of size, or limits and fits
  virtual bool HasDirectedDimension() = 0;
  virtual bool HasWallThickness() = 0;
  virtual bool HasLimitsAndFits() = 0;
  virtual bool HasDepthTolerance() = 0;

  static UG_GDT_FEATURE* cast(UG_ENTITY* entity) {
    return static_cast<UG_GDT_FEATURE*>(kelmug_cast(entity, UG_INTERFACE_GDT_FEATURE));
  }

 protected:
  ~UG_GDT_FEATURE() = default;
};

/// A feature control frame: one row, or two when it is composite.
struct UG_GDT_FCF {
  virtual KELMUG_ERROR GetInfo(UG_GDT_FCF_INFO& info) = 0;
  /// Zone and modifiers of each row; zeros for none. Release both arrays.
  virtual KELMUG_ERROR GetFrameZones(std::int32_t& count, UG_GDT_ZONE*& zones, UG_GDT_ZONE_MODIFIERS*& modifiers) = 0;
  /// Datums of each row that has any; release the array.
  virtual KELMUG_ERROR GetDatumReferences(std::int32_t& count, UG_GDT_DATUM_FRAME*& frames) = 0;
  /// How far the zone of a surface profile lies outside: half (mode 0), all (1) or nothing (2) of it, or a value of its
  /// own. `KELMUG_INVALID_ANNOTATION` for another characteristic.
  virtual KELMUG_ERROR GetZoneData(std::uint32_t& mode, UG_GDT_VALUE& outside) = 0;
  /// Texts that a user added on one of four sides (0 to 3); release each, then the array.
  virtual KELMUG_ERROR GetStrings(std::uint32_t which, std::int32_t& count, char**& texts) = 0;
  virtual std::uint8_t IsComposite() = 0;  ///< 1 with two rows

  static UG_GDT_FCF* cast(UG_ENTITY* entity) {
    return static_cast<UG_GDT_FCF*>(kelmug_cast(entity, UG_INTERFACE_GDT_FCF));
  }

 protected:
  ~UG_GDT_FCF() = default;
};

/// A datum, a datum target or a co-datum.
struct UG_GDT_DATUM {
  virtual KELMUG_ERROR GetInfo(UG_GDT_DATUM_INFO& info) = 0;
  virtual UG_ITERATOR* GetFeatures() = 0;      ///< that it names; cast to `UG_GDT_FEATURE`; null for none
  virtual UG_ITERATOR* GetMemberDatums() = 0;  ///< of a co-datum; cast to `UG_GDT_DATUM`; null for none

  static UG_GDT_DATUM* cast(UG_ENTITY* entity) {
    return static_cast<UG_GDT_DATUM*>(kelmug_cast(entity, UG_INTERFACE_GDT_DATUM));
  }

 protected:
  ~UG_GDT_DATUM() = default;
};
