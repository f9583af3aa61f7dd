/*
 * Makes a TCP endpoint from a numeric address and a port without any name lookup; bad text raises
 * an Error, so the optional returned always holds a value.
 */
#include "net/IPEndPointTool.h"

#include <asio/ip/tcp.hpp>

#include "engine/core/Error.h"

namespace game {

std::optional<asio::ip::tcp::endpoint> IPEndPointTool::GetIPEndPoint(const std::string& ip, int32_t port) {
  std::error_code error;
  asio::ip::address address = asio::ip::make_address(ip, error);
  if (error) throw Error("'{}' is no numeric address", ip);
  return asio::ip::tcp::endpoint(address, uint16_t(port));
}

}  // namespace game
