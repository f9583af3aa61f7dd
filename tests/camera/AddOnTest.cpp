/*
 * Tests the small components around the camera: hiding units that stand in its box, pausing a
 * cutscene's video, freeing a movie's render target and holding the heartbeat during a movie. The
 * first three build bare scene objects and drive them by positions, events or destruction; the
 * last plays movies within a session.
 */
#include "app/events/ClientEventManager.h"
#include "camera/CameraTest.h"
#include "camera/addons/CameraCollision.h"
#include "camera/story/components/HideObjectWhileCGPause.h"
#include "camera/story/components/PlayMovieInCG.h"
#include "camera/story/movies/MovieContentCleaner.h"
#include "camera/story/movies/MoviePlayerManager.h"
#include "engine/physics/CharacterController.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/video/VideoPlayer.h"
#include "session/SessionTest.h"
#include "session/connection/NetManager.h"

namespace game {
namespace {

using CameraAddOnTest = CameraTest;

TEST_F(CameraAddOnTest, AUnitInTheCamerasBoxIsHiddenUntilItLeaves) {
  // Records the calls instead of touching a model, so the string shows their number and their
  // order.
  struct Passer : NpcObject {
    void ShowModel(bool show, HiddenBy) override { shown += show ? "shown " : "hidden "; }
    std::string shown;
  };
  SceneObject& box = SceneObject::Create("Box");
  box.Add<BoxCollider>().SetIsTrigger(true);
  auto& collision = box.Add<CameraCollision>();
  auto& passer = SceneObject::Create("Holder").Add<Passer>();
  SceneObject& body = SceneObject::Create("Body", &passer.GetTransform());
  body.SetTag("NPC");
  body.Add<CharacterController>();
  for (float x : {0, 5, 0, 5}) {
    body.GetTransform().SetPosition({x, 0, 0});
    Frames(3);
    // From the end of the first step on the component is switched off. The passer comes and goes
    // twice, but only one hiding and one showing may be recorded.
    collision.SetActive(false);
  }
  EXPECT_EQ(passer.shown, "hidden shown ");

  // Switched on again, it must notice him anew.
  collision.SetActive(true);
  body.GetTransform().SetPosition(Vector3(0));
  Frames(3);
  box.SetActive(false);  // it can't see him leave
  EXPECT_EQ(passer.shown, "hidden shown hidden shown ");
}

TEST_F(CameraAddOnTest, APauseBeforeTheVideoIsReadyHoldsItAndHidesWhatShouldGo) {
  SceneObject& screen = SceneObject::Create("Screen");
  SceneObject& hint = SceneObject::Create("Hint");
  auto& video = screen.Add<VideoPlayer>();
  screen.Add<PlayMovieInCG>();
  screen.Add<HideObjectWhileCGPause>().children = {&hint.GetTransform()};
  // The pause comes first, before the video has had a frame to start in; the resume must then
  // bring back both the picture and the hint.
  for (bool paused : {true, false}) {
    ClientEventManager::Instance->DispatchEvent("MovieInCGPauseEvent", paused);
    Frames(3);
    EXPECT_EQ(std::pair(video.IsPlaying(), hint.IsActive()), std::pair(!paused, !paused));
  }
}

TEST_F(CameraAddOnTest, AMoviesRenderTargetIsFreedWithItsImage) {
  auto target = Make<RenderTarget>(8, 8, 0, RenderTarget::Format::Rgba8);
  target->Create();
  SceneObject& screen = SceneObject::Create("Screen");
  screen.Add<RawImage>().texture = target;
  screen.Add<MovieContentCleaner>();
  // The test's own reference keeps the target object alive, so it can still be asked whether its
  // memory was released.
  screen.DestroyNow();
  EXPECT_FALSE(target->IsCreated());
}

using MovieTest = SessionTest;

TEST_F(MovieTest, TheHeartbeatWaitsForTheMovie) {
  auto& movies = SceneObject::Find("Launch")->GetOrAdd<MoviePlayerManager>();
  std::vector<int> beats;
  movies.PlayMovie("Intro", 4, [&] { beats.push_back(0); });
  // The second request takes the place of the first, whose callback never adds its 0. This
  // callback still reads -1, so the heartbeat is held until it has run, and only afterwards does
  // the duration change.
  movies.PlayMovie("Intro", 2, [&] { beats.push_back(mSession.BeatDuration()); });
  Frames(6);
  EXPECT_EQ(Phone::playedMovie, "Intro.mp4");
  EXPECT_EQ(beats, std::vector{-1});
  EXPECT_NE(mSession.BeatDuration(), -1);
}

}  // namespace
}  // namespace game
