/*
 * Ties the button of one sub-tab to the row it shows: setData takes the row together with its
 * display info, and getData gives the row back. The widgets come in two looks, under "Checkmark"
 * and under "Imabg", each with a caption of its own.
 */
#pragma once

#include "features/store/StoreRows.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// The button of a sub-tab. A tap on one that isn't selected raises "StoreSubTypeItemRenderer_gameClick".
class StoreSubTypeItemRenderer : public Object {
 public:
  StoreSubTypeItemRenderer() = default;
  explicit StoreSubTypeItemRenderer(SceneObject& button);

  Ref<SceneObject> mObj;
  READABLE Ref<SceneObject> gameObject() const;

  void setData(const Own<SubTypeDataItem>& tab, const SubTypeItemInfo& info);
  Own<SubTypeDataItem> getData() const;
  void destroy();
  void OnNoCheckMark(SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Widgets mWidgets;
  Ref<Image> WIDGET(Checkmark, "Checkmark");
  // Both captions are objects called "Label", so the parent in the path is what tells them apart.
  Ref<Text> WIDGET(Label, "Imabg/Label");
  Ref<Text> WIDGET(Label_2, "Checkmark/Label");
  Ref<Image> WIDGET(NoCheckMark, "Imabg");
  Ref<Image> WIDGET(Red, "Red");
  bool selected = false;
  Own<SubTypeDataItem> data;
};

}  // namespace game
