#pragma once

#include "features/dungeons/chapters/ChapterRows.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Image;
class RectTransform;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class RewardItem;
class UGUIImageLoader;

inline constexpr float kCardDelay = 0.04f;  // seconds between two cards that slide in

// A chapter's card in the copy panel: its stars, its chests, its lock and its reward.
class CopyZhangJieItemRender : public Object {
  HIDDEN Widgets mWidgets;

 public:
  CopyZhangJieItemRender(Transform& root, int SortOrder);

  void setData(const Own<OneKindItem>& data);
  Own<OneKindItem> getData() const;
  Ref<RectTransform> getRect() const;
  void SlideIn(int i, int count);  // as the i-th of the row, from 1
  void effectSort(int orderNum);
  void destroy();
  std::vector<Own<CopyRewardItem>> ParseItem(const RewardItem* reward) const;
  void setAwardData(SceneObject& iconObject, const CopyRewardItem* entry);

  Ref<UGUIImageLoader> WIDGET(bg, "bg1");
  Ref<Text> WIDGET(name, "name");
  Ref<RectTransform> WIDGET(baox, "baox");
  Ref<RectTransform> WIDGET(baoxiang1, "baox/baoxiang1");
  Ref<RectTransform> WIDGET(baoxiang2, "baox/baoxiang2");
  Ref<RectTransform> WIDGET(baoxiang3, "baox/baoxiang3");
  Ref<RectTransform> WIDGET(baoxiang33, "baox/baoxiang33");  // all three are taken
  Ref<Text> WIDGET(xingNum1, "xingNum1");
  Ref<Text> WIDGET(xingNum2, "xingNum2");
  Ref<RectTransform> WIDGET(wanC, "wanC");
  Ref<RectTransform> WIDGET(lockIma, "lockIma");
  Ref<Text> WIDGET(lockDecs, "lockIma/decs");
  Ref<Text> WIDGET(baoxDecs, "decs1");
  Ref<Image> WIDGET(baoxDecsBg, "Image");
  Ref<Text> WIDGET(canGetItemTex, "decs1/canGetItem");
  Ref<RectTransform> WIDGET(canGetItemObj, "decs1/canGetItem/IconItem");
  Ref<RectTransform> WIDGET(red, "red");
  int mBaoXinagIndex = 0;  // the chest that a tap takes, from 1
  Ref<RectTransform> WIDGET(mRectTransform, "");
  Own<OneKindItem> mItemData;
  Ref<SceneObject> mBaoxEffect;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN std::array<Ref<RectTransform>, 4> ChestIcons() const;
  void OnGlowLoaded(const Own<Object>& o, int sortOrder);
  void OnClickChapter(SceneObject* go);
  void OnClickChest(SceneObject* go);
  void ShowChests();
  void ShowLock();
};

}  // namespace game
