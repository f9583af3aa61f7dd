/*
 * Runs the panel of story chapters, from its opening parameter to its end, and switches between
 * the normal tab and the hard one. OnStart sets up the map and the lock of the hard tab, and
 * OnShow subscribes, reads the chests and picks a tab. The normal tab reads the pass records into
 * copyNormal and copyHard, builds the open pages from them and then fills the row of cards. Record
 * changes come back through updateAllTable and repeat all or part of that path while the panel is
 * shown. The static fields of CopyDataProvider carry the marked level to the map's cells.
 */
#include "features/dungeons/chapters/CopyPanel.h"

#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/dungeons/chapters/SubLevelCellRender.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/daily/NinjaDelegaData.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "resources/PrefabsCollector.h"
#include "resources/ResourcesDefine.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"

namespace game {

namespace {

// A first part of 2 in CopyParmStr opens the hard tab, and another number leads to the normal one.
constexpr int kHardTab = 2, kHardCopiesActivity = 74;
constexpr int kNormalCurrencies = 10102, kHardCurrencies = 10103;

}  // namespace

void CopyPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  RaiseEvent("CopyPanelParm");
  ReadOpeningParameter();
  // A panel that was moved away starts anew, and keeps its map.
  if (!mCopyItemObj && !mPrefabsCollector->prefabs.empty()) {
    mCopyItemObj = CopyUnder(mPrefabsCollector->prefabs[0].Get(), *mZhangJieContent);
    mCopyItemObj->SetActive(true);
    mLevelCellRenderer = mCopyItemObj->Get<SubLevelCellRender>();
  }
  if (!GUIManager::Instance->HasView(UIPanelIDDefine::NewNinjaDelegaPanel))
    OpenPanel(UIPanelIDDefine::NewNinjaDelegaPanel);
  LockHardTab();
}

// With "1,70101003" the tab is 1, the marked level is 70101003 and the selected chapter is the one
// that level belongs to. With "2" alone the level and the chapter stay as they were, and an empty
// parameter changes nothing.
void CopyPanel::ReadOpeningParameter() {
  PATCHABLE(this);
  std::string parameter = CopyDataProvider::CopyParmStr;
  if (parameter.empty()) return;
  auto parts = ReadDelimited<std::vector<std::string>>(parameter, ",");
  mCheckTab = GameTools::IntParse(parts.at(0));
  if (parts.size() != 2) return;
  CopyDataProvider::CheckCopyId = mCheckCopyId = GameTools::IntParse(parts[1]);
  inCopyID = int(ChapterOfLevel(mCheckCopyId));
}

// The tab is locked while the role is below the activity's LimitLevel: with a limit of 30, level
// 29 is locked and level 30 is not. Without a row for the activity the limit is 0. The level is
// kept for the tip that a click on the locked tab shows.
void CopyPanel::LockHardTab() {
  PATCHABLE(this);
  const NinjaDelegaItem* activity = NinjaDelegaData::GetDailyItem(kHardCopiesActivity);
  int level = activity ? activity->LimitLevel : 0;
  mType2State = RolePropQueryMgr::Level() < level;
  if (mType2State) {
    GameTools::SetButtonGray(mType2Btn.Get(), true, Value());
    mType2Level = level;
  }
  ShowSafely(*mType2LockIma, mType2State);
}

void CopyPanel::OnShow() {
  PATCHABLE(this);
  // The flag is true from here on, so HideViewPosition is called on a show that finds it still
  // false.
  if (!std::exchange(CopyDataProvider::IsCanOpenCopy, true))
    GUIManager::Instance->HideViewPosition(UIPanelIDDefine::CopyPanel);
  IView::OnShow();
  mSubscriptions.Event("MainChapterClickEvent", {this, &CopyPanel::OnMainChapterClickEvent});
  for (const std::string& record : {CopyDataProvider::Copy_Table_Name, CopyDataProvider::Copy_Table_Pass,
                                    CopyDataProvider::Copy_MainChapterTable})
    mSubscriptions.RoleRecord(record, this);
  mSubscriptions.Click(*mType1Btn, {this, &CopyPanel::OnClikcType1});
  mSubscriptions.Click(*mType2Btn, {this, &CopyPanel::OnClikcType2});
  // Dropping the list, rather than clearing it, is what makes OnClikcType1 read the records again.
  copyNormal.Drop();  // nobody has told of what came while it was hidden
  ReadChests();
  if (mCheckTab == kHardTab) {
    OnClikcType2(nullptr);
    // The chapter is forgotten so that a later look at the normal tab selects the highest open
    // one. If the tab is locked, the click above has shown just its tip, and the normal tab opens
    // instead.
    inCopyID = 0;
    if (!mType2State) return;
  }
  OnClikcType1(nullptr);
}

void CopyPanel::ReadChests() {
  PATCHABLE(this);
  // GetChestAwardStatus appends, so without this each reading would add the chests once more.
  chestData.clear();
  CopyDataProvider::GetChestAwardStatus(chestData, CopyDataProvider::Copy_MainChapterTable);
}

void CopyPanel::OnSortOrder() {
  PATCHABLE(this);
  IView::OnSortOrder();
  for (const auto& card : std::vector(mZhangJieClassTab)) card->effectSort(SortOrder());
}

void CopyPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
  ChapterData::MapComponent = nullptr;
  SetUIData(GetSceneObject().Name(), {});
}

void CopyPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  // The second call comes at the frame's end, when a new panel may stand here.
  if (std::exchange(mEnded, true)) return;
  TimerManager::Instance->RemoveTimer(kLayoutTimer);
  NinjaDelegaDataProvider::DropScriptContents();
  CopyDataProvider::CurrentLockMaxMainChapter = 0;
  parseLevelList.Drop();
  GUIManager::Instance->DestroyView(UIPanelIDDefine::NewNinjaDelegaPanel);
  for (const auto& card : std::vector(mZhangJieClassTab)) card->destroy();
  // Both fields are static and outlive the panel; left as they are, they would give the next one
  // this panel's level and parameter.
  CopyDataProvider::CheckCopyId = 0;
  CopyDataProvider::CopyParmStr = "";
}

void CopyPanel::OnClikcType1(SceneObject* go) {
  PATCHABLE(this, go);
  ShowSafely(*mType1OpenIma, true);
  ShowSafely(*mType2OpenIma, false);
  if (mElitePanelObj) ShowSafely(mElitePanelObj, false);
  mEliteLoad.Cancel();  // or the hard levels would come over the story's
  ShowSafely(*mFrameObj, true);
  GameTools::SendTabCapital(kNormalCurrencies, ViewName);
  // A list that is there but empty means that the records were read and held no passes, so going
  // back and forth between the tabs doesn't read them again.
  if (!copyNormal.IsThere()) GetServerData();
}

void CopyPanel::OnClikcType2(SceneObject* go) {
  PATCHABLE(this, go);
  // A locked tab leaves before anything is switched, so the current tab stays as it is.
  if (mType2State) return ShowLevelTip("UINinjaDelegaDesc_13", mType2Level);
  ShowSafely(*mType1OpenIma, false);
  ShowSafely(*mType2OpenIma, true);
  ShowSafely(*mFrameObj, false);
  // The area is loaded at the first visit and kept; later visits just raise the event with it. If
  // the copy fails, mElitePanelObj stays empty and the next click loads again.
  if (mElitePanelObj) {
    RaiseEvent("openElitePanel", mElitePanelObj.Get());
  } else {
    LoadUITemplate(ResourcesDefine::mUIItemPath + "ElitePanelObj",
                   mEliteLoad.Newest(this, &CopyPanel::onElitePanelObjItemComplete));
  }
  GameTools::SendTabCapital(kHardCurrencies, ViewName);
}

void CopyPanel::onElitePanelObjItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* area = CopyUnder(o.Get(), *btnContent);
  if (!area) return;
  mElitePanelObj = area;
  RectOf(*area).SetAnchoredPosition({0, 0});
  RaiseEvent("openElitePanel", area);
}

// Both lists must be full before the pages are built, because the check of a level's preconditions
// looks for passes in the normal and the hard list alike. They are cleared first, since
// GetCopyDataList appends.
void CopyPanel::GetServerData() {
  PATCHABLE(this);
  copyNormal.clear();
  copyHard.clear();
  CopyDataProvider::GetCopyDataList(copyNormal, copyHard);
  GetCopyPanelDataList(Passes(copyNormal));
  // The highest open chapter is known only after the pages are built, so this can't move up.
  if (inCopyID == 0) inCopyID = mCurrentLockMaxMainChapter;
  SetZhangJieInfo(true);
}

void CopyPanel::updateAllTable(const std::string& name) {
  PATCHABLE(this, name);
  // A new pass may open levels and chapters, so everything is built anew and the cards slide in
  // again. A change in the star rewards touches just the chests, and the cards keep their places.
  if (name == CopyDataProvider::Copy_Table_Pass) GetServerData();
  if (name == CopyDataProvider::Copy_MainChapterTable) OnZhangJieGetStateEvent();
}

void CopyPanel::OnZhangJieGetStateEvent() {
  PATCHABLE(this);
  ReadChests();
  SetZhangJieInfo(false);
}

void CopyPanel::on_record_add_row(const std::string& name, int row, int rows) {
  PATCHABLE(this, name, row, rows);
  IView::on_record_add_row(name, row, rows);
  updateAllTable(name);
}

void CopyPanel::on_record_grid(const std::string& name, int count) {
  PATCHABLE(this, name, count);
  IView::on_record_grid(name, count);
  updateAllTable(name);
}

void CopyPanel::on_record_single_grid(const std::string& name, int row, int column) {
  PATCHABLE(this, name, row, column);
  IView::on_record_single_grid(name, row, column);
  updateAllTable(name);
}

void CopyPanel::on_record_clear(const std::string& name) {
  PATCHABLE(this, name);
  IView::on_record_clear(name);
  updateAllTable(name);
}

}  // namespace game
