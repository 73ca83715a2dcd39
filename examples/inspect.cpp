// Lists what is to be measured on a part, in the model and on its drawings: inspect PART.prt
//
//   0.25 in, from 0.245 to 0.255, at face 1904 (SH2@0)
//   position 0.25 to A, B, at face 1040 (Isometric)
#include <kelmug/kelmug.h>

#include <cstdio>
#include <filesystem>
#include <iterator>
#include <string>

#include "texts.h"

namespace {

/// The views of the model that show an object, or the sheet: its own view has its name, as "SH2@0".
std::string places(UG_ENTITY* object) {
  std::string names;
  UG_ITERATOR* views = nullptr;
  if (object->GetViews(views) != KELMUG_OK) return "";
  for (UG_ENTITY* item : *views) {
    UG_MODELING_VIEW* view = UG_MODELING_VIEW::cast(item);
    const char* name = view ? view->GetName() : UG_DRAFTING_VIEW::cast(item)->GetName();
    names += (names.empty() ? " (" : ", ") + text(name);
  }
  return names + ")";
}

std::string targets(const UG_ASSOCIATED_OBJECT* objects, int count) {
  std::string names;
  for (int i = 0; i < count; ++i) {
    UG_ENTITY* object = objects[i].object;
    const char* kind = UG_FACE::cast(object) ? "face " : UG_EDGE::cast(object) ? "edge " : nullptr;
    if (kind) names += (names.empty() ? ", at " : ", ") + (kind + std::to_string(object->GetPersistentId()));
  }
  return names;
}

/// Faces and edges at which its lines end. On a sheet these are often curves that only the view has.
std::string targets(const UG_LINE_GEOMETRY* lines) { return lines ? targets(lines->objects, lines->object_count) : ""; }

/// What it was made for, in the model.
std::string targets(UG_ANNOTATION* annotation) {
  std::int32_t count = 0;
  UG_ASSOCIATED_OBJECT* objects = nullptr;
  if (annotation->GetAssociatedObjects(count, objects) != KELMUG_OK) return targets(annotation->GetLineGeometry());
  const std::string names = targets(objects, count);
  for (int i = 0; i < count; ++i) {
    if (objects[i].path) KELMUG::DeleteMemory(objects[i].path->ids);
    KELMUG::DeleteMemory(objects[i].path);
  }
  KELMUG::DeleteMemory(objects);
  return names;
}

/// To a micrometre, also in inches.
std::string size(double value) { return text(value, 5); }

std::string tolerance(UG_DIMENSION* dimension, double value) {
  UG_DIMENSION_PREFERENCES* preferences = nullptr;
  UG_DIMENSION_PRIMARY_PREFERENCES* stored = nullptr;
  if (dimension->GetPreferences(preferences) == KELMUG_OK) preferences->GetPrimaryBlock(stored);
  switch (stored ? stored->kind : UG_TOLERANCE_NONE) {  // both values are there even when the kind has no use for them
    case UG_TOLERANCE_LIMITS: return ", from " + size(value + stored->lower) + " to " + size(value + stored->upper);
    case UG_TOLERANCE_PLUS_MINUS: return " +/- " + size(stored->upper);
    case UG_TOLERANCE_UPPER_LOWER: return " + " + size(stored->upper) + " - " + size(-stored->lower);
    case UG_TOLERANCE_UPPER: return " + " + size(stored->upper) + " - 0";
    case UG_TOLERANCE_LOWER: return " + 0 - " + size(-stored->lower);
    case UG_TOLERANCE_BASIC: return ", exact";
    case UG_TOLERANCE_REFERENCE: return ", for information";
    case UG_TOLERANCE_FIT: return ", with a fit";
    default: return "";
  }
}

void show_dimension(UG_ENTITY* object, const char* unit) {
  UG_DIMENSION* dimension = UG_DIMENSION::cast(object);
  if (!dimension) return;                // one of a tolerance feature, see gdt.h
  if (object->GetLayer() > 256) return;  // one inside the text of another
  double value = 0;
  std::uint32_t kind = 0;
  UG_DIMENSION_DATA data;
  dimension->GetValue(value);
  dimension->GetDataCopy(kind, data);
  const bool is_angle = kind == UG_DIMENSION_MINOR_ANGLE || kind == UG_DIMENSION_MAJOR_ANGLE;
  std::printf("%s %s%s%s%s\n", size(value).c_str(), is_angle ? "degrees" : unit, tolerance(dimension, value).c_str(),
              targets(data.lines).c_str(), places(object).c_str());
}

std::string datums(UG_ANNOTATION_FCF_FRAME* frame) {
  using list = KELMUG_ERROR (UG_ANNOTATION_FCF_FRAME::*)(std::uint32_t&, UG_FCF_DATUM_REFERENCE*&);
  std::string labels;
  for (const list each :
       {&UG_ANNOTATION_FCF_FRAME::GetPrimaryDatumReferences, &UG_ANNOTATION_FCF_FRAME::GetSecondaryDatumReferences,
        &UG_ANNOTATION_FCF_FRAME::GetTertiaryDatumReferences}) {
    std::uint32_t count = 0;
    UG_FCF_DATUM_REFERENCE* references = nullptr;
    (frame->*each)(count, references);
    for (std::uint32_t i = 0; i < count; ++i) {
      labels += (i > 0 ? "-" : labels.empty() ? " to " : ", ") + text(references[i].label);
    }
  }
  return labels;
}

void show_control_frame(UG_ENTITY* object) {
  static const char* const characteristics[] = {
      "straightness",         "flatness",   "circularity",      "cylindricity", "profile of a line",
      "profile of a surface", "angularity", "perpendicularity", "parallelism",  "position",
      "concentricity",        "symmetry",   "circular runout",  "total runout"};
  UG_ANNOTATION* annotation = UG_ANNOTATION::cast(object);
  UG_ANNOTATION_FCF* control = nullptr;
  std::uint32_t count = 0;
  if (annotation->GetFcf(control) != KELMUG_OK || !control) return;
  const auto code = static_cast<std::size_t>(control->GetCode());
  const char* characteristic = code < std::size(characteristics) ? characteristics[code] : "unknown";
  control->GetFrameCount(count);
  for (std::uint32_t i = 0; i < count; ++i) {
    UG_ANNOTATION_FCF_FRAME* frame = nullptr;
    UG_FCF_TOLERANCE* tolerance = nullptr;
    control->GetFrame(static_cast<std::int32_t>(i), frame);
    frame->GetTolerance(tolerance);
    std::printf("%s %s%s%s%s\n", characteristic, text(tolerance ? tolerance->value : nullptr).c_str(),
                datums(frame).c_str(), targets(annotation).c_str(), places(object).c_str());
  }
}

}  // namespace

int main(int count, char** arguments) {
  if (count == 2) KELMUG::OpenFile(std::filesystem::path(arguments[1]).string<ug_wchar>().c_str());
  UG_PART* part = KELMUG::GetRootPart();
  if (!part) {
    std::fprintf(stderr, "Name a part file.\n");
    return 1;
  }
  const char* unit = part->GetDisplayProperties()->GetUnits() == UG_INCHES ? "in" : "mm";
  UG_ITERATOR* objects = nullptr;
  part->GetEntities(UG_TYPE_DIMENSION, objects);
  for (UG_ENTITY* object : *objects) show_dimension(object, unit);
  part->GetEntities(UG_TYPE_ANNOTATION, objects);
  for (UG_ENTITY* object : *objects) show_control_frame(object);
  KELMUG::Terminate();
}
