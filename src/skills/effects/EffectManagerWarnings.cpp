/*
 * Shows the mark of a region that a skill is about to strike and gives it to a warning step that
 * holds it. The PlayWarningEffect overloads pack their arguments into a WarningRequest for Warn,
 * which either reuses a parked instance at once or sends the request along with a load. Both ways
 * then run ShowWarning and after it HoldWarning. The held steps gather in mWarnings until
 * EndPastWarnings drops those whose mark has gone.
 */
#include "skills/effects/EffectManager.h"

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/animation/EffectAnimation.h"
#include "engine/core/math/Motion.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "resources/PoolManager.h"
#include "skills/effects/EffectRequest.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/steps/Common_Skill_Warning.h"
#include "skills/steps/ISkillStep.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "skills/tables/SkillStepType.h"
#include "units/base/IUnitObject.h"

namespace game {

void EffectManager::PlayWarningEffect(IUnitObject* sender, int effectId, int64_t skillId, float time) {
  PATCHABLE(this, sender, effectId, skillId, time);
  Warn(effectId, {.sender = sender, .skillId = skillId, .time = time, .place = sender},
       &EffectManager::LoadWarningEffectComplete1);
}

void EffectManager::PlayWarningEffect(IUnitObject* sender, int effectId, int64_t skillId, float time,
                                      float angle) {
  PATCHABLE(this, sender, effectId, skillId, time, angle);
  Warn(effectId, {.sender = sender, .skillId = skillId, .time = time, .place = sender, .angle = angle},
       &EffectManager::LoadWarningEffectComplete3);
}

void EffectManager::PlayWarningEffect(IUnitObject* sender, int effectId, int64_t skillId, float time,
                                      IUnitObject* target, bool band) {
  PATCHABLE(this, sender, effectId, skillId, time, target, band);
  // Without a target the mark lies at the sender and band is forced to false, so it stays where it
  // was put even when the caller asked it to follow.
  Warn(effectId,
       {.sender = sender,
        .skillId = skillId,
        .time = time,
        .place = target ? target : sender,
        .band = target && band},
       &EffectManager::LoadWarningEffectComplete1);
}

void EffectManager::PlayWarningEffect(IUnitObject* sender, int effectId, int64_t skillId, float time,
                                      const Vector3& vec, bool isWarningPath) {
  PATCHABLE(this, sender, effectId, skillId, time, vec, isWarningPath);
  Warn(effectId,
       {.sender = sender,
        .skillId = skillId,
        .time = time,
        .place = sender,
        .vec = vec,
        .isWarningPath = isWarningPath},
       &EffectManager::LoadWarningEffectComplete2);
}

void EffectManager::Warn(int effectId, WarningRequest request,
                         void (EffectManager::*complete)(const Own<Object>&, const Value&)) {
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(effectId);
  if (!row) return LogManager::Log("play effect null:", effectId);
  if (!request.sender) return;
  const std::string& path = PathOf(*row, "");
  if (SceneObject* parked = PoolManager::ParkedInstance(path)) {
    // This has to come before ShowWarning: it clears the age, sender, anchor and band flags of the
    // last use, and ShowWarning then fills in the new ones.
    if (auto* effect = parked->Get<ISkillEffect>()) effect->ResetTime();
    ShowWarning(*parked, request);
    GameTools::ResumeEffect(parked->GetTransform());
    return HoldWarning(*parked, request);
  }
  // The completion gets nothing but the request, and it needs the path to make the instance under
  // the right pool entry.
  request.path = path;
  Load(request.path, complete, ToValue(request));
}

// The three completions share one body. The overload picks which one runs: this one for the plain
// and target forms, the second for a point, the third for an angle.
void EffectManager::LoadWarningEffectComplete1(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ShowLoadedWarning(o, obj);
}

void EffectManager::LoadWarningEffectComplete2(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ShowLoadedWarning(o, obj);
}

void EffectManager::LoadWarningEffectComplete3(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ShowLoadedWarning(o, obj);
}

void EffectManager::ShowLoadedWarning(const Own<Object>& o, const Value& obj) {
  const auto request = obj.As<WarningRequest>();
  // The load may finish after a unit has gone, so both are checked here even though Warn has
  // already checked the sender.
  if (!request.sender || !request.place) return;
  SceneObject* mark = PoolManager::NewInstance(o, request.path);
  if (!mark) return;
  ShowWarning(*mark, request);
  HoldWarning(*mark, request);
}

void EffectManager::ShowWarning(SceneObject& mark, const WarningRequest& request) {
  Transform& transform = mark.GetTransform();
  // Detached before it is placed, so that the local scale set below is not multiplied by a
  // parent's.
  transform.SetParent(nullptr);
  ISkillEffect& effect = mark.GetOrAdd<ISkillEffect>();
  effect.DestroyTime = request.time;
  // Must be set before SetSender, which listens for a cancelled skill only when it already sees a
  // warning.
  effect.Warning = true;
  effect.AutoPool = true;
  effect.SetSender(request.sender);
  if (request.band) effect.BandTransform = request.place->Transform();
  effect.BandP = effect.BandR = request.band;

  const Vector3 from = request.place->Position();
  transform.SetPosition(request.vec.value_or(from));
  transform.SetRotation(GameTools::GetRotationY(request.place->Rotation()) * FromEuler(kUp * request.angle));
  if (request.vec && request.isWarningPath) {
    // The length of the level way becomes the scale along z: from (0, 0, 0) to (3, 0, 4) it is 5,
    // so the scale is (1, 1, 5). The heading of the unit and the angle are replaced here.
    const Vector3 way = motion::Level(*request.vec - from);
    transform.SetRotation(LookAlong(way));
    transform.SetLocalScale({1, 1, glm::length(way)});
  }
  SetWarningEffectTime(transform, request.time);
}

void EffectManager::HoldWarning(SceneObject& mark, const WarningRequest& request) {
  // The step must be a Common_Skill_Warning to be held; otherwise the mark stays on show without
  // one, until its own lifetime ends it. The mark is assigned before OnInit, so it is in place
  // when that runs.
  Own<ISkillStep> step =
      ISkillStep::CreateSkillStep(SkillStepType::Skill_Warning, std::to_string(request.skillId), 1);
  auto* warning = dynamic_cast<Common_Skill_Warning*>(step.Get());
  if (!warning) return;
  mWarnings.emplace_back(warning);
  warning->mEffect = &mark;
  warning->OnInit(request.sender.Get(), request.skillId, 1);
}

void EffectManager::SetWarningEffectTime(Transform& t, float time) {
  PATCHABLE(this, t, time);
  // The animation lasts as long as the warning itself. A mark without this child or without a
  // curve on it keeps its own timing.
  Transform* filling = t.FindChild("w1/p");
  if (auto* animation = filling ? filling->GetSceneObject().Get<CurveAnimation>() : nullptr)
    animation->duration = time;
}

void EffectManager::EndPastWarnings() {
  // Runs from the back and tests the index again, so entries that a removal takes out are neither
  // skipped over nor read past the end.
  for (size_t i = mWarnings.size(); i-- > 0;)
    if (i < mWarnings.size() && !mWarnings[i]->mEffect) RemoveSkillStep(mWarnings[i].Get());
}

}  // namespace game
