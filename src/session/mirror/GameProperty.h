/*
 * Declares a thin holder around one Var, with typed getters and setters. Two naming styles reach
 * the same value and type code, so callers of either see the other's changes. The Var itself is a
 * public member, so code can also change it without going through a setter.
 */
#pragma once

#include "net/values/Var.h"

namespace game {

// The value of one property. Unlike a Var's, its typed getters give the value only for exactly their type.
class UNPATCHABLE GameProperty {
 public:
  GameProperty() = default;
  explicit GameProperty(const Var& prop);
  static const GameProperty zero;

  READABLE int32_t ValueType() const;
  int32_t getPropType() const;
  READABLE const Var& PropValue() const;
  void SetPropValue(const Var& val);
  const Var& getPropValue() const;
  void setPropValue(const Var& val);

  bool getPropValueBool() const;
  int32_t getPropValueByte() const;
  int32_t getPropValueInt() const;
  int64_t getPropValueInt64() const;
  float getPropValueFloat() const;
  double getPropValueDouble() const;
  const std::string& getPropValueString() const;
  ObjID getPropValueObject() const;

  void setPropValueBool(bool val);
  void setPropValueByte(uint8_t val);
  void setPropValueInt(int32_t val);
  void setPropValueInt64(int64_t val);
  void setPropValueFloat(float val);
  void setPropValueDouble(double val);
  void setPropValueString(const std::string& val);
  void setPropValueObject(const ObjID& val);

  Var propValue;
};

// Defined out here because the class is incomplete inside its own body; inline lets several
// sources include the definition.
inline const GameProperty GameProperty::zero;

}  // namespace game
