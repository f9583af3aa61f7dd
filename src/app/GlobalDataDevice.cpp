// What the client runs on.
#include "app/GlobalData.h"
#include "engine/device/Screen.h"
#include "platform/PluginsManager.h"

namespace game {

// The platform tests below compare against this one constant, so isAndroid() and isMobile() are
// true here, while isiPhone(), isEditor() and isStandalone() are false.
GlobalData::PlatformType GlobalData::DevicePlatform() {
  return PlatformType_Android;
}

std::string GlobalData::sDevicePlatform() {
  return "Android";
}

bool GlobalData::isiPhone() {
  return DevicePlatform() == PlatformType_iOS;
}

bool GlobalData::isAndroid() {
  return DevicePlatform() == PlatformType_Android;
}

bool GlobalData::isEditor() {
  return DevicePlatform() == PlatformType_Editor;
}

bool GlobalData::isStandalone() {
  return DevicePlatform() == PlatformType_WinStandalone;
}

bool GlobalData::isMobile() {
  return isiPhone() || isAndroid();
}

bool GlobalData::isiPhoneX() {
  return false;
}

std::string GlobalData::DeviceModel() {
  return SystemFacts::Current().deviceModel;
}

std::string GlobalData::DeviceUID() {
  // With DevicePlatform() fixed to Android the condition is false, so the id comes from
  // SystemFacts and PluginsManager::Instance is not touched.
  return isiPhone() ? PluginsManager::Instance->GetDeviceUDIDInKeychain() : SystemFacts::Current().UniqueId();
}

std::string GlobalData::DeviceProcessorType() {
  return SystemFacts::Current().processor;
}

int GlobalData::DeviceProcessorCount() {
  return SystemFacts::Current().cores;
}

// Megahertz become gigahertz: 2400 gives 2.4. The float divisor keeps the fraction.
float GlobalData::DeviceProcessorFrequency() {
  return SystemFacts::Current().megahertz / 1000.0f;
}

// Counts in thousands of megabytes rather than 1024s: 8192 gives 8.192, so compare it with
// thresholds, not with a round number.
float GlobalData::DeviceMemory() {
  return SystemFacts::Current().megabytes / 1000.0f;
}

std::string GlobalData::DeviceVendorName() {
  return SystemFacts::Current().graphicsVendor;
}

std::string GlobalData::DeviceOperatingSystem() {
  return SystemFacts::Current().operatingSystem;
}

BatteryStatus GlobalData::DeviceBatteryStatus() {
  return SystemFacts::Current().battery;
}

// True for the status Charging alone; another status gives false, whatever the level.
bool GlobalData::DeviceBattery() {
  return DeviceBatteryStatus() == BatteryStatus::Charging;
}

float GlobalData::DeviceBatteryLevel() {
  return SystemFacts::Current().batteryLevel;
}

std::string GlobalData::sDeviceNetwork() {
  switch (SystemFacts::Current().network) {
    case NetworkKind::Carrier:
      return "4G";
    case NetworkKind::LocalArea:
      return "WiFi";
    // Leaves the switch for the last return, which also answers for a value outside the listed
    // kinds.
    case NetworkKind::None:
      break;
  }
  return "None";
}

// The longer side, however the device is held: a screen of 1080 by 2400 gives 2400 here and 1080
// from DeviceScreenHeight().
int GlobalData::DeviceScreenWidth() {
  return std::max(Screen::Width(), Screen::Height());
}

int GlobalData::DeviceScreenHeight() {
  return std::min(Screen::Width(), Screen::Height());
}

}  // namespace game
