// Where views are seen from, and what lights them.
#include <algorithm>
#include <memory>
#include <mutex>
#include <unordered_map>
#include <vector>

#include "annotations/drafted.h"
#include "drafting/view.h"
#include "geometry/point.h"
#include "objects/find_or_make.h"
#include "objects/nested_records.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Points to what stands in itself, so it must stay where it is.
struct camera {
  // Has to be asked for, since declaring the copy constructor takes away the implicit one.
  camera() = default;
  // In a copy, data.focus and data.lens would still point into the original. With copying deleted
  // there is no implicit move either, so cameras travel in a unique_ptr.
  camera(const camera&) = delete;
  camera& operator=(const camera&) = delete;

  UG_CAMERA_DATA data = {};
  UG_CAMERA_FOCUS focus = {};
  UG_CAMERA_LENS lens = {};
};

class camera_reader final : public record_reader {
 public:
  // The reading starts in the constructor's body, when `matrix` is already zeroed and virtual
  // calls reach this class. Begun in the base's constructor, it would miss take_member() below.
  camera_reader(ug_om_segment& segment, std::int32_t link) { read(segment, link); }
  using record_reader::fields;

  void take_member(record_cursor&, const member_value& value) override {
    if (value.member.name != "m_optTargetMatrix") return;
    const auto& numbers = value.fields.numbers;
    // Bounded on both sides: with 6 stored numbers the last three stay 0, and of 12 only the first
    // nine are taken.
    std::copy_n(numbers.begin(), std::min(numbers.size(), std::size(matrix)), matrix);
  }
  double matrix[9] = {};
};

void set_point(ug_om_segment& segment, std::int32_t link, double (&to)[3]) {
  // If the link leads to no point, the target keeps what it had, which for a new camera is zeros.
  if (ug_point* point = as<ug_point>(segment.object_at(link))) point->GetCoordinates(to);
}

// Gathers two things in one reading: the views that the object links to, and the values of its
// light. They can come in either order, so whether it is a light at all is known only once the
// reading is over.
class light_reader final : public record_reader {
 public:
  light_reader(ug_om_segment& segment, std::int32_t index) { read(segment, index); }

  void take_area(record_cursor& in, const record_area& area) override {
    if (area.kind != record_area::links && area.kind != record_area::one_link) return;
    for (const std::int32_t link : area.fields.links) {
      // Links can lead to other objects too; only views are kept.
      if (const auto* view = as<ug_view_base>(in.segment().object_at(link))) views.push_back(view);
    }
  }
  void take_nested(record_cursor&, const nested_record& record) override {
    if (!record.is("LIGHT")) return;
    const auto& numbers = record.fields.numbers;
    data.code1 = record.fields.integers[0];
    data.code2 = record.fields.integers[1];
    data.value = numbers[0];
    // Takes numbers[4] to numbers[9] and passes over 1 to 3, so a record needs at least ten
    // numbers and two integers.
    std::copy_n(&numbers[4], 6, data.directions);
    is_light = true;
  }

  std::vector<const ug_view_base*> views;
  UG_LIGHT_DATA data = {};
  bool is_light = false;
};

/// Lights name the views that they shine in.
class lights_of_part final : public part_data {
 public:
  // Turns the links round: each light is read once and then copied into the list of every view
  // that it names. Later, GetLights() needs only one lookup by view.
  explicit lights_of_part(ug_part& part) {
    ug_om_segment* main = part.get_segment(main_store);
    if (!main) return;
    const ug_om_segment::copying counted(*main);  // each view has its own list
    const ug_class_descriptor* classes[] = {main->find_class_by_names("UGS::LIGHT_source", "LIGHT_source"),
                                            main->find_class_by_names("UGS::RM_entity", "RM_entity")};
    for (const ug_class_descriptor* stored : classes) {
      for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
        light_reader found(*main, stored->first_index() + i);
        // The classes searched can also hold objects without a light record, which end here.
        if (!found.is_light) continue;
        // Counted before the copies are made: a light that names three views counts as three times
        // the size of its data.
        main->count_copy(found.views.size() * sizeof(found.data));
        found.data.name = found.GetName();
        for (const ug_view_base* view : found.views) by_view[view].push_back(found.data);
      }
    }
  }

  std::unordered_map<const ug_view_base*, std::vector<UG_LIGHT_DATA>> by_view;
};

/// Null when the link leads to none.
std::unique_ptr<camera> read_camera(ug_om_segment& segment, std::int32_t link) {
  if (!segment.is(link, "Display::Camera")) return nullptr;
  const camera_reader stored(segment, link);
  const stored_fields fields = stored.fields();
  const stored_fields perspective = fields.object("perspective");
  auto made = std::make_unique<camera>();

  UG_CAMERA_DATA& data = made->data;
  data.name = const_cast<camera_reader&>(stored).GetName();
  // Whether the host gets a lens depends on the perspective being on. The field lens_is_on is
  // something else and only goes into the lens itself.
  data.has_lens = perspective.integer("is_on") != 0;
  const std::vector<double> values = fields.numbers("values");
  // Values that the record lacks stay 0.
  std::copy_n(values.begin(), std::min(values.size(), std::size(data.values)), data.values);
  set_point(segment, fields.link("position"), data.position);
  set_point(segment, fields.link("target"), data.target);
  std::ranges::copy(stored.matrix, data.matrix);
  std::ranges::copy(stored.matrix, data.reversed_matrix);
  // The first and last three numbers change sign, the middle three stay. Two turned axes make a
  // half turn about the third, so the handedness stays: an identity matrix becomes one with -1, 1,
  // -1 on its diagonal.
  for (const std::size_t i : {0, 1, 2, 6, 7, 8}) data.reversed_matrix[i] = -data.matrix[i];

  made->lens = {.value1 = perspective.number("distance"),
                .code1 = fields.integer("lens_code1"),
                .is_on = fields.integer("lens_is_on") == 1,
                .value2 = fields.number("lens_value2"),
                .flag = fields.integer("lens_flag") != 0,
                .code2 = fields.integer("lens_code2"),
                .value3 = fields.number("lens_value3")};
  made->focus = {.flag = fields.integer("focus_flag") != 0,
                 .code = fields.integer("focus_code"),
                 .value = fields.number("focus_value")};
  data.has_focus = fields.integer("has_focus") != 0;
  // Focus and lens are filled in any case, but a host reaches them only through these pointers.
  // They stay valid because the camera lives on the heap and only its unique_ptr is passed on.
  data.focus = data.has_focus ? &made->focus : nullptr;
  data.lens = data.has_lens ? &made->lens : nullptr;
  return made;
}

/// Many views can share one. By object index.
struct cameras_of_part final : part_data {
  // Nothing is read ahead; GetCameraData() adds each camera when a view first asks.
  explicit cameras_of_part(ug_part&) {}
  std::unordered_map<std::int32_t, std::unique_ptr<camera>> by_link;
};

}  // namespace

UG_CAMERA_DATA* ug_view_base::GetCameraData() {
  return guarded(static_cast<UG_CAMERA_DATA*>(nullptr), [&]() -> UG_CAMERA_DATA* {
    // Views of one part share the map, so the lookup and the reading that may follow need the same
    // lock.
    const std::lock_guard lock(file().loading_lock());
    const std::int32_t link = view().link("camera");
    const std::unique_ptr<camera>& found =
        find_or_make(part().data<cameras_of_part>().by_link, link, [&] { return read_camera(segment(), link); });
    return found ? &found->data : nullptr;
  });
}

void ug_view_base::GetLights(UG_VIEW_LIGHTING& lighting) {
  lighting = {};
  // Old releases store them in another place.
  const stored_fields stored = view().has("lit") ? view() : parameters();
  // Looked up apart from `lit`, since one field can be in the view while the other is in the
  // parameters.
  const stored_fields with_value = view().has("lighting") ? view() : parameters();
  lighting.is_lit = stored.integer("lit") != 0;
  lighting.value = with_value.number("lighting");
  auto* lights = part().find_data<lights_of_part>();
  // From here on, returning early leaves a count of 0 and no lights, but the two values above
  // stand.
  if (!lights) return;
  const auto own = lights->by_view.find(this);
  if (own == lights->by_view.end()) return;
  lighting.count = static_cast<std::uint32_t>(own->second.size());
  // Points into the list that lights_of_part keeps. Its constructor is what fills these lists;
  // adding to one later could move its elements.
  lighting.lights = own->second.data();
}

}  // namespace kelmug
