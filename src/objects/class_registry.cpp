// Joins the tables of the subsystems into one look-up.
#include <bit>
#include <vector>

#include "format/release.h"
#include "objects/stored_class.h"
#include "objects/stored_classes.h"

namespace kelmug {
namespace {

/// Long and short names never mix in a file, and no long name is another's short one: one table serves both.
class class_registry {
 public:
  class_registry() {
    const std::span<const stored_class> tables[] = {
        part_classes,       expressions_classes, geometry_classes,    assembly_classes, materials_classes,
        attributes_classes, features_classes,    annotations_classes, gdt_classes,      drafting_classes};
    std::size_t count = 0;
    for (const auto& table : tables) count += 2 * table.size();
    slots_.resize(std::bit_ceil(2 * count));
    for (const auto& table : tables) {
      for (const stored_class& row : table) {
        add(row.long_name, row, false);
        add(row.short_name, row, true);
      }
    }
  }

  const stored_class* find(const class_name& name, segment_role segment, int version) const {
    const bool short_names = version < long_class_names;
    const auto fits = [&](const entry& found) {
      return found.is_short == short_names && (found.row->segments & segment) != 0 &&
             (!short_names || version >= found.row->short_name_since);
    };
    for (std::size_t slot = first_slot(name); slots_[slot].row; slot = next_slot(slot)) {
      if (*slots_[slot].name == name && fits(slots_[slot])) return slots_[slot].row;
    }
    for (const entry& beginning : beginnings_) {
      const std::string_view text = beginning.name->text.substr(0, beginning.name->text.size() - 1);
      if (name.text.starts_with(text) && fits(beginning)) return beginning.row;
    }
    return nullptr;
  }

 private:
  struct entry {
    const class_name* name = nullptr;
    const stored_class* row = nullptr;
    bool is_short = false;
  };

  std::size_t first_slot(const class_name& name) const { return name.hash & (slots_.size() - 1); }
  std::size_t next_slot(std::size_t slot) const { return (slot + 1) & (slots_.size() - 1); }

  void add(const class_name& name, const stored_class& row, bool is_short) {
    if (name.empty()) return;
    if (name.text.ends_with('*')) return beginnings_.push_back({&name, &row, is_short});
    std::size_t slot = first_slot(name);
    while (slots_[slot].row) slot = next_slot(slot);
    slots_[slot] = {&name, &row, is_short};
  }

  std::vector<entry> slots_;
  std::vector<entry> beginnings_;
};

}  // namespace

const stored_class* find_stored_class(const class_name& name, segment_role segment, int version) {
  static const class_registry registry;
  return registry.find(name, segment, version);
}

}  // namespace kelmug
