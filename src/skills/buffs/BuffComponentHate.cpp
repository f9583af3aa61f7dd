/*
 * Keeps, by boss, how much hate each player has drawn, and works out the own role's share of it.
 * on_update_hateData fills the table from the server's messages and refreshes the shown share for
 * NPCs whose table row asks for it. The other methods read that table, so they know no more than
 * the last message for a boss has told them.
 */
#include "skills/buffs/BuffComponent.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/RowMap.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/FillPattern.h"
#include "net/messages/CustomHeader.h"
#include "net/values/ObjID.h"
#include "net/values/VarList.h"
#include "session/commands/GameCommand.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

using HateList = std::vector<Own<BuffComponent::HateTable>>;

// The player with the highest priority counts as having just over half of the hate, and the others share the
// rest.
std::optional<float> HateShare(const HateList& list, const ObjID& role) {
  constexpr float kLeaderShare = 0.51f, kOthersShare = 0.49f;
  float sum = 0, own = 0;
  const BuffComponent::HateTable* leader = nullptr;
  for (const auto& entry : list) {
    sum += float(entry->playerAggro);
    if (entry->playerID == role) own = float(entry->playerAggro);
    // Only a priority above 0 can lead, and the first of equals does. Without a leader the shares
    // are plain fractions of the sum.
    if (entry->playerPriority > (leader ? leader->playerPriority : 0)) leader = entry.Get();
  }
  // Nothing to divide by, so there is no share; an empty list ends here too.
  if (sum == 0) return std::nullopt;
  // A leader with 20 of 100 falls short and is given 0.51. Another player with 60 then gets 60 /
  // 80 * 0.49 = 0.3675. A leader who holds the whole sum returns here, which keeps the divisor
  // below from being 0.
  if (!leader || float(leader->playerAggro) / sum >= kLeaderShare) return own / sum;
  return leader->playerID == role ? kLeaderShare : own / (sum - float(leader->playerAggro)) * kOthersShare;
}

}  // namespace

BuffComponent::HateTable::HateTable(const ObjID& boss, const ObjID& player, int64_t aggro, int priority)
    : bossID(boss), playerID(player), playerAggro(aggro), playerPriority(priority) {
  PATCHABLE_CONSTRUCTOR(this, boss, player, aggro, priority);
}

void BuffComponent::on_update_hateData(VarList& varList) {
  PATCHABLE(this, varList);
  enum { kBoss = 2, kEntries = 4 };
  const ObjID boss = varList.GetObject(kBoss);
  // Each message replaces what was known of its boss. One without entries leaves an empty list,
  // not a missing one.
  if (HateList* known = Lookup(m_HateTableDic, boss)) known->clear();
  // Entries come in threes: player, hate, priority. With 10 values they start at 4 and 7.
  for (int i = kEntries; i < varList.GetCount(); i += 3) {
    const ObjID player = varList.GetObject(i);
    auto hate = Make<HateTable>(boss, player, varList.GetInt64(i + 1), varList.GetInt(i + 2));
    HateList& list = m_HateTableDic[boss];
    // A player named twice in one message keeps the later entry.
    std::erase_if(list, [&](const Own<HateTable>& entry) { return entry->playerID == player; });
    list.push_back(hate);
  }
  const IUnitObject* unit = UnitObjectManager::Instance->FindUnitObject(boss);
  if (unit && FieldOr(NpcData::GetNpcItem(unit->ConfigId()), &NpcItem::IsNeedHate)) GetHatePercent();
}

void BuffComponent::GetHatePercent() {
  PATCHABLE(this);
  // Stays -1 without a locked target, and that is raised as well. An empty share, for an unknown
  // boss or a sum of 0, raises no event.
  std::optional<float> share = -1;
  if (const RoleObject* role = UnitObjectManager::Role(); role && role->mLockTarget()) {
    const HateList* list = Lookup(m_HateTableDic, role->mLockTarget()->Ident());
    share = list ? HateShare(*list, role->Ident()) : std::nullopt;
  }
  if (share)
    RaiseEvent(ClientEventDefine::ShowHatePercent,
               GameTools::FloatParse(FormatNumber(*share, {.decimals = 2})));
}

int64_t BuffComponent::GetHateValue(const ObjID& bossID, int64_t playerRguid) {
  PATCHABLE(this, bossID, playerRguid);
  // Doesn't wait for the answer, which arrives through on_update_hateData, so callers have to ask
  // again. Once any boss is in the table, no request is sent for another.
  if (m_HateTableDic.empty()) GameCommand::SendCustom(CustomHeader::CLIENT_CSTOMMSG_NPC_HATE, bossID);
  if (const HateList* list = Lookup(m_HateTableDic, bossID)) {
    for (const Own<HateTable>& entry : *list) {
      const IUnitObject* player = UnitObjectManager::Instance->FindUnitObject(entry->playerID);
      // Entries hold an ObjID but the caller gives an RGuid, so a player can be matched only while
      // its unit is found here. Otherwise the result is 0.
      if (player && player->RGuid == playerRguid) return entry->playerAggro;
    }
  }
  return 0;
}

IUnitObject* BuffComponent::GethighestAggroPlayerID(const ObjID& bossID) {
  PATCHABLE(this, bossID);
  const HateList* list = Lookup(m_HateTableDic, bossID);
  if (!list) return nullptr;
  const HateTable* most = nullptr;
  for (const Own<HateTable>& entry : *list)
    if (entry->playerAggro > (most ? most->playerAggro : 0)) most = entry.Get();
  return UnitObjectManager::Instance->FindUnitObjectByIdent(most ? most->playerID : ObjID::zero);
}

}  // namespace game
