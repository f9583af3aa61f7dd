#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "ui/lists/pooled/CustomCellRenderer.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class HiredKillerDataInfo;
class QuestCriteriaItem;
class QuestDataItem;
class UGUIImageLoader;
class UGUISpriteName;

// A quest on the main screen: its title, a line for each goal, and a help button or its best award. It is as
// high as its text. The look is "QuestRow".
class QuestSCCellRenderer : public CustomCellRenderer {
 public:
  void Initialize() override;
  void Release() override;

  void onsetdata(const Own<CustomListData>& data);
  void SetCustomHeight(float height);  // shrinks by so much, or grows back
  void OnClickItem(bool value);
  void OnFightingCapacityChanged(GameSceneObj* sceneObj);

 protected:
  OPEN_TO_SCRIPTS;

  using CustomCellRenderer::OnClickItem;

 private:
  void SetSubTaskInfo(const CustomListData& data);
  void ReArrange(const CustomListData& data);
  float cellheight();
  std::string DesKeySplit(const std::string& data) const;
  HIDDEN void ProvideLines(size_t count);
  HIDDEN void ShowGoals(const QuestDataItem& quest);
  HIDDEN void ShowRewardTag(const std::string& picture);

  // The award and the help button (QuestSCCellRendererButtons.cpp)
  void SetSpecialAwardItem(int64_t taskId);
  void ShowItemAward(const std::vector<std::string>& itemStr);
  void IconClickEvent(SceneObject* obj);
  void onClickBangzhu(const std::string& panel, int64_t criteriaID);
  void CheckTeamOpen(const std::string& panel);
  void onClickHiredFollow();
  HIDDEN void ShowHelp(const QuestCriteriaItem* guided, const HiredKillerDataInfo* bounty);

  Ref<RectTransform> WIDGET(mSelf, "");
  Ref<Text> WIDGET(mTitleTex, "Title");
  Ref<Text> WIDGET(mConditionTex, "Condition");
  Ref<RectTransform> WIDGET(mBGIma, "BG");
  Ref<Image> WIDGET(mMainBgIma, "MainBg");
  Ref<UGUISpriteName> WIDGET(mBangzhu, "bangzhu");
  Ref<Text> WIDGET(mTime, "Time");  // QuestMainLeftCheck writes it
  Ref<Image> WIDGET(mHelpAnimatorImage, "bangzhu/HelpAnimatorImage");
  Ref<RectTransform> WIDGET(mAwardRect, "AwardRect");
  Ref<UGUISpriteName> WIDGET(mQuality, "AwardRect/Item/quality");
  Ref<UGUIImageLoader> WIDGET(mIconlader, "AwardRect/Item/IconImage");
  Ref<UGUISpriteName> WIDGET(mTypeIma, "AwardRect/Item/TypeIma");
  Ref<Image> WIDGET(mNumIma, "AwardRect/Item/Image");
  Ref<Text> WIDGET(mNumText, "AwardRect/Item/Image/Num");
  Ref<Image> WIDGET(mBindIma, "AwardRect/Item/Bind");
  Ref<UGUIImageLoader> WIDGET(mdoubleRewardImg, "doubleReward");
  Ref<Image> mImage;  // for patches, as the next
  Ref<SceneObject> helpEffect;

  float mTextWidth = 0;
  Own<CustomListData> currData;
  Nullable<std::vector<Ref<Text>>> textArr;  // mConditionTex and its copies
  Subscriptions mSubscriptions;
};

}  // namespace game
