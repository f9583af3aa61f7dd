/*
 * Shows the quests held and those on offer in two lists, with the details, awards and buttons of
 * the selected one. OnStart subscribes clicks and role records, OnShow picks the first tab, and a
 * later record change rebuilds the list of the current tab. selTaskData is the state they share:
 * the buttons, the countdown and the click handlers go by it, so it is cleared before a list is
 * rebuilt and read after. Award cells load separately, and awards that arrive sooner wait in
 * mAwardData.
 */
#include "features/quests/screens/QuestPanel.h"

#include "app/events/RaiseEvent.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/screens/QuestAwardRender.h"
#include "features/quests/tables/LoopQuestData.h"
#include "resources/ResourcesDefine.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/lists/pooled/TreeView.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"

namespace game {

void QuestPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  GetUIComponent();  // for patches: the panels' manager has found the widgets before
  AddEventListener();
  // The cells are copies of a loaded template, so LoadComplate may run after a quest's awards have
  // been set.
  if (mQuestAwardList.empty())
    LoadUITemplate(ResourcesDefine::mUIItemPath + "IconItem", {this, &QuestPanel::LoadComplate});
}

void QuestPanel::GetUIComponent() {
  PATCHABLE(this);
  mWidgets.Find(GetTransform());
}

void QuestPanel::AddEventListener() {
  PATCHABLE(this);
  mSubscriptions.Click(*mCloseIma, {this, &QuestPanel::onClickCloseButtonHandler});
  mSubscriptions.Click(*mGiveUpIma, {this, &QuestPanel::onClickGiveUpButtonHandler});
  mSubscriptions.Click(*mDoTaskIma, {this, &QuestPanel::onClickDoTaskButtonHandler});
  mSubscriptions.Click(*mAcceptTaskIma, {this, &QuestPanel::onClickAcceptTaskButtonHandler});
  mSubscriptions.Click(*mTabDoing, {this, &QuestPanel::onClickDoingBtn});
  mSubscriptions.Click(*mTabCanAccept, {this, &QuestPanel::onClickCanAcceptBtn});
  // Changes to these records arrive at the record methods below.
  for (const char* record :
       {QuestRecords::kQuests, QuestRecords::kCriteria, QuestRecords::kOffers, QuestRecords::kSeenOffers})
    mSubscriptions.RoleRecord(record, this);
  mSubscriptions.Join(*mContentTre, &TreeView::onClickItem, {this, &QuestPanel::OnClickItem});
  mSubscriptions.Join(*mcContentTre, &TreeView::onClickItem, {this, &QuestPanel::OnClickCanItem});
  mSubscriptions.Join(*mShowCanAcceptTog, &Toggle::onValueChanged, {this, &QuestPanel::onValueChange});
}

void QuestPanel::RemoveEventListener() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

void QuestPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  SetNoTaskInfo(false);
  taskArr.clear();
  subTaskArr.clear();
  QuestData::GetServerData(taskArr, subTaskArr);
  const QuestList offers = QuestData::GetCanAcceptTaskList();
  Activate(*mTaskCanAcceptRedPoint, QuestManager::Instance->CheckCanAccept(offers));
  // Offers come first just when no quest is held: with none held and three on offer the second tab
  // opens, with neither the first.
  onTabSelectTabIndex(!taskArr.empty() || offers.empty() ? kDoingTab : kCanAcceptTab);
}

// A bounty's line counts down.
void QuestPanel::OnUpdate() {
  PATCHABLE(this);
  IView::OnUpdate();
  const Own<QuestDataItem> quest = SelectedQuest();
  // Time adds up only while a quest is selected, as the test before it ends the condition
  // otherwise.
  if (!quest || (mUpdateTime += float(Time::Delta())) < 1) return;
  mUpdateTime = 0;
  // The details are set again about once a second, and just for a quest with a bounty step. The
  // call gets an owner of its own, so the data lives on even if the selection changes meanwhile.
  for (const Own<SubQuestDataItem>& step : SubQuestList(quest->SubQuestList))
    if (FieldOr(step->Row(), &QuestCriteriaItem::CriteriaType) == QUEST_CRITERIA_TYPE_HIRED_KILLER)
      SetTaskInfo(Own(selTaskData));
}

void QuestPanel::OnDestroy() {
  PATCHABLE(this);
  // Forgetting the widgets below empties mCloseIma, which makes it the sign that all this has been
  // done.
  if (!mCloseIma) return;  // the second time
  IView::OnDestroy();
  RemoveEventListener();
  // The list is emptied before the first cell is destroyed, so it never holds a destroyed one.
  for (const Own<QuestAwardRender>& cell : std::exchange(mQuestAwardList, {})) cell->Destroy();
  mWidgets.Forget();
  taskArr.Drop();
  canTaskArr.Drop();
  subTaskArr.Drop();
  selTaskData = nullptr;
}

void QuestPanel::recordaddrow(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  // A newly seen offer changes the red point alone; other added rows can change the lists.
  strRecordName == QuestRecords::kSeenOffers ? RefreshRedPoint() : UpdateByTabIndex();
}

void QuestPanel::recordremoverow(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  UpdateByTabIndex();
}

void QuestPanel::recordgrid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
  UpdateByTabIndex();
}

void QuestPanel::recordsinglegrid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  UpdateByTabIndex();
}

// The tabs.

void QuestPanel::onTabSelectTabIndex(int index) {
  PATCHABLE(this, index);
  // Set before the handlers run, because SetNoTaskText picks its text by it.
  tabIndex = index;
  if (index == kCanAcceptTab) onClickCanAcceptButtonHandler();
  if (index == kDoingTab) onClickAcceptButtonHandler();
}

void QuestPanel::onClickDoingBtn(SceneObject* go) {
  PATCHABLE(this, go);
  onTabSelectTabIndex(kDoingTab);
}

void QuestPanel::onClickCanAcceptBtn(SceneObject* go) {
  PATCHABLE(this, go);
  onTabSelectTabIndex(kCanAcceptTab);
}

void QuestPanel::onValueChange(bool val) {
  PATCHABLE(this, val);
  val ? onClickCanAcceptButtonHandler() : onClickAcceptButtonHandler();
}

void QuestPanel::onClickAcceptButtonHandler() {
  PATCHABLE(this);
  SwitchTo(false);
}

void QuestPanel::onClickCanAcceptButtonHandler() {
  PATCHABLE(this);
  SwitchTo(true);
}

void QuestPanel::SwitchTo(bool offers) {
  ShowByScale(*mTabCanAcceptDi, offers);
  ShowByScale(*mTabDoingDi, !offers);
  // A selection from the other list must not reach the buttons, and unlike in UpdateByTabIndex it
  // isn't kept for later.
  selTaskData = nullptr;
  Activate(*mAwardObj, false);
  SetNoTaskText();
  ShowList(offers);
}

void QuestPanel::UpdateByTabIndex() {
  PATCHABLE(this);
  // Taken before the selection is cleared, as the refresh replaces the rows and the old data with
  // them.
  mKeptSelection = selTaskData ? selTaskData->Conf : Value();
  selTaskData = nullptr;
  if (tabIndex == kDoingTab || tabIndex == kCanAcceptTab) ShowList(tabIndex == kCanAcceptTab);
}

void QuestPanel::ShowList(bool offers) {
  // The refresh goes first, since SetScrollViewStatus decides on the buttons by the selection it
  // finds.
  offers ? RefreshCanTaskList() : RefreshCurrTaskList();
  SetScrollViewStatus(offers);
}

void QuestPanel::SetScrollViewStatus(bool value) {
  PATCHABLE(this, value);
  Activate(*mCanScrollViewScr, value);
  Activate(*mScrollViewScr, !value);
  // Without a selection both are false and no button shows. With one, offers get the accept button
  // and held quests the other two.
  ShowButtons(selTaskData && !value, selTaskData && value);
  Activate(*mCheckmarkIma, false);
}

void QuestPanel::ShowButtons(bool forHeld, bool forOffer) {
  // Giving up also needs PlayerTemp to be 0; carrying on doesn't.
  Activate(*mGiveUpIma, forHeld && RolePropQueryMgr::PlayerTemp() == 0);
  Activate(*mDoTaskIma, forHeld);
  Activate(*mAcceptTaskIma, forOffer);
}

void QuestPanel::SetNoTaskInfo(bool val) {
  PATCHABLE(this, val);
  SetNoTaskText();
  Activate(*mNoTaskInfo, val);
  Activate(*mTaskCTitleTex, !val);
  Activate(*mImage, !val);
  Activate(*mAwardObj, !val);
  // With false this shows the buttons of both lists at once. OnShow puts that right by choosing a
  // tab straight after.
  ShowButtons(!val, !val);
}

void QuestPanel::SetNoTaskText() {
  PATCHABLE(this);
  // With a tabIndex that is neither tab the text stays as it was.
  if (tabIndex == kCanAcceptTab) mNoTaskInfoTex->SetContent(TextData::GetText("QuestUI_06"));
  if (tabIndex == kDoingTab) mNoTaskInfoTex->SetContent(TextData::GetText("QuestUI_12"));
}

// The buttons.

Own<QuestDataItem> QuestPanel::SelectedQuest() const {
  // Null without a selection and also for a row that holds a loop quest, which the accept handler
  // then tries next.
  return selTaskData ? RowIn<QuestDataItem>(selTaskData->Data) : nullptr;
}

void QuestPanel::onClickCloseButtonHandler(SceneObject* go) {
  PATCHABLE(this, go);
  GUIManager::Instance->DestroyView(uint16_t(UIPanelIDDefine::QuestPanel));
}

void QuestPanel::onClickGiveUpButtonHandler(SceneObject* go) {
  PATCHABLE(this, go);
  if (Own<QuestDataItem> quest = SelectedQuest()) QuestDataProvider::SendGiveupTask(quest->taskId);
}

void QuestPanel::onClickDoTaskButtonHandler(SceneObject* go) {
  PATCHABLE(this, go);
  // The quest is fetched again by its id, so that its present state is carried out and not the one
  // the row was built with.
  if (Own<QuestDataItem> quest = SelectedQuest()) CarryOut(QuestData::GetOneServerData(quest->taskId));
  RaiseEvent("ClickTaskCancelFollow");
}

void QuestPanel::onClickAcceptTaskButtonHandler(SceneObject* go) {
  PATCHABLE(this, go);
  int64_t questId = 0, loopId = 0;
  if (Own<QuestDataItem> quest = SelectedQuest()) {
    questId = quest->taskId, loopId = quest->loopQuestId;
  } else if (auto loop = selTaskData ? RowIn<LoopQuestDataItem>(selTaskData->Data) : nullptr) {
    questId = loop->questId, loopId = loop->loopQuestId;
  }
  // A quest id wins over a loop id. With a quest id of 0 and a loop id of 12, the loop event is
  // raised with 12 and the panel stays open.
  if (questId != 0) {
    CarryOut(QuestData::GetOneCanAcceptByID(questId));
  } else if (loopId != 0) {
    RaiseEvent("LuaEventExcuteLoopQuest", loopId);
  }
}

void QuestPanel::CarryOut(const Own<QuestDataItem>& quest) {
  // A quest that is no longer there leaves the panel open. Otherwise the event goes out before the
  // panel closes.
  if (!quest) return;
  RaiseEvent("LuaEventExcuteQuest", ToValue(quest));
  GUIManager::Instance->DestroyView(uint16_t(UIPanelIDDefine::QuestPanel));
}

// The awards.

void QuestPanel::LoadComplate(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  constexpr size_t kAwardCells = 8;
  // The panel may have closed while the template was loading, which leaves no grid to fill.
  if (!o || !mAwardGrid) return;
  while (mQuestAwardList.size() < kAwardCells) {
    SceneObject* cell = CopyTemplate(o.Get(), &mAwardGrid->GetTransform());
    if (!cell) return;
    // Hidden until SetQuestAwardItem gives the cell an award.
    SetScale(cell, 0);
    mQuestAwardList.push_back(Make<QuestAwardRender>(cell->GetTransform()));
  }
  // Awards that were set before the cells existed are shown now. The exchange empties mAwardData
  // so that they don't come up again.
  if (mAwardData.IsThere()) SetQuestAwardItem(std::exchange(mAwardData, {}));
}

void QuestPanel::SetQuestAwardItem(const Nullable<Awards>& awardData) {
  PATCHABLE(this, awardData);
  if (!awardData.IsThere()) return;
  // Without cells the loop below does nothing, so the awards wait for LoadComplate.
  if (mQuestAwardList.empty()) mAwardData = awardData;
  // Three awards fill cells 0 to 2 and hide 3 to 7; of ten, the eight cells show the first eight.
  for (size_t i = 0; i < mQuestAwardList.size(); ++i) {
    mQuestAwardList[i]->SetSelfActive(i < awardData.size());
    if (i < awardData.size()) mQuestAwardList.at(i)->SetData(awardData[i]);
  }
}

void QuestPanel::SetQuestAwardContent(int64_t questId, int awardId) {
  PATCHABLE(this, questId, awardId);
  Nullable<Awards> awards;
  // An award id of 0 means no awards, so the whole block is hidden and the cells are left as they
  // are.
  if (awardId != 0) awards = QuestManager::Instance->FomatQuestViewAward(questId, awardId);
  const bool any = !awards.empty();
  Activate(*mAwardObj, any);
  if (any) SetQuestAwardItem(awards);
}

}  // namespace game
