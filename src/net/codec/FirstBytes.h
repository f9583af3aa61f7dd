#pragma once

#include <cstdint>
#include <span>

#include "engine/core/Error.h"
#include "engine/core/Markers.h"

namespace game {

// What an operation works on that takes bytes and how many of them count.
template <class Byte>
HIDDEN std::span<Byte> FirstBytes(std::span<Byte> bytes, int64_t count) {
  if (count < 0 || size_t(count) > bytes.size())
    throw engine::Error("{} bytes of an array of {}", count, bytes.size());
  return bytes.first(size_t(count));
}

}  // namespace game
