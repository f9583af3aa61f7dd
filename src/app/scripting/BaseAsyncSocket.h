#pragma once

#include <optional>
#include <span>

#include "net/socket/IPEndPoint.h"

namespace game {

// Puts the texts of the script channel together and keeps them until they are asked for. A frame is the
// length of a text as a signed 32-bit number, lowest byte first, and the text.
class BaseAsyncSocket : public Object {
 public:
  static constexpr int kLongestFrame = 262144;

  virtual void Start(const IPEndPoint& ioEndPoint);
  virtual void Send(const std::string& data);
  virtual void SendCallback(const std::string& error);
  // Takes what has been received. Raises an Error for a frame of an impossible length; nothing may follow
  // then.
  virtual void ReceiveCallback(std::span<const uint8_t> received);

  std::optional<std::string> PopResponse();  // the oldest; nothing when there is none
  void AddResponse(const std::string& response);

 protected:
  OPEN_TO_SCRIPTS;

  std::deque<std::string> responses;

 private:
  std::string mLength;  // the bytes of a length so far
  const std::string emptyArr = std::string(kLongestFrame, '\0');
  std::string dataArr = emptyArr;  // the frame so far, and zeros behind it
  int byteIndex = 0;               // where its next bytes go
  int packagelen = 0;              // the whole frame's
  int unreceiveLen = 0;            // what it still lacks
  bool isPackageSplit = false;     // a frame has begun
};

}  // namespace game
