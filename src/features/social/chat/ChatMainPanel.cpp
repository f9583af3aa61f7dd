/*
 * Shows the lines of the current chat channel as a scrolling list of reused cells. Shortly after
 * opening, the window switches on a channel's toggle; the channel event then builds that channel's
 * items from the provider's stored lines, and later lines are appended singly. A channel's items
 * and its grid's rows share their indices, so they have to be added and removed together. The
 * provider's currentChannel decides row type, item lookup and read marks, so it must be set before
 * the channel event. Scrolling and new lines both act on the lock and the unread count.
 */
#include "features/social/chat/ChatMainPanel.h"

#include "config/RowIn.h"
#include "engine/core/Lookup.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "features/social/chat/ChatDataprovider.h"
#include "features/social/chat/ChatVocabulary.h"
#include "features/social/chat/items/ChatCommonInItem.h"
#include "features/social/chat/items/ChatSimpleInItem.h"
#include "platform/reporting/FireBaseManager.h"
#include "ui/lists/slots/CustomGrid.h"
#include "ui/lists/smart/SmartCustomGrid.h"
#include "ui/panels/PanelSteps.h"
#include "ui/richtext/InlineText.h"
#include "ui/widgets/tweens/UGUITweenPosition.h"

namespace game {

namespace {
enum { kBubbleRows = 1, kPlainRows = 2, kGuildRows = 3 };
}

void ChatMainPanel::OnPreView() {
  PATCHABLE(this);
  IView::OnPreView();
  FireBaseManager::Instance->ChatOpen();
}

void ChatMainPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
// The .def list is expanded with this macro and fills the four maps by channel number;
// OnInitGridPanel refuses a number that isn't in them.
#define CHANNEL(Name, number, cells)         \
  channelTogs[number] = m##Name##BtnTog;     \
  smartGrids[number] = m##Name##SmartGrid;   \
  customGrids[number] = m##Name##CustomGrid; \
  channelItems[number] = cells;
#include "features/social/chat/ChatMainPanel.def"
  IView::OnStart(args);
}

void ChatMainPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  mSubscriptions.Clear();
  mSubscriptions.Event("MSG_SERVER_CHAT", {this, &ChatMainPanel::OnEventChatMsg});
  mSubscriptions.Event("ChatMainPanelChannelCha", {this, &ChatMainPanel::OnInitGridPanel});
  mSubscriptions.Click(*mScreenLockPicIma, {this, &ChatMainPanel::onClickLockChat});
  mSubscriptions.Join(*mChatMainContainerScr, &ScrollRect::onValueChanged,
                      {this, &ChatMainPanel::OnScrolled});
}

void ChatMainPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
}

void ChatMainPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr float kSecondsToSlide = 0.1f;
  IView::OnUpdate();
  // Once onShowPanel has set isShowPanel, the time no longer runs and the slide isn't started
  // again.
  if (!isShowPanel && (opentime += Time::Delta()) > kSecondsToSlide) onShowPanel();
}

void ChatMainPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  ChatDataprovider::mChatMainOpenChannel = 0;
}

void ChatMainPanel::onShowPanel() {
  PATCHABLE(this);
  isShowPanel = true;
  mSlide->Move(mSlide->to);
  OnInitFirstPage();
}

void ChatMainPanel::OnInitFirstPage() {
  PATCHABLE(this);
  int& channel = ChatDataprovider::mChatMainOpenChannel;
  // 0 means that no channel was chosen; OnDestroy restores it, so the next window falls back to
  // the world channel.
  if (channel == 0) channel = ChatChannel::kWorld;
  if (Ref<Toggle>* toggle = Lookup(channelTogs, channel)) (*toggle)->SetIsOn(true);
}

void ChatMainPanel::OnInitGridPanel(const Value& obj) {
  PATCHABLE(this, obj);
  const int channel = int(obj.AsInt());
  if (!smartGrids.contains(channel)) throw Error("the chat window has no channel {}", channel);
  const Ref<CustomGrid> cells = customGrids[channel];
  const Ref<SmartCustomGrid> rows = smartGrids[channel];
  rows->ReCheckRect();
  // The cells are made at the first visit to a channel and reused after that; the callbacks are in
  // place before the grid view is generated.
  if (cells->Count() == 0) {
    rows->onInitItem = {this, &ChatMainPanel::onInitItem};
    rows->onResetItem = {this, &ChatMainPanel::onResetItem};
    for (int i = 0; i < channelItems[channel]; ++i) cells->AddGridItem(Make<CustomGridData>());
    cells->GenerateGridView();
  }

  chatContains[channel] = {};
  rows->ClearSmartCustomGridItem();
  if (const auto* lines = Lookup(ChatDataprovider::mChatContains, channel))
    for (const Own<ChatBaseItemInfo>& line : ChatDataprovider::Lines(*lines)) AppendLine(channel, line);
  onCustomGradPanel(channel, true);
  rows->WrapContent();
}

void ChatMainPanel::OnEventChatMsg(const Value& obj) {
  PATCHABLE(this, obj);
  constexpr size_t kMostRows = 200;
  const Own<ChatBaseItemInfo> line = RowIn<ChatBaseItemInfo>(obj);
  const int channel = ChatDataprovider::currentChannel;
  // Cross-server lines pass while the horn channel is open, since ListOf(30) is 13. A channel not
  // built yet has no entry in chatContains and is skipped; building it reads the stored lines.
  if (!line || ChatChannel::ListOf(line->channel) != channel || !smartGrids.contains(channel) ||
      !chatContains.contains(channel))
    return;
  // While unlocked, the count goes from 0 to 1 and back to 0 in onCustomGradPanel; while locked,
  // it stays and the hint shows it.
  ++unReadTextNum;
  const bool full = chatContains[channel].size() >= kMostRows;
  if (full) DropOldestLine(channel);
  AppendLine(channel, line);
  onCustomGradPanel(channel, !isLockScreen);
  if (full) smartGrids[channel]->WrapContent();  // it keeps its height, so the scroll view may notice nothing
  UpdateUnShowTextItem();
}

void ChatMainPanel::AppendLine(int channel, const Own<ChatBaseItemInfo>& line) {
  const Own<ChatInItem> item = CurrentChannelType() == kPlainRows
                                   ? Own<ChatInItem>(Make<ChatSimpleInItem>(line, *mChatSimpleTextInl))
                                   : Own<ChatInItem>(Make<ChatCommonInItem>(line, *mChatSimpleTextInl));
  chatContains[channel].push_back(item);
  smartGrids[channel]->AddSmartCustomGridItem({0, item->GetItemRealHight(), 0}, true);
}

// The rows move up in the content, which moves down as far: what the player is reading stays.
void ChatMainPanel::DropOldestLine(int channel) {
  const Ref<SmartCustomGrid> rows = smartGrids[channel];
  const float height = Own(chatContains[channel].front())->GetItemRealHight() + float(rows->delat_y);
  // The shift is no more than what is scrolled out above: a row of 60 with a gap of 5 shifts the
  // content by 65, but by 30 if just 30 lies above, so it doesn't pass the top.
  const float above = std::max(mChatMainContent->LocalPosition().y, 0.0f);
  mChatMainContainerScr->ShiftContent({0, -std::min(height, above)});
  if (auto& items = chatContains[channel]; !items.empty()) items.erase(items.begin());
  rows->RemoveSmartCustomGridItemAtFirst();
}

void ChatMainPanel::onCustomGradPanel(int channel, bool tolast) {
  PATCHABLE(this, channel, tolast);
  constexpr float kBelowLastRow = 8;
  if (!chatContains.contains(channel)) return;
  const float gap = float(smartGrids[channel]->delat_y), view = ChatDataprovider::mScrollHight;
  float total = 0;
  // Ten rows of 50 with a gap of 10 make a total of 600: the content becomes 592 high and, in a
  // view of 400, is placed at y 200. The loop runs over a copy, so it stays valid if the list
  // changes meanwhile.
  for (const Own<ChatInItem>& item : std::vector(chatContains[channel]))
    total += item->GetItemRealHight() + gap;
  ChatDataprovider::ChangeTranRectY(*mChatMainContent, total - kBelowLastRow);
  if (!tolast) return;

  const Vector3 place = mChatMainContent->LocalPosition();
  mChatMainContent->SetLocalPosition(total > view ? Vector3(place.x, total - view, place.z) : Vector3(0));
  // The list now shows its end, so the lock is lifted; onClickLockChat toggles, hence the check.
  if (isLockScreen) onClickLockChat(nullptr);
  CountAllAsRead();
}

// Bubbles marked here are not subtracted again by onInitItem when a cell shows them later.
void ChatMainPanel::CountAllAsRead() {
  for (const Own<ChatInItem>& item : std::vector(chatContains[ChatDataprovider::currentChannel]))
    if (auto* bubble = dynamic_cast<ChatCommonInItem*>(item.Get())) bubble->read = true;
  if (std::exchange(unReadTextNum, 0) > 0) UpdateUnShowTextItem();
}

Own<ChatInItem> ChatMainPanel::ShownItem(int index) const {
  return EntryAt(Lookup(chatContains, ChatDataprovider::currentChannel), index).value_or(nullptr);
}

void ChatMainPanel::onInitItem(SceneObject* item, int wrapIndex, int realIndex) {
  PATCHABLE(this, item, wrapIndex, realIndex);
  const Own<ChatInItem> shown = ShownItem(realIndex);
  if (!shown || !item) return;
  shown->ShowIn(*customGrids[ChatDataprovider::currentChannel], *item, wrapIndex, realIndex, realIndex - 1);
  auto* bubble = dynamic_cast<ChatCommonInItem*>(shown.Get());
  // A bubble is subtracted from the count the first time it is shown. Plain rows have no read mark
  // and wait for CountAllAsRead.
  if (!bubble || std::exchange(bubble->read, true)) return;
  if (unReadTextNum > 0) --unReadTextNum;
  UpdateUnShowTextItem();
}

void ChatMainPanel::onResetItem(SceneObject* item, int wrapIndex, int realIndex) {
  PATCHABLE(this, item, wrapIndex, realIndex);
  if (const Own<ChatInItem> shown = ShownItem(realIndex)) shown->showOff();
}

int ChatMainPanel::CurrentChannelType() const {
  PATCHABLE(this);
  const int channel = ChatDataprovider::currentChannel;
  if (channel == ChatChannel::kFight || channel == ChatChannel::kSystem) return kPlainRows;
  return channel == ChatChannel::kGuild ? kGuildRows : kBubbleRows;
}

void ChatMainPanel::UpdateUnShowTextItem() {
  PATCHABLE(this);
  ShowSafely(*mChatInfoHintIma, unReadTextNum > 0);
  if (unReadTextNum > 0) mChatInfoHintTex->SetContent(TextWith("LT_036", {unReadTextNum}));
}

void ChatMainPanel::onClickLockChat(SceneObject* go) {
  PATCHABLE(this, go);
  isLockScreen = !isLockScreen;
  ShowSafely(*mScreenLockOnIma, isLockScreen);
}

void ChatMainPanel::OnScrolled(Vector2) {
  ScrollonValueChanged();
}

void ChatMainPanel::ScrollonValueChanged() {
  PATCHABLE(this);
  constexpr float kNearTheEnd = 40;  // about half a row
  const float place = mChatMainContent->LocalPosition().y;
  // Noted before the early return, so that the next scroll is compared with the latest place. A
  // growing y means movement towards the last line.
  const bool nearsEnd = place > std::exchange(mContentPlace, place);  // a new line alone moves the end away
  if (!GetScreenEnough() || mQuestionPanel->LocalScale() == Vector3(1)) return;
  const bool isBack = DistanceToEnd() >= kNearTheEnd;
  // With content 1000 high and a view of 400, a scroll position of 0.1 is 60 from the end and
  // locks; 0.05 is 30 and unlocks, if the list moved towards the end. A lock set by hand at the
  // end thus survives a scroll event without movement.
  const bool locks = !isLockScreen && isBack, unlocks = isLockScreen && !isBack && nearsEnd;
  if (locks || unlocks) onClickLockChat(nullptr);
  if (unlocks) CountAllAsRead();
}

// The result is 0 at the last line: the scroll position, 1 at the top, times the length that
// doesn't fit the view.
float ChatMainPanel::DistanceToEnd() const {
  return mChatMainContainerScr->VerticalPosition() *
         (mChatMainContentRect->Size().y - ChatDataprovider::mScrollHight);
}

bool ChatMainPanel::GetScreenEnough() const {
  PATCHABLE(this);
  return mChatMainContentRect && mChatMainContentRect->Size().y > ChatDataprovider::mScrollHight;
}

}  // namespace game
