#include "net/values/Var.h"

#include "engine/core/Absent.h"
#include "engine/core/ValueConversion.h"
#include "net/values/VarType.h"

namespace game {

template <class T>
static const T& Read(const Var::Payload& data) {
  static const T none{};
  const T* value = std::get_if<T>(&data);
  return value ? *value : none;
}

static Var::Payload NumberOf(int32_t type, const Value& value) {
  switch (type) {
    case VarType::Byte:
      return value.As<uint8_t>();
    case VarType::Word:
      return value.As<int16_t>();
    case VarType::Int64:
      return value.As<int64_t>();
    case VarType::Float:
      return value.As<float>();
    case VarType::Double:
      return value.As<double>();
    default:
      return value.As<int32_t>();
  }
}

static Var::Payload PayloadOf(int32_t type, const Value& value) {
  switch (value.GetKind()) {
    case Value::Kind::Bool:
      return value.AsBool();
    case Value::Kind::Int:
    case Value::Kind::Float:
    case Value::Kind::Double:
      return NumberOf(type, value);
    case Value::Kind::Text:
      return value.AsText();
    case Value::Kind::List:
      return value.As<std::vector<uint8_t>>();
    case Value::Kind::Struct:
      return value.As<ObjID>();
    default:
      return {};
  }
}

Var::Var(int32_t iType, const Value& odata) : nType(iType), Data(PayloadOf(iType, odata)) {}

int32_t Var::Type() const {
  return nType;
}

Var Var::Clone() const {
  return *this;
}

void Var::Copy(const Var& other) {
  *this = other;
}

void Var::SetBool(bool value) {
  nType = VarType::Bool;
  Data = value;
}

void Var::SetByte(uint8_t value) {
  nType = VarType::Byte;
  Data = value;
}

void Var::SetWord(int16_t value) {
  nType = VarType::Word;
  Data = value;
}

void Var::SetInt(int32_t value) {
  nType = VarType::Int;
  Data = value;
}

void Var::SetInt64(int64_t value) {
  nType = VarType::Int64;
  Data = value;
}

void Var::SetFloat(float value) {
  nType = VarType::Float;
  Data = value;
}

void Var::SetDouble(double value) {
  nType = VarType::Double;
  Data = value;
}

void Var::SetString(const std::string& value) {
  nType = VarType::String;
  Data = value;
}

void Var::SetObject(const ObjID& value) {
  nType = VarType::Object;
  Data = value;
}

void Var::SetUserData(const std::vector<uint8_t>& value) {
  nType = VarType::UserData;
  Data = value;
}

bool Var::GetBool() const {
  return Read<bool>(Data);
}

uint8_t Var::GetByte() const {
  return Read<uint8_t>(Data);
}

int16_t Var::GetWord() const {
  return Read<int16_t>(Data);
}

int32_t Var::GetInt() const {
  return nType == VarType::Int64 ? int32_t(Read<int64_t>(Data)) : Read<int32_t>(Data);
}

int64_t Var::GetInt64() const {
  return nType == VarType::Int ? Read<int32_t>(Data) : Read<int64_t>(Data);
}

float Var::GetFloat() const {
  return Read<float>(Data);
}

double Var::GetDouble() const {
  return Read<double>(Data);
}

const std::string& Var::GetString() const {
  bool isOther = !std::holds_alternative<std::string>(Data) && !std::holds_alternative<std::monostate>(Data);
  return isOther ? kAbsentText : Read<std::string>(Data);
}

ObjID Var::GetObject() const {
  return nType == VarType::Object ? Read<ObjID>(Data) : ObjID::zero;
}

const std::vector<uint8_t>& Var::GetUserData() const {
  auto* bytes = std::get_if<std::vector<uint8_t>>(&Data);
  return bytes ? *bytes : kAbsentBytes;
}

}  // namespace game
