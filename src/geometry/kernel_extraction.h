// What takes a Parasolid kernel, which the host may lend: see `PS_COMPONENT`.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "geometry/partition.h"

namespace kelmug {

/// Hands out the data of one body alone, cut out of a partition that several bodies share. The output stays empty when the
/// kernel finds no such body there. Fails with 32 without a kernel that can do it, and with 33 when the kernel fails.
void cut_out_body(ug_ps_partition& shared, std::uint32_t kernel_body_id, transmit_output& to);

/// Tells of each edge, by its identifier, whether the kernel gives the same value for the faces on both sides.
std::vector<bool> find_edges_within_faces(ug_ps_partition& stored, std::span<const std::int32_t> edges);

}  // namespace kelmug
