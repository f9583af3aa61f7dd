/*
 * Prepares the video on the first frame and starts it once it is ready. A pause event may come
 * before or after that moment, so its value is stored in bSetPause, and FollowPause brings both
 * the player and the animator into line with it.
 */
#include "camera/story/components/PlayMovieInCG.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/video/VideoPlayer.h"
#include "resources/IResManager.h"

namespace game {

void PlayMovieInCG::OnCreated() {
  PATCHABLE(this);
  player = GetSceneObject().Get<VideoPlayer>();
  mAction = GetSceneObject().GetInChildren<Animator>();
  // Subscribed at creation, ahead of Prepare, so that an early pause is not missed.
  mSubscriptions.Event("MovieInCGPauseEvent", {this, &PlayMovieInCG::OnMoviePauseHandle});
}

void PlayMovieInCG::OnFirstFrame() {
  PATCHABLE(this);
  if (!player) return;
  player->clip = IResManager::Instance->GetVideoPath(movieName).value_or("");
  player->onPrepared += {this, &PlayMovieInCG::OnPrepared};
  player->Prepare();
}

void PlayMovieInCG::OnDestroyed() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  if (!player) return;
  player->Stop();
  player->onPrepared -= {this, &PlayMovieInCG::OnPrepared};
  player = nullptr;
}

void PlayMovieInCG::OnPrepared() {
  PATCHABLE(this);
  bMovieReady = true;
  FollowPause();
}

void PlayMovieInCG::OnMoviePauseHandle(const Value& obj) {
  PATCHABLE(this, obj);
  bSetPause = obj.AsBool();
  // Before the video is ready the value is only stored, and OnPrepared applies it. Until then the
  // animator keeps its speed too.
  if (bMovieReady) FollowPause();
}

void PlayMovieInCG::FollowPause() {
  if (player) bSetPause ? player->Pause() : player->Play();
  // Speed 0 holds the animator at its current pose, and 1 lets it go on from there.
  if (mAction) mAction->speed = bSetPause ? 0 : 1;
}

}  // namespace game
