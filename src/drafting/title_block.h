/*
 * Declares the title block of a drawing: read_record fills the list of its tables, and GetTables
 * hands out that list, which stays a member of the object.
 */
#pragma once

#include <kelmug/drawings.h>

#include "annotations/drafted.h"
#include "objects/hand_out.h"
#include "objects/iterator.h"

namespace kelmug {

class ug_annot_title_block final : public host_object<UG_TYPE_DRAFTING_TITLE_BLOCK, UG_DRAFTING_TITLE_BLOCK,
                                                      UG_INTERFACE_DRAFTING_TITLE_BLOCK, ug_drafted> {
 public:
  void read_record(record_cursor& in) override;
  KELMUG_ERROR GetTables(UG_ITERATOR*& tables) override { return hand_out(&tables_, tables); }

 private:
  ug_iterator tables_;
};

}  // namespace kelmug
