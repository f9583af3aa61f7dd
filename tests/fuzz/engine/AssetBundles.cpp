#include "engine/assets/AssetFormat.h"
#include "engine/assets/BundleIndex.h"
#include "engine/core/Error.h"

// A bundle's index, and an image from a bundle; their checksums are no protection against a forged file.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace engine;
  std::string bytes(data, data + size);
  try {
    uint64_t end = 16 + size;
    for (const BundleIndex::File& file : BundleIndex::Parse(bytes, 16, end).files)
      if (file.offset + file.size > end) __builtin_trap();
  } catch (const Error&) {
  }
  try {
    AssetFormat::Read("image", bytes, "image");
  } catch (const Error&) {
  }
  return 0;
}
