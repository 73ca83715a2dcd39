// Records of components, in the layout of any release.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "api/assembly_records.h"
#include "support/part_builder.h"

namespace kelmug::test {

constexpr std::array<double, 9> no_turn = {1, 0, 0, 0, 1, 0, 0, 0, 1};

struct component_values {
  object_link first_child = -1;
  object_link next = -1;
  object_link parent = -1;
  object_link instance = -1;   // or a reference to the one with which a sub-assembly places the part
  object_link part_file = -1;  // a reference
  object_link changed_place = -1;
  std::string reference_set = "Entire Part";
  int flags = 0;  // 1: the component's colour, 2: its layer, 3: both; 256: its translucency
  int mark = 0;
  double scale = 1;  // of the translation, which is stored with it
  std::array<double, 9> axes = no_turn;
  std::array<double, 3> at = {0, 0, 0};
  object_head head = {.display = 0};
};

inline void write_placement(record_builder& out, const std::array<double, 3>& at, double scale = 1,
                            const std::array<double, 9>& axes = no_turn) {
  for (std::size_t row = 0; row < 3; ++row) {
    for (std::size_t column = 0; column < 3; ++column) out.f64(axes[3 * row + column]);
    out.f64(at[row] * scale);
  }
  out.f64(0, 0, 0, scale);
}

/// The class of components, in the layout of NX 7.5.
inline void add_component_class(segment_builder& assembly) {
  assembly.set_class("UGS::OCC_part_occurrence", "UGS::RM_displayable_entity", 81);
}

/// Files of version codes 25 and above tell the layout by the version of the class. The first builds of NX 5 are told
/// apart by their names.
inline record component_record(const component_values& values, std::string release = "") {
  return [=](record_builder& out) {
    const int version = out.version();
    const int layout = version < 25 ? 0 : out.layout("UGS::OCC_part_occurrence");
    const auto end = [&] {
      out.u16(values.flags);
      if (version >= 15) out.u8(0, values.mark);
    };
    out.common_header(values.head);
    out.object_header(63, values.head);
    out.display_block(values.head);
    write_placement(out, values.at, values.scale, values.axes);

    if (layout >= 74) {
      const bool has_links_inside = layout == 79 || layout == 80;
      if (layout == 74 || layout >= 81) out.link(values.first_child);
      if (!has_links_inside) out.link(values.next);
      out.no_text();
      out.link(-1);
      out.link(values.parent);
      out.text(values.reference_set);
      out.no_links(2);
      if (layout >= 81) {
        if (layout >= 109) out.text("later");
        if (layout >= 114) out.link(-1);
        out.link(values.instance);
        out.link(-1);
        out.link(values.part_file);
        out.i32(55555);
        out.link(values.changed_place);
      } else if (has_links_inside) {
        out.link(values.first_child);
        out.link(values.next);
        out.link(values.instance);
        out.link(values.changed_place);
        out.link(values.part_file);
        out.link(-1);
        out.i32(55555);
      } else {
        if (layout >= 75) out.link(values.first_child);
        out.link(-1);
        out.i32(55555);
        out.link(values.instance);
        out.link(values.changed_place);
        out.link(values.part_file);
      }
      return end();
    }

    const auto begins = [&](const char* text) { return release.starts_with(text); };
    const bool is_early = begins("NX 5.0.0.22") || begins("NX 5.0.0.10") || begins("NX 5.0.0.6");
    const bool is_23 = begins("NX 5.0.0.23"), is_24 = begins("NX 5.0.0.24");
    if (!is_early && !is_23 && !is_24) out.link(values.first_child);
    if (!is_24) out.link(values.next);
    out.u8(0);
    out.link(-1);
    out.link(values.parent);
    out.text(values.reference_set);
    out.link(-1);
    out.link(is_early || version >= 20 ? object_link(-1) : values.part_file);
    if (is_24 || is_23) {
      out.link(values.first_child);
      out.link(values.next);
    }
    if (is_23) out.u8(0);
    if (is_early) {
      out.link(values.first_child);
      out.no_links(2);
      out.link(values.instance);
      out.link(-1);
    } else if (version >= 25 && !is_23) {
      out.link(values.instance);
      out.link(-1);
      out.link(values.part_file);
    } else {
      out.link(-1);
      version < 25 ? out.i32(55555) : out.link(-1);
      out.link(values.instance);
    }
    if (version >= 17) out.link(is_early ? values.part_file : object_link(-1));
    if (version >= 20 && version < 25) out.link(values.part_file);
    if (version >= 25 && !is_early) out.link(is_23 ? values.part_file : is_24 ? object_link(-1) : values.changed_place);
    end();
  };
}

/// A part file that an assembly places. What stands below a sub-assembly is stored again where something is changed.
struct placed_part {
  std::string file;
  component_values component = {};
  int above = -1;      // the place of the sub-assembly in the list
  int instance = 101;  // persistent id there
  std::string folder = {};
};

/// An assembly, of NX 7.5 unless told otherwise. What it places itself has the instances 101, 102 and so on, by its place
/// in the list. The top and the components follow behind the instances.
inline part_builder made_assembly(const std::vector<placed_part>& parts, part_values values = {}) {
  part_builder made(std::move(values));
  segment_builder& assembly = made.assembly();
  std::vector<int> files;
  std::vector<object_link> instances;
  const char* const instance_class = made.values().version >= 29 ? "UGS::OCC::BasicInstance" : "UGS::OCC_instance";
  for (const placed_part& part : parts) files.push_back(assembly.external_file(part.file, part.folder));
  for (std::size_t i = 0; i < parts.size(); ++i) {
    const int id = 101 + static_cast<int>(i);
    const placed_part& part = parts[i];
    instances.push_back(part.above < 0
                            ? assembly.add(instance_class, instance_record(assembly.refer_to(1, files[i])), id)
                            : assembly.refer_to(part.instance, files[static_cast<std::size_t>(part.above)]));
  }
  add_component_class(assembly);
  int top = 1;
  for (const placed_part& part : parts) top += part.above < 0;
  const auto link_to = [&](int above, std::size_t from) {
    while (from < parts.size() && parts[from].above != above) ++from;
    return from < parts.size() ? top + 1 + static_cast<int>(from) : -1;
  };
  assembly.add("UGS::OCC_part_occurrence", component_record({.first_child = link_to(-1, 0)}));
  for (std::size_t i = 0; i < parts.size(); ++i) {
    component_values component = parts[i].component;
    component.parent = top + 1 + parts[i].above;
    component.first_child = link_to(static_cast<int>(i), 0);
    component.next = link_to(parts[i].above, i + 1);
    component.instance = instances[i];
    component.part_file = assembly.refer_to(1, files[i]);
    assembly.add("UGS::OCC_part_occurrence", component_record(component));
  }
  return made;
}

/// The translucency that an assembly gives to a body of a component, or to its face.
inline void change_translucency(part_builder& assembly, int component, int subtype, int object, int translucency) {
  segment_builder& store = assembly.assembly();
  const object_link prototype = store.refer_to(object, 0);
  store.class_named("UGS::OCC_entity_occurrence").parent = "UGS::RM_displayable_entity";
  store.add("UGS::OCC_entity_occurrence", [=](record_builder& out) {
    const object_head head = {
        .subtype = subtype, .color = -2, .layer = -1, .display = 0, .areas = {one_int_area(1, translucency)}};
    out.common_header(head);
    out.object_header(70, head);
    out.display_block(head);
    out.link(component);
    out.link(-1);
    out.link(prototype);
  });
}

/// The order that a user gave to components below one. It can be that of its part, which the text of a reference tells.
inline void add_order_of_user(segment_builder& assembly, object_link above, const std::vector<object_link>& ordered,
                              bool follows_part = false) {
  const std::pair<const char*, const char*> parents[] = {
      {"UGS::Assy::Core::OrderHolder", "UGS::OM::TaggedObject"},
      {"UGS::Assy::Core::OrderObjectMap", "UGS::OM_object_map"},
      {"UGS::OM_object_map", "UGS::OM_index_for_object_map"},
      {"UGS::OM_index_for_object_map", "UGS::OM_index_for_map"},
      {"UGS::OM_index_for_map", "UGS::OM::TaggedObject"},
      {"UGS::Assy::Core::UserDefinedComponentOrder", "UGS::Assy::Core::Order"},
      {"UGS::Assy::Core::Order", "UGS::OM::VersionedObject"},
      {"UGS::Assy::Core::OrderManager", "UGS::OM::TaggedObject"}};
  for (const auto& [name, parent] : parents) assembly.class_named(name).parent = parent;
  assembly.class_named("UGS::OM_index_for_map").version = 15;
  assembly.class_named("UGS::Assy::Core::UserDefinedComponentOrder").version = 2;
  const int holder =
      assembly.add("UGS::Assy::Core::OrderHolder", [=](record_builder& out) { out.list_links(ordered); });
  const int map = assembly.add("UGS::Assy::Core::OrderObjectMap", [=](record_builder& out) {
    out.i32(55555, 55555, 55555);
    out.list_links({above});
    out.u8(0);
    out.i32(55555);
    out.list_links({holder});
  });
  const int order = assembly.add("UGS::Assy::Core::UserDefinedComponentOrder", [=](record_builder& out) {
    out.u16(1, 1);
    out.text("order");
    out.u8(1);
    out.link(map);
    out.u8(follows_part);
  });
  assembly.add("UGS::Assy::Core::OrderManager", [=](record_builder& out) {
    out.list_links({order});
    out.link(order);
    out.no_text();
    out.i32(55555);
  });
}

}  // namespace kelmug::test
