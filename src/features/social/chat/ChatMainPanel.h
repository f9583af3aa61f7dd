#pragma once

#include "features/social/chat/items/ChatInItem.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
class ScrollRect;
class Text;
class Toggle;
}  // namespace engine

namespace game {

// The chat window: the lines of one channel. Its script has the toggles and the input; it sets the provider's
// currentChannel and raises "ChatMainPanelChannelCha" to show another channel.
class ChatMainPanel : public IView {
 public:
  void OnPreView() override;
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnHide() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void onShowPanel();
  void OnInitFirstPage();

  void OnInitGridPanel(const Value& obj);  // a channel
  void OnEventChatMsg(const Value& obj);
  void onCustomGradPanel(int channel, bool tolast);
  void onInitItem(SceneObject* item, int wrapIndex, int realIndex);
  void onResetItem(SceneObject* item, int wrapIndex, int realIndex);
  int CurrentChannelType() const;  // 2: plain rows; 1, and 3 in the guild: rows with bubbles

  // While the list is locked it doesn't follow new lines, and a hint counts them. Scrolling back locks it.
  void UpdateUnShowTextItem();
  void onClickLockChat(SceneObject* go);
  void ScrollonValueChanged();
  bool GetScreenEnough() const;  // the lines don't all fit

#define LEFT "content/LC/ChatMainLeftPanel"
#define VIEWPORT LEFT "/ChatMainContainer/ChatMainViewport"
  Ref<InlineText> WIDGET(mChatSimpleTextInl, VIEWPORT "/ChatSimpleText");
  Ref<Transform> WIDGET(mChatMainContent, VIEWPORT "/ChatMainContent");
  Ref<RectTransform> WIDGET(mChatMainContentRect, VIEWPORT "/ChatMainContent");
  Ref<UGUITweenPosition> WIDGET(mChatMainContentTween, VIEWPORT "/ChatMainContent");
  Ref<Image> WIDGET(mChatInfoHintIma, VIEWPORT "/ChatInfoHint");
  Ref<Text> WIDGET(mChatInfoHintTex, VIEWPORT "/ChatInfoHint/ChatInfoHintText");
  Ref<Image> WIDGET(mScreenLockOnIma, LEFT "/LockBtn/ScreenLockOn");
  Ref<Image> WIDGET(mScreenLockPicIma, LEFT "/LockBtn/ScreenLockPic");
  Ref<ScrollRect> WIDGET(mChatMainContainerScr, LEFT "/ChatMainContainer");
  Ref<Transform> WIDGET(mQuestionPanel, LEFT "/ChatMainContainer/QuestionPanel");
  Ref<Image> WIDGET(mChatMainLeftPanelIma, LEFT);
#define CHANNEL(Name, number, cells)                                                             \
  Ref<SmartCustomGrid> WIDGET(m##Name##SmartGrid, VIEWPORT "/ChatMainContent/" #Name "Content"); \
  Ref<CustomGrid> WIDGET(m##Name##CustomGrid, VIEWPORT "/ChatMainContent/" #Name "Content");     \
  Ref<Toggle> WIDGET(m##Name##BtnTog, LEFT "/Channels/" #Name "Btn");                            \
  Ref<Image> WIDGET(m##Name##BtnIma, LEFT "/Channels/" #Name "Btn");
#include "features/social/chat/ChatMainPanel.def"

  // By channel.
  std::map<int, Ref<SmartCustomGrid>> smartGrids;
  std::map<int, Ref<CustomGrid>> customGrids;
  std::map<int, std::vector<Own<ChatInItem>>> chatContains;
  std::map<int, Ref<Toggle>> channelTogs;
  std::map<int, int> channelItems;

  int unReadTextNum = 0;
  bool isLockScreen = false;
  float mScrollChangeValue = 0;  // for the script
  bool isShowPanel = false;      // it has begun to slide in
  float opentime = 0;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void OnScrolled(Vector2 position);
  HIDDEN float DistanceToEnd() const;
  HIDDEN void CountAllAsRead();
  HIDDEN void AppendLine(int channel, const Own<ChatBaseItemInfo>& line);
  HIDDEN void DropOldestLine(int channel);
  HIDDEN Own<ChatInItem> ShownItem(int index) const;

  HIDDEN float mContentPlace = 0;  // at the latest scroll
  Ref<UGUITweenPosition> WIDGET(mSlide, LEFT);
#undef VIEWPORT
#undef LEFT
};

}  // namespace game
