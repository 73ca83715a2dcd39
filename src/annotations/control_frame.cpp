// Feature control frames.
#include <algorithm>
#include <cstring>
#include <deque>
#include <iterator>
#include <string_view>
#include <vector>

#include "annotations/annotation.h"
#include "expressions/pmtext.h"
#include "format/release.h"
#include "objects/host_memory.h"

namespace kelmug {
namespace {

// The text still belongs to the object it comes from. The result is null if the link doesn't lead
// to a `ug_pmtext`.
const char* text_at(const ug_om_segment& segment, std::int32_t link) {
  const auto* text = as<ug_pmtext>(segment.object_at(link));
  return text ? text->get_text() : nullptr;
}

/// The text of a value; null for a number.
const char* value_at(ug_om_segment& segment, std::int32_t link) {
  const stored_object value(segment, link);
  return value.object("content").text("string");
}

UG_FCF_DATUM_REFERENCE single_datum_at(ug_om_segment& segment, std::int32_t link) {
  const stored_object datum(segment, link);
  // The label stands either in a text object of its own or directly in the datum. Which one it is
  // depends on whether the field for the link exists, not on whether the link leads anywhere.
  const char* label = datum.has("label_text") ? text_at(segment, datum.link("label_text")) : datum.text("label");
  return {label, static_cast<std::int8_t>(datum.integer("modifier")), datum.integer("first_flag") != 0,
          datum.integer("second_flag") != 0};
}

/// One of the three places for datums. Several letters there make a common datum.
struct datum_place {
  datum_place(ug_om_segment& segment, std::int32_t link) {
    const stored_object stored(segment, link);
    label = text_at(segment, stored.link("datum_label"));
    const std::vector<std::int32_t> datums = stored.links("datums");
    segment.count_copy(datums.size() * sizeof(UG_FCF_DATUM_REFERENCE));
    for (const std::int32_t datum : datums) references.push_back(single_datum_at(segment, datum));
    // A place without datums can be stored as one blank reference. Dropping it makes `give` answer
    // 0 and null. With two or more references, blank ones stay, and so the count is that of the
    // stored links.
    if (references.size() == 1 && is_empty(references[0])) references.clear();
  }
  // Blank means an empty label, no modifier and neither flag. A null label, as from a link that
  // leads to no text, doesn't count as blank, so such a reference is kept.
  static bool is_empty(const UG_FCF_DATUM_REFERENCE& datum) {
    return datum.label && *datum.label == '\0' && datum.modifier == 0 && !datum.first_flag && !datum.second_flag;
  }
  // The host gets a pointer into `references`, not a copy, so it holds only as long as the frame
  // does.
  KELMUG_ERROR give(std::uint32_t& count, UG_FCF_DATUM_REFERENCE*& array) {
    count = static_cast<std::uint32_t>(references.size());
    array = references.empty() ? nullptr : references.data();
    return KELMUG_OK;
  }

  const char* label = nullptr;
  std::vector<UG_FCF_DATUM_REFERENCE> references;
};

// The position in this list is the `kind` that hosts get: a collection plane is 2, a direction
// feature 3. Changing the order changes these numbers.
constexpr std::string_view indicators[] = {"Annot::IntersectionPlaneIndicator", "Annot::OrientationPlaneIndicator",
                                           "Annot::CollectionPlaneIndicator", "Annot::DirectionFeatureIndicator"};

// One row of a control frame, read completely while it is built. `tolerance_` points into
// `modifiers_`, and indicators point into `indicator_datums_`, so a frame has to stay where it was
// made: a copy would still point into the first one.
class fcf_frame final : public UG_ANNOTATION_FCF_FRAME {
 public:
  fcf_frame(ug_om_segment& segment, std::int32_t link) : fcf_frame(segment, stored_object(segment, link)) {}

  KELMUG_ERROR GetTolerance(UG_FCF_TOLERANCE*& tolerance) override { return hand_out(&tolerance_, tolerance); }
  KELMUG_ERROR GetPrimaryDatumReferences(std::uint32_t& count, UG_FCF_DATUM_REFERENCE*& references) override {
    return datums_[0].give(count, references);
  }
  KELMUG_ERROR GetSecondaryDatumReferences(std::uint32_t& count, UG_FCF_DATUM_REFERENCE*& references) override {
    return datums_[1].give(count, references);
  }
  KELMUG_ERROR GetTertiaryDatumReferences(std::uint32_t& count, UG_FCF_DATUM_REFERENCE*& references) override {
    return datums_[2].give(count, references);
  }
  KELMUG_ERROR GetPrimaryDatumLabel(const char*& label) override { return hand_out(datums_[0].label, label); }
  KELMUG_ERROR GetSecondaryDatumLabel(const char*& label) override { return hand_out(datums_[1].label, label); }
  KELMUG_ERROR GetTertiaryDatumLabel(const char*& label) override { return hand_out(datums_[2].label, label); }
  KELMUG_ERROR GetIndicators(std::uint32_t& count, UG_FCF_INDICATOR*& found) override {
    count = static_cast<std::uint32_t>(indicators_.size());
    found = indicators_.empty() ? nullptr : indicators_.data();
    return KELMUG_OK;
  }

 private:
  // The private constructors open one stored object after another, because `datums_` has no
  // default constructor and needs the datum frame in the initializer list. The temporaries last
  // until the constructor they are passed to has finished, so its body can use them.
  fcf_frame(ug_om_segment& segment, const stored_object& frame)
      : fcf_frame(segment, frame, stored_object(segment, frame.link("datum_frame"))) {}
  fcf_frame(ug_om_segment& segment, const stored_object& frame, const stored_object& datums)
      : datums_{{segment, datums.link("primary")},
                {segment, datums.link("secondary")},
                {segment, datums.link("tertiary")}} {
    read_values(segment, frame);
    // Needs `read_values` before it, as it copies the texts of the values and asks which of them
    // exist.
    read_modifiers(frame);
    add_indicators(segment, frame.links("first_indicators"), true);
    add_indicators(segment, frame.links("second_indicators"), false);
  }

  void read_values(ug_om_segment& segment, const stored_object& frame) {
    // Tells a missing value from one without text: `value_at` gives null for both, but only an
    // existing one is an `Annot::Value`. So a null `value_2` with `has_value_2` set is a number.
    const auto has_value = [&](std::int32_t link) { return stored_object(segment, link).is("Annot::Value"); };
    tolerance_.value = value_at(segment, frame.link("value_1"));
    tolerance_.value_2 = value_at(segment, frame.link("value_2"));
    tolerance_.value_3 = value_at(segment, frame.link("value_3"));
    tolerance_.value_4 = value_at(segment, frame.link("value_4"));
    tolerance_.has_value_2 = has_value(frame.link("value_2"));
    tolerance_.has_value_3 = has_value(frame.link("value_3"));
    tolerance_.has_value_4 = has_value(frame.link("value_4"));
    tolerance_.zone = static_cast<std::int8_t>(frame.integer("zone"));
    tolerance_.condition = static_cast<std::int8_t>(frame.integer("condition"));
    tolerance_.flag = frame.integer("frame_flag") != 0;

    const stored_object basis(segment, frame.link("unit_basis"));
    tolerance_.has_unit_basis = basis.is("Annot::UnitBasis");
    // -1 stands for no unit basis, since 0 could be a stored code.
    tolerance_.unit_basis_code = tolerance_.has_unit_basis ? static_cast<std::int8_t>(basis.integer("unit_code")) : -1;
    tolerance_.unit_length = value_at(segment, basis.link("first_value"));
    tolerance_.unit_width = value_at(segment, basis.link("second_value"));
  }

  // Puts everything that modifies the tolerance into one list of codes, some with a text. The
  // order of the calls is the order in which hosts get them, and it isn't that of the codes.
  void read_modifiers(const stored_object& frame) {
    const auto add = [&](std::uint32_t code, const char* text = nullptr) { modifiers_.push_back({code, text}); };
    // A mark's code is `first` plus its position, and marks that are 0 are left out. With `first`
    // 8, the marks 0, 0, 1 add only code 10.
    const auto add_marked = [&](std::uint32_t first, const std::vector<std::int32_t>& marks) {
      for (std::size_t i = 0; i < marks.size(); ++i) {
        if (marks[i] != 0) add(first + static_cast<std::uint32_t>(i));
      }
    };
    const std::vector<std::int32_t> marks = frame.integers("modifiers_4");
    // The separate flags are set only if all four marks are there, and stay false otherwise. The
    // marks 0, 1, 0, 1 set `modifier_5` and `modifier_7`, and further down add the codes 5 and 7
    // to the list.
    if (marks.size() == 4) {
      tolerance_.modifier_4 = marks[0] != 0;
      tolerance_.modifier_5 = marks[1] != 0;
      tolerance_.modifier_6 = marks[2] != 0;
      tolerance_.modifier_7 = marks[3] != 0;
    }
    const bool has_3 = frame.integer("modifier_3") != 0;
    if (tolerance_.has_value_2) add(0, tolerance_.value_2);
    if (tolerance_.has_value_4) add(1, tolerance_.value_4);
    add_marked(4, marks);
    // The third value goes into the list once at most: here as code 3 if `modifier_3` is set, or
    // at the very end as code 2 if it isn't. Code 3 is added even when there is no third value;
    // its text is null then.
    if (has_3) add(3, tolerance_.value_3);
    add_marked(8, frame.integers("modifiers_8"));
    add_marked(14, frame.integers("modifiers_14"));
    if (tolerance_.has_value_3 && !has_3) add(2, tolerance_.value_3);
    // Taken only after the last `push_back`, which could move the elements elsewhere.
    tolerance_.modifiers = modifiers_.empty() ? nullptr : modifiers_.data();
    tolerance_.modifier_count = static_cast<std::int32_t>(modifiers_.size());
  }

  void add_indicators(ug_om_segment& segment, const std::vector<std::int32_t>& links, bool is_first_list) {
    // Counts a datum for each indicator, though some may have none, so this is an upper bound.
    segment.count_copy(links.size() * (sizeof(UG_FCF_INDICATOR) + sizeof(UG_FCF_DATUM_REFERENCE)));
    for (const std::int32_t link : links) {
      const stored_object stored(segment, link);
      const auto kind = std::ranges::find_if(indicators, [&](std::string_view name) { return stored.is(name); });
      UG_FCF_INDICATOR indicator = {};
      // An object of another kind still adds an entry, with all fields zero, so there is one for
      // each link.
      if (kind != std::end(indicators)) {
        indicator.kind = static_cast<std::uint32_t>(kind - std::begin(indicators));
        indicator.code = static_cast<std::int8_t>(stored.integer("indicator_code"));
        indicator.is_in_first_list = is_first_list;
        if (stored_object(segment, stored.link("datum")).is("Annot::SingleDatumReference")) {
          // A deque leaves its elements in place when it grows at the end. In a vector, a later
          // indicator could move the datums away from the pointers given out before.
          indicator.datum = &indicator_datums_.emplace_back(single_datum_at(segment, stored.link("datum")));
        }
      }
      indicators_.push_back(indicator);
    }
  }

  UG_FCF_TOLERANCE tolerance_ = {};
  datum_place datums_[3];
  std::vector<UG_FCF_MODIFIER> modifiers_;
  std::vector<UG_FCF_INDICATOR> indicators_;
  std::deque<UG_FCF_DATUM_REFERENCE> indicator_datums_;
};

// All frames and texts are read in the constructor; the getters only hand them out. Texts are kept
// as pointers to those of the stored objects and are copied when a host asks for them.
class annotation_fcf final : public UG_ANNOTATION_FCF {
 public:
  explicit annotation_fcf(ug_annotation& annotation) {
    ug_om_segment& segment = annotation.segment();
    const stored_object stored(segment, annotation.get_object_index());
    const std::vector<std::int32_t> links = stored.links("frames");
    // Anything but a single link counts as composite, even none at all, but `GetFcf` gives no
    // object to hosts in that case.
    is_composite_ = links.size() != 1;
    // Tells whether there are links, not whether they lead to frames. With links that lead only to
    // other objects, hosts get a control frame whose count is 0.
    has_frames_ = !links.empty();
    segment.count_copy(links.size() * sizeof(fcf_frame));
    for (const std::int32_t link : links) {
      // Other objects are skipped, so the index of a host counts frames and not links: of a frame,
      // something else and a frame, the last one has index 1. `frames_` is a deque because frames
      // hold pointers into themselves and mustn't move.
      if (stored_object(segment, link).is("Annot::FcfFrame")) frames_.emplace_back(segment, link);
    }
    // A code of 15 or more is treated as if none were stored, and `GetCode` stays at -1.
    if (const std::int32_t code = stored.integer("frame_code"); stored.has("frame_code") && code < 15) code_ = code;
    take_texts(segment, stored, "texts_0", texts_[0]);
    take_texts(segment, stored, "texts_1", texts_[1]);
    take_texts(segment, stored, "texts_2", texts_[2]);
    take_texts(segment, stored, "texts_3", texts_[3]);
  }

  bool has_frames() const { return has_frames_; }

  std::int32_t GetCode() override { return code_; }
  std::int32_t IsComposite() override { return is_composite_; }
  KELMUG_ERROR GetFrameCount(std::uint32_t& count) override {
    return hand_out(static_cast<std::uint32_t>(frames_.size()), count);
  }
  KELMUG_ERROR GetFrame(std::int32_t index, UG_ANNOTATION_FCF_FRAME*& frame) override {
    return hand_out_item(frames_, index, frame);
  }
  KELMUG_ERROR GetStrings(std::uint32_t which, std::int32_t& count, char**& texts) override {
    // Hosts number the four groups of texts in another order than the record: their 1 is
    // `texts_3`, their 2 is `texts_1` and their 3 is `texts_2`.
    constexpr std::size_t as_stored[] = {0, 3, 1, 2};
    count = 0;
    texts = nullptr;
    // A number beyond 3 isn't an error; it gives no texts, just as an empty group does.
    if (which >= std::size(as_stored) || texts_[as_stored[which]].empty()) return KELMUG_OK;
    return guarded(KELMUG_OUT_OF_MEMORY, [&] {
      const std::vector<const char*>& wanted = texts_[as_stored[which]];
      texts = host_texts(wanted);
      count = static_cast<std::int32_t>(wanted.size());
      return KELMUG_OK;
    });
  }

 private:
  /// Old releases store the texts themselves.
  static void take_texts(ug_om_segment& segment, const stored_object& stored, field_name name,
                         std::vector<const char*>& texts) {
    texts = stored.texts(name);
    // A field holds either texts or links to text objects, and both end up in the same list.
    for (const std::int32_t link : stored.links(name)) texts.push_back(text_at(segment, link));
    // Links that lead to no text have left nulls, on which `strlen` below mustn't be called. Hosts
    // can thus get fewer texts than there are links.
    std::erase(texts, nullptr);
    for (const char* text : texts) segment.count_copy(std::strlen(text));  // hosts get copies
  }

  std::deque<fcf_frame> frames_;
  std::vector<const char*> texts_[4];
  std::int32_t code_ = -1;
  bool is_composite_ = false;
  bool has_frames_ = false;
};

}  // namespace

KELMUG_ERROR ug_annotation::GetFcf(UG_ANNOTATION_FCF*& frame) {
  frame = nullptr;
  // Either the code or the kind is enough to make it a control frame.
  if (kind_.code != UG_PMI_CONTROL_FRAME && kind_.of != annotation_kind::control_frame) {
    return KELMUG_ENTITY_NOT_APPLICABLE;
  }
  if (file().get_version_code() < nx6) return KELMUG_VERSION_NOT_SUPPORTED;
  return hand_out_read(frame, [&] {
    auto* made = detail<annotation_fcf>();
    // Without any links to frames, the host gets null instead of an empty control frame.
    return made && made->has_frames() ? made : nullptr;
  });
}

}  // namespace kelmug
