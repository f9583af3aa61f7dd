/*
 * Turns an activity's state and its config row into what a player sees: count texts, a progress
 * fill, reward rows, a button or the reason it is missing, and the extra reward. The free
 * functions keep no state, and the two display structs write to widgets the caller lends them,
 * hiding and showing through the caller's own function. SwitchedOnRow finds the row; CountText and
 * ShowProgress read it from activity.conf, so the caller has to store it there first.
 */
#include "features/dungeons/daily/ActivityDisplay.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "config/game/UnLockData.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/dungeons/daily/NinjaDelegaData.h"
#include "features/events/timed/StealthData.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

// Gives null both when the id has no row and when the row's function switch is off, so callers
// need a single test to skip the activity.
Own<NinjaDelegaItem> SwitchedOnRow(const NinjaDelegaDataItem& activity) {
  Own<NinjaDelegaItem> conf = ShareOwnership(NinjaDelegaData::GetDailyItemByID(activity.activityId));
  return conf && UnLockData::GetFuncSwitchByID(conf->FunctionSwitch) ? conf : nullptr;
}

bool IsHiddenWhileClosed(const NinjaDelegaDataItem& activity, const NinjaDelegaItem& conf) {
  return conf.HideWhenClose == 1 && activity.state == NinjaDelegaDataItem::kClosed;
}

// A row with RequireNumProp shows requireCount alone. Otherwise a requireCount below 1 means no
// limit and just the finished runs are shown, while 2 runs of 5 allowed pass both numbers to the
// text.
std::string CountText(const NinjaDelegaDataItem& activity) {
  if (!activity.conf->RequireNumProp.empty()) return TextWith("UINinjaDelega_23", {activity.requireCount});
  if (activity.requireCount < 1) return TextWith("UINinjaDelega_7", {activity.complateCount});
  return TextWith("UINinjaDelega_6", {activity.complateCount, activity.AllowedTimes()});
}

void ShowProgress(const NinjaDelegaDataItem& activity, Image& progress) {
  bool counts = activity.conf->RequireNumProp.empty() && activity.requireCount >= 1;
  // 2 of 5 runs fill 0.4. Both sides are cast because integer division would give 0 until the
  // limit is reached.
  progress.SetFillAmount(counts ? float(activity.complateCount) / float(activity.AllowedTimes()) : 0);
}

// DoWay picks the text and is also its argument: 3 reads UINinjaDelegaDoway_3 and passes 3.
std::string WayText(const NinjaDelegaItem& conf) {
  return TextWith(fmt::format("UINinjaDelegaDoway_{}", conf.DoWay), {conf.DoWay});
}

void ShowTrialLine(const NinjaDelegaItem& conf, Text& line, ShowPart show) {
  show(line, conf.ID == kTrialActivity);
  if (conf.ID == kTrialActivity)
    line.SetContent(TextWith("UINinjaDelega_13", {RolePropQueryMgr::VelishaTrialPassLevel() + 1}));
}

std::vector<Own<NinJaRenderItem>> RewardsOfThisWeek(const NinjaDelegaItem& conf) {
  std::vector<Own<NinJaRenderItem>> rewards;
  // A row with a cycle table uses the entry for the current week, and a week without an entry
  // gives an empty list; it does not fall back to AwardList.
  if (const auto* ids =
          conf.CycleAwardDic.IsThere() ? Lookup(conf.CycleAwardDic, StealthData::GetWeek()) : &conf.AwardList)
    for (int64_t id : *ids) rewards.emplace_back(Make<NinJaRenderItem>())->AwardId = id;
  return rewards;
}

std::string FrameOfQuality(int quality) {
  return "Common_ItemFrame_" + CopyDataProvider::quality_level_to_s(quality);
}

std::string LevelText(int level) {
  return TextWith("UINinjaDelega_21", {level});
}

bool GotoDisplay::Show(const NinjaDelegaDataItem& activity, const NinjaDelegaItem& conf,
                       std::string (*lockedText)(int level)) const {
  // A levelLimit of 0 or less locks nobody out. The lock is tested before the closed state, so a
  // low-level role reads about the level even when the activity is closed too.
  bool locked = activity.levelLimit > 0 && RolePropQueryMgr::Level() < activity.levelLimit;
  bool open = !locked && activity.state != NinjaDelegaDataItem::kClosed;
  show(state, !open);
  show(button, open);
  if (locked) {
    state.SetContent(lockedText(conf.LimitLevel));
  } else if (!open) {
    state.SetContent(activity.nextTime.empty() ? textOf("UINinjaDelega_16") : std::string(activity.nextTime));
  } else if (conf.NeedTeam >= 1 && RolePropQueryMgr::TeamID() <= 0) {
    caption.SetContent(textOf("TJ_004"));
  } else {
    caption.SetContent(textOf(conf.ButtonName.empty() ? "UINinjaDelega_12" : conf.ButtonName));
  }
  return open;
}

bool ExtraRewardDisplay::Show(const NinjaDelegaItem& conf) const {
  show(whole, !conf.ExtraReward.empty());
  if (conf.ExtraReward.empty()) return false;
  auto parts = ReadDelimited<std::vector<std::string>>(conf.ExtraReward, ":");
  // The text is item, count and band flag, as in 1201:5:1. Padding to three parts keeps the
  // indexes below valid when the later ones are left out.
  parts.resize(3);
  int item = GameTools::IntParse(parts[0]);
  auto look = CopyDataProvider::LookOf(item);
  frame.SetSpriteName(FrameOfQuality(look.quality));
  if (!look.icon.empty()) icon.SetImagePath(look.icon);
  count.SetContent(parts[1]);
  show(band, GameTools::IntParse(parts[2]) == 1);
  // The item number is captured by value because the click comes long after this call has
  // returned.
  SetClick(icon, [item](SceneObject*) { ReopenPanel(UIPanelIDDefine::ItemInfoPanel, item); });
  return true;
}

}  // namespace game
