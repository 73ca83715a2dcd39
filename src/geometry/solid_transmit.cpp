// The kernel data of a body, handed to the host as blocks or written to files.
#include "geometry/kernel_extraction.h"
#include "geometry/part_bodies.h"
#include "geometry/solid.h"
#include "objects/guard.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// Hands out the data of a body. Without `second`, bodies whose data have a second section are refused.
KELMUG_ERROR transmit(ug_solid& body, std::uint32_t mode, transmit_output& main, transmit_output* second) {
  const std::int32_t kind = body.GetSubType();
  const bool has_second = kind == UG_BODY_SOLID_WITH_MESH || kind == UG_BODY_SHEET_WITH_MESH;
  if (has_second && !second) return KELMUG_INVALID_BODY_TYPE;
  ug_ps_partition* own = body.get_partition();
  if (!own) own = find_partition_of_tool(body);
  ug_ps_partition* stored = own ? own->find_data_partition() : nullptr;
  if (!stored) return KELMUG_PARASOLID_FAILED;
  if (mode == 1 && body.HasKernelBodyId()) {
    if (has_second) return KELMUG_BODY_TYPE_NOT_SUPPORTED;
    cut_out_body(*stored, body.GetKernelBodyId(), main);
  } else {
    stored->copy_main_data(main);
    if (has_second) stored->copy_second_section(*second);
  }
  return KELMUG_OK;
}

KELMUG_ERROR write_files(ug_solid& body, const ug_wchar* path, std::uint32_t mode, bool with_second,
                         std::uint32_t& kind) {
  kind = 0;
  return guarded(KELMUG_PARASOLID_FAILED, [&] {
    if (!path) return KELMUG_INVALID_OUTPUT_PATH;
    const std::string& header = body.part().data<part_bodies>().header_text();
    transmit_file main(path, header), second(path, header, ".xmm_bin");
    if (const KELMUG_ERROR error = transmit(body, mode, main, with_second ? &second : nullptr)) return error;
    if (!main.is_created()) return KELMUG_PARASOLID_BODY_FAILED;  // the kernel doesn't find the body
    if (second.is_created()) second.commit();
    main.commit();
    kind = main.kind();
    return KELMUG_OK;
  });
}

/// Collects the data in memory before the host gets them, so that it gets all or nothing.
template <class Output, class Give>
KELMUG_ERROR collect(ug_solid& body, std::uint32_t mode, bool with_second, std::uint32_t& kind, Give give) {
  kind = 0;
  return guarded(KELMUG_PARASOLID_FAILED, [&] {
    Output main, second;
    if (const KELMUG_ERROR error = transmit(body, mode, main, with_second ? &second : nullptr)) return error;
    give(main, second);
    kind = main.kind();
    return KELMUG_OK;
  });
}

}  // namespace

KELMUG_ERROR ug_solid::ExportParasolid(const ug_wchar* path, std::uint32_t& kind) {
  return write_files(*this, path, 0, false, kind);
}

KELMUG_ERROR ug_solid::ExportBody(const ug_wchar* path, std::uint32_t mode, std::uint32_t& kind) {
  return write_files(*this, path, mode, true, kind);
}

KELMUG_ERROR ug_solid::GetParasolidDataDefault(std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks,
                                               std::uint32_t& kind) {
  return GetParasolidData(0, count, sizes, chunks, kind);
}

KELMUG_ERROR ug_solid::GetParasolidBufferDefault(std::int32_t& size, std::uint8_t*& buffer, std::uint32_t& kind) {
  return GetParasolidBuffer(0, size, buffer, kind);
}

KELMUG_ERROR ug_solid::GetParasolidDataEx(std::int32_t mode, std::int32_t& count, std::int32_t*& sizes,
                                          std::uint8_t**& chunks, std::int32_t& count2, std::int32_t*& sizes2,
                                          std::uint8_t**& chunks2, std::uint32_t& kind) {
  count = count2 = 0;
  sizes = sizes2 = nullptr;
  chunks = chunks2 = nullptr;
  const auto give = [&](transmit_chunks& main, transmit_chunks& second) {
    main.give(count, sizes, chunks);
    second.give(count2, sizes2, chunks2);
  };
  return collect<transmit_chunks>(*this, static_cast<std::uint32_t>(mode), true, kind, give);
}

KELMUG_ERROR ug_solid::GetParasolidData(std::uint32_t mode, std::int32_t& count, std::int32_t*& sizes,
                                        std::uint8_t**& chunks, std::uint32_t& kind) {
  count = 0;
  sizes = nullptr;
  chunks = nullptr;
  const auto give = [&](transmit_chunks& main, transmit_chunks&) { main.give(count, sizes, chunks); };
  return collect<transmit_chunks>(*this, mode, false, kind, give);
}

KELMUG_ERROR ug_solid::GetParasolidBufferEx(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer,
                                            std::int32_t& size2, std::uint8_t*& buffer2, std::uint32_t& kind) {
  size = size2 = 0;
  buffer = buffer2 = nullptr;
  const auto give = [&](transmit_block& main, transmit_block& second) {
    main.give(size, buffer);
    second.give(size2, buffer2);
  };
  return collect<transmit_block>(*this, static_cast<std::uint32_t>(mode), true, kind, give);
}

KELMUG_ERROR ug_solid::GetParasolidBuffer(std::int32_t mode, std::int32_t& size, std::uint8_t*& buffer,
                                          std::uint32_t& kind) {
  size = 0;
  buffer = nullptr;
  const auto give = [&](transmit_block& main, transmit_block&) { main.give(size, buffer); };
  return collect<transmit_block>(*this, static_cast<std::uint32_t>(mode), false, kind, give);
}

}  // namespace kelmug
