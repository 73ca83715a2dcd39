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
#include "objects/part_file.h"

namespace kelmug {
namespace {

ug_iterator objects_at(ug_om_segment& segment, const std::vector<std::int32_t>& links) {
  segment.count_copy(links.size() * sizeof(UG_ENTITY*));
  object_list objects;
  for (const std::int32_t link : links) {
    if (ug_entity* object = segment.object_at(link)) objects.add(object);
  }
  return ug_iterator(std::move(objects));
}

point3 coordinates_at(const ug_om_segment& segment, std::int32_t link) {
  point3 coordinates = {};
  if (auto* point = as<ug_point>(segment.object_at(link))) point->GetCoordinates(coordinates.data());
  return coordinates;
}

double number_at(ug_om_segment& segment, std::int32_t value) {
  double number = 0;
  ug_expression* expression = find_expression(segment, stored_object(segment, value).link("expression"));
  if (expression) expression->GetNumber(number);
  return number;
}

}  // namespace

struct region_area {
  region_area() = default;
  region_area(ug_om_segment& segment, const stored_object& area)
      : flag(area.integer("area_flag") != 0), objects(objects_at(segment, area.links("objects"))) {
    const stored_object stored_hatch(segment, area.link("hatch"));
    if (stored_hatch.is("Annot::Hatch")) hatch.emplace(objects_at(segment, stored_hatch.links("objects")));

    // In the order of `UG_REGION_KIND`.
    constexpr std::string_view kinds[] = {"Annot::RectangularBoundary", "Annot::CircularBoundary",
                                          "Annot::AnnularBoundary", "Annot::CylindricalBoundary",
                                          "Annot::ArbitraryBoundary"};
    const stored_object boundary(segment, area.link("boundary"));
    const auto known = std::ranges::find_if(kinds, [&](std::string_view name) { return boundary.is(name); });
    if (known == std::end(kinds)) return;
    kind = static_cast<UG_REGION_KIND>(known - std::begin(kinds));
    boundary_objects = objects_at(segment, boundary.links("objects"));
    second_objects = objects_at(segment, boundary.links("second_objects"));
    point = coordinates_at(segment, boundary.link("point"));

    const stored_object shape(segment, boundary.link("shape"));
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

struct region_content {
  UG_REGION_KIND kind = UG_REGION_RECTANGLE;
  std::optional<point3> origin;
  std::uint32_t anchor = 1;
  UG_MATRIX* matrix = nullptr;
  bool flag = false;
  std::vector<region_area> areas;
};

namespace {

class region_reader final : public record_reader {
 public:
  explicit region_reader(region_content& content) : content_(content) {}

  void read(const ug_pmi_region& region) {
    record_reader::read(region.segment(), region.get_object_index());
    content_.origin = position_of(segment(), fields().link("point"));
    const std::int32_t anchor = fields().integer("anchor");
    if (anchor >= 1 && anchor <= 9) content_.anchor = static_cast<std::uint32_t>(anchor);
    content_.flag = fields().integer("region_flag") == 1;
    std::set<std::int32_t> known;  // damaged files can name an area any number of times
    for (const std::int32_t link : fields().links("areas")) {
      const stored_object area(segment(), link);
      if (!area.is("PMI::Area") || !known.insert(link).second) continue;
      segment().count_copy(sizeof(region_area));
      content_.areas.emplace_back(segment(), area);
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

region_content& ug_pmi_region::content() {
  static region_content unreadable;
  return guarded<region_content&>(unreadable, [&]() -> region_content& {
    auto* made = content_.get(file().loading_lock(), [&] {
      const ug_om_segment::copying counted(segment());
      auto content = std::make_shared<region_content>();
      region_reader(*content).read(*this);
      return content;
    });
    return made ? **made : unreadable;
  });
}

region_area& ug_pmi_region::first_area() {
  static region_area none;
  return content().areas.empty() ? none : content().areas.front();
}

KELMUG_ERROR ug_pmi_region::GetBoundaryType(std::uint32_t& kind) { return kind = content().kind, KELMUG_OK; }

KELMUG_ERROR ug_pmi_region::GetOrigin(double* point) {
  give_vector(content().origin.value_or(point3{}), point);
  return content().origin ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_pmi_region::GetOriginAnchor(std::uint32_t& anchor) {
  anchor = content().origin ? content().anchor : 1;
  return content().origin ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_pmi_region::GetMatrix(UG_MATRIX*& matrix) { return matrix = content().matrix, KELMUG_OK; }

KELMUG_ERROR ug_pmi_region::GetAreaObjects(UG_ITERATOR*& objects) {
  objects = nullptr;
  if (content().kind == UG_REGION_ARBITRARY) return KELMUG_TYPE_NOT_APPLICABLE;
  if (!content().areas.empty()) objects = &first_area().objects;
  return KELMUG_OK;
}

KELMUG_ERROR ug_pmi_region::GetAreaFlag(std::uint8_t& mark) {
  mark = 0;
  if (content().kind >= UG_REGION_CYLINDER) return KELMUG_TYPE_NOT_APPLICABLE;
  mark = first_area().flag;
  return KELMUG_OK;
}

KELMUG_ERROR ug_pmi_region::give_size(UG_REGION_KIND kind, std::size_t which, double& size) {
  size = 0;
  if (content().kind != kind) return KELMUG_TYPE_NOT_APPLICABLE;
  if (first_area().kind == kind) size = first_area().sizes[which];
  return KELMUG_OK;
}

KELMUG_ERROR ug_pmi_region::give_end(std::size_t which, double* point) {
  const bool is_cylinder = first_area().kind == UG_REGION_CYLINDER;
  give_vector(is_cylinder ? first_area().ends[which] : point3{}, point);
  return content().kind == UG_REGION_CYLINDER ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_pmi_region::GetBoundaryObjects(UG_ITERATOR*& objects) {
  objects = nullptr;
  if (content().kind == UG_REGION_ARBITRARY) return KELMUG_TYPE_NOT_APPLICABLE;
  if (first_area().kind && first_area().kind != UG_REGION_ARBITRARY) objects = &first_area().boundary_objects;
  return KELMUG_OK;
}

KELMUG_ERROR ug_pmi_region::give_second_boundary(UG_REGION_KIND kind, UG_ITERATOR*& objects) {
  const bool has_one = content().kind == kind && first_area().kind == kind;
  objects = has_one ? &first_area().second_objects : nullptr;
  return has_one ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}
KELMUG_ERROR ug_pmi_region::GetAnnulusBoundaryObject(UG_ITERATOR*& objects) {
  return give_second_boundary(UG_REGION_ANNULUS, objects);
}
KELMUG_ERROR ug_pmi_region::GetCylinderBoundaryObject(UG_ITERATOR*& objects) {
  return give_second_boundary(UG_REGION_CYLINDER, objects);
}

KELMUG_ERROR ug_pmi_region::GetArbitraryBoundaryCount(std::uint32_t& count) {
  const bool is_arbitrary = content().kind == UG_REGION_ARBITRARY;
  count = is_arbitrary ? static_cast<std::uint32_t>(content().areas.size()) : 0;
  return is_arbitrary ? KELMUG_OK : KELMUG_TYPE_NOT_APPLICABLE;
}

KELMUG_ERROR ug_pmi_region::GetArbitraryBoundary(std::int32_t index, UG_ARBITRARY_REGION_AREA& area) {
  area = {};
  if (content().kind != UG_REGION_ARBITRARY) return KELMUG_TYPE_NOT_APPLICABLE;
  std::vector<region_area>& areas = content().areas;
  if (index < 0 || static_cast<std::size_t>(index) >= areas.size()) return KELMUG_INVALID_PARAMETER;
  region_area& found = areas[static_cast<std::size_t>(index)];
  area.objects = &found.objects;
  if (found.kind == UG_REGION_ARBITRARY) {
    area.boundary_objects = &found.boundary_objects;
    area.second_objects = &found.second_objects;
    give_vector(found.point, area.point);
  }
  if (found.hatch) area.hatch_objects = &*found.hatch;
  return KELMUG_OK;
}

KELMUG_ERROR ug_pmi_region::GetRegionFlag(std::uint8_t& mark) { return mark = content().flag, KELMUG_OK; }

KELMUG_ERROR ug_pmi_region::GetHatch(UG_ITERATOR*& objects) {
  objects = nullptr;
  if (content().kind == UG_REGION_ARBITRARY) return KELMUG_TYPE_NOT_APPLICABLE;
  if (content().areas.empty()) return KELMUG_OK;
  if (!first_area().hatch) return KELMUG_DATA_NOT_AVAILABLE;
  objects = &*first_area().hatch;
  return KELMUG_OK;
}

KELMUG_ERROR ug_pmi_region::GetProductDefinitionName(const char*& name) {
  name = definition_of(*this).name;
  return KELMUG_OK;
}
KELMUG_ERROR ug_pmi_region::GetProductDefinitionNumber(std::uint32_t& number) {
  number = definition_of(*this).number;
  return KELMUG_OK;
}

KELMUG_ERROR ug_pmi_region::IsSuppressed(std::uint8_t& is_suppressed) {
  return give_suppression(get_object_index(), is_suppressed);
}

}  // namespace kelmug
