#include "app/scripting/AsyncSocketClient.h"

#include <asio/write.hpp>

#include "app/log/LogManager.h"
#include "engine/core/Log.h"
#include "net/socket/IoThread.h"

namespace game {

// What is under way keeps the connection, but not the client: with that it ends.
AsyncSocketClient::~AsyncSocketClient() {
  Close();
}

void AsyncSocketClient::Start(const asio::ip::tcp::endpoint& ioEndPoint) {
  auto socket = std::make_shared<asio::ip::tcp::socket>(IoThread::Context());
  curSocketStateObject = std::make_shared<SocketStateObject>(socket);
  socket->async_connect(ioEndPoint, [weak = weak_from_this(), socket](const std::error_code& error) {
    std::shared_ptr<AsyncSocketClient> self = weak.lock();
    if (!self) return;
    if (error) return LogManager::LogError(error.message());
    self->Receive();
  });
}

void AsyncSocketClient::Receive() {
  std::shared_ptr<SocketStateObject> state = curSocketStateObject;
  state->workSocket->async_receive(
      asio::buffer(state->buffer),
      [weak = weak_from_this(), state](const std::error_code& error, size_t size) {
        std::shared_ptr<AsyncSocketClient> self = weak.lock();
        if (!self) return;
        if (error || size == 0) return state->Dispose();
        try {
          self->ReceiveCallback({state->buffer.data(), size});
        } catch (const std::exception& fault) {
          return Log::Exception(fault);
        }
        self->Receive();
      });
}

void AsyncSocketClient::Send(const std::string& data) {
  std::shared_ptr<SocketStateObject> state = curSocketStateObject;
  if (data.size() + 4 > SocketStateObject::BufferSize)
    throw Error("a text of {} bytes is too long to send", data.size());
  state->sendBuffer.clear();
  for (int i = 0; i < 4; ++i) state->sendBuffer.push_back(uint8_t(data.size() >> 8 * i));
  state->sendBuffer.insert(state->sendBuffer.end(), data.begin(), data.end());
  asio::async_write(*state->workSocket, asio::buffer(state->sendBuffer),
                    [weak = weak_from_this(), state](const std::error_code& error, size_t) {
                      if (std::shared_ptr<AsyncSocketClient> self = weak.lock()) self->SendCallback(error);
                    });
}

void AsyncSocketClient::SendCallback(const std::error_code& error) {
  if (error) LogManager::LogError(error.message());
}

void AsyncSocketClient::Close() {
  if (curSocketStateObject) curSocketStateObject->Dispose();
}

}  // namespace game
