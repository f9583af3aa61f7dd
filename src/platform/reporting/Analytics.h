#pragma once

#include "engine/device/NativeClass.h"

namespace game {

// The ways to the outside SDKs that collect events. Each takes "track" with a name and a map of properties.
class HIDDEN Analytics {
 public:
  static constexpr NativeClass kGameSdk{"analytics.game"};
  static constexpr NativeClass kAppSdk{"analytics.app"};  // behind FireBaseManager
  static constexpr NativeClass kAttributionSdk{"analytics.attribution"};

  // To the game's analytics SDK, or else to the client's own data service, as the web configuration says.
  static void Report(const std::string& event, const ValueMap& properties);
  // To that SDK, if it is switched on, and only the first time on this installation; `mark` is the setting
  // that remembers it.
  static void TrackOnce(const std::string& mark, const std::string& event, const ValueMap& properties);
  // The same for a file that could not be fetched or written.
  static void ReportFailureOnce(const std::string& kind, const std::string& path);
  static void Attribute(const std::string& event, const ValueMap& values);
};

}  // namespace game
