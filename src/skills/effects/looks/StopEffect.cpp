/*
 * Scales the playback speed of an effect's particles, animators and curve animations while its
 * unit's animator is slowed, then sets it back to 1. Init gathers the parts, and the component
 * listens for StopEffectEvent while it is enabled. The event starts a slow-down with the length
 * and scale read from the Sender's animator, and OnFrame counts the time and ends it.
 */
#include "skills/effects/looks/StopEffect.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "engine/animation/Animator.h"
#include "engine/animation/EffectAnimation.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "render/effects/NcVisible.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

template <class T>
void GatherParts(const SceneObject& effect, Nullable<std::vector<Ref<T>>>& parts) {
  // Emptied first, so a second Init replaces the list instead of listing the parts twice.
  parts.clear();
  for (T* part : effect.GetAll<T>()) parts.push_back(part);
}

template <class T>
void SetOnAll(const std::vector<Ref<T>>& parts, float T::*field, float value) {
  for (const Ref<T>& part : parts)
    if (part) (*part).*field = value;
}

}  // namespace

void StopEffect::Init() {
  PATCHABLE(this);
  // Outside client PvE nothing is gathered, so a slow-down would find no parts to act on.
  if (!GlobalData::CPVE) return;
  GatherParts(GetSceneObject(), ps);
  GatherParts(GetSceneObject(), am);
  GatherParts(GetSceneObject(), nc);
  GatherParts(GetSceneObject(), nv);
}

void StopEffect::AddEvent() {
  PATCHABLE(this);
  // Without Subscriptions, which would allocate: effects come and go all the time.
  if (ClientEventManager::Instance)
    ClientEventManager::Instance->AddEventListener(ClientEventDefine::StopEffectEvent,
                                                   {this, &StopEffect::OnStopEffect});
}

void StopEffect::RemoveEvent() {
  PATCHABLE(this);
  if (ClientEventManager::Instance)
    ClientEventManager::Instance->RemoveEventListener(ClientEventDefine::StopEffectEvent,
                                                      {this, &StopEffect::OnStopEffect});
}

void StopEffect::OnStopEffect(const Value& obj) {
  PATCHABLE(this, obj);
  // The event reaches every enabled StopEffect, so each asks its own Sender's animator whether it
  // is the one being slowed. While mScaling is set, further events are ignored: they neither
  // restart nor lengthen the slow-down.
  if (!Sender || !Sender->AnimatorComponent || mScaling || !Sender->AnimatorComponent->AnimatorScaleing)
    return;
  mIndex = 0;
  mScaling = true;
  mFrame = Sender->AnimatorComponent->AnimatorScaleFrame;
  mScale = Sender->AnimatorComponent->AnimatorScale();
  SetSpeed(mScale);
}

void StopEffect::SetSpeed(float speed) {
  PATCHABLE(this, speed);
  SetOnAll(ps, &ParticleSystem::simulationSpeed, speed);
  SetOnAll(am, &Animator::speed, speed);
  SetOnAll(nc, &CurveAnimation::mScale, speed);
  SetOnAll(nv, &NcVisible::mScale, speed);
}

void StopEffect::OnEnabled() {
  PATCHABLE(this);
  AddEvent();
}

void StopEffect::OnFrame() {
  PATCHABLE(this);
  if (!mScaling || !Sender || !Sender->AnimatorComponent) return;
  // With mFrame at 0.1 and frames of 0.04 seconds, mIndex goes 0.04, 0.08, 0.12, and the third
  // call restores the speed.
  mIndex += float(Time::Delta());
  if (mIndex < mFrame) return;
  mIndex = mFrame = 0;
  mScaling = false;
  mScale = 1;
  SetSpeed(1);
}

void StopEffect::OnDisabled() {
  PATCHABLE(this);
  SetSpeed(1);  // first, or an effect that is parked amid a slow-down would come back slow
  ps.Drop();
  am.Drop();
  // Until a Sender is bound again, OnStopEffect returns at once.
  Sender = nullptr;
  mScaling = false;
  RemoveEvent();
}

void StopEffect::OnDestroyed() {
  PATCHABLE(this);
  ps.Drop();
  am.Drop();
  nc.Drop();
  nv.Drop();
  Sender = nullptr;
  SetSpeed(1);
  RemoveEvent();
}

}  // namespace game
