#include "engine/render/ParticleSystem.h"

#include "engine/scene/Time.h"

namespace engine {

void ParticleSystem::OnEnabled() {
  if (playOnStart) Play();
}

void ParticleSystem::Play() {
  if (IsPlaying()) return;
  mPlaying = true;
  mStart = Time::Game();
}

void ParticleSystem::Stop() {
  mPlaying = false;
}

void ParticleSystem::Clear() {
  mStart = Time::Game();
}

bool ParticleSystem::IsPlaying() const {
  return mPlaying && (loop || PlayTime() < duration);
}

float ParticleSystem::PlayTime() const {
  return mPlaying ? float(Time::Game() - mStart) : 0;
}

}  // namespace engine
