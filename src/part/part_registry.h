// What the parts of one document share. The document implements it.
#pragma once

#include <memory>

#include "objects/document_lock.h"
#include "platform/wide_text.h"

namespace kelmug {

class ug_part;
struct external_file;
struct load_options;
struct load_request;

class part_registry {
 public:
  document_lock& loading_lock() { return loading_lock_; }

  virtual bool is_active() const = 0;
  /// The part with that file name, without folder, among all that belong to the document; or null.
  virtual ug_part* find_part(const wide_string& file_name) = 0;
  /// The part of a file that another part names: looked for where the options say, opened once, and kept. One whose file
  /// is missing or can't be read has that as its status. Called under the loading lock.
  virtual ug_part& component_part(ug_part& parent, const external_file& file) = 0;
  virtual const load_options& options() const = 0;
  /// What holds for a part that a host wants loaded now.
  virtual std::shared_ptr<const load_request> request_load(KELMUG_OPTIONS option) = 0;
  virtual const PS_COMPONENT* kernel() const = 0;  // what the host has lent the library; or null

 protected:
  ~part_registry() = default;

 private:
  document_lock loading_lock_;
};

}  // namespace kelmug
