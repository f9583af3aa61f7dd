#pragma once

#include <cstdint>
#include <memory>
#include <mutex>
#include <optional>
#include <span>
#include <string>
#include <system_error>
#include <vector>

#include "engine/core/Markers.h"
#include "net/socket/IPEndPoint.h"
#include "net/socket/SockState.h"

namespace game {

class AsyncEvent;

// The half of a TcpSock that both threads use: one TCP connection at a time, which is connected, written and
// read on the I/O thread. What happens to it waits in `events` for the main thread, which calls all public
// operations. Made by std::make_shared, since work in progress looks whether it is still there. Whoever made
// it closes it before `events` go.
class HIDDEN TcpLink : public std::enable_shared_from_this<TcpLink> {
 public:
  // A send that has ended, or an error.
  struct Report {
    int32_t sent = 0;   // bytes; 0 for one that failed
    int32_t error = 0;  // as Windows numbers them
    std::string text;   // of an error
  };

  explicit TcpLink(AsyncEvent& events) : mEvents(events) {}
  TcpLink(const TcpLink&) = delete;
  TcpLink& operator=(const TcpLink&) = delete;

  // To the end point by which the destination can be reached. False while there is a connection, or when it
  // fails at once.
  bool Connect(const IPEndPoint& destination, const std::optional<IPEndPoint>& reachable);
  // Sends after everything that was given before; false without a connection, made or in the making.
  bool Send(std::vector<uint8_t> bytes);
  void Close(bool shutdown);  // and drops what has arrived
  void Shut();                // ends both directions; it closes when the server has noticed
  bool AnnounceAgain();       // raises a connect event if it is connected, else that of a failed one

  void TakeMore();  // a server that sends faster than this is called has to wait
  std::vector<Report> TakeReports();

  SockState State() const;
  bool HasSocket() const;  // from a connect to its close
  int32_t LastError() const;
  IPEndPoint Destination() const;
  IPEndPoint Local() const;
  IPEndPoint Remote() const;
  void SetDestination(const IPEndPoint& destination);

 private:
  class Connection;

  // What the connection reports, on the I/O thread. False ends its work.
  bool ConnectEnded(const Connection& connection, std::error_code error, IPEndPoint local, IPEndPoint remote);
  void SendEnded(const Connection& connection, std::error_code error, size_t size);
  bool ReceiveEnded(const Connection& connection, std::error_code error, std::span<const uint8_t> bytes);

  void Lost(const Connection& connection, std::error_code error);
  void ReportError(std::error_code error);
  std::shared_ptr<Connection> Release();
  void DropReceived();
  void AnnounceConnect(bool connected);
  bool IsCurrent(const Connection& connection) const { return mConnection.get() == &connection; }

  mutable std::mutex mLock;  // for all below but the events, which have their own
  std::shared_ptr<Connection> mConnection;
  SockState mState = SockState::Idle;
  int32_t mError = 0;
  IPEndPoint mDestination, mLocal, mRemote;
  std::vector<Report> mReports;
  int mBuffersSinceTick = 0;
  AsyncEvent& mEvents;
};

}  // namespace game
