#pragma once

#include "engine/scene/Component.h"

namespace engine {
class VideoPlayer;
}

namespace game {

// The first scene: makes the object "Launch", which carries the managers for the whole run, plays the splash
// videos and goes on to the scene "Updater". Two taps skip the videos.
class Splash : public Component {
 public:
  std::vector<std::string> videos;  // clips, each taken off when it starts
  Ref<SceneObject> mSplash;         // carries the video player and a click listener
  Ref<SceneObject> mTapSkip;        // the hint after the first tap

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  Routine PlayLater();
  Routine HideHintLater();
  Routine LoadUpdaterLater();

  void StartVideos();
  void OnPrepared();  // does nothing
  void PlayNext();
  void OnTap(SceneObject* object);
  void Leave();

  Ref<engine::VideoPlayer> player;
  int mTapCount = 0;
  double mLastClickTime = 0;
  int mLastScreenWidth = 0, mLastScreenHeight = 0;  // at the start
  bool isPass = false;                              // the splash has been left
};

}  // namespace game
