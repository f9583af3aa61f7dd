/*
 * Declares a card that is a plain object over a scene object and not a grid item, so its owner
 * places it with SetVector and fills it with setData.
 */
#pragma once

#include "features/dungeons/daily/NinjaDelegaRows.h"
#include "ui/panels/Widgets.h"

namespace engine {
class RectTransform;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class UGUIImageLoader;

// A card in the strip of the activities for one.
class OnePeopleActivityItemRender : public Object {
  // Declared ahead of the widget fields, so it is constructed before them.
  HIDDEN Widgets mWidgets;

 public:
  OnePeopleActivityItemRender() = default;
  OnePeopleActivityItemRender(SceneObject& card, int ind);  // it slides in

  void setData(const Value& _data);
  Own<NinjaDelegaDataItem> getData() const;
  SceneObject* getObject() const;
  void SetVector(float position_x);

  Ref<Transform> WIDGET(mTran, "");
  // Null before setData and after data of another kind.
  Own<NinjaDelegaDataItem> mdata;
  // Shows the activity's big picture and takes the tap.
  Ref<UGUIImageLoader> WIDGET(Close, "Frame/Close");
  Ref<Text> WIDGET(mText, "Frame/Text");
  Ref<Text> WIDGET(decs, "Frame/decs");
  Ref<Text> WIDGET(activeTx, "Frame/activeTex");
  Ref<UGUIImageLoader> WIDGET(capital, "Frame/capital");
  Ref<UGUIImageLoader> WIDGET(nameIcon, "Frame/nameIcon");
  Ref<RectTransform> WIDGET(frame, "Frame");
  float AddItemIndex = 0;

 private:
  OPEN_TO_SCRIPTS;

  void OnClickPicture(SceneObject* go);
};

}  // namespace game
