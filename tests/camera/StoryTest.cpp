/*
 * Plays whole stories through the manager and through the client's own panel, and checks that they
 * start, give way, end or fail without leaving anything behind. Stories load while frames go by,
 * so the helpers run frames of no length until the manager shows what has arrived. The length
 * tells the stories apart, as 1001 lasts 6 and story 8 lasts 1. The notes gather events and finish
 * callbacks in order, and ExpectGameGoesOn is the common end state.
 */
#include "app/events/ClientEventManager.h"
#include "audio/GameSoundManager.h"
#include "camera/CameraTest.h"
#include "camera/story/CGMultipleRoleDataManager.h"
#include "camera/story/CaptionsData.h"
#include "camera/story/StoryData.h"
#include "camera/story/StoryPlayManager.h"
#include "camera/story/components/CGEventRecieverComponent.h"
#include "camera/story/components/CutsceneManager.h"
#include "config/TableTest.h"
#include "engine/cutscene/Cutscene.h"
#include "engine/cutscene/CutsceneGroup.h"
#include "engine/storage/Files.h"
#include "engine/ui/graphics/Text.h"
#include "resources/ResourcesDefine.h"
#include "ui/panels/IView.h"

namespace game {
namespace {

// The client's story 1001, the story 7 without a template, and 8 with two more roles.
class StoryTest : public CameraTest {
 protected:
  StoryTest() {
    for (const char* path :
         {"Cutscene", "panels/common/StoryPlotPanel.xml", "panels/common/LoadingMoviePanel.xml",
          "lua/panels/Ui.lua", "lua/panels/Server.lua", "lua/panels/StoryPlotPanelCtrl.lua",
          "lua/panels/LoadingMoviePanelCtrl.lua"})
      AddFromClient(path);
    AddRow("StoryPlotPanel");
    AddRow("LoadingMoviePanel");
    mContent.Add(ResourcesDefine::GetCharacterRolePath("friend", "") + ".xml",
                 "<Template><Object name='Friend'/></Template>");
    mContent.Add("Cutscene/Cutscene_Actions/Role/21/Approach.xml",
                 "<AnimationClip><Track path='' position='0 7 0 0'/></AnimationClip>");
    mContent.Add("Cutscene/Lan/en/Oath.xml",
                 R"(<Template><Object name='Oath'><Cutscene length='1'/><Object name='Extra'/>
        <Object name='Sworn_1'><CutsceneGroup actor='/Extra' playsOnCopy='true'/>
          <Object name='Moves'><AnimatorTrack/><AnimateClip length='1' animation='Cutscene/Welcome/Approach'/></Object></Object>
        <Object name='Sworn_2'><CutsceneGroup actor='/Extra' playsOnCopy='true'/></Object></Object></Template>)");
    Start();
    StoryData::LoadConfigComplete(ClientTable("story"), {});
    CaptionsData::LoadCaptionsComplete(ClientTable("captions"), {});
    CaptionsData::LoadCaptionsTextComplete(ClientTable("captions_text"), {});
    StoryData::mConfigDic.FindOrAdd(7).Path = "Cutscene/Lost";
    StoryData::mConfigDic.FindOrAdd(8).Path = "Oath";
    // With this set, the path Oath leads to the template in the language folder that was added
    // above.
    StoryData::GetStoryItem(8)->Lan = 1;
    CGMultipleRoleDataManager::SetUIData(1, 2, 1, 0, "", "", "friend", 0, 0);
    mStories.onPlayStoryFinish = [this](int error) { Note(fmt::format("finished {}", error)); };
  }
  // This data is static and would otherwise reach the next test.
  ~StoryTest() override { CGMultipleRoleDataManager::ClearData(); }

  static Own<Object> ClientTable(const std::string& name) {
    return Make<TextAsset>(PackTable(ReadFile("content/tables/camera/" + name + ".xml").value()));
  }
  void OpenPanel() {
    IView::SetUIData("StoryPlotPanel", Own<Object>(Make<ClientConstDefine::StoryPlotPanelData>(
                                           "", StoryData::GetStoryItem(1001), 3, 1001, true)));
    mPanels.CreateView("StoryPlotPanel", true);
  }
  // Until the story has loaded or failed; no time passes.
  void Arrive() {
    auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    // The muted sound marks a story on its way. It is given back when the load fails, so both
    // outcomes leave the loop, but it has to be set before the call or only one frame runs. The
    // deadline turns a hang into a failed check.
    do Frame(0);
    while (!mStories.PlayCGing && GameSoundManager::Instance->UpdateMuteAudio &&
           std::chrono::steady_clock::now() < deadline);
  }
  void AwaitStoryOf(float length) {
    auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    do Frame(0);
    while (mStories.StoryLength() != length && std::chrono::steady_clock::now() < deadline);
    // Repeats the loop's condition, so that a wait which ran into its deadline fails here.
    EXPECT_EQ(mStories.StoryLength(), length);
  }
  void ExpectGameGoesOn() {
    Frames(2);
    EXPECT_FALSE(mStories.PlayCGing || mStories.CGPausing || mStories.GetCurrCutScene());
    EXPECT_FALSE(GameSoundManager::Instance->UpdateMuteAudio);
    EXPECT_FALSE(mPanels.HasView("LoadingMoviePanel") || mPanels.HasView("StoryPlotPanel"));
    EXPECT_FALSE(SceneObject::Find("Friend"));
    EXPECT_EQ(Camera::All().size(), 2u);  // the game's and the UI's
  }

  StoryPlayManager& mStories = *StoryPlayManager::Instance;
};

TEST_F(StoryTest, APanelThatClosesEarlyGivesUpTheStoryThatStillLoads) {
  OpenPanel();
  Frame(0);
  ASSERT_TRUE(GameSoundManager::Instance->UpdateMuteAudio);
  // The load is still under way at this point. When it completes, its story must not begin without
  // the panel.
  mPanels.DestroyView("StoryPlotPanel");
  GameSoundManager::Instance->UpdateMuteAudio = true;  // until the load has ended, for which Arrive waits
  Arrive();
  ExpectGameGoesOn();
}

TEST_F(StoryTest, ThePanelPlaysPausesAndSkipsAStory) {
  OpenPanel();
  Frames(2);
  Arrive();
  auto widget = [&](const char* name) -> SceneObject& {
    return *mPanels.GetView("StoryPlotPanel")->GetChildObject(name);
  };
  // A reference into the widget, so the checks below see the caption of the moment. It dies with
  // the panel and must not be read after the tap on Skip.
  const std::string& caption = widget("Captions").Get<Text>()->Content();
  EXPECT_TRUE(mStories.PlayCGing && GameSoundManager::Instance->UpdateMuteAudio);
  Frames(32);
  Tap(widget("Pause"));
  Frames(300);
  // 300 frames went by in the pause, but the story's clock stands about where the first 32 had
  // brought it.
  EXPECT_LT(mStories.GetCurrCutScene()->PlayTime(), 1.5f);
  EXPECT_EQ(caption, "So you have come at last.");
  Tap(widget("Resume"));
  Frames(90);
  EXPECT_TRUE(caption.starts_with("The village")) << caption;
  Tap(widget("Skip"));
  Frames(15);  // a second tap could still come
  ExpectGameGoesOn();
}

TEST_F(StoryTest, HoweverItEndsItCallsBackOnceAndGivesAllBack) {
  const std::tuple<int, bool, const char*> cases[] = {{1001, false, "StartPlayCG, finished 0"},
                                                      {8, true, "StartPlayCG, finished 0"},
                                                      {7, false, "finished 1"},
                                                      {404, false, "finished 1"}};
  Hear({"StartPlayCG"});
  // Story 404 has no row and 7 has no template, so both report error 1 without sending
  // StartPlayCG, while a stop counts as a normal end with 0. Comparing the whole text also catches
  // a second callback.
  for (auto [story, stopped, told] : cases) {
    SCOPED_TRACE(story);
    mStories.Play(story, true);
    Arrive();
    stopped ? mStories.Stop() : Frames(200);
    ExpectGameGoesOn();
    EXPECT_EQ(Notes(), told);
  }
}

TEST_F(StoryTest, AStoryTakesTheOthersPlaceAndItsEndMayBeginTheNext) {
  // The handover is tried at three moments: while the first story loads, while it plays, and from
  // within its finish callback.
  mStories.Play(1001, true);
  mStories.Play(8, true);  // while the first still loads
  AwaitStoryOf(1);
  EXPECT_FALSE(SceneObject::Find("Welcome"));

  mStories.Play(1001, true);
  AwaitStoryOf(6);
  mStories.Play(8, true);
  AwaitStoryOf(1);
  EXPECT_FALSE(SceneObject::Find("Welcome"));

  mStories.onPlayStoryFinish = [this](int) { mStories.Play(1001, true); };
  Frames(35);
  AwaitStoryOf(6);
  EXPECT_TRUE(mStories.PlayCGing && GameSoundManager::Instance->UpdateMuteAudio);
  EXPECT_TRUE(mStories.GetCGModle("CGModleKey1"));
  // Otherwise the stop would call back and begin story 1001 once more.
  mStories.onPlayStoryFinish = {};
  mStories.Stop();
  ExpectGameGoesOn();
}

TEST_F(StoryTest, WhatAScriptPlaysBesideTheStoriesEndsWithItsCutscene) {
  // Played by its path through a component, without a row or the story manager, so its roles have
  // to go when the cutscene itself is over.
  SceneObject::Create("Stage").Add<CutsceneManager>().Play("Cutscene/Welcome/Welcome");
  Frames(2);
  EXPECT_TRUE(SceneObject::Find("Elder"));
  Frames(400);
  EXPECT_FALSE(SceneObject::Find("Elder"));
}

TEST_F(StoryTest, AStoryWaitsForTheCameraAndTheLastOneAskedForPlays) {
  // With the camera off both requests wait for LoadCameraComplete, and the second replaces the
  // first. The empty notes prove it, as story 7 would have reported error 1.
  mCamera.SetEnabled(false);
  mStories.Play(7, false);
  mStories.Play(8, false);
  mCamera.SetEnabled(true);
  ClientEventManager::Instance->DispatchEvent("LoadCameraComplete");
  Arrive();
  EXPECT_EQ(mStories.StoryLength(), 1);
  EXPECT_EQ(Notes(), "");
}

TEST_F(StoryTest, ASlotsModelPlaysItsGroupWithTheMovesOfItsJob) {
  mStories.Play(8, true);
  Arrive();
  std::vector<CutsceneGroup*> groups = mStories.mCutscene->GetSceneObject().GetAll<CutsceneGroup>();
  // The first slot has a role, so the model Friend takes the place of Extra, and the clip of the
  // folder 21 puts it at x = 7. The second slot has none and keeps Extra.
  EXPECT_EQ(groups.at(0)->actor->Name(), "Friend");
  EXPECT_TRUE(groups.at(0)->actor->Get<CGEventRecieverComponent>());
  EXPECT_EQ(groups.at(0)->actor->GetTransform().Position(), Vector3(7, 0, 0));
  EXPECT_EQ(groups.at(1)->actor->Name(), "Extra");
}

}  // namespace
}  // namespace game
