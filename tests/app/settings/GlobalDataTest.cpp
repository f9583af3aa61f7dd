/*
 * Exercises the static settings that the whole game shares: running activities, resources to
 * preload, start-up texts, facts about the device and remote inspection. It also reaches them by
 * name through ClassInfo, as scripts do. Being static, the values outlast the fixture and its
 * Launch object, which is why Reset has a test of its own.
 */
#include "app/settings/GlobalData.h"

#include "EngineTest.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/debug/SceneInspector.h"
#include "engine/device/Application.h"
#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "features/events/announcements/ActivtyPanelItem.h"
#include "platform/phone/PluginsManager.h"
#include "session/clock/TimeSyncManager.h"

using namespace game;

class GlobalDataTest : public EngineTest {
 protected:
  SceneObject& launch = SceneObject::Create("Launch");
};

TEST_F(GlobalDataTest, ListsTheActivitiesThatRunNow) {
  launch.Add<TimeSyncManager>();
  EXPECT_TRUE(GlobalData::GetActivityList().empty());
  ActivityItems items;
  for (int id : {1, 2}) {
    Own<ActivtyPanelItem> item = Make<ActivtyPanelItem>();
    item->Id = id;
    // The times are in milliseconds: activity 1 runs from 1000 to 2000 and activity 2 from 2000 to
    // 3000.
    item->beginTime = id * 1000;
    item->endTime = item->beginTime + 1000;
    items.push_back(item);
  }
  GlobalData::SetGetActivityList(items);
  // Moves the clock on by the given seconds and joins the ids that run then. The steps add up, so
  // the calls below look at 1, 1.125, 2 and 2.5 seconds. Begin and end are both exclusive, so at
  // exactly 2 neither activity runs.
  auto running = [&](double seconds) {
    mNow += seconds;
    std::string ids;
    for (const Own<ActivtyPanelItem>& item : GlobalData::GetActivityList()) ids += std::to_string(item->Id);
    return ids;
  };
  EXPECT_EQ(running(1), "") << "not yet at its begin";
  EXPECT_EQ(running(0.125), "1");
  EXPECT_EQ(running(0.875), "") << "not any more at its end";
  EXPECT_EQ(running(0.5), "2");
}

TEST_F(GlobalDataTest, CollectsWhatScenesPreload) {
  EXPECT_EQ(GlobalData::GetInstIdResList("1"), nullptr);
  // One call can serve several scenes, separated by commas. Scene 2 is given "a" twice but lists
  // it once, and the empty name for scene 3 does not even create a list.
  GlobalData::AddPreLoadIdRes("1,2", "a");
  GlobalData::AddPreLoadIdRes("2", "a");
  GlobalData::AddPreLoadIdRes("2", "b");
  GlobalData::AddPreLoadIdRes("3", "");
  EXPECT_EQ(*GlobalData::GetInstIdResList("1"), TextList{"a"});
  EXPECT_EQ(*GlobalData::GetInstIdResList("2"), (TextList{"a", "b"}));
  EXPECT_EQ(GlobalData::GetInstIdResList("3"), nullptr);
  GlobalData::AddPreLoadNameRes("Start", "c");
  EXPECT_EQ(*GlobalData::GetInstNameResList("Start"), TextList{"c"});
}

TEST_F(GlobalDataTest, TheFirstStartUpTextOfAKeyCounts) {
  GlobalData::AddInitString("key", "first");
  GlobalData::AddInitString("key", "second");
  EXPECT_EQ(GlobalData::GetInitString("key"), "first");
  GlobalData::ClearInitString();
  // A key without a text gives back the key itself.
  EXPECT_EQ(GlobalData::GetInitString("key"), "key");
}

TEST_F(GlobalDataTest, TellsWhatItRunsOn) {
  launch.Add<PluginsManager>();
  EXPECT_TRUE(GlobalData::isAndroid() && GlobalData::isMobile());
  EXPECT_EQ(GlobalData::AppVersion(), Application::Version());
  SystemFacts::Current().megahertz = 1500;
  SystemFacts::Current().network = NetworkKind::None;
  // The device reports megahertz and the setting is in gigahertz: 1500 / 1000 = 1.5.
  EXPECT_EQ(GlobalData::DeviceProcessorFrequency(), 1.5f);
  EXPECT_EQ(GlobalData::sDeviceNetwork(), "None");

  std::string id = GlobalData::DeviceUID();
  EXPECT_EQ(id.size(), 32u);
  SystemFacts::Reset();
  RestartStores();
  // An id drawn afresh at each start would differ here.
  EXPECT_EQ(GlobalData::DeviceUID(), id) << "the same after a restart";

  int width = Screen::Width(), height = Screen::Height();
  int longer = GlobalData::DeviceScreenWidth();
  // Swapping the sides stands for turning the device; the width reported is the longer side either
  // way.
  Screen::SetResolution(height, width);
  EXPECT_EQ(GlobalData::DeviceScreenWidth(), longer) << "however the device is held";
  Screen::SetResolution(width, height);
}

TEST_F(GlobalDataTest, RemoteInspectionStaysOn) {
  // Switching off before it was ever on does nothing, the second switching on does not list Launch
  // twice, and the last call cannot switch it off again.
  GlobalData::SetHdgRemoteDebug(false);
  GlobalData::SetHdgRemoteDebug(true);
  GlobalData::SetHdgRemoteDebug(true);
  GlobalData::SetHdgRemoteDebug(false);
  EXPECT_TRUE(GlobalData::HdgRemoteDebug());
  EXPECT_EQ(SceneInspector::Kept(), std::vector<Ref<SceneObject>>{&launch});
}

// The names that scripts know, whatever stands behind them.
TEST_F(GlobalDataTest, ScriptsReachEverySetting) {
  const ClassInfo& settings = *ClassInfo::Find("GlobalData");
  // Static settings take null as their object, whereas the preference further down needs its
  // instance. A script name may differ from the C++ one: mHotfixEnable sets HotFixEnable.
  settings.FindField("HeartBeat")->Set(nullptr, 5);
  settings.FindField("mHotfixEnable")->Set(nullptr, true);
  settings.FindField("isStatus")->Set(nullptr, true);
  EXPECT_EQ(GlobalData::HeartBeat, 5);
  EXPECT_TRUE(GlobalData::HotFixEnable);
  EXPECT_TRUE(GlobalData::isStatus());
  EXPECT_EQ(settings.FindField("isAndroid")->Get(nullptr), Value(true));
  // Despite its name this is a field that scripts may also assign.
  EXPECT_FALSE(settings.FindField("GetActivityList")->readOnly);
  EXPECT_TRUE(settings.FindField("GetGrayMat")->Get(nullptr));

  PlayerPrefsManager& prefs = launch.Add<PlayerPrefsManager>();
  ClassInfo::Of(prefs).FindField("SelectLanguage")->Set(&prefs, "en");
  EXPECT_EQ(prefs.SelectLanguage(), "en");
}

TEST_F(GlobalDataTest, ResetBringsTheDefaultsBack) {
  GlobalData::HeartBeat = 5;
  GlobalData::Languages = {"en"};
  GlobalData::SetUIAssociated("BagPanel", "data");
  GlobalData::Reset();
  EXPECT_EQ(GlobalData::HeartBeat, 0);
  EXPECT_TRUE(GlobalData::Languages.empty());
  EXPECT_EQ(GlobalData::GetUIAssociated("BagPanel"), std::nullopt);
}
