// Parts with physical materials: sets of properties without names before NX 7.5, tables with names from NX 6 on.
#pragma once

#include <gtest/gtest.h>

#include <map>
#include <sstream>
#include <string>
#include <vector>

#include "support/opened_part.h"
#include "support/part_builder.h"

namespace kelmug::test {

/// The properties of a type of material, in the order in which hosts get them.
inline const std::map<std::uint32_t, const char*> property_names = {
    {UG_MATERIAL_ISOTROPIC,
     "YoungsModulus PoissonsRatio ShearModulus MassDensity ThermalExpansion RefTemp PlasticStrainRatio "
     "ThermalConductivity WorkHardening FormingLimit StressStrainCurve Yield UltTensile SpecificHeat "
     "FatigueStrengthCoeff FatigueStrengthExp FatigueDuctCoeff FatigueDuctExp LatentHeat PhaseTemp "
     "PhaseTempRange PhaseSpecificHeat IrScatterCoeff SolarScatterCoeff IrExtinctCoeff SolarExtinctCoeff "
     "ElecResist MaxStressTension MaxStressCompression MaxInPlaneShearStress MaxStrainTension "
     "MaxStrainCompression MaxInPlaneShearStrain TsaiWuInteraction StructuralDamping"},
    {UG_MATERIAL_ORTHOTROPIC,
     "YoungsModulus YoungsModulus2 YoungsModulus3 PoissonsRatio PoissonsRatio2 PoissonsRatio3 MassDensity "
     "ShearModulus ShearModulus2 ShearModulus3 ThermalExpansion ThermalExpansion2 ThermalExpansion3 "
     "RefTemp ThermalConductivity ThermalConductivity2 ThermalConductivity3 SpecificHeat LatentHeat "
     "PhaseTemp PhaseTempRange PhaseSpecificHeat IrScatterCoeff SolarScatterCoeff IrExtinctCoeff "
     "SolarExtinctCoeff ElecResist MaxStressTension MaxStressTension2 MaxStressTension3 "
     "MaxStressCompression MaxStressCompress2 MaxStressCompress3 MaxInPlaneShearStress MaxStrainTension "
     "MaxStrainTension2 MaxStrainTension3 MaxStrainCompression MaxStrainCompression2 MaxStrainCompression3 "
     "MaxInPlaneShearStrain TsaiWuInteraction StructuralDamping"},
    {UG_MATERIAL_ANISOTROPIC,
     "ShearModulus G12 G13 G14 G15 G16 ShearModulus2 G22 G23 G24 G25 G26 ShearModulus3 G32 G33 G34 G35 G36 "
     "ShearModulus4 G42 G43 G44 G45 G46 ShearModulus5 G52 G53 G54 G55 G56 ShearModulus6 G62 G63 G64 G65 "
     "G66 MassDensity ThermalExpansion ThermalExpansion2 ThermalExpansion3 ThermalExpansion4 "
     "ThermalExpansion5 ThermalExpansion6 RefTemp ThermalConductivity ThermalConductivity2 "
     "ThermalConductivity3 ThermalConductivity21 ThermalConductivity22 ThermalConductivity23 "
     "ThermalConductivity31 ThermalConductivity32 ThermalConductivity33 SpecificHeat StructuralDamping"},
    {UG_MATERIAL_FLUID,
     "MassDensity ThermalConductivity ThermalExpansion DynamicVisc SpecificHeat GasConstant BulkModulus "
     "SoundSpeed StructuralDamping MolarMass"},
};

// Splits at any run of blanks, and gives an empty list for an empty text. The names above are
// joined from several literals, each of which needs its blank at the end, or two names would
// become one and the count too small.
inline std::vector<std::string> words_of(const std::string& text) {
  std::istringstream in(text);
  std::vector<std::string> words;
  for (std::string word; in >> word;) words.push_back(word);
  return words;
}

/// Objects are added in the order of the operations: units, sets, properties, tables, materials.
class material_part {
 public:
  explicit material_part(int version, bool packed = false)
      : version_(version), made_({.version = version, .format = {.packed = packed}}) {
    // Expressions have a segment of their own, so their class is registered there and not in the
    // main segment with the others.
    made_.expressions().set_class("UGS::EXP_expression", "UGS::OM::VersionedObject", 17);
    for (const char* name : {"Bool", "Int", "Text", "Scalar", "ScalarArray", "ScalarField", "Matrix", "RowColTable"}) {
      // Only the parents are set here, so that each kind of value is known to derive from the
      // common one. "Scalar" stands for "UGS::Part::PropTable::ScalarValue".
      main().class_named("UGS::Part::PropTable::" + std::string(name) + "Value").parent = "UGS::Part::PropTable::Value";
    }
    for (const char* name : {"UGS::Part::PropTable::CoordinateValue", "UGS::Part::PhysMat::MaterialValue"}) {
      main().class_named(name).parent = "UGS::Part::PropTable::Value";
    }
    main().class_named("UGS::Part::PropTable::Value").parent = "UGS::OM::SubObject";
  }

  part_builder& builder() { return made_; }
  segment_builder& main() { return made_.main(); }
  byte_vector build() { return made_.build(); }

  /// What a user typed, null for nothing, and the same in the base unit. Gives a link to the expression.
  object_link add_expression(double stored, const char* typed, object_link unit = {}) {
    // The record keeps a pointer to this object, so the material_part must still exist, at the
    // same place, whenever the record is written.
    const int expression = made_.expressions().add("UGS::EXP_expression", [=, this](record_builder& out) {
      out.u16(5, 6);
      out.f64(stored);
      out.text("p1");
      // Null and an empty text are different here: null is written as no text at all.
      typed ? out.text(typed) : out.no_text();
      // A negative number means no unit and is written as it is. A real unit lies in the main
      // segment, so the expression needs a reference to it, whose number is one above the one that
      // add gave.
      out.link(unit.number < 0 ? unit : made_.expressions().refer_to(unit.number + 1));
      out.tag(-1);
      out.i32(77777);
      out.u8(1);
    });
    // The way back is the same: records in the main segment reach the expression by a reference,
    // not by its bare number.
    return main().refer_to(expression + 1);
  }

  /// Before NX 5.
  int add_unit(const std::string& name, int measure) {
    main().set_class("UGS::UNIT_type", "UGS::OM::TaggedObject", 7);
    return main().add("UGS::UNIT_type", [=](record_builder& out) {
      out.f64(55555, 55555, 55555, 55555);
      for (int i = 0; i < 5; ++i) out.text("55555");
      // An empty name is written as a missing one, so a unit whose name is present but empty
      // cannot be made with this.
      name.empty() ? out.no_text() : out.text(name);
      out.i32(measure);
      out.u8(1);
    });
  }

  /// "UGS::SFMAT_material_iso" and its like.
  int add_set(const std::string& class_name, const std::vector<record>& values, const std::string& name = "Steel") {
    // The class is registered under the name the caller gives, so one function serves the sets of
    // all types of material.
    main().set_class(class_name, "UGS::OM::TaggedObject");
    return main().add(class_name, [=](record_builder& out) {
      out.text(name);
      out.text("METAL");
      out.u8(1);
      out.text("materials.xml");
      out.u8(1);
      // The values follow without count or names. The caller must give exactly as many as the
      // class has, in its order, with an empty value wherever nothing is wanted.
      for (const record& value : values) value(out);
    });
  }

  // The value is written in place, within the property's own record, and not as a linked object.
  int add_property(const std::string& name, const record& value) {
    main().set_class("UGS::Part::PropTable::Property", "UGS::OM::TaggedObject");
    return main().add("UGS::Part::PropTable::Property", [=](record_builder& out) {
      out.text(name);
      value(out);
    });
  }
  // The links hold the numbers of properties that were already added, so add_property has to be
  // called before this.
  int add_table(const std::vector<object_link>& properties) {
    main().set_class("UGS::Part::PropTable::PropTable", "UGS::OM::TaggedObject");
    return main().add("UGS::Part::PropTable::PropTable", [=](record_builder& out) {
      out.text("55555");
      out.list_links(properties);
      out.i32(77777);
    });
  }
  int add_column(std::initializer_list<double> numbers, object_link unit) {
    main().set_class("UGS::Part::PropTable::ColumnValue", "UGS::OM::TaggedObject");
    // The numbers are copied into a vector because the array behind an initializer list is gone
    // after the call, while the record can be written later.
    return main().add("UGS::Part::PropTable::ColumnValue", [numbers = std::vector(numbers), unit](record_builder& out) {
      out.link(unit);
      out.u8(1);
      out.i32(numbers.size());
      for (const double number : numbers) out.f64(number);
    });
  }
  /// What a material of NX 6 and NX 7 has beside its sets.
  int add_newer_material(int type, int table) {
    // Its number goes into the field newer of the sets. The link to it is written from version 26
    // on.
    main().set_class("UGS::Part::PhysMat::NXMaterial", "UGS::OM::TaggedObject");
    return main().add("UGS::Part::PhysMat::NXMaterial", [=](record_builder& out) {
      out.text("55555");
      out.text("newer.xml");
      out.link(table);
      out.i32(type);
    });
  }

  struct sets {
    // These are numbers as add_set and add_newer_material give them, and -1 stands for no link.
    int basic = -1, forming = -1, strength = -1, fatigue = -1, newer = -1;
  };
  /// Before NX 7.5.
  int add_material(const sets& links, const object_head& head = {}) {
    return main().add("UGS::PHYS_material", [=, this](record_builder& out) {
      out.common_header(head);
      out.object_header(136, head);
      out.link(links.basic);
      out.link(links.forming);
      out.link(links.strength);
      out.text("55555");
      // Older versions have no place for these two links. If one is given for such a version it is
      // left out without notice, so a test at version 19 cannot have a fatigue set.
      if (version_ >= 20) out.link(links.fatigue);
      if (version_ >= 26) out.link(links.newer);
    });
  }
  int add_material(int type, int table, const object_head& head = {}) {
    // The version of the class follows that of the part: 29 gives 7, 30 and 33 give 8, and 34
    // gives 9. The fields below change at the same two limits, so they must be kept in step.
    main().class_named("UGS::PHYS_material").version = version_ < 30 ? 7 : version_ < 34 ? 8 : 9;
    return main().add("UGS::PHYS_material", [=, this](record_builder& out) {
      out.common_header(head);
      out.object_header(136, head);
      // The two texts end with version 33 and the tag starts with 30, so versions 30 to 33 have
      // both.
      if (version_ < 34) out.text("55555"), out.text("55555");
      out.text("library.xml");
      out.link(table);
      if (version_ >= 30) out.tag(-1);
      out.i32(77777, type);
      out.u8(1);
    });
  }

 private:
  const int version_;
  part_builder made_;
};

// Values in sets.
inline record number_in_set(object_link expression) {
  // The number itself is not in the set. It is in the expression that the link leads to.
  return [=](record_builder& out) {
    out.class_index("UGS::SFMAT_property_expression");
    out.link(expression);
  };
}
inline record curve_in_set(std::initializer_list<double> x, std::initializer_list<double> y, object_link unit = {}) {
  return [x = std::vector(x), y = std::vector(y), unit](record_builder& out) {
    out.class_index("UGS::SFMAT_property_table");
    for (const std::vector<double>& column : {x, y}) {
      // A byte tells if the column is there. An empty one is that single 0, with neither count nor
      // numbers after it, while three numbers give a 1, the count 3 and three doubles.
      out.u8(column.empty() ? 0 : 1);
      if (!column.empty()) out.i32(column.size());
      for (const double value : column) out.f64(value);
    }
    // Asks the builder for the version, as this function belongs to no material_part. Before
    // version 20 a given unit is dropped.
    if (out.version() >= 20) out.link(unit);
  };
}

/// A value in a table, in front of whose fields its definition can stand: an expression.
inline record value_in_table(const std::string& kind, const record& fields, object_link expression = {}) {
  return [=](record_builder& out) {
    // The kind includes the inner namespace, as in "PropTable::ScalarValue", so values from
    // outside PropTable can be written too.
    out.class_index("UGS::Part::" + kind);
    // A link counts if it is a reference, as add_expression gives it, or has a number from 0 on.
    // The default link is neither, and then no class is written in place of the definition.
    const bool is_defined = expression.is_reference || expression.number >= 0;
    is_defined ? out.class_index("UGS::Part::PropTable::ExpressionDef") : out.no_class();
    if (is_defined) out.link(expression);
    fields(out);
  };
}
// The number and the expression are independent of each other, so a test can let them differ to
// see which of the two is read.
inline record number_in_table(double number, object_link expression = {}, object_link unit = {}) {
  const auto fields = [=](record_builder& out) {
    out.f64(number);
    out.link(unit);
    out.u8(0);
  };
  return value_in_table("PropTable::ScalarValue", fields, expression);
}
inline record integer_in_table(int number, object_link expression = {}) {
  const auto fields = [=](record_builder& out) {
    out.i32(number);
    out.u8(1);
  };
  return value_in_table("PropTable::IntValue", fields, expression);
}

inline UG_MATERIAL* material_in(const opened_part& part, int index = 0) {
  UG_ITERATOR* materials = part.entities(UG_TYPE_MATERIAL);
  return materials ? UG_MATERIAL::cast(materials->GetItem(index)) : nullptr;
}

/// All properties of a material by their places, as a host sees them that knows only how many there are.
inline std::vector<UG_MATERIAL_VALUE> values_of(UG_MATERIAL& material) {
  // The properties are zeroed first, and the type starts as 99, which is no key of property_names.
  // If the call sets no type, the lookup below throws instead of giving values of a wrong type.
  UG_MATERIAL_PROPERTIES properties = {};
  std::uint32_t type = 99;
  material.GetProperties(type, properties);
  const auto* first = reinterpret_cast<const UG_MATERIAL_VALUE*>(&properties);
  // Takes the properties as one row of values, as many as the type has names: ten for a fluid.
  // This holds only while the struct of each type has nothing but values, in the order of
  // property_names.
  return {first, first + words_of(property_names.at(type)).size()};
}

// The number is compared exactly, without tolerance, so expected values must be written as the
// conversion gives them. A null unit matches only null, not an empty name.
inline void expect_value(const UG_MATERIAL_VALUE& value, double number, int measure, const char* unit) {
  EXPECT_EQ(value.form, UG_MATERIAL_NUMBER);
  EXPECT_EQ(value.value.number, number);
  EXPECT_EQ(value.measure, measure);
  EXPECT_STREQ(value.unit_name, unit);
}

}  // namespace kelmug::test
