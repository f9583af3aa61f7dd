/*
 * Records which quest the role is carrying out and keeps that in step with events, frames and
 * deleted rows. OnCreated ties each event to its handler: "ExcuteTaskEffect" takes a quest up and
 * "CloseExcuteTaskEffect" puts it down, through static IDs that other classes read. OnUpdate runs
 * the guide check and the bounty count on clocks of their own, and the automatic quests, the reach
 * check and the bag report on a slower beat of frames. The delete handlers break off a journey
 * made for the quest or criterion that is leaving.
 */
#include "features/quests/executor/QuestManager.h"

#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "engine/scene/Time.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/executor/QuestScenes.h"
#include "net/values/VarList.h"
#include "session/containers/ViewEventType.h"
#include "session/containers/ViewItem.h"
#include "session/containers/ViewPortManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/FindPathInfo.h"
#include "world/paths/FindPathManager.h"

namespace game {

namespace {

// The subscription and the item lookup must name the same container.
constexpr const char* kBagView = "2";

Own<HiredKillerDataInfo> BountyTargetIn(const VarList& values) {
  auto target = Make<HiredKillerDataInfo>();
  target->TargetRguid = values.GetInt64(3);
  target->TargetName = values.GetString(4);
  target->TargetPower = values.GetInt(5);
  target->TargetScene = values.GetInt(6);
  target->CanFollow = values.GetInt(7);
  target->AcceptTime = values.GetInt(8);
  return target;
}

void StopWaitingToTravel() {
  TimerManager::Instance->RemoveTimer(IUnitObject::kTransferWaitTimer, true);
}

}  // namespace

bool QuestManager::Excuting() {
  PATCHABLE();
  return isExcuting;
}

void QuestManager::PutDown() {
  // lastExcuteTaskID is left alone, because WalkAfterEscort uses it to take the quest up again.
  isExcuting = false;
  currentExcuteTaskID = 0;
}

void QuestManager::LeaveScene(SceneMode left) {
  // Coming out of the open world keeps the ID, so the quest is still known in the scene that
  // follows; coming out of any other scene drops it.
  if (!IsOpenWorld(left)) changeSceneExcuteTaskID = 0;
  lastExcuteTaskNotSwitch = 0;
}

void QuestManager::ForgetQuests() {
  PutDown();
  lastExcuteTaskID = currentAddQuestID = changeSceneExcuteTaskID = 0;
}

void QuestManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mSubscriptions.Event("DestroyPanel", {this, &QuestManager::OnDestroyPanel});
  mSubscriptions.Event("ExcuteTaskEffect", {this, &QuestManager::OnExcuteTask});
  mSubscriptions.Event("CloseExcuteTaskEffect", {this, &QuestManager::OnCloseExcuteTask});
  mSubscriptions.Event("HiredKillerSyncInfo", {this, &QuestManager::OnHiredKillerSyncInfo});
  mSubscriptions.Event("SwitchScene", {this, &QuestManager::OnSwitchScene});
  mSubscriptions.Event("SceneStartLoading", {this, &QuestManager::OnStartSwitchScene});
  mSubscriptions.Event("ProgressSwitchScene", {this, &QuestManager::OnProgressSwitchScene});
  // These events cancel a journey still waiting on its timer, but leave the role's transfer flag
  // to OnCancelMapEvent.
  for (const char* otherWish : {"BreakAutoPath", "CancelAutoPath"})
    mSubscriptions.Event(otherWish, [](const Value&) { StopWaitingToTravel(); });
  mSubscriptions.Event("EventExcuteQuest", {this, &QuestManager::EventExcuteTask});
  mSubscriptions.Event("QuestMainLeftRefresh", {this, &QuestManager::MainLeftRefresh});
  mSubscriptions.Container(kBagView, {this, &QuestManager::onToolBoxCallBack}, false, /*noClear*/ true);
  mSubscriptions.RoleProperty("Level", {this, &QuestManager::OnLevelChanged});
}

void QuestManager::OnDestroyed() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

void QuestManager::OnUpdate() {
  PATCHABLE(this);
  mUpdateTime += Time::Delta();
  mCheckCutDown += Time::Delta();
  // The interval is subtracted rather than the clock reset, so the excess counts toward the next
  // check. After a frame of 1 second from zero, one check runs and 0.7 stays, to be worked off one
  // check a frame.
  if (mUpdateTime > kGuideCheckSeconds) {
    CheckGuidePlayerDoTask();
    mUpdateTime -= kGuideCheckSeconds;
  }
  if (mCheckCutDown > 1) {
    if (mHiredKillerInfo && mHiredKillerInfo->TargetScene >= 1) {
      // The comparison adds 1 or 0, so the count rises by one a second and stops at INT_MAX
      // instead of overflowing.
      mHiredKillerInfo->AcceptTime += mHiredKillerInfo->AcceptTime < INT_MAX;
      RaiseEvent("HiredKillerRefreshTask", false);
    }
    mCheckCutDown -= 1;
  }

  if (!EveryFrames(20)) return;
  if (SceneModeNow() == SceneMode::LoveScene) {
    AutoFightAutoQuest(QUEST_TYPE_LOVE);
  } else if (HasCopyQuests(SceneModeNow())) {
    CheckEnemysAutoFight();
    AutoFightAutoQuest(QUEST_TYPE_CLONE);
  }
  UpdateReachPosTask();
  // Bag changes since the last pass go out as one message.
  if (std::exchange(packageIsChanged, false)) QuestDataProvider::SendToolChange();
}

void QuestManager::BreakOffJourney() {
  // Stopping the path alone would leave a pending transfer to another scene in place.
  FindPathManager::Instance->LuaStopAutoMove();
  OnCancelMapEvent();
}

void QuestManager::OnCancelMapEvent() {
  PATCHABLE(this);
  StopWaitingToTravel();
  RoleObject* role = UnitObjectManager::Role();
  if (role && role->IsTransfer()) role->SetIsTransfer(false);
}

void QuestManager::QuestDeleteEvent(int64_t questId) {
  PATCHABLE(this, questId);
  const FindPathInfo* order = FindPathManager::Instance->mCurrFindPathInfo.Get();
  Own<QuestItem> goal = order ? RowIn<QuestItem>(order->conf) : nullptr;
  if (goal && goal->ID == questId) BreakOffJourney();
  const QuestItem* row = QuestData::GetQuestItem(questId);
  if (row && row->Type == QUEST_TYPE_HIRED_KILLER)
    mHiredKillerInfo = nullptr;  // the next one has its own time
}

void QuestManager::QuestCriteriaDeleteEvent(int64_t criteriaId) {
  PATCHABLE(this, criteriaId);
  const FindPathInfo* order = FindPathManager::Instance->mCurrFindPathInfo.Get();
  Own<QuestCriteriaItem> goal =
      order && order->type == FindPathType_Quest ? RowIn<QuestCriteriaItem>(order->conf) : nullptr;
  if (goal && goal->ID == criteriaId) BreakOffJourney();

  const QuestCriteriaItem* leaving = QuestCriteriaData::GetQuestCriteriaItem(criteriaId);
  // Only a criterion met on the spot calls for new targets. Its step is taken out of the fetched
  // list by hand, or the rebuilt targets would still include it.
  if (!leaving || !IsMetOnTheSpot(leaving->CriteriaType)) return;
  QuestList quests;
  SubQuestList steps;
  QuestData::GetServerData(quests, steps);
  std::erase_if(steps,
                [&](const auto& step) { return step->subTaskId == criteriaId; });  // still in the record
  GetQuestAllConditionInfo(quests, steps);
}

void QuestManager::OnDestroyPanel(const Value& arg) {
  PATCHABLE(this, arg);
  if (arg == Value(questOpenPanel)) questOpenPanel.clear();
}

void QuestManager::OnExcuteTask(const Value& arg) {
  PATCHABLE(this, arg);
  isExcuting = true;
  currentExcuteTaskID = lastExcuteTaskID = lastExcuteTaskNotSwitch = arg.AsInt();
  // Taking up a quest elsewhere leaves the open world's one remembered.
  if (IsOpenWorld(SceneModeNow())) changeSceneExcuteTaskID = currentExcuteTaskID;
}

void QuestManager::OnCloseExcuteTask(const Value& arg) {
  PATCHABLE(this, arg);
  PutDown();
}

void QuestManager::OnHiredKillerSyncInfo(const Value& arg) {
  PATCHABLE(this, arg);
  Own<HiredKillerDataInfo> next = BountyTargetIn(*arg.As<Ref<VarList>>());
  const HiredKillerDataInfo* held = mHiredKillerInfo.Get();
  // News of having no target matters only if one was held.
  if (!held && next->TargetRguid <= 0) return;
  auto state = [](const HiredKillerDataInfo& target) {
    return std::tie(target.AcceptTime, target.TargetPower, target.TargetScene, target.CanFollow);
  };
  // OnUpdate counts the held AcceptTime up, so an update that agrees with the local count and the
  // other values is dropped, while 41 against a held 40 replaces the target.
  if (held && state(*held) == state(*next)) return;
  // The first target is urgent, and so is CanFollow turning to 1; its staying at 1 is not.
  bool urgent = !held || (next->CanFollow == 1 && held->CanFollow != 1);
  mHiredKillerInfo = next;
  RaiseEvent("HiredKillerRefreshTask", urgent);
}

void QuestManager::OnSwitchScene(const Value& arg) {
  PATCHABLE(this, arg);
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  role->ShowSpeakUI(false, "", -1);
  role->ShowEmoji(false, "");
  UnitObjectManager::Instance->HideAllSpeakAndEmoji();
  TimerManager::Instance->RemoveTimer("CheckCanContinueTask");
}

void QuestManager::OnStartSwitchScene(const Value& arg) {
  PATCHABLE(this, arg);
  UnitObjectManager::Instance->HideAllSpeakAndEmoji();
}

void QuestManager::OnProgressSwitchScene(const Value& arg) {
  PATCHABLE(this, arg);
  TransferTo(arg.As<int>());
}

void QuestManager::EventExcuteTask(const Value& arg) {
  PATCHABLE(this, arg);
  if (Own<QuestDataItem> quest = RowIn<QuestDataItem>(arg)) ExcutTask(quest);
}

void QuestManager::MainLeftRefresh(const Value& arg) {
  PATCHABLE(this, arg);
  QuestList quests;
  SubQuestList steps;
  // The lists are fetched once, so that targets and bubbles are built from the same state.
  QuestData::GetServerData(quests, steps);
  GetQuestAllConditionInfo(quests, steps);
  CheckQuestBubble(quests, steps);
  AddLoopQuestFlag();
}

void QuestManager::onToolBoxCallBack(ViewEventType eventType, const std::string& obj_index,
                                     const std::string& name, const std::string& view_id) {
  PATCHABLE(this, eventType, obj_index, name, view_id);
  using enum ViewEventType;
  if (IsOneOf(eventType, {CREATE, REMOVE_BEFORE, CHANGE_COUNT_BEFORE})) return;
  const ViewItem* item = ViewPortManager::Instance->GetViewItemData(kBagView, GameTools::IntParse(obj_index));
  // An addition is passed over only if the item's Owned is 1; any other event that gets here marks
  // the bag as changed, whatever the item.
  if (eventType != ADD || FieldOr(item, &ViewItem::Owned) != 1) packageIsChanged = true;
}

void QuestManager::OnLevelChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  mAlreadyGuideToDoTask = false;
}

}  // namespace game
