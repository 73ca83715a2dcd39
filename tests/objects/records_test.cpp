// The record of every object that is read ends where its reader stops. One test for all classes: a wrong width, count or
// condition of a field leaves a rest, even where the field is only passed over.
#include <gtest/gtest.h>
#include <kelmug/facets.h>

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <tuple>
#include <vector>

#include "api/document.h"
#include "format/text.h"
#include "objects/entity.h"
#include "objects/layers.h"
#include "part/part.h"
#include "support/corpus.h"

namespace kelmug::test {
namespace {

/// Classes whose readers stop early, and why.
constexpr struct {
  std::string_view part_of_name;
  std::string_view reason;
} exceptions[] = {
    {"UGS::Drawing::Drafting", "what drafting adds to curves and points is of no use to anybody"},
    {"CSYSTEM", "its geometry stands in front of all fields of its own"},
    {"DAXIS", "the same"},
    {"PLANE", "the same, of datum planes too"},
    {"UGS::Attr::", "only the texts at their beginning are wanted"},
    {"FACET_float_model_data", "another list can follow the normals; none of these files has it"},
    {"RM_entity", "machining setups of V18 hold records of their own"},
    {"Display::BoxSection", "a single example doesn't tell what the end of its record means"},
};

bool is_exception(std::string_view name) {
  for (const auto& known : exceptions) {
    if (name.find(known.part_of_name) != name.npos) return true;
  }
  return false;
}

/// Reads what a load reads, and what hosts can ask for.
void read_everything(ug_part& part) {
  for (std::int32_t type = 0; type <= UG_TYPE_DRAFTING_VIEW; ++type) {
    UG_ITERATOR* ignored = nullptr;
    part.GetEntities(type, ignored, 1);
  }
  part.GetNumOccurrenceOverrides();
  UG_ITERATOR* models = nullptr;
  part.GetEntities(UG_TYPE_FACETED_MODEL, models, 1);
  for (UG_ENTITY* model : *models) UG_FACETED_MODEL::cast(model)->GetFacetCount();
  UG_FEATURES* features = nullptr;
  part.GetFeatures(features);
}

struct findings {
  struct records {
    int count = 0;
    std::string file;  // of the first one
  };
  using rests_of_records = std::map<std::tuple<std::string, std::int32_t, std::size_t>, records>;
  rests_of_records rests, rests_elsewhere;  // by class, layout and bytes left; in files that tests know, and in others
  std::map<std::string, std::string> unknown;  // classes that the table of layers lacks, and a file with each
};

/// Classes whose readers stop behind a field of their own layer.
constexpr struct {
  std::string_view end_of_name;
  field_name field;
} last_fields[] = {
    {"RM_part", "defaults"}, {"POINT", "coordinates"}, {"Line", "ends"}, {"LINE", "ends"}, {"ARC", "matrix"}};

/// Bytes that nobody explains. Of many objects only the head is read, or the beginning of a record: then the table of
/// layers has to know the rest.
std::size_t unexplained_rest(record_cursor& in) {
  if (in.left() == 0) return 0;
  const std::size_t rest = in.left();
  std::vector<field_value> values;
  try {
    const auto last = std::ranges::find_if(
        last_fields, [&](const auto& known) { return in.stored_class().name().text.ends_with(known.end_of_name); });
    last == std::end(last_fields) ? void(read_own_layers(in, values)) : read_layers_behind(in, last->field, values);
  } catch (const read_error&) {
    return rest;
  }
  return in.left();
}

/// The class for which reading the record by the table of layers ends, as nobody knows it; empty for none.
std::string unknown_class(const ug_class_descriptor& stored, std::int32_t i) {
  ug_entity nobody;
  nobody.attach(stored, stored.first_index() + i, 0);
  record_cursor in(stored);
  std::vector<field_value> values;
  try {
    in.open(nobody);
    read_layers(in, values);
    return {};
  } catch (const read_error& error) {
    constexpr std::string_view reason = "no layer for ";
    const std::string_view what = error.what();
    const std::size_t at = what.find(reason);
    return at != what.npos ? std::string(what.substr(at + reason.size())) : "";
  }
}

/// Files that tests know have no unknown classes and layouts. Others can, and that is no fault of a reader.
int read_again(ug_om_segment& store, const std::string& file, findings& found) {
  const std::lock_guard lock(store.file().loading_lock());
  int records = 0;
  for (std::int32_t index = 0; index < store.class_count(); ++index) {
    const ug_class_descriptor& stored = *store.class_at(index);
    if (!stored.is_read() || stored.instance_count() == 0 || is_exception(stored.name().text)) continue;
    record_cursor in(stored);
    for (std::int32_t i = 0; i < stored.instance_count(); ++i) {
      ug_entity& object = *stored.instance(i);
      if (object.state() == ug_entity::reading::unread) continue;
      ++records;
      in.open(object);
      EXPECT_NO_THROW(object.read_record(in)) << stored.name().text;
      const std::size_t rest = unexplained_rest(in);
      if (rest == 0) continue;
      const bool is_known = corpus::get().has(file);
      const std::string unknown = is_known ? "" : unknown_class(stored, i);
      if (!unknown.empty()) {
        found.unknown.emplace(unknown, file);
        continue;
      }
      auto& rests = is_known ? found.rests : found.rests_elsewhere;
      findings::records& same = rests[{std::string(stored.name().text), stored.version(), rest}];
      if (++same.count == 1) same.file = file;
    }
  }
  return records;
}

TEST(records, of_real_files_end_where_their_readers_stop) {
  const corpus& real = corpus::get();
  if (real.files().empty()) GTEST_SKIP() << no_real_parts;
  findings found;
  int files = 0, records = 0;
  for (const std::string& file : real.files()) {
    ug_document document(1);
    document.prepare_open(real.path_of(file).string<ug_wchar>(), KELMUG_LOAD_COMPONENTS);
    ug_part* part = document.get_root_part();
    if (!part) continue;
    read_everything(*part);
    if (part->GetLoadStatus() != KELMUG_OK) {  // damaged
      EXPECT_FALSE(real.has(file)) << file;
      continue;
    }
    ++files;
    for (std::int32_t index = 0; ug_om_segment* store = part->get_segment(index); ++index) {
      records += read_again(*store, file, found);
    }
    for (const auto& store : part->facet_segments()) records += read_again(*store, file, found);
  }
  const auto describe = [](const auto& each) {
    const auto& [name, layout, rest] = each.first;
    return name + ", layout " + std::to_string(layout) + ": " + std::to_string(rest) + " bytes left in " +
           std::to_string(each.second.count) + " records, first in " + each.second.file;
  };
  for (const auto& each : found.rests) ADD_FAILURE() << describe(each);
  for (const auto& each : found.rests_elsewhere) std::printf("nobody explains %s\n", describe(each).c_str());
  for (const auto& [name, file] : found.unknown) std::printf("nobody knows %s: %s\n", name.c_str(), file.c_str());
  std::printf("real part files read: %d\n", files);
  if (real.is_complete()) EXPECT_GT(records, 0);
}

}  // namespace
}  // namespace kelmug::test
