/*
 * Builds a message for tests by appending to one byte vector. The constructor puts the id first,
 * and the other calls return the message itself, so fields are chained in wire order.
 */
#pragma once

#include <cstdint>
#include <cstring>
#include <span>
#include <string>
#include <vector>

// Puts a server message together byte by byte, apart from the client's own readers and writers.
class ServerMessage {
 public:
  explicit ServerMessage(int id) { U8(id); }

  ServerMessage& U8(int value) { return Number<uint8_t>(value); }
  ServerMessage& I16(int value) { return Number<uint16_t>(value); }
  ServerMessage& I32(int64_t value) { return Number<uint32_t>(value); }
  ServerMessage& I64(int64_t value) { return Number<uint64_t>(value); }
  ServerMessage& F32(float value) { return Bytes(&value, 4); }
  ServerMessage& F64(double value) { return Bytes(&value, 8); }
  ServerMessage& Object(int64_t ident, int64_t serial) { return I32(ident).I32(serial); }
  // The length counts the closing zero, so "abc" becomes 4, 0, 0, 0, 'a', 'b', 'c', 0.
  ServerMessage& Text(const std::string& text) { return I32(text.size() + 1).Text0(text); }
  ServerMessage& Text0(const std::string& text) { return Bytes(text.c_str(), text.size() + 1); }
  // A position and a destination block, in hundredths.
  ServerMessage& Position(int x, int y, int z, float orient) { return I16(x).I16(y).I16(z).F32(orient); }
  ServerMessage& Destination(int x, int y, int z, float orient, int speed, int rotate, int jump, int mode) {
    return Position(x, y, z, orient).I16(speed).I16(rotate).I16(jump).I32(mode);
  }

  ServerMessage& Bytes(const void* bytes, size_t size) {
    const auto* from = static_cast<const uint8_t*>(bytes);
    mBytes.insert(mBytes.end(), from, from + size);
    return *this;
  }
  // A view of mBytes, good only while the message lives and nothing more is appended.
  operator std::span<const uint8_t>() const { return mBytes; }

 private:
  template <class T>
  ServerMessage& Number(int64_t value) {
    // The low byte goes first: 0x0102 as 16 bits gives 02 01. Higher bits are dropped, and
    // negative values keep their two's complement form, so I16(-1) gives FF FF.
    for (size_t i = 0; i < sizeof(T); ++i) mBytes.push_back(uint8_t(uint64_t(value) >> 8 * i));
    return *this;
  }

  std::vector<uint8_t> mBytes;
};
