#pragma once

#include <optional>

#include "net/socket/IPEndPoint.h"

namespace game {

class IPEndPointTool {
 public:
  // The end point of a numeric IPv4 or IPv6 address; another text, or a number that is no port, raises an
  // Error. Nothing when the phone has no way to the address.
  static std::optional<IPEndPoint> GetIPEndPoint(const std::string& ip, int32_t port);
};

}  // namespace game
