/*
 * Adds to each damage row what the role's locked boss holds against that player.
 * AttachAggro2Damage asks GetAggroAndEffVis about each row, which checks the boss and takes the
 * number from GetHateValue; the list is then sorted by it on request.
 */
#include "ui/map/damage/AggroDataProvider.h"

#include "session/role/RolePropQueryMgr.h"
#include "skills/buffs/BuffComponent.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void SortDamageItems(AggroDataProvider::Rows& rows, int64_t DamageItem::*field, bool falling) {
  // Equal rows can change places: falling, 5a, 5b, 9 swaps the first with the last and gives 9,
  // 5b, 5a. A stable sort would give 9, 5a, 5b.
  for (size_t i = 0; i < rows.size(); ++i) {
    for (size_t j = i + 1; j < rows.size(); ++j) {
      int64_t first = (*rows[i]).*field, later = (*rows[j]).*field;
      if (falling ? first < later : later < first) std::swap(rows[i], rows[j]);
    }
  }
}

std::optional<AggroDataProvider::Rows> AggroDataProvider::AttachAggro2Damage(Nullable<Rows>& damageList,
                                                                             bool isSortByAggro) {
  PATCHABLE(damageList, isSortByAggro);
  if (!damageList.IsThere()) return std::nullopt;
  for (const Own<DamageItem>& row : Rows(damageList)) {
    Own<AggroData> aggro = GetAggroAndEffVis(row->uid);
    // Rows without a result are set to 0, so no value from an earlier boss stays.
    row->aggro = aggro ? aggro->aggroValue : 0;
    row->effect = aggro && aggro->aggroEffect;
  }
  if (isSortByAggro) ListSort(damageList);
  return damageList;
}

// Null unless the living role has locked an NPC that holds hate against the player and whose own
// target can be found.
Own<AggroData> AggroDataProvider::GetAggroAndEffVis(int64_t playerRguid) {
  PATCHABLE(playerRguid);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return nullptr;
  IUnitObject* boss = UnitObjectManager::Instance->FindUnitObjectByIdent(role->mLockTargetIdent);
  if (!boss || RolePropQueryMgr::Dead() == 1 || !boss->IsNpc) return nullptr;
  int64_t hate = GetHateValue(playerRguid);
  if (hate == 0) return nullptr;
  IUnitObject* target = UnitObjectManager::Instance->FindUnitObjectByIdent(boss->GetLastObject());
  if (!target) return nullptr;
  Own<AggroData> aggro = Make<AggroData>();
  aggro->aggroValue = hate;
  aggro->aggroEffect = target->RGuid == playerRguid;
  return aggro;
}

int64_t AggroDataProvider::GetHateValue(int64_t playerRguid) {
  PATCHABLE(playerRguid);
  RoleObject* role = UnitObjectManager::Role();
  if (playerRguid == 0 || !role || !role->BuffComponent) return 0;
  return role->BuffComponent->GetHateValue(role->mLockTargetIdent, playerRguid);
}

void AggroDataProvider::ListSort(Rows& sortList) {
  PATCHABLE(sortList);
  SortDamageItems(sortList, &DamageItem::aggro, true);
}

}  // namespace game
