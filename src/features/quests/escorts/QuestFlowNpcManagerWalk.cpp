/*
 * Walks the escorts to their targets and the role after them. OnUpdate starts idle escorts, halts
 * those that may no longer walk, plays waiting stories when the role lags behind, and then has
 * UpdateRoleFlow move the role. What the role follows is held twice: in the role's own fields,
 * which WalkAfterEscort reads, and in mFlowData, by which SwitchScene resumes the escort. Follow
 * writes both, StopFollowing clears only the role's, and GiveUpFollowing clears both.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/PlayerBehaviourManager.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/core/Lists.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/executor/QuestScenes.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

bool IsNearRole(const IUnitObject& escort, const RoleObject& role) {
  return distance(escort.Position(), role.Position()) <
         GameTools::FloatParse(GameData::GetGameData("FlowNeedPlayerDistance"));
}

// With a WaitStoryLoopTime of 15 and the last story begun at 100, the next can begin only after
// 115, and only while the role is out of range and no story is running.
bool GrowsImpatient(const IUnitObject& escort, const QuestCriteriaItem& criterion) {
  const RoleObject* role = UnitObjectManager::Role();
  return role && !IsNearRole(escort, *role) && escort.flowInStory == 0 &&
         TimeSyncManager::Instance->GetTotleSeconds() - escort.mLastWaitStoryTime >
             criterion.WaitStoryLoopTime;
}

void WalkAfterEscort(RoleObject& role) {
  constexpr float kCloseEnough = 1;
  // QuestManager answers this event with a transfer; no path is sought until the role is in the
  // escort's scene.
  if (!IsThisScene(role.mFlowQuestNpcScene))
    return RaiseEvent("ProgressSwitchScene", role.mFlowQuestNpcScene);
  const Vector3 target = role.mFlowQuestNpc ? role.mFlowQuestNpc->Position() : role.mFlowQuestNpcPos;
  if (distance(role.Position(), target) <= kCloseEnough) return;
  role.SetFindPathMove(target, MirrorOf(role).QueryPropFloat("MoveSpeed"), true, false, true);
  if (!QuestManager::Excuting()) RaiseEvent("ExcuteTaskEffect", QuestManager::lastExcuteTaskID);
}

// Nor has he after an automatic fight on the way.
bool HasNothingElseToDo() {
  return IsOneOf(PlayerBehaviourManager::Instance().GetAction(),
                 {ActionBehaviour::NPC_FOLLOW, ActionBehaviour::NONE});
}

}  // namespace

void QuestFlowNpcManager::OnUpdate() {
  PATCHABLE(this);
  if (!EveryFrames(10)) return;
  // A copy, since stories and walking orders run inside the loop. The unit is held by reference
  // and tested again before its patience is judged.
  for (const Own<QuestFlowCacheNpc>& npc : std::vector(mQuestFlowNpcList)) {
    const Ref<IUnitObject> unit = LiveUnit(*npc);
    const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(npc->CriteriaID);
    if (!unit || !criterion) continue;
    if (!unit->IsFindingPath()) {
      UpdateFlowNpc(*npc);
    } else if (!CanFindPath(*npc)) {
      unit->StopAutoMoveAndClearData(true, false);
    }
    if (unit && !unit->IsFindingPath() && GrowsImpatient(*unit, *criterion))
      PlayStories(criterion->WaitStoryID(), kWaitStory, npc->CriteriaID);
  }
  UpdateRoleFlow();
  UpdateNpcFollowRole();
}

bool QuestFlowNpcManager::CanFindPath(QuestFlowCacheNpc& npc) {
  PATCHABLE(this, npc);
  const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(npc.CriteriaID);
  if (!criterion) return false;
  // An escort that doesn't wait for the player skips every later test, including the one for
  // having arrived, which is why UpdateFlowNpc checks hasReported itself.
  if (!criterion->IsWaitPlayer) return true;
  const IUnitObject* unit = LiveUnit(npc);
  return unit && unit->flowInStory != kStartStory && !unit->flowIsReach && CheckRoleDisCanRun(npc.CriteriaID);
}

bool QuestFlowNpcManager::CheckRoleDisCanRun(int64_t criteriaID) const {
  PATCHABLE(this, criteriaID);
  const RoleObject* role = UnitObjectManager::Role();
  // One near escort is enough for the whole group: with a limit of 10 and two escorts at 3 and 20,
  // both may walk.
  return role && std::ranges::any_of(mQuestFlowNpcList, [&](const Own<QuestFlowCacheNpc>& npc) {
           return npc->CriteriaID == criteriaID && LiveUnit(*npc) && IsNearRole(*npc->FlowNpcObject, *role);
         });
}

void QuestFlowNpcManager::UpdateFlowNpc(QuestFlowCacheNpc& npc) {
  PATCHABLE(this, npc);
  constexpr float kUsualSpeed = 4.5f;
  IUnitObject* unit = LiveUnit(npc);
  if (!unit || unit->Script() != QuestFlowNpc) return;
  // One that doesn't wait for the role would arrive again at each step.
  if (!CanFindPath(npc) || (npc.hasReported && unit->flowIsReach)) return unit->RemoveFastRunEffect();
  float speed = MirrorOf(*unit).QueryPropFloat("MoveSpeed");
  // A speed that is negative or nearly 0 would get the escort nowhere and is replaced by 4.5; a
  // speed of 3 is used as it is.
  unit->SetFindPathMove(OnGround(npc.TargetPos), speed < 0 || IsNearlyZero(speed) ? kUsualSpeed : speed, true,
                        false, true);
}

void QuestFlowNpcManager::UpdateRoleFlow() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  AnimatorComponent* animator = role ? role->AnimatorComponent.Get() : nullptr;
  if (!animator) return;
  if (animator->isRunStop()) {
    // The flag is raised while the role is not in its run stop and lowered by the first pass that
    // finds it there, so one halt sends one stop message.
    if (std::exchange(mNeedRunStopUpdate, false))
      GameCommand::RequstRoleCustomStop(role->Position(), role->GetForwardAngle(), 1);
    return;
  }
  mNeedRunStopUpdate = true;
  if (role->mIsFlowQuestNpc && HasNothingElseToDo() && !role->IsTransfer() && !animator->isAttack() &&
      !animator->isSkill())
    WalkAfterEscort(*role);
}

bool QuestFlowNpcManager::CheckRoleFlow(int64_t criteriaID) {
  PATCHABLE(this, criteriaID);
  const RoleObject* role = UnitObjectManager::Role();
  const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(criteriaID);
  if (!role || !criterion) return false;
  IUnitObject* escort = nullptr;
  Ref<IUnitObject> restored;
  std::optional<Vector3> place;
  // In the criterion's own scene the last matching live escort in the list is followed; from
  // elsewhere, the parked position and the scene are all that Follow gets.
  if (IsThisScene(criterion->SceneID)) {
    for (const Own<QuestFlowCacheNpc>& npc : std::vector(mQuestFlowNpcList)) {
      if (npc->CriteriaID != criteriaID || !LiveUnit(*npc)) continue;
      escort = LiveUnit(*npc);
      place = escort->Position();
      if (escort->flowIsReach && !npc->hasReported) restored = escort;
    }
  } else if (const auto* parked = Lookup(mQuestFlowOtherSceneDic, criterion->SceneID)) {
    place = FieldOrNothing(FirstWhere(*parked, &QuestFlowCachePos::CriteriaID, criteriaID),
                           &QuestFlowCachePos::Pos);
  }
  // Follow has to come before the repeated arrival, because EndEscorting acts only on a role that
  // already follows this criterion. A role without a MoveComponent isn't set to follow, yet the
  // result is still true.
  if (place && role->MoveComponent) Follow(*criterion, escort, *place);
  // A login has cut its farewell short. It arrives once more, or nothing would end the criterion.
  if (restored) FlowNpcIsReach(restored.Get());
  return place.has_value();
}

void QuestFlowNpcManager::RoleEndFindPath(const Value& arg) {
  PATCHABLE(this, arg);
  if (UnitObjectManager::Role()) GiveUpFollowing();
}

void QuestFlowNpcManager::LeaveEscortsBut(int64_t questId) {
  const RoleObject* role = UnitObjectManager::Role();
  const bool follows = mFlowData->isFlow || (role && role->mIsFlowQuestNpc);
  const Own<SubQuestDataItem> step = follows ? QuestData::GetOneCriteriaByID(mFlowData->criteriaID) : nullptr;
  // A criterion that can't be found counts as another quest's. While the role follows one of quest
  // 5, a call with 5 changes nothing and a call with 6 gives up.
  if (follows && !(step && step->subTaskSuperID == questId)) GiveUpFollowing();
}

// The behaviour comes first, since it cancels what the role was doing.
void QuestFlowNpcManager::Follow(const QuestCriteriaItem& criterion, IUnitObject* escort,
                                 const Vector3& pos) {
  PlayerBehaviourManager::Instance().SetAction(ActionBehaviour::NPC_FOLLOW);
  RoleObject& role = *Ref(UnitObjectManager::Role());
  role.mIsFlowQuestNpc = true;
  role.mFlowQuestNpcScene = criterion.SceneID;
  role.mFlowQuestNpc = escort;
  role.mFlowQuestNpcPos = pos;
  if (Own<SubQuestDataItem> step = QuestData::GetOneCriteriaByID(criterion.ID))
    RaiseEvent("ExcuteTaskEffect", step->subTaskSuperID);
  mFlowData->isFlow = true;
  mFlowData->criteriaID = criterion.ID;
}

void QuestFlowNpcManager::StopFollowing() {
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  role->mIsFlowQuestNpc = false;
  role->mFlowQuestNpcScene = 0;
  role->mFlowQuestNpc = nullptr;
  role->mFlowQuestNpcPos = Vector3(0);
}

void QuestFlowNpcManager::GiveUpFollowing() {
  // After this, SwitchScene finds isFlow unset and resumes nothing.
  StopFollowing();
  RaiseEvent("CloseExcuteTaskEffect");
  mFlowData->isFlow = false;
  mFlowData->criteriaID = 0;
}

}  // namespace game
