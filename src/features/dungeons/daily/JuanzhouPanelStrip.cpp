/*
 * Shows the activities for one player as a strip of cards with a detail of the selected one.
 * Opening the tab reads and sorts the activities, fills the cards and selects one through
 * OnOnePeopleActivityEvent, which finds the card and calls clickDungeonType. That lays out the
 * strip around the partners' practice and, for other activities, has clickDungeonType_2 fill the
 * detail. A change of the activity record refreshes the cards, counts and button without a new
 * selection. The order of cards and list must stay the same, as the selection travels between them
 * as an index.
 */
#include "features/dungeons/daily/JuanzhouPanel.h"

#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/RowMap.h"
#include "config/game/UnLockData.h"
#include "config/texts/TextData.h"
#include "engine/core/MergeSort.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/daily/ActivityDisplay.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "features/dungeons/daily/cells/DropRenderer.h"
#include "resources/PrefabsCollector.h"
#include "resources/ResourcesDefine.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/kinds/RoleObject.h"

namespace game {

namespace {

// Two kinds of id: the first is asked of GetFuncLockByID, the second of GetFuncSwitchByID.
constexpr int kActivitiesForOneLock = 60, kPartnerPracticeSwitch = 131;
// Card i starts at 80 + 390 * i, so the first three stand at 80, 470 and 860.
constexpr float kFirstCardLeft = 80, kCardWidth = 390, kPracticeWidth = 710;

}  // namespace

// In the order of their cards.
Own<AvailableActiveItem> JuanzhouPanel::ReadActivitiesForOne() {
  OnePeoActupdateActivites();
  Own<AvailableActiveItem> entry = ShareOwnership(LookupRow(OnePeoActavailableActivities, kForOne));
  if (!entry || entry->activities.empty()) return entry;
  // A copy, not a reference, because sorting moves the elements about.
  const auto first = entry->activities.front();
  // Sorts the list inside the map, so that clickDungeonType finds the activity of card i at index
  // i. The first one read keeps its place and the rest follow the sorter: A, B, C with C ranked
  // before B becomes A, C, B.
  MergeSort(entry->activities, [&, order = NinjaDelegaDataSort2()](auto& x, auto& y) {
    return x == first ? -1 : y == first ? 1 : order.Compare(*x, *y);
  });
  return entry;
}

void JuanzhouPanel::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  // Before anything is selected there is no strip to refresh, so the activities aren't even read.
  const Own<AvailableActiveItem> entry = OnePeoItemData ? ReadActivitiesForOne() : nullptr;
  if (!entry) return;
  const auto activities = entry->activities;
  ShowCards(activities);
  auto selected =
      ShareOwnership(FirstWhere(activities, &NinjaDelegaDataItem::activityId, OnePeoItemData->activityId));
  // When the selected activity is no longer listed, the detail keeps what it showed last.
  if (!selected) return;
  // The reading made new groups, so the selection moves to the object found there. Just the parts
  // that depend on progress are written again; the partners' practice isn't touched, as a new
  // selection would fold or unfold it.
  OnePeoItemData = selected;
  ShowCounts(*selected);
  showGotoState(selected);
}

void JuanzhouPanel::openPracticePartnerPanel(SceneObject* go) {
  PATCHABLE(this, go);
  const Own<AvailableActiveItem> entry = ReadActivitiesForOne();
  if (!entry) return;
  // Makes its own check instead of using EnterTab, since this tab also has a function lock. The
  // level in the tip is the one its tab uses, or the strip's own if the tabs have no such group.
  if (!UnLockData::GetFuncLockByID(kActivitiesForOneLock) || mRole->Level < entry->minLevel)
    return ShowLevelTip("UI_Shop_17", FieldOr(LookupRow(availableActivities, kForOne),
                                              &AvailableActiveItem::minLevel, entry->minLevel));

  Activate(*mDungeonList, false);
  Activate(*mOnePeoActItemContent, true);
  refreshTypesState(kForOne);
  // Comes before the filling, as it hides the whole dungeon panel; the last line of this method
  // brings that back.
  closeAllSubPanel();
  Activate(*mNoListBackground, false);
  mDungeonListTitle->SetContent(TextData::GetText(fmt::format("UINinjaDelega_MainType_{}", kForOne)));

  const auto activities = entry->activities;
  ShowCards(activities);

  const int wanted = requireData ? requireData->activityId : 0;
  auto asked = ShareOwnership(wanted != 0 ? FirstWhere(activities, &NinjaDelegaDataItem::activityId, wanted)
                                          : nullptr);
  // A request that can't be met is dropped at once, while one that can is kept until the selection
  // is done.
  if (wanted != 0 && !asked) requireData = nullptr;
  // Without a request the first card is selected. There is one, because a role that has the
  // group's lowest level has at least one activity in it.
  OnOnePeopleActivityEvent(ToValue(asked ? asked : activities.front()));
  if (asked) requireData = nullptr;
  Activate(*mDungeonPanel, true);
}

void JuanzhouPanel::ShowCards(const std::vector<Own<NinjaDelegaDataItem>>& activities) {
  PATCHABLE(this, activities);
  // Hides each card first, so those beyond the new list stay hidden: with 5 cards and 3
  // activities, the last two.
  for (const auto& card : std::vector(mOneActivityRenderTable)) ShowSafely(card->getObject(), false);
  for (size_t i = 0; i < activities.size(); ++i) {
    // Cards are added one at a time in step with i, so a new card's place in the table equals the
    // index it is given.
    if (i >= mOneActivityRenderTable.size()) {
      SceneObject& card = *CopyUnder(&mOnePeoActItemObj->GetSceneObject(), *mOnePeoActItemContent);
      card.SetActive(true);
      RectOf(card).SetAnchoredPosition({kFirstCardLeft + kCardWidth * float(i), 0});
      mOneActivityRenderTable.push_back(Make<OnePeopleActivityItemRender>(card, int(i)));
    }
    Own<OnePeopleActivityItemRender> card = mOneActivityRenderTable.at(i);
    ShowSafely(card->getObject(), true);
    card->setData(ToValue(activities[i]));
  }
}

void JuanzhouPanel::OnOnePeopleActivityEvent(const Value& obj) {
  PATCHABLE(this, obj);
  // The selection is stored before the cards are searched, since the steps that follow read it
  // from the member.
  Own<NinjaDelegaDataItem> selected = OnePeoItemData = RowIn<NinjaDelegaDataItem>(obj);
  for (size_t i = 0; selected && i < mOneActivityRenderTable.size(); ++i) {
    Own<OnePeopleActivityItemRender> card = mOneActivityRenderTable[i];
    // A card that is left over keeps its old activity.
    if (GameTools::SelfSafeActive(card->getObject()) && card->mdata &&
        card->mdata->conf->ID == selected->conf->ID)
      clickDungeonType(int(i), kForOne);
  }
}

void JuanzhouPanel::clickDungeonType(int index, int mainTypeIndex) {
  PATCHABLE(this, index, mainTypeIndex);
  // The index counts in the map its main type belongs to; the two maps leave out different
  // activities.
  bool forOne = mainTypeIndex == kForOne;
  Own<NinjaDelegaDataItem> activity =
      (forOne ? OnePeoActavailableActivities : availableActivities).at(mainTypeIndex)->activities.at(index);
  refreshDungeonTypesState(index);
  if (forOne) {
    // Called for each selection in the strip, as it also folds the practice away when another card
    // is chosen.
    OpenPartnerPanel();
    // The partners' practice unfolds within the strip, so it gets no detail.
    if (activity->conf->ID == kPartnerPracticeActivity || !OnePeoItemData) return;
  }
  clickDungeonType_2(index, mainTypeIndex, activity);
}

void JuanzhouPanel::refreshDungeonTypesState(int index) {
  PATCHABLE(this, index);
  for (int i = 0; i < mDungeonList->ChildCount(); ++i) {
    Activate(mDungeonList->Child(i).Child(0), i != index);
    Activate(mDungeonList->Child(i).Child(1), i == index);
  }
}

void JuanzhouPanel::OpenPartnerPanel() {
  PATCHABLE(this);
  if (!MayOpenTab(kForOne)) return;
  // After the first load the layout is redone directly; until then it waits for the template.
  if (mPracticePartnerObj) return InitPracticePartnerComplete();
  LoadUITemplate(ResourcesDefine::mUIItemPath + "PracticePartnerClassItem",
                 mPracticeLoad.Newest(this, &JuanzhouPanel::OnPracticePartnerLoaded), false);
}

void JuanzhouPanel::OnPracticePartnerLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mPracticePartnerObj = CopyUnder(o.Get(), *mOnePeoActItemContent);
  // The reference stays null when no copy was made, so the next selection loads the template
  // again.
  if (!mPracticePartnerObj) return;
  RectOf(*mPracticePartnerObj).SetAnchoredPosition({-170, 380});
  InitPracticePartnerComplete();
}

// The partners' practice unfolds after the first card, at every second selection.
void JuanzhouPanel::InitPracticePartnerComplete() {
  PATCHABLE(this);
  bool switchedOn = UnLockData::GetFuncSwitchByID(kPartnerPracticeSwitch);
  mPracticePartnerObj->SetActive(switchedOn);
  // Starts again from folded when the practice is switched back on.
  if (!switchedOn) mPraticepartnerState = false;
  RaiseEvent("PracticePartnerRender", mPracticePartnerObj.Get());

  bool selected = OnePeoItemData && OnePeoItemData->conf->ID == kPartnerPracticeActivity;
  // Reads the flag before it is flipped below: from false, the first selection stays folded and
  // sets it, the second unfolds and clears it.
  bool unfolded = selected && mPraticepartnerState;
  const float gap = unfolded ? kPracticeWidth : 0;
  const auto cards = mOneActivityRenderTable;
  // Unfolded, the practice takes 710 after the first card: card 0 stays at 80 and card 1 moves
  // from 470 to 1180.
  for (size_t i = 0; i < cards.size(); ++i)
    cards[i]->SetVector(kFirstCardLeft + kCardWidth * float(i) + (i > 0 ? gap : 0));
  RaiseEvent("PraticePartnerCloseRender", unfolded);
  if (selected) mPraticepartnerState = !mPraticepartnerState;
  RectTransform& strip = RectOf(mOnePeoActItemContent->GetSceneObject());
  // The strip widens by the same gap, or the last cards couldn't be scrolled to: 5 cards need
  // 1950, and 2660 when unfolded.
  strip.SetSizeDelta({kCardWidth * float(cards.size()) + gap, strip.SizeDelta().y});
}

void JuanzhouPanel::clickDungeonType_2(int index, int mainTypeIndex, const Own<NinjaDelegaDataItem>& data) {
  PATCHABLE(this, index, mainTypeIndex, data);
  // Holds the row through the method, since a new reading of the activities can replace data->conf
  // while conf still refers to it.
  const Own<NinjaDelegaItem> row = data->conf;
  const NinjaDelegaItem& conf = *row;
  Activate(*mDetail, true);
  mDescTitle->SetContent(TextData::GetTextByLua(conf.ActivityName));
  ShowCounts(*data);
  mDescLevel->SetContent(std::to_string(conf.LimitLevel));
  mDescTime->SetContent(TextData::GetTextByLua(conf.TimeDesc));
  mDescWay->SetContent(WayText(conf));
  mDescDesc->SetContent(TextData::GetTextByLua(conf.ActivityDesc));
  Ref(mIcon->GetSceneObject().Get<UGUISpriteName>())->SetSpriteName(conf.ActivityIcon);
  ShowTrialLine(conf, *mDescOther, Activate);
  Activate(*mDescActValueObj, false);
  if (conf.MaxActivityValue > 0) mDescActValue->SetContent(std::to_string(conf.MaxActivityValue));
  ShowRewards(conf);
  showExtraReward(&conf);
  showGotoState(data);
  mNoListBackground->SetImagePath("Textures/Adventure/TXXD");
}

void JuanzhouPanel::ShowCounts(const NinjaDelegaDataItem& activity) {
  PATCHABLE(this, activity);
  const NinjaDelegaItem& conf = *activity.conf;
  // Three cases: a row with RequireNumProp shows requireCount by itself, a limited activity shows
  // runs done and allowed, such as 1/3, and an unlimited one hides the number.
  bool showsLeft = !conf.RequireNumProp.empty(), limited = activity.requireCount >= 1;
  mDescCount->SetContent(TextData::GetTextByLua(showsLeft ? "UI_GuildJuan_010"
                                                : limited ? "UINinjaDelega_24"
                                                          : "UINinjaDelega_7"));
  Activate(*mDescCountNum, showsLeft || limited);
  if (showsLeft || limited)
    mDescCountNum->SetContent(showsLeft
                                  ? std::to_string(activity.requireCount)
                                  : fmt::format("{}/{}", activity.complateCount, activity.AllowedTimes()));
  ShowProgress(activity, *mIconProgress);

  Activate(*mValueCount, conf.OnceActivityValue >= 1);
  if (conf.OnceActivityValue < 1) return;
  // With 5 runs worth 10 each the most is 50. Further runs are capped, so 7 show 50/50 and not
  // 70/50.
  int most = conf.RequireNum * conf.OnceActivityValue;
  mValueCount->SetContent(
      fmt::format("{}/{}", std::min(activity.complateCount * conf.OnceActivityValue, most), most));
}

void JuanzhouPanel::ShowRewards(const NinjaDelegaItem& conf) {
  PATCHABLE(this, conf);
  std::vector<Own<NinJaRenderItem>> rewards;
  for (int64_t id : conf.AwardList) rewards.emplace_back(Make<NinJaRenderItem>())->AwardId = id;
  if (!rewards.empty()) Activate(*mAwardDecs, false);
  // The grid is made at the first selection and then just gets new data.
  if (!gridIns)
    gridIns =
        SmartGridUtil::create<DropRenderer>(*mItemList, kGridCells, mPrefebsCollector->prefabs.at(0).Get());
  gridIns->setData(rewards, true);
}

void JuanzhouPanel::showExtraReward(const NinjaDelegaItem* conf) {
  PATCHABLE(this, conf);
  constexpr Vector2 kGridBesideExtra{305, 102};
  ExtraRewardDisplay display{Activate,          *mExtraReward,    *mExtraRewardColor,
                             *mExtraRewardIcon, *mExtraRewardNum, *mExtraRewardBand};
  // The grid takes its size beside the extra reward when there is one to show.
  if (!conf || !display.Show(*conf)) return;
  // Show has written the count as it stands in the table; parsing it and writing it back leaves a
  // plain number, so 05 reads 5.
  mExtraRewardNum->SetContent(std::to_string(GameTools::IntParse(mExtraRewardNum->Content())));
  RectOf(mItemList->GetSceneObject()).SetSizeDelta(kGridBesideExtra);
}

void JuanzhouPanel::showGotoState(const Own<NinjaDelegaDataItem>& itemData) {
  PATCHABLE(this, itemData);
  // The members are filled by position: state, button and caption must keep the order of the
  // struct. The text for a locked activity is left at its default.
  GotoDisplay display{Activate, *mState, *mDescGotoBtn, *mDescGotoText, TextData::GetTextByLua};
  // The temporary Own keeps the row alive during the call. The handler holds itemData itself, so
  // the click acts on the activity shown when it was set.
  if (display.Show(*itemData, *Own(itemData->conf)))
    SetClick(*mDescGotoBtn,
             [panel = Ref(this), itemData](SceneObject*) { panel->ShowMessageBoxView(itemData); });
}

}  // namespace game
