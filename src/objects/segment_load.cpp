// Reading the objects of a segment, class by class.
#include "objects/entity.h"
#include "objects/load_step.h"
#include "objects/part_file.h"
#include "objects/record_cursor.h"
#include "objects/segment.h"

namespace kelmug {
namespace {

/// Reads one object. A record that ends too early leaves what was read before. Throws for a record that shows that the
/// file is damaged.
void read_object(record_cursor& in, ug_entity& object, std::int32_t i) {
  using enum ug_entity::reading;
  object.set_state(underway);
  try {
    in.open(i);
    object.read_record(in);
    object.set_state(read);
  } catch (const read_error& error) {
    object.set_state(error.code() == KELMUG_READ_FAILED ? read : not_understood);
    if (error.code() == KELMUG_FILE_CORRUPTED) throw;
  } catch (const std::exception&) {
    object.set_state(not_understood);  // whatever went wrong in one object costs that one
  }
}

}  // namespace

void ug_om_segment::load(std::span<const load_step> steps) {
  bytes_.fetch_all();
  for (const load_step& step : steps) {
    const int version = file_.get_version_code();
    if (version < step.since || version >= step.before) continue;
    if (step.needs_features && !file_.can_read_features()) continue;
    if (step.pass) {
      step.pass(*this);
    } else if (const ug_class_descriptor* stored = find_class(step.name)) {
      load_class_objects(*stored, step.listed);
    }
  }
}

void ug_om_segment::load_class_objects(const ug_class_descriptor& stored, bool listed) {
  using enum ug_entity::reading;
  if (!stored.is_read() || stored.instance_count() == 0) return;
  record_cursor in(stored);
  listed_objects::type_list& list = file_.objects().of_type(stored.instance(0)->GetType());
  if (listed) list.reserve(list.size() + static_cast<std::size_t>(stored.instance_count()));
  for (std::int32_t i = 0; i < stored.instance_count(); ++i) {
    ug_entity& object = *stored.instance(i);
    if (object.state() == unread) read_object(in, object, i);
    if (listed && object.state() == read && object.wants_type_index()) {
      list.push_back(&object);
      object.set_state(read_and_filed);
    }
  }
}

void ug_om_segment::read_on_demand(ug_entity& object) {
  if (object.state() != ug_entity::reading::unread) return;
  const ug_class_descriptor& stored = object.stored_class();
  record_cursor in(stored);
  read_object(in, object, object.get_object_index() - stored.first_index());
}

}  // namespace kelmug
