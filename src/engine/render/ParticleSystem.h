#pragma once

#include "engine/render/Renderer.h"

namespace engine {

// A source of particles and their renderer.
class ParticleSystem : public Renderer {
 public:
  bool playOnStart = true;
  float duration = 5;
  bool loop = true;

  void Play();
  void Stop();
  void Clear();  // takes away the particles in flight
  READABLE bool IsPlaying() const;
  READABLE float PlayTime() const;  // since Play, in game time

  void OnEnabled() override;

 private:
  bool mPlaying = false;
  double mStart = 0;
};

}  // namespace engine
