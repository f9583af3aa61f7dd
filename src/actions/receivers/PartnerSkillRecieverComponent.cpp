/*
 * Takes the clip events of a model that belongs to a skill effect and plays effects or moves the
 * camera for them. Most handlers that depend on the caster call FindCaster first, which refreshes
 * UnitObject from the effect above the model. The camera shot, the fade and the UI event then go
 * ahead only if that caster is the player's own role.
 */
#include "actions/receivers/PartnerSkillRecieverComponent.h"

#include "actions/animator/ClipTexts.h"
#include "app/events/ClientEventDefine.h"
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "skills/effects/EffectManager.h"
#include "skills/effects/ISkillEffect.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void PartnerSkillRecieverComponent::OnCreated() {
  PATCHABLE(this);
  mTransform = &GetTransform();
}

// The effect is expected exactly two levels up, on the parent of this model's parent. If a level
// or the effect is missing, the caster becomes null and IsCastByOwnRole is false.
void PartnerSkillRecieverComponent::FindCaster() {
  Transform* parent = GetTransform().Parent();
  Transform* root = parent ? parent->Parent() : nullptr;
  ISkillEffect* effect = root ? root->GetSceneObject().Get<ISkillEffect>() : nullptr;
  UnitObject = effect ? effect->Sender() : nullptr;
}

bool PartnerSkillRecieverComponent::IsCastByOwnRole() const {
  return UnitObject && UnitObject.Get() == UnitObjectManager::Role();
}

void PartnerSkillRecieverComponent::OnAnimatorEffect(int effectID) {
  PATCHABLE(this, effectID);
  FindCaster();
  PlayEffectOn(UnitObject.Get(), effectID);
}

void PartnerSkillRecieverComponent::OnAnimatorTransEffect(int effectID) {
  PATCHABLE(this, effectID);
  EffectManager::Instance->PlayEffect(effectID, mTransform.Get(), false);
}

void PartnerSkillRecieverComponent::OnTransCameraAnimationStartEvent(const std::string& param) {
  PATCHABLE(this, param);
  FindCaster();
  CameraManager& camera = *CameraManager::Instance;
  // The order matters: SetPvpSkillCamera is called only for the own role's cast and when a shot
  // may begin. If it returns true, the shot from the clip is left out.
  if (!IsCastByOwnRole() || !camera.MayBeginShot() || camera.SetPvpSkillCamera()) return;
  camera.StartTransCameraAnimation(param, mTransform.Get());
}

void PartnerSkillRecieverComponent::OnBlackCameraColor(const std::string& param) {
  PATCHABLE(this, param);
  FindCaster();
  std::vector<int> fade = ClipTexts::Numbers(param);
  // Fewer than four numbers show nothing, and any after the fourth are ignored.
  if (IsCastByOwnRole() && fade.size() >= 4)
    CameraManager::Instance->ShowPreview(fade[0], fade[1], fade[2], fade[3]);
}

void PartnerSkillRecieverComponent::PartnerPlayUIEffect(const std::string& partnerId) {
  PATCHABLE(this, partnerId);
  // Goes by the caster as last stored in UnitObject, without a new search.
  if (IsCastByOwnRole() && PlayerPrefsManager::Instance->GameOptions_CameraAnimation())
    RaiseEvent(ClientEventDefine::PartnerSkillPlayUIEffect, partnerId);
}

void PartnerSkillRecieverComponent::OnStartCameraZoomOutEvent() {
  PATCHABLE(this);
  // Neither zoom event asks who the caster is, unlike the shot and the fade.
  CameraManager::Instance->SetCameraAct(CameraAction_Boss);
  CameraManager::Instance->SetCameraHeadTop();
}

void PartnerSkillRecieverComponent::OnEndCameraZoomOutEvent() {
  PATCHABLE(this);
  CameraManager::Instance->ResetCamera();
}

void PartnerSkillRecieverComponent::OnAnimatorSound() {
  PATCHABLE(this);
}
void PartnerSkillRecieverComponent::OnIdleEvent() {
  PATCHABLE(this);
}
void PartnerSkillRecieverComponent::OnIdleEventIndex() {
  PATCHABLE(this);
}
void PartnerSkillRecieverComponent::OnAnimatorModelInvisiableEndEvent() {
  PATCHABLE(this);
}
void PartnerSkillRecieverComponent::OnCameraShakeEvent(int shakeId) {
  PATCHABLE(this, shakeId);
}
void PartnerSkillRecieverComponent::OnLookAtChange(int i) {
  PATCHABLE(this, i);
}
void PartnerSkillRecieverComponent::ClearActionToIdle() {
  PATCHABLE(this);
}

}  // namespace game
