/*
 * Keeps the size, gravity and speed that the particle system had at creation and scales from
 * these, not from the current values. So Scale(2) followed by Scale(3) gives three times the first
 * size, not six times. Resume writes the kept values back unscaled.
 */
#include "render/effects/ParticleScaler.h"

#include "engine/scene/SceneObject.h"

namespace game {

void ParticleScaler::OnCreated() {
  PATCHABLE(this);
  mPs = GetSceneObject().Get<ParticleSystem>();
  if (!mPs) return;
  mStartSize = mPs->startSize;
  mGravityModifier = mPs->gravity;
  mStartSpeed = mPs->startSpeed;
}

void ParticleScaler::Scale(float scale) {
  PATCHABLE(this, scale);
  if (!mPs) mPs = GetSceneObject().Get<ParticleSystem>();  // with each loan from a pool the reference ends
  if (!mPs) return;
  mPs->startSize = {mStartSize.constant * scale, mStartSize.least};
  mPs->gravity = {mGravityModifier.constant * scale, mGravityModifier.least};
  mPs->startSpeed = {mStartSpeed.constant * scale, mStartSpeed.least};
}

void ParticleScaler::Resume() {
  PATCHABLE(this);
  if (!mPs) return;
  mPs->startSize = mStartSize;
  mPs->gravity = mGravityModifier;
  mPs->startSpeed = mStartSpeed;
}

}  // namespace game
