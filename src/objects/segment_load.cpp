// Reading the objects of a segment, class by class.
#include <algorithm>
#include <functional>

#include "objects/entity.h"
#include "objects/guard.h"
#include "objects/part_file.h"
#include "objects/record_cursor.h"
#include "objects/segment.h"

namespace kelmug {
namespace {

/// Reads one object. A record that ends too early leaves what was read before. One that shows that the file is damaged
/// ends a load; later it costs only itself.
void read_one(record_cursor& in, ug_entity& object) {
  using enum ug_entity::reading;
  object.set_state(underway);
  try {
    in.open(object);
    object.read_record(in);
    object.set_state(read);
  } catch (const read_error& error) {
    object.set_state(error.code() == KELMUG_READ_FAILED ? read : not_understood);
    if (error.code() != KELMUG_FILE_CORRUPTED) return;
    if (in.file().is_being_loaded()) throw;
    in.file().note_failure();
  } catch (const file_unavailable&) {
    object.set_state(unread);
    throw;
  } catch (const std::bad_alloc&) {
    ++memory_shortages;
    object.set_state(not_understood);
    in.file().note_failure();  // others may lack what it told them
    if (!in.file().is_being_loaded()) return;
    if (ug_entity_details* const details = object.details()) details->begin_again();  // nobody has it yet
    object.set_state(unread);
    throw;
  } catch (const std::exception&) {
    object.set_state(not_understood);  // whatever went wrong in one object costs that one
  }
}

}  // namespace

void ug_om_segment::load(object_category category) {
  std::vector<const ug_class_descriptor*> wanted;
  for (const std::uint32_t index : filled_classes_) {
    if (classes_[index].category() == category) wanted.push_back(&classes_[index]);
  }
  std::ranges::stable_sort(wanted, std::less(), &ug_class_descriptor::known_);
  for (const ug_class_descriptor* stored : wanted) load_class_objects(*stored, stored->known_->lists);
}

void ug_om_segment::find_categories(std::int32_t type, std::set<object_category>& found) const {
  for (const std::uint32_t index : filled_classes_) {
    const known_class* known = classes_[index].known_;
    if (known && known->lists == listed && known->type == type) found.insert(known->category);
  }
}

void ug_om_segment::load_class_objects(const ug_class_descriptor& stored, listing lists) {
  using enum ug_entity::reading;
  const bool is_listed = lists == listed;
  if (!stored.is_read()) return;
  record_cursor in(stored);
  listed_objects::type_list& list = file_.objects().to_fill(stored.known_->type);
  if (is_listed) list.reserve(list.size() + static_cast<std::size_t>(stored.instance_count()));
  for (std::int32_t i = 0; i < stored.instance_count(); ++i) {
    ug_entity& object = *stored.instance(i);
    if (object.state() == unread) read_one(in, object);
    if (is_listed && object.state() == read && object.wants_type_index()) {
      list.push_back(&object);
      object.set_state(read_and_filed);
    }
  }
}

void ug_om_segment::read_on_demand(ug_entity& object) {
  if (object.state() != ug_entity::reading::unread) return;
  record_cursor in(object.stored_class());
  read_one(in, object);
}

}  // namespace kelmug
