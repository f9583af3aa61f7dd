#pragma once

#include <string>

#include "engine/core/Delegate.h"
#include "engine/core/math/Math.h"

namespace engine {

enum class ScreenOrientation { Portrait = 1, PortraitUpsideDown = 2, LandscapeLeft = 3, LandscapeRight = 4 };

// What the user can do to a movie.
enum class MovieControl { Full, Minimal, CancelOnInput, Hidden };

// The phone around the app: what its sensors say, as tests set it, and what the app last asked it to do.
class Phone {
 public:
  static inline ScreenOrientation orientation = ScreenOrientation::LandscapeLeft;
  static inline Vector3 acceleration{0};           // in g
  static inline Quaternion attitude{kNoRotation};  // right-handed, as gyroscopes give it
  static inline Vector3 gravity{0};                // in g; the acceleration less the hand's

  static inline bool gyroscopeOn = false;
  static inline float gyroscopeInterval = 0;  // seconds between its readings
  static inline Vector3 rotationRate{0};      // in radians a second

  static inline int vibrations = 0;
  static inline std::string openedUrl;  // in the browser
  static void OpenUrl(const std::string& url) {
    openedUrl = url;
    onUrlOpened(url);
  }
  HIDDEN static inline Delegate<void(const std::string&)> onUrlOpened;  // of whoever stands in for a browser
  static inline std::string clipboard;
  static inline std::string playedMovie;  // over the whole screen, until it ends or the user skips it
  static inline MovieControl movieControl = MovieControl::Full;
  static inline bool movieFillsScreen = false;  // else all of it is seen
};

}  // namespace engine
