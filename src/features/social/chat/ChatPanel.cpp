/*
 * Receives chat messages from the server and from scripts, and shows lines in the main screen's
 * box. A message becomes a line that waits in a queue until OnUpdate hands it to the provider,
 * while a private one goes there at once. Rows are added when the main-chat event brings a line,
 * so receiving and drawing are separate paths. ChatItems and the grid's rows share their indices
 * and have to change together.
 */
#include "features/social/chat/ChatPanel.h"

#include "config/RowIn.h"
#include "engine/ui/RectTransform.h"
#include "features/social/chat/ChatDataprovider.h"
#include "features/social/chat/ChatVocabulary.h"
#include "net/messages/CallbackDefine.h"
#include "net/values/VarList.h"
#include "ui/lists/slots/CustomGrid.h"
#include "ui/lists/smart/SmartCustomGrid.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/richtext/InlineText.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

void OpenChatWindow(const Vector3&) {
  OpenPanel("ChatMainPanel");
}

}  // namespace

void ChatPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  ChatDataprovider::InitChatContain();
  mSmartcustomgrid->ReCheckRect();
  mSmartcustomgrid->onInitItem = {this, &ChatPanel::onInitItem};
  mSmartcustomgrid->onResetItem = {this, &ChatPanel::onResetItem};
}

void ChatPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  // This also ends the subscription that OnHide made, without which a private message would be
  // handled twice.
  mSubscriptions.Clear();
  mSubscriptions.Message(CallbackDefine::MSG_SERVER_CUSTOMMSG_CHAT, {this, &ChatPanel::OnCustomChatMyMsg});
  mSubscriptions.Event("MSG_SERVER_MAIN_CHAT", {this, &ChatPanel::OnEventChatMsg});
  mSubscriptions.Event("ChatShowObtain", {this, &ChatPanel::InsertToChat});
}

void ChatPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
  mSubscriptions.Message(CallbackDefine::MSG_SERVER_CUSTOMMSG_CHAT, {this, &ChatPanel::OnChatMsgWhileHidden});
}

void ChatPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kFramesPerLine = 5;
  IView::OnUpdate();
  // At one line every 5 frames, a full queue of 500 takes 2500 frames to drain.
  if (mCashChatMsg.empty() || !EveryFrames(kFramesPerLine)) return;
  const Own<ChatBaseItemInfo> line = mCashChatMsg.front();
  mCashChatMsg.erase(mCashChatMsg.begin());
  ChatDataprovider::OnCustomChatMsg(line);
}

void ChatPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  // The second call comes at the frame's end, when a new box may have made the lists again.
  if (std::exchange(mSmartcustomgrid, nullptr)) ChatDataprovider::AllDataClear();
}

void ChatPanel::OnCustomChatMyMsg(VarList& args) {
  PATCHABLE(this, args);
  constexpr size_t kMostWaiting = 500;  // of a flood, the oldest lines are lost
  const Own<ChatBaseItemInfo> line = ChatDataprovider::OnCustomChatMsgCash(args);
  if (!line) return;
  // A private line skips the queue, so a flood can't push it out, and it is filed before the event
  // tells others to read it.
  if (line->channel != ChatChannel::kPrivate) {
    ChatDataprovider::AppendKeeping(mCashChatMsg, kMostWaiting, line);
    return;
  }
  ChatDataprovider::OnCustomChatMsg(line);
  RaiseEvent("ReadPrivateChatMessage", ToValue(line));
}

// The server sends a private line only once.
void ChatPanel::OnChatMsgWhileHidden(VarList& args) {
  PATCHABLE(this, args);
  // Argument 2 is the channel. Lines of other channels that arrive while the box is hidden are
  // dropped.
  if (args.GetInt(2) == ChatChannel::kPrivate) OnCustomChatMyMsg(args);
}

void ChatPanel::InsertToChat(const Value& obj) {
  PATCHABLE(this, obj);
  if (Own<VarList> args = RowIn<VarList>(obj)) OnCustomChatMyMsg(*args);
}

void ChatPanel::OnEventChatMsg(const Value& obj) {
  PATCHABLE(this, obj);
  const Own<ChatBaseItemInfo> line = RowIn<ChatBaseItemInfo>(obj);
  if (!line) return;
  // Done before the private check, so private lines go through it too.
  ChatDataprovider::onCheckHistoryItem(line);
  if (line->channel == ChatChannel::kPrivate) return;

  // Checked at each new line, the list is at most one over the limit, so one removed row matches
  // the erased item; the new line then makes it one over again.
  if (ChatItems.size() > ChatDataprovider::kLinesKept) {
    ChatItems.erase(ChatItems.begin(), ChatItems.end() - ChatDataprovider::kLinesKept);
    mSmartcustomgrid->RemoveSmartCustomGridItemAtFirst();
  }
  const Own<ChatMainInItem> item = Make<ChatMainInItem>(line, *mSimpleTextInl);
  item->onClickTextCallBack = OpenChatWindow;
  ChatItems.push_back(item);
  OnSetChatText(*item);
}

void ChatPanel::OnSetChatText(const ChatMainInItem& item) {
  PATCHABLE(this, item);
  mSmartcustomgrid->AddSmartCustomGridItem({0, item.GetItemRealHight(), 0}, true);
  onCustomGradPanel();
}

void ChatPanel::onCustomGradPanel() {
  PATCHABLE(this);
  constexpr float kOvershoot = 3;
  float total = 0;
  for (size_t i = 0; i < ChatItems.size(); ++i)
    total += Own(ChatItems[i])->GetItemRealHight() + float(mSmartcustomgrid->delat_y);
  // An upper offset of 183.2 rounds up to 184; with a total of 250 the content is placed at y 69,
  // which is 250 - 184 + 3. A shorter list gets the height of the view.
  const float view = std::ceil(chatcontainrect->OffsetMax().y);
  ChatDataprovider::ChangeTranRectY(*mContentTran, std::max(total, view));
  if (total > view && !isLockScreen) mContentTran->SetLocalPosition({0, total - view + kOvershoot, 0});
}

void ChatPanel::onInitItem(SceneObject* item, int wrapIndex, int realIndex) {
  PATCHABLE(this, item, wrapIndex, realIndex);
  // A negative index becomes a huge size_t and fails the comparison. The Own copy keeps the item
  // alive during the call.
  if (item && size_t(realIndex) < ChatItems.size())
    Own(ChatItems[realIndex])->ShowIn(*mCustomgrid, *item, wrapIndex, realIndex, realIndex);
}

void ChatPanel::onResetItem(SceneObject* item, int wrapIndex, int realIndex) {
  PATCHABLE(this, item, wrapIndex, realIndex);
  if (size_t(realIndex) < ChatItems.size()) Own(ChatItems[realIndex])->showOff();
}

}  // namespace game
