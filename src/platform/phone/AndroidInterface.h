#pragma once

namespace game {

// Calls into the phone's system.
class AndroidInterface {
 public:
  static std::string GetDeviceLanguage();
};

}  // namespace game
