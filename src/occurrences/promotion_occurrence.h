#pragma once

#include "assembly/promotion.h"
#include "occurrences/occurrence.h"

namespace kelmug {

/// A promotion of a sub-assembly, where a component shows that.
class ug_promotion_occurrence final : public ug_occurrence, public UG_PROMOTION {
 public:
  using ug_occurrence::ug_occurrence;

  std::uint32_t GetSourceBodyTag() override { return promotion().GetSourceBodyTag(); }
  UG_ENTITY* GetBody() override { return promotion().GetBody(); }
  /// In the same tree as the component that shows the promotion.
  UG_ENTITY* GetComponent() override {
    ug_component* const own = promotion().find_component();
    UG_COMPONENT* const here = own ? own->FindOccurrence(&component()) : nullptr;
    return here ? here->AsEntity() : own;
  }

  void* as_interface(UG_INTERFACE wanted) override {
    return wanted == UG_INTERFACE_PROMOTION ? static_cast<UG_PROMOTION*>(this) : nullptr;
  }

 private:
  ug_promotion& promotion() const { return static_cast<ug_promotion&>(object()); }
};

}  // namespace kelmug
