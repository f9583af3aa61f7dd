/*
 * Adds mOffset to the rectangle's x when the aspect is at least 2.1: 2400 by 1080 (2.22) shifts,
 * 1920 by 1080 (1.78) doesn't.
 */
#include "ui/widgets/screen/S_Offset.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/widgets/screen/ScreenShape.h"

namespace game {

void S_Offset::OnFirstFrame() {
  constexpr float kVeryWide = 2.1f;
  mRect = GetSceneObject().Get<RectTransform>();
  if (mRect && ScreenShape().Aspect() >= kVeryWide)
    mRect->SetAnchoredPosition(mRect->AnchoredPosition() + Vector2(mOffset, 0));
}

}  // namespace game
