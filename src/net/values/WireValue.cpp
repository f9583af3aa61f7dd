/*
 * Reads one value of a message into static storage and returns its address. ReadWireValue picks
 * the stream's reader and the Var setter that fit the code, and the template Read runs one after
 * the other. The switch and HasWireForm must cover the same codes. A caller that needs a value for
 * longer has to copy it before reading the next.
 */
#include "net/values/WireValue.h"

#include "net/codec/StreamByteReader.h"
#include "net/values/VarType.h"

namespace game {

bool HasWireForm(int32_t type) {
  // Relies on the codes from Byte, 2, to String, 8, having no gap.
  return (type >= VarType::Byte && type <= VarType::String) || type == VarType::Object;
}

template <class T, class Set>
static const Var* Read(StreamByteReader& ar, bool (StreamByteReader::*read)(T&), Set set) {
  // Each pair of reader and setter types gets its own static.
  static Var value;
  T payload;
  // The static still holds the previous value then, but the caller only sees null.
  if (!(ar.*read)(payload)) return nullptr;
  (value.*set)(payload);
  return &value;
}

const Var* ReadWireValue(StreamByteReader& ar, int32_t type) {
  switch (type) {
    case VarType::Byte:
      return Read(ar, &StreamByteReader::ReadUInt8, &Var::SetByte);
    case VarType::Word:
      return Read(ar, &StreamByteReader::ReadWord, &Var::SetWord);
    case VarType::Int:
      return Read(ar, &StreamByteReader::ReadInt32, &Var::SetInt);
    case VarType::Int64:
      return Read(ar, &StreamByteReader::ReadInt64, &Var::SetInt64);
    case VarType::Float:
      return Read(ar, &StreamByteReader::ReadFloat, &Var::SetFloat);
    case VarType::Double:
      return Read(ar, &StreamByteReader::ReadDouble, &Var::SetDouble);
    case VarType::Object:
      return Read(ar, &StreamByteReader::ReadObject, &Var::SetObject);
    case VarType::String: {
      static Var text(VarType::String, "");  // apart from the numbers, so that its memory serves again
      // Reads straight into the payload. That needs a string to be in there already, or std::get
      // would throw.
      return ar.ReadString(std::get<std::string>(text.payload)) ? &text : nullptr;
    }
    default:
      return nullptr;
  }
}

}  // namespace game
