#pragma once

#include "engine/core/math/Colors.h"
#include "engine/render/Renderer.h"

namespace engine {

// What each particle draws by lot; without `least` it is `constant`. Authored as "2", or "2=0.5".
struct ParticleValue {
  float constant = 0;
  std::optional<float> least;

  bool operator==(const ParticleValue&) const = default;
};

// A source of particles and their renderer. Particles aren't kept: where each one is follows from the time,
// so a system that nobody looks at costs an addition a frame.
class ParticleSystem : public Renderer {
 public:
  bool playOnStart = true;
  float duration = 5;
  bool loop = true;
  float startDelay = 0;
  float simulationSpeed = 1;

  float rate = 10;    // particles a second
  int32_t burst = 0;  // and at once, when it begins
  int32_t maxParticles = 1000;
  Vector3 boxSize{0};  // they start anywhere in this box,
  float spread = 25;   // up to this many degrees off forward

  ParticleValue startLifetime{1}, startSize{0.2f}, startSpeed{2};
  ParticleValue gravity;  // in multiples of the earth's
  Vector3 force{0};       // an acceleration in the world
  Color startColor = kWhite, endColor{1, 1, 1, 0};
  float lengthScale = 1;  // stretches a particle along its way
  Own<Material> trailMaterial;

  void Play();  // from the beginning, or on from a pause
  void Pause();
  void Stop();
  void Clear();  // takes away the particles in flight
  READABLE bool IsPlaying() const;
  READABLE bool IsPaused() const { return mState == State::Paused; }
  READABLE float PlayTime() const;  // since Play, at its own speed

  Bounds WorldBounds() const override;
  HIDDEN const Mesh* Appearance(const Camera& camera, Mesh& scratch, Matrix& toWorld) const override;
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
  HIDDEN void OnFrame() override;

 private:
  enum class State { Stopped, Playing, Paused };

  void AddParticle(uint32_t number, float age, const Camera& camera, Mesh& mesh) const;

  State mState = State::Stopped;
  double mTime = 0;
};

}  // namespace engine
