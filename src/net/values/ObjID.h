#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/core/Value.h"

namespace game {

// The identity of a server object.
class ObjID {
 public:
  constexpr ObjID() = default;
  constexpr ObjID(uint32_t ident, uint32_t serial) : m_nIdent(ident), m_nSerial(serial) {}

  ObjID Clone() const;
  bool IsNull() const;
  bool EqualTo(const ObjID& other) const;
  bool Equals(const ObjID& other) const;
  bool Equals(const engine::Value& other) const;  // false for a value that is no identity
  friend constexpr bool operator==(const ObjID& a, const ObjID& b) {
    return a.m_nIdent == b.m_nIdent && a.m_nSerial == b.m_nSerial;
  }
  int32_t GetHashCode() const;

  // "ident-serial". FromString reads a text without a hyphen as the null identity and raises an Error for a
  // part that is no number.
  std::string ToString() const;
  static ObjID FromString(const std::string& text);

  static const ObjID zero;

  uint32_t m_nIdent = 0;
  uint32_t m_nSerial = 0;
};

inline constexpr ObjID ObjID::zero;

}  // namespace game

template <>
struct std::hash<game::ObjID> {
  // Both numbers reach the lowest bits, by which some maps choose the place.
  size_t operator()(const game::ObjID& id) const {
    const uint64_t mixed = (uint64_t(id.m_nIdent) << 32 | id.m_nSerial) * 0x9E3779B97F4A7C15;
    return mixed ^ mixed >> 32;
  }
};
