/*
 * Watches the doors of team copies in a scene and raises an event when the role reaches one. Play
 * fetches the doors, and UpdateUINpc compares them with the role's position on the measured
 * frames.
 */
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
  mDoors = MultiSceneData::GetSceneDoors(sceneID);
  if (!mDoors) Stop();
}

void MultiEntryChecker::OnUpdate() {
  PATCHABLE(this);
  if (IsFrameToMeasure()) UpdateUINpc();
}

void MultiEntryChecker::UpdateUINpc() {
  PATCHABLE(this);
  RoleObject* role = RoleOutsideGroups();
  const auto doors = mDoors;  // a script may change them meanwhile
  if (!doors || !role) return;
  for (const Own<MultiDataItem>& door : std::vector(*doors)) {
    if (!door) continue;
    // Drops the height, so (3, 7, 4) becomes (3, 0, 4).
    mTempRolePos = role->Position() * Vector3(1, 0, 1);
    if (glm::distance(mTempRolePos, door->location) < kReach) {
      // A door already open ends the round without a second event; it must be left before it
      // counts again.
      if (IsOpen(door->ID)) return;
      SetOpen(door->ID, true);
      return CheckOpenUI(door->ID, false);
    }
    SetOpen(door->ID, false);
  }
}

void MultiEntryChecker::CheckOpenUI(int64_t multiID, bool showInfo) {
  PATCHABLE(this, multiID, showInfo);
  // An open prompt is closed before the event goes out.
  if (GUIManager::Instance->HasView("MessageTrdPromptPanel"))
    GUIManager::Instance->DestroyView("MessageTrdPromptPanel");
  RaiseEvent("OnCheckTeamEntryValidated", int(multiID));
}

}  // namespace game
