// Opens, loads and walks whatever it is given, as a host would that shows everything. Then reads all records by the table
// of layers.
#include <kelmug/kelmug.h>

#include <mutex>

#include "look_at_part.h"
#include "objects/layers.h"
#include "objects/segment.h"
#include "part/part.h"
#include "part_input.h"

namespace {

void read_by_layers(const kelmug::ug_part& part) {
  const std::lock_guard lock(part.loading_lock());
  for (std::int32_t index = 0; kelmug::ug_om_segment* segment = part.get_segment(index); ++index) {
    try {
      if (segment->object_count() == 0) segment->read_objects();
    } catch (const kelmug::read_error&) {
      continue;
    }
    for (std::int32_t i = 0; i < segment->class_object_count(); ++i) {
      const kelmug::stored_object object(*segment, i);
      object.object("parameters").links("origin");
    }
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  KELMUG::OpenFile(kelmug::fuzz::write_part_file({data, size}).c_str());
  if (UG_PART* part = KELMUG::GetRootPart()) {
    kelmug::fuzz::look_at_everything(*part);
    read_by_layers(*static_cast<kelmug::ug_part*>(part));
  }
  KELMUG::Terminate();
  return 0;
}
