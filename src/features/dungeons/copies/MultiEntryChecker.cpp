#include "features/dungeons/copies/MultiEntryChecker.h"

#include "app/events/RaiseEvent.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"

namespace game {

MultiEntryChecker::MultiEntryChecker() {
  SetName("MultiEntryChecker");
  PATCHABLE_CONSTRUCTOR(this);
}

void MultiEntryChecker::Play(int sceneID) {
  PATCHABLE(this, sceneID);
  CheckerBase::Play(sceneID);
  auto* doors = MultiSceneData::GetSceneDoors(sceneID);
  mDoors = doors ? std::optional(*doors) : std::nullopt;
  if (!mDoors.IsThere()) Stop();
}

void MultiEntryChecker::OnUpdate() {
  PATCHABLE(this);
  if (IsFrameToMeasure()) UpdateUINpc();
}

void MultiEntryChecker::UpdateUINpc() {
  PATCHABLE(this);
  RoleObject* role = RoleOutsideGroups();
  if (!mDoors.IsThere() || !role) return;
  for (const Own<MultiDataItem>& door : mDoors) {
    if (!door) continue;
    mTempRolePos = role->Position() * Vector3(1, 0, 1);
    bool wasOpen = IsOpen(door->ID), isNear = glm::distance(mTempRolePos, door->location) < kReach;
    SetOpen(door->ID, isNear);
    if (isNear && !wasOpen) CheckOpenUI(door->ID, false);
    if (isNear) return;
  }
}

void MultiEntryChecker::CheckOpenUI(int64_t multiID, bool showInfo) {
  PATCHABLE(this, multiID, showInfo);
  if (GUIManager::Instance->HasView("MessageTrdPromptPanel"))
    GUIManager::Instance->DestroyView("MessageTrdPromptPanel");
  RaiseEvent("OnCheckTeamEntryValidated", int(multiID));
}

}  // namespace game
