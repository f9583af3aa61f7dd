/*
 * Loads the packed tables of the client and checks that they fit together. The fixture sets up the
 * managers and prepares the resources, then each test calls Init on the tables and reads the
 * results through the static members of the data classes. One test follows the texts that quests
 * name, the other reads the same rows from scripts. Because the rows are shared through those
 * static members, the fixture clears them after each test.
 */
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/game/GameData.h"
#include "config/game/LevelData.h"
#include "config/game/UnLockData.h"
#include "config/loading/DataManager.h"
#include "config/static/StaticData.h"
#include "config/static/StaticDataType.h"
#include "config/texts/FuncMessageData.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "features/guilds/guild/GuildData.h"
#include "features/quests/QuestData.h"
#include "resources/ResourceTest.h"
#include "script/Environment.h"
#include "session/gm/GMData.h"
#include "session/gm/GMManager.h"

namespace game {
namespace {

// The tables that come with the client, through the bundle that the build has packed.
class ContentTest : public ResourceTest {
 protected:
  // The language is chosen before the DataManager is added and long before a table is initialized.
  // EXPECT is used since the fatal ASSERT macros can't return from a constructor.
  ContentTest() {
    SceneObject& launch = SceneObject::Create("Launch");
    launch.Add<PlayerPrefsManager>().SetSelectLanguage("en");
    launch.Add<DataManager>();
    launch.Add<GMManager>();
    EXPECT_TRUE(Prepare());
  }
  // The rows outlive the fixture's own objects unless they are cleared here, and would then be
  // seen by the next test.
  ~ContentTest() override {
    for (const Own<IConfigData>& table : mTables) table->Clear();
    GlobalData::Reset();
  }

  std::vector<Own<IConfigData>> mTables = {Make<TextData>(),  Make<GameData>(),        Make<UnLockData>(),
                                           Make<LevelData>(), Make<FuncMessageData>(), Make<StaticData>(),
                                           Make<QuestData>(), Make<GuildData>(),       Make<GMData>()};
};

TEST_F(ContentTest, HasTheTextsThatItsRowsName) {
  // Drops whatever the setup has logged, so that the check below speaks only of the Init calls.
  mLog.clear();
  for (const Own<IConfigData>& table : mTables) table->Init();
  EXPECT_THAT(mLog, testing::IsEmpty());

  EXPECT_EQ(GMManager::Instance->Jump, KeyCode::Space);
  EXPECT_EQ(TextData::GetText("UI_EXIT_01"), "Leave the game?");
  EXPECT_EQ(GameData::GetSceneInfo(1001)->mName, "Training Ground");
  EXPECT_EQ(StaticData::GetAllPropNameList(StaticDataType::STATIC_DATA_PARTNER_LEVEL)->size(), 3);
  // A lookup that hands back the ID it was given counts as a missing text, so each result must
  // differ from its ID.
  for (const auto& [id, quest] : QuestData::mQuestDic)
    for (const std::string& text :
         {quest->Name, quest->UnAcceptInfo, quest->UnCompleteDetails, quest->CompleteInfo})
      EXPECT_NE(TextData::GetQuestText(text), text);
}

TEST_F(ContentTest, ScriptsReadTheRows) {
  for (const Own<IConfigData>& table : mTables) table->Init();
  script::Environment scripts;
  // Results are compared as text after tostring, which is why an absent list is expected as "nil"
  // and a number as "3".
  struct {
    const char* code;
    const char* result;
  } cases[] = {
      {"QuestData.GetQuestItem(101).AcceptNpcPos.z", "13.5"},
      {"QuestData.GetItemList(101)", "nil"},
      {"QuestData.GetItemList(102)[500001]", "3"},
      {"GuildData.mFlagList[2].IconPath", "Textures/Guild/flag_crane"},
      {"GuildData.GetFlagList()[1].ID", "1"},
      {"GameData.GetSceneInfo(1001).mName", "Training Ground"},
      {"select(2, StaticData.GetOneRowDataWithType(20, '600001')):GetString(0)", "Atk"},
  };
  // The expression is appended to the message because the same check line serves all cases.
  for (const auto& [code, result] : cases) {
    std::string returned = std::string("return tostring(") + code + ")";
    EXPECT_EQ(scripts.Compile(returned, "test")->operator()<std::string>(), result) << code;
  }
}

}  // namespace
}  // namespace game
