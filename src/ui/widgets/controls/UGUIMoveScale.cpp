#include "ui/widgets/controls/UGUIMoveScale.h"

#include "engine/input/Pointer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"

namespace game {

void UGUIMoveScale::OnCreated() {
  PATCHABLE(this);
  rect = &GetSceneObject().GetOrAdd<RectTransform>();
}

void UGUIMoveScale::OnFrame() {
  PATCHABLE(this);
  constexpr float kPanSpeed = 0.03f, kPixelsPerScale = 100, kLeastScale = 1, kMostScale = 3;
  const std::vector<Touch>& fingers = Pointer::Touches();
  if (fingers.empty()) return;
  if (fingers[0].phase == TouchPhase::Moved || fingers[0].phase == TouchPhase::Stationary) {
    Vector3 step(fingers[0].delta * float(Time::Delta()) * kPanSpeed, 0);
    rect->SetPosition(rect->Position() + rect->Rotation() * step);
  }
  if (fingers.size() < 2) return;

  if (fingers[1].phase == TouchPhase::Began) {
    isTwoTouch = true;
    lastDistance = glm::distance(fingers[0].position, fingers[1].position);
  }
  if (isTwoTouch) {
    firstTouch = fingers[0].position;
    secondTouch = fingers[1].position;
    twoTouchDistance = glm::distance(firstTouch, secondTouch);
    Vector2 scale = Vector2(rect->LocalScale()) + (twoTouchDistance - lastDistance) / kPixelsPerScale;
    rect->SetLocalScale({glm::clamp(scale, kLeastScale, kMostScale), 1});
    lastDistance = twoTouchDistance;
  }
  if (fingers[1].phase == TouchPhase::Ended) {
    isTwoTouch = false;
    firstTouch = secondTouch = Vector2(0);
  }
}

}  // namespace game
