/*
 * Keeps a value as a type code and a variant payload. The typed setters write both, while the
 * constructor and SetData take a loose Value and fit its payload to a given code. The getters go
 * by the alternative that the payload holds, and some by the code too, so a mismatch gives an
 * empty result instead of an exception.
 */
#include "net/values/Var.h"

#include "engine/core/Absent.h"
#include "engine/core/ValueConversion.h"
#include "net/values/VarType.h"

namespace game {

template <class T>
static const T& Read(const Var::Payload& data) {
  // Static, because the caller gets a reference that must outlive this call.
  static const T none{};
  const T* value = std::get_if<T>(&data);
  return value ? *value : none;
}

// The width matters later, as the getters look for one exact alternative: a 5 stored under Byte is
// a uint8_t, and GetInt gives 0 for it.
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

// The kind of the value decides here, and the type code counts for numbers alone. A text given
// under the code Int is still stored as a text.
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
    // Leaves the payload at std::monostate, which Data turns into an empty Value.
    default:
      return {};
  }
}

Var::Var(int32_t iType, const Value& odata) : nType(iType), payload(PayloadOf(iType, odata)) {}

int32_t Var::Type() const {
  return nType;
}

Value Var::Data() const {
  if (std::holds_alternative<std::monostate>(payload)) return {};
  return std::visit([](const auto& data) { return ToValue(data); }, payload);
}

void Var::SetData(const Value& value) {
  payload = PayloadOf(nType, value);
}

Var Var::Clone() const {
  return *this;
}

void Var::Copy(const Var& other) {
  *this = other;
}

void Var::SetBool(bool value) {
  nType = VarType::Bool;
  payload = value;
}

void Var::SetByte(uint8_t value) {
  nType = VarType::Byte;
  payload = value;
}

void Var::SetWord(int16_t value) {
  nType = VarType::Word;
  payload = value;
}

void Var::SetInt(int32_t value) {
  nType = VarType::Int;
  payload = value;
}

void Var::SetInt64(int64_t value) {
  nType = VarType::Int64;
  payload = value;
}

void Var::SetFloat(float value) {
  nType = VarType::Float;
  payload = value;
}

void Var::SetDouble(double value) {
  nType = VarType::Double;
  payload = value;
}

void Var::SetString(const std::string& value) {
  nType = VarType::String;
  if (IsAbsent(value)) {
    // The code stays String, so the entry still counts as a text, just without one.
    payload = {};
  } else {
    // If the payload already holds a string, this assigns into it and can use its memory again.
    // VarList::TextEntry relies on that.
    payload = value;
  }
}

void Var::SetObject(const ObjID& value) {
  nType = VarType::Object;
  payload = value;
}

void Var::SetUserData(const std::vector<uint8_t>& value) {
  // Compares addresses, so an ordinary empty array is accepted. The Error comes before any change,
  // and the old value stays.
  if (&value == &kAbsentBytes) throw Error("there are no bytes");
  nType = VarType::UserData;
  payload = value;
}

bool Var::GetBool() const {
  return Read<bool>(payload);
}

uint8_t Var::GetByte() const {
  return Read<uint8_t>(payload);
}

int16_t Var::GetWord() const {
  return Read<int16_t>(payload);
}

int32_t Var::GetInt() const {
  // Keeps the low 32 bits: an Int64 of 4294967301 gives 5.
  return nType == VarType::Int64 ? int32_t(Read<int64_t>(payload)) : Read<int32_t>(payload);
}

int64_t Var::GetInt64() const {
  return nType == VarType::Int ? Read<int32_t>(payload) : Read<int64_t>(payload);
}

float Var::GetFloat() const {
  return Read<float>(payload);
}

double Var::GetDouble() const {
  return Read<double>(payload);
}

const std::string& Var::GetString() const {
  bool isNone = std::holds_alternative<std::monostate>(payload);
  // An absent text reads as an empty one here, and kAbsentText is for payloads of another kind.
  // VarList::TextAt differs: it gives kAbsentText for both.
  return isNone || std::holds_alternative<std::string>(payload) ? Read<std::string>(payload) : kAbsentText;
}

ObjID Var::GetObject() const {
  // Checks the code as well, since PayloadOf can store an ObjID under any code.
  return nType == VarType::Object ? Read<ObjID>(payload) : ObjID::zero;
}

const std::vector<uint8_t>& Var::GetUserData() const {
  auto* bytes = std::get_if<std::vector<uint8_t>>(&payload);
  return bytes && nType == VarType::UserData ? *bytes : kAbsentBytes;
}

}  // namespace game
