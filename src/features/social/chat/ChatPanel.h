#pragma once

#include "features/social/chat/items/ChatMainInItem.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
}

namespace game {

class CustomGrid;

// The main screen's box of chat. It is what receives the lines, and it spreads a burst of them over the
// frames.
class ChatPanel : public IView {
 public:
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnHide() override;
  void OnUpdate() override;
  void OnDestroy() override;

  void OnCustomChatMyMsg(VarList& args);
  void InsertToChat(const Value& obj);  // a script's own message
  void OnEventChatMsg(const Value& obj);
  void OnSetChatText(const ChatMainInItem& item);
  void onCustomGradPanel();
  void onInitItem(SceneObject* item, int wrapIndex, int realIndex);
  void onResetItem(SceneObject* item, int wrapIndex, int realIndex);

#define BOX "content/CB/ChatContent/ChatContainer"
  Ref<SmartCustomGrid> WIDGET(mSmartcustomgrid, BOX "/ScrollView/Viewport/Content/ChatContent");
  Ref<CustomGrid> WIDGET(mCustomgrid, BOX "/ScrollView/Viewport/Content/ChatContent");
  Ref<InlineText> WIDGET(mSimpleTextInl, BOX "/ScrollView/Viewport/SimpleText");
  Ref<Image> WIDGET(mChatContainerIma, BOX "/ScrollView");
  Ref<Transform> WIDGET(mContentTran, BOX "/ScrollView/Viewport/Content");
  Ref<RectTransform> WIDGET(chatcontainrect, BOX);
#undef BOX
  std::vector<Own<ChatMainInItem>> ChatItems;
  std::vector<Own<ChatBaseItemInfo>> mCashChatMsg;  // waiting to be filed
  bool isLockScreen = false;

 private:
  OPEN_TO_SCRIPTS;

  void OnChatMsgWhileHidden(VarList& args);
};

}  // namespace game
