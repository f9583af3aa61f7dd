#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/Value.h"
#include "net/values/ObjID.h"

namespace game {

// One typed value. A getter gives the value only when it is of the getter's own kind, else the empty result;
// the only conversions are GetInt64 of an Int and the low half of an Int64 by GetInt.
class Var {
 public:
  using Payload = std::variant<std::monostate, bool, uint8_t, int16_t, int32_t, int64_t, float, double,
                               std::string, ObjID, std::vector<uint8_t>>;

  Var() = default;
  // A number takes the width that the type code names.
  Var(int32_t iType, const engine::Value& odata);

  READABLE int32_t Type() const;
  Var Clone() const;
  void Copy(const Var& other);

  void SetBool(bool value);
  void SetByte(uint8_t value);
  void SetWord(int16_t value);
  void SetInt(int32_t value);
  void SetInt64(int64_t value);
  void SetFloat(float value);
  void SetDouble(double value);
  void SetString(const std::string& value);
  void SetObject(const ObjID& value);
  void SetUserData(const std::vector<uint8_t>& value);

  bool GetBool() const;
  uint8_t GetByte() const;
  int16_t GetWord() const;
  int32_t GetInt() const;
  int64_t GetInt64() const;
  float GetFloat() const;
  double GetDouble() const;
  const std::string& GetString() const;
  ObjID GetObject() const;
  const std::vector<uint8_t>& GetUserData() const;

  READABLE engine::Value Data() const;
  void SetData(const engine::Value& value);  // a number takes the width that nType names

  static const Var zero;

  int32_t nType = 0;
  HIDDEN Payload payload;  // none for an absent text, too
};

inline const Var Var::zero;

}  // namespace game
