// Edge conditions. Their limits stand in the texts of the symbol.
#include <string_view>

#include "annotations/annotation.h"
#include "annotations/drawn_annotation.h"

namespace kelmug {
namespace {

// Reads the symbol once, in the constructor: sign, value and limits come from the drawn texts,
// while the codes stay in the record and are looked up on each call. Strings are not copied. The
// getters hand out pointers into the lines of those texts, so the texts have to outlive them.
class annotation_edge_condition final : public UG_ANNOTATION_EDGE_CONDITION, private record_reader {
 public:
  explicit annotation_edge_condition(ug_annotation& annotation)
      : color_(annotation.GetColor()), width_(static_cast<std::uint32_t>(drawn_width(annotation.GetLineWidth()))) {
    read(annotation.segment(), annotation.get_object_index());
    const drawn_annotation* drawn = annotation.content();
    // The first text is passed over, and without drawn content none is taken. The sign then stays
    // 0, and value and limits stay null.
    for (std::size_t i = 1; drawn && i < drawn->texts.size(); ++i) take_text(drawn->texts[i], i);
  }

  std::uint32_t GetKind() override { return static_cast<std::uint32_t>(fields().integer("edge_kind")); }
  std::uint32_t GetCode() override { return static_cast<std::uint32_t>(fields().integer("edge_code")); }
  // Writes the sign even where it refuses; for the other kinds that is 0.
  KELMUG_ERROR GetSign(std::uint32_t& sign) override {
    sign = sign_;
    return GetKind() == with_sign ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE;
  }
  KELMUG_ERROR GetText(const char*& text) override { return give(with_value, value_, text); }
  KELMUG_ERROR GetLastLine(const char*& text) override { return give(with_limits, limits_[0].last, text); }
  KELMUG_ERROR GetFirstLine(const char*& text) override { return give(with_limits, limits_[0].first, text); }
  KELMUG_ERROR GetFirstBlockLastLine(const char*& text) override { return give(with_both, limits_[0].last, text); }
  KELMUG_ERROR GetFirstBlockFirstLine(const char*& text) override { return give(with_both, limits_[0].first, text); }
  KELMUG_ERROR GetSecondBlockLastLine(const char*& text) override { return give(with_both, limits_[1].last, text); }
  KELMUG_ERROR GetSecondBlockFirstLine(const char*& text) override { return give(with_both, limits_[1].first, text); }
  KELMUG_ERROR GetColor(UG_COLOR*& color) override { return hand_out(color_, color); }
  KELMUG_ERROR GetLineWidth(std::uint32_t& width) override { return hand_out(width_, width); }
  std::uint8_t GetFlag() override { return fields().integer("edge_flag") != 0; }

 private:
  // Compared with the number in the record, so the order counts: 1 is a sign, 2 limits, 3 a value
  // and 4 two blocks of limits.
  enum edge_kind : std::uint32_t { with_sign = 1, with_limits, with_value, with_both };
  struct two_limits {
    const char* first = nullptr;
    const char* last = nullptr;
  };

  KELMUG_ERROR give(edge_kind kind, const char* stored, const char*& text) {
    return hand_out(stored, text, GetKind() == kind, KELMUG_ENTITY_NOT_APPLICABLE);
  }

  void take_text(const UG_TEXT_BLOCK& block, std::size_t number) {
    if (block.line_count == 0) return;
    const char* first = block.lines[0].text;
    switch (GetKind()) {
      case with_sign:
        if (std::string_view(first) == "+") sign_ = 0;
        if (std::string_view(first) == "-") sign_ = 1;
        break;
      case with_limits: take_limits(block, limits_[0]); break;
      case with_value: {
        constexpr std::int32_t mark = 4;  // characters in front of the value
        // A line of 5 characters gives its fifth one. With 4 or fewer nothing follows the mark,
        // and the value is an empty string, not null.
        value_ = block.lines[0].length > mark ? first + mark : "";
        break;
      }
      case with_both:
        // Texts 1 and 2 fill elements 0 and 1. A third would fall outside the array, so it is
        // passed over.
        if (number <= 2) take_limits(block, limits_[number - 1]);
        break;
    }
  }

  static void take_limits(const UG_TEXT_BLOCK& block, two_limits& limits) {
    // A single line counts as the last one, with an empty first. Blocks of three or more lines
    // change nothing.
    if (block.line_count == 1) limits = {"", block.lines[0].text};
    if (block.line_count == 2) limits = {block.lines[0].text, block.lines[1].text};
  }

  UG_COLOR* color_;
  std::uint32_t width_;
  std::uint32_t sign_ = 0;
  const char* value_ = nullptr;
  two_limits limits_[2];
};

}  // namespace

KELMUG_ERROR ug_annotation::GetEdgeCondition(UG_ANNOTATION_EDGE_CONDITION*& condition) {
  return guarded(KELMUG_READ_FAILED, [&] {
    const bool has_one = kind_.code == UG_EDGE_CONDITION || kind_.code == UG_PMI_EDGE_CONDITION;
    condition = has_one ? detail<annotation_edge_condition>() : nullptr;
    return condition ? KELMUG_OK : KELMUG_ENTITY_NOT_APPLICABLE;
  });
}

}  // namespace kelmug
