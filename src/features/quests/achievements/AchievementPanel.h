/*
 * Declares a panel of seven tabs over a scrolled grid, with a progress text and slider beside it.
 * Each tab has a click handler that takes only the toggle's state, next to one shared handler that
 * also takes the kind as a number. Lists from the server reach the panel through
 * OnAchievementSeverDataEvent, and ShowKind takes the data of a single kind.
 */
#pragma once

#include "engine/core/Nullable.h"
#include "features/quests/achievements/AchievementDataProvider.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
class ScrollRect;
class Text;
}  // namespace engine

namespace game {

class ImageToggleBtn;
class PrefabsCollector;
class SmartGridEx;
class SmartGridInstance;
class UGUIImageSlider;

// The achievements, with a tab for each kind. It asks the server for a kind once, and keeps what has come.
class AchievementPanel : public IView {
 public:
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnPosShow() override;
  void OnPosHide() override;
  void OnHide() override;
  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnClickBtn1(bool on);
  void OnClickBtn2(bool on);
  void OnClickBtn3(bool on);
  void OnClickBtn4(bool on);
  void OnClickBtn5(bool on);
  void OnClickBtn6(bool on);
  void OnClickBtn7(bool on);
  void onClickTabToogleHandler(bool on, int type);
  void OnAchievementSeverDataEvent(const Value& list);
  // The int and isHave come back together, so a caller has to look at both. Being const, the
  // search adds nothing to the panel.
  int cachaTableIsHave(int achievementType, bool& isHave) const;
  void SetSmartContentZero();
  void SetRed();
  void SetAchievementRed(const Value& marks);
  HIDDEN void ShowKinds(int type);
  HIDDEN void ShowKind(const AchievementSeverData& kind);

  std::vector<Ref<ImageToggleBtn>> WIDGET(mTabToggle, "content/CC/LeftBtnLC/TabLay/type{}", 1, 7);
  // The same pattern and range as mTabToggle: another tab means changing both ranges and adding a
  // click handler.
  std::vector<Ref<Image>> WIDGET(mTabToggleRed, "content/CC/LeftBtnLC/TabLay/type{}/Red", 1, 7);
  std::vector<Ref<Text>> mTabToggleTex;  // for patches
  Ref<Text> WIDGET(mCompletedProgressText, "content/CC/content/Progress/NumText");
  Ref<UGUIImageSlider> WIDGET(mCompletedSlide, "content/CC/content/Progress/value");
  Ref<ScrollRect> WIDGET(mItemScrView, "content/CC/content/Scroll/ScrollView");
  Ref<SmartGridEx> WIDGET(mAchievementSmartEx, "content/CC/content/Scroll/ScrollView/Viewport/Content");
  // The same path as mAchievementSmartEx: two components of one object, so moving this rect moves
  // the grid.
  Ref<RectTransform> WIDGET(mItemRect, "content/CC/content/Scroll/ScrollView/Viewport/Content");
  Ref<PrefabsCollector> WIDGET(mPreferObj, "content/CC");  // has the template of the rows

  // Owned by the panel, unlike the widgets above, which it only refers to.
  Own<SmartGridInstance> SmartController;
  Nullable<AchievementDataProvider::RedTable> redTable;
  std::vector<Own<AchievementSeverData>> mAchievement_table;
  // Starts at 1 because the tabs are numbered from 1; there is no tab 0.
  int mCurrentTab = 1;            // the kind chosen last,
  Own<AchievementSeverData> arg;  // and the one received last
};

}  // namespace game
