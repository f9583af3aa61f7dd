/*
 * Turns changes in the server's record tables into updates of the quest list, the escort NPCs and
 * the team view. Each callback branches on the record's name, and many paths end in
 * updateRecordChanged, which chooses between the team, a single loop quest row and a list refresh.
 * Added criteria and loop quests are only queued by on_record_add_row and wait until
 * UpdateQuestCriteriaRecord or UpdateLoopQuestRecord empties the queue. Removal comes in two
 * steps: on_record_remove_row_before can still read the row and takes it off the list, and
 * on_record_remove_row brings the rest up to date once it has gone.
 */
#include "app/objects/ScenePart.h"
#include "app/timing/AsyncOperator.h"
#include "engine/ui/graphics/Image.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/tables/LoopQuestData.h"
#include "ui/lists/pooled/CustomCellRenderer.h"
#include "ui/lists/pooled/CustomList.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/left/MainLeftPanel.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"
#include "world/paths/FindPathManager.h"

namespace game {

namespace {

const std::string kQuestsRecord = "QuestRecord", kOffersRecord = "QuestAcceptRecord";
const std::string kCriteriaRecord = "QuestCriteriaRecord", kLoopsRecord = "LoopQuestRecord";
const std::string kFightBackRecord = "fight_back_rec";

// The gathering block and the quests' places depend on these.
void AnnounceIfPlaced(const QuestCriteriaItem& criterion) {
  if (IsOneOf<int>(criterion.CriteriaType,
                   {QUEST_CRITERIA_TYPE_GATHER, QUEST_CRITERIA_TYPE_PROGRESS, QUEST_CRITERIA_TYPE_POSITION}))
    RaiseEvent("QuestMainLeftRefresh");
}

// Leaves a mark for the next full refill. There is room for one id, so if several quests ask to be
// on top, the last one counts.
void ListOnTopIfAsked(int64_t questId) {
  const QuestItem* row = QuestData::GetQuestItem(questId);
  if (row && row->AcceptIsTop == 1) QuestManager::currentAddQuestID = questId;
}

}  // namespace

void MainLeftPanel::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  if (strRecordName == kFightBackRecord) return OnFightBackRecChange();
  if (strRecordName == kQuestsRecord || strRecordName == kOffersRecord)
    return OnQuestAdded(strRecordName, nRow);
  if (strRecordName == kCriteriaRecord) {
    // Walks the added rows and stops early at one that cannot be read. With nRow 4 and nRows 3 it
    // reads rows 4, 5 and 6, then 7 - 4 reaches 3 and the loop ends.
    for (int row = nRow; Own<SubQuestDataItem> added = QuestData::GetOneCriteriaByRow(row);) {
      // Keeps the id and not the row number, because rows may have moved by the time the queue is
      // worked through.
      mAddedCriteria.push_back(added->subTaskId);
      if (++row - nRow >= nRows) break;
    }
    mQuestCriteriaRecord = true;
  } else if (strRecordName == kLoopsRecord) {
    mAddedLoopRows.push_back(nRow);
    mLoopQuestRecord = true;
  } else {
    if (strRecordName == "QuestRedPointRemoveRecord")
      Activate(*mTaskRedPoint, CheckCanAccept(QuestData::GetCanAcceptTaskList()));
    return updateRecordChanged(strRecordName, true, 0);
  }
  // Only criteria and loop quests get this far. Their update methods fall back on mRow when the
  // queue is empty.
  mRow = nRow;
  mStrRecordName = strRecordName;
}

void MainLeftPanel::OnQuestAdded(const std::string& record, int row) {
  showUpdateEffect(record, row);
  Own<QuestDataItem> quest =
      record == kQuestsRecord ? QuestData::GetOneTaskByRow(row) : QuestData::GetOneCanAcceptByRow(row);
  if (!quest) return;
  // The record's name goes along because the same call serves both a quest taken on and a mere
  // offer.
  QuestFlowNpcManager::Instance->AcceptQuest(QuestData::GetQuestItem(quest->taskId), record);
  // Must come before the refresh, whose refill sorts the list and then clears the mark.
  ListOnTopIfAsked(quest->taskId);
  updateRecordChanged(record, true, 0);
}

void MainLeftPanel::UpdateQuestCriteriaRecord() {
  PATCHABLE(this);
  // With nothing queued, the row noted last is handled instead.
  if (mAddedCriteria.empty())
    if (Own<SubQuestDataItem> criterion = QuestData::GetOneCriteriaByRow(mRow)) OnCriterionAdded(*criterion);
  // The queue is emptied before the work starts, so criteria added meanwhile wait for the next
  // call and do not disturb this loop.
  for (int64_t id : std::exchange(mAddedCriteria, {}))
    if (Own<SubQuestDataItem> criterion = QuestData::GetOneCriteriaByID(id)) OnCriterionAdded(*criterion);
}

void MainLeftPanel::OnCriterionAdded(const SubQuestDataItem& criterion) {
  ListOnTopIfAsked(criterion.subTaskSuperID);
  // Stands before the check of the configuration row, so the list is refreshed even for a
  // criterion that has none.
  updateRecordChanged(kCriteriaRecord, true, 0);
  RaiseEvent("QuestCheckFlowNpcCreate", criterion.subTaskId);
  const QuestCriteriaItem* row = criterion.Row();
  if (!row) return;
  // The rows also come with each entry into a scene and after a lost connection, which tell no story again.
  const bool isNew = mToldCriteria.insert(criterion.subTaskId).second;
  // The id was noted above whether or not the scene is ready, so a criterion that arrives during
  // loading does not tell its story later on.
  if (isNew && GameSceneManager::Instance->SceneReady())
    QuestManager::Instance->PlayQuestCG(row->AcceptTriggerStory, criterion.subTaskId);
  AnnounceIfPlaced(*row);
}

void MainLeftPanel::UpdateLoopQuestRecord() {
  PATCHABLE(this);
  // Puts the row noted last into the empty queue, so that the loop below serves both cases.
  if (mAddedLoopRows.empty()) mAddedLoopRows.push_back(mRow);
  for (int row : std::exchange(mAddedLoopRows, {}))
    if (Own<LoopQuestDataItem> loop = LoopQuestData::GetOneQuestGroupDataByRow(row))
      updateRecordChanged(kLoopsRecord, false, loop->questId);
}

// The row still exists at this point, which is the last chance to learn from it which quest is
// leaving.
void MainLeftPanel::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  if (strRecordName == kFightBackRecord) return OnFightBackRecChange();
  if (strRecordName == kQuestsRecord) return OnQuestRemoving(nRow);
  if (strRecordName == kCriteriaRecord) return OnCriterionRemoving(nRow);
  if (strRecordName != kOffersRecord) return;
  if (Own<QuestDataItem> offer = QuestData::GetOneCanAcceptByRow(nRow)) RemoveQuestRow(*offer);
}

void MainLeftPanel::OnQuestRemoving(int row) {
  Own<QuestDataItem> quest = QuestData::GetOneTaskByRow(row);
  if (!quest || !QuestData::GetQuestItem(quest->taskId)) return;
  // Here the flag argument is true because the quest is going; FollowQuests passes false for
  // quests that stay.
  QuestManager::Instance->CheckQuestFlag(quest.Get(), true);
  QuestManager::Instance->QuestDeleteEvent(quest->taskId);
  RaiseEvent("QuestDeleteEvent", quest->taskId);
  // Only the quest being carried out stops the walk; the removal of another leaves the role on its
  // way.
  if (quest->taskId == QuestManager::currentExcuteTaskID) {
    RaiseEvent("CloseExcuteTaskEffect");
    FindPathManager::Instance->LuaStopAutoMove();
  }
  RemoveQuestRow(*quest);
}

// The state tells an offer from the quest that has been accepted meanwhile.
void MainLeftPanel::RemoveQuestRow(const QuestDataItem& quest) {
  // The rings go before the check below, so they are taken off even if the row itself stays.
  TakeRingsOff(quest.taskId);
  CustomCellRenderer* row = GetTaskCellRenderer(quest.taskId);
  // When an offer has been accepted, its removal still reads QUEST_STATUS_NONE while the cell may
  // already hold the accepted quest's state. That row now belongs to the accepted quest and is
  // left alone.
  if (!row || (quest.taskState == QUEST_STATUS_NONE && row->Data()->State != QUEST_STATUS_NONE)) return;
  // mIsMainTask was set by GetTaskCellRenderer just above, so no other lookup may come between the
  // two.
  mIsMainTask ? SetMainTaskObjStatus(false) : mCList->RemoveCellByID(quest.taskId, quest.taskState);
}

void MainLeftPanel::OnCriterionRemoving(int row) {
  Own<SubQuestDataItem> criterion = QuestData::GetOneCriteriaByRow(row);
  if (!criterion || !criterion->Row()) return;
  // Forgotten here so that the same criterion, taken on again later, counts as new and tells its
  // story once more.
  mToldCriteria.erase(criterion->subTaskId);
  QuestManager::Instance->QuestCriteriaDeleteEvent(criterion->subTaskId);
  TakeRingsOff(criterion->subTaskSuperID);
}

void MainLeftPanel::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  if (strRecordName == kFightBackRecord) return OnFightBackRecChange();
  // Done in this callback and not in the one before it, so the check sees the record without the
  // removed row.
  if (strRecordName == kQuestsRecord) QuestFlowNpcManager::Instance->CheckQuestFailOrRemove();
  if (strRecordName == kCriteriaRecord) QuestManager::Instance->RefreshBubbles();
  if (!IsOneOf(strRecordName,
               {kQuestsRecord, kCriteriaRecord, kOffersRecord, kLoopsRecord, "LoopQuestCanAcceptRecord"}))
    return updateRecordChanged(strRecordName, true, 0);
  // No refill is needed for these records: quest and offer rows were already taken out before the
  // removal, which leaves the flags, the chapters and the red point.
  FollowQuests();
}

void MainLeftPanel::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  constexpr int kLoopStep = 3;
  if (strRecordName == kFightBackRecord) return OnFightBackRecChange();
  if (strRecordName == kQuestsRecord) return OnQuestChanged(nRow, nCol);
  if (strRecordName == kCriteriaRecord) return OnCriterionChanged(nRow, nCol);
  int64_t questId = 0;
  if (strRecordName == kOffersRecord) {
    questId = FieldOr(QuestData::GetOneCanAcceptByRow(nRow).Get(), &QuestDataItem::taskId);
  } else if (strRecordName == kLoopsRecord) {
    // Of a loop quest only the step column changes what the row shows, so changes in other columns
    // are ignored.
    if (nCol != kLoopStep) return;
    questId = FieldOr(LoopQuestData::GetOneQuestGroupDataByRow(nRow).Get(), &LoopQuestDataItem::questId);
  }
  updateRecordChanged(strRecordName, false, questId);
}

void MainLeftPanel::OnQuestChanged(int row, int column) {
  enum { kState = 1, kFlag, kCriterion, kNextTalk };
  Own<QuestDataItem> quest = QuestData::GetOneTaskByRow(row);
  const int64_t id = quest ? quest->taskId : 0;
  if (column == kState) {
    // Judged once at the start, so that stopping the walk and closing the effect rest on the same
    // answer although other calls lie between them.
    bool failedInHand =
        quest && quest->taskState == QUEST_STATUS_FAILED && id == QuestManager::currentExcuteTaskID;
    if (failedInHand) FindPathManager::Instance->LuaStopAutoMove();
    QuestFlowNpcManager::Instance->CheckQuestFailOrRemove();
    if (failedInHand) RaiseEvent("CloseExcuteTaskEffect");
  }
  if (column == kNextTalk && QuestManager::isQuestOpenAutoFight) QuestManager::Instance->ExcutTask(quest);
  // A changed flag passes 0 in place of the id: the quests are followed anew, but this quest's row
  // is not asked to redraw.
  updateRecordChanged(kQuestsRecord, false, column == kFlag ? 0 : id);
  // Comes after the refresh, so the effect is shown on the row as redrawn.
  if (column == kCriterion) showUpdateEffect(kQuestsRecord, row);
}

void MainLeftPanel::OnCriterionChanged(int row, int column) {
  constexpr int kState = 1, kProgress = 2;
  Own<SubQuestDataItem> criterion = QuestData::GetOneCriteriaByRow(row);
  if (column == kState) QuestManager::Instance->RefreshBubbles();
  if (Own<QuestCriteriaItem> config{criterion ? criterion->Row() : nullptr}) {
    AnnounceIfPlaced(*config);
    // True when exactly one is missing: 4 of 5 gives 4 + 1 == 5, while 3 of 5 and 5 of 5 do not
    // match. The progress is widened first so that the addition cannot overflow.
    bool lacksOne = int64_t(criterion->subTaskProgress) + 1 == criterion->subTaskTotalPro;
    if (column == kProgress && UnitObjectManager::GetisMissionFinish() && lacksOne &&
        !config->CollectItemList().Items.empty())
      UnitObjectManager::SetisMissionFinish(false);
  }
  // The list knows quests and not criteria, so the id of the quest above the criterion is passed
  // on, or 0 if the criterion cannot be read.
  updateRecordChanged(kCriteriaRecord, false, criterion ? criterion->subTaskSuperID : 0);
}

void MainLeftPanel::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  if (strRecordName == kFightBackRecord) return OnFightBackRecChange();
  updateTeamData();
  updateRecordChanged(strRecordName, true, 0);
}

// Sends a change to the part of the panel that shows it. isFixed asks for a full refill; otherwise
// quest_id names the one row to redraw. A record not named here falls through to the quest list.
void MainLeftPanel::updateRecordChanged(const std::string& strRecordName, bool isFixed, int64_t quest_id) {
  PATCHABLE(this, strRecordName, isFixed, quest_id);
  if (strRecordName == "team_rec") {
    if (!mAsyncOperator) MakeTeamQueue();
    // Team changes come in bursts. A run that is already waiting will read the whole team when its
    // turn comes, so one is enough for all of them.
    if (mAsyncOperator->Running()) return;
    mAsyncOperator->Push({this, &MainLeftPanel::RecordChangeWaitFram}, {});
    return mAsyncOperator->Play();
  }
  if (strRecordName == "BeRequestRecord") return updateTeamRequest();
  if (strRecordName == kLoopsRecord) return updateLoopQuestStep(quest_id);
  if (IsOneOf(strRecordName, {"KillLordSceneRec", "QuestRandomTORFNpcRec"})) return;
  // These records bear on what can be gathered, so the units in view are checked again before the
  // list is refreshed.
  if (IsOneOf(strRecordName, {kQuestsRecord, kCriteriaRecord, kOffersRecord, "AdventureBookProxyRec"}))
    UnitObjectManager::Instance->CheckAllViewNpcCanGather();
  RefreshShortCutTaskList(mTaskTabIndex, isFixed, quest_id);
}

void MainLeftPanel::RecordChangeWaitFram(const Value& param) {
  PATCHABLE(this, param);
  updateTeamData();
  ShowMatchingInTeam();
}

void MainLeftPanel::updateLoopQuestStep(int64_t quest_id) {
  PATCHABLE(this, quest_id);
  Own<QuestDataItem> quest = QuestData::GetOneServerData(quest_id);
  CustomCellRenderer* row = GetTaskCellRenderer(quest_id);
  if (!quest || !row) return;
  // Only the quest inside the cell is replaced, and setting the same cell again redraws it. The
  // list is neither sorted nor refilled, and this serves the pinned row as well as a pooled one.
  row->Data()->Data = ToValue(quest);
  row->SetData(Own(row->Data()));
}

}  // namespace game
