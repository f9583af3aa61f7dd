/*
 * Inflates the input unless it states a size above 131'072, which keeps the buffer small.
 */
#include "net/codec/QuickLZ.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  std::span<const uint8_t> stream(data, size);
  std::vector<uint8_t> buffer;
  if (QuickLZ::SizeOf(stream) <= 131'072) QuickLZ::Inflate(stream, buffer);
  return 0;
}
