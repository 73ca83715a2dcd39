// Lists what the table of layers doesn't explain of real files. Records are read by it alone, so a changed row shows its
// effect on thousands of files within seconds. It also prints single records.
#include <algorithm>
#include <atomic>
#include <cctype>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <utility>
#include <vector>

#include "api/document.h"
#include "objects/entity.h"
#include "objects/layer_plan.h"
#include "objects/layers.h"
#include "objects/record_cursor.h"
#include "objects/reference_entity.h"
#include "part/part.h"
#include "part/root_object.h"

using namespace kelmug;
namespace fs = std::filesystem;

namespace {

/// A part of which nothing is loaded.
class lone_part {
 public:
  // Asks for segments by index until a null pointer ends the row. Facet segments stand in a list
  // of their own, so they are added after the others.
  explicit lone_part(const fs::path& path) {
    part_.open_for_inspection(path.string<ug_wchar>());
    for (std::int32_t index = 0; ug_om_segment* segment = part_.get_segment(index); ++index) add(*segment);
    for (const auto& segment : part_.facet_segments()) add(*segment);
  }
  const std::vector<ug_om_segment*>& segments() const { return segments_; }

 private:
  void add(ug_om_segment& segment) {
    // A segment with the value-initialized role is left out, so neither the report nor `show` sees
    // its classes.
    if (segment.role() == segment_role{}) return;
    segment.read_objects();
    segment.fetch();
    read_root(segment);  // tells the release, which some layouts depend on
    segments_.push_back(&segment);
  }

  // Declared before `part_`, which is built with a reference to it, and therefore destroyed after
  // it. `segments_` only points to segments that the part gave out, so the pointers are good no
  // longer than this object.
  ug_document document_{1};
  ug_part part_{document_, true};
  std::vector<ug_om_segment*> segments_;
};

struct field_place {
  const ug_class_descriptor* layer;  // the class that adds it
  char letter;
  // Empty when none of `field_names` has the hash that the field carries.
  std::string_view name;
};
using field_places = std::vector<std::vector<field_place>>;  // by class index

/// Names fields by their places in the layers of a class, from 1, so that reading keeps their values.
field_places name_fields(const ug_om_segment& segment, std::string_view letters) {
  // A plan's spans don't say which class each layer comes from. The address of a class's own
  // fields does, so it serves as the key here and is looked up again for each layer below.
  std::map<const layer_field*, const ug_class_descriptor*> layers;
  for (std::int32_t index = 0; index < segment.class_count(); ++index) {
    const ug_class_descriptor* stored = segment.class_at(index);
    layers[plan_of(*stored).own.data()] = stored;
  }
  field_places places;
  std::vector<std::shared_ptr<layer_plan>> plans;
  for (std::int32_t index = 0; index < segment.class_count(); ++index) {
    // A copy is changed, not the plan that `plan_of` gives. The shared pointer keeps it at one
    // address, so that spans into its `own` stay good when `plans` grows.
    const auto plan = plans.emplace_back(std::make_shared<layer_plan>(plan_of(*segment.class_at(index))));
    std::vector<field_place>& known = places.emplace_back();
    std::vector<layer_field> fields;
    for (const std::span<const layer_field> layer : plan->layers) {
      for (layer_field field : layer) {
        // Fields carry only the hash of their name. The projection hashes each known word until
        // one matches, which brings back a readable name for printing.
        const auto* word = std::ranges::find(field_names, field.name, hash_text);
        known.push_back({layers[layer.data()], field.letter, word == std::end(field_names) ? "" : *word});
        // The entry was just pushed, so the size is its place counted from 1, and 0 is left to
        // mean a field without a name. With three fields of which the second has a letter not
        // asked for, the names become 1, 0 and 3. The place is used up all the same, which keeps
        // names in step with `known`.
        field.name = letters.find(field.letter) != letters.npos ? static_cast<std::uint32_t>(known.size()) : 0;
        fields.push_back(field);
      }
    }
    // From here on `own` holds the fields of all layers in a row, not just those of the class
    // itself.
    plan->own = std::move(fields);
    std::size_t begin = 0;
    for (std::span<const layer_field>& layer : plan->layers) {
      // Each span is moved from the old fields to the same stretch of the new ones. Layers of 2
      // and 3 fields become the stretches from 0 with 2 and from 2 with 3. The sizes are still
      // read from the old spans, since each is replaced only after its size was used.
      layer = std::span(plan->own).subspan(std::exchange(begin, begin + layer.size()), layer.size());
    }
  }
  // Plans are put in place only when all copies are made, so no call of `plan_of` above can meet
  // one that this call has renamed.
  for (std::size_t index = 0; index < plans.size(); ++index) {
    const ug_class_descriptor& stored = *segment.class_at(static_cast<std::int32_t>(index));
    // `plans` ends with this function, so the class has to point to the plan that the segment
    // keeps.
    stored.roles.layers = &stored.segment().keep_plan(plans[index]);
  }
  return places;
}

// Gives the class name and version, as "Name 3", or "Name 3 in Other" when the schema goes by
// another name. The report uses it as a key, so layouts with the same text are counted together.
std::string layout_name(const ug_class_descriptor& stored) {
  std::string name = std::string(stored.name().text) + ' ' + std::to_string(stored.version());
  if (stored.schema_name() != stored.name().text) name += " in " + std::string(without_prefix(stored.schema_name()));
  return name;
}

/// What records of a layout, or records with such an object inside, came to.
struct layout_count {
  int records = 0;
  int exact = 0;
  std::string fault;  // of the first one that doesn't end exactly, and its file

  /// Without a fault it ends exactly. `where()` tells of which record the fault is.
  template <class Where>
  void add(const std::string& found, Where where) {
    ++records;
    // Adds 1 for an empty text and 0 otherwise, so `exact` can't exceed `records`.
    exact += found.empty();
    // `where` is called for the first fault only. Building its text for each of the many records
    // would be wasted work.
    if (!found.empty() && fault.empty()) fault = found + ": " + where();
  }
  void add(const layout_count& other) {
    records += other.records;
    exact += other.exact;
    // The fault that came first stays. Between files that is the order in which threads finish, so
    // the example shown can differ from run to run while the counts don't.
    if (fault.empty()) fault = other.fault;
  }
};

// Each file fills one of these without a lock, and `report` then merges it into the common one.
struct findings {
  // By layout; those of plain and of packed files apart.
  std::map<std::string, layout_count> records;
  // Counts the records that have an object of the layout inside, not the objects. The faults are
  // those of the whole records.
  std::map<std::string, layout_count> inside;
  std::map<std::string, layout_count> without_row;     // by class
  std::map<std::string, std::string> unknown_schemas;  // by layout, a file with each

  void add(const findings& other) {
    for (const auto& [name, count] : other.records) records[name].add(count);
    for (const auto& [name, count] : other.inside) inside[name].add(count);
    for (const auto& [name, count] : other.without_row) without_row[name].add(count);
    // `insert` leaves existing keys alone, so a layout keeps the first file noted for it.
    unknown_schemas.insert(other.unknown_schemas.begin(), other.unknown_schemas.end());
  }
};

/// Reads the record that `in` has opened. Gives why it doesn't end exactly.
std::string find_fault(record_cursor& in, std::vector<field_value>& values) {
  // Callers pass the same vector for record after record, which saves allocations. After a fault
  // it isn't cleared, so what was read until then can still be printed.
  values.clear();
  try {
    read_layers(in, values);
    return in.left() == 0 ? "" : std::to_string(in.left()) + " bytes left";
  } catch (const read_error& error) {
    const std::string_view what = error.what();
    // Cuts the message down to where it begins with "at byte". When those words are missing,
    // `find` gives `npos`, adding 1 wraps it to 0, and the whole message is kept.
    return std::string(what.substr(what.find(" at byte ") + 1));
  }
}

/// Reads all records of a segment, and notes for each class what was met inside them.
class segment_examiner {
 public:
  // All work is done here. Reading comes first for all classes and filing second, because a record
  // of any class can add to the `inside_` count of any other. Only the effect of `name_fields` on
  // the plans matters, so its result is dropped, and few letters are asked for since `examine`
  // looks at nothing but objects.
  segment_examiner(const ug_om_segment& segment, const std::string& file, findings& found)
      : segment_(segment), file_(file), found_(found), form_(segment.form().packed ? ", packed" : ", plain") {
    name_fields(segment, "@a(");
    for (std::int32_t index = 0; index < segment.class_count(); ++index) examine(*segment.class_at(index));
    for (std::int32_t index = 0; index < segment.class_count(); ++index) file_layout(*segment.class_at(index));
  }

 private:
  void examine(const ug_class_descriptor& stored) {
    if (stored.instance_count() == 0) return;
    layout_count& own = records_[place_of(stored)];
    record_cursor in(stored);
    for (std::int32_t i = 0; i < stored.instance_count(); ++i) {
      // The cursor needs an entity to open a record, so a bare one is attached to each. Its
      // persistent id plays no part in the counts and is given as 0.
      ug_entity nobody;
      nobody.attach(stored, stored.first_index() + i, 0);
      in.open(nobody);
      const std::string fault = find_fault(in, values_);
      own.add(fault, [&] { return file_ + ", object " + std::to_string(nobody.get_object_index()); });
      // The values lie flat, with nested ones behind the one that holds them, so this loop meets
      // objects at every depth. Those without a stored class are groups of fields and have no
      // layout to count.
      for (const field_value& value : values_) {
        if (value.kind != field_value::object || !value.stored) continue;
        // An object counts once for each record.
        std::int32_t& last = last_record_[place_of(*value.stored)];
        // Notes this record as the last one for the class and looks at the one noted before. If
        // record 40 has three objects of a class inside, the first finds another number and
        // counts, and the other two find 40 and are skipped.
        if (std::exchange(last, nobody.get_object_index()) == nobody.get_object_index()) continue;
        // The fault can't be pinned to one object, so every layout inside is charged with it.
        // `report` later lists only those that no exact record has.
        inside_[place_of(*value.stored)].add(fault, [&] { return layout_name(stored) + ", " + file_; });
      }
    }
  }

  void file_layout(const ug_class_descriptor& stored) {
    const layout_count &own = records_[place_of(stored)], &inside = inside_[place_of(stored)];
    if (own.records + inside.records == 0) return;
    const layer_plan& plan = plan_of(stored);
    // Each class above adds a layer of its own, so an unknown schema anywhere up the chain is
    // noted under the name of that layer.
    for (const ug_class_descriptor* layer = &stored; layer; layer = layer->parent()) {
      if (!plan_of(*layer).has_schema) found_.unknown_schemas.emplace(layout_name(*layer), file_);
    }
    if (!plan.unknown.empty()) {
      // Filed under the class that lacks the row, which can be one above `stored`. Many classes
      // may thus add to one entry, and it isn't split into plain and packed.
      found_.without_row[std::string(plan.unknown)].add(own);
      found_.without_row[std::string(plan.unknown)].add(inside);
    } else {
      if (own.records > 0) found_.records[layout_name(stored) + form_].add(own);
      if (inside.records > 0) found_.inside[layout_name(stored) + form_].add(inside);
    }
  }

  static std::size_t place_of(const ug_class_descriptor& stored) {
    return static_cast<std::size_t>(stored.class_index());
  }

  const ug_om_segment& segment_;
  // Held by reference like the segment and the findings, so all three must outlive the examiner.
  const std::string& file_;
  findings& found_;
  const std::string form_;
  std::vector<field_value> values_;
  // By class index.
  std::vector<layout_count> records_ = std::vector<layout_count>(static_cast<std::size_t>(segment_.class_count()));
  // Members are initialized in the order of their declaration. This one copies the still empty
  // counts of `records_`, and the next one takes its size, so `records_` has to stay in front of
  // both.
  std::vector<layout_count> inside_ = records_;
  std::vector<std::int32_t> last_record_ = std::vector<std::int32_t>(records_.size(), -1);
};

template <class IsListed>
void print(const char* title, const std::map<std::string, layout_count>& layouts, IsListed is_listed) {
  // The title waits for the first listed line, so a section without any prints nothing.
  bool has_title = false;
  for (const auto& [name, count] : layouts) {
    if (!is_listed(count)) continue;
    if (!std::exchange(has_title, true)) std::printf("\n%s\n", title);
    // The first number is that of the records that don't end exactly, the second that of all.
    std::printf("  %-56s %7d of %7d  %s\n", name.c_str(), count.records - count.exact, count.records,
                count.fault.c_str());
  }
}

// Spreads the files over threads, merges what they find and prints it in sections. The result is
// the exit code: 0 only when every counted record ends exactly.
int report(const std::vector<fs::path>& files) {
  const auto begin = std::chrono::steady_clock::now();
  findings found;
  std::mutex lock;
  std::atomic<std::size_t> next = 0;
  const auto examine_files = [&] {
    // The atomic counter hands each index to one thread alone. Large files hold up only the thread
    // that has them, and each thread stops at its first index past the end.
    for (std::size_t i = next++; i < files.size(); i = next++) {
      findings of_file;
      std::string failure;
      try {
        const lone_part part(files[i]);
        const std::string name = files[i].string();
        for (const ug_om_segment* segment : part.segments()) segment_examiner(*segment, name, of_file);
      } catch (const std::exception& error) {
        // One file that can't be read doesn't end the run. What its earlier segments gave is still
        // merged below.
        failure = error.what();
      }
      // Guards both `found` and the output, so that lines of different threads don't mix.
      const std::lock_guard guard(lock);
      found.add(of_file);
      if (!failure.empty()) std::printf("%s: not read: %s\n", files[i].string().c_str(), failure.c_str());
    }
  };
  {
    // `hardware_concurrency` may give 0 when the number isn't known, hence at least one thread.
    // The threads join when the block around them ends, and only then can `found` be read without
    // the lock.
    std::vector<std::jthread> threads(std::max(1U, std::thread::hardware_concurrency()));
    for (std::jthread& thread : threads) thread = std::jthread(examine_files);
  }
  layout_count all;
  for (const auto& [name, count] : found.records) all.add(count);
  for (const auto& [name, count] : found.without_row) all.add(count);
  const auto is_faulty = [](const layout_count& count) { return count.exact < count.records; };
  print("Records that don't end exactly", found.records, is_faulty);
  // A layout that occurs in even one exact record was read rightly there, so a fault elsewhere
  // more likely lies in something else. Only layouts without such a record are worth showing.
  print("Objects inside records, of layouts that no exact record has", found.inside,
        [](const layout_count& count) { return count.exact == 0; });
  print("Classes without a row, where they add something", found.without_row, is_faulty);
  // The counterpart of `is_faulty`: if all records end exactly without a row for the class, it
  // adds no bytes that were missed.
  print("Classes without a row that add nothing", found.without_row,
        [](const layout_count& count) { return count.exact == count.records; });
  if (!found.unknown_schemas.empty()) std::puts("\nUnknown schemas, read as the newest layout");
  for (const auto& [name, file] : found.unknown_schemas) std::printf("  %s: %s\n", name.c_str(), file.c_str());
  const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
  std::printf("\n%d of %d records in %zu files end exactly (%.1f s)\n", all.exact, all.records, files.size(),
              time.count());
  return all.exact == all.records ? 0 : 1;
}

/// Prints records with all their values, layer by layer.
class record_printer {
 public:
  // Renames the fields with many more letters than the examiner, since their values are to be
  // printed. `places_` is what turns the numbers back into names and layers. `read` must come
  // before the other methods, which show the record read last.
  explicit record_printer(const ug_om_segment& segment)
      : segment_(segment), places_(name_fields(segment, "bhiqdfltko@caz(")) {}

  /// Reads object `i` of the class, for all that follows.
  void read(const ug_class_descriptor& stored, std::int32_t i) {
    record_cursor in(stored);
    object_.attach(stored, stored.first_index() + i, stored.persistent_id(i));
    in.open(object_);
    size_ = in.size();
    fault_ = find_fault(in, values_);
  }
  /// Calls `use` with the class of each object inside.
  template <class Use>
  void each_class_inside(Use use) const {
    for (const field_value& value : values_) {
      if (value.kind == field_value::object && value.stored) use(*value.stored);
    }
  }
  void print() const {
    const ug_class_descriptor& stored = object_.stored_class();
    // `read` attached the object as `first_index() + i`, so the subtraction gives back the `i` by
    // which the class knows its persistent ids.
    std::printf("%s, object %d, persistent id %u, %zu bytes\n", layout_name(stored).c_str(), object_.get_object_index(),
                stored.persistent_id(object_.get_object_index() - stored.first_index()), size_);
    print_fields(values_, stored, 2);
    std::printf("  %s\n\n", fault_.empty() ? "ends exactly" : fault_.c_str());
  }

 private:
  /// `stored` has the fields. Each layer has a heading, but for the one in which a group of fields stands.
  void print_fields(std::span<const field_value> values, const ug_class_descriptor& stored, int indent,
                    const ug_class_descriptor* layer = nullptr) const {
    // Steps over a value together with all that is nested in it. A list with `inside` 2 at index 0
    // takes up 0 to 2, so the next field is at 3.
    for (std::size_t i = 0; i < values.size(); i += std::size_t{1} + values[i].inside) {
      const std::vector<field_place>& places = places_[static_cast<std::size_t>(stored.class_index())];
      const bool has_place = values[i].name > 0 && values[i].name <= places.size();
      // Names count from 1, hence the subtraction. A value without a usable name stays under the
      // current layer, and so brings no heading.
      const field_place place = has_place ? places[values[i].name - 1] : field_place{layer, ' ', ""};
      if (place.layer != layer) std::printf("%*s%s\n", indent, "", layout_name(*place.layer).c_str());
      layer = place.layer;
      std::printf("%*s%c %-20s ", indent + 2, "", place.letter, std::string(place.name).c_str());
      // The value goes along with what is nested in it, itself at index 0.
      print_value(values.subspan(i, std::size_t{1} + values[i].inside), stored, indent + 4, layer);
    }
  }

  void print_value(std::span<const field_value> value, const ug_class_descriptor& stored, int indent,
                   const ug_class_descriptor* layer) const {
    const std::span<const field_value> inside = value.subspan(1);
    if (value[0].kind == field_value::object) {
      std::puts(value[0].stored ? layout_name(*value[0].stored).c_str() : "group");
      // An object of a class has its own places and starts without a layer, so its headings are
      // printed. The fields of a group are still named by the places of `stored`, and passing on
      // `layer` keeps its heading from being repeated.
      return value[0].stored ? print_fields(inside, *value[0].stored, indent)
                             : print_fields(inside, stored, indent, layer);
    }
    const auto is_object = [](const field_value& element) { return element.kind == field_value::object; };
    // Without objects inside, everything fits on one line: the elements of a list, or else the
    // value itself. An empty list gives an empty line.
    if (std::ranges::none_of(inside, is_object)) {
      for (const field_value& element : value[0].kind == field_value::list ? inside : value) {
        std::printf("%s  ", text_of(element).c_str());
      }
      std::puts("");
      return;
    }
    std::puts("");
    // Elements are walked like fields, but have no names; each begins a line of its own and is
    // indented further.
    for (std::size_t i = 0; i < inside.size(); i += std::size_t{1} + inside[i].inside) {
      std::printf("%*s", indent, "");
      print_value(inside.subspan(i, std::size_t{1} + inside[i].inside), stored, indent + 2, layer);
    }
  }

  std::string text_of(const field_value& value) const {
    char number[40];
    switch (value.kind) {
      case field_value::integer: return std::to_string(value.whole);
      // The comma operator fills the buffer and then gives it as the result. 15 digits with sign,
      // point and exponent stay well below 40 characters.
      case field_value::number: return std::snprintf(number, sizeof number, "%.15g", value.real), number;
      case field_value::text: return value.characters ? '"' + std::string(value.characters) + '"' : "no text";
      default: break;
    }
    // The kinds left over are shown as links. Number 12 becomes "-> 12 persistent id 340
    // elsewhere" if it stands for a reference, "-> 12" and a class name if the segment has the
    // object, and just "-> 12" otherwise.
    const std::string link = "-> " + std::to_string(value.whole);
    if (const reference_target* elsewhere = segment_.reference_at(value.whole)) {
      return link + " persistent id " + std::to_string(elsewhere->id) + " elsewhere";
    }
    const ug_class_descriptor* target = segment_.class_of(value.whole);
    return target ? link + ' ' + std::string(target->name().text) : link;
  }

  const ug_om_segment& segment_;
  field_places places_;
  ug_entity object_;
  std::vector<field_value> values_;
  std::size_t size_ = 0;
  std::string fault_;
};

/// Whether the name has these letters somewhere, large or small.
bool has_letters(std::string_view name, std::string_view letters) {
  // `tolower` is undefined for negative values, which a plain `char` can have, hence the unsigned
  // parameters.
  const auto is_same = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
  return std::search(name.begin(), name.end(), letters.begin(), letters.end(), is_same) != name.end();
}

/// Prints the records of a class and those that have an object of it inside, or the records of the objects with a number.
/// Without any, the classes with a similar name.
int show(const std::string& wanted, const fs::path& file) {
  const bool is_number = wanted.find_first_not_of("0123456789") == wanted.npos;
  const auto has_number = [&](const ug_class_descriptor& stored, std::int32_t i) {
    // Numbers are compared as text, so "007" doesn't find 7. One number can be the index of one
    // object and the persistent id of another, and then both are printed.
    const bool has_id = stored.is_tagged() && std::to_string(stored.persistent_id(i)) == wanted;
    return has_id || std::to_string(stored.first_index() + i) == wanted;
  };
  std::map<std::string, int> similar;  // by name, with the number of their objects
  bool is_found = false;
  const lone_part part(file);
  for (const ug_om_segment* segment : part.segments()) {
    record_printer printer(*segment);
    for (std::int32_t index = 0; index < segment->class_count(); ++index) {
      const ug_class_descriptor& stored = *segment->class_at(index);
      for (std::int32_t i = 0; i < stored.instance_count(); ++i) {
        bool is_wanted = is_number && has_number(stored, i);
        // In a search by number, the other records aren't even read.
        if (is_number && !is_wanted) continue;
        const auto compare = [&](const ug_class_descriptor& met) {
          const std::string_view name = met.name().text;
          // This match must be exact but for the prefix, while the list of similar names takes any
          // part of a name in either case. It runs for the object and for each class inside, and
          // one match is enough to print the record.
          is_wanted |= without_prefix(name) == without_prefix(wanted);
          if (has_letters(name, wanted)) ++similar[std::string(name)];
        };
        // Has to come before `each_class_inside` and `print`, which work on the values it leaves
        // in the printer.
        printer.read(stored, i);
        compare(stored);
        printer.each_class_inside(compare);
        if (is_wanted) printer.print();
        is_found |= is_wanted;
      }
    }
  }
  if (is_found) return 0;
  std::printf("The file has nothing called %s.\n", wanted.c_str());
  for (const auto& [name, count] : similar) std::printf("  %7d of %s\n", count, name.c_str());
  return 1;
}

}  // namespace

// The `try` spans the whole function, so an error from `show` or from walking the folders ends in
// a message and exit code 1.
int main(int argc, char** argv) try {
  const std::vector<std::string> arguments(argv + 1, argv + argc);
  if (arguments.size() == 3 && arguments[0] == "-s") return show(arguments[1], arguments[2]);
  if (arguments.empty() || arguments[0].starts_with('-')) {
    std::puts(
        "alignment-report FOLDER_OR_FILE ...  what the table of layers doesn't explain of these files\n"
        "alignment-report -s CLASS FILE       the records that are or have inside an object of a class, or the "
        "classes\n"
        "                                     with such letters in their names\n"
        "alignment-report -s NUMBER FILE      that of an object, by its number in links or its persistent id");
    return 1;
  }
  std::vector<fs::path> files;
  for (const std::string& argument : arguments) {
    // A path given by itself is taken whatever its name. Only files found in folders have to be
    // named like parts.
    if (!fs::is_directory(argument)) files.emplace_back(argument);
    if (!fs::is_directory(argument)) continue;
    for (const auto& entry : fs::recursive_directory_iterator(argument)) {
      if (is_part_name(entry.path().string<ug_wchar>())) files.push_back(entry.path());
    }
  }
  // Folders are walked in no specified order, so sorting fixes the order in which threads take the
  // files.
  std::ranges::sort(files);
  return report(files);
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
