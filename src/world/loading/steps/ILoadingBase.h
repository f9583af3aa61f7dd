#pragma once

#include "engine/core/Object.h"

namespace game {

// What has to happen behind the loading screen before a level can be shown. It gets a call each frame until
// it is complete.
class ILoadingBase : public Object {
 public:
  bool LoadComplete = false;
  float mTime = 0;     // since the last pause began
  bool Excute = true;  // false during a pause
  float stopTime = 0;

  virtual void Init();
  virtual void OnUpdate();
  virtual void YieldReturn(float t);  // pauses the step for t seconds
  virtual void Destroy();
};

}  // namespace game
