#pragma once

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdint>
#include <span>
#include <thread>
#include <vector>

// The far end of one connection, which does just what the test says.
class TestServer {
 public:
  TestServer() : mListener(socket(AF_INET, SOCK_STREAM, 0)) {
    mAddress.sin_family = AF_INET;
    mAddress.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof(mAddress);
    bind(mListener, reinterpret_cast<sockaddr*>(&mAddress), size);
    listen(mListener, 4);
    getsockname(mListener, reinterpret_cast<sockaddr*>(&mAddress), &size);
  }
  ~TestServer() {
    Close();
    Refuse();
  }

  int Port() const { return ntohs(mAddress.sin_port); }
  bool Accept() {
    if (!Ready(mListener)) return false;
    Close();
    mPeer = accept(mListener, nullptr, nullptr);
    return true;
  }
  void Refuse() {
    if (mListener >= 0) close(mListener);
    mListener = -1;
  }
  void Write(std::span<const uint8_t> bytes) {
    EXPECT_EQ(send(mPeer, bytes.data(), bytes.size(), MSG_NOSIGNAL), ssize_t(bytes.size()));
  }
  // Fewer bytes when the client ends the connection or nothing comes for seconds.
  std::vector<uint8_t> Read(size_t count) {
    std::vector<uint8_t> bytes(count);
    size_t held = 0;
    while (held < count && Ready(mPeer)) {
      ssize_t more = recv(mPeer, bytes.data() + held, count - held, 0);
      if (more <= 0) break;
      held += more;
    }
    bytes.resize(held);
    return bytes;
  }
  void Close() {
    if (mPeer >= 0) close(mPeer);
    mPeer = -1;
  }

 private:
  static bool Ready(int socket) {
    pollfd wanted{socket, POLLIN, 0};
    return poll(&wanted, 1, 5000) == 1;
  }

  int mListener;
  int mPeer = -1;
  sockaddr_in mAddress{};
};

// Waits for what another thread does; false when it doesn't for seconds.
template <class Condition>
bool Eventually(Condition condition) {
  for (int i = 0; i < 5000; ++i) {
    if (condition()) return true;
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  return false;
}
