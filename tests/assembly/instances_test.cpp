// Records that place a part, in every layout.
#include <gtest/gtest.h>

#include <filesystem>
#include <string>

#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

/// Fields behind the placement: l a link, f that to the part file, x the three texts, s a typed value, t a tag, i 32 bits,
/// h 16 bits, b a byte, m the mark.
struct instance_layout {
  // Version and layout together choose the fields. In the table below, version 26 has two layouts,
  // and layout 73 has 16 bits more in version 25 than in 28.
  int version;
  int layout;  // of the class
  const char* fields;
};

// Returns the record as a function that can run after this one has returned, so it copies the
// layout and the link instead of holding references to them. The fields are read from left to
// right: "fllllx" writes the link to the part file, four empty links and the three texts.
record record_in(const instance_layout& layout, object_link part_file) {
  return [=](record_builder& out) {
    out.common_header();
    out.object_header(68);
    // An identity matrix but for 50 in element 3 and 2 in element 15. The reader is expected to
    // divide by the last one, which gives 50 / 2 = 25 and a last element of 1.
    for (int i = 0; i < 16; ++i) out.f64(i == 3 ? 50 : i == 15 ? 2 : i % 5 == 0);
    for (const char* field = layout.fields; *field; ++field) {
      switch (*field) {
        case 'l': out.link(-1); break;
        case 'f': out.link(part_file); break;
        case 'x':
          for (const char* text : {"NAME", "part name", "MODEL"}) out.text(text);
          break;
        case 's': out.text("55555"); break;
        case 't': out.tag(-1); break;
        case 'i': out.i32(55555); break;
        case 'h': out.u16(555); break;
        case 'b': out.u8(0); break;
        case 'm': out.u8(1); break;
      }
    }
  };
}

TEST(instances, of_every_layout) {
  for (const instance_layout& layout : {instance_layout{14, 1, "fllllx"},
                                        {15, 1, "fllllxsllihbm"},
                                        {16, 1, "fllllxsllillhbm"},
                                        {18, 1, "fllllxssllillhbm"},
                                        {20, 1, "fllllxssllilhbm"},
                                        {21, 1, "llllxfsllilhbm"},
                                        {25, 73, "lfllxlsllilhbm"},
                                        {26, 74, "llllxfsttithbm"},
                                        {26, 79, "llxfsllittthbm"},
                                        {27, 81, "lfllxlsttithbm"},
                                        {28, 73, "lfllxlsllilbm"},
                                        {28, 86, "lfllxlsttitbm"}}) {
    // Each layout is written both plain and packed, since the fields have to come out the same
    // either way.
    for (const bool packed : {false, true}) {
      SCOPED_TRACE(std::to_string(layout.version) + " " + std::to_string(layout.layout) + (packed ? ", packed" : ""));
      part_builder made({.version = layout.version, .format = {.packed = packed}});
      segment_builder& assembly = made.assembly();
      assembly.class_named("UGS::OCC_part_occurrence");  // as in every assembly
      assembly.set_class("UGS::OCC_instance", "UGS::RM_entity", layout.layout);
      // child.prt itself is never written, as the test reads just the name recorded for it.
      const object_link part_file = assembly.refer_to(1, assembly.external_file("child.prt"));
      assembly.add("UGS::OCC_instance", record_in(layout, part_file));
      const opened_part part(made.build());
      ASSERT_TRUE(part);
      UG_ITERATOR* instances = part.entities(UG_TYPE_INSTANCE);
      ASSERT_TRUE(instances);
      ASSERT_EQ(instances->GetCount(), 1);
      UG_INSTANCE* instance = UG_INSTANCE::cast(instances->GetItem(0));
      ASSERT_TRUE(instance->GetPartFileName());
      EXPECT_EQ(std::filesystem::path(instance->GetPartFileName()), "child.prt");
      EXPECT_STREQ(instance->AsEntity()->GetName(), "NAME");
      // Only the layout of version 14 has no m in its fields, so only there is the flag expected
      // to be unset.
      EXPECT_EQ(instance->GetRecordFlag(), layout.version > 14);
      EXPECT_EQ(instance->GetTransform()->GetValues()[3], 25);  // the last element is a factor
      EXPECT_EQ(instance->GetTransform()->GetValues()[15], 1);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
