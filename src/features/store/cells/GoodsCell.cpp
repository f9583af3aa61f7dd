/*
 * Fills one grid cell from a row of goods and turns its clicks into events or an item panel. The
 * constructor finds the widgets, starts the slide-in and sets the click handlers. setData then
 * keeps the row and draws limit, prices, item, discount and duration from it. The click handlers
 * read that kept row, so they do nothing until a valid one has arrived. The store's variant
 * overrides only the discount step, to move the price.
 */
#include "features/store/cells/GoodsCell.h"

#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/items/ItemData.h"
#include "features/store/StoreDataProvider.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/tweens/TweenManager.h"
#include "units/shared/Surroundings.h"

namespace game {

GoodsCell::GoodsCell(SceneObject* cell, SceneObject* grid) : SmartCustomGridItem(cell, grid) {
  constexpr Vector3 kSlidesFrom{0, -600, 0};
  FindWidgets();
  // The frame is put below its place before the tween starts, so that it has a way to slide up to
  // 0.
  mFrame->SetLocalPosition(kSlidesFrom);
  TweenManager::Instance->DoLocalMove(*mFrame, 0, 0, float(0.2 + 0.1 * addItemIndex++), Callback());
  SetClick(*mButton, {this, &GoodsCell::OnClickButton});
  SetClick(*mItemPic, {this, &GoodsCell::OnClickItemPic});
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void GoodsCell::setData(const Value& value) {
  PATCHABLE(this, value);
  Own<StoreGoodsItemData> goods = RowIn<StoreGoodsItemData>(value);
  // Other data leaves both the kept row and the display as they were.
  if (!goods) return;
  data = goods;
  Activate(*mBg1, data->HasLimit());
  if (data->HasLimit())
    mBg1Tex->SetContent(TextData::GetText(data->limitType != 0 ? "UI_Store_036" : "UI_Store_033"));
  ShowPrices();
  Activate(*mBindIma, data->bindState == 1);
  const Ref<ItemDataItem> item = ShowItem();
  // A discount of 100 means the full price is paid, so only 1 to 99 get the mark.
  ShowDiscount(data->discount >= 1 && data->discount <= 99);
  Activate(*SPpic, data->isSoldOut);
  // The template may lack this widget. For a gift the item is null, which ShowDuration takes as
  // having no duration.
  if (tianshu) ShowDuration(item.Get());
}

void GoodsCell::ShowPrices() {
  PATCHABLE(this);
  mcaptialNum->SetContent(GameTools::FormatMoney(data->PriceOf(1), false, -1));
  // The full price is written even without a discount; ShowDiscount decides whether it can be
  // seen.
  mOrcaptialNum->SetContent(std::to_string(data->price_num));
  std::string currency = StoreDataProvider::GetCapitalSpriteNameByCostType(data->capitalType);
  mcaptialPic->SetSpriteName(currency);
  mOrcaptialPic->SetSpriteName(currency);
}

// Gives the row of an item; a gift or an equipment has none.
ItemDataItem* GoodsCell::ShowItem() {
  PATCHABLE(this);
  if (data->IsGiftType) {
    ShowPictureOrNone(*mItemPic, data->giftIcon);
    mItemBG->SetSpriteIndex(kGiftQuality - 1);  // after a name alone, the index from before would be ignored
    mItemBG->SetSpriteName("Common_ItemFrame_" + CopyDataProvider::quality_level_to_s(kGiftQuality));
    mItemName->SetContent(data->giftName);
    return nullptr;
  }
  mItemName->SetContent(TextData::GetCharacterByLua(std::to_string(data->itemId)));
  int quality = 0;
  Nullable<std::string> icon;
  CopyDataProvider::GetConfigItem(data->itemId, quality, icon);
  // Qualities count from 1 and sprites from 0, so quality 3 takes index 2.
  mItemBG->SetSpriteIndex(quality - 1);
  ShowPictureOrNone(*mItemPic, icon);
  return ItemData::GetItem(data->itemId);
}

void GoodsCell::ShowDiscount(bool discounted) {
  PATCHABLE(this, discounted);
  Activate(*mDisCount, discounted);
  Activate(*mdiscountIma, discounted);
  // The full price's number lies below this picture in the template, so it is shown and hidden
  // with it.
  Activate(*mOrcaptialPic, discounted);
  if (discounted) mDisCount->SetContent(StoreDataProvider::GetStrDiscount(data->discount));
}

void GoodsCell::ShowDuration(ItemDataItem* item) {
  PATCHABLE(this, item);
  bool timed = item && item->ScriptName == "UI_Item_026";
  Activate(*tianshu, timed);
  if (!timed) return;
  // The value is taken as hours and divided without remainder: "72" shows 3 days, "36" shows 1,
  // and less than 24 shows 0. An empty value gets a text of its own.
  std::string hours = item->EffectValue2();
  tianshuText->SetContent(hours.empty() ? TextData::GetText("UI_Item_202")
                                        : std::to_string(GameTools::IntParse(hours) / 24) +
                                              TextData::GetText("UI_Item_201"));
}

Value GoodsCell::getData() {
  PATCHABLE(this);
  return ToValue(data);
}

void GoodsCell::destroy() {
  PATCHABLE(this);
  SmartCustomGridItem::destroy();
  mFrame = nullptr;
  addItemIndex = 0;
  // The handlers point to this cell, so they are taken off before it goes. A cell made by the
  // default constructor has looked up no widgets, hence the checks.
  if (mButton) SetClick(*mButton, nullptr);
  if (mItemPic) SetClick(*mItemPic, nullptr);
}

void GoodsCell::select(bool selected) {
  PATCHABLE(this, selected);
  SmartCustomGridItem::select(selected);
}

void GoodsCell::OnClickButton(SceneObject* go) {
  PATCHABLE(this, go);
  if (data) RaiseEvent("StoreGoodsItemRender_gameC", ToValue(data));
}

void GoodsCell::OnClickItemPic(SceneObject* go) {
  PATCHABLE(this, go);
  if (!data) return;
  select(true);
  // A gift is not a single item that the item panel could show, so its row goes out as an event
  // instead.
  if (data->IsGiftType) return RaiseEvent("StoreGiftClickEvent", ToValue(data));
  OpenItemInfo(data->itemId, true);
}

void GoodsCell::OpenItemInfo(int64_t itemId, bool onlyHidden) {
  constexpr uint16_t kPanel = UIPanelIDDefine::ItemInfoPanel;
  GUIManager& panels = *GUIManager::Instance;
  // The ID is handed over before the panel is opened or shown, so that it is there when the panel
  // needs it. With `onlyHidden`, a panel that is already visible gets the new ID but no further
  // ShowView.
  IView::SetUIData(kPanel, itemId);
  if (!panels.HasView(kPanel)) return OpenPanel(kPanel);
  if (!onlyHidden || !panels.InShow(kPanel)) panels.ShowView(kPanel);
}

StoreGoodsItemRender::StoreGoodsItemRender(SceneObject* cell, SceneObject* grid) : GoodsCell(cell, grid) {
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void StoreGoodsItemRender::ShowDiscount(bool discounted) {
  PATCHABLE(this, discounted);
  constexpr Vector2 kAlone{40, -48}, kBesideFullPrice{96, -48};
  GoodsCell::ShowDiscount(discounted);
  // The position is set in both cases, because the same cell may have shown goods of the other
  // kind before.
  RectOf(mcaptialPic->GetSceneObject()).SetAnchoredPosition(discounted ? kBesideFullPrice : kAlone);
}

}  // namespace game
