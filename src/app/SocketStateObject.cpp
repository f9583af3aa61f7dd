/*
 * Closes the socket on the I/O thread rather than on the caller's.
 */
#include "app/SocketStateObject.h"

#include <asio/post.hpp>

#include "net/IoThread.h"

namespace game {

void SocketStateObject::Dispose() {
  // The handler holds its own copy of workSocket and not this object, which may be gone before it
  // runs. Dispose() returns without waiting, and an error while closing is dropped.
  asio::post(IoThread::Context(), [socket = workSocket] {
    std::error_code ignored;
    socket->close(ignored);
  });
}

}  // namespace game
