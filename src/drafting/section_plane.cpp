/*
 * Builds the object that describes how a view cuts the model, with its kind, planes, sizes, color
 * and matrix. make_section_plane is the way in: it takes an old section from the view's own fields
 * if there is one, and otherwise follows the links from the view through the section's owner to
 * the stored cut. Depending on the class of the cut, set_box or set_plane fills in kind, sizes and
 * planes. set_matrix has to run after them, as it works from the first plane. The getters then
 * answer from the finished fields and read nothing more.
 */
#include "drafting/section_plane.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <optional>

#include "format/release.h"
#include "objects/entity.h"
#include "objects/hand_out.h"
#include "objects/layers.h"
#include "objects/part_file.h"
#include "objects/record_cursor.h"

namespace kelmug {
namespace {

using clip_plane = ug_section_plane::clip_plane;
// Stands for a width or height that nothing bounds, so that a caller can still compare with it as
// with any other size.
constexpr double no_limit = std::numeric_limits<double>::max();

std::optional<clip_plane> read_clip_plane(ug_om_segment& segment, std::int32_t link) {
  const stored_object stored(segment, link);
  if (!stored.is("Display::ClipPlane")) return {};
  clip_plane plane;
  plane.offset = stored.number("offset");
  const stored_fields place = stored.object("plane");
  std::ranges::copy(place.numbers("axes"), plane.data.axes);
  std::ranges::copy(place.numbers("origin"), plane.data.origin);
  return plane;
}

// Compares three numbers, cut off after six decimals: 0.5000001 and 0.5000004 both become 500000
// and count as equal. Opposite directions differ, since the sign stays.
bool point_the_same_way(const double* a, const double* b) {
  constexpr double precision = 1e6;
  return std::equal(a, a + 3, b,
                    [](double x, double y) { return std::trunc(x * precision) == std::trunc(y * precision); });
}

/// A box is cut by three planes. The first plane of its owner tells which of them limits what.
void set_box(ug_section_plane& section, ug_om_segment& segment, const stored_fields& box, const stored_fields& owner) {
  section.kind = UG_SECTION_BOX;
  clip_plane reference;
  const ug_om_segment::copying counted(segment);  // many views can share an owner of many sections
  const std::vector<std::int32_t> siblings = owner.links("sections");
  segment.count_copy(siblings.size() * sizeof(reference));
  for (const std::int32_t link : siblings) {
    const stored_object sibling(segment, link);
    if (!sibling.is("Display::PlaneSection")) continue;
    // The first plane section ends the search, even if its clip plane can't be read.
    if (const auto found = read_clip_plane(segment, sibling.link("clip_plane"))) reference = *found;
    break;
  }
  std::optional<clip_plane> by_row[3];
  std::optional<clip_plane> spare;
  for (const std::int32_t link : box.links("clip_plane")) {
    const auto plane = read_clip_plane(segment, link);
    if (!plane) continue;
    // The plane's third axis is held against the three axes of the reference. If it matches the
    // second, row is 1 and the plane's offset becomes the height. Row 3 means that none matches,
    // and the plane becomes the spare.
    std::size_t row = 0;
    while (row < 3 && !point_the_same_way(&plane->data.axes[6], &reference.data.axes[3 * row])) ++row;
    (row < 3 ? by_row[row] : spare) = plane;
  }
  double* const sizes[] = {&section.width, &section.height, &section.depth};
  for (std::size_t row = 0; row < 3; ++row) {
    // A row without a plane takes the spare one, unless that has offset 0. This has to happen
    // before the size is read from the row.
    if (!by_row[row] && spare && spare->offset != 0) by_row[row] = spare;
    *sizes[row] = by_row[row] ? by_row[row]->offset : 0;
  }
  // The plane that limits the depth goes first, because set_matrix takes its axes and origin from
  // planes[0].
  for (const std::size_t row : {2, 0, 1}) {
    if (by_row[row]) section.planes.push_back(*by_row[row]);
  }
}

void set_plane(ug_section_plane& section, ug_om_segment& segment, const stored_fields& stored) {
  section.kind = stored.is("Display::ParallelSection") ? UG_SECTION_PARALLEL : UG_SECTION_PLAIN;
  section.width = section.height = no_limit;
  const auto plane = read_clip_plane(segment, stored.link("clip_plane"));
  // The section then keeps its kind and its unlimited width and height, with depth 0 and no
  // planes.
  if (!plane) return;
  section.depth = plane->offset;
  section.planes.push_back(*plane);
}

void set_matrix(ug_section_plane& section) {
  const UG_SECTION_PLANE_DATA first = section.planes.empty() ? UG_SECTION_PLANE_DATA{} : section.planes[0].data;
  std::array<double, 16> values = {};
  // The axes become the first three rows, and the origin goes into the fourth place of each: an
  // origin of 5, 6, 7 lands in values[3], values[7] and values[11].
  for (std::size_t row = 0; row < 3; ++row) {
    std::copy_n(&first.axes[3 * row], 3, &values[4 * row]);
    values[4 * row + 3] = first.origin[row];
  }
  values[15] = 1;
  section.matrix = ug_matrix4X4(values);
}

/// Up to NX 5 a view could have one plane, which no other object knew.
std::unique_ptr<ug_section_plane> make_old_section(ug_om_segment& segment, const stored_fields& stored) {
  auto section = std::make_unique<ug_section_plane>();
  // The reference holds only while nothing else is added to planes, as a vector can move its items
  // when it grows.
  clip_plane& plane = section->planes.emplace_back();
  const std::vector<double> axes = stored.numbers("axes");
  const std::vector<double> origin = stored.numbers("origin");
  const std::vector<double> depths = stored.numbers("depths");
  const std::vector<double> extents = stored.numbers("extents");
  const std::vector<double> options = stored.numbers("options");
  if (axes.size() != 9 || origin.size() != 3 || depths.size() != 2) return nullptr;
  std::ranges::copy(axes, plane.data.axes);
  std::ranges::copy(origin, plane.data.origin);

  const double mode = options.empty() ? 0 : options[0];
  constexpr std::int32_t layout_of_nx3 = 47;  // the first parts of NX 3 have the version code of NX 2
  const ug_class_descriptor* views = segment.find_class_by_names("UGS::VIEW_base", "VIEW_base");
  // In views of the earlier layout the mode isn't looked at, and the section is parallel. From 47
  // on, mode 2 is parallel, 6 a box, and others stay plain.
  if (!views || views->version() < layout_of_nx3 || mode == 2) {
    section->kind = UG_SECTION_PARALLEL;
  } else if (mode == 6) {
    section->kind = UG_SECTION_BOX;
  }
  // Depths of -2 and 5 give 7. A plain section keeps 0.
  if (section->kind != UG_SECTION_PLAIN) section->depth = depths[1] - depths[0];
  section->width = section->height = no_limit;
  // Only a box with four extents gets a bounded width and height; a box without them stays
  // unlimited.
  if (section->kind == UG_SECTION_BOX && extents.size() == 4) {
    section->width = extents[1] - extents[0];
    section->height = extents[3] - extents[2];
  }
  section->has_color = options.size() > 2 && options[2] != 0;
  if (section->has_color) section->color = segment.file().find_color(stored.integer("color"));
  set_matrix(*section);
  return section;
}

/// A section whose attributes are no object of their own: they stand in its record, behind the index of another class or
/// of none.
std::vector<field_value> read_with_attributes(const ug_class_descriptor& stored, std::int32_t link) {
  std::vector<field_value> values;
  const auto add = [&](field_name name, std::int32_t value) {
    values.emplace_back(name.hash, field_value::integer, value);
  };
  try {
    // A stand-by object that lives only for this reading: the cursor needs an entity to open, and
    // none is wanted in the part.
    ug_entity nobody;
    nobody.attach(stored, link, 0);
    record_cursor in(stored);
    in.open(nobody);
    read_layers_before(in, "attributes", values);
    // From here the fields are read by position. Values that nobody needs must still be read or
    // skipped, or color and has_color would come from the wrong bytes.
    in.u16();
    add("color", in.i32());
    in.i32();
    in.skip_tags(1);
    add("has_color", in.u8());
    // Versions after nx5 have one byte more here.
    in.skip(in.version() > nx5 ? 7 : 6);
    in.i32();
    read_layers_behind(in, "attributes", values);
  } catch (const read_error&) {
    // What was read before stays.
  }
  return values;
}

}  // namespace

KELMUG_ERROR ug_section_plane::GetPlane(std::int32_t index, UG_SECTION_PLANE_DATA& plane) {
  const clip_plane* const found = item_at(planes, index);
  // The plane is written in both cases, so a caller with a wrong index doesn't keep old values.
  plane = found ? found->data : UG_SECTION_PLANE_DATA{};
  return found ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

std::unique_ptr<ug_section_plane> make_section_plane(ug_om_segment& segment, const stored_fields& view) {
  if (const stored_fields old = view.object("old_section")) return make_old_section(segment, old);
  const std::int32_t link = view.link("section");
  const stored_object named(segment, link);
  const bool has_name = named.is("Display::DynamicSection") || named.is("PMI::DynamicSection");
  // The view's link may lead to a dynamic section, which has the name and leads on to the owner,
  // or straight to the owner. Anything else means no section.
  if (!has_name && !named.is("Display::SectionOwner")) return nullptr;

  auto section = std::make_unique<ug_section_plane>();
  if (has_name) {
    constexpr std::int32_t grid = 52;
    ug_entity* shown = segment.object_at(named.link("grid"));
    section->name = named.text("section_name");
    // The link alone isn't enough: it has to lead to an object of type 52.
    section->has_grid = shown && shown->GetType() == grid;
  }
  const stored_object owner(segment, has_name ? named.link("owner") : link);
  // A named section without an owner is still handed out, with its name and grid flag but without
  // planes.
  if (!owner.is("Display::SectionOwner")) return section;
  const stored_object stored_cut(segment, owner.link("section"));
  stored_fields cut = stored_cut, attributes = stored_cut.object("attributes");
  std::vector<field_value> with_attributes;
  if (cut.is("Display::Section") && !attributes.is("Display::SectionAttributes")) {
    const ug_class_descriptor& stored = *segment.class_of(owner.link("section"));
    with_attributes = read_with_attributes(stored, owner.link("section"));
    // Cut and attributes now are the same fields, since both came from one record. The class goes
    // along so that the cut can still be asked what it is.
    cut = attributes = stored_fields(with_attributes, &stored);
  }
  if (cut.is("Display::BoxSection")) {
    set_box(*section, segment, cut, owner);
  } else if (cut.has("clip_plane")) {
    set_plane(*section, segment, cut);
  }
  set_matrix(*section);
  if (attributes.integer("has_color") != 0) {
    section->has_color = true;
    section->color = segment.file().find_color(attributes.integer("color"));
  }
  return section;
}

}  // namespace kelmug
