#include "expressions/spreadsheet.h"

#include <cstring>
#include <string>
#include <utility>
#include <vector>

#include "format/container.h"
#include "objects/part_file.h"
#include "platform/compound_file_writer.h"
#include "platform/file.h"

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
  for (const char* name : {"\1CompObj", "Workbook", "\5SummaryInformation", "\5DocumentSummaryInformation"}) {
    const file_bytes stored = read_stream(container, folder + name);
    if (stored.size == 0) continue;
    streams.push_back({{name, name + std::strlen(name)}, {stored.span().begin(), stored.span().end()}});
  }
  return streams.empty() ? std::vector<std::uint8_t>() : make_compound_file(std::move(streams));
}

void write_file(wide_view path, std::span<const std::uint8_t> bytes) {
  if (bytes.empty()) throw read_error(KELMUG_SPREADSHEET_NOT_FOUND);
  output_file file;
  const bool written = file.create(path) == KELMUG_OK && file.write(bytes.data(), bytes.size()) && file.commit();
  if (!written) throw read_error(KELMUG_INVALID_OUTPUT_PATH);
}

}  // namespace

void ug_spreadsheet::read_record(record_cursor& in) {
  in.head(*this);
  if (GetSubType() != 0) stored_name_ = in.typed_text();
}

void ug_spreadsheet::save_as(wide_view path) const {
  if (!stored_name_ || file().is_byte_swapped()) throw read_error(KELMUG_SPREADSHEET_NOT_FOUND);
  const part_container& container = file().container();
  const std::string folder = "Spreadsheets/" + std::string(stored_name_) + "/";
  stored_stream found;
  if (container.find_stream(folder + "Package", found)) {
    write_file(path, container.read(found, 0, found.size).span());
  } else if (!container.find_stream(folder + "Workbook", found)) {
    throw read_error(KELMUG_SPREADSHEET_NOT_FOUND);
  } else if (container.container_kind() == part_container::compound) {
    write_file(path, make_workbook(container, folder));
  } else {
    write_file(path, container.read(found, 0, found.size).span());
  }
}

}  // namespace kelmug
