#pragma once

#include "features/dungeons/daily/NinjaDelegaRows.h"

namespace engine {
class Component;
class Image;
class Text;
}  // namespace engine

namespace game {

class ScenePart;
class UGUIImageLoader;
class UGUISpriteName;

// What the lists, cards and details of the daily activities have in common.

inline constexpr int kPvpList = 1, kEventList = 2;  // the values of ActType
inline constexpr int kTrialActivity = 12, kPartnerPracticeActivity = 43;
inline constexpr int kGridCells = 6;

using ShowPart = void (*)(const ScenePart& part, bool shown);  // ShowSafely or Activate, as the panel has it

HIDDEN Own<NinjaDelegaItem> SwitchedOnRow(const NinjaDelegaDataItem& activity);  // null: none, or off
HIDDEN bool IsHiddenWhileClosed(const NinjaDelegaDataItem& activity, const NinjaDelegaItem& conf);
HIDDEN std::string CountText(const NinjaDelegaDataItem& activity);
HIDDEN void ShowProgress(const NinjaDelegaDataItem& activity, Image& progress);  // none without a limit
HIDDEN std::string WayText(const NinjaDelegaItem& conf);
HIDDEN void ShowTrialLine(const NinjaDelegaItem& conf, Text& line, ShowPart show);
HIDDEN std::vector<Own<NinJaRenderItem>> RewardsOfThisWeek(const NinjaDelegaItem& conf);
HIDDEN std::string FrameOfQuality(int quality);
HIDDEN std::string LevelText(int level);  // that an activity wants

// The button that leads to an activity, or in its place why one can't go.
struct HIDDEN GotoDisplay {
  ShowPart show;
  Text& state;
  Component& button;
  Text& caption;
  std::string (*textOf)(const std::string& key);

  bool Show(const NinjaDelegaDataItem& activity, const NinjaDelegaItem& conf,
            std::string (*lockedText)(int level) = LevelText) const;  // whether one can
};

struct HIDDEN ExtraRewardDisplay {
  ShowPart show;
  Component& whole;
  UGUISpriteName& frame;
  UGUIImageLoader& icon;
  Text& count;
  Component& band;

  bool Show(const NinjaDelegaItem& conf) const;  // whether there is one
};

}  // namespace game
