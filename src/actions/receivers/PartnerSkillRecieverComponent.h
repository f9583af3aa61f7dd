#pragma once

#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// Takes the clips' events on a model within a skill's effect, two levels below it, and plays them for the
// unit that cast the skill.
class PartnerSkillRecieverComponent : public Component {
 public:
  Ref<IUnitObject> UnitObject;  // the caster, as last looked up
  Ref<Transform> mTransform;

  void OnCreated() override;

  void OnAnimatorEffect(int effectID);
  void OnAnimatorTransEffect(int effectID);
  void OnTransCameraAnimationStartEvent(const std::string& param);
  void OnBlackCameraColor(const std::string& param);  // "IN,OUT,HOLD,OPACITY"
  void PartnerPlayUIEffect(const std::string& partnerId);
  void OnStartCameraZoomOutEvent();
  void OnEndCameraZoomOutEvent();

  // Those that only mean something on a unit.
  void OnAnimatorSound();
  void OnIdleEvent();
  void OnIdleEventIndex();
  void OnAnimatorModelInvisiableEndEvent();
  void OnCameraShakeEvent(int shakeId);
  void OnLookAtChange(int i);
  void ClearActionToIdle();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void FindCaster();
  HIDDEN bool IsCastByOwnRole() const;
};

}  // namespace game
