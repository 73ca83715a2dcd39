// Asks all that a host can ask of part files, and prints a hash for each file and question: two outputs compared tell what
// a change does to real files. It also prints single answers, and why something wasn't read.
#include <kelmug/kelmug.h>

#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <cstring>
#include <deque>
#include <exception>
#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <thread>
#include <utility>
#include <vector>
#ifndef _WIN32
#include <sys/wait.h>
#include <unistd.h>
#endif

#include "api/document.h"
#include "format/class_name.h"
#include "format/record_stream.h"
#include "support/questions.h"

using namespace kelmug::test;
namespace fs = std::filesystem;

namespace {

/// Answers have paths in them, so the folder becomes the current one: then a copy of it gives the same.
struct part_file {
  fs::path folder;
  std::string name;  // below the folder
};

struct named_subject {
  std::string name;
  subject asked;
};

/// What can be asked of the open file. Long lists give some of their objects.
class subject_finder {
 public:
  // Gathers the subjects in a fixed order, since the hashes depend on it. They hold raw pointers
  // from the open document, so they are to be asked before KELMUG::Terminate.
  explicit subject_finder(UG_PART& part) {
    found_.push_back({"the file", {.is_document = true}});
    found_.push_back({"the part", {.part = &part}});
    for (const std::int32_t type : listed_types()) {
      UG_ITERATOR* objects = nullptr;
      part.GetEntities(type, objects);
      each(objects, [&](UG_ENTITY* object) { add(object); });
    }
    UG_FEATURE_ITERATOR* features = nullptr;
    part.GetFeatureIterator(features);
    each(features, [&](UG_FEATURE* feature) {
      UG_ENTITY* record = nullptr;
      feature->GetFeatureRecord(record);
      found_.push_back({"feature " + std::to_string(record ? record->GetPersistentId() : 0), {.feature = feature}});
    });
    UG_FEATURES* by_id = nullptr;
    part.GetFeatures(by_id);
    each(by_id ? by_id->GetIterator() : nullptr, [&](std::uint32_t id) {
      found_.push_back({"feature " + std::to_string(id), {.features = by_id, .feature_id = id}});
    });
    add_components(KELMUG::GetRootComponent());
  }
  const std::vector<named_subject>& found() const { return found_; }

 private:
  static constexpr std::int32_t most = 1000;

  template <class List, class Use>
  static void each(List* list, Use use) {
    // A null list counts as empty, and then the division by `wanted` isn't reached. Longer lists
    // are sampled evenly: of 2500 objects, 1000 are taken, at 0, 2, 5, 7 and so on up to 2497. The
    // product needs 64 bits, because 999 times a large count overflows 32.
    const std::int32_t count = list ? list->GetCount() : 0;
    const std::int32_t wanted = std::min(count, most);
    for (std::int32_t i = 0; i < wanted; ++i) {
      use(list->GetItem(static_cast<std::int32_t>(std::int64_t{i} * count / wanted)));
    }
  }
  // Faces and edges of a body come back through here, each list cut to `most` on its own.
  void add(UG_ENTITY* object) {
    if (!object) return;
    const std::string name = "type " + std::to_string(object->GetType()) + ", id ";
    found_.push_back({name + std::to_string(object->GetPersistentId()), {.object = object}});
    if (UG_BODY* body = UG_BODY::cast(object)) {
      each(body->GetFaces(), [&](UG_ENTITY* face) { add(face); });
      each(body->GetEdges(), [&](UG_ENTITY* edge) { add(edge); });
    }
  }
  void add_components(UG_COMPONENT* component) {
    // Here the limit holds for the whole tree, because all levels share the counter. It also
    // numbers the components, a parent before its children; null isn't counted.
    if (!component || ++components_ > most) return;
    found_.push_back({"component " + std::to_string(components_), {.object = component->AsEntity()}});
    each(component->GetChildren(), [&](UG_ENTITY* child) { add_components(UG_COMPONENT::cast(child)); });
  }

  std::vector<named_subject> found_;
  std::int32_t components_ = 0;
};

/// Why something wasn't read. Records of a class often fail in the same way: one place tells enough.
struct failure {
  std::string first;
  int count = 0;
};
std::map<std::string, failure> failures;  // without their places

void note_failure(const kelmug::read_error& error) {
  std::string what = error.what();
  const std::size_t place = what.find(" at byte ");
  if (what.empty()) return;
  // The key leaves out the place: "faces at byte 12: too short" is counted under "faces: too
  // short", together with the same failure at other bytes.
  failure& known = failures[place == what.npos ? what : what.substr(0, place) + what.substr(what.find(": ", place))];
  if (++known.count == 1) known.first = std::move(what);
}

/// Prints a hash of the answers to each question; or the answers to those with `wanted` in their names.
void ask(const part_file& file, const std::string& wanted, std::FILE* output) {
  const auto print = [&](const std::string& what, const std::string& answer) {
    std::fprintf(output, "%s\t%s\t%s\n", file.name.c_str(), what.c_str(), answer.c_str());
  };
  // Where one process asks all files in turn, the failures of the file before are still there.
  failures.clear();
  kelmug::read_error::listener = &note_failure;
  // The name is relative to this folder. The folder itself must be absolute, as main makes it, or
  // the next change in the same process would start from the wrong place.
  fs::current_path(file.folder);
  const auto path = fs::path(file.name).string<ug_wchar>();
  KELMUG::OpenFile(path.c_str());
  UG_PART* const part = KELMUG::GetRootPart();
  if (!part) {
    // The listener goes first, so that the check below adds nothing to the failures noted while
    // opening.
    kelmug::read_error::listener = nullptr;
    const KELMUG_ERROR status = KELMUG::ValidateUgFile(path.c_str());
    print("not read", status == KELMUG_OK ? "damaged inside" : KELMUG::GetErrorMessage(status));
  }
  const std::vector<named_subject> subjects = part ? subject_finder(*part).found() : std::vector<named_subject>();
  for (const question& each : all_questions()) {
    // An empty `wanted` is found in every name, so then no question is left out.
    if (each.name.find(wanted) == wanted.npos) continue;
    std::string answers;
    for (const auto& [name, asked] : subjects) {
      if (!each.fits(asked)) continue;
      const std::string answer = each.ask(asked);
      if (!wanted.empty()) print(each.name + " of " + name, answer);
      answers += answer + '\n';
    }
    char hash[9];
    std::snprintf(hash, sizeof hash, "%08x", kelmug::hash_text(answers));
    // A question that fits no subject gets no line, rather than the hash of an empty text.
    if (wanted.empty() && !answers.empty()) print(each.name, hash);
  }
  KELMUG::Terminate();
  for (const auto& [kind, known] : failures) {
    print("failure", known.first + (known.count > 1 ? ", and " + std::to_string(known.count - 1) + " more" : ""));
  }
}

#ifdef _WIN32
void ask_all(const std::vector<part_file>& files, const std::string& wanted) {
  for (const part_file& file : files) ask(file, wanted, stdout);
}
#else
/// A process asks each file, so that one that crashes or hangs costs only its own answers.
struct process {
  // Refers into the list given to ask_all, which has to outlive the process.
  const part_file& file;
  std::FILE* output;
  pid_t id;
};

// In the child, noexcept turns an escaping exception into an abort, which finish reports.
// Otherwise it would unwind into the child's copy of main and go on there as a second parent.
process start(const part_file& file, const std::string& wanted) noexcept {
  constexpr unsigned longest = 60;  // seconds
  // Braces are evaluated from left to right: the temporary file exists before the fork, so both
  // processes share it.
  const process started = {file, std::tmpfile(), fork()};
  if (started.id != 0) return started;
  // SIGALRM ends a child that takes longer, and finish then prints that signal as the reason.
  alarm(longest);
  std::setvbuf(started.output, nullptr, _IOLBF, BUFSIZ);  // after a crash, the last line tells how far it came
  ask(file, wanted, started.output);
  // _exit flushes nothing, so this has to be done by hand. In return, output that the parent had
  // buffered before the fork isn't written twice.
  std::fflush(started.output);
  _exit(0);
}

void finish(const process& started) {
  int status = 0;
  waitpid(started.id, &status, 0);
  // The child's writing moved the file position that both share, so reading starts at the end
  // without this.
  std::rewind(started.output);
  for (int c = std::getc(started.output); c != EOF; c = std::getc(started.output)) std::putchar(c);
  std::fclose(started.output);
  if (status == 0) return;
  const char* const reason = WIFSIGNALED(status) ? strsignal(WTERMSIG(status)) : "it ended itself";
  std::printf("%s\tcrashed\t%s\n", started.file.name.c_str(), reason);
}

void ask_all(const std::vector<part_file>& files, const std::string& wanted) {
  std::deque<process> running;
  for (const part_file& file : files) {
    running.push_back(start(file, wanted));
    // With 4 hardware threads, the ninth process makes this wait for the first. Finishing the
    // oldest one prints the files in their sorted order, whichever ends first. If the number of
    // threads is unknown, it is 0 and the files run one by one.
    if (running.size() <= 2 * std::thread::hardware_concurrency()) continue;
    finish(running.front());
    running.pop_front();
  }
  for (const process& last : running) finish(last);
}
#endif

}  // namespace

int main(int argc, char** argv) try {
  std::vector<std::string> arguments(argv + 1, argv + argc);
  std::string wanted;
  // With "-s" but no path after the question, this is skipped and the usage is printed, because
  // the first argument still starts with a dash.
  if (arguments.size() > 2 && arguments[0] == "-s") {
    wanted = arguments[1];
    arguments.erase(arguments.begin(), arguments.begin() + 2);
  }
  if (arguments.empty() || arguments[0].starts_with('-')) {
    std::puts(
        "answers FOLDER_OR_FILE ...              a hash for each file and question, and why something wasn't read\n"
        "answers -s QUESTION FOLDER_OR_FILE ...  the answers themselves, to questions with such letters in their "
        "names");
    return 1;
  }
  std::vector<part_file> files;
  for (const fs::path argument : arguments) {
    const fs::path path = fs::canonical(argument);
    // A file that is named outright is taken whatever its name; only those found in folders must
    // pass is_part_name.
    if (!fs::is_directory(path)) files.push_back({path.parent_path(), path.filename().string()});
    if (!fs::is_directory(path)) continue;
    for (const auto& entry : fs::recursive_directory_iterator(path)) {
      const std::string name = entry.path().lexically_relative(path).generic_string();
      if (kelmug::is_part_name(entry.path().string<ug_wchar>())) files.push_back({path, name});
    }
  }
  if (files.empty()) throw std::runtime_error("no part files there");
  // Directories are listed in no particular order, and two outputs can be compared only if the
  // files come in the same one.
  std::ranges::sort(files, {}, &part_file::name);
  ask_all(files, wanted);
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
