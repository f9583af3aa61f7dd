#pragma once

#include <initializer_list>
#include <tuple>

#include "app/log/LogManager.h"
#include "net/codec/StreamByteReader.h"

// The layout of a message, or of a part of it, is a struct that lists the fields in their order:
//
//   struct Warning {
//     int16_t type;
//     Text0 info;
//   };
//
// The type of a field says how it stands in the message: a number by its width, little-endian; an ObjID; a
// std::string with its length in front; one of the types below; or a struct of further fields.
namespace game {

// A text that a zero byte ends.
struct Text0 {
  std::string value;
  operator const std::string&() const { return value; }
};

// UTF-16 in a field of fixed size, up to the first zero.
template <int32_t bytes>
struct FixedText {
  std::string value;
  operator const std::string&() const { return value; }
};

// Bytes that must be there, but aren't used.
template <int32_t bytes>
struct Unused {};

// The fields of a plain struct, as references.
template <class Layout>
auto TieFields(Layout& layout);

// Reads the fields up to the first that is missing or incomplete, of which it logs the warning given under
// its position. False when there is one.
template <class Layout>
bool ReadFields(StreamByteReader& ar, Layout& layout, std::initializer_list<const char*> warnings = {});

inline bool ReadField(StreamByteReader& ar, uint8_t& number) {
  return ar.ReadUInt8(number);
}
inline bool ReadField(StreamByteReader& ar, int16_t& number) {
  return ar.ReadWord(number);
}
inline bool ReadField(StreamByteReader& ar, uint16_t& number) {
  uint32_t read;
  if (!ar.ReadUInt16(read)) return false;
  number = uint16_t(read);
  return true;
}
inline bool ReadField(StreamByteReader& ar, int32_t& number) {
  return ar.ReadInt32(number);
}
inline bool ReadField(StreamByteReader& ar, uint32_t& number) {
  return ar.ReadUInt32(number);
}
inline bool ReadField(StreamByteReader& ar, float& number) {
  return ar.ReadFloat(number);
}
inline bool ReadField(StreamByteReader& ar, double& number) {
  return ar.ReadDouble(number);
}
inline bool ReadField(StreamByteReader& ar, ObjID& object) {
  return ar.ReadObject(object);
}
inline bool ReadField(StreamByteReader& ar, std::string& text) {
  return ar.ReadString(text);
}
inline bool ReadField(StreamByteReader& ar, Text0& text) {
  return ar.ReadStringNoLen(text.value);
}
template <int32_t bytes>
bool ReadField(StreamByteReader& ar, FixedText<bytes>& text) {
  return ar.ReadUnicodeLen(text.value, bytes);
}
template <int32_t bytes>
bool ReadField(StreamByteReader& ar, Unused<bytes>&) {
  return ar.GetRemain() >= bytes && ar.Seek(ar.GetLength() + bytes);
}
template <class Layout>
requires std::is_aggregate_v<Layout>
bool ReadField(StreamByteReader& ar, Layout& layout) {
  return ReadFields(ar, layout);
}

template <class Layout>
bool ReadFields(StreamByteReader& ar, Layout& layout, std::initializer_list<const char*> warnings) {
  size_t read = 0;
  bool complete = std::apply([&](auto&... fields) { return ((ReadField(ar, fields) && ++read) && ...); },
                             TieFields(layout));
  if (!complete && read < warnings.size() && warnings.begin()[read])
    LogManager::LogWarning(warnings.begin()[read]);
  return complete;
}

// Stands for a field of any type, to find out how many a struct takes.
struct AnyField {
  template <class T>
  operator T() const;
};
template <class Layout, class... Fields>
constexpr size_t CountFields() {
  if constexpr (requires { Layout{Fields()..., AnyField()}; }) {
    return CountFields<Layout, Fields..., AnyField>();
  } else {
    return sizeof...(Fields);
  }
}

template <class Layout>
auto TieFields(Layout& layout) {
  constexpr size_t count = CountFields<Layout>();
  static_assert(count >= 1 && count <= 9, "add a line below");
  if constexpr (count == 1) {
    auto& [a] = layout;
    return std::tie(a);
  } else if constexpr (count == 2) {
    auto& [a, b] = layout;
    return std::tie(a, b);
  } else if constexpr (count == 3) {
    auto& [a, b, c] = layout;
    return std::tie(a, b, c);
  } else if constexpr (count == 4) {
    auto& [a, b, c, d] = layout;
    return std::tie(a, b, c, d);
  } else if constexpr (count == 5) {
    auto& [a, b, c, d, e] = layout;
    return std::tie(a, b, c, d, e);
  } else if constexpr (count == 6) {
    auto& [a, b, c, d, e, f] = layout;
    return std::tie(a, b, c, d, e, f);
  } else if constexpr (count == 7) {
    auto& [a, b, c, d, e, f, g] = layout;
    return std::tie(a, b, c, d, e, f, g);
  } else if constexpr (count == 8) {
    auto& [a, b, c, d, e, f, g, h] = layout;
    return std::tie(a, b, c, d, e, f, g, h);
  } else {
    auto& [a, b, c, d, e, f, g, h, i] = layout;
    return std::tie(a, b, c, d, e, f, g, h, i);
  }
}

}  // namespace game
