#pragma once

#include <cstddef>
#include <utility>
#include <vector>

#include "objects/entity.h"

namespace kelmug {

/// The list of what a view shows: objects of its own, and somewhere between them those that all views show. Of these there
/// is one list for all: a thousand views with a hundred thousand objects would need a hundred million places.
class objects_in_view final : public UG_ITERATOR {
 public:
  using list = std::vector<UG_ENTITY*>;
  /// `in_front` is how many of its own objects come first.
  objects_in_view(list own, const list& of_every_view, std::size_t in_front)
      : own_(std::move(own)), of_every_view_(of_every_view), in_front_(in_front) {}

  std::int32_t GetCount() override { return static_cast<std::int32_t>(own_.size() + of_every_view_.size()); }
  UG_ENTITY* GetItem(std::int32_t index) override {
    return index >= 0 && index < GetCount() ? for_host(at(static_cast<std::size_t>(index))) : nullptr;
  }

 private:
  UG_ENTITY* at(std::size_t place) const {
    if (place < in_front_) return own_[place];
    const std::size_t behind = place - in_front_;
    return behind < of_every_view_.size() ? of_every_view_[behind] : own_[place - of_every_view_.size()];
  }

  list own_;
  const list& of_every_view_;
  std::size_t in_front_;
};

}  // namespace kelmug
