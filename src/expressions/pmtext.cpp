/*
 * Reads a text and what the places in it refer to. The text and the link of its tag are taken with
 * the record; the references are resolved only on request, by going back to the stored record.
 */
#include "expressions/pmtext.h"

#include <span>

#include "expressions/expression.h"
#include "expressions/scalar.h"
#include "objects/layers.h"

namespace kelmug {
namespace {

bool is_symbol(ug_entity* object) {
  constexpr std::int32_t user_symbol = 10, custom_symbol = 25101;
  return object && object->GetType() == UG_TYPE_ANNOTATION &&
         (object->GetSubType() == user_symbol || object->GetSubType() == custom_symbol);
}

UG_TEXT_REFERENCE resolve(ug_om_segment& segment, const stored_fields& stored) {
  UG_TEXT_REFERENCE reference = {UG_TEXT_REFERENCE_OTHER, nullptr, nullptr, nullptr};
  const std::int32_t link = stored.link("object");
  // The first test that fits decides. A reference with a text is a field even if it has a link
  // too, and one to a tag is a drawing or stays of the other kind, but never becomes a symbol or
  // expression.
  if (stored.has("text")) {
    reference.kind = UG_TEXT_REFERENCE_FIELD;
    reference.text = stored.text("text");
  } else if (stored.is("PMTEXT_tag_ref")) {
    if (segment.is(link, "DRAWINGS_root")) reference.kind = UG_TEXT_REFERENCE_DRAWING;
  } else if (ug_entity* object = for_host(segment.object_at(link)); is_symbol(object)) {
    reference.kind = UG_TEXT_REFERENCE_SYMBOL;
    reference.object = object;
  } else if (const auto* scalar = as<ug_scalar>(object)) {
    if (const ug_expression* expression = scalar->get_expression()) {
      const UG_EXPRESSION_INFO value = expression->describe_value();
      reference.kind = UG_TEXT_REFERENCE_EXPRESSION;
      // `value` ends with this block, so the segment has to keep what the reference points to.
      reference.expression = segment.keep_one(value);
    }
  }
  return reference;
}

}  // namespace

void ug_pmtext::read_record(record_cursor& in) {
  in.head(*this);
  std::vector<field_value> values;
  read_own_layers(in, values);  // one that can't be read to its end keeps what came before
  const stored_fields fields(values);
  text_ = fields.text("text");
  for (const stored_fields& reference : fields.objects("references")) {
    // With several tags the last one counts.
    if (reference.is("PMTEXT_tag_ref")) tag_reference_ = reference.link("object");
  }
}

std::vector<UG_TEXT_REFERENCE> ug_pmtext::read_references() const {
  std::vector<UG_TEXT_REFERENCE> references;
  const stored_object record(segment(), get_object_index());
  for (const stored_fields& reference : record.objects("references")) {
    references.push_back(resolve(segment(), reference));
  }
  return references;
}

}  // namespace kelmug
