#pragma once

#include <asio/ip/tcp.hpp>
#include <mutex>
#include <optional>
#include <span>

#include "engine/core/Markers.h"

namespace game {

// Puts the texts of the script channel together, on the I/O thread, and keeps them for the main thread. A
// frame is the length of a text as a signed 32-bit number, lowest byte first, and the text.
class HIDDEN BaseAsyncSocket {
 public:
  static constexpr int kLongestFrame = 262144;

  virtual ~BaseAsyncSocket() = default;
  virtual void Start(const asio::ip::tcp::endpoint& /*ioEndPoint*/) {}
  virtual void Send(const std::string& /*data*/) {}
  virtual void SendCallback(const std::error_code& /*error*/) {}
  // Takes what has been received. Raises an Error for a frame of an impossible length; nothing may follow
  // then.
  virtual void ReceiveCallback(std::span<const uint8_t> received);

  std::optional<std::string> PopResponse();  // the oldest; nothing when there is none
  void AddResponse(std::string response);

 private:
  std::mutex mLock;
  std::deque<std::string> responses;
  std::string mLength;  // the bytes of a length so far
  std::string mFrame;
  int unreceiveLen = 0;         // what the frame still lacks
  bool isPackageSplit = false;  // a frame has begun
};

}  // namespace game
