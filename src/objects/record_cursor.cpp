/*
 * Turns the bytes of one object's record into values: the layers that most objects share, links,
 * typed values, and runs of fields described by letters. `open` comes before any reading, as it
 * sets the owner that relative links count from. Fields go onto four stacks, one for each kind of
 * value; `repeated_fields` marks their heights, lets `read_fields` push, hands out what lies above
 * the marks and drops it again, so reads can nest. Unwanted fields are still read, because the
 * next one begins where they end.
 */
#include "objects/record_cursor.h"

#include <algorithm>

#include "objects/entity.h"
#include "objects/part_file.h"

namespace kelmug {

// Each initializer uses a member set before it, so the order of declaration in the class matters.
// The release is copied: a later `set_version_code` doesn't reach this cursor.
record_cursor::record_cursor(const ug_class_descriptor& stored)
    : class_(stored), segment_(stored.segment()), file_(segment_.file()), version_(file_.get_version_code()) {}

void record_cursor::open(ug_entity& object) {
  owner_ = &object;
  // Replaces only the stream part of the cursor; the members of its own are reset one by one
  // below.
  static_cast<ug_record_stream&>(*this) = {segment_.record_of(class_, object.get_object_index()), segment_.form(),
                                           class_.name().text};
  // A read that threw can leave things behind: the destructor of a `nesting` that fails in its
  // constructor never runs, and `drop_fields` isn't reached. `head_layers_` stays, as it depends
  // on the class alone.
  depth_ = 0;
  unknown_layers_ = {};
  attribute_marks_ = 0;
  complete_attributes_ = 0;
  class_indexes_.clear();
  views_.clear();
  drop_fields({});
}

void record_cursor::find_head_layers() {
  constexpr struct {
    class_name name, short_name;
    head_layer::kind_of_layer kind;
  } known[] = {
      {"UGS::OM::VersionedObject", "OM_versioned_object", head_layer::versioned},
      {"UGS::RM_entity", "RM_entity", head_layer::entity},
      {"UGS::RM_displayable_entity", "RM_displayable_entity", head_layer::displayable},
      {"UGS::SO", "SO", head_layer::smart},
      {"UGS::WireFrame::Curve", "CURVE", head_layer::curve},
      {"UGS::Solid::SubBody", "SOLID_subbody", head_layer::sub_body},
  };
  // Goes from the record's class up through its parents. Each layer keeps the layout version of
  // its own class, which `head` then tests.
  for (const ug_class_descriptor* stored = &class_; stored; stored = stored->parent()) {
    for (const auto& layer : known) {
      if (layer.name == stored->name() || layer.short_name == stored->name()) {
        head_layers_.push_back({layer.kind, stored->version()});
      }
    }
  }
  // The record stores the topmost class first, the opposite of the way the parents were walked.
  std::ranges::reverse(head_layers_);
}

record_head record_cursor::head(ug_entity_details& object) {
  if (head_layers_.empty()) find_head_layers();
  record_head head;
  for (const head_layer& layer : head_layers_) {
    switch (layer.kind) {
      case head_layer::versioned:
        head.modification_code = u16();
        u16();
        break;
      case head_layer::entity:
        head.next = link();
        optional_values(true);
        head.object = object_header();
        // Set at once, so the object keeps these even if a later layer can't be read.
        object.set_header(head.object.subtype, head.object.status);
        break;
      case head_layer::displayable:
        // From layout 35 on the flags are 32 bits in front of the colour; before, they are 16 bits
        // behind the layer.
        if (layer.version >= 35) head.display.flags = static_cast<std::uint32_t>(i32());
        head.display.color_index = u16();
        head.display.layer = u16();
        if (layer.version < 35) head.display.flags = u16();
        object.set_display(head.display);
        break;
      case head_layer::smart:
        if (layer.version >= 17) skip_object();
        if (layer.version >= 14) i32();
        break;
      case head_layer::curve:
        if (layer.version >= 8) i32();
        break;
      case head_layer::sub_body:
        i32();  // partition of the body
        head.identifier = i32();
        skip_u16s(layer.version >= 26 ? 3 : 2);
        head.body = link();
        break;
    }
  }
  return head;
}

object_header record_cursor::object_header() {
  kelmug::object_header header = {};
  // Four words either way. In these versions the order is subtype, status, a word that is dropped,
  // and the type word, which then also serves as `last`.
  const bool type_word_last = segment_.entity_version() >= 24 && segment_.entity_version() <= 32;
  if (!type_word_last) header.type_word = i16();
  header.subtype = i16();
  header.status = u16();
  if (type_word_last) i16();
  header.last = i16();
  if (type_word_last) header.type_word = header.last;
  return header;
}

// The owner's index counts for relative links even when `segment` is another one. Unsigned sums
// make damaged values wrap around instead of overflowing a signed integer.
std::int32_t record_cursor::link_in(const ug_om_segment& segment) {
  const stored_tag stored = tag();
  const auto value = static_cast<std::uint32_t>(stored.value);
  switch (stored.kind) {
    case stored_tag::relative:
      // A stored 63 means the owner itself: with owner 100, a value of 60 gives 97.
      return static_cast<std::int32_t>(value + static_cast<std::uint32_t>(owner_->get_object_index()) - 63);
    case stored_tag::placeholder:
      // Counts from the segment's number of class objects: with 500 of them, a value of 2 gives
      // 502.
      return static_cast<std::int32_t>(value + static_cast<std::uint32_t>(segment.class_object_count()));
    default: return stored.value;
  }
}

const char* record_cursor::typed_text(std::uint8_t mark) {
  const nesting level(*this);
  enum : std::uint8_t { array = 1, text_3 = 3, text_4 = 4, first_class_list = 5, second_class_list = 6 };
  switch (mark) {
    case array: {
      const std::int32_t count = i32();
      const char* first = count > 0 ? typed_text() : nullptr;
      // Only the first element can give the text, but the others have to be passed over to reach
      // the next field.
      for (std::int32_t i = 1; i < count; ++i) skip_typed_value();
      return first;
    }
    case text_3:
    case text_4: return segment_.keep_text(text(i32()));
    case first_class_list:
    // The record holds just a number here; the class has the text, and the mark tells in which of
    // its lists.
    case second_class_list: return segment_.class_text(class_, mark, i32());
    default: return nullptr;
  }
}

// Has to take exactly the bytes that `typed_text` takes for the same mark. Marks not listed have
// nothing behind them.
void record_cursor::skip_typed_value() {
  const nesting level(*this);
  switch (u8()) {
    case 1:
      for (std::int32_t count = i32(); count > 0; --count) skip_typed_value();
      break;
    case 3:
    case 4: text(i32()); break;
    case 5:
    case 6: i32(); break;
  }
}

void record_cursor::read_fields(const char* layout, std::int32_t times) {
  // A single letter takes all repeats in one call. The first test keeps an empty layout from being
  // read past its end.
  const bool is_one_letter = layout[0] != '\0' && layout[1] == '\0';
  if (is_one_letter) return read_field(*layout, times);
  for (; times > 0; --times) {
    for (const char* at = layout; *at; ++at) {
      if (*at == ' ') continue;
      std::int32_t count = 0;
      for (; *at >= '0' && *at <= '9'; ++at) count = count * 10 + (*at - '0');
      // No digits mean once. "3d t 2i" read twice pushes six numbers, two texts and four integers,
      // each kind in the order of the record.
      read_field(*at, count ? count : 1);
    }
  }
}

// Letters that push nothing leave no gap: after "g i" the integer is `integers[0]`. Bytes stay
// positive, while 16 bits are signed, so 0xFFFF becomes -1.
void record_cursor::read_field(char letter, std::int32_t times) {
  for (; times > 0; --times) {
    switch (letter) {
      case 'b': integers_.push(u8()); break;
      case 'h': integers_.push(i16()); break;
      case 'i': integers_.push(i32()); break;
      case 'd': numbers_.push(f64()); break;
      case 'l': links_.push(link()); break;
      case 't': texts_.push(typed_text()); break;
      case 's': skip_typed_value(); break;
      case 'g': tag(); break;
      case 'k': skip_id_triple(); break;
      case 'o': optional_values(); break;
      case 'B': skip_list_of_bytes(); break;
      case 'H': skip_list_of_u16s(); break;
      case 'I': skip_list_of_i32s(); break;
      case 'D': skip_list_of_f64s(); break;
      case 'G': skip_list_of_tags(); break;
    }
  }
}

}  // namespace kelmug
