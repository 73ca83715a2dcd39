/*
 * Reads the record of a mesh and answers the host's questions about it. Reading keeps only the
 * owner, unit, translucency, levels of detail and a link to the facets; find_facets() follows that
 * link when a question first needs it. Index lists then go through give_lists() and coordinates
 * through copy_coordinates(), both into memory that passes to the host. JT data takes a path of
 * its own: it is found by persistent ID in the part's jt_data, and meshes of one partition share
 * it. Reading can throw, so answers are built inside guarded(), and out values are cleared before
 * it starts.
 */
#include "geometry/faceted_model.h"

#include <algorithm>
#include <iterator>
#include <limits>

#include "format/release.h"
#include "geometry/face.h"
#include "geometry/facet_modeldata.h"
#include "geometry/part_facets.h"
#include "geometry/solid.h"
#include "objects/hand_out.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Units in which meshes can be made, in the order of their stored codes, which begin with 1.
constexpr struct {
  // The place in the table is the stored code less 1: code 3 finds units[2], the centimetre with
  // 10 mm. A row put in between would shift the codes of all rows behind it.
  UG_FACET_UNIT code;
  double millimetres;
} units[] = {{UG_FACET_UNIT_MICROMETRE, 0.001}, {UG_FACET_UNIT_MILLIMETRE, 1}, {UG_FACET_UNIT_CENTIMETRE, 10},
             {UG_FACET_UNIT_DECIMETRE, 100},    {UG_FACET_UNIT_METRE, 1000},   {UG_FACET_UNIT_KILOMETRE, 1e6},
             {UG_FACET_UNIT_INCH, 25.4},        {UG_FACET_UNIT_FOOT, 304.8},   {UG_FACET_UNIT_YARD, 914.4},
             {UG_FACET_UNIT_MIL, 0.0254}};

/// An array of arrays: the host gets all of them or none.
template <class Value>
class host_rows {
 public:
  // Room for `most` rows is made at once and add() doesn't check it, so callers must not add more.
  // What give() hasn't handed out is freed with the object, also when an allocation throws
  // halfway.
  explicit host_rows(std::size_t most) : rows_(host_array<Value*>(most)) {}
  host_rows(const host_rows&) = delete;
  host_rows& operator=(const host_rows&) = delete;
  ~host_rows() {
    // After give() has released rows_ it is null, and the rows belong to the host.
    for (std::size_t i = 0; rows_ && i < count_; ++i) release_host_memory(rows_[i]);
  }

  void add(const Value* values, std::size_t count) {
    // count_ grows only once the row has its memory, so the destructor never meets an unfilled
    // slot.
    rows_[count_] = host_array<Value>(count);
    std::copy_n(values, count, rows_[count_++]);
  }
  void give(std::int32_t& count, Value**& rows) {
    count = static_cast<std::int32_t>(count_);
    // Without rows the pointer stays as the caller set it, which is why callers set it to null
    // first.
    if (count > 0) rows = rows_.release();
  }

 private:
  host_owned<Value*> rows_;
  std::size_t count_ = 0;
};

}  // namespace

// --- reading ---

void ug_faceted_model::read_record(record_cursor& in) {
  constexpr std::uint16_t deleted = 6;
  set(listed, in.head(*this).object.status != deleted);
  std::vector<field_value> values;
  read_own_layers(in, values);
  const stored_fields fields(values);
  // An index into the segment, not yet followed: the object behind it may not be needed at all.
  facets_link_ = fields.link("facets");
  const std::vector<stored_fields> levels = fields.objects("levels");
  levels_.clear();
  levels_.reserve(levels.size());
  for (const stored_fields& level : levels) levels_.emplace_back(*this, level);
}

// Areas with one integer carry the translucency, areas with one link the owner. A body or face in
// the same segment takes precedence: it replaces an owner found earlier, while an occurrence is
// only taken as long as there is no owner.
void ug_faceted_model::take_area(record_cursor& in, const record_area& area) {
  if (area.kind == record_area::one_integer) translucency_ = static_cast<std::uint16_t>(area.fields.integers[0]);
  if (area.kind != record_area::one_link) return;
  ug_entity* linked = in.segment().object_at(area.fields.links[0]);
  if (as<ug_solid>(linked) || as<ug_face>(linked)) {
    owner_ = linked;
    // Lets the part find this mesh from its body or face.
    in.part().data<part_facets>().set_model(*linked, *this);
  } else if (!owner_) {
    // The link may lead by a reference into the assembly store, whose object is read now so that
    // the owner is complete when hosts ask for it.
    ug_entity* target = follow_reference(in.segment(), area.fields.links[0], assembly_store);
    if (!target || target->GetType() != UG_TYPE_ENTITY_OCCURRENCE) return;
    target->segment().read_on_demand(*target);
    owner_ = target;
  }
}

void ug_faceted_model::take_member(record_cursor&, const member_value& value) {
  // Any number is accepted here; has_unit() checks the range before it is used as an index.
  if (value.is("UGS::Facet::JT::Body", "m_units")) unit_ = value.integer(unit_);
}

/// The mesh of a body that isn't listed isn't either.
bool ug_faceted_model::is_in_list_of(std::int32_t) const {
  // Only a body can hide its mesh. With a face, an occurrence or no owner, the mesh's own listed
  // flag decides.
  const auto* body = as<ug_solid>(owner_);
  return is_listed() && (!body || body->is_in_list_of(UG_TYPE_BODY));
}

// Before nx6 nothing is read, from nx6 up to nx12 only subtype 77, and from nx12 on any subtype.
// Each mesh listed here gets a pointer back to this partition, which changes its GetSubType() to 3
// and makes find_jt_data() search under the partition's ID. Links to other objects are passed
// over.
void ug_body_partition::read_record(record_cursor& in) {
  constexpr std::int32_t of_meshes = 77;
  const std::int32_t subtype = in.head(*this).object.subtype;
  if (in.version() < nx6 || (subtype != of_meshes && in.version() < nx12)) return;
  models_.clear();
  for (std::int32_t count = in.list_count(4); count > 0; --count) {
    if (auto* model = as<ug_faceted_model>(in.linked_object())) {
      model->set_body_partition(*this);
      models_.push_back(model);
    }
  }
}

bool ug_faceted_model::shows_body_or_face() const { return as<ug_solid>(owner_) || as<ug_face>(owner_); }

// The type is both stored and returned; 0xFFFFFFFF stands for no owner.
std::uint32_t ug_faceted_model::GetOwner(UG_ENTITY*& owner, std::uint32_t& type) {
  owner = owner_;
  type = owner_ ? static_cast<std::uint32_t>(owner_->GetType()) : 0xFFFFFFFF;
  return type;
}

// --- facets ---

ug_facet_topologydata* ug_faceted_model::find_facets() {
  const auto* reference = as<ug_reference_entity>(segment().try_object_at(facets_link_));
  if (!reference) return nullptr;
  return guarded<ug_facet_topologydata*>(nullptr, [&] {
    ug_facet_topologydata** found = facets_.get(part().loading_lock(), [&] {
      return part().data<part_facets>().find_facets(GetPersistentId(), reference->get_target_id());
    });
    return found ? *found : nullptr;
  });
}

template <class Answer, class Ask>
Answer ug_faceted_model::ask_facets(Answer without, Ask ask) {
  // find_facets() catches its own errors; this guard is for `ask`, which may read the lists and
  // throw. `without` answers for both missing and unreadable facets.
  return guarded(without, [&] {
    ug_facet_topologydata* facets = find_facets();
    return facets ? ask(*facets) : without;
  });
}

std::int32_t ug_faceted_model::GetFacetCount() {
  // Each facet has one entry in `ends`, so their number is the number of facets.
  return ask_facets(0, [](auto& facets) { return static_cast<std::int32_t>(facets.lists()->ends.size()); });
}

UG_FACET* ug_faceted_model::GetFacet(std::int32_t index) {
  return ask_facets<UG_FACET*>(nullptr, [&](auto& facets) { return facets.facet_at(index); });
}

std::uint8_t ug_faceted_model::GetKindFlag() {
  return ask_facets<std::uint8_t>(0, [](auto& facets) { return facets.about().kind_flag; });
}

const UG_FACETING* ug_faceted_model::GetHeaderInfo() {
  return ask_facets<const UG_FACETING*>(nullptr, [](auto& facets) { return &facets.about().faceting; });
}

/// Hands out what `copy()` makes of the lists of facets, in whatever way they are missing.
template <class Value, class Copy>
KELMUG_ERROR ug_faceted_model::give_lists(std::int32_t& count, Value*& list, Copy copy) {
  count = 0;
  list = nullptr;
  const KELMUG_ERROR error = guarded(KELMUG_OUT_OF_MEMORY, [&] {
    ug_facet_topologydata* facets = find_facets();
    if (!facets) return KELMUG_FILE_CORRUPTED;
    // The shared pointer lives until copy() returns, so the lists stay alive even if
    // forget_lists() is called meanwhile.
    copy(*facets->lists());
    return KELMUG_OK;
  });
  // Hosts see only three results here: any other error from reading becomes KELMUG_FILE_CORRUPTED.
  return error == KELMUG_OK || error == KELMUG_OUT_OF_MEMORY ? error : KELMUG_FILE_CORRUPTED;
}

KELMUG_ERROR ug_faceted_model::give_corners(facet_lists::corner_list which, std::int32_t& count,
                                            std::uint32_t*& indices) {
  // One flat list with the corners of all facets in turn; GetFacetVertexCounts() tells where to
  // divide it.
  return give_lists(count, indices,
                    [&](const facet_lists& lists) { indices = host_records(lists.corners[which], count); });
}

KELMUG_ERROR ug_faceted_model::give_corners(facet_lists::corner_list which, std::int32_t& count,
                                            std::uint32_t**& indices) {
  return give_lists(count, indices, [&](const facet_lists& lists) {
    const std::vector<std::uint32_t>& corners = lists.corners[which];
    // A mesh may lack one of the lists, such as the normals. It then gives no rows, and the loop
    // below doesn't index into an empty vector.
    const std::size_t facet_count = corners.empty() ? 0 : lists.ends.size();
    host_rows<std::uint32_t> rows(facet_count);
    for (std::size_t i = 0; i < facet_count; ++i) rows.add(&corners[lists.begin_of(i)], lists.size_of(i));
    rows.give(count, indices);
  });
}

KELMUG_ERROR ug_faceted_model::GetFacetVertexCounts(std::int32_t& count, std::uint32_t*& corners) {
  return give_lists(count, corners, [&](const facet_lists& lists) {
    std::vector<std::uint32_t> sizes(lists.ends.size());
    // `ends` holds running totals: ends of 3 and 7 mean facets with 3 and 4 corners.
    for (std::size_t i = 0; i < sizes.size(); ++i) sizes[i] = lists.size_of(i);
    corners = host_records(sizes, count);
  });
}

KELMUG_ERROR ug_faceted_model::GetFacetVertexIndices(std::int32_t& count, std::uint32_t**& indices) {
  return give_corners(facet_lists::vertices, count, indices);
}

KELMUG_ERROR ug_faceted_model::GetVertexIndices(std::int32_t& count, std::uint32_t*& indices) {
  return give_corners(facet_lists::vertices, count, indices);
}

KELMUG_ERROR ug_faceted_model::GetFacetSecondIndices(std::int32_t& count, std::uint32_t**& indices) {
  return give_corners(facet_lists::normals, count, indices);
}

KELMUG_ERROR ug_faceted_model::GetSecondIndices(std::int32_t& count, std::uint32_t*& indices) {
  return give_corners(facet_lists::normals, count, indices);
}

KELMUG_ERROR ug_faceted_model::GetFacetThirdIndices(std::int32_t& count, std::uint32_t**& indices) {
  return give_corners(facet_lists::neighbours, count, indices);
}

KELMUG_ERROR ug_faceted_model::GetThirdIndices(std::int32_t& count, std::uint32_t*& indices) {
  return give_corners(facet_lists::neighbours, count, indices);
}

KELMUG_ERROR ug_faceted_model::GetFacetColors(std::int32_t& count, std::int32_t*& colors) {
  // The list can be shorter than the number of facets; those behind its end have no color.
  return give_lists(count, colors, [&](const facet_lists& lists) { colors = host_records(lists.colors, count); });
}

void ug_faceted_model::FreeFacetData() {
  if (ug_facet_topologydata* facets = find_facets()) facets->forget_lists();
}

// --- coordinates ---

/// Null for a mesh without facets.
host_owned<double> ug_faceted_model::copy_coordinates(facet_lists::corner_list list, std::int32_t& count) {
  count = 0;
  ug_facet_topologydata* facets = find_facets();
  ug_facet_modeldata* stored = facets ? facets->about().coordinates : nullptr;
  if (!stored) return nullptr;
  const bool are_vertices = list == facet_lists::vertices;
  const double scale = are_vertices ? units_per_metre(part()) : 1;
  const auto& block = are_vertices ? stored->vertices() : stored->normals();
  if (block.count() == 0) return nullptr;
  // Multiplied as size_t: 800 million points need 2.4 billion numbers, more than a 32-bit count
  // can hold.
  host_owned<double> coordinates(host_array<double>(3 * static_cast<std::size_t>(block.count())));
  stored->copy(block, scale, coordinates.get());
  count = block.count();
  // Only a mesh whose owner is shown through a component is moved; otherwise the coordinates stay
  // as stored.
  const double* m = owner_ ? find_place_of_occurrence(*owner_) : nullptr;
  if (!m) return coordinates;
  for (double* at = coordinates.get(); at != coordinates.get() + 3 * static_cast<std::size_t>(count); at += 3) {
    // Kept aside because at[] is overwritten row by row. Row 1 takes its factors from m[4] to m[6]
    // and its shift from m[7] / m[15]. Normals are directions, so they are turned but not shifted.
    const double x = at[0], y = at[1], z = at[2];
    for (int row = 0; row < 3; ++row) {
      const double* of_row = m + 4 * row;
      at[row] = x * of_row[0] + y * of_row[1] + z * of_row[2] + (are_vertices ? of_row[3] / m[15] : 0);
    }
  }
  return coordinates;
}

KELMUG_ERROR ug_faceted_model::give_coordinates(facet_lists::corner_list list, std::int32_t& count,
                                                double*& coordinates) {
  count = 0;
  coordinates = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    // A mesh without coordinates is no error here: the host gets KELMUG_OK, a count of 0 and null.
    coordinates = copy_coordinates(list, count).release();
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_faceted_model::give_coordinates(facet_lists::corner_list list, std::int32_t& count, double**& points) {
  count = 0;
  points = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    std::int32_t point_count = 0;
    const host_owned<double> coordinates = copy_coordinates(list, point_count);
    host_rows<double> rows(static_cast<std::size_t>(point_count));
    for (std::int32_t i = 0; i < point_count; ++i) rows.add(&coordinates[3 * static_cast<std::size_t>(i)], 3);
    rows.give(count, points);
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_faceted_model::GetVertices(std::int32_t& count, double*& coordinates) {
  return give_coordinates(facet_lists::vertices, count, coordinates);
}

KELMUG_ERROR ug_faceted_model::GetVertexPoints(std::int32_t& count, double**& points) {
  return give_coordinates(facet_lists::vertices, count, points);
}

KELMUG_ERROR ug_faceted_model::GetNormals(std::int32_t& count, double*& coordinates) {
  return give_coordinates(facet_lists::normals, count, coordinates);
}

KELMUG_ERROR ug_faceted_model::GetNormalVectors(std::int32_t& count, double**& vectors) {
  return give_coordinates(facet_lists::normals, count, vectors);
}

bool ug_faceted_model::has_unit() const { return unit_ >= 1 && unit_ <= std::ssize(units); }

// --- levels of detail and JT data ---

KELMUG_ERROR ug_faceted_model::GetLod(std::int32_t index, UG_FACETED_MODEL_LOD*& level) {
  return hand_out_item(levels_, index, level);
}

KELMUG_ERROR ug_faceted_model::GetLodItemCount(std::int32_t level, std::uint32_t& count) {
  UG_FACETED_MODEL_LOD* found = nullptr;
  const KELMUG_ERROR error = GetLod(level, found);
  // Without such a level the count is 0, and the error is the one from GetLod().
  count = found ? static_cast<std::uint32_t>(found->GetSecondCount()) : 0;
  return error;
}

KELMUG_ERROR ug_faceted_model::GetLodItem(std::int32_t level, std::uint32_t index, UG_COLOR*& color) {
  color = nullptr;
  UG_FACETED_MODEL_LOD* found = nullptr;
  const KELMUG_ERROR error = GetLod(level, found);
  return found ? found->GetSecondObject(static_cast<std::int32_t>(index), color) : error;
}

std::int32_t ug_faceted_model::GetChildModelCount() {
  // The children are the meshes of the partition, this one among them, so each mesh in it reports
  // the same list.
  return partition_ ? static_cast<std::int32_t>(partition_->models().size()) : 0;
}

UG_ENTITY* ug_faceted_model::GetChildModel(std::int32_t index) {
  return partition_ ? for_host(value_at(partition_->models(), index)) : nullptr;
}

// Throws for subtypes other than 2 and 3. Meshes in a partition report 3 and so pass, and their
// shared data stands under the partition's ID instead of their own.
const jt_data::piece& ug_faceted_model::find_jt_data() {
  constexpr std::int32_t kinds_with_jt_data[] = {2, 3};
  if (std::ranges::find(kinds_with_jt_data, GetSubType()) == std::end(kinds_with_jt_data)) {
    throw read_error(KELMUG_JT_FAILED, "a mesh of another kind");
  }
  return part().data<jt_data>().find(partition_ ? partition_->GetPersistentId() : GetPersistentId());
}

KELMUG_ERROR ug_faceted_model::GetJtData(std::uint32_t& size, std::uint8_t*& bytes) {
  size = 0;
  bytes = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const jt_data::piece& piece = find_jt_data();
    // The host's size has 32 bits, while the piece's can be larger; WriteJtFile() has no such
    // limit.
    if (piece.size > std::numeric_limits<std::uint32_t>::max()) return KELMUG_JT_FAILED;
    host_owned<std::uint8_t> copy(host_array<std::uint8_t>(static_cast<std::size_t>(piece.size)));
    part().data<jt_data>().read(piece.offset, {copy.get(), static_cast<std::size_t>(piece.size)});
    // Set only after the read has succeeded, so a failure leaves 0 and null.
    size = static_cast<std::uint32_t>(piece.size);
    bytes = copy.release();
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_faceted_model::WriteJtFile(const ug_wchar* path) {
  return guarded(KELMUG_READ_FAILED, [&] {
    // Looked up before the file is created, so a mesh without JT data leaves the path untouched.
    const jt_data::piece& piece = find_jt_data();
    output_file file;
    if (!path || file.create(path) != KELMUG_OK) return KELMUG_INVALID_OUTPUT_PATH;
    constexpr std::uint64_t most_at_once = 1 << 20;
    std::vector<std::uint8_t> bytes;
    // Goes in steps of at most 1 MiB to keep memory small: 2.5 MiB are read as 1, 1 and 0.5 MiB.
    // The last resize shrinks the buffer, so `done` ends exactly at the size.
    for (std::uint64_t done = 0; done < piece.size; done += bytes.size()) {
      bytes.resize(static_cast<std::size_t>(std::min(piece.size - done, most_at_once)));
      part().data<jt_data>().read(piece.offset + done, bytes);
      if (!file.write(bytes.data(), bytes.size())) return KELMUG_INVALID_OUTPUT_PATH;
    }
    // The file counts only once committed; the returns above leave without that.
    return file.commit() ? KELMUG_OK : KELMUG_INVALID_OUTPUT_PATH;
  });
}

std::int32_t ug_faceted_model::GetUnitCodeFor() { return has_unit() ? units[unit_ - 1].code : UG_FACET_UNIT_NONE; }

double ug_faceted_model::GetUnitFactor() {
  // A mesh without a known unit counts as made in metres. For centimetres the factor is 10 in a
  // metric part and 10 / 25.4, about 0.394, in an inch part.
  const double millimetres = has_unit() ? units[unit_ - 1].millimetres : 1000;
  return part().header().inch ? millimetres / 25.4 : millimetres;
}

}  // namespace kelmug
