#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/scene/Component.h"

namespace game {

// Scales the particles on its object, always from the values that they had at first.
class ParticleScaler : public Component {
 public:
  void Scale(float scale);
  void Resume();

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  ParticleValue mStartSize, mGravityModifier, mStartSpeed;
  Ref<ParticleSystem> mPs;
};

}  // namespace game
