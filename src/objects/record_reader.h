// Reading records in place, for what no object in memory is needed: hosts ask for it seldom, or it is only looked through.
#pragma once

#include <cstdint>
#include <vector>

#include "objects/entity.h"
#include "objects/layers.h"
#include "objects/part_file.h"
#include "objects/record_cursor.h"

namespace kelmug {

/// Stands for an object while its record is read. What the head holds (members, areas, nested records) reaches the reader
/// by `take_member`, `take_area` and `take_nested`. A record that can't be read to its end leaves what was read before,
/// and a link that leads nowhere leads to an object without anything.
class record_reader : public ug_entity_details {
 protected:
  /// Reads the head, then `rest(in)` what follows.
  template <class Rest>
  void read_head(const ug_om_segment& segment, std::int32_t link, Rest rest) {
    stored_ = segment.class_of(link);
    const ug_class_descriptor* const any = stored_ ? stored_ : segment.class_at(0);
    if (any) attach(*any, link, 0);  // an object that isn't there still knows its segment and file
    if (!stored_) return;
    try {
      record_cursor in(*stored_);
      in.open(*this);
      in.segment().count_copy(in.size());  // many objects can name this one, and each reads it again
      head_ = in.head(*this);
      rest(in);
    } catch (const read_error& error) {
      segment.file().note_damage(error);  // what was read before stays
    }
  }
  void read_head(const ug_om_segment& segment, std::int32_t link) {
    read_head(segment, link, [](record_cursor&) {});
  }
  /// Reads all that the table of layers knows of the object.
  void read(const ug_om_segment& segment, std::int32_t link) {
    read_head(segment, link, [this](record_cursor& in) { read_own_layers(in, values_); });
  }

  const record_head& head() const { return head_; }
  stored_fields fields() const { return stored_fields(values_, stored_); }  // behind the head

 private:
  const ug_class_descriptor* stored_ = nullptr;
  record_head head_;
  std::vector<field_value> values_;
};

/// What an object has from the classes above its own, with its name.
class head_reader final : public record_reader {
 public:
  head_reader(const ug_om_segment& segment, std::int32_t link) { read_head(segment, link); }
  using record_reader::head;
};

}  // namespace kelmug
