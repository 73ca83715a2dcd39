// Layers of materials, of units, and of the tables that hold properties whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// The order is that of bytes: capitals come before small letters, so `PHYS_material` stands before
// `Part`, and "PropTable::" before "PropTableEntity". Sections end at a semicolon, and the
// conditions before a colon tell for which versions one holds. Fields without a name still take
// their place, so leaving one out would shift all that follow. A name stays the same where its
// field moves: `measure` of `UGS::UNIT_measure` follows "t G" directly at L=5, follows six other
// integers at L=7, and at L=9 stands before those six. A third text is a second class name for the
// same layout.
inline constexpr stored_layer material_layers[] = {
    {"UGS::PHYS_material",
     "V<28: l basic l forming l strength t; V>=20 V<28: l fatigue; V>=26 V<28: l nx_material; V>=28 L<=8: 2t; V>=28: t "
     "library l properties; V>=30: l; V>=28: i i kind b"},
    {"UGS::Part::Field::GeneralBridge", "L>=6: o; l target"},
    {"UGS::Part::Field::NameVariable", "t name; L<8: G; l; L>=6: G l; L>=8: t G; L>=6: t; i; L>=7: l; b"},
    {"UGS::Part::Field::ScalarBridge", "d l expression l scalar i"},
    {"UGS::Part::Field::ScalarValue", "d number l unit", "UGS::Part::ScalarValue"},
    {"UGS::Part::Field::Table",
     "L<23: 4d; G dependent G independent D rows; L<23: 2l; L>=23: l; L>=11: 2D; L>=11 L<23: b; L<23: 4i 5b; "
     "L=13: 2b; L>=23: 5b 2i 4b"},
    {"UGS::Part::Field::Variable", "l unit l 2G l l name_variable 2l 2b; L>=8: i 2b"},
    {"UGS::Part::PhysMat::MaterialValue", "V>=28: b; l material", "UGS::SFEM_material_value"},
    {"UGS::Part::PhysMat::NXMaterial", "=t name t library l properties i kind"},
    {"UGS::Part::PhysMat::PropTable", "t name G properties i"},
    {"UGS::Part::PhysMat::Property", "t name @ value @ 2b; L>=3: b"},
    {"UGS::Part::PropTable::BoolValue", "b flag", "UGS::SFEM_bool_value"},
    {"UGS::Part::PropTable::ColumnValue", "=l unit D numbers", "UGS::Part::ColumnValue"},
    {"UGS::Part::PropTable::ExpressionDef", "l expression"},
    {"UGS::Part::PropTable::FieldValue", "l field"},
    {"UGS::Part::PropTable::IntValue", "i integer b", "UGS::SFEM_int_value"},
    {"UGS::Part::PropTable::MatrixValue", "D cells l unit i columns i rows", "UGS::Part::MatrixValue"},
    {"UGS::Part::PropTable::PropTable", "=t name G properties i"},
    {"UGS::Part::PropTable::Property", "=t name @ value"},
    {"UGS::Part::PropTable::RowColTableValue", "G columns i rows", "UGS::Part::RowColTableValue"},
    {"UGS::Part::PropTable::ScalarArrayValue", "D numbers l unit"},
    {"UGS::Part::PropTable::ScalarFieldValue", "l field b", "UGS::CaeFem::ScalarFieldValue"},
    {"UGS::Part::PropTable::ScalarValue", "d number l unit b", "UGS::SFEM_scalar_value"},
    {"UGS::Part::PropTable::TextValue", "t text b", "UGS::SFEM_text_value"},
    {"UGS::Part::PropTable::Value", "@ definition"},
    {"UGS::Part::PropTableEntity::PropTable", "t name G properties i"},
    {"UGS::Part::PropTableEntity::Property", "t name @ value @; L>=5: i; 3b"},
    {"UGS::Part::Unit::Measure", "L=1: t G l i measure 6i; L=2: G l i measure"},
    {"UGS::Part::Unit::OldType", "2l o text_name i measure h code 3b; L>=2: b"},
    {"UGS::Part::Unit::ProxySystemMeasure", "2l G; L>=2: l; L>=3: l; i measure"},
    {"UGS::Part::Unit::SystemType", "l quantity h code"},
    {"UGS::Part::Unit::Type", "L<3: l o text_name i measure h code b"},
    {"UGS::UNIT_measure", "t G; L>=9: l i measure 6i; L>=6 L<9: 6i; L<9: i measure"},
    {"UGS::UNIT_type",
     "L<2: 2d; L>=2 L<8: 4d; L<2: 2B; L>=1 L<5: B older_name; L>=2 L<5: 2B; L>=5 L<7: B t B t B; L=7: 5t; "
     "L>=5 L<8: t text_name; "
     "L>=8: o text_name text_display_name text_description en_mult_conv_factor en_add_conv_factor "
     "mt_mult_conv_factor mt_add_conv_factor; i measure; L>=8: h code; b"},
};

}  // namespace kelmug
