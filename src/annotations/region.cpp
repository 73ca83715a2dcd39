/*
 * Answers what hosts ask about a PMI region: its kind, origin, matrix, sizes, objects and hatch. A
 * reader turns the stored record into a region_content with one region_area for each distinct
 * area. The content is put together when first needed and kept by the region, and answer() runs
 * the getters on it. Most getters look only at the first area and check the region's kind;
 * arbitrary regions give their areas by index.
 */
#include "annotations/region.h"

#include <algorithm>
#include <iterator>
#include <optional>
#include <set>
#include <string_view>

#include "annotations/leader.h"
#include "annotations/shown_definitions.h"
#include "expressions/expression.h"
#include "geometry/matrix.h"
#include "geometry/point.h"
#include "objects/hand_out.h"
#include "objects/part_file.h"
#include "objects/put_together.h"

namespace kelmug {
namespace {

ug_iterator objects_at(ug_om_segment& segment, const std::vector<std::int32_t>& links) {
  // Counted for all links, even those that turn out to have no object and are left out of the
  // list.
  segment.count_copy(links.size() * sizeof(UG_ENTITY*));
  object_list objects;
  for (const std::int32_t link : links) {
    if (ug_entity* object = segment.object_at(link)) objects.add(object);
  }
  return ug_iterator(std::move(objects));
}

// A link to anything but a point gives the zero point, which can't be told from a real point
// there.
point3 coordinates_at(const ug_om_segment& segment, std::int32_t link) {
  point3 coordinates = {};
  if (auto* point = as<ug_point>(segment.object_at(link))) point->GetCoordinates(coordinates.data());
  return coordinates;
}

// Goes from the stored value to its expression and asks that for the number. Without an expression
// the result is 0.
double number_at(ug_om_segment& segment, std::int32_t value) {
  double number = 0;
  ug_expression* expression = find_expression(segment, stored_object(segment, value).link("expression"));
  if (expression) expression->GetNumber(number);
  return number;
}

}  // namespace

// One area of a region with its boundary and hatch. It holds its iterators by value, and getters
// hand out pointers to them, so an area must stay where it is once the region has been read.
struct region_area {
  region_area() = default;
  region_area(ug_om_segment& segment, const stored_object& area)
      : flag(area.integer("area_flag") != 0), objects(objects_at(segment, area.links("objects"))) {
    const stored_object stored_hatch(segment, area.link("hatch"));
    // Set only for a real hatch, so that a hatch without objects differs from no hatch at all.
    if (stored_hatch.is("Annot::Hatch")) hatch.emplace(objects_at(segment, stored_hatch.links("objects")));

    // In the order of `UG_REGION_KIND`.
    constexpr std::string_view kinds[] = {"Annot::RectangularBoundary", "Annot::CircularBoundary",
                                          "Annot::AnnularBoundary", "Annot::CylindricalBoundary",
                                          "Annot::ArbitraryBoundary"};
    const stored_object boundary(segment, area.link("boundary"));
    const auto known = std::ranges::find_if(kinds, [&](std::string_view name) { return boundary.is(name); });
    // Flag, objects and hatch are already read at this point, so an area with an unknown boundary
    // still has them. Its kind stays empty, and its sizes and points stay zero.
    if (known == std::end(kinds)) return;
    // The place in the list is the value: "Annot::AnnularBoundary" is at 2 and becomes the kind
    // with value 2. A name put in the wrong place would change the kinds of all after it.
    kind = static_cast<UG_REGION_KIND>(known - std::begin(kinds));
    boundary_objects = objects_at(segment, boundary.links("objects"));
    second_objects = objects_at(segment, boundary.links("second_objects"));
    point = coordinates_at(segment, boundary.link("point"));

    const stored_object shape(segment, boundary.link("shape"));
    // Read alike for each known kind, whether or not the kind has such values. give_size and
    // give_end check the kind before they answer.
    sizes[0] = number_at(segment, shape.link("first_value"));
    sizes[1] = number_at(segment, shape.link("second_value"));
    ends[0] = coordinates_at(segment, shape.link("first_point"));
    ends[1] = coordinates_at(segment, shape.link("second_point"));
  }

  std::optional<UG_REGION_KIND> kind;
  bool flag = false;
  ug_iterator objects, boundary_objects, second_objects;
  std::optional<ug_iterator> hatch;
  double sizes[2] = {};
  point3 point = {};
  point3 ends[2] = {};
};

// Everything read from one region. The defaults count too: they are the answers for a region that
// can't be read.
struct region_content {
  UG_REGION_KIND kind = UG_REGION_RECTANGLE;
  std::optional<point3> origin;
  std::uint32_t anchor = 1;
  UG_MATRIX* matrix = nullptr;
  bool flag = false;
  std::vector<region_area> areas;

  /// Null for none.
  region_area* first_area() { return item_at(areas, 0); }
  // Asks for the kind of the area itself, which can differ from the region's kind when there are
  // several areas.
  region_area* first_area(UG_REGION_KIND wanted) {
    return !areas.empty() && areas[0].kind == wanted ? &areas[0] : nullptr;
  }
};

namespace {

class region_reader final : public record_reader {
 public:
  explicit region_reader(region_content& content) : content_(content) {}

  void read(const ug_pmi_region& region) {
    // The class name is needed because the read() declared here hides the one of the base.
    record_reader::read(region.segment(), region.get_object_index());
    content_.origin = position_of(segment(), fields().link("point"));
    const std::int32_t anchor = fields().integer("anchor");
    // Values outside 1 to 9 are dropped, and the default of 1 stays.
    if (anchor >= 1 && anchor <= 9) content_.anchor = static_cast<std::uint32_t>(anchor);
    // Only 1 sets this flag, while the flag of an area is set by any value but 0.
    content_.flag = fields().integer("region_flag") == 1;
    std::set<std::int32_t> known;  // damaged files can name an area any number of times
    for (const std::int32_t link : fields().links("areas")) {
      const stored_object area(segment(), link);
      // The class is tested first, so only areas get into the set. Links 7, 7, 9 to areas give two
      // of them, in stored order.
      if (!area.is("PMI::Area") || !known.insert(link).second) continue;
      segment().count_copy(sizeof(region_area));
      content_.areas.emplace_back(segment(), area);
      // The last area with a known boundary decides: a circle followed by an unknown one leaves
      // the region a circle. If none is known it stays a rectangle.
      content_.kind = content_.areas.back().kind.value_or(content_.kind);
    }
  }
  void take_area(record_cursor& in, const record_area& area) override {
    const std::int32_t matrix = find_matrix(in, area);
    if (matrix >= 0) content_.matrix = &matrix_at(in.segment(), matrix);
  }

 private:
  region_content& content_;
};

}  // namespace

/// Runs an operation with what the region looks like. One that can't be read is an empty rectangle.
template <class Operation>
KELMUG_ERROR ug_pmi_region::answer(Operation operation) {
  return guarded(KELMUG_READ_FAILED, [&] {
    // Lives only for this call. That is enough, since it has no areas and no matrix to which a
    // getter could hand out a pointer.
    region_content unreadable;
    region_content* const made = put_together(*this, content_, [&] {
      // Filled completely before it is returned, so content_ doesn't get a region that is only
      // partly read.
      auto content = std::make_shared<region_content>();
      region_reader(*content).read(*this);
      return content;
    });
    return operation(made ? *made : unreadable);
  });
}

KELMUG_ERROR ug_pmi_region::GetBoundaryType(std::uint32_t& kind) {
  return answer([&](const region_content& region) { return hand_out(region.kind, kind); });
}

KELMUG_ERROR ug_pmi_region::GetOrigin(double* point) {
  return answer([&](const region_content& region) {
    // Writes zeros when there is no origin, so the point is set even if the answer is that it
    // doesn't apply.
    give_vector(region.origin.value_or(point3{}), point);
    return region.origin ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  });
}

KELMUG_ERROR ug_pmi_region::GetOriginAnchor(std::uint32_t& anchor) {
  return answer([&](const region_content& region) {
    // An anchor means nothing without an origin, so a stored one is then passed over and hosts get
    // 1.
    anchor = region.origin ? region.anchor : 1;
    return region.origin ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  });
}

KELMUG_ERROR ug_pmi_region::GetMatrix(UG_MATRIX*& matrix) {
  return answer([&](const region_content& region) { return hand_out(region.matrix, matrix); });
}

KELMUG_ERROR ug_pmi_region::GetAreaObjects(UG_ITERATOR*& objects) {
  return answer([&](region_content& region) {
    region_area* const area = region.first_area();
    // The last argument tells whether the question suits the region's kind. For arbitrary regions
    // the objects come from GetArbitraryBoundary instead.
    return hand_out(area ? &area->objects : nullptr, objects, region.kind != UG_REGION_ARBITRARY);
  });
}

KELMUG_ERROR ug_pmi_region::GetAreaFlag(std::uint8_t& mark) {
  return answer([&](region_content& region) {
    const region_area* const area = region.first_area();
    // Relies on the order of the kinds: those before the cylinder are the rectangle, the circle
    // and the annulus.
    return hand_out(area && area->flag, mark, region.kind < UG_REGION_CYLINDER);
  });
}

// The caller must pass 0 or 1 for which. If the first area is a circle and the last a rectangle,
// the region is a rectangle, and asking for a rectangle's size gives 0 because the first area has
// another kind.
KELMUG_ERROR ug_pmi_region::give_size(UG_REGION_KIND kind, std::size_t which, double& size) {
  return answer([&](region_content& region) {
    const region_area* const area = region.first_area(kind);
    return hand_out(area ? area->sizes[which] : 0, size, region.kind == kind);
  });
}

KELMUG_ERROR ug_pmi_region::give_end(std::size_t which, double* point) {
  return answer([&](region_content& region) {
    const region_area* const area = region.first_area(UG_REGION_CYLINDER);
    // As with sizes, a first area that is no cylinder gives zeros, and the result depends on the
    // region's kind alone.
    give_vector(area ? area->ends[which] : point3{}, point);
    return region.kind == UG_REGION_CYLINDER ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
  });
}

KELMUG_ERROR ug_pmi_region::GetBoundaryObjects(UG_ITERATOR*& objects) {
  return answer([&](region_content& region) {
    region_area* const area = region.first_area();
    // An empty kind also differs from UG_REGION_ARBITRARY, so it has to be tested separately to
    // leave out areas with an unknown boundary.
    const bool has_boundary = area && area->kind && area->kind != UG_REGION_ARBITRARY;
    return hand_out(has_boundary ? &area->boundary_objects : nullptr, objects, region.kind != UG_REGION_ARBITRARY);
  });
}

KELMUG_ERROR ug_pmi_region::give_second_boundary(UG_REGION_KIND kind, UG_ITERATOR*& objects) {
  return answer([&](region_content& region) {
    // Both the region and its first area must have the kind. The area then also serves as the
    // condition below, so unlike give_size this doesn't apply when the two differ.
    region_area* const area = region.kind == kind ? region.first_area(kind) : nullptr;
    return hand_out(area ? &area->second_objects : nullptr, objects, area);
  });
}
KELMUG_ERROR ug_pmi_region::GetAnnulusBoundaryObject(UG_ITERATOR*& objects) {
  return give_second_boundary(UG_REGION_ANNULUS, objects);
}
KELMUG_ERROR ug_pmi_region::GetCylinderBoundaryObject(UG_ITERATOR*& objects) {
  return give_second_boundary(UG_REGION_CYLINDER, objects);
}

KELMUG_ERROR ug_pmi_region::GetArbitraryBoundaryCount(std::uint32_t& count) {
  return answer([&](const region_content& region) {
    // Counts distinct areas, those with an unknown boundary included, and so gives the range of
    // indexes for GetArbitraryBoundary.
    return hand_out(static_cast<std::uint32_t>(region.areas.size()), count, region.kind == UG_REGION_ARBITRARY);
  });
}

KELMUG_ERROR ug_pmi_region::GetArbitraryBoundary(std::int32_t index, UG_ARBITRARY_REGION_AREA& area) {
  // Cleared before anything can fail, so hosts find null pointers after an error.
  area = {};
  return answer([&](region_content& region) {
    if (region.kind != UG_REGION_ARBITRARY) return KELMUG_TYPE_NOT_APPLICABLE;
    region_area* const found = item_at(region.areas, index);
    if (!found) return KELMUG_INVALID_PARAMETER;
    area.objects = &found->objects;
    // An area with another boundary, or none, still gives its objects and hatch; the boundary's
    // lists stay null and its point zero.
    if (found->kind == UG_REGION_ARBITRARY) {
      area.boundary_objects = &found->boundary_objects;
      area.second_objects = &found->second_objects;
      give_vector(found->point, area.point);
    }
    // Points into the content that the region keeps, as the other lists do.
    if (found->hatch) area.hatch_objects = &*found->hatch;
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_pmi_region::GetRegionFlag(std::uint8_t& mark) {
  return answer([&](const region_content& region) { return hand_out(region.flag, mark); });
}

KELMUG_ERROR ug_pmi_region::GetHatch(UG_ITERATOR*& objects) {
  // Needed because two of the ways out below, for arbitrary regions and for regions without areas,
  // don't write to it.
  objects = nullptr;
  return answer([&](region_content& region) {
    if (region.kind == UG_REGION_ARBITRARY) return KELMUG_TYPE_NOT_APPLICABLE;
    region_area* const area = region.first_area();
    // A region without areas succeeds with null, while an area without a hatch leaves the result
    // to hand_out_known.
    return area ? hand_out_known(area->hatch ? &*area->hatch : nullptr, objects) : KELMUG_OK;
  });
}

KELMUG_ERROR ug_pmi_region::GetProductDefinitionName(const char*& name) {
  // The name and the number come from the definition that belongs to the region and not from its
  // content, so they don't go through answer().
  return hand_out_read(name, [&] { return definition_of(*this).name; });
}
KELMUG_ERROR ug_pmi_region::GetProductDefinitionNumber(std::uint32_t& number) {
  return hand_out_read(number, [&] { return definition_of(*this).number; });
}

KELMUG_ERROR ug_pmi_region::IsSuppressed(std::uint8_t& is_suppressed) {
  return give_suppression(get_object_index(), is_suppressed);
}

}  // namespace kelmug
