/*
 * Shows an activity in a grid cell and passes on its taps as events. setData stores the row in
 * mdata before anything is drawn, since the red dot, the counts and the rewards read it from there
 * rather than from arguments. The red dot is also refreshed later by its own event, with no new
 * data. Taps send the stored activity, or its type and id, to listeners, and destroy drops the
 * subscriptions made in the constructor.
 */
#include "features/dungeons/daily/cells/NewNinjaDelegaItemRender.h"

#include "app/events/RaiseEvent.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/daily/ActivityDisplay.h"
#include "features/dungeons/daily/NinjaDelegaData.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/hints/RedDotManager.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

namespace {

// Compared with activityId in ReddotCheck and with the config's ID in OnClickGoto, so a value here
// has to match both.
enum { kErrands = 2, kArena = 4, kGuildErrands = 9, kTreasureHunt = 23, kBountyBook = 39 };

}  // namespace

NewNinjaDelegaItemRender::NewNinjaDelegaItemRender(SceneObject* cell, SceneObject* grid)
    : SmartCustomGridItem(cell, grid) {
  FindWidgets();
  // Kept before setData renames the object after the activity's ID.
  oldId = gameObject->Name();
  mSubscriptions.Click(*mBackground, {this, &NewNinjaDelegaItemRender::OnClickBackground});
  mSubscriptions.Click(*mGoto, {this, &NewNinjaDelegaItemRender::OnClickGoto});
  mSubscriptions.Event("BattleActivityReddotEvent", {this, &NewNinjaDelegaItemRender::UpdateReddot});
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void NewNinjaDelegaItemRender::setData(const Value& data) {
  PATCHABLE(this, data);
  Own<NinjaDelegaDataItem> activity = RowIn<NinjaDelegaDataItem>(data);
  // Data of another kind leaves the cell as it was, with the former mdata still answering taps.
  if (!activity) return;
  mdata = activity;
  const Own<NinjaDelegaItem> row = activity->conf;
  const NinjaDelegaItem& conf = *row;
  // Comes after mdata is set, because ReddotCheck picks the dot by the stored activity.
  UpdateReddot({});
  gameObject->SetName(std::to_string(conf.ID));
  ShowSafely(*mCheck, activity->checkState);
  mName->SetContent(TextData::GetTextByLua(conf.ActivityName));
  mIcon->SetSpriteName(conf.ActivityIcon);
  ShowSafely(*mTips, !conf.ActTips.empty());
  if (!conf.ActTips.empty()) mTipsText->SetContent(TextData::GetTextByLua(conf.ActTips));
  ShowSafely(*mDone, activity->state == NinjaDelegaDataItem::kDone);
  ShowCounts();
  ShowRewards();
  showGotoState(conf.ActivityType, conf.ID);
}

// Counts on mdata being set. A closed activity shows the weekday text and time of its next opening
// in place of its count.
void NewNinjaDelegaItemRender::ShowCounts() {
  PATCHABLE(this);
  constexpr float kStarWidth = 22, kBadgeMargin = 7;
  const Own<NinjaDelegaDataItem> activity = mdata;
  const Own<NinjaDelegaItem> row = activity->conf;
  const NinjaDelegaItem& conf = *row;
  mCount->SetContent(activity->state == NinjaDelegaDataItem::kClosed
                         ? TextData::GetTextByLua(fmt::format("UINinjaWeekDay_{}", activity->nextWeek)) +
                               activity->nextTime
                         : CountText(*activity));
  ShowSafely(*mRecommend, conf.Recommend != 0);
  // The width follows the number of stars and the height stays: a Recommend of 3 gives 3 * 22 + 7
  // = 73.
  if (conf.Recommend != 0)
    mRecommend->SetSizeDelta({float(conf.Recommend) * kStarWidth + kBadgeMargin, mRecommend->SizeDelta().y});
  ShowSafely(*mValueGroup, conf.MaxActivityValue >= 1);
  // The product is capped, so 5 runs worth 10 each with a maximum of 40 read 40/40 and not 50/40.
  if (conf.MaxActivityValue >= 1)
    mValue->SetContent(fmt::format(
        "{}/{}", std::min(activity->complateCount * conf.OnceActivityValue, conf.MaxActivityValue),
        conf.MaxActivityValue));
}

void NewNinjaDelegaItemRender::ShowRewards() {
  PATCHABLE(this);
  constexpr size_t kMostRewards = 4;
  auto rewards = RewardsOfThisWeek(*mdata->conf);
  // Hides the whole pool first, so that going from four rewards to two leaves no old ones in view.
  // The loop walks a copy, which stays the same even if pref_pool changes meanwhile.
  for (const Own<DropRenderer>& cell : std::vector(pref_pool)) ShowSafely(cell->getObject(), false);
  for (size_t i = 0; i < std::min(rewards.size(), kMostRewards); ++i) {
    // The pool grows by one cell when it runs short and never shrinks here. As i rises by one from
    // 0, the new cell lands at index i, which the next line reads.
    if (i >= pref_pool.size())
      pref_pool.push_back(Make<DropRenderer>(CopyUnder(&*mRewardTemplate, *mRewards), nullptr));
    Own<DropRenderer> cell = pref_pool.at(i);
    ShowSafely(cell->getObject(), true);
    cell->setData(ToValue(rewards[i]));
  }
}

void NewNinjaDelegaItemRender::showGotoState(int type, int id) {
  PATCHABLE(this, type, id);
  // The row is looked up afresh by id, and an unknown id leaves the button and the state text
  // untouched.
  if (Own<NinjaDelegaItem> conf = ShareOwnership(NinjaDelegaData::GetDailyItem(id)))
    GotoDisplay{ShowSafely, *mState, *mGoto, *mGotoText, TextData::GetTextByLua}.Show(*Own(mdata), *conf);
}

void NewNinjaDelegaItemRender::UpdateReddot(const Value& argument) {
  PATCHABLE(this, argument);
  // Serves both the event and setData, and does not look at the argument. The dot is an optional
  // widget, hence the test.
  if (mReddot) ShowSafely(*mReddot, ReddotCheck());
}

bool NewNinjaDelegaItemRender::ReddotCheck() const {
  PATCHABLE(this);
  RedDotManager& dots = RedDotManager::Instance();
  // The event can arrive before the first setData, when mdata is still null; 0 then falls to the
  // default and shows no dot.
  switch (mdata ? mdata->activityId : 0) {
    case kErrands:
      return dots.DailyDelegate();
    case kArena:
      return dots.NinjaBattle();
    case kGuildErrands:
      return dots.GuildDelegate();
    case kTreasureHunt:
      return dots.TreasureHunter();
    case kBountyBook:
      return dots.BountyBook();
    default:
      return false;
  }
}

void NewNinjaDelegaItemRender::OnClickBackground(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("NewNinJaClickItemEvent", ToValue(mdata));
}

void NewNinjaDelegaItemRender::OnClickGoto(SceneObject* go) {
  PATCHABLE(this, go);
  const int id = mdata->conf->ID;  // a listener may close the panel, and this cell with it
  // Listeners get the type and the id as one text: type 1 and id 4 make "1,4".
  RaiseEvent("Click_NinjaDelega_GotoBtn", fmt::format("{},{}", mdata->conf->ActivityType, id));
  // The treasure hunt leaves the panel open; other activities close it once the listeners have
  // run.
  if (id != kTreasureHunt) GUIManager::Instance->DestroyView(UIPanelIDDefine::NewNinjaDelegaPanel);
}

Value NewNinjaDelegaItemRender::getData() {
  PATCHABLE(this);
  return ToValue(mdata);
}

void NewNinjaDelegaItemRender::destroy() {
  PATCHABLE(this);
  SmartCustomGridItem::destroy();
  mSubscriptions.Clear();
}

}  // namespace game
