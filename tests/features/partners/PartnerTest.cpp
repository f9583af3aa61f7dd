
#include "app/defines/GameDefine.h"
#include "engine/Description.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "features/partners/PartnerData.h"
#include "features/partners/tables/PartnerKeepsakeData.h"
#include "net/values/ObjID.h"
#include "net/values/VarList.h"
#include "units/UnitTest.h"

namespace game {

namespace {

using PartnerTest = UnitTest;
using Battle = PartnerBattleDataManager;

template <class... Values>
void Tell(const Values&... values) {
  VarList message;
  message.Add(0, 600, values...);
  Battle::ServerMsg(message);
}

TEST_F(PartnerTest, APartnerComesGrowsAngryDiesAndRevives) {
  constexpr int64_t kPartner = 20010002;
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

TEST_F(PartnerTest, TheColumnsOfSeveralPartsAreRead) {
  EXPECT_EQ(PartnerData::GetPartnerAllBattleCount(20010002), 1);
  EXPECT_EQ(PartnerData::GetPartner(20010003)->upstar_item.at(1).item_count, 10);
  EXPECT_EQ(PartnerData::GetPartnerIdBySkillId(3002), 20010003);
  EXPECT_THAT(PartnerData::GetPartnerStampItem(520001)->rate, testing::ElementsAre(35, 50));
  EXPECT_EQ(PartnerData::GetPartnerFormationUnLockLv(2, 1), 20);
  EXPECT_EQ(PartnerKeepsakeData::GetKeepsakePower(1), 50);
}

}  // namespace

}  // namespace game
