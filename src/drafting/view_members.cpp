// What views show: read from their records, and from those of the objects, when a host asks.
#include <algorithm>
#include <initializer_list>
#include <unordered_map>
#include <unordered_set>

#include "annotations/annotation.h"
#include "annotations/drafted.h"
#include "annotations/product_attribute.h"
#include "annotations/product_definition.h"
#include "annotations/shown_definitions.h"
#include "assembly/component.h"
#include "assembly/entity_occurrence.h"
#include "assembly/referenced_object.h"
#include "drafting/drafting_body.h"
#include "drafting/image.h"
#include "drafting/table.h"
#include "drafting/view.h"
#include "gdt/dimension.h"
#include "gdt/tolerance_dimension.h"
#include "gdt/tolerance_instance.h"
#include "part/part.h"

namespace kelmug {
namespace {

bool is_one_of(std::int32_t type, std::initializer_list<std::int32_t> types) {
  return std::ranges::find(types, type) != types.end();
}

// Instances of tolerances, datums and datum targets.
bool is_tolerance(std::int32_t type) {
  using instance = ug_tolerance_instance;
  return is_one_of(type, {instance::of_tolerance, instance::of_datum, instance::of_target});
}
bool is_curve_or_point(std::int32_t type) {
  return is_one_of(type, {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE});
}

// Tested for both lists of members while the record is read. Dimensions come first because those
// of tolerances are left out, whereas the instances of tolerances are let in; what hosts get for
// them is decided later, by the kind of view.
bool can_be_member(ug_entity& object) {
  const std::int32_t type = object.GetType();
  if (type == UG_TYPE_DIMENSION) return !as<ug_tolerance_dimension>(&object);
  return is_curve_or_point(type) || is_tolerance(type) ||
         is_one_of(type, {UG_TYPE_EDGE, UG_TYPE_ANNOTATION, UG_TYPE_REFERENCE_ENTITY, UG_TYPE_ANNOTATION_REGION,
                          UG_TYPE_PRODUCT_DEFINITION_INSTANCE, UG_TYPE_TABLE, UG_TYPE_DRAFTING_IMAGE,
                          UG_TYPE_DRAFTING_FACETED_REP, UG_TYPE_DRAFTING_TITLE_BLOCK, UG_TYPE_PARTS_LIST});
}

bool is_pmi(ug_entity& object) {
  // The kind alone decides for annotations. One with another kind returns false here and doesn't
  // reach the test of types below.
  if (const auto* annotation = as<ug_annotation>(&object)) {
    const std::int32_t kind = annotation->kind().code;  // whatever it shows
    return (kind >= UG_PMI_LABEL && kind <= UG_PMI_CONTROL_FRAME) || kind == UG_PMI_NOTE || kind == UG_PMI_USER_SYMBOL;
  }
  // Instances of other classes show single attributes, and have annotations for that.
  if (const auto* instance = as<ug_product_definition_instance>(&object)) return instance->is_combined();
  const std::int32_t type = object.GetType();
  return is_tolerance(type) || type == UG_TYPE_DIMENSION || type == UG_TYPE_ANNOTATION_REGION;
}

/// The objects that a view names in its record.
class objects_named_by_view final : public record_reader {
 public:
  // The record is read here and take_area() fills the lists, so they are complete once the object
  // is made. Nothing is kept between uses: each new object reads the record again.
  explicit objects_named_by_view(const ug_view_base& view) { read(view.segment(), view.get_object_index()); }

  void take_area(record_cursor& in, const record_area& area) override {
    if (area.kind != record_area::links && area.kind != record_area::one_link) return;
    for (const std::int32_t link : area.fields.links) {
      if (ug_entity* object = in.segment().object_at(link)) take(*object, area.key);
    }
  }

  std::vector<ug_entity*> members;        // tested before they count
  std::vector<ug_entity*> fixed_members;  // that a view has whatever its style says
  std::vector<ug_entity*> pmi;
  std::vector<ug_entity*> components;
  std::vector<ug_entity*> objects;

 private:
  void take(ug_entity& object, std::int32_t key) {
    // Components and referenced objects return at once and aren't tested as PMI. The other keys go
    // on to that test, so an object can stand among the members and in the PMI, and one under a
    // key that isn't listed here can still be PMI.
    switch (key) {
      case 0x280167C1: return components.push_back(&object);
      case 0x280131E1: return objects.push_back(&object);
      case 0x08010181:
        if (can_be_member(object)) fixed_members.push_back(&object);
        break;
      case 0x28016381:
        if (can_be_member(object)) members.push_back(&object);
        break;
      default: break;
    }
    if (is_pmi(object)) pmi.push_back(&object);
  }
};

void load_annotations(ug_part& part) {
  using enum object_category;
  for (const object_category needed : {dimensions, annotations, gdt, business_objects, tables}) {
    part.load_category(needed);
  }
}

/// What all modeling views show, as it names none.
struct objects_of_every_view {
  // Walks through the whole part once and keeps what is marked for every view. Two lists come of
  // it: PMI is taken from the objects, the filters of hosts from the members.
  explicit objects_of_every_view(ug_part& part) {
    using instance = ug_tolerance_instance;
    load_annotations(part);
    // Has to be known before the walk: a dimension that stands in the text of another one still
    // counts as PMI, but isn't a member.
    const std::unordered_set<const ug_entity*> in_texts = find_dimensions_in_texts(part);
    for (const std::int32_t type :
         {+UG_TYPE_DIMENSION, +UG_TYPE_ANNOTATION, +UG_TYPE_ANNOTATION_REGION, +UG_TYPE_PRODUCT_DEFINITION_INSTANCE,
          +instance::of_tolerance, +instance::of_datum, +instance::of_target}) {
      for (ug_entity* object : part.objects().of_type(type)) {
        ug_drafted* drafted = as<ug_drafted>(object);
        if (!drafted || !drafted->is_in_every_view()) continue;
        objects.push_back(object);
        if (!in_texts.contains(object)) members.push_back(object);
      }
    }
  }
  std::vector<ug_entity*> objects;
  std::vector<ug_entity*> members;  // without dimensions that stand in the text of another one
};

/// Views name the places at which definitions are shown.
class definitions_of_instances final : public part_data {
 public:
  // One pass over the definitions serves all views of the part. It turns the stored direction
  // round: definitions list the instances that show them, while views name an instance and need
  // its definition. If two definitions list the same instance, the first one found stays.
  explicit definitions_of_instances(ug_part& part) {
    part.load_category(object_category::business_objects);
    for (ug_entity* definition : part.objects().of_type(UG_TYPE_PRODUCT_DEFINITION)) {
      const stored_object stored(definition->segment(), definition->get_object_index());
      if (is_symbol(*definition, stored.links("attributes"))) symbols_.insert(definition);
      for (const std::int32_t link : stored.links("shown_by")) by_instance_.emplace(link, definition);
    }
  }
  static ug_entity* find(ug_entity& instance) {
    const auto& known = instance.part().data<definitions_of_instances>().by_instance_;
    const auto found = known.find(instance.get_object_index());
    return found == known.end() ? nullptr : found->second;
  }
  /// Symbols are listed as annotations already, not as definitions.
  static ug_entity* find_listed(ug_entity& instance) {
    ug_entity* definition = find(instance);
    // Also right when there is no definition: null isn't among the symbols, so null is returned.
    return instance.part().data<definitions_of_instances>().symbols_.contains(definition) ? nullptr : definition;
  }

 private:
  static bool is_symbol(ug_entity& definition, const std::vector<std::int32_t>& attributes) {
    ug_om_segment& segment = definition.segment();
    // The first attribute decides for the whole definition. The test for none must stay in front
    // of the access.
    if (attributes.empty() || !is_product_attribute(segment, attributes[0])) return false;
    auto& definitions = definition.part().data<shown_definitions>();
    const std::int32_t kind = definitions.kind_of_attribute(segment, attributes[0]);
    return kind == UG_PRODUCT_SURFACE_FINISH || kind == UG_PRODUCT_BALLOON_NOTE;
  }

  std::unordered_map<std::int32_t, ug_entity*> by_instance_;  // by object index
  std::unordered_set<const ug_entity*> symbols_;
};

/// Views name what shows a tolerance, and list what has it.
ug_entity* find_toleranced(ug_entity& instance) {
  const auto* known = as<ug_tolerance_instance>(&instance);
  return known ? known->get_shown_object() : nullptr;
}

/// What a modeling view lists for an object that it names; null for nothing.
ug_entity* find_shown(ug_entity& object, std::uint32_t filter) {
  // The order of the tests matters. Curves and points are settled first, then tolerances, each
  // with a filter of its own besides the one for all. What is left goes by whether it belongs to
  // the model or to drafting. The result can be another object than the one named: the toleranced
  // object, the definition or the whole table.
  const std::int32_t type = object.GetType();
  const bool wants_all = filter == UG_VIEW_ALL;
  if (is_curve_or_point(type))
    return (wants_all || filter == UG_VIEW_GEOMETRY) && object.is_listed() ? &object : nullptr;
  if (is_tolerance(type)) return wants_all || filter == UG_VIEW_GDT ? find_toleranced(object) : nullptr;
  if (filter > UG_VIEW_DRAFTING) return nullptr;
  // Something of the model fits PMI, something else fits drafting, and the filter for all takes
  // both: fits(true) is true for UG_VIEW_PMI and false for UG_VIEW_DRAFTING.
  const auto fits = [&](bool is_of_model) { return wants_all || is_of_model == (filter == UG_VIEW_PMI); };
  switch (type) {
    case UG_TYPE_FACE:
    case UG_TYPE_EDGE:
    case UG_TYPE_BODY: return nullptr;
    case UG_TYPE_ANNOTATION: {
      const shown_definitions::definition& definition = definition_of(object);
      // An annotation that is part of another one is left out under every filter, also the one for
      // all.
      return !definition.is_part_of_other && fits(definition.is_owned) ? &object : nullptr;
    }
    case UG_TYPE_DIMENSION: return object.is_listed() && fits(definition_of(object).is_owned) ? &object : nullptr;
    case UG_TYPE_PRODUCT_DEFINITION_INSTANCE:
      return fits(true) ? definitions_of_instances::find_listed(object) : nullptr;
    case UG_TYPE_TABLE: {
      ug_tabular_note* table = table_of(object);
      constexpr std::int32_t of_model = 1;
      // The table is returned, not the object that the view names, so callers can get the same
      // table more than once.
      return table && fits(table->GetSubType() == of_model) ? table : nullptr;
    }
    case UG_TYPE_PARTS_LIST:
      // Parts lists count as drafting, and those on a layer outside 1 to 256 aren't shown.
      return object.GetLayer() >= 1 && object.GetLayer() <= 256 && fits(false) ? &object : nullptr;
    // Annotation regions count as PMI. Other types that have no case of their own are found with
    // the filter for all alone.
    default: return wants_all || (type == UG_TYPE_ANNOTATION_REGION && filter == UG_VIEW_PMI) ? &object : nullptr;
  }
}

/// Views on sheets also name what was deleted or replaced: the part doesn't list it, or only other objects need it. But no
/// part lists crosshatches and labels on parents, and symbols of product definitions are drawn whatever their status.
bool is_drawn(ug_entity& object) {
  object.complete();  // a part without sheets has read nothing for views
  const std::int32_t type = object.GetType();
  if (type == UG_TYPE_DIMENSION) return object.is_listed();
  const auto* annotation = as<ug_annotation>(&object);
  // Tables, edges and other types that aren't named here count as drawn; the tests of status below
  // are for annotations, curves, points and images.
  if (!annotation && !is_curve_or_point(type) && type != UG_TYPE_DRAFTING_IMAGE) return true;
  const bool can_be_listed = annotation && !is_one_of(annotation->kind().code, {UG_CROSSHATCH, UG_LABEL_ON_PARENT});
  // Crosshatches and labels on parents skip this test, but must still pass the next one.
  if (can_be_listed && !annotation->is_in_list_of(type)) return false;
  return !object.details()->is_only_for_others() || definition_of(object).is_symbol;
}

/// What a view on a sheet lists for an object that it names; null for nothing.
ug_entity* find_member(ug_part& part, ug_entity& object) {
  const std::int32_t type = object.GetType();
  // These are left out on sheets, though can_be_member() lets them in: it serves modeling views as
  // well, where they lead to what they show.
  if (is_tolerance(type) || type == UG_TYPE_PRODUCT_DEFINITION_INSTANCE || !is_drawn(object)) return nullptr;
  if (is_one_of(type, {UG_TYPE_ANNOTATION, UG_TYPE_DIMENSION, UG_TYPE_ANNOTATION_REGION, UG_TYPE_PARTS_LIST})) {
    return &object;
  }
  if (type == UG_TYPE_TABLE) {
    // The record names a section of it, but only a whole table has operations.
    ug_tabular_note* table = table_of(object);
    return table && !table->is_in_title_block() ? table : nullptr;
  }
  if (auto* shown = as<ug_annot_image>(&object)) {
    UG_ENTITY* image = nullptr;
    // The image itself isn't used; asking for it tells whether it can be had. If not, the object
    // isn't a member.
    return shown->GetImage(image) == KELMUG_OK ? &object : nullptr;
  }
  // Replaced by the occurrence that it stands for in the assembly. If none is found, or something
  // else is, the view doesn't list it.
  if (type == UG_TYPE_REFERENCE_ENTITY) return as<ug_entity_occurrence>(find_in_assembly(part, &object));
  constexpr std::uint16_t permanent = 3;
  const ug_entity_details* details = object.details();
  // What comes here, such as curves, points and edges, needs a status of at least 3. The status is
  // compared with its sign: 0xFFFF counts as -1 and is left out.
  return details && static_cast<std::int16_t>(details->get_status()) >= permanent ? &object : nullptr;
}

/// What a modeling view has as PMI for an object that it names; null for nothing.
ug_entity* find_pmi(ug_entity& object) {
  // Unlike find_shown(), this keeps the definitions of symbols: it calls find(), not
  // find_listed().
  if (object.GetType() == UG_TYPE_PRODUCT_DEFINITION_INSTANCE) return definitions_of_instances::find(object);
  if (is_tolerance(object.GetType())) return find_toleranced(object);
  return object.GetType() != UG_TYPE_DIMENSION || object.is_listed() ? &object : nullptr;
}

// Also the last index of shown_ in the view, which has UG_VIEW_GEOMETRY + 2 places. A new filter
// of hosts moves both along, but a change to one of the two alone would break the access.
constexpr std::uint32_t pmi_filter = UG_VIEW_GEOMETRY + 1;  // besides those of hosts

ug_entity* find_listed(ug_entity& object, std::uint32_t filter) {
  return filter == pmi_filter ? find_pmi(object) : find_shown(object, filter);
}

/// What hosts find in every modeling view, by filter.
class shown_in_every_view final : public part_data {
 public:
  // The list keeps the order for hosts. The set has the same objects, so that list_shown() can
  // test quickly whether a view names something that is in every view anyway.
  struct filtered {
    objects_in_view::list objects;
    std::unordered_set<const UG_ENTITY*> known;
  };
  // Made once for the part and used by its modeling views, so that the walk through all objects
  // isn't repeated for each view.
  explicit shown_in_every_view(ug_part& part) {
    const objects_of_every_view everywhere(part);
    for (std::uint32_t filter = 0; filter <= pmi_filter; ++filter) {
      // Its place stays empty: list_shown() doesn't use the common objects for geometry.
      if (filter == UG_VIEW_GEOMETRY) continue;
      object_list shown;
      for (ug_entity* object : filter == pmi_filter ? everywhere.objects : everywhere.members) {
        if (ug_entity* found = find_listed(*object, filter)) shown.add(found);
      }
      by_filter[filter].objects = shown.take();
      by_filter[filter].known = {by_filter[filter].objects.begin(), by_filter[filter].objects.end()};
    }
  }
  filtered by_filter[pmi_filter + 1];
};

/// What hosts get of a view. An object is listed once, also when it is in every view and this one names it.
objects_in_view list_shown(ug_view_base& view, std::uint32_t filter) {
  // Stands for the common objects where there are none: on sheets, and for geometry.
  static const shown_in_every_view::filtered none;
  const bool has_others = view.is_modeling_view() && filter != UG_VIEW_GEOMETRY;
  // Geometry is curves and points, so a host that wants these alone doesn't pay for loading
  // annotations.
  if (filter != UG_VIEW_GEOMETRY) load_annotations(view.part());
  const auto& everywhere = has_others ? view.part().data<shown_in_every_view>().by_filter[filter] : none;

  const objects_named_by_view named(view);
  objects_in_view::list own;
  std::unordered_set<const UG_ENTITY*> known;
  const auto add_all = [&](const std::vector<ug_entity*>& objects) {
    for (ug_entity* object : objects) {
      ug_entity* found = find_listed(*object, filter);
      // The found object is tested, not the named one, since several can lead to the same: two
      // instances that show one toleranced object give one entry. What every view has is left to
      // the common list.
      if (found && !everywhere.known.contains(found) && known.insert(found).second) own.push_back(found);
    }
  };
  add_all(filter == pmi_filter ? named.pmi : named.members);
  // Taken before the fixed members are added: with 3 objects from the members and 2 fixed ones,
  // the list has 5 and this is 3. For PMI it covers the whole list.
  const std::size_t in_front = own.size();
  if (filter == pmi_filter) {  // in the order of the file, whatever that of the view's lists
    // The cast holds because add_all() puts nothing but ug_entity objects into the list.
    std::ranges::sort(own, {}, [](UG_ENTITY* object) { return static_cast<ug_entity*>(object)->get_object_index(); });
  } else {
    // Uses the same set of known objects, so a fixed member that was found among the members isn't
    // added again.
    add_all(named.fixed_members);
  }
  own.shrink_to_fit();
  return {std::move(own), everywhere.objects, in_front};
}

}  // namespace

ug_entity* ug_view_base::get_drawing() {
  return guarded(static_cast<ug_entity*>(nullptr), [&] {
    const std::lock_guard lock(file().loading_lock());
    // Which sheet a view lies on is told by the sheets, so drawings are loaded before the search.
    part().load_category(object_category::drawings);
    return find_sheet(*this);
  });
}

/// Null when the objects can't be read.
objects_in_view* ug_view_base::shown(std::uint32_t filter) {
  // The filter is an index and isn't tested here. It must be at most pmi_filter: GetEntities()
  // sees to that for hosts, and the PMI methods pass the constant.
  return shown_[filter].try_get(file().loading_lock(), [&] { return list_shown(*this, filter); });
}

KELMUG_ERROR ug_view_base::GetNumPmiObjects(std::uint32_t& count) {
  objects_in_view* pmi = shown(pmi_filter);
  // The count is set to 0 on failure as well; the result tells this from a view without PMI.
  count = pmi ? static_cast<std::uint32_t>(pmi->GetCount()) : 0;
  return pmi ? KELMUG_OK : KELMUG_READ_FAILED;
}

/// Hosts needn't ask for the number first.
UG_ENTITY* ug_view_base::GetPmiObject(std::int32_t index) {
  objects_in_view* pmi = shown(pmi_filter);
  return pmi ? pmi->GetItem(index) : nullptr;
}

KELMUG_ERROR ug_view_base::GetEntities(std::uint32_t filter, UG_ITERATOR*& entities) {
  // Set first, so that hosts get a list that they can walk through even after a failure.
  entities = empty_list();
  // An unknown filter is no error and gives the empty list. The test also keeps the value used for
  // PMI inside, and the index of shown_ in its range.
  if (filter > UG_VIEW_GEOMETRY) return KELMUG_OK;
  objects_in_view* found = shown(filter);
  if (found) entities = found;
  return found ? KELMUG_OK : KELMUG_READ_FAILED;
}

// The type does two things: it chooses which list of the record is read, and it tells what a
// reference must turn out to be in the assembly.
KELMUG_ERROR ug_view_base::give_references(std::int32_t type, UG_ITERATOR*& list) {
  list = nullptr;
  return guarded(KELMUG_READ_FAILED, [&] {
    const std::lock_guard lock(file().loading_lock());
    const bool wants_components = type == UG_TYPE_COMPONENT;
    const objects_named_by_view named(*this);
    const std::vector<ug_entity*>& references = wants_components ? named.components : named.objects;
    // Without references hosts get null and success. If there are some but none fits, they get a
    // list without objects instead.
    if (references.empty()) return KELMUG_OK;
    object_list found;
    for (ug_entity* object : references) {
      if (object->GetType() == UG_TYPE_REFERENCE_ENTITY) {
        object = find_in_assembly(part(), object);
        // A reference that leads nowhere, or to an object of another type, is dropped without an
        // error.
        if (object && object->GetType() == type) found.add(object);
      } else if (!wants_components) {
        found.add(object);
      }
    }
    list = handed_out_.hand_out(type, 0, found.take());
    return KELMUG_OK;
  });
}

KELMUG_ERROR ug_view_base::GetReferencedComponents(UG_ITERATOR*& components) {
  return give_references(UG_TYPE_COMPONENT, components);
}

KELMUG_ERROR ug_view_base::GetReferencedObjects(UG_ITERATOR*& objects) {
  return give_references(UG_TYPE_ENTITY_OCCURRENCE, objects);
}

ug_iterator& ug_view_base::members() {
  // Members are for views on sheets. A modeling view gives the empty list, hence a number of 0
  // from GetNumMembers().
  if (is_modeling_view()) return *empty_list();
  return *list_for_host(file().loading_lock(), members_, [&] {
    part().load_category(object_category::drawings);
    objects_named_by_view named(*this);
    for (const std::int32_t link : part().data<bodies_of_views>().shown_in.at(*this)) {
      // The bodies made for this view are added to the members that the record names. So they pass
      // through find_member() too, and drop out with the others when the style lists own members
      // only.
      named.members.push_back(for_host(segment().object_at(link)));
    }
    const ug_drafting_viewstyle* style = get_view_style();
    object_list shown;
    const auto add_all = [&](const std::vector<ug_entity*>& objects) {
      for (ug_entity* object : objects) {
        if (ug_entity* found = find_member(part(), *object)) shown.add(found);
      }
    };
    // A view without a style is treated as one that lists everything. The fixed members follow in
    // either case, after the others.
    if (!style || !style->lists_own_members_only()) add_all(named.members);
    add_all(named.fixed_members);
    return ug_iterator(std::move(shown));
  });
}

std::uint32_t ug_view_base::GetNumMembers() { return static_cast<std::uint32_t>(members().GetCount()); }

KELMUG_ERROR ug_view_base::GetMember(std::int32_t index, UG_ENTITY*& member) {
  return guarded(KELMUG_READ_FAILED, [&] {
    member = members().GetItem(index);
    // An index at which the list has nothing is the host's mistake and gives
    // KELMUG_INVALID_PARAMETER; KELMUG_READ_FAILED is for a list that can't be read.
    return member ? KELMUG_OK : KELMUG_INVALID_PARAMETER;
  });
}

}  // namespace kelmug
