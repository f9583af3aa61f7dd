
#include "config/RowMap.h"
#include "features/items/EquipmentData.h"
#include "features/items/EquipmentRows.h"
#include "features/items/tables/MagatamaData.h"
#include "features/items/tables/StrongData.h"
#include "net/values/ObjID.h"
#include "world/GameTest.h"

namespace game {

namespace {

using ItemTablesTest = GameTest;

TEST_F(ItemTablesTest, StepsAndBandsAreFoundAtTheirEdges) {
  for (auto [level, step, next] : {std::tuple{9, 0, 10}, {20, 10, 20}, {25, 20, 30}, {31, 30, 0}}) {
    EXPECT_EQ(FieldOr(EquipmentData::GetEquipmentStrSuitPack(level), &EquipmentStrSuit::level), step);
    EXPECT_EQ(FieldOr(EquipmentData::GetEquipmentNextStrSuitPack(level), &EquipmentStrSuit::level), next);
  }
  for (auto [value, color] : {std::pair{50, 1}, {100, 2}, {300, 4}, {-5, 4}})
    EXPECT_EQ(EquipmentData::GetEquipmentPropColorLevel(5, value), color);
  EXPECT_EQ(EquipmentData::GetEquipmentEntryRangeMax(600001, 5), 20);
  EXPECT_EQ(StrongData::GetEvaluationLevel(30, 999)->PowerEvaluation, 1);
  EXPECT_EQ(StrongData::GetEvaluationLevel(30, -1)->PowerEvaluation, 2);
  EXPECT_EQ(StrongData::GetEvaluationLevel(31, 0), nullptr);
}

TEST_F(ItemTablesTest, AChainOfGemsThatLoopsEnds) {
  MagatamaData::GetMagatamaData(540002)->NextID = 540001;
  EXPECT_EQ(MagatamaData::GetMagatamaDataBySubType(3).size(), 21u);
}

}  // namespace

}  // namespace game
