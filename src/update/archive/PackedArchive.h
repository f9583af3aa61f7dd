#pragma once

#include <filesystem>

#include "engine/core/Error.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"

namespace game {

// Reads a packed archive record by record, in little memory. It has no header. A record is three signed
// 32-bit little-endian numbers around its data: [bytes after this number][n][name of n bytes][c][content of c
// bytes].
class HIDDEN PackedArchive {
 public:
  // Its lengths don't fit, or a file that is named by its MD5 has another one. Any other error is of the
  // writing.
  struct Damaged : Error {
    using Error::Error;
  };
  // How the next record is found. The packs go by the first number, and end at one that is 0 or too large.
  enum class Stride { ByLengths, ByRest };

  static PackedArchive OfFile(const std::string& path, Stride stride);
  static PackedArchive OfBytes(std::string_view bytes, Stride stride);  // which must outlive it

  bool Next();  // false at the end
  const std::string& Name() const { return mName; }
  float Progress() const { return mSize == 0 ? 0 : float(double(mAt) / double(mSize)); }

  // Writes the record's file below the folder, where it appears whole or not at all. Extract does a few
  // milliseconds of it, and is true once it is done.
  bool Extract(const std::filesystem::path& folder);
  void ExtractWhole(const std::filesystem::path& folder);
  void FlushExtracted();  // so that they outlive a loss of power

 private:
  using Reader = std::function<std::string(uint64_t offset, size_t count)>;

  PackedArchive(Reader read, uint64_t size, Stride stride)
      : mRead(std::move(read)), mSize(size), mStride(stride) {}
  int32_t ReadNumber();
  uint64_t ReadLength(uint64_t end);

  Reader mRead;
  uint64_t mSize;
  Stride mStride;
  uint64_t mAt = 0, mContentEnd = 0, mNext = 0;
  std::string mName;
  std::unique_ptr<UnfinishedFile> mFile;
  std::optional<Md5> mDigest;
  std::vector<std::filesystem::path> mExtracted;
};

}  // namespace game
