/*
 * Keeps the marks shown on the maps in SyncPosList and announces changes by events. Marks come
 * from server messages, from lists of units the client sees, from quest NPCs and from scripts, and
 * most pass through Store. A cancelled mark stays in the list as a null entry, so whoever reads
 * the list must test for null. The marks of client units are also compared with the previous list,
 * to find those that have gone.
 */
#include "ui/map/MapDataProvider.h"

#include "app/events/RaiseEvent.h"
#include "config/texts/TextData.h"
#include "features/quests/QuestDefine.h"
#include "features/quests/TaskNpcManager.h"
#include "net/values/VarList.h"
#include "script/Table.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

namespace sync_message {
// Places in the message, counted on from 2: the kind is at 3 and the radius at 9. Their order has
// to match the sender's.
enum Place { kCommand = 2, kKind, kGuid, kName, kX, kY, kZ, kRadius };
enum Command { kSync = 1, kCancel, kCancelKind };
}  // namespace sync_message

// An infinite number or NaN from the message becomes 0, so it cannot reach the map's coordinates.
float FiniteAt(const VarList& values, int index) {
  float number = values.GetFloat(index);
  return std::isfinite(number) ? number : 0;
}

// A mark with the same guid is replaced. The event comes after the storing, so listeners already
// find the new mark in the list.
void Store(const Own<MsgSyncPos>& pos) {
  MapDataProvider::SyncPosList[pos->guid] = pos;
  RaiseEvent("SYNC_SUBMSG_SYNC_POS", ToValue(pos));
}

// The key names the slot to empty, the guid is what listeners are told. An unknown key gains a
// null entry.
void Cancel(int64_t key, int64_t guid) {
  MapDataProvider::SyncPosList[key] = nullptr;
  RaiseEvent("SYNC_SUBMSG_CANCLE_SYNC", guid);
}

}  // namespace

void MapDataProvider::SetMemberPosition(const VarList& varlist) {
  PATCHABLE(varlist);
  switch (varlist.GetInt(sync_message::kCommand)) {
    case sync_message::kSync:
      return GetMsgSyncPos(varlist);
    case sync_message::kCancel:
      return GetMsgCancelSyncPos(varlist);
    case sync_message::kCancelKind:
      return GetMsgCancelSyncTypePos(varlist);
  }
}

void MapDataProvider::GetMsgSyncPos(const VarList& varlist) {
  PATCHABLE(varlist);
  using namespace sync_message;
  int kind = varlist.GetInt(kKind);
  if (kind < MsgSyncPos::kTeamMember || kind > MsgSyncPos::kBellPlayer) return;
  Own<MsgSyncPos> pos = Make<MsgSyncPos>();
  pos->type = kind;
  pos->guid = varlist.GetInt64(kGuid);
  pos->name = varlist.GetString(kName);
  // For a tower the name's place holds the number of a text, which is looked up here.
  if (kind == MsgSyncPos::kTower)
    pos->name = TextData::GetCharacterText(std::to_string(varlist.GetInt64(kName)));
  pos->posx = FiniteAt(varlist, kX), pos->posy = FiniteAt(varlist, kY), pos->posz = FiniteAt(varlist, kZ);
  if (kind == MsgSyncPos::kBoss || kind == MsgSyncPos::kEscort) pos->scope = FiniteAt(varlist, kRadius);
  // This kind has an event of its own, so it is stored without Store, which would raise the common
  // one.
  if (kind != MsgSyncPos::kDrink) return Store(pos);
  SyncPosList[pos->guid] = pos;
  RaiseEvent("SYNC_SUBMSG_SYNC_DRINK_POS", ToValue(pos));
}

void MapDataProvider::GetMsgCancelSyncPos(const VarList& varlist) {
  PATCHABLE(varlist);
  int kind = varlist.GetInt(sync_message::kKind);
  // Towers and bosses ignore a single cancel, but a cancel of their whole kind still removes them.
  // The kind tested is the message's, not that of the stored mark.
  bool stays = kind == MsgSyncPos::kTower || kind == MsgSyncPos::kBoss;
  const int64_t guid = varlist.GetInt64(sync_message::kGuid);
  if (kind >= MsgSyncPos::kTeamMember && kind <= MsgSyncPos::kBellPlayer && !stays) Cancel(guid, guid);
}

void MapDataProvider::GetMsgCancelSyncTypePos(const VarList& varlist) {
  PATCHABLE(varlist);
  int kind = varlist.GetInt(sync_message::kKind);
  if (kind == MsgSyncPos::kByGuid) {
    const int64_t guid = varlist.GetInt64(sync_message::kGuid);
    // Walks a copy, because Cancel writes to the list and its event may lead listeners to change
    // it as well.
    for (const auto& [key, pos] : tsl::ordered_map(SyncPosList))
      if (pos && pos->guid == guid) Cancel(key, guid);
  } else {
    Own<SyncPosData> cancelled = Make<SyncPosData>();
    cancelled->type = kind;
    cancelled->data = KeysOfKind(kind);
    // No event for each mark here: one event after the loop carries the kind and all its keys.
    for (int64_t key : cancelled->data) SyncPosList[key] = nullptr;
    RaiseEvent("SYNC_SUBMSG_CANCLE_TYPE_SYNC", ToValue(cancelled));
  }
  Own<SyncPosData> none = Make<SyncPosData>();
  none->data.Drop();
  RaiseEvent("WorldBossIsShowMianpanelGoToBtn", ToValue(none));
}

// The keys are gathered in a list of their own, so callers can empty slots while going through
// them.
std::vector<int64_t> MapDataProvider::KeysOfKind(int kind) {
  std::vector<int64_t> keys;
  for (const auto& [key, pos] : SyncPosList)
    if (pos && pos->type == kind) keys.push_back(key);
  return keys;
}

// Each call brings the full set of units. If the last list held 1 and 2 and this one holds 2 and
// 3, then 2 and 3 are stored and 1 is cancelled; an empty list cancels all of the last.
void MapDataProvider::SetClientUnitObjectData(const Positions& list) {
  PATCHABLE(list);
  Positions scan = list;  // it may be the last one
  for (const Own<MsgSyncPos>& pos : scan) SetClientUnitObjectPosition(pos);
  // Must run before the last list is replaced, or nobody would be found missing.
  CheckLastData(scan);
  mLastMiniMapData = std::move(scan);
}

void MapDataProvider::SetClientUnitObjectPosition(const Own<MsgSyncPos>& pos) {
  PATCHABLE(pos);
  Store(pos);
}

void MapDataProvider::CheckLastData(const Positions& lastList) {
  PATCHABLE(lastList);
  // A copy again: a listener to the cancelling event could set a new list during the loop.
  for (const Own<MsgSyncPos>& former : Positions(mLastMiniMapData))
    if (!ExitStatus(lastList, former->guid)) CancelClientUnitObject(former->guid);
}

bool MapDataProvider::ExitStatus(const Positions& curList, int64_t rguid) {
  PATCHABLE(curList, rguid);
  return std::ranges::any_of(curList, [&](const Own<MsgSyncPos>& pos) { return pos->guid == rguid; });
}

void MapDataProvider::CancelClientUnitObject(int64_t guid) {
  PATCHABLE(guid);
  Cancel(guid, guid);
}

void MapDataProvider::OnUpdateMapTaskNpcIcon() {
  PATCHABLE();
  if (!TaskNpcManager::Instance) return;
  auto npcs = TaskNpcManager::GetSceneMapNpcIcon(GameSceneManager::Instance->SceneId);
  // All marks so far go, also those of NPCs that no quest names any more.
  for (int kind : {MsgSyncPos::kMainQuestNpc, MsgSyncPos::kQuestNpc})
    for (int64_t key : KeysOfKind(kind)) CancelClientUnitObject(key);
  for (const auto& npc : npcs) {
    // Only NPCs with a quest ready to be handed in get a mark.
    if (npc->taskState != QUEST_STATUS_CAN_SUBMIT) continue;
    Own<MsgSyncPos> pos = Make<MsgSyncPos>();
    pos->guid = npc->npcId;
    pos->name = "";
    pos->posx = npc->pos.x, pos->posy = npc->pos.y, pos->posz = npc->pos.z;
    pos->type = npc->taskType == QUEST_TYPE_MAIN ? MsgSyncPos::kMainQuestNpc : MsgSyncPos::kQuestNpc;
    Store(pos);
  }
}

// The table's height is not read, so posy keeps its default.
void MapDataProvider::SetBigMapObjectPos(const script::Table& dataTab) {
  PATCHABLE(dataTab);
  Own<MsgSyncPos> pos = Make<MsgSyncPos>();
  pos->guid = dataTab.Get<int64_t>("guid");
  pos->posx = dataTab.Get<float>("posx");
  pos->posz = dataTab.Get<float>("posz");
  pos->objectType = dataTab.Get<int>("objectType");
  pos->type = MsgSyncPos::kWorldObject;
  Store(pos);
}

// Raises no event and keeps mLastMiniMapData, so the next list of units is still compared with the
// one before the clearing.
void MapDataProvider::ClearSyncPosList() {
  PATCHABLE();
  SyncPosList.clear();
}

// This is the live list, not a copy, with null entries for cancelled marks.
tsl::ordered_map<int64_t, Own<MsgSyncPos>>& MapDataProvider::GetSyncPosData() {
  PATCHABLE();
  return SyncPosList;
}

Value MapDataProvider::GetSyncSePosData() {
  PATCHABLE();
  return SyncSePos;
}

void MapDataProvider::SetMapFastType(int type) {
  PATCHABLE(this, type);
  currentSelectFastType = type;
}

int MapDataProvider::GetMapFastType() const {
  PATCHABLE(this);
  return currentSelectFastType;
}

}  // namespace game
