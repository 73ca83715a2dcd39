/*
 * Puts together the lines that a view shows for a faceted body, along with the body or model
 * behind them. A reader first gathers the plane, the links to the lines and the shown object from
 * the record, and then turns the lines into coordinates of the part. The getters share one result,
 * held by the object, so the arrays given to a host are not copies.
 */
#include "drafting/faceted_rep.h"

#include <mutex>
#include <span>
#include <vector>

#include "annotations/primitives.h"
#include "annotations/view_plane.h"
#include "assembly/entity_occurrence.h"
#include "assembly/referenced_object.h"
#include "geometry/matrix.h"
#include "objects/hand_out.h"
#include "objects/nested_records.h"
#include "objects/put_together.h"
#include "part/part.h"

namespace kelmug {

// Defined here because the header only declares it and holds it through a shared pointer.
struct faceted_rep_content {
  std::vector<UG_FACETED_REP_POLYLINE> lines;
  UG_ENTITY* body = nullptr;
  UG_ENTITY* model = nullptr;
};

namespace {

class faceted_rep_reader final : public record_reader {
 public:
  explicit faceted_rep_reader(const ug_entity& object) { read(object.segment(), object.get_object_index()); }

  // Lines are converted only now, since areas and nested records just collect what is needed and
  // the plane need not come before the links. Without a matrix or a point of three numbers there
  // are no lines, but body and model are still given. It moves the result out, so call it once.
  faceted_rep_content take() {
    const std::vector<double> point = stored_object(segment(), fields().link("point")).numbers("position");
    if (plane_.matrix() && point.size() == 3) {
      // The lines store only two numbers for each point. The third comes from this one point, seen
      // in the plane, and is the same for all of them.
      const double height = plane_.from_part(point_at(point.data()))[2];
      for (const std::int32_t line : lines_) add_line(line, height);
    }
    return std::move(result_);
  }

  void take_area(record_cursor& in, const record_area& area) override {
    const std::int32_t matrix = find_matrix(in, area);
    if (matrix >= 0) plane_ = view_plane(&matrix_at(in.segment(), matrix));
  }

  void take_nested(record_cursor& in, const nested_record& record) override {
    if (record.is("LINEBK")) lines_.push_back(record.fields.links[0]);
    if (record.is("ANASOC")) set_shown(in.segment().object_at(record.fields.links[0]));
  }

 private:
  void set_shown(ug_entity* object) {
    std::int32_t type = object ? object->GetType() : -1;
    // A reference is replaced by the occurrence found in the assembly, which is what the host then
    // gets, and the type asked for is that of the entity it stands for. If none is found, the type
    // is -1 and neither field changes.
    if (type == UG_TYPE_REFERENCE_ENTITY) {
      auto* const shown = as<ug_entity_occurrence>(find_in_assembly(part(), object));
      type = shown ? shown->GetEntityType() : -1;
      object = shown;
    }
    if (type == UG_TYPE_BODY) result_.body = object;
    if (type == UG_TYPE_FACETED_MODEL) result_.model = object;
  }

  void add_line(std::int32_t link, double height) {
    const drafted_primitive line(segment(), link);
    if (!line.is_line()) return;
    const std::vector<double>& numbers = line.get_numbers();
    std::vector<double> points;
    // Takes the numbers in pairs; an odd one at the end is left out.
    for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) {
      const point3 point = plane_.to_part({numbers[i], numbers[i + 1], height});
      points.insert(points.end(), point.begin(), point.end());
    }
    // Counts pieces of six coordinates, two points each. Eight stored numbers make four points, so
    // 12 coordinates and a count of 2. The points vector ends with this method, so the segment
    // keeps the coordinates that the host will read.
    result_.lines.push_back(
        {line.get_style(), line.get_kind(), static_cast<std::int32_t>(points.size() / 6), segment().keep(points)});
  }

  view_plane plane_;
  std::vector<std::int32_t> lines_;  // object indexes
  faceted_rep_content result_;
};

}  // namespace

const faceted_rep_content& ug_drafting_faceted_rep::content() {
  // Stands in when no content could be made, so callers always get a valid reference.
  static const faceted_rep_content nothing;
  const faceted_rep_content* const made = put_together(
      *this, content_, [&] { return std::make_shared<faceted_rep_content>(faceted_rep_reader(*this).take()); });
  return made ? *made : nothing;
}

KELMUG_ERROR ug_drafting_faceted_rep::GetPolylines(std::uint32_t& count, UG_FACETED_REP_POLYLINE*& lines) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::vector<UG_FACETED_REP_POLYLINE>& own = content().lines;
    count = static_cast<std::uint32_t>(own.size());
    // The host's type has no const, but the array still belongs to content_ and is not the host's
    // to free.
    lines = own.empty() ? nullptr : const_cast<UG_FACETED_REP_POLYLINE*>(own.data());
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_drafting_faceted_rep::GetBody(UG_ENTITY*& body) {
  return hand_out_read(body, [&] { return content().body; });
}

KELMUG_ERROR ug_drafting_faceted_rep::GetFacetedModel(UG_ENTITY*& model) {
  return hand_out_read(model, [&] { return content().model; });
}

}  // namespace kelmug
