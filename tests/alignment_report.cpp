// Lists how well the readers fit real files: for each class that is read, and each layout version of it, the records that
// were read, those that failed, the bytes that were left over, and the type word that the objects store. One slip in a
// field that is only passed over shows here at once: records fail, or leave rests of any length.
//
//   alignment-report [-t] [-v] FILE.prt ...      -v adds every failure with its reason
//
// With -t the records of all classes that the table of layers knows are read by it, whether a reader exists or not.
#include <algorithm>
#include <cstdio>
#include <cstring>
#include <map>
#include <set>
#include <string>
#include <tuple>

#include "api/document.h"
#include "format/text.h"
#include "objects/entity.h"
#include "objects/layer_plan.h"
#include "objects/layers.h"
#include "part/part.h"

using namespace kelmug;

namespace {

struct line {
  int records = 0;
  int failed = 0;
  std::map<std::size_t, int> rests;  // bytes left over, and how often
  std::set<int> type_words;
  std::set<int> versions;  // of the files
};
using report = std::map<std::tuple<std::string, std::int32_t>, line>;

void examine_by_table(ug_om_segment& segment, report& lines, bool verbose) {
  if (segment.role() == segment_role{}) return;
  if (segment.object_count() == 0) segment.read_objects();
  std::vector<field_value> values;
  for (std::int32_t index = 0; index < segment.class_count(); ++index) {
    const ug_class_descriptor& stored = *segment.class_at(index);
    if (stored.instance_count() == 0 || !plan_of(stored).unknown.empty()) continue;
    line& entry = lines[{std::string(stored.name().text), stored.version()}];
    entry.versions.insert(segment.part().get_version_code());
    record_cursor in(stored);
    for (std::int32_t i = 0; i < stored.instance_count(); ++i) {
      ug_entity nobody;
      nobody.attach(stored, stored.first_index() + i, 0);
      ++entry.records;
      try {
        in.open(i, nobody);
        values.clear();
        read_layers(in, values);
        ++entry.rests[in.left()];
      } catch (const read_error& error) {
        ++entry.failed;
        if (verbose) std::printf("  %d %s\n", error.code(), error.what());
      }
    }
  }
}

void examine(ug_om_segment& segment, report& lines, bool verbose) {
  for (std::int32_t index = 0; index < segment.class_count(); ++index) {
    const ug_class_descriptor& stored = *segment.class_at(index);
    if (!stored.is_read() || stored.instance_count() == 0) continue;
    line& entry = lines[{std::string(stored.name().text), stored.version()}];
    entry.versions.insert(segment.part().get_version_code());
    record_cursor in(stored);
    for (std::int32_t i = 0; i < stored.instance_count(); ++i) {
      // Objects that were left unread on purpose stay so.
      if (stored.instance(i)->state() == ug_entity::reading::unread) continue;
      ++entry.records;
      try {
        in.open(i);
        stored.instance(i)->read_record(in);
        ++entry.rests[in.left()];
      } catch (const read_error& error) {
        ++entry.failed;
        if (verbose) std::printf("  %d %s\n", error.code(), error.what());
        continue;
      }
      try {
        in.open(i);
        if (ug_entity_details* object = stored.instance(i)->details()) {
          entry.type_words.insert(in.head(*object).object.type_word);
        }
      } catch (const read_error&) {
        // Some classes have no header, and so no type word.
      }
    }
  }
}

}  // namespace

int main(int argc, char** argv) {
  report lines;
  bool verbose = false, by_table = false;
  int failures = 0;
  for (int i = 1; i < argc; ++i) {
    if (argv[i][0] == '-') {
      verbose = verbose || std::strcmp(argv[i], "-v") == 0;
      by_table = by_table || std::strcmp(argv[i], "-t") == 0;
      continue;
    }
    ug_document document(1);
    document.prepare_open(to_wide(argv[i]), KELMUG_LOAD_COMPONENTS);
    ug_part* part = document.get_root_part();
    if (!part) {
      std::printf("%s: not loaded\n", argv[i]);
      ++failures;
      continue;
    }
    for (const std::int32_t type : {UG_TYPE_ANNOTATION, UG_TYPE_DIMENSION, UG_TYPE_VIEW, UG_TYPE_MATERIAL,
                                    UG_TYPE_FACETED_MODEL, UG_TYPE_CONSTRAINT}) {
      UG_ITERATOR* ignored = nullptr;
      part->GetEntities(type, ignored, 1);
    }
    UG_FEATURES* features = nullptr;
    part->GetFeatures(features);
    if (verbose) std::printf("%s\n", argv[i]);
    for (std::int32_t index = 0; ug_om_segment* segment = part->get_segment(index); ++index) {
      by_table ? examine_by_table(*segment, lines, verbose) : examine(*segment, lines, verbose);
    }
  }
  std::printf("%-44s %6s %8s %7s  %-9s %-10s %s\n", "class", "layout", "records", "failed", "files", "type words",
              "bytes left: records");
  int records = 0, exact_ones = 0;
  for (const auto& [key, entry] : lines) {
    std::string rests, words;
    for (const auto& [rest, count] : entry.rests) {
      if (rests.size() < 60) rests += std::to_string(rest) + ": " + std::to_string(count) + "  ";
    }
    for (const int word : entry.type_words) words += std::to_string(word) + " ";
    const std::string files = std::to_string(*entry.versions.begin()) + "-" + std::to_string(*entry.versions.rbegin());
    std::printf("%-44s %6d %8d %7d  %-9s %-10s %s\n", std::get<0>(key).c_str(), std::get<1>(key), entry.records,
                entry.failed, files.c_str(), words.c_str(), rests.c_str());
    failures += entry.failed;
    records += entry.records;
    const auto exact = entry.rests.find(0);
    if (exact != entry.rests.end()) exact_ones += exact->second;
  }
  std::printf("%d of %d records end exactly\n", exact_ones, records);
  return failures == 0 ? 0 : 1;
}
