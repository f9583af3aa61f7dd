#include "app/scripting/BaseAsyncSocket.h"

#include "engine/core/Error.h"

namespace game {

void BaseAsyncSocket::Start(const IPEndPoint& ioEndPoint) {
  PATCHABLE(this, ioEndPoint);
}

void BaseAsyncSocket::Send(const std::string& data) {
  PATCHABLE(this, data);
}

void BaseAsyncSocket::SendCallback(const std::string& error) {
  PATCHABLE(this, error);
}

void BaseAsyncSocket::ReceiveCallback(std::span<const uint8_t> received) {
  PATCHABLE(this, received);
  auto take = [&](std::string& target, size_t most) {
    size_t count = std::min(most, received.size());
    target.append(reinterpret_cast<const char*>(received.data()), count);
    received = received.subspan(count);
    return int(count);
  };
  while (!received.empty()) {
    if (!isPackageSplit) {
      take(mLength, 4 - mLength.size());
      if (mLength.size() < 4) return;
      packagelen = 0;
      for (int i = 0; i < 4; ++i) packagelen |= int(uint8_t(mLength[i])) << 8 * i;
      if (packagelen < 0 || packagelen > kLongestFrame)
        throw Error("the script channel announced a text of {} bytes", packagelen);
      unreceiveLen = packagelen;
      mLength.clear();
      isPackageSplit = true;
    }
    unreceiveLen -= take(dataArr, unreceiveLen);
    if (unreceiveLen > 0) return;
    isPackageSplit = false;
    AddResponse(std::exchange(dataArr, {}));
  }
}

std::optional<std::string> BaseAsyncSocket::PopResponse() {
  PATCHABLE(this);
  if (responses.empty()) return std::nullopt;
  std::string oldest = std::move(responses.front());
  responses.pop_front();
  return oldest;
}

void BaseAsyncSocket::AddResponse(const std::string& response) {
  PATCHABLE(this, response);
  responses.push_back(response);
}

int BaseAsyncSocket::byteIndex() const {
  PATCHABLE(this);
  return int(dataArr.size());
}

std::string BaseAsyncSocket::emptyArr() const {
  PATCHABLE(this);
  return std::string(kLongestFrame, '\0');
}

}  // namespace game
