// Features that users define: groups of others, with expressions and geometry to choose for each use.
#include "expressions/expression.h"
#include "features/feature.h"
#include "features/feature_kinds.h"
#include "features/links.h"

namespace kelmug {

// Everything handed out is put together from the stored fields at the time of the call, and the
// members themselves are touched only by `link`. The vectors filled here end with their method, so
// the arrays in a result are those that `keep` of the segment gives back.
class ug_feat_udf final : public ug_feat_base, public gives<UG_UDF_PARAMETERS> {
 public:
  const char* get_name() override { return given_name_ ? given_name_ : record().GetName(); }

  // Members take over the name of the group. Links that lead to no feature are passed over, and a
  // group without a name leaves its members as they are.
  void link() override {
    const char* name = record().GetName();
    if (!name || !*name) return;
    for (const std::int32_t member : fields().links("members")) {
      if (ug_feat_base* feature = feature_at(segment(), member)) feature->set_name(name);
    }
  }

 private:
  // An object of another class gives a cleared entry instead of none, so entries keep the
  // positions of the stored objects.
  UG_UDF_EXPRESSION make_expression(const stored_fields& stored) const {
    UG_UDF_EXPRESSION to = {};
    if (!stored.is("FSET_exp")) return to;
    to.kind = stored.is("FSET_exp_option")  ? UG_UDF_EXPRESSION_OPTIONS
              : stored.is("FSET_exp_range") ? UG_UDF_EXPRESSION_RANGE
                                            : UG_UDF_EXPRESSION_ANY;
    to.prompt = stored.text("prompt");
    if (const ug_expression* expression = expression_at(segment(), stored.link("expression"))) {
      to.name = expression->get_name();
      to.value = expression->get_number();
    }
    const std::vector<const char*> options = stored.texts("options");
    to.options = segment().keep(options, to.option_count);
    to.lowest = stored.text("lowest");
    to.highest = stored.text("highest");
    to.range_value = stored.integer("range_value");
    return to;
  }

  // Tries topology, then model objects, then features, and gives the first that the link leads to,
  // or null.
  UG_ENTITY* find_reference(std::int32_t link) const {
    if (ug_entity* topology = topology_at(segment(), link)) return topology;
    if (ug_entity* object = model_object_at(segment(), link)) return object;
    const ug_feat_base* feature = feature_at(segment(), link);
    return feature ? &feature->record() : nullptr;
  }

  UG_UDF_PARAMETERS make_parameters() const override {
    UG_UDF_PARAMETERS to = {};
    const std::vector<std::int32_t> links = fields().links("members");
    const std::vector<std::uint32_t> members(links.begin(), links.end());
    to.members = segment().keep(members, to.member_count);

    std::vector<UG_UDF_EXPRESSION> expressions;
    for (const stored_fields& stored : fields().objects("expressions")) expressions.push_back(make_expression(stored));
    to.expressions = segment().keep(expressions, to.expression_count);

    std::vector<UG_ENTITY*> references;
    // Null is added too: references and texts belong together by position.
    for (const std::int32_t link : fields().links("references")) references.push_back(find_reference(link));
    std::vector<const char*> texts = fields().texts("texts");
    // One count serves both arrays, so they must be equally long: three references with one text
    // get two null texts, and surplus texts are dropped.
    texts.resize(references.size());
    to.references = segment().keep(references, to.reference_count);
    to.reference_texts = segment().keep(texts);
    to.name = record().GetName();
    // A missing field and -1 both mean no; 0 means yes.
    to.flag = fields().has("graphic_place") && fields().integer("graphic_place") != -1;
    return to;
  }
};

std::unique_ptr<ug_feat_base> make_udf(const stored_fields&) { return std::make_unique<ug_feat_udf>(); }

}  // namespace kelmug
