/*
 * Watches the doors of hard copies in the current scene and opens the copy panels when the role
 * arrives. Play fetches the scene's doors, OnUpdate measures on some frames only, and UpdateUINpc
 * reports each door as reached or left. SendMessage may name one copy, which is tested before the
 * others and also brings up the level's information.
 */
#include "features/dungeons/copies/CopyEntryChecker.h"

#include "app/tools/GameTools.h"
#include "engine/core/text/ReadNumber.h"
#include "features/dungeons/copies/ChapterData.h"
#include "input/role_control/RoleControlManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

CopyEntryChecker::CopyEntryChecker() {
  SetName("CopyEntryChecker");
  PATCHABLE_CONSTRUCTOR(this);
}

void CopyEntryChecker::Play(int sceneID) {
  PATCHABLE(this, sceneID);
  CheckerBase::Play(sceneID);
  mCurrSceneID = sceneID;
  mDoors = ChapterData::GetTargetScenes(sceneID);
  if (!mDoors) Stop();
}

void CopyEntryChecker::OnUpdate() {
  PATCHABLE(this);
  // Nothing is measured while mIsSelectCopy is set.
  if (!RoleControlManager::Instance->mIsSelectCopy && IsFrameToMeasure()) UpdateUINpc();
}

void CopyEntryChecker::SendMessage(const std::string& data) {
  PATCHABLE(this, data);
  std::optional<int64_t> id = ReadNumber<int64_t>(data);
  if (!id) throw Error("CopyEntryChecker: '{}' is no copy's id", data);
  mItem = ShareOwnership(ChapterData::GetCopyDataByID(*id));
  // Starts the checker only if the named copy's door stands in the current scene; mDoors keeps the
  // list that Play fetched.
  if (mItem && mItem->TargetScene == mCurrSceneID) CheckerBase::Play(mCurrSceneID);
}

void CopyEntryChecker::UpdateUINpc() {
  PATCHABLE(this);
  Ref<RoleObject> role = UnitObjectManager::Role();
  const auto doors = mDoors;  // a script may change them meanwhile
  if (!doors || !role || role->Level < GameTools::DiffCopyOpenLevel() || !RoleOutsideGroups()) return;

  if (mItem && mItem->TargetScene == mCurrSceneID && mItem->Difficult == 1 && role->Transform()) {
    Vector3 way = mItem->pos() - role->Transform()->Position();
    // Height is left out: an offset of (1, 5, 1) measures about 1.41 and is within reach.
    // Returning here keeps the other doors from being handled in the same round.
    if (std::hypot(way.x, way.z) < kReach) return Arrive(mItem->Id, true);
    SetOpen(mItem->Id, false);
  }
  Vector3 position = role->Position();
  for (const Own<CopyItem>& door : std::vector(*doors)) {
    if (door->Difficult != 1) continue;
    Vector3 point = door->pos();
    // A location given by two numbers has height 0, so the ground's height is looked up before
    // measuring in three dimensions.
    point.y = NavMeshDataManager::Instance->GetClosestHeightByFoot(point);
    glm::distance(point, position) <= kReach ? Arrive(door->Id, false) : SetOpen(door->Id, false);
  }
}

void CopyEntryChecker::Arrive(int64_t copyId, bool showInfo) {
  PATCHABLE(this, copyId, showInfo);
  if (IsOpen(copyId)) return;
  if (RoleControlManager::Instance->mIsMoving) CheckOpenUI(copyId, showInfo);
  // Marked even if the role was not moving and no panel opened; it must then leave and come back
  // for the door to count again.
  SetOpen(copyId, true);
}

void CopyEntryChecker::CheckOpenUI(int64_t copyId, bool showInfo) {
  PATCHABLE(this, copyId, showInfo);
  if (GUIManager::Instance->HasView("CopyLevelInfoPanel")) return;
  IView::SetUIData("CopyPanel", copyId);
  OpenPanel("JuanzhouPanel", 1);
  if (showInfo) OpenPanel("CopyLevelInfoPanel", copyId);
}

}  // namespace game
