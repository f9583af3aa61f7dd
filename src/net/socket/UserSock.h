#pragma once

#include <deque>
#include <span>
#include <vector>

#include "net/socket/IUserSockCallee.h"
#include "net/socket/TcpSock.h"

namespace game {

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
  HIDDEN void SendQueued();                      // once it is connected
  HIDDEN bool HandOnMessage();                   // the first that was received, once it is whole
  HIDDEN void DropFrame();                       // of the message that was handed on
  void ForgetReceived();
  void Deliver(const EventData& event);
  uint32_t CheckNumber();
  READABLE static const std::string& pEncodeRec();  // the characters of the check numbers

  READABLE bool mbConnected() const { return IsOpen(); }
  // The callee is at work with what these lead to, so scripts only read them.
  READABLE const std::vector<uint8_t>& m_RecvBuf() const { return mReceived; }
  READABLE int32_t m_nRecvCount() const { return int32_t(mReceivedCount); }
  READABLE const std::vector<uint8_t>& mRevBytes() const { return mRest; }
  READABLE const std::vector<uint8_t>& mTempBytes() const { return mMessage; }
  READABLE const std::vector<uint8_t>& mSerinoBytes() const { return mSerial; }

  // These only grow, so that steady traffic allocates nothing.
  static constexpr size_t kBufferSize = 10240;
  HIDDEN std::vector<uint8_t> mReceived = std::vector<uint8_t>(kBufferSize);
  HIDDEN std::vector<uint8_t> mRest = std::vector<uint8_t>(kBufferSize);     // changes places with mReceived
  HIDDEN std::vector<uint8_t> mMessage = std::vector<uint8_t>(kBufferSize);  // the last one, deciphered
  HIDDEN std::vector<uint8_t> mSerial = std::vector<uint8_t>(4);             // its frame's
  HIDDEN size_t mReceivedCount = 0;
  HIDDEN size_t mFrameSize = 0;  // of the message that the callee is reading; 0 while he isn't
  std::deque<std::vector<uint8_t>> m_SendQueue;  // the messages given while connecting
  Own<IUserSockCallee> m_Callee;
  uint32_t MsgIdInc = 0;
};

}  // namespace game
