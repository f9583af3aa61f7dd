#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// What a bounty of one level costs, and how long it lasts.
class HiredKillerLevelInfo : public Object {
 public:
  int COLUMN(HiredLevel);
  int COLUMN(MoneyMin);
  int COLUMN(MoneyMax);
  int COLUMN(MoneyType);
  int COLUMN(MoneyStep);
  int64_t NeedItem = 0;  // "NeedItem" has both: "ITEM:COUNT", or "ITEM" for one
  int NeedItemNum = 0;
  int COLUMN(Time);
};

// The levels of bounties, and the scenes in which a target may be chased.
class HiredKillerData : public IConfigData {
 public:
  ON_DEMAND(HiredKillerData);

  static inline RowMap<int, HiredKillerLevelInfo> mHiredKillerLevelDic;
  static inline std::vector<Own<HiredKillerLevelInfo>> mHiredKillerLevelList;  // with repeated levels
  static inline std::vector<int> mHiredKillerSceneList;

  void Init() override;
  void Clear() override;
  void LoadHiredKillerLevelComplete(const Own<Object>& o, const Value& obj);
  static void LoadChaseSceneList();

  static HiredKillerLevelInfo* GetHiredKillerLevelInfo(int hiredLevel);
  static bool IsChaseScene(int sceneId);
};

}  // namespace game
