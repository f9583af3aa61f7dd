/*
 * Watches the role against the quests under way and acts without a tap from the player.
 * GetQuestAllConditionInfo sorts the steps that are met on the spot into targets by kind;
 * UpdateReachPosTask and GetGatherUnit then measure the role's distance to them, so they see
 * nothing until it has run. AutoFightAutoQuest moves an idle fighter on to a kill quest, while
 * CheckEnemysAutoFight breaks off a quest walk when enemies are near. CheckGuidePlayerDoTask
 * counts how long the player has been idle and raises the guide events when the configured time is
 * over.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/executor/QuestScenes.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/FindPathManager.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

namespace {

QuestList RoleQuests() {
  QuestList quests;
  SubQuestList steps;
  QuestData::GetServerData(quests, steps);
  return quests;
}

// The table's heights are rough, so the target is put on the ground first.
float DistanceToPlace(QuestPosInfo& target, const RoleObject& role) {
  // The height is written into the caller's target, not into a copy, so it stays corrected after
  // the call.
  target.pos.y = NavMeshDataManager::Instance->GetClosestHeightByFoot(target.pos, std::nullopt);
  return distance(target.pos, role.Position());
}

// A role that follows another one is left alone. A true result also vouches for the
// AutoFightComponent, which HasEnemiesAround uses without a check.
bool FightsOnItsOwn(const RoleObject* role) {
  return role && role->mFollowGuid <= 0 && role->AutoFightComponent;
}

// Call only after FightsOnItsOwn has returned true, as the component is dereferenced here.
bool HasEnemiesAround(RoleObject& role) {
  float radius = role.AutoFightComponent->GetSearchRadius(int(SceneModeNow()));
  return !UnitObjectManager::Instance
              ->GetEnemysInCircle(&role, role.Position(), role.Transform()->Forward(), radius, 0, false,
                                  false)
              .empty();
}

// Whether a tap on the quest would have the role walk.
bool CanBeWalked(const QuestDataItem& quest, const QuestItem& row) {
  // Only steps under way can stand in the way: a finished daily step doesn't matter, but one still
  // being done makes the result false, as does a step under way whose row is missing. A quest
  // without steps depends on its own row alone.
  return !row.NotFindPath && std::ranges::all_of(quest.SubQuestList, [](const Own<SubQuestDataItem>& step) {
    const QuestCriteriaItem* criterion = step->Row();
    return step->subTaskState != QUEST_CRITERIA_STATUS_DOING ||
           (criterion && !criterion->NotFindPath && criterion->CriteriaType != QUEST_CRITERIA_TYPE_DAILY);
  });
}

}  // namespace

void QuestManager::GetQuestAllConditionInfo(const QuestList& questList, const SubQuestList& subQuestList) {
  PATCHABLE(this, questList, subQuestList);
  // Cleared before the role is checked, so without a role no old targets are left.
  mQuestConditionList.clear();
  if (!UnitObjectManager::Role()) return;
  for (const Own<SubQuestDataItem>& step : subQuestList) {
    const QuestCriteriaItem* criterion = step->RowUnderWay();
    const QuestItem* quest = QuestData::GetQuestItem(step->subTaskSuperID);
    // Steps that aren't under way have no row here, and kinds that don't depend on where the role
    // stands need no target.
    if (!criterion || !quest || !IsMetOnTheSpot(criterion->CriteriaType)) continue;
    auto target = Make<QuestPosInfo>();
    target->sub_type = criterion->CriteriaType;
    target->sub_id = step->subTaskId;
    target->needGroup = quest->NeedGroup;
    // A gather target is found through its NPC, wherever that stands, so it gets no place; the
    // other kinds are measured against position, scene and radius.
    if (target->sub_type == QUEST_CRITERIA_TYPE_GATHER) {
      target->npc = criterion->TargetNpc;
    } else {
      target->pos = criterion->Position;
      target->scene_id = criterion->SceneID;
      target->radius = criterion->Radius;
    }
    mQuestConditionList[target->sub_type].push_back(target);
  }
}

// Returns a copy of the list, so a caller's loop isn't disturbed if the targets are rebuilt
// meanwhile. A kind without targets gives an empty list.
QuestManager::Targets QuestManager::GetTypeCondition(int type) const {
  PATCHABLE(this, type);
  const Targets* targets = Lookup(mQuestConditionList, type);
  return targets ? *targets : Targets();
}

// Reports a position step when the role is in its scene and near enough, the edge included: with
// radius 5 a distance of 5 counts, and with radius 0 the usual 3 applies. A target stays listed
// after its report, so each call sends again until the list is rebuilt.
void QuestManager::UpdateReachPosTask() {
  PATCHABLE(this);
  constexpr float kUsualRadius = 3;
  const RoleObject* role = UnitObjectManager::Role();
  if (mQuestConditionList.empty() || !role) return;
  for (const Own<QuestPosInfo>& target : GetTypeCondition(QUEST_CRITERIA_TYPE_POSITION)) {
    float away = DistanceToPlace(*target, *role);
    // A quest meant for a group isn't reported while the role has no group.
    if (target->needGroup && RolePropQueryMgr::GroupID() < 1) continue;
    if (IsThisScene(target->scene_id) && away <= (target->radius > 0 ? target->radius : kUsualRadius))
      QuestDataProvider::SendUpdateQuest(target->sub_id);
  }
}

// Finds the nearest thing to gather or work on. An NPC sets both results, while a place sets only
// criteria and leaves unit null, so callers must not take a null unit as nothing found.
void QuestManager::GetGatherUnit(Ref<IUnitObject>& unit, Ref<QuestCriteriaItem>& criteria) {
  PATCHABLE(this, unit, criteria);
  constexpr float kReach = 5;
  // Reset before the early return, so a missing or dead role can't leave the caller with old
  // results.
  unit = nullptr;
  criteria = nullptr;
  const RoleObject* role = UnitObjectManager::Role();
  if (!role || role->IsDead()) return;
  std::optional<float> best;
  auto consider = [&](IUnitObject* npc, QuestCriteriaItem* criterion, float away) {
    // The nearest wins, and on a tie the one seen first, which puts NPCs before places: an NPC at
    // 4 gives way to a place at 3, but not to another at 4.
    if (away > kReach || (best && *best <= away)) return;
    unit = npc, criteria = criterion, best = away;
  };
  for (const Own<QuestPosInfo>& target : GetTypeCondition(QUEST_CRITERIA_TYPE_GATHER)) {
    QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(target->sub_id);
    IUnitObject* npc = criterion ? QuestDataProvider::GetUnit(target->npc) : nullptr;
    if (npc && npc->SelfVisible()) consider(npc, criterion, distance(npc->Position(), role->Position()));
  }
  for (const Own<QuestPosInfo>& target : GetTypeCondition(QUEST_CRITERIA_TYPE_PROGRESS)) {
    if (!IsThisScene(target->scene_id)) continue;
    // A place has to pass two limits, its own radius and kReach: with radius 8, a role 6 away is
    // inside the radius but still too far.
    if (float away = DistanceToPlace(*target, *role); away < target->radius)
      consider(nullptr, QuestCriteriaData::GetQuestCriteriaItem(target->sub_id), away);
  }
}

// Takes up kill quests of the given type when auto fight is on but the role stands still with no
// enemy in reach.
void QuestManager::AutoFightAutoQuest(int questType) {
  PATCHABLE(this, questType);
  RoleObject* role = UnitObjectManager::Role();
  // FightsOnItsOwn has to stay first, since the later checks dereference the role and its
  // component.
  if (!FightsOnItsOwn(role) || role->IsFindingPath() || !role->DataObject() || !role->AutoFight() ||
      HasEnemiesAround(*role))
    return;
  AnimatorComponent* animator = role->AnimatorComponent.Get();
  if (!animator || !(animator->isIdle() || animator->isFightIdle())) return;
  for (const Own<QuestDataItem>& quest : RoleQuests()) {
    const QuestItem* row = QuestData::GetQuestItem(quest->taskId);
    if (!row || row->Type != questType) continue;
    // Only the first step under way counts: a kill step that comes after a talk step doesn't
    // qualify the quest.
    size_t place = 0;
    const QuestCriteriaItem* criterion = quest->NextUnderWay(place);
    if (criterion && criterion->CriteriaType == QUEST_CRITERIA_TYPE_KILL) TakeUp(quest, true);
  }
}

// The counterpart for a walking role: with a quest being carried out and auto fight still off,
// enemies nearby turn the walk into a fight, but only in scenes whose row allows it.
void QuestManager::CheckEnemysAutoFight() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!FightsOnItsOwn(role) || role->AutoFight() || !role->IsFindingPath() || currentExcuteTaskID < 1 ||
      !HasEnemiesAround(*role) ||
      !FieldOr(GameData::GetSceneInfo(SceneIdNow()), &GameDefine::SceneInfo::isAutoFight))
    return;
  // The walk is stopped first, so that it doesn't go on pulling the role away from the fight.
  FindPathManager::Instance->LuaStopAutoMove();
  UnitObjectManager::Instance->SetAutoFight(true);
}

// Time is counted in steps of kGuideCheckSeconds per call, so this must be called at that
// interval. Any moment that isn't idle starts the count afresh.
void QuestManager::CheckGuidePlayerDoTask() {
  PATCHABLE(this);
  static const std::string kIdleTime = "AutoQuestGuideTime";  // a frame allocates nothing
  if (!IsIdleBeforeMainQuest()) {
    mGuideToDoTaskTime = 0;
    return;
  }
  mGuideToDoTaskTime += kGuideCheckSeconds;
  // The time has to be exceeded, not just reached: with steps of 1 and a limit of 10, the eleventh
  // idle call raises the events. The count then restarts, so the guide can come again.
  if (mGuideToDoTaskTime <= GameTools::FloatParse(GameData::GetGameData(kIdleTime))) return;
  mGuideToDoTaskTime = 0;
  RaiseEvent("GuideDoMainTask");
  RaiseEvent("StartClientGuideEvent", GameTools::IntParse(GameData::GetGameData("AutoQuestGuideID")));
  mAlreadyGuideToDoTask = true;
}

bool QuestManager::IsIdleBeforeMainQuest() {
  static const std::string kLastGuidedLevel = "AutoQuestGuideMaxLevel";
  const GameSceneObj* role = UnitObjectManager::RoleData();
  // The configured level is itself excluded: with a limit of 30, a role of level 29 is guided and
  // one of level 30 isn't.
  if (!role || !GameTools::IsBigWorldScene() ||
      role->QueryPropInt("Level") >= GameTools::IntParse(GameData::GetGameData(kLastGuidedLevel)))
    return false;
  AnimatorComponent* animator = Ref(UnitObjectManager::Role())->AnimatorComponent.Get();
  if (!animator || !animator->isNormalIdle()) return false;
  const auto& harmless = GetAutoQuestPanelArr();
  // Without a list of harmless panels no open panel could be judged, so there is no guiding at
  // all.
  if (harmless.empty()) return false;
  // One visible panel outside the list is enough to count as busy; panels without a name are
  // ignored.
  for (const Ref<IView>& panel : GUIManager::Instance->ShowingView())
    if (panel && panel->InShow() && !panel->ViewName.empty() && !Contains(harmless, panel->ViewName))
      return false;

  for (const Own<QuestDataItem>& quest : RoleQuests()) {
    // The player is already carrying out one of the quests and needs no guide.
    if (quest->taskId == currentExcuteTaskID) return false;
    const QuestItem* row = QuestData::GetQuestItem(quest->taskId);
    if (!row) mGuideToDoTaskTime = 0;
    if (row && row->Type == QUEST_TYPE_MAIN && !CanBeWalked(*quest, *row)) return false;
  }
  return true;
}

// Parsed on first use and kept in mAutoQuestPanel. As long as parsing yields no list, the next
// call tries again.
const Nullable<std::vector<std::string>>& QuestManager::GetAutoQuestPanelArr() {
  PATCHABLE(this);
  if (!mAutoQuestPanel.IsThere())
    mAutoQuestPanel =
        ReadDelimited<std::optional<std::vector<std::string>>>(GameData::GetGameData("AutoQuestPanel"), ",");
  return mAutoQuestPanel;
}

}  // namespace game
