/*
 * Hands a movie's name and control mode to Phone, then does the follow-up work by counting frames.
 * The heartbeat is changed before the movie begins and set back last, after the callback has run.
 * One callback is stored at a time, so a new movie replaces the one before.
 */
#include "camera/story/movies/MoviePlayerManager.h"

#include "app/settings/GlobalData.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/Routine.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"

namespace game {

void MoviePlayerManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void MoviePlayerManager::PlayMovie(const std::string& movieName, int control, const MoviePlayComplete& cb) {
  PATCHABLE(this, movieName, control, cb);
  // Numbers outside 0 to 3 are ignored: with 4 or -1 nothing plays and the callback is not called.
  if (control >= MovieFullScreenMovieControlMode::Full && control <= MovieFullScreenMovieControlMode::Hidden)
    PlayMovieMP4(movieName, MovieControl(control), cb);
}

void MoviePlayerManager::PlayMovieMP4(const std::string& movieName, MovieControl control,
                                      const MoviePlayComplete& cb) {
  PATCHABLE(this, movieName, control, cb);
  if (movieName.empty()) return;
  mMoviePlayComplete = cb;
  if (NetManager::Instance) NetManager::Instance->SetBeatDuration(-1);
  // A Run still waiting for an earlier movie ends here. Its callback has just been replaced, so it
  // is not called.
  StopRoutines();
  Start(Run(movieName, control));
}

// The name is taken by value because the routine uses it again after waiting, when the caller's
// string may be gone.
Routine MoviePlayerManager::Run(std::string movieName, MovieControl control) {
  constexpr int kFramesToCallback = 3, kFramesToHeartbeat = 2;
  Phone::playedMovie = movieName + ".mp4";
  Phone::movieControl = control;
  Phone::movieFillsScreen = GlobalData::isiPhoneX();
  for (int i = 0; i < kFramesToCallback; ++i) co_await EndOfFrame();
  LoopLists::Guarded(mMoviePlayComplete);
  if (movieName.find("CG_DurBattle") != movieName.npos || movieName.find("CG_PreBattle") != movieName.npos)
    GameCommand::SendGuideBeginAI();
  // These frames come on top of the first three, so the heartbeat returns five frames after the
  // movie was handed over.
  for (int i = 0; i < kFramesToHeartbeat; ++i) co_await EndOfFrame();
  if (NetManager::Instance) NetManager::Instance->SetBeatDuration(0);
}

}  // namespace game
