// Datums, datum targets, and the frames that list them behind a tolerance.
#pragma once

#include <kelmug/gdt.h>

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "geometry/matrix4x4.h"
#include "objects/entity.h"
#include "objects/iterator.h"
#include "objects/lazy.h"

namespace kelmug {

class ug_tol_datum final : public host_object<UG_TYPE_GDT_DATUM, UG_GDT_DATUM, UG_INTERFACE_GDT_DATUM> {
 public:
  KELMUG_ERROR GetInfo(UG_GDT_DATUM_INFO& info) override;
  UG_ITERATOR* GetFeatures() override;
  UG_ITERATOR* GetMemberDatums() override;

  void read_record(record_cursor& in) override;

  std::uint32_t get_item() const { return item_; }  // `UG_GDT_ITEM`
  bool is_target() const { return item_ != UG_GDT_ITEM_DATUM_FEATURE && item_ != UG_GDT_ITEM_CO_DATUM; }
  std::int32_t get_number() const { return number_; }
  /// "A", or "A-B" of several datums as one. Lives as long as the part.
  const char* get_label();
  void set_label(const char* label) { label_ = label; }
  /// As the symbol has it that shows the datum.
  void set_shown_value(std::uint32_t value) { shown_value_ = value; }
  /// Object indexes of the features that the datum names.
  const std::vector<std::int32_t>& get_feature_links() const { return features_; }

  /// What hosts get of a target. Of a datum that is none, all is zero.
  struct place {
    double points[2][3] = {};
    bool flag = false;
    std::unique_ptr<ug_matrix4X4> orientation;
    double sizes[2] = {};
    std::unique_ptr<ug_iterator> boundary;
  };
  const place& get_place() const { return place_; }

 private:
  void read_target(record_cursor& in);
  void read_point(record_cursor& in, double (&point)[3]);
  std::vector<ug_tol_datum*> members();

  std::uint32_t item_ = UG_GDT_ITEM_POINT_TARGET;
  std::int32_t number_ = -1;
  std::uint32_t shown_value_ = 4;
  const char* label_ = "";
  std::vector<std::int32_t> features_;
  std::vector<std::int32_t> members_;
  place place_;
  lazy<const char*> label_of_members_;
  lazy<ug_iterator> feature_list_;
  lazy<ug_iterator> member_list_;
};

/// The datums of one row of a control frame.
class ug_tol_feat_drf_single final : public ug_entity_details {
 public:
  std::int32_t GetType() override { return 159; }
  void read_record(record_cursor& in) override;

  const std::string& get_text() const { return text_; }  // "|A|B-C(M)"
  /// The first, second and third datum; null where there is none. They live as long as the part.
  const std::array<UG_GDT_DATUM_REFERENCE*, 3>& get_references() const { return references_; }

 private:
  UG_GDT_DATUM_REFERENCE read_reference(record_cursor& in);

  std::string text_;
  std::array<UG_GDT_DATUM_REFERENCE*, 3> references_ = {};
};

}  // namespace kelmug
