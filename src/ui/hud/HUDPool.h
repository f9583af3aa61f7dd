#pragma once

#include <deque>
#include <map>

#include "ui/hud/HUDManager.h"

namespace game {

class HUD;

// The labels that are not in use, in a queue for each kind; all other players share that of PLAYER.
class HUDPool : public Object {
 public:
  using HUDType = HUDManager::HUDType;

  Own<Object> mPlayerprefab, mNpcPrefab, mItemPrefab, mMonsterPrefab, mKillStarPrefab, mGuildWorldPrefab,
      mMonsterBossPrefab;

  // Active, and still to be initialised. Null for a kind without a template.
  HUD* GetCacheHUD(HUDType type);
  void FreeHud(HUD* hud);

  void PreloadHUd();  // once a run
  void RemoveCache(HUD* roleHUD);
  void RemoveHUDByCount(HUDType hType, HUD* except, int remainCount);

  void UnInit();   // forgets the templates
  void Release();  // and the queues

 private:
  OPEN_TO_SCRIPTS;

  HUD* GetHUDInstance(HUDType type);
  void GetHUDUseStatus(HUD& hud, bool outThePool);

  std::map<HUDType, std::deque<Ref<HUD>>> mPools;
  bool bPreloaded = false;
};

}  // namespace game
