// Joins the tables of the subjects into one look-up.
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
    std::size_t count = 0;
    for (const auto* tables : classes_by_subject) {
      for (const class_table& table : *tables) count += table.classes.size();
    }
    // Entries point into this vector. Room for all rows is reserved first, since growing would
    // move the elements and leave those pointers dangling.
    known_.reserve(count);
    // Each row adds at most two names, so the table is at most half full and every search meets an
    // empty slot: 100 rows give 512 slots for up to 200 names. The power of two lets a mask
    // replace the remainder.
    slots_.resize(std::bit_ceil(4 * count));
    for (const auto* tables : classes_by_subject) {
      for (const class_table& table : *tables) {
        for (const stored_class& row : table.classes) {
          known_.push_back({row.creates, row.creates->type(), table.category, table.lists});
          add({&row.long_name, &known_.back(), table.segment, long_class_names, newest_release});
          add({&row.short_name, &known_.back(), table.segment, row.short_name_since, long_class_names - 1});
        }
      }
    }
  }

  const known_class* find(const class_name& name, segment_role segment, int version) const {
    const auto fits = [&](const entry& found) {
      return found.segment == segment && version >= found.since && version <= found.until;
    };
    // One name can fill several slots, for different segments or releases, so a match that doesn't
    // fit must not end the search; only an empty slot does.
    for (std::size_t slot = first_slot(name); slots_[slot].name; slot = next_slot(slot)) {
      if (*slots_[slot].name == name && fits(slots_[slot])) return slots_[slot].known;
    }
    // Names ending in '*' stand for all that begin alike. They are tried after the exact ones, in
    // table order, so an exact name that fits wins.
    for (const entry& beginning : beginnings_) {
      const std::string_view text = beginning.name->text.substr(0, beginning.name->text.size() - 1);
      if (name.text.starts_with(text) && fits(beginning)) return beginning.known;
    }
    return nullptr;
  }

 private:
  struct entry {
    const class_name* name = nullptr;
    const known_class* known = nullptr;
    segment_role segment = {};
    int since = 0, until = 0;  // releases
  };

  std::size_t first_slot(const class_name& name) const { return name.hash & (slots_.size() - 1); }
  std::size_t next_slot(std::size_t slot) const { return (slot + 1) & (slots_.size() - 1); }

  void add(const entry& added) {
    const class_name& name = *added.name;
    if (name.empty()) return;
    if (name.text.ends_with('*')) return beginnings_.push_back(added);
    std::size_t slot = first_slot(name);
    while (slots_[slot].name) slot = next_slot(slot);
    slots_[slot] = added;
  }

  std::vector<known_class> known_;
  std::vector<entry> slots_;
  std::vector<entry> beginnings_;
};

}  // namespace

const known_class* find_known_class(const class_name& name, segment_role segment, int version) {
  // Built once, by the first call, even when several threads arrive together.
  static const class_registry registry;
  return registry.find(name, segment, version);
}

}  // namespace kelmug
