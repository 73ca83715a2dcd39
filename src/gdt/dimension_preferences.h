#pragma once

#include <kelmug/dimensions.h>

#include <cstdint>
#include <optional>
#include <span>

namespace kelmug {

/// How a dimension writes its value. Its blocks point into the object itself, so it stays where it is made.
class dimension_preferences final : public UG_DIMENSION_PREFERENCES {
 public:
  dimension_preferences(std::uint32_t kind, int version) : kind_(kind), version_(version) {}
  dimension_preferences(const dimension_preferences&) = delete;
  dimension_preferences& operator=(const dimension_preferences&) = delete;

  KELMUG_ERROR GetPrimaryBlock(UG_DIMENSION_PRIMARY_PREFERENCES*& block) override;
  KELMUG_ERROR GetSecondaryBlock(UG_DIMENSION_SECONDARY_PREFERENCES**& block) override;
  KELMUG_ERROR GetOptionalBlock(UG_DIMENSION_OPTIONAL_PREFERENCES*& block) override;
  KELMUG_ERROR GetKind18Flag(std::uint8_t*& flag) override;

  /// Takes the codes and sizes of a dimension's parameters.
  void fill(std::span<const std::int32_t> codes, std::span<const double> sizes, bool has_second_unit);
  /// Takes the marks that stand behind the dimension's own fields.
  void set_marks(std::int8_t code, bool secondary_flag, bool primary_flag);
  void set_kind18_flag(bool flag) { kind18_flag_ = flag; }

 private:
  bool has_angle() const { return kind_ == UG_DIMENSION_MINOR_ANGLE || kind_ == UG_DIMENSION_MAJOR_ANGLE; }

  const std::uint32_t kind_;
  const int version_;
  bool is_filled_ = false;
  UG_DIMENSION_PRIMARY_PREFERENCES primary_ = {};
  UG_DIMENSION_SECONDARY_PREFERENCES secondary_ = {};
  UG_DIMENSION_SECONDARY_PREFERENCES* secondary_place_ = &secondary_;
  std::optional<UG_DIMENSION_OPTIONAL_PREFERENCES> optional_;
  std::optional<std::uint8_t> kind18_flag_;
};

}  // namespace kelmug
