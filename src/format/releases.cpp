/*
 * Holds one table of releases and searches it by version code or by a layout of display settings.
 * The two layout searches share a template and differ only in the column they look at. Results
 * point into the table, which is constant and lives as long as the program.
 */
#include "format/releases.h"

#include <algorithm>

namespace kelmug {
namespace {

// Layout places that aren't given are 0. Codes 22 and 23 have rows though `release` has no names
// for them.
constexpr known_release releases[] = {
    {v13, "V13.0", "Unigraphics V", {5}},
    {v14, "V14.0", "Unigraphics V", {6}},
    {v15, "V15.0", "Unigraphics V", {10}},
    {v16, "V16.0", "Unigraphics V", {11}},
    {v17, "V17.0", "Unigraphics V", {14}},
    {v18, "V18.0", "V18.0", {19}},
    {nx1, "Unigraphics NX", "Unigraphics NX", {25}},
    {nx2, "V2.0", "V2.0", {27}},
    {nx3, "NX 3.0", "NX 3.0", {29}},
    {22, "NX 4.0", "NX 4.0"},  // two builds on the way to NX 4
    {23, "NX 4.0", "NX 4.0"},
    {nx4, "NX 4.0", "NX 4.0", {31}},
    {nx5, "NX 5.0", "NX 5.0", {33}},
    {nx6, "NX 6.0", "NX 6.0", {35}},
    {nx7, "NX 7.0", "NX 7", {36}},
    {nx75, "NX 7.5", "NX 7.5", {37}},
    {nx8, "NX 8.0", "NX 8", {41}, {38, 39, 40}},
    {nx85, "NX 8.5", "NX 8.5", {43}, {42}},
    {nx9, "NX 9.0", "NX 9", {47}, {44, 45, 46}},
    {nx10, "NX 10.0", "NX 10", {49, 50, 51}, {48}},
    {nx11, "NX 11.0", "NX 11", {53}},
    {nx12, "NX 12.0"},
    {nx1847, "NX 1847"},
    {nx1872, "NX 1872"},
    {nx1899, "NX 1899"},
    {nx1926, "NX 1926"},
    // From here on the name is made of the number in the header.
};

// `list` picks the column. Layout 50 is found among the `layouts` of nx10, but gives 0 when
// searched for in `early_layouts`.
template <std::size_t Count>
int find_layout(std::int32_t layout, const std::int32_t (known_release::*list)[Count]) {
  const auto has_it = [&](const known_release& one) {
    // Without the test for a positive layout, 0 would match the unused places of the first row and
    // pass for v13.
    return layout > 0 && std::ranges::find(one.*list, layout) != std::end(one.*list);
  };
  const auto found = std::ranges::find_if(releases, has_it);
  return found == std::end(releases) ? 0 : found->version;
}

}  // namespace

std::span<const known_release> known_releases() { return releases; }

// The table ends at nx1926, so later codes give null too.
const known_release* find_release(int version) {
  const auto found = std::ranges::find(releases, version, &known_release::version);
  return found == std::end(releases) ? nullptr : found;
}

int release_by_layout(std::int32_t layout) { return find_layout(layout, &known_release::layouts); }
int release_by_early_layout(std::int32_t layout) { return find_layout(layout, &known_release::early_layouts); }

}  // namespace kelmug
