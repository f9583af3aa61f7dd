#include "update/archive/PackedArchive.h"

#include "engine/assets/PackageFile.h"
#include "resources/ResourceFolder.h"

namespace game {

PackedArchive PackedArchive::OfFile(const std::string& path, Stride stride) {
  auto file = std::make_shared<PackageFile>(path);
  return {[file](uint64_t offset, size_t count) { return file->Read(offset, count); }, file->Size(), stride};
}

PackedArchive PackedArchive::OfBytes(std::string_view bytes, Stride stride) {
  return {[bytes](uint64_t offset, size_t count) { return std::string(bytes.substr(offset, count)); },
          bytes.size(), stride};
}

int32_t PackedArchive::ReadNumber() {
  int32_t number;
  if (mSize - mAt < sizeof(number)) throw Damaged("the archive ends within the record at byte {}", mNext);
  std::memcpy(&number, mRead(mAt, sizeof(number)).data(), sizeof(number));
  mAt += sizeof(number);
  return number;
}

uint64_t PackedArchive::ReadLength(uint64_t end) {
  int32_t length = ReadNumber();
  if (length < 0 || mAt + length > end)
    throw Damaged("the archive's record at byte {} has a length of {}", mNext, length);
  return length;
}

bool PackedArchive::Next() {
  constexpr uint64_t kLongestName = 4096;
  bool byRest = mStride == Stride::ByRest;
  mFile = nullptr;
  mAt = mNext;
  if (mSize - mAt < (byRest ? sizeof(int32_t) : 1)) return false;
  int32_t rest = ReadNumber();
  if (byRest && (rest < 1 || mAt + rest > mSize)) return false;

  uint64_t end = byRest ? mAt + rest : mSize, nameLength = ReadLength(end);
  if (nameLength > kLongestName) throw Damaged("the archive's record at byte {} has no file's name", mNext);
  mName = mRead(mAt, nameLength);
  mAt += nameLength;
  uint64_t contentLength = ReadLength(end);
  mContentEnd = mAt + contentLength;
  mNext = byRest ? end : mContentEnd;
  return true;
}

bool PackedArchive::Extract(const std::filesystem::path& folder) {
  constexpr uint64_t kPiece = 64 << 10, kPiecesAtOnce = 32;
  std::optional<std::filesystem::path> place = ResourceFolder::Place(folder, mName);
  if (!place) throw Error("the archive's '{}' is no place for a resource", mName);
  std::string fileName = place->filename();
  if (!mFile) {
    mFile = std::make_unique<UnfinishedFile>(*place);
    mDigest = Md5::IsDigest(fileName) ? std::optional(Md5()) : std::nullopt;
  }
  for (uint64_t count = 0; count < kPiecesAtOnce && mAt < mContentEnd; ++count) {
    std::string piece = mRead(mAt, std::min(kPiece, mContentEnd - mAt));
    if (mDigest) mDigest->Add(piece);
    mFile->Write(piece);
    mAt += piece.size();
  }
  if (mAt < mContentEnd) return false;

  std::unique_ptr<UnfinishedFile> file = std::move(mFile);
  if (mDigest && !Md5::Same(mDigest->Finish(), fileName))
    throw Damaged("the archive's '{}' has another MD5", mName);
  file->Finish();
  mExtracted.push_back(*place);
  return true;
}

void PackedArchive::ExtractWhole(const std::filesystem::path& folder) {
  while (!Extract(folder)) {
  }
}

void PackedArchive::FlushExtracted() {
  FlushFiles(std::exchange(mExtracted, {}));
}

}  // namespace game
