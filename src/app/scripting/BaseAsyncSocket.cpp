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
  auto take = [&](int most) {
    std::span<const uint8_t> bytes = received.first(std::min(received.size(), size_t(std::max(most, 0))));
    received = received.subspan(bytes.size());
    return std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size());
  };
  while (!received.empty()) {
    if (!isPackageSplit) {
      mLength += take(4 - int(mLength.size()));
      if (mLength.size() < 4) return;
      packagelen = 0;
      for (int i = 0; i < 4; ++i) packagelen |= int(uint8_t(mLength[i])) << 8 * i;
      if (packagelen < 0 || packagelen > kLongestFrame)
        throw Error("the script channel announced a text of {} bytes", packagelen);
      mLength.clear();
      dataArr = emptyArr;
      byteIndex = 0;
      unreceiveLen = packagelen;
      isPackageSplit = true;
    }
    std::string_view part = take(unreceiveLen);
    dataArr.replace(byteIndex, part.size(), part);
    byteIndex += int(part.size());
    unreceiveLen -= int(part.size());
    if (unreceiveLen > 0) return;
    isPackageSplit = false;
    AddResponse(dataArr.substr(0, packagelen));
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

}  // namespace game
