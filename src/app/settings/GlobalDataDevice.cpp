// What the client runs on.
#include "app/settings/GlobalData.h"
#include "engine/device/Screen.h"
#include "platform/phone/PluginsManager.h"

namespace game {

// The platform is fixed here, and the tests below compare against this one answer. As it stands
// isAndroid and isMobile are true, while isiPhone, isEditor and isStandalone are false.
GlobalData::PlatformType GlobalData::DevicePlatform() {
  PATCHABLE();
  return PlatformType_Android;
}

std::string GlobalData::sDevicePlatform() {
  PATCHABLE();
  // Written separately from DevicePlatform, so a change to one has to be made in the other as
  // well.
  return "Android";
}

bool GlobalData::isiPhone() {
  PATCHABLE();
  return DevicePlatform() == PlatformType_iOS;
}

bool GlobalData::isAndroid() {
  PATCHABLE();
  return DevicePlatform() == PlatformType_Android;
}

bool GlobalData::isEditor() {
  PATCHABLE();
  return DevicePlatform() == PlatformType_Editor;
}

bool GlobalData::isStandalone() {
  PATCHABLE();
  return DevicePlatform() == PlatformType_WinStandalone;
}

bool GlobalData::isMobile() {
  PATCHABLE();
  // Built on the two tests above, so it follows DevicePlatform without a platform list of its own.
  return isiPhone() || isAndroid();
}

bool GlobalData::isiPhoneX() {
  PATCHABLE();
  return false;
}

std::string GlobalData::DeviceModel() {
  PATCHABLE();
  return SystemFacts::Current().deviceModel;
}

std::string GlobalData::DeviceUID() {
  PATCHABLE();
  // The branch follows DevicePlatform, so the id comes from the system facts here.
  return isiPhone() ? PluginsManager::Instance->GetDeviceUDIDInKeychain() : SystemFacts::Current().UniqueId();
}

std::string GlobalData::DeviceProcessorType() {
  PATCHABLE();
  return SystemFacts::Current().processor;
}

int GlobalData::DeviceProcessorCount() {
  PATCHABLE();
  return SystemFacts::Current().cores;
}

float GlobalData::DeviceProcessorFrequency() {
  PATCHABLE();
  // 2400 megahertz give 2.4.
  return SystemFacts::Current().megahertz / 1000.0f;
}

float GlobalData::DeviceMemory() {
  PATCHABLE();
  // Divides by 1000 and not by 1024: 8192 megabytes give 8.192, so limits compared with this must
  // use the same scale.
  return SystemFacts::Current().megabytes / 1000.0f;
}

std::string GlobalData::DeviceVendorName() {
  PATCHABLE();
  return SystemFacts::Current().graphicsVendor;
}

std::string GlobalData::DeviceOperatingSystem() {
  PATCHABLE();
  return SystemFacts::Current().operatingSystem;
}

BatteryStatus GlobalData::DeviceBatteryStatus() {
  PATCHABLE();
  return SystemFacts::Current().battery;
}

bool GlobalData::DeviceBattery() {
  PATCHABLE();
  // Any status other than Charging counts as false.
  return SystemFacts::Current().battery == BatteryStatus::Charging;
}

float GlobalData::DeviceBatteryLevel() {
  PATCHABLE();
  return SystemFacts::Current().batteryLevel;
}

std::string GlobalData::sDeviceNetwork() {
  PATCHABLE();
  // The switch has no default, so a kind without a case of its own also ends at "None".
  switch (SystemFacts::Current().network) {
    case NetworkKind::Carrier:
      return "4G";
    case NetworkKind::LocalArea:
      return "WiFi";
    case NetworkKind::None:
      break;
  }
  return "None";
}

int GlobalData::DeviceScreenWidth() {
  PATCHABLE();
  // On a screen of 1080 by 2400 this gives 2400 and DeviceScreenHeight 1080, and turning the
  // device swaps neither.
  return std::max(Screen::Width(), Screen::Height());
}

int GlobalData::DeviceScreenHeight() {
  PATCHABLE();
  return std::min(Screen::Width(), Screen::Height());
}

bool GlobalData::QXvrel() {
  PATCHABLE();
  // Either source is enough, so SetQXvrel(false) can't switch off what the phone's services
  // report.
  return PluginsManager::Instance->GetActionState() || mQXvrel;
}

void GlobalData::SetQXvrel(bool value) {
  PATCHABLE(value);
  mQXvrel = value;
}

}  // namespace game
