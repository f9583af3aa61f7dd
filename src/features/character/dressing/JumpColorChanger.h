#pragma once

#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"

namespace engine {
class ParticleSystem;
}  // namespace engine

namespace game {

class IUnitObject;

// Tints the effect of a jump in the colours of an outfit: that of the first unit that "OnChangeEffectColor"
// names after the effect has become active.
class JumpColorChanger : public Component {
 public:
  std::vector<Ref<ParticleSystem>> colors;  // in the order of the outfit's colours

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnChangeColor(const Value& unit);

  bool bChanged = false;
  Ref<IUnitObject> owner;
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
