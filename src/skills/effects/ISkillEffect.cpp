/*
 * Governs the life of a played effect. Each frame it ages, follows its anchor, and is parked when
 * its time is up or its sender or anchor is lost, as its flags demand. The flags come first, then
 * SetSender and SetIsEmptyEffect, which read them. Being disabled or destroyed takes back its
 * place in the count and its listener.
 */
#include "skills/effects/ISkillEffect.h"

#include "actions/movement/MoveComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/ClientEventManager.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "render/effects/ParticleScaler.h"
#include "resources/PoolManager.h"
#include "skills/effects/looks/EffectFashion.h"
#include "skills/effects/looks/StopEffect.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

Ref<IUnitObject> ISkillEffect::Sender() const {
  PATCHABLE(this);
  return mSender;
}

// A null sender is stored and nothing else happens. Roles and players get their colour event and
// fashion, while an NPC's warning starts to listen for the cancelling of the skill.
void ISkillEffect::SetSender(const Ref<IUnitObject>& value) {
  PATCHABLE(this, value);
  mSender = value;
  IUnitObject* sender = value.Get();
  if (!sender) return;
  if (sender->IsRoleOrPlayer()) {
    if (sender->MoveComponent && sender->MoveComponent->mIsFly)
      RaiseEvent(ClientEventDefine::OnChangeEffectColor, sender);
    auto* fashion = GetSceneObject().Get<EffectFashion>();
    if (fashion && !QualityIs("Low")) fashion->UpdateFashion(this);
  } else if (sender->AsNpc() && Warning) {
    ListenForCancel(true);
  }
  auto* hitStop = GetSceneObject().Get<StopEffect>();
  if (hitStop && QualityIs("High")) {
    hitStop->Sender = sender;
    hitStop->Init();
  }
}

bool ISkillEffect::IsEmptyEffect() const {
  PATCHABLE(this);
  return mIsEmptyEffect;
}

void ISkillEffect::SetIsEmptyEffect(bool value) {
  PATCHABLE(this, value);
  mIsEmptyEffect = value;
  // The exchange counts an effect once, however often false is set.
  if (!value && IsSkill && !std::exchange(mCounted, true)) ++CurrentEffectIndex;
}

Ref<Transform> ISkillEffect::mBandTransform() const {
  PATCHABLE(this);
  return BandTransform;
}

void ISkillEffect::SetmBandTransform(const Ref<Transform>& value) {
  PATCHABLE(this, value);
  BandTransform = value;
}

bool ISkillEffect::mAutoPool() const {
  PATCHABLE(this);
  return AutoPool;
}

void ISkillEffect::SetmAutoPool(bool value) {
  PATCHABLE(this, value);
  AutoPool = value;
}

void ISkillEffect::ListenForCancel(bool listen) {
  const ObjectDelegate onCancel(this, &ISkillEffect::OnSkillCancel);
  // An earlier registration is taken off first, so listening twice in a row never leaves two. The
  // delegate is built the same way each time so that it can be matched.
  if (std::exchange(mListensForCancel, listen))
    ClientEventManager::Leave(ClientEventDefine::Skill_Cancel, onCancel);
  if (listen) ClientEventManager::Instance->AddEventListener(ClientEventDefine::Skill_Cancel, onCancel);
}

void ISkillEffect::StopCountingAndListening() {
  ListenForCancel(false);
  // Only an effect that was counted gives its place back, so being disabled and then destroyed
  // lowers the count once.
  if (std::exchange(mCounted, false)) CurrentEffectIndex = std::max(CurrentEffectIndex - 1, 0);
}

// DestroyTime, Warning and AutoPool keep their values from the last use; whoever plays the effect
// again sets them.
void ISkillEffect::ResetTime() {
  PATCHABLE(this);
  mIndex = 0;
  BandTransform = nullptr;
  mSender = Releaser = nullptr;
  BandP = BandR = IsSkill = IsBuff = false;
}

void ISkillEffect::SetScale(float scale) {
  PATCHABLE(this, scale);
  mScaled = true;
  GetTransform().SetLocalScale(Vector3(scale));
  psArr.clear();
  for (ParticleSystem* particles : GetSceneObject().GetAll<ParticleSystem>()) {
    // Remembered so that ResumeScale reaches the same particle systems, even if the children have
    // changed since.
    psArr.push_back(particles);
    particles->GetSceneObject().GetOrAdd<ParticleScaler>().Scale(scale);
  }
}

void ISkillEffect::ResumeScale() {
  PATCHABLE(this);
  // Does nothing unless SetScale has run since the last call, and skips particle systems that have
  // gone.
  if (!std::exchange(mScaled, false)) return;
  for (size_t i = 0; i < psArr.size(); ++i)
    if (auto* scaler = psArr[i] ? psArr[i]->GetSceneObject().Get<ParticleScaler>() : nullptr)
      scaler->Resume();
}

void ISkillEffect::Park(bool dontDestroy) {
  if (mScaled) ResumeScale();
  // Without a pool manager there is nowhere to park the object, so it is destroyed.
  if (PoolManager::Instance) {
    PoolManager::Instance->AddPool(&GetSceneObject(), dontDestroy);
  } else {
    GetSceneObject().Destroy();
  }
}

void ISkillEffect::OnSkillCancel(const Value& obj) {
  PATCHABLE(this, obj);
  // The event is not addressed to one effect, so the id it carries is compared with that of this
  // sender.
  if (!mSender || !mSender->Ident().Equals(obj)) return;
  mSender = nullptr;
  Park(DontDestroyInPool);
}

void ISkillEffect::OnFrame() {
  PATCHABLE(this);
  PoolWarning();
  PoolEffect();
}

void ISkillEffect::PoolWarning() {
  PATCHABLE(this);
  if (!Warning || (mSender && !mSender->IsDead())) return;
  mSender = nullptr;
  Park(DontDestroyInPool);
}

void ISkillEffect::PoolEffect() {
  PATCHABLE(this);
  mIndex += float(Time::Delta());
  if (SenderDeadDestroy && mSender && mSender->IsDead()) {
    BandTransform = nullptr;
    Park(DontDestroyInPool);
  }
  // With AutoPool off the age still grows, but reaching DestroyTime has no effect.
  if (mIndex >= DestroyTime && AutoPool) {
    BandTransform = nullptr;
    return Park(DontDestroyInPool);
  }
  // An inactive anchor counts as lost: the effect is parked instead of following it.
  const bool follows = BandTransform && BandTransform->GetSceneObject().IsActive();
  if (follows) {
    if (BandP) GetTransform().SetPosition(BandTransform->Position());
    if (BandR) GetTransform().SetRotation(BandTransform->Rotation());
  } else if (BandTransform) {
    Park(DontDestroyInPool);
  }
  // A buff's effect whose anchor reference is null enters neither branch above, so it is ended
  // here.
  if (IsBuff && BandP && !follows) Park(false);
}

void ISkillEffect::OnDisabled() {
  PATCHABLE(this);
  StopCountingAndListening();
}

void ISkillEffect::OnDestroyed() {
  PATCHABLE(this);
  StopCountingAndListening();
  mSender = Releaser = nullptr;
}

}  // namespace game
