// What a part answers about its tolerances.
#include "objects/entity.h"
#include "objects/layers.h"
#include "part/part.h"

namespace kelmug {

// Finds the object that the stored gdt_view instances name by their "shown_in" link. The loading
// lock is taken before the part is loaded and held during the search. Instances whose link isn't
// positive or leads to no object are passed over, so they don't displace an earlier result.
// Nothing is found if loading fails or the main store or the class is absent.
UG_ENTITY* ug_part::GetGdtViewObject() {
  return guarded(static_cast<UG_ENTITY*>(nullptr), [&]() -> UG_ENTITY* {
    const std::lock_guard lock(loading_lock());
    ug_om_segment* main = load() == KELMUG_OK ? get_segment(main_store) : nullptr;
    const ug_class_descriptor* stored =
        main ? main->find_class_by_names("UGS::TOL_FEAT_gdt_view", "TOL_FEAT_gdt_view") : nullptr;
    ug_entity* view = nullptr;
    for (std::int32_t i = 0; stored && i < stored->instance_count(); ++i) {
      const std::int32_t link = stored_object(*main, stored->first_index() + i).link("shown_in");
      if (ug_entity* named = link > 0 ? main->object_at(link) : nullptr) view = named;  // the last one holds
    }
    return for_host(view);
  });
}

}  // namespace kelmug
