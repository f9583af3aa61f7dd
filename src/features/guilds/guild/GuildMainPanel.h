#pragma once

#include "features/guilds/guild/GuildBuildRows.h"
#include "features/guilds/guild/GuildRows.h"
#include "ui/panels/IView.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Text;
}

namespace game {

class GuildMainItemRender;
class UGUIImageLoader;

// An entry of the guild panel's left row.
class GuildMainRedPiont : public GuildBuildBaseData {
 public:
  int count = -1;  // of the daily gift: the role's "GuildCanCheckIn" when the panel started
  Own<GuildMainData> config;
};

// The guild's home: its figures, a row of small daily entries, and a cell for each activity.
class GuildMainPanel : public IView {
 public:
  enum class GuildPanelPageEnum { Main = 1, Member, Shop, Practice, Build };

  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnHide() override;
  void OnDestroy() override;

  void SetGuildData();
  void SetUIData();
  void InitLeftMainActivityPanel();  // for scripts to patch
  // The header, the figures and the page's buttons; the pages other than Main are the scripts'.
  void OnShowLeftPanel(GuildPanelPageEnum type);

  bool CheckInRed() const;
  bool RedPackRed() const;
  void EverydayGiftRedPointState();
  void RedPackRedPointState();
  void MainBtnRedPoint();
  void AllMainRedRuFrush();
  void onGuildCanCheckIn(GameSceneObj* obj);

  void onClickCloseButtonHandler(SceneObject* go);
  GameObjectDelegate OnClickItemBtn(SceneObject& entry);

  std::vector<Ref<GuildMainItemRender>> guildMainItems;
  std::vector<Ref<SceneObject>> Item_DemoObj;  // the left row's authored entries
  std::vector<Own<GuildMainRedPiont>> guildMainRedPionts;
  Ref<SceneObject> EverydayGiftRedPoint, RedPackRedPoint;
  Ref<UGUIImageLoader> EverydayGiftImg;
  std::string ImagePath;  // of the daily gift, without the digit for its state
  Ref<SceneObject> WIDGET(RightMainRedPoint, "content/CC/Bg/Layout/MainBtn/UnionRed");

 private:
  OPEN_TO_SCRIPTS;

  void ShowFigures();
  void ShowEntry(SceneObject& entry, const GuildMainData& row);

  Ref<SceneObject> WIDGET(mHeader, "content/CC/LeftUpPanel");
  Ref<UGUIImageLoader> WIDGET(mFlag, "content/CC/LeftUpPanel/Img_GuildIcon_Pic");
  Ref<Text> WIDGET(mGuildName, "content/CC/LeftUpPanel/Tex_GuildName");
  Ref<SceneObject> WIDGET(mDismissBtn, "content/CC/LeftUpPanel/DismissBtn");
  Ref<SceneObject> WIDGET(mExitBtn, "content/CC/LeftUpPanel/ExitBtn");
  Ref<SceneObject> WIDGET(mFigures, "content/CC/LeftPanel");
  Ref<Text> WIDGET(mLevel, "content/CC/LeftPanel/Middle/1/Tex_Value1");
  Ref<Text> WIDGET(mLeader, "content/CC/LeftPanel/Middle/2/Tex_Value2");
  Ref<Text> WIDGET(mMembers, "content/CC/LeftPanel/Middle/3/Tex_Value3");
  Ref<Text> WIDGET(mRank, "content/CC/LeftPanel/Middle/4/Tex_Value4");
  Ref<Text> WIDGET(mActivity, "content/CC/LeftPanel/Middle/5/Tex_Value5");
  Ref<Text> WIDGET(mAnnouncement, "content/CC/LeftPanel/Down/GuildInfoPanel/InfoViewport/Tex_GuildContent");
  Ref<SceneObject> WIDGET(mLogBtn, "content/CC/LeftPanel/Down/LogBtn");
  Ref<SceneObject> WIDGET(mRedrewardBtn, "content/CC/LeftPanel/Down/RedrewardBtn");
  Ref<SceneObject> WIDGET(mReturnBtn, "content/CC/LeftPanel/Down/Btn_Return");
  Ref<SceneObject> WIDGET(mGroupListBtn, "content/CC/LeftPanel/Down/Btn_GroupList");
  Ref<SceneObject> WIDGET(mApplyBtn, "content/CC/LeftPanel/Down/Btn_Apply");
  Ref<Transform> WIDGET(mEntries, "content/CC/LeftPanel/Down/ActityPanel");
  Ref<SceneObject> WIDGET(mMainPage, "content/CC/MainPanel");
  Ref<Transform> WIDGET(mMainContent, "content/CC/MainPanel/MainItemList/MainItemViewport/MainContent");
  Ref<SceneObject> WIDGET(mClose, "content/CC/Bg/ImgBtn_Close");
};

}  // namespace game
