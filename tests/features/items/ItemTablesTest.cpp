
/*
 * Checks the game's item tables with lookups from C++ and with scripts that read and change them.
 * Lookups are tried at the edges of their steps and bands, where an off-by-one would show. The
 * script tests rely on getting the tables' own rows and lists rather than copies, so what they
 * write stays visible through the next read. The last two tests bend the data on purpose, to see
 * that walks over it still end with the right result.
 */
#include "Lua.h"
#include "config/RowMap.h"
#include "features/items/equipment/EquipmentData.h"
#include "features/items/equipment/EquipmentRows.h"
#include "features/items/tables/MagatamaData.h"
#include "features/items/tables/StrongData.h"
#include "net/values/ObjID.h"
#include "world/GameTest.h"

namespace game {

namespace {

using ItemTablesTest = GameTest;

// A level finds the highest step it has reached and the lowest one still above it: 20 is already
// on step 20 with 30 next, while 9 has no step yet and 31 has no next, which both read as 0.
TEST_F(ItemTablesTest, StepsAndBandsAreFoundAtTheirEdges) {
  for (auto [level, step, next] : {std::tuple{9, 0, 10}, {20, 10, 20}, {25, 20, 30}, {31, 30, 0}}) {
    EXPECT_EQ(FieldOr(EquipmentData::GetEquipmentStrSuitPack(level), &EquipmentStrSuit::level), step);
    EXPECT_EQ(FieldOr(EquipmentData::GetEquipmentNextStrSuitPack(level), &EquipmentStrSuit::level), next);
  }
  // A value below the bands isn't given the lowest colour: -5 gets 4, as 300 does.
  for (auto [value, color] : {std::pair{50, 1}, {100, 2}, {300, 4}, {-5, 4}})
    EXPECT_EQ(EquipmentData::GetEquipmentPropColorLevel(5, value), color);
  EXPECT_EQ(EquipmentData::GetEquipmentEntryRangeMax(600001, 5), 20);
  EXPECT_EQ(StrongData::GetEvaluationLevel(40, 2099)->PowerEvaluation, 1);
  EXPECT_EQ(StrongData::GetEvaluationLevel(21, -1)->PowerEvaluation, 2);
  EXPECT_EQ(StrongData::GetEvaluationLevel(101, 0), nullptr);
}

TEST_F(ItemTablesTest, ScriptsGetTheArtifactsAsTables) {
  // LayerPointLv unpacks one level from each byte, highest byte first: 0x0102030405060708 at
  // offset 0 puts 1 at index 0 and 8 at index 7. Then -1 at offset 8, with all its bits set, fills
  // up to index 15 with 255.
  Lua(R"(
    local mirror = AritfactData.mTable[1]
    assert(#mirror.LockTarget == 0 and next(mirror.UnLockShenqiLevel) == nil and mirror[1].BreakConsumeID[2] == 500001)
    assert(mirror[1][1][2].ShenLianConsume[500002] == 2 and mirror[1][2].PrevStar[1] == 1)
    assert(AritfactData.mTable[2].UnLockShenqiLevel[1] == 2 and AritfactData.mTable[2].LockTarget[1] == 1002)

    AritfactData.LayerPointLv(0x0102030405060708, 0, 1)
    AritfactData.LayerPointLv(-1, 8, 1)
    AritfactData.LayerPointLv(1, 0, 2)
    local levels = AritfactData.GetDataByLua(1)
    assert(levels[0] == 1 and levels[7] == 8 and levels[15] == 255 and next(AritfactData.GetDataByLua(2)) == nil)
    assert(#AritfactData.MySplitforInt('5,2;7;8,1') == 1 and not pcall(AritfactData.GetStar, '1,x')))");
}

TEST_F(ItemTablesTest, ScriptsGetTheTablesOwnLists) {
  // cost_material is made from produce_material_str when it is read and then kept, so the 9
  // written into it lasts. Setting it to nil discards that list, and the next read parses
  // '5:1,6:2' again and finds 2.
  Lua(R"(
    local job, made
    for number in pairs(EquipmentData.mMakeEquip) do job = number end
    for _, row in pairs(EquipmentData.GetJobMakeEquip(job)) do made = row end
    EquipmentData.GetJobMakeEquip(job).note = 'theirs to use'
    assert(EquipmentData.mMakeEquip[job].note == 'theirs to use')
    assert(ItemData.GetPackageBoxUnlockTable()[2].Limit == 20)
    made = EquipmentProduce()
    made.produce_material_str = '5:1,6:2'
    made.cost_material[2].count = 9
    assert(made.cost_material[2].count == 9 and made.add_material.id == 0)
    made.cost_material = nil
    assert(made.cost_material[2].count == 2, 'it is made of the text again')
    assert(not EquipDataItem().isMaterial and not EquipmentStrengthen().is_break and PartnerItem().maxStar == 0 and not PartnerItem().icon and #PartnerAptitude().str_grow_list == 0)
    assert(ItemData.GetPackageBoxUnlockTable() == ItemData.packageUnlockTable)
    PartnerData.GetRecommendStamp(1, 0)[1] = 77
    assert(PartnerData.mRecommendDic[1][1][1] == 77))");
}

TEST_F(ItemTablesTest, AScriptThatCountsItemsMayEmptyThePlans) {
  // The patched count runs in the middle of LivingMakeRedPoint and throws away the plans being
  // walked, so the walk has to keep what it still needs alive. The patch is removed before the
  // assert, so a failure doesn't leave it in place.
  Lua(R"(
    Patch.Set(ViewPortManager, 'GetItemCountByItemId', function()
      for _, plan in pairs(LivingMakePlanData.mLiveMakeDic) do plan.CostItem = {} end
      LivingMakePlanData.mLiveMakeDic = {}
      return 1000
    end)
    local possible = #LivingMakePlanData.LivingMakeRedPoint()
    Patch.Remove(ViewPortManager, 'GetItemCountByItemId')
    assert(possible == 5))");
}

TEST_F(ItemTablesTest, AChainOfGemsThatLoopsEnds) {
  // Points a gem's NextID back to a lower ID. The call below must still return, with the same gems
  // as its result.
  MagatamaData::GetMagatamaData(540002)->NextID = 540001;
  EXPECT_EQ(MagatamaData::GetMagatamaDataBySubType(3).size(), 21u);
}

}  // namespace

}  // namespace game
