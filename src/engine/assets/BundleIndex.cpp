/*
 * Reads a bundle's index and files and checks both against their checksums. Read takes the header,
 * then the index whose length it gives, and Parse turns that into entries, by which ReadFile later
 * fetches single files. A mismatch is raised as an Error.
 */
#include "engine/assets/BundleIndex.h"

#include <zlib.h>

#include "engine/assets/PackageFile.h"
#include "engine/core/Error.h"

namespace engine {

namespace {

constexpr std::string_view kMark = "ASSETS1\n";
// The mark's 8 bytes and 4 each for the index's length and checksum, 16 together.
constexpr size_t kHeader = kMark.size() + 8;

uint32_t Checksum(std::string_view bytes) {
  return uint32_t(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

class IndexReader {
 public:
  explicit IndexReader(std::string_view bytes) : mRest(bytes) {}

  uint32_t Number() {
    std::string_view bytes = Take(4);
    uint32_t number = 0;
    // The bytes 01 02 00 00 give 1 + 2 * 256 = 513. Without the step through uint8_t, a signed
    // char from 128 up would spread its sign over the higher bits.
    for (size_t i = 0; i < 4; ++i) number |= uint32_t(uint8_t(bytes[i])) << 8 * i;
    return number;
  }
  std::string Text() { return std::string(Take(Number())); }
  // How many entries follow, when each takes `least` bytes or more.
  uint32_t Count(size_t least) {
    uint32_t count = Number();
    // Checked before the caller makes room, so a damaged count can't ask for billions of entries.
    if (count > mRest.size() / least) throw Error("its index is cut short");
    return count;
  }
  bool IsAtEnd() const { return mRest.empty(); }

 private:
  std::string_view Take(size_t count) {
    if (count > mRest.size()) throw Error("its index is cut short");
    std::string_view taken = mRest.substr(0, count);
    mRest.remove_prefix(count);
    return taken;
  }

  std::string_view mRest;
};

}  // namespace

BundleIndex BundleIndex::Read(const std::string& location) {
  PackageFile file(location);
  std::string header = file.Read(0, kHeader);
  if (!header.starts_with(kMark)) throw Error("it is no bundle");
  IndexReader numbers(std::string_view(header).substr(kMark.size()));
  uint32_t length = numbers.Number(), checksum = numbers.Number();
  std::string index = file.Read(kHeader, length);
  if (Checksum(index) != checksum) throw Error("its index was altered");
  return Parse(index, kHeader + length, file.Size());
}

BundleIndex BundleIndex::Parse(std::string_view bytes, uint64_t filesStart, uint64_t end) {
  IndexReader reader(bytes);
  BundleIndex index;
  index.bundle = reader.Text();
  // An entry takes at least five numbers of 4 bytes: two text lengths, the size, the checksum and
  // the count of references.
  index.files.resize(reader.Count(20));
  uint64_t offset = filesStart;
  for (File& file : index.files) {
    file.name = reader.Text();
    file.format = reader.Text();
    // Offsets aren't stored but summed up: with files from 116 on and sizes of 10 and 20, they are
    // 116 and 126, and the bundle has to end at 146.
    file.offset = offset;
    file.size = reader.Number();
    file.checksum = reader.Number();
    file.references.resize(reader.Count(4));
    for (std::string& reference : file.references) reference = reader.Text();
    offset += file.size;
  }
  if (!reader.IsAtEnd()) throw Error("its index has bytes left over");
  if (offset != end) throw Error("it has {} bytes instead of {}", end, offset);
  return index;
}

std::string BundleIndex::ReadFile(const std::string& location, const File& file) {
  std::string content = PackageFile(location).Read(file.offset, file.size);
  if (Checksum(content) != file.checksum) throw Error("'{}' was altered", file.name);
  return content;
}

}  // namespace engine
