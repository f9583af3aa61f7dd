#pragma once

#include "app/events/Callbacks.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/Component.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Shows sprites one after the other on the image beside it, each at its own size.
class UGUISpriteAnimation : public Component {
 public:
  float FPS = 5;  // at most: the rest of a frame's time is dropped
  std::vector<Own<Sprite>> SpriteFrames;
  bool IsPlaying = false;
  bool Foward = true;
  bool AutoPlay = false;
  bool Loop = false;
  VoidDelegate VoidOverDelegate;  // when it stops; running backwards it only pauses at the end

  READABLE int FrameCount() const;
  void Play();  // on from the frame where it is
  void PlayReverse();
  void Pause();
  void Resume();
  void Stop();  // shows nothing
  void Rewind();

  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  void SetSprite(int index);
  HIDDEN Image* FindImage();

  Ref<Image> ImageSource;
  int mCurFrame = 0;
  float mDelta = 0;
};

}  // namespace game
