#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace engine {

class CutsceneGroup;

// A sequence along a time axis, played in game time. Its groups are on the objects below it, each group's
// tracks on the objects below that, and a track's clips on the track's object.
class Cutscene : public Component {
 public:
  // Called right after the end callback of any cutscene.
  static inline Delegate<void()> onAnyStopped;

  float length = 10;
  float speed = 1;

  // From the beginning; while it is under way it just turns forward. `onEnd` runs at the end and at a Stop.
  void Play(Delegate<void()> onEnd = {});
  void PlayReverse();  // from where it is, or else from the end
  void Pause();
  void Resume();
  void Stop();

  READABLE bool IsUnderWay() const { return mUnderWay; }  // also while it is paused
  READABLE bool IsPaused() const { return mPaused; }
  READABLE float PlayTime() const { return mTime; }

  // False when it has no group of that name.
  bool SetGroupActor(std::string_view group, SceneObject* actor);

  HIDDEN void OnAfterFrame() override;

 private:
  void Begin(float time);
  void MoveTo(float time);

  bool mUnderWay = false, mPaused = false, mReverse = false;
  float mTime = 0;
  Delegate<void()> mOnEnd;
  std::vector<Ref<CutsceneGroup>> mGroups;  // those that it has entered
};

}  // namespace engine
