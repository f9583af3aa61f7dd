/*
 * Hands out labels for units and takes them back, so that a scene full of units doesn't build one
 * for each arrival. A request takes the oldest living label from the queue of its kind and copies
 * a template only when there is none. A freed label is reset, hidden and queued under the kind it
 * then has. One stock table gives both the number built at the start and the number kept at the
 * end of a scene.
 */
#include "ui/hud/HUDPool.h"

#include "app/objects/ScenePart.h"
#include "engine/core/Lists.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDBoss.h"
#include "ui/hud/HUDMonster.h"
#include "ui/hud/HUDNpc.h"
#include "ui/hud/HUDRole.h"
#include "ui/hud/plain/HUDGuildWorldNpc.h"
#include "ui/hud/plain/HUDKillStarNpc.h"
#include "ui/hud/plain/HUDPropItem.h"

namespace game {

using LabelKind = HUDManager::HUDType;

namespace {

struct Stock {
  LabelKind kind;
  int ready, kept;  // when the client starts, and when a scene ends
};

// The three player rows fill one queue, so the start makes up to 15 + 15 + 15 = 45 labels there.
// The trim looks a kind up as it stands, finds a queue only under PLAYER, and keeps 15.
constexpr Stock kLabelStock[] = {
    {LabelKind::BOSS, 3, 3},          {LabelKind::ENEMY_PLAYER, 15, 15}, {LabelKind::ITEM, 2, 2},
    {LabelKind::KILLSTARNPC, 1, 1},   {LabelKind::MONSTER, 30, 30},      {LabelKind::NONE, 0, 0},
    {LabelKind::NPC, 30, 30},         {LabelKind::PLAYER, 15, 15},       {LabelKind::ROLE, 0, 1},
    {LabelKind::TEAM_PLAYER, 15, 15}, {LabelKind::GUILDWORLDNPC, 5, 5},  {LabelKind::BOSSHUD, 3, 3}};

LabelKind QueueOf(LabelKind kind) {
  return kind == LabelKind::TEAM_PLAYER || kind == LabelKind::ENEMY_PLAYER ? LabelKind::PLAYER : kind;
}

template <class Label>
HUD* MakeLabel(const Own<Object>& asset) {
  SceneObject* object = CopyTemplate(asset.Get());
  if (!object) return nullptr;
  // Queued labels are meant for later scenes too, so a scene load mustn't take them along.
  object->SurviveSceneLoads();
  return &object->Add<Label>();
}

}  // namespace

HUD* HUDPool::GetCacheHUD(HUDType type) {
  PATCHABLE(this, type);
  std::deque<Ref<HUD>>& idle = mPools[QueueOf(type)];
  while (!idle.empty()) {
    Ref<HUD> label = idle.front();
    idle.pop_front();
    // A label can be destroyed while it waits; its reference then reads as null and is dropped
    // here.
    if (!label) continue;
    GetHUDUseStatus(*label, true);
    label->SetType(type);
    return label.Get();
  }
  return GetHUDInstance(type);
}

HUD* HUDPool::GetHUDInstance(HUDType type) {
  PATCHABLE(this, type);
  auto make = [&]() -> HUD* {
    switch (QueueOf(type)) {
      case HUDType::ITEM:
        return MakeLabel<HUDPropItem>(mItemPrefab);
      case HUDType::NPC:
        return MakeLabel<HUDNpc>(mNpcPrefab);
      case HUDType::PLAYER:
      case HUDType::ROLE:
        return MakeLabel<HUDRole>(mPlayerprefab);
      // Both kinds use one template and class, but they wait in separate queues, as QueueOf
      // doesn't join them.
      case HUDType::BOSS:
      case HUDType::MONSTER:
        return MakeLabel<HUDMonster>(mMonsterPrefab);
      case HUDType::KILLSTARNPC:
        return MakeLabel<HUDKillStarNpc>(mKillStarPrefab);
      case HUDType::GUILDWORLDNPC:
        return MakeLabel<HUDGuildWorldNpc>(mGuildWorldPrefab);
      case HUDType::BOSSHUD:
        return MakeLabel<HUDBoss>(mMonsterBossPrefab);
      default:
        return nullptr;
    }
  };
  HUD* label = make();
  if (label) label->SetType(type);
  return label;
}

void HUDPool::GetHUDUseStatus(HUD& hud, bool outThePool) {
  PATCHABLE(this, hud, outThePool);
  if (!outThePool) hud.Release();
  hud.GetSceneObject().SetActive(outThePool);
}

void HUDPool::FreeHud(HUD* hud) {
  PATCHABLE(this, hud);
  constexpr int kOwnLeaderMask = 1;
  // A preload passes on whatever GetHUDInstance gives, which is null when no label could be made.
  if (!hud) return;
  GetHUDUseStatus(*hud, false);
  hud->Store();
  HUDType kind = QueueOf(hud->Type());
  if (kind == HUDType::PLAYER || kind == HUDType::ROLE) {
    hud->IsLeader(false, kOwnLeaderMask);
    // A teammate's or enemy's label goes back to the kind of its queue.
    if (kind == HUDType::PLAYER) hud->SetType(kind);
  }
  // A trim queues the role's label while it is in use, and its kind may have changed since.
  if (auto roles = mPools.find(HUDType::ROLE); roles != mPools.end() && kind != HUDType::ROLE)
    std::erase(roles->second, Ref(hud));
  // A label freed twice is still queued once; a second entry would give it to two units.
  if (!Contains(mPools[kind], Ref(hud))) mPools[kind].push_back(hud);
  HUDManager::Instance->RemoveHud(hud);
}

void HUDPool::PreloadHUd() {
  PATCHABLE(this);
  if (bPreloaded) return;
  for (auto [kind, ready, kept] : kLabelStock)
    for (int i = 0; i < ready; ++i) FreeHud(GetHUDInstance(kind));
  bPreloaded = true;
}

void HUDPool::RemoveCache(HUD* roleHUD) {
  PATCHABLE(this, roleHUD);
  for (auto [kind, ready, kept] : kLabelStock)
    RemoveHUDByCount(kind, kind == HUDType::ROLE ? roleHUD : nullptr, kept);
}

// The oldest go first: 45 idle with 15 to keep destroys 30 from the front. A negative count works
// as 0. The excepted label may be popped but isn't destroyed, and it is queued again at the end,
// even when it is in use.
void HUDPool::RemoveHUDByCount(HUDType hType, HUD* except, int remainCount) {
  PATCHABLE(this, hType, except, remainCount);
  auto found = mPools.find(hType);
  if (found == mPools.end()) return;
  std::deque<Ref<HUD>>& idle = found->second;
  for (; std::ssize(idle) > std::max(remainCount, 0); idle.pop_front())
    if (HUD* label = idle.front().Get(); label && label != except) label->GetSceneObject().Destroy();
  if (except && !Contains(idle, Ref(except))) idle.push_back(except);
}

void HUDPool::UnInit() {
  // Idle labels can still be handed out after this; only new copies need a template.
  PATCHABLE(this);
  mPlayerprefab = mNpcPrefab = mItemPrefab = mMonsterPrefab = mKillStarPrefab = mGuildWorldPrefab =
      mMonsterBossPrefab = nullptr;
}

void HUDPool::Release() {
  PATCHABLE(this);
  mPools.clear();
}

}  // namespace game
