/*
 * Moves a fresh drop to its landing place, waits, and hands it to FlyToRole when its target is
 * near enough. The SetData calls store the aim and start the slide at once, while the glow for the
 * drop's colour level is loaded on the first frame. OnFrame then counts the delay, tests the range
 * and ends this part's work. With recycling the component is disabled, and ReStart enables it
 * again for the next drop.
 */
#include "world/drops/DropJumpOut.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/drops/DropEffect.h"
#include "world/drops/FlyToRole.h"
#include "world/drops/ItemPickUp.h"

namespace game {

void DropJumpOut::OnCreated() {
  PATCHABLE(this);
  mSelfTransform = &GetTransform();
}

DorpNpcType DropJumpOut::DropType() const {
  PATCHABLE(this);
  return dropType;
}

void DropJumpOut::SetDropType(DorpNpcType value) {
  PATCHABLE(this, value);
  dropType = value;
}

void DropJumpOut::SetUseRecycle(bool value) {
  PATCHABLE(this, value);
  mRecycle = value;
}

bool DropJumpOut::UseRecycle() const {
  PATCHABLE(this);
  return mRecycle;
}

void DropJumpOut::ReStart() {
  PATCHABLE(this);
  Activate(jumpOutEff, true);
  SetEnabled(true);
}

void DropJumpOut::Aim(const Vector3& pos, float pickRange, float delay, bool autoRemove) {
  constexpr float kLeastDelay = 0.1f;
  mPos = pos;
  mPickRange = pickRange;
  mAutoRemove = autoRemove;
  // A delay of 0 becomes 0.1, while a delay of 2 stays 2.
  mDelay = std::max(delay, kLeastDelay);
  mAdder = 0;
}

void DropJumpOut::SetData(const Own<PickUpData>& data, float pickRange, float delay, bool autoRemove) {
  PATCHABLE(this, data, pickRange, delay, autoRemove);
  Aim(data->dropItemEndPos, pickRange, delay, autoRemove);
  // OnFirstFrame needs this data for the effect's name. The overloads that take a position leave
  // it alone, so a drop without data gets no effect.
  mData = data;
  Execute();
}

void DropJumpOut::SetData(const Vector3& pos, float pickRange, float delay, bool autoRemove) {
  PATCHABLE(this, pos, pickRange, delay, autoRemove);
  Aim(pos, pickRange, delay, autoRemove);
  Execute();
}

void DropJumpOut::SetMarryData(const Vector3& pos, float pickRange, float delay, bool autoRemove) {
  PATCHABLE(this, pos, pickRange, delay, autoRemove);
  Aim(pos, pickRange, delay, autoRemove);
  MarryExecute();
}

void DropJumpOut::Execute() {
  PATCHABLE(this);
  Slide(0.4f);
}

void DropJumpOut::MarryExecute() {
  PATCHABLE(this);
  Slide(2);
}

void DropJumpOut::Slide(float seconds) {
  // Two slides must not move the object at once, so an earlier one is ended first.
  StopSliding();
  mSeq = &Tweens::Move(GetTransform(), mPos, seconds)
              .SetEase(Ease::OutQuad)
              .OnComplete({this, &DropJumpOut::OnComplete});
}

void DropJumpOut::StopSliding() {
  // The member is emptied before Kill, so a call that comes back here finds nothing left to stop.
  if (Ref<Tween> slide = std::exchange(mSeq, nullptr)) slide->Kill();
}

void DropJumpOut::OnComplete() {
  PATCHABLE(this);
  StopSliding();
}

void DropJumpOut::OnFirstFrame() {
  PATCHABLE(this);
  if (!mData) return;
  std::string effect =
      ResourcesDefine::GetCommonEffectPath() + "E_Common_diaoluo_" + std::to_string(mData->ColorLevel);
  IResManager::Instance->LoadAsset(effect, {this, &DropJumpOut::OnLoadComplete}, {}, IResExtend::Prefab,
                                   false, true);
}

void DropJumpOut::OnLoadComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // An asset that is missing or of another type leaves jumpOutEff as it was, and later steps check
  // it before use.
  if (const auto* effect = dynamic_cast<const SceneObject*>(o.Get()))
    jumpOutEff = &AttachDropEffect(*effect, GetTransform());
}

bool DropJumpOut::IsWithinRange(const Transform& target) const {
  // The range itself is excluded: with mPickRange 3, a target at exactly 3 is not yet near.
  return glm::distance(target.Position(), GetTransform().Position()) < mPickRange;
}

void DropJumpOut::OnFrame() {
  PATCHABLE(this);
  mAdder += float(Time::Delta());
  // With a delay of 0.25 and frames of 0.125 seconds, the first frame returns here and the second
  // goes on.
  if (mAdder < mDelay) return;
  if (testTarget) {
    if (!IsWithinRange(*testTarget)) return;
    // The slide has to end first, or it would pull against the flight.
    StopSliding();
    if (!mFlyToRole) mFlyToRole = &GetSceneObject().Add<FlyToRole>();
    mFlyToRole->SetEnabled(true);
    mFlyToRole->Settarget(testTarget.Get());
  } else if (const RoleObject* role = UnitObjectManager::Role()) {
    // A drop of another kind stays in this test and does not fly to the role.
    if (!role->Transform() || !IsWithinRange(*role->Transform()) || dropType != DorpNpcType::Normal) return;
    FlyTo(*role->Transform());
    // A recycled effect is just hidden, because ReStart activates the same copy again.
    if (jumpOutEff) mRecycle ? jumpOutEff->SetActive(false) : jumpOutEff->Destroy();
  }
  mRecycle ? SetEnabled(false) : SceneObject::Destroy(*this);
}

void DropJumpOut::FlyTo(Transform& role) {
  if (auto* item = GetSceneObject().Get<ItemPickUp>()) {
    item->RemoveHUD();
    item->HideMesh();
  }
  // A newly added FlyToRole prepares its flight on its own first frame. One that has flown before
  // gets no second first frame, so ReStart must do it.
  bool hasFlown = bool(mFlyToRole);
  if (!hasFlown) {
    mFlyToRole = &GetSceneObject().Add<FlyToRole>();
    mFlyToRole->SetUseRecycle(true);
  }
  mFlyToRole->SetEnabled(true);
  mFlyToRole->Settarget(&role);
  // This has to be set before ReStart, which reads it when there is no camera to aim with.
  mFlyToRole->bDestroyObject = mAutoRemove;
  if (hasFlown) mFlyToRole->ReStart();
}

void DropJumpOut::OnDisabled() {
  PATCHABLE(this);
  // The next use has to wait its full delay again.
  mAdder = 0;
  StopSliding();
}

}  // namespace game
