/*
 * Loads a clip by its path, prepares it on the player and starts it once the player reports that
 * it is ready. SetClip and SetUIClip both lead through LoadVideoComplete to
 * OnVideoPrepareCompleted, which runs the stored callback. There is one mComplete for both, so a
 * later request replaces the callback of one still loading. SetClip also changes the UI camera's
 * culling mask, which SetComplete sets to the UI layer again.
 */
#include "ui/widgets/media/UGUIVideoPlayer.h"

#include "engine/audio/AudioSource.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoPlayer.h"
#include "resources/IResManager.h"

namespace game {

namespace {

// A culling mask has one bit for each layer: 1 << 5 is 32 and stands for layer 5 alone, 1 << 21
// for layer 21 alone.
constexpr int kUiLayerOnly = 1 << 5, kVideoLayerOnly = 1 << 21;

Camera* FindUiCamera() {
  SceneObject* holder = SceneObject::FindWithTag("UICamera");
  return holder ? holder->Get<Camera>() : nullptr;
}

// However many clips are played, each is to be told of once.
void JoinOnce(Delegate<void()>& chain, const Delegate<void()>& callback) {
  (chain -= callback) += callback;
}

}  // namespace

void UGUIVideoPlayer::OnCreated() {
  PATCHABLE(this);
  mVideo = GetSceneObject().Get<VideoPlayer>();
  mAudioSource = GetSceneObject().Get<AudioSource>();
  mUICamera = FindUiCamera();
}

void UGUIVideoPlayer::FindPlayer() {
  // Looks only while the reference is empty, so the setters also work before OnCreated has filled
  // it.
  if (!mVideo) mVideo = GetSceneObject().Get<VideoPlayer>();
}

VideoPlayer& UGUIVideoPlayer::Player() {
  FindPlayer();
  // The object must have a VideoPlayer, as nothing is checked here.
  return *mVideo;
}

void UGUIVideoPlayer::SetClip(const std::string& path, const VoidDelegate& completeCallback) {
  PATCHABLE(this, path, completeCallback);
  FindPlayer();
  if (!mUICamera) mUICamera = FindUiCamera();
  mComplete = completeCallback;
  if (mUICamera) {
    Player().targetCamera = mUICamera;
    mUICamera->cullingMask = kVideoLayerOnly;
  }
  IResManager::Instance->LoadVideo(path, {this, &UGUIVideoPlayer::LoadVideoComplete}, false);
}

void UGUIVideoPlayer::SetUIClip(const std::string& path, const VoidDelegate& completeCallback) {
  PATCHABLE(this, path, completeCallback);
  FindPlayer();
  mComplete = completeCallback;
  IResManager::Instance->LoadVideo(path, {this, &UGUIVideoPlayer::LoadVideoComplete}, true);
}

void UGUIVideoPlayer::SetURL(const std::string& path) {
  PATCHABLE(this, path);
  // Only names the source; this method neither prepares nor plays it.
  Player().clip = std::optional<std::string>(IResManager::Instance->GetVideoPath(path)).value_or("");
}

void UGUIVideoPlayer::LoadVideoComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto* clip = dynamic_cast<VideoClip*>(o.Get());
  // An empty result or an asset of another kind ends here, without running the callback.
  if (!clip) return;
  VideoPlayer& player = Player();
  player.SetClip(*clip);
  player.playOnStart = obj.AsBool();
  if (mAudioSource) player.audioSource = mAudioSource;
  player.Prepare();
  JoinOnce(player.onPrepared, {this, &UGUIVideoPlayer::OnPrepared});
}

void UGUIVideoPlayer::OnPrepared() {
  OnVideoPrepareCompleted(mVideo.Get());
}

void UGUIVideoPlayer::OnVideoPrepareCompleted(VideoPlayer* player) {
  PATCHABLE(this, player);
  Player().Play();
  mComplete();
}

void UGUIVideoPlayer::SetloopPointReached(const PlayerCallback& loopPointReachedCallback, bool add) {
  PATCHABLE(this, loopPointReachedCallback, add);
  // A removal must pass a callback too: an empty one returns here and leaves the old one in place.
  if (!loopPointReachedCallback) return;
  // One callback is kept at most. Adding replaces the last one, and removing clears it, whichever
  // was passed.
  mloopPointReachedCallback = add ? loopPointReachedCallback : nullptr;
  Delegate<void()> ended(this, &UGUIVideoPlayer::OnEnded);
  // Taken off first, so that adding twice still leaves a single OnEnded in the chain.
  Player().onEnded -= ended;
  if (add) Player().onEnded += ended;
}

void UGUIVideoPlayer::OnEnded() {
  VideoPlayerEventHandler(mVideo.Get());
}

void UGUIVideoPlayer::VideoPlayerEventHandler(VideoPlayer* player) {
  PATCHABLE(this, player);
  // Runs before the camera is switched back, so after SetClip the callback still finds the video's
  // mask.
  mloopPointReachedCallback(player);
  SetComplete();
}

void UGUIVideoPlayer::SetComplete() {
  PATCHABLE(this);
  if (mUICamera) mUICamera->cullingMask = kUiLayerOnly;
}

void UGUIVideoPlayer::Stop() {
  PATCHABLE(this);
  if (mVideo) mVideo->Stop();
}

void UGUIVideoPlayer::OnPaused(bool pause) {
  PATCHABLE(this, pause);
  if (!mVideo) return;
  if (pause) {
    mPlayTime = mVideo->PlayTime();
  } else {
    // Seeks before it plays, so the video goes on from the position kept at the pause.
    mVideo->SetPlayTime(mPlayTime);
    mVideo->Play();
  }
}

}  // namespace game
