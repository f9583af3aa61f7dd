/*
 * Sends what the player does in the game: speech, selections, move requests and custom messages.
 * The first two are plain lists of fields, while a move carries raw floats and a custom message
 * carries values that each follow a type code. Custom collects its arguments in mArguments, tests
 * them with CanWrite and only then writes them, since Write itself reports no unsuitable type.
 */
#include "app/log/LogManager.h"
#include "engine/core/Absent.h"
#include "net/messages/GlobalClineMsgId.h"
#include "net/sending/GameSender.h"
#include "net/values/VarType.h"

namespace game {

bool GameSender::Speech(const std::string& info) {
  return Send(GlobalClineMsgId::CLIENT_SPEECH, info);
}

bool GameSender::Select(const ObjID& object_ident, int32_t func_id) {
  return Send(GlobalClineMsgId::CLIENT_SELECT, object_ident, func_id);
}

// Values of 1, 10.0, 0.0 and 20.0 become mode 1, a count of 3 and 12 bytes of floats. An empty
// list sends nothing and is the one case in which ret receives a value.
bool GameSender::RequestMove(const VarList& args, VarList& ret) {
  if (args.GetCount() == 0) {
    ret.AddBool(false);
    return false;
  }
  std::vector<float> target;
  for (int32_t i = 1; i < args.GetCount(); ++i) target.push_back(args.GetFloat(i));
  std::span<const uint8_t> floats(reinterpret_cast<const uint8_t*>(target.data()), target.size() * 4);
  return Send(GlobalClineMsgId::CLIENT_REQUEST_MOVE, uint8_t(args.GetInt(0)), int16_t(target.size()), floats);
}

bool GameSender::Custom(int32_t iMsg, const ValueList& objects) {
  // The list is reused between calls. If AddAny refuses a value, the part already collected stays
  // until this line clears it next time.
  mArguments.Clear();
  for (const Value& object : objects)
    if (!mArguments.AddAny(object)) return false;
  TypedValues arguments{mArguments};
  if (!CanWrite(arguments)) {
    LogManager::LogError("Exception:", "custom message ", iMsg, " has an argument that can't be sent");
    return false;
  }
  // Needs a buffer of its own: Send fills m_buffer, and the fields mustn't lie in the memory being
  // written.
  std::span<const uint8_t> written = Fill(m_tempBuffer, uint8_t(VarType::Word), uint16_t(iMsg), arguments);
  // The custom id is itself a typed value and is counted: two arguments give 3. Values joined in
  // from a list count one by one.
  return Send(GlobalClineMsgId::CLIENT_CUSTOM, int16_t(1 + mArguments.GetCount()), written);
}

bool GameSender::CanWrite(const TypedValues& values) {
  for (int32_t i = values.start; i < values.list.GetCount(); ++i) {
    int32_t type = values.list.GetType(i);
    // Relies on the type codes from Bool to String being consecutive and all having a case in
    // Write; Object lies outside that range and is tested by itself.
    if ((type < VarType::Bool || type > VarType::String) && type != VarType::Object) return false;
    // A script may have put something else into a text.
    if (type == VarType::String && IsAbsent(values.list.m_Values[i].GetString())) return false;
  }
  return true;
}

void GameSender::Write(StreamByteWriter& message, const TypedValues& values) {
  // Writes the type code and returns the writer, so the value lands directly behind its code.
  auto code = [&](int32_t type) -> StreamByteWriter& {
    message.WriteUInt8(type);
    return message;
  };
  for (int32_t i = values.start; i < values.list.GetCount(); ++i) {
    const Var& value = values.list.m_Values[i];
    // There is no default: a type without a case would write nothing and leave the count ahead of
    // the values. CanWrite must therefore come first.
    switch (value.nType) {
      case VarType::Bool:  // the smaller numbers travel as 32 bits
        code(VarType::Int).WriteInt32(value.GetBool());
        break;
      case VarType::Byte:
        code(VarType::Int).WriteInt32(value.GetByte());
        break;
      case VarType::Word:
        code(VarType::Int).WriteInt32(value.GetWord());
        break;
      case VarType::Int:
        code(VarType::Int).WriteInt32(value.GetInt());
        break;
      case VarType::Int64:
        code(VarType::Int64).WriteInt64(value.GetInt64());
        break;
      case VarType::Float:
        code(VarType::Float).WriteFloat(value.GetFloat());
        break;
      case VarType::Double:
        code(VarType::Double).WriteDouble(value.GetDouble());
        break;
      case VarType::String:
        code(VarType::String).WriteString(value.GetString());
        break;
      case VarType::Object:
        code(VarType::Object).WriteObject(value.GetObject());
        break;
    }
  }
}

}  // namespace game
