// Layers of tables and parts lists whose fields readers ask for by name. In alphabetical order.
#pragma once

#include "objects/stored_layer.h"

namespace kelmug {

// Lays out table, section, cell and parts list records, whose fields changed places often enough
// that one name appears in several branches of a row. The branches of a name must exclude each
// other, or one record would have the field twice. The type can differ too: cell_numbers of
// UGS::TABNOT_cell is six doubles for S=1 from version 2 on, six floats for S=1 in version 1, five
// floats for S=0 up to version 10 and six floats above that. In UGS::TABNOT_section, versions 8
// and 9 with S=0 store section_number2, section_number3 and section_number1 in that order, the
// other branches 1, 2, 3.
inline constexpr stored_layer table_layers[] = {
    {"UGS::PLIST",
     "2G; V=20: b; 2G l t list_text1 t list_text2 t list_text3 t list_text4 t; V>20: G; V>=28: b; L>=24: t; V>=28: l; "
     "V=20: l; i list_integer6; V>=28: 2i; L>=18: i; V>=25 V<28: i l; V>20 V<25: l; "
     "V>=28: b list_byte4 b list_byte5 b list_byte7 b b option1 b option2 b option3 b list_flag1 b list_flag2 "
     "b list_flag3 b list_flag4 b b list_flag5 b list_flag6; L>=25: b; "
     "V>=26 V<28: b list_byte7 b b list_byte4 b list_byte5 b option2 b option3 b list_flag5 b list_flag2 b list_flag3 "
     "b list_flag4 b option1 b b list_flag1 b list_flag6; "
     "V=25: b list_byte7 b b list_byte4 b list_byte5 b option1 b list_flag2 b list_flag3 b list_flag4 b list_flag1 "
     "b option2 b option3; "
     "V>20 V<25: b list_byte5 b list_byte7 b b list_byte4 b option2 b option3 b list_flag2 b list_flag3 b list_flag4 "
     "b list_flag1 b option1; "
     "V=20: b list_byte5 b list_byte7 b list_byte4 b list_flag1 b option1 b option2 b list_flag2 b list_flag3 "
     "b list_flag4 b option3"},
    {"UGS::PLIST_cell", "t list_cell_text 2b"},
    {"UGS::TABNOT",
     "G sections G rows G columns G header_rows; L>=10: t; 3f list_numbers f; V=20: 2i; V>20: 2f; i list_integer1 i; "
     "V>20: 2i; L>=23: i; 2b list_bytes b; L>=11: b; b list_mark; L>=10: 7b; L=10: b"},
    {"UGS::TABNOT_array", "G cells i f extent f 2i"},
    {"UGS::TABNOT_cell",
     "S=1 L>=2: 6d cell_numbers; S=0 L>=13: d; S=1: d; S=0 L>=20: d; S=1: d; G merged_cells t cell_text5 B cell_bytes "
     "t cell_text1 t cell_text2; S=0 L<=10: t cell_text3 t cell_text4 f last_cell_number 5f cell_numbers; "
     "S=0 L>10: t cell_text4 t cell_text3 6f cell_numbers; S=1: t cell_text4 t cell_text3; S=1 L=1: 6f cell_numbers; "
     "3f more_numbers 9i cell_integers; S=0 L>=19: 2i sub_codes; S=1: 2i sub_codes; h content_code; "
     "S=0 L<=10: b cell_byte2 b mapped_byte b cell_byte1 b cell_byte_d 2b b cell_flag1 b cell_flag4 b cell_flag3; "
     "S=0 L<=10 V>25: b cell_flag5; S=0 L<=10: b cell_flag2; "
     "S=0 L>10: b cell_byte1 b cell_byte2 b mapped_byte b cell_byte_d 2b b cell_flag1 b cell_flag2 b cell_flag3 "
     "b cell_flag4; "
     "S=1: b cell_byte1 b cell_byte2 b mapped_byte b cell_byte_d 2b; S=1 L>=5: b; "
     "S=1: b cell_flag1 b cell_flag2 b cell_flag3 b cell_flag4 2b; "
     "S=0 L>=18: 2b; S=0 L>=15: b; S=0 L>=23: 2b; S=1: 3b; S=1 L>=3: b; S=1 L=4: b"},
    {"UGS::TABNOT_section",
     "V>=21: 2d; S=0 L>=22: d; S=1: d; S=0 L>=8 L<=9: G I G section_rows f section_number2 f section_number3 "
     "f section_number1; S=0 L<8: G section_rows G I f section_number1 f section_number2 f section_number3; "
     "S=0 L>=10: G section_rows G I t f section_number1 f section_number2 f section_number3; "
     "S=1: G section_rows G I t f section_number1 f section_number2 f section_number3; "
     "i section_value; S=0 L>=14: i; S=1: i; b section_byte1 b section_byte2 b section_mark; "
     "S=0 L>=10 L<14: 2b; S=0 L>=14: b; S=1: b"},
};

}  // namespace kelmug
