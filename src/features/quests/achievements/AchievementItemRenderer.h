/*
 * Declares a list row that shows one AchievementSeverItemData at a time. The constructor with a
 * cell finds the widgets by the paths given here, and setData fills them from mdata. The reward
 * cells, the time of the last claim and the effect are kept when the row gets another achievement.
 */
#pragma once

#include "app/events/Subscriptions.h"
#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class AchievementSeverItemData;
class UGUIImageLoader;
class UGUIImageSlider;
class UGUISpriteName;

// A row of the achievement panel: the achievement, its rewards, and its progress or the button that claims
// it.
class AchievementItemRenderer : public SmartCustomGridItem {
 public:
  // Neither finds the widgets nor subscribes to the button, unlike the next.
  AchievementItemRenderer() = default;
  AchievementItemRenderer(SceneObject* cell, SceneObject* grid);

  void setData(const Value& data) override;
  void destroy() override;
  // AchievementPanel uses it too, for the gauge of a whole kind.
  HIDDEN static float ShareOf(int reached, int needed);

 private:
  OPEN_TO_SCRIPTS;

  void OnClickGetBtn(SceneObject* go);
  HIDDEN void PlayClaimEffect();
  // Like ShowState, reads mdata untested, so it may run only once setData has an entry.
  HIDDEN void ShowStars();
  HIDDEN void ShowReward(size_t index, const std::string& item, const std::string& count);
  HIDDEN void ShowState();

  Ref<Text> WIDGET(achievementNameTex, "TitleName");
  Ref<Text> WIDGET(achievementDecTex, "TitleName/decs");
  Ref<UGUIImageLoader> WIDGET(achievementIconIma, "IconDi/Icon");
  Ref<UGUISpriteName> WIDGET(kuangIma, "kuangBg");
  std::vector<Ref<UGUISpriteName>> WIDGET(Star, "Star/Star{}", 1, 5);
  Ref<UGUISpriteName> WIDGET(moneyIconIma, "money/Icon");
  Ref<Text> WIDGET(moneyIconText, "money/numText");
  Ref<Transform> WIDGET(goodsPar, "Item/goods");
  Ref<Transform> WIDGET(ItemObj, "Item/goods/item1");  // the template of the rewards
  Ref<Image> WIDGET(completeIma, "rightContent/completeIma");
  Ref<Image> WIDGET(GetBtn, "rightContent/GetBtn");
  Ref<Transform> WIDGET(ProgressDiObj, "rightContent/ProgressDi");
  Ref<Text> WIDGET(ProgressNumTex, "rightContent/ProgressDi/Text");
  Ref<UGUIImageSlider> WIDGET(ProgressSlider, "rightContent/ProgressDi/value");
  Ref<Transform> WIDGET(mEffect, "effect");

  Own<AchievementSeverItemData> mdata;
  std::vector<Ref<SceneObject>> pref_pool;  // the rewards' cells
  float currentTime = 0;                    // of the last claim
  // Empty until a claim has fetched it.
  Ref<SceneObject> UI_CJ_finish;
  Subscriptions mSubscriptions;
};

}  // namespace game
