/*
 * Measures from its own fixed place how far the role is, and has UnitObjectManager create or
 * remove the NPC accordingly. mCreated records that an attempt was made and mNpc what came of it,
 * so the two can differ. ClientCreateNpcInfo must be set before the first check that finds the
 * role near.
 */
#include "units/manager/client_npcs/ClientCreateNpcBehaviour.h"
#include "engine/scene/Transform.h"
#include "session/clock/TimeSyncManager.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/PatrolNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

constexpr int kSpawnCheckFrames = 5;
// The gap keeps an NPC from coming and going while the role stands at the edge: at 30.05 neither
// branch of CheckCreated runs.
constexpr float kSpawnDistance = 30, kDespawnDistance = 30.1f;

}  // namespace

void ClientCreateNpcBehaviour::OnFrame() {
  PATCHABLE(this);
  if (EveryFrames(kSpawnCheckFrames) && !LoadingManager::Instance->IsLoadingLevel()) CheckCreated();
}

void ClientCreateNpcBehaviour::OnDestroyed() {
  PATCHABLE(this);
  ClientCreateNpcInfo = nullptr;
  mNpc = nullptr;
}

void ClientCreateNpcBehaviour::CheckCreated() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  if (!mNpc && mRole != role) mCreated = false;  // after a lost connection, which ends all units
  float away = distance(GetTransform().Position(), role->Position());
  if (!mCreated && away < kSpawnDistance) {
    // Set before the attempt, so a failed one isn't repeated at the next check, but once the role
    // has been beyond 30.1 and come back.
    mCreated = true;
    mRole = role;
    AddObj();
  } else if (mCreated && away > kDespawnDistance && !dynamic_cast<PatrolNpcObject*>(mNpc.Get())) {
    mCreated = false;
    RemoveObj();
  }
}

void ClientCreateNpcBehaviour::AddObj() {
  PATCHABLE(this);
  Own<game::ClientCreateNpcInfo> info = ClientCreateNpcInfo;
  int serial = int(Index + TimeSyncManager::Instance->GetUTCTime());
  mNpc = UnitObjectManager::Instance->CreateLocalNpcUnit(serial, info->NpcID, info->Script, info->BornPos);
  if (!mNpc) return;
  mNpc->SetRotation(FromEuler(info->BornRotation));
  if (auto* patrol = dynamic_cast<PatrolNpcObject*>(mNpc.Get())) {
    const auto* route = ClientCreateNpcData::GetPathListByID(info->PathID);
    patrol->SetPatrolMode(info->PatrolMode);
    patrol->SetPathList(route ? PatrolNpcObject::Path(*route) : PatrolNpcObject::Path());
  }
}

void ClientCreateNpcBehaviour::RemoveObj() {
  PATCHABLE(this);
  if (mNpc) UnitObjectManager::Instance->RemoveObj(ObjID(mNpc->Ident()));
  mNpc = nullptr;
}

}  // namespace game
