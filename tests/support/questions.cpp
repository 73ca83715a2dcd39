/*
 * Puts together the table of questions that tests ask of a part and its objects. Each subject
 * appends its own questions through a function defined elsewhere, and the questions about the
 * document as a whole are added here. Both the table and the list of types are made at the first
 * request and then shared by reference, so callers see the same elements in the same order for the
 * rest of the run.
 */
#include "support/questions.h"

#include "support/ask.h"

namespace kelmug::test {

// A new subject needs a declaration here and a call in `all_questions`. The definitions must stay
// in this namespace and outside an unnamed one, or the program does not link.
void add_questions_about_parts(std::vector<question>& to);
void add_questions_about_geometry(std::vector<question>& to);
void add_questions_about_drawings(std::vector<question>& to);
void add_questions_about_features(std::vector<question>& to);

// Wraps a call that needs no subject. The callable is copied into the question, since the question
// lives on in the table after the argument is gone. A subject with only `part` set does not fit,
// even though the call would concern the same open document, so these questions are not repeated
// for each part or object.
template <class Ask>
question question_of_document(const char* name, const Ask& ask) {
  return {.name = name,
          .fits = [](const subject& asked) { return asked.is_document; },
          .ask =
              [=](const subject&) {
                // Each asking starts with an empty text, so answers do not pile up when the same
                // question is asked again.
                answer_text to;
                tell(to, ask());
                return to.text;
              }};
}

const std::vector<question>& all_questions() {
  // The lambda runs once, when the static is initialized, which the language also guards against
  // concurrent first calls. Questions about parts come first and those about the document last.
  static const std::vector<question> all = [] {
    std::vector<question> made;
    add_questions_about_parts(made);
    add_questions_about_geometry(made);
    add_questions_about_drawings(made);
    add_questions_about_features(made);
    made.push_back(question_of_document("KELMUG::GetRootComponent", [] { return KELMUG::GetRootComponent(); }));
    made.push_back(question_of_document("KELMUG::GetNumOfAllParts", [] { return KELMUG::GetNumOfAllParts(); }));
    made.push_back(question_of_document("KELMUG::GetBom", [] { return KELMUG::GetBom(); }));
    // What a host sets for the next files is nothing to those that are open.
    made.push_back(question_of_document("KELMUG::SpecifyLoadOptions", [] {
      // The braces set the remaining options to zero, so the filter is the only one given a value
      // here. The answer told is what the call returns, not the options.
      UG_LOAD_OPTIONS options = {};
      options.load_filter = UG_LOAD_NO_COMPONENTS;
      return KELMUG::SpecifyLoadOptions(options);
    }));
    made.push_back(question_of_document("KELMUG::SetComponentSearchPriorities", [] {
      // The count in the next line has to match the length of this array, which exists only during
      // the call.
      const KELMUG_COMPONENT_SEARCH_PRIORITY places[] = {KELMUG_SEARCH_SAVED_FOLDER};
      return KELMUG::SetComponentSearchPriorities(1, places);
    }));
    return made;
  }();
  return all;
}

// Kept by hand: a type that is added to the public headers is not covered until it is entered
// here. The reference stays valid to the end of the run, as the vector is static and const.
const std::vector<std::int32_t>& listed_types() {
  static const std::vector<std::int32_t> types = {UG_TYPE_POINT,
                                                  UG_TYPE_LINE,
                                                  UG_TYPE_RASTER_IMAGE,
                                                  UG_TYPE_ARC,
                                                  UG_TYPE_CONIC,
                                                  UG_TYPE_BCURVE,
                                                  UG_TYPE_GROUP,
                                                  UG_TYPE_ANNOTATION,
                                                  UG_TYPE_DIMENSION,
                                                  UG_TYPE_VIEW_SET,
                                                  UG_TYPE_CSYS,
                                                  UG_TYPE_PLANE,
                                                  UG_TYPE_MATRIX,
                                                  UG_TYPE_VIEW,
                                                  UG_TYPE_LAYOUT,
                                                  UG_TYPE_DRAWING,
                                                  UG_TYPE_COMPONENT,
                                                  UG_TYPE_REFERENCE_SET,
                                                  UG_TYPE_INSTANCE,
                                                  UG_TYPE_BODY,
                                                  UG_TYPE_SKETCH,
                                                  UG_TYPE_MATERIAL,
                                                  UG_TYPE_FACETED_MODEL,
                                                  UG_TYPE_DIMENSION_SET,
                                                  UG_TYPE_ANNOTATION_REGION,
                                                  UG_TYPE_PRODUCT_DEFINITION,
                                                  UG_TYPE_PRODUCT_DEFINITION_INSTANCE,
                                                  UG_TYPE_CONSTRAINT,
                                                  UG_TYPE_TABLE,
                                                  UG_TYPE_DRAFTING_IMAGE,
                                                  UG_TYPE_DISPLAY_MATERIAL,
                                                  UG_TYPE_TEXTURE,
                                                  UG_TYPE_DATUM_AXIS,
                                                  UG_TYPE_DATUM_PLANE,
                                                  UG_TYPE_COMPONENT_SET,
                                                  UG_TYPE_FEATURE_RECORD,
                                                  UG_TYPE_PROMOTION,
                                                  UG_TYPE_PART_FAMILY,
                                                  UG_TYPE_GDT_FEATURE,
                                                  UG_TYPE_GDT_FCF,
                                                  UG_TYPE_SETTINGS_RECORD,
                                                  UG_TYPE_EXPRESSION,
                                                  UG_TYPE_GDT_DATUM,
                                                  UG_TYPE_DRAFTING_BODY,
                                                  UG_TYPE_DRAFTING_CURVE,
                                                  UG_TYPE_DRAFTING_FACETED_REP,
                                                  UG_TYPE_DRAFTING_TITLE_BLOCK,
                                                  UG_TYPE_DRAFTING_VIEW_BREAK,
                                                  UG_TYPE_DRAFTING_VIEW_BREAK_LINE,
                                                  UG_TYPE_PARTS_LIST};
  return types;
}

}  // namespace kelmug::test
