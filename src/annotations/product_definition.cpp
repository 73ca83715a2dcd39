/*
 * Reads stored product definitions and gives hosts their attributes, the places that show them and
 * the shapes they apply to. Reading a record only settles whether the definition is listed. The
 * three lists are made when a host asks, under the loading lock, and are kept in lazy members. A
 * definition told by a symbol gets one instance made up here in place of the stored ones.
 */
#include "annotations/product_definition.h"

#include <algorithm>
#include <iterator>

#include "annotations/annotation.h"
#include "annotations/product_attribute.h"
#include "format/release.h"
#include "objects/hand_out.h"
#include "objects/part_file.h"

namespace kelmug {
namespace {

bool is_shape(std::int32_t type) {
  constexpr std::int32_t types[] = {UG_TYPE_BODY,  UG_TYPE_POINT,  UG_TYPE_LINE, UG_TYPE_ARC,
                                    UG_TYPE_CONIC, UG_TYPE_BCURVE, UG_TYPE_FACE, UG_TYPE_EDGE};
  return std::ranges::find(types, type) != std::end(types);
}

bool is_symbol(ug_entity* object) {
  auto* annotation = as<ug_annotation>(object);
  return annotation && (annotation->kind().code == UG_PMI_USER_SYMBOL || annotation->kind().code == UG_PMI_WELD);
}

/// Whether the definition can stand alone. Most only tell again what an annotation, a table or a region says.
bool is_for_hosts(ug_om_segment& segment, const stored_fields& definition) {
  // One attribute that isn't a known product attribute hides the whole definition. An attribute of
  // class SMSP_ATT_lw passes only if it leads to a user symbol or a weld.
  for (const std::int32_t link : definition.links("attributes")) {
    const stored_object attribute(segment, link);
    if (!is_product_attribute(segment, link)) return false;
    if (attribute.is("SMSP_ATT_lw") && !is_symbol(segment.object_at(attribute.link("shown")))) return false;
  }
  // With no links at all this holds, so a definition that nothing shows stays listed. A link
  // without an object gets type -1, which matches none of the three, and so hides the definition.
  return std::ranges::all_of(definition.links("shown_by"), [&](std::int32_t link) {
    ug_entity* object = segment.object_at(link);
    const std::int32_t type = object ? object->GetType() : -1;
    return type == UG_TYPE_PRODUCT_DEFINITION_INSTANCE || type == UG_TYPE_ANNOTATION || type == UG_TYPE_DIMENSION;
  });
}

}  // namespace

void ug_product_definition::read_record(record_cursor& in) {
  in.head(*this);
  std::vector<field_value> values;
  read_own_layers(in, values);
  const stored_fields fields(values);
  is_loaded_ = fields.integer("is_loaded") != 0;
  if (!is_for_hosts(in.segment(), fields)) set(listed, false);
}

KELMUG_ERROR ug_product_definition::GetAttributes(std::int32_t& count,
                                                  UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA*& attributes) {
  const auto read = [&] {
    const ug_om_segment::copying counted(segment());
    std::vector<UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA> all;
    for (const std::int32_t link : stored_object(segment(), get_object_index()).links("attributes")) {
      // Ends at the first unknown link and doesn't skip it: known, known, unknown, known gives two
      // attributes.
      if (!is_product_attribute(segment(), link)) break;
      segment().count_copy(sizeof(UG_PRODUCT_DEFINITION_ATTRIBUTE_DATA));
      all.push_back(read_product_attribute(segment(), link).data);
    }
    return all;
  };
  // The span looks into the vector that attributes_ keeps. The names and values in the copies
  // still point to data that lives as long as the part.
  return hand_out_copies(count, attributes, [&] { return std::span(attributes_.need(file().loading_lock(), read)); });
}

/// The symbol that tells all, in old releases; or null.
ug_entity* ug_product_definition::find_symbol() {
  ug_entity* symbol = nullptr;
  for (const std::int32_t link : stored_object(segment(), get_object_index()).links("attributes")) {
    ug_entity* shown = segment().object_at(stored_object(segment(), link).link("shown"));
    // The search goes on after a match, so of several symbols the last one counts.
    if (is_symbol(shown)) symbol = shown;
  }
  return symbol;
}

UG_ITERATOR* ug_product_definition::GetInstances() {
  return list_for_host(file().loading_lock(), instances_, [&] {
    object_list instances;
    // Tested after for_host, so a symbol that comes back as null leaves the definition with its
    // stored instances.
    if (ug_entity* symbol = for_host(find_symbol())) {
      // The list holds a bare pointer, so symbol_ has to own the instance for as long as
      // instances_ is used. It is attached with the symbol's own index, and stand_for keeps it
      // from reading that record as an instance.
      symbol_ = std::make_unique<ug_product_definition_instance>();
      symbol_->attach(symbol->stored_class(), symbol->get_object_index(), 0);
      symbol_->stand_for(*symbol);
      instances.add(symbol_.get());
      return ug_iterator(std::move(instances));
    }
    for (const std::int32_t link : stored_object(segment(), get_object_index()).links("shown_by")) {
      auto* instance = read_as<ug_product_definition_instance>(segment(), link);
      if (instance) instances.add(instance);
    }
    return ug_iterator(std::move(instances));
  });
}

UG_ITERATOR* ug_product_definition::GetGeometry() {
  return list_for_host(file().loading_lock(), geometry_, [&] {
    const ug_om_segment::copying counted(segment());
    object_list shapes;
    const stored_object definition(segment(), get_object_index());
    for (ug_entity* member : members_of_geometry(segment(), definition.link("geometry"))) {
      if (is_shape(member->GetType())) shapes.add(member);
    }
    return ug_iterator(std::move(shapes));
  });
}

std::vector<ug_entity*> members_of_geometry(ug_om_segment& segment, std::int32_t link) {
  std::vector<ug_entity*> members;
  const stored_object geometry(segment, link);
  if (!geometry.is("SMSP_GEOM")) return members;
  const std::vector<std::int32_t> links = geometry.links("members");
  // Counted by links, before any is looked up: three links of which one leads nowhere count as
  // three but give two members.
  segment.count_copy(links.size() * sizeof(UG_ASSOCIATED_OBJECT));
  for (const std::int32_t member : links) {
    if (ug_entity* object = segment.object_at(member)) members.push_back(object);
  }
  return members;
}

}  // namespace kelmug
