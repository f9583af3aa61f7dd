/*
 * Works out a particle effect from a clock alone. OnFrame moves the clock on, and Play, Pause,
 * Stop and Clear change only the state and that clock. Appearance turns the time into the numbers
 * of the particles that may be alive, and AddParticle builds a camera-facing or stretched quad for
 * each from its number and age. The number seeds the lots, so a particle keeps its course from
 * frame to frame without being stored.
 */
#include "engine/render/ParticleSystem.h"

#include "engine/render/Camera.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

namespace engine {

namespace {

constexpr float kParticleGravity = 9.81f;

// Numbers from 0 to 1 that are the same whenever a particle is drawn.
class ParticleLots {
 public:
  explicit ParticleLots(uint32_t particle) : mState(particle * 0x9E3779B9u) {}

  float Next() {
    uint32_t mixed = mState += 0x6D2B79F5u;
    mixed = (mixed ^ mixed >> 16) * 0x85EBCA6Bu;
    mixed = (mixed ^ mixed >> 13) * 0xC2B2AE35u;
    // The shift leaves 24 bits, which a float holds exactly, so the result stays below 1.
    return float((mixed ^ mixed >> 16) >> 8) / float(1 << 24);
  }
  float Of(const ParticleValue& value) {
    // Takes a lot even without `least`, so the later draws of a particle don't shift when one is
    // authored.
    return std::lerp(value.least.value_or(value.constant), value.constant, Next());
  }

 private:
  uint32_t mState;
};

}  // namespace

void ParticleSystem::OnEnabled() {
  if (playOnStart) Play();
}

void ParticleSystem::OnDisabled() {
  Stop();
}

void ParticleSystem::OnFrame() {
  if (mState == State::Playing) mTime += Time::Delta() * simulationSpeed;
}

void ParticleSystem::Play() {
  // Starts over after Stop and after a run without loop has ended; a pause keeps its time.
  if (!IsPlaying() && !IsPaused()) mTime = 0;
  mState = State::Playing;
}

void ParticleSystem::Pause() {
  if (IsPlaying()) mState = State::Paused;
}

void ParticleSystem::Stop() {
  mState = State::Stopped;
}

void ParticleSystem::Clear() {
  mTime = 0;
}

bool ParticleSystem::IsPlaying() const {
  return mState == State::Playing && (loop || mTime < startDelay + duration);
}

float ParticleSystem::PlayTime() const {
  return mState == State::Stopped ? 0 : float(mTime);
}

Bounds ParticleSystem::WorldBounds() const {
  float life = startLifetime.constant;
  float pull = glm::length(force) + std::abs(gravity.constant) * kParticleGravity;
  float reach =
      std::abs(startSpeed.constant) * life + pull * life * life / 2 + startSize.constant * lengthScale;
  return {GetTransform().Position(), Vector3(glm::length(boxSize) / 2 + reach)};
}

const Mesh* ParticleSystem::Appearance(const Camera& camera, Mesh& scratch, Matrix& toWorld) const {
  double time = mTime - startDelay;
  if (mState == State::Stopped || time < 0) return nullptr;
  scratch.subMeshes.emplace_back();
  float sinceBurst = float(loop && duration > 0 ? std::fmod(time, duration) : time);
  // The complement counts down from the largest number, which keeps burst particles apart from the
  // stream, numbered from 1 up.
  for (int i = 0; i < std::min(burst, maxParticles); ++i)
    AddParticle(~uint32_t(i), sinceBurst, camera, scratch);
  if (rate > 0) {
    auto newest = int64_t((loop ? time : std::min<double>(time, duration)) * rate);
    // Passes over those that have outlived the longest life. At rate 10, time 3 and lifetime 1
    // this is 20, so 21 to 30 are drawn, aged 0.9 to 0.
    auto oldest =
        std::max({int64_t((time - startLifetime.constant) * rate), newest - maxParticles, int64_t(0)});
    for (int64_t i = oldest + 1; i <= newest; ++i)
      AddParticle(uint32_t(i), float(time - double(i) / rate), camera, scratch);
  }
  // The vertices are in world space already.
  toWorld = Matrix(1);
  return &scratch;
}

void ParticleSystem::AddParticle(uint32_t number, float age, const Camera& camera, Mesh& mesh) const {
  ParticleLots lots(number);
  float lifetime = lots.Of(startLifetime);
  if (age >= lifetime) return;
  Vector3 start =
      GetTransform().PointToWorld((Vector3{lots.Next(), lots.Next(), lots.Next()} - 0.5f) * boxSize);
  Quaternion aside = glm::angleAxis(glm::radians(360 * lots.Next()), kForward);
  // The root spreads directions evenly over the cone instead of crowding its middle: a lot of 0.25
  // gives half of `spread`.
  aside *= glm::angleAxis(glm::radians(spread * std::sqrt(lots.Next())), kUp);
  Vector3 speed = GetTransform().Rotation() * aside * kForward * lots.Of(startSpeed);
  Vector3 pull = force - kUp * kParticleGravity * lots.Of(gravity);
  Vector3 place = start + speed * age + pull * age * age / 2.0f;

  Quaternion view = camera.GetTransform().Rotation();
  Vector3 up = lengthScale == 1 ? view * kUp : Normalized(speed + pull * age) * lengthScale;
  Vector3 right = Normalized(glm::cross(up, view * kForward));
  float size = lots.Of(startSize);
  int first = int(mesh.vertices.size());
  for (Vector2 corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}) {
    mesh.vertices.push_back(place + (right * (corner.x - 0.5f) + up * (corner.y - 0.5f)) * size);
    mesh.colors.push_back(Mixed(startColor, endColor, age / lifetime));
    mesh.uv.push_back(corner);
  }
  for (int corner : {0, 1, 2, 2, 3, 0}) mesh.subMeshes[0].push_back(first + corner);
}

}  // namespace engine
