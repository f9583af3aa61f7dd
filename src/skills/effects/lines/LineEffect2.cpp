/*
 * Flies a missile from sender to receiver, counted in frames. OnInit measures the way and places
 * the instance, and OnUpdate moves it, lets it rest, then plays the hit effect and removes itself.
 */
#include "skills/effects/lines/LineEffect2.h"

#include "app/tools/GameTools.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "skills/effects/EffectManager.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Counting from 0 this allows twelve steps, each 1/11.4 of the way: over a distance of 11.4 the
// speed is 1 and the missile covers 12.
constexpr int kLastFlyingFrame = 11;
constexpr float kFramesToReceiver = 11.4f;

}  // namespace

void LineEffect2::SetIUnit() {
  PATCHABLE(this);
  FindUnits();
  // Callers go on after this removal, so they test the units or the instance again.
  if (!Sender || !Receiver) return EffectManager::Instance->RemoveSpecailEffect(this);
  mDistance = glm::distance(Sender->Position(), Receiver->Position());
  mSpeed = mDistance / kFramesToReceiver;
}

void LineEffect2::OnInit() {
  PATCHABLE(this);
  IEffect::OnInit();
  SetIUnit();
  bool wasParked = false;
  if (Sender && Receiver)
    mEffect1 = TakeInstance([&] {
      wasParked = true;
      SetIUnit();
    });
  if (!mEffect1) return;
  Transform& missile = mEffect1->GetTransform();
  missile.SetPosition(Sender->Position());
  if (!wasParked) return;
  GameTools::ResumeEffect(missile);
  Transform* body = missile.FindChild("t/ud");
  if (auto* animator = body ? body->GetSceneObject().Get<Animator>() : nullptr) {
    animator->Play("E_10020001_Skill_4_2", Animator::kAnyLayer, 0);
    animator->Update(0);
  }
}

void LineEffect2::OnUpdate() {
  PATCHABLE(this);
  IEffect::OnUpdate();
  if (!mEffect1) return;
  if (Sender && Receiver && mIndex <= kLastFlyingFrame) {
    Transform& missile = mEffect1->GetTransform();
    missile.SetRotation(LookAlong(Receiver->Position() - Sender->Position()));
    // A slow frame may not fly past the last step: at index 10 with 5 frames passed, only 2 steps
    // are taken.
    const int steps = std::min(Time::UsualFramesPassed(), kLastFlyingFrame + 1 - mIndex);
    missile.SetPosition(missile.Position() + missile.Forward() * mSpeed * float(steps));
  }
  if ((mIndex += Time::UsualFramesPassed()) <= mStayFrame) return;
  mIndex = 0;
  // Played before the removal, which ends this effect.
  if (EffectID2 != 0 && Receiver && Receiver->Transform()) PlayEffectOn(Receiver.Get(), int(EffectID2));
  EffectManager::Instance->RemoveSpecailEffect(this);
}

void LineEffect2::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect1);
  IEffect::OnDestroy();
}

}  // namespace game
