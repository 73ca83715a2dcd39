// Bodies that were copied from other parts.
#include <cstring>
#include <string_view>

#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "format/text.h"
#include "geometry/solid.h"
#include "objects/reference_entity.h"
#include "part/part.h"

namespace kelmug {

// Looks for the source body by its id, first in the part that the reference names, then in parts
// named by stored paths. If none of them has it, the record stays empty.
class ug_feat_linkedbody final : public ug_feat_base, public gives<UG_LINKED_BODY_PARAMETERS> {
 private:
  /// The part of the body can be loaded later.

  UG_LINKED_BODY_PARAMETERS make_parameters() const override {
    const std::vector<std::int32_t> sources = fields().links("sources");
    // The last source is the one that counts. Both ways below need its id, so without it there is
    // nothing to look for.
    const reference_target* source = sources.empty() ? nullptr : segment().reference_at(sources.back());
    if (!source) return {};
    const std::vector<external_file>& files = referenced_files(segment());
    // The location is an index into the list of files. One beyond its end leaves the stored paths
    // to try.
    if (source->location < files.size()) {
      const UG_LINKED_BODY_PARAMETERS found = find_body_of(files[source->location].name, source->id);
      if (found.source_body) return found;
    }
    // Older files keep the path of the part beside the link.
    const stored_fields link_data = fields().object("link_data");
    for (const field_name field : {field_name("link_texts"), field_name("more_link_texts")}) {
      for (const char* text : link_data.texts(field)) {
        const std::string_view path = text ? text : "";
        // A backslash anywhere makes it a Windows path: "C:\a/b\c.prt" and "/b/c.prt" both give
        // "c.prt". Texts without a separator, and null ones, are skipped.
        const std::size_t folder = path.find_last_of(path.find('\\') != path.npos ? '\\' : '/');
        if (folder == path.npos) continue;
        const UG_LINKED_BODY_PARAMETERS found = find_body_of(path.substr(folder + 1), source->id);
        if (found.source_body) return found;
      }
    }
    return {};
  }

  UG_LINKED_BODY_PARAMETERS find_body_of(std::string_view file_name, std::uint32_t id) const {
    ug_part* part = record().part().owner().find_part(to_wide(file_name));
    // The part has to be loaded before its model can be searched, so asking for the parameters can
    // load another part.
    if (!part || part->load() != KELMUG_OK) return {};
    ug_om_segment* model = part->get_segment(main_store);
    ug_solid* body = model ? for_host(as<ug_solid>(model->object_by_id(id))) : nullptr;
    if (!body) return {};
    // Part and body are set together or not at all, so the caller can test the body alone.
    return {part, body};
  }
};

std::unique_ptr<ug_feat_base> make_linked_body(const stored_fields&) { return std::make_unique<ug_feat_linkedbody>(); }

}  // namespace kelmug
