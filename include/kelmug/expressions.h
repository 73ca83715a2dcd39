// Expressions: the named values that a model is built with, such as lengths, angles and counts. And part families, whose
// members differ in such values.
#pragma once

#include <kelmug/entity.h>

struct UG_FEATURE;  // features.h

/// What an expression stands for.
enum UG_EXPRESSION_KIND : std::uint32_t {
  UG_EXPRESSION_NUMBER = 0,  ///< a length, an angle or any other number
  UG_EXPRESSION_STRING = 1,
  UG_EXPRESSION_INTEGER = 2,
  UG_EXPRESSION_VECTOR = 3,
  UG_EXPRESSION_POINT = 4,
  UG_EXPRESSION_BOOLEAN = 5
};

/// An expression that a feature or another object uses. Whatever the unit of the formula, lengths are in the part's unit
/// and angles in degrees. All else is in base units, which have radians: 30 degrees a second are 0.5236.
///
/// Each kind has its own operation for the value; the others give `KELMUG_TYPE_NOT_APPLICABLE`.
struct UG_PART_EXPRESSION {
  virtual KELMUG_ERROR GetName(const char*& name) = 0;       ///< as "p12"
  virtual KELMUG_ERROR GetFormula(char*& formula) = 0;       ///< as "p3*2", without its comment; release it
  virtual KELMUG_ERROR GetKind(std::uint32_t& kind) = 0;     ///< `UG_EXPRESSION_KIND`
  virtual KELMUG_ERROR GetNumber(double& value) = 0;         ///< of a `UG_EXPRESSION_NUMBER`
  virtual KELMUG_ERROR GetString(const char*& value) = 0;    ///< of a `UG_EXPRESSION_STRING`; null when it has none
  virtual KELMUG_ERROR GetInteger(std::int32_t& value) = 0;  ///< of a `UG_EXPRESSION_INTEGER`
  virtual KELMUG_ERROR GetVector(double* value) = 0;         ///< x, y, z of a `UG_EXPRESSION_VECTOR`
  virtual KELMUG_ERROR GetPoint(double* value) = 0;          ///< x, y, z of a `UG_EXPRESSION_POINT`
  virtual KELMUG_ERROR GetBoolean(std::uint8_t& value) = 0;  ///< of a `UG_EXPRESSION_BOOLEAN`: 0 or 1
  virtual KELMUG_ERROR GetComment(char*& comment) = 0;       ///< what follows "//" in the formula; release it
  /// The feature that uses it, and a code for what it is there. `KELMUG_DATA_NOT_AVAILABLE` when none does.
  virtual KELMUG_ERROR GetFeature(std::uint32_t& role, UG_FEATURE*& feature) = 0;

 protected:
  ~UG_PART_EXPRESSION() = default;
};

/// An expression in the list of its part, with units as in `UG_PART_EXPRESSION`. Its texts belong to the library.
struct UG_EXPRESSION_INFO {
  const char* name;         ///< as "p12"
  const char* formula;      ///< as "p3*2", without its comment
  UG_EXPRESSION_KIND kind;  ///< tells the field of `value`
  union {
    double number;
    const char* string;    ///< null when it has none
    std::int32_t integer;  ///< of integers
    double vector[3];      ///< x, y, z of vectors and points
    std::uint8_t boolean;  ///< 0 or 1
  } value;
  const char* comment;  ///< what follows "//" in the formula; null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_EXPRESSION_INFO) == 56, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_EXPRESSION_INFO, value) == 24, "layout shared with hosts");
static_assert(sizeof(void*) != 8 || offsetof(UG_EXPRESSION_INFO, comment) == 48, "layout shared with hosts");

/// What a place in a text shows: `UG_TEXT_REFERENCE::kind`.
enum UG_TEXT_REFERENCE_KIND : std::int32_t {
  UG_TEXT_REFERENCE_OTHER = -1,      ///< an image, or something that isn't known
  UG_TEXT_REFERENCE_FIELD = 0,       ///< an attribute, or something about the sheet, as its number
  UG_TEXT_REFERENCE_EXPRESSION = 1,  ///< the value of an expression
  UG_TEXT_REFERENCE_SYMBOL = 2,      ///< a symbol
  UG_TEXT_REFERENCE_DRAWING = 3      ///< something about the drawing
};

/// A place in a text that shows something of the model. Belongs to the library.
struct UG_TEXT_REFERENCE {
  UG_TEXT_REFERENCE_KIND kind;
  const UG_EXPRESSION_INFO* expression;  ///< its name and value, without formula; of no other kind
  const char* text;                      ///< what the place shows, as "2:1"; of no other kind
  UG_ENTITY* object;                     ///< cast to `UG_ANNOTATION` for a symbol, to `UG_DRAWING` for a drawing
};
static_assert(sizeof(void*) != 8 || sizeof(UG_TEXT_REFERENCE) == 32, "layout shared with hosts");

/// All expressions of a part that have a formula.
struct UG_EXPRESSIONS {
  virtual std::int32_t GetCount() = 0;
  virtual const UG_EXPRESSION_INFO* GetItem(std::int32_t index) = 0;  ///< null for an index out of range

  UG_LIST_PLACE<UG_EXPRESSIONS, const UG_EXPRESSION_INFO*> begin() { return {this, 0}; }
  UG_LIST_PLACE<UG_EXPRESSIONS, const UG_EXPRESSION_INFO*> end() { return {this, GetCount()}; }

 protected:
  ~UG_EXPRESSIONS() = default;
};

/// What a column of a part family sets in each member: `UG_FAMILY_ATTRIBUTE::kind`. Others have no object and no value.
enum UG_FAMILY_ATTRIBUTE_KIND : std::uint32_t {
  UG_FAMILY_PART_ATTRIBUTE = 6,
  UG_FAMILY_COMPONENT = 8,  ///< which part a component shows
  UG_FAMILY_EXPRESSION = 9,
  UG_FAMILY_FEATURE_OFF = 10,  ///< whether a feature is there; its value is "NO"
  UG_FAMILY_DENSITY = 11,      ///< density of a body
  UG_FAMILY_FEATURE_ON = 12    ///< whether a feature is there; its value is "YES"
};

/// A column of a part family, with the value that the template itself has. Release both texts.
struct UG_FAMILY_ATTRIBUTE {
  char* name;                     ///< null for none
  UG_FAMILY_ATTRIBUTE_KIND kind;  ///< others are possible
  UG_ENTITY* object;              ///< what the column sets; null when it can't be found
  char* value;                    ///< null for none
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FAMILY_ATTRIBUTE) == 32, "layout shared with hosts");

/// A family of parts that differ in some values. It is a table: each row is a member, each column one of those values.
struct UG_PART_FAMILY {
  virtual void GetNumRows(std::uint32_t& count) = 0;     ///< unchanged when it has no table
  virtual void GetNumColumns(std::uint32_t& count) = 0;  ///< the same
  /// What a column stands for. Unchanged for an index out of range, `KELMUG_INVALID_PARAMETER`.
  virtual KELMUG_ERROR GetFamilyAttribute(std::int32_t index, UG_FAMILY_ATTRIBUTE& attribute) = 0;
  /// The texts of a column, from the first row down. Release each, then the array. `KELMUG_UNKNOWN_OBJECT` when it has no
  /// table, `KELMUG_INVALID_PARAMETER` for a column out of range.
  virtual KELMUG_ERROR GetColumn(std::int32_t column, std::int32_t& count, char**& cells) = 0;
  virtual KELMUG_ERROR GetRow(std::int32_t row, std::int32_t& count, char**& cells) = 0;  ///< the same for a row
  /// Writes the spreadsheet from which the table was made to a file, in place of one that is there.
  /// `KELMUG_SPREADSHEET_NOT_FOUND` when the part has none, `KELMUG_INVALID_OUTPUT_PATH` when it can't be written.
  virtual KELMUG_ERROR ExportSpreadsheet(const ug_wchar* path) = 0;
  virtual const ug_wchar* GetRecordText() = 0;  ///< a text that is stored with it; null for none

  static UG_PART_FAMILY* cast(UG_ENTITY* entity) {
    return static_cast<UG_PART_FAMILY*>(kelmug_cast(entity, UG_INTERFACE_PART_FAMILY));
  }

 protected:
  ~UG_PART_FAMILY() = default;
};
