/*
 * Makes the role follow the team leader and stops him again. A click passes the checks in
 * sureExcute and sends a request; onFollowChanged then takes the followed id from the role's
 * property into mRguid, where 0 means not following. StepFollow is the repeated step: with an id
 * it walks or lets the role fight, without one it may ask to follow again. LastFollowStatus->Manul
 * marks a deliberate stop and keeps FollowAgain from undoing it, while needStopFollow and
 * realBreakFollow hold back walking until a new request clears them.
 */
#include "actions/fighting/PlayerBehaviourManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/social/DataProviderManager.h"
#include "features/social/team/TeamDataProvider.h"
#include "features/social/team/TeamPosSyncProvider.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/FindPathManager.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

namespace {

// Where the server last saw a member.
std::optional<Vector3> SyncedPlaceOf(int64_t member) {
  // Empty when there is no provider yet or it has no position for the member.
  const Own<TeamPosSyncProvider>& positions = DataProviderManager::Instance().teamPosSync;
  const MemberPos* place = positions ? positions->GetMemberPosition(member) : nullptr;
  return place ? std::optional(Vector3(place->x, place->y, place->z)) : std::nullopt;
}

// Notes the time when it is.
bool IsNextRequestDue(float& lastRequest) {
  // Each caller passes its own time, so automatic retries don't block a click. A refused call
  // leaves the time alone: after a request at 10.0, one at 10.3 is refused and one at 10.5 passes.
  constexpr float kBetweenRequests = 0.5f;
  if (Time::Unscaled() - lastRequest < kBetweenRequests) return false;
  lastRequest = float(Time::Unscaled());
  return true;
}

void AskToFollowAgain() {
  TeamDataProvider::AgainFollowCaptain();
  FindPathManager::Instance->LuaStopAutoMove();
}

}  // namespace

void MainLeftPanel::onClickFollowHandler(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("LuaStopAutoMove");
  // The button is a toggle, and stopping isn't held back by the wait between requests.
  if (mRguid != 0) return StopFollowingByHand();
  if (!IsNextRequestDue(lastFollowTime)) return;
  // Left set by onBreakFollow, this would keep upateFollowCaptain from starting any walk.
  TeamDataProvider::realBreakFollow = false;
  if (isDead != 1) PlayerBehaviourManager::Instance().SetAction(ActionBehaviour::TEAM_FOLLOW);
  sureExcute();
}

void MainLeftPanel::AutoFollowCaptain(const Value& obj) {
  PATCHABLE(this, obj);
  onClickFollowHandler(nullptr);
}

// Checks whether following is possible before asking for it. An unreachable leader or one who
// can't be followed gives a tip; one in another copy is handed to CheckLeaderCanBeFollow, and the
// status flags stay as they were.
void MainLeftPanel::sureExcute() {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData()) return;
  std::optional<Vector3> leader = SyncedPlaceOf(RoleMirror().QueryPropInt64("LeaderID"));
  // Tested only when a position is known; without one the later checks decide.
  if (leader && !NavMeshDataManager::Instance->ValidPoint(GetRole()->Position(), *leader))
    return ShowTip(TextData::GetSystemText("sys_team_07"));
  if (LeaderIsInOtherCopy()) return TeamDataProvider::CheckLeaderCanBeFollow(1);
  if (!TeamDataProvider::LeaderCanBeFollow()) return ShowTip(TextData::GetText("Team_Tips_20"));
  TeamDataProvider::LastFollowStatus->IsFollow = true;
  TeamDataProvider::LastFollowStatus->Manul = false;
  needStopFollow = false;
  TeamDataProvider::FollowCaptain();
}

void MainLeftPanel::onFollowChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!UnitObjectManager::RoleData()) return;
  // Keeps whether he followed before this change, as the code below treats starting, changing and
  // ending differently.
  const bool followed = std::exchange(mRguid, RolePropQueryMgr::Follow()) != 0;
  if (mRguid != 0) {
    CameraManager::Instance->SetCameraAct(CameraAction_Follow);
    QuestFlowNpcManager::Instance->LeaveEscortsBut(0);  // or it would draw him back from the next scene
    if (!followed && QuestManager::Excuting()) RaiseEvent("CloseExcuteTaskEffect");
    // From here an ending not made by hand may be followed by a new request from FollowAgain.
    TeamDataProvider::LastFollowStatus->Manul = false;
    return PlayerBehaviourManager::Instance().SetAction(ActionBehaviour::TEAM_FOLLOW);
  }
  mFollowTex->SetContent("");
  // The last walk to the leader may be asked for, but not begun yet.
  if (!needStopFollow && (followed || GetRole()->IsFindingPath()))
    FindPathManager::Instance->LuaStopAutoMove();
}

void MainLeftPanel::StepFollow() {
  constexpr int kDotFrames = 5, kWalkFrames = 10;
  if (mRguid == 0) return FollowAgain();
  if (EveryFrames(kDotFrames)) updataFollowRGU();
  const Ref role = GetRole();
  if (!EveryFrames(kWalkFrames) || !role) return;
  // The order matters: CheckCaptainVisible fills mTempPos, which CheckCaptainOverDistance then
  // measures from. He stays to fight while the leader is at most 10 away.
  bool fightsNearby = role->AutoFight() && CheckCaptainVisible(mTempPos) && !CheckCaptainOverDistance();
  fightsNearby ? role->StopAutoMove(true, true) : upateFollowCaptain();
}

// The server has ended the following, which it does when the leader leaves the scene.
void MainLeftPanel::FollowAgain() {
  if (TeamDataProvider::LastFollowStatus->Manul || !GameTools::CheckRoleDataValidate()) return;
  const int64_t leader = RoleMirror().QueryPropInt64("LeaderID");
  Vector3 place;
  // No request is needed when there is no leader or the leader is among the units here.
  if (leader == 0 || UnitObjectManager::Instance->FindUnitObjectPositionByRGuid(leader, place)) return;
  if (!TeamDataProvider::CheckAllowConvey(int(mSceneType))) {
    if (SyncedPlaceOf(leader)) return;
    // The id is read again in case the property has changed since onFollowChanged, and a known
    // position for it also makes a request needless.
    mRguid = RolePropQueryMgr::Follow();
    if (SyncedPlaceOf(mRguid)) return;
  }
  if (IsNextRequestDue(lastFollowAgainTime)) AskToFollowAgain();
}

// Looks for the leader among the units here first, then among the synced positions unless the
// scene type allows conveying. When it fails with a role present, position holds the role's own
// place. It may also replace mRguid.
bool MainLeftPanel::CheckCaptainVisible(Vector3& position) {
  PATCHABLE(this, position);
  if (!GetRole()) return false;
  position = GetRole()->Position();
  if (IUnitObject* leader = UnitObjectManager::Instance->FindUnitObjectByRGuid(mRguid)) {
    position = leader->Position();
    return true;
  }
  if (TeamDataProvider::CheckAllowConvey(int(mSceneType))) return false;
  // The stored id may be out of date, so it is read again before giving up.
  if (!SyncedPlaceOf(mRguid)) mRguid = RolePropQueryMgr::Follow();
  std::optional<Vector3> synced = SyncedPlaceOf(mRguid);
  if (synced) position = *synced;
  return synced.has_value();
}

// Needs mTempPos to be freshly set by CheckCaptainVisible.
bool MainLeftPanel::CheckCaptainOverDistance() const {
  PATCHABLE(this);
  constexpr float kFarthestFight = 10;
  return GetRole() && glm::distance(GetRole()->Position(), mTempPos) > kFarthestFight;
}

// One walking step towards the leader. It does nothing while conveying or auto fighting, and
// within 2 of the leader it ends the walk.
void MainLeftPanel::upateFollowCaptain() {
  PATCHABLE(this);
  constexpr float kNearEnough = 2, kStuckWithin = 0.001f;
  constexpr int kFollowingWalk = 3;
  FindPathManager& walks = *FindPathManager::Instance;
  if (needStopFollow) return;
  Vector3 leader;
  if (!CheckCaptainVisible(leader)) return AskToFollowAgain();
  const Ref role = GetRole();
  if (TeamDataProvider::Convying || !role || !role->AutoFightComponent || role->AutoFight()) return;
  const Vector3 here = role->Position();
  if (glm::distance(leader, here) <= kNearEnough) {
    if (TeamDataProvider::LastFollowStatus->IsFollow) walks.LuaStopAutoMove();
    return;
  }
  const Vector3 place = GetWalkPosition(OnGround(leader));  // who may be in the air
  if (!NavMeshDataManager::Instance->ValidPointForAutoFight(here, place)) {
    // With no valid way, the first such step only notes where he stands. If a later one finds him
    // within 0.001 of that place he is stuck and the walk ends; otherwise he keeps trying.
    std::optional<Vector3> before = std::exchange(lastPosition, here);
    if (before && glm::distance(*before, here) <= kStuckWithin) return walks.LuaStopAutoMove();
  }
  if (!TeamDataProvider::realBreakFollow)
    walks.FindPathByLua(kFollowingWalk, 0, place, 0, {}, {}, "", false, ObjID::zero);
}

// Picks a place beside the leader, so that followers with different standIndex values can spread
// out. Falls back to the leader's own place when neither candidate fits.
Vector3 MainLeftPanel::GetWalkPosition(const Vector3& leader) {
  PATCHABLE(this, leader);
  constexpr float kHighestStep = 0.5f;
  NavMeshDataManager& ground = *NavMeshDataManager::Instance;
  if (!GetRole()) return leader;
  // Each index owns two neighbouring offsets: with 8 entries, index 3 uses 6 and 7, and index 4
  // goes back to 0.
  if (standIndex < 0 || standIndex >= std::ssize(aroundCoord) / 2) standIndex = 0;
  Vector3 place = leader;
  for (Vector2 offset : {aroundCoord.at(2 * standIndex), aroundCoord.at(2 * standIndex + 1)}) {
    // Offsets add up, so the second candidate lies beyond the first and isn't measured from the
    // leader.
    place += Vector3(offset.x, 0, offset.y);
    place.y = ground.GetGroundHeight(place, kHighestStep);
    // A candidate must be within 0.5 of the leader's height and reachable, which rules out ledges
    // and drops.
    if (std::abs(place.y - leader.y) <= kHighestStep && ground.ValidPoint(GetRole()->Position(), place))
      return place;
  }
  return leader;
}

void MainLeftPanel::updataFollowRGU() {
  PATCHABLE(this);
  if (IsActivated(*mFollowIma)) WriteWaiting(*mFollowTex, "");
}

void MainLeftPanel::StopFollowingByHand() {
  TeamDataProvider::CancelFollow();
  TeamDataProvider::LastFollowStatus->IsFollow = false;
  // Without this FollowAgain could soon ask to follow once more.
  TeamDataProvider::LastFollowStatus->Manul = true;
}

void MainLeftPanel::OnCancelTeamFollow(const Value& obj) {
  PATCHABLE(this, obj);
  if (mRguid >= 1) StopFollowingByHand();
}

void MainLeftPanel::onBreakFollow(const Value& obj) {
  PATCHABLE(this, obj);
  lastPosition = Vector3(0);
  if (mRguid == 0) return;
  StopFollowingByHand();
  // mRguid stays set until onFollowChanged runs, so StepFollow can still reach the walking step;
  // this flag stops it from starting a path. The next click on follow clears it.
  TeamDataProvider::realBreakFollow = true;
}

void MainLeftPanel::onClickTaskCancelFollow(const Value& obj) {
  PATCHABLE(this, obj);
  if (mRguid <= 0) return;
  // Holds off the walk to the leader and the stop in onFollowChanged, so a walk begun meanwhile
  // isn't cut short. sureExcute clears it.
  needStopFollow = true;
  TeamDataProvider::CancelFollow();
}

void MainLeftPanel::OnDeadChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  using enum SceneMode;
  if (!UnitObjectManager::RoleData()) return;
  const SceneMode mode = SceneModeNow();
  // Stored before the scene rules can return, because onClickFollowHandler reads it in every mode.
  isDead = RoleMirror().QueryPropInt("Dead");
  if (isDead == 1) GUIManager::Instance->DestroyView("ShizhuangPanel");
  bool revivesByOtherRules =
      IsOneOf(mode,
              {ChapterScene, ArenaScene, MultiScene, TeamPVPScene, KillStartScene, NinjaMulti, HighTower}) ||
      IsStealthCopy(mode, isDead) || RoleMirror().QueryPropInt("VelishaTrialGroupID") >= 1 ||
      GetRole()->mWorldPkFlag == 1 || RolePropQueryMgr::ChallengeNewYearBossState() == 1;
  // In these cases neither the revive panel nor the following is touched here.
  if (revivesByOtherRules) return;
  if (isDead != 1) return GUIManager::Instance->DestroyView("RevivePanel");
  OpenPanel("RevivePanel");
  TeamDataProvider::LastFollowStatus->IsFollow = false;
  // Death counts as a deliberate stop, so he doesn't start following again by himself after
  // reviving.
  TeamDataProvider::LastFollowStatus->Manul = true;
  TeamDataProvider::CancelFollow();
  FindPathManager::Instance->LuaStopAutoMove();
  RaiseEvent("RoleDeadEvent");
}

// True only for a dead role without a team in this scene mode; a TeamID below 1 means no team.
bool MainLeftPanel::IsStealthCopy(SceneMode mode, int dead) const {
  PATCHABLE(this, mode, dead);
  return mode == SceneMode::TimeLimitTowerScene && dead == 1 && RoleMirror().QueryPropInt("TeamID") < 1;
}

}  // namespace game
