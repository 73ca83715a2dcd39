// Shows what is in part files. It is also a first tour of kelmug, to be read from top to bottom.
//
// The way through the library is always the same: open a file, take its part, ask the part for the objects of a kind,
// cast an object to what it is, and terminate. One header has all of it.
#include <kelmug/kelmug.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <functional>
#include <map>
#include <set>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "texts.h"

namespace {

// Goes to standard output after --help and to standard error after a mistake, so run keeps a
// single text for both.
constexpr const char* usage =
    "  show FILE.prt...                     what each file contains\n"
    "  show --files FILE.prt...             a table with a line for each file, without loading them\n"
    "  show --save-bodies FOLDER FILE.prt   saves the exact geometry for programs that read Parasolid files\n";

// Declared ahead because show, which calls them, stands above their definitions.
void show_file(UG_PART* part);
void show_attributes(UG_PART* part);
void show_components();
void show_objects(UG_PART* part);
void show_history(UG_PART* part);
void show_expressions(UG_PART* part);
void show_layers(UG_PART* part);

// --- From a path to a part ---

/// Most operations answer with a status, and the library has a text for each.
void check(KELMUG_ERROR status) {
  // This status gets a text of its own that also mentions the ending. For the others the library's
  // text is used. Whatever is thrown here ends up as one line in show_each, show_table or
  // save_bodies, and the exit code becomes 1.
  if (status == KELMUG_NOT_A_PART_FILE) throw std::runtime_error("No part file, or its name doesn't end in .prt");
  if (status != KELMUG_OK) throw std::runtime_error(KELMUG::GetErrorMessage(status));
}

// Gives the root part, which belongs to the library. It stays usable until show_each calls
// KELMUG::Terminate, so nothing that comes from it may be kept for the next file.
UG_PART* open(const std::filesystem::path& path) {
  const std::basic_string<ug_wchar> name = path.string<ug_wchar>();  // the library takes UTF-16 on every system
  check(KELMUG::ValidateUgFile(name.c_str()));                       // tells why a file can't be read
  check(KELMUG::OpenFile(name.c_str()));
  UG_PART* part = KELMUG::GetRootPart();  // only now the file is read
  if (!part) throw std::runtime_error("The file is damaged inside");
  return part;
}

// Each section prints itself and leaves out what the part doesn't have. The order of the calls is
// the order of the report.
void show(const std::filesystem::path& path) {
  UG_PART* part = open(path);
  show_file(part);
  show_attributes(part);
  show_components();
  show_objects(part);
  show_history(part);
  show_expressions(part);
  show_layers(part);
}

// --- The file ---

void show_save(const char* which, UG_SAVE_HISTORY* history, std::int32_t index) {
  // GetRecord fills this record. The four texts in it must be released below, but not before
  // printf is done with them.
  UG_SAVE_RECORD save;
  history->GetRecord(index, save);
  const std::string user = text(save.user);
  std::printf("  %-12s %s on %s%s%s (save %u)\n", which, text(save.date).c_str(), text(save.machine_name).c_str(),
              user.empty() ? "" : " by ", user.c_str(), save.number);
  // Nearly everything belongs to the library. The headers say what the host must release, as these texts.
  for (char* owned : {save.save_text, save.machine_name, save.user, save.release}) {
    KELMUG::DeleteMemory(owned);
  }
}

// Anything other than inches counts as millimetres, both in the text of show_file and in the
// conversion in about_body.
bool is_inch(UG_PART* part) { return part->GetDisplayProperties()->GetUnits() == UG_INCHES; }

void show_file(UG_PART* part) {
  const std::filesystem::path path = part->GetFilePath();
  const ug_wchar* release = part->GetFileProperties()->GetReleaseName();
  std::printf("%s\n", text(path.filename()).c_str());
  std::printf("  %-12s %s\n", "Release", release ? text(release).c_str() : "unknown");
  std::printf("  %-12s %s in %s, %.2f MB\n", "Content", part->IsAssembly() ? "assembly" : "part",
              is_inch(part) ? "inches" : "millimetres", static_cast<double>(std::filesystem::file_size(path)) / 1e6);

  UG_SAVE_HISTORY* history = part->GetSaveHistory();
  const std::int32_t saves = history->GetNumRecords();
  // With one record only "Last save" is printed, so the same save doesn't appear twice. With five
  // records these are the records 0 and 4, and with none both lines are left out.
  if (saves > 1) show_save("First save", history, 0);
  if (saves > 0) show_save("Last save", history, saves - 1);
}

// --- What the part says of itself ---

void release(const UG_OBJECT_ATTRIBUTE& attribute) {
  // The kind tells whether the value holds a text. For the other kinds value.text must not be
  // taken for a pointer to release.
  const bool is_text = attribute.kind == UG_ATTRIBUTE_STRING || attribute.kind == UG_ATTRIBUTE_REFERENCE;
  if (is_text) KELMUG::DeleteMemory(attribute.value.text);
  for (char* owned : {attribute.title, attribute.description, attribute.unit_name, attribute.unit_display_name,
                      attribute.unit_description}) {
    KELMUG::DeleteMemory(owned);
  }
}

void show_attributes(UG_PART* part) {
  if (part->GetNumAttributes() > 0) std::printf("\n  Attributes\n");
  int empty = 0;
  for (std::int32_t i = 0; i < part->GetNumAttributes(); ++i) {
    UG_OBJECT_ATTRIBUTE attribute;
    check(part->GetAttribute(i, attribute));
    // The value is put into a string of its own before release gives back the memory of the
    // attribute. Title and value must both be read before that call.
    const std::string value = text(attribute);
    // A value of nothing but spaces counts as none. Such attributes get no line, only a place in
    // the count at the end.
    const bool has_value = value.find_first_not_of(' ') != std::string::npos;
    if (!has_value) ++empty;
    if (has_value) std::printf("  %-30s  %s\n", text(attribute.title).c_str(), value.c_str());
    release(attribute);
  }
  if (empty > 0) std::printf("  %s without a value\n", counted(empty, "attribute", "attributes").c_str());
}

// --- The parts of an assembly ---

void release(char** names, int count) {
  // The texts go first and the array last, because the pointers to the texts are read from the
  // array.
  for (int i = 0; i < count; ++i) KELMUG::DeleteMemory(names[i]);
  KELMUG::DeleteMemory(names);
}

/// Equal parts that stand side by side get one line. What is in them is shown once.
void show_components(UG_COMPONENT* above, std::size_t indent, std::set<std::string>& shown) {
  // The map sorts by name, so this list keeps the order in which the names first turn up. Children
  // bolt, plate, bolt give the lines "2 x bolt" and "1 x plate".
  std::vector<std::string> names;  // in the order of the assembly
  std::map<std::string, std::vector<UG_COMPONENT*>> components;
  for (UG_ENTITY* child : *above->GetChildren()) {
    UG_COMPONENT* component = UG_COMPONENT::cast(child);
    const ug_wchar* path = component->GetPartFilePath();
    // Only the file name without its folder makes parts equal here. Components without a path come
    // together under "unknown part".
    const std::string name = path ? text(std::filesystem::path(path).filename()) : "unknown part";
    // The lookup creates an empty list for a new name. It is empty just the first time, so each
    // name enters the order once, and the push below has to come after this test.
    if (components[name].empty()) names.push_back(name);
    components[name].push_back(component);
  }
  for (const std::string& name : names) {
    UG_COMPONENT* first = components[name].front();
    const KELMUG_ERROR status = first->GetLoadStatus();
    // The insert must stay on the left of the &&, so that the name is noted even for a part
    // without children. It is noted before the call below goes deeper, so a name that comes back
    // further down isn't opened again.
    const bool is_known = !shown.insert(name).second && first->GetChildren()->GetCount() > 0;
    // The star takes the width from the argument before the empty text, which gives that many
    // spaces. The lines of the top level begin after 9, those below them after 13.
    std::printf("%*s%3zu x %s%s%s%s\n", static_cast<int>(indent), "", components[name].size(), name.c_str(),
                status == KELMUG_OK ? "" : ": ", status == KELMUG_OK ? "" : KELMUG::GetErrorMessage(status),
                is_known ? " (see above)" : "");
    // Only the first of the equal components is followed, as the others have the same file name.
    // For one without children the call prints nothing.
    if (!is_known) show_components(first, indent + 4, shown);
  }
}

void show_components() {
  UG_COMPONENT* top = KELMUG::GetRootComponent();  // null for a part that places no others
  if (!top || top->GetChildren()->GetCount() == 0) return;
  std::printf("\n  Parts that it places\n");
  // One set for the whole tree: a subassembly that is used in several branches is opened in the
  // first and only named in the others.
  std::set<std::string> shown;
  show_components(top, 9, shown);
}

// --- The objects ---

std::string about_material(UG_MATERIAL* material) {
  const std::string name = text(material->GetName());
  UG_PROPERTY_TABLE* properties = nullptr;
  material->GetPropertyTable(properties);
  // The first name with a usable value wins. A missing field, one that isn't a number and a
  // density of zero or less lead to the next name, and after both the material is shown by its
  // name alone.
  for (const char* density : {"MassDensityConstant", "MassDensity"}) {  // NX renamed it
    UG_MATERIAL_FIELD value;
    if (!properties || properties->GetFieldValue(density, value) != KELMUG_OK) continue;
    if (value.form != UG_MATERIAL_FIELD_NUMBER || value.number.value <= 0) continue;
    char shown[40];
    std::snprintf(shown, sizeof(shown), "%.4g ", value.number.value);  // 7.85e-06 kg/mm^3 for steel
    return name + " (" + shown + text(value.number.unit_name) + ")";
  }
  return name;
}

std::string about_body(UG_PART* part, UG_ENTITY* object, UG_BODY* body) {
  // The object and the body are the same thing: the body is what the cast in about_content made of
  // the object. The subtype is asked through the object, faces and edges through the body.
  const std::int32_t kind = object->GetSubType();
  const bool is_sheet = kind == UG_BODY_SHEET || kind == UG_BODY_SHEET_WITH_MESH;
  std::string shown = is_sheet ? "sheet" : "solid";
  shown += " with " + counted(body->GetFaces()->GetCount(), "face", "faces");
  shown += " and " + counted(body->GetEdges()->GetCount(), "edge", "edges");
  if (UG_ENTITY* material = body->GetMaterial()) shown += ", of " + about_material(UG_MATERIAL::cast(material));
  if (UG_ENTITY* look = body->GetDisplayMaterial())
    shown += ", looks like " + text(UG_DISP_MATERIAL::cast(look)->GetName());
  double box[6];
  if (body->GetBodyBox(box) == KELMUG_OK) {
    // The box comes in metres, whatever the unit of the part. An edge at 0.0508 becomes 2 in a
    // part in inches and 50.8 in one in millimetres. The first three numbers are one corner, the
    // last three the other.
    for (double& metres : box) metres /= is_inch(part) ? 0.0254 : 0.001;  // all else is in the part's unit
    shown += ", from " + text(box) + " to " + text(box + 3);
  }
  return shown;
}

/// Arcs and conics have points in the axes of a matrix. This is where they lie in the part.
std::string place(const double* point, UG_MATRIX* axes) {
  double x[3], y[3], z[3], place[3];
  axes->GetXDirection(x);
  axes->GetYDirection(y);
  axes->GetZDirection(z);
  // Each coordinate of the point says how far to go along one axis. With x = (0, 1, 0), y = (-1,
  // 0, 0) and z = (0, 0, 1) the point (2, 3, 0) lies at (-3, 2, 0).
  for (int i = 0; i < 3; ++i) place[i] = point[0] * x[i] + point[1] * y[i] + point[2] * z[i];
  return text(place);
}

// Tries one kind after the other and gives an empty text when none fits. about_content ends here
// for whatever it doesn't know itself, so the object need not be a curve.
std::string about_curve(UG_ENTITY* object) {
  double a[3], b[3];
  if (UG_LINE* line = UG_LINE::cast(object)) {
    // The ends of a line are shown as they come, without the matrix that centres of arcs and
    // ellipses go through.
    line->GetStartPoint(a);
    line->GetEndPoint(b);
    return text(a) + " to " + text(b);
  }
  if (UG_ARC* arc = UG_ARC::cast(object)) {
    arc->GetCenter(a);
    return "around " + place(a, arc->GetMatrix()) + ", radius " + text(arc->GetRadius());
  }
  if (UG_ELLIPSE* ellipse = UG_ELLIPSE::cast(object)) {
    ellipse->GetCenter(a);
    return "ellipse around " + place(a, ellipse->GetMatrix()) + ", radii " + text(ellipse->GetMajorRadius()) + " and " +
           text(ellipse->GetMinorRadius());
  }
  if (UG_BCURVE* spline = UG_BCURVE::cast(object)) {
    const double* poles = nullptr;
    std::uint32_t count = 0;
    // The poles are fetched for their number only, and the coordinates aren't shown.
    spline->GetPoles(poles, count);
    return "order " + std::to_string(spline->GetOrder()) + ", " + counted(static_cast<int>(count), "pole", "poles");
  }
  return {};
}

/// A mesh has facets, or levels of detail with JT data.
std::string about_mesh(UG_FACETED_MODEL* mesh) {
  std::int32_t vertices = 0;
  double* coordinates = nullptr;
  check(mesh->GetVertices(vertices, coordinates));
  // Only the number of vertices matters here, so the coordinates go back at once, before either
  // way out of the function.
  KELMUG::DeleteMemory(coordinates);
  if (vertices > 0) {
    return counted(mesh->GetFacetCount(), "facet", "facets") + " with " + counted(vertices, "vertex", "vertices");
  }
  std::uint32_t size = 0;
  std::uint8_t* jt_data = nullptr;
  mesh->GetJtData(size, jt_data);
  KELMUG::DeleteMemory(jt_data);
  // Adding 999 before the division rounds up, so a little data doesn't show as 0 kB: 1 byte gives
  // 1, 1500 bytes give 2, and no data stays 0.
  return counted(mesh->GetLodCount(), "level", "levels") + " of detail, " + std::to_string((size + 999) / 1000) +
         " kB of JT data";
}

std::string shortened(const std::string& shown) {
  // Counted in bytes of UTF-8, not in characters, and without the three dots that are added.
  constexpr std::size_t most = 100;
  if (shown.size() <= most) return shown;
  // In UTF-8 the bytes after the first of a character have the form 10xxxxxx. If a character of
  // two bytes fills the places 99 and 100, the byte at 100 is such a one, so the end moves to 99
  // and the whole character is left out. The size test above makes sure that there is a byte at
  // 100.
  std::size_t end = most;
  while ((shown[end] & 0xC0) == 0x80) --end;  // not in the middle of a character
  return shown.substr(0, end) + "...";
}

/// The lines of a note or a dimension. Marks such as "<O>" for a diameter sign stand there as NX writes them.
std::string lines_of(const UG_TEXT_BLOCK* texts, int count) {
  std::string shown;
  for (int i = 0; i < count; ++i) {
    for (int k = 0; k < texts[i].line_count; ++k) {
      std::string line = texts[i].lines[k].text ? texts[i].lines[k].text : "";
      // Without a mark the search gives npos, and erase would throw for a position behind the end.
      // The smaller of the two is then the size, and nothing is erased. "12\r" becomes "12".
      line.erase(std::min(line.size(), line.find_first_of("\r\x03")));  // marks its end
      // The separator stands only between lines that have a text: "A", an empty line and "B" give
      // "A / B".
      if (!line.empty()) shown += (shown.empty() ? "" : " / ") + text(line.c_str());
    }
  }
  return shortened(shown);
}

std::string about_note(UG_ANNOTATION* note) {
  UG_TEXT_BLOCK* texts = nullptr;
  note->GetTextBlocks(texts);
  const int count = note->GetTextBlockCount();
  // The lines are copied into a string before the loops below release the blocks.
  const std::string shown = lines_of(texts, count);
  for (int i = 0; i < count; ++i) {
    // From the inside out: first the text of each line, then the array of lines, last the array of
    // blocks. The other way round the inner pointers would be read from released memory.
    for (int k = 0; k < texts[i].line_count; ++k) KELMUG::DeleteMemory(texts[i].lines[k].text);
    KELMUG::DeleteMemory(texts[i].lines);
  }
  KELMUG::DeleteMemory(texts);
  return shown;
}

std::string about_dimension(UG_DIMENSION* dimension) {
  std::uint32_t kind = 0;
  UG_DIMENSION_DATA data;
  // The blocks are read only after a good status. A dimension that gives no data has an empty
  // text, and about then goes on with layer, colour and name.
  return dimension->GetData(kind, data) == KELMUG_OK ? lines_of(data.texts, data.text_count) : "";
}

/// Its size, and the views on it with their scales.
std::string about_sheet(UG_DRAWING* sheet) {
  std::string shown = text(sheet->GetSheetSize2()) + " x " + text(sheet->GetSheetSize1());
  for (std::int32_t i = 0; i < sheet->GetNumViews(); ++i) {
    UG_DRAFTING_VIEW* view = sheet->GetView(i);
    shown += ", " + text(view->GetName());
    UG_DRAFTING_VIEW_STYLE* style = nullptr;
    UG_VIEW_STYLE_BLOCK* block = nullptr;
    // The order matters: each pointer is used only after the call that fills it has succeeded. A
    // view without a style keeps its name in the list and has no scale.
    if (view->GetViewStyle(style) != KELMUG_OK || !style || style->GetStyleBlock(block) != KELMUG_OK) continue;
    const double scale = block->scale;
    // Shown as on a drawing: 0.5 gives "1:2", 2 gives "2:1" and 1 gives "1:1". The test for more
    // than 0 also keeps the division from a scale of zero.
    if (scale > 0) shown += scale < 1 ? " 1:" + text(1 / scale) : " " + text(scale) + ":1";
  }
  return shown;
}

/// Its texts, row by row.
std::string about_table(UG_TABNOT* table) {
  std::string shown;
  for (std::int32_t row = 0; row < table->GetNumRows(); ++row) {
    for (std::int32_t column = 0; column < table->GetNumColumns(); ++column) {
      UG_TABNOT_CELL_DATA* cell = nullptr;
      // A cell that can't be had is passed over, and the rest of the table is still shown.
      if (table->GetCell(row, column, 0, cell) != KELMUG_OK || !cell) continue;
      std::string lines = cell->text ? cell->text : "";
      // A cell can have several lines. They are joined by spaces, so that " / " stands between
      // cells only and the table stays on one line of the output.
      std::replace(lines.begin(), lines.end(), '\n', ' ');
      if (!lines.empty()) shown += (shown.empty() ? "" : " / ") + text(lines.c_str());
      KELMUG::DeleteMemory(cell);
    }
  }
  return shortened(shown);
}

/// What only objects of one kind can tell. A cast gives null when the object is something else.
std::string about_content(UG_PART* part, UG_ENTITY* object) {
  double a[3], b[3];
  // The casts are tried in turn and the first that fits answers. A new kind needs its line above
  // the last return, which passes all the rest to about_curve.
  if (UG_BODY* body = UG_BODY::cast(object)) return about_body(part, object, body);
  if (UG_FACETED_MODEL* mesh = UG_FACETED_MODEL::cast(object)) return about_mesh(mesh);
  if (UG_POINT* point = UG_POINT::cast(object)) {
    point->GetCoordinates(a);
    return text(a);
  }
  if (UG_DATUM_PLANE* plane = UG_DATUM_PLANE::cast(object)) {
    plane->GetOrigin(a);
    plane->GetNormal(b);
    return text(a) + ", normal " + text(b);
  }
  if (UG_DATUM_AXIS* axis = UG_DATUM_AXIS::cast(object)) {
    axis->GetStartPoint(a);
    axis->GetDirection(b);
    return text(a) + ", direction " + text(b);
  }
  if (UG_CSYS* csys = UG_CSYS::cast(object)) {
    csys->GetOrigin(a);
    return text(a);
  }
  if (UG_ANNOTATION* note = UG_ANNOTATION::cast(object)) return about_note(note);
  if (UG_DIMENSION* dimension = UG_DIMENSION::cast(object)) return about_dimension(dimension);
  if (UG_DRAWING* sheet = UG_DRAWING::cast(object)) return about_sheet(sheet);
  if (UG_TABNOT* table = UG_TABNOT::cast(object)) return about_table(table);
  return about_curve(object);
}

/// Empty for an object that has nothing to tell.
std::string about(UG_PART* part, UG_ENTITY* object) {
  std::string shown = about_content(part, object);
  // Puts a comma only after something that is already there. A curve of no known kind on layer 5
  // with the name A gives: layer 5, "A".
  const auto add = [&shown](const std::string& more) { shown += (shown.empty() ? "" : ", ") + more; };
  // Layer 0 isn't shown, nor is a missing colour or name. If all of these are missing and there is
  // no content, the text stays empty and show_objects prints no line.
  if (object->GetLayer() > 0) add("layer " + std::to_string(object->GetLayer()));
  if (UG_COLOR* color = object->GetColor()) add(text(color));
  if (object->GetName()) add('"' + text(object->GetName()) + '"');
  return shown;
}

void show_objects(UG_PART* part) {
  std::map<std::uint32_t, int> count_by_color;
  // Printed together with the first kind that has objects and then set to an empty text. So the
  // heading comes once, and not at all for a part without objects.
  const char* heading = "\n  Objects\n";
  for (const auto& [type, name] : kinds) {
    UG_ITERATOR* objects = nullptr;
    if (part->GetEntities(type, objects) != KELMUG_OK || objects->GetCount() == 0) continue;
    std::printf("%s  %8d  %s\n", heading, objects->GetCount(), name);
    heading = "";
    int examples = 0;
    for (UG_ENTITY* object : *objects) {
      // Stands before the limit on examples, because the table of colours below counts all objects
      // of these kinds, not just those with a line.
      if (UG_COLOR* color = object->GetColor()) ++count_by_color[color->GetIndex()];
      // After three examples about isn't called any more, which spares the work for the many
      // others. An object with nothing to tell doesn't use up one of the three.
      const std::string shown = examples < 3 ? about(part, object) : "";
      if (shown.empty()) continue;
      std::printf("             %s\n", shown.c_str());
      ++examples;
    }
  }
  if (!count_by_color.empty()) std::printf("\n  Colours of these objects\n");
  for (const auto& [index, count] : count_by_color) {
    std::printf("  %8d  %s\n", count, text(part->GetColor(index)).c_str());
  }
}

// --- How it was made ---

/// Sizes of features are expressions: they come by their names, or as they are.
class sizes {
 public:
  explicit sizes(UG_FEATURES* features) : expressions_(features->GetParameterIterator()) {}

  // A null name means that the feature doesn't have this size, and nothing is added. Callers can
  // therefore pass the fields of a record without looking at them.
  void add(const char* label, const char* name) {
    if (!name) return;
    // GetFormula serves as the question whether there is such an expression. If "p12" is one, its
    // value is shown. If "0.5" isn't, the text itself is taken as the size.
    const bool is_known = expressions_->GetFormula(name) != nullptr;  // some old files have the number itself there
    shown += std::string(", ") + label + " " + (is_known ? text(expressions_->GetValue(name)) : text(name));
  }
  // For the interfaces that give an expression instead of its name. Null is allowed here too, and
  // add_pattern relies on it for what it couldn't find.
  void add(const char* label, UG_PART_EXPRESSION* size) {
    const char* name = nullptr;
    if (size && size->GetName(name) == KELMUG_OK) add(label, name);
  }

  // Every entry begins with a comma and a space, so show_history can put the whole behind the
  // title of the feature, even when it is empty.
  std::string shown;

 private:
  UG_FEAT_PARM_ITERATOR* expressions_;
};

/// Some kinds of features have an interface with all that is known of them.
void add_pattern(UG_FEATURE_PATTERN* pattern, sizes& to) {
  UG_PART_EXPRESSION *count = nullptr, *pitch = nullptr;
  UG_FEATURE_PATTERN_SPACING* spacing = nullptr;
  UG_FEATURE_LINEAR_PATTERN* rows = nullptr;
  UG_FEATURE_DISTANCE_PATTERN_SPACING* distances = nullptr;
  // The second question needs the pointer from the first, so their order can't change. A pattern
  // that isn't linear fails at the first one, and the block for circular patterns below gets its
  // turn.
  if (pattern->GetLinearPattern(rows) == KELMUG_OK && rows->GetFirstSpacing(distances) == KELMUG_OK) {
    // Both kinds of spacing are kept as their common base, so the count can be asked in one place
    // for linear and circular patterns.
    spacing = distances;
    distances->GetFirstDistance(pitch);
  }
  UG_FEATURE_CIRCULAR_PATTERN* circle = nullptr;
  UG_FEATURE_ANGULAR_PATTERN_SPACING* angles = nullptr;
  if (pattern->GetCircularPattern(circle) == KELMUG_OK && circle->GetAngularSpacing(angles) == KELMUG_OK) {
    spacing = angles;
    angles->GetFirstExpression(pitch);
  }
  std::uint32_t type = 0;
  // With pitch and span the primary expression isn't taken as a count. The count then stays null,
  // and add leaves it out.
  if (spacing && spacing->GetSpacingType(type) == KELMUG_OK && type != UG_SPACING_PITCH_AND_SPAN) {
    spacing->GetPrimaryExpression(count);
  }
  to.add("count", count);
  to.add("pitch", pitch);
}

/// And nearly each kind has a record with the most important. An operation gives 1 when the feature is of its kind.
void add_hole(UG_FEATURES* features, std::uint32_t id, sizes& to) {
  UG_HOLE_PARAMETERS hole;
  // Not an error: add_sizes asks this of every feature, and most answers of this sort only mean
  // that the feature is something else.
  if (features->GetHoleParameters(id, hole) != 1) return;
  to.add("diameter", hole.diameter_name);
  to.add("depth", hole.depth_name);
}

/// Both limits have the same name when it goes as far both ways. What the value means then depends on the release, and of
/// those between NX 12 and NX 1926 it isn't known.
void add_limits(const UG_EXTRUDED_PARAMETERS& extrude, int file_version, sizes& to) {
  const char *start = extrude.start_limit_name, *end = extrude.end_limit_name;
  // The names are compared, not the values. Two expressions that happen to be equal are still
  // shown as "from" and "to". The tests for null must come before strcmp.
  if (start && end && std::strcmp(start, end) == 0) {
    const bool is_length = file_version >= UG_FILE_NX1926;
    to.add(file_version <= UG_FILE_NX12 ? "each way" : is_length ? "from end to end" : "both ways", start);
  } else {
    to.add("from", start);
    to.add("to", end);
  }
}

void add_sizes(UG_FEATURES* features, std::uint32_t id, int file_version, sizes& to) {
  // No kind is looked up first. Each record is asked for in turn, and a question that doesn't fit
  // adds nothing, so a feature ends up with the sizes of the records that it has.
  add_hole(features, id, to);
  UG_HOLE_PACKAGE_PARAMETERS package;
  if (features->GetHolePackageParameters(id, package) == 1 && package.member_count > 0) {
    // The number of holes is a plain count and no expression, so it goes straight into the text.
    // The sizes are those of the first hole, and the test above makes sure that there is one.
    to.shown += ", " + counted(package.member_count, "hole", "holes");
    add_hole(features, package.members[0], to);
  }
  UG_THREAD_PARAMETERS thread;
  if (features->GetThreadParameters(id, thread) == 1) {
    to.add("diameter", thread.major_diameter_name);
    to.add("pitch", thread.pitch_name);
  }
  UG_EXTRUDED_PARAMETERS extrude;
  if (features->GetExtrudedParameters(id, extrude) == 1) add_limits(extrude, file_version, to);
  UG_REVOLVED_PARAMETERS revolve;
  if (features->GetRevolvedParameters(id, revolve) == 1) {
    to.add("from angle", revolve.value_names[0]);
    to.add("to", revolve.value_names[1]);
  }
  UG_BLOCK_PARAMETERS block;
  if (features->GetBlockParameters(id, block) == 1) {
    for (const char* length : {block.first_name, block.second_name, block.third_name}) to.add("length", length);
  }
  UG_CYLINDER_PARAMETERS cylinder;
  if (features->GetCylinderParameters(id, cylinder) == 1) {
    to.add("diameter", cylinder.first_name);
    to.add("height", cylinder.second_name);
  }
  UG_SPHERE_PARAMETERS sphere;
  if (features->GetSphereParameters(id, sphere) == 1) to.add("diameter", sphere.first_name);
  UG_EDGE_BLEND_PARAMETERS blend;
  if (features->GetEdgeBlendParameters(id, blend) == 1) to.add("radius", blend.radius_name);
  UG_CHAMFER_PARAMETERS chamfer;
  if (features->GetChamferParameters(id, chamfer) == 1) to.add("offset", chamfer.first_offset);
  UG_RECTANGULAR_ARRAY_PARAMETERS rows;
  if (features->GetRectangularArrayParameters(id, rows) == 1) {
    to.add("count", rows.first_count_name);
    to.add("pitch", rows.first_pitch_name);
    to.add("count", rows.second_count_name);
    to.add("pitch", rows.second_pitch_name);
  }
  UG_CIRCULAR_ARRAY_PARAMETERS circle;
  if (features->GetCircularArrayParameters(id, circle) == 1) {
    to.add("count", circle.count_name);
    to.add("pitch", circle.angle_name);
  }
}

void show_history(UG_PART* part) {
  UG_FEATURES* features = nullptr;
  UG_FEATURE_ITERATOR* list = nullptr;  // the same ones in the same order
  if (part->GetFeatures(features) != KELMUG_OK || part->GetFeatureIterator(list) != KELMUG_OK) return;
  int file_version = UG_FILE_UNKNOWN;
  KELMUG::GetFileVersion(part->GetFilePath(), file_version);
  // The map sorts the features by timestamp while the lists are read in their own order. The id is
  // part of the key because features with the same timestamp would otherwise replace each other: 9
  // and 12, both at 5, stay two lines.
  std::map<std::pair<std::uint32_t, std::uint32_t>, std::string> history;  // by place and id
  for (std::int32_t i = 0; i < list->GetCount(); ++i) {
    // The index must mean the same feature in both lists: the id is taken from this one, the
    // object for the cast to a pattern from the other.
    const std::uint32_t id = features->GetIterator()->GetItem(i);
    std::uint32_t timestamp = 0;
    features->GetTimestamp(id, timestamp);
    char* name = nullptr;
    features->GetName(id, name);
    // A new one for each feature, otherwise the sizes of the features before would stay in the
    // text.
    sizes known(features);
    add_sizes(features, id, file_version, known);
    if (UG_FEATURE_PATTERN* pattern = UG_FEATURE_PATTERN::cast(list->GetItem(i))) add_pattern(pattern, known);
    history[{timestamp, id}] = title(name) + known.shown;
    KELMUG::DeleteMemory(name);
  }
  if (!history.empty()) std::printf("\n  History\n");
  constexpr int most = 100;
  int steps = 0;
  for (const auto& [place, shown] : history) {
    // Counting goes on after the last line that is printed, so the remainder is known: 130 steps
    // give 100 lines and "and 30 more".
    if (++steps <= most) std::printf("  %8u  %s\n", place.second, shown.c_str());
  }
  if (steps > most) std::printf("  and %d more\n", steps - most);
}

// --- The expressions ---

/// NX calls them "p12" and so on, unless somebody finds a better name.
bool has_own_name(const UG_EXPRESSION_INFO* expression) {
  const char* name = expression->name;
  // Looks at the first two characters only: "p12" is a given name, "pitch" and a bare "p" are
  // names of somebody's own. For a name of one character the second is the closing zero, which is
  // below '0'.
  return name[0] != 'p' || name[1] < '0' || name[1] > '9';
}

std::string value_of(const UG_EXPRESSION_INFO* expression) {
  switch (expression->kind) {
    case UG_EXPRESSION_NUMBER: return text(expression->value.number);
    case UG_EXPRESSION_STRING: return text(expression->value.string);
    case UG_EXPRESSION_INTEGER: return std::to_string(expression->value.integer);
    case UG_EXPRESSION_BOOLEAN: return expression->value.boolean ? "true" : "false";
    // Takes every kind that isn't named above as a vector. A kind with another sort of value needs
    // a case of its own.
    default: return text(expression->value.vector);
  }
}

void show_expressions(UG_PART* part) {
  UG_EXPRESSIONS* expressions = part->GetExpressions();
  if (!expressions || expressions->GetCount() == 0) return;
  std::vector<const UG_EXPRESSION_INFO*> shown;
  for (const UG_EXPRESSION_INFO* expression : *expressions) shown.push_back(expression);
  // Brings the expressions with a name of their own to the front, as only the first 20 are
  // printed. Stable, so both groups keep the order of the part.
  std::stable_partition(shown.begin(), shown.end(), has_own_name);
  constexpr std::size_t most = 20;
  std::printf("\n  Expressions\n");
  for (std::size_t i = 0; i < std::min(most, shown.size()); ++i) {
    // A formula such as "30" tells more than its value, which can be in another unit.
    const char* formula = shown[i]->formula;
    // strspn gives the length of the start that has only these characters, and if the text ends
    // there, it is a plain number. "30" stands alone, "30/4" stops at the slash and gets its value
    // behind it. A text in quotes needs no value either.
    const bool is_value = formula[0] == '"' || formula[std::strspn(formula, "-.0123456789")] == '\0';
    const std::string value = is_value ? "" : " = " + value_of(shown[i]);
    std::printf("  %s = %s%s\n", text(shown[i]->name).c_str(), text(formula).c_str(), value.c_str());
  }
  if (shown.size() > most) std::printf("  and %zu more\n", shown.size() - most);
}

// --- The layers ---

void show_layers(UG_PART* part) {
  std::printf("\n  Layer categories\n");
  // The list has no count here. The first null category ends the loop.
  for (std::int32_t i = 0; UG_LAYER_CATEGORY* category = part->GetLayerCategory(i); ++i) {
    const std::uint32_t* layers = category->GetLayers();
    // The two pointers are the begin and the end of the layer numbers, from which the braces make
    // the container that ranges takes.
    std::printf("  %8s  %s\n", ranges({layers, layers + category->GetNumLayers()}).c_str(),
                text(category->GetName()).c_str());
  }
  std::printf("\n");
}

// --- The exact geometry ---

/// Gives the name of the new file.
std::string save_body(UG_BODY* body, const std::filesystem::path& folder, int number) {
  // Not the body's own name: anybody can have written that, and it could lead out of the folder.
  const std::string name = "body-" + std::to_string(number);
  std::uint32_t kind = 0;
  // The path goes in without an ending. What was written is known only afterwards from kind, and
  // the name for the output is made from that: number 3 gives "body-3.p_b" or "body-3.x_b".
  check(body->ExportBody((folder / name).string<ug_wchar>().c_str(), UG_TRANSMIT_ALL, kind));
  return name + (kind == UG_TRANSMITTED_PARTITION ? ".p_b" : ".x_b");
}

void save_bodies(const std::filesystem::path& path, const std::filesystem::path& folder) {
  UG_PART* part = open(path);
  UG_ITERATOR* bodies = nullptr;
  check(part->GetEntities(UG_TYPE_BODY, bodies));
  std::printf("%s\n", text(path.filename()).c_str());
  // Comes before the folder is made, so a part without bodies leaves no empty folder behind.
  if (bodies->GetCount() == 0) {
    std::printf("  No bodies of its own\n");
    return;
  }
  std::filesystem::create_directories(folder);
  // Must follow create_directories, since is_empty throws for a folder that doesn't exist. As the
  // names begin with body-1 for every part, files from an earlier run could otherwise be mixed up
  // with the new ones.
  if (!std::filesystem::is_empty(folder)) throw std::runtime_error("The folder for its bodies must be new or empty");

  int failures = 0;
  std::map<std::pair<std::int32_t, bool>, std::string> files;
  for (std::int32_t i = 0; i < bodies->GetCount(); ++i) {
    UG_ENTITY* object = bodies->GetItem(i);
    UG_BODY* body = UG_BODY::cast(object);
    // Bodies can share their data: the file of the first has them all. Those with a mesh get a second file, ".xmm_bin".
    const bool has_mesh = object->GetSubType() >= UG_BODY_SOLID_WITH_MESH;
    // An empty name means that this data isn't saved yet. A failed save leaves it empty, so the
    // next body with the same data tries again. References into a map stay valid when other
    // entries are added.
    std::string& file = files[{body->GetBodyId(), has_mesh}];
    try {
      if (file.empty()) file = save_body(body, folder, i + 1);
      std::printf("  %-14s %s\n", file.c_str(), about(part, object).c_str());
    } catch (const std::exception& reason) {
      // One body that fails doesn't stop the others. The exception after the loop then tells
      // show_each, which sets the exit code.
      std::printf("  %-14s %s: %s\n", "not saved", about(part, object).c_str(), text(reason.what()).c_str());
      ++failures;
    }
  }
  if (failures > 0) throw std::runtime_error(counted(failures, "body", "bodies") + " couldn't be saved");
}

// --- Many files at once ---

/// These questions load nothing, so they are answered at once however large the file is.
void show_row(const std::filesystem::path& path) {
  const std::basic_string<ug_wchar> name = path.string<ug_wchar>();
  int version = 0;
  // Everything is asked before the only printf, so a file that fails leaves no half row, and
  // show_table can put its own line there.
  check(KELMUG::GetFileVersion(name.c_str(), version));
  bool is_assembly = false;
  check(KELMUG::IsAssemblyFile(name.c_str(), is_assembly));
  UG_DATE saved;
  check(KELMUG::GetLastModifiedTime(name.c_str(), saved));

  int children = 0, reference_sets = 0;
  char** names = nullptr;
  check(KELMUG::GetChildDocuments(name.c_str(), children, names));
  // Released at once, because the next question puts another list into the same variable.
  release(names, children);
  check(KELMUG::GetRefSetNames(name.c_str(), reference_sets, names));
  release(names, reference_sets);

  unsigned preview_size = 0;
  char* preview = nullptr;
  const KELMUG_ERROR status = KELMUG::GetPreviewBuffer(name.c_str(), preview_size, preview);
  // A file without a preview is nothing unusual and still gets its row. Any other status goes the
  // usual way through check.
  if (status != KELMUG_PREVIEW_NOT_FOUND) check(status);
  KELMUG::DeleteMemory(preview);

  std::printf("%-8s  %-8s  %8d  %8d  %16s  %7.1f kB  %s\n", release_series(version).c_str(),
              is_assembly ? "assembly" : "part", children, reference_sets,
              saved.year > 1970 ? text(saved).c_str() : "unknown", preview_size / 1e3, text(path).c_str());
}

int show_table(const std::vector<std::filesystem::path>& paths) {
  std::printf("%-8s  %-8s  %8s  %8s  %-16s  %10s  %s\n", "Series", "Content", "Children", "Ref.sets", "Last save",
              "Preview", "File");
  int exit_code = 0;
  for (const std::filesystem::path& path : paths) {
    try {
      show_row(path);
    } catch (const std::exception& reason) {
      // 68 is the width of the columns before the file name: 8, 8, 8, 8, 16 and 10 with five gaps
      // of 2. The name so stands in the same column as in the good rows.
      std::printf("%-68s  %s: %s\n", "can't be read", text(path).c_str(), text(reason.what()).c_str());
      exit_code = 1;
    }
  }
  return exit_code;
}

// --- The command line ---

int show_each(const std::vector<std::filesystem::path>& paths,
              const std::function<void(const std::filesystem::path&)>& show_one) {
  int exit_code = 0;
  for (const std::filesystem::path& path : paths) {
    try {
      show_one(path);
    } catch (const std::exception& reason) {
      // Standard output can be buffered. Without this the message could appear before the lines of
      // the report that were printed ahead of it, when both go to the same place.
      std::fflush(stdout);
      std::fprintf(stderr, "%s: %s\n", text(path).c_str(), text(reason.what()).c_str());
      exit_code = 1;
    }
    // Stands behind the try block, so it is reached after a failure too. Otherwise the next file
    // would be opened while this one is still there.
    KELMUG::Terminate();  // releases the file and all that came from it; the next call begins anew
  }
  return exit_code;
}

int run(const std::vector<std::filesystem::path>& arguments, bool on_terminal) {
  if (on_terminal && !std::getenv("NO_COLOR")) show_swatches();
  // Without arguments the mode is "-", which passes the test for file names below and ends at
  // "Name a part file".
  const std::string mode = arguments.empty() ? "-" : text(arguments[0]);
  // Anything that doesn't begin with a dash is a file, and so are all arguments after it. A file
  // whose name does begin with one can be given as "./-a.prt".
  if (!mode.starts_with("-")) return show_each(arguments, show);
  if (mode == "--files" && arguments.size() > 1) return show_table({arguments.begin() + 1, arguments.end()});
  if (mode == "--save-bodies" && arguments.size() == 3) {
    // The folder is bound here, as show_each passes on nothing but the path. The capture by
    // reference is fine because the call ends before arguments does.
    return show_each({arguments[2]}, [&](const auto& path) { save_bodies(path, arguments[1]); });
  }
  if (mode == "--help") {
    std::printf("Shows what is in NX part files.\n%s", usage);
    return 0;
  }
  // Reached also by the known options with a wrong number of arguments, so these are told apart
  // from an option that doesn't exist.
  const std::string mistake = mode == "-"               ? "Name a part file"
                              : mode == "--files"       ? "--files takes the names of part files"
                              : mode == "--save-bodies" ? "--save-bodies takes a folder and one part file"
                                                        : "There is no option " + mode;
  std::fprintf(stderr, "%s.\n%s", mistake.c_str(), usage);
  return 1;
}

}  // namespace

// --- What differs between systems ---

#if defined(_WIN32)
#include <windows.h>

// The wide form gives the arguments in UTF-16, so names outside the code page of the system arrive
// whole. windows.h is included only down here: without NOMINMAX its min macro would break the
// calls of std::min above.
int wmain(int count, wchar_t** arguments) {
  // The texts are printed as UTF-8, and the console would otherwise read them in its own code
  // page.
  SetConsoleOutputCP(CP_UTF8);
  DWORD mode = 0;
  const HANDLE out = GetStdHandle(STD_OUTPUT_HANDLE);
  // GetConsoleMode fails when the output goes to a file or a pipe, and the && then leaves the mode
  // alone. Colours also need the second call to succeed, as a console without this mode would
  // print the escape sequences as characters.
  const bool on_terminal = GetConsoleMode(out, &mode) && SetConsoleMode(out, mode | ENABLE_VIRTUAL_TERMINAL_PROCESSING);
  return run({arguments + 1, arguments + count}, on_terminal);
}
#else
#include <unistd.h>

// Descriptor 1 is standard output. The range begins after the name of the program, so run sees
// only what the user gave.
int main(int count, char** arguments) { return run({arguments + 1, arguments + count}, isatty(1)); }
#endif
