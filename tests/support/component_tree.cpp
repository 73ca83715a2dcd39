/*
 * Compares several accounts of one opened assembly. The component tree is walked first, gathering
 * for each file path how often it is used and whether one of its uses has children; the bill and
 * the list of parts are then held against that map. Without a root component, or with a tree over
 * the limit, both comparisons are left out, but reference sets checked on the way still count.
 */
#include "support/component_tree.h"

#include <gtest/gtest.h>
#include <kelmug/kelmug.h>

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <string_view>

namespace kelmug::test {
namespace {

struct used_file {
  std::uint32_t quantity = 0;
  bool has_children = false;
  auto operator<=>(const used_file&) const = default;
};
using files = std::map<std::string, used_file>;

std::ostream& operator<<(std::ostream& out, const used_file& file) {
  return out << file.quantity << (file.has_children ? " with children" : "");
}

std::string text_of(const std::filesystem::path& path) {
  const std::u8string text = path.generic_u8string();
  return {text.begin(), text.end()};
}

// Going through char8_t makes the path read the bytes as UTF-8 instead of the platform's narrow
// encoding.
std::filesystem::path path_in_utf8(std::string_view text) { return std::u8string(text.begin(), text.end()); }

void expect_set_of_its_part(UG_COMPONENT& component) {
  const std::string name = component.GetReferenceSetName();
  UG_PART* const part = component.GetPart();
  if (!part || name == "None" || name == "Entire Part" || name == "Empty") return;
  UG_ITERATOR* sets = nullptr;
  part->GetEntities(UG_TYPE_REFERENCE_SET, sets);
  std::set<std::string> names;
  for (UG_ENTITY* set : *sets) names.insert(set->GetName() ? set->GetName() : "");
  EXPECT_TRUE(names.contains(name)) << text_of(part->GetFilePath()) << " has no set " << name;
}

/// False when there are too many.
bool count_below(UG_COMPONENT& above, files& found, int& left) {
  for (UG_ENTITY* item : *above.GetChildren()) {
    UG_COMPONENT& component = *UG_COMPONENT::cast(item);
    // The limit is shared by the whole recursion and also counts components without a path: of
    // 20,000 allowed, the 20,001st ends the walk.
    if (--left < 0) return false;
    if (!component.GetPartFilePath()) continue;
    used_file& file = found[text_of(component.GetPartFilePath())];
    ++file.quantity;
    // One file can occur many times, so a later use without children must not clear the flag.
    file.has_children |= component.GetChildren()->GetCount() > 0;
    expect_set_of_its_part(component);
    if (!count_below(component, found, left)) return false;
  }
  return true;
}

}  // namespace

void expect_one_truth_about_components() {
  UG_COMPONENT* const top = KELMUG::GetRootComponent();
  int most_components = 20'000;
  files in_tree;
  if (!top || !count_below(*top, in_tree, most_components)) return;

  files in_bill;
  UG_BOM* const bill = KELMUG::GetBom();
  for (UG_BOM_Item* item = bill ? bill->GetFirstItem() : nullptr; item; item = item->GetNext()) {
    const UG_BOM_ITEM_DATA& data = *item->GetData();
    const std::string path = text_of(path_in_utf8(data.folder) / path_in_utf8(data.file_name));
    in_bill[path] = {data.quantity, data.is_sub_assembly != 0};
  }
  EXPECT_EQ(in_bill, in_tree);

  std::multiset<std::string> listed;
  for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) listed.insert(text_of(KELMUG::GetPartByIndex(i)->GetFilePath()));
  std::multiset<std::string> used = {text_of(KELMUG::GetRootPart()->GetFilePath())};
  for (const auto& [path, file] : in_tree) {
    // Each path goes in once however often it is used, so a part that is listed twice fails the
    // comparison.
    if (!used.contains(path)) used.insert(path);
  }
  EXPECT_EQ(listed, used);
}

}  // namespace kelmug::test
