/*
 * Finds out whether a partner is locked, either by dungeon or by scene. A dungeon id is first
 * turned into its scene, the scene's row gives its PartnerScene, and PartnerData turns that into a
 * list of ids for FirstLock to search. A missing dungeon or scene is logged and yields an empty
 * list, so it locks nobody.
 */
#include "features/partners/tables/PartnerSceneLockData.h"

#include "config/game/GameData.h"
#include "engine/core/Log.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/CopyItem.h"
#include "features/partners/PartnerData.h"

namespace game {

// The first match in list order decides: for partner 7, {3, -1, 7} gives -1 but {7, -1} gives 7.
static int64_t FirstLock(const std::vector<int>& locks, int64_t partnerId) {
  for (int lock : locks)
    if (lock == -1 || lock == partnerId) return lock;
  return 0;
}

static std::vector<int> LocksOf(int scene) {
  if (const auto* row = GameData::GetSceneInfo(scene)) return PartnerData::GetLockPartner(row->PartnerScene);
  Log::Error("场景数据是空的");
  return {};
}

std::vector<int> PartnerSceneLockData::LockPartnerData(int64_t id) {
  PATCHABLE(id);
  if (const CopyItem* copy = ChapterData::GetCopyDataByID(id)) return LocksOf(copy->SceneId);
  Log::Error("副本数据是空的");
  return {};
}

std::vector<int> PartnerSceneLockData::LockPartnerDataByScene(int id) {
  PATCHABLE(id);
  return LocksOf(id);
}

int64_t PartnerSceneLockData::GetPartnerNow(int64_t id, int64_t partnerId) {
  PATCHABLE(id, partnerId);
  return FirstLock(LockPartnerData(id), partnerId);
}

int64_t PartnerSceneLockData::GetPartnerByScene(int id, int64_t partnerId) {
  PATCHABLE(id, partnerId);
  return FirstLock(LockPartnerDataByScene(id), partnerId);
}

}  // namespace game
