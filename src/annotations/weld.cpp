// Welds. A weld symbol keeps what it says in attributes with fixed titles.
#include <cstdint>
#include <cstring>
#include <initializer_list>
#include <span>
#include <string_view>
#include <vector>

#include "annotations/annotation.h"
#include "objects/attributes.h"

namespace kelmug {
namespace {

/// What a text means. The first row holds whose text it is or begins with.
struct weld_code {
  // set_code takes the first row that fits, so whole names must stand above the letters that begin
  // them. Case counts in both ways of matching.
  enum match : std::uint8_t { begins, equals } how;
  std::string_view text;
  std::int32_t code;
};
using enum weld_code::match;

// Whatever follows the first letter, Y gives 1 and N gives 0. A small y fits no row and leaves the
// flag as it was.
constexpr weld_code flags[] = {{begins, "N", 0}, {begins, "Y", 1}};
constexpr weld_code identification_lines[] = {{begins, "B", 3}, {begins, "T", 2}};
constexpr weld_code extensions[] = {{begins, "B", 2}, {begins, "D", 1}};
constexpr weld_code finishes[] = {{begins, "C", 1}, {begins, "G", 2}, {begins, "H", 3}, {begins, "M", 4},
                                  {begins, "N", 0}, {begins, "P", 6}, {begins, "R", 5}};
// An a has code 0, so 0 can't mean that nothing was said; the constructor starts with -1 for that.
constexpr weld_code size_codes[] = {{begins, "a", 0}, {begins, "c", 1}, {begins, "d", 2},
                                    {begins, "p", 5}, {begins, "s", 3}, {begins, "z", 4}};
// Convex gives 1, while another text with C, such as Concave, falls through to 3. With the C row
// above, both would give 3.
constexpr weld_code contours[] = {{equals, "Blended Toes", 4},
                                  {equals, "Backing Strip Permanent", 5},
                                  {begins, "B", 6},
                                  {equals, "Convex", 1},
                                  {begins, "C", 3},
                                  {begins, "F", 2},
                                  {begins, "N", 0}};
// S has no row for the letter alone: a name with S that isn't listed whole sets nothing.
constexpr weld_code symbols[] = {{equals, "Bevel Groove", 5},
                                 {equals, "Bevel Groove with Broad Root Face", 6},
                                 {begins, "B", 1},
                                 {begins, "E", 13},
                                 {equals, "Flared V-Groove", 9},
                                 {equals, "Flared Bevel Groove", 10},
                                 {equals, "Fillet", 11},
                                 {begins, "F", 23},
                                 {begins, "I", 22},
                                 {begins, "J", 8},
                                 {begins, "P", 12},
                                 {equals, "Spot", 14},
                                 {equals, "Seam", 15},
                                 {equals, "Stud", 19},
                                 {equals, "Surfacing", 20},
                                 {equals, "Surface Joint", 21},
                                 {equals, "Square Butt", 2},
                                 {equals, "Steep Flanked V-Groove", 16},
                                 {equals, "Steep Flanked Bevel Groove", 17},
                                 {begins, "U", 7},
                                 {equals, "V-Groove", 3},
                                 {begins, "V", 4}};

template <class Code>
void set_code(std::string_view text, std::span<const weld_code> codes, Code& code) {
  // Without a fitting row the code keeps its value, so the defaults set by the constructor stand.
  for (const weld_code& known : codes) {
    const bool fits = known.how == begins ? text.starts_with(known.text) : text == known.text;
    if (fits) return void(code = static_cast<Code>(known.code));
  }
}

class weld_symbol {
 public:
  // Fills data in one pass over the attributes, in the order they come. That order matters for the
  // sizes, and for the count of lines, which needs the reference text before it.
  explicit weld_symbol(ug_annotation& annotation) : segment_(annotation.segment()) {
    data.top.size_code = data.bottom.size_code = -1;
    data.identification_line = 1;
    for (const ug_attr& attribute : annotation.get_attributes()) {
      if (!attribute.title) continue;
      if (attribute.kind == ug_attr::string && attribute.text) take_text(attribute.title, attribute.text);
      // The title isn't passed on: sizes are told apart by their order alone.
      if (attribute.kind == ug_attr::real) take_size(attribute.number);
      if (attribute.kind == ug_attr::integer) take_line_count(attribute.title, attribute.whole_number);
    }
  }

  UG_WELD_DATA data = {};

 private:
  void take_text(std::string_view title, const char* text) {
    const auto take_code = [&](std::string_view wanted, std::span<const weld_code> codes, std::uint32_t& code) {
      if (title == wanted) set_code(text, codes, code);
    };
    take_code("ALL AROUND", flags, data.is_all_around);
    take_code("FIELD FLAG", flags, data.is_field_weld);
    take_code("CENTER", flags, data.is_centered);
    take_code("STAGGERED", flags, data.is_staggered);
    take_code("IDENTIFICATION LINE", identification_lines, data.identification_line);
    take_code("EXTENSION TYPE", extensions, data.extension);
    if (title == "WELD STANDARD") data.standard = text;
    if (title == "REFERENCE TEXT") reference_text_ = text;
    take_text_of_side(title, " FOR TOP", text, data.top);
    take_text_of_side(title, " FOR BOTTOM", text, data.bottom);
  }

  void take_text_of_side(std::string_view title, std::string_view end, const char* text, UG_WELD_SIDE& side) {
    if (!title.ends_with(end)) return;
    // Title came by value, so this cuts just the view of this call: SIZE CODE FOR TOP becomes SIZE
    // CODE, and the caller can still try the other side with the whole title.
    title.remove_suffix(end.size());
    if (title == "FINISH TYPE") set_code(text, finishes, side.finish);
    if (title == "SIZE CODE") set_code(text, size_codes, side.size_code);
    if (title == "CONTOUR TYPE") set_code(text, contours, side.contour);
    if (title == "WELD SYMBOL TYPE") set_symbol(text, side);
    if (title == "ANGLE") side.angle = text;
    if (title == "SIZE") side.size = text;
    if (title == "PITCH") side.pitch = text;
    if (title == "NUMBER OF WELDS") side.number_of_welds = text;
  }

  /// Some names have more behind them.
  void set_symbol(std::string_view text, UG_WELD_SIDE& side) {
    constexpr std::uint32_t backing = 18, fillet = 11, other_groove = 1;
    // The table comes first, then the corrections. Backing Weld gets 1 from the B row and then 18,
    // while Bevel Groove has 5 by then and isn't touched.
    set_code(text, symbols, side.symbol);
    if (text.starts_with('B') && side.symbol == other_groove && text.find("Backing") != text.npos)
      side.symbol = backing;
    // Fillet alone has 11 from the table on both sides. A longer name such as Fillet Weld gets 23
    // from the F row, which stays for the top and becomes 11 for the bottom.
    if (&side == &data.bottom && text.starts_with('F') && text.find("Fillet") != text.npos) side.symbol = fillet;
  }

  void take_size(double size) {
    // 0 stands for no size yet, so a leading 0 is passed over. Sizes 6 and 3 give a ratio of 2; a
    // third size would replace it by the first divided by the third.
    if (first_size_ == 0) {
      first_size_ = size;
    } else {
      data.size_ratio = first_size_ / size;
    }
  }

  void take_line_count(std::string_view title, std::int32_t count) {
    if (title != "NUMBER OF LINES OF REFERENCE TEXT" || !reference_text_ || count < 1) return;
    std::vector<const char*> lines;
    std::string_view rest = reference_text_;
    segment_.count_copy(rest.size());  // a damaged file can ask for them again and again
    // One line is left for all that remains. Three lines a, b, c with a count of 2 become a, and b
    // with c, the break between them kept. A count of 5 gives the three lines and no empty ones.
    while (static_cast<std::int32_t>(lines.size()) + 1 < count && rest.find('\n') != rest.npos) {
      lines.push_back(segment_.keep_text(rest.substr(0, rest.find('\n'))));
      rest.remove_prefix(rest.find('\n') + 1);
    }
    lines.push_back(segment_.keep_text(rest));
    data.reference_lines = segment_.keep(lines, data.reference_line_count);
  }

  ug_om_segment& segment_;
  const char* reference_text_ = nullptr;
  double first_size_ = 0;
};

}  // namespace

KELMUG_ERROR ug_annotation::GetWeldData(UG_WELD_DATA& weld) {
  weld = {};
  if (kind_.code != UG_WELD && kind_.code != UG_PMI_WELD) return KELMUG_INVALID_ANNOTATION;
  return guarded(KELMUG_READ_FAILED, [&] {
    const auto* symbol = detail<weld_symbol>();
    // Copies the record but not the reference lines, which it points to and the segment keeps.
    if (symbol) weld = symbol->data;
    return symbol ? KELMUG_OK : KELMUG_READ_FAILED;
  });
}

}  // namespace kelmug
