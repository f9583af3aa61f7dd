#pragma once

#include <string>

namespace engine {

enum class BatteryStatus { Unknown, Charging, Discharging, NotCharging, Full };
enum class NetworkKind { None, Carrier, LocalArea };

// What the machine and the system say about themselves. Without a phone it is what stands here, or what tests
// and scripts set: SystemFacts::Current().cores = 2.
class SystemFacts {
 public:
  static SystemFacts& Current();
  static void Reset();

  std::string deviceModel = "Headless";
  std::string deviceId;  // empty until UniqueId has made one
  std::string operatingSystem = "Android OS 12";
  std::string language = "en";
  std::string processor = "ARM64";
  int cores = 8;
  int megahertz = 2400;
  int megabytes = 8000;
  int refreshRate = 60;  // of the screen, in hertz
  std::string graphicsVendor = "Headless";
  BatteryStatus battery = BatteryStatus::Discharging;
  float batteryLevel = 1;  // from 0 to 1
  NetworkKind network = NetworkKind::LocalArea;

  // Tells this installation from all others. It is made once and kept.
  const std::string& UniqueId();
};

}  // namespace engine
