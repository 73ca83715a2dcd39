// An answer never depends on what was asked before: all questions, in any order, in fresh documents.
#include <gtest/gtest.h>
#include <kelmug/kelmug.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <random>
#include <set>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

#include "api/answers.h"
#include "look_at_part.h"
#include "support/corpus.h"
#include "support/questions.h"
#include "support/scarce_memory.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

/// With one kind of separators, or else a part has another path when it is looked for in another way.
std::basic_string<ug_wchar> wide(fs::path path) { return path.make_preferred().string<ug_wchar>(); }

/// A file to open, and how its components are found.
struct product {
  std::string name;
  fs::path file;
  std::vector<fs::path> folders = {};  // with components
  fs::path replaced = {}, replacement = {};
  KELMUG_COMPONENT_SEARCH_PRIORITY first_place = KELMUG_SEARCH_DIRECTORIES;  // where they are looked for before

  void open(KELMUG_OPTIONS option = KELMUG_LOAD_COMPONENTS) const {
    KELMUG::Terminate();
    std::vector<std::basic_string<ug_wchar>> names;
    for (const fs::path& folder : folders) names.push_back(wide(folder));
    std::vector<const ug_wchar*> directories;
    for (const auto& each : names) directories.push_back(each.c_str());
    UG_LOAD_OPTIONS options = {};
    options.load_option = UG_LOAD_FROM_SEARCH_DIRECTORIES;
    options.search_directory_count = static_cast<std::int32_t>(directories.size());
    options.search_directories = directories.data();
    KELMUG::SpecifyLoadOptions(options);
    const KELMUG_COMPONENT_SEARCH_PRIORITY places[] = {first_place, KELMUG_SEARCH_DIRECTORIES};
    if (first_place != KELMUG_SEARCH_DIRECTORIES) KELMUG::SetComponentSearchPriorities(2, places);
    if (!replaced.empty()) {
      EXPECT_EQ(KELMUG::AssemSubstituteComponent(wide(replaced).c_str(), wide(replacement).c_str()), KELMUG_OK) << name;
    }
    KELMUG::OpenFile(wide(file).c_str(), option);
    KELMUG::GetRootPart();  // from here on, nothing that a host does may change the answers
  }
};

/// Loads one of the parts that wait for it; false when none does.
bool load_any(std::size_t choice) {
  std::vector<UG_PART*> waiting;
  for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) {
    UG_PART* const part = KELMUG::GetPartByIndex(i);
    if (!part->IsLoaded() && part->GetLoadStatus() == KELMUG_OK) waiting.push_back(part);
  }
  const KELMUG_OPTIONS option = (choice >> 16) % 2 == 0 ? KELMUG_LOAD_COMPONENTS : KELMUG_REGISTER_COMPONENTS;
  if (!waiting.empty()) waiting[choice % waiting.size()]->Load(option);
  return !waiting.empty();
}

/// The places of its ancestors and its own among the children of each; the top has none.
using tree_place = std::vector<std::int32_t>;

UG_COMPONENT* component_at(const tree_place& place) {
  UG_COMPONENT* found = KELMUG::GetRootComponent();
  for (const std::int32_t index : place) {
    UG_ENTITY* child = found ? found->GetChildren()->GetItem(index) : nullptr;
    found = child ? UG_COMPONENT::cast(child) : nullptr;
  }
  return found;
}

/// There are several ways to most things that can be asked, and each reads something else first.
struct way {
  bool through_tree = false;  // to a part: from the top component
  bool by_handle = false;     // to an object: else from the list of its type
};

/// Where something that can be asked is found again in a fresh document.
struct place {
  enum {
    document,
    part,
    component,
    instance,       // that makes the component
    own_component,  // the same component in the part that places it
    object,
    shown_object,  // by a component
    feature,
    feature_by_id
  } kind = document;
  std::string part_name = {};
  std::int32_t part_index = 0;
  tree_place tree = {};  // of the component, or of one that has the part
  bool is_in_tree = false;
  std::int32_t type = 0;         // of the list in which an object is
  std::int32_t index = 0;        // in that list
  UG_ENTITY_HANDLE handle = {};  // of an object
  UG_TYPE inside = {};           // a face or an edge of the object, the first one

  std::string name() const {
    if (kind == document) return "the document";
    std::string text = part_name;
    if (is_of_component()) {
      text = kind == instance ? "instance" : kind == own_component ? "own component" : "component";
      for (const std::int32_t each : tree) text += " " + std::to_string(each);
    }
    if (kind == object || kind == shown_object) text += ", type " + std::to_string(type);
    if (kind == feature || kind == feature_by_id) text += ", feature";
    if (kind >= object) text += ", item " + std::to_string(index);
    if (inside) text += inside == UG_TYPE_FACE ? ", its first face" : ", its first edge";
    if (kind == object) text += ", id " + std::to_string(handle.persistent_id);
    return text;
  }

  subject find(const way& taken) const {
    subject found;
    found.is_document = kind == document;
    if (is_of_component()) {
      UG_COMPONENT* const asked = component_at(tree);
      UG_INSTANCE* const placing = asked ? asked->GetInstance() : nullptr;
      UG_COMPONENT* const own = kind == own_component && placing ? placing->GetComponent() : nullptr;
      if (kind == component && asked) found.object = asked->AsEntity();
      if (kind == instance && placing) found.object = placing->AsEntity();
      if (own) found.object = own->AsEntity();
      if (kind == shown_object) found.object = item_of(asked);
    } else if (kind != document) {
      UG_PART* const asked = find_part(taken.through_tree);
      if (!asked) return found;
      if (kind == part) {
        found.part = asked;
      } else if (kind == feature) {
        UG_FEATURE_ITERATOR* features = nullptr;
        asked->GetFeatureIterator(features);
        if (features) found.feature = features->GetItem(index);
      } else if (kind == feature_by_id) {
        asked->GetFeatures(found.features);
        if (found.features) found.feature_id = found.features->GetIterator()->GetItem(index);
      } else if (taken.by_handle) {
        asked->GetEntityByHandle(&handle, found.object);
      } else {
        found.object = item_of(asked);
      }
    }
    return found;
  }

  bool is_of_component() const { return (kind >= component && kind <= own_component) || kind == shown_object; }

 private:
  UG_PART* find_part(bool through_tree) const {
    if (!through_tree || !is_in_tree) return KELMUG::GetPartByIndex(part_index);
    if (tree.empty()) return KELMUG::GetRootPart();
    UG_COMPONENT* const placed = component_at(tree);
    return placed ? placed->GetPart() : nullptr;
  }
  template <class Owner>
  UG_ENTITY* item_of(Owner* owner) const {
    UG_ITERATOR* objects = nullptr;
    if (owner) owner->GetEntities(type, objects);
    UG_ENTITY* const item = objects ? objects->GetItem(index) : nullptr;
    UG_BODY* const body = inside && item ? UG_BODY::cast(item) : nullptr;
    if (!body) return item;
    return (inside == UG_TYPE_FACE ? body->GetFaces() : body->GetEdges())->GetItem(0);
  }
};

/// Some places in a list, the first and the last among them.
std::vector<std::int32_t> some_of(std::int32_t count, std::int32_t most) {
  std::vector<std::int32_t> some;
  for (std::int32_t i = 0; i < std::min(count, most); ++i) {
    some.push_back(count <= most ? i : static_cast<std::int32_t>(std::int64_t{i} * (count - 1) / (most - 1)));
  }
  return some;
}

/// All that is asked of a product.
class inquiry {
 public:
  explicit inquiry(const product& asked) : product_(asked) {
    product_.open();
    find_places();
    if (UG_PART* root = KELMUG::GetRootPart()) fuzz::look_at_everything(*root);
    for (const place& where : places_) {
      const subject found = where.find({});
      for (const question& each : all_questions()) {
        if (found && each.fits(found)) asked_.push_back({&where, &each, {}});
      }
    }
    std::map<kind_of_item, std::vector<const item*>> kinds;
    for (const item& each : asked_) kinds[each.kind()].push_back(&each);
    kinds_.assign(kinds.begin(), kinds.end());
    for (const bool is_last : {false, true}) {
      for (item& each : asked_) {
        std::string answer = ask({&each, {}});
        if (is_last) each.answer = std::move(answer);
      }
    }
  }
  ~inquiry() { KELMUG::Terminate(); }

  std::size_t size() const { return asked_.size(); }
  std::size_t differing() const { return differing_; }  // answers so far; the first of each kind was reported

  /// Asks in an order that follows from the seed. First come a few questions of kinds that were seldom asked so soon
  /// after a file was opened, when most is still unread; then, if wanted, all questions.
  void ask_in_order(unsigned seed, bool asks_all) {
    constexpr std::size_t few = 20;
    std::mt19937 random(seed);
    const std::int32_t part_index = places_[random() % places_.size()].part_index;
    // The document comes first: its questions are few, and some set what holds for the next files.
    const auto of_document = std::ranges::count(asked_, &places_.front(), &item::where);
    std::vector<step> steps = {{&asked_[seed % static_cast<std::size_t>(of_document)], {}}};
    while (steps.size() < few) {
      const auto* chosen = &kinds_[random() % kinds_.size()];
      for (int i = 0; i < 20; ++i) {
        const auto* const other = &kinds_[random() % kinds_.size()];
        if (times_asked_[other->first] < times_asked_[chosen->first]) chosen = other;
      }
      ++times_asked_[chosen->first];
      const auto& items = chosen->second;
      auto asked = items.begin() + static_cast<std::ptrdiff_t>(random() % items.size());
      // Half of the orders ask as much as they can of the same part.
      const auto of_part =
          std::find_if(asked, items.end(), [&](auto* each) { return each->where->part_index == part_index; });
      if (seed % 2 == 0 && of_part != items.end()) asked = of_part;
      steps.push_back({*asked, any_way(random)});
    }
    if (asks_all) std::ranges::copy(all_steps(seed), std::back_inserter(steps));
    compare(steps);
  }

  /// Loads the components one by one, in any order and with questions between. Then the answers are those of a product
  /// that was loaded at once.
  void ask_after_late_loads(unsigned seed) {
    std::mt19937 random(seed);
    std::vector<step> steps;
    for (const step& each : all_steps(seed)) {
      constexpr std::size_t many = 400;
      if (each.asked->where->kind == place::document) continue;  // a bill of materials stays as it was at first
      steps.push_back(each);
      if (random() % 16 == 0) steps.push_back({nullptr, {}, random()});
      if (steps.size() > many) break;
    }
    steps.push_back({nullptr, {}, load_all});
    const std::vector<step> afterwards = all_steps(seed);
    steps.insert(steps.end(), afterwards.begin(), afterwards.end());
    opening_ = KELMUG_REGISTER_COMPONENTS;
    compare(steps);
    opening_ = KELMUG_LOAD_COMPONENTS;
  }

  /// Has a part looked at while memory runs out. Once there is enough again, all is as ever: unless a part says that some
  /// of it couldn't be read.
  void ask_after_shortage(unsigned seed) {
    std::vector<step> steps = {{nullptr, {}, seed, std::size_t{1} << seed}};
    std::ranges::copy(all_steps(seed), std::back_inserter(steps));
    compare(steps);
  }

  /// Lets a single allocation fail in the operations of a question. They answer as ever then, or a status tells of the
  /// failure. Each question is asked until it took memory three times, or none in many places.
  void ask_while_memory_runs_out() {
    constexpr int many = 36;
    static std::map<const question*, int> done;
    for (const auto& [kind, items] : kinds_) {
      int& times = done[items.front()->what];
      if (times < many) times += stands_shortages(*items.front()) ? many / 3 : 1;
    }
  }

 private:
  using kind_of_item = std::tuple<const question*, int, std::int32_t, std::size_t>;
  struct item {
    const place* where;
    const question* what;
    std::string answer;  // once everything was asked

    /// Equal for questions that are most likely answered alike.
    kind_of_item kind() const {
      return kind_of_item(what, where->kind, where->type, std::min<std::size_t>(where->tree.size(), 2));
    }
  };
  struct step {
    const item* asked;  // null to load a part that waits for it, or to look at one with little memory
    way taken;
    std::size_t part = 0;
    std::size_t memory = 0;  // one of so many allocations fails then

    std::string name() const {
      if (!asked) return memory > 0 ? "a look without memory" : "a load";
      return asked->what->name + " of " + asked->where->name() + (taken.through_tree ? ", through the tree" : "") +
             (taken.by_handle ? ", by handle" : "");
    }
  };
  static constexpr std::size_t load_all = ~std::size_t{0};
  inline static const std::string not_found = "it isn't found";

  static way any_way(std::mt19937& random) {
    const auto value = random();
    return {(value & 1) != 0, (value & 2) != 0};
  }

  static std::string ask(const step& each) {
    if (each.memory > 0) {
      const int parts = std::max(KELMUG::GetNumOfAllParts(), 1);
      UG_PART* const part = KELMUG::GetPartByIndex(static_cast<int>(each.part) % parts);
      const scarce_memory all_used(each.memory);
      if (part) fuzz::look_at_everything(*part);
      return {};
    }
    if (!each.asked) {
      while (load_any(each.part) && each.part == load_all) {
      }
      return {};
    }
    const subject found = each.asked->where->find(each.taken);
    return found ? each.asked->what->ask(found) : not_found;
  }

  std::vector<step> all_steps(unsigned seed) const {
    std::mt19937 random(seed);
    std::vector<step> steps;
    for (const item& each : asked_) steps.push_back({&each, any_way(random)});
    for (std::size_t i = steps.size(); i > 1; --i) std::swap(steps[i - 1], steps[random() % i]);
    return steps;
  }

  void find_places() {
    places_.push_back({});
    const std::int32_t parts = KELMUG::GetNumOfAllParts();
    for (std::int32_t i = 0; i < parts; ++i) indexes_[KELMUG::GetPartByIndex(i)] = i;
    if (KELMUG::GetRootComponent()) find_components({}, KELMUG::GetRootPart());
    for (std::int32_t i = 0; i < parts; ++i) find_objects(*KELMUG::GetPartByIndex(i), i);
  }

  void find_objects(UG_PART& part, std::int32_t part_index) {
    place where = {.kind = place::part, .part_index = part_index};
    where.part_name = fs::path(part.GetFilePath()).filename().string();
    const auto in_tree = trees_.find(&part);
    where.is_in_tree = in_tree != trees_.end();
    if (where.is_in_tree) where.tree = in_tree->second;
    places_.push_back(where);
    where.kind = place::object;
    for (const std::int32_t type : listed_types()) {
      UG_ITERATOR* objects = nullptr;
      part.GetEntities(type, objects);
      where.type = type;
      for (const std::int32_t i : some_of(objects->GetCount(), 3)) {
        where.index = i;
        add_object(part, where);
        if (type != UG_TYPE_BODY) continue;
        place piece = where;
        for (const UG_TYPE inside : {UG_TYPE_FACE, UG_TYPE_EDGE}) {
          piece.inside = inside;
          add_object(part, piece);
        }
      }
    }
    where.type = 0;
    UG_FEATURE_ITERATOR* features = nullptr;
    part.GetFeatureIterator(features);
    for (const std::int32_t i : some_of(features ? features->GetCount() : 0, 8)) {
      where.index = i;
      for (const auto kind : {place::feature, place::feature_by_id}) {
        where.kind = kind;
        places_.push_back(where);
      }
    }
  }
  void add_object(UG_PART& part, place where) {
    UG_ENTITY* const object = where.find({}).object;
    UG_ENTITY_HANDLE* handle = nullptr;
    if (object) object->GetHandle(handle);
    if (handle) where.handle = *handle;
    KELMUG::DeleteMemory(handle);
    UG_ENTITY* same = nullptr;
    part.GetEntityByHandle(&where.handle, same);
    if (object && same == object) places_.push_back(where);
  }
  void find_components(const tree_place& at, UG_PART* placing) {
    constexpr std::size_t most = 20;
    UG_COMPONENT* const component = component_at(at);
    UG_PART* const part = component->GetPart();
    if (part) trees_.emplace(part, at);
    if (++components_ > most) return;
    place where = {.kind = place::component, .part_index = indexes_[placing], .tree = at};
    places_.push_back(where);
    if (!at.empty()) {
      for (const auto kind : {place::instance, place::own_component}) {
        where.kind = kind;
        places_.push_back(where);
      }
    }
    where.kind = place::shown_object;
    for (const std::int32_t type : listed_types()) {
      UG_ITERATOR* objects = nullptr;
      component->GetEntities(static_cast<std::uint32_t>(type), objects);
      where.type = type;
      if (objects->GetCount() == 0) continue;
      places_.push_back(where);
      if (type != UG_TYPE_BODY) continue;
      for (const UG_TYPE inside : {UG_TYPE_FACE, UG_TYPE_EDGE}) {
        where.inside = inside;
        places_.push_back(where);
      }
      where.inside = {};
    }
    for (std::int32_t i = 0; i < component->GetChildren()->GetCount(); ++i) {
      tree_place child = at;
      child.push_back(i);
      find_components(child, part);
    }
  }

  static bool tells_of_losses() {
    for (int i = 0; i < KELMUG::GetNumOfAllParts(); ++i) {
      UG_PART* const part = KELMUG::GetPartByIndex(i);
      if (part->IsLoaded() && part->GetLoadStatus() != KELMUG_OK) return true;
    }
    return false;
  }

  /// False when the question takes no memory.
  bool stands_shortages(const item& asked) {
    shortage = {.happened = true};
    while (shortage.happened) {
      product_.open();
      const subject found = asked.where->find({});
      shortage = {.allocation = shortage.allocation + 1 + shortage.allocation / 2};
      const std::string answer = asked.what->ask(found);
      if (!shortage.is_hidden || answer == asked.answer || tells_of_losses()) continue;
      ++differing_;
      ADD_FAILURE() << product_.name << ": " << step{&asked, {}}.name() << "\n  gives " << asked.answer << "\n  and   "
                    << answer << "\n  without memory for its allocation " << shortage.allocation;
      break;
    }
    return std::exchange(shortage, {}).allocation > 1;
  }

  void compare(const std::vector<step>& steps) {
    product_.open(opening_);
    std::vector<std::pair<std::size_t, std::string>> differing;
    bool is_whole = opening_ == KELMUG_LOAD_COMPONENTS;
    for (std::size_t i = 0; i < steps.size(); ++i) {
      std::string answer = ask(steps[i]);
      is_whole |= steps[i].part == load_all;
      if (steps[i].memory > 0 && tells_of_losses()) return;
      if (is_whole && steps[i].asked && answer != steps[i].asked->answer) differing.emplace_back(i, std::move(answer));
    }
    differing_ += differing.size();
    for (const auto& [at, answer] : differing) report(steps, at, answer);
  }

  std::string answer_after(const std::vector<step>& earlier, std::size_t count, const step& last) {
    product_.open(opening_);
    for (std::size_t i = 0; i < count; ++i) ask(earlier[i]);
    if (opening_ != KELMUG_LOAD_COMPONENTS) ask({nullptr, {}, load_all});
    return ask(last);
  }

  /// Tells which question changes an answer, supposing that it stays as it is then.
  void report(const std::vector<step>& steps, std::size_t at, const std::string& answer) {
    // A fault can change thousands of answers: a few tell enough.
    static std::set<std::string> reported;
    static std::map<const question*, int> reported_after;
    const step& last = steps[at];
    const std::string kind = answer == not_found ? answer : last.asked->what->name;
    if (reported.size() > 40 || !reported.insert(kind).second) return;
    const std::string alone = answer_after({}, 0, last);
    const bool is_changed = alone == last.asked->answer;
    // When the answer to the first question differs, any of all the others can have changed what is known as right.
    const std::vector<step> earlier = is_changed ? steps : all_steps(0);
    std::size_t same = 0, other = is_changed ? at : earlier.size();
    std::string changed = answer_after(earlier, other, last);
    while (other - same > 1) {
      const std::size_t middle = (same + other) / 2;
      std::string now = answer_after(earlier, middle, last);
      (now == alone ? same : other) = middle;
      if (now != alone) changed = std::move(now);
    }
    const step& reason = earlier[other - 1];
    if (reason.asked && ++reported_after[reason.asked->what] > 3) return;
    ADD_FAILURE() << product_.name << ": " << last.name() << "\n  gives at first  " << alone << "\n  and later       "
                  << changed << "\n  after           " << reason.name()
                  << (answer_after({reason}, 1, last) == alone ? " and others" : "");
  }

  const product product_;
  KELMUG_OPTIONS opening_ = KELMUG_LOAD_COMPONENTS;
  std::map<UG_PART*, std::int32_t> indexes_;  // in the document where places were found
  std::map<UG_PART*, tree_place> trees_;      // the same
  std::size_t components_ = 0;
  std::size_t differing_ = 0;
  std::vector<place> places_;
  std::vector<item> asked_;
  std::vector<std::pair<kind_of_item, std::vector<const item*>>> kinds_;
  inline static std::map<kind_of_item, int> times_asked_;  // soon after a file was opened
};

/// The assemblies among the real files, or the parts that no assembly beside them places: others are asked there.
std::vector<fs::path> real_files(bool are_assemblies) {
  std::vector<fs::path> assemblies, parts;
  std::set<fs::path> placed;
  for (const std::string& file : corpus::get().files()) {
    const fs::path& path = corpus::get().path_of(file);
    const answers known(path);
    (known.is_assembly.value ? assemblies : parts).push_back(path);
    for (const std::string& child : known.children.value) {
      placed.insert(path.parent_path() / child.substr(child.find_last_of("/\\") + 1));
    }
  }
  if (are_assemblies) return assemblies;
  std::erase_if(parts, [&](const fs::path& part) { return placed.contains(part); });
  return parts;
}

/// Asks of what `make` makes of each assembly, or of each part that stands alone.
void ask_in_any_order(
    bool of_assemblies, const std::function<product(const fs::path&)>& make,
    const std::function<void(inquiry& asked, unsigned seed)>& ask = [](inquiry& asked, unsigned seed) {
      asked.ask_in_order(seed, seed % 4 == 0);
    }) {
  const std::vector<fs::path> files = real_files(of_assemblies);
  if (files.empty()) GTEST_SKIP() << no_real_parts;
  std::size_t questions = 0;
  for (const fs::path& file : files) {
    inquiry asked(make(file));
    questions += asked.size();
    for (unsigned seed = 0; seed < 20; ++seed) ask(asked, seed);
    EXPECT_EQ(asked.differing(), 0u) << file;
  }
  EXPECT_GT(questions, 0u);
  std::printf("real part files read: %d\nquestions: %zu\n", static_cast<int>(files.size()), questions);
}

TEST(any_order, gives_the_same_answers_of_parts) {
  ask_in_any_order(false, [](const fs::path& file) { return product{.name = file.filename().string(), .file = file}; });
}

product beside_its_parts(const fs::path& file) {
  return {.name = file.filename().string(), .file = file, .folders = {file.parent_path()}};
}

TEST(any_order, gives_the_same_answers_of_assemblies) { ask_in_any_order(true, beside_its_parts); }

/// Wherever the parts are looked for. One that isn't beside its assembly is found in some places only.
TEST(any_order, gives_the_same_answers_when_parts_are_loaded_late) {
  for (const auto place : {KELMUG_SEARCH_DIRECTORIES, KELMUG_SEARCH_RELATIVE_TO_PARENT, KELMUG_SEARCH_SAVED_FOLDER,
                           KELMUG_SEARCH_OPENED_FOLDER}) {
    const auto make = [&](const fs::path& file) {
      product asked = beside_its_parts(file);
      asked.first_place = place;
      return asked;
    };
    ask_in_any_order(true, make, [&](inquiry& asked, unsigned seed) {
      if (seed == place) asked.ask_after_late_loads(seed);
    });
  }
}

TEST(any_order, gives_the_same_answers_after_memory_ran_out) {
  if (!scarce_memory::is_possible) GTEST_SKIP() << "memory can't be made to run out here";
  for (const bool of_assemblies : {false, true}) {
    ask_in_any_order(of_assemblies, beside_its_parts, [](inquiry& asked, unsigned seed) {
      if (seed % 2 == 0) asked.ask_after_shortage(seed);
    });
  }
}

TEST(any_order, tells_when_memory_runs_out) {
  if (!scarce_memory::is_possible) GTEST_SKIP() << "memory can't be made to run out here";
  for (const bool of_assemblies : {false, true}) {
    ask_in_any_order(of_assemblies, beside_its_parts, [](inquiry& asked, unsigned seed) {
      if (seed == 0) asked.ask_while_memory_runs_out();
    });
  }
}

TEST(any_order, gives_the_same_answers_below_another_assembly) {
  const fs::path outer = corpus::get().path_of("nx1911-assembly-cube-and-pipe/dummy_assembly.prt");
  if (outer.empty()) GTEST_SKIP() << no_real_parts;
  const fs::path folder = outer.parent_path();
  ask_in_any_order(true, [&](const fs::path& file) {
    return product{.name = file.filename().string() + " in another assembly",
                   .file = outer,
                   .folders = {folder, file.parent_path()},
                   .replaced = folder / "dummy_cube.prt",
                   .replacement = file};
  });
}

/// An assembly whose files can be changed.
product copy_of(const fs::path& file, const temp_folder& copies) {
  for (const fs::directory_entry& entry : fs::directory_iterator(file.parent_path())) {
    if (!entry.is_regular_file()) continue;
    const fs::path copy = copies.path() / entry.path().filename();
    fs::copy_file(entry.path(), copy);
    fs::permissions(copy, fs::perms::owner_write, fs::perm_options::add);
  }
  return {.name = file.filename().string(), .file = copies.path() / file.filename(), .folders = {copies.path()}};
}

TEST(any_order, gives_the_same_answers_without_some_files) {
  std::unique_ptr<temp_folder> copies;
  ask_in_any_order(true, [&](const fs::path& file) {
    copies = std::make_unique<temp_folder>();
    product made = copy_of(file, *copies);
    made.name += " without some files";
    std::vector<fs::path> components;
    for (const fs::directory_entry& entry : fs::directory_iterator(copies->path())) {
      if (entry.path() != made.file) components.push_back(entry.path());
    }
    std::sort(components.begin(), components.end());
    if (components.size() > 0) fs::remove(components[0]);
    if (components.size() > 1) fs::resize_file(components[1], fs::file_size(components[1]) / 2);
    return made;
  });
}

TEST(any_order, gives_the_same_answers_of_damaged_assemblies) {
  std::unique_ptr<temp_folder> copies;
  std::mt19937 random(1);
  ask_in_any_order(true, [&](const fs::path& file) {
    copies = std::make_unique<temp_folder>();
    product made = copy_of(file, *copies);
    made.name += ", damaged";
    const byte_vector whole = read_file(made.file);
    int tries = 0;
    do {
      // A file that still has a tree, if it ever had one.
      byte_vector bytes = whole;
      for (int change = 0; change < 50; ++change) bytes[random() % bytes.size()] = static_cast<std::uint8_t>(random());
      write_file(made.file, bytes);
      made.open();
    } while (!KELMUG::GetRootComponent() && ++tries < 100);
    return made;
  });
}

}  // namespace
}  // namespace kelmug::test
