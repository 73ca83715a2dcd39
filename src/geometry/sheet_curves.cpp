// Curves and points that are drawn on a sheet, not in the model, share a matrix with it.
#include <set>

#include "geometry/drawable.h"
#include "geometry/matrix.h"
#include "objects/part_file.h"
#include "objects/record_reader.h"
#include "part/load_plan.h"

namespace kelmug {
namespace {

/// Stands in for a sheet, which is read in full only when a host asks for drawings.
class sheet_matrix final : public record_reader {
 public:
  sheet_matrix(const ug_om_segment& segment, std::int32_t sheet) { read_head(segment, sheet); }
  void take_area(record_cursor& in, const record_area& area) override {
    if (const std::int32_t matrix = find_matrix(in, area); matrix >= 0) index = matrix;
  }
  std::int32_t index = -1;  // of the object; -1 for none
};

}  // namespace

void hide_curves_of_sheets(ug_om_segment& main) {
  const ug_class_descriptor* sheets = main.find_class_by_names("UGS::DWG", "DWG");
  if (!sheets) return;
  std::set<std::int32_t> matrices;
  for (std::int32_t link = sheets->first_index(); link < sheets->end_index(); ++link) {
    matrices.insert(sheet_matrix(main, link).index);
  }
  matrices.erase(-1);
  if (matrices.empty()) return;
  for (const std::int32_t type : {UG_TYPE_POINT, UG_TYPE_LINE, UG_TYPE_ARC, UG_TYPE_CONIC, UG_TYPE_BCURVE}) {
    for (ug_entity* object : main.file().objects().of_type(type)) {
      ug_drawable* drawn = as<ug_drawable>(object);
      if (drawn && matrices.contains(drawn->get_sheet_matrix())) drawn->set(ug_entity_details::listed, false);
    }
  }
}

}  // namespace kelmug
