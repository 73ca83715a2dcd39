#pragma once

#include <kelmug/drawings.h>

#include <memory>

#include "annotations/drafted.h"
#include "objects/lazy.h"

namespace kelmug {

struct faceted_rep_content;

/// What a view on a sheet shows of a body with facets: lines that were drawn for it.
class ug_drafting_faceted_rep final : public host_object<UG_TYPE_DRAFTING_FACETED_REP, UG_DRAFTING_FACETED_REP,
                                                         UG_INTERFACE_DRAFTING_FACETED_REP, ug_drafted> {
 public:
  void read_record(record_cursor& in) override { read_head(in); }

  KELMUG_ERROR GetPolylines(std::uint32_t& count, UG_FACETED_REP_POLYLINE*& lines) override;
  KELMUG_ERROR GetBody(UG_ENTITY*& body) override;
  KELMUG_ERROR GetFacetedModel(UG_ENTITY*& model) override;

 private:
  const faceted_rep_content& content();

  lazy<std::shared_ptr<const faceted_rep_content>> content_;
};

}  // namespace kelmug
