/*
 * Carries the store through its life and passes on what happens to it. OnStart listens for the
 * server's messages and asks for the lists; OnShow connects events, widgets and role records, and
 * OnHide drops these again, while the messages go on until OnDestroy. Changes to records all
 * arrive at OnRecordChanged, which picks what to refresh by the record's name. The red dots are
 * worked out afresh from the stored data each time, so nothing has to track single changes.
 */
#include "features/store/panel/StorePanel.h"

#include "app/timing/TimerManager.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/store/StoreDataProvider.h"
#include "platform/channel/ChannelMgr.h"
#include "resources/PrefabsCollector.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/lists/slots/CustomGrid.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/shared/Surroundings.h"

namespace game {

void StorePanel::OnPreView() {
  PATCHABLE(this);
  IView::OnPreView();
  // Needs prefabsSrc to be bound already. The call to at throws if the collector has too few
  // prefabs.
  rendererInst = prefabsSrc->prefabs.at(kSubTabButton);
}

void StorePanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  Init_Storetype1_ItemSmart();
  // Clearing first keeps a repeated start from handling each message twice. The handlers are then
  // registered before anything is requested, so that no answer can come too early.
  mMessages.Clear();
  mMessages.Message(StoreDataProvider::SERVER_CUSTOMMSG_CHARG_SHOP, {this, &StorePanel::onReciveStoreList});
  mMessages.Message(StoreDataProvider::S_C_STOREPAYTYPE_MESSAGE, {this, &StorePanel::onPayTypeMessage});
  // The last sub-tab of each shop gets a button only if it has goods.
  for (auto [tab, subTab] : {std::pair{1, 4}, {2, 4}, {3, 3}})
    StoreDataProvider::sendMessage_GetDataList(tab, subTab, 0);
  StoreDataProvider::GetStoreBtnInfo();
  StoreDataProvider::GetStoreGiftTabInfo();
}

void StorePanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  // A second OnShow without an OnHide between them would otherwise connect everything twice, and
  // one click would act twice.
  mSubscriptions.Clear();
  ListenToEvents();
  ListenToWidgets();
  for (const std::string& record : {StoreDataProvider::ShopLimitRec, StoreDataProvider::ChargShopLimitRec,
                                    StoreDataProvider::RandomLimitShopRec, StoreDataProvider::kAuctionRecord})
    mSubscriptions.RoleRecord(record, this);
  ChannelMgr::Instance->QuorelGetAny("queryInventoryAsync", "");
  // The subscriptions above tell only of later changes, so the dots are worked out once here for
  // what is already stored.
  SetStoreRed();
  updateRecordChanged(StoreDataProvider::kAuctionRecord);
  OnStoreStateSwtich();
}

void StorePanel::ListenToEvents() {
  PATCHABLE(this);
  mSubscriptions.Event("StoreTopUpOutEvent", {this, &StorePanel::onBigTabSelectTabIndex});
  mSubscriptions.Event("StoreGiftClickEvent", {this, &StorePanel::OnStoreGiftClickEvent});
  mSubscriptions.Event("StorePayGiftClickEvent", {this, &StorePanel::OnStorePayGiftClickEvent});
  mSubscriptions.Event("StoreTextName", {this, &StorePanel::OnClick_text_CallBack});
  mSubscriptions.Event("StoreSubTypeItemRenderer_gameClick",
                       {this, &StorePanel::OnClickStoreSubTypeItemRenderer_game});
  mSubscriptions.Event("StoreGoodsItemRender_gameC", {this, &StorePanel::OnClick_GoodsItemRender_CallBack});
  mSubscriptions.Event("ChangeStoreRed", {this, &StorePanel::OnChangeStoreRed});
  mSubscriptions.Event("ChangeStoreDataEvent", {this, &StorePanel::OnChangeStoreDataEvent});
  mSubscriptions.Event("SendChargeEvent", {this, &StorePanel::OnChangeChargeEvent});
  mSubscriptions.Event("SendStoreInfoEvent", {this, &StorePanel::changeBtnMark});
}

void StorePanel::ListenToWidgets() {
  PATCHABLE(this);
  // The type of the parameter also picks the right function where a handler is overloaded, as
  // onClickMaxBtn is.
  auto click = [this](const auto& widget, void (StorePanel::*handler)(SceneObject*)) {
    mSubscriptions.Click(*widget, {this, handler});
  };
  auto press = [this](const auto& widget, void (StorePanel::*handler)(SceneObject*, bool)) {
    mSubscriptions.Join(UGUIEventListener::Get(widget->GetSceneObject()), &UGUIEventListener::onPress,
                        {this, handler});
  };
  mSubscriptions.Join(*mCloseBut, &Button::onClick, {this, &StorePanel::onClickCloseButtonHandler});
  // All tabs share one handler, which is given the clicked object.
  for (const Ref<Image>& tab : std::vector(mTypeToggle)) click(tab, &StorePanel::OnClickTypeToggle);

  click(mCloseRightConentIma, &StorePanel::onCloseRightConentIma);
  click(mStore_ItemIcon, &StorePanel::onClick_checkInfo);
  click(mStore_ItemBuy, &StorePanel::onClickStore_ItemBuy);
  // The two amount buttons are connected twice: the press handlers are told whether the button
  // went down or up, the click handlers below take a single tap.
  press(mStroe_ItemAddNum, &StorePanel::onClickStroe_ItemAddNum);
  press(mStroe_ItemDelNum, &StorePanel::onClickStroe_ItemDelNum);
  click(mStroe_ItemAddNum, &StorePanel::onClickStroe_ItemAddNum2);
  click(mStroe_ItemDelNum, &StorePanel::onClickStroe_ItemDelNum2);
  click(mMaxBtn, &StorePanel::onClickMaxBtn);
  click(mOpenInputPanel, &StorePanel::onClickOpenInputPanel);

  click(Store_textScroll_ShowImaBtn, &StorePanel::onClickStore_textScroll_ShowIma);
  click(store_bottomCloseBG, &StorePanel::onClick_bottomCloseBG);
  click(Money_textScroll_ShowImaBtn, &StorePanel::onClickMoney_textScroll_ShowIma);
  click(Money_textScroll_ShowImaDown, &StorePanel::onClickMoney_textScroll_ShowIma);
  click(Money_bottomCloseBG, &StorePanel::onClick_MoneyCloseBG);
  click(mAuLableBtn, &StorePanel::onClick_SetAuData);
  click(mAgLableBtn, &StorePanel::onClick_SetAgData);
  click(mPaperLableBtn, &StorePanel::onClick_SetPaperData);
  click(mAllLableBtn, &StorePanel::onClick_SetAllData);

  // The smart grid asks for a cell to be filled, while the custom grid reports a click on one;
  // each list needs both.
  mSubscriptions.Join(*mStoreItemSmart, &SmartGridEx::onInitializeItem,
                      {this, &StorePanel::onStoreItemInitItem});
  mSubscriptions.Join(*mStoreItemCustom, &CustomGrid::onClickItem, {this, &StorePanel::onClickStoreItemGrid});
  mSubscriptions.Join(*mStoreGiftItemSmart, &SmartGridEx::onInitializeItem,
                      {this, &StorePanel::onStoreGiftItemInitItem});
  mSubscriptions.Join(*mStoreGiftItemCustom, &CustomGrid::onClickItem,
                      {this, &StorePanel::onClickStoreGiftItemGrid});
}

void StorePanel::OnSortOrder() {
  PATCHABLE(this);
  IView::OnSortOrder();
}

void StorePanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
}

void StorePanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kFramesOfPackTick = 30;
  IView::OnUpdate();
  // Time gathers only while startUpdate is set. Frames of 0.4 seconds reach 0.4, 0.8 and 1.2, so
  // the third one updates the text; the extra 0.2 is dropped.
  if (startUpdate && (timeIndex += float(Time::Delta())) >= 1) {
    timeIndex = 0;
    SetCurrentStateTime();
  }
  // Unlike the sale's clock, this one goes by frames, so its pace follows the frame rate.
  if (startGiftTpye3Time && !mEnded && EveryFrames(kFramesOfPackTick)) TickPacks();
}

void StorePanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  if (std::exchange(mEnded, true)) return;  // by the second call another store may be open
  ClearUIData(UIPanelIDDefine::StorePanel);
  mMessages.Clear();
  // A load that finished later would report to a panel that has ended. A new LoadRequest member
  // belongs in this list too.
  for (LoadRequest* load : {&mSubTabLoad, &mKeypadLoad, &mGiftWindowLoad}) load->Cancel();
  // The timers are found by name, so these must match the names they were started with. The
  // manager is checked first, as it may be gone by now.
  if (TimerManager::Instance)
    for (const char* timer : {"waitAudioSource", "Wait2.2"}) TimerManager::Instance->RemoveTimer(timer, true);
  // The member is emptied before destroy runs, so whatever runs during that call finds no grid
  // that is half gone.
  for (Own<SmartGridInstance>* grid : {&TextSmartCount, &GoodsSmartCount, &PayTab3SmartCount})
    if (*grid) std::exchange(*grid, nullptr)->destroy();
  if (GUIManager::Instance) DestroyWithAuctions(UIPanelIDDefine::ShopPanel);
}

void StorePanel::onClickCloseButtonHandler() {
  PATCHABLE(this);
  // The auction panels are views of their own and wouldn't close with the store by themselves.
  DestroyWithAuctions(UIPanelIDDefine::StorePanel);
  RaiseEvent("SmokeGetItemPanelEvent");
}

void StorePanel::DestroyWithAuctions(uint16_t panel) {
  PATCHABLE(this, panel);
  GUIManager::Instance->DestroyView(panel);
  GUIManager::Instance->DestroyView(UIPanelIDDefine::AuctionPanel);
  GUIManager::Instance->DestroyView(UIPanelIDDefine::AuctionpmPanel);
}

// The value of the enum is the index into the collector's prefabs, so the two orders must agree.
Value StorePanel::TemplateAt(Template place) const {
  return prefabsSrc->prefabs.at(place).Get();
}

void StorePanel::ScrollToTop(ScrollRect& view, RectTransform& content, SmartGridEx& grid) {
  // Movement is stopped first, or what is left of a swipe would carry the content away from the
  // top again.
  view.StopMovement();
  content.SetAnchoredPosition({0, 0});
  grid.SetEnabled(true);  // which lays it out in the next frame
}

// The four record callbacks differ in what they report, but all pass on just the name, since the
// refreshes read the record anew.
void StorePanel::on_record_add_row(const std::string& name, int row, int rows) {
  PATCHABLE(this, name, row, rows);
  IView::on_record_add_row(name, row, rows);
  OnRecordChanged(name);
}

void StorePanel::on_record_grid(const std::string& name, int count) {
  PATCHABLE(this, name, count);
  IView::on_record_grid(name, count);
  OnRecordChanged(name);
}

void StorePanel::on_record_single_grid(const std::string& name, int row, int column) {
  PATCHABLE(this, name, row, column);
  IView::on_record_single_grid(name, row, column);
  OnRecordChanged(name);
}

void StorePanel::on_record_clear(const std::string& name) {
  PATCHABLE(this, name);
  IView::on_record_clear(name);
  OnRecordChanged(name);
}

void StorePanel::OnRecordChanged(const std::string& name) {
  PATCHABLE(this, name);
  if (name == StoreDataProvider::ShopLimitRec || name == StoreDataProvider::RandomLimitShopRec) {
    changeLimitNum(name);
  } else if (name == StoreDataProvider::ChargShopLimitRec) {
    // The packs are chosen again, to rebuild them with the new limits, only while the player is
    // looking at them. Both tests are needed, because the view within the money tab counts only
    // when that tab is open.
    if (mCurrentTab_bigtype == kTopUp && mCurrentTab_type4 == StoreDataProvider::kPacks)
      onBigTabSelectTabIndex(StoreDataProvider::kPacks);
  } else if (name == StoreDataProvider::kAuctionRecord) {
    updateRecordChanged(name);
  }
}

void StorePanel::SetStoreRed() {
  PATCHABLE(this);
  std::vector<Own<SotreRedPointDataItem>> news, restocks;
  StoreDataProvider::GetSotreRedPointDataList(news);
  StoreDataProvider::GetSotreRandomShopRedRec(restocks);
  // A sub-tab needs an entry that is still marked as not shown; without an entry it gets no dot.
  auto unseen = [&](int tab, int subTab) {
    return std::ranges::any_of(
        news, [&](auto& dot) { return dot->Type == tab && dot->SubType == subTab && dot->IsShow == 0; });
  };
  int64_t now = TimeSyncManager::Instance->ServerNowSecond();
  mBigType1Sub4Red = unseen(kFirstShop, 4);
  // One restock whose time has passed is enough. A time equal to the current second doesn't count
  // yet.
  mBigType1Sub3Red = std::ranges::any_of(restocks, [&](auto& restock) { return restock->Time < now; });
  mBigType4Sub3Red = unseen(kTopUp, StoreDataProvider::kPacks);
  // The dot of the first tab sums up those of its sub-tabs 3 and 4.
  Activate(*mBigType1Red, mBigType1Sub4Red || mBigType1Sub3Red);
  mBigType4Sub2Red = StoreDataProvider::IsShowStoreRed();
  if (!mBigType4Sub2Red && !mBigType4Sub3Red) return;
  Activate(*mBigTypeRed, true);
  frushSubBtn();
}

void StorePanel::OnChangeStoreRed(const Value& obj) {
  PATCHABLE(this, obj);
  SetStoreRed();
}

void StorePanel::updateRecordChanged(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  // Callers may pass the name of whichever record changed; only the auction's matters here.
  if (strRecordName != StoreDataProvider::kAuctionRecord) return;
  std::vector<Own<GuildAuctionRed>> auctions;
  StoreDataProvider::GetGuildAuctionRedPointData(auctions);
  // The dot needs an auction that has an item and hasn't been looked at; when the last such
  // auction is gone, the same call hides it.
  Activate(*mPaiMaiRedBtn, std::ranges::any_of(auctions, [](auto& auction) {
    return auction->haveItem == 1 && auction->isLooked == 0;
  }));
}

}  // namespace game
