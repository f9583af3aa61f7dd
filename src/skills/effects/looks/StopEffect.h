#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace engine {
class Animator;
class CurveAnimation;
class ParticleSystem;
}  // namespace engine

namespace game {

class IUnitObject;
class NcVisible;

// Slows an effect down during the hit-stop of its unit, in client PvE. Authored; ISkillEffect binds it.
class StopEffect : public Component {
 public:
  Ref<IUnitObject> Sender;

  void Init();  // gathers what there is to slow down
  void AddEvent();
  void RemoveEvent();
  void OnStopEffect(const Value& obj);
  void SetSpeed(float speed);

  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Nullable<std::vector<Ref<ParticleSystem>>> ps;
  Nullable<std::vector<Ref<Animator>>> am;
  Nullable<std::vector<Ref<CurveAnimation>>> nc;
  Nullable<std::vector<Ref<NcVisible>>> nv;
  bool mScaling = false;
  float mIndex = 0, mFrame = 0;  // the seconds of the slow-down: so far, and in all
  float mScale = 1;
};

}  // namespace game
