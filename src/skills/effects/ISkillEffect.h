#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace engine {
class ParticleSystem;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// Sits on every effect that is played: follows its anchor, counts it toward the scene's limit, and parks it
// when its time is up or what it belongs to has gone.
class ISkillEffect : public Component {
 public:
  static inline int CurrentEffectIndex = 0;  // live effects that count toward the scene's limit
  HIDDEN static constexpr float kEndless = 2147483648.0f;

  bool IsSkill = false;
  bool IsBuff = false;  // it ends when it has lost its anchor
  bool SenderDeadDestroy = false;
  float DestroyTime = 0;              // its lifetime
  Ref<Transform> BandTransform;       // the anchor,
  bool BandP = false, BandR = false;  // whose position and rotation it follows
  Ref<IUnitObject> Releaser;
  bool DontDestroyInPool = false;
  bool Warning = false;  // it ends with its sender, or when the sender's skill is broken off
  bool AutoPool = true;  // false: it outlives its lifetime

  READABLE Ref<IUnitObject> Sender() const;
  void SetSender(const Ref<IUnitObject>& value);  // after Warning; dresses the effect like a player
  READABLE bool IsEmptyEffect() const;
  void SetIsEmptyEffect(bool value);  // after IsSkill: false begins to count it

  // Other names of the fields above, for patches.
  READABLE Ref<Transform> mBandTransform() const;
  void SetmBandTransform(const Ref<Transform>& value);
  READABLE bool mAutoPool() const;
  void SetmAutoPool(bool value);

  void ResetTime();            // the first thing for one that comes from the pool
  void SetScale(float scale);  // with its particles
  void ResumeScale();
  void OnSkillCancel(const Value& obj);
  void PoolWarning();
  void PoolEffect();

  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Park(bool dontDestroy);
  HIDDEN void ListenForCancel(bool listen);
  HIDDEN void StopCountingAndListening();

  Nullable<std::vector<Ref<ParticleSystem>>> psArr;  // that SetScale has found
  bool mScaled = false;
  bool mIsEmptyEffect = false;  // it stands in for one over the limit
  Ref<IUnitObject> mSender;
  float mIndex = 0;  // its age
  HIDDEN bool mCounted = false;
  HIDDEN bool mListensForCancel = false;
};

}  // namespace game
