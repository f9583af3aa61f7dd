#pragma once

#include "engine/scene/Component.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Camera;
class Canvas;
class RectTransform;
class Text;
}  // namespace engine

namespace game {

class IUnitObject;
class UGUISpriteName;

// Shows where a bell is and how far: over it, or at the screen's edge with an arrow.
class DirectRenderer : public Component {
 public:
  static constexpr float kNear = 6;  // a bell in view needs no marker within this

  READABLE bool InShowList() const;  // the panel has chosen it
  void SetInShowList(bool value);

  void SetCanvasAndRoot(RectTransform& root, Canvas& canvas);
  void SetData(IUnitObject* targetObject);
  IUnitObject* GetObject() const;
  bool InCamera() const;
  bool IsBehindCollision() const;
  float GetDistance() const;  // from the role
  void Destory();

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Place(const Camera& camera);

  Widgets mWidgets;
  Ref<RectTransform> WIDGET(mArrow, "Arrow");
  Ref<Text> WIDGET(mDistanceText, "Text");
  Ref<UGUISpriteName> WIDGET(mName, "lingdang_1");
  Ref<RectTransform> WIDGET(mSelfTransform, "");
  Ref<RectTransform> mRoot;
  Ref<Canvas> mCanvas;
  Ref<IUnitObject> mUnit;
  bool mHide = false, mInShowList = false;
};

// First the bells behind scenery, then those out of view from near to far, then the rest.
class DistSort : public Object {
 public:
  HIDDEN static std::pair<int, float> RankOf(const DirectRenderer& marker);
  int Compare(const DirectRenderer& x, const DirectRenderer& y) const;
};

}  // namespace game
