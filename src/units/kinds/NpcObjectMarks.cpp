/*
 * Attaches two effects to an NPC: the marker that shows it as locked, and the mark of its alert.
 * Each is first sought among the parked instances of the pool and otherwise loaded, so a mark may
 * arrive some time after it was asked for. The load callbacks therefore check the NPC again before
 * they attach anything. The lock marker then follows the lock event and SetLockEffectStatus, while
 * the alert mark is kept and switched on and off.
 */
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "units/kinds/NpcObject.h"
#include "units/shared/UnitMarks.h"
#include "units/tables/NpcData.h"

namespace game {

SceneObject* NpcObject::TargetEffect() const {
  PATCHABLE(this);
  return mTargetEffect.Get();
}

Vector3 NpcObject::TargetOffset() const {
  PATCHABLE(this);
  return mTargetOffset;
}

bool NpcObject::TargetEffectShow() const {
  PATCHABLE(this);
  return mTargetEffectShow;
}

void NpcObject::SetTargetEffectShow(bool value) {
  PATCHABLE(this, value);
  Activate(mTargetEffect, value);
  mTargetEffectShow = value;
}

void NpcObject::SetTargetEffect() {
  PATCHABLE(this);
  if (!DataObject() || !Transform()) return;
  NpcItem* row = NpcData::GetNpcItem(ConfigId());
  if (!row) return LogManager::LogError("NpcItem null:", ConfigId());
  // For scripts with this trait the table may forbid locking. Such an NPC gets neither the marker
  // nor the subscription below.
  if (ScriptHas(row->Script, NpcTrait::LockedByRow) && !row->CanBeLocked) return;
  std::string path = ResourcesDefine::GetTargetEffect();
  if (SceneObject* marker = PoolManager::ParkedInstance(path)) {
    InitTargetEffect(marker, row);
  } else {
    // The path is passed along as well, so that the callback can make its instance under the name
    // the pool knows it by.
    mMarkerLoad.Load(this, &NpcObject::TargetEffectLoadOver, path, IResExtend::Prefab, path);
  }
  // The subscription does not wait for the load, so a lock event may come before the marker does.
  mSubscriptions.Event(ClientEventDefine::MainPanel_LockTarget, {this, &NpcObject::OnLockTarget});
}

void NpcObject::TargetEffectLoadOver(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  NpcItem* row = NpcData::GetNpcItem(ConfigId());
  if (row && Transform()) InitTargetEffect(PoolManager::NewInstance(o, obj.AsText()), row);
}

void NpcObject::InitTargetEffect(SceneObject* go, NpcItem* npcItem) {
  PATCHABLE(this, go, npcItem);
  if (!go || !npcItem) return;
  // The marker is raised along y alone: a LockOffset of 2 gives 0, 2, 0. The offset is kept for
  // TargetOffset.
  mTargetOffset = {0, npcItem->LockOffset, 0};
  MarkerOf(*this).Attach(*go, *this, npcItem->LockScale, mTargetOffset);
}

void NpcObject::SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE status) {
  PATCHABLE(this, status);
  // Until the marker and both its colours are there the status is dropped, and the base class does
  // not hear of it either.
  if (!mTargetEffect || !mTargetEffectWhite || !mTargetEffectRed) return;
  IUnitObject::SetLockEffectStatus(status);
  MarkerOf(*this).Show(status);
  if (status == ClientConstDefine::LOCKEFFECTTYPE::SHOW) CollideWithCamera();
}

void NpcObject::OnLockTarget(const Value& objId) {
  PATCHABLE(this, objId);
  MarkerOf(*this).FollowLock(*this, objId);
}

void NpcObject::SetAlertEffect(bool show) {
  PATCHABLE(this, show);
  if (!Transform()) return;
  if (!show) {
    mAlertLoad.Cancel();  // or a mark that is on its way would stay
    return Activate(mAlertEffect, false);
  }
  if (mAlertEffect) {
    mAlertEffect->SetActive(true);
    return GameTools::ResumeEffect(mAlertEffect->GetTransform());
  }
  std::string path = ResourcesDefine::GetAlertEffect();
  if (SceneObject* mark = PoolManager::ParkedInstance(path)) return ShowAlert(*mark);
  mAlertLoad.Load(this, &NpcObject::AlertEffectLoadOver, path, IResExtend::Prefab);
}

void NpcObject::AlertEffectLoadOver(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // An instance is made only while the NPC still has a transform, or it would have nothing to hang
  // on.
  if (SceneObject* mark =
          Transform() ? PoolManager::NewInstance(o, ResourcesDefine::GetAlertEffect()) : nullptr)
    ShowAlert(*mark);
}

void NpcObject::ShowAlert(SceneObject& mark) {
  // A parked mark can turn up while an earlier load is still running. Uncancelled, that load would
  // bring a second mark and overwrite the pointer to this one.
  mAlertLoad.Cancel();
  mAlertEffect = &mark;
  mark.GetTransform().SetParent(Transform().Get());
  mark.GetTransform().SetLocalPosition(Vector3(0));
  ShowAsSeen(mAlertEffect);
  mark.SetActive(true);
  GameTools::ResumeEffect(mark.GetTransform());
}

}  // namespace game
