/*
 * Reports timed hits round a fixed spot while the sender's navigation agent is off. OnInit records
 * the spot, plays the action, which turns the agent off, and loads the effect; updates report hits
 * until the time is up or the animator is gone. OnDestroy turns the agent on again and destroys
 * the effect.
 */
#include "skills/steps/lead/Kelvaro_Skill1_Step_1.h"

#include "app/tools/GameTools.h"
#include "engine/navigation/NavigationAgent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "resources/PoolManager.h"
#include "skills/steps/shared/CommonStep.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Skill1_Step_1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHits();
  mPos = sender->Position();
  PlayAction();
  PlayAudio();
  PlayEffect();
}

void Kelvaro_Skill1_Step_1::OnUpdate() {
  PATCHABLE(this);
  if (Advance() && !EndIf(!Sender->AnimatorComponent || mTime >= mCompleteTime)) ReportDueHit();
}

void Kelvaro_Skill1_Step_1::OnDestroy() {
  PATCHABLE(this);
  // SwitchAgent does nothing without Sender, so it runs before the base class tears the step down.
  SwitchAgent(true);
  ImpactStep::OnDestroy();
  if (mEffect && PoolManager::Instance) PoolManager::Instance->DestroyGameObject(mEffect.Get(), true);
  ResetOwnFields(*this);
  // mPos is inherited, so it is cleared by hand beside this class's own fields.
  mPos = Vector3(0);
}

void Kelvaro_Skill1_Step_1::PlayAction() {
  PATCHABLE(this);
  CommonStep::PlayAction();
  SwitchAgent(false);
}

void Kelvaro_Skill1_Step_1::PlayEffect() {
  PATCHABLE(this);
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(mStepInfo->mSkillEffect);
  if (!row) return;
  const std::string path = StepEffects::Path(*row);
  // The path travels with the request and comes back to LoadEffectComplete as obj.
  StepEffects::Load(path, ForThisCast<&Kelvaro_Skill1_Step_1::LoadEffectComplete>(), Value(path));
}

void Kelvaro_Skill1_Step_1::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Loading may finish after the step has lost its sender; no effect is made then.
  if (!Sender) return;
  mEffect = StepEffects::MakeAt(o, obj, Sender->Position());
  if (mEffect) mEffect->GetTransform().SetRotation(GameTools::GetRotationY(Sender->Rotation()));
}

void Kelvaro_Skill1_Step_1::SwitchAgent(bool on) {
  if (auto* agent = Sender ? Sender->GetSceneObject().Get<NavigationAgent>() : nullptr) agent->SetEnabled(on);
}

}  // namespace game
