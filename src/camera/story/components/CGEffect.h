#pragma once

#include "engine/scene/Component.h"

namespace engine {
class ParticleSystem;
}  // namespace engine

namespace game {

// Holds the particles on and below its object while the story pauses.
class CGEffect : public Component {
 public:
  std::vector<Ref<ParticleSystem>> ps;
  bool mPause = false;

  void OnFirstFrame() override;
  void OnFrame() override;
};

}  // namespace game
