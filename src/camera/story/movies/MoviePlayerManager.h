#pragma once

#include "engine/device/Phone.h"
#include "engine/scene/Component.h"

namespace game {

using MoviePlayComplete = Delegate<void()>;

// MovieControl as numbers.
class MovieFullScreenMovieControlMode {
 public:
  static constexpr int Full = 0, Minimal = 1, CancelOnInput = 2, Hidden = 3;
};

// Plays a movie over the whole screen. The game stands still meanwhile, so the heartbeat is held back.
class MoviePlayerManager : public Component {
 public:
  static inline Ref<MoviePlayerManager> Instance;

  MoviePlayComplete mMoviePlayComplete;

  void OnCreated() override;
  // The name is without ".mp4".
  void PlayMovie(const std::string& movieName, int control, const MoviePlayComplete& cb);
  void PlayMovieMP4(const std::string& movieName, MovieControl control, const MoviePlayComplete& cb);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Routine Run(std::string movieName, MovieControl control);
};

}  // namespace game
