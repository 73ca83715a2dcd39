// Patterns in all their layouts, their spacings, and what belongs to their instances.
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "features/feature_records.h"
#include "features/topology_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

// Writes pattern features into parts in memory, opens them through the host interface and compares
// its answers with what was stored. Value structs with defaults go through functions such as
// linear or orientation, which turn them into inner objects: a class name with a function that
// writes the fields. part_for_patterns declares the classes with the wanted layouts and collects
// the feature records; opened_patterns then builds and opens the part, so whatever a test needs
// has to be added before that. Tests find features again by index, in the order of adding. Many
// results start as 7, to show whether a call wrote them.
constexpr KELMUG_ERROR ok = KELMUG_OK, no = KELMUG_TYPE_NOT_APPLICABLE;

/// An object inside a record, or none.
struct inner_object {
  // An empty name means that there is no object, and then the fields are never called. That is why
  // a default inner_object can stand for each layout, spacing or fill that a test leaves out.
  std::string name = {};  // behind "UGS::ModlUtils::"
  record fields = {};
};

// An absent object still takes its place in the record as no_class, so the fields after it keep
// their order.
void write(record_builder& out, const inner_object& object) {
  if (object.name.empty()) return out.no_class();
  out.class_index("UGS::ModlUtils::" + object.name);
  object.fields(out);
}
// The leading 1 says that a list follows, then come its length and the objects. An empty vector
// still writes a list, with length 0, which is not the same as no_list.
void write_list(record_builder& out, const std::vector<inner_object>& objects) {
  out.u8(1);
  out.i32(objects.size());
  for (const inner_object& object : objects) write(out, object);
}
void write_tags(record_builder& out, int count) {
  for (int i = 0; i < count; ++i) out.tag(-1);
}

// The order is that in which a definition stores its layouts, since write_definition walks through
// these values, and the table of expected kinds is indexed by them as well. The helix has to stay
// last of the layouts: it is left out of older definitions, and layout_count has to follow it.
enum layout { rectangular, circular, along_path, reference, mirror, general, spiral, polygon, helix, layout_count };

struct definition_values {
  // One place for each layout. Usually one is filled, but several may be, and then the last filled
  // one tells the kind of the pattern.
  inner_object layouts[layout_count];
  inner_object fill, orientation, increments;
  std::vector<inner_object> instances;
  int flag = 0;
};

// The defaults give a pattern with a definition in which all layouts are empty. Without
// has_definition nothing of the definition is written, whatever it holds.
struct pattern_values {
  std::vector<object_link> patterned = {};
  bool has_definition = true;
  definition_values definition = {};
  int output_mode = 1;
};

// Fields have no names in the record, so their order and the two conditions have to fit the layout
// that the class was declared with. Layout 5 has eight objects for the layouts of the pattern,
// layout 6 has nine, and layout 7 has one more object behind the increments.
void write_definition(record_builder& out, const definition_values& definition) {
  const int layout = out.layout("UGS::ModlUtils::PatternDefinition");
  out.class_index("UGS::ModlUtils::PatternDefinition");
  // These come back from GetDefinitionValues and as definition_values, where the tests look at the
  // third, 3.
  out.f64(1, 2, 3);
  for (int i = 0; i < layout_count; ++i) {
    if (i != helix || layout >= 6) write(out, definition.layouts[i]);
  }
  out.u8(0, 0, 0, 0);
  write(out, definition.fill);
  write(out, definition.orientation);
  write_list(out, definition.instances);
  write(out, definition.increments);
  if (layout >= 7) out.no_class();
  out.i32(55555, 55555, 55555);
  out.u8(definition.flag, 7, 7, 7, 7, 7);
}

record pattern_fields(const pattern_values& pattern) {
  // The values are captured by copy, since the function can run after the caller's temporaries are
  // gone. It asks for the layout only when it runs, so one set of values serves all layouts.
  return [=](record_builder& out) {
    const int parameters = out.layout("UGS::ModlFeature::PatternParms");
    out.f64(0.5);
    out.list_links(pattern.patterned);
    out.no_list();
    pattern.has_definition ? write_definition(out, pattern.definition) : out.no_class();
    out.no_class();
    out.no_class();
    out.u8(0);
    if (parameters >= 6) out.no_class();
    if (parameters >= 7) out.tag(-1);
    if (parameters >= 13) out.u8(7);
    out.i32(pattern.output_mode, 55555, 55555, 55555);
    // The same fields move or vanish between layouts. Up to 5 a tag stands here, from 6 on an
    // object stands before the output mode, and from 7 on a tag as well. The bytes at the end are
    // two in layout 5, one in 6 and 7, and three from 8 on.
    if (parameters <= 5) out.tag(-1);
    out.i32(55555, 55555);
    out.u8(7);
    if (parameters <= 5 || parameters >= 8) out.u8(7);
    if (parameters >= 8) out.u8(7);
  };
}

// The kind decides which of the other fields hosts can ask for; the rest are stored all the same.
// Tests fill them all to see that those which don't apply are refused. A link of -1 is none.
struct spacing_values {
  int kind = 0;
  object_link count = -1;
  std::vector<object_link> sizes = {};
  std::vector<object_link> own = {};  // two, or three of an angular one
  int option = -1;                    // of an angular one
  object_link section = -1;
};

// The type is the start of the class name: "Angular" becomes "AngularPatternSpacing". The caller
// has to give own as many links as the class has, with -1 for those it doesn't need, because
// nothing is filled up here and a shorter list would leave fields out.
inner_object spacing(const std::string& type, const spacing_values& values) {
  return {type + "PatternSpacing", [=](record_builder& out) {
            out.link(values.count);
            out.tag(-1);
            out.list_links(values.sizes);
            // Below layout 3 the section is dropped without a word, which is how the older layout
            // in the first test comes to have no points.
            if (out.layout("UGS::ModlUtils::PatternSpacing") >= 3) out.link(values.section);
            out.i32(values.kind);
            for (const object_link& size : values.own) out.link(size);
            // Here -1 means that the class has no such field, not that the field holds -1. An
            // angular spacing therefore has to set 0 or 1.
            if (values.option != -1) out.i32(values.option);
          }};
}

// has_second rules all that is said of the second direction: with 0, hosts are told that it
// doesn't apply even if a spacing and a direction are stored.
struct linear_values {
  inner_object first = {}, second = {};
  object_link first_direction = -1, second_direction = -1;
  int mode = 0, first_flag = 0, second_flag = 0, has_second = 0, layout_flag = 0;
};

// Gives a function that holds a copy of the values, so it can be kept in a pattern and written
// later.
inner_object linear(const linear_values& values) {
  return {"RectangularPattern", [=](record_builder& out) {
            out.f64(0.5, 0.5, 0.5, 0.5, 0.5, 0.5);
            write(out, values.first);
            write(out, values.second);
            out.tag(-1);
            out.no_class();
            out.i32(55555);
            out.link(values.first_direction);
            out.link(values.second_direction);
            write_tags(out, 2);
            out.i32(values.mode);
            // The order of these bytes is what the test of flags checks. The fillers are 7, so a
            // reader that began one byte too early for the first flag, or ended one too late for
            // the last, would get neither 0 nor 1.
            out.u8(7, 7, 7, values.first_flag, values.second_flag, values.has_second, values.layout_flag, 7);
          }};
}

// Shared by circular and polygon patterns. The first spacing runs around the axis or along the
// sides, the second is the radial one. Only polygons write sides, and only circular patterns write
// second_flag and mode_flag.
struct circle_values {
  inner_object first = {}, second = {};
  object_link axis = -1, sides = -1;
  int mode = 0, has_second = 0, second_flag = 0, mode_flag = 0;
};

inner_object around_axis(const circle_values& values) {
  return {"CircularPattern", [=](record_builder& out) {
            write(out, values.first);
            write(out, values.second);
            out.tag(-1);
            out.no_class();
            out.link(values.axis);
            out.tag(-1);
            out.i32(values.mode);
            out.u8(values.has_second, values.second_flag, 7, 7, values.mode_flag, 7);
          }};
}

// The radial spacing comes first here and the one along the sides third, the other way round than
// in around_axis. With both swapped, a distance spacing would stand where a polygon spacing is
// expected.
inner_object along_polygon(const circle_values& values) {
  return {"PolygonPattern", [=](record_builder& out) {
            write(out, values.second);
            out.link(values.sides);
            write(out, values.first);
            out.no_class();
            out.link(values.axis);
            out.tag(-1);
            out.i32(values.mode);
            out.u8(values.has_second, 7, 7, 7);
          }};
}

/// The layouts of which hosts see the kind only.
inner_object plain_layout(layout wanted) {
  // Each case writes a whole record of its class, although only the kind is asked for, because the
  // definition goes on behind it and its later fields are read too.
  switch (wanted) {
    case along_path:
      return {"AlongPathPattern", [](record_builder& out) {
                // Written by hand, since this spacing has three more tags behind its kind where
                // spacing would write the links of own. The fields before them are those of all
                // spacings, with the section from layout 3 on as usual.
                write(out, {"OnPathDistancePatternSpacing", [](record_builder& path) {
                              path.link(-1);
                              path.tag(-1);
                              path.no_list();
                              if (path.layout("UGS::ModlUtils::PatternSpacing") >= 3) path.link(-1);
                              path.i32(0);
                              write_tags(path, 3);
                            }});
                out.no_class();
                // Even a spacing without sizes needs its two links, so they are given as -1.
                write(out, spacing("Distance", {.own = {-1, -1}}));
                out.tag(-1);
                out.i32(55555, 55555, 55555);
                write_tags(out, 2);
                out.u8(7, 7);
              }};
    case reference:
      return {"ReferencePattern", [](record_builder& out) {
                write_tags(out, 3);
                out.i32(55555, 55555);
                out.u8(7);
              }};
    case mirror:
      return {"MirrorPattern", [](record_builder& out) {
                out.tag(-1);
                out.u8(7);
              }};
    case general:
      return {"GeneralPattern", [](record_builder& out) {
                out.tag(-1);
                out.list_links({-1, -1});
                out.no_list();
                out.list_i32({55555, 55555});
                write_tags(out, 3);
                out.i32(55555);
                out.u8(7);
              }};
    case spiral:
      return {"SpiralPattern", [](record_builder& out) {
                // This depends on the version of the part and not on the layout of a class: three
                // tags up to 30 and four from 31 on.
                write_tags(out, out.version() >= 31 ? 4 : 3);
                out.no_class();
                write(out, {"HorizontalReference", [](record_builder& horizontal) {
                              write_tags(horizontal, 3);
                              horizontal.u8(7, 7);
                            }});
                out.i32(55555, 55555);
                out.tag(-1);
                out.u8(7, 7);
              }};
    case helix:
      return {"HelixPattern", [](record_builder& out) {
                write_tags(out, 8);
                out.i32(55555, 55555);
              }};
    case rectangular: return linear({});
    case circular: return around_axis({});
    // Only the polygon is meant to get here, as all other layouts have a case of their own.
    default: return along_polygon({});
  }
}

struct part_for_patterns {
  // The defaults are version 28 with layout 5 for both the parameters and the definition. The
  // writers ask for these layouts again, so a test changes the records merely by giving other
  // numbers.
  explicit part_for_patterns(int version = 28, int parameters = 5, int definition = 5) : part({.version = version}) {
    // Objects are numbered class by class: first faces, then what refers to them, then features.
    set_class(part, "UGS::FACE_REFERENCE", "UGS::CM_reference", 18);
    for (const char* name : {"PatternPseudoObjectMap", "ObjectToIndexedObjectsMap"}) {
      set_class(part, "UGS::ModlUtils::" + std::string(name), "UGS::OM::TaggedObject");
    }
    add_feature_classes(part, {"UGS::ModlFeature::InstanceParms"});
    set_class(part, "UGS::ModlFeature::PatternParms", "UGS::FEATURE_PARMS", parameters);
    set_class(part, "UGS::ModlUtils::PatternDefinition", "UGS::OM::SubObject", definition);
    // Spacings get the same layout as the definition, and so do fill and orientation below. One
    // argument therefore moves all of them from old to new.
    set_class(part, "UGS::ModlUtils::PatternSpacing", "UGS::OM::SubObject", definition);
    for (const char* type : {"Distance", "Angular", "Polygon", "OnPathDistance"}) {
      // Each kind of spacing has the common class as its parent, and it is the layout of the
      // parent that decides whether a section is stored.
      set_class(part, "UGS::ModlUtils::" + std::string(type) + "PatternSpacing", "UGS::ModlUtils::PatternSpacing");
    }
    set_class(part, "UGS::ModlUtils::PatternInstanceBase", "UGS::OM::SubObject");
    set_class(part, "UGS::ModlUtils::PatternInstance", "UGS::ModlUtils::PatternInstanceBase");
    for (const char* name : {"PatternFill", "PatternOrientation"}) {
      set_class(part, "UGS::ModlUtils::" + std::string(name), "UGS::OM::SubObject", definition);
    }
  }
  // Gives the number of the feature in its segment, which can be used as a link from other
  // features. The members are the features that the pattern made, in the order of its instances.
  int add(const pattern_values& pattern, const std::vector<object_link>& members = {},
          const std::string& type = "Pattern Feature") {
    return part.features().add("UGS::FEATURE_RECORD", feature_record({.type = type,
                                                                      .parameters = "UGS::ModlFeature::PatternParms",
                                                                      .fields = pattern_fields(pattern),
                                                                      .members = members}));
  }
  // Fills one layout and leaves the others empty, with the defaults for the rest of the pattern.
  int add(layout which, const inner_object& object) {
    pattern_values pattern;
    pattern.definition.layouts[which] = object;
    return add(pattern);
  }

  part_builder part;
  // Made from part, so it has to be declared after it.
  expression_names named{part};
};

class opened_patterns : public opened_part {
 public:
  // The base opens the part first, and only then can the list of features be asked for. What is
  // added to made after this doesn't get into the opened part.
  explicit opened_patterns(part_for_patterns& made) : opened_part(made.part.build()) {
    (*this)->GetFeatureIterator(list_);
  }
  // Without a list this is 0, so that the check of the count at the start of a test fails before a
  // feature is used.
  int count() const { return list_ ? list_->GetCount() : 0; }
  UG_FEATURE* feature(int index) const { return list_ ? list_->GetItem(index) : nullptr; }
  UG_FEATURE_PATTERN* operator[](int index) const { return UG_FEATURE_PATTERN::cast(feature(index)); }

 private:
  UG_FEATURE_ITERATOR* list_ = nullptr;
};

/// The name of the expression that an operation gives, with what it returns: "0 pitch".
template <class Interface>
std::string ask(Interface* of, KELMUG_ERROR (Interface::*get)(UG_PART_EXPRESSION*&)) {
  // Both pointers start as null, and the name is appended only if one was found. So "0 pitch" is
  // success with an expression, "0" success without any, and "37" a refusal with that status.
  UG_PART_EXPRESSION* found = nullptr;
  const char* name = nullptr;
  const KELMUG_ERROR status = (of->*get)(found);
  if (found) found->GetName(name);
  return std::to_string(status) + (name ? " " + std::string(name) : "");
}

/// What all spacings answer, in one line.
template <class Spacing>
std::string describe(Spacing* spacing) {
  // Both numbers start as 7, which none of the expected texts has for them, so a call that leaves
  // them alone is noticed.
  std::uint32_t type = 7, count = 7;
  UG_PART_EXPRESSION* item = nullptr;
  UG_ITERATOR* points = nullptr;
  spacing->GetSpacingType(type);
  // Made signed so that an unknown type, which has all bits set, reads as -1.
  std::string text = std::to_string(static_cast<std::int32_t>(type)) + "; ";
  // The base class is named because a pointer to an inherited operation belongs to the base; the
  // compiler would otherwise deduce two different types for Interface.
  text += ask<UG_FEATURE_PATTERN_SPACING>(spacing, &UG_FEATURE_PATTERN_SPACING::GetPrimaryExpression) + "; ";
  // The count is added in a statement of its own, since it has its value only after this call.
  text += std::to_string(spacing->GetListCount(count)) + " ";
  text += std::to_string(count) + " ";
  // Items 0 and 2 are asked for because the lists in the test have two: the first exists and the
  // other is just behind the end. "0 2 0 15" thus reads as two items, the first found and the
  // third refused with 15.
  text += std::to_string(spacing->GetListItem(0, item)) + " " + std::to_string(spacing->GetListItem(2, item)) + "; ";
  text += std::to_string(spacing->GetPoints(points));
  return text + (points ? " " + std::to_string(points->GetCount()) : "");
}

TEST(patterns, have_spacings_that_answer_what_applies) {
  for (const int layout : {2, 5}) {  // the older one knows no sections
    SCOPED_TRACE(layout);
    part_for_patterns made(28, 5, layout);
    segment_builder& main = made.part.main();
    const int point = main.add("UGS::POINT", point_record({1, 2, 3}));
    const int line = main.add("UGS::WireFrame::Line", line_record({0, 0, 0}, {1, 0, 0}));
    add_collector_classes(made.part);
    const int section = main.add("UGS::SC_section", section_record({point, line}));
    const object_link count = made.named("count"), pitch = made.named("pitch"), span = made.named("span"),
                      arc = made.named("arc"), a = made.named("a"), b = made.named("b"),
                      points = made.part.features().refer_to(section + 1);
    // Nine kinds that may be stored and -1. The loops below use all ten in this order, so an index
    // modulo 10 leads back to the kind, except that 9 stands for -1.
    const int kinds[] = {0, 1, 2, 3, 4, 5, 6, 7, 8, -1};
    for (const int kind : kinds) {
      made.add(rectangular,
               linear({.first = spacing(
                           "Distance",
                           {.kind = kind, .count = count, .sizes = {a, b}, .own = {pitch, span}, .section = points})}));
    }
    // Kind 7 takes its points from a section, so this one has none even in the newer layout and
    // answers with an empty list.
    made.add(rectangular, linear({.first = spacing("Distance", {.kind = 7, .own = {-1, -1}})}));
    // No spacing is stored at all. Hosts still get an object for it, which has type -1 and refuses
    // everything else.
    made.add(rectangular, linear({}));
    for (const int option : {0, 1}) {
      for (const int kind : kinds) {
        made.add(circular, around_axis({.first = spacing("Angular", {.kind = kind,
                                                                     .count = count,
                                                                     .sizes = {a, b},
                                                                     .own = {pitch, arc, span},
                                                                     .option = option,
                                                                     .section = points})}));
      }
    }
    for (const int kind : kinds) {
      made.add(polygon,
               along_polygon(
                   {.first = spacing(
                        "Polygon",
                        {.kind = kind, .count = count, .sizes = {a, b}, .own = {pitch, span}, .section = points})}));
    }

    const opened_patterns opened(made);
    // Ten distance spacings and the two special ones are 0 to 11, twice ten angular ones 12 to 31,
    // and ten polygon spacings 32 to 41. The loops below count on these ranges.
    ASSERT_EQ(opened.count(), 42);
    // The section holds a point and a line but only one object is counted. In layout 2 the section
    // isn't written, and the list is empty.
    const std::string of_points = layout >= 3 ? "4; 37; 37 0 37 37; 0 1" : "4; 37; 37 0 37 37; 0 0";
    const std::string plain = "; 37 0 37 37; 37";
    // The type that hosts get isn't the stored kind: 0, 1, 2, 5 and 6 stay, 4 becomes 3, 7 becomes
    // 4, and 3, 8 and -1 become -1. The primary expression is given for kinds 0, 1, 2 and 4, and
    // the list of sizes for 4 alone.
    const std::string distances[] = {
        "0; 0 count" + plain,       "1; 0 count" + plain, "2; 0 count" + plain,     "-1; 37" + plain,
        "3; 0 count; 0 2 0 15; 37", "5; 37" + plain,      "6; 37" + plain,          of_points,
        "-1; 37" + plain,           "-1; 37" + plain,     "4; 37; 37 0 37 37; 0 0", "-1; 37" + plain};
    for (int i = 0; i < 12; ++i) {
      SCOPED_TRACE(i);
      UG_FEATURE_LINEAR_PATTERN* layout_of_rows = nullptr;
      ASSERT_EQ(opened[i]->GetLinearPattern(layout_of_rows), ok);
      UG_FEATURE_DISTANCE_PATTERN_SPACING* known = nullptr;
      ASSERT_EQ(layout_of_rows->GetFirstSpacing(known), ok);
      EXPECT_EQ(describe(known), distances[i]);
      EXPECT_EQ(ask(known, &UG_FEATURE_DISTANCE_PATTERN_SPACING::GetFirstDistance), i < 3 ? "0 pitch" : "37");
      EXPECT_EQ(ask(known, &UG_FEATURE_DISTANCE_PATTERN_SPACING::GetSecondDistance), i < 3 ? "0 span" : "37");
    }
    for (int i = 0; i < 20; ++i) {
      SCOPED_TRACE(i);
      // For i = 12 this gives kind 2 with option 1, the case in which the arc replaces the pitch.
      const int kind = i % 10, option = i / 10;
      UG_FEATURE_CIRCULAR_PATTERN* circle = nullptr;
      ASSERT_EQ(opened[12 + i]->GetCircularPattern(circle), ok);
      UG_FEATURE_ANGULAR_PATTERN_SPACING* known = nullptr;
      ASSERT_EQ(circle->GetAngularSpacing(known), ok);
      // Angular spacings have no points, so kind 7 keeps its type 4 but refuses the list that a
      // distance spacing would give.
      EXPECT_EQ(describe(known), kind == 7 ? "4; 37" + plain : distances[kind]);
      const bool is_first = kind < 2 || (kind == 2 && option == 0);
      EXPECT_EQ(ask(known, &UG_FEATURE_ANGULAR_PATTERN_SPACING::GetFirstExpression), is_first ? "0 pitch" : "37");
      const bool is_arc = kind == 2 && option == 1;
      EXPECT_EQ(ask(known, &UG_FEATURE_ANGULAR_PATTERN_SPACING::GetSecondExpression), is_arc ? "0 arc" : "37");
      EXPECT_EQ(ask(known, &UG_FEATURE_ANGULAR_PATTERN_SPACING::GetThirdExpression), kind < 3 ? "0 span" : "37");
      std::uint32_t stored = 7;
      EXPECT_EQ(known->GetOption(stored), kind == 2 ? ok : no);
      // The status and the value don't go together here: kinds 0 and 1 refuse the option but still
      // hand out the stored one. From kind 3 on the value is 0.
      EXPECT_EQ(stored, kind < 3 ? static_cast<std::uint32_t>(option) : 0);
    }
    for (int i = 0; i < 10; ++i) {
      SCOPED_TRACE(i);
      UG_FEATURE_POLYGON_PATTERN* sides = nullptr;
      ASSERT_EQ(opened[32 + i]->GetPolygonPattern(sides), ok);
      UG_FEATURE_POLYGON_PATTERN_SPACING* known = nullptr;
      ASSERT_EQ(sides->GetPolygonSpacing(known), ok);
      // Only the type, the text before the first semicolon, is shared with distance spacings. Of
      // the polygon kinds, 5 alone gives the count, 6 alone the pitch, and both give the span.
      EXPECT_EQ(describe(known),
                distances[i].substr(0, distances[i].find(';')) + (i == 5 ? "; 0 count" : "; 37") + plain);
      EXPECT_EQ(ask(known, &UG_FEATURE_POLYGON_PATTERN_SPACING::GetFirstExpression), i == 6 ? "0 pitch" : "37");
      const bool has_span = i == 5 || i == 6;
      EXPECT_EQ(ask(known, &UG_FEATURE_POLYGON_PATTERN_SPACING::GetSecondExpression), has_span ? "0 span" : "37");
    }
  }
}

TEST(patterns, tell_their_kind_in_every_layout) {
  // In the order of the enumeration above, whose values are not those that hosts get: along_path
  // is 2 there and 4 here.
  constexpr std::uint32_t kinds[layout_count] = {0, 1, 4, 6, 7, 5, 3, 2, 8};
  // Each release pairs a version with the layouts of its classes. Together they reach the
  // conditions in the writers on both sides: layout 5 without a helix, version 29 before the
  // fourth tag of the spiral, 31 with it.
  const struct {
    int version, parameters, definition;
  } releases[] = {{28, 5, 5}, {29, 6, 6}, {30, 7, 7}, {31, 8, 7}, {34, 13, 8}};
  for (const auto& release : releases) {
    SCOPED_TRACE(release.version);
    part_for_patterns made(release.version, release.parameters, release.definition);
    for (int i = 0; i < layout_count; ++i) made.add(static_cast<layout>(i), plain_layout(static_cast<layout>(i)));
    // Three layouts in one definition, which is feature 9, after one feature for each layout.
    pattern_values several;
    several.definition.layouts[rectangular] = linear({});
    several.definition.layouts[general] = plain_layout(general);
    several.definition.layouts[polygon] = along_polygon({});
    made.add(several);
    made.add({.has_definition = false}, {}, "Mirror Feature");
    // Modes 1 to 4 are features 11 to 14, behind the one without a definition, which makes 15.
    for (const int mode : {1, 2, 3, 4}) made.add({.output_mode = mode});

    const opened_patterns opened(made);
    ASSERT_EQ(opened.count(), 15);
    std::uint32_t kind = 99;
    for (int i = 0; i < layout_count; ++i) {
      SCOPED_TRACE(i);
      // Definitions before layout 6 have no place for a helix, so nothing of it gets into the
      // part. The call still succeeds and gives the value for an unknown kind.
      const bool is_known = i != helix || release.definition >= 6;
      ASSERT_EQ(opened[i]->GetPatternKind(kind), ok);
      EXPECT_EQ(kind, is_known ? kinds[i] : 0xFFFFFFFF);
      UG_FEATURE_LINEAR_PATTERN* rows = nullptr;
      UG_FEATURE_CIRCULAR_PATTERN* circle = nullptr;
      UG_FEATURE_POLYGON_PATTERN* sides = nullptr;
      EXPECT_EQ(opened[i]->GetLinearPattern(rows), i == rectangular ? ok : no);
      EXPECT_EQ(opened[i]->GetCircularPattern(circle), i == circular ? ok : no);
      EXPECT_EQ(opened[i]->GetPolygonPattern(sides), i == polygon ? ok : no);
      double values[3] = {};
      EXPECT_EQ(opened[i]->GetDefinitionValues(values), ok);
      EXPECT_EQ(values[2], 3);
    }
    EXPECT_EQ(opened[9]->GetPatternKind(kind), ok);
    EXPECT_EQ(kind, 2);  // the last one that is stored

    UG_FEATURE_LINEAR_PATTERN* rows = nullptr;
    UG_FEATURE_PATTERN_BOUNDARY* boundary = nullptr;
    UG_FEATURE_PATTERN_ORIENTATION* orientation = nullptr;
    UG_FEATURE_PATTERN_INCREMENT* increments = nullptr;
    EXPECT_EQ(opened[10]->GetPatternKind(kind), ok);
    EXPECT_EQ(kind, 0xFFFFFFFF);
    EXPECT_EQ(opened[10]->GetLinearPattern(rows), no);
    EXPECT_EQ(opened[10]->GetBoundary(boundary), KELMUG_DATA_NOT_AVAILABLE);
    EXPECT_EQ(opened[10]->GetOrientation(orientation), KELMUG_DATA_NOT_AVAILABLE);
    // Boundary and orientation are missing along with the definition, but the object for the
    // increments is given all the same.
    EXPECT_EQ(opened[10]->GetIncrements(increments), ok);
    EXPECT_TRUE(increments);
    // The stored modes 1 to 4 in turn: 2 becomes 1 and 4 becomes 2, while 1 and 3 both become 0.
    constexpr std::uint32_t modes[] = {0, 1, 0, 2};
    for (int i = 0; i < 4; ++i) {
      EXPECT_EQ(opened[11 + i]->GetOutputMode(kind), ok);
      EXPECT_EQ(kind, modes[i]);
    }
  }
}

/// An object of the main model with two triples: a direction and a point, or an axis with its origin first.
record axis_record(int type, triple first, triple second) {
  return [=](record_builder& out) {
    geometry_head(out, type, {});
    for (const triple& values : {first, second}) out.f64(values[0], values[1], values[2]);
    out.no_class();
  };
}

// Cuts each number to an integer and joins them, so {1, 2, 3} becomes "123". This is clear only
// for single digits, which all the values in these tests are.
std::string vector_text(const double (&values)[3]) {
  std::string text;
  for (const double value : values) text += std::to_string(static_cast<int>(value));
  return text;
}

TEST(patterns, have_directions_axes_and_flags) {
  part_for_patterns made;
  segment_builder &main = made.part.main(), &store = made.part.features();
  main.class_named("UGS::DIRR").parent = "UGS::SO";
  const object_link direction = store.refer_to(main.add("UGS::DIRR", axis_record(217, {1, 2, 3}, {4, 5, 6})) + 1);
  const object_link axis = store.refer_to(main.add("UGS::AXIS", axis_record(241, {1, 2, 3}, {4, 5, 6})) + 1);
  const inner_object distance = spacing("Distance", {.count = made.named("count"), .own = {made.named("pitch"), -1}});
  pattern_values rows;
  // Set only for the first pattern; the others show that the flag is 0 by default.
  rows.definition.flag = 1;
  rows.definition.layouts[rectangular] = linear({.second = distance,
                                                 .first_direction = direction,
                                                 .second_direction = direction,
                                                 .mode = 2,
                                                 .first_flag = 1,
                                                 .second_flag = 1,
                                                 .has_second = 1,
                                                 .layout_flag = 1});
  made.add(rows);
  // Has a second spacing, a second direction and flags, but not has_second, so all questions about
  // the second direction must be refused.
  made.add(rectangular,
           linear({.second = distance, .second_direction = direction, .mode = 3, .second_flag = 1, .layout_flag = 1}));
  // The opposite case: has_second is set but nothing is stored for it. The answer is then that the
  // data is missing, not that the question doesn't apply.
  made.add(rectangular, linear({.has_second = 1}));
  made.add(circular, around_axis({.second = distance, .axis = axis, .mode = 1, .has_second = 1, .mode_flag = 1}));
  // Again a radial spacing without has_second, this time without an axis too. Its mode_flag is set
  // like that of the pattern before, but goes with mode 2 and is refused.
  made.add(circular, around_axis({.second = distance, .mode = 2, .mode_flag = 1}));
  made.add(polygon,
           along_polygon({.second = distance, .axis = axis, .sides = made.named("sides"), .mode = 5, .has_second = 1}));
  made.add(polygon, along_polygon({.mode = 1}));
  const opened_patterns opened(made);
  ASSERT_EQ(opened.count(), 7);

  constexpr KELMUG_ERROR none = KELMUG_DATA_NOT_AVAILABLE;
  std::uint8_t flag = 7;
  std::uint32_t mode = 7;
  UG_FEATURE_DISTANCE_PATTERN_SPACING* second = nullptr;
  const struct {
    KELMUG_ERROR first, second, spacing, flag, layout;
    const char *first_direction, *second_direction;
    std::uint32_t mode;
    std::uint8_t definition_flag;
  } linear_cases[] = {{ok, ok, ok, ok, ok, "123", "123", 2, 1},
                      {none, no, no, no, no, "000", "000", 0, 0},
                      {none, none, none, ok, no, "000", "000", 0, 0}};
  for (int i = 0; i < 3; ++i) {
    SCOPED_TRACE(i);
    const auto& expected = linear_cases[i];
    UG_FEATURE_LINEAR_PATTERN* known = nullptr;
    ASSERT_EQ(opened[i]->GetLinearPattern(known), ok);
    // Starting from 7 shows that a refused call sets the values to zero and doesn't just leave
    // them.
    double values[3] = {7, 7, 7};
    EXPECT_EQ(known->GetFirstDirection(values), expected.first);
    EXPECT_EQ(vector_text(values), expected.first_direction);
    EXPECT_EQ(known->GetSecondDirection(values), expected.second);
    EXPECT_EQ(vector_text(values), expected.second_direction);
    EXPECT_EQ(known->GetSecondSpacing(second), expected.spacing);
    EXPECT_EQ(second != nullptr, expected.spacing == ok);
    EXPECT_EQ(known->GetSecondDirectionFlag(flag), expected.flag);
    EXPECT_EQ(flag, i == 0);
    EXPECT_EQ(known->GetLayoutMode(mode), ok);
    EXPECT_EQ(mode, expected.mode);
    EXPECT_EQ(known->GetLayoutFlag(flag), expected.layout);
    EXPECT_EQ(flag, i == 0);
    EXPECT_EQ(known->GetDefinitionFlag(flag), ok);
    EXPECT_EQ(flag, expected.definition_flag);
    EXPECT_EQ(known->GetFirstDirectionFlag(flag), ok);
    EXPECT_EQ(flag, i == 0);
  }

  // The first of each two patterns has everything, the second lacks the axis and has_second.
  // Features 3 and 4 are circular, 5 and 6 are polygons.
  for (int i = 0; i < 2; ++i) {
    SCOPED_TRACE(i);
    const bool is_whole = i == 0;
    double origin[3] = {7, 7, 7}, direction_of_axis[3] = {7, 7, 7};
    UG_FEATURE_CIRCULAR_PATTERN* circle = nullptr;
    ASSERT_EQ(opened[3 + i]->GetCircularPattern(circle), ok);
    EXPECT_EQ(circle->GetAxis(origin, direction_of_axis), is_whole ? ok : none);
    EXPECT_EQ(vector_text(origin) + vector_text(direction_of_axis), is_whole ? "123456" : "000000");
    EXPECT_EQ(circle->GetRadialSpacing(second), is_whole ? ok : no);
    EXPECT_EQ(circle->GetRadialFlag(flag), is_whole ? ok : no);
    EXPECT_EQ(flag, !is_whole);  // 1 where it doesn't apply
    EXPECT_EQ(circle->GetMode(mode), ok);
    // Stored mode 1 comes back as 1, and 2 as 0.
    EXPECT_EQ(mode, is_whole);
    EXPECT_EQ(circle->GetModeFlag(flag), is_whole ? ok : no);
    EXPECT_EQ(flag, is_whole);

    UG_FEATURE_POLYGON_PATTERN* sides = nullptr;
    ASSERT_EQ(opened[5 + i]->GetPolygonPattern(sides), ok);
    EXPECT_EQ(sides->GetAxis(origin, direction_of_axis), is_whole ? ok : none);
    EXPECT_EQ(vector_text(origin) + vector_text(direction_of_axis), is_whole ? "123456" : "000000");
    // Without an expression for the sides the call still succeeds, so the text is a bare "0".
    EXPECT_EQ(ask(sides, &UG_FEATURE_POLYGON_PATTERN::GetPolygonExpression), is_whole ? "0 sides" : "0");
    EXPECT_EQ(sides->GetRadialSpacing(second), is_whole ? ok : no);
    EXPECT_EQ(sides->GetRadialMode(mode), is_whole ? ok : no);
    // The stored mode is 5, which comes back as 1; where the radial part doesn't apply it is 0.
    EXPECT_EQ(mode, is_whole);
  }
}

inner_object instance(int first, int second, bool is_empty, const inner_object& clocking = {}, object_link pairs = -1) {
  return {"PatternInstance", [=](record_builder& out) {
            // An identity matrix, with ones at 0, 5, 10 and 15, whose element 3 tells the
            // instances apart: 10 * 2 + 1 = 21 for the instance 2, 1.
            for (int i = 0; i < 16; ++i) out.f64(i == 3 ? 10 * first + second : i % 5 == 0);
            out.list_i32({first, second, 55555});
            out.i32(55555);
            // The second byte says that no feature belongs to this instance, which
            // HasNoInstanceFeature gives back.
            out.u8(1, is_empty);
            out.link(pairs);
            write(out, clocking);
            out.optional_values();
          }};
}

record instance_parameters() {
  return [](record_builder& out) {
    write_tags(out, 5);
    out.no_class();
    out.u8(0);
    // Version 29 alone has these two bytes.
    if (out.version() == 29) out.u16(0xFFFF);
    out.i32(55555, 55555);
    out.u8(7);
  };
}

TEST(patterns, know_which_instance_stands_where) {
  // In mode 4 the same links are stored, but hosts must not get from the instances to the features
  // or back.
  for (const int output_mode : {1, 4}) {
    SCOPED_TRACE(output_mode);
    part_for_patterns made;
    std::vector<object_link> instances;
    for (int i = 0; i < 3; ++i) {
      instances.push_back(made.part.features().add(
          "UGS::FEATURE_RECORD",
          feature_record({"Instance Feature", "UGS::ModlFeature::InstanceParms", instance_parameters(), i + 1})));
    }
    // Deleted, so it isn't among the four features that are listed, but it stays a member of the
    // pattern below.
    const int deleted = made.part.features().add(
        "UGS::FEATURE_RECORD", feature_record({"DELETE", "UGS::ModlFeature::InstanceParms", instance_parameters()}));
    pattern_values pattern = {.patterned = {instances[2]}, .output_mode = output_mode};
    pattern.definition.instances = {instance(0, 0, false), instance(1, 0, true), instance(1, 1, false),
                                    instance(2, 1, false)};
    // Members belong to the instances that aren't empty, in their order: the first to 0, 0, the
    // deleted one to 1, 1 and the next to 2, 1. If the deleted member were skipped too early, the
    // last one would move to 1, 1. The third feature is what the pattern repeats and no member of
    // it.
    const int id = made.add(pattern, {instances[0], deleted, instances[1]});
    const opened_patterns opened(made);
    ASSERT_EQ(opened.count(), 4);
    const bool is_linked = output_mode == 1;

    UG_FEATURE_PATTERN_INSTANCE_DATA* data = nullptr;
    UG_FEATURE* found = nullptr;
    UG_MATRIX4X4* transform = nullptr;
    std::uint8_t flag = 7;
    // The instance 0, 0 is stored but not given, with the same answer as 5, 0, which doesn't
    // exist.
    EXPECT_EQ(opened[3]->GetInstanceData(0, 0, data), KELMUG_DATA_NOT_AVAILABLE);
    EXPECT_EQ(opened[3]->GetInstanceData(5, 0, data), KELMUG_DATA_NOT_AVAILABLE);
    ASSERT_EQ(opened[3]->GetInstanceData(1, 0, data), ok);
    EXPECT_EQ(data->HasNoInstanceFeature(flag), ok);
    EXPECT_EQ(flag, 1);
    EXPECT_EQ(data->GetInstanceFeature(found), KELMUG_DATA_NOT_AVAILABLE);
    ASSERT_EQ(opened[3]->GetInstanceData(2, 1, data), ok);
    EXPECT_EQ(data->GetInstanceFeature(found), is_linked ? ok : KELMUG_DATA_NOT_AVAILABLE);
    EXPECT_EQ(found, is_linked ? opened.feature(1) : nullptr);
    EXPECT_EQ(data->GetTransform(transform), ok);
    EXPECT_EQ(transform->GetValues()[3], 21);

    UG_FEATURES* features = nullptr;
    ASSERT_EQ(opened->GetFeatures(features), ok);
    for (int i = 0; i < 3; ++i) {
      SCOPED_TRACE(i);
      UG_FEATURE_PATTERN_INSTANCE* known = UG_FEATURE_PATTERN_INSTANCE::cast(opened.feature(i));
      ASSERT_TRUE(known);
      // The third feature isn't a member, so it fails in both modes, and in mode 4 the other two
      // fail as well.
      const KELMUG_ERROR status = is_linked && i < 2 ? ok : KELMUG_READ_FAILED;
      const bool is_known = status == ok;
      std::uint32_t first = 7, second = 7;
      EXPECT_EQ(known->GetPatternFeature(found), status);
      EXPECT_EQ(found, is_known ? opened.feature(3) : nullptr);
      EXPECT_EQ(known->GetFirstIndex(first), status);
      EXPECT_EQ(known->GetSecondIndex(second), status);
      EXPECT_EQ(first, !is_known ? 0xFFFFFFFF : i == 0 ? 0 : 2);
      EXPECT_EQ(second, !is_known ? 0xFFFFFFFF : i == 0 ? 0 : 1);
      UG_PATTERN_INSTANCE_PARAMETERS parameters;
      const auto place = static_cast<std::uint32_t>(instances[static_cast<std::size_t>(i)].number);
      // The record interface says the same as the classes, but with 1 for found and -1 for not
      // found.
      EXPECT_EQ(features->GetPatternInstanceParameters(place, parameters), is_known ? 1 : -1);
      if (is_known) EXPECT_EQ(parameters.pattern, id);
    }
    UG_PATTERN_FEATURE_PARAMETERS parameters;
    ASSERT_EQ(features->GetPatternFeatureParameters(static_cast<std::uint32_t>(id), parameters), 1);
    ASSERT_EQ(parameters.feature_count, 1);
    EXPECT_EQ(parameters.features[0], static_cast<std::uint32_t>(instances[2].number));
    // Neither this nor the count of repeated features depends on the output mode, unlike the links
    // above.
    EXPECT_EQ(parameters.instance_count, 2);
  }
}

inner_object fill(int kind, object_link section, object_link distance) {
  return {"PatternFill", [=](record_builder& out) {
            out.link(section);
            out.link(distance);
            out.i32(kind);
            out.u8(1, 7);
            // From layout 3 on there is one more byte. The first of the two before it is the flag
            // that hosts get.
            if (out.layout("UGS::ModlUtils::PatternFill") >= 3) out.u8(7);
          }};
}

// The three numbers have no defaults and come first, so a short list such as {3, 1, 4} sets them
// and leaves all links at none.
struct orientation_values {
  int kind, flag, projection;
  object_link from = -1, to = -1, faces = -1, direction = -1;
};

inner_object orientation(const orientation_values& values) {
  return {"PatternOrientation", [=](record_builder& out) {
            // Newer layouts have a tag in front and a byte before the flag. The flag is last in
            // both, and a reader that took the new byte for it would get 7.
            const bool is_new = out.layout("UGS::ModlUtils::PatternOrientation") >= 3;
            if (is_new) out.tag(-1);
            out.i32(values.kind);
            out.link(values.from);
            out.link(values.to);
            out.tag(-1);
            out.link(values.faces);
            out.i32(values.projection);
            out.link(values.direction);
            if (is_new) out.u8(7);
            out.u8(values.flag);
          }};
}

TEST(patterns, can_fill_a_boundary_and_follow_faces) {
  for (const int layout : {2, 5}) {
    SCOPED_TRACE(layout);
    part_for_patterns made(28, 5, layout);
    segment_builder &main = made.part.main(), &store = made.part.features();
    const int face = main.add("UGS::Solid::Face", face_record({}));
    const int line = main.add("UGS::WireFrame::Line", line_record({0, 0, 0}, {1, 0, 0}));
    main.class_named("UGS::DIRR").parent = "UGS::SO";
    const int direction = main.add("UGS::DIRR", axis_record(217, {1, 2, 3}, {4, 5, 6}));
    const int plane = main.add("UGS::DPLANE", [](record_builder& out) {
      geometry_head(out, 197, {});
      out.f64(0.5);
      out.no_class();
      out.i32(55555);
      out.u8(7, 7);
    });
    const int place = store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(face + 1)));
    add_collector_classes(made.part);
    // The collector holds a plane, a face that is reached through its reference among the
    // features, and a line. Only the first two are expected from GetReferences.
    const int faces = main.add("UGS::SC_collector", collector_record({plane, main.refer_to(place + 1), line}));
    const int section = main.add("UGS::SC_section", section_record({line}));
    const auto link_to = [&](int object) { return store.refer_to(object + 1); };
    const object_link distance = made.named("distance");

    const auto add = [&](const inner_object& boundary, const inner_object& turned) {
      pattern_values pattern;
      pattern.definition.fill = boundary;
      pattern.definition.orientation = turned;
      made.add(pattern);
    };
    const object_link objects[] = {link_to(line), link_to(face), link_to(faces), link_to(direction)};
    // All four objects are stored each time, so whether hosts get them depends on the kind and the
    // projection alone.
    const auto turned = [&](int kind, int flag, int projection) {
      return orientation({kind, flag, projection, objects[0], objects[1], objects[2], objects[3]});
    };
    add(fill(0, link_to(section), distance), turned(0, 1, 3));
    add(fill(1, link_to(section), distance), turned(5, 0, 3));
    add(fill(3, link_to(section), distance), turned(7, 1, 3));
    add(fill(4, link_to(section), distance), turned(0, 1, 2));
    // Nothing is linked here, which separates missing data from questions that don't apply.
    add(fill(2, -1, -1), orientation({3, 1, 4}));
    const opened_patterns opened(made);
    ASSERT_EQ(opened.count(), 5);

    constexpr KELMUG_ERROR none = KELMUG_DATA_NOT_AVAILABLE;
    // Stored fill kinds 0 to 3 stay and 4 becomes 0; members apply to 1, 2 and 3, the flag to 1
    // and 2. Stored orientations 5 and 7 become 1 and 2, and 3 becomes 0. The direction needs
    // orientation 0 with projection 3, and the two objects are given only for the stored 7.
    const struct {
      std::uint32_t fill_kind;
      KELMUG_ERROR members, flag;
      std::uint32_t orientation_kind;
      KELMUG_ERROR own_flag, faces, projection, direction, objects;
    } cases[] = {{0, no, no, 0, ok, ok, ok, ok, no},
                 {1, ok, ok, 1, ok, no, no, no, no},
                 {3, ok, no, 2, no, no, no, no, ok},
                 {0, no, no, 0, ok, ok, ok, no, no},
                 {2, none, ok, 0, ok, none, ok, no, no}};
    for (int i = 0; i < 5; ++i) {
      SCOPED_TRACE(i);
      const auto& expected = cases[i];
      UG_FEATURE_PATTERN_BOUNDARY* boundary = nullptr;
      ASSERT_EQ(opened[i]->GetBoundary(boundary), ok);
      std::uint32_t kind = 7;
      std::uint8_t flag = 7;
      UG_ITERATOR* list = nullptr;
      EXPECT_EQ(boundary->GetFillKind(kind), ok);
      EXPECT_EQ(kind, expected.fill_kind);
      EXPECT_EQ(boundary->GetBoundaryMembers(list), expected.members);
      // The section has one line, so the count is 1 exactly where the call succeeds.
      EXPECT_EQ(list ? list->GetCount() : 0, expected.members == ok);
      const std::string size = ask(boundary, &UG_FEATURE_PATTERN_BOUNDARY::GetExpression);
      EXPECT_EQ(size, expected.members == ok ? "0 distance" : std::to_string(expected.members));
      EXPECT_EQ(boundary->GetFlag(flag), expected.flag);
      EXPECT_EQ(flag, expected.flag == ok);

      UG_FEATURE_PATTERN_ORIENTATION* known = nullptr;
      ASSERT_EQ(opened[i]->GetOrientation(known), ok);
      EXPECT_EQ(known->GetOrientationKind(kind), ok);
      EXPECT_EQ(kind, expected.orientation_kind);
      EXPECT_EQ(known->GetFlag(flag), expected.own_flag);
      // The second pattern answers too, but its stored flag is 0.
      EXPECT_EQ(flag, expected.own_flag == ok && i != 1);
      EXPECT_EQ(known->GetReferences(list), expected.faces);
      if (expected.faces == ok) {
        ASSERT_EQ(list->GetCount(), 2);
        EXPECT_TRUE(UG_DATUM_PLANE::cast(list->GetItem(0)));
        EXPECT_EQ(list->GetItem(1)->GetPersistentId(), static_cast<std::uint32_t>(face + 1));
      }
      EXPECT_EQ(known->GetReferenceKind(kind), expected.projection);
      // Projections 3 and 2 stay as they are. The last pattern stores 4, which gives 0 although
      // the call succeeds.
      EXPECT_EQ(kind, i == 0 ? 3 : i == 3 ? 2 : 0);
      double values[3] = {7, 7, 7};
      EXPECT_EQ(known->GetDirection(values), expected.direction);
      EXPECT_EQ(vector_text(values), expected.direction == ok ? "123" : "000");
      UG_ENTITY *from = nullptr, *to = nullptr;
      EXPECT_EQ(known->GetFirstObject(from), expected.objects);
      EXPECT_EQ(known->GetSecondObject(to), expected.objects);
      EXPECT_EQ(from && to, expected.objects == ok);
    }
  }
}

TEST(patterns, have_instances_with_sizes_and_places_of_their_own) {
  part_for_patterns made;
  segment_builder &main = made.part.main(), &store = made.part.features();
  const int moved = main.add("UGS::XFORM", [](record_builder& out) {
    geometry_head(out, 211, {});
    // The first three numbers are the place, and the 9 turns up as element 11 of the matrix that
    // hosts get.
    out.f64(7, 8, 9, 1, 0, 0, 0, 1, 0, 1);
    out.no_class();
  });
  const object_link transform = store.refer_to(moved + 1), master = made.named("master"), own = made.named("own"),
                    size = made.named("size"), step = made.named("step");
  const std::vector<object_link> sizes = {made.named("a"), made.named("b"), made.named("c"), made.named("d")};
  const int pairs = store.add("UGS::ModlUtils::PatternPseudoObjectMap", [=](record_builder& out) {
    const auto pair = [](object_link first, object_link second) {
      return inner_object{"PatternPseudoObjectPair", [=](record_builder& to) {
                            to.link(first);
                            to.link(second);
                            write_tags(to, 2);
                          }};
    };
    // The first pair has no second expression and isn't counted, so the only pair that hosts see
    // has index 0.
    write_list(out, {pair(master, -1), pair(master, own)});
    out.u8(7, 7);
  });
  const auto clocking = [&](int kind, object_link place) {
    return inner_object{"PatternClocking", [=](record_builder& out) {
                          // All four sizes are stored whatever the kind is. Kind 0 gives the first
                          // two, 1 the last two, and 2 none but the transform.
                          for (const object_link& link : sizes) out.link(link);
                          out.i32(kind);
                          out.link(place);
                        }};
  };
  const auto item = [&](int flag) {
    return inner_object{"PatternIncrementItem", [=](record_builder& out) {
                          out.link(size);
                          out.link(step);
                          out.text("2.5");
                          // Comes back from GetIntegerFlag as 1, not as 2.
                          out.i32(2);
                          out.u8(flag);
                        }};
  };
  pattern_values pattern;
  // This gives master the use of a count and size that of a pitch. The expressions own and step
  // stand in no spacing and take their use from these two.
  pattern.definition.layouts[rectangular] =
      linear({.first = spacing("Distance", {.count = master, .own = {size, -1}})});
  pattern.definition.instances = {
      instance(1, 0, false, clocking(0, transform), pairs), instance(2, 0, false, clocking(1, transform)),
      instance(3, 0, false, clocking(2, transform)), instance(4, 0, false, clocking(2, -1)), instance(5, 0, false)};
  pattern.definition.increments = {"PatternIncrementsData", [=](record_builder& out) {
                                     // The lists differ in length and in the flag of their first
                                     // item, so a mix-up of the two would be seen below.
                                     write_list(out, {item(1)});
                                     write_list(out, {item(0), item(1)});
                                   }};
  made.add(pattern);
  const opened_patterns opened(made);
  ASSERT_EQ(opened.count(), 1);

  // One row for each of the instances 1 to 4. The last two are both of kind 2 but only the first
  // of them has a transform, so the other reports missing data.
  const struct {
    std::uint32_t kind;
    const char* sizes[4];
    KELMUG_ERROR transform;
  } cases[] = {{0, {"0 a", "0 b", "37", "37"}, no},
               {1, {"37", "37", "0 c", "0 d"}, no},
               {2, {"37", "37", "37", "37"}, ok},
               {2, {"37", "37", "37", "37"}, KELMUG_DATA_NOT_AVAILABLE}};
  UG_FEATURE_PATTERN_INSTANCE_DATA* data = nullptr;
  UG_FEATURE_PATTERN_CLOCKING* known = nullptr;
  std::uint32_t number = 7;
  for (int i = 0; i < 4; ++i) {
    SCOPED_TRACE(i);
    ASSERT_EQ(opened[0]->GetInstanceData(i + 1, 0, data), ok);
    ASSERT_EQ(data->GetClocking(known), ok);
    EXPECT_EQ(known->GetClockingKind(number), ok);
    EXPECT_EQ(number, cases[i].kind);
    EXPECT_EQ(ask(known, &UG_FEATURE_PATTERN_CLOCKING::GetFirstExpression), cases[i].sizes[0]);
    EXPECT_EQ(ask(known, &UG_FEATURE_PATTERN_CLOCKING::GetSecondExpression), cases[i].sizes[1]);
    EXPECT_EQ(ask(known, &UG_FEATURE_PATTERN_CLOCKING::GetThirdExpression), cases[i].sizes[2]);
    EXPECT_EQ(ask(known, &UG_FEATURE_PATTERN_CLOCKING::GetFourthExpression), cases[i].sizes[3]);
    UG_MATRIX4X4* matrix = nullptr;
    EXPECT_EQ(known->GetTransform(matrix), cases[i].transform);
    if (cases[i].transform == ok) EXPECT_EQ(matrix->GetValues()[11], 9);
  }
  ASSERT_EQ(opened[0]->GetInstanceData(5, 0, data), ok);
  EXPECT_EQ(data->GetClocking(known), KELMUG_DATA_NOT_AVAILABLE);

  UG_PART_EXPRESSION *first = nullptr, *second = nullptr;
  UG_FEATURE* user = nullptr;
  ASSERT_EQ(opened[0]->GetInstanceData(1, 0, data), ok);
  EXPECT_EQ(data->GetExpressionPairCount(number), ok);
  EXPECT_EQ(number, 1);
  // One pair is counted, so index 1 is just behind the end.
  EXPECT_EQ(data->GetExpressionPair(1, first, second), KELMUG_INVALID_PARAMETER);
  ASSERT_EQ(data->GetExpressionPair(0, first, second), ok);
  const char* name = nullptr;
  EXPECT_EQ(second->GetName(name), ok);
  EXPECT_STREQ(name, "own");
  EXPECT_EQ(second->GetFeature(number, user), ok);
  EXPECT_EQ(number, 64);  // as the master: a number of instances

  UG_FEATURE_PATTERN_INCREMENT* increments = nullptr;
  UG_FEATURE_PATTERN_INCREMENT_ITEM* changed = nullptr;
  ASSERT_EQ(opened[0]->GetIncrements(increments), ok);
  EXPECT_EQ(increments->GetFirstCount(number), ok);
  EXPECT_EQ(number, 1);
  EXPECT_EQ(increments->GetSecondCount(number), ok);
  EXPECT_EQ(number, 2);
  EXPECT_EQ(increments->GetFirstItem(1, changed), KELMUG_INVALID_PARAMETER);
  ASSERT_EQ(increments->GetSecondItem(0, changed), ok);
  EXPECT_EQ(changed->GetValueText(name), ok);
  EXPECT_STREQ(name, "2.5");
  EXPECT_EQ(ask(changed, &UG_FEATURE_PATTERN_INCREMENT_ITEM::GetFirstExpression), "0 size");
  EXPECT_EQ(ask(changed, &UG_FEATURE_PATTERN_INCREMENT_ITEM::GetSecondExpression), "0 step");
  EXPECT_EQ(changed->GetIntegerFlag(number), ok);
  EXPECT_EQ(number, 1);
  std::uint8_t flag = 7;
  EXPECT_EQ(changed->GetFlag(flag), ok);
  EXPECT_EQ(flag, 0);
  ASSERT_EQ(changed->GetSecondExpression(second), ok);
  EXPECT_EQ(second->GetFeature(number, user), ok);
  EXPECT_EQ(number, 60);  // as what it changes: a pitch
}

/// Expects that a size, which is named after it, has the code that tells its use.
template <class Interface, class Getter>
void expect_role(Interface* of, Getter get) {
  UG_PART_EXPRESSION* size = nullptr;
  UG_FEATURE* user = nullptr;
  const char* name = nullptr;
  std::uint32_t role = 0;
  // The type of the operation is a template parameter apart from Interface, since an inherited one
  // belongs to the base class. A failed assertion here leaves only this function, and the test
  // goes on.
  ASSERT_EQ((of->*get)(size), ok);
  ASSERT_TRUE(size);
  EXPECT_EQ(size->GetName(name), ok);
  EXPECT_EQ(size->GetFeature(role, user), ok);
  EXPECT_EQ(std::to_string(role), name);
}

TEST(patterns, tell_expressions_how_they_are_used) {
  part_for_patterns made;
  // The name is the expected code itself, so expect_role needs no table.
  const auto size = [&](int role) { return made.named(std::to_string(role)); };
  const auto sizes = [&](int count, int pitch, int span) {
    return spacing("Distance", {.count = size(count), .own = {size(pitch), size(span)}});
  };
  // Kind 4 is the one that gives out its list of sizes, which have codes of their own.
  const auto list = [&](const std::string& type, int role) {
    return spacing(type, {.kind = 4, .sizes = {size(role)}, .own = {-1, -1}, .option = type == "Angular" ? 0 : -1});
  };
  // Without has_second the second spacing would be refused and its codes couldn't be checked.
  made.add(rectangular, linear({.first = sizes(64, 60, 62), .second = sizes(65, 61, 63), .has_second = 1}));
  made.add(rectangular, linear({.first = list("Distance", 66), .second = list("Distance", 67), .has_second = 1}));
  // With kind 0 the angular spacing gives the count, the first size and the third; the second is
  // none and isn't asked for.
  const inner_object angles = spacing("Angular", {.count = size(70), .own = {size(68), -1, size(69)}, .option = 0});
  made.add(circular, around_axis({.first = angles, .second = sizes(74, 72, 73), .has_second = 1}));
  // Kind 6 is the one that gives both sizes of a polygon spacing. It refuses the count, so 77 is
  // stored but not checked.
  const inner_object sides = spacing("Polygon", {.kind = 6, .count = size(77), .own = {size(78), size(79)}});
  made.add(polygon, along_polygon({.first = sides, .second = sizes(81, 80, 82), .sides = size(76), .has_second = 1}));
  pattern_values filled;
  filled.definition.fill = fill(1, -1, size(84));
  made.add(filled);
  const opened_patterns opened(made);
  ASSERT_EQ(opened.count(), 5);

  using distance = UG_FEATURE_DISTANCE_PATTERN_SPACING;
  const auto expect_roles = [](distance* known) {
    ASSERT_TRUE(known);
    expect_role(known, &distance::GetPrimaryExpression);
    expect_role(known, &distance::GetFirstDistance);
    expect_role(known, &distance::GetSecondDistance);
  };
  distance *first = nullptr, *second = nullptr;
  for (int i = 0; i < 2; ++i) {
    UG_FEATURE_LINEAR_PATTERN* rows = nullptr;
    ASSERT_EQ(opened[i]->GetLinearPattern(rows), ok);
    ASSERT_EQ(rows->GetFirstSpacing(first), ok);
    ASSERT_EQ(rows->GetSecondSpacing(second), ok);
    for (distance* known : {first, second}) {
      UG_PART_EXPRESSION* item = nullptr;
      UG_FEATURE* user = nullptr;
      std::uint32_t role = 0;
      // The first pattern has a count and two sizes for each spacing; the second has lists, whose
      // items are checked by hand as the user of the expression is looked at too.
      if (i == 0) {
        expect_roles(known);
        continue;
      }
      ASSERT_EQ(known->GetListItem(0, item), ok);
      EXPECT_EQ(item->GetFeature(role, user), ok);
      EXPECT_EQ(role, known == first ? 66 : 67);
      EXPECT_EQ(user, opened.feature(1));
    }
  }
  UG_FEATURE_CIRCULAR_PATTERN* circle = nullptr;
  UG_FEATURE_ANGULAR_PATTERN_SPACING* around = nullptr;
  ASSERT_EQ(opened[2]->GetCircularPattern(circle), ok);
  ASSERT_EQ(circle->GetAngularSpacing(around), ok);
  expect_role(around, &UG_FEATURE_ANGULAR_PATTERN_SPACING::GetPrimaryExpression);
  expect_role(around, &UG_FEATURE_ANGULAR_PATTERN_SPACING::GetFirstExpression);
  expect_role(around, &UG_FEATURE_ANGULAR_PATTERN_SPACING::GetThirdExpression);
  ASSERT_EQ(circle->GetRadialSpacing(second), ok);
  expect_roles(second);
  UG_FEATURE_POLYGON_PATTERN* outline = nullptr;
  UG_FEATURE_POLYGON_PATTERN_SPACING* on_sides = nullptr;
  ASSERT_EQ(opened[3]->GetPolygonPattern(outline), ok);
  expect_role(outline, &UG_FEATURE_POLYGON_PATTERN::GetPolygonExpression);
  ASSERT_EQ(outline->GetPolygonSpacing(on_sides), ok);
  expect_role(on_sides, &UG_FEATURE_POLYGON_PATTERN_SPACING::GetFirstExpression);
  expect_role(on_sides, &UG_FEATURE_POLYGON_PATTERN_SPACING::GetSecondExpression);
  ASSERT_EQ(outline->GetRadialSpacing(second), ok);
  expect_roles(second);
  UG_FEATURE_PATTERN_BOUNDARY* boundary = nullptr;
  ASSERT_EQ(opened[4]->GetBoundary(boundary), ok);
  expect_role(boundary, &UG_FEATURE_PATTERN_BOUNDARY::GetExpression);
}

TEST(patterns, of_geometry_know_what_they_repeat) {
  part_for_patterns made;
  segment_builder &main = made.part.main(), &store = made.part.features();
  std::vector<int> bodies;
  for (const int partition : {20, 21}) {
    made.part.add_area(partition, 10, kernel_area{.main = transmit_data(words_of_parts, 100)}.bytes());
    bodies.push_back(main.add("UGS::Solid::Body", body_record({.partition = partition})));
  }
  const int point = main.add("UGS::POINT", point_record({1, 2, 3}));
  add_collector_classes(made.part);
  // Only the second body is collected. The point is in here and also linked directly, and the
  // third link leads to nothing that is expected below.
  const int collector = main.add("UGS::SC_collector", collector_record({bodies[1], point, main.refer_to(7)}));
  const object_link place_of_point = store.refer_to(point + 1), collected = store.refer_to(collector + 1);
  set_class(made.part, "UGS::ModlFeature::PatternGeometryParms", "UGS::FEATURE_PARMS");
  // The first pattern links to the point and the collector, the second has a list whose only link
  // is none.
  for (const auto& objects : {std::vector<object_link>{place_of_point, collected}, std::vector<object_link>{-1}}) {
    const record fields = [=](record_builder& out) {
      out.class_index("UGS::ModlFeature::GeometryCollector");
      out.list_links(objects);
      out.no_class();
      definition_values definition;
      definition.layouts[spiral] = plain_layout(spiral);
      write_definition(out, definition);
      out.no_class();
    };
    store.add("UGS::FEATURE_RECORD",
              feature_record({"Pattern Geometry", "UGS::ModlFeature::PatternGeometryParms", fields}));
  }
  const opened_patterns opened(made);
  UG_FEATURES* features = nullptr;
  ASSERT_EQ(opened->GetFeatures(features), ok);
  UG_PATTERN_GEOMETRY_PARAMETERS pattern;
  ASSERT_EQ(features->GetPatternGeometryParameters(features->GetIterator()->GetItem(0), pattern), 1);
  EXPECT_EQ(pattern.pattern_kind, UG_PATTERN_SPIRAL);
  EXPECT_EQ(pattern.definition_values[2], 3);
  ASSERT_TRUE(pattern.geometry);
  // The point counts once though it is reached twice, and the collector is replaced by its
  // contents: first the point, then the body.
  ASSERT_EQ(pattern.geometry->GetCount(), 2);
  EXPECT_EQ(pattern.geometry->GetItem(0)->GetPersistentId(), static_cast<std::uint32_t>(point + 1));
  EXPECT_EQ(pattern.geometry->GetItem(1)->GetPersistentId(), static_cast<std::uint32_t>(bodies[1] + 1));
  // The same struct is used again, so the null expected below also shows that the list from the
  // first call doesn't stay in it.
  ASSERT_EQ(features->GetPatternGeometryParameters(features->GetIterator()->GetItem(1), pattern), 1);
  EXPECT_FALSE(pattern.geometry);
}

TEST(patterns, can_have_one_output_for_all_instances) {
  part_for_patterns made;
  segment_builder &main = made.part.main(), &store = made.part.features();
  std::vector<int> faces, references;
  for (int id = 1; id <= 3; ++id) faces.push_back(main.add("UGS::Solid::Face", face_record({.id = id})));
  for (const int face : faces) {
    references.push_back(store.add("UGS::FACE_REFERENCE", face_reference(store.refer_to(face + 1))));
  }
  const int map = store.add("UGS::ModlUtils::ObjectToIndexedObjectsMap", [=](record_builder& out) {
    const auto entry = [](object_link master, std::vector<object_link> instances) {
      return inner_object{"ObjectToObjectVLAPair", [=](record_builder& to) {
                            to.link(master);
                            to.list_links(instances);
                            to.no_list();
                            to.tag(-1);
                          }};
    };
    // The first entry has no master and is left out. The second keeps its two real instances and
    // drops the link to none between them, which gives one item with two objects.
    write_list(out, {entry(-1, {references[0]}), entry(references[0], {references[1], -1, references[2]})});
  });
  set_class(made.part, "UGS::ModlFeature::MultipleOutputInstanceParms", "UGS::FEATURE_PARMS");
  const int source = made.add({});
  // The second output has neither the object with the maps nor a source feature.
  for (const bool is_empty : {false, true}) {
    const record fields = [=](record_builder& out) {
      out.no_list();
      out.no_class();
      out.no_class();
      out.no_class();
      out.no_list();
      write(out, is_empty ? inner_object{}
                          : inner_object{"PatternMasterObjectToInstanceObjectsMap", [=](record_builder& to) {
                                           to.tag(-1);
                                           to.link(map);
                                           // The link before this one is the first map and this is
                                           // the second, so the second map counts 0 items.
                                           to.link(-1);
                                           write_tags(to, 3);
                                         }});
      out.no_list();
      out.link(is_empty ? -1 : source);
      out.no_list();
      out.i32(55555, 55555);
    };
    store.add("UGS::FEATURE_RECORD",
              feature_record({"Multi Instance Output", "UGS::ModlFeature::MultipleOutputInstanceParms", fields}));
  }
  const opened_patterns opened(made);
  ASSERT_EQ(opened.count(), 3);
  std::uint32_t count = 7;
  UG_FEATURE* found = nullptr;
  UG_ENTITY* master = nullptr;
  UG_ITERATOR* instances = nullptr;
  UG_FEATURE_MULTI_INSTANCE_OUTPUT* output = UG_FEATURE_MULTI_INSTANCE_OUTPUT::cast(opened.feature(1));
  ASSERT_TRUE(output);
  EXPECT_EQ(output->GetSourceFeature(found), ok);
  EXPECT_EQ(found, opened.feature(0));
  EXPECT_EQ(output->GetSecondMapCount(count), ok);
  EXPECT_EQ(count, 0);
  EXPECT_EQ(output->GetFirstMapCount(count), ok);
  ASSERT_EQ(count, 1);
  EXPECT_EQ(output->GetFirstMapItem(0, master, instances), ok);
  // Links in the map lead to references, but hosts get the face itself.
  EXPECT_EQ(master->GetPersistentId(), static_cast<std::uint32_t>(faces[0] + 1));
  EXPECT_EQ(instances->GetCount(), 2);
  EXPECT_EQ(output->GetFirstMapItem(-1, master, instances), KELMUG_INVALID_PARAMETER);
  // Both were set by the call before, so a wrong index has to clear them.
  EXPECT_FALSE(master || instances);
  output = UG_FEATURE_MULTI_INSTANCE_OUTPUT::cast(opened.feature(2));
  ASSERT_TRUE(output);
  // A missing source is an error, while a missing map simply counts 0.
  EXPECT_EQ(output->GetSourceFeature(found), KELMUG_DATA_NOT_AVAILABLE);
  EXPECT_EQ(output->GetFirstMapCount(count), ok);
  EXPECT_EQ(count, 0);
}

}  // namespace
}  // namespace kelmug::test
