#pragma once

#include <kelmug/expressions.h>

#include <cstdint>
#include <string_view>

#include "objects/entity.h"
#include "objects/lazy.h"

namespace kelmug {

/// A part can have thousands of expressions, so a load only takes note of them.
class ug_expression final : public ug_entity_details, public UG_PART_EXPRESSION {
 public:
  explicit ug_expression(UG_EXPRESSION_KIND kind) : kind_(kind) { set_header(static_cast<std::int32_t>(kind), 0); }

  std::int32_t GetType() override { return UG_TYPE_EXPRESSION; }
  void read_record(record_cursor& in) override;

  // --- UG_PART_EXPRESSION ---
  KELMUG_ERROR GetName(const char*& name) override;
  KELMUG_ERROR GetFormula(char*& formula) override;
  KELMUG_ERROR GetKind(std::uint32_t& kind) override;
  KELMUG_ERROR GetNumber(double& value) override;
  KELMUG_ERROR GetString(const char*& value) override;
  KELMUG_ERROR GetInteger(std::int32_t& value) override;
  KELMUG_ERROR GetVector(double* value) override;
  KELMUG_ERROR GetPoint(double* value) override;
  KELMUG_ERROR GetBoolean(std::uint8_t& value) override;
  KELMUG_ERROR GetComment(char*& comment) override;
  KELMUG_ERROR GetFeature(std::uint32_t& role, UG_FEATURE*& feature) override;

  // --- for features, constraints and the like ---
  UG_EXPRESSION_KIND get_kind() const { return kind_; }
  const char* get_name() const { return stored().name; }                     // null when it has none
  const char* get_stored_formula() const { return stored().whole_formula; }  // with its comment; null when it has none
  double get_number() const { return kind_ == UG_EXPRESSION_NUMBER ? stored().number : 0; }
  const char* get_string() const { return kind_ == UG_EXPRESSION_STRING ? stored().string : nullptr; }
  /// Without its comment; a view of null when it has none.
  std::string_view get_formula() const { return stored().formula; }
  /// What uses the expression, and for what. The last one that says so holds. Called under the loading lock.
  void set_feature(std::uint32_t role, UG_FEATURE* feature) {
    role_ = role;
    feature_ = feature;
  }
  /// As said so far. `GetFeature` reads all features first.
  std::uint32_t get_role() const { return role_; }

  /// Name, kind and value. Texts live as long as the part.
  UG_EXPRESSION_INFO describe_value() const;
  /// The expression as the part's list shows it, with formula and comment.
  UG_EXPRESSION_INFO describe() const;
  /// Expressions without both aren't in that list.
  bool has_name_and_formula() const { return get_name() && get_stored_formula(); }

 private:
  /// What its record tells. Texts live as long as the part.
  struct content {
    const char* name = nullptr;
    const char* whole_formula = nullptr;
    std::string_view formula;  // without its comment; a C text, too
    const char* comment = nullptr;
    union {
      double number;
      const char* string;
      std::int32_t integer;
      double vector[3];  // or a point
      bool boolean;
    };
    explicit content(UG_EXPRESSION_KIND kind);
  };

  content stored() const;
  content read_content() const;
  void take_formula(const char* text, content& to) const;
  KELMUG_ERROR give_vector_of(UG_EXPRESSION_KIND kind, double* value) const;

  const UG_EXPRESSION_KIND kind_;
  std::uint32_t role_ = 0xFFFFFFFF;
  UG_FEATURE* feature_ = nullptr;
  mutable lazy<content> content_;
};

/// The expression to which a link of any segment leads, or null. Links from elsewhere go through a reference.
ug_expression* find_expression(const ug_om_segment& segment, std::int32_t link);

}  // namespace kelmug
