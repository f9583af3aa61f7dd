#pragma once

#include <string>

namespace game {

// The app version that a channel must upgrade to.
struct ForceUpdateInfo {
  std::string mChannelKey;  // the channel's platform number, "0" for all others
  bool mUpdate = false;
  std::string mVersion;
  std::string mUrl;
};

}  // namespace game
