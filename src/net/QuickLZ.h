#pragma once

#include <cstddef>
#include <cstdint>
#include <span>

#include "engine/core/Markers.h"

namespace game {

// Inflates QuickLZ 1.5 streams (without a streaming buffer), as the server compresses its longer messages.
class HIDDEN QuickLZ {
 public:
  // What the stream's header says; 0 for a header that is incomplete.
  static size_t sizeDecompressed(std::span<const uint8_t> source);
  // Fills the destination, which has just that size. False for a stream that is damaged or cut off.
  static bool decompress(std::span<const uint8_t> source, std::span<uint8_t> destination);
};

}  // namespace game
