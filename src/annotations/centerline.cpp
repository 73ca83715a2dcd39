// Centerlines: what they have besides lines and arcs.
#include <algorithm>
#include <vector>

#include "annotations/annotation.h"
#include "annotations/associations.h"
#include "annotations/drawn_annotation.h"
#include "geometry/bcurve.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {
namespace {

// Most getters hand out fields that the constructor has filled; the flag and the curve are looked
// up in the record when a host asks. `GetValues` gives a pointer into `values_`, so that vector
// mustn't change after construction.
class annotation_centerline final : public UG_ANNOTATION_CENTERLINE, private record_reader {
 public:
  // The calls of `read()` land in `take_nested` and `take_member` below. They can already write to
  // the fields, because default member values are set before the constructor's body runs.
  explicit annotation_centerline(ug_annotation& annotation) : kind_(annotation.kind()) {
    read(annotation.segment(), annotation.get_object_index());
    // `geometry_` can already hold what `take_member` found for the other centerline, so the
    // object's own association comes after that.
    geometry_.add_new(find_geometry(segment(), fields().link("association")).all);
    objects_ = geometry_.take();
    // Only geometry gets values of -1. Objects taken over from linked annotations in the next line
    // keep theirs, so the two steps can't change places.
    for (UG_ASSOCIATED_OBJECT& object : objects_) std::ranges::fill(object.values, -1);
    if (objects_.empty()) objects_ = linked_objects_.take();
    values_ = fields().numbers("end_lengths");
    // `number_of_ends` counts `objects_`, which must be final by now. Without stored lengths, each
    // end gets the one of PBCLN4, or 0 if there was no such record.
    if (values_.empty()) values_.assign(number_of_ends(), end_length_);
  }

  KELMUG_ERROR GetAssociatedObjects(std::int32_t& count, UG_ASSOCIATED_OBJECT*& objects) override {
    count = 0;
    objects = nullptr;
    return guarded(KELMUG_OUT_OF_MEMORY, [&] {
      objects = give_objects(objects_);
      // Set after the copy is made, so that the count stays 0 if that fails.
      count = static_cast<std::int32_t>(objects_.size());
      return KELMUG_OK;
    });
  }
  KELMUG_ERROR GetColor(UG_COLOR*& color) override { return hand_out(color_, color); }
  KELMUG_ERROR GetLineWidth(std::uint32_t& width) override {
    return hand_out(static_cast<std::uint32_t>(width_), width);
  }
  KELMUG_ERROR GetParameter2(double& value) override { return hand_out(parameter_2_, value); }
  KELMUG_ERROR GetParameter3(double& value) override { return hand_out(parameter_3_, value); }
  KELMUG_ERROR GetValues(std::uint32_t& count, double*& values) override {
    count = static_cast<std::uint32_t>(values_.size());
    values = values_.data();
    return KELMUG_OK;
  }
  KELMUG_ERROR GetFlag(std::uint8_t& value) override {
    // Kinds with arcs answer 0 whatever the record holds.
    return hand_out(!kind_.is(with_arcs) && fields().integer("flag") != 0, value);
  }
  KELMUG_ERROR IsFull(std::uint8_t& is_full) override {
    return hand_out(kind_.of == annotation_kind::whole_circle, is_full);
  }
  KELMUG_ERROR GetCurve(UG_ENTITY*& curve) override {
    return hand_out_read(curve, [&] { return for_host(as<ug_bcurve>(segment().object_at(fields().link("curve")))); });
  }

 private:
  void take_nested(record_cursor& in, const nested_record& record) override {
    if (record.is("PBCLN4")) {
      end_length_ = record.fields.numbers[1];
      parameter_2_ = record.fields.numbers[2];
      parameter_3_ = record.fields.numbers[3];
      // A code that `set_drawn_width` doesn't know leaves the width at 0.
      set_drawn_width(record.fields.integers[1], width_);
      color_ = in.part().find_color(record.fields.integers[3]);
    } else if (record.is("ANASOC")) {
      auto* other = as<ug_annotation>(in.segment().object_at(record.fields.links[0]));
      const drawn_annotation* drawn = other ? other->content() : nullptr;
      // Null both when the link leads to something other than an annotation and when that one has
      // no content; either way nothing is added.
      if (!drawn) return;
      in.segment().count_copy(drawn->associated.size() * sizeof(UG_ASSOCIATED_OBJECT));
      linked_objects_.add_new(drawn->associated);
    }
  }

  /// A centerline can end where another one does.
  void take_member(record_cursor& in, const member_value& value) override {
    if (value.member.name != "m_smartCenter") return;
    const stored_object other(in.segment(), value.link());
    geometry_.add_new(find_geometry(in.segment(), other.link("association")).all);
  }

  std::size_t number_of_ends() const {
    const bool has_two = kind_.code == UG_CENTERLINE_OF_CIRCLE || kind_.code == UG_CENTERLINE_OF_CYLINDER ||
                         kind_.code == UG_PMI_CENTERLINE_OF_CYLINDER;
    // The number follows the associated objects for the remaining kinds: none or one gives 4, two
    // give 6, three give 8.
    return has_two ? 2 : objects_.size() < 2 ? 4 : 2 * objects_.size() + 2;
  }

  const annotation_kind& kind_;
  std::vector<UG_ASSOCIATED_OBJECT> objects_;
  associated_objects geometry_;        // to which its own association leads, and that of its end
  associated_objects linked_objects_;  // of other annotations
  std::vector<double> values_;
  UG_COLOR* color_ = nullptr;
  std::int32_t width_ = 0;
  double end_length_ = 0, parameter_2_ = 0, parameter_3_ = 0;
};

}  // namespace

KELMUG_ERROR ug_annotation::GetCenterline(UG_ANNOTATION_CENTERLINE*& centerline) {
  // Cleared first, so that a host that asks another kind of annotation gets null along with the
  // error.
  centerline = nullptr;
  switch (kind_.code) {
    case UG_CENTERLINE_OF_LINE:
    case UG_CENTERLINE_OF_CIRCLE:
    case UG_CENTERLINE_OF_BOLT_CIRCLE:
    case UG_CENTERLINE_OF_CYLINDER:
    case UG_PMI_CENTERLINE_OF_LINE:
    case UG_PMI_CENTERLINE_OF_BOLT_CIRCLE:
    case UG_PMI_CENTERLINE_OF_CYLINDER:
      return hand_out_read(centerline, [&] { return detail<annotation_centerline>(); });
    default: return KELMUG_ENTITY_NOT_APPLICABLE;
  }
}

}  // namespace kelmug
