#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Animator;
}

namespace game {

class IUnitObject;

// Points an archer's bow up or down at its target, by the animator's parameter "ATK_UD". The own role tells
// the server, which tells the others.
class ArrowAIMComponent : public Component {
 public:
  float MAX_ANGLE = 30;  // steeper targets count as this steep
  float P_ANGLE = 1.2f;  // the parameter at that angle, before it is limited
  Ref<IUnitObject> UnitObject;
  Ref<Animator> mAnimator;

  void Init();
  void OnUpdate();  // does nothing
  void PlayAIM();   // only the own role has a target to aim at
  void OnSyncPlayerAIM(float aim);
  void SendAIM2Server(float aim);
  void Clear();
};

}  // namespace game
