/*
 * Takes the goods list from a server reply, keeps it whole in mStoreType1_table, and feeds the
 * grid with the part that matches the chosen currency. UpdatedataList ties this together: it
 * settles the selected goods in mitemData, feeds the grid through FeedGoods and repaints the
 * detail pane. Two drop-downs narrow the list: the currency one filters the goods already held,
 * while the type one requests a new list from the server.
 */
#include "features/store/panel/StorePanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/store/StoreDataProvider.h"
#include "features/store/StoreMoneyData.h"
#include "features/store/cells/GoodsCell.h"
#include "features/store/cells/StoreTextGridRenderer.h"
#include "features/store/panel/GoodsList.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/panels/PanelSteps.h"

namespace game {

namespace {

// These are compared with capitalType, except kAnyCurrency, which switches the filter off.
constexpr int kAnyCurrency = 0, kSilverCurrency = 1, kBoundCurrency = 2, kGoldCurrency = 3;

// Exactly one of the two arrows is visible at a time, matching the state of the list.
void ShowDropDown(bool shown, SceneObject& list, Image& closedArrow, Image& openArrow) {
  list.SetActive(shown);
  Activate(closedArrow, !shown);
  Activate(openArrow, shown);
}

}  // namespace

void StorePanel::onReciveStoreList(VarList& args) {
  PATCHABLE(this, args);
  constexpr int kChooseOpeningTab = 3;
  int command = args.GetInt(2);
  if (command == kChooseOpeningTab) return InitStoreData();
  if (command != StoreDataProvider::SHOP_SRV_SUB_CUSTOM_TYPE_GOODS) return;

  GoodsList list = GoodsList::Read(args);
  // A reply can arrive after the player has moved to another tab, so it counts as shown only if
  // main tab and sub-tab both still match.
  const bool isShown = currentSubType && currentSubType->type == list.tab &&
                       currentSubType->index == list.subTab && mCurrentTab_bigtype == list.tab;
  if (!list.goods.empty()) {
    // Goods for a tab that isn't open are dropped.
    if (!isShown) return;
    mStoreType1_table = std::move(list.goods);
    return UpdatedataList();
  }
  // An empty reply for one of these sub-tabs is remembered even if that tab isn't open. The |=
  // keeps a flag set when later replies concern other tabs.
  mMainType1NotButton4 |= list.tab == 1 && list.subTab == 4;
  mMainType2NotButton4 |= list.tab == 2 && list.subTab == 4;
  mMainType3NotButton3 |= list.tab == 3 && list.subTab == 3;
  if (!isShown) {
    if (mCurrentTab_bigtype == list.tab) frushSubBtn();
    return;
  }
  // The open tab has no goods, so the grid is emptied. It is created first if needed, since this
  // reply may be the first one.
  mStoreType1_table.clear();
  Init_Storetype1_ItemSmart();
  GoodsSmartCount->setData({}, true);
}

// Creates the grid once; further calls return at once, so callers can use it freely before feeding
// data.
void StorePanel::Init_Storetype1_ItemSmart() {
  PATCHABLE(this);
  if (GoodsSmartCount) return;
  GoodsSmartCount =
      SmartGridUtil::create<StoreGoodsItemRender>(*mStore_type1ItemSmart, kGridCells, TemplateAt(kGoodsCell));
  GoodsSmartCount->setData({}, false);
}

// Runs for a new list and for a click on goods. Without a selection it takes the first goods, or
// the item asked for by CheckitemId if the list has it. With a selection it marks that one again
// in the current list.
void StorePanel::UpdatedataList() {
  PATCHABLE(this);
  Init_Storetype1_ItemSmart();
  buyNum = 1;
  const bool chooses = !mitemData && !mStoreType1_table.empty(), preselects = chooses && CheckitemId != 0;
  if (chooses) mitemData = mStoreType1_table.front();
  if (preselects) {
    // The search itself moves mitemData to the match. If there is none, mitemData is still the
    // first goods, which is then marked, and check becomes 1.
    std::optional<int> place = SelectGoodsWith(&StoreGoodsItemData::itemId, CheckitemId);
    if (!place) SelectGoodsWith(&StoreGoodsItemData::itemId, mitemData->itemId);
    check = place.value_or(1);
  } else if (mitemData) {
    // Finds the selected goods in the new list by goodsId, so mitemData takes the fresh entry. If
    // it is no longer listed, the old one stays selected.
    SelectGoodsWith(&StoreGoodsItemData::goodsId, mitemData->goodsId);
  }
  FeedGoods(currMoneyType);
  if (preselects) {
    // Scrolling waits for a timer, after the grid has been given its goods. CheckitemId is cleared
    // so that later lists don't jump to the item again.
    TimerManager::Instance->AddOnceTimer("Wait2.2", kShortWait, {this, &StorePanel::WaitGoToItem});
    CheckitemId = 0;
  }
  SetRight_ItemInfo();
}

// Marks all that match. The last of them becomes the selected goods, and its place from 1 is the result.
std::optional<int> StorePanel::SelectGoodsWith(int64_t StoreGoodsItemData::*field, int64_t id) {
  std::optional<int> place;
  for (int i = 0; i < std::ssize(mStoreType1_table); ++i) {
    StoreGoodsItemData& goods = *mStoreType1_table[i];
    // Assigned for each entry, so marks from an earlier selection are removed in the same pass.
    goods.isSelect = goods.*field == id;
    if (goods.isSelect) place = i + 1;
  }
  // Without a match mitemData is left alone, which the fallback in UpdatedataList relies on. The
  // place counts from 1, hence the - 1.
  if (place) mitemData = mStoreType1_table[*place - 1];
  return place;
}

void StorePanel::FeedGoods(int currency) {
  PATCHABLE(this, currency);
  // Filters a copy, so that switching to another currency can start from the full list again.
  std::vector<Own<StoreGoodsItemData>> shown = mStoreType1_table;
  if (currency != kAnyCurrency)
    std::erase_if(shown, [&](auto& goods) { return goods->capitalType != currency; });
  GoodsSmartCount->setData(shown, true);
}

void StorePanel::WaitGoToItem(const ValueList& args) {
  PATCHABLE(this, args);
  // Stops a scroll still in motion before the jump to the chosen place.
  mStore_type1ItemScrView->StopMovement();
  mStore_type1ItemSmart->ScrollTo(check);
  Activate(*mStore_type1ItemScrView, true);
}

void StorePanel::SetSmartContentZero() {
  PATCHABLE(this);
  ScrollToTop(*mStore_type1ItemScrView, *mStore_type1ItemRect, *mStore_type1ItemSmart);
}

void StorePanel::OnClick_GoodsItemRender_CallBack(const Value& goods) {
  PATCHABLE(this, goods);
  mRightConentObj->SetActive(true);
  // Set before UpdatedataList, which therefore keeps this choice instead of taking the first
  // goods, and puts the count back to 1.
  mitemData = RowIn<StoreGoodsItemData>(goods);
  UpdatedataList();
}

// Applies new purchase records to the selected goods only: bought count, sold-out marks in the
// list, the chosen count, the pane and the grid.
void StorePanel::changeLimitNum(const std::string& recordName) {
  PATCHABLE(this, recordName);
  std::vector<Own<ShopLimitRecItem>> purchases;
  StoreDataProvider::GetPurchaseDataList(purchases, recordName);
  if (!mitemData) return;
  for (ShopLimitRecItem* purchase : AllWhere(purchases, &ShopLimitRecItem::goodsId, mitemData->goodsId)) {
    mitemData->alreadyBuyNum = purchase->alreadBuyNum;
    mStore_ItemPur->SetContent(fmt::format("{}/{}", mitemData->alreadyBuyNum, mitemData->stopBuy_num));
    bool soldOut = mitemData->HasLimit() && mitemData->Remaining() == 0;
    if (soldOut)
      for (auto* goods : AllWhere(mStoreType1_table, &StoreGoodsItemData::goodsId, mitemData->goodsId))
        goods->isSoldOut = true;
    // With 3 remaining, a count of 5 becomes 3. With none remaining it stops at 1 rather than 0.
    if (mitemData->HasLimit()) buyNum = std::min(buyNum, std::max(mitemData->Remaining(), 1));
    SetRight_ItemText();
    // SetRight_ItemText greys the button by mitemData->isSoldOut, so this sets it again from the
    // amount just calculated.
    GameTools::SetButtonGray(mStore_ItemBuy.Get(), soldOut, Value());
    // Feeds the grid again so it receives the new sold-out marks, keeping the chosen currency.
    FeedGoods(currMoneyType);
  }
}

// Needs currentSubType to be set; callers check that first. Only the first entry is examined: if
// its MinTypeDes is empty, the sub-tab counts as having no filters.
bool StorePanel::HasFilters() const {
  PATCHABLE(this);
  if (!currentSubType->submenu) return false;
  auto sorts = StoreMoneyData::GetRdList(*currentSubType->submenu, currentSubType->index);
  return sorts && !sorts->empty() && !FieldOr(sorts->front(), &PayType::MinTypeDes).empty();
}

void StorePanel::IsShowStore_bottom() {
  PATCHABLE(this);
  if (!currentSubType) return;
  BottomScrollViewResert();
  Store_textScroll_textLabel->SetContent(TextData::GetText("UI_Store_015"));
  Store_textScrollObj->SetActive(false);
  SubTabs filters;
  if (HasFilters())
    StoreDataProvider::GetMinTypeDataList(*currentSubType->submenu, currentSubType->index, filters);
  // A single filter offers no choice, so the bar appears from two upwards.
  Store_bottom->SetActive(filters.size() > 1);
}

void StorePanel::BottomScrollViewResert() {
  PATCHABLE(this);
  ScrollToTop(*Ref(Store_textScrollObj->Get<ScrollRect>()), RectOf(mTextScroSmart->GetSceneObject()),
              *mTextScroSmart);
}

void StorePanel::onClickStore_textScroll_ShowIma(SceneObject* go) {
  PATCHABLE(this, go);
  // The first click opens the list whatever its visibility, because its cells don't exist yet.
  // After that each click toggles it.
  bool shown = !isCreattext_Item || !Store_textScrollObj->IsSelfActive();
  ShowDropDown(shown, *Store_textScrollObj, *Store_textScroll_ShowIma, *Store_textScroll_ShowImaDown);
  if (shown) isCreattext_Item ? SetData_text_Item() : Init_text_ItemSmart();
}

void StorePanel::onClick_bottomCloseBG(SceneObject* go) {
  PATCHABLE(this, go);
  onClickStore_textScroll_ShowIma(go);
}

void StorePanel::Init_text_ItemSmart() {
  PATCHABLE(this);
  constexpr int kFilterCells = 4;
  isCreattext_Item = true;
  if (!TextSmartCount) {
    TextSmartCount =
        SmartGridUtil::create<StoreTextGridRenderer>(*mTextScroSmart, kFilterCells, TemplateAt(kFilterCell));
    TextSmartCount->setData({}, false);
  }
  SetData_text_Item();
}

// Checks for filters again on each opening, since the current sub-tab may have none; in that case
// both the list and the bar are hidden.
void StorePanel::SetData_text_Item() {
  PATCHABLE(this);
  if (!currentSubType) return;
  bool hasFilters = HasFilters();
  Store_textScrollObj->SetActive(hasFilters);
  Store_bottom->SetActive(hasFilters);
  if (!hasFilters) return;
  BottomScrollViewResert();
  mTextdata_table.clear();
  StoreDataProvider::GetMinTypeDataList(*currentSubType->submenu, currentSubType->index, mTextdata_table);
  TextSmartCount->setData(mTextdata_table, true);
}

// Picks a type filter. The goods aren't filtered here: the chosen index goes to the server, and
// the reply comes back through onReciveStoreList.
void StorePanel::OnClick_text_CallBack(const Value& filter) {
  PATCHABLE(this, filter);
  Own<SubTypeDataItem> chosen = RowIn<SubTypeDataItem>(filter);
  if (!currentSubType || !chosen) return;
  SetSmartContentZero();
  Store_textScroll_textLabel->SetContent(TextData::GetText(chosen->text));
  // Clearing the selection lets UpdatedataList choose the first goods of the filtered list.
  mitemData = nullptr;
  StoreDataProvider::sendMessage_GetDataList(currentSubType->type, currentSubType->index, chosen->index);
  // The list is open when one of its entries is clicked, so the toggle closes it.
  onClickStore_textScroll_ShowIma(nullptr);
}

void StorePanel::setListNewData(int index) {
  PATCHABLE(this, index);
  SetSmartContentZero();
  // An index outside 0 to 3 only scrolls to the top and leaves the goods as they are.
  if (index >= kAnyCurrency && index <= kGoldCurrency) FeedGoods(index);
}

// Works on the goods already held, without a request. Storing the currency first means that later
// feeds from UpdatedataList and changeLimitNum use the same filter.
void StorePanel::FilterByCurrency(int currency, const std::string& key) {
  PATCHABLE(this, currency, key);
  currMoneyType = currency;
  setListNewData(currency);
  Money_textScroll_textLabel->SetContent(TextData::GetText(key));
  onClick_MoneyCloseBG(nullptr);
}

// Resets only the stored currency and the label; the grid changes at the next feed.
void StorePanel::ShowAllCurrencies() {
  currMoneyType = kAnyCurrency;
  Money_textScroll_textLabel->SetContent(TextData::GetText("UI_Item_002"));
}

void StorePanel::onClick_SetAuData(SceneObject* go) {
  PATCHABLE(this, go);
  FilterByCurrency(kGoldCurrency, "UI_Store_004");
}

void StorePanel::onClick_SetAgData(SceneObject* go) {
  PATCHABLE(this, go);
  FilterByCurrency(kSilverCurrency, "UI_Store_006");
}

void StorePanel::onClick_SetPaperData(SceneObject* go) {
  PATCHABLE(this, go);
  FilterByCurrency(kBoundCurrency, "UI_Store_005");
}

void StorePanel::onClick_SetAllData(SceneObject* go) {
  PATCHABLE(this, go);
  FilterByCurrency(kAnyCurrency, "UI_Item_002");
}

void StorePanel::ShowCurrencyList(bool shown) {
  PATCHABLE(this, shown);
  ShowDropDown(shown, *Money_textScrollObj, *Money_textScroll_ShowIma, *Money_textScroll_ShowImaDown);
}

void StorePanel::onClick_MoneyCloseBG(SceneObject* go) {
  PATCHABLE(this, go);
  ShowCurrencyList(false);
}

void StorePanel::onClickMoney_textScroll_ShowIma(SceneObject* go) {
  PATCHABLE(this, go);
  ShowCurrencyList(!Money_textScrollObj->IsSelfActive());
}

}  // namespace game
