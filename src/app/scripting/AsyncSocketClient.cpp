#include "app/scripting/AsyncSocketClient.h"

#include "app/log/LogManager.h"
#include "engine/core/Log.h"

namespace game {

void AsyncSocketClient::Start(const IPEndPoint& ioEndPoint) {
  PATCHABLE(this, ioEndPoint);
  curSocketStateObject = Make<SocketStateObject>();
  curSocketStateObject->Connect(ioEndPoint);
}

void AsyncSocketClient::Receive() {
  PATCHABLE(this);
  if (!curSocketStateObject) return;
  for (const std::string& fault : curSocketStateObject->TakeFaults()) SendCallback(fault);
  while (!mIsDamaged && curSocketStateObject->Receive()) {
    try {
      ReceiveCallback(curSocketStateObject->buffer);
    } catch (const std::exception& fault) {
      mIsDamaged = true;
      Log::Exception(fault);
    }
  }
}

void AsyncSocketClient::Send(const std::string& data) {
  PATCHABLE(this, data);
  if (data.size() + 4 > SocketStateObject::BufferSize)
    throw Error("a text of {} bytes is too long to send", data.size());
  std::vector<uint8_t>& frame = curSocketStateObject->sendBuffer;
  frame.clear();
  for (int i = 0; i < 4; ++i) frame.push_back(uint8_t(data.size() >> 8 * i));
  frame.insert(frame.end(), data.begin(), data.end());
  curSocketStateObject->Send();
}

void AsyncSocketClient::SendCallback(const std::string& error) {
  PATCHABLE(this, error);
  if (!error.empty()) LogManager::LogError(error);
}

void AsyncSocketClient::Close() {
  PATCHABLE(this);
  if (curSocketStateObject) curSocketStateObject->Dispose();
  responses.clear();
}

}  // namespace game
