/*
 * Steps through SpriteFrames by adding up frame times in OnFrame while IsPlaying is set. Play,
 * PlayReverse, Pause and Resume only change the flags and keep the place in mCurFrame, while Stop
 * and Rewind go back to frame 0.
 */
#include "ui/widgets/images/UGUISpriteAnimation.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"

namespace game {

int UGUISpriteAnimation::FrameCount() const {
  PATCHABLE(this);
  return int(SpriteFrames.size());
}

void UGUISpriteAnimation::Play() {
  PATCHABLE(this);
  IsPlaying = Foward = true;
  SetSprite(mCurFrame);
}

void UGUISpriteAnimation::PlayReverse() {
  PATCHABLE(this);
  IsPlaying = true;
  Foward = false;
}

void UGUISpriteAnimation::Pause() {
  PATCHABLE(this);
  IsPlaying = false;
}
void UGUISpriteAnimation::Resume() {
  PATCHABLE(this);
  IsPlaying = true;
}

void UGUISpriteAnimation::Stop() {
  PATCHABLE(this);
  mCurFrame = 0;
  if (Image* image = FindImage()) image->SetSprite(nullptr);
  // Cleared before the delegate is called, so that the delegate can start the animation again.
  IsPlaying = false;
  VoidOverDelegate();
}

void UGUISpriteAnimation::Rewind() {
  PATCHABLE(this);
  mCurFrame = 0;
  SetSprite(mCurFrame);
  Play();
}

void UGUISpriteAnimation::OnFirstFrame() {
  PATCHABLE(this);
  if (AutoPlay) return Play();
  IsPlaying = false;
}

void UGUISpriteAnimation::OnFrame() {
  PATCHABLE(this);
  if (!IsPlaying || SpriteFrames.empty()) return;
  mDelta += float(Time::Delta());
  // With an FPS of 5 a step needs more than 0.2 seconds, and a long frame still moves on by one
  // sprite only.
  if (mDelta <= 1 / FPS) return;
  mDelta = 0;
  mCurFrame += Foward ? 1 : -1;
  if (mCurFrame >= FrameCount()) {
    if (!Loop) return Stop();
    mCurFrame = 0;
  } else if (mCurFrame < 0) {
    if (!Loop) {
      // mCurFrame stays at -1, which SetSprite ignores, so the first sprite remains visible.
      IsPlaying = false;
      return;
    }
    mCurFrame = FrameCount() - 1;
  }
  SetSprite(mCurFrame);
}

Image* UGUISpriteAnimation::FindImage() {
  if (!ImageSource) ImageSource = GetSceneObject().Get<Image>();
  return ImageSource.Get();
}

void UGUISpriteAnimation::SetSprite(int index) {
  PATCHABLE(this, index);
  if (!FindImage() || index < 0 || index >= FrameCount()) return;
  ImageSource->SetSprite(SpriteFrames[index]);
  ImageSource->SetNativeSize();
}

}  // namespace game
