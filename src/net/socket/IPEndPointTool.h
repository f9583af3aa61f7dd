#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/Markers.h"

namespace asio::ip {
class tcp;
template <class Protocol>
class basic_endpoint;
}  // namespace asio::ip

namespace game {

class HIDDEN IPEndPointTool {
 public:
  // The end point of a numeric IPv4 or IPv6 address; another text, or a number that is no port, raises an
  // Error. Nothing when the phone has no way to the address.
  static std::optional<asio::ip::basic_endpoint<asio::ip::tcp>> GetIPEndPoint(const std::string& ip,
                                                                              int32_t port);
};

}  // namespace game
