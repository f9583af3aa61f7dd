#include "features/dungeons/daily/NewNinjaDelegaPanel.h"

#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/RowMap.h"
#include "config/texts/TextData.h"
#include "engine/core/MergeSort.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "engine/ui/layout/Layout.h"
#include "features/dungeons/daily/ActivityDisplay.h"
#include "features/dungeons/daily/NinjaDelegaData.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "features/dungeons/daily/cells/DropRenderer.h"
#include "features/dungeons/daily/cells/NewNinjaDelegaItemRender.h"
#include "features/guilds/rankings/RankDataProvider.h"
#include "resources/PrefabsCollector.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

const NewNinjaDelegaPanel::Activities& NewNinjaDelegaPanel::GetPVPDataTable() {
  PATCHABLE(this);
  if (mPvpDataTab.empty()) mPvpDataTab = GetCanShowActivityList(GetActivityList(kPvpList)).value();
  return mPvpDataTab;
}

const NewNinjaDelegaPanel::Activities& NewNinjaDelegaPanel::GetActiveDataTable() {
  PATCHABLE(this);
  if (mActiveTab.empty()) mActiveTab = GetCanShowActivityList(GetActivityList(kEventList)).value();
  return mActiveTab;
}

NewNinjaDelegaPanel::Activities NewNinjaDelegaPanel::GetActivityList(int touch_index) const {
  PATCHABLE(this, touch_index);
  Activities list = NinjaDelegaDataProvider::GetOneTypeOpenActivityData(touch_index);
  MergeSort(list,
            [order = NinjaDelegaDataSort()](auto& x, auto& y) { return order.Compare(x.Get(), y.Get()); });
  return list;
}

std::optional<NewNinjaDelegaPanel::Activities> NewNinjaDelegaPanel::GetCanShowActivityList(
    const Nullable<Activities>& list) const {
  PATCHABLE(this, list);
  if (!list.IsThere()) return std::nullopt;
  Activities shown;
  for (const Own<NinjaDelegaDataItem>& activity : list)
    if (SwitchedOnRow(*activity) && RolePropQueryMgr::Level() >= activity->levelLimit)
      shown.push_back(activity);
  return shown;
}

void NewNinjaDelegaPanel::ShowList(int actType, const Activities* rows) {
  bool pvp = actType == kPvpList;
  ShowSafely(*mPvpView, pvp);
  ShowSafely(*mEventView, !pvp);
  Own<SmartGridInstance>& list = pvp ? mSmartGridController : mSmartGridController2;
  if (!list)
    list = SmartGridUtil::create<NewNinjaDelegaItemRender>(pvp ? *mPvpGrid : *mEventGrid, kGridCells,
                                                           (pvp ? mPvpCell : mEventCell).Get());
  list->setData(rows ? *rows : pvp ? GetPVPDataTable() : GetActiveDataTable(), true);
}

void NewNinjaDelegaPanel::RefreshLists() {
  PATCHABLE(this);
  const bool pvp = mCurrentType == kPvp;
  const Activities before = pvp ? mPvpDataTab : mActiveTab;
  mPvpDataTab.clear();
  mActiveTab.clear();
  if (!pvp && mCurrentType != kEvents) return;
  Own<NinjaDelegaDataItem> selected =
      ShareOwnership(FirstWhere(before, &NinjaDelegaDataItem::checkState, true));
  if (!selected || !GameTools::SelfSafeActive(&mDetails->GetSceneObject()))
    return ShowList(pvp ? kPvpList : kEventList);
  const Own<NinjaDelegaItem> conf = selected->conf;
  showActDesc(conf->ActivityType, conf->ID);
  MarkInList(*conf);
}

int NewNinjaDelegaPanel::MarkInList(const NinjaDelegaItem& conf) {
  PATCHABLE(this, conf);
  const Activities& list = conf.ActType == kPvpList ? GetPVPDataTable() : GetActiveDataTable();
  int position = 0;
  for (int i = 0; i < int(list.size()); ++i)
    if ((list[i]->checkState = list[i]->conf->ID == conf.ID)) position = i;
  ShowList(conf.ActType, &list);
  return position;
}

void NewNinjaDelegaPanel::onNewNinJaClickItemEvent(const Value& row) {
  PATCHABLE(this, row);
  Ref<NinjaDelegaItem> conf = RowIn<NinjaDelegaDataItem>(row)->conf;
  ShowSafely(*mDetails, true);
  showActDesc(conf->ActivityType, conf->ID);
  MarkInList(*conf);
}

void NewNinjaDelegaPanel::SetActDesc(int stype, int sid) {
  PATCHABLE(this, stype, sid);
  constexpr float kCellWidth = 240;
  ShowSafely(*mDetails, true);
  showActDesc(stype, sid);
  const NinjaDelegaItem* conf = NinjaDelegaData::GetDailyItem(sid);
  if (!conf) return;
  float scroll = kCellWidth * float(MarkInList(*conf));
  RectOf((conf->ActType == kPvpList ? mPvpGrid : mEventGrid)->GetSceneObject())
      .SetAnchoredPosition({-scroll, 0});
}

void NewNinjaDelegaPanel::OnClickMark(SceneObject* go) {
  PATCHABLE(this, go);
  ShowSafely(*mDetails, false);
}

void NewNinjaDelegaPanel::showActDesc(int type, int id) {
  PATCHABLE(this, type, id);
  Own<NinjaDelegaItem> row = ShareOwnership(NinjaDelegaData::GetDailyItem(id));
  Own<NinjaDelegaDataItem> activity = NinjaDelegaDataProvider::GetOneActivityData(id);
  if (!row || !activity) return;
  activity->conf = row;
  const NinjaDelegaItem& conf = *row;
  mTitle->SetContent(TextData::GetText(conf.ActivityName));
  mCount->SetContent(CountText(*activity));
  ShowProgress(*activity, *mProgress);
  ShowSafely(*mValueCount, conf.OnceActivityValue >= 1);
  if (conf.OnceActivityValue >= 1)
    mValueCount->SetContent(fmt::format(
        "{}{}/{}", TextData::GetText("UINinjaDelega_26"),
        std::min(conf.RequireNum, activity->complateCount) * conf.OnceActivityValue, conf.MaxActivityValue));
  mLevel->SetContent(std::to_string(conf.LimitLevel));
  mTime->SetContent(TextData::GetText(conf.TimeDesc));
  mWay->SetContent(WayText(conf));
  mDescription->SetContent(TextData::GetText(conf.ActivityDesc));
  mIcon->SetSpriteName(conf.ActivityIcon);
  ShowTrialLine(conf, *mTrialLine, ShowSafely);
  ShowSafely(*mMostValueLabel, false);
  if (conf.MaxActivityValue > 0) mMostValue->SetContent(std::to_string(conf.MaxActivityValue));
  ShowRewards(conf);
  showExtraReward(&conf);
  Layout::RebuildNow(*mInfo);
  showGotoState(*activity, type, id);
}

void NewNinjaDelegaPanel::ShowRewards(const NinjaDelegaItem& conf) {
  PATCHABLE(this, conf);
  constexpr int kFirstDoubledActivity = 17, kSecondDoubledActivity = 6;
  auto rewards = RewardsOfThisWeek(conf);
  if (!rewards.empty()) {
    int doubling = conf.ID == kFirstDoubledActivity ? 1 : conf.ID == kSecondDoubledActivity ? 2 : 0;
    int doubled = doubling != 0 ? RankDataProvider::GetAwardIconData(doubling, 0) : 0;
    for (const Own<NinJaRenderItem>& reward : rewards) reward->doubleType = doubled;
    bool plainly = doubled == NinJaRenderItem::kDoubled;
    bool noted = plainly || doubled == NinJaRenderItem::kSpeciallyDoubled;
    ShowSafely(*mRewardNote, noted);
    if (noted)
      mRewardNote->SetContent(TextData::GetText(plainly ? "UI_DoubleAward_04" : "UI_DoubleAward_03"));
  }
  if (!gridIns)
    gridIns = SmartGridUtil::create<DropRenderer>(*mRewardGrid, kGridCells, mTemplates->prefabs.at(0).Get());
  gridIns->setData(rewards, true);
}

void NewNinjaDelegaPanel::showExtraReward(const NinjaDelegaItem* conf) {
  PATCHABLE(this, conf);
  if (conf)
    ExtraRewardDisplay{ShowSafely, *mExtra, *mExtraFrame, *mExtraIcon, *mExtraCount, *mExtraBand}.Show(*conf);
}

void NewNinjaDelegaPanel::showGotoState(const NinjaDelegaDataItem& itemData, int type, int id) {
  PATCHABLE(this, itemData, type, id);
  const Own<NinjaDelegaItem> conf = ShareOwnership(NinjaDelegaData::GetDailyItem(id));
  if (!conf) return;
  GotoDisplay display{ShowSafely, *mState, *mGoto, *mGotoText, TextData::GetText};
  auto lockedText = [](int level) { return TextData::GetText("UINinjaDelega_21") + std::to_string(level); };
  if (display.Show(itemData, *conf, lockedText))
    SetClick(*mGoto, [panel = Ref(this), type, id](SceneObject*) { panel->ShowMessageBoxView(type, id); });
}

void NewNinjaDelegaPanel::ShowMessageBoxView(int type, int id) {
  PATCHABLE(this, type, id);
  RaiseEvent("ShowMessageBoxView", fmt::format("{},{}", type, id));
}

}  // namespace game
