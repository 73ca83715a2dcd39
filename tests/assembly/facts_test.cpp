// Assemblies as real ones are.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "support/real_parts.h"

namespace kelmug::test {
namespace {

// Compares assemblies of real files with facts kept for them, and checks that the components agree
// however a file is loaded. walk goes down the tree from the root component, and a visitor turns
// what it meets into lines of text, which expect_all holds against the facts. File names are put
// in lower case first, so the lines don't depend on how a name is written. The test of load
// options opens its files by itself and ends each session before the next file.
std::string lower_name(const ug_wchar* path) {
  if (!path) return {};
  std::string name = std::filesystem::path(path).filename().string();
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
  return name;
}

using visitor = std::function<void(UG_COMPONENT&, const std::string& path)>;

// Visits a component before those below it and passes its path down, such as "group.prt/bolt.prt".
// The component given at first isn't visited itself and adds nothing to the path, so the root is
// left out of the count.
void walk(UG_COMPONENT& above, const std::string& path, const visitor& visit) {
  for (UG_ENTITY* item : *above.GetChildren()) {
    UG_COMPONENT& component = *UG_COMPONENT::cast(item);
    const std::string own_path = path + (path.empty() ? "" : "/") + lower_name(component.GetPartFilePath());
    visit(component, own_path);
    walk(component, own_path, visit);
  }
}

// The matrix has its rows one after another with the translation in the fourth column, hence
// elements 3, 7 and 11. The last row is left out.
std::string place_of(UG_COMPONENT& component) {
  const double* m = component.GetTransform()->GetValues();
  const double translation[] = {m[3], m[7], m[11]};
  const double rotation[] = {m[0], m[1], m[2], m[4], m[5], m[6], m[8], m[9], m[10]};
  return fact_line(fact_text(translation, 3), fact_text(rotation, 9));
}

TEST(assembly, tells_one_truth_however_it_is_loaded) {
  std::vector<std::filesystem::path> files;
  for (const std::string& file : corpus::get().files()) {
    bool is_assembly = false;
    KELMUG::IsAssemblyFile(corpus::get().path_of(file).string<ug_wchar>().c_str(), is_assembly);
    if (is_assembly) files.push_back(corpus::get().path_of(file));
  }
  if (files.empty()) GTEST_SKIP() << no_real_parts;
  const char* wanted[] = {"MODEL"};
  for (const UG_LOAD_FILTER filter : {UG_LOAD_ALL_COMPONENTS, UG_LOAD_NO_COMPONENTS, UG_LOAD_LAST_COMPONENT_SET}) {
    // With a count of 0 the array of names is given but declared empty; with 1 its name is the set
    // asked for. Together with the three filters, each file is opened six times.
    for (const int set_count : {0, 1}) {
      KELMUG_INPUT_OPTIONS input = {};
      input.uses_load_options = 1;
      input.load_options.load_option = UG_LOAD_FROM_FOLDER;
      input.load_options.load_filter = filter;
      input.load_options.reference_set_count = set_count;
      input.load_options.reference_sets = wanted;
      for (const std::filesystem::path& file : files) {
        SCOPED_TRACE(file.string() + ", filter " + std::to_string(filter));
        KELMUG::OpenFile(file.string<ug_wchar>().c_str(), KELMUG_LOAD_COMPONENTS, &input);
        expect_one_truth_about_components();
        KELMUG::Terminate();
      }
    }
  }
}

TEST(assembly, places_components_as_real_ones_do) {
  compare_real_parts([](real_part& part) {
    std::vector<std::string> components, items, overrides;
    UG_COMPONENT* top = KELMUG::GetRootComponent();
    const auto add = [&](UG_COMPONENT& component, const std::string& path) {
      components.push_back(fact_line(path, place_of(component)));
    };
    if (top) walk(*top, {}, add);
    // A part without a root component is still compared, as one with 0 components. Only then does
    // the test leave, before it would ask for children.
    part.expect("assembly.count", std::to_string(components.size()));
    part.expect_all("assembly.component", components);
    if (!top) return;
    for (UG_ENTITY* item : *top->GetChildren()) {
      UG_COMPONENT& component = *UG_COMPONENT::cast(item);
      const std::string id = std::to_string(item->GetPersistentId());
      items.push_back(fact_line(lower_name(component.GetPartFilePath()), id,
                                std::string(item->GetName() ? item->GetName() : ""),
                                std::string(component.GetReferenceSetName()), std::to_string(item->GetLayer())));
      UG_COMPONENT_OVERRIDE_DATA own;
      component.GetOverrideData(own);
      // Components that override nothing add no line, so the facts list just the exceptions.
      if (own.has_color || own.has_layer || own.has_translucency) {
        overrides.push_back(fact_line(id, std::to_string(own.has_color) + " " + std::to_string(own.has_layer) + " " +
                                              std::to_string(own.has_translucency)));
      }
    }
    part.expect_all("component.item", items);
    part.expect_all("component.override", overrides);
  });
}

TEST(assembly, counts_the_parts_of_real_ones) {
  compare_real_parts([](real_part& part) {
    std::vector<std::string> lines;
    UG_BOM* bom = KELMUG::GetBom();
    // No bill means no lines, and the comparison still runs, so facts that do list parts aren't
    // passed over.
    for (UG_BOM_Item* item = bom ? bom->GetFirstItem() : nullptr; item; item = item->GetNext()) {
      std::string name = item->GetData()->file_name;
      std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
      lines.push_back(
          fact_line(name, std::to_string(item->GetData()->quantity), std::to_string(item->GetData()->is_sub_assembly)));
    }
    part.expect_all("bom.part", lines);
  });
}

TEST(assembly, has_the_sets_of_real_parts) {
  compare_real_parts([](real_part& part) {
    for (const std::int32_t type : {UG_TYPE_REFERENCE_SET, UG_TYPE_INSTANCE, UG_TYPE_COMPONENT_SET}) {
      part.expect("count." + std::to_string(type), std::to_string(part.count(type)));
    }
    std::vector<std::string> sets;
    for (UG_ENTITY* item : *part.entities(UG_TYPE_REFERENCE_SET)) {
      UG_REFERENCE_SET* set = UG_REFERENCE_SET::cast(item);
      std::string members;
      for (const std::uint32_t type : {2u, 3u, 5u, 6u, 9u, 45u, 46u, 70u, 196u, 197u}) {
        UG_ITERATOR* found = nullptr;
        set->GetEntities(type, found);
        // Types without members are left out. Two found types give " 2:1 70:3", whose leading
        // blank is cut off below, and a set with none of them becomes "-".
        if (found->GetCount() > 0) members += " " + std::to_string(type) + ":" + std::to_string(found->GetCount());
      }
      sets.push_back(fact_line(set->GetName() ? set->GetName() : "", members.empty() ? "-" : members.substr(1)));
    }
    part.expect_all("refset.item", sets);
  });
}

}  // namespace
}  // namespace kelmug::test
