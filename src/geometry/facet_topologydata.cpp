/*
 * Reads the facets of a mesh from its record and hands them out as objects. Releases laid out the
 * record differently, so layout_of picks a string of words, and facet_reader goes through it word
 * by word to fill the lists and a summary. The lists can be dropped with forget_lists and are read
 * again when somebody asks, whereas the summary stays from the first reading.
 */
#include "geometry/facet_topologydata.h"

#include <algorithm>
#include <mutex>
#include <string>
#include <string_view>
#include <utility>

#include "format/release.h"
#include "geometry/facet_modeldata.h"
#include "objects/hand_out.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// How releases lay out the record behind its faceting. Of rows with the same release, the last whose build fits holds.
/// Words are fields that are passed over, see `record_cursor::fields`, or:
///   V ends of the facets, C colours of runs of facets, x y z numbers of vertices, normals and neighbours;
///   M link to the coordinates, H code of the faceting, K flag, k flag that only 1 sets;
///   P an optional pair, O colours that count as absent for a malformed mark, B a byte since layout 41;
///   ~ goes on behind | if H was -1.
constexpr struct facet_layout {
  // A row without a build also serves later releases until a newer row fits. One with a build
  // holds for this release alone.
  int since;
  // Compared with the beginning of the store's release name; an empty one fits any name.
  std::string_view build;
  const char* words;
} facet_layouts[] = {
    {v13, "", "b I l P V x z y b l P P i l 3i H 2b K"},
    {v17, "", "d b l P V P P I M 2i H 3i l 3i 2h 3b K 2b x y z"},
    {v18, "", "d b h l 3s C V M H 3i l 5i 2h b K 4b x y z"},
    {nx1, "", "d b h l 3s C V M H ~ 3i l 5i 2h 3b K 2b x y z | 2i l 5i H 2i 2b K 3b x y z"},
    {nx1, "Unigraphics NX 1.0.0", "d b h l 3s C V M H ~ 3i l 5i 2h b K 4b x y z | 2i l 5i H 2i 2b K 3b x y z"},
    {nx2, "", "d I h l 3s C V M l 2i l 5i H i 2h 3b K 2b x y z"},
    {nx3, "", "3d l 3s C V M l G h l 5i H 6i 2h K 6b x y z"},
    {nx3, "NX 3.0.0.11", "d b h l 3s C V M l G h l 5i H 6i 2h K 6b x y z"},
    {nx3, "NX 3.0.0.13", "d b h l 3s C V M l G b h i l 5i H 2i K 5b x y z"},
    {nx3, "NX 3.0.0.16", "d b h l 3s C V M l G i l 5i H 6i h 4b x y z"},
    {nx3, "NX 3.0.0.17", "d b h l 3s C V M l G i l 5i H 4i h 2b k 3b x y z"},
    {nx3, "NX 3.0.0.18", "2d h l 3s C V M l G i l 5i H 3i 2h b k 4b x y z"},
    {nx3 + 1, "", "3d l 3s C V i M I h l 5i H 6i 2h 4b K 2b x y z"},
    {nx4, "", "3d l 3s C V i M I h b I 4i H 6i l i 2h 4b K 2b x y z"},
    {nx5, "", "3d l 3s C V i M I h I 5i H 5i 2l 2h 4b K 2b x y z"},
    {nx6, "", "3d l s V M I h 2s O l I 3i H i l 7i 2h 4b K 2b B x y z"},
    {nx75, "", "3d l s V M G h 2s O l I 3i H i l 8i 2h 4b K 2b B x y z"},
};

/// A part keeps the facets of older releases as they are, so their own store tells who wrote them.
int release_of(const ug_om_segment& store) {
  constexpr struct {
    std::string_view name;
    int version;
  } releases[] = {{"Unigraphics V15", v15}, {"Unigraphics V16", v16}, {"Unigraphics V17", v17}, {"V18", v18},
                  {"NX 1.0", nx1},          {"NX V1.0", nx1},         {"NX 2.0", nx2},          {"V2.0", nx2},
                  {"NX 3.0", nx3},          {"NX V3.0", nx3}};
  const int version = store.file().get_version_code();
  // From nx4 on the version code is taken as it stands. Below that the name in the store goes
  // first, and the code is used only when no name is found in it.
  if (version >= nx4) return version;
  for (const auto& release : releases) {
    if (store.release_name().find(release.name) != std::string::npos) return release.version;
  }
  return version;
}

const char* layout_of(const ug_om_segment& store) {
  const int release = release_of(store);
  // Holds when no row fits, so there is a layout even for releases before v13.
  const facet_layout* found = &facet_layouts[0];
  for (const facet_layout& layout : facet_layouts) {
    const bool fits = release >= layout.since && store.release_name().starts_with(layout.build);
    if (fits && (layout.build.empty() || release == layout.since)) found = &layout;
  }
  return found->words;
}

ug_facet_modeldata* first_coordinates(const ug_om_segment& store) {
  for (std::int32_t i = 0; const ug_class_descriptor* stored = store.class_at(i); ++i) {
    // Only the first instance of each class is looked at, and a class without instances has none
    // to ask for.
    if (stored->instance_count() == 0) continue;
    if (auto* found = as<ug_facet_modeldata>(stored->instance(0))) return found;
  }
  return nullptr;
}

/// Reads the record of the facets of one mesh.
class facet_reader {
 public:
  facet_reader(record_cursor& in, ug_facet_topologydata::width width, ug_facet_topologydata::summary& about,
               facet_lists& lists)
      : in_(in), width_(width), about_(about), lists_(lists) {}

  void read() {
    // Comes before the words, as x and y check their numbers against these coordinates. The word M
    // can replace them; the layout of v13 has no M and keeps them.
    set_coordinates(first_coordinates(in_.segment()));
    read_faceting();
    for (std::string_view left = layout_of(in_.segment()); !left.empty();) {
      const std::string word(left.substr(0, left.find(' ')));
      // The last word has no space behind it, so the length is capped at what is left.
      left.remove_prefix(std::min(word.size() + 1, left.size()));
      if (word == "|") break;
      if (word == "~") {
        // For the code -1 this jumps past the bar and the space after it, to the second variant.
        // Otherwise the first variant is read and the loop ends at the bar. H therefore has to
        // stand before ~ in a layout.
        if (about_.faceting.code == 0xFFFFFFFF) left.remove_prefix(left.find('|') + 2);
      } else {
        read(word);
      }
    }
    check_lists();
    // Some layouts have the colours before the ends, so runs are only collected on the way and
    // spread over the facets once their number is known.
    color_facets();
  }

 private:
  void read_faceting() {
    // Distances and sizes are turned from metres into units of the part; angles are taken as they
    // are.
    const double scale = units_per_metre(in_.file());
    UG_FACETING& to = about_.faceting;
    in_.skip_u16s(2);
    to.distances[0] = scale * in_.f64();
    to.angles[0] = in_.f64();
    to.distances[1] = scale * in_.f64();
    to.angles[1] = in_.f64();
    for (double& size : to.sizes) size = scale * in_.f64();
    in_.skip_f64s(4);
  }

  void read(const std::string& word) {
    switch (word[0]) {
      case 'V': return read_ends();
      case 'C': return read_colors(in_.list_count(4));
      // A mark other than 1 stands for no colours and has no count behind it. A negative count is
      // taken as 0.
      case 'O': return read_colors(in_.u8() == 1 ? std::max(in_.i32(), 0) : 0);
      case 'x': return read_corners(facet_lists::vertices);
      case 'y': return read_corners(facet_lists::normals);
      case 'z': return read_corners(facet_lists::neighbours);
      case 'M':
        // If the link leads to no coordinates, those found at the start stay.
        if (auto* linked = as<ug_facet_modeldata>(in_.linked_object())) set_coordinates(linked);
        return;
      case 'H': about_.faceting.code = static_cast<std::uint32_t>(in_.i32()); return;
      case 'K': about_.kind_flag = in_.boolean(); return;
      case 'k': about_.kind_flag = in_.u8() == 1; return;
      case 'P':
        if (in_.boolean()) in_.skip_fields("i b");
        return;
      case 'B':
        if (in_.segment().class_version("UGS::FACET_topology_data") >= 41) in_.u8();
        return;
      default: in_.skip_fields(word.c_str());
    }
  }

  void read_ends() {
    // Above version 22 only the low 24 bits tell the end: 0x05000006 gives 6.
    const std::uint32_t end_bits = in_.version() > 22 ? 0x00FFFFFF : 0xFFFFFFFF;
    const std::int32_t count = in_.list_count(4);
    lists_.ends.reserve(static_cast<std::size_t>(count));
    std::uint32_t last = 0;
    in_.each<std::int32_t>(count, [&](std::int32_t stored) {
      const std::uint32_t end = static_cast<std::uint32_t>(stored) & end_bits;
      // Dropping zeros and repeats makes the ends rise strictly: 3, 3, 6, 10 becomes 3, 6, 10.
      // Facets are numbered by what remains, not by their places in the record.
      if (end == 0 || end == last) return;  // no facet
      if (end < last) fail("facets that end before they begin");
      lists_.ends.push_back(end);
      last = end;
    });
  }

  void read_corners(facet_lists::corner_list list) {
    std::vector<std::uint32_t>& corners = lists_.corners[list];
    // Rests on what has been read so far: neighbours need the ends, and the other two the
    // coordinates. V and M therefore have to stand before x, y and z in a layout.
    const std::uint32_t bound = bound_of(list);
    const bool is_short = width_ == ug_facet_topologydata::short_indexes;
    const std::int32_t count = in_.list_count(is_short ? 2 : 4);
    corners.reserve(static_cast<std::size_t>(count));
    // Marks stand in the two topmost bits. The lower one says that a facet has no neighbour.
    const std::uint32_t number_bits = is_short ? 0x3FFF : 0x3FFFFFFF;
    const auto add = [&](std::int32_t stored) {
      const auto whole = static_cast<std::uint32_t>(stored);
      const bool is_plain = stored >= 0 && whole < bound;
      // Bits are cut off only from numbers that make no sense as they are. The short 0x8005 is
      // negative and becomes 5.
      std::uint32_t number = is_plain ? whole : whole & number_bits;
      if (list == facet_lists::neighbours) {
        // Short numbers of many facets need that bit. It is a mark there only with next to nothing below it.
        const bool needs_bit = is_plain && number > number_bits + 0x100;
        // With 20000 facets the short 0x4200 is 16896, more than 0x3FFF + 0x100 = 16639, and stays
        // a facet number. 0x4005 is 16389, so its bit is a mark and the facet has no neighbour
        // there.
        if ((whole & (number_bits + 1)) != 0 && !needs_bit) number = UG_FACET_INDEX_NONE;
      } else if (number >= bound) {
        // With 1000 vertices, 0x12340007 is still too large after the first cut and becomes 7
        // here.
        number &= 0xFFFF;  // marks can fill the upper half
      }
      // Keeps a place for each stored number, since corners are found by position. What is still
      // out of range is settled by check_lists.
      corners.push_back(number < bound ? number : UG_FACET_INDEX_NONE);
    };
    if (is_short) {
      in_.each<std::int16_t>(count, add);
    } else {
      in_.each<std::int32_t>(count, add);
    }
  }

  void set_coordinates(ug_facet_modeldata* coordinates) {
    // The counts of vertices and normals must be known before bound_of asks for them.
    if (coordinates) in_.segment().read_on_demand(*coordinates);
    about_.coordinates = coordinates;
  }

  std::uint32_t bound_of(facet_lists::corner_list list) {
    if (list == facet_lists::neighbours) return static_cast<std::uint32_t>(lists_.ends.size());
    const ug_facet_modeldata* from = about_.coordinates;
    // With a bound of 0 no number is valid, and each corner of that list becomes none.
    if (!from) return 0;
    return static_cast<std::uint32_t>((list == facet_lists::vertices ? from->vertices() : from->normals()).count());
  }

  /// Pairs of a place, from which on a colour holds, and that colour.
  void read_colors(std::int32_t value_count) {
    for (; value_count > 1; value_count -= 2) {
      const std::int32_t begin = in_.i32();
      // The colour is the upper half of the second number: 0x00050000 gives 5.
      color_runs_.emplace_back(begin, static_cast<std::int16_t>(in_.i32() >> 16));
    }
  }

  void color_facets() {
    const std::size_t facets = lists_.ends.size();
    std::vector<std::int32_t>& colors = lists_.colors;
    std::int16_t color = -1;
    for (const auto& [begin, next_color] : color_runs_) {
      const auto end = static_cast<std::size_t>(std::max(begin, 0));
      // A run reaches up to where the next begins. With 10 facets and the pairs (2, 5) and (6, 7),
      // facets 0 and 1 get -1, 2 to 5 get 5 and the rest 7. The clamp keeps the list from
      // shrinking when places go backwards, and from outgrowing the facets.
      colors.resize(std::clamp(end, colors.size(), facets), color);
      color = next_color;
    }
    // After a closing -1 the list may stay shorter than the facets; GetColorIndex gives 0xFFFF for
    // those beyond it, just as for a stored -1.
    if (color != -1) colors.resize(facets, color);
  }

  /// Each facet finds its corners, and each corner its vertex, whatever the file holds.
  void check_lists() {
    // Ends count corners through the whole mesh, so the last one is the number of corners that
    // each list must cover.
    const std::size_t corners = lists_.ends.empty() ? 0 : lists_.ends.back();
    const auto is_whole = [&](facet_lists::corner_list list) {
      const std::vector<std::uint32_t>& numbers = lists_.corners[list];
      return numbers.size() >= corners &&
             (list == facet_lists::neighbours || std::ranges::find(numbers, UG_FACET_INDEX_NONE) == numbers.end());
    };
    if (!is_whole(facet_lists::vertices)) fail("facets without vertices");
    for (const auto list : {facet_lists::normals, facet_lists::neighbours}) {
      // A mesh can do without normals and neighbours, so a list that is too short, or normals with
      // an invalid number, is emptied instead of failing the record. corners() then gives null.
      if (!is_whole(list)) lists_.corners[list] = {};
    }
  }

  [[noreturn]] void fail(const char* why) const { in_.fail(KELMUG_FILE_CORRUPTED, why); }

  record_cursor& in_;
  ug_facet_topologydata::width width_;
  ug_facet_topologydata::summary& about_;
  facet_lists& lists_;
  std::vector<std::pair<std::int32_t, std::int16_t>> color_runs_;
};

}  // namespace

void ug_facet_topologydata::read_record(record_cursor& in) {
  const auto lists = std::make_shared<facet_lists>(part());
  summary about;
  facet_reader(in, width_, about, *lists).read();
  // about() hands out a reference to the summary, so a later reading of the lists leaves it alone.
  if (!summary_) summary_ = about;
  lists_ = lists;
}

// The caller shares ownership, so lists it has obtained survive a forget_lists.
std::shared_ptr<const facet_lists> ug_facet_topologydata::lists() {
  const std::lock_guard lock(file().loading_lock());
  if (!lists_) {
    record_cursor in(stored_class());
    in.open(*this);
    read_record(in);
  }
  return lists_;
}

void ug_facet_topologydata::forget_lists() {
  const std::lock_guard lock(file().loading_lock());
  lists_.reset();
}

const ug_facet_topologydata::summary& ug_facet_topologydata::about() {
  const std::lock_guard lock(file().loading_lock());
  // lists() takes the same lock again, so the lock must be one that a thread can take twice.
  // read_record sets both members, so the summary is there afterwards.
  if (!summary_) lists();
  return *summary_;
}

ug_facet* ug_facet_topologydata::facet_at(std::int32_t index) {
  facet_objects* made = facets_.get(file().loading_lock(), [this] {
    // Facets refer to the lists without owning them, so the shared pointer is kept beside them.
    // Otherwise forget_lists could leave them pointing at nothing.
    facet_objects objects = {lists(), {}};
    const auto count = static_cast<std::uint32_t>(objects.lists->ends.size());
    objects.facets.reserve(count);
    for (std::uint32_t i = 0; i < count; ++i) objects.facets.emplace_back(*objects.lists, i);
    return objects;
  });
  return made ? item_at(made->facets, index) : nullptr;
}

const std::uint32_t* ug_facet::corners(facet_lists::corner_list list) const {
  const std::vector<std::uint32_t>& numbers = lists_.corners[list];
  // Points at the first corner of this facet within the list of the whole mesh, so it is valid
  // only as long as the lists are.
  return numbers.empty() ? nullptr : &numbers[lists_.begin_of(number_)];
}

std::uint16_t ug_facet::GetColorIndex() {
  return number_ < lists_.colors.size() ? static_cast<std::uint16_t>(lists_.colors[number_]) : 0xFFFF;
}

UG_COLOR* ug_facet::GetColor() { return lists_.part.find_color(GetColorIndex()); }

}  // namespace kelmug
