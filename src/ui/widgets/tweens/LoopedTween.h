#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// The base of the components that tween something of their own object from `from` to `to`, in legs.
class LoopedTween : public Component {
 public:
  enum class LoopType { Once, Loop, PingPong };

  LoopType looptype = LoopType::Once;
  Ease easeType = Ease::Linear;
  float duration = 1;  // of a leg, in seconds
  bool f = true;       // the last leg went towards `to`

  void OnCreated() override;

 protected:
  OPEN_TO_SCRIPTS;

  enum class HIDDEN Leg { None, FromStart, Back, Forth };

  HIDDEN Leg NextLeg();        // after one has ended
  HIDDEN void Turn(Leg next);  // once that has begun
  // Gives a new leg the ease, and makes it the current one.
  HIDDEN Tween& Follow(Tween& leg, const Callback& ended);
  HIDDEN bool IsLegPlaying() const { return tweener && tweener->IsPlaying(); }
  HIDDEN void KillLeg();

  Ref<RectTransform> rect;
  Ref<Tween> tweener;
};

}  // namespace game
