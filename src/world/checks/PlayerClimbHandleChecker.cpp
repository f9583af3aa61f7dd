/*
 * Tells listeners when the role is close enough to a climbing point and when it no longer is. Play
 * stores the scene; OnUpdate then fetches the points for that scene and the role's level, and
 * FindPoint compares them with the role's position. PlayerClimbingTreeData::mShowClimbHandle,
 * which this code clears but does not set, decides whether an event still has to go out.
 */
#include "world/checks/PlayerClimbHandleChecker.h"

#include "app/events/RaiseEvent.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/checks/SceneFuncChecker.h"

namespace game {

static void ShowClimbHandle(const Own<PlayerClimbingItem>& point) {
  RaiseEvent("ShowClibmingHandle", point ? ToValue(point) : Value());
}

static bool IsTooBusyToClimb(const RoleObject& role) {
  return role.moveType == GameDefine::MoveType::JUMP || role.moveType == GameDefine::MoveType::FLY ||
         role.AutoFight() || role.IsFindingPath() ||
         role.DataObject()->QueryPropByte("IsMarriageMarch") != 0 ||
         GUIManager::Instance->HasView(uint16_t(UIPanelIDDefine::TalkDialogPanel));
}

PlayerClimbHandleChecker::PlayerClimbHandleChecker() {
  mCheckerName = "PlayerClimbHandleChecker";
  PATCHABLE_CONSTRUCTOR(this);
}

void PlayerClimbHandleChecker::Play(int sceneID) {
  PATCHABLE(this, sceneID);
  CheckerBase::Play(sceneID);
  mSceneId = sceneID;
  // Without a role there is nothing to watch, so the checker stops as soon as it has begun.
  if (!UnitObjectManager::Role()) Stop();
}

void PlayerClimbHandleChecker::Stop() {
  PATCHABLE(this);
  CheckerBase::Stop();
}

void PlayerClimbHandleChecker::SendMessage(const std::string& data) {
  PATCHABLE(this, data);
  CheckerBase::SendMessage(data);
}

void PlayerClimbHandleChecker::OnUpdate() {
  PATCHABLE(this);
  if (!EveryFrames(SceneFuncChecker::kFramesPerCheck)) return;
  const RoleObject* role = UnitObjectManager::RoleData() ? UnitObjectManager::Role() : nullptr;
  if (role)  // which may reach a point's level here
    mPlayerClimbingItem =
        PlayerClimbingTreeData::GetClimbingPointsBySceneAndLevel(uint16_t(mSceneId), uint16_t(role->Level));
  bool climbing = role && role->IsClimbing();
  // A role that is already climbing skips the busy test and is measured against the tops of the
  // points instead of their feet.
  if (role && (climbing || !IsTooBusyToClimb(*role)) && FindPoint(role->Position(), climbing)) return;
  if (PlayerClimbingTreeData::mShowClimbHandle) ShowClimbHandle(nullptr);
  // The flag stays as it was during a climb, so the empty event can be repeated at later checks
  // out of range.
  if (!climbing) PlayerClimbingTreeData::mShowClimbHandle = false;
}

// Whether a point is in range. The handle makes way for the gathering panel.
bool PlayerClimbHandleChecker::FindPoint(const Vector3& position, bool atTop) const {
  bool found = false;
  // This copy keeps the list alive through the loop, whatever the listeners of the events do to
  // the member.
  SharedRows<PlayerClimbingItem> points = mPlayerClimbingItem;
  for (size_t i = 0; points && i < points->size(); ++i) {
    Own<PlayerClimbingItem> point = (*points)[i];
    // A distance equal to Radius still counts: with Radius 2, a role 2 away is in range and one
    // 2.1 away is not.
    if (!point || glm::distance(atTop ? point->uPosition : point->Position, position) > point->Radius)
      continue;
    found = true;
    if (GUIManager::Instance->HasView(uint16_t(UIPanelIDDefine::NewYearCaiJiPanel))) {
      ShowClimbHandle(nullptr);
    } else if (!PlayerClimbingTreeData::mShowClimbHandle) {
      // Until the flag is set, later checks in range raise the event again.
      ShowClimbHandle(point);
      break;
    }
  }
  return found;
}

}  // namespace game
