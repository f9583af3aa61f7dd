/*
 * Puts a main-thread face on a TcpLink: queries, connects and shutdowns go straight to the link,
 * which holds the state of the connection, while what happens there comes back through
 * m_AsyncEvent for the derived sockets to read.
 */
#include "net/socket/TcpSock.h"

#include "net/socket/IPEndPointTool.h"
#include "net/socket/TcpLink.h"

namespace game {

// The link keeps a reference to the event queue, so m_AsyncEvent has to stay declared before
// mLink.
TcpSock::TcpSock() : mLink(std::make_shared<TcpLink>(*m_AsyncEvent)) {}

TcpSock::~TcpSock() {
  mLink->Close(true);
}

TcpSock* TcpSock::GetSocket() {
  return mLink->HasSocket() ? this : nullptr;
}

std::string TcpSock::GetDestAddr() const {
  return mLink->Destination().Address;
}

int32_t TcpSock::GetDestPort() const {
  return mLink->Destination().Port;
}

SockState TcpSock::GetSockState() const {
  return mLink->State();
}

int32_t TcpSock::GetSockError() const {
  return mLink->LastError();
}

std::string TcpSock::GetLocalAddr() const {
  return mLink->Local().Address;
}

int32_t TcpSock::GetLocalPort() const {
  return mLink->Local().Port;
}

std::string TcpSock::GetRemoteAddr() const {
  return mLink->Remote().Address;
}

int32_t TcpSock::GetRemotePort() const {
  return mLink->Remote().Port;
}

bool TcpSock::Connected() const {
  return GetSockState() == SockState::Connected;
}

bool TcpSock::VerifyConnect() const {
  return Connected();
}

bool TcpSock::Shut() {
  mLink->Shut();
  return true;
}

bool TcpSock::StartConnect(const std::string& addr, int32_t port) {
  // An empty address takes the port from the last destination too; the one given is then ignored.
  IPEndPoint destination = addr.empty() ? mLink->Destination() : IPEndPoint{addr, port};
  return mLink->Connect(destination, IPEndPointTool::GetIPEndPoint(destination.Address, destination.Port));
}

}  // namespace game
