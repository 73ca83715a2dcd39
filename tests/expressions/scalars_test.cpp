// Numbers that objects share, with everything from which they can be computed.
#include "expressions/scalar.h"

#include <gtest/gtest.h>

#include <string>

#include "expressions/expression.h"
#include "part/part.h"
#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {
namespace {

// Builds parts that hold one scalar for each kind of parameters, at thirteen layouts of the
// parameter classes, and checks the value and the expression that come back. The small writers put
// down the parameters, with branches where a layout adds, drops or moves something. The test
// writes the same header before them and a different number behind them, so that a reader which
// takes a wrong length misses that number. Scalars are found again by counting from the place of
// the first, so they have to be added in the order of the table.
void tags(record_builder& out, int count) {
  // The tags fall to 3: a count of 2 writes 4 and 3, a count of 4 writes 6, 5, 4 and 3.
  for (; count > 0; --count) out.tag(count + 2);
}

void lists_of_tags(record_builder& out, int count) {
  for (; count > 0; --count) {
    out.u8(1);
    // The length of the list, which has to agree with the count given to tags below.
    out.i32(2);
    tags(out, 2);
  }
}

/// What all parameters have.
void write_common(record_builder& out, int layout) {
  lists_of_tags(out, 1);
  out.tag(3);
  out.optional_values();
  out.i32(55555, 66666);
  out.u16(5, 6);
  if (layout < 30) return;
  // One more list for layouts 30 to 35, three for 36 to 38, six for 39, and two from 40 on, where
  // the pairs below bring lists of their own.
  lists_of_tags(out, layout < 36 ? 1 : layout < 39 ? 3 : layout == 39 ? 6 : 2);
  if (layout < 36) return;
  if (layout >= 40) {
    out.u8(1);
    out.i32(2);
    for (int i = 0; i < 2; ++i) {
      out.class_index("UGS::Measure::ProtoXformPairs");
      lists_of_tags(out, 2);
      // The test gives this class layout % 2 + 1, so the byte is there at 41 and 43 but not at 40
      // and 42.
      if (out.layout("UGS::Measure::ProtoXformPairs") >= 2) out.u8(7);
    }
  }
  out.i32(55555, 55555, 55555);
  if (layout >= 43) out.i32(55555, 55555);
  out.u8(7);
}

void write_distance(record_builder& out, int layout) {
  out.f64(1.5, 2.5, 3.5, 4.5, 5.5, 6.5);
  // This byte stands before the tags from 33 on and behind them up to 32, so one of the two
  // conditions holds at any layout.
  if (layout > 32) out.u8(7);
  tags(out, 4);
  if (layout <= 32) out.u8(7);
}

void write_projected_distance(record_builder& out, int layout) {
  write_distance(out, layout);
  if (layout >= 35) out.f64(1.5, 2.5, 3.5);
  out.tag(3);
  layout >= 34 ? out.tag(3) : out.i32(55555);
}

const struct {
  const char* class_name;
  void (*write)(record_builder& out, int layout);
} parameters[] = {
    {"UGS::SCALAR_length_curve_parms", [](record_builder& out, int) { tags(out, 2); }},
    {"UGS::SCALAR_arc_radius_parms", [](record_builder& out, int) { tags(out, 2); }},
    {"UGS::SCALAR_arc_diameter_parms", [](record_builder& out, int) { tags(out, 2); }},
    {"UGS::SCALAR_extract_parms", [](record_builder& out, int) { tags(out, 2); }},
    {"UGS::SCALAR_dist_2_points_parms", [](record_builder& out, int) { tags(out, 2); }},
    {"UGS::SCALAR_distance_parms", &write_distance},
    {"UGS::SCALAR_dist_comp_sets_parms", &write_distance},
    {"UGS::SCALAR_max_dist_parms", &write_distance},
    {"UGS::SCALAR_local_dist_parms",
     [](record_builder& out, int layout) {
       write_distance(out, layout);
       tags(out, 2);
     }},
    {"UGS::SCALAR_projected_dist_parms", &write_projected_distance},
    {"UGS::SCALAR_faces_dbl_diag_parms", [](record_builder& out, int) { lists_of_tags(out, 1); }},
};

TEST(scalars, have_values_whatever_they_come_from) {
  for (const int layout : {29, 30, 32, 33, 34, 35, 36, 38, 39, 40, 41, 42, 43}) {
    SCOPED_TRACE("layout " + std::to_string(layout));
    part_builder made({.version = 40, .format = {.packed = layout % 2 == 0}});
    segment_builder& main = made.main();
    main.set_class("UGS::SO_parms", "UGS::OM::SubObject", 15);
    main.set_class("UGS::SCALAR_generic_parms", "UGS::SO_parms", layout);
    main.set_class("UGS::SCALAR_parms", "UGS::SCALAR_generic_parms", layout);
    main.set_class("UGS::SCALAR_exp_parms", "UGS::SCALAR_parms", layout);
    for (const auto& kind : parameters) main.set_class(kind.class_name, "UGS::SCALAR_parms", layout);
    // These three got the plain parent in the loop above and are named again with the class they
    // really extend.
    main.set_class("UGS::SCALAR_arc_radius_parms", "UGS::SCALAR_length_curve_parms", layout);
    main.set_class("UGS::SCALAR_arc_diameter_parms", "UGS::SCALAR_length_curve_parms", layout);
    main.set_class("UGS::SCALAR_projected_dist_parms", "UGS::SCALAR_distance_parms", layout);
    if (layout >= 33) {  // what these two have in common moved to a class of its own
      main.set_class("UGS::SCALAR_distance_base_parms", "UGS::SCALAR_parms", layout);
      main.set_class("UGS::SCALAR_distance_parms", "UGS::SCALAR_distance_base_parms", layout);
      main.set_class("UGS::SCALAR_projected_dist_parms", "UGS::SCALAR_distance_base_parms", layout);
    }
    main.set_class("UGS::Measure::ProtoXformPairs", "UGS::OM::SubObject", layout % 2 + 1);
    main.set_class("UGS::SCALAR_generic", "UGS::SO", layout);
    main.set_class("UGS::SCALAR", "UGS::SCALAR_generic", 33);

    const auto add = [&](const char* class_name, double value, const record& fields) {
      return main.add("UGS::SCALAR", [&](record_builder& out) {
        out.common_header();
        out.object_header(215);
        out.display_block();
        out.no_class();
        out.i32(55555);
        out.class_index(class_name);
        write_common(out, layout);
        fields(out);
        // Text and value come last, behind whatever the parameters wrote, so the value can be
        // right only if their length was understood.
        out.text("55555");
        out.f64(value);
      });
    };
    double value = 0.5;
    const int first = add("UGS::SCALAR_exp_parms", value, [&](record_builder& out) {
      out.link(main.refer_to(501));
      if (layout >= 41) out.i32(55555);
    });
    // Values go up by one from the 0.5 of the expression: the first row gets 1.5, the eleventh
    // 11.5. Such halves are exact in a double, so they can be compared with ==.
    for (const auto& kind : parameters) {
      add(kind.class_name, ++value, [&](record_builder& out) { kind.write(out, layout); });
    }
    made.expressions().class_named("UGS::EXP_expression").parent = "UGS::OM::VersionedObject";
    made.expressions().add(
        "UGS::EXP_expression", [](record_builder& out) { out.u16(5, 6); }, 501);

    const opened_part opened(made.build());
    ASSERT_TRUE(opened);
    auto* part = static_cast<ug_part*>(opened.operator->());
    ASSERT_EQ(part->load(), KELMUG_OK);
    ug_om_segment& store = *part->get_segment(main_store);
    value = 0.5;
    // One more round than the table has rows, since the scalar of the expression comes first; row
    // i - 1 belongs to scalar i.
    for (int i = 0; i <= std::ssize(parameters); ++i, ++value) {
      auto* scalar = as<ug_scalar>(store.object_at(first + i));
      ASSERT_TRUE(scalar);
      store.read_on_demand(*scalar);
      EXPECT_EQ(scalar->get_value(), value) << (i > 0 ? parameters[i - 1].class_name : "expression");
      EXPECT_EQ(scalar->get_expression() != nullptr, i == 0);
    }
  }
}

}  // namespace
}  // namespace kelmug::test
