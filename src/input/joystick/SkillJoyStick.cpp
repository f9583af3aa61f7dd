/*
 * Samples the drag after each frame while it is pressed, moves the thumb to match, and on release
 * reports the last sample, already limited to mRange.
 */
#include "input/joystick/SkillJoyStick.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "input/joystick/UGUIDragComponent.h"

namespace game {

void SkillJoyStick::OnFirstFrame() {
  PATCHABLE(this);
  mDragComponent = GetSceneObject().Get<UGUIDragComponent>();
  if (mDragComponent) mDragComponent->onDragUp = {this, &SkillJoyStick::OnDragUp};
}

void SkillJoyStick::OnAfterFrame() {
  PATCHABLE(this);
  if (!mDragComponent || !mDragComponent->Pressed) return;
  mVec = mDragComponent->LocalPosition;
  // Shortens the offset but keeps its direction: (150, 200) with a range of 100 becomes (60, 80).
  if (const float length = glm::length(mVec); length > mRange) mVec *= mRange / length;
  if (mThunb) mThunb->SetAnchoredPosition(mVec);
}

void SkillJoyStick::OnDragUp() {
  PATCHABLE(this);
  OnSkillJoyStickUp(mVec);
}

}  // namespace game
