/*
 * Declares the on-demand table of trade levels with its static queries. Rows are owned by the
 * table, and callers get plain pointers to them.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/items/crafting/LiveSkillInfo.h"

namespace game {

// The levels of the trades.
class LivingSkillLvData : public IConfigData {
 public:
  ON_DEMAND(LivingSkillLvData);

  static inline RowMap<int, LiveSkillInfo> mLiveSkillDic;

  void Init() override;
  void Clear() override;
  void LoadLiveSkillDataComplete(const Own<Object>& o, const Value& obj);

  static LiveSkillInfo* GetInfoByID(int ID);
  // The pair isn't the table's key, so this is a scan.
  static LiveSkillInfo* GetInfoByTypeAndLevel(int type, int level);
  static std::vector<int> GetLevelsBytType(int type);
};

}  // namespace game
