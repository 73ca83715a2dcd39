// Holes, slots, grooves, pads and pockets, as files have them of which no real one is at hand.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"
#include "support/scarce_memory.h"

namespace kelmug::test {
namespace {

// Each entry equals its index, so a test can tell which entries a reader took. The placement test
// expects four runs of three: the last entries of the axes are 2, 5 and 8, and that of the origin
// is 11.
void write_matrix(record_builder& out) {
  for (int i = 0; i < 16; ++i) out.f64(i);
}

/// Writes features whose places are given by expressions without names, and their sizes by named ones.
class form_writer {
 public:
  // Classes go in before any object that names them. The second argument lists the classes of
  // parameters that the tested features use; what stands here serves their references, constraints
  // and transforms.
  explicit form_writer(part_values values, std::initializer_list<std::string_view> classes)
      : part(values), named(part) {
    // The index that add returns counts from zero, while refer_to takes one more than it. That sum
    // is also the persistent id that the opened part reports, as the placement test relies on.
    face = part.main().add("UGS::Solid::Face", face_record({.id = 1}));
    set_class(part, "UGS::FACE_REFERENCE", "UGS::CM_reference", 18);
    set_class(part, "UGS::PARM_CONSTRAINT", "UGS::CM_object");  // objects of these stand in front of the features
    set_class(part, "UGS::TRANSFORM", "UGS::CM_object");
    set_class(part, "UGS::CM_matrix", "UGS::OM::SubObject");
    add_feature_classes(part, classes);
    set_class(part, "UGS::PARM_CONSTRAINT_PARMS", "UGS::OM::SubObject");
    for (const char* name : {"UGS::POINT_THRU_PARMS", "UGS::THROUGH_BODY_PARMS"}) {
      set_class(part, name, "UGS::PARM_CONSTRAINT_PARMS");
    }
    // The face lies in the main segment, so the features' store needs refer_to to reach it. The
    // reference itself lies in the store, and other records there link to it by its bare index.
    reference = part.features().add("UGS::FACE_REFERENCE", face_reference(part.features().refer_to(face + 1)));
  }

  // Adds a new expression for each value and returns the links in the same order. Calling it twice
  // with equal values gives separate expressions, so links must be kept where records are to share
  // them.
  std::vector<object_link> numbers(std::initializer_list<double> values) {
    std::vector<object_link> links;
    for (const double value : values) links.push_back(named("", value));
    return links;
  }
  // These all have the default value 12.5 and a formula made from the name, such as "2*depth".
  // Tests that read a value back without giving one expect 12.5.
  std::vector<object_link> sizes(std::initializer_list<const char*> names) {
    std::vector<object_link> links;
    for (const char* name : names) links.push_back(named(name));
    return links;
  }
  /// What a link can name in the place of expressions. The record of a damaged one ends behind its values.
  int add_constraint(const char* kind, const std::vector<object_link>& values, int topology, bool is_damaged = false) {
    // The lambda copies the vector of links, so callers can pass temporaries. Of the kind it
    // copies just the pointer, which is why callers hand over string literals.
    return part.features().add("UGS::PARM_CONSTRAINT", [=](record_builder& out) {
      out.u16(1, 1);
      out.link(-1);
      out.link(-1);
      out.f64(0.5, 0.5, 0.5);
      out.no_text();
      out.link(-1);
      out.link(-1);
      out.class_index(kind);
      // A list has a count in front and no topology behind it, so the topology that was passed is
      // ignored for this kind.
      if (std::string_view(kind) == "UGS::OM_object_map") return out.list_links(values);
      for (const object_link value : values) out.link(value);
      // Stopping here leaves out the topology and the fields behind it, so a reader that expects
      // them runs past what this record has.
      if (is_damaged) return;
      out.link(topology);
      out.link(-1);
      out.i32(55555);
    });
  }
  /// What places a feature on its body, or moves it.
  int add_transform(const record& matrix, const record& parameters) {
    // The first callback writes the sixteen entries of the matrix, for which the class index is
    // already written. The second one must begin with a class index of its own, or with no_class
    // where nothing places the feature.
    return part.features().add("UGS::TRANSFORM", [=](record_builder& out) {
      out.u16(1, 1);
      out.link(-1);
      out.link(-1);
      out.class_index("UGS::CM_matrix");
      matrix(out);
      parameters(out);
      out.i32(0);
    });
  }
  // Features keep the order in which they are added, and tests use that position as the index for
  // both id() and the iterator. A record that goes straight into the store counts too and moves
  // the later ones.
  void add(const feature_values& feature) { part.features().add("UGS::FEATURE_RECORD", feature_record(feature)); }

  // Must be declared before the expressions below, which keep references to it and are built from
  // it in the constructor. A copy of the whole writer would still add its expressions to the first
  // one's part.
  part_builder part;
  expression_names named;
  int face, reference;
};

// Building happens in the constructor, so whatever a test adds to the writer has to be there
// before this object is made. The two views of the features list them in the same order, so one
// index serves both.
struct opened_forms : opened_part {
  explicit opened_forms(form_writer& forms) : opened_part(forms.part.build()) {
    (*this)->GetFeatures(features);
    (*this)->GetFeatureIterator(list);
  }
  // The calls that fill a structure of parameters take this id and not the index, while casts to a
  // class of features start from the item of the iterator.
  std::uint32_t id(int index) const { return features->GetIterator()->GetItem(index); }

  UG_FEATURES* features = nullptr;
  UG_FEATURE_ITERATOR* list = nullptr;
};

// Groups are written one behind the other without counts or marks between them; they just show
// what belongs together. A missing link still needs its -1, since leaving it out would shift all
// that follow.
record links_of(std::initializer_list<std::vector<object_link>> groups) {
  // An initializer list does not own its elements, which are gone once the calling expression
  // ends. The lambda therefore keeps a vector of them.
  return [groups = std::vector(groups)](record_builder& out) {
    for (const auto& group : groups) {
      for (const object_link link : group) out.link(link);
    }
  };
}

// Makes a missing name and an empty one compare alike. Tests that must tell them apart compare
// with nullptr through EXPECT_STREQ instead.
std::string text_of(const char* known) { return known ? known : ""; }

/// The code of its use, or -1.
int role_of(UG_PART_EXPRESSION* expression) {
  // A null expression and a failed call both give -1, so a getter that does not apply can be
  // compared in the same way as one that does.
  std::uint32_t role = 0;
  UG_FEATURE* user = nullptr;
  return expression && expression->GetFeature(role, user) == KELMUG_OK ? static_cast<int>(role) : -1;
}

using slot_getter = KELMUG_ERROR (UG_FEATURE_SLOT::*)(UG_PART_EXPRESSION*&);

TEST(form_features, slots_of_all_sections_have_their_sizes) {
  // Places and roles run in parallel. For T_SLOT, place 6 is the fifth of its places, so its role
  // is the fifth one, 29.
  const struct {
    const char* type;
    UG_SLOT_KIND kind;
    std::vector<int> places;  // of its sizes in the record for hosts, in file order
    std::vector<int> roles;
  } cases[] = {{"RECT_SLOT", UG_SLOT_RECTANGULAR, {1, 2, 6}, {30, 31, 29}},
               {"U_SLOT", UG_SLOT_U, {1, 2, 5, 6}, {30, 31, 37, 29}},
               {"T_SLOT", UG_SLOT_T, {1, 2, 3, 4, 6}, {34, 35, 32, 33, 29}},
               {"BALL_END_SLOT", UG_SLOT_BALL_END, {1, 2, 6}, {38, 31, 29}},
               {"DOVE_TAIL_SLOT", UG_SLOT_DOVE_TAIL, {1, 2, 5, 6}, {30, 31, 36, 29}}};
  for (const auto& tested : cases) {
    SCOPED_TRACE(tested.type);
    // The names of most of their classes are unknown.
    const std::string parameters =
        tested.kind == UG_SLOT_RECTANGULAR ? "UGS::RECT_SLOT_PARMS" : std::string("UGS::OF_A_") + tested.type;
    form_writer forms({.version = 28}, {parameters});
    std::vector<object_link> sizes;
    // The name carries the place and not the position in the record. The third size of a U_SLOT is
    // called "size5", which shows whether the reader put it where it belongs.
    for (const int place : tested.places) sizes.push_back(forms.named("size" + std::to_string(place)));
    // The capture adds the nine expressions of the place once, when the lambda is made: origin 1,
    // 2, 3, direction 0, 0, 1 and second direction 1, 0, 0. The sizes are captured by reference
    // and have to outlive the writing of the record.
    const record fields = [&, place = forms.numbers({1, 2, 3, 0, 0, 1, 1, 0, 0})](record_builder& out) {
      links_of({place, sizes})(out);
      out.i32(55555);
      out.link(-1);
      out.link(-1);
    };
    forms.add({tested.type, parameters, fields, 77});

    const opened_forms opened(forms);
    UG_SLOT_PARAMETERS slot;
    ASSERT_EQ(opened.features->GetSlotParameters(opened.id(0), slot), 1);
    EXPECT_EQ(slot.axis.kind, UG_AXIS_TWO_DIRECTIONS);
    EXPECT_EQ(slot.axis.origin[2], 3);
    EXPECT_EQ(slot.axis.direction[2], 1);
    EXPECT_EQ(slot.axis.second_direction[0], 1);
    UG_FEATURE_SLOT* same = UG_FEATURE_SLOT::cast(opened.list->GetItem(0));
    ASSERT_TRUE(same);
    std::uint32_t kind = 99, timestamp = 0;
    EXPECT_EQ(same->GetSlotKind(kind), KELMUG_OK);
    EXPECT_EQ(kind, tested.kind);
    // The timestamp stands behind the fields of the slot and the shared ones. Reading 77 shows
    // that the reader took as many fields as the record has, since one too many or too few would
    // shift it.
    EXPECT_EQ(opened.list->GetItem(0)->GetTimestamp(timestamp), KELMUG_OK);
    EXPECT_EQ(timestamp, 77u);

    const bool is_t = tested.kind == UG_SLOT_T, is_u = tested.kind == UG_SLOT_U;
    // Place 5 has two getters, one for U slots and one for dove tails, so it appears twice and at
    // most one of them applies.
    const struct {
      int place;
      slot_getter get;
      bool applies;
    } getters[] = {{1, &UG_FEATURE_SLOT::GetParameter1, true},
                   {2, &UG_FEATURE_SLOT::GetParameter2, true},
                   {3, &UG_FEATURE_SLOT::GetTSlotParameter3, is_t},
                   {4, &UG_FEATURE_SLOT::GetTSlotParameter4, is_t},
                   {5, &UG_FEATURE_SLOT::GetUSlotParameter5, is_u},
                   {5, &UG_FEATURE_SLOT::GetDoveTailParameter5, tested.kind == UG_SLOT_DOVE_TAIL},
                   {6, &UG_FEATURE_SLOT::GetParameter6, true}};
    for (const auto& [place, get, applies] : getters) {
      const auto known = std::ranges::find(tested.places, place);
      const bool is_there = known != tested.places.end();
      // The name depends on the place being in the record, the getter also on the kind of slot.
      // For DOVE_TAIL_SLOT the row of GetUSlotParameter5 still finds "size5" among the names, but
      // the getter does not apply.
      EXPECT_EQ(text_of(slot.names[place - 1]), is_there ? "size" + std::to_string(place) : "");
      UG_PART_EXPRESSION* size = nullptr;
      EXPECT_EQ((same->*get)(size), applies ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE) << place;
      // The index into the roles is used just where the getter applies, and then the place is
      // among those of the case. Otherwise the search could have ended at the end of the places,
      // which has no role.
      EXPECT_EQ(role_of(size), applies ? tested.roles[static_cast<std::size_t>(known - tested.places.begin())] : -1);
    }
  }
}

TEST(form_features, slots_can_go_from_face_to_face) {
  form_writer forms({.version = 28}, {"UGS::RECT_SLOT_PARMS"});
  // One link to this constraint takes the place of the first coordinate. Its values 4, 5 and 6
  // become the origin, and its topology becomes the face where the slot is located.
  const int begin = forms.add_constraint("UGS::POINT_THRU_PARMS", forms.numbers({4, 5, 6, 7, 8, 9}), forms.reference);
  // There is no expression in it, so the end of the slot is given by the face alone and has no
  // name.
  const int end = forms.add_constraint("UGS::THROUGH_BODY_PARMS", {-1}, forms.reference);
  // The first two fill the links that the other coordinates would have. With the constraint and
  // the six directions they make nine, as many as a place given by numbers, so the sizes stay
  // where the reader looks for them.
  const std::vector<object_link> unused = forms.numbers({91, 92}), directions = forms.numbers({0, 0, 1, 1, 0, 0});
  // The first slot ends at a face and the second has a named length, though both begin at the same
  // constraint. This separates what follows from the location from what follows from the end.
  for (const object_link last : {object_link(end), forms.named("length")}) {
    const record fields = [=, sizes = forms.sizes({"width", "depth"})](record_builder& out) {
      links_of({{begin}, unused, directions, sizes, {last}})(out);
      out.i32(55555);
      out.link(-1);
      out.link(-1);
    };
    forms.add({"RECT_SLOT", "UGS::RECT_SLOT_PARMS", fields});
  }
  const opened_forms opened(forms);
  for (int i = 0; i < 2; ++i) {
    UG_FEATURE_SLOT* same = UG_FEATURE_SLOT::cast(opened.list->GetItem(i));
    UG_PART_EXPRESSION* length = nullptr;
    if (scarce_memory::is_possible) {
      double place[3] = {7, 7, 7};
      KELMUG_ERROR found[2];
      {
        // Lives in a block of its own, so that memory is there again before the checks below,
        // which may need some. Within the block the results are just stored.
        const scarce_memory all_used(1);
        found[0] = same->GetParameter6(length);
        found[1] = same->GetLocation(place);
      }
      for (const KELMUG_ERROR status : found) EXPECT_EQ(status, KELMUG_OUT_OF_MEMORY);
      EXPECT_EQ(length, nullptr);
      // The array held 7 before the call, so zero shows that the failing call cleared it and did
      // not leave the old coordinates.
      EXPECT_EQ(place[0], 0);
    }
    UG_SLOT_PARAMETERS slot;
    ASSERT_EQ(opened.features->GetSlotParameters(opened.id(i), slot), 1);
    EXPECT_EQ(slot.axis.origin[0], 4);
    EXPECT_EQ(slot.axis.origin[2], 6);
    EXPECT_EQ(slot.is_location_constrained, 1);
    EXPECT_TRUE(UG_FACE::cast(slot.location_face));
    EXPECT_EQ(UG_FACE::cast(slot.constraint_face) != nullptr, i == 0);
    EXPECT_EQ(text_of(slot.names[5]), i == 0 ? "" : "length");
    // Holds for both slots, even for the one whose structure has the name "length". The failure
    // above was for want of memory; once there is enough, the answer is this one.
    EXPECT_EQ(same->GetParameter6(length), KELMUG_TYPE_NOT_APPLICABLE);
    UG_ENTITY* topology = nullptr;
    EXPECT_EQ(same->GetConstraintTopology(topology), KELMUG_OK);
    // Compares the two ways of asking for the end: both give the same face for the first slot and
    // null for the second.
    EXPECT_EQ(topology, slot.constraint_face);
  }
}

TEST(form_features, grooves_have_two_or_three_names) {
  constexpr const char* kinds[][2] = {{"RECT_GROOVE", "UGS::RECT_GROOVE_PARMS"},
                                      {"BALL_END_GROOVE", "UGS::BALL_GROOVE_PARMS"},
                                      {"U_GROOVE", "UGS::OF_A_GROOVE"}};
  for (const auto& [type, parameters] : kinds) {
    SCOPED_TRACE(type);
    const bool is_u = std::string_view(type) == "U_GROOVE";
    form_writer forms({.version = 24}, {parameters});
    // The first size is reached through a constraint and not linked directly. The reader has to
    // look into it to find the name "a".
    const int first = forms.add_constraint("UGS::THROUGH_BODY_PARMS", forms.sizes({"a"}), forms.reference);
    const record links = links_of({forms.numbers({1, 2, 3, 0, 1, 0}),
                                   {first},
                                   forms.sizes({"b"}),
                                   is_u ? forms.sizes({"c"}) : std::vector<object_link>()});
    const record fields = [=](record_builder& out) {
      links(out);
      out.i32(55555);
      out.link(-1);
    };
    forms.add({type, parameters, fields, 77});
    const opened_forms opened(forms);
    UG_GROOVE_PARAMETERS groove;
    ASSERT_EQ(opened.features->GetGrooveParameters(opened.id(0), groove), 1);
    EXPECT_EQ(groove.axis.kind, UG_AXIS_DIRECTION);
    EXPECT_EQ(groove.axis.origin[1], 2);
    EXPECT_EQ(groove.axis.direction[1], 1);
    EXPECT_STREQ(groove.names[0], "a");
    EXPECT_STREQ(groove.names[1], "b");
    // Null equals nothing but null here, so a groove with two sizes must leave the third name
    // unset and not merely empty.
    EXPECT_STREQ(groove.names[2], is_u ? "c" : nullptr);
    EXPECT_EQ(groove.placement.dimension_count, 0);
  }
}

/// Each of a million features would read it again.
TEST(form_features, take_no_sizes_from_a_list_in_a_constraint) {
  form_writer forms({.version = 24}, {"UGS::RECT_GROOVE_PARMS"});
  set_class(forms.part, "UGS::OM_object_map", "UGS::OM::SubObject");
  // Stands where the first size of the groove would be. The list does hold an expression named
  // "a", yet the name is expected to stay null because lists are not followed there.
  const int list = forms.add_constraint("UGS::OM_object_map", forms.sizes({"a", "b"}), -1);
  const record fields = links_of({forms.numbers({1, 2, 3, 0, 1, 0}), {list, -1, -1, -1}});
  forms.add({"RECT_GROOVE", "UGS::RECT_GROOVE_PARMS", fields, 77});
  const opened_forms opened(forms);
  UG_GROOVE_PARAMETERS groove;
  ASSERT_EQ(opened.features->GetGrooveParameters(opened.id(0), groove), 1);
  EXPECT_EQ(groove.names[0], nullptr);
}

// Codes and values are lists with counts of their own, and the value at a position belongs to the
// code at that position. With codes 3, 4 and values 0.25, 0.75, the second entry has code 4 and
// value 0.75. The values may be fewer, as for the second profile, which has a code and no value.
void write_profile(record_builder& out, object_link curve, std::initializer_list<int> codes,
                   std::initializer_list<double> values) {
  out.class_index("UGS::CM_profile");
  out.list_links({curve});
  out.no_list();
  out.list_u16(codes);
  out.list_f64(values);
  out.no_list();
  out.no_list();
  out.link(-1);
  out.no_list();
  out.u8(7);
  out.i32(55555);
}

/// A pad or pocket of any outline whose second size is missing.
record general_form(bool is_pad, std::vector<object_link> sizes, int faces, object_link curve, int plane) {
  // Needs five sizes, which stand for the first and the third to sixth of the form. The order of
  // the blocks changes with version 29, so they are lambdas that either branch can call in its own
  // order.
  return [=](record_builder& out) {
    const bool is_new = out.version() >= 29;
    const auto first_profile = [&] { write_profile(out, curve, {3, 4}, {0.25, 0.75}); };
    const auto second_profile = [&] { write_profile(out, curve, {5}, {}); };
    const auto both_faces = [&] {
      // One face for the first list and none for the second. The face is given through its
      // reference in the features' store.
      out.list_links({faces});
      out.no_list();
      out.link(sizes[0]);
      out.no_class();
    };
    // Four vectors of three, whose last coordinates are 3, 6, 9 and 12.
    for (int i = 1; i <= 12; ++i) out.f64(i);
    if (is_new) {
      first_profile();
      second_profile();
      both_faces();
      // Comes between the first size and the third in both orders, and leaves the second one
      // without a name.
      out.link(-1);
    } else {
      both_faces();
      second_profile();
      out.link(-1);
      first_profile();
    }
    out.link(sizes[1]);
    out.no_class();
    out.link(sizes[2]);
    out.no_class();
    out.link(sizes[3]);
    for (int i = 0; i < 8; ++i) out.i32(55555);
    out.no_links(2);
    out.no_list();
    out.u16(0, 0);
    out.link(sizes[4]);
    if (is_pad) {
      out.u8(7, 7, 7, 7, 7);
    } else {
      out.u8(0, 7, 0, 7, 7);
    }
    // Older records have these three links here, and newer ones have three more behind the plane
    // instead. The sum is five in both, but the plane would be missed if they stood in the wrong
    // place.
    if (!is_new) out.no_links(3);
    out.i32(55555, 55555);
    out.link(plane);
    out.i32(55555);
    out.no_links(is_new ? 5 : 2);  // the first is that of another plane
    out.i32(55555);
    out.no_links(4);
    out.i32(55555, 55555);
    if (is_pad) {
      if (is_new) out.link(-1);
      out.u8(7);
      if (!is_new) out.i32(55555);
    } else {
      out.i32(55555);
      out.u8(7);
    }
  };
}

TEST(form_features, of_any_outline_have_faces_profiles_and_sizes) {
  // One version on either side of 29, where the order of profiles and faces changes.
  for (const int version : {28, 30}) {
    for (const bool is_pad : {true, false}) {
      SCOPED_TRACE(std::to_string(version) + (is_pad ? " pad" : " pocket"));
      const std::string parameters = is_pad ? "UGS::GEN_PAD_PARMS" : "UGS::GEN_PKT_PARMS";
      form_writer forms({.version = version}, {parameters, "UGS::ABC_feature_parms"});
      set_class(forms.part, "UGS::CM_profile", "UGS::OM::SubObject", 8);
      const int line = forms.part.main().add("UGS::WireFrame::Line", line_record({0, 0, 0}, {9, 0, 0}));
      const int plane = forms.part.main().add("UGS::DPLANE", [](record_builder& out) {
        geometry_head(out, 197, {});
        out.f64(0);
        out.no_class();
      });
      // The plane lies in the main segment. The datum feature names it in its own fields, and the
      // form links to that feature and not to the plane.
      const object_link made = forms.part.features().refer_to(plane + 1);
      const record datum = [=](record_builder& out) {
        out.link(made);
        if (version > 28) out.u8(7);
      };
      // Added first, so it has index 0 and the form has index 1. Its timestamp is 76, which keeps
      // it apart from the 77 of the form.
      const int maker = forms.part.features().add("UGS::FEATURE_RECORD",
                                                  feature_record({"DATUM_PLANE", "UGS::ABC_feature_parms", datum, 76}));
      const record fields = general_form(is_pad, forms.sizes({"s1", "s3", "s4", "s5", "s6"}), forms.reference,
                                         forms.part.features().refer_to(line + 1), maker);
      forms.add({"", parameters, fields, 77});
      const opened_forms opened(forms);
      UG_GENERAL_FORM_PARAMETERS form;
      const std::uint32_t id = opened.id(1);
      // A feature of the other kind gives -1, and the same structure is then used for the call
      // that fits.
      EXPECT_EQ(is_pad ? opened.features->GetGeneralPocketParameters(id, form)
                       : opened.features->GetGeneralPadParameters(id, form),
                -1);
      ASSERT_EQ(is_pad ? opened.features->GetGeneralPadParameters(id, form)
                       : opened.features->GetGeneralPocketParameters(id, form),
                1);
      // The first item comes from the list of faces. The second is the datum plane, found by
      // following the link to its feature and from there to what it made.
      ASSERT_EQ(form.first_faces->GetCount(), 2);
      EXPECT_TRUE(UG_FACE::cast(form.first_faces->GetItem(0)));
      EXPECT_EQ(form.first_faces->GetItem(1)->GetType(), UG_TYPE_DATUM_PLANE);
      EXPECT_EQ(form.second_faces->GetCount(), 0);
      EXPECT_TRUE(UG_LINE::cast(form.first_profile->GetItem(0)));
      EXPECT_TRUE(UG_LINE::cast(form.second_profile->GetItem(0)));
      EXPECT_EQ(form.first_vector[2], 3);
      EXPECT_EQ(form.second_vector[2], 6);
      EXPECT_EQ(form.third_vector[2], 9);
      EXPECT_EQ(form.fourth_vector[2], 12);
      EXPECT_EQ(text_of(form.names[0]), "s1");
      EXPECT_EQ(text_of(form.names[1]), "");
      EXPECT_EQ(text_of(form.names[2]), "s3");
      EXPECT_EQ(text_of(form.names[3]), "s4");
      EXPECT_EQ(text_of(form.fifth_name), "s5");
      EXPECT_EQ(text_of(form.sixth_name), "s6");
      ASSERT_EQ(form.entry_count, 2);
      EXPECT_EQ(form.first_profile_entries[1].code, 4u);
      EXPECT_EQ(form.first_profile_entries[1].value, 0.75);
      EXPECT_EQ(form.second_profile_entries[0].code, 5u);
      std::uint32_t timestamp = 0;
      EXPECT_EQ(opened.features->GetTimestamp(id, timestamp), 1);
      EXPECT_EQ(timestamp, 77u);
    }
  }
}

TEST(form_features, are_placed_by_faces_and_dimensions) {
  // The order matters: the position of a name is the number expected as the kind of its dimension.
  constexpr const char* kinds[] = {"UGS::HORZ_DIST_PARMS", "UGS::VERT_DIST_PARMS", "UGS::PERP_DIST_PARMS",
                                   "UGS::PARA_DIST_PARMS", "UGS::PARA_EDGE_PARMS", "UGS::ANGL_EDGE_PARMS"};
  form_writer forms({.version = 28}, {"UGS::BOSS_PARMS", "UGS::RECT_PAD_PARMS"});
  set_class(forms.part, "UGS::LINK_FACE_PARMS", "UGS::OM::SubObject");
  set_class(forms.part, "UGS::DIM_CONSTRAINT_PARMS", "UGS::OM::SubObject");
  for (const char* kind : kinds) set_class(forms.part, kind, "UGS::DIM_CONSTRAINT_PARMS");
  segment_builder &main = forms.part.main(), &store = forms.part.features();
  const int second_face = main.add("UGS::Solid::Face", face_record({.id = 2}));
  const int first_point = main.add("UGS::POINT", point_record({1, 2, 3}));
  const int second_point = main.add("UGS::POINT", point_record({4, 5, 6}));
  const int first = forms.reference;
  const int second = store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(second_face + 1)));
  const object_link points[] = {store.refer_to(first_point + 1), store.refer_to(second_point + 1)};

  // The first transform places a feature by faces, the six after it by one dimension each. The
  // boss at index 0 uses the first, those at 1 to 6 the others.
  std::vector<int> transforms = {forms.add_transform(write_matrix, [=](record_builder& out) {
    out.class_index("UGS::LINK_FACE_PARMS");
    out.f64(0.5, 0.5, 0.5);
    // Just the middle one is set, so the second topology is found and the third stays null. The
    // closing topology is not among these three but follows the matrix.
    for (const int topology : {-1, second, -1}) out.link(topology);
    out.class_index("UGS::CM_matrix");
    write_matrix(out);
    out.no_class();
    out.link(first);
    out.u8(7, 7, 7);
  })};
  for (const char* kind : kinds) {
    // The expression has the name of its class, so the name read back shows which of the six
    // transforms the boss was given.
    const object_link value = forms.named(kind);
    transforms.push_back(forms.add_transform(write_matrix, [=](record_builder& out) {
      out.class_index(kind);
      out.link(value);
      // Topologies and targets are separate lists. The positions in them decide what is first and
      // second, and the trailing -1 adds nothing that the test can see.
      out.list_links({first, second, -1});
      out.list_links({points[0], points[1]});
      out.u8(0);
      out.link(-1);
      out.u8(7);
    }));
  }
  const record fields = links_of({forms.numbers({1, 2, 3, 0, 0, 1}), forms.sizes({"a", "b", "c"})});
  for (const int transform : transforms) {
    forms.add({.type = "BOSS", .parameters = "UGS::BOSS_PARMS", .fields = fields, .transforms = transform});
  }
  // Nine numbers instead of six: the last three, 4, 5 and 6, are the second direction. The pad
  // shares the transform of the first boss, so both should report the same placement.
  const record of_pad =
      links_of({forms.numbers({1, 2, 3, 0, 0, 1, 4, 5, 6}), forms.sizes({"a", "b", "c", "d", "e"}), {-1, -1}});
  forms.add({.type = "RECT_PAD", .parameters = "UGS::RECT_PAD_PARMS", .fields = of_pad, .transforms = transforms[0]});

  const opened_forms opened(forms);
  // Turns an entity back into the index that add returned for it, or -1 for null, so that
  // expectations can name the records written above.
  const auto id = [](UG_ENTITY* entity) { return entity ? static_cast<int>(entity->GetPersistentId()) - 1 : -1; };
  UG_BOSS_PARAMETERS boss;
  ASSERT_EQ(opened.features->GetBossParameters(opened.id(0), boss), 1);
  EXPECT_EQ(id(boss.placement.closing_topology), forms.face);
  EXPECT_EQ(id(boss.placement.second_topology), second_face);
  EXPECT_EQ(boss.placement.third_topology, nullptr);
  EXPECT_EQ(boss.placement.first_axis[2], 2);
  EXPECT_EQ(boss.placement.second_axis[2], 5);
  EXPECT_EQ(boss.placement.third_axis[2], 8);
  EXPECT_EQ(boss.placement.origin[2], 11);
  EXPECT_EQ(boss.placement.dimension_count, 0);
  for (int kind = 0; kind < 6; ++kind) {
    SCOPED_TRACE(kinds[kind]);
    ASSERT_EQ(opened.features->GetBossParameters(opened.id(kind + 1), boss), 1);
    EXPECT_EQ(boss.placement.closing_topology, nullptr);
    ASSERT_EQ(boss.placement.dimension_count, 1);
    const UG_POSITIONING_DIMENSION& dimension = boss.placement.dimensions[0];
    EXPECT_EQ(static_cast<int>(dimension.kind), kind);
    EXPECT_STREQ(dimension.name, kinds[kind]);
    EXPECT_EQ(id(dimension.first_topology), forms.face);
    EXPECT_EQ(id(dimension.second_topology), second_face);
    EXPECT_EQ(id(dimension.first_target), first_point);
    EXPECT_EQ(id(dimension.second_target), second_point);
  }
  UG_RECT_PAD_PARAMETERS pad;
  ASSERT_EQ(opened.features->GetRectangularPadParameters(opened.id(7), pad), 1);
  EXPECT_EQ(pad.axis.origin[2], 3);
  EXPECT_EQ(pad.axis.direction[2], 1);
  EXPECT_EQ(pad.second_direction[2], 6);
  EXPECT_STREQ(pad.names[0], "a");
  EXPECT_STREQ(pad.names[4], "e");
  EXPECT_EQ(id(pad.placement.closing_topology), forms.face);
  EXPECT_EQ(pad.placement.origin[2], 11);
}

/// Whatever a record names has a value, also in the list of a body.
TEST(form_features, tell_their_bodies_the_values_of_all_names) {
  form_writer forms({.version = 28}, {"UGS::SIMPLE_HOLE_PARMS"});
  set_class(forms.part, "UGS::DIM_CONSTRAINT_PARMS", "UGS::OM::SubObject");
  set_class(forms.part, "UGS::PERP_DIST_PARMS", "UGS::DIM_CONSTRAINT_PARMS");
  // The number 20 ties three things together: this area, the partition of the body below and the
  // body that the feature names. If they differed, the body would not find the feature among its
  // own.
  forms.part.add_area(20, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
  forms.part.main().add("UGS::Solid::Body", body_record({.partition = 20}));
  const object_link to_edge = forms.named("to edge", 4);
  const int depth = forms.add_constraint("UGS::THROUGH_BODY_PARMS", {forms.named("further", 5)}, forms.reference);
  const int transform = forms.add_transform(write_matrix, [=](record_builder& out) {
    out.class_index("UGS::PERP_DIST_PARMS");
    out.link(to_edge);
    // Two empty lists, of topologies and of targets, and then the byte that follows the lists in
    // other dimensions too. The expression above is all that this one names.
    out.u8(0, 0, 0);
    out.link(-1);
    out.u8(7);
  });
  const record fields = links_of({forms.numbers({1, 2, 3, 0, 0, 1}), {forms.named("width", 6), depth, -1}});
  // No feature links to it, so the list of the body must not have it, although it lies in the same
  // store as the others.
  forms.named("of something else");
  forms.add({.type = "SIMPLE HOLE",
             .parameters = "UGS::SIMPLE_HOLE_PARMS",
             .fields = fields,
             .body = 20,
             .transforms = transform});

  const opened_forms opened(forms);
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(UG_BODY::cast(opened.entities(UG_TYPE_BODY)->GetItem(0))->GetFeatures(features), KELMUG_OK);
  UG_FEAT_PARM_ITERATOR* values = features->GetParameterIterator();
  EXPECT_EQ(values->GetValue("to edge"), 4);
  EXPECT_EQ(values->GetValue("further"), 5);
  EXPECT_EQ(values->GetValue("width"), 6);
  EXPECT_EQ(values->GetFormula("of something else"), nullptr);
  const char *name = nullptr, *formula = nullptr;
  double value = 0;
  values->GetItem(name, formula, value, 0);
  // The expression inside the constraint comes first in the list, although "to edge" was added
  // before it.
  EXPECT_STREQ(name, "further");
  // Formula and value are written independently: the text is built from the name, and the 5 was
  // given when the expression was added. It is not the result of evaluating the formula.
  EXPECT_STREQ(formula, "2*further");
  EXPECT_EQ(value, 5);
}

TEST(form_features, can_refer_to_damaged_points) {
  form_writer forms({.version = 28}, {"UGS::BOSS_PARMS"});
  // Has two of the three coordinates and nothing behind them.
  const int point = forms.add_constraint("UGS::POINT_THRU_PARMS", forms.numbers({4, 5}), -1, true);
  // The constraint and five numbers make up the six links of a place. The values 91 and 92 are
  // fillers that would show up in the origin if the reader took a neighbouring link for the
  // missing coordinate.
  const record fields = links_of({{point}, forms.numbers({91, 92, 0, 0, 1}), forms.sizes({"a", "b", "c"})});
  forms.add({"BOSS", "UGS::BOSS_PARMS", fields});
  const opened_forms opened(forms);
  UG_BOSS_PARAMETERS boss;
  ASSERT_EQ(opened.features->GetBossParameters(opened.id(0), boss), 1);
  EXPECT_EQ(boss.axis.origin[1], 5);
  // The missing third coordinate becomes 0, while the two that are there and the direction are
  // still read.
  EXPECT_EQ(boss.axis.origin[2], 0);
  EXPECT_EQ(boss.axis.direction[2], 1);
}

TEST(form_features, holes_can_end_at_a_face_that_is_gone) {
  form_writer forms({.version = 24}, {"UGS::SIMPLE_HOLE_PARMS", "UGS::HOLE_PARMS"});
  // The reference exists but links to no face, which differs from a constraint that has no
  // reference at all.
  const int gone = forms.part.features().add("UGS::FACE_REFERENCE", face_reference(-1));
  const std::vector<object_link> place = forms.numbers({1, 2, 3, 0, 0, 1});
  std::vector<int> depths;
  for (const int topology : {forms.reference, gone, -1}) {
    depths.push_back(forms.add_constraint("UGS::THROUGH_BODY_PARMS", {-1}, topology));
  }
  for (const int depth : depths) {
    forms.add({"SIMPLE HOLE", "UGS::SIMPLE_HOLE_PARMS", links_of({place, forms.sizes({"d"}), {depth}, {-1}})});
  }
  const opened_forms opened(forms);
  for (int i = 0; i < 3; ++i) {
    SCOPED_TRACE(i);
    UG_HOLE_PARAMETERS hole;
    ASSERT_EQ(opened.features->GetHoleParameters(opened.id(i), hole), 1);
    EXPECT_EQ(hole.depth_name, nullptr);
    EXPECT_EQ(hole.depth_face != nullptr, i == 0);
    // A reference is enough for this, even when its face is gone. Without one, as in the third
    // hole, the face counts as missing instead. So the second hole has neither a face nor the mark
    // that it is missing.
    EXPECT_EQ(hole.is_depth_by_face, i < 2);
    EXPECT_EQ(hole.is_face_missing, i == 2);
  }
}

TEST(form_features, holes_of_nx_2_have_no_later_fields) {
  form_writer forms({.version = 20}, {});
  for (const char* name : {"UGS::FORM_PARMS", "UGS::HOLE_PARMS", "UGS::CBORE_HOLE_PARMS"}) {
    set_class(forms.part, name, "UGS::FEATURE_PARMS", 78);
    // These overwrite what set_class has set, so the classes have to be there first. The
    // counterbore class then gets its parent by the short name, without the prefix that the
    // classes are registered with.
    forms.part.features().class_named(name).schema = "FEATURES";
  }
  forms.part.features().class_named("UGS::CBORE_HOLE_PARMS").parent = "HOLE_PARMS";
  const record fields = links_of({forms.numbers({1, 2, 3, 0, 0, 1}), forms.sizes({"d", "D", "depth", "head", "tip"})});
  forms.part.features().add("UGS::FEATURE_RECORD", feature_record({"CBORE_HOLE", "UGS::CBORE_HOLE_PARMS", fields, 77}));
  const opened_forms opened(forms);
  UG_HOLE_PARAMETERS hole;
  ASSERT_EQ(opened.features->GetHoleParameters(opened.id(0), hole), 1);
  EXPECT_STREQ(hole.head_diameter_name, "D");
  EXPECT_EQ(hole.head_value, 12.5);
  EXPECT_EQ(hole.counterbore_setting_code, 0u);
  UG_FEATURE_HOLE* same = UG_FEATURE_HOLE::cast(opened.list->GetItem(0));
  UG_PART_EXPRESSION* size = nullptr;
  EXPECT_EQ(same->GetCounterboreDepth(size), KELMUG_OK);
  EXPECT_EQ(role_of(size), 11);
  EXPECT_EQ(same->GetCounterboreExpression(size), KELMUG_OK);
  // The getter applies to this kind of hole but the record has no such expression, so the status
  // is good and the pointer null. The angle below belongs to another kind of hole, which the
  // status tells.
  EXPECT_EQ(size, nullptr);
  EXPECT_EQ(same->GetCountersinkAngle(size), KELMUG_TYPE_NOT_APPLICABLE);
  std::uint32_t timestamp = 0;
  EXPECT_EQ(opened.features->GetTimestamp(opened.id(0), timestamp), 1);
  EXPECT_EQ(timestamp, 77u);
}

TEST(form_features, holes_with_chamfers_keep_their_sizes) {
  // The two versions go with layouts 5 and 7 of the hole classes; the later one has additional
  // fields in front, in the chamfers and behind them.
  for (const bool is_nx6 : {true, false}) {
    SCOPED_TRACE(is_nx6);
    form_writer forms({.version = is_nx6 ? 26 : 30}, {"UGS::HOLE_PARMS"});
    const int layout = is_nx6 ? 5 : 7;
    set_class(forms.part, "UGS::HOLE_PARMS", "UGS::FEATURE_PARMS", layout);
    set_class(forms.part, "UGS::SIMPLE_HOLE_PARMS", "UGS::HOLE_PARMS", layout);
    set_class(forms.part, "UGS::ModlFeature::TaperHoleParms", "UGS::SIMPLE_HOLE_PARMS", layout);
    for (const char* name : {"UGS::ModlFeature::HoleRelief", "UGS::ModlFeature::HoleChamfer"}) {
      set_class(forms.part, name, "UGS::OM::SubObject", layout);
    }
    // The writer is captured by reference because the record adds its expressions while it is
    // being written. It must therefore still exist at that time.
    const record fields = [=, &forms](record_builder& out) {
      if (layout >= 7) out.f64(0.5);
      out.link(-1);
      out.class_index("UGS::ModlFeature::HoleRelief");
      out.u8(1);
      links_of({{-1, -1, -1}})(out);
      // The three chamfers stand one behind the other, with a class index for each and no count in
      // front.
      for (int i = 0; i < 3; ++i) {
        out.class_index("UGS::ModlFeature::HoleChamfer");
        out.u8(0);
        if (!is_nx6) out.f64(0.5, 0.5, 0.5);
        links_of({{-1, -1}})(out);
      }
      out.no_text();
      out.link(-1);
      // The last of these is the setting code, which the test reads back as 4.
      out.i32(55555, 55555, 4);
      out.u8(7, 7);
      if (!is_nx6) out.u8(7);
      // The fields of the hole class come before these, which belong to the classes derived from
      // it. The third size stands where a simple hole has its tip angle; a taper hole has to pass
      // over it and take the fourth.
      links_of({forms.numbers({1, 2, 3, 0, 0, 1}), forms.sizes({"diameter", "depth", "not meant", "taper"})})(out);
    };
    forms.add({"TAPER_HOLE", "UGS::ModlFeature::TaperHoleParms", fields, 77});
    const opened_forms opened(forms);
    UG_HOLE_PARAMETERS hole;
    ASSERT_EQ(opened.features->GetHoleParameters(opened.id(0), hole), 1);
    EXPECT_EQ(hole.axis.origin[2], 3);
    EXPECT_EQ(text_of(hole.diameter_name), "diameter");
    EXPECT_EQ(text_of(hole.depth_name), "depth");
    // Zero and not 12.5 shows that the expression "not meant" was not used as a tip angle. The
    // getter below agrees: it succeeds with a null expression.
    EXPECT_EQ(hole.tip_angle, 0);
    EXPECT_EQ(hole.taper_angle, 12.5);
    EXPECT_EQ(hole.setting_code, 4u);
    UG_FEATURE_HOLE* same = UG_FEATURE_HOLE::cast(opened.list->GetItem(0));
    UG_PART_EXPRESSION* angle = nullptr;
    EXPECT_EQ(same->GetTaperAngle(angle), KELMUG_OK);
    EXPECT_EQ(role_of(angle), 13);
    EXPECT_EQ(same->GetTipAngle(angle), KELMUG_OK);
    EXPECT_EQ(angle, nullptr);
  }
}

TEST(form_features, whose_parameters_nobody_knows_are_nowhere) {
  form_writer forms({.version = 28}, {"UGS::SIMPLE_HOLE_PARMS", "UGS::OF_A_LATER_RELEASE"});
  // The translation is at the end of the first three rows: 40, 50 and 60. The rest leaves
  // directions as they are.
  const record matrix = [](record_builder& out) { out.f64(1, 0, 0, 40, 0, 1, 0, 50, 0, 0, 1, 60, 0, 0, 0, 0); };
  const int moved = forms.add_transform(matrix, [](record_builder& out) { out.no_class(); });
  const record known = links_of({forms.numbers({1, 2, 3, 0, 0, 1}), forms.sizes({"d", "depth", "tip"})});
  // The link given here is the one in the feature's header, which moves it as a whole; the
  // placement on a body goes into transforms instead.
  forms.add({.type = "SIMPLE HOLE", .parameters = "UGS::SIMPLE_HOLE_PARMS", .fields = known, .transform = moved});
  forms.add({.type = "SIMPLE HOLE", .parameters = "UGS::OF_A_LATER_RELEASE", .fields = known, .transform = moved});
  const opened_forms opened(forms);
  for (const bool is_known : {true, false}) {
    const int index = is_known ? 0 : 1;
    UG_HOLE_PARAMETERS hole;
    ASSERT_EQ(opened.features->GetHoleParameters(opened.id(index), hole), 1);
    EXPECT_EQ(hole.axis.kind, is_known ? 3u : 5u);
    double origin[3] = {9, 9, 9};
    EXPECT_EQ(UG_FEATURE_HOLE::cast(opened.list->GetItem(index))->GetOrigin(origin), KELMUG_OK);
    // The known hole is at 3 in its own record and moved by 60. For the other one the place cannot
    // be read, so the origin is 0 and not 60: the translation alone is not reported as a place,
    // and the 9 from before the call is gone.
    EXPECT_EQ(origin[2], is_known ? 63 : 0);
  }
}

}  // namespace
}  // namespace kelmug::test
