#pragma once

#include <memory>

#include "annotations/drawn_annotation.h"
#include "annotations/shown_definitions.h"
#include "annotations/user_symbol.h"

namespace kelmug {

/// Of an annotation that tells it in its own record.
std::shared_ptr<UG_ANNOTATION_SURFACE_FINISH> read_surface_finish(ug_annotation& annotation,
                                                                  const stored_fields& record,
                                                                  const drawn_annotation& drawn);
/// Of a user symbol that shows a product definition. `angle` is that by which the symbol is turned.
std::shared_ptr<UG_ANNOTATION_SURFACE_FINISH> read_surface_finish(ug_annotation& annotation,
                                                                  const shown_definitions::definition& shown,
                                                                  const user_symbol& symbol, double angle);

}  // namespace kelmug
