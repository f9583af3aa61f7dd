/*
 * Fills the three views of the top-up tab: products, gifts and timed packs. onBigTabSelectTabIndex
 * shows one of them and fills it; products and gifts go through grids that ask for a row by index,
 * while packs are handed to their list as a whole. A grid's empty cells are made once, before its
 * first reset, and its callbacks then read the matching table, so the table and the grid's range
 * must change together. TickPacks runs the packs' countdown and reopens their view when one ends.
 */
#include "features/store/panel/StorePanel.h"

#include "engine/tween/TweenAnimation.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "features/store/StoreDataProvider.h"
#include "features/store/StoreMoneyData.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/lists/slots/CustomGrid.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/tweens/TweenManager.h"

namespace game {

namespace {

void SetGridRange(SmartGridEx& grid, size_t count) {
  grid.minIndex = 0;
  // This is the count itself, not the last row's index: six rows give 6, while the rows end at 5.
  // FillSlot ignores the index that has no row.
  grid.maxIndex = int(count);
}

void MakeEmptySlots(CustomGrid& slots, size_t count) {
  // One empty record is shared by all the cells. FillSlot makes a new record for each row, so
  // filling one cell does not change the others.
  auto empty = Make<CustomGridData>();
  for (size_t i = 0; i < count; ++i) slots.AddGridItem(empty);
  slots.GenerateGridView();
}

template <class Row>
void FillSlot(CustomGrid& slots, const std::vector<Own<Row>>& rows, int wrapIndex, int realIndex) {
  // The cast turns a negative index into a huge number, so this one check refuses both -1 and an
  // index past the end.
  if (size_t(realIndex) >= rows.size()) return;
  auto record = Make<CustomGridData>();
  record->Name = std::to_string(rows[realIndex]->ID);
  record->AppendData = ToValue(rows[realIndex]);
  slots.UpdataGridItem(wrapIndex, realIndex, record);
}

Own<StoreMoneyItemLua> PackOf(const StoreMoney& goods) {
  auto pack = Make<StoreMoneyItemLua>();
  pack->ID = goods.ID;
  pack->capital_bigpic = goods.capital_bigpic;
  pack->money_num = goods.money_num;
  pack->itemStr = goods.ItemList1;
  // The goods keep their times in milliseconds, while TickPacks compares with the server's
  // seconds: 90000 becomes 90. A Deadline of 0 stays 0 and means that the pack has no end.
  pack->Deadline = goods.Deadline / 1000;
  pack->BeginTime = goods.BeginTime / 1000;
  pack->LimitType = goods.LimitType;
  pack->LimitNum = goods.LimitNum;
  pack->GiftName = goods.GiftName;
  pack->ProductID = goods.ProductID;
  return pack;
}

}  // namespace

void StorePanel::onPayTypeMessage(VarList& args) {
  PATCHABLE(this, args);
  constexpr int kGoodsDocument = 1;
  if (args.GetInt(2) != kGoodsDocument) return;
  StoreMoneyData::LoaderStoreTab4Data(args.GetString(3));
  // The table is emptied first because the provider's rows are added to a list passed in; the
  // grid's range is then set anew, as the number of rows may differ.
  mRecharge_table.clear();
  StoreDataProvider::GetStoreItemDataList(mRecharge_table);
  ResetStoreItemSmartItem();
}

// A number that is none of the three views is stored, but changes nothing on screen.
void StorePanel::onBigTabSelectTabIndex(const Value& view) {
  PATCHABLE(this, view);
  mCurrentTab_type4 = int(view.AsInt());
  switch (mCurrentTab_type4) {
    case StoreDataProvider::kProducts:
      // The cells must exist before the reset below. Later calls return at once, so only the first
      // one reads the rows here.
      InitStoreItemSmart();
      StoreItemViewTrue(mCurrentTab_type4);
      ResetStoreItemSmartItem();
      TweenResume(&mStoreItemScrView->GetSceneObject());
      startGiftTpye3Time = false;
      break;
    case StoreDataProvider::kGifts:
      StoreItemViewTrue(mCurrentTab_type4);
      InitStoreGiftItemSmart();
      ResetStoreGiftItemSmartItem();
      startGiftTpye3Time = false;
      break;
    case StoreDataProvider::kPacks:
      StoreItemViewTrue(mCurrentTab_type4);
      ShowPacks();
      // Only the packs have a countdown, so the other two views turn this flag off.
      startGiftTpye3Time = true;
      break;
  }
}

void StorePanel::StoreItemViewTrue(int view) {
  PATCHABLE(this, view);
  if (view < StoreDataProvider::kProducts || view > StoreDataProvider::kPacks) return;
  Activate(*mStoreItemScrView, view == StoreDataProvider::kProducts);
  Activate(*mStoreGiftItemScrView, view == StoreDataProvider::kGifts);
  mStoreItemTab->SetActive(view == StoreDataProvider::kPacks);
}

void StorePanel::InitStoreItemSmart() {
  PATCHABLE(this);
  constexpr size_t kProductCells = 10;
  // The flag is set on the first call, so a return to this view does not add another ten cells.
  if (std::exchange(IsInitStoreItemSmart, true)) return;
  mRecharge_table.clear();
  StoreDataProvider::GetStoreItemDataList(mRecharge_table);
  SetGridRange(*mStoreItemSmart, mRecharge_table.size());
  MakeEmptySlots(*mStoreItemCustom, kProductCells);
}

void StorePanel::ResetStoreItemSmartItem() {
  PATCHABLE(this);
  // The range comes before the scroll to the top, so that the grid starts again with the present
  // number of rows.
  SetGridRange(*mStoreItemSmart, mRecharge_table.size());
  ResetStoreItemSmart();
}

void StorePanel::ResetStoreItemSmart() {
  PATCHABLE(this);
  ScrollToTop(*mStoreItemScrView, *mStoreItemRect, *mStoreItemSmart);
}

void StorePanel::InitStoreGiftItemSmart() {
  PATCHABLE(this);
  if (std::exchange(IsInitStoreGiftItemSmart, true)) return;
  mRechargeGift_table.clear();
  StoreDataProvider::GetStoreGiftItemDataList(mRechargeGift_table);
  SetGridRange(*mStoreGiftItemSmart, mRechargeGift_table.size());
  // One cell more than there are rows, to match SetGridRange, whose top index is also one past the
  // last row.
  MakeEmptySlots(*mStoreGiftItemCustom, mRechargeGift_table.size() + 1);
}

void StorePanel::ResetStoreGiftItemSmartItem() {
  PATCHABLE(this);
  SetGridRange(*mStoreGiftItemSmart, mRechargeGift_table.size());
  ScrollToTop(*mStoreGiftItemScrView, *mStoreGiftItemRect, *mStoreGiftItemSmart);
}

void StorePanel::onStoreItemInitItem(SceneObject* item, int wrapIndex, int realIndex) {
  PATCHABLE(this, item, wrapIndex, realIndex);
  FillSlot(*mStoreItemCustom, mRecharge_table, wrapIndex, realIndex);
}

void StorePanel::onStoreGiftItemInitItem(SceneObject* item, int wrapIndex, int realIndex) {
  PATCHABLE(this, item, wrapIndex, realIndex);
  FillSlot(*mStoreGiftItemCustom, mRechargeGift_table, wrapIndex, realIndex);
}

// The cells' scripts take their taps; these are here for patches.
void StorePanel::onClickStoreItemGrid(CustomGridItem* item) {
  PATCHABLE(this, item);
}

void StorePanel::onClickStoreGiftItemGrid(CustomGridItem* item) {
  PATCHABLE(this, item);
}

void StorePanel::ShowPacks() {
  PATCHABLE(this);
  // The list and its cells are made on the first visit only. TickPacks goes through
  // allStorePayItem, so collecting the cells again would tick each of them twice.
  if (!PayTab3SmartCount) {
    PayTab3SmartCount =
        SmartGridUtil::create<StorePayTab3Render>(*mStoreItemTab3View, kGridCells, TemplateAt(kPackCell));
    PayTab3SmartCount->setData({}, false);
    for (auto* cell : PayTab3SmartCount->getRenderers<StorePayTab3Render>())
      allStorePayItem.push_back(ShareOwnership(cell));
  }
  std::vector<Own<StoreMoney>> onSale;
  StoreDataProvider::GetStorePayType3DataList(onSale);
  std::vector<Own<StoreMoneyItemLua>> packs;
  for (const Own<StoreMoney>& goods : onSale) packs.push_back(PackOf(*goods));
  // The last pack may have ended while its sub-tab was on show, so the row of buttons is drawn
  // again. The list is still set below, to clear the old cells.
  if (packs.empty()) delayInitSubType_Item();  // which drops their sub-tab
  PayTab3SmartCount->setData(packs, true);
}

void StorePanel::TickPacks() {
  PATCHABLE(this);
  constexpr int kLimitFromTick = 7, kTimeAgainAtTick = 13;
  ++secIndex;
  int64_t now = TimeSyncManager::Instance->ServerNowSecond();
  for (const Own<StorePayTab3Render>& cell : std::vector(allStorePayItem)) {
    if (!cell->data) continue;
    // With a Deadline of 100, second 99 still counts down, 100 changes nothing and 101 ends the
    // pack. A Deadline of 0 meets neither condition, so such a pack is left alone.
    if (cell->data->Deadline > now) {
      const bool showsTime = secIndex < kLimitFromTick;
      if (secIndex >= kTimeAgainAtTick) secIndex = 1;
      cell->changeTime(showsTime ? StorePayTab3Render::kShowTime : StorePayTab3Render::kShowLimit);
    } else if (cell->data->Deadline > 0 && cell->data->Deadline < now) {
      // Must come before the view is reopened: that may give this cell a new pack, which clearing
      // it afterwards would wipe out.
      cell->data = nullptr;  // it may get no other pack, and this one ends only once
      onBigTabSelectTabIndex(StoreDataProvider::kPacks);
    }
  }
}

void StorePanel::OnChangeChargeEvent(const Value& obj) {
  PATCHABLE(this, obj);
  if (GUIManager::Instance->HasView(UIPanelIDDefine::ReconnectionWaitPanel))
    GUIManager::Instance->DestroyView(UIPanelIDDefine::ReconnectionWaitPanel);
}

void StorePanel::TweenResume(SceneObject* go) {
  PATCHABLE(this, go);
  if (!go) return;
  // Despite the name, the tweens play from their start again and do not go on from where they
  // stopped.
  for (TweenAnimation* tween : TweenManager::GetTweenAnimations(go)) tween->Restart();
}

}  // namespace game
