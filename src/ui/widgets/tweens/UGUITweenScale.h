#pragma once

#include "engine/core/math/Math.h"
#include "ui/widgets/tweens/LoopedTween.h"

namespace game {

// Scales its object from the size that it has to `to`.
class UGUITweenScale : public LoopedTween {
 public:
  Vector3 from{0}, to{0};
  bool play = true;  // when it is created

  void OnCreated() override;
  void Scale(const Vector3& _to);
  void Pause();
  void Resume();                 // towards `to`, whichever way it went
  void Reset();                  // begins again at `from`
  READABLE bool enable() const;  // f
  void Setenable(bool value);

 private:
  OPEN_TO_SCRIPTS;

  void OnComplete();
};

}  // namespace game
