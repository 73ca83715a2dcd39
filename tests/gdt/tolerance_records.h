// Records of geometric tolerances, as each release lays them out. No real file with such objects is known: what readers
// pass over has values that tell a link from a number, so that fields which changed places don't go unnoticed.
#pragma once

#include <algorithm>
#include <cstdlib>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "support/part_builder.h"
#include "support/records.h"

namespace kelmug::test {

using names = std::vector<std::string>;

/// A number with its decimal places. An object of that name has the value.
struct rounded_value {
  // The name of an object that add_number() made. The digits must match it as text: if the part
  // has "2", then "2.0" makes number() throw.
  std::string number = {};  // empty: none
  int decimals = 2;
  bool is_second = false;  // of the two that each record has
};

/// What features, datums and reference frames have in common.
struct toleranced_head {
  object_head head = {};
  std::string shown = {};  // an object that shows it
  int flags[3] = {};
  int type_code = 5;
  std::optional<object_link> master = {};  // the same in a master model
};

/// What a tolerance record tells, in a feature or as an object of its own.
struct tolerance_values {
  std::string kind = {};  // its class; empty: none
  rounded_value first = {};
  rounded_value second = {};
  int code = 21;
  int second_code = 22;
  int modes[2] = {23, 24};
  // Four lists, one behind the other. appended_lines() writes an empty one as no list at all,
  // never as a list with a count of zero.
  names texts[4] = {};
  record more = {};  // of its kind
};

// The plain strings name other objects of the part, except text and definition; an empty name
// becomes a link of -1. For the optional lists, nullopt writes no list, while names{} writes a
// list with a count of zero.
struct tolerance_feature_values {
  toleranced_head base = {};
  std::string faces = {};
  std::string text = {};
  std::optional<names> frames = {};
  tolerance_values tolerance = {};
  std::optional<names> tolerances = {};
  std::optional<names> instances = {};
  std::string keywords = {};
  std::string definition = {};  // class of what it is defined on
  std::string defined_on = {};
  std::string parent = {};
  std::optional<names> datums = {};
};

/// A datum in a reference frame.
struct referenced_datum {
  std::string datum = {};
  std::optional<names> conditions = {};
  std::optional<names> members = {};
  bool exists = true;
};

/// One row of a control frame.
struct frame_row {
  std::string zone = "UGS::TOL_cylindrical_zone";
  rounded_value value = {};
  // One link is written for each entry, and nothing checks how many there are. Keep five, with
  // empty names for what is absent, or all that follows in the row moves.
  names symbols = {"", "", "", "", ""};  // shape, condition, statistical, free state, second condition
  record basis = {};                     // the length or area on which it holds
  record maximum = {};
  record offset = {};  // of a profile, or how far the zone reaches out
  int outside = 0;     // how much of the zone of a profile lies there: half, all, nothing
  std::string datums = {};
};

// Tests can fill in everything, as the layout of the annotation class decides what gets into the
// record: up to 38 the leaders, from 39 the association instead, from 61 also the callout and from
// 89 the suppression. Names that a layout leaves out aren't even looked up.
struct annotation_links {
  std::string point = {};
  std::string owner = {};  // the object to which it belongs
  std::string text = {};
  std::string association = {};
  std::optional<names> leaders = {};
  std::string callout = {};  // texts around a dimension
  std::string suppression = {};
};

/// A text that a dimension draws.
inline record text_of_dimension(const std::string& text) {
  return [text](record_builder& out) {
    const object_head head = {.subtype = 3, .areas = {nested_area(1, "UGS::EDTEXT", [text](record_builder& line) {
                                              line.text(text);
                                              line.i32(5);
                                            })}};
    out.common_header(head);
    out.object_header(42, head);
    out.u16(1, 2);
    out.u8(3);
    for (int i = 0; i < 10; ++i) out.f32(1.25);
    out.u8(7, 8);
  };
}

/// Objects that link to each other by name, whichever comes first.
class tolerance_part {
 public:
  // value() links to this number as the one of two that doesn't count, so a reader that takes the
  // wrong one gets 99.5. Every part has it already: adding it again makes build() throw.
  explicit tolerance_part(const part_values& values) : part_(values) { add_number("99.5"); }

  part_builder& builder() { return part_; }

  // Only stores the record. Numbers exist from build() on, so fields may link to objects that are
  // added later, but must ask for their numbers when it runs and not before. What it captures by
  // reference, the part included, has to stay in place until then.
  void add(const std::string& class_name, const std::string& name, record fields) {
    objects_.push_back({class_name, name, std::move(fields)});
  }
  /// Damages the record of an object.
  void cut_short(const std::string& name, std::size_t size) {
    // Wraps the record that is stored now, so the object must have been added before. A name that
    // isn't there changes nothing.
    for (object& made : objects_) {
      if (made.name == name) made.fields = test::cut_short(made.fields, size);
    }
  }
  /// Known once the part is built.
  int number(const std::string& name) const {
    if (name.empty()) return -1;
    const auto known = numbers_.find(name);
    if (known == numbers_.end()) throw std::logic_error("no object " + name);
    return known->second;
  }
  // One more than the number: the first object has number 1 and id 2. An empty name gives -1,
  // which wraps around to 0.
  std::uint32_t id(const std::string& name) const { return static_cast<std::uint32_t>(number(name)) + 1; }

  // Classes are named first, then objects are sorted by class and all of them numbered. Only then
  // are the records added, because these ask for the numbers of objects before and behind them.
  byte_vector build() {
    segment_builder& main = part_.main();
    std::map<std::string, int> classes;
    for (const object& made : objects_) {
      // A class gets its place from its first object: UGS::SCALAR has 0, as the constructor adds
      // 99.5. The size is taken before the insertion, and the class is named in the segment in the
      // same step, so both orders agree.
      if (classes.try_emplace(made.class_name, classes.size()).second) main.class_named(made.class_name);
    }
    set_parents();
    // Groups objects by class and keeps the order of addition within each. In small_part() the
    // 99.5 and eleven more numbers come first, as 1 to 12, so "face 1" gets 13 although it was
    // added before "0.05", unless a test adds further numbers.
    std::stable_sort(objects_.begin(), objects_.end(),
                     [&](const object& a, const object& b) { return classes[a.class_name] < classes[b.class_name]; });
    // Counts from 1. A name that is there already isn't inserted again, so both objects would
    // share the number of the first; the check below turns that into an error. Names must
    // therefore differ across all classes, not just within one.
    for (const object& made : objects_) numbers_.emplace(made.name, static_cast<int>(numbers_.size()) + 1);
    for (const object& made : objects_) {
      // The number that the segment gives has to be the one that links use, or they would point at
      // other objects.
      if (main.add(made.class_name, made.fields) != number(made.name)) throw std::logic_error("two of " + made.name);
    }
    return part_.build();
  }

  // --- Pieces of records ---

  void link(record_builder& out, const std::string& name) const { out.link(number(name)); }
  // A list is a mark of 1, a count and the links. An empty name in it still counts and gives a
  // link of -1.
  void links(record_builder& out, const std::optional<names>& list) const {
    if (!list) return out.no_list();
    out.u8(1);
    out.i32(list->size());
    for (const std::string& name : *list) link(out, name);
  }
  /// Links to nothing that a reader knows.
  static void other_links(record_builder& out, int count) {
    // Counts down, so the tags of one call differ: for 2 it writes 77779 and 77778.
    for (; count > 0; --count) out.tag(77777 + count);
  }
  static void other_list(record_builder& out) {
    out.u8(1);
    out.i32(2);
    other_links(out, 2);
  }

  // The mark in front of the shorts tells which link counts. With 2 decimals, a first value writes
  // 0, 6, 66, 2 and a second one 1, 2, 66, 6: the decimals of the first stand last, those of the
  // second right behind the mark. The one that doesn't count has 99.5 and 6 places.
  void value(record_builder& out, const rounded_value& from) const {
    const int named = number(from.number), other = number("99.5");
    other_links(out, 2);
    out.link(from.is_second ? other : named);
    out.link(from.is_second ? named : other);
    out.u16(from.is_second, from.is_second ? from.decimals : 6, 66, from.is_second ? 6 : from.decimals);
    out.u8(7);
  }
  // Without a number the whole block is left out and marked as no class, whereas value() would
  // still write it with a link of -1.
  void optional_value(record_builder& out, const rounded_value& from) const {
    if (from.number.empty()) return out.no_class();
    out.class_index("UGS::TOL_cache");
    value(out, from);
  }

  void head(record_builder& out, int type, const toleranced_head& base) const {
    out.common_header(base.head);
    out.object_header(type, base.head);
    if (out.version() >= 21) other_list(out);
    if (base.master) {
      out.class_index("UGS::TOL_FEAT_master_model_ref");
      other_list(out);
      out.no_list();
      other_list(out);
      other_links(out, 1);
      out.link(*base.master);
    } else {
      out.no_class();
    }
    link(out, base.shown);
    out.u8(7);
    // The fourth number is none of the flags: a reader that starts one place too late gets 77777
    // as a flag.
    out.i32(base.flags[0], base.flags[1], base.flags[2], 77777);
    out.u16(base.type_code);
  }

  void annotation_head(record_builder& out, int type, const object_head& head, const annotation_links& to) const {
    out.common_header(head);
    out.object_header(type, head);
    out.display_block(head);
    if (out.version() >= 21) out.u16(555);
    const int layout = out.layout("UGS::ANNOT_annotation");
    if (layout <= 38) links(out, to.leaders);
    link(out, to.point);
    if (to.owner.empty()) {
      out.no_class();
    } else {
      out.class_index("UGS::ANNOT_display_owner");
      // With lengths of 1, 0, 3 and 1, a reader that assumes a fixed size loses its place. The
      // second text has a length but no characters behind it.
      for (const std::string_view text : {"a", "", "bcd", "e"}) {
        out.u16(text.size());
        out.characters(text);
      }
      link(out, to.owner);
    }
    other_links(out, 1);
    link(out, to.text);
    if (layout >= 26) other_links(out, 1);
    if (layout >= 39) link(out, to.association);
    if (layout >= 61) link(out, to.callout);
    if (layout >= 72) {
      out.class_index("UGS::Annot::BreakSetting");
      out.f64(1.25);
      out.u8(7);
      out.class_index("UGS::Annot::ForeshorteningSymbolSetting");
      out.f64(1.25, 2.25, 3.25);
      out.u16(555, 666);
    }
    if (layout >= 89) link(out, to.suppression);
    for (int i = 0; i < (layout < 34 ? 2 : layout < 51 ? 6 : 7); ++i) out.f32(i + 0.25);
    // A number stands before, between or behind links.
    const int links_before = layout < 26 ? 1 : layout < 34 ? 0 : layout < 39 ? 2 : layout < 46 ? 1 : 0;
    const int all_links = layout < 26 ? 1 : 2;
    other_links(out, links_before);
    out.i32(55555);
    other_links(out, all_links - links_before);
    if (layout >= 79) out.i32(55555);
    // Layout 94 lacks this number and also the last byte below, though 90 to 93 and those from 95
    // have them. The two conditions must stay alike.
    if (layout >= 90 && layout != 94) out.i32(55555);
    if (layout >= 34) out.u8(7, 8);
    if (layout >= 39) out.u8(9);
    if (layout >= 26) out.u8(10);
    if (layout >= 90 && layout != 94) out.u8(11);
  }

  /// What annotations and dimensions have in common.
  void base_head(record_builder& out, int type, const object_head& head, const annotation_links& to) const {
    annotation_head(out, type, head, to);
    const int base = out.layout("UGS::ANN_BASE");
    if (base >= 5) out.f64(1.25, 2.25, 3.25);
    // Before layout 3, four floats stand where later ones have a link. Before 5, three floats
    // follow here in place of the three doubles above. Layout 2 thus has eleven floats and neither
    // doubles nor a link, layout 5 three doubles, a link and four floats.
    base >= 3 ? other_links(out, 1) : out.f32(5.25, 6.25, 7.25, 8.25);
    if (base < 5) out.f32(1.25, 2.25, 3.25);
    out.f32(1.25, 2.25, 3.25, 4.25);
    out.u8(7, 8);
  }

  /// What all dimensions have, whether they measure something or not. The last bytes are marks.
  void dimension_head(record_builder& out, const object_head& head, const annotation_links& to) const {
    base_head(out, 26, head, to);
    const int layout = out.layout("UGS::Annot::BaseDimension");
    if (layout >= 30) out.f64(1.25);
    if (layout >= 41) out.f64(1.25, 2.25, 3.25);
    out.u16(555, 666);
    out.u8(7, 8);
    if (layout >= 23) out.u8(9);
    if (layout >= 25) out.u8(-2, 1, 0);
    if (layout >= 35) out.u8(7, 8, 9);
  }

  void dimension(record_builder& out, const object_head& head, double number, const annotation_links& to = {}) const {
    dimension_head(out, head, to);
    // Release 19 has another number in front: a reader that takes the first gets 55555.
    if (out.version() == 19) out.f64(55555);
    out.f64(number);
    dimension_rest(out, out.layout("UGS::Annot::BaseDimension"));
  }

  void appended_lines(record_builder& out, const names& texts) const {
    if (texts.empty()) return out.no_list();
    out.u8(1);
    out.i32(texts.size());
    for (const std::string& text : texts) {
      out.class_index("UGS::ANNOT_appended_line");
      out.u8(7);
      out.i32(77777);
      out.u16(555);
      link(out, text);
    }
  }

  void tolerance(record_builder& out, const tolerance_values& from) const {
    if (from.kind.empty()) return out.no_class();
    out.class_index(from.kind);
    other_links(out, 1);
    for (const names& texts : from.texts) appended_lines(out, texts);
    // A thread has no numbers here: a single short takes the place of codes, values and modes, so
    // whatever a test sets in those fields is ignored for this kind.
    if (from.kind == "UGS::TOL_FEAT_thread_tol") {
      out.u16(555);
    } else {
      out.u16(from.code, 555, 666);
      value(out, from.first);
      other_links(out, 1);
      optional_value(out, from.second);
      out.u16(from.second_code);
      other_links(out, 1);
      out.u16(from.modes[0], from.modes[1]);
    }
    if (from.more) from.more(out);
  }

  void row(record_builder& out, const frame_row& from, int characteristic, bool is_first) const {
    out.class_index("UGS::FCF_frame_refs");
    out.class_index(from.zone);
    out.u16(555);
    value(out, from.value);
    for (const std::string& symbol : from.symbols) link(out, symbol);
    for (const record& part : {from.basis, from.maximum, from.offset}) part ? part(out) : out.no_class();
    if (characteristic == 5 && is_first) out.u16(from.outside);
    if (from.zone == "UGS::TOL_general_offset_zone" && out.version() >= 20) out.u8(7);
    out.u16(555, 666);
    if (from.zone == "UGS::TOL_implied_planar_zone") out.u16(777);
    link(out, from.datums);
  }

  // --- Objects ---

  /// A number that others name by its digits.
  void add_number(const std::string& digits) {
    add("UGS::SCALAR", digits, [=](record_builder& out) {
      const int layout = out.layout("UGS::SCALAR");
      geometry_head(out, 215, {});
      // From layout 33, the absent class and text stand in front of the value. Before that the
      // class follows it, then the tag and the text, which layouts up to 10 don't have.
      if (layout >= 33) {
        out.no_class();
        out.no_text();
      }
      out.f64(std::strtod(digits.c_str(), nullptr));
      if (layout < 33) out.no_class();
      if (layout > 10) out.tag(-1);
      if (layout > 10 && layout < 33) out.no_text();
      out.i32(5);
    });
  }

  void add_symbol(const std::string& name) {
    add("UGS::SYMBOL_master", name, [=](record_builder& out) {
      out.u16(5, 6);
      out.text(name);
      out.u16(7, 8);
    });
  }

  // The object is called "label A" and not "A", because the datum has the letter itself as its
  // name.
  void add_label(const std::string& text) {
    add("UGS::ANNOT_label", "label " + text, [=](record_builder& out) {
      out.text(text);
      other_links(out, 1);
      if (out.layout("UGS::ANNOT_label") >= 60) out.u8(7);
    });
  }

  void add_text(const std::string& text) {
    add("UGS::PMTEXT", text, [=](record_builder& out) {
      out.common_header();
      out.object_header(218);
      out.display_block();
      if (out.version() >= 26) out.u16(5);
      out.text(text);
      out.no_class();
      if (out.layout("UGS::PMTEXT") >= 7) out.no_text();
      out.i32(5, 6);
    });
  }

  /// Texts that a user added to a control frame.
  void add_appended_text(const std::string& name, const names& texts, const annotation_links& to = {}) {
    add("UGS::NOTE_appended_text", name, [=, this](record_builder& out) {
      annotation_head(out, 247, {}, to);
      appended_lines(out, texts);
      out.u16(555);
    });
  }

  /// Faces of two sides. Entries for a reference and for none, which real sets have too, add nothing.
  void add_face_set(const std::string& name, const names& first, const names& second = {}) {
    add("UGS::FACE_SET", name, [=, this](record_builder& out) {
      out.common_header();
      out.object_header(184);
      out.list_i32({77777, 66666});
      out.u8(1);
      // Two more than the faces: the entry for "face 4", whose numbers are both -1, and the one
      // with a reference. A part with a face set therefore needs an object named "face 4", even if
      // no test uses that face.
      out.i32(first.size() + second.size() + 2);
      const auto entry = [&](int face, int side, int a, int b) {
        out.class_index("UGS::FACE_SET_member");
        out.link(face);
        // The side comes before the two numbers from release 20 on, and behind them in older ones.
        if (out.version() >= 20) out.u16(side);
        out.i32(a, b);
        if (out.version() < 20) out.u16(side);
      };
      entry(number("face 4"), 0, -1, -1);
      for (const std::string& face : first) entry(number(face), 0, 77777, -1);
      out.class_index("UGS::FACE_SET_member");
      out.link(part_.main().refer_to(77777));
      for (const std::string& face : second) entry(number(face), 1, -1, 77777);
    });
  }

  void add_datum(const std::string& name, const std::string& kind, const record& fields,
                 const toleranced_head& base = {}) {
    add("UGS::TOL_FEAT_datum", name, [=, this](record_builder& out) {
      head(out, 251, base);
      if (kind.empty()) return out.no_class();
      out.class_index(kind);
      fields(out);
    });
  }

  // A frame has three places for datums, so pass at most three. What is missing is filled up: a
  // single datum is followed by two marks for no class.
  void add_reference_frame(const std::string& name, const std::vector<referenced_datum>& datums) {
    add("UGS::TOL_FEAT_drf_single", name, [=, this](record_builder& out) {
      head(out, 159, {.head = {.areas = {name_area(name)}}});
      out.text("55555");
      for (const referenced_datum& from : datums) {
        if (!from.exists) {
          out.no_class();
          continue;
        }
        out.class_index("UGS::TOL_FEAT_datum_ref");
        link(out, from.datum);
        links(out, from.conditions);
        links(out, from.members);
        other_links(out, 1);
      }
      for (std::size_t i = datums.size(); i < 3; ++i) out.no_class();
    });
  }

  void add_frame(const std::string& name, int characteristic, const std::vector<frame_row>& rows,
                 const annotation_links& to = {}, const names& texts = {"", "", "", ""}) {
    add("UGS::FCF", name, [=, this](record_builder& out) {
      annotation_head(out, 254, {.subtype = characteristic}, to);
      // With 0 here, the record ends behind its rows. add_shown_frame() writes 1 and has more
      // links and a short at the end, so the mark and the tail must change together.
      out.u16(555, 0);
      for (const std::string& text : texts) link(out, text);
      out.u8(7);
      for (const frame_row& from : rows) row(out, from, characteristic, &from == rows.data());
      for (std::size_t i = rows.size(); i < 2; ++i) out.no_class();
    });
  }

  /// A control frame that an instance shows: its rows aren't spelled out.
  void add_shown_frame(const std::string& name, int characteristic, const std::vector<frame_row>& rows,
                       const annotation_links& to, const names& texts = {"", "", "", ""},
                       const object_head& shown = {}) {
    add("UGS::FCF", name, [=, this](record_builder& out) {
      object_head head = shown;
      head.subtype = characteristic;
      annotation_head(out, 254, head, to);
      out.u16(555, 1);
      for (const std::string& text : texts) link(out, text);
      out.u8(7);
      for (const frame_row& from : rows) row(out, from, characteristic, &from == rows.data());
      for (std::size_t i = rows.size(); i < 2; ++i) out.no_class();
      other_links(out, 1);
      out.u16(555);
      other_links(out, characteristic == 5 ? 2 : 1);
    });
  }

  /// A place of annotations, at (1, 2, 3).
  void add_point(const std::string& name) {
    add("UGS::ASSOC_annotation_point", name, [](record_builder& out) {
      out.u16(5, 6);
      out.tag(3);
      out.tag(4);
      out.f64(1, 2, 3);
      out.tag(5);
    });
  }

  /// Sizes of a text, and the reference through which others reach them.
  void add_text_data(const std::string& name) {
    add("UGS::ANNOT_text_data", name + " data", [](record_builder& out) {
      if (out.layout("UGS::ANNOT_text_data") >= 87) out.f64(55555);
      out.f32(3.5, 1.25, 0.5, 1.5, 2.5, 4.5);
      out.u16(61, 62, 63);
    });
    add("UGS::ANNOT_text_data_reference", name, [=, this](record_builder& out) { link(out, name + " data"); });
  }

  /// A leader without anything but its plane.
  void add_leader(const std::string& name, const std::string& plane) {
    add(part_.values().version < 28 ? "UGS::LEADER" : "UGS::Leader::Plain", name, [=, this](record_builder& out) {
      const object_head own = {.areas = in_plane(plane)};
      out.common_header(own);
      out.object_header(200, own);
      out.display_block(own);
      const int version = out.version();
      if (version >= 34) out.u16(555);
      // The absent segments change places: before the link up to release 27, behind the bytes in
      // 28 to 31, and nowhere from 32, where doubles and absent links follow instead. The last
      // byte is 0 in all three cases.
      const auto segments = [&] {
        out.no_list();
        out.no_class();
      };
      if (version < 28) segments();
      out.link(-1);
      out.u16(1, 2, 3);
      if (version >= 28) out.u16(555);
      if (version >= 28) out.u8(7, 8);
      if (version < 28) return out.u8(0);
      if (version < 32) {
        segments();
        return out.u8(0);
      }
      out.f64(1.25, 2.25, 3.25);
      out.no_links(3);
      out.u8(0);
    });
    // Lists of leaders point to this object and not to the leader itself, so callers write
    // "reference to placed".
    add("UGS::ANNOT_leader_ref", "reference to " + name, [=, this](record_builder& out) {
      link(out, name);
      other_links(out, 1);
    });
  }

  /// Places a text in an annotation.
  record_area area_of_text(const std::string& text) const {
    return nested_area(1, "UGS::TXTBL", [=, this](record_builder& block) {
      for (int i = 0; i < 10; ++i) block.f64(i + 0.25);
      link(block, text);
      block.i32(1, 2, 3, 4, 5);
    });
  }

  std::vector<record_area> in_plane(const std::string& matrix) const {
    if (matrix.empty()) return {};
    return {{"UGS::RM_one_link_record_area", 1, [=, this](record_builder& out) { link(out, matrix); }}};
  }

  /// What shows tolerances in the model: dimensions and a control frame.
  void add_instance(const std::string& name, const names& shown, const annotation_links& to = {},
                    const object_head& head = {}) {
    add("UGS::TOL_FEAT_tolerance_instance", name, [=, this](record_builder& out) {
      annotation_head(out, 248, head, to);
      out.u16(555);
      links(out, shown);
    });
  }

  /// The dimension of a feature. `number` is as stored, in old files with another one beside it.
  void add_dimension(const std::string& name, const std::string& kind, double number, const std::string& text = {},
                     object_head head = {}) {
    // Mutable, because the area of the text goes into the captured head. It is assigned and not
    // appended, so the record comes out the same however often it runs. With a text, areas that
    // the caller put into head are replaced.
    add("UGS::TOL_FEAT_DIM_" + kind, name, [=, this](record_builder& out) mutable {
      if (!text.empty()) head.areas = {area_of_text(text)};
      dimension(out, head, number);
    });
  }

  /// The symbol of a datum: an annotation with a text and an end.
  void add_datum_symbol(const std::string& name, const std::string& text, const std::string& plane) {
    add("UGS::ANN_IDSYM_datum", name, [=, this](record_builder& out) {
      object_head head = {.areas = in_plane(plane)};
      head.areas.push_back(int_area(2, {41, 42, 43, 44, 45, 46, 47, 48, 49}));
      head.areas.push_back(area_of_text(text));
      head.areas.push_back(nested_area(3, "UGS::ARWBLK", [](record_builder& end) {
        end.f64(1, 2, 0, 0, 0.5, 0);
        end.i32(2, 0, 1);
      }));
      base_head(out, 25, head, {});
    });
  }

  /// A view, of the model if its kind is 7. What it shows can also name it.
  void add_view(const std::string& name, const names& shown, int kind = 7) {
    add("UGS::VIEW_base", name, [=, this](record_builder& out) {
      std::vector<object_link> objects;
      // Looked up while the record runs, as the numbers don't exist yet when the view is added.
      for (const std::string& each : shown) objects.push_back(number(each));
      const object_head head = {.subtype = kind, .areas = {link_area(0x28016381, objects)}};
      out.common_header(head);
      out.object_header(60, head);
      out.display_block(head);
      for (int i = 0; i < 10; ++i) out.f64(i + 0.25);
      out.no_list();
      out.no_class();
      out.u16(555, 666);
      out.u8(7, 8);
    });
  }

  void add_tolerance(const std::string& name, const tolerance_values& from) {
    add("UGS::TOL_FEAT_tolerance", name, [=, this](record_builder& out) {
      // Before release 20 such an object has no header, just two shorts. What follows is the same
      // block that a feature holds in place.
      if (out.version() < 20) {
        out.u16(5, 6);
      } else {
        out.common_header();
        out.object_header(200);
        out.u8(0, 0, 0);
      }
      tolerance(out, from);
    });
  }

  // The values are taken as a copy, because the area with the name is added behind those of the
  // caller. Frames, parents and other objects named here may be added afterwards.
  void add_feature(const std::string& name, tolerance_feature_values from,
                   const char* class_name = "UGS::TOL_FEAT_feature") {
    from.base.head.areas.push_back(name_area(name));
    add(class_name, name, [=, this](record_builder& out) {
      head(out, 250, from.base);
      out.u16(555);
      link(out, from.faces);
      rules(out);
      for (const std::string_view text : {"abc", ""}) {
        out.u16(text.size());
        out.characters(text);
      }
      from.text.empty() ? out.no_text() : out.text(from.text);
      other_list(out);
      other_links(out, 2);
      out.u8(7);
      links(out, from.frames);
      tolerance(out, from.tolerance);
      links(out, from.tolerances);
      links(out, from.instances);
      out.u16(555);
      link(out, from.keywords);
      // defined_on is ignored without a definition. A region has two links more than other
      // definitions.
      if (from.definition.empty()) {
        out.no_class();
      } else {
        out.class_index(from.definition);
        link(out, from.defined_on);
        if (from.definition == "UGS::TOL_FEAT_region_def") other_links(out, 2);
      }
      link(out, from.parent);
      links(out, from.datums);
      other_links(out, 1);
      out.u16(31, 32);
      out.u8(7);
    });
  }

 private:
  struct object {
    std::string class_name;
    std::string name;
    record fields;
  };

  // Names classes whether or not an object uses them, as a chain needs each of its steps:
  // UGS::PMI::ChainDimension, for example, reaches UGS::ANNOT_annotation through two others. Where
  // the release matters, it chooses between parents.
  void set_parents() {
    const int version = part_.values().version;
    const auto set_parent = [&](std::string_view class_name, std::string_view parent) {
      part_.main().class_named(class_name).parent = parent;
    };
    set_parent("UGS::ANNOT_annotation", version < 20 ? "UGS::RM_displayable_entity" : "UGS::DRAFT_base");
    set_parent("UGS::SCALAR", version < 30 ? "UGS::SO" : "UGS::SCALAR_generic");
    if (version >= 26) {
      set_parent("UGS::Annot::VersionedObject", "UGS::RM_displayable_entity");
      set_parent("UGS::PMTEXT", "UGS::Annot::VersionedObject");
    }
    set_parent("UGS::TOL_FEAT_specification", "UGS::ANNOT_specification");
    set_parent("UGS::TOL_FEAT_tolerance", version < 20 ? "UGS::OM::VersionedObject" : "UGS::TOL_FEAT_specification");
    set_parent("UGS::TOL_FEAT_multiple_reference", "UGS::OM::TaggedObject");
    set_parent("UGS::TOL_FEAT_feature_keywords", "UGS::OM::VersionedObject");
    set_parent("UGS::TOL_FEAT_gdt_view", "UGS::OM::VersionedObject");
    for (const char* name : {"UGS::FCF", "UGS::NOTE_appended_text", "UGS::TOL_FEAT_tolerance_instance",
                             "UGS::TOL_FEAT_ident_instance", "UGS::TOL_FEAT_point_instance"}) {
      set_parent(name, "UGS::ANNOT_annotation");
    }
    set_parent("UGS::DIM_CHAIN", "UGS::ANNOT_annotation");
    set_parent("UGS::Annot::DimensionSet", "UGS::ANNOT_annotation");
    set_parent("UGS::Annot::ChainDimension", "UGS::Annot::DimensionSet");
    set_parent("UGS::Annot::BaselineDimension", "UGS::Annot::DimensionSet");
    set_parent("UGS::PMI::ChainDimension", "UGS::Annot::ChainDimension");
    set_parent("UGS::PMI::BaselineDimension", "UGS::Annot::BaselineDimension");
    set_parent("UGS::ANN_IDSYM_datum", "UGS::ANN_BASE");
    set_parent("UGS::VIEW_base", "UGS::RM_displayable_entity");
    set_parent("UGS::DIM_HORIZ", "UGS::Annot::MeasurementDimension");
    set_parent("UGS::Annot::VerticalOrdinateDimension", "UGS::Annot::BaseDimension");
    set_parent("UGS::Annot::OrdinateZeroTextObject", "UGS::OM::TaggedObject");
    set_parent("UGS::Annot::SuppressionStatus", "UGS::OM::TaggedObject");
    set_parent("UGS::ANN_NOTE", "UGS::ANNOT_annotation");
    set_parent("UGS::ANN_TEXT_dim_or_main_text", "UGS::ANN_SUBENT_text");
    set_parent("UGS::ANN_TEXT_dim_dual_text", "UGS::ANN_SUBENT_text");
    set_parent("UGS::Annot::Text", "UGS::OM::VersionedObject");
    for (const char* text : {"CalloutDimObjText", "CalloutDimObjElementText", "TextParagraph", "TextLine",
                             "DimensionObjectText", "SimpleText"}) {
      set_parent(std::string("UGS::Annot::") + text, "UGS::Annot::Text");
    }
    set_parent("UGS::Annot::TextElement", "UGS::OM::VersionedObject");
    part_.main().class_named("UGS::Annot::TextElement").version = version < 33 ? 2 : 3;
    set_parent("UGS::ANN_SUBENT_text", "UGS::ANN_SUBENT");
    if (version >= 28) {
      set_parent("UGS::Leader::Plain", "UGS::Leader::PlainBase");
      // Releases 28 to 31 go from here straight to UGS::LEADER; from 32 two classes stand between
      // them. add_leader() changes its fields at the same limit, so keep both in step.
      set_parent("UGS::Leader::PlainBase", version < 32 ? "UGS::LEADER" : "UGS::Leader::BaseLeaderOnExtension");
      part_.main().class_named("UGS::Leader::PlainBase").version = version < 32 ? 3 : 4;
      set_parent("UGS::Leader::BaseLeaderOnExtension", "UGS::Leader::BaseExtension");
      set_parent("UGS::Leader::BaseExtension", "UGS::LEADER");
      set_parent("UGS::Annot::LeaderAssociativity", "UGS::Annot::BaseAssociativity");
      set_parent("UGS::Annot::DraftPointAssociativity", "UGS::Annot::BaseAssociativity");
      set_parent("UGS::Annot::BaseAssociativity", "UGS::OM::TaggedObject");
      part_.main().class_named("UGS::Annot::BaseAssociativity").version = version < 29 ? 2 : 3;
      set_parent("UGS::Annot::Association", "UGS::OM::TaggedObject");
    }
    set_parent("UGS::LEADER", version < 34 ? "UGS::RM_displayable_entity" : "UGS::Annot::VersionedObject");
    // A kind that add_dimension() is called with must be listed here, or its class gets no parent.
    for (const char* kind : {"ang_major", "ang_minor", "cyl", "diam", "hole", "horiz", "para", "perp", "rad", "vert"}) {
      set_parent(std::string("UGS::TOL_FEAT_DIM_") + kind, "UGS::Annot::MeasurementDimension");
    }
  }

  /// What stands behind the value of a dimension.
  static void dimension_rest(record_builder& out, int layout) {
    other_links(out, 1);
    if (layout <= 27) out.u8(7);
    if (layout == 27) out.no_class();
    if (layout == 30) out.u8(7);
    if (layout >= 30) out.no_class();
    if (layout >= 30 && layout <= 35) other_links(out, 1);
    if (layout >= 35 && layout != 36) {
      out.text("(");
      out.text(")");
    }
    if (layout >= 38) {
      other_links(out, 2);
      other_list(out);
    }
    if (layout >= 17 && layout <= 19) {
      out.f32(1.25, 2.25, 3.25);
      out.u8(7);
    }
    if (layout == 19) out.u8(7, 8);
    if (layout < 23) return;
    out.f32(1.25, 2.25, 3.25, 4.25);
    int count = 3;
    // Each limit that the layout reaches adds one byte: 23 has 3, 38 has 3 + 4 = 7, and 42 has all
    // 10.
    for (const int since : {25, 31, 35, 38, 39, 41, 42}) count += layout >= since;
    for (; count > 0; --count) out.u8(7);
  }

  /// How a feature finds its faces again: nothing that a host gets.
  static void rules(record_builder& out) {
    const bool is_long = out.version() >= 21;
    out.u8(1);
    // Four entries: two from the loop, an absent one and one of another class. The count has to
    // change along with them.
    out.i32(4);
    for (const char* name : {"UGS::FEAT_feature_rule", "UGS::FEAT_instance_rule"}) {
      out.class_index(name);
      is_long ? out.list_i32({77777, 66666}) : out.list_u16({555, 666});
      other_list(out);
      other_links(out, 1);
    }
    out.no_class();
    out.class_index("UGS::FEAT_other_rule");
    if (is_long) other_links(out, 1);
  }

  part_builder part_;
  std::vector<object> objects_;
  std::map<std::string, int> numbers_;
};

}  // namespace kelmug::test
