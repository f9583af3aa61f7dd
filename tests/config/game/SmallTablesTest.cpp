/*
 * Checks several small config readers: levels, script messages, help categories, web paths, script
 * names and channel files. Most tests put a table, run the reader's Init and ask its static
 * getters; the help data is handed parsed documents directly instead. The paths collected in
 * mRequests show whether a reader loads again and which folder it chooses.
 */
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/TableTest.h"
#include "config/game/ConfigUrlData.h"
#include "config/game/GameHelpData.h"
#include "config/game/LevelData.h"
#include "config/loading/PlatformDataConfigReader.h"
#include "config/texts/FuncMessageData.h"
#include "config/texts/NameStringData.h"
#include "engine/scene/SceneObject.h"

namespace game {
namespace {

class SmallTablesTest : public TableTest {
 protected:
  ~SmallTablesTest() override { GlobalData::Reset(); }
};

TEST_F(SmallTablesTest, LevelsAnswerTheirExperience) {
  PutTable(
      "level",
      "<levels><level UpgradeExp='100'/><level UpgradeExp='9000000000'/><level UpgradeExp='300'/></levels>");
  PutTable("level_break", "<level_breaks><level_break Level='10' Training='2'/></level_breaks>");
  LevelData().Init();
  // A level is the row's place counted from 1, and the value needs more than 32 bits.
  EXPECT_EQ(LevelData::GetExpByLevel(2), 9000000000);
  // Level 3 has a row with 300 but is the last one, so it answers -1 just like levels outside the
  // table.
  for (int none : {3, 4, 0, -3}) EXPECT_EQ(LevelData::GetExpByLevel(none), -1);
  EXPECT_EQ(LevelData::GetLevelBreak(10)->training, 2);
  LevelData().Clear();
  EXPECT_EQ(LevelData::GetLevelBreak(10), nullptr);
}

TEST_F(SmallTablesTest, MessagesAnswerTheirCalls) {
  PutTable("func_message",
           "<FuncMessages><FuncMessage id='m' findTextType='2'><item funcName='f' params='a,,b'/><item "
           "funcName='g'/>"
           "</FuncMessage></FuncMessages>");
  FuncMessageData().Init();
  // Starts at a value that no row holds, so that both a hit and a miss must be seen to write it.
  uint8_t type = 9;
  const auto& calls = *FuncMessageData::GetFuncItems("m", type);
  EXPECT_EQ(type, 2);
  EXPECT_THAT(calls.at(0)->Params, testing::ElementsAre("a", "", "b"));
  // A call without params still gets one empty string, not an empty list.
  EXPECT_THAT(calls.at(1)->Params, testing::ElementsAre(""));
  EXPECT_EQ(FuncMessageData::GetFuncItems("x", type), nullptr);
  // A miss sets the type back to 0 as well as answering null.
  EXPECT_EQ(type, 0);
}

TEST_F(SmallTablesTest, HelpIsATreeOfCategories) {
  GameHelpData help;
  help.LoadhelpComplete(Loaded("<helps><help ID='1' FristTabType='1'/><help ID='2' FristTabType='2'/>"
                               "<help ID='3' FristTabType='1'/></helps>"),
                        {});
  help.Loadgame_help_configComplete(
      Loaded("<game_help_configs><bigType ID='1'><subType ID='2'><minType ID='3' Title='a'/>"
             "<minType ID='3' Title='b'/></subType></bigType><bigType ID='4'/></game_help_configs>"),
      {});
  // Rows 1 and 3 share the first tab, so index 1 of that list is row 3.
  EXPECT_EQ(GameHelpData::GetHelpItemType1DataList(1).at(1)->ID, 3);
  std::vector<BigTypeItem*> types = GameHelpData::GetBigTypeItemList();
  // Category 4 has nothing below it and is listed all the same.
  ASSERT_EQ(types.size(), 2);
  // Two entries have ID 3 in the same place, and the later one, 'b', replaces the first.
  EXPECT_EQ(types[0]->mSubTypeItemDic.Find(2)->mMinTypeItemDic.Find(3)->Title, "b");
}

TEST_F(SmallTablesTest, WebPathsFillTheSettings) {
  GlobalData::GMEAppKey = "old";
  ConfigUrlData::Init();
  // Without a table, Init leaves the settings as they were.
  EXPECT_EQ(GlobalData::GMEAppKey, "old");
  PutTable("configurl", "<ConfigUrls><ConfigUrl Id='gvoiceAppId' Val='123'/></ConfigUrls>");
  ConfigUrlData::Init();
  EXPECT_EQ(ConfigUrlData::GetData("gvoiceAppId"), "123");
  EXPECT_EQ(GlobalData::GMEAppId, "123");
  // Once the table is there, a path that it lacks is emptied: "old" doesn't survive.
  EXPECT_EQ(GlobalData::GMEAppKey, "");
}

TEST_F(SmallTablesTest, NamesForScriptsLoadOnce) {
  PutTable("namestring",
           "<namestrings><namestring ID='a' Value='[b]A\\nB'/><namestring ID='c' Value=''/></namestrings>");
  NameStringData::Init();
  NameStringData::Init();
  // The second Init finds the names loaded and asks for no file.
  EXPECT_EQ(mRequests.size(), 1);
  EXPECT_EQ(NameStringData::GetText("a"), "<b>A\nB");
  // An empty value is a valid name here; only an unknown ID answers with itself.
  EXPECT_EQ(NameStringData::GetText("c"), "");
  EXPECT_EQ(NameStringData::GetText("d"), "d");
}

TEST_F(SmallTablesTest, AChannelsFileLiesInItsFolder) {
  SceneObject::Create("Settings").Add<PlayerPrefsManager>().SetSelectLanguage("en");
  int calls = 0;
  auto count = [&](const Own<Object>&, const Value&) { ++calls; };
  // There is no channel name yet, so this neither asks for a file nor calls back.
  PlatformDataConfigReader::ReaderPlatformConfig("captions", count, true);
  GlobalData::ChannelName = "abc";
  PlatformDataConfigReader::ReaderPlatformConfig("captions", count, true);
  PlatformDataConfigReader::ReaderPlatformConfig("item", count, false);
  // Neither file exists, yet the callback runs for each request. The last argument decides whether
  // the language folder is part of the path.
  EXPECT_EQ(calls, 2);
  EXPECT_THAT(mRequests,
              testing::ElementsAre("Config/Channel/abc/lan/en/captions", "Config/Channel/abc/item"));
}

}  // namespace
}  // namespace game
