#pragma once

#include <kelmug/body.h>

#include <array>
#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_edge;
class ug_ps_partition;

/// All objects have a `GetFeatures`, and `UG_BODY` has another one.
class body_interface : public UG_BODY {
 public:
  KELMUG_ERROR GetFeatures(UG_FEATURES*& features) final { return get_making_features(features); }

 protected:
  ~body_interface() = default;
  virtual KELMUG_ERROR get_making_features(UG_FEATURES*& features) = 0;
};

class ug_solid final : public host_object<UG_TYPE_BODY, body_interface, UG_INTERFACE_BODY> {
 public:
  // --- for hosts, in the order of the interface ---
  // The first eight are in solid_transmit.cpp.
  KELMUG_ERROR ExportParasolid(const ug_wchar* path, std::uint32_t& kind) override;
  KELMUG_ERROR ExportBody(const ug_wchar* path, std::uint32_t mode, std::uint32_t& kind) override;
  KELMUG_ERROR GetParasolidDataDefault(std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                       std::uint32_t& kind) override;
  KELMUG_ERROR GetParasolidBufferDefault(std::int32_t& size, std::uint8_t*& buffer, std::uint32_t& kind) override;
  KELMUG_ERROR GetParasolidDataEx(std::int32_t mode, std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                  std::int32_t& count2, std::int32_t*& sizes2, std::uint8_t**& chunks2,
                                  std::uint32_t& kind) override;
  KELMUG_ERROR GetParasolidData(std::uint32_t mode, std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                std::uint32_t& kind) override;
  KELMUG_ERROR GetParasolidBufferEx(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer, std::int32_t& size2,
                                    std::uint8_t*& buffer2, std::uint32_t& kind) override;
  KELMUG_ERROR GetParasolidBuffer(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer,
                                  std::uint32_t& kind) override;
  UG_ITERATOR* GetFaces() override { return faces_.for_host(*this); }
  UG_ITERATOR* GetEdges() override { return edges_.for_host(*this); }
  UG_ENTITY* GetFacetedModel() override;
  UG_ENTITY* GetMaterial() override;
  UG_ENTITY* GetDisplayMaterial() override;
  UG_ENTITY* GetTexture() override;
  std::int32_t IsPromotion() override;
  std::int32_t IsLinkedBody() override;
  KELMUG_ERROR get_making_features(UG_FEATURES*& features) override;
  std::uint32_t GetKernelBodyId() override;
  std::int32_t GetPartitionEntryCount() override;
  UG_ENTITY* GetPartitionBody(std::int32_t index) override;
  std::int32_t GetBodyId() override;
  KELMUG_ERROR GetMassProperties(UG_MASS_PROPERTIES& properties) override;
  double GetBrefValue() override;
  bool HasPromotionFlag() override;
  KELMUG_ERROR GetPromotion(UG_ENTITY*& promotion) override;
  bool IsAssemblyCutBody() override;
  bool HasKernelBodyId() override { return GetKernelBodyId() > 0; }
  std::int32_t GetPartitionKind(std::uint32_t& kind) override;
  bool HasStandardType() override;
  KELMUG_ERROR GetBodyBox(double* box) override;

  std::int32_t GetSubType() override { return kind_; }
  std::int32_t GetTranslucency() override { return static_cast<std::uint16_t>(read_relaxed(translucency_)); }

  // --- for readers ---
  void read_record(record_cursor& in) override;
  void take_area(record_cursor& in, const record_area& area) override;
  void take_member(record_cursor& in, const member_value& value) override;
  void take_nested(record_cursor& in, const nested_record& record) override;
  bool wants_type_index() const override { return partition_ != nullptr; }
  bool is_in_list_of(std::int32_t type) const override;

  /// The partition by whose id the body is known. Null for a body that isn't listed, as it has none of its own.
  ug_ps_partition* get_partition() const { return partition_; }
  /// What has to be added to the identifiers of its faces and edges.
  std::int32_t get_identifier_offset() const;

  // What other objects tell of a body.
  enum role : std::uint8_t {
    promoted = 1,
    superseded = 4,  // a promotion stands in its place
    section = 16,    // made for a view
  };
  void set_role(role told, bool value = true) {
    write_relaxed(roles_, static_cast<std::uint8_t>(value ? roles_ | told : roles_ & ~told));
  }
  bool has_role(role wanted) const { return (read_relaxed(roles_) & wanted) != 0; }
  void set_translucency(std::int16_t translucency) { write_relaxed(translucency_, translucency); }
  /// Tells whether its colour is another one than that of new bodies.
  void compare_color();

  /// Adds an edge that may be marked. Unless that is known, the kernel has to tell.
  void add_referenced_edge(const ug_edge& edge, bool marked) { referenced_edges_.emplace(&edge, marked); }
  KELMUG_ERROR find_mark(const ug_edge& edge, std::uint8_t& marked);

 private:
  /// Faces or edges by their numbers, and as objects once a host has asked for them.
  class members {
   public:
    void add(std::int32_t object_index) { numbers_.push_back(object_index); }
    UG_ITERATOR* for_host(const ug_solid& body);

   private:
    std::vector<std::int32_t> numbers_;
    lazy<ug_iterator> objects_;
  };
  void read_members(record_cursor& in, bool owns_them);

  /// The partition that holds the data of the body and of those that share them; or null.
  const ug_ps_partition* shared_partition();
  KELMUG_ERROR mark_edges_with_kernel();

  ug_ps_partition* partition_ = nullptr;
  std::int32_t kind_ = -1;
  std::int16_t translucency_ = 0;
  std::uint8_t roles_ = 0;
  std::int32_t material_ = -1;  // object indexes
  std::int32_t display_material_ = -1;
  std::int32_t texture_ = -1;
  members faces_;
  members edges_;
  std::unordered_map<const ug_edge*, bool> referenced_edges_;  // whether they are marked
  lazy<KELMUG_ERROR> kernel_status_;                           // of marking them
  std::unique_ptr<std::array<double, 6>> box_;
  std::unique_ptr<UG_MASS_PROPERTIES> mass_properties_;
};

}  // namespace kelmug
