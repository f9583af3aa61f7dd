/*
 * Finds the named places on a unit's model and tells where its head, hands and look-at point are.
 * Some are looked up together when a model is handed in, others on first use and then kept, so
 * both kinds must be forgotten before the body leaves. The unit's own look-at point hangs on the
 * unit and not on the model, which is why it can serve when the model is gone.
 */
#include "actions/links/FollowObj.h"
#include "engine/scene/SceneObject.h"
#include "ui/hud/HUD.h"
#include "units/base/IUnitObject.h"
#include "units/tables/NpcItem.h"

namespace game {

// A model has its bones as its direct children, or else as a whole skeleton.
#define SPINE "Bone001/Dummy001/Bip001/Bip001 Pelvis/Bip001 Spine"
// Neighbouring string literals join at compile time, so a change to the shorter path also changes
// the longer ones built on it.
#define CHEST SPINE "/Bip001 Spine1/Bip001 Spine2"
#define RIGHT_HAND CHEST "/Bip001 Spine3/Bip001 R Clavicle/Bip001 R UpperArm/Bip001 R Forearm/Bip001 R Hand"

void IUnitObject::FindPoints(SceneObject& model) {
  constexpr int kWorldBossHitPoints = 10;
  engine::Transform& root = model.GetTransform();
  HeadPoint = root.FindChild("Headpoint");
  // Copied as a value because GetHeadPosition needs the offset after the point itself has been
  // forgotten. A model without the point leaves the former offset in place.
  if (HeadPoint) HeadPointLocalPos = HeadPoint->LocalPosition();
  HitPoint = root.FindChild("Hitpoint");
  EmitTransform = root.FindChild("Emit");
  BossHurtPoint = root.FindChild("JumpZipoint");
  TalkCameraPoint = root.FindChild("TalkCameraPoint");
  if (!AsNpc() || !mNpcConfigData || !mNpcConfigData->IsBigBoss) return;
  WorldBossHitPoint.clear();
  // The children are named "1" to "10". A missing one still takes its place as null, so index 0
  // stays child "1".
  if (engine::Transform* points = root.FindChild("WorldBossHitPoint"))
    for (int i = 1; i <= kWorldBossHitPoints; ++i)
      WorldBossHitPoint.push_back(points->FindChild(std::to_string(i)));
}

void IUnitObject::ForgetPoints() {
  HeadPoint = ModelHeadPoint = HitPoint = EmitTransform = BossHurtPoint = TalkCameraPoint = nullptr;
  mLFootPoint = mRFootPoint = nullptr;
  ResetBindModelPoint();
  WorldBossHitPoint.Drop();
  npcFixedPosEffect.Drop();
  for (const Own<LinkNpcManager>& link : bLinkNpcList)
    if (link && link->fallowObj) link->fallowObj->EndFallow();  // until the next model stands
  // A target inside the model is replaced by the unit's own point. If that hasn't been made yet
  // the target becomes empty, and LookAtPoint makes the point when asked. Targets outside the
  // model are kept.
  if (mLookAtTransform && mLookAtTransform->IsChildOf(ModelObject->GetTransform()))
    mLookAtTransform = mLookAt;
}

// FindBone searches again just when its cached reference is empty, so a point left here would
// still lead into the former model.
void IUnitObject::ResetBindModelPoint() {
  PATCHABLE(this);
  CarryPoint = LiftPoint = EmbracePoint = nullptr;
}

// The reference passed in is both cache and result. The short path serves models with the bones as
// direct children, the long one whole skeletons. A miss isn't remembered, so the next call
// searches both paths again.
engine::Transform* IUnitObject::FindBone(Ref<engine::Transform>& found, std::string_view shortPath,
                                         std::string_view longPath) {
  if (!found) found = ModelChild(shortPath);
  if (!found) found = ModelChild(longPath);
  return found.Get();
}

Vector3 IUnitObject::GetHeadPosition() {
  PATCHABLE(this);
  // The offset is added without the unit's rotation: a unit at (10, 0, 5) with the offset (0, 1.8,
  // 0) gives (10, 1.8, 5).
  if (mModelParked) return Position() + HeadPointLocalPos;
  if (!mSitDownState && !HeadPoint) HeadPoint = ModelChild("Headpoint");
  // A seated unit uses the point under its head bone, which moves with the pose, instead of the
  // one at the model's root.
  engine::Transform* head = mSitDownState ? FindBone(ModelHeadPoint, "Bip001 Head/Headpoint",
                                                     CHEST "/Bip001 Neck/Bip001 Head/Headpoint")
                                          : HeadPoint.Get();
  // Without a head point the result is the zero vector, not the unit's position.
  return head ? head->Position() : Vector3(0);
}

engine::Transform* IUnitObject::GetRightHindPos() {
  PATCHABLE(this);
  engine::Transform* hand = FindBone(CarryPoint, "Bip001 R Hand/CarryPoint", RIGHT_HAND "/CarryPoint");
  return hand ? hand : EmitTransform.Get();  // a lent shape may have no hands
}

engine::Transform* IUnitObject::GetLiftHindPos() {
  PATCHABLE(this);
  engine::Transform* hands = FindBone(LiftPoint, "Bip001 R Hand/LiftPoint", RIGHT_HAND "/LiftPoint");
  return hands ? hands : HeadPoint.Get();
}

engine::Transform* IUnitObject::GetEmbraceHindPos() {
  PATCHABLE(this);
  return FindBone(EmbracePoint, "Bip001 Spine", SPINE);
}

#undef SPINE
#undef CHEST
#undef RIGHT_HAND

void IUnitObject::MakeLookAtPoint() {
  // The object is made once, but its place and rotation go back to the defaults on each call.
  if (!mLookAt) mLookAt = &SceneObject::Create("LookAtPoint", mTransform.Get()).GetTransform();
  mLookAt->SetLocalPosition(mDefaultLookAtPos);
  mLookAt->SetLocalRotation(kNoRotation);
}

Ref<engine::Transform> IUnitObject::LookAtPoint() {
  PATCHABLE(this);
  if (!mLookAtTransform) {
    if (!mLookAt) MakeLookAtPoint();
    mLookAtTransform = mLookAt;
  }
  return mLookAtTransform;
}

// An empty reference makes the next LookAtPoint call return to the unit's own point.
void IUnitObject::SetLookAtPoint(const Ref<engine::Transform>& value) {
  PATCHABLE(this, value);
  mLookAtTransform = value;
}

engine::Transform* IUnitObject::JoyLockTrans() const {
  PATCHABLE(this);
  return mJoyLockGo ? &mJoyLockGo->GetTransform() : nullptr;
}

void IUnitObject::SetHangStatus(bool val) {
  PATCHABLE(this, val);
  for (engine::Transform* point : {mLookAt.Get(), HeadPoint.Get()}) {
    if (!point) continue;
    Vector3 place = point->LocalPosition();
    // Taking the absolute value first makes repeated calls harmless: a height of 1.8 becomes -1.8
    // however often hanging is set, and 1.8 again afterwards.
    place.y = val ? -std::abs(place.y) : std::abs(place.y);
    point->SetLocalPosition(place);
  }
  if (HudComponent) HudComponent->SetHangState(val);
}

}  // namespace game
