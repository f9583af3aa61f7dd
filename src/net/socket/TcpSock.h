#pragma once

#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <system_error>
#include <vector>

#include "engine/core/Markers.h"
#include "net/socket/AsyncEvent.h"
#include "net/socket/SockState.h"

namespace game {

// What the game socket and the text socket have in common: one TCP connection at a time, which is connected,
// written and read on the I/O thread. A socket is made by std::make_shared, since work in progress looks
// whether it is still there; with its last user the connection ends.
class HIDDEN TcpSock : public std::enable_shared_from_this<TcpSock> {
 public:
  class Connection;

  TcpSock() = default;
  TcpSock(const TcpSock&) = delete;
  TcpSock& operator=(const TcpSock&) = delete;
  virtual ~TcpSock();

  std::shared_ptr<Connection> GetSocket() const;  // null before an open and after a close
  std::string GetDestAddr() const;
  int32_t GetDestPort() const;
  SockState GetSockState() const;
  int32_t GetSockError() const;  // of the last failure, as Windows numbers them; 0 after an open
  std::string GetLocalAddr() const;
  int32_t GetLocalPort() const;
  std::string GetRemoteAddr() const;
  int32_t GetRemotePort() const;
  bool Connected() const;
  bool VerifyConnect() const;

  // Ends both directions of a connection; it closes when the server has noticed.
  bool Shut();

 protected:
  bool StartConnect(std::string addr, int32_t port);  // without an address, to the last destination
  // Sends after everything that was given before; false without a connection, made or in the making.
  bool StartSend(std::vector<uint8_t> bytes);
  bool EndConnection(bool shutdown);
  bool AnnounceAgain();    // notes a connect if it is connected, else a failed one
  void ResumeReceiving();  // after OnReceived has paused it; the caller holds mLock

  // The state has changed by itself or by a call, on either thread. Called under mLock: it only takes a note.
  virtual void NoteEvent(e_SocketEvent) {}
  // The I/O thread reports, without the lock. The socket may have been closed by then.
  virtual void OnConnectEnded(bool /*connected*/) {}
  virtual bool OnReceived(const Connection& from, std::span<const uint8_t> bytes) = 0;  // false pauses
  virtual void OnSent(size_t /*size*/) {}
  virtual void OnEnded() {}  // by the server or by an error
  virtual void OnError(int32_t /*code*/, const std::string& /*text*/) {}

  bool IsCurrent(const Connection& connection) const { return m_Socket.get() == &connection; }

  mutable std::mutex mLock;
  std::string m_sAddr;
  int32_t m_nPort = 0;

 private:
  struct EndPoint {
    std::string address;
    int32_t port = 0;
  };

  // What the connection reports, on the I/O thread. False ends its work.
  bool ConnectEnded(const Connection& connection, std::error_code error, EndPoint local, EndPoint remote);
  void SendEnded(const Connection& connection, std::error_code error, size_t size);
  bool ReceiveEnded(const Connection& connection, std::error_code error, std::span<const uint8_t> bytes);

  void Lost(const Connection& connection, std::error_code error);
  void ReportError(std::error_code error);
  std::shared_ptr<Connection> Release();

  std::shared_ptr<Connection> m_Socket;
  SockState m_State = SockState::Idle;
  int32_t m_nError = 0;
  EndPoint mLocal, mRemote;
};

}  // namespace game
