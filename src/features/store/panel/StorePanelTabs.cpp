/*
 * Switches the store panel between its shops, the top-up, the exchange and the two auctions, and
 * draws the row of sub-tab buttons. A tab change goes through onClickTypeToogleHandler, which
 * records the tab in mCurrentTab_bigtype and resets what the last tab left behind; a sub-tab
 * choice goes through OnClickStoreSubTypeItemRenderer_game, which records it in currentSubType.
 * Those two fields decide which buttons are drawn and which goods are asked for, so for a shop
 * they must be right before InitSubType_Item runs. The first drawing has to wait for the button's
 * template and goes on from onLoaderComplete.
 */
#include "features/store/panel/StorePanel.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/game/UnLockData.h"
#include "config/texts/TextData.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/Text.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "features/store/StoreDataProvider.h"
#include "features/store/StoreMoneyData.h"
#include "resources/ResourcesDefine.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kTradeFunction = 24;  // opens the exchange and the auctions
constexpr int kExchangeFunction = 14;
constexpr uint16_t kTopUpSwitch = 73;

// Compares by index, not by pointer, because SelectSubTab makes its own item that is not one of
// the list's. With no current sub-tab, all marks are cleared.
void MarkSubTab(const StorePanel::SubTabs& subTabs, const Own<SubTypeDataItem>& current) {
  for (const Own<SubTypeDataItem>& subTab : subTabs)
    subTab->isSelect = current && subTab->index == current->index;
}

// Of the top-up's tabs: the one of the timed packs shows only while there are some.
void DropEmptyPacks(StorePanel::SubTabs& subTabs) {
  std::erase_if(subTabs, [](const Own<SubTypeDataItem>& subTab) {
    if (subTab->index != StoreDataProvider::kPacks) return false;
    std::vector<Own<StoreMoney>> packs;
    StoreDataProvider::GetStorePayType3DataList(packs);
    return packs.empty();
  });
}

}  // namespace

void StorePanel::InitStoreData() {
  PATCHABLE(this);
  // changeBtnMark sets this once an auction has taken over the panel; opening a default tab now
  // would throw the player out of it.
  if (getAuctionInfo) return;
  if (mTabChosen) {  // the menu of its sub-tabs may have come only now
    // Only tabs up to the top-up are tried again, and only while no sub-tab is chosen, so a
    // repeated call does not reset a choice already made.
    if (!currentSubType && mCurrentTab_bigtype <= kTopUp) onClickTypeToogleHandler(mCurrentTab_bigtype);
    return;
  }
  if (GUIManager::Instance->HasView(UIPanelIDDefine::CommonBuyPanel))
    GUIManager::Instance->DestroyView(UIPanelIDDefine::CommonBuyPanel);
  bool hasTarget = bool(GetUIData(UIPanelIDDefine::StorePanel));
  Init_Storetype1_ItemSmart();
  if (hasTarget) {
    RaiseEvent("StoreParmToLuaEvent");
    // On false, OpenTarget has already opened the first shop, and its handler has dealt with the
    // bottom bar.
    if (!OpenTarget(StoreDataProvider::ViewDataStr)) return;
  } else {
    MarkTab(kFirstShop);
    OpenTab(kFirstShop);
  }
  IsShowStore_bottom();
}

void StorePanel::OpenTab(int tab) {
  mCurrentTab_bigtype = tab;
  StoreTypeIsShow(tab);
  onClickTypeToogleHandler(tab);
}

// False when the target names a sub-tab that the menu lacks; the first tab opens instead.
bool StorePanel::OpenTarget(const std::string& target) {
  PATCHABLE(this, target);
  if (target.empty()) return true;
  const std::vector<int> numbers = ParseNumbers<int>(target);
  if (numbers.size() == 1) {
    ChooseTabIfOpen(numbers[0]);
    OpenTab(mCurrentTab_bigtype);
  } else if (numbers.size() <= 3) {
    mCurrentTab_bigtype = numbers[0];
    StoreTypeIsShow(mCurrentTab_bigtype);
    if (numbers.size() == 3) CheckitemId = numbers[2];
    // Two numbers go straight on, as SelectSubTab itself returns false when the tab has no menu.
    const bool hasMenu = numbers.size() == 2 || StoreMoneyData::GetSubList(mCurrentTab_bigtype);
    if (!hasMenu || !SelectSubTab(numbers[1])) {
      OpenTab(kFirstShop);
      return false;
    }
  }
  MarkTab(mCurrentTab_bigtype);
  return true;
}

void StorePanel::ChooseTabIfOpen(int tab) {
  PATCHABLE(this, tab);
  mCurrentTab_bigtype = tab;
  // Only the top-up can be switched off here. OnStoreStateSwtich returns true when it is shut, and
  // then the first shop takes its place with a tip.
  if (tab != kTopUp || !OnStoreStateSwtich()) return;
  mCurrentTab_bigtype = kFirstShop;
  ShowTip(TextData::GetText("UI_Guild_Tips_040"));
}

void StorePanel::MarkTab(int tab) {
  PATCHABLE(this, tab);
  // Tabs count from 1 and the marks from 0, so tab 3 lights mTypeToggle_check[2] and turns the
  // others off.
  for (int i = 0; i < std::ssize(mTypeToggle_check); ++i) Activate(*mTypeToggle_check[i], i + 1 == tab);
}

void StorePanel::OnClickTypeToggle(SceneObject* go) {
  PATCHABLE(this, go);
  if (!go) return;
  const int tab = GameTools::IntParse(go->Name());
  onClickTypeToogleHandler(tab);
  // The handler returns early for a locked tab and leaves mCurrentTab_bigtype as it was, so a
  // refused tap does not count as the player's choice.
  mTabChosen |= mCurrentTab_bigtype == tab;
}

void StorePanel::onClickTypeToogleHandler(int type) {
  PATCHABLE(this, type);
  if (type == kAuction || type == kGuildAuction) {
    // A locked auction returns before any state changes, so the tab on show stays as it is.
    if (!UnLockData::GetFuncLockByID(kTradeFunction)) return;
    type == kAuction ? OnClickAuction_1() : OnClickAuction_2();
  } else if (type == kExchange) {
    CloseAuctions();
    if (!UnLockData::GetFuncLockByID(kTradeFunction))
      return ShowLevelTip("UI_Shop_17", FieldOr(UnLockData::GetUnLockItemDataByUnLockId(kExchangeFunction),
                                                &UnLockItemData::level));
  }

  startGiftTpye3Time = false;
  mCurrentTab_bigtype = type;
  mCurrentTab_type4 = StoreDataProvider::kProducts;
  mitemData = nullptr;  // the end of its sale would close the store
  if (type >= kFirstShop && type <= kExchange) CloseAuctions();
  if (type >= kFirstShop && type <= kLastShop) {
    ShowAllCurrencies();
    // Must be cleared before InitSubType_Item: updateSubType keeps a sub-tab that is already set,
    // and would ask for the goods of the previous tab instead of picking the first sub-tab of this
    // one.
    currentSubType = nullptr;
    InitSubType_Item();
    IsShowStore_bottom();
    StoreTypeIsShow(type);
  }
  if (type == kTopUp) ShowTopUpTab();
  if (type == kExchange) ShowExchangeTab();
  // The exchange lives in a panel of its own that would otherwise stay open over the shops. It is
  // hidden, not destroyed, so ShowExchangeTab can show it again.
  if (type >= kFirstShop && type <= kTopUp && GUIManager::Instance->HasView(UIPanelIDDefine::ShopPanel))
    GUIManager::Instance->HideView(UIPanelIDDefine::ShopPanel);
  MarkTab(mCurrentTab_bigtype);
}

void StorePanel::ShowTopUpTab() {
  PATCHABLE(this);
  StoreTypeIsShow(kTopUp);
  InitStoreItemSmart();
  TweenResume(&mStoreItemScrView->GetSceneObject());
  InitSubType_Item();
  SelectSubTab(StoreDataProvider::kProducts);
}

void StorePanel::ShowExchangeTab() {
  PATCHABLE(this);
  constexpr int kOpenedByStore = 2;
  HideSubTabButtons();
  StoreTypeIsShow(kExchange);
  if (GUIManager::Instance->HasView(UIPanelIDDefine::ShopPanel))
    return GUIManager::Instance->ShowView(UIPanelIDDefine::ShopPanel);
  OpenPanel(UIPanelIDDefine::ShopPanel, kOpenedByStore);
}

void StorePanel::CloseAuctions() {
  PATCHABLE(this);
  GUIManager::Instance->HideView(UIPanelIDDefine::AuctionPanel);
  GUIManager::Instance->DestroyView(UIPanelIDDefine::AuctionpmPanel);
}

void StorePanel::OnClickAuction_1() {
  PATCHABLE(this);
  RaiseEvent("GoToAuctionPanel");
}

void StorePanel::OnClickAuction_2() {
  PATCHABLE(this);
  OpenPanel(UIPanelIDDefine::AuctionpmPanel);
  GUIManager::Instance->HideView(UIPanelIDDefine::AuctionPanel);
}

// Returns true when the top-up is switched off, not when it is available, and hides its toggle in
// that case. It also greys the two auction toggles while trading is locked.
bool StorePanel::OnStoreStateSwtich() {
  PATCHABLE(this);
  for (int tab : {kAuction, kGuildAuction})
    GameTools::SetButtonGray(mTypeToggle.at(tab - 1).Get(), !UnLockData::GetFuncLockByID(kTradeFunction),
                             Value());
  if (UnLockData::GetFuncSwitchByID(kTopUpSwitch)) return false;
  Activate(*mTypeToggle.at(kTopUp - 1), false);
  return true;
}

void StorePanel::OnChangeStoreDataEvent(const Value& tab) {
  PATCHABLE(this, tab);
  SetStoreRed();
  int wanted = tab ? int(tab.AsInt()) : 0;
  // No value, 0 or the tab already open only refreshes the red dots; reopening the same tab would
  // lose the chosen sub-tab.
  if (wanted == 0 || wanted == mCurrentTab_bigtype) return;
  ChooseTabIfOpen(wanted);
  MarkTab(mCurrentTab_bigtype);
  onClickTypeToogleHandler(mCurrentTab_bigtype);
}

void StorePanel::changeBtnMark(const Value& auction) {
  PATCHABLE(this, auction);
  // 1 marks the auction and 2 the guild auction. Other values leave the marks alone, but still
  // keep InitStoreData from opening a tab.
  int64_t which = auction ? auction.AsInt() : 0;
  if (which == 1 || which == 2) MarkTab(which == 1 ? kAuction : kGuildAuction);
  getAuctionInfo = true;
}

void StorePanel::StoreTypeIsShow(int type) {
  PATCHABLE(this, type);
  // Types outside this range have no view here, so what is on show stays.
  if (type < kFirstShop || type > kExchange) return;
  Storetype1->SetActive(type <= kLastShop);
  Storetype4->SetActive(type == kTopUp);
  if (type == kTopUp) StoreItemViewTrue(StoreDataProvider::kProducts);
}

bool StorePanel::SelectSubTab(int index) {
  PATCHABLE(this, index);
  auto menus = StoreMoneyData::GetSubList(mCurrentTab_bigtype);
  // The index counts from 1: with a menu of four, 1 to 4 are accepted and 4 reads entry 3. A
  // refusal leaves currentSubType untouched.
  if (!menus || index < 1 || index > std::ssize(*menus)) return false;
  auto subTab = Make<SubTypeDataItem>();
  subTab->submenu = ShareOwnership(menus->at(index - 1));
  subTab->isSelect = true;
  subTab->type = mCurrentTab_bigtype;
  subTab->index = index;
  subTab->text = subTab->submenu->SubTypeDes;
  currentSubType = subTab;
  OnClickStoreSubTypeItemRenderer_game(ToValue(subTab));
  return true;
}

void StorePanel::OnClickStoreSubTypeItemRenderer_game(const Value& subTab) {
  PATCHABLE(this, subTab);
  Own<SubTypeDataItem> chosen = RowIn<SubTypeDataItem>(subTab);
  if (!chosen) return;
  if (GoodsSmartCount) GoodsSmartCount->setData({}, true);
  ShowAllCurrencies();
  SeeDotOf(*chosen);
  // Set before the list is rebuilt, so that updateSubType keeps this sub-tab, marks it and asks
  // for its goods.
  currentSubType = chosen;

  if (mCurrentTab_bigtype != kTopUp) {
    SetSmartContentZero();
    mitemData = nullptr;
    InitSubType_Item();
    return IsShowStore_bottom();
  }
  onBigTabSelectTabIndex(chosen->index);
  // A target can lead straight to a top-up sub-tab before the template was ever asked for. The
  // load is started here, and onLoaderComplete draws the buttons.
  if (!rendererLoaded) return InitSubType_Item();
  SubTabs subTabs = CurrentSubTabs();
  MarkSubTab(subTabs, currentSubType);
  HideSubTabButtons();
  DropEmptyPacks(subTabs);
  InitPreferSub(subTabs);
}

void StorePanel::SeeDotOf(const SubTypeDataItem& subTab) {
  PATCHABLE(this, subTab);
  if (subTab.type == kTopUp && subTab.index == StoreDataProvider::kPacks) {
    mBigType4Sub3Red = false;
    // The tab's dot goes out only if its other sub-tab has none: with mBigType4Sub2Red still true,
    // it stays lit after the packs are seen.
    Activate(*mBigTypeRed, mBigType4Sub2Red);
  } else if (subTab.type == kFirstShop && subTab.index == 4) {
    mBigType1Sub4Red = false;
    Activate(*mBigType1Red, mBigType1Sub3Red);
  } else {
    return;
  }
  StoreDataProvider::sendMessage_storeRed(subTab.type, subTab.index);
}

void StorePanel::InitSubType_Item() {
  PATCHABLE(this);
  // The flag turns true when the template is asked for, not when it arrives, so it is requested
  // only once.
  if (std::exchange(rendererLoaded, true)) return delayInitSubType_Item();
  LoadUITemplate(ResourcesDefine::mUIItemPath + "StoreSubTypeBtnItem",
                 mSubTabLoad.Newest(this, &StorePanel::onLoaderComplete));
}

void StorePanel::onLoaderComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto* button = dynamic_cast<SceneObject*>(o.Get());
  // A failed load or an object of another kind leaves rendererInst as it was, and no buttons are
  // drawn.
  if (!button) return;
  rendererInst = button;
  delayInitSubType_Item();
  IsShowStore_bottom();  // there was no sub-tab yet when the tab asked
}

void StorePanel::delayInitSubType_Item() {
  PATCHABLE(this);
  SubTabs subTabs = CurrentSubTabs();
  // Picks and marks the sub-tab before the buttons are drawn, since they take isSelect from these
  // items.
  updateSubType(subTabs);
  // The pool may hold more buttons than this tab needs: after a tab with four sub-tabs, one with
  // three would still show the fourth.
  HideSubTabButtons();
  if (mCurrentTab_bigtype == kTopUp) DropEmptyPacks(subTabs);
  InitPreferSub(subTabs);
}

void StorePanel::updateSubType(const SubTabs& subTabs) {
  PATCHABLE(this, subTabs);
  if (!currentSubType && subTabs.empty()) return;
  if (!currentSubType) currentSubType = subTabs.front();
  MarkSubTab(subTabs, currentSubType);
  SetSmartContentZero();
  StoreDataProvider::sendMessage_GetDataList(currentSubType->type, currentSubType->index, 0);
}

void StorePanel::frushSubBtn() {
  PATCHABLE(this);
  if (!rendererInst) return;
  SubTabs subTabs = CurrentSubTabs();
  HideSubTabButtons();
  MarkSubTab(subTabs, currentSubType);
  InitPreferSub(subTabs);
}

StorePanel::SubTabs StorePanel::CurrentSubTabs() const {
  PATCHABLE(this);
  SubTabs subTabs;
  StoreDataProvider::GetSubTypeDataList(mCurrentTab_bigtype, subTabs);
  return subTabs;
}

void StorePanel::HideSubTabButtons() {
  PATCHABLE(this);
  // Goes through a copy, so the loop holds even if hiding a button changes the pool.
  for (const Own<StoreSubTypeItemRenderer>& button : std::vector(sub_tab_type_pool))
    button->gameObject()->SetActive(false);
}

void StorePanel::InitPreferSub(const SubTabs& subTabs) {
  PATCHABLE(this, subTabs);
  // The loop ends at the first sub-tab known to be empty, so those after it get no button either.
  for (int place = 0; place < std::ssize(subTabs) && !IsKnownEmpty(*subTabs[place]); ++place) {
    // Buttons are reused by their place. A new one is copied from the template only when the pool
    // is too short, and is named from 1, so place 0 becomes "1".
    auto button = EntryAt(sub_tab_type_pool, place).value_or(nullptr);
    if (!button) {
      SceneObject& copy = *CopyUnder(&*rendererInst, *mStore_subTypeItemRect);
      copy.SetName(std::to_string(place + 1));
      button = sub_tab_type_pool.emplace_back(Make<StoreSubTypeItemRenderer>(copy));
    }
    auto info = Make<SubTypeItemInfo>();
    info->i = place;
    info->count = int(subTabs.size());
    info->mask = HasDotAt(place);
    button->gameObject()->SetActive(true);
    button->setData(subTabs[place], *info);
  }
}

bool StorePanel::IsKnownEmpty(const SubTypeDataItem& subTab) const {
  PATCHABLE(this, subTab);
  std::pair which{subTab.type, subTab.index};
  return (which == std::pair{1, 4} && mMainType1NotButton4) ||
         (which == std::pair{2, 4} && mMainType2NotButton4) ||
         (which == std::pair{3, 3} && mMainType3NotButton3);
}

bool StorePanel::HasDotAt(int place) const {
  PATCHABLE(this, place);
  // Places count from 0 and sub-tabs from 1: place 2 of the top-up is sub-tab 3 and follows
  // mBigType4Sub3Red.
  int subTab = place + 1;
  if (mCurrentTab_bigtype == kTopUp)
    return (subTab == 2 && mBigType4Sub2Red) || (subTab == 3 && mBigType4Sub3Red);
  return mCurrentTab_bigtype == kFirstShop &&
         ((subTab == 3 && mBigType1Sub3Red) || (subTab == 4 && mBigType1Sub4Red));
}

}  // namespace game
