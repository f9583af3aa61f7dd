#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "ui/lists/cells/CSCellRenderer.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class CustomGridData;
class ItemDataItem;
class UGUIImageCD;
class UGUIImageLoader;
class UGUISpriteName;
class ViewItem;

// Draws a slot of the bag. An item that the catalogue lacks keeps the frame and the icon of the one before.
class PackageItemRender : public CSCellRenderer, public ClickHandler {
 public:
  HIDDEN PackageItemRender();
  ~PackageItemRender() override;

  void InitComponents() override;
  void init();
  void onsetdata(const CustomGridData& itemData);
  void SetItemData();
  // These do nothing: what a tap does is the CustomGridItem's beside it.
  void OnPointerClick(PointerEvent& eventData) override;
  GameObjectDelegate OnClickItemBtn(SceneObject* game);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowEmpty();
  HIDDEN void ShowFrame(const std::string& sprite);
  HIDDEN void ShowDays(const ItemDataItem& item);

  Ref<UGUISpriteName> WIDGET(mIconDiImg, "GridDi");
  Ref<Text> WIDGET(mCountTex, "Grid/Count");
  Ref<Image> WIDGET(mBindImg, "Grid/Bind");
  Ref<UGUIImageLoader> WIDGET(mIconImg, "Grid");
  Ref<Image> WIDGET(mTypeImg, "Grid/Type");    // a part or a fragment
  Ref<UGUIImageCD> WIDGET(mCDImg, "Grid/CD");  // the scripts drive this and the next
  Ref<Image> WIDGET(mRedImg, "Grid/Red");
  Ref<Image> WIDGET(mValidImg, "Grid/Valid");  // it lasts for a time
  Ref<Text> WIDGET(tianshuText, "Grid/tianshuText", Widgets::kOptional);
  Ref<Image> WIDGET(mLockImg, "lock");
  tsl::ordered_map<std::string, int> imageDic;  // the frames' indices
  int data_index = 0;                           // counts from 1
  Own<ViewItem> mData;
};

}  // namespace game
