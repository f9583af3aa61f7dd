#pragma once

#include "ui/panels/Widgets.h"

namespace engine {
class Canvas;
class RectTransform;
class Text;
}  // namespace engine

namespace game {

class PlayerSnatchItem;

// Marks a jump point on the screen while the role can jump there, and asks for the jump when it is tapped.
class JumpPointerRenderer : public Component {
 public:
  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;
  void SetCanvasAndRoot(RectTransform* root, Canvas* canvas);
  void SetData(const Own<PlayerSnatchItem>& point);
  void Destory();  // forgets its widgets

  bool InCamera() const;
  bool IsBehindCollision();
  bool IsInRange() const;
  bool IsTakePhoto() const;
  float GetDistance() const;  // from the role
  void OnJumpToPoint(SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void FollowPoint();

  HIDDEN Widgets mWidgets;
  Ref<RectTransform> WIDGET(mArrow, "Arrow");
  Ref<Text> WIDGET(mDistanceText, "Text");
  Ref<RectTransform> WIDGET(mSelfTransform, "");
  Ref<RectTransform> mRoot;
  Ref<Canvas> mCanvas;
  Own<PlayerSnatchItem> mItem;
  int mLastDistance = 0;
  Vector3 mTempCheckPoint{0};
  float mOffsetY = 3;  // how far above the point the role must be able to see
};

// The nearest first.
class JumpDistSort : public Object {
 public:
  int Compare(JumpPointerRenderer& x, JumpPointerRenderer& y) const;
};

}  // namespace game
