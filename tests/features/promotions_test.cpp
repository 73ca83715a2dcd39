// Bodies of components that an assembly made its own.
#include <gtest/gtest.h>

#include <algorithm>
#include <string>

#include "assembly/component_records.h"
#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

// The number of the area is the partition that the body names, so both have to change together.
// All three parts of the test get their body this way.
void add_body(part_builder& part) {
  part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  part.main().add("UGS::Solid::Body", body_record({.partition = 20}));
}

TEST(promotions, lead_to_the_part_where_the_body_was_made) {
  constexpr int id_of_body = 2;
  // Sound is a body made in child.prt. With promoted_before, child.prt has it from inner.prt in
  // turn; without_file leaves child.prt unwritten; without_body names an object that child.prt
  // lacks; of_itself makes part.prt its own source.
  enum { sound, promoted_before, without_file, without_body, of_itself };
  for (const int state : {sound, promoted_before, without_file, without_body, of_itself}) {
    SCOPED_TRACE(state);
    const part_values values = {.version = 28, .file_name = "child.prt"};
    part_builder component(values);
    // This replaces the whole builder, so it has to come before add_body, or the body would be
    // lost.
    if (state == promoted_before) component = made_assembly({{"inner.prt"}}, values);
    add_body(component);
    part_builder inner({.version = 28, .file_name = "inner.prt"});
    add_body(inner);
    if (state == promoted_before) {
      segment_builder& assembly = component.assembly();
      constexpr int placed = 3;  // behind the instance and the top
      assembly.add("UGS::OCC_promotion",
                   promotion_record(assembly.refer_to(id_of_body), placed, placed, assembly.refer_to(id_of_body, 0)));
    }
    part_builder part({.version = 28});
    add_body(part);
    add_feature_classes(part, {});
    // The classes form a chain, each the parent of the next, from the feature's parameters down to
    // the promotion. The numbers 1, 14 and 1 belong to the layout of the fields below.
    set_class(part, "UGS::PROM_method_parms", "UGS::FEATURE_PARMS", 1);
    set_class(part, "UGS::COPY_BODY_feature_parms", "UGS::PROM_method_parms", 14);
    set_class(part, "UGS::PROM_feature_parms", "UGS::COPY_BODY_feature_parms", 1);
    const record fields = [](record_builder& out) {
      for (int i = 0; i < 26; ++i) out.f64(i);
      out.u8(0, 0);
      out.link(-1);
      out.no_class();
      out.u8(0, 0, 0, 0);
      out.optional_values();
      out.i32(55555);
      out.link(-1);
      out.u8(7, 7, 7, 7, 7, 7, 7);
    };
    feature_values feature = {.type = "PROMOTION", .parameters = "UGS::PROM_feature_parms", .fields = fields};
    feature.timestamp = 77777;
    feature.body = 20;
    part.features().add("UGS::FEATURE_RECORD", feature_record(feature));

    segment_builder& assembly = part.assembly();
    const int file = assembly.external_file(state == of_itself ? "part.prt" : "child.prt");
    const int instance = assembly.add("UGS::OCC_instance", instance_record(assembly.refer_to(1, file)));
    add_component_class(assembly);
    // The top names its child before the child is added, so both places are worked out ahead.
    // Nothing may be added to this segment between the instance and the two components, or the
    // links would lead elsewhere.
    const int top = instance + 1, child = top + 1;
    assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = child}));
    assembly.add("UGS::OCC_part_occurrence",
                 component_record({.parent = top, .instance = instance, .part_file = assembly.refer_to(1, file)}));
    // The target stays the part's own body in each state; the source is looked up in the external
    // file, where 99 finds nothing.
    const int source = state == without_body ? 99 : id_of_body;
    assembly.add("UGS::OCC_promotion",
                 promotion_record(assembly.refer_to(id_of_body), child, child, assembly.refer_to(source, file)));

    const temp_folder folder;
    // The files lie in one folder with part.prt, under the names that the assemblies refer to.
    folder.write("inner.prt", inner.build());
    if (state != without_file) folder.write("child.prt", component.build());
    const opened_part opened(folder.write("part.prt", part.build()));
    ASSERT_TRUE(opened);
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), KELMUG_OK);
    const std::uint32_t id = features->GetIterator()->GetItem(0);
    std::uint32_t timestamp = 0;
    EXPECT_EQ(features->GetTimestamp(id, timestamp), 1);
    EXPECT_EQ(timestamp, 77777);
    UG_BODY* body = UG_BODY::cast(features->GetBody(id));
    ASSERT_TRUE(body);
    EXPECT_EQ(body->IsPromotion(), 1);
    EXPECT_EQ(body->IsLinkedBody(), 0);

    UG_PROMOTION_PARAMETERS promotion;
    ASSERT_EQ(features->GetPromotionParameters(id, promotion), 1);
    // A body that comes from itself is followed for a while.
    const bool is_followed_further = state == of_itself || state == promoted_before;
    // Capped at 2, so that a chain which runs in a circle needs no exact count. One instance is
    // expected for sound and without_body, none without the file, and two or more where the source
    // is itself promoted.
    EXPECT_EQ(std::min(promotion.instances->GetCount(), 2), state == without_file ? 0 : is_followed_further ? 2 : 1);
    // A missing source is no error: the parameters are still told, with a null body. The
    // promoted_before state does reach one, through child.prt.
    ASSERT_EQ(promotion.source_body != nullptr, state == sound || state == promoted_before);
    if (state != sound) continue;
    EXPECT_TRUE(UG_INSTANCE::cast(promotion.instances->GetItem(0)));
    UG_COMPONENT* placed = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0));
    UG_ITERATOR* made = nullptr;
    ASSERT_EQ(placed->GetPart()->GetEntities(UG_TYPE_BODY, made), KELMUG_OK);
    EXPECT_EQ(promotion.source_body, made->GetItem(0));

    // An assembly above shows it with the part that has it.
    const opened_part above(folder.write("outer.prt", made_assembly({{"part.prt"}}).build()));
    ASSERT_TRUE(above);
    // Fetched anew, since the root component now belongs to outer.prt, opened while part.prt is
    // still open.
    placed = UG_COMPONENT::cast(KELMUG::GetRootComponent()->GetChildren()->GetItem(0));
    ASSERT_EQ(placed->GetEntities(UG_TYPE_PROMOTION, made), KELMUG_OK);
    EXPECT_EQ(made->GetCount(), 1);
  }
}

}  // namespace
}  // namespace kelmug::test
