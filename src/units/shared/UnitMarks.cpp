/*
 * Hangs a label, a ground shadow and a lock marker on a unit, and keeps track of the cells that
 * block skills around it. LockMarker holds references to the unit's own fields, so what Attach
 * finds there is what a later Show switches. FollowLock and MarkAsLocked don't switch those parts
 * themselves but ask the unit through SetLockEffectStatus. BlockedCells likewise works on two
 * lists that belong to someone else, and relies on Age to move cells from one to the other.
 */
#include "units/shared/UnitMarks.h"
#include "app/objects/ScenePart.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "resources/ResourcesDefine.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDPool.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/grid/DynamicWalkableManager.h"

namespace game {

using LOCKEFFECTTYPE = ClientConstDefine::LOCKEFFECTTYPE;

HUD* TakeLabel(IUnitObject& unit, HUDManager::HUDType kind) {
  GiveLabelBack(unit);
  // The old label has left the unit by now, so without a pool the unit ends up with none.
  if (HUDPool* pool = HUDManager::Instance->GetHUD()) unit.HudComponent = pool->GetCacheHUD(kind);
  Activate(unit.HudComponent, unit.IsSeen());
  return unit.HudComponent.Get();
}

void GiveLabelBack(IUnitObject& unit) {
  // The field is emptied before the pool is asked, so a second call finds null and no label goes
  // back twice.
  HUD* label = std::exchange(unit.HudComponent, nullptr).Get();
  if (HUDPool* pool = label ? HUDManager::Instance->GetHUD() : nullptr) pool->FreeHud(label);
}

const std::string& ShadowDisc::Path() {
  return ResourcesDefine::mCharacterLowConfCircleShadowPath;
}

void ShadowDisc::Attach(SceneObject& disc, IUnitObject& unit) {
  unit.CircleShadow = &disc;
  disc.SetLayer(unit.LayerNow());
  disc.GetTransform().SetParent(unit.Transform().Get());
  disc.GetTransform().SetLocalAngles({-90, 0, 0});
  // Comes last because it sets a place in the world, which must hold under the new parent.
  LayOnGround(disc, unit);
}

// The clearance is not part of the result: a unit at height 5 over ground at 3 has its disc at
// 3.01 and gets 2 back.
float ShadowDisc::LayOnGround(SceneObject& disc, const IUnitObject& unit) {
  constexpr float kClearance = 0.01f;  // or it would flicker
  Vector3 position = unit.Position(), ground = OnGround(position);
  disc.GetTransform().SetPosition(ground + kUp * kClearance);
  return position.y - ground.y;
}

void ShadowDisc::BringBack(const IUnitObject& unit) {
  constexpr float kAtItsFeet = 0.02f;
  // The height is relative to the unit. A disc laid under a standing unit is about 0.01 up and
  // stays as it is; one laid from 2 above the ground is at about -1.99 and is laid anew.
  if (unit.CircleShadow && std::abs(unit.CircleShadow->GetTransform().LocalPosition().y) > kAtItsFeet)
    LayOnGround(*unit.CircleShadow, unit);
}

bool IsTeammate(IUnitObject& unit) {
  return unit.AsPlayer() && unit.IsMyTeam() && !unit.IsMyPKEnemy();
}

void LockMarker::Attach(SceneObject& marker, IUnitObject& unit, float scale, const Vector3& offset) {
  Transform& place = marker.GetTransform();
  root = &marker;
  white = place.FindChild("0");
  red = place.FindChild("1");
  place.SetParent(unit.Transform().Get());
  place.SetLocalScale(Vector3(scale));
  place.SetLocalPosition(offset);
  marker.SetActive(false);
  Activate(red, false);

  // Must follow the hiding above, which would otherwise undo a mark that is set here.
  MarkAsLocked(unit);
}

// Each status switches just some parts, and the rest keep their state. SHOW lights all three,
// SHOW_BOX the root and white; HIDE turns off the root and red, HIDE_BOX only white, HIDE_SELECT
// only red.
void LockMarker::Show(LOCKEFFECTTYPE status) {
  using enum ClientConstDefine::LOCKEFFECTTYPE;
  if (status == SHOW || status == SHOW_BOX || status == HIDE) Activate(root, status != HIDE);
  if (status == SHOW || status == SHOW_BOX || status == HIDE_BOX) Activate(white, status != HIDE_BOX);
  if (status == SHOW || status == HIDE || status == HIDE_SELECT) Activate(red, status == SHOW);
}

void LockMarker::FollowLock(IUnitObject& unit, const Value& lockedIdent) {
  RoleObject* role = UnitObjectManager::Role();
  // The unit that the role locked last keeps its marker, whatever the event names.
  if (!role || !root || role->mLastLockUnit.Get() == &unit) return;
  bool shown = unit.Ident().Equals(lockedIdent) && !CameraManager::Instance->IsCameraAnimation();
  unit.SetLockEffectStatus(shown ? LOCKEFFECTTYPE::SHOW_BOX : LOCKEFFECTTYPE::HIDE);
}

void MarkAsLocked(IUnitObject& unit) {
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  bool isTarget = role->mLockTarget().Get() == &unit;
  if (role->LockedByHand() == &unit) {
    unit.SetLockEffectStatus(LOCKEFFECTTYPE::SHOW);
    // Needs the SHOW before it, as no other status lights red. In the terms of Show, the two
    // together leave the root and red on and white off.
    if (!isTarget) unit.SetLockEffectStatus(LOCKEFFECTTYPE::HIDE_BOX);
  } else if (isTarget && unit.Ident() == role->mMarkedIdent &&
             !CameraManager::Instance->IsCameraAnimation()) {
    unit.SetLockEffectStatus(LOCKEFFECTTYPE::SHOW_BOX);
  }
}

void BlockedCells::Age() {
  DynamicWalkableManager& cells = DynamicWalkableManager::Instance();
  for (int cell : last) cells.CancelDynamicCollision(cell);
  // A copy: the current list keeps its cells until it is filled or cleared elsewhere.
  last = current;
}

void BlockedCells::BlockAround(const IUnitObject& unit) {
  DynamicWalkableManager::Instance().SetDynamicCollisionSize(unit.Position(), current, unit.mCollisionSize);
}

void BlockedCells::FreeAll() {
  // With last {1} and current {2}, this frees 1 and moves 2 over; the second Age frees 2 and,
  // current being empty by then, leaves both lists empty.
  Age();
  current.clear();
  Age();
}

}  // namespace game
