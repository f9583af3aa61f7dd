/*
 * Feeds small handwritten XML tables to the loader of the guild tables and checks what its static
 * getters return afterwards. A test puts up its rows first and then calls Init, which is what
 * reads them. The loaded data belongs to no instance and would outlive a test, so the fixture
 * clears it. Besides plain reading, the tests settle what happens with duplicate keys, unknown
 * keys and faulty rows, the last of which are seen through the log.
 */
#include "features/guilds/guild/GuildData.h"

#include "config/TableTest.h"

namespace game {
namespace {

class GuildDataTest : public TableTest {
 protected:
  ~GuildDataTest() override { GuildData().Clear(); }

  // Puts up the table with these rows.
  void Put(const std::string& table, const std::string& rows) {
    // The root element is the table's name with an s, so rows of guild_flag stand inside
    // guild_flags. The path in a logged fault names both.
    PutTable(table, fmt::format("<{0}s>{1}</{0}s>", table, rows));
  }
};

TEST_F(GuildDataTest, ReadsTheOrganisation) {
  Put("guild_flag", "<guild_flag ID='30'/><guild_flag ID='10' IconPath='ten'/><guild_flag ID='20'/>");
  Put("guild_position", "<guild_position Position='1' training='2' Training='3' ManageWagesRotate='35'/>");
  Put("guild_setting",
      "<guild_setting ID='1' Level='2'/><guild_setting ID='2' Level='1'/><guild_setting ID='3' Level='1'/>");
  GuildData().Init();
  EXPECT_FALSE(Logged("Config/"));
  std::vector<int64_t> ids;
  for (GuildFlagData* flag : GuildData::GetFlagList()) ids.push_back(flag->ID);
  // Rows keep the order of the table and aren't sorted by ID.
  EXPECT_THAT(ids, testing::ElementsAre(30, 10, 20));
  EXPECT_EQ(GuildData::GetFlagData(10)->IconPath, "ten");
  EXPECT_EQ(GuildData::GetFlagData(11), nullptr);
  // Attribute names differ by case: the 2 of training is read, not the 3 of Training.
  EXPECT_EQ(GuildData::GetGuildPositionData(1)->Training, 2);
  // The table holds percent, so 35 becomes 0.35.
  EXPECT_FLOAT_EQ(GuildData::GetGuildPositionData(1)->ManageWagesRotate, 0.35);
  // The last of the three rows wins, over one of a higher level and one of its own.
  EXPECT_EQ(GuildData::GetGuildSetting()->ID, 3);
}

TEST_F(GuildDataTest, AFaultyTableKeepsItsRowsAndTheOthersLoad) {
  Put("guild_flag", "<guild_flag ID='1'/><guild_flag/><guild_flag ID='2'/>");
  Put("guild_welcome", "<guild_welcome/><guild_welcome/>");
  Put("guild_main", "<guild_main ID='1' Count='1' Type='1'/>");
  Put("guild_task", "<guild_task id='1' TaskGroup='1,,2'/>");
  Put("guild_donate", "<guild_donate ID='1' RewardCapital='5'/>");
  Put("guild_gather", "<guild_gather ID='1'><guild_item ID='1' Pos='1,2' Rotate='0,0,0'/></guild_gather>");
  Put("guild_setting", "<guild_setting ID='3' Level='1'/>");
  GuildData().Init();
  EXPECT_TRUE(Logged("Config/guild_flag: guild_flags/guild_flag 2: ID: '' is not a number that fits"));
  // Reading stops at the row without an ID: row 1 stays, and row 3 is lost though it has no fault.
  EXPECT_EQ(GuildData::GetFlagList().size(), 1);
  for (std::string table : {"guild_welcome", "guild_main", "guild_task", "guild_donate", "guild_gather"})
    EXPECT_TRUE(Logged("Config/" + table + ": ")) << table;
  // A fault ends the reading of its own table, not that of the others.
  EXPECT_EQ(GuildData::GetGuildSetting()->ID, 3);
}

TEST_F(GuildDataTest, GroupsBuildingsAndTrainingsByTypeAndLevel) {
  Put("guild_build",
      "<guild_build ID='1' Type='4' Level='1' Discount='5'/><guild_build ID='2' Type='7' Level='1' "
      "Discount='5'/>"
      "<guild_build ID='3' Type='4' Level='3'/><guild_build ID='4' Type='4' Level='2'/>"
      "<guild_build ID='5' Type='4' Level='3'/>");
  Put("guild_training",
      "<guild_training ID='1' Type='1' Level='2' NeedRoleLv='30'/><guild_training ID='2' Type='1' Level='2' "
      "NeedRoleLv='30'/>");
  GuildData().Init();
  EXPECT_FALSE(Logged("Config/"));
  EXPECT_THAT(GuildData::GetGuildBuildTypesData(), testing::ElementsAre(4, 7));
  EXPECT_EQ(GuildData::GetGuildBuildMaxLevel(4), 3);
  EXPECT_EQ(GuildData::GetGuildBuildMaxLevel(5), 0);
  // Rows 3 and 5 share type 4 and level 3, and the later replaces the earlier.
  EXPECT_EQ(GuildData::GetGuildBuildData(4, 3)->ID, 5);
  EXPECT_EQ(dynamic_cast<GuildBuildType2Data*>(GuildData::GetGuildBuildData(4, 1))->Discount, 5);
  // Type 7 has a Discount in its row too, but the type chooses the class. typeid demands exactly
  // the base, where a dynamic_cast would accept a derived class as well.
  EXPECT_EQ(typeid(*GuildData::GetGuildBuildData(7, 1)), typeid(GuildBuildBaseData));
  GuildTrainsData& trains = *GuildData::GetGuildTrainData(1);
  EXPECT_EQ(trains.TrainList.Find(2)->ID, 2);
  EXPECT_EQ(trains.TrainList.Find(2)->NeedGuildLv, 1);
  // Each row adds its NeedRoleLv under that same level, so two rows with 30 leave two entries.
  EXPECT_THAT(trains.levelDic.at(30), testing::ElementsAre(30, 30));
}

TEST_F(GuildDataTest, ReadsTasksDonationsWagesAndTheChase) {
  Put("guild_task", "<guild_task id='1' TaskGroup='7,8'/><guild_task id='2' TaskGroup='7'/>");
  Put("guild_training_property", "<guild_training_property ID='1' PropValue='-3.5'/>");
  Put("guild_donate", "<guild_donate ID='1' RewardCapital='x,20,3'/>");
  Put("guild_active_redpack",
      "<guild_active_redpack ID='3'/><guild_active_redpack ID='9'/><guild_active_redpack ID='5'/>");
  Put("guild_big_wage",
      "<guild_big_wage ID='1'><guild_big_wage_item ID='4' Money='1'/><guild_big_wage_item ID='4' "
      "Money='2'/></guild_big_wage>");
  Put("guild_chase", "<guild_chase cost='a' award='b'/><guild_chase cost='c'/>");
  GuildData().Init();
  EXPECT_FALSE(Logged("Config/"));
  // Task 7 is in both groups, and the first row keeps it.
  EXPECT_EQ(GuildData::GetGuildTaskDataByTaskId(7)->ID, 1);
  // The fraction is cut off towards zero; rounding down would give -4.
  EXPECT_EQ(GuildData::GetGuildTrainPropData(1)->PropValue, -3);
  // The x is no number and counts as 0, without a fault in the log.
  EXPECT_EQ(GuildData::GetGuildDonateData(1)->RewardCapitalType, 0);
  EXPECT_EQ(GuildData::GetGuildDonateData(1)->RewardCapitalNum, 20);
  EXPECT_EQ(GuildData::GetGuildMaxRedPackData()->ID, 9);
  // Both items have ID 4, so the second takes the place of the first.
  EXPECT_EQ(GuildData::GetGuildWageList(1)->at(0)->Money, 2);
  EXPECT_TRUE(Logged(" id 1 data list 1"));
  EXPECT_EQ(GuildData::GetGuildWageList(2), std::nullopt);
  EXPECT_EQ(GuildData::mGuildChaseItem->cost, "c");
  // The last row replaces the whole item: award b of the first isn't carried over.
  EXPECT_EQ(GuildData::mGuildChaseItem->award, "");
}

}  // namespace
}  // namespace game
