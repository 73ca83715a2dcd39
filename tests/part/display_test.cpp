// Settings and groups of real parts. Nothing is known of them from elsewhere, but much has to fit together.
#include <gtest/gtest.h>

#include <string_view>

#include "api/document.h"
#include "objects/entity.h"
#include "part/display_settings.h"
#include "part/part.h"
#include "support/corpus.h"

namespace kelmug::test {
namespace {

// Compares addresses, so the group has to be the very object that the list hands out, not an equal
// one. An empty list gives false.
bool has_group(UG_ENTITY& object, UG_ENTITY* group) {
  for (UG_ENTITY* known : *object.GetGroups()) {
    if (known == group) return true;
  }
  return false;
}

TEST(display_settings, of_real_files_name_a_layout_and_colors) {
  const corpus& real = corpus::get();
  // Without real files the loop would check nothing and still pass, so the test is reported as
  // skipped.
  if (real.files().empty()) GTEST_SKIP() << no_real_parts;
  for (const std::string& file : real.files()) {
    SCOPED_TRACE(file);
    ug_document document(1);
    document.prepare_open(real.path_of(file).string<ug_wchar>(), KELMUG_REGISTER_COMPONENTS);
    ug_part* part = document.get_root_part();
    // Only parts that load without an error are held to these rules; the others are passed over.
    if (!part || part->GetLoadStatus() != KELMUG_OK) continue;
    const display_settings& settings = display_settings::of(*part);
    const ug_class_descriptor* layout = part->get_segment(main_store)->class_of(settings.current_layout);
    // The current layout is an index into the classes of the main store. The test stops here if it
    // leads nowhere, as the next line needs the class.
    ASSERT_TRUE(layout);
    EXPECT_NE(layout->name().text.find("LAYOUT_"), std::string_view::npos);

    UG_PART_PREFERENCES* preferences = nullptr;
    UG_COLOR* color = nullptr;
    EXPECT_EQ(part->GetPartPreferences(preferences), KELMUG_OK);
    // Parts of version 18 may lack a colour, so only newer ones have to return one.
    if (part->get_version_code() > 18) EXPECT_EQ(preferences->GetColor(color), KELMUG_OK);
    EXPECT_EQ(preferences->GetPairColorA(color), preferences->HasColorPair() ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE);
    // The value -1 marks a component that isn't used; the others lie between 0 and 255.
    for (const double component : settings.background.values1) {
      EXPECT_TRUE(component == -1 || (component >= 0 && component <= 255)) << component;
    }
  }
}

// Checks the links in both directions: what a group lists has to name that group among its own.
TEST(groups, of_real_files_are_known_to_their_members) {
  const corpus& real = corpus::get();
  if (real.files().empty()) GTEST_SKIP() << no_real_parts;
  int members = 0;
  for (const std::string& file : real.files()) {
    SCOPED_TRACE(file);
    ug_document document(1);
    document.prepare_open(real.path_of(file).string<ug_wchar>(), KELMUG_REGISTER_COMPONENTS);
    ug_part* part = document.get_root_part();
    // Unlike the test above, this one also looks at parts whose load status isn't clean, as long
    // as there is a root part.
    if (!part) continue;
    UG_ITERATOR* groups = nullptr;
    ASSERT_EQ(part->GetEntities(UG_TYPE_GROUP, groups, UG_BODIES_AS_STORED), KELMUG_OK);
    for (UG_ENTITY* group : *groups) {
      for (UG_ENTITY* member : *UG_GROUP::cast(group)->GetMembers()) {
        ++members;
        EXPECT_TRUE(has_group(*member, group));
      }
      // A group that lies in another one can't be at the top level as well.
      for (UG_ENTITY* below : *UG_GROUP::cast(group)->GetSubGroups()) {
        EXPECT_FALSE(UG_GROUP::cast(below)->IsTopLevel());
      }
    }
  }
  // Guards against loops that never met a member. An incomplete set of files may rightly have
  // none.
  if (real.is_complete()) EXPECT_GT(members, 0);
}

}  // namespace
}  // namespace kelmug::test
