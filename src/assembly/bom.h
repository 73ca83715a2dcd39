// The parts that an assembly uses, with their numbers.
#pragma once

#include <kelmug/assembly.h>

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

namespace kelmug {

class ug_part;

struct used_part {
  ug_part* part;
  std::uint32_t quantity = 0;  // of its components at all levels
  bool is_sub_assembly = false;
};

/// All parts to which a root part leads, itself first. Each is asked once what it places, however often it is used: a few
/// files can have more components than anybody could count. Called under the loading lock.
std::vector<used_part> find_used_parts(ug_part& root);

class ug_bom_item final : public UG_BOM_Item {
 public:
  explicit ug_bom_item(const used_part& used);

  const UG_BOM_ITEM_DATA* GetData() override { return &data_; }
  UG_BOM_Item* GetNext() override { return next_; }
  void set_next(ug_bom_item* next) { next_ = next; }

 private:
  std::string file_name_;
  std::string folder_;
  UG_BOM_ITEM_DATA data_;
  ug_bom_item* next_ = nullptr;
};

class ug_bom final : public UG_BOM {
 public:
  explicit ug_bom(ug_part& root);
  ug_bom(ug_bom&&) = default;  // items stay where they are

  UG_BOM_Item* GetFirstItem() override { return items_.empty() ? nullptr : &items_.front(); }

 private:
  std::deque<ug_bom_item> items_;
};

}  // namespace kelmug
