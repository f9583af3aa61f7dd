#pragma once

#include "app/timing/AsyncOperator.h"
#include "engine/core/Nullable.h"
#include "features/dungeons/daily/NinjaDelegaRows.h"
#include "resources/LoadRequest.h"
#include "ui/lists/smart/SmartGridInstance.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
class RectTransform;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class GameSceneObj;
class PrefabsCollector;
class SmartGridEx;
class TabTreeBtn;
class UGUIImageLoader;
class UGUISpriteName;

#define SIDE(path) "content/LC/" path
#define LISTS(path) "content/CC/NewNinjaDelegaPanel" path
#define PANE(path) "content/RC/Group1" path
#define INFO(path) PANE("/InfoScrollRect/mask_panel" path)

// The frame of the daily activities: five tabs, the chest of the day's activity value and the server's clock.
// Its middle holds another panel or one of two lists, its right side the details of an activity. Going there
// is up to the scripts.
class NewNinjaDelegaPanel : public IView {
 public:
  using Activities = std::vector<Own<NinjaDelegaDataItem>>;

  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnSortOrder() override;
  void OnHide() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void on_record_add_row(const std::string& name, int row, int rows) override;
  void on_record_remove_row(const std::string& name, int row) override;
  void on_record_grid(const std::string& name, int count) override;
  void on_record_single_grid(const std::string& name, int row, int column) override;

  void showExtraReward(const NinjaDelegaItem* conf);
  void showGotoState(const NinjaDelegaDataItem& itemData, int type, int id);
  void onShowServerTime();

 private:
  OPEN_TO_SCRIPTS;

  enum Tab { kNoTab, kTasks, kChapters, kCopyKinds, kPvp, kEvents };

  void Subscribe();
  void OnChestEffectLoaded(const Own<Object>& o, const Value& obj);
  void OnButtonEffectLoaded(const Own<Object>& o, const Value& obj);
  void OnClickClose(SceneObject* go);
  void SetTimeTableActive(bool active);

  // The chest.
  void OnRecordChanged(const std::string& name);
  void BaoXiangRedState();
  void BaoXiangEffect();
  void BaoXiangIcon();
  void onActValueChanged(GameSceneObj* role);
  void OnClickBaoXiangView(SceneObject* go);

  // The tabs (NewNinjaDelegaPanelTabs.cpp).
  void LockTabs();
  HIDDEN void LockTab(Tab tab, bool (*isOpen)(int& level), bool& state, int& level);
  void OpenFirstTab();
  void SwtichTabIndex(int index, int sid);
  HIDDEN void SelectTab(Tab tab);
  void OnClickType1(SceneObject* go);
  void OnClickType2(SceneObject* go);
  void OnClickType3(SceneObject* go);
  void OnClickType4(SceneObject* go);
  void OnClickType5(SceneObject* go);
  HIDDEN void OpenList(Tab tab, int actType, int currencies);
  void OpenCopyPanel(const Value& param);
  void NijaItemTween();
  HIDDEN void UpdateRedDot(Tab tab);
  void UpdateRedDotAll();
  void OnLevelChange(GameSceneObj* role);

  // The lists and the details (NewNinjaDelegaPanelLists.cpp).
  const Activities& GetPVPDataTable();
  const Activities& GetActiveDataTable();
  Activities GetActivityList(int touch_index) const;
  std::optional<Activities> GetCanShowActivityList(const Nullable<Activities>& list) const;
  HIDDEN void ShowList(int actType, const Activities* rows = nullptr);
  void RefreshLists();                          // and the details, when they are shown
  int MarkInList(const NinjaDelegaItem& conf);  // its position
  void onNewNinJaClickItemEvent(const Value& row);
  void SetActDesc(int stype, int sid);
  void OnClickMark(SceneObject* go);
  void showActDesc(int type, int id);
  void ShowRewards(const NinjaDelegaItem& conf);
  void ShowMessageBoxView(int type, int id);

  Ref<Image> WIDGET(mClose, SIDE("Content/Common_BtnClose"));
  Ref<Image> WIDGET(mClose2, SIDE("Content/Common_BtnClose2"));
  std::vector<Ref<TabTreeBtn>> WIDGET(mTabs, SIDE("Content/Group7/type{}"), 1, 5);
  std::vector<Ref<Transform>> WIDGET(mTabDots, SIDE("Content/Group7/type{}/red"), 1, 5);
  std::vector<Ref<Transform>> WIDGET(mTabLocks, SIDE("Content/Group7/type{}/Ima"), 1, 5);
  Ref<Image> WIDGET(mTimeTableButton, SIDE("Content/timeword"));
  Ref<UGUIImageLoader> WIDGET(mChest, SIDE("BaoImage"));
  Ref<Text> WIDGET(mChestValue, SIDE("BaoImage/Value"));
  Ref<Image> WIDGET(mChestDot, SIDE("BaoImage/RedPoint"));
  Ref<Image> WIDGET(mRing, SIDE("huiyue"));
  Ref<Text> WIDGET(mClock, SIDE("group_serverTime/text_serverTime"));

  Ref<Transform> WIDGET(mListFrame, LISTS(""));
  Ref<SceneObject> WIDGET(mPvpCell, LISTS("/ItemObj"));
  Ref<SceneObject> WIDGET(mEventCell, LISTS("/ItemObj2"));
  Ref<Transform> WIDGET(mPvpView, LISTS("/ScrollView"));
  Ref<Transform> WIDGET(mEventView, LISTS("/ScrollView2"));
  Ref<SmartGridEx> WIDGET(mPvpGrid, LISTS("/ScrollView/Viewport/Content"));
  Ref<SmartGridEx> WIDGET(mEventGrid, LISTS("/ScrollView2/Viewport/Content"));

  Ref<Transform> WIDGET(mDetails, PANE(""));
  Ref<Image> WIDGET(mMark, PANE("/mark"));
  Ref<UGUISpriteName> WIDGET(mIcon, PANE("/Img_weituo_di_22/Img_Chapter_20"));
  Ref<Image> WIDGET(mProgress, PANE("/Img_weituo_di_22/Img_weituo_jindu_21"));
  Ref<Text> WIDGET(mTitle, PANE("/Txt_1_19"));
  Ref<Text> WIDGET(mTrialLine, PANE("/OtherTxt"));
  Ref<Text> WIDGET(mCount, PANE("/Txt_1_18"));
  Ref<Text> WIDGET(mMostValueLabel, PANE("/Txt_1_15"));
  Ref<Text> WIDGET(mMostValue, PANE("/Txt_1_15/Txt_1_16"));
  Ref<Text> WIDGET(mState, PANE("/StateTxt"));
  Ref<Text> WIDGET(mValueCount, PANE("/ValueCount"));
  Ref<Image> WIDGET(mGoto, PANE("/Img_weituo_bten_3"));
  Ref<Text> WIDGET(mGotoText, PANE("/Img_weituo_bten_3/Txt_1_2"));
  Ref<RectTransform> WIDGET(mInfo, INFO(""));
  Ref<Text> WIDGET(mLevel, INFO("/nameinfo"));
  Ref<Text> WIDGET(mTime, INFO("/timeinfo"));
  Ref<Text> WIDGET(mWay, INFO("/xingshiinfo"));
  Ref<Text> WIDGET(mDescription, INFO("/jieshaoinfo"));
  Ref<SmartGridEx> WIDGET(mRewardGrid, INFO("/group_jiangli/ScrollView/Viewport/Content"));
  Ref<Text> WIDGET(mRewardNote, INFO("/group_jiangli/lable/Decs"));
  Ref<Transform> WIDGET(mExtra, INFO("/group_jiangli/ExtraReward"));
  Ref<UGUISpriteName> WIDGET(mExtraFrame, INFO("/group_jiangli/ExtraReward/quality"));
  Ref<UGUIImageLoader> WIDGET(mExtraIcon, INFO("/group_jiangli/ExtraReward/Icon"));
  Ref<Text> WIDGET(mExtraCount, INFO("/group_jiangli/ExtraReward/Num"));
  Ref<Image> WIDGET(mExtraBand, INFO("/group_jiangli/ExtraReward/Band"));
  Ref<PrefabsCollector> WIDGET(mTemplates, "");

  Own<AsyncOperator> asyncOper;
  Ref<SceneObject> mBaoxEffect, mBtnEffect;
  Own<SmartGridInstance> gridIns;  // the rewards
  Own<SmartGridInstance> mSmartGridController, mSmartGridController2;
  Activities mPvpDataTab, mActiveTab;      // once they have been looked at
  HIDDEN bool mActivitiesChanged = false;  // in this frame
  int mCurrentType = kNoTab;
  bool mType1State = false, mType2State = false, mType3State = false, mType4State = false,
       mType5State = false;  // locked
  int mType1Level = 0, mType2Level = 0, mType3Level = 0, mType4Level = 0, mType5Level = 0;
  float timeIndex = 0;
  HIDDEN LoadRequest mChestEffectLoad, mButtonEffectLoad;
  bool mEnded = false;
};

#undef SIDE
#undef LISTS
#undef PANE
#undef INFO

}  // namespace game
