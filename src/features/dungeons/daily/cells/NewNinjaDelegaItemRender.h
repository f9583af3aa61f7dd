/*
 * Declares a grid cell whose widgets are found by their paths below the cell's object. The cell
 * keeps its activity between calls, so a tap or a red dot event can be answered long after
 * setData. Reward cells are built from a template when first needed and then used again for later
 * activities.
 */
#pragma once

#include "app/events/Subscriptions.h"
#include "features/dungeons/daily/NinjaDelegaRows.h"
#include "features/dungeons/daily/cells/DropRenderer.h"
#include "ui/lists/smart/SmartCustomGridItem.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Image;
class RectTransform;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class UGUISpriteName;

// An activity in the lists of the daily panel, which hears of its taps by events.
class NewNinjaDelegaItemRender : public SmartCustomGridItem {
 public:
  NewNinjaDelegaItemRender() = default;
  NewNinjaDelegaItemRender(SceneObject* cell, SceneObject* grid);

  void setData(const Value& data) override;
  Value getData() override;
  void destroy() override;

 private:
  OPEN_TO_SCRIPTS;

  void ShowCounts();
  void ShowRewards();
  void showGotoState(int type, int id);
  void UpdateReddot(const Value& argument);
  bool ReddotCheck() const;
  void OnClickBackground(SceneObject* go);
  void OnClickGoto(SceneObject* go);

  std::string oldId;
  Ref<Image> WIDGET(mBackground, "Frame/bg");
  Ref<Text> WIDGET(mName, "Frame/Txt_1_6");
  Ref<UGUISpriteName> WIDGET(mIcon, "Frame/icon");
  Ref<Image> WIDGET(mTips, "Frame/yingxiong");
  Ref<Text> WIDGET(mTipsText, "Frame/yingxiong/mark");
  Ref<Image> WIDGET(mDone, "Frame/finish");
  Ref<Text> WIDGET(mCount, "Frame/Txt_1_19");
  Ref<Transform> WIDGET(mValueGroup, "Frame/Txt_1_15");
  Ref<Text> WIDGET(mValue, "Frame/Txt_1_15/Txt_1_16");
  Ref<Image> WIDGET(mGoto, "Frame/GotoBtn");
  // The only widget here marked as optional, so test it before use.
  Ref<Transform> WIDGET(mReddot, "Frame/GotoBtn/Reddot", Widgets::kOptional);
  Ref<Text> WIDGET(mGotoText, "Frame/GotoBtn/goTex");
  Ref<RectTransform> WIDGET(mRecommend, "Frame/tuijian");
  Ref<Text> WIDGET(mState, "Frame/StateTxt");
  Ref<Transform> WIDGET(mRewards, "Frame/ActiveContent");
  // Copied under mRewards for each new reward cell, and not filled itself.
  Ref<SceneObject> WIDGET(mRewardTemplate, "Frame/item1");
  Ref<Transform> WIDGET(mCheck, "Frame/checkIma");
  // Null until setData gets a fitting row; a later misfit does not clear it.
  Own<NinjaDelegaDataItem> mdata;
  // Holds at most four cells, those beyond the current rewards being hidden.
  std::vector<Own<DropRenderer>> pref_pool;
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
