// Asks tolerance features, control frames and datums for all that they tell, and reads every text and list.
#include "walk.h"

namespace kelmug::fuzz {
namespace {

// Calls the getters of tolerance features, control frames and datums and reads through the arrays
// that come back, so that a count that is too large leads to a read past the end. look_at_gdt is
// the way in: it tries a cast to each of the three kinds and passes features and frames on to
// their look_at. Arrays that a getter returns with a count are given back through
// KELMUG::DeleteMemory after reading, while arrays inside a definition or a frame info are only
// read.
template <class Record>
void read_all(std::int32_t count, const Record* records) {
  // Comparing with an empty Record loads the element, and adding the outcome to seen gives the
  // load a use. The numbers 5 and 0 add 1 in all. With a count of zero or less nothing is read, so
  // records may then be null.
  for (std::int32_t i = 0; i < count; ++i) seen = seen + (records[i] != Record{});
}

void look_at(const UG_GDT_DATUM_REFERENCE* reference) {
  // Callers pass the datum pointers of a frame on without a test, so null has to be caught here.
  if (!reference) return;
  read(reference->datum);
  read_all(reference->modifier_count, reference->modifiers);
}

void look_at_display(UG_GDT_FEATURE& feature) {
  std::int32_t count = 0;
  UG_DIMENSION_DATA* data = nullptr;
  feature.GetDimensionData(count, data);
  for (std::int32_t i = 0; i < count; ++i) {
    read(data[i].texts, data[i].text_count);
    // has_lines is used as a count: 0 skips the lines, 1 reads lines[0].
    for (std::uint32_t k = 0; k < data[i].has_lines; ++k) {
      for (std::int32_t n = 0; n < data[i].lines[k].object_count; ++n) read(data[i].lines[k].objects[n].object);
    }
  }
  // Texts, lines and objects are reached through data, so it may go only after the loops.
  KELMUG::DeleteMemory(data);
  UG_SYMBOL_PLACEMENT* placements = nullptr;
  feature.GetSymbolPlacements(count, placements);
  // A point takes three entries, so 2 points make 6 to read.
  for (std::int32_t i = 0; i < count; ++i) read_all(3 * placements[i].point_count, placements[i].points);
  KELMUG::DeleteMemory(placements);
}

void look_at_tolerances(UG_GDT_FEATURE& feature) {
  UG_GDT_TOLERANCE value;
  UG_GDT_DIRECTED_TOLERANCE directed;
  UG_GDT_FIT fit;
  UG_GDT_DEPTH_TOLERANCE depth;
  UG_GDT_THREAD_TOLERANCE thread;
  feature.GetToleranceValue(value);
  feature.GetToleranceBlock(depth);
  // directed holds pointers that may be followed only after success, and faces can be null even
  // then.
  if (feature.GetDirectedDimension(directed) == KELMUG_OK) {
    seen = seen + (directed.tolerance->nominal > 0);
    if (directed.faces) read_all(directed.faces->count, directed.faces->ids);
  }
  if (feature.GetLimitsAndFits(fit) == KELMUG_OK) read(fit.first_text), read(fit.second_text);
  if (feature.GetThreadTolerance(thread) == KELMUG_OK)
    read(thread.thread->first_text), read(thread.thread->second_text);
}

void look_at_targets(UG_GDT_FEATURE& feature) {
  UG_GDT_TARGET point;
  UG_GDT_TARGET_LINE line;
  UG_GDT_TARGET_AREA area;
  UG_GDT_TARGET_SHAPE shape;
  feature.GetPointTarget(point);
  feature.GetLineTarget(line);
  feature.GetCylindricalAreaTarget(line);
  feature.GetCircularAreaTarget(area);
  feature.GetRectangularAreaTarget(area);
  if (area.orientation) area.orientation->GetValues();
  feature.GetUserDefinedAreaTarget(shape);
  read(shape.boundary);
}

void look_at(UG_GDT_FEATURE& feature) {
  UG_GDT_DEFINITION definition;
  feature.GetDefinition(definition);
  read(definition.name);
  read(definition.text);
  read_all(definition.face_count, definition.face_ids);
  read_all(definition.keyword_count, definition.keywords);
  for (std::int32_t i = 0; i < definition.group_count; ++i) {
    read_all(definition.groups[i].count, definition.groups[i].ids);
  }
  std::int32_t count = 0;
  std::uint32_t* items = nullptr;
  feature.GetToleranceKinds(count, items);
  read_all(count, items);
  KELMUG::DeleteMemory(items);
  UG_GDT_TEXT* texts = nullptr;
  feature.GetToleranceTexts(count, texts);
  for (std::int32_t i = 0; i < count; ++i) read(texts[i].text);
  KELMUG::DeleteMemory(texts);
  look_at_strings(feature);
  look_at_tolerances(feature);
  look_at_targets(feature);
  look_at_display(feature);
  // Only the lists are read. This function does not call itself for their members, so features
  // that refer to one another cannot make it recurse without end.
  for (UG_ITERATOR* list : {feature.GetLinkedObjects(), feature.GetDatums(), feature.GetFeatureList(),
                            feature.GetSubfeatures(), feature.GetMasterModelFeatures()}) {
    read(list);
  }
  if (UG_GDT_FEATURE* parent = feature.GetReferencedObject()) parent->GetNumber();
}

void look_at(UG_GDT_FCF& frame) {
  UG_GDT_FCF_INFO info;
  frame.GetInfo(info);
  // The test of info.frames in the condition skips a null array even if the count is above zero.
  for (std::int32_t i = 0; info.frames && i < info.frame_count; ++i) {
    for (const auto* datum : {info.frames[i].primary, info.frames[i].secondary, info.frames[i].tertiary})
      look_at(datum);
  }
  std::int32_t count = 0;
  UG_GDT_ZONE* zones = nullptr;
  UG_GDT_ZONE_MODIFIERS* modifiers = nullptr;
  // One count serves both arrays, but each is a block of its own and is freed by itself.
  frame.GetFrameZones(count, zones, modifiers);
  for (std::int32_t i = 0; i < count; ++i) read_all(modifiers[i].count, modifiers[i].kinds);
  KELMUG::DeleteMemory(zones);
  KELMUG::DeleteMemory(modifiers);
  UG_GDT_DATUM_FRAME* frames = nullptr;
  frame.GetDatumReferences(count, frames);
  // Only the primary reference is read here; the loop over info takes all three.
  for (std::int32_t i = 0; i < count; ++i) read(frames[i].name), look_at(frames[i].primary);
  KELMUG::DeleteMemory(frames);
  std::uint32_t mode = 0;
  UG_GDT_VALUE outside;
  frame.GetZoneData(mode, outside);
  look_at_strings(frame);
}

}  // namespace

void look_at_gdt(UG_ENTITY& entity) {
  if (UG_GDT_FEATURE* feature = UG_GDT_FEATURE::cast(&entity)) look_at(*feature);
  if (UG_GDT_FCF* frame = UG_GDT_FCF::cast(&entity)) look_at(*frame);
  if (UG_GDT_DATUM* datum = UG_GDT_DATUM::cast(&entity)) {
    UG_GDT_DATUM_INFO info;
    datum->GetInfo(info);
    read(info.label);
    read(datum->GetFeatures());
    read(datum->GetMemberDatums());
  }
}

}  // namespace kelmug::fuzz
