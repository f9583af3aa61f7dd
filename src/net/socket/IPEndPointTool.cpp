#include "net/socket/IPEndPointTool.h"

#include <asio/ip/address.hpp>

#include <nlohmann/json.hpp>

#include "app/settings/GlobalData.h"
#include "engine/core/Error.h"
#include "platform/phone/PluginsManager.h"

namespace game {

// An iPhone may be in a network that needs another address; its answer is a JSON object. Empty without one.
static std::string AddressOnThisPhone(const std::string& ip, int32_t port) {
  if (!GlobalData::isiPhone()) return ip;
  std::string answer = PluginsManager::Instance->GetIPv6(ip, std::to_string(port));
  nlohmann::json found = nlohmann::json::parse(answer, nullptr, false);
  return found.is_object() && found["ip"].is_string() ? found["ip"].get<std::string>() : "";
}

std::optional<IPEndPoint> IPEndPointTool::GetIPEndPoint(const std::string& ip, int32_t port) {
  if (port < 0 || port > UINT16_MAX) throw Error("{} is no port", port);
  std::string reachable = AddressOnThisPhone(ip, port);
  if (reachable.empty() && !ip.empty()) return std::nullopt;
  std::error_code error;
  asio::ip::make_address(reachable, error);
  if (error) throw Error("'{}' is no numeric address", ip);
  return IPEndPoint{reachable, port};
}

}  // namespace game
