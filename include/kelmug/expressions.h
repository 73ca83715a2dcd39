// Expressions: the named values that a model is built with, such as lengths, angles and counts.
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

/// An expression that a feature or another object uses. Its values are in the part's unit and in radians, whatever the
/// unit of the formula: the formula "30" of an angle has the value 0.5236.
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
  /// The feature that uses it, and a code for what it is there. Known once the part's features were asked for; until
  /// then, and for an expression that none uses, `KELMUG_DATA_NOT_AVAILABLE`.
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

/// All expressions of a part that have a formula.
struct UG_EXPRESSIONS {
  virtual std::int32_t GetCount() = 0;
  virtual const UG_EXPRESSION_INFO* GetItem(std::int32_t index) = 0;  ///< null for an index out of range

  UG_LIST_PLACE<UG_EXPRESSIONS, const UG_EXPRESSION_INFO*> begin() { return {this, 0}; }
  UG_LIST_PLACE<UG_EXPRESSIONS, const UG_EXPRESSION_INFO*> end() { return {this, GetCount()}; }

 protected:
  ~UG_EXPRESSIONS() = default;
};
