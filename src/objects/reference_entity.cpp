/*
 * Decodes reference records and follows them from one store of a part to an object in another. A
 * link is first looked up among the references of its own store; the id found there is then
 * searched for in the store that the caller names. The location is kept for callers but isn't
 * consulted on that way.
 */
#include "objects/reference_entity.h"

#include "format/release.h"

namespace kelmug {

reference_target read_reference(ug_record_stream& in, const part_file& file, bool trailing_byte) {
  enum : std::uint8_t { plain = 5, with_path = 8, no_path = 'N' };
  const std::uint8_t code = in.u8();
  // An unknown code uses up this one byte and gives location 0 and id 0.
  if (code != plain && code != with_path) return {};
  const auto location = static_cast<std::uint32_t>(in.i32());
  const reference_target target = {location, static_cast<std::uint32_t>(in.i32())};
  if (code == plain) {
    in.skip_i32s(file.get_version_code() >= nx8 ? 2 : 1);
  } else {
    if (in.u8() == no_path) return target;
    in.u8();
    for (std::int32_t entries = in.count(13); entries > 0; --entries) {
      in.u8();
      in.skip_i32s(in.i32());
      in.skip_i32s(in.i32());
      const std::int32_t kind = in.i32();
      if (kind == 1) {
        const std::int16_t length = in.i16();
        if (length > 0) in.bytes(static_cast<std::size_t>(length));
        in.i32();
      } else if (kind != 0) {
        in.skip_f64s(kind);
        in.skip_i32s(2);
      }
    }
  }
  if (trailing_byte) in.u8();
  return target;
}

ug_entity* follow_reference(const ug_om_segment& segment, std::int32_t link, store_place store) {
  const reference_target* reference = segment.reference_at(link);
  ug_om_segment* const other = reference ? segment.file().get_segment(store) : nullptr;
  return other ? other->object_by_id(reference->id) : nullptr;
}

// Reference indexes begin behind those of class objects, so `object_at` serves the lower ones.
ug_entity* find_target(const ug_om_segment& segment, std::int32_t link, store_place store) {
  return segment.reference_at(link) ? follow_reference(segment, link, store) : segment.object_at(link);
}

}  // namespace kelmug
