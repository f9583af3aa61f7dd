/*
 * Fills the quest list in the left panel of the main screen and sets the role going when a row is
 * chosen. A full pass runs from RefreshShortCutTaskList through RefillList and UpdateTaskList to
 * FollowQuests, which picks the quests, and GetMainLeftQuestCell, which builds a cell for each; a
 * change to one quest goes through RedrawQuest instead. The main quest is drawn in a pinned row of
 * its own, outside the pooled list mCList, so code that looks for a quest's row must ask both.
 * FollowQuests also keeps the NPC flags, the open chapters and the red point, and therefore runs
 * even while the quest tab is closed.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "features/quests/QuestComparer.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/TaskNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/screens/QuestSCCellRenderer.h"
#include "features/social/team/TeamDataProvider.h"
#include "session/role/RoleRecord.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/lists/pooled/CustomCellRenderer.h"
#include "ui/lists/pooled/CustomList.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/widgets/controls/TabButtonGroupController.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kQuestsSubTab = 1, kAdventureSubTab = 2;

bool IsMainQuest(const CustomListData& data) {
  Own<QuestItem> row = RowIn<QuestItem>(data.Conf);
  return row && row->Type == QUEST_TYPE_MAIN;
}

// The first group of scenes lists quests of whatever type, the second only clone quests, LoveScene
// only love quests, and other scenes none. So a main quest is listed in NormalScene but not in
// TowerScene.
bool IsListedInScene(SceneMode mode, int questType) {
  using enum SceneMode;
  if (IsOneOf(mode, {NormalScene, GuildScene, SouthBaseArea, NorthBaseArea, JailScene, Vantor})) return true;
  if (IsOneOf(mode, {ChapterScene, CloneScene, MultiScene, TowerScene, AdventureGroupScene,
                     PartnerBattleScene, OnePeopleCopy}))
    return questType == QUEST_TYPE_CLONE;
  return mode == LoveScene && questType == QUEST_TYPE_LOVE;
}

// Returns the held quests followed by the offers, and hands the criteria of the held ones back
// through the parameter.
QuestList HeldAndOffered(SubQuestList& criteria) {
  QuestList quests;
  QuestData::GetServerData(quests, criteria);
  std::ranges::copy(QuestData::GetCanAcceptTaskList(), std::back_inserter(quests));
  return quests;
}

void NoteChaptersToPass(const SubQuestList& criteria) {
  // Cleared first and filled anew, so a chapter drops out as soon as no criterion still being done
  // needs it.
  UnitObjectManager::Instance->ClearCanEnterChapter();
  for (const Own<SubQuestDataItem>& criterion : criteria) {
    if (criterion->subTaskState != QUEST_CRITERIA_STATUS_DOING) continue;
    if (auto chapters = QuestCriteriaData::GetNeedPassChapterScene(criterion->subTaskId))
      for (int64_t chapter : *chapters) UnitObjectManager::Instance->AddCanEnterChapter(chapter);
  }
}

// For the scripts' maps.
void TellWhereItLeads(const Own<QuestDataItem>& quest) {
  // An offer, or a quest ready to be handed in, leads somewhere as a whole, so the event carries
  // the quest. A quest under way is told step by step below, and only for its talk steps.
  if (IsOneOf<int>(quest->taskState, {QUEST_STATUS_NONE, QUEST_STATUS_CAN_SUBMIT}))
    return RaiseEvent("MainLeftFindPathQuestInfo", ToValue(quest));
  if (!quest->IsUnderWay()) return;
  // Loops over a copy, so a handler of the event may change the quest's own list without breaking
  // the loop.
  for (const Own<SubQuestDataItem>& step : SubQuestList(quest->SubQuestList))
    if (FieldOr(step->RowUnderWay(), &QuestCriteriaItem::CriteriaType) == QUEST_CRITERIA_TYPE_TALK)
      RaiseEvent("MainLeftFindPathQuestCriteriaInfo", ToValue(step));
}

bool CanSetOut(const RoleObject* role) {
  if (!role || !role->DataObject() || !role->AnimatorComponent) return false;
  // Who fights by himself strikes all the time, and goes after the blow. Until then he may change his mind.
  if (role->AutoFight() || QuestManager::Excuting()) return true;
  // Midway through a blow, a skill or a jump the answer is no, and OnSelectItem then drops the
  // click.
  AnimatorComponent& animation = *role->AnimatorComponent;
  return !animation.isAttack() && !animation.isSkill() && !animation.isJump() && !animation.isJumpEnd();
}

}  // namespace

void MainLeftPanel::RebuildQuests() {
  RefreshShortCutTaskList(mTaskTabIndex, true, 0);
}

void MainLeftPanel::RefreshShortCutTaskList(int index, bool all, int64_t quest_id) {
  PATCHABLE(this, index, all, quest_id);
  const bool isListOpen = tabIndex == kQuestTab;
  // Remembers that the rows went stale while another tab was open, since the branches below leave
  // them alone in that case.
  mTaskNeedRefresh = !isListOpen;
  // Both branches reach FollowQuests, this one by way of UpdateTaskList, so the flags and the red
  // point are brought up to date whichever is taken.
  if (isListOpen && all) {
    RefillList(index);
  } else {
    FollowQuests();
    if (isListOpen) RedrawQuest(quest_id);
  }
  if (all) RaiseEvent("QuestMainLeftRefresh");
  // Comes last because the highlights belong to rows that the steps above may have replaced.
  if (isListOpen) PlaceHighlights();
}

void MainLeftPanel::RefillList(int subTab) {
  // The order matters: the old data goes, UpdateTaskList adds the new, and only then are the rows
  // generated from it.
  mCList->CleanData();
  UpdateTaskList(subTab);
  mCList->GenerateListView();
  // The rows are pooled and may now show a different quest, so a flash left over from the previous
  // one is taken off.
  for (const Ref<CustomCellRenderer>& row : mCList->UsedRenderer())
    if (Transform* flash = row ? row->GetTransform().FindChild("updateEffect") : nullptr)
      flash->GetSceneObject().Destroy();
  DestroyMainTaskEffect();
}

void MainLeftPanel::RedrawQuest(int64_t questId) {
  // If the quest is no longer held this is null, GetMainLeftQuestCell then gives null as well, and
  // nothing is redrawn.
  Own<QuestDataItem> quest = QuestData::GetOneServerData(questId);
  if (quest) quest->time = GetQuestTimeFromProxy(questId);
  if (Own<CustomListData> data = GetMainLeftQuestCell(quest))
    IsMainQuest(*data) ? SetMainTaskData(data) : mCList->SetCellDataByID(questId, data);
}

void MainLeftPanel::OnQuestRowChanged(const Value& questId) {
  RedrawQuest(questId.As<int64_t>());
}

void MainLeftPanel::UpdateTaskList(int index) {
  PATCHABLE(this, index);
  if (!GetRole()) return;
  QuestList listed = FollowQuests();
  QuestComparer::Sort(listed);
  // An empty adventure tab outside the big world gives way to the quests tab, and this pass ends
  // without adding rows.
  if (index == kAdventureSubTab && listed.empty() && !GameTools::IsBigWorldScene() && mTaskTabController)
    return mTaskTabController->SetTabIndex(kQuestsSubTab);

  // Reset only after the sort, so a quest noted by ListOnTopIfAsked is still known while sorting
  // and forgotten by the next refill.
  QuestManager::currentAddQuestID = 0;
  bool hasMain = false;
  for (const Own<QuestDataItem>& quest : listed) {
    quest->time = GetQuestTimeFromProxy(quest->taskId);
    Own<CustomListData> data = GetMainLeftQuestCell(quest);
    if (!data) continue;
    if (IsMainQuest(*data)) {
      SetMainTaskObjStatus(hasMain = true);  // first: a text is measured only while it is active
      SetMainTaskData(data);
    } else {
      mCList->AddListData(data);
    }
  }
  // Without a main quest this hides the pinned row and gives its height back to the list.
  SetMainTaskObjStatus(hasMain);
}

// Gathers the held and offered quests, refreshes what hangs on them outside the panel, and returns
// those that may be listed in this scene. It can be called for these side effects alone, with the
// result ignored.
QuestList MainLeftPanel::FollowQuests() {
  if (!GetRole()) return {};
  // Emptied before the CheckQuestFlag calls below go over the quests again, so that marks of
  // quests that have gone do not linger.
  TaskNpcManager::Instance->Clear();
  SubQuestList criteria;
  const QuestList quests = HeldAndOffered(criteria);
  NoteChaptersToPass(criteria);
  RaiseEvent("TaskChanged");

  QuestList listed;
  for (const Own<QuestDataItem>& quest : quests) {
    const QuestItem* row = QuestData::GetQuestItem(quest->taskId);
    if (!row) continue;
    if (row->Type == QUEST_TYPE_HIRED_KILLER)
      quest->hiredKillerInfo = QuestManager::Instance->mHiredKillerInfo;
    if (IsListed(*quest, *row))
      QuestManager::Instance->CheckQuestFlag(listed.emplace_back(quest).Get(), false);
  }
  QuestManager::Instance->AddLoopQuestFlag();
  TaskNpcManager::Instance->SetNeedToUpdate(true);  // also when the last flag has gone
  if (GameTools::IsBigWorldScene()) UnitObjectManager::Instance->ShowAndHideNpcByQuest();
  // Takes all the quests and not the listed ones: the red point stands for offers with
  // CanAcceptShowInLeft other than 1, which are just those IsListed leaves out.
  Activate(*mTaskRedPoint, CheckCanAccept(quests));
  return listed;
}

bool MainLeftPanel::IsListed(const QuestDataItem& quest, const QuestItem& row) const {
  // An apprentice quest with taskFlag 1 can pass here and so gets its NPC flag, but
  // GetMainLeftQuestCell returns null for that type, so it still has no row.
  if (row.Type == QUEST_TYPE_APPRENTICE && quest.taskFlag != 1) return false;
  if (quest.taskState == QUEST_STATUS_NONE && row.CanAcceptShowInLeft != 1) return false;
  return IsListedInScene(mSceneType, row.Type);
}

// Null means the quest gets no row, which callers must check. Building a cell is not free of
// effects: it also checks the quest's flag and raises the path events.
Own<CustomListData> MainLeftPanel::GetMainLeftQuestCell(const Own<QuestDataItem>& quest) {
  PATCHABLE(this, quest);
  if (!quest) return nullptr;
  const Own<QuestItem> row(QuestData::GetQuestItem(quest->taskId));
  Own<CustomListData> data = Make<CustomListData>();
  data->Data = ToValue(quest);
  data->Conf = ToValue(row);
  data->Time = quest->time;
  data->Type = CustomListData::kStacked;
  data->ID = quest->taskId;
  // The state is kept in the cell because RemoveQuestRow compares it later to tell an offer from
  // an accepted quest.
  data->State = quest->taskState;
  data->Name = std::to_string(quest->taskId);
  // A quest without a configuration row still gets a cell, with its bare id as the name.
  if (!row) return data;
  if (row->Type == QUEST_TYPE_APPRENTICE) return nullptr;

  std::string prefix = QuestData::GetQuestPrefix(quest->taskId);
  // Type serves as an index into QuestSampleType, so it is checked against the size; a type beyond
  // it simply has no prefix.
  if (prefix.empty() && row->Type < QuestSampleType.size()) prefix = QuestSampleType[row->Type];
  bool ofStory = row->Type == QUEST_TYPE_MAIN || row->Type == QUEST_TYPE_BRANCH;
  if (!prefix.empty())
    prefix = LabelTexts::Colored(ofStory ? "ffdf92" : "aad6ea", "[" + TextData::GetText(prefix) + "]");
  data->Name = prefix + TextData::GetQuestText(row->Title);
  QuestManager::Instance->CheckQuestFlag(quest.Get(), false);
  TellWhereItLeads(quest);
  return data;
}

int64_t MainLeftPanel::GetQuestTimeFromProxy(int64_t questId) const {
  PATCHABLE(this, questId);
  constexpr int kTimeColumn = 6;
  const RoleRecord proxies("AdventureBookProxyRec");
  // A quest that has no row in the record has no time, and 0 is returned for it.
  int row = proxies.RowOf(questId);
  return proxies.HasRow(row) ? proxies.Int64(row, kTimeColumn) : 0;
}

bool MainLeftPanel::CheckCanAccept(const std::vector<Own<QuestDataItem>>& quests) const {
  PATCHABLE(this, quests);
  return std::ranges::any_of(quests, [](const Own<QuestDataItem>& quest) {
    const QuestItem* row = QuestData::GetQuestItem(quest->taskId);
    return row && quest->taskState == QUEST_STATUS_NONE && row->CanAcceptShowInLeft != 1 &&
           !QuestData::IsIgnoreRedPoint(quest->taskId);
  });
}

// Looks in the pinned row first and then in the pooled list, and may return null. It also leaves
// in mIsMainTask which of the two it was, which RemoveQuestRow reads right afterwards.
CustomCellRenderer* MainLeftPanel::GetTaskCellRenderer(int64_t questId) {
  PATCHABLE(this, questId);
  mIsMainTask = PinnedRowShows(questId);
  return mIsMainTask ? mMainTaskCellRender.Get() : mCList->GetCellByDataID(questId);
}

bool MainLeftPanel::PinnedRowShows(int64_t questId) const {
  return mMainTaskCellRender && mMainTaskCellRender->Data() && mMainTaskCellRender->Data()->ID == questId;
}

void MainLeftPanel::InitMainTask() {
  PATCHABLE(this);
  mMainTaskRender = mMainTaskObj->GetSceneObject().Get<QuestSCCellRenderer>();
  mMainTaskCellRender = mMainTaskObj->GetSceneObject().Get<CustomCellRenderer>();
}

void MainLeftPanel::SetMainTaskData(const Own<CustomListData>& data) {
  PATCHABLE(this, data);
  constexpr float kListWidth = 396, kRingHeight = 48;
  if (!mMainTaskRender || !mMainTaskCellRender || !IsMainQuest(*data)) return;
  // The pinned row is not made by the list, so it has to be given its owner by hand before it gets
  // data.
  mMainTaskCellRender->SetOwner(mCList.Get());
  mMainTaskCellRender->SetData(data);
  mMainTaskRender->onsetdata(data);
  // The scrolling list gets the height that the pinned row leaves over. The ring is 48 high at
  // scale 1, so a sizeY of 144 stretches it by 144 / 48 = 3.
  sizeY = kQuestsHeight - mMainTaskObj->SizeDelta().y;
  mTaskViewRect->SetSizeDelta({kListWidth, sizeY});
  index = HandDirect::NONE;
  if (mTaskClickRoundEffectMain)
    mTaskClickRoundEffectMain->GetTransform().SetLocalScale({1, sizeY / kRingHeight, 1});
}

void MainLeftPanel::SetMainTaskObjStatus(bool shown) {
  PATCHABLE(this, shown);
  Activate(*mMainTaskObj, shown);
  // Only the hidden case sets the height here; for a shown row SetMainTaskData works it out from
  // the row's own size.
  if (!shown) SetHeight(mTaskViewRect->GetSceneObject(), kQuestsHeight);
}

void MainLeftPanel::ShowTaskTab() {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData()) return;
  // The previous controller is destroyed first, so calling this again leaves a single one, which
  // starts on the tab chosen last.
  if (mTaskTabController) mTaskTabController->destroy();
  mTaskTabController = TabButtonGroupController::create(
      {mTaskTab, mAdventureTab}, mTaskTabIndex, {this, &MainLeftPanel::SelectTaskTab},
      {{{"down", mTaskTabDi}}, {{"down", mAdventureTabDi}}});
  ShowAdventureTab();
}

void MainLeftPanel::SelectTaskTab(int index) {
  PATCHABLE(this, index);
  // exchange stores the new tab and returns the old one: going from 1 to 2 rebuilds the list,
  // choosing 2 again does nothing.
  if (std::exchange(mTaskTabIndex, index) != index) RebuildQuests();
}

void MainLeftPanel::OnSelectItem(const Own<CustomListData>& data) {
  PATCHABLE(this, data);
  constexpr int kLoopQuestOffer = -1;
  // Following a team mate ends before the checks below, so it ends even if the role cannot set out
  // yet.
  if (mRguid > 0) {
    needStopFollow = true;
    TeamDataProvider::CancelFollow();
  }
  if (!CanSetOut(GetRole().Get())) return;
  CameraManager::Instance->SetCameraAct(CameraAction_Task);
  QuestManager::PutDown();
  // The row that offers a loop quest is known by its type and is settled before the data is read
  // as a quest.
  if (data->Type == kLoopQuestOffer) return QuestManager::Instance->AddLoopQuestFlag();
  Own<QuestDataItem> quest = RowIn<QuestDataItem>(data->Data);
  if (!quest || GameTools::CheckInActionState()) return;
  RaiseEvent("ClickMianLeftPanelItem", quest->taskId);
  QuestManager::Instance->ExcutTask(quest);
  // Read only after ExcutTask, since that call decides whether a quest is being carried out at
  // all.
  const bool setsOut = QuestManager::Excuting() && !GetRole()->CantMove();
  if (setsOut) RaiseEvent("ReleaseAttack");  // which, still held, would call it off
  // To the very top: a step below it the main quest's row would fold and lose its ring.
  if (mTaskViewContent) mTaskViewContent->SetAnchoredPosition({mTaskViewContent->AnchoredPosition().x, 0});
}

void MainLeftPanel::OnTreeViewSelect(const Value& questId) {
  PATCHABLE(this, questId);
  CustomCellRenderer* row = GetTaskCellRenderer(questId.AsInt());
  // Holds the row's data by an owner of its own, so it outlives the row if the list is rebuilt
  // during the call.
  if (row && row->Data()) OnSelectItem(Own(row->Data()));
}

void MainLeftPanel::OnGuideDoTask(const Value& obj) {
  PATCHABLE(this, obj);
  RebuildQuests();
  // The momentum is stopped before the content is moved to the top, or it would carry the list
  // away again.
  mTaskViewScr->StopMovement();
  mTaskViewScr->SetEnabled(false);  // which ends a drag
  mTaskViewScr->content->SetAnchoredPosition(Vector2(0));
  mTaskViewScr->SetEnabled(true);
}

}  // namespace game
