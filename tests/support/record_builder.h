// Writes the record of one object, in the layout of the part's release.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "support/byte_builder.h"

namespace kelmug::test {

class record_builder;
class segment_builder;

/// The fields of a record, or of a piece of one. The same function serves every release and number format.
using record = std::function<void(record_builder&)>;

/// What a record links to: an object of its segment by index, or one elsewhere through `segment_builder::refer_to`.
struct object_link {
  object_link(int index = -1) : number(index) {}  // -1: nothing
  static object_link reference(int number) {
    object_link link(number);
    link.is_reference = true;
    return link;
  }

  int number;
  bool is_reference = false;
};

/// Data that a record carries under a key. The functions below make the usual ones.
struct record_area {
  std::string class_name;
  int key = 0;
  record value;
};

record_area link_area(int key, std::vector<object_link> links);
record_area one_link_area(int key, object_link link);
record_area int_area(int key, std::vector<int> values);
record_area one_int_area(int key, int value);
record_area double_area(int key, std::vector<double> values);
record_area text_area(int key, std::string text);
record_area nested_area(int key, std::string class_name, record fields);
record_area name_area(std::string name);  // the name of the object

/// An object that stands inside a record.
struct nested_fields {
  std::string class_name;
  record fields;
};
record_area nested_list_area(int key, std::vector<nested_fields> objects);

/// A member that only some objects have, as "m_cachedBodyBox" of "UGS::Solid::Body".
struct optional_value {
  std::string class_name;  // of the value: "UGS::OM::OptDoubleValues"
  std::string owner;
  std::string member;
  record value;
};

/// What most records begin with.
struct object_head {
  int status = 3;
  int subtype = 0;
  int color = 1;
  int layer = 1;
  int display = 0x400400;  // bytes: display status, line font, line width
  object_link next = {};   // of the chain that bodies, faces and edges form
  std::vector<record_area> areas = {};
  std::vector<optional_value> values = {};
};

class record_builder : public byte_builder {
 public:
  record_builder(segment_builder& segment, int version, number_format format)
      : byte_builder(format), segment_(segment), version_(version) {}

  int version() const { return version_; }
  /// The layout version of a class, which decides on some fields of its records.
  int layout(std::string_view class_name) const;
  void begin(int object_index) { object_index_ = object_index; }
  /// Cuts off what is behind, with the links in it.
  void resize(std::size_t size);

  /// The number of a class in the segment's table. Classes named here are added to it.
  void class_index(std::string_view class_name);
  void no_class() { u16(0xFFFF); }
  void link(object_link to);
  void no_links(int count);
  void list_links(const std::vector<object_link>& links);

  void common_header(const object_head& head = {});
  void object_header(int type, const object_head& head = {});
  void display_block(const object_head& head = {});
  void optional_values(const std::vector<optional_value>& values = {});
  void record_areas(const std::vector<record_area>& areas);

 private:
  segment_builder& segment_;
  int version_;
  int object_index_ = 0;
};

/// The first bytes of a record, as when it is damaged.
record cut_short(record whole, std::size_t size);

}  // namespace kelmug::test
