/*
 * Holds the work that the benchmark measures, as a table of named callables that take a list of
 * files and return a count. Tasks that load parts leave them open, and `measure_all` calls
 * `KELMUG::Terminate()` after each round. The others put one question to each file by its path and
 * count those that answer. A count of 0 keeps the row from being printed.
 */
#include "tasks.h"

namespace kelmug::bench {
namespace {

/// Opens and loads parts, which stay open. Components are left out: they are files of the list themselves.
std::vector<UG_PART*> open(const files& paths) {
  std::vector<UG_PART*> parts;
  for (const std::filesystem::path& path : paths) {
    int id = 0;
    KELMUG::OpenFile(path.string<ug_wchar>().c_str(), KELMUG_REGISTER_COMPONENTS, nullptr, &id);
    // A file without a root part is left out, so the result can be shorter than `paths`.
    if (UG_PART* part = KELMUG::GetRootPart(id)) parts.push_back(part);
  }
  return parts;
}

/// Asks all objects of a list what a viewer asks.
std::size_t look_at(UG_ITERATOR* entities) {
  // No list counts as an empty one, so callers needn't look at the status of the call that should
  // have filled it.
  const std::int32_t count = entities ? entities->GetCount() : 0;
  for (std::int32_t i = 0; i < count; ++i) {
    UG_ENTITY* entity = entities->GetItem(i);
    entity->GetLayer();
    entity->GetColor();
  }
  return static_cast<std::size_t>(count);
}

std::size_t walk_all_types(const files& paths) {
  constexpr std::int32_t all_types[] = {0,   2,   3,   5,   6,   9,   15,  25,  26,  40,  45,  46,  52,  53,  55,
                                        59,  60,  61,  62,  63,  64,  68,  70,  101, 113, 134, 136, 138, 139, 148,
                                        151, 155, 160, 165, 180, 181, 182, 184, 196, 197, 200, 202, 204, 205, 208,
                                        213, 215, 217, 218, 230, 241, 244, 246, 251, 420, 500, 601, 602};
  std::size_t seen = 0;
  for (UG_PART* part : open(paths)) {
    for (const std::int32_t type : all_types) {
      // Set anew for each type: if a call leaves it alone, the list of the type before isn't
      // counted twice.
      UG_ITERATOR* entities = nullptr;
      part->GetEntities(type, entities);
      seen += look_at(entities);
    }
  }
  return seen;
}

// Counts faces and edges, not the bodies themselves: a plain box adds 6 + 12 = 18.
std::size_t walk_bodies(const files& paths) {
  std::size_t seen = 0;
  for (UG_BODY* body : open_bodies(paths)) seen += look_at(body->GetFaces()) + look_at(body->GetEdges());
  return seen;
}

std::size_t walk_features(const files& paths) {
  std::size_t seen = 0;
  for (UG_PART* part : open(paths)) {
    UG_FEATURES* features = nullptr;
    // A part that gives no features is passed over; the others still count.
    if (part->GetFeatures(features) != KELMUG_OK) continue;
    for (const std::uint32_t id : *features->GetIterator()) {
      std::uint32_t timestamp = 0;
      features->GetTimestamp(id, timestamp);
      features->GetBody(id);
      ++seen;
    }
  }
  return seen;
}

/// Asks each object of some types for its content.
auto ask_objects(std::vector<std::int32_t> types, void (*ask)(UG_ENTITY* object)) {
  // The types move into the callable, which the table of tasks keeps, so nothing refers to the
  // caller's list later.
  return [types = std::move(types), ask](const files& paths) {
    std::size_t seen = 0;
    for (UG_PART* part : open(paths)) {
      for (const std::int32_t type : types) {
        UG_ITERATOR* objects = nullptr;
        if (part->GetEntities(type, objects) != KELMUG_OK) continue;
        for (UG_ENTITY* object : *objects) ask(object);
        // Counts the objects listed, whether or not `ask` got anything out of them.
        seen += static_cast<std::size_t>(objects->GetCount());
      }
    }
    return seen;
  };
}

// Serves both types that its task lists: a cast that doesn't fit gives null, and its question is
// left out.
void ask_annotation(UG_ENTITY* object) {
  if (UG_ANNOTATION* annotation = UG_ANNOTATION::cast(object)) annotation->GetTextBlockCount();
  std::uint32_t kind = 0;
  UG_DIMENSION_DATA data;
  if (UG_DIMENSION* dimension = UG_DIMENSION::cast(object)) dimension->GetData(kind, data);
}

// Asks only for the list of what the view shows and doesn't walk it; the task counts views.
void ask_view(UG_ENTITY* object) {
  UG_ITERATOR* shown = nullptr;
  if (UG_MODELING_VIEW* view = UG_MODELING_VIEW::cast(object)) view->GetEntities(UG_VIEW_ALL, shown);
}

void ask_material(UG_ENTITY* object) {
  UG_PROPERTY_TABLE* properties = nullptr;
  if (UG_MATERIAL* material = UG_MATERIAL::cast(object)) material->GetPropertyTable(properties);
  // Still null if the object is no material or no table was given.
  if (properties) properties->GetPropertyCount();
}

// Counts what stands below `above`, but not `above` itself. With two children that have three
// each, every child gives 1 + 3, so 8 in all.
std::size_t walk_components(UG_COMPONENT* above) {
  std::size_t seen = 0;
  for (UG_ENTITY* item : *above->GetChildren()) {
    UG_COMPONENT* component = UG_COMPONENT::cast(item);
    component->GetTransform();
    seen += 1 + walk_components(component);
  }
  return seen;
}

std::size_t walk_assemblies(const files& paths) {
  UG_LOAD_OPTIONS options = {};
  options.load_option = UG_LOAD_FROM_FOLDER;
  options.allow_substitution = 1;  // made-up assemblies place other parts than they were saved with
  // Has to come before the files are opened, since opening them is what loads the components.
  KELMUG::SpecifyLoadOptions(options);
  std::size_t seen = 0;
  for (const std::filesystem::path& path : paths) {
    int id = 0;
    KELMUG::OpenFile(path.string<ug_wchar>().c_str(), KELMUG_LOAD_COMPONENTS, nullptr, &id);
    // A file without a root component adds nothing, so a list of such files finds 0.
    if (UG_COMPONENT* top = KELMUG::GetRootComponent(id)) seen += walk_components(top);
  }
  return seen;
}

// Runs only in the process that measures memory; the time is taken in `measure_transmission`. Each
// result is dropped at once, which frees its buffer before the next body is asked, so the buffers
// don't add up in the peak.
std::size_t transmit_bodies(const files& paths) {
  const std::vector<UG_BODY*> bodies = open_bodies(paths);
  for (UG_BODY* body : bodies) get_parasolid_data(body);
  return bodies.size();
}

/// Asks something of each file, and counts those that answer.
auto ask_each(KELMUG_ERROR (*ask)(const ug_wchar* path)) {
  return [ask](const files& paths) {
    std::size_t answered = 0;
    // The comparison adds 1 or 0. The converted path is a temporary that lives until the end of
    // this statement, long enough for the call.
    for (const std::filesystem::path& path : paths) answered += ask(path.string<ug_wchar>().c_str()) == KELMUG_OK;
    return answered;
  };
}

// Fits functions that give a list of names to the shape that `ask_each` takes. Only the status is
// passed on.
KELMUG_ERROR get_names(KELMUG_ERROR (*ask)(const ug_wchar*, int&, char**&), const ug_wchar* path) {
  int count = 0;
  char** names = nullptr;
  const KELMUG_ERROR status = ask(path, count, names);
  // The names go before the array, which holds the only pointers to them.
  for (int i = 0; i < count; ++i) KELMUG::DeleteMemory(names[i]);
  KELMUG::DeleteMemory(names);
  return status;
}

// The version is dropped, as are the answers in the next two functions: only the status counts.
KELMUG_ERROR get_version(const ug_wchar* path) {
  int version = 0;
  return KELMUG::GetFileVersion(path, version);
}

KELMUG_ERROR get_kind(const ug_wchar* path) {
  bool is_assembly = false;
  return KELMUG::IsAssemblyFile(path, is_assembly);
}

KELMUG_ERROR get_time(const ug_wchar* path) {
  unsigned low = 0, high = 0;
  return KELMUG::GetLastModifiedTime(path, low, high);
}

KELMUG_ERROR get_preview(const ug_wchar* path) {
  unsigned size = 0;
  char* bytes = nullptr;
  const KELMUG_ERROR status = KELMUG::GetPreviewBuffer(path, size, bytes);
  // The buffer is the caller's to release; kept, one for each file would add up in the memory
  // measured.
  KELMUG::DeleteMemory(bytes);
  return status;
}

}  // namespace

// The pointers lead into parts that stay open, so they may be used only until
// `KELMUG::Terminate()`; `measure_transmission` calls it after its last round.
std::vector<UG_BODY*> open_bodies(const files& paths) {
  std::vector<UG_BODY*> found;
  for (UG_PART* part : open(paths)) {
    UG_ITERATOR* bodies = nullptr;
    part->GetEntities(UG_TYPE_BODY, bodies);
    for (std::int32_t i = 0; bodies && i < bodies->GetCount(); ++i) {
      if (UG_BODY* body = UG_BODY::cast(bodies->GetItem(i))) found.push_back(body);
    }
  }
  return found;
}

// The result owns the buffer and releases it with `KELMUG::DeleteMemory`. If the call leaves its
// arguments alone, the result is null with size 0, and a `unique_ptr` doesn't call its deleter for
// null.
parasolid_data get_parasolid_data(UG_BODY* body) {
  std::int32_t size = 0;
  std::uint8_t* bytes = nullptr;
  std::uint32_t kind = 0;
  body->GetParasolidBuffer(0, size, bytes, kind);
  return {{bytes, KELMUG::DeleteMemory}, static_cast<std::size_t>(size)};
}

const std::vector<task>& all_tasks() {
  // Built at the first call and then shared, so iterators into it stay valid. The names have to
  // differ: the process that measures memory gets one as an argument and takes the first task that
  // matches. The longest now fills the 26 characters of its column.
  static const std::vector<task> tasks = {
      {"load, walk all types", walk_all_types},
      {"load, walk faces and edges", walk_bodies},
      {"load, walk features", walk_features},
      {"load, walk annotations", ask_objects({UG_TYPE_ANNOTATION, UG_TYPE_DIMENSION}, ask_annotation)},
      {"load, walk modeling views", ask_objects({UG_TYPE_MODELING_VIEW}, ask_view)},
      {"load, walk materials", ask_objects({UG_TYPE_MATERIAL}, ask_material)},
      {"load, walk components", walk_assemblies},
      {"transmit data, beside zlib", transmit_bodies, true},
      {"ValidateUgFile", ask_each(KELMUG::ValidateUgFile)},
      {"GetFileVersion", ask_each(get_version)},
      {"IsAssemblyFile", ask_each(get_kind)},
      {"GetChildDocuments", ask_each([](const ug_wchar* path) { return get_names(KELMUG::GetChildDocuments, path); })},
      {"GetRefSetNames", ask_each([](const ug_wchar* path) { return get_names(KELMUG::GetRefSetNames, path); })},
      {"GetLastModifiedTime", ask_each(get_time)},
      {"GetPreviewBuffer", ask_each(get_preview)},
  };
  return tasks;
}

}  // namespace kelmug::bench
