#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/cutscene/CutsceneTrack.h"

namespace engine {

// Poses the actor by an animation, and calls its events while the cutscene runs forward.
class AnimateClip : public CutsceneClip {
 public:
  Own<AnimationClip> animation;

 private:
  void OnShow(float from, float to) override;
};

// Keeps an object active while it lasts: a shot's camera, an effect, a line of text.
class ActivateClip : public CutsceneClip {
 public:
  Ref<SceneObject> object;  // absent: the actor

 private:
  void OnBegin(bool) override { Activate(true); }
  void OnEnd() override { Activate(false); }
  void Activate(bool active) const;
};

}  // namespace engine
