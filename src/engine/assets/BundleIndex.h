#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// What a bundle file holds and where. tools/pack.py writes them; all numbers are 32 bits, the lowest byte
// first, and a text is its length and its bytes:
//   - "ASSETS1\n", the index's length and CRC-32
//   - the index: the bundle's name and the number of files; for each its name, format, length, CRC-32,
//     and the number and names of the assets that it refers to
//   - the files, in the order of the index
struct BundleIndex {
  struct File {
    std::string name, format;
    uint64_t offset;  // from the beginning of the bundle
    uint32_t size, checksum;
    std::vector<std::string> references;
  };
  std::string bundle;
  std::vector<File> files;

  // Both raise an Error for a bundle that is missing, cut short or altered. They may run on any thread.
  static BundleIndex Read(const std::string& location);
  static std::string ReadFile(const std::string& location, const File& file);

  // Reads the index itself; `filesStart` is where the files begin and `end` where the bundle ends.
  static BundleIndex Parse(std::string_view index, uint64_t filesStart, uint64_t end);
};

}  // namespace engine
