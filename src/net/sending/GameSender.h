#pragma once

#include "net/codec/StreamByteWriter.h"
#include "net/socket/UserSock.h"
#include "net/values/VarList.h"

namespace game {

class GameReceiver;

// Builds every message that the client sends to the game server and hands it to the socket. An operation is
// true when its message was sent or queued. For the main thread.
class GameSender : public Object {
 public:
  static constexpr int32_t OUTER_PROTOCOL_VERSION = 768;

  GameSender();
  void SetSocket(const Own<UserSock>& socket);
  void SetReceiver(GameReceiver* receiver);

  // The token frame that opens an enciphered connection, sent once on each.
  bool TokenSended() const;
  void ResetToken();
  void SendToken();
  // Masks the token on its way: the release's own, looked up when needed, unless another is set.
  READABLE uint32_t g_encode_key() const;
  void Setg_encode_key(uint32_t value);

  // Login (GameSenderLogin.cpp). The password of the two Login forms isn't sent: login_string stands for it.
  bool LoginByString(const std::string& account, const std::string& login_string,
                     const std::string& device_uid);
  bool Login(const std::string& account, const std::string& password, const std::string& device_uid);
  bool Login(const std::string& account, const std::string& password, const std::string& device_uid,
             int32_t login_type, const std::string& login_str);
  bool LoginByShield(const std::string& account, const std::string& password, const std::string& login_string,
                     const std::string& device_uid);
  bool LoginVerify(const std::string& account, const std::string& password, const std::string& verify,
                   const std::string& device_uid);
  bool LoginByQR(const std::string& device_uid);
  bool LoginReconnect(const std::string& account, const std::string& token, const std::string& device_uid);
  bool LoginFightServer(const std::string& account, const std::string& token, const std::string& device_uid,
                        const std::string& regionalSymbol);

  // Roles (GameSenderRole.cpp). The values of a new role begin with its index and its name.
  bool CreateRole(const VarList& args);
  bool CreateTempRole(const VarList& args, int32_t tempValue);
  bool ChooseRole(const std::string& role_name);
  bool CheckedRole();
  bool ReviveRole(const std::string& role_name);
  bool DeleteRole(const std::string& role_name);

  // The session (GameSenderSession.cpp)
  bool ClientReady();
  bool ClientRetEncode();
  bool GetWorldInfo(int32_t type);
  bool GetWorldInfo2(int32_t type, const std::string& info);
  bool SendBeat();
  bool SendTracert(int32_t uType);
  // The clock of the trace messages: milliseconds, modulo 2^28.
  static uint32_t TraceClock();

  // Play (GameSenderPlay.cpp)
  bool Speech(const std::string& info);
  bool Select(const ObjID& object_ident, int32_t func_id);
  bool RequestMove(const VarList& args, VarList& ret);  // a mode and then floats
  // A custom message: numbers, texts and identities, and value lists, whose values join in. A whole number
  // goes as 32 bits when it fits; a value list keeps the types of its values.
  bool Custom(int32_t iMsg, const ValueList& objects);

 protected:
  virtual bool Deliver(std::span<const uint8_t> message);  // to the socket

 private:
  OPEN_TO_SCRIPTS;

  // A message is its id and then its fields.
  template <class... Fields>
  bool Send(int32_t id, const Fields&... fields) {
    return Deliver(Fill(m_buffer, uint8_t(id), fields...));
  }
  // The fields one behind the other, each in the wire form of its type. A buffer that is too short grows.
  template <class... Fields>
  static std::span<const uint8_t> Fill(std::vector<uint8_t>& buffer, const Fields&... fields) {
    StreamByteWriter& writer = StreamByteWriter::Load(buffer);
    (Write(writer, fields), ...);
    std::span<const uint8_t> written = writer.GetData().first(writer.GetLength());
    if (written.size() > buffer.size()) buffer.assign(written.begin(), written.end());
    return std::span(buffer).first(written.size());
  }
  static void Write(StreamByteWriter& message, int32_t value) { message.WriteInt32(value); }
  static void Write(StreamByteWriter& message, uint32_t value) { message.WriteUInt32(value); }
  static void Write(StreamByteWriter& message, int16_t value) { message.WriteInt16(value); }
  static void Write(StreamByteWriter& message, uint16_t value) { message.WriteUInt16(value); }
  static void Write(StreamByteWriter& message, uint8_t value) { message.WriteUInt8(value); }
  static void Write(StreamByteWriter& message, const std::string& value) {
    IsAbsent(value) ? message.WriteString("") : message.WriteString(value);  // servers know no absent texts
  }
  static void Write(StreamByteWriter& message, const ObjID& value) { message.WriteObject(value); }
  static void Write(StreamByteWriter& message, std::span<const uint8_t> bytes) {
    message.WriteUserDataNoLen(bytes);
  }

  // The values of a list from `start` on, each behind its type code.
  struct TypedValues {
    const VarList& list;
    int32_t start = 0;
  };
  static void Write(StreamByteWriter& message, const TypedValues& values);
  static bool CanWrite(const TypedValues& values);  // whether each has a wire form
  bool SendRole(const VarList& args, uint8_t tempValue);
  std::string TableMd5(std::string (GameReceiver::*table)() const) const;

  Own<UserSock> m_sender;
  Ref<GameReceiver> mRecver;
  std::vector<uint8_t> m_buffer = std::vector<uint8_t>(1024);      // the message being built
  std::vector<uint8_t> m_tempBuffer = std::vector<uint8_t>(1024);  // a custom message's id and arguments
  std::vector<uint8_t> varifyByShield = std::vector<uint8_t>(16);
  VarList mArguments;  // of the custom message being built
  std::optional<uint32_t> mEncodeKey;
  bool m_TokenSended = false;
  uint32_t uSerial = 0;
};

using IGameSender = GameSender;

}  // namespace game
