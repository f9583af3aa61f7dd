#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"

namespace engine {
class AudioSource;
class Camera;
class VideoPlayer;
}  // namespace engine

namespace game {

// Plays videos with the video player beside it.
class UGUIVideoPlayer : public Component {
 public:
  using PlayerCallback = Delegate<void(VideoPlayer* player)>;

  void OnCreated() override;
  void OnPaused(bool pause) override;

  // The callback runs when the clip starts. SetClip shows it through the UI's camera, which then draws no
  // panels until SetComplete; SetUIClip shows it within the UI.
  void SetClip(const std::string& path, const VoidDelegate& completeCallback);
  void SetUIClip(const std::string& path, const VoidDelegate& completeCallback);
  void SetURL(const std::string& path);
  // While a callback is added, the video's end also calls SetComplete.
  void SetloopPointReached(const PlayerCallback& loopPointReachedCallback, bool add);
  void SetComplete();
  void Stop();

  void LoadVideoComplete(const Own<Object>& o, const Value& obj);
  void OnVideoPrepareCompleted(VideoPlayer* player);
  void VideoPlayerEventHandler(VideoPlayer* player);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void FindPlayer();
  HIDDEN VideoPlayer& Player();
  HIDDEN void OnPrepared();
  HIDDEN void OnEnded();

  Ref<VideoPlayer> mVideo;
  Ref<AudioSource> mAudioSource;
  Ref<Camera> mUICamera;
  VoidDelegate mComplete;
  PlayerCallback mloopPointReachedCallback;
  double mPlayTime = 0;  // when the app was paused
};

}  // namespace game
