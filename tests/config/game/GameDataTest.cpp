/*
 * Checks how GameData turns its tables into typed answers and into the settings of GlobalData. A
 * test puts XML under the table names that Init reads, runs Init on a temporary GameData and asks
 * static getters, so what was loaded outlives the object that loaded it. The fixture clears both
 * classes for the same reason: their state would otherwise reach the next test.
 */
#include "config/game/GameData.h"

#include "app/settings/GlobalData.h"
#include "config/TableTest.h"

namespace game {
namespace {

class GameDataTest : public TableTest {
 protected:
  ~GameDataTest() override {
    GameData().Clear();
    GlobalData::Reset();
  }

  void PutGlobals(const std::string& rows, const std::string& name = "global") {
    PutTable(name, fmt::format("<GameConfigs><GameConfigs>{}</GameConfigs></GameConfigs>", rows));
  }
};

TEST_F(GameDataTest, KeepsTuningValuesAndSettings) {
  // Nothing has been read yet, so built-in values answer. Once a table is read without this row,
  // the same getter gives 0.
  EXPECT_FLOAT_EQ(GameData::PartnerNpcStopTime(), 0.15);
  EXPECT_EQ(GameData::GetCreateRolePR(1), "0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0");
  PutGlobals(
      "<GameConfig Id='DeadHeightMax' Val=''/><GameConfig Id='DeadHeightMin' Val='abc'/>"
      "<GameConfig Id='SkillChargeTime' Val='7000'/><GameConfig Id='LowFps' Val='25'/>"
      "<GameConfig Id='MaxSP' Val='many'/><GameConfig Id='CreateRolePR_1' Val='first'/>"
      "<GameConfig Id='MirrorNpcName' Val='7,9'/><GameConfig Id='ShurikenPracticeLocation' "
      "Val='1,2,3,4,5'/>");
  GameData().Init();
  // An empty value leaves 3 here, while text that isn't a number, 'abc', gives 0.
  EXPECT_EQ(GameData::DeadHeightMax(), 3);
  EXPECT_EQ(GameData::DeadHeightMin(), 0);
  EXPECT_EQ(GameData::SkillChargeTime(), 7000);
  EXPECT_EQ(GameData::PartnerNpcStopTime(), 0);
  EXPECT_EQ(GlobalData::LowFps, 25);
  EXPECT_EQ(GlobalData::FrequencyFps, 10);
  EXPECT_EQ(GlobalData::MaxSP, 300);
  EXPECT_TRUE(Logged("MaxSP is 'many'"));
  EXPECT_EQ(GameData::GetCreateRolePR(3), std::nullopt);
  EXPECT_TRUE(GameData::HasModifyNameByID(9));
  EXPECT_FALSE(GameData::HasModifyNameByID(8));
  // The numbers are taken in pairs, so the fifth has no partner and is dropped.
  EXPECT_THAT(GameData::GetPositions(), testing::ElementsAre(Vector2(1, 2), Vector2(3, 4)));

  // The placements stay as they were read first.
  PutGlobals("<GameConfig Id='CreateRolePR_1' Val='second'/>", "globaltest");
  // With this off, Init reads "globaltest" in place of "global".
  GlobalData::mGlobalXML = false;
  GameData().Init();
  EXPECT_EQ(GameData::GetGameData("CreateRolePR_1"), "second");
  EXPECT_EQ(GameData::GetCreateRolePR(1), "first");
}

TEST_F(GameDataTest, ReadsOrdinaryAndBattleScenes) {
  PutTable(
      "scene",
      "<scenes><scene ID='100' Name='Village' Resource='village' HighResource='village_H' PartnerScene='4'/>"
      "<scene ID='101' Resource='village' HighResource='other' IsAutoFight='1' IsFightScene='2'/></scenes>");
  PutTable("scene_battle", "<scene_battles><scene_battle ID='100'/><scene_battle ID='7'/></scene_battles>");
  PutTable("partner_scene",
           "<Object><Property ID='5' DisplayType='0'/><Property ID='5' DisplayType='1'/></Object>");
  GameData().Init();
  // Scene 100 stands in both tables: the ordinary row stays and the repeat is logged.
  EXPECT_EQ(GameData::GetSceneInfo(100)->mName, "Village");
  EXPECT_TRUE(Logged("GameData id exist, id : 100"));
  // Coming from the battle table sets both flags; the attributes that row 101 carries don't.
  EXPECT_TRUE(GameData::GetSceneInfo(7)->isAutoFight && GameData::GetSceneInfo(7)->mIsFightScene);
  EXPECT_FALSE(GameData::GetSceneInfo(101)->isAutoFight || GameData::GetSceneInfo(101)->mIsFightScene);
  EXPECT_EQ(GameData::GetSceneInfo(7)->EffectMax, INT32_MAX);
  EXPECT_EQ(GameData::GetHighSceneName("village"), "village_H");
  EXPECT_EQ(GameData::GetHighSceneName("town"), "");
  EXPECT_EQ(GameData::GetPartnerSceneBySceneId(100), 4);
  EXPECT_EQ(GameData::GetPartnerSceneBySceneId(1), 1);
  // Here the later of two rows with the same ID counts, unlike with the scenes.
  EXPECT_EQ(GameData::GetDisplayTypeById(5), 1);
}

}  // namespace
}  // namespace game
