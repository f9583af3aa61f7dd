#pragma once

#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class Image;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class UGUIImageLoader;
class UGUISpriteName;

// The icon of a reward, which opens the item's description.
class DropRenderer : public SmartCustomGridItem {
 public:
  DropRenderer() = default;
  DropRenderer(SceneObject* cell, SceneObject* grid);

  void setData(const Value& _data) override;  // a NinJaRenderItem, or an id
  Value getData() override;
  void destroy() override;
  SceneObject* getObject() const;

  Ref<Transform> WIDGET(DoubleObj, "DoubleObj");
  Ref<UGUISpriteName> WIDGET(dynSprite, "quality");
  Ref<Image> WIDGET(icon, "Image");
  Ref<Transform> WIDGET(mTran, "");
  Ref<Image> WIDGET(quality, "quality");
  Ref<UGUIImageLoader> WIDGET(sprloader, "Image");
  int64_t data = 0;
  Value mdata;

 private:
  OPEN_TO_SCRIPTS;

  void OnClickIcon(SceneObject* go);
};

}  // namespace game
