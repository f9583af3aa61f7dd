#pragma once

#include "engine/scene/Component.h"

namespace game {

// A clip event that nobody takes is an error. Models that play a unit's clips without being one carry this.
class UNPATCHABLE EmptyEventComponent : public Component {
 public:
  void OnIVewAnimatorRandomSound(const std::string& /*param*/) {}
  void OnAnimatorModelInvisiableEndEvent() {}
  void OnSkillMovementCompleteCallback() {}
  void OnAnimatorEffect(int /*effectID*/) {}
  void OnBlackCameraColor(const std::string& /*param*/) {}
  void OnCameraShakeEvent(int /*shakeId*/) {}
  void ClearActionToIdle() {}
  void PlayEffect(const std::string& /*effectStr*/) {}
  void OnAttackSoundStartIndexEvent(int /*step*/) {}
  void OnLookAtChange() {}
};

}  // namespace game
