#pragma once

#include <span>
#include <vector>

#include "net/socket/IUserSockCallee.h"
#include "net/socket/TcpSock.h"

namespace game {

struct EventData;

// The connection to the game server at the level of bytes: it frames and enciphers what is sent, and puts
// together and deciphers what arrives. The callee hears of everything from ProcessMessage.
//
// To the server goes [i32 length of the rest][u32 serial][check number, message]. The serial is there, and
// what follows it enciphered, while GlobalData::QXEncode is on; the check number while QuorelEncode is. From
// the server always comes [i32 length of the rest][u32 serial][enciphered message].
class UserSock : public TcpSock {
 public:
  explicit UserSock(const Own<IUserSockCallee>& callee = nullptr);
  UserSock(const Own<IUserSockCallee>& callee, const std::string& addr, int32_t port);

  IUserSockCallee* GetSockCallee() const;

  // Begins to connect; false while the socket is in use or when it fails at once.
  bool Open(const std::string& addr, int32_t port);
  bool Open();    // to the destination that it was made with or had last
  bool Attach();  // tells the callee again that it is connected, or else that the connect has failed
  // False when the socket is closed or has failed. Messages leave in the order in which they were given,
  // those given while connecting once it is done.
  bool Send(std::span<const uint8_t> message);
  bool Send(std::span<const uint8_t> data, int32_t size);  // its first bytes
  // Sends bytes as they are, in no frame.
  bool SendPlain(const std::vector<uint8_t>& bytes);
  // Drops what was received and not delivered. The callee hears of the close with the next ProcessMessage.
  bool Close(bool bShutDown);

  // Tells of sends and errors, and then of one event or, when there is none, hands on all messages that have
  // arrived.
  void ProcessMessage();
  // Takes bytes from the server and hands on the messages that they complete.
  void ReceiveDataByLen(std::span<const uint8_t> bytes);
  void ReceiveDataByLen(std::span<const uint8_t> data, int32_t size);

 private:
  OPEN_TO_SCRIPTS;

  bool SendData(std::span<const uint8_t> data);  // in its frame
  bool IsOpen() const;                           // or about to be
  void ForgetReceived();
  void Deliver(const EventData& event);
  uint32_t CheckNumber();

  READABLE bool mbConnected() const { return IsOpen(); }
  READABLE std::vector<uint8_t> m_RecvBuf() const;  // the bytes that await the rest of their frame
  READABLE int32_t m_nRecvCount() const { return int32_t(mReceived.size() - mRead); }

  Own<IUserSockCallee> m_Callee;
  HIDDEN std::vector<uint8_t> mReceived;  // the first mRead are done with
  HIDDEN size_t mRead = 0;
  std::vector<uint8_t> mTempBytes;  // the last message, deciphered
  uint32_t MsgIdInc = 0;
};

}  // namespace game
