#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Markers.h"

namespace game {

// Inflates QuickLZ 1.5 streams (without a streaming buffer), as the server compresses its longer messages.
class HIDDEN QuickLZ {
 public:
  // What the stream's header says; 0 for a header that is incomplete.
  static size_t sizeDecompressed(std::span<const uint8_t> source);
  // Puts the content into the buffer from byte 1 on, so that the caller can set a message id before it, and
  // returns these bytes. Nothing for a stream that is damaged or cut off. The buffer grows, and keeps its
  // size.
  static std::span<uint8_t> decompress(std::span<const uint8_t> source, std::vector<uint8_t>& buffer);
};

}  // namespace game
