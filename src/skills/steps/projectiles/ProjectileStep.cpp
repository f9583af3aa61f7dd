/*
 * Holds what flying steps share: reading the flight from the step's row, keeping the loaded effect
 * as the missile in mEffect, and moving it forward. BeginShot comes first, since Fly needs the
 * speed that it reads. Until the effect has loaded, Missile is empty and both Fly and LaunchFrom
 * do nothing.
 */
#include "skills/steps/projectiles/ProjectileStep.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void ProjectileStep::OnDestroy() {
  PATCHABLE(this);
  // The missile goes back while mEffect still names it, before the fields are reset.
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  CommonStep::OnDestroy();
}

void ProjectileStep::PlayEffect() {
  PATCHABLE(this);
  PlayFromBone(mStepInfo->mSkillEffect, true, ForThisCast<&ProjectileStep::LoadEffectComplete>());
}

void ProjectileStep::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect = go;
}

void ProjectileStep::Fly() {
  PATCHABLE(this);
  if (const Ref missile = Missile())
    missile->SetPosition(missile->Position() +
                         missile->Forward() * mFlySpeed * float(Time::Delta() / Time::kUsualFrame));
}

// Null means that the step did not begin or has no row; the caller must then stop its own OnInit.
const SkillStepParamInfo* ProjectileStep::BeginShot(IUnitObject* sender, int64_t skillId, int step) {
  if (!Begin(sender, skillId, step)) return nullptr;
  const SkillStepParamInfo* row = SkillData::GetSkillStepParamInfo(mStepInfo->mSkillStepParamId);
  if (row) ReadFlight(*row);
  return row;
}

void ProjectileStep::ReadFlight(const SkillStepParamInfo& row) {
  mCompleteTime = row.ExuteTime;
  // The speed is kept per usual frame, and Fly divides by that frame again. A row speed of 10 thus
  // moves the missile 1 in an update of 0.1 seconds, whatever the frame rate.
  mFlySpeed = row.mFlySpeed * float(Time::kUsualFrame);
}

Ref<Transform> ProjectileStep::Missile() const {
  return PlaceOf(mEffect);
}

Transform* ProjectileStep::FindEmitPoint(const SkillStepParamInfo& row) const {
  if (!Sender->ModelObject) return nullptr;
  Transform& model = Sender->ModelObject->GetTransform();
  // An empty mEmit means the model's own transform.
  return row.mEmit.empty() ? &model : model.FindChild(row.mEmit);
}

void ProjectileStep::LaunchFrom(const Transform* point, const IUnitObject* target) {
  const Ref missile = Missile();
  if (!missile || !point) return;
  missile->SetPosition(point->Position());
  missile->SetRotation(point->Rotation());
  // The missile must already be in place, as LookAt turns it from where it stands; this overrides
  // the point's rotation.
  if (target) missile->LookAt(target->Position());
}

}  // namespace game
