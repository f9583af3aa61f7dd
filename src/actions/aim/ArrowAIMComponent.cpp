/*
 * Turns the height difference between the own role and its locked target into a blend value for
 * the bow animation. PlayAIM works the value out, sets it on the local animator and passes it to
 * SendAIM2Server, while OnSyncPlayerAIM takes a finished value and only applies it. Init has to
 * run first, since it finds the animator that the others use. After Clear, PlayAIM and
 * OnSyncPlayerAIM do nothing until the references are set again.
 */
#include "actions/aim/ArrowAIMComponent.h"

#include "actions/animator/ActionDefine.h"
#include "app/tools/GameTools.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

// A slope of 1 gives atan 0.7854, which becomes about 44.85 here rather than 45.
constexpr float kRoughDegrees = 57.1f;  // of a radian; the clips' blend is tuned to it
// With P_ANGLE at 1.2 and MAX_ANGLE at 30, this limit is reached at 24.75 degrees, since 24.75 /
// 30 * 1.2 = 0.99.
constexpr float kFullAim = 0.99f;
// At a smaller flat distance the slope is not computed.
constexpr float kNoDistance = 1e-5f;

}  // namespace

// Both tuning values are set again on each call, so changes made to them before Init are lost. The
// blend value is put back to level only for a unit that has its AnimatorComponent.
void ArrowAIMComponent::Init() {
  PATCHABLE(this);
  MAX_ANGLE = 30;
  P_ANGLE = 1.2f;
  mAnimator = GetSceneObject().Get<Animator>();
  if (mAnimator && UnitObject && UnitObject->AnimatorComponent)
    mAnimator->SetFloat(ActionDefine::Action_ATK_UD, 0);
}

void ArrowAIMComponent::OnUpdate() {
  PATCHABLE(this);
}

// Without a locked target the aim stays 0, and that level aim is both shown and sent. For a target
// 10 away and 2 higher, the angle is atan(0.2) * 57.1, about 11.3, and the aim is 11.3 / 30 * 1.2,
// about 0.45.
void ArrowAIMComponent::PlayAIM() {
  PATCHABLE(this);
  RoleObject* role = UnitObject ? UnitObject->AsRole() : nullptr;
  if (!mAnimator || !role) return;
  float aim = 0;
  if (Ref<IUnitObject> target = role->mLockTarget(); target && target->Transform()) {
    // The role turns before the distance is tested, so it faces the target even when the aim is
    // then set level.
    role->Turn2Target(target.Get());
    float distance = GameTools::Distance2D(role->Position(), target->Position());
    // With no distance and no rise the division would be 0 / 0, and the resulting NaN would pass
    // through std::min into the animator.
    if (distance < kNoDistance) return mAnimator->SetFloat(ActionDefine::Action_ATK_UD, 0);
    float rise = target->Transform()->LocalPosition().y - role->Position().y;
    // The angle is taken from the absolute rise and so is never negative, which lets one upper
    // limit serve for up and down alike.
    float angle = std::min(std::atan(std::abs(rise) / distance) * kRoughDegrees, MAX_ANGLE);
    // The sign comes back here: a target lower by the same amount gives the same number below
    // zero, and equal heights give 0.
    aim = glm::sign(rise) * std::min(angle / MAX_ANGLE * P_ANGLE, kFullAim);
  } else if (target) {
    // A target without a transform has no height to compare, so level aim is sent and the local
    // animator keeps its value.
    return SendAIM2Server(0);
  }
  mAnimator->SetFloat(ActionDefine::Action_ATK_UD, aim);
  SendAIM2Server(aim);
}

// The value is applied as it comes, without the limits that PlayAIM puts on its own.
void ArrowAIMComponent::OnSyncPlayerAIM(float aim) {
  PATCHABLE(this, aim);
  if (mAnimator) mAnimator->SetFloat(ActionDefine::Action_ATK_UD, aim);
}

// The role comes from the manager and not from UnitObject, and without one nothing is sent. Its
// heading goes along in radians, so a role turned by 90 degrees sends about 1.571.
void ArrowAIMComponent::SendAIM2Server(float aim) {
  PATCHABLE(this, aim);
  if (RoleObject* role = UnitObjectManager::Role())
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SYNC_IK, aim,
                            glm::radians(ToEuler(role->Rotation()).y));
}

void ArrowAIMComponent::Clear() {
  PATCHABLE(this);
  mAnimator = nullptr;
  UnitObject = nullptr;
}

}  // namespace game
