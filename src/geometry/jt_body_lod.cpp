/*
 * Answers for one level of detail of a mesh: its faces, how they form groups, and the colors of
 * both. The constructor takes all numbers from the stored fields; faces and colors are looked up
 * through the mesh's part and segment only when asked for. Groups are ranges in the list of faces,
 * and the list made for a group is kept in its slot of groups_.
 */
#include "geometry/jt_body_lod.h"

#include <algorithm>
#include <mutex>

#include "geometry/face.h"
#include "geometry/faceted_model.h"
#include "objects/hand_out.h"
#include "part/part.h"

namespace kelmug {

// groups_ gets one slot per entry of group_starts_, so the class must declare group_starts_ before
// it.
ug_jt_body_lod::ug_jt_body_lod(ug_faceted_model& model, const stored_fields& stored)
    : model_(model),
      faces_(stored.integers("faces")),
      group_starts_(stored.integers("group_starts")),
      groups_(std::make_unique<lazy<ug_iterator>[]>(group_starts_.size())),
      group_colors_{stored.integers("group_colors"), stored.integers("group_translucencies")},
      face_colors_{stored.integers("face_colors"), stored.integers("face_translucencies")} {
  const std::vector<double> tolerances = stored.numbers("tolerances");
  std::ranges::copy(tolerances, tolerances_.begin());
  // Groups follow each other. In a damaged list each of them could have all faces.
  std::int32_t last = 0;
  // Starts of 0, 5, 3, 8 become 0, 5, -1, 8. As size_t the -1 is huge, so GetGroupFaces() refuses
  // group 2, which begins there, and group 1, which ends there.
  for (std::int32_t& start : group_starts_) {
    if (start < last) start = -1;
    last = std::max(last, start);
  }
}

std::int32_t ug_jt_body_lod::GetListKind() {
  const bool of_groups = GetSecondCount() > 0;
  if (GetFirstCount() > 0) return of_groups ? UG_LOD_COLORS_OF_BOTH : UG_LOD_COLORS_OF_FACES;
  return of_groups ? UG_LOD_COLORS_OF_GROUPS : UG_LOD_COLORS_NONE;
}

// The list holds color numbers, which the part resolves on each call. An index out of range leaves
// null.
KELMUG_ERROR ug_jt_body_lod::give(const color_list& list, std::int32_t index, UG_COLOR*& color) const {
  color = nullptr;
  const std::int32_t* found = item_at(list.colors, index);
  return found ? hand_out_read(color, [&] { return model_.part().find_color(*found); }) : KELMUG_INVALID_PARAMETER;
}

// Checked against its own list, whose length needn't match that of the colors.
KELMUG_ERROR ug_jt_body_lod::color_list::give_translucency(std::int32_t index, std::uint32_t& translucency) const {
  const std::int32_t* found = item_at(translucencies, index);
  translucency = found ? static_cast<std::uint32_t>(*found) : 0;
  return found ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
}

UG_ENTITY* ug_jt_body_lod::GetFace(std::int32_t index) {
  const std::int32_t* id = item_at(faces_, index);
  if (!id) return nullptr;
  return guarded<UG_ENTITY*>(nullptr, [&] {
    const std::lock_guard lock(model_.part().loading_lock());
    // An ID that belongs to something other than a face gives null.
    return for_host(as<ug_face>(model_.segment().object_by_id(static_cast<std::uint32_t>(*id))));
  });
}

// Needs begin <= end <= faces_.size(). Objects that aren't faces are left out, so the result can
// be shorter than the range.
ug_iterator ug_jt_body_lod::faces_of(std::size_t begin, std::size_t end) const {
  object_list faces;
  for (std::size_t i = begin; i < end; ++i) {
    ug_entity* object = model_.segment().object_by_id(static_cast<std::uint32_t>(faces_[i]));
    if (as<ug_face>(object)) faces.add(object);
  }
  return ug_iterator(std::move(faces));
}

KELMUG_ERROR ug_jt_body_lod::GetGroupFaces(std::int32_t group, UG_ITERATOR*& faces) {
  // Set first, so that each error below leaves the host an empty list.
  faces = empty_list();
  if (faces_.empty() || !model_.shows_body_or_face()) return KELMUG_DATA_NOT_AVAILABLE;
  const std::int32_t* start = item_at(group_starts_, group);
  if (!start) return KELMUG_INVALID_PARAMETER;
  // Added in 64 bits so that the highest index can't overflow. The last group has no next start
  // and runs to the end of faces_.
  const std::int32_t* next = item_at(group_starts_, std::int64_t{group} + 1);
  const auto begin = static_cast<std::size_t>(*start);
  const std::size_t end = next ? static_cast<std::size_t>(*next) : faces_.size();
  if (begin > end || end > faces_.size()) return KELMUG_READ_FAILED;
  return hand_out_read(faces, [&] {
    return list_for_host(model_.part().loading_lock(), groups_[static_cast<std::size_t>(group)],
                         [&] { return faces_of(begin, end); });
  });
}

}  // namespace kelmug
