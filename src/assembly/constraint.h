#pragma once

#include <kelmug/assembly.h>
#include <kelmug/expressions.h>

#include <cstdint>
#include <optional>
#include <vector>

#include "objects/entity.h"
#include "objects/lazy.h"

namespace kelmug {

class stored_fields;
class ug_component;
class ug_expression;

/// Something that a constraint ties: geometry of a component or of the assembly itself, or a component as a whole.
class ug_compos_constraint_ref_data final : public UG_CONSTRAINT_REFERENCE {
 public:
  ug_compos_constraint_ref_data(ug_om_segment& store, const stored_fields& stored, bool ties_whole_components);

  UG_ENTITY* GetGeometry() override;
  UG_ENTITY* GetComponent() override;
  UG_ENTITY* GetMovableComponent() override { return movable_component_; }
  KELMUG_ERROR GetPoint(double* point) override;
  std::uint32_t GetKind() override { return kind_; }

 private:
  ug_part& part_;
  ug_component* component_ = nullptr;
  ug_entity* movable_component_ = nullptr;
  std::optional<std::uint32_t> geometry_;  // persistent id
  double point_[3] = {};
  std::uint32_t kind_ = 0;
  bool ties_whole_components_;
};

/// What a constraint tells. It stands apart from its object because both have a type.
class constraint_data final : public UG_CONSTRAINT {
 public:
  std::uint32_t GetType() override { return codes_[0]; }
  std::uint32_t GetCode1() override { return codes_[1]; }
  std::uint32_t GetCode2() override { return codes_[2]; }
  KELMUG_ERROR GetNumReferences(std::uint32_t& count) override;
  KELMUG_ERROR GetReference(std::int32_t index, UG_CONSTRAINT_REFERENCE*& reference) override;
  KELMUG_ERROR GetExpression(const UG_EXPRESSION_INFO*& expression) override;
  std::uint8_t GetDisplayedFlag() override;
  std::uint8_t IsInherited() override { return is_inherited_; }
  KELMUG_ERROR GetSourceConstraint(UG_ENTITY*& source) override;
  KELMUG_ERROR GetComponent(UG_ENTITY*& component) override;

  void take_fields(ug_entity& constraint, const stored_fields& stored);

 private:
  ug_entity* constraint_ = nullptr;
  std::uint32_t codes_[3] = {};
  std::uint32_t reference_count_ = 0;  // as stored: some may name nothing
  std::vector<ug_compos_constraint_ref_data> references_;
  const ug_expression* expression_ = nullptr;
  lazy<std::optional<UG_EXPRESSION_INFO>> described_expression_;  // nothing for one without name or formula
  bool is_inherited_ = false;
  ug_component* component_ = nullptr;  // of an inherited one, like the next field
  std::uint32_t source_ = 0;           // persistent id
};

/// Keeps components of an assembly in place to each other.
class ug_compos_std_constraint final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return UG_TYPE_CONSTRAINT; }
  void* as_interface(UG_INTERFACE wanted) override {
    return wanted == UG_INTERFACE_CONSTRAINT ? static_cast<UG_CONSTRAINT*>(&data_) : nullptr;
  }

  void read_record(record_cursor& in) override;

 private:
  constraint_data data_;
};

}  // namespace kelmug
