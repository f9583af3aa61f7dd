/*
 * Holds one set of facts for the process and makes the installation's id on first demand; the
 * settings store brings it back after a Reset.
 */
#include "engine/device/SystemFacts.h"

#include <random>

#include "engine/storage/SettingsStore.h"

namespace engine {

SystemFacts& SystemFacts::Current() {
  static SystemFacts facts;
  return facts;
}

void SystemFacts::Reset() {
  Current() = SystemFacts();
}

const std::string& SystemFacts::UniqueId() {
  if (deviceId.empty()) deviceId = SettingsStore::Get<std::string>("DeviceUniqueId");
  if (deviceId.empty()) {
    std::random_device random;
    // Eight hex digits, zero-padded, four times: 32 characters.
    for (int i = 0; i < 4; ++i) deviceId += fmt::format("{:08x}", random());
    SettingsStore::Set<std::string>("DeviceUniqueId", deviceId);
  }
  return deviceId;
}

}  // namespace engine
