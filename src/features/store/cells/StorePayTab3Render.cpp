/*
 * Shows a pack sold for money and starts its payment. setData keeps the pack, chooses whether its
 * time or its limit shows first, and works out canBuy from the role's purchase records. A click on
 * the button relies on that stored answer and doesn't count again, so new purchases take effect
 * with the next setData. In between, changeTime renews the countdown and swaps the two texts.
 */
#include "features/store/cells/StorePayTab3Render.h"

#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/store/ShopDefine.h"
#include "features/store/StoreDataProvider.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "units/shared/Surroundings.h"

namespace game {

// A unit appears once the whole time reaches it, so zeros after the largest unit stay. 90000
// seconds give 1 day, 1 hour and 0 minutes; 65 give 1 minute and 5 seconds.
std::string SaleTimeText(int64_t seconds) {
  constexpr int64_t kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
  std::string text = TextData::GetText("UI_Guild_146");
  if (seconds >= kDay) text += TextWith("UI_CantSellTime_02", {seconds / kDay});
  if (seconds >= kHour) text += TextWith("UI_CantSellTime_03", {seconds % kDay / kHour});
  if (seconds >= kMinute) text += TextWith("UI_CantSellTime_04", {seconds % kHour / kMinute});
  if (seconds < kDay) text += TextWith("UI_CantSellTime_05", {seconds % kMinute});
  return text;
}

StorePayTab3Render::StorePayTab3Render(SceneObject* cell, SceneObject* grid)
    : SmartCustomGridItem(cell, grid), mObj(cell) {
  FindWidgets();
  SetClick(*buyBtn, {this, &StorePayTab3Render::OnClickbuyBtn});
  SetClick(*Icon, {this, &StorePayTab3Render::OnClickIcon});
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

Ref<SceneObject> StorePayTab3Render::GetGameObject() const {
  PATCHABLE(this);
  return mObj;
}

void StorePayTab3Render::setData(const Value& value) {
  PATCHABLE(this, value);
  Own<StoreMoneyItemLua> pack = RowIn<StoreMoneyItemLua>(value);
  if (!pack) return;
  data = pack;
  buyBtnText->SetContent(ShopDefine::GetProductSymbolPriceByProduct(data->ProductID));
  giftName->SetContent(data->GiftName);
  // A pack without an end has Deadline 0 and is not timed. The countdown's text is written by
  // changeTime; here it is only made visible.
  bool timed = data->Deadline >= TimeSyncManager::Instance->ServerNowSecond();
  bool limited = data->LimitNum >= 1;
  Activate(*time, timed);
  Activate(*LimitTex, limited && !timed);
  // This has to be reset first, since ShowLimit runs only for limited packs and a reused cell
  // would otherwise keep the last pack's refusal.
  canBuy = true;
  if (limited) ShowLimit();
  GameTools::SetButtonGray(buyBtn.Get(), !canBuy, Value());
}

void StorePayTab3Render::ShowLimit() {
  PATCHABLE(this);
  std::vector<Own<ShopLimitRecItem>> purchases;
  StoreDataProvider::GetPayTypePurchaseDataList(purchases);
  // If several records name the pack, the last one counts; without a record, 0 were bought.
  int64_t bought =
      FieldOr(LastWhere(purchases, &ShopLimitRecItem::goodsId, data->ID), &ShopLimitRecItem::alreadBuyNum);
  // With a limit of 5 and 2 bought, the text gets 3 and 5. Other limit types leave the text alone,
  // but the limit still applies to them.
  if (data->LimitType == 0 || data->LimitType == 1)
    LimitTex->SetContent(TextWith(data->LimitType == 0 ? "UI_Store_026" : "UI_Store_027",
                                  {data->LimitNum - bought, data->LimitNum}));
  canBuy = bought < data->LimitNum;
}

Value StorePayTab3Render::getData() {
  PATCHABLE(this);
  return ToValue(data);
}

void StorePayTab3Render::destroy() {
  PATCHABLE(this);
  SmartCustomGridItem::destroy();
}

void StorePayTab3Render::changeTime(int type) {
  PATCHABLE(this, type);
  if (!data) return;
  const int64_t now = TimeSyncManager::Instance->ServerNowSecond();
  // Packs whose sale has ended or has no end stop here, so their texts stay as they are. At the
  // very second of the deadline, the countdown still shows 0.
  if (data->Deadline < now) return;
  time->SetContent(SaleTimeText(data->Deadline - now));
  // Any other type only renews the countdown.
  if (type != kShowTime && type != kShowLimit) return;
  Activate(*time, type == kShowTime);
  if (type == kShowTime || data->LimitNum > 0) Activate(*LimitTex, type == kShowLimit);
}

void StorePayTab3Render::OnClickbuyBtn(SceneObject* go) {
  PATCHABLE(this, go);
  if (canBuy && data) return StoreDataProvider::sendMessage_recharge(data->ID, data->ProductID);
  // The tip also answers a click on a cell that has no pack yet.
  ShowTip(TextData::GetText("UI_DisCountStore_001"));
}

void StorePayTab3Render::OnClickIcon(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("StorePayGiftClickEvent", ToValue(data));
}

}  // namespace game
