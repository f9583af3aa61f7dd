/*
 * Unpacks arbitrary bytes, leaving out streams that announce more than 131072 bytes of output.
 */
#include "net/codec/QuickLZ.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  std::span<const uint8_t> stream(data, size);
  std::vector<uint8_t> buffer;
  if (QuickLZ::sizeDecompressed(stream) <= 131'072) QuickLZ::decompress(stream, buffer);
  return 0;
}
