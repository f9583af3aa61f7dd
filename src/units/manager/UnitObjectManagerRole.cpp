/*
 * Gives access to the role's state through the manager and collects map markers for the other
 * units. The accessors that go through mRoleObject fall back to 0 or false, or do nothing, while
 * there is no role, so callers needn't test for one. The markers hang on a frame tick: at
 * intervals the units are sorted into types, players by whether they share the role's guild, and
 * handed to MapDataProvider. The list of chapters that can be entered and the mission flag are
 * kept here too and don't depend on the role.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "engine/scene/Transform.h"
#include "ui/map/MapDataProvider.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

// A 0 stands for a missing role or transform as well as for the real coordinate 0, so the result
// can't tell a caller whether the role is there.
float UnitObjectManager::RolePX() const {
  PATCHABLE(this);
  return mRoleObject && mRoleObject->Transform() ? mRoleObject->Position().x : 0;
}

float UnitObjectManager::RolePZ() const {
  PATCHABLE(this);
  return mRoleObject && mRoleObject->Transform() ? mRoleObject->Position().z : 0;
}

float UnitObjectManager::RoleRY() const {
  PATCHABLE(this);
  return mRoleObject && mRoleObject->Transform() ? mRoleObject->Transform()->LocalAngles().y : 0;
}

int UnitObjectManager::RoleMiniPositionX() const {
  PATCHABLE(this);
  return mRoleObject ? mRoleObject->MiniPositionX() : 0;
}

int UnitObjectManager::RoleMiniPositionZ() const {
  PATCHABLE(this);
  return mRoleObject ? mRoleObject->MiniPositionZ() : 0;
}

bool UnitObjectManager::GetAutoFight() const {
  PATCHABLE(this);
  return mRoleObject && mRoleObject->AutoFightComponent && mRoleObject->AutoFightComponent->AutoFight();
}

void UnitObjectManager::SetAutoFight(bool autoFight) {
  PATCHABLE(this, autoFight);
  if (!mRoleObject || !mRoleObject->AutoFightComponent) return;
  mRoleObject->AutoFightComponent->SetAutoFight(autoFight);
  // Runs after the component has been switched on, and is left out when auto fight is switched off
  // or the role has no such component.
  if (autoFight) FindCarryUnitObject();
}

bool UnitObjectManager::GetGathering() const {
  PATCHABLE(this);
  return mRoleObject && mRoleObject->IsGathering;
}

void UnitObjectManager::SetGathering(bool gathering) {
  PATCHABLE(this, gathering);
  if (mRoleObject) mRoleObject->IsGathering = gathering;
}

int UnitObjectManager::GetClientGathering() const {
  PATCHABLE(this);
  return mRoleObject ? mRoleObject->ClientGathering : 0;
}

void UnitObjectManager::SetClientGathering(int state) {
  PATCHABLE(this, state);
  if (mRoleObject) mRoleObject->ClientGathering = state;
}

void UnitObjectManager::PlayerAttack2Idle() {
  PATCHABLE(this);
  if (mRoleObject && mRoleObject->AnimatorComponent)
    mRoleObject->AnimatorComponent->BossDieCameraAttack2Idle();
}

// Only true has an effect; false raises no event.
void UnitObjectManager::WorldCutting(bool b) {
  PATCHABLE(this, b);
  constexpr int kNormalAttack = -1;
  if (b) RaiseEvent(ClientEventDefine::AutoFight_Skill, kNormalAttack);
}

// Hands out the list itself, so an id added through the reference gets past the duplicate check in
// AddCanEnterChapter.
std::vector<int64_t>& UnitObjectManager::QuestCanEnterChapter() {
  PATCHABLE(this);
  return mQuestCanEnterChapter;
}

// Keeps the ids unique and in the order they first came: adding 5, 7 and 5 again leaves 5, 7.
void UnitObjectManager::AddCanEnterChapter(int64_t chapterId) {
  PATCHABLE(this, chapterId);
  if (!Contains(mQuestCanEnterChapter, chapterId)) mQuestCanEnterChapter.push_back(chapterId);
}

void UnitObjectManager::ClearCanEnterChapter() {
  PATCHABLE(this);
  mQuestCanEnterChapter.clear();
}

// Empties the chapter list and nothing else; the role and the mission flag stay as they are.
void UnitObjectManager::Clear() {
  PATCHABLE(this);
  mQuestCanEnterChapter.clear();
}

void UnitObjectManager::SetisMissionFinish(bool finished) {
  PATCHABLE(finished);
  isMissionFinish = finished;
}

bool UnitObjectManager::GetisMissionFinish() {
  PATCHABLE();
  return isMissionFinish;
}

void UnitObjectManager::UpdateFrameObject() {
  PATCHABLE(this);
  constexpr int kMapFrames = 50;
  // Gathering walks over all units, so it is done once in 50 frames instead of in each.
  if (EveryFrames(kMapFrames)) GetUnitObjectInfomation();
}

void UnitObjectManager::GetUnitObjectInfomation() {
  PATCHABLE(this);
  constexpr int kUnitMarker = 12;
  if (SceneModeNow() != SceneMode::TeamCompetition) return;
  std::vector<Own<MsgSyncPos>> markers;
  ForEachUnit([&](IUnitObject& unit) {
    // The role is sorted out here because GetUnitObjectType doesn't test for it.
    SyncObjectType type = unit.IsRole ? SyncObjectType::Role : GetUnitObjectType(unit);
    if (type == SyncObjectType::Role) return;
    MsgSyncPos& marker = *markers.emplace_back(Make<MsgSyncPos>());
    Vector3 position = unit.Position();
    marker.guid = unit.Ident().m_nIdent;
    marker.name = unit.Name();
    marker.posx = position.x, marker.posy = position.y, marker.posz = position.z;
    marker.type = kUnitMarker;
    marker.objectType = int(type);
  });
  // Also called when no unit qualified, so the provider then receives an empty list.
  MapDataProvider::SetClientUnitObjectData(markers);
}

SyncObjectType UnitObjectManager::GetUnitObjectType(IUnitObject& unit) const {
  PATCHABLE(this, unit);
  using enum SyncObjectType;
  // Role doubles as "no marker", and GetUnitObjectInfomation drops units of that type. A new kind
  // of unit needs a type of its own to appear.
  constexpr SyncObjectType kUnmarked = SyncObjectType::Role;
  // Without a role there is no guild to tell friend from enemy by.
  if (!mRoleObject) return kUnmarked;
  if (unit.IsPlayer) return CheckIsSameGuild(*mRoleObject, unit) ? FriendPlayer : EnemyPlayer;
  // Tested ahead of NpcType, so a boss is marked as Boss whatever its NpcType says.
  if (unit.IsBoss) return Boss;
  if (!unit.IsNpc) return kUnmarked;
  switch (unit.NpcType) {
    case GameDefine::NPC_TYPE_ELITE:
    case GameDefine::NPC_TYPE_S_BOSS:
    case GameDefine::NPC_TYPE_SUMMON:
      return EliteNpc;
    case GameDefine::NPC_TYPE_NOMAL:
      return Normal;
    case GameDefine::NPC_TYPE_WORLD_HAS_NAME:
      return Key;
    default:
      return kUnmarked;
  }
}

}  // namespace game
