#include "platform/phone/PluginsManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void PluginsManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void PluginsManager::Init(const std::string&) {
  NOT_BUILT_YET();
}

std::string PluginsManager::GetAppVersion() {
  NOT_BUILT_YET();
}

std::string PluginsManager::GetBuildVersion() {
  PATCHABLE(this);
  return "0";
}

std::string PluginsManager::GetDeviceUDIDInKeychain() {
  NOT_BUILT_YET();
}

std::string PluginsManager::GetIPv6(const std::string& mHost, const std::string& mPort) {
  PATCHABLE(this, mHost, mPort);
  return mHost;
}

bool PluginsManager::GetActionState() {
  PATCHABLE(this);
  return false;
}

bool PluginsManager::GetIsSimulator() {
  NOT_BUILT_YET();
}

bool PluginsManager::IsSuitIpad() {
  NOT_BUILT_YET();
}

bool PluginsManager::IsSuitIphoneX() {
  NOT_BUILT_YET();
}

}  // namespace game
