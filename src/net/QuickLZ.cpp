#include "net/QuickLZ.h"

#include <bit>

namespace game {

// A stream is a header, the flags byte and then its own and the inflated size, each in 4 bytes when bit 1 of
// the flags is set, else in 1; and the content, as it is unless bit 0 is set. Compressed content is a
// sequence of control words with 31 items behind each: a bit 0, from the lowest on, stands for a byte to take
// over, a bit 1 for a match, a run of bytes that came before. Bit 31 only ends the word.
//
// A level 3 match gives the distance to the earlier run. Levels 1 and 2 give the hash of its first three
// bytes instead, so that we keep the table of hashes that the compressor kept.

static uint32_t Load32(const uint8_t* from) {
  uint32_t value;
  std::memcpy(&value, from, sizeof(value));
  return value;
}

struct Match {
  size_t from;
  size_t length;
  size_t tokenSize;
};

template <int level>
class Matches;

template <>
class Matches<1> {
 public:
  void Learn(const uint8_t* content, size_t at) {
    uint32_t bytes = Load32(content + at);
    mPlaces[(bytes >> 12 ^ bytes) & 0xFFF] = uint32_t(at);
  }
  Match Find(uint32_t token, size_t) const {
    size_t from = mPlaces[token >> 4 & 0xFFF];
    if (token & 0xF) return {from, (token & 0xF) + 2, 2};
    return {from, token >> 16 & 0xFF, 3};
  }

 private:
  std::array<uint32_t, 4096> mPlaces{};
};

// Remembers the last four places of each hash.
template <>
class Matches<2> {
 public:
  void Learn(const uint8_t* content, size_t at) {
    uint32_t bytes = Load32(content + at);
    uint32_t hash = (bytes >> 9 ^ bytes >> 13 ^ bytes) & 0x7FF;
    mPlaces[hash][mCount[hash]++ % 4] = uint32_t(at);
  }
  Match Find(uint32_t token, size_t) const {
    size_t from = mPlaces[token >> 5 & 0x7FF][token & 3];
    if (token & 0x1C) return {from, (token >> 2 & 7) + 2, 2};
    return {from, token >> 16 & 0xFF, 3};
  }

 private:
  std::array<std::array<uint32_t, 4>, 2048> mPlaces{};
  std::array<uint8_t, 2048> mCount{};
};

template <>
class Matches<3> {
 public:
  Match Find(uint32_t token, size_t at) const {
    if ((token & 3) == 0) return {at - (token >> 2 & 0x3F), 3, 1};
    if ((token & 2) == 0) return {at - (token >> 2 & 0x3FFF), 3, 2};
    if ((token & 1) == 0) return {at - (token >> 6 & 0x3FF), (token >> 2 & 0xF) + 3, 2};
    if ((token & 0x7F) != 3) return {at - (token >> 7 & 0x1FFFF), (token >> 2 & 0x1F) + 2, 3};
    return {at - (token >> 15), (token >> 7 & 0xFF) + 3, 4};
  }
};

// Copies forward, as a run may overlap itself; up to 7 bytes more than asked where there is room.
static void CopyRun(uint8_t* to, const uint8_t* from, size_t length, size_t room) {
  if (to - from >= 8 && length + 8 <= room) {
    for (size_t i = 0; i < length; i += 8) std::memcpy(to + i, from + i, 8);
  } else {
    for (size_t i = 0; i < length; ++i) to[i] = from[i];
  }
}

template <int level>
static bool Inflate(std::span<const uint8_t> source, std::span<uint8_t> destination) {
  const uint8_t* in = source.data();
  const uint8_t* const end = in + source.size();
  uint8_t* const content = destination.data();
  const size_t size = destination.size();
  Matches<level> matches;
  size_t at = 0, learnt = 0;
  auto learnBefore = [&](size_t place) {
    if constexpr (level < 3)
      for (place = std::min(place, std::max<size_t>(size, 3) - 3); learnt < place; ++learnt)
        matches.Learn(content, learnt);
  };

  for (uint32_t control = 1; at < size;) {
    if (control == 1) {
      if (end - in < 4) return false;
      control = Load32(in);
      in += 4;
    }
    size_t left = end - in, room = size - at;
    if ((control & 1) == 0) {
      size_t run = std::min<size_t>(std::countr_zero(control | 1u << 31), room);
      if (run > left) return false;
      if (left >= 32 && room >= 32) {
        std::memcpy(content + at, in, 32);
      } else {
        std::memcpy(content + at, in, run);
      }
      in += run;
      at += run;
      control >>= run;
      learnBefore(std::max<size_t>(at, 2) - 2);
    } else {
      if (left < 4) return false;  // the last bytes are never a match
      Match match = matches.Find(Load32(in), at);
      if (match.from >= at || match.length < 3 || match.length > room) return false;
      CopyRun(content + at, content + match.from, match.length, room);
      in += match.tokenSize;
      control >>= 1;
      learnBefore(at + 1);
      at += match.length;
      learnt = at;
    }
  }
  return true;
}

size_t QuickLZ::sizeDecompressed(std::span<const uint8_t> source) {
  if (source.size() < 3) return 0;
  if ((source[0] & 2) == 0) return source[2];
  return source.size() < 9 ? 0 : Load32(&source[5]);
}

bool QuickLZ::decompress(std::span<const uint8_t> source, std::span<uint8_t> destination) {
  if (destination.empty() || sizeDecompressed(source) != destination.size()) return false;
  const uint8_t flags = source[0];
  std::span<const uint8_t> content = source.subspan(flags & 2 ? 9 : 3);
  if ((flags & 1) == 0) {
    if (content.size() < destination.size()) return false;
    std::ranges::copy(content.first(destination.size()), destination.begin());
    return true;
  }
  switch (flags >> 2 & 3) {
    case 1:
      return Inflate<1>(content, destination);
    case 2:
      return Inflate<2>(content, destination);
    case 3:
      return Inflate<3>(content, destination);
    default:
      return false;
  }
}

}  // namespace game
