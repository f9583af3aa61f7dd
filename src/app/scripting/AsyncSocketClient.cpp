#include "app/scripting/AsyncSocketClient.h"

#include "app/log/LogManager.h"
#include "engine/core/Log.h"
#include "net/codec/FirstBytes.h"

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
  while (!mIsDamaged) {
    int size = curSocketStateObject->Receive();
    if (size == 0) return;
    try {
      ReceiveCallback(FirstBytes(std::span(std::as_const(curSocketStateObject->buffer)), size));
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
  frame.resize(SocketStateObject::BufferSize);
  for (int i = 0; i < 4; ++i) frame[i] = uint8_t(data.size() >> 8 * i);
  std::ranges::copy(data, frame.begin() + 4);
  curSocketStateObject->Send(int(data.size()) + 4);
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
