/*
 * Applies the server's messages about partners in battle to two shared static collections: the
 * fighters present and the ids of the dead. ServerMsg reads the kind of news and passes the
 * remaining arguments to the private setters, and events tell listeners of it. The collections are
 * linked: a new fighter is taken off the dead list, and a removed one may be put on it.
 */
#include "features/partners/PartnerBattleDataManager.h"

#include "app/defines/GameDefine.h"
#include "config/RowMap.h"
#include "net/values/VarList.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

using Fighter = ClientConstDefine::PartnerBattle;
// The order fixes the codes of argument 2: Add is 0, Remove 1, Anger 2 and Death 3. Inserting a
// value in between would shift the ones after it.
enum class PartnerNews { Add, Remove, Anger, Death };

void PartnerBattleDataManager::ServerMsg(const VarList& varlist) {
  PATCHABLE(varlist);
  switch (PartnerNews(varlist.GetInt(2))) {
    case PartnerNews::Add: {
      Own<Fighter> fighter = Make<Fighter>();
      fighter->objId = varlist.GetObject(3);
      fighter->partnerId = varlist.GetInt64(4);
      fighter->angleRate = varlist.GetInt(5);
      AddBattlePartnerData(fighter);
      return RaiseEvent("PartnerBattleChangeEvent");
    }
    // Argument 3 is the count and the object ids start at 4, so a count of 2 removes the objects
    // at 4 and 5.
    case PartnerNews::Remove:
      // The count can't exceed the message, whatever it says.
      for (int i = 0; i < std::min(varlist.GetInt(3), varlist.GetCount()); ++i)
        RemoveBattlePartnerData(varlist.GetObject(4 + i));
      // RemoveBattlePartnerData raises the change event itself, so none is raised here.
      return;
    case PartnerNews::Anger:
      return SetAngleValue(varlist.GetInt64(3), varlist.GetInt(4));
    case PartnerNews::Death:
      // A message without a single id in it empties the dead list.
      if (varlist.GetCount() < 4) mDeadPartner.clear();
      // Up to two pairs of id and flag, at 3 and 4 and at 5 and 6. A flag of 1 marks the partner
      // dead, and other values take it off the list.
      for (int at : {3, 5})
        if (at < varlist.GetCount()) SetDeadPartner(varlist.GetInt64(at), varlist.GetInt(at + 1) == 1);
      return RaiseEvent("PartnerReviveEvent");
  }
}

void PartnerBattleDataManager::AddBattlePartnerData(const Own<ClientConstDefine::PartnerBattle>& data) {
  PATCHABLE(data);
  if (!mBattlePartners.IsThere()) mBattlePartners.clear();
  // A known partner is updated in place, which keeps its spot in the order and avoids a second
  // entry.
  if (Fighter* known = FirstWhere(mBattlePartners, &Fighter::partnerId, data->partnerId)) {
    known->angleRate = data->angleRate;
    known->objId = data->objId;
    return;
  }
  SetDeadPartner(data->partnerId, false);
  mBattlePartners.push_back(data);
}

void PartnerBattleDataManager::RemoveBattlePartnerData(const ObjID& objId) {
  PATCHABLE(objId);
  if (mBattlePartners.empty()) return;
  if (const Fighter* gone = LastWhere(mBattlePartners, &Fighter::objId, objId)) {
    // Done before the erase, which may free the fighter that gone points to.
    SetDeadPartner(gone->partnerId, true);
    std::erase_if(mBattlePartners, [&](const Own<Fighter>& fighter) { return fighter.Get() == gone; });
  }
  // Raised even if no fighter matched, though not when the list was empty to begin with.
  RaiseEvent("PartnerBattleChangeEvent");
}

void PartnerBattleDataManager::SetAngleValue(int64_t id, int rate) {
  PATCHABLE(id, rate);
  if (mBattlePartners.empty()) return;
  if (Fighter* fighter = FirstWhere(mBattlePartners, &Fighter::partnerId, id)) fighter->angleRate = rate;
  RaiseEvent("PartnerNpcAngerChange");
}

void PartnerBattleDataManager::SetDeadPartner(int64_t partnerId, bool addFlag) {
  PATCHABLE(partnerId, addFlag);
  if (!addFlag) {
    mDeadPartner.erase(partnerId);
    return;
  }
  // A death is recorded only while the role exists and is fighting. Taking an id off the list,
  // above, has no such condition.
  const RoleObject* role = UnitObjectManager::Role();
  if (role && role->LogicState == GameDefine::LS_FIGHTING) mDeadPartner[partnerId] = partnerId;
}

ClientConstDefine::PartnerBattle* PartnerBattleDataManager::GetPartnerBattleData(const ObjID& objid) {
  PATCHABLE(objid);
  return FirstWhere(mBattlePartners, &Fighter::objId, objid);
}

Nullable<PartnerBattleDataManager::Fighters>& PartnerBattleDataManager::GetPartnerData() {
  PATCHABLE();
  // This is the live list, so a caller's changes to it show up in the other methods.
  return mBattlePartners;
}

bool PartnerBattleDataManager::PartnerIsDead(int64_t partnerId) {
  PATCHABLE(partnerId);
  return mDeadPartner.contains(partnerId);
}

void PartnerBattleDataManager::RemovePartnerDeadData(int64_t partnerId) {
  PATCHABLE(partnerId);
  mDeadPartner.erase(partnerId);
}

void PartnerBattleDataManager::ClearData() {
  PATCHABLE();
  mBattlePartners.clear();
}

}  // namespace game
