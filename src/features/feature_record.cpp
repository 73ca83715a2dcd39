#include "features/feature_record.h"

#include <algorithm>

#include "expressions/family_attribute.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"
#include "format/release.h"
#include "objects/layer_plan.h"
#include "objects/record_cursor.h"
#include "part/part.h"

namespace kelmug {
namespace {

/// What ends each entry of a feature's list of bodies.
constexpr std::int32_t mark_of_bodies = 6005;

/// Nobody knows what ends the records of the oldest releases, but it is short.
std::size_t unknown_end(const record_cursor& in) { return in.version() < v18 ? 50 : 0; }

bool is_sound_end(const record_cursor& in, const stored_fields& rest) {
  if (in.version() < v18 && rest.integer("mark") != mark_of_bodies) return false;
  const auto is_sound = [](const stored_fields& body) {
    return !body.has("mark") || body.integer("mark") == mark_of_bodies;
  };
  return in.left() <= unknown_end(in) && std::ranges::all_of(rest.objects("bodies"), is_sound);
}

/// Whether links can stand here, as many as what all features share begins with.
bool may_begin_here(record_cursor& in) {
  constexpr int links = 8;
  const std::int32_t end = in.segment().object_count();
  for (int i = 0; i < links && in.left() > links; ++i) {
    const std::int32_t link = in.link();
    if (link < -2 || link >= end) return false;
  }
  return in.left() > links;
}

/// Searching costs time: a failure as much as reading a thousand bytes. In a damaged part a long list can seem to begin at
/// every place, and any number of records can be of kinds that nobody knows.
struct search_effort final : part_data {
  explicit search_effort(ug_part&) {}
  std::size_t left = 30'000'000;  // real parts need 2 million
};

/// Finds what follows parameters that nobody can read: only from one place on it ends where the record ends.
void find_rest(record_cursor& in, std::size_t place, std::vector<field_value>& fields) {
  constexpr std::size_t cost_of_failure = 1000;
  std::size_t& effort = in.part().data<search_effort>().left;
  const std::size_t known = fields.size();
  for (; place < in.size() && effort > 0; ++place) {
    try {
      in.seek(place);
      if (!may_begin_here(in)) continue;
      in.seek(place);
      read_layers_behind(in, "parameters", fields);
      if (is_sound_end(in, stored_fields(std::span(fields).subspan(known)))) return;
    } catch (const read_error&) {
      // It isn't this place.
    }
    effort -= std::min(effort, cost_of_failure + in.position() - place);
    fields.erase(fields.begin() + static_cast<std::ptrdiff_t>(known), fields.end());
  }
}

/// Finds it for parameters that were read in part, and puts it in the place of what was read behind them.
void replace_rest(record_cursor& in, std::vector<field_value>& fields) {
  const field_name name = "parameters";
  std::vector<field_value> head;
  read_layers_before(in, name, head);
  const auto parameters = std::ranges::find(fields, name.hash, &field_value::name);
  if (parameters != fields.end()) fields.erase(parameters + 1 + parameters->inside, fields.end());
  find_rest(in, in.position(), fields);
}

/// Some kinds are so rare that only the name of their type is known, and not that of their parameters' class.
bool learn_parameters(record_cursor& in) {
  std::vector<field_value> head;
  read_layers_before(in, "parameters", head);
  const char* type = stored_fields(head).text("type_name");
  const std::int16_t index = in.i16();
  const ug_class_descriptor* stored = index != -1 ? in.segment().class_at(index) : nullptr;
  const class_name* other = stored && type ? find_parameters_of(type, stored->name().text) : nullptr;
  return other && take_layout_of(*stored, *other);
}

/// A nameless type has either no text or one that has only its end. Without that end there never was a feature.
bool can_be_nameless(record_cursor& in) {
  enum : std::uint8_t { no_text = 0, text = 3 };
  std::vector<field_value> head;
  read_layers_before(in, "type_name", head);
  const std::uint8_t mark = in.u8();
  return mark == no_text || (mark == text && in.i32() > 0);
}

}  // namespace

ug_feature_record::ug_feature_record() = default;
ug_feature_record::~ug_feature_record() = default;

/// A column of a part family can switch the feature on and off.
void ug_feature_record::take_area(record_cursor& in, const record_area& area) {
  if (area.kind != record_area::one_link) return;
  auto* column = as<ug_family_attribute>(model_object_at(in.segment(), area.fields.links[0]));
  if (column) column->set_object(this);
}

void ug_feature_record::read_record(record_cursor& in) {
  in.head(*this);
  const std::size_t begin = in.position();
  std::vector<field_value> fields;
  const auto read = [&] {
    fields.clear();
    in.seek(begin);
    return read_own_layers(in, fields, unknown_end(in));
  };
  bool is_known = read();
  if (!is_known) {
    in.seek(begin);
    is_known = learn_parameters(in) && read();
  }
  if (!is_known) {
    in.seek(begin);
    replace_rest(in, fields);
  }
  fields_ = {segment().keep(fields), fields.size()};
  const char* type = this->fields().text("type_name");
  if (!type || !*type) {
    const std::size_t end = in.position();
    in.seek(begin);
    const bool is_feature = can_be_nameless(in);
    in.seek(end);
    if (!is_feature) return;
  }
  const feature_kind* kind = find_feature_kind(this->fields());
  if (!kind) return;
  feature_ = kind->make ? kind->make(this->fields()) : std::make_unique<ug_feat_base>();
  feature_->attach(*this, *kind);
}

ug_feat_base* feature_at(const ug_om_segment& features, std::int32_t id) {
  const ug_class_descriptor* stored = features.class_of(id);
  if (!stored || !stored->is_read()) return nullptr;
  const auto* record = as<ug_feature_record>(features.try_object_at(id));
  return record ? record->feature() : nullptr;
}

}  // namespace kelmug
