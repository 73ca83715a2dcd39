// Dimensions, on drawings and in the model.
//
//   std::uint32_t kind = 0;
//   UG_DIMENSION_DATA data;
//   double value = 0;
//   if (UG_DIMENSION* dimension = UG_DIMENSION::cast(object)) {
//     dimension->GetValue(value);
//     dimension->GetDataCopy(kind, data);  // its texts, lines and arrowheads
//   }
//
// Dimensions inside the text of another one, as in hole callouts, are listed too. They are on layer 257 and bound to no
// view, and "THRU" has the value 1.
//
// Its tolerance is the first block of `GetPreferences`. `data.lines->objects` are the faces and edges that it measures;
// on a sheet there are often none, as it measures what the view drew.
//
// Points "in its plane" are x, y and height along the axes of the dimension's matrix, as in annotations.h.
#pragma once

#include <kelmug/annotations.h>

/// What a dimension measures.
enum UG_DIMENSION_KIND : std::uint32_t {
  UG_DIMENSION_HORIZONTAL = 1,
  UG_DIMENSION_VERTICAL = 2,
  UG_DIMENSION_PARALLEL = 3,
  UG_DIMENSION_CYLINDER = 4,
  UG_DIMENSION_PERPENDICULAR = 5,
  UG_DIMENSION_MINOR_ANGLE = 6,
  UG_DIMENSION_MAJOR_ANGLE = 7,
  UG_DIMENSION_ARC_LENGTH = 8,
  UG_DIMENSION_RADIUS = 9,
  UG_DIMENSION_DIAMETER = 10,
  UG_DIMENSION_HOLE = 11,
  UG_DIMENSION_CONCENTRIC_CIRCLES = 12,
  UG_DIMENSION_ORDINATE_HORIZONTAL = 13,
  UG_DIMENSION_ORDINATE_VERTICAL = 14,
  UG_DIMENSION_ORDINATE_ORIGIN = 15,
  UG_DIMENSION_FOLDED_RADIUS = 16,
  UG_DIMENSION_ORDINATE = 18,
  UG_DIMENSION_CHAMFER = 20
};

/// The lines of a dimension, and what it measures; the same record under another name.
typedef UG_LINE_GEOMETRY UG_DIMENSION_LINE_BLOCK;

/// All that a dimension draws besides the texts of `UG_DIMENSION::GetText`. What it points to belongs to the dimension.
struct UG_DIMENSION_DATA {
  UG_MATRIX* matrix;               ///< of its plane; null for none
  double point[3];                 ///< where it is anchored; see the operation that gives the record
  std::int32_t text_count;         ///< of the next member
  UG_TEXT_BLOCK* texts;            ///< their last character is a mark that ends each line: "\r", or "\x03" at the end
  std::uint32_t has_lines;         ///< 1 when the next member holds
  UG_DIMENSION_LINE_BLOCK* lines;  ///< null for none
  std::int32_t terminator_count;   ///< of the next member
  UG_TERMINATOR* terminators;      ///< in its plane
  std::int32_t arrow_placement;    ///< 0 to 3, as stored; -1 when the file has none
  std::int32_t arc_count;          ///< of the next member
  UG_ANNOTATION_ARC* arcs;         ///< in its plane
  std::uint32_t color_indexes[6];  ///< of its lines and arrowheads, for `UG_PART::GetColor`; texts have their own
  std::uint32_t font_codes[6];     ///< of the same, as stored
  std::uint32_t width_codes[6];    ///< of the same, as stored
  std::uint16_t layer;             ///< `UG_ENTITY::GetLayer`
  std::uint8_t display_status;     ///< `UG_ENTITY::GetDisplayStatus`
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DIMENSION_DATA) == 176, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_DIMENSION_DATA, color_indexes) == 96, "layout shared with hosts");

/// A text that a user put together from texts and further dimensions.
struct UG_DIMENSION_TEXT {
  std::uint32_t kind;        ///< 21
  std::int32_t block_count;  ///< of the next member
  /// Texts of these dimensions, then the user's own: those of kind 100 belong before the dimension, 101 behind it.
  UG_TEXT_BLOCK* blocks;
  std::uint8_t flag;  ///< as stored
};
static_assert(sizeof(void*) != 8 || sizeof(UG_DIMENSION_TEXT) == 24, "layout shared with hosts");

/// The tolerance of a dimension; the same record under another name.
typedef UG_TOLERANCE_VALUE UG_DIMENSION_PRIMARY_PREFERENCES;
/// How its value is written; the same record under another name.
typedef UG_TOLERANCE_FORMAT UG_DIMENSION_SECONDARY_PREFERENCES;

/// How its value is written in a second unit.
struct UG_DIMENSION_OPTIONAL_PREFERENCES {
  std::uint32_t values[6];  ///< as stored
  double upper;             ///< upper tolerance
  double lower;             ///< lower tolerance
};
static_assert(sizeof(UG_DIMENSION_OPTIONAL_PREFERENCES) == 40, "layout shared with hosts");

/// The tolerance of a dimension and how it writes its value. Belongs to it, with all that it gives; what the file doesn't
/// have is null.
struct UG_DIMENSION_PREFERENCES {
  virtual KELMUG_ERROR GetPrimaryBlock(UG_DIMENSION_PRIMARY_PREFERENCES*& block) = 0;  ///< its tolerance
  /// Gives the place where a pointer to the record stands.
  virtual KELMUG_ERROR GetSecondaryBlock(UG_DIMENSION_SECONDARY_PREFERENCES**& block) = 0;
  virtual KELMUG_ERROR GetOptionalBlock(UG_DIMENSION_OPTIONAL_PREFERENCES*& block) = 0;  ///< for a second unit
  /// Of ordinate dimensions, else `KELMUG_TYPE_NOT_APPLICABLE`; `KELMUG_VERSION_NOT_SUPPORTED` before NX 12.
  virtual KELMUG_ERROR GetKind18Flag(std::uint8_t*& flag) = 0;

 protected:
  ~UG_DIMENSION_PREFERENCES() = default;
};

/// A dimension.
struct UG_DIMENSION {
  /// What it draws, as stored: its point is in the part, and nothing else has a height.
  virtual KELMUG_ERROR GetData(std::uint32_t& kind, UG_DIMENSION_DATA& data) = 0;
  virtual const char* GetProductDefinitionName() = 0;      ///< of what it shows; null for none
  virtual std::uint32_t GetProductDefinitionNumber() = 0;  ///< 0xFFFFFFFF for none
  /// What it draws, with all points in its plane, and with further extension lines. Its texts don't tell where they come
  /// from.
  virtual KELMUG_ERROR GetDataCopy(std::uint32_t& kind, UG_DIMENSION_DATA& data) = 0;
  virtual KELMUG_ERROR GetTextCount(std::uint32_t& count) = 0;  ///< of the next operation
  /// `KELMUG_INVALID_PARAMETER` for an index out of range. Belongs to the dimension.
  virtual KELMUG_ERROR GetText(std::int32_t index, UG_DIMENSION_TEXT*& text) = 0;
  /// Geometry that a dimension of a product definition measures; else `KELMUG_ENTITY_NOT_APPLICABLE`. Release the paths
  /// with their ids, then the array.
  virtual KELMUG_ERROR GetAssociatedObjects(std::uint32_t& count, UG_ASSOCIATED_OBJECT*& objects) = 0;
  // Before NX 1 these two give `KELMUG_VERSION_NOT_SUPPORTED`.
  virtual KELMUG_ERROR GetPreferences(UG_DIMENSION_PREFERENCES*& preferences) = 0;
  /// What it measures; angles in degrees. 0 for `UG_DIMENSION_ORDINATE` and `UG_DIMENSION_ORDINATE_ORIGIN`.
  virtual KELMUG_ERROR GetValue(double& value) = 0;
  /// 1 when it is left out for now. `KELMUG_VERSION_NOT_APPLICABLE` before NX 12.
  virtual KELMUG_ERROR IsSuppressed(std::uint8_t& is_suppressed) = 0;
  /// Whether it covers what is behind it, and with which colour. Only of dimensions of a product definition, else
  /// `KELMUG_ENTITY_NOT_APPLICABLE`. `KELMUG_VERSION_NOT_APPLICABLE` before NX 1872.
  virtual KELMUG_ERROR GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) = 0;

  static UG_DIMENSION* cast(UG_ENTITY* entity) {
    return static_cast<UG_DIMENSION*>(kelmug_cast(entity, UG_INTERFACE_DIMENSION));
  }

 protected:
  ~UG_DIMENSION() = default;
};

/// Dimensions in a row, or from one line on.
struct UG_DIMENSION_SET {
  virtual std::uint32_t GetKind() = 0;    ///< `UG_ENTITY::GetSubType`
  virtual UG_ITERATOR* GetMembers() = 0;  ///< cast to `UG_DIMENSION`

  static UG_DIMENSION_SET* cast(UG_ENTITY* entity) {
    return static_cast<UG_DIMENSION_SET*>(kelmug_cast(entity, UG_INTERFACE_DIMENSION_SET));
  }

 protected:
  ~UG_DIMENSION_SET() = default;
};
