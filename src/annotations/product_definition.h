// What is to be known about a product: definitions, and the instances that show them.
#pragma once

#include <kelmug/annotations.h>

#include <memory>
#include <vector>

#include "annotations/drafted.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

struct shown_instance;

/// A place at which a product definition is shown. Definitions that only annotations tell have one that isn't stored.
class ug_product_definition_instance final
    : public host_object<UG_TYPE_PRODUCT_DEFINITION_INSTANCE, UG_PRODUCT_DEFINITION_INSTANCE,
                         UG_INTERFACE_PRODUCT_DEFINITION_INSTANCE, ug_drafted> {
 public:
  void read_record(record_cursor& in) override;

  UG_PRODUCT_DEFINITION_INSTANCE_DATA* GetInstanceData() override;
  UG_ANNOTATION* GetAnnotation() override;
  std::uint8_t IsValid() override { return 1; }
  void GetTextBlock(UG_TEXT_BLOCK*& block) override;
  UG_MATRIX* GetLinkedEntity() override;
  KELMUG_ERROR IsSuppressed(std::uint8_t& is_suppressed) override;
  KELMUG_ERROR GetBackgroundFill(std::uint8_t& is_filled, UG_COLOR*& color) override;

  /// Shows several attributes. Others show one, and have an annotation for that.
  bool is_combined() const;
  /// Makes it one that isn't stored.
  void stand_for(ug_entity& annotation) { annotation_ = &annotation; }

 private:
  shown_instance* content();

  ug_entity* annotation_ = nullptr;
  lazy<std::shared_ptr<shown_instance>> content_;
};

class ug_product_definition final
    : public host_object<UG_TYPE_PRODUCT_DEFINITION, UG_PRODUCT_DEFINITION, UG_INTERFACE_PRODUCT_DEFINITION> {
 public:
  void read_record(record_cursor& in) override;

  const char* GetName() override { return ug_entity_details::GetName(); }
  std::uint8_t IsLoaded() override { return is_loaded_; }
  KELMUG_ERROR GetAttributes(std::int32_t& count, UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA*& attributes) override;
  UG_ITERATOR* GetInstances() override;
  UG_ITERATOR* GetGeometry() override;

 private:
  ug_entity* find_symbol();

  bool is_loaded_ = false;
  lazy<std::vector<UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA>> attributes_;
  lazy<ug_iterator> instances_;
  lazy<ug_iterator> geometry_;
  std::unique_ptr<ug_product_definition_instance> symbol_;
};

/// Objects that a set of geometry has.
std::vector<ug_entity*> members_of_geometry(ug_om_segment& segment, std::int32_t link);

}  // namespace kelmug
