#include "net/codec/QuickLZ.h"

#include <bit>

namespace game {

// A stream is a header, the flags byte and then its own and the inflated size, each in 4 bytes when bit 1 of
// the flags is set, else in 1; and the content, as it is unless bit 0 is set. Compressed content is a
// sequence of control words with 31 items behind each: a bit 0, from the lowest on, stands for a byte to take
// over, a bit 1 for a match, a run of bytes that came before. Bit 31 only ends the word.
//
// A level 3 match gives the distance to the earlier run. Levels 1 and 2 give the hash of its first three
// bytes instead, so we keep the table of places by hash that the compressor kept: it has every place at which
// an item began.

static uint32_t Load32(const uint8_t* from) {
  uint32_t value;
  std::memcpy(&value, from, sizeof(value));
  return value;
}

struct Match {
  size_t from;
  size_t length;
  size_t tokenSize;
  uint32_t hash = 0;
};

template <int level>
class Places;

template <>
class Places<1> {
 public:
  static constexpr uint32_t kNowhere = 4096;
  static uint32_t Hash(uint32_t bytes) { return (bytes >> 12 ^ bytes) & 0xFFF; }

  void Add(uint32_t hash, size_t place) { mPlaces[hash] = uint32_t(place); }
  Match Find(uint32_t token, size_t) const {
    uint32_t hash = token >> 4 & 0xFFF, length = token & 0xF;
    return {mPlaces[hash], length ? length + 2 : token >> 16 & 0xFF, length ? 2u : 3u, hash};
  }

 private:
  std::array<uint32_t, kNowhere + 1> mPlaces{};
};

// Has the last four places of each hash.
template <>
class Places<2> {
 public:
  static constexpr uint32_t kNowhere = 2048;
  static uint32_t Hash(uint32_t bytes) { return (bytes >> 9 ^ bytes >> 13 ^ bytes) & 0x7FF; }

  void Add(uint32_t hash, size_t place) { mPlaces[hash][mCounts[hash]++ % 4] = uint32_t(place); }
  Match Find(uint32_t token, size_t) const {
    uint32_t hash = token >> 5 & 0x7FF, length = token >> 2 & 7;
    return {mPlaces[hash][token & 3], length ? length + 2 : token >> 16 & 0xFF, length ? 2u : 3u, hash};
  }

 private:
  std::array<std::array<uint32_t, 4>, kNowhere + 1> mPlaces{};
  std::array<uint8_t, kNowhere + 1> mCounts{};
};

template <>
class Places<3> {
 public:
  Match Find(uint32_t token, size_t at) const {
    if ((token & 3) == 0) return {at - (token >> 2 & 0x3F), 3, 1};
    if ((token & 2) == 0) return {at - (token >> 2 & 0x3FFF), 3, 2};
    if ((token & 1) == 0) return {at - (token >> 6 & 0x3FF), (token >> 2 & 0xF) + 3, 2};
    if ((token & 0x7F) != 3) return {at - (token >> 7 & 0x1FFFF), (token >> 2 & 0x1F) + 2, 3};
    return {at - (token >> 15), (token >> 7 & 0xFF) + 3, 4};
  }
};

static constexpr size_t kSlack = 32;  // so much may be written past the content

// Copies forward, as a run may overlap itself.
static void CopyRun(uint8_t* to, const uint8_t* from, size_t length) {
  if (to - from >= 16) {
    for (size_t i = 0; i < length; i += 16) std::memcpy(to + i, from + i, 16);
  } else {
    for (size_t i = 0; i < length; ++i) to[i] = from[i];
  }
}

template <int level>
static bool InflateLevel(std::span<const uint8_t> source, uint8_t* content, size_t size) {
  const uint8_t* in = source.data();
  const uint8_t* const end = in + source.size();
  Places<level> places;
  size_t at = 0, unplaced = 0;  // from there on items began whose places aren't in the table yet
  uint32_t control = 1;
  while (at < size) {
    if (control == 1) {
      if (end - in < 4) return false;
      control = Load32(in) | 1u << 31;
      in += 4;
    }

    size_t bytes = std::min<size_t>(std::countr_zero(control), size - at);
    if (end - in >= 32) {
      std::memcpy(content + at, in, 32);
    } else if (bytes <= size_t(end - in)) {
      std::memcpy(content + at, in, bytes);
    } else {
      return false;
    }
    in += bytes;
    at += bytes;
    control >>= bytes;
    if (control == 1 || at == size) continue;

    if (end - in < 4) return false;  // the last bytes are never a match
    if constexpr (level < 3)
      for (; unplaced + 2 < at; ++unplaced) places.Add(places.Hash(Load32(content + unplaced)), unplaced);
    Match match = places.Find(Load32(in), at);
    if (match.from >= at || match.length < 3 || match.length > size - at) return false;
    if constexpr (level < 3) {
      // The hashes of the last two bytes reach into the match. Without branches, as nothing foretells whether
      // there were such bytes.
      uint32_t around = Load32(content + match.from) << 16;
      if (at >= 2) around |= content[at - 2] | content[at - 1] << 8;
      places.Add(unplaced + 2 <= at ? places.Hash(around) : places.kNowhere, at - 2);
      places.Add(unplaced + 1 <= at ? places.Hash(around >> 8) : places.kNowhere, at - 1);
      places.Add(match.hash, at);
    }
    CopyRun(content + at, content + match.from, match.length);
    in += match.tokenSize;
    control >>= 1;
    at += match.length;
    unplaced = at;
  }
  return true;
}

size_t QuickLZ::sizeDecompressed(std::span<const uint8_t> message) {
  return message.empty() ? 0 : SizeOf(message.subspan(1));
}

std::vector<uint8_t> QuickLZ::decompress(std::span<const uint8_t> message) {
  std::vector<uint8_t> content;
  size_t size = message.empty() ? 0 : Inflate(message.subspan(1), content).size();
  content.resize(size > 0 ? 1 + size : 0);
  return content;
}

size_t QuickLZ::SizeOf(std::span<const uint8_t> source) {
  if (source.size() < 3) return 0;
  if ((source[0] & 2) == 0) return source[2];
  return source.size() < 9 ? 0 : Load32(&source[5]);
}

std::span<uint8_t> QuickLZ::Inflate(std::span<const uint8_t> source, std::vector<uint8_t>& buffer) {
  constexpr size_t kLongestMatch = 258;
  size_t size = SizeOf(source);
  if (size == 0 || size / kLongestMatch > source.size()) return {};
  const uint8_t flags = source[0];
  std::span<const uint8_t> stream = source.subspan(flags & 2 ? 9 : 3);
  buffer.resize(std::max(buffer.size(), 1 + size + kSlack));
  uint8_t* content = buffer.data() + 1;

  bool complete = false;
  if ((flags & 1) == 0) {
    complete = stream.size() >= size;
    if (complete) std::copy_n(stream.data(), size, content);
  } else if (int level = flags >> 2 & 3; level == 1) {
    complete = InflateLevel<1>(stream, content, size);
  } else if (level == 2) {
    complete = InflateLevel<2>(stream, content, size);
  } else if (level == 3) {
    complete = InflateLevel<3>(stream, content, size);
  }
  return complete ? std::span(content, size) : std::span<uint8_t>();
}

}  // namespace game
