#pragma once

#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"

namespace game {

// What the effects share of which a scene has one: DayNight, BoxRain and SnowEffect.

// Makes the effect its class's Instance. A second one is destroyed at once, and the answer is false.
template <class Effect>
bool BecomeInstance(Effect& effect) {
  if (!Effect::Instance) Effect::Instance = &effect;
  if (Effect::Instance.Get() == &effect) return true;
  SceneObject::DestroyNow(effect);
  return false;
}

// Such a second one leaves alone what the first has set.
template <class Effect>
bool IsSecondInstance(const Effect& effect) {
  return Effect::Instance && Effect::Instance.Get() != &effect;
}

// Puts an effect, unturned and unscaled, at an offset from the role.
inline void KeepAtRole(Transform& effect, const RoleObject* role, const Vector3& offset) {
  if (!role || !role->Transform()) return;
  effect.SetPosition(role->Transform()->Position() + offset);
  effect.SetLocalRotation(kNoRotation);
  effect.SetLocalScale(Vector3(1));
}

}  // namespace game
