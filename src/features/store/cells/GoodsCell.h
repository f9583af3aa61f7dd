#pragma once

#include "features/store/StoreRows.h"
#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class Image;
class RectTransform;
class Text;
}  // namespace engine

namespace game {

class ItemDataItem;
class UGUIImageLoader;
class UGUISpriteName;

// Shows goods with their price, discount and limit, and ignores any other data. Its template is the look
// "GoodsCell".
class GoodsCell : public SmartCustomGridItem {
 public:
  GoodsCell() = default;
  GoodsCell(SceneObject* cell, SceneObject* grid);

  void setData(const Value& value) override;
  Value getData() override;
  void destroy() override;
  void select(bool selected) override;

  void OnClickButton(SceneObject* go);
  void OnClickItemPic(SceneObject* go);

  HIDDEN static constexpr int kGiftQuality = 5;
  // One that shows already is shown once more, unless `onlyHidden`.
  HIDDEN static void OpenItemInfo(int64_t itemId, bool onlyHidden = false);

 protected:
  OPEN_TO_SCRIPTS;

  virtual void ShowDiscount(bool discounted);

  double addItemIndex = 0;  // each slide-in takes longer than the one before
  Ref<RectTransform> WIDGET(mFrame, "Frame");
  Ref<UGUISpriteName> WIDGET(mItemBG, "Frame/Head");
  Ref<UGUIImageLoader> WIDGET(mItemPic, "Frame/Head/Icon");
  Ref<RectTransform> WIDGET(mBindIma, "Frame/Head/band");
  Ref<RectTransform> WIDGET(tianshu, "Frame/Head/tianshu", Widgets::kOptional);  // how long the item lasts
  Ref<Text> WIDGET(tianshuText, "Frame/Head/tianshu/Text", Widgets::kOptional);
  Ref<Text> WIDGET(mItemName, "Frame/Info/Text");
  Ref<UGUISpriteName> WIDGET(mcaptialPic, "Frame/Info/money");
  Ref<Text> WIDGET(mcaptialNum, "Frame/Info/money/num");
  Ref<UGUISpriteName> WIDGET(mOrcaptialPic, "Frame/Info/ormoney");  // the price without the discount
  Ref<Text> WIDGET(mOrcaptialNum, "Frame/Info/ormoney/num");
  Ref<Image> WIDGET(mdiscountIma, "Frame/State/bg");
  Ref<Text> WIDGET(mDisCount, "Frame/State/Text");
  Ref<RectTransform> WIDGET(mBg1, "Frame/State/bg1");  // the limit
  Ref<Text> WIDGET(mBg1Tex, "Frame/State/bg1/Text1");
  Ref<Image> WIDGET(mButton, "Frame/buyBtn");
  Ref<Image> WIDGET(mCheckbg, "Frame/checkBG");
  Ref<Image> WIDGET(SPpic, "Frame/SPpic");  // sold out
  Ref<UGUISpriteName> mBigBg;               // for scripts
  Own<StoreGoodsItemData> data;

 private:
  void ShowPrices();
  ItemDataItem* ShowItem();
  void ShowDuration(ItemDataItem* item);
};

// The store's own, which moves the price aside for the one without the discount.
class StoreGoodsItemRender : public GoodsCell {
 public:
  StoreGoodsItemRender() = default;
  StoreGoodsItemRender(SceneObject* cell, SceneObject* grid);

 protected:
  OPEN_TO_SCRIPTS;

  void ShowDiscount(bool discounted) override;
};

}  // namespace game
