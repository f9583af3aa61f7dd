#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class Image;
class PointerEvent;
class RectTransform;
}  // namespace engine

namespace game {

class PicturePuzzleMain;

// A piece of a jigsaw puzzle. Its place is its middle, from the board's upper left corner. It begins locked.
class ImageClipOper : public Component, public DragHandler, public PressHandler {
 public:
  void Freeze(float alpha);
  void LockImage();
  void UnLockImage();
  void RealAlpha();
  void GameOver();

  void OnCreated() override;
  void OnPointerDown(PointerEvent& eventData) override;
  void OnBeginDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void SetAlpha(float alpha);

  Ref<PicturePuzzleMain> m_PictruePuzzleMain;
  std::string m_SelfName;
  Ref<RectTransform> m_SelfRect, mParentRect;
  Ref<Image> m_ImageComp;
  bool m_InDrag = false;
  Vector2 m_ScreenOffset{0};  // from the piece to the finger
  Vector2 mPressPosition{0};
};

}  // namespace game
