#include "app/scripting/SocketStateObject.h"

#include <asio/post.hpp>

#include "net/socket/IoThread.h"

namespace game {

void SocketStateObject::Dispose() {
  asio::post(IoThread::Context(), [socket = workSocket] {
    std::error_code ignored;
    socket->close(ignored);
  });
}

}  // namespace game
