// Threads in all layouts: most of them no real file at hand has.
#include <gtest/gtest.h>

#include "features/feature_records.h"
#include "geometry/body_records.h"
#include "support/opened_part.h"
#include "support/records.h"

namespace kelmug::test {
namespace {

/// What a thread is made of, for records of any layout.
struct thread_parts {
  // opened_thread overwrites these seven with links to expressions of its own, so a caller can't
  // choose them.
  object_link pitch = {}, angle = {}, major = {}, minor = {}, shaft = {}, length = {}, end_distance = {};
  // Only a detailed thread gets a start, the reference of its cylinder again. The plane is linked
  // for each thread but written only in symbolic layouts 4 to 6.
  object_link cylinder = {}, start = {}, plane = {};
  // Six links, written by detailed threads alone: three of -1, then expressions worth 0.5, 0 and
  // 1. Symbolic threads store the same direction as plain numbers.
  std::vector<object_link> direction = {};
  std::string method = "Rolled";
};

// not_to_be_told fills numbers that no expected answer contains, so that a reader which takes the
// wrong place gives a value that stands out.
constexpr int internal = 6, right_hand = 1, not_to_be_told = 55555;
// With full_length the length is told as 0, with short_of_full the end distance can be asked for,
// and with to_length the 20 of the expression stays.
constexpr int to_length = 0, full_length = 1, short_of_full = 2;  // modes

// Writes the nested object that holds the method. It follows the sizes in each symbolic layout,
// and opened_thread has to give its class an entry in the part.
void write_form(record_builder& out, const thread_parts& thread, int layout) {
  out.u8(1);
  out.i32(1);
  out.class_index("UGS::SYMB_THD_geom");
  for (int i = 0; i < 7; ++i) out.f64(0.5);
  out.u8(0);
  out.link(-1);
  // Of the tested layouts only 20 has this link. If it were left out, the text behind it would be
  // read as a link.
  if (layout >= 17) out.link(-1);
  out.text(thread.method);
}

/// Layout 3 is that of all files up to NX 2.
record symbolic_thread(thread_parts thread, int layout, bool has_short_end, int mode) {
  // The record keeps copies, since it runs only after this call has returned. The helpers inside
  // may use references, as they live no longer than one run.
  return [=](record_builder& out) {
    const auto write_sizes = [&] {
      for (const object_link part :
           {thread.pitch, thread.angle, thread.major, thread.minor, thread.shaft, thread.cylinder, thread.start}) {
        out.link(part);
      }
    };
    // The plane is no plain link but an optional value with a name. The test finds it as
    // parameters.start.
    const auto write_plane = [&] {
      const record plane = [&](record_builder& value) { value.link(thread.plane); };
      out.optional_values({{"UGS::OM::OptPointerValue", "UGS::SYMB_THD_PARMS", "m_plane", plane}});
    };
    out.f64(0.5, 0, 1);
    // The standard stands before the sizes from layout 6 on and behind them earlier. The length
    // precedes the sizes in layout 3 and from 6 on, but follows the nested object in 4 and 5. Each
    // text and link is still written once: layout 5 gives sizes, Metric, nested object, length,
    // M8x1.
    if (layout >= 6) out.text("Metric");
    if (layout == 3 || layout >= 6) out.link(thread.length);
    if (layout != 5) out.text("M8x1");
    write_sizes();
    if (layout < 6) out.text("Metric");
    write_form(out, thread, layout);
    // Older layouts have none of these three: they answer GetSecondText with the callout and
    // GetFourthText with 39.
    if (layout >= 13) {
      out.link(thread.end_distance);
      out.text("4th");
      out.text("own");
    }
    if (layout >= 16) out.no_links(3);
    if (layout >= 20) out.no_text();
    if (layout == 4 || layout == 5) out.link(thread.length);
    if (layout == 5) out.text("M8x1");
    if (layout >= 4 && layout <= 6) write_plane();

    if (layout >= 6) {
      out.i32(internal, 1, not_to_be_told, right_hand, 3, mode, not_to_be_told, not_to_be_told);
      if (layout >= 13) {
        out.i32(1, 0);
        out.u8(7, 7, 7, 1);
        if (layout >= 15) out.u8(7);
      } else {
        // One byte in layout 6, two in 7 and three in 8.
        for (int i = 0; i < (layout == 6 ? 1 : layout == 7 ? 2 : 3); ++i) out.u8(7);
      }
      return;
    }
    // Before layout 6 the numbers change places. For mode 0, layout 3 writes 6, 1, 55555, 1,
    // 55555, 3, 0 and then 55555 unless its end is short. Layout 4 begins with the 1 and has the 6
    // last, and layout 5 ends with 6, 1.
    if (layout == 3) out.i32(internal);
    if (layout <= 4) out.i32(1);
    out.i32(not_to_be_told, right_hand, not_to_be_told, 3, mode);
    if (!has_short_end) out.i32(not_to_be_told);
    if (layout >= 4) out.i32(internal);
    if (layout == 5) out.i32(1);
    if (layout >= 4) out.u8(7);
  };
}

/// Layout 0 is that of all files up to NX 2.
record detailed_thread(thread_parts thread, int layout) {
  return [=](record_builder& out) {
    // Up to layout 10 these numbers open the record, from 13 on they stand near its end, and
    // layout 12 has them nowhere.
    if (layout <= 10) out.list_i32({internal, 9, right_hand, 1});
    out.no_text();
    out.list_links({thread.cylinder, thread.start});
    out.link(thread.pitch);
    out.list_links({thread.angle});
    out.list_links({thread.major, thread.minor});
    out.link(thread.length);
    out.list_links(thread.direction);
    out.no_list();
    // Older records end here with an empty link. Their texts, shaft and end distance are never
    // written, hence the answers of 37.
    if (layout < 13) return out.link(-1);
    for (const char* text : {"Metric", "own", "M8x1", "4th"}) out.text(text);
    out.link(thread.shaft);
    out.text(thread.method);
    out.link(thread.end_distance);
    out.no_links(layout >= 16 ? 4 : 1);
    // The mode is short_of_full, so GetRole46Expression has an end distance to tell. The 3 is the
    // number of starts.
    out.i32(internal, 9, right_hand, 3, not_to_be_told, short_of_full, 1, 0);
    out.u8(1, 1);
  };
}

// The layout is listed because the class version alone doesn't give it: FEATURES 78 means layout 3
// for a symbolic thread and 0 for a detailed one. In the rows of the other schemas both numbers
// are the same.
struct thread_case {
  int version;
  const char* schema;
  int class_version;
  int layout;
};

/// A part with one thread, opened.
class opened_thread {
 public:
  // Adds what the thread links to before the thread itself, since each link is made from what an
  // earlier add gave back. Then it builds and opens the part and fetches the parameters.
  opened_thread(const thread_case& tested, bool is_detailed, int mode = to_length, const thread_parts& given = {}) {
    part_builder part({.version = tested.version});
    const int face = part.main().add("UGS::Solid::Face", face_record({.id = 1}));
    const int plane = part.main().add("UGS::PLANE", [](record_builder& out) {
      geometry_head(out, 46, {});
      out.no_class();
    });
    const std::string stored = is_detailed ? "UGS::THD_PARMS" : "UGS::SYMB_THD_PARMS";
    add_feature_classes(part, {stored});
    set_class(part, "UGS::SYMB_THD_geom", "UGS::OM::SubObject");
    for (const std::string& name : {stored, std::string("UGS::SYMB_THD_geom")}) {
      part.features().class_named(name).schema = tested.schema;
      part.features().class_named(name).version = tested.class_version;
    }
    expression_names named(part);
    const int reference =
        part.features().add("UGS::FACE_REFERENCE", face_reference(part.features().refer_to(face + 1)));
    thread_parts thread = given;
    thread.pitch = named("pitch");
    thread.angle = named("angle");
    thread.major = named("major");
    thread.minor = named("minor");
    thread.shaft = named("shaft");
    thread.length = named("length", 20);
    thread.end_distance = named("end");
    thread.cylinder = reference;
    // A symbolic thread keeps the start it was given, here none, so a start in its parameters can
    // only come from the plane.
    if (is_detailed) thread.start = reference;
    thread.plane = part.features().refer_to(plane + 1);
    thread.direction = {-1, -1, -1, named("x", 0.5), named("y", 0), named("z", 1)};
    // The schema is a plain pointer, so one side has to be a std::string for texts to be compared
    // and not addresses. Version 60 gets the short end, 78 doesn't.
    const bool has_short_end = tested.schema == std::string("FEATURES") && tested.class_version < 67;
    const record fields = is_detailed ? detailed_thread(thread, tested.layout)
                                      : symbolic_thread(thread, tested.layout, has_short_end, mode);
    const feature_values feature = {is_detailed ? "DETAILED_THREAD" : "SYMBOLIC_THREAD", stored, fields, 77};
    part.features().add("UGS::FEATURE_RECORD", feature_record(feature));

    // The pointers fetched from here on lead into opened_, so they are good only as long as this
    // object lives.
    opened_.emplace(part.build());
    (*opened_)->GetFeatures(features_);
    EXPECT_EQ(features_->GetThreadParameters(features_->GetIterator()->GetItem(0), parameters), 1);
    UG_FEATURE_ITERATOR* list = nullptr;
    (*opened_)->GetFeatureIterator(list);
    thread_ = UG_FEATURE_THREAD::cast(list->GetItem(0));
    std::uint32_t timestamp = 0;
    EXPECT_EQ(list->GetItem(0)->GetTimestamp(timestamp), KELMUG_OK);
    EXPECT_EQ(timestamp, 77u);
  }
  UG_FEATURE_THREAD* operator->() const { return thread_; }

  /// An answer with its status: "37" for none, "0 M8" for a text.
  template <class Value>
  std::string ask(KELMUG_ERROR (UG_FEATURE_THREAD::*get)(Value&)) const {
    // Numbers are told whatever the status, so a missing one reads "37 0". A missing text or
    // expression leaves the status alone.
    Value value = {};
    const std::string status = std::to_string((thread_->*get)(value));
    if constexpr (std::is_same_v<Value, const char*>) {
      return value ? status + " " + value : status;
    } else if constexpr (std::is_same_v<Value, UG_PART_EXPRESSION*>) {
      const char* name = nullptr;
      if (value) value->GetName(name);
      return name ? status + " " + name : status;
    } else {
      return status + " " + std::to_string(value);
    }
  }

  UG_THREAD_PARAMETERS parameters = {};

 private:
  // Optional because the part can be opened only once the constructor has filled the builder.
  std::optional<opened_part> opened_;
  UG_FEATURES* features_ = nullptr;
  UG_FEATURE_THREAD* thread_ = nullptr;
};

// The 20 and the direction come from expressions or plain numbers, depending on the kind of
// thread, but have to read the same. The stored 6 is told as is_external 0.
void expect_common_sizes(const opened_thread& thread) {
  EXPECT_TRUE(UG_FACE::cast(thread.parameters.cylinder));
  EXPECT_EQ(thread.parameters.direction[0], 0.5);
  EXPECT_EQ(thread.parameters.direction[2], 1);
  EXPECT_STREQ(thread.parameters.pitch_name, "pitch");
  EXPECT_STREQ(thread.parameters.angle_name, "angle");
  EXPECT_STREQ(thread.parameters.major_diameter_name, "major");
  EXPECT_STREQ(thread.parameters.minor_diameter_name, "minor");
  EXPECT_EQ(thread.parameters.length, 20);
  EXPECT_EQ(thread.parameters.is_right_handed, 1u);
  EXPECT_EQ(thread.parameters.is_external, 0u);
}

TEST(threads, have_the_same_parts_in_all_layouts) {
  // The first two rows differ only in the class version, and so in whether the record has the
  // short end.
  constexpr thread_case symbolic[] = {{20, "FEATURES", 60, 3},  {20, "FEATURES", 78, 3},  {24, "THD", 4, 4},
                                      {24, "THD", 5, 5},        {28, "UGS::THD", 6, 6},   {28, "UGS::THD", 7, 7},
                                      {30, "UGS::THD", 8, 8},   {33, "UGS::THD", 13, 13}, {40, "UGS::THD", 15, 15},
                                      {43, "UGS::THD", 16, 16}, {46, "UGS::THD", 20, 20}};
  for (const thread_case& tested : symbolic) {
    SCOPED_TRACE(std::string(tested.schema) + " " + std::to_string(tested.class_version));
    const opened_thread thread(tested, false);
    const bool has_end = tested.layout >= 13;
    expect_common_sizes(thread);
    EXPECT_STREQ(thread.parameters.shaft_diameter_name, "shaft");
    EXPECT_STREQ(thread.parameters.standard, "Metric");
    EXPECT_STREQ(thread.parameters.callout, "M8x1");
    EXPECT_STREQ(thread.parameters.method, "Rolled");
    EXPECT_EQ(thread.parameters.flag3, 1u);
    EXPECT_EQ(thread.parameters.starts, 3u);
    EXPECT_EQ(thread.parameters.start != nullptr, tested.layout >= 4 && tested.layout <= 6);  // a plane
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::IsDetailed), "0 0");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetSecondText), has_end ? "0 own" : "0 M8x1");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetFourthText), has_end ? "0 4th" : "39");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetSwitch1), has_end ? "0 1" : "37 0");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetFlag4), "37 0");
  }
  constexpr thread_case detailed[] = {{20, "FEATURES", 78, 0},
                                      {28, "UGS::THD", 10, 10},
                                      {30, "UGS::THD", 12, 12},
                                      {33, "UGS::THD", 13, 13},
                                      {46, "UGS::THD", 16, 16}};
  for (const thread_case& tested : detailed) {
    SCOPED_TRACE(std::string(tested.schema) + " " + std::to_string(tested.class_version));
    const opened_thread thread(tested, true);
    const bool has_texts = tested.layout >= 13;
    if (tested.layout != 12) expect_common_sizes(thread);  // those of layout 12 don't say how they turn
    EXPECT_EQ(thread.parameters.start, thread.parameters.cylinder);
    EXPECT_EQ(thread.parameters.starts, has_texts ? 3u : 1u);
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::IsDetailed), "0 1");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetShortTextFlag), has_texts ? "0 0" : "0 1");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetFirstText), has_texts ? "0 Metric" : "37");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetSecondText), has_texts ? "0 own" : "37");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetExpressionWhenFlag1Set), has_texts ? "0 shaft" : "37");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetExpressionWhenFlag1Clear), "37");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetRole46Expression), has_texts ? "0 end" : "37");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetSwitch1), has_texts ? "0 1" : "37 0");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetSwitch2), has_texts ? "0 0" : "37 0");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetFlag4), has_texts ? "0 1" : "0 0");
    EXPECT_EQ(thread.parameters.flag3, has_texts);
  }
}

TEST(threads, tell_how_far_they_go_and_how_they_are_made) {
  constexpr thread_case nx11 = {33, "UGS::THD", 13, 13};
  // 9 is no known mode: it has to be told as 0 and to leave the length at 20.
  for (const int mode : {full_length, short_of_full, 9}) {
    const opened_thread thread(nx11, false, mode);
    EXPECT_EQ(thread.parameters.length, mode == full_length ? 0 : 20);
    EXPECT_EQ(thread.parameters.is_full_length, mode == full_length);
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetMode), mode == 9 ? "0 0" : "0 " + std::to_string(mode));
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetValueExpression), "0 length");
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetRole46Expression), mode == short_of_full ? "0 end" : "37");
  }
  // The match is exact: "rolled" gets 0, the same as Cut, and not the 1 of Rolled.
  for (const auto& [method, code] :
       {std::pair{"Cut", "0 0"}, {"Rolled", "0 1"}, {"rolled", "0 0"}, {"Milled", "0 3"}}) {
    const opened_thread thread(nx11, false, to_length, {.method = method});
    EXPECT_EQ(thread.ask(&UG_FEATURE_THREAD::GetMethod), code) << method;
  }
}

}  // namespace
}  // namespace kelmug::test
