/*
 * Drives the buffs that act on the player's own view: a gray picture, a fade to black and an
 * effect over the whole screen. They start through the camera or the UI effects only when the unit
 * is the own role. OnDestroy ends them again, and reads what it needs from UnitObject before the
 * base call clears it.
 */
#include "skills/buffs/ScreenBuffs.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/core/math/Nearly.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "net/values/ObjID.h"
#include "resources/ResourcesDefine.h"
#include "ui/panels/GUIManager.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "ui/widgets/pointer/PointerDelegates.h"
#include "ui/widgets/screen/ScreenShape.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

int BuffColorGray::FramesLeft() const {
  // The camera counts in frames, not seconds: with a usual frame of 0.02 s, 3 seconds left make
  // about 150. The buff's time must be set before this is asked, which is why the gray starts in
  // SetBuffEffect and not in OnInit.
  return ToWhole(ExcuteTime() / float(Time::kUsualFrame));
}

void BuffColorGray::SetBuffEffect() {
  PATCHABLE(this);
  if (IsOnOwnRole()) CameraManager::Instance->StartColorGray(FramesLeft());
}

void BuffColorGray::UpdateState() {
  PATCHABLE(this);
  IBuff::UpdateState();
  if (IsOnOwnRole()) CameraManager::Instance->ResetColorGrayIndex(FramesLeft());
}

void BuffColorGray::OnDestroy() {
  PATCHABLE(this);
  // The role is remembered here because the base call clears UnitObject, and it is needed after
  // that call to decide about the gray afresh.
  RoleObject* role = UnitObject ? UnitObject->AsRole() : nullptr;
  IBuff::OnDestroy();
  if (role && CameraManager::Instance) role->CheckColorGray();  // it may be gray by death too
}

void BuffBlackCamera::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  auto fade = ReadDelimited<std::vector<std::string>>(mBuffInfo->mBlackCamera, ",");
  // The row holds four numbers parted by commas, passed on in their order. With fewer there is no
  // fade; further ones are ignored.
  if (IsOnOwnRole() && fade.size() >= 4)
    CameraManager::Instance->ShowPreview(GameTools::IntParse(fade[0]), GameTools::IntParse(fade[1]),
                                         GameTools::IntParse(fade[2]), GameTools::IntParse(fade[3]));
}

void BuffBlackCamera::OnDestroy() {
  PATCHABLE(this);
  if (IsOnOwnRole() && CameraManager::Instance) CameraManager::Instance->EndPreview();
  IBuff::OnDestroy();
}

void BuffRoleInvisible::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  IBuff::OnInit(unitId, buffId, owner);
  if (IsOnOwnRole() && UnitObject->FightComponent) PlayInvisibleEffect();
}

void BuffRoleInvisible::PlayInvisibleEffect() {
  PATCHABLE(this);
  // The effect of an earlier call goes back first, or its reference would be overwritten when the
  // new one arrives.
  UIEffectManager::GiveBack(std::exchange(mInvisibleEffect, nullptr));
  auto playAt = [&](std::string_view quality, const std::string& effect) {
    if (!QualityIs(quality)) return;
    UIEffectManager::GetUIEffect(effect,
                                 GameObjectDelegate(this, &BuffRoleInvisible::LoadInvisibleEffectComplete),
                                 GUIManager::Instance->ExtendEffectParent().Get(), false, false);
  };
  playAt("High", ResourcesDefine::mRoleInvisableEffectHigh);
  playAt("Mid", ResourcesDefine::mRoleInvisableEffectMid);
  playAt("Low", ResourcesDefine::mRoleInvisableEffectLow);
}

void BuffRoleInvisible::LoadInvisibleEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mInvisibleEffect = go;
  const float fit = ScreenShape().FitFactor();
  // The larger of the factor and its inverse is never below 1: a fit of 0.8 and one of 1.25 both
  // give a scale of 1.25.
  if (go) go->GetTransform().SetLocalScale(Vector3(std::max(fit, 1 / fit)));  // it covers the whole screen
}

void BuffRoleInvisible::DestroyInvisibleEffect() {
  PATCHABLE(this);
  UIEffectManager::GiveBack(std::exchange(mInvisibleEffect, nullptr));
}

void BuffRoleInvisible::OnDestroy() {
  PATCHABLE(this);
  // An effect that is held goes back even if the unit is gone and IsOnOwnRole can no longer be
  // true.
  if (IsOnOwnRole() || mInvisibleEffect) DestroyInvisibleEffect();
  // The clip in which he vanished has left it to this buff to show him again.
  if (UnitObject && UnitObject->IsHiddenBy(HiddenBy::Clip)) UnitObject->ShowModel(true, HiddenBy::Clip);
  IBuff::OnDestroy();
}

}  // namespace game
