/*
 * Lets the host's Parasolid kernel work on stored data: to cut one body out of a shared partition,
 * or to compare the faces beside edges. Both functions first make a kernel object, which holds a
 * lock as long as it lives, then have receive() load the data, and go on with the tags that come
 * back. Tag lists must be declared after the kernel object, because their destructors still call
 * it to release arrays.
 */
#include "geometry/kernel_extraction.h"

#include <kelmug/body.h>

#include <algorithm>
#include <mutex>
#include <unordered_map>

#include "part/part.h"

namespace kelmug {
namespace {

using kernel_tag = std::uint32_t;  // names an entity while the kernel has it

constexpr int format_of_part_files = 18222;  // the kernel's number for it

[[noreturn]] void fail(KELMUG_ERROR code, const char* why) { throw read_error(code, why); }

/// The host's kernel, for one thread at a time.
class kernel {
 public:
  // The lock is taken before the table is fetched, as the members are declared in that order.
  explicit kernel(const ug_part& part) : in_use_(lock_), table_(part.owner().kernel()) {
    if (!table_) fail(KELMUG_NO_KERNEL, "no kernel registered");
  }

  bool has(PS_ENTRY entry) const { return table_->entries[entry] != nullptr; }
  /// True when it worked.
  template <class... Arguments>
  bool call(PS_ENTRY entry, Arguments... arguments) const {
    // The signature is made up from the types of the arguments, so these must be exactly what the
    // entry takes. The kernel returns 0 for success.
    return reinterpret_cast<int (*)(Arguments...)>(table_->entries[entry])(arguments...) == 0;
  }

 private:
  // Shared by all kernel objects and not recursive: a thread that has one must not make a second.
  static inline std::mutex lock_;
  std::lock_guard<std::mutex> in_use_;
  const PS_COMPONENT* table_;
};

/// Tags in an array of the kernel's.
class tag_list {
 public:
  explicit tag_list(const kernel& owner) : owner_(owner) {}
  tag_list(const tag_list&) = delete;
  tag_list& operator=(const tag_list&) = delete;
  ~tag_list() {
    if (tags_) owner_.call(PS_RELEASE_ARRAY, static_cast<void*>(tags_));
  }

  /// Calls a function whose last arguments take a count and an array.
  template <class... Arguments>
  bool fill(PS_ENTRY entry, Arguments... arguments) {
    // Meant for one call per list. Another would overwrite the pointer to the first array, which
    // then couldn't be released.
    return owner_.call(entry, arguments..., &count_, &tags_);
  }
  std::span<const kernel_tag> tags() const { return {tags_, tags_ ? count_ : 0}; }

 private:
  const kernel& owner_;
  std::uint32_t count_ = 0;
  kernel_tag* tags_ = nullptr;
};

/// Has the kernel read stored data. Gives what they hold, and their kind.
std::uint32_t receive(const kernel& host_kernel, ug_ps_partition& stored, tag_list& received) {
  transmit_chunks data;
  stored.copy_main_data(data);
  std::vector<PS_TRANSMIT_DATA> list;
  for (const transmit_chunks::chunk& chunk : data.chunks()) list.push_back({nullptr, chunk.size, chunk.bytes.get()});
  // Linked only when the list is complete, since a growing vector moves its elements and would
  // leave these pointers dangling.
  for (std::size_t i = 1; i < list.size(); ++i) list[i - 1].next = &list[i];
  bool worked;
  // Kind 1 takes two steps, first the partition and then a list of its parts. Other kinds give the
  // parts at once.
  if (data.kind() == 1) {
    kernel_tag partition = 0;
    worked = host_kernel.call(PS_RECEIVE_PARTITION, list.data(), format_of_part_files, &partition) &&
             received.fill(PS_LIST_PARTS, partition);
  } else {
    worked = received.fill(PS_RECEIVE_PARTS, list.data(), format_of_part_files);
  }
  // Callers take the first tag without a check, so an empty list has to fail here.
  if (!worked || received.tags().empty()) fail(KELMUG_PARASOLID_BODY_FAILED, "the kernel can't read the data");
  return data.kind();
}

void transmit(const kernel& host_kernel, kernel_tag body, transmit_output& to) {
  PS_TRANSMIT_DATA* first = nullptr;
  const auto try_it = [&] { return host_kernel.call(PS_TRANSMIT_BODIES, 1, &body, format_of_part_files, 0, &first); };
  if (!try_it()) {
    if (!host_kernel.has(PS_PREPARE_BODIES)) fail(KELMUG_NO_KERNEL, "the kernel can't recover");
    // The result doesn't matter, because the second attempt shows whether it helped.
    host_kernel.call(PS_PREPARE_BODIES, 1, &body);
    if (!try_it()) fail(KELMUG_PARASOLID_BODY_FAILED, "the kernel can't transmit the body");
  }
  const auto release = [&](PS_TRANSMIT_DATA* data) { host_kernel.call(PS_RELEASE_DATA, data); };
  // Releases the kernel's chain even when the output throws while pieces are added.
  const std::unique_ptr<PS_TRANSMIT_DATA, decltype(release)> data(first, release);
  for (const PS_TRANSMIT_DATA* piece = first; piece; piece = piece->next) to.add({piece->bytes, piece->size});
}

}  // namespace

void cut_out_body(ug_ps_partition& shared, std::uint32_t kernel_body_id, transmit_output& to) {
  const kernel host_kernel(shared.part());
  tag_list received(host_kernel), bodies(host_kernel);
  to.set_kind(receive(host_kernel, shared, received));
  const bool listed = bodies.fill(PS_LIST_BODIES, received.tags().front());
  if (!listed) fail(KELMUG_PARASOLID_BODY_FAILED, "the kernel can't list the bodies");
  // A body whose identifier can't be had counts as a different one, and the search goes on.
  const auto found = std::ranges::find_if(bodies.tags(), [&](kernel_tag body) {
    std::uint32_t identifier = 0;
    return host_kernel.call(PS_GET_IDENTIFIER, body, &identifier) && identifier == kernel_body_id;
  });
  if (found != bodies.tags().end()) transmit(host_kernel, *found, to);
}

std::vector<bool> find_edges_within_faces(ug_ps_partition& stored, std::span<const std::int32_t> edges) {
  const kernel host_kernel(stored.part());
  tag_list received(host_kernel), stored_edges(host_kernel);
  receive(host_kernel, stored, received);
  const auto check = [](bool worked) {
    if (!worked) fail(KELMUG_PARASOLID_FAILED, "the kernel can't tell about edges");
  };
  check(stored_edges.fill(PS_LIST_EDGES, received.tags().front()));
  std::unordered_map<std::uint32_t, kernel_tag> by_identifier;
  for (const kernel_tag edge : stored_edges.tags()) {
    std::uint32_t identifier = 0;
    if (host_kernel.call(PS_GET_IDENTIFIER, edge, &identifier)) by_identifier.emplace(identifier, edge);
  }

  const auto value_of = [&](kernel_tag face) {
    std::uint32_t value = 0;
    std::uint8_t flag = 0;
    check(host_kernel.call(PS_GET_VALUE_OF_FACE, face, &value, &flag));
    return value;
  };
  std::vector<bool> within_faces;
  for (const std::int32_t identifier : edges) {
    const auto edge = by_identifier.find(static_cast<std::uint32_t>(identifier));
    tag_list faces(host_kernel);
    if (edge != by_identifier.end()) check(faces.fill(PS_LIST_FACES_OF_EDGE, edge->second));
    const std::span<const kernel_tag> sides = faces.tags();
    // Gives one answer per edge asked for, in the same order. Values 7 and 7 on the first two
    // faces give true, 7 and 9 false. An unknown edge has no faces here and gives false, as does
    // one with a single face.
    within_faces.push_back(sides.size() >= 2 && value_of(sides[0]) == value_of(sides[1]));
  }
  return within_faces;
}

}  // namespace kelmug
