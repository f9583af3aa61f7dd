#pragma once

#include <vector>

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace engine {

class CutsceneGroup;

// Something that happens during a stretch of a cutscene. However long a frame is, and whichever way the
// cutscene runs, each clip that it crosses begins, is shown at least once, and ends.
class CutsceneClip : public Component {
 public:
  float start = 0;
  float length = 0;

 protected:
  SceneObject* Actor() const;
  virtual void OnBegin(bool /*reverse*/) {}
  virtual void OnShow(float /*from*/, float /*to*/) {}  // in seconds since its start
  virtual void OnEnd() {}

 private:
  friend class CutsceneTrack;

  Ref<CutsceneGroup> mGroup;
  bool mWithin = false;
};

// The clips on its object.
class CutsceneTrack : public Component {
 public:
  READABLE CutsceneGroup* Group() const;  // while the cutscene is under way
  READABLE std::vector<CutsceneClip*> Clips() const;

 protected:
  virtual void OnEnter() {}

 private:
  friend class CutsceneGroup;

  void Enter(CutsceneGroup& group);
  void Advance(float from, float to);
  void Leave();

  Ref<CutsceneGroup> mGroup;
  std::vector<Ref<CutsceneClip>> mClips;  // by their starts
};

// A track of AnimateClips.
class AnimatorTrack : public CutsceneTrack {
 public:
  // Called before a track first plays its clips, whose animations can still be exchanged.
  static inline Delegate<void(AnimatorTrack& track)> onPrepare;

 private:
  void OnEnter() override { onPrepare(*this); }
};

}  // namespace engine
