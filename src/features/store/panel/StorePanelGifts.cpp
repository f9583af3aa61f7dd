/*
 * Shows what a gift or a paid pack contains, in a window with one row per item. The click handlers
 * turn the itemStr of the goods into a list and pass it to InitLookItemData, which loads the
 * window on first use and reuses it afterwards. Both ways end in InitLoaderPerfComplete, which
 * lays out the rows from DataTabel and keeps them in PreferTable for the next list.
 */
#include "features/store/panel/StorePanel.h"

#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/store/cells/GoodsCell.h"
#include "features/store/panel/GoodsList.h"
#include "resources/ResourcesDefine.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

// Gifts open the contents window, while other goods open the info of the single item.
void StorePanel::onClick_checkInfo(SceneObject* go) {
  PATCHABLE(this, go);
  if (!mitemData) return;
  if (mitemData->IsGiftType) return InitLookItemData(ReadGiftItems(mitemData->itemStr));
  GoodsCell::OpenItemInfo(mitemData->itemId);
}

void StorePanel::OnStoreGiftClickEvent(const Value& goods) {
  PATCHABLE(this, goods);
  Own<StoreGoodsItemData> gift = RowIn<StoreGoodsItemData>(goods);
  // Goods that can't be read, aren't a gift or have an empty itemStr open nothing.
  if (gift && gift->IsGiftType && !gift->itemStr.empty()) InitLookItemData(ReadGiftItems(gift->itemStr));
}

void StorePanel::OnStorePayGiftClickEvent(const Value& pack) {
  PATCHABLE(this, pack);
  Own<StoreMoneyItemLua> gift = RowIn<StoreMoneyItemLua>(pack);
  if (gift && !gift->itemStr.empty()) InitLookItemData(ReadGiftItems(gift->itemStr));
}

void StorePanel::InitLookItemData(const std::vector<Own<ItemListData>>& items) {
  PATCHABLE(this, items);
  // Stored before the load starts, because the load callback doesn't receive the list and the rows
  // are filled from this field.
  DataTabel = items;
  if (mLookItemObj) return InitLoaderPerfComplete();
  LoadUITemplate(ResourcesDefine::mUIItemPath + "StorelookItem",
                 mGiftWindowLoad.Newest(this, &StorePanel::onLoaderLookItemComplete));
}

void StorePanel::onLoaderLookItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* window = CopyUnder(o.Get(), mCCObj->GetTransform());
  if (!window) return;
  mLookItemObj = window;
  window->SetName("GiftItems");
  RectOf(*window).SetAnchoredPosition({0, 0});
  mLookItemContent = Widgets::At<RectTransform>(&window->GetTransform(), "ItemView/Viewport/Content");
  // This row serves as the template from which InitLoaderPerfComplete copies the others.
  mLookItem = Widgets::At<RectTransform>(mLookItemContent.Get(), "Item");
  mLookCloseBtn = Widgets::At<Image>(&window->GetTransform(), "close");
  SetClick(*mLookCloseBtn, {this, &StorePanel::onClickmLookCloseBtn});
  InitLoaderPerfComplete();
}

void StorePanel::InitLoaderPerfComplete() {
  PATCHABLE(this);
  constexpr float kRowStep = 100, kContentWidth = 300, kContentPerRow = 110;
  mLookItemObj->SetActive(true);
  // Hides and unhooks all rows of the previous list first. If that had five items and the new one
  // has two, rows three to five simply stay hidden.
  for (const Ref<SceneObject>& row : std::vector(PreferTable)) {
    row->SetActive(false);
    SetClick(*Widgets::At<UGUIImageLoader>(&row->GetTransform(), "IconDi/Icon"), nullptr);
  }
  for (size_t i = 0; i < DataTabel.size(); ++i) {
    // The pool only grows: a row is copied when the list is longer than any before it, and
    // otherwise an existing one is refilled.
    if (i >= PreferTable.size()) {
      PreferTable.push_back(CopyUnder(&mLookItem->GetSceneObject(), *mLookItemContent));
      PreferTable.back()->SetName(fmt::format("Item{}", i + 1));
    }
    SceneObject& row = *PreferTable.at(i);
    const Own<ItemListData> item = DataTabel[i];
    row.SetActive(true);
    // Rows go downwards from 100, so the first three stand at 100, 0 and -100.
    RectOf(row).SetAnchoredPosition({0, kRowStep - kRowStep * float(i)});
    row.GetTransform().SetLocalScale(Vector3(1));
    FillGiftRow(row, *item);
  }
  // The height allows 110 per row, 10 more than the step between rows: three items give 330.
  mLookItemContent->SetSizeDelta({kContentWidth, kContentPerRow * float(DataTabel.size())});
}

void StorePanel::onClickmLookCloseBtn(SceneObject* go) {
  PATCHABLE(this, go);
  // Only hides the window, so its rows remain for the next opening.
  Activate(mLookItemObj, false);
}

// GetConfigItem writes quality and picture through its reference arguments, so it has to run
// before the frame and icon are set.
void StorePanel::FillGiftRow(SceneObject& row, const ItemListData& item) {
  PATCHABLE(this, row, item);
  int quality = 0;
  Nullable<std::string> picture;
  CopyDataProvider::GetConfigItem(item.itemId, quality, picture);
  Transform* root = &row.GetTransform();
  Widgets::At<UGUISpriteName>(root, "IconDi")
      ->SetSpriteName("Common_ItemFrame_" + CopyDataProvider::quality_level_to_s(quality));
  Ref<UGUIImageLoader> icon = Widgets::At<UGUIImageLoader>(root, "IconDi/Icon");
  ShowPictureOrNone(*icon, picture);
  Widgets::At<Text>(root, "name")->SetContent(TextData::GetCharacterText(std::to_string(item.itemId)));
  Widgets::At<Text>(root, "IconDi/num")->SetContent(std::to_string(item.itemNum));
  Widgets::At<SceneObject>(root, "IconDi/bang")->SetActive(item.bindState == 1);
  // The lambda copies the id because item is only a reference, and the click comes long after this
  // call has returned.
  SetClick(*icon, [id = item.itemId](SceneObject*) { GoodsCell::OpenItemInfo(id); });
}

}  // namespace game
