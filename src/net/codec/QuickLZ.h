#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Markers.h"

namespace game {

// Inflates QuickLZ 1.5 streams (without a streaming buffer), as the server compresses its longer messages.
class QuickLZ {
 public:
  // Of a message whose stream begins behind its first byte: the size of the content, and the content, which
  // begins there too. Nothing for a stream that is damaged or cut off.
  static size_t sizeDecompressed(std::span<const uint8_t> message);
  static std::vector<uint8_t> decompress(std::span<const uint8_t> message);

  // What the stream's header says; 0 for a header that is incomplete.
  HIDDEN static size_t SizeOf(std::span<const uint8_t> stream);
  // Puts the content into the buffer from byte 1 on, so that the caller can set a message id before it, and
  // returns these bytes. Nothing for a stream that is damaged or cut off. The buffer grows, and keeps its
  // size.
  HIDDEN static std::span<uint8_t> Inflate(std::span<const uint8_t> stream, std::vector<uint8_t>& buffer);
};

}  // namespace game
