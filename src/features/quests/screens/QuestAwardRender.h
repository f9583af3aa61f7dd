#pragma once

#include "app/events/Subscriptions.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Image;
class RectTransform;
class Text;
}  // namespace engine

namespace game {

class QuestAwardItem;
class UGUIImageLoader;
class UGUISpriteName;

// An award in the quest log, shown in a copy of "IconItem". A tap tells more of the item.
class QuestAwardRender : public Object {
 public:
  explicit QuestAwardRender(Transform& trans);

  void SetData(const Own<QuestAwardItem>& item);
  void SetSelfActive(bool status);
  void Destroy();

 private:
  OPEN_TO_SCRIPTS;

  void SelfImageClickEvent(SceneObject* go);

  Widgets mWidgets;
  Ref<RectTransform> WIDGET(mSelf, "");
  Ref<Image> WIDGET(mSelfImg, "");
  Ref<UGUISpriteName> WIDGET(mDynSprite, "quality");
  Ref<Text> WIDGET(mNumText, "Num");
  Ref<UGUIImageLoader> WIDGET(mImgLoader, "Icon");
  Ref<Image> WIDGET(mBind, "Band");
  Ref<Image> WIDGET(mClipImg, "Partner");
  Own<QuestAwardItem> mItemData;
  Subscriptions mSubscriptions;
};

}  // namespace game
