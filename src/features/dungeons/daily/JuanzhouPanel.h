/*
 * Declares the panel with a tab for each main type of activity, and the small records it builds
 * its tabs from. Two maps hold the activities by main type: one feeds the tabs, the other the
 * strip of cards for one player, and they are filtered differently. Methods that take an index and
 * a main type depend on the cards standing in the order of the strip's list. A request in
 * requireData steers which tab and card are chosen first. Contents loaded from templates are kept
 * in references and reused when their tab opens again.
 */
#pragma once

#include "features/dungeons/daily/NinjaDelegaRows.h"
#include "features/dungeons/daily/cells/OnePeopleActivityItemRender.h"
#include "resources/LoadRequest.h"
#include "ui/lists/smart/SmartGridInstance.h"
#include "ui/panels/IView.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Image;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class GameSceneObj;
class PrefabsCollector;
class RoleObject;
class SmartGridEx;
class UGUIImageLoader;
class UGUISpriteName;

// The activities of a main type.
class AvailableActiveItem : public Object {
 public:
  // The lowest limit in the group, counting activities that aren't in the list below. It decides
  // whether the tab is locked.
  int minLevel = 0;
  Nullable<std::vector<Own<NinjaDelegaDataItem>>> activities;  // those whose level the role has
};

// A tab of the JuanzhouPanel.
class TypeBtnObjTab : public Object {
 public:
  int index = 0;  // its main type
  // Both are children of the tab's object, which is reached through openObj's parent as no
  // reference to it is kept.
  Ref<Transform> closeObj, openObj;
  Ref<Text> text;
};

// Joined to the path as neighbouring string literals, so the argument must be a literal:
// DETAIL("/bg") gives content/CC/SubPanels/DungeonPanel/Detail/bg.
#define DUNGEONS(path) "content/CC/SubPanels/DungeonPanel" path
#define DETAIL(path) DUNGEONS("/Detail" path)
#define TRAINING(path) "content/CC/SubPanels/NinjaTrainPanel" path

// The kinds of copies, a tab for each main type of the activities. It shows the activities for one itself,
// and hands the other tabs' contents to scripts and panels.
class JuanzhouPanel : public IView {
 public:
  using ByMainType = tsl::ordered_map<int, Own<AvailableActiveItem>>;

  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnPosShow() override;
  void OnPosHide() override;
  void OnHide() override;
  void OnDestroy() override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;

  // Refills the groups but not the tabs; initTypes has to follow for a change to be seen.
  void updateActivites();
  void OnePeoActupdateActivites();
  void refreshDungeonTypesState(int index);
  void OnClickTeamBtnEvent(SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  void initTypes();
  void AddTab(const AvailableActiveItem& entry, int type);
  void OpenTab(int type);     // or the first, where there is no such tab
  bool MayOpenTab(int type);  // else it shows the tip
  // Checks, clears the old content and marks the tab, in this order. On false nothing but a tip
  // may have changed, and the opener must stop.
  bool EnterTab(int type);
  void closeAllSubPanel();
  void refreshTypesState(int index);
  HIDDEN void LoadContent(const std::string& name, const Delegate<void(SceneObject*)>& placed);
  void openCopyPanel(SceneObject* go);
  void openElitePanel(SceneObject* go);
  void MorePeopleCopyPanel(SceneObject* go);
  void openTowerMainPanel(SceneObject* go);
  void openGuildMissionPanel();

  // What the controller script is to patch.
  void OnClickClose(SceneObject* go);
  void OnJuanZhouPanelClose(const Value& argument);
  void OnNinjaTrainKillBoss(const Value& argument);
  void ShowMessageBoxView(const Own<NinjaDelegaDataItem>& itemData);

  // The activities for one, and the detail of the selected (JuanzhouPanelStrip.cpp).
  HIDDEN Own<AvailableActiveItem> ReadActivitiesForOne();
  void openPracticePartnerPanel(SceneObject* go);
  void ShowCards(const std::vector<Own<NinjaDelegaDataItem>>& activities);
  void OnOnePeopleActivityEvent(const Value& obj);
  // The index is a place in the group's activities; for the strip it is also the number of the
  // card.
  void clickDungeonType(int index, int mainTypeIndex);
  void OpenPartnerPanel();
  void OnPracticePartnerLoaded(const Own<Object>& o, const Value& obj);
  void InitPracticePartnerComplete();
  void clickDungeonType_2(int index, int mainTypeIndex, const Own<NinjaDelegaDataItem>& data);
  void ShowCounts(const NinjaDelegaDataItem& activity);
  void ShowRewards(const NinjaDelegaItem& conf);
  void showExtraReward(const NinjaDelegaItem* conf);
  void showGotoState(const Own<NinjaDelegaDataItem>& itemData);

  // Must agree with the place of openPracticePartnerPanel in mMainTypeFunction, which is the
  // third.
  static constexpr int kForOne = 3;  // a main type

  Ref<Text> WIDGET(mAwardDecs, DETAIL("/Txt_1_10/Decs"));
  Ref<Transform> WIDGET(mBorder, TRAINING("/Border"));
  Ref<Transform> WIDGET(mBossItem, TRAINING("/BossItem"));
  Ref<Image> WIDGET(mChallengeBtn, TRAINING("/ChallengeBtn"));
  Ref<Image> WIDGET(mCloseIma, "content/CC/Close");
  Ref<Text> WIDGET(mDescActValue, DETAIL("/Txt_1_15/Txt_1_16"));
  Ref<Text> WIDGET(mDescActValueObj, DETAIL("/Txt_1_15"));
  Ref<Text> WIDGET(mDescCount, DETAIL("/Txt_1_18"));
  Ref<Text> WIDGET(mDescCountNum, DETAIL("/Txt_1_18/Num"));
  Ref<Text> WIDGET(mDescDesc, DETAIL("/Txt_1_12/Txt_1_11"));
  Ref<Image> WIDGET(mDescGotoBtn, DETAIL("/Img_weituo_bten_3"));
  Ref<Text> WIDGET(mDescGotoText, DETAIL("/Img_weituo_bten_3/Txt_1_2"));
  Ref<Text> WIDGET(mDescLevel, DETAIL("/Txt_1_4/Txt_1_6"));
  Ref<Text> WIDGET(mDescOther, DETAIL("/OtherTxt"));
  Ref<Text> WIDGET(mDescTime, DETAIL("/Txt_1_8/Txt_1_7"));
  Ref<Text> WIDGET(mDescTitle, DETAIL("/Txt_1_19"));
  Ref<Text> WIDGET(mDescWay, DETAIL("/Txt_1_13/Txt_1_5"));
  Ref<Transform> WIDGET(mDetail, DETAIL(""));
  Ref<Image> WIDGET(mDetailBg, DETAIL("/bg"));
  Ref<Transform> WIDGET(mDropLayout, TRAINING("/DropLayout"));
  Ref<Transform> WIDGET(mDungeonList, DUNGEONS("/DungeonList/Content"));
  Ref<Text> WIDGET(mDungeonListTitle, DUNGEONS("/DungeonList/Title/Txt_1_3"));
  Ref<Transform> WIDGET(mDungeonPanel, DUNGEONS(""));
  Ref<Transform> WIDGET(mExtraReward, DETAIL("/Txt_1_10/ExtraReward"));
  Ref<Image> WIDGET(mExtraRewardBand, DETAIL("/Txt_1_10/ExtraReward/Band"));
  Ref<UGUISpriteName> WIDGET(mExtraRewardColor, DETAIL("/Txt_1_10/ExtraReward/quality"));
  Ref<UGUIImageLoader> WIDGET(mExtraRewardIcon, DETAIL("/Txt_1_10/ExtraReward/Icon"));
  Ref<Text> WIDGET(mExtraRewardNum, DETAIL("/Txt_1_10/ExtraReward/Num"));
  Ref<Transform> WIDGET(mGuildMissionLocPoint, DUNGEONS("/GuildMissionLocPoint"));
  Ref<Image> WIDGET(mIcon, DETAIL("/Img_weituo_di_22/Img_Chapter_20"));
  Ref<Image> WIDGET(mIconProgress, DETAIL("/Img_weituo_di_22/Img_weituo_jindu_21"));
  Ref<SmartGridEx> WIDGET(mItemList, DETAIL("/Txt_1_10/ScrollView/Viewport/Content"));
  Ref<Transform> WIDGET(mNinjaTrainPanel, TRAINING(""));
  Ref<Transform> WIDGET(mNinjaUnit, TRAINING("/NinjaUnit"));
  Ref<UGUIImageLoader> WIDGET(mNoListBackground, DUNGEONS("/Bg_NoList"));
  Ref<Transform> WIDGET(mOnePeoActItemContent, DUNGEONS("/OnepeopleBtnCont/Viewport/Content"));
  Ref<Transform> WIDGET(mOnePeoActItemObj, DUNGEONS("/OnepeopleBtnCont/Viewport/Content/OnePeoActItem"));
  Ref<RoleObject> mRole;
  Ref<Text> WIDGET(mState, DETAIL("/StateTxt"));
  Ref<Transform> WIDGET(mSubPanels, "content/CC/SubPanels");
  Ref<Image> WIDGET(mTeamBtn, TRAINING("/TeamBtn"));
  Ref<Transform> WIDGET(mVelishaPanelLocPoint, "content/CC/SubPanels/ShaxingPanelLocation");
  Ref<Transform> WIDGET(mTypes, "content/CC/Types");
  // The pattern AddTab copies; it lies inside mTypes, next to the copies.
  Ref<Transform> WIDGET(mTypesBtn, "content/CC/Types/formwork");
  Ref<Text> WIDGET(mValueCount, DETAIL("/ValueCount/Num"));
  Ref<GameSceneObj> roleData;
  ByMainType availableActivities;  // for the tabs
  // What the panel was asked to show: a tab, or with tab 0 an activity to look for. The strip
  // drops it once handled, so that a later opening starts at the first card.
  Own<RequireData> requireData;
  // The tab opened after the tabs are built; AddTab changes it to meet a request.
  int mCheckType = kForOne;
  // Indexed by main type less one.
  std::vector<GameObjectDelegate> mMainTypeFunction;
  std::vector<Own<TypeBtnObjTab>> mTypeBtnObjTab;
  // Null until its template has loaded, which is how the opener tells a first opening from a later
  // one.
  Ref<SceneObject> mMorePeopleCopyObj;
  // ReadActivitiesForOne sorts the list for one in place, so it matches the cards by index.
  ByMainType OnePeoActavailableActivities;  // for the strip
  // Card i shows activity i. The table grows when needed and doesn't shrink; spare cards are
  // hidden.
  std::vector<Own<OnePeopleActivityItemRender>> mOneActivityRenderTable;
  // Points into the latest reading: after a record change it is swapped for the new object with
  // the same activityId.
  Own<NinjaDelegaDataItem> OnePeoItemData;  // the selected
  Ref<SceneObject> mElitePanelObj;
  Ref<SceneObject> mPracticePartnerObj;
  bool mPraticepartnerState = false;  // the next selection of the partners' practice unfolds it
  Own<SmartGridInstance> gridIns;
  Ref<PrefabsCollector> WIDGET(mPrefebsCollector, "");
  // Two requests, because leaving a tab cancels the content being loaded for it but lets the
  // partners' practice finish loading into the strip.
  HIDDEN LoadRequest mContentLoad, mPracticeLoad;
  // Keeps OnDestroy from tearing down twice.
  bool mEnded = false;
};

#undef DUNGEONS
#undef DETAIL
#undef TRAINING

}  // namespace game
