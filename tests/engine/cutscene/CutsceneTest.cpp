/*
 * Plays cutscenes, camera shakes and videos frame by frame and checks what is called, how often
 * and in what order. The clips of the fixture write their beginnings and ends into one shared
 * diary, to which the callback of Play adds "end". The numbers of frames fit a step of 1/32
 * second.
 */
#include "EngineTest.h"
#include "engine/cutscene/CameraShaker.h"
#include "engine/cutscene/Cutscene.h"
#include "engine/cutscene/CutsceneGroup.h"
#include "engine/cutscene/CutsceneTrack.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/video/VideoPlayer.h"

namespace engine {
namespace {

class CutsceneTest : public EngineTest {
 protected:
  struct Diarist : CutsceneClip {
    void OnBegin(bool) override { *diary += name + "( "; }
    void OnEnd() override { *diary += name + ") "; }
    std::string name, *diary;
  };

  // Three seconds with "a" in the first, "b" at a moment and "c" up to the end.
  CutsceneTest() {
    mCutscene.length = 3;
    SceneObject& track = SceneObject::Create("track", &mGroup.GetTransform());
    track.Add<CutsceneTrack>();
    // Added out of order on purpose, as the clips must follow their start times.
    for (auto [name, start, length] : {std::tuple{"c", 2.0f, 1.0f}, {"a", 0, 1}, {"b", 1.5f, 0}}) {
      auto& clip = track.Add<Diarist>();
      clip.name = name, clip.diary = &mDiary, clip.start = start, clip.length = length;
    }
  }
  void Play() {
    mCutscene.Play([this] { mDiary += "end"; });
  }

  // The cutscene must be declared before the group, which is created as its child.
  Cutscene& mCutscene = SceneObject::Create("cutscene").Add<Cutscene>();
  CutsceneGroup& mGroup = SceneObject::Create("group", &mCutscene.GetTransform()).Add<CutsceneGroup>();
  std::string mDiary;
};

TEST_F(CutsceneTest, EachClipBeginsAndEndsWhateverTheFramesAndTheDirection) {
  // At speed 1 the three seconds take 96 of the 100 frames. At speed 1000 the first frame passes
  // the end, and even "b", which has no length, must still begin and end in its turn.
  for (float speed : {1.0f, 1000.0f}) {
    mCutscene.speed = speed;
    Play();
    Frames(100);
    EXPECT_EQ(std::exchange(mDiary, ""), "a( a) b( b) c( c) end");
    mCutscene.PlayReverse();
    Frames(100);
    // Played backwards a clip is still begun before it is ended, and there is no "end", as the
    // callback belongs to Play.
    EXPECT_EQ(std::exchange(mDiary, ""), "c( c) b( b) a( a) ");
  }
}

TEST_F(CutsceneTest, AStopEndsOpenClipsAndCopiesAndCallsBackOnce) {
  SceneObject& actor = SceneObject::Create("actor");
  ASSERT_TRUE(mCutscene.SetGroupActor("group", &actor));
  // Set before Play, which then puts a copy in the place of the group's actor.
  mGroup.playsOnCopy = true;
  Play();
  Ref<SceneObject> copy = mGroup.actor;
  EXPECT_NE(copy.Get(), &actor);
  mCutscene.Pause();
  // While paused, these frames must not bring "a" to its end or reach "b".
  Frames(100);
  mCutscene.Stop();
  // The second Stop must not call back again.
  mCutscene.Stop();
  Frame();
  EXPECT_EQ(mDiary, "a( a) end");
  // The copy is gone and the group has its original actor back.
  EXPECT_FALSE(copy);
  EXPECT_EQ(mGroup.actor.Get(), &actor);
}

using ShakeTest = EngineTest;

TEST_F(ShakeTest, ItMovesThePictureButNotTheCameraAndLeavesNothingBehind) {
  Camera& camera = SceneObject::Create("camera").Add<Camera>();
  Matrix calm = camera.WorldToCamera();
  int done = 0;
  camera.GetSceneObject().Add<CameraShaker>().Shake(
      2, kUp, Vector3(0), 0.5f, 20, 0.2f, 0, true, [&] { ++done; }, true);
  Frames(3);
  // The shake shows in the view matrix, whose fourth column is the translation, while the
  // transform stays where it was.
  EXPECT_NEAR(std::abs(camera.WorldToCamera()[3].y), 0.5f, 0.1f);
  EXPECT_EQ(camera.GetTransform().Position(), Vector3(0));
  Frames(30);
  // Compared exactly: once the shake is over, no trace of an offset may remain.
  EXPECT_EQ(camera.WorldToCamera(), calm);
  EXPECT_EQ(done, 1);
}

using VideoTest = EngineTest;

TEST_F(VideoTest, APauseDoesNotCount) {
  auto& video = SceneObject::Create("video").Add<VideoPlayer>();
  std::string told;
  video.onPrepared = [&] { told += "prepared "; };
  video.onEnded = [&] { told += "ended"; };
  video.Play();
  Frames(16);
  video.Pause();
  Frames(64);
  video.Play();
  Frames(15);
  // 16 and 15 frames have been played, 31 in all; the 64 paused ones don't count. Two more pass
  // the end.
  EXPECT_EQ(told, "prepared ");
  Frames(2);
  EXPECT_EQ(told, "prepared ended");
}

}  // namespace
}  // namespace engine
