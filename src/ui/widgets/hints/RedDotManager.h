#pragma once

#include "app/objects/Singleton.h"

namespace game {

class NinjaDelegaDataItem;

// Whether the tabs and cells of the daily activities show a red dot. Each answer is worked out anew.
class RedDotManager : public Singleton<RedDotManager> {
 public:
  READABLE static RedDotManager& Instance();
  static void Release();
  void Init() override;
  void Dispose() override;

  // The tabs. The scripts decide on that of the dungeons.
  bool BattleCopy();
  bool BattleActivity();
  bool BattlePVP();

  // The activities.
  bool CheckBattleActPreCondition(NinjaDelegaDataItem* activity);
  bool TreasureHunter();
  bool DailyDelegate();
  bool GuildDelegate();
  bool BountyBook();
  bool NinjaBattle();

  // Whether the bounty book's dot is dismissed, for this role on this server for the server's day.
  bool GetBountyBookRedFlag();
  void SetBountyBookRedFlag(bool flag);
};

}  // namespace game
