// The lock of a document, which also knows how long something holds that was made under it.
#pragma once

#include <forward_list>
#include <memory>
#include <mutex>
#include <new>
#include <utility>

#include "objects/guard.h"

namespace kelmug {

/// Guards every load and every value that is built when first asked for. Loading a part can load others, and reading an
/// object can need the next, so the thread that holds it may take it again.
///
/// Hosts can load parts late. So whoever asks for a part that isn't loaded is noted here, and what is being made at that
/// moment holds only until a host loads one: then the next question makes it anew.
class document_lock : public std::recursive_mutex {
 public:
  /// Something of a part was needed, but it isn't loaded.
  void note_missing_part() {
    const std::lock_guard guard(*this);
    ++missing_parts_;
  }
  /// A host has loaded a part.
  void note_load() { ++loads_; }
  unsigned loads() const { return loads_; }

  /// A value that holds until a host loads a part. It is kept, as hosts may have something of it.
  struct passing {
    std::shared_ptr<void> value;
    unsigned loads;
  };
  const passing& keep(std::shared_ptr<void> value) { return kept_.emplace_front(passing{std::move(value), loads_}); }
  /// Whoever uses such a value needs what it lacks, too.
  bool holds(const passing& known) {
    if (known.loads != loads_) return false;
    ++missing_parts_;
    return true;
  }
  void release_kept() { kept_.clear(); }

  /// Watches how something is made.
  class making {
   public:
    explicit making(const document_lock& lock)
        : lock_(lock), missing_parts_(lock.missing_parts_), shortages_(memory_shortages) {}

    bool lacked_parts() const { return lock_.missing_parts_ != missing_parts_; }
    /// Throws when memory ran out: somebody may have done without something then, and nobody may keep that.
    void expect_memory() const {
      if (lacked_memory()) throw std::bad_alloc();
    }
    /// Of the exception that is being handled: whether all can be well for the next who asks.
    bool failed_in_passing() const { return note_passing_failure() || lacked_memory(); }

   private:
    bool lacked_memory() const { return memory_shortages != shortages_; }

    const document_lock& lock_;
    const unsigned missing_parts_, shortages_;
  };

 private:
  // Used under the lock.
  unsigned missing_parts_ = 0;
  unsigned loads_ = 0;
  std::forward_list<passing> kept_;
};

}  // namespace kelmug
