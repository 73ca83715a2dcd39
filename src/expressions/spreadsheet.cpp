/*
 * Writes the spreadsheet stored in a part to a file of its own. The record gives only a name,
 * which leads to a folder of streams in the container. What is found there decides whether one
 * stream is written as it is or a compound file is built from several.
 */
#include "expressions/spreadsheet.h"

#include <cstring>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "format/container.h"
#include "objects/part_file.h"
#include "platform/compound_file_writer.h"
#include "platform/written_file.h"

namespace kelmug {
namespace {

/// Empty when the file doesn't have the stream.
file_bytes read_stream(const part_container& container, const std::string& path) {
  stored_stream found;
  return container.find_stream(path, found) ? container.read(found, 0, found.size) : file_bytes();
}

/// A workbook in the old format is a compound file itself, whose streams stand in that of the part. Empty when all of
/// them are.
std::vector<std::uint8_t> make_workbook(const part_container& container, const std::string& folder) {
  std::vector<new_stream> streams;
  // The escapes are octal because those end before a letter, while a hexadecimal \x1 would take
  // the C of CompObj as a digit.
  for (const char* name : {"\1CompObj", "Workbook", "\5SummaryInformation", "\5DocumentSummaryInformation"}) {
    const file_bytes stored = read_stream(container, folder + name);
    if (stored.size == 0) continue;
    // The new file has each stream under its bare name, without the folder of the part.
    streams.push_back({{name, name + std::strlen(name)}, {stored.span().begin(), stored.span().end()}});
  }
  return streams.empty() ? std::vector<std::uint8_t>() : make_compound_file(std::move(streams));
}

}  // namespace

void ug_spreadsheet::read_record(record_cursor& in) {
  in.head(*this);
  if (GetSubType() != 0) stored_name_ = in.typed_text();
}

KELMUG_ERROR ug_spreadsheet::save_as(wide_view path) const {
  if (!stored_name_ || file().is_byte_swapped()) return KELMUG_SPREADSHEET_NOT_FOUND;
  const part_container& container = file().container();
  const std::string folder = "Spreadsheets/" + std::string(stored_name_) + "/";
  const auto write = [&](std::span<const std::uint8_t> bytes) {
    // Nothing to write counts as no spreadsheet, so no empty file is made.
    return bytes.empty() ? KELMUG_SPREADSHEET_NOT_FOUND : write_file(path, bytes);
  };
  stored_stream found;
  const bool is_package = container.find_stream(folder + "Package", found);
  // The second search runs only without a package, so `found` is the stream that is written below.
  if (!is_package && !container.find_stream(folder + "Workbook", found)) return KELMUG_SPREADSHEET_NOT_FOUND;
  const bool is_in_pieces = !is_package && container.container_kind() == part_container::compound;
  return is_in_pieces ? write(make_workbook(container, folder)) : write(container.read(found, 0, found.size).span());
}

}  // namespace kelmug
