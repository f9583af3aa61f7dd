/*
 * Parses the crafting plans and answers questions about them: by plan, by product, by trade, and
 * which ones the role can make now. The queries read the table through Loaded, and the parser ends
 * with Mark(mLoaded). LivingMakeRedPoint joins the plans with the bag's item counts and with the
 * trade levels from the role's record.
 */
#include "features/items/crafting/LivingMakePlanData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "features/items/CostText.h"
#include "features/items/bag/RolePackageData.h"
#include "session/containers/ViewPortManager.h"
#include "session/role/RoleRecord.h"

namespace game {

void LivingMakePlanData::Init() {
  PATCHABLE(this);
  LoadConfig("living_make_plan", {this, &LivingMakePlanData::LoadLiveMakeDataComplete});
}

void LivingMakePlanData::Clear() {
  PATCHABLE(this);
  ClearWith(mLiveMakeDic);
}

void LivingMakePlanData::LoadLiveMakeDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Empty(mLiveMakeDic)
      .Each<LiveMakeInfo>(
          "living_make_plans/living_make_plan",
          [](const Own<LiveMakeInfo>& row) {
            std::vector<std::string> output = Column("OutPutItem").Split(",");
            // The product is required, so a short value stops the load. "3001,2" means two of item
            // 3001, and parts after the second are ignored.
            if (output.size() < 2) throw Error("OutPutItem: an item and its count are wanted");
            row->OutPutItemID = ParseNumber<int>(output[0]);
            row->OutPutNum = ParseNumber<int>(output[1]);
            for (const std::string& entry : Column("CostItem").Split(";").As<std::vector<std::string>>()) {
              auto numbers = TwoNumbers(entry, ",");
              // A cost entry that isn't a pair of numbers is skipped, unlike a bad product.
              // "101,2;102,5" gives two costs.
              if (!numbers) continue;
              MakeItemCost& cost = *row->CostItem.emplace_back(Make<MakeItemCost>());
              std::tie(cost.ID, cost.Num) = *numbers;
            }
            mLiveMakeDic.Store(row->ID, row, Repeated::kFails);
          })
      .Mark(mLoaded);
}

LiveMakeInfo* LivingMakePlanData::GetInfoByID(int ID) {
  PATCHABLE(ID);
  return Loaded(mLiveMakeDic).Find(ID);
}

LiveMakeInfo* LivingMakePlanData::GetInfoByOutputID(int OutputID) {
  PATCHABLE(OutputID);
  // Several plans may make the same item; the first in the table is returned.
  return FirstWhere(Loaded(mLiveMakeDic), &LiveMakeInfo::OutPutItemID, OutputID);
}

std::vector<Own<LiveMakeInfo>> LivingMakePlanData::GetByType(int SkillType) {
  PATCHABLE(SkillType);
  std::vector<Own<LiveMakeInfo>> plans;
  for (const auto& [id, plan] : Loaded(mLiveMakeDic))
    if (plan->SkillType == SkillType) plans.push_back(plan);
  return plans;
}

std::vector<int> LivingMakePlanData::GetAllTypes() {
  PATCHABLE();
  std::vector<int> types;
  // Each trade is listed once, in the order the table first shows it.
  for (const auto& [id, plan] : Loaded(mLiveMakeDic)) AddOnce(types, plan->SkillType);
  return types;
}

std::vector<Own<DataStruct>> LivingMakePlanData::GetDataStructs() {
  PATCHABLE();
  std::vector<Own<DataStruct>> trades;
  for (int type : GetAllTypes()) {
    DataStruct& trade = *trades.emplace_back(Make<DataStruct>());
    trade.SkillType = type;
    trade.sublist = GetByType(type);
  }
  return trades;
}

std::vector<Own<LivingRedInfo>> LivingMakePlanData::LivingMakeRedPoint() {
  PATCHABLE();
  const auto plans = Loaded(mLiveMakeDic);  // copies: a script that counts the items may change them
  const tsl::ordered_map<int, int> levels = GetLivingRecData();
  std::vector<Own<LivingRedInfo>> possible;
  for (const auto& [id, plan] : plans) {
    const int* level = Lookup(levels, plan->SkillType);
    // The bare plan pointer stays valid because the copied table shares ownership of its rows. A
    // trade without a recorded level isn't held to ProficiencyLevel.
    auto isMet = [&, plan = plan.Get()](const Own<MakeItemCost>& cost) {
      int owned = ViewPortManager::Instance->GetItemCountByItemId(RolePackageData::kBagView, cost->ID);
      return owned >= cost->Num && (!level || *level >= plan->ProficiencyLevel);
    };
    // Copying the table copies only the handles to the plans, so the cost list needs a copy of its
    // own while items are counted.
    if (!std::ranges::all_of(std::vector(plan->CostItem), isMet)) continue;
    LivingRedInfo& info = *possible.emplace_back(Make<LivingRedInfo>());
    info.id = plan->OutPutItemID;
    info.level = plan->ProficiencyLevel;
    info.skillType = plan->SkillType;
  }
  return possible;
}

tsl::ordered_map<int, int> LivingMakePlanData::GetLivingRecData() {
  PATCHABLE();
  tsl::ordered_map<int, int> levels;
  // Column 0 is the trade and column 1 its level. If a trade is repeated, the last row wins.
  for (RoleRow row : RoleRecord("living_pro_rec")) levels[row.Int(0)] = row.Int(1);
  return levels;
}

}  // namespace game
