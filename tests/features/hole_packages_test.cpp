// Hole packages of all types.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Builds parts with a hole package of each tested type, then checks the parameters it reports and
// which of its methods answer. part_with makes the whole part from a package_case: it declares the
// classes, adds two simple holes as members and then the package that links to them. write_hole
// serves both the members and the form inside the package, write_thread only the threaded case.
// Both tests walk through the same cases and derive what they expect from the flags and the type.
constexpr const char* hole_classes[] = {"UGS::SIMPLE_HOLE_PARMS", "UGS::CBORE_HOLE_PARMS", "UGS::CSUNK_HOLE_PARMS"};

/// What only some holes have: three sizes, and two for each chamfer.
struct hole_details {
  // An empty vector, here or among the chamfers, means that the hole does not have this part.
  std::vector<object_link> relief = {};
  std::vector<object_link> chamfers[3] = {};
};

/// The fields of a hole, as those of its feature or inside a package, without what all parameters begin with.
void write_hole(record_builder& out, const std::vector<object_link>& sizes, const hole_details& details = {}) {
  // Writes one optional part of a hole. Without sizes it leaves the mark for no class, which has
  // to be there because the three chamfers share a class and differ only by their place. points
  // counts groups of three numbers: none for a relief, one for a chamfer.
  const auto part = [&](const char* name, const std::vector<object_link>& values, int points) {
    if (values.empty()) return out.no_class();
    out.class_index(name);
    out.u8(0);
    for (int i = 0; i < points; ++i) out.f64(0.5, 0.5, 0.5);
    for (const object_link value : values) out.link(value);
  };
  out.f64(0.5);
  out.link(-1);
  part("UGS::ModlFeature::HoleRelief", details.relief, 0);
  for (const auto& chamfer : details.chamfers) part("UGS::ModlFeature::HoleChamfer", chamfer, 1);
  out.u8(0);
  out.tag(-1);
  out.i32(55555, 55555, 0);
  out.u8(7, 7, 1);
  // No count goes before the sizes, so the caller has to pass as many as the class needs: nine for
  // the simple holes, eleven for the countersunk form.
  for (const object_link size : sizes) out.link(size);
}

void write_thread(record_builder& out, object_link length) {
  out.class_index("UGS::SYMB_THD_PARMS");
  out.u8(0);
  out.f64(0, 0, 1);
  out.text("Metric Coarse");
  out.link(length);
  out.text("M8");
  out.no_links(7);
  out.u8(0);
  out.text("Cut");
  out.link(-1);
  out.text("");
  out.text("");
  constexpr int left_hand = 2;
  // The fourth of these ten integers is the hand of the thread. With 2 there, a threaded package
  // should answer 1 for is_left_handed; the other cases write no thread and should answer 0.
  out.i32(0, 0, 0, left_hand, 1, 0, 0, 0, 0, 0);
  out.u8(7, 7, 7, 7);
}

// The flags choose the optional parts that part_with writes. type is only what the tests expect:
// it never goes into the record, so the library has to find it from the parts that are there.
struct package_case {
  std::string_view name;
  bool has_standard, has_screw, has_thread;
  std::uint32_t type;
};
constexpr package_case cases[] = {{"general", false, false, false, UG_HOLE_PACKAGE_GENERAL},
                                  {"drill", true, false, false, UG_HOLE_PACKAGE_DRILL_SIZE},
                                  {"screw", true, true, false, UG_HOLE_PACKAGE_SCREW_CLEARANCE},
                                  {"thread", true, false, true, UG_HOLE_PACKAGE_THREADED}};

/// A part with a package of countersunk holes that has two members, in the same place.
part_builder part_with(const package_case& tested) {
  part_builder part({.version = 30});
  const int point = part.main().add("UGS::POINT", point_record({1, 2, 3}));
  add_feature_classes(part, {"UGS::ModlFeature::HolePackageParms", "UGS::SYMB_THD_PARMS"});
  set_class(part, "UGS::ModlFeature::HolePackageParms", "UGS::FEATURE_PARMS", 5);
  set_class(part, "UGS::SYMB_THD_PARMS", "UGS::FEATURE_PARMS", 13);
  set_class(part, "UGS::HOLE_PARMS", "UGS::FEATURE_PARMS", 7);
  for (const char* name : hole_classes) set_class(part, name, "UGS::HOLE_PARMS", 7);
  for (const char* name : {"EntityFeatureMap", "HoleStandard", "HoleRelief", "HoleChamfer"}) {
    set_class(part, std::string("UGS::ModlFeature::") + name, "UGS::OM::SubObject", 5);
  }
  expression_names named(part);
  const object_link zero = named("zero", 0), one = named("one", 1), size = named("size", 8);
  // Five sizes are 0, the sixth is 1 and the rest are 8. The sixth agrees with the direction that
  // the first test expects, whose third number is 1.
  const std::vector<object_link> sizes = {zero, zero, zero, zero, zero, one, size, size, size};
  std::vector<object_link> sizes_of_form = sizes;
  sizes_of_form.resize(11, size);

  std::vector<int> members;
  for (int i = 0; i < 2; ++i) {
    const record hole = [=](record_builder& out) { write_hole(out, sizes); };
    members.push_back(
        part.features().add("UGS::FEATURE_RECORD", feature_record({"SIMPLE HOLE", "UGS::SIMPLE_HOLE_PARMS", hole})));
  }
  // The relief sizes are stored as r1, r2, r3 but reported as r1, r3, r2. Only the first of the
  // three chamfers gets sizes, so a start chamfer is expected and no end chamfer.
  const hole_details details = {{named("r1"), named("r2"), named("r3")}, {{named("c1"), named("c2")}, {}, {}}};
  const object_link length = named("length"), place = part.features().refer_to(point + 1);
  // Six links, with -1 where there is none. The expression hex is made only for a screw. The fifth
  // link has two uses: close is the fit of a drill or screw package, but the radial engagement of
  // a threaded one.
  const object_link standard[] = {named("iso"),   named("m8"), -1, tested.has_screw ? named("hex") : -1,
                                  named("close"), -1};
  // Copies the values it uses, because the locals are gone once part_with has returned its
  // builder.
  const record package = [=](record_builder& out) {
    out.link(-1);
    out.u8(1);
    // Has to equal the number of members, since the entries follow with no mark at their end.
    out.i32(2);
    for (const int member : members) {
      out.class_index("UGS::ModlFeature::EntityFeatureMap");
      out.link(member);
      out.link(place);
      out.i32(0, 0);
      out.u8(0);
    }
    out.class_index("UGS::CSUNK_HOLE_PARMS");
    out.u8(0);
    write_hole(out, sizes_of_form, details);
    // A missing thread or standard leaves a mark for no class, so that the fields after it stay in
    // place.
    tested.has_thread ? write_thread(out, length) : out.no_class();
    if (tested.has_standard) {
      out.class_index("UGS::ModlFeature::HoleStandard");
      for (const object_link value : standard) out.link(value);
      out.i32(0);
    } else {
      out.no_class();
    }
    out.tag(-1);
    out.i32(55555, 55555, 55555, 55555, 55555);
  };
  part.features().add("UGS::FEATURE_RECORD",
                      feature_record({"HOLE PACKAGE", "UGS::ModlFeature::HolePackageParms", package}));
  return part;
}

// Makes null and empty texts equal, so the tests can expect an empty one for whatever a type does
// not have. It also keeps null away from std::string, which must not be constructed from it.
std::string text(const char* known) { return known ? known : ""; }
// An expression that is null gives an empty name, so results of refused calls can be compared
// directly.
std::string name_of(UG_PART_EXPRESSION* expression) {
  const char* name = nullptr;
  if (expression) expression->GetName(name);
  return text(name);
}

TEST(hole_packages, tell_by_which_standard_they_were_made) {
  for (const package_case& tested : cases) {
    SCOPED_TRACE(tested.name);
    const opened_part part(part_with(tested).build());
    UG_FEATURES* features = nullptr;
    ASSERT_EQ(part->GetFeatures(features), KELMUG_OK);
    ASSERT_EQ(features->GetIterator()->GetCount(), 1);  // without the members
    UG_HOLE_PACKAGE_PARAMETERS package;
    ASSERT_EQ(features->GetHolePackageParameters(features->GetIterator()->GetItem(0), package), 1);
    EXPECT_EQ(package.hole_type, tested.type);
    EXPECT_EQ(package.package_flag, 1);
    ASSERT_EQ(package.member_count, 2);
    for (int i = 0; i < 2; ++i) {
      // The members are missing from the feature list but can still be reached by the numbers in
      // the package.
      EXPECT_TRUE(features->GetFeatureRecord(package.members[i]));
      EXPECT_EQ(package.locations[i].direction[2], 1);
      // The y of the point (1, 2, 3), to which both entries of the package link.
      EXPECT_EQ(package.locations[i].point[1], 2);
    }

    const bool is_threaded = tested.type == UG_HOLE_PACKAGE_THREADED;
    // Texts of the standard come back as formulas, such as 2*iso, while the thread length and the
    // relief sizes come back as plain names, such as length and r1.
    EXPECT_EQ(text(package.standard), tested.has_standard ? "2*iso" : "");
    EXPECT_EQ(text(package.size), tested.has_standard ? "2*m8" : "");
    EXPECT_EQ(text(package.fit), tested.has_standard && !is_threaded ? "2*close" : "");
    EXPECT_EQ(text(package.screw_type), tested.has_screw ? "2*hex" : "");
    EXPECT_EQ(text(package.radial_engagement), is_threaded ? "2*close" : "");
    EXPECT_EQ(text(package.thread_length_name), is_threaded ? "length" : "");
    EXPECT_EQ(package.is_left_handed, is_threaded);
    EXPECT_EQ(package.has_relief, 1);
    EXPECT_EQ(text(package.relief_names[0]), "r1");
    EXPECT_EQ(text(package.relief_names[1]), "r3");
    EXPECT_EQ(text(package.relief_names[2]), "r2");
    EXPECT_EQ(package.start_chamfer.is_present, 1);
    EXPECT_EQ(package.end_chamfer.is_present, 0);
  }
}

TEST(hole_packages, answer_only_what_their_type_has) {
  for (const package_case& tested : cases) {
    SCOPED_TRACE(tested.name);
    const opened_part part(part_with(tested).build());
    UG_FEATURE_ITERATOR* list = nullptr;
    ASSERT_EQ(part->GetFeatureIterator(list), KELMUG_OK);
    UG_FEATURE_HOLE_PACKAGE* package = UG_FEATURE_HOLE_PACKAGE::cast(list->GetItem(0));
    ASSERT_TRUE(package);
    // The number in the name of a method is the type that it answers for; with another type it
    // refuses.
    const auto status = [&](std::uint32_t type) {
      return tested.type == type ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
    };
    UG_PART_EXPRESSION *first = nullptr, *second = nullptr;
    EXPECT_EQ(package->GetType1StandardExpression(first), status(1));
    EXPECT_EQ(package->GetType2StandardExpression(first), status(2));
    EXPECT_EQ(package->GetType3StandardExpression(first), status(3));

    UG_FEATURE_HOLE_PACKAGE_FORM_AND_DIMENSION* form = nullptr;
    const bool is_general = tested.type == UG_HOLE_PACKAGE_GENERAL;
    ASSERT_EQ(package->GetFormAndDimension(form), is_general ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
    // Without a form there is nothing more to ask, and the pointer must not be used.
    if (is_general) continue;
    // The chamfer of a thread with a relief is another one for hosts, and its sizes are used in another way.
    const bool is_threaded = tested.type == UG_HOLE_PACKAGE_THREADED;
    std::uint8_t is_present = 0;
    EXPECT_EQ(form->GetChamfer1(is_present, first, second), is_threaded ? KELMUG_TYPE_NOT_APPLICABLE : KELMUG_OK);
    // first may still hold a standard from the calls above, so an empty name shows that a refused
    // call leaves no old expression behind.
    EXPECT_EQ(name_of(first), is_threaded ? "" : "c1");
    if (is_threaded) EXPECT_EQ(form->GetThreadChamfer(is_present, first, second), KELMUG_OK);
    // Set by GetThreadChamfer for a threaded package and by GetChamfer1 for the others. In both
    // cases it is the second size of the first chamfer in the record.
    EXPECT_EQ(name_of(second), "c2");
    ASSERT_TRUE(second);
    std::uint32_t role = 0;
    UG_FEATURE* user = nullptr;
    // An expression tells which feature uses it and in which role. The size inside the form leads
    // back to the package itself, not to one of its members.
    EXPECT_EQ(second->GetFeature(role, user), KELMUG_OK);
    EXPECT_EQ(role, is_threaded ? 16u : 2u);
    EXPECT_EQ(user, list->GetItem(0));
    EXPECT_EQ(form->GetChamfer3(is_present, first, second), KELMUG_TYPE_NOT_APPLICABLE);
  }
}

}  // namespace
}  // namespace kelmug::test
