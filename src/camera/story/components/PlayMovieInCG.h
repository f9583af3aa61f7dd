#pragma once

#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"

namespace engine {
class Animator;
class VideoPlayer;
}  // namespace engine

namespace game {

// A video within a cutscene. It pauses with the story, and so does the animator that goes with it.
class PlayMovieInCG : public Component {
 public:
  std::string movieName;
  Ref<VideoPlayer> player;
  bool bSetPause = false, bMovieReady = false;
  Ref<Animator> mAction;

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnDestroyed() override;
  void OnMoviePauseHandle(const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  void OnPrepared();
  HIDDEN void FollowPause();

  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
