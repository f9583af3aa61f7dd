#pragma once

#include <memory>
#include <string>

#include "net/socket/AsyncEvent.h"
#include "net/socket/SockState.h"

namespace game {

class TcpLink;

// What the game socket and the text socket have in common: one TCP connection at a time, which ends with the
// socket. For the main thread; the connection itself works on the I/O thread.
class TcpSock : public engine::Object {
 public:
  ~TcpSock() override;

  TcpSock* GetSocket();  // itself, from an open to the close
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
  TcpSock();
  bool StartConnect(const std::string& addr, int32_t port);  // without an address, to the last destination

  OPEN_TO_SCRIPTS;

  const Own<AsyncEvent> m_AsyncEvent = Make<AsyncEvent>();  // what the I/O thread has for this socket
  const std::shared_ptr<TcpLink> mLink;

 private:
  // The state that patches of a socket read; the I/O thread has it.
  READABLE TcpSock* m_Socket() { return GetSocket(); }
  READABLE std::string m_sAddr() const { return GetDestAddr(); }
  READABLE int32_t m_nPort() const { return GetDestPort(); }
  READABLE int32_t m_nError() const { return GetSockError(); }
  READABLE SockState m_State() const { return GetSockState(); }
};

}  // namespace game
