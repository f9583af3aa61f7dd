/*
 * Leads a unit along a path over the navigation mesh, from the request to the last corner.
 * SetFindPathMove only stores a request; CheckFindPathMove begins it once the unit is in a fit
 * state, and FindPathMove has the mesh compute the corners. Each corner then becomes one straight
 * segment for Move, and the end of a segment comes back to WalkOnPath for the next, until
 * mFindingPaths is empty and the end listeners are called. Listeners may destroy the unit or ask
 * for another path, so UnitObject and the list are tested again after such calls.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "input/role_control/RoleControlManager.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/paths/search/FindPath.h"

namespace game {

namespace {

constexpr float kFastRunDelay = 2;
constexpr int kDeafFrames = 3;  // in which the joystick can't break the new path off

// The team member whom the unit follows; 0 for none.
int64_t Followed(const IUnitObject& unit) {
  return unit.DataObject() ? unit.DataObject()->QueryPropInt64(ClientConstDefine::Follow) : 0;
}

bool Stands(const AnimatorComponent& animation) {
  return animation.isIdle() || animation.isFightIdle();
}

bool CanSetOut(const AnimatorComponent& animation) {
  // During a transition none of the poses below counts, so a request waits until the blend is
  // over.
  if (animation.isInTransition()) return false;
  return Stands(animation) || animation.isHandstand() || animation.isHandstandWalk() ||
         animation.isBackSkill() || animation.isCarryIdle() || animation.isCarryWalk() ||
         (animation.isRun() && !animation.isRunStop());
}

}  // namespace

float MoveComponent::mReachDistance() const {
  PATCHABLE(this);
  return ReachDistance;
}

Nullable<MoveComponent::Points>& MoveComponent::FindingPaths() {
  PATCHABLE(this);
  return mFindingPaths;
}

// A later call replaces a request that still waits. Only the newest goal is walked to.
void MoveComponent::SetFindPathMove(const Vector3& pTarget, float speed, bool sysInvoke, bool stopLast,
                                    bool includeFindPath) {
  PATCHABLE(this, pTarget, speed, sysInvoke, stopLast, includeFindPath);
  IUnitObject& unit = *UnitObject;
  if (unit.AsRole()) {
    RoleControlManager::Instance->StopSocialcontact();
    RaiseEvent(ClientEventDefine::BreakProgress);
    // The player's hand on the joystick wins over a path: the new goal isn't even stored. In a
    // handstand the joystick doesn't count.
    if (JoystickMoves() && unit.isHandStand == 0) return RaiseEvent(ClientEventDefine::CancelAutoPath);
  }
  if (InCutscene()) return;
  if (unit.DataObject() && unit.CantMove()) return unit.SetIsFindingPath(false);
  if (unit.IsFindingPath() && stopLast) unit.Stop();

  mFindingPathMoveData = Make<FindingPathMoveData>();
  mFindingPathMoveData->mTarget = pTarget;
  mFindingPathMoveData->mSpeed = speed;
  mFindingPathMoveData->mSysInvoke = sysInvoke;
  mFindingPathMoveData->mIncludeFindPath = includeFindPath;
  if (!unit.AsRole()) return;
  unit.SetIsTransfer(false);
  if (unit.AutoFightComponent && !unit.AutoFightComponent->AutoFight())
    RoleControlManager::Instance->SetUnControl(kDeafFrames);
}

void MoveComponent::CheckFindPathMove() {
  PATCHABLE(this);
  if (!mFindingPathMoveData || !Animation()) return;
  // A request that can't begin yet isn't lost: it stays stored and is tried again at the next
  // check.
  if (OwnRole() ? !CanSetOut(*Animation()) : !UnitObject->AsNpc()) return;
  // The listeners of this event run while the request is still stored and may drop it, hence the
  // test of the pointer below.
  if (OwnRole()) RaiseEvent(ClientEventDefine::ResumeAutoPath);
  // Taken first: a path that ends at once may have its listeners ask for the next.
  if (Own<FindingPathMoveData> request = std::exchange(mFindingPathMoveData, nullptr))
    FindPathMove(request->mTarget, request->mSpeed, request->mSysInvoke, request->mIncludeFindPath);
}

void MoveComponent::FindPathMove(const Vector3& pTarget, float speed, bool sysInvoke, bool includeFindPath) {
  PATCHABLE(this, pTarget, speed, sysInvoke, includeFindPath);
  // In the air the request is dropped and not put off, as CheckFindPathMove has already taken it
  // out of its field.
  if (mIsFly) return;
  IUnitObject& unit = *UnitObject;
  RoleObject* role = unit.AsRole();
  if (role) {
    if (role->mIsInCollision()) return RaiseEvent(ClientEventDefine::BreakAutoPath);
    if (!role->mIsFlowQuestNpc && Followed(unit) == 0) CameraManager::Instance->SetmSmooth(true);
    role->CheckFollowSpeed();
  }
  Vector3 goal = pTarget;
  // Tested before anything is stopped, so that asking again for the same goal doesn't interrupt
  // the walk.
  if (IsPathFindSamePoint(goal)) return;
  if (!sysInvoke) unit.Stop();
  // This also sets the field target, so the goal of the previous segment no longer holds while the
  // new path is looked for.
  const Vector3 from = target = unit.Position();

  NavMeshDataManager& ground = *NavMeshDataManager::Instance;
  // A goal off the mesh is swapped for a neighbour one unit away. If none fits, GetAround8Point
  // hands back the same goal, and the second test stops the unit.
  if (!ground.ValidPoint(from, goal)) {
    goal = GetAround8Point(goal, 1);
    if (!ground.ValidPoint(from, goal)) return unit.Stop();
  }
  SetmSpeed(speed);
  // Has to come before the exit for a near goal below: StopAutoMove calls the end listeners for a
  // unit that is on a path, and they should hear of this one, too.
  unit.SetIsFindingPath(true);
  // On a path the unit is set on the ground by TakeStep instead of being moved by its controller.
  // StopAutoMove switches the controller on again.
  SetCharacterEnabled(false);
  if (role && !GUIManager::Instance->HasView("QtePanel")) {
    CameraManager::Instance->SetInAutoFindPath(true);
    if (!unit.mIsFastRun && Followed(unit) < 1 && !TimerManager::Instance->HasTimer(DELAY_RUN_FAST_EVENT))
      TimerManager::Instance->AddOnceTimer(DELAY_RUN_FAST_EVENT, kFastRunDelay,
                                           {this, &MoveComponent::OnDelayCallFastRun});
  }
  if (glm::distance(from, goal) < ReachDistance) return StopAutoMove(true, true);

  std::vector<Vector3> corners = ground.CalculatePath(from, goal, includeFindPath);
  corners.empty() ? OnPathFindBreak(from) : OnPathFindEnd(corners);
}

// Without corners the goal is compared with the unit's own place, within 0.1 and with height;
// otherwise with the last corner, within 1 and without height. The list is already empty on the
// last segment, so the same goal asked for then is looked up anew.
bool MoveComponent::IsPathFindSamePoint(const Vector3& target) const {
  PATCHABLE(this, target);
  if (mFindingPaths.empty()) return glm::distance(UnitObject->Position(), target) < 0.1f;
  return GameTools::Distance2D(mFindingPaths.back(), target) < 1;
}

Vector3 MoveComponent::GetAround8Point(const Vector3& target, float off) const {
  PATCHABLE(this, target, off);
  static constexpr std::pair<int, int> kSides[] = {{-1, 0},  {1, 0},  {0, -1}, {0, 1},
                                                   {-1, -1}, {-1, 1}, {1, -1}, {1, 1}};
  // The straight sides come first, as they are nearer: with off = 1 they lie 1 away, the diagonals
  // about 1.41. The first valid point wins.
  for (auto [x, z] : kSides) {
    Vector3 point = target + Vector3(x, 0, z) * off;
    if (NavMeshDataManager::Instance->ValidPoint(UnitObject->Position(), point)) return point;
  }
  return target;
}

void MoveComponent::OnPathFindEnd(const std::vector<Vector3>& paths) {
  PATCHABLE(this, paths);
  mFindingPaths = paths;
  // Called before the list is trimmed, so the listener gets the unit's own place as the first
  // point and the full way to the goal.
  luaPathFindEndListener(mFindingPaths);
  if (!UnitObject) return;
  if (mFindingPaths.size() < 2) {
    SetIsMoving(false);
    return UnitObject->Stop();
  }
  // A straight path ends stopDistance before the goal: with corners 10 apart and a stopDistance of
  // 2 the unit walks 8. A path with a bend keeps its exact end, and a way shorter than
  // stopDistance isn't cut, or the unit would walk backwards.
  if (Vector3 way = mFindingPaths[1] - mFindingPaths[0];
      mFindingPaths.size() == 2 && glm::length(way) > stopDistance)
    mFindingPaths[1] -= Normalized(way) * stopDistance;
  mFindingPaths.erase(mFindingPaths.begin());  // where the unit stands

  // This corner stays in the list, so that the listeners hear of it when the unit is there.
  Vector3 corner = mCharacterCtrl ? OnGround(mFindingPaths.front()) : mFindingPaths.front();
  // For the own role the speed in its data replaces the one that came with the request.
  if (OwnRole() && UnitObject->DataObject()) SetmSpeed(UnitObject->DataObject()->QueryPropFloat("MoveSpeed"));
  Move(corner, mSpeed(), true, true);
}

void MoveComponent::OnPathFindBreak(const Vector3& endVec) {
  PATCHABLE(this, endVec);
  mFindingPaths.clear();  // of the path that this one was to replace
  luaBreakPathListener(endVec);
  unitBreakPathListener(UnitObject.Get(), endVec);
  breakPathListener(endVec);
}

// At the end of a path's segment.
void MoveComponent::WalkOnPath() {
  IUnitObject& unit = *UnitObject;
  // With corners B and C left and the unit at B, the listeners hear of B, and a segment of almost
  // no length leads to B again. It ends at once; then C is announced, and the unit sets out for it
  // with the list already empty. The next end of a segment is the end of the path.
  if (!mFindingPaths.empty()) {
    Vector3 corner = mFindingPaths.front();
    if (Animation() && Stands(*Animation())) Animation()->PlayRun();
    if (mCharacterCtrl)
      corner.y = NavMeshDataManager::Instance->GetClosestHeightByFoot(corner, unit.Position());
    // The listener may stop the path, which empties the list, or remove the unit. Both are tested
    // again before the next lines use them.
    pathNextPointListener(corner);
    if (UnitObject) Move(corner, mSpeed(), true, true);
    if (!mFindingPaths.empty()) mFindingPaths.erase(mFindingPaths.begin());
    return;
  }
  if (!pathEndListener) return;
  // The own role ends through StopAutoMove, which calls the end listeners itself and also resets
  // controller, camera and timer.
  if (unit.AsRole()) return StopAutoMove(true, true);
  if (!unit.mIsStop2Motion && !unit.AsNpc()) return;
  pathEndListener();
  if (UnitObject) unit.Stop();
}

void MoveComponent::StopAutoMove(bool stop, bool callPathEnd) {
  PATCHABLE(this, stop, callPathEnd);
  if (!UnitObject) return;
  IUnitObject& unit = *UnitObject;
  const bool follows = Followed(unit) > 0;
  // A following role may have no path of its own and still be in motion; it is brought to rest
  // here as well.
  if (unit.IsFindingPath() || (follows && unit.AsRole() && Animation() && !Stands(*Animation()))) {
    if (follows && Animation()) Animation()->MoveStateIdle();
    // Called while the path is still marked as running. A request that a listener stores now
    // outlives the clean-up below, as only StopAutoMoveAndClearData drops it.
    if (callPathEnd && unit.isHandStand == 0) pathEndListener();
    if (!UnitObject) return;
    SetIsMoving(false);
    unit.SetIsFindingPath(false);
    mFindingPaths.clear();
    if (stop) unit.Stop();
  }
  // Done without a path as well, so a call is enough to get the controller back.
  if (unit.IsRoleOrPlayer()) SetCharacterEnabled(true);
  if (!unit.AsRole()) return;
  LeavePath();
  if (unit.mIsFastRun && !JoystickMoves()) unit.CollectQuickRunEffect();
}

void MoveComponent::LeavePath() {
  if (CameraManager::Instance) CameraManager::Instance->SetInAutoFindPath(false);
  if (TimerManager::Instance) TimerManager::Instance->RemoveTimer(DELAY_RUN_FAST_EVENT, true);
}

void MoveComponent::StopAutoMoveAndClearData(bool stop, bool callPathEnd) {
  PATCHABLE(this, stop, callPathEnd);
  // The request is cleared after this call, so that one made by the end listeners is dropped with
  // it.
  StopAutoMove(stop, callPathEnd);
  mFindingPathMoveData = nullptr;
}

// Unlike StopAutoMove it neither calls Stop nor switches the controller on. Without waypoints and
// with target at the unit's own place, nothing is left to walk to.
void MoveComponent::StopAutoMoveDead() {
  PATCHABLE(this);
  if (UnitObject && UnitObject->IsFindingPath()) {
    pathEndListener();
    if (UnitObject) UnitObject->SetIsFindingPath(false);
    mFindingPaths.clear();
  }
  mFindingPathMoveData = nullptr;
  DropWaypoints();
  initController = false;
  SetIsMoving(false);
  // It also ends a jump where it is, or the role would report that on and on, and couldn't jump again.
  mIsJump = ClientConstDefine::STEP_0;
  mIsDown = false;
  if (OwnRole()) RemoveRiseTimers();
  if (!UnitObject) return;
  if (mIsFly) UnitObject->SetPosition(OnGround(UnitObject->Position()));
  target = UnitObject->Position();
}

void MoveComponent::FindingPathEndListener() {
  PATCHABLE(this);
  FindPath::FindPathResult = false;
  auto isGone = [this] { return !UnitObject || UnitObject->IsDestroyed || !UnitObject->Transform(); };
  if (isGone()) return;
  luaPathEndListener();
  unitPathEndListener(UnitObject.Get());
  if (isGone()) return;
  if (UnitObject->IsCopy && UnitObject->IsNpc) return RemoveCopy();

  RoleObject* role = OwnRole();
  // A follower reports its stop in any case; otherwise a role in a handstand or in kQteWalking
  // doesn't.
  if (role && (Followed(*role) > 0 || (role->isHandStand == 0 && role->mQteType != RoleObject::kQteWalking)))
    ReportStop();
}

// Its model goes back to the pool as it was before the story faded it.
void MoveComponent::RemoveCopy() {
  IUnitObject& copy = *UnitObject;
  if (copy.ModelObject) {
    copy.ShowModel(false);
    for (SkinnedMeshRenderer* skin : copy.ModelObject->GetAll<SkinnedMeshRenderer>(true))
      for (const Own<Material>& material : skin->OwnMaterials()) {
        if (!material) continue;
        if (material->Has("_Alpha")) material->SetFloat("_Alpha", 1);
        if (copy.shader) material->SetShader(copy.shader.Get());
      }
  }
  copy.DestroyObject();
}

void MoveComponent::FindingPathNextPointListener(const Vector3& nextPathPoint) {
  PATCHABLE(this, nextPathPoint);
  luaPathNextListener(nextPathPoint);
}

void MoveComponent::FindingPathInterruptedListener(const Vector3& pos) {
  PATCHABLE(this, pos);
  ReportStop();
}

void MoveComponent::ReportStop() {
  // The command takes the angle in radians, while ToEuler gives degrees.
  GameCommand::RequstRoleCustomStop(UnitObject->Position(), glm::radians(ToEuler(UnitObject->Rotation()).y),
                                    1);
}

void MoveComponent::OnDelayCallFastRun(const ValueList& args) {
  PATCHABLE(this, args);
  TimerManager::Instance->RemoveTimer(DELAY_RUN_FAST_EVENT);
  if (!RoleControlManager::Instance || !UnitObject) return;
  const IUnitObject& unit = *UnitObject;
  // The state is tested now and not when the timer was set: the role may have stopped, jumped or
  // picked something up since.
  if (!JoystickMoves() && !unit.IsFindingPath()) return;
  constexpr int kCantRun = IUnitObject::kOffItsFeet | IUnitObject::Carries;
  // The & binds tighter than the ||, so a single bit of kCantRun is enough to refuse.
  if (mIsFly || unit.mSocialActionId != 0 || unit.Occupations() & kCantRun) return;
  if (!GUIManager::Instance->HasView(GameDefine::Panel_TalkDialog)) GameCommand::SendFastRun();
}

}  // namespace game
