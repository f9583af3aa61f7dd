/*
 * Writes small XML tables, loads them through Init and checks what the rows turn into, with most
 * cases on missing, repeated or malformed values. Lookups are static and read what Init filled, so
 * each test puts its tables first, then calls Init, then asks. One test needs no table and sets
 * the text fields of rows directly.
 */
#include <gmock/gmock.h>

#include "app/settings/GlobalData.h"
#include "config/RowPlace.h"
#include "config/TableTest.h"
#include "net/values/ObjID.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillStepInfo.h"
#include "skills/tables/SkillStepParamInfo.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "skills/tables/learning/SkillPanelRows.h"

namespace game {

namespace {

using testing::ElementsAre;

class SkillTablesTest : public TableTest {
 protected:
  // Each string holds the attributes of one row. A name of carrier with the row Tag="a" gives
  // <carriers><carrier Tag="a"/></carriers>.
  void Put(const std::string& name, std::initializer_list<const char*> rows) {
    std::string xml;
    for (const char* row : rows) xml += fmt::format("<{} {}/>", name, row);
    PutTable(name, fmt::format("<{0}s>{1}</{0}s>", name, xml));
  }

  // The static lookups outlive the fixture, so rows left behind would be found by the next test.
  void TearDown() override {
    mSkills.Clear();
    mPanels.Clear();
  }

  SkillData mSkills;
  SkillInfoData mPanels;
};

TEST_F(SkillTablesTest, TheOtherFileAddsToTheMainOne) {
  GlobalData::isTrace = true;
  // PrepareTime is in milliseconds, and its second number is the one read as 0.3 seconds. The
  // broken pieces of the other lists keep their places: the gap stays an empty text and the x
  // becomes 0.
  Put("skill_main",
      {R"(ID="1" CoolDownType="9" PrepareTime="0,300" TargetShapeId="4,,5" BeHurtEffect="5,x,7" Step2="8")"});
  Put("skill_other", {R"(ID="1" CoolDownType="9")", R"(ID="2" PrepareTime="300")"});
  Put("skill_sound", {R"(ID="1" JobExternalNames="Sword;Bow")"});
  mSkills.Init();

  SkillInfo &first = *SkillData::GetSkillInfo(1), &plain = *SkillData::GetSkillInfo(2);
  EXPECT_FLOAT_EQ(first.mPrepareTime, 0.3f);
  EXPECT_THAT(first.GetRangeIds(), ElementsAre("4", "", "5"));
  EXPECT_THAT(first.GetSkillBeHurtEffect(), ElementsAre(5, 0, 7));
  EXPECT_THAT(first.mSkillSteps, ElementsAre(0, 8, 0, 0, 0));
  // The repeated row is logged and doesn't replace the first, whose prepare time stays 0.3, but it
  // still enters its id here a second time.
  EXPECT_THAT(*SkillData::GetSkillByCoolDownType(9), ElementsAre(1, 1));
  EXPECT_TRUE(Logged("skill repeat:1") && Logged("skill id 2 warningTime is single"));
  // IsThere tells a list that is absent from one that is merely empty, a difference that the
  // loaded row and the default-made one also show below.
  EXPECT_FALSE(plain.GetRangeIds().IsThere());
  EXPECT_TRUE(plain.mSubParam.IsThere() && !SkillInfo().mSubParam.IsThere());
  EXPECT_FALSE(SkillData::GetSkillSoundInfo(1)->mJobExternalNames.IsThere());
  EXPECT_THAT(plain.GetCPVESkillBeHurtEffect(), ElementsAre(0));
  EXPECT_EQ(plain.mCoolDownTime, 5);
  // No table has a skill 3, so its own id serves as the type.
  EXPECT_EQ(SkillData::GetCoolDownTypeBySkillId(3), 3);
}

TEST_F(SkillTablesTest, AStepsTextsAreParsedAgainWhenAScriptChangesThem) {
  SkillStepParamInfo row;
  // Empty pieces between semicolons are dropped. The lone 7 still makes an entry, but one without
  // a start.
  row.BlurTime = ";0.1,0.3;7;";
  row.HurtParams = "0.5,1,2,3,4,5;;1,2";
  row.mSendTime = "0.5,x";
  ASSERT_EQ(row.Blurs().size(), 2u);
  EXPECT_TRUE(row.Blurs()[0].mStart && !row.Blurs()[1].mStart);
  EXPECT_FALSE(StagedHurt::Read("0.5,1,2"));
  EXPECT_EQ(StagedHurt::Read("0.5,1,2,3,4,5").value().time, 0.5f);
  EXPECT_THAT(row.SendTimes(), ElementsAre(0.5f, 0));
  // The parsed times are not kept past a change of the text they came from.
  row.mSendTime = "";
  EXPECT_TRUE(row.SendTimes().empty());

  SkillStepInfo step;
  step.mSkillSound = "1001";
  EXPECT_TRUE(step.Sounds().empty());
  // Entry 0 has no layers part and entry 2 is past the end, so both give nothing. Entry 1 reads
  // 30_2,500 as 2 layers.
  step.mBuffLayerEffectStr = "7;30_2,500";
  EXPECT_FALSE(step.BuffLayerEffectOf(0) || step.BuffLayerEffectOf(2));
  EXPECT_EQ(step.BuffLayerEffectOf(1)->layers, 2);
}

TEST_F(SkillTablesTest, ShapesByModelAndByPartner) {
  Put("change_role",
      {R"(ChangeTarget="31" Attack01="11" Roll="15" Skill01="21" BackRoll="18" CtrlCenter="1,2" IsHighRes="1")",
       R"(ChangeTarget="32" LookAtPoint="1,2,3")", R"(ChangeTarget="50" PartnerID="7")"});
  Put("carrier", {R"(ChangeTarget="31" Tag="later")"});
  mSkills.Init();

  // The single attributes are laid into twelve fixed slots with 0 for each one missing: Attack01
  // in the first, Roll in the fifth, Skill01 in the eighth and BackRoll in the last.
  EXPECT_EQ(SkillData::GetChangeRoleInfo(31)->Skills, "11,0,0,0,15,0,0,21,0,0,0,18");
  // Two numbers don't make a vector, so the whole value falls back to zero.
  EXPECT_EQ(SkillData::GetChangeRoleInfo(31)->CtrlCenter, Vector3(0));
  EXPECT_EQ(SkillData::GetChangeRoleInfo(32)->LookAtPoint, Vector3(1, 2, 3));
  EXPECT_EQ(SkillData::GetSkillTag(31), "later");
  EXPECT_FALSE(SkillData::GetSkillTag(50));
  EXPECT_EQ(SkillData::GetChangeRoleByPartnerInfo(7)->Id, 50);
  EXPECT_TRUE(SkillData::GetNpcHighResourceName("31"));
  auto choice = SkillData::GetChangeRoleSkillInfo(3, 0, 0, 32);
  ASSERT_EQ(choice.size(), 2u);
  EXPECT_EQ(choice[0]->Id, 32);
}

TEST_F(SkillTablesTest, CostsParametersAndPartners) {
  Put("skill_info", {R"(ID="7" MaxLevel="3")"});
  Put("skill_up_consume", {R"(ID="1" SkillId="7" Level="2" ItemList="1001:3" MoneyNum="10")",
                           R"(ID="2" SkillId="7" Level="3" ItemList="1001:4")"});
  Put("skill_level",
      {R"(ID="7" Parameter1="1.5" ParameterLevel1="0.2" Parameter2="30" ParameterLevel2="5" Parameter4="1" ParameterLevel4="1" Formula=",a,,b,")"});
  Put("skill_anger_cost", {R"(ID="1" CostItem="1001:2,1002,1003:5" CostCapital="3")"});
  Put("skill_partner_enchance", {R"(SkillID="7" PartnerID="1")", R"(PartnerID="1")", R"(PartnerID="2")"});
  Put("skill_trick", {R"(Job="2" Skill="11,12")"});
  mPanels.Init();

  // Two levels up from 1 cost 3 for level 2 and 4 for level 3, together 7. Two up from 2 would
  // need a level 4, which has no row, and the answer is 0 and not the 4 of the first step.
  EXPECT_EQ(SkillInfoData::CostItemToLvUp(7, 1, 2), 7);
  EXPECT_EQ(SkillInfoData::CostItemToLvUp(7, 2, 2), 0);
  EXPECT_EQ(SkillInfoData::CostMoneyToLvUp(7, 0, 3), 10);
  // Reading stops at the first missing parameter: without a third, the fourth is left out.
  EXPECT_EQ(SkillInfoData::GetSkillParam(7), "1.5,0.2;30,5");
  EXPECT_EQ(SkillInfoData::GetSkillFormulas(7), "a,b");
  // The item without a count is skipped, so the counts are 2 and 5.
  EXPECT_THAT(SkillInfoData::GetSkillAngerLevelInfo(1)->CostItemCount, ElementsAre(2, 5));
  auto partners = SkillInfoData::GetSkillCanEquipPartner(7);
  // Partner 1 fits through two rows, one for this skill and one that names no skill, but is listed
  // once.
  ASSERT_EQ(partners.size(), 2u);
  EXPECT_EQ(partners[1].Get(), SkillInfoData::GetSkillPartnerEnchanceInfo(7, 2));
  EXPECT_TRUE(SkillInfoData::TrickCanUse(2, 0, 0, 12) && !SkillInfoData::TrickCanUse(2, 0, 0, 13));
  EXPECT_EQ(SkillTrickInfo().Level, 1);
}

}  // namespace

}  // namespace game
