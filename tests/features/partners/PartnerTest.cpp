
#include "Lua.h"
#include "app/defines/GameDefine.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "features/partners/PartnerData.h"
#include "features/partners/tables/PartnerKeepsakeData.h"
#include "net/values/ObjID.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/UnitTest.h"

namespace game {

namespace {

using Battle = PartnerBattleDataManager;

class PartnerTest : public UnitTest {
 protected:
  template <class... Values>
  void Tell(const Values&... values) {
    Order({{"do", "custom"}, {"id", 600}, {"arguments", Json::array({Typed(values)...})}});
  }

 private:
  static Json Typed(int number) { return number; }
  static Json Typed(int64_t number) { return Json::array({"int64", number}); }
  static Json Typed(const ObjID& id) { return Json::array({"object", Id(int(id.m_nIdent))}); }
};

TEST_F(PartnerTest, APartnerComesGrowsAngryDiesAndRevives) {
  constexpr int64_t kPartner = 20010002;
  Battle::ClearData();
  Tell(0, ObjID(7, 1), kPartner, 10);
  Tell(0, ObjID(8, 1), kPartner, 20);
  Tell(2, kPartner, 70);
  ASSERT_EQ(Battle::GetPartnerData().size(), 1u);
  EXPECT_EQ(Battle::GetPartnerBattleData(ObjID(8, 1))->angleRate, 70);

  Tell(3, kPartner, 1);
  EXPECT_FALSE(Battle::PartnerIsDead(kPartner)) << "outside a fight";
  Role().LogicState = GameDefine::LS_FIGHTING;
  Tell(1, INT32_MAX, ObjID(8, 1));
  EXPECT_TRUE(Battle::GetPartnerData().empty());
  EXPECT_TRUE(Battle::PartnerIsDead(kPartner));
  Tell(3, int64_t(5), 0, kPartner, 0);
  EXPECT_FALSE(Battle::PartnerIsDead(kPartner));
}

TEST_F(PartnerTest, ASkillsBannerShowsForItsTime) {
  const std::string banner = "PartnerReleaseSkillPanel/content/LC/Frame/IconImage";
  IView::SetUIData("PartnerReleaseSkillPanel", int64_t(3001));
  GUIManager::Instance->CreateView("PartnerReleaseSkillPanel", true);
  ASSERT_TRUE(Await(banner));
  Play(1);
  EXPECT_TRUE(Widget(banner));
  Play(1);
  EXPECT_FALSE(Widget(banner));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(PartnerTest, ScriptsFindAPartnerByItsIdOrItsSlot) {
  Lua(R"(
    local partners = PartnerManager.Instance
    assert(partners:GetPartnerData(20010003).index == 2 and partners:GetPartnerData(1).itemId == 20010002)
    assert(partners:GetPartnerData(9) == nil and partners:GetPartnerFashionId(9) == 0)
    assert(PartnerDefine.GetNameTextColor(20010003, 6) == '<color=HB_color_6>Fox Spirit</color>')
    assert(PartnerData.GetPartnerAllBattle(20010002)[1].battle_id == 101))");
}

TEST_F(PartnerTest, TheColumnsOfSeveralPartsAreRead) {
  EXPECT_EQ(PartnerData::GetPartnerAllBattleCount(20010002), 1);
  EXPECT_EQ(PartnerData::GetPartner(20010003)->upstar_item.at(1)->item_count, 10);
  EXPECT_EQ(PartnerData::GetPartnerIdBySkillId(3002), 20010003);
  EXPECT_THAT(PartnerData::GetPartnerStampItem(520001)->rate, testing::ElementsAre(35, 50));
  EXPECT_EQ(PartnerData::GetPartnerFormationUnLockLv(2, 1), 20);
  EXPECT_EQ(PartnerKeepsakeData::GetKeepsakePower(1), 50);
}

}  // namespace

}  // namespace game
