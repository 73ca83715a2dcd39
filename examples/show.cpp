// Shows what is in part files: `show FILE.prt...`. It is also a first tour of kelmug.
//
// The way through the library is always the same: open a file, take its part, ask the part for the objects of a kind,
// cast an object to what it is, and terminate. One header has all of it.
#include <kelmug/kelmug.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

namespace {

void show_file(UG_PART* part);
void show_objects(UG_PART* part);
void show_layers(UG_PART* part);

// What things look like: texts of a file, paths, points and colours.
bool has_swatches = false;  // somebody looks at a terminal with colours
std::string text(const char* stored);
std::string text(const std::filesystem::path& path);
std::string text(const double (&point)[3]);
std::string text(UG_COLOR* color);

// --- From a path to a part ---

void show(const std::filesystem::path& path) {
  if (!std::filesystem::exists(path)) throw std::runtime_error("There is no such file");
  // The library takes UTF-16 on every system. The option spares us the parts that an assembly is built of.
  const KELMUG_ERROR error = KELMUG::OpenFile(path.string<ug_wchar>().c_str(), KELMUG_REGISTER_COMPONENTS);
  if (error != KELMUG_OK) throw std::runtime_error(KELMUG::GetErrorMessage(error));

  UG_PART* part = KELMUG::GetRootPart();  // only now the file is read
  if (!part) throw std::runtime_error("The file is damaged, locked, or of no release from V13 to NX 2506");

  show_file(part);
  show_objects(part);
  show_layers(part);
}

int show_all(const std::vector<std::filesystem::path>& paths, bool on_terminal) {
  has_swatches = on_terminal && !std::getenv("NO_COLOR");
  if (paths.empty()) std::fprintf(stderr, "Shows what is in NX part files: show FILE.prt...\n");
  int exit_code = paths.empty() ? 1 : 0;
  for (const std::filesystem::path& path : paths) {
    try {
      show(path);
    } catch (const std::exception& reason) {
      std::fprintf(stderr, "%s: %s\n", text(path).c_str(), text(reason.what()).c_str());
      exit_code = 1;
    }
    KELMUG::Terminate();  // releases the file and all that came from it; the next call begins anew
  }
  return exit_code;
}

// --- The file ---

void show_save(const char* which, UG_SAVE_HISTORY* history, std::int32_t index) {
  UG_SAVE_RECORD save;
  history->GetRecord(index, save);
  const UG_DATE& date = save.date;
  const std::string user = text(save.user);
  std::printf("  %-12s %04d-%02d-%02d %02d:%02d", which, date.year, date.month, date.day, date.hour, date.minute);
  std::printf(" on %s%s%s (save %u)\n", text(save.machine_name).c_str(), user.empty() ? "" : " by ", user.c_str(),
              save.number);
  // Nearly everything belongs to the library. The headers say what the host must release, as these texts.
  for (char* owned : {save.save_text, save.machine_name, save.user, save.release}) {
    KELMUG::DeleteMemory(owned);
  }
}

void show_file(UG_PART* part) {
  const std::filesystem::path path = part->GetFilePath();
  const ug_wchar* release = part->GetFileProperties()->GetReleaseName();
  const bool is_inch = part->GetDisplayProperties()->GetUnits() == 1;
  std::printf("%s\n", text(path.filename()).c_str());
  std::printf("  %-12s %s\n", "Release", release ? text(release).c_str() : "unknown");
  std::printf("  %-12s %s in %s, %.2f MB\n", "Content", part->IsAssembly() ? "assembly" : "part",
              is_inch ? "inches" : "millimetres", static_cast<double>(std::filesystem::file_size(path)) / 1e6);

  UG_SAVE_HISTORY* history = part->GetSaveHistory();
  const std::int32_t saves = history->GetNumRecords();
  if (saves > 1) show_save("First save", history, 0);
  if (saves > 0) show_save("Last save", history, saves - 1);
}

// --- The objects ---

/// What a part lists. Faces and edges aren't here: they are reached through their bodies.
constexpr std::pair<UG_TYPE, const char*> kinds[] = {
    {UG_TYPE_BODY, "Bodies"},
    {UG_TYPE_FACETED_MODEL, "Faceted bodies"},
    {UG_TYPE_PROMOTION, "Promoted bodies"},
    {UG_TYPE_POINT, "Points"},
    {UG_TYPE_LINE, "Lines"},
    {UG_TYPE_ARC, "Arcs"},
    {UG_TYPE_CONIC, "Conics"},
    {UG_TYPE_BCURVE, "Splines"},
    {UG_TYPE_PLANE, "Planes"},
    {UG_TYPE_DATUM_PLANE, "Datum planes"},
    {UG_TYPE_DATUM_AXIS, "Datum axes"},
    {UG_TYPE_CSYS, "Coordinate systems"},
    {UG_TYPE_FEATURE_RECORD, "Features"},
    {UG_TYPE_EXPRESSION, "Expressions"},
    {UG_TYPE_MATERIAL, "Materials"},
    {UG_TYPE_GROUP, "Groups"},
    {UG_TYPE_REFERENCE_SET, "Reference sets"},
    {UG_TYPE_COMPONENT, "Components"},
    {UG_TYPE_INSTANCE, "Instances"},
    {UG_TYPE_CONSTRAINT, "Constraints"},
    {UG_TYPE_ANNOTATION, "Annotations"},
    {UG_TYPE_DIMENSION, "Dimensions"},
    {UG_TYPE_LAYOUT, "Layouts"},
    {UG_TYPE_MODELING_VIEW, "Modeling views"},
    {UG_TYPE_DRAFTING_VIEW, "Drafting views"},
    {UG_TYPE_DRAWING, "Drawing sheets"},
    {UG_TYPE_MATRIX, "Orientations of views and curves"},
    {UG_TYPE_SETTINGS_RECORD, "Settings, such as layer categories"},
};

/// What only objects of one kind can tell. A cast gives null when the object is something else.
std::string geometry_of(UG_ENTITY* object) {
  double a[3], b[3];
  if (UG_POINT* point = UG_POINT::cast(object)) {
    point->GetCoordinates(a);
    return text(a);
  }
  if (UG_LINE* line = UG_LINE::cast(object)) {
    line->GetStartPoint(a);
    line->GetEndPoint(b);
    return text(a) + " to " + text(b);
  }
  if (UG_MATRIX* matrix = UG_MATRIX::cast(object)) {
    matrix->GetXDirection(a);
    matrix->GetYDirection(b);
    return "X " + text(a) + ", Y " + text(b);
  }
  return {};
}

/// False for an object that has nothing to tell.
bool show_object(UG_ENTITY* object) {
  std::string shown = geometry_of(object);
  const auto add = [&shown](const std::string& more) { shown += (shown.empty() ? "" : ", ") + more; };
  if (object->GetLayer() > 0) add("layer " + std::to_string(object->GetLayer()));
  if (UG_COLOR* color = object->GetColor()) add(text(color));
  if (object->GetName()) add('"' + text(object->GetName()) + '"');
  if (!shown.empty()) std::printf("             %s\n", shown.c_str());
  return !shown.empty();
}

void show_objects(UG_PART* part) {
  std::map<std::uint32_t, int> count_by_color;
  std::printf("\n  Objects\n");
  for (const auto& [type, name] : kinds) {
    UG_ITERATOR* objects = nullptr;
    if (part->GetEntities(type, objects) != KELMUG_OK || objects->GetCount() == 0) continue;
    std::printf("  %8d  %s\n", objects->GetCount(), name);
    int examples = 0;
    for (std::int32_t i = 0; i < objects->GetCount(); ++i) {
      UG_ENTITY* object = objects->GetItem(i);
      if (examples < 3 && show_object(object)) ++examples;
      if (UG_COLOR* color = object->GetColor()) ++count_by_color[color->GetIndex()];
    }
  }
  if (!count_by_color.empty()) std::printf("\n  Colours of these objects\n");
  for (const auto& [index, count] : count_by_color) {
    std::printf("  %8d  %s\n", count, text(part->GetColor(index)).c_str());
  }
}

// --- The layers ---

/// As in "1-10, 61".
std::string ranges(std::vector<std::uint32_t> layers) {
  std::sort(layers.begin(), layers.end());
  std::string shown;
  for (std::size_t first = 0, next = 0; first < layers.size(); first = next) {
    while (next < layers.size() && layers[next] - layers[first] == next - first) ++next;
    shown += (shown.empty() ? "" : ", ") + std::to_string(layers[first]);
    if (next - first > 1) shown += "-" + std::to_string(layers[next - 1]);
  }
  return shown;
}

void show_layers(UG_PART* part) {
  std::printf("\n  Layer categories\n");
  for (std::int32_t i = 0; UG_LAYER_CATEGORY* category = part->GetLayerCategory(i); ++i) {
    const std::uint32_t* layers = category->GetLayers();
    std::printf("  %8s  %s\n", ranges({layers, layers + category->GetNumLayers()}).c_str(),
                text(category->GetName()).c_str());
  }
  std::printf("\n");
}

// --- What things look like ---

/// Files come from anywhere: nothing in their texts shall steer the terminal.
std::string text(const char* stored) {
  std::string shown = stored ? stored : "";
  for (std::size_t i = 0; i < shown.size(); ++i) {
    const auto code = static_cast<unsigned char>(shown[i]);
    if (code < 0x20 || code == 0x7F || (i > 0 && shown[i - 1] == '\xC2' && code < 0xA0)) shown[i] = '?';
  }
  return shown;
}

std::string text(const std::filesystem::path& path) {
  return text(reinterpret_cast<const char*>(path.u8string().c_str()));
}

std::string text(const double (&point)[3]) {
  const auto rounded = [](double value) { return std::round(value * 1000) / 1000 + 0.0; };  // + 0.0: never "-0"
  char shown[80];
  std::snprintf(shown, sizeof(shown), "(%.9g, %.9g, %.9g)", rounded(point[0]), rounded(point[1]), rounded(point[2]));
  return shown;
}

std::string text(UG_COLOR* color) {
  if (!has_swatches) return text(color->GetName());
  char swatch[40];
  std::snprintf(swatch, sizeof(swatch), "\x1b[48;2;%.0f;%.0f;%.0fm  \x1b[0m ", color->GetRed(), color->GetGreen(),
                color->GetBlue());
  return swatch + text(color->GetName());
}

}  // namespace

// --- What differs between systems ---

#if defined(_WIN32)
#include <windows.h>

int wmain(int count, wchar_t** arguments) {
  SetConsoleOutputCP(CP_UTF8);
  DWORD mode = 0;
  const HANDLE out = GetStdHandle(STD_OUTPUT_HANDLE);
  const bool on_terminal = GetConsoleMode(out, &mode) && SetConsoleMode(out, mode | ENABLE_VIRTUAL_TERMINAL_PROCESSING);
  return show_all({arguments + 1, arguments + count}, on_terminal);
}
#else
#include <unistd.h>

int main(int count, char** arguments) { return show_all({arguments + 1, arguments + count}, isatty(1)); }
#endif
