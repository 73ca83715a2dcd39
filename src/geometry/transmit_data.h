// Transmit data: the form in which the kernel hands bodies on. They can be large, so they travel piece by piece.
#pragma once

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "objects/host_memory.h"
#include "objects/segment.h"
#include "platform/file.h"

namespace kelmug {

/// Takes transmit data, wherever they go.
class transmit_output {
 public:
  virtual ~transmit_output() = default;

  /// Tells in advance how much there may be, which saves copying when the guess is good.
  virtual void expect(std::uint64_t) {}
  /// Room for the next piece.
  virtual std::uint8_t* room(std::size_t size) = 0;
  /// Takes the piece that has been written there.
  void take(std::span<const std::uint8_t> piece);
  /// Takes a copy of a piece that stands elsewhere.
  void add(std::span<const std::uint8_t> piece);

  /// 1 for the data of a whole partition, 0 for those of single parts. Unless it was set, the first piece tells.
  std::uint32_t kind() const { return kind_.value_or(0); }
  void set_kind(std::uint32_t kind) { kind_ = kind; }

 protected:
  virtual void keep(std::size_t size) = 0;

 private:
  std::optional<std::uint32_t> kind_;
};

/// Reads a piece of kernel data as stored, or fails with 23.
file_bytes read_kernel_data(const ug_part& part, const area& piece);
/// How large deflated data become, once they were inflated. Hundreds of bodies can share them, and each gets a copy:
/// so the next one has the right room at once, and nobody inflates damaged data again.
using inflated_size = std::atomic<std::uint64_t>;
/// Hands stored transmit data to an output, inflated if need be. Damaged ones fail with 23.
void copy_transmit_data(const ug_part& part, const area& stored, bool deflated, inflated_size& known,
                        transmit_output& to);

using host_block = host_owned<std::uint8_t>;

// What is in memory is released unless the host gets it.

/// Transmit data as a list of blocks.
class transmit_chunks final : public transmit_output {
 public:
  struct chunk {
    host_block bytes;
    std::size_t size;
  };

  std::uint8_t* room(std::size_t size) override;
  const std::vector<chunk>& chunks() const { return chunks_; }
  void give(std::int32_t& count, std::int32_t*& sizes, std::uint8_t**& chunks);

 private:
  void keep(std::size_t size) override;

  host_block next_;
  std::vector<chunk> chunks_;
};

/// Transmit data as one block.
class transmit_block final : public transmit_output {
 public:
  void expect(std::uint64_t size) override { expected_ = size; }
  std::uint8_t* room(std::size_t size) override;
  void give(std::int32_t& size, std::uint8_t*& buffer);

 private:
  void keep(std::size_t size) override { size_ += size; }

  std::uint64_t expected_ = 0;
  host_block block_;
  std::size_t capacity_ = 0;
  std::size_t size_ = 0;
};

/// Transmit data as a file. What keeps it from being written fails with 12.
class transmit_file final : public transmit_output {
 public:
  /// The file begins with `header`. Without an extension it gets the one for its kind of data.
  transmit_file(wide_view path, std::string_view header, std::string_view extension = {})
      : path_(path), header_(header), extension_(extension) {}

  std::uint8_t* room(std::size_t size) override;
  bool is_created() const { return is_created_; }
  /// Unless this succeeds, nothing changes on the disk.
  void commit();

 private:
  void keep(std::size_t size) override;

  wide_string path_;
  std::string_view header_;
  std::string_view extension_;
  output_file file_;
  bool is_created_ = false;  // with the first piece, which decides about the extension
  std::vector<std::uint8_t> piece_;
};

}  // namespace kelmug
