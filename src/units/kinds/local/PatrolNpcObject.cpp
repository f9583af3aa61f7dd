/*
 * Sends an NPC along a route in a loop of goal, arrival, rest and next goal. SetPathList starts it
 * through ExcutePatrol; the path's end, seen in OnUpdate or told by the move component, leads to
 * Rest, whose timer calls NextPath, and that picks an index and calls ExcutePatrol again. A click
 * breaks the loop and the end of the talk takes it up. CreateObject must have added the agent
 * before a route can be walked.
 */
#include "units/kinds/local/PatrolNpcObject.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/timing/TimerManager.h"
#include "engine/core/math/Random.h"
#include "engine/navigation/NavigationAgent.h"
#include "engine/scene/SceneObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/client_npcs/ClientCreateNpcData.h"
#include "units/shared/Surroundings.h"
#include "units/tables/FuncNpcOptionData.h"

namespace game {

namespace {

enum PatrolOrder { kRoundAndRound, kBackAndForth, kAtRandom };

}  // namespace

PatrolNpcObject::PatrolNpcObject() = default;
PatrolNpcObject::~PatrolNpcObject() = default;

PatrolNpcObject::Path PatrolNpcObject::PathList() const {
  PATCHABLE(this);
  return mPathList;
}

void PatrolNpcObject::SetPathList(const Path& value) {
  PATCHABLE(this, value);
  mPathList = value;
  ExcutePatrol();
}

int PatrolNpcObject::PatrolMode() const {
  PATCHABLE(this);
  return mPatrolMode;
}

void PatrolNpcObject::SetPatrolMode(int value) {
  PATCHABLE(this, value);
  mPatrolMode = value;
}

void PatrolNpcObject::CreateObject() {
  PATCHABLE(this);
  LocalUnitObject::CreateObject();
  float speed = MirrorOf(*this).QueryPropFloat("MoveSpeed");
  if (MoveComponent) {
    MoveComponent->SetmSpeed(speed);
    mSubscriptions.Join(*MoveComponent, &game::MoveComponent::unitPathEndListener,
                        {this, &PatrolNpcObject::PatrolNpcIsReach});
  }
  mSubscriptions.Event(ClientEventDefine::ClickNpc, {this, &PatrolNpcObject::ClickPatroleNpc});
  mSubscriptions.Event(ClientEventDefine::NpcTalkOver, {this, &PatrolNpcObject::TalkOver});
  agent = &GetSceneObject().Add<NavigationAgent>();
  agent->radius = 0.2f;
  agent->height = 0.01f;
  agent->speed = speed;
}

void PatrolNpcObject::OnUpdate() {
  PATCHABLE(this);
  NpcObject::OnUpdate();
  if (!agent) return;
  // mStoped lets one arrival start one rest: ExcutePatrol clears it, and without it Rest would run
  // again on each update while the agent has no path.
  if (!agent->HasPath() && !mStoped) {
    Rest();
    mStoped = true;
  }
  if (agent->HasPath() && !agent->isStopped && AnimatorComponent && AnimatorComponent->isIdle())
    ForceAction(*this, "Patrol");
}

void PatrolNpcObject::DestroyObject() {
  PATCHABLE(this);
  TimerManager::Instance->RemoveTimer(RestTimer(), true);
  LocalUnitObject::DestroyObject();
}

PatrolPathInfo* PatrolNpcObject::Goal() {
  if (mPathList.empty()) return nullptr;
  // A new list may be shorter than the old index: 5 in a route of three points becomes 2.
  mPathIndex = std::clamp(mPathIndex, 0, int(mPathList.size()) - 1);
  return mPathList[mPathIndex].Get();
}

std::string PatrolNpcObject::RestTimer() const {
  return "PatrolNpcRest" + Ident().ToString();
}

void PatrolNpcObject::ExcutePatrol() {
  PATCHABLE(this);
  const PatrolPathInfo* goal = Goal();
  if (!goal || !UnitObjectManager::Role()) return;
  agent->SetDestination(OnGround({goal->Pos.x, Position().y, goal->Pos.z}));
  mStoped = false;
}

void PatrolNpcObject::PatrolNpcIsReach(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (auto* patrol = dynamic_cast<PatrolNpcObject*>(unit)) patrol->Rest();
}

void PatrolNpcObject::Rest() {
  PATCHABLE(this);
  ForceAction(*this, "Idle");
  const PatrolPathInfo* goal = Goal();
  if (!goal) return;
  ForceIdle(*this);
  // ResetTime is in milliseconds, the timer in seconds: 1500 gives 1.5.
  TimerManager::Instance->AddOnceTimer(RestTimer(), float(goal->ResetTime) / 1000,
                                       {this, &PatrolNpcObject::NextPath}, {this});
}

void PatrolNpcObject::NextPath(const ValueList& args) {
  PATCHABLE(this, args);
  IUnitObject* unit = args.empty() ? nullptr : UnitIn(args[0]);
  // Goal() also clamps mPathIndex, so the tests for first and last below see an index within the
  // route.
  if (!unit || unit->Ident() != Ident() || !Goal()) return;
  bool atFirst = mPathIndex == 0, atLast = mPathIndex == int(mPathList.size()) - 1;
  switch (mPatrolMode) {
    case kRoundAndRound:
      mPathIndex = atLast ? 0 : mPathIndex + 1;
      break;
    case kBackAndForth:
      // The direction turns at the ends only: three points are visited as 0, 1, 2, 1, 0. On a
      // route of one point the index becomes 1, and Goal brings it back to 0.
      if (atFirst || atLast) mCurrPatrolState = atFirst ? 1 : -1;
      mPathIndex += mCurrPatrolState >= 1 ? 1 : -1;
      break;
    case kAtRandom:
      mPathIndex += atFirst || (!atLast && Random::Range(0, 2) == 0) ? 1 : -1;
      break;
  }
  ExcutePatrol();
}

void PatrolNpcObject::ClickPatroleNpc(const Value& unit) {
  PATCHABLE(this, unit);
  if (UnitIn(unit) != this || !FuncNpcOptionData::GetNpcFunctionOption(ConfigId())) return;
  // The agent stands but keeps its path, so OnUpdate doesn't take the stop for an arrival; with
  // the rest timer removed as well, NextPath doesn't send the NPC on during the talk.
  if (agent->HasPath()) agent->isStopped = true;
  TimerManager::Instance->RemoveTimer(RestTimer(), true);
  mIsTalking = true;
}

void PatrolNpcObject::TalkOver(const Value& arg) {
  PATCHABLE(this, arg);
  if (!mIsTalking) return;
  // mPathIndex is as it was at the click, so the walk goes on to the same point.
  agent->isStopped = false;
  ExcutePatrol();
}

void PatrolNpcObject::PutOnGround() {
  SetPosition(OnGround(Position(), 2));
}

void PatrolNpcObject::AnimationStart(const Vector3& target) {
  PATCHABLE(this, target);
  PutOnGround();
  ForceAction(*this, "Patrol");
  Vector3 way = target - Position();
  // Turns the angle from the x axis into a yaw from the z axis: a target straight along z gives 90
  // - 90 = 0, one along x gives 90.
  mtargetRotation = FromEuler({0, 90 - glm::degrees(std::atan2(way.z, way.x)), 0});
  SetRotation(mtargetRotation);
}

void PatrolNpcObject::AnimationUpdate(const Vector3& target) {
  PATCHABLE(this, target);
  if (AnimatorComponent && !AnimatorComponent->isPatrol()) ForceAction(*this, "Patrol");
  PutOnGround();
}

void PatrolNpcObject::AnimationEnd() {
  PATCHABLE(this);
  PutOnGround();
  Rest();
}

}  // namespace game
